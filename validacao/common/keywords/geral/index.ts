/*
 * Gathers the general keywords into one table, where each key is the name a schema uses. Modules
 * spread whole register everything they export, whereas those imported by name also export
 * helpers, such as unicoNaLista, that must stay out of the table.
 */
import type { Palavras } from '../../tipos';
import * as comparacoes from './comparacoes';
import { cnpjValidoNaBase, cpfValidoNaBase, dataNascimentoValidaNaBase } from './consultas';
import { anoAnterior, dataAnteriorExercicio, dataMaiorQue, dataValida, validarDataNascimento } from './datas';
import * as dinheiro from './dinheiro';
import { idadeMaiorIgualQue, idadeMaiorQue } from './idades';
import { pessoaDaDeclaracao, valorCNPJUnicoNaLista, valorUnicoNaLista } from './listas';
import { nomeValido } from './nome';
import * as presenca from './presenca';

export const geral: Palavras = {
  ...presenca,
  ...comparacoes,
  cpfValidoNaBase,
  cnpjValidoNaBase,
  dataNascimentoValidaNaBase,
  dataValida,
  validarDataNascimento,
  anoAnterior,
  dataAnteriorExercicio,
  dataMaiorQue,
  idadeMaiorQue,
  idadeMaiorIgualQue,
  nomeValido,
  ...dinheiro,
  pessoaDaDeclaracao,
  valorUnicoNaLista,
  valorCNPJUnicoNaLista,
};
