import type { Entrega } from '../armazem/documento-exercicio';
import { escrever } from '../calculo/dinheiro';
import { dados, gerarPdf } from '../documentos/pdf';
import { linhaDigitavel } from './codigo-barras';
import { datasDo } from '../sistema/por-exercicio';
import type { Formulario } from './formularios';

/** The client draws page one and reads the QR code from the picture: the code stands there, large enough for that. */
export function imprimirFormulario(formulario: Formulario, entrega: Entrega): Promise<Buffer> {
  const { declaracao } = entrega;
  const { tipo, titulo, codigoReceita, valor, dataVencimento, doacao, qrCode } = formulario;
  const { exercicio } = declaracao;
  // The fine is for the day after the last one of the delivery, all else for the year declared.
  const periodo = tipo === 'maed' ? datasDo(exercicio).dataPaMaed + exercicio : `31/12/${exercicio - 1}`;
  const linha = linhaDigitavel(formulario, entrega.recibo);
  return gerarPdf('Documento de arrecadação', [
    dados([
      ['Nome', declaracao.identificacao['nome']],
      ['CPF', declaracao.cpf],
      ['Referente a', titulo],
      ['Período de apuração', periodo],
      ['Código da receita', codigoReceita],
      ['Vencimento', dataVencimento],
      ...(doacao ? [['CNPJ do fundo', doacao['cnpjBeneficiario']] as [string, unknown]] : []),
      ['Valor', `R$ ${escrever(valor)}`],
    ]),
    { text: linha.join('  '), fontSize: 12, margin: [0, 20] },
    ...(qrCode ? [{ qr: linha.join('').replaceAll('-', ''), fit: 160 }] : []),
  ]);
}
