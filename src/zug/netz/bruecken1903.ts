// Die Brückenaufnahme von 1903: Bauart, Tempogrenze und Breite des Wassers.
import type { Abschnitt, Bruecke1903 } from "../daten/netzdaten.ts";
import { beiDatenwechsel, spieldaten } from "../daten/spieldaten.ts";

export const GRENZE_HOLZ_KMH = 40;
export const GRENZE_EISENPFEILER_KMH = 60;

/** So weit darf eine aufgenommene Brücke von der gesuchten Stelle liegen. */
const NAEHE_M = 150;

/**
 * Both indexes are built on first use and dropped together when the data changes; otherwise they
 * would keep answering from the old records.
 */
let verzeichnis: Map<string, Bruecke1903[]> | undefined;
let paare: Set<string> | undefined;
beiDatenwechsel(() => {
  verzeichnis = undefined;
  paare = undefined;
});

/** Ob auf dem Abschnitt überhaupt Brücken aufgenommen sind; sonst muss niemand seine Bauwerke durchsehen. */
export function hatBruecken1903({ von, nach, aus_paar }: Abschnitt): boolean {
  paare ??= new Set(spieldaten.bruecken1903.bruecken.map((eintrag) => eintrag.von + "|" + eintrag.nach));
  // The keys follow the direction of the section, so "a|b" does not match an entry recorded as
  // "b|a". `aus_paar` already is such a joined key.
  return paare.size > 0 && (paare.has(von + "|" + nach) || (!!aus_paar && paare.has(aus_paar)));
}

function brueckenVerzeichnis(): Map<string, Bruecke1903[]> {
  if (verzeichnis) return verzeichnis;
  verzeichnis = new Map();
  for (const eintrag of spieldaten.bruecken1903.bruecken) {
    // Several entries may share section and name; they stay in one list in data order and are told
    // apart by `bei_m`.
    const schluessel = eintrag.von + "|" + eintrag.nach + "|" + eintrag.name;
    const liste = verzeichnis.get(schluessel);
    if (liste) liste.push(eintrag);
    else verzeichnis.set(schluessel, [eintrag]);
  }
  return verzeichnis;
}

function waehle(liste: Bruecke1903[] | undefined, beiM: number | undefined): Bruecke1903 | undefined {
  if (!liste) return undefined;
  // Takes the first entry closer than 150 m, not the closest one: for an entry at 1000, 1149
  // matches and 1150 does not. Failing that, only an entry without a position may stand in, so a
  // list of distant positioned entries gives nothing.
  const nah =
    beiM === undefined
      ? undefined
      : liste.find((eintrag) => eintrag.bei_m !== undefined && Math.abs(eintrag.bei_m - beiM) < NAEHE_M);
  return nah ?? liste.find((eintrag) => eintrag.bei_m === undefined);
}

/** Aufnahme der genannten Brücke; geteilte Abschnitte finden auch die ihres früheren Ganzen. */
export function bruecke1903(abschnitt: Abschnitt, name: string | undefined, beiM?: number): Bruecke1903 | undefined {
  const alle = brueckenVerzeichnis();
  if (!name || alle.size === 0) return undefined;
  const eigene = waehle(alle.get(abschnitt.von + "|" + abschnitt.nach + "|" + name), beiM);
  if (eigene || !abschnitt.aus_paar) return eigene;
  return waehle(alle.get(abschnitt.aus_paar + "|" + name), beiM);
}

/** Breite des Wassers unter der genannten Brücke in Metern. */
export function flussbreiteAm(abschnitt: Abschnitt, name: string): number | undefined {
  const { breiten } = spieldaten.flussbreiten;
  const schluessel = abschnitt.von + "|" + abschnitt.nach + "|" + name;
  if (Object.hasOwn(breiten, schluessel)) return breiten[schluessel];
  // Without `aus_paar` this key is meaningless, which is why the next line tests `aus_paar` before
  // using it.
  const frueher = abschnitt.aus_paar + "|" + name;
  return abschnitt.aus_paar && Object.hasOwn(breiten, frueher) ? breiten[frueher] : undefined;
}

interface Brueckengrenze {
  kmh: number;
  name: string;
}

export function brueckenGrenze(eintrag: Bruecke1903 | undefined): Brueckengrenze | undefined {
  if (!eintrag || eintrag.weg) return undefined;
  const holz = eintrag.bauart === "holz";
  const eisen = eintrag.pfeiler === "eisen";
  // A recorded limit beats the type, and a recorded 0 means no limit because `??` lets it stand.
  // Wood is tested before iron, so a wooden bridge on iron piers gets 40, not 60.
  const kmh = eintrag.grenze_kmh ?? (holz ? GRENZE_HOLZ_KMH : eisen ? GRENZE_EISENPFEILER_KMH : 0);
  if (!kmh) return undefined;
  return { kmh, name: holz ? "Hölzerne Brücke" : eisen ? "Brücke auf Gusseisenpfeilern" : "Schwache Brücke" };
}
