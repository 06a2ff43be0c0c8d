import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { escaparMarcacao } from '@services/texto/marcacao';

const MENSAGEM = 'Existem alterações não salvas que serão perdidas. Tem certeza que deseja sair?';
/** The last save had no answer. */
export const SEM_CERTEZA = 'Ainda não se sabe se o último salvamento foi concluído.';

/** Asks before typed changes are lost; gives whether the user wants to leave all the same. `motivo`: why they are not saved. */
export async function perguntarSaida(
  notificacaoService: NotificacaoService,
  titulo = 'Confirmação',
  motivo = '',
  cssClass = '',
): Promise<boolean> {
  const mensagem = motivo ? `<p>${escaparMarcacao(motivo)}</p>${MENSAGEM}` : MENSAGEM;
  const sair = await notificacaoService.perguntar((sim, nao) =>
    AlertFactory.confirmacao(titulo, mensagem, sim, nao, 'Sim', 'Não', cssClass),
  );
  if (sair !== true) {
    return false;
  }
  // "Salvo", of the record before, would be read as said of this one.
  notificacaoService.horaSalvamento = null;
  return true;
}
