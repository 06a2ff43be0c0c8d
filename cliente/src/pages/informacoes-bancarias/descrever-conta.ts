/*
 * Turns the payment data of the form into two short texts, a place and a number. Pix needs just
 * the CPF; an account needs a bank found in the list and valid answers.
 */
import { TIPO_CONTA_PIX } from '@services/informacoes-bancarias/conta-bancaria';

import { FichaBancaria } from './ficha-bancaria.service';
import { CampoBancario } from './ficha-pedida';

const DA_CONTA: CampoBancario[] = ['tipoConta', 'banco', 'agencia', 'tipoContaCaixa', 'operacao', 'conta', 'dvConta'];

/** Where the money comes from or goes to, in the words of what is sent; nothing until that is complete. */
export function descreverConta(ficha: FichaBancaria, cpf: string): { onde: string; numero: string } | undefined {
  const { tipoConta, banco, agencia, operacao, conta, dvConta } = ficha.pedida;
  if (tipoConta === TIPO_CONTA_PIX) {
    return { onde: 'Pix', numero: `CPF ${cpf}` };
  }
  const nome = ficha.listaBancos.find(({ value }) => value === banco)?.label;
  // A field that the form doesn't ask for can't hold the description back, even if its control is
  // invalid.
  const incompleta = DA_CONTA.some((campo) => ficha.pede(campo) && ficha.controle(campo).invalid);
  if (!nome || incompleta) {
    return undefined;
  }
  const tipo = ficha.tiposConta.find(({ value }) => value === tipoConta)?.label ?? 'Conta';
  // With conta 1234 and dvConta 5 this gives 1234-5; without dvConta no hyphen is left over.
  const numero = [conta, dvConta].filter(Boolean).join('-');
  return {
    onde: nome,
    numero: [`Agência ${agencia}`, operacao && `Operação ${operacao}`, `${tipo} ${numero}`].filter(Boolean).join(' · '),
  };
}
