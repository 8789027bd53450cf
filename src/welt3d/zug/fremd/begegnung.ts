// Von den Zügen der Mitspieler kommen nur seltene Meldungen. Dazwischen fahren sie hier weiter, und einer wird gezeigt.
import {
  BEGEGNUNG_HORIZONT_S,
  BEGEGNUNG_NAH_M,
  FREMD_BREMSUNG_MS2,
  fremdBeschleunigung,
  MELDUNG_VERFALL_MS,
  zeitBisTreffen,
} from "../../../zeichnen/wagen/szene/begegnung.ts";
import type { FremdMeldung, Zugbild3d } from "../../../zug/welt3dNachrichten.ts";

/**
 * A gap to the expected place is spread over this time: 400 m behind adds 10 m/s to the wanted
 * speed.
 */
const AUFHOLEN_S = 40;
const WENDET_UNTER_MS = 0.5;

export interface EigeneLage {
  /** Mitte in Metern der Fahrt */
  m: number;
  v: number;
  laengeM: number;
}

/**
 * Keeps two states apart: `m` and `v` are where the train is drawn, `zielM`, `zielV` and
 * `msMeldung` are the last accepted message. `schritt` pulls the first towards the second.
 */
export class FremderZug {
  readonly id: string;
  bild: Zugbild3d;
  lok: FremdMeldung["lok"];
  /** Mitte in Metern der Fahrt und Tempo mit Vorzeichen */
  m: number;
  v: number;
  richtung: 1 | -1;
  private zielM: number;
  private zielV: number;
  private msMeldung: number;

  constructor({ id, zug, lok, lage, kmh, ms }: FremdMeldung) {
    this.id = id;
    this.bild = zug;
    this.lok = lok;
    this.richtung = lage.richtung;
    this.m = this.zielM = lage.m;
    this.v = this.zielV = (lage.richtung * kmh) / 3.6;
    this.msMeldung = ms;
  }

  /**
   * Runs the last message on at constant speed. From 500 m at -10 m/s, two seconds later gives
   * 480. A message dated ahead of `jetztMs` counts as zero seconds old, so the train is not
   * reckoned backwards.
   */
  erwartet(jetztMs: number): number {
    return this.zielM + this.zielV * Math.max(0, (jetztMs - this.msMeldung) / 1000);
  }

  /** Wer gezeigt wird, springt nicht, sondern holt auf. */
  melde({ zug, lok, lage, kmh, ms }: FremdMeldung, jetztMs: number, gezeigt: boolean): void {
    this.bild = zug;
    this.lok = lok;
    // Picture and engine data are taken from a repeated message too, but place and speed only from
    // a newer one.
    if (ms <= this.msMeldung) return;
    this.zielM = lage.m;
    this.zielV = (lage.richtung * kmh) / 3.6;
    this.msMeldung = ms;
    if (gezeigt && lage.richtung === this.richtung) return;
    this.richtung = lage.richtung;
    // A shown train that has almost stopped turns on the spot. One that is faster, or not shown,
    // is put straight at its expected place; the target fields must be set before that, since
    // `erwartet` reads them.
    if (gezeigt && Math.abs(this.v) < WENDET_UNTER_MS) this.v = 0;
    else [this.m, this.v] = [this.erwartet(jetztMs), this.zielV];
  }

  schritt(dt: number, jetztMs: number): void {
    // Written this way round so that NaN is turned away as well as zero and negative steps.
    if (!(dt > 0)) return;
    // Multiplying by `richtung` makes forward positive. A train 900 m ahead of a target moving at
    // 10 m/s gets 10 - 22.5 = -12.5, which the next line turns into 0: it brakes and waits instead
    // of reversing.
    const aufholend = this.richtung * (this.zielV + (this.erwartet(jetztMs) - this.m) / AUFHOLEN_S);
    const wunsch = Math.min(this.lok.vmaxKmh / 3.6, Math.max(0, aufholend));
    const tempo = Math.abs(this.v);
    const neu =
      wunsch > tempo
        ? Math.min(wunsch, tempo + fremdBeschleunigung(this.lok, this.bild.masseT, tempo) * dt)
        : Math.max(wunsch, tempo - FREMD_BREMSUNG_MS2 * dt);
    this.v = this.richtung * neu;
    this.m += this.v * dt;
  }
}

/**
 * Where `zeitBisTreffen` has no time to give, a train close by counts as being met now, and a
 * distant one is out of the running.
 */
function treffenInS(zug: FremderZug, eigen: EigeneLage): number {
  return zeitBisTreffen(zug, eigen) ?? (Math.abs(zug.m - eigen.m) < BEGEGNUNG_NAH_M ? 0 : Number.POSITIVE_INFINITY);
}

export class Begegnung3d {
  readonly zuege = new Map<string, FremderZug>();
  zeigt: string | null = null;
  /**
   * Ids in the latest list that had not expired. The shown train may be missing here and still be
   * in `zuege`.
   */
  private gemeldet = new Set<string>();

  meldungen(liste: readonly FremdMeldung[], jetztMs: number): void {
    this.gemeldet = new Set();
    for (const meldung of liste) {
      if (jetztMs - meldung.ms > MELDUNG_VERFALL_MS) continue;
      this.gemeldet.add(meldung.id);
      const bekannt = this.zuege.get(meldung.id);
      if (bekannt) bekannt.melde(meldung, jetztMs, meldung.id === this.zeigt);
      else this.zuege.set(meldung.id, new FremderZug(meldung));
    }
    // Deleting from a Map while walking its keys is allowed. The shown train is spared, as
    // `schritt` decides when it may go.
    for (const id of this.zuege.keys()) if (!this.gemeldet.has(id) && id !== this.zeigt) this.zuege.delete(id);
  }

  fremderZug(): FremderZug | null {
    return (this.zeigt !== null && this.zuege.get(this.zeigt)) || null;
  }

  /** Der gezeigte Zug weicht nur, wenn `darfWeichen` es erlaubt. */
  schritt(dt: number, jetztMs: number, eigen: EigeneLage, darfWeichen: (zug: FremderZug) => boolean): void {
    if (this.zuege.size === 0 && this.zeigt === null) return;
    // Trains that are not shown move too, or the meeting times below would rest on old places.
    for (const zug of this.zuege.values()) zug.schritt(dt, jetztMs);
    const gezeigt = this.fremderZug();
    if (gezeigt) {
      const gemeldet = this.gemeldet.has(gezeigt.id);
      // `darfWeichen` is asked only once the train is unreported or beyond the horizon. After it
      // gives way, `zeigt` stays null until the next call, which lets the caller clear the old
      // train away first.
      if ((gemeldet && treffenInS(gezeigt, eigen) <= BEGEGNUNG_HORIZONT_S) || !darfWeichen(gezeigt)) return;
      this.zeigt = null;
      if (!gemeldet) this.zuege.delete(gezeigt.id);
      return;
    }
    this.zeigt = null;
    let naechsteS = Number.POSITIVE_INFINITY;
    for (const zug of this.zuege.values()) {
      const inS = treffenInS(zug, eigen);
      // On equal times the train that comes first in the map wins.
      if (inS > BEGEGNUNG_HORIZONT_S || inS >= naechsteS) continue;
      naechsteS = inS;
      this.zeigt = zug.id;
    }
  }
}
