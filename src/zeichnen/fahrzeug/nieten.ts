/*
 * Builds rivets as SVG text in two ways: as separate circles, or as one dashed line whose round
 * caps look like dots. The circle version derives its count from a wished spacing and adds a
 * highlight beside each head. Another function reads such finished markup back and keeps the heads
 * within an x range, so it depends on a head and its highlight staying direct neighbours in the
 * text. The remaining functions take an exact count instead of a spacing.
 */
import { heller, schattiere, UMRISS_FARBE } from "./farben.ts";
import { kreis, linie, reihe, svg, wiederhole } from "./formen.ts";
import type { Tagesfarben } from "./palette.ts";
import { flaeche } from "./stile.ts";

/** Einzelne Köpfe mit Glanzpunkt, der erste und der letzte genau auf den Enden. */
function zeichneNieten(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  abstand: number,
  f: Pick<Tagesfarben, "lok">,
  { ton = f.lok, r = 0.26 }: { ton?: string; r?: number } = {},
): string {
  const { licht, schatten } = schattiere(ton);
  // The spacing is only a wish: over a length of 10 with abstand 3 this gives 3 gaps of 3.33 and
  // so 4 heads. At least one gap is kept, because the loop divides by luecken.
  const luecken = Math.max(1, Math.round(Math.hypot(x2 - x1, y2 - y1) / abstand));
  // Both tails start with the quote that closes cy, so they are built once and only the centre
  // changes per rivet.
  const kopf = svg`" r="${r}" ${flaeche(schatten)}/>`;
  const glanz = svg`" r="${0.42 * r}" ${flaeche(licht)}/>`;
  let bild = "";
  for (let i = 0; i <= luecken; i++) {
    const x = x1 + ((x2 - x1) * i) / luecken;
    const y = y1 + ((y2 - y1) * i) / luecken;
    bild += svg`<circle cx="${x}" cy="${y}${kopf}<circle cx="${x + 0.3 * r}" cy="${y - 0.3 * r}${glanz}`;
  }
  return bild;
}

/** Nähte gleicher Nieten auf einem Blech. */
export function nietung(ton: string, abstand: number, r: number) {
  const schraeg = (x1: number, y1: number, x2: number, y2: number) =>
    zeichneNieten(x1, y1, x2, y2, abstand, { lok: ton }, { r });
  return {
    schraeg,
    zeile: (von: number, bis: number, y: number) => schraeg(von, y, bis, y),
    spalte: (x: number, oben: number, unten: number) => schraeg(x, oben, x, unten),
  };
}

/**
 * Captures cx of the head and swallows the circle after it, so the pair stays together. matchAll
 * needs the g flag.
 */
const NIETE = /<circle cx="([^"]+)"[^>]*\/><circle [^>]*\/>/g;

/** Die Nieten eines fertigen Bildes, deren Mitte zwischen `von` und `bis` liegt. */
export function nietenZwischen(bild: string, von: number, bis: number): string {
  return reihe([...bild.matchAll(NIETE)].map(([niete, x]) => Number(x) >= von && Number(x) <= bis && niete));
}

/** Striche der Länge null mit runden Enden erscheinen als Punkte: eine ganze Naht in einem Element. */
function punktlinie(deckung: number, regelR: number) {
  return (x1: number, y1: number, x2: number, y2: number, zahl: number, farbe: string, r = regelR): string => {
    // A row of n dots has n - 1 gaps: 5 dots over a length of 8 repeat every 2 units. A single dot
    // would divide by zero, hence the fixed 1.
    const luecke = zahl > 1 ? Math.hypot(x2 - x1, y2 - y1) / (zahl - 1) : 1;
    const punkte = svg`stroke-linecap="round" stroke-dasharray="0 ${luecke}" opacity="${deckung}"`;
    return linie(x1, y1, x2, y2, svg`stroke="${farbe}" stroke-width="${2 * r}" ${punkte}`);
  };
}

export const zeichneNietlinie = punktlinie(0.6, 0.2);
export const zeichneNietstrich = punktlinie(0.55, 0.22);
export const zeichneNietpunkte = punktlinie(1, 0.2);

/** Genau `zahl` Köpfe, eine einzelne Niete in der Mitte. */
export function zeichneNietreihe(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  zahl: number,
  f: Pick<Tagesfarben, "lok">,
  hell = false,
): string {
  const kopf = heller(f.lok, 0.3);
  const glanz = heller(kopf, 0.3);
  const nieten = wiederhole(zahl, (i) => {
    // Three rivets sit at 0, 0.5 and 1 of the way; a single one takes 0.5, which also avoids
    // dividing by zero.
    const anteil = zahl > 1 ? i / (zahl - 1) : 0.5;
    const x = x1 + (x2 - x1) * anteil;
    const y = y1 + (y2 - y1) * anteil;
    if (!hell) return kreis(x, y, 0.28, flaeche(UMRISS_FARBE, 0.5));
    return kreis(x, y, 0.24, flaeche(kopf)) + kreis(x + 0.07, y - 0.07, 0.1, flaeche(glanz));
  });
  return nieten.join("");
}
