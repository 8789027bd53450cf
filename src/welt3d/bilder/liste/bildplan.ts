// Was ein Bild zeigt und wie groß es ist, als bloße Daten: So geht es zwischen Seite und Malstube hin und her.
import type { Flaggenland } from "../../../bauten/katalog/bauarten.ts";
import type { Anbau } from "../../../welt/bebauung/besiedlung.ts";
import type { Bildart, Bildplatz } from "../../../welt/kachel/bildangabe.ts";
import type { Kasten } from "../../../zeichnen/svg/abbildung.ts";
import type { Schiffsflagge } from "../../motive/schiffe/schiffStift.ts";
import type { Fensterlicht } from "../hauslicht.ts";

export interface Wiesenplatz {
  typ: "gras" | "blume";
  art: string;
  v: number;
  stufe: string;
}

export type Motiv =
  | { art: "gehoelz"; platz: Bildplatz }
  | { art: "frucht"; frucht: string; stufe: string }
  | { art: "wiese"; wiese: Wiesenplatz }
  /** ohne Angabe die erste Form, in der Schweiz */
  | { art: "haus"; name: string; form?: number; land?: Flaggenland }
  | { art: "wahrzeichen"; was: string }
  | { art: "tier"; rasse: string; variante: number }
  | { art: "mensch"; typ: string; groesseM: number; variante: number; saat: number }
  | { art: "ding"; name: string; flagge?: Schiffsflagge };

/** Ein Kaminkopf: Mitte, Oberkante (y nach unten), Breite; Art 1 ist ein Hauskamin, 0 ein Schlot. */
export type Kopf = [x: number, y: number, breite: number, art: number];

export interface Bildplan {
  name: string;
  art: Bildart;
  motiv: Motiv;
  /** Einheiten der Zeichnung je Meter */
  jeM: number;
  /** Bildhöhe in Punkten vor dem Anteil der Stufe */
  px: number;
  /** mit Rändern, in Einheiten der Zeichnung */
  kasten: Kasten;
  /** Hohe Fenster brennen immer. */
  hallen?: boolean;
  licht?: Fensterlicht;
  platz?: Bildplatz;
  wiese?: Wiesenplatz;
  /** Die Frucht zeigt zur Zeit keine Pflanzen. */
  leer?: boolean;
  /** wie in `Bildangabe` */
  alleM?: number;
  /** in Metern ab dem Ursprung der Zeichnung */
  koepfe?: Kopf[];
  /** Ort und Breite eines Wahrzeichens und das Entfernungsband, für das es gemalt ist */
  wz?: { x: number; z: number; b: number; stufe: number };
}

export interface Streckenprobe {
  h: number;
  /** die Höhe, auf der anderswo dasselbe Klima herrscht */
  klima: number;
  lage?: { breite: number; laenge: number };
}

/** Alles, wovon abhängt, welche Bilder eine Gegend braucht. */
export interface Bildumgebung {
  mitGegend: boolean;
  region: string;
  regionen: readonly string[];
  tag: number;
  /** Alles im Blick liegt unter Schnee. */
  schnee: boolean;
  proben: readonly Streckenprobe[];
  /** was auf den Äckern an der Bahn wächst */
  anbau: readonly Anbau[];
  hausarten: readonly string[];
  tiere: readonly string[];
  menschen: readonly string[];
  wahrzeichen: readonly { was: string; x: number; z: number; b: number }[];
}

export type Bildgruppe = "baeume" | "fruechte" | "wiese" | "haeuser" | "dinge" | "wahrzeichen" | "tiere" | "wartende";
