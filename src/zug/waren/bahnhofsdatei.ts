// Findet die Wirtschaftsdatei eines Bahnhofs, unter welchem Namen er auch genannt wird.

import { spieldaten } from "../daten/spieldaten.ts";
import type { Bahnhofsdatei } from "../daten/wirtschaftsdaten.ts";
import { findeGepackteDatei } from "../daten/wirtschaftskodierung.ts";
import { bahnhoefe, istBahnhof, neuerSchluessel } from "../netz/schluessel.ts";

const HOECHSTENS_GEMERKT = 50000;
const normierte = new Map<string, string>();

/** Nur die Grundbuchstaben und Ziffern: "Zürich HB" wird "zurichhb". */
function normiereName(text: string): string {
  let ergebnis = normierte.get(text);
  if (ergebnis === undefined) {
    ergebnis = text
      .normalize("NFD")
      .toLowerCase()
      .replace(/[^a-z0-9]+/g, "");
    if (normierte.size > HOECHSTENS_GEMERKT) normierte.clear();
    normierte.set(text, ergebnis);
  }
  return ergebnis;
}

export type Bahnhofseintrag = readonly [schluessel: string, datei: Bahnhofsdatei];

/** Alle Dateien unter jeder Schreibweise ihres Bahnhofs. */
interface Verzeichnis {
  quelle: typeof spieldaten.alleBahnhofsdateien;
  orte: typeof bahnhoefe;
  dateien: Map<string, Bahnhofsdatei>;
  kennungen: Map<string, string>;
  netznamen: Map<string, string>;
  eintraege: readonly Bahnhofseintrag[];
}

let verzeichnis: Verzeichnis | undefined;

const kennungJePfad = new Map<string, string>();

/** Gemerkt, denn die Fahrt fragt in jedem Schritt, ob ein Bahnhof etwas von der Ladung nimmt. */
function kennungAusPfad(pfad: string): string {
  let kennung = kennungJePfad.get(pfad);
  if (kennung === undefined) {
    kennung = normiereName(pfad.slice(pfad.lastIndexOf("/") + 1).replace(/\.json$/i, ""));
    kennungJePfad.set(pfad, kennung);
  }
  return kennung;
}

/** Was ein Bahnhof anbietet, nimmt er nicht zugleich ab. */
function trenneHandel(datei: Bahnhofsdatei): void {
  // Gepackte Dateien sind schon getrennt; ihre Güter hier zu lesen, würde alle auf einmal auspacken.
  if (!Object.hasOwn(datei, "gueter")) return;
  const { kaufen, verkaufen } = datei.gueter ?? {};
  if (!kaufen || !verkaufen) return;
  for (const gut of Object.keys(kaufen)) delete verkaufen[gut];
}

function baueVerzeichnis(): Verzeichnis {
  const { alleBahnhofsdateien } = spieldaten;
  const dateien = new Map<string, Bahnhofsdatei>();
  const kennungen = new Map<string, string>();
  const netznamen = new Map<string, string>();
  const imNetz = new Set<string>();
  for (const [schluessel, ort] of Object.entries(bahnhoefe)) {
    imNetz.add(normiereName(schluessel)).add(normiereName(ort.name ?? schluessel));
  }
  const eintraege: Bahnhofseintrag[] = [];
  for (const [pfad, datei] of Object.entries(alleBahnhofsdateien)) {
    const kennung = kennungAusPfad(pfad);
    const namen = [datei.name, datei.netz].filter((name) => !!name).map((name) => normiereName(name!));
    if (!imNetz.has(kennung) && !namen.some((name) => imNetz.has(name))) continue;
    trenneHandel(datei);
    dateien.set(kennung, datei);
    kennungen.set(kennung, kennung);
    for (const name of namen) {
      if (!dateien.has(name)) dateien.set(name, datei);
      if (!kennungen.has(name)) kennungen.set(name, kennung);
    }
    eintraege.push([kennung, datei]);
  }
  // Zwei Bahnhöfe können gleich klingen; der genaue Netzname führt dann zur richtigen Datei.
  for (const [kennung, datei] of eintraege) {
    if (!datei.netz) continue;
    const andere = kennungen.get(normiereName(datei.netz));
    if (andere !== undefined && andere !== kennung && dateien.get(andere)?.netz !== datei.netz) {
      netznamen.set(datei.netz, kennung);
    }
  }
  return { quelle: alleBahnhofsdateien, orte: bahnhoefe, dateien, kennungen, netznamen, eintraege };
}

function holeVerzeichnis(): Verzeichnis {
  if (verzeichnis?.quelle !== spieldaten.alleBahnhofsdateien || verzeichnis.orte !== bahnhoefe) {
    verzeichnis = baueVerzeichnis();
  }
  return verzeichnis;
}

/** Wer den Schlüssel im Netz nennt, bekommt seine Datei, ohne dass jemand alle ausgepackt hat. */
const findeGenau = (schluessel: string) =>
  istBahnhof(schluessel) ? findeGepackteDatei(spieldaten.alleBahnhofsdateien, schluessel) : undefined;

/** Alle Wirtschaftsdateien, deren Bahnhof im Netz liegt. */
export function netzBahnhofsdateien(): readonly Bahnhofseintrag[] {
  return holeVerzeichnis().eintraege;
}

export function holeBahnhofsdatei(name: string): Bahnhofsdatei | null {
  const genau = findeGenau(name);
  if (genau) return genau.datei;
  const { dateien, netznamen } = holeVerzeichnis();
  const kennung = netznamen.get(name);
  if (kennung !== undefined) return dateien.get(kennung) ?? null;
  return dateien.get(normiereName(name)) ?? dateien.get(normiereName(neuerSchluessel(name))) ?? null;
}

/** Unter diesem Schlüssel führt der Spielstand den Vorrat des Bahnhofs. */
export function bahnhofsdateiSchluessel(name: string): string {
  const genau = findeGenau(name);
  if (genau) return kennungAusPfad(genau.pfad());
  const { kennungen, netznamen } = holeVerzeichnis();
  const normiert = normiereName(name);
  return netznamen.get(name) ?? kennungen.get(normiert) ?? normiert;
}
