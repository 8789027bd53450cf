// Brief, Gutschriften und neue Post: eine Abfrage für alles, beim Start und jede Viertelstunde.

import { istSatz, istText } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import { istNichtleer, listeAus } from "../format/lesehilfen.ts";
import { alsJson, rufeApi } from "./anfrage.ts";
import { istVerdraengt, online, SAMMEL_ALLE_MS, satzVon } from "./onlinezustand.ts";
import { liesSpeicher, schreibeSpeicher } from "./speicher.ts";

export interface Brief {
  id: number;
  titel: string;
  text: string;
  art?: "rueckmeldung";
}

interface Gutschrift {
  id: number;
  euro: number;
  grund: string;
  /** Name des Spielers, der das Geld geschickt hat */
  von?: string;
}

export interface Postmeldung {
  id: number;
  von: string;
  anfrage?: true;
}

interface Sammelantwort {
  brief: Brief | null;
  gutschriften: Gutschrift[];
  post: Postmeldung | null;
}

const SAMMEL_MS = 6000;
const ERSTE_MS = 8000;

/**
 * Startup, timer and finished uploads can all trigger a query; this flag keeps two from running at
 * once and delivering the same credits twice.
 */
let sammeltGerade = false;
let briefOffen = false;
let spielzeitS: (() => number) | null = null;
let briefHoerer: ((brief: Brief) => boolean) | null = null;
let gutschriftHoerer: ((liste: Gutschrift[]) => void) | null = null;
let postHoerer: ((post: Postmeldung) => boolean) | null = null;

const istKennung = (x: unknown): x is number => Number.isSafeInteger(x) && (x as number) > 0;

/**
 * One unusable required field discards the whole letter, whereas an unknown art is merely left
 * out.
 */
function leseBrief(x: unknown): Brief | null {
  if (!istSatz(x) || !istKennung(x.id) || !istText(x.titel) || !istText(x.text)) return null;
  return { id: x.id, titel: x.titel, text: x.text, ...(x.art === "rueckmeldung" && { art: x.art }) };
}

/**
 * Returns a list of none or one, so that flatMap in holeSammel drops broken entries and keeps the
 * rest.
 */
function leseGutschrift(x: unknown): Gutschrift[] {
  if (!istSatz(x) || !istKennung(x.id) || !istZahl(x.euro)) return [];
  const { id, euro, grund, von } = x;
  return [{ id, euro, grund: istText(grund) ? grund : "", ...(istNichtleer(von) && { von }) }];
}

function lesePost(x: unknown): Postmeldung | null {
  if (!istSatz(x) || !Number.isSafeInteger(x.id) || !istText(x.von)) return null;
  return { id: x.id as number, von: x.von, ...(x.anfrage === true && { anfrage: true }) };
}

async function holeSammel(spielS?: number): Promise<Sammelantwort | null> {
  if (online.name === null || istVerdraengt()) return null;
  // Whole seconds, rounded down: 59.9 is sent as 59. The header is missing until
  // starteSammelabfrage has supplied the source of the playing time.
  const headers = spielS === undefined ? undefined : { "X-Spielzeit": String(Math.floor(spielS)) };
  const antwort = await rufeApi("sammel", { headers }, SAMMEL_MS);
  if (antwort?.status !== 200) return null;
  const { brief, gutschriften, post } = antwort.j;
  return {
    brief: leseBrief(brief),
    gutschriften: listeAus(gutschriften).flatMap(leseGutschrift),
    post: lesePost(post),
  };
}

export async function sammelAbfrage(): Promise<void> {
  if (sammeltGerade || online.name === null || istVerdraengt()) return;
  sammeltGerade = true;
  try {
    const ergebnis = await holeSammel(spielzeitS?.());
    if (!ergebnis) return;
    const { brief, gutschriften, post } = ergebnis;
    // The listener decides whether the letter counts as open. Without a listener the flag keeps
    // its value, and a later query can still deliver the letter.
    if (brief && briefHoerer) briefOffen = briefHoerer(brief);
    if (gutschriften.length > 0) gutschriftHoerer?.(gutschriften);
    meldePost(post);
  } finally {
    // Must also happen after an error, or no query would ever run again on this page.
    sammeltGerade = false;
  }
}

/** Fragt von jetzt an regelmäßig; die Antwort hört damit auf. */
export function starteSammelabfrage(spielzeit: () => number): () => void {
  // Kept at module level because ladeHoch calls sammelAbfrage without arguments, and those queries
  // should report the playing time too.
  spielzeitS = spielzeit;
  const erste = setTimeout(() => void sammelAbfrage(), ERSTE_MS);
  const uhr = setInterval(() => {
    // A hidden page skips its turn and asks again at the next interval. Where there is no
    // document, the query always runs.
    if (globalThis.document?.visibilityState !== "hidden") void sammelAbfrage();
  }, SAMMEL_ALLE_MS);
  return () => {
    clearTimeout(erste);
    clearInterval(uhr);
    spielzeitS = null;
  };
}

/** Der Hörer antwortet, ob jetzt ein Brief offen ist. */
export function briefKommt(hoerer: ((brief: Brief) => boolean) | null): void {
  briefHoerer = hoerer;
}

export function briefErledigt(): void {
  briefOffen = false;
}

export function istBriefOffen(): boolean {
  return briefOffen;
}

export function gutschriftenKommen(hoerer: ((liste: Gutschrift[]) => void) | null): void {
  gutschriftHoerer = hoerer;
}

/** Der Hörer antwortet, ob er die Meldung gezeigt hat; nur dann kommt sie nicht wieder. */
export function postKommt(hoerer: ((post: Postmeldung) => boolean) | null): void {
  postHoerer = hoerer;
}

/**
 * Takes raw data because ladeHoch passes on the field from the upload answer unchecked; a message
 * already read by holeSammel passes the same check again.
 */
export function meldePost(roh: unknown): void {
  const post = lesePost(roh);
  if (!post || !postHoerer || online.name === null) return;
  // Remembered per account, so that one player's messages do not silence those of another on the
  // same device.
  const merk = `ferrovane:post-gemeldet:${online.name}`;
  // Only ids above the highest one shown count: with 12 stored, 12 stays silent and 13 is offered.
  // No entry reads as 0. If the listener declines, nothing is stored and the message can come
  // again.
  if (post.id > (Number(liesSpeicher(merk)) || 0) && postHoerer(post)) schreibeSpeicher(merk, String(post.id));
}

export async function briefAntworten(id: number, text: string): Promise<{ ok: true } | { fehler: string }> {
  const antwort = await rufeApi("brief/antwort", alsJson({ id, text }));
  if (antwort?.status === 200) return { ok: true };
  return { fehler: satzVon(antwort, "Die Antwort ging nicht weg – bitte später noch einmal.") };
}

export async function briefGelesen(id: number): Promise<boolean> {
  return (await rufeApi("brief/gelesen", alsJson({ id })))?.status === 200;
}
