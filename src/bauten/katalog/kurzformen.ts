// Die Wörter, in denen Katalogeinträge ihre Formen beschreiben. Maße in Metern, Breite vor Höhe.
// Jedes gibt nur Angaben zurück; was ihm fehlt, schreibt man als Objekt daneben: `{ auf: 9.8 }`, `{ ohne: [2] }`.
import type { Baustoff, Fachwerkmuster, Stoffangabe, Stoffart } from "../../zeichnen/haus/baustoff.ts";
import type {
  Dachangabe,
  Dachform,
  Deckung,
  Fensterart,
  Fensterreihe,
  Geschoss,
  Giebelfeld,
  Giebelfenster,
  Giebelzier,
  Hausteil,
  Sockel,
  Tuerangabe,
  Tuerart,
  Tuerbild,
  Zierangaben,
  Zierart,
  Zierteil,
} from "../../zeichnen/haus/hausangaben.ts";
import type { Farbe } from "../../zeichnen/haus/palette.ts";
import { DENKMALTURM_ART, type Sonderteil, type Teilangaben, type Teilart } from "../../zeichnen/teile/teilangaben.ts";

type Entfaellt = false | undefined;

/** Ein Wort steht für `{ art }`. */
function vereine<Angaben extends { art?: string }>(mehr: readonly (Angaben["art"] | Angaben | false)[]): Angaben {
  return Object.assign({}, ...mehr.map((angabe) => (typeof angabe === "string" ? { art: angabe } : angabe)));
}

// Stoffe

export const gefaerbt = (art: Stoffart, farbe: Farbe): Stoffangabe => ({ art, farbe });
export const putz = (farbe: Farbe) => gefaerbt("putz", farbe);

export function fachwerk(
  muster: Fachwerkmuster,
  gefach?: Stoffangabe["gefach"],
  mehr?: Omit<Stoffangabe, "art">,
): Stoffangabe {
  return { art: "fachwerk", muster, gefach, ...mehr };
}

export const SANDSTEINQUADER = gefaerbt("quader", "sandstein");

// Was ein Geschoss enthält

type Geschosszutat = Omit<Geschoss, "h" | "stoff">;

export const VORKRAGEND = { vor: true };
export const GESIMS = { gesims: true };
export const GURT = { gurt: true };
export const LAEDEN = { laden: true };
export const GEWAENDE = { gewaende: true };
export const SPROSSEN = { sprossen: true };
export const BLUMEN = { blumen: true };
export const OFFEN = { offen: true };

/** So viele gleich verteilte Achsen, oder deren Mitten. */
export function fenster(
  achsen: number | readonly number[],
  w?: number,
  h?: number,
  ...mehr: (Fensterart | Fensterreihe | Entfaellt)[]
): Geschosszutat {
  return {
    fenster: { ...(typeof achsen === "number" ? { n: achsen } : { u: achsen }), w, h, ...vereine<Fensterreihe>(mehr) },
  };
}

type Tuerzutat = Tuerart | (Tuerbild & Pick<Tuerangabe, "v">) | Entfaellt;

/** `u` ist die linke Kante. */
export function tuer(u: number, w?: number, h?: number, ...mehr: Tuerzutat[]): Geschosszutat {
  return { tuer: { u, w, h, ...vereine<Tuerbild>(mehr) } };
}

/** Die Tür statt des Fensters dieser Achse, ab 0 gezählt. */
export function achstuer(achse: number, w?: number, h?: number, ...mehr: Tuerzutat[]): Geschosszutat {
  return { tuer: { achse, w, h, ...vereine<Tuerbild>(mehr) } };
}

/** Ein Tor an jeder der linken Kanten. */
export function tor(kanten: number | readonly number[], w: number, h: number, ...mehr: Tuerzutat[]): Geschosszutat {
  return { tore: [kanten].flat().map((u) => ({ u, w, h, ...vereine<Tuerbild>(mehr) })) };
}

// Woraus ein Haus besteht

export function geschoss(h: number, stoff: Baustoff, ...zutaten: (Geschosszutat | Entfaellt)[]): Geschoss {
  const tore = zutaten.flatMap((zutat) => (zutat ? (zutat.tore ?? []) : []));
  return Object.assign({ h, stoff }, ...zutaten, { tore });
}

/** Mehrere gleiche Geschosse übereinander. */
export const mal = (n: number, eines: Geschoss): Geschoss[] => Array(n).fill(eines);

export const sockel = (h: number, stoff?: Baustoff): { sockel: Sockel } => ({ sockel: { h, stoff } });

type Dachzutat = Omit<Dachangabe, "form" | "h">;

/** Das Ergebnis passt auch in die Angaben eines offenen Schuppens: `{ h: 3, ...dach("sattel", 1.2) }`. */
export function dach(form: Dachform, h: number, ...mehr: (Deckung | Dachzutat | Entfaellt)[]): { dach: Dachangabe } {
  const angaben = mehr.map((angabe) => (typeof angabe === "string" ? { deckung: angabe } : angabe));
  return { dach: Object.assign({ form, h }, ...angaben) };
}

/** Eine Reihe von Giebelfenstern; eine Zahl unter den weiteren Angaben ist ihr Achsabstand. */
export function reihe(
  n: number,
  w?: number,
  h?: number,
  ...mehr: (number | Fensterart | Omit<Giebelfenster, "n">)[]
): Giebelfenster {
  return {
    n,
    w,
    h,
    ...vereine<Omit<Giebelfenster, "n">>(
      mehr.map((angabe) => (typeof angabe === "number" ? { abstand: angabe } : angabe)),
    ),
  };
}

/** Ohne Stoff setzt der Giebel das oberste Geschoss fort. */
export function giebel(
  stoff: Baustoff | undefined,
  ...zutaten: (Giebelfenster | Giebelzier | "luke" | "uhlenloch" | Pick<Giebelfeld, "blenden">)[]
): { giebel: Giebelfeld } {
  const feld = { stoff, fenster: [] as Giebelfenster[], zier: [] as Giebelzier[] };
  for (const zutat of zutaten) {
    if (zutat === "luke" || zutat === "uhlenloch") Object.assign(feld, { [zutat]: true });
    else if (typeof zutat === "string") feld.zier.push(zutat);
    else if ("n" in zutat) feld.fenster.push(zutat);
    else Object.assign(feld, zutat);
  }
  return { giebel: feld };
}

/** Die Angaben dürfen fehlen, wo keine von ihnen nötig ist. */
type Angaben<T> = Record<never, never> extends T ? [angaben?: T] : [angaben: T];

export function zier<Art extends Zierart>(art: Art, ...[angaben]: Angaben<Zierangaben[Art]>): Zierteil {
  return { art, ...angaben } as Zierteil;
}

type Einzelglied = Geschoss | Zierteil | Pick<Hausteil, "sockel" | "dach" | "giebel" | "auf"> | Entfaellt;
type Hausglied = Einzelglied | readonly Einzelglied[];

function haus(seite: Hausteil["seite"], u: number, w: number, glieder: readonly Hausglied[]): Hausteil {
  const teil = { u, w, seite, stock: [] as Geschoss[], zier: [] as Zierteil[] };
  for (const glied of glieder.flat()) {
    if (!glied) continue;
    if ("art" in glied) teil.zier.push(glied);
    else if ("h" in glied) teil.stock.push(glied);
    else Object.assign(teil, glied);
  }
  return teil;
}

/** Ein Haus von `u` an, `w` breit, das seine Traufe zeigt. Geschosse zählen von unten. */
export const traufhaus = (u: number, w: number, glieder: readonly Hausglied[]) => haus("trauf", u, w, glieder);

/** Dasselbe, vom Giebel gesehen. */
export const giebelhaus = (u: number, w: number, glieder: readonly Hausglied[]) => haus("giebel", u, w, glieder);

// Was kein Haus ist

type Gehoben<Art extends Teilart> = Teilangaben[Art] & { auf?: number };
type Uebrige<Art extends Teilart> = Omit<Gehoben<Art>, "h">;

export function teil<Art extends Teilart>(
  art: Art,
  u: number,
  w: number,
  ...[angaben]: Angaben<Gehoben<Art>>
): Sonderteil {
  return { art, u, w, ...angaben } as Sonderteil;
}

export const turm = (u: number, w: number, h: number, stoff: Baustoff, mehr?: Uebrige<"turm">) =>
  teil("turm", u, w, { h, stoff, ...mehr });

/** Gleiche Fenster übereinander, jedes auf seiner Höhe. */
export const turmfenster = (hoehen: readonly number[], w: number, h: number, art: Fensterart) =>
  hoehen.map((v) => ({ v, w, h, art }));

export const KIRCHTUER = { v: 0, w: 2, h: 3.2, art: "rundtuer" } as const;

export const mauer = (u: number, w: number, h: number, stoff: Baustoff, mehr?: Uebrige<"mauer">) =>
  teil("mauer", u, w, { h, stoff, ...mehr });

export const schlot = (u: number, w: number, h: number, mehr?: Uebrige<"schlot">) =>
  teil("schlot", u, w, { h, ...mehr });

export const denkmalturm = (u: number, w: number, angaben: Teilangaben[typeof DENKMALTURM_ART]) =>
  teil(DENKMALTURM_ART, u, w, angaben);
