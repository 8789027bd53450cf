// Die Leinwand kennt keine Stilregeln: sie bekommt ihre Farben aus denselben Merkmalen wie alles andere.

const NAMEN = {
  papier: "--papier",
  tisch: "--karte-tisch",
  tinte: "--tinte",
  leise: "--tinte-leise",
  linie: "--papier-linie",
  see: "--karte-see",
  wasser: "--wasser",
  blass: "--karte-blass",
  land: "--karte-land",
  fahrt: "--karte-fahrt",
  besucht: "--karte-besucht",
  kaufen: "--gut",
  gefragt: "--karte-gefragt",
  baustelle: "--karte-baustelle",
  dunkel: "--emaille-dunkel",
  schrift: "--schrift-schild",
} as const;

export type Kartenfarben = Readonly<Record<keyof typeof NAMEN, string>>;

/**
 * Takes a snapshot: a later change to the styles reaches the canvas only through a new call.
 */
export function leseKartenfarben(element: Element): Kartenfarben {
  const stil = getComputedStyle(element);
  // Custom properties can keep whitespace from the style sheet, hence the trim. One set neither on
  // the element nor inherited gives an empty string, not an error.
  const farben = Object.entries(NAMEN).map(([name, merkmal]) => [name, stil.getPropertyValue(merkmal).trim()]);
  return Object.fromEntries(farben) as Kartenfarben;
}
