// Viele gleiche Formen in einem Pfad, damit eine Front mit hundert Fenstern nur wenige Elemente kostet.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { kreisD, rundbogenPfad } from "../../zeichnen/elemente/bogenpfade.ts";
import { strichweg } from "../../zeichnen/elemente/massstab.ts";
import { UMRISSFARBE } from "../../zeichnen/stift/kern.ts";
import { formatiereZahl } from "../../zeichnen/stift/svgtext.ts";
import { feldgrenzen, je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Einheitsstift, Linie, Vieleck } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { ringweg, verbinde, type Weg, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { FABRIK_SPROSSE } from "./fabrikfarben.ts";
import type { Fabrikstift } from "./fabrikstift.ts";

/**
 * x and y mark the lower left corner, and h reaches to the crown of the arch, so changing the form
 * keeps the total height.
 */
export type Oeffnung = readonly [x: number, y: number, w: number, h: number];
export type Oeffnungsform = "recht" | "rund" | "stich";
export type Kreis = readonly [x: number, y: number, r: number];

/**
 * Rise of the flat arch as a share of its width.
 */
const STICH = 0.16;

function fensterPfad(s: Einheitsstift, [x, y, w, h]: Oeffnung, form: Oeffnungsform = "recht"): string {
  if (form === "rund") return rundbogenPfad(s.X, s.Y, x, y, w, h);
  if (form !== "stich") return ringweg(rechteckUmriss(x, x + w, y, y + h))(s.X, s.Y);
  const kaempfer = y + h - STICH * w;
  // The control point lies as far above the crown as the springing lies below it, which makes the
  // curve peak at y + h. For w 2 and h 3 the springing is at 2.68, the control point at 3.32 and
  // the crown at 3.
  return weg`M${[x, y]} L${[x, kaempfer]} Q${[x + w / 2, y + h + STICH * w]} ${[x + w, kaempfer]} L${[x + w, y]} Z`(
    s.X,
    s.Y,
  );
}

/** Die Oberkante einer Öffnung über ihrem Fuß, von `t` = 0 links bis 1 rechts. */
function bogenhoeheBei(w: number, h: number, form: Oeffnungsform, t: number): number {
  // Follows the semicircle: w 2, h 3 and t 0.25 give about 2.87. The lower bound of 0 keeps
  // rounding at the edges from producing the root of a negative number.
  if (form === "rund") return h - w / 2 + w * Math.sqrt(Math.max(0, 0.25 - (t - 0.5) ** 2));
  // This parabola is the same curve that fensterPfad draws, so bars end exactly on the arch.
  return form === "stich" ? h - STICH * w * (2 * t - 1) ** 2 : h;
}

function strichAttribute(s: Einheitsstift, farbe: string, faktor: number): string {
  return `stroke="${farbe}" stroke-width="${formatiereZahl(s.s * faktor)}"`;
}

function umrissAttribute(s: Einheitsstift, farbe: string, faktor: number): string {
  return `${strichAttribute(s, farbe, faktor)} stroke-linejoin="round"`;
}

function pfadelement(daten: string, fuellung: string, strich: string | null): string {
  // Empty path data yields an empty string instead of an element. With strich null no stroke
  // attribute is written, and SVG then draws no outline.
  return daten && `<path d="${daten}" fill="${fuellung}" ${strich ?? ""}/>`;
}

export function zeichneOeffnungen(
  s: Einheitsstift,
  liste: readonly Oeffnung[],
  fuellung: string,
  form: Oeffnungsform = "recht",
  rand: string | null = UMRISSFARBE,
  faktor = 0.6,
): string {
  // A null rand is passed on as null and so suppresses the outline.
  return pfadelement(
    je(liste, (oeffnung) => fensterPfad(s, oeffnung, form)),
    fuellung,
    rand && umrissAttribute(s, rand, faktor),
  );
}

export function zeichneVielecke(
  s: Einheitsstift,
  liste: readonly Vieleck[],
  fuellung: string,
  rand: string | null = UMRISSFARBE,
  faktor = 0.8,
): string {
  return zeichneWege(s, liste.map(ringweg), fuellung, rand, faktor);
}

export function zeichneWege(
  s: Einheitsstift,
  wege: readonly Weg[],
  fuellung: string,
  rand: string | null,
  faktor: number,
): string {
  return pfadelement(verbinde(wege)(s.X, s.Y), fuellung, rand && umrissAttribute(s, rand, faktor));
}

export function zeichneKreise(
  s: Einheitsstift,
  liste: readonly Kreis[],
  fuellung: string,
  rand: string | null = UMRISSFARBE,
  faktor = 0.5,
): string {
  return pfadelement(
    je(liste, (kreis) => kreisD(s.X, s.Y, s.breite, ...kreis)),
    fuellung,
    rand && strichAttribute(s, rand, faktor),
  );
}

export function zeichneLinien(s: Einheitsstift, liste: readonly Linie[], farbe: string, faktor = 0.6): string {
  return pfadelement(strichweg(liste)(s.X, s.Y), "none", strichAttribute(s, farbe, faktor));
}

export function zeichneStrichellinien(
  s: Einheitsstift,
  liste: readonly (readonly [x0: number, x1: number, y: number])[],
  farbe: string,
  dicke: number,
  strich: number,
  luecke: number,
): string {
  // Dashes and thickness are given in building units and scaled to pixels, whereas the other lines
  // take their width from s.s.
  const px = (mass: number) => formatiereZahl(mass * s.breite);
  const daten = strichweg(liste.map(([x0, x1, y]) => [x0, y, x1, y]))(s.X, s.Y);
  return pfadelement(
    daten,
    "none",
    `stroke="${farbe}" stroke-width="${px(dicke)}" stroke-dasharray="${px(strich)} ${px(luecke)}"`,
  );
}

export function zeichneFenster(
  s: Einheitsstift,
  liste: readonly Oeffnung[],
  glas: string,
  form: Oeffnungsform = "recht",
  spalten = 2,
  zeilen = 3,
  sprosse = FABRIK_SPROSSE,
): string {
  // Vertical bars stand on the inner column boundaries and rise to the arch. Horizontal bars
  // divide the part below the springing; arched forms keep the last one as the springing line,
  // while a straight window drops it because it would lie on the top edge. A round window 2.6 wide
  // and 7.2 high has its springing at 5.9, so six rows are about 0.98 each.
  const sprossen = liste.flatMap(([x, y, w, h]) => [
    ...feldgrenzen(0, 1, spalten)
      .slice(1, -1)
      .map((t): Linie => [x + t * w, y, x + t * w, y + bogenhoeheBei(w, h, form, t)]),
    ...waagrechte(
      feldgrenzen(y, y + bogenhoeheBei(w, h, form, 0), zeilen).slice(1, form === "recht" ? -1 : undefined),
      x,
      x + w,
    ),
  ]);
  return zeichneOeffnungen(s, liste, glas, form, sprosse, 0.5) + zeichneLinien(s, sprossen, sprosse, 0.32);
}

export function zeichneGewaende(
  s: Einheitsstift,
  liste: readonly Oeffnung[],
  farbe: string,
  rand: number,
  form: Oeffnungsform = "recht",
): string {
  const rahmen = liste.map(([x, y, w, h]): Oeffnung => {
    // An opening on the ground gets no sill, since it would reach below the ground; the small
    // threshold absorbs rounding.
    const bank = y > 0.0001 ? 0.8 * rand : 0;
    // A window at 6.4 with height 7.2 and rand 0.3 gets a surround from 6.16 to 13.9. For round
    // forms radius and crown grow by the same amount, so both arches share a centre.
    return [x - rand, y - bank, w + 2 * rand, h + rand + bank];
  });
  return zeichneOeffnungen(s, rahmen, farbe, form, null);
}

export function zeichneWandlagen(
  s: Einheitsstift,
  x: number,
  y: number,
  w: number,
  h: number,
  abstand: number,
  farbe = "#00000020",
  faktor = 0.45,
): string {
  // Starts one course up and stops 0.3 of a course below the top, so that no line falls on an
  // edge. Height 5 with spacing 0.9 gives lines at 0.9, 1.8, 2.7, 3.6 and 4.5.
  return zeichneLinien(s, waagrechte(schritte(y + abstand, y + h - 0.3 * abstand, abstand), x, x + w), farbe, faktor);
}

export function zeichneDachlinien(
  s: Fabrikstift,
  links: (y: number) => number,
  rechts: (y: number) => number,
  y0: number,
  y1: number,
  abstand: number,
  farbe = "#00000030",
  faktor = 0.6,
): string {
  // Holds the line ends back from the roof outline by 0.4 percent of the building width, 0.16 for
  // a width of 40.
  const saum = 0.004 * s.B;
  const lagen = schritte(y0 + abstand, y1 - 0.4 * abstand, abstand).map(
    (y): Linie => [links(y) + saum, y, rechts(y) - saum, y],
  );
  return zeichneLinien(s, lagen, farbe, faktor);
}

export function zeichneEckquaderPaar(
  s: Einheitsstift,
  links: number,
  rechts: number,
  y0: number,
  y1: number,
  farbe: string,
  lage = 0.7,
  lang = 1.2,
  kurz = 0.8,
): string {
  // Long and short blocks alternate from the bottom, starting long, and both corners get the same
  // length in each course. The end value avoids a thin sliver at the top.
  const quader = schritte(y0, y1 - 0.6 * lage, lage).flatMap((y, i): Oeffnung[] => {
    // The factor 0.9 leaves a joint above each block, and the minimum trims the top one: from 5 to
    // 14.4 with courses of 0.8, the last starts at 13.8 and is 0.6 high.
    const [w, h] = [i % 2 ? kurz : lang, Math.min(0.9 * lage, y1 - y)];
    return [
      [links, y, w, h],
      [rechts - w, y, w, h],
    ];
  });
  return zeichneOeffnungen(s, quader, farbe, "recht", "#00000030", 0.3);
}

export function zeichneRundbogenfries(
  s: Einheitsstift,
  x0: number,
  x1: number,
  y: number,
  abstand: number,
  farbe = "#00000045",
  faktor = 0.5,
): string {
  // Rounds the number of arches so that they fill the span exactly: 10.4 at a spacing of 0.9 gives
  // 12 arches about 0.87 wide. A very short span still gets one.
  const zahl = Math.max(1, Math.round((x1 - x0) / abstand));
  const w = (x1 - x0) / zahl;
  // The springing lies half an arch width below y and the radius is the same half, so the crowns
  // touch y.
  const [fuss, kaempfer, r] = [s.Y(y - 0.9 * w), s.Y(y - 0.5 * w), formatiereZahl((w / 2) * s.breite)];
  // Gespiegelt läuft der Bogen andersherum, sonst hinge er nach unten.
  const sinn = Number(s.X(x1)) > Number(s.X(x0)) ? 1 : 0;
  const bogen = (a: string, b: string) =>
    `M${a} ${fuss} L${a} ${kaempfer} A${r} ${r} 0 0 ${sinn} ${b} ${kaempfer} L${b} ${fuss}`;
  return pfadelement(
    je(achsen(x0, w, zahl), (x) => bogen(s.X(x), s.X(x + w))),
    "none",
    strichAttribute(s, farbe, faktor),
  );
}
