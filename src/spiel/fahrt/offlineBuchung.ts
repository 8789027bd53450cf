// Was eine Fahrt, die niemand beobachtet, kostet und ändert: Strom, Löhne, Verschleiß, Reisende, Ware.
import { listeBremserPlaetze } from "../../lauf/bremse/bremsstellung.ts";
import { rechneAnhaengelastKg } from "../../lauf/kontext.ts";
import { bucheOfflineVerschleiss } from "../../lauf/schaden/verschleiss.ts";
import { lasseLadungAltern } from "../../stand/buchung/ladung.ts";
import { stromEuro } from "../../zug/lok/elektro.ts";
import { personalSchritt } from "../../zug/personal/personal.ts";
import { speisewagenSchritt } from "../../zug/reisende/speisewagen.ts";
import { bucheAusgabe, statistikOfflineFahrt } from "../../zug/statistik.ts";
import { bezahle } from "../kasse.ts";
import { schaffnerArbeitet } from "../reisende/reisendehalt.ts";
import type { Spiel } from "../spiel.ts";

const SPEISE_TAKT_S = 60;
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
  arbeitJ: number;
}

function zahleStrom(spiel: Spiel, leitungJ: number): void {
  if (leitungJ > 0) bezahle(spiel, Math.min(stromEuro(leitungJ, 1), Math.max(0, spiel.zustand.spielerGeldEuro)));
}

function zahleLoehne({ zustand, eigenschaften }: Spiel, { fahrS, wegM }: Offlinesumme): void {
  const kasse = { euro: zustand.spielerGeldEuro };
  const lage = {
    unterDampf: true,
    faehrt: true,
    wagenBremsen: false,
    bremst: false,
    bremserImZug: listeBremserPlaetze(zustand).length,
    personenzug: zustand.reisende.some(({ anzahl }) => anzahl > 0),
    lokfuehrerFaehrt: true,
    bauwagenDabei: zustand.bauwagen?.some(({ art }) => art === "kran" || art === "montage") ?? false,
    elektrolok: eigenschaften.elektro !== undefined,
    wegM,
  };
  personalSchritt(zustand.personal, kasse, lage, fahrS);
  bucheAusgabe(zustand.statistik, zustand.spielerGeldEuro - kasse.euro);
  zustand.spielerGeldEuro = kasse.euro;
}

function fahreReisende(spiel: Spiel, { startMs, fahrS }: Offlinesumme): void {
  const { reisende } = spiel.zustand;
  const mitSchaffner = schaffnerArbeitet(spiel);
  for (const gruppe of reisende) {
    gruppe.anBordS += fahrS;
    if (!mitSchaffner) gruppe.ohneSchaffner = true;
  }
  const sitzwagen = spiel.sitzwagen();
  for (let abS = 0; abS < fahrS; abS += SPEISE_TAKT_S) {
    speisewagenSchritt(reisende, sitzwagen, startMs + abS * 1000, Math.min(SPEISE_TAKT_S, fahrS - abS));
  }
}

export function bucheOfflineFahrt(spiel: Spiel, summe: Offlinesumme): void {
  const { zustand, lauf, eigenschaften: lok } = spiel;
  const { wegM, fahrS, kohleKg, wasserKg, arbeitJ } = summe;
  zahleStrom(spiel, summe.leitungJ);
  zahleLoehne(spiel, summe);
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
  const wetter = lauf.wetter ?? spiel.wetter();
  lasseLadungAltern(zustand, wetter?.temperaturC ?? TEMPERATUR_OHNE_WETTER_C, fahrS);
  spiel.warenSchritt(fahrS);
  zustand.reisezeit += fahrS;
  if (wegM > 1) zustand.offlineGefahren = true;
}
