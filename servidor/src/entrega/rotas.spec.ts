/*
 * Runs the server's delivery from end to end: a declaration is filled in by requests, delivered,
 * and then read back as files, papers and payment forms, or amended. The tests of the first group
 * share one server and its stored declaration, so they depend on their order: the amendment opened
 * near the end of one test is what the next one edits and delivers. The tests after that group
 * open a server of their own, with a clock that suits the case, and close it at the end. Where a
 * request can't bring about a state, the test writes it straight into the server's folder through
 * the store.
 */
import { createHash } from 'node:crypto';

import jsQR from 'jsqr';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';

import { exemplo } from '../../../validacao/exemplos';
import { FICHAS, REGISTROS } from '../../testes/declaracao-completa';
import { CPF, ServidorDeTeste } from '../../testes/servidor-de-teste';
import { Armazem } from '../armazem/armazem';
import { completarRecibo } from './recibo';

type Pedir = Awaited<ReturnType<ServidorDeTeste['entrar']>>;

const R = `api/contribuintes/${CPF}/declaracoes/2023`;
let servidor: ServidorDeTeste;
let pedir: Pedir;

beforeAll(async () => {
  // In UTC this is already 11 April, so the date checked further down also proves that times are
  // written in Brazilian time.
  servidor = await ServidorDeTeste.abrir('2023-04-10T21:30:15-03:00');
  pedir = await servidor.entrar();
});
afterAll(() => servidor.fechar());

/**
 * The session is a parameter that hides the shared one, so other servers and logins can be filled
 * in too. Answers are not checked here: a refused page would only show later, as a delivery that
 * fails or a sum that differs.
 */
async function preencher(pedir: Pedir): Promise<void> {
  // This has to come first, as it creates the declaration that the pages and records below go
  // into.
  await pedir('POST', R, { operacao: 1 });
  for (const [nome, ficha] of Object.entries(FICHAS)) {
    await pedir('PUT', `${R}/conteudo/${nome}`, ficha);
  }
  for (const [lista, registros] of Object.entries(REGISTROS)) {
    for (const registro of registros) {
      await pedir('POST', `${R}/conteudo/${lista}`, registro);
    }
  }
  await pedir('PUT', `${R}/opcao-tributacao`, { opcaoTributacao: 'C' });
}

/** Text of the QR code on page one, as the client finds it: from the drawn page. */
async function lerQRCode(pdf: string): Promise<string | undefined> {
  const documento = await getDocument({ data: Uint8Array.from(Buffer.from(pdf, 'base64')), verbosity: 0 }).promise;
  const pagina = await documento.getPage(1);
  const viewport = pagina.getViewport({ scale: 2 });
  // The canvas comes from the PDF library's own factory, so that it is of the kind the library can
  // draw on outside a browser.
  const fabrica = documento.canvasFactory as { create(largura: number, altura: number): { canvas: HTMLCanvasElement } };
  const { canvas } = fabrica.create(viewport.width, viewport.height);
  await pagina.render({ canvas, viewport }).promise;
  const { data, width, height } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
  // Gives undefined where the page has no code that can be read, which the donation form's check
  // counts on.
  return jsQR(data, width, height)?.data;
}

/** The file with the digest that fits its content. */
function fechar(texto: string): string {
  // The end of the text is trimmed first, or the last item would be the empty one after the final
  // line break and the old digest line would stay in.
  const linhas = texto.trimEnd().split('\r\n').slice(0, -1);
  // Lines must be joined with the same break and the digest cut to the same 32 characters as when
  // the server writes the file. The missing break at the end does no harm, since the reader drops
  // empty lines.
  return [...linhas, `T9${createHash('sha256').update(linhas.join('\r\n')).digest('hex').slice(0, 32)}`].join('\r\n');
}

describe('delivery', () => {
  let recibo: string;
  let tokenTransmissao: string;
  let dataHoraTransmissao: string;

  beforeAll(async () => {
    await pedir('POST', R, { operacao: 1 });
    // An empty declaration must be refused before the filled one is delivered, because afterwards
    // there is no open declaration left to try this on.
    expect(await pedir('POST', 'transmissao/2023', {})).toMatchObject({
      status: 422,
      corpo: expect.stringContaining('pendência'),
    });
    await preencher(pedir);
    const resposta = await pedir('POST', 'transmissao/2023', { transmitidaRestricaoMalha: true });
    expect(resposta).toMatchObject({ status: 200 });
    // The parentheses are needed to assign to variables that exist already; without them the line
    // would start a block.
    ({ recibo, tokenTransmissao, dataHoraTransmissao } = resposta.corpo);
  });

  it('gives a receipt number that its own check digits confirm', () => {
    // The fixed number pins down how check digits are computed. The next line alone would also
    // pass if the rule changed, since the new receipt comes from the same function.
    expect(completarRecibo('1234567890')).toBe('123456789091');
    expect(completarRecibo(recibo.slice(0, 10))).toBe(recibo);
  });

  it('closes the declaration: no second delivery, no change', async () => {
    // As a browser does whose line broke before the answer.
    const repetida = await pedir('POST', 'transmissao/2023', { transmitidaRestricaoMalha: true });
    // The same request gets the stored receipt and token again, not a second delivery. The next
    // request has another body, counts as a new one, and finds nothing open to deliver.
    expect(repetida).toMatchObject({ status: 200, corpo: { recibo, tokenTransmissao } });
    expect(await pedir('POST', 'transmissao/2023', {})).toMatchObject({ status: 404, corpo: expect.stringMatching(/^Não há/) });
    expect(await pedir('PUT', `${R}/conteudo/identificacao`, {})).toMatchObject({ status: 409 });
    expect((await pedir('GET', `listar/contribuintes/${CPF}/declaracoes/2023`)).corpo).toMatchObject({
      statusPreenchimento: { codigo: 3 },
      situacaoProcessamento: { codigo: 1 },
      declaracaoTransmitida: { valor: '16.917,68', resultadoImposto: { sigla: 'IAP' } },
    });
  });

  it('writes both files with the fields where the client reads them', async () => {
    const arquivo = async (tipo: string) => (await pedir('GET', `salvar-recuperar/arquivo/${tipo}/${CPF}/2023`)).corpo;
    const dec = await arquivo('dec');
    expect(dec.nomeArquivo).toBe(`${CPF}-ZEFO-A-2023-2022-ORIGI.DEC`);
    // The file holds only the first ten of the twelve digits; the two check digits are left out.
    expect(dec.conteudo.slice(101, 111)).toBe(recibo.slice(0, 10));
    expect(dec.conteudo).toMatch(/^[\x20-\x7e\r\n]+$/);
    // The clock runs on while the tests do, so any minute from 21:30 to 21:39 will do.
    expect(dataHoraTransmissao).toMatch(/^10\/04\/2023 às 21:3\d:\d\d$/);
    // Only digits are kept: "10/04/2023 às 21:30:15" becomes 10042023213015, which fills the 14
    // places exactly.
    expect((await arquivo('rec')).conteudo.slice(44, 58)).toBe(dataHoraTransmissao.replaceAll(/\D/g, ''));
  });

  it('opens papers only for who delivered', async () => {
    // This login level proves nothing by itself, so the token decides. The first try sends the
    // word "null", which is not the token of the delivery.
    const fraca = await servidor.entrar({ nivelAcesso: 'palavra-chave' });
    const caminho = `salvar-recuperar/arquivo/recibo/${CPF}/2023?tokenTransmissao=`;
    expect(await fraca('GET', `${caminho}null`)).toMatchObject({
      status: 422,
      corpo: expect.stringContaining('não está neste aplicativo ou navegador'),
    });
    const { url } = (await fraca('GET', caminho + tokenTransmissao)).corpo;
    const link = await servidor.abrirLink(url);
    expect([link.status, link.corpo.slice(0, 5)]).toEqual([200, '%PDF-']);
  });

  it('has a payment form for the first quota and for each donation, with barcode and QR code', async () => {
    const { darfZEFO, darfMAED, darfsECA, darfsIdoso } = (await pedir('GET', `salvar-recuperar/darfs/${CPF}/2023`)).corpo;
    // 17.067,68 less 150,00 of donations, in 8 quotas.
    expect([darfZEFO.valorDarfZEFO, darfMAED, darfsECA[0].valor, darfsIdoso[0].uf]).toEqual([2114.71, undefined, 100, 'SP']);

    const linha = Object.values<string>((await pedir('GET', `salvar-recuperar/codBarras/${CPF}/2023/cota`)).corpo);
    // Each field is eleven digits, a hyphen and a check digit: 11 + 1 + 1 = 13.
    expect(linha.map((campo) => campo.length)).toEqual([13, 13, 13, 13]);
    // Without the check digits 44 digits remain, and the part compared starts with the amount in
    // cents, 00000211471 for 2.114,71.
    expect(linha.join('').replaceAll(/-\d/g, '').slice(4, 31)).toBe('000002114710064202305315310');

    const qrCode = async (caminho: string) =>
      lerQRCode((await pedir('GET', `salvar-recuperar/pdf/${CPF}/2023/${caminho}`)).corpo.pdf);
    // The amount in the address must be ignored: the code still holds the real quota's digits.
    // Here only the hyphens go, so the check digits are compared too.
    expect(await qrCode('cota?valorDarf=0,01')).toBe(linha.join('').replaceAll('-', ''));
    expect(await qrCode(`idoso?cnpjFundo=${darfsIdoso[0].numeroReferencia}`)).toBeUndefined();
    expect(await pedir('GET', `salvar-recuperar/pdf/${CPF}/2023/eca?cnpjFundo=1`)).toMatchObject({ status: 404 });
  });

  it('amends from the delivery or from its own file, and from no other', async () => {
    const { conteudo } = (await pedir('GET', `salvar-recuperar/arquivo/dec/${CPF}/2023`)).corpo;
    const enviar = (texto: string) => pedir('POST', R, { operacao: 7, arquivo: Buffer.from(texto, 'latin1').toString('base64') });
    // The name is changed but the digest is not, so the two no longer fit.
    expect(await enviar(conteudo.replace('ANA BEATRIZ', 'ANA BEATRIS'))).toMatchObject({ status: 422 });
    // The lines are added after the digest line, yet the message is about size: lines are counted
    // before the digest is looked at.
    expect(await enviar(conteudo + '27{}\r\n'.repeat(10_000))).toMatchObject({
      status: 422,
      corpo: { mensagem: expect.stringContaining('grande demais') },
    });
    // Anyone can work out the digest of a changed file.
    for (const [de, para] of [
      ['"exercicio":2023', '"exercicio":2022'],
      [/"cpf":"[^"]+"/, '"cpf":"987.654.321-00"'],
      ['"RendimentoPJ"', '"RendimentoXX"'],
      ['"100.000,00"', '"100000"'],
      ['"100.000,00"', '100.000,00'],
    ] as const) {
      const alterado = conteudo.replace(de, para);
      // Makes sure that the replacement found its target. Otherwise the untouched file would be
      // sent, and the failure would seem to lie with the server.
      expect(alterado).not.toBe(conteudo);
      // The digest fits again and the header still names the right person and exercise, so the
      // refusal comes from checking the content. The last case, an amount without quotes, already
      // fails as JSON; both end in the same message.
      expect(await enviar(fechar(alterado))).toMatchObject({
        status: 422,
        corpo: { mensagem: expect.stringContaining('corrompido') },
      });
    }
    expect(await enviar(conteudo)).toMatchObject({ status: 200 });
    const declaracao = (await pedir('GET', R)).corpo;
    // The previous receipt has all twelve digits, although the file brought only ten.
    expect(declaracao).toMatchObject({ tipo: 'R', identificacao: { ...FICHAS.identificacao, numeroReciboAnterior: recibo } });
    expect(declaracao.rendimentos).toHaveLength(1);

    const deOutro = await servidor.entrar({ sub: '98765432100' });
    const arquivo = Buffer.from(conteudo, 'latin1').toString('base64');
    const caminho = 'api/contribuintes/98765432100/declaracoes/2023';
    // A valid file does not help a taxpayer who has delivered nothing himself.
    expect((await deOutro('POST', caminho, { operacao: 7, arquivo })).status).toBe(404);
  });

  it('is amended by another device on top of what a weak login has amended since, and not of what a strong one has', async () => {
    const declaracaoEntregue = async () => (await pedir('GET', `salvar-recuperar/arquivo/dec/${CPF}/2023`)).corpo.conteudo;
    // Must be read before the next delivery, as the route gives out the file of the latest one.
    const anterior = Buffer.from(await declaracaoEntregue(), 'latin1').toString('base64');
    // The previous receipt sent here is a false one. The delivered file must hold the real one, so
    // the server can't be taking it from the page.
    const deOutra = { ...FICHAS.identificacao, numeroReciboAnterior: '123456789091', registroProfissional: 'CRM 9' };
    await pedir('PUT', `${R}/conteudo/identificacao`, deOutra);
    const nova = (await pedir('POST', 'transmissao/2023', {})).corpo.tokenTransmissao;
    expect(await declaracaoEntregue()).toContain(`"numeroReciboAnterior":"${recibo}"`);

    const fraca = await servidor.entrar({ nivelAcesso: 'codigo-acesso', entregas: 2 });
    const pedido = { cpf: CPF, acao: 7, conteudoArquivoDec: anterior };
    // The old file is refused to the strong login as well: starting from it would lose what the
    // second delivery changed.
    for (const recusa of [
      await fraca('POST', 'api/autenticacao/permissoes/declaracao-acao/2023', pedido),
      await pedir('POST', R, { operacao: 7, arquivo: anterior }),
    ]) {
      expect(recusa).toMatchObject({
        status: 422,
        corpo: { mensagem: expect.stringContaining('entrega mais nova, de 10/04/2023') },
      });
    }
    const prova = async (token: string) => (await fraca('GET', `${R}/token-transmissao/${token}`)).corpo;
    // The first token is followed by a delivery from a strong login and so no longer counts.
    // Nothing follows the second one yet.
    expect([await prova(tokenTransmissao), await prova(nova)]).toEqual([false, true]);
    expect((await fraca('POST', R, { operacao: 7, tokenTransmissao })).status).toBe(404);
    expect((await fraca('POST', R, { operacao: 7, tokenTransmissao: nova })).status).toBe(200);
    expect((await fraca('GET', R)).corpo.identificacao).toMatchObject({ registroProfissional: 'CRM 9' });
    expect((await fraca('POST', 'transmissao/2023', {})).status).toBe(200);
    // Now a third delivery, from the weak login, follows the second. It does not take the second
    // token's worth away, while the strong one in between still blocks the first.
    expect([await prova(tokenTransmissao), await prova(nova)]).toEqual([false, true]);
  });
});

it('is amended with an access code while it is held for review, but for what that may not see', async () => {
  const outro = await ServidorDeTeste.abrir('2023-04-10');
  const forte = await outro.entrar();
  await preencher(forte);
  const { id: _, ...bem } = exemplo(2023).bens[0];
  expect(await forte('POST', `${R}/conteudo/bens`, bem)).toMatchObject({ status: 201 });
  expect(await forte('POST', 'transmissao/2023', {})).toMatchObject({ status: 200 });
  // Opened on the running server's folder, so that the test can set the state of processing, which
  // the requests used here don't change.
  const armazem = new Armazem(outro.pasta);
  // The void keeps the callback from returning the number that was assigned.
  const situacao = (codigo: number) => armazem.alterarExercicio(CPF, 2023, (documento) => void (documento.situacao = codigo));
  const autorizar = async () => {
    // Logs in anew for each question, so that permissions given before can't carry over into the
    // next answer.
    await outro.logar(CPF, 'codigo-acesso');
    const pedido = { cpf: CPF, acao: 7, tipo: 'O' };
    return (await outro.pedir('POST', 'api/autenticacao/permissoes/declaracao-acao/2023', pedido)).sessao!.permissions;
  };
  await situacao(10);
  // In this state the declaration is not held for review, and the access code alone may do no more
  // than list.
  expect(await autorizar()).toEqual(['listar-declaracoes']);
  await situacao(3);
  expect(await autorizar()).toContain('retificar');
  // An empty file counts as a file that was sent and is refused. Only null means that there is
  // none, and then the review is reason enough to amend.
  expect(await outro.pedir('POST', R, { operacao: 7, arquivo: '' })).toMatchObject({ status: 422 });
  expect(await outro.pedir('POST', R, { operacao: 7, arquivo: null })).toMatchObject({ status: 200 });
  expect((await outro.pedir('GET', R)).corpo).toMatchObject({ bens: [{ codigo: bem.codigo }], indicadorMalha: true });
  // Assets can't be added either, though the page tells that there are some.
  expect(await outro.pedir('POST', `${R}/conteudo/bens`, bem)).toMatchObject({ status: 422 });

  const { tokenTransmissao } = (await outro.pedir('POST', 'transmissao/2023', {})).corpo;
  const fraca = await outro.entrar({ nivelAcesso: 'codigo-acesso', entregas: 2 });
  const imprimir = (oQue: string) =>
    fraca('GET', `salvar-recuperar/arquivo/${oQue}/${CPF}/2023?tokenTransmissao=${tokenTransmissao}`);
  // The token is the right one for this delivery, yet the declaration stays closed because it was
  // delivered under the restriction. The receipt shows no assets and may be printed.
  expect([(await imprimir('declaracao')).status, (await imprimir('recibo')).status]).toEqual([422, 200]);
  // The review is over, and what it kept out of sight stays there.
  expect(await fraca('POST', R, { operacao: 7, tokenTransmissao })).toMatchObject({ status: 200 });
  // The restriction now rests on the mark of the last delivery, no longer on the state of
  // processing.
  expect((await fraca('GET', R)).corpo).toMatchObject({ indicadorMalha: true });
  expect(await fraca('POST', `${R}/conteudo/bens`, bem)).toMatchObject({ status: 422 });
  // Both deliveries, the first and the one made with the access code, must still hold the assets:
  // what the session could not see must not get lost.
  expect((await armazem.lerExercicio(CPF, 2023))!.entregas.map(({ declaracao }) => declaracao.bens.length > 0)).toEqual([
    true,
    true,
  ]);
  await outro.fechar();
});

it('is out of reach, once amended, of an access code that opened what was delivered before', async () => {
  const outro = await ServidorDeTeste.abrir('2023-04-10');
  const forte = await outro.entrar();
  await preencher(forte);
  await outro.logar(CPF, 'codigo-acesso');
  const autorizar = async (acao: number) =>
    (await outro.pedir('POST', 'api/autenticacao/permissoes/declaracao-acao/2023', { cpf: CPF, acao })).sessao!.permissions;
  await autorizar(8);
  // At this point nothing is delivered, so the access code may open and even delete the draft.
  expect(await autorizar(4)).toEqual(expect.arrayContaining(['acessar-declaracao', 'excluir-declaracao']));
  expect((await outro.pedir('GET', R)).status).toBe(200);

  // Delivers and reopens from the strong session, while the access code's session stays logged in
  // with the permissions it got before.
  await forte('POST', 'transmissao/2023', {});
  await forte('POST', R, { operacao: 7 });
  const status = async (...pedido: Parameters<Pedir>) => (await outro.pedir(...pedido)).status;
  // Those older permissions must not reach the amendment, be it to read, change, deliver, replace
  // or delete it.
  expect([
    await status('GET', R),
    await status('PUT', `${R}/conteudo/identificacao`, {}),
    await status('POST', 'transmissao/2023', {}),
    await status('POST', R, { operacao: 1, substituir: true }),
    await status('DELETE', R),
  ]).toEqual([404, 409, 404, 422, 409]);
  expect([await autorizar(18), await autorizar(4)]).toEqual([['listar-declaracoes'], ['listar-declaracoes']]);
  await outro.fechar();
});

it('opens to an access code that has its file, and to none that guesses the receipt number in it', async () => {
  const outro = await ServidorDeTeste.abrir('2023-04-10');
  const forte = await outro.entrar();
  await preencher(forte);
  const { recibo } = (await forte('POST', 'transmissao/2023', {})).corpo;
  const { conteudo } = (await forte('GET', `salvar-recuperar/arquivo/dec/${CPF}/2023`)).corpo;
  await outro.logar(CPF, 'codigo-acesso');
  const enviar = async (numero: string) => {
    // The number is filled up to ten places so that what follows stays at its position, and the
    // digest is made to fit. Only the receipt number can then be the reason for a refusal.
    const texto = fechar(conteudo.slice(0, 101) + numero.padEnd(10) + conteudo.slice(111));
    const pedido = { cpf: CPF, acao: 7, conteudoArquivoDec: Buffer.from(texto, 'latin1').toString('base64') };
    const resposta = await outro.pedir('POST', 'api/autenticacao/permissoes/declaracao-acao/2023', pedido);
    // True or false where a session is given, else the status of the refusal.
    return resposta.sessao?.permissions.includes('retificar') ?? resposta.status;
  };
  expect(await enviar(recibo.slice(0, 10))).toBe(true);
  await outro.logar(CPF, 'codigo-acesso');
  // The first 0 to 9 digits of the right number: ten wrong ones, which also show that a mere
  // beginning does not match.
  const tentativas = Array.from({ length: 10 }, (_, tamanho) => recibo.slice(0, tamanho));
  for (const numero of tentativas) {
    // The number is compared along with the answer, so that a failure tells which one got through.
    expect([numero, await enviar(numero)]).toEqual([numero, false]);
  }
  // After ten wrong numbers even the right one is refused, so trying on leads nowhere.
  expect(await enviar(recibo.slice(0, 10))).toBe(422);
  await outro.fechar();
});

it('is refused where the declaration is no longer the one that the taxpayer saw, but for his own save', async () => {
  const outro = await ServidorDeTeste.abrir('2023-04-10');
  const sessao = await outro.entrar();
  await preencher(sessao);
  // The last argument is the version that the page was showing when it was saved, sent as a
  // header.
  const banco = (quotas: string, de: string) =>
    sessao('PUT', `${R}/conteudo/informacoesBancarias`, { ...FICHAS.informacoesBancarias, quotas }, { 'versao-declaracao': de });
  const entregar = (de: string) => sessao('POST', 'transmissao/2023', {}, { 'versao-declaracao': de });
  const vista = (await sessao('GET', R)).cabecalhos['versao-declaracao'];
  const salva = (await banco('2', vista)).cabecalhos['versao-declaracao'];
  // The answer got lost, and nobody knows what else is stored by now.
  expect(await banco('2', vista)).toMatchObject({ status: 200, cabecalhos: { 'versao-declaracao': '' } });
  expect(await entregar(vista)).toMatchObject({ status: 412, corpo: expect.stringMatching(/^A declaração foi alterada/) });
  // The second call repeats the first, as after a lost answer, and is not refused for a
  // declaration that is already closed.
  expect([(await entregar(salva)).status, (await entregar(salva)).status]).toEqual([200, 200]);
  await outro.fechar();
});

it('takes what another program has stored for what it is', async () => {
  const outro = await ServidorDeTeste.abrir('2023-04-10');
  const sessao = await outro.entrar();
  await preencher(sessao);
  const { corpo: declaracao } = await sessao('GET', R);
  // Guards the comparison below: it would prove little if the computed tax were zero to begin
  // with.
  expect(declaracao.resumo.completa.calculoImposto.impostoDevido.totalImpostoDevido).not.toBe('0,00');
  // Rewrites the declaration in another program's notation: "16.917,68" becomes "16917.68",
  // "23/09/1978" becomes "1978-09-23", and a CPF loses its punctuation. The summary is left out
  // altogether, since JSON drops undefined values.
  const deFora = JSON.stringify({ ...declaracao, rendaVariavel: null, resumo: undefined })
    .replace(/"-?[\d.]+,\d\d"/g, (valor) => valor.replaceAll('.', '').replace(',', '.'))
    .replace(/"(\d\d)\/(\d\d)\/(\d{4})"/g, '"$3-$2-$1"')
    .replace(/"(\d{3})\.(\d{3})\.(\d{3})-(\d\d)"/g, '"$1$2$3$4"');
  await new Armazem(outro.pasta).alterarExercicio(CPF, 2023, (documento) => {
    documento.emPreenchimento = JSON.parse(deFora);
  });
  // Full equality means that the notation is restored and the summary computed again.
  expect((await sessao('GET', R)).corpo).toEqual(declaracao);
  expect(await sessao('PUT', `${R}/opcao-tributacao`, { opcaoTributacao: 'C' })).toMatchObject({ status: 200 });
  expect(await sessao('POST', 'transmissao/2023', {})).toMatchObject({ status: 200 });
  await outro.fechar();
});

it('keeps what another program has computed from records of its own, and only that', async () => {
  const outro = await ServidorDeTeste.abrir('2023-04-10');
  const sessao = await outro.entrar({ exercicio: 2019 });
  const caminho = R.replace('2023', '2019');
  const calculado = (codigo: string, valor: string) => ({ tipo: 'RendimentoTribExclusiva', rendimentoDe: 'T', codigo, valor });
  const salario = { id: 's', tipo: 'RendimentoPJ', rendimentoDe: 'T', rendimentoRecebidoPJ: '10.000,00' };
  const pagador = { cpfCnpjFontePagadora: '11.222.333/0001-81', nomeFontePagadora: 'TECELAGEM SERRA AZUL LTDA' };
  const { resumo: _, ...deFora } = exemplo(2019);
  const declaracao = {
    ...{ ...deFora, cpf: CPF, pagamentos: [] },
    // Shares have no page of their own in that year; the 13th salary is written once more beside its source.
    rendimentos: [{ ...salario, ...pagador, decimoTerceiroSalario: '900,00' }, calculado('05', '70,00'), calculado('01', '5,00')],
  };
  // The delivery is stored directly, with only the fields that amending needs here; the cast lets
  // the others be absent.
  await new Armazem(outro.pasta).alterarExercicio(CPF, 2019, (documento) =>
    documento.entregas.push({ declaracao, recibo: completarRecibo('1234567890') } as never),
  );
  const exclusivos = async () => {
    const { rendimentos, resumo } = (await sessao('GET', caminho)).corpo;
    // Skips the salary, which stands first, and keeps the entries that are computed or came from
    // outside.
    const valores = rendimentos.slice(1).map(({ codigo, valor }: Record<string, string>) => `${codigo}: ${valor}`);
    return [...valores, resumo.outrasInformacoes.rendimentosSujeitosTributacaoExclusiva];
  };
  await sessao('POST', caminho, { operacao: 7 });
  // The 70,00 has no source among the records and is kept. The 5,00 gives way to the 900,00 found
  // in the salary record, so the total is 70 + 900 = 970.
  expect(await exclusivos()).toEqual(['05: 70,00', '01: 900,00', '970,00']);
  // Saved without the 13th salary, the record no longer gives rise to the entry, which must
  // disappear and not fall back to 5,00.
  await sessao('PUT', `${caminho}/conteudo/rendimentos/s`, { ...salario, ...pagador });
  expect(await exclusivos()).toEqual(['05: 70,00', '70,00']);
  expect(await sessao('POST', 'transmissao/2019', {})).toMatchObject({ status: 200 });
  await outro.fechar();
});

it('asks the registry once more about the family, and says what keeps the declaration here', async () => {
  const outro = await ServidorDeTeste.abrir('2023-04-10');
  const sessao = await outro.entrar();
  await preencher(sessao);
  const conjuge = { tipo: 'Dependente', codigo: '11', nome: 'BRUNO', cpf: '987.654.321-00', dataNascimento: '23/09/1978' };
  const { id } = (await sessao('POST', `${R}/conteudo/terceiros`, { ...conjuge, isValidTrasnmitido: false })).corpo;
  // Stored after the dependant was added, so only a new look at the time of delivery can find it.
  await new Armazem(outro.pasta).alterarExercicio('98765432100', 2023, (documento) =>
    documento.entregas.push({ declaracao: {} } as never),
  );
  expect(await sessao('POST', 'transmissao/2023', {})).toMatchObject({
    status: 422,
    corpo: expect.stringContaining('Dependentes: Esta pessoa já entregou a própria declaração'),
  });
  // The page had sent false: the server has put its own finding in its place.
  expect((await sessao('GET', R)).corpo.terceiros).toMatchObject([{ isValidTrasnmitido: true }]);
  await sessao('DELETE', `${R}/conteudo/terceiros/${id}`);
  expect(await sessao('POST', 'transmissao/2023', {})).toMatchObject({ status: 200 });
  await outro.fechar();
});

// The last day itself still counts. The single quota has a deadline of its own, 10 May, earlier
// than the 31 May that holds for several.
it.each([
  ['2023-05-10', { quotas: '1' }, undefined],
  ['2023-05-11', { quotas: '1' }, 'terminou em 10/05/2023'],
  ['2023-05-31', { quotas: '8' }, undefined],
  ['2023-06-01', { quotas: '8' }, 'terminou em 31/05/2023'],
  ['2023-05-10', { quotas: '1', banco: '260' }, 'não faz débito automático'],
])('on %s a debit with %o is refused because of %s', async (dia, resposta, motivo) => {
  const outro = await ServidorDeTeste.abrir(dia);
  const sessao = await outro.entrar();
  await preencher(sessao);
  const debito = { debitoAutomatico: true, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: resposta.quotas === '1' };
  const conta = { banco: '001', agencia: '3402', conta: '28415', dvConta: '7' };
  // The row is spread last, so that its bank takes the place of 001.
  await sessao('PUT', `${R}/conteudo/informacoesBancarias`, { ...conta, ...debito, ...resposta });
  expect(await sessao('POST', 'transmissao/2023', {})).toMatchObject(
    motivo ? { status: 422, corpo: expect.stringContaining(motivo) } : { status: 200 },
  );
  await outro.fechar();
});

it('has no payment form for what the bank has debited, also once the declaration is amended', async () => {
  const outro = await ServidorDeTeste.abrir('2023-05-10');
  const sessao = await outro.entrar();
  await preencher(sessao);
  const debito = { debitoAutomatico: true, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: true };
  const conta = { banco: '001', agencia: '3402', conta: '28415', dvConta: '7' };
  await sessao('PUT', `${R}/conteudo/informacoesBancarias`, { ...conta, ...debito, quotas: '1' });
  await sessao('POST', 'transmissao/2023', {});
  const quota = async () => (await sessao('GET', `salvar-recuperar/darfs/${CPF}/2023`)).corpo.darfZEFO;
  // On the day of delivery nothing has been debited, so the form is still offered for the whole
  // amount.
  expect(await quota()).toMatchObject({ valorDarfZEFO: 16917.68, ...debito });

  // One month has begun by 1 June, which makes the single quota count as debited.
  await sessao('POST', '/desenvolvimento/relogio', { data: '2023-06-01' });
  expect(await quota()).toBeUndefined();
  expect((await sessao('GET', `salvar-recuperar/codBarras/${CPF}/2023/cota`)).status).toBe(404);
  await sessao('POST', R, { operacao: 7 });
  const { id: _, ...salario } = (await sessao('GET', R)).corpo.rendimentos[0];
  await sessao('POST', `${R}/conteudo/rendimentos`, { ...salario, rendimentoRecebidoPJ: '1.000,00' });
  await sessao('PUT', `${R}/conteudo/informacoesBancarias`, { debitoAutomatico: false, quotas: '1' });
  expect(await sessao('POST', 'transmissao/2023', {})).toMatchObject({ status: 200 });
  // The added 1.000,00 of salary raises the tax by 275,00. Only that is left to pay, because the
  // 16.917,68 debited before stays credited to the amended declaration.
  expect(await quota()).toMatchObject({ valorDarfZEFO: 275, debitoAutomatico: false });
  await outro.fechar();
});

it.each([
  ['the bank pays all', true, false, undefined, false],
  ['the first quota was not to be debited', false, false, 2114.71, true],
  ['an amending declaration has ended the debit of six quotas', true, true, undefined, true],
])('tells of quotas to be paid by form: %s', async (_, naPrimeira, retifica, valorDarfZEFO, possuiDarfZEFO) => {
  const outro = await ServidorDeTeste.abrir('2023-05-10');
  const sessao = await outro.entrar();
  await preencher(sessao);
  const debito = { debitoAutomatico: true, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: naPrimeira };
  const conta = { banco: '001', agencia: '3402', conta: '28415', dvConta: '7' };
  await sessao('PUT', `${R}/conteudo/informacoesBancarias`, { ...conta, ...debito, quotas: '8' });
  await sessao('POST', 'transmissao/2023', {});
  // By then two quotas are past. With the first left out of the debit, its 2.114,71 is still due
  // by form.
  await sessao('POST', '/desenvolvimento/relogio', { data: '2023-07-10' });
  if (retifica) {
    await sessao('POST', R, { operacao: 7 });
    await sessao('PUT', `${R}/conteudo/informacoesBancarias`, { debitoAutomatico: false, quotas: '8' });
    expect(await sessao('POST', 'transmissao/2023', {})).toMatchObject({ status: 200 });
  }
  const { corpo } = await sessao('GET', `salvar-recuperar/darfs/${CPF}/2023`);
  // After the amendment the two debited quotas, 4.229,42, more than cover the first, so it has no
  // amount. Six quotas, 12.688,26, remain without a debit, hence the true beside it.
  expect([corpo.darfZEFO?.valorDarfZEFO, corpo.possuiDarfZEFO]).toEqual([valorDarfZEFO, possuiDarfZEFO]);
  await outro.fechar();
});

describe('late delivery', () => {
  const multa = async (relogio: string, parametros: object) => {
    const outro = await ServidorDeTeste.abrir(relogio);
    const sessao = await outro.entrar();
    await preencher(sessao);
    // Tax already paid must not lower the fine: one month still costs 1% of 16.917,68, which is
    // 169,18.
    await sessao('POST', `${R}/conteudo/pagamentos`, { tipo: 'ImpostoPagoRetido', valorPago: '5.000,00' });
    await sessao('POST', 'transmissao/2023', parametros);
    const { darfMAED } = (await sessao('GET', `salvar-recuperar/darfs/${CPF}/2023`)).corpo;
    await outro.fechar();
    return darfMAED && [darfMAED.valorDarfMAED, darfMAED.dataVencimento];
  };

  // The first case is already June in UTC but still in time. On 1 July two months have begun, 2%
  // or 338,35. By 2026 there are 32, and the fine stops at 20%, 3.383,54. The due date is 30 days
  // after the delivery.
  it.each([
    ['2023-05-31T23:30:00-03:00', {}, undefined],
    ['2023-05-31', { simularMAED: true }, [169.18, '30/06/2023']],
    ['2023-07-01', {}, [338.35, '31/07/2023']],
    ['2026-01-01', {}, [3383.54, '31/01/2026']],
  ])('on %s with %o costs %o', async (relogio, parametros, esperada) => {
    expect(await multa(relogio, parametros)).toEqual(esperada);
  });

  it('stays as it was when the declaration is amended, however late', async () => {
    const outro = await ServidorDeTeste.abrir('2023-07-01');
    const sessao = await outro.entrar();
    await preencher(sessao);
    const multa = async () => (await sessao('GET', `salvar-recuperar/darfs/${CPF}/2023`)).corpo.darfMAED;
    await sessao('POST', 'transmissao/2023', {});
    const original = await multa();
    // Seven months have begun by this day. A fine computed anew would be 1.184,24 with a later due
    // date, so the comparison below would notice it.
    await sessao('POST', '/desenvolvimento/relogio', { data: '2023-12-01' });
    await sessao('POST', R, { operacao: 7 });
    expect(await sessao('POST', 'transmissao/2023', {})).toMatchObject({ status: 200 });
    expect(original.valorDarfMAED).toBe(338.35);
    expect(await multa()).toEqual(original);
    await outro.fechar();
  });
});
