// Ein Weg quer durch das Netz kostet ein Telefon Zehntelsekunden. Wer dabei zeichnen will, lässt erst hier suchen, Schritt
// für Schritt: Die Antworten bleiben gemerkt, und jede spätere Frage nach diesem Weg ist gleich beantwortet.
import { luftlinieM } from "../../zug/grund/luftlinie.ts";
import { baueNetzgraph, findePfad } from "../../zug/netz/pfade.ts";
import { knoten } from "../../zug/netz/schluessel.ts";
import { SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { wendeRegeln } from "../../zug/netz/wenden.ts";
import { holeStreckenprofil } from "../../zug/strecke/profil.ts";
import type { Spiel } from "../spiel.ts";

/** So weit abseits der Luftlinie kommt eine Suche noch vorbei. */
const UMWEG_ANTEIL = 1.25;
const UMWEG_M = 20_000;

/** Wo ein Zug wenden muss, rechnet sonst die erste Suche, die vorbeikommt, für alle Orte auf einmal. */
function* erkundeWenden(von: string, nach: string): Generator<void> {
  const a = knoten[von]?.lage;
  const b = knoten[nach]?.lage;
  if (!a || !b) return;
  const weitM = UMWEG_ANTEIL * luftlinieM(a, b) + UMWEG_M;
  for (const ort in knoten) {
    const { lage } = knoten[ort];
    if (!lage || luftlinieM(a, lage) + luftlinieM(lage, b) > weitM) continue;
    wendeRegeln(ort);
    yield;
  }
}

export function* sucheWeg({ zustand: { freischaltungen } }: Spiel, von: string, nach: string): Generator<void> {
  yield* erkundeWenden(von, nach);
  for (const netz of [freischaltungen, [...freischaltungen, SPERREN_BEACHTEN]]) {
    baueNetzgraph(netz);
    yield;
    findePfad(von, nach, netz);
    yield;
  }
}

export function* baueProfil({ zustand: { freischaltungen } }: Spiel, name: string): Generator<void> {
  holeStreckenprofil(name, freischaltungen);
  yield;
}
