// Der Schatten der Fahne: eine kleine Karte aus Sicht der Sonne. Rot ist die Dicke, Alpha die Tiefe des vordersten Rauchs.
import {
  AddEquation,
  Color,
  CustomBlending,
  DynamicDrawUsage,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
  Mesh,
  MinEquation,
  OneFactor,
  OrthographicCamera,
  ShaderMaterial,
  Vector3,
  type WebGLRenderer,
  WebGLRenderTarget,
} from "three";
import { RAUCHSCHATTEN, SCHATTEN, sonnenRichtung } from "../../licht/lichtwerte.ts";
import { stoffmuster, vieleVierecke } from "../../vierecke.ts";
import type { Wolkenbild } from "../physik/fahne.ts";
import type { Scheibe } from "./rauchsprites.ts";

/**
 * Pixels per edge: 240 m across 512 pixels is about 0.47 m each.
 */
const KANTE = 512;
const HALBE_WEITE_M = 120;
/**
 * The sun's eye stands halfway out, so smoke up to 200 m before or behind the origin fits.
 */
const TIEFE_M = 400;
/** Diese Dicke füllt den roten Kanal. */
const DICKE_VOLL = 4;
/**
 * Floats per cloud: three for the place, then radius, then thickness.
 */
const JE_WOLKE = 5;

/**
 * Red adds up while alpha keeps the minimum, so the clouds need neither sorting nor a depth
 * buffer. The factor 1.5 makes the sphere profile average 1 over the disc, which preserves the
 * cloud's mean thickness. Depth is moved forward to the front of the sphere: a radius of 10 m is 2
 * * 10 / 400 = 0.05 in clip space.
 */
const stoff = new ShaderMaterial({
  depthTest: false,
  depthWrite: false,
  blending: CustomBlending,
  blendEquation: AddEquation,
  blendSrc: OneFactor,
  blendDst: OneFactor,
  blendEquationAlpha: MinEquation,
  blendSrcAlpha: OneFactor,
  blendDstAlpha: OneFactor,
  vertexShader: /* glsl */ `
attribute vec4 iKugel;
attribute float iDicke;
varying vec2 vScheibe;
varying float vDicke, vTiefe;
void main() {
  vec4 p = projectionMatrix * viewMatrix * vec4(iKugel.xyz, 1.);
  vScheibe = 2. * uv - 1.;
  vDicke = iDicke;
  vTiefe = clamp((p.z - 2. * iKugel.w / ${TIEFE_M}.) * .5 + .5, 0., 1.);
  gl_Position = vec4(p.xy + vScheibe * iKugel.w / ${HALBE_WEITE_M}., 0., 1.);
}`,
  fragmentShader: /* glsl */ `
varying vec2 vScheibe;
varying float vDicke, vTiefe;
void main() {
  float innen = 1. - dot(vScheibe, vScheibe);
  if (innen < 0.) discard;
  gl_FragColor = vec4(vDicke * 1.5 * sqrt(innen) / ${DICKE_VOLL}., 0., 0., vTiefe);
}`,
});

export const rauchschattenmuster = (): Mesh => stoffmuster(stoff);

/**
 * Shared by all instances and set anew before each drawing; it looks at the origin because the
 * clouds are stored relative to #ursprung.
 */
const sonnenauge = new OrthographicCamera(-HALBE_WEITE_M, HALBE_WEITE_M, HALBE_WEITE_M, -HALBE_WEITE_M, 0, TIEFE_M);
const alteFarbe = new Color();

/**
 * Collects one frame's clouds and draws them into the map. The order is beginne, then
 * merkeRauchSchatten for each cloud, then zeichneRauchSchatten, which publishes the result through
 * RAUCHSCHATTEN.
 */
export class Rauchschatten {
  /**
   * Both the number of clouds stored and the next free row in the buffer.
   */
  wolken = 0;
  readonly #ursprung = new Vector3();
  readonly #puffer: InstancedInterleavedBuffer;
  readonly #netz = new Mesh(vieleVierecke(0), stoff);
  #karte: WebGLRenderTarget | undefined;

  constructor(readonly hoechstens: number) {
    this.#puffer = new InstancedInterleavedBuffer(new Float32Array(hoechstens * JE_WOLKE), JE_WOLKE);
    this.#puffer.setUsage(DynamicDrawUsage);
    this.#netz.geometry.setAttribute("iKugel", new InterleavedBufferAttribute(this.#puffer, 4, 0));
    this.#netz.geometry.setAttribute("iDicke", new InterleavedBufferAttribute(this.#puffer, 1, 4));
    // The vertex shader places the quads from instance data, which the culling test knows nothing
    // about.
    this.#netz.frustumCulled = false;
  }

  beginne(mitte: Vector3): void {
    this.wolken = 0;
    // Must be set before the first cloud, since each row is stored as a difference from it; that
    // keeps the numbers small enough for 32-bit floats.
    this.#ursprung.copy(mitte).round();
  }

  /** Dampf lässt mehr Sonne durch als Ruß. */
  merkeRauchSchatten({ x, y, z, r }: Scheibe, { tau, dampf }: Wolkenbild): void {
    // Pure steam with tau = 2 counts as 1.2, soot as the full 2.
    const dicke = tau * (1 - 0.4 * dampf);
    // Clouds beyond the capacity are dropped, so whoever comes first gets the place.
    if (dicke < 0.01 || this.wolken >= this.hoechstens) return;
    const werte = this.#puffer.array;
    const k = this.wolken++ * JE_WOLKE;
    werte[k] = x - this.#ursprung.x;
    werte[k + 1] = y - this.#ursprung.y;
    werte[k + 2] = z - this.#ursprung.z;
    werte[k + 3] = r;
    werte[k + 4] = dicke;
  }

  zeichneRauchSchatten(renderer: WebGLRenderer): void {
    // Off until the map is finished: each early return below then leaves the shadow switched off
    // instead of showing an old map.
    RAUCHSCHATTEN.an.value = 0;
    if (SCHATTEN.an.value < 0.01 || this.wolken === 0 || RAUCHSCHATTEN.aus) return;
    // With the sun nearly overhead, the y axis would run parallel to the line of sight and lookAt
    // would have no stable up direction.
    const steil = Math.abs(sonnenRichtung.y) > 0.99;
    sonnenauge.up.set(0, steil ? 0 : 1, steil ? 1 : 0);
    sonnenauge.position.copy(sonnenRichtung).multiplyScalar(TIEFE_M / 2);
    sonnenauge.lookAt(0, 0, 0);
    // Also refreshes matrixWorldInverse, which the published matrix needs below.
    sonnenauge.updateMatrixWorld();
    this.#netz.geometry.instanceCount = this.wolken;
    this.#puffer.needsUpdate = true;
    this.#karte ??= new WebGLRenderTarget(KANTE, KANTE, { depthBuffer: false });
    this.#male(renderer, this.#karte);
    // This matrix expects places relative to #ursprung, so the two must be published together.
    RAUCHSCHATTEN.mat.value.multiplyMatrices(sonnenauge.projectionMatrix, sonnenauge.matrixWorldInverse);
    RAUCHSCHATTEN.urspr.value.copy(this.#ursprung);
    RAUCHSCHATTEN.karte.value = this.#karte.texture;
    RAUCHSCHATTEN.an.value = 1;
  }

  /**
   * Borrows the renderer in the middle of a frame, so target, clear colour, alpha and autoClear
   * are put back afterwards.
   */
  #male(renderer: WebGLRenderer, karte: WebGLRenderTarget): void {
    const { autoClear } = renderer;
    const ziel = renderer.getRenderTarget();
    const alpha = renderer.getClearAlpha();
    renderer.getClearColor(alteFarbe);
    renderer.autoClear = false;
    renderer.setRenderTarget(karte);
    // Red starts at no smoke and alpha at 1, the far end; from any lower start the minimum would
    // keep a depth where no smoke is.
    renderer.setClearColor(0, 1);
    renderer.clear(true, false, false);
    renderer.render(this.#netz, sonnenauge);
    renderer.setRenderTarget(ziel);
    renderer.setClearColor(alteFarbe, alpha);
    renderer.autoClear = autoClear;
  }

  /** Liest die Karte zurück; nur zum Nachsehen. */
  bericht(renderer: WebGLRenderer): { an: number; wolken: number; dicke: number } {
    const punkte = new Uint8Array(KANTE * KANTE * 4);
    if (this.#karte) renderer.readRenderTargetPixels(this.#karte, 0, 0, KANTE, KANTE, punkte);
    // Every fourth byte is red; a peak of 128 reads as 128 / 255 * 4, about 2. Without a map the
    // bytes stay zero.
    const rot = punkte.reduce((groesstes, wert, k) => (k % 4 === 0 ? Math.max(groesstes, wert) : groesstes), 0);
    return { an: RAUCHSCHATTEN.an.value, wolken: this.wolken, dicke: (rot / 255) * DICKE_VOLL };
  }
}
