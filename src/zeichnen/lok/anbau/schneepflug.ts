/*
 * Builds the side view of a snow plough as one SVG group, placed by the buffer constants from
 * kupplung.ts. The point lies at negative x, and upward is negative y. All heights grow with
 * laenge from the cutting edge, and the struts come first so that the blade covers their front
 * ends.
 */
import { schattiere } from "../../fahrzeug/farben.ts";
import { gruppe, linie, pfad, svg, waagrecht } from "../../fahrzeug/formen.ts";
import { PUFFER_UEBERSTAND, PUFFER_Y } from "../../fahrzeug/kupplung.ts";
import { zeichneNietlinie } from "../../fahrzeug/nieten.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { strich, voll } from "../../fahrzeug/stile.ts";

const SCHNEIDE_Y = -0.9;
const UMRISS = 0.3;

/** Ein Keilpflug, dessen Spitze `laenge` Einheiten vor den Puffern liegt; zwei Streben halten ihn an der Bohle. */
export function zeichneSchneepflug(laenge: number, bohle: number, f: Tagesfarben): string {
  const blech = schattiere(f.rahmen);
  const spitze = -PUFFER_UEBERSTAND - laenge;
  const fluegel = 1.2 - PUFFER_UEBERSTAND;
  const hoehe = 5.5 + 0.8 * laenge;
  // For laenge 5, hoehe is 9.5, which puts the top of the point at -8.69 and the top of the wing
  // at -11.54, so the upper edge rises towards the engine.
  const [keilOben, fluegelOben] = [SCHNEIDE_Y - 0.82 * hoehe, SCHNEIDE_Y - 1.12 * hoehe];
  // Body and highlight share this curve, so the light line stays exactly on the front edge.
  const kehle = svg`M${spitze} ${SCHNEIDE_Y}Q${spitze + 5} ${keilOben / 2} ${spitze + 1.4} ${keilOben}`;
  return gruppe(
    "schneepflug",
    [0.2, 0.7].map((anteil) =>
      linie(fluegel, anteil * fluegelOben, bohle + 0.5, PUFFER_Y + 1, strich(blech.schatten, 0.7)),
    ),
    pfad(
      svg`${kehle}L${fluegel + 0.6} ${fluegelOben}Q${fluegel + 1.6} ${fluegelOben / 2} ${fluegel} ${SCHNEIDE_Y}Z`,
      voll(blech.grund, UMRISS),
    ),
    pfad(svg`${kehle}L${fluegel + 0.6} ${fluegelOben}`, strich(blech.licht, 0.45)),
    zeichneNietlinie(spitze + 2.8, keilOben + 0.7, fluegel - 0.2, fluegelOben + 1.2, 7, f.metall),
    waagrecht(spitze + 0.3, fluegel, SCHNEIDE_Y - 0.3, strich(f.metall, 0.7)),
  );
}
