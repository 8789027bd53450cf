// Was der Boden von den Feldfrüchten der Gegend weiß: Anteil, Farbe und Muster von höchstens zwölf.
import { DataTexture, FloatType, RGBAFormat, Vector4 } from "three";

export const HOECHSTENS_FRUECHTE = 12;

interface Feldfrucht {
  /** Ab diesem Los wächst die Frucht auf einem Feld. */
  ab: number;
  farbe: string;
  muster: number;
}

/** Ein Anfang bei 2 wird nie gezogen. */
const fruchtF = Array.from({ length: HOECHSTENS_FRUECHTE }, () => new Vector4(2, 0.5, 0.4, 0.3));
const fruchtM = new Array<number>(HOECHSTENS_FRUECHTE).fill(0);
const texel = new Float32Array(HOECHSTENS_FRUECHTE * 2 * 4);

export const fruchtU = {
  /** Anfang und Farbe (sRGB) */
  fruchtF: { value: fruchtF },
  fruchtM: { value: fruchtM },
  fruchtN: { value: 0 },
  /** Zeile 0 wie `fruchtF`, Zeile 1 im ersten Kanal wie `fruchtM` */
  fruchtTex: { value: new DataTexture(texel, HOECHSTENS_FRUECHTE, 2, RGBAFormat, FloatType) },
  jz: { value: 1 },
};

export function fuelleFruchttafel(fruechte: readonly Feldfrucht[]): void {
  fruchtU.fruchtN.value = Math.min(HOECHSTENS_FRUECHTE, fruechte.length);
  for (let i = 0; i < HOECHSTENS_FRUECHTE; i++) {
    if (i < fruechte.length) {
      const rgb = Number.parseInt(fruechte[i].farbe.slice(1), 16);
      fruchtF[i].set(fruechte[i].ab, (rgb >> 16) / 255, ((rgb >> 8) & 255) / 255, (rgb & 255) / 255);
    } else fruchtF[i].x = 2;
    fruchtF[i].toArray(texel, 4 * i);
    texel[4 * (HOECHSTENS_FRUECHTE + i)] = fruchtM[i] = fruechte[i]?.muster ?? 0;
  }
  fruchtU.fruchtTex.value.needsUpdate = true;
}

fuelleFruchttafel([]);
