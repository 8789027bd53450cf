// Nie unter dem Boden, den die Kacheln zeigen: Zwischen ihren Ecken ist er eben und liegt in Mulden über dem wahren.
import { KACHEL_M, RASTER_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { weltModell3d } from "../weltstand.ts";

const FEIN_BIS_GLEIS_M = 1500;

const kachelmitte = (m: number) => (Math.floor(m / KACHEL_M) + 0.5) * KACHEL_M;

export function sichtbareBodenhoehe(x: number, z: number): number {
  const { hoehe, gleisFerne, G } = weltModell3d;
  const ufer = G?.uferBei(x, z);
  // A negative distance means the point lies in the water; there the surface counts, not the bed.
  if (ufer && ufer.abstand < 0) return ufer.spiegel;
  // Measured from the tile's middle, so a whole tile gets one mesh width.
  const masche = G && gleisFerne(kachelmitte(x), kachelmitte(z)) > FEIN_BIS_GLEIS_M ? 2 * RASTER_M : RASTER_M;
  const x0 = Math.floor(x / masche) * masche;
  const z0 = Math.floor(z / masche) * masche;
  const u = (x - x0) / masche;
  const v = (z - z0) / masche;
  const a = hoehe(x0, z0).h;
  const b = hoehe(x0 + masche, z0).h;
  const c = hoehe(x0, z0 + masche).h;
  const d = hoehe(x0 + masche, z0 + masche).h;
  // A cell can be split along either diagonal, so both surfaces are computed and the higher wins.
  // With a = d = 0 and b = c = 4, the middle is 4 over BC but 0 over AD.
  const ueberBC = u + v <= 1 ? a + (b - a) * u + (c - a) * v : d + (c - d) * (1 - u) + (b - d) * (1 - v);
  const ueberAD = u >= v ? a + (b - a) * u + (d - b) * v : a + (c - a) * v + (d - c) * u;
  return Math.max(ueberBC, ueberAD, hoehe(x, z).h);
}
