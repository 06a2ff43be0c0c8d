/*
 * Generates the Android and iOS projects once, in a temporary folder that mimics the project root,
 * and checks the files that come out. The setup runs the generator with its settings in
 * environment variables, puts a one-line client where the sync step picks it up, then runs that
 * step. The tests only read the result, so they don't depend on each other's order.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { resolve } from 'node:path';

import { JSDOM } from 'jsdom';
import plist from 'plist';
import { afterAll, beforeAll, expect, it } from 'vitest';

import { casca, criarProjetos } from './projetos.mjs';

/** The projects of an installation with push messages on iOS only. */
const pasta = mkdtempSync(`${tmpdir()}/celular-`);
const projetos = `${pasta}/dist/celular`;
const ler = (arquivo: string) => readFileSync(`${projetos}/${arquivo}`, 'utf8');
const lista = (arquivo: string) => plist.parse(ler(`ios/App/App/${arquivo}`));

beforeAll(() => {
  // The links lead to the real packages and settings, looked up from the current folder, so the
  // tests must be started in the project root.
  ['node_modules', 'package.json', 'capacitor.config.ts'].forEach((nome) => symlinkSync(resolve(nome), `${pasta}/${nome}`));
  const servico = `${pasta}/servico.plist`;
  writeFileSync(servico, plist.build({ PROJECT_ID: 'teste' }));
  // What an earlier run has left.
  mkdirSync(`${projetos}/android`, { recursive: true });
  // The settings come after the machine's own variables and so win over them.
  const env = { ...process.env, URL_BASE: 'https://api.exemplo/zefoonline', HOST_LINKS: 'app.exemplo', PUSH_IOS: servico };
  const processo = { cwd: pasta, env, stdio: 'ignore' };
  criarProjetos(processo);
  // Not recursive, so it throws if the generator left no dist/celular or has already made a client
  // folder in it.
  mkdirSync(`${projetos}/cliente`);
  writeFileSync(`${projetos}/cliente/index.html`, '<html></html>');
  casca('sync', processo);
}, 180_000);
afterAll(() => rmSync(pasta, { recursive: true }));

it('lets links open the app on Android, and keeps its data out of copies', () => {
  const { document } = new JSDOM(ler('android/app/src/main/AndroidManifest.xml'), { contentType: 'text/xml' }).window;
  // An element without the attribute gives null, which the filter drops: hence two schemes but a
  // single host below.
  const valores = (elementos: string, atributo: string) =>
    [...document.querySelectorAll(elementos)].map((elemento) => elemento.getAttribute(`android:${atributo}`)).filter(Boolean);
  expect(valores('application', 'allowBackup')).toEqual(['false']);
  expect(valores('activity data', 'scheme')).toEqual(['zefo', 'https']);
  expect(valores('activity data', 'host')).toEqual(['app.exemplo']);
  // The exact list, in order: a permission added to this manifest fails here until it is listed
  // too.
  expect(valores('uses-permission', 'name')).toEqual([
    'android.permission.INTERNET',
    'android.permission.READ_EXTERNAL_STORAGE',
    'android.permission.WRITE_EXTERNAL_STORAGE',
  ]);
  expect(ler('android/app/src/main/res/xml/sem_copias.xml')).toContain('<device-transfer>');
  expect(ler('android/app/src/main/assets/public/index.html')).toBe('<html></html>');
});

it('gives iOS its links, its texts and the privacy manifest', () => {
  expect(lista('Info.plist')).toMatchObject({
    CFBundleDisplayName: 'Quadrante',
    CFBundleURLTypes: [{ CFBundleURLSchemes: ['zefo'] }],
    NSPhotoLibraryAddUsageDescription: expect.any(String),
  });
  expect(lista('Info.plist')).not.toHaveProperty('NSAppTransportSecurity');
  expect(lista('PrivacyInfo.xcprivacy')).toMatchObject({ NSPrivacyTracking: false });
  // Xcode's list names a file four times, else it doesn't get into the app.
  const xcode = ler('ios/App/App.xcodeproj/project.pbxproj').split('\n');
  // Counts lines, not mentions: the build file, the file reference, its group and the resources
  // phase.
  expect(xcode.filter((linha) => linha.includes('PrivacyInfo.xcprivacy'))).toHaveLength(4);
});

it('has push messages only where their service is set', () => {
  // [^] also matches line breaks, so the two pods may stand lines apart, but only in this order.
  expect(ler('ios/App/Podfile')).toMatch(/PushNotifications[^]*FirebaseMessaging/);
  expect(lista('GoogleService-Info.plist')).toEqual({ PROJECT_ID: 'teste' });
  expect(ler('android/app/capacitor.build.gradle')).not.toContain('push');
});
