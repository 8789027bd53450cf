// Wo neben der Linie ein Bahnsteig Platz hat, und wie breit er dort ist.
import { GLEISABSTAND, holeGleisPunkt } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";

export const BAHNSTEIG_PROFIL = { mauer: 0.85, kante: 0.3, belag: 3.55, boeschQ: 0.4 } as const;
export const BAHNSTEIGKANTE_M = GLEISABSTAND / 2 + 1.65;
export const BREITE_M = BAHNSTEIG_PROFIL.kante + BAHNSTEIG_PROFIL.belag + BAHNSTEIG_PROFIL.boeschQ;
/** Auf Brücken endet der Bahnsteig an der Brüstung. */
export const BAHNSTEIG_RAND_M = GLEISABSTAND / 2 + 2.8;
const ANDERES_GLEIS_M = 4.8;

export function hatPlatzFuerBahnsteig(s: number, seite: number): boolean {
  const { x, z } = holeGleisPunkt(s, seite * (BAHNSTEIGKANTE_M + BREITE_M / 2));
  return weltModell3d.amGleis(x, z).d > ANDERES_GLEIS_M;
}

/** Hinter einem Kopfbahnhof liegt kein Gleis, und zwischen zwei Gleisen kein Bahnsteig. */
export function liegtBahnsteig(s: number, seite: number): boolean {
  const achse = holeGleisPunkt(s, 0);
  return weltModell3d.amGleis(achse.x, achse.z).d < 1.5 && hatPlatzFuerBahnsteig(s, seite);
}

export const bahnsteigAufBruecke = (s: number): boolean =>
  [s - 8, s, s + 8].some((hier) => {
    const { x, z } = holeGleisPunkt(hier, 0);
    const { d, br, h } = weltModell3d.amGleis(x, z);
    return d < 4 && br === 1 && h > weltModell3d.hoeheOhneDamm(x, z) + 1.2;
  });
