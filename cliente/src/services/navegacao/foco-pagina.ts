const TITULO = 'h1, [aria-level="1"]';

const EXERCICIO = '[data-exercicio]';

/**
 * Puts the cursor there. What is out of sight takes none: a part of the page shows itself when it has it, and a page that is about to
 * come back does so at once.
 */
export function focar(alvo: HTMLElement | null | undefined, opcoes?: FocusOptions): void {
  alvo?.closest('[inert]')?.removeAttribute('inert');
  const pagina = alvo?.closest('.ion-page-hidden');
  pagina?.classList.remove('ion-page-hidden');
  pagina?.removeAttribute('aria-hidden');
  alvo?.focus(opcoes);
}

/**
 * Whoever looks at another window and comes back types on: he has left no field. Where he comes back to something else, Firefox doesn't
 * tell the field again.
 */
export function aoDeixarCampo({ target }: Event, deixar: () => void): void {
  if (target !== document.activeElement) {
    deixar();
    return;
  }
  const volta = new AbortController();
  const voltar = (evento: Event) => {
    volta.abort();
    if (evento.target !== target) {
      deixar();
    }
  };
  for (const tipo of ['focusin', 'pointerdown']) {
    document.addEventListener(tipo, voltar, { capture: true, signal: volta.signal });
  }
}

/** What covers the pages and keeps the keyboard to itself. */
const DIALOGO = ':is(ion-alert, ion-modal, ion-popover):not(.overlay-hidden)';

/** Where the user was last in each page, and in which page of each stack. */
const lugares = new WeakMap<Element, HTMLElement>();
const ultimas = new WeakMap<Element, Element>();
/** Pages that have been in front. */
const vistas = new WeakSet<Element>();

/** The page that comes to the front: it hears no press until it has stopped moving. */
let chegando: HTMLElement | undefined;
let comMouse = false;

/** Who knows the page presses a text as soon as it is seen, and types on. */
function apertarCedo(evento: MouseEvent): void {
  const pilha = chegando?.parentElement;
  if (!pilha || evento.target !== pilha || !comMouse) {
    return;
  }
  const x = evento.clientX;
  // He aims at where it will be.
  const y = evento.clientY + chegando!.getBoundingClientRect().top - pilha.getBoundingClientRect().top;
  const texto = [...chegando!.querySelectorAll<HTMLElement>(':read-write')].find((um) => {
    const { left, right, top, bottom } = (um.closest('label') ?? um).getBoundingClientRect();
    return left <= x && x <= right && top <= y && y <= bottom;
  });
  if (texto) {
    evento.preventDefault();
    texto.focus({ preventScroll: true });
  }
}

function anotar(evento: FocusEvent): void {
  const [lugar] = evento.composedPath() as HTMLElement[];
  for (let em = (evento.target as Element).closest('.ion-page'); em; em = em.parentElement?.closest('.ion-page') ?? null) {
    lugares.set(em, lugar);
    ultimas.set(em.parentElement!, em);
  }
}

/** Firefox stops Tab also at what scrolls. Before fields that is one stop too many for who types without looking. */
function pularRolagem({ key }: KeyboardEvent): void {
  for (const conteudo of key === 'Tab' ? document.querySelectorAll('ion-content') : []) {
    const rolagem = conteudo.querySelector('input, textarea') && conteudo.shadowRoot?.querySelector('[part=scroll]');
    rolagem?.setAttribute('tabindex', '-1');
    // It would take the focus of a click.
    setTimeout(() => rolagem?.removeAttribute('tabindex'));
  }
}

/** A question that is answered gives the keyboard back, unless the answer led somewhere. */
const devolver = () => setTimeout(manterFoco);

/** From here on pages know where the user was in them. */
export function acompanharFoco(): void {
  document.addEventListener('focusin', anotar);
  document.addEventListener('ionViewWillEnter', ({ target }) => (chegando = target as HTMLElement), { capture: true });
  document.addEventListener('pointerdown', ({ pointerType }) => (comMouse = pointerType === 'mouse'), { capture: true });
  document.addEventListener('mousedown', apertarCedo, { capture: true });
  document.addEventListener('keydown', pularRolagem, { capture: true });
  document.addEventListener('ionAlertDidDismiss', devolver);
}

/**
 * A page has come to the front. It may have had the keyboard before that, as a list of choices has, and the field after the choice:
 * who types has gone on since, and stays where he is.
 */
export function receberFoco(pagina: HTMLElement): void {
  const pilha = pagina.parentElement;
  if (!pilha) {
    // It has been left already.
    return;
  }
  const teve = vistas.has(pagina) ? ultimas.get(pilha) === pagina : lugares.has(pagina);
  vistas.add(pagina);
  if (!teve || document.activeElement === document.body) {
    ultimas.set(pilha, pagina);
    conduzirFoco(pagina);
  }
}

/**
 * Leads keyboard and screen reader to where they were in the page that has come to the front, else to its title, which may stand
 * on the page around it. Ionic's own `focusManagerPriority` would take what it leads to out of the reach of Tab, and with the
 * content of a page every field in it. A dialog over the page is answered first.
 */
export function conduzirFoco(pagina: HTMLElement): void {
  if (pagina.contains(document.activeElement) || !pagina.isConnected || pagina.closest('.ion-page-hidden')) {
    return;
  }
  const dialogo = [...document.querySelectorAll<HTMLIonAlertElement>(DIALOGO)].find((aberto) => !aberto.contains(pagina));
  if (dialogo) {
    void dialogo.onDidDismiss().then(() => conduzirFoco(pagina));
    return;
  }
  const deixado = lugares.get(pagina);
  if (deixado?.isConnected) {
    // What has folded away meanwhile is unfolded by the button before it.
    const recolhido = deixado.closest('[data-recolhido]')?.previousElementSibling as HTMLElement | undefined;
    focar(recolhido ?? deixado, { preventScroll: true });
  }
  if (pagina.contains(document.activeElement)) {
    return;
  }
  // Nobody was here yet, or what he was at isn't shown any more.
  const titulo = acharNaPagina(pagina, TITULO);
  titulo?.setAttribute('tabindex', '-1');
  titulo?.focus({ preventScroll: true });
}

/** What was pressed gets the focus back, unless it is closed or gone by now: then the keyboard goes on from the page. */
export function manterFoco(): void {
  const pagina = [...document.querySelectorAll<HTMLElement>('.ion-page:not(.ion-page-hidden, .ion-page-hidden *)')].at(-1);
  if (pagina && document.activeElement === document.body) {
    conduzirFoco(pagina);
  }
}

/**
 * Tells the pages apart in the browser's tabs and history, where their title alone may say too little (`data-janela`), and names the
 * exercise that they are about (`data-exercicio`).
 */
export function nomearJanela(pagina: HTMLElement): void {
  const titulo = acharNaPagina(pagina, '[data-janela]', TITULO);
  const nome = titulo?.dataset['janela'] ?? titulo?.textContent?.trim();
  const exercicio = pagina.closest<HTMLElement>(EXERCICIO) ?? pagina.querySelector<HTMLElement>(EXERCICIO);
  document.title =
    nome && nome !== 'Quadrante'
      ? `${[nome, exercicio?.dataset['exercicio']].filter(Boolean).join(' ')} - Quadrante`
      : 'Quadrante';
}

/** What is looked for, the first kind before the next, may stand on the page around. */
function acharNaPagina(pagina: HTMLElement, ...seletores: string[]): HTMLElement | null {
  for (let em: Element | null | undefined = pagina; em; em = em.parentElement?.closest('.ion-page')) {
    for (const seletor of seletores) {
      const achado = em.querySelector<HTMLElement>(seletor);
      if (achado) {
        return achado;
      }
    }
  }
  return null;
}
