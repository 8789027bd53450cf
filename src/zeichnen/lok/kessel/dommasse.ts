/*
 * Gives the dome drawings their common dimensions, colour shades and foot.
 */
import { messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { drehkoerper } from "../../fahrzeug/formen.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";

export interface Dommasse {
  x: number;
  /**
   * Half the width, measured from the axis `x`.
   */
  b: number;
  kopfY: number;
  fuss?: number;
  messing?: boolean;
}

/**
 * `messing` wins over `f.dom`, and the boiler colour comes last.
 */
export const domstufen = (dom: Dommasse, f: Lokfarben) =>
  schattiere(dom.messing ? messingFarbe(f) : (f.dom ?? f.kessel));

/** Die Kehle, mit der ein Dom auf dem Kessel sitzt. */
export const zeichneDomfuss = ({ x, b }: Dommasse, fuss: number, hals: number, stil: string) =>
  drehkoerper(x, stil, [b + 1.4, fuss], [b + 0.2, fuss - 0.3, b, hals]);
