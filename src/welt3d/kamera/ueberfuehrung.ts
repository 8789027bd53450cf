// Wo eine andere Linie die Bahn überquert, stehen ihre Brücke und ihr Damm zwischen Auge und Zug.
import { BOGEN_HALB, BOGEN_STIRN } from "../../welt/gleis/boegen.ts";
import type { Bogen } from "../../welt/welttypen.ts";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Standpunkt } from "./blickfang.ts";

const BRUESTUNG_M = 0.9;
const BOESCHUNG = 2 / 3;
/** Weiter weg fällt auch schräg gesehen kein Damm mehr vor die Lok. */
const UMKREIS_M = 70;
/** Diese Stellen der Lok sollen zu sehen sein, in Metern hinter der Spitze. */
const LOKSTELLEN_M = [1, 5, 9];
const KESSEL_M = 2.5;
const TASTE_ALLE_M = 3;

const lage = neueGleislage();

/** Die Brücken, unter denen die Bahn hier hindurchführt. */
export const ueberfuehrungenUm = (x: number, z: number, planum: number, radius = UMKREIS_M): Bogen[] =>
  weltModell3d.boegenNah(x, z, radius).filter(({ hOben }) => hOben > planum + 3);

/** Oberkante von Brüstung und Damm, die quer zur oberen Linie abfällt. */
function oberkante({ x: mitteX, z: mitteZ, hOben, Ox, Oz }: Bogen, x: number, z: number): number {
  const quer = Math.abs((x - mitteX) * Oz - (z - mitteZ) * Ox);
  return hOben + (quer < BOGEN_STIRN ? BRUESTUNG_M : (BOGEN_STIRN - quer) * BOESCHUNG);
}

/** Ob der Boden dort zum Damm einer der Brücken gehört. */
export function aufIhremDamm(boegen: readonly Bogen[], x: number, z: number): boolean {
  for (const bogen of boegen) if (oberkante(bogen, x, z) > bogen.hUnten) return true;
  return false;
}

const inDerOeffnung = ({ x: mitteX, z: mitteZ, Lx, Lz }: Bogen, x: number, z: number): boolean =>
  Math.abs((x - mitteX) * Lz - (z - mitteZ) * Lx) < BOGEN_HALB;

/** Welcher Anteil der Lok von dort gesehen hinter einer Überführung steckt. */
export function verdeckteLok(spitzeS: number, auge: Standpunkt, boegen: readonly Bogen[]): number {
  let verdeckt = 0;
  for (const hinterM of boegen.length > 0 ? LOKSTELLEN_M : []) {
    const { x, z, h } = gleisBei(spitzeS - hinterM, GLEISVERSATZ_EIGEN, lage);
    const [dx, dy, dz] = [auge.x - x, auge.y - h - KESSEL_M, auge.z - z];
    const schritte = Math.ceil(Math.hypot(dx, dz) / TASTE_ALLE_M);
    const steht = (bogen: Bogen, t: number) =>
      !inDerOeffnung(bogen, x + dx * t, z + dz * t) && h + KESSEL_M + dy * t < oberkante(bogen, x + dx * t, z + dz * t);
    for (let k = 1; k < schritte; k++) {
      if (!boegen.some((bogen) => steht(bogen, k / schritte))) continue;
      verdeckt += 1 / LOKSTELLEN_M.length;
      break;
    }
  }
  return verdeckt;
}
