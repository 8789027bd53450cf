// Die Formen des Führerstands und die Linie seines Dachs.
import { begrenze } from "../../../zug/grund/zahlen.ts";
import { type Paar, type Punkt, svg } from "../../fahrzeug/formen.ts";
import type { Kohlewahl } from "../aufbau/kohlenkasten.ts";
import type { Feld, Hoehen, Lokzeichnung, Strecke } from "../lokzeichnung.ts";

/** `x` ist die Vorderkante, `b` hier die ganze Breite. */
export type Fenster = { x: number; b: number } & (
  | { form?: "rund" | "oval"; y: number }
  | { form: "bogen"; y: number; unten?: number }
  | { form: "gross" }
  /** `gegen` ist das Fenster der anderen Seite, durch das Haus gesehen. */
  | (Hoehen & { form: "eck"; rund?: number; gegen?: { x?: number; b?: number; oben?: number } })
);

export interface Tuer extends Strecke {
  bogen?: boolean;
  rund?: number;
  /** Eine runde oder gebogene Öffnung reicht bis zum Boden. */
  voll?: boolean;
}

type Dachform =
  | { dachForm?: undefined }
  | { dachForm: "schraeg"; dachVorn: number; dachHinten: number }
  | { dachForm: "band"; traufe: number; rundVorn?: number; rundHinten?: number; dachTon?: string };

interface Wandmasse extends Strecke {
  form?: undefined;
  stand?: false;
  dachY: number;
  dachBis?: number;
  /** Oberkante der Brüstung */
  brust: number;
  fenster: readonly Fenster[];
  tuer?: Tuer;
  /** Ein Blech, das nach vorn über den Kessel greift */
  stirn?: { oben: number; bis: number; rund?: number; tief?: number };
  keil?: { spitze: number; glas?: Feld };
  vordach?: Hoehen & { bis: number };
  konsole?: boolean;
  ohneNietenHinten?: boolean;
  ohneGriff?: boolean;
  rueckwand?: boolean;
}

export type Blechhaus = Wandmasse & Dachform;

export interface Schildplatz extends Punkt {
  rx?: number;
  ry?: number;
  /** Schlüssel für `fabrikschildFuer` */
  typ: string;
}

interface Gedeckt extends Strecke {
  brust: number;
  dachY: number;
  dachVon: number;
  dachBis: number;
}

export interface Saeulenhaus extends Gedeckt {
  form: "saeulen";
  /** Ende des hohen Seitenblechs */
  oberBis: number;
  saeulen: readonly number[];
  seitenfenster: Punkt & { b: number; h: number; gegen: Paar };
  fabrikschild?: Schildplatz;
}

export interface Stirnsaeulenhaus extends Gedeckt {
  form: "stirnsaeule";
  stirnBis: number;
  tuerVon: number;
  kisteVon: number;
  kisteOben: number;
  saeule?: number;
  /** Höhe und Länge der abgeschnittenen hinteren Ecke */
  schraeg?: number;
  schraegLang?: number;
  kohle?: Kohlewahl;
}

export interface Bruestungsstand extends Strecke {
  form: "bruestung";
  brust: number;
  teilung?: number;
  gattung: { x: number; b: number; text: string };
  bahnschild: { x: number; b: number };
  fabrikschild?: Schildplatz;
  saeulen: readonly number[];
}

export interface Gelaenderstand extends Strecke {
  form: "gelaender";
  staebe: readonly number[];
  /** Höhen der Holme über dem Umlauf */
  oben: number;
  mitte: number;
}

type OffenerStand = Strecke & { form?: undefined; stand: true };

export type Haus = Blechhaus | Saeulenhaus | Stirnsaeulenhaus | Bruestungsstand | Gelaenderstand | OffenerStand;

export const dachende = (haus: Blechhaus | Stirnsaeulenhaus) => haus.dachBis ?? haus.bis + 0.6;

/** Die Oberkante des Dachs; ein Stand ohne Dach gibt seinen Boden. */
export function dachHoeheBei({ haus, umlauf }: Pick<Lokzeichnung, "haus" | "umlauf">, x: number): number {
  if (!haus || !("dachY" in haus)) return umlauf;
  const { dachY } = haus;
  if (haus.form === "saeulen") {
    const s = (x - haus.dachVon) / (haus.dachBis - haus.dachVon);
    return (1 - s) ** 2 * (dachY + 1.2) + 2 * s * (1 - s) * (dachY - 0.8) + s ** 2 * (dachY + 0.4);
  }
  const anteil = begrenze((x - haus.von + 0.6) / (dachende(haus) - haus.von + 0.6));
  if (!haus.form) {
    if (haus.stirn && x < haus.von) return haus.stirn.oben;
    if (haus.dachForm === "schraeg") return haus.dachVorn + (haus.dachHinten - haus.dachVorn) * anteil;
    if (haus.dachForm === "band") return dachY;
  }
  return dachY + 1.2 - 4.4 * anteil * (1 - anteil);
}

export const anbauFussY = (m: Lokzeichnung, { fuss }: { fuss: number | "dach" }, x: number) =>
  fuss === "dach" ? dachHoeheBei(m, x) + 0.25 : fuss;

/** Ein gewölbtes Dach, dessen Enden auf der Höhe `traufe` liegen. */
export const tonnendachweg = (von: number, bis: number, mitte: number, traufe: number) =>
  svg`M${von} ${traufe}Q${mitte} ${traufe - 2.2} ${bis} ${traufe}v0.8Q${mitte} ${traufe - 1.4} ${von} ${traufe + 0.8}Z`;
