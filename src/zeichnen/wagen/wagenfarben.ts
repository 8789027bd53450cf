/*
 * Derives the full set of colours for one wagon from the day's colours and two random draws. The
 * first draw picks the company, the second how far its wood has darkened or faded. Lighter, darker
 * and panel shades are mixed from that weathered wood and so shift along with it.
 */
import { holeDaempfung, mischeFarbe, UMRISS_FARBE } from "../fahrzeug/farben.ts";
import type { Tagesfarben } from "../fahrzeug/palette.ts";
import type { Zufall } from "./typen.ts";

const BAHNGESELLSCHAFTEN = [
  { bahn: "NOB", holz: "#7b4636", dach: "#4b4d4f" },
  { bahn: "SCB", holz: "#6a4e40", dach: "#545a5c" },
  { bahn: "JS", holz: "#83563a", dach: "#4a4c4a" },
  { bahn: "VSB", holz: "#6c5b4d", dach: "#57595a" },
  { bahn: "GB", holz: "#77402f", dach: "#46494c" },
] as const;

export interface Wagenfarben {
  bahn: string;
  holz: string;
  hell: string;
  dunkel: string;
  dach: string;
  /** Anschriftenfelder */
  feld: string;
  /** Nummerntafeln */
  tafel: string;
  /** Boden, Pufferbohlen und Rungen */
  eiche: string;
  glas: string;
  innen: string;
}

/** Dunkler, indem die Farbe zur Tinte der Umrisse hin gemischt wird. */
export const tiefer = (farbe: string, anteil: number) => mischeFarbe(farbe, UMRISS_FARBE, anteil);

export function waehleWagenfarben(f: Tagesfarben, zufall: Zufall): Wagenfarben {
  const daempfe = holeDaempfung(f);
  // The remainder keeps the index in range even for a draw of exactly 1; a draw of 0.5 picks index
  // 2.
  const gesellschaft = BAHNGESELLSCHAFTEN[Math.floor(zufall() * BAHNGESELLSCHAFTEN.length) % BAHNGESELLSCHAFTEN.length];
  const bleiche = zufall() - 0.5;
  const anstrich = daempfe(gesellschaft.holz);
  // `bleiche` runs from -0.5 to 0.5. A draw of 0.25 mixes in 5 percent ink; the limits are 10
  // percent darker and 9 percent paler.
  const holz = bleiche < 0 ? tiefer(anstrich, -0.2 * bleiche) : mischeFarbe(anstrich, "#e8d8c0", 0.18 * bleiche);
  return {
    bahn: gesellschaft.bahn,
    holz,
    hell: mischeFarbe(holz, "#f0e2c8", 0.22),
    dunkel: tiefer(holz, 0.32),
    dach: daempfe(gesellschaft.dach),
    feld: tiefer(holz, 0.14),
    tafel: daempfe("#1d2023"),
    eiche: daempfe("#6b5236"),
    glas: daempfe("#4f5d66"),
    innen: daempfe("#2c2219"),
  };
}

/** Was man durch ein Fenster vom Himmel sieht. */
export const himmelsfarbe = (f: Tagesfarben) => f.himmel ?? holeDaempfung(f)("#9fb4c4");
