// Was der Boden von den Feldfrüchten weiß: je Anbaugebiet und Höhe eine Zeile, darin Farbe und Muster für jedes Los.
import { DataTexture } from "three";
import type { Anbau } from "../../welt/bebauung/besiedlung.ts";
import { ANBAU_MISCHUNGEN, type Anbaugebiet } from "../../zeichnen/natur/feld/anbau.ts";
import { feldFarbe, feldMusterCode } from "../../zeichnen/natur/feld/feldfarben.ts";
import { holeFruchtMischung, holeFruchtStufe } from "../../zeichnen/natur/feld/fruchtkalender.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { jahresstand } from "./jahresstand.ts";

/** Die Gewichte jeder Mischung ergeben hundert. */
export const LOSE = 100;
const GEBIETE = Object.keys(ANBAU_MISCHUNGEN) as Anbaugebiet[];
const HOEHENSTUFEN = 32;
const TIEFSTES_KLIMA_M = -300;

const texel = new Uint8Array(LOSE * GEBIETE.length * HOEHENSTUFEN * 4);

export const fruchtU = {
  /** Farbe (sRGB) und Nummer des Musters */
  fruchtTex: { value: new DataTexture(texel, LOSE, GEBIETE.length * HOEHENSTUFEN) },
  jz: { value: 1 },
};

/** Die Zeile in `fruchtTex`; sie passt in ein Byte. */
export function fruchtzeile({ gebiet, klimaM }: Anbau): number {
  const stufe = Math.round((klimaM - TIEFSTES_KLIMA_M) / 100);
  return GEBIETE.indexOf(gebiet) * HOEHENSTUFEN + begrenze(stufe, 0, HOEHENSTUFEN - 1);
}

export function fuelleFruchttafel(tag: number): void {
  for (const [g, gebiet] of GEBIETE.entries()) {
    const mischung = holeFruchtMischung(gebiet).map(([frucht, ab]) => [frucht, Math.round(ab * LOSE)] as const);
    for (let stufe = 0; stufe < HOEHENSTUFEN; stufe++) {
      const zeile = (g * HOEHENSTUFEN + stufe) * LOSE;
      for (const [k, [frucht, ab]] of mischung.entries()) {
        const stand = holeFruchtStufe(frucht, tag, TIEFSTES_KLIMA_M + 100 * stufe);
        const rgb = Number.parseInt(feldFarbe(frucht, stand).slice(1), 16);
        const werte = [rgb >> 16, (rgb >> 8) & 255, rgb & 255, feldMusterCode(frucht, stand)];
        for (let los = ab; los < (mischung[k + 1]?.[1] ?? LOSE); los++) texel.set(werte, 4 * (zeile + los));
      }
    }
  }
  fruchtU.fruchtTex.value.needsUpdate = true;
}

fuelleFruchttafel(jahresstand.jahresTag);
