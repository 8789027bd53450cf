/*
 * Assigns a drawing function to each landmark key of the region and hands the finished table to
 * baueTafel. The drawings themselves stay in their own modules, so a new landmark needs an import
 * and an entry here.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneBambergerDom } from "./bambergerDom.ts";
import { zeichneBurgEger } from "./burgEger.ts";
import { zeichneFestspielhausBayreuth } from "./festspielhaus.ts";
import { zeichneHugenottenkircheErlangen } from "./hugenottenkirche.ts";
import { zeichneStLorenzNuernberg } from "./lorenzNuernberg.ts";
import { zeichneFestungWuerzburg } from "./marienberg.ts";
import { zeichneHallenkircheAmberg } from "./martinAmberg.ts";
import { zeichneMichaelisHof } from "./michaelisHof.ts";
import { zeichneRathausFuerth } from "./rathausFuerth.ts";
import { zeichneRegensburgerDom } from "./regensburgerDom.ts";

/**
 * The keys, not the function names, identify the landmarks, and the two can differ:
 * festung_marienberg points to zeichneFestungWuerzburg and st_martin_amberg to
 * zeichneHallenkircheAmberg.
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
