// Geld, das der Dienst gutschreibt: jede Gutschrift genau einmal, auch wenn sie mehrmals ankommt.
import { holeSicherungsfehler } from "../../stand/ablage/spielstandSpeicher";
import { euroText } from "../../zug/grund/texte";
import type { Spiel } from "../spiel";

interface Gutschrift {
  id: number;
  euro: number;
  grund?: string;
  /** Spieler, der das Geld geschickt hat */
  von?: string;
}

const MERKE_HOECHSTENS = 50;

/** Antwortet mit den Nummern, die jetzt oder früher gebucht sind: die kann der Dienst vergessen. */
function bucheGutschriften(spiel: Spiel, liste: readonly Gutschrift[]): number[] {
  const { zustand } = spiel;
  const gebucht = new Set(zustand.gutschriftenErhalten);
  const neue: Gutschrift[] = [];
  for (const gutschrift of liste) {
    if (gebucht.has(gutschrift.id)) continue;
    gebucht.add(gutschrift.id);
    neue.push(gutschrift);
  }
  if (neue.length > 0) {
    for (const { euro } of neue) zustand.spielerGeldEuro += euro;
    zustand.gutschriftenErhalten = [...gebucht].sort((a, b) => a - b).slice(-MERKE_HOECHSTENS);
    zeigeGutschriften(spiel, neue);
    spiel.speichern();
  }
  // Solange nichts gespeichert wird, behält der Dienst sie: sonst wäre das Geld nach dem Neuladen fort.
  if (holeSicherungsfehler() !== null) return [];
  return liste.map(({ id }) => id).filter((id) => gebucht.has(id));
}

function zeigeGutschriften(spiel: Spiel, neue: readonly Gutschrift[]): void {
  const vomEntwickler: Gutschrift[] = [];
  for (const gutschrift of neue) {
    const { von, euro } = gutschrift;
    if (von) spiel.zeigeHinweis(`${euroText(euro)} von ${von}`, `${von} hat dir Geld überwiesen.`, "info");
    else vomEntwickler.push(gutschrift);
  }
  if (vomEntwickler.length === 0) return;
  const summe = vomEntwickler.reduce((euro, gutschrift) => euro + gutschrift.euro, 0);
  const gruende = vomEntwickler.flatMap(({ grund }) => grund || []).join("; ");
  spiel.zeigeHinweis(`Gutschrift: ${euroText(summe)}`, `Vom Entwickler${gruende && ` – ${gruende}.`}`, "info");
}

export const gutschriftenMethoden = { bucheGutschriften };
