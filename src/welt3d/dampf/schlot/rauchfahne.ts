// Der Takt eines Schlots: Schläge, solange die Maschine arbeitet, sonst der stete Kaminzug.
import { MathUtils } from "three";
import {
  ABDAMPF_LAST_MS,
  ABDAMPF_MS,
  FAHRT_ZUSCHLAG,
  FEUER_VOLL_KGH,
  RAUCH_HOECHSTZAHL,
  RAUCH_LEBEN_S,
  SCHLAEGE_JE_UMDREHUNG,
  SCHLAG_BREMS_S,
  SCHLOT_ROHR_M,
  schlagDeckung,
  schlagGroesse,
  ZUG_DECKUNG,
  ZUG_PAUSE_S,
  ZUG_TAKT_S,
} from "../../../zeichnen/wagen/szene/rauch.ts";
import { streuung } from "../../../zug/grund/zufall.ts";
import { Vorrat } from "../vorrat.ts";
import { type Ballen, bewegeBallen, neuerBallen } from "./ballen.ts";

const { clamp } = MathUtils;

interface Schlotort {
  streckeM: number;
  hoeheM: number;
}

export interface Schlotzustand {
  helligkeit: number;
  meterJeSekunde: number;
  /** Tempo am Radumfang; ohne Angabe das des Zuges */
  radMeterJeSekunde?: number;
  /** Weg für vier Schläge; ohne Angabe folgt er aus `umlaufS` */
  umfangM?: number;
  umlaufS: number;
  temperaturC: number;
  koks: boolean;
  last: number;
  dampfKgS: number;
  kohleJeDampf: number;
  feuer: number;
  dickesFeuer: number;
  handfeuer: boolean;
  /** ändert sich mit jeder Schaufel */
  nachgelegt: number;
  steht: boolean;
  rueckwaerts: boolean;
  imBerg: number;
  windLaengsMs: number;
  rohrM: number;
  feuerKgH: number;
  blaeserKgS: number;
}

export const neuerSchlotzustand = (): Schlotzustand => ({
  helligkeit: 1,
  meterJeSekunde: 0,
  umlaufS: 99,
  temperaturC: 12,
  koks: false,
  last: 0,
  dampfKgS: 0,
  kohleJeDampf: 1,
  feuer: 1,
  dickesFeuer: 0,
  handfeuer: false,
  nachgelegt: 0,
  steht: false,
  rueckwaerts: false,
  imBerg: 0,
  windLaengsMs: 0,
  rohrM: SCHLOT_ROHR_M,
  feuerKgH: 0,
  blaeserKgS: 0,
});

/**
 * `Schlotquelle` also counts on this number when it spreads one beat over its Ballen.
 */
export const BALLEN_JE_SCHLAG = 8;
const TEILSCHRITT_S = 0.1;
/**
 * Bounds the work of one substep when the wheels turn very fast.
 */
const SCHLAEGE_HOECHSTENS = 6;
const ARBEITET_AB = 0.13;
const FEUER_AUS = 0.02;

/**
 * Speed along the line with its sign: negative in reverse, 0 while `steht` is set, whatever
 * `meterJeSekunde` says.
 */
const zugtempo = (z: Schlotzustand) => (z.steht ? 0 : z.rueckwaerts ? -z.meterJeSekunde : z.meterJeSekunde);
const schwebtNoch = (b: Ballen) => b.alter < b.lebenS;

/**
 * Each substep first moves and sorts out the old Ballen, then tends the fire, then emits beats or
 * chimney draught. The counters carry over between calls, so the rhythm does not depend on the
 * frame rate as long as one instance is kept per chimney.
 */
export class Rauchfahne {
  readonly #ballen = new Vorrat(neuerBallen);
  readonly #ort: Schlotort = { streckeM: 0, hoeheM: 0 };
  readonly teilchen: readonly Ballen[] = this.#ballen.lebende;
  readonly zufall: () => number;
  schlaege = 0;
  wegSeitSchlag = 0;
  letzterSchlagKg = 0;
  /**
   * 99 seconds stand for "long ago": at the start no beat holds back the draught, and
   * `seitNachlegen` likewise brings no soot of fresh coal.
   */
  seitSchlag = 99;
  seitZug = 0;
  seitNachlegen = 99;
  bisNachlegen = 60;
  zuletztNachgelegt: number | undefined;
  helligkeit = 1;

  constructor(
    saat = 1,
    readonly hoechstzahl = RAUCH_HOECHSTZAHL,
    readonly dichte = 1,
  ) {
    this.zufall = streuung(saat);
  }

  schritt(dt: number, ort: Schlotort, zustand: Schlotzustand): void {
    this.#ort.hoeheM = ort.hoeheM;
    // At most one second is caught up after a long pause. The tiny limit ends the loop despite
    // rounding left over from subtracting.
    for (let rest = clamp(dt, 0, 1); rest > 1e-9; ) {
      const t = Math.min(TEILSCHRITT_S, rest);
      rest -= t;
      // `ort` is the place at the end of the step, so earlier substeps are set back along the way.
      // With 0.2 s at 10 m/s, the first emits 1 m behind `ort`, the second at `ort` itself.
      this.#ort.streckeM = ort.streckeM - zugtempo(zustand) * rest;
      this.#teilschritt(t, zustand);
    }
  }

  /** Wer die Ballen übernommen hat und selbst weiterführt, gibt sie hier zurück. */
  leere(): void {
    this.#ballen.leere();
  }

  #teilschritt(t: number, z: Schlotzustand): void {
    this.helligkeit = z.helligkeit;
    for (const ballen of this.teilchen) bewegeBallen(ballen, t, z.windLaengsMs);
    this.#ballen.behalte(schwebtNoch);
    // In the tunnel or with the fire out nothing new comes, but Ballen already in the air have
    // been moved above. The beat and firing counters stand still meanwhile.
    if (z.imBerg > 0.5 || z.feuer <= FEUER_AUS) return;
    this.#heize(t, z);
    const arbeitet = this.#zaehleSchlaege(t, z);
    this.seitZug += t;
    while (this.seitZug >= ZUG_TAKT_S) {
      this.seitZug -= ZUG_TAKT_S;
      // A working engine gets draught Ballen only when its beats are far enough apart; otherwise
      // the due one is dropped, not saved up.
      if (!arbeitet || this.seitSchlag > ZUG_PAUSE_S) this.#ziehe(z);
    }
  }

  #heize(t: number, { handfeuer, nachgelegt, last }: Schlotzustand): void {
    this.seitNachlegen += t;
    if (handfeuer) {
      // The first report only sets the mark: an engine that comes into view with 7 shovels behind
      // it has not just been fired.
      if (this.zuletztNachgelegt !== undefined && nachgelegt !== this.zuletztNachgelegt) this.seitNachlegen = 0;
      this.zuletztNachgelegt = nachgelegt;
      return;
    }
    // Without hand firing, the time to the next shovel runs at full pace under full load and at
    // 0.35 of it without load. At half load, 90 s stretch to about 133 s.
    this.bisNachlegen -= t * (0.35 + 0.65 * last);
    if (this.bisNachlegen > 0) return;
    this.seitNachlegen = 0;
    this.bisNachlegen = 90 + 60 * this.zufall();
  }

  #zaehleSchlaege(t: number, z: Schlotzustand): boolean {
    const radMs = z.radMeterJeSekunde ?? (z.steht ? 0 : z.meterJeSekunde);
    const schlagM = (z.umfangM ?? z.umlaufS * radMs) / SCHLAEGE_JE_UMDREHUNG;
    this.seitSchlag += t;
    // Written as a negation so that NaN in any of the three values also counts as not working.
    if (!(z.last > ARBEITET_AB && radMs > 0 && schlagM > 0)) return false;
    this.wegSeitSchlag += radMs * t;
    for (let k = 0; this.wegSeitSchlag >= schlagM && k < SCHLAEGE_HOECHSTENS; k++) {
      this.wegSeitSchlag -= schlagM;
      this.schlaege++;
      this.seitSchlag = 0;
      // The steam of one beat is the flow times the time between beats: 1 kg/s, 1 m and 10 m/s
      // give 0.1 kg. The way left over tells how long ago it came: 0.5 m at 10 m/s is 0.05 s.
      this.#schlage(z, (Math.max(0, z.dampfKgS) * schlagM) / radMs, Math.min(t, this.wegSeitSchlag / radMs));
    }
    return true;
  }

  /** Frische Kohle rußt ein paar Sekunden lang. */
  #russ(z: Schlotzustand): number {
    const frisch = Math.exp(-this.seitNachlegen / 5);
    const qualm = (0.55 + 0.45 * Math.max(1, z.kohleJeDampf)) * z.feuer;
    if (z.koks) return Math.min(1, qualm * (0.06 + 0.12 * z.last + 0.06 * frisch));
    return Math.min(1, qualm * (0.18 + 0.45 * z.last + 0.45 * frisch) + 0.6 * clamp(z.dickesFeuer, 0, 1));
  }

  /**
   * Makes room before the new ones are taken, by dropping the front of the list. With 318 present,
   * 8 to come and 320 allowed, numbers 0 to 5 go.
   */
  #schaffePlatz(zahl: number): void {
    const zuViel = this.teilchen.length + zahl - this.hoechstzahl;
    if (zuViel > 0) this.#ballen.behalte((_, nr) => nr >= zuViel);
  }

  /**
   * Sets only what both kinds share. `#schlage` and `#ziehe` must fill every other field, and
   * their `hoeheM` builds on the `bodenM` set here.
   */
  #neu(russ: number, russTon: number, seitS: number): Ballen {
    const b = this.#ballen.nimm();
    b.bodenM = this.#ort.hoeheM;
    b.russ = russ;
    b.russTon = russTon;
    b.weg = b.alter = 0;
    b.seitS = seitS;
    return b;
  }

  #schlage(z: Schlotzustand, kg: number, seitS: number): void {
    const u = this.zufall;
    const { last, rohrM } = z;
    const hell = 0.3 + 0.7 * this.helligkeit;
    const russ = this.#russ(z);
    const russTon = (205 - 150 * russ) * hell;
    // Steam lasts longer in the cold: the factor is 1.1 at 5 °C, about 0.77 at 15 °C, and never
    // leaves 0.35 to 1.3.
    const kaelte = clamp(1.1 - (z.temperaturC - 5) / 30, 0.35, 1.3);
    const dampfanteil = (0.25 + 0.35 * last) / Math.sqrt(Math.max(1, z.kohleJeDampf));
    const groesse = schlagGroesse(kg);
    const deckung = kg > 0 ? 0.9 * schlagDeckung(kg) : 0.2 + 0.7 * last;
    const fahrt = 1 + (FAHRT_ZUSCHLAG * Math.abs(zugtempo(z))) / 30;
    const grundzahl = kg > 0 ? BALLEN_JE_SCHLAG : z.steht ? 2 : 2 + Math.round(6 * last);
    const zahl = Math.max(1, Math.round(grundzahl * this.dichte));
    this.letzterSchlagKg = kg;
    this.#schaffePlatz(zahl);
    for (let k = 0; k < zahl; k++) {
      const winkel = (u() - 0.5) * 0.5;
      // Share of steam against smoke, drawn for each Ballen; it mixes both tone and lifetime, so
      // one beat holds white and dark ones.
      const weiss = clamp(dampfanteil + (u() - 0.5) * 1.1, 0, 1);
      const tempo = (ABDAMPF_MS + ABDAMPF_LAST_MS * last) * (0.3 + u()) * Math.sqrt(groesse) * fahrt;
      const b = this.#neu(russ, russTon, seitS);
      b.streckeM = this.#ort.streckeM + (u() - 0.5) * 0.4 * rohrM;
      b.hoeheM = b.bodenM - rohrM * (0.4 + 0.4 * u());
      b.steigMs = tempo * Math.cos(winkel);
      b.auftriebMs = 0.65 + 0.45 * u();
      b.bremsS = SCHLAG_BREMS_S * (0.8 + 0.5 * u());
      // Drift is measured against the air, because `bewegeBallen` adds the wind itself and lets
      // only this part die away.
      b.driftMs = zugtempo(z) - z.windLaengsMs + 0.3 * tempo * Math.sin(winkel);
      b.lebenS = RAUCH_LEBEN_S * (0.62 + 0.62 * u()) * (1 - weiss + weiss * kaelte * 0.7);
      b.radiusM = rohrM * (0.8 + 0.2 * u());
      b.wachstum = ((0.18 + 0.18 * u() + 0.36 * last) * groesse) / Math.sqrt(this.dichte);
      b.ton = Math.round(weiss * 238 * hell + (1 - weiss) * russTon + (u() - 0.5) * 16);
      b.deckung = deckung * (0.72 + 0.5 * u());
      b.zug = false;
      b.dampfKg = kg / zahl;
      // Seconds of exhaust per Ballen: 0.1 kg at 1 kg/s over 8 gives 0.0125 s. A `kg` above zero
      // implies a flow above zero, so the division holds.
      b.anteilS = kg > 0 ? kg / z.dampfKgS / zahl : 0;
    }
  }

  #ziehe(z: Schlotzustand): void {
    const u = this.zufall;
    const russ = this.#russ(z);
    const feuergroesse = z.feuerKgH > 0 ? clamp(Math.cbrt(z.feuerKgH / FEUER_VOLL_KGH), 0.3, 1.2) : 1;
    this.#schaffePlatz(1);
    // `seitZug` has already been reduced by one beat of the draught, so what is left is the time
    // since this Ballen was due.
    const b = this.#neu(russ, (200 - 110 * russ) * (0.3 + 0.7 * this.helligkeit), this.seitZug);
    b.streckeM = this.#ort.streckeM + (u() - 0.5) * 0.1;
    b.hoeheM = b.bodenM - z.rohrM * 0.5;
    b.steigMs = 1.8 + u();
    b.auftriebMs = 0.5 + 0.3 * u();
    b.bremsS = 0.9;
    b.driftMs = zugtempo(z) - z.windLaengsMs + (u() - 0.5) * 0.3;
    b.lebenS = RAUCH_LEBEN_S * (0.55 + 0.4 * u());
    b.radiusM = z.rohrM * (0.7 + 0.2 * u());
    b.wachstum = (0.28 + 0.2 * u()) * feuergroesse;
    b.ton = Math.round(b.russTon + (u() - 0.5) * 16);
    b.deckung = ZUG_DECKUNG * feuergroesse * z.feuer * (0.8 + 0.4 * u());
    b.zug = true;
    b.dampfKg = z.blaeserKgS * ZUG_TAKT_S;
    b.anteilS = ZUG_TAKT_S;
  }
}
