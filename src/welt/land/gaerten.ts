// Die Gärten und Höfe der Orte: Rechtecke im Gewann. Der Bodenshader teilt genauso, darum steht der Kohl im Beet.
import { hashZ } from "../zellen";

export const GARTEN = {
  langM: 13.2,
  tiefM: 9.9,
  reiheM: 1.1,
  /** Lose darunter sind Beete, Lose über `hofAb` Höfe; in der Stadt beginnen die Höfe früher. */
  beetBis: 0.42,
  hofAb: 0.88,
  hofInDerStadt: 0.26,
} as const;

export type Gartenart = "beet" | "rasen" | "hof";

/** Das Los des Gartens (a, b) im Gewann der Zelle (ci, cj). */
export const gartenlos = (ci: number, cj: number, a: number, b: number): number => hashZ(a + 31 * ci, b + 31 * cj);

export function gartenart(los: number, stadtGrad: number): Gartenart {
  if (los < GARTEN.beetBis) return "beet";
  return los > GARTEN.hofAb - GARTEN.hofInDerStadt * stadtGrad ? "hof" : "rasen";
}
