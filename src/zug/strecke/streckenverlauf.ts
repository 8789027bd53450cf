// Wo auf der Erde ein Meter der Strecke liegt. Die Frage kommt vielmals je Sekunde: nichts davon legt Speicher an.
import type { Lagepunkt } from "../daten/netzdaten.ts";
import { beiDatenwechsel, spieldaten } from "../daten/spieldaten.ts";
import { knoten } from "../netz/schluessel.ts";
import { baugleisAm } from "../netz/varianten.ts";
import type { Strecke, Streckensegment } from "./strecke.ts";

const M_JE_LAENGENGRAD = 111_320;
const M_JE_BREITENGRAD = 110_540;

/** Meter nach Osten zwischen zwei Längen, gemessen auf der ersten Breite. */
export const ostM = (laenge1: number, breite1: number, laenge2: number) =>
  (laenge2 - laenge1) * M_JE_LAENGENGRAD * Math.cos((breite1 * Math.PI) / 180);
export const nordM = (breite1: number, breite2: number) => (breite2 - breite1) * M_JE_BREITENGRAD;

/** Index des letzten Werts, der höchstens m ist, unter den ersten `anzahl`; mindestens 0. */
function letzterBis(werte: Float64Array, m: number, anzahl: number): number {
  let links = 0;
  let rechts = anzahl;
  while (rechts - links > 1) {
    const mitte = (links + rechts) >> 1;
    if (werte[mitte] <= m) links = mitte;
    else rechts = mitte;
  }
  return links;
}

/** Punkte zwischen zwei Orten mit der Länge bis zu jedem. */
interface Linie {
  laengen: Float64Array;
  breiten: Float64Array;
  summen: Float64Array;
}

let linien = new Map<string, Linie | null>();
let namen: Map<string, string> | undefined;
let verlaeufe = new WeakMap<readonly Streckensegment[], Streckenverlauf>();
beiDatenwechsel(() => {
  linien = new Map();
  namen = undefined;
  verlaeufe = new WeakMap();
});

function punkteZwischen(a: string, b: string): readonly Lagepunkt[] | undefined {
  const { abschnitte } = spieldaten.verlaufDaten;
  const punkte = abschnitte[a + "|" + b] ?? abschnitte[b + "|" + a]?.toReversed();
  if (punkte && punkte.length >= 2) return punkte;
  const von = knoten[a]?.lage;
  const nach = knoten[b]?.lage;
  return (
    von &&
    nach && [
      [von.laenge, von.breite],
      [nach.laenge, nach.breite],
    ]
  );
}

function linieZwischen(a: string, b: string): Linie | null {
  const paar = a + "|" + b;
  let linie = linien.get(paar);
  if (linie === undefined) {
    const punkte = punkteZwischen(a, b);
    linie = punkte
      ? {
          laengen: Float64Array.from(punkte, ([laenge]) => laenge),
          breiten: Float64Array.from(punkte, ([, breite]) => breite),
          summen: new Float64Array(punkte.length),
        }
      : null;
    if (linie) {
      const { laengen, breiten, summen } = linie;
      for (let i = 1; i < summen.length; i++) {
        const ost = ostM(laengen[i - 1], breiten[i - 1], laengen[i]);
        summen[i] = summen[i - 1] + Math.hypot(ost, nordM(breiten[i - 1], breiten[i]));
      }
    }
    linien.set(paar, linie);
  }
  return linie;
}

/** Schlüssel zu einem Segmentnamen: Abzweige stehen dort mit ihrem Anzeigenamen. */
export function ortsschluessel(name: string): string {
  if (Object.hasOwn(knoten, name)) return name;
  if (!namen) {
    namen = new Map();
    for (const [schluessel, ort] of Object.entries(knoten)) {
      if (ort.name && !namen.has(ort.name)) namen.set(ort.name, schluessel);
    }
  }
  return namen.get(name) ?? name;
}

interface Verlaufspunkt {
  m: number;
  ort: string;
}

class Streckenverlauf {
  private readonly stellen: Float64Array;
  private readonly orte: readonly string[];
  /** von Ort zu Ort; die Linie entsteht, wenn der Zug sie erreicht */
  private readonly linien: (Linie | null | undefined)[];
  /** Antwort der letzten erfolgreichen Suche */
  laenge = 0;
  breite = 0;

  constructor(punkte: readonly Verlaufspunkt[]) {
    this.stellen = Float64Array.from(punkte, ({ m }) => m);
    this.orte = punkte.map(({ ort }) => ort);
    this.linien = new Array(Math.max(0, punkte.length - 1)).fill(undefined);
  }

  /** Sucht die Lage eines Streckenmeters und legt sie in `laenge` und `breite`; false, wo sie fehlt. */
  finde(m: number): boolean {
    const { stellen, orte, linien } = this;
    if (linien.length === 0) return false;
    const paar = letzterBis(stellen, m, linien.length);
    if (linien[paar] === undefined) linien[paar] = linieZwischen(orte[paar], orte[paar + 1]);
    const linie = linien[paar];
    if (!linie) return false;
    const weite = stellen[paar + 1] - stellen[paar];
    const anteil = weite > 0 ? Math.min(1, Math.max(0, (m - stellen[paar]) / weite)) : 0;
    const { laengen, breiten, summen } = linie;
    const ziel = anteil * summen[summen.length - 1];
    const i = letzterBis(summen, ziel, summen.length - 1);
    const stueck = summen[i + 1] - summen[i];
    const t = stueck > 0 ? (ziel - summen[i]) / stueck : 0;
    this.laenge = laengen[i] + t * (laengen[i + 1] - laengen[i]);
    this.breite = breiten[i] + t * (breiten[i + 1] - breiten[i]);
    return true;
  }
}

const orteAn = (segmente: readonly Streckensegment[]): Verlaufspunkt[] =>
  segmente
    .filter(({ type, params }) => (type === "station" || type === "abzweig") && params.name)
    .map(({ start, end, params }) => ({ m: (start + end) / 2, ort: ortsschluessel(params.name!) }));

type Verlaufstraeger = Pick<Strecke, "segmente"> & Partial<Pick<Strecke, "baugleis" | "startBahnhof">>;

/** Ein Baugleis endet an keinem Ort: Es liegt auf dem Weg zum anderen Ende seines Abschnitts. */
export function ortHinterBaugleis({ baugleis, startBahnhof = "" }: Verlaufstraeger): Verlaufspunkt | undefined {
  const baustelle = baugleis && baugleisAm(baugleis.variante, startBahnhof);
  return baustelle ? { m: baustelle.anderesM, ort: baustelle.anderes } : undefined;
}

export function verlaufVon(strecke: Verlaufstraeger): Streckenverlauf {
  const { segmente } = strecke;
  let verlauf = verlaeufe.get(segmente);
  if (!verlauf) {
    const dahinter = ortHinterBaugleis(strecke);
    const punkte = dahinter ? [...orteAn(segmente), dahinter] : orteAn(segmente);
    verlauf = new Streckenverlauf(punkte.sort((a, b) => a.m - b.m));
    verlaeufe.set(segmente, verlauf);
  }
  return verlauf;
}
