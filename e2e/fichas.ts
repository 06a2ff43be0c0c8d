import type { Page } from '@playwright/test';

import { botao } from './exercicio';
import { abrirFicha, campo, entrada, entrar, Mao, toque } from './passos';

/** How a taxpayer works on the pages of a declaration. */
export function usarFichas(page: Page, mao: (page: Page) => Mao, endereco = mao === toque ? '/?simular=android' : '/') {
  const maos = mao(page);
  const { pressionar, responder, digitar } = maos;
  const escolher = async (nome: string, opcao: RegExp | string) => {
    await pressionar(entrada(page, nome));
    await pressionar(botao(page, opcao));
  };
  /** Logs in, begins the declaration or goes on with it, and opens an entry of its menu. */
  const abrirPagina = async (cpf: string, exercicio: number, nome: string, inicio = 'Continuar') => {
    await page.goto(endereco);
    await entrar(page, cpf);
    for (const passo of [`ZEFO ${exercicio}`, 'Preencher declaração', inicio]) {
      await pressionar(botao(page, passo));
    }
    await abrirFicha(page, nome, pressionar);
  };
  return {
    ...maos,
    abrirPagina,
    /** The same for a list that holds something. */
    async abrir(cpf: string, exercicio: number, lista: string): Promise<void> {
      await abrirPagina(cpf, exercicio, lista);
      await page.locator('zefo-list-item').first().waitFor();
    },
    async adicionar(tipo: string, opcao?: RegExp | string): Promise<void> {
      await pressionar(botao(page, 'Adicionar'));
      await pressionar(botao(page, tipo));
      if (opcao) {
        await pressionar(botao(page, opcao));
      }
    },
    escolher,
    /** Answers, choices and typed values, in the order given. */
    async preencher(valores: Record<string, string | RegExp>): Promise<void> {
      for (const [nome, valor] of Object.entries(valores)) {
        if (valor instanceof RegExp) {
          await escolher(nome, valor);
        } else if ((await campo(page, nome).getAttribute('tipo')) === 'radio') {
          await responder(campo(page, nome), valor);
        } else {
          await digitar(entrada(page, nome), valor);
        }
      }
    },
    salvar: () => pressionar(botao(page, 'Salvar')),
  };
}
