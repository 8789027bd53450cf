import type { Punkt } from "../gegend/projektion.ts";
import type { Netzgleisform } from "../welttypen.ts";

/** Der Punkt so viele Meter rechts einer Probe des Gleises, links davon bei weniger als null. */
export function punktNeben({ x, z, n }: Pick<Netzgleisform, "x" | "z" | "n">, probe: number, m: number): Punkt {
  const [von, bis] = [Math.max(0, probe - 1), Math.min(n, probe + 1)];
  const weg = m / (Math.hypot(x[bis] - x[von], z[bis] - z[von]) || 1);
  return [x[probe] + (z[von] - z[bis]) * weg, z[probe] + (x[bis] - x[von]) * weg];
}
