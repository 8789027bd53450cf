// Die Maße der Fahrleitung in Metern.

/** über der Schienenoberkante */
export const FAHRLEITUNG_HOEHEN = {
  kopf: 7.6,
  trag: 7.05,
  rohr: 5.95,
  draht: 5.5,
  drahtMin: 4.95,
  jochUnten: 7.55,
  jochHoch: 0.7,
} as const;

/** so dick gezeichnet */
export const DRAHT_STAERKEN = { fahrdraht: 0.04, tragseil: 0.032, haenger: 0.016, telegraf: 0.03 } as const;
