/** Codes of assets by their group, which came in 2022 and says what the codes mean. A group without a list stands for any code. */
export type CodigosPorGrupo = Record<string, string[] | undefined>;

/** Those that we know. The agency's table may have more: their group alone says what is asked of them. */
export const codigosPorGrupo = {
  '01': ['01', '02', '03', '11', '12', '13', '14', '15', '16', '17', '18', '99'],
  '02': ['01', '02', '03', '04', '05', '99'],
  '03': ['01', '02', '99'],
  '04': ['01', '02', '03', '04', '05', '99'],
  '05': ['01', '02', '99'],
  '06': ['01', '10', '11', '99'],
  '07': ['01', '02', '03', '04', '05', '06', '07', '08', '09', '10', '11', '99'],
  '08': ['01', '02', '03', '10', '99'],
  '99': ['01', '02', '03', '04', '05', '06', '07', '99'],
} satisfies CodigosPorGrupo;

const {
  '03': participacoes,
  '04': aplicacoes,
  '05': creditos,
  '06': depositos,
  '07': fundos,
  '08': criptoativos,
} = codigosPorGrupo;

/** Assets that may be a dependant's. */
export const deDependente: CodigosPorGrupo = {
  '03': participacoes,
  '04': aplicacoes,
  '05': creditos,
  '06': depositos,
  '07': fundos,
  '08': criptoativos,
  '99': ['05', '06', '07', '99'],
};

/** Assets whose complement has a schema. */
export const comImovel: CodigosPorGrupo = { '01': undefined };
export const comMovel: CodigosPorGrupo = { '02': ['01', '02', '03'] };
export const comConta: CodigosPorGrupo = { '04': ['01'], '06': ['01'] };
export const comCpfCnpj: CodigosPorGrupo = {
  '03': participacoes,
  '04': ['02', '03', '99'],
  '05': creditos,
  '06': ['99'],
  '07': undefined,
  '99': ['05', '06', '07'],
};
