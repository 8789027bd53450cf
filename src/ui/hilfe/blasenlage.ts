// Wo eine Blase neben dem steht, was sie erklärt: dicht daran, aber nie darüber und nie über den Rand hinaus.

export interface Flaeche {
  x: number;
  y: number;
  b: number;
  h: number;
}

type Blasenseite = "unten" | "oben" | "rechts" | "links";

export interface Blasenlage {
  x: number;
  y: number;
  /** wo die Blase vom Ziel aus steht; null, wenn neben dem Ziel kein Platz ist */
  seite: Blasenseite | null;
  /** Stelle der Spitze an der Kante der Blase */
  spitze: number;
}

const ABSTAND = 14;
const RAND = 10;
const SPITZE_RAND = 18;

const klemme = (wert: number, von: number, bis: number) => Math.max(von, Math.min(bis, wert));

/** Oben in der Mitte des Bildes verdeckt sie weder den Zug noch die Uhren. */
export function legeInDenHimmel(
  blase: Pick<Flaeche, "b" | "h">,
  fenster: Pick<Flaeche, "b" | "h">,
  oben = 0,
): Blasenlage {
  return { x: Math.max(RAND, (fenster.b - blase.b) / 2), y: oben + RAND, seite: null, spitze: 0 };
}

/** Am Telefon läge eine Blase neben dem Menü über dem Zug: Sie steht dann unten rechts auf dem Pult. */
export function legeAufsPult(blase: Pick<Flaeche, "b" | "h">, fenster: Pick<Flaeche, "b" | "h">): Blasenlage {
  return { x: fenster.b - blase.b - RAND, y: fenster.h - blase.h - RAND, seite: null, spitze: 0 };
}

export function legeBlase(
  ziel: Flaeche | null,
  blase: Pick<Flaeche, "b" | "h">,
  fenster: Pick<Flaeche, "b" | "h">,
): Blasenlage {
  const hoechstensX = Math.max(RAND, fenster.b - blase.b - RAND);
  const hoechstensY = Math.max(RAND, fenster.h - blase.h - RAND);
  const unten = { x: klemme((fenster.b - blase.b) / 2, RAND, hoechstensX), y: hoechstensY, seite: null, spitze: 0 };
  if (!ziel) return unten;

  const mitteX = ziel.x + ziel.b / 2;
  const mitteY = ziel.y + ziel.h / 2;
  const x = klemme(mitteX - blase.b / 2, RAND, hoechstensX);
  const y = klemme(mitteY - blase.h / 2, RAND, hoechstensY);
  const hoch = blase.h + ABSTAND + RAND;
  const breit = blase.b + ABSTAND + RAND;
  const quer = (seite: Blasenseite, oben: number): Blasenlage => {
    return { x, y: oben, seite, spitze: klemme(mitteX - x, SPITZE_RAND, blase.b - SPITZE_RAND) };
  };
  const laengs = (seite: Blasenseite, links: number): Blasenlage => {
    return { x: links, y, seite, spitze: klemme(mitteY - y, SPITZE_RAND, blase.h - SPITZE_RAND) };
  };
  const unter = fenster.h - ziel.y - ziel.h >= hoch;
  const ueber = ziel.y >= hoch;
  // Unten liegen auf der Fahrt die Hebel: dorthin nur, wenn das Ziel oben steht.
  if (ueber && (!unter || mitteY > fenster.h * 0.45)) return quer("oben", ziel.y - ABSTAND - blase.h);
  if (unter) return quer("unten", ziel.y + ziel.h + ABSTAND);
  if (fenster.b - ziel.x - ziel.b >= breit) return laengs("rechts", ziel.x + ziel.b + ABSTAND);
  if (ziel.x >= breit) return laengs("links", ziel.x - ABSTAND - blase.b);
  // Das Ziel füllt das Fenster: an den Rand, an dem es weniger verdeckt.
  return mitteY > fenster.h / 2 ? { ...unten, y: RAND } : unten;
}
