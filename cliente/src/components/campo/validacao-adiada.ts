import { digitando } from '@services/formulario/foco';
import { ZefoFormService } from '@services/formulario/zefo-form.service';

const adiadas = new WeakSet<ZefoFormService>();

export function validar(formulario: ZefoFormService): void {
  adiadas.delete(formulario);
  formulario.processarValidacao();
}

/**
 * One check for all fields that change in one go, once the page has drawn what follows from them; none while a text is being typed:
 * leaving its field checks anyway.
 */
export function validarDepois(formulario: ZefoFormService): void {
  if (adiadas.has(formulario)) {
    return;
  }
  adiadas.add(formulario);
  const conferir = () => {
    if (adiadas.delete(formulario) && !digitando()) {
      formulario.processarValidacao();
    }
  };
  // The page is drawn in a timer that is set after this one, and before the next.
  setTimeout(() => setTimeout(conferir));
}
