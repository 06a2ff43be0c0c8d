import { Esquema, ErroEsquema } from '@services/validacao/esquema';
import { varianteDe, VigiloValidator } from '@services/validacao/vigilo-validator';

import { Declaracao } from './declaracao';

const OCUPACAO = 'ocupacaoPrincipal';
const CAMINHOS = ['.identificacao', ".identificacao['enderecoBrasil']", ".identificacao['enderecoExterior']"];

/** The schema of the exercise or of the nearest earlier one; no fall-back to a schema without a year. */
function esquemaDoExercicio(nome: string, exercicio: number, validador: VigiloValidator): Esquema | undefined {
  return validador.getSchema(varianteDe(nome, exercicio, validador) ?? '');
}

/** How much of what the identification must tell is told without error, in percent. */
export function indicadorIdentificacao(declaracao: Declaracao, erros: ErroEsquema[], validador: VigiloValidator): string {
  const endereco = declaracao.identificacao?.exterior ? 'enderecoExterior' : 'enderecoBrasil';
  const [daPessoa, doEndereco] = ['identificacao', endereco].map(
    (nome) => esquemaDoExercicio(nome, declaracao.exercicio, validador)?.required ?? [],
  );
  const daOcupacao = erros.filter(({ data }) => data?.customDataPath?.includes(OCUPACAO));
  const campos = [...daPessoa, ...doEndereco, ...daOcupacao.map(() => OCUPACAO)];
  const contam = erros.filter(
    ({ dataPath, keyword }) => CAMINHOS.includes(dataPath) || (keyword === 'pattern' && dataPath.startsWith('.identificacao')),
  );
  // The rules say nothing of what an address lacks that isn't there.
  const semEndereco = declaracao.identificacao?.[endereco] ? 0 : doEndereco.length;
  const faltas = semEndereco + campos.flatMap((campo) => contam.filter((erro) => concerne(erro, campo))).length;
  const total = campos.length;
  const certos = Math.max(0, total - faltas);
  // Rounded half up, in whole numbers.
  return total ? String(Math.floor((200 * certos + total) / (2 * total))) : '100';
}

const concerne = ({ params, keyword, dataPath, data }: ErroEsquema, campo: string): boolean =>
  params?.missingProperty === campo ||
  (keyword === 'pattern' && dataPath.includes(campo)) ||
  !!data?.customDataPath?.includes(campo);
