// Die Worker der 3D-Seite: einer rechnet den Grund, einige bauen Kacheln. Wer einen Auftrag verliert, bekommt ihn
// zurück; wer ausfällt, wird ersetzt, zuletzt durch die Seite selbst, und erst wenn das nicht hilft,
// meldet die Seite einen Fehler.

import type {
  Bauauftrag,
  Grundnachricht,
  Kachelnachricht,
  Startnachricht,
  Workerantwort,
} from "../../welt/faeden/kachelnachrichten.ts";
import type { Weltstart } from "../../welt/gegend/weltlader.ts";
import { naechstePauseMs } from "../modelle/wiederholung.ts";
import { takt } from "../takt.ts";
import { type Faden, starteFaden } from "./faden.ts";

/** Genug, dass er weiterbaut, während die Seite nicht hinhört: Beim Laden rechnet sie oft lange am Stück. */
const OFFEN_JE_WORKER = { beimLaden: 8, inFahrt: 3 };
const offenHoechstens = () => (takt.weltBereit ? OFFEN_JE_WORKER.inFahrt : OFFEN_JE_WORKER.beimLaden);
const ANLAEUFE = 2;
/** Ein Worker, den der Browser beendet hat, meldet das nicht: Er schweigt nur. Beim Start lädt er noch. */
const STUMM_MS = { inArbeit: 15_000, beimStart: 60_000 };
/** Hat die Seite länger nicht nachgesehen, schlief sie, und die Worker mit ihr. */
const WACH_HOECHSTENS_MS = 1000;
/** Wer so lange hielt, hat wieder alle Anläufe. */
const BEWAEHRT_MS = 300_000;
const FRAGEN = new Set<Grundnachricht["art"]>(["block", "netz", "feld"]);

interface Kraft {
  worker: Faden;
  /** so lange wartet die Seite schon auf ein Wort; null, wenn sie nichts erwartet */
  stummMs: number | null;
  bereit: boolean;
  /** die Pause vor diesem Anlauf, wenn der davor misslang */
  pauseMs: number;
  /** je Auftrag, bis wann er zurück sein muss */
  offen: Map<string, number>;
}

interface Arbeiterhaken {
  antwort(antwort: Workerantwort): void;
  /** Was ein neuer Kachelworker nach dem Start wissen muss. */
  bekanntes(): Iterable<Kachelnachricht>;
  /** Ein Auftrag kommt nicht zurück. */
  verloren(schluessel: string): void;
  fehler(text: string, endgueltig: boolean): void;
}

/** Ohne Stufe ist es eine Kachel mit Bäumen und Häusern. */
export const kachelschluessel = (stufe: number | undefined, i: number, j: number): string =>
  (stufe === undefined ? "" : stufe + "|") + i + "|" + j;

const schluesselVon = ({ stufe, i, j }: { stufe?: number; i: number; j: number }) => kachelschluessel(stufe, i, j);

export class Arbeiterschaft {
  private grund: Faden | undefined;
  private readonly kraefte: Kraft[] = [];
  private readonly ausfaelle = { grund: 0, kachel: 0 };
  private bautSelbst = false;
  grundBereit = false;
  private grundStummMs: number | null = null;
  private grundPauseMs = 0;
  /** Das Land war schon zu sehen: Beginnt jetzt ein Worker nicht, fehlt ihm nur die Verbindung. */
  private standSchon = false;
  arbeitet = false;
  private geprueftMs = 0;
  private ohneAusfallMs = 0;
  private start: Startnachricht | undefined;
  private umgebung: Grundnachricht | undefined;

  /** Fragen an den Grund, solange noch keiner arbeitet */
  private readonly vorher: Grundnachricht[] = [];

  constructor(
    private readonly zahl: number,
    private readonly haken: Arbeiterhaken,
  ) {}

  /** Jeder Worker braucht Speicher und Zeit, die beim Start anderen fehlen: Er beginnt erst, wenn es etwas zu tun gibt. */
  beginneArbeit(): void {
    if (this.arbeitet) return;
    this.arbeitet = true;
    this.starteGrundWorker();
    for (let k = 0; k < this.zahl; k++) this.starteKachelWorker();
    for (const nachricht of this.vorher.splice(0)) this.frageGrund(nachricht);
    this.vergissGleise();
  }

  /** Wer später kommt, legt seine Gleise selbst: So lange hält die Seite sie nicht fest. */
  private vergissGleise(): void {
    if (this.start && this.arbeitet) this.start = { ...this.start, gleise: undefined };
  }

  /** Nennt allen die Gegend; wer später dazukommt, erfährt sie auch. */
  beginne(start: Weltstart): void {
    const nachricht: Startnachricht = { art: "start", ...start };
    this.grund?.postMessage(nachricht);
    this.rundum(nachricht);
    this.start = nachricht;
    this.vergissGleise();
  }

  /** Mit anderem Gleis beginnen andere Worker: Was die alten wissen, gilt nicht mehr. */
  wechsle(start: Weltstart): void {
    this.start = { art: "start", ...start };
    if (!this.arbeitet) return;
    this.grund?.terminate();
    this.starteGrundWorker();
    for (const { worker, offen } of this.kraefte.splice(0)) {
      worker.terminate();
      for (const schluessel of offen.keys()) this.haken.verloren(schluessel);
    }
    for (let k = 0; k < this.zahl; k++) this.starteKachelWorker();
  }

  private starteGrundWorker(): void {
    this.grundBereit = false;
    this.grundStummMs = 0;
    const worker = starteFaden("grund", this.ausfaelle.grund > ANLAEUFE);
    this.grund = worker;
    worker.onmessage = ({ data }: MessageEvent<Workerantwort>) => {
      if (worker !== this.grund) return;
      this.grundStummMs = null;
      if (data.art === "bereit") {
        this.grundBereit = true;
        this.grundPauseMs = 0;
      }
      if (data.art === "fehler") {
        if (data.start && this.standSchon) return this.beginneGrundSpaeter(worker, data.text);
        this.haken.fehler(`Grund-Worker: ${data.text}`, !!data.start);
      }
      this.haken.antwort(data);
    };
    worker.onerror = ({ message }) => {
      if (this.standSchon && !this.grundBereit) this.beginneGrundSpaeter(worker, message);
      else this.grundFaelltAus(worker, message);
    };
    for (const nachricht of [this.start, this.umgebung]) if (nachricht) worker.postMessage(nachricht);
  }

  private beginneGrundSpaeter(worker: Faden, text = "lädt nicht"): void {
    if (worker !== this.grund) return;
    worker.terminate();
    this.grund = undefined;
    if (this.grundPauseMs === 0) this.haken.fehler(`Grund-Worker: ${text}`, false);
    this.grundPauseMs = naechstePauseMs(this.grundPauseMs);
    setTimeout(() => this.grund ?? this.starteGrundWorker(), this.grundPauseMs);
  }

  private grundFaelltAus(worker: Faden, text: string): void {
    if (worker !== this.grund) return;
    worker.terminate();
    this.grund = undefined;
    this.ohneAusfallMs = 0;
    const noch = this.ausfaelle.grund++ <= ANLAEUFE;
    this.haken.fehler(`Grund-Worker: ${text}`, !noch);
    if (noch) this.starteGrundWorker();
  }

  private starteKachelWorker(pauseMs = 0): void {
    const worker = starteFaden("kachel", this.bautSelbst);
    const kraft: Kraft = { worker, stummMs: 0, bereit: false, pauseMs, offen: new Map() };
    this.kraefte.push(kraft);
    worker.onmessage = ({ data }: MessageEvent<Workerantwort>) => {
      if (data.art === "bereit") kraft.bereit = true;
      else if (data.art === "land" || data.art === "kachel") kraft.offen.delete(schluesselVon(data.d));
      else if (data.art === "fehler") {
        if (data.start && this.standSchon) return this.beginneKraftSpaeter(kraft, data.text);
        this.haken.fehler(`Kachel-Worker: ${data.text}`, false);
        if (data.i !== undefined) this.verliere(kraft, kachelschluessel(data.stufe, data.i, data.j!));
        else if (data.start) this.entlasse(kraft);
      }
      kraft.stummMs = kraft.offen.size > 0 ? 0 : null;
      this.haken.antwort(data);
    };
    worker.onerror = ({ message }) => {
      if (this.standSchon && !kraft.bereit) this.beginneKraftSpaeter(kraft, message);
      else this.kraftFaelltAus(kraft, message);
    };
    const sende = (nachricht: Kachelnachricht) => worker.postMessage(nachricht);
    if (!this.start) return;
    sende(this.start);
    for (const nachricht of this.haken.bekanntes()) sende(nachricht);
  }

  private verliere(kraft: Kraft, schluessel: string): void {
    if (kraft.offen.delete(schluessel)) this.haken.verloren(schluessel);
  }

  private beginneKraftSpaeter(kraft: Kraft, text = "lädt nicht"): void {
    kraft.worker.terminate();
    kraft.stummMs = null;
    if (kraft.pauseMs === 0) this.haken.fehler(`Kachel-Worker: ${text}`, false);
    const pauseMs = naechstePauseMs(kraft.pauseMs);
    setTimeout(() => {
      const platz = this.kraefte.indexOf(kraft);
      if (platz < 0) return;
      this.kraefte.splice(platz, 1);
      this.starteKachelWorker(pauseMs);
    }, pauseMs);
  }

  private kraftFaelltAus(kraft: Kraft, text: string): void {
    this.haken.fehler(`Kachel-Worker: ${text}`, false);
    this.entlasse(kraft);
  }

  private entlasse(kraft: Kraft): void {
    const platz = this.kraefte.indexOf(kraft);
    if (platz < 0) return;
    kraft.worker.terminate();
    this.ohneAusfallMs = 0;
    this.kraefte.splice(platz, 1);
    for (const schluessel of [...kraft.offen.keys()]) this.verliere(kraft, schluessel);
    if (this.ausfaelle.kachel++ < ANLAEUFE * this.zahl) this.starteKachelWorker();
    else if (this.bautSelbst) this.haken.fehler("Kein Worker baut mehr Kacheln", true);
    else if (this.kraefte.length === 0) {
      this.bautSelbst = true;
      this.starteKachelWorker();
    }
  }

  frageGrund(nachricht: Grundnachricht): void {
    if (nachricht.art === "umgebung") this.umgebung = nachricht;
    else if (!this.arbeitet) this.vorher.push(nachricht);
    if (FRAGEN.has(nachricht.art)) this.grundStummMs ??= 0;
    this.grund?.postMessage(nachricht);
  }

  get zahlen() {
    const imFlug = this.kraefte.reduce((summe, { offen }) => summe + offen.size, 0);
    return { worker: this.kraefte.length, imFlug, kachelLaeuft: this.bautSelbst };
  }

  get frei(): boolean {
    return this.kraefte.some(({ bereit, offen }) => bereit && offen.size < offenHoechstens());
  }

  /** Gibt den Auftrag dem, der am wenigsten zu tun hat; false, wenn gerade keiner frei ist. */
  baue(auftrag: Bauauftrag, jetztMs: number): boolean {
    let freieste: Kraft | undefined;
    for (const kraft of this.kraefte) {
      if (!kraft.bereit || kraft.offen.size >= offenHoechstens()) continue;
      if (!freieste || kraft.offen.size < freieste.offen.size) freieste = kraft;
    }
    if (!freieste) return false;
    // Was hinter anderen wartet, hat auch deren Zeit.
    freieste.offen.set(schluesselVon(auftrag), jetztMs + (freieste.offen.size + 1) * STUMM_MS.inArbeit);
    freieste.stummMs ??= 0;
    freieste.worker.postMessage(auftrag);
    return true;
  }

  private ersetzeStumme(wachMs: number): void {
    const frist = (bereit: boolean) => (bereit ? STUMM_MS.inArbeit : STUMM_MS.beimStart);
    if ((this.ohneAusfallMs += wachMs) > BEWAEHRT_MS) this.ausfaelle.grund = this.ausfaelle.kachel = 0;
    if (this.grund && this.grundStummMs !== null && (this.grundStummMs += wachMs) > frist(this.grundBereit))
      this.grundFaelltAus(this.grund, "antwortet nicht");
    for (const kraft of [...this.kraefte]) {
      if (kraft.stummMs !== null && (kraft.stummMs += wachMs) > frist(kraft.bereit))
        this.kraftFaelltAus(kraft, "antwortet nicht");
    }
  }

  /** Ersetzt Worker und gibt Aufträge zurück, auf die niemand mehr antwortet. */
  pruefeFristen(jetztMs: number): void {
    this.standSchon ||= takt.weltBereit;
    this.ersetzeStumme(Math.min(WACH_HOECHSTENS_MS, jetztMs - this.geprueftMs));
    this.geprueftMs = jetztMs;
    for (const kraft of this.kraefte) {
      for (const [schluessel, frist] of [...kraft.offen]) {
        if (jetztMs > frist) this.verliere(kraft, schluessel);
      }
    }
  }

  /** An alle Kachelworker. */
  rundum(nachricht: Kachelnachricht): void {
    for (const { worker } of this.kraefte) worker.postMessage(nachricht);
  }
}
