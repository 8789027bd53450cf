// Untersucht für den Leistungsbericht, was das Bild auf diesem Gerät kostet: erst wie es ist, dann mit weniger.
import type { PerspectiveCamera, WebGLRenderer } from "three";
import { aufZehntel } from "../../zug/grund/zahlen.ts";
import { baumUniform } from "../kamera/baumUniform.ts";
import { stufeMalen } from "../stufen.ts";
import { grafikkarte } from "./grafikkarte.ts";

const MESSEN_MS = 2000;
/**
 * Frames right after a change are left out, as they may still carry the cost of the switch.
 */
const EINSCHWINGEN_MS = 400;
const BILDER_BIS_M = [1500, 1000, 500];
const KURZE_SICHT_M = 3000;

/** Abstände der Bilder während der Messung. */
async function messeBilder(): Promise<Record<string, number>> {
  const abstaende: number[] = [];
  await new Promise<void>((fertig) => {
    const beginn = performance.now();
    let letztes = 0;
    requestAnimationFrame(function bild(ms) {
      // The first frame has no predecessor and gives no interval.
      if (letztes > 0 && ms - beginn > EINSCHWINGEN_MS) abstaende.push(ms - letztes);
      letztes = ms;
      if (ms - beginn < EINSCHWINGEN_MS + MESSEN_MS) requestAnimationFrame(bild);
      else fertig();
    });
  });
  abstaende.sort((a, b) => a - b);
  // Picks from the sorted list: with 120 intervals, 0.95 takes index 113. If there are none, the
  // index is -1, nothing is found and the answer is 0.
  const bei = (anteil: number) => aufZehntel(abstaende[Math.floor((abstaende.length - 1) * anteil)] ?? 0);
  return { bilder: abstaende.length, mitteMs: bei(0.5), langsamMs: bei(0.95) };
}

const TAKTBILDER = 40;
/**
 * 0 means not yet measured.
 */
let schirmMs = 0;

/** Der kürzeste Abstand zweier Bilder ist der Takt des Schirms; gemessen wird einmal. */
function messeSchirm(): void {
  // This provisional value stands until the measurement is done. It also keeps a second call from
  // starting another one, because schirmMs is no longer 0.
  schirmMs = 1000 / 60;
  const abstaende: number[] = [];
  let letztes = 0;
  requestAnimationFrame(function bild(ms) {
    if (letztes > 0) abstaende.push(ms - letztes);
    letztes = ms;
    // Takes the third smallest of 40 intervals, so that two frames that came too close together do
    // not spoil the result.
    if (abstaende.length < TAKTBILDER) requestAnimationFrame(bild);
    else schirmMs = aufZehntel(abstaende.sort((a, b) => a - b)[2]);
  });
}

/** Was der Leistungsbericht über Gerät und Einstellung wissen will. */
export function leistungszusatz(renderer: WebGLRenderer): Record<string, unknown> {
  if (schirmMs === 0) messeSchirm();
  return { bildrate: stufeMalen.bildrate, schirmMs, karte: grafikkarte(renderer) };
}

let laeuft: Promise<Record<string, unknown>> | undefined;

/** Wer währenddessen noch einmal fragt, bekommt dieselbe Antwort. */
export function analysiere(
  renderer: WebGLRenderer,
  kamera: PerspectiveCamera,
  stand: () => Record<string, unknown>,
): Promise<Record<string, unknown>> {
  // The entry is cleared even after a failure, so the next call can start afresh. Two runs at once
  // would alter each other's settings and measure the wrong thing.
  laeuft ??= untersuche(renderer, kamera, stand).finally(() => {
    laeuft = undefined;
  });
  return laeuft;
}

async function untersuche(
  renderer: WebGLRenderer,
  kamera: PerspectiveCamera,
  stand: () => Record<string, unknown>,
): Promise<Record<string, unknown>> {
  const dichte = renderer.getPixelRatio();
  const { far } = kamera;
  const bilderBisM = baumUniform.baumFernM.value;
  // The comparison value is measured here, before any setting changes.
  const bericht: Record<string, unknown> = {
    karte: grafikkarte(renderer),
    stand: stand(),
    wieGezeigt: await messeBilder(),
  };
  try {
    renderer.setPixelRatio(dichte / 2);
    bericht.halbeAufloesung = await messeBilder();
    // Each setting goes back before the next one changes, so that each measurement shows the
    // effect of one saving alone.
    renderer.setPixelRatio(dichte);
    kamera.far = KURZE_SICHT_M;
    bericht.kurzeSicht = await messeBilder();
    kamera.far = far;
    for (const meter of BILDER_BIS_M) {
      baumUniform.baumFernM.value = meter;
      bericht[`bilderBis${meter}`] = await messeBilder();
    }
  } finally {
    // Restores all three settings even if a measurement fails halfway, or the player would be left
    // with a coarse picture or a short view.
    baumUniform.baumFernM.value = bilderBisM;
    renderer.setPixelRatio(dichte);
    kamera.far = far;
  }
  return bericht;
}
