// Sagt dem Dienst, wo der Zug ankommt und abfährt. Läuft in jedem Bild: verglichen wird, ohne etwas anzulegen.

import { meldeFahrt } from "../../stand/online/dienst.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";

export interface Anwesenheitslage {
  /** wachsen, wenn der Zug versetzt wurde */
  ortsSprung: number;
  heimSprung: number;
  schleppSprung: number;
  /** Dauer des Bildes */
  deltaS: number;
  angemeldet: boolean;
}

type Fahrtmelder = (art: "ankunft" | "abfahrt", bahnhof: string, weg?: string) => unknown;

const SPRUNG_M = 200;
/**
 * Extra allowance for long frames: at 1/60 s the limit is 201 m, at 5 s it is 500 m.
 */
const SPRUNG_JE_S_M = 60;
const ABFAHRT_AB_MS = 0.1;

/**
 * A single object overwritten in place, valid only while `kenntVorher` is true.
 */
const vorher = { steht: false, ort: "", pos: 0, strecke: "", ortsSprung: 0, heimSprung: 0, schleppSprung: 0 };
let kenntVorher = false;

/** Warum der Zug hier steht, ohne hergefahren zu sein. */
function ankunftsWeg(zustand: Spielzustand, lage: Anwesenheitslage): string | undefined {
  // The counters are only compared for change. If several rose in one frame, the first match here
  // decides the reason.
  if (lage.heimSprung !== vorher.heimSprung) return "heim";
  if (lage.schleppSprung !== vorher.schleppSprung) return "geschleppt";
  if (lage.ortsSprung !== vorher.ortsSprung) return "schnellreise";
  if (zustand.offlineGefahren) return "offline";
  // Positions are comparable only on the same line. A train that already stood in the last frame
  // and now stands elsewhere cannot have driven there either.
  const gerueckt =
    zustand.streckeName === vorher.strecke &&
    Math.abs(zustand.streckePositionM - vorher.pos) > SPRUNG_M + SPRUNG_JE_S_M * lage.deltaS;
  return vorher.steht || gerueckt ? "geschleppt" : undefined;
}

function merke(zustand: Spielzustand, lage: Anwesenheitslage, steht: boolean, ort: string): void {
  kenntVorher = true;
  vorher.steht = steht;
  vorher.ort = ort;
  vorher.pos = zustand.streckePositionM;
  vorher.strecke = zustand.streckeName;
  vorher.ortsSprung = lage.ortsSprung;
  vorher.heimSprung = lage.heimSprung;
  vorher.schleppSprung = lage.schleppSprung;
}

export function meldeAnwesenheit(zustand: Spielzustand, lage: Anwesenheitslage, melde: Fahrtmelder = meldeFahrt): void {
  if (!lage.angemeldet) {
    // After signing in again, the next stop counts as a first arrival, without comparison to an
    // outdated position.
    kenntVorher = false;
    return;
  }
  const steht = zustand.zugStehtInBahnhof && zustand.aktuellerBahnhofName !== "";
  const ort = steht ? zustand.aktuellerBahnhofName : "";
  // Wer nur einen Ruck macht, ist nicht abgefahren.
  if (kenntVorher && vorher.steht && !steht && Math.abs(zustand.zugGeschwindigkeitMs) <= ABFAHRT_AB_MS) return;
  // Kept aside because `merke` overwrites the previous frame.
  const kannte = kenntVorher;
  const standIn = kannte && vorher.steht ? vorher.ort : "";
  if (kannte && vorher.steht === steht && (!steht || vorher.ort === ort)) {
    // Position and counters are updated in unchanged frames too; otherwise ordinary driving would
    // add up to a jump.
    merke(zustand, lage, steht, ort);
    return;
  }
  // Must be determined before `merke`, which would make the counters equal.
  const weg = steht && kannte ? ankunftsWeg(zustand, lage) : undefined;
  merke(zustand, lage, steht, ort);
  if (steht) {
    melde("ankunft", ort, weg ?? (zustand.offlineGefahren ? "offline" : undefined));
    zustand.offlineGefahren = undefined;
  } else if (standIn) melde("abfahrt", standIn);
}
