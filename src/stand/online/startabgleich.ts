// Läuft einmal beim Start, ehe eine Ansicht kommt: Wo läuft die Seite, wer ist angemeldet, welcher Spielstand gilt?
import { istZahl } from "../../zug/grund/zahlen.ts";
import { STANDARD_STARTORT } from "../../zug/netz/schluessel.ts";
import { leseStandText, schreibeBrowserStand } from "../ablage/browserstand.ts";
import { kontoSchluessel, waehleStandKonto } from "../ablage/standschluessel.ts";
import { istDateiModus, merkeDateiStand, uebernimmNachzuegler } from "../ablage/starterdatei.ts";
import { SPIELSTAND_SCHLUESSEL } from "../ablage/verschleierung.ts";
import { istNichtleer, satzAus, zahlAus } from "../format/lesehilfen.ts";
import { setzeStartortWahl } from "../neuesSpiel.ts";
import { rufeApi, type Serverantwort, ueberlastText, vergissAnmeldung } from "./anfrage.ts";
import { schliesseOnlineAn } from "./anschluss.ts";
import { aufDemRechner, inDerApp } from "./app.ts";
import { dienstAdresse, hatDienst } from "./einstellungen.ts";
import { standDesGeraets, standStartort } from "./gaststand.ts";
import { istPruefLauf, meldeBesuch } from "./kontohinweis.ts";
import { holeOnlineStand, merkeOnline, type Onlinestand, sichern, starteOnlineUhr } from "./onlineStand.ts";
import {
  GESPERRT_TEXT,
  kontoNameAus,
  online,
  STARTWAHL_SEIT_MS,
  satzVon,
  uebernimmKonto,
  verbindung,
} from "./onlinezustand.ts";
import { istBelegt, liesSpeicher, schreibeSpeicher } from "./speicher.ts";
import {
  anderswoWeitergespielt,
  benenneGesichertUm,
  gesichertFuer,
  istEigenerServerStand,
  leseStandHerkunft,
  liesStandsatz,
  merkeOnlineGesichert,
  ohneLager,
  type Standauszug,
  standKurz,
  ungesichertHier,
} from "./standauszug.ts";

const STAND_KONTO = "ferrovane:stand-konto";
const ABGEGLICHEN = "ferrovane:abgeglichen";
const GEWOLLT = "ferrovane:abgemeldet-gewollt";
const VERDRAENGT = "ferrovane:verdraengt";
const MITNEHMEN = "ferrovane:mitnehmen";
const EIGENES_AB_S = 60;

interface Wahl {
  server: string;
  lokal: string;
  konto: string;
  geaendert: number;
}

/**
 * Set when both stands have a claim. Until waehleStand runs, neither is written or noted for
 * upload.
 */
let offeneWahl: Wahl | null = null;
let abgemeldetesKonto: string | null = null;

/**
 * Picks the local slot first, then asks who is signed in, and only then compares stands. Each
 * early return leaves the game with the stand chosen up to that point.
 */
export async function onlineVorbereiten(gastSchluessel = SPIELSTAND_SCHLUESSEL): Promise<void> {
  uebernimmNachzuegler();
  const zuletzt = liesSpeicher(STAND_KONTO);
  // Vor jeder Anfrage: auch ohne Verbindung lädt so der richtige Spielstand.
  if (!istDateiModus() && zuletzt && istBelegt(kontoSchluessel(zuletzt))) waehleStandKonto(zuletzt);
  if (!hatDienst()) return;
  schliesseOnlineAn();
  if (istPruefLauf()) return;
  const antwort = await frageWerIchBin();
  // Checked before the answer itself, because an overloaded service can still be played with the
  // account remembered on this device.
  if (online.ueberlastet !== null) {
    starteOhneServer();
    return;
  }
  if (!antwort) return;
  const konto = kontoNameAus(antwort.j);
  // A blocked account gets its message here and then leaves through the next line, as its status
  // is not 200.
  if (antwort.status === 403) online.fehler = satzVon(antwort, GESPERRT_TEXT);
  if (antwort.status !== 200 || !konto) return;
  await gleicheKontoAb(antwort.j, konto, gastSchluessel);
}

/** null: der Dienst ist nicht zu erreichen, oder hier ist niemand angemeldet. */
async function frageWerIchBin(): Promise<Serverantwort | null> {
  // basisAdresse is still empty, so this asks the page's own origin. Any answer the call returns,
  // even a 401, counts as proof that the page comes from the service.
  const hier = await rufeApi("ich", { headers: { "X-Geraet": "seite" } }, 4000);
  if (hier) {
    online.aufDerSeite = true;
    if (hier.status !== 401) return hier;
    if (!istZahl(hier.j.verdraengt)) void meldeBesuch("seite");
    merkeAbgemeldet();
    return null;
  }
  // The own origin did not answer, so address and sign-in token are set for the outside service.
  // Both must be in place before the next call.
  verbindung.basisAdresse = dienstAdresse();
  verbindung.anmeldeZeichen = liesSpeicher("ferrovane:online-zeichen");
  if (verbindung.anmeldeZeichen) {
    const geraet = aufDemRechner() ? "rechner" : inDerApp() ? "android" : undefined;
    const antwort = await rufeApi("ich", { headers: geraet && { "X-Geraet": geraet } }, 6000);
    if (!antwort) online.fehler = "Keine Verbindung zum Server – gespielt wird auf dem Gerät.";
    // A missing answer is passed on as null and keeps the token; only a clear 401 forgets the
    // sign-in.
    if (antwort?.status !== 401) return antwort;
    vergissAnmeldung();
  }
  if (inDerApp()) void meldeBesuch("app");
  merkeAbgemeldet();
  return null;
}

function merkeAbgemeldet(): void {
  const konto = liesSpeicher(ABGEGLICHEN) || liesSpeicher(STAND_KONTO);
  // A sign-out the player asked for is no reason for a hint, so the account stored under GEWOLLT
  // is left out.
  abgemeldetesKonto = konto && konto !== "*" && konto !== liesSpeicher(GEWOLLT) ? konto : null;
}

/** Das Konto, das hier zuletzt spielte und ohne Zutun des Spielers abgemeldet ist. */
export function abgemeldetHier(): string | null {
  return online.veraltet ? null : abgemeldetesKonto;
}

function starteOhneServer(): void {
  online.fehler = ueberlastText();
  const datei = istDateiModus();
  if (online.name === null) {
    const konto = liesSpeicher(ABGEGLICHEN);
    // The account is resumed without the service only if it was reconciled here and the player was
    // neither signed out on purpose nor displaced.
    if (!konto || konto === liesSpeicher(GEWOLLT) || liesSpeicher(VERDRAENGT) !== null) return;
    if (!datei && !istBelegt(kontoSchluessel(konto))) return;
    online.name = konto;
    if (!datei) waehleKonto(konto);
  }
  // The version comes from the stand on the device: if it was built on version 7, the first upload
  // after the pause names 7, and a stand that moved on meanwhile shows up as a conflict.
  online.version = leseStandHerkunft(standDesGeraets(kontoSchluessel(online.name))).basis ?? 0;
  starteOnlineUhr();
}

function waehleKonto(konto: string): void {
  schreibeSpeicher(STAND_KONTO, konto);
  waehleStandKonto(konto);
}

async function gleicheKontoAb(j: Serverantwort["j"], konto: string, gastSchluessel: string): Promise<void> {
  const { alt_name: altName, startort, seit_ms: seitMs } = satzAus(j.konto);
  // Comes first, because all the markers read below are compared with the new name.
  if (istNichtleer(altName) && altName !== konto) benenneKontoUm(altName, konto);
  const heimat = istNichtleer(startort) ? startort : STANDARD_STARTORT;
  setzeStartortWahl(istNichtleer(startort) ? startort : null);

  const datei = istDateiModus();
  const eigener = kontoSchluessel(konto);
  const marke = liesSpeicher(ABGEGLICHEN);
  // Without any marker, a stand already in the account's slot counts as reconciled. In file mode
  // that conclusion is not possible, since a single file serves every account.
  const abgeglichen = marke === konto || (marke === null && !datei && istBelegt(eigener));
  // An unreconciled account must not keep an older marker while the requests below are running;
  // its own name is stored only once a stand has been settled.
  schreibeSpeicher(ABGEGLICHEN, abgeglichen ? konto : "");
  schreibeSpeicher(GEWOLLT, null);
  uebernimmKonto(j);
  if (!datei) {
    // For accounts from before the cut-off, or without a date, a guest game is taken along when
    // its starting place matches. Later accounts pass null, so only the MITNEHMEN marker moves the
    // guest game.
    const vonSelbst = !istZahl(seitMs) || seitMs < STARTWAHL_SEIT_MS;
    // Ein Konto, das schon einen Spielstand hat, behält ihn; das Spiel ohne Konto bleibt dann, wo es ist.
    if (j.spielstand !== true) nimmGastMit(gastSchluessel, konto, vonSelbst ? heimat : null);
    if (liesSpeicher(MITNEHMEN) === konto) schreibeSpeicher(MITNEHMEN, null);
    // Must follow nimmGastMit, which reads STAND_KONTO to see whether another account played here;
    // this call overwrites it.
    waehleKonto(konto);
  }

  // Read after the move, so that a guest game taken along already counts as the stand of this
  // account.
  const geraet = standDesGeraets(eigener);
  const dort = await holeOnlineStand();
  // A server stand that cannot be read is treated like an unreachable one, so the stand on the
  // device is neither replaced nor uploaded over it.
  if (!dort || (dort.stand !== null && !leseStandText(dort.stand))) {
    if (online.ueberlastet !== null) starteOhneServer();
    else if (online.veraltet) online.name = null;
    else {
      online.fehler = "Der Spielstand auf dem Server war nicht zu erreichen.";
      online.version = leseStandHerkunft(geraet).basis ?? 0;
    }
    return;
  }
  const verdraengt = liesSpeicher(VERDRAENGT);
  const warVerdraengt = verdraengt === konto || verdraengt === "*";
  if (warVerdraengt) schreibeSpeicher(VERDRAENGT, null);
  // Set before the choice, because whatever is uploaded afterwards must name this version as its
  // basis.
  online.version = dort.version;
  await waehleGeltenden(dort, geraet, konto, abgeglichen, warVerdraengt);
  // Wer statt zu wählen die Seite schließt, wird wieder gefragt.
  if (!offeneWahl) schreibeSpeicher(ABGEGLICHEN, konto);
  starteOnlineUhr();
  // waehleGeltenden has noted the device stand for upload; it goes out now and does not wait for
  // the first tick of the timer.
  if (verbindung.offen) void sichern();
}

/** Das Konto heißt jetzt anders: was auf dem Gerät unter dem alten Namen liegt, zieht mit um. */
function benenneKontoUm(alt: string, neu: string): void {
  // Moves the stand only if the new slot is free; the markers change their name in any case.
  verschiebeStand(kontoSchluessel(alt), kontoSchluessel(neu));
  for (const schluessel of [ABGEGLICHEN, STAND_KONTO, VERDRAENGT, MITNEHMEN, GEWOLLT]) {
    if (liesSpeicher(schluessel) === alt) schreibeSpeicher(schluessel, neu);
  }
  benenneGesichertUm(alt, neu);
}

/** Verschiebt nur auf einen freien Platz, und nur, wenn der Stand dort auch ankommt. */
function verschiebeStand(von: string, nach: string): void {
  const stand = liesSpeicher(von);
  // The old entry is removed only after the new one was accepted, so a full storage leaves the
  // stand where it was.
  if (stand && !istBelegt(nach) && schreibeSpeicher(nach, stand)) schreibeSpeicher(von, null);
}

/** `heimat`: dort muss das Spiel begonnen haben, wenn der Spieler es nicht selbst mitnimmt. */
function nimmGastMit(gastSchluessel: string, konto: string, heimat: string | null): void {
  const andererHier = ![null, "", konto].includes(liesSpeicher(STAND_KONTO));
  // If another account played here last, the guest game is not taken along by itself; the player's
  // explicit marker still moves it.
  const passt = !andererHier && heimat !== null && standStartort(liesSpeicher(gastSchluessel)) === heimat;
  if (passt || liesSpeicher(MITNEHMEN) === konto) verschiebeStand(gastSchluessel, kontoSchluessel(konto));
}

async function waehleGeltenden(
  dort: Onlinestand,
  geraet: string | null,
  konto: string,
  abgeglichen: boolean,
  warVerdraengt: boolean,
): Promise<void> {
  const { stand: server, version, vorrang, geaendert } = dort;
  const hier = standKurz(geraet);
  // Wer auf dem Stand des Dienstes weiterspielte, ist weiter, auch wenn jemand die Uhr zurückstellte.
  const folgtAufServer = version > 0 && leseStandHerkunft(geraet).basis === version;
  // The server wins if any of these holds. The time comparison comes last and counts only when the
  // device did not build on the current version; equal times go to the server.
  const serverGilt =
    vorrang ||
    !abgeglichen ||
    warVerdraengt ||
    !hier ||
    (anderswoWeitergespielt(server, version, geraet) && !istEigenerServerStand(konto, server)) ||
    (!folgtAufServer && (standKurz(server)?.gespeichertMs ?? 0) >= hier.gespeichertMs);
  if (!server || !serverGilt) {
    // Reached when the device stand is ahead or the service has none. An unreadable stand is not
    // uploaded.
    if (geraet && hier) merkeOnline(ohneLager(geraet));
    return;
  }
  const fragt = geraet !== null && geraet !== server && !vorrang;
  // ungesichertHier needs the note of the last save to measure unsaved progress. Without it, or on
  // an unreconciled device, the coarser test of istEigenesSpiel decides.
  const kennt = abgeglichen && gesichertFuer(konto) !== null;
  if (fragt && (kennt ? ungesichertHier(konto, geraet, server) : istEigenesSpiel(geraet, server))) {
    offeneWahl = { server, lokal: geraet, konto, geaendert };
  } else await nimmServerStand(server, konto, geaendert);
}

/** Ein Spiel, das dieses Gerät nie mit dem Konto abglich und das ungefragt fort wäre. */
function istEigenesSpiel(geraet: string, server: string): boolean {
  const { statistik, gespeichert_ms: hierMs } = liesStandsatz(geraet) ?? {};
  // Under a minute of playing time is not worth a question: 59 seconds are replaced silently, 60
  // are examined further.
  if (zahlAus(satzAus(statistik).spielzeitS, 0) < EIGENES_AB_S) return false;
  if (leseStandHerkunft(geraet).basis === null) return true;
  // Mit dem Starter gibt es nur eine Datei: darin kann noch das Spiel eines anderen Kontos liegen.
  return !istDateiModus() && zahlAus(hierMs, 0) > (standKurz(server)?.gespeichertMs ?? 0);
}

async function nimmServerStand(server: string, konto: string, geaendert: number): Promise<void> {
  if (istDateiModus()) await merkeDateiStand(server);
  else if (!schreibeBrowserStand(server)) {
    // Sonst ginge der alte Stand des Geräts als neuester hinaus.
    online.anderesGeraet = true;
    online.fehler =
      "Dein Spielstand vom Server passt nicht in den Speicher dieses Browsers – hier wird nicht online gesichert.";
    return;
  }
  online.letzte = geaendert || null;
  // Remembers the fetched stand as the common starting point, so that the next start can tell
  // which progress on the device is new.
  merkeOnlineGesichert(konto, server);
}

/** Beide Spielstände, wenn der Spieler wählen muss, welcher weitergeht. */
export function standWahl(): { server: Standauszug; geraet: Standauszug } | null {
  // If either text cannot be summarised, the result is null and there is nothing to choose
  // between.
  const server = standKurz(offeneWahl?.server ?? null);
  const geraet = standKurz(offeneWahl?.lokal ?? null);
  return server && geraet && { server, geraet };
}

export async function waehleStand(wahl: "server" | "geraet"): Promise<void> {
  if (!offeneWahl) return;
  const { server, lokal, konto, geaendert } = offeneWahl;
  // Cleared before anything is awaited, so a second call finds no open choice and does nothing.
  offeneWahl = null;
  schreibeSpeicher(ABGEGLICHEN, konto);
  if (wahl === "server") return nimmServerStand(server, konto, geaendert);
  // online.version already holds the server's version from the comparison, so this upload replaces
  // the server stand as its regular successor.
  merkeOnline(ohneLager(lokal));
  void sichern();
}
