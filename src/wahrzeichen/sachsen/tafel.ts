/*
 * Gathers the drawing functions of the region "sachsen" into one table, keyed by landmark. The
 * functions are handed over uncalled, so loading this module draws nothing; a picture arises when
 * a caller takes an entry and passes it the scaled pen and the window colour. A new landmark needs
 * both an import and an entry.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneAltesRathausLeipzig } from "./altesRathausLeipzig.ts";
import { zeichneBurgbergMeissen } from "./burgbergMeissen.ts";
import { zeichneDomBautzen } from "./domBautzen.ts";
import { zeichneFrauenkircheDresden } from "./frauenkircheDresden.ts";
import { zeichneJohanniskirchePlauen } from "./johanniskirchePlauen.ts";
import { zeichneMarienkircheZwickau } from "./marienkircheZwickau.ts";
import { zeichnePeterPaulReichenbach } from "./peterPaulReichenbach.ts";
import { zeichnePeterPaulWarnsdorf } from "./peterPaulWarnsdorf.ts";
import { zeichnePetrikircheFreiberg } from "./petrikircheFreiberg.ts";
import { zeichneRathausChemnitz } from "./rathausChemnitz.ts";
import { zeichneRathausReichenberg } from "./rathausReichenberg.ts";
import { zeichneRathausZittau } from "./rathausZittau.ts";
import { zeichneSchlossGlauchau } from "./schlossGlauchau.ts";
import { zeichneStLaurentiusCrimmitschau } from "./stLaurentiusCrimmitschau.ts";
import { zeichneStMartinMeerane } from "./stMartinMeerane.ts";

/**
 * Key and function are paired by hand. The compiler cannot notice a mix-up between functions of
 * the same type: st_martin_meerane and st_laurentius_crimmitschau could swap their values and
 * still pass the type check, so compare both sides when editing.
 */
export const WAHRZEICHEN_KOENIGREICH_SACHSEN = baueTafel<"sachsen">({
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
