// Stoffe des Gleises: Holz, Stahl und der Schotter, dessen Steine der Shader zeichnet.
import { Color, DoubleSide, MeshBasicMaterial, ShaderMaterial } from "three";
import { palette } from "../../zeichnen/fahrzeug/palette";
import { gleisFarben } from "../../zeichnen/natur/bahnbau/gleisFarben";
import {
  ausgabeGlsl,
  bahnlichtGlsl,
  bahnlichtU,
  beleuchteStoffe,
  mitSchnitt,
  schneeGlsl,
  schneideStoffe,
} from "../licht/shaderbibliothek";
import { maskenGlsl, maskenU } from "../tunnel/bodenmasken.glsl";
import { bahnsteigTextur, laschenTextur, schienenTextur, schwellenTextur } from "./gleisbilder";

/** Gleisfarben bei Tageslicht im Sommer. */
export const gleisFarben3d = gleisFarben(palette(40, "sommer", {}), 0);

export const schwellenMaterial = new MeshBasicMaterial({ map: schwellenTextur() });
export const schienenMaterial = new MeshBasicMaterial({ map: schienenTextur(), side: DoubleSide });
export const bahnsteigMaterial = new MeshBasicMaterial({ map: bahnsteigTextur(), side: DoubleSide });
export const laschenMaterial = new MeshBasicMaterial({ map: laschenTextur() });
export const stossMaterial = new MeshBasicMaterial({ color: "#1e1a16" });
export const zahnMaterial = new MeshBasicMaterial({ color: gleisFarben3d.strang });
export const zahnstangenMaterial = new MeshBasicMaterial({ vertexColors: true, side: DoubleSide });

for (const stoff of [
  schwellenMaterial,
  schienenMaterial,
  bahnsteigMaterial,
  laschenMaterial,
  stossMaterial,
  zahnMaterial,
  zahnstangenMaterial,
]) {
  beleuchteStoffe(stoff);
  schneideStoffe(stoff);
}

const schotterWerte = {
  ...bahnlichtU,
  ...maskenU,
  steinHell: { value: new Color(gleisFarben3d.steinHell) },
  steinDunkel: { value: new Color(gleisFarben3d.steinDunkel) },
};

const ECKEN = /* glsl */ `
attribute vec3 color; attribute float aStein, aUeber;
varying vec3 vF, vL, vW; varying float vS, vU;
void main(){ vF = color; vS = aStein; vU = aUeber; vL = position; vW = (modelMatrix * vec4(position, 1.)).xyz; gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.); }`;

const PUNKTE = /* glsl */ `
varying vec3 vF, vL, vW; varying float vS, vU; uniform vec3 steinHell, steinDunkel, lichtFarbe;
${bahnlichtGlsl}${ausgabeGlsl}
#ifdef DAMM
${schneeGlsl}${maskenGlsl}
#endif
float streu(vec3 v){ return fract(sin(dot(v, vec3(127.1, 311.7, 74.7))) * 43758.5453); }
void main(){
  vec3 p = 16. * vL, z = floor(p); float h = streu(z), fw = length(fwidth(p));
  vec2 m = .32 + .36 * vec2(streu(z + 17.), streu(z + 31.)); float r = .26 + .1 * streu(z + 59.);
  float inStein = 1. - smoothstep(r - fw, r + fw, length(fract(p.xz) - m));
  vec3 stein = h < .3 ? steinHell : h > .7 ? steinDunkel : vF;
  vec3 grund = mix(vF, mix(mix(vF, stein, .55 * inStein), vF, smoothstep(.2, .45, fw)), vS);
  #ifdef DAMM
    if (unterBogen(vW - vec3(0., .03, 0.))) discard;
    grund = mix(grund, vec3(.88, .91, .96), schneeAnteil(vW.y));
  #endif
  if (vU < 50.) { float fu = max(fwidth(vU), .0001), b = max(1.6, .06 / fu);
    grund = mix(grund, vec3(.042, .027, .018), (1. - smoothstep(b - .6, b + .6, vU / fu)) * step(-.25, vU) * .9); }
  vec3 c = grund * lichtFarbe * (1. - .5 * imSchatten(vW, .00005));
  c = roehreDunkel(nachtAus(c, vW), lichtFarbe, vW) + lampeKegel(grund, vW, .00002);
  gl_FragColor = vec4(insBild(c, vW), 1.); }`;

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

export const schotterMaterial = schotterstoff({});
/** Böschung: derselbe Shader, dazu Schnee. */
export const dammMaterial = schotterstoff({ DAMM: "" });
