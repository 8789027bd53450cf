/*
 * Gathers the drawing functions of six landmarks under their string keys and passes them to
 * baueTafel, whose type argument names the region; the table that comes back is the module's
 * single export.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneGrossmuenster } from "./grossmuenster.ts";
import { zeichneKonzil } from "./konzil.ts";
import { zeichneMartinskirche } from "./martinskirche.ts";
import { zeichneMunot } from "./munot.ts";
import { zeichneStadtkircheWinterthur } from "./stadtkircheWinterthur.ts";
import { zeichneStiftskirche } from "./stiftskirche.ts";

export const WAHRZEICHEN_OSTSCHWEIZ = baueTafel<"ostschweiz">({
  grossmuenster: zeichneGrossmuenster,
  stadtkirche_winterthur: zeichneStadtkircheWinterthur,
  stiftskirche: zeichneStiftskirche,
  munot: zeichneMunot,
  martinskirche: zeichneMartinskirche,
  konzil: zeichneKonzil,
});
