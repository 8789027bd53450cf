// Das Spiel kennt die Wege durchs Netz schon und sagt der 3D-Seite, welches Stück der Strecke sie zeigt. Sie selbst
// müsste dafür erst das ganze Netz durchsuchen, und so lange begänne keiner ihrer Worker.
import type { Spiel } from "../../../spiel/spiel.ts";
import { leseGegendschluessel } from "../../../welt/gegend/gegendschluessel.ts";
import { legeFenster, type Streckenfenster } from "../../../welt/gegend/streckenfenster.ts";
import { fensterFuer } from "../../../welt3d/fahrt/fahrtfenster.ts";
import type { AnWelt3d } from "../../../zug/welt3dNachrichten.ts";
import { streckentext, weltschluessel } from "./zustand3d.ts";

interface Rechnung {
  schluessel: string;
  schritte: Generator<void, Streckenfenster | null>;
  post?: AnWelt3d["ferrovane3dFenster"];
}

let letzte: Rechnung | undefined;

function* lege(schluessel: string): Rechnung["schritte"] {
  const frage = leseGegendschluessel(schluessel);
  return frage && (yield* legeFenster(frage));
}

/** Das Fenster um den Zug, wenn die Seite kein bestimmtes nennt. */
export const nenneFenster = (spiel: Spiel): string =>
  fensterFuer({
    strecke: streckentext(spiel),
    pos: spiel.zustand.streckePositionM,
    welt: weltschluessel(spiel.zustand),
  }).schluessel;

export function* legeFensterpost(schluessel: string): Generator<void, AnWelt3d["ferrovane3dFenster"]> {
  // Wer währenddessen noch einmal fragt, rechnet daran weiter.
  if (letzte?.schluessel !== schluessel) letzte = { schluessel, schritte: lege(schluessel) };
  const rechnung = letzte;
  while (!rechnung.post) {
    yield;
    // In der Pause kann es schon für die Seite entstanden sein, die danach fragt.
    if (rechnung.post) break;
    const { done, value } = rechnung.schritte.next();
    if (done) rechnung.post = { schluessel, fenster: value };
  }
  return rechnung.post;
}
