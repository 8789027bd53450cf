// Ein Bild voller Zufallswerte: eine Probe daraus ersetzt vier gerechnete Streuwerte. Das schont kleine Grafikkerne.
import { DataTexture, LinearFilter, RedFormat, RepeatWrapping } from "three";

const KANTE = 256;
/** Nach dieser Weite beginnt jedes Muster der Landschaft neu, damit der Shader mit kleinen Zahlen auskommt. */
export const MUSTER_M = 25600;

function baueRauschbild(): DataTexture {
  const werte = new Uint8Array(KANTE * KANTE);
  let saat = 1903;
  for (let k = 0; k < werte.length; k++) {
    saat = (Math.imul(saat, 1664525) + 1013904223) >>> 0;
    werte[k] = saat >>> 24;
  }
  const bild = new DataTexture(werte, KANTE, KANTE, RedFormat);
  bild.magFilter = bild.minFilter = LinearFilter;
  bild.wrapS = bild.wrapT = RepeatWrapping;
  bild.needsUpdate = true;
  return bild;
}

export const rauschU = { rauschBild: { value: baueRauschbild() } };

/** `wolke`: weiche Zufallswerte von 0 bis 1 auf Zellen der Weite 1, alle 256 Zellen von vorn. */
export const rauschGlsl = /* glsl */ `
uniform sampler2D rauschBild;

float wolke(vec2 p) {
  vec2 i = floor(p), f = p - i;
  f = f * f * (3. - 2. * f);
  return texture2D(rauschBild, (i + f + .5) / ${KANTE}.).r;
}
`;
