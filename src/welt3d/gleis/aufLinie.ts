// Baut auf der Linie eines Netzstücks statt auf der der Fahrt.
import { weltModell3d } from "../weltstand.ts";
import { mitLinie } from "./linie.ts";

/** undefined, wenn das Weltmodell das Stück nicht kennt. */
export function mitNetzstueckGeometrie<T>(key: string, bau: () => T): T | undefined {
  const stueck = weltModell3d.netzStueck(key);
  if (!stueck) return undefined;
  const { g, tunnel, bruecke, boden = null } = stueck;
  return mitLinie({ gx: g.x, gz: g.z, gh: g.h, N: g.n, tunnel, bruecke, zahn: g.zahn, boden, netzstueck: key }, bau);
}

/** Jede Scheibe eines Baus auf der Linie des Stücks, bei null auf der der Fahrt. Verschwindet das Stück, endet er. */
export function* scheibenAuf(key: string | null, bau: Generator<void, unknown>): Generator<void, void> {
  const weiter = () => !bau.next().done;
  try {
    while (key === null ? weiter() : mitNetzstueckGeometrie(key, weiter)) yield;
  } finally {
    bau.return(undefined);
  }
}
