// Das gespeicherte Gedächtnis der Spieltipps, beim Laden Feld für Feld geprüft.

import { istSatz, istText } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import type { Zusatzhilfen } from "../../zug/spielzustand.ts";
import { karteAus, listeAus } from "./lesehilfen.ts";

const LETZTE_HAENGER = 3;
const LETZTE_HALTE = 5;
const LETZTE_REISEN = 60;

/**
 * The length must match exactly, because the callers cast the surviving rows to fixed tuples
 * without looking at them again.
 */
function istZahlenreihe(x: unknown, laenge: number): boolean {
  return Array.isArray(x) && x.length === laenge && x.every(istZahl);
}

/**
 * Optional fields stay absent unless their stored value passes, so a save without usable tips
 * yields an empty object rather than defaults.
 */
export function liesZusatzhilfen(roh: unknown): Zusatzhilfen {
  const hilfen: Zusatzhilfen = {};
  if (!istSatz(roh)) return hilfen;
  if (istSatz(roh.gezeigt)) {
    // Each entry is rebuilt from s and n alone, so other stored keys do not come along.
    hilfen.gezeigt = karteAus(roh.gezeigt, (x) =>
      istSatz(x) && istZahl(x.s) && istZahl(x.n) ? { s: x.s, n: x.n } : undefined,
    );
  }
  if (istZahl(roh.zuletztS)) hilfen.zuletztS = roh.zuletztS;
  if (istSatz(roh.ziel) && istText(roh.ziel.lok) && istZahl(roh.ziel.stufe)) {
    hilfen.ziel = { lok: roh.ziel.lok, stufe: roh.ziel.stufe };
  }
  const reihen = (x: unknown, laenge: number) => listeAus(x).filter((reihe) => istZahlenreihe(reihe, laenge));
  // Filtering comes before cutting, so a malformed row takes no slot: [1,2], [3], [4,5], [6,7],
  // [8,9] loses [3] first, then [1,2], and the last three remain.
  if (Array.isArray(roh.haenge)) hilfen.haenge = reihen(roh.haenge, 2).slice(-LETZTE_HAENGER) as [number, number][];
  if (roh.heimFaellig === true) hilfen.heimFaellig = true;
  if (Array.isArray(roh.halte)) hilfen.halte = roh.halte.filter(istZahl).slice(-LETZTE_HALTE);
  if (Array.isArray(roh.ohnePlatz)) {
    hilfen.ohnePlatz = reihen(roh.ohnePlatz, 3).slice(-LETZTE_HALTE) as [number, number, number][];
  }
  if (Array.isArray(roh.verkaeufe)) hilfen.verkaeufe = roh.verkaeufe.filter(istZahl).slice(-LETZTE_HALTE);
  if (Array.isArray(roh.reisen)) {
    hilfen.reisen = reihen(roh.reisen, 3).slice(-LETZTE_REISEN) as [number, number, number][];
  }
  return hilfen;
}
