// Was einem Zug auf einem ganzen Weg im Weg stünde, im Wortlaut der Karte.

import type { Strecke } from "../../zug/strecke/strecke.ts";
import { radbetriebKm } from "../depot/lokwertung.ts";
import { findeBesserenGang, schaetzeFahrt } from "./probefahrt/fahrtdauer.ts";
import { warneVor } from "./probefahrt/hindernisse.ts";
import type { Probefahrt } from "./probefahrt/probefahrt.ts";
import { bereitePruefungVor, pruefeAufSchiene, pruefeGriffig } from "./probefahrt/pruefung.ts";
import { istTrocken, sageSchieneJeStueck, schlechtesteSchiene } from "./probefahrt/schiene.ts";
import { bewerteStrecke, nenneGangrat, type Streckenauskunft } from "./streckenurteil.ts";

export interface Weghindernis {
  text: string;
  /** nur auf schlechterer Schiene, als das Wetter erwarten lässt; so kommt er gut an */
  nurBeiNaesse?: true;
  /** er kommt durch, nur nach einem Halt auf der Rampe nicht wieder los */
  nurNachHalt?: true;
}

/** Wo er stecken bleibt, zählt mehr, als wo er nicht anhalten darf. */
function findeHalt(auskunft: Streckenauskunft) {
  const hinweise = bewerteStrecke(auskunft);
  return hinweise.find(({ stufe }) => stufe === "steckt") ?? hinweise.find(({ stufe }) => stufe === "halt");
}

/**
 * Null, wenn er auch voll besetzt und auf der schlechtesten Schiene des Tages in der Frist ankommt. In Schritten: Auf
 * einer langen Strecke hielte die Rechnung sonst ein Telefon auf, und nach dem ersten Hindernis ist sie zu Ende.
 */
export function* pruefeHindernisAuf(
  fahrt: Probefahrt,
  strecke: Strecke,
  fristMs: number,
  merkeDauerMs?: (dauerMs: number) => void,
): Generator<void, Weghindernis | null> {
  const { zug } = fahrt;
  const stand = yield* bereitePruefungVor(fahrt, strecke);
  yield;
  const griffig = yield* pruefeGriffig(stand, () => warneVor(fahrt, strecke));
  const immer = findeHalt(griffig);
  if (immer?.stufe === "steckt") return { text: immer.text };
  yield;
  if (radbetriebKm(zug.raeder, strecke, stand.rest.abM, stand.rest.bisM)) {
    return { text: "Die Räder der Lok passen nicht zu dieser Strecke" };
  }
  const fahrzeitS = yield* schaetzeFahrt(stand, strecke);
  const dauerMs = 1000 * (fahrzeitS ?? 0);
  merkeDauerMs?.(dauerMs);
  const gangrat = yield* findeBesserenGang(stand, strecke, fahrzeitS);
  if (gangrat) return { text: nenneGangrat(gangrat) };
  if (dauerMs > fristMs) return { text: "Deine Lok ist für die Frist zu langsam" };
  yield;
  const schlechteste = schlechtesteSchiene(zug.lok, strecke, new Date(fahrt.wetter.abMs));
  const beiNaesse = findeHalt(yield* pruefeAufSchiene(stand, griffig, schlechteste));
  if (!beiNaesse) return null;
  const { text } = beiNaesse;
  const nachHalt: Weghindernis | undefined = immer && { text: immer.text, nurNachHalt: true };
  if (istTrocken(stand.erwartet)) return nachHalt ?? { text, nurBeiNaesse: true };
  yield;
  const haftung = yield* sageSchieneJeStueck(fahrt.wetter, zug.lok, strecke, stand.rest.abM, stand.erwartet);
  yield;
  const heute = findeHalt(yield* pruefeAufSchiene(stand, griffig, { ...schlechteste, haftung }));
  if (!heute) return { text, nurBeiNaesse: true };
  // Die heutige Schiene ist vorsichtig geschätzt: Wer auf der schlechtesten durchkommt, bleibt auch heute nicht stecken.
  const kommtDurch = heute.stufe === "halt" || beiNaesse.stufe === "halt";
  return kommtDurch ? (nachHalt ?? { text, nurNachHalt: true }) : { text };
}
