// Hält Baustand und Wissen mit der Gesellschaft gleich: meldet das Eigene und übernimmt, was die anderen bauten.

import { listeAus } from "../../stand/format/lesehilfen.ts";
import { holeBaustand, type Onlinegesellschaft, online } from "../../stand/online/dienst.ts";
import {
  type Baustandseintrag,
  gesellschaftsSchluessel,
  loeseGesellschaftsBau,
  schluesselDifferenz,
  wendeBaustandAn,
} from "../../zug/bau/gesellschaftsbau.ts";
import { istSatz, istText } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import { EINGESTUERZT, FREIGERAEUMT, REPARIERT } from "../../zug/netz/weltmarken.ts";
import type { Gesellschaftsbau } from "../../zug/spielzustand.ts";
import type { Spiel } from "../spiel.ts";
import { gleicheAuftraegeAb, KEINE_AUFTRAEGE, meldeAuftraege } from "./auftragsabgleich.ts";
import { leseKundenAblage, schreibeKundenAblage } from "./kundenablage.ts";

const ABGLEICH_ALLE_MS = 120_000;
const SCHNELL_ABGLEICH_MAX = 3;
/**
 * Counts follow-up pages, so with the first one at most 21 are taken over.
 */
const KUNDE_SEITEN_MAX = 20;
const SCHNELL_ALLE_MS = ABGLEICH_ALLE_MS / 4;
/**
 * An arrival may start a sync before the two minutes are up, but not within five seconds of the
 * last one.
 */
const NACH_ANKUNFT_MS = 5000;

/** Was der Abgleich vom Spielobjekt braucht. */
export type Abgleichspiel = Pick<
  Spiel,
  | "zustand"
  | "kunde"
  | "imBahnhof"
  | "uebernimmKunde"
  | "eigeneErkundung"
  | "uebernimmBaustand"
  | "schliesseAuftragAb"
  | "setzeBaustellenMarken"
  | "speichern"
>;

/**
 * Entries held back until a stop, with the group they belong to and the time mark that applies
 * once they are in effect.
 */
interface Wartende {
  id: number;
  eintraege: Baustandseintrag[];
  ich: string;
  bis: number;
}

let letzterAbgleichMs = 0;
let schnellAbgleichZaehler = 0;
let laeuft = false;
let warImBahnhof = false;
/**
 * Up to which entry time the state of which group has been applied. With another id, the next
 * request starts from 0.
 */
let angewendet = { id: 0, ms: 0 };
let wartende: Wartende | null = null;
let geschriebenesWissen = -1;

/** Läuft in jedem Bild und beginnt einen Abgleich, wenn er fällig ist. */
export function gleicheGesellschaftAb(spiel: Abgleichspiel, jetzt = Date.now()): void {
  const imBahnhof = spiel.imBahnhof();
  const angekommen = imBahnhof && !warImBahnhof;
  // Updated before any return below, so an arrival during a running sync is not made up for later.
  warImBahnhof = imBahnhof;
  const { name, gesellschaft } = online;
  if ((name === null || !gesellschaft) && spiel.kunde) spiel.uebernimmKunde(null);
  // Without a group there is still work while the state carries a shared record: it has to be
  // dissolved.
  if (name === null || (!gesellschaft && !spiel.zustand.gesellschaftsBau) || laeuft) return;
  const seitMs = jetzt - letzterAbgleichMs;
  const fehltWissen = gesellschaft !== null && spiel.kunde?.id !== gesellschaft.id;
  if (!fehltWissen) schnellAbgleichZaehler = 0;
  // Missing knowledge is fetched even while driving, every 30 seconds and at most three times.
  // After that the usual rule applies, until knowledge is there and the counter restarts.
  const schnell = fehltWissen && schnellAbgleichZaehler < SCHNELL_ABGLEICH_MAX && seitMs >= SCHNELL_ALLE_MS;
  if (schnell) schnellAbgleichZaehler++;
  else if (!imBahnhof || !(seitMs >= ABGLEICH_ALLE_MS || (angekommen && seitMs > NACH_ANKUNFT_MS))) return;
  // Set before the asynchronous part starts, because the next frame would otherwise begin a second
  // sync.
  laeuft = true;
  gleicheBaustandAb(spiel, name, jetzt)
    .catch((fehler) => console.error("Abgleich mit der Gesellschaft gescheitert:", fehler))
    .finally(() => {
      laeuft = false;
    });
}

/** Austritt oder Wechsel gibt zurück, was nur durch die alte Gesellschaft da war. */
function bauFuer(
  spiel: Abgleichspiel,
  gesellschaft: Onlinegesellschaft | null,
  jetzt: number,
): Gesellschaftsbau | null {
  const { zustand } = spiel;
  // On a switch the old record is dissolved first, so that the assignment at the end creates a new
  // one for the new id.
  if (zustand.gesellschaftsBau && zustand.gesellschaftsBau.id !== gesellschaft?.id) {
    if (loeseGesellschaftsBau(zustand, jetzt)) spiel.uebernimmBaustand();
    spiel.speichern();
  }
  if (!gesellschaft) return null;
  const { id, seit_ms: seitMs } = gesellschaft;
  return (zustand.gesellschaftsBau ??= { id, seit_ms: istZahl(seitMs) ? seitMs : jetzt, von: {} });
}

async function gleicheBaustandAb(spiel: Abgleichspiel, ich: string, jetzt: number): Promise<void> {
  // Set at the start, so a failed attempt also has to wait before the next.
  letzterAbgleichMs = jetzt;
  const { zustand } = spiel;
  const bau = bauFuer(spiel, online.gesellschaft, jetzt);
  if (!bau) {
    spiel.uebernimmKunde(null);
    return;
  }
  const { id } = bau;
  // Loaded before the request is built, since the stored knowledge determines from where the
  // service is asked to continue.
  if (spiel.kunde?.id !== id) await holeAbgelegtesWissen(spiel, ich, id);
  // A snapshot from before the request. It counts as reported only once a reply is there; if none
  // comes, the same difference goes out again.
  const gesendet = gesellschaftsSchluessel(zustand);
  const { neu, weg } = schluesselDifferenz(bau.gemeldet, gesendet);
  const patzerBis = bau.patzerBis ?? bau.seit_ms;
  // Strictly later than the mark, so the mishap that set the mark is not sent twice.
  const patzer = (zustand.statistik.patzer ?? []).filter(({ ms }) => ms > patzerBis);
  const erkundung = spiel.eigeneErkundung(bau.kundeGemeldet);
  const kunde = { neu: erkundung.neu, nach: spiel.kunde?.id === id ? spiel.kunde.nach : 0 };
  const seit = angewendet.id === id ? angewendet.ms : 0;
  // Must be read before `meldeAuftraege`, which can set this very field.
  const nachgefragt = bau.auftraegeUnbestaetigt !== undefined;
  const auftraege = meldeAuftraege(zustand, bau);
  // Auch nach einem Neuladen muss feststehen, was der Dienst vielleicht schon zählt.
  if (!nachgefragt && bau.auftraegeUnbestaetigt) spiel.speichern();
  const antwort = await holeBaustand(neu, weg, auftraege, patzer, kunde, seit);
  // Inzwischen kann der Spieler ausgetreten sein.
  if (!antwort || zustand.gesellschaftsBau !== bau) return;

  bau.gemeldet = gesendet;
  if (patzer.length > 0) bau.patzerBis = Math.max(...patzer.map(({ ms }) => ms));
  if (istSatz(antwort.kunde)) {
    // The limit from before the request: what was explored while waiting remains to be reported.
    bau.kundeGemeldet = erkundung.bis;
    await uebernimmWissen(spiel, ich, id, antwort.kunde);
    // Taking over knowledge waits for further pages and storage, during which the group may have
    // changed.
    if (zustand.gesellschaftsBau !== bau) return;
  }
  if (Array.isArray(antwort.auftraege)) {
    // `nachgefragt` tells the order sync that this request carried no order report, so the reply
    // shows whether the earlier one arrived.
    const fertige = gleicheAuftraegeAb(zustand, bau, antwort.auftraege, ich, nachgefragt);
    for (const schluessel of fertige) spiel.schliesseAuftragAb(schluessel);
    spiel.setzeBaustellenMarken();
    // Was inzwischen dazukam, wartet nicht auf den nächsten Abgleich.
    if (nachgefragt) letzterAbgleichMs = 0;
  } else bau.auftraegeUnbestaetigt = undefined;
  uebernimmEintraege(spiel, ich, id, listeAus(antwort.eintraege).flatMap(leseEintrag), seit);
  spiel.speichern();
}

// --- Einträge des Baustands

function leseEintrag(x: unknown): Baustandseintrag[] {
  // Unreadable entries yield an empty list and vanish in `flatMap`. A missing time becomes 0 and
  // so never moves the mark.
  if (!istSatz(x) || !istText(x.s) || x.s.length < 3) return [];
  return [{ s: x.s, da: x.da === true, von: istText(x.von) ? x.von : "", ms: istZahl(x.ms) ? x.ms : 0 }];
}

/** Unter dem fahrenden Zug stürzt nichts ein, und keine reparierte Stelle bricht wieder auf. */
function wartetAufHalt({ s, da }: Baustandseintrag): boolean {
  if (da) return s.startsWith(`f:${EINGESTUERZT}`);
  return s.startsWith(`f:${REPARIERT}`) || s.startsWith(`f:${FREIGERAEUMT}`);
}

function wendeAn(spiel: Abgleichspiel, eintraege: readonly Baustandseintrag[], ich: string): void {
  const { zustand } = spiel;
  // Comparing the keys before and after separates what these entries changed from the player's own
  // unreported work.
  const vorher = new Set(gesellschaftsSchluessel(zustand));
  if (!wendeBaustandAn(zustand, eintraege, ich)) return;
  const nachher = new Set(gesellschaftsSchluessel(zustand));
  const bau = zustand.gesellschaftsBau;
  if (bau) {
    // Nur was von den anderen kam, gilt als gemeldet; was der Spieler inzwischen selbst baute, steht noch aus.
    const gemeldet = new Set(bau.gemeldet);
    for (const s of nachher) if (!vorher.has(s)) gemeldet.add(s);
    for (const s of vorher) if (!nachher.has(s)) gemeldet.delete(s);
    bau.gemeldet = [...gemeldet].sort();
  }
  spiel.uebernimmBaustand();
}

/** Was erst im Bahnhof gelten darf, bleibt liegen; bis dahin fragt der Abgleich weiter nach allem seit `seit`. */
function uebernimmEintraege(
  spiel: Abgleichspiel,
  ich: string,
  id: number,
  eintraege: readonly Baustandseintrag[],
  seit: number,
): void {
  const spaeter = eintraege.filter(wartetAufHalt);
  const sofort = eintraege.filter((eintrag) => !wartetAufHalt(eintrag));
  wendeAn(spiel, sofort, ich);
  // The latest time among all entries, never lower than the previous mark.
  const bis = eintraege.reduce((letzte, { ms }) => Math.max(letzte, ms), seit);
  // If a collapse at 50 waits and a repair at 60 applies at once, the mark stays put. Should the
  // game close before the stop, the collapse is sent again.
  if (spaeter.length === 0) angewendet = { id, ms: bis };
  wartende = spaeter.length > 0 ? { id, eintraege: spaeter, ich, bis } : null;
  // Applies waiting entries at once if the train is standing. The caller saves afterwards, so no
  // second save is needed.
  uebernimmWartendenBaustand(spiel, false);
}

/** Läuft in jedem Bild: was auf einen Halt wartet, gilt, sobald der Zug im Bahnhof steht. */
export function uebernimmWartendenBaustand(spiel: Abgleichspiel, speichern = true): void {
  if (!wartende || !spiel.zustand.gesellschaftsBau || !spiel.imBahnhof()) return;
  const { id, eintraege, ich, bis } = wartende;
  // Cleared before the id check, so entries of a former group are discarded rather than kept
  // waiting.
  wartende = null;
  if (spiel.zustand.gesellschaftsBau.id !== id) return;
  angewendet = { id, ms: bis };
  wendeAn(spiel, eintraege, ich);
  if (speichern) spiel.speichern();
}

// --- Wissen

async function holeAbgelegtesWissen(spiel: Abgleichspiel, ich: string, id: number): Promise<void> {
  // Reset first, so that without a stored copy the next knowledge is written in any case.
  geschriebenesWissen = -1;
  const ablage = await leseKundenAblage(ich, id);
  if (!ablage) return;
  spiel.uebernimmKunde(id, ablage, false);
  // Knowledge just read need not be written back as long as its `stand` does not change.
  geschriebenesWissen = spiel.kunde?.stand ?? -1;
}

/** Der Dienst schickt viel Wissen in mehreren Seiten. */
async function uebernimmWissen(
  spiel: Abgleichspiel,
  ich: string,
  id: number,
  erste: Readonly<Record<string, unknown>>,
): Promise<void> {
  let seite: Readonly<Record<string, unknown>> | null = erste;
  for (let folgen = 0; seite; folgen++) {
    const mehr = seite.mehr === true;
    // The last argument is true only for the final page, when nothing more is to come.
    spiel.uebernimmKunde(id, listeAus(seite.eintraege).filter(istSatz), !mehr);
    if (!mehr || folgen === KUNDE_SEITEN_MAX) break;
    // Follow-up requests carry empty lists: the player's own reports already went out with the
    // first one.
    const folge = await holeBaustand([], [], KEINE_AUFTRAEGE, [], { neu: [], nach: spiel.kunde?.nach ?? 0 });
    // After leaving or switching, neither further pages nor the stored copy may be written for the
    // old group.
    if (online.gesellschaft?.id !== id) return;
    seite = istSatz(folge?.kunde) ? folge.kunde : null;
  }
  const { kunde } = spiel;
  // Skips the write when the pages brought nothing new.
  if (!kunde || kunde.stand === geschriebenesWissen) return;
  geschriebenesWissen = kunde.stand;
  await schreibeKundenAblage(ich, kunde);
}
