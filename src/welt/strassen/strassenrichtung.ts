// Wohin die Straßen ringsum laufen, alle 100 m. Die Felder richten sich danach aus.
import { imKreis } from "../../zug/grund/kreis.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { GEWANN_M } from "../land/felder.ts";
import { BLOCK_M } from "../land/landklassen.ts";
import { VORSTADT_AB } from "../land/stadtgrad.ts";
import type { Weltmodell } from "../welttypen.ts";
import { feldSchluessel, STRASSEN_RAND_M } from "./strassenzug.ts";

const RICHTUNG_ZELLE_M = 100;
const RICHTUNG_ZELLEN = 512;
const RICHTUNG_KERN = [1, 4, 10, 16, 19, 16, 10, 4, 1] as const;
const KERN_HALB = 4;
/** So weit von einer Straße kann sich der Wert noch ändern. */
export const RICHTUNG_REICHT_M = (KERN_HALB + 2) * RICHTUNG_ZELLE_M;

/** Der doppelte Winkel, damit Hin- und Rückweg dasselbe sagen. */
type Paar = [cos: number, sin: number];

const rund = (v: number) => imKreis(v, RICHTUNG_ZELLEN);
const schluessel = (cx: number, cz: number) => rund(cz) * RICHTUNG_ZELLEN + rund(cx);

export class Strassenrichtung {
  private readonly roh = new Map<number, Paar>();
  private readonly texel = new Map<number, Paar>();

  constructor(zuege: readonly (readonly Punkt[])[]) {
    for (const zug of zuege) {
      for (let k = 1; k < zug.length; k++) {
        const dx = zug[k][0] - zug[k - 1][0];
        const dz = zug[k][1] - zug[k - 1][1];
        const laenge = Math.sqrt(dx * dx + dz * dz);
        if (laenge === 0) continue;
        const zelle = schluessel(Math.floor(zug[k][0] / RICHTUNG_ZELLE_M), Math.floor(zug[k][1] / RICHTUNG_ZELLE_M));
        let summe = this.roh.get(zelle);
        if (!summe) this.roh.set(zelle, (summe = [0, 0]));
        summe[0] += (dx * dx - dz * dz) / laenge;
        summe[1] += (2 * dx * dz) / laenge;
      }
    }
  }

  /** Zwei Bytes; 128 heißt: keine Richtung. */
  bei(cx: number, cz: number): Paar {
    const bekannt = this.texel.get(schluessel(cx, cz));
    if (bekannt) return bekannt;
    let a = 0;
    let b = 0;
    for (let dz = -KERN_HALB; dz <= KERN_HALB; dz++) {
      for (let dx = -KERN_HALB; dx <= KERN_HALB; dx++) {
        const summe = this.roh.get(schluessel(cx + dx, cz + dz));
        if (!summe) continue;
        const gewicht = RICHTUNG_KERN[dx + KERN_HALB] * RICHTUNG_KERN[dz + KERN_HALB];
        a += summe[0] * gewicht;
        b += summe[1] * gewicht;
      }
    }
    const laenge = Math.hypot(a, b);
    const mass = laenge > 1 ? 1 / laenge : 0;
    const texel: Paar = [Math.round(((a * mass) / 2 + 0.5) * 255), Math.round(((b * mass) / 2 + 0.5) * 255)];
    this.texel.set(schluessel(cx, cz), texel);
    return texel;
  }

  wert(x: number, z: number): Paar {
    const u = x / RICHTUNG_ZELLE_M - 0.5;
    const v = z / RICHTUNG_ZELLE_M - 0.5;
    const [i, j] = [Math.floor(u), Math.floor(v)];
    const mische = (k: 0 | 1) => {
      const zeile = (cz: number) => this.bei(i, cz)[k] * (1 - (u - i)) + this.bei(i + 1, cz)[k] * (u - i);
      return ((zeile(j) * (1 - (v - j)) + zeile(j + 1) * (v - j)) / 255) * 2 - 1;
    };
    return [mische(0), mische(1)];
  }
}

/** So weit um die Mitte eines Gewanns sind die Felder bekannt, ehe eine Kachel entsteht, in die es reicht. */
const IMMER_BEKANNT_M = STRASSEN_RAND_M - GEWANN_M;

/**
 * Wonach sich die Gewanne drehen. Von fernen Feldern führen lange Straßen her, die erst später bekannt sind. Ein Acker
 * folgt ihnen dann noch; in der Stadt ständen ihretwegen bei jedem Besuch andere Häuser: Dort zählen nur nahe Felder.
 */
export class Gewannrichtung {
  private readonly alle: Strassenrichtung;
  private readonly ausFeldern = new Map<string, Strassenrichtung>();

  constructor(private readonly welt: Weltmodell) {
    this.alle = new Strassenrichtung(welt.STRASSEN_P);
  }

  wert(x: number, z: number): Paar {
    return (this.welt.stadtGrad(x, z) > VORSTADT_AB ? this.naheFelder(x, z) : this.alle).wert(x, z);
  }

  private naheFelder(x: number, z: number): Strassenrichtung {
    const [i0, i1, j0, j1] = [x - IMMER_BEKANNT_M, x + IMMER_BEKANNT_M, z - IMMER_BEKANNT_M, z + IMMER_BEKANNT_M].map(
      (m) => Math.floor(m / BLOCK_M),
    );
    const felder = [feldSchluessel(i0, j0), feldSchluessel(i0, j1), feldSchluessel(i1, j0), feldSchluessel(i1, j1)];
    const name = felder.join();
    let richtung = this.ausFeldern.get(name);
    if (!richtung) {
      const { STRASSEN_P, STRASSEN_FELD } = this.welt;
      const zaehlt = (feld: number | undefined) => feld === undefined || felder.includes(feld);
      richtung = new Strassenrichtung(STRASSEN_P.filter((_, nummer) => zaehlt(STRASSEN_FELD[nummer])));
      this.ausFeldern.set(name, richtung);
    }
    return richtung;
  }
}

const raster = new WeakMap<Weltmodell, { version: number; richtung: Gewannrichtung }>();

export function strassenRichtungVon(welt: Weltmodell): Gewannrichtung | undefined {
  const { version } = welt.strassenStand;
  if (welt.G && raster.get(welt)?.version !== version) {
    raster.set(welt, { version, richtung: new Gewannrichtung(welt) });
  }
  return raster.get(welt)?.richtung;
}
