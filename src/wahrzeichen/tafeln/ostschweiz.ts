/*
 * Builds the "ostschweiz" panel from a map of keys to drawing functions, five of them from the
 * ostschweiz folder and one from baden.
 */
import { zeichneKonzil } from "../baden/konzilKonstanz.ts";
import { baueTafel } from "../eintrag.ts";
import { zeichneGrossmuenster } from "../ostschweiz/grossmuenster.ts";
import { zeichneMartinskirche } from "../ostschweiz/martinskirche.ts";
import { zeichneMunot } from "../ostschweiz/munot.ts";
import { zeichneStadtkircheWinterthur } from "../ostschweiz/stadtkircheWinterthur.ts";
import { zeichneStiftskirche } from "../ostschweiz/stiftskirche.ts";

/**
 * The key konzil is the entry from baden. Panel membership is decided by this literal, not by the
 * folder of the drawing.
 */
export const WAHRZEICHEN_OSTSCHWEIZ = baueTafel<"ostschweiz">({
  grossmuenster: zeichneGrossmuenster,
  stadtkirche_winterthur: zeichneStadtkircheWinterthur,
  stiftskirche: zeichneStiftskirche,
  munot: zeichneMunot,
  martinskirche: zeichneMartinskirche,
  konzil: zeichneKonzil,
});
