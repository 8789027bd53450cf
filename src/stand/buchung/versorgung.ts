// Kohle und Wasser kaufen.
import { stehtDaheim } from "../../zug/bau/depotorte.ts";
import { lokEigenschaften } from "../../zug/lok/ausruestung.ts";
import { bietetVersorgung, type Versorgungsart } from "../../zug/netz/versorgungsorte.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { bucheAusgabe } from "../../zug/statistik.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";

export interface Versorgungsangebot {
  /** bis voll */
  fehlt: number;
  /**
   * Capacity of the current locomotive with its equipment, in the unit of the store.
   */
  maximum: number;
  /** so viel wird gekauft */
  menge: number;
  /**
   * What the player really pays, so never more than the money at hand.
   */
  euro: number;
  /** was dem Spieler daheim geschenkt wird */
  erlassenEuro: number;
  /** ob es die Versorgung an diesem Bahnhof gibt */
  hier: boolean;
}

/**
 * Maps each kind of supply to its field names, so coal and water share one calculation. The
 * literal types kept by as const let these names index the state, the model and the prices.
 */
const FELDER = {
  kohle: { vorrat: "zugKohleKg", maximum: "kohle_max_kg", preis: "kohle_pro_kg" },
  wasser: { vorrat: "zugWasserKg", maximum: "wasser_max_kg", preis: "wasser_pro_liter" },
} as const satisfies Record<Versorgungsart, Record<string, string>>;

const versorgungHier: (zustand: Spielzustand, bahnhof: string, art: Versorgungsart) => boolean = bietetVersorgung;

/** Was das Auffüllen hier kostet; null an einem Ort ohne Wirtschaft. */
export function versorgungsAngebot(zustand: Spielzustand, art: Versorgungsart): Versorgungsangebot | null {
  const bahnhof = zustand.aktuellerBahnhofName;
  const datei = holeBahnhofsdatei(bahnhof);
  if (!datei) return null;
  const feld = FELDER[art];
  const maximum = lokEigenschaften(zustand)[feld.maximum];
  // A store above its limit counts as full instead of giving a negative amount.
  const fehlt = Math.max(0, maximum - zustand[feld.vorrat]);
  const angebot = { fehlt, maximum, menge: 0, euro: 0, erlassenEuro: 0, hier: versorgungHier(zustand, bahnhof, art) };
  // Without supply here the offer still tells how much is missing, but with amount 0, so fuelleAuf
  // refuses it.
  if (!angebot.hier) return angebot;
  // A missing price counts as free.
  const preis = datei.preise?.[feld.preis] ?? 0;
  const kosten = fehlt * preis;
  // Debts count as no money, otherwise the amount below could become negative.
  const geld = Math.max(0, zustand.spielerGeldEuro);
  // Has to come before the division further down: a price of 0 makes the cost 0 and always ends
  // here.
  if (kosten <= geld) return { ...angebot, menge: fehlt, euro: kosten };
  // Daheim bleibt niemand ohne Kohle und Wasser liegen.
  if (stehtDaheim(zustand)) return { ...angebot, menge: fehlt, euro: geld, erlassenEuro: kosten - geld };
  // Whole units only, as far as the money goes: 10 euros at 0.03 buy 333. With less than the price
  // of one unit the amount is 0 and no purchase takes place.
  const menge = Math.min(fehlt, Math.floor(geld / preis));
  return { ...angebot, menge, euro: menge * preis };
}

function zahle(zustand: Spielzustand, euro: number): void {
  // Taken before the balance changes, so the statistics record only what the player could pay.
  const bezahlt = Math.min(euro, Math.max(0, zustand.spielerGeldEuro));
  zustand.spielerGeldEuro = Math.max(0, zustand.spielerGeldEuro - euro);
  bucheAusgabe(zustand.statistik, bezahlt);
}

function fuelleAuf(zustand: Spielzustand, art: Versorgungsart): boolean {
  // The offer is worked out anew at the moment of purchase, so an older one shown to the player
  // has no effect on the price.
  const angebot = versorgungsAngebot(zustand, art);
  if (!angebot || !(angebot.menge > 0)) return false;
  zahle(zustand, angebot.euro);
  const feld = FELDER[art].vorrat;
  // The limit catches rounding errors from subtracting and adding the missing amount.
  zustand[feld] = Math.min(angebot.maximum, zustand[feld] + angebot.menge);
  return true;
}

export function kaufeKohle(zustand: Spielzustand): boolean {
  return fuelleAuf(zustand, "kohle");
}

export function kaufeWasser(zustand: Spielzustand): boolean {
  return fuelleAuf(zustand, "wasser");
}
