// Passt einen Namen in seinen Platz auf dem Schild: erst enger, dann kürzer.

const BREITEN: readonly (readonly [zeichen: string, breite: number])[] = [
  ["'’", 0.32],
  [" ", 0.38],
  [".", 0.39],
  ["j", 0.43],
  ["l", 0.45],
  ["i", 0.46],
  ["t", 0.51],
  ["f", 0.53],
  ["()-", 0.54],
  ["I", 0.56],
  ["s", 0.65],
  ["r", 0.68],
  ["c", 0.71],
  ["zź", 0.74],
  ["J", 0.75],
  ["egèé", 0.77],
  ["Sayâä", 0.81],
  ["ovxôö", 0.83],
  ["k", 0.84],
  ["FZŹ", 0.86],
  ["Pbdpq", 0.88],
  ["LT", 0.89],
  ["Y", 0.9],
  ["huùü", 0.91],
  ["C", 0.92],
  ["nß", 0.93],
  ["BEÈÉ", 0.94],
  ["V", 0.97],
  ["K", 1],
  ["ARÂÄ", 1.01],
  ["X", 1.02],
  ["G", 1.04],
  ["&", 1.06],
  ["DOQÔÖ", 1.07],
  ["UÙÜ", 1.08],
  ["N", 1.1],
  ["H", 1.17],
  ["w", 1.24],
  ["M", 1.34],
  ["m", 1.35],
  ["W", 1.5],
];
/**
 * Widths are multiples of the letter height `s`, looked up per character.
 */
const breiteJe = new Map(BREITEN.flatMap(([zeichen, breite]) => Array.from(zeichen, (z) => [z, breite] as const)));

export interface Schildtext {
  text: string;
  /** Höhe der Buchstaben in m */
  s: number;
  abstand: number;
  breite: number;
}

/**
 * Gaps lie only between letters, hence length - 1. Characters missing from the table count as 1.1.
 * "Ja" without gaps at s 0.31 measures (0.75 + 0.81) * 0.31, about 0.48 m.
 */
const breiteBei = (zeichen: readonly string[], s: number, abstand: number) =>
  zeichen.reduce((summe, z) => summe + (breiteJe.get(z) ?? 1.1) * s, abstand * (zeichen.length - 1));

export function schildText(stil: string, name: string, hoehe: number, platz: number): Schildtext {
  const schild = stil === "schild";
  const s = stil === "versal" ? hoehe / 1.4 : 0.62 * hoehe;
  const weit = schild ? 0 : stil === "versal" ? 0.25 : 0.18 * s;
  const eng = schild ? -0.05 * s : weit / 3;
  // A board loses 1.2 heights to its side margins: 3 m of room and height 0.5 leave 3.2 - 0.6 =
  // 2.6 m.
  const raum = platz + 0.2 - (schild ? 1.2 * hoehe : 0);
  const zeichen = Array.from(schild ? name : name.toUpperCase());
  let abstand = weit;
  if (breiteBei(zeichen, s, weit) > raum) {
    if (zeichen.length > 1 && breiteBei(zeichen, s, eng) <= raum) {
      // Solves for the gap that exactly fills the room; it lies between `eng` and `weit`, and on a
      // board it is negative.
      abstand = (raum - breiteBei(zeichen, s, 0)) / (zeichen.length - 1);
    } else {
      // Once letters are dropped, the wide gap applies again. At least one character stays, even
      // if it is too wide.
      while (zeichen.length > 1 && breiteBei(zeichen, s, weit) > raum) {
        zeichen.pop();
        // A cut name shouldn't end in a space or hyphen.
        while (zeichen.length > 1 && /[ -]/.test(zeichen[zeichen.length - 1])) zeichen.pop();
      }
    }
  }
  return { text: zeichen.join(""), s, abstand, breite: breiteBei(zeichen, s, abstand) };
}
