import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { abrirExercicio, botao } from './exercicio';
import { abrirFicha, campo, entrada } from './passos';

type Registro = Record<string, unknown>;

interface Bem {
  /** Of the code alone until 2021, then of the code in its group. */
  codigo: [ate2021: RegExp, grupo: RegExp, codigo: RegExp];
  pais?: RegExp;
  deDependente?: boolean;
  escolhas?: Record<string, RegExp>;
  respostas?: Record<string, string>;
  campos: Record<string, string>;
}

const NO_PAIS: Record<string, Bem> = {
  casa: {
    codigo: [/^12 - /, /^01 - /, /^12 - /],
    respostas: { registradoCartorio: 'Sim', unidadeArea: 'm²' },
    campos: { cep: '01310100', numero: '10', matricula: '1.234', areaTotal: '1005', dataAquisicao: '01022010' },
  },
  carro: { codigo: [/^21 - /, /^02 - /, /^01 - /], campos: { renavam: '00817462031' } },
  conta: {
    codigo: [/^61 - /, /^06 - /, /^01 - /],
    escolhas: { banco: /^001 - / },
    campos: { agencia: '3402', conta: '28415', dvConta: '7', cnpj: '60708090000100' },
  },
  acoes: { codigo: [/^31 - /, /^03 - /, /^01 - /], deDependente: true, campos: { cpfCnpj: '11222333000181' } },
};

const FORA: Record<string, Bem> = {
  casa: { ...NO_PAIS['casa'], pais: /ESTADOS UNIDOS/, respostas: {}, campos: { logradouro: 'Main St', cidade: 'Boston' } },
  barco: { codigo: [/^23 - /, /^02 - /, /^03 - /], pais: /ESTADOS UNIDOS/, campos: { registroVeiculo: 'US-1' } },
  acoes: { ...NO_PAIS['acoes'], pais: /ESTADOS UNIDOS/, campos: {} },
};

const lista = (page: Page) => page.locator('zefo-list-item');

/** Presses "Salvar" and gives what was sent. */
async function salvar(page: Page): Promise<Registro> {
  const pedido = page.waitForRequest((r) => ['POST', 'PUT'].includes(r.method()) && r.url().includes('/bens'));
  await botao(page, 'Salvar').click();
  const { id: _id, dataAtualizacao: _data, ...bem } = (await pedido).postDataJSON() as Registro;
  await expect(page.locator('page-bens-direitos')).toHaveCount(0);
  return bem;
}

async function escolher(page: Page, nome: string, opcao: RegExp): Promise<void> {
  await entrada(page, nome).click();
  await botao(page, opcao).click();
}

async function incluir(page: Page, exercicio: number, nome: string, bem: Bem): Promise<Registro> {
  const [ate2021, grupo, codigo] = bem.codigo;
  await botao(page, 'Adicionar').click();
  await botao(page, /^Bens e Direitos/).click();
  if (exercicio >= 2022) {
    await botao(page, grupo).click();
  }
  await escolher(page, 'codigo', exercicio >= 2022 ? codigo : ate2021);
  if (bem.deDependente && exercicio >= 2020) {
    await campo(page, 'bemDireitoDe').getByText('Dependente').click();
    await escolher(page, 'idTerceiro', /^ANTONIO DUARTE/);
  }
  if (bem.pais) {
    await escolher(page, 'paisLocalizacao', bem.pais);
  }
  for (const [campoEscolhido, opcao] of Object.entries(exercicio >= 2020 ? (bem.escolhas ?? {}) : {})) {
    await escolher(page, campoEscolhido, opcao);
  }
  for (const [pergunta, resposta] of Object.entries(bem.respostas ?? {})) {
    await campo(page, pergunta).getByText(resposta, { exact: true }).click();
  }
  for (const [campoDigitado, texto] of Object.entries(bem.campos)) {
    await entrada(page, campoDigitado).pressSequentially(texto);
  }
  await entrada(page, 'situacaoAnoCalendarioAnterior').fill('1.000,00');
  await botao(page, /^Repete em/).click();
  await entrada(page, 'discriminacao').fill(nome);
  return salvar(page);
}

test.use({ contextOptions: { reducedMotion: 'reduce' } });

for (const [exercicio, bens] of [
  [2018, NO_PAIS],
  [2021, FORA],
  [2022, FORA],
  [2023, NO_PAIS],
] as const) {
  test(`assets of ${exercicio} are entered, and saved again as they were`, async ({ page }) => {
    test.slow();
    await abrirExercicio(page, '98765432100', exercicio);
    await botao(page, 'Preencher declaração').click();
    await botao(page, 'Continuar').click();
    await abrirFicha(page, 'Bens e Dívidas');
    for (const [nome, bem] of Object.entries(bens)) {
      const incluido = await test.step(`enter ${nome}`, () => incluir(page, exercicio, nome, bem));
      expect(incluido).toMatchObject({ discriminacao: nome, situacaoAnoCalendario: '1.000,00' });
      await lista(page).first().getByText(nome, { exact: true }).click();
      await expect(entrada(page, 'situacaoAnoCalendario')).toHaveValue('1.000,00');
      expect(await salvar(page)).toEqual(incluido);
    }
  });
}
