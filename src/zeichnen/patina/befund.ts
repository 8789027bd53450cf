// Was sich in einer Zeichnung an Größe und Farbe erkennen lässt.
import type { Zufall } from "../stift/typen.ts";
import {
  type Element,
  type Kasten,
  kanaeleVon,
  liesElemente,
  liesRechteck,
  liesSvgAttribut,
  teilpfadKaesten,
  umrissVon,
} from "./lesen.ts";

export interface Fenster extends Kasten {
  rund: boolean;
  ende: number;
}

export interface Flaeche extends Kasten {
  fuellung: string;
  ende: number;
}

/** Eine deckende Fläche; ein Pfad hat je Teilpfad eine. */
export interface Koerper extends Kasten {
  ende: number;
}

export interface Befund {
  /** Pixel je Meter. */
  m: number;
  /** Ganze Zentimeter einer Länge in Pixeln; so hängen die Schwellen nicht an Rundungsresten. */
  cm(px: number): number;
  boden: number;
  licht: string;
  /** Alles außer den Scheiben. */
  elemente: Element[];
  fenster: Fenster[];
  flaechen: Flaeche[];
}

/** Ein Befund und womit daran gearbeitet wird. */
export interface Patina extends Befund {
  zufall: Zufall;
  /** Umrissbreite in Pixeln. */
  s: number;
  /** Ob die Zeichnung groß genug ist für Risse, Maserung und Moos. */
  fein: boolean;
  rolle: string;
  wohnhaus: boolean;
  /** Ob hinter den Scheiben Vorhänge hängen können. */
  wohnlich: boolean;
  gewerbe: boolean;
  /** Fügt `svg` an dieser Stelle des Textes ein: über dem Element davor, unter allem danach. */
  setze(stelle: number, svg: string): void;
}

export function untersuche(svg: string, licht: string, m: number, boden: number): Befund {
  const cm = (px: number) => Math.round((px / m) * 100);
  const alle = liesElemente(svg);
  const scheiben = alle.filter(({ fuellung }) => fuellung === licht);
  const elemente = alle.filter(({ fuellung }) => fuellung !== licht);

  const eckige = scheiben
    .filter(({ art }) => art === "rect")
    .map(({ text, ende }) => ({ ...liesRechteck(text), rund: false, ende }));
  const gezogene = scheiben
    .filter(({ art }) => art === "path")
    .flatMap(({ text, ende }) => {
      const daten = liesSvgAttribut(text, "d") ?? "";
      const rund = /[CQA]/i.test(daten);
      return teilpfadKaesten(daten).map((kasten) => ({ ...kasten, rund, ende }));
    });
  const fenster = [...eckige, ...gezogene].filter(({ w, h }) => cm(w) > 35 && cm(w) < 400 && cm(h) > 40 && cm(h) < 600);
  const flaechen = elemente
    .filter(({ art }) => art === "rect")
    .map(({ text, fuellung, ende }) => ({ ...liesRechteck(text), fuellung, ende }))
    .filter(({ w, h }) => w > 0 && h > 0);
  return { m, cm, boden, licht, elemente, fenster, flaechen };
}

/** In der Folge, in der sie gemalt sind. */
export function koerperVon(elemente: readonly Element[]): Koerper[] {
  return elemente
    .filter(({ text, fuellung }) => kanaeleVon(fuellung) && !liesSvgAttribut(text, "opacity"))
    .flatMap(({ art, text, ende }) => {
      const kaesten = art === "path" ? teilpfadKaesten(liesSvgAttribut(text, "d") ?? "") : [umrissVon(text, art)];
      return kaesten.flatMap((kasten) => (kasten ? { ...kasten, ende } : []));
    });
}

/** Wie viele Fugen im Abstand `abstand` auf `laenge` kommen; ein Rundungsrest gibt keine weitere. */
export const fugenzahl = (laenge: number, abstand: number) => Math.ceil(Math.round((laenge / abstand) * 100) / 100);
