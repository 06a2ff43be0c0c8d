/** What a refusal's body says to the taxpayer: its JSON `message`, or its text; nothing when it is a server's error page. */
export function textoRecusa(corpo: string): string {
  if (/<html|<!doctype/i.test(corpo)) {
    return '';
  }
  try {
    const { message, mensagem } = JSON.parse(corpo);
    return String(message ?? mensagem ?? '');
  } catch {
    return corpo;
  }
}
