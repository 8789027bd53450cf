// Zeichnet die Vogelschar: je Art ein Netz, jeder Vogel eine Instanz.
import {
  DynamicDrawUsage,
  Group,
  type InstancedBufferGeometry,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
  MathUtils,
  Mesh,
} from "three";
import { pxJeMeterBeiEinemMeter, type Vogelblick } from "./anflug.ts";
import { fluegelWinkel } from "./schwarm.ts";
import { VOGELARTEN } from "./vogelarten.ts";
import type { Vogeldichte } from "./vogeldichte.ts";
import { spannweiteM } from "./vogelformen.ts";
import { fluegelSchlaege, type Vogelgruppe } from "./vogelgruppe.ts";
import { baueVogelKoerper } from "./vogelkoerper.ts";
import type { Vogelschar } from "./vogelschar.ts";
import { vogelStoff, vogelU } from "./vogelstoff.ts";

/**
 * Turns the groups of the flock into instance data, with one mesh per species. On each step
 * Voegel3d lets the flock move, then sets the shared anchor, and then has the buffers refilled
 * from scratch. Artnetz.nimm appends one record per bird, and Artnetz.zeige passes the filled part
 * on to the graphics card. The anchor has to be set before the filling, because the positions are
 * stored relative to it.
 */
const HOECHSTENS_JE_ART = 256;

/** Zahlen je Vogel: Lage, wohin er fliegt, wo bei ihm oben ist, Flügelwinkel und Spannweite */
const JE_VOGEL = 11;

class Artnetz {
  readonly netz: Mesh<InstancedBufferGeometry>;
  /**
   * Birds written so far in this pass, and at the same time the place of the next record.
   */
  n = 0;
  /**
   * One record holds 3 + 3 + 3 + 2 numbers, and the four attributes below read it at offsets 0, 3,
   * 6 and 9. A change to the layout must touch JE_VOGEL and these offsets together.
   */
  private readonly satz = new InstancedInterleavedBuffer(new Float32Array(HOECHSTENS_JE_ART * JE_VOGEL), JE_VOGEL);
  private readonly lage = new InterleavedBufferAttribute(this.satz, 3, 0);
  private readonly vor = new InterleavedBufferAttribute(this.satz, 3, 3);
  private readonly auf = new InterleavedBufferAttribute(this.satz, 3, 6);
  private readonly sonst = new InterleavedBufferAttribute(this.satz, 2, 9);

  constructor(art: string) {
    this.satz.setUsage(DynamicDrawUsage);
    const form = baueVogelKoerper(art);
    form
      .setAttribute("iLage", this.lage)
      .setAttribute("iVor", this.vor)
      .setAttribute("iAuf", this.auf)
      .setAttribute("iSonst", this.sonst);
    this.netz = new Mesh(form, vogelStoff);
    // The bounding sphere knows only the shape of one bird, not where the instances are, so
    // culling by it would drop visible birds.
    this.netz.frustumCulled = this.netz.matrixAutoUpdate = false;
    this.netz.renderOrder = 4;
  }

  /** Die Gruppe dreht sich mit dem Kurs und bleibt dabei waagrecht. */
  nimm(g: Vogelgruppe): void {
    const anker = vogelU.anker.value;
    const t = g.alter;
    const c = Math.cos(g.kurs);
    const s = Math.sin(g.kurs);
    for (const { a, q, y, verzug, wp, schwankt } of g.mitglieder) {
      // When the buffer is full, the remaining birds of this species are left out for this pass.
      if (this.n >= HOECHSTENS_JE_ART) return;
      // Three different frequencies, shifted by wp, keep the members from swaying in step; with
      // schwankt at 0 a bird holds its place.
      const vorn = a + schwankt * Math.sin(0.9 * t + 1.7 * wp);
      const rechts = q + schwankt * Math.sin(1.1 * t + 2.3 * wp);
      const hoch = y + 0.8 * schwankt * Math.sin(1.3 * t + wp);
      const grad = fluegelWinkel(g.A, fluegelSchlaege(g, t + verzug) + g.phase);
      this.lage.setXYZ(
        this.n,
        g.x + c * vorn - s * rechts - anker.x,
        g.y + hoch - anker.y,
        g.z + s * vorn + c * rechts - anker.z,
      );
      this.vor.setXYZ(this.n, g.vor.x, g.vor.y, g.vor.z);
      this.auf.setXYZ(this.n, g.auf.x, g.auf.y, g.auf.z);
      // The counter moves on only with the last write, so all four attributes land in the same
      // record.
      this.sonst.setXY(this.n++, MathUtils.degToRad(grad), spannweiteM(g.art));
    }
  }

  zeige(): void {
    this.netz.geometry.instanceCount = this.n;
    this.netz.visible = this.n > 0;
    if (this.n === 0) return;
    this.satz.clearUpdateRanges();
    // Counted in numbers, not birds: 10 birds are 110 entries.
    this.satz.addUpdateRange(0, this.n * JE_VOGEL);
    this.satz.needsUpdate = true;
  }
}

export class Voegel3d {
  readonly netz = new Group();
  readonly arten = new Map<string, Artnetz>();
  private readonly hatNetz = (art: string) => this.arten.has(art);

  constructor(readonly schar: Vogelschar) {
    this.netz.name = "Vögel";
    this.netz.matrixAutoUpdate = false;
  }

  baue(): void {
    for (const art of Object.keys(VOGELARTEN)) {
      this.arten.set(art, new Artnetz(art));
      this.netz.add(this.arten.get(art)!.netz);
    }
  }

  schritt(dt: number, blick: Vogelblick, dichte: Vogeldichte): void {
    // The meshes are built once, when the density first names a species; until then no group can
    // find a mesh through hatNetz.
    if (this.arten.size === 0 && dichte.arten.size > 0) this.baue();
    this.schar.schritt(dt, blick, dichte, this.hatNetz);
    // Positions near the camera stay small and so keep their precision as 32-bit floats; whole
    // numbers are exact in the anchor itself.
    vogelU.anker.value.copy(blick.kamera.position).round();
    vogelU.pxJeM.value = pxJeMeterBeiEinemMeter(blick);
    this.zeige();
  }

  private zeige(): void {
    // Reset for all species, so that one without a group ends at 0 and its mesh is hidden.
    for (const art of this.arten.values()) art.n = 0;
    for (const gruppe of this.schar.gruppen) this.arten.get(gruppe.art)?.nimm(gruppe);
    for (const art of this.arten.values()) art.zeige();
  }

  leere(): void {
    this.schar.leere();
    // Refills at once from what the flock now holds, without waiting for the next step.
    this.zeige();
  }
}
