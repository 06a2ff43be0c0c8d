import { Registro } from '@services/declaracao/declaracao';

const isBloco = (valor: unknown): valor is Registro => typeof valor === 'object' && valor !== null && !Array.isArray(valor);

const DO_SERVIDOR: ReadonlySet<string> = new Set(['id', 'dataAtualizacao']);

/** Without empty texts, which are not stored, and what the back end writes into each row; in one order. */
const texto = (valor: unknown = ''): string =>
  JSON.stringify(valor, (_, membro: unknown) =>
    isBloco(membro)
      ? Object.fromEntries(
          Object.entries(membro)
            .filter(([nome, parte]) => parte !== '' && !DO_SERVIDOR.has(nome))
            .sort(([um], [outro]) => (um < outro ? -1 : 1)),
        )
      : membro,
  );

const AUSENTE = { guardado: texto(), mostrado: texto() };

/** Where a street is. */
const LUGAR = '(cep|(tipoL|l)ogradouro|bairro|cidade|pais|codExt|codigoPostal|(nome|codigo)Municipio|(sigla|nome)UF)';

/** Half of one answer and half of another would be nobody's. What stands in a block goes with what stands beside it there. */
const JUNTOS = [
  new RegExp(`^${LUGAR}$`),
  /^(ddi|telefoneExterior)$/,
  /^(naturezaOcupacao|ocupacaoPrincipal|registroProfissional)$/,
  // A person, company or fund: the number, the name that goes with it, and what the registry says of both.
  /^(cpf|cnpj|nome|isMia|isValid|beneficiario|dataNascimento|hash|situacaoCadastral|anoObito|siglaUF)/,
  // Who wants a debit wants it from the account that he sees.
  /^(debitoAutomatico|cnpj|nome|banco|operacao|agencia|tipoConta|tipoContaCaixa|conta|dvConta)$/,
  /^(registradoCartorio|matricula|nomeCartorio|registro)$/,
  /^(areaTotal|unidadeArea)$/,
  /^(negociadosEmBolsa|codigoDeNegociacao)$/,
  /^(qtdDependentes|valor)$/,
];

/** With another answer here than there, others come, go or mean something else, so that they are changed as a whole. */
const DECIDEM: { campos: RegExp; sobre: RegExp }[] = [
  // What the record is.
  { campos: /^(codigo|grupoBem|paisLocalizacao|(tipo|codigo)Ocorrencia|opcaoTributacao|tipoFundo)$/, sobre: /^/ },
  // Whose it is says also who can get alimony out of it.
  {
    campos: /^(idTerceiro|(rendimento|bemDireito)De|despesaRealizadaCom|alimentandoDo)$/,
    sobre: /^(idTerceiro|(rendimento|bemDireito)De|despesaRealizadaCom|alimentandoDo|pensaoAlimenticia.*)$/,
  },
  // A house has its number in its street.
  { campos: new RegExp(`\\b${LUGAR}$`), sobre: new RegExp(`\\b(${LUGAR}|numero|complemento)$`) },
  // Of two addresses the record says which one is in use.
  { campos: /^(mudouEndereco|exterior)$/, sobre: /^(mudouEndereco|exterior|endereco.*)$/ },
];

/** Worked out from the others, here as well as there. */
const CALCULADOS =
  /^(valorTributavel|totalPensaoAlimenticia|impostoDevido.*|valorDisponivel.*|dataAtualizacao|totalImpostoDevido|impostoPagar|baseCalculo.*|prejuizoCompensar.*|impostoRetido.*(MesesAnteriores|Compensar)|tem(Rendimentos|Pagamentos).*)$/;

/** Its page joins them itself as it saves: they change whose they are with the asset. */
const COM_O_REGISTRO = /^dadosRendimentos#/;

const dono = ({ idTerceiro = '' }: Registro) => String(idTerceiro);

/**
 * A block is changed field by field, a list by whose its rows are: "enderecoBrasil.celular", "pensaoAlimenticia#<idTerceiro>". Its `id` is no
 * change of anybody's: a new record gets one.
 */
const porCaminho = ({ id: _, ...registro }: Registro): Registro =>
  Object.fromEntries(
    Object.entries(registro).flatMap(([nome, valor]): [string, unknown][] => {
      if (Array.isArray(valor) && valor.every(isBloco)) {
        return valor.map((linha) => [`${nome}#${dono(linha)}`, valor.filter((outra) => dono(outra) === dono(linha))]);
      }
      return isBloco(valor) ? Object.entries(valor).map(([parte, dela]) => [`${nome}.${parte}`, dela]) : [[nome, valor]];
    }),
  );

/** The record with values by their path. A block that they leave empty is gone. */
export function comValores(registro: Registro, valores: Registro): Registro {
  const juntos = { ...registro };
  for (const [caminho, valor] of Object.entries(valores)) {
    const [, nome, tipo, parte] = /^(\w+)([.#]?)(.*)$/.exec(caminho)!;
    if (tipo === '#') {
      const dosOutros = ((juntos[nome] || []) as Registro[]).filter((linha) => dono(linha) !== parte);
      juntos[nome] = [...dosOutros, ...((valor || []) as Registro[])];
    } else if (tipo === '.') {
      const bloco = { ...(juntos[nome] as Registro), [parte]: valor };
      juntos[nome] = Object.values(bloco).some((dela) => dela !== '') ? bloco : '';
    } else {
      juntos[nome] = valor;
    }
  }
  return juntos;
}

function vaoJuntos(um: string, outro: string): boolean {
  const bloco = /^\w+\./.exec(um)?.[0] ?? '';
  const nomes = [um, outro].map((caminho) => caminho.slice(bloco.length));
  return um === outro || (outro.startsWith(bloco) && JUNTOS.some((juntos) => nomes.every((nome) => juntos.test(nome))));
}

/** Values by their path in the record. */
interface Comparacao {
  /** What is stored with another value now, and was not changed on the page. */
  deFora: Registro;
  /** The stored values that those of the page replace, where both have changed something. */
  substituidos: Registro;
  /** Something was changed on the page. */
  mudouAqui: boolean;
  /** Somebody has changed something elsewhere: what only follows from other records is nobody's doing. */
  mudouLa: boolean;
}

/**
 * What other windows change in a record while its page is open. The record is written whole: without this, all that they have changed
 * would be as before. It holds plain data: who goes on with the record another time takes them up.
 */
export class MudancasDeFora {
  /** Each value as it was stored when the page showed it, and as the page had it. */
  private readonly conhecidos: Record<string, typeof AUSENTE | undefined> = {};
  /** All that was sent since then: any of it may be what is stored. */
  private readonly enviados: Record<string, string[] | undefined> = {};

  /** The page shows what is stored, or those of its values. */
  conferir(guardado: Registro, mostrado: Registro, mostra: (caminho: string) => boolean = () => true): void {
    const [la, aqui] = [guardado, mostrado].map(porCaminho);
    // What stands there no longer is known to have gone.
    for (const caminho of Object.keys({ ...this.conhecidos, ...la, ...aqui }).filter(mostra)) {
      this.conhecidos[caminho] = { guardado: texto(la[caminho]), mostrado: texto(aqui[caminho]) };
      // The last one may still be on its way.
      this.enviados[caminho] = this.enviados[caminho]?.slice(-1);
    }
  }

  /** The stored record that the page last showed, its values by their path. */
  get guardado(): Registro {
    return Object.fromEntries(
      Object.entries(this.conhecidos).map(([caminho, valores]) => [
        caminho,
        JSON.parse((valores ?? AUSENTE).guardado) as unknown,
      ]),
    );
  }

  /** What is sent from here is no change of others, also where its answer gets lost; but for `deFora`, which they have changed. */
  enviar(registro: Registro, deFora: Registro = {}): void {
    const valores = porCaminho(registro);
    // What the record no longer has goes with it.
    for (const caminho of Object.keys({ ...this.conhecidos, ...valores })) {
      this.enviados[caminho] = caminho in deFora ? undefined : [...(this.enviados[caminho] ?? []), texto(valores[caminho])];
    }
  }

  comparar(guardado: Registro, mostrado: Registro): Comparacao {
    const [la, aqui] = [guardado, mostrado].map(porCaminho);
    const caminhos = Object.keys({ ...la, ...aqui });
    const mudou = (caminho: string, onde: keyof typeof AUSENTE, valor: unknown) =>
      texto(valor) !== (this.conhecidos[caminho] ?? AUSENTE)[onde];
    const difere = (caminho: string) => texto(la[caminho]) !== texto(aqui[caminho]);
    const guardados = caminhos.filter((caminho) => mudou(caminho, 'guardado', la[caminho]));
    const enviados = guardados.filter((caminho) => this.enviados[caminho]?.includes(texto(la[caminho])));
    const deLa = guardados.filter((caminho) => !enviados.includes(caminho));
    // What was sent from here, and has been put right since, was changed here, too.
    const daqui = caminhos.filter(
      (caminho) => mudou(caminho, 'mostrado', aqui[caminho]) || (enviados.includes(caminho) && difere(caminho)),
    );
    const decididos = DECIDEM.filter(({ campos }) =>
      [...deLa, ...daqui].some((caminho) => campos.test(caminho) && difere(caminho)),
    );
    const mudouAqui = (caminho: string) =>
      daqui.some((outro) => vaoJuntos(caminho, outro) || decididos.some(({ sobre }) => sobre.test(caminho) && sobre.test(outro)));
    // What is empty there because of another answer was changed by nobody.
    const respondido = (caminho: string) => texto(la[caminho]) !== AUSENTE.guardado || daqui.includes(caminho);
    const valores = (escolhidos: string[]) => Object.fromEntries(escolhidos.map((caminho) => [caminho, la[caminho] ?? '']));
    return {
      deFora: valores(deLa.filter((caminho) => !mudouAqui(caminho) && !COM_O_REGISTRO.test(caminho))),
      substituidos: valores(
        deLa.filter((caminho) => mudouAqui(caminho) && !CALCULADOS.test(caminho) && difere(caminho) && respondido(caminho)),
      ),
      mudouAqui: daqui.length > 0,
      mudouLa: deLa.some((caminho) => !CALCULADOS.test(caminho)),
    };
  }
}
