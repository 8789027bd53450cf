// Die Dampffahne: flache Ballen, die steigen, wachsen und mit dem Wind ziehen.
import {
  DynamicDrawUsage,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
  Mesh,
  PlaneGeometry,
  ShaderMaterial,
} from "three";
import { spiegelU } from "../boden/spiegel";
import { szene } from "../buehne";
import { zugfahrt } from "../fahrt/zuglage";
import { luftU } from "../licht/lichtwerte";
import { augeGlsl, luftGlsl } from "../licht/luft";
import type { Weltteil } from "../weltteil";
import { holeBodenWind, wolkenStand } from "../wetter/wetterstand";
import { effektStand } from "./eigen/effektstand";
import { eigenerZug } from "./eigen/eigenerZug";

type Zugort = Readonly<Record<"x" | "y" | "z", number>>;

/**
 * The number of slots in the ring, which also fixes the size of both instance buffers.
 */
const BALLEN = 96;
const LEBEN_S = 7.5;
const ABSTAND_M = 2.9;
/**
 * 96 slots living 7.5 s allow 12.8 puffs a second. Taking off 1.43 for the standing beat and 0.5
 * as reserve leaves about 10.87 for travel.
 */
const TAKT_HOECHST_S = 0.7;
/** Mehr hätten keinen Platz und verschwänden, bevor sie verweht sind. */
const BALLEN_JE_S = BALLEN / LEBEN_S - 1 / TAKT_HOECHST_S - 0.5;
/** Wer fährt, zieht eine Fahne, auch wenn die Maschine nur leicht arbeitet. */
const FAHRT_MINDESTENS = 0.42;
const FAHRT_VOLL_MS = 7;

export interface Dampflage {
  /** 0 bis 1 */
  staerke: number;
  /** Wind über Grund */
  windX: number;
  windZ: number;
}

/**
 * Puffs live in a ring of fixed slots, and an age of exactly 0 marks a free one. Each step first
 * moves and ages the living, then emits new ones at the chimney, then copies the living into the
 * instance attributes. The step must also run without a chimney, or puffs already in the air would
 * freeze.
 */
export class Dampffahne {
  readonly mesh: Mesh<InstancedBufferGeometry, ShaderMaterial>;
  /** je Ballen: x, y, z, Alter, vx, vy, vz, Stärke */
  private readonly ballen = new Float32Array(BALLEN * 8);
  private readonly lage = new InstancedBufferAttribute(new Float32Array(BALLEN * 4), 4);
  private readonly mass = new InstancedBufferAttribute(new Float32Array(BALLEN * 4), 4);
  private naechster = 0;
  /**
   * Fraction of a puff carried over to the next step, so the emission rate does not depend on the
   * frame rate.
   */
  private rest = 0;
  /**
   * NaN means there is no previous position. The first step after a gap then counts no distance
   * instead of one great leap.
   */
  private letzterX = Number.NaN;
  private letzterZ = 0;
  private saat = 7;

  constructor() {
    const form = new InstancedBufferGeometry();
    // Shifted up by half, the unit square runs from 0 to 1 in y, which the vertex shader maps back
    // to -1 to 1.
    const tafel = new PlaneGeometry().translate(0, 0.5, 0).deleteAttribute("normal");
    form.index = tafel.index;
    form.setAttribute("position", tafel.getAttribute("position"));
    for (const spur of [this.lage, this.mass]) spur.setUsage(DynamicDrawUsage);
    form.setAttribute("iLage", this.lage);
    form.setAttribute("iMass", this.mass);
    form.instanceCount = 0;
    // iLage holds the position relative to the mesh and the size; iMass holds opacity, a shape
    // seed, the height factor and the softness of the edge. Depth is not written, so overlapping
    // puffs blend instead of cutting each other off. Spreading the uniform sets keeps the same
    // uniform objects, so later changes to their values arrive here.
    const stoff = new ShaderMaterial({
      transparent: true,
      depthWrite: false,
      uniforms: { ...luftU, ...spiegelU },
      vertexShader: /* glsl */ `attribute vec4 iLage, iMass; varying vec2 vU; varying vec3 vR; varying float vA, vY, vZ, vW;${augeGlsl}
void main(){ vec4 m = modelViewMatrix * vec4(iLage.xyz, 1.); vR = abAuge(m); vec3 hoch = (viewMatrix * vec4(0., 1., 0., 0.)).xyz;
  vU = vec2(position.x * 2., position.y * 2. - 1.); m.xyz += vec3(vU.x * iLage.w * 1.25, 0., 0.) + hoch * vU.y * iLage.w * iMass.z; vA = iMass.x; vZ = iMass.y; vW = iMass.w; vY = iLage.y; gl_Position = projectionMatrix * m;
  // Die Fahne zieht vor den Bäumen am Gleis vorbei, statt in sie hinein.
  vec4 vorn = projectionMatrix * vec4(m.xy, min(m.z + 3. + 22. * iMass.w, -5.), 1.); gl_Position.z = vorn.z / vorn.w * gl_Position.w; }`,
      // Flach gemalt: ein heller Ballen, unten ein Streifen Schatten mit klarer Kante
      fragmentShader: /* glsl */ `varying vec2 vU; varying vec3 vR; varying float vA, vY, vZ, vW; uniform float spiegelAb;${luftGlsl}
void main(){ if (vY < spiegelAb) discard; float a = atan(vU.y, vU.x), r = length(vU) * (1. + .035 * sin(a * 3. + vZ * 40.) + .025 * sin(a * 5. + vZ * 70.)), w = fwidth(r) * 1.2 + vW;
  float deckt = 1. - smoothstep(.94 - w, .94, r); if (deckt < .01) discard;
  float seite = sign(dot(sonne, normalize(cross(vR, vec3(0., 1., 0.))))), hell = vU.y + .32 * vU.x * seite + .10 * sin(vU.x * 4. + vZ * 50.);
  hell = .62 + .18 * smoothstep(-.62, -.50, hell) + .20 * smoothstep(-.2, .7, hell);
  vec3 c = mix(bildSchatten * 1.15, bildLicht, hell) * vec3(.985, .97, .94); c = mix(c, himmelGlut, glut * .16 * hell); gl_FragColor = vec4(luft(c, vR, vY), vA * deckt); }`,
    });
    this.mesh = new Mesh(form, stoff);
    // The bounds come from the one small square and know nothing of the instances, so culling
    // could hide the plume while it is still in view.
    this.mesh.frustumCulled = false;
    this.mesh.renderOrder = 5;
  }

  /**
   * A 32-bit congruential generator with a fixed seed: results lie from 0 up to but not including
   * 1, and the sequence is the same on every start.
   */
  private zufall(): number {
    this.saat = (Math.imul(this.saat, 1664525) + 1013904223) >>> 0;
    return this.saat / 4294967296;
  }

  /**
   * Takes the next slot in the ring, which holds the oldest puff if it is still occupied.
   */
  private stosse(ort: Zugort, { windX, windZ }: Dampflage, staerke: number): void {
    const b = this.ballen;
    const k = this.naechster * 8;
    this.naechster = (this.naechster + 1) % BALLEN;
    b[k] = ort.x;
    b[k + 1] = ort.y;
    b[k + 2] = ort.z;
    // Just above 0, since 0 would mean a free slot.
    b[k + 3] = 1e-4;
    b[k + 4] = windX + (this.zufall() - 0.5) * 0.4;
    // At strength 1 a puff starts upwards at 6.6 to 7.6 m/s.
    b[k + 5] = 3.2 + 3.4 * staerke + this.zufall();
    b[k + 6] = windZ + (this.zufall() - 0.5) * 0.4;
    b[k + 7] = staerke * (0.85 + 0.3 * this.zufall());
  }

  schritt(dt: number, ort: Zugort | null, lage: Dampflage): void {
    const b = this.ballen;
    for (let k = 0; k < b.length; k += 8) {
      if (b[k + 3] === 0) continue;
      b[k + 3] += dt;
      if (b[k + 3] > LEBEN_S) {
        b[k + 3] = 0;
        continue;
      }
      b[k] += b[k + 4] * dt;
      b[k + 1] += b[k + 5] * dt;
      b[k + 2] += b[k + 6] * dt;
      // The climb dies away with a time constant of 0.9 s whatever the step length, so a start at
      // 7 m/s rises roughly 6.3 m in all. The sideways drift is not slowed.
      b[k + 5] *= Math.exp(-dt / 0.9);
    }
    if (ort && lage.staerke > 0.02) {
      const weg = Number.isNaN(this.letzterX) ? 0 : Math.hypot(ort.x - this.letzterX, ort.z - this.letzterZ);
      // 3.5 m/s counts as 0.5, and 7 m/s or more as 1. A step of zero length must not divide.
      const fahrt = dt > 0 ? Math.min(1, weg / dt / FAHRT_VOLL_MS) : 0;
      // Dicht bei Fahrt, einzelne Stöße im Stand
      this.rest += Math.min(3, weg / ABSTAND_M, dt * BALLEN_JE_S) + dt / TAKT_HOECHST_S;
      // At 7 m/s and a step of 0.1 s, rest grows by 0.24 for the distance and 0.14 for the beat,
      // so a puff appears about every third step. At high speed the time limit takes over from the
      // distance.
      while (this.rest >= 1) {
        this.rest -= 1;
        this.stosse(ort, lage, Math.max(lage.staerke, FAHRT_MINDESTENS * fahrt));
      }
    }
    this.letzterX = ort?.x ?? Number.NaN;
    this.letzterZ = ort?.z ?? 0;
    this.schreibe(ort);
  }

  /** Alte Ballen zuerst: die jungen decken sie. */
  private schreibe(ort: Zugort | null): void {
    const b = this.ballen;
    const lage = this.lage.array as Float32Array;
    const mass = this.mass.array as Float32Array;
    // The origin follows the chimney in whole metres and has to be set before the loop, which
    // subtracts it. Without a chimney it stays where it was. Height is not shifted, because the
    // shader compares it with world heights.
    if (ort) this.mesh.position.set(Math.round(ort.x), 0, Math.round(ort.z));
    const { x, z } = this.mesh.position;
    let zahl = 0;
    for (let n = 0; n < BALLEN; n++) {
      // naechster points at the oldest slot, so counting on from there goes from old to young.
      // Living puffs are packed to the front by zahl.
      const k = ((this.naechster + n) % BALLEN) * 8;
      const alter = b[k + 3];
      if (alter === 0) continue;
      const t = alter / LEBEN_S;
      lage[zahl * 4] = b[k] - x;
      lage[zahl * 4 + 1] = b[k + 1];
      lage[zahl * 4 + 2] = b[k + 2] - z;
      const staerke = Math.min(1, b[k + 7]);
      // At full strength the size grows from 0.55 to 4.84 over the life of a puff.
      lage[zahl * 4 + 3] = (0.5 + 3.9 * t ** 0.75) * (0.42 + 0.68 * staerke);
      // Opacity rises within the first ninth of a second and reaches 0 at the end of life, so a
      // puff neither pops in nor out. Halfway through, at full strength, it is about 0.61.
      mass[zahl * 4] = (0.62 + 0.34 * staerke) * Math.min(1, alter * 9) * (1 - t * t) * (1 - 0.3 * t);
      // The seed depends on the slot alone, so the outline does not flicker from frame to frame.
      mass[zahl * 4 + 1] = (k / 8) * 0.618;
      // Frisch ist der Ballen rund, dann zieht ihn die Fahrt flach.
      // Alt verliert er seinen Rand und wird zu Dunst.
      mass[zahl * 4 + 3] = 0.9 * t * t;
      // The height shrinks to 0.58 of the round shape within 1.25 s.
      mass[zahl * 4 + 2] = 1 - 0.42 * Math.min(1, alter * 0.8);
      zahl++;
    }
    this.mesh.geometry.instanceCount = zahl;
    this.lage.needsUpdate = true;
    this.mass.needsUpdate = true;
  }
}

const fahne = new Dampffahne();

export const ersatzdampfTeil: Weltteil = {
  name: "Dampffahne",
  starte: () => void szene.add(fahne.mesh),
  schritte: {
    schlotrauch({ dt }) {
      const { abdampfAnteil, feuerStaerke } = effektStand.rauch;
      // With no fire there is no smoke. Otherwise a share of 0.5 gives 0.72, and the full strength
      // is reached at about 0.73.
      const staerke = feuerStaerke > 0 ? Math.min(1, 0.12 + abdampfAnteil * 1.2) : 0;
      // Inside a tunnel, or without a 3D engine, there is no chimney: nothing new is emitted,
      // while the existing puffs drift on.
      const schlot = zugfahrt.tunnel < 0.5 ? eigenerZug?.lok3d?.punkte("rauch")[0] : null;
      const [wind, { windR }] = [holeBodenWind(), wolkenStand];
      // Angle 0 blows towards +x, and growing angles turn towards -z.
      fahne.schritt(dt, schlot ?? null, { staerke, windX: Math.cos(windR) * wind, windZ: -Math.sin(windR) * wind });
    },
  },
};
