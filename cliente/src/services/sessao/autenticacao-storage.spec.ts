import { AutenticacaoStorage } from './autenticacao-storage';

it('shows nobody the page of somebody who has left, although the browser has kept it', () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  const voltar = () => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  new AutenticacaoStorage().setToken('da Ana');
  voltar();
  expect(reload).not.toHaveBeenCalled();
  // Another page of the tab has ended her session.
  sessionStorage.clear();
  voltar();
  expect(reload).toHaveBeenCalledOnce();
  vi.unstubAllGlobals();
});
