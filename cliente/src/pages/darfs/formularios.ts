import { isBefore, isValid, parse } from 'date-fns';

import { abertoPorPortal } from '@services/ambiente/portal';
import { DadosDarfs, DarfFundo, ParametrosDarf } from '@services/declaracao/darf';
import { DeclaracaoExtrato, SituacaoProcessamento } from '@services/declaracao/declaracao-extrato';
import { DatasProcessamento } from '@services/dominio/processamento';
import { nosDebitos } from '@services/informacoes-bancarias/circunstancias';
import { temImposto } from '@services/informacoes-bancarias/depois-da-entrega';
import { NivelAcesso } from '@services/sessao/niveis';

/** Which forms a portal asks for; without a wish all are shown. */
export type ParametroExtrato = 'mostraDarfZefo' | 'mostraDarfMaed';

/** One payment form as the page shows it. */
export interface Formulario {
  titulo: string;
  /** "DD/MM/YYYY", or why there is none. */
  vencimento: string;
  dados: [nome: string, valor: string][];
  /** To be known before it is paid. */
  antes?: string;
  /** What can still be done after that day. */
  depois: string;
  /** With these the back end issues the barcode and the PDF; a form without them is a paper that it links to. */
  parametros?: ParametrosDarf;
  link?: { nome: string; url: string };
}

/** The last day still counts. A form without a date never expires. */
export function venceu({ vencimento }: Formulario, hoje: Date): boolean {
  const data = parse(vencimento, 'dd/MM/yyyy', hoje);
  return isValid(data) && isBefore(data, hoje);
}

const comEndereco = (nome: string, url?: string): Formulario['link'] => (url ? { nome, url } : undefined);

const DEBITO_AUTOMATICO = 'A declaração selecionada está com opção por débito automático. Por isso, o Darf não será impresso.';
/** There is one form for each donation, over the whole of it, and one donation for each fund. */
const DOACAO_PAGA =
  'Se já pagou esta doação, não pague de novo. Se aumentou o valor, retifique a declaração: informe nesta doação o que já pagou, e faça a que falta a outro fundo.';
const DOACAO_SEM_PAGAMENTO = 'Se a doação não foi paga, retifique a declaração sem ela.';
const COM_ACRESCIMOS =
  'Se alguma quota que já venceu não foi paga, emita o DARF com acréscimos legais: volte ao menu anterior deste mesmo ano e selecione a opção DÉBITOS, DARF E ALTERAR QUOTAS.';
const COM_ACRESCIMOS_NO_PORTAL =
  'Se alguma quota que já venceu não foi paga, emita o DARF com acréscimos legais: volte ao portal e abra os seus débitos.';

/** The bank pays the form by itself: nobody should pay it twice. */
const noDebitoAutomatico = ({ ehPeriodoEntregaDeclaracao, darfZEFO }: DadosDarfs): boolean =>
  Boolean(ehPeriodoEntregaDeclaracao && darfZEFO?.debitoAutomatico && darfZEFO.debitoAutomaticoQuotaUnicaOuPrimeiraQuota);

/** Their forms are still to be had. */
const SEM_EFEITO: Partial<Record<SituacaoProcessamento, string>> = {
  [SituacaoProcessamento.CANCELADA]: 'Esta declaração foi cancelada. Não pague o imposto dela.',
  [SituacaoProcessamento.RETIFICADA]: 'Esta declaração foi substituída por uma retificadora. Pague com os DARFs da retificadora.',
};

/** The forms below it are no matter of the debit. */
export function mensagemDarf(
  dados: DadosDarfs,
  formularios: Formulario[],
  situacao?: SituacaoProcessamento,
  nivelAcesso?: NivelAcesso,
): string {
  const semEfeito = situacao && SEM_EFEITO[situacao];
  if (semEfeito) {
    return semEfeito;
  }
  if (noDebitoAutomatico(dados)) {
    return formularios.length ? DEBITO_AUTOMATICO.replace('o Darf', 'o Darf do imposto') : DEBITO_AUTOMATICO;
  }
  const conta = nivelAcesso === NivelAcesso.CODIGO_ACESSO ? ' Para isso, entre com uma conta Selon de nível prata ou ouro.' : '';
  const comAcrescimos = abertoPorPortal() ? COM_ACRESCIMOS_NO_PORTAL : COM_ACRESCIMOS + conta;
  return !dados.ehPeriodoEntregaDeclaracao && dados.possuiDarfZEFO ? comAcrescimos : '';
}

/** A portal opens the tax and the fine one by one: who pays one is not to miss the other. */
export function outroDarf(dados: DadosDarfs, parametroExtrato?: ParametroExtrato): string {
  if (parametroExtrato === 'mostraDarfZefo' && dados.darfMAED) {
    return 'Esta declaração também tem multa por atraso. Abra o DARF da multa pelo portal.';
  }
  const comImposto = parametroExtrato === 'mostraDarfMaed' && dados.darfZEFO && !noDebitoAutomatico(dados);
  return comImposto ? 'Esta declaração também tem imposto a pagar. Abra o DARF do imposto pelo portal.' : '';
}

/** Said where no form shows: a portal may have asked for others than there are. */
export function semFormularios(declaracao: DeclaracaoExtrato, dados: DadosDarfs, nivelAcesso?: NivelAcesso): string {
  const { darfZEFO, darfMAED, darfAuxilioEmergencial, ehPeriodoEntregaDeclaracao } = dados;
  const recusado =
    temImposto(declaracao) && !darfZEFO && !ehPeriodoEntregaDeclaracao
      ? ` Se o banco não debitou alguma quota, emita o DARF dela, com acréscimos, ${nosDebitos(nivelAcesso)}.`
      : '';
  const qual = darfMAED ? ' do imposto' : darfZEFO || darfAuxilioEmergencial?.length ? ' de multa' : '';
  return `Não há DARF${qual} a pagar nesta declaração.${recusado} O imposto da renda variável, se houver, tem DARF próprio, que não é emitido aqui.`;
}

export function formulariosDa(
  { exercicio, codigoReceita, declaracaoTransmitida }: DeclaracaoExtrato,
  dados: DadosDarfs,
  datas: Partial<DatasProcessamento>,
  parametroExtrato?: ParametroExtrato,
  nivelAcesso?: NivelAcesso,
): Formulario[] {
  const debitos = nosDebitos(nivelAcesso);
  const outroComAcrescimos = `Se ainda não pagou, emita outro, com acréscimos, ${debitos}.`;
  const { darfZEFO, darfMAED, darfsECA = [], darfsIdoso = [], darfAuxilioEmergencial = [] } = dados;
  const retificada = declaracaoTransmitida?.tipo === 'R';
  // The former declaration had the same ones.
  const semRepetir = retificada ? 'Se já pagou, não pague de novo.' : undefined;
  const data = (nome: keyof DatasProcessamento) =>
    datas[nome] ? datas[nome] + exercicio : 'data não cadastrada no processamento';

  const imposto = (darf: NonNullable<typeof darfZEFO>): Formulario => ({
    titulo: 'Imposto: quota única ou primeira quota',
    vencimento: data('dataVencimentoDarf'),
    antes: retificada ? `Se já pagou algo deste imposto, não pague este DARF: pague só o que falta, ${debitos}.` : undefined,
    depois: retificada
      ? `Se ainda falta algo deste imposto, emita outro, só do que falta, com acréscimos, ${debitos}.`
      : outroComAcrescimos,
    dados: [['Período de apuração', String(exercicio - 1)]],
    parametros: {
      tipoDarf: 'cota',
      valorDarf: darf.valorDarfZEFO,
      nomeContribuinte: darf.nomeContribuinte,
      quotaUnica: darf.debitoAutomaticoQuotaUnicaOuPrimeiraQuota,
    },
  });
  const doacao =
    (tipoDarf: 'eca' | 'idoso', titulo: string) =>
    (darf: DarfFundo): Formulario => ({
      titulo,
      vencimento: data('dataVencimentoDarfEcaIdoso'),
      antes: retificada ? DOACAO_PAGA : undefined,
      depois: DOACAO_SEM_PAGAMENTO,
      dados: [
        ['Fundo', [darf.tipoFundo, darf.nomeMunicipio, darf.uf].filter(Boolean).join(', ')],
        ['Número de referência', darf.numeroReferencia.replace(/[./-]/g, '')],
      ],
      parametros: {
        tipoDarf,
        valorDarf: darf.valor,
        nomeContribuinte: darf.nomeContribuinte,
        tipoFundo: darf.tipoFundo,
        cnpjFundo: darf.numeroReferencia,
        ufFundo: darf.uf,
        nomeMunicipio: darf.nomeMunicipio,
        idDoacao: darf.idDoacao,
      },
    });
  const multa = (darf: NonNullable<typeof darfMAED>): Formulario => ({
    titulo: 'Multa por atraso na entrega',
    vencimento: darf.dataVencimento,
    antes: semRepetir,
    depois: outroComAcrescimos,
    dados: [
      ['Período de apuração', data('dataPaMaed')],
      ['Código da receita', codigoReceita || '5320'],
    ],
    parametros: {
      tipoDarf: 'maed',
      valorDarf: darf.valorDarfMAED,
      nomeContribuinte: darf.nomeContribuinte,
      dataVencimento: darf.dataVencimento,
    },
    link: comEndereco('Abrir notificação da multa', darf.urlNotificacao),
  });
  const auxilio = ({ url }: { url?: string }): Formulario => ({
    titulo: 'Devolução do auxílio emergencial',
    vencimento: data('dataVencimentoDarfAuxilioEmergencial'),
    antes: semRepetir,
    depois: outroComAcrescimos,
    dados: [['Valor a pagar', 'está no DARF']],
    link: comEndereco('Abrir DARF', url),
  });

  const comImposto = parametroExtrato !== 'mostraDarfMaed';
  const comMulta = parametroExtrato !== 'mostraDarfZefo';
  return [
    ...(darfZEFO && comImposto && !noDebitoAutomatico(dados) ? [imposto(darfZEFO)] : []),
    ...darfsECA.map(doacao('eca', 'Doação ao fundo da criança e do adolescente')),
    ...darfsIdoso.map(doacao('idoso', 'Doação ao fundo da pessoa idosa')),
    ...(darfMAED && comMulta ? [multa(darfMAED)] : []),
    ...(comImposto ? darfAuxilioEmergencial.map(auxilio) : []),
  ];
}
