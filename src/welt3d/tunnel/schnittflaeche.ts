// Was der Schnitt freilegt: Rasen, Krume und Schichten, nach unten immer dunkler, mit einer Lücke für die Röhre.
import { BufferAttribute, BufferGeometry, DoubleSide, Mesh, ShaderMaterial } from "three";
import { hoeheRaster } from "../gleis/bodenhoehe";
import { linie } from "../gleis/linie";
import { zellenGlsl } from "../gleis/mauerwerk";
import { bahnlichtGlsl, bahnlichtU } from "../licht/shaderbibliothek";
import { weltModell3d } from "../weltstand";
import { lichteHoehe, TUNNEL_SOHLE_M } from "./profil";
import { wertrauschGlsl } from "./roehrenstoff";
import { IM_TUNNEL_M, SCHNITT_HALB_M, type Schnittkurve } from "./schnittkurve";

const TIEF_M = 3000;
const ROEHRE_OBEN_M = lichteHoehe(IM_TUNNEL_M) - 0.1;
/** Nah am Zug folgt die Kante den Maschen des Bodens. */
const NAH_M = 400;
/** Wo der Schnitt durch Schotter oder Portal geht, reicht die Fläche bis an sie hinauf. */
const IM_GLEISBETT_M = 5;
const SCHOTTER_M = 0.2;
const KRAGEN_M = 10;

/** Ein Fluss zeigt seinen Spiegel, nicht sein Bett. */
function oberflaeche(x: number, z: number): number {
  const bett = weltModell3d.flussBett(x, z);
  return bett && bett.t > -0.5 ? Math.max(hoeheRaster(x, z), bett.s) + 0.3 : hoeheRaster(x, z);
}

const schnittMaterial = new ShaderMaterial({
  side: DoubleSide,
  uniforms: { ...bahnlichtU },
  vertexShader: /* glsl */ `
attribute float aOben;
varying float vOben, vLaengs;
varying vec3 vW;
void main() {
  vOben = aOben;
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  vLaengs = vW.x + vW.z;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.);
}`,
  fragmentShader: /* glsl */ `
varying float vOben, vLaengs;
varying vec3 vW;
uniform vec3 lichtFarbe;
${bahnlichtGlsl}${zellenGlsl}${wertrauschGlsl}
void main() {
  if (schnittRaster() >= schnittAn) discard;
  float schicht = vW.y + .04 * vLaengs + 6. * rausch(vec2(mod(vLaengs / 60., 512.), 0.));
  vec3 c = mix(vec3(.45, .33, .22), vec3(.40, .29, .19), step(.5, fract(schicht / 7.)));
  c *= .88 + .16 * rausch(vec2(mod(vLaengs / 4., 512.), vW.y / 1.5));
  c = mix(c, vec3(.30, .24, .17), 1. - smoothstep(.8, 2.2, vOben));
  c = mix(c, vec3(.30, .42, .18), 1. - smoothstep(0., .35, vOben));
  float tief = 1. - exp(-max(vOben, 0.) / 5.);
  vec3 licht = mix(lichtFarbe, min(lichtFarbe, 1.6 * roehreLicht), .94 * tief);
  gl_FragColor = vec4(insBild(pow(c, vec3(2.2)) * licht * .8, vW), 1.);
}`,
});

export const schnittFlaeche = new Mesh(new BufferGeometry(), schnittMaterial);
schnittFlaeche.frustumCulled = false;
schnittFlaeche.visible = false;

const STELLEN: number[] = [];
for (let u = -SCHNITT_HALB_M; u <= SCHNITT_HALB_M; u += Math.abs(u) < NAH_M ? 4 : Math.abs(u) <= 1000 ? 10 : 40) {
  STELLEN.push(u);
}

/** Je Stelle vier Ecken übereinander: unten, unter der Röhre, über ihr, an der Oberfläche. */
const lage = new BufferAttribute(new Float32Array(STELLEN.length * 12), 3);
const oben = new BufferAttribute(new Float32Array(STELLEN.length * 4), 1);
schnittFlaeche.geometry
  .setAttribute("position", lage)
  .setAttribute("aOben", oben)
  .setIndex(STELLEN.slice(1).flatMap((_, k) => [0, 4, 1, 1, 4, 5, 2, 6, 3, 3, 6, 7].map((e) => 4 * k + e)));

/** Legt die Fläche auf die Kurve und gibt die Höhe, unter der nichts geschnitten wird. */
export function legeSchnittflaeche(kurve: Schnittkurve): number {
  const anker = schnittFlaeche.position.set(kurve.x, 0, kurve.z).round();
  const grund = linie.gh[kurve.naechste(0)] - TIEF_M;
  for (const [k, u] of STELLEN.entries()) {
    const probe = kurve.naechste(u);
    const [x, z] = kurve.punkt(u);
    const gleis = linie.gh[probe];
    const amGleis = Math.hypot(linie.gx[probe] - x, linie.gz[probe] - z) < IM_GLEISBETT_M;
    const roehre = linie.tunnel[probe] > 0 && Math.abs(kurve.quer(probe) - u) < 12;
    const gebaut = roehre ? gleis + KRAGEN_M : amGleis && !linie.bruecke[probe] ? gleis + SCHOTTER_M : -Infinity;
    const boden = Math.max(gebaut, Math.abs(u) < NAH_M ? oberflaeche(x, z) : weltModell3d.welle(x, z));
    const unter = roehre ? gleis + TUNNEL_SOHLE_M : boden;
    const ueber = roehre ? gleis + ROEHRE_OBEN_M : boden;
    for (const [e, y] of [grund, unter, ueber, Math.max(ueber, boden)].entries()) {
      lage.setXYZ(4 * k + e, x - anker.x, y, z - anker.z);
      oben.setX(4 * k + e, boden - y);
    }
  }
  lage.needsUpdate = oben.needsUpdate = true;
  return grund;
}
