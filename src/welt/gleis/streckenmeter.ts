// Drei Zählungen derselben Strecke: Meter des Spiels, der Kette ihrer Orte und der gezeichneten Linie (`s`).
import type { Gegend } from "../gegend/gegend.ts";
import { type Kettentafel, uebersetze } from "./kettentafel.ts";
import type { Streckenkette } from "./streckenkette.ts";

/** Wo die Fahrt umkehrt: einmal am Ende des Hinwegs und einmal am Anfang des Rückwegs. */
export interface Linienwende {
  spielM: number;
  vorS: number;
  nachS: number;
  /** so weit reicht der Bahnsteig samt Prellbock über den Ort hinaus; 0, wo das Gleis dort endet */
  weitM: number;
}

export interface Streckenmeter {
  WENDEN: readonly Linienwende[];
  /** die Halte, wenn die Strecke aus Netzstücken besteht */
  HALTE_S: number[] | null;
  /** erster und letzter Ort der Kette */
  S0: number;
  S1: number;
  spielZuS(spielM: number): number;
  ketteZuS(ketteM: number): number;
  sZuKette(s: number): number;
}

/** Wo die Orte einer Kette liegen, deren Linie nur ihrem rohen Verlauf folgt. */
function ortsgrenzen({ kette, vor, rohLaengen, rohGesamt }: Streckenkette, gegend: Gegend | null, laenge: number) {
  const grenzen: Kettentafel = { s: [], m: [] };
  const erster = vor === null ? 0 : 1;
  let rohM = vor === null ? 0 : rohLaengen[0];
  let ketteM = 0;
  for (let k = 0; k < kette.length; k++) {
    grenzen.s.push((rohM / (rohGesamt || 1)) * laenge);
    grenzen.m.push(ketteM);
    const bisNaechsten = rohLaengen[k + erster] ?? 0;
    rohM += bisNaechsten;
    ketteM += gegend?.strecke[k]?.laenge ?? bisNaechsten;
  }
  return grenzen;
}

/** `netzgrenzen` kennt eine Linie, die aus Netzstücken besteht. */
export function zaehleStreckenmeter(
  gegend: Gegend | null,
  kette: Streckenkette,
  laenge: number,
  netzgrenzen?: Kettentafel,
  wenden: readonly Linienwende[] = [],
): Streckenmeter {
  const grenzen = netzgrenzen ?? ortsgrenzen(kette, gegend, laenge);
  const ketteZuS = (ketteM: number) => uebersetze(grenzen.m, grenzen.s, ketteM);
  const halte = netzgrenzen && gegend?.halteM;
  const HALTE_S = halte?.length ? halte.map((m) => ketteZuS(m - halte[0])) : null;
  const roh = kette.rohGesamt || 1;
  const davor = kette.vor === null ? 0 : kette.rohLaengen[0];
  const danach = kette.nach === null ? 0 : kette.rohLaengen[kette.rohLaengen.length - 1];
  const S0 = HALTE_S?.[0] ?? (davor / roh) * laenge;
  return {
    WENDEN: wenden,
    HALTE_S,
    S0,
    S1: HALTE_S?.[HALTE_S.length - 1] ?? laenge - (danach / roh) * laenge,
    spielZuS: gegend?.strecke.length ? (spielM) => ketteZuS(spielM - (gegend.anfangM ?? 0)) : (spielM) => S0 + spielM,
    ketteZuS,
    sZuKette: (s) => uebersetze(grenzen.s, grenzen.m, s),
  };
}
