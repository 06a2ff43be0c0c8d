/*
 * Splits the taxable income of the year by source and by person, T or D, and adds the parts up.
 * Accumulated income enters just when it joins the annual adjustment.
 */
import { somar } from './dinheiro';
import { ajusteAnual, daPessoa, ocorrencias, type Registros } from './registros';

export function rendimentosTributaveis(registros: Registros) {
  const pessoaFisica = ocorrencias('01', '02', '03', '04');
  const parcelas = {
    recebidoPessoaJuridicaTitular: registros.soma('rendimentoRecebidoPJ', 'RendimentoPJ', daPessoa('T')),
    recebidoPessoaJuridicaDependentes: registros.soma('rendimentoRecebidoPJ', 'RendimentoPJ', daPessoa('D')),
    recebidoPessoaFisicaTitular: registros.soma('valor', 'RendimentoPF', daPessoa('T'), pessoaFisica),
    recebidoPessoaFisicaDependentes: registros.soma('valor', 'RendimentoPF', daPessoa('D'), pessoaFisica),
    rraTitular: registros.soma('valor', 'RendimentoRRA', daPessoa('T'), ajusteAnual),
    rraDependentes: registros.soma('valor', 'RendimentoRRA', daPessoa('D'), ajusteAnual),
  };
  // The total runs over all entries of `parcelas`, so whatever is added there counts as taxable
  // income.
  return { ...parcelas, totalRendimentosTributaveis: somar(Object.values(parcelas)) };
}
