// Wie die Vögel einer Gruppe zueinander stehen und mit den Flügeln schlagen.
import type { Zufall } from "../../zug/grund/zufall.ts";
import { FLUEGELSCHLAG, type Spanne, type Vogelart } from "./vogelarten.ts";

export interface Schwarmglied {
  /** Meter nach vorn, nach rechts und nach oben */
  a: number;
  q: number;
  y: number;
  /** um so viele Sekunden schlägt es versetzt */
  verzug: number;
  /** Phase und Weite seines Schwankens */
  wp: number;
  schwankt: number;
}

export const zwischen = ([von, bis]: Spanne, zufall: Zufall): number => von + (bis - von) * zufall();

export function schwarmMitglieder(A: Vogelart | undefined, zufall: Zufall): Schwarmglied[] {
  if (!A) return [];
  if (A.flug === "schwarm") {
    const k = A.koerperM / A.laenge;
    return Array.from({ length: 9 + Math.floor(8 * zufall()) }, () => ({
      a: (zufall() - 0.5) * 36 * k,
      y: -(zufall() - 0.5) * 16 * k,
      q: (zufall() - 0.5) * 5,
      verzug: zufall() * A.schlag,
      wp: 6.28 * zufall(),
      schwankt: 0.5,
    }));
  }
  if (A.flug !== "keil") return [{ a: 0, q: 0, y: 0, verzug: 0, wp: 6.28 * zufall(), schwankt: 0 }];
  return Array.from({ length: 5 + 2 * Math.floor(3 * zufall()) }, (_, i) => {
    const rang = Math.ceil(i / 2);
    const aussen = i % 2 ? rang : -rang;
    const wp = 6.28 * zufall();
    return {
      a: -rang * 1.6 * A.koerperM,
      q: aussen * 1.2 * A.koerperM,
      y: aussen * 0.1,
      verzug: 0.07 * i,
      wp,
      schwankt: 0.15,
    };
  });
}

export const schlagDauer = (A: Vogelart): number => (A.flug === "gleiten" ? 4 * A.schlag : A.schlag);

/** In Grad, nach oben positiv. */
export function fluegelWinkel(A: Vogelart, phase: number): number {
  const kurve = FLUEGELSCHLAG[A.flug];
  const stelle = (phase - Math.floor(phase)) * (kurve.length - 1);
  const k = Math.floor(stelle);
  return kurve[k] + (kurve[Math.min(kurve.length - 1, k + 1)] - kurve[k]) * (stelle - k);
}

/** Die meisten fliegen tief. */
export const waehleFlughoehe = ([tief, hoch]: Spanne, zufall: Zufall): number => tief + (hoch - tief) * zufall() ** 1.8;
