// Findet die Wirtschaftsdatei eines Bahnhofs, unter welchem Namen er auch genannt wird.
import { bahnhoefe, neuerSchluessel } from "./schluessel";
import { beiDatenwechsel, spieldaten } from "./spieldaten";
import type { Bahnhofsdatei } from "./wirtschaftsdaten";

export type { Bahnhofsdatei } from "./wirtschaftsdaten";

const HOECHSTENS_GEMERKT = 50000;
const normierte = new Map<string, string>();

/** Nur die Grundbuchstaben und Ziffern: "Zürich HB" wird "zurichhb". */
export function normiereName(text: string): string {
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

/** Alle Wirtschaftsdateien, deren Bahnhof im Netz liegt. */
export let NETZ_BAHNHOFSDATEIEN: readonly Bahnhofseintrag[] = [];

let dateien = new Map<string, Bahnhofsdatei>();
let kennungen = new Map<string, string>();
let netznamen = new Map<string, string>();
let stand: readonly unknown[] = [];

function kennungAusPfad(pfad: string): string {
  return normiereName(pfad.slice(pfad.lastIndexOf("/") + 1).replace(/\.json$/i, ""));
}

/** Was ein Bahnhof anbietet, nimmt er nicht zugleich ab. */
function trenneHandel(datei: Bahnhofsdatei): void {
  // Gepackte Dateien sind schon getrennt; ihre Güter hier zu lesen, würde alle auf einmal auspacken.
  if (!Object.hasOwn(datei, "gueter")) return;
  const { kaufen, verkaufen } = datei.gueter ?? {};
  if (!kaufen || !verkaufen) return;
  for (const gut of Object.keys(kaufen)) delete verkaufen[gut];
}

function baueIndex(): void {
  const { alleBahnhofsdateien } = spieldaten;
  if (stand[0] === alleBahnhofsdateien && stand[1] === bahnhoefe) return;
  stand = [alleBahnhofsdateien, bahnhoefe];
  dateien = new Map();
  kennungen = new Map();
  netznamen = new Map();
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
  NETZ_BAHNHOFSDATEIEN = eintraege;
}

export function holeBahnhofsdatei(name: string): Bahnhofsdatei | null {
  const kennung = netznamen.get(name);
  if (kennung !== undefined) return dateien.get(kennung) ?? null;
  return dateien.get(normiereName(name)) ?? dateien.get(normiereName(neuerSchluessel(name))) ?? null;
}

/** Unter diesem Schlüssel führt der Spielstand den Vorrat des Bahnhofs. */
export function bahnhofsdateiSchluessel(name: string): string {
  const normiert = normiereName(name);
  return netznamen.get(name) ?? kennungen.get(normiert) ?? normiert;
}

baueIndex();
beiDatenwechsel(baueIndex);
