// Fährt einen Zug von Bahnhof zu Bahnhof, wie es der Lokführer im Spiel tut: Vorschau, Haltplan, Lokführer, Physik.
import { zahnradKmh } from "../zug/lok/ausruestung.ts";
import { gangTempoMs } from "../zug/lok/elektro.ts";
import type { Spielzustand } from "../zug/spielzustand.ts";
import { streckenName } from "../zug/strecke/profil.ts";
import { Strecke } from "../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../zug/wagen/zuglaenge.ts";
import { holeElektroGang } from "./antrieb/elektroantrieb.ts";
import { rechneSchwerpunktHoeheM } from "./bewegung/entgleisung.ts";
import { rechneBremsLoesezeit } from "./bremse/bremsauskunft.ts";
import { zaehleLuftbremsWagen } from "./bremse/bremsstellung.ts";
import { rechneBremsVerzoegerung, rechneBremsVerzug } from "./bremse/bremsvermoegen.ts";
import { rechneFahrschritt } from "./fahrschritt.ts";
import { erzeugeKontext, type Kontext } from "./kontext.ts";
import { baueZustand } from "./lauf.testhilfe.ts";
import { erzeugeLauf } from "./laufzustand.ts";
import { erzeugeFahrregler } from "./lokfuehrer/fahrregler.ts";
import type { Fahrweise } from "./lokfuehrer/fahrweisen.ts";
import { erstelleHaltPlan, type Haltgrund, type Haltplan, rechneHaltPositionM } from "./lokfuehrer/haltplan.ts";
import { erzeugeHaltLauf, HALT_NEULESEN_S, rechneHaltTempo } from "./lokfuehrer/handradfuehrung.ts";
import { steuereLokfuehrer } from "./lokfuehrer/lokfuehrer.ts";
import { rechneZugHoechstKmh } from "./schaden/lokschaden.ts";
import { rechneAchslastKg, rechneAchslastStufe } from "./strecke/achslast.ts";
import { ladeFahrtStrecke } from "./strecke/fahrtStrecke.ts";
import { baueFahrtvorschau } from "./vorschau/vorschau.ts";
import type { Vorschauzeile } from "./vorschau/vorschaueintrag.ts";
import { findeSteilstesGefaelle } from "./vorschau/vorschauordnung.ts";

/**
 * The same step length drives the plan clock, the driver, the physics and the elapsed time, so the
 * four stay in step.
 */
const FAHRSCHRITT_S = 1 / 60;
/**
 * Known and unknown track are seen equally far, so the plan does not depend on which sections the
 * state lists as known.
 */
const SICHT = { unbekanntM: 4000, bekanntM: 4000, bekannt: () => true };

export interface Testfahrt {
  von: string;
  nach: string;
  /**
   * Laid over the defaults of baueZustand, so a trip names only what differs.
   */
  zug: Partial<Spielzustand>;
  fahrweise?: Fahrweise;
  /**
   * Goes to both the halt plan and the driver. For an electric loco the plan gets 0 instead, while
   * the driver still gets this value.
   */
  fehler?: number;
  /** Bahnhöfe, an denen der Zug auch hält */
  halte?: readonly string[];
  /** stellt die Uhr des Spiels */
  uhr?: (vergangenS: number) => void;
  /**
   * Counts for the whole trip, not for each halt. When it runs out nothing is thrown: the
   * remaining halts are entered with the train where it stands, and danebenM shows how far off it
   * is.
   */
  hoechstensS?: number;
  /**
   * Called after each physics step with the live context, not a copy, and with the plan that step
   * was driven by.
   */
  beobachte?: (kontext: Kontext, zeitS: number, plan: Haltplan) => void;
}

interface Testhalt {
  bahnhof: string;
  /** Spitze des Zugs gegen die Haltestelle */
  danebenM: number;
  zeitS: number;
}

interface Testergebnis {
  kontext: Kontext;
  halte: Testhalt[];
  zeitS: number;
  km: number;
  hoechstKmh: number;
  /** größte Überschreitung einer Grenze, die unter dem Zug lag */
  zuSchnellKmh: number;
  /**
   * Stock at the start minus stock at the end, as with the water.
   */
  kohleKg: number;
  wasserKg: number;
  stromWs: number;
}

/**
 * streckePositionM is the middle of the train, which is why half the length goes along with it.
 * The axle load is turned from kilograms into tonnes, and the rack speed is passed only for a loco
 * that has a rack gear.
 */
function schaueVoraus({ zustand, strecke, eigenschaften: lok }: Kontext): Vorschauzeile[] {
  const laengeM = rechneZuglaenge(zustand);
  return baueFahrtvorschau(
    strecke,
    zustand.streckePositionM,
    rechneSchwerpunktHoeheM(zustand, lok),
    laengeM / 2,
    SICHT,
    1,
    laengeM,
    {
      stufe: rechneAchslastStufe(lok),
      achslastT: rechneAchslastKg(lok) / 1000,
      ...(lok.zahnrad && { zahnradKmh: zahnradKmh(lok) }),
    },
  );
}

/**
 * Reads position, speed and braking power afresh from the state, so the plan fits only the moment
 * it is made. fahreTestfahrt therefore calls it again and again on the way to a halt.
 */
function planeHalt(kontext: Kontext, haltM: number, fahrweise: Fahrweise, fehler: number): Haltplan {
  const { zustand, lauf, eigenschaften: lok } = kontext;
  const kmh = zustand.zugGeschwindigkeitMs * 3.6;
  const spitzeM = zustand.streckePositionM + rechneZuglaenge(zustand) / 2;
  const zeilen = schaueVoraus(kontext);
  // The speed is frozen at its present value and only the gradient varies. The plan uses it twice:
  // once for the steepest fall in the preview, once as a function for any gradient.
  const bremsA = (promille: number) => rechneBremsVerzoegerung(zustand, lok, promille, kmh);
  // Stays undefined for a loco without motors. With no gear reported, gear 0 is taken.
  const gangKmh = lok.elektro && gangTempoMs(lok.elektro, holeElektroGang(zustand) ?? 0) * 3.6;
  const plan = erstelleHaltPlan({
    eintraege: zeilen,
    frontM: spitzeM,
    haltM,
    fehler: lok.elektro ? 0 : fehler,
    hoechstKmh: rechneZugHoechstKmh(zustand, lok),
    fahrweise,
    vollBremse: bremsA(findeSteilstesGefaelle(zeilen)),
    gangKmh,
    totzeitS: rechneBremsVerzug(zustand, lok, lauf, kmh),
    bremsJePromille: bremsA,
  });
  plan.loesezeitS = rechneBremsLoesezeit(kontext);
  return plan;
}

/**
 * Runs one loop per halt: plan, target speed, driver, physics, measuring. It checks nothing itself
 * except that the line exists; time-outs and derailments only end the loops, so the caller has to
 * look at the result.
 */
export function fahreTestfahrt(fahrt: Testfahrt): Testergebnis {
  const { von, nach, zug, fahrweise = 2, fehler = 0, halte = [], uhr, hoechstensS = 7200, beobachte } = fahrt;
  // State, run and line are built anew for each call, so no trip inherits brakes, signals or
  // stocks from an earlier one.
  const kontext = erzeugeKontext(baueZustand(zug), erzeugeLauf(), new Strecke());
  if (!ladeFahrtStrecke(kontext, streckenName(von, nach), true)) throw new Error(`keine Strecke ${von}–${nach}`);
  const { zustand, lauf, strecke, eigenschaften: lok } = kontext;
  const laengeM = rechneZuglaenge(zustand);
  // Taken after the line is loaded, so the distance counts from the position the train has then.
  const anfang = { kohleKg: zustand.zugKohleKg, wasserKg: zustand.zugWasserKg, m: zustand.streckePositionM };
  const ergebnis: Testergebnis = {
    kontext,
    halte: [],
    zeitS: 0,
    km: 0,
    hoechstKmh: 0,
    zuSchnellKmh: 0,
    kohleKg: 0,
    wasserKg: 0,
    stromWs: 0,
  };

  // The order is that of the segments, not that of halte. A name that is not on the line is passed
  // over silently and simply yields no entry in the result.
  const ziele = strecke.segmente
    .filter(({ type, params }) => type === "station" && (params.name === nach || halte.includes(String(params.name))))
    .map(({ start, end, params }) => ({
      bahnhof: String(params.name),
      haltM: rechneHaltPositionM(start, end, laengeM),
    }));
  for (const { bahnhof, haltM } of ziele) {
    // The regulator is kept from halt to halt, whereas haltlauf and plan begin anew for each one.
    const regler = lauf.fahrregler ?? erzeugeFahrregler();
    lauf.fahrregler = regler;
    let haltlauf = erzeugeHaltLauf();
    let plan = planeHalt(kontext, haltM, fahrweise, fehler);
    let planS = 0;
    let steht: Haltgrund | undefined;
    // Only the reason "halt" ends the approach; with any other reason the loop drives on.
    while (steht !== "halt" && ergebnis.zeitS < hoechstensS && !zustand.zugEntgleist) {
      const spitzeM = zustand.streckePositionM + laengeM / 2;
      planS += FAHRSCHRITT_S;
      // The clock is set before planning and only at this interval, so between two plans it lags
      // behind zeitS.
      if (planS >= HALT_NEULESEN_S) {
        uhr?.(ergebnis.zeitS);
        plan = planeHalt(kontext, haltM, fahrweise, fehler);
        planS = 0;
      }
      // While the train waits at a signal its target speed is 0, and the halt run starts afresh,
      // so nothing from before the wait carries over into the approach.
      if (lauf.signalHalt && lauf.signalWartenS > 0) {
        regler.sollKmh = 0;
        haltlauf = erzeugeHaltLauf();
      } else {
        // Without air-braked wagons the deceleration comes from the brake forces of the previous
        // step: 30,000 N on 100,000 kg gives 0.3 m/s². The lower bound of 1 prevents a division by
        // zero, since the mass starts at 0 in a new run.
        if (zaehleLuftbremsWagen(zustand, lok) === 0) {
          haltlauf.bremstA = (lauf.lokBremskraftN + lauf.wagenBremskraftN) / Math.max(1, lauf.gesamtmasseKg);
        }
        const v = zustand.zugGeschwindigkeitMs;
        const befehl = rechneHaltTempo(plan, haltlauf, spitzeM, v, FAHRSCHRITT_S, regler);
        steht = befehl.steht;
        regler.sollKmh = befehl.radKmh;
      }
      // The driver must act before the physics, so that the step already moves with the levers set
      // for the new target speed.
      steuereLokfuehrer(kontext, regler, fahrweise, FAHRSCHRITT_S, fehler);
      rechneFahrschritt(kontext, FAHRSCHRITT_S);
      ergebnis.zeitS += FAHRSCHRITT_S;
      const kmh = Math.abs(zustand.zugGeschwindigkeitMs) * 3.6;
      ergebnis.hoechstKmh = Math.max(ergebnis.hoechstKmh, kmh);
      // Starts at 0 and only grows, so 0 means that no limit was broken. With 47 km/h under a
      // limit of 45 it becomes 2; without a limit the difference is hugely negative and changes
      // nothing.
      ergebnis.zuSchnellKmh = Math.max(ergebnis.zuSchnellKmh, kmh - lauf.streckenLimitKmh);
      ergebnis.stromWs += (lauf.stromW ?? 0) * FAHRSCHRITT_S;
      beobachte?.(kontext, ergebnis.zeitS, plan);
    }
    // Positive means run past, negative means stopped short. With the middle at 1000 m, a length
    // of 60 m and the halt at 1032 m the front is at 1030 m, hence -2.
    const danebenM = zustand.streckePositionM + laengeM / 2 - haltM;
    ergebnis.halte.push({ bahnhof, danebenM, zeitS: ergebnis.zeitS });
  }
  ergebnis.km = (zustand.streckePositionM - anfang.m) / 1000;
  ergebnis.kohleKg = anfang.kohleKg - zustand.zugKohleKg;
  ergebnis.wasserKg = anfang.wasserKg - zustand.zugWasserKg;
  return ergebnis;
}
