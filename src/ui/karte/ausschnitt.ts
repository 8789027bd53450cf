// Welches Stück des Blatts das Fenster zeigt. Ein Bildpunkt ist `Karte * massstab - links`.
import type { Rahmen, Stelle } from "./projektion.ts";

export interface Ausschnitt {
  massstab: number;
  links: number;
  oben: number;
}

/** Freier Rand um das, was ganz zu sehen sein soll; Tafeln decken ihn zu. */
export interface Einzug {
  links: number;
  oben: number;
  rechts: number;
  unten: number;
}

export interface Flaeche {
  links: number;
  oben: number;
  breite: number;
  hoehe: number;
}

export interface Feld {
  breite: number;
  hoehe: number;
  einzug?: Einzug;
  /** Suche und Tasten: Namen weichen ihnen aus. */
  verdeckt?: readonly Flaeche[];
}

const KEIN_EINZUG: Einzug = { links: 0, oben: 0, rechts: 0, unten: 0 };

/** Was vom Fenster neben den Tafeln bleibt. */
const freiesFeld = ({ breite, hoehe, einzug = KEIN_EINZUG }: Feld): Feld => ({
  breite: Math.max(40, breite - einzug.links - einzug.rechts),
  hoehe: Math.max(40, hoehe - einzug.oben - einzug.unten),
});

/** Die Mitte dessen, was man sieht. Die des Fensters liegt auf dem Telefon schon unter der Tafel. */
export function freieMitte(feld: Feld): Stelle {
  const { links, oben } = feld.einzug ?? KEIN_EINZUG;
  const { breite, hoehe } = freiesFeld(feld);
  return { x: links + breite / 2, y: oben + hoehe / 2 };
}

export const MASSSTAB_HOECHSTENS = 40;

export const imFeld = ({ massstab, links, oben }: Ausschnitt, { x, y }: Stelle): Stelle => ({
  x: x * massstab - links,
  y: y * massstab - oben,
});

/** So weit hinaus, dass das ganze Netz neben die Tafeln passt. */
export function kleinsterMassstab(blatt: Rahmen, feld: Feld): number {
  const { breite, hoehe } = freiesFeld(feld);
  return 0.9 * Math.min(breite / (blatt.rechts - blatt.links), hoehe / (blatt.unten - blatt.oben));
}

/** So viel vom freien Fenster darf leer sein, damit auch Orte am Rand in seine Mitte rücken können. */
const LEER_NAH = 0.4;
const LEER_IMMER = 0.12;

/** Hält den Ausschnitt auf dem Netz; passt es ganz neben die Tafeln, steht es dort in der Mitte. */
export function begrenze(ausschnitt: Ausschnitt, blatt: Rahmen, feld: Feld): Ausschnitt {
  const massstab = Math.min(MASSSTAB_HOECHSTENS, Math.max(kleinsterMassstab(blatt, feld), ausschnitt.massstab));
  const { links, oben } = feld.einzug ?? KEIN_EINZUG;
  const { breite, hoehe } = freiesFeld(feld);
  const halte = (anfang: number, von: number, bis: number, weite: number) => {
    const ueberstand = ((bis - von) * massstab) / weite - 1;
    const frei = weite * (LEER_IMMER + (ueberstand > 0 ? LEER_NAH * Math.min(1, ueberstand) : -ueberstand / 2));
    return Math.min(bis * massstab - weite + frei, Math.max(von * massstab - frei, anfang));
  };
  return {
    massstab,
    links: halte(ausschnitt.links + links, blatt.links, blatt.rechts, breite) - links,
    oben: halte(ausschnitt.oben + oben, blatt.oben, blatt.unten, hoehe) - oben,
  };
}

/** Der Punkt unter dem Zeiger bleibt stehen. */
export function zoomeUm(
  { massstab, links, oben }: Ausschnitt,
  faktor: number,
  { x, y }: Stelle,
  blatt: Rahmen,
  feld: Feld,
): Ausschnitt {
  const neu = Math.min(MASSSTAB_HOECHSTENS, Math.max(kleinsterMassstab(blatt, feld), massstab * faktor));
  const f = neu / massstab;
  return begrenze({ massstab: neu, links: (links + x) * f - x, oben: (oben + y) * f - y }, blatt, feld);
}

/** Zeigt den Rahmen neben den Tafeln so groß es geht, aber nicht näher als `hoechstens`. */
export function passeEin(
  { links, oben, rechts, unten }: Rahmen,
  feld: Feld,
  hoechstens = MASSSTAB_HOECHSTENS,
): Ausschnitt {
  const { einzug = KEIN_EINZUG } = feld;
  const { breite, hoehe } = freiesFeld(feld);
  const passt = Math.min(breite / Math.max(1e-3, rechts - links), hoehe / Math.max(1e-3, unten - oben));
  const massstab = Math.min(hoechstens, passt);
  return {
    massstab,
    links: ((links + rechts) / 2) * massstab - einzug.links - breite / 2,
    oben: ((oben + unten) / 2) * massstab - einzug.oben - hoehe / 2,
  };
}
