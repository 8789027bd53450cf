// Das Tor einer Strombrücke: zwei vierkantige Türme mit Zinnen und Ecktürmchen, dazwischen eine Wand über dem Gleis.
import { type Gleispunkt, holeGleisPunkt } from "../gleis/linie.ts";
import type { Quaderreihe } from "../gleis/quader.ts";

const TURM_M = 5.4;
const TURM_HOCH_M = 19;
/**
 * With a 5.4 m tower this comes to 8 m, so each inner face stands 5.3 m from the track axis.
 * `torwand` takes the half width off again to span exactly that gap.
 */
const TURM_QUER_M = 5.3 + TURM_M / 2;
const DURCHFAHRT_M = 9;
const WAND_HOCH_M = 13.5;
const ZINNE_M = 0.9;
const SEITEN = [-1, 1] as const;

type Stelle = (laengs: number, quer: number) => Gleispunkt;

function turm(steine: Quaderreihe, bei: Stelle, grund: number): void {
  const mitte = bei(0, 0);
  const krone = mitte.h + TURM_HOCH_M;
  // Stacks a square block around the tower axis, `ueberstand` metres wider overall than the shaft.
  // The heights are absolute, so offsets are added to the track height or the crown.
  const geschoss = (ueberstand: number, unten: number, oben: number) =>
    steine.setze(mitte, TURM_M + ueberstand, unten, oben, TURM_M + ueberstand);
  geschoss(1, grund, mitte.h + 1);
  geschoss(0, mitte.h + 1, krone);
  geschoss(0.4, mitte.h + DURCHFAHRT_M, mitte.h + DURCHFAHRT_M + 0.5);
  geschoss(0.9, krone - 1.6, krone);
  const rand = TURM_M / 2 + 0.2;
  for (const a of SEITEN) {
    for (const b of SEITEN) {
      steine.setze(bei(a * rand, b * rand), 1.2, krone - 3.4, krone + 2.6, 1.2);
      // Each corner adds one merlon on either adjoining side. A merlon covers 0.45 to 1.35 m from
      // the middle, which leaves a 0.9 m gap there and keeps it clear of the turret, which starts
      // at 2.3 m.
      for (const zinne of [bei(a * rand, b * ZINNE_M), bei(a * ZINNE_M, b * rand)]) {
        steine.setze(zinne, ZINNE_M, krone, krone + 1.1, ZINNE_M);
      }
    }
  }
}

function torwand(steine: Quaderreihe, bei: Stelle): void {
  const mitte = bei(0, 0);
  const halb = TURM_QUER_M - TURM_M / 2;
  const krone = mitte.h + WAND_HOCH_M;
  steine.setze(mitte, 3, mitte.h + DURCHFAHRT_M, krone, 2 * halb);
  // Merlon and gap are equally wide. With `halb` at 5.3 the centres run from -4.4 in steps of 1.8
  // to 4.6, six in all.
  for (let quer = ZINNE_M - halb; quer < halb; quer += 2 * ZINNE_M) {
    steine.setze(bei(0, quer), 3, krone, krone + 1, ZINNE_M);
  }
}

/** `grund`: Höhe, auf der die Türme stehen. */
export function baueBrueckentor(steine: Quaderreihe, s: number, grund: number): void {
  for (const seite of SEITEN) {
    turm(steine, (laengs, quer) => holeGleisPunkt(s + laengs, seite * TURM_QUER_M + quer), grund);
  }
  torwand(steine, (laengs, quer) => holeGleisPunkt(s + laengs, quer));
}
