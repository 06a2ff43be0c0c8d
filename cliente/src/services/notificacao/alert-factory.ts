import { escaparMarcacao } from '@services/texto/marcacao';

import { BotaoDialogo, OpcoesDialogo } from './dialogo';

/** For a box that hides the page: whoever reads it may be somebody else. */
export const COBRE = 'covering';

type Acao = () => void;

const nada: Acao = () => undefined;

const afirmar = (text: string, handler: Acao = nada): BotaoDialogo => ({ text, cssClass: 'primary', handler });

/** The negative choice, which also answers a dialog that is left without a choice. */
const negar = (text: string, handler: Acao = nada): BotaoDialogo => ({ text, cssClass: 'secondary', role: 'cancel', handler });

const simNao = (onSim?: Acao, onNao?: Acao) => [afirmar('Sim', onSim), negar('Não', onNao)];

/** Both keep the dialog from deciding by itself: leaving it without a choice runs neither. */
const manterExcluir = (onManter?: Acao, onExcluir: Acao = nada): BotaoDialogo[] => [
  afirmar('Manter', onManter),
  { text: 'Excluir', cssClass: 'secondary', handler: onExcluir },
];

const aviso = (message: string, buttons: BotaoDialogo[]): OpcoesDialogo => ({ title: 'Aviso', message, buttons });

/**
 * Describes the dialogs that ask or confirm; `NotificacaoService.exibirCaixaMensagem` shows them. Whatever people typed is
 * escaped (`escaparMarcacao`) before it becomes part of a message.
 */
export class AlertFactory {
  static confirmacao(
    title: string,
    message: string,
    onSim?: Acao,
    onNao?: Acao,
    textoSim = 'Sim',
    textoNao = 'Não',
    cssClass?: string,
  ): OpcoesDialogo {
    return { title, message, cssClass, buttons: [afirmar(textoSim, onSim), negar(textoNao, onNao)] };
  }

  /** Nothing that was typed goes because the question is left without a choice. `aPerder`: what stands nowhere else. */
  static retomadaRegistro(titulo: string, aPerder = '', onContinuar?: Acao, onDescartar: Acao = nada): OpcoesDialogo {
    return {
      title: 'Registro não salvo',
      message: `O que você digitou em <b>${escaparMarcacao(titulo)}</b> ainda não foi salvo. ${escaparMarcacao(aPerder)} Deseja continuar de onde parou?`,
      buttons: [afirmar('Continuar', onContinuar), { text: 'Descartar', cssClass: 'secondary', handler: onDescartar }],
    };
  }

  static confirmacaoExclusao(item: string, onSim?: Acao, onNao?: Acao, title = '', message = ''): OpcoesDialogo {
    return {
      title: title || 'Exclusão',
      message: message || `Deseja realmente excluir o ${escaparMarcacao(item)}?`,
      buttons: simNao(onSim, onNao),
    };
  }

  static confirmacaoComTresBotoes(
    title: string,
    message: string,
    onSim?: Acao,
    onNao: Acao = nada,
    onCancelar: Acao = nada,
    textoSim = 'Sim',
    textoNao = 'Não',
    cssClass = '',
  ): OpcoesDialogo {
    return {
      title,
      message,
      cssClass,
      buttons: [
        afirmar(textoSim, onSim),
        { text: textoNao, cssClass: 'secondary', handler: onNao },
        { text: '', cssClass: 'cancel', role: 'cancel', handler: onCancelar },
      ],
    };
  }

  static confirmacaoAlimentando(title: string, message: string, onConcorda?: Acao, onDiscorda?: Acao): OpcoesDialogo {
    return this.confirmacao(title, message, onConcorda, onDiscorda, 'Concorda', 'Discorda', 'condicao-alimentando');
  }

  static confirmacaoAlteracaoEndereco(onSim?: Acao, onNao?: Acao): OpcoesDialogo {
    return aviso(
      'Ao selecionar esta opção as informações do contato serão restauradas com as informações da base de dados. Confirma?',
      simNao(onSim, onNao),
    );
  }

  /** `retificadora`: what goes amends a declaration that has been delivered, which stays. */
  static confirmacaoExclusaoDeclaracao(onSim?: Acao, onNao?: Acao, retificadora = false): OpcoesDialogo {
    return {
      title: 'Atenção!',
      message: retificadora
        ? 'Esta retificação encontra-se em preenchimento e ainda não foi entregue. Você concorda em excluir seu conteúdo? A declaração que você já entregou continua valendo.'
        : 'Atenção! Esta declaração encontra-se em preenchimento e ainda não foi entregue. Você concorda em excluir seu conteúdo?',
      buttons: simNao(onSim, onNao),
    };
  }

  static confirmacaoExclusaoConjuteIdentificacao(onSim?: Acao, onNao?: Acao): OpcoesDialogo {
    return aviso('Para alterar a resposta é necessário excluir o cônjuge cadastrado. Deseja excluir?', simNao(onSim, onNao));
  }

  static confirmacaoValorPago(onSim?: Acao, onNao?: Acao): OpcoesDialogo {
    return aviso(
      'De acordo com os dados digitados, existem valores de pagamentos efetuados acima de R$ 50.000,00. Confirma essa informação?',
      simNao(onSim, onNao),
    );
  }

  /** It has been read, however it is closed: what follows waits for that (`onDescartado`), never for the button. */
  static avisoCampo(message: string, title = 'Aviso'): OpcoesDialogo {
    return { title, message, buttons: [afirmar('Ok')] };
  }

  /** The forms that pay donations made in the declaration are not part of its automatic debit. */
  static avisoDoacoesSemDebito(texto?: string): OpcoesDialogo {
    const semTexto = 'Darf da doação ECA e Idoso não possui opção para débito automático.';
    return AlertFactory.avisoCampo(texto || semTexto, 'Atenção!');
  }

  static confirmacaoAtualizacaoAlimentando(
    onManter?: Acao,
    onExcluir?: Acao,
    possuiPagamentos = false,
    possuiRendimentos = false,
  ): OpcoesDialogo {
    const pagamentos =
      'Esse alimentando possui pagamento(s) vinculados. Deseja excluir o(s) pagamento(s) ou mantê-lo(s) vinculado(s)?';
    // Only the alimony goes: the accumulated income that it was taken from is the payer's, and stays.
    const rendimentos =
      'Esse alimentando possui pensão informada em rendimento(s) acumulado(s). Deseja excluir a pensão ou mantê-la vinculada?';
    const ambos =
      'Esse alimentando possui pagamento(s) vinculados e pensão informada em rendimento(s) acumulado(s). Deseja excluir os pagamentos e a pensão ou mantê-los vinculados?';
    const message = possuiPagamentos ? (possuiRendimentos ? ambos : pagamentos) : possuiRendimentos ? rendimentos : '';
    return aviso(message, manterExcluir(onManter, onExcluir));
  }

  static confirmacaoAtualizacaoDependente(
    onManter?: Acao,
    onExcluir?: Acao,
    possuiPagamentos = false,
    possuiRendimentos = false,
    possuiBens = false,
    possuiRendaVariavel = false,
    possuiAlimentando = false,
  ): OpcoesDialogo {
    const fichas: [boolean, string][] = [
      [possuiBens, 'Bens e Direitos'],
      [possuiPagamentos, 'Pagamentos'],
      [possuiRendimentos, 'Rendimentos'],
      [possuiRendaVariavel, 'Renda Variável'],
      [possuiAlimentando, 'Alimentando'],
    ];
    const linhas = fichas.filter(([possui]) => possui).map(([, nome]) => `${nome}<br>`);
    return aviso(
      `Esse dependente possui item(ns) vinculado(s) à(s) ficha(s):<br><br>${linhas.join('')}<br>Deseja excluir ou mantê-lo(s) vinculado(s) ao novo dependente?`,
      manterExcluir(onManter, onExcluir),
    );
  }

  /** `retificadora`: what begins without them takes the place of what the agency has. */
  static confirmacaoRegistrosNaoSuportados(onSim?: Acao, onNao?: Acao, retificadora = false): OpcoesDialogo {
    return aviso(
      retificadora
        ? 'Sua declaração possui registros que não são suportados pela aplicação. Eles não serão carregados e, como a retificadora substitui a declaração inteira, deixarão de constar quando ela for entregue. Deseja continuar?'
        : 'Este arquivo possui registros que não são suportados pela aplicação. Estes registros não serão carregados, porém você poderá continuar o preenchimento desta declaração. Confirma?',
      simNao(onSim, onNao),
    );
  }
}
