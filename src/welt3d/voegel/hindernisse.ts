// Woran ein Vogel nicht stoßen soll: die höchste Spitze von Bäumen, Häusern und Dingen in einem Umkreis.
import type { Bildangabe } from "../../welt/kachel/bildangabe.ts";
import { JE_STUECK } from "../../welt/kachel/kacheldaten.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { KEIN_HINDERNIS } from "./vogelgruppe.ts";

const ZELLE_M = 8;
const ZELLEN = KACHEL_M / ZELLE_M;
/** Was breiter ist, steht nicht im Raster: Es zwänge jede Frage, weit um sich zu suchen. */
const BREIT_AB_M = 16;
/** So weit ragt ein Wahrzeichen höchstens aus seiner Kachel. */
const UEBERSTAND_M = 150;

interface Bildkachel {
  i: number;
  j: number;
  /** je Bildnummer x, Höhe, z, Größe und Ton jedes Stücks */
  baeume: ArrayLike<ArrayLike<number> | undefined>;
}

type Bilder = readonly Pick<Bildangabe, "art" | "b" | "h">[];

interface Hoehenfeld {
  top: Float32Array;
  rad: Float32Array;
  rMax: number;
  /** x, z, Spitze und Radius der breiten Dinge */
  breite: number[];
}

const felder = new WeakMap<Bildkachel, Hoehenfeld>();
const zelle = (m: number) => Math.min(ZELLEN - 1, Math.max(0, Math.floor(m / ZELLE_M)));

function baumHoehenFeld(kachel: Bildkachel, bilder: Bilder): Hoehenfeld {
  const bekannt = felder.get(kachel);
  if (bekannt) return bekannt;
  const top = new Float32Array(ZELLEN * ZELLEN).fill(KEIN_HINDERNIS);
  const feld: Hoehenfeld = { top, rad: new Float32Array(top.length), rMax: 0, breite: [] };
  for (let nr = 0; nr < bilder.length; nr++) {
    const stuecke = kachel.baeume[nr];
    if (!stuecke) continue;
    const { art, b, h } = bilder[nr];
    if (art === "gras" || art === "frucht") continue;
    for (let k = 0; k < stuecke.length; k += JE_STUECK) {
      const spitze = stuecke[k + 1] + h * stuecke[k + 3];
      const radius = (b * stuecke[k + 3]) / 2 + 1;
      if (radius > BREIT_AB_M) {
        feld.breite.push(stuecke[k], stuecke[k + 2], spitze, radius);
        continue;
      }
      const z = zelle(stuecke[k] - kachel.i * KACHEL_M) * ZELLEN + zelle(stuecke[k + 2] - kachel.j * KACHEL_M);
      top[z] = Math.max(top[z], spitze);
      feld.rad[z] = Math.max(feld.rad[z], radius);
      feld.rMax = Math.max(feld.rMax, radius);
    }
  }
  felder.set(kachel, feld);
  return feld;
}

/** Rastert die nächste Kachel im Voraus: Fragte ein neuer Vogel nach mehreren auf einmal, stockte das Bild. */
export function rastereVoraus(kacheln: ReadonlyMap<string, Bildkachel>, bilder: Bilder): void {
  for (const kachel of kacheln.values()) {
    if (felder.has(kachel)) continue;
    baumHoehenFeld(kachel, bilder);
    return;
  }
}

function hoechsteInKachel(kachel: Bildkachel, bilder: Bilder, x: number, z: number, r: number): number {
  const { top, rad, rMax, breite } = baumHoehenFeld(kachel, bilder);
  let hoechste = KEIN_HINDERNIS;
  for (let k = 0; k < breite.length; k += 4) {
    if (Math.hypot(breite[k] - x, breite[k + 1] - z) <= r + breite[k + 3]) hoechste = Math.max(hoechste, breite[k + 2]);
  }
  const u = x - kachel.i * KACHEL_M;
  const v = z - kachel.j * KACHEL_M;
  for (let cx = zelle(u - r - rMax); cx <= zelle(u + r + rMax); cx++) {
    const du = Math.max(0, Math.abs(u - (cx + 0.5) * ZELLE_M) - ZELLE_M / 2);
    for (let cz = zelle(v - r - rMax); cz <= zelle(v + r + rMax); cz++) {
      const k = cx * ZELLEN + cz;
      const dv = Math.max(0, Math.abs(v - (cz + 0.5) * ZELLE_M) - ZELLE_M / 2);
      if (top[k] > hoechste && du * du + dv * dv <= (r + rad[k]) ** 2) hoechste = top[k];
    }
  }
  return hoechste;
}

export const hindernisAuf =
  (kacheln: ReadonlyMap<string, Bildkachel>, bilder: Bilder) =>
  (x: number, z: number, r: number): number => {
    const weit = r + UEBERSTAND_M;
    let hoechste = KEIN_HINDERNIS;
    for (let i = Math.floor((x - weit) / KACHEL_M); i * KACHEL_M <= x + weit; i++) {
      for (let j = Math.floor((z - weit) / KACHEL_M); j * KACHEL_M <= z + weit; j++) {
        const kachel = kacheln.get(`${i}|${j}`);
        if (kachel) hoechste = Math.max(hoechste, hoechsteInKachel(kachel, bilder, x, z, r));
      }
    }
    return hoechste;
  };
