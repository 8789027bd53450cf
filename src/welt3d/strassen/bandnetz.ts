/*
 * Collects the corners of ribbons in growing typed arrays and turns them into a single mesh.
 * Callers write two corners per rung with ecke and then call schliesse, which joins the last two
 * rungs, so rungs of different ribbons must not be interleaved in one net. A new ribbon begins
 * simply by not closing after its first rung. alsMesh ends the collecting and hands the arrays
 * over.
 */
import { BufferAttribute, BufferGeometry, Mesh, type ShaderMaterial } from "three";
import type { Punkt } from "../../welt/gegend/projektion.ts";
import { gibFeldZurueck, nimmEckennummern, nimmZahlen } from "../feldvorrat.ts";
import { ueberlasseDerGrafik } from "../gleis/nurGrafik.ts";
import { SPROSSEN } from "../vierecke.ts";

export type Dreier = readonly [number, number, number];

const ECKEN_ANFANGS = 256;
const MASSE = { position: 3, normal: 3, strasse: 4, belag: 1 } as const;
const SPUREN = Object.keys(MASSE) as (keyof typeof MASSE)[];
const LEER = new Float32Array(0);

/** Sammelt Bänder: Jede Sprosse hat zwei Ecken und schließt mit der vorigen ein Viereck. */
export class Bandnetz {
  private ecken = 0;
  private platz = 0;
  private readonly felder: Record<keyof typeof MASSE, Float32Array> = {
    position: LEER,
    normal: LEER,
    strasse: LEER,
    belag: LEER,
  };
  /** Nummern der ersten Ecke jedes Vierecks */
  private readonly vierecke: number[] = [];

  constructor(private readonly anker: Punkt) {}

  /**
   * Capacity doubles from 256 corners to 512, 1024 and so on, and what was written so far is
   * copied across.
   */
  private wachse(): void {
    this.platz = Math.max(ECKEN_ANFANGS, 2 * this.platz);
    for (const name of SPUREN) {
      const groesseres = nimmZahlen(this.platz * MASSE[name]);
      groesseres.set(this.felder[name]);
      gibFeldZurueck(this.felder[name]);
      this.felder[name] = groesseres;
    }
  }

  /** `weg` bis `deckt` liest der Shader als `strasse`. */
  ecke(
    [x, y, z]: Dreier,
    [nx, ny, nz]: Dreier,
    belag: number,
    weg: number,
    quer: number,
    halb: number,
    deckt: number,
  ): void {
    if (this.ecken === this.platz) this.wachse();
    // Fetched after wachse, which replaces the arrays.
    const { position, normal, strasse, belag: belaege } = this.felder;
    const k = this.ecken++;
    // Stored relative to the anchor, which keeps the 32-bit values small; alsMesh moves the mesh
    // back by the same amount.
    position[3 * k] = x - this.anker[0];
    position[3 * k + 1] = y;
    position[3 * k + 2] = z - this.anker[1];
    normal[3 * k] = nx;
    normal[3 * k + 1] = ny;
    normal[3 * k + 2] = nz;
    strasse[4 * k] = weg;
    strasse[4 * k + 1] = quer;
    strasse[4 * k + 2] = halb;
    strasse[4 * k + 3] = deckt;
    belaege[k] = belag;
  }

  schliesse(): void {
    // With six corners written, the quad starts at 2 and uses corners 2 to 5.
    this.vierecke.push(this.ecken - 4);
  }

  /** Einmal zu rufen: Die Ecken gehören dann der Grafik. */
  alsMesh(stoff: ShaderMaterial, folge = 0): Mesh[] {
    const { felder, vierecke, ecken } = this;
    if (vierecke.length === 0) return [];
    const index = nimmEckennummern(6 * vierecke.length);
    // For n = 8 this takes quad 1 and the third entry of SPROSSEN.
    for (let n = 0; n < index.length; n++) index[n] = vierecke[Math.floor(n / 6)] + SPROSSEN[n % 6];
    const form = new BufferGeometry().setIndex(new BufferAttribute(index, 1));
    for (const name of SPUREN) {
      // The arrays usually have spare room, so only the written part goes into the attribute.
      form.setAttribute(name, new BufferAttribute(felder[name].subarray(0, ecken * MASSE[name]), MASSE[name]));
    }
    const mesh = new Mesh(form, stoff);
    mesh.position.set(this.anker[0], 0, this.anker[1]);
    mesh.updateMatrix();
    mesh.matrixAutoUpdate = false;
    mesh.renderOrder = folge;
    ueberlasseDerGrafik(mesh);
    return [mesh];
  }
}
