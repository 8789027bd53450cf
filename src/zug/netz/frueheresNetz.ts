// Das Netz, auf dem ein alter Spielstand geschrieben wurde: das heutige, zurückgebaut nach seiner Umlegungstabelle.

import type { Abschnitt, Lagepunkt } from "../daten/netzdaten.ts";
import { rechneDurch } from "../grund/scheiben.ts";
import { kuerzesteWege } from "./kuerzesteWege.ts";
import { abschnitte, datenSchluessel, lageAufVerlauf, meterLage } from "./netz.ts";
import { legeNetzgraph, type Wegschritt } from "./netzgraph.ts";
import { baueNetzgraph, pfadAufNeubau, WENDE_UMWEG_M } from "./pfade.ts";
import { knoten, paarSchluessel } from "./schluessel.ts";
import { nachbarstrecke } from "./streckenab.ts";
import { type Netzumbau, netzumbau, type Umlegungseintrag, umlegePosition, umlegungTabelle } from "./umlegung.ts";
import { type Wenderegeln, wendeRegeln } from "./wenden.ts";

/** Wo eine frühere Stelle heute liegt. Ohne `gleis` gibt es ihren Abschnitt dort nicht mehr. */
export interface Gleisstelle {
  gleis?: { abschnitt: Abschnitt; m: number; rueckwaerts: boolean };
  lage: Lagepunkt | undefined;
}

/**
 * Asks for own keys only, so a key that happens to match an inherited object property does not
 * return a foreign value.
 */
const eintragIn = <T>(tafel: Readonly<Record<string, T>>, schluessel: string) =>
  Object.hasOwn(tafel, schluessel) ? tafel[schluessel] : undefined;

/**
 * Enters each pair in both directions, so a lookup from either neighbour finds the other.
 */
function alsRegeln(paare: readonly (readonly [string, string])[]): Wenderegeln {
  const regeln = new Map<string, Set<string>>();
  for (const [a, b] of paare) {
    regeln.set(a, (regeln.get(a) ?? new Set<string>()).add(b));
    regeln.set(b, (regeln.get(b) ?? new Set<string>()).add(a));
  }
  return regeln;
}

/**
 * Works in two stages: `weg` or `strecke` first lays out a route whose sections carry their former
 * lengths, then `stelle` turns metres along that route into a present position. Mixing in steps
 * with present lengths would shift every position behind them.
 */
export class FrueheresNetz {
  readonly umbau: Readonly<Netzumbau>;
  private readonly laengen: Readonly<Record<string, Umlegungseintrag>>;
  private readonly entfallene: Abschnitt[];
  /**
   * Leads from a section's key back to the full present object, since `damals` hands out reduced
   * copies.
   */
  private readonly heutige = new Map(abschnitte.map((abschnitt) => [datenSchluessel(abschnitt), abschnitt]));

  constructor(
    nummer: number,
    private readonly freischaltungen: readonly string[],
  ) {
    this.umbau = netzumbau(nummer);
    this.laengen = umlegungTabelle(nummer);
    // Removed sections survive only as key and length, so they are rebuilt with just the fields
    // that routing needs.
    this.entfallene = Object.entries(this.umbau.entfallen).map(([schluessel, laenge_m]) => {
      const [von, nach] = schluessel.split("|");
      return { von, nach, laenge_m };
    });
  }

  /** Ein heutiger Abschnitt mit seiner damaligen Länge. */
  damals(abschnitt: Abschnitt): Abschnitt {
    const { von, nach, laenge_m } = abschnitt;
    // The first value of an entry is the former length; a section without an entry has kept its
    // length.
    return { von, nach, laenge_m: eintragIn(this.laengen, datenSchluessel(abschnitt))?.[0] ?? laenge_m };
  }

  private liste(): Abschnitt[] {
    const neu = new Set(this.umbau.neu);
    // Sections added since then are taken out before the lengths are set back, and the removed
    // ones join at the end.
    const alte = baueNetzgraph(this.freischaltungen).kanten.filter((kante) => !neu.has(datenSchluessel(kante)));
    return [...alte.map((kante) => this.damals(kante)), ...this.entfallene];
  }

  /** Der Weg, den ein Zug damals über diese Bahnhöfe nahm; null, wenn es keinen gab. */
  weg(halte: readonly string[]): Wegschritt[] | null {
    const { staemme, wenden } = this.umbau;
    const bau = legeNetzgraph(this.liste(), {
      stammVon: (ort) => eintragIn(staemme, ort) ?? knoten[ort]?.stamm,
      // An entry in the table replaces today's rules entirely, even if its list is empty.
      wendeRegeln: (ort) => (Object.hasOwn(wenden, ort) ? alsRegeln(wenden[ort]) : wendeRegeln(ort)),
    });
    const graph = rechneDurch(bau);
    const weg: Wegschritt[] = [];
    let ort = halte[0];
    for (const halt of halte.slice(1)) {
      const neubau = pfadAufNeubau(halt, ort);
      if (neubau) {
        weg.push(...neubau.weg.map(({ kante, rueckwaerts }) => ({ kante: this.damals(kante), rueckwaerts })));
        // The next search starts from the place reported here, which need not be the stop itself.
        ort = neubau.ort;
        continue;
      }
      const suche = kuerzesteWege(ort, graph, ({ laenge_m }) => laenge_m, WENDE_UMWEG_M);
      // One unreachable stop voids the whole route; no partial route is returned.
      if (suche.laenge(halt) === undefined) return null;
      weg.push(...suche.vorher.wegNach(ort, halt));
      ort = halt;
    }
    return weg;
  }

  /** Das damalige Gleis einer Strecke "a|b" zwischen Nachbarbahnhöfen, ab `a`; leer, wenn es keines gab. */
  strecke(paar: string): Wegschritt[] {
    const [a, b] = paar.split("|");
    const ueber = eintragIn(this.umbau.strecken, paar);
    const kanten = ueber ? this.entlang([a, ...ueber, b]) : nachbarstrecke(a, b, this.freischaltungen)?.kanten;
    let ort = a;
    return (kanten ?? []).map((kante) => {
      // The sections must follow one another from `a`. Standing at b, a section from a to b is run
      // backwards and leads to a, where the next one is expected.
      const rueckwaerts = kante.von !== ort;
      ort = rueckwaerts ? kante.von : kante.nach;
      return { kante: this.damals(kante), rueckwaerts };
    });
  }

  private entlang(orte: readonly string[]): Abschnitt[] {
    // Removed sections come first, so they win over a present section between the same two places.
    // A pair found in neither list is skipped.
    const alle = [...this.entfallene, ...abschnitte];
    return orte.slice(1).flatMap((ort, i) => {
      const paar = paarSchluessel(orte[i], ort);
      return alle.find(({ von, nach }) => paarSchluessel(von, nach) === paar) ?? [];
    });
  }

  /** Die Stelle so viele Meter nach dem Anfang eines damaligen Weges. */
  stelle(weg: readonly Wegschritt[], wegM: number): Gleisstelle {
    // The route needs at least one step. A position exactly on a boundary stays at the end of the
    // earlier section, and metres beyond the route are counted on the last one.
    let i = 0;
    let rest = wegM;
    for (; i < weg.length - 1 && rest > weg[i].kante.laenge_m; i++) rest -= weg[i].kante.laenge_m;
    const { kante, rueckwaerts } = weg[i];
    const schluessel = datenSchluessel(kante);
    // Positions are measured from `von`: 300 m into a section of 1000 m run backwards is metre
    // 700.
    const altM = rueckwaerts ? kante.laenge_m - rest : rest;
    const verlauf = eintragIn(this.umbau.verlaeufe, schluessel);
    // A section with a stored course is placed on that course alone, so the answer carries no
    // `gleis`.
    if (verlauf) return { lage: lageAufVerlauf(verlauf, kante.laenge_m, altM) };
    const abschnitt = this.heutige.get(schluessel) ?? kante;
    const eintrag = eintragIn(this.laengen, schluessel);
    const m = eintrag ? umlegePosition(eintrag, altM) : altM;
    return { gleis: { abschnitt, m, rueckwaerts }, lage: meterLage(abschnitt, knoten, m) };
  }
}
