// Der Kessel auf einer Probefahrt: Auf einer langen Steigung ziehen die Zylinder mehr Dampf, als das Feuer liefert, und
// vor dem steilsten Stück fehlt oft ein Drittel des Drucks.
import {
  DRUCK_AUFHOLEN,
  dampfdichteAnteil,
  dampfJeBarKg,
  ERZEUGUNG_TRAEGHEIT_S,
  LEERLAUF_ANTEIL,
  nenndruckBar,
  nennVerdampfungKgS,
  ueberlastBei,
  zylinderDampfKgS,
} from "../../zug/lok/kessel.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { rechneAnfahrzugkraft } from "../antrieb/anfahrzugkraft.ts";
import { rechneLeistungsKurve } from "../antrieb/leistungskurve.ts";
import { WATT_JE_PS } from "../kontext.ts";

/** So fein ist der Dampf für eine Kraft vorgerechnet. */
const KRAFT_STUFEN = 40;
const KLEINSTER_DRUCK = 0.1;

/** Am Zahnrad und ohne Kessel fehlt der Lok auf der Probefahrt nie der Dampf. */
export const fehltJeDampf = (lok: Lokmodell): boolean => Boolean(lok.triebwerk && lok.kessel && !lok.zahnrad);

export class Probekessel {
  /** Anteil des vollen Drucks */
  #druck = 1;
  readonly #anfahrN: number;
  readonly #leistungW: number;
  readonly #hoechstMs: number;
  readonly #nennKgS: number;
  readonly #feuerKgS: number;
  readonly #nennBar: number;
  readonly #lok: Lokmodell;
  /** Dampf je Meter für jeden Teil der größten Kraft, bei vollem Druck */
  readonly #dampfKgM: Float64Array;

  /** Dampf, den das Feuer gerade liefert; fehlt, wo es gleich voll brennt */
  #erzeugungKgS?: number;

  /**
   * `feuer`: Anteil der Nennverdampfung, den eine abgenutzte Lok noch schafft. `ausDerRuhe`: Das Feuer muss erst in
   * Gang kommen, und bis dahin fällt der Druck.
   */
  constructor(lok: Lokmodell, feuer = 1, ausDerRuhe = false) {
    this.#lok = lok;
    this.#anfahrN = rechneAnfahrzugkraft(lok);
    this.#leistungW = lok.traktionsleistung_ps * WATT_JE_PS;
    this.#hoechstMs = lok.max_speed_kmh / 3.6;
    this.#nennKgS = nennVerdampfungKgS(lok);
    this.#feuerKgS = feuer * this.#nennKgS;
    this.#nennBar = nenndruckBar(lok);
    if (ausDerRuhe) this.#erzeugungKgS = LEERLAUF_ANTEIL * this.#nennKgS;
    this.#dampfKgM = Float64Array.from({ length: KRAFT_STUFEN + 1 }, (_, stufe) =>
      zylinderDampfKgS(lok, {
        dampfKraftN: (this.#anfahrN * stufe) / KRAFT_STUFEN,
        groessteKraftN: this.#anfahrN,
        druckBar: this.#nennBar,
        radTempoMs: 1,
      }),
    );
  }

  /** Was die Lok mit offenem Regler bei diesem Druck zieht */
  hoechstN(tempoMs: number): number {
    const tempoAnteil = tempoMs / this.#hoechstMs;
    const leistungN = (this.#leistungW / tempoMs) * ueberlastBei(tempoAnteil) * rechneLeistungsKurve(tempoAnteil);
    return this.#druck * Math.min(this.#anfahrN, leistungN);
  }

  /** Der Druck, nachdem sie so lange so stark gezogen hat */
  ziehe(kraftN: number, tempoMs: number, sekunden: number): void {
    const stufe = Math.min(KRAFT_STUFEN, Math.round((KRAFT_STUFEN * kraftN) / (this.#anfahrN * this.#druck)));
    const bar = this.#druck * this.#nennBar;
    const ausDerRuhe = this.#erzeugungKgS !== undefined;
    const dichte = ausDerRuhe ? dampfdichteAnteil(bar, this.#nennBar) : this.#druck;
    const verbrauchKgS = this.#dampfKgM[stufe] * tempoMs * dichte;
    const aufholenKgS = DRUCK_AUFHOLEN * (1 - this.#druck) * this.#nennKgS;
    const zielKgS = Math.min(this.#feuerKgS, verbrauchKgS + aufholenKgS);
    const bilanzKgS = this.#fache(zielKgS, sekunden) - verbrauchKgS;
    const jeBarKg = dampfJeBarKg(this.#lok, bar);
    const druck = this.#druck + (bilanzKgS * sekunden) / (jeBarKg * this.#nennBar);
    this.#druck = Math.min(1, Math.max(KLEINSTER_DRUCK, druck));
  }

  /** Was das Feuer in dieser Zeit im Mittel liefert */
  #fache(zielKgS: number, sekunden: number): number {
    if (this.#erzeugungKgS === undefined || sekunden <= 0) return zielKgS;
    const fehltKgS = zielKgS - this.#erzeugungKgS;
    const rest = Math.exp(-sekunden / ERZEUGUNG_TRAEGHEIT_S);
    this.#erzeugungKgS = zielKgS - fehltKgS * rest;
    return zielKgS - (fehltKgS * (1 - rest) * ERZEUGUNG_TRAEGHEIT_S) / sekunden;
  }
}
