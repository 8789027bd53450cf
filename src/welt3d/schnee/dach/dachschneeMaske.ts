// Findet im Bild eines Hauses die Dächer und malt ihren Schnee, damit kein Haus zweimal gezeichnet werden muss.
import { nimmBenanntes } from "./benanntes.ts";
import { markiereDach } from "./dachflaeche.ts";
import { bestimmeDaecher } from "./daecher.ts";
import { bildeVerbaende, findeKamine, Hausbild, type Kamin, STRICH } from "./flaechen.ts";
import { haeufeSchnee } from "./hauben.ts";
import { legeSchneedecke, type Schneedecke, schneelos } from "./schneedecke.ts";

const SCHNEETON = { umriss: 0, schatten: 140, hell: 255 } as const;
/**
 * Runs up to this thickness have no room for outline, shadow and light, and get a simpler scheme.
 */
const DUENN_PX = 6;

/**
 * A pxM below 1 is raised to 1. kamine has no effect when the drawing names its own roofs.
 */
export interface Dachoptionen {
  pxM: number;
  kamine?: readonly Kamin[];
  saat?: number;
}

/** Kurze graue Striche lockern große Flächen auf. */
function istStrichel({ haus, saat }: Schneedecke, x: number, y: number): boolean {
  const [hoch, lang] = [haus.px(0.04), 0.8 * haus.l];
  const zeile = Math.floor(y / hoch);
  // Each row is shifted by its own offset, so the dashes do not line up in columns.
  const zelle = Math.floor((x + schneelos(zeile, saat + 3) * lang) / lang);
  // As lang is 0.8 * l, the threshold comes down to 0.0384 * hoch, independent of the scale except
  // through hoch.
  return schneelos(7 * zelle + zeile, saat + 11) < (0.012 * hoch * lang) / (0.25 * haus.l);
}

/** Der Ton eines Punktes in einem senkrechten Lauf von Schnee, der von `von` bis `bis` reicht. */
function ton(decke: Schneedecke, x: number, y: number, von: number, bis: number): number {
  const { haus } = decke;
  if (haus.flaeche(y * haus.w + x)?.last === "laub") return SCHNEETON.schatten;
  const strich = haus.px(0.05);
  // Distances count from 1: in a run from 10 to 19, the point at 10 has abOben 1 and abUnten 10.
  const [abOben, abUnten, dicke] = [y - von + 1, bis - y + 1, bis - von + 1];
  // A stroke directly above the run already serves as its outline, so no second one is drawn.
  const freierRand = abOben <= strich && haus.art[(von - 1) * haus.w + x] !== STRICH;
  if (dicke <= DUENN_PX) {
    // From top to bottom a run of 5 becomes 0, 255, 255, 255, 140, while a run of 2 is just 255,
    // 140.
    if (abOben === 1 && freierRand && dicke >= 3) return SCHNEETON.umriss;
    return abUnten === 1 ? SCHNEETON.schatten : SCHNEETON.hell;
  }
  if (abUnten <= strich || freierRand) return SCHNEETON.umriss;
  // The shadow takes at most about a third of the run: at 50 points per metre and thickness 20, 3
  // points of outline are followed by min(8, 7) = 7 of shadow.
  const imSchatten = abUnten <= strich + Math.min(haus.px(0.16), (dicke + 1) / 3);
  return imSchatten || istStrichel(decke, x, y) ? SCHNEETON.schatten : SCHNEETON.hell;
}

function schattiere(decke: Schneedecke): Uint8Array<ArrayBuffer> {
  const { w, h } = decke.haus;
  const maske = new Uint8Array(2 * w * h);
  for (let x = 0; x < w; x++) {
    for (let von = 0; von < h; von++) {
      if (!decke.schnee[von * w + x]) continue;
      let bis = von;
      // Needs no check for the last row, as reading past the array gives undefined and ends the
      // run.
      while (decke.schnee[(bis + 1) * w + x]) bis++;
      for (let y = von; y <= bis; y++) {
        maske[2 * (y * w + x)] = 255;
        maske[2 * (y * w + x) + 1] = ton(decke, x, y, von, bis);
      }
      von = bis;
    }
  }
  return maske;
}

/**
 * The order is binding: marked chimneys and verges stay out of the unions, the unions receive the
 * roles, and the roles decide where the roof mask starts.
 */
function sucheDach(haus: Hausbild, kamine: readonly Kamin[]): Uint8Array {
  findeKamine(haus, kamine);
  bestimmeDaecher(haus, bildeVerbaende(haus));
  return markiereDach(haus);
}

/** Je Punkt Deckung und Ton; `null`, wenn nirgends Schnee liegen bleibt. */
export function dachschneeMaske(
  bild: ArrayLike<number>,
  kennung: ArrayLike<number>,
  w: number,
  h: number,
  { pxM, kamine = [], saat = 1 }: Dachoptionen,
): Uint8Array<ArrayBuffer> | null {
  const haus = new Hausbild(bild, kennung, w, h, Math.max(1, pxM));
  if (haus.flaechen.length === 0) return null;
  const decke = legeSchneedecke(haus, haus.nenntDaecher ? nimmBenanntes(haus) : sucheDach(haus, kamine), saat);
  haeufeSchnee(decke);
  // Tested only after the snow has been heaped up, since that step works on the same decke.
  return decke.schnee.includes(1) ? schattiere(decke) : null;
}
