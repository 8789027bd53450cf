// Schlüssel einer Gegend: "netz:Start|Ziel|Über~Über|Meter" und wahlweise Fenster, Ursprung und Freischaltungen.
import { GRUNDURSPRUNG, type Punkt } from "./projektion.ts";

export interface Gegendfrage {
  von: string;
  nach: string;
  ueber: string[];
  posM: number;
  /** halbe Länge des Streckenfensters; ohne Angabe die ganze Strecke */
  halbM?: number;
  ursprung: Readonly<Punkt>;
  freischaltungen: string[];
}

const KOPF = "netz:";

/** Nur eine Liste von Texten zählt: die Angabe kann aus der Adresse der Seite stammen. */
function leseTexte(text: string): string[] {
  // Broken percent signs make decodeURIComponent throw and broken JSON makes JSON.parse throw;
  // both end in the empty list.
  try {
    const liste: unknown = JSON.parse(decodeURIComponent(text));
    return Array.isArray(liste) && liste.every((wert) => typeof wert === "string") ? liste : [];
  } catch {
    return [];
  }
}

export function leseGegendschluessel(schluessel: string): Gegendfrage | null {
  if (!schluessel.startsWith(KOPF)) return null;
  const angaben = new Map<string, string>();
  const schlicht: string[] = [];
  for (const teil of schluessel.slice(KOPF.length).split("|")) {
    const kurz = teil.slice(0, 2);
    if (kurz === "h=" || kurz === "o=" || kurz === "f=") angaben.set(kurz, teil.slice(2));
    else schlicht.push(teil);
  }
  // The metres are the last plain part, whether or not a list of places stands before them. The
  // count is checked as well, because Number("") is 0 and would pass as a position.
  const posM = Number(schlicht[schlicht.length - 1]);
  if (schlicht.length < 3 || !Number.isFinite(posM)) return null;
  const frage: Gegendfrage = {
    von: schlicht[0],
    nach: schlicht[1],
    ueber: schlicht.length > 3 ? schlicht[2].split("~").filter(Boolean) : [],
    posM,
    ursprung: GRUNDURSPRUNG,
    freischaltungen: leseTexte(angaben.get("f=") ?? "[]"),
  };
  // Without "h=" this is NaN, and NaN > 0 is false, so halbM stays unset.
  const halbM = Number(angaben.get("h="));
  if (halbM > 0) frage.halbM = halbM;
  // Number("") would be 0 and thus a valid coordinate, so empty text is turned into NaN.
  // Comparisons with NaN fail, and GRUNDURSPRUNG stays.
  const [laenge, breite] = (angaben.get("o=") ?? "").split(",").map((text) => (text ? Number(text) : Number.NaN));
  if (Math.abs(laenge) <= 180 && Math.abs(breite) < 89) frage.ursprung = [laenge, breite];
  return frage;
}

/**
 * Counterpart of leseGegendschluessel, without the origin. From A to B by way of C and D at 1234.6
 * m with halbM 2000 gives "netz:A|B|C~D|1235|h=2000".
 */
export function gegendSchluessel(
  frage: Omit<Partial<Gegendfrage>, "ursprung"> & { von: string; nach: string },
): string {
  const { von, nach, ueber = [], posM = 0, halbM, freischaltungen = [] } = frage;
  const teile = [von, nach];
  // Left out when empty: the reader tells by the number of plain parts whether this list is there.
  if (ueber.length > 0) teile.push(ueber.join("~"));
  teile.push(String(Math.round(posM)));
  if (halbM) teile.push("h=" + Math.round(halbM));
  // The encoding also turns "|" into %7C, so a name containing it cannot split the key.
  if (freischaltungen.length > 0) teile.push("f=" + encodeURIComponent(JSON.stringify(freischaltungen)));
  return KOPF + teile.join("|");
}
