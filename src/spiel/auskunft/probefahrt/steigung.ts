// Kommt der Zug hinauf, auch nach einem Halt, auch auf schlechter Schiene, und mit welcher Last käme er es?

import type { Zugdaten } from "../../../lauf/bremse/bremsvermoegen.ts";
import { skaliereLokLeistung } from "../../../lauf/bremse/bremsvermoegen.ts";
import { listeRampen, type Pruefstrecke } from "../../../lauf/strecke/fahrtprofil.ts";
import { findeStreckenAbschnitt } from "../../../lauf/strecke/streckenorte.ts";
import {
  pruefeAnfahrLast,
  pruefeStreckeInSchritten,
  RAMPE_MIN_M,
  type Rampenurteil,
} from "../../../lauf/strecke/streckenpruefung.ts";
import type { Lokmodell } from "../../../zug/lok/lokModelle.ts";
import type { Strecke } from "../../../zug/strecke/strecke.ts";
import { pruefeStreckeMitHoechstlast } from "../hoechstlast.ts";
import type { Lastbefund, Rampenbefund, Steilstelle } from "../streckenurteil.ts";
import { listeStillstaende } from "./halte.ts";
import { type Probezug, restkraft, ziehendeLok } from "./probezug.ts";
import type { Reststrecke } from "./reststrecke.ts";
import type { Haftung } from "./schiene.ts";

/** Selten ist der Druck am Berg voll, und auch der letzte Wagen muss sich losreißen: knapp reicht es nicht. */
const KRAFT_GENUTZT = 0.92;
/** Mit so viel seines Reisetempos kommt er sicher an jede Steigung: er schwankt darum. */
const SCHWUNG_ANTEIL = 0.8;

export function findeSteilste(strecke: Strecke, abM: number, bisM: number): Steilstelle | null {
  let steilste: Steilstelle | null = null;
  for (const { vonM, bisM: endeM, promille } of listeRampen(strecke)) {
    if (endeM - vonM < RAMPE_MIN_M || endeM <= abM || vonM >= bisM) continue;
    if (!steilste || promille > steilste.promille) steilste = { promille, beiKm: vonM / 1000 };
  }
  return steilste;
}

const liegtAuf = ({ abM, bisM }: Reststrecke, { rampe }: Rampenurteil) => rampe.bisM > abM && rampe.vonM < bisM;

function mitKarte(rest: Reststrecke, urteil: Rampenurteil | null): Rampenbefund | null {
  if (!urteil || !liegtAuf(rest, urteil)) return null;
  const karte = findeStreckenAbschnitt(rest.strecke, (urteil.rampe.vonM + urteil.rampe.bisM) / 2);
  return karte ? { ...urteil, karte } : urteil;
}

/** Die Lok, wie sie am Berg zieht. Schwung nimmt die Prüfung bis zum halben Höchsttempo an. */
function amBerg(zug: Probezug): Lokmodell {
  const lok = skaliereLokLeistung(ziehendeLok(zug), KRAFT_GENUTZT);
  const schwungKmh = Math.min(SCHWUNG_ANTEIL * zug.reiseKmh, zug.schaden?.kmh ?? Number.POSITIVE_INFINITY);
  return { ...lok, max_speed_kmh: Math.min(lok.max_speed_kmh, 2 * schwungKmh) };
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

/** `daten` sind die Wagen, wie sie sind oder mit lauter besetzten Plätzen. Am Start ist nur zu prüfen, wer noch dort steht. */
export function* pruefeLast(
  rest: Reststrecke,
  zug: Probezug,
  daten: Zugdaten,
  { ziehen }: Haftung,
): Generator<void, Lastbefund> {
  const { bekannt, geplant } = rest;
  const lok = amBerg(zug);
  const haftFaktor = ziehen * restkraft(zug);
  if (!bekannt) return { zuSchwer: geplant ? pruefeAnfahrLast(lok, daten, rest.strecke, haftFaktor) : null };
  const { strecke, versatzM } = abHier(rest);
  const wendenM = listeStillstaende({ ...zug, halte: "keine" }, rest.strecke).map((m) => m - versatzM);
  const mitWenden = { ...daten, wendenM };
  const { steckt, anfahren, zuSchwer } = yield* pruefeStreckeMitHoechstlast(lok, mitWenden, strecke, haftFaktor);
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
  { ziehen }: Haftung,
): Generator<void, boolean> {
  const haftFaktor = ziehen * restkraft(zug);
  const { steckt, anfahren } = yield* pruefeStreckeInSchritten(amBerg(zug), daten, rest.strecke, haftFaktor);
  return [steckt, anfahren].some((urteil) => urteil && liegtAuf(rest, urteil));
}
