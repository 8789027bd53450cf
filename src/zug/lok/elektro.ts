// Drehstromantrieb der Zeit: Asynchronmotoren mit Anlasser in Stufen und festen Gängen, dazu stufenlose Umrichter.
// Ohne eigenen Zustand; Bügel, Sicherung und Erwärmung reicht der Aufrufer herein.
import { begrenze } from "../grund/zahlen.ts";
import type { ElektroBuegel, ElektroWaerme } from "../spielzustand.ts";
import { frankenInEuro, markInEuro } from "../waren/tarif.ts";

export interface Elektroantrieb {
  /** Tempo je Gang, bei dem die Motoren ohne Schlupf laufen */
  gaenge_kmh: number[];
  /** Die Gänge ändern die Frequenz statt der Übersetzung. */
  frequenzgaenge?: boolean;
  umrichter?: boolean;
  stundenleistung_kw: number;
  dauerleistung_kw: number;
  /** nur Umrichter */
  anfahrkraft_kn?: number;
  anlass_stufen?: number;
  /** Anteil der Stundenleistung, den der Anlasser dauernd aushält */
  anlasser_dauer_anteil?: number;
  spannung_v: number;
  frequenz_hz: number;
  wirkungsgrad: number;
  hilfsbetriebe_kw: number;
  /** fährt ohne Fahrdraht */
  ueberall?: boolean;
  motoren: number;
  buegel?: number;
  buegel_klang?: string;
}

/** Anteile der erlaubten Erwärmung über 20 °C; 1 ist die Grenze. */
type Antriebswaerme = ElektroWaerme;
/** Bügel in Gebrauch; `hub` 0 unten bis 1 am Draht */
export type Buegelstand = ElektroBuegel;

export const KALTER_ANTRIEB: Readonly<Antriebswaerme> = { wicklung: 0, anlasser: 0 };

export const STROMPREIS_JE_KWH = frankenInEuro(0.06);
/** Zurückgespeister Strom bringt nur diesen Teil des Preises. */
const RUECKSPEISE_ANTEIL = 0.5;
export const SICHERUNG_EURO = markInEuro(3);

const ANFAHR_UEBERLAST = 1.5;
export const NENN_SCHLUPF = 0.04;
/** So gewählt, dass beim Nennschlupf gerade die Stundenkraft wirkt. */
const KIPP_SCHLUPF = NENN_SCHLUPF / ((3 - Math.sqrt(5)) / 2);
const KIPP_SCHLUPF_STUFE_1 = 1.2;
const LEERLAUF_STROM = 0.3;
const ANLASS_STUFEN_STANDARD = 8;

export const WICKLUNG_ZEIT_S = 3500;
export const STILLSTAND_KUEHLUNG = 0.4;
export const ANLASSER_ZEIT_S = 300;
export const ANLASSER_DAUER_STANDARD = 0.25;
export const DROSSEL_ANTEIL = 0.85;
export const UEBERHITZ_SCHADEN_JE_S = 0.05 / 60;
export const BEZUG_C = 20;
const WICKLUNG_GRENZE_C = 100;
export const ANLASSER_GRENZE_C = 300;
const ALTERUNG_BEZUG_LAST = 0.4;

const SICHERUNG_STROM = 2.5;
export const UMRICHTER_RAMPE_MS = 3 / 3.6;
export const ELEKTROBREMSE_AB_MS = 5 / 3.6;
const BUEGEL_HUB_S = 3.5;

const LEISTUNGSFAKTOR = 0.85;
/** Näher am Gangtempo gilt der Motor als schlupflos. */
const SCHLUPF_NULL = 1e-6;

export function gangTempoMs(e: Elektroantrieb, gang: number): number {
  const g = begrenze(Math.trunc(gang) || 0, 0, e.gaenge_kmh.length - 1);
  return e.gaenge_kmh[g] / 3.6;
}

function hoechstGangTempoMs(e: Elektroantrieb): number {
  return gangTempoMs(e, e.gaenge_kmh.length - 1);
}

export function frequenzAnteil(e: Elektroantrieb, gang: number): number {
  return e.frequenzgaenge ? gangTempoMs(e, gang) / hoechstGangTempoMs(e) : 1;
}

export function spannungBeiGang(e: Elektroantrieb, gang: number): number {
  return e.spannung_v * frequenzAnteil(e, gang);
}

export function stundenKraftN(e: Elektroantrieb, gang: number): number {
  return (e.stundenleistung_kw * 1000) / (e.frequenzgaenge ? hoechstGangTempoMs(e) : gangTempoMs(e, gang));
}

export function stundenLeistungW(e: Elektroantrieb, gang: number): number {
  return stundenKraftN(e, gang) * gangTempoMs(e, gang);
}

export function elektroAnfahrKraftN(e: Elektroantrieb, gang: number): number {
  return e.umrichter ? (e.anfahrkraft_kn ?? 0) * 1000 : ANFAHR_UEBERLAST * stundenKraftN(e, gang);
}

export function anlassStufen(e: Elektroantrieb): number {
  return Math.max(1, Math.round(e.anlass_stufen ?? ANLASS_STUFEN_STANDARD));
}

export function anlassStufeBei(e: Elektroantrieb, regler: number): number {
  const stufe = Math.round(begrenze(regler) * anlassStufen(e));
  return e.umrichter && regler > 0 ? Math.max(1, stufe) : stufe;
}

/** Wo der Hebel zur Ruhe kommt: Stufenantriebe rasten ein. */
export function reglerStellung(e: Elektroantrieb, anteil: number): number {
  return e.umrichter ? begrenze(anteil) : anlassStufeBei(e, anteil) / anlassStufen(e);
}

/** Nach Stufenzahl und Stufe: Die Probefahrt fragt zehntausendfach danach, und die Potenz kostet. */
const kippSchluepfe: (readonly number[])[] = [];

function listeKippSchluepfe(stufen: number): readonly number[] {
  if (stufen <= 1) return [KIPP_SCHLUPF, KIPP_SCHLUPF];
  const weg = (stufe: number) => (Math.max(1, stufe) - 1) / (stufen - 1);
  return Array.from(
    { length: stufen + 1 },
    (_, stufe) => KIPP_SCHLUPF_STUFE_1 * (KIPP_SCHLUPF / KIPP_SCHLUPF_STUFE_1) ** weg(stufe),
  );
}

/** Schlupf der größten Kraft einer Stufe: jede Stufe rückt sie näher ans Gangtempo. */
export function kippSchlupf(e: Elektroantrieb, stufe: number): number {
  const stufen = anlassStufen(e);
  kippSchluepfe[stufen] ??= listeKippSchluepfe(stufen);
  return kippSchluepfe[stufen][begrenze(stufe, 0, stufen)];
}

function schlupfBei(e: Elektroantrieb, gang: number, tempoMs: number): number {
  return 1 - tempoMs / gangTempoMs(e, gang);
}

function umrichterKraftN(e: Elektroantrieb, gang: number, anteil: number, tempoMs: number): number {
  if (anteil <= 0) return 0;
  const ziel = Math.min(1, anteil) * gangTempoMs(e, gang);
  const anfahrN = elektroAnfahrKraftN(e, gang);
  const kraft =
    tempoMs <= 0 ? anfahrN : Math.min(anfahrN, (e.stundenleistung_kw * 1000) / Math.max(Math.abs(tempoMs), 0.1));
  return kraft * begrenze((ziel - tempoMs) / UMRICHTER_RAMPE_MS, -1, 1);
}

/** Über dem Gangtempo ist der Schlupf negativ: der Antrieb bremst und speist zurück. */
export function stufenKraftN(e: Elektroantrieb, gang: number, stufe: number, tempoMs: number): number {
  if (stufe <= 0) return 0;
  if (e.umrichter) return umrichterKraftN(e, gang, stufe / anlassStufen(e), tempoMs);
  const schlupf = schlupfBei(e, gang, tempoMs);
  if (Math.abs(schlupf) < SCHLUPF_NULL) return 0;
  const kipp = kippSchlupf(e, stufe);
  return (elektroAnfahrKraftN(e, gang) * 2) / (schlupf / kipp + kipp / schlupf);
}

export function elektroKraftN(
  e: Elektroantrieb,
  gang: number,
  regler: number,
  tempoMs: number,
  hatStrom: boolean,
): number {
  if (!hatStrom) return 0;
  if (e.umrichter) return umrichterKraftN(e, gang, regler, tempoMs);
  return stufenKraftN(e, gang, anlassStufeBei(e, regler), tempoMs);
}

/** Motorstrom als Anteil des Nennstroms */
export function stromAnteil(e: Elektroantrieb, gang: number, stufe: number, kraftN: number, tempoMs: number): number {
  if (stufe <= 0) return LEERLAUF_STROM;
  if (e.umrichter) {
    const leistungW = Math.abs(kraftN) * Math.max(Math.abs(tempoMs), 8);
    return Math.max(LEERLAUF_STROM, leistungW / (e.stundenleistung_kw * 1000));
  }
  const last = Math.abs(kraftN) / stundenKraftN(e, gang);
  const schlupf = Math.abs(schlupfBei(e, gang, tempoMs)) / NENN_SCHLUPF;
  return Math.sqrt((last * schlupf * KIPP_SCHLUPF) / kippSchlupf(e, stufe) + LEERLAUF_STROM ** 2);
}

/** Stromanteil, mit dem alle Stufen zusammen dauernd diesen Teil der Stundenkraft geben */
function stromBeiLast(last: number): number {
  const t = last / ANFAHR_UEBERLAST;
  const schlupf = (KIPP_SCHLUPF * (1 - Math.sqrt(1 - t * t))) / t;
  return Math.sqrt((last * schlupf) / NENN_SCHLUPF + LEERLAUF_STROM ** 2);
}

export function dauerStromAnteil(e: Elektroantrieb): number {
  const last = e.dauerleistung_kw / e.stundenleistung_kw;
  return e.umrichter ? last : stromBeiLast(last);
}

/** Leistung am Fahrdraht; negativ beim Zurückspeisen. Ein Stufenantrieb zahlt auch den Schlupf. */
export function netzLeistungW(e: Elektroantrieb, gang: number, kraftN: number, tempoMs?: number): number {
  const tempo = e.umrichter && tempoMs !== undefined ? Math.abs(tempoMs) : gangTempoMs(e, gang);
  const mechanisch = kraftN * tempo;
  const amDraht = kraftN >= 0 ? mechanisch / e.wirkungsgrad : mechanisch * e.wirkungsgrad;
  return amDraht + e.hilfsbetriebe_kw * 1000;
}

export function fahrstromA(e: Elektroantrieb, leistungW: number, gang = e.gaenge_kmh.length - 1): number {
  return Math.abs(leistungW) / (Math.sqrt(3) * spannungBeiGang(e, gang) * LEISTUNGSFAKTOR);
}

/** Negativ ist eine Gutschrift. */
export function stromEuro(leistungW: number, sekunden: number): number {
  const kwh = (leistungW * sekunden) / 3_600_000;
  return kwh * STROMPREIS_JE_KWH * (kwh >= 0 ? 1 : RUECKSPEISE_ANTEIL);
}

/** Schmelzstand der Sicherung; ab 1 ist sie durch. */
export function sicherungSchritt(schmelz: number, anteil: number, dt: number): number {
  return Math.max(0, schmelz + (anteil ** 2 - SICHERUNG_STROM ** 2) * dt);
}

export function wicklungTemperaturC(anteil: number): number {
  return BEZUG_C + (WICKLUNG_GRENZE_C - BEZUG_C) * anteil;
}

export function anlasserTemperaturC(anteil: number): number {
  return BEZUG_C + (ANLASSER_GRENZE_C - BEZUG_C) * anteil;
}

/** Erwärmung eines Antriebs, der die Umgebung angenommen hat */
export function antriebsWaermeBei(temperaturC = BEZUG_C): Antriebswaerme {
  return {
    wicklung: (temperaturC - BEZUG_C) / (WICKLUNG_GRENZE_C - BEZUG_C),
    anlasser: (temperaturC - BEZUG_C) / (ANLASSER_GRENZE_C - BEZUG_C),
  };
}

export function alterungsBezugAnteil(e: Elektroantrieb): number {
  return (stromBeiLast(ALTERUNG_BEZUG_LAST) / dauerStromAnteil(e)) ** 2;
}

/** Die Motoren altern je 10 K über der Bezugstemperatur doppelt so schnell. */
export function alterungsFaktor(e: Elektroantrieb, wicklung: number): number {
  return 2 ** ((wicklungTemperaturC(wicklung) - wicklungTemperaturC(alterungsBezugAnteil(e))) / 10);
}

/** Gefahren wird mit dem Bügel, der hinten liegt. */
export function hinterBuegel(richtung: number): 0 | 1 {
  return richtung > 0 ? 1 : 0;
}

/** Ein anderer Bügel steigt erst, wenn der alte ganz unten ist. */
export function buegelSchritt(
  stand: Buegelstand | null | undefined,
  heben: boolean,
  nr: Buegelstand["nr"],
  dt: number,
): Buegelstand {
  const alt = stand ?? { nr, hub: 0 };
  const hebtDiesen = heben && alt.nr === nr;
  const hub = begrenze(alt.hub + (hebtDiesen ? dt : -dt) / BUEGEL_HUB_S);
  const neueNr = hub === 0 ? nr : alt.nr;
  return hub === alt.hub && neueNr === alt.nr ? alt : { nr: neueNr, hub };
}

export function buegelOben(stand: Buegelstand | null | undefined): boolean {
  return (stand?.hub ?? 0) >= 1;
}
