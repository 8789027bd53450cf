// Wer wartet, wer mitfährt und was eine Fahrt an Reisenden bringt.
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import type { Entschaedigung } from "../../spiel/reisende/entschaedigung.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { HALTEARTEN } from "../../zug/reisende/halt.ts";
import type { JeKlasse } from "../../zug/reisende/reisendengruppe.ts";
import type { Halteart } from "../../zug/spielzustand.ts";
import { ganzeZahl, zaehle } from "../bausteine/zahlen.ts";
import { verbinde } from "./formate.ts";

/** So viele Bahnhöfe nennt ein Satz beim Namen. */
export const HALTE_NAMEN_MAX = 3;

export const HALTEART_ERKLAERUNG: Readonly<Record<Halteart, string>> = {
  alle: "Reisende zu jedem Bahnhof der Fahrt – dort musst du halten",
  gross: "Reisende zu großen Bahnhöfen und zum Ziel – dort musst du halten",
  durch: "nur Reisende vom Start zum Ziel – unterwegs ohne Halt",
  leer: "keine Reisenden – am Bahnsteig steigen alle aus, keiner steigt ein",
};

export const klassenText = (je: JeKlasse) =>
  ([1, 2, 3] as const).map((klasse) => `${klasse}. Klasse: ${ganzeZahl(je[klasse])}`).join(" · ");

/** " (davon 2 in 1., 8 in 2. Klasse)"; die dritte ist der Regelfall und wird nicht genannt. */
function davonText(je: JeKlasse): string {
  // Empty classes are left out: 0 in the first and 8 in the second give " (davon 8 in 2. Klasse)".
  const teile = ([1, 2] as const).filter((klasse) => je[klasse] > 0).map((klasse) => `${je[klasse]} in ${klasse}.`);
  return teile.length > 0 ? ` (davon ${teile.join(", ")} Klasse)` : "";
}

/** Leer, wenn alle ankommen. */
export function entschaedigungText({ anzahl, euro }: Entschaedigung): string {
  // Written as a negated comparison, so NaN gives an empty text as well as 0.
  if (!(euro > 0)) return "";
  // The verb is part of the counted words, so that it agrees with the number.
  const wer = zaehle(anzahl, "Reisender kommt", "Reisende kommen");
  return `${wer} dann nicht ans Ziel: ${euroText(euro)} Entschädigung.`;
}

/**
 * Adds the travellers listed by destination and the sum of the far ones, which is kept separately.
 * The stopping mode is named only if the train has Sitzwagen; otherwise false takes its place.
 */
export function passagiereKurz(spiel: Spiel, bahnhof: string): string {
  const hier = spiel.reisendeWartendHier(bahnhof).reduce((summe, ziel) => summe + ziel.summe, 0);
  const wartend = hier + spiel.reisendeFernSumme(bahnhof);
  const halteart = spiel.sitzwagen().length > 0 && HALTEARTEN[spiel.zustand.halteart];
  return verbinde([halteart, zaehle(wartend, "wartet", "warten")]);
}

function grosseHalteText(halte: readonly string[]): string {
  if (halte.length === 0) return "kein großer Bahnhof unterwegs";
  // Five stops give three names and " und 2 weitere"; with three or fewer this is not positive and
  // the addition is missing.
  const weitere = halte.length - HALTE_NAMEN_MAX;
  const namen = halte.slice(0, HALTE_NAMEN_MAX).map(zielName).join(", ");
  return `große Bahnhöfe: ${namen}${weitere > 0 ? ` und ${weitere} weitere` : ""}`;
}

/** Was die Zielwahl über die Reisenden einer Fahrt dorthin sagt. */
export function reisendeHinweise(spiel: Spiel, ziel: string): Streckenhinweis[] {
  // Away from a station or without Sitzwagen nobody can board, so the preview is not even asked
  // for.
  if (!spiel.zustand.zugStehtInBahnhof || spiel.sitzwagen().length === 0) return [];
  const vorschau = spiel.reisendeVorschau(ziel);
  if (!vorschau) return [];
  const { zumZiel, zumZielJe, halte, unterwegs, anHalten, fern, fernBis, halteUnterwegs, plaetze, sitze } = vorschau;
  // Parts that do not apply are false instead of a text. Without stops on the way the two parts
  // about them fall away, while the travellers to the destination and the seats are named even at
  // 0.
  const teile = [
    `${zumZiel} zum Ziel${davonText(zumZielJe)}`,
    halte > 0 && `${unterwegs} zu Halten unterwegs`,
    halte > 0 && `an ${zaehle(halte, "Halt", "Halten")} ${anHalten === 1 ? "wartet" : "warten"} ${anHalten}`,
    fern > 0 &&
      `${zaehle(fern, "Fernreisender", "Fernreisende")} bis ${fernBis.slice(0, HALTE_NAMEN_MAX).map(zielName).join(", ")}`,
    spiel.zustand.halteart === "gross" && grosseHalteText(halteUnterwegs),
    `${plaetze} Plätze${davonText(sitze)}`,
  ];
  const zeilen: Streckenhinweis[] = [{ stufe: "unbekannt", text: `Reisende ab hier: ${verbinde(teile)}` }];
  // Stops the player does not know yet get a line of their own after the summary, so a low number
  // of travellers can be explained.
  if (vorschau.unbekannt > 0) {
    const wohin = zaehle(vorschau.unbekannt, "Halt kennst", "Halte kennst");
    zeilen.push({ stufe: "unbekannt", text: `${wohin} du noch nicht: Dorthin fährt niemand` });
  }
  return zeilen;
}
