import { MudancasDeFora } from './mudancas-de-fora';

describe('changes that other windows make in a single record', () => {
  const guardado = { ocupacao: '11', enderecoBrasil: { numero: '10' } };
  const mostrado = { ocupacao: '11', titulo: '', enderecoBrasil: { numero: '10', complemento: '' } };

  it.each([
    ['nobody changed anything', guardado, mostrado, {}],
    ['changed here', guardado, { ...mostrado, ocupacao: '12' }, {}],
    ['changed there', { ...guardado, titulo: '1' }, mostrado, { titulo: '1' }],
    ['emptied there', { ocupacao: '11' }, mostrado, { enderecoBrasil: '' }],
    ['changed here and there', { ...guardado, ocupacao: '13' }, { ...mostrado, ocupacao: '12' }, {}],
    [
      'an address here, a move abroad there',
      { ...guardado, exterior: true },
      { ...mostrado, enderecoBrasil: { numero: '9' } },
      {},
    ],
    ['a block that the page lacks', { ...guardado, enderecoExterior: {} }, mostrado, { enderecoExterior: {} }],
  ])('%s', (_, agora, naPagina, deFora) => {
    const mudancas = new MudancasDeFora();
    mudancas.conferir(guardado, mostrado);
    expect(mudancas.entre(agora, naPagina)).toEqual(deFora);
  });

  it('knows them still after a save that the page has outlived, and what was put back here since', () => {
    const mudancas = new MudancasDeFora();
    mudancas.conferir(guardado, mostrado);
    const deLa = { ...guardado, titulo: '1' };
    const salvo = { ...deLa, ocupacao: '12' };
    mudancas.conferir(salvo, { ...mostrado, ocupacao: '12' }, mudancas.entre(deLa, { ...mostrado, ocupacao: '12' }));
    expect(mudancas.entre(salvo, mostrado)).toEqual({ titulo: '1' });
  });
});
