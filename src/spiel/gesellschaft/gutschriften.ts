// Geld, das der Dienst gutschreibt: jede Gutschrift genau einmal, auch wenn sie mehrmals ankommt.
import { euroText } from "../../zug/grund/texte.ts";
import type { Spiel } from "../spiel.ts";

interface Gutschrift {
  id: number;
  euro: number;
  grund?: string;
  /** Spieler, der das Geld geschickt hat */
  von?: string;
}

const MERKE_HOECHSTENS = 50;
/** Mehr schickt niemand; wer sich so vertut, soll kein Spiel verderben. */
const HOECHSTENS_EURO = 1e9;

/** Antwortet mit den Nummern, die jetzt oder früher gebucht sind: die kann der Dienst vergessen. */
function bucheGutschriften(spiel: Spiel, liste: readonly Gutschrift[]): number[] {
  const { zustand } = spiel;
  const gebucht = new Set(zustand.gutschriftenErhalten);
  const neue: Gutschrift[] = [];
  for (const gutschrift of liste) {
    if (gebucht.has(gutschrift.id) || !(gutschrift.euro > 0 && gutschrift.euro <= HOECHSTENS_EURO)) continue;
    gebucht.add(gutschrift.id);
    neue.push(gutschrift);
  }
  if (neue.length > 0) {
    for (const { euro } of neue) zustand.spielerGeldEuro += euro;
    // Was der Dienst noch anbietet, bleibt gemerkt, so viel es auch ist: sonst gäbe es das Geld noch einmal.
    const angeboten = new Set(liste.map(({ id }) => id));
    zustand.gutschriftenErhalten = [...gebucht]
      .sort((a, b) => a - b)
      .filter((id, i, { length }) => i >= length - MERKE_HOECHSTENS || angeboten.has(id));
    zeigeGutschriften(spiel, neue);
  }
  const erhalten = liste.map(({ id }) => id).filter((id) => gebucht.has(id));
  // Auch früher Gebuchtes: abgeholt ist es erst, wenn ein Stand damit sicher liegt.
  if (erhalten.length > 0) spiel.speichern();
  return erhalten;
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
