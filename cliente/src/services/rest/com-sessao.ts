import { HttpContextToken } from '@angular/common/http';

/** Marks the requests of the REST clients; the identity-provider client's own go out without a session. */
export const COM_SESSAO = new HttpContextToken(() => false);
