/*
 * Draws the locomotive's bell with its clapper and mounting. Proportions are taken from the width
 * and from the height between oben and unten, while small iron parts keep fixed sizes. The
 * mounting is painted first, then the bronze body, and the clapper last so that it stays visible
 * in front. Without an arm the drawing also depends on the smokebox crown, on which the pedestal
 * stands.
 */
import { messingFarbe, mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { drehkoerper, feld, gruppe, kreis, pfad, svg, trapez, umAchse } from "../../fahrzeug/formen.ts";
import { fein, strich } from "../../fahrzeug/stile.ts";
import type { Hoehen } from "../lokzeichnung.ts";
import { bauteil, rauchkammerScheitel } from "../zeichner.ts";

export interface Glocke extends Hoehen {
  x: number;
  /**
   * Full width at the rim, unlike the half-widths used for the chimneys, hence the b / 2 below.
   */
  breite: number;
  ton?: "dunkel";
  /** Ohne Arm steht sie auf einem Sockel auf der Rauchkammer. */
  halter?: { art: "arm"; y: number; bis: number };
}

export const zeichneLokglocke = bauteil("glocke", ({ x, oben, unten, breite: b, ton, halter }, f, w, m) => {
  const bronze = schattiere(
    ton === "dunkel" ? mischeFarbe(f.metall, "#3a3a3a", 0.45) : mischeFarbe(f.metall, messingFarbe(f), 0.3),
  );
  const eisen = schattiere(f.lokDunkel);
  const hoehe = unten - oben;
  // Turns a share of the bell's height into a y value, 0 being the rim and 1 the top: for oben =
  // 16 and unten = 20, 0.3 gives 18.8.
  const ueberRand = (anteil: number) => unten - anteil * hoehe;
  const kloeppel = { x: x - 0.78 * b, y: ueberRand(0.18) };
  // Three pairs of half-width and height that lead from the wide rim to the narrower shoulder at
  // 0.36 * b.
  const flanke = [b / 2, ueberRand(0.3), 0.36 * b, ueberRand(0.45), 0.36 * b, ueberRand(0.68)];
  const glanz =
    svg`M${x + 0.12 * b} ${ueberRand(0.78)}C${x + 0.16 * b} ${ueberRand(0.45)} ` +
    svg`${x + 0.3 * b} ${ueberRand(0.2)} ${x + 0.32 * b} ${unten - 0.2}`;
  return gruppe(
    "laeutewerk",
    halter
      ? [
          feld(x - 0.9, halter.bis, halter.y - 0.3, halter.y + 0.3, fein(eisen.grund, w), 0.15),
          umAchse(x, 0.55, unten, halter.y - 0.3, fein(eisen.schatten, w)),
        ]
      : [
          trapez(x, unten + 0.6, 0.24 * b, rauchkammerScheitel(m) + 0.3, 0.42 * b, fein(eisen.grund, w)),
          umAchse(x, 0.3 * b, unten, unten + 0.7, fein(eisen.schatten, w), 0.2),
        ],
    drehkoerper(x, fein(bronze.grund, w), [b / 2, unten], flanke, [0.36 * b, oben, 0, oben]),
    pfad(glanz, strich(bronze.licht, 0.12 * b, 0.8)),
    umAchse(x, b / 2 + 0.05, unten - 0.35, unten + 0.1, fein(bronze.schatten, w), 0.15),
    umAchse(x, 0.35, oben - 0.7, oben + 0.1, fein(eisen.grund, w), 0.2),
    pfad(
      svg`M${x} ${oben - 0.55}Q${kloeppel.x + 0.2} ${oben - 0.7} ${kloeppel.x} ${kloeppel.y}`,
      strich(eisen.grund, 0.32),
    ),
    kreis(kloeppel.x, kloeppel.y, 0.32, fein(eisen.grund, w)),
  );
});
