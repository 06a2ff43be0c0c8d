import { lerDinheiro } from '@services/texto/dinheiro';

/** A field → the fields that it is seldom right without, each with the name that the question gives it. */
export type CamposDependentes = Record<string, { descricao: string; campos: { nome: string; descricao: string }[] }>;

/** The first field that was filled while one that it depends on is empty or not above zero. */
export function campoSemOutro(valores: Record<string, unknown>, dependentes: CamposDependentes) {
  for (const [nome, { descricao, campos }] of Object.entries(dependentes)) {
    const outro = valores[nome] ? campos.find((campo) => semValor(valores[campo.nome])) : undefined;
    if (outro) {
      return { campo: descricao, outro: outro.descricao };
    }
  }
  return undefined;
}

const semValor = (valor: unknown): boolean => !valor || (/^-?[\d.,]+$/.test(String(valor)) && lerDinheiro(String(valor)).lte(0));
