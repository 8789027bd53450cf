// Die Himmelskuppel mit ihren Sternen. Sie wird als Richtung gezeichnet und steht darum immer um die Kamera.
import {
  DataTexture,
  DoubleSide,
  ImageBitmapLoader,
  LinearFilter,
  LinearMipmapLinearFilter,
  Mesh,
  RepeatWrapping,
  ShaderMaterial,
  SphereGeometry,
  SRGBColorSpace,
  Texture,
} from "three";
import { himmelU, mondLicht, mondRichtung } from "../licht/lichtwerte.ts";
import { rauschU } from "../licht/rauschen.ts";
import { wolkenStand } from "../wetter/wetterstand.ts";
import { milchHell, sternU, zuSehen } from "./auge.ts";
import { KUPPEL_ECKEN, KUPPEL_PUNKTE } from "./kuppelshader.ts";
import { baueMondGesicht, GESICHT_KANTE } from "./mondgesicht.ts";
import { gestirne } from "./stelleGestirne.ts";
import { planetenPunkte, sternPunkte } from "./sterne.ts";

const GESICHT_JE_BILD_MS = 1;

const gesicht = new Uint8Array(4 * GESICHT_KANTE ** 2).fill(170);
const gesichter = Object.assign(new DataTexture(gesicht, GESICHT_KANTE, GESICHT_KANTE), {
  generateMipmaps: true,
  minFilter: LinearMipmapLinearFilter,
  magFilter: LinearFilter,
  needsUpdate: true,
});
let mondmaler: Generator<void, void> | undefined = baueMondGesicht(gesicht);

export const kuppelU = {
  ...himmelU,
  ...rauschU,
  mondDir: { value: mondRichtung },
  mondLicht,
  milch: { value: null as Texture | null },
  milchHell,
  sternDreh: { value: gestirne.sternDreh },
  gesichter: { value: gesichter },
  feder: { value: 0 },
  schaf: { value: 0 },
  schichtBoden: { value: 0 },
  wind: { value: wolkenStand.wind },
};

export const himmelKuppel = new Mesh(
  new SphereGeometry(1, 48, 24),
  new ShaderMaterial({
    // Auch das Spiegelbild braucht den Himmel, und dort sind innen und außen vertauscht.
    side: DoubleSide,
    depthTest: false,
    depthWrite: false,
    uniforms: kuppelU,
    vertexShader: KUPPEL_ECKEN,
    fragmentShader: KUPPEL_PUNKTE,
  }),
);
himmelKuppel.frustumCulled = false;
himmelKuppel.renderOrder = -10;
himmelKuppel.add(sternPunkte, planetenPunkte);

export async function ladeMilchstrasse(): Promise<void> {
  // Entpackt kommt es an; sonst täte das die Seite selbst, mitten in einem Bild.
  const lader = new ImageBitmapLoader().setOptions({ imageOrientation: "flipY", colorSpaceConversion: "none" });
  const bild = await lader.loadAsync(`${import.meta.env.BASE_URL}welt3d/milchstrasse.png`);
  kuppelU.milch.value = Object.assign(new Texture(bild), {
    flipY: false,
    needsUpdate: true,
    colorSpace: SRGBColorSpace,
    wrapS: RepeatWrapping,
    generateMipmaps: false,
    minFilter: LinearFilter,
  });
}

/** Am Stück hielte das Gesicht den Start auf; bis es fertig ist, bleibt der Mond glatt. */
export function maleAmMond(): void {
  const bis = performance.now() + GESICHT_JE_BILD_MS;
  while (mondmaler && performance.now() < bis) {
    if (!mondmaler.next().done) continue;
    mondmaler = undefined;
    gesichter.needsUpdate = true;
  }
}

/** Vor jedem Bild; `hoehe` ist die der Leinwand. */
export function stelleHimmel(hoehe: number): void {
  sternU.pixel.value = Math.min(2, Math.max(1, hoehe / 1200));
  sternPunkte.visible = zuSehen.sterne;
  planetenPunkte.visible = zuSehen.planeten;
}
