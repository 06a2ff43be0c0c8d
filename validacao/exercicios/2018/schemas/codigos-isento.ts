/** What the codes of exempt income ask for, by year. */
export interface CodigosIsento {
  todos: string[];
  /** Those that show the amount. */
  valor: string[];
  /** The payer is a company. */
  pagadorEmpresa: string[];
  /** The payer is a company or a person … */
  pagador: string[];
  /** … and nobody pays himself. */
  pagadorOutraPessoa: string[];
  /** Whatever has no code of its own: described, and the payer may be missing. */
  outros: string[];
  /** No payer, but the person is asked for. */
  soPessoa: string[];
  decimoTerceiro: string[];
  /** Whose number the label of the payer's field asks for; either, when the code is in neither list. */
  rotulo: { cpf: string[]; cnpj: string[] };
}

const comValor = [
  ...['01', '02', '03', '04', '05', '06', '07', '08', '09', '10', '11', '12'],
  ...['13', '14', '16', '17', '18', '19', '20', '21', '23', '24', '25', '26'],
];

export const codigos2018: CodigosIsento = {
  todos: comValor,
  valor: comValor,
  pagadorEmpresa: ['01', '02', '09', '10', '12', '13', '17', '18'],
  pagador: ['04', '11', '14', '16'],
  pagadorOutraPessoa: ['11', '14'],
  outros: ['26'],
  soPessoa: ['19', '20', '21'],
  decimoTerceiro: ['11'],
  rotulo: {
    cpf: [],
    cnpj: [...['01', '02', '03', '08', '09', '10', '12', '13'], ...['17', '18', '19', '20', '21', '23', '24', '25']],
  },
};
