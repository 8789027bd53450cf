// Die Form einer Haufenwolke: eine Kuppel mit Köpfen, gefüllt mit großen Ballen und überzogen mit kleinen.
import { begrenze } from "../../zug/grund/zahlen.ts";

/** Die festen Lose einer Zelle. */
export type Lose = (nummer: number) => number;

/** Nimmt einen Ballen: längs, quer, Höhe und Halbmesser in m, und wie spät er erscheint (0 bis 1). */
type Ballensetzer = (x: number, y: number, hoehe: number, radius: number, rang: number) => void;

/**
 * A head is half an ellipsoid over (x, y), with `radius` along the cloud and 0.8 times that
 * across.
 */
interface Kopf {
  x: number;
  y: number;
  radius: number;
  hoehe: number;
}

/**
 * The constructor settles size and heads, and `jederBallen` then samples that shape with further
 * lots. Nothing is stored in between, so as long as `los` answers a number the same way, the same
 * cloud comes out again. Changing a lot number changes the clouds.
 */
export class Haufenwolke {
  readonly hoehe: number;
  private readonly laenge: number;
  private readonly halbLang: number;
  private readonly halbBreit: number;
  private readonly flach: boolean;
  private readonly koepfe: Kopf[];

  /** `frueh`: Wolken, die schon bei wenig Bewölkung stehen, sind die großen. */
  constructor(
    private readonly los: Lose,
    frueh: number,
  ) {
    // One lot decides the build, so flat and towering exclude each other. A high lot without
    // enough `frueh` falls back to the ordinary shape.
    this.flach = los(45) < 0.34;
    const tuermend = los(45) > 0.78 && frueh > 0.35;
    const wuchs = this.flach
      ? 0.17 + 0.09 * los(6)
      : tuermend
        ? 0.55 + 0.3 * los(6)
        : 0.26 + 0.16 * frueh + 0.12 * los(6);
    // With `los(5)` and `frueh` both 0.5 the length is 590 · 1.05, about 620 m. An ordinary cloud
    // with `los(6)` at 0.5 then grows by 0.40 to about 248 m.
    this.laenge = Math.max(230, (280 + 620 * los(5)) * (0.6 + 0.9 * frueh));
    this.hoehe = Math.min(950, this.laenge * wuchs);
    this.halbLang = this.laenge / 2;
    this.halbBreit = this.halbLang * (0.55 + 0.3 * los(18));
    // Has to come last, since the heads are measured from the lengths and the height set above.
    this.koepfe = this.flach ? this.flacheKoepfe() : [this.hauptkopf(tuermend), ...this.nebenkoepfe()];
  }

  private flacheKoepfe(): Kopf[] {
    const { los, halbLang, halbBreit, hoehe } = this;
    return [0, 1, 2].map((n) => ({
      x: (los(22 + n) - 0.5) * 1.2 * halbLang,
      y: (los(31 + n) - 0.5) * 0.8 * halbBreit,
      radius: halbLang * (0.3 + 0.15 * los(35 + n)),
      hoehe: hoehe * (0.75 + 0.25 * los(39 + n)),
    }));
  }

  /**
   * Takes the full height, so an ordinary or towering cloud reaches `hoehe` exactly at this head's
   * centre.
   */
  private hauptkopf(tuermend: boolean): Kopf {
    const { los, halbLang, halbBreit, hoehe } = this;
    const radius = halbLang * (tuermend ? 0.42 : 0.5) * (1 + 0.3 * los(24));
    return { x: (los(22) - 0.5) * 0.5 * halbLang, y: (los(23) - 0.5) * 0.3 * halbBreit, radius, hoehe };
  }

  private nebenkoepfe(): Kopf[] {
    const { los, halbLang, halbBreit, hoehe } = this;
    const ersteSeite = los(26) < 0.5 ? 1 : -1;
    // Side heads alternate between the two ends, starting on a drawn side. Below 450 m there is
    // one, otherwise one to three.
    return Array.from({ length: this.laenge < 450 ? 1 : 1 + Math.floor(3 * los(25)) }, (_, n) => ({
      x: (n % 2 === 0 ? ersteSeite : -ersteSeite) * halbLang * (0.35 + 0.3 * los(27 + n)),
      y: (los(31 + n) - 0.5) * 0.7 * halbBreit,
      radius: halbLang * (0.28 + 0.17 * los(35 + n)),
      hoehe: hoehe * (0.4 + 0.4 * los(39 + n)),
    }));
  }

  /**
   * The highest of base dome and heads counts, not their sum, so the surface can't rise above
   * `hoehe`. Outside the ground ellipse the dome is clamped to 0 before the root, which would
   * otherwise give NaN.
   */
  private oberkante(x: number, y: number): number {
    const kuppel = 1 - (x / this.halbLang) ** 2 - (y / this.halbBreit) ** 2;
    let hoechste = (this.flach ? 0.7 : 0.42) * this.hoehe * Math.sqrt(Math.max(0, kuppel));
    for (const kopf of this.koepfe) {
      const innen = 1 - ((x - kopf.x) ** 2 + ((y - kopf.y) / 0.8) ** 2) / kopf.radius ** 2;
      if (innen > 0) hoechste = Math.max(hoechste, kopf.hoehe * Math.sqrt(innen));
    }
    return hoechste;
  }

  /** Ein Punkt der Grundfläche aus den Losen `nummer` und `nummer + 100`, mit der Oberkante darüber. */
  private stelle(nummer: number, bisAnteil: number): [x: number, y: number, oben: number] {
    const winkel = 2 * Math.PI * this.los(nummer);
    // The root spreads the points evenly over the area; without it they would crowd in the middle.
    // A lot of 0.25 lands at half of `bisAnteil`.
    const anteil = Math.sqrt(this.los(nummer + 100)) * bisAnteil;
    const x = this.halbLang * anteil * Math.cos(winkel);
    const y = this.halbBreit * anteil * Math.sin(winkel);
    return [x, y, this.oberkante(x, y)];
  }

  /**
   * Ballen halfway up get 0.55, higher ones more, so the cloud builds up from below.
   */
  private rang(hoehe: number): number {
    return 0.1 + 0.9 * begrenze(hoehe / this.hoehe);
  }

  private kern(setze: Ballensetzer): void {
    for (let n = 0; n < 5 + Math.round(this.laenge / 130); n++) {
      const [x, y, oben] = this.stelle(100 + n, 0.75);
      let radius = Math.min(0.36 * this.halbLang, 0.8 * oben);
      // Near the rim the surface is too low for a large ballen, so the loop count is a number of
      // attempts.
      if (radius < 0.12 * this.halbLang) continue;
      // The ballen's top stays 0.05 radii below the surface. With `halbLang` 300 and `oben` 250,
      // the radius is 108 and h about 137. One more follows at about 39 with radius 119, and there
      // the column ends, as 39 is less than half of that radius.
      let h = Math.max(-0.2 * radius, oben - 1.05 * radius);
      setze(x, y, h, radius, this.rang(h));
      for (let darunter = 0; darunter < 2 && h > 0.5 * radius; darunter++) {
        h = Math.max(-0.2 * radius, h - 0.9 * radius);
        radius *= 1.1;
        setze(x, y, h, radius, this.rang(h));
      }
    }
  }

  private haut(setze: Ballensetzer): void {
    for (let n = 0; n < 12 + Math.round(this.laenge / 34); n++) {
      const [x, y, oben] = this.stelle(300 + n, 0.9);
      const radius = Math.max(30, this.halbLang * (0.1 + 0.1 * this.los(500 + n)) * (0.75 + (0.6 * oben) / this.hoehe));
      // Here the top sticks out 0.28 radii above the surface, which makes the outline lumpy. The
      // lower bound keeps centres above the base.
      const h = Math.max(0.1 * radius, oben - 0.72 * radius);
      setze(x, y, h, radius, this.rang(h));
    }
  }

  /**
   * Five broad ballen around the base with rank 0, below the 0.1 that `rang` starts from, so they
   * come before the rest.
   */
  private sohle(setze: Ballensetzer): void {
    const { los, halbLang, halbBreit } = this;
    const radius = Math.min(0.25 * this.laenge, 0.6 * this.hoehe);
    for (let n = 0; n < 5; n++) {
      setze(
        (2 * los(540 + n) - 1) * 0.55 * halbLang,
        (2 * los(550 + n) - 1) * 0.55 * halbBreit,
        -0.1 * radius,
        radius,
        0,
      );
    }
  }

  jederBallen(setze: Ballensetzer): void {
    this.kern(setze);
    this.haut(setze);
    this.sohle(setze);
  }
}
