import { exemplo, exercicios } from '../../../validacao/exemplos';
import { carneLeao, informesDePagadores } from '../declaracao/informes';
import { soDigitos } from './digitos';

interface Citado {
  nome: string;
  /** "DD/MM/YYYY" */
  dataNascimento?: string;
}

/** Whoever the sample declarations name, by CPF or CNPJ: a look-up must confirm what stands there. */
export const citados = new Map<string, Citado>();

function anotar(valor: unknown): void {
  if (typeof valor !== 'object' || valor === null) {
    return;
  }
  const registro = valor as Record<string, unknown>;
  for (const [campo, conteudo] of Object.entries(registro)) {
    // cpfCnpjFontePagadora stands beside nomeFontePagadora, cpf beside nome.
    const nome = registro[campo.replace(/^(cpfCnpj|cpf|cnpj)/, 'nome')];
    if (typeof conteudo === 'string' && /^(cpf|cnpj)/.test(campo) && typeof nome === 'string') {
      const dataNascimento = campo === 'cpf' ? (registro['dataNascimento'] as string | undefined) : undefined;
      citados.set(soDigitos(conteudo), { nome, dataNascimento });
    }
    anotar(conteudo);
  }
}

anotar([exercicios.map(exemplo), informesDePagadores, carneLeao('')]);
