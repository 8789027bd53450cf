/*
 * Assembles the `koenigreichSachsen` board from 15 drawings: 13 from the `sachsen` folder and two,
 * Warnsdorf and Reichenberg, from `oesterreich`. The board loader imports this module on demand,
 * and with it the drawing modules named below. Nothing is drawn at that point, since the table
 * holds the functions themselves.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichnePeterPaulWarnsdorf } from "../oesterreich/peterPaulWarnsdorf.ts";
import { zeichneRathausReichenberg } from "../oesterreich/rathausReichenberg.ts";
import { zeichneAltesRathausLeipzig } from "../sachsen/altesRathausLeipzig.ts";
import { zeichneBurgbergMeissen } from "../sachsen/burgbergMeissen.ts";
import { zeichneDomBautzen } from "../sachsen/domBautzen.ts";
import { zeichneFrauenkircheDresden } from "../sachsen/frauenkircheDresden.ts";
import { zeichneJohanniskirchePlauen } from "../sachsen/johanniskirchePlauen.ts";
import { zeichneMarienkircheZwickau } from "../sachsen/marienkircheZwickau.ts";
import { zeichnePeterPaulReichenbach } from "../sachsen/peterPaulReichenbach.ts";
import { zeichnePetrikircheFreiberg } from "../sachsen/petrikircheFreiberg.ts";
import { zeichneRathausChemnitz } from "../sachsen/rathausChemnitz.ts";
import { zeichneRathausZittau } from "../sachsen/rathausZittau.ts";
import { zeichneSchlossGlauchau } from "../sachsen/schlossGlauchau.ts";
import { zeichneStLaurentiusCrimmitschau } from "../sachsen/stLaurentiusCrimmitschau.ts";
import { zeichneStMartinMeerane } from "../sachsen/stMartinMeerane.ts";

/**
 * The exported name is not used by the loader, which takes the module as a record of tables; a
 * second export that is not a table would break its type. The town in the key keeps like buildings
 * apart, as in `rathaus_chemnitz`, `rathaus_zittau` and `rathaus_reichenberg`.
 */
export const WAHRZEICHEN_KOENIGREICH_SACHSEN = baueTafel<"koenigreichSachsen">({
  frauenkirche_dresden: zeichneFrauenkircheDresden,
  altes_rathaus_leipzig: zeichneAltesRathausLeipzig,
  rathaus_chemnitz: zeichneRathausChemnitz,
  burgberg_meissen: zeichneBurgbergMeissen,
  marienkirche_zwickau: zeichneMarienkircheZwickau,
  johanniskirche_plauen: zeichneJohanniskirchePlauen,
  rathaus_zittau: zeichneRathausZittau,
  petrikirche_freiberg: zeichnePetrikircheFreiberg,
  dom_bautzen: zeichneDomBautzen,
  schloss_glauchau: zeichneSchlossGlauchau,
  st_martin_meerane: zeichneStMartinMeerane,
  st_laurentius_crimmitschau: zeichneStLaurentiusCrimmitschau,
  peter_paul_reichenbach: zeichnePeterPaulReichenbach,
  peter_paul_warnsdorf: zeichnePeterPaulWarnsdorf,
  rathaus_reichenberg: zeichneRathausReichenberg,
});
