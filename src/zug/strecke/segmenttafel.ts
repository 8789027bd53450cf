// Nachschlagetafel einer Segmentliste: zwischen zwei benachbarten Grenzen gelten immer dieselben Segmente.
// Sie entsteht einmal je Liste; danach kostet eine Frage eine Halbierungssuche und keinen neuen Speicher.
import type { Streckensegment } from "./strecke.ts";

const KEINE: readonly Streckensegment[] = Object.freeze([]);

export class Segmenttafel {
  readonly #segmente: readonly Streckensegment[];
  /** alle Anfänge und Enden, aufsteigend und je einmal */
  readonly #grenzen: number[];
  /** wo in `#glieder` die Segmente ab einer Grenze beginnen */
  readonly #ab: Int32Array;
  readonly #glieder: Int32Array;
  readonly #kopien: (Streckensegment | undefined)[];
  readonly #listen: (Streckensegment[] | undefined)[];

  constructor(segmente: readonly Streckensegment[]) {
    this.#segmente = segmente;
    this.#grenzen = [...new Set(segmente.flatMap(({ start, end }) => [start, end]))].sort((a, b) => a - b);
    const felder = this.#grenzen.length;
    const nummer = new Map(this.#grenzen.map((m, i) => [m, i]));
    const ab = new Int32Array(felder + 1);
    const bereich = segmente.map(({ start, end }) => [nummer.get(start)!, nummer.get(end)!]);
    for (const [von, bis] of bereich) for (let i = von; i < bis; i++) ab[i + 1]++;
    for (let i = 0; i < felder; i++) ab[i + 1] += ab[i];
    this.#glieder = new Int32Array(ab[felder]);
    const frei = ab.slice();
    bereich.forEach(([von, bis], segment) => {
      for (let i = von; i < bis; i++) this.#glieder[frei[i]++] = segment;
    });
    this.#ab = ab;
    this.#kopien = new Array(segmente.length);
    this.#listen = new Array(felder);
  }

  /** Anzahl der Grenzen, die kleiner als m sind (oder höchstens m, mit `einschliesslich`). */
  #grenzenVor(m: number, einschliesslich: boolean): number {
    const grenzen = this.#grenzen;
    let links = 0;
    let rechts = grenzen.length;
    while (links < rechts) {
      const mitte = (links + rechts) >> 1;
      if (grenzen[mitte] < m || (einschliesslich && grenzen[mitte] === m)) links = mitte + 1;
      else rechts = mitte;
    }
    return links;
  }

  naechsteGrenze(m: number, richtung: number): number | null {
    const i = richtung >= 0 ? this.#grenzenVor(m, true) : this.#grenzenVor(m, false) - 1;
    return this.#grenzen[i] ?? null;
  }

  /** Index des ersten Segments an m, oder -1. */
  ersterIndex(m: number): number {
    const feld = this.#grenzenVor(m, true) - 1;
    return feld >= 0 && this.#ab[feld] < this.#ab[feld + 1] ? this.#glieder[this.#ab[feld]] : -1;
  }

  /** Kopien der Segmente an m, auf dem Stand der Vorlagen; `gedreht` sieht sie gegen die wachsenden Meter. */
  segmenteBei(m: number, gedreht: boolean): readonly Streckensegment[] {
    const feld = this.#grenzenVor(m, true) - 1;
    if (feld < 0) return KEINE;
    const ab = this.#ab[feld];
    const anzahl = this.#ab[feld + 1] - ab;
    if (anzahl === 0) return KEINE;
    const liste = (this.#listen[feld] ??= []);
    liste.length = anzahl;
    for (let i = 0; i < anzahl; i++) {
      const index = this.#glieder[ab + i];
      const vorlage = this.#segmente[index];
      const kopie = (this.#kopien[index] ??= { ...vorlage, params: { ...vorlage.params } });
      frischeAuf(kopie, vorlage, gedreht);
      liste[i] = kopie;
    }
    return liste;
  }
}

/** Der Fahrbetrieb ändert die Vorlagen (Signale, Brücken), Aufrufer vielleicht die Kopien: hier gilt die Vorlage. */
function frischeAuf(kopie: Streckensegment, vorlage: Streckensegment, gedreht: boolean): void {
  const quelle = vorlage.params;
  const ziel = kopie.params;
  for (const feld in ziel) if (!(feld in quelle)) delete ziel[feld as keyof typeof ziel];
  Object.assign(ziel, quelle);
  kopie.start = vorlage.start;
  kopie.end = vorlage.end;
  if (!gedreht) return;
  if (vorlage.type === "grade" && quelle.slope !== undefined) ziel.slope = 0 - quelle.slope;
  else if (vorlage.type === "curve") ziel.direction = quelle.direction === "left" ? "right" : "left";
}
