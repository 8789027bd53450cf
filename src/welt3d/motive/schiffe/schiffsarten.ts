/*
 * Looks up a ship type by name and returns the finished ship as one SVG group. The table ties a
 * name to a title, a range of lengths and a drawing function; zeichneSchiff picks the entry, hands
 * it a random source made from the seed, and wraps the result.
 */
import { streuung } from "../../../zug/grund/zufall.ts";
import { gruppe, zehntel } from "../skizze.ts";
import { zeichneFischerboot, zeichneMietboot, zeichneSegelkutter } from "./boote.ts";
import { zeichneDampfschwalbe } from "./dampfschwalbe.ts";
import { zeichneNauen } from "./nauen.ts";
import { zeichneSalondampfer } from "./salondampfer.ts";
import type { Schiffsoptionen, Schiffszeichner } from "./schiffStift.ts";

interface Schiffsart {
  titel: string;
  laengeM: readonly [von: number, bis: number];
  zeichne: Schiffszeichner;
}

export const SCHIFFSARTEN: Readonly<Record<string, Schiffsart>> = {
  salondampfer: { titel: "Salondampfer", laengeM: [47, 62], zeichne: zeichneSalondampfer },
  dampfschwalbe: { titel: "Dampfschwalbe", laengeM: [17, 21], zeichne: zeichneDampfschwalbe },
  nauen: { titel: "Nauen (Lastsegler)", laengeM: [22, 28], zeichne: zeichneNauen },
  segelkutter: { titel: "Segelkutter", laengeM: [8, 10], zeichne: zeichneSegelkutter },
  mietboot: { titel: "Mietboot", laengeM: [4.8, 5.6], zeichne: zeichneMietboot },
  fischerboot: { titel: "Fischerboot", laengeM: [7, 8.2], zeichne: zeichneFischerboot },
};

/** x ist die Mitte des Rumpfes, y die Wasserlinie; dieselbe Saat gibt dasselbe Schiff. */
export function zeichneSchiff(
  art: string,
  x: number,
  y: number,
  k: number,
  saat: number,
  optionen?: Schiffsoptionen,
): string {
  // Asks for own keys, so inherited names such as "toString" count as unknown too and give an
  // empty string.
  if (!Object.hasOwn(SCHIFFSARTEN, art)) return "";
  // Drawn around 0, 0 and moved by the group's transform, so the rounding inside the ship does not
  // depend on its place.
  const schiff = SCHIFFSARTEN[art].zeichne(0, 0, k, streuung(saat * 7919 + 17), optionen);
  return gruppe("schiff", [schiff], ` transform="translate(${zehntel(x)} ${zehntel(y)})"`);
}
