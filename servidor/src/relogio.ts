const dataHora = new Intl.DateTimeFormat('pt-BR', { dateStyle: 'short', timeStyle: 'medium', timeZone: 'America/Sao_Paulo' });

const dia = new Intl.DateTimeFormat('sv-SE', { dateStyle: 'short', timeZone: 'America/Sao_Paulo' });

/** "2023-05-10": the day that it is in Brazil. */
export const escreverDia = (momento: Date) => dia.format(momento);

/** "10/05/2023 às 14:05:00", from an ISO time; nothing from what is none. */
export const escreverDataHora = (iso: string) =>
  Number.isNaN(Date.parse(iso)) ? '' : dataHora.format(new Date(iso)).replace(', ', ' às ');

/** The back end's clock: the machine's, moved to any date so that each delivery period can be tried. */
export class Relogio {
  private desvio = 0;

  constructor(data?: string) {
    this.ajustar(data);
  }

  agora(): Date {
    return new Date(Date.now() + this.desvio);
  }

  /** Moves the clock to a date ("2023-05-10", or with a time); without one it runs with the machine's again. */
  ajustar(data?: string): void {
    // A date alone means local noon, not midnight in Greenwich: in Brazil that would still be the day before.
    const instante = data ? new Date(data.includes('T') ? data : `${data}T12:00:00-03:00`).getTime() : Date.now();
    if (Number.isNaN(instante)) {
      throw new RangeError(`Not a date: ${data}`);
    }
    this.desvio = data ? instante - Date.now() : 0;
  }
}
