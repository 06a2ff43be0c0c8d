/**
 * Types pdfmake's Roboto module; the inline import keeps this declaration ambient.
 */
declare module 'pdfmake/fonts/Roboto.js' {
  const fontes: import('pdfmake/interfaces').TFontDictionary;
  export default fontes;
}
