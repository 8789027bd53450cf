// Ware im Zug: Posten der Ladung und der Inhalt der Güterwagen ändern sich immer zusammen.

import type { Spielzustand } from "../../zug/spielzustand.ts";
import { ladeInWagen } from "../../zug/wagen/gueterwagen.ts";
import { uebrigeWagenPlaetze, uebrigeWagenZahl, type Zugbestand } from "../../zug/wagen/zugreihe.ts";
import { entladeAusWagen } from "../../zug/waren/mengen.ts";
import { frischeSchritt } from "../../zug/waren/verderb.ts";
import type { Ladeposten } from "../../zug/waren/waren.ts";

interface Warenmenge {
  gut: string;
  menge: number;
}

export type Ladungsstand = Pick<Spielzustand, "zugLadung">;
type Wagenstand = Pick<Spielzustand, "zugLadung" | "gueterwagen">;

/**
 * Hands back the entry itself, not a copy, so a change to the result changes the cargo. Undefined
 * means none of this good is aboard.
 */
export function postenVon(zustand: Ladungsstand, gut: string): Ladeposten | undefined {
  return zustand.zugLadung.find((posten) => posten.gut === gut);
}

/**
 * An index without an entry, including the -1 that entnimmLadung passes on for an unknown good,
 * leaves cargo and wagons untouched.
 */
export function entnimmLadungAn(zustand: Wagenstand, index: number, menge: number): void {
  const posten = zustand.zugLadung[index];
  if (!posten) return;
  // The wagons give up no more than the entry holds. Asking for 50 of 30 unloads 30 and removes
  // the entry; asking for 10 leaves 20.
  const weg = Math.min(menge, posten.menge);
  entladeAusWagen(zustand.gueterwagen, posten.gut, weg);
  if (menge >= posten.menge) zustand.zugLadung.splice(index, 1);
  else posten.menge -= weg;
}

export function entnimmLadung(zustand: Wagenstand, gut: string, menge: number): void {
  entnimmLadungAn(
    zustand,
    zustand.zugLadung.findIndex((posten) => posten.gut === gut),
    menge,
  );
}

/** Lädt Ware, die nicht gekauft wurde: kein Bahnhof nimmt sie zurück. */
export function legeInLadung(zustand: Wagenstand, gut: string, menge: number, preisJe: number, frische?: number): void {
  ladeInWagen(zustand.gueterwagen, gut, menge);
  const posten = postenVon(zustand, gut);
  if (!posten) {
    // The first load of a good sets its price; freshness stays unset unless the caller gives one.
    const neu: Ladeposten = { gut, menge, kaufpreis_je: preisJe };
    if (frische !== undefined) neu.frische = frische;
    zustand.zugLadung.push(neu);
    return;
  }
  const zusammen = posten.menge + menge;
  // Average price weighted by quantity, worked out while posten.menge is still the old amount: 10
  // at 2 plus 30 at 4 gives 140 / 40 = 3.5. The check avoids dividing zero by zero.
  if (zusammen > 0) posten.kaufpreis_je = (posten.menge * posten.kaufpreis_je + menge * preisJe) / zusammen;
  posten.menge = zusammen;
  // Mixed goods take the freshness of the older part, and an entry without a value counts as 1.
  if (frische !== undefined) posten.frische = Math.min(posten.frische ?? 1, frische);
}

/** Wirft Verdorbenes am Bahnhof weg und merkt sich, was es war. */
export function entsorgeVerdorbenes(
  zustand: Wagenstand & Pick<Spielzustand, "entsorgt">,
  bahnhof: string,
): Warenmenge[] {
  const waren = zustand.zugLadung.filter(({ verdorben }) => verdorben).map(({ gut, menge }) => ({ gut, menge }));
  // With nothing spoiled, the previous entsorgt record stays as it is.
  if (waren.length === 0) return waren;
  for (const { gut, menge } of waren) entladeAusWagen(zustand.gueterwagen, gut, menge);
  // Replaces the array instead of shortening it, so a reference to zugLadung taken earlier still
  // shows the old list.
  zustand.zugLadung = zustand.zugLadung.filter(({ verdorben }) => !verdorben);
  zustand.entsorgt = { bahnhof, waren };
  return waren;
}

/**
 * Mind the order of the two numbers: temperature comes first here, seconds come first in
 * frischeSchritt.
 */
export function lasseLadungAltern(zustand: Ladungsstand, temperaturC: number, sekunden: number): readonly string[] {
  return frischeSchritt(zustand.zugLadung, sekunden, temperaturC);
}

export function zaehleWagen(zustand: Zugbestand): number {
  return (zustand.gueterwagen?.length ?? 0) + uebrigeWagenZahl(zustand);
}

/** Bahnsteigplätze des ganzen Zugs ohne Lok */
export function zaehleWagenplaetze(zustand: Zugbestand): number {
  return (zustand.gueterwagen?.length ?? 0) + uebrigeWagenPlaetze(zustand);
}
