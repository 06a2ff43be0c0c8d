import {
  businessOutline,
  calculatorOutline,
  calendarOutline,
  cashOutline,
  chatbubbleEllipsesOutline,
  globeOutline,
  gridOutline,
  documentTextOutline,
  helpCircleOutline,
  idCardOutline,
  pawOutline,
  searchOutline,
} from '@components/icones/icones-inicio';

/** The back end's name of an icon → the drawing that stands for it. */
const ICONES: Record<string, string> = {
  calculo: calculatorOutline,
  carneleao: pawOutline,
  chat: chatbubbleEllipsesOutline,
  consulta: searchOutline,
  cpf: idCardOutline,
  cronograma: calendarOutline,
  kvl_deitado: businessOutline,
  outroservicos: gridOutline,
  paginakvl: businessOutline,
  paginazefo: documentTextOutline,
  perguntao: helpCircleOutline,
  quiz: helpCircleOutline,
  restituicao: cashOutline,
};

/** Something for `ion-icon`'s `icon`: an image of the back end's choice, or one of ours. */
export const iconeServico = (icone = ''): string =>
  icone.includes('assets') ? icone : Object.hasOwn(ICONES, icone) ? ICONES[icone] : globeOutline;
