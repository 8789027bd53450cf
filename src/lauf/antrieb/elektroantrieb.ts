// Elektrische Lok im Lauf: Zugkraft, Bügel, Sicherung, Erwärmung und Stromrechnung.

import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import {
  ANLASSER_DAUER_STANDARD,
  ANLASSER_ZEIT_S,
  anlassStufeBei,
  anlassStufen,
  BEZUG_C,
  buegelOben,
  buegelSchritt,
  dauerStromAnteil,
  ELEKTROBREMSE_AB_MS,
  type Elektroantrieb,
  elektroAnfahrKraftN,
  elektroKraftN,
  frequenzAnteil,
  gangTempoMs,
  hinterBuegel,
  kippSchlupf,
  netzLeistungW,
  STILLSTAND_KUEHLUNG,
  sicherungSchritt,
  stromAnteil,
  stromEuro,
  UEBERHITZ_SCHADEN_JE_S,
  WICKLUNG_ZEIT_S,
} from "../../zug/lok/elektro.ts";
import { holeZugtypEigenschaften, type Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { ElektroWaerme, Spielzustand } from "../../zug/spielzustand.ts";
import { bucheAusgabe } from "../../zug/statistik.ts";
import { stehtZug } from "../../zug/stillstand.ts";
import { rechneTreibachsBremskraftN } from "../bremse/bremswirkung.ts";
import type { Kontext } from "../kontext.ts";
import { verschleisseLok } from "../schaden/lokzustand.ts";
import { rechneHaftkraftN, UMRICHTER_HAFTANTEIL } from "./haftung.ts";
import { beendeSequenz, istHauptschalterEin, sollBuegelOben } from "./inbetriebnahme.ts";
import type { Zugkraftwunsch } from "./zugkraft.ts";

/**
 * Seconds of uninterrupted standstill before a raised pantograph may be exchanged.
 */
const BUEGELWECHSEL_S = 2;

/**
 * Needs both a wire above the engine and a raised pantograph; an unknown wire counts as none.
 */
function istBuegelAmDraht(kontext: Pick<Kontext, "zustand" | "lauf">): boolean {
  return kontext.lauf.fahrdrahtUeberLok === true && buegelOben(kontext.zustand.elektroBuegel);
}

/** Was die Motoren bei dieser Stellung ziehen; negativ bremst. Schreibt in `ergebnis`. */
export function fordereElektrokraft(kontext: Kontext, regler: number, ergebnis: Zugkraftwunsch): Zugkraftwunsch {
  const { zustand, lauf, eigenschaften } = kontext;
  const elektro = eigenschaften.elektro!;
  const gang = holeElektroGang(zustand) ?? 0;
  // Measured in the chosen direction, so it is negative when the train rolls the other way;
  // braking below therefore needs real travel in that direction, and the division by tempo cannot
  // hit zero.
  const tempo = zustand.zugGeschwindigkeitMs * zustand.fahrtrichtung;
  const amDraht = istBuegelAmDraht(kontext);
  let kraftN = elektroKraftN(elektro, gang, regler, tempo, amDraht) * lauf.lokFaktor;
  if (elektro.umrichter) {
    if (regler <= 0 && tempo > ELEKTROBREMSE_AB_MS && amDraht) {
      // Die elektrische Bremse folgt dem Bremshebel.
      const bremseN = Math.min(rechneTreibachsBremskraftN(kontext), (elektro.stundenleistung_kw * 1000) / tempo);
      kraftN = -bremseN * lauf.lokFaktor;
    }
    // The converter keeps pulling and braking below the adhesion limit. Engines without one are
    // not limited here and can ask for more than the rails carry.
    const grenzeN = UMRICHTER_HAFTANTEIL * rechneHaftkraftN(kontext);
    kraftN = Math.min(grenzeN, Math.max(-grenzeN, kraftN));
  }
  ergebnis.angefordert = kraftN;
  // The steam fields get neutral values, because the same result record also serves steam engines.
  ergebnis.dampfKraft = 0;
  ergebnis.uebersetzung = 1;
  ergebnis.druck = 1;
  ergebnis.zylinderGrenze = elektroAnfahrKraftN(elektro, gang) * lauf.lokFaktor;
  return ergebnis;
}

/** Eingelegter Gang; null, wenn es nichts zu schalten gibt. */
export function holeElektroGang(
  zustand: Pick<Spielzustand, "aktuellerZugtypName" | "ausruestung">,
  lokName = zustand.aktuellerZugtypName,
): number | null {
  const gaenge = holeZugtypEigenschaften(lokName).elektro?.gaenge_kmh.length ?? 0;
  if (gaenge < 2) return null;
  // A stored gear outside the range is pulled back: index 5 on an engine with two gears becomes 1.
  // Without an entry the first gear applies.
  return Math.min(gaenge - 1, Math.max(0, zustand.ausruestung[lokName]?.gang ?? 0));
}

/** Dieselbe Lok mit dem eingelegten Gang als erstem: Nach ihm fragt, wer nur die Lok kennt. */
export function lokImGang(
  lok: Lokmodell,
  zustand: Pick<Spielzustand, "aktuellerZugtypName" | "ausruestung">,
): Lokmodell {
  const gang = holeElektroGang(zustand);
  // Null and gear 0 both return the same object, as the first gear is already in front.
  if (!lok.elektro || !gang) return lok;
  // Der höchste bleibt dabei: Auf ihn beziehen sich die Frequenzgänge.
  const { gaenge_kmh } = lok.elektro;
  // From 18, 27 and 36 km/h with gear 1 engaged comes [27, 36]. The model passed in stays
  // unchanged.
  return { ...lok, elektro: { ...lok.elektro, gaenge_kmh: [gaenge_kmh[gang], gaenge_kmh[gaenge_kmh.length - 1]] } };
}

/** Größte Kraft, mit der ein Umrichter jetzt bremsen kann */
export function rechneElektroBremskraftN(kontext: Kontext): number {
  const { zustand, lauf, eigenschaften } = kontext;
  const elektro = eigenschaften.elektro;
  const tempo = Math.abs(zustand.zugGeschwindigkeitMs);
  if (!elektro?.umrichter || !zustand.zugMotorAn || tempo <= ELEKTROBREMSE_AB_MS) return 0;
  if (!istBuegelAmDraht(kontext)) return 0;
  // Two limits: with 300 kN and 4000 kW, 20 m/s leaves 200 kN, while below about 13.3 m/s the 300
  // kN apply. Wear and adhesion can lower the result further.
  const kraftN = Math.min((elektro.anfahrkraft_kn ?? 0) * 1000, (elektro.stundenleistung_kw * 1000) / tempo);
  return Math.min(kraftN * lauf.lokFaktor, UMRICHTER_HAFTANTEIL * rechneHaftkraftN(kontext));
}

/** Der Bügel, mit dem gefahren wird. Gewechselt wird erst, wenn der Zug steht und wieder anfahren soll. */
function waehleBuegel(kontext: Kontext, dt: number): 0 | 1 {
  const { zustand, lauf, eigenschaften } = kontext;
  const gewuenscht = eigenschaften.elektro?.buegel === 1 ? 0 : hinterBuegel(zustand.fahrtrichtung);
  const steht = stehtZug(zustand);
  // Any movement sets the waiting time back to zero.
  lauf.buegelStehtS = steht ? (lauf.buegelStehtS ?? 0) + dt : 0;
  const stand = zustand.elektroBuegel;
  // A lowered pantograph can be exchanged freely. A raised one is first adopted as it stands and
  // gives way only after the waiting time and with the regulator open.
  if (!stand || stand.hub <= 0) lauf.buegelNr = gewuenscht;
  else if (lauf.buegelNr === undefined) lauf.buegelNr = stand.nr;
  else if (lauf.buegelStehtS >= BUEGELWECHSEL_S && zustand.zugGashebel > 0) lauf.buegelNr = gewuenscht;
  return lauf.buegelNr === 1 ? 1 : 0;
}

/** Was den Antrieb wärmt und kühlt; ohne Angaben steht er stromlos bei gewöhnlicher Luft. */
interface Antriebslast {
  gang?: number;
  regler?: number;
  /**
   * Force and speed are both measured in the chosen direction, so their product is positive when
   * pulling.
   */
  kraftN?: number;
  tempoMs?: number;
  stromAn?: boolean;
  aussenC?: number;
}

/** Erwärmung nach `dt` Sekunden. `ergebnis` darf derselbe Datensatz wie `waerme` sein. */
export function antriebsWaermeSchritt(
  waerme: Readonly<ElektroWaerme>,
  elektro: Elektroantrieb,
  last: Readonly<Antriebslast>,
  dt: number,
  ergebnis: ElektroWaerme = { wicklung: 0, anlasser: 0 },
): ElektroWaerme {
  // These defaults also step in when a field is present but undefined, as with the outside
  // temperature when no weather is known.
  const { gang = 0, regler = 0, kraftN = 0, tempoMs = 0, stromAn = false, aussenC = BEZUG_C } = last;
  const stufe = anlassStufeBei(elektro, regler);
  const gangMs = gangTempoMs(elektro, gang);
  const strom = stromAn ? stromAnteil(elektro, gang, stufe, kraftN, tempoMs) : 0;
  // The air flow grows with the speed up to full cooling at the gear's speed; at rest
  // STILLSTAND_KUEHLUNG remains.
  const luft = Math.min(1, (Math.abs(tempoMs) / gangMs) * frequenzAnteil(elektro, gang));
  const kuehlung = STILLSTAND_KUEHLUNG + (1 - STILLSTAND_KUEHLUNG) * luft;
  // Heat grows with the square of the current. At the continuous current, full air flow and
  // reference temperature the target is exactly 1, the limit from which wear is counted; twice the
  // current gives 4.
  const wicklungZiel = (aussenC - BEZUG_C) / 80 + (strom / dauerStromAnteil(elektro)) ** 2 / kuehlung;

  let anlasserLast = 0;
  if (stufe > 0 && !elektro.umrichter) {
    // The loss is the power lost in slip: 17,000 N at a gear speed of 10 m/s and 9.7 m/s actual
    // speed give 170,000 * 0.03 = 5100 W.
    const verlustW = Math.abs(kraftN * gangMs * (1 - tempoMs / gangMs));
    // On the last step both slips are equal, so the share is 0 and the starter only cools.
    const anteil = 1 - kippSchlupf(elektro, anlassStufen(elektro)) / kippSchlupf(elektro, stufe);
    const dauerhaft = elektro.anlasser_dauer_anteil ?? ANLASSER_DAUER_STANDARD;
    anlasserLast = (verlustW * anteil) / (elektro.stundenleistung_kw * 1000 * dauerhaft);
  }
  const anlasserZiel = (aussenC - BEZUG_C) / 280 + anlasserLast;

  // Approaches the target exponentially, so a long dt cannot overshoot it, and better cooling also
  // shortens the way there. Each line reads its own old value before writing it, which is why
  // input and result may be the same record.
  ergebnis.wicklung = wicklungZiel + (waerme.wicklung - wicklungZiel) * Math.exp((-dt * kuehlung) / WICKLUNG_ZEIT_S);
  ergebnis.anlasser = anlasserZiel + (waerme.anlasser - anlasserZiel) * Math.exp(-dt / ANLASSER_ZEIT_S);
  return ergebnis;
}

/**
 * Shuts the engine down after the fuse has melted. The melt value goes back to 0, otherwise the
 * next step would trip again; the record in elektroAusgeloest is what remains.
 */
function loeseSicherungAus(kontext: Kontext): void {
  const { zustand, lauf } = kontext;
  lauf.sicherungSchmelz = 0;
  lauf.sicherungDurchZaehler = (lauf.sicherungDurchZaehler ?? 0) + 1;
  zustand.elektroAusgeloest = { lok: zustand.aktuellerZugtypName, art: "sicherung" };
  zustand.zugMotorAn = false;
  zustand.letzterBetriebUnix = holeUnixzeit();
  zustand.zugGashebel = 0;
  beendeSequenz(kontext);
}

function bezahleStrom(zustand: Spielzustand, euro: number): void {
  // A negative amount is income from energy fed back and is credited without a booking as expense.
  if (euro <= 0) {
    zustand.spielerGeldEuro -= euro;
    return;
  }
  // Pays only what is there: a bill of 5 euros with 3 in hand takes 3, and only those 3 enter the
  // statistics. An account already below zero is not charged further.
  const zahlung = Math.min(euro, Math.max(0, zustand.spielerGeldEuro));
  zustand.spielerGeldEuro -= zahlung;
  bucheAusgabe(zustand.statistik, zahlung);
}

// Der Fahrschritt füllt immer denselben Datensatz.
const schrittLast: Antriebslast = {};

/**
 * One step after the force has been set: move the pantograph, test the fuse, heat the motors, then
 * bill the electricity. The fuse comes before heating and billing so that a trip cuts the current
 * for both in the same step.
 */
export function rechneElektroantrieb(kontext: Kontext, dt: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const elektro = eigenschaften.elektro;
  if (!elektro) return;
  const gang = holeElektroGang(zustand) ?? 0;
  const kraftN = zustand.zugMotorkraftNominalN * zustand.fahrtrichtung;
  const tempo = zustand.zugGeschwindigkeitMs * zustand.fahrtrichtung;

  // Remembered before the pantograph moves, so that only the change from down to up under the wire
  // raises the counter.
  const warOben = buegelOben(zustand.elektroBuegel);
  zustand.elektroBuegel = buegelSchritt(zustand.elektroBuegel, sollBuegelOben(kontext), waehleBuegel(kontext, dt), dt);
  if (!warOben && istBuegelAmDraht(kontext)) lauf.buegelAnZaehler = (lauf.buegelAnZaehler ?? 0) + 1;

  let stromAn = istHauptschalterEin(zustand, lauf) && istBuegelAmDraht(kontext);
  const anteil = stromAn ? stromAnteil(elektro, gang, anlassStufeBei(elektro, lauf.reglerIst), kraftN, tempo) : 0;
  lauf.sicherungSchmelz = sicherungSchritt(lauf.sicherungSchmelz ?? 0, anteil, dt);
  if (lauf.sicherungSchmelz >= 1) {
    loeseSicherungAus(kontext);
    stromAn = false;
  }

  const aussenC = lauf.wetter?.temperaturC;
  // Without weather data the last known outside temperature stays in the game state.
  if (aussenC !== undefined) zustand.elektroAussenC = aussenC;
  const waerme = (zustand.elektroWaerme ??= { wicklung: 0, anlasser: 0 });
  schrittLast.gang = gang;
  schrittLast.regler = lauf.reglerIst;
  schrittLast.kraftN = kraftN;
  schrittLast.tempoMs = tempo;
  schrittLast.stromAn = stromAn;
  schrittLast.aussenC = aussenC;
  antriebsWaermeSchritt(waerme, elektro, schrittLast, dt, waerme);
  // Only the excess over 1 wears the engine: winding 1.1 and starter 0.9 give 0.1.
  const zuHeiss = Math.max(0, waerme.anlasser - 1) + Math.max(0, waerme.wicklung - 1);
  verschleisseLok(zustand, zustand.aktuellerZugtypName, UEBERHITZ_SCHADEN_JE_S * zuHeiss * dt);

  // Negative while braking feeds power back; the cost then turns negative too, and stromEuroFahrt
  // is the balance of both.
  lauf.stromW = stromAn ? netzLeistungW(elektro, gang, kraftN, tempo) : 0;
  const euro = stromEuro(lauf.stromW, dt);
  lauf.stromEuroFahrt = (lauf.stromEuroFahrt ?? 0) + euro;
  bezahleStrom(zustand, euro);
}
