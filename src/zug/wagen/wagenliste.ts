// Kleine Auskünfte über einzelne Güterwagen und Listen von ihnen.

import type { DepotGueterwagen } from "../spielzustand.ts";
import { mengeKg, wagenartVon } from "../waren/waren.ts";
import { fassung, WAGENARTEN, wagenLeerKg, wagenPreisEuro } from "./gueterwagen.ts";
import { RUECKNAHME_ANTEIL } from "./personenwagen.ts";
import type { Gueterwagen } from "./zugreihe.ts";

export const GUETERWAGEN_ARTEN = ["offen", "flach", "gedeckt", "vieh", "fass", "kessel"] as const;
type GueterwagenArt = (typeof GUETERWAGEN_ARTEN)[number];

/** Güterwagen, die ein neues Spiel im Heimatdepot vorfindet; vor Gebrauch kopieren. */
export const START_GUETERWAGEN_IM_DEPOT: readonly Readonly<DepotGueterwagen>[] = [
  { art: "offen", bremserhaus: false },
  { art: "flach", bremserhaus: false },
  { art: "gedeckt", bremserhaus: false },
  { art: "vieh", bremserhaus: false },
  { art: "fass", bremserhaus: false },
];

/** Was Depotwagen und Wagen im Zug gemeinsam haben. */
type Wagenform = Pick<Gueterwagen, "art" | "bremserhaus">;

export function istGueterwagenArt(x: unknown): x is GueterwagenArt {
  return typeof x === "string" && (GUETERWAGEN_ARTEN as readonly string[]).includes(x);
}

export function gueterwagenName(wagen: Wagenform): string {
  return WAGENARTEN[wagen.art].name + (wagen.bremserhaus ? " mit Bremserhaus" : "");
}

const fasst = ({ art, bremserhaus }: Wagenform, gut: string): boolean => fassung(gut, art, { bremserhaus }) > 0;

/** Schienen und Träger ragen an beiden Enden hinaus; ein Bremserhaus stünde ihnen im Weg. */
export function nurOhneBremserhaus(gut: string): boolean {
  const art = wagenartVon(gut);
  return fasst({ art, bremserhaus: false }, gut) && !fasst({ art, bremserhaus: true }, gut);
}

/** Name des Wagens, den die Ware braucht. */
export function wagennameFuer(gut: string): string {
  return WAGENARTEN[wagenartVon(gut)].name + (nurOhneBremserhaus(gut) ? " ohne Bremserhaus" : "");
}

/** Die Wagen, in die diese Ware darf; die ohne Bremserhaus zuerst. */
export function wagenFuerWare<T extends Wagenform>(wagen: readonly T[], gut: string): T[] {
  return wagen.filter((einer) => fasst(einer, gut)).sort((a, b) => Number(a.bremserhaus) - Number(b.bremserhaus));
}

export function wagenPreisVon(wagen: Wagenform): number {
  return wagenPreisEuro(wagen.art, wagen.bremserhaus);
}

export function wagenRuecknahmeEuro(wagen: Wagenform): number {
  return Math.round(wagenPreisVon(wagen) * RUECKNAHME_ANTEIL);
}

export function ladungKgVon(wagen: Pick<Gueterwagen, "ladung">): number {
  let kg = 0;
  for (const { gut, menge } of wagen.ladung) kg += mengeKg(gut, menge);
  return kg;
}

export function leergewichtVon(wagen: Wagenform): number {
  return wagenLeerKg(wagen.art, wagen.bremserhaus);
}

export function gewichtVon(wagen: Gueterwagen): number {
  return leergewichtVon(wagen) + ladungKgVon(wagen);
}

export function wagenLeer(wagen: Pick<Gueterwagen, "ladung">): boolean {
  return wagen.ladung.every((p) => p.menge <= 0);
}

export function naechsteWagenNr(wagen: readonly Pick<Gueterwagen, "nr">[]): number {
  let hoechste = 0;
  for (const w of wagen) hoechste = Math.max(hoechste, w.nr);
  return hoechste + 1;
}

/** Abgestellter Güterwagen aus dem Spielstand; null, wenn er nicht zu lesen ist. */
export function leseDepotGueterwagen(x: unknown): DepotGueterwagen | null {
  if (typeof x !== "object" || x === null) return null;
  const { art, bremserhaus } = x as Record<string, unknown>;
  return istGueterwagenArt(art) ? { art, bremserhaus: bremserhaus === true } : null;
}
