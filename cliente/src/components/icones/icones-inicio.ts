/*
 * Turns a chosen set of SVG drawings into data addresses that can be registered as icons. Each
 * import delivers the text of one drawing, and icone puts the prefix in front of it while the
 * module loads. A further icon needs both an import and an export here.
 */
import alertCircleSvg from '@desenhos/alert-circle.svg';
import businessOutlineSvg from '@desenhos/business-outline.svg';
import calculatorOutlineSvg from '@desenhos/calculator-outline.svg';
import calendarOutlineSvg from '@desenhos/calendar-outline.svg';
import cashOutlineSvg from '@desenhos/cash-outline.svg';
import chatbubbleEllipsesOutlineSvg from '@desenhos/chatbubble-ellipses-outline.svg';
import cloudDoneOutlineSvg from '@desenhos/cloud-done-outline.svg';
import cloudOfflineOutlineSvg from '@desenhos/cloud-offline-outline.svg';
import documentTextOutlineSvg from '@desenhos/document-text-outline.svg';
import globeOutlineSvg from '@desenhos/globe-outline.svg';
import gridOutlineSvg from '@desenhos/grid-outline.svg';
import helpCircleOutlineSvg from '@desenhos/help-circle-outline.svg';
import idCardOutlineSvg from '@desenhos/id-card-outline.svg';
import informationCircleSvg from '@desenhos/information-circle.svg';
import informationCircleOutlineSvg from '@desenhos/information-circle-outline.svg';
import pawOutlineSvg from '@desenhos/paw-outline.svg';
import searchOutlineSvg from '@desenhos/search-outline.svg';

/** As `ionicons/icons` has them. Its drawings come in one piece, all that any page uses: the first page would wait for them. */
const icone = (svg: string) => `data:image/svg+xml;utf8,${svg}`;

/**
 * The export carries the file's name in camel case: alert-circle.svg becomes alertCircle. Passed
 * to addIcons under that key, it is found as alert-circle, so a renamed export no longer answers
 * to the name in the templates.
 */
export const alertCircle = icone(alertCircleSvg);
export const businessOutline = icone(businessOutlineSvg);
export const calculatorOutline = icone(calculatorOutlineSvg);
export const calendarOutline = icone(calendarOutlineSvg);
export const cashOutline = icone(cashOutlineSvg);
export const chatbubbleEllipsesOutline = icone(chatbubbleEllipsesOutlineSvg);
export const cloudDoneOutline = icone(cloudDoneOutlineSvg);
export const cloudOfflineOutline = icone(cloudOfflineOutlineSvg);
export const documentTextOutline = icone(documentTextOutlineSvg);
export const globeOutline = icone(globeOutlineSvg);
export const gridOutline = icone(gridOutlineSvg);
export const helpCircleOutline = icone(helpCircleOutlineSvg);
export const idCardOutline = icone(idCardOutlineSvg);
/**
 * This and the next are two different drawings. Mixing up their imports would still compile and
 * merely show the wrong one.
 */
export const informationCircle = icone(informationCircleSvg);
export const informationCircleOutline = icone(informationCircleOutlineSvg);
export const pawOutline = icone(pawOutlineSvg);
export const searchOutline = icone(searchOutlineSvg);
