// Die Gewölbe eines Viadukts: Halbkreise zwischen den Pfeilern, über niedrigem Grund flachere Segmente.
import type { ShaderMaterial, Vector3 } from "three";
import { holeGleisPunkt } from "../gleis/linie.ts";
import { erzeugeMauerMaterial, type Farbe, pfeilerMaterial } from "../gleis/mauerwerk.ts";
import { bauZiel } from "../weltstand.ts";
import { erzeugeBogenMaterial, neueBogenflaechen } from "./bogenstoff.ts";
import { BRUECKE_BREITE_M } from "./brueckenplan.ts";

/**
 * Must stay even: the rib at `TEILE / 2` is taken as the crown and gives the direction for all
 * normals.
 */
const TEILE = 12;
const HALB = BRUECKE_BREITE_M / 2 - 0.15;
/** Mauerwerk über dem Scheitel */
export const UEBERMAUERUNG_M = 1;
const ZIEGEL: Farbe = [0.84, 0.55, 0.42];

type Viaduktstoffe = Readonly<Record<"stirn" | "laibung" | "pfeiler", ShaderMaterial>>;

export const AUS_STEIN: Viaduktstoffe = {
  stirn: erzeugeBogenMaterial(true, undefined, true),
  laibung: erzeugeBogenMaterial(false, undefined, true),
  pfeiler: pfeilerMaterial,
};

/**
 * Changes the material it is given and returns the same one. Hand it only a material of its own;
 * the shared `pfeilerMaterial` would turn to brick wherever it is used.
 */
function gemauert(stoff: ShaderMaterial): ShaderMaterial {
  stoff.defines.ZIEGEL = "";
  return stoff;
}

export const AUS_ZIEGELN: Viaduktstoffe = {
  stirn: gemauert(erzeugeBogenMaterial(true, ZIEGEL, true)),
  laibung: gemauert(erzeugeBogenMaterial(false, ZIEGEL, true)),
  pfeiler: gemauert(erzeugeMauerMaterial(false, ZIEGEL, false, true)),
};

/**
 * `woelbe` only gathers quads, for any number of arches; `baue` then adds them to the build target
 * as two meshes, so it comes last. Vertices are stored relative to `anker`, which the meshes
 * receive as well.
 */
export class Gewoelbe {
  private readonly stirnen = neueBogenflaechen();
  private readonly laibungen = neueBogenflaechen();

  constructor(
    private readonly anker: Vector3,
    private readonly stoffe: Viaduktstoffe,
  ) {}

  /** Ein Bogen zwischen zwei Stellen der Linie; seine Mauer endet `unterPlanum` Meter unter dem Gleis. */
  woelbe(von: number, bis: number, unterPlanum: number, hoechsterStich: number, breiter = 0): void {
    const { anker } = this;
    const halb = (bis - von) / 2;
    const stich = Math.min(halb, hoechsterStich);
    // Radius of the circle through both springings and the crown. A half span of 10 with a rise of
    // 5 gives 125 / 10 = 12.5; a rise equal to the half span gives a semicircle. The rise must be
    // above zero, or this divides by zero.
    const radius = (halb ** 2 + stich ** 2) / (2 * stich);
    const scheitel = -unterPlanum - UEBERMAUERUNG_M;
    const mitte = scheitel - radius;
    // Rounding could push the ratio just above 1 for a semicircle, and `asin` would return NaN.
    const oeffnung = Math.asin(Math.min(1, halb / radius));
    const rippen = Array.from({ length: TEILE + 1 }, (_, k) => {
      // Equal angles from springing to springing, so the ribs stand closer together along the line
      // where the arch is steep.
      const winkel = oeffnung * ((2 * k) / TEILE - 1);
      const q = radius * Math.sin(winkel);
      const [links, rechts] = [-HALB - breiter / 2, HALB + breiter / 2].map((quer) =>
        holeGleisPunkt(von + halb + q, quer),
      );
      return { winkel, q, y: mitte + radius * Math.cos(winkel), seiten: [links, rechts] };
    });
    type Rippe = (typeof rippen)[number];
    // Each rib adds the track height at its own place, so the arch follows a gradient and a curve.
    const lage = ({ seiten }: Rippe, seite: number, y: number) => {
      const { x, z, h } = seiten[seite];
      return [x - anker.x, h + y - anker.y, z - anker.z];
    };
    const { yaw } = rippen[TEILE / 2].seiten[0];
    const [tx, tz] = [Math.cos(yaw), -Math.sin(yaw)];
    const stirn = (r: Rippe, seite: number, y: number, v: number) => {
      const aussen = 2 * seite - 1;
      return [...lage(r, seite, y), -tz * aussen, 0, tx * aussen, 0.5, v, r.q, y, radius, mitte, 1, scheitel - stich];
    };
    const laibung = (r: Rippe, seite: number) => {
      // The normal points from the vault to the centre of the circle: straight down at the crown,
      // ever more sideways towards the springings.
      const [sin, cos] = [Math.sin(r.winkel), Math.cos(r.winkel)];
      // The arc length and the distance across unroll the vault into flat metres, so a pattern
      // laid on them is not stretched at the steep ends.
      const verband = [r.winkel * radius, (2 * HALB + breiter) * seite, 0, 1, 1, 0];
      return [...lage(r, seite, r.y), -tx * sin, -cos, -tz * sin, 0.5, seite, ...verband];
    };
    for (let k = 0; k < TEILE; k++) {
      const [a, b] = [rippen[k], rippen[k + 1]];
      for (const seite of [0, 1]) {
        // The face fills everything between the arch and a level top edge at `-unterPlanum`.
        const oben = (r: Rippe) => stirn(r, seite, -unterPlanum, 1);
        this.stirnen.viereck(stirn(a, seite, a.y, 0), stirn(b, seite, b.y, 0), oben(b), oben(a));
      }
      this.laibungen.viereck(laibung(a, 0), laibung(b, 0), laibung(b, 1), laibung(a, 1));
    }
  }

  baue(): void {
    // Each arch fills both surfaces together, so testing one is enough.
    if (this.stirnen.leer) return;
    const { anker, stoffe } = this;
    bauZiel.add(this.stirnen.netz(stoffe.stirn, anker), this.laibungen.netz(stoffe.laibung, anker));
  }
}
