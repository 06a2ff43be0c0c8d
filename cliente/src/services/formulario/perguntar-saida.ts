import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

const MENSAGEM = 'Existem alterações não salvas que serão perdidas. Tem certeza que deseja sair?';

/** Asks before typed changes are lost; gives whether the user wants to leave all the same. */
export function perguntarSaida(notificacaoService: NotificacaoService, titulo = 'Confirmação'): Promise<boolean> {
  return new Promise((responder) => {
    notificacaoService.exibirCaixaMensagem(
      AlertFactory.confirmacao(
        titulo,
        MENSAGEM,
        () => responder(true),
        () => responder(false),
      ),
    );
  });
}
