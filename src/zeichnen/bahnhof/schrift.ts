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

/** Als Anteil der Buchstabenhöhe; eine Schrift zum Messen gibt es nicht überall, wo eingepasst wird. */
const GLYPHENBREITEN: ReadonlyMap<string, number> = new Map(
  BREITEN.flatMap(([zeichen, breite]) => Array.from(zeichen, (z) => [z, breite] as const)),
);

/** Um so viele Meter darf ein Name seinen Platz überschreiten. */
const SCHRIFT_ZUGABE = 0.2;

interface Schildtext {
  text: string;
  /** Höhe der Buchstaben in m */
  s: number;
  /**
   * Extra space between two letters, in the same unit as s; negative once the name has been
   * squeezed.
   */
  abstand: number;
  breite: number;
}

/**
 * Estimates the width from the table: Basel at s 0.31 is 3.62 * 0.31 = 1.1222. Spacing counts only
 * between letters, so an empty or one-letter text gets none, and a character not in the table
 * counts as 1.1.
 */
export function schriftbreite(text: string, s: number, abstand = 0): number {
  const zeichen = Array.from(text);
  const luecken = Math.max(0, zeichen.length - 1);
  return zeichen.reduce((summe, z) => summe + (GLYPHENBREITEN.get(z) ?? 1.1) * s, abstand * luecken);
}

/**
 * Cuts letters off the end until passt agrees. The last letter stays even if it is too wide, so
 * the result can still exceed the room.
 */
function kuerzeText(text: string, passt: (text: string) => boolean): string {
  const zeichen = Array.from(text);
  while (zeichen.length > 1 && !passt(zeichen.join(""))) {
    // Removes at least one letter per round, which makes the outer loop end, and then any blank or
    // hyphen left at the end.
    do zeichen.pop();
    while (zeichen.length > 1 && /[ -]/.test(zeichen[zeichen.length - 1]));
  }
  return zeichen.join("");
}

function passeSchrift(
  text: string,
  s: number,
  weit: number,
  eng: number,
  raum: number,
): [text: string, abstand: number] {
  // The default spacing lets kuerzeText call this with the text alone; shortened names are
  // therefore measured at the wide spacing they are returned with.
  const passt = (stueck: string, abstand = weit) => schriftbreite(stueck, s, abstand) <= raum;
  const luecken = Array.from(text).length - 1;
  if (passt(text)) return [text, weit];
  // Solves natural width + abstand * luecken = raum for the spacing, so the text fills the room
  // exactly. A width of 10 with 20 gaps in a room of 9.8 gives -0.01. A single letter has no gap
  // to divide by and is left to the next step.
  if (luecken > 0 && passt(text, eng)) return [text, (raum - schriftbreite(text, s)) / luecken];
  return [kuerzeText(text, passt), weit];
}

export function passeVersalien(
  name: string,
  s: number,
  sperren: number,
  platz: number,
): [text: string, abstand: number] {
  // Capitals come before measuring, since they are wider and ß even turns into two letters. The
  // spacing may shrink to a third before letters are dropped.
  return passeSchrift(name.toUpperCase(), s, sperren, sperren / 3, platz + SCHRIFT_ZUGABE);
}

export function schildText(stil: string, name: string, hoehe: number, platz: number): Schildtext {
  // A style other than "versal" gets 0.62 of the height, and below, one other than "schild" is set
  // in capitals. Only a board gives up 1.2 * hoehe of its room for the margin.
  const s = stil === "versal" ? hoehe / 1.4 : 0.62 * hoehe;
  const [text, abstand] =
    stil === "schild"
      ? passeSchrift(name, s, 0, -0.05 * s, platz + SCHRIFT_ZUGABE - 1.2 * hoehe)
      : passeVersalien(name, s, stil === "versal" ? 0.25 : 0.18 * s, platz);
  return { text, s, abstand, breite: schriftbreite(text, s, abstand) };
}
