/*
 * Turns a save's summary into a small card and supplies the texts that help compare two of them.
 * StandWahlSeite computes mehrGefahrenText and passes it in as zusatz; without it the card leaves
 * that line out.
 */
import type { Standauszug } from "../../../stand/online/dienst.ts";
import { euroText } from "../../../zug/grund/texte.ts";

interface Angaben {
  titel: string;
  stand: Standauszug;
  zusatz?: string;
}

export function zuletztText(ms: number, jetzt = new Date()): string {
  // 0 means that no time is known; without this check it would show up as a date in 1970.
  if (!ms) return "Zuletzt unbekannt";
  const zeit = new Date(ms);
  const heute = zeit.toDateString() === jetzt.toDateString();
  const tag = heute ? "heute" : zeit.toLocaleDateString("de-DE", { day: "numeric", month: "long" });
  return `Zuletzt ${tag} um ${zeit.toLocaleTimeString("de-DE", { hour: "2-digit", minute: "2-digit" })}`;
}

/** Nur was eine Minute oder mehr ausmacht, hilft beim Wählen. */
export function mehrGefahrenText(geraet: Standauszug, server: Standauszug): string | undefined {
  // Only a lead of the device counts, a deficit becomes 0. Rounding puts the limit at half a
  // minute: 29 s give 0 and no text, 30 s give 1, 90 s give 2.
  const minuten = Math.round(Math.max(0, geraet.fahrS - server.fahrS) / 60);
  return minuten >= 1 ? `${minuten} min mehr gefahren als online` : undefined;
}

export function StandKarte({ titel, stand, zusatz }: Angaben) {
  const { gespeichertMs, ort, geld } = stand;
  return (
    <section className="standkarte">
      <b>{titel}</b>
      <p className="leise">{zuletztText(gespeichertMs)}</p>
      {ort && <p>{ort.charAt(0).toUpperCase() + ort.slice(1)}</p>}
      <p className="standkarte-geld">{euroText(geld)}</p>
      {zusatz && <p className="leise">{zusatz}</p>}
    </section>
  );
}
