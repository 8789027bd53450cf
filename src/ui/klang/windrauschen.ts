// Wind um den Hörer: vier Schichten, jede mit Schleifen für mehrere Windstärken, die ineinander übergehen.
import { begrenze } from "../../zug/grund/zahlen.ts";
import { regler } from "./klangnetz.ts";
import type { Windschritt } from "./klangtypen.ts";
import { ausDb, gleite, normal } from "./pegel.ts";
import { type Schichtname, WIND_TAKT, WINDTAFEL, type Windschicht, type Windstufe } from "./windtafel.ts";

const ABSENKUNG_DB = -10;
/**
 * Compared with the linear level after layer factor and crossfade, not with decibels.
 */
const UNHOERBAR = 0.0001;
/**
 * Longer than the glide, so the gain has faded before the player is stopped, and a short lull does
 * not restart it.
 */
const SPIELER_WEG_S = 4;
/**
 * Loops are costly to compute, so they outlive their players by far.
 */
const SCHLEIFE_WEG_S = 60;
const TRAEGE_S = 0.15;
/** Ein Faden, den der Browser beendet hat, meldet das nicht: Er schweigt nur. */
const STUMM_S = 30;

/**
 * A stage moves from no buffer to buffer to playing and back. spieler and gain are created and
 * removed together; kaputt is never cleared, so a failed stage is not requested again.
 */
interface Stufe {
  art: Windstufe;
  puffer?: AudioBuffer;
  spieler?: AudioBufferSourceNode;
  gain?: GainNode;
  /** wann sie zuletzt klingen sollte */
  lautS: number;
  kaputt?: true;
}

/** Pegel der Schicht; unterhalb des ersten Punkts schweigt sie. */
export function schichtPegelDb({ pegel }: Windschicht, kmh: number): number {
  // Written as a negation so that NaN is silent too.
  if (!(kmh > pegel[0][0])) return -100;
  let i = 1;
  while (i < pegel.length - 1 && pegel[i][0] < kmh) i++;
  const [[v0, db0], [v1, db1]] = [pegel[i - 1], pegel[i]];
  // Linear in decibels over the logarithm of speed: between 20 dB at 10 km/h and 32 dB at 40 km/h,
  // 20 km/h lies halfway and gives 26 dB.
  return db0 + ((db1 - db0) * Math.log(kmh / v0)) / Math.log(v1 / v0);
}

/** Zwischen welchen Stufen der Wind liegt und wie nahe er der oberen ist. */
export function waehleStufe({ stufen }: Windschicht, kmh: number): [stufe: number, gewicht: number] {
  let i = 0;
  // Stops at the last but one stage, so i + 1 exists; this needs at least two stages.
  while (i < stufen.length - 2 && kmh > stufen[i + 1].kmh) i++;
  // The floor of 0.01 keeps the logarithm finite in a calm. Between stages at 10 and 40 km/h, 20
  // km/h gives 0.5, and 5 km/h would be negative and is clamped to 0.
  const anteil = Math.log(Math.max(kmh, 0.01) / stufen[i].kmh) / Math.log(stufen[i + 1].kmh / stufen[i].kmh);
  return [i, begrenze(anteil)];
}

/**
 * schritt must be called repeatedly: it turns wind into levels, stelle spreads each level over two
 * neighbouring stages, and stelleStufe requests, starts, fades or drops their loops. A missing
 * loop is simply asked for again on a later step.
 */
export class Windrauschen {
  readonly stufen: Readonly<Record<Schichtname, readonly Stufe[]>>;
  /**
   * Gusts are a sum of slow random curves, each gliding from alt to neu; random phases keep them
   * from turning together.
   */
  private readonly boe = WINDTAFEL.boe_gewichte.map(([hz, gewicht]) => ({
    hz,
    gewicht,
    alt: normal(),
    neu: normal(),
    phase: Math.random(),
  }));
  /**
   * Variances of independent parts add up, so the root of the squared weights brings the sum back
   * to the spread of one part.
   */
  private readonly boeNorm = Math.sqrt(this.boe.reduce((summe, { gewicht }) => summe + gewicht ** 2, 0));
  /**
   * Negative means that no step has run yet.
   */
  private zuletztS = -1;
  vBaum = 0;
  /** rechnet gerade eine Schleife, seit wann */
  private faden: { worker: Worker; seitS: number } | null = null;

  constructor(
    private readonly ctx: BaseAudioContext,
    private readonly ziel: AudioNode,
  ) {
    const baue = (schicht: Schichtname): Stufe[] =>
      WINDTAFEL.schichten[schicht].stufen.map((art) => ({ art, lautS: -1e9 }));
    this.stufen = { luft: baue("luft"), laub: baue("laub"), nadel: baue("nadel"), kahl: baue("kahl") };
  }

  private boeSchritt(dt: number): number {
    let summe = 0;
    for (const teil of this.boe) {
      // One glide takes half a period: at 0.5 Hz it lasts one second.
      teil.phase += dt * 2 * teil.hz;
      while (teil.phase >= 1) {
        teil.alt = teil.neu;
        teil.neu = normal();
        teil.phase -= 1;
      }
      const wert = teil.alt + ((teil.neu - teil.alt) * (1 - Math.cos(Math.PI * teil.phase))) / 2;
      // Blending two independent values along a cosine leaves on average 3/4 of their variance;
      // 0.866 is about the root of that.
      summe += (teil.gewicht * wert) / 0.866;
    }
    return summe / this.boeNorm;
  }

  schritt({ windKmh, boeenKmh, laub, nadel, kahl, tunnel }: Windschritt): void {
    const jetzt = this.ctx.currentTime;
    const erster = this.zuletztS < 0;
    // After a long pause the gusts and trees move on by at most half a second instead of jumping.
    const dt = erster ? 0 : begrenze(jetzt - this.zuletztS, 0, 0.5);
    this.zuletztS = jetzt;
    const boe = this.boeSchritt(dt);
    const mittel = Number.isFinite(windKmh) ? Math.max(0, windKmh) : 0;
    const streuung = mittel > 0.1 ? Math.log(Math.max(boeenKmh || 0, 1.05 * mittel) / mittel) / 2 : 0;
    // The subtracted term keeps the average at the mean wind. With 18 km/h and gusts of 36,
    // streuung is 0.35, and a boe of 2 gives about 34 km/h.
    const wind = mittel * Math.exp(streuung * boe - streuung ** 2 / 2);
    // The trees start at the current wind, then follow it at a pace that does not depend on the
    // step length.
    const folgt = erster ? 1 : 1 - Math.exp(-dt / WINDTAFEL.baum_traege_s);
    this.vBaum += (wind - this.vBaum) * folgt;

    const offen = 1 - 0.9 * begrenze(tunnel);
    const [b, n, k] = [begrenze(laub), begrenze(nadel), begrenze(kahl)];
    // Air follows the gusts directly and drops to half at full vegetation; the tree layers use the
    // sluggish vBaum. The roots turn shares of power into amplitudes, so a quarter of foliage
    // gives factor 0.5.
    this.stelle("luft", wind, offen * (1 - 0.5 * Math.min(1, b + n + k)), jetzt);
    this.stelle("laub", this.vBaum, offen * Math.sqrt(b), jetzt);
    this.stelle("nadel", this.vBaum, offen * Math.sqrt(n), jetzt);
    this.stelle("kahl", this.vBaum, offen * Math.sqrt(k), jetzt);
  }

  stelle(schicht: Schichtname, kmh: number, faktor: number, zeit: number): void {
    const tafel = WINDTAFEL.schichten[schicht];
    const pegel = faktor * ausDb(schichtPegelDb(tafel, kmh) + ABSENKUNG_DB);
    const [i, gewicht] = waehleStufe(tafel, kmh);
    const stufen = this.stufen[schicht];
    for (let j = 0; j < stufen.length; j++) {
      const anteil = j === i ? 1 - gewicht : j === i + 1 ? gewicht : 0;
      // Roots keep the power constant in the crossfade: weight 0.36 gives 0.8 and 0.6, whose
      // squares add up to 1. The other stages are passed 0 so that they fade and age.
      this.stelleStufe(stufen[j], pegel * Math.sqrt(anteil), zeit);
    }
  }

  private stelleStufe(stufe: Stufe, pegel: number, zeit: number): void {
    if (pegel > UNHOERBAR) {
      // Set even while the loop is missing, so the ageing below counts from the last time it was
      // wanted.
      stufe.lautS = zeit;
      if (!stufe.puffer) {
        if (!stufe.kaputt) this.baue(stufe);
        return;
      }
      if (!stufe.spieler) this.spiele(stufe, stufe.puffer, zeit);
      if (stufe.gain) gleite(stufe.gain.gain, pegel, zeit, TRAEGE_S);
      return;
    }
    if (stufe.gain) gleite(stufe.gain.gain, 0, zeit, TRAEGE_S);
    const stillS = zeit - stufe.lautS;
    if (stufe.spieler && stillS > SPIELER_WEG_S) {
      try {
        stufe.spieler.stop();
      } catch {
        // schon still
      }
      stufe.gain?.disconnect();
      stufe.spieler = undefined;
      stufe.gain = undefined;
    }
    // Waits until the player is gone, because that still uses the buffer.
    if (stufe.puffer && !stufe.spieler && stillS > SCHLEIFE_WEG_S) stufe.puffer = undefined;
  }

  private spiele(stufe: Stufe, puffer: AudioBuffer, zeit: number): void {
    // Starts at 0; the glide right after this call fades it in.
    stufe.gain = regler(this.ctx, 0, this.ziel);
    stufe.spieler = this.ctx.createBufferSource();
    stufe.spieler.buffer = puffer;
    stufe.spieler.loop = true;
    stufe.spieler.connect(stufe.gain);
    // A random entry point keeps restarts from always sounding alike.
    stufe.spieler.start(zeit, Math.random() * puffer.duration);
  }

  /** Eine Schleife nach der anderen; wer warten muss, fragt beim nächsten Schritt wieder. */
  baue(stufe: Stufe): void {
    const seitS = this.ctx.currentTime;
    // Turned away without a queue. Only a worker silent for 30 seconds is given up and replaced.
    if (this.faden && seitS - this.faden.seitS < STUMM_S) return;
    this.faden?.worker.terminate();
    const worker = new Worker(new URL("./windWorker.ts", import.meta.url), { type: "module" });
    this.faden = { worker, seitS };
    const fertig = () => {
      worker.terminate();
      this.faden = null;
    };
    worker.onmessage = ({ data }: MessageEvent<Float32Array[]>) => {
      stufe.puffer = this.fuelle(data);
      fertig();
    };
    worker.onerror = () => {
      stufe.kaputt = true;
      fertig();
    };
    worker.postMessage(stufe.art);
  }

  private fuelle(kanaele: readonly Float32Array[]): AudioBuffer {
    // The buffer carries the rate of the loops; the browser resamples if the output runs at
    // another.
    const puffer = this.ctx.createBuffer(2, kanaele[0].length, WIND_TAKT);
    kanaele.forEach((kanal, nr) => {
      puffer.getChannelData(nr).set(kanal);
    });
    return puffer;
  }

  get baut(): boolean {
    return this.faden !== null;
  }

  /**
   * Fades the gains but stops no player, so a later schritt can raise them again.
   */
  still(): void {
    const jetzt = this.ctx.currentTime;
    for (const schicht of Object.values(this.stufen)) {
      for (const { gain } of schicht) if (gain) gleite(gain.gain, 0, jetzt, 0.2);
    }
  }
}
