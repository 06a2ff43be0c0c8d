import { HttpErrorResponse, HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { delayWhen, dematerialize, fromEvent, materialize, of, throwError, timer } from 'rxjs';

import { responderDeclaracao } from './declaracao-em-memoria';

const pendencia = (texto: string) => ({ texto, tipo: 'pendencia', prioridade: 1 });

const RESPOSTAS: Record<string, [status: number, corpo: unknown]> = {
  'sistema/mensagens/gerais': [
    200,
    {
      gerais: {
        obrigatorio: pendencia('Preencha este campo.'),
        formato: pendencia('Confira o que foi digitado.'),
        avisoDeTeste: { texto: 'Guarde o <b>comprovante</b>.', tipo: 'aviso', prioridade: 1 },
      },
    },
  ],
  'api/cpfs/52998224725': [200, { nome: 'MARIA DOS SANTOS', situacaoCadastral: '0' }],
  'api/cpfs/11144477735': [404, { mia: true }],
  'api/cpfs/12345678909': [500, ''],
  'api/cnpjs/11222333000181': [200, { nome: 'PADARIA CENTRAL LTDA', codigoRetorno: '00' }],
  'api/hashes/19801105': [200, { hash: 'h1980' }],
};

/**
 * While the window has a member `segurar`, answers wait for its event "responder": what shows meanwhile can be looked at. The messages
 * are there before any field, as in the client.
 */
const espera = (url: string) =>
  'segurar' in window ? fromEvent(window, 'responder') : timer(url.includes('sistema/mensagens') ? 0 : 200);

/** The back end of the test page. */
export const respostas: HttpInterceptorFn = (pedido) => {
  const daDeclaracao = responderDeclaracao(pedido);
  const [status, corpo] =
    daDeclaracao !== undefined
      ? [200, daDeclaracao]
      : (Object.entries(RESPOSTAS).find(([caminho]) => pedido.url.endsWith(caminho))?.[1] ?? [404, '']);
  const resposta = { status, url: pedido.url };
  const texto = JSON.stringify(corpo);
  return (
    status === 200
      ? of(new HttpResponse({ ...resposta, body: texto }))
      : throwError(() => new HttpErrorResponse({ ...resposta, error: texto }))
  ).pipe(
    materialize(),
    delayWhen(() => espera(pedido.url)),
    dematerialize(),
  );
};
