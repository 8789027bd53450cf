// Wo im Bild etwas liegt: Meter der Strecke zu Pixeln, ferne Ebenen ziehen langsamer vorbei.
import type { Stimmung } from "./stimmung.ts";

export interface Blick {
  stift: CanvasRenderingContext2D;
  breite: number;
  hoehe: number;
  /** Pixel je Meter am Gleis und für Berge und Himmel */
  pxJeM: number;
  fernPx: number;
  schieneY: number;
  /** Zugspitze im Bild und auf der Strecke */
  spitzeX: number;
  spitzeM: number;
  /** das Bild ist gespiegelt: der Zug fährt nach links */
  gespiegelt: boolean;
  stimmung: Stimmung;
  /** Sekunden seit Beginn, für Rauch, Regen und Wellen */
  zeitS: number;
}

const BEZUG_BREITE = 1440;
const BEZUG_HOEHE = 585;
const BEZUG_PX_JE_M = 10;
const SCHIENE_UNTER_MITTE = 125;
/** Am Telefon liegt das Temposchild unten über dem Bild: der Zug fährt darüber, nicht dahinter. */
const SCHMAL_UNTER = 500;
const SCHILD_HOCH = 88;

/** Kurze Züge stehen näher vor dem Betrachter. */
const NAEHER_HOECHSTENS = 1.7;
const ZUG_ANTEIL = 0.3;
const NAEHER_BIS_PX_JE_M = 17;

/** Füllt das Feld wie ein Bild, das es ganz bedeckt: der Zug bleibt groß, auch auf flachen Feldern. */
export function messeBlick(breite: number, hoehe: number, zugM: number) {
  const massstab = Math.max(breite / BEZUG_BREITE, hoehe / BEZUG_HOEHE);
  const fernPx = Math.min(14, BEZUG_PX_JE_M * massstab);
  const wunsch = (breite * ZUG_ANTEIL) / Math.max(1, zugM);
  const hoechstens = Math.max(fernPx, Math.min(NAEHER_BIS_PX_JE_M, fernPx * NAEHER_HOECHSTENS));
  const schieneY = Math.min(hoehe - 12, hoehe / 2 + SCHIENE_UNTER_MITTE * massstab);
  return {
    fernPx,
    pxJeM: Math.min(hoechstens, Math.max(fernPx, wunsch)),
    schieneY: breite < SCHMAL_UNTER ? Math.min(schieneY, Math.max(hoehe / 2, hoehe - SCHILD_HOCH)) : schieneY,
  };
}

export function xBei({ spitzeX, spitzeM, pxJeM }: Blick, m: number, parallaxe = 1): number {
  return spitzeX + (m - spitzeM) * pxJeM * parallaxe;
}

export function mBei({ spitzeX, spitzeM, pxJeM }: Blick, x: number, parallaxe = 1): number {
  return spitzeM + (x - spitzeX) / (pxJeM * parallaxe);
}
