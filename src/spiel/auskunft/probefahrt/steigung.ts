// Kommt der Zug hinauf, auch nach einem Halt, auch auf schlechter Schiene, und mit welcher Last käme er es?

import { skaliereLokLeistung, type Zugdaten } from "../../../lauf/bremse/bremsvermoegen.ts";
import type { Talstueck } from "../../../lauf/bremse/taltempo.ts";
import type { Pruefstrecke } from "../../../lauf/strecke/fahrtprofil.ts";
import { fehltJeDampf } from "../../../lauf/strecke/probekessel.ts";
import { findeStreckenAbschnitt } from "../../../lauf/strecke/streckenorte.ts";
import {
  type Fahrweg,
  pruefeAnfahrLast,
  pruefeStreckeInSchritten,
  type Rampenurteil,
  rampenAuf,
} from "../../../lauf/strecke/streckenpruefung.ts";
import type { Lokmodell } from "../../../zug/lok/lokModelle.ts";
import type { Strecke } from "../../../zug/strecke/strecke.ts";
import { pruefeStreckeMitHoechstlast } from "../hoechstlast.ts";
import type { Lastbefund, Rampenbefund, Steilstelle } from "../streckenurteil.ts";
import { findeFahrtendeM, haltePunkte, listeStillstaende } from "./halte.ts";
import { heisserAntrieb, imKleinstenGang, type Probezug, restkraft, ziehendeLok } from "./probezug.ts";
import type { Reststrecke } from "./reststrecke.ts";
import type { Haftung } from "./schiene.ts";

/** Selten ist der Druck am Berg voll, und auch der letzte Wagen muss sich losreißen: knapp reicht es nicht. */
const KRAFT_GENUTZT = 0.92;
/** Mit so viel seines Reisetempos kommt er sicher an jede Steigung: er schwankt darum. */
const SCHWUNG_ANTEIL = 0.8;

export function findeSteilste(strecke: Strecke, abM: number, bisM: number): Steilstelle | null {
  let steilste: Steilstelle | null = null;
  for (const { vonM, promille } of rampenAuf(strecke, { abM, bisM })) {
    if (!steilste || promille > steilste.promille) steilste = { promille, beiKm: vonM / 1000 };
  }
  return steilste;
}

function mitKarte(rest: Reststrecke, urteil: Rampenurteil | null): Rampenbefund | null {
  if (!urteil) return null;
  const karte = findeStreckenAbschnitt(rest.strecke, (urteil.rampe.vonM + urteil.rampe.bisM) / 2);
  return karte ? { ...urteil, karte } : urteil;
}

/** Die Lok, wie sie am Berg zieht. Schwung nimmt die Prüfung bis zum halben Höchsttempo an. */
function amBerg(zug: Probezug): Lokmodell {
  const lok = skaliereLokLeistung(ziehendeLok(zug), KRAFT_GENUTZT);
  const schwungKmh = Math.min(SCHWUNG_ANTEIL * zug.reiseKmh, zug.schaden?.kmh ?? Number.POSITIVE_INFINITY);
  return { ...lok, max_speed_kmh: Math.min(lok.max_speed_kmh, 2 * schwungKmh) };
}

const mitDampf = (zug: Probezug): Fahrweg["dampf"] =>
  fehltJeDampf(zug.lok) ? { lok: ziehendeLok(zug), reiseKmh: zug.reiseKmh, fussKmh: zug.fussKmh } : undefined;

function mitStrom(zug: Probezug): Fahrweg["strom"] {
  const elektro = heisserAntrieb(zug);
  return elektro && { elektro, reiseKmh: zug.reiseKmh };
}

/** Für einen Zug, der unterwegs steht, beginnt die Strecke unter ihm. */
function abHier({ strecke, abM, ohneSchwung }: Reststrecke): { strecke: Pruefstrecke; versatzM: number } {
  if (abM <= 0 || !ohneSchwung || !strecke.richtungVorwaerts) return { strecke, versatzM: 0 };
  const segmente = strecke.segmente
    .filter(({ end }) => end > abM)
    .map((segment) => ({ ...segment, start: Math.max(0, segment.start - abM), end: segment.end - abM }));
  const zielM = strecke.zielM > 0 ? strecke.zielM - abM : strecke.zielM;
  return {
    strecke: { segmente, zielM, laengeM: strecke.laengeM - abM, richtungVorwaerts: true },
    versatzM: abM,
  };
}

function verschiebe(urteil: Rampenurteil | null, umM: number): Rampenurteil | null {
  if (!urteil || umM === 0) return urteil;
  const { rampe, beiKm } = urteil;
  return {
    ...urteil,
    rampe: { ...rampe, vonM: rampe.vonM + umM, bisM: rampe.bisM + umM },
    beiKm: beiKm + umM / 1000,
  };
}

/** Wo ihn die Bremsen bergab langsam halten, holt er für die nächste Rampe keinen Schwung. */
function fahrweg(
  rest: Reststrecke,
  zug: Probezug,
  { ziehenAb }: Haftung,
  talstuecke: readonly Talstueck[],
  versatzM = 0,
): Fahrweg {
  const langsam = talstuecke
    .filter(({ kmh }) => kmh > 0)
    .map(({ vonM, bisM: endeM, kmh }) => ({ vonM: vonM - versatzM, bisM: endeM - versatzM, kmh }));
  const schiene = ziehenAb?.map((stueck) => {
    return { abM: stueck.abM - versatzM, haftFaktor: stueck.haftFaktor * restkraft(zug) };
  });
  return { abM: rest.abM - versatzM, bisM: findeFahrtendeM(zug, rest) - versatzM, langsam, schiene };
}

/** Alles, woran hängt, ob er die Steigungen schafft */
function stelleSteigfrage(
  rest: Reststrecke,
  zug: Probezug,
  daten: Zugdaten,
  haftung: Haftung,
  talstuecke: readonly Talstueck[],
) {
  const { strecke, versatzM } = abHier(rest);
  const wendenM = listeStillstaende({ ...zug, halte: "keine" }, rest.strecke);
  // Am Bahnsteig zählt die Mitte: Hält die Spitze am Fuß der Rampe, holt der Zug in der Ebene dahinter noch Schwung.
  const halteM = [...wendenM, ...haltePunkte(zug, rest.strecke)].sort((a, b) => a - b);
  const stillM = halteM.map((m) => m - versatzM);
  const weg = { ...fahrweg(rest, zug, haftung, talstuecke, versatzM), dampf: mitDampf(zug), strom: mitStrom(zug) };
  return { strecke, versatzM, mitHalten: { ...daten, stillM }, weg };
}

/** Ob er ohne Halt am Berg hinaufkommt; wie viel zu schwer er ist, sagt erst `pruefeLast`. */
export function* kommtHinauf(
  rest: Reststrecke,
  zug: Probezug,
  daten: Zugdaten,
  haftung: Haftung,
  talstuecke: readonly Talstueck[],
): Generator<void, boolean> {
  const { bekannt, geplant } = rest;
  const lok = amBerg(zug);
  const haftFaktor = haftung.ziehen * restkraft(zug);
  if (!bekannt) return !geplant || !pruefeAnfahrLast(lok, daten, rest.strecke, haftFaktor);
  const { strecke, mitHalten, weg } = stelleSteigfrage(rest, zug, daten, haftung, talstuecke);
  const nurDurch = { ...weg, ohneHalt: true };
  const { steckt, zuSchwer } = yield* pruefeStreckeInSchritten(lok, mitHalten, strecke, haftFaktor, nurDurch);
  return !steckt && !(geplant && zuSchwer);
}

/**
 * `daten` sind die Wagen, wie sie sind oder mit lauter besetzten Plätzen. Was eine elektrische Lok im schnellen Gang aufhält,
 * hält sie im kleinsten oft nicht auf.
 */
export function* pruefeLast(
  rest: Reststrecke,
  zug: Probezug,
  daten: Zugdaten,
  haftung: Haftung,
  talstuecke: readonly Talstueck[] = [],
): Generator<void, Lastbefund> {
  const befund = yield* pruefeLastImGang(rest, zug, daten, haftung, talstuecke);
  const langsamer = imKleinstenGang(zug);
  if (!langsamer || !(befund.steckt || befund.anfahren || befund.zuSchwer)) return befund;
  yield;
  const { kmh, zug: imGang } = langsamer;
  return { ...befund, kleinsterGang: { kmh, ...(yield* pruefeLastImGang(rest, imGang, daten, haftung, talstuecke)) } };
}

/** Am Start ist nur zu prüfen, wer noch dort steht. */
function* pruefeLastImGang(
  rest: Reststrecke,
  zug: Probezug,
  daten: Zugdaten,
  haftung: Haftung,
  talstuecke: readonly Talstueck[],
): Generator<void, Lastbefund> {
  const { bekannt, geplant } = rest;
  const lok = amBerg(zug);
  const haftFaktor = haftung.ziehen * restkraft(zug);
  if (!bekannt) return { zuSchwer: geplant ? pruefeAnfahrLast(lok, daten, rest.strecke, haftFaktor) : null };
  const { strecke, versatzM, mitHalten, weg } = stelleSteigfrage(rest, zug, daten, haftung, talstuecke);
  const { steckt, anfahren, zuSchwer } = yield* pruefeStreckeMitHoechstlast(lok, mitHalten, strecke, haftFaktor, weg);
  return {
    steckt: mitKarte(rest, verschiebe(steckt, versatzM)),
    anfahren: mitKarte(rest, verschiebe(anfahren, versatzM)),
    zuSchwer: geplant ? zuSchwer : null,
  };
}

/** Für eine unbekannte Strecke: ob sie irgendwo zu steil ist, nicht wo. */
export function* istZuSteil(
  rest: Reststrecke,
  zug: Probezug,
  daten: Zugdaten,
  haftung: Haftung,
): Generator<void, boolean> {
  const haftFaktor = haftung.ziehen * restkraft(zug);
  const weg = { ...fahrweg(rest, zug, haftung, []), strom: mitStrom(zug) };
  const { steckt, anfahren } = yield* pruefeStreckeInSchritten(amBerg(zug), daten, rest.strecke, haftFaktor, weg);
  return steckt !== null || anfahren !== null;
}
