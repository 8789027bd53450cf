// Was eine Baustelle noch braucht und wie die Karte sie beschreibt.
import { offeneWagen } from "../../spiel/bau/wagenzahl.ts";
import { type Bauauftrag, SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { UNBEKANNT } from "../../zug/netz/orte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { verbinde } from "./formate.ts";

/** Baustelle, wie die Karte sie führt; der Schlüssel ist der ihres Auftrags. */
export interface Kartenbaustelle {
  schluessel: string;
  name: string;
  von: string;
  nach: string;
  /** Bahnhöfe, in denen das Gleis zu einer gesperrten Stelle beginnt */
  gleisAb?: readonly string[];
}

interface Punkt {
  x: number;
  y: number;
}
interface Kartenmarke extends Punkt {
  r: number;
}

/**
 * Joins names for a sentence: A, B and C become "A, B oder C", a single name stands alone, and an
 * empty list gives an empty text.
 */
export function oderListe(texte: readonly string[]): string {
  if (texte.length < 2) return texte[0] ?? "";
  return `${texte.slice(0, -1).join(", ")} oder ${texte.at(-1)}`;
}

/**
 * Lists the wagons still to be brought and to be taken away. A side without open wagons drops out,
 * and if both do, the text is "nichts mehr". The buyers' towns are added only to the rubble entry,
 * and only if there are any.
 */
export function fehltNochText({ liefern, abfahren, abnehmer = [] }: Bauauftrag): string {
  const staedte = oderListe(abnehmer.map(({ bahnhof }) => bahnhofsName(bahnhof)));
  const bringen = offeneWagen(liefern).map(({ gut, wagen }) => `${wagen} Wagen ${gut}`);
  const weg = offeneWagen(abfahren).map(
    ({ gut, wagen }) => `${wagen} Wagen ${gut}${gut === SCHUTT && staedte ? ` (nach ${staedte})` : ""}`,
  );
  return (
    verbinde([bringen.length > 0 && `bringen ${bringen.join(", ")}`, weg.length > 0 && `abfahren ${weg.join(", ")}`]) ||
    "nichts mehr"
  );
}

export const LIEFERORT_AUSBAU = "Geliefert und abgeholt wird an der Tafel am Ende des Baugleises.";

/** Vor eine gesperrte Stelle führt keine gewöhnliche Fahrt. */
export const zurBaustelleText = (gleisAb: readonly string[], nenne: (bahnhof: string) => string = bahnhofsName) =>
  `„Zur Baustelle fahren“ in ${oderListe(gleisAb.map(nenne))}`;

export function lieferortText(gleisAb?: readonly string[], nenne?: (bahnhof: string) => string): string {
  return gleisAb
    ? `Geliefert und abgeholt wird an der gelben Tafel vor der Sperre. Dorthin führt ${zurBaustelleText(gleisAb, nenne)}.`
    : "Geliefert und abgeholt wird an der gelben Tafel „Baustelle“ an der Stelle.";
}

export function beschreibeBaustelle(
  { schluessel, name, von, nach, gleisAb }: Kartenbaustelle,
  auftraege: Readonly<Record<string, Bauauftrag>>,
  auftragVon: Readonly<Record<string, string>> = {},
  nenne: (bahnhof: string) => string = bahnhofsName,
): { titel: string; zeilen: string[] } {
  // Replaces the placeholder for an unknown station with a phrase that fits the grammar after
  // "zwischen" and "in"; it is therefore also handed to lieferortText below.
  const imDativ = (bahnhof: string) => {
    const genannt = nenne(bahnhof);
    return genannt === UNBEKANNT ? "einem unbekannten Bahnhof" : genannt;
  };
  // The prefix of the key decides twice: how the place is worded here and which delivery note
  // closes the lines.
  const amBaugleis = schluessel.startsWith("ausbau:");
  // hasOwn keeps inherited property names from passing as entries. Without an entry, or with an
  // empty name, the site counts as the player's own order.
  const besteller = Object.hasOwn(auftragVon, schluessel) ? auftragVon[schluessel] : "";
  const zeilen = [
    `${amBaugleis ? "am Baugleis" : "an der Strecke"} zwischen ${imDativ(von)} und ${imDativ(nach)}`,
    besteller ? `beauftragt von ${besteller} (Gesellschaft)` : "dein Auftrag",
  ];
  if (Object.hasOwn(auftraege, schluessel)) zeilen.push(`fehlt noch: ${fehltNochText(auftraege[schluessel])}`);
  zeilen.push(amBaugleis ? LIEFERORT_AUSBAU : lieferortText(gleisAb, imDativ));
  return { titel: `Baustelle: ${name}`, zeilen };
}

/**
 * Squared distance. It saves the root, but must then be compared only with other squares, such as
 * the squared radius below.
 */
const abstand2 = (a: Punkt, b: Punkt) => (a.x - b.x) ** 2 + (a.y - b.y) ** 2;

/** Die nächste Marke unter dem Zeiger; ein anderer Treffer weicht ihr nur, wenn sie näher liegt. */
export function baustelleUnterZeiger<M extends Kartenmarke>(
  zeiger: Punkt,
  marken: readonly M[],
  anderer?: Punkt | null,
): M | undefined {
  let treffer: M | undefined;
  // Starting at infinity means that with no marker hit, any other target wins the comparison at
  // the end.
  let naechster = Number.POSITIVE_INFINITY;
  for (const marke of marken) {
    const weit = abstand2(zeiger, marke);
    // The edge of the circle still counts as a hit, and of two equally near markers the first one
    // stays.
    if (weit > marke.r ** 2 || weit >= naechster) continue;
    naechster = weit;
    treffer = marke;
  }
  // On a tie the other target wins. With a marker 6 away and the other target also 6 away, 36 >=
  // 36 yields undefined; at a distance of 7 for the other, 36 >= 49 fails and the marker is
  // returned.
  return anderer && naechster >= abstand2(zeiger, anderer) ? undefined : treffer;
}
