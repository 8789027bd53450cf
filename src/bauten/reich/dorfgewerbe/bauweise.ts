/*
 * Shared region lists, settlement zones and a merged colour table, from which the building
 * descriptions in this folder take their settings.
 */
import { FACHWERK_FARBEN, PUTZBAU_FARBEN, ZIEGELROT } from "../laenderUndFarben.ts";

export const GUTSLAENDER = [
  "Brandenburg",
  "Mecklenburg",
  "Pommern",
  "Provinz Sachsen",
  "Westpreußen",
  "Ostpreußen",
  "Posen",
  "Schlesien",
  "Schleswig-Holstein",
  "Anhalt",
  "Braunschweig",
  "Sachsen",
  "Hannover",
];
export const DORF_ZONEN = ["dorf_kern", "dorf_rand", "weiler"];
export const FELDRAND_ZONEN = ["dorf_rand", "weiler", "feld_offen", "feld_hecken"];

/**
 * Later keys win: Fachwerk lists replace Putzbau lists of the same key, and the four keys written
 * here replace both whole, without merging.
 */
export const DORFGEWERBE_FARBEN = {
  ...PUTZBAU_FARBEN,
  ...FACHWERK_FARBEN,
  ziegel: ZIEGELROT,
  stein: ["#e2dccc", "#d8cfbd"],
  tuer: ["#4e3a2a", "#3f4a3c"],
  laden: ["#3f6a4a", "#6d3a2c", "#e6e0d2", "#4a5a6a"],
};
