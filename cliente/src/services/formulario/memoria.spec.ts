/*
 * Drives a `Memoria` over a small form with scripted answers and checks which values come back
 * with a former one. `abrir` builds a fresh form with the page's reactions, and `fazer` plays its
 * steps in order. Later scripts in a test build on what earlier ones left.
 */
import { ControleCampo, GrupoFicha } from '@services/validacao/controles';

import { Campo } from './campo';
import { Memoria } from './memoria';
import { RegistroCampos } from './registro-campos';

/** A record whose code decides who is named there: codes of one letter ask for the same kind of payee. */
function abrir() {
  const controles = Object.fromEntries(
    ['codigo', 'titular', 'pessoa', 'nome', 'valor'].map((nome) => [nome, new ControleCampo(nome, {}, '')]),
  );
  const form = new GrupoFicha({ id: 'pagamento' }, controles);
  const campos = new RegistroCampos(form);
  const memoria = new Memoria(form, campos);
  const passos: Record<string, (valor: string) => void> = {
    codigo: (codigo) =>
      memoria.responder(controles['codigo'], codigo, () => {
        // `responder` sets `anterior` before calling this: a1 to a2 keeps the name, a1 to b1
        // empties it.
        if (codigo[0] !== String(memoria.anterior)[0]) {
          controles['nome'].setValue(codigo === 'z1' ? 'União' : '');
        }
      }),
    titular: (titular) =>
      memoria.responder(controles['titular'], titular, () => titular === 'T' && controles['pessoa'].setValue('')),
  };
  const fazer = (roteiro: string) => {
    for (const passo of roteiro.split(', ')) {
      const [campo, valor = ''] = passo.split('=');
      // A field without a reaction is set directly, as if typed: `Memoria` notices only when the
      // next answer makes it read the form.
      (passos[campo] ?? ((texto) => controles[campo].setValue(texto)))(valor);
    }
    return form.value;
  };
  return { campos, controles, memoria, fazer };
}

// In the fifth row a1 and a2 share one remembered value, so Diego typed under a2 corrects it for
// a1 too. In the fourth, b1 had emptied the field, so Diego is a new value that a1's Carla must
// not replace.
it.each([
  ['through a third answer of another kind', 'codigo=a1, nome=Carla, codigo=a2, codigo=b1, codigo=a1', 'Carla'],
  ['through several of them', 'codigo=a1, nome=Carla, codigo=b1, codigo=c1, codigo=b1, codigo=a1', 'Carla'],
  ['to each its own', 'codigo=a1, nome=Carla, codigo=b1, nome=Clínica, codigo=a1, codigo=b1', 'Clínica'],
  ['not in the place of newer text', 'codigo=a1, nome=Carla, codigo=b1, codigo=a2, nome=Diego, codigo=a1', 'Diego'],
  ['put right under another answer', 'codigo=a1, nome=Carla, codigo=a2, nome=Diego, codigo=b1, codigo=a1', 'Diego'],
  ['nothing where it was emptied since', 'codigo=a1, nome=Carla, codigo=a2, nome=, codigo=b1, codigo=a1', ''],
  ['nothing for an answer that never held it', 'codigo=a1, nome=Carla, codigo=b1, codigo=a2', ''],
  ['not what the page knows better', 'codigo=z1, nome=Carla, codigo=a1, nome=Ana, codigo=z1', 'União'],
  ['only what the question itself has emptied', 'titular=T, codigo=a1, nome=Carla, titular=D, codigo=b1, titular=T', ''],
])('brings back with an answer what it held: %s', (_, roteiro, nome) => expect(abrir().fazer(roteiro)['nome']).toBe(nome));

it('saves what has come back only once its field is there again', () => {
  const { campos, controles, fazer } = abrir();
  const nada = () => undefined;
  const nome = { control: controles['nome'], marcarComoNaoAcessado: nada, aposPreenchimento: nada } as unknown as Campo;
  campos.incluir(nome);
  fazer('codigo=a1, nome=Carla, codigo=b1');
  campos.retirar(nome, true);
  // Carla is back in the control at once, while the record keeps the '' until the field is
  // included again.
  expect([fazer('codigo=a1')['nome'], campos.registro['nome']]).toEqual(['Carla', '']);
  campos.incluir(nome);
  expect(campos.registro['nome']).toBe('Carla');
});

it('gives way to the only possible answer, and goes back to the given one as soon as it can be, with what belonged to it', () => {
  const { controles, memoria, fazer } = abrir();
  const admitir = (...possiveis: unknown[]) => {
    memoria.admitir(controles['titular'], (quem) => possiveis.includes(quem), possiveis[0]);
    return [controles['titular'].value, memoria.dada(controles['titular'])];
  };
  // `admitir` passes no reaction to `responder`, so emptying `pessoa` has to hang on the control
  // itself.
  controles['titular'].valueChanges.subscribe((titular) => titular === 'T' && controles['pessoa'].setValue(''));
  fazer('codigo=a1, titular=D, pessoa=Ana');
  expect(admitir('T')).toEqual(['T', 'D']);
  expect(fazer('codigo=b1')['pessoa']).toBe('');
  expect(admitir('A')).toEqual(['A', 'D']);
  // D is possible again: `pessoa`, emptied by T, regains the Ana remembered for D, although A came
  // in between.
  expect(admitir('T', 'D')).toEqual(['D', 'D']);
  expect(controles['pessoa'].value).toBe('Ana');
  // What is answered meanwhile is the answer now.
  admitir('T', 'A');
  // A differs from the imposed T, so `dada` now gives A instead of D.
  fazer('titular=A');
  expect(admitir('T', 'D', 'A')).toEqual(['A', 'A']);
});
