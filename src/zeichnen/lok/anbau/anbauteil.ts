// Anbauteile geben einem Modell sein Gesicht, ohne dass es einen eigenen Zeichner braucht. Welche Felder eine Art
// hat, sagt das erste Argument ihres Zeichners.

import type { Seitenwahl } from "../lokzeichnung.ts";
import type { DACHTEILE } from "./dachteile.ts";
import type { FAHRWERKSTEILE } from "./fahrwerksteile.ts";
import type { GRUNDFORMEN } from "./grundformen.ts";
import type { KESSELTEILE } from "./kesselteile.ts";
import type { SCHILDER } from "./schilder.ts";
import type { UMLAUFTEILE } from "./umlaufteile.ts";
import type { VENTILE } from "./ventile.ts";

/**
 * The tables are imported as types only, so this file does not load the drawers at run time. The
 * intersection joins them into one type whose keys are the known arts.
 */
type Zeichnertafel = typeof GRUNDFORMEN &
  typeof SCHILDER &
  typeof VENTILE &
  typeof KESSELTEILE &
  typeof DACHTEILE &
  typeof UMLAUFTEILE &
  typeof FAHRWERKSTEILE;

interface Anbauplatz {
  /** Sonst die Ebene der Art aus `ANBAU_EBENEN` */
  ebene?: string;
  seite?: Seitenwahl;
}

/**
 * Takes the fields of each art from the first parameter of its drawer, then turns the mapped type
 * into a union. Changing a drawer's parameter therefore changes what a model may state.
 */
type Einzelteil = {
  [Art in keyof Zeichnertafel]: { art: Art } & Parameters<Zeichnertafel[Art]>[0];
}[keyof Zeichnertafel];

/**
 * A group is the one art without a drawer in the tables, and it may contain further groups.
 */
export type Anbauteil = Anbauplatz & (Einzelteil | { art: "gruppe"; klasse: string; teile: readonly Anbauteil[] });

export type Anbauart = Anbauteil["art"];

// biome-ignore format: eine Zeile je Sachgebiet
const ARTEN_JE_EBENE: Readonly<Record<string, readonly Anbauart[]>> = {
  unten: [
    "behaelter", "rohrbogen", "block", "platte", "wangenrahmen", "achslager", "haengebremse", "bremsklotz", "achshalter",
  ],
  mitte: [
    "rohr", "kesseldeckel", "saeule", "armatur", "speiseventil", "pfeifenzug", "leitung", "stange", "schlitze", "luke",
    "feder", "rechteck", "linie", "kurve", "sandrohr", "ausgleichhebel", "staebe", "rohrzug", "spannstange", "gruppe",
  ],
  oben: [
    "urne", "hebelbogen", "aufsatz", "kegel", "seil", "griff", "handlauf", "laterne", "kohlen", "kreis",
    "schild", "fabrikschild", "textschild", "scheibe", "nummer", "nieten", "nietreihe", "kante", "zierlinie",
    "pfeife", "austritt", "deckel", "reinigungsdeckel", "schale", "kesselband", "rauchkammertuer",
    "ventile", "trichterventil", "knopfventil", "pilzventil", "messingsaeule", "waagventil", "kappenventil",
    "offenventil", "kelchventil",
  ],
  vorn: ["kette", "raeumer", "tritt"],
};

/**
 * Turns the table round, from layer lists to a lookup by art; an art listed twice would get the
 * later layer. The cast promises an entry for every art, so a new drawer also needs its name in
 * one of the lists, otherwise its parts appear only with an ebene of their own.
 */
export const ANBAU_EBENEN = Object.fromEntries(
  Object.entries(ARTEN_JE_EBENE).flatMap(([ebene, arten]) => arten.map((art) => [art, ebene])),
) as Readonly<Record<Anbauart, string>>;
