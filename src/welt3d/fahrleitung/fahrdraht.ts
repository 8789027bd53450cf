// Wo der Fahrdraht hängt. Jeder Stromabnehmer fragt in jedem Bild; darum liegen die Stücke in einem Raster.
import { fussanteil } from "../../welt/fussanteil.ts";
import { legeInZelle, zellSchluessel } from "../../welt/zellen.ts";

const ZELLE_M = 32;

interface Drahtstueck {
  besitzer: object;
  stuecke: readonly number[];
  ab: number;
}

const zellen = new Map<number, Drahtstueck[]>();
const belegt = new Map<object, Set<number>>();
const zelle = (m: number) => Math.floor(m / ZELLE_M);

/** Je Stück sechs Zahlen, Anfang und Ende in der Welt; sie gelten, bis ihr Besitzer vergessen wird. */
export function merkeFahrdraht(besitzer: object, stuecke: readonly number[]): void {
  const seine = belegt.get(besitzer) ?? new Set<number>();
  belegt.set(besitzer, seine);
  for (let ab = 0; ab < stuecke.length; ab += 6) {
    const [i0, i1] = [zelle(stuecke[ab]), zelle(stuecke[ab + 3])];
    const [j0, j1] = [zelle(stuecke[ab + 2]), zelle(stuecke[ab + 5])];
    for (let i = Math.min(i0, i1); i <= Math.max(i0, i1); i++) {
      for (let j = Math.min(j0, j1); j <= Math.max(j0, j1); j++) {
        legeInZelle(zellen, i, j, { besitzer, stuecke, ab });
        seine.add(zellSchluessel(i, j));
      }
    }
  }
}

export function vergissFahrdraht(besitzer: object): void {
  for (const schluessel of belegt.get(besitzer) ?? []) {
    const andere = zellen.get(schluessel)!.filter((stueck) => stueck.besitzer !== besitzer);
    if (andere.length > 0) zellen.set(schluessel, andere);
    else zellen.delete(schluessel);
  }
  belegt.delete(besitzer);
}

const gefunden = { x: 0, y: 0, z: 0 };
const KEINE: readonly Drahtstueck[] = [];

/** Der nächste Punkt des Drahtes im Umkreis; es ist immer derselbe Satz, neu gefüllt. */
export function fahrdrahtBei(x: number, z: number, radius = 1.2): Readonly<typeof gefunden> | null {
  let naechster = Infinity;
  for (let i = zelle(x - radius); i <= zelle(x + radius); i++) {
    for (let j = zelle(z - radius); j <= zelle(z + radius); j++) {
      for (const { stuecke: p, ab: k } of zellen.get(zellSchluessel(i, j)) ?? KEINE) {
        const dx = p[k + 3] - p[k];
        const dz = p[k + 5] - p[k + 2];
        const t = fussanteil(x - p[k], z - p[k + 2], dx, dz);
        const abstand = Math.hypot(p[k] + dx * t - x, p[k + 2] + dz * t - z);
        if (abstand >= naechster) continue;
        naechster = abstand;
        gefunden.x = p[k] + dx * t;
        gefunden.y = p[k + 1] + (p[k + 4] - p[k + 1]) * t;
        gefunden.z = p[k + 2] + dz * t;
      }
    }
  }
  return naechster <= radius ? gefunden : null;
}
