// Was ein Bahnhof von einer Ware noch nimmt. Handel, Hilfe und Fahrt fragen alle hier, die Fahrt in jedem Schritt: Wer nur
// fragt, legt keinen Vorrat an.

import type { Spielzustand } from "../spielzustand.ts";
import { holeBahnhofsdatei } from "./bahnhofsdatei.ts";
import { findeBahnhofslager } from "./bahnhofslager.ts";
import { stueckeAusWagen } from "./mengen.ts";
import { istVerdorbenGeladen } from "./verderb.ts";
import { verkaufsKapazitaet } from "./vorrat.ts";

type Lagerstand = Pick<Spielzustand, "bahnhofLager">;

function freieWagenladungen(zustand: Lagerstand, bahnhof: string, gut: string): number {
  const vorrat = findeBahnhofslager(zustand, bahnhof);
  if (vorrat) return vorrat.verkaufen[gut] ?? 0;
  const datei = holeBahnhofsdatei(bahnhof);
  const posten = datei?.gueter?.verkaufen?.[gut];
  return datei && posten ? verkaufsKapazitaet(null, datei, gut, posten) : 0;
}

/** Einheiten, die dem Bahnhof fehlen, gleich was der Zug geladen hat. */
export function rechneBedarf(zustand: Lagerstand, bahnhof: string, gut: string): number {
  return stueckeAusWagen(gut, freieWagenladungen(zustand, bahnhof, gut));
}

/** Einheiten, die der Bahnhof jetzt abnimmt. */
export function rechneAbnahme(
  zustand: Lagerstand & Pick<Spielzustand, "zugLadung">,
  bahnhof: string,
  gut: string,
): number {
  return istVerdorbenGeladen(zustand, gut) ? 0 : rechneBedarf(zustand, bahnhof, gut);
}
