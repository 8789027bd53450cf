// Was in welcher Gegend auf den Äckern steht.
import { alsMischungen, type Gewichte, zieheLos } from "../auswahl.ts";
import type { Feldfrucht } from "./feldfruechte.ts";

/**
 * ANBAU_MIX is a record over this union, so a new name here does not compile until the table has a
 * row for it.
 */
export type Anbaugebiet =
  | "schweiz"
  | "norddeutschland"
  | "rheinland"
  | "sueddeutschland"
  | "frankreich"
  | "norditalien"
  | "ostelbien"
  | "poebene";

// biome-ignore format: Tabelle
const ANBAU_MIX: Readonly<Record<Anbaugebiet, Gewichte<Feldfrucht>>> = {
  schweiz: { kartoffel: 30, weizen: 30, klee: 25, hafer: 15 },
  norddeutschland: {
    roggen: 36, kartoffel: 22, hafer: 12, rueben: 8, gerste: 5, klee: 4, buchweizen: 4, flachs: 3, raps: 3,
    ackerbohne: 2, kraut: 1,
  },
  rheinland: {
    weizen: 30, kartoffel: 20, rueben: 12, hafer: 10, gerste: 7, klee: 5, zichorie: 4, kraut: 4, luzerne: 3,
    ackerbohne: 3, flachs: 2,
  },
  sueddeutschland: {
    weizen: 30, kartoffel: 18, dinkel: 12, klee: 9, gerste: 7, hafer: 6, mais: 6, luzerne: 5, kraut: 4, ackerbohne: 2,
    rueben: 1,
  },
  frankreich: { weizen: 45, hafer: 20, klee: 20, kartoffel: 15 },
  norditalien: { weizen: 55, klee: 35, kartoffel: 10 },
  ostelbien: { roggen: 36, kartoffel: 13, weizen: 15, hafer: 13, gerste: 11, klee: 8, rueben: 4 },
  poebene: { mais: 55, weizen: 28, klee: 13, kraut: 4 },
};

/** Dasselbe als Listen von Paaren. */
export const ANBAU_MISCHUNGEN = alsMischungen(ANBAU_MIX);

/**
 * Compared as whole region names, case included.
 */
const ROGGENLAND = new Set(["Westfalen", "Hannover", "Lippe", "Braunschweig"]);

/**
 * The coarse assignment by country. It cannot return "ostelbien" or "poebene"; those come from
 * anbauDesLandes. Any German region that is not listed ends at "rheinland", and a country other
 * than DE, FR or IT, null included, ends at "schweiz".
 */
export function anbaugebietVon(land?: string | null, region?: string | null): Anbaugebiet {
  if (land === "DE") {
    if (ROGGENLAND.has(region ?? "")) return "norddeutschland";
    return region === "Baden" ? "sueddeutschland" : "rheinland";
  }
  if (land === "FR") return region === "Elsass" || region === "Lothringen" ? "sueddeutschland" : "frankreich";
  return land === "IT" ? "norditalien" : "schweiz";
}

/**
 * The pattern is not anchored, so part of a longer name is enough: "Ostpreußen" matches through
 * "preußen".
 */
const OSTELBIEN = /Brandenburg|Berlin|Mecklenburg|Pommern|Posen|preußen/;

/** Zwei Länder fasst ihr Anbaugebiet zu grob: Auf dem Sand des Ostens wächst Roggen, am Po der Mais. */
export function anbauDesLandes(land?: string | null, region?: string | null): Anbaugebiet {
  // This has to be asked before anbaugebietVon, which would answer "rheinland" for Brandenburg.
  if (land === "DE" && OSTELBIEN.test(region ?? "")) return "ostelbien";
  return land === "IT" && (region === "Lombardei" || region === "Piemont") ? "poebene" : anbaugebietVon(land, region);
}

/**
 * Takes any string, so a name outside Feldfrucht, such as "weide", simply gives false.
 */
export const waechstIn = (gebiet: Anbaugebiet, frucht: string): boolean =>
  ANBAU_MISCHUNGEN[gebiet].some(([andere]) => andere === frucht);

/** Ein Los über das Ende hinaus gibt die erste Frucht. */
export function waehleFeldfrucht(gebiet: Anbaugebiet, los: number): Feldfrucht {
  // The fallback matters for a gebiet that reached this point past the type check.
  const mischung = ANBAU_MISCHUNGEN[gebiet] ?? ANBAU_MISCHUNGEN.schweiz;
  // Reading mischung[0][0] relies on a mixture having at least one entry.
  return zieheLos(mischung, los) ?? mischung[0][0];
}
