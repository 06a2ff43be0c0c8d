import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { daMesmaFonte, ehTributadoNoInforme, quantiaDe } from '@services/declaracao/excedentes';
import { Parcela, parcelaDe } from '@services/declaracao/excesso-da-parcela';
import { ehParcelaIsenta, mesmaPessoa } from '@services/declaracao/parcela-isenta';

const DE_CADA_PESSOA =
  'Cada pessoa tem um limite próprio. Se este rendimento é de um dependente, feche este aviso e altere "Rendimento de".';

/** The taxpayer has used up his limit, and is who the page proposes. */
function podeSerDeDependente({ rendimentos = [], terceiros = [] }: Declaracao, rendimento: Registro): boolean {
  const outra = rendimentos.some(
    (outro) => outro.id !== rendimento.id && ehParcelaIsenta(outro) && mesmaPessoa(outro, rendimento),
  );
  return outra && rendimento['rendimentoDe'] === 'T' && terceiros.some(({ tipo }) => tipo === 'Dependente');
}

/** Papers have the year's total, of which the 13th salary's part has a limit of its own. */
function decimoTerceiroIncluido({ decimoTerceiroSalario }: Parcela, excesso: Parcela): string {
  if (decimoTerceiroSalario.isZero()) {
    return 'Se este valor inclui a parte isenta do 13º salário, feche este aviso, tire-a do valor e informe-a no campo do 13º: ela tem um limite próprio.';
  }
  return decimoTerceiroSalario.eq(excesso.valor)
    ? 'Se o valor inclui também o que está no campo do 13º salário, feche este aviso e tire-o do valor.'
    : '';
}

/** One line of a paper, typed a second time on another day, would be taxed as a whole. */
const jaHa = (parcela: Registro): string =>
  `Desta fonte pagadora já há uma parcela isenta, de ${quantiaDe({ ...parcela, rendimentoRecebidoPJ: parcela['valor'] })}. Se é a mesma, feche este aviso e saia sem salvar.`;

/** Who enters the whole pension as exempt has its taxed part counted twice. */
const tributadoIncluido = (tributados: Registro[]): string =>
  tributados.length > 0
    ? `Se este valor inclui também o que já está em "Recebidos de Pessoas Jurídicas" (${tributados.map(quantiaDe).join(' e ')}), feche este aviso e informe aqui só a parte isenta do informe.`
    : '';

/** Why an exempt part may pass its limit in the form alone: the amount isn't what the payer's paper has as exempt. */
export function talvezNaoPasse(declaracao: Declaracao, rendimento: Registro, excesso: Parcela): string[] {
  const daFonte = daMesmaFonte(rendimento, declaracao.rendimentos);
  const parcelas = daFonte.filter(ehParcelaIsenta);
  const igual = parcelas.find(({ valor }) => valor === rendimento['valor']);
  return igual
    ? [jaHa(igual)]
    : [
        ...parcelas.slice(0, 1).map(jaHa),
        podeSerDeDependente(declaracao, rendimento) ? DE_CADA_PESSOA : '',
        decimoTerceiroIncluido(parcelaDe(rendimento), excesso),
        tributadoIncluido(daFonte.filter(ehTributadoNoInforme)),
      ].filter(Boolean);
}
