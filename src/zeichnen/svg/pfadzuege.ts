// Zerlegt die Daten eines SVG-Pfades in gerade Stücke.
import type { Abbildung } from "./abbildung.ts";

/**
 * Cuts sit at even steps of t, whatever the curve's size, so t = 0.5 is a stored point and the
 * apex of a symmetric curve is met exactly.
 */
const KURVENSTUECKE = 12;
const BOGENSTUECK = Math.PI / 16;
/**
 * Sticky, like the next two: it matches only at lastIndex, so unreadable text stops the reader and
 * is not skipped. Separators are optional, so "-.5-.5" yields two numbers.
 */
const ZAHL = /[\s,]*([-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?)/iy;
/**
 * An arc flag is a single digit and may touch what follows: "016" reads as flags 0 and 1, then the
 * number 6.
 */
const SCHALTER = /[\s,]*([01])/y;
const BEFEHL = /[\s,]*([mlhvcsqtaz])/iy;
const ZAHLEN_JE_BEFEHL: Record<string, number> = { M: 2, L: 2, H: 1, V: 1, C: 6, S: 4, Q: 4, T: 2, A: 7, Z: 0 };

/** Führt den Stift und sammelt seine Züge, schon abgebildet. */
class Feder {
  readonly zuege: number[][] = [];
  x = 0;
  y = 0;
  private anfangX = 0;
  private anfangY = 0;
  /**
   * Null until the first line after a move, so a move without lines leaves no empty stroke behind.
   */
  private zug: number[] | null = null;

  constructor(private readonly m: Abbildung) {}

  /**
   * Only stored points pass through the matrix; x and y stay in path units, as relative commands
   * and mirrored handles are computed from them.
   */
  private punkt(x: number, y: number): void {
    const { m } = this;
    this.zug!.push(m[0] * x + m[2] * y + m[4], m[1] * x + m[3] * y + m[5]);
  }

  setzeAn(x: number, y: number): void {
    this.x = this.anfangX = x;
    this.y = this.anfangY = y;
    this.zug = null;
  }

  linie(x: number, y: number): void {
    if (!this.zug) {
      // The same array is held here and in zuege, so later points reach the result without another
      // push.
      this.zuege.push((this.zug = []));
      this.punkt(this.x, this.y);
    }
    this.punkt((this.x = x), (this.y = y));
  }

  /**
   * Adds no closing segment: the start is already in the stroke. A following line opens a new
   * stroke from there.
   */
  schliesse(): void {
    this.setzeAn(this.anfangX, this.anfangY);
  }

  kurve(x1: number, y1: number, x2: number, y2: number, x3: number, y3: number): void {
    // The start must be copied, since linie moves the pen on each pass.
    const { x, y } = this;
    for (let k = 1; k <= KURVENSTUECKE; k++) {
      const t = k / KURVENSTUECKE;
      const u = 1 - t;
      const a = u * u * u;
      const b = 3 * u * u * t;
      const c = 3 * u * t * t;
      const d = t * t * t;
      this.linie(a * x + b * x1 + c * x2 + d * x3, a * y + b * y1 + c * y2 + d * y3);
    }
  }

  /**
   * Raises the quadratic to a cubic with the same shape. From (0,0) with handle (5,-20) to (10,0),
   * both inner handles lie at y = -13.33 and the apex at -10.
   */
  parabel(x1: number, y1: number, x2: number, y2: number): void {
    this.kurve((this.x + 2 * x1) / 3, (this.y + 2 * y1) / 3, (x2 + 2 * x1) / 3, (y2 + 2 * y1) / 3, x2, y2);
  }

  bogen(radiusX: number, radiusY: number, grad: number, gross: number, rechts: number, x: number, y: number): void {
    const c = Math.cos((grad * Math.PI) / 180);
    const s = Math.sin((grad * Math.PI) / 180);
    // Die halbe Sehne im Maß der Ellipse; zu kleine Radien wachsen, bis sie passt.
    let u = (c * (this.x - x) + s * (this.y - y)) / 2 / Math.abs(radiusX);
    let v = (c * (this.y - y) - s * (this.x - x)) / 2 / Math.abs(radiusY);
    const sehne = Math.hypot(u, v);
    // Equal end points give 0 and a zero radius gives Infinity or NaN; both fall through to the
    // plain line at the end.
    if (sehne > 0 && Number.isFinite(sehne)) {
      // A chord of 8 with radius 1 gives sehne 4, so both radii grow to 4 and the arc becomes a
      // half turn.
      const wachsen = Math.max(1, sehne);
      const rx = Math.abs(radiusX) * wachsen;
      const ry = Math.abs(radiusY) * wachsen;
      u /= wachsen;
      v /= wachsen;
      // On the unit circle the centre lies at right angles to the chord, and the flags choose its
      // side. The inner max stops rounding from producing the root of a negative number.
      const seite = (gross === rechts ? -1 : 1) * Math.sqrt(Math.max(0, 1 / (u * u + v * v) - 1));
      const mu = seite * v;
      const mv = -seite * u;
      const von = Math.atan2(v - mv, u - mu);
      let weit = Math.atan2(-v - mv, -u - mu) - von;
      // atan2 differences ignore direction, so a full turn is added wherever the sign contradicts
      // the sweep flag.
      if (rechts ? weit < 0 : weit > 0) weit += rechts ? 2 * Math.PI : -2 * Math.PI;
      const mx = (this.x + x) / 2;
      const my = (this.y + y) / 2;
      // The small deduction keeps rounding noise from adding a piece: a half turn stays at 16.
      const stuecke = Math.ceil(Math.abs(weit) / BOGENSTUECK - 1e-6);
      for (let k = 1; k < stuecke; k++) {
        const px = rx * (mu + Math.cos(von + (weit * k) / stuecke));
        const py = ry * (mv + Math.sin(von + (weit * k) / stuecke));
        this.linie(mx + c * px - s * py, my + s * px + c * py);
      }
    }
    // The loop stops one short, so the arc ends on the exact given point.
    this.linie(x, y);
  }
}

/** Je Zug x, y, x, y …; am ersten Fehler im Text endet der Pfad wie im Browser. */
export function pfadzuege(d: string, m: Abbildung): number[][] {
  const feder = new Feder(m);
  const z = [0, 0, 0, 0, 0, 0, 0];
  let stelle = 0;
  const lies = (muster: RegExp) => {
    muster.lastIndex = stelle;
    const treffer = muster.exec(d);
    // A failed match leaves the position alone, so another pattern can be tried at the same place.
    if (treffer) stelle = muster.lastIndex;
    return treffer?.[1];
  };
  let befehl: string | undefined;
  let voriger = "";
  let griffX = 0;
  let griffY = 0;
  // Without a new letter the last command repeats with further numbers. Z takes none, so repeating
  // it would never end.
  while ((befehl = lies(BEFEHL) ?? (voriger === "Z" ? undefined : befehl))) {
    const art = befehl.toUpperCase();
    for (let k = 0; k < ZAHLEN_JE_BEFEHL[art]; k++) {
      const zahl = lies(art === "A" && (k === 3 || k === 4) ? SCHALTER : ZAHL);
      // An incomplete set of numbers draws nothing, while finished strokes are kept.
      if (zahl === undefined) return feder.zuege;
      z[k] = Number(zahl);
    }
    const x0 = befehl === art ? 0 : feder.x;
    const y0 = befehl === art ? 0 : feder.y;
    const gespiegelt = art === "S" ? voriger === "C" || voriger === "S" : voriger === "Q" || voriger === "T";
    // Needs the handle of the previous curve, so it is computed before the branches overwrite it.
    // After Q5 -10 10 0 the mirrored handle is (15,10).
    const weiterX = gespiegelt ? 2 * feder.x - griffX : feder.x;
    const weiterY = gespiegelt ? 2 * feder.y - griffY : feder.y;
    if (art === "M") {
      feder.setzeAn(x0 + z[0], y0 + z[1]);
      // Further pairs after a move are lines, relative if the move was.
      befehl = befehl === art ? "L" : "l";
    } else if (art === "L") feder.linie(x0 + z[0], y0 + z[1]);
    else if (art === "H") feder.linie(x0 + z[0], feder.y);
    else if (art === "V") feder.linie(feder.x, y0 + z[0]);
    else if (art === "C")
      feder.kurve(x0 + z[0], y0 + z[1], (griffX = x0 + z[2]), (griffY = y0 + z[3]), x0 + z[4], y0 + z[5]);
    else if (art === "S")
      feder.kurve(weiterX, weiterY, (griffX = x0 + z[0]), (griffY = y0 + z[1]), x0 + z[2], y0 + z[3]);
    else if (art === "Q") feder.parabel((griffX = x0 + z[0]), (griffY = y0 + z[1]), x0 + z[2], y0 + z[3]);
    else if (art === "T") feder.parabel((griffX = weiterX), (griffY = weiterY), x0 + z[0], y0 + z[1]);
    else if (art === "A") feder.bogen(z[0], z[1], z[2], z[3], z[4], x0 + z[5], y0 + z[6]);
    else feder.schliesse();
    voriger = art;
  }
  return feder.zuege;
}
