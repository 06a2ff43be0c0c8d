import { Registro } from '@services/declaracao/declaracao';
import { removeEmptyStrings } from '@services/texto/texto';

const texto = (valor: unknown = ''): string => JSON.stringify(removeEmptyStrings(valor));
const AUSENTE = { guardado: texto(), mostrado: texto() };

/** Changed as a whole: half of one and half of the other would be nobody's. */
const JUNTOS = [
  // Of two addresses the record says which one is in use.
  /^(mudouEndereco|exterior|endereco(Brasil|Exterior))$/,
  /^(naturezaOcupacao|ocupacaoPrincipal|registroProfissional)$/,
  // A person, company or fund: the number, the name that goes with it, and what the registry says of both.
  /^(cpf|cnpj|nome|isMia|isValid|beneficiario|dataNascimento|hash|situacaoCadastral|anoObito|siglaUF)/,
  /^(negociadosEmBolsa|codigoDeNegociacao)$/,
  /^(qtdDependentes|valor)$/,
  /^(p|totalP)ensaoAlimenticia$/,
];

/** What the record is and whose: other fields come, go or mean something else with them, so that it is changed as a whole. */
const DECIDEM =
  /^(codigo|grupoBem|paisLocalizacao|(tipo|codigo)Ocorrencia|opcaoTributacao|tipoFundo|idTerceiro|(rendimento|bemDireito)De|despesaRealizadaCom|alimentandoDo)$/;

/** Worked out from the others, here as well as there. */
const CALCULADOS = /^(valorTributavel|impostoDevidoRRA|valorDisponivel.*|dataAtualizacao)$/;

interface Comparacao {
  /** The members that are stored with another value now, and were not changed on the page. */
  deFora: Registro;
  /** Where both have changed something and the page's value takes the place of the stored one: the path of each value, and that value. */
  substituidos: Map<string, unknown>;
  /** Something was changed on the page. */
  mudouAqui: boolean;
}

/**
 * What other windows change in a record while its page is open. The record is written whole: without this, all that they have changed
 * would be as before.
 */
export class MudancasDeFora {
  /** Each member as it was stored when the page showed it, and as the page had it. */
  private readonly conhecidos = new Map<string, typeof AUSENTE>();
  /** What was sent from here is no news, also where its answer got lost. */
  private enviado?: Registro;

  /** The page shows what is stored, except for the members of `menos`. */
  conferir(guardado: Registro, mostrado: Registro, menos: Registro = {}): void {
    for (const nome of Object.keys({ ...guardado, ...mostrado }).filter((nome) => !(nome in menos))) {
      this.conhecidos.set(nome, { guardado: texto(guardado[nome]), mostrado: texto(mostrado[nome]) });
    }
  }

  enviar(registro: Registro): void {
    this.enviado = registro;
  }

  comparar(guardado: Registro, mostrado: Registro): Comparacao {
    const nomes = Object.keys({ ...guardado, ...mostrado });
    const conhecido = (nome: string) => this.conhecidos.get(nome) ?? AUSENTE;
    const { enviado } = this;
    const novo = (nome: string, valor: string) =>
      valor !== conhecido(nome).guardado && !(enviado && nome in enviado && valor === texto(enviado[nome]));
    const deLa = nomes.filter((nome) => novo(nome, texto(guardado[nome])));
    const daqui = nomes.filter((nome) => texto(mostrado[nome]) !== conhecido(nome).mostrado);
    const inteiro = [...deLa, ...daqui].some((nome) => DECIDEM.test(nome));
    const mudouAqui = (nome: string) => {
      const grupo = JUNTOS.find((juntos) => juntos.test(nome));
      return inteiro ? daqui.length > 0 : daqui.some((outro) => outro === nome || grupo?.test(outro));
    };
    return {
      deFora: Object.fromEntries(deLa.filter((nome) => !mudouAqui(nome)).map((nome) => [nome, guardado[nome] ?? ''])),
      substituidos: new Map(
        deLa
          .filter((nome) => mudouAqui(nome) && !CALCULADOS.test(nome))
          .flatMap((nome) => diferencas(nome, guardado[nome], mostrado[nome])),
      ),
      mudouAqui: daqui.length > 0,
    };
  }
}

const isBloco = (valor: unknown): valor is Registro => typeof valor === 'object' && valor !== null && !Array.isArray(valor);

/** Where the two differ, with the first one's value. */
function diferencas(caminho: string, um: unknown, outro: unknown): [string, unknown][] {
  if (isBloco(um) && isBloco(outro)) {
    return Object.keys({ ...um, ...outro }).flatMap((nome) => diferencas(`${caminho}.${nome}`, um[nome], outro[nome]));
  }
  return texto(um) === texto(outro) ? [] : [[caminho, um]];
}
