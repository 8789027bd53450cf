// Kleine Wörter, mit denen sich ein Aufriss wie eine Beschreibung liest.

import { je, zaehle } from "../stift/teilung.ts";
import type { Linie, Punkt, Vieleck } from "../stift/typen.ts";

/** Ein Vieleck aus seinen Punkten. */
export const ecken = (...punkte: Punkt[]): Vieleck => punkte;

/** Einzelne Linien als Liste. */
export const linien = (...liste: Linie[]): Linie[] => liste;

/** `zahl` Stellen ab `von`, alle `schritt`. */
export const achsen = (von: number, schritt: number, zahl: number): number[] =>
  zaehle(zahl).map((k) => von + k * schritt);

/** Zeichnet an jeder Kreuzung von Spalte und Zeile, Zeile für Zeile. */
export function raster(
  xs: readonly number[],
  ys: readonly number[],
  zeichne: (x: number, y: number) => string,
): string {
  return je(ys, (y) => je(xs, (x) => zeichne(x, y)));
}

/** Der Punkt im Abstand `r` von der Mitte; der Winkel zählt gegen den Uhrzeiger ab rechts. */
export const aufKreis = (x: number, y: number, r: number, winkel: number): Punkt => [
  x + r * Math.cos(winkel),
  y + r * Math.sin(winkel),
];

/** Setzt eine Vorlage im Maßstab `mass` an (`x`, `y`). */
export const setzeVorlage = (vorlage: Vieleck, x: number, y: number, mass: number): Vieleck =>
  vorlage.map(([u, v]) => [x + u * mass, y + v * mass]);
