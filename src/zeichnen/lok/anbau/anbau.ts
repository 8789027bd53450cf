/*
 * Draws the attached parts of a locomotive one layer at a time. The parts of the wanted layer are
 * filtered out of the drawing, each gets a workbench with prepared colour shades, and its art
 * selects the drawer from a merged table. Groups recurse with the same workbench.
 */
import { messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { gruppe, reihe } from "../../fahrzeug/formen.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import { ANBAU_EBENEN, type Anbauteil } from "./anbauteil.ts";
import { DACHTEILE } from "./dachteile.ts";
import { FAHRWERKSTEILE } from "./fahrwerksteile.ts";
import { GRUNDFORMEN } from "./grundformen.ts";
import { KESSELTEILE } from "./kesselteile.ts";
import { SCHILDER } from "./schilder.ts";
import { UMLAUFTEILE } from "./umlaufteile.ts";
import { VENTILE } from "./ventile.ts";
import type { Werkbank } from "./werkbank.ts";

const ZEICHNER = {
  ...GRUNDFORMEN,
  ...SCHILDER,
  ...VENTILE,
  ...KESSELTEILE,
  ...DACHTEILE,
  ...UMLAUFTEILE,
  ...FAHRWERKSTEILE,
};

const richteWerkbank = (m: Lokzeichnung, f: Lokfarben, w: number): Werkbank => ({
  m,
  f,
  w,
  dunkel: schattiere(f.lokDunkel),
  stahl: schattiere(f.metall),
  messing: schattiere(messingFarbe(f)),
});

function zeichneTeil(teil: Anbauteil, bank: Werkbank): string {
  // Members are drawn wherever the group is drawn; their own ebene is not looked at.
  if (teil.art === "gruppe")
    return gruppe(
      teil.klasse,
      teil.teile.map((glied) => zeichneTeil(glied, bank)),
    );
  // The cast lets one call serve all arts. An art without a drawer yields an empty string.
  const zeichner = ZEICHNER[teil.art] as ((teil: Anbauteil, bank: Werkbank) => string) | undefined;
  return zeichner?.(teil, bank) ?? "";
}

const zeichneAnbau = (m: Lokzeichnung, teil: Anbauteil, f: Lokfarben, w: number) =>
  zeichneTeil(teil, richteWerkbank(m, f, w));

export function zeichneAnbauEbene(m: Lokzeichnung, ebene: string, f: Lokfarben, w: number): string {
  // A part's own ebene goes before the default of its art.
  const teile = m.anbauten?.filter((teil) => (teil.ebene ?? ANBAU_EBENEN[teil.art]) === ebene);
  return reihe(teile?.map((teil) => zeichneAnbau(m, teil, f, w)));
}
