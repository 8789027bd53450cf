// Das Spiel kennt die Wege durchs Netz schon und sagt der 3D-Seite, welches Stück der Strecke sie zeigt. Sie selbst
// müsste dafür erst das ganze Netz durchsuchen, und so lange begänne keiner ihrer Worker.
import type { Spiel } from "../../../spiel/spiel.ts";
import { leseGegendschluessel } from "../../../welt/gegend/gegendschluessel.ts";
import { legeFenster, type Streckenfenster } from "../../../welt/gegend/streckenfenster.ts";
import { fensterFuer } from "../../../welt3d/fahrt/fahrtfenster.ts";
import type { AnWelt3d } from "../../../zug/welt3dNachrichten.ts";
import { streckentext, weltschluessel } from "./zustand3d.ts";

let letzte: AnWelt3d["ferrovane3dFenster"] | undefined;
/** Wer währenddessen noch einmal fragt, rechnet daran weiter. */
let entsteht: { schluessel: string; rechnung: Generator<void, Streckenfenster | null> } | undefined;

export function* legeFensterpost(spiel: Spiel): Generator<void, AnWelt3d["ferrovane3dFenster"]> {
  const { streckePositionM: pos } = spiel.zustand;
  const { schluessel } = fensterFuer({
    strecke: streckentext(spiel),
    pos,
    welt: weltschluessel(spiel.zustand),
  });
  while (letzte?.schluessel !== schluessel) {
    yield;
    // In der Pause kann es schon für die Seite entstanden sein, die danach fragt.
    if (letzte?.schluessel === schluessel) break;
    if (entsteht?.schluessel !== schluessel) {
      const frage = leseGegendschluessel(schluessel);
      if (!frage) return (letzte = { schluessel, fenster: null });
      entsteht = { schluessel, rechnung: legeFenster(frage) };
    }
    const { done, value } = entsteht.rechnung.next();
    if (!done) continue;
    entsteht = undefined;
    letzte = { schluessel, fenster: value };
  }
  return letzte;
}
