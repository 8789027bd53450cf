// Die Ecken und Knicke aller Modelle eines Zuges, hintereinander in einem Datenbild.
import type { BufferAttribute, BufferGeometry, InterleavedBufferAttribute } from "three";
import { Datenbild } from "./datenbild.ts";

/** Ein Satz hält eine Ecke (Ort, Farbe, Normale, glatte Normale, Stoffart, Lage im Atlas) oder beide Enden eines Knicks. */
export const JE_SATZ = 8;
export const ECKEN_JE_KNICK = 6;

/** So viele Ecken zeichnet der Shader ab diesem Satz. */
export interface Spanne {
  erster: number;
  ecken: number;
}

/** Je Feld der Farbtafel seine vier Bytes und seine Stoffart */
export interface Felderwerte {
  farben: Uint32Array;
  arten: Float32Array;
}

export const feldAn = (uv: BufferAttribute | InterleavedBufferAttribute, ecke: number): number =>
  Math.min(63, Math.floor(8 * uv.getX(ecke)) + 8 * Math.floor(8 * (1 - uv.getY(ecke))));

const zehnBit = (wert: number) => Math.round(511 * wert) + 512;

function packeRichtung(richtungen: ArrayLike<number>, ecke: number): number {
  const k = 3 * ecke;
  return zehnBit(richtungen[k]) | (zehnBit(richtungen[k + 1]) << 10) | (zehnBit(richtungen[k + 2]) << 20);
}

export class Eckenvorrat {
  readonly bild = new Datenbild();
  #saetze = 0;

  #belege(saetze: number): number {
    const erster = this.#saetze;
    this.#saetze += saetze;
    this.bild.schaffePlatz(JE_SATZ * this.#saetze);
    this.bild.sende();
    return erster;
  }

  /** Was nacheinander gelegt wird, liegt lückenlos hintereinander. */
  legeDreiecke(form: BufferGeometry, { farben, arten }: Felderwerte): Spanne {
    const index = form.index!.array;
    const { position, normal, glattN = normal, uv, uv1 } = form.attributes;
    const erster = this.#belege(index.length);
    const { ganz, zahlen } = this.bild;
    for (let nr = 0, k = JE_SATZ * erster; nr < index.length; nr++, k += JE_SATZ) {
      const ecke = index[nr];
      const feld = feldAn(uv1, ecke);
      for (let achse = 0; achse < 3; achse++) zahlen[k + achse] = position.array[3 * ecke + achse];
      ganz[k + 3] = farben[feld];
      ganz[k + 4] = packeRichtung(normal.array, ecke);
      ganz[k + 5] = packeRichtung(glattN.array, ecke);
      ganz[k + 6] = arten[feld];
      ganz[k + 7] = Math.round(0xffff * uv.getX(ecke)) | (Math.round(0xffff * uv.getY(ecke)) << 16);
    }
    return { erster, ecken: index.length };
  }

  /** Je Kante sechs Zahlen, Anfang und Ende */
  legeKnicke(kanten: Float32Array): Spanne {
    const anzahl = kanten.length / 6;
    const erster = this.#belege(anzahl);
    for (let k = 0; k < kanten.length; k++) {
      this.bild.zahlen[JE_SATZ * erster + 4 * Math.floor(k / 3) + (k % 3)] = kanten[k];
    }
    return { erster, ecken: ECKEN_JE_KNICK * anzahl };
  }
}
