// Wann eine Zeile der Vorschau farbig ist und wann die Glocke dazu schlägt: einmal je neue Stelle.
import type { Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { holeOberflaeche } from "../../spiel/auskunft/oberflaeche.ts";
import { spieleWarnglocke } from "../klang/spielklaenge.ts";

export type Zeilenstufe = "warnung" | "knapp" | "";

export function klassifiziereVorschauzeile(eintrag: Vorschauzeile, kmh: number): Zeilenstufe {
  const { wichtig, knapp, limitKmh, vorwarnung } = eintrag;
  if (wichtig ?? (limitKmh !== undefined && kmh > limitKmh)) return "warnung";
  const nah = limitKmh !== undefined && limitKmh > 0 && kmh > limitKmh - holeOberflaeche().gelbUnterKmh;
  return (knapp ?? nah) || vorwarnung ? "knapp" : "";
}

export const stellenSchluessel = ({ art, text, stelleM }: Vorschauzeile): string =>
  [art, text, stelleM === undefined ? "" : Math.round(stelleM)].join("|");

/** Stellen, für die die Glocke schon schlug. Sie bleiben, solange sie in der Liste stehen. */
const gelaeutet = new Set<string>();

export function lauteWarnglocke(
  zeilen: readonly { eintrag: Vorschauzeile; farbig: boolean }[],
  schlage: () => void = spieleWarnglocke,
): boolean {
  const da = new Set(zeilen.map(({ eintrag }) => stellenSchluessel(eintrag)));
  for (const schluessel of gelaeutet) if (!da.has(schluessel)) gelaeutet.delete(schluessel);
  let neu = false;
  for (const { eintrag, farbig } of zeilen) {
    const schluessel = stellenSchluessel(eintrag);
    if (!farbig || eintrag.ohneDistanz || gelaeutet.has(schluessel)) continue;
    gelaeutet.add(schluessel);
    neu = true;
  }
  if (!neu || !holeOberflaeche().warnglocke) return false;
  schlage();
  return true;
}
