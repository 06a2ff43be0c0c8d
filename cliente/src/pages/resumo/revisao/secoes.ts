import { Type } from '@angular/core';

import { BensSecao } from './bens.secao';
import { FamiliaresSecao } from './familiares.secao';
import { IdentificacaoSecao } from './identificacao.secao';
import { OutrasInformacoesSecao } from './outras-informacoes.secao';
import { PagamentosSecao } from './pagamentos.secao';
import { RendaVariavelSecao } from './renda-variavel.secao';
import { RendimentosSecao } from './rendimentos.secao';
import { SecaoRevisao } from './secao';

/** The whole declaration, part by part, in the order in which it is read. `comNomes`: on paper a record's first line stands out. */
export const SECOES: readonly { titulo: string; secao: Type<SecaoRevisao>; comNomes?: boolean }[] = [
  { titulo: 'Identificação', secao: IdentificacaoSecao },
  { titulo: 'Familiares', secao: FamiliaresSecao, comNomes: true },
  { titulo: 'Rendimentos', secao: RendimentosSecao, comNomes: true },
  { titulo: 'Pagamentos', secao: PagamentosSecao },
  { titulo: 'Bens e Dívidas', secao: BensSecao },
  { titulo: 'Renda Variável', secao: RendaVariavelSecao, comNomes: true },
  { titulo: 'Outras Informações', secao: OutrasInformacoesSecao },
];
