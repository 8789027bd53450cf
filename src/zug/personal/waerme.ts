// Wie kalt es der Mannschaft auf dem Führerstand ist und wie sie sich aufwärmt.
import { begrenze } from "../grund/zahlen.ts";
import type { Fuehrerstand } from "../lok/lokModelle.ts";

interface Windanteil {
  /** Anteil des Fahrtwinds */
  fahrt: number;
  /** Anteil des Wetterwinds */
  wetter: number;
}

const FUEHRERSTAND_WIND: Readonly<Record<Fuehrerstand, Windanteil>> = {
  keiner: { fahrt: 1, wetter: 1 },
  schutzwand: { fahrt: 0.4, wetter: 0.8 },
  fenster: { fahrt: 0.25, wetter: 0.5 },
  dach: { fahrt: 0.3, wetter: 0.6 },
};

/** Grad, die die Feuerbüchse unter Dampf dazugibt */
const FUEHRERSTAND_WAERME_C: Readonly<Record<Fuehrerstand, number>> = {
  keiner: 2,
  schutzwand: 3,
  fenster: 5,
  dach: 5,
};

const KALT_UNTER_C = 5;
const VERLUST_JE_H_UND_GRAD = 1 / 30;
const NAESSE_FAKTOR = 0.8;
const WARMER_ORT_JE_H = 2;
const WARMES_WETTER_AB_C = 12;
const WARMES_WETTER_JE_H = 0.5;
const KALT_UNTER_WAERME = 0.8;

/** Darunter muss die Mannschaft sich aufwärmen. */
export const AUFWAERMEN_UNTER = 0.15;
/** Damit ist das Aufwärmen getan. */
export const WAERME_GENUG = 0.5;

/** Gefühlte Temperatur nach dem Windchill-Index von 2001; nur bei Kälte und Wind anders als die wirkliche. */
export function windchillC(temperaturC: number, windKmh: number): number {
  if (temperaturC > 10 || windKmh < 4.8) return temperaturC;
  const wind = windKmh ** 0.16;
  return 13.12 + 0.6215 * temperaturC - 11.37 * wind + 0.3965 * temperaturC * wind;
}

export function gefuehlteTemperaturC(
  wetter: { temperaturC: number; windKmh: number },
  tempoKmh: number,
  fuehrerstand: Fuehrerstand,
  motorAn: boolean,
): number {
  const anteil = FUEHRERSTAND_WIND[fuehrerstand];
  const windKmh = anteil.fahrt * Math.abs(tempoKmh) + anteil.wetter * wetter.windKmh;
  return windchillC(wetter.temperaturC, windKmh) + (motorAn ? FUEHRERSTAND_WAERME_C[fuehrerstand] : 0);
}

interface Waermelage {
  gefuehltC: number;
  /** Nässe auf dem Führerstand 0..1 */
  nass: number;
  imBahnhof: boolean;
  deltaS: number;
}

export function personalWaermeSchritt(waerme: number, lage: Waermelage): number {
  let jeStunde = 0;
  if (lage.imBahnhof) jeStunde = WARMER_ORT_JE_H;
  else if (lage.gefuehltC < KALT_UNTER_C) {
    jeStunde = -(KALT_UNTER_C - lage.gefuehltC) * VERLUST_JE_H_UND_GRAD * (1 + NAESSE_FAKTOR * begrenze(lage.nass));
  } else if (lage.gefuehltC >= WARMES_WETTER_AB_C) jeStunde = WARMES_WETTER_JE_H;
  return begrenze(waerme + (jeStunde * lage.deltaS) / 3600);
}

/** 0 bei genug Wärme, 1 ganz durchgefroren */
export function kaelteAnteil(waerme: number): number {
  return begrenze((KALT_UNTER_WAERME - waerme) / KALT_UNTER_WAERME);
}

/** Sekunden, die im Warmen bis `WAERME_GENUG` noch fehlen */
export function aufwaermZeitS(waerme: number): number {
  return Math.max(0, ((WAERME_GENUG - waerme) / WARMER_ORT_JE_H) * 3600);
}
