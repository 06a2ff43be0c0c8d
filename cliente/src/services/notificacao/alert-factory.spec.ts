/*
 * Checks the texts and buttons of the dialogs that `AlertFactory` builds, without showing any.
 */
import { AlertFactory } from './alert-factory';

describe('AlertFactory', () => {
  it('answers a dialog that is left without a choice only where that means no', () => {
    // Ionic treats leaving by the backdrop as the button with the role `cancel`; undefined means
    // that there is none.
    const aoSair = ({ buttons }: { buttons: { text: string; role?: string }[] }) =>
      buttons.find((b) => b.role === 'cancel')?.text;
    expect(aoSair(AlertFactory.confirmacaoExclusao('bem'))).toBe('Não');
    expect(aoSair(AlertFactory.confirmacaoComTresBotoes('t', 'm'))).toBe('');
    expect(aoSair(AlertFactory.confirmacaoAtualizacaoAlimentando())).toBeUndefined();
  });

  it('shows the name of an item as text', () => {
    const { title, message } = AlertFactory.confirmacaoExclusao('<i>bem</i>');
    // The message is markup, so the name has to arrive escaped.
    expect([title, message]).toEqual(['Exclusão', 'Deseja realmente excluir o &lt;i&gt;bem&lt;/i&gt;?']);
  });

  it('lists the linked records in the order of the menu', () => {
    // The flags true, false, true leave out the middle record, with no blank line in its place.
    const { message } = AlertFactory.confirmacaoAtualizacaoDependente(undefined, undefined, true, false, true);
    expect(message).toContain('ficha(s):<br><br>Bens e Direitos<br>Pagamentos<br><br>Deseja');
  });
});
