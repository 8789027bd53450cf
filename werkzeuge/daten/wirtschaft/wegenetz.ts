// Kürzeste Wege auf dem Streckennetz; Orte sind Nummern, Abzweige gehören dazu.
import type { Faktenort, Faktenstrecke } from "../fakten.ts";

/**
 * One stretch yields two of these, one in the list of each end. The search orders by km alone;
 * tarifKm is only summed along the way found.
 */
interface Kante {
  ziel: number;
  km: number;
  tarifKm: number;
}

/** Steile Strecken kosten mehr: dort zählt jeder Kilometer im Fahrpreis mehrfach. */
function tarifFaktor(hoehenunterschiedM: number, laengeM: number): number {
  // Anything shorter than 500 m is rated as if it were 500 m long, so a few metres of height on a
  // short piece do not look steep: 10 m over 100 m gives 20 per mille, not 100, and the factor
  // stays 1.
  const promille = (Math.abs(hoehenunterschiedM) / Math.max(laengeM, 500)) * 1000;
  if (promille > 60) return 4;
  return promille > 20 ? 1.5 : 1;
}

/**
 * Binary heap with the smallest entry in front. Entries are never altered, so an Ort reached again
 * by a shorter way lies in it more than once.
 */
class Warteschlange {
  private readonly eintraege: [km: number, ort: number][] = [];

  lege(km: number, ort: number): void {
    const liste = this.eintraege;
    let i = liste.push([km, ort]) - 1;
    while (i > 0) {
      const oben = (i - 1) >> 1;
      if (!vor(liste[i]!, liste[oben]!)) break;
      [liste[i], liste[oben]] = [liste[oben]!, liste[i]!];
      i = oben;
    }
  }

  /**
   * Needs at least one entry. The last one moves to the front and sinks below any smaller child;
   * when it was the only one, nothing is left to reorder.
   */
  nimm(): [km: number, ort: number] {
    const liste = this.eintraege;
    const erster = liste[0]!;
    const letzter = liste.pop()!;
    if (liste.length) {
      liste[0] = letzter;
      for (let i = 0; ; ) {
        let kind = 2 * i + 1;
        if (kind >= liste.length) break;
        if (kind + 1 < liste.length && vor(liste[kind + 1]!, liste[kind]!)) kind++;
        if (!vor(liste[kind]!, liste[i]!)) break;
        [liste[i], liste[kind]] = [liste[kind]!, liste[i]!];
        i = kind;
      }
    }
    return erster;
  }
}

/** Bei gleicher Länge entscheidet die Nummer, damit jeder Lauf dasselbe ergibt. */
function vor(a: [number, number], b: [number, number]): boolean {
  return a[0] < b[0] || (a[0] === b[0] && a[1] < b[1]);
}

export class Wegenetz {
  private readonly kanten: Kante[][];
  /**
   * Holds the number of the run that last finished each Ort, so nothing has to be cleared between
   * runs. A visitor must not start another run on the same object, because that would overwrite
   * these marks.
   */
  private readonly fertig: Int32Array;
  private lauf = 0;

  constructor(orte: readonly Faktenort[], strecken: readonly Faktenstrecke[]) {
    const nummer = new Map(orte.map((ort, i) => [ort.key, i]));
    this.kanten = orte.map(() => []);
    this.fertig = new Int32Array(orte.length);
    for (const strecke of strecken) {
      // Both ends must occur among the orte; an unknown key makes the height lookup below throw.
      const von = nummer.get(strecke.von)!;
      const nach = nummer.get(strecke.nach)!;
      const km = strecke.laenge_m / 1000;
      const tarifKm = km * tarifFaktor(orte[nach]!.hoehe_m - orte[von]!.hoehe_m, strecke.laenge_m);
      this.kanten[von]!.push({ ziel: nach, km, tarifKm });
      this.kanten[nach]!.push({ ziel: von, km, tarifKm });
    }
  }

  nachbarn(ort: number): number[] {
    return this.kanten[ort]!.map((kante) => kante.ziel);
  }

  /**
   * Läuft die Orte in der Reihenfolge ihrer Entfernung ab, bis `besuche` "halt" sagt. Hinter einem Ort, der "verdeckt"
   * meldet, wird nicht mehr besucht, wer seinen kürzesten Weg über ihn hat.
   */
  laufe(
    quellen: Iterable<[ort: number, km: number]>,
    besuche: (ort: number, km: number, tarifKm: number, davor: number) => "halt" | "verdeckt" | undefined,
  ): void {
    const { kanten, fertig } = this;
    const lauf = ++this.lauf;
    const bester = new Map<number, { km: number; tarifKm: number; verdeckt: boolean; davor: number }>();
    const schlange = new Warteschlange();
    // Counts the Orte reached but not finished whose best way so far is not hidden. At zero there
    // is nobody left to visit, even if the queue still has entries.
    let sichtbar = 0;
    const erreiche = (ort: number, km: number, tarifKm: number, verdeckt: boolean, davor: number) => {
      const bisher = bester.get(ort);
      if (bisher && bisher.km <= km) return;
      // A new open Ort adds 1, an open one now reached more shortly behind cover subtracts 1, and
      // open to open changes nothing.
      sichtbar += (verdeckt ? 0 : 1) - (bisher && !bisher.verdeckt ? 1 : 0);
      bester.set(ort, { km, tarifKm, verdeckt, davor });
      schlange.lege(km, ort);
    };
    for (const [ort, km] of quellen) erreiche(ort, km, km, false, ort);
    while (sichtbar > 0) {
      const [km, ort] = schlange.nimm();
      // Left over from a longer way; the shorter entry came out first.
      if (fertig[ort] === lauf) continue;
      fertig[ort] = lauf;
      const stand = bester.get(ort)!;
      let { verdeckt } = stand;
      if (!verdeckt) {
        sichtbar--;
        const antwort = besuche(ort, km, stand.tarifKm, stand.davor);
        if (antwort === "halt") return;
        verdeckt = antwort === "verdeckt";
      }
      // Hidden Orte are expanded as well, so that a detour cannot pass as the shortest way to
      // those behind them.
      for (const kante of kanten[ort]!) {
        if (fertig[kante.ziel] !== lauf)
          erreiche(kante.ziel, km + kante.km, stand.tarifKm + kante.tarifKm, verdeckt, ort);
      }
    }
  }

  /** Entfernung jedes Orts von der nächsten Quelle. */
  entfernungen(quellen: Iterable<[ort: number, km: number]>): Float64Array {
    // Whatever no source reaches keeps infinity.
    const km = new Float64Array(this.kanten.length).fill(Number.POSITIVE_INFINITY);
    this.laufe(quellen, (ort, weg) => {
      km[ort] = weg;
      return undefined;
    });
    return km;
  }
}
