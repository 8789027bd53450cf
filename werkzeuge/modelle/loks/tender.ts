/*
 * A few design values become the full set of measures for a tender. Length and axles are looked up
 * by id in the drawing tables, while the rest is laid out from that length, the deck height and
 * the given top edge. x starts at 0 on the side with the steps and the spindle, and the only
 * buffer beam stands at the far end.
 */
import { LOKMASSE_JE_MODELL } from "../../../src/zeichnen/lok/masse/masstabelle.ts";
import type { Masssatz } from "../baukasten/satz.ts";
import { meter, tenderachsenVon } from "./zeichenmasse.ts";

export interface Tenderentwurf {
  /** Oberkante des Wasserkastens */
  oben: number;
  halb?: number;
  /** ausgestellter Rand */
  bord?: number;
  /** Kohlenkasten auf der Decke: so hoch */
  aufsatz?: number;
  anschrift?: string;
  /** Die Räder laufen frei unter einem schmalen Langträger. */
  schlank?: boolean;
}

/**
 * Floor level in metres; the tank, steps, lamp and beam all hang on it, so a change shifts them
 * together.
 */
const DECK = 1.22;

export function baueTender(
  id: string,
  { oben, halb = 1.3, bord = 0.16, aufsatz, anschrift, schlank }: Tenderentwurf,
  luft?: boolean,
): Masssatz {
  // The table counts in tenths of a metre, so 65 becomes 6.5.
  const laenge = meter(LOKMASSE_JE_MODELL[id].tenderLaenge ?? 0);
  const achsen = tenderachsenVon(id);
  const ende = laenge - 0.2;
  // The coal takes the front 62 percent: 4.03 of 6.5 m. The filler hatch then goes midway between
  // that point and the rear block.
  const kohleBis = laenge * 0.62;
  const kohleY = oben + (aufsatz ?? 0);
  // A raised coal box stands 0.35 in from each side, so a half width of 1.3 leaves 0.95. Without
  // one the heap nearly fills the deck at 1.25. An `aufsatz` of 0 counts as none.
  const kohleHalb = aufsatz ? halb - 0.35 : halb - 0.05;
  // The Set reduces the axles to distinct bogie numbers, and axles without one drop out. If every
  // axle sits in a bogie, `rahmen` stays undefined.
  return {
    laenge,
    achsen,
    drehgestell: [...new Set(achsen.flatMap(({ gestell }) => gestell ?? []))].map((nummer) => ({
      nummer,
      aussen: true,
    })),
    rahmen: achsen.some(({ gestell }) => !gestell)
      ? {
          von: 0.2,
          bis: ende - 0.08,
          oben: DECK - 0.04,
          unten: schlank ? 0.96 : 0.62,
          ende: schlank ? 0.96 : 0.84,
          schlank,
          z: 0.98,
          feder: Math.min(0.95, laenge / 5),
          fenster: !schlank && laenge > 4,
        }
      : undefined,
    block: [
      { x: [0.12, ende], y: [DECK - 0.05, DECK], z: [-halb - 0.06, halb + 0.06], feld: "eisen" },
      { x: [0.2, ende - 0.08], y: [DECK - 0.24, DECK - 0.05], z: [-0.94, 0.94], feld: "rahmen" },
      { x: [0.28, 0.34], y: [DECK + 0.1, oben - 0.2], z: [-0.38, 0.38], feld: "schwarz" },
      { x: [ende - 0.62, ende - 0.2], y: [oben, oben + 0.28], z: [-0.7, 0.7], feld: "dunkel" },
    ],
    kaesten: [
      { von: 0.3, bis: ende - 0.12, unten: DECK, oben, halb, felder: Math.ceil(laenge / 2.6), bord, rund: 0.22 },
      ...(aufsatz ? [{ von: 0.6, bis: kohleBis, unten: oben, oben: kohleY, halb: kohleHalb }] : []),
    ],
    kohle: {
      von: 0.62,
      bis: kohleBis - 0.05,
      z: [0.03 - kohleHalb, kohleHalb - 0.03],
      y: kohleY + 0.02,
      hoehe: 0.45,
      brocken: 90,
      korn: 0.11,
    },
    einlaeufe: { x: (kohleBis + ende - 0.62) / 2, y: oben, r: 0.2, hoehe: 0.26 },
    schilder: anschrift ? { x: laenge / 2, y: (DECK + oben) / 2, z: halb, text: anschrift, hoehe: 0.22 } : undefined,
    spindel: { x: 0.2, z: 0.85, unten: DECK, oben: oben + 0.3 },
    tritte: { x: 0.42, oben: DECK - 0.04, stufen: [0.45, 0.84], z: halb + 0.08 },
    bohlen: { x: ende, y: [0.82, DECK - 0.05], halb, luft },
    laternen: { x: ende - 0.04, y: DECK, r: 0.11, nach: 1 },
  };
}
