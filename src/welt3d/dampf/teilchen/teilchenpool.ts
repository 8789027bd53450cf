// Alle Teilchen aus Schloten, Ventilen und Pfeifen: feste Plätze, je Öffnung zu einer Kette verbunden.
import { Vector3 } from "three";
import { DampfTafel } from "../physik/dampftafel.ts";
import type { Fahnenstand } from "../physik/fahne.ts";
import type { Austritt } from "./austritt.ts";

export const RAUCH_TEILCHEN = 1200;

const FREI_S = 99;
/** Ruß zählt beim Vereinen so viel mehr als Dampf, weil man ihn so viel besser sieht. */
const RUSS_GEWICHT = 50;
const KEINE_TAFEL = new DampfTafel();

export class Rauchteilchen implements Fahnenstand {
  /** null auf einem freien Platz */
  kette: Austritt | null = null;
  aelteres: Rauchteilchen | null = null;
  juengeres: Rauchteilchen | null = null;
  tafel = KEINE_TAFEL;
  /** negativ, solange es noch nicht ausgetreten ist */
  alter = FREI_S;
  innen = false;
  /** Anfangs zählt seine Lage ab der Öffnung: So klafft dort nie eine Lücke. */
  haftet = false;
  abX = 0;
  abZ = 0;
  readonly ort = new Vector3();
  /** Lage auf der Linie */
  s = 0;
  imTunnel = false;
  /** Tempo gegen die Luft */
  seitX = 0;
  seitZ = 0;
  steigMs = 0;
  russTon = 0.6;
  /** Für so viele Sekunden Ausstoß steht es; danach wird es in die Länge gezogen. */
  streckS = 0;
  /** wie viel Fahne seine Öffnung vor ihm ausgestoßen hat */
  fahnenM = 0;
  /** Darunter ist nichts von ihm zu sehen. */
  boden = 0;
  r = 0;
  p = 0;
  pa = 0;
  dpm = 0;
  gpm = 0;
  md = 0;
  mr = 0;
  u = 0;
  dEq = 0;
  z = 0;
  vf = 2;
  va = 0;
}

const mische = (a: number, b: number, anteil: number) => a + (b - a) * anteil;

export class Teilchenpool {
  readonly plaetze: readonly Rauchteilchen[];
  /** das Ende jeder Kette */
  readonly #juengste = new Map<Austritt, Rauchteilchen | null>();
  #naechster = 0;

  constructor(zahl = RAUCH_TEILCHEN) {
    this.plaetze = Array.from({ length: zahl }, () => new Rauchteilchen());
  }

  /** Ist kein Platz frei, weicht das Teilchen, das an der Reihe wäre. */
  neuesTeilchen(kette: Austritt): Rauchteilchen {
    const { plaetze } = this;
    let nr = this.#naechster;
    for (let k = 0; k < plaetze.length && plaetze[nr].kette; k++) nr = (nr + 1) % plaetze.length;
    this.#naechster = (nr + 1) % plaetze.length;
    const t = plaetze[nr];
    this.loescheTeilchen(t);
    t.kette = kette;
    t.aelteres = this.#juengste.get(kette) ?? null;
    if (t.aelteres) t.aelteres.juengeres = t;
    this.#juengste.set(kette, t);
    t.innen = true;
    t.haftet = t.imTunnel = false;
    t.pa = t.z = t.steigMs = 0;
    return t;
  }

  loescheTeilchen(t: Rauchteilchen): void {
    const { kette, aelteres, juengeres } = t;
    if (aelteres) aelteres.juengeres = juengeres;
    if (juengeres) juengeres.aelteres = aelteres;
    else if (kette) this.#juengste.set(kette, aelteres);
    t.kette = t.aelteres = t.juengeres = null;
    t.alter = FREI_S;
  }

  vereineTeilchen(e: Rauchteilchen, t: Rauchteilchen, abstandM: number): void {
    const gewicht = e.md + RUSS_GEWICHT * e.mr + 1e-9;
    const anteil = gewicht / (gewicht + t.md + RUSS_GEWICHT * t.mr + 1e-9);
    t.ort.x = mische(t.ort.x, e.ort.x, anteil);
    t.ort.y = mische(t.ort.y, e.ort.y, anteil);
    t.ort.z = mische(t.ort.z, e.ort.z, anteil);
    t.seitX = mische(t.seitX, e.seitX, anteil);
    t.seitZ = mische(t.seitZ, e.seitZ, anteil);
    t.s = mische(t.s, e.s, anteil);
    t.p = mische(t.p, e.p, anteil);
    t.pa = mische(t.pa, e.pa, anteil);
    t.u = mische(t.u, e.u, anteil);
    t.z = mische(t.z, e.z, anteil);
    t.dEq = mische(t.dEq, e.dEq, anteil);
    t.va = mische(t.va, e.va, anteil);
    t.dpm = mische(t.dpm, e.dpm, anteil);
    t.gpm = mische(t.gpm, e.gpm, anteil);
    if (anteil > 0.5) t.tafel = e.tafel;
    t.r = Math.max(e.r, t.r, (e.r + t.r + abstandM) / 2);
    if (e.mr + t.mr > 0) t.russTon = mische(t.russTon, e.russTon, e.mr / (e.mr + t.mr));
    t.md += e.md;
    t.mr += e.mr;
    this.loescheTeilchen(e);
  }

  zaehle(...ketten: Austritt[]): number {
    return this.plaetze.filter(({ kette }) => kette && ketten.includes(kette)).length;
  }
}
