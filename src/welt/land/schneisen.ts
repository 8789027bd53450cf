// Ein Wahrzeichen, das man von der Bahn aus sähe, versteckt kein Wald: Wo Bäume im Weg stünden, ist gerodet.
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";

/** `h`: Höhe über seinem Fuß in m */
interface Blickziel {
  x: number;
  z: number;
  h: number;
}

interface Blickgleis {
  x: ArrayLike<number>;
  z: ArrayLike<number>;
  h: ArrayLike<number>;
  tunnel: ArrayLike<number>;
  n: number;
}

export interface Aussichten {
  ziele: readonly Blickziel[];
  gleise(x0: number, z0: number, x1: number, z1: number): Iterable<Blickgleis>;
}

const SICHT_M = 1600;
const GLEISPROBEN = 20;
const SCHRITT_M = 25;
const AUGE_UEBER_GLEIS_M = 10;
const BAUM_M = 16;
/** Steht so viel vom Ziel über dem Boden, geben die Bäume es bis hier frei. */
const TURM = 0.7;
const GANZ = 0.25;

/** Ein Quadrat, das nach Wald abgesucht wird */
interface Waldstueck {
  x0: number;
  z0: number;
  weiteM: number;
  istWald(x: number, z: number): boolean;
}

const trifft = (anfang: number, weiteM: number, a: number, b: number) =>
  Math.max(a, b) > anfang && Math.min(a, b) < anfang + weiteM;

/** Wo Wald zwischen Auge und Ziel den Blick verstellt; nirgends, wenn es schon der Boden tut. */
function waldImWeg(
  { hoehe }: Gegend,
  { x, z, h }: Blickziel,
  [ax, az, auge]: readonly [number, number, number],
  { x0, z0, weiteM, istWald }: Waldstueck,
): Punkt[] {
  const schritte = Math.ceil(Math.hypot(ax - x, az - z) / SCHRITT_M);
  const ort = (t: number): Punkt => [x + (ax - x) * t, z + (az - z) * t];
  // Die meisten Blicke gehen durch keinen Wald; die Höhen sind teuer.
  const wald: number[] = [];
  for (let k = 1; k < schritte; k++) {
    const [px, pz] = ort(k / schritte);
    if (trifft(x0, weiteM, px, px) && trifft(z0, weiteM, pz, pz) && istWald(px, pz)) wald.push(k / schritte);
  }
  if (wald.length === 0) return [];
  const fuss = hoehe(x, z);
  const sichtlinie = (teil: number, t: number) => fuss + teil * h + (auge - fuss - teil * h) * t;
  for (let k = 1; k < schritte; k++) if (hoehe(...ort(k / schritte)) > sichtlinie(TURM, k / schritte)) return [];
  return wald.filter((t) => hoehe(...ort(t)) + BAUM_M > sichtlinie(GANZ, t)).map(ort);
}

/** Die Stellen, an denen der Wald weicht, dicht genug für Zellen von 50 m. */
export function* schneisenIn(gegend: Gegend, { ziele, gleise }: Aussichten, stueck: Waldstueck): Generator<Punkt> {
  const { x0, z0, weiteM } = stueck;
  const inSicht = (anfang: number, m: number) => trifft(anfang - SICHT_M, weiteM + 2 * SICHT_M, m, m);
  for (const ziel of ziele) {
    const { x, z } = ziel;
    if (!inSicht(x0, x) || !inSicht(z0, z)) continue;
    for (const gleis of gleise(x - SICHT_M, z - SICHT_M, x + SICHT_M, z + SICHT_M)) {
      for (let k = 0; k <= gleis.n; k += GLEISPROBEN) {
        const [ax, az] = [gleis.x[k], gleis.z[k]];
        if (gleis.tunnel[k] || Math.hypot(ax - x, az - z) > SICHT_M) continue;
        if (!trifft(x0, weiteM, x, ax) || !trifft(z0, weiteM, z, az)) continue;
        yield* waldImWeg(gegend, ziel, [ax, az, gleis.h[k] + AUGE_UEBER_GLEIS_M], stueck);
      }
    }
  }
}
