// Was Fahren und Stehen unter Dampf an der Lok abnutzt und wie eine Panne ihren Gang nimmt.

import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { alterungsFaktor } from "../../zug/lok/elektro.ts";
import { holeLokVertrautheit } from "../../zug/lok/farbmodelle.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { netzKnoten } from "../../zug/netz/orte.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { rechneAnfahrzugkraft } from "../antrieb/anfahrzugkraft.ts";
import { istSchleudern } from "../antrieb/haftung.ts";
import { rechneBogenKmh, UEBERHOEHUNG_MS2 } from "../bewegung/entgleisung.ts";
import { rechneReibungsgewichtKg } from "../bremse/reibung.ts";
import { ERDBESCHLEUNIGUNG, HAFTWERT, type Kontext } from "../kontext.ts";
import { OHNE_GRENZE } from "../laufzustand.ts";
import { holeWerkstattArt } from "./ausbesserung.ts";
import {
  hatKuppelstangen,
  istLokLahmgelegt,
  LOKSCHAEDEN,
  rechneSchadenKraftAnteil,
  rechneZugHoechstKmh,
  rechneZugSchadenGrenzKmh,
  schalteSchadensPhase,
  wuerfleLokSchaden,
} from "./lokschaden.ts";
import { istAusbesserungAktiv, verschleisseLok } from "./lokzustand.ts";

/**
 * Shares of the locomotive's condition used up per unit. The first three are cut so that they add
 * up to 1 over one maintenance distance under reference use: 0.4 for the way, 0.3 for time under
 * steam, 0.3 for the steam made. An electric locomotive has 0.6 for running time in place of both
 * steam shares.
 */
interface Verschleissraten {
  jeM: number;
  jeDampfS: number;
  jeNennstunde: number;
  jeBremsMJ: number;
  jeSchleuderS: number;
  jeGegendampfMJ: number;
  jeElektroS: number;
}

interface Verschleissmengen {
  wegM: number;
  laufFaktor?: number;
  dampfS?: number;
  dampfKg?: number;
  nennKgH?: number;
  bremsJ?: number;
  schleuderS?: number;
  gegendampfJ?: number;
  elektroS?: number;
}

interface Laufbelastung {
  /** am erlaubten Höchsttempo */
  tempoAnteil: number;
  /** an der Bezugskraft der Lok */
  zugkraftAnteil: number;
  radiusM: number;
  achsstandM?: number;
  kmh: number;
}

interface OfflineVerschleiss {
  wegM: number;
  fahrS: number;
  dampfKg: number;
  zugkraftN: number;
}

const UNTERHALT_KM = 80000;
const UNTERHALT_BEI_KMH = 30;
/** Anteil der Nennverdampfung, für den das Unterhaltsmaß gedacht ist */
const NENNDAMPF_ANTEIL = 0.4;
/** Bei 60 Prozent des erlaubten Tempos nutzt sich die Lok so ab, wie das Unterhaltsmaß sagt. */
const TEMPO_ANSTIEG = 0.5 / 0.36;
const GERADE_AB_M = 1e6;
export const ACHSSTAND_M = 2.5;
/** Schneller verschleißt Gegendampf die Zylinder. */
export const GEGENDAMPF_ZEHRT_AB_KMH = 15;
/** So schnell darf ein Zug sein, den Gegendampf hält, ohne dass die Zylinder leiden. */
export const GEGENDAMPF_SCHONT_BIS_KMH = GEGENDAMPF_ZEHRT_AB_KMH - 0.5;

export function holeUnterhaltKm(eigenschaften: Pick<Lokmodell, "unterhalt_km">): number {
  return eigenschaften.unterhalt_km ?? UNTERHALT_KM;
}

/**
 * Keyed by the identity of the data record: a changed unterhalt_km in the same object is not
 * noticed, a new object gets its own rates.
 */
const raten = new WeakMap<object, Verschleissraten>();

function holeVerschleissRaten(eigenschaften: Pick<Lokmodell, "unterhalt_km">): Verschleissraten {
  const bekannt = raten.get(eigenschaften);
  if (bekannt) return bekannt;
  const km = holeUnterhaltKm(eigenschaften);
  const stunden = km / UNTERHALT_BEI_KMH;
  // For 80000 km, jeM is 5e-9, so 1 km costs 0.000005. The share for steam made is divided by
  // NENNDAMPF_ANTEIL because 2667 hours at 40 percent steam are only about 1067 nominal hours, and
  // these have to use up the full 0.3.
  const neu = {
    jeM: 0.4 / (km * 1000),
    jeDampfS: 0.3 / stunden / 3600,
    jeNennstunde: 0.3 / stunden / NENNDAMPF_ANTEIL,
    jeBremsMJ: 0.16 / km,
    jeSchleuderS: 0.8 / km,
    jeGegendampfMJ: 40 / km,
    jeElektroS: 0.6 / stunden / 3600,
  };
  raten.set(eigenschaften, neu);
  return neu;
}

const bezugskraefte = new WeakMap<Lokmodell, number>();

/** Zugkraft, an der die Last gemessen wird: was die Lok im Stand auf trockener Schiene hergibt. */
function rechneVerschleissZugkraftN(eigenschaften: Lokmodell): number {
  const bekannt = bezugskraefte.get(eigenschaften);
  if (bekannt !== undefined) return bekannt;
  // Full water and coal count, whatever is left on board, so the reference force depends on the
  // model alone and can be remembered.
  const vorratKg = eigenschaften.wasser_max_kg + eigenschaften.kohle_max_kg;
  const haftN = rechneReibungsgewichtKg(eigenschaften, vorratKg) * ERDBESCHLEUNIGUNG * HAFTWERT;
  // The floor of 1 N keeps later divisions by this value away from zero.
  const kraftN = Math.max(1, Math.min(rechneAnfahrzugkraft(eigenschaften), haftN));
  bezugskraefte.set(eigenschaften, kraftN);
  return kraftN;
}

/**
 * Three factors are multiplied, each neutral under reference use: tempo is 0.5 + 1.389 × 0.36 = 1
 * at 60 percent of the allowed speed, last is 0.6 + 0.4 = 1 at 40 percent of the reference force,
 * bogen is 1 on straight track. A radius of 0 or less also counts as straight.
 */
function rechneLaufFaktor(belastung: Laufbelastung): number {
  const { radiusM, achsstandM = ACHSSTAND_M, kmh } = belastung;
  const tempo = 0.5 + TEMPO_ANSTIEG * begrenze(belastung.tempoAnteil) ** 2;
  const last = 0.6 + begrenze(belastung.zugkraftAnteil);
  const bogen =
    radiusM > 0 && radiusM < GERADE_AB_M ? 1 + (achsstandM / 3) * (300 / radiusM) * rechneBogenFaktor(kmh, radiusM) : 1;
  return tempo * last * bogen;
}

/** Querbeschleunigung, die die Überhöhung nicht aufnimmt; negativ unter der Ausgleichsgeschwindigkeit */
function querMs2(kmh: number, radiusM: number): number {
  return (kmh / 3.6) ** 2 / radiusM - UEBERHOEHUNG_MS2;
}

/**
 * Ratio of the unbalanced lateral acceleration to the one at rechneBogenKmh. Up to that speed it
 * stays 1, even where the value is negative; above it the curve share in rechneLaufFaktor rises
 * with it. A limit of 0 or less gives 1 instead of a senseless quotient.
 */
export function rechneBogenFaktor(kmh: number, radiusM: number): number {
  if (!(radiusM > 0 && radiusM < GERADE_AB_M)) return 1;
  const grenze = querMs2(rechneBogenKmh(radiusM), radiusM);
  return grenze > 0 ? Math.max(1, querMs2(Math.abs(kmh), radiusM) / grenze) : 1;
}

/**
 * Continues the tempo curve of rechneLaufFaktor beyond the limit. The divisor is that curve's
 * value at exactly the limit, so there is no jump there. At 120 km/h with 100 allowed: (0.5 +
 * 1.389 × 1.44) / 1.889 ≈ 1.32.
 */
export function rechneUebertempoFaktor(kmh: number, grenzeKmh: number): number {
  if (!(grenzeKmh > 0) || Math.abs(kmh) <= grenzeKmh) return 1;
  return (0.5 + TEMPO_ANSTIEG * (kmh / grenzeKmh) ** 2) / (0.5 + TEMPO_ANSTIEG);
}

/**
 * The shares simply add up. Steam mass is turned into nominal hours, and without a positive
 * nennKgH it is left out rather than divided by zero.
 */
function rechneVerschleiss(mengen: Verschleissmengen, rate: Verschleissraten): number {
  const { nennKgH = 0 } = mengen;
  return (
    Math.abs(mengen.wegM) * rate.jeM * (mengen.laufFaktor ?? 1) +
    Math.max(0, mengen.dampfS ?? 0) * rate.jeDampfS +
    (nennKgH > 0 ? ((mengen.dampfKg ?? 0) / nennKgH) * rate.jeNennstunde : 0) +
    ((mengen.bremsJ ?? 0) / 1e6) * rate.jeBremsMJ +
    (mengen.schleuderS ?? 0) * rate.jeSchleuderS +
    ((mengen.gegendampfJ ?? 0) / 1e6) * rate.jeGegendampfMJ +
    (mengen.elektroS ?? 0) * rate.jeElektroS
  );
}

function zaehleStrecke(zustand: Spielzustand, wegM: number): void {
  if (!(wegM > 0)) return;
  const lok = zustand.aktuellerZugtypName;
  zustand.lokStreckeM[lok] = (zustand.lokStreckeM[lok] ?? 0) + wegM;
}

function wicklungsalterung(zustand: Spielzustand, eigenschaften: Lokmodell): number {
  return eigenschaften.elektro ? alterungsFaktor(eigenschaften.elektro, zustand.elektroWaerme?.wicklung ?? 0) : 0;
}

function schone(zustand: Spielzustand): number {
  return 1 - holeLokVertrautheit(zustand, zustand.aktuellerZugtypName);
}

// Der Fahrschritt füllt immer dieselben zwei Datensätze.
const schrittBelastung: Required<Laufbelastung> = {
  tempoAnteil: 0,
  zugkraftAnteil: 0,
  radiusM: OHNE_GRENZE,
  achsstandM: ACHSSTAND_M,
  kmh: 0,
};
/**
 * Both records are overwritten, not rebuilt, so bucheVerschleiss has to set every field in each
 * step. A field left out would carry over the value of the previous step, perhaps from another
 * locomotive.
 */
const schrittMengen: Required<Verschleissmengen> = {
  wegM: 0,
  laufFaktor: 1,
  dampfS: 0,
  dampfKg: 0,
  nennKgH: 0,
  bremsJ: 0,
  schleuderS: 0,
  gegendampfJ: 0,
  elektroS: 0,
};

/** Ob Dampf, den der Regler jetzt gibt, gegen die Fahrt drückt und die Zylinder verschleißt. */
export function zehrtGegendampf({ zustand, eigenschaften }: Pick<Kontext, "zustand" | "eigenschaften">): boolean {
  const { zugMotorAn, fahrtrichtung, zugGeschwindigkeitMs: v } = zustand;
  if (!zugMotorAn || eigenschaften.elektro || eigenschaften.gegendruckbremse) return false;
  // The product is negative when motion and reverser point opposite ways. At 5 m/s against the
  // reverser it is 18 km/h and wears, at 4 m/s it is 14.4 km/h and does not; exactly 15 does not
  // either.
  return v * fahrtrichtung < 0 && Math.abs(v) * 3.6 > GEGENDAMPF_ZEHRT_AB_KMH;
}

export function bucheVerschleiss(kontext: Kontext, dt: number, wegM: number, zufall: () => number = Math.random): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const lok = zustand.aktuellerZugtypName;
  // The way counts even while a repair is running; only wear and new damage are skipped then.
  zaehleStrecke(zustand, wegM);
  if (istAusbesserungAktiv(zustand)) return;

  const v = zustand.zugGeschwindigkeitMs;
  const betragMs = Math.abs(v);
  const kmh = betragMs * 3.6;
  const erlaubtKmh = rechneZugHoechstKmh(zustand, eigenschaften, v);
  const elektrisch = eigenschaften.elektro !== undefined;
  const laeuft = zustand.zugMotorAn || (lauf.sequenzLaeuft && lauf.sequenzTyp === "start");

  schrittBelastung.tempoAnteil = kmh / erlaubtKmh;
  schrittBelastung.zugkraftAnteil = Math.abs(lauf.motorkraftAktuellN) / rechneVerschleissZugkraftN(eigenschaften);
  schrittBelastung.radiusM = lauf.kurvenRadiusLokM;
  schrittBelastung.achsstandM = eigenschaften.fester_achsstand_m ?? ACHSSTAND_M;
  schrittBelastung.kmh = kmh;

  schrittMengen.wegM = wegM;
  schrittMengen.laufFaktor = rechneLaufFaktor(schrittBelastung);
  schrittMengen.dampfS = laeuft && !elektrisch ? dt : 0;
  schrittMengen.elektroS = laeuft && elektrisch ? dt * wicklungsalterung(zustand, eigenschaften) : 0;
  schrittMengen.dampfKg = zustand.zugMotorAn ? Math.max(0, lauf.dampfErzeugungKgS) * dt : 0;
  schrittMengen.nennKgH = eigenschaften.wasser_verbrauch_pro_stunde_kg;
  schrittMengen.bremsJ = lauf.lokBremskraftN * betragMs * dt;
  schrittMengen.schleuderS = istSchleudern(lauf) ? dt : 0;
  schrittMengen.gegendampfJ = zehrtGegendampf(kontext) ? Math.abs(lauf.motorkraftAktuellN) * betragMs * dt : 0;
  const menge = rechneVerschleiss(schrittMengen, holeVerschleissRaten(eigenschaften));
  verschleisseLok(zustand, lok, menge * rechneUebertempoFaktor(kmh, erlaubtKmh) * schone(zustand));

  // One damage at a time, and no draw in a step without a way covered.
  if (zustand.lokSchaden || !(wegM > 0)) return;
  const art = wuerfleLokSchaden(
    wegM / 1000,
    kmh,
    rechneZugSchadenGrenzKmh(zustand, eigenschaften, v),
    zufall,
    hatKuppelstangen(eigenschaften.achsfolge),
  );
  if (!art) return;
  zustand.lokSchaden = { art, phase: "halten" };
  verschleisseLok(zustand, lok, LOKSCHAEDEN[art].lokzustand);
}

/**
 * Books a whole trip at once from its totals, with the mean speed for the tempo factor. There is
 * no damage draw and no overspeed factor here.
 */
export function bucheOfflineVerschleiss(
  zustand: Spielzustand,
  eigenschaften: Lokmodell,
  fahrt: OfflineVerschleiss,
): void {
  const { wegM, fahrS, dampfKg, zugkraftN } = fahrt;
  zaehleStrecke(zustand, wegM);
  if (istAusbesserungAktiv(zustand)) return;
  const kmh = fahrS > 0 ? (wegM / fahrS) * 3.6 : 0;
  const elektrisch = eigenschaften.elektro !== undefined;
  const menge = rechneVerschleiss(
    {
      wegM,
      laufFaktor: rechneLaufFaktor({
        tempoAnteil: kmh / rechneZugHoechstKmh(zustand, eigenschaften),
        zugkraftAnteil: zugkraftN / rechneVerschleissZugkraftN(eigenschaften),
        radiusM: OHNE_GRENZE,
        achsstandM: eigenschaften.fester_achsstand_m,
        kmh,
      }),
      dampfS: elektrisch ? 0 : fahrS,
      elektroS: fahrS * wicklungsalterung(zustand, eigenschaften),
      dampfKg,
      nennKgH: eigenschaften.wasser_verbrauch_pro_stunde_kg,
    },
    holeVerschleissRaten(eigenschaften),
  );
  verschleisseLok(zustand, zustand.aktuellerZugtypName, menge * schone(zustand));
}

function stehtAmLokschuppen(zustand: Spielzustand): boolean {
  return zustand.zugStehtInBahnhof && holeWerkstattArt(netzKnoten(zustand.aktuellerBahnhofName)) === "lokschuppen";
}

/** Füllt aus dem Tender auf, soweit er reicht. */
function fuelleKesselAusTender(zustand: Spielzustand, wasserKg: number | undefined): void {
  if (wasserKg === undefined || zustand.kesselWasserKg === undefined) return;
  // Limited by what the boiler lacks and by what the tender holds. With 3000 wanted, 1000 in the
  // boiler and 1500 in the tender, 1500 move over: boiler 2500, tender 0. An overfull boiler gives
  // 0, so nothing flows back.
  const kg = Math.min(Math.max(0, wasserKg - zustand.kesselWasserKg), Math.max(0, zustand.zugWasserKg));
  zustand.kesselWasserKg += kg;
  zustand.zugWasserKg -= kg;
}

/**
 * Ends a damage at once at an engine shed, otherwise moves its phase on and cuts the force. It
 * multiplies the force already in lauf, so it has to run once per step after that force was newly
 * worked out: a share of 0.5 applied twice would leave 0.25.
 */
export function rechneLokSchadenSchritt(kontext: Kontext): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const schaden = zustand.lokSchaden;
  if (!schaden) return;
  const wasserKg = eigenschaften.kessel?.wasser_kg;
  if (stehtAmLokschuppen(zustand)) {
    // Mit leerem Kessel schmölze der neue Pfropfen noch im selben Schritt.
    if (schaden.art === "schmelzpfropfen" && wasserKg !== undefined) zustand.kesselWasserKg = wasserKg;
    zustand.lokSchaden = undefined;
    return;
  }
  // Kept before the call because schaden is the same object as zustand.lokSchaden and its phase
  // may be changed in place. Only the step that enters the notfahrt refills the boiler; without
  // this comparison the tender would feed it in every further step.
  const vorher = schaden.phase;
  schalteSchadensPhase(zustand, holeUnixzeit());
  if (schaden.art === "schmelzpfropfen" && schaden.phase === "notfahrt" && vorher !== "notfahrt") {
    fuelleKesselAusTender(zustand, wasserKg);
  }
  if (istLokLahmgelegt(zustand)) zustand.zugGashebel = 0;
  lauf.motorkraftAktuellN *= rechneSchadenKraftAnteil(zustand);
  lauf.motorkraftMittelN = lauf.motorkraftAktuellN;
}
