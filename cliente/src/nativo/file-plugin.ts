import { Injectable } from '@angular/core';
import type { Directory, FileInfo } from '@capacitor/filesystem';

import { sistemaNativo } from './simulacao';

/** A file or folder of the device. Addresses are texts: the name of a device folder, then the path inside it ("DATA/declaracoes/"). */
export interface EntradaArquivo {
  name: string;
  /** Address inside the device folders, without the final bar. */
  fullPath: string;
  /** Address that the system's other apps understand. */
  nativeURL: string;
  isFile: boolean;
  isDirectory: boolean;
  modificationTime: number;
}

/** The device's files. Contents travel as base64, so that no character set is lost on the way. */
@Injectable({ providedIn: 'root' })
export class FilePlugin {
  readonly externalRootDirectory = 'EXTERNAL_STORAGE/';
  readonly documentsDirectory = 'DOCUMENTS/';
  /** Of the app alone, and in no copy of the phone. */
  readonly dataDirectory = sistemaNativo() === 'ios' ? 'LIBRARY_NO_CLOUD/' : 'DATA/';
  readonly cacheDirectory = 'CACHE/';

  async listDir(pasta: string, subpasta = '.'): Promise<EntradaArquivo[]> {
    const { Filesystem } = await import('@capacitor/filesystem');
    const endereco = juntar(pasta, subpasta);
    const { files } = await Filesystem.readdir(separar(endereco));
    return files.map((arquivo) => entrada(juntar(endereco, arquivo.name), arquivo));
  }

  /** Creates or replaces the file, and the folders on the way to it. */
  async writeFile(pasta: string, nome: string, base64: string): Promise<EntradaArquivo> {
    const { Filesystem } = await import('@capacitor/filesystem');
    const endereco = juntar(pasta, nome);
    await Filesystem.writeFile({ ...separar(endereco), data: base64, recursive: true });
    return entrada(endereco, await Filesystem.stat(separar(endereco)));
  }

  async readFile(pasta: string, nome: string): Promise<string> {
    const { Filesystem } = await import('@capacitor/filesystem');
    return (await Filesystem.readFile(separar(juntar(pasta, nome)))).data as string;
  }

  async removeFile(pasta: string, nome: string): Promise<void> {
    const { Filesystem } = await import('@capacitor/filesystem');
    await Filesystem.deleteFile(separar(juntar(pasta, nome)));
  }
}

const juntar = (pasta: string, nome: string) => (nome === '.' ? pasta : `${pasta.replace(/\/$/, '')}/${nome}`).replace(/\/$/, '');

function separar(endereco: string): { directory: Directory; path: string } {
  const [pastaDispositivo, ...caminho] = endereco.split('/');
  return { directory: pastaDispositivo as Directory, path: caminho.join('/') };
}

const entrada = (endereco: string, { type, uri, mtime }: FileInfo): EntradaArquivo => ({
  name: endereco.slice(endereco.lastIndexOf('/') + 1),
  fullPath: endereco,
  nativeURL: uri,
  isFile: type === 'file',
  isDirectory: type === 'directory',
  modificationTime: mtime,
});
