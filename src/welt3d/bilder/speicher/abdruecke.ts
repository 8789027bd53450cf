// Ein gespeichertes Bild heißt nach dem Abdruck seiner Zeichnung. Solange der Bau derselbe ist, bleibt auch der Abdruck:
// Wer ihn sich merkt, muss beim nächsten Besuch nichts mehr zeichnen.
import type { Motiv } from "../liste/bildplan.ts";
import { inDerMalstube } from "../malstube/maldienst.ts";
import { ABDRUCKBUCH, leseBildCache, schreibeBildCache } from "./bildcache.ts";
import { merkeSpeichern } from "./schreiber.ts";

interface Abdruckbuch {
  bau: string;
  abdruecke: Map<string, string>;
}

/** Beim Arbeiten ändern sich die Zeichner ohne neuen Bau. */
const bau = import.meta.env.PROD ? __BAU_KENNUNG__ : "";

async function leseBuch(): Promise<Abdruckbuch> {
  const altes = bau ? await leseBildCache<Abdruckbuch>(ABDRUCKBUCH) : null;
  return altes?.bau === bau ? altes : { bau, abdruecke: new Map() };
}

let buch: Promise<Abdruckbuch> | undefined;
const oeffneBuch = () => (buch ??= leseBuch());

/** Ob dieser Bau hier noch nie gemalt hat. */
export const istErsterBesuch = async (): Promise<boolean> => (await oeffneBuch()).abdruecke.size === 0;

export async function holeAbdruck(motiv: Motiv, schnee: boolean): Promise<string> {
  const offenes = await oeffneBuch();
  const name = JSON.stringify([motiv, schnee]);
  const bekannt = offenes.abdruecke.get(name);
  if (bekannt) return bekannt;
  const abdruck = await inDerMalstube("abdruck", motiv, schnee);
  offenes.abdruecke.set(name, abdruck);
  if (bau) merkeSpeichern(ABDRUCKBUCH, () => schreibeBildCache(ABDRUCKBUCH, offenes));
  return abdruck;
}
