// Dampfpfeife, Luftpfeife und Horn: aufgenommene Rufe und der Ton, den der Spieler selbst hält.
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Klangwerk } from "./klanggeraet.ts";
import { regler } from "./klangnetz.ts";
import { KLANGTAFEL, type Pfeifentafel } from "./klangtafel.ts";
import type { Pfeifenart } from "./klangtypen.ts";
import { ausDb, gleite } from "./pegel.ts";

/**
 * Loop limits are seconds within the recording. Of the other pairs `zwischen` draws a random
 * value; `tonAuf` and `tonZu` are factors on the playback rate when opening and closing.
 */
export const PFEIFENKLANG = {
  schleife: [0.55, 1.35],
  schleifeLuft: [0.15, 1.55],
  schleifeHupe: [0.45, 1.8],
  aufS: 0.045,
  zuS: 0.07,
  tonAuf: 0.982,
  tonZu: 0.9885,
  anfangS: 0.18,
  wandernCent: 5,
  wandernDb: 1,
  wandernS: [0.25, 0.6],
  wandernZeitS: 0.15,
  sackenAlleS: 3,
  sackenCent: [10, 28],
  sackenDbJeCent: 0.125,
  sackenHinabS: [0.04, 0.12],
  sackenUntenS: [0.08, 0.25],
  sackenHochS: [0.04, 0.2],
} as const;

/** Einsatz nach dem Ruf */
const ANLAUF_S = 0.02;
/**
 * Eight time constants of `zuS`; by then the tone has dropped to about 0.03 %.
 */
const VERKLINGT_MS = 560;
/**
 * Shorter than the fade: a signal may begin while the last, roughly 2 % strong remnant still dies
 * away.
 */
const SPERRE_S = 0.28;
/**
 * Number of samples compared for each candidate loop end.
 */
const VERGLEICH = 256;
const SUCHE_S = 0.02;
/** Ein Zylinder dieser Größe pfeift in der Mitte. */
const MITTLERER_ZYLINDER_L = 64;

export interface Pfiff {
  dauerS: number;
  /** wann es bläst, in Sekunden von jetzt an */
  stoesse: [vonS: number, bisS: number][];
}

/**
 * What distinguishes the three kinds: name prefix, blast table, nominal loop, and the place in the
 * recording where a held tone sets in.
 */
interface Pfeifenkasten {
  vorsatz: string;
  tafel: Pfeifentafel;
  schleife: readonly [number, number];
  anfangS: number;
}

const DAMPFPFEIFE: Pfeifenkasten = {
  vorsatz: "pfiff",
  tafel: KLANGTAFEL.pfiffe,
  schleife: PFEIFENKLANG.schleife,
  anfangS: PFEIFENKLANG.anfangS,
};
const LUFTPFEIFE: Pfeifenkasten = {
  vorsatz: "luftpfiff",
  tafel: KLANGTAFEL.luftpfiffe,
  schleife: PFEIFENKLANG.schleifeLuft,
  anfangS: 0,
};
const HUPE: Pfeifenkasten = {
  vorsatz: "hupe",
  tafel: KLANGTAFEL.hupen,
  schleife: PFEIFENKLANG.schleifeHupe,
  anfangS: 0,
};

/**
 * The horn has to be checked first, because "hupe" is truthy too and would otherwise end up as the
 * air whistle.
 */
export const kastenVon = (luft: Pfeifenart): Pfeifenkasten =>
  luft === "hupe" ? HUPE : luft ? LUFTPFEIFE : DAMPFPFEIFE;

/**
 * Swept volume of one cylinder; millimetres become metres, cubic metres become litres.
 */
export function rechneZylinderL(bohrungMm: number, hubMm: number): number {
  return ((Math.PI * (bohrungMm / 1000) ** 2) / 4) * (hubMm / 1000) * 1000;
}

/** Halbtöne, um die die Pfeife dieser Baureihe höher klingt; jede hat ihre eigene Stimme. */
export function rechnePfeifenton(zylinderL: number, lokName: string): number {
  // The name becomes a number from 0 to 999, the same on every call. "ab" gives 97, then (97 * 31
  // + 98) % 1000 = 105, and thus -0.395 semitones.
  let wert = 0;
  for (const zeichen of lokName) wert = (wert * 31 + zeichen.charCodeAt(0)) % 1000;
  // Twice the volume sounds 1.2 semitones lower; a volume of 0 counts as unknown and shifts
  // nothing.
  const groesse = zylinderL > 0 ? 1.2 * Math.log2(MITTLERER_ZYLINDER_L / zylinderL) : 0;
  return begrenze(groesse + (wert / 1000 - 0.5), -2, 2);
}

/** Kein Pfiff trifft ganz denselben Ton. */
export const tonhoehe = (halbtoene: number): number => 2 ** ((halbtoene + (Math.random() - 0.5) * 0.4) / 12);

/**
 * A tone held by hand. After release it stays here with `offen` false until `ende` fires, so that
 * a quick second pull can take it up again.
 */
interface Handpfiff {
  spieler: AudioBufferSourceNode;
  regler: GainNode;
  wackeln: GainNode;
  ton: number;
  luft: Pfeifenart;
  offen: boolean;
  ende?: ReturnType<typeof setTimeout>;
  wackler?: ReturnType<typeof setTimeout>;
  sackBis: number;
}

const zwischen = ([von, bis]: readonly [number, number]) => von + (bis - von) * Math.random();
const beidseits = (weite: number) => (2 * Math.random() - 1) * weite;

/**
 * Signals and the hand-held tone share one lock, `pfiffBis`. `pfiff` plays a recording once and
 * locks for its duration; `halte` loops the tunnel recording and locks for as long as it is held.
 */
export class Pfeife {
  /**
   * Time on the audio clock before which `pfiff` stays silent; infinite while the whistle is held.
   */
  pfiffBis = 0;
  handPfiff?: Handpfiff;
  readonly schleifen = new Map<string, [vonS: number, bisS: number]>();

  constructor(private readonly werk: Klangwerk) {}

  /**
   * The horn takes its own path if there is one, otherwise that of the air whistle.
   */
  private ziel(luft: Pfeifenart): AudioNode | undefined {
    const { netz } = this.werk;
    if (!luft) return netz?.dampfpfeife;
    return (luft === "hupe" && netz?.hupeWeg) || netz?.pfeife;
  }

  /**
   * Any `art` other than "abfahrt" plays the tunnel call. Returns undefined without setting the
   * lock if there is no audio, a signal is still sounding or the recording is absent.
   */
  pfiff(art: string, halbtoene: number, luft: Pfeifenart): Pfiff | undefined {
    const { ctx, letzteVariante, puffer, zaehler } = this.werk;
    if (!ctx || ctx.currentTime < this.pfiffBis) return undefined;
    const { vorsatz, tafel } = kastenVon(luft);
    let name = `${vorsatz}_tunnel_0`;
    if (art === "abfahrt") {
      let i = Math.floor(Math.random() * tafel.abfahrt);
      // The same variant does not come twice in a row; the next one steps in, and after the last
      // comes 0. All three kinds share this memory.
      if (tafel.abfahrt > 1 && i === letzteVariante.get("pfiff")) i = (i + 1) % tafel.abfahrt;
      letzteVariante.set("pfiff", i);
      name = `${vorsatz}_abfahrt_${i}`;
    }
    const aufnahme = puffer.get(name);
    if (!aufnahme) return undefined;
    const ton = tonhoehe(halbtoene);
    this.werk.spiele(aufnahme, ctx.currentTime + ANLAUF_S, 1, 0, this.ziel(luft), ton);
    zaehler.pfiffe++;
    const dauerS = aufnahme.duration / ton;
    this.pfiffBis = ctx.currentTime + dauerS;
    const stoesse = tafel.stoesse[name] ?? [[0, aufnahme.duration]];
    // A higher tone plays faster and shortens everything: at a rate of 1.02 the blast from 0.48 to
    // 1.45 s lies between 0.491 and 1.442 s from now.
    return { dauerS, stoesse: stoesse.map(([von, bis]) => [ANLAUF_S + von / ton, ANLAUF_S + bis / ton]) };
  }

  /**
   * May be called repeatedly with the same state: while a tone is open, further pulls change
   * nothing, not even its kind.
   */
  halte(an: boolean, halbtoene: number, luft: Pfeifenart): void {
    const { ctx } = this.werk;
    if (!ctx) return;
    if (!an) this.lasseLos(ctx);
    else if (!this.handPfiff?.offen) this.ziehe(ctx, halbtoene, luft);
  }

  private lasseLos(ctx: AudioContext): void {
    const pfiff = this.handPfiff;
    if (!pfiff?.offen) return;
    const jetzt = ctx.currentTime;
    pfiff.offen = false;
    gleite(pfiff.regler.gain, 0, jetzt, PFEIFENKLANG.zuS);
    gleite(pfiff.spieler.playbackRate, pfiff.ton * PFEIFENKLANG.tonZu, jetzt, PFEIFENKLANG.zuS * 1.3);
    pfiff.ende = setTimeout(() => {
      // Another pull may have put a new tone in place by now; that one must not be ended here.
      if (this.handPfiff === pfiff) this.beende(pfiff);
    }, VERKLINGT_MS);
    // Replaces the infinite lock of the pull with a finite one.
    this.pfiffBis = jetzt + SPERRE_S;
  }

  private beende(pfiff: Handpfiff): void {
    clearTimeout(pfiff.ende);
    clearTimeout(pfiff.wackler);
    try {
      pfiff.spieler.stop();
    } catch {
      // schon still
    }
    this.handPfiff = undefined;
  }

  private ziehe(ctx: AudioContext, halbtoene: number, luft: Pfeifenart): void {
    const jetzt = ctx.currentTime;
    const alter = this.handPfiff;
    // Same kind, still fading: the tone is opened again at its old pitch, and `halbtoene` is
    // ignored. The wavering was never interrupted and need not be restarted. Without clearing
    // `ende` the tone would break off in the middle of being held.
    if (alter && alter.luft === luft) {
      clearTimeout(alter.ende);
      alter.offen = true;
      gleite(alter.regler.gain, 1, jetzt, PFEIFENKLANG.aufS);
      gleite(alter.spieler.playbackRate, alter.ton, jetzt, PFEIFENKLANG.aufS * 1.5);
      this.pfiffBis = Number.POSITIVE_INFINITY;
      return;
    }
    if (alter) this.beende(alter);
    const { vorsatz, anfangS } = kastenVon(luft);
    const name = `${vorsatz}_tunnel_0`;
    const aufnahme = this.werk.puffer.get(name);
    const ziel = this.ziel(luft);
    // Ohne Aufnahme bleibt auch die Sperre weg, sonst pfiffe nie wieder etwas.
    if (!aufnahme || !ziel) return;

    const ton = tonhoehe(halbtoene);
    const spieler = ctx.createBufferSource();
    spieler.buffer = aufnahme;
    spieler.loop = true;
    [spieler.loopStart, spieler.loopEnd] = this.pfiffSchleife(name, aufnahme, luft);
    // Begins about a third of a semitone too low and glides up; the glide starts from this value,
    // so it has to be set first.
    spieler.playbackRate.value = ton * PFEIFENKLANG.tonAuf;
    gleite(spieler.playbackRate, ton, jetzt, PFEIFENKLANG.aufS * 1.5);
    // Two gains in series: `stufe` opens and closes, `wackeln` carries the pressure. On a single
    // parameter each automation would override the other.
    const wackeln = regler(ctx, 1, ziel);
    const stufe = regler(ctx, 0, wackeln);
    gleite(stufe.gain, 1, jetzt, PFEIFENKLANG.aufS);
    spieler.connect(stufe);
    // What lies before the loop start is heard only once; the steam whistle sets in at 0.18 s and
    // then repeats from 0.55 s on.
    spieler.start(jetzt, anfangS);
    // Must be stored before `wackle` runs, which gives up on any tone that is not the current one.
    this.handPfiff = { spieler, regler: stufe, wackeln, ton, luft, offen: true, sackBis: 0 };
    this.wackle(this.handPfiff);
    this.werk.zaehler.pfiffe++;
    this.pfiffBis = Number.POSITIVE_INFINITY;
  }

  /** Keine Hand und kein Kessel halten den Druck genau: der Ton wandert, und ab und zu sackt er weg. */
  wackle(pfiff: Handpfiff): void {
    const { ctx } = this.werk;
    // Ends the chain of timers as soon as the tone has been replaced or ended.
    if (!ctx || this.handPfiff !== pfiff) return;
    const { wandernCent, wandernDb, wandernZeitS } = PFEIFENKLANG;
    const jetzt = ctx.currentTime;
    const stelle = (cent: number, db: number, abS: number, traegeS: number) => {
      // Nicht jeder Browser kann eine Aufnahme verstimmen.
      (pfiff.spieler.detune as AudioParam | undefined)?.setTargetAtTime(cent, abS, traegeS);
      gleite(pfiff.wackeln.gain, ausDb(db), abS, traegeS);
    };
    let pauseS = zwischen(PFEIFENKLANG.wandernS);
    // The chance grows with the pause: 0.45 s gives 0.15. Wandering thus sags about once every
    // three seconds on average, however long the single pauses are.
    if (jetzt >= pfiff.sackBis && Math.random() < pauseS / PFEIFENKLANG.sackenAlleS) {
      const cent = zwischen(PFEIFENKLANG.sackenCent);
      const hinabS = zwischen(PFEIFENKLANG.sackenHinabS);
      // After 2.5 time constants about 92 % of the drop is reached, then it stays down for a
      // while. With 20 cents, 0.1 s down, 0.2 s below and 0.1 s up, the tone falls by 20 cents and
      // 2.5 dB, turns back after 0.45 s and is free again after 0.75 s.
      const zurueck = jetzt + 2.5 * hinabS + zwischen(PFEIFENKLANG.sackenUntenS);
      const hochS = zwischen(PFEIFENKLANG.sackenHochS);
      stelle(-cent, -cent * PFEIFENKLANG.sackenDbJeCent, jetzt, hinabS);
      stelle(beidseits(wandernCent), beidseits(wandernDb), zurueck, hochS);
      pfiff.sackBis = zurueck + 3 * hochS;
      // The next step waits until the sag is over, otherwise its new target would cut into the
      // scheduled return.
      pauseS = pfiff.sackBis - jetzt;
    } else stelle(beidseits(wandernCent), beidseits(wandernDb), jetzt, wandernZeitS);
    pfiff.wackler = setTimeout(() => this.wackle(pfiff), pauseS * 1000);
  }

  /** Sucht das Ende, an dem die Welle so weitergeht wie am Anfang der Schleife. */
  pfiffSchleife(name: string, aufnahme: AudioBuffer, luft: Pfeifenart): [vonS: number, bisS: number] {
    const bekannt = this.schleifen.get(name);
    if (bekannt) return bekannt;
    const { sampleRate: takt } = aufnahme;
    const welle = aufnahme.getChannelData(0);
    // From here on everything counts in samples: at 48 kHz the steam whistle's loop runs from
    // 26400 to 64800, and the search covers 960 to either side.
    const [anfang, nennende] = kastenVon(luft).schleife.map((s) => Math.round(s * takt));
    const weite = Math.round(SUCHE_S * takt);
    let ende = nennende;
    let kleinste = Number.POSITIVE_INFINITY;
    // Candidates without enough samples behind them are left out; if none remains, the nominal end
    // stands.
    for (let i = nennende - weite; i <= nennende + weite && i + VERGLEICH <= welle.length; i++) {
      let fehler = 0;
      // Sums the squared differences from the loop start and stops early once the candidate can no
      // longer win.
      for (let j = 0; j < VERGLEICH && fehler < kleinste; j++) fehler += (welle[i + j] - welle[anfang + j]) ** 2;
      if (fehler < kleinste) [kleinste, ende] = [fehler, i];
    }
    const schleife: [number, number] = [anfang / takt, ende / takt];
    this.schleifen.set(name, schleife);
    return schleife;
  }
}
