// Funken von Bremsklötzen, blockierten und schleudernden Rädern und aus dem Schlot.
import {
  bremsFunkenRate,
  FUNKEN_ABPRALL,
  FUNKEN_DECKE,
  FUNKEN_GLEITEN,
  FUNKEN_LUFT_S,
  FUNKEN_REST_S,
  FUNKEN_RUECKLAUF_S,
  FUNKEN_SCHWERE,
  funkenSchub,
  SCHLOTFUNKEN_SINKEN_MS,
  SCHLOTFUNKEN_STETIG,
  SCHLUPFFUNKEN_JE_S,
  schlupfTempoMs,
} from "../../../zeichnen/wagen/szene/funken.ts";
import { EINHEIT_JE_METER as METER } from "../../../zug/strecke/seitenbild.ts";
import { lebtNoch, Vorrat } from "../vorrat.ts";
import { type Fahrt, faellige, tempoImZugraum, wuerfel, type Zugpunkt } from "./zugraum.ts";

/** x und y: wo das Rad die Schiene berührt, oder die Mündung */
interface Quelle extends Zugpunkt {
  quer: number;
  staerke: number;
  /**
   * Fraction of a particle still owed. The source object must survive from frame to frame, or weak
   * sources would never throw: at 0.4 per step the third step reaches 1.2, throws one and keeps
   * 0.2.
   */
  rest: number;
}

export interface Bremsquelle extends Quelle {
  art: "bremse";
  r: number;
  blockiert: boolean;
  /** ab dem Aufstand des Rades */
  klotz: readonly Zugpunkt[];
}

export interface Schlupfquelle extends Quelle {
  art: "schlupf";
  r: number;
  hoechstMs: number;
  /**
   * Sign of the direction the wheel pulls in; the sparks leave the other way.
   */
  zug: number;
}

export interface Schlotfunkenquelle extends Quelle {
  art: "schlot";
  zug: number;
  /** ohne Zähler der Schläge fliegen alle Funken stetig */
  schlaege?: number;
  windLaengs: number;
  windQuer: number;
}

export type Funkenquelle = Bremsquelle | Schlupfquelle | Schlotfunkenquelle;

/**
 * Comparisons with NaN are false, so a spark with this as rail or ceiling never bounces there, and
 * no extra flag is needed.
 */
const NIE = Number.NaN;
const SCHLAEGE_HOECHSTENS = 6;

const neuerFunke = () => ({
  x: 0,
  y: 0,
  vx: 0,
  vy: 0,
  quer: 0,
  vq: 0,
  alter: 0,
  leben: 0,
  schlot: false,
  /** Daran gleicht sich ein Funke aus dem Schlot an. */
  luftVx: 0,
  luftVq: 0,
  /** Tempo, auf das er zurückfällt, und woran er einmal abprallt */
  zurueckVx: NIE,
  schiene: NIE,
  decke: NIE,
});

export type Funke = ReturnType<typeof neuerFunke>;

function pralleAb(f: Funke, y: number): void {
  f.y = y;
  f.vy *= -FUNKEN_ABPRALL;
  f.vx *= FUNKEN_GLEITEN;
}

/**
 * y grows downwards, so a negative vy is a rising spark. The place moves with the old speed first,
 * then bounces are settled, and gravity or air drag acts last.
 */
function bewege(f: Funke, dt: number): void {
  f.alter += dt;
  f.x += f.vx * dt;
  f.y += f.vy * dt;
  // The exponential share makes the approach independent of the frame rate: after one
  // FUNKEN_RUECKLAUF_S about 63 % of the difference is gone, in however many steps.
  if (!Number.isNaN(f.zurueckVx)) f.vx += (f.zurueckVx - f.vx) * (1 - Math.exp(-dt / FUNKEN_RUECKLAUF_S));
  if (f.vy < 0 && f.y < f.decke) {
    pralleAb(f, f.decke);
    f.decke = NIE;
  } else if (f.vy > 0 && f.y > f.schiene) {
    pralleAb(f, f.schiene);
    // The target speed is braked along with vx, otherwise the spark would regain after the bounce
    // what it lost on the rail. Math.min below only ever shortens the remaining life.
    f.zurueckVx *= FUNKEN_GLEITEN;
    f.schiene = NIE;
    f.leben = Math.min(f.leben, f.alter + FUNKEN_REST_S);
  }
  if (!f.schlot) {
    f.vy += FUNKEN_SCHWERE * dt;
    return;
  }
  // Only chimney sparks get here. Instead of accelerating under gravity they drift towards the
  // speed of the air and a constant sinking speed.
  const folgt = 1 - Math.exp(-dt / FUNKEN_LUFT_S);
  f.vx += (f.luftVx - f.vx) * folgt;
  f.vy += (SCHLOTFUNKEN_SINKEN_MS * METER - f.vy) * folgt;
  f.quer += f.vq * dt;
  f.vq += (f.luftVq - f.vq) * folgt;
}

export class Funkenflug {
  readonly #funken = new Vorrat(neuerFunke);
  /**
   * Taken from the pool once, so callers may hold on to it. It needs #funken, and fields are
   * initialised in order, so it has to stay below.
   */
  readonly teile: readonly Funke[] = this.#funken.lebende;
  readonly #u = wuerfel(1);
  #seitSchlag = 0;
  #schlaegeGesehen: number | undefined;

  constructor(readonly hoechstens = 240) {}

  /**
   * New sparks are thrown first and moved in the same step, then the expired ones leave the pool.
   * Since faellige has already booked the due sparks, those without room are lost and don't burst
   * out later.
   */
  schritt(dt: number, quellen: readonly Funkenquelle[], { kmh, richtung }: Fahrt): void {
    const tempo = tempoImZugraum(kmh);
    for (const quelle of quellen) {
      if (quelle.art === "schlot") {
        this.#schlotWirft(quelle, dt, tempo);
        continue;
      }
      const rate = quelle.art === "bremse" ? bremsFunkenRate(quelle.staerke, kmh) : SCHLUPFFUNKEN_JE_S * quelle.staerke;
      for (let zahl = this.#mitPlatz(faellige(quelle, rate * dt)); zahl > 0; zahl--) {
        if (quelle.art === "bremse") this.#bremsFunke(quelle, richtung, tempo);
        else this.#schleudert(quelle, tempo);
      }
    }
    for (const funke of this.teile) bewege(funke, dt);
    this.#funken.behalte(lebtNoch);
  }

  #mitPlatz(zahl: number): number {
    // With 238 of 240 alive and 5 due, 2 are thrown.
    return Math.min(zahl, this.hoechstens - this.teile.length);
  }

  /**
   * Pooled sparks carry old values, so whatever bewege reads for ordinary sparks is reset here.
   * vq, luftVx and luftVq are not: they matter only when schlot is true, and #schlotFunke sets
   * them itself.
   */
  #neu(quelle: Quelle, dx: number, dy: number, vx: number, vy: number, leben: number): Funke {
    const f = this.#funken.nimm();
    f.x = quelle.x + dx;
    f.y = quelle.y + dy;
    f.vx = vx;
    f.vy = vy;
    f.quer = quelle.quer;
    f.alter = 0;
    f.leben = leben;
    f.schlot = false;
    f.zurueckVx = f.schiene = f.decke = NIE;
    return f;
  }

  #bremsFunke(quelle: Bremsquelle, richtung: number, tempo: number): void {
    const u = this.#u;
    const { r, klotz } = quelle;
    // In train space what is left behind moves against the direction of travel, here at 25 to 75 %
    // of the train's speed.
    const zurueck = -richtung * tempo * (0.25 + 0.5 * u());
    if (quelle.blockiert) {
      const dx = (u() - 0.5) * 0.5 * r;
      this.#neu(quelle, dx, -r * (0.02 + 0.1 * u()), zurueck, -(8 + 30 * u()), 0.15 + 0.3 * u()).schiene = quelle.y;
      return;
    }
    if (klotz.length === 0) {
      const dx = -richtung * r * (0.55 + 0.3 * u());
      this.#neu(quelle, dx, -r * (0.15 + 0.35 * u()), zurueck, -(15 + 45 * u()), 0.18 + 0.3 * u());
      return;
    }
    // Hinter dem Rad läuft der Reifen aufwärts und reißt die Funken mit.
    const { x, y } = klotz[Math.floor(u() * klotz.length)];
    // Block positions count from the wheel's contact point. Travelling forwards (1), a block at x
    // = -10 is behind and throws upwards, one at x = 10 throws down towards the rail.
    const hinten = x * richtung < 0;
    const vy = (hinten ? -tempo : tempo) * (0.15 + 0.25 * u());
    const dx = x + (u() - 0.5) * 0.1 * r;
    const f = this.#neu(quelle, dx, y + (u() - 0.5) * 0.6 * r, -richtung * tempo * 0.08 * u(), vy, 0.18 + 0.3 * u());
    // The spark starts with at most 8 % of the train's speed backwards and is drawn towards
    // zurueck by bewege, so it first follows the tyre and only then falls behind.
    f.zurueckVx = zurueck;
    f.schiene = quelle.y;
    if (hinten) f.decke = quelle.y + y - FUNKEN_DECKE * r;
  }

  #schleudert(quelle: Schlupfquelle, tempo: number): void {
    const u = this.#u;
    const reifen = METER * schlupfTempoMs(tempo / METER, quelle.hoechstMs);
    const dx = (u() - 0.5) * 0.4 * quelle.r;
    const dy = -quelle.r * (0.02 + 0.1 * u());
    this.#neu(
      quelle,
      dx,
      dy,
      -quelle.zug * reifen * (0.35 + 0.6 * u()),
      -reifen * (0.03 + 0.27 * u()),
      0.15 + 0.3 * u(),
    );
  }

  #schlotWirft(quelle: Schlotfunkenquelle, dt: number, tempo: number): void {
    const u = this.#u;
    const { staerke, schlaege } = quelle;
    const stetig = faellige(quelle, staerke * (schlaege === undefined ? 1 : SCHLOTFUNKEN_STETIG) * dt);
    for (let zahl = this.#mitPlatz(stetig); zahl > 0; zahl--) this.#schlotFunke(quelle, 1, tempo);
    if (schlaege === undefined) return;
    // The first look at the counter gives 0, so strokes made before this flight began throw
    // nothing. A counter that jumps back gives a negative number and is merely remembered. Strokes
    // beyond the cap are dropped.
    const neue = Math.min(SCHLAEGE_HOECHSTENS, schlaege - (this.#schlaegeGesehen ?? schlaege));
    this.#schlaegeGesehen = schlaege;
    this.#seitSchlag += dt;
    if (neue <= 0) return;
    // The sparks due since the last stroke are shared among the new ones: two strokes after 0.5 s
    // get a quarter second's worth each. The cap of 1 s keeps the first stroke after a long pause
    // from bursting.
    const jeSchlag = staerke * (1 - SCHLOTFUNKEN_STETIG) * Math.min(1, this.#seitSchlag / neue);
    this.#seitSchlag = 0;
    for (let schlag = 0; schlag < neue; schlag++) {
      // Adding a random number before rounding down keeps the average: 2.3 becomes 3 in about 30 %
      // of cases and 2 otherwise.
      const schub = Math.floor(jeSchlag * funkenSchub(u()) + u());
      for (let zahl = this.#mitPlatz(schub); zahl > 0; zahl--) this.#schlotFunke(quelle, 0.8 + 0.5 * u(), tempo);
    }
  }

  #schlotFunke(quelle: Schlotfunkenquelle, wucht: number, tempo: number): void {
    const u = this.#u;
    const dx = (u() - 0.5) * 0.3 * METER;
    const f = this.#neu(quelle, dx, 0, (u() - 0.5) * 1.5 * METER, -(4 + 7 * u()) * wucht * METER, 0.7 + 1.1 * u());
    f.schlot = true;
    // Still air streams backwards past the train at its speed, and the wind along the track is
    // added to that.
    f.luftVx = -quelle.zug * tempo + quelle.windLaengs * METER;
    // If the source lies on the card, quer is NaN and stays NaN through these sums, so the spark
    // is drawn on the card too.
    f.quer += (u() - 0.5) * 0.3;
    f.vq = (u() + u() - 1) * 4 * wucht;
    f.luftVq = (u() + u() - 1) * 1.2 + quelle.windQuer;
  }
}
