// Die Erde unter einer Straße, die zum Gleis hinaufführt.
import { BufferAttribute, BufferGeometry, Color, Mesh } from "three";
import type { Punkt } from "../../welt/gegend/projektion.ts";
import { dammMaterial, ERDE } from "../gleis/gleisstoffe.ts";

type Dreier = readonly [x: number, y: number, z: number];

/**
 * The earth stays this far below the road surface so that the two do not coincide.
 */
const UNTER_DER_STRASSE_M = 0.04;
const IM_BODEN_M = 0.4;
const FARBE = new Color(ERDE).toArray();
/** Wie dicht das Gras an jeder Ecke einer Sprosse steht: an der Straße ist es zertreten. */
const GRAS = [1, 0.4, 0.4, 1];

/**
 * Collects cross-sections of four corners each, from the left foot over both road edges to the
 * right foot, and joins them into one mesh. Positions are stored relative to the anchor, which the
 * mesh position adds back.
 */
export class Rampendamm {
  private readonly lage: number[] = [];
  private readonly index: number[] = [];

  constructor(private readonly anker: Punkt) {}

  /** Die Ränder der Straße, `hoch` Meter über dem Boden; `weiter` schließt an die vorige Sprosse an. */
  sprosse(links: Dreier, rechts: Dreier, hoch: number, weiter: boolean): void {
    const tief = hoch + IM_BODEN_M;
    // The foot lies 1.5 times as far out as it lies down: hoch = 0.6 gives tief = 1 and 1.5 m
    // outwards. The two edges must not coincide in plan, or this divides by zero.
    const hinaus = (1.5 * tief) / Math.hypot(rechts[0] - links[0], rechts[2] - links[2]);
    const [dx, dz] = [(rechts[0] - links[0]) * hinaus, (rechts[2] - links[2]) * hinaus];
    const erste = this.lage.length / 3;
    const ecke = ([x, y, z]: Dreier, seite: number, unter: number) =>
      this.lage.push(x + seite * dx - this.anker[0], y - unter, z + seite * dz - this.anker[1]);
    ecke(links, -1, tief);
    ecke(links, 0, UNTER_DER_STRASSE_M);
    ecke(rechts, 0, UNTER_DER_STRASSE_M);
    ecke(rechts, 1, tief);
    // Three quads to the previous four corners; k = 4 gives 0, 1, 4 and 1, 5, 4. The first section
    // needs weiter = false, because there is nothing before it to index.
    for (let k = erste; weiter && k < erste + 3; k++) this.index.push(k - 4, k - 3, k, k - 3, k + 1, k);
  }

  alsMesh(): Mesh[] {
    if (this.index.length === 0) return [];
    const zahl = this.lage.length / 3;
    const farben = Float32Array.from(this.lage, (_, k) => FARBE[k % 3]);
    // Relies on the corner order of sprosse: the pattern repeats every four corners.
    const gras = Float32Array.from({ length: zahl }, (_, k) => -GRAS[k % GRAS.length]);
    const form = new BufferGeometry().setIndex(this.index);
    form.setAttribute("position", new BufferAttribute(Float32Array.from(this.lage), 3));
    form.setAttribute("color", new BufferAttribute(farben, 3));
    form.setAttribute("aStein", new BufferAttribute(gras, 1));
    form.setAttribute("aUeber", new BufferAttribute(new Float32Array(zahl).fill(99), 1));
    const netz = new Mesh(form, dammMaterial);
    netz.position.set(this.anker[0], 0, this.anker[1]);
    return [netz];
  }
}
