// Eine Kette von Massen mit Spiel, Zugfedern und Puffern. In kurzen Teilschritten gerechnet, weil die Federn hart sind.
import { LOSE_M, loseVon, stossKraftN, ZUG_FEDER_M } from "../../zug/wagen/kupplung.ts";

const TEILSCHRITTE_JE_S = 300;
const TEILSCHRITTE_HOECHSTENS = 3000;
/** Weiter lassen sich zwei Puffer nicht zusammendrücken. */
const PUFFER_ANSCHLAG_M = 0.21;

/** Ein Fahrzeug oder mehrere starr verbundene; Kräfte in N, Widerstände und Bremse als Betrag. */
export interface Zugteil {
  kg: number;
  /** Antrieb, Hangabtrieb und Luft, mit Vorzeichen */
  aussenN: number;
  laufN: number;
  /** kommt dazu, wenn sich das Fahrzeug im Stand gesetzt hat */
  losbrechN: number;
  bremsN: number;
  /** ohne Spiel an die Nachbarn gekuppelt, die es auch sind */
  fest: boolean;
}

export interface Kette {
  /** Platz der Lok */
  lok: number;
  /** Verschiebung gegen die Lok, in m */
  x: number[];
  v: number[];
  /** wie lange jedes Fahrzeug schon steht, in s */
  ruht: number[];
  vGemeldet: number;
  ruhtGemeldet: number;
}

export interface Kettenwerte {
  /** darunter gilt ein Fahrzeug als stehend */
  anlaufMs: number;
  /** so lange setzt es sich */
  setztS: number;
  stillstandMs: number;
}

export function erzeugeKette(anzahl: number, lok: number, vMs: number, ruhtS: number): Kette {
  return {
    lok,
    x: new Array<number>(anzahl).fill(0),
    v: new Array<number>(anzahl).fill(vMs),
    ruht: new Array<number>(anzahl).fill(ruhtS),
    vGemeldet: vMs,
    ruhtGemeldet: ruhtS,
  };
}

/** Kraft auf jedes Fahrzeug; eine Ablage für alle Aufrufe, weil jeder Teilschritt sie braucht. */
const kraftN: number[] = [];

/** Tempo eines ruhenden Fahrzeugs nach der Zeit h: es fährt erst an, wenn die Kraft den Halt überwindet. */
function fahreAn(kg: number, f: number, haltN: number, h: number): number {
  const ueberN = Math.abs(f) - haltN;
  return ueberN > 0 ? (Math.sign(f) * ueberN * h) / kg : 0;
}

function bewegeTeil(kette: Kette, i: number, teil: Zugteil, h: number, werte: Kettenwerte): void {
  const u = kette.v[i];
  const tempo = Math.abs(u);
  const ruht = tempo < werte.anlaufMs ? kette.ruht[i] + h : 0;
  const gesetzt = Math.min(1, ruht / werte.setztS);
  const f = kraftN[i];
  const haltN = teil.bremsN + (teil.laufN + teil.losbrechN) * gesetzt;
  let neu: number;
  if (u === 0) neu = fahreAn(teil.kg, f, haltN, h);
  else {
    const hemmungN = teil.bremsN + teil.laufN * Math.max(gesetzt, Math.min(1, tempo / werte.anlaufMs));
    const q = (f - Math.sign(u) * hemmungN) / teil.kg;
    neu = u + q * h;
    // Hält es mitten im Teilschritt, kann es in der übrigen Zeit wieder anfahren, auch rückwärts.
    if (neu === 0 || neu > 0 !== u > 0) neu = fahreAn(teil.kg, f, haltN, h - Math.abs(u / q));
    if (Math.abs(neu) < werte.stillstandMs && Math.abs(f) <= haltN) neu = 0;
  }
  kette.ruht[i] = ruht;
  kette.v[i] = neu;
  kette.x[i] += neu * h;
}

/** Weiter als bis zum Anschlag geben Zugfeder und Puffer nicht nach; dort stoßen die Massen unelastisch. */
function schlageAn(kette: Kette, i: number, teile: readonly Zugteil[], loseM: number): void {
  const { x, v } = kette;
  const dehnungM = x[i] - x[i + 1];
  const zuvielM = Math.max(0, dehnungM - loseM - ZUG_FEDER_M) + Math.min(0, dehnungM + PUFFER_ANSCHLAG_M);
  if (zuvielM === 0) return;
  const vornKg = teile[i].kg;
  const hintenKg = teile[i + 1].kg;
  const summeKg = vornKg + hintenKg;
  x[i] -= (zuvielM * hintenKg) / summeKg;
  x[i + 1] += (zuvielM * vornKg) / summeKg;
  const gemeinsam = (vornKg * v[i] + hintenKg * v[i + 1]) / summeKg;
  v[i] = gemeinsam;
  v[i + 1] = gemeinsam;
}

const loseZwischen = (a: Zugteil, b: Zugteil): number => (a.fest && b.fest ? loseVon(true) : LOSE_M);

/** Rechnet die Kette um dt weiter und meldet in ihr das Tempo der Lok als das des Zugs. */
export function rechneKette(kette: Kette, teile: readonly Zugteil[], dt: number, werte: Kettenwerte): void {
  const { x, v, ruht } = kette;
  const letztes = teile.length - 1;
  const schritte = Math.min(TEILSCHRITTE_HOECHSTENS, Math.max(1, Math.ceil(dt * TEILSCHRITTE_JE_S - 1e-9)));
  const h = dt / schritte;
  for (let schritt = 0; schritt < schritte; schritt++) {
    for (let i = 0; i <= letztes; i++) kraftN[i] = teile[i].aussenN;
    for (let i = 0; i < letztes; i++) {
      const stossN = stossKraftN(x[i] - x[i + 1], v[i] - v[i + 1], loseZwischen(teile[i], teile[i + 1]));
      kraftN[i] -= stossN;
      kraftN[i + 1] += stossN;
    }
    for (let i = 0; i <= letztes; i++) bewegeTeil(kette, i, teile[i], h, werte);
    for (let i = 0; i < letztes; i++) schlageAn(kette, i, teile, loseZwischen(teile[i], teile[i + 1]));
  }

  const lokM = x[kette.lok];
  let ruhtS = Number.POSITIVE_INFINITY;
  for (let i = 0; i <= letztes; i++) {
    x[i] -= lokM;
    if (ruht[i] < ruhtS) ruhtS = ruht[i];
  }
  kette.vGemeldet = v[kette.lok];
  kette.ruhtGemeldet = ruhtS;
}
