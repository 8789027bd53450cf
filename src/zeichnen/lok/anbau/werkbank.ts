import type { Farbstufen } from "../../fahrzeug/farben.ts";
import { type Farbverweis, farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";

/** Was jeder Zeichner eines Anbauteils zur Hand hat. */
export interface Werkbank {
  m: Lokzeichnung;
  f: Lokfarben;
  w: number;
  dunkel: Farbstufen;
  stahl: Farbstufen;
  messing: Farbstufen;
}

export type MitFuss = { fuss: number | "dach" };

const TONSCHLUESSEL = ["kessel", "rauch", "rahmen", "dunkel", "metall"];

/** Nieten, Kanten und Luken nennen das Bauteil, auf dem sie sitzen; alles andere ist der Lack. */
export function anbauTonFuer(f: Lokfarben, ton?: Farbverweis): string {
  if (ton === "zylinder") return f.zylinder ?? f.lok;
  return typeof ton === "string" && !TONSCHLUESSEL.includes(ton) ? f.lok : farbeVon(f, ton);
}
