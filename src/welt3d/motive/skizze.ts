// Der Stift der Motive: Maße in Metern mit y nach oben, heraus kommen SVG-Elemente mit einer Nachkommastelle.
import { UMRISSFARBE } from "../../zeichnen/stift/kern.ts";

export type Ort = readonly [u: number, v: number];
export type Strecke = readonly [u0: number, v0: number, u1: number, v1: number];
/** Das erste Stück setzt an; danach ist ein Punkt eine Linie, zwei sind Griff und Ziel einer Kurve. */
export type Weg = readonly (Ort | Strecke)[];

interface Skizzenmass {
  x: number;
  y: number;
  /** Punkte je Meter */
  k: number;
  /** Breite des Umrisses in Punkten */
  s: number;
  /** -1 spiegelt um x. */
  richtung?: number;
}

export const zehntel = (zahl: number): string => String(Math.round(zahl * 10) / 10);
const hundertstel = (zahl: number) => String(Math.round(zahl * 100) / 100);

export const gruppe = (klasse: string, teile: readonly string[], dazu = ""): string =>
  `<g class="${klasse}"${dazu}>${teile.join("")}</g>`;

/** Gibt einem einzelnen Element seine Deckung. */
export const blass = (element: string, deckung: number): string =>
  deckung < 1 ? element.replace(/\/>$/, ` opacity="${deckung}"/>`) : element;

/** von, von + schritt, … solange der Wert unter `bis` bleibt */
export function reihe(von: number, bis: number, schritt: number): number[] {
  return Array.from({ length: Math.max(0, Math.ceil((bis - von) / schritt - 1e-9)) }, (_, k) => von + k * schritt);
}

export function neueSkizze({ x, y, k, s, richtung = 1 }: Skizzenmass) {
  const X = (u: number) => zehntel(x + richtung * u * k);
  const Y = (v: number) => zehntel(y - v * k);
  const punkte = (orte: readonly Ort[]) => orte.map(([u, v]) => `${X(u)},${Y(v)}`).join(" ");
  const daten = (weg: Weg) =>
    weg
      .map((p, i) =>
        p.length === 4 ? `Q${X(p[0])} ${Y(p[1])} ${X(p[2])} ${Y(p[3])}` : `${i ? "L" : "M"}${X(p[0])} ${Y(p[1])}`,
      )
      .join("");
  const farbstrich = (farbe: string, faktor: number) =>
    `stroke="${farbe}" stroke-width="${hundertstel(s * faktor)}" stroke-linejoin="round"`;
  const flaeche = (farbe: string, umriss: boolean | number) =>
    `fill="${farbe}"${umriss ? ` ${farbstrich(UMRISSFARBE, Number(umriss))}` : ""}/>`;
  const linie = (farbe: string, faktor: number, rund = true) =>
    `fill="none" ${farbstrich(farbe, faktor)}${rund ? ' stroke-linecap="round"' : ""}/>`;
  const mitte = (u: number, v: number) => `cx="${X(u)}" cy="${Y(v)}"`;
  const eck = (orte: readonly Ort[], farbe: string, umriss: boolean | number = true) =>
    `<polygon points="${punkte(orte)}" ${flaeche(farbe, umriss)}`;

  // `umriss` ist ja, nein oder ein Faktor auf die Breite des Umrisses; `faktor` ebenso für Linien.
  return {
    X,
    Y,
    k,
    s,
    richtung,
    /** Der Faktor für eine Linie von so vielen Metern Breite. */
    dick: (meter: number) => (meter * k) / s,
    eck,
    kasten: (u: number, v: number, b: number, h: number, farbe: string, umriss: boolean | number = true) =>
      eck(
        [
          [u, v],
          [u + b, v],
          [u + b, v + h],
          [u, v + h],
        ],
        farbe,
        umriss,
      ),
    pfad: (weg: Weg, farbe: string, umriss: boolean | number = true) =>
      `<path d="${daten(weg)}Z" ${flaeche(farbe, umriss)}`,
    strich: (u0: number, v0: number, u1: number, v1: number, farbe: string, faktor = 1, rund = true) =>
      `<line x1="${X(u0)}" y1="${Y(v0)}" x2="${X(u1)}" y2="${Y(v1)}" ${linie(farbe, faktor, rund)}`,
    striche: (strecken: readonly Strecke[], farbe: string, faktor = 1) =>
      strecken.length
        ? `<path d="${strecken
            .map(([a, b, c, d]) =>
              daten([
                [a, b],
                [c, d],
              ]),
            )
            .join("")}" ${linie(farbe, faktor)}`
        : "",
    zug: (orte: readonly Ort[], farbe: string, faktor = 1) =>
      `<polyline points="${punkte(orte)}" ${linie(farbe, faktor)}`,
    bahn: (weg: Weg, farbe: string, faktor = 1, deckung = 1) =>
      blass(`<path d="${daten(weg)}" ${linie(farbe, faktor)}`, deckung),
    ring: (u: number, v: number, r: number, farbe: string, faktor = 1) =>
      `<circle ${mitte(u, v)} r="${zehntel(r * k)}" ${linie(farbe, faktor)}`,
    kreis: (u: number, v: number, r: number, farbe: string, umriss: boolean | number = true) =>
      `<circle ${mitte(u, v)} r="${zehntel(r * k)}" ${flaeche(farbe, umriss)}`,
    oval: (u: number, v: number, ru: number, rv: number, farbe: string, umriss: boolean | number = true) =>
      `<ellipse ${mitte(u, v)} rx="${zehntel(ru * k)}" ry="${zehntel(rv * k)}" ${flaeche(farbe, umriss)}`,
  };
}

export type Skizze = ReturnType<typeof neueSkizze>;

/** Rechnet einen Weg aus eigenen Maßen um: verschoben, waagrecht mal `quer`, senkrecht mal `hoch`. */
export function versetzt<W extends Weg>(u0: number, v0: number, quer: number, hoch: number, weg: W): W {
  return weg.map((p) => p.map((wert, i) => (i % 2 ? v0 + hoch * wert : u0 + quer * wert))) as unknown as W;
}
