import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { RestBaseService } from '@services/rest/rest-base.service';

/** Client of the agency's virtual assistant. */
@Injectable({ providedIn: 'root' })
export class ChatBotRestService extends RestBaseService {
  constructor() {
    super('api/');
  }

  /** Opens a conversation and gives its identifier. */
  iniciarConversa(): Observable<string> {
    return this.post<{ uuid: string }>('iniciar-conversa', {}).pipe(map(({ body }) => body!.uuid));
  }

  /** Gives the reply as the assistant wrote it; `lerResposta` reads it. `extra`: the text is a question that a reply offered. */
  enviarMensagem(conversationId: string | undefined, text: string, extra = false): Observable<string> {
    return this.post<{ texto: string }>('mensagem', { conversationId, text, extra }).pipe(map(({ body }) => body!.texto));
  }

  chatBloqueado(): Observable<{ bloqueado?: boolean }> {
    return this.get('bloqueio');
  }
}
