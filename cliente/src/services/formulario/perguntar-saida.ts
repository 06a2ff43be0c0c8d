import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

const MENSAGEM = 'Existem alterações não salvas que serão perdidas. Tem certeza que deseja sair?';

/** Asks before typed changes are lost; gives whether the user wants to leave all the same. */
export async function perguntarSaida(notificacaoService: NotificacaoService, titulo = 'Confirmação'): Promise<boolean> {
  return (await notificacaoService.perguntar((sim, nao) => AlertFactory.confirmacao(titulo, MENSAGEM, sim, nao))) === true;
}
