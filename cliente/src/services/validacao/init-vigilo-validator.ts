import { CHAVE_PUBLICA_BUNDLE, isProducao, urlBundleValidacao } from '@services/ambiente/ambiente';

/** Written beside the script by the build of the bundle. */
interface Manifesto {
  /** What the browser must find in the script: "sha384-…". */
  integridade: string;
  /** ECDSA P-256 over that text. */
  assinatura: string;
}

/** What the loader fills of the validator, and the day that it hands to the rules. */
interface Validador {
  config: { schemaValidator: unknown; validationFn: unknown };
  hoje: () => Date;
  initPromise?: Promise<{ error: string } | undefined>;
}

/** What the script leaves on the page. */
interface Bundle {
  schemaValidator: unknown;
  validate: unknown;
  Vigilo: { hoje?: () => Date };
}

/**
 * Gives the function that loads the validation bundle into the validator. It never fails: the promise, also kept as `initPromise`,
 * tells of a failure as `error`. It may be called again.
 */
export function initVigiloValidator(validador: Validador) {
  return (): Promise<{ error: string } | undefined> =>
    (validador.initPromise = carregar(new URL(urlBundleValidacao())).then(
      () => {
        const { schemaValidator, validate, Vigilo } = globalThis as unknown as Bundle;
        Vigilo.hoje = validador.hoje;
        Object.assign(validador.config, { schemaValidator, validationFn: validate });
        return undefined;
      },
      (falha: Error) => {
        const error = `Failed to load vigiloValidator ${falha.message}`.trim();
        // eslint-disable-next-line no-console -- wanted in every build: without the bundle nothing works
        console.error(error);
        return { error };
      },
    ));
}

/** The script runs in the page that holds the session, so only one signed with the key of this build may. */
async function carregar(endereco: URL): Promise<void> {
  if (isProducao() && endereco.protocol !== 'https:' && endereco.hostname !== 'localhost') {
    throw new Error('insecure address');
  }
  const resposta = await fetch(new URL('manifesto.json', endereco), { cache: 'no-cache' });
  if (!resposta.ok) {
    throw new Error(`manifest: ${resposta.status}`);
  }
  const { integridade, assinatura } = (await resposta.json()) as Manifesto;
  if (!(await assinado(integridade, assinatura))) {
    throw new Error('manifest: wrong signature');
  }
  // A copy in the browser's cache may be older than the manifest: each version has an address of its own.
  endereco.searchParams.set('v', integridade);
  await new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    script.integrity = integridade;
    script.crossOrigin = 'anonymous';
    script.src = endereco.href;
    script.onload = () => resolve();
    script.onerror = () => reject(new Error('script'));
    document.body.appendChild(script);
  });
}

async function assinado(texto: string, assinatura: string): Promise<boolean> {
  const algoritmo = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  const chave = await crypto.subtle.importKey('spki', bytes(CHAVE_PUBLICA_BUNDLE), algoritmo, false, ['verify']);
  return crypto.subtle.verify(algoritmo, chave, bytes(assinatura), new TextEncoder().encode(texto));
}

const bytes = (base64: string) => Uint8Array.from(atob(base64), (letra) => letra.charCodeAt(0));
