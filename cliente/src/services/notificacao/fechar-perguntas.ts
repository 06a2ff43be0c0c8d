/**
 * Questions and choices belong to the page below them and to the taxpayer who opened it: the next page is another's, or of another session.
 * A notice has nothing that could be answered.
 */
export async function fecharPerguntas(): Promise<void> {
  const caixas = [...document.querySelectorAll<HTMLIonAlertElement>('ion-alert, ion-modal, ion-popover')];
  for (const caixa of caixas.filter(({ buttons }) => buttons?.length !== 1).reverse()) {
    // One after the other: of two that go together each leaves it to the other to show the page to screen readers again.
    await caixa.dismiss();
  }
}
