/*
 * Puts together the texts that don't depend on the exercise. `mensagensGerais` holds the general
 * validation messages and screen notices under `gerais`, the service errors under `erros`, and
 * beside them one set for each record, in which `juntar` merges the texts for empty fields with
 * those of `fichas`. `mensagemDe` in `impede-entrega` walks these sets by record, field and error
 * id, and falls back on the general message where it finds none. The small sets declared first are
 * shared by several records, so changing one changes them all.
 */
import { juntar, mensagens } from './mensagem';
import { mensagensObrigatorios } from './obrigatorios';
import { mensagensValidacao } from './validacao';

/**
 * Plain texts, with neither type nor priority, unlike the messages they are spread among in
 * `gerais`. They come last there, so an id that both had would lose its validation message.
 */
const avisosDaTela = {
  erroSalvarItem: 'Não foi possível salvar. O que você digitou continua na tela: tente novamente.',
  erroAlterarItemInexistente: 'Este item não existe mais na declaração: foi excluído em outra tela.',
  erroExcluirItemInexistente: 'Este item já tinha sido excluído.',
  erroExcluirItem: 'Não foi possível excluir o item. Tente novamente.',
  erroExcluirItens: 'Não foi possível excluir os itens. Tente novamente.',
  avisoDependenteSemCpf: 'Para escolher o dependente aqui, informe antes o CPF dele em Familiares.',
};

/**
 * The placeholder stays in the text as written, because nothing here fills it in: whoever shows
 * the text must supply `statusCode`.
 */
const tenteNovamente = 'Algo não deu certo (código <%= statusCode %>). Tente novamente mais tarde.';

/**
 * Plain texts by area and then by error id. An id may mean something else here than in
 * `mensagensValidacao`: `cpfMia` tells the person to come back in some days, while there it is a
 * notice about how to type the name.
 */
const erros = {
  geral: { naoIdentificadoTenteNovamente: tenteNovamente },
  prepreenchida: {
    bulkheadLimit: 'Muitas pessoas estão consultando a pré-preenchida agora. Tente novamente em alguns minutos.',
  },
  autenticacao: {
    naoIdentificadoTenteNovamente: tenteNovamente,
    token_nao_retornado: 'A autorização não chegou. Tente novamente.',
    decAnoAnteriorNaoEncontrado: 'Não encontramos sua declaração do ano anterior.',
    decAnoAtualNaoEncontrado: 'Não encontramos a declaração entregue neste exercício.',
    decAnoAnteriorCorrompido: 'O arquivo da declaração do ano anterior está danificado.',
    decAnoAnteriorErroGeral: 'Não foi possível ler a declaração do ano anterior. Tente novamente mais tarde.',
    decPrePreenchidaNaoEncontrado: 'Não há declaração pré-preenchida para você neste exercício.',
    decPrePreenchidaCorrompido: 'A declaração pré-preenchida está danificada. Comece uma em branco.',
    decPrePreenchidaErroGeral: 'Não foi possível obter a declaração pré-preenchida. Tente novamente mais tarde.',
    retificacaoRegistrosNaoSuportados: 'Esta declaração tem fichas que só podem ser retificadas no programa de computador.',
    versaoDesatualizada: 'Esta versão do aplicativo não é mais aceita. Atualize-o.',
    captchaIncorreto: 'Os caracteres não conferem com a imagem. Tente com a nova.',
    cpfCanceladoOuNulo: 'Este CPF está cancelado ou é nulo no cadastro.',
    cpfInexistente: 'Este CPF não existe no cadastro.',
    cpfMia: 'Este CPF foi atribuído há pouco tempo. Tente novamente em alguns dias.',
    dataNascimentoDivergente: 'A data de nascimento não confere com a do cadastro.',
    palavraChaveIncorreta: 'A palavra-chave não confere.',
    palavraChaveAtualIncorreta: 'A palavra-chave atual não confere.',
    respostaIncorreta: 'A resposta não confere.',
    dadosCPFNaoRecuperados: 'Não foi possível consultar o cadastro do CPF. Tente novamente mais tarde.',
  },
};

/**
 * In `enderecoBrasil` these join the `obrigatorio` text that the field already has. `bemImovel`
 * has no such text, so its missing CEP gets the general "Preencha este campo."
 */
const cep = {
  erroServicoFora: 'A consulta de CEP está fora do ar. Tente novamente mais tarde.',
  erroConsulta: 'CEP não encontrado.',
};

/**
 * Replaces, for this field alone, the general text that asks for more than zero, which would
 * mislead someone who gave R$ 5,00. The text for an empty `valorPago` stays beside it after the
 * merge.
 */
const doacaoMinima = {
  valorPago: mensagens('pendencia', 3, {
    valorMonetarioMaiorQue: 'A doação feita na declaração precisa ser de R$ 10,00 ou mais.',
  }),
};

/**
 * One text answers for two kinds of error, since `format` and `pattern` are both looked up as
 * `formato`.
 */
const formato = (texto: string) => mensagens('pendencia', 7, { formato: texto });
/**
 * Shared by both addresses and the dependant.
 */
const email = formato('Confira o e-mail: ele é escrito como nome@exemplo.com.br.');
/**
 * Serves landline and mobile alike, hence the 8 or 9 digits.
 */
const telefone = formato('Informe o telefone com DDD e 8 ou 9 dígitos.');

/**
 * `maxLength` is looked up under its own name. Without a text of the field, the person would read
 * that a "texto" is too long where a number was typed.
 */
const longo = (texto: string) => mensagens('pendencia', 7, { maxLength: texto });
/**
 * Used for the account of the refund or debit and for the one declared among the assets. After the
 * merge `agencia`, for example, has `obrigatorio` with priority 6 and `maxLength` with 7.
 */
const contaDoBanco = {
  agencia: longo('O número da agência é maior do que os deste banco.'),
  conta: longo('O número da conta é maior do que os deste banco.'),
  dvConta: longo('O dígito das contas deste banco tem um só caractere.'),
};

/**
 * The id stands directly under the name of the list, with no field between, because the whole
 * record is at fault. Its priority is 3, against 8 for the general `switch` text.
 */
const deTipoDesconhecido = mensagens('pendencia', 3, {
  switch: 'Este registro é de um tipo que não existe neste exercício: exclua-o.',
});

/** Texts that single fields or records have of their own. */
const fichas = {
  terceiros: deTipoDesconhecido,
  rendimentos: deTipoDesconhecido,
  pagamentos: deTipoDesconhecido,
  bens: deTipoDesconhecido,
  identificacao: {
    ...mensagens('pendencia', 7, { patternRequired: 'Informe seu endereço.' }),
    enderecoBrasil: { cep, email, telefoneBrasil: telefone, celular: telefone },
    enderecoExterior: {
      email,
      pais: mensagens('pendencia', 3, { not: 'Escolha outro país: este endereço fica fora do Brasil.' }),
    },
    numeroReciboAnterior: {
      ...formato('Copie os 12 números do recibo da última declaração.'),
      avisoNumeroReciboAnterior: 'É o número de 12 algarismos do recibo da declaração do ano anterior. Sem ele, deixe em branco.',
    },
  },
  dependente: { email, celular: telefone },
  bemImovel: { cep },
  conjuge: { tipo: mensagens('pendencia', 3, { tipoUnicoNaLista: 'Só pode haver um cônjuge.' }) },
  inventariante: { tipo: mensagens('pendencia', 3, { tipoUnicoNaLista: 'Só pode haver um inventariante.' }) },
  pagamento: { nitEmpregadoDomestico: mensagens('pendencia', 3, { not: 'Informe o NIT do empregado, não o seu.' }) },
  bemDireito: {
    paisLocalizacao: mensagens('pendencia', 3, {
      const: 'Escolha Brasil: um depósito deste tipo fica no país.',
      not: 'Escolha outro país: um depósito deste tipo fica fora do Brasil.',
    }),
  },
  informacoesBancarias: {
    debitoAutomaticoQuotaUnicaOuPrimeiraQuota: mensagens('pendencia', 3, {
      const: 'O prazo do débito da primeira quota terminou ou mudou: escolha de novo, em Entregar, como ela é paga.',
    }),
    ...contaDoBanco,
  },
  bemContaBancaria: contaDoBanco,
  doacaoECA: doacaoMinima,
  doacaoNaDeclaracao: doacaoMinima,
  impostoPagoRetido: {
    tipo: mensagens('pendencia', 3, { tipoUnicoNaLista: 'O Imposto Complementar já foi informado nesta declaração.' }),
  },
  rendimentoPF: {
    codigoOcorrencia: mensagens('pendencia', 3, {
      valorInvalido: 'Escolha a ocorrência de novo: a informada é de outro tipo.',
      not: 'A pensão alimentícia recebida é isenta: exclua este rendimento e informe-a em Isentos e Não Tributáveis.',
    }),
  },
  rendimentoPJ: {
    rendimentoRecebidoPJ: mensagens('pendencia', 3, {
      peloMenosUmValorMonetarioMaiorQueZero: 'Informe o rendimento recebido ou o 13º salário.',
    }),
  },
};

/** Served before any login. */
export const mensagensGerais = {
  gerais: { ...mensagensValidacao, ...avisosDaTela },
  erros,
  ...juntar(mensagensObrigatorios, fichas),
};
