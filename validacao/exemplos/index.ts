import type { Registro } from '../common/tipos';
import { valoresPorExercicio } from '../exercicios';
import { bens } from './bens';
import { identificacao } from './identificacao';
import { informacoesBancarias } from './informacoes-bancarias';
import { pagamentos } from './pagamentos';
import { rendaVariavel } from './renda-variavel';
import { rendimentos } from './rendimentos';
import { resumo } from './resumo';
import { terceiros } from './terceiros';
import { titular } from './titular';

/** All that have rules: the back end serves them, and the tests try each. */
export const exercicios = Object.keys(valoresPorExercicio).map(Number);

/** A complete declaration of that exercise without pendências: a fresh copy, to be changed at will. */
export const exemplo = (exercicio: number): Registro =>
  structuredClone({
    cpf: titular.cpf,
    exercicio: String(exercicio),
    tipo: 'O',
    dataNascimento: titular.dataNascimento,
    opcaoTributacao: 'C',
    identificacao: identificacao(exercicio),
    informacoesBancarias: informacoesBancarias(exercicio),
    terceiros: terceiros(exercicio),
    pagamentos: pagamentos(exercicio),
    rendimentos: rendimentos(exercicio),
    bens: bens(exercicio),
    ...(exercicio >= 2021 && { rendaVariavel: rendaVariavel(exercicio) }),
    resumo: resumo(),
  });
