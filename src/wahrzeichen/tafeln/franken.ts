/*
 * Gathers the ten drawings of the `franken` board, nine from the folder of that name and the
 * castle of Eger from `oesterreich`.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneBambergerDom } from "../franken/bambergerDom.ts";
import { zeichneFestspielhausBayreuth } from "../franken/festspielhaus.ts";
import { zeichneHugenottenkircheErlangen } from "../franken/hugenottenkirche.ts";
import { zeichneStLorenzNuernberg } from "../franken/lorenzNuernberg.ts";
import { zeichneFestungWuerzburg } from "../franken/marienberg.ts";
import { zeichneHallenkircheAmberg } from "../franken/martinAmberg.ts";
import { zeichneMichaelisHof } from "../franken/michaelisHof.ts";
import { zeichneRathausFuerth } from "../franken/rathausFuerth.ts";
import { zeichneRegensburgerDom } from "../franken/regensburgerDom.ts";
import { zeichneBurgEger } from "../oesterreich/burgEger.ts";

/**
 * Key and function name can differ, so search by key here first: `festung_marienberg` leads to
 * `zeichneFestungWuerzburg` in `marienberg.ts`, and `st_martin_amberg` to
 * `zeichneHallenkircheAmberg` in `martinAmberg.ts`.
 */
export const WAHRZEICHEN_FRANKEN = baueTafel<"franken">({
  st_lorenz_nuernberg: zeichneStLorenzNuernberg,
  festung_marienberg: zeichneFestungWuerzburg,
  rathaus_fuerth: zeichneRathausFuerth,
  regensburger_dom: zeichneRegensburgerDom,
  bamberger_dom: zeichneBambergerDom,
  michaelis_hof: zeichneMichaelisHof,
  festspielhaus_bayreuth: zeichneFestspielhausBayreuth,
  hugenottenkirche_erlangen: zeichneHugenottenkircheErlangen,
  st_martin_amberg: zeichneHallenkircheAmberg,
  burg_eger: zeichneBurgEger,
});
