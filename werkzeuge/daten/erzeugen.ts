// Macht aus den Faktentabellen und den eigenen Tafeln die Datendateien des Spiels; gleiche Eingabe, gleiche Dateien.
import { mkdirSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { rechneVerteilungen } from "../../src/lauf/wetter/wetter.ts";
import { fruehlingszeile } from "../../src/zeichnen/natur/landschaft/klimahoehe.ts";
import { baueUrland } from "../gelaende/urland.ts";
import { alsDatendatei, schreibeAbschnitte, schreibeNetzdatei } from "./datendatei.ts";
import { faktenordner, leseFakten } from "./fakten.ts";
import { erzeugeKlimadaten } from "./klima/erzeugen.ts";
import { fuehreNach } from "./nachfuehrung/nachfuehrung.ts";
import { baueNetzdaten } from "./netz/netzdaten.ts";
import { erzeugeWirtschaft, schreibeWirtschaft } from "./wirtschaft/erzeugen.ts";

/**
 * Resolved from this script's own location, so the output lands in the same folder whatever
 * directory the run starts in.
 */
const DATEN = join(dirname(fileURLToPath(import.meta.url)), "../../data");

/**
 * Writes compact JSON without a line per entry, unlike schreibeNetzdatei, and creates missing
 * subfolders first.
 */
function schreibe(name: string, inhalt: unknown): void {
  const ziel = join(DATEN, name);
  mkdirSync(dirname(ziel), { recursive: true });
  writeFileSync(ziel, alsDatendatei(JSON.stringify(inhalt)));
}

const karte = leseFakten(faktenordner());
/**
 * The order is fixed: the updated facts and terrain feed the network, and the network's heights
 * feed the economy further down.
 */
const { fakten, urland } = fuehreNach(karte, baueUrland(karte));
const { netz, abschnitte, dateien } = baueNetzdaten(fakten, urland);
schreibeAbschnitte(abschnitte);
for (const [name, inhalt] of Object.entries(dateien)) schreibeNetzdatei(name, inhalt);

// Die Wirtschaft rechnet mit den berichtigten Höhen: Steile Strecken verteuern die Fracht.
const orte = fakten.orte.map((ort) => ({ ...ort, hoehe_m: netz.orte.get(ort.key)!.hoehe }));
// Gets copies of the places with the network's heights, so fakten.orte itself stays unchanged.
// Each key there must also exist in netz.orte.
schreibeWirtschaft(erzeugeWirtschaft({ orte, strecken: fakten.strecken }), join(DATEN, "wirtschaft"));

const klimadaten = erzeugeKlimadaten();
for (const [name, inhalt] of Object.entries(klimadaten)) schreibe(`${name}.json`, inhalt);
// One row per climate station, in the order of klimaorte.stationen.
schreibe("fruehlingswaerme.json", klimadaten.klimaorte.stationen.map(fruehlingszeile));
schreibe("wetterverteilungen.json", rechneVerteilungen());
