// Die Prüfungen einer Probefahrt in ihrer Reihenfolge, in Schritten: erst auf griffiger Schiene, dann auf schlechter.

import type { Talstueck } from "../../../lauf/bremse/taltempo.ts";
import { fehltDraht } from "../../../lauf/strecke/fahrdraht.ts";
import type { Streckenhinweis } from "../../../lauf/vorschau/streckenwarnungen.ts";
import type { Strecke } from "../../../zug/strecke/strecke.ts";
import type { Lastbefund, Streckenauskunft } from "../streckenurteil.ts";
import { findeBesserenGang, schaetzeFahrt } from "./fahrtdauer.ts";
import { findeSperre } from "./hindernisse.ts";
import type { Probefahrt } from "./probefahrt.ts";
import { findeReststrecke, type Reststrecke } from "./reststrecke.ts";
import { findeRueckrollen } from "./rueckrollen.ts";
import { type Haftung, sageSchieneVoraus, type Tagesschiene, TROCKEN } from "./schiene.ts";
import { istZuSteil, pruefeLast } from "./steigung.ts";
import { erstelleLastprobe, findeTal, planeTalfahrt, stelleTalfrage, type Talfrage } from "./talfrage.ts";

/** Was jede Prüfung braucht */
export interface Pruefstand {
  fahrt: Probefahrt;
  rest: Reststrecke;
  /** die Schiene, mit der nach dem Wetter zu rechnen ist */
  erwartet: Haftung;
  talfrage: Talfrage;
  talstuecke: readonly Talstueck[];
}

export function* bereitePruefungVor(fahrt: Probefahrt, strecke: Strecke): Generator<void, Pruefstand> {
  const rest = findeReststrecke(fahrt, strecke);
  const erwartet = yield* sageSchieneVoraus(fahrt.wetter, fahrt.zug.lok, strecke, rest.abM);
  yield;
  const { zug, start } = fahrt;
  const talfrage = stelleTalfrage(zug, strecke, erwartet, start !== "geplant" && start.bisHalt);
  return { fahrt, rest, erwartet, talfrage, talstuecke: yield* planeTalfahrt(talfrage, strecke) };
}

const jeWagenKg = ({ wagenKg, wagen }: Probefahrt["zug"]["daten"]) => (wagen > 0 ? wagenKg / wagen : 0);

/**
 * Die Prüfung am Berg lässt etwas Kraft übrig, und im schnellen Gang fehlt einer elektrischen Lok oft nur die. Kommt sie auf
 * der Probefahrt auch so gut an, soll sie dort bloß nicht halten.
 */
function* lassKnappesGelten(stand: Pruefstand, last: Lastbefund): Generator<void, Lastbefund> {
  const { steckt, anfahren, zuSchwer, kleinsterGang } = last;
  if (!steckt || zuSchwer || !kleinsterGang || kleinsterGang.steckt) return last;
  const { strecke } = stand.rest;
  const fahrzeitS = yield* schaetzeFahrt(stand, strecke);
  if (fahrzeitS === null || (yield* findeBesserenGang(stand, strecke, fahrzeitS))) return last;
  return { ...last, steckt: null, anfahren: anfahren ?? steckt };
}

/** Was ihn auf griffiger Schiene aufhält; bergab zählt das Wetter gleich mit, denn danach fährt der Lokführer. */
export function* pruefeGriffig(
  stand: Pruefstand,
  holeHinweise: () => readonly Streckenhinweis[],
): Generator<void, Streckenauskunft> {
  const { fahrt, rest, talfrage, talstuecke } = stand;
  const { zug, start } = fahrt;
  const { daten, voll } = zug;
  const zieht = erstelleLastprobe(rest, zug, talfrage, TROCKEN);
  const auskunft: Streckenauskunft = {
    bekannt: rest.bekannt,
    spitzeKm: start === "geplant" ? undefined : start.spitzeM / 1000,
    jeWagenKg: jeWagenKg(daten),
    leerJeWagenKg: daten.wagen > 0 ? daten.wagenLeerKg / daten.wagen : 0,
    wagen: daten.wagen,
    nurReisende: zug.nurReisende,
    hinweise: [],
    achslast: [],
    sperre: findeSperre(fahrt, rest, holeHinweise),
    ohneDraht: fehltDraht(zug.lok, rest.strecke, start === "geplant" ? 0 : start.spitzeM),
    tal: yield* findeTal(rest, talfrage, talstuecke, zieht),
    rollt: yield* findeRueckrollen(rest, talfrage, zieht),
    ...(yield* lassKnappesGelten(stand, yield* pruefeLast(rest, zug, daten, TROCKEN, talstuecke))),
  };
  yield;
  if (!rest.bekannt) auskunft.steil = yield* istZuSteil(rest, zug, voll ?? daten, TROCKEN);
  if (voll)
    auskunft.voll = { jeWagenKg: jeWagenKg(voll), ...(yield* pruefeLast(rest, zug, voll, TROCKEN, talstuecke)) };
  yield;
  return auskunft;
}

/** Was ihn bergab aufhält, wenn es glatter wird, als das Wetter erwarten lässt */
function* pruefeTalBeiGlaette(
  { fahrt: { zug }, rest, erwartet }: Pruefstand,
  { tal, rollt }: Streckenauskunft,
  haftung: Haftung,
): Generator<void, Pick<Streckenauskunft, "tal" | "rollt">> {
  if (haftung.bremsen >= erwartet.bremsen) return { tal, rollt };
  const talfrage = stelleTalfrage(zug, rest.strecke, haftung);
  const zieht = erstelleLastprobe(rest, zug, talfrage, haftung);
  return {
    tal: yield* findeTal(rest, talfrage, yield* planeTalfahrt(talfrage, rest.strecke), zieht),
    rollt: yield* findeRueckrollen(rest, talfrage, zieht),
  };
}

/** Dazu, was ihn erst auf dieser Schiene aufhält */
export function* pruefeAufSchiene(
  stand: Pruefstand,
  griffig: Streckenauskunft,
  { lage, sand, haftung }: Tagesschiene,
): Generator<void, Streckenauskunft> {
  const { rest, talstuecke } = stand;
  const { zug } = stand.fahrt;
  const { daten, voll } = zug;
  const auskunft = { ...griffig };
  auskunft.schlecht = {
    lage,
    sand,
    ...(yield* pruefeTalBeiGlaette(stand, griffig, haftung)),
    ...(yield* pruefeLast(rest, zug, daten, haftung, talstuecke)),
  };
  yield;
  if (!rest.bekannt) {
    auskunft.steilBeiNaesse = !griffig.steil && (yield* istZuSteil(rest, zug, voll ?? daten, haftung));
    yield;
  }
  if (griffig.voll && voll) {
    auskunft.voll = { ...griffig.voll, schlecht: yield* pruefeLast(rest, zug, voll, haftung, talstuecke) };
  }
  return auskunft;
}
