/*
 * Loads tables of landmarks on demand and gathers their entries in one shared map. FUNDSTELLEN
 * names the table for a landmark, and TAFELN holds two loaders per table: the first for drawings,
 * the second for texts. Texts are returned directly and never enter the map.
 */
import type { Wahrzeicheneintrag, Wahrzeichentext } from "./eintrag.ts";
import { TAFELN } from "./tafellader.ts";
import { FUNDSTELLEN, type Tafelname } from "./verzeichnis.ts";

/** Die Wahrzeichen der Tafeln, die bisher geladen sind. */
export const PRACHT = new Map<string, Wahrzeicheneintrag>();

function laderFuer(was: string) {
  const tafel = FUNDSTELLEN.get(was)?.tafel;
  return tafel && TAFELN[tafel];
}

async function ladeTafel(name: Tafelname): Promise<void> {
  // Every export of the module is read as a table, so its entries land in PRACHT under their own
  // keys; a repeated key overwrites the earlier entry.
  for (const tafel of Object.values(await TAFELN[name][0]())) {
    for (const [was, eintrag] of Object.entries(tafel)) PRACHT.set(was, eintrag);
  }
}

/** Lädt die Tafel dieses Wahrzeichens; danach kann `prachtbau` es zeichnen. */
export async function ladePracht(was: string): Promise<Wahrzeicheneintrag | undefined> {
  const tafel = FUNDSTELLEN.get(was)?.tafel;
  // An unknown name loads nothing and yields undefined.
  if (tafel && !PRACHT.has(was)) await ladeTafel(tafel);
  return PRACHT.get(was);
}

/** Für Prüfungen und Werkzeuge. */
export async function ladeAllePracht(): Promise<typeof PRACHT> {
  for (const name of Object.keys(TAFELN) as Tafelname[]) await ladeTafel(name);
  return PRACHT;
}

export async function ladeText(was: string): Promise<Wahrzeichentext | undefined> {
  return (await laderFuer(was)?.[1]())?.TEXTE[was];
}
