// Wer auf welchem Platz sitzt. Steigt jemand zu, bleiben die anderen sitzen.
import { FIGUREN } from "../../zeichnen/fahrzeug/figuren.ts";
import { PERSONENWAGEN as REISEWAGEN } from "../../zeichnen/wagen/wagenart.ts";
import { PERSONENWAGEN } from "../../zug/wagen/personenwagen.ts";
import { personenwagenArt } from "../../zug/wagen/wagenmasse.ts";
import { erzeugeLcgZufall } from "../gleis/lcgZufall.ts";
import { mitBremserhaus } from "./katalog/grundformen.ts";
import type { Gast } from "./satz/wagenstand.ts";

/** Die Männer mit Mütze und ohne Hut */
const BREMSER = [4, 7];

/**
 * `>>> 0` keeps the sum within 32 bits and never negative, so the remainder is a valid index.
 */
const streuwert = (text: string) => text.split("").reduce((h, zeichen) => (h * 31 + zeichen.charCodeAt(0)) >>> 0, 0);

/**
 * `null` means nobody can ever ride here; an empty list is a coach without passengers. The
 * brakeman comes regardless of `anteil`.
 */
export function waehleFahrgaeste(sitze: number, schluessel: string, gut: string, anteil: number): Gast[] | null {
  if (sitze === 0) return null;
  if (mitBremserhaus(gut)) return [{ platz: 0, figur: BREMSER[streuwert(schluessel) % 2] }];
  if (!gut.startsWith(REISEWAGEN)) return null;
  const { plaetze } = PERSONENWAGEN[personenwagenArt(gut.slice(REISEWAGEN.length))];
  const wurf = erzeugeLcgZufall(streuwert(`${schluessel}|${gut}`));
  const folge = Array.from({ length: sitze }, (_, platz) => platz);
  // Shuffles the seats from the back; the same key and wagon give the same order.
  for (let k = sitze - 1; k > 0; k--) {
    const anderer = Math.floor(wurf() * (k + 1));
    [folge[k], folge[anderer]] = [folge[anderer], folge[k]];
  }
  // Figures are drawn for all seats before the cut, so a larger share only appends guests.
  const gaeste = folge.map((platz) => ({ platz, figur: Math.floor(wurf() * FIGUREN.length) }));
  // The share refers to `plaetze`, but the list ends at `sitze`.
  return gaeste.slice(0, Math.max(0, Math.round(anteil * plaetze)));
}
