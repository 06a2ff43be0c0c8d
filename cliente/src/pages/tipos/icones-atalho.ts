import {
  bookOutline,
  briefcaseOutline,
  carOutline,
  cardOutline,
  giftOutline,
  happyOutline,
  heartOutline,
  homeOutline,
  medkitOutline,
  peopleOutline,
  schoolOutline,
  shieldCheckmarkOutline,
  trendingUpOutline,
  walletOutline,
} from 'ionicons/icons';

/** Drawings of the shortcuts, by list and by the name that the shortcut has in the menu; older exercises have other names. */
export const ICONES_ATALHO: Record<string, Record<string, string>> = {
  terceiros: { bebe: happyOutline, fem: heartOutline, masc: schoolOutline, idoso: peopleOutline },
  rendimentos: {
    user: briefcaseOutline,
    poupanca: walletOutline,
    currency: walletOutline,
    arrowdown: trendingUpOutline,
    'participacao-lucros': giftOutline,
    toolbox: giftOutline,
  },
  pagamentos: {
    maleta: medkitOutline,
    dentista: happyOutline,
    carteira: happyOutline,
    microscopio: shieldCheckmarkOutline,
    livro: bookOutline,
  },
  bens: {
    'conta-bancaria': cardOutline,
    aviao: cardOutline,
    poupanca: walletOutline,
    fabrica: walletOutline,
    carro: carOutline,
    casa: homeOutline,
  },
};
