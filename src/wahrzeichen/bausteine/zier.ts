/*
 * Supplies small ornaments: pinnacles, balustrades, pointed openings, arcaded bands and a shield
 * outline. Most return finished drawing parts, while schildumriss returns a bare path that the
 * caller fills. At fein 0 the balustrade becomes a translucent strip and the bands lose their
 * arches.
 */
import { rundbogenPfad, spitzbogenPfad } from "../../zeichnen/elemente/bogenpfade.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, senkrechte, verbinde, type Weg, weg } from "../../zeichnen/stift/weg.ts";

/**
 * The shaft takes 0.45 of the height and the tip the remaining 0.55, projecting 0.12 w on either
 * side.
 */
export function zeichneFiale(s: Massstift, x: number, y: number, h: number, w: number, farbe: string): string {
  return (
    s.kasten(x - w / 2, y, w, 0.45 * h, farbe) +
    s.eck(dreieck(x - 0.62 * w, x + 0.62 * w, y + 0.45 * h, 0.55 * h), farbe)
  );
}

export function zeichneBalustrade(s: Massstift, x0: number, x1: number, y: number, h: number, farbe: string): string {
  // At least two fields, however short the railing; a length of 9 gives 20. At fein 0 an alpha
  // suffix is appended to farbe, which therefore has to be a six-digit hex colour.
  const docken = feldgrenzen(x0, x1, Math.max(2, Math.round((x1 - x0) / 0.45)));
  return reihe(
    s.feld(x0, x1, y + h - 0.25, y + h, farbe),
    s.feld(x0, x1, y, y + 0.2, farbe),
    s.fein === 0
      ? s.feld(x0, x1, y, y + h, `${farbe}aa`, false)
      : s.striche(senkrechte(docken, y + 0.2, y + h - 0.25), farbe, 0.16),
  );
}

/** `x` ist die Achse. */
export function zeichneSpitzoeffnung(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  fuellung: string,
): string {
  return s.spitz(x - w / 2, y, w, h, fuellung, s.fein > 0);
}

const bogenband =
  (bogen: typeof spitzbogenPfad) =>
  (s: Massstift, x0: number, x1: number, y: number, h: number, farbe: string, bogenfarbe: string): string => {
    // Left edges of arches 0.5 wide, with gaps of 0.3. Ending at x1 - 0.5 keeps the last arch
    // inside the band: from 0 to 4 the edges run from 0.25 to 3.45.
    const kanten = schritte(x0 + 0.25, x1 - 0.5, 0.8);
    return reihe(
      s.feld(x0, x1, y, y + h, farbe),
      s.fein > 0 &&
        kanten.length &&
        s.pfad((X, Y) => je(kanten, (x) => bogen(X, Y, x, y + 0.15, 0.5, h - 0.3)), bogenfarbe, false),
    );
  };

/** Eine Brüstung mit kleinen spitzen Blenden. */
export const zeichneSpitzbogenband = bogenband(spitzbogenPfad);
export const zeichneBogengalerie = bogenband(rundbogenPfad);

/** Ein Wappenschild mit der Spitze bei (`x`, `y`); die Seiten sind bis `flanke` darüber gerundet. */
export function schildumriss(x: number, y: number, w: number, h = 1.2 * w, flanke = 0.45 * h): Weg {
  const [links, rechts] = [x - w / 2, x + w / 2];
  return verbinde([
    weg`M${[links, y + h]} L${[rechts, y + h]} L${[rechts, y + flanke]}`,
    weg`Q${[rechts, y]} ${[x, y]} Q${[links, y]} ${[links, y + flanke]} Z`,
  ]);
}
