// Was um einen Punkt liegt: Orte, Flüsse, Seen und Meer. Ein Zellnetz hält die Suche kurz.
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten.ts";
import { zuLage, zuLonLat } from "../../gelaende/boden.ts";
import type { Urland } from "../../gelaende/urland.ts";
import { abstandM, M_JE_BREITE, M_JE_LAENGE } from "../erdmass.ts";
import type { Fakten } from "../fakten.ts";
import { schaetzeEinwohner } from "../wirtschaft/bevoelkerung.ts";
import { leseEinwohner } from "../wirtschaft/tafeln.ts";
import type { Netz, Netzort } from "./netzbild.ts";

/**
 * Indexes the places and river points around the network so that later questions about one spot
 * look at a few cells instead of the whole country. The constructor fills two grids of cells, one
 * with stops and one with named river points, and stores the population by place key. Queries for
 * places and rivers then walk the cells around the point, while lake shore, slope and sea are read
 * from the terrain grids at the moment of asking. Nothing is added after construction, so the
 * answers reflect the network as it was then.
 */
const ZELLE = 0.05;

class Zellen<T> {
  private readonly inhalt = new Map<number, T[]>();

  /**
   * Folds both cell indices into one map key. It stays unique because j remains far below 4096:
   * longitude 7.61 and latitude 47.52 give i = 152 and j = 950, hence 623542.
   */
  private static nummer(i: number, j: number): number {
    return i * 4096 + j;
  }

  fuege(punkt: Lagepunkt, wert: T): void {
    const n = Zellen.nummer(Math.floor(punkt[0] / ZELLE), Math.floor(punkt[1] / ZELLE));
    const liste = this.inhalt.get(n);
    if (liste) liste.push(wert);
    else this.inhalt.set(n, [wert]);
  }

  /**
   * Yields the point's own cell and its eight neighbours, unsorted and unfiltered. Whatever lies
   * within 0.05 degrees on both axes is certain to appear, but farther entries may too, so callers
   * must measure for themselves.
   */
  *um([laenge, breite]: Lagepunkt): Generator<T> {
    const i0 = Math.floor(laenge / ZELLE);
    const j0 = Math.floor(breite / ZELLE);
    for (let i = i0 - 1; i <= i0 + 1; i++)
      for (let j = j0 - 1; j <= j0 + 1; j++) {
        const liste = this.inhalt.get(Zellen.nummer(i, j));
        if (liste) yield* liste;
      }
  }
}

interface Wassernaehe {
  name: string;
  /** Meter bis zum Ufer */
  abstandM: number;
}

interface Flusspunkt {
  name: string;
  lage: Lagepunkt;
  breite: number;
}

/** An schmalerem Wasser sieht man vom Zug aus kein Ufer. */
const UFER_AB_BREITE_M = 20;

export class Umgebung {
  private readonly orte = new Zellen<Netzort>();
  private readonly fluesse = new Zellen<Flusspunkt>();
  private readonly fakten: Fakten;

  private readonly leute = new Map<string, number>();

  constructor(
    netz: Netz,
    private readonly urland: Urland,
  ) {
    this.fakten = netz.fakten;
    const { orte } = netz.fakten;
    const einwohner = schaetzeEinwohner(orte, leseEinwohner(), leseEinwohner("heutige"));
    // The estimate is keyed by position in `orte`, so the index has to be translated back to the
    // place key here.
    for (const [i, zahl] of einwohner.entries()) this.leute.set(orte[i]!.key, zahl);
    for (const ort of netz.orte.values()) if (ort.art !== "abzweig") this.orte.fuege(ort.lage, ort);
    for (const { p, b, namen } of urland.laeufe) {
      // Takes every second point of the course, which halves the entries to search.
      for (let i = 0; i < p.length; i += 2) {
        if (b[i] < UFER_AB_BREITE_M || !namen[i]) continue;
        const lage = zuLonLat(...p[i]);
        this.fluesse.fuege(lage, { name: namen[i], lage, breite: b[i] });
      }
    }
  }

  einwohner(ort: Netzort): number {
    return this.leute.get(ort.key) ?? 0;
  }

  *orteUm(p: Lagepunkt): Generator<Netzort> {
    yield* this.orte.um(p);
  }

  fluss(p: Lagepunkt): Wassernaehe | undefined {
    let naechster: Wassernaehe | undefined;
    for (const { name, lage, breite } of this.fluesse.um(p)) {
      // Distances run to the middle of the river, so half its width comes off. At 50 m from the
      // middle of a 120 m river the result is -10: the point is over water.
      const zumUfer = abstandM(p, lage) - breite / 2;
      if (!naechster || zumUfer < naechster.abstandM) naechster = { name, abstandM: zumUfer };
    }
    return naechster;
  }

  seeM(p: Lagepunkt): number {
    return this.urland.ufer.abstand(...zuLage(...p));
  }

  /** Gefälle des Bodens in Metern je Meter. */
  hang(p: Lagepunkt): number {
    return this.urland.boden.hang(...zuLage(...p));
  }

  /** Abstand zum offenen Meer in Metern, wenn es näher als etwa fünf Kilometer liegt. */
  meerM([laenge, breite]: Lagepunkt): number | undefined {
    if (breite < 53.3) return undefined;
    const g = this.fakten.gelaende;
    const i0 = Math.round((laenge - g.west) / g.schritt);
    const j0 = Math.round((g.nord - breite) / g.schritt);
    // Stays Infinity if no cell in the window is deep enough, and the final comparison then turns
    // it into undefined.
    let nah = Infinity;
    for (let j = j0 - 4; j <= j0 + 4; j++)
      for (let i = i0 - 6; i <= i0 + 6; i++) {
        const h = g.werte[j * g.breite + i];
        if (h === undefined || h > -3) continue;
        // A degree of longitude shrinks with the cosine of the latitude, which is also why the
        // window spans more columns than rows.
        const dx = (g.west + i * g.schritt - laenge) * M_JE_LAENGE * Math.cos((breite * Math.PI) / 180);
        const dy = (g.nord - j * g.schritt - breite) * M_JE_BREITE;
        nah = Math.min(nah, Math.hypot(dx, dy));
      }
    return nah < 5000 ? nah : undefined;
  }
}
