/** Whether the browser lets a page keep anything: the session lives there. */
export function guardaDados(): boolean {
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

const MOTIVO = 'Seu navegador não deixa esta página guardar dados, e sem isso não é possível entrar.';
const SAIDA = 'Permita os cookies e os dados de sites nas configurações do navegador e tente novamente.';

/** Made without the client, which could not even start. */
export function mostrarArmazenamentoRecusado(): void {
  const criar = <N extends keyof HTMLElementTagNameMap>(nome: N, conteudo: string | Node[]) => {
    const elemento = document.createElement(nome);
    elemento.append(...[conteudo].flat());
    return elemento;
  };
  const repetir = criar('button', 'Tentar novamente');
  repetir.addEventListener('click', () => location.reload());
  const corpo: Node[] = [criar('h1', 'O Quadrante não pôde ser aberto'), criar('p', MOTIVO), criar('p', SAIDA), repetir];
  if (parent !== window) {
    // Browsers that keep nothing for frames do so for windows. The portal's token is still good: nothing has started here.
    const janela = Object.assign(criar('a', 'Abrir em uma janela própria'), { href: location.href, target: '_blank' });
    corpo.push(janela);
  }
  const pagina = criar('main', corpo);
  pagina.className = 'sem-cliente card-body stack column';
  document.body.replaceChildren(pagina);
}
