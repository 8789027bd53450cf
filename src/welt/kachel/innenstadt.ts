// Die Innenstadt: geschlossene Häuserblöcke zwischen Gassen, Laternen an jeder Straße und das Treiben auf den Kais.
import type { Punkt } from "../gegend/projektion.ts";
import type { Gewann } from "../land/felder.ts";
import { GARTEN } from "../land/gaerten.ts";
import { istWohnort } from "../land/landklassen.ts";
import { eines } from "../los.ts";
import { BELAG } from "../strassen/strassenzug.ts";
import type { Baumeister } from "./baumeister.ts";
import { gewanneDer, gleichesGewann, imGewann, ZELLEN_LAENGS, ZELLEN_QUER } from "./gewannzellen.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";
import { setzeGehoelz } from "./pflanzen.ts";

const HAUS_M = 16;
const HAEUSER_AB_GLEIS_M = 22;
/** Zwischen zwei Gewannen läuft eine Gasse. */
const AB_GRENZE_M = 9;
const LATERNE_ALLE_PUNKTE = 2;
/** Weiter vom Gleis verdecken die Häuser jede Laterne. */
const LATERNEN_BIS_GLEIS_M = 130;
const AM_KAI = ["mensch:herr:", "mensch:dame:", "mensch:bauer:", "ding:faesser", "ding:handkarren", "ding:fuhrwerk:"];

/** Die Hausplätze eines Blocks in Zellen ab seiner Ecke, und wohin jedes Haus schaut. */
const BLOCKRAND: readonly (readonly [a: number, b: number, blickA: number, blickB: number])[] = [
  ...[1.6, 2.8, 4, 5.2, 6.4].flatMap((a) => [[a, 1.6, 0, -1] as const, [a, 6.4, 0, 1] as const]),
  ...[3.2, 4.8].flatMap((b) => [[1.45, b, -1, 0] as const, [6.55, b, 1, 0] as const]),
];

/**
 * Corner and places count in cells of the Gewann. Places are tested one by one, so a block on an
 * edge loses single houses and keeps the rest.
 */
function baueBlock(bau: Kachelbau, meister: Baumeister, gewann: Gewann, a0: number, b0: number): void {
  const { cos, sin } = gewann;
  for (const [a, b, blickA, blickB] of BLOCKRAND) {
    const [x, z] = imGewann(gewann, a0 + a, b0 + b);
    if (!bau.drin(x, z)) continue;
    const parzelle = bau.parzelle(x, z);
    // Neighbouring Gewanne would otherwise build into each other: a place must lie in this one,
    // and at least 9 m from its border.
    if (!gleichesGewann(parzelle.gewann, gewann) || parzelle.zurGrenze < AB_GRENZE_M) continue;
    const klasse = bau.klasse(x, z);
    if (!istWohnort(klasse) || !bau.innenstadt(x, z) || bau.gleisM(x, z) < HAEUSER_AB_GLEIS_M) continue;
    const blick: Punkt = [cos * blickA - sin * blickB, sin * blickA + cos * blickB];
    // Houses that look along a get a quarter turn on top, because their row runs along b.
    const winkel = gewann.winkel + (blickA ? Math.PI / 2 : 0);
    meister.setzeOrtshaus("yes", HAUS_M, klasse, x, z, { winkel, blick, vorM: 2, imBlock: true });
  }
}

/**
 * Yields before each Gewann, so the caller can spread the work.
 */
export function* baueBloecke(bau: Kachelbau, meister: Baumeister): Generator<void> {
  if (!bau.hatInnenstadt) return;
  const weite = GARTEN.gasseAlle;
  // The first multiple of the spacing at or below minus the cell count, so blocks stay aligned to
  // cell 0: a spacing of 8 and 20 cells would start at -24.
  const erste = (zellen: number) => -weite * Math.ceil(zellen / weite);
  for (const gewann of gewanneDer(bau)) {
    yield;
    for (let a = erste(ZELLEN_LAENGS); a < ZELLEN_LAENGS; a += weite) {
      for (let b = erste(ZELLEN_QUER); b < ZELLEN_QUER; b += weite) baueBlock(bau, meister, gewann, a, b);
    }
  }
}

/** `neben` gibt den Punkt so viele Meter zum Wasser hin. */
function belebeKai(bau: Kachelbau, neben: (m: number) => Punkt, k: number): void {
  // Seeded by the place itself, so a rebuilt tile draws the same quay; adding or moving a draw
  // shifts the ones after it.
  const zufall = ortsZufall(...neben(0), SALZ.saum);
  if (k % LATERNE_ALLE_PUNKTE === 0) bau.setzeDing("gaslaterne", ...neben(5.5));
  else if (zufall() < 0.4) setzeGehoelz(bau, "baum", ...neben(-7), 1, "stadt", 9);
  // Up to two more pieces, from 4 m on the land side to just under 5 m toward the water.
  for (let n = 0; n < 2; n++) if (zufall() < 0.45) bau.stelleArt(eines(AM_KAI, zufall()), ...neben(9 * zufall() - 4));
}

export function beleuchteStrassen(bau: Kachelbau, strassen: readonly number[]): void {
  const { welt } = bau;
  for (const nummer of strassen) {
    const { b, belag, br, kai } = welt.G!.strassen[nummer];
    if (belag !== BELAG.pflaster || br) continue;
    const punkte = welt.STRASSEN_P[nummer];
    // Starts at 1 because the direction comes from the point before.
    for (let k = 1; k < punkte.length; k++) {
      const [x, z] = punkte[k];
      if (!bau.drin(x, z)) continue;
      const [dx, dz] = [x - punkte[k - 1][0], z - punkte[k - 1][1]];
      // Without a quay the lamps change sides: k = 2 gives -1, k = 4 gives 1. Dividing by the
      // segment length lets m count in metres, and the 1 covers two equal points.
      const seite = (kai ?? (k % (2 * LATERNE_ALLE_PUNKTE) === 0 ? 1 : -1)) / (Math.hypot(dx, dz) || 1);
      // At right angles to the segment: for (3, 4) and side 1, neben(5) shifts by (-4, 3).
      const neben = (m: number): Punkt => [x - dz * seite * m, z + dx * seite * m];
      const gleisM = bau.gleisM(x, z);
      if (gleisM < 12) continue;
      if (kai) belebeKai(bau, neben, k);
      else if (k % LATERNE_ALLE_PUNKTE === 0 && gleisM < LATERNEN_BIS_GLEIS_M && bau.innenstadt(x, z)) {
        bau.setzeDing("gaslaterne", ...neben(b / 2 + 0.6));
      }
    }
  }
}
