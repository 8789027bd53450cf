// Wer Schatten wirft, und wie eine Tiefenkarte von ihm entsteht. Die Bauwerke der Linie stehen in `netzWerfer`.
import {
  type Box3,
  type Camera,
  DepthTexture,
  DoubleSide,
  Group,
  type Material,
  type Matrix4,
  type Mesh,
  NearestFilter,
  type Object3D,
  RedFormat,
  ShaderMaterial,
  UnsignedIntType,
  type Vector3,
  WebGLRenderTarget,
} from "three";
import { renderer, szene } from "../buehne.ts";
import { koerpermuster } from "../vierecke.ts";
import { lichtkartenU } from "./lichtwerte.ts";
import { roehreGlsl } from "./shadertexte.ts";
import { zeichneGang } from "./zeichengang.ts";

/** Wonach der Spieler Schatten abschalten kann, in der Folge ihrer Bits in `schattenAus`. */
export const SCHATTEN_ARTEN = ["baeume", "felder", "haeuser", "personen", "tiere", "dinge"] as const;

const FELDFRUECHTE_BIT = 64;

export const schattenAusMaske = (ohne: readonly string[]): number =>
  SCHATTEN_ARTEN.reduce((maske, art, bit) => maske + (ohne.includes(art) ? 2 ** bit : 0), FELDFRUECHTE_BIT);

interface Werfer {
  /** Das Ding zeichnet sich mit seinen eigenen Stoffen; sie lesen `sonnenPass`. Sonst zählt nur seine Form. */
  eigenerStoff?: boolean;
  /** Es wirft auch im Licht der Laternen Schatten. */
  lampe?: boolean;
}

/** Ein Netz mit `userData.schattenStoff` wird in allen Tiefenkarten mit diesem gezeichnet. */
export const schattenWerfer = new Map<Object3D, Werfer>();

/** Die Fahrzeuge im Bild; wer Züge stellt, hält die Liste aktuell. `box` weitet einen Kasten um ihren Umriss. */
export const zugWerfer: { gruppe: Object3D; box(ziel: Box3): void }[] = [];

/** Wer am Bestand etwas ändert, setzt `schattenNeu`; dann entsteht die Karte der Sonne sofort neu. */
export const schattenstand = { schattenNeu: true };

/** Was der Schnitt vor dem Gleis wegnimmt, wirft auch keinen Schatten. */
const nurTiefe = new ShaderMaterial({
  side: DoubleSide,
  colorWrite: false,
  uniforms: { ...lichtkartenU },
  vertexShader: /* glsl */ `
varying vec3 vW;
void main() {
  vec4 p = vec4(position, 1.);
  #ifdef USE_INSTANCING
    p = instanceMatrix * p;
  #endif
  vW = (modelMatrix * p).xyz;
  gl_Position = projectionMatrix * modelViewMatrix * p;
}`,
  fragmentShader: /* glsl */ `${roehreGlsl}
varying vec3 vW;
void main() {
  if (schnittVorn(vW)) discard;
  gl_FragColor = vec4(1.);
}`,
});

export const tiefenmuster = (): Mesh => koerpermuster(nurTiefe);

function istZuSehen(ding: Object3D): boolean {
  let d = ding;
  for (; d.parent; d = d.parent) if (!d.visible) return false;
  return d === szene;
}

/** Eine Karte, die nur Tiefen hält. Die Dinge bleiben, wo sie in der Szene hängen. */
export class Tiefenkarte {
  readonly bild: DepthTexture;
  private readonly ziel: WebGLRenderTarget;
  private readonly auswahl = new Group();
  private readonly getauscht: Mesh[] = [];
  private readonly stoffe: (Material | Material[])[] = [];

  constructor(kante: number) {
    const scharf = { minFilter: NearestFilter, magFilter: NearestFilter };
    this.bild = Object.assign(new DepthTexture(kante, kante, UnsignedIntType), scharf);
    this.ziel = new WebGLRenderTarget(kante, kante, { ...scharf, format: RedFormat, depthTexture: this.bild });
    this.auswahl.matrixWorldAutoUpdate = false;
  }

  private readonly tausche = (ding: Object3D): void => {
    const netz = ding as Mesh;
    if (!netz.material) return;
    this.getauscht.push(netz);
    this.stoffe.push(netz.material);
    netz.material = netz.userData.schattenStoff ?? nurTiefe;
  };

  /** Merkt ein Ding für das nächste `zeichne` vor, wenn es zu sehen ist. */
  nimm(ding: Object3D, eigenerStoff = false): void {
    if (!istZuSehen(ding)) return;
    this.auswahl.children.push(ding);
    if (!eigenerStoff) ding.traverseVisible(this.tausche);
  }

  zeichne(auge: Camera): void {
    const vorher = renderer.getRenderTarget();
    try {
      renderer.setRenderTarget(this.ziel);
      renderer.clear();
      zeichneGang(this.auswahl, auge);
    } finally {
      renderer.setRenderTarget(vorher);
      // Rückwärts, falls ein Netz zweimal an der Reihe war.
      while (this.getauscht.length > 0) this.getauscht.pop()!.material = this.stoffe.pop()!;
      this.auswahl.children.length = 0;
    }
  }
}

/** Von einer Lage ab `ursprung` in den Bildraum des Auges. */
export function kartenmatrix(ziel: Matrix4, auge: Camera, ursprung: Vector3): void {
  ziel.makeTranslation(ursprung).premultiply(auge.matrixWorldInverse).premultiply(auge.projectionMatrix);
}
