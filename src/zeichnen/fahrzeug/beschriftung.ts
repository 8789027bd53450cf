// Die gezeichnete Seite und die Schrift auf Schildern. Auf Seite 1 zeigt der Aufrufer das Bild gespiegelt,
// darum steht die Schrift dort schon spiegelverkehrt darin.
import { maskiereText } from "../stift/svgtext.ts";
import { svg } from "./formen.ts";

export type Seite = "rechts" | "links";

const SCHRIFT_BREITE_ANTEIL = 0.8;
export const SCHILD_SCHRIFT = "Georgia, 'Times New Roman', serif";

let schildSeite: 1 | -1 = 1;

export function setzeSchildSeite(wert?: number): void {
  schildSeite = typeof wert === "number" && wert < 0 ? -1 : 1;
}

/** Zeichnet von einer Seite und lässt die eingestellte, wie sie war. */
export function aufSeite(seite: number, zeichne: () => string): string {
  const vorher = schildSeite;
  setzeSchildSeite(seite);
  try {
    return zeichne();
  } finally {
    schildSeite = vorher;
  }
}

/** Attribut mit führendem Leerzeichen, das Schrift um x spiegelt. */
export function schildSpiegel(x: number): string {
  return schildSeite === 1 ? svg` transform="translate(${2 * x} 0) scale(-1 1)"` : "";
}

export function seiteFuer(seite: Seite = "rechts"): Seite {
  if (schildSeite === 1) return seite;
  return seite === "rechts" ? "links" : "rechts";
}

/** Fette, mittige Schrift; `attribute` beginnt mit einem Leerzeichen. */
export function zeichneSchrift(x: number, y: number, groesse: number, text: string, farbe: string, attribute = "") {
  return (
    svg`<text x="${x}" y="${y}" font-size="${groesse}" font-family="${SCHILD_SCHRIFT}" font-weight="bold"` +
    ` text-anchor="middle" fill="${farbe}"${attribute}>${maskiereText(text)}</text>`
  );
}

/** Gesperrte Schrift, die enger und kleiner wird, wenn sie breiter als `hoechstens` geriete. */
export function zeichneSchildschrift(
  x: number,
  y: number,
  groesse: number,
  hoechstens: number,
  text: string | null | undefined,
  farbe: string,
): string {
  if (!text) return "";
  const passt = text.length * (groesse * SCHRIFT_BREITE_ANTEIL + 0.2 * groesse) <= hoechstens;
  const eng = Math.min(groesse, hoechstens / (text.length * SCHRIFT_BREITE_ANTEIL));
  const grad = passt ? groesse : Math.floor(eng * 100) / 100;
  return (
    svg`<text class="lokschild" x="${x}" y="${y - (groesse - grad) * 0.36}" font-size="${grad}"` +
    svg` font-family="${SCHILD_SCHRIFT}" font-weight="bold" letter-spacing="${passt ? 0.2 * groesse : 0}"` +
    svg` text-anchor="middle" fill="${farbe}" data-hoechstens="${hoechstens}"${schildSpiegel(x)}>` +
    `${maskiereText(text)}</text>`
  );
}
