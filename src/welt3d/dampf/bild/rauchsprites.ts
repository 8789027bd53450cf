// Eine Liste von Rauchscheiben, die in einem Aufruf gezeichnet wird. Lagen zählen ab dem Ort ihres Netzes.
import {
  DynamicDrawUsage,
  type InstancedBufferGeometry,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
  Mesh,
  type Vector3,
} from "three";
import { rasteUrsprung } from "../../licht/blickursprung.ts";
import { vieleVierecke } from "../../vierecke.ts";
import { rauchstoff } from "./rauchstoff.ts";

export const KEIN_BODEN = -100000;
export const KEINE_DECKE = 100000;

/** Wo im Satz einer Scheibe was steht. */
export const SPRITE = { lage: 0, mass: 3, a: 5, unten: 6, ton: 7, weg: 8, oben: 9, richt: 10, laenge: 13 } as const;
/**
 * Attribute name, offset and width within a record; these must match SPRITE and the declarations
 * in the vertex shader.
 */
const SPUREN = [
  ["iLage", SPRITE.lage, 3],
  ["iMass", SPRITE.mass, 2],
  ["iA", SPRITE.a, 1],
  ["iUnten", SPRITE.unten, 1],
  ["iTon", SPRITE.ton, 1],
  ["iWeg", SPRITE.weg, 1],
  ["iOben", SPRITE.oben, 1],
  ["iRicht", SPRITE.richt, 3],
] as const;
/**
 * Limits for the number of sorting buckets: few discs still get a fine order, many do not make the
 * table grow without end.
 */
const FAECHER = { mindestens: 1024, hoechstens: 8192 };

/** Wer setzt, füllt immer dieselbe neu: Als Argumente würde jede dieser Zahlen zu Müll. */
export class Scheibe {
  x = 0;
  y = 0;
  z = 0;
  r = 1;
  /** so viel länger als rund, in diese Richtung */
  zugabe = 0;
  rx = 0;
  ry = 1;
  rz = 0;
  a = 1;
  ton = 1;
  unten = KEIN_BODEN;
  oben = KEINE_DECKE;
  /** 1, wenn sie vor dem Zug ausgespart wird */
  weg = 0;
}

/**
 * Per frame the order is beginne, setze for each disc, then ende. saetze keeps the order of
 * setting and can be read before ende, as durchlass does; the drawing order exists only in the
 * buffer.
 */
export class RauchSpriteListe {
  readonly netz: Mesh<InstancedBufferGeometry>;
  /** in der Reihenfolge, in der sie gesetzt wurden */
  readonly saetze: Float32Array;
  n = 0;
  readonly #puffer: InstancedInterleavedBuffer;
  readonly #tiefen: Float32Array;
  readonly #faecher: Uint32Array;

  constructor(
    readonly hoechstens: number,
    reihenfolge: number,
    readonly nachTiefe = false,
  ) {
    this.saetze = new Float32Array(hoechstens * SPRITE.laenge);
    this.#tiefen = new Float32Array(nachTiefe ? hoechstens : 0);
    // One entry more than there are buckets, because the counts are stored shifted by one.
    this.#faecher = new Uint32Array(nachTiefe ? FAECHER.hoechstens + 1 : 0);
    // Sorting reads saetze while it writes the buffer, so it needs a separate copy; without
    // sorting both are the same array.
    this.#puffer = new InstancedInterleavedBuffer(nachTiefe ? this.saetze.slice() : this.saetze, SPRITE.laenge);
    this.#puffer.setUsage(DynamicDrawUsage);
    const form = vieleVierecke(0);
    for (const [name, ab, zahl] of SPUREN)
      form.setAttribute(name, new InterleavedBufferAttribute(this.#puffer, zahl, ab));
    this.netz = new Mesh(form, rauchstoff);
    // The quads are spread out in the shader, so the mesh bounds say nothing about where the smoke
    // is.
    this.netz.frustumCulled = false;
    this.netz.renderOrder = reihenfolge;
  }

  beginne(auge: Vector3): void {
    this.n = 0;
    // Only x and z are relative to the mesh. With y at 0, heights remain world heights and compare
    // directly with unten and oben.
    rasteUrsprung(this.netz.position.copy(auge)).y = 0;
  }

  setze(scheibe: Scheibe): void {
    // Written as a negation so that NaN is turned away too.
    if (this.n >= this.hoechstens || !(scheibe.a >= 0.005)) return;
    const s = this.saetze;
    const k = this.n++ * SPRITE.laenge;
    s[k] = scheibe.x - this.netz.position.x;
    s[k + 1] = scheibe.y;
    s[k + 2] = scheibe.z - this.netz.position.z;
    s[k + SPRITE.mass] = scheibe.r;
    // Half the length along the direction, never less than r as long as zugabe is not negative.
    s[k + SPRITE.mass + 1] = scheibe.r + scheibe.zugabe;
    s[k + SPRITE.a] = scheibe.a;
    s[k + SPRITE.unten] = scheibe.unten;
    s[k + SPRITE.ton] = scheibe.ton;
    s[k + SPRITE.weg] = scheibe.weg;
    s[k + SPRITE.oben] = scheibe.oben;
    s[k + SPRITE.richt] = scheibe.rx;
    s[k + SPRITE.richt + 1] = scheibe.ry;
    s[k + SPRITE.richt + 2] = scheibe.rz;
  }

  ende(auge: Vector3): void {
    this.netz.geometry.instanceCount = this.n;
    if (this.n === 0) return;
    if (this.nachTiefe) this.#sortiere(auge);
    // Only the filled part is uploaded; old ranges must go first or they would pile up.
    this.#puffer.clearUpdateRanges();
    this.#puffer.addUpdateRange(0, this.n * SPRITE.laenge);
    this.#puffer.needsUpdate = true;
  }

  /** Die fernen zuerst, in Fächern, die zum Auge hin feiner werden. */
  #sortiere(auge: Vector3): void {
    // A counting sort without allocation. With near sides at 19, 49 and 89 m there are 1024
    // buckets, and the discs land in 1023, 353 and 0: the farthest is drawn first.
    const { n, saetze } = this;
    const tiefen = this.#tiefen;
    const ursprung = this.netz.position;
    let nah = Number.POSITIVE_INFINITY;
    let fern = Number.NEGATIVE_INFINITY;
    for (let nr = 0, k = 0; nr < n; nr++, k += SPRITE.laenge) {
      const x = saetze[k] + ursprung.x - auge.x;
      const y = saetze[k + 1] - auge.y;
      const z = saetze[k + 2] + ursprung.z - auge.z;
      // Sorted by the near side of the disc, not its centre.
      tiefen[nr] = Math.sqrt(x * x + y * y + z * z) - saetze[k + SPRITE.mass];
      nah = Math.min(nah, tiefen[nr]);
      fern = Math.max(fern, tiefen[nr]);
    }
    const zahl = Math.min(FAECHER.hoechstens, Math.max(FAECHER.mindestens, n));
    // If all discs are equally far, the root is 0 and 1 takes its place, which avoids a division
    // by zero.
    const mass = zahl / (Math.sqrt(fern - nah) || 1);
    const anfang = this.#faecher.fill(0, 0, zahl + 1);
    for (let nr = 0; nr < n; nr++) {
      // From here on tiefen holds bucket numbers instead of distances. The square root spends more
      // buckets on the near range.
      tiefen[nr] = zahl - 1 - Math.min(zahl - 1, Math.floor(Math.sqrt(tiefen[nr] - nah) * mass));
      // Counting one place further on makes anfang[f] the first free slot of bucket f after the
      // summing below.
      anfang[tiefen[nr] + 1]++;
    }
    for (let fach = 1; fach < zahl; fach++) anfang[fach] += anfang[fach - 1];
    const ziel = this.#puffer.array;
    for (let nr = 0; nr < n; nr++) {
      // The slot moves on after each disc, so discs in one bucket keep the order in which they
      // were set.
      const nach = anfang[tiefen[nr]]++ * SPRITE.laenge;
      for (let feld = 0; feld < SPRITE.laenge; feld++) ziel[nach + feld] = saetze[nr * SPRITE.laenge + feld];
    }
  }
}
