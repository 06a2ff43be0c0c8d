/*
 * Holds the ready-made shortcuts for four lists of records and adapts them to the exercise asked
 * for. One table has the shortcuts as they stand without any change; the second replaces the codes
 * of assets for later exercises. The lookup copies each entry and lays the differences over it, so
 * the tables themselves never change.
 */
import { IconeAtalho } from '@services/formulario/tipos-config';

/** `anterior`: the drawing's name in exercises before 2020. */
interface Atalho extends IconeAtalho {
  /**
   * Without it `nome` serves the older exercises too.
   */
  anterior?: string;
}

/**
 * A code has a meaning only within its list: '21' is a child, a hospital and a car. Another list
 * gives no shortcuts.
 */
const ATALHOS: Record<string, Atalho[]> = {
  terceiros: [
    { nome: 'bebe', label: 'Filho(a) até 21 anos', codigoAtalho: '21', atalho: 'Dependente' },
    { nome: 'fem', label: 'Cônjuge Companheira(o)', codigoAtalho: '11', atalho: 'Dependente' },
    { nome: 'masc', label: 'Filho(a) universitário(a)', codigoAtalho: '22', atalho: 'Dependente' },
    { nome: 'idoso', label: 'Pais, avós e bisavós', codigoAtalho: '31', atalho: 'Dependente' },
  ],
  rendimentos: [
    { nome: 'user', label: 'Salário', codigoAtalho: '00', atalho: 'RendimentoPJ' },
    { nome: 'poupanca', anterior: 'currency', label: 'Rendimento Poupança', codigoAtalho: '12', atalho: 'RendimentoIsento' },
    { nome: 'arrowdown', label: 'Rendimento Aplicação', codigoAtalho: '06', atalho: 'RendimentoTribExclusiva' },
    {
      nome: 'participacao-lucros',
      anterior: 'toolbox',
      label: 'Lucros e dividendos',
      codigoAtalho: '09',
      atalho: 'RendimentoIsento',
    },
  ],
  pagamentos: [
    { nome: 'maleta', label: 'Hospitais e Clínicas', codigoAtalho: '21', atalho: 'Pagamento' },
    { nome: 'dentista', anterior: 'carteira', label: 'Dentista', codigoAtalho: '11', atalho: 'Pagamento' },
    { nome: 'microscopio', label: 'Plano de saúde', codigoAtalho: '26', atalho: 'Pagamento' },
    { nome: 'livro', label: 'Instrução', codigoAtalho: '01', atalho: 'Pagamento' },
  ],
  bens: [
    { nome: 'conta-bancaria', anterior: 'aviao', label: 'Conta Bancária', codigoAtalho: '61', atalho: 'BemDireito' },
    { nome: 'poupanca', anterior: 'fabrica', label: 'Caderneta Poupança', codigoAtalho: '41', atalho: 'BemDireito' },
    { nome: 'carro', label: 'Carro Motos', codigoAtalho: '21', atalho: 'BemDireito' },
    { nome: 'casa', label: 'Apartamento', codigoAtalho: '11', atalho: 'BemDireito' },
  ],
};

/** From 2022 on assets have a group, and another code in it. */
const GRUPOS_BENS: Record<string, Pick<IconeAtalho, 'grupoBem' | 'codigoAtalho'>> = {
  '61': { grupoBem: '06', codigoAtalho: '01' },
  '41': { grupoBem: '04', codigoAtalho: '01' },
  '21': { grupoBem: '02', codigoAtalho: '01' },
  '11': { grupoBem: '01', codigoAtalho: '11' },
};

/** The shortcuts that the type chooser offers for a list. */
export function atalhosDe(lista: string, exercicio: number): IconeAtalho[] {
  // `anterior` is taken out here so that it does not reach the caller. A later spread wins, and a
  // condition that fails spreads nothing. The bank account is drawn as 'aviao' in 2019, stays as
  // written in 2020 and 2021, and from 2022 has group '06' and code '01' instead of '61'. The test
  // for 'bens' keeps the dependant '21' from being given a group.
  return (ATALHOS[lista] ?? []).map(({ anterior, ...atalho }) => ({
    ...atalho,
    ...(exercicio < 2020 && anterior && { nome: anterior }),
    ...(exercicio >= 2022 && lista === 'bens' && GRUPOS_BENS[atalho.codigoAtalho!]),
  }));
}
