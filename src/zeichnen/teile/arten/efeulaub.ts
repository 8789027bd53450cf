/*
 * Turns a grown ivy into its drawing, working from the leaf masses, shoot tips and stems that the
 * growth code delivers. Twigs and single leaves are derived from these first, then layered from
 * dark to light over the stems. Variation comes from `ortsHash` with the wall's `saat` and local
 * positions or indices, so the same wall gives the same foliage. At small scale the detail is
 * skipped and a single flat path stands for the whole plant.
 */
import { mischeBaufarbe } from "../../stift/farbe.ts";
import { schritte } from "../../stift/teilung.ts";
import type { Linie, Vieleck, Zeichenstift } from "../../stift/typen.ts";
import { grenzenVon, liegtInnen, ortsHash } from "../../stift/umriss.ts";
import { verbinde } from "../../stift/weg.ts";
import { type Blatt, darfWachsen, type Efeu, efeugrenze, type Mauer } from "./efeuwuchs.ts";
import { EFEU_FARBEN, laubBallen, wellenUmriss } from "./laub.ts";

const RANKE = "#4a3f33";

/**
 * Lets a short twig with one leaf grow on from a shoot's tip, in the direction the shoot last had.
 * The angle is measured from the vertical, hence sine for x and cosine for y. A tip stays bare if
 * its hash is below 0.45, if the leaf would not fit the wall, or if it would hang lower than 0.3.
 */
function seitentriebe(mauer: Mauer, { spitzen }: Efeu): { ranke: Linie; blatt: Blatt }[] {
  const { saat } = mauer;
  return spitzen.flatMap(({ x, y, winkel }, k) => {
    const laenge = 0.4 + 0.5 * ortsHash(k, saat);
    const blatt = {
      x: x + Math.sin(winkel) * laenge,
      y: y + Math.cos(winkel) * laenge,
      r: 0.18 + 0.12 * ortsHash(saat, k),
    };
    const treibt = ortsHash(saat + k, 3) >= 0.45 && darfWachsen(mauer, blatt) && blatt.y - blatt.r >= 0.3;
    return treibt ? [{ ranke: [x, y, blatt.x, blatt.y], blatt }] : [];
  });
}

/**
 * Scatters leaves on a grid of 0.85, each shifted by up to 0.25 in both directions. A leaf is kept
 * only if its centre and four points at 0.95 radii lie inside the mass, so the lighter leaves do
 * not spill over the dark outline.
 */
function blaetterIn(masse: Vieleck, saat: number): (Blatt & { glaenzt: boolean })[] {
  const { x0, x1, y1 } = grenzenVon(masse);
  const ganzInnen = ({ x, y, r }: Blatt) =>
    y - 1.15 * r >= 0.05 &&
    [0, -0.95 * r, 0.95 * r].every((d) => liegtInnen(masse, x + d, y) && liegtInnen(masse, x, y + d));
  return schritte(x0 + 0.4, x1, 0.85)
    .flatMap((x) =>
      schritte(0.5, y1, 0.85).map((y) => {
        // Hashes the undisturbed grid point; `nummer` gives each property of the leaf its own
        // value.
        const wurf = (nummer: number) => ortsHash(saat + 3.7 * x + 1.3 * y, nummer);
        return {
          x: x + (wurf(2) - 0.5) * 0.5,
          y: y + (wurf(3) - 0.5) * 0.5,
          r: 0.3 + 0.2 * wurf(1),
          glaenzt: wurf(4) < 0.4,
        };
      }),
    )
    .filter(ganzInnen);
}

/** Nach links oben gerückt und verkleinert, beides in Radien. */
const lichtAuf = ({ x, y, r }: Blatt, versatz: number, groesse: number): Blatt => ({
  x: x - versatz * r,
  y: y + versatz * r,
  r: groesse * r,
});

export function zeichneEfeulaub(stift: Zeichenstift, mauer: Mauer, efeu: Efeu): string {
  if (!efeu.massen.length) return "";
  const { saat } = mauer;
  const [dunkel, mittel, hell] = EFEU_FARBEN;
  const massen = (schritt: number) =>
    efeu.massen.map((masse, i) => wellenUmriss(masse, schritt, saat + i, 0.45, (x) => efeugrenze(mauer, x)));
  // Below this scale single leaves would not be readable, so a coarser outline in a colour between
  // dark and middle is enough.
  if (stift.px(1) < 3.5) return stift.pfad(verbinde(massen(0.9)), mischeBaufarbe(dunkel, mittel, 0.5));

  const triebe = seitentriebe(mauer, efeu);
  const triebblaetter = triebe.map(({ blatt: { x, y, r } }, i) =>
    wellenUmriss(laubBallen(x, y, r, saat + i), 0.9 * r, saat + i + 20, 0.6),
  );
  const innere = efeu.massen.flatMap((masse, k) => blaetterIn(masse, saat + 31 * k));
  // Draws one layer as a single path. `versatz` shifts the seed so that layers do not repeat each
  // other's leaf shapes, and an empty list yields no path at all.
  const schicht = (blaetter: Blatt[], weite: number, versatz: number, farbe: string) => {
    const wege = blaetter.map(({ x, y, r }, i) =>
      wellenUmriss(laubBallen(x, y, r, saat + i + versatz), weite * r, saat + i + versatz, 0),
    );
    return wege.length ? stift.pfad(verbinde(wege), farbe, false) : "";
  };
  return (
    stift.buendel(efeu.staemme, RANKE, 0.1) +
    stift.buendel(
      triebe.map(({ ranke }) => ranke),
      RANKE,
      0.06,
    ) +
    stift.pfad(verbinde([...massen(0.4), ...triebblaetter]), dunkel) +
    schicht([...innere, ...triebe.map(({ blatt }) => lichtAuf(blatt, 0.25, 0.55))], 0.9, 40, mittel) +
    schicht(
      innere.filter((blatt) => blatt.glaenzt).map((blatt) => lichtAuf(blatt, 0.3, 0.4)),
      1,
      70,
      hell,
    )
  );
}
