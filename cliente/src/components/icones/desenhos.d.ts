/** The build hands a drawing over as its text. */
declare module '*.svg' {
  const svg: string;
  export default svg;
}
