import { CHAVE_PUBLICA_BUNDLE, isProducao, urlBundleValidacao } from '@services/ambiente/ambiente';
import { base64ParaBytes } from '@services/dispositivo/conteudo-arquivo';

// The page's own script has left them there (`pagina/buscar-codigo.ts`).
declare const buscarCodigo: (arquivos: string[], cache?: RequestCache) => Promise<void>;
declare const buscarTexto: (arquivo: string, adiantado?: boolean) => Promise<string>;

/** Written beside the scripts by the build of the bundle. */
interface Manifesto {
  /** What the browser must find in each script: "sha384-…". Beside `index`, one for the rules of each exercise. */
  scripts: Record<string, string>;
  /** The name of each script's file, which changes with its content: old rules stay beside new ones. */
  arquivos: Record<string, string>;
  /** ECDSA P-256 over the JSON text of `scripts`. */
  assinatura: string;
}

/** What the loader fills of the validator, and the day that it hands to the rules. */
interface Validador {
  config: { schemaValidator: unknown; validationFn: unknown; valores: unknown };
  hoje: () => Date;
  carregarRegras?: (exercicio: number) => Promise<void>;
  temRegras?: (exercicio: number) => boolean;
  procurarNovas?: (exercicio: number) => Promise<void>;
  superadas: boolean;
}

/** What the script leaves on the page. */
interface Bundle {
  schemaValidator: unknown;
  validate: unknown;
  Vigilo: { valores: unknown; hoje?: () => Date };
}

/**
 * Gives the function that loads the validation bundle into the validator. It never fails: the promise tells of a failure
 * as `error`. Called again, it replaces all rules by those that are published by then.
 */
export function initVigiloValidator(validador: Validador) {
  return (): Promise<{ error: string } | undefined> =>
    carregar(validador).then(
      () => undefined,
      (falha: Error) => {
        const error = `Failed to load vigiloValidator ${falha.message}`.trim();
        // eslint-disable-next-line no-console -- wanted in every build: without the bundle nothing works
        console.error(error);
        return { error };
      },
    );
}

/** The rules run in the page that holds the session, so only what is signed with the key of this build may. */
async function carregar(validador: Validador): Promise<void> {
  const endereco = new URL(urlBundleValidacao());
  if (isProducao() && endereco.protocol !== 'https:' && !['localhost', '127.0.0.1'].includes(endereco.hostname)) {
    throw new Error('insecure address');
  }
  const local = (arquivo: string) => new URL(arquivo, endereco).href;
  const publicado = async (): Promise<Manifesto> => JSON.parse(await buscarTexto(local('manifesto.json')));
  const { scripts, arquivos, assinatura } = await publicado();
  if (!(await assinado(JSON.stringify(scripts), assinatura))) {
    throw new Error('manifest: wrong signature');
  }
  const executar = (nome: string) => executarScript(local(arquivos[nome]), scripts[nome]);
  await executar('index');
  const { schemaValidator, validate, Vigilo } = globalThis as unknown as Bundle;
  Vigilo.hoje = validador.hoje;
  Object.assign(validador.config, { schemaValidator, validationFn: validate, valores: Vigilo.valores });

  validador.superadas = false;
  validador.temRegras = (exercicio) => Object.hasOwn(scripts, exercicio);
  validador.procurarNovas = async (exercicio) => {
    const novo = await publicado();
    if (JSON.stringify(novo.scripts) !== JSON.stringify(scripts)) {
      await buscarCodigo(['index', nomeDasRegras(novo, exercicio)].map((nome) => local(novo.arquivos[nome])));
      // Whoever opens a declaration waits for none of it.
      await buscarTexto(local('manifesto.json'), true);
      validador.superadas = true;
    }
  };
  const pedidos = new Map<string, Promise<void>>();
  validador.carregarRegras = (exercicio) => {
    const nome = nomeDasRegras({ scripts }, exercicio);
    const pedido = pedidos.get(nome) ?? executar(nome);
    pedidos.set(nome, pedido);
    pedido.catch(() => pedidos.delete(nome));
    return pedido;
  };
}

/** An exercise without rules of its own goes by those of the one before. */
const nomeDasRegras = ({ scripts }: Pick<Manifesto, 'scripts'>, exercicio: number) =>
  Object.keys(scripts).findLast((outro) => Number(outro) <= exercicio) ?? String(exercicio);

async function executarScript(endereco: string, integridade?: string): Promise<void> {
  // Without a digest the browser runs whatever comes.
  if (!integridade) {
    throw new Error('not in the manifest');
  }
  await buscarCodigo([endereco]);
  try {
    await inserirScript(endereco, integridade);
  } catch {
    // The copy in the browser's cache is damaged, and would be so for a year.
    await buscarCodigo([endereco], 'reload');
    await inserirScript(endereco, integridade);
  }
}

const inserirScript = (src: string, integrity: string) =>
  new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    // A script that a page adds waits for everything else that has been asked for.
    Object.assign(script, { src, integrity, crossOrigin: 'anonymous', fetchPriority: 'high' });
    script.onload = () => resolve();
    script.onerror = () => reject(new Error('script'));
    document.body.appendChild(script);
  });

async function assinado(texto: string, assinatura: string): Promise<boolean> {
  const algoritmo = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
  const chave = await crypto.subtle.importKey('spki', base64ParaBytes(CHAVE_PUBLICA_BUNDLE), algoritmo, false, ['verify']);
  return crypto.subtle.verify(algoritmo, chave, base64ParaBytes(assinatura), new TextEncoder().encode(texto));
}
