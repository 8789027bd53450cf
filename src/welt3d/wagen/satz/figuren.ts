// Reisende auf ihren Sitzen und Arbeiter auf den Bauwagen.
import { Matrix4, type Object3D, type Quaternion } from "three";
import type { Wagenmasse3d } from "../modell/wagenform.ts";
import type { Wagenmodell3d } from "../modell/wagenmodell.ts";
import type { Wagenteil3d } from "../modell/wagenteil.ts";
import type { Arbeiterstand, Gast } from "./wagenstand.ts";

/** Nach der Nummer der Figur; wo eine grobe fehlt, steht die feine ein. */
interface Figurentafel<T> {
  fein: T[];
  grob: T[];
}

/**
 * The fallback goes one way: a missing fine figure is not replaced by a coarse one. An unknown
 * number gives undefined, and the callers skip it.
 */
const waehle = <T>(tafel: Figurentafel<T>, figur: number, fein: boolean): T | undefined =>
  (fein ? undefined : tafel.grob[figur]) ?? tafel.fein[figur];

/**
 * Scratch matrices, reused for each figure to avoid garbage per picture. There are two because
 * `amPlatz` must survive while `matrix` is overwritten for each limb.
 */
const amPlatz = new Matrix4();
const matrix = new Matrix4();

/**
 * Seat data has its cross axis opposite to z, hence `-quer`. Scaling x and z by -1 together is a
 * half turn about the upright axis, not a mirroring: [2, 0.5, 1.3, -1] sits at (2, 1.3, -0.5),
 * turned round. A direction of 0 counts as forward.
 */
function sitzlage([x, quer, hoehe, richtung]: readonly number[]): Matrix4 {
  const blick = richtung < 0 ? -1 : 1;
  return new Matrix4().makeScale(blick, 1, blick).setPosition(x, hoehe, -quer);
}

export class Reisende {
  /**
   * Keyed by the `personen` object itself, so the seat matrices are worked out once for each such
   * object and not per picture.
   */
  readonly #sitze = new Map<Wagenmasse3d["personen"], readonly Matrix4[]>();
  readonly #teile: Figurentafel<Wagenteil3d> = { fein: [], grob: [] };

  constructor({ teile }: Wagenmodell3d) {
    for (const teil of teile) {
      for (const { ding } of teil.knoten) {
        // Each figure keeps one part per grade; if two nodes carry the same number and grade, the
        // later part stays.
        if (ding?.userData.art === "fahrgast")
          this.#teile[ding.userData.grob ? "grob" : "fein"][ding.userData.figur] = teil;
      }
    }
  }

  setze(gaeste: readonly Gast[], { personen }: Wagenmasse3d, wagen: Matrix4, fein: boolean, deck: number): void {
    if (!personen) return;
    if (!this.#sitze.has(personen)) this.#sitze.set(personen, personen.sitze.map(sitzlage));
    const sitze = this.#sitze.get(personen)!;
    for (const { platz, figur } of gaeste) {
      const sitz = sitze[platz];
      // A place number beyond the seats, or a figure the model lacks, is passed over silently.
      if (sitz) waehle(this.#teile, figur, fein)?.schreibe(matrix.multiplyMatrices(wagen, sitz), deck);
    }
  }
}

interface Arbeiter {
  wurzel: Object3D;
  /** hebt auf, wo er in der Datei steht */
  zumUrsprung: Matrix4;
  /**
   * `ruhe` is the rotation from the rest pose, on which each man's pose is built.
   */
  glieder: { name: string; ding: Object3D; ruhe: Quaternion; teil: Wagenteil3d }[];
}

/**
 * `arbeiter_2_grob` yields name `arbeiter`, figure 2, coarse; `werkzeug_0` yields the fine tool of
 * figure 0.
 */
const GLIEDNAME = /^(.+)_(\d+)(_grob)?$/;

export class Bauleute {
  readonly #arbeiter: Figurentafel<Arbeiter> = { fein: [], grob: [] };

  constructor({ ruhe, teile }: Wagenmodell3d) {
    // The roots must be registered first, because the second loop looks up each limb's worker by
    // number.
    for (const wurzel of ruhe.keys()) {
      const [, name, figur, grob] = GLIEDNAME.exec(wurzel.name) ?? [];
      if (name !== "arbeiter") continue;
      const zumUrsprung = wurzel.matrixWorld.clone().invert();
      this.#arbeiter[grob ? "grob" : "fein"][Number(figur)] = { wurzel, zumUrsprung, glieder: [] };
    }
    for (const teil of teile) {
      for (const { ding } of teil.knoten) {
        const [, name, figur, grob] = GLIEDNAME.exec(ding?.name ?? "") ?? [];
        // For a part without a node the number is NaN, which finds no worker, so nothing is added.
        const arbeiter = this.#arbeiter[grob ? "grob" : "fein"][Number(figur)];
        if (ding) arbeiter?.glieder.push({ name, ding, ruhe: ruhe.get(ding)!.drehung, teil });
      }
    }
  }

  stelle(leute: readonly Arbeiterstand[], wagen: Matrix4, fein: boolean, deck: number): void {
    for (const mann of leute) {
      const arbeiter = waehle(this.#arbeiter, mann.figur, fein);
      if (!arbeiter) continue;
      for (const { name, ding, ruhe } of arbeiter.glieder) {
        const drehung = mann.glieder[name];
        // Men with the same figure share these nodes. Without going back to the rest rotation,
        // each pose would pile up on that of the man before.
        ding.quaternion.copy(ruhe);
        if (drehung) ding.quaternion.multiply(drehung);
      }
      // The world matrices must be fresh before they are read below, and this man must be written
      // before the next one moves the same nodes.
      arbeiter.wurzel.updateMatrixWorld();
      // Read from right to left: take the figure back to the origin, set it where the man stands
      // on the wagon, then move it with the wagon.
      amPlatz.multiplyMatrices(wagen, mann.matrix).multiply(arbeiter.zumUrsprung);
      for (const { name, ding, teil } of arbeiter.glieder) {
        if (name !== "werkzeug" || mann.werkzeug)
          teil.schreibe(matrix.multiplyMatrices(amPlatz, ding.matrixWorld), deck);
      }
    }
  }
}
