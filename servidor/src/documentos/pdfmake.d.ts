export {};

declare module 'pdfmake' {
  /** Which files of this machine a document may read. */
  export function setLocalAccessPolicy(permitir: (caminho: string) => boolean): void;
  export function setUrlAccessPolicy(permitir: (url: string) => boolean): void;
}
