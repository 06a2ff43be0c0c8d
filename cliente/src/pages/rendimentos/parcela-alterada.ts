import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { excedenteDe, quantiaDe } from '@services/declaracao/excedentes';
import { CONFERIR_EXCEDENTE, encheuLimite, Parcela } from '@services/declaracao/excesso-da-parcela';
import { dinheiroDe, ehParcelaIsenta, mesmaPessoa } from '@services/declaracao/parcela-isenta';
import { ValoresExercicio } from '@services/validacao/vigilo-validator';

const DOS_VALORES = ['codigo', 'valor', 'decimoTerceiroSalario'];
const DA_PARCELA = [...DOS_VALORES, 'rendimentoDe', 'idTerceiro', 'cpfCnpjFontePagadora'];

const excedenteDela = (registro: Registro, inteiro: boolean) =>
  `O que tinha passado da parcela isenta está em "Recebidos de Pessoas Jurídicas": ${quantiaDe(registro)}. Se tudo isso está agora neste registro, ou era um engano, ${inteiro ? 'exclua lá esse rendimento' : 'apague lá esse valor'}. Se só uma parte está, diminua-o. Se nada, confira lá o valor, a fonte pagadora e de quem é o rendimento.`;

/** Entered again as a whole it is divided by the limit of its new owner, and the former excess is replaced or named. */
const excedenteDeOutra = (registro: Registro) =>
  `Esta parcela isenta agora é de outra pessoa, que tem um limite próprio. Abra-a de novo e informe o valor inteiro. Dele, ${quantiaDe(registro)} tinham passado para "Recebidos de Pessoas Jurídicas".`;

const maisQue = (registro: Registro, { valor, decimoTerceiroSalario }: Parcela): boolean =>
  dinheiroDe(registro, 'rendimentoRecebidoPJ').gt(valor) ||
  dinheiroDe(registro, 'decimoTerceiroSalario').gt(decimoTerceiroSalario);

const fonteDoExcedente = (registro: Registro) =>
  `O que passou desta parcela isenta está em "Recebidos de Pessoas Jurídicas": ${quantiaDe(registro)}. Confira lá também a fonte pagadora.`;

/** Where only one of the amounts was put right, what had passed the other one's limit is still right. */
function excedenteMudado(excedente: Registro, so: (campo: string) => boolean): string {
  const { rendimentoRecebidoPJ, decimoTerceiroSalario } = excedente;
  const emQuestao = so('decimoTerceiroSalario')
    ? { decimoTerceiroSalario }
    : so('valor')
      ? { rendimentoRecebidoPJ }
      : { rendimentoRecebidoPJ, decimoTerceiroSalario };
  const quantia = quantiaDe(emQuestao);
  return quantia === quantiaDe({}) ? '' : excedenteDela(emQuestao, quantia === quantiaDe(excedente));
}

interface Alteracao {
  antes: Registro;
  depois: Registro;
  /** Passed the limit now, and was not saved. */
  deixado?: Parcela;
  /** The amounts that were typed: maybe the stored ones again, where the slip was in what has passed the limit. */
  digitados: string[];
}

/** What to look at among the taxed incomes once a stored exempt part has become another one. */
export function conferirTributados(
  declaracao: Declaracao,
  { antes, depois, deixado, digitados }: Alteracao,
  valores: ValoresExercicio,
): string[] {
  const { rendimentos = [] } = declaracao;
  // Under another code the record had nothing to pass on.
  const excedente = ehParcelaIsenta(antes) ? excedenteDe(antes, rendimentos) : undefined;
  const inteiro = excedente?.inteiro && excedente.registro;
  // Who has typed the same pension again leaves out what is in the declaration already.
  const taxadoDemais = inteiro && (deixado ? maisQue(inteiro, deixado) : digitados.length > 0);
  const continuam = (campos: string[]) => campos.every((nome) => (antes[nome] || '') === (depois[nome] || ''));
  if (!taxadoDemais && continuam(DA_PARCELA)) {
    return [];
  }
  const deOutra = !mesmaPessoa(antes, depois);
  const baixou = (nome: string) => dinheiroDe(depois, nome).lt(dinheiroDe(antes, nome));
  // A higher amount may have been part of the other one before.
  const so = (campo: string) =>
    !dinheiroDe(depois, campo).gt(dinheiroDe(antes, campo)) &&
    continuam(DA_PARCELA.filter((nome) => nome !== campo)) &&
    (baixou(campo) || digitados.every((nome) => nome === campo));
  // Only then may another income have become exempt.
  const liberou = depois.codigo !== antes.codigo || deOutra || ['valor', 'decimoTerceiroSalario'].some(baixou);
  const outros = { ...declaracao, rendimentos: rendimentos.filter((outro) => outro !== inteiro) };
  const outraFonte = digitados.length === 0 && !continuam(['cpfCnpjFontePagadora']);
  const sobreExcedente = (registro: Registro) =>
    continuam(DOS_VALORES) && (deOutra || outraFonte)
      ? (deOutra ? excedenteDeOutra : fonteDoExcedente)(registro)
      : excedenteMudado(registro, so);
  return [
    ...(inteiro ? [sobreExcedente(inteiro)] : []),
    // Another pension may have been taxed because this one filled the limit.
    ...(liberou && ((excedente && !inteiro) || encheuLimite(outros, antes, valores)) ? [CONFERIR_EXCEDENTE] : []),
  ].filter(Boolean);
}
