// Ein Bild mit Wolkendichten, das nach beiden Seiten nahtlos weitergeht: rot Ballen, grün feine Striche.
import { DataTexture, LinearFilter, RepeatWrapping, RGFormat } from "three";

const BREIT = 512;
const HOCH = 256;
const STUFEN = 5;

/** Weicher Zufall auf einem Gitter; gerechnet wird Zeile für Zeile, damit der Start der Seite nicht stockt. */
class Welle {
  private readonly gitter: Float32Array;
  private readonly zeile: Float32Array;

  constructor(
    private readonly nx: number,
    private readonly ny: number,
    saat: number,
  ) {
    this.gitter = new Float32Array(nx * ny);
    this.zeile = new Float32Array(nx + 1);
    let s = Math.imul(saat + 1, 2654435761) >>> 0;
    for (let k = 0; k < this.gitter.length; k++) {
      s = (Math.imul(s, 1664525) + 1013904223) >>> 0;
      this.gitter[k] = s / 4294967296;
    }
  }

  /** Stellt auf eine Höhe zwischen 0 und 1. */
  stelle(v: number): void {
    const { gitter, zeile, nx, ny } = this;
    const y = v * ny;
    const j = Math.floor(y);
    const f = (y - j) ** 2 * (3 - 2 * (y - j));
    const a = (j % ny) * nx;
    const b = ((j + 1) % ny) * nx;
    for (let i = 0; i < nx; i++) zeile[i] = gitter[a + i] + (gitter[b + i] - gitter[a + i]) * f;
    zeile[nx] = zeile[0];
  }

  /** Wert bei `u` zwischen 0 und 1 */
  bei(u: number): number {
    const x = u * this.nx;
    const i = Math.floor(x);
    const f = x - i;
    const links = this.zeile[i];
    return links + (this.zeile[i + 1] - links) * f * f * (3 - 2 * f);
  }
}

const stufen = (nx: number, ny: number, saat: number) =>
  Array.from({ length: STUFEN }, (_, k) => new Welle(nx << k, ny << k, saat + k));

function summe(wellen: readonly Welle[], u: number): number {
  let wert = 0;
  let anteil = 0.5 / (1 - 0.5 ** STUFEN);
  for (const welle of wellen) {
    wert += anteil * welle.bei(u);
    anteil /= 2;
  }
  return wert;
}

export function maleWolken(): DataTexture {
  const werte = new Uint8Array(BREIT * HOCH * 2);
  const ballen = stufen(6, 6, 1);
  const striche = stufen(3, 14, 20);
  const zug = [new Welle(4, 7, 40), new Welle(11, 31, 41)] as const;
  const alle = [...ballen, ...striche, ...zug];
  for (let j = 0; j < HOCH; j++) {
    for (const welle of alle) welle.stelle(j / HOCH);
    for (let i = 0; i < BREIT; i++) {
      // Seitlich verzogen laufen die Ballen in Spitzen aus wie ein Pinselstrich.
      const u = (i / BREIT + 0.13 * zug[0].bei(i / BREIT) + 0.03 * zug[1].bei(i / BREIT)) % 1;
      const k = (j * BREIT + i) * 2;
      werte[k] = 255 * summe(ballen, u);
      werte[k + 1] = 255 * summe(striche, u);
    }
  }
  const bild = new DataTexture(werte, BREIT, HOCH, RGFormat);
  bild.magFilter = bild.minFilter = LinearFilter;
  bild.wrapS = bild.wrapT = RepeatWrapping;
  bild.needsUpdate = true;
  return bild;
}
