// Ein wachsendes Feld von Zahlen, aus dem die Shader lesen. Je vier bilden einen Bildpunkt.
import { DataTexture, RGBAIntegerFormat, UnsignedIntType } from "three";

const BREITE = 2048;
const JE_ZEILE = 4 * BREITE;

export const datenbildGlsl = /* glsl */ `
uvec4 lies(highp usampler2D bild, int nr) { return texelFetch(bild, ivec2(nr % ${BREITE}, nr / ${BREITE}), 0); }`;

const alsBild = (werte: Uint32Array) =>
  new DataTexture(werte, BREITE, werte.length / JE_ZEILE, RGBAIntegerFormat, UnsignedIntType);

export class Datenbild {
  ganz = new Uint32Array(JE_ZEILE);
  /** dieselben Bits, als Fließkomma gelesen */
  zahlen = new Float32Array(this.ganz.buffer);
  readonly uniform = { value: alsBild(this.ganz) };

  /** Danach können `ganz` und `zahlen` neue Felder sein. */
  schaffePlatz(werte: number): void {
    if (werte <= this.ganz.length) return;
    const alte = this.ganz;
    this.ganz = new Uint32Array(Math.ceil((1.25 * werte) / JE_ZEILE) * JE_ZEILE);
    this.ganz.set(alte);
    this.zahlen = new Float32Array(this.ganz.buffer);
    this.uniform.value.dispose();
    this.uniform.value = alsBild(this.ganz);
  }

  sende(): void {
    this.uniform.value.needsUpdate = true;
  }

  entsorge(): void {
    this.uniform.value.dispose();
  }
}
