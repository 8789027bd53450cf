// Blitz und Wetterleuchten: ein paar Lichtstöße, die Land, Himmel und Wolken aufhellen.
import { AdditiveBlending, type Blending, Color, Group, Mesh, NormalBlending, ShaderMaterial, Vector3 } from "three";
import { kamera } from "../buehne.ts";
import { mitBlickUrsprung } from "../licht/blickursprung.ts";
import { ausgabeGlsl } from "../licht/shadertexte.ts";
import { stelleLicht } from "../licht/stelleLicht.ts";
import { weltModell3d } from "../weltstand.ts";
import { LUFTIG } from "../wolken/wolkenlicht.ts";
import { blitzbaender, wachseBlitz } from "./blitzkanal.ts";
import { blitzU, holeWolkenBasis, tagesStand, wetterWert } from "./wetterstand.ts";

const VERSUCHE = 30;
/**
 * By then a stroke has faded to exp(-8 · 0.6), below one percent, so ending the flash makes no
 * visible jump.
 */
const NACHLEUCHTEN_S = 0.6;

/**
 * Turns the band towards the camera: each point moves sideways by `aBreite`, at right angles to
 * the channel and the line of sight. The tiny addend keeps `normalize` from dividing by zero when
 * both run parallel.
 */
const ECKEN = /* glsl */ `
attribute vec3 aTan;
attribute float aSeite, aBreite, aAlpha;
varying float vSeite, vAlpha;
void main() {
  vec3 weg = abKamera(position);
  vSeite = aSeite;
  vAlpha = aAlpha;
  weg += normalize(cross(aTan, normalize(-weg)) + .00001) * aSeite * aBreite;
  gl_Position = projectionMatrix * vMalAb(weg + augeAb);
}`;

const PUNKTE = /* glsl */ `
uniform vec3 farbe;
uniform float deckung;
varying float vSeite, vAlpha;
${ausgabeGlsl}
void main() {
  float q = min(abs(vSeite), 1.);
  gl_FragColor = vec4(zuBild(farbe), QUERSCHNITT * vAlpha * deckung);
}`;

function band(farbe: string, blending: Blending, querschnitt: string, breiteM: number, anteil: number) {
  const uniforms = { farbe: { value: new Color(farbe) }, deckung: { value: 0 } };
  // The brackets matter: the text is pasted into a product, and `1. - x * vAlpha` would otherwise
  // multiply only the second term.
  const defines = { QUERSCHNITT: `(${querschnitt})` };
  const stoff = new ShaderMaterial({
    ...LUFTIG,
    blending,
    uniforms,
    defines,
    vertexShader: ECKEN,
    fragmentShader: PUNKTE,
  });
  const netz = new Mesh(blitzbaender([], 0, 0), mitBlickUrsprung(stoff));
  netz.renderOrder = 7;
  // The shader pushes the edges outwards, which bounds computed from the positions alone don't
  // include.
  netz.frustumCulled = false;
  return { netz, deckung: uniforms.deckung, breiteM, anteil };
}

/**
 * A wide bluish glow below a narrow white core. Halfway to the edge (q = 0.5) the glow is down to
 * 0.25, while the core is still at full strength.
 */
const baender = [
  band("#8196ff", AdditiveBlending, "(1. - q) * (1. - q)", 16, 0.55),
  band("#ffffff", NormalBlending, "1. - smoothstep(.55, 1., q)", 3.2, 1),
];

export const blitzGruppe = new Group().add(...baender.map(({ netz }) => netz));
blitzGruppe.visible = false;

/**
 * Ordered by start time; empty means no flash is running, and then `letzterStoss` has nothing to
 * return.
 */
let stoesse: { abS: number; staerke: number }[] = [];
let seitS = 0;

const zwischen = (von: number, bis: number) => von + (bis - von) * Math.random();
const letzterStoss = () => stoesse[stoesse.length - 1];

function blitzFolge(einschlag: boolean, staerke: number): void {
  stoesse = [{ abS: 0, staerke }];
  // One to three further strokes, each with 50 to 100 percent of the strength before it.
  for (let noch = Math.floor(zwischen(1, 4)); noch > 0; noch--) {
    stoesse.push({ abS: letzterStoss().abS + zwischen(0.06, 0.2), staerke: letzterStoss().staerke * zwischen(0.5, 1) });
  }
  seitS = 0;
  // 0 for a strike with a visible channel, 1 for light inside the clouds; `leuchte` shows the
  // bands only at 0.
  blitzU.innen.value = einschlag ? 0 : 1;
}

/** Ein Punkt vor der Kamera; `faecher` ist die Breite des Feldes im Verhältnis zum Abstand. */
function irgendwoVorn(abstand: number, faecher: number): Vector3 {
  const vorn = kamera.getWorldDirection(new Vector3()).setY(0).normalize();
  const seite = new Vector3(-vorn.z, 0, vorn.x).multiplyScalar(zwischen(-0.5, 0.5) * faecher);
  // The sideways share grows with distance: a `faecher` of 0.9 at 1000 m gives up to 450 m to
  // either side.
  return vorn.add(seite).multiplyScalar(abstand).add(kamera.position);
}

function istZuSehen({ x, z }: Vector3): boolean {
  const grund = weltModell3d.welle(x, z);
  // Tests a point 45 percent of the way up to the clouds: ground at 400 m and base at 1400 m give
  // 850 m. Terrain above any of the 19 samples on the line of sight hides it.
  const spitze = new Vector3(x, grund + 0.45 * (holeWolkenBasis() - grund), z);
  const probe = new Vector3();
  for (let k = 1; k < 20; k++) {
    probe.lerpVectors(kamera.position, spitze, k / 20);
    if (weltModell3d.welle(probe.x, probe.z) > probe.y) return false;
  }
  return true;
}

export function neuerBlitz(): void {
  let ort: Vector3;
  let versuche = 0;
  // After 30 tries the last place is taken even if it is hidden, so the loop always ends.
  do ort = irgendwoVorn(zwischen(900, 5900), 0.9);
  while (++versuche < VERSUCHE && !istZuSehen(ort));
  const grund = weltModell3d.welle(ort.x, ort.z);
  const wolke = Math.max(grund + 400, holeWolkenBasis());
  const einschlag = new Vector3(ort.x + zwischen(-250, 250), grund, ort.z + zwischen(-250, 250));
  // The channel starts well above `wolke`, where `blitzbaender` fades it out, so no hard upper end
  // shows.
  const kanaele = wachseBlitz(ort.setY(wolke + zwischen(600, 1000)), einschlag);
  for (const { netz, breiteM } of baender) {
    // three.js doesn't free GPU buffers by itself when a geometry is replaced.
    netz.geometry.dispose();
    netz.geometry = blitzbaender(kanaele, breiteM, wolke);
  }
  blitzU.blitzOrt.value.set(ort.x, wolke + 150, ort.z);
  blitzFolge(true, 1);
}

export function wetterleuchten(): void {
  blitzU.blitzOrt.value.copy(irgendwoVorn(zwischen(2000, 7000), 0.6)).setY(holeWolkenBasis() + zwischen(300, 2500));
  blitzFolge(false, zwischen(0.5, 0.9));
  // Must follow `blitzFolge`, which replaces the list. These three strokes have their own strength
  // instead of fading from the previous one.
  for (let k = 0; k < 3; k++)
    stoesse.push({ abS: letzterStoss().abS + zwischen(0.05, 0.17), staerke: zwischen(0.3, 0.8) });
}

function leuchte(dt: number): void {
  seitS += dt;
  // Emptying the list gives a brightness of 0 in this same call, so light and bands are put back
  // before `blitzSchritt` stops calling.
  if (seitS > letzterStoss().abS + NACHLEUCHTEN_S) stoesse = [];
  let hell = 0;
  // Strokes add up: 1 at 0 s and 0.7 at 0.1 s give 0.45 + 0.7 = 1.15 at the moment of the second.
  for (const { abS, staerke } of stoesse) if (abS <= seitS) hell += staerke * Math.exp(-8 * (seitS - abS));
  tagesStand.blitz = hell;
  blitzGruppe.visible = blitzU.innen.value === 0 && hell > 0.08;
  for (const { deckung, anteil } of baender) deckung.value = blitzGruppe.visible ? anteil * Math.min(1, 1.5 * hell) : 0;
  stelleLicht();
}

export function blitzSchritt(dt: number): void {
  // The countdown runs only while the weather value is above 0.6; below that it keeps its
  // remainder.
  if (wetterWert("blitz") > 0.6 && (tagesStand.naechsterBlitz -= dt) <= 0) {
    if (Math.random() < 0.45) neuerBlitz();
    else wetterleuchten();
    tagesStand.naechsterBlitz = zwischen(1.5, 6);
  }
  // Outside the weather check, so a flash already begun still fades out when the storm ends.
  if (stoesse.length > 0) leuchte(dt);
}
