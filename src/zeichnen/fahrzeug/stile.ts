// Füllung und Strich als Attributtext. `w` ist überall die Grundstärke des Umrisses eines Bildes.
import { UMRISS_FARBE } from "./farben.ts";
import { rundeHundertstel } from "./formen.ts";

export const pufferStrich = (farbe: string, breite: number | string) =>
  `stroke="${farbe}" stroke-width="${breite}" stroke-linejoin="round"`;

const strichAttribute = (farbe: string, breite: number | string = 0.7) =>
  `${pufferStrich(farbe, breite)} stroke-linecap="round"`;

export const strichAttr = (farbe: string, breite: number | string = 0.4) => strichAttribute(farbe, breite);

export const umrissStrich = (breite: number) => strichAttribute(UMRISS_FARBE, rundeHundertstel(breite));

export const strichstaerkeFuer = (laenge: number) => Math.min(0.75, Math.max(0.2, 0.005 * laenge));

export const grundstrichFuer = (modell: { strich?: number; laenge: number }) =>
  modell.strich ?? strichstaerkeFuer(modell.laenge);

/** Das Gewicht wählt nur zwischen vollem und feinem Umriss. */
function umrissStift(w: number): (gewicht?: number) => string {
  return (gewicht = 0.7) => umrissStrich(gewicht >= 0.6 ? w : 0.6 * w);
}

const mitDeckung = (deckung?: number) => (deckung === undefined ? "" : ` opacity="${deckung}"`);

/** Fläche ohne Umriss. */
export const flaeche = (farbe: string, deckung?: number) => `fill="${farbe}"${mitDeckung(deckung)}`;

export const umrissen = (farbe: string, w: number, gewicht: number) => `fill="${farbe}" ${umrissStift(w)(gewicht)}`;

/** Fläche mit vollem Umriss. */
export const voll = (farbe: string, w: number) => umrissen(farbe, w, 1);

/** Fläche mit feinem Umriss. */
export const fein = (farbe: string, w: number) => umrissen(farbe, w, 0);

/** Fläche mit einem Rand eigener Farbe und Stärke. */
export const gerandet = (farbe: string, rand: string, breite: number) =>
  `fill="${farbe}" ${strichAttr(rand, rundeHundertstel(breite))}`;

/** Ungefüllter Strich mit runden Enden. */
export const strich = (farbe: string, breite: number, deckung?: number) =>
  gerandet("none", farbe, breite) + mitDeckung(deckung);

/** Ungefüllter Strich, der genau an seinen Punkten endet. */
export const stumpf = (farbe: string, breite: number, deckung?: number) =>
  `fill="none" stroke="${farbe}" stroke-width="${rundeHundertstel(breite)}" stroke-linecap="butt"${mitDeckung(deckung)}`;

export const mitKlasse = (klasse: string, stil: string) => `class="${klasse}" ${stil}`;

const UMRISS_BREITE = new RegExp(`(stroke="${UMRISS_FARBE}" stroke-width=")([\\d.]+)`, "g");

/** Bringt die Umrisse eines fertigen Bildteils auf die Stärke des ganzen Bildes. */
export function passeUmrissBreite(bild: string, w: number): string {
  return bild.replace(UMRISS_BREITE, (_, anfang, alt) => anfang + rundeHundertstel(Number(alt) >= 0.35 ? w : 0.6 * w));
}
