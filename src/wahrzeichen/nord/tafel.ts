/*
 * Collects the drawing functions of the northern landmarks in one table, keyed by a fixed
 * identifier for each building.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneChristuskircheWandsbek, zeichneNikolaiKiel } from "./holsteinerGotik.ts";
import { zeichneHolstentor } from "./holstentor.ts";
import { zeichneMarienkircheRostock, zeichneMarienkircheWismar } from "./marienkirchen.ts";
import { zeichneMichel } from "./michel.ts";
import { zeichneNordertor } from "./nordertor.ts";
import { zeichneRathausAltona } from "./rathausAltona.ts";
import { zeichneRathausHamburg } from "./rathausHamburg.ts";
import { zeichneSchlossSchwerin } from "./schlossSchwerin.ts";
import { zeichneVicelinkirche } from "./vicelinkirche.ts";

/**
 * The functions are passed on without being called, so nothing is drawn while the table is built.
 * A key is independent of its function's name, as michel_hamburg and zeichneMichel show: renaming
 * a function leaves the key as it is.
 */
export const WAHRZEICHEN_NORD = baueTafel<"nord">({
  holstentor: zeichneHolstentor,
  rathaus_hamburg: zeichneRathausHamburg,
  michel_hamburg: zeichneMichel,
  schloss_schwerin: zeichneSchlossSchwerin,
  marienkirche_rostock: zeichneMarienkircheRostock,
  rathaus_altona: zeichneRathausAltona,
  nordertor: zeichneNordertor,
  nikolai_kiel: zeichneNikolaiKiel,
  marienkirche_wismar: zeichneMarienkircheWismar,
  vicelinkirche: zeichneVicelinkirche,
  christuskirche_wandsbek: zeichneChristuskircheWandsbek,
});
