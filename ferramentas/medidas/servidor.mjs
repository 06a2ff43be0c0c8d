/*
 * Measures the back end in two ways: its functions called directly, and the whole server over
 * HTTP. The direct part times the computation for 1,000 and 10,000 records and the start from last
 * year's assets. The other part builds and serves the back end over an empty temporary folder,
 * signs in, creates a declaration, fills it with 1,000 incomes and then rewrites one of them,
 * alone and twenty at a time. `registros` supplies the incomes for both parts, and `pedir` carries
 * the authorization from one request to the next.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';

import { construir } from '../constroi.mjs';
import { servir } from '../servir.mjs';

const cpf = '12345678909';

/** Records of the kinds that cost the computation most, in equal shares. */
const registros = (total) =>
  Array.from({ length: total }, (_, n) => {
    const pagador = { rendimentoDe: 'T', cpfCnpjFontePagadora: '11.222.333/0001-81', nomeFontePagadora: `PAGADOR ${n}` };
    // The place in the list picks the kind: 1,000 records hold 250 of each, and the first is a
    // RendimentoPJ, which is what `registros(1)[0]` relies on below.
    return [
      {
        tipo: 'RendimentoPJ',
        ...pagador,
        rendimentoRecebidoPJ: '1.234,56',
        impostoRetido: '12,34',
        decimoTerceiroSalario: '100,00',
      },
      {
        tipo: 'RendimentoPF',
        tipoOcorrencia: 'Rendimento',
        codigoOcorrencia: '01',
        mes: 'JAN',
        rendimentoDe: 'T',
        valor: '500,00',
      },
      { tipo: 'RendimentoRRA', ...pagador, opcaoTributacao: 'E', mes: 'MAR', valor: '9.000,00', numeroMeses: '3,0' },
      { tipo: 'RendimentoIsento', ...pagador, codigo: '12', valor: '10,00' },
    ][n % 4];
  });

/** What the back end's own computation costs, and how many changes of a large declaration it takes in a second. */
export default async function medir({ cronometrar, importar }) {
  const { recalcular } = await importar('servidor/src/calculo/recalcular.ts');
  // A total of 0 gives a declaration without incomes, which serves below as the ground for one
  // with assets alone.
  const declaracao = (total) => ({
    ...{ cpf, exercicio: 2023, tipo: 'O', configuracao: {}, identificacao: {}, dadosAnteriores: {} },
    ...{ terceiros: [], pagamentos: [], bens: [], rendaVariavel: [], rendimentos: registros(total) },
  });
  const [mil, dezMil] = [declaracao(1000), declaracao(10_000)];
  const tempoMil = await cronometrar(() => recalcular(mil));
  // Ten times the records should cost about ten times as much. The ratio of both times shows
  // growth that is worse than linear, whatever the speed of the machine.
  const tempoDezMil = await cronometrar(() => recalcular(dezMil));
  const { aproveitarAnoAnterior } = await importar('servidor/src/declaracao/ano-anterior.ts');
  const bens = Array.from({ length: 10_000 }, (_, n) => ({ tipo: 'BemDireito', id: String(n), situacaoAnoCalendario: '1,00' }));
  const comBens = { ...declaracao(0), bens };
  const tempoBens = await cronometrar(() => aproveitarAnoAnterior(comBens, { cpf, exercicio: 2023, tipo: 'O' }), 3);

  const dados = mkdtempSync(`${tmpdir()}/medida-`);
  const construcao = await construir({ desenvolvimento: true, cliente: false });
  const { endereco, parar } = await servir([`${construcao}/servidor/principal.js`], { DADOS: dados });
  // Empty for the first request, which goes without the header. An answer that brings a new value
  // replaces the old one, and an answer without it leaves the old one in use.
  let authorization;
  const pedir = async (metodo, caminho, corpo) => {
    const resposta = await fetch(`${endereco}/zefoonline/${caminho}`, {
      method: metodo,
      headers: { 'content-type': 'application/json', ...(authorization && { authorization }) },
      body: JSON.stringify(corpo),
    });
    // A refused write would otherwise count as a quick one and flatter the result.
    if (!resposta.ok) {
      throw new Error(`${metodo} ${resposta.status}`);
    }
    authorization = resposta.headers.get('authorization') ?? authorization;
    return resposta.json();
  };
  const caminho = `api/contribuintes/${cpf}/declaracoes/2023`;
  // The order matters: the sign-in goes first, so that the later requests can carry the
  // authorization it answers with, and the declaration is created before any record is added to
  // it.
  await pedir('POST', 'autenticacao/mocado', { cpf, modoAcesso: 'web', nivelAcessoGov: 'ouro', state: 'x' });
  await pedir('POST', 'api/autenticacao/permissoes/declaracao-acao/2023', { cpf, acao: 1 });
  await pedir('POST', caminho, { operacao: 1 });
  // One after another, 999 records; the thousandth follows apart, because its id is needed for the
  // rewrites.
  for (const registro of registros(999)) {
    await pedir('POST', `${caminho}/conteudo/rendimentos`, registro);
  }
  const { id } = await pedir('POST', `${caminho}/conteudo/rendimentos`, registros(1)[0]);
  // Replaces the same record each time, so the declaration stays at 1,000 records however often
  // this runs.
  const escrever = () => pedir('PUT', `${caminho}/conteudo/rendimentos/${id}`, registros(1)[0]);
  const uma = await cronometrar(escrever, 50);
  // The time is that of all twenty writes together, hence 20,000 and not 1,000 in the row below:
  // 400 ms for a round make 50 writes a second.
  const vinte = await cronometrar(() => Promise.all(Array.from({ length: 20 }, escrever)), 10);
  parar();
  rmSync(dados, { recursive: true });

  return [
    { medida: 'computation, 1,000 records', valor: `${tempoMil.toFixed(1)} ms`, alvo: '' },
    { medida: 'computation, 10,000 records against 1,000', valor: (tempoDezMil / tempoMil).toFixed(1), alvo: 'at most 12' },
    { medida: 'start from last year, 10,000 assets', valor: `${tempoBens.toFixed(0)} ms`, alvo: 'at most 200 ms' },
    { medida: 'writes a second, 1,000 records, one writer', valor: (1000 / uma).toFixed(0), alvo: '' },
    { medida: 'writes a second, 1,000 records, 20 writers', valor: (20_000 / vinte).toFixed(0), alvo: '' },
  ];
}
