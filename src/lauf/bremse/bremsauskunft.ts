// Was Anzeige und Lokführer über die Bremsen wissen wollen.
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { bremserKraft, bremserZeit, wirksameStufe } from "../../zug/personal/personal.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { ERDBESCHLEUNIGUNG, type Kontext, ROLLWIDERSTAND } from "../kontext.ts";
import type { Laufzustand } from "../laufzustand.ts";
import { BREMSER_KLOTZ_ANTEIL, istBlockiert, KLOTZ_ANTEIL, LUFT_KLOTZ_ANTEIL, legeBremskraefte } from "./bremskraft.ts";
import {
  BREMSER_ANZIEH_S,
  BREMSER_LOESE_S,
  glaetteBremsweg,
  LOESE_S,
  LUFT_ANLEGE_MS,
  LUFT_FUELL_S,
  LUFT_LEER_S,
  LUFT_LOESE_MS,
  listeBremserPlaetze,
  rechneStartverzugS,
  wagenLaengeM,
  zaehleLuftbremsWagen,
} from "./bremsstellung.ts";
import {
  ablage,
  holeBremsDaten,
  istZahnradbremse,
  legeBremsdaten,
  legeKraefteBei,
  luftStaerke,
  tempoKmh,
} from "./bremswirkung.ts";

const LOESEZEIT_BEI_KMH = 30;
/** Unter diesem Tempo zeigt das Bremsbild keine blockierten Räder. */
const BLOCKIERT_AB_KMH = 1;

export interface Wagenbremse {
  /** Platz ab der Lok */
  nummer: number;
  staerke: number;
  blockiert: boolean;
}

export interface Bremsbild {
  lok: number;
  lokBlockiert: boolean;
  wagen: Wagenbremse[];
}

/**
 * Air-braked coaches come first in the list and brakemen's wagons after them, so `nummer` need not
 * rise from one entry to the next.
 */
export function holeBremsBild(kontext: Kontext): Bremsbild {
  const { zustand, lauf, eigenschaften } = kontext;
  const { wagenKg, wagenLeerKg = 0, bremserStufe = 0 } = holeBremsDaten(kontext);
  const kmh = tempoKmh(kontext);
  const haftung = lauf.adhaesionsmultiplikator;
  const faehrt = kmh > BLOCKIERT_AB_KMH;
  const bremser = bremserKraft(bremserStufe);
  // Share of the empty weight in the wagon weight, 60 t of 150 t giving 0.4. It is capped at 1,
  // and the 1 kg floor avoids dividing by zero.
  const leer = Math.min(1, wagenLeerKg / Math.max(1, wagenKg));
  // A negative value counts as no brake here, whereas rechneBremsAnteil takes the lever position
  // instead.
  const lok = Math.max(0, lauf.bremseLokIst);
  const lokFaktor = KLOTZ_ANTEIL[eigenschaften.bremse.art] * bremser;
  const wagenbremse = (nummer: number, staerke: number, faktor: number): Wagenbremse => ({
    nummer,
    staerke,
    blockiert: faehrt && istBlockiert(faktor, staerke, kmh, haftung, leer),
  });
  const wagen: Wagenbremse[] = [];
  const luftWagen = zaehleLuftbremsWagen(zustand, eigenschaften);
  for (let i = 0; i < luftWagen; i++) wagen.push(wagenbremse(i + 1, luftStaerke(lauf, i), LUFT_KLOTZ_ANTEIL));
  for (const [i, platz] of listeBremserPlaetze(zustand).entries()) {
    wagen.push(wagenbremse(platz, glaetteBremsweg(lauf.bremserWeg[i] ?? 0), BREMSER_KLOTZ_ANTEIL * bremser));
  }
  return {
    lok,
    lokBlockiert:
      faehrt &&
      !istZahnradbremse(kontext) &&
      (lauf.treibGleiten === "fest" || istBlockiert(lokFaktor, lok, kmh, haftung)),
    wagen,
  };
}

/** Wie viel der vollen Bremskraft gerade wirkt; das Wetter zählt nicht mit. */
export function rechneBremsAnteil(kontext: Kontext): number {
  const { zustand, lauf } = kontext;
  const kmh = tempoKmh(kontext);
  const lokAnteil = lauf.bremseLokIst < 0 ? zustand.zugBremse : lauf.bremseLokIst;
  const wagenAnteil = lauf.bremseWagenIst < 0 ? zustand.zugBremse : lauf.bremseWagenIst;
  // Both sums use the same speed and differ only in the brake positions: 10,000 N now against
  // 40,000 N at full brake gives 0.25.
  const voll = legeKraefteBei(kontext, kmh, 1, 1, 1, 1);
  const vollN = voll.lok + voll.wagen;
  if (vollN <= 0) return lokAnteil;
  const jetzt = legeKraefteBei(kontext, kmh, 1, lokAnteil, wagenAnteil, lauf.bremseLuftIst ?? wagenAnteil);
  return (jetzt.lok + jetzt.wagen) / vollN;
}

/** Mittel über die druckluftgebremsten Wagen: Laufzeit des Signals und Zeit des Bremszylinders. */
function rechneLuftzeitS(zustand: Spielzustand, n: number, signalMs: number, zylinderS: number): number {
  // The signal has to run to the rear end of each coach, and `signalMs` is its speed in metres per
  // second. Two coaches of 10 m, 100 m/s and 3 s for the cylinder give 3.1 s and 3.2 s, on average
  // 3.15 s.
  let bisM = 0;
  let summe = 0;
  for (let i = 0; i < n; i++) {
    bisM += wagenLaengeM(zustand.personenwagen[i]);
    summe += bisM / signalMs + zylinderS;
  }
  return n > 0 ? summe / n : 0;
}

/** Wie lange die Bremsen des Zugs im Mittel zum Lösen brauchen. */
export function rechneBremsLoesezeit(kontext: Kontext): number {
  const { zustand, lauf, eigenschaften: lok } = kontext;
  const { art } = lok.bremse;
  const luftWagen = zaehleLuftbremsWagen(zustand, lok);
  const stufe = wirksameStufe(zustand.personal, "bremser");
  // Rounded so that small changes do not force a new reckoning: a `lokFaktor` of 0.51 or 0.52
  // gives 10 either way. The coaches enter only with air brakes, where their lengths count.
  const schluessel = [
    lok.name,
    art,
    luftWagen > 0 ? zustand.personenwagen.join() : "",
    Math.round(zustand.zugAnhaengerGewichtKg),
    stufe,
    Math.round(20 * lauf.lokFaktor),
  ].join("|");
  if (lauf.bremsLoesezeit?.schluessel === schluessel) return lauf.bremsLoesezeit.s;

  const { daten, kraefte } = ablage;
  legeBremsdaten(daten, kontext);
  // Full supplies instead of the present ones, so the stored time does not hang on how much water
  // and coal is left. Has to follow legeBremsdaten, which fills `daten`.
  daten.vorratKg = lok.wasser_max_kg + lok.kohle_max_kg;
  // First run without the brakemen, so `wagen` is air alone; it has to be read before the second
  // run overwrites `kraefte`. The difference between the two is what the brakemen add.
  legeBremskraefte(kraefte, lok, daten, LOESEZEIT_BEI_KMH, 1, 0, 1, 1);
  const luftN = luftWagen > 0 ? kraefte.wagen : 0;
  legeBremskraefte(kraefte, lok, daten, LOESEZEIT_BEI_KMH, 1, 1, 1, 1);
  const bremserN = Math.max(0, kraefte.wagen - luftN);
  const summeN = kraefte.lok + bremserN + luftN;
  const luftS = rechneLuftzeitS(zustand, luftWagen, LUFT_LOESE_MS, LUFT_LEER_S);
  // Times weighted by force: 20,000 N at the locomotive for 3 s and 10,000 N of air for 6 s make 4
  // s. Without any force the locomotive's own time is taken.
  const s =
    summeN > 0
      ? (kraefte.lok * LOESE_S[art] + bremserN * 0.5 * BREMSER_LOESE_S + luftN * luftS) / summeN
      : LOESE_S[art];
  lauf.bremsLoesezeit = { schluessel, s };
  return s;
}

/**
 * Wie lange es im Mittel dauert, bis die Bremser auf den nächsten Pfiff ihre Räder zugedreht haben. Auch wer schon ein
 * wenig bremst, muss ihn erst hören; so weit sein Rad zu ist, verliert der Zug dabei nichts.
 */
export function rechneBremserVerzugS(zustand: Spielzustand, lauf: Pick<Laufzustand, "bremserWeg">): number {
  const plaetze = listeBremserPlaetze(zustand);
  if (plaetze.length === 0) return 0;
  const tB = bremserZeit(wirksameStufe(zustand.personal, "bremser"));
  let summe = 0;
  for (let i = 0; i < plaetze.length; i++) {
    const weg = lauf.bremserWeg[i] ?? 0;
    // A closed wheel adds no delay but still counts in the divisor, which lowers the mean.
    if (weg >= 1) continue;
    summe += (1 - glaetteBremsweg(weg)) * rechneStartverzugS(plaetze[i], tB);
    // Half of the remaining travel, as a mean over the turning: at `weg` 0.5 that is a quarter of
    // the full tightening time.
    summe += 0.5 * (1 - weg) * BREMSER_ANZIEH_S * tB;
  }
  return summe / plaetze.length;
}

export function rechneLuftVerzugS(zustand: Spielzustand, lok: Lokmodell): number {
  return rechneLuftzeitS(zustand, zaehleLuftbremsWagen(zustand, lok), LUFT_ANLEGE_MS, LUFT_FUELL_S);
}

/** Anteil der Bremsen, der den Zug im Gefälle gerade hält; unendlich, wenn sie gar nicht greifen. */
export function rechneBremsbedarfBergab(kontext: Kontext, kmh: number, promille: number): number {
  if (!(promille > 0)) return 0;
  const gewichtN = kontext.lauf.gesamtmasseKg * ERDBESCHLEUNIGUNG;
  // Promille becomes an angle first, since the weight pulls with its sine. Rolling resistance
  // holds part of that pull; if it holds everything, no brake is needed.
  const hangN = gewichtN * Math.sin(Math.atan(promille / 1000)) - gewichtN * ROLLWIDERSTAND;
  if (hangN <= 0) return 0;
  const { lok, wagen } = legeKraefteBei(kontext, Math.abs(kmh), 1, 1, 1, 1);
  // 5,000 N against 20,000 N gives 0.25; above 1 even the full brakes are too weak.
  return lok + wagen > 0 ? hangN / (lok + wagen) : Number.POSITIVE_INFINITY;
}
