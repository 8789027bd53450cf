// Stoffe des Gleises: Holz, Stahl und der Schotter, dessen Steine der Shader zeichnet.
import { Color, DoubleSide, MeshBasicMaterial, ShaderMaterial } from "three";
import { palette } from "../../zeichnen/fahrzeug/palette.ts";
import { gleisFarben } from "../../zeichnen/natur/bahnbau/gleisFarben.ts";
import { jahresU } from "../boden/jahresfarben.ts";
import { luftU } from "../licht/lichtwerte.ts";
import { luftGlsl } from "../licht/luft.ts";
import { rauschGlsl, rauschU } from "../licht/rauschen.ts";
import { bahnlichtGlsl, bahnlichtU, beleuchteStoffe, mitSchnitt, schneideStoffe } from "../licht/shaderbibliothek.ts";
import { ausgabeGlsl, schneeGlsl } from "../licht/shadertexte.ts";
import { schneedeckeGlsl } from "../schnee/schneedecke.glsl.ts";
import { maskenGlsl, maskenU } from "../tunnel/bodenmasken.glsl.ts";
import { bahnsteigTextur, laschenTextur, schienenTextur, schwellenTextur } from "./gleisbilder.ts";

/** Gleisfarben bei Tageslicht im Sommer. */
export const gleisFarben3d = gleisFarben(palette(40, "sommer", {}), 0);

/**
 * The getters run while this module loads, so the canvases are created then; their pixels follow
 * with maleGleisbilder.
 */
export const schwellenMaterial = new MeshBasicMaterial({ map: schwellenTextur() });
/**
 * The rail profile is an open strip without a closed underside, so both sides of its faces are
 * drawn.
 */
export const schienenMaterial = new MeshBasicMaterial({ map: schienenTextur(), side: DoubleSide });
export const bahnsteigMaterial = new MeshBasicMaterial({ map: bahnsteigTextur(), side: DoubleSide });
/** Laschen und die Fuge zwischen den Schienen */
export const stossMaterial = new MeshBasicMaterial({ map: laschenTextur() });
export const zahnMaterial = new MeshBasicMaterial({ color: gleisFarben3d.strang });
/**
 * The colour comes from the vertices, so a geometry using this material needs a color attribute.
 */
export const zahnstangenMaterial = new MeshBasicMaterial({ vertexColors: true, side: DoubleSide });

// The plain materials get light and cutting added from outside. The ballast shader below is
// missing here because it calls the light functions itself and gets its cut through mitSchnitt.
for (const stoff of [
  schwellenMaterial,
  schienenMaterial,
  bahnsteigMaterial,
  stossMaterial,
  zahnMaterial,
  zahnstangenMaterial,
]) {
  beleuchteStoffe(stoff);
  schneideStoffe(stoff);
}

/**
 * The spread copies references to the uniform entries, not their values. A new light or fog value
 * written into the shared entry therefore reaches ballast and embankment without being passed on.
 */
const schotterWerte = {
  ...bahnlichtU,
  ...luftU,
  ...maskenU,
  ...rauschU,
  wieseF: jahresU.wieseF,
  steinHell: { value: new Color(gleisFarben3d.steinHell) },
  steinDunkel: { value: new Color(gleisFarben3d.steinDunkel) },
};

/**
 * Put in front of both shader stages, so that the varyings cannot drift apart. vStein carries two
 * shares in one number: 0.7 means stones, −0.7 means grass.
 */
const UEBERGABE = /* glsl */ `
// Lage ab dem Anker und in der Welt; Anteil der Steine, negativ der des Grases, und Höhe über dem Boden
varying vec3 vFarbe, vL, vW;
varying float vStein, vUeber;`;

/**
 * color is declared by hand because the material does not switch on vertexColors. vL stays
 * relative to the anchor, which keeps the numbers small enough for the fine stone grid; vW is
 * needed for shadow, snow and tunnel.
 */
const ECKEN = /* glsl */ `${UEBERGABE}
attribute vec3 color;
attribute float aStein, aUeber;
void main() {
  vFarbe = color;
  vStein = aStein;
  vUeber = aUeber;
  vL = position;
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.);
}`;

/**
 * Works out the surface colour first and lights it afterwards. Cells of 1/16 unit hold one stone
 * each: 30 percent light, 30 percent dark, the rest in the vertex colour. They fade once a pixel
 * spans 0.2 to 0.45 of a cell. With DAMM, grass and then snow cover the stones and weaken the ink
 * line at the ground by the same shares. The ink is mixed in before the light, so it darkens at
 * night too; the lamp cone is added after night and tunnel.
 */
const PUNKTE = /* glsl */ `${UEBERGABE}
uniform vec3 steinHell, steinDunkel, lichtFarbe;
${bahnlichtGlsl}${ausgabeGlsl}
#ifdef DAMM
uniform vec3 wieseF;
${schneeGlsl}${rauschGlsl}${schneedeckeGlsl}${luftGlsl}${maskenGlsl}
#endif
const vec3 TINTE = vec3(.042, .027, .018);

float streu(vec3 v) { return fract(sin(dot(v, vec3(127.1, 311.7, 74.7))) * 43758.5453); }

// Ein Stein je Zelle; sie schwinden, bevor sie flimmern könnten.
vec3 steine() {
  vec3 p = 16. * vL, zelle = floor(p);
  float los = streu(zelle), px = length(fwidth(p));
  vec2 mitte = .32 + .36 * vec2(streu(zelle + 17.), streu(zelle + 31.));
  float radius = .26 + .1 * streu(zelle + 59.);
  float imStein = 1. - smoothstep(radius - px, radius + px, length(fract(p.xz) - mitte));
  vec3 stein = los < .3 ? steinHell : los > .7 ? steinDunkel : vFarbe;
  return mix(vFarbe, stein, .55 * imStein * (1. - smoothstep(.2, .45, px)) * max(0., vStein));
}

// Der Strich, wo die Böschung im Boden verschwindet
float bodenstrich() {
  float px = max(fwidth(vUeber), .0001), breite = max(1.6, .06 / px);
  return (1. - smoothstep(breite - .6, breite + .6, vUeber / px)) * step(-.25, vUeber) * step(vUeber, 50.);
}

vec3 besonnt(vec3 grund) {
  #ifdef DAMM
    // Die Böschung gehört zum Boden und steht in seinem Licht. Er kennt ihre Neigung nur über ganze Maschen gemittelt:
    // Steiler als er wäre sie im Schnee ein heller Streifen.
    vec3 n = cross(dFdx(vL), dFdy(vL));
    n = normalize(vec3(0., 2., 0.) + n * sign(n.y) / max(length(n), 1e-9));
    return zuLinear(beleuchte(zuBild(grund), n, imSchatten(vW, .0002)));
  #else
    return grund * lichtFarbe * (1. - .5 * imSchatten(vW, .00005));
  #endif
}

void main() {
  vec3 grund = steine();
  float strich = .9 * bodenstrich();
  #ifdef DAMM
    if (unterBogen(vW - vec3(0., .03, 0.))) discard;
    // Mit Gras oder Schnee geht die Böschung ohne Rand in den Boden über.
    float gras = max(0., -vStein);
    vec4 schnee = schneeAm(vW);
    grund = mix(mix(grund, zuLinear(.96 * wieseF), gras), zuLinear(schnee.rgb), schnee.a);
    strich *= (1. - gras) * (1. - schnee.a);
  #endif
  grund = mix(grund, TINTE, strich);
  vec3 c = roehreDunkel(nachtAus(besonnt(grund), vW), lichtFarbe, vW) + lampeKegel(grund, vW, .00002);
  gl_FragColor = vec4(insBild(c, vW), 1.);
}`;

/**
 * Both variants share one set of uniforms and one shader source; the defines alone tell them
 * apart. An empty value is enough, since the shader only asks with #ifdef.
 */
const schotterstoff = (defines: Record<string, string>) =>
  mitSchnitt(
    new ShaderMaterial({
      side: DoubleSide,
      uniforms: schotterWerte,
      vertexShader: ECKEN,
      fragmentShader: PUNKTE,
      defines,
    }),
    true,
  );

/**
 * Without DAMM a negative vStein simply means no stones, and neither grass nor snow is drawn.
 */
export const schotterMaterial = schotterstoff({});
/** Wo auf einer Böschung kein Gras steht. */
export const ERDE = "#635c4f";
/** Böschung: derselbe Shader, dazu Gras in der Farbe der Wiese und Schnee. */
export const dammMaterial = schotterstoff({ DAMM: "" });
