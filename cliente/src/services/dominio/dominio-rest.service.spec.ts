/*
 * Checks, against a faked HTTP back end, how many domain tables an exercise asks for, which of
 * them comes last, and that somebody who reads a table after the answers gets it synchronously.
 * Each row holds an exercise, its number of requests and its last table.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { DominioRestService } from './dominio-rest.service';

describe('domain tables', () => {
  let rede: HttpTestingController;
  let dominios: DominioRestService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    rede = TestBed.inject(HttpTestingController);
    dominios = TestBed.inject(DominioRestService);
  });

  it.each([
    [2019, 13, 'uf-municipios-eca'],
    [2021, 16, 'uf-municipios-idoso'],
    [2025, 17, 'grupo-bens'],
  ])('loads those of %i and gives them at once to later readers', (exercicio, quantas, ultima) => {
    let completo: boolean | undefined;
    dominios.inicializar(exercicio, true).subscribe((valor) => (completo = valor));
    // Taken in one go before any answer, so no request may wait for another. The last one sits at
    // quantas - 1: index 12 for the 13 of 2019.
    const pedidos = rede.match(() => true);
    expect(pedidos.map(({ request }) => request.url)[quantas - 1]).toBe(`sistema/dominios/${ultima}/${exercicio}`);
    expect(pedidos.length).toBe(quantas);
    // Only the first table is answered with an empty list, and that is enough for the result to be
    // false.
    pedidos.forEach((pedido, indice) => pedido.flush(indice ? '[{"codigo":"1"}]' : '[]'));
    expect(completo).toBe(false);
    let lida: unknown;
    dominios.obter(ultima).subscribe((valor) => (lida = valor));
    expect(lida).toEqual([{ codigo: '1' }]);
  });
});
