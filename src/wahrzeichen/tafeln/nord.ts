/*
 * Assigns the landmark keys of the "nord" panel to their drawing functions and hands the map to
 * baueTafel on load. Two modules supply a pair each: holsteinerGotik.ts draws for Wandsbek and
 * Kiel, marienkirchen.ts for Rostock and Wismar.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneChristuskircheWandsbek, zeichneNikolaiKiel } from "../nord/holsteinerGotik.ts";
import { zeichneHolstentor } from "../nord/holstentor.ts";
import { zeichneMarienkircheRostock, zeichneMarienkircheWismar } from "../nord/marienkirchen.ts";
import { zeichneMichel } from "../nord/michel.ts";
import { zeichneNordertor } from "../nord/nordertor.ts";
import { zeichneRathausAltona } from "../nord/rathausAltona.ts";
import { zeichneRathausHamburg } from "../nord/rathausHamburg.ts";
import { zeichneSchlossSchwerin } from "../nord/schlossSchwerin.ts";
import { zeichneVicelinkirche } from "../nord/vicelinkirche.ts";

/**
 * The place in a key tells apart buildings of the same kind, as in rathaus_hamburg and
 * rathaus_altona. The function name can be shorter than the key: michel_hamburg points to
 * zeichneMichel.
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
