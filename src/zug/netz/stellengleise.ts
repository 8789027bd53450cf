// Gleise bis vor eine gesperrte Stelle. Jede andere Fahrt führt um sie herum, und reparieren lässt sie sich nur von dort.

import type { Abschnitt, Hindernis } from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { nachbarnVon } from "./abgaenge.ts";
import { abschnitte } from "./netz.ts";
import { istAbzweig, neuerSchluessel } from "./schluessel.ts";
import { streckenAb } from "./streckenab.ts";
import { type Freischaltung, schliesst, stellenId } from "./weltmarken.ts";

/** So beginnt die Kennung eines Baugleises, das zu einer Schadstelle führt; danach steht die der Stelle. */
export const STELLE = "stelle:";

export interface Stellengleis {
  abschnitt: Abschnitt;
  rueckwaerts: boolean;
  /** Vom Bahnhof bis zum Anfang der Stelle. */
  portalM: number;
  /** Der Ort am anderen Ende des Abschnitts; auch ein Abzweig. */
  anderes: string;
  /** Vom Bahnhof bis dorthin. */
  anderesM: number;
  /** Der nächste Bahnhof hinter der Stelle. */
  nach: string;
}

interface Gleisbefund extends Stellengleis {
  /** Was vor der Stelle auf dem Gleis liegt. */
  davor: [Abschnitt, Hindernis][];
}

/** Das Gleis vom Bahnhof bis vor die Stelle, ohne einen anderen Bahnhof dazwischen. */
export function stellengleisAm(id: string, bahnhof: string): Gleisbefund | null {
  for (const { nach, kanten } of streckenAb(bahnhof)) {
    let ort = neuerSchluessel(bahnhof);
    let m = 0;
    const davor: Gleisbefund["davor"] = [];
    for (const abschnitt of kanten) {
      const { laenge_m, hindernisse = [] } = abschnitt;
      const rueckwaerts = abschnitt.nach === ort;
      const anderes = rueckwaerts ? abschnitt.von : abschnitt.nach;
      for (const stelle of rueckwaerts ? hindernisse.toReversed() : hindernisse) {
        if (stellenId(abschnitt, stelle) === id) {
          const portalM = m + (rueckwaerts ? laenge_m - stelle.bis_m : stelle.von_m);
          return { abschnitt, rueckwaerts, portalM, anderes, anderesM: m + laenge_m, nach, davor };
        }
        davor.push([abschnitt, stelle]);
      }
      ort = anderes;
      m += laenge_m;
    }
  }
  return null;
}

const stellen = new Map<string, readonly [Abschnitt, Hindernis] | undefined>();
beiDatenwechsel(() => stellen.clear());

function sucheStelle(id: string): readonly [Abschnitt, Hindernis] | undefined {
  // Die Kennung nennt ihren Abschnitt: So bleiben die Hindernisse aller anderen, wie sie gepackt sind.
  const abschnitt = abschnitte.find(({ von, nach }) => id.startsWith(`${von}-${nach}@`));
  const stelle = abschnitt?.hindernisse?.find((hindernis) => stellenId(abschnitt, hindernis) === id);
  return abschnitt && stelle && [abschnitt, stelle];
}

export function findeStelle(id: string): readonly [Abschnitt, Hindernis] | undefined {
  if (!stellen.has(id)) stellen.set(id, sucheStelle(id));
  return stellen.get(id);
}

/** Die Bahnhöfe auf beiden Seiten, von denen ein Gleis bis vor die Stelle führt. */
function bahnhoefeAnStelle(id: string): string[] {
  const abschnitt = findeStelle(id)?.[0];
  const orte = new Set(abschnitt && [abschnitt.von, abschnitt.nach]);
  for (const ort of orte) if (istAbzweig(ort)) for (const nachbar of nachbarnVon(ort)) orte.add(nachbar);
  return [...orte].filter((ort) => !istAbzweig(ort) && stellengleisAm(id, ort) !== null);
}

/** Ob die Stelle ihren Abschnitt gerade schließt. */
export function sperrtStelle(id: string, schluessel: readonly Freischaltung[]): boolean {
  const stelle = findeStelle(id);
  return stelle !== undefined && schliesst(...stelle, schluessel);
}

/** Wo das Gleis zu einer gesperrten Stelle beginnt; nichts, wo der Zug über sie fahren kann. */
export function gleisAb(id: string, schluessel: readonly Freischaltung[]): string[] | undefined {
  return sperrtStelle(id, schluessel) ? bahnhoefeAnStelle(id) : undefined;
}
