// Ein Spiel auf den mitgelieferten Daten, für Tests.

import { Testspeicher } from "../stand/ablage/speicher.testhilfe.ts";
import { erzeugeZustand } from "../stand/neuesSpiel.ts";
import { ladeTestdaten } from "../zug/daten/spieldaten.testhilfe.ts";
import type { Spielzustand } from "../zug/spielzustand.ts";
import { erstesZielAb, streckenName } from "../zug/strecke/profil.ts";
import { STARTWAGEN } from "../zug/wagen/personenwagen.ts";
import { Spiel } from "./spiel.ts";

export interface Testspielwunsch {
  /** der Zug steht an diesem Bahnhof (Schlüssel); sonst beginnt ein gewöhnliches neues Spiel */
  ort?: string;
  /** Ende der Strecke; sonst der nächste Bahnhof */
  ziel?: string;
  /** wird gekauft und gefahren */
  lok?: string;
  geld?: number;
  /** ändert den Stand, bevor das Spiel entsteht */
  zustand?: (zustand: Spielzustand) => void;
}

let geladen: Promise<void> | undefined;

/** Fährt den Zug weder los noch nach; die Uhr stellt der Test. */
export async function neuesTestspiel(wunsch: Testspielwunsch = {}): Promise<Spiel> {
  geladen ??= ladeTestdaten();
  await geladen;
  if (typeof localStorage === "undefined") {
    Object.defineProperty(globalThis, "localStorage", {
      configurable: true,
      writable: true,
      value: new Testspeicher(),
    });
  }
  const zustand = erzeugeZustand();
  zustand.wagenImDepot = [STARTWAGEN];
  zustand.streckeAnfangSetzen = true;
  const { ort, ziel, lok, geld } = wunsch;
  if (ort) {
    const nach = ziel ?? erstesZielAb(ort)?.ziel;
    if (!nach) throw new Error(`Von ${ort} führt keine Strecke weg.`);
    zustand.streckeName = streckenName(ort, nach);
    zustand.zugStehtInBahnhof = true;
    zustand.aktuellerBahnhofName = ort;
  }
  if (lok) {
    if (!zustand.besesseneZugtypen.includes(lok)) zustand.besesseneZugtypen.push(lok);
    zustand.aktuellerZugtypName = lok;
  }
  if (geld !== undefined) zustand.spielerGeldEuro = geld;
  wunsch.zustand?.(zustand);
  return new Spiel(zustand);
}

/** Lässt das Spiel in Bildern einer Viertelsekunde laufen. */
export function spieleWeiter(spiel: Spiel, sekunden: number): void {
  for (let bild = 0; bild < sekunden * 4; bild++) spiel.tick(0.25);
}
