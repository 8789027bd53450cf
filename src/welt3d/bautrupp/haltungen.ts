// Wie ein Arbeiter steht, geht und zupackt. Die Winkel der Glieder zählen in Grad.

import { Quaternion, Vector3 } from "three";
import { GRAD } from "../../zug/grund/kreis.ts";
import { winkelweg } from "./bewegung.ts";

/** Arme: Schwung nach vorn, Spreizung und Ellbogen; Beine: Hüfte und Knie. Links steht vor rechts. */
// biome-ignore format: wie die Tafel unten
export type Haltung = readonly [
  rumpf: number, kopf: number,
  schwungL: number, spreizL: number, schwungR: number, spreizR: number, ellbogenL: number, ellbogenR: number,
  hueftL: number, hueftR: number, knieL: number, knieR: number,
];

export interface Arbeiterfigur {
  figur: number;
  pos: Vector3;
  /** im Bogenmaß, von +x nach −z */
  blick: number;
  g: Haltung;
  werkzeug: boolean;
}

/** So viel tiefer steht, wer kniet. */
export const KNIET_M = 0.42;

export const STEHEN: Haltung = [0, 0, 0, 6, 0, 6, 8, 8, 0, 0, 0, 0];
export const HINAUFSEHEN: Haltung = [0, -30, 0, 6, 0, 6, 8, 8, 0, 0, 0, 0];
export const KLETTERN: Haltung = [12, -10, 120, 10, 95, 10, 30, 40, 55, 0, -70, -10];
export const WINKEN: Haltung = [-4, -35, 0, 8, 140, 15, 10, 10, 0, 0, 0, 0];
export const FUEHREN: Haltung = [22, -8, 70, 6, 75, 6, 20, 22, 14, -10, -18, -6];
export const SITZEN: Haltung = [4, 4, 28, 8, 28, 8, 55, 55, 90, 90, -90, -90];

/**
 * One phase is a full double step, and the arms swing against the legs. At phase 0.25 the left hip
 * is at 24 and the right at −24, while the left arm is at −18 and the right at 18. A knee bends
 * while its leg swings forward: at phase 0 the left one is at −35 and the right one straight.
 */
export function gehen(phase: number): Haltung {
  const [s, c] = [Math.sin(2 * Math.PI * phase), Math.cos(2 * Math.PI * phase)];
  // Only the arm in front bends further, from 15 up to 23 degrees.
  const [ellbogenL, ellbogenR] = [15 + 8 * Math.max(0, -s), 15 + 8 * Math.max(0, s)];
  return [
    4,
    0,
    -18 * s,
    6,
    18 * s,
    6,
    ellbogenL,
    ellbogenR,
    24 * s,
    -24 * s,
    -Math.max(0, 35 * c),
    -Math.max(0, -35 * c),
  ];
}

/**
 * Bent deep over the mast, the hands work against each other: when one arm goes up by w, the other
 * goes down by it. The sine takes radians, so one stroke lasts about 0.9 s.
 */
export function anschlagen(t: number): Haltung {
  const w = 12 * Math.sin(7 * t);
  return [62, 10, 55 + w, 12, 60 - w, 12, 25, 30 + w, 12, -8, -20, -12];
}

/**
 * Only the right arm turns the spanner. The legs kneel, but the pose does not lower the body; the
 * caller has to take KNIET_M off the height.
 */
export function schrauben(t: number): Haltung {
  const s = Math.sin(14 * t);
  return [28, 12, 35, 10, 50 + 14 * s, 10, 40, 55 - 25 * s, 0, 90, -90, -90];
}

export function ueberKopf(t: number): Haltung {
  const w = 8 * Math.sin(8 * t);
  return [-6, -40, 168 + w, 8, 172 - w, 8, 12, 18 + w, 0, 0, 0, 0];
}

/**
 * Same legs as in schrauben, so here too the caller lowers the figure by KNIET_M.
 */
export function knieendKlemmen(t: number): Haltung {
  const w = 10 * Math.sin(9 * t);
  return [18, -15, 85 + w, 8, 90 - w, 8, 20, 30 + w, 0, 90, -90, -90];
}

/**
 * A figure looks along +x. About this axis a positive angle tips what stands upright forward, but
 * swings what hangs down backward. That is why trunk and head take their angle as it is, and arms
 * and legs take it negated.
 */
const QUER = new Vector3(0, 0, -1);
const VORAUS = new Vector3(1, 0, 0);
const um = (achse: Vector3, grad: number) => new Quaternion().setFromAxisAngle(achse, grad * GRAD);

/** Die Drehung jedes Glieds, unter seinem Namen im Modell. */
export function gliederVon(g: Haltung): Record<string, Quaternion> {
  const [rumpf, kopf, schwungL, spreizL, schwungR, spreizR, ellbogenL, ellbogenR, hueftL, hueftR, knieL, knieR] = g;
  // In the upper arms the swing acts first and the spread after it, about the forward axis;
  // swapping the factors would change the pose. The right spread is negated to mirror the left.
  return {
    rumpf: um(QUER, rumpf),
    kopf: um(QUER, kopf),
    oberarm_l: um(VORAUS, spreizL).multiply(um(QUER, -schwungL)),
    oberarm_r: um(VORAUS, -spreizR).multiply(um(QUER, -schwungR)),
    unterarm_l: um(QUER, -ellbogenL),
    unterarm_r: um(QUER, -ellbogenR),
    bein_l: um(QUER, -hueftL),
    bein_r: um(QUER, -hueftR),
    unterbein_l: um(QUER, -knieL),
    unterbein_r: um(QUER, -knieR),
  };
}

/** Wer so lange nicht gefragt wurde, beginnt von vorn. */
export const VERGESSEN_S = 3;
/**
 * Limits per second: limbs in degrees, the view in radians, the height in metres.
 */
const JE_SEKUNDE = { glied: 700, blick: 500 * GRAD, hoehe: 3 };

/** Niemand springt von einer Haltung in die nächste. */
export class Haltungsglaetter {
  private readonly zuletzt = new Map<string, { figur: Arbeiterfigur; t: number }>();

  /**
   * Each man needs a key of his own. An unknown key, a step back in time or a gap above
   * VERGESSEN_S returns the target object itself, unsmoothed.
   */
  weich(schluessel: string, ziel: Arbeiterfigur, t: number): Arbeiterfigur {
    const vorher = this.zuletzt.get(schluessel);
    let figur = ziel;
    if (vorher && t >= vorher.t && t - vorher.t <= VERGESSEN_S) {
      const { g, blick, pos } = vorher.figur;
      // Goes at most tempo times the elapsed time and stops at the target, so it can't overshoot.
      // Asked twice for the same t, it stays put.
      const begrenzt = (weg: number, tempo: number) => Math.sign(weg) * Math.min(Math.abs(weg), tempo * (t - vorher.t));
      // Only limbs, view and height lag behind; x, z and tool come from the target at once. The
      // position is cloned, so the target stays unchanged.
      figur = {
        ...ziel,
        g: g.map((winkel, k) => winkel + begrenzt(ziel.g[k] - winkel, JE_SEKUNDE.glied)) as unknown as Haltung,
        blick: blick + begrenzt(winkelweg(blick, ziel.blick), JE_SEKUNDE.blick),
        pos: ziel.pos.clone().setY(pos.y + begrenzt(ziel.pos.y - pos.y, JE_SEKUNDE.hoehe)),
      };
    }
    // The smoothed figure is kept, not the target, so the next call goes on from what was last
    // shown.
    this.zuletzt.set(schluessel, { figur, t });
    return figur;
  }
}
