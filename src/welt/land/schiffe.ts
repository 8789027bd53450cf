// Wo auf Flüssen, Seen und dem Meer ein Schiff liegt: höchstens eines je Block, und nur eines, das dorthin passt.
import { erzeugeZufall } from "../../zug/grund/zufall";
import type { Gegend } from "../gegend/gegend";
import { eines } from "../los";
import type { Weltgrund } from "../welttypen";
import { RUNDUM } from "../zellen";
import { LANDKLASSE } from "./landklassen";

export const SCHIFFSFELD_M = 2000;
const VERSUCHE = 120;
const VERSUCHE_JE_SCHEIBE = 25;
const TIEFGANG_M = 1.2;
const MEER_BIS_M = 1.5;
const RUNDUM_M = { fluss: 20, see: 50, salondampfer: 75 };
const DAMPFER_GLEISABSTAND_M = 200;

const SCHIFF_SEE_KM2: Readonly<Record<string, number>> = {
  salondampfer: 20,
  dampfschwalbe: 5,
  nauen: 10,
  segelkutter: 2,
  mietboot: 0.05,
  fischerboot: 0.05,
};
const DAMPFER = ["salondampfer", "dampfschwalbe"];
const AUF_FLUESSEN = ["fischerboot", "mietboot"];
const AUF_DEM_MEER = ["segelkutter", "fischerboot", "salondampfer"];

export interface Schiff {
  art: string;
  x: number;
  y: number;
  z: number;
  ton: number;
  kurs: number;
}

type Gewaesser = Pick<Weltgrund, "flussBett" | "amGleis">;

const istWasser = (gegend: Gegend, x: number, z: number) => gegend.klasse(x, z) === LANDKLASSE.wasser;

const rundumWasser = (gegend: Gegend, x: number, z: number, radius: number) =>
  RUNDUM.every(([dx, dz]) => istWasser(gegend, x + dx * radius, z + dz * radius));

function schiffsArtenAm(welt: Gewaesser, gegend: Gegend, x: number, z: number): string[] {
  const km2 = gegend.seeBei(x, z)?.km2 ?? 0;
  const meer = gegend.hoehe(x, z) <= MEER_BIS_M;
  const arten = meer ? AUF_DEM_MEER : Object.keys(SCHIFF_SEE_KM2).filter((art) => SCHIFF_SEE_KM2[art] <= km2);
  return welt.amGleis(x, z).d < DAMPFER_GLEISABSTAND_M ? arten.filter((art) => !DAMPFER.includes(art)) : arten;
}

function flussrichtung({ fluesse }: Gegend, x: number, z: number): number {
  let [kurs, naechste] = [0, Infinity];
  for (const { p } of fluesse) {
    for (let k = 1; k < p.length; k++) {
      const [a, b] = [p[k - 1], p[k]];
      const abstand = ((a[0] + b[0]) / 2 - x) ** 2 + ((a[1] + b[1]) / 2 - z) ** 2;
      if (abstand >= naechste) continue;
      naechste = abstand;
      kurs = Math.atan2(b[1] - a[1], b[0] - a[0]);
    }
  }
  return kurs;
}

/** Derselbe Block bekommt immer dasselbe Schiff; zwischen den Versuchen darf das Bild weitergehen. */
export function* sucheFeldschiff(
  welt: Gewaesser,
  gegend: Gegend,
  bi: number,
  bj: number,
): Generator<void, Schiff | undefined> {
  const zufall = erzeugeZufall(4242 + 7919 * bi + 104729 * bj);
  for (let versuch = 0; versuch < VERSUCHE; versuch++) {
    if (versuch % VERSUCHE_JE_SCHEIBE === 0) yield;
    const [x, z] = [(bi + zufall()) * SCHIFFSFELD_M, (bj + zufall()) * SCHIFFSFELD_M];
    if (!istWasser(gegend, x, z)) continue;
    const fluss = welt.flussBett(x, z);
    if (fluss && fluss.t < TIEFGANG_M) continue;
    if (!rundumWasser(gegend, x, z, fluss ? RUNDUM_M.fluss : RUNDUM_M.see)) continue;
    const arten = fluss ? AUF_FLUESSEN : schiffsArtenAm(welt, gegend, x, z);
    if (arten.length === 0) continue;
    const art = eines(arten, zufall());
    if (art === "salondampfer" && !rundumWasser(gegend, x, z, RUNDUM_M.salondampfer)) continue;
    const y = (fluss ? fluss.s : gegend.hoehe(x, z)) + 0.05;
    const ton = 0.96 + 0.08 * zufall();
    return { art, x, y, z, ton, kurs: fluss ? flussrichtung(gegend, x, z) : zufall() * Math.PI };
  }
  return undefined;
}
