// Ausbesserung in der Werkstatt eines Bahnhofs. Bezahlt wird laufend; geht das Geld aus, bleibt sie stehen.

import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { antriebsWaermeBei } from "../../zug/lok/elektro.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import type { Ausbesserung, Spielzustand } from "../../zug/spielzustand.ts";
import { bucheAusgabe, bucheErstattung } from "../../zug/statistik.ts";
import { holeLokZustand } from "./lokzustand.ts";

type Werkstattart = "lokschuppen" | "klein";

/**
 * A snapshot for one moment and one balance. A refusal has `bis` equal to `von` and costs nothing,
 * so it can be displayed like any other offer.
 */
export interface Ausbesserungsangebot {
  moeglich: boolean;
  /** warum nicht; leer, wenn es geht */
  grund: string;
  /** Zustand jetzt, nachher und im besten Fall */
  von: number;
  bis: number;
  hoechstens: number;
  /**
   * What the player pays; a waived share is not included.
   */
  kostenEuro: number;
  dauerS: number;
  /** was die Bahn trägt */
  erlassenEuro?: number;
}

const HOECHSTENS: Readonly<Record<Werkstattart, number>> = { lokschuppen: 1, klein: 0.8 };
/**
 * Share of the locomotive's price for a repair from 0 to 1: at 10,000 euros that is 6000, or 60
 * per percent.
 */
const PREIS_ANTEIL = 0.6;
const S_JE_PROZENT = 4;
export const AUSBESSERUNG_HOECHSTENS_S = 100 * S_JE_PROZENT;
/**
 * A gap this small to the limit counts as repaired, so no offer is made for less than one percent.
 */
const IN_ORDNUNG = 0.01;
const KLEINSTER_BETRAG = 0.01;

/** `bahnhof` ist der Schlüssel im Netz. */
export function holeWerkstattArt(bahnhof: string | null | undefined): Werkstattart {
  // The own-property check keeps a name such as "constructor" from finding something inherited. An
  // unknown or empty key ends up as "klein".
  const art = bahnhof && Object.hasOwn(bahnhoefe, bahnhof) ? bahnhoefe[bahnhof].art : undefined;
  return art === "gross" || art === "mittel" ? "lokschuppen" : "klein";
}

/** Preis von ganz abgenutzt bis neu */
function vollerPreis(lok: Pick<Lokmodell, "preis_euro" | "wert_euro">): number {
  const { preis_euro = 0, wert_euro = 0 } = lok;
  // The value stands in when the price is missing or 0; if both are, the repair is free.
  return PREIS_ANTEIL * (preis_euro > 0 ? preis_euro : wert_euro);
}

function dauerS(anteil: number): number {
  return anteil * AUSBESSERUNG_HOECHSTENS_S;
}

/**
 * Refusals come first: work still running, then nothing left to do here. After that the full
 * repair is offered if the money covers it or the railway carries the rest, otherwise as much as
 * the money buys. Nothing in the state is changed.
 */
export function rechneAusbesserungAngebot(
  zustand: Spielzustand,
  eigenschaften: Pick<Lokmodell, "preis_euro" | "wert_euro">,
  werkstattArt: Werkstattart,
  jetzt = holeUnixzeit(),
  rabatt = 0,
  bahnTraegtRest = false,
): Ausbesserungsangebot {
  const lok = zustand.aktuellerZugtypName;
  const von = holeLokZustand(zustand, lok, jetzt);
  const hoechstens = HOECHSTENS[werkstattArt];
  const lehneAb = (grund: string): Ausbesserungsangebot => ({
    moeglich: false,
    grund,
    von,
    bis: von,
    hoechstens,
    kostenEuro: 0,
    dauerS: 0,
  });

  const arbeit = zustand.ausbesserung;
  if (arbeit && jetzt < arbeit.bisUnix) {
    return lehneAb(arbeit.lok === lok ? "Die Ausbesserung läuft" : "Die Werkstatt arbeitet noch an einer anderen Lok");
  }
  if (von > hoechstens - IN_ORDNUNG) {
    // Eine Panne behebt erst der Lokschuppen, auch an einer sonst heilen Lok.
    return lehneAb(
      werkstattArt === "lokschuppen" || (von > 1 - IN_ORDNUNG && !zustand.lokSchaden)
        ? "Die Lok ist in Ordnung"
        : "Mehr geht hier nicht – den Rest macht ein Lokschuppen in einem größeren Bahnhof",
    );
  }

  const preis = vollerPreis(eigenschaften) * (1 - rabatt);
  // Debts count as no money, so they cannot make a negative cost.
  const geld = Math.max(0, zustand.spielerGeldEuro);
  const ganz = (hoechstens - von) * preis;
  const angebot = { moeglich: true, grund: "", von, hoechstens };
  // A price of 0 is settled here as well, so the division by `preis` further down does not meet a
  // zero.
  if (ganz <= geld) return { ...angebot, bis: hoechstens, kostenEuro: ganz, dauerS: dauerS(hoechstens - von) };
  if (bahnTraegtRest) {
    const erlassenEuro = ganz - geld;
    return { ...angebot, bis: hoechstens, kostenEuro: geld, dauerS: dauerS(hoechstens - von), erlassenEuro };
  }
  if (geld < KLEINSTER_BETRAG) return lehneAb("Das Geld reicht nicht");
  // Less money than the full cost gives a target below the limit: 1500 at a price of 6000 adds
  // 0.25 and takes 100 s.
  return { ...angebot, bis: von + geld / preis, kostenEuro: geld, dauerS: dauerS(geld / preis) };
}

export function starteAusbesserung(
  zustand: Spielzustand,
  angebot: Ausbesserungsangebot,
  jetzt = holeUnixzeit(),
): boolean {
  // The balance may have dropped since the offer was made. The small tolerance lets rounding in
  // the last digits through.
  if (!angebot.moeglich || angebot.kostenEuro > zustand.spielerGeldEuro + 1e-6) return false;
  const lok = zustand.aktuellerZugtypName;
  zustand.lokZustand[lok] = angebot.von;
  if (zustand.elektroWaerme) zustand.elektroWaerme = antriebsWaermeBei(zustand.elektroAussenC);
  // Nothing is charged yet. `bezahltEuro: 0` marks the job as paid while it runs; undefined would
  // mean paid in advance, which the payment skips and the abort refunds.
  zustand.ausbesserung = {
    lok,
    vonAnteil: angebot.von,
    zielAnteil: angebot.bis,
    startUnix: jetzt,
    bisUnix: jetzt + angebot.dauerS,
    kostenEuro: angebot.kostenEuro,
    bezahltEuro: 0,
  };
  return true;
}

function fortschritt(arbeit: Ausbesserung, jetzt: number): number {
  // A job without length divides by 1 instead of 0.
  const dauer = Math.max(1, arbeit.bisUnix - arbeit.startUnix);
  return begrenze((Math.min(jetzt, arbeit.bisUnix) - arbeit.startUnix) / dauer);
}

function beende(zustand: Spielzustand, lok: string, anteil: number): void {
  zustand.lokZustand[lok] = begrenze(anteil);
  zustand.ausbesserung = null;
}

/**
 * Charges what has fallen due since the last call, so calling it twice for the same time costs
 * nothing extra. If the money falls short, it ends the repair at the share paid for.
 */
export function bezahleAusbesserung(zustand: Spielzustand, jetzt = holeUnixzeit()): void {
  const arbeit = zustand.ausbesserung;
  if (!arbeit || arbeit.bezahltEuro === undefined) return;
  const anteil = fortschritt(arbeit, jetzt);
  const offen = arbeit.kostenEuro * anteil - arbeit.bezahltEuro;
  // Written as a negation so that NaN also stops here, like a clock that has gone back.
  if (!(offen > 0)) return;
  const geld = Math.max(0, zustand.spielerGeldEuro);
  const zahlung = Math.min(offen, geld);
  zustand.spielerGeldEuro -= zahlung;
  bucheAusgabe(zustand.statistik, zahlung);
  // Ein Rest aus der Rundung gilt als bezahlt.
  if (offen <= geld + 1e-9) {
    arbeit.bezahltEuro += offen;
    return;
  }
  arbeit.bezahltEuro += zahlung;
  // The cost cannot be 0 here, as something was still owed. With 750 of 3000 paid, 0.5 on the way
  // to 1 stops at 0.625.
  const bezahlt = arbeit.bezahltEuro / arbeit.kostenEuro;
  beende(zustand, arbeit.lok, arbeit.vonAnteil + (arbeit.zielAnteil - arbeit.vonAnteil) * bezahlt);
}

/**
 * Pays first and only then looks at the job, because the payment may already have ended it for
 * lack of money; that case returns false.
 */
export function schliesseAusbesserungAb(zustand: Spielzustand, jetzt: number): boolean {
  bezahleAusbesserung(zustand, jetzt);
  const arbeit = zustand.ausbesserung;
  if (!arbeit || jetzt < arbeit.bisUnix) return false;
  beende(zustand, arbeit.lok, arbeit.zielAnteil);
  return true;
}

/** Bricht ab und gibt zurück, was im Voraus bezahlt war; null, wenn nichts lief. */
export function brecheAusbesserungAb(zustand: Spielzustand, jetzt = holeUnixzeit()): number | null {
  if (!zustand.ausbesserung) return null;
  // This also collects what is owed up to now, so an abort does not leave worked time unpaid.
  if (schliesseAusbesserungAb(zustand, jetzt)) return 0;
  const arbeit = zustand.ausbesserung;
  if (!arbeit) return 0;
  const zurueck = arbeit.bezahltEuro === undefined ? arbeit.kostenEuro * (1 - fortschritt(arbeit, jetzt)) : 0;
  zustand.spielerGeldEuro += zurueck;
  bucheErstattung(zustand.statistik, zurueck);
  // The condition is read before `beende` clears the job, so it still reflects the progress made.
  beende(zustand, arbeit.lok, holeLokZustand(zustand, arbeit.lok, jetzt));
  return zurueck;
}
