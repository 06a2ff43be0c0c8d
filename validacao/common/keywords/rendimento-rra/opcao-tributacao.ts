import { porLista } from '../../listas';
import { pessoaDe } from '../../somas';
import type { Palavra } from '../../tipos';
import { seInformado } from '../se-informado';

/** The options that each person's saved records hold. */
const opcoes = porLista((rendimentos) => {
  const porPessoa = new Map<string, Set<unknown>>();
  for (const registro of rendimentos) {
    const { tipo, id, opcaoTributacao } = registro;
    if (tipo === 'RendimentoRRA' && id != null && opcaoTributacao) {
      const pessoa = pessoaDe(registro);
      porPessoa.set(pessoa, (porPessoa.get(pessoa) ?? new Set()).add(opcaoTributacao));
    }
  }
  return porPessoa;
});

/** All accumulated income of a person is taxed in the same way. */
export const mesmaOpcaoTributacaoParaMesmoBeneficiario: Palavra = () =>
  seInformado((opcao, { rootObject, currentObject }) =>
    [...(opcoes(rootObject['rendimentos']).get(pessoaDe(currentObject)) ?? [])].every((outra) => outra === opcao),
  );
