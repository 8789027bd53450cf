// Gemalte Bäume, Büsche und Garben. Rot und Blau sagen, wie hell eine Stelle bei Licht von links und von rechts ist,
// Grün, ob sie Krone oder Holz ist; die Farbe kommt erst in der Szene dazu.
import { BILDART, LAUBARTEN, NADELARTEN } from "../../welt/kachel/pflanzer";
import { erzeugeLcgZufall } from "../gleis/lcgZufall";

/**
 * The grid has 4 × 3 = 12 fields, one for each entry of BILDER. The shader finds a picture by the
 * same two numbers, so a longer list needs a larger grid.
 */
export const BILDER_QUER = 4;
export const BILDER_HOCH = 3;
/** Ohne Laub stehen hier zwei Bäume und ein Busch. */
export const KAHLBILD = { baum: 9, busch: 11 } as const;
/** Freier Rand je Feld, damit verkleinerte Bilder nicht ineinanderlaufen. */
export const BILDRAND = 0.04;

type Zufall = () => number;

/** Malt in ein Feld von 0 bis 1, y nach oben; `licht` 0 bis 1. */
class Maler {
  constructor(
    private readonly g: OffscreenCanvasRenderingContext2D,
    readonly zufall: Zufall,
    /** −1 Licht von links, 1 von rechts */
    readonly seite: -1 | 1,
  ) {}

  /**
   * Red and blue get the same value here; blue is replaced by the other light side only when
   * maleBaumbilder merges the two paintings. Values outside 0 to 1 are clamped, so callers may add
   * up brightness freely.
   */
  private ton(licht: number, holz = false): void {
    const wert = Math.round(255 * Math.min(1, Math.max(0, licht)));
    this.g.fillStyle = `rgb(${wert}, ${holz ? 255 : 0}, ${wert})`;
  }

  /** Ballen mit Blätterrand */
  ballen(x: number, y: number, rx: number, ry: number, licht: number, zacken = 15): void {
    const { g, zufall } = this;
    this.ton(licht);
    g.beginPath();
    // The number of draws depends on `zacken` alone, never on light or side. Both light sides
    // therefore stay in step with the random sequence and get the same outlines.
    const anfang = zufall() * 6;
    const weit = Array.from({ length: zacken }, () => 0.9 + 0.2 * zufall());
    // The last point, k = zacken, takes the radius of point 0 again and closes the outline. The
    // control points lie halfway between at a fixed 1.17, outside the points themselves, which
    // makes the edge bulge into leaves.
    for (let k = 0; k <= zacken; k++) {
      const a = anfang + (k / zacken) * 2 * Math.PI;
      const m = anfang + ((k - 0.5) / zacken) * 2 * Math.PI;
      const r = weit[k % zacken];
      const [px, py] = [x + Math.cos(a) * rx * r, 1 - y - Math.sin(a) * ry * r];
      if (k === 0) g.moveTo(px, py);
      else g.quadraticCurveTo(x + Math.cos(m) * rx * 1.17, 1 - y - Math.sin(m) * ry * 1.17, px, py);
    }
    g.fill();
  }

  /** Laubwolke: dunkel, darauf zum Licht hin hellere Ballen und einzelne Blätter */
  laub(x: number, y: number, rx: number, ry: number, grund: number): void {
    const { zufall, seite } = this;
    this.ballen(x, y, rx, ry, grund);
    this.ballen(x + seite * rx * 0.2, y + ry * 0.2, rx * 0.74, ry * 0.72, grund + 0.2, 13);
    this.ballen(x + seite * rx * 0.36, y + ry * 0.38, rx * 0.42, ry * 0.38, grund + 0.38, 11);
    for (let k = 0; k < 9; k++) {
      const a = zufall() * 6.28;
      const r = 0.35 + 0.55 * zufall();
      const [bx, by] = [x + Math.cos(a) * rx * r, y + Math.sin(a) * ry * r];
      // A leaf above the centre and on the lit side gains 0.32, one below and on the far side
      // loses 0.32, and in the mixed cases the two parts cancel out.
      const hell = 0.16 * (Math.sign(by - y) + seite * Math.sign(bx - x));
      this.ballen(bx, by, rx * 0.09, ry * 0.08, grund + 0.18 + hell, 6);
    }
  }

  stamm(x: number, unten: number, oben: number, dick: number): void {
    const { g, seite } = this;
    this.ton(0.45, true);
    g.beginPath();
    g.moveTo(x - dick * 0.8, 1 - unten);
    g.lineTo(x - dick * 0.4, 1 - oben);
    g.lineTo(x + dick * 0.4, 1 - oben);
    g.lineTo(x + dick * 0.8, 1 - unten);
    g.fill();
    // The bright strip lies on the lit side: from 0.1 to 0.5 of the thickness right of the axis,
    // or mirrored to the left.
    this.ton(0.8, true);
    g.fillRect(x + (seite > 0 ? 0.1 : -0.5) * dick, 1 - oben, dick * 0.4, oben - unten);
  }

  /** Ast, der sich verzweigt, bis nur noch Reisig bleibt */
  ast(x: number, y: number, winkel: number, lang: number, dick: number): void {
    const { g, zufall, seite } = this;
    const [bx, by] = [x + Math.cos(winkel) * lang, y + Math.sin(winkel) * lang];
    this.ton(0.42 + 0.3 * Math.cos(winkel) * seite + 0.25 * y, true);
    // `ton` sets only the fill colour, while a branch is a stroke.
    g.strokeStyle = g.fillStyle;
    g.lineWidth = dick;
    g.lineCap = "round";
    g.beginPath();
    g.moveTo(x, 1 - y);
    g.lineTo(bx, 1 - by);
    g.stroke();
    // Die Krone bleibt rund.
    if (lang < 0.024 || Math.hypot((bx - 0.5) / 0.4, (by - 0.5) / 0.42) > 1) return;
    for (const biegung of zufall() < 0.45 ? [-0.6, 0, 0.56] : [-0.42, 0.38]) {
      const neu = winkel + biegung + 0.35 * (zufall() - 0.5);
      // Jeder Trieb strebt wieder nach oben.
      this.ast(bx, by, neu + 0.2 * (Math.PI / 2 - neu), lang * (0.7 + 0.13 * zufall()), Math.max(0.005, dick * 0.62));
    }
  }

  /** Nadelbaum aus Stockwerken mit hängenden Zacken */
  tanne(breite: number, stockwerke: number, unten: number): void {
    const { g, zufall, seite } = this;
    // Tiers are painted from the bottom up, each over the tip of the one below. With (0.5, 7,
    // 0.07) the first reaches from 0.07 to about 0.35, while the second already begins at about
    // 0.19.
    for (let s = 0; s < stockwerke; s++) {
      const t = s / stockwerke;
      const fuss = unten + (0.93 - unten) * t;
      const spitze = Math.min(0.985, fuss + ((1 - unten) / stockwerke) * 2.1);
      const halb = (breite / 2) * (1 - t) ** 0.85 + 0.012;
      // Drawn once per tier and shared by its three layers, so the brighter layers follow the same
      // jags as the dark one beneath.
      const lage = Array.from({ length: 9 }, () => zufall());
      // Offset towards the light, share of the width, brightness: each layer is narrower, brighter
      // and further to the lit side.
      for (const [versatz, weit, licht] of [
        [0, 1, 0.22 + 0.22 * t],
        [0.16, 0.72, 0.45 + 0.25 * t],
        [0.34, 0.36, 0.66 + 0.28 * t],
      ]) {
        this.ton(licht);
        g.beginPath();
        g.moveTo(0.5, 1 - spitze);
        for (let k = 0; k <= 8; k++) {
          const u = k / 8;
          const x = 0.5 + seite * versatz * halb + (u * 2 - 1) * halb * weit;
          const y = fuss + (k % 2 ? 0.035 : -0.008) * (1 - t * 0.6) + 0.02 * (lage[k] - 0.5) + versatz * 0.03;
          g.lineTo(x, 1 - y);
        }
        g.fill();
      }
    }
  }
}

type Bild = (m: Maler) => void;

/**
 * In the leafy trees the low, dark clouds come first and the bright top last, because later ones
 * cover earlier ones.
 */
const linde: Bild = (m) => {
  m.stamm(0.5, 0, 0.4, 0.035);
  m.laub(0.3, 0.42, 0.2, 0.15, 0.18);
  m.laub(0.7, 0.42, 0.2, 0.15, 0.2);
  m.laub(0.5, 0.36, 0.2, 0.13, 0.14);
  m.laub(0.33, 0.62, 0.2, 0.17, 0.28);
  m.laub(0.67, 0.61, 0.2, 0.17, 0.28);
  m.laub(0.5, 0.76, 0.24, 0.2, 0.38);
};
const eiche: Bild = (m) => {
  m.stamm(0.5, 0, 0.36, 0.045);
  m.laub(0.22, 0.45, 0.18, 0.13, 0.2);
  m.laub(0.79, 0.47, 0.18, 0.14, 0.2);
  m.laub(0.5, 0.44, 0.25, 0.15, 0.17);
  m.laub(0.33, 0.65, 0.22, 0.17, 0.3);
  m.laub(0.68, 0.67, 0.22, 0.17, 0.32);
  m.laub(0.5, 0.78, 0.2, 0.15, 0.42);
};
const buche: Bild = (m) => {
  m.stamm(0.5, 0, 0.45, 0.028);
  m.laub(0.4, 0.42, 0.17, 0.14, 0.18);
  m.laub(0.61, 0.46, 0.17, 0.15, 0.22);
  m.laub(0.42, 0.63, 0.18, 0.17, 0.28);
  m.laub(0.58, 0.7, 0.17, 0.17, 0.34);
  m.laub(0.48, 0.84, 0.14, 0.13, 0.42);
};
const birke: Bild = (m) => {
  m.stamm(0.5, 0, 0.7, 0.02);
  m.laub(0.4, 0.4, 0.13, 0.12, 0.26);
  m.laub(0.62, 0.45, 0.13, 0.13, 0.28);
  m.laub(0.44, 0.6, 0.14, 0.14, 0.34);
  m.laub(0.56, 0.74, 0.12, 0.14, 0.4);
  m.laub(0.5, 0.88, 0.08, 0.1, 0.46);
};
const nadelbaum =
  (breite: number, stockwerke: number, unten: number): Bild =>
  (m) => {
    m.stamm(0.5, 0, unten + 0.15, 0.022);
    m.tanne(breite, stockwerke, unten);
  };
const busch: Bild = (m) => {
  m.laub(0.27, 0.24, 0.24, 0.24, 0.2);
  m.laub(0.72, 0.26, 0.25, 0.26, 0.22);
  m.laub(0.5, 0.42, 0.3, 0.3, 0.32);
};
const kahlerBaum =
  (lang: number, neigung: number): Bild =>
  (m) => {
    m.ast(0.5, 0, Math.PI / 2 + neigung, lang, 0.04);
  };
const kahlerBusch: Bild = (m) => {
  // Seven shoots fan out from 2.15 to 1.01 radians, about evenly to both sides of the vertical.
  for (let k = 0; k < 7; k++) m.ast(0.41 + 0.03 * k, 0, 2.15 - 0.19 * k, 0.24 + 0.05 * m.zufall(), 0.014);
};
const garbe: Bild = (m) => {
  for (let k = 0; k < 26; k++) {
    const u = k / 25;
    const unten = 0.5 + (u - 0.5) * 0.62;
    const oben = 0.5 + (u - 0.5) * 0.46;
    // Stalks brighten towards the lit side, u from the left or 1 − u from the right; the dark band
    // at the end has to be painted over them.
    m.ballen((unten + 0.5) / 2, 0.3, 0.035, 0.3, 0.35 + 0.5 * (m.seite > 0 ? u : 1 - u), 5);
    m.ballen(oben, 0.76, 0.05, 0.16 + 0.05 * m.zufall(), 0.55 + 0.4 * (m.seite > 0 ? u : 1 - u), 6);
  }
  m.ballen(0.5, 0.55, 0.17, 0.045, 0.25, 9);
};

/**
 * The position in this list is the picture number: it fixes the field in the grid, the random seed
 * and the number the shader works with. Inserting an entry shifts all later ones.
 */
const BILDER: readonly Bild[] = [
  linde,
  eiche,
  buche,
  birke,
  nadelbaum(0.5, 7, 0.07),
  nadelbaum(0.42, 9, 0.04),
  nadelbaum(0.56, 6, 0.12),
  busch,
  garbe,
  kahlerBaum(0.21, 0.03),
  kahlerBaum(0.19, -0.05),
  kahlerBusch,
];

const ERWARTET = KAHLBILD.busch + 1;
// Stops at load time when the list and the numbers from the plant code drift apart; otherwise
// trees would silently show the wrong picture.
if (KAHLBILD.baum !== BILDART.garbe + 1 || BILDER.length !== ERWARTET || LAUBARTEN + NADELARTEN !== BILDART.busch)
  throw new Error("Baumbilder fehlen");

export interface Baumbilder {
  breite: number;
  hoehe: number;
  /** RGBA, oberste Zeile zuerst */
  punkte: Uint8ClampedArray<ArrayBuffer>;
}

/** Läuft im Worker wie auf der Seite. */
export function maleBaumbilder(kante: number): Baumbilder {
  const breite = kante * BILDER_QUER;
  const hoehe = kante * BILDER_HOCH;
  // Everything is painted twice, once per light side, each on its own canvas.
  const [{ data: punkte }, { data: rechts }] = ([-1, 1] as const).map((seite) => {
    const g = new OffscreenCanvas(breite, hoehe).getContext("2d", { willReadFrequently: true })!;
    for (const [k, male] of BILDER.entries()) {
      g.save();
      const rand = BILDRAND * kante;
      // Moves the origin into the field and past its margin; the scale then maps 0 to 1 onto the
      // rest. With `kante` 256 the margin is 10.24 and the picture 235.52 pixels wide.
      g.translate((k % BILDER_QUER) * kante + rand, Math.floor(k / BILDER_QUER) * kante + rand);
      g.scale(kante - 2 * rand, kante - 2 * rand);
      // The generator starts anew with the same seed for both sides; a shared one would give the
      // second side different trees.
      male(new Maler(g, erzeugeLcgZufall(700 + k), seite));
      g.restore();
    }
    return g.getImageData(0, 0, breite, hoehe);
  });
  // Red stays from the left painting, blue takes the red of the right one. Highlights shift with
  // the side and may stick out differently, so the larger alpha keeps a pixel that only one
  // painting covers.
  for (let k = 0; k < rechts.length; k += 4) {
    punkte[k + 2] = rechts[k];
    punkte[k + 3] = Math.max(punkte[k + 3], rechts[k + 3]);
  }
  return { breite, hoehe, punkte };
}
