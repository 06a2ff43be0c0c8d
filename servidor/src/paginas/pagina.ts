/** A plain page for what lies outside the client: the identity provider's screens and the agency's own. */
export const pagina = (titulo: string, corpo: string) => `<!doctype html>
<html lang="pt-BR">
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width" />
<title>${titulo}</title>
<style>
  body { font: 1rem/1.5 system-ui, sans-serif; max-width: 32rem; margin: 2rem auto; padding: 0 1rem }
  li { margin: 0.75rem 0 }
  small { display: block }
</style>
<h1>${titulo}</h1>
${corpo}
</html>`;
