// Umrechnung zwischen Wagenladungen (Vorräte, Aufträge) und Einheiten (Zug), dazu der Preis beim Verkauf.

import { kgText } from "../grund/texte.ts";
import { begrenze } from "../grund/zahlen.ts";
import { fassung, restFassung } from "../wagen/gueterwagen.ts";
import type { Gueterwagen } from "../wagen/zugreihe.ts";
import { gebindeVon, istStueckgut, type Ladeposten, ladungVon, stueckName } from "./waren.ts";

/** Preise eines Abnehmers in Euro je Wagenladung: bei leerem und bei vollem Lager. */
interface Preiskurve {
  preis_pro_waggon: number;
  preis_voll?: number;
}

/** kg einer Einheit; Schüttgut zählt in kg. */
export function stueckKg(gut: string): number {
  const g = gebindeVon(gut);
  return g && !g.lose ? g.kg : 1;
}

export function stueckeJeWagen(gut: string): number {
  return ladungVon(gut).kg / stueckKg(gut);
}

export function stueckWort(gut: string, n = 1): string {
  return stueckName(gut, n);
}

export function mengeText(gut: string, stuecke: number): string {
  if (!istStueckgut(gut)) return kgText(stuecke * stueckKg(gut));
  const n = Math.round(stuecke);
  return `${n.toLocaleString("de-DE")} ${stueckWort(gut, n)}`;
}

export function wagenAusStuecken(gut: string, x: number): number {
  return x / stueckeJeWagen(gut);
}

export function stueckeAusWagen(gut: string, wagen: number): number {
  return Math.max(0, Math.floor(wagen * stueckeJeWagen(gut) + 1e-9));
}

/** Zieht Einheiten von Wagenladungen ab und rastet auf ganze Einheiten ein, damit Vorräte nicht davondriften. */
export function zieheStueckeAb(gut: string, wagen: number, stuecke: number): number {
  const p = stueckeJeWagen(gut);
  const rest = wagen - stuecke / p;
  const ganze = Math.round(rest * p);
  if (Math.abs(rest * p - ganze) > 1e-6) return rest;
  return ganze === 0 ? 0 : ganze / p;
}

export function postenMenge(posten: Ladeposten): number {
  return posten.menge;
}

export function postenKaufpreis(posten: Ladeposten): number {
  return posten.kaufpreis_je;
}

/** Schreibt in `summen`, damit ein häufiger Frager seine Liste behalten kann. */
export function kgJeGut(
  posten: readonly { gut: string; menge: number }[],
  summen = new Map<string, number>(),
): Map<string, number> {
  for (const { gut, menge } of posten) {
    const kg = menge * stueckKg(gut);
    if (kg > 0) summen.set(gut, (summen.get(gut) ?? 0) + kg);
  }
  return summen;
}

export function fassungVonArt(gut: string, art: string, bremserhaus = false): number {
  return fassung(gut, art, { bremserhaus });
}

/** Einheiten der Ware, die alle Wagen zusammen noch aufnehmen. */
export function wagenFassung(wagen: readonly Gueterwagen[], gut: string): number {
  let summe = 0;
  for (const w of wagen) summe += restFassung(w, gut);
  return summe;
}

export const fassungAmZug = wagenFassung;

/** Nimmt bis zu n Einheiten heraus, vom letzten Wagen her; gibt die entnommenen zurück. */
export function entladeAusWagen(wagen: readonly Gueterwagen[], gut: string, n: number): number {
  let rest = n;
  for (let i = wagen.length - 1; i >= 0 && rest > 0; i--) {
    const w = wagen[i];
    const posten = w.ladung.find((p) => p.gut === gut);
    if (!posten) continue;
    const nimmt = Math.max(0, Math.min(rest, posten.menge));
    posten.menge -= nimmt;
    rest -= nimmt;
    if (posten.menge <= 0) w.ladung = w.ladung.filter((p) => p !== posten);
  }
  return n - rest;
}

/** Euro je Wagenladung, wenn der Abnehmer noch `stand` von `hoechst` Wagenladungen aufnimmt. */
export function preisBeiBestand(angebot: Preiskurve, stand: number, hoechst: number): number {
  const leer = angebot.preis_pro_waggon;
  const voll = angebot.preis_voll ?? leer;
  if (!(hoechst > 0)) return voll;
  return voll + (leer - voll) * begrenze(stand / hoechst);
}

/**
 * Erlös für so viele Einheiten, jede zum Preis in ihrer Mitte der Kurve. Die Kurve ist eben, fällt gerade
 * und ist wieder eben; darum genügen drei Summen statt einer Schleife.
 */
export function kurvenPreis(gut: string, angebot: Preiskurve, stand: number, hoechst: number, stuecke: number): number {
  const p = stueckeJeWagen(gut);
  const n = Math.max(0, Math.floor(stuecke + 1e-9));
  if (n === 0) return 0;
  const preis = (i: number) => preisBeiBestand(angebot, stand - (i + 0.5) / p, hoechst);
  if (!(hoechst > 0)) return (n * preis(0)) / p;
  const volle = Math.min(n, Math.max(0, Math.floor((stand - hoechst) * p - 0.5) + 1));
  const bisSatt = Math.min(n, Math.max(volle, Math.ceil(stand * p - 0.5)));
  const schraege = bisSatt > volle ? ((preis(volle) + preis(bisSatt - 1)) / 2) * (bisSatt - volle) : 0;
  return (volle * preis(0) + schraege + (n - bisSatt) * preis(n - 1)) / p;
}
