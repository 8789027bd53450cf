// Sand, der vor den Treibrädern auf die Schiene rieselt und dort zurückbleibt.
import { MathUtils } from "three";
import { SANDDUESE } from "../../../zeichnen/fahrzeug/sandrohr.ts";
import { FUNKEN_SCHWERE as SCHWERE } from "../../../zeichnen/wagen/szene/funken.ts";
import { lebtNoch, Vorrat } from "../vorrat.ts";
import { type Fahrt, faellige, tempoImZugraum, wuerfel, type Zugpunkt } from "./zugraum.ts";

/** x und y: wo das Rad die Schiene berührt */
export interface Sandquelle extends Zugpunkt {
  r: number;
  quer: number;
  staerke: number;
  dichte: number;
  /**
   * Mean time a grain lies on the rail, in seconds.
   */
  liegenS: number;
  /** Mündung des Rohrs, ab dem Aufstand */
  rohr?: Zugpunkt;
  rest: number;
}

const KOERNER_JE_S = 140;

const neuesKorn = () => ({ x: 0, y: 0, vx: 0, vy: 0, boden: 0, quer: 0, liegen: 0, liegt: false, alter: 0, leben: 0 });
export type Korn = ReturnType<typeof neuesKorn>;

export class Sandstrahl {
  readonly #koerner = new Vorrat(neuesKorn);
  readonly teile: readonly Korn[] = this.#koerner.lebende;
  readonly #u = wuerfel(7);

  constructor(readonly hoechstens = 160) {}

  schritt(dt: number, quellen: readonly Sandquelle[], { kmh, richtung }: Fahrt): void {
    for (const quelle of quellen) {
      // At full strength, dichte 1 and dt 0.02 this makes 2.8 grains due: two fall and 0.8 stays
      // in rest.
      const zahl = faellige(quelle, KOERNER_JE_S * MathUtils.clamp(quelle.staerke, 0, 1) * quelle.dichte * dt);
      for (let k = 0; k < zahl && this.teile.length < this.hoechstens; k++) this.#streue(quelle, richtung);
    }
    // tempoImZugraum drops the sign of kmh, so richtung has to put it back.
    const fahrt = richtung * tempoImZugraum(kmh);
    for (const korn of this.teile) this.#bewege(korn, dt, fahrt);
    this.#koerner.behalte(lebtNoch);
  }

  #streue({ x, y, r, rohr, quer, liegenS }: Sandquelle, richtung: number): void {
    const u = this.#u;
    const korn = this.#koerner.nimm();
    // Sand falls towards the side of the wheel its pipe is on. A pipe exactly at x = 0, or none at
    // all, falls back to the direction of travel.
    const seite = Math.sign(rohr?.x ?? 0) || richtung;
    korn.x = x + (rohr ? rohr.x + (u() - 0.5) * 0.03 * r : richtung * r * (SANDDUESE.vor + (u() - 0.5) * 0.06));
    korn.y = y + (rohr ? rohr.y + 0.02 * u() * r : -r * (SANDDUESE.hoch + (u() - 0.5) * 0.04));
    const zielX = x + seite * r * (0.28 + 0.12 * u());
    const fallS = Math.sqrt((2 * Math.max(0, y - korn.y)) / SCHWERE);
    const flugS = (rohr ? MathUtils.clamp(0.55 * fallS, 0.05, 0.17) : 0.12) + 0.05 * u();
    // Both speeds are solved backwards from the flight time: after flugS seconds under gravity the
    // grain is at zielX and at rail height.
    korn.vx = (zielX - korn.x) / flugS;
    korn.vy = (y - korn.y) / flugS - (SCHWERE * flugS) / 2;
    korn.boden = y;
    korn.quer = quer;
    korn.liegen = liegenS;
    korn.liegt = false;
    korn.alter = 0;
    // Longer than the longest flight of 0.17 + 0.05 = 0.22 s, so grains reach the rail before they
    // expire.
    korn.leben = 0.25 + 0.2 * u();
  }

  #bewege(korn: Korn, dt: number, fahrt: number): void {
    korn.alter += dt;
    if (korn.liegt) {
      // Lying sand rests on the track while the coordinates travel with the train, so it slides
      // back at train speed.
      korn.x -= fahrt * dt;
      return;
    }
    korn.x += korn.vx * dt;
    // The half-step term makes the fall an exact parabola for any dt, which the aim in #streue
    // relies on.
    korn.y += (korn.vy + (SCHWERE * dt) / 2) * dt;
    korn.vy += SCHWERE * dt;
    if (korn.y < korn.boden) return;
    korn.y = korn.boden;
    korn.liegt = true;
    // With liegen 1.5 the grain lies for 0.9 to 2.1 s more; with 0 it just lives out its flight
    // time.
    if (korn.liegen > 0) korn.leben = korn.alter + korn.liegen * (0.6 + 0.8 * this.#u());
  }
}
