import { Type } from '@angular/core';

import { BensSecao } from './bens.secao';
import { FamiliaresSecao } from './familiares.secao';
import { IdentificacaoSecao } from './identificacao.secao';
import { OutrasInformacoesSecao } from './outras-informacoes.secao';
import { PagamentosSecao } from './pagamentos.secao';
import { RendaVariavelSecao } from './renda-variavel.secao';
import { RendimentosSecao } from './rendimentos.secao';
import { SecaoRevisao } from './secao';

/** The whole declaration, part by part, in the order in which it is read. */
export const SECOES: readonly { titulo: string; secao: Type<SecaoRevisao> }[] = [
  { titulo: 'Identificação', secao: IdentificacaoSecao },
  { titulo: 'Familiares', secao: FamiliaresSecao },
  { titulo: 'Rendimentos', secao: RendimentosSecao },
  { titulo: 'Pagamentos', secao: PagamentosSecao },
  { titulo: 'Bens e Dívidas', secao: BensSecao },
  { titulo: 'Renda Variável', secao: RendaVariavelSecao },
  { titulo: 'Outras Informações', secao: OutrasInformacoesSecao },
];
