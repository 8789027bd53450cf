// Der Rauch der Häuser und Werke an der Strecke.
import { Frustum, MathUtils, Matrix4, Sphere, Vector3 } from "three";
import { freiU } from "../../bilder/freierBlick.ts";
import { gebauteKacheln } from "../../boden/gebauteKacheln.ts";
import { kamera } from "../../buehne.ts";
import { jahresstand } from "../../jahreszeit/jahresstand.ts";
import { baumUniform } from "../../kamera/baumUniform.ts";
import { nebelWerte } from "../../licht/lichtwerte.ts";
import { einstellung3d, sichtRadius } from "../../stufen.ts";
import { tagesStand } from "../../wetter/wetterstand.ts";
import { effektStand } from "../../zug/eigen/effektstand.ts";
import { RauchSpriteListe } from "../bild/rauchsprites.ts";
import type { Umluft } from "../teilchen/austritt.ts";
import {
  anteilRauchenderKamine,
  FERNER_SCHLOT_M,
  HAUSKAMIN_M,
  istTag,
  KAMINRAUCH_ARTEN,
  SCHLOT,
} from "./kaminarten.ts";
import { type Kaminblick, zeichneKaminfahne } from "./kaminfahne.ts";
import type { Kaminkopf } from "./kaminkoepfe.ts";
import { type RauchenderKamin, waehleKamine } from "./kaminwahl.ts";

const { clamp, smoothstep } = MathUtils;

/**
 * How often the choice of chimneys is renewed, counted on the local clock blick.uhr and not in
 * frames.
 */
const WAHL_S = 1.5;
const BILD_S = 0.066;
const BLENDE_S = 1.5;
const SCHRITT_HOECHSTENS_S = 0.25;
const SCHEIBEN = 36000;
const JAHRESZEIT_C = [9, 18, 9, -1];
/** Weiter draußen schrumpfen die Häuser weg, und ihr Rauch stünde in der Luft. */
const HAEUSER_STEHEN_M = 0.72 * sichtRadius - 100;
/** Dicht vor dem Auge sind sie ausgeblendet. */
const AM_AUGE_M = { weg: 25, voll: 40 };

export const kaminRauchSprites = new RauchSpriteListe(40000, 4);
export let rauchendeKamine: ReadonlyMap<string, RauchenderKamin> | undefined;

/**
 * One record reused for every plume: uhr runs on through the whole session, the other three are
 * overwritten per chimney just before drawing.
 */
const blick: Kaminblick = { uhr: 0, deckung: 1, fern: false, weg: 0 };
const sicht = new Frustum();
const abbildung = new Matrix4();
const huelle = new Sphere();
const punkt = new Vector3();
let gewaehltS = 0;
/**
 * Minus infinity makes the first call draw at once; its fade step is then held by the cap instead
 * of becoming infinite.
 */
let gezeichnetS = Number.NEGATIVE_INFINITY;

function waehle(): void {
  const { stunde } = tagesStand;
  const { temperaturC } = effektStand;
  // The seasonal table stands in only while the game reports no finite temperature.
  const draussenC = Number.isFinite(temperaturC) ? temperaturC : JAHRESZEIT_C[jahresstand.jahreszeit];
  const lage = {
    auge: kamera.position,
    achse: baumUniform.kamAchse.value,
    gedreht: baumUniform.drehAn.value > 0.5,
    reichweiteM: Math.min(HAEUSER_STEHEN_M, 0.75 * nebelWerte.fern.value),
    tag: istTag(stunde),
    anteil: anteilRauchenderKamine(stunde, draussenC),
    budget: Math.round(SCHEIBEN * einstellung3d.rauch),
    uhr: blick.uhr,
  };
  const kacheln = [...gebauteKacheln.values()].filter(({ steht }) => steht);
  // The previous map goes in so that chimneys keep their fade state; the new map holds the same
  // objects, changed in place.
  rauchendeKamine = waehleKamine(kacheln, lage, rauchendeKamine);
  gewaehltS = blick.uhr;
}

/** Wie `freierBlick` im Shader: Ein Haus, das dem Blick auf den Zug weicht, nimmt seinen Rauch mit. */
function hausSteht({ hx, hy, hz, hausHoehe }: Kaminkopf): number {
  const { x: laengsX, y: laengsZ, z: querX, w: querZ } = freiU.freiRichtung.value;
  const ziel = freiU.freiPunkt.value;
  const weite = freiU.freiWeite.value;
  if (weite < 1) return 1;
  // freiPunkt is measured from the camera, so the camera position comes off first and the target
  // after it.
  const x = hx - kamera.position.x - ziel.x;
  const z = hz - kamera.position.z - ziel.z;
  const quer = x * querX + z * querZ;
  const daneben = smoothstep(Math.abs(x * laengsX + z * laengsZ), 260, 420);
  const davor = smoothstep(quer, 3, 9) * (1 - smoothstep(quer, weite, weite + 25)) * (1 - daneben);
  // Share of the way from the target to the eye: 0 at the target, 1 level with the camera. The
  // divisor is at least 1, so a target right beside the camera cannot blow it up.
  const zumAuge = quer / Math.max(1, -(ziel.x * querX + ziel.z * querZ));
  // Height of the roof above the line from the eye to a point 1 m below the target. With ziel.y =
  // -20 that line lies at -21 at the target and at -10.5 halfway, both counted from the camera.
  const ueberSichtlinie = hy - kamera.position.y + hausHoehe - (ziel.y - 1) * (1 - zumAuge);
  // The fourth power takes the smoke away early: a house that is half cleared keeps only 0.5 ** 4
  // = 0.0625.
  return (1 - davor * smoothstep(ueberSichtlinie, 0, 1)) ** 4;
}

/**
 * Metres ahead of the camera on the ground, negative behind it. With the axis (1, 0), looking
 * ahead means towards negative z.
 */
function vorDemAuge({ x, z }: Vector3): number {
  const achse = baumUniform.kamAchse.value;
  return (x - kamera.position.x) * achse.z - (z - kamera.position.z) * achse.x;
}

/**
 * Tells whether a chimney head stands nearer than nahGrenze and falls into the train's picture
 * frame plus a margin. It reads abbildung, so pflegeKaminrauch must have filled the matrix for
 * this picture first.
 */
function ziehtVorDenZug(kopf: Vector3): boolean {
  const { wegAn, nahGrenze, zugRect, zugRand, bildGroesse } = baumUniform;
  if (wegAn.value < 0.5 || vorDemAuge(kopf) >= nahGrenze.value) return false;
  punkt.copy(kopf).applyMatrix4(abbildung);
  const px = (punkt.x * 0.5 + 0.5) * bildGroesse.value.x;
  const py = (punkt.y * 0.5 + 0.5) * bildGroesse.value.y;
  const rahmen = zugRect.value;
  // The largest of the three overshoots counts, and a head inside gives a negative one. There is
  // no test against an upper edge, so heads above the frame count too.
  return Math.max(rahmen.x - px, px - rahmen.z, rahmen.y - py) < (400 * zugRand.value.x) / 48;
}

function zeichneKamin(kamin: RauchenderKamin, luft: Umluft): void {
  const { kopf } = kamin;
  const { hubM, auftriebMs, lebenS } = KAMINRAUCH_ARTEN[kopf.art];
  // ort is the sphere's own centre, not a copy: this one call places both the hull and the point
  // measured below.
  const ort = huelle.center.set(kamin.x, kopf.y, kamin.z);
  // The hull has to hold the whole plume, not just the head, or smoke would vanish while its
  // chimney is just outside the picture. It therefore grows with rise, wind and lifetime.
  huelle.radius = 1.5 * hubM + (auftriebMs + luft.windMs) * lebenS;
  if (!sicht.intersectsSphere(huelle)) return;
  const weite = ort.distanceTo(kamera.position);
  const nah = kopf.art === SCHLOT ? 1 : clamp((HAUSKAMIN_M.weg - weite) / (HAUSKAMIN_M.weg - HAUSKAMIN_M.voll), 0, 1);
  // Four factors from 0 to 1 are multiplied, so a single zero is enough to leave the plume
  // undrawn.
  blick.deckung = kamin.w * nah * hausSteht(kopf) * smoothstep(vorDemAuge(ort), AM_AUGE_M.weg, AM_AUGE_M.voll);
  blick.fern = kopf.art === SCHLOT && weite > FERNER_SCHLOT_M;
  blick.weg = ziehtVorDenZug(ort) ? 1 : 0;
  if (blick.deckung > 0) zeichneKaminfahne(kaminRauchSprites, kamin, blick, luft);
}

export function pflegeKaminrauch(dt: number, luft: Umluft): void {
  // After a long pause the clock moves on by 0.25 s at most, so plumes and fades do not jump.
  blick.uhr += Math.min(SCHRITT_HOECHSTENS_S, dt);
  // The choice comes before the drawing limit, so it may be renewed in a frame that draws nothing.
  if (!rauchendeKamine || blick.uhr - gewaehltS > WAHL_S) waehle();
  if (blick.uhr - gezeichnetS < BILD_S) return;
  // Fading follows the time since the last drawing: 0.066 s gives 0.044, so a full fade takes
  // about 23 drawings.
  const blende = Math.min(SCHRITT_HOECHSTENS_S, blick.uhr - gezeichnetS) / BLENDE_S;
  gezeichnetS = blick.uhr;
  // Fills abbildung and the frustum in one go; zeichneKamin and ziehtVorDenZug both rely on them.
  sicht.setFromProjectionMatrix(abbildung.multiplyMatrices(kamera.projectionMatrix, kamera.matrixWorldInverse));
  kaminRauchSprites.beginne(kamera.position);
  for (const kamin of rauchendeKamine?.values() ?? []) {
    // A chimney that has faded to 0 stays in the map undrawn until the next choice drops it.
    kamin.w = clamp(kamin.w + (kamin.ziel ? blende : -blende), 0, 1);
    if (kamin.w > 0) zeichneKamin(kamin, luft);
  }
  kaminRauchSprites.ende(kamera.position);
}

/** Bei der nächsten Wahl rauchen alle sofort. */
export function vergissKamine(): void {
  // Without a map the next pflegeKaminrauch chooses at once, and waehleKamine then starts everyone
  // at full strength.
  rauchendeKamine = undefined;
}
