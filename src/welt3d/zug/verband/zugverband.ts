// Ein Zug in der Szene, der eigene wie der fremde: woraus er besteht und wo er in diesem Bild steht.
import { type Mesh, Vector3 } from "three";
import type { Lokmasse } from "../../../zeichnen/lok/masse/typen.ts";
import type { Bremsausruestung } from "../../../zeichnen/zug/wagenbremsen.ts";
import type { Fahrzeugplatz } from "../../../zeichnen/zug/zugliste.ts";
import { type Gleislage, gleisBei, neueGleislage, SCHIENENOBERKANTE } from "../../gleis/linie.ts";
import { weltModell3d } from "../../weltstand.ts";
import type { Fahrzeugmass } from "../bild/bildmass.ts";
import type { Ende, Lok3d, Lok3dTeil } from "../lok/typen.ts";

/** Höhe der Lauffläche über dem Planum */
export const RADAUFSTAND = SCHIENENOBERKANTE + 0.013;

/** Ein Fahrzeug als Karte mit seiner Seitenansicht. Zeigt es ein Modell, bleibt sie unsichtbar, wird aber gestellt. */
export interface ZugTeil3d {
  mesh: Mesh;
  ohneBild: boolean;
  /** Maße der Karte, samt Puffern und Rand */
  laengeM: number;
  hoeheM: number;
  /** Unterkante der Karte in ihren Höhen, ab Schienenoberkante nach unten */
  ay: number;
  /** Mitte der Karte in der Zeichnung */
  cx: number;
  /** Mitte der Karte im Zug, mit dem Spiel der Kupplungen und ohne */
  mitteM: number;
  ruheM: number;
  /** x der Zughaken in der Zeichnung */
  haken: readonly [vorn: number, hinten: number];
  /** hängt am Fahrzeug dahinter */
  kuppelt: boolean;
}

/** `bezugM`: wo im Zug die Mitte seiner Bezugspunkte steht. */
interface GestelltesLokteil {
  teil: Lok3dTeil;
  bezugM: number;
}

/** Alle Listen haben je Fahrzeug einen Eintrag, von vorn nach hinten. Ein neuer Zug ist ein neuer Verband. */
export interface Zugverband {
  readonly eigen: boolean;
  readonly typ: string;
  readonly masse: Lokmasse;
  readonly lokNr: number;
  readonly fahrzeuge: readonly Fahrzeugplatz[];
  readonly teile: readonly ZugTeil3d[];
  readonly bremsen: readonly Bremsausruestung[];
  /** Dampfaustritte, Räder und Klötze in der Zeichnung */
  readonly zugMasse: readonly Fahrzeugmass[];
  /** Anteil besetzter Plätze; solange nichts gemeldet ist, sind es alle. */
  besetzung: (number | null)[] | null;
  lok3d: Lok3d | null;
  lokTeile: GestelltesLokteil[][];
  /** Mitte des Zuges auf der Linie, wohin seine Spitze zeigt, und sein Gleis */
  s: number;
  richtung: 1 | -1;
  readonly gleis: number;
  /** Weg, nach dem sich die Räder drehen */
  wegM: number;
  /** 0 bis 1, während er sich einblendet */
  deck: number;
}

/** Aus einer Lage im Zug die auf der Linie. */
export const linienM = (zug: Zugverband, imZugM: number): number => zug.s + zug.richtung * imZugM;

export const gleisImZug = (zug: Zugverband, imZugM: number, ziel: Gleislage): Gleislage =>
  gleisBei(linienM(zug, imZugM), zug.gleis, ziel);

const lage = neueGleislage();

export function punktImZug(zug: Zugverband, imZugM: number, hoeheM: number, ziel = new Vector3()): Vector3 {
  gleisImZug(zug, imZugM, lage);
  return ziel.set(lage.x, lage.h + hoeheM, lage.z);
}

/** Der eigene Zug ist immer zu sehen, ein fremder nur, so weit die Linie reicht. */
export function aufDerLinie(zug: Zugverband, imZugM: number): boolean {
  const s = linienM(zug, imZugM);
  return zug.eigen || (s >= 0 && s <= weltModell3d.LAENGE);
}

/** Die Mitte des Fahrzeugs selbst, nicht die seiner Karte. */
export const fahrzeugMitteM = ({ fahrzeuge, teile }: Zugverband, nr: number): number =>
  fahrzeuge[nr].mitteM + teile[nr].mitteM - teile[nr].ruheM;

export const lokTeilAm = (zug: Zugverband, nr: number, ende: Ende): Lok3dTeil | undefined =>
  zug.lokTeile[nr]?.at(ende === "vorn" ? 0 : -1)?.teil;
