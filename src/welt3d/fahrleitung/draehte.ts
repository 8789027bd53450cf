// Drähte als Bänder, die sich zum Auge drehen. Was dünner als ein Bildpunkt ist, wird blasser statt schmaler, und was dicht
// vor dem Auge hängt, verschwindet.
import { BufferAttribute, BufferGeometry, Color, DoubleSide, Mesh, ShaderMaterial } from "three";
import { bildgroesse } from "../gleis/mauerwerk.ts";
import { bahnlichtGlsl, bahnlichtU, mitSchnitt } from "../licht/shaderbibliothek.ts";
import { SPROSSEN, stoffmuster, vierecksnetz } from "../vierecke.ts";
import { DRAHT_STAERKEN } from "./masse.ts";

/**
 * Both ends travel with each corner, so the shader can find the wire's direction in the image and
 * push the corner sideways from it. `breite` is the thickness in pixels: at 0.5 the band is drawn
 * one pixel wide with vDeck 0.5. Between STOERT.x and STOERT.y of half the image height it fades
 * out. If both ends lie behind the eye, the early position with z = 2 and w = 1 is outside the
 * clip volume and nothing is drawn.
 */
const ECKEN = /* glsl */ `
// das andere Ende; Seite des Bandes und Dicke in Metern
attribute vec3 gegen;
attribute vec2 dick;
uniform vec2 drahtAufl;
varying vec3 vW;
varying float vDeck;
const float NAH = .1;
// So dick im halben Bild beginnt ein Draht zu verblassen, und so dick ist keiner mehr zu sehen.
const vec2 STOERT = vec2(.006, .013);

void main() {
  vec4 a = projectionMatrix * modelViewMatrix * vec4(position, 1.);
  vec4 b = projectionMatrix * modelViewMatrix * vec4(gegen, 1.);
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  vDeck = 0.;
  gl_Position = vec4(0., 0., 2., 1.);
  if (max(a.w, b.w) < NAH) return;
  // Ein Draht, der hinter das Auge reicht, behält im Bild seine Richtung.
  if (a.w < NAH) a = mix(a, b, (NAH - a.w) / (b.w - a.w));
  else if (b.w < NAH) b = mix(b, a, (NAH - b.w) / (a.w - b.w));
  vec2 halb = .5 * drahtAufl, weg = (b.xy / b.w - a.xy / a.w) * halb;
  vec2 quer = length(weg) < .00001 ? vec2(0., 1.) : normalize(vec2(-weg.y, weg.x));
  float anteil = min(dick.y * projectionMatrix[1][1] / a.w, STOERT.y);
  float breite = anteil * halb.y;
  vDeck = min(breite, 1.) * (1. - smoothstep(STOERT.x, STOERT.y, anteil));
  gl_Position = a + vec4(quer * dick.x * .5 * max(breite, 1.) / halb * a.w, 0., 0.);
}`;

const PUNKTE = /* glsl */ `
uniform vec3 farbe, lichtFarbe;
varying vec3 vW;
varying float vDeck;
${bahnlichtGlsl}
void main() {
  #ifdef NUR_TIEFE
    if (vDeck < .5) discard;
    gl_FragColor = vec4(0.);
  #else
    vec3 c = roehreDunkel(nachtAus(farbe * lichtFarbe, vW), lichtFarbe, vW) + lampeKegel(farbe, vW, .0002);
    gl_FragColor = vec4(insBild(c, vW), vDeck);
  #endif
}`;

/**
 * Builds one of two variants: colour without depth, or depth without colour. The uniforms of
 * bahnlichtU and bildgroesse are passed on as the same objects, so changes made in them reach
 * existing materials. Without forceSinglePass three.js would draw a transparent double-sided mesh
 * twice.
 */
export function erzeugeDrahtStoff(farbe: string, nurTiefe = false): ShaderMaterial {
  const stoff = new ShaderMaterial({
    uniforms: { ...bahnlichtU, drahtAufl: { value: bildgroesse }, farbe: { value: new Color(farbe) } },
    defines: nurTiefe ? { NUR_TIEFE: "" } : {},
    vertexShader: ECKEN,
    fragmentShader: PUNKTE,
    side: DoubleSide,
    forceSinglePass: true,
    transparent: true,
    depthWrite: nurTiefe,
    colorWrite: !nurTiefe,
  });
  return mitSchnitt(stoff, true);
}

/** Nahe Drähte verdecken auch den Dampf hinter ihnen. */
const drahtTiefenStoff = erzeugeDrahtStoff("#000000", true);

export const drahtmuster = (): Mesh[] => [erzeugeDrahtStoff("#000000"), drahtTiefenStoff].map(stoffmuster);

/** Platz für eine feste Zahl gerader Stücke. */
export class DrahtNetz {
  readonly netz: Mesh<BufferGeometry, ShaderMaterial>;

  constructor(
    private readonly platz: number,
    stoff: ShaderMaterial,
  ) {
    const form = new BufferGeometry();
    for (const [name, breite] of Object.entries({ position: 3, gegen: 3, dick: 2 })) {
      form.setAttribute(name, new BufferAttribute(new Float32Array(4 * platz * breite), breite));
    }
    form.setIndex(vierecksnetz(platz, SPROSSEN));
    const tiefe = new Mesh(form, drahtTiefenStoff);
    // Sorted after the colour mesh, which stays at order 0, so the translucent wires are blended
    // before their depth is written.
    tiefe.renderOrder = 3;
    // Weiter weg ist kein Draht so breit, dass er Dampf verdeckte.
    tiefe.userData.nurNah = true;
    this.netz = new Mesh(form, stoff).add(tiefe);
  }

  /** Je Stück sechs Zahlen, Anfang und Ende in der Welt, und eine Dicke für alle oder für jedes. */
  lege(stuecke: readonly number[], dicken: number | readonly number[]): void {
    const { geometry: form, position: anker } = this.netz;
    // Pieces beyond `platz` are dropped, because the buffers do not grow.
    const zahl = Math.min(this.platz, stuecke.length / 6);
    const { position: lage, gegen, dick } = form.attributes;
    // The mesh moves to a whole metre near the first point and the corners are stored relative to
    // it, which keeps the Float32 values small far from the origin: a start at x = 1234.6 gives
    // the anchor 1235 and a corner at -0.4.
    anker.set(Math.round(stuecke[0] ?? 0), 0, Math.round(stuecke[2] ?? 0));
    for (let e = 0; e < 4 * zahl; e++) {
      const k = e >> 2;
      const hier = 6 * k + (e & 2 ? 3 : 0);
      const dort = 6 * k + (e & 2 ? 0 : 3);
      lage.setXYZ(e, stuecke[hier] - anker.x, stuecke[hier + 1], stuecke[hier + 2] - anker.z);
      gegen.setXYZ(e, stuecke[dort] - anker.x, stuecke[dort + 1], stuecke[dort + 2] - anker.z);
      const dicke = typeof dicken === "number" ? dicken : (dicken[k] ?? DRAHT_STAERKEN.telegraf);
      // Corners 2 and 3 sit at the far end, where the direction to `gegen` is reversed and the
      // sideways vector flips with it. The signs 1, -1, -1, 1 therefore put corners 0 and 2 on one
      // side and 1 and 3 on the other.
      dick.setXY(e, (e & 3) % 3 === 0 ? 1 : -1, dicke);
    }
    lage.needsUpdate = gegen.needsUpdate = dick.needsUpdate = true;
    form.setDrawRange(0, 6 * zahl);
    this.netz.visible = zahl > 0;
  }
}

export function legeDraehte(
  stuecke: readonly number[],
  dicken: number | readonly number[],
  stoff: ShaderMaterial,
): Mesh | undefined {
  if (stuecke.length === 0) return undefined;
  const draehte = new DrahtNetz(stuecke.length / 6, stoff);
  draehte.lege(stuecke, dicken);
  return draehte.netz;
}
