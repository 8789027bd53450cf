// Funken als glühende Striche, Sand als Punkte, beide aufs Gleis gelegt.
import {
  AdditiveBlending,
  BufferAttribute,
  BufferGeometry,
  Color,
  DynamicDrawUsage,
  LineSegments,
  Points,
  ShaderMaterial,
  Vector3,
} from "three";
import { ZEICHEN_EINHEITEN_JE_METER as JE_METER } from "../../../zeichnen/fahrzeug/formen.ts";
import { schlotDeckkraft } from "../../../zeichnen/wagen/szene/funken.ts";
import { EINHEIT_JE_METER as METER } from "../../../zug/strecke/seitenbild.ts";
import { kamera } from "../../buehne.ts";
import { gleisBei, neueGleislage, SCHIENENOBERKANTE } from "../../gleis/linie.ts";
import { baumUniform } from "../../kamera/baumUniform.ts";
import { rasteUrsprung } from "../../licht/blickursprung.ts";
import { lichtFarbe } from "../../licht/lichtwerte.ts";
import { ausgabeGlsl } from "../../licht/shadertexte.ts";
import { bildPunktInWelt } from "../../zug/bild/bildmass.ts";
import { linienM, type Zugverband } from "../../zug/verband/zugverband.ts";
import { rauchDurchlass, rueckeZumAuge } from "../lokdampf.ts";
import type { Funke } from "./funkenflug.ts";
import type { Korn } from "./sandstrahl.ts";

/**
 * Also the cap zugfunken.ts hands to Funkenflug, so the buffers sized from it below, two corners
 * per spark, hold whatever the simulation keeps alive. KOERNER does the same for the sand.
 */
export const FUNKEN = 240;
export const KOERNER = 1600;
/**
 * A spark's tail lies where it would have been this many seconds ago at its present speed, so fast
 * sparks draw long strokes and slow ones shrink to dots.
 */
const SCHWEIF_S = 0.018;
const VOR_DER_KARTE_M = 0.6;
/** Liegender Sand flimmerte sonst mit der Schiene. */
const UEBER_DER_SCHIENE_M = 0.004;

const farben = (...texte: string[]) => texte.map((text) => new Color(text));
/** heiß, glühend, verlöschend */
const GLUT = {
  schlot: farben("#ffd35c", "#ff8a1c", "#e8480e"),
  tag: farben("#ffd23a", "#ff8c1a", "#e0440e"),
  nacht: farben("#fff1b8", "#ffc04a", "#ff7a1a"),
};
const [SAND_LIEGT, SAND_FLIEGT] = farben("#bfae82", "#e6d6a8");

/**
 * The point size is the grain's width projected to pixels. With projectionMatrix[1][1] = 2,
 * bildGroesse.y = 1080 and w = 10 it gives .03 * 2 * 1080 * .5 / 10 = 3.24; from w = 21.6 on the
 * floor of 1.5 holds, so that distant sand doesn't drop out. Lines ignore gl_PointSize, which lets
 * both nets share the shader.
 */
const ECKEN = /* glsl */ `
attribute vec4 farbe;
uniform vec2 bildGroesse;
varying vec4 vFarbe;
${ausgabeGlsl}
const float KORN_M = .03;
void main() {
  vFarbe = vec4(zuBild(farbe.rgb), farbe.a);
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.);
  gl_PointSize = max(1.5, KORN_M * projectionMatrix[1][1] * bildGroesse.y * .5 / gl_Position.w);
}`;

const stoff = new ShaderMaterial({
  transparent: true,
  depthWrite: false,
  vertexShader: ECKEN,
  fragmentShader: "varying vec4 vFarbe;\nvoid main() { gl_FragColor = vFarbe; }",
});
const glutstoff = Object.assign(stoff.clone(), { blending: AdditiveBlending });
// This has to follow clone(), which copies uniforms. Both materials now hold the very object that
// baumUniform owns, so a new value there reaches them without any code here.
stoff.uniforms.bildGroesse = glutstoff.uniforms.bildGroesse = baumUniform.bildGroesse;

function neueForm(ecken: number): BufferGeometry {
  const spur = (breite: number) =>
    new BufferAttribute(new Float32Array(ecken * breite), breite).setUsage(DynamicDrawUsage);
  const form = new BufferGeometry().setAttribute("position", spur(3)).setAttribute("farbe", spur(4));
  form.setDrawRange(0, 0);
  return form;
}

/**
 * The corners are rewritten from frame to frame, so a bounding sphere computed once by three would
 * soon be wrong and culling could drop visible sparks.
 */
const OBENAUF = { frustumCulled: false, renderOrder: 7, visible: false };
export const funkennetz = Object.assign(new LineSegments(neueForm(2 * FUNKEN), glutstoff), OBENAUF);
export const sandnetz = Object.assign(new Points(neueForm(KOERNER), stoff), OBENAUF);
type Netz = LineSegments | Points;

/**
 * These scratch objects are reused to avoid garbage in the draw loops. A point that comes back in
 * punkt is valid only until the next one is computed.
 */
const lage = neueGleislage();
const punkt = new Vector3();
const farbe = new Color();
const schweif = { quer: 0, x: 0, y: 0 };

/** Auf der Karte des nächsten Fahrzeugs, ein Stück zum Auge hin. */
function weltPunktAmZug({ teile }: Zugverband, imZugM: number, hoeheM: number): Vector3 {
  // Inside a vehicle the distance is 0, outside it counts from the nearer end: centre 10, length
  // 20 and imZugM 25 give 15 - 10 = 5. On a tie the earlier vehicle stays. teile must not be
  // empty.
  let naechstes = teile[0];
  let kleinster = Number.POSITIVE_INFINITY;
  for (const teil of teile) {
    const abstand = Math.max(0, Math.abs(imZugM - teil.mitteM) - teil.laengeM / 2);
    if (abstand >= kleinster) continue;
    naechstes = teil;
    kleinster = abstand;
  }
  // Picture x runs against the distance along the train, hence the minus; y is flipped for the
  // same reason, since heights count upwards here.
  const x = naechstes.cx - (imZugM - naechstes.mitteM) * JE_METER;
  return rueckeZumAuge(bildPunktInWelt(naechstes, x, -hoeheM * JE_METER, 0, punkt), VOR_DER_KARTE_M);
}

/**
 * A NaN in quer selects the picture card; a number places the point beside the track centre. y
 * grows downwards from the top of the rail, so it is subtracted from the height.
 */
function funkenWeltPunkt(zug: Zugverband, { x, y, quer }: Pick<Funke, "x" | "y" | "quer">): Vector3 {
  if (Number.isNaN(quer)) return weltPunktAmZug(zug, x / METER, -y / METER);
  gleisBei(linienM(zug, x / METER), zug.gleis + quer, lage);
  return punkt.set(lage.x, lage.h + SCHIENENOBERKANTE - y / METER, lage.z);
}

function setzeEcke({ geometry, position }: Netz, nr: number, ort: Vector3, deckung: number): void {
  // Corners are stored relative to the net's position, which keeps the 32-bit floats small and
  // precise far from the world origin. The net must therefore be moved before its first corner is
  // set.
  geometry.attributes.position.setXYZ(nr, ort.x - position.x, ort.y - position.y, ort.z - position.z);
  geometry.attributes.farbe.setXYZW(nr, farbe.r, farbe.g, farbe.b, deckung);
}

function schliesse(netz: Netz, ecken: number): void {
  const { geometry } = netz;
  geometry.setDrawRange(0, ecken);
  // Auch ein leeres Netz kostete jedes Bild einen Aufruf.
  netz.visible = ecken > 0;
  if (netz.visible) geometry.attributes.position.needsUpdate = geometry.attributes.farbe.needsUpdate = true;
}

export function zeichneFunken(zug: Zugverband, funken: readonly Funke[], nacht: number): void {
  rasteUrsprung(funkennetz.position.copy(kamera.position));
  let ecken = 0;
  for (const funke of funken) {
    const { x, y, vx, vy, quer, alter, leben, schlot } = funke;
    // Falls from 1 at birth to 0 at the end of life and picks both brightness and colour: above
    // 0.6 hot, above 0.3 glowing, otherwise dying.
    const rest = 1 - alter / leben;
    const kopf = funkenWeltPunkt(zug, funke);
    // Away from the chimney, a half-spent spark has 0.8 * (0.3 + 0.35) = 0.52 by day and 1 * 0.65
    // at full night.
    const hell = schlot
      ? schlotDeckkraft(nacht, rest) * rauchDurchlass(kopf)
      : (0.8 + 0.2 * nacht) * (0.3 + 0.7 * rest);
    // Leaving before either corner is written keeps the corners in pairs; a single one would join
    // the heads and tails of different sparks.
    if (hell < 0.004) continue;
    const glut = schlot ? GLUT.schlot : nacht < 0.5 ? GLUT.tag : GLUT.nacht;
    // Brightness goes into the colour and the opacity stays 1, which under additive blending fades
    // the spark towards adding nothing.
    farbe.copy(glut[rest > 0.6 ? 0 : rest > 0.3 ? 1 : 2]).multiplyScalar(hell);
    // The head has to be stored before the tail is computed, because kopf may be the same vector
    // that the next funkenWeltPunkt call overwrites.
    setzeEcke(funkennetz, ecken++, kopf, 1);
    schweif.x = x - vx * SCHWEIF_S;
    schweif.y = y - vy * SCHWEIF_S;
    schweif.quer = quer;
    setzeEcke(funkennetz, ecken++, funkenWeltPunkt(zug, schweif), 1);
  }
  schliesse(funkennetz, ecken);
}

export function zeichneSand(zug: Zugverband, koerner: readonly Korn[]): void {
  rasteUrsprung(sandnetz.position.copy(kamera.position));
  let ecken = 0;
  for (const korn of koerner) {
    const { liegt, alter, leben } = korn;
    const ort = funkenWeltPunkt(zug, korn);
    if (liegt) ort.y += UEBER_DER_SCHIENE_M;
    farbe.copy(liegt ? SAND_LIEGT : SAND_FLIEGT).multiply(lichtFarbe.value);
    // Lying sand fades with age: halfway through its life it has 0.35 + 0.55 * 0.5 = 0.625.
    // Falling sand keeps 0.9 throughout.
    setzeEcke(sandnetz, ecken++, ort, liegt ? 0.35 + 0.55 * (1 - alter / leben) : 0.9);
  }
  schliesse(sandnetz, ecken);
}
