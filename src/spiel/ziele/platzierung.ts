// Wo ein geladener Zug stehen darf. Strecken ändern sich zwischen zwei Fassungen des Spiels, sein Platz nicht mit.
import { rechneBogenGrenzKmh } from "../../lauf/bewegung/entgleisung.ts";
import { rechneHaltPositionM } from "../../lauf/lokfuehrer/haltplan.ts";
import { VOR_SPERRE_M } from "../../lauf/strecke/perronlage.ts";
import { pruefeZugstand } from "../../zug/strecke/bahnsteig.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";

const BAHNSTEIG_HOECHSTENS_M = 500;
/** So viel unter der Grenze fährt ein Zug weiter, der zu schnell gespeichert wurde. */
const TEMPO_ANTEIL = 0.95;

interface Ladelage {
  positionM: number;
  tempoMs: number;
}

type Segmente = readonly Streckensegment[];

function bahnsteige(segmente: Segmente, bahnhof: string): Segmente {
  return segmente.filter(({ type, params }) => type === "station" && params.name === bahnhof);
}

const enthaelt = ({ start, end }: Streckensegment, m: number): boolean => start <= m && m <= end;

/** Bei gleichem Abstand der erste. */
function naechster(liste: Segmente, abstand: (segment: Streckensegment) => number): Streckensegment | undefined {
  let bester: Streckensegment | undefined;
  let bisherM = Number.POSITIVE_INFINITY;
  for (const segment of liste) {
    const m = abstand(segment);
    if (m >= bisherM) continue;
    bisherM = m;
    bester = segment;
  }
  return bester;
}

/** Zieht die Zugmitte in den Bahnsteig, an dem der Zug laut Spielstand hielt. */
export function setzeInBahnsteig(
  strecke: Pick<Strecke, "segmente">,
  bahnhof: string,
  positionM: number,
  zuglaengeM: number,
): number {
  const liste = bahnsteige(strecke.segmente, bahnhof);
  if (liste.some((segment) => enthaelt(segment, positionM))) return positionM;
  const luecke = ({ start, end }: Streckensegment) => Math.min(Math.abs(start - positionM), Math.abs(end - positionM));
  const bahnsteig = naechster(liste, luecke);
  if (!bahnsteig || luecke(bahnsteig) > BAHNSTEIG_HOECHSTENS_M) return positionM;
  const { start, end } = bahnsteig;
  if (end - start <= zuglaengeM) return (start + end) / 2;
  return Math.min(end - zuglaengeM / 2, Math.max(start + zuglaengeM / 2, positionM));
}

/**
 * Der Halteplatz im nächsten Bahnsteig des Bahnhofs; null, wenn der Zug schon an einem steht oder es keinen gibt. Steht ein
 * langer nur mit der Mitte daran, rückt er so weit, bis er ihn bedeckt.
 */
export function findeHalteplatzM(
  strecke: Pick<Strecke, "segmente">,
  bahnhof: string,
  positionM: number,
  zuglaengeM: number,
): number | null {
  const liste = bahnsteige(strecke.segmente, bahnhof);
  const hier = liste.find((segment) => enthaelt(segment, positionM));
  if (hier) {
    const spitzeM = positionM + zuglaengeM / 2;
    const { vorM = 0, zurueckM = 0 } = pruefeZugstand({ vonM: hier.start, bisM: hier.end }, spitzeM, zuglaengeM);
    return vorM === zurueckM ? null : positionM + vorM - zurueckM;
  }
  const bahnsteig = naechster(liste, ({ start, end }) => Math.abs((start + end) / 2 - positionM));
  return bahnsteig ? rechneHaltPositionM(bahnsteig.start, bahnsteig.end, zuglaengeM) - zuglaengeM / 2 : null;
}

/** Kein geladener Zug steht hinter dem Streckenende oder in einer Sperre, und keiner entgleist beim ersten Schritt. */
export function pruefeLadeLage(
  strecke: Pick<Strecke, "segmente" | "laengeM" | "zielM" | "zielBahnhof"> & Partial<Pick<Strecke, "anfangM">>,
  positionM: number,
  tempoMs: number,
  zuglaengeM: number,
  kurvenFaktor: number,
): Ladelage {
  const halbeM = zuglaengeM / 2;
  if (strecke.laengeM > 0 && positionM + halbeM >= strecke.laengeM) {
    return { positionM: setzeInBahnsteig(strecke, strecke.zielBahnhof, strecke.zielM, zuglaengeM), tempoMs: 0 };
  }
  const unterZug = strecke.segmente.filter(({ start, end }) => start < positionM + halbeM && end > positionM - halbeM);
  const sperre = unterZug.find(({ type, params }) => type === "obstacle" && params.gesperrt);
  // Wer hinter ihr steht, bleibt dort: Oft geht es nur auf dieser Seite heim.
  if (sperre && positionM < (sperre.start + sperre.end) / 2) {
    const ersteM = (strecke.anfangM ?? 0) + halbeM;
    return { positionM: Math.max(ersteM, sperre.start - halbeM - VOR_SPERRE_M), tempoMs: 0 };
  }

  let grenzeKmh = Number.POSITIVE_INFINITY;
  for (const { type, params } of unterZug) {
    if (type === "obstacle") grenzeKmh = Math.min(grenzeKmh, params.speed_limit_kmh ?? grenzeKmh);
    if (type === "curve" && params.radius) {
      grenzeKmh = Math.min(grenzeKmh, rechneBogenGrenzKmh(params.radius, kurvenFaktor));
    }
  }
  if (Math.abs(tempoMs) * 3.6 <= grenzeKmh) return { positionM, tempoMs };
  return { positionM, tempoMs: (Math.sign(tempoMs) * TEMPO_ANTEIL * grenzeKmh) / 3.6 };
}
