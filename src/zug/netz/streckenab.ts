// Offene Abschnitte und die Strecken von einem Bahnhof durch Abzweige zum nächsten.

import type { Abschnitt } from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Kurzspeicher } from "../grund/kurzspeicher.ts";
import { spaeterWert } from "../grund/spaeteWerte.ts";
import { abschnitte } from "./netz.ts";
import { hatStamm, istAbzweig, knoten, neuerSchluessel, paarSchluessel } from "./schluessel.ts";
import { ELEKTRIFIZIERUNG, ELEKTRISCH, type Freischaltung } from "./weltmarken.ts";
import { wendeRegeln } from "./wenden.ts";

interface OffenesNetz {
  liste: readonly Abschnitt[];
  /** Abschnitte an jedem Ort, in der Reihenfolge des Netzes. */
  an: () => ReadonlyMap<string, readonly Abschnitt[]>;
}

let varianten: ReadonlySet<string> | undefined;
const netze = new Kurzspeicher<OffenesNetz>(4);
beiDatenwechsel(() => {
  varianten = undefined;
  netze.leere();
});

/** Namen aller Neubauten der Netzdaten. */
export function variantenNamen(): ReadonlySet<string> {
  varianten ??= new Set(abschnitte.flatMap(({ variante }) => (variante ? [variante] : [])));
  return varianten;
}

function offenesNetz(schluessel: readonly Freischaltung[]): OffenesNetz {
  const namen = variantenNamen();
  const offen = new Set(schluessel.filter((name) => namen.has(name)));
  const marke = [...offen].sort().join("|");
  const bekannt = netze.hole(marke);
  if (bekannt) return bekannt;
  const liste = abschnitte.filter(({ variante, freigeschaltet }) => !variante || freigeschaltet || offen.has(variante));
  return netze.merke(marke, { liste, an: spaeterWert(() => ordneNachOrten(liste)) });
}

function ordneNachOrten(liste: readonly Abschnitt[]): ReadonlyMap<string, readonly Abschnitt[]> {
  const an = new Map<string, Abschnitt[]>();
  for (const abschnitt of liste) {
    for (const ort of [abschnitt.von, abschnitt.nach]) {
      const hier = an.get(ort);
      if (hier) hier.push(abschnitt);
      else an.set(ort, [abschnitt]);
    }
  }
  return an;
}

/** Abschnitte, die es unter diesen Weltschlüsseln gibt. Die Liste ist geteilt und nur zu lesen. */
export function offeneAbschnitte(schluessel: readonly Freischaltung[]): readonly Abschnitt[] {
  return offenesNetz(schluessel).liste;
}

export interface Nachbarstrecke {
  nach: string;
  kanten: Abschnitt[];
  /** Weltschlüssel, unter dem ihre Elektrifizierung beginnt. */
  marke: Freischaltung;
  laengeM: number;
  elektrisch: boolean;
}

/** Tiefer sucht kein Weg durch Abzweige. */
const ABZWEIGE_HOECHSTENS = 20;

/** Jede Strecke vom Bahnhof durch Abzweige zum nächsten Bahnhof. */
export function streckenAb(von: string, schluessel: readonly Freischaltung[] = []): Nachbarstrecke[] {
  const start = neuerSchluessel(von);
  const an = offenesNetz(schluessel).an();
  const strecken: Nachbarstrecke[] = [];
  const kanten: Abschnitt[] = [];

  function gehe(her: string, kante: Abschnitt): void {
    const ort = kante.von === her ? kante.nach : kante.von;
    kanten.push(kante);
    if (!istAbzweig(ort)) {
      if (ort !== start) merke(ort);
    } else if (kanten.length <= ABZWEIGE_HOECHSTENS) {
      const stamm = knoten[ort].stamm;
      const versperrt = wendeRegeln(ort).get(her);
      for (const naechste of an.get(ort) ?? []) {
        if (kanten.includes(naechste)) continue;
        const hin = naechste.von === ort ? naechste.nach : naechste.von;
        // Vom Stamm geht es nur auf einen Ast, von einem Ast nur auf den Stamm.
        if (versperrt?.has(hin) || (hatStamm(ort) && (her === stamm) === (hin === stamm))) continue;
        gehe(ort, naechste);
      }
    }
    kanten.pop();
  }

  function merke(nach: string): void {
    const paar = paarSchluessel(start, nach);
    strecken.push({
      nach,
      kanten: [...kanten],
      marke: ELEKTRIFIZIERUNG + paar,
      laengeM: kanten.reduce((summe, kante) => summe + kante.laenge_m, 0),
      elektrisch: kanten.every((kante) => kante.elektrisch) || schluessel.includes(ELEKTRISCH + paar),
    });
  }

  for (const kante of an.get(start) ?? []) gehe(start, kante);
  return strecken;
}

/** Die Strecke zwischen zwei Nachbarn. Führen mehrere Gleise hin, ist es das kürzeste: Auf ihm fahren die Züge. */
export function nachbarstrecke(
  von: string,
  nach: string,
  schluessel: readonly Freischaltung[] = [],
): Nachbarstrecke | undefined {
  const gleise = streckenAb(von, schluessel).filter((strecke) => strecke.nach === nach);
  return gleise.reduce<Nachbarstrecke | undefined>(
    (kurz, gleis) => (kurz && kurz.laengeM <= gleis.laengeM ? kurz : gleis),
    undefined,
  );
}
