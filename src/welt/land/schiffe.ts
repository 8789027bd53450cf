// Wo auf Flüssen, Seen und dem Meer ein Schiff liegt, und nur eines, das dorthin passt. Jeder Block hat höchstens eines;
// auf einem Strom und einem großen See kommt der Verkehr dazu, den man vom Zug aus sieht.
import { erzeugeZufall, type Zufall } from "../../zug/grund/zufall.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { eines } from "../los.ts";
import type { Weltgrund } from "../welttypen.ts";
import { RUNDUM } from "../zellen.ts";
import { istWasser } from "./landklassen.ts";

export const SCHIFFSFELD_M = 2000;
const VERSUCHE = 120;
/**
 * `schiffe` counts the additional ships, so with the first one a block holds up to seven.
 */
const VERKEHR = { versuche: 800, schiffe: 6, abstandM: 260, dampferAlleM: 450, zumGleisM: 480, abKm2: 5 };
const AN_DER_STRECKE = { versuche: 250, schiffe: 2 };
const VERSUCHE_JE_SCHEIBE = 25;
const VERKEHR_JE_SCHEIBE = 100;
const TIEFGANG_M = 1.2;
const MEER_BIS_M = 1.5;
const RUNDUM_M = { fluss: 20, see: 50, strom: 50, salondampfer: 75 };
const DAMPFER_GLEISABSTAND_M = 200;

/**
 * Smallest lake area in km² for each kind; a lake of 3 km² admits segelkutter, mietboot and
 * fischerboot. The key order also feeds the random pick, so reordering can change which ship a
 * block gets.
 */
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
  /** Ohne Kurs zeigt es dem Auge immer die Seite. */
  kurs?: number;
}

type Gewaesser = Pick<Weltgrund, "flussBett" | "amGleis" | "gleisFerne">;

/**
 * Tests just the sample points at this radius, so land between them or nearer in goes unnoticed.
 */
const rundumWasser = (gegend: Gegend, x: number, z: number, radius: number) =>
  RUNDUM.every(([dx, dz]) => istWasser(gegend, x + dx * radius, z + dz * radius));

const istMeer = (gegend: Gegend, x: number, z: number) => gegend.hoehe(x, z) <= MEER_BIS_M;

/**
 * Sea level decides before lake area. Without a lake the area is 0, below every minimum, so the
 * list is empty.
 */
function schiffsArtenAm(welt: Gewaesser, gegend: Gegend, x: number, z: number): string[] {
  const km2 = gegend.seeBei(x, z)?.km2 ?? 0;
  const arten = istMeer(gegend, x, z)
    ? AUF_DEM_MEER
    : Object.keys(SCHIFF_SEE_KM2).filter((art) => SCHIFF_SEE_KM2[art] <= km2);
  return welt.amGleis(x, z).d < DAMPFER_GLEISABSTAND_M ? arten.filter((art) => !DAMPFER.includes(art)) : arten;
}

/**
 * Takes the direction of the segment whose midpoint is nearest, in the order of the river's
 * points; without any river it stays 0.
 */
function flussrichtung({ fluesse }: Gegend, x: number, z: number): number {
  let [kurs, naechste] = [0, Infinity];
  for (const { p } of fluesse) {
    for (let k = 1; k < p.length; k++) {
      const [a, b] = [p[k - 1], p[k]];
      // Squared distances are enough, as they are only compared with each other.
      const abstand = ((a[0] + b[0]) / 2 - x) ** 2 + ((a[1] + b[1]) / 2 - z) ** 2;
      if (abstand >= naechste) continue;
      naechste = abstand;
      kurs = Math.atan2(b[1] - a[1], b[0] - a[0]);
    }
  }
  return kurs;
}

/** `arten` nennt, was auf einem Fluss oder sonst dort fahren darf. */
function schiffBei(
  welt: Gewaesser,
  gegend: Gegend,
  [x, z]: Punkt,
  zufall: Zufall,
  arten = (fluss: boolean) => (fluss ? AUF_FLUESSEN : schiffsArtenAm(welt, gegend, x, z)),
): Schiff | undefined {
  // The rejections come before the draws for kind, tone and course, so a failed position usually
  // uses up no further random numbers. Changing the order of draws changes the ships of every
  // later attempt.
  if (!istWasser(gegend, x, z)) return undefined;
  const fluss = welt.flussBett(x, z);
  if (fluss && fluss.t < TIEFGANG_M) return undefined;
  if (!rundumWasser(gegend, x, z, fluss ? RUNDUM_M.fluss : RUNDUM_M.see)) return undefined;
  const erlaubt = arten(!!fluss);
  if (erlaubt.length === 0) return undefined;
  const art = eines(erlaubt, zufall());
  // The kind is already drawn here; if the wider circle fails, the attempt is dropped and no
  // smaller ship takes its place.
  if (art === "salondampfer" && !rundumWasser(gegend, x, z, RUNDUM_M.salondampfer)) return undefined;
  // A river has its own surface height, while other water lies at terrain height; 5 cm are added
  // to both.
  const y = (fluss ? fluss.s : gegend.hoehe(x, z)) + 0.05;
  const ton = 0.96 + 0.08 * zufall();
  return { art, x, y, z, ton, kurs: fluss ? flussrichtung(gegend, x, z) : zufall() * Math.PI };
}

/** Nur Schiffe, die vom Zug aus mehr als ein Punkt sind. */
function verkehrsarten(welt: Gewaesser, gegend: Gegend, [x, z]: Punkt, fluss: boolean): string[] {
  // An empty list makes `schiffBei` give up the position, so each rule here works as a veto.
  if (welt.gleisFerne(x, z) > VERKEHR.zumGleisM) return [];
  if (!fluss) {
    if ((gegend.seeBei(x, z)?.km2 ?? 0) < VERKEHR.abKm2) return [];
    const arten = schiffsArtenAm(welt, gegend, x, z);
    // Vor dem Hafen liegen auch Fischer und Kutter.
    return istMeer(gegend, x, z) ? arten : arten.filter((art) => SCHIFF_SEE_KM2[art] >= VERKEHR.abKm2);
  }
  const { strom } = RUNDUM_M;
  // `schiffBei` has checked only 20 m around a river position, and for any water. Traffic needs
  // river bed at the sample points 50 m out, so a river 80 m wide gets none.
  const breit = RUNDUM.every(([dx, dz]) => (welt.flussBett(x + dx * strom, z + dz * strom)?.t ?? 0) > 0);
  return breit && welt.amGleis(x, z).d > strom ? AUF_STROEMEN : [];
}

const mitDampferDabei = (schiffe: readonly Schiff[], ort: Punkt) =>
  schiffe.some(({ art, x, z }) => DAMPFER.includes(art) && Math.hypot(x - ort[0], z - ort[1]) < VERKEHR.dampferAlleM);

/** Derselbe Block bekommt immer dieselben Schiffe; zwischen den Versuchen darf das Bild weitergehen. */
export function* sucheFeldschiffe(welt: Gewaesser, gegend: Gegend, bi: number, bj: number): Generator<void, Schiff[]> {
  // The seed depends on the block alone, so blocks can be computed in any order.
  const zufall = erzeugeZufall(4242 + 7919 * bi + 104729 * bj);
  const irgendwo = (): Punkt => [(bi + zufall()) * SCHIFFSFELD_M, (bj + zufall()) * SCHIFFSFELD_M];
  const schiffe: Schiff[] = [];
  // Stops at the first hit; after 120 misses the block stays empty.
  for (let versuch = 0; versuch < VERSUCHE && schiffe.length === 0; versuch++) {
    if (versuch % VERSUCHE_JE_SCHEIBE === 0) yield;
    const schiff = schiffBei(welt, gegend, irgendwo(), zufall);
    if (schiff) schiffe.push(schiff);
  }
  // Wo gar keines Platz fand, ist auch kein Verkehr.
  const versuche = schiffe.length > 0 ? VERKEHR.versuche : 0;
  // `<=` is deliberate arithmetic: the list already holds the first ship, so six more fit before
  // the length reaches 7.
  for (let versuch = 0; versuch < versuche && schiffe.length <= VERKEHR.schiffe; versuch++) {
    if (versuch % VERKEHR_JE_SCHEIBE === 0) yield;
    const ort = irgendwo();
    // Spacing is tested before the costlier water checks and includes the first ship.
    if (schiffe.some(({ x, z }) => Math.hypot(x - ort[0], z - ort[1]) < VERKEHR.abstandM)) continue;
    const schiff = schiffBei(welt, gegend, ort, zufall, (fluss) => {
      const arten = verkehrsarten(welt, gegend, ort, fluss);
      // With no steamer within 450 m, only a steamer may go here; other kinds follow once one is
      // near. Close to the track on a lake, where steamers are ruled out, the list can therefore
      // end up empty.
      return mitDampferDabei(schiffe, ort) ? arten : arten.filter((art) => DAMPFER.includes(art));
    });
    // Dropping the course makes traffic show its side to the viewer, unlike the first ship, which
    // keeps its own.
    if (schiff) schiffe.push({ ...schiff, kurs: undefined });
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
  // Uses the default kinds, so the traffic limits on lake size and track distance do not apply;
  // fewer than two ships, or none, may result.
  for (let versuch = 0; versuch < AN_DER_STRECKE.versuche && schiffe.length < AN_DER_STRECKE.schiffe; versuch++) {
    if (versuch % VERSUCHE_JE_SCHEIBE === 0) yield;
    const laengs = zufall();
    const { x, z } = punkt(laengs, zufall());
    const schiff = schiffBei(welt, gegend, [x, z], zufall);
    // The share along the track is kept because it cannot be read back from x and z alone.
    if (schiff) schiffe.push({ ...schiff, laengs });
  }
  return schiffe;
}
