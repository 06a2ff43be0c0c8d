import { ActionReducer, MetaReducer } from '@ngrx/store';

import { EstadoApp } from './estado-app';

/** Part of the browser's extension for developers that shows the actions of a store and their states. */
interface ExtensaoInspecao {
  connect(opcoes: { name: string; maxAge: number }): { init(estado: unknown): void; send(acao: unknown, estado: unknown): void };
}

/** Reports each action and the state it produced to the extension, where there is one. The extension keeps the last 75. */
export const inspecionar: MetaReducer<EstadoApp> = (reducer: ActionReducer<EstadoApp>) => {
  const extensao = (globalThis as { __REDUX_DEVTOOLS_EXTENSION__?: ExtensaoInspecao }).__REDUX_DEVTOOLS_EXTENSION__;
  const inspecao = extensao?.connect({ name: 'Quadrante', maxAge: 75 });
  return (estado, acao) => {
    const novo = reducer(estado, acao);
    inspecao?.send(acao, novo);
    return novo;
  };
};
