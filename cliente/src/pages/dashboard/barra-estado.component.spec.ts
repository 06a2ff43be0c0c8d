/*
 * Tests the text at the foot of the page with a real form, a time of saving that is already set
 * and no navigation.
 */
import { CUSTOM_ELEMENTS_SCHEMA, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';
import { NEVER } from 'rxjs';

import { TempoRelativoPipe } from '@pipes/tempo-relativo.pipe';
import { Navegador } from '@services/navegacao/navegador';

import { BarraEstadoComponent } from './barra-estado.component';
import { Salvamento } from './salvamento.service';

it('says "saved" only while nothing else stands in the form', async () => {
  // No media query matches, and being an EventTarget the answer also accepts listeners.
  vi.stubGlobal('matchMedia', () => Object.assign(new EventTarget(), { matches: false }));
  TestBed.configureTestingModule({
    providers: [
      { provide: Salvamento, useValue: { hora: signal(new Date()) } },
      { provide: Navegador, useValue: { mudou: NEVER } },
    ],
  });
  // The pipe stays real because its words are compared below; the other elements are left as
  // unknown tags, which the schema allows.
  TestBed.overrideComponent(BarraEstadoComponent, {
    set: { imports: [TempoRelativoPipe], schemas: [CUSTOM_ELEMENTS_SCHEMA] },
  });
  const fixture = TestBed.createComponent(BarraEstadoComponent);
  const form = new FormGroup({ nome: new FormControl('') });
  // The page has no `isFormAlterado`, so a dirty form alone counts as changed.
  fixture.componentRef.setInput('pagina', { instancia: { form } });
  const ler = () => {
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).querySelector('.status-bar span')!.textContent.trim();
  };
  const textos = [ler()];
  // Marking the control marks its group as well, and the group's events are what the bar listens
  // to.
  form.controls.nome.markAsDirty();
  textos.push(ler());
  form.markAsPristine();
  textos.push(ler());
  expect(textos).toEqual(['Salvo há poucos segundos', 'Será salvo ao abrir outra ficha', 'Salvo há poucos segundos']);
  vi.unstubAllGlobals();
});
