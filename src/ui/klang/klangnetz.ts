// Das feste Mischpult: was wohin klingt. Stufen, die eine Aufnahme brauchen, kommen nach dem Laden dazu.
import { lautstaerkeFaktor } from "../../stand/lautstaerke.ts";

/**
 * Used both when the mixer is built and when the sliders move; the two places must agree, or the
 * first slider change would shift the level.
 */
export const GESAMT_PEGEL = 0.251;
export const HUPE_PEGEL = 1.6;
const OFFEN_HZ = 20_000;
const TIEFE_HZ = 150;
const MITTE_HZ = 500;
const MITTE_GUETE = 0.9;
const HOEHE_HZ = 1500;

export interface Schleife {
  regler: GainNode;
  spieler: AudioBufferSourceNode;
}

/**
 * The required stages exist as soon as baueKlangnetz returns. The optional ones are filled in
 * later, so users must cope with undefined.
 */
export interface Klangnetz {
  gesamt: GainNode;
  /** dämpft Fernes */
  dumpf: BiquadFilterNode;
  seite: StereoPannerNode;
  trocken: GainNode;
  hall: GainNode;
  lok: GainNode;
  mitteSchwer: BiquadFilterNode;
  dampf: BiquadFilterNode;
  tiefe: BiquadFilterNode;
  mitte: BiquadFilterNode;
  dampfRegler: GainNode;
  pfeife: GainNode;
  /** Ein kleiner Kessel bläst seine Pfeife leiser. */
  dampfpfeife: GainNode;
  pumpe: GainNode;
  radSeite: StereoPannerNode;
  bremsSeite: StereoPannerNode;
  radSumme: GainNode;
  radTrocken: GainNode;

  radRollen?: Schleife;
  kessel?: Schleife;
  anfahr?: Schleife;
  hallFalter?: AudioNode;
  gleisHall?: GainNode;
  hupeWeg?: GainNode;
  motorRegler?: GainNode;
  fremdRegler?: GainNode;
}

/**
 * Sets the level directly, without a ramp, which suits a stage that is not sounding yet. Without
 * ziel the caller has to connect it.
 */
export function regler(ctx: BaseAudioContext, pegel: number, ziel?: AudioNode): GainNode {
  const stufe = ctx.createGain();
  stufe.gain.value = pegel;
  if (ziel) stufe.connect(ziel);
  return stufe;
}

export function filter(
  ctx: BaseAudioContext,
  art: BiquadFilterType,
  hz: number,
  ziel?: AudioNode,
  guete?: number,
): BiquadFilterNode {
  const stufe = ctx.createBiquadFilter();
  stufe.type = art;
  stufe.frequency.value = hz;
  // Left out, Q keeps the default of Web Audio. A value of 0 would still be set, as only undefined
  // is skipped.
  if (guete !== undefined) stufe.Q.value = guete;
  if (ziel) stufe.connect(ziel);
  return stufe;
}

export function panorama(ctx: BaseAudioContext, ziel: AudioNode, zweikanalig = false): StereoPannerNode {
  const stufe = ctx.createStereoPanner();
  // Web Audio pans mono and stereo input by different rules: mono in the centre reaches each side
  // at about 0.71, stereo at 1. Forcing two channels keeps the level steady when the input changes
  // between them.
  if (zweikanalig) {
    stufe.channelCount = 2;
    stufe.channelCountMode = "explicit";
  }
  stufe.connect(ziel);
  return stufe;
}

/**
 * Built from the output backwards, because each stage needs its target. Steam runs from
 * mitteSchwer through dampf, tiefe and mitte to dampfRegler, then lok, trocken, seite, dumpf and
 * gesamt. Wheels and brakes have their own panners and join at dumpf, so fading lok leaves them
 * alone.
 */
export function baueKlangnetz(ctx: AudioContext): Klangnetz {
  // Sits last and so acts on the sum of the voices. The knee of 6 dB spans -6 to 0 dB; above that,
  // 6 dB more input gives 1 dB more output.
  const begrenzer = ctx.createDynamicsCompressor();
  begrenzer.threshold.value = -6;
  begrenzer.knee.value = 6;
  begrenzer.ratio.value = 6;
  begrenzer.connect(ctx.destination);

  const gesamt = regler(ctx, GESAMT_PEGEL * lautstaerkeFaktor("haupt"), begrenzer);
  const dumpf = filter(ctx, "lowpass", OFFEN_HZ, gesamt);
  const seite = panorama(ctx, dumpf, true);
  const trocken = regler(ctx, 1, seite);
  // Starts closed, so a hall connected here stays unheard until this level is raised.
  const hall = regler(ctx, 0, seite);
  const lok = regler(ctx, 1, trocken);
  const dampfRegler = regler(ctx, lautstaerkeFaktor("dampf"), lok);
  // Peaking and shelf filters have a gain of 0 dB by default, so these four change nothing until
  // someone sets their gain.
  const mitte = filter(ctx, "peaking", MITTE_HZ, dampfRegler, MITTE_GUETE);
  const tiefe = filter(ctx, "lowshelf", TIEFE_HZ, mitte);
  const dampf = filter(ctx, "highshelf", HOEHE_HZ, tiefe);
  const mitteSchwer = filter(ctx, "peaking", MITTE_HZ, dampf, MITTE_GUETE);
  const pfeife = regler(ctx, lautstaerkeFaktor("neben"), lok);
  const radTrocken = regler(ctx, 1, dumpf);
  const radSumme = regler(ctx, lautstaerkeFaktor("neben"), radTrocken);
  return {
    gesamt,
    dumpf,
    seite,
    trocken,
    hall,
    lok,
    mitteSchwer,
    dampf,
    tiefe,
    mitte,
    dampfRegler,
    pfeife,
    dampfpfeife: regler(ctx, 1, pfeife),
    pumpe: regler(ctx, 1, dampfRegler),
    radSeite: panorama(ctx, radSumme),
    bremsSeite: panorama(ctx, radSumme),
    radSumme,
    radTrocken,
  };
}

/** Bringt die vier Regler des Spielers auf ihren Stand. */
export function stelleRegler(netz: Klangnetz, jetztS: number): void {
  // Glides instead of jumping, which would click: about 63 percent of the way after 0.05 s, 95
  // percent after 0.15 s. Stages not built yet are passed over.
  const stelle = (stufe: GainNode | undefined, pegel: number) => stufe?.gain.setTargetAtTime(pegel, jetztS, 0.05);
  const [dampf, neben] = [lautstaerkeFaktor("dampf"), lautstaerkeFaktor("neben")];
  stelle(netz.gesamt, GESAMT_PEGEL * lautstaerkeFaktor("haupt"));
  stelle(netz.dampfRegler, dampf);
  stelle(netz.motorRegler, dampf);
  stelle(netz.pfeife, neben);
  stelle(netz.radSumme, neben);
  stelle(netz.fremdRegler, neben);
}
