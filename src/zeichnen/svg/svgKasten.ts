// Der Kasten um eine Zeichnung, allein aus ihren Zahlen: in Seite, Worker und Werkzeug derselbe.
import type { Kasten } from "./abbildung.ts";
import { type Figur, type Form, leseFiguren, type Schrift, zahlVon } from "./figuren.ts";
import { pfadzuege } from "./pfadzuege.ts";

/** So viel Rand bekommt jedes Bild; feinere Striche haben darin Platz. */
const RAND = 1;
/**
 * Assumed width of one character as a share of the font size.
 */
const BUCHSTABENBREITE = 0.55;

type Grenzen = [links: number, oben: number, rechts: number, unten: number];

/**
 * Inverted limits: the first point replaces all four, and a box that met none stays recognisable
 * because left exceeds right.
 */
const leer = (): Grenzen => [Infinity, Infinity, -Infinity, -Infinity];

function weite(grenzen: Grenzen, zuege: readonly number[][], rand: number): void {
  for (const zug of zuege) {
    for (let i = 0; i < zug.length; i += 2) {
      grenzen[0] = Math.min(grenzen[0], zug[i] - rand);
      grenzen[1] = Math.min(grenzen[1], zug[i + 1] - rand);
      grenzen[2] = Math.max(grenzen[2], zug[i] + rand);
      grenzen[3] = Math.max(grenzen[3], zug[i + 1] + rand);
    }
  }
}

/**
 * How far a stroke reaches beyond the margin that mitRand adds later. The root of the determinant
 * averages uneven scaling: width 6 at scale 1 gives 3 - 1 = 2.
 */
function ueberstand({ stil, m }: Form): number {
  if (stil.stroke === "none") return 0;
  const massstab = Math.sqrt(Math.abs(m[0] * m[3] - m[1] * m[2]));
  return Math.max(0, (zahlVon(stil["stroke-width"], 1) * massstab) / 2 - RAND);
}

/** Geschätzt, denn die Schriften kennt nur das Gerät; Schrift steht ohnehin auf Schildern. */
function schriftfeld({ text, x, y, stil }: Schrift): string {
  const groesse = zahlVon(stil["font-size"], 16);
  const breite = text.length * (groesse * BUCHSTABENBREITE + zahlVon(stil["letter-spacing"]));
  const links = x - breite * (stil["text-anchor"] === "middle" ? 0.5 : stil["text-anchor"] === "end" ? 1 : 0);
  // Returned as a path so the text box goes through the same matrix as shapes. It spans 0.8 of the
  // font size above the baseline and 0.2 below.
  return `M${links} ${y - 0.8 * groesse}h${breite}v${groesse}h${-breite}`;
}

/**
 * Widens grenzen in place and returns it, so plain groups share one box through the recursion.
 */
function umfasse(figur: Figur, grenzen: Grenzen): Grenzen {
  if (figur.art === "form") weite(grenzen, pfadzuege(figur.d, figur.m), ueberstand(figur));
  else if (figur.art === "schrift") weite(grenzen, pfadzuege(schriftfeld(figur), figur.m), 0);
  else if (!figur.ausschnitt) for (const kind of figur.kinder) umfasse(kind, grenzen);
  else {
    // A clipped group is measured into fresh limits, as the shared ones may already hold
    // neighbouring figures.
    const a = figur.kinder.reduce((bisher, kind) => umfasse(kind, bisher), leer());
    const b = figur.ausschnitt.reduce((bisher, form) => umfasse(form, bisher), leer());
    const rest = [Math.max(a[0], b[0]), Math.max(a[1], b[1]), Math.min(a[2], b[2]), Math.min(a[3], b[3])];
    // The overlap counts as one stroke of two corners. If either side is empty or they do not
    // meet, the limits stay inverted and nothing is added.
    if (rest[0] <= rest[2] && rest[1] <= rest[3]) weite(grenzen, [rest], 0);
  }
  return grenzen;
}

export function figurKasten(figur: Figur): Kasten {
  const [links, oben, rechts, unten] = umfasse(figur, leer());
  // Written as a negation so that NaN, like an empty drawing, also gives the zero box.
  if (!(links <= rechts)) return { x: 0, y: 0, width: 0, height: 0 };
  return { x: links, y: oben, width: rechts - links, height: unten - oben };
}

export const svgKasten = (markup: string): Kasten => figurKasten(leseFiguren(markup).wurzel);

/** Der übliche Rand ringsum, dazu auf Wunsch mehr an den Seiten und oben. */
export function mitRand({ x, y, width, height }: Kasten, seite = 0, oben = 0): Kasten {
  // seite widens both sides, oben only the top. A box 0, 0, 10, 10 with seite 2 and oben 3 becomes
  // -3, -4, 16, 15, leaving a margin of 1 below.
  return {
    x: x - RAND - seite,
    y: y - RAND - oben,
    width: width + 2 * (RAND + seite),
    height: height + 2 * RAND + oben,
  };
}

export const vermesseSvg = (markup: string): Kasten => mitRand(svgKasten(markup));
