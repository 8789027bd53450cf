// Was die Jahreszeit aus einem Posten der Bahnhofsdatei macht: Rate, Lager und Aufnahme zu einem Datum.

import type { Kaufposten, Saisonfenster, Verkaufsposten } from "../daten/wirtschaftsdaten.ts";
import {
  anteileAus,
  JAHRESSTUNDEN,
  kalenderVon,
  MINDEST_KAPAZITAET,
  MINDEST_LAGER,
  MONATSTAGE,
  monatsAnteile,
  monatsFaktor,
  saisonFaktor,
  tagImJahr,
  type Zeitpunkt,
} from "../grund/kalender.ts";
import type { Saisonart } from "./jahreszeiten.ts";
import { istKistengut, kistenJeHandelswagen } from "./waren.ts";

type Saisonposten = Pick<Kaufposten, "monate" | "fenster">;

// Je Monatsliste der Dateien einmal gerechnet; null heißt: die Liste taugt nicht.
const anteileJeListe = new WeakMap<readonly number[], readonly number[] | null>();
/**
 * Keyed by the identity of the share list, so posts using the same list share one result. A list
 * must not be changed once it has been used here.
 */
const spitzen = new WeakMap<readonly number[], number>();
const fenstertage = new Map<string, number>();

/** Wie der Posten selbst das Jahr einteilt; null, wenn für ihn die Monate der Ware gelten. */
function eigeneAnteile({ monate }: Saisonposten): readonly number[] | null {
  if (!monate) return null;
  let anteile = anteileJeListe.get(monate);
  if (anteile === undefined) {
    // Both a wrong length and a failed anteileAus end as null. That null is stored too, so an
    // unusable list is examined once; undefined means it has not been looked at yet.
    anteile = (monate.length === 12 && anteileAus(monate)) || null;
    anteileJeListe.set(monate, anteile);
  }
  return anteile;
}

function saisonFaktorVon(posten: Saisonposten, gut: string, zeit: Zeitpunkt, art: Saisonart): number {
  const eigene = eigeneAnteile(posten);
  return eigene ? monatsFaktor(eigene, zeit) : saisonFaktor(gut, zeit, art);
}

/**
 * Must pick its list by the same rule as saisonFaktorVon, or saisonKappe would divide a factor
 * from one curve by the peak of another.
 */
function hoechsterSaisonFaktor(posten: Saisonposten, gut: string, art: Saisonart): number {
  const anteile = eigeneAnteile(posten) ?? monatsAnteile(gut, art);
  let spitze = spitzen.get(anteile);
  if (spitze === undefined) {
    // A share of the year becomes a factor by dividing its hours by the length of the month, so
    // short and long months can be compared.
    spitze = Math.max(...anteile.map((anteil, monat) => (anteil * JAHRESSTUNDEN) / (MONATSTAGE[monat] * 24)));
    spitzen.set(anteile, spitze);
  }
  return spitze;
}

function fenstertag(text: string): number {
  let tag = fenstertage.get(text);
  if (tag === undefined) {
    const [monat, monatstag] = text.split("-").map(Number);
    // Window texts count months from 1 and tagImJahr from 0: "12-24" becomes tagImJahr(11, 24).
    tag = tagImJahr(monat - 1, monatstag);
    fenstertage.set(text, tag);
  }
  return tag;
}

/** Beide Enden gehören dazu; ein Fenster kann über Neujahr reichen. */
function imFenster(fenster: Saisonfenster | undefined, zeit: Zeitpunkt): boolean {
  if (!fenster) return true;
  const k = kalenderVon(zeit);
  const heute = tagImJahr(k.monat, k.tag);
  const von = fenstertag(fenster.von);
  const bis = fenstertag(fenster.bis);
  // When the start lies after the end, as in "11-15" to "02-15", the window wraps: 31 December
  // passes the first test and 1 January the second.
  return von <= bis ? von <= heute && heute <= bis : heute >= von || heute <= bis;
}

/** Anteil des Höchstwerts, den der Monat erlaubt, gerundet auf ganze Wagen oder Kisten. */
function saisonKappe(hoechst: number, posten: Saisonposten, gut: string, zeit: Zeitpunkt, art: Saisonart): number {
  const anteil = Math.min(1, saisonFaktorVon(posten, gut, zeit, art) / hoechsterSaisonFaktor(posten, gut, art));
  // Written as a negation so that NaN from 0 / 0 also closes the month.
  if (!(anteil > 0)) return 0;
  const schritt = istKistengut(gut) ? 1 / kistenJeHandelswagen(gut) : 1;
  const gerundet = Math.round((hoechst * anteil) / schritt) * schritt;
  // With a maximum of 61 and a share of 0.5, the 30.5 wagons round to 31; crates of 1/100 wagon
  // keep 30.5. An open month never falls below one step, or below the maximum if that is smaller.
  return Math.min(hoechst, Math.max(Math.min(schritt, hoechst), gerundet));
}

function grenzeJetzt(
  hoechst: number,
  mindestens: number,
  posten: Saisonposten,
  gut: string,
  zeit: Zeitpunkt,
  art: Saisonart,
): number {
  if (!imFenster(posten.fenster, zeit)) return 0;
  const kappe = saisonKappe(hoechst, posten, gut, zeit, art);
  // The minimum lifts a small seasonal store but must not reopen a closed month, hence the check
  // on kappe first.
  return kappe > 0 ? Math.min(hoechst, Math.max(mindestens, kappe)) : 0;
}

/** Wagenladungen je Stunde, die ins Lager kommen. */
export function nachschubJetzt(posten: Kaufposten, gut: string, zeit: Zeitpunkt = Date.now()): number {
  if (!imFenster(posten.fenster, zeit)) return 0;
  // The rate takes the factor itself, which is not held to 1 here, whereas the store limit takes
  // its ratio to the peak month.
  return (posten.nachschub_pro_stunde ?? 0) * saisonFaktorVon(posten, gut, zeit, "erzeugung");
}

/** Wagenladungen je Stunde, um die sich die Aufnahme erholt. */
export function abnahmeJetzt(posten: Verkaufsposten, gut: string, zeit: Zeitpunkt = Date.now()): number {
  if (!imFenster(posten.fenster, zeit)) return 0;
  return (posten.abnahme_pro_stunde ?? 0) * saisonFaktorVon(posten, gut, zeit, "bedarf");
}

export function lagerMaxJetzt(posten: Kaufposten, gut: string, zeit: Zeitpunkt = Date.now()): number {
  return grenzeJetzt(posten.lager_max ?? 0, MINDEST_LAGER, posten, gut, zeit, "erzeugung");
}

export function kapazitaetJetzt(posten: Verkaufsposten, gut: string, zeit: Zeitpunkt = Date.now()): number {
  return grenzeJetzt(posten.kapazitaet_max ?? 0, MINDEST_KAPAZITAET, posten, gut, zeit, "bedarf");
}

/**
 * Returns a copy and leaves the post from the station file as it was. The copy still carries
 * monate and fenster, so passing it through these functions again would apply the season twice.
 */
export function kaufAngebotJetzt(posten: Kaufposten, gut: string, zeit: Zeitpunkt = Date.now()): Kaufposten {
  return {
    ...posten,
    nachschub_pro_stunde: nachschubJetzt(posten, gut, zeit),
    lager_max: lagerMaxJetzt(posten, gut, zeit),
  };
}

export function verkaufAngebotJetzt(posten: Verkaufsposten, gut: string, zeit: Zeitpunkt = Date.now()): Verkaufsposten {
  return {
    ...posten,
    abnahme_pro_stunde: abnahmeJetzt(posten, gut, zeit),
    kapazitaet_max: kapazitaetJetzt(posten, gut, zeit),
  };
}
