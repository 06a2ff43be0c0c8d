import { HttpErrorResponse } from '@angular/common/http';

import { motivoDa } from './motivo-falha';

it.each([
  [2018, 500, 'Banco fechado', 'Banco fechado'],
  [2018, 500, '<html>nginx</html>', 'Houve uma falha na transmissão. Tente novamente.'],
  [2019, 500, 'Banco fechado', 'Houve uma falha na transmissão. Tente novamente!'],
  [2023, 400, 'Banco fechado', 'Banco fechado'],
])('a delivery of %i that fails with %i and "%s" says: %s', (exercicio, status, error, motivo) => {
  expect(motivoDa(new HttpErrorResponse({ status, error }), exercicio)).toBe(motivo);
});
