import { Injectable } from '@angular/core';

import { FileService } from './file-service';

/** On a desktop the browser saves files, and nothing is read back. */
@Injectable({ providedIn: 'root' })
export class FileWeb extends FileService {}
