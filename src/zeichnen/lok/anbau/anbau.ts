import { messingFarbe, schattiere } from "../../fahrzeug/farben";
import { gruppe, reihe } from "../../fahrzeug/formen";
import type { Lokfarben } from "../anstrich/farbverweis";
import type { Lokzeichnung } from "../lokzeichnung";
import { ANBAU_EBENEN, type Anbauteil } from "./anbauteil";
import { DACHTEILE } from "./dachteile";
import { FAHRWERKSTEILE } from "./fahrwerksteile";
import { GRUNDFORMEN } from "./grundformen";
import { KESSELTEILE } from "./kesselteile";
import { SCHILDER } from "./schilder";
import { UMLAUFTEILE } from "./umlaufteile";
import { VENTILE } from "./ventile";
import type { Werkbank } from "./werkbank";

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
  if (teil.art === "gruppe")
    return gruppe(
      teil.klasse,
      teil.teile.map((glied) => zeichneTeil(glied, bank)),
    );
  const zeichner = ZEICHNER[teil.art] as ((teil: Anbauteil, bank: Werkbank) => string) | undefined;
  return zeichner?.(teil, bank) ?? "";
}

const zeichneAnbau = (m: Lokzeichnung, teil: Anbauteil, f: Lokfarben, w: number) =>
  zeichneTeil(teil, richteWerkbank(m, f, w));

export function zeichneAnbauEbene(m: Lokzeichnung, ebene: string, f: Lokfarben, w: number): string {
  const teile = m.anbauten?.filter((teil) => (teil.ebene ?? ANBAU_EBENEN[teil.art]) === ebene);
  return reihe(teile?.map((teil) => zeichneAnbau(m, teil, f, w)));
}
