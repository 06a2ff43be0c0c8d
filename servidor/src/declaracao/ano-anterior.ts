import { bemSeguinte } from './bem-seguinte';
import type { Declaracao, Registro } from './declaracao';
import { declaracaoEmBranco } from './em-branco';
import { novoId } from './identificador';
import { sem } from './sem-campos';
import { garantirChaves } from './vinculos-bens';

/** Members that say who a record is about; amounts belong to their own year. */
const PAGADOR = ['tipo', 'rendimentoDe', 'idTerceiro', 'cpfCnpjFontePagadora', 'nomeFontePagadora', 'nomeRecuperadoBase'];
const BENEFICIARIO = [
  ...['tipo', 'codigo', 'despesaRealizadaCom', 'idTerceiro', 'nomeBeneficiario', 'cpfCnpjBeneficiario'],
  ...['nomeRecuperadoBase', 'nitEmpregadoDomestico'],
];

const so = (registro: Registro, campos: string[]): Registro => ({
  ...Object.fromEntries(Object.entries(registro).filter(([nome]) => campos.includes(nome))),
  id: novoId(),
});

/** Address as the identification page offers to restore it. */
export function enderecoAnterior({ identificacao }: Declaracao): Record<string, unknown> {
  const { exterior, enderecoBrasil, enderecoExterior } = identificacao;
  return exterior
    ? { exterior, enderecoExterior: enderecoExterior ?? {} }
    : { exterior: false, enderecoBrasil: enderecoBrasil ?? {} };
}

/** Starts a declaration from last year's: persons, payers, payees and assets come along, amounts of the year don't. */
export function aproveitarAnoAnterior(
  anterior: Declaracao,
  quem: Pick<Declaracao, 'cpf' | 'exercicio' | 'tipo' | 'dataNascimento'>,
): Declaracao {
  const { exercicio } = quem;
  const declaracao: Declaracao = {
    ...declaracaoEmBranco(quem),
    configuracao: anterior.configuracao,
    identificacao: { ...sem(anterior.identificacao, 'numeroReciboAnterior', 'processoDigital'), mudouEndereco: false },
    dadosAnteriores: enderecoAnterior(anterior),
    // The administrator's address left the record in 2021.
    terceiros: anterior.terceiros.map((pessoa) => ({
      ...sem(pessoa, ...(exercicio >= 2021 ? ['endereco'] : [])),
      ...(pessoa.tipo === 'Dependente' && { exercicio: String(exercicio) }),
    })),
    rendimentos: anterior.rendimentos.filter(({ tipo }) => tipo === 'RendimentoPJ').map((registro) => so(registro, PAGADOR)),
    pagamentos: anterior.pagamentos.filter(({ tipo }) => tipo === 'Pagamento').map((registro) => so(registro, BENEFICIARIO)),
    // One without a value was only forgotten.
    bens: anterior.bens
      .filter(({ situacaoAnoCalendario }) => situacaoAnoCalendario !== '0,00')
      .map((bem) => bemSeguinte(bem, exercicio)),
  };
  garantirChaves(declaracao, declaracao.bens);
  return declaracao;
}
