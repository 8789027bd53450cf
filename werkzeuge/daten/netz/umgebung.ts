// Was um einen Punkt liegt: Orte, Flüsse, Seen und Meer. Ein Zellnetz hält die Suche kurz.
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten";
import { M_JE_BREITE, M_JE_LAENGE } from "../erdmass";
import type { Fakten } from "../fakten";
import { schaetzeEinwohner } from "../wirtschaft/bevoelkerung";
import { leseEinwohner } from "../wirtschaft/tafeln";
import type { Netz, Netzort } from "./netzbild";

const ZELLE = 0.05;

class Zellen<T> {
  private readonly inhalt = new Map<number, T[]>();

  private static nummer(i: number, j: number): number {
    return i * 4096 + j;
  }

  fuege(punkt: Lagepunkt, wert: T): void {
    const n = Zellen.nummer(Math.floor(punkt[0] / ZELLE), Math.floor(punkt[1] / ZELLE));
    const liste = this.inhalt.get(n);
    if (liste) liste.push(wert);
    else this.inhalt.set(n, [wert]);
  }

  *um([laenge, breite]: Lagepunkt, ring = 1): Generator<T> {
    const i0 = Math.floor(laenge / ZELLE);
    const j0 = Math.floor(breite / ZELLE);
    for (let i = i0 - ring; i <= i0 + ring; i++)
      for (let j = j0 - ring; j <= j0 + ring; j++) {
        const liste = this.inhalt.get(Zellen.nummer(i, j));
        if (liste) yield* liste;
      }
  }
}

interface Uferstueck {
  name: string;
  a: Lagepunkt;
  b: Lagepunkt;
}

export interface Wassernaehe {
  name: string;
  abstandM: number;
}

function abstandZumStueck(p: Lagepunkt, { a, b }: Uferstueck): number {
  const kx = M_JE_LAENGE * Math.cos((p[1] * Math.PI) / 180);
  const ax = (a[0] - p[0]) * kx;
  const ay = (a[1] - p[1]) * M_JE_BREITE;
  const dx = (b[0] - a[0]) * kx;
  const dy = (b[1] - a[1]) * M_JE_BREITE;
  const l2 = dx * dx + dy * dy;
  const t = l2 > 0 ? Math.min(1, Math.max(0, -(ax * dx + ay * dy) / l2)) : 0;
  return Math.hypot(ax + dx * t, ay + dy * t);
}

export class Umgebung {
  private readonly orte = new Zellen<Netzort>();
  private readonly fluesse = new Zellen<Uferstueck>();
  private readonly seen = new Zellen<Uferstueck>();
  private readonly fakten: Fakten;

  private readonly leute = new Map<string, number>();

  constructor(netz: Netz) {
    this.fakten = netz.fakten;
    const { orte } = netz.fakten;
    for (const [i, zahl] of schaetzeEinwohner(orte, leseEinwohner()).entries()) this.leute.set(orte[i]!.key, zahl);
    for (const ort of netz.orte.values()) if (ort.art !== "abzweig") this.orte.fuege(ort.lage, ort);
    for (const f of netz.fakten.fluesse) if (f.name) legeLinie(this.fluesse, f.name, f.punkte);
    for (const s of netz.fakten.seen) legeLinie(this.seen, s.name || "See", [...s.ring, s.ring[0]!]);
  }

  einwohner(ort: Netzort): number {
    return this.leute.get(ort.key) ?? 0;
  }

  *orteUm(p: Lagepunkt): Generator<Netzort> {
    yield* this.orte.um(p);
  }

  *flussstueckeUm(p: Lagepunkt): Generator<Uferstueck> {
    yield* this.fluesse.um(p);
  }

  fluss(p: Lagepunkt): Wassernaehe | undefined {
    return naechstes(this.fluesse.um(p), p);
  }

  see(p: Lagepunkt): Wassernaehe | undefined {
    return naechstes(this.seen.um(p), p);
  }

  /** Abstand zum offenen Meer in Metern, wenn es näher als etwa fünf Kilometer liegt. */
  meerM([laenge, breite]: Lagepunkt): number | undefined {
    if (breite < 53.3) return undefined;
    const g = this.fakten.gelaende;
    const i0 = Math.round((laenge - g.west) / g.schritt);
    const j0 = Math.round((g.nord - breite) / g.schritt);
    let nah = Infinity;
    for (let j = j0 - 4; j <= j0 + 4; j++)
      for (let i = i0 - 6; i <= i0 + 6; i++) {
        const h = g.werte[j * g.breite + i];
        if (h === undefined || h > -3) continue;
        const dx = (g.west + i * g.schritt - laenge) * M_JE_LAENGE * Math.cos((breite * Math.PI) / 180);
        const dy = (g.nord - j * g.schritt - breite) * M_JE_BREITE;
        nah = Math.min(nah, Math.hypot(dx, dy));
      }
    return nah < 5000 ? nah : undefined;
  }
}

function legeLinie(zellen: Zellen<Uferstueck>, name: string, punkte: readonly Lagepunkt[]): void {
  for (let i = 1; i < punkte.length; i++) {
    const a = punkte[i - 1]!;
    const b = punkte[i]!;
    const teile = Math.max(1, Math.ceil(Math.max(Math.abs(b[0] - a[0]), Math.abs(b[1] - a[1])) / (ZELLE / 2)));
    for (let k = 0; k < teile; k++) {
      const von: Lagepunkt = [a[0] + ((b[0] - a[0]) * k) / teile, a[1] + ((b[1] - a[1]) * k) / teile];
      const bis: Lagepunkt = [a[0] + ((b[0] - a[0]) * (k + 1)) / teile, a[1] + ((b[1] - a[1]) * (k + 1)) / teile];
      zellen.fuege(von, { name, a: von, b: bis });
    }
  }
}

function naechstes(stuecke: Iterable<Uferstueck>, p: Lagepunkt): Wassernaehe | undefined {
  let bestes: Wassernaehe | undefined;
  for (const stueck of stuecke) {
    const abstandM = abstandZumStueck(p, stueck);
    if (!bestes || abstandM < bestes.abstandM) bestes = { name: stueck.name, abstandM };
  }
  return bestes;
}
