/** Where the client can't run at all, says why and what helps. */
export function impedido(): boolean {
  if (!suportado()) {
    mostrarSemCliente([
      'O navegador deste aparelho é antigo demais. Atualize-o e abra o Quadrante novamente.',
      'No aplicativo para Android, atualize também o "Android System WebView" na Play Store.',
    ]);
    return true;
  }
  if (!guardaDados()) {
    const textos = [
      'Seu navegador não deixa esta página guardar dados, e sem isso não é possível entrar.',
      'Permita os cookies e os dados de sites nas configurações do navegador e tente novamente.',
    ];
    // Browsers that keep nothing for frames do so for windows. The portal's token is still good: nothing has started here.
    const janela = { href: location.href, target: '_blank', textContent: 'Abrir em uma janela própria' };
    mostrarSemCliente(textos, ...(parent === window ? [] : [Object.assign(document.createElement('a'), janela)]));
    return true;
  }
  return false;
}

/** The youngest things that the client can't do without. Safari has learnt the expression later than the rest. */
function suportado(): boolean {
  try {
    return 'toSorted' in Array.prototype && new RegExp('(?<!a)b').test('b');
  } catch {
    return false;
  }
}

/** Whether the browser lets a page keep anything: the session lives there. */
function guardaDados(): boolean {
  try {
    for (const armazem of [sessionStorage, localStorage]) {
      armazem.setItem('zefo-teste', '');
      armazem.removeItem('zefo-teste');
    }
    return true;
  } catch {
    return false;
  }
}

/** Takes the client's place. */
export function mostrarSemCliente(textos: string[], ...saidas: HTMLElement[]): void {
  const criar = (nome: string, textContent: string) => Object.assign(document.createElement(nome), { textContent });
  const repetir = criar('button', 'Tentar novamente');
  repetir.addEventListener('click', () => location.reload());
  const pagina = Object.assign(criar('main', ''), { className: 'sem-cliente card-body stack column' });
  const partes = [
    criar('h1', 'O Quadrante não pôde ser aberto'),
    ...textos.map((texto) => criar('p', texto)),
    repetir,
    ...saidas,
  ];
  partes.forEach((parte) => pagina.appendChild(parte));
  document.body.innerHTML = '';
  document.body.appendChild(pagina);
  // In the app a picture still covers the page.
  const { Capacitor } = window as { Capacitor?: { Plugins: { SplashScreen: { hide(): void } } } };
  Capacitor?.Plugins.SplashScreen.hide();
}
