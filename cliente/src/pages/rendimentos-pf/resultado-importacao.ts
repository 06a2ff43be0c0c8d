/** What the back end answers to an import of the carnê-leão. */
export interface ResultadoImportacaoCarneLeao {
  /** "ER…" is a refusal. */
  codigo?: string | null;
  /** Why nothing was imported, and what was left out: a key of `MENSAGENS`, or a text. */
  message?: string;
  mensagem?: string;
  rendimentosPF?: number;
  rendimentosPJ?: number;
  possuiRendimentoPJNaoImportado?: boolean;
  ocupacaoPrincipal?: string;
  registroProfissional?: string;
}

/** What stands there until the back end serves a text of its own. */
export const MENSAGENS: Record<string, string> = {
  'informativo-importacao': 'Importar carnê-leão - Substituir registros',
  'substituicao-ocupacao': 'Importar carnê-leão - Ocupação principal',
  'rendimento-no-exterior': 'Importar carnê-leão - Info Exterior',
  'sem-dados-no-exercicio': 'Importar carnê-leão - Contribuinte não possui dados do Carnê Leão no ano calendário solicitado',
  'sem-autorizacao-importacao': 'Importar carnê-leão - Dependente não cadastrado',
  'familiar-nao-encontado': 'Registros não foram importados pois o familiar informado não foi encontrado na declaração',
  'rendimentos-pj':
    'Importar carnê-leão - Alguns rendimentos recebidos de pessoa jurídica informados no Carnê Leão não foram importados, pois já existem valores preenchidos na Ficha Rendimentos Recebidos de Pessoa Jurídica para estas fontes pagadoras',
};

export const ERRO_IMPORTACAO = 'Erro ao impotar Carnê-Leão! Tente novamente mais tarde.';
export const ERRO_OCUPACAO = 'Não foi possível salvar a ocupação principal. Confira-a na identificação.';
export const SUCESSO_IMPORTACAO = 'Importação realizada com sucesso!';
/** Only incomes from individuals take the place of former ones. */
export const COM_EMPRESAS = `${SUCESSO_IMPORTACAO} Entraram também rendimentos de pessoa jurídica: se algum já estava na lista, exclua o repetido.`;

/** Key or text of what the answer comes to. Only an import that brought something is a success. */
export function desfechoImportacao(resultado: ResultadoImportacaoCarneLeao): string {
  const { codigo, message, mensagem = '', rendimentosPF = 0, rendimentosPJ = 0 } = resultado;
  const semCodigo = !codigo || codigo === 'null';
  if (codigo?.startsWith('ER') || (semCodigo && message)) {
    return message || ERRO_IMPORTACAO;
  }
  if (resultado.possuiRendimentoPJNaoImportado) {
    return mensagem in MENSAGENS ? mensagem : 'rendimentos-pj';
  }
  if (rendimentosPJ > 0) {
    return COM_EMPRESAS;
  }
  return rendimentosPF > 0 ? SUCESSO_IMPORTACAO : 'sem-dados-no-exercicio';
}
