// Die Fahrt des Lokführers von Halt zu Halt: ein Satz, der mit ihr entsteht, und der eine Weg, auf dem sie endet.

import type { Haltplan } from "../../lauf/lokfuehrer/haltplan.ts";
import { erzeugeHaltLauf, type Haltlauf } from "../../lauf/lokfuehrer/handradfuehrung.ts";
import type { Hinweis } from "../auskunft/hinweis.ts";
import type { Fahrtstation } from "../reisende/reisende.ts";
import type { Spiel } from "../spiel.ts";
import type { Bauhalt } from "./bisHalt.ts";
import type { Fahrthalt } from "./fahrthalte.ts";
import type { Druckverlauf } from "./festgefahren.ts";
import type { Tankfrage, Tankplan } from "./vorratshalt.ts";

/** Kein Wissensstand: der nächste Schritt sucht einen Halt. */
const WISSEN_OFFEN = -2;

/** Was bis zum nächsten Halt geplant und gefragt ist; für einen anderen Halt beginnt es neu. */
interface Haltweg {
  plan: Haltplan | null;
  bauHalt: Bauhalt | null;
  /** die jüngste Frage an den Vorratsplaner: Nur ihre Antwort zählt */
  tankFrage: Tankfrage | null;
  tankPlan: Tankplan | null;
  /** Sekunden bis zur nächsten Frage */
  tankUhrS: number;
  tankBlickS: number;
  /** so weit kam die Spitze auf dem Weg zu diesem Halt, voran und zurück, und so lange kommt sie schon nicht weiter */
  weitest: { m: number; zurueckM: number; seitS: number } | null;
  /** wo der Zug zuletzt stand, um die Motoren abzukühlen, und ob er es noch tut */
  kuehlt: { m: number; wartet: boolean } | null;
  druck: Druckverlauf | null;
  /** dass er auf Druck wartet, wurde schon gesagt */
  druckGesagt: boolean;
  /** die Wende, die voraus lag, als der Halt gewählt wurde; null: keine */
  wendeM: number | null | undefined;
}

interface Haltfahrt extends Haltweg {
  /** Strecke, für die die Fahrt geplant ist; leer, solange der Lokführer noch keinen Halt hat */
  strecke: string;
  ziel: Fahrthalt | null;
  /** hier hält er zum Nachfüllen */
  tankHalt: Fahrtstation | null;
  lauf: Haltlauf;
  /** Sekunden, bis der Plan neu entsteht */
  planUhrS: number;
  /** `restS` fehlt, solange noch jemand ein- oder aussteigt */
  wartet: { bahnhof: string; restS?: number } | null;
  /** `kundeStand`, als der Halt gewählt wurde */
  wissen: number;
  gefahren: boolean;
  /** die Meldung über die Grenze steht noch aus */
  grenzeUngemeldet: boolean;
  steckenS: number;
}

export const neuerHaltweg = (): Haltweg => ({
  plan: null,
  bauHalt: null,
  tankFrage: null,
  tankPlan: null,
  tankUhrS: 0,
  tankBlickS: 0,
  weitest: null,
  kuehlt: null,
  druck: null,
  druckGesagt: false,
  wendeM: undefined,
});

export const neueHaltfahrt = (): Haltfahrt => ({
  ...neuerHaltweg(),
  strecke: "",
  ziel: null,
  tankHalt: null,
  lauf: erzeugeHaltLauf(),
  planUhrS: 0,
  wartet: null,
  wissen: WISSEN_OFFEN,
  gefahren: false,
  grenzeUngemeldet: false,
  steckenS: 0,
});

interface HaltfahrtFelder {
  /** gilt, solange `bisHalt` an ist */
  haltfahrt: Haltfahrt;
}

export const haltfahrtFelder = (): HaltfahrtFelder => ({ haltfahrt: neueHaltfahrt() });

/** Er dreht das Handrad auf null und fährt weiter, sobald es wieder geht. */
export function haltAn(spiel: Spiel): void {
  spiel.fahrregler.sollKmh = 0;
  spiel.zustand.sollKmh = undefined;
}

/** Was der Lokführer dem Spieler sagt. */
export type Ansage = Pick<Hinweis, "kopf" | "detail" | "zuginfo">;

export const sage = (spiel: Spiel, { kopf, detail, zuginfo }: Ansage): void =>
  spiel.zeigeHinweis(kopf, detail, undefined, zuginfo);

export const faehrtNichtWeiter = (warum: string): Ansage => ({
  kopf: "Der Lokführer fährt nicht weiter",
  detail: `${warum}${warum.includes(" – ") ? ". Du" : " – du"} steuerst wieder selbst.`,
});

/** Der Spieler übernimmt von sich aus: Das Handrad bleibt, wo es steht. */
function bisHaltAus(spiel: Spiel): void {
  spiel.zustand.bisHalt = undefined;
  spiel.haltfahrt = neueHaltfahrt();
}

/** Steht schon groß im Bild, warum der Zug hält, etwa am Ziel oder neben den Schienen, sagt er nichts dazu. */
export type Abgabegrund = Ansage | "sichtbar";

/** Jedes andere Ende der Fahrt: Der Zug kommt zum Stehen, und der Spieler liest, warum. */
function gibFahrtAb(spiel: Spiel, grund: Abgabegrund): void {
  spiel.bisHaltAus();
  haltAn(spiel);
  // Er hört von sich aus auf: Ein Neuling läse die Null sonst erst nach Sekunden und führe bis dahin noch an.
  spiel.fahrregler.gesehenKmh = 0;
  if (grund !== "sichtbar") sage(spiel, grund);
}

export const haltfahrtMethoden = { bisHaltAus, gibFahrtAb };
