// Was eine Fahrt, die niemand beobachtet, kostet und ändert: Strom, Löhne, Verschleiß, Reisende, Ware.
import { listeBremserPlaetze } from "../../lauf/bremse/bremsstellung.ts";
import { rechneAnhaengelastKg } from "../../lauf/kontext.ts";
import { bucheOfflineVerschleiss } from "../../lauf/schaden/verschleiss.ts";
import { hatBaumaschine, hatReisende } from "../../lauf/strecke/unterwegs.ts";
import { lasseLadungAltern } from "../../stand/buchung/ladung.ts";
import { stromEuro } from "../../zug/lok/elektro.ts";
import { type Personallage, personalSchritt } from "../../zug/personal/personal.ts";
import { speisewagenSchritt } from "../../zug/reisende/speisewagen.ts";
import { bucheAusgabe, statistikOfflineFahrt } from "../../zug/statistik.ts";
import { bezahle } from "../kasse.ts";
import { schaffnerArbeitet } from "../reisende/reisendehalt.ts";
import type { Spiel } from "../spiel.ts";

/**
 * Passengers are served in steps of this length, and the last step takes what is left: 150 s gives
 * 60, 60 and 30.
 */
const SPEISE_TAKT_S = 60;
/** zum Ausrechnen der Löhne: daraus ist jeder zu bezahlen */
const VOLLE_KASSE_EURO = 1e6;
export const TEMPERATUR_OHNE_WETTER_C = 10;

/** Summe aller Teilfahrten */
export interface Offlinesumme {
  /** Uhr bei der Abfahrt */
  startMs: number;
  fahrS: number;
  wegM: number;
  kohleKg: number;
  wasserKg: number;
  leitungJ: number;
  /**
   * Divided by wegM, this gives the mean pull that the wear booking uses.
   */
  arbeitJ: number;
  /** für den ganzen Weg reichte das Geld nicht */
  geldAus: boolean;
}

/**
 * Pays at most what is in the till, so a bill of 12 € with 5 € left takes 5 €. A negative balance
 * counts as 0, which keeps the payment from turning negative.
 */
function zahleStrom(spiel: Spiel, leitungJ: number): void {
  if (leitungJ > 0) bezahle(spiel, Math.min(stromEuro(leitungJ, 1), Math.max(0, spiel.zustand.spielerGeldEuro)));
}

const lohnlage = ({ zustand, eigenschaften }: Spiel, wegM: number): Personallage => ({
  unterDampf: true,
  faehrt: true,
  wagenBremsen: false,
  bremst: false,
  bremserImZug: listeBremserPlaetze(zustand).length,
  personenzug: hatReisende(zustand),
  lokfuehrerFaehrt: true,
  bauwagenDabei: hatBaumaschine(zustand),
  elektrolok: eigenschaften.elektro !== undefined,
  wegM,
});

/** Was eine solche Fahrt an Löhnen und Strom kostet */
export function rechneFahrtkosten(spiel: Spiel, { fahrS, leitungJ }: Pick<Offlinesumme, "fahrS" | "leitungJ">): number {
  // The purse and the cloned staff are throwaway copies, so asking for the price leaves the game
  // state as it was. The wages are what is missing from the purse afterwards; electricity is added
  // without the cap that zahleStrom applies.
  const kasse = { euro: VOLLE_KASSE_EURO };
  personalSchritt(structuredClone(spiel.zustand.personal), kasse, lohnlage(spiel, 0), fahrS);
  return VOLLE_KASSE_EURO - kasse.euro + stromEuro(leitungJ, 1);
}

function zahleLoehne(spiel: Spiel, { fahrS, wegM }: Offlinesumme): void {
  const { zustand } = spiel;
  const kasse = { euro: zustand.spielerGeldEuro };
  personalSchritt(zustand.personal, kasse, lohnlage(spiel, wegM), fahrS);
  // Must run before the balance is overwritten, because the difference between old and new balance
  // is the expense.
  bucheAusgabe(zustand.statistik, zustand.spielerGeldEuro - kasse.euro);
  zustand.spielerGeldEuro = kasse.euro;
}

function fahreReisende(spiel: Spiel, { startMs, fahrS }: Offlinesumme): void {
  const { reisende } = spiel.zustand;
  const mitSchaffner = schaffnerArbeitet(spiel);
  for (const gruppe of reisende) {
    gruppe.anBordS += fahrS;
    // The flag is only ever set here; a later trip with a conductor does not clear it.
    if (!mitSchaffner) gruppe.ohneSchaffner = true;
  }
  const sitzwagen = spiel.sitzwagen();
  for (let abS = 0; abS < fahrS; abS += SPEISE_TAKT_S) {
    speisewagenSchritt(reisende, sitzwagen, startMs + abS * 1000, Math.min(SPEISE_TAKT_S, fahrS - abS));
  }
}

/**
 * Wages go first, and electricity gets only what they leave over.
 */
export function bucheOfflineFahrt(spiel: Spiel, summe: Offlinesumme): void {
  const { zustand, lauf, eigenschaften: lok } = spiel;
  const { wegM, fahrS, kohleKg, wasserKg, arbeitJ } = summe;
  zahleLoehne(spiel, summe);
  zahleStrom(spiel, summe.leitungJ);
  // Mean force is work over distance: 5e8 J over 10000 m is 50000 N. A trip without distance gives
  // 0 instead of a division by zero.
  const zugkraftN = wegM > 0 ? arbeitJ / wegM : 0;
  bucheOfflineVerschleiss(zustand, lok, { wegM, fahrS, dampfKg: wasserKg, zugkraftN });
  if (!lok.nur_fuer) {
    statistikOfflineFahrt(zustand.statistik, {
      lok: zustand.aktuellerZugtypName,
      wegM,
      fahrS,
      kohleKg,
      wasserKg,
      treibradM: (lok.triebwerk?.treibrad_mm ?? 0) / 1000,
      wagenzugKg: rechneAnhaengelastKg(zustand),
      ladungKgJeGut: spiel.ladungKg(),
    });
  }
  fahreReisende(spiel, summe);
  // Weather already held by the run takes precedence; if neither source has any, the cargo ages at
  // 10 °C.
  const wetter = lauf.wetter ?? spiel.wetter();
  lasseLadungAltern(zustand, wetter?.temperaturC ?? TEMPERATUR_OHNE_WETTER_C, fahrS);
  spiel.warenSchritt(fahrS);
  zustand.reisezeit += fahrS;
  if (wegM > 1) zustand.offlineGefahren = true;
}
