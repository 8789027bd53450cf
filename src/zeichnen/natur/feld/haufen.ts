// Was auf dem Acker liegt: Schollen, Hocken und Heinzen, Knollen und Säcke.
import { fuerJedes, LINKS_RECHTS, wiederholt } from "../pinsel/formen.ts";
import { ellipsenPunkte, type Feldpflanze, flaeche, linie, sichtbar, toeneFarbe } from "./feldpinsel.ts";

/**
 * In the units of Feldpflanze.bei: widths from the middle and heights from the ground, so one
 * outline fits any size.
 */
type Umriss = readonly (readonly [quer: number, hoch: number])[];

// biome-ignore format: Umrisse
const UMRISSE = {
  hocke: [[-0.5, 0], [-0.34, 0.62], [-0.12, 0.94], [0, 1], [0.12, 0.94], [0.34, 0.62], [0.5, 0]],
  hockenschatten: [[0.04, 0], [0.04, 1], [0.12, 0.94], [0.34, 0.62], [0.5, 0]],
  haube: [[-0.42, 0.55], [-0.2, 0.86], [0, 1.06], [0.2, 0.86], [0.42, 0.55], [0, 0.66]],
  sack: [[-0.22, 0], [-0.26, 0.9], [-0.16, 1.4], [0.16, 1.4], [0.26, 0.9], [0.22, 0]],
  sackschatten: [[0.04, 0], [0.1, 1.4], [0.16, 1.4], [0.26, 0.9], [0.22, 0]],
  miete: [[-0.5, 0], [-0.35, 0.3], [-0.1, 0.45], [0.15, 0.42], [0.4, 0.26], [0.5, 0]],
} satisfies Record<string, Umriss>;

/**
 * Compared with ">", so exactly 0.62 is still a heap.
 */
const SACK_AB_VARIATION = 0.62;

const fuelle = ({ bei }: Feldpflanze, umriss: Umriss, farbe: string) =>
  flaeche(
    farbe,
    umriss.map(([quer, hoch]) => bei(quer, hoch)),
  );

export function zeichneScholle({ breite, hoehe, farbe, zweite, fein, los, bei }: Feldpflanze): string {
  // Six corners, turned by up to 0.5 radians and pulled in by up to a tenth, both from `los`, so
  // the same clod keeps its shape on each drawing.
  const ecken = ellipsenPunkte(bei(0, 0.45), breite / 2, 0.55 * hoehe, 6, 0.5 * los(1), los);
  // Corners 3 to 5 lie beyond half a turn, which is the upper side because y grows downwards.
  // Closed off near the middle, they form the lit top.
  return flaeche(farbe, ecken) + (fein ? flaeche(zweite, [...ecken.slice(3), bei(0, 0.55)]) : "");
}

export function zeichneHaufen(pflanze: Feldpflanze): string {
  const { form, farbe, bei } = pflanze;
  // The shadow on the right half depends on form.lt itself, not on `zweite`, which would be filled
  // with a lighter tone if the form has no second colour.
  let bild = fuelle(pflanze, UMRISSE.hocke, farbe) + (form.lt ? fuelle(pflanze, UMRISSE.hockenschatten, form.lt) : "");
  if (!pflanze.fein) return bild;

  const dicke = sichtbar(0.03 * pflanze.breite);
  const stroh = toeneFarbe(farbe, -0.25);
  // Straws lean inwards: one starting at 0.2 on the ground ends at 0.05 at 0.8 of the height.
  bild += fuerJedes([-0.3, -0.12, 0.2], (quer) => linie(stroh, dicke, bei(quer, 0), bei(0.25 * quer, 0.8)));
  if (form.haube) {
    bild += fuelle(pflanze, UMRISSE.haube, toeneFarbe(farbe, -0.12));
    bild += fuerJedes(LINKS_RECHTS, (seite) => linie(stroh, dicke, bei(0.4 * seite, 0.56), bei(0.46 * seite, 0.48)));
  }
  // Drawn last, starting inside the stack at 0.9, so that no gap shows below the pole.
  return form.stange ? bild + linie(form.stange, 1.5 * dicke, bei(0, 0.9), bei(0, 1.15)) : bild;
}

function zeichneSack(pflanze: Feldpflanze, farbe: string): string {
  const sack = fuelle(pflanze, UMRISSE.sack, farbe);
  if (!pflanze.fein) return sack;
  const { breite, bei } = pflanze;
  const schnur = linie(toeneFarbe(farbe, -0.4), sichtbar(0.04 * breite), bei(-0.15, 1.25), bei(0.15, 1.25));
  return sack + fuelle(pflanze, UMRISSE.sackschatten, toeneFarbe(farbe, -0.2)) + schnur;
}

export function zeichneErntehaufen(pflanze: Feldpflanze): string {
  const { form, breite, hoehe, zweite, los, bei } = pflanze;
  // The sack replaces the heap with its leaves and tubers entirely.
  if (form.sack && pflanze.variation > SACK_AB_VARIATION) return zeichneSack(pflanze, form.sack);
  const kraut = form.laub
    ? flaeche(form.laub, ellipsenPunkte(bei(0.42, 0.22), 0.22 * breite, 0.24 * hoehe, 7, 0, los))
    : "";
  const knollen = wiederholt(pflanze.fein ? 7 : 3, (n) => {
    const quer = (los(n) - 0.5) * 0.7;
    // Lowers tubers towards the sides so they stay on the sloping heap: in the middle they lie
    // between 0.3 and 0.65 of the height, at the outermost 0.35 between about 0.2 and 0.42.
    const mitte = bei(quer, (0.3 + 0.35 * los(n + 20)) * (1 - Math.abs(quer)));
    const ecken = ellipsenPunkte(mitte, 0.09 * breite, hoehe * (form.lang ? 0.16 : 0.11), 6, form.lang ? 0.4 : 0);
    // Every third tuber is dark: numbers 0, 3 and 6 of seven with detail, one of three without.
    return flaeche(n % 3 === 0 && form.dk ? form.dk : zweite, ecken);
  });
  // The order is the layering: the heap lies at the back, then the leaves, then the tubers.
  return fuelle(pflanze, UMRISSE.miete, pflanze.farbe) + kraut + knollen;
}
