import { CHAVE_PUBLICA_BUNDLE, isProducao, urlBundleValidacao } from '@services/ambiente/ambiente';
import { base64ParaBytes } from '@services/dispositivo/conteudo-arquivo';

/** Written beside the scripts by the build of the bundle. */
interface Manifesto {
  /** What the browser must find in each script: "sha384-…". Beside `index`, one for the rules of each exercise. */
  scripts: Record<string, string>;
  /** ECDSA P-256 over the JSON text of `scripts`. */
  assinatura: string;
}

/** What the loader fills of the validator, and the day that it hands to the rules. */
interface Validador {
  config: { schemaValidator: unknown; validationFn: unknown };
  hoje: () => Date;
  carregarRegras?: (exercicio: number) => Promise<void>;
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
      (carregarRegras) => {
        const { schemaValidator, validate, Vigilo } = globalThis as unknown as Bundle;
        Vigilo.hoje = validador.hoje;
        Object.assign(validador.config, { schemaValidator, validationFn: validate });
        validador.carregarRegras = carregarRegras;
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

/**
 * Runs the main script and gives what fetches the rules of an exercise. They run in the page that holds the session, so only what
 * is signed with the key of this build may.
 */
async function carregar(endereco: URL): Promise<(exercicio: number) => Promise<void>> {
  if (isProducao() && endereco.protocol !== 'https:' && endereco.hostname !== 'localhost') {
    throw new Error('insecure address');
  }
  const resposta = await fetch(new URL('manifesto.json', endereco), { cache: 'no-cache' });
  if (!resposta.ok) {
    throw new Error(`manifest: ${resposta.status}`);
  }
  const { scripts, assinatura } = (await resposta.json()) as Manifesto;
  if (!(await assinado(JSON.stringify(scripts), assinatura))) {
    throw new Error('manifest: wrong signature');
  }
  const executar = (nome: string) => inserirScript(new URL(`${nome}.js`, endereco), scripts[nome]);
  await executar('index');
  // An exercise without rules of its own goes by those of the one before.
  return (exercicio) => executar(Object.keys(scripts).findLast((nome) => Number(nome) <= exercicio) ?? String(exercicio));
}

function inserirScript(endereco: URL, integridade: string): Promise<void> {
  // A copy in the browser's cache may be older than the manifest: each version has an address of its own.
  endereco.searchParams.set('v', integridade);
  return new Promise((resolve, reject) => {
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
  const chave = await crypto.subtle.importKey('spki', base64ParaBytes(CHAVE_PUBLICA_BUNDLE), algoritmo, false, ['verify']);
  return crypto.subtle.verify(algoritmo, chave, base64ParaBytes(assinatura), new TextEncoder().encode(texto));
}
