// An- und Abmelden. Das Passwort verlässt das Gerät nie: hinaus geht nur ein Schlüssel daraus.

import { istText } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import { istNichtleer } from "../format/lesehilfen.ts";
import { alsJson, rufeApi, type Serverantwort, vergissAnmeldung, waehleAdresse } from "./anfrage.ts";
import { salzVorsatz } from "./einstellungen.ts";
import { KEINE_VERBINDUNG_TEXT, online, satzVon, verbindung } from "./onlinezustand.ts";
import { liesSpeicher, schreibeSpeicher } from "./speicher.ts";

const RUNDEN = 600_000;
const ANMELDEN_MS = 15_000;

export function alsUrlBase64(bytes: Uint8Array): string {
  // Spreading the bytes into arguments suits short inputs such as a key, not large data. 32 bytes
  // give 44 Base64 characters, of which the trailing "=" is dropped, leaving 43.
  return btoa(String.fromCharCode(...bytes))
    .replaceAll("+", "-")
    .replaceAll("/", "_")
    .replace(/=+$/, "");
}

/** Groß und klein und die Leerzeichen im Namen sind gleichgültig, im Passwort nicht. */
export async function schluessel(name: string, passwort: string): Promise<string> {
  // "Änne  Groß" and " änne groß " both become "änne groß" and so give the same key. Changing any
  // of these steps changes the salt, and with it the key of the names it affects.
  const einfach = name.normalize("NFC").trim().replace(/\s+/g, " ").toLocaleLowerCase("de");
  const bytes = (text: string) => new TextEncoder().encode(text);
  const wurzel = await crypto.subtle.importKey("raw", bytes(passwort), "PBKDF2", false, ["deriveBits"]);
  const regel = { name: "PBKDF2", hash: "SHA-256", salt: bytes(salzVorsatz() + einfach), iterations: RUNDEN };
  return alsUrlBase64(new Uint8Array(await crypto.subtle.deriveBits(regel, wurzel, 256)));
}

/** null: angemeldet. Ein Text ist der Grund dagegen; `anderswoMs`: dort wurde eben noch gespielt. */
export async function anmelden(
  name: string,
  passwort: string,
  trotzdem = false,
): Promise<null | string | { anderswoMs: number }> {
  if (!name.trim() || !passwort) return "Bitte Spielername und Passwort eingeben.";
  // crypto.subtle exists only in secure contexts; without this check schluessel would throw.
  if (!globalThis.crypto?.subtle) return "Anmelden geht nur über eine sichere Verbindung (https).";
  waehleAdresse();
  const sende = async (salz?: string): Promise<Serverantwort | null> => {
    // The name is sent as typed; only the key is derived from the other salt. JSON.stringify drops
    // salz while it is undefined, so the first request goes without it.
    const daten = { name, schluessel: await schluessel(salz ?? name, passwort), salz, nachfragen: true, trotzdem };
    return rufeApi("anmelden", alsJson(daten), ANMELDEN_MS);
  };
  let antwort = await sende();
  // One repeat at most: if the second answer is again a 401 with a salt, it falls through to the
  // error text below.
  if (antwort?.status === 401 && istText(antwort.j.salz)) antwort = await sende(antwort.j.salz);
  if (!antwort) return KEINE_VERBINDUNG_TEXT;
  const { zeichen, aktiv_ms } = antwort.j;
  // Has to come before the general status check, which would turn the 409 into a plain error text.
  if (antwort.status === 409 && istZahl(aktiv_ms)) return { anderswoMs: aktiv_ms };
  if (antwort.status !== 200 || !istNichtleer(zeichen)) return satzVon(antwort, `Server antwortet ${antwort.status}`);
  // On the service's own page the cookie identifies the player, so the token is neither kept nor
  // stored there.
  if (!online.aufDerSeite) {
    verbindung.anmeldeZeichen = zeichen;
    schreibeSpeicher("ferrovane:online-zeichen", zeichen);
  }
  return null;
}

export function anderswoText(ms: number, jetzt = Date.now()): string {
  // Rounded, not cut off: 90 seconds give 2 minutes. A time in the future, from clocks that
  // disagree, counts as 0.
  const minuten = Math.max(0, Math.round((jetzt - ms) / 60_000));
  // The list covers 0 and 1; a larger index yields undefined and falls through to the text with
  // the number.
  const wann = ["gerade eben", "vor einer Minute"][minuten] ?? `vor ${minuten} Minuten`;
  return `Mit deinem Konto wurde ${wann} noch auf einem anderen Gerät gespielt. Meldest du dich hier an, wird es dort abgemeldet – was dort danach noch gefahren wird, kommt nicht mehr online an.`;
}

export async function abmelden(): Promise<void> {
  // Noted while online.name is still set, since it is cleared below.
  schreibeSpeicher("ferrovane:abgemeldet-gewollt", online.name ?? liesSpeicher("ferrovane:abgeglichen"));
  // Has to go out before vergissAnmeldung, because baueAnfrage takes the token from verbindung.
  // The result is ignored: even without a connection the player is signed out here.
  await rufeApi("abmelden", { method: "POST" });
  vergissAnmeldung();
  online.name = null;
  verbindung.offen = null;
}
