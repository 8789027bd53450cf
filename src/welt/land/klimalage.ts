// Wo auf der Erde ein Punkt der Welt liegt und wie viel höher oder tiefer er für seine Pflanzen zählt.
import { klimaHoehe } from "../../zeichnen/natur/landschaft/klimahoehe.ts";
import type { Lage } from "../../zug/daten/netzdaten.ts";
import type { Weltgrund } from "../welttypen.ts";

export function laengeBreiteVon({ G }: Pick<Weltgrund, "G">, x: number, z: number): Lage | undefined {
  if (!G) return undefined;
  const [laenge, breite] = G.zuLonLat(x, z);
  return { laenge, breite };
}

const aufFuenfzigstel = (grad: number) => Math.round(grad * 50) / 50;

export function klimaVersatzVon(welt: Pick<Weltgrund, "G">, x: number, z: number): number {
  const lage = laengeBreiteVon(welt, x, z);
  return lage ? klimaHoehe(0, { laenge: aufFuenfzigstel(lage.laenge), breite: aufFuenfzigstel(lage.breite) }) : 0;
}
