/*
 * Turns the forms still to be paid into the object that the client receives, each with the address
 * at which it opens as a PDF. The amounts come from `formulariosDa`, which has already dropped
 * those that aren't above zero. The addresses follow the `impresso-darf` routes, so both must
 * change together.
 */
import type { Entrega } from '../armazem/documento-exercicio';
import { soDigitos } from '../cadastros/digitos';
import { temQuotaPorPagar } from '../entrega/debito';
import { formulariosDa, type TipoDarf } from './formularios';

/** Where a form opens as a paper; a donation's is named by its `id`. */
export const enderecoDarf = (tipo: TipoDarf | 'notificacao', { declaracao }: Entrega, doacao?: string) =>
  ['/zefoonline/salvar-recuperar/impresso-darf', tipo, soDigitos(declaracao.cpf), declaracao.exercicio, doacao]
    .filter((parte) => parte !== undefined)
    .join('/');

/** The payment forms of a delivery as the client lists them; one that there isn't stays absent. */
export function listarFormularios(entrega: Entrega, agora: Date) {
  const { identificacao, informacoesBancarias } = entrega.declaracao;
  const nomeContribuinte = identificacao['nome'];
  const formularios = formulariosDa(entrega, agora);
  // There is at most one form of each of these types, so `find` is enough; the names on the left
  // follow the order of the array.
  const [cota, maed, auxilio] = (['cota', 'maed', 'auxilio'] as const).map((procurado) =>
    formularios.find(({ tipo }) => tipo === procurado),
  );
  // Donations can repeat, so each address ends in the donation's `id`: two to one fund, even of
  // one amount, open different papers.
  const doacoes = (procurado: TipoDarf) =>
    formularios
      .filter(({ tipo }) => tipo === procurado)
      .map(({ valor, doacao }) => ({
        url: enderecoDarf(procurado, entrega, doacao?.id),
        idDoacao: doacao?.id,
        valor: valor.toNumber(),
        nomeContribuinte,
        tipoFundo: doacao?.['tipoFundo'],
        numeroReferencia: doacao?.['cnpjBeneficiario'],
        uf: doacao?.['siglaUF'],
        nomeMunicipio: doacao?.['nomeMunicipio'],
      }));
  // An `undefined` member drops out when the reply becomes JSON, while the donation lists are
  // there even when empty. Only a literal `true` counts as automatic debit, so missing bank
  // details give false.
  return {
    possuiDarfZEFO: temQuotaPorPagar(entrega, agora),
    darfZEFO: cota && {
      url: enderecoDarf('cota', entrega),
      valorDarfZEFO: cota.valor.toNumber(),
      nomeContribuinte,
      debitoAutomatico: informacoesBancarias?.['debitoAutomatico'] === true,
      debitoAutomaticoQuotaUnicaOuPrimeiraQuota: informacoesBancarias?.['debitoAutomaticoQuotaUnicaOuPrimeiraQuota'] === true,
    },
    darfMAED: maed && {
      url: enderecoDarf('maed', entrega),
      urlNotificacao: enderecoDarf('notificacao', entrega),
      valorDarfMAED: maed.valor.toNumber(),
      nomeContribuinte,
      dataVencimento: maed.dataVencimento,
    },
    darfsECA: doacoes('eca'),
    darfsIdoso: doacoes('idoso'),
    darfAuxilioEmergencial: auxilio && [{ url: enderecoDarf('auxilio', entrega) }],
  };
}
