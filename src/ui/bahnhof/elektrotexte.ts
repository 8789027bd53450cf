// Was die Elektrifizierung einer Strecke braucht und kostet.
import type { Elektrobild, Elektrostrecke, Fertigung } from "../../spiel/bau/elektro.ts";
import { type Bauteil, DRAHTTROMMEL_KG, fertigenEuro, MAST_KG, TAKT_MS } from "../../zug/bau/werkstatt.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { zaehle, zehntelZahl } from "../bausteine/zahlen.ts";
import { kiloText, verbinde } from "./formate.ts";

export const MATERIAL: Readonly<Record<Bauteil, Readonly<Record<string, number>>>> = {
  masten: MAST_KG,
  trommeln: DRAHTTROMMEL_KG,
};
/**
 * Cement shares at or below this count as zero, so that rounding remainders of the subtraction do
 * not put a source into the text.
 */
const REST_KG = 1e-6;
const TAG_MS = 86_400_000;

/** "1 Mast", "2,5 Drahttrommeln" */
export const bauteilText = (teil: Bauteil, n: number) =>
  teil === "masten" ? zaehle(n, "Mast", "Masten") : zaehle(n, "Drahttrommel", "Drahttrommeln");

/**
 * Rounds to whole minutes: 90,000 ms are 1.5 minutes and read "2 Minuten".
 */
const minuten = (ms: number) => `${Math.round(ms / 60_000)} Minuten`;
const materialliste = (kgJeWare: Readonly<Record<string, number>>) =>
  Object.entries(kgJeWare)
    .map(([ware, kg]) => `${kiloText(kg)} ${ware}`)
    .join(", ");

const bauteilzahl = (masten: number, trommeln: number) =>
  `${bauteilText("masten", masten)}, ${bauteilText("trommeln", trommeln)}`;

export const elektroKurz = ({ depot, bauteile: { masten, trommeln } }: Elektrobild) =>
  depot ? bauteilzahl(masten, trommeln) : "";

/**
 * Null means that something can be made. Otherwise missing goods take precedence over the general
 * reason, which is given only when the list of missing goods is empty.
 */
export function fertigungsHindernis({ n, fehlt, grund }: Fertigung): string | null {
  if (n > 0) return null;
  return Object.keys(fehlt).length > 0 ? `es fehlen ${materialliste(fehlt)}` : grund;
}

export function werkstattText(gesellschaft: boolean): string {
  // Rounded down, because only finished masts count: a cycle of 25 minutes would give 57.6 and so
  // "57 am Tag".
  const mast = `einen Mast in ${minuten(TAKT_MS.masten)} (${Math.floor(TAG_MS / TAKT_MS.masten)} am Tag) für ${euroText(fertigenEuro("masten", 1))} Lohn`;
  const trommel = `eine Drahttrommel in ${minuten(TAKT_MS.trommeln)} für ${euroText(fertigenEuro("trommeln", 1))}`;
  return verbinde(
    [
      `Aus der Ware in deinem Lager fertigt die Werkstatt hier Masten und Drahttrommeln, eins nach dem anderen und auch, wenn du nicht spielst: ${mast}, ${trommel}.`,
      "Den Lohn zahlst du beim Auftrag. Ein Mast kommt mit Ausleger und Isolatoren, eine Drahttrommel bringt 1 km Fahrdraht und Tragseil. Sie liegen im Lager wie jede Ware.",
      gesellschaft && "In der Gesellschaft gehören die fertigen Masten und Drahttrommeln im Depot allen.",
    ],
    " ",
  );
}

/** Was noch zu bauen ist; Deckenhalter sind mit dem Auftrag da. */
export function streckenbedarfText({ laengeM, bedarf, angefangen, deckenhalter }: Elektrostrecke): string {
  // Masts and drums are listed only while some are still needed. The ceiling brackets appear only
  // before work has begun.
  const { masten, trommeln } = bedarf;
  const teile = verbinde(
    [
      masten > 0 && bauteilText("masten", masten),
      trommeln > 0 && bauteilText("trommeln", trommeln),
      !angefangen && deckenhalter > 0 && `${deckenhalter} Deckenhalter im Tunnel`,
    ],
    ", ",
  );
  // If nothing is left to build, the list is empty and verbinde drops it, leaving just the length.
  // "noch" is added only once work has begun.
  return verbinde([`${zehntelZahl(laengeM / 1000)} km`, teile && angefangen ? `noch ${teile}` : teile]);
}

/** Woher der Zement kommt und was sonst gleich zu bezahlen ist. */
export function bauauftragText(strecke: Elektrostrecke): string {
  const { zementKg, zementZugKg, zementGesellschaftKg, fundamentEuro, tunnelEuro, deckenhalter } = strecke;
  // The store supplies what train and company do not. With 1000 kg needed, 300 from the train and
  // 200 from the company, 500 remain and "aus dem Lager" appears.
  const ausLager = zementKg - zementZugKg - zementGesellschaftKg > REST_KG;
  // Joined without a separator, so each part brings its own leading space or comma, and an empty
  // part leaves no gap.
  return [
    `Fundamente: ${kiloText(zementKg)} Zement`,
    ausLager ? " aus dem Lager" : "",
    zementZugKg > REST_KG ? ` – ${kiloText(zementZugKg)} vom Zug abgeladen` : "",
    zementGesellschaftKg > REST_KG ? ` (${kiloText(zementGesellschaftKg)} von der Gesellschaft)` : "",
    ` und ${euroText(fundamentEuro + tunnelEuro)}`,
    deckenhalter > 0 ? " mit den Deckenhaltern" : "",
    ", gleich bezahlt",
  ].join("");
}
