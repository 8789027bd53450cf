// Quietschende Bremsen aus gefiltertem Rauschen: enge Stimmen, die wandern und im Ausrollen zu reinen Tönen werden.

import { FUNKEN_AB_BREMSE } from "../../zeichnen/wagen/szene/funken.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { filter, regler } from "./klangnetz.ts";
import type { Bremsrad } from "./klangtypen.ts";
import { ausDb, gleite, normal, ROLL_NAH_GEWICHT } from "./pegel.ts";

interface Quietschstimme {
  f: number;
  breite: number;
  /** klingt in diesem Tempobereich, in m/s */
  v: readonly [von: number, bis: number];
  /**
   * Middle level: stelle adds 3 dB times a drift of spread 1, so a voice at -24 mostly wanders
   * between -27 and -21.
   */
  db: number;
  /** abgerissen statt gehalten */
  stuecke?: true;
  /** Wandern der Tonhöhe in Cent */
  wellen?: number;
  /** wird bei kleinem Tempo ein reiner Ton */
  rastet?: true;
}

/**
 * The speed ranges overlap, so the mix changes as the train slows. Leaving the scatter of the
 * limits aside, 4550, 16500 and 2850 Hz sound at 6 m/s, but 4440, 8880 and 2850 Hz at 1 m/s.
 */
const QUIETSCHSTIMMEN: readonly Quietschstimme[] = [
  { f: 4550, breite: 150, v: [3.5, 99], db: 0 },
  { f: 16500, breite: 60, v: [5.5, 7], db: -4, stuecke: true, wellen: 5 },
  { f: 15620, breite: 110, v: [1.8, 5.8], db: 0, wellen: 5 },
  { f: 11400, breite: 80, v: [2.5, 5], db: -3, stuecke: true },
  { f: 4440, breite: 40, v: [0, 3.2], db: 0, rastet: true },
  { f: 8880, breite: 20, v: [0, 2], db: -14, rastet: true },
  { f: 14200, breite: 60, v: [1.5, 3.2], db: -22, stuecke: true },
  { f: 2850, breite: 30, v: [0, 99], db: -24 },
];

const PEGEL = 0.034;
/** Zwei gleiche Bandpässe hintereinander werden um so viel enger. */
const ENGER = 0.644;
const RAUSCHEN_S = 2;
const FLECKEN = 10;
const FLECKEN_JE_S = 60;
const FLECK_DB = -31;
const GRENZE_STREUT_MS = 0.6;

/**
 * Quality of one of the two bandpasses: 4550 Hz at a width of 150 Hz gives 0.644 * 4550 / 150 =
 * 19.5. Each filter alone is then 233 Hz wide, the pair 150 Hz.
 */
const guete = (hz: number, breite: number) => (ENGER * hz) / breite;

/** Langsam wandernder Zufall mit der Streuung 1 */
class Zufallsdrift {
  private z = normal();
  private readonly traegeS: number;

  constructor(eckHz: number) {
    this.traegeS = 1 / (2 * Math.PI * eckHz);
  }

  /**
   * The weights satisfy e² + (1 - e²) = 1, so the spread stays 1 for any step length, and a dt of
   * 0 leaves the value unchanged.
   */
  schritt(dt: number): number {
    const e = Math.exp(-dt / this.traegeS);
    this.z = this.z * e + Math.sqrt(1 - e * e) * normal();
    return this.z;
  }
}

interface Band {
  band: BiquadFilterNode;
  band2: BiquadFilterNode;
  gain: GainNode;
}

interface Stimme extends Band {
  art: Quietschstimme;
  grenzen: readonly [number, number];
  linie?: { ton: OscillatorNode; gain: GainNode };
  norm: number;
  pegel: Zufallsdrift;
  auf: Zufallsdrift;
  wellen: Zufallsdrift;
  zittern: Zufallsdrift;
}

/**
 * Pitch rises slightly with speed: factor 0.985 at standstill, 1 at 5.55 m/s and about 1.026 from
 * 15 m/s on.
 */
const tonBeiTempo = (tempoMs: number): number => 1 + 0.03 * (begrenze(tempoMs, 0, 15) / 11.1 - 0.5);

/** Summe der gebremsten Räder und die Seite, von der es quietscht. */
export function bremssumme(raeder: readonly Bremsrad[]): { summe: number; seite: number } {
  let summe = 0;
  let seite = 0;
  for (const rad of raeder) {
    const q = (rad.staerke - FUNKEN_AB_BREMSE) / (1 - FUNKEN_AB_BREMSE);
    // Written as a negation so that NaN is skipped as well as wheels at or below the threshold.
    if (!(q > 0)) continue;
    const staerke = Math.min(1, q / 0.16) * (0.32 + 0.68 * Math.min(1, q));
    // Squared because the wheels add up as powers; quietschPegel takes the root again. The same
    // weight decides how far each wheel pulls the side.
    const gewicht = ROLL_NAH_GEWICHT * rad.nah ** 2 * staerke ** 2;
    summe += gewicht;
    seite += gewicht * rad.seite;
  }
  return { summe, seite: summe > 0 ? seite / summe : 0 };
}

/**
 * Falls to half by 7 m/s and stays there; below 0.3 m/s it fades to silence. A sum of 1 at 7 m/s
 * gives 0.034 * 0.5 = 0.017.
 */
export const quietschPegel = (summe: number, tempoMs: number): number =>
  PEGEL * Math.sqrt(summe) * begrenze(1 - tempoMs / 14, 0.5, 1) * Math.sqrt(Math.min(1, tempoMs / 0.3));

export class Bremsquietschen {
  readonly ausgang: GainNode;
  readonly zaehler = { an: 0, pegel: 0 };
  private readonly stimmen: readonly Stimme[];
  private readonly flecken: readonly (Band & { frei: number })[];
  private readonly rauschen: AudioBuffer;
  private letzte?: number;
  private naechsterFleck = 0;
  private klang = false;
  /**
   * Mirrors whether ausgang is connected to ziel. The two must agree, since disconnecting a node
   * that is not connected throws.
   */
  private dran = true;
  /**
   * Time of the last step that sounded, not of the first silent one.
   */
  private stillSeit = 0;

  constructor(
    private readonly ctx: BaseAudioContext,
    private readonly ziel: AudioNode,
  ) {
    this.ausgang = regler(ctx, 0, ziel);
    const takt = ctx.sampleRate;
    this.rauschen = ctx.createBuffer(1, RAUSCHEN_S * takt, takt);
    const welle = this.rauschen.getChannelData(0);
    for (let i = 0; i < welle.length; i++) welle[i] = normal();
    // Needs ausgang and rauschen, which baueBand uses, so both are set before this line.
    this.stimmen = QUIETSCHSTIMMEN.map((art) => this.baueStimme(art));
    // The 4000 and 60 only fill the filters; streueFlecken sets frequency and quality anew for
    // each fleck.
    this.flecken = Array.from({ length: FLECKEN }, () => ({ ...this.baueBand(4000, 60), frei: 0 }));
  }

  private baueBand(hz: number, breite: number): Band {
    const gain = regler(this.ctx, 0, this.ausgang);
    const band2 = filter(this.ctx, "bandpass", hz, gain, guete(hz, breite));
    const band = filter(this.ctx, "bandpass", hz, band2, guete(hz, breite));
    const spieler = this.ctx.createBufferSource();
    spieler.buffer = this.rauschen;
    spieler.loop = true;
    spieler.connect(band);
    // All bands loop the same noise; random starting points keep them from running in step.
    spieler.start(0, Math.random() * RAUSCHEN_S);
    return { band, band2, gain };
  }

  private baueStimme(art: Quietschstimme): Stimme {
    const [von, bis] = art.v;
    const streue = () => (2 * Math.random() - 1) * GRENZE_STREUT_MS;
    return {
      art,
      ...this.baueBand(art.f, art.breite),
      grenzen: [von > 0 ? von + streue() : von, bis < 50 ? bis + streue() : bis],
      linie: art.rastet && this.baueLinie(art.f),
      norm: this.norm(art.breite),
      pegel: new Zufallsdrift(0.6),
      auf: new Zufallsdrift(0.7),
      wellen: new Zufallsdrift(0.8),
      zittern: new Zufallsdrift(6),
    };
  }

  private baueLinie(hz: number): { ton: OscillatorNode; gain: GainNode } {
    const ton = this.ctx.createOscillator();
    ton.frequency.value = hz;
    const gain = regler(this.ctx, 0, this.ausgang);
    ton.connect(gain);
    ton.start();
    return { ton, gain };
  }

  /** Hebt ein enges Band des Rauschens auf vergleichbare Stärke. */
  private norm(breite: number): number {
    // A narrower band lets less noise power through and needs more gain: at 48000 Hz, 150 Hz of
    // width gives about 8.1 and 20 Hz about 22.
    return 0.71 * Math.sqrt(this.ctx.sampleRate / 2 / (((Math.PI / 4) * breite) / ENGER));
  }

  schritt({ tempoMs, raeder }: { tempoMs: number; raeder: readonly Bremsrad[] }): number {
    const jetzt = this.ctx.currentTime;
    // The first call has no predecessor and assumes one frame; after a long gap the drifts advance
    // by 0.2 s at most.
    const dt = this.letzte === undefined ? 0.016 : Math.min(0.2, jetzt - this.letzte);
    this.letzte = jetzt;
    const tempo = Math.max(0, tempoMs);
    const { summe, seite } = bremssumme(raeder);
    const pegel = quietschPegel(summe, tempo);
    const klingt = pegel > 0.00001;
    if (klingt && !this.klang) this.zaehler.an++;
    if (klingt) this.stillSeit = jetzt;
    this.klang = klingt;
    this.zaehler.pegel = pegel;
    // Stays connected for one second after the last sound so the level can glide out, then drops
    // off ziel and skips all voice control.
    const aktiv = jetzt - this.stillSeit < 1;
    if (aktiv !== this.dran) {
      if (aktiv) this.ausgang.connect(this.ziel);
      else this.ausgang.disconnect(this.ziel);
      this.dran = aktiv;
    }
    if (!aktiv) return seite;
    gleite(this.ausgang.gain, pegel, jetzt, tempo < 0.05 ? 0.09 : 0.06);
    const ton = tonBeiTempo(tempo);
    for (const stimme of this.stimmen) this.stelle(stimme, tempo, ton, dt, jetzt);
    if (klingt) this.streueFlecken(ton, jetzt);
    return seite;
  }

  private stelle(stimme: Stimme, tempo: number, ton: number, dt: number, jetzt: number): void {
    const { art, grenzen, linie } = stimme;
    const stark = stimme.pegel.schritt(dt);
    const auf = stimme.auf.schritt(dt);
    const cent = (art.wellen ?? 6) * stimme.wellen.schritt(dt) + 2 * stimme.zittern.schritt(dt);
    // The window switches hard between 0 and 1; the slow 0.35 glide on the gains below turns that
    // into a fade.
    const drin = tempo >= grenzen[0] && tempo < grenzen[1] ? 1 : 0;
    const form = art.stuecke ? begrenze(0.5 + 0.6 * auf) ** 1.5 : begrenze(1 + 0.25 * auf, 0.4, 1.3);
    const pegel = drin * ausDb(art.db + 3 * stark) * form;
    const hz = art.f * ton * 2 ** (cent / 1200);
    // Share of the pure tone. At 2 m/s it is 0.5 ** 0.7 = 0.62, so noise gets the factor 0.62 and
    // tone 0.78; their squares add up to 1, which keeps the power even.
    const rein = art.rastet ? begrenze((3 - tempo) / 2) ** 0.7 : 0;
    gleite(stimme.band.frequency, hz, jetzt, 0.03);
    gleite(stimme.band2.frequency, hz, jetzt, 0.03);
    gleite(stimme.gain.gain, pegel * stimme.norm * Math.sqrt(1 - rein), jetzt, 0.35);
    if (!linie) return;
    gleite(linie.ton.frequency, hz, jetzt, 0.03);
    gleite(linie.gain.gain, pegel * Math.sqrt(rein), jetzt, 0.35);
  }

  /** Kurze helle Spritzer an zufälligen Stellen */
  private streueFlecken(ton: number, jetzt: number): void {
    // Skips the time that passed in silence, so no flecks are made up after a break.
    this.naechsterFleck = Math.max(this.naechsterFleck, jetzt);
    while (this.naechsterFleck < jetzt + 0.1) {
      const um = this.naechsterFleck + 0.02;
      // Random gaps averaging 1/60 s. It moves on before a free fleck is sought, so the loop ends
      // even when all ten are busy and this one is dropped.
      this.naechsterFleck -= Math.log(1 - Math.random()) / FLECKEN_JE_S;
      const fleck = this.flecken.find(({ frei }) => frei <= um);
      if (!fleck) continue;
      const dauer = 0.06 + 0.19 * Math.random();
      const u = Math.random();
      // Spread evenly by pitch rather than by hertz: with ton at 1, a u of 0.5 gives about 4470 Hz
      // in the lower range and 11490 Hz in the upper.
      const hz = ton * (Math.random() < 0.7 ? 2500 * (8000 / 2500) ** u : 8000 * (16500 / 8000) ** u);
      const breite = 30 + 60 * Math.random();
      for (const band of [fleck.band, fleck.band2]) {
        // The previous ramp has reached 0 by frei, so this jump in frequency happens while the
        // fleck is silent.
        band.frequency.setValueAtTime(hz, um);
        band.Q.setValueAtTime(guete(hz, breite), um);
      }
      fleck.gain.gain.setValueAtTime(0, um);
      fleck.gain.gain.linearRampToValueAtTime(ausDb(FLECK_DB) * this.norm(breite), um + dauer / 2);
      fleck.gain.gain.linearRampToValueAtTime(0, um + dauer);
      fleck.frei = um + dauer;
    }
  }

  /**
   * Only fades the output; sources keep running, and the next active schritt raises the level
   * again.
   */
  still(): void {
    gleite(this.ausgang.gain, 0, this.ctx.currentTime, 0.1);
  }
}
