import type { Paar, Punkt } from "../../fahrzeug/formen.ts";
import type { Farbverweis, Lokfarben } from "../anstrich/farbverweis.ts";
import type { Feld, Hoehen, Lokzeichnung, MitTon, Strecke } from "../lokzeichnung.ts";
import type { Dampfmasse, Lokmasse } from "../masse/typen.ts";
import type { Gestaengepunkte } from "../steuerung/punkte.ts";

interface Nietmass {
  abstand?: number;
  r?: number;
}

/** Außenzylinder mit Schieberkasten und der Steuerung aus den Maßen der Lok. */
export interface Regeltriebwerk extends MitTon {
  form?: undefined;
  bahnBis?: number;
  staerke?: number;
  kastenNieten?: Nietmass;
  deckelNieten?: Nietmass;
  /** Anteile der Zylinderlänge */
  messingBaender?: readonly number[];
  stopfbuchse?: boolean;
  haehne?: boolean;
  traegerLicht?: boolean;
  exzenterRing?: boolean;
  buchsenStuetze?: boolean;
  /** x, an dem die Steuerstange den Umlauf erreicht */
  steuerwelle?: number;
}

interface Kreuzkopfmasse {
  halbBahn?: number;
  staerke?: number;
}

/** Ein Außenzylinder, dessen Steuerung man nicht sieht. */
export interface Zylindertriebwerk extends Kreuzkopfmasse, MitTon {
  form: "schlicht" | "baender" | "holz";
  bahnBis?: number;
  bahnVor?: number;
  baender?: readonly number[];
  dauben?: number;
}

export interface Innentriebwerk extends Kreuzkopfmasse {
  form: "innen";
  deckung?: number;
  block?: Feld & MitTon & { umriss?: number };
}

export interface Schraegtriebwerk extends Kreuzkopfmasse {
  form: "schraeg";
  messing: Farbverweis;
  strebeBis: number;
}

export interface Stephensontriebwerk {
  form: "stephenson";
  halbBahn: number;
  welleBis: number;
}

export interface Vorgelegetriebwerk {
  form: "vorgelege";
  zylinder: Strecke & { y: number; h: number };
  kreuzkopf: number;
  welle: Punkt;
  schwinge: Hoehen & { x: number; stein: number };
  entwaesserung?: readonly Paar[];
}

/** Nur Gleitbahnen und Stangen; den Zylinder zeichnet ein anderes Bauteil. */
interface Kurbeltrieb extends Kreuzkopfmasse {
  form: "kurbeltrieb";
  bahnVor: number;
}

export interface Triebwerksangaben {
  triebwerk?:
    | Regeltriebwerk
    | Zylindertriebwerk
    | Innentriebwerk
    | Schraegtriebwerk
    | Stephensontriebwerk
    | Vorgelegetriebwerk
    | Kurbeltrieb;
  /** Die Steuerung liegt im Rahmen: außen fehlen Schieberkasten und Steuerungsstangen. */
  steuerung?: "innen";
  schieberkasten?: boolean;
  schieberHoehe?: number;
  eineBahn?: boolean;
  halbBahn?: number;
  zylinderBreite?: number;
  traegerUnten?: number;
}

export interface GezeichnetesTriebwerk {
  masse: Lokmasse;
  punkte: Gestaengepunkte;
  bild: string;
}

/** Alles, was die Zeichner eines Dampftriebwerks gemeinsam brauchen. */
export interface Werk {
  m: Lokzeichnung;
  f: Lokfarben;
  w: number;
  masse: Dampfmasse;
  p: Gestaengepunkte;
}
