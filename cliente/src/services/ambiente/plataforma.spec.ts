/*
 * Checks that a desktop browser is told from phones and tablets, with faked user agents in place
 * of real devices.
 */
import { TestBed } from '@angular/core/testing';

import { Plataforma } from './plataforma';

const NAVEGADORES = {
  'a laptop with a touch screen': ['Mozilla/5.0 (Windows NT 10.0; Win64; x64) Chrome/140', 'core'],
  'a phone': ['Mozilla/5.0 (Linux; Android 15; K) Chrome/140 Mobile', 'mobileweb'],
  'a tablet that calls itself a computer': ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) Version/18.0 Safari', 'mobileweb'],
} as const;

it.each(Object.entries(NAVEGADORES))('takes %s for what it is', (_nome, [userAgent, nome]) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
  // Every media query matches, as on a touch screen: this must not turn the laptop into a phone,
  // but it gives away the tablet behind its Macintosh name.
  vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList);
  // Found out once for each page.
  Object.assign(window, { Ionic: undefined });
  expect(TestBed.inject(Plataforma).is(nome)).toBe(true);
});
