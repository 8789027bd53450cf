// Die Burgen zwischen Coblenz und Bingen stehen, wo sie standen; sonst setzt der Zufall Burgen auf Kuppen.
import type { Gegend } from "../gegend/gegend.ts";
import { RUNDUM } from "../zellen.ts";

const WIEDER_AUFGEBAUT = "rheinromantik_burg";
const RUINE = "mittelrhein_burgruine";

/** Breite und Höhe, ungefähr */
export const RHEINBURG_M = { b: 52, h: 38 } as const;
/** So viel größer sind sie als das Muster, nach dem sie gemalt sind. */
export const RHEINBURG_GROESSE = 1.5;
const BURGHOF_M = 14;

/** Ob ein Bild eine solche Burg zeigt, in welcher Form auch immer. */
export const istRheinburg = (bild: string): boolean =>
  [WIEDER_AUFGEBAUT, RUINE].some((typ) => bild === typ || bild.startsWith(`${typ}:`));

/** Wer von einer der bekannten Burgen aus so nah steht, bekommt keine erfundene daneben. */
export const BURGFRIEDEN_M = 2500;

/** Name, Zustand im Jahr 1903, Länge und Breite; auf der Nase des Hangs, sonst verdeckte sie der Berg daneben */
const RHEINBURGEN: readonly (readonly [string, string, number, number])[] = [
  ["Stolzenfels", WIEDER_AUFGEBAUT, 7.5923, 50.3028],
  ["Lahneck", WIEDER_AUFGEBAUT, 7.6134, 50.305],
  ["Marksburg", WIEDER_AUFGEBAUT, 7.649, 50.272],
  ["Sterrenberg", RUINE, 7.6347, 50.2119],
  ["Liebenstein", RUINE, 7.6359, 50.2112],
  ["Maus", WIEDER_AUFGEBAUT, 7.696, 50.1717],
  ["Katz", WIEDER_AUFGEBAUT, 7.7258, 50.1523],
  ["Rheinfels", RUINE, 7.7048, 50.154],
  ["Schönburg", WIEDER_AUFGEBAUT, 7.7324, 50.1016],
  ["Gutenfels", WIEDER_AUFGEBAUT, 7.7656, 50.0876],
  ["Stahleck", RUINE, 7.7653, 50.0582],
  ["Rheinstein", WIEDER_AUFGEBAUT, 7.857, 49.993],
  ["Ehrenfels", RUINE, 7.8758, 49.977],
];

export interface Burgplatz {
  typ: string;
  x: number;
  z: number;
}

const jeGegend = new WeakMap<Gegend, readonly Burgplatz[]>();

export function rheinburgenIn(gegend: Gegend): readonly Burgplatz[] {
  let plaetze = jeGegend.get(gegend);
  if (!plaetze) {
    plaetze = RHEINBURGEN.map(([, typ, laenge, breite]) => {
      const [x, z] = gegend.zuLage(laenge, breite);
      return { typ, x, z };
    });
    jeGegend.set(gegend, plaetze);
  }
  return plaetze;
}

/** Sie stehen auf Spornen, an denen kein Haus Halt fände: halb auf dem Fels, halb über dem Hang. */
export function burgfuss({ x, z }: Burgplatz, hoehe: (x: number, z: number) => number): number {
  const ringsum = RUNDUM.map(([dx, dz]) => hoehe(x + BURGHOF_M * dx, z + BURGHOF_M * dz));
  return (hoehe(x, z) + Math.min(...ringsum)) / 2;
}
