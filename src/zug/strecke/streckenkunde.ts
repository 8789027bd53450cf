// Was die Mannschaft von der Strecke kennt und wie weit sie sieht.

import { TAFEL_TOLERANZ_M } from "../bau/bauauftraege.ts";
import type { Abschnitt } from "../daten/netzdaten.ts";
import { nachtGrad, sonnenhoehe } from "../grund/sonnenstand.ts";
import { paarSchluessel } from "../netz/schluessel.ts";
import { BAUGLEIS, baugleisAm } from "../netz/varianten.ts";
import type { Strecke, Streckensegment } from "./strecke.ts";

export const BEKANNT_SICHT_M = 10_000;
export const UNBEKANNT_TAG_M = 1500;
export const KUNDIG_JE_STUFE_M = 500;
export const STRECKENKUNDIGER_STUFEN = 7;
/** Anteil der Sicht auf unbekannter Strecke, den die volle Nacht nimmt. */
const NACHT_SICHT_ANTEIL = 0.5;
export const SIGNAL_SICHT_FAKTOR = 2;

/** Ein Bahnhof oder eine Abzweigung an der Strecke. */
interface Streckenknoten {
  schluessel: string;
  startM: number;
  endeM: number;
  bahnhof: boolean;
  /** der Ort hinter der Tafel einer Baustelle: wer die Strecke dorthin kennt, kennt auch das Gleis bis zu ihr */
  dahinter?: string;
}

export interface Sichtangabe {
  unbekanntM: number;
  bekanntM: number;
  /** liegt diese Stelle der Strecke auf bekanntem Gleis? */
  bekannt: (m: number) => boolean;
}

/** Was `merkeBefahrene` von einem Aufruf zum nächsten behält. */
export interface Befahrstand {
  segmente: readonly Streckensegment[] | null;
  index: number;
}

/** Was diese Regeln von einer Strecke brauchen. */
type Segmenttraeger = Pick<Strecke, "segmente"> & Partial<Pick<Strecke, "baugleis" | "startBahnhof">>;

export const abschnittSchluessel = paarSchluessel;

const knotenJeListe = new WeakMap<readonly Streckensegment[], readonly Streckenknoten[]>();

export function knotenDerStrecke({ segmente }: Segmenttraeger): readonly Streckenknoten[] {
  let liste = knotenJeListe.get(segmente);
  if (!liste) {
    liste = segmente
      .filter(({ type, params }) => (type === "station" || type === "abzweig") && params.name)
      .map(({ type, start, end, params }) => ({
        schluessel: String(params.name),
        startM: start,
        endeM: end,
        bahnhof: type === "station",
      }))
      .sort((a, b) => a.startM - b.startM);
    knotenJeListe.set(segmente, liste);
  }
  return liste;
}

const baugleisknoten = new WeakMap<readonly Streckensegment[], readonly Streckenknoten[]>();

/** Zwischen welchen Knoten man die Strecke kennt. Ein Baugleis endet an keinem: Dort steht die Tafel der Baustelle dafür. */
function kundeknoten(strecke: Segmenttraeger): readonly Streckenknoten[] {
  const { segmente, baugleis, startBahnhof = "" } = strecke;
  if (!baugleis) return knotenDerStrecke(strecke);
  let liste = baugleisknoten.get(segmente);
  if (!liste) {
    const { variante, tafelM } = baugleis;
    const startM = tafelM - TAFEL_TOLERANZ_M;
    const tafel: Streckenknoten = {
      schluessel: BAUGLEIS + variante,
      startM,
      endeM: Number.POSITIVE_INFINITY,
      bahnhof: false,
      dahinter: baugleisAm(variante, startBahnhof)?.anderes,
    };
    baugleisknoten.set(segmente, (liste = [...knotenDerStrecke(strecke), tafel]));
  }
  return liste;
}

/** Der letzte Knoten oder Bahnhof, der an m schon begonnen hat; -1 vor dem ersten. */
export function knotenIndexBei(liste: readonly Pick<Streckenknoten, "startM">[], m: number): number {
  let index = -1;
  while (index + 1 < liste.length && liste[index + 1].startM <= m) index++;
  return index;
}

/** Ob der Abschnitt nach Knoten `index` bekannt ist. */
function kenntNach(liste: readonly Streckenknoten[], bekannte: ReadonlySet<string>, index: number): boolean {
  if (index < 0 || index + 1 >= liste.length) return false;
  const { schluessel } = liste[index];
  const { schluessel: naechster, dahinter } = liste[index + 1];
  return (
    bekannte.has(abschnittSchluessel(schluessel, naechster)) ||
    (dahinter !== undefined && bekannte.has(abschnittSchluessel(schluessel, dahinter)))
  );
}

function kenntBei(liste: readonly Streckenknoten[], bekannte: ReadonlySet<string>, m: number): boolean {
  const index = knotenIndexBei(liste, m);
  if (index < 0) return false;
  return kenntNach(liste, bekannte, index) || (m <= liste[index].endeM && kenntNach(liste, bekannte, index - 1));
}

export function bekanntBei(strecke: Segmenttraeger, bekannte: ReadonlySet<string>): (m: number) => boolean {
  const liste = kundeknoten(strecke);
  return (m) => kenntBei(liste, bekannte, m);
}

/** Mitte der freien Strecke nach Knoten `index`, wenn sie zwischen den beiden Stellen beginnt. */
function mitteNach(liste: readonly Streckenknoten[], index: number, vonM: number, bisM: number): number | undefined {
  const mitte = (liste[index].endeM + liste[index + 1].startM) / 2;
  return mitte > vonM && liste[index].endeM < bisM ? mitte : undefined;
}

/** Der erste unbekannte Abschnitt zwischen zwei Stellen: [Bahnhof davor, nächster Knoten]. */
export function unbekannterAbschnitt(
  strecke: Segmenttraeger,
  bekannte: ReadonlySet<string>,
  vonM: number,
  bisM: number,
): [string, string] | null {
  const liste = kundeknoten(strecke);
  const stellen = [vonM];
  for (let i = 0; i + 1 < liste.length; i++) {
    const mitte = mitteNach(liste, i, vonM, bisM);
    if (mitte !== undefined) stellen.push(mitte);
  }
  const fremd = stellen.find((m) => !kenntBei(liste, bekannte, m));
  if (fremd === undefined) return null;
  const index = knotenIndexBei(liste, fremd);
  let zurueck = index;
  while (zurueck > 0 && !liste[zurueck].bahnhof) zurueck--;
  return [liste[zurueck]?.schluessel ?? "", liste[index + 1]?.schluessel ?? ""];
}

/** Wo das bekannte Gleis vor dem Zug endet; `hier`, wenn er schon auf unbekanntem steht. */
export function grenzeDesBekannten(
  strecke: Segmenttraeger,
  bekannte: ReadonlySet<string>,
  posM: number,
  bisM: number,
): { knoten: Streckenknoten | null; hier: boolean } | null {
  const liste = kundeknoten(strecke);
  if (!kenntBei(liste, bekannte, posM)) return { knoten: null, hier: true };
  for (let i = 0; i + 1 < liste.length; i++) {
    if (mitteNach(liste, i, posM, bisM) !== undefined && !kenntNach(liste, bekannte, i)) {
      return { knoten: liste[i], hier: false };
    }
  }
  return null;
}

/** Trägt einen von Ende zu Ende befahrenen Abschnitt ein; true, wenn er neu ist. */
export function merkeBefahrene(
  strecke: Segmenttraeger,
  m: number,
  stand: Befahrstand,
  bekannteAbschnitte: string[],
): boolean {
  const liste = kundeknoten(strecke);
  const index = knotenIndexBei(liste, m);
  const gefolgt = stand.segmente === strecke.segmente;
  const vorher = stand.index;
  stand.segmente = strecke.segmente;
  stand.index = index;
  if (!gefolgt || index !== vorher + 1 || index < 1) return false;
  const schluessel = abschnittSchluessel(liste[index - 1].schluessel, liste[index].schluessel);
  if (bekannteAbschnitte.includes(schluessel)) return false;
  bekannteAbschnitte.push(schluessel);
  return true;
}

/** Abschnitte, deren beide Enden besucht sind: für Spielstände ohne Liste der bekannten. */
export function bekannteAusBesuchten(
  abschnitte: readonly Pick<Abschnitt, "von" | "nach">[],
  besuchte: readonly string[],
): string[] {
  const orte = new Set(besuchte);
  const beide = abschnitte.filter(({ von, nach }) => orte.has(von) && orte.has(nach));
  return [...new Set(beide.map(({ von, nach }) => abschnittSchluessel(von, nach)))];
}

const klemme = (wert: number, bis: number) => Math.max(0, Math.min(bis, wert));

export function unbekanntSichtM(stufe: number, nacht: number): number {
  const beiTag = UNBEKANNT_TAG_M + KUNDIG_JE_STUFE_M * klemme(stufe, STRECKENKUNDIGER_STUFEN);
  return beiTag * (1 - NACHT_SICHT_ANTEIL * klemme(nacht, 1));
}

/** Anteil der Nacht (0 bis 1) in der Mitte des Landes. */
export function nachtJetzt(zeit: Date = new Date()): number {
  return nachtGrad(sonnenhoehe(zeit));
}

/** Ob sich die Stelle ändern kann und deshalb jedes Mal neu gesehen werden muss. */
export function istDynamisch({ type, params }: Streckensegment): boolean {
  return type === "signal" || (type === "obstacle" && !!params.kraft_kn);
}

export function sieht(sicht: Sichtangabe, entferntM: number, m: number, dynamisch: boolean, faktor = 1): boolean {
  if (entferntM <= sicht.unbekanntM * faktor) return true;
  return !dynamisch && entferntM <= sicht.bekanntM && sicht.bekannt(m);
}
