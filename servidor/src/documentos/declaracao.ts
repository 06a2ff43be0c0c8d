/*
 * Prints a delivered declaration as a PDF: a heading with the taxpayer and the receipt, a table
 * for each kind of record that occurs, and a summary of the tax. The descriptions in
 * `TIPOS_REGISTRO` drive the tables: they say which list and type to take, which columns to show
 * and which domain explains the codes. Records become rows of text first, and the helpers of `pdf`
 * lay them out.
 */
import type { Content } from 'pdfmake/interfaces';

import type { Entrega } from '../armazem/documento-exercicio';
import { escrever } from '../calculo/dinheiro';
import { MESES } from '../calculo/renda-variavel';
import { resultadoDa } from '../calculo/resultado';
import type { Declaracao, Registro } from '../declaracao/declaracao';
import { type TipoRegistro, TIPOS_REGISTRO } from '../declaracao/tipos-registro';
import { escreverDataHora } from '../relogio';
import { obterDominio } from '../sistema/dominios/dominios';
import type { ItemDominio } from '../sistema/dominios/tabela';
import { dados, gerarPdf, tabela } from './pdf';

/**
 * Shows the figures of the option the taxpayer chose; whatever isn't `S` counts as the legal
 * deductions. Without a computed summary its cells stay empty, while refund and balance still come
 * from `resultadoDa`.
 */
function resumo(declaracao: Declaracao): Content {
  const { resumo, opcaoTributacao } = declaracao;
  const { impostoPagar, impostoRestituir } = resultadoDa(declaracao);
  const opcao = opcaoTributacao === 'S' ? resumo?.simplificada : resumo?.completa;
  const imposto = opcao?.calculoImposto.impostoDevido ?? {};
  const stack = tabela(
    `Resumo: ${opcaoTributacao === 'S' ? 'desconto simplificado' : 'deduções legais'}`,
    ['', 'Valor'],
    [
      ['Rendimentos tributáveis', resumo?.rendimentosTributaveis['totalRendimentosTributaveis'] ?? ''],
      ['Base de cálculo', imposto['baseCalculo'] ?? ''],
      ['Imposto devido', imposto['totalImpostoDevido'] ?? ''],
      ['Imposto pago', resumo?.impostoPago['totalImpostoPago'] ?? ''],
      ['Imposto a restituir', escrever(impostoRestituir)],
      ['Saldo de imposto a pagar', escrever(impostoPagar)],
    ],
  );
  // Keeps the title and its table together on one page.
  return { stack, unbreakable: true };
}

/** Gives the text of each cell; a code comes with what it means. */
function celulas(registro: Registro, { colunas, dominio }: TipoRegistro, declaracao: Declaracao): string[] {
  // A domain is either one list or a list for each group, depending on the year. A kind without a
  // domain gets an empty list, and its codes are printed bare.
  const itens = dominio ? (obterDominio(dominio, declaracao.exercicio) as ItemDominio[] | Record<string, ItemDominio[]>) : [];
  // Since 2022 each group of assets has codes of its own.
  const textos = Array.isArray(itens) ? itens : (itens[String(registro['grupoBem'])] ?? []);
  // Cells follow the order of `colunas`, as the headings do, so both always line up.
  return Object.values(colunas).map((campo) => {
    // A column may compute its text from the record and the whole declaration instead of naming a
    // field.
    if (typeof campo === 'function') {
      return String(campo(registro, declaracao) ?? '');
    }
    const valor = String(registro[campo] ?? '');
    // Only fields whose name begins with `codigo` are looked up, so an amount or a number that
    // happens to equal a code stays as it is. Code 33 becomes "33 Pensão por escritura no Brasil";
    // an unknown code is printed alone.
    const item = campo.startsWith('codigo') && textos.find(({ codigo }) => codigo === valor);
    return item ? `${valor} ${item.descricaoResumida ?? item.descricao}` : valor;
  });
}

/** The last line has the loss that goes into the next year. */
const porMes = (um: Registro, outro: Registro): number =>
  MESES.indexOf(um['mes'] as string) - MESES.indexOf(outro['mes'] as string);

export function imprimirDeclaracao({ declaracao, recibo, dataHora }: Entrega): Promise<Buffer> {
  // `filter` makes a new array, so sorting leaves the declaration in its own order. Records
  // without a month all compare as equal and, the sort being stable, keep their order. Kinds
  // without records are dropped, so no empty table is printed.
  const fichas = TIPOS_REGISTRO.map((ficha) => ({
    ...ficha,
    registros: (declaracao[ficha.lista] ?? []).filter(({ tipo }) => tipo === ficha.tipo).sort(porMes),
  })).filter(({ registros }) => registros.length);
  return gerarPdf(`Declaração de ajuste anual ${declaracao.exercicio}`, [
    dados([
      ['Nome', declaracao.identificacao['nome']],
      ['CPF', declaracao.cpf],
      ['Ano-calendário', declaracao.exercicio - 1],
      ['Tipo', declaracao.tipo === 'R' ? 'Retificadora' : 'Original'],
      ['Recibo', recibo],
      ['Entrega', escreverDataHora(dataHora)],
    ]),
    ...fichas.flatMap((ficha) =>
      tabela(
        ficha.titulo,
        Object.keys(ficha.colunas),
        ficha.registros.map((registro) => celulas(registro, ficha, declaracao)),
      ),
    ),
    resumo(declaracao),
  ]);
}
