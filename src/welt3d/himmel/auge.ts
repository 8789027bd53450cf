// Das Auge gewöhnt sich langsam an die Dunkelheit und rasch ans Licht; danach richtet sich, wie viele Sterne es sieht.
import { glatt } from "../../welt/glatt.ts";
import { LAMPE } from "../licht/lichtwerte.ts";

const INS_DUNKEL_S = 40;
const INS_LICHT_S = 2.5;

export const auge = {
  /** 1: ganz an die Nacht gewöhnt */
  wert: 0,
  /** gilt, wenn gesetzt, statt `wert` */
  fest: null as number | null,
  /** Licht des Ortes um die Kamera */
  ort: 0,
  /** die schwächste Sterngröße, die ein gewöhntes Auge sähe */
  grenze: -2,
  /** wie durchsichtig der Himmel ist */
  wetter: 0,
  dunkel: 0,
};

export const sternU = { grenze: { value: -2 }, hell: { value: 0 }, pixel: { value: 1 } };
export const milchHell = { value: 0 };
export const zuSehen = { sterne: false, planeten: false };

export function stelleSterngrenze(): void {
  const gewoehnt = auge.fest ?? auge.wert;
  const grenze = (sternU.grenze.value = auge.grenze - 2.2 * (1 - gewoehnt));
  const hell = (sternU.hell.value = auge.wetter * (0.7 + 0.9 * gewoehnt));
  zuSehen.sterne = grenze > -1.5 && hell > 0.02;
  zuSehen.planeten = grenze > -4.5 && hell > 0.02;
  milchHell.value = auge.wetter * glatt(5, 6.8, auge.grenze) * (0.03 + 0.15 * gewoehnt * gewoehnt);
}

export function augeSchritt(dt: number): void {
  const ziel = auge.dunkel * (1 - auge.ort) * (1 - Math.min(1, LAMPE.an.value));
  const schritt = (ziel - auge.wert) * Math.min(1, dt / (ziel > auge.wert ? INS_DUNKEL_S : INS_LICHT_S));
  auge.wert += schritt;
  if (Math.abs(schritt) > 0.00001) stelleSterngrenze();
}
