import { Registro } from '@services/declaracao/declaracao';

const isBloco = (valor: unknown): valor is Registro => typeof valor === 'object' && valor !== null && !Array.isArray(valor);

/** Without empty texts, which are not stored, and in one order. */
const texto = (valor: unknown = ''): string =>
  JSON.stringify(valor, (_, membro: unknown) =>
    isBloco(membro)
      ? Object.fromEntries(
          Object.entries(membro)
            .filter(([, parte]) => parte !== '')
            .sort(([um], [outro]) => (um < outro ? -1 : 1)),
        )
      : membro,
  );

const AUSENTE = { guardado: texto(), mostrado: texto() };

/** Half of one answer and half of another would be nobody's. */
const JUNTOS = [
  // Of two addresses the record says which one is in use.
  /^(mudouEndereco|exterior|endereco(Brasil|Exterior))$/,
  /^(cep|logradouro|numero|complemento|bairro|cidade|(nome|codigo)Municipio|(sigla|nome)UF)$/,
  /^(naturezaOcupacao|ocupacaoPrincipal|registroProfissional)$/,
  // A person, company or fund: the number, the name that goes with it, and what the registry says of both.
  /^(cpf|cnpj|nome|isMia|isValid|beneficiario|dataNascimento|hash|situacaoCadastral|anoObito|siglaUF)/,
  /^(cnpj|nome|banco|operacao|agencia|tipoConta|tipoContaCaixa|conta|dvConta)$/,
  /^(registradoCartorio|matricula|nomeCartorio|registro)$/,
  /^(areaTotal|unidadeArea)$/,
  /^(negociadosEmBolsa|codigoDeNegociacao)$/,
  /^(qtdDependentes|valor)$/,
  /^(p|totalP)ensaoAlimenticia$/,
];

/** What the record is and whose: other fields come, go or mean something else with them, so that it is changed as a whole. */
const DECIDEM =
  /^(codigo|grupoBem|paisLocalizacao|(tipo|codigo)Ocorrencia|opcaoTributacao|tipoFundo|idTerceiro|(rendimento|bemDireito)De|despesaRealizadaCom|alimentandoDo)$/;

/** Worked out from the others, here as well as there. */
const CALCULADOS = /^(valorTributavel|impostoDevidoRRA|valorDisponivel.*|dataAtualizacao)$/;

/** What an asset is asked about its kind is changed field by field, as the rest of its record. */
const BLOCO = 'dadosComplementares';

const porCaminho = ({ [BLOCO]: bloco, ...registro }: Registro): Registro => ({
  ...registro,
  ...Object.fromEntries(Object.entries(bloco ?? {}).map(([nome, valor]) => [`${BLOCO}.${nome}`, valor])),
});

const nomeDe = (caminho: string) => caminho.slice(caminho.indexOf('.') + 1);

const vaoJuntos = (um: string, outro: string) =>
  um === outro || JUNTOS.some((juntos) => juntos.test(nomeDe(um)) && juntos.test(nomeDe(outro)));

/** Values by their path in the record. */
interface Comparacao {
  /** What is stored with another value now, and was not changed on the page. */
  deFora: Registro;
  /** The stored values that those of the page replace, where both have changed something. */
  substituidos: Registro;
  /** Something was changed on the page. */
  mudouAqui: boolean;
}

/**
 * What other windows change in a record while its page is open. The record is written whole: without this, all that they have changed
 * would be as before.
 */
export class MudancasDeFora {
  /** Each value as it was stored when the page showed it, and as the page had it. */
  private readonly conhecidos = new Map<string, typeof AUSENTE>();
  private enviado: Registro = {};

  /** The page shows what is stored, or those of its values. */
  conferir(guardado: Registro, mostrado: Registro, mostra: (caminho: string) => boolean = () => true): void {
    const [la, aqui] = [guardado, mostrado].map(porCaminho);
    for (const caminho of Object.keys({ ...la, ...aqui }).filter(mostra)) {
      this.conhecidos.set(caminho, { guardado: texto(la[caminho]), mostrado: texto(aqui[caminho]) });
    }
  }

  /** What is sent from here is no change of others, also where its answer gets lost. */
  enviar(registro: Registro): void {
    this.enviado = porCaminho(registro);
  }

  comparar(guardado: Registro, mostrado: Registro): Comparacao {
    const { enviado } = this;
    const [la, aqui] = [guardado, mostrado].map(porCaminho);
    const caminhos = Object.keys({ ...la, ...aqui });
    const mudou = (caminho: string, onde: keyof typeof AUSENTE, valor: unknown) =>
      texto(valor) !== (this.conhecidos.get(caminho) ?? AUSENTE)[onde];
    const daqui = caminhos.filter((caminho) => mudou(caminho, 'mostrado', aqui[caminho]));
    const deLa = caminhos
      .filter((caminho) => mudou(caminho, 'guardado', la[caminho]))
      .filter((caminho) => !(caminho in enviado && texto(la[caminho]) === texto(enviado[caminho])));
    const inteiro = [...deLa, ...daqui].some((caminho) => DECIDEM.test(caminho));
    const mudouAqui = (caminho: string) => daqui.some((outro) => inteiro || vaoJuntos(caminho, outro));
    const valores = (escolhidos: string[]) => Object.fromEntries(escolhidos.map((caminho) => [caminho, la[caminho] ?? '']));
    return {
      deFora: valores(deLa.filter((caminho) => !mudouAqui(caminho))),
      substituidos: valores(
        deLa.filter((caminho) => mudouAqui(caminho) && !CALCULADOS.test(caminho) && texto(la[caminho]) !== texto(aqui[caminho])),
      ),
      mudouAqui: daqui.length > 0,
    };
  }
}
