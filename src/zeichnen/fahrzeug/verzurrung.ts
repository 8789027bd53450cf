/*
 * Returns timbers and chains as two separate SVG strings, both placed by fractions of the stretch
 * from `von` to `bis`, so the caller can draw the load between them.
 */
import { feldweg, pfad, senkrecht } from "./formen.ts";
import type { Tagesfarben } from "./palette.ts";
import { gerandet, stumpf } from "./stile.ts";

/** Die Kanthölzer gehören unter die Ladung, die Ketten davor. */
export function zeichneVerzurrung(
  von: number,
  bis: number,
  boden: number,
  f: Pick<Tagesfarben, "kontur" | "metall">,
  wagenfarben: { eiche: string },
  kettenHoehe: number,
): { hoelzer: string; ketten: string } {
  // With `von` 2 and `bis` 12, the fraction 0.12 lands at 3.2.
  const bei = (anteil: number) => von + anteil * (bis - von);
  // The timbers keep a fixed size of 1.4 by 0.7; a longer load only spreads them further apart.
  const hoelzer = [0.12, 0.5, 0.88].map(bei).map((x) => feldweg(x - 0.7, x + 0.7, boden - 0.7, boden));
  const glieder = `${stumpf(f.metall, 0.4)} stroke-dasharray="0.5 0.28"`;
  return {
    hoelzer: pfad(hoelzer.join(""), gerandet(wagenfarben.eiche, f.kontur, 0.15)),
    ketten: [0.3, 0.7].map((anteil) => senkrecht(bei(anteil), boden - 0.4, boden - kettenHoehe, glieder)).join(""),
  };
}
