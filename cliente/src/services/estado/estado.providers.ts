import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';

import { ConsultaCampoEffects } from './consulta-campo.effects';
import { redutores } from './estado-app';
import { InformarUsuarioEffects } from './informar-usuario.effects';
import { inspecionar } from './inspecao';
import { NovaNavegacaoEffects } from './nova-navegacao.effects';

/** The store of the whole client. */
export const provideEstado = () => [
  provideStore(redutores, { metaReducers: [inspecionar] }),
  provideEffects(NovaNavegacaoEffects, InformarUsuarioEffects, ConsultaCampoEffects),
];
