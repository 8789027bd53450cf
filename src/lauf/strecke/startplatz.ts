// Wo ein Zug steht, wenn eine Strecke beginnt oder wechselt.
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { rechneStreckenAnfang, STARTABSTAND_M } from "../../zug/strecke/bahnsteig.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { rechneHaltplatzM } from "./haltplatz.ts";

const VOR_STRECKENENDE_M = 0.01;
const VOR_PERRONENDE_M = 0.5;

/** Zugmitte am Anfang der Strecke. */
export function rechneStartPositionM(
  strecke: Pick<Strecke, "segmente" | "laengeM" | "richtungVorwaerts"> & Partial<Pick<Strecke, "anfangM">>,
  laengeM = 0,
): number {
  if (!strecke.richtungVorwaerts) return Math.max(0, strecke.laengeM - STARTABSTAND_M - laengeM / 2);
  const bahnsteig = strecke.segmente.find(
    ({ type, start, end }) => type === "station" && start <= STARTABSTAND_M && STARTABSTAND_M < end,
  );
  if (!bahnsteig || !(laengeM > 0)) {
    return Math.min(STARTABSTAND_M + laengeM / 2, Math.max(0, strecke.laengeM - VOR_STRECKENENDE_M));
  }
  const { start, end } = bahnsteig;
  if (start + laengeM + VOR_PERRONENDE_M < end) return rechneHaltplatzM(strecke, start, end, laengeM) - laengeM / 2;
  // Wo das Gleis hinter dem Bahnsteig endet, ragt ein langer Zug vorn über ihn hinaus.
  return Math.max(end - VOR_PERRONENDE_M - laengeM / 2, (strecke.anfangM ?? -Infinity) + laengeM / 2);
}

/** Rückt den Anfang der Strecke hinter den Zug, wenn dessen Ende sonst über ihn hinausragte. */
export function setzeStreckenAnfang(zustand: Spielzustand, anfangM = 0): void {
  const zugEndeM = zustand.streckePositionM - rechneZuglaenge(zustand) / 2;
  const beiM = Math.min(zustand.streckeAnfangM ?? 0, rechneStreckenAnfang(anfangM, zugEndeM));
  zustand.streckeAnfangM = beiM < anfangM ? beiM : undefined;
}

/** Ob der Bahnhof das Ziel der Strecke ist. */
export function istZiel(strecke: Pick<Strecke, "zielBahnhof">, name: string): boolean {
  return name.toLowerCase() === strecke.zielBahnhof.toLowerCase();
}
