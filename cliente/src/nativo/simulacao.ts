import { Capacitor } from '@capacitor/core';

const SIMULACOES = ['android', 'ios', 'ivex', 'web'] as const;
type Simulacao = (typeof SIMULACOES)[number];

const CHAVE = 'simular';

/**
 * Development builds only: `?simular=android` or `ios` makes a browser behave as the phone shell, `ivex` or `web` as that portal,
 * until the tab closes or an address says `?simular=nada`.
 */
export function simulacao(): Simulacao | undefined {
  if (AMBIENTE === 'production' || !AMBIENTE.startsWith('development')) {
    return undefined;
  }
  const pedida = new URLSearchParams(location.search).get(CHAVE);
  if (pedida !== null) {
    sessionStorage.setItem(CHAVE, pedida);
  }
  return SIMULACOES.find((nome) => nome === sessionStorage.getItem(CHAVE));
}

/** The system of the phone shell, real or simulated; nothing in a browser. */
export function sistemaNativo(): 'android' | 'ios' | undefined {
  const nome = Capacitor.isNativePlatform() ? Capacitor.getPlatform() : simulacao();
  return nome === 'android' || nome === 'ios' ? nome : undefined;
}

/** Whether a browser plays the phone shell. */
export const cascaSimulada = (): boolean => !Capacitor.isNativePlatform() && !!sistemaNativo();
