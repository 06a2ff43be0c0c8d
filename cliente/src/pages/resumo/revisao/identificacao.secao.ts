/*
 * Builds a single block of labels and answers about the taxpayer. The address tables say which
 * fields are read and in which order, and blocos puts the general questions before them and drops
 * the pairs without a value at the end. The copy starts with name and CPF and takes a shorter
 * table for an address in Brazil.
 */
import { inject, Injectable } from '@angular/core';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { DadosIdentificacao } from '@services/resumo/descricoes.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

import { BlocoRevisao, SecaoRevisao } from './secao';

/**
 * Keys are the fields read from the address, and their order is that of the lines. The table for
 * paper is what remains of this one, so a field added here is also printed in the copy unless the
 * destructuring below takes it out.
 */
const ENDERECO_BRASIL = {
  cep: 'CEP',
  tipoLogradouro: 'Tipo Logradouro',
  logradouro: 'Logradouro',
  numero: 'Número',
  complemento: 'Complemento',
  bairro: 'Bairro',
  siglaUF: 'UF',
  nomeMunicipio: 'Município',
  telefoneBrasil: 'Telefone',
  celular: 'Celular',
  email: 'E-mail',
};

/** Enough to recognise the taxpayer by; the copy goes to other people. */
const { logradouro: _, complemento: _c, bairro: _b, ...ENDERECO_NO_PAPEL } = ENDERECO_BRASIL;

/**
 * Used whole on screen and on paper. The values come from the address with nomes laid over it, so
 * where both have a field, nomes wins.
 */
const ENDERECO_EXTERIOR = {
  cpfProcurador: 'CPF do procurador',
  logradouro: 'Logradouro',
  numero: 'Número',
  complemento: 'Complemento',
  bairro: 'Bairro',
  nomePais: 'País',
  nomeCodExterior: 'Cód. Exterior',
  cidade: 'Cidade',
  codigoPostal: 'Código Postal',
  ddi: 'DDI',
  telefoneExterior: 'Telefone',
  email: 'E-mail',
};

/** Questions and answers; what has no value is left out. */
@Injectable({ providedIn: 'root' })
export class IdentificacaoSecao implements SecaoRevisao {
  private readonly sessao = inject(AutenticacaoStorage);

  blocos({ cpf, identificacao = {} }: Declaracao, nomes: DadosIdentificacao = {}, papel = false): BlocoRevisao[] {
    const { exterior, enderecoBrasil, enderecoExterior } = identificacao;
    const linhas: [label: string, valor: unknown][] = [
      ...(papel
        ? ([
            ['Contribuinte', this.sessao.getTokenSessao()?.nome],
            ['CPF', cpf],
          ] as [string, unknown][])
        : []),
      ['Um dos declarantes é pessoa com doença grave física ou mental?', simNao(identificacao['portadorDoencaGrave'])],
      ['Possui cônjuge ou companheiro (a)?', simNao(identificacao['possuiConjuge'])],
      ['Natureza da Ocupação', nomes.nomeNaturezaOcupacao],
      ['Ocupação Principal', nomes.nomeOcupacaoPrincipal],
      ['Registro profissional', identificacao['registroProfissional']],
      ['Nº do Recibo da declaração anterior', identificacao['numeroReciboAnterior']],
      ['Titulo eleitoral', identificacao['tituloEleitoral']],
      ['NIT/PIS/PASEP', identificacao['nitPisPasep']],
      ['Houve mudança nas informações de contato?', simNao(identificacao['mudouEndereco'])],
      ['Endereço', exterior ? 'Exterior' : 'Brasil'],
      ...(exterior
        ? lerEndereco(ENDERECO_EXTERIOR, { ...enderecoExterior, ...nomes })
        : lerEndereco(papel ? ENDERECO_NO_PAPEL : ENDERECO_BRASIL, enderecoBrasil)),
    ];
    // A 'Não' is a filled string and stays; undefined, null and '' take their label away with
    // them. The block is never empty, as the yes-or-no lines and 'Endereço' always have a text.
    return [{ valores: true, registros: linhas.filter(([, valor]) => valor) as string[][] }];
  }
}

/**
 * A missing answer reads the same as a negative one.
 */
const simNao = (resposta: unknown): string => (resposta ? 'Sim' : 'Não');

/**
 * Keeps the order of the labels and leaves gaps in: { cep: 'CEP' } without an address gives
 * [['CEP', undefined]], which the filter in blocos removes.
 */
const lerEndereco = (labels: Record<string, string>, endereco: Registro = {}): [string, unknown][] =>
  Object.entries(labels).map(([campo, label]) => [label, endereco[campo]]);
