/*
 * Binds the keys of the Prussian landmarks to the functions that draw them and hands the table to
 * baueTafel. The functions are passed as values, so nothing is drawn when this module loads.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneBurgAllenstein } from "./burgAllenstein.ts";
import { zeichneJohanniskircheMemel } from "./johannisMemel.ts";
import { zeichneReformierteKircheInsterburg } from "./kircheInsterburg.ts";
import { zeichneDeutscheKircheTilsit } from "./kircheTilsit.ts";
import { zeichneMarienburg } from "./marienburg.ts";
import { zeichneMarienkircheDanzig } from "./marienDanzig.ts";
import { zeichneMarkttorElbing } from "./markttorElbing.ts";
import { zeichneRathausThorn } from "./rathausThorn.ts";
import { zeichneSchlossKoenigsberg } from "./schlossKoenigsberg.ts";
import { zeichneSpeicherGraudenz } from "./speicherGraudenz.ts";

/**
 * Key and function are paired by hand. Swapping schloss_koenigsberg and speicher_graudenz would
 * still compile, since both functions have the type Zeichnung, and would simply show the wrong
 * building.
 */
export const WAHRZEICHEN_PREUSSEN = baueTafel<"preussen">({
  marien_danzig: zeichneMarienkircheDanzig,
  schloss_koenigsberg: zeichneSchlossKoenigsberg,
  markttor_elbing: zeichneMarkttorElbing,
  rathaus_thorn: zeichneRathausThorn,
  speicher_graudenz: zeichneSpeicherGraudenz,
  deutsche_kirche_tilsit: zeichneDeutscheKircheTilsit,
  burg_allenstein: zeichneBurgAllenstein,
  johannis_memel: zeichneJohanniskircheMemel,
  reformierte_insterburg: zeichneReformierteKircheInsterburg,
  marienburg: zeichneMarienburg,
});
