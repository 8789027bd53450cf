// Wo eine andere Linie die Bahn überquert, stehen ihre Brücke und ihr Damm zwischen Auge und Zug.
import { BOGEN_HALB, BOGEN_STIRN, richtungBei } from "../../welt/gleis/boegen.ts";
import type { Bogen } from "../../welt/welttypen.ts";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Standpunkt } from "./blickfang.ts";

const BRUESTUNG_M = 0.9;
const BOESCHUNG = 2 / 3;
/** Weiter weg fällt auch schräg gesehen kein Damm mehr vor die Lok. */
const UMKREIS_M = 70;
/** Diese Stellen des Zuges sollen zu sehen sein, in Metern hinter der Spitze: die halbe Reihe gilt der Lok. */
const STELLEN_M = [1, 5, 9, 20, 32, 46];
const KESSEL_M = 2.5;
const TASTE_ALLE_M = 3;

/** Tiefer unter dem oberen Planum führt keine Bahn hindurch. */
const DARUNTER_M = 3;
/** So weit neben dem unteren Gleis steht der erste Pfeiler einer Brücke. */
const PFEILER_AB_M = 9;
/** Ein so hoher Viadukt steht auf wenigen Pfeilern: Zwischen ihnen hindurch sieht man den Zug. */
const LUFTIG_AB_M = 35;

/** Was quer über der Bahn steht: ein Bogen in einem Damm, oder eine Brücke, deren Pfeiler sich wie eine Wand reihen. */
export interface Querbau extends Pick<Bogen, "x" | "z" | "hOben" | "Ox" | "Oz" | "Lx" | "Lz"> {
  offenHalbM: number;
  mitDamm: boolean;
}

interface Gleisverlauf {
  x: Float64Array;
  z: Float64Array;
}

const lage = neueGleislage();

/** Die Bögen, unter denen die Bahn hier hindurchführt. */
export const boegenUeber = (x: number, z: number, planum: number, radius = UMKREIS_M): Bogen[] =>
  weltModell3d.boegenNah(x, z, radius).filter(({ hOben }) => hOben > planum + DARUNTER_M);

function naechsteProbe({ x, z }: Gleisverlauf, mx: number, mz: number): number {
  let nah = 0;
  let abstand2 = Infinity;
  for (let k = 0; k < x.length; k++) {
    const d2 = (x[k] - mx) ** 2 + (z[k] - mz) ** 2;
    if (d2 < abstand2) [nah, abstand2] = [k, d2];
  }
  return nah;
}

function brueckenUeber(x: number, z: number, planum: number): Querbau[] {
  const r = UMKREIS_M;
  return weltModell3d.netzGleise(x - r, z - r, x + r, z + r).flatMap((oberes) =>
    (oberes.ueberfuehrungen ?? []).flatMap((unteres) => {
      const { oben, jo } = unteres;
      if (oben !== oberes.key) return [];
      const [mitteX, mitteZ, hOben] = [oberes.x[jo], oberes.z[jo], oberes.h[jo]];
      const hoch = hOben - planum;
      if (hoch <= DARUNTER_M || hoch > LUFTIG_AB_M || Math.hypot(mitteX - x, mitteZ - z) > r) return [];
      const [Ox, Oz] = richtungBei(oberes, jo);
      const [Lx, Lz] = richtungBei(unteres, naechsteProbe(unteres, mitteX, mitteZ));
      return [{ x: mitteX, z: mitteZ, hOben, Ox, Oz, Lx, Lz, offenHalbM: PFEILER_AB_M, mitDamm: false }];
    }),
  );
}

/** Alles, unter dem die Bahn hier hindurchführt. */
export const querbautenUm = (x: number, z: number, planum: number): Querbau[] => [
  ...boegenUeber(x, z, planum).map((bogen) => ({ ...bogen, offenHalbM: BOGEN_HALB, mitDamm: true })),
  ...brueckenUeber(x, z, planum),
];

/** Oberkante von Brüstung und Damm, der quer zur oberen Linie abfällt. Neben einer Brücke ist nichts. */
function oberkante(
  bau: Pick<Querbau, "x" | "z" | "hOben" | "Ox" | "Oz">,
  x: number,
  z: number,
  mitDamm: boolean,
): number {
  const { x: mitteX, z: mitteZ, hOben, Ox, Oz } = bau;
  const quer = Math.abs((x - mitteX) * Oz - (z - mitteZ) * Ox);
  if (quer < BOGEN_STIRN) return hOben + BRUESTUNG_M;
  return mitDamm ? hOben + (BOGEN_STIRN - quer) * BOESCHUNG : -Infinity;
}

/** Ob der Boden dort zum Damm über einem der Bögen gehört. */
export function aufIhremDamm(boegen: readonly Bogen[], x: number, z: number): boolean {
  for (const bogen of boegen) if (oberkante(bogen, x, z, true) > bogen.hUnten) return true;
  return false;
}

const inDerOeffnung = ({ x: mitteX, z: mitteZ, Lx, Lz, offenHalbM }: Querbau, x: number, z: number): boolean =>
  Math.abs((x - mitteX) * Lz - (z - mitteZ) * Lx) < offenHalbM;

/** Welcher Anteil des Zuges, vor allem der Lok, von dort gesehen hinter einem Bau über der Bahn steckt. */
export function verdeckterZug(spitzeS: number, zugM: number, auge: Standpunkt, bauten: readonly Querbau[]): number {
  if (bauten.length === 0) return 0;
  let verdeckt = 0;
  const stellen = STELLEN_M.filter((hinterM) => hinterM < Math.max(zugM, 10));
  for (const hinterM of stellen) {
    const { x, z, h } = gleisBei(spitzeS - hinterM, GLEISVERSATZ_EIGEN, lage);
    const [dx, dy, dz] = [auge.x - x, auge.y - h - KESSEL_M, auge.z - z];
    const schritte = Math.ceil(Math.hypot(dx, dz) / TASTE_ALLE_M);
    const steht = (bau: Querbau, t: number) =>
      !inDerOeffnung(bau, x + dx * t, z + dz * t) &&
      h + KESSEL_M + dy * t < oberkante(bau, x + dx * t, z + dz * t, bau.mitDamm);
    for (let k = 1; k < schritte; k++) {
      if (!bauten.some((bau) => steht(bau, k / schritte))) continue;
      verdeckt += 1 / stellen.length;
      break;
    }
  }
  return verdeckt;
}
