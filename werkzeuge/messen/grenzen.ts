// Was das Spiel einem Telefon höchstens zumutet.
import type { Stufe3d } from "../../src/zug/welt3dEinstellungen.ts";

/** Je Bild über alle Durchgänge gezählt; `bildMB` sind die gemalten Bilder auf der Grafikkarte. */
export const STUFENGRENZEN: Record<Stufe3d, { aufrufe: number; dreiecke: number; bildMB: number }> = {
  voll: { aufrufe: 450, dreiecke: 2_500_000, bildMB: 350 },
  handy: { aufrufe: 200, dreiecke: 700_000, bildMB: 110 },
  spar: { aufrufe: 120, dreiecke: 350_000, bildMB: 60 },
};

export const STUFEN = Object.keys(STUFENGRENZEN) as Stufe3d[];

export const GRENZEN = {
  bildMitteMs: 4,
  bild99Ms: 8,
  malenAmStueckMs: 16,
  fahrbereitS: 1.5,
  skriptKB: 400,
  erstesBildS: { erster: 6, zweiter: 3 },
  zuwachsProzent: 10,
};

/** Auf einem Faden, der so langsam ist wie der eines Telefons. */
export const TELEFONGRENZEN = {
  fahrbereitS: 2,
  erstesBildS: { erster: 6, zweiter: 4 },
  stocktMs: 100,
  bild99Ms: 16,
};
