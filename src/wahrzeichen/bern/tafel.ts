/*
 * Hands baueTafel the drawing functions of the "bern" group, each under its landmark key. Nothing
 * is drawn here; the functions come from the neighbouring modules, and a new landmark needs both
 * an import and an entry.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneKapellbruecke } from "./kapellbruecke.ts";
import { zeichneSaintNicolas } from "./saintNicolas.ts";
import { zeichneSanktUrsen } from "./sanktUrsen.ts";
import { zeichneSchlossThun } from "./schlossThun.ts";
import { zeichneStadtkircheBiel } from "./stadtkircheBiel.ts";
import { zeichneZytglogge } from "./zytglogge.ts";
import { zeichneZytturm } from "./zytturm.ts";

export const WAHRZEICHEN_BERN_ZUG = baueTafel<"bern">({
  zytglogge: zeichneZytglogge,
  schloss_thun: zeichneSchlossThun,
  saint_nicolas: zeichneSaintNicolas,
  sankt_ursen: zeichneSanktUrsen,
  stadtkirche_biel: zeichneStadtkircheBiel,
  kapellbruecke: zeichneKapellbruecke,
  zytturm: zeichneZytturm,
});
