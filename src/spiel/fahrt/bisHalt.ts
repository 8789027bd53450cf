// Fahrt von Halt zu Halt: ein geschulter Lokführer dreht das Handrad selbst. Hier stehen der Knopf, der Anfang und was er
// am Halt tut.

import { holeElektroGang } from "../../lauf/antrieb/elektroantrieb.ts";
import { holeElektroAusloesung } from "../../lauf/antrieb/inbetriebnahme.ts";
import { HALT_TOLERANZ_M, MAUER_VOR_M } from "../../lauf/lokfuehrer/haltplan.ts";
import { holeZielPerronEnde } from "../../lauf/vorschau/vorschau.ts";
import type { Bauart } from "../../zug/bau/elektrobau.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { radbetrieb } from "../../zug/lok/ausruestung.ts";
import { gangTempoMs } from "../../zug/lok/elektro.ts";
import { lohnJeStunde } from "../../zug/personal/personal.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import { KEIN_FAHRDRAHT } from "../aktionsergebnis.ts";
import { radbetriebKm } from "../depot/lokwertung.ts";
import type { Spiel } from "../spiel.ts";
import { verlaesstDraht } from "../ziele/drahtweg.ts";
import type { Fahrthalt } from "./fahrthalte.ts";
import { type Abgabegrund, faehrtNichtWeiter, neueHaltfahrt } from "./haltfahrt.ts";
import { type Tankauskunft, tankansage, vorratsrat } from "./vorratshalt.ts";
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

interface BisHaltFelder {
  tankImBahnhof: Tankauskunft | null;
  wegauskunft: Wegauskunft | null;
}

export const bisHaltFelder = (): BisHaltFelder => ({ tankImBahnhof: null, wegauskunft: null });

interface Haltknopf {
  an: boolean;
  /** läuft oder lässt sich einschalten */
  geht: boolean;
  /** warum es nicht geht, oder was dabei zu wissen ist */
  grund: string;
  /** gesetzt, wenn er nur darum steht, weil er die Strecke nicht kennt */
  unbekannt?: string;
}

export const SICHERUNG_DURCH = "Sicherung durchgebrannt – in der Zuginfo eine neue einsetzen";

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
  if (verlaesstDraht(spiel)) return KEIN_FAHRDRAHT;
  if (spiel.sicherungDurch) return SICHERUNG_DURCH;
  if (!zustand.zugMotorAn) {
    return eigenschaften.elektro && holeElektroAusloesung(zustand) === "hauptschalter"
      ? "Hauptschalter draußen – erst die Lok wieder anstellen"
      : "Die Lok ist noch nicht fertig eingeschaltet";
  }
  return zustand.zugGeschwindigkeitMs < -RUECKROLL_GRENZE_MS ? "Der Zug rollt noch rückwärts" : "";
}

/** Einer Schneemauer fährt er noch entgegen; vor allem, was auch später nicht weicht, fährt er gar nicht erst los. */
function faehrtLos(spiel: Spiel, halt: Fahrthalt): boolean {
  const sperre = spiel.sperreVoraus(halt.endM);
  return !sperre || (sperre.schnee === true && sperre.distanzM > MAUER_VOR_M + HALT_TOLERANZ_M);
}

/**
 * Ob er, schon unterwegs, an diesem Bahnsteig bleibt, weil er auch am Knopf nicht zum nächsten Halt losführe. Halten die
 * Bremsen allein den Zug hier nicht, bleibt er mit Dampf am Regler stehen.
 */
const bleibtAmHalt = (spiel: Spiel, naechster: Fahrthalt): boolean =>
  spiel.steht && spiel.imBahnhof() && !faehrtLos(spiel, naechster);

/** Auf dem Zahnrad entgleiste die Lok, wo keine Zahnstange liegt; die Karte nennt die Strecke nicht befahrbar. */
export function falscheRaeder(spiel: Spiel, strecke = spiel.strecke): string {
  const bisM = strecke.zielM > 0 ? holeZielPerronEnde(strecke) : strecke.laengeM;
  const rad = radbetriebKm(radbetrieb(spiel.zustand), strecke, spiel.lokSpitzeM(), bisM);
  if (rad?.betrieb !== "zahnrad") return "";
  const km = rad.km.toLocaleString("de-DE");
  return `${km} km ohne Zahnstange – erst in der Zuginfo das Zahnrad gegen das normale Rad wechseln`;
}

/** Der Knopf im Führerstand. `grund` sagt, warum es nicht geht, oder wo die bekannte Strecke endet. */
function bisHaltKnopf(spiel: Spiel): Haltknopf {
  if (spiel.zustand.bisHalt) {
    const sucht = !spiel.haltfahrt.strecke && !spiel.kundeAusstehend();
    const unbekannt = sucht ? spiel.haltDerFahrt().unbekannt : undefined;
    return { an: true, geht: true, grund: spiel.grenzeText(spiel.haltfahrt.ziel), unbekannt };
  }
  const nein = (grund: string): Haltknopf => ({ an: false, geht: false, grund });
  const warum = hindernis(spiel);
  if (warum) return nein(warum);
  const { halt, grund, unbekannt } = spiel.haltDerFahrt();
  if (!halt) return { ...nein(grund), unbekannt };
  const sperre = spiel.sperreVoraus(halt.endM);
  if (sperre && !faehrtLos(spiel, halt)) return nein(sperre.sage());
  const raeder = falscheRaeder(spiel);
  if (raeder) return nein(raeder);
  const rat = vorratsrat(spiel, halt);
  if (rat?.bleibt) return nein(rat.text);
  const saetze = [wegrat(spiel), rat?.text ?? spiel.grenzeText(halt)];
  return { an: false, geht: true, grund: sperre?.sage() ?? saetze.filter(Boolean).join(". ") };
}

function schalteEin(spiel: Spiel): void {
  const { zustand } = spiel;
  zustand.bisHalt = true;
  if (zustand.speisenVonHand) spiel.setzeSpeisenVonHand(false);
  if (zustand.feuernVonHand) spiel.setzeFeuernVonHand(false);
  const { halt } = spiel.haltDerFahrt();
  spiel.haltfahrt = { ...neueHaltfahrt(), strecke: zustand.streckeName, ziel: halt, wissen: spiel.kundeStand };
  if (halt?.grenze) spiel.zeigeHinweis("Nur auf bekannter Strecke", `${spiel.grenzeText(halt)}.`);
  void warneVorDemWeg(spiel);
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
  } else spiel.bisHaltAus();
  spiel.speichern();
  return true;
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
  spiel.haltfahrt.wartet = { bahnhof: hier };
  return true;
}

function warumAmEnde(spiel: Spiel, halt: Fahrthalt): Abgabegrund {
  const { tankHalt, tankPlan } = spiel.haltfahrt;
  if (halt.grenze) return faehrtNichtWeiter(spiel.grenzeText(halt));
  if (spiel.zustand.streckeAbgeschlossen || spiel.strecke.baugleis) return "sichtbar";
  if (!tankHalt) {
    return faehrtNichtWeiter(spiel.bahnhofHier() ? "Hier steigt niemand ein" : "Der Zug steht nicht am Bahnsteig");
  }
  return tankPlan
    ? tankansage(spiel, tankPlan, tankHalt.key, (wo) => `hat ${wo} gehalten`)
    : faehrtNichtWeiter("Der Vorrat reicht nicht sicher weiter");
}

/** Am Halt geht es nach dem Warten weiter; zum Nachfüllen und an unbekannter Strecke übernimmt der Spieler. */
function bisHaltAmEnde(spiel: Spiel, halt: Fahrthalt): void {
  if (!halt.grenze && !spiel.haltfahrt.tankHalt && !spiel.zustand.streckeAbgeschlossen && amHaltWarten(spiel)) return;
  spiel.gibFahrtAb(warumAmEnde(spiel, halt));
}

/** Vor einer Mauer und vor einem Gefälle, das die Bremsen nicht halten, übernimmt der Spieler. */
function bisHaltVorSperre(spiel: Spiel, bisM = Number.POSITIVE_INFINITY): void {
  const grund = spiel.sperreVoraus(bisM)?.sage() ?? "Hier geht es nicht weiter";
  spiel.gibFahrtAb({ kopf: "Der Lokführer fährt nicht weiter", detail: `${grund}. Du steuerst wieder selbst.` });
}

export const bisHaltMethoden = {
  elektroGangKmh,
  bleibtAmHalt,
  bisHaltKnopf,
  schalteBisHalt,
  amHaltWarten,
  bisHaltAmEnde,
  bisHaltVorSperre,
};
