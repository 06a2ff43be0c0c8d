/*
 * Checks how values are read from an address: decoded when all are taken, raw when one is asked
 * for.
 */
import { BrowserUtils } from './browser-utils';

it('reads start parameters and leaves out what is broken', () => {
  // `x=1=2` splits into three parts and `%zz` can't be decoded, so both go.
  const endereco = 'https://x/?tokenExtrato=a%20b+c&acao=darf#topo&x=1=2&y=%zz';
  expect(BrowserUtils.getQueryString(endereco)).toEqual({ tokenExtrato: 'a b c', acao: 'darf' });
});

it('reads one parameter as it stands in the address', () => {
  const ler = (endereco: string) => BrowserUtils.getQueryParam(endereco, 'code');
  expect(['x?code=1&code=a%2Fb=', 'x?code', 'x?state=1', 'x'].map(ler)).toEqual(['a%2Fb=', '', undefined, undefined]);
});
