// Die Fahrt in der Zeit, die das Spiel zu war: der Zug als ein Punkt über Zellen von 5 m. Stunden in einem Ruf, darum
// keine Physik; und nichts hier ändert den Spielstand.

import { begrenze } from "../../zug/grund/zahlen.ts";
import { zahnradUebersetzung } from "../../zug/lok/ausruestung.ts";
import { netzLeistungW } from "../../zug/lok/elektro.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { rotNachUhr } from "../../zug/strecke/signale.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { rechneAnfahrzugkraft } from "../antrieb/anfahrzugkraft.ts";
import { holeElektroGang, lokImGang } from "../antrieb/elektroantrieb.ts";
import { rechneLeistungsKurve } from "../antrieb/leistungskurve.ts";
import { LUFT_CWA_STANDARD, rechneLuftwiderstand, rechneTriebwerkWiderstand } from "../bewegung/widerstaende.ts";
import { rechneReibungsgewichtKg } from "../bremse/reibung.ts";
import { ERDBESCHLEUNIGUNG, HAFTWERT, ROLLWIDERSTAND, rechneAnhaengelastKg, WATT_JE_PS } from "../kontext.ts";
import type { Laufzustand } from "../laufzustand.ts";
import { holeLokZustand, rechneLokFaktor } from "../schaden/lokzustand.ts";
import {
  rechneZahnradDampfKgM,
  type Steigungsteil,
  UEBERLAST_FAKTOR,
  type Verbrauchsmodell,
} from "../vorrat/verbrauch.ts";
import { erstelleVerbrauchsModell, KLEINSTER_LOKFAKTOR } from "../vorrat/vorratsplaner.ts";
import { erhoeheHaftungDurchSand } from "../wetter/wetterwirkung.ts";

/**
 * Upper bound of the cell length; `teileInZellen` shortens the cells so that a whole number of
 * them fits the route.
 */
const ZELLE_M = 5;
/**
 * Up to this speed the train counts as standing at a stop.
 */
const HALT_M_JE_S = 0.3;
/**
 * A cell that ends slower than this, although more is allowed, leads to the check whether the
 * train is stuck.
 */
const STECKT_M_JE_S = 0.2;
/** So schnell kriecht ein Zug, dessen Kraft den Widerstand gerade noch übersteigt. */
const KRIECH_M_JE_S = 0.5;
/**
 * Keeps the speed curve before a stop above zero. With 0.02 m/s² the train may still do about 0.45
 * m/s 5 m before it; with no braking at all the permitted speed would stay 0 all the way back.
 */
const KLEINSTE_BREMSUNG = 0.02;
/** Bei diesem Tempo wird der Verbrauch der Lok gemessen. */
const VERBRAUCH_BEI_M_JE_S = 10;

/** Worauf die Lok zieht: Räder oder Zahnrad */
interface Offlineantrieb {
  kraftMaxN: number;
  /**
   * 1 for the wheels. A cog ratio of 2.5 makes the machine turn as if the train were 2.5 times as
   * fast.
   */
  uebersetzung: number;
}

interface Offlinezug {
  masseKg: number;
  lokLaengeM: number;
  rollN: number;
  luftN(tempoMs: number): number;
  leistungW: number;
  bauartMs: number;
  raeder: Offlineantrieb;
  /** nur Loks mit Zahnrad: so ziehen sie, wo eine Zahnstange liegt */
  zahnrad?: Offlineantrieb;
  /** ‰ bergab -> Bremsverzögerung */
  bremsA(promille: number): number;
  /** bis er auf eine Grenze reagiert */
  verzugS: number;
  /** nur elektrische Loks */
  leitungW?(kraftN: number, tempoMs: number): number;
  /** nur Dampfloks */
  dampf?: Pick<Verbrauchsmodell, "nennKgS" | "leerlaufAnteil" | "verdampfung" | "grundfeuerKgS" | "zahnrad">;
}

/**
 * `art` and `schluessel` are carried along unchanged into the result, which is how a wait at a
 * signal can be told from a planned stop.
 */
interface Offlinehalt {
  beiM: number;
  warteS: number;
  art?: string;
  schluessel?: string;
}

export interface Offlinesignal {
  beiM: number;
  schluessel: string;
  /** s seit Beginn der Fahrt -> s, die es noch rot ist */
  warteS(zeitS: number): number;
}

/** Alle Orte gelten für die Spitze des Zugs. */
export interface Offlinefahrt {
  vonM: number;
  vMs: number;
  zielM: number;
  deckelKmh: number;
  grenzen: readonly { vonM: number; bisM: number; kmh: number }[];
  halte: readonly Offlinehalt[];
  signale: readonly Offlinesignal[];
  /**
   * How far ahead of a signal the tip of the train stops.
   */
  signalVorM: number;
  teile: readonly Steigungsteil[];
  /**
   * `false` turns the sign of the gradients; positions still count upwards from `vonM` to `zielM`.
   */
  vorwaerts: boolean;
  zugLaengeM: number;
  zug: Offlinezug;
}

export interface Offlineergebnis {
  zeitS: number;
  endM: number;
  vMs: number;
  angekommen: boolean;
  /** kam nicht in Gang */
  steckt: boolean;
  leitungJ: number;
  arbeitJ: number;
  /**
   * Stops whose wait is over, in driving order; `abS` is the departure in seconds since the start
   * of the run.
   */
  vorbei: (Offlinehalt & { abS: number })[];
  kohleKg: number;
  wasserKg: number;
}

function rechneOfflineZugkraftN(zug: Offlinezug, antrieb: Offlineantrieb, tempoMs: number): number {
  const { kraftMaxN, uebersetzung } = antrieb;
  // Power divided by speed, capped by the greatest force. The lower bound on the speed avoids
  // dividing by zero at a standstill; with a ratio of 2.5 it is 0.2 m/s, which is again 0.5 m/s at
  // the machine.
  return Math.min(kraftMaxN, rechneLeistungW(zug, antrieb, tempoMs) / Math.max(0.5 / uebersetzung, tempoMs));
}

function rechneLeistungW(zug: Offlinezug, { uebersetzung }: Offlineantrieb, tempoMs: number): number {
  // At least 1 W, because `fahre` divides by this value.
  return Math.max(1, zug.leistungW * rechneLeistungsKurve((tempoMs * uebersetzung) / zug.bauartMs));
}

/** Was die Fahrt verbraucht */
class Verbrauchsbuch {
  /**
   * Also the clock of the run: signals are asked with this time, and the time budget is compared
   * with it.
   */
  zeitS = 0;
  arbeitJ = 0;
  #leitungJ = 0;
  #dampfKg = 0;
  #grundfeuerKg = 0;

  constructor(readonly zug: Offlinezug) {}

  /**
   * Standing still costs idle steam and the base fire, or on the overhead line the power at zero
   * force and zero speed.
   */
  stehe(zeitS: number): void {
    const { dampf, leitungW } = this.zug;
    if (dampf) {
      this.#dampfKg += dampf.nennKgS * dampf.leerlaufAnteil * zeitS;
      this.#grundfeuerKg += dampf.grundfeuerKgS * zeitS;
    }
    if (leitungW) this.#leitungJ += leitungW(0, 0) * zeitS;
    this.zeitS += zeitS;
  }

  /** `kraftN`: was die Lok aufbringt, `widerstandN`: was das Tempo allein braucht */
  fahre(
    wegM: number,
    zeitS: number,
    tempoMs: number,
    kraftN: number,
    widerstandN: number,
    antrieb: Offlineantrieb,
  ): void {
    const { zug } = this;
    const reicht = rechneOfflineZugkraftN(zug, antrieb, tempoMs) >= widerstandN;
    // Braking gives a negative force and does not reduce the work already done.
    if (kraftN > 0) this.arbeitJ += kraftN * wegM;
    if (zug.dampf) {
      const { nennKgS, leerlaufAnteil, grundfeuerKgS, zahnrad } = zug.dampf;
      // Where the slope pushes the train by itself, idle steam is charged by time instead of by
      // distance.
      if (!(widerstandN > 0)) this.#dampfKg += nennKgS * leerlaufAnteil * zeitS;
      else if (zahnrad && antrieb === zug.zahnrad) this.#dampfKg += rechneZahnradDampfKgM(zahnrad, widerstandN) * wegM;
      else {
        // Full power uses `nennKgS` per second. If 10,000 N are needed and 200 kW are available,
        // each metre costs a twentieth of it; at 10 m/s that is half the nominal rate. The steam
        // follows the resistance at steady speed, not the force used to accelerate.
        const jeMeterKg = (widerstandN * nennKgS) / rechneLeistungW(zug, antrieb, tempoMs);
        this.#dampfKg += jeMeterKg * wegM * (reicht ? 1 : UEBERLAST_FAKTOR);
      }
      this.#grundfeuerKg += grundfeuerKgS * zeitS;
    }
    // The line gets the full pulling force including acceleration, and a force of 0 while braking.
    if (zug.leitungW) this.#leitungJ += zug.leitungW(Math.max(0, kraftN), tempoMs) * zeitS;
    this.zeitS += zeitS;
  }

  /**
   * Steam is counted as water by weight. 700 kg of steam at an evaporation of 7 need 100 kg of
   * coal, plus the base fire. Without a steam part both remain 0.
   */
  schliesse(): Pick<Offlineergebnis, "zeitS" | "leitungJ" | "arbeitJ" | "kohleKg" | "wasserKg"> {
    const { dampf } = this.zug;
    return {
      zeitS: this.zeitS,
      leitungJ: this.#leitungJ,
      arbeitJ: this.arbeitJ,
      kohleKg: dampf ? this.#dampfKg / dampf.verdampfung + this.#grundfeuerKg : 0,
      wasserKg: this.#dampfKg,
    };
  }
}

/** ‰ je Punkt, gemittelt über den Zug, der dort mit der Spitze steht */
function rechneSteigungsZellen(fahrt: Offlinefahrt, punkte: number): Float64Array {
  const { vonM, zielM, zugLaengeM, vorwaerts, teile } = fahrt;
  // Ein Teil hebt die Summe an seinem Anfang und senkt sie hinter seinem Ende.
  const spruenge = new Float64Array(punkte + 2);
  for (const { start, end, steigung, bogenPromille } of teile) {
    if (end <= vonM - zugLaengeM || start >= zielM) continue;
    // Curve resistance holds the train back in either direction, so unlike the gradient it keeps
    // its sign.
    const promille = (steigung ?? 0) * (vorwaerts ? 1000 : -1000) + (bogenPromille ?? 0);
    const ab = Math.max(0, Math.ceil((start - vonM) / ZELLE_M));
    const bis = Math.min(punkte, Math.floor((end - vonM) / ZELLE_M));
    if (promille === 0 || ab > bis) continue;
    // Two entries per section are enough, however long it is. One from point 0 to point 10 adds at
    // 0 and subtracts at 11; the running sum below then carries its value over the points in
    // between. This is why the array has room for `punkte + 1`.
    spruenge[ab] += promille;
    spruenge[bis + 1] -= promille;
  }
  const summen = new Float64Array(punkte + 1);
  let hier = 0;
  for (let i = 0; i <= punkte; i++) {
    hier += spruenge[i];
    summen[i] = hier;
  }
  // 90 m of train make a window of 18 points. With 9 of them on a ramp of 60 ‰, the train as a
  // whole feels 30 ‰.
  const breite = Math.max(1, Math.round(zugLaengeM / ZELLE_M));
  const mittel = new Float64Array(punkte + 1);
  let fenster = 0;
  for (let i = 0; i <= punkte; i++) {
    fenster += summen[i];
    if (i >= breite) fenster -= summen[i - breite];
    // Near the start the window is not yet full, so the sum is divided by the points it really
    // holds.
    mittel[i] = fenster / Math.min(i + 1, breite);
  }
  return mittel;
}

/** Höchstes Tempo je Punkt, damit die Bremsen für alles reichen, was noch kommt */
function bremseRueckwaerts(
  deckel: Float64Array,
  promille: Float64Array,
  zelleM: number,
  bremsA: (promille: number) => number,
): Float64Array {
  // Works from the end to the start, because the speed at a point depends on what follows. From a
  // stop, with 0.3 m/s² and cells of 5 m, the speed may be 1.73 m/s one cell earlier and 2.45 m/s
  // two cells earlier, until the curve meets the cap.
  const letzter = deckel.length - 1;
  const tempo = new Float64Array(deckel.length);
  tempo[letzter] = deckel[letzter];
  let steilstes = 0;
  for (let i = letzter - 1; i >= 0; i--) {
    const bergab = Math.max(0, -promille[i]);
    // One braking is reckoned throughout with the steepest descent met so far on its way back, so
    // a flatter cell before it does not count on better brakes.
    const ausBremsung = Math.sqrt(tempo[i + 1] ** 2 + 2 * bremsA(Math.max(steilstes, bergab)) * zelleM);
    if (deckel[i] <= ausBremsung) {
      // The cap is reached, so this braking ends here; the next one further back starts with its
      // own descent.
      tempo[i] = deckel[i];
      steilstes = bergab;
    } else {
      tempo[i] = ausBremsung;
      steilstes = Math.max(steilstes, bergab);
    }
  }
  return tempo;
}

/**
 * Rounds to whole ‰ so that few different values occur and each is worked out once: 11.6 and 12.4
 * both ask for 12. The plan and all repeated passes share this memory.
 */
function merkeBremsA(zug: Offlinezug): (promille: number) => number {
  const bekannt = new Map<number, number>();
  return (promille) => {
    const ganze = Math.round(promille);
    let a = bekannt.get(ganze);
    if (a === undefined) {
      a = Math.max(KLEINSTE_BREMSUNG, zug.bremsA(ganze));
      bekannt.set(ganze, a);
    }
    return a;
  };
}

/** Die Strecke in Zellen, wie sie für jeden Durchgang gleich ist; alle Listen je Punkt. */
interface Zellenplan {
  zelleM: number;
  /**
   * Index of the last point; lists hold one entry more than there are cells.
   */
  letzter: number;
  promille: Float64Array;
  antrieb: (i: number) => Offlineantrieb;
  bremsA: (promille: number) => number;
  /** höchstes Tempo nach den Grenzen, ohne und mit dem Bremsen davor */
  grenzen: Float64Array;
  /**
   * Kept apart from the stops, because the reaction time in `planeTempo` applies to limits alone.
   */
  zuGrenzen: Float64Array;
}

/** Das Zahnrad zieht, sobald die Lok über einer Zahnstange steht. */
function waehleAntrieb({ zug, vonM, teile }: Offlinefahrt, zelleM: number): (i: number) => Offlineantrieb {
  const { raeder, zahnrad } = zug;
  const zahnstangen = zahnrad ? teile.filter(({ zahnstange }) => zahnstange) : [];
  // Without a cog wheel or a rack, the choice is settled once and no search per cell is needed.
  if (!zahnrad || zahnstangen.length === 0) return () => raeder;
  return (i) => {
    const spitzeM = vonM + i * zelleM;
    // The position is that of the tip, so the cog stays engaged for another locomotive length
    // after the tip has left the rack.
    return zahnstangen.some(({ start, end }) => start <= spitzeM && spitzeM < end + zug.lokLaengeM) ? zahnrad : raeder;
  };
}

function teileInZellen(fahrt: Offlinefahrt): Zellenplan {
  const { vonM, zielM } = fahrt;
  const laengeM = Math.max(0, zielM - vonM);
  // At least one cell, so that the division below is valid even for a route of length 0; the cell
  // length is then 0 and no cell is driven. 12 m become three cells of 4 m.
  const letzter = Math.max(1, Math.ceil(laengeM / ZELLE_M));
  const zelleM = laengeM / letzter;
  const promille = rechneSteigungsZellen(fahrt, letzter);
  const bremsA = merkeBremsA(fahrt.zug);
  const grenzen = new Float64Array(letzter + 1).fill(fahrt.deckelKmh / 3.6);
  for (const grenze of fahrt.grenzen) {
    if (grenze.bisM <= vonM || grenze.vonM >= zielM) continue;
    // Rounds outwards, so a limit also covers cells it merely touches. Where limits overlap, the
    // lowest one holds.
    const ab = Math.max(0, Math.floor((grenze.vonM - vonM) / zelleM));
    const bis = Math.min(letzter, Math.ceil((grenze.bisM - vonM) / zelleM));
    for (let i = ab; i <= bis; i++) grenzen[i] = Math.min(grenzen[i], Math.max(0, grenze.kmh) / 3.6);
  }
  const zuGrenzen = bremseRueckwaerts(grenzen, promille, zelleM, bremsA);
  const antrieb = waehleAntrieb(fahrt, zelleM);
  return { zelleM, letzter, promille, antrieb, bremsA, grenzen, zuGrenzen };
}

/**
 * Nearest point to a position, kept between `erster` and the last point.
 */
const punktBei = ({ vonM }: Offlinefahrt, { zelleM, letzter }: Zellenplan, m: number, erster = 0) =>
  begrenze(Math.round((m - vonM) / zelleM), erster, letzter);

/** Das erlaubte Tempo je Punkt. Grenzen gelten schon so weit vorher, wie er zum Reagieren braucht. */
function planeTempo({ zug }: Offlinefahrt, plan: Zellenplan, haltepunkte: Iterable<number>): (i: number) => number {
  const { zelleM, letzter, promille, bremsA, grenzen, zuGrenzen } = plan;
  const mitHalten = grenzen.slice();
  for (const i of haltepunkte) mitHalten[i] = 0;
  // The target is a stop like the others, so the braking for it is part of the same curve.
  mitHalten[letzter] = 0;
  const zuHalten = bremseRueckwaerts(mitHalten, promille, zelleM, bremsA);
  const verzugS = Math.max(0, zug.verzugS);
  return (i) => {
    let tempo = Math.min(zuHalten[i], zuGrenzen[i]);
    // At 12.5 m/s and 3 s of reaction time the driver looks 37.5 m ahead, which is 8 cells of 5 m,
    // and already keeps to the lowest speed found there.
    const voraus = Math.min(letzter, i + Math.ceil((zuGrenzen[i] * verzugS) / zelleM));
    for (let j = i + 1; j <= voraus; j++) if (zuGrenzen[j] < tempo) tempo = zuGrenzen[j];
    return tempo;
  };
}

/**
 * Becomes negative on a descent steep enough to outweigh rolling and air resistance. For 100 t, 10
 * ‰ amount to about 9.8 kN.
 */
const rechneWiderstandN = (zug: Offlinezug, promille: number, tempoMs: number) =>
  zug.rollN + zug.luftN(tempoMs) + (zug.masseKg * ERDBESCHLEUNIGUNG * promille) / 1000;

/** Das Tempo am Ende der Zelle; null, wenn er nicht in Gang kommt. */
function beschleunige(
  zug: Offlinezug,
  antrieb: Offlineantrieb,
  promille: number,
  tempo: number,
  grenzeMs: number,
  zelleM: number,
): number | null {
  // Full pull is assumed in each cell, and the new speed follows from v² + 2·a·s. Braking is not
  // worked out here: the limit cuts the speed, as the curve from `planeTempo` has already spread
  // the braking over the cells before.
  const vollA = (rechneOfflineZugkraftN(zug, antrieb, tempo) - rechneWiderstandN(zug, promille, tempo)) / zug.masseKg;
  const danach = Math.sqrt(Math.max(0, Math.min(tempo ** 2 + 2 * vollA * zelleM, grenzeMs ** 2)));
  // If the limit itself is this low, as at a stop, slowness is no sign of being stuck.
  if (!(danach < STECKT_M_JE_S && grenzeMs > STECKT_M_JE_S)) return danach;
  // From rest, a surplus of 0.003 m/s² gives 0.17 m/s after 5 m, below the threshold. If the force
  // at creeping speed still beats the resistance, the train creeps on at 0.5 m/s; otherwise it is
  // stuck.
  const kriecht =
    tempo < 2 * KRIECH_M_JE_S &&
    rechneOfflineZugkraftN(zug, antrieb, KRIECH_M_JE_S) > rechneWiderstandN(zug, promille, KRIECH_M_JE_S);
  return kriecht ? Math.min(grenzeMs, KRIECH_M_JE_S) : null;
}

interface Durchgang {
  ergebnis: Offlineergebnis;
  /**
   * If set, the pass was broken off at this signal, and its result is discarded by the caller.
   */
  rot?: { signal: Offlinesignal; warteS: number };
}

function rechneOfflineDurchgang(
  fahrt: Offlinefahrt,
  plan: Zellenplan,
  halte: readonly Offlinehalt[],
  signale: readonly Offlinesignal[],
  budgetS: number,
): Durchgang {
  const { vonM, zielM, zug } = fahrt;
  const { zelleM, letzter, promille } = plan;
  const unterwegs = halte.filter(({ beiM }) => beiM > vonM && beiM < zielM);
  // Stops begin at point 1, since the speed plan can bring a train that is still rolling to a
  // stand there, but not at its starting point.
  const haltBei = new Map(unterwegs.map((halt) => [punktBei(fahrt, plan, halt.beiM, 1), halt]));
  const signalBei = new Map(signale.map((signal) => [punktBei(fahrt, plan, signal.beiM - fahrt.signalVorM), signal]));
  const erlaubt = planeTempo(fahrt, plan, haltBei.keys());

  const buch = new Verbrauchsbuch(zug);
  const vorbei: Offlineergebnis["vorbei"] = [];
  // Reads the book at the moment of the call, so time and consumption must be entered before it.
  // Values in `mehr` override the defaults.
  const ende = (i: number, vMs: number, mehr: Partial<Offlineergebnis> = {}): Offlineergebnis => ({
    endM: i >= letzter ? zielM : vonM + i * zelleM,
    vMs,
    angekommen: false,
    steckt: false,
    vorbei,
    ...buch.schliesse(),
    ...mehr,
  });

  let tempo = Math.max(0, fahrt.vMs);
  for (let i = 0; i < letzter && zelleM > 0; i++) {
    const signal = signalBei.get(i);
    // Asked with the time of arrival, as a signal may change during the run. If it is free, the
    // train passes without slowing down.
    const warteS = signal?.warteS(buch.zeitS) ?? 0;
    // Too late to brake for it: the speed plan did not know of this stop, so the pass has to be
    // repeated with it.
    if (signal && warteS > 0) return { ergebnis: ende(i, tempo), rot: { signal, warteS } };

    const halt = haltBei.get(i);
    if (halt && tempo <= HALT_M_JE_S) {
      const restS = budgetS - buch.zeitS;
      buch.stehe(Math.min(halt.warteS, Math.max(0, restS)));
      // The budget ends during the wait. Arriving after 130 s of 400 with a wait of 600 s, the
      // train stands for 270 s and the stop stays unlisted.
      if (halt.warteS >= restS) return { ergebnis: ende(i, 0) };
      vorbei.push({ ...halt, abS: buch.zeitS });
      tempo = 0;
    }

    const antrieb = plan.antrieb(i);
    // The limit at the end of the cell counts, since this is where the new speed applies.
    const danach = beschleunige(zug, antrieb, promille[i], tempo, erlaubt(i + 1), zelleM);
    if (danach === null) return { ergebnis: ende(i, 0, { steckt: true }) };
    // The lower bound keeps the time for a cell finite when both speeds are 0; 5 m then take 100 s
    // at most.
    const mittelMs = Math.max(0.05, (tempo + danach) / 2);
    const zeitS = zelleM / mittelMs;
    const hemmtN = rechneWiderstandN(zug, promille[i], mittelMs);
    // Resistance plus the change in kinetic energy per metre. Bringing 100 t from 0 to 1 m/s
    // within 5 m takes 10 kN extra; when braking, the sum can turn negative.
    const kraftN = hemmtN + (zug.masseKg * (danach ** 2 - tempo ** 2)) / (2 * zelleM);
    const fertig = buch.zeitS + zeitS >= budgetS;
    // The last cell is driven in part: with 5 s left of 20 s, a quarter of its distance, time and
    // speed change is counted.
    const anteil = fertig ? begrenze((budgetS - buch.zeitS) / zeitS, 0, 1) : 1;
    buch.fahre(zelleM * anteil, zeitS * anteil, mittelMs, kraftN, hemmtN, antrieb);
    if (fertig) {
      // Sets the exact budget, free of rounding from the many additions.
      buch.zeitS = budgetS;
      const endM = vonM + (i + anteil) * zelleM;
      return { ergebnis: ende(i, tempo + (danach - tempo) * anteil, { endM }) };
    }
    tempo = danach;
  }
  return { ergebnis: ende(letzter, 0, { angekommen: true }) };
}

/** Fährt bis zum Ziel oder bis die Zeit um ist. Jedes rote Signal wird zum Halt, und die Fahrt beginnt noch einmal. */
export function fahreOfflineStrecke(fahrt: Offlinefahrt, budgetS: number): Offlineergebnis {
  const { vonM, zielM, signalVorM } = fahrt;
  // Worked out once for all passes, because signals add stops but change neither gradients nor
  // limits.
  const plan = teileInZellen(fahrt);
  // A copy, since red signals are appended below and the caller's list must stay as it was.
  const halte = [...fahrt.halte];
  let signale = fahrt.signale.filter(({ beiM }) => beiM > vonM && beiM < zielM);
  // Ends for certain: each repeat takes one signal out of the list, so there is at most one pass
  // more than there are signals.
  for (;;) {
    const { ergebnis, rot } = rechneOfflineDurchgang(fahrt, plan, halte, signale, budgetS);
    if (!rot) return ergebnis;
    const { signal, warteS } = rot;
    signale = signale.filter((s) => s !== signal);
    // Steht der Zug schon davor, wartet er am ersten Punkt, statt durchzufahren.
    const beiM = Math.max(signal.beiM - signalVorM, vonM + plan.zelleM / 2);
    // The wait is the one found in the broken-off pass; the signal is not asked again, even though
    // braking makes the train arrive a little later.
    halte.push({ beiM, warteS, art: "signal", schluessel: signal.schluessel });
  }
}

/**
 * Takes a snapshot: masses, forces and wind are read now, and later changes to the state do not
 * alter them.
 */
export function erstelleOfflineZug(
  zustand: Spielzustand,
  eigenschaften: Lokmodell,
  lauf: Laufzustand,
  bremsA: (promille: number) => number,
  verzugS: number,
): Offlinezug {
  const lok = eigenschaften;
  const wagenKg = rechneAnhaengelastKg(zustand);
  const vorratKg = zustand.zugWasserKg + zustand.zugKohleKg;
  const masseKg = lok.gewicht_lok_kg + lok.gewicht_anhaenger_fix_kg + vorratKg + (zustand.zugSandKg ?? 0) + wagenKg;
  // The lower bound keeps a badly worn locomotive from dropping to no power at all.
  const lokFaktor = Math.max(KLEINSTER_LOKFAKTOR, rechneLokFaktor(holeLokZustand(zustand)));
  const gegenwindMs = lauf.gegenwindMs ?? 0;
  const cwaM2 = lok.luft_cwa_m2 ?? LUFT_CWA_STANDARD;
  // Wo es glatt ist, streut er, wie wenn der Spieler zusieht.
  const haftung = erhoeheHaftungDurchSand(lauf.adhaesionsmultiplikator || 1, zustand.zugSandKg > 0 ? 1 : 0);
  const haftN = rechneReibungsgewichtKg(lok, vorratKg) * ERDBESCHLEUNIGUNG * HAFTWERT * haftung;
  // Starting force in the gear currently engaged. On the wheels it is limited by adhesion; on the
  // cog it is not, and it grows with the ratio.
  const anfahrN = rechneAnfahrzugkraft(lokImGang(lok, zustand));
  const zug: Offlinezug = {
    masseKg,
    lokLaengeM: lok.laenge_mit_tender_m,
    rollN: masseKg * ERDBESCHLEUNIGUNG * ROLLWIDERSTAND + rechneTriebwerkWiderstand(lok),
    // Headwind is added to the train's speed, so air resistance exists even while standing.
    luftN: (tempoMs) => rechneLuftwiderstand(tempoMs + gegenwindMs, cwaM2, wagenKg),
    leistungW: lok.traktionsleistung_ps * WATT_JE_PS * lokFaktor,
    bauartMs: lok.max_speed_kmh / 3.6,
    raeder: { kraftMaxN: Math.min(anfahrN, haftN), uebersetzung: 1 },
    bremsA,
    verzugS,
  };
  if (lok.zahnrad) {
    const uebersetzung = zahnradUebersetzung(lok);
    zug.zahnrad = { kraftMaxN: anfahrN * uebersetzung, uebersetzung };
  }
  const { elektro } = lok;
  if (elektro) {
    const gang = holeElektroGang(zustand) ?? 0;
    zug.leitungW = (kraftN, tempoMs) => netzLeistungW(elektro, gang, kraftN, tempoMs);
  } else {
    // The consumption model is set up for this train's mass at a single speed; `Verbrauchsbuch`
    // scales it to the resistance of each cell.
    const modell = erstelleVerbrauchsModell(lok, { masseKg, wagenMasseKg: wagenKg, lokFaktor }, VERBRAUCH_BEI_M_JE_S);
    const { nennKgS, leerlaufAnteil, verdampfung, grundfeuerKgS, zahnrad } = modell;
    zug.dampf = { nennKgS, leerlaufAnteil, verdampfung, grundfeuerKgS, zahnrad };
  }
  return zug;
}

/** Die Signale, die unterwegs rot sein können; was für diese Fahrt schon feststeht, bleibt so. */
export function listeOfflineSignale(
  strecke: Strecke,
  zustand: Spielzustand,
  lauf: Laufzustand,
  startMs: number,
  vonM: number,
  bisM: number,
): Offlinesignal[] {
  const ausLauf = lauf.signalStrecke === strecke.name ? lauf.festeSignale : undefined;
  const ausStand = zustand.festeSignale?.strecke === strecke.name ? zustand.festeSignale.orte : undefined;
  // One source is taken as a whole: values from the current run come first, then those in the
  // saved state. The two are not merged.
  const fest = ausLauf ?? ausStand ?? {};
  const signale: Offlinesignal[] = [];
  for (const { type, start, params } of strecke.segmente) {
    const schluessel = params.signalOrt;
    // Both ends are exclusive, so a signal exactly at the start or the target is left out.
    if (type !== "signal" || !schluessel || start <= vonM || start >= bisM) continue;
    if (lauf.freigegebeneSignale.includes(start)) continue;
    signale.push({
      beiM: start,
      schluessel,
      warteS: (zeitS) => {
        // A fixed value holds whatever the time of arrival; 0 means free and must not fall through
        // to the clock.
        if (fest[schluessel] !== undefined) return fest[schluessel];
        const uhrMs = startMs + zeitS * 1000;
        // The saved free period is compared with the clock time in milliseconds at arrival; once
        // it is over, the clock decides.
        return (zustand.signaleFreiBis?.[schluessel] ?? 0) > uhrMs ? 0 : rotNachUhr(schluessel, uhrMs);
      },
    });
  }
  return signale;
}
