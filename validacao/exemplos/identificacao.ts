/*
 * Builds the identification block of the sample declaration. Name and registration number come
 * from titular, which the declaration itself uses too, while occupation, address and contacts are
 * fixed here. Before 2021 the spread of false adds no key, so sobrePartilha is absent then.
 */
import type { Registro } from '../common/tipos';
import { titular } from './titular';

export const identificacao = (exercicio: number): Registro => ({
  nome: titular.nome,
  portadorDoencaGrave: false,
  possuiConjuge: true,
  naturezaOcupacao: '11',
  ocupacaoPrincipal: '225',
  ...(exercicio >= 2021 && { sobrePartilha: false }),
  registroProfissional: 'CRM/SP 104872',
  tituloEleitoral: '03486 1920 0809',
  nitPisPasep: titular.nitPisPasep,
  mudouEndereco: false,
  exterior: false,
  enderecoBrasil: {
    cep: '01414-001',
    tipoLogradouro: 'RUA',
    logradouro: 'Haddock Lobo',
    numero: '1307',
    complemento: 'apto 82',
    bairro: 'Cerqueira César',
    siglaUF: 'SP',
    nomeUF: 'São Paulo',
    codigoMunicipio: '7107',
    nomeMunicipio: 'São Paulo',
    telefoneBrasil: '(11) 3063-4182',
    celular: '(11) 98127-4406',
    email: 'marina.falcao@exemplo.com',
  },
});
