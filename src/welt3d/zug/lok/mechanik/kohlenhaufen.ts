// Der Kohlenhaufen sinkt mit dem Vorrat von seiner vollen in seine leere Gestalt.
import { BufferAttribute, BufferGeometry, MathUtils, type Matrix4, type Mesh } from "three";
import { verschmelze, zahlen } from "../../../modelle/verschmelze.ts";
import { gleicheEcken, huellNetz, knickkanten } from "../../stoffe/umriss.ts";
import { angabenVon } from "../bau/knoten.ts";
import { knickform } from "../bau/netze.ts";

const SPUREN = ["position", "normal"] as const;

/**
 * Builds the empty shape from the morph target `leer`. An attribute without such a target takes
 * the full shape's values and so stays put while the pile sinks.
 */
function leereGestalt({ geometry, morphTargetDictionary }: Mesh, lage: Matrix4): BufferGeometry {
  const leer = new BufferGeometry();
  for (const name of SPUREN) {
    const voll = geometry.getAttribute(name);
    if (!voll) continue;
    const ziel = geometry.morphAttributes[name]?.[morphTargetDictionary!.leer];
    // The copy gives the sum below an array of its own, so the model's morph data stays as loaded.
    const werte = zahlen(ziel ?? voll).slice();
    if (ziel && geometry.morphTargetsRelative) {
      const ab = zahlen(voll);
      // Relative morph targets hold offsets from the base shape; adding the base turns them into
      // positions that can be blended directly.
      for (let k = 0; k < werte.length; k++) werte[k] += ab[k];
    }
    leer.setAttribute(name, new BufferAttribute(werte, 3));
  }
  return verschmelze([{ quelle: leer, lage }]);
}

/** Kennt man beide Inhalte, folgt der Rauminhalt dem Vorrat; die leere Gestalt ist selbst noch ein Rest. */
export function anteilLeer(fuellung: number, vollM3?: number, leerM3?: number): number {
  const verbraucht = 1 - MathUtils.clamp(fuellung, 0, 1);
  // Without two usable volumes the shape follows consumption in a straight line. The negated
  // comparison catches NaN as well.
  if (vollM3 === undefined || leerM3 === undefined || !(vollM3 > leerM3)) return verbraucht;
  // With 4 m³ full and 1 m³ empty, a half supply has used 2 of the 3 m³ between the shapes and
  // gives 0.67. From a quarter supply downwards the result stays at 1.
  return Math.min(1, (vollM3 * verbraucht) / (vollM3 - leerM3));
}

export class Kohlenhaufen {
  /**
   * A copy is needed because `form` itself is overwritten with each new blend.
   */
  private readonly voll: BufferGeometry;
  private readonly leer: BufferGeometry;
  private readonly inhalt: { inhalt_voll_m3?: number; inhalt_leer_m3?: number };
  private anteil = 0;

  constructor(
    quelle: Mesh,
    lage: Matrix4,
    private readonly form: BufferGeometry,
    private readonly umriss: readonly [huelle: Mesh, knicke: Mesh] | null,
  ) {
    this.voll = form.clone();
    this.leer = leereGestalt(quelle, lage);
    this.inhalt = angabenVon(quelle);
  }

  fuelle(fuellung: number): void {
    const anteil = anteilLeer(fuellung, this.inhalt.inhalt_voll_m3, this.inhalt.inhalt_leer_m3);
    // Changes below 0.001 are skipped to save rebuilding the shape, but the two end positions are
    // let through so that the pile arrives exactly at full or empty.
    const amAnschlag = anteil !== this.anteil && (anteil === 0 || anteil === 1);
    if (Math.abs(anteil - this.anteil) < 0.001 && !amAnschlag) return;
    this.anteil = anteil;
    for (const name of SPUREN) {
      const spur = this.form.getAttribute(name);
      const voll = this.voll.getAttribute(name).array;
      const leer = this.leer.getAttribute(name).array;
      // Blends from the two stored shapes rather than from the current one, so rounding errors
      // don't add up. Both must list their vertices in the same order.
      for (let k = 0; k < voll.length; k++) spur.array[k] = MathUtils.lerp(voll[k], leer[k], anteil);
      spur.needsUpdate = true;
    }
    // A blend of two unit normals is generally shorter than 1 and has to be stretched again.
    this.form.normalizeNormals();
    if (!this.umriss) return;
    const [huelle, knicke] = this.umriss;
    // Outline and crease meshes depend on the current shape and are built anew. Disposing the old
    // geometries first frees their GPU buffers, which garbage collection would not do.
    huelle.geometry.dispose();
    knicke.geometry.dispose();
    const gleich = gleicheEcken(this.form);
    huelle.geometry = huellNetz(this.form, gleich);
    knicke.geometry = knickform(knickkanten(this.form, gleich));
  }
}
