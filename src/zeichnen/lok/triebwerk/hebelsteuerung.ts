/*
 * Draws the eccentric, its rod and the lever as one group in the steel tones that the lever gear
 * under the railcar also uses.
 */
import { schubGruppe } from "../../fahrzeug/beweglich.ts";
import { mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { gruppe, kreis } from "../../fahrzeug/formen.ts";
import { fein, strich } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Gestaengepunkte } from "../steuerung/punkte.ts";
import { bewegteStange, zeichneStange, zeichneStangenkoerper } from "./stangen.ts";

export const steuerungsStufen = (f: Lokfarben) => schattiere(mischeFarbe(f.metall, f.rahmen, 0.35));

/** Exzenter und Schwinghebel; leer für eine Lok mit anderer Steuerung. */
export function zeichneSteuerung(f: Lokfarben, p: Gestaengepunkte, w: number): string {
  // `hebelEnde` is the mark of this gear; callers can pass the points of another gear and get
  // nothing drawn.
  if (!p.hebelEnde) return "";
  const stahl = steuerungsStufen(f);
  // The disc of radius 1.1 comes first, then the rod with its ring of radius 1.3 around it.
  return gruppe(
    "steuerung",
    schubGruppe("exzenter", p.exzenter, kreis(0, 0, 1.1, fein(stahl.grund, w))),
    bewegteStange("exzenterstange", p, (l) => [
      kreis(0, 0, 1.3, strich(stahl.grund, 0.35)),
      zeichneStangenkoerper(l, 0.4, 0.35, 0, 0.35, stahl, w),
    ]),
    zeichneStange("steuerhebel", p, [0.5, 0.4], [0.4, 0.3], stahl, w),
  );
}
