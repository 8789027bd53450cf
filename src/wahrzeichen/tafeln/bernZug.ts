/*
 * Assembles the `bernZug` board from two folders, `mittelland` and `innerschweiz`. The imports are
 * static, so loading this board also loads its seven drawing modules.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneKapellbruecke } from "../innerschweiz/kapellbrueckeLuzern.ts";
import { zeichneZytturm } from "../innerschweiz/zytturmZug.ts";
import { zeichneSaintNicolas } from "../mittelland/saintNicolasFreiburg.ts";
import { zeichneSanktUrsen } from "../mittelland/sanktUrsenSolothurn.ts";
import { zeichneSchlossThun } from "../mittelland/schlossThun.ts";
import { zeichneStadtkircheBiel } from "../mittelland/stadtkircheBiel.ts";
import { zeichneZytglogge } from "../mittelland/zytgloggeBern.ts";

/**
 * The keys name the landmark, not the source file: `zytglogge` stands for the drawing from
 * `zytgloggeBern.ts`.
 */
export const WAHRZEICHEN_BERN_ZUG = baueTafel<"bernZug">({
  zytglogge: zeichneZytglogge,
  schloss_thun: zeichneSchlossThun,
  saint_nicolas: zeichneSaintNicolas,
  sankt_ursen: zeichneSanktUrsen,
  stadtkirche_biel: zeichneStadtkircheBiel,
  kapellbruecke: zeichneKapellbruecke,
  zytturm: zeichneZytturm,
});
