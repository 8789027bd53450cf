/*
 * Binds the landmark keys of the "preussen" panel to their drawing functions and gives the map to
 * baueTafel when the module loads. Each drawing has a module of its own in the preussen folder, so
 * one entry can be exchanged without touching its neighbours.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneBurgAllenstein } from "../preussen/burgAllenstein.ts";
import { zeichneJohanniskircheMemel } from "../preussen/johannisMemel.ts";
import { zeichneReformierteKircheInsterburg } from "../preussen/kircheInsterburg.ts";
import { zeichneDeutscheKircheTilsit } from "../preussen/kircheTilsit.ts";
import { zeichneMarienburg } from "../preussen/marienburg.ts";
import { zeichneMarienkircheDanzig } from "../preussen/marienDanzig.ts";
import { zeichneMarkttorElbing } from "../preussen/markttorElbing.ts";
import { zeichneRathausThorn } from "../preussen/rathausThorn.ts";
import { zeichneSchlossKoenigsberg } from "../preussen/schlossKoenigsberg.ts";
import { zeichneSpeicherGraudenz } from "../preussen/speicherGraudenz.ts";

/**
 * Keys shorten the function names: marien_danzig stands for zeichneMarienkircheDanzig, and
 * reformierte_insterburg for zeichneReformierteKircheInsterburg from kircheInsterburg.ts. A text
 * search for the key alone therefore misses the drawing.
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
