// Wo auf Flüssen, Seen und dem Meer ein Schiff liegt, und nur eines, das dorthin passt. Kleine Wasser tragen eines je Block,
// ein Strom und ein großer See mehrere.
import { erzeugeZufall } from "../../zug/grund/zufall";
import type { Gegend } from "../gegend/gegend";
import { eines } from "../los";
import type { Weltgrund } from "../welttypen";
import { RUNDUM } from "../zellen";
import { LANDKLASSE } from "./landklassen";

export const SCHIFFSFELD_M = 2000;
const VERSUCHE = 120;
/** Auf großem Wasser wird weitergesucht. */
const BELEBT = { versuche: 600, schiffe: 8, abstandM: 180, abKm2: 5 };
const AN_DER_STRECKE = { versuche: 250, schiffe: 2 };
const VERSUCHE_JE_SCHEIBE = 25;
const TIEFGANG_M = 1.2;
const MEER_BIS_M = 1.5;
const RUNDUM_M = { fluss: 20, see: 50, strom: 55, salondampfer: 75 };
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
const AUF_STROEMEN = ["dampfschwalbe", "nauen"];
const AUF_DEM_MEER = ["segelkutter", "fischerboot", "salondampfer"];

export interface Schiff {
  art: string;
  x: number;
  y: number;
  z: number;
  ton: number;
  kurs: number;
  /** Es liegt auf einem Strom oder einem großen See. */
  belebt: boolean;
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

/** Das Schiff, das an diese Stelle passt. */
function schiffBei(welt: Gewaesser, gegend: Gegend, x: number, z: number, zufall: () => number): Schiff | undefined {
  if (!istWasser(gegend, x, z)) return undefined;
  const fluss = welt.flussBett(x, z);
  if (fluss && fluss.t < TIEFGANG_M) return undefined;
  if (!rundumWasser(gegend, x, z, fluss ? RUNDUM_M.fluss : RUNDUM_M.see)) return undefined;
  const strom = !!fluss && rundumWasser(gegend, x, z, RUNDUM_M.strom) && welt.amGleis(x, z).d > RUNDUM_M.strom;
  const arten = strom ? AUF_STROEMEN : fluss ? AUF_FLUESSEN : schiffsArtenAm(welt, gegend, x, z);
  if (arten.length === 0) return undefined;
  const art = eines(arten, zufall());
  if (art === "salondampfer" && !rundumWasser(gegend, x, z, RUNDUM_M.salondampfer)) return undefined;
  const y = (fluss ? fluss.s : gegend.hoehe(x, z)) + 0.05;
  const ton = 0.96 + 0.08 * zufall();
  const belebt = fluss ? strom : (gegend.seeBei(x, z)?.km2 ?? 0) >= BELEBT.abKm2;
  return { art, x, y, z, ton, kurs: fluss ? flussrichtung(gegend, x, z) : zufall() * Math.PI, belebt };
}

/** Derselbe Block bekommt immer dieselben Schiffe; zwischen den Versuchen darf das Bild weitergehen. */
export function* sucheFeldschiffe(welt: Gewaesser, gegend: Gegend, bi: number, bj: number): Generator<void, Schiff[]> {
  const zufall = erzeugeZufall(4242 + 7919 * bi + 104729 * bj);
  const schiffe: Schiff[] = [];
  let versuche = VERSUCHE;
  for (let versuch = 0; versuch < versuche && schiffe.length < BELEBT.schiffe; versuch++) {
    if (versuch % VERSUCHE_JE_SCHEIBE === 0) yield;
    const [x, z] = [(bi + zufall()) * SCHIFFSFELD_M, (bj + zufall()) * SCHIFFSFELD_M];
    if (schiffe.some((anderes) => Math.hypot(anderes.x - x, anderes.z - z) < BELEBT.abstandM)) continue;
    const schiff = schiffBei(welt, gegend, x, z, zufall);
    if (schiff?.belebt) versuche = BELEBT.versuche;
    if (schiff && (schiff.belebt || schiffe.length === 0)) schiffe.push(schiff);
  }
  return schiffe;
}

/** Die Schiffe neben einem Stück der Strecke; `punkt` nimmt je einen Anteil längs und quer. */
export function* sucheStreckenschiffe(
  welt: Gewaesser,
  gegend: Gegend,
  stueck: number,
  punkt: (laengs: number, quer: number) => { x: number; z: number },
): Generator<void, (Schiff & { laengs: number })[]> {
  const zufall = erzeugeZufall(4242 + 7919 * stueck);
  const schiffe = [];
  for (let versuch = 0; versuch < AN_DER_STRECKE.versuche && schiffe.length < AN_DER_STRECKE.schiffe; versuch++) {
    if (versuch % VERSUCHE_JE_SCHEIBE === 0) yield;
    const laengs = zufall();
    const { x, z } = punkt(laengs, zufall());
    const schiff = schiffBei(welt, gegend, x, z, zufall);
    if (schiff) schiffe.push({ ...schiff, laengs });
  }
  return schiffe;
}
