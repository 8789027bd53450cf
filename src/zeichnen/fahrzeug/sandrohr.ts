import { zeichneLeitung } from "./armaturen.ts";
import { gruppe, type Paar } from "./formen.ts";
import type { Tagesfarben } from "./palette.ts";

/** Wo der Sand austritt, in Radhalbmessern: vor der Achse und über der Schiene. Gilt auch für den Strahl in 3D. */
export const SANDDUESE = { vor: 1.05, hoch: 0.36 } as const;

/** `richtung` -1 sandet vor dem Rad; `oben` ist der Weg vom Sandkasten herab. */
export function zeichneSandrohr(
  x: number,
  r: number,
  richtung: number,
  startY: number,
  f: Tagesfarben,
  w: number,
  { oben = [] }: { oben?: readonly Paar[] } = {},
): string {
  const duese: Paar = [x + SANDDUESE.vor * richtung * r, -SANDDUESE.hoch * r];
  const fallrohr = duese[0] + 0.7 * richtung;
  const weg: Paar[] = [...oben, [fallrohr, startY], [fallrohr, duese[1] - 2], duese];
  return gruppe("sandrohr", zeichneLeitung(weg, f, w, { dicke: 0.35 }));
}
