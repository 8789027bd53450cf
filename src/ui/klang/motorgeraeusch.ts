// Ein bis vier Fahrmotoren: Brummen des Netzes oder Singen des Umrichters, Nuten, Ritzel, Lüfter und Klappern.
import { begrenze } from "../../zug/grund/zahlen.ts";
import { filter, regler } from "./klangnetz.ts";
import type { Motorklang } from "./klangtypen.ts";
import { gleite, normal } from "./pegel.ts";

/** Stärken der Teiltöne; mehr Motoren brummen lauter, ihre Nuten und Ritzel mitteln sich heraus. */
const BRUMM = [0.06, 0.03, 0.02, 0.012, 0.007];
/**
 * Strengths of the partials, fundamental first; `welle` puts a zero in front because slot 0 of a
 * periodic wave is the constant part.
 */
const NUT = [1, 0.18, 0.12, 0.05];
const ZAHN = [1, 0.6, 0.35, 0.2];
const MASS = 0.578;

const UMRICHTERTON = { hz: 352, start: 0.31, knieKmh: 13, pegel: 0.35 } as const;
/**
 * Level of the lower slot tone relative to the upper one.
 */
const SEITENBAND = 0.55;
/**
 * Each further motor turns 0.3 % faster than the one before it, so their tones beat against each
 * other instead of merging into one.
 */
const MOTOREN_STREUEN = 0.003;
const RAUSCHEN_S = 4;
const TRAEGE_S = 0.06;

/**
 * Rises linearly from 31 % of the full pitch at standstill and stays flat from the knee on: 0 km/h
 * gives 109 Hz, 6.5 km/h gives 352 * 0.655 = 231 Hz, 13 km/h and above 352 Hz.
 */
export const umrichterHz = (kmh: number): number => {
  const { hz, start, knieKmh } = UMRICHTERTON;
  return hz * (start + (1 - start) * Math.min(1, kmh / knieKmh));
};

interface Tonstimme {
  ton: OscillatorNode;
  gain: GainNode;
}

/**
 * All sources are started in the constructor behind gains of 0 and run on until `stopp`; `schritt`
 * only moves frequencies and gains. A Web Audio source cannot be started twice, so after `stopp` a
 * new instance is needed, as it is when the number of motors changes.
 */
export class Motorgeraeusch {
  /**
   * Factors around 1 that wander a little with each step and carry over to the next.
   */
  readonly flattern = { nut: 1, brumm: 1 };
  private readonly quellen: AudioScheduledSourceNode[] = [];
  /**
   * Every gain stage made here, so that `still` can fade them all without knowing the voices.
   */
  private readonly regler: GainNode[] = [];
  private readonly brumm: Tonstimme;
  private readonly standBrumm: Tonstimme;
  private readonly nut: (Tonstimme & { zweig: 2 | -2; motor: number })[] = [];
  private readonly zahn: (Tonstimme & { motor: number })[] = [];
  private readonly wicklung: GainNode;
  private readonly luft: GainNode;
  private readonly rassel: GainNode;

  constructor(
    private readonly ctx: BaseAudioContext,
    private readonly ziel: AudioNode,
    motoren: number,
  ) {
    // Only one to four motors get voices of their own: 6 motors sound like 4, and 0 like 1.
    const anzahl = begrenze(Math.round(motoren), 1, 4);
    // The hum grows with the root of the count, while slot and gear tones are divided by it. With
    // four motors each of those plays at half amplitude, and four unrelated tones at a quarter of
    // the power add up to the power of one.
    const wurzel = Math.sqrt(anzahl);
    const welle = (teiltoene: readonly number[], mass: number) => {
      const sinus = Float32Array.from([0, ...teiltoene.map((stark) => stark * mass)]);
      // Without this switch the browser scales every wave to the same peak, and `mass` would have
      // no effect.
      return ctx.createPeriodicWave(new Float32Array(sinus.length), sinus, { disableNormalization: true });
    };
    const brumm = welle(BRUMM, MASS * wurzel);
    const nut = welle(NUT, (0.09 * MASS) / wurzel);
    const zahn = welle(ZAHN, (0.05 * MASS) / wurzel);
    this.brumm = this.baueTon(brumm, 80);
    this.standBrumm = this.baueTon(brumm, 80);
    for (let motor = 0; motor < anzahl; motor++) {
      for (const zweig of [2, -2] as const) this.nut.push({ ...this.baueTon(nut, 40), zweig, motor });
      this.zahn.push({ ...this.baueTon(zahn, 1), motor });
    }
    // One noise buffer feeds all three noise voices; `baueRauschen` starts each at a random place
    // so that they do not run in step.
    const rauschen = ctx.createBuffer(1, RAUSCHEN_S * ctx.sampleRate, ctx.sampleRate);
    const proben = rauschen.getChannelData(0);
    for (let i = 0; i < proben.length; i++) proben[i] = normal();
    this.wicklung = this.baueRauschen(rauschen, 120, 2500);
    this.luft = this.baueRauschen(rauschen, 300, 3000);
    this.rassel = this.baueRauschen(rauschen, 200, 1200);
  }

  private baueRegler(): GainNode {
    const stufe = regler(this.ctx, 0, this.ziel);
    this.regler.push(stufe);
    return stufe;
  }

  private baueTon(welle: PeriodicWave, hz: number): Tonstimme {
    const ton = this.ctx.createOscillator();
    ton.setPeriodicWave(welle);
    // One frequency value per render block is enough here and cheaper than one per sample;
    // browsers that lack the property keep their default.
    if ("automationRate" in ton.frequency) ton.frequency.automationRate = "k-rate";
    ton.frequency.value = hz;
    const gain = this.baueRegler();
    ton.connect(gain);
    ton.start();
    this.quellen.push(ton);
    return { ton, gain };
  }

  private baueRauschen(rauschen: AudioBuffer, vonHz: number, bisHz: number): GainNode {
    const gain = this.baueRegler();
    const spieler = this.ctx.createBufferSource();
    spieler.buffer = rauschen;
    spieler.loop = true;
    // Built from the inside out: the player feeds the highpass, that the lowpass, and that the
    // gain.
    spieler.connect(filter(this.ctx, "highpass", vonHz, filter(this.ctx, "lowpass", bisHz, gain)));
    spieler.start(0, Math.random() * RAUSCHEN_S);
    this.quellen.push(spieler);
    return gain;
  }

  /**
   * Expects to be called again and again; each call only sets new targets that the parameters
   * glide towards. With the current off, `strom` and `last` count as 0, but the gear tone, fan and
   * rattle still follow the speed.
   */
  schritt(m: Motorklang, zeit: number): void {
    const { flattern } = this;
    const netzHz = m.frequenzHz;
    const strom = m.an ? m.strom : 0;
    const last = m.an ? m.last : 0;
    // Reaches 1 at a tenth of the rated force and blends the two hums of an inverter locomotive.
    const anlauf = Math.min(1, m.last / 0.1);
    // A random walk of at most 0.0375 per call, held between 0.75 and 1.25; calling more often
    // makes it wander faster.
    flattern.nut = begrenze(flattern.nut + (Math.random() - 0.5) * 0.25 * 0.3, 0.75, 1.25);
    flattern.brumm = begrenze(flattern.brumm + (Math.random() - 0.5) * 0.15 * 0.3, 0.85, 1.15);
    const stelle = (stimme: Tonstimme, hz: number, pegel: number, traegeS = TRAEGE_S) => {
      gleite(stimme.ton.frequency, hz, zeit, TRAEGE_S);
      gleite(stimme.gain.gain, pegel, zeit, traegeS);
    };

    const singt = m.umrichter && m.an;
    const brummHz = m.umrichter ? umrichterHz(m.kmh) : 2 * netzHz;
    const brummPegel = m.umrichter ? (singt ? UMRICHTERTON.pegel * anlauf : 0) : strom;
    stelle(this.brumm, brummHz, brummPegel * flattern.brumm);
    // The standing hum fades out as the inverter tone fades in: at a load of 0.05 `anlauf` is 0.5,
    // giving 0.15 here and 0.175 above, both before the flutter.
    stelle(this.standBrumm, 2 * netzHz, singt ? 0.3 * (1 - anlauf) * flattern.brumm : 0, 0.15);

    const drehzahl = Math.max(0, m.drehzahl);
    // Halved because `zweig` is 2 or -2; the side tones thus lie exactly one hum frequency above
    // and below the slot tone.
    const traegerHz = m.umrichter ? brummHz / 2 : netzHz;
    for (const stimme of this.nut) {
      const nutHz = netzHz * (m.nuten / m.polpaare) * drehzahl * (1 + MOTOREN_STREUEN * stimme.motor);
      // At low speed the lower branch goes below zero and is mirrored: a slot tone of 60 Hz with
      // 50 Hz mains gives 160 and |-40| = 40 Hz.
      const hz = Math.abs(nutHz + traegerHz * stimme.zweig);
      // `nutHz / 80` silences both branches at standstill, where they would otherwise sit on the
      // hum frequency; `hz / 80` fades the lower one while it passes through zero.
      const hoerbar = Math.min(1, hz / 80, nutHz / 80);
      stelle(stimme, Math.max(1, hz), strom * (stimme.zweig > 0 ? 1 : SEITENBAND) * hoerbar * flattern.nut);
    }
    const fahrt = begrenze(m.drehzahl);
    for (const stimme of this.zahn) {
      const hz = (m.ritzel * drehzahl * (1 + MOTOREN_STREUEN * stimme.motor) * netzHz) / m.polpaare;
      // A share of 0.35 remains without load, so the gears can still be heard when coasting; load
      // adds up to 0.78 more.
      stelle(stimme, Math.max(1, hz), fahrt * (0.35 + 0.65 * Math.min(1.2, last)));
    }
    gleite(this.wicklung.gain, 0.02 * MASS * Math.min(1.5, last), zeit, TRAEGE_S);
    gleite(this.luft.gain, 0.035 * MASS * fahrt ** 2, zeit, TRAEGE_S);
    // The rattle belongs to running without current; under power it fades away.
    gleite(this.rassel.gain, m.an ? 0 : 0.03 * MASS * fahrt * 0.5, zeit, TRAEGE_S);
  }

  /** Verklingt, bis der nächste Schritt die Stimmen wieder stellt. */
  still(traegeS: number): void {
    for (const stufe of this.regler) gleite(stufe.gain, 0, this.ctx.currentTime, traegeS);
  }

  stopp(): void {
    const jetzt = this.ctx.currentTime;
    for (const quelle of this.quellen) {
      try {
        // The sources run on for six time constants of the fade below; by then about 0.25 % of the
        // level is left and the cut does not click.
        quelle.stop(jetzt + 0.3);
      } catch {
        // lief noch nicht
      }
    }
    this.still(0.05);
  }
}
