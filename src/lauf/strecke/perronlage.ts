// Wo der Zug am Bahnsteig steht, damit er dort bleibt, wenn er ein neues Ziel bekommt, wohin immer es liegt.
import { mussWenden } from "../../zug/netz/wenden.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { fuelltBahnsteig, haltebereich, lokBereich, STARTABSTAND_M } from "../../zug/strecke/bahnsteig.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { knotenDerStrecke } from "../../zug/strecke/streckenkunde.ts";
import { ortHinterBaugleis, ortsschluessel } from "../../zug/strecke/streckenverlauf.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { rechneStartPositionM } from "./startplatz.ts";
import { holeStreckenlisten } from "./streckenlisten.ts";

/** So weit vor einer gesperrten Stelle steht ein Zug, der sonst in ihr stünde. */
export const VOR_SPERRE_M = 10;

export interface Perronlage {
  bahnhof: string;
  /** Zugmitte ab dem Anfang des Bahnsteigs */
  hinterPerronAnfangM: number;
  /** Der Ort, von dem der Zug kam; steht er noch am Anfang seiner Fahrt, der, zu dem sie ihn führt. */
  nachbar: string;
  kamVonDort: boolean;
}

/** Der Ort an dieser Stelle der Fahrt; hinter dem Start eines Baugleises der, zu dem sein Neubau führt. */
function ortAn(strecke: Strecke, index: number): string | undefined {
  const knoten = knotenDerStrecke(strecke)[index];
  return knoten ? ortsschluessel(knoten.schluessel) : ortHinterBaugleis(strecke)?.ort;
}

/** Der Platz im Bahnhof, den der Zug auf der nächsten Strecke behalten soll; ein langer steht auch neben dem Bahnsteig. */
export function merkePerronLage(strecke: Strecke, positionM: number, bahnhof: string): Perronlage | null {
  if (!strecke.richtungVorwaerts) return null;
  const knoten = knotenDerStrecke(strecke);
  let hier = -1;
  let naechsterM = Infinity;
  for (const [i, { schluessel, startM, endeM }] of knoten.entries()) {
    const abstandM = Math.abs((startM + endeM) / 2 - positionM);
    if (schluessel !== bahnhof || abstandM >= naechsterM) continue;
    hier = i;
    naechsterM = abstandM;
  }
  if (hier < 0) return null;
  const { schluessel, startM } = knoten[hier];
  const gewendet = strecke.wenden.some(({ gefahren, vonM }) => gefahren && Math.abs(vonM - startM) < 1);
  const kamVonDort = hier > 0 && !gewendet;
  const nachbar = ortAn(strecke, kamVonDort ? hier - 1 : hier + 1);
  if (nachbar === undefined) return null;
  return { bahnhof: schluessel, hinterPerronAnfangM: positionM - startM, nachbar, kamVonDort };
}

/** Ob der Zug den Bahnhof an dem Ende verlässt, an dem seine Spitze steht. */
function faehrtVorwaertsAus({ bahnhof, nachbar, kamVonDort }: Perronlage, naechster: string): boolean {
  return mussWenden(bahnhof, nachbar, naechster) !== kamVonDort;
}

/** Mancher Bahnsteig reicht über eine gesperrte Stelle: Liegt sie hinter seiner Mitte, steht der Zug vor ihr. */
export function rechnePlatzVorSperre(strecke: Strecke, perronMitteM: number, positionM: number, zugM: number): number {
  const sperre = holeStreckenlisten(strecke).sperren.find(
    ({ start, end }) => start > perronMitteM && start < positionM + zugM / 2 && end > positionM - zugM / 2,
  );
  return sperre ? Math.max(strecke.anfangM + zugM / 2, sperre.start - zugM / 2 - VOR_SPERRE_M) : positionM;
}

/** Liegt sie davor, steht er hinter ihr. Ein langer ragt noch über sie, wenn er sonst nicht mehr am Bahnsteig stünde. */
export function rechnePlatzHinterSperre(
  strecke: Strecke,
  { start: vonM, end: bisM }: Pick<Streckensegment, "start" | "end">,
  positionM: number,
  zugM: number,
): number {
  const sperre = holeStreckenlisten(strecke).sperren.findLast(
    ({ start, end }) => start <= (vonM + bisM) / 2 && start < positionM + zugM / 2 && end > positionM - zugM / 2,
  );
  if (!sperre) return positionM;
  const amBahnsteigM = haltebereich({ vonM, bisM }, zugM).bisM;
  const vorEndeM = strecke.gleisEndeVorM(bisM) - VOR_SPERRE_M;
  const spitzeM = Math.min(sperre.end + VOR_SPERRE_M + zugM, amBahnsteigM, vorEndeM);
  return Math.max(positionM, spitzeM - zugM / 2);
}

/** Zugmitte am Anfang der Strecke */
export function rechneStartplatz(strecke: Strecke, zustand: Spielzustand, platz: Perronlage | null): number {
  return rechnePlatzVorSperre(strecke, 0, rechnePlatzAmBahnsteig(strecke, zustand, platz), rechneZuglaenge(zustand));
}

/** Wo der Zug schon steht, und nur so weit daneben, dass die Lok am Bahnsteig ist. */
function rechnePlatzAmBahnsteig(strecke: Strecke, zustand: Spielzustand, platz: Perronlage | null): number {
  const zuglaengeM = rechneZuglaenge(zustand);
  const vorgabeM = rechneStartPositionM(strecke, zuglaengeM);
  if (!platz || !strecke.richtungVorwaerts || strecke.startBahnhof !== platz.bahnhof) return vorgabeM;
  const knoten = knotenDerStrecke(strecke);
  const hier = knoten.findIndex(
    ({ schluessel, startM, endeM }) =>
      schluessel === platz.bahnhof && startM <= STARTABSTAND_M && STARTABSTAND_M < endeM,
  );
  const naechster = ortAn(strecke, hier + 1);
  if (hier < 0 || naechster === undefined) return vorgabeM;
  const { startM, endeM } = knoten[hier];
  const vorwaerts = faehrtVorwaertsAus(platz, naechster);
  const platzM = vorwaerts ? startM + platz.hinterPerronAnfangM : endeM - platz.hinterPerronAnfangM;

  const ersteM = strecke.anfangM + zuglaengeM / 2;
  const spitzeM = Math.max(platzM, ersteM) + zuglaengeM / 2;
  if (fuelltBahnsteig(startM, endeM, spitzeM, zuglaengeM)) return spitzeM - zuglaengeM / 2;
  const bereich = lokBereich(zustand, { vonM: startM, bisM: endeM });
  if (!bereich) return vorgabeM;
  return Math.max(ersteM, Math.min(bereich.bisM, Math.max(bereich.vonM, spitzeM)) - zuglaengeM / 2);
}
