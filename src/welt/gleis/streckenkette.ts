// Die Kette der Orte einer Strecke und ihr zusammengesetzter Verlauf in Grad.
import type { Lagepunkt } from "../../zug/daten/netzdaten.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import { abschnittOrte } from "./netzindex.ts";

type Verlaeufe = Readonly<Record<string, Lagepunkt[]>>;

export interface Streckenkette {
  kette: string[];
  vor: string | null;
  nach: string | null;
  punkte: Lagepunkt[];
  /** Index des letzten Punkts jedes Teilverlaufs */
  enden: number[];
  /**
   * One length in metres per piece, including those to vor and nach. With vor set, entry 0 is the
   * piece before the first place, and the piece from kette[k] to kette[k + 1] is entry k + 1.
   */
  rohLaengen: number[];
  rohGesamt: number;
}

/** Der Ort, der am Kettenende E außer dem inneren Nachbarn als Erster anschließt. */
function findeNachbar(verlauf: Verlaeufe, ende: string, innen: string | undefined): string | null {
  // If several places adjoin, the order of the keys decides.
  for (const key of Object.keys(verlauf)) {
    const [a, b] = abschnittOrte(key);
    if (a === ende && b !== innen) return b;
    if (b === ende && a !== innen) return a;
  }
  return null;
}

/**
 * Adds up the steps between points given as longitude and latitude in degrees, scaling each by the
 * metres per degree at its mean latitude. At 60° one degree of longitude counts about 55,800 m.
 * Fewer than two points give 0.
 */
export function laengeM(punkte: readonly Lagepunkt[]): number {
  let summe = 0;
  for (let i = 1; i < punkte.length; i++) {
    const [l1, b1] = punkte[i - 1];
    const [l2, b2] = punkte[i];
    const p = ((b1 + b2) / 2) * GRAD;
    const ost = (l2 - l1) * (111412.84 * Math.cos(p) - 93.5 * Math.cos(3 * p));
    summe += Math.hypot(ost, (b2 - b1) * (111132.954 - 559.822 * Math.cos(2 * p)));
  }
  return summe;
}

export function baueStreckenkette(kette: string[], verlauf: Verlaeufe): Streckenkette {
  const vor = findeNachbar(verlauf, kette[0], kette[1]);
  const nach = findeNachbar(verlauf, kette[kette.length - 1], kette[kette.length - 2]);
  const ganz = [...(vor === null ? [] : [vor]), ...kette, ...(nach === null ? [] : [nach])];
  const punkte: Lagepunkt[] = [];
  const enden: number[] = [];
  const rohLaengen: number[] = [];
  for (let i = 1; i < ganz.length; i++) {
    const [von, bis] = [ganz[i - 1], ganz[i]];
    // A section is found under either order of its places; toReversed copies, so the shared data
    // keeps its direction.
    const teil = verlauf[von + "|" + bis] ?? verlauf[bis + "|" + von]?.toReversed();
    if (!teil) throw new Error(`kein Verlauf ${von}-${bis}`);
    for (const punkt of teil) {
      const letzter = punkte[punkte.length - 1];
      // Neighbouring pieces share their joint, which must enter only once. Pieces of 5 and 4
      // points with a common joint give 8 points and enden 4 and 7.
      if (letzter?.[0] !== punkt[0] || letzter[1] !== punkt[1]) punkte.push(punkt);
    }
    enden.push(punkte.length - 1);
    rohLaengen.push(laengeM(teil));
  }
  const rohGesamt = rohLaengen.reduce((summe, laenge) => summe + laenge, 0);
  return { kette, vor, nach, punkte, enden, rohLaengen, rohGesamt };
}
