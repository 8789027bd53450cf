// Eine Tonausgabe, die nichts spielt und sich merkt, was verlangt wurde.
import { Klangwerk } from "./klanggeraet.ts";
import { baueKlangnetz, type Klangnetz } from "./klangnetz.ts";
import { AUFNAHMEN } from "./klangtafel.ts";
import type { Klangschritt } from "./klangtypen.ts";

/**
 * Each setter takes effect at once and ignores the time and time constant it is given. After
 * setTargetAtTime(0, t, 0.2) value is already 0, so a test can read the end of a fade right after
 * asking for it.
 */
class Testregler {
  constructor(public value: number) {}
  setTargetAtTime(ziel: number): void {
    this.value = ziel;
  }
  setValueAtTime(ziel: number): void {
    this.value = ziel;
  }
  linearRampToValueAtTime(ziel: number): void {
    this.value = ziel;
  }
}

/**
 * One class serves for all node kinds and so carries the parameters of all of them. Connections
 * are kept in ziele, which erreicht follows towards the output.
 */
export class Testknoten {
  constructor(readonly art = "") {}
  readonly gain = new Testregler(1);
  readonly pan = new Testregler(0);
  readonly frequency = new Testregler(350);
  readonly Q = new Testregler(1);
  readonly detune = new Testregler(0);
  readonly playbackRate = new Testregler(1);
  readonly delayTime = new Testregler(0);
  readonly threshold = new Testregler(0);
  readonly knee = new Testregler(0);
  readonly ratio = new Testregler(0);
  readonly ziele = new Set<Testknoten>();
  buffer: { name: string } | null = null;
  loop = false;
  beginn?: number;
  versatz?: number;
  gestoppt = false;

  connect(ziel: Testknoten): void {
    this.ziele.add(ziel);
  }
  disconnect(ziel?: Testknoten): void {
    // As in Web Audio, no argument cuts all connections, while naming a node that was not
    // connected throws.
    if (!ziel) this.ziele.clear();
    else if (!this.ziele.delete(ziel)) throw new Error("war nicht verbunden");
  }
  start(um = 0, versatz = 0): void {
    this.beginn = um;
    this.versatz = versatz;
  }
  stop(): void {
    this.gestoppt = true;
  }
  setPeriodicWave(): void {}

  /** Führt ein Weg ohne zugedrehten Regler dorthin? */
  erreicht(ziel: Testknoten): boolean {
    // Searches depth first and stops at the first open path. Only a Gain at exactly 0 blocks; a
    // filter or panner lets the search through. Visited nodes are not remembered, so the
    // connections must not form a circle.
    if (this === ziel) return true;
    if (this.art === "Gain" && this.gain.value === 0) return false;
    return [...this.ziele].some((naechster) => naechster.erreicht(ziel));
  }
}

/** Eine Aufnahme, die nur ihren Namen und ihre Dauer kennt */
export const testaufnahme = (name: string, duration = 2) => ({ name, duration, length: 0 }) as unknown as AudioBuffer;

export class Testausgabe {
  /**
   * This clock stands still until a test assigns it.
   */
  currentTime = 10;
  readonly sampleRate = 24_000;
  state = "running";
  readonly destination = new Testknoten();
  readonly spieler: Testknoten[] = [];
  readonly toene: Testknoten[] = [];

  createBufferSource(): Testknoten {
    const knoten = new Testknoten();
    this.spieler.push(knoten);
    return knoten;
  }
  createBuffer(kanaele: number, laenge: number, takt: number) {
    const daten = Array.from({ length: kanaele }, () => new Float32Array(laenge));
    return {
      ...{ numberOfChannels: kanaele, length: laenge, duration: laenge / takt, sampleRate: takt },
      getChannelData: (i: number) => daten[i],
    };
  }
  createOscillator(): Testknoten {
    const knoten = new Testknoten();
    this.toene.push(knoten);
    return knoten;
  }
  createPeriodicWave(): object {
    return {};
  }
  resume = () => Promise.resolve();

  /** Was immer läuft und gerade bis zur Ausgabe dringt */
  dauertoene(): number {
    // Players count only when they loop, oscillators without that condition. The players come from
    // the list that gespielt empties, so loops started before a call to gespielt are no longer
    // counted here.
    const laufend = [...this.spieler.filter(({ loop }) => loop), ...this.toene].filter(({ gestoppt }) => !gestoppt);
    return laufend.filter((quelle) => quelle.erreicht(this.destination)).length;
  }
}
// The name goes into art, which is how erreicht recognises a Gain. Sources and the destination are
// made without one.
for (const art of ["Gain", "BiquadFilter", "StereoPanner", "DynamicsCompressor", "Convolver", "Delay"]) {
  Object.defineProperty(Testausgabe.prototype, `create${art}`, { value: () => new Testknoten(art) });
}

interface Testwerk {
  werk: Klangwerk;
  netz: Klangnetz;
  ausgabe: Testausgabe;
  /** was seit dem letzten Ruf zu spielen war: Name ohne Nummer, Beginn und Versatz */
  gespielt: () => { art: string; beginn: number; versatz: number }[];
}

/**
 * Sets ctx and netz directly instead of going through wecke, so nothing is fetched, no wind is
 * created and no statechange listener is attached. Names matching fehlend get no recording: /./
 * leaves out all of them, null none.
 */
export function neuesTestwerk(fehlend: RegExp | null = null): Testwerk {
  const ausgabe = new Testausgabe();
  const werk = new Klangwerk();
  const ctx = ausgabe as unknown as AudioContext;
  const netz = baueKlangnetz(ctx);
  Object.assign(werk, { ctx, netz });
  for (const name of AUFNAHMEN) if (!fehlend?.test(name)) werk.puffer.set(name, testaufnahme(name));
  // Emptying the list makes each call report only what came since the last one. Players whose
  // buffer has no name, such as one from createBuffer, drop out. A name like "schlag_3" becomes
  // "schlag", and a player that was never started shows NaN as its beginning.
  const gespielt = () =>
    ausgabe.spieler
      .splice(0)
      .filter(({ buffer }) => buffer?.name)
      .map(({ buffer, beginn, versatz }) => ({
        art: buffer?.name.replace(/_\d+$/, "") ?? "",
        beginn: beginn ?? Number.NaN,
        versatz: versatz ?? 0,
      }));
  return { werk, netz, ausgabe, gespielt };
}

/**
 * The given values are spread last and replace whole fields: passing lok replaces both dM and
 * seite.
 */
export function testschritt(werte: Partial<Klangschritt> = {}): Klangschritt {
  return {
    schlaege: 0,
    wegSeitSchlagM: 0,
    schrittM: 1.5,
    schlagKg: 0.03,
    tempoMs: 10,
    radMs: 10,
    fuellung: 0.25,
    regler: 0.5,
    unterDampf: true,
    bauart: "zwilling",
    zylinderL: 164,
    kesselAnteil: 1,
    heizflaecheM2: 143,
    ventile: 1,
    tunnel: 0,
    tunnelNah: false,
    lok: { dM: 110.37, seite: 0 },
    luftM: 100,
    rad: { summe: 1, seite: 0, stoesse: [] },
    bremse: [],
    druckluft: false,
    bremsHebel: 0,
    ...werte,
  };
}
