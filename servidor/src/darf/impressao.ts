import type { Entrega } from '../armazem/documento-exercicio';
import { escrever } from '../calculo/dinheiro';
import { dados, gerarPdf } from '../documentos/pdf';
import { linhaDigitavel } from './codigo-barras';
import type { Formulario } from './formularios';

export const linhaDo = ({ valor, dataVencimento, codigoReceita }: Formulario, { recibo }: Entrega): string[] =>
  linhaDigitavel(valor, dataVencimento, codigoReceita, recibo);

/** The client draws page one and reads the QR code from the picture: the code stands there, large enough for that. */
export function imprimirFormulario(formulario: Formulario, entrega: Entrega): Promise<Buffer> {
  const { declaracao } = entrega;
  const { titulo, codigoReceita, valor, dataVencimento, doacao, qrCode } = formulario;
  const linha = linhaDo(formulario, entrega);
  return gerarPdf('Documento de arrecadação', [
    dados([
      ['Nome', declaracao.identificacao['nome']],
      ['CPF', declaracao.cpf],
      ['Referente a', titulo],
      ['Período de apuração', `31/12/${declaracao.exercicio - 1}`],
      ['Código da receita', codigoReceita],
      ['Vencimento', dataVencimento],
      ...(doacao ? [['CNPJ do fundo', doacao['cnpjBeneficiario']] as [string, unknown]] : []),
      ['Valor', `R$ ${escrever(valor)}`],
    ]),
    { text: linha.join('  '), fontSize: 12, margin: [0, 20] },
    ...(qrCode ? [{ qr: linha.join('').replaceAll('-', ''), fit: 160 }] : []),
  ]);
}
