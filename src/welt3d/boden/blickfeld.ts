// Wie weit ein Quadrat im Raster vom Auge liegt und ob es vor ihm liegt.
import type { Kasten } from "../../welt/welttypen.ts";

export interface Blick {
  x: number;
  z: number;
  /** Blickrichtung in der Ebene */
  vx: number;
  vz: number;
  /** halber Winkel des Bildes in der Ebene */
  halb: number;
}

/** Meter bis zum nächsten Punkt des Quadrats, 0 darin. */
export function abstandZumFeld(x: number, z: number, i: number, j: number, weite: number): number {
  const dx = Math.max(i * weite - x, 0, x - (i + 1) * weite);
  const dz = Math.max(j * weite - z, 0, z - (j + 1) * weite);
  return Math.sqrt(dx * dx + dz * dz);
}

/** Um diesen Winkel liegt das Quadrat neben dem Bild; 0 oder weniger, wenn es hineinreicht. */
export function nebenDemBild({ x, z, vx, vz, halb }: Blick, i: number, j: number, weite: number): number {
  const dx = (i + 0.5) * weite - x;
  const dz = (j + 0.5) * weite - z;
  const abstand = Math.sqrt(dx * dx + dz * dz);
  const radius = weite * Math.SQRT1_2;
  if (abstand <= radius) return 0;
  return Math.abs(Math.atan2(dx * vz - dz * vx, dx * vx + dz * vz)) - Math.asin(radius / abstand) - halb;
}

/** Großzügig gemessen: Die Kamera schwenkt. */
export const imBlick = (blick: Blick, i: number, j: number, weite: number): boolean =>
  nebenDemBild(blick, i, j, weite) < 0.2;

/** Alle Quadrate, die näher als `weit` liegen. */
export function jedesFeldUm(
  { x, z }: { x: number; z: number },
  weit: number,
  weite: number,
  tu: (i: number, j: number, abstand: number) => void,
): void {
  for (let j = Math.floor((z - weit) / weite); j * weite < z + weit; j++) {
    for (let i = Math.floor((x - weit) / weite); i * weite < x + weit; i++) {
      const abstand = abstandZumFeld(x, z, i, j, weite);
      if (abstand < weit) tu(i, j, abstand);
    }
  }
}

/** Der Kasten um alle Quadrate, die näher als `weit` im Bild liegen. */
export function kastenImBild(blick: Blick, weit: number, weite: number): Kasten {
  let [x0, z0, x1, z1] = [blick.x, blick.z, blick.x, blick.z];
  jedesFeldUm(blick, weit, weite, (i, j) => {
    if (nebenDemBild(blick, i, j, weite) > 0) return;
    [x0, z0] = [Math.min(x0, i * weite), Math.min(z0, j * weite)];
    [x1, z1] = [Math.max(x1, (i + 1) * weite), Math.max(z1, (j + 1) * weite)];
  });
  return [x0, z0, x1, z1];
}
