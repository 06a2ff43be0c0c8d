import { URL_BASE } from '@services/ambiente/ambiente';

/**
 * The whole address of a document that the back end linked to, with the credentials that open it. They go to the back end and to
 * the origins that the installation names: a link elsewhere stays as it came.
 */
export function completarLink(url: string, credenciais: Record<string, string | null> = {}): string {
  const { origin } = new URL(URL_BASE, location.href);
  const link = new URL(url, origin);
  if ([origin, ...(HOSTS.comSessao ?? [])].includes(link.origin)) {
    for (const [nome, valor] of Object.entries(credenciais)) {
      link.searchParams.set(nome, String(valor));
    }
  }
  return link.href;
}
