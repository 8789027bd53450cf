// Ein gemaltes Haus als Flächen: was jede Form der Zeichnung im Bild bedeckt und welche Formen zusammengehören.
import type { Schneelast } from "../../../zeichnen/elemente/schneelast.ts";
import { LAST_NACH_BLAU } from "./formenBild.ts";

export const LEER = 0;
export const STRICH = 1;
export const FARBE = 2;

type Rgb = readonly [r: number, g: number, b: number];
/** Mitte, Oberkante und Breite in Punkten */
export type Kamin = readonly [x: number, y: number, breite: number];

const UMRISS: Rgb = [58, 46, 36];
const GLAS: Rgb = [207, 216, 222];

/** Ein Schaft ist höchstens so viele Male breiter als der Kopf, aus dem es raucht. */
const KAMIN_HOECHSTENS_KOEPFE = 4;

export const farbabstand = (a: Rgb, b: Rgb): number => (a[0] - b[0]) ** 2 + (a[1] - b[1]) ** 2 + (a[2] - b[2]) ** 2;
export const istGlas = (farbe: Rgb): boolean => farbabstand(farbe, GLAS) < 500;

/** Punkte mit ihrem Kasten und ihrer mittleren Farbe; die Striche zählen zur Farbe nicht mit. */
class Fleck {
  punkte = 0;
  links = Infinity;
  rechts = -1;
  oben = Infinity;
  unten = -1;
  farbige = 0;
  readonly summe: [number, number, number] = [0, 0, 0];

  get breite(): number {
    return this.rechts - this.links + 1;
  }

  get hoehe(): number {
    return this.unten - this.oben + 1;
  }

  get fuellung(): number {
    return this.punkte / (this.breite * this.hoehe);
  }

  get mittel(): Rgb {
    return [this.summe[0] / this.farbige, this.summe[1] / this.farbige, this.summe[2] / this.farbige];
  }

  nimmAuf(anderer: Fleck): void {
    this.punkte += anderer.punkte;
    this.farbige += anderer.farbige;
    this.links = Math.min(this.links, anderer.links);
    this.rechts = Math.max(this.rechts, anderer.rechts);
    this.oben = Math.min(this.oben, anderer.oben);
    this.unten = Math.max(this.unten, anderer.unten);
    for (let k = 0; k < 3; k++) this.summe[k] += anderer.summe[k];
  }
}

/** Flächen ähnlicher Farbe, die einander berühren. */
export class Verband extends Fleck {
  rolle: "dach" | "wand" | null = null;
  /** wie viel Schnee sich auf ihm hält */
  anteil = 1;
}

export class Flaeche extends Fleck {
  /** die längste senkrechte Strecke */
  lauf = 0;
  kamin = false;
  /** Am First unter einem Kamin; ein Giebel gleicher Farbe gehört nicht zum Dach. */
  ortgang = false;
  /** Ein Kamin hat keinen. */
  verband: Verband | null = null;

  constructor(readonly last?: Schneelast) {
    super();
  }
}

export class Hausbild {
  readonly art: Uint8Array;
  readonly nummer: Uint16Array;
  readonly nachNummer: (Flaeche | undefined)[] = [];
  readonly flaechen: Flaeche[] = [];
  /** die unterste Zeile mit Farbe */
  boden = 0;

  constructor(
    private readonly bild: ArrayLike<number>,
    private readonly kennung: ArrayLike<number>,
    readonly w: number,
    readonly h: number,
    /** Punkte je Meter */
    readonly l: number,
  ) {
    this.art = new Uint8Array(w * h);
    this.nummer = new Uint16Array(w * h);
    for (let i = 0; i < w * h; i++) {
      if (bild[4 * i + 3] >= 128) {
        this.art[i] = this.abstandZu(i, UMRISS) < 1300 || this.helligkeit(i) < 110 ? STRICH : FARBE;
        this.boden = Math.floor(i / w);
      }
      if (kennung[4 * i + 3] > 0) this.nummer[i] = kennung[4 * i] + 256 * kennung[4 * i + 1];
    }
    for (let x = 0; x < w; x++) this.vermesseSpalte(x);
  }

  /** Die Zeichnung sagt selbst, was weiß wird. */
  get nenntDaecher(): boolean {
    return this.flaechen.some(({ last }) => last);
  }

  private vermesseSpalte(x: number): void {
    for (let y = 0, lauf = 0; y < this.h; y++) {
      const i = y * this.w + x;
      const nr = this.nummer[i];
      if (!nr) continue;
      if (!this.nachNummer[nr]) {
        this.flaechen.push((this.nachNummer[nr] = new Flaeche(LAST_NACH_BLAU.get(this.kennung[4 * i + 2]))));
      }
      const flaeche = this.nachNummer[nr];
      lauf = y > 0 && this.nummer[i - this.w] === nr ? lauf + 1 : 1;
      flaeche.lauf = Math.max(flaeche.lauf, lauf);
      flaeche.punkte++;
      flaeche.links = Math.min(flaeche.links, x);
      flaeche.rechts = x;
      flaeche.oben = Math.min(flaeche.oben, y);
      flaeche.unten = Math.max(flaeche.unten, y);
      if (this.art[i] !== FARBE) continue;
      flaeche.farbige++;
      for (let k = 0; k < 3; k++) flaeche.summe[k] += this.bild[4 * i + k];
    }
  }

  /** Quadrat des Farbabstands eines Punktes */
  abstandZu(i: number, [r, g, b]: Rgb): number {
    const { bild } = this;
    return (bild[4 * i] - r) ** 2 + (bild[4 * i + 1] - g) ** 2 + (bild[4 * i + 2] - b) ** 2;
  }

  helligkeit(i: number): number {
    return this.bild[4 * i] + this.bild[4 * i + 1] + this.bild[4 * i + 2];
  }

  glasfarben(i: number): boolean {
    return this.abstandZu(i, GLAS) < 500;
  }

  flaeche(i: number): Flaeche | undefined {
    return this.nummer[i] ? this.nachNummer[this.nummer[i]] : undefined;
  }

  verband(i: number): Verband | null {
    return this.flaeche(i)?.verband ?? null;
  }

  /** 1, wo der Verband des Punktes passt. `Uint8Array.from` mit einer Funktion bräuchte zehnmal so lange. */
  maske(passt: (verband: Verband | null) => boolean): Uint8Array {
    const maske = new Uint8Array(this.nummer.length);
    for (let i = 0; i < maske.length; i++) if (passt(this.verband(i))) maske[i] = 1;
    return maske;
  }

  /** Eine Länge in Punkten, gerundet und nie unter `mindestens`. */
  px(meter: number, mindestens = 1): number {
    return Math.max(mindestens, Math.round(meter * this.l));
  }

  /** Wie viele Umrisspunkte ohne Fläche unmittelbar über dem Punkt liegen. */
  umrissUeber(i: number, hoechstens = Infinity): number {
    let zahl = 0;
    for (let k = i - this.w; zahl < hoechstens && this.art[k] === STRICH && !this.nummer[k]; k -= this.w) zahl++;
    return zahl;
  }

  /** Die oberste Fläche einer Spalte; ein Splitter von höchstens zwei Punkten darüber zählt nicht. */
  oberste(x: number): { flaeche: Flaeche; y: number; darunter?: Flaeche } | null {
    const { w, h, nummer } = this;
    let y = 0;
    while (y < h && !nummer[y * w + x]) y++;
    if (y === h) return null;
    let ende = y;
    while (nummer[ende * w + x] === nummer[y * w + x]) ende++;
    const darunter = this.flaeche(ende * w + x);
    if (darunter && ende - y <= 2) return { flaeche: darunter, y: ende };
    return { flaeche: this.flaeche(y * w + x)!, y, darunter };
  }
}

/** Schaut ein Kamin kaum über den First, liegt unter seinem Kopf schon das Dach. */
function istKamin({ breite, hoehe, fuellung }: Flaeche, kopfBreite: number, l: number): boolean {
  const reiheInEinemZug = fuellung < 0.5 && hoehe <= 2 * l;
  return breite <= KAMIN_HOECHSTENS_KOEPFE * kopfBreite || reiheInEinemZug;
}

export function findeKamine(haus: Hausbild, kamine: readonly Kamin[]): void {
  for (const [x, y, breite] of kamine) {
    const spalte = Math.round(x);
    const unterDemKopf =
      spalte >= 0 && spalte < haus.w && haus.flaeche(Math.round(y + 0.15 * haus.l) * haus.w + spalte);
    if (unterDemKopf) unterDemKopf[istKamin(unterDemKopf, breite, haus.l) ? "kamin" : "ortgang"] = true;
    for (const flaeche of haus.flaechen) {
      const mittig = Math.abs((flaeche.links + flaeche.rechts) / 2 - x) <= 0.35 * breite + 1;
      if (mittig && flaeche.breite <= 1.2 * breite + 2 && flaeche.unten >= y) flaeche.kamin = true;
    }
  }
}

/** Vereinigt Flächen, die sich mit fast gleicher Farbe berühren: Ein Dach besteht oft aus mehreren Formen. */
export function bildeVerbaende(haus: Hausbild): Verband[] {
  const { w, h, art, nummer, nachNummer } = haus;
  const eltern = Uint16Array.from(nachNummer, (_, nr) => nr);
  const mittel = nachNummer.map((flaeche) => flaeche!.mittel);
  const verbaende = nachNummer.map((flaeche) => {
    const verband = new Verband();
    verband.nimmAuf(flaeche!);
    return verband;
  });
  const wurzel = (nr: number) => {
    let k = nr;
    while (eltern[k] !== k) k = eltern[k] = eltern[eltern[k]];
    return k;
  };
  const bleibtAllein = nachNummer.map((flaeche) => flaeche!.kamin || flaeche!.ortgang);
  const typisch = (i: number) =>
    art[i] === FARBE && nummer[i] > 0 && !bleibtAllein[nummer[i]] && haus.abstandZu(i, mittel[nummer[i]]) < 900;
  const verbinde = (i: number, k: number) => {
    if (nummer[i] === nummer[k] || !typisch(i) || !typisch(k)) return;
    const [a, b] = [wurzel(nummer[i]), wurzel(nummer[k])];
    if (a === b || farbabstand(verbaende[a].mittel, verbaende[b].mittel) >= 144) return;
    eltern[b] = a;
    verbaende[a].nimmAuf(verbaende[b]);
  };
  for (let i = 0; i < w * h; i++) {
    if (i % w < w - 1) verbinde(i, i + 1);
    if (i + w < w * h) verbinde(i, i + w);
  }
  nachNummer.forEach((flaeche, nr) => {
    if (!flaeche!.kamin) flaeche!.verband = verbaende[wurzel(nr)];
  });
  return verbaende.filter((verband, nr) => nachNummer[nr]!.verband === verband);
}
