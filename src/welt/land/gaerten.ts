// Die Gärten und Höfe der Orte: Rechtecke im Gewann. Der Bodenshader teilt genauso, darum steht der Kohl im Beet.
import { bruch, hashZ } from "../zellen.ts";
import { INNENSTADT_AB } from "./stadtgrad.ts";

export const GARTEN = {
  langM: 13.2,
  tiefM: 9.9,
  reiheM: 1.1,
  /** Lose darunter sind Beete, Lose über `hofAb` Höfe; beides sinkt mit dem Stadtgrad. */
  beetBis: 0.42,
  beetInDerStadt: 0.84,
  hofAb: 0.88,
  hofInDerStadt: 0.7,
  /** Näher an der Grenze des Gewanns ist ein Garten nur ein Zipfel; in der Stadt wird er gepflastert. */
  rasenAbGrenzeM: 7,
  /** Anteil der Rasen und der baumlosen Plätze, die ein Blumenbeet schmückt, und seine halben Maße */
  beetImRasen: 0.6,
  beetImPflaster: 0.45,
  beetLangM: 3,
  beetTiefM: 2.2,
  /** In der Innenstadt ist jede so vielte Zeile und Spalte eine Gasse; dazwischen liegt ein Häuserblock. */
  gasseAlle: 7,
} as const;

export type Gartenart = "beet" | "rasen" | "hof" | "gasse";

/** Das Los des Gartens (a, b) im Gewann der Zelle (ci, cj). */
export const gartenlos = (ci: number, cj: number, a: number, b: number): number => hashZ(a + 31 * ci, b + 31 * cj);

/** Ob in der Mitte eines städtischen Gartens Blumen stehen; über das Pflaster laufen dazwischen Baumzeilen. */
export const hatBlumenbeet = (los: number, b: number, imRasen: boolean): boolean =>
  bruch(71 * los) < (imRasen ? GARTEN.beetImRasen : b % 2 ? GARTEN.beetImPflaster : 0);

const istGasse = (nummer: number): boolean => nummer % GARTEN.gasseAlle === 0;

export function gartenart(los: number, a: number, b: number, grad: number): Gartenart {
  if (grad > INNENSTADT_AB && (istGasse(a) || istGasse(b))) return "gasse";
  if (los < GARTEN.beetBis - GARTEN.beetInDerStadt * grad) return "beet";
  return los > GARTEN.hofAb - GARTEN.hofInDerStadt * grad ? "hof" : "rasen";
}
