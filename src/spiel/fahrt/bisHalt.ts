// Fahrt von Halt zu Halt: ein geschulter Lokführer dreht das Handrad selbst. Hier stehen Knopf, Anfang und Ende.

import { holeElektroGang } from "../../lauf/antrieb/elektroantrieb.ts";
import { holeElektroAusloesung } from "../../lauf/antrieb/inbetriebnahme.ts";
import { HALT_TOLERANZ_M, type Haltplan, MAUER_VOR_M } from "../../lauf/lokfuehrer/haltplan.ts";
import { erzeugeHaltLauf, type Haltlauf } from "../../lauf/lokfuehrer/handradfuehrung.ts";
import type { Bauart } from "../../zug/bau/elektrobau.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { gangTempoMs } from "../../zug/lok/elektro.ts";
import { lohnJeStunde } from "../../zug/personal/personal.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import type { Fahrtstation } from "../reisende/reisende.ts";
import type { Spiel } from "../spiel.ts";
import type { Fahrthalt } from "./fahrthalte.ts";
import { type Tankauskunft, type Tankplan, vorratsrat } from "./vorratshalt.ts";
import { type Wegauskunft, warneVorDemWeg, wegrat } from "./wegrat.ts";

export const RUECKROLL_GRENZE_MS = 0.5 / 3.6;

/** Ein Halt zum Bauen an der Fahrleitung. */
export interface Bauhalt {
  art: Bauart;
  paar: string;
  nummer: number;
  spitzeM: number;
  /** Der Zug kommt nur hin, solange er nicht aus der nächsten Wende abfährt. */
  vorWende: boolean;
  /** Er rückt gerade nach und hält erst wieder, wenn der Zug gefahren ist und steht. */
  ruecktNach?: boolean;
  /** so lange steht der Zug schon hier, ohne dass jemand arbeitet */
  muessigS?: number;
}

/** Kein Wissensstand: der nächste Schritt sucht einen Halt. */
export const WISSEN_OFFEN = -2;

interface BisHaltFelder {
  /** Strecke, für die die Fahrt geplant ist; leer, solange keine läuft */
  bisHaltStrecke: string;
  bisHaltZiel: Fahrthalt | null;
  bisHaltPlan: Haltplan | null;
  bisHaltLauf: Haltlauf;
  /** Sekunden, bis der Plan neu entsteht */
  bisHaltUhrS: number;
  /** `restS` fehlt, solange noch jemand ein- oder aussteigt */
  bisHaltWartet: { bahnhof: string; restS?: number } | null;
  /** `kundeStand`, als der Halt gewählt wurde */
  bisHaltWissen: number;
  bisHaltGefahren: boolean;
  /** die Meldung über die Grenze steht noch aus */
  grenzeUngemeldet: boolean;
  tankImBahnhof: Tankauskunft | null;
  wegauskunft: Wegauskunft | null;
  /** nur die Antwort auf die jüngste Frage zählt */
  tankFrageNr: number;
  tankUhrS: number;
  tankBlickS: number;
  tankPlan: Tankplan | null;
  /** hier hält er zum Nachfüllen */
  tankHaltStation: Fahrtstation | null;
  bauHalt: Bauhalt | null;
  steckenS: number;
  /** so weit kam die Spitze auf dem Weg zu diesem Halt, voran und zurück, und so lange kommt sie schon nicht weiter */
  bisHaltWeitest: { m: number; zurueckM: number; seitS: number } | null;
  /** wo der Zug zuletzt stand, um die Motoren abzukühlen, und ob er es noch tut */
  bisHaltKuehlt: { m: number; wartet: boolean } | null;
  /** die Wende, die voraus lag, als der Halt gewählt wurde; null: keine */
  bisHaltWendeM: number | null | undefined;
}

export const bisHaltFelder = (): BisHaltFelder => ({
  bisHaltStrecke: "",
  bisHaltZiel: null,
  bisHaltPlan: null,
  bisHaltLauf: erzeugeHaltLauf(),
  bisHaltUhrS: 0,
  bisHaltWartet: null,
  bisHaltWissen: WISSEN_OFFEN,
  bisHaltGefahren: false,
  grenzeUngemeldet: false,
  tankImBahnhof: null,
  wegauskunft: null,
  tankFrageNr: 0,
  tankUhrS: 0,
  tankBlickS: 0,
  tankPlan: null,
  tankHaltStation: null,
  bauHalt: null,
  steckenS: 0,
  bisHaltWeitest: null,
  bisHaltKuehlt: null,
  bisHaltWendeM: undefined,
});

interface Haltknopf {
  an: boolean;
  /** läuft oder lässt sich einschalten */
  geht: boolean;
  /** warum es nicht geht, oder was dabei zu wissen ist */
  grund: string;
  /** gesetzt, wenn er nur darum steht, weil er die Strecke nicht kennt */
  unbekannt?: string;
}

/** Tempo des eingelegten Gangs; null bei Dampfloks. */
function elektroGangKmh({ zustand, eigenschaften }: Spiel): number | null {
  const { elektro } = eigenschaften;
  return elektro ? gangTempoMs(elektro, holeElektroGang(zustand) ?? 0) * 3.6 : null;
}

/** Warum er gerade gar nicht fahren kann, oder leer. */
function hindernis(spiel: Spiel): string {
  const { zustand, eigenschaften } = spiel;
  const jetzt = holeUnixzeit();
  if (!spiel.lokfuehrerFaehrtMit()) return "Der Lokführer arbeitet gerade nicht";
  if (!zustand.personal.lokfuehrer.geschult) return "Der Lokführer ist dafür noch nicht geschult";
  if (zustand.zugEntgleist) return "Der Zug ist entgleist";
  if (zustand.untersuchungBisUnix > jetzt) return "Der Stationsvorstand untersucht gerade ein Vergehen";
  if ((zustand.umstellungBisUnix ?? 0) > jetzt) return "Die Lok wird gerade umgestellt";
  if (zustand.streckeAbgeschlossen) return "Am Ziel – erst ein neues Ziel wählen";
  // Reicht der Lohn nicht für eine Minute, übergäbe er gleich wieder.
  if (zustand.spielerGeldEuro < lohnJeStunde("lokfuehrer", zustand.personal.lokfuehrer) / 60) {
    return "Kein Geld für das Personal";
  }
  if (spiel.sicherungDurch) return "Sicherung durchgebrannt – in der Zuginfo eine neue einsetzen";
  if (!zustand.zugMotorAn) {
    return eigenschaften.elektro && holeElektroAusloesung(zustand) === "hauptschalter"
      ? "Hauptschalter draußen – erst die Lok wieder anstellen"
      : "Die Lok ist noch nicht fertig eingeschaltet";
  }
  return zustand.zugGeschwindigkeitMs < -RUECKROLL_GRENZE_MS ? "Der Zug rollt noch rückwärts" : "";
}

/** Der Knopf im Führerstand. `grund` sagt, warum es nicht geht, oder wo die bekannte Strecke endet. */
function bisHaltKnopf(spiel: Spiel): Haltknopf {
  if (spiel.zustand.bisHalt) {
    const sucht = !spiel.bisHaltStrecke && !spiel.kundeAusstehend();
    const unbekannt = sucht ? spiel.haltDerFahrt().unbekannt : undefined;
    return { an: true, geht: true, grund: spiel.grenzeText(spiel.bisHaltZiel), unbekannt };
  }
  const nein = (grund: string): Haltknopf => ({ an: false, geht: false, grund });
  const warum = hindernis(spiel);
  if (warum) return nein(warum);
  const { halt, grund, unbekannt } = spiel.haltDerFahrt();
  if (!halt) return { ...nein(grund), unbekannt };
  const sperre = spiel.sperreVoraus(halt.endM);
  // Einer Mauer fährt er noch entgegen; vor einem Gefälle, das die Bremsen nicht halten, fährt er gar nicht erst los.
  if (sperre && (sperre.bremsen || sperre.distanzM <= MAUER_VOR_M + HALT_TOLERANZ_M)) return nein(sperre.text);
  const rat = vorratsrat(spiel, halt);
  if (rat?.bleibt) return nein(rat.text);
  const saetze = [wegrat(spiel), rat?.text ?? spiel.grenzeText(halt)];
  return { an: false, geht: true, grund: sperre?.text ?? saetze.filter(Boolean).join(". ") };
}

function schalteEin(spiel: Spiel): void {
  const { zustand } = spiel;
  zustand.bisHalt = true;
  if (zustand.speisenVonHand) spiel.setzeSpeisenVonHand(false);
  if (zustand.feuernVonHand) spiel.setzeFeuernVonHand(false);
  const { halt } = spiel.haltDerFahrt();
  spiel.bisHaltLauf = erzeugeHaltLauf();
  spiel.bisHaltPlan = null;
  spiel.bisHaltStrecke = zustand.streckeName;
  spiel.bisHaltWissen = spiel.kundeStand;
  spiel.bisHaltGefahren = false;
  spiel.bisHaltZiel = halt;
  spiel.grenzeUngemeldet = false;
  if (halt?.grenze) spiel.zeigeHinweis("Nur auf bekannter Strecke", `${spiel.grenzeText(halt)}.`);
  void warneVorDemWeg(spiel);
  spiel.tankHaltStation = null;
  spiel.tankPlan = null;
  spiel.tankFrageNr += 1;
  spiel.tankUhrS = 0;
  spiel.steckenS = 0;
  spiel.bisHaltWeitest = null;
  spiel.bisHaltKuehlt = null;
  spiel.bisHaltWendeM = undefined;
  const { reisendeHalt } = zustand;
  if (spiel.steht && abfertigungLaeuft(reisendeHalt) && reisendeHalt.bahnhof === spiel.bahnhofHier()) {
    amHaltWarten(spiel);
  }
}

/** true, wenn der Lokführer jetzt so fährt wie verlangt. */
function schalteBisHalt(spiel: Spiel, an: boolean): boolean {
  if (an === Boolean(spiel.zustand.bisHalt)) return true;
  if (an) {
    const { geht, grund } = bisHaltKnopf(spiel);
    if (!geht) {
      spiel.zeigeHinweis("Fahrt bis zum Halt geht nicht", grund);
      return false;
    }
    schalteEin(spiel);
  } else bisHaltAus(spiel);
  spiel.speichern();
  return true;
}

/** Das Handrad bleibt, wo es steht. */
function bisHaltAus(spiel: Spiel): void {
  spiel.zustand.bisHalt = undefined;
  spiel.bisHaltStrecke = "";
  spiel.bisHaltZiel = null;
  spiel.bisHaltPlan = null;
  spiel.bisHaltWartet = null;
  spiel.tankHaltStation = null;
  spiel.tankPlan = null;
  spiel.tankFrageNr += 1;
  spiel.bauHalt = null;
  spiel.steckenS = 0;
  spiel.grenzeUngemeldet = false;
}

/** Beginnt zu warten, wenn hier Reisende ein- und aussteigen. */
function amHaltWarten(spiel: Spiel): boolean {
  const { reisendeHalt } = spiel.zustand;
  const hier = spiel.bahnhofHier();
  if (!hier || !spiel.steht) return false;
  const laeuft = abfertigungLaeuft(reisendeHalt) && reisendeHalt.bahnhof === hier;
  if (!laeuft) {
    if (!spiel.sitzwagen().length) return false;
    if (!spiel.haltePlan([hier, ...spiel.stationenVoraus()]).includes(hier)) return false;
  }
  spiel.bisHaltWartet = { bahnhof: hier };
  return true;
}

/** Am Halt geht es nach dem Warten weiter; zum Nachfüllen und an unbekannter Strecke übernimmt der Spieler. */
function bisHaltAmEnde(spiel: Spiel, halt: Fahrthalt): void {
  if (!halt.grenze && !spiel.tankHaltStation && !spiel.zustand.streckeAbgeschlossen && amHaltWarten(spiel)) return;
  bisHaltAus(spiel);
  if (!halt.grenze) return;
  const grund = spiel.grenzeText(halt);
  spiel.zeigeHinweis("Der Lokführer fährt nicht weiter", `${grund} – du steuerst wieder selbst.`);
}

/** Vor einer Mauer und vor einem Gefälle, das die Bremsen nicht halten, übernimmt der Spieler. */
function bisHaltVorSperre(spiel: Spiel, bisM = Number.POSITIVE_INFINITY): void {
  const grund = spiel.sperreVoraus(bisM)?.text ?? "Hier geht es nicht weiter";
  bisHaltAus(spiel);
  spiel.zeigeHinweis("Der Lokführer fährt nicht weiter", `${grund}. Du steuerst wieder selbst.`);
}

export const bisHaltMethoden = {
  elektroGangKmh,
  bisHaltKnopf,
  schalteBisHalt,
  bisHaltAus,
  amHaltWarten,
  bisHaltAmEnde,
  bisHaltVorSperre,
};
