// Gemalte Bilder für Schwellen, Schienen, Laschen und Bahnsteige. Feste Saat: jeder Start zeigt dieselben.
import {
  type BufferAttribute,
  type BufferGeometry,
  ClampToEdgeWrapping,
  type Color,
  LinearFilter,
  LinearMipmapLinearFilter,
  RepeatWrapping,
  SRGBColorSpace,
  Texture,
} from "three";
import type { Zufall } from "../../zug/grund/zufall.ts";
import { neueLeinwand } from "../leinwand.ts";
import { fuelle, type Pinsel } from "../pinsel.ts";
import { erzeugeLcgZufall } from "./lcgZufall.ts";

/**
 * Paints the track and platform pictures on 2D canvases, hands them out as three textures and
 * moves the UVs of boxes onto them. A getter builds its texture on the first call and returns the
 * same one afterwards. The painting itself is queued in ungemalt and runs when maleGleisbilder is
 * called, so a material can hold a texture before its pixels exist. The painters work in pixels,
 * later fills covering earlier ones, and start their own seeded random sequence.
 */
const TINTE = "#3a2e24";
/** Mitte der Schiene neben der Gleismitte */
export const SCHIENENMITTE_M = 1.435 / 2 + 0.035;

/** Quer über die Schiene: Versatz, Höhe unter Oberkante und Stelle im Bild. */
export const SCHIENEN_PROFIL = [
  [-0.075, -0.15, 0],
  [-0.035, -0.13, 0.109],
  [-0.035, -0.01, 0.4],
  [-0.03, 0, 0.427],
  [0.03, 0, 0.573],
  [0.035, -0.01, 0.6],
  [0.035, -0.13, 0.891],
  [0.075, -0.15, 1],
] as const;

/**
 * Painters waiting for maleGleisbilder. The order they run in does not matter, because each has
 * its own canvas and its own random sequence.
 */
const ungemalt: (() => void)[] = [];

/**
 * Der erste Strich eines Fadens wartet auf die Seite, und die baut anfangs noch das Spiel: Gemalt wird erst, wenn es
 * die Strecke gibt.
 */
export function maleGleisbilder(): void {
  // A painter leaves the list before it runs, so a second call paints just the textures requested
  // since the first. A texture requested later stays blank until the next call.
  while (ungemalt.length > 0) ungemalt.pop()?.();
}

function male(breite: number, hoehe: number, wiederholt: boolean, tu: (g: Pinsel) => void): Texture {
  const leinwand = neueLeinwand(breite, hoehe);
  const bild = new Texture(leinwand);
  // needsUpdate is set after painting, because that is what makes three upload the canvas. Set any
  // earlier, the blank canvas could reach the GPU and stay there.
  ungemalt.push(() => {
    const g = leinwand.getContext("2d");
    if (g) tu(g);
    bild.needsUpdate = true;
  });
  bild.colorSpace = SRGBColorSpace;
  bild.wrapS = ClampToEdgeWrapping;
  // A repeated picture tiles along its height, so its painter has to make the top and bottom edges
  // meet. Across the width the edge pixels are held instead.
  bild.wrapT = wiederholt ? RepeatWrapping : ClampToEdgeWrapping;
  bild.minFilter = LinearMipmapLinearFilter;
  bild.magFilter = LinearFilter;
  bild.anisotropy = 8;
  return bild;
}

const einmal = (mache: () => Texture) => {
  let bild: Texture | undefined;
  return () => (bild ??= mache());
};

function strich(g: Pinsel, farbe: string, dick: number, x0: number, y0: number, x1: number, y1: number): void {
  g.strokeStyle = farbe;
  g.lineWidth = dick;
  g.beginPath();
  g.moveTo(x0, y0);
  g.lineTo(x1, y1);
  g.stroke();
}

/**
 * The ellipse remains the current path after the fill, so a caller can outline it with a bare
 * stroke(). maleSchraube and maleSteinflaeche depend on that.
 */
function scheibe(g: Pinsel, farbe: string, x: number, y: number, rx: number, ry = rx, drehung = 0): void {
  g.fillStyle = farbe;
  g.beginPath();
  g.ellipse(x, y, rx, ry, drehung, 0, 2 * Math.PI);
  g.fill();
}

function rahmen(g: Pinsel, x: number, y: number, b: number, h: number, sx: number, sy: number): void {
  fuelle(g, TINTE, x, y, b, sy);
  fuelle(g, TINTE, x, y + h - sy, b, sy);
  fuelle(g, TINTE, x, y, sx, h);
  fuelle(g, TINTE, x + b - sx, y, sx, h);
}

function maleMaserung(
  g: Pinsel,
  x: number,
  y: number,
  b: number,
  h: number,
  grund: string,
  faser: string,
  zufall: Zufall,
  rand: number,
): void {
  fuelle(g, grund, x, y, b, h);
  g.strokeStyle = faser;
  g.lineCap = "round";
  // One fibre per 9 px of height: 128 px give 14 fibres, 80 px give 9.
  for (let c = 0; c < Math.round(h / 9); c++) {
    const yc = y + rand + zufall() * (h - 2 * rand);
    const x0 = x + zufall() * b * 0.3;
    const x1 = x0 + b * (0.35 + zufall() * 0.6);
    g.lineWidth = 1.2 + zufall() * 1.6;
    g.beginPath();
    // A fibre may start at 0.3 b and be 0.95 b long, which would run past the right edge, so it is
    // cut off at the margin.
    for (let xk = x0; xk < Math.min(x1, x + b - rand); xk += 40) {
      const yk = yc + (xk === x0 ? 0 : 1.6 * Math.sin(0.013 * xk + c));
      if (xk === x0) g.moveTo(xk, yk);
      else g.lineTo(xk, yk);
    }
    g.stroke();
  }
}

function maleSchraube(g: Pinsel, x: number, y: number, r: number): void {
  scheibe(g, "#4a4d52", x, y, r);
  g.strokeStyle = "#1e1a16";
  g.lineWidth = 3;
  g.stroke();
  strich(g, "#26221e", 2.5, x - 0.55 * r, y - 0.2 * r, x + 0.55 * r, y + 0.2 * r);
  scheibe(g, "#a8aeb4", x - 0.35 * r, y - 0.4 * r, 0.22 * r);
}

const SCHWELLENBILD = [1024, 320] as const;
/**
 * Areas as x, y, width and height in pixels. The 12 px gaps between them are filled with the same
 * ink as the frames, so filtering across a border picks up no foreign colour.
 */
const schwellenAtlas = {
  oben: [0, 0, 1024, 128],
  seite: [0, 140, 1024, 80],
  stirn: [0, 232, 160, 80],
} as const;

const SCHWELLE_M = 2.6;

export const schwellenTextur = einmal(() =>
  male(...SCHWELLENBILD, false, (g) => {
    const zufall = erzeugeLcgZufall(2603);
    fuelle(g, TINTE, 0, 0, ...SCHWELLENBILD);
    {
      const [x, y, b, h] = schwellenAtlas.oben;
      maleMaserung(g, x, y, b, h, "#8c877d", "#6f6a61", zufall, 9);
      fuelle(g, "#a29d92", x, y + 9, b, 5);
      for (const seite of [-1, 1]) {
        // The image width stands for 2.6 m of sleeper. The rail centre lies 0.7525 m from the
        // middle, so the two plates sit at about 216 and 808 px, under the rails.
        const mx = b * (0.5 + (seite * SCHIENENMITTE_M) / SCHWELLE_M);
        const my = y + h / 2;
        const pb = (b * 0.32) / SCHWELLE_M;
        // Across the sleeper 128 px stand for 0.26 m, so the 0.19 m plate becomes about 94 px
        // high.
        const ph = (h * 0.19) / 0.26;
        fuelle(g, "#5c6067", mx - pb / 2, my - ph / 2, pb, ph);
        fuelle(g, "#7d828a", mx - pb / 2, my - ph / 2, pb, 4);
        g.strokeStyle = "#1e1a16";
        g.lineWidth = 4;
        g.strokeRect(mx - pb / 2, my - ph / 2, pb, ph);
        const weg = (b * 0.11) / SCHWELLE_M;
        maleSchraube(g, mx - weg, my - 0.22 * ph, 10);
        maleSchraube(g, mx + weg, my + 0.22 * ph, 10);
      }
      rahmen(g, x, y, b, h, 7, 9);
    }
    {
      const [x, y, b, h] = schwellenAtlas.seite;
      maleMaserung(g, x, y, b, h, "#77736a", "#5d5952", zufall, 7);
      rahmen(g, x, y, b, h, 7, 7);
    }
    const [x, y, b, h] = schwellenAtlas.stirn;
    fuelle(g, "#827d73", x, y, b, h);
    g.strokeStyle = "#5d5952";
    g.lineWidth = 3;
    for (const anteil of [0.25, 0.42]) {
      g.beginPath();
      // Canvas y points down, so the angles from 1.05 π to 1.95 π give the upper half of the
      // ellipse: growth rings arched upwards.
      g.ellipse(x + b / 2, y + 0.62 * h, anteil * b, anteil * h, 0, 1.05 * Math.PI, 1.95 * Math.PI);
      g.stroke();
    }
    rahmen(g, x, y, b, h, 7, 7);
  }),
);

/** Legt das Schwellenbild auf den Quader: Seiten quer, oben, unten, längs wie in der Reihenfolge der Flächen. */
export function ordneSchwellenUv(quader: BufferGeometry): void {
  const uv = quader.getAttribute("uv") as BufferAttribute;
  const { oben, seite, stirn } = schwellenAtlas;
  // Flächen des Quaders: +x, −x (Enden), +y, −y, +z, −z
  for (const [flaeche, [rx, ry, rw, rh]] of [stirn, stirn, oben, seite, seite, seite].entries()) {
    for (let k = flaeche * 4; k < flaeche * 4 + 4; k++) {
      // Expects the untouched 0 to 1 UVs of a box with four corners per face; a second run would
      // shrink them again. Canvas rows count from the top and v from the bottom, hence the two
      // flips: on the top face v = 1 stays 1 and v = 0 becomes 1 − 128/320 = 0.6.
      uv.setXY(k, (rx + uv.getX(k) * rw) / SCHWELLENBILD[0], 1 - (ry + (1 - uv.getY(k)) * rh) / SCHWELLENBILD[1]);
    }
  }
}

export function schwellenTon(n: number, ziel: Color): Color {
  // The tone depends on n alone, so a sleeper keeps its shade when it is built again. t lies from
  // 0 up to 1, also for a negative s, and the brightness from 0.9 to 1.04. For n = 0 the colour is
  // (0.9, 0.891, 0.882).
  const s = Math.sin(12.9898 * n) * 43758.5453;
  const t = s - Math.floor(s);
  const a = 0.9 + 0.14 * t;
  return ziel.setRGB(a, a * (0.99 + 0.02 * t), a * (0.98 - 0.03 * t));
}

export const schienenTextur = einmal(() =>
  male(128, 512, true, (g) => {
    const zufall = erzeugeLcgZufall(1435);
    // The third profile column is the share of the unrolled outline: the sloping foot measures
    // 0.045 of 0.412, so its edge is at 0.109, or pixel 14 of 128. Taking the bands from the
    // profile keeps the paint on the right faces when the profile changes.
    const c = SCHIENEN_PROFIL.map(([, , u]) => u * 128);
    const band = (von: number, bis: number, farbe: string) => fuelle(g, farbe, von, 0, bis - von, 512);
    band(0, c[1], "#5b5d60");
    band(c[1], c[3], "#7b7f85");
    band(c[3], c[4], "#c4c9cf");
    band(c[4], c[6], "#56585c");
    band(c[6], 128, "#46484b");
    band(c[3] + 0.3 * (c[4] - c[3]), c[3] + 0.7 * (c[4] - c[3]), "#e2e6ea");
    g.lineCap = "round";
    for (const [von, bis, farbe] of [
      [c[1], c[2], "#5f6267"],
      [c[4], c[6], "#3f4144"],
    ] as const) {
      for (let k = 0; k < 46; k++) {
        const y = zufall() * 512;
        const x = von + 3 + zufall() * (bis - von - 6);
        strich(g, farbe, 2 + zufall() * 1.5, x - 2.5, y + 7, x + 2.5, y - 7);
      }
    }
    for (let k = 0; k < 40; k++) {
      const links = zufall() < 0.5;
      // Rust falls on the two feet, from 0 to 14 px or from 114 to 128 px.
      const x = links ? zufall() * c[1] : c[6] + zufall() * (128 - c[6]);
      const y = zufall() * 512;
      const farbe = zufall() < 0.5 ? "#6b5240" : "#7a5c44";
      const quer = 1.5 + zufall() * 2.5;
      scheibe(g, farbe, x, y, quer, 3 + zufall() * 7);
    }
    // The edges are inked last, over strokes and rust that cross them. x is the middle of the
    // line: 1.5 with a thickness of 3 covers exactly the first three pixels.
    for (const [x, dick] of [
      [1.5, 3],
      [126.5, 3],
      [c[1], 3],
      [c[6], 3],
      [c[3], 4],
      [c[4], 4],
    ]) {
      fuelle(g, TINTE, x - dick / 2, 0, dick, 512);
    }
  }),
);

const LASCHENBILD = [256, 64] as const;
const FUGE_PX = 4;

export const laschenTextur = einmal(() =>
  male(...LASCHENBILD, false, (g) => {
    fuelle(g, "#6a6f76", 0, 0, 256, 64);
    fuelle(g, "#868b92", 0, 4, 256, 6);
    for (const a of [-0.23, -0.08, 0.08, 0.23]) maleSchraube(g, 128 + (256 * a) / 0.6, 34, 8);
    rahmen(g, 0, 0, 256, 64, 4, 4);
    // Must come after the frame, which would otherwise cover this corner. ordneFugenUv looks up
    // its colour here.
    fuelle(g, "#1e1a16", 0, 0, FUGE_PX, FUGE_PX);
  }),
);

/** Die Fuge zwischen zwei Schienen hat nur eine Farbe: Sie liegt in einer Ecke des Laschenbildes. */
export function ordneFugenUv(quader: BufferGeometry): void {
  const uv = quader.getAttribute("uv") as BufferAttribute;
  const [breite, hoehe] = LASCHENBILD;
  // Every corner gets the same point, the middle of the 4 px patch. The UV does not change across
  // a face, so the sharpest mip level is read and the frame beside the patch cannot mix in.
  for (let k = 0; k < uv.count; k++) uv.setXY(k, FUGE_PX / 2 / breite, 1 - FUGE_PX / 2 / hoehe);
}

/**
 * Three slabs of 192 px, so the slab joints also meet where the picture repeats.
 */
const STEIG_HOCH = 576;

/** Jede Form steht dreimal untereinander, damit das Bild oben und unten aneinanderpasst. */
const DREIFACH = [-STEIG_HOCH, 0, STEIG_HOCH] as const;

const grau = (r: number, gr: number, b: number, k: number) =>
  `rgb(${Math.round(r * k)}, ${Math.round(gr * k)}, ${Math.round(b * k)})`;

function maleSteinflaeche(
  g: Pinsel,
  a: number,
  b: number,
  [r, gr, bl]: readonly [number, number, number],
  dichte: number,
  zufall: Zufall,
): void {
  // The counts below follow the area, so a wide strip is as densely covered as a narrow one. The
  // 684 px wide paving gets 152 patches and, at 1/900, 438 stones.
  const flaeche = (b - a) * STEIG_HOCH;
  fuelle(g, grau(r, gr, bl, 1), a, 0, b - a, STEIG_HOCH);
  for (let k = 0; k < Math.ceil(flaeche / 2600); k++) {
    const x = a + zufall() * (b - a);
    const y = zufall() * STEIG_HOCH;
    const R = 14 + zufall() * 30;
    const farbe = grau(r, gr, bl, zufall() < 0.5 ? 0.94 : 1.05);
    g.globalAlpha = 0.5;
    for (const weg of DREIFACH) scheibe(g, farbe, x, y + weg, R, 0.8 * R, zufall() * 3);
    g.globalAlpha = 1;
  }
  for (let k = 0; k < Math.ceil(flaeche * dichte); k++) {
    const x = a + 5 + zufall() * (b - a - 10);
    const y = zufall() * STEIG_HOCH;
    const E = 2.5 + zufall() * 4;
    const quer = E * (0.6 + zufall() * 0.4);
    // Drawn once, before the copies, so that a stone cut off at the top edge continues with the
    // same shape at the bottom.
    const drehung = zufall() * 3;
    const ton = zufall();
    // 45 percent of the stones are lighter than the ground, 35 percent darker, and the rest keep
    // its colour.
    const farbe = grau(r, gr, bl, ton < 0.45 ? 1.14 : ton < 0.8 ? 0.86 : 1);
    for (const weg of DREIFACH) {
      scheibe(g, farbe, x, y + weg, E, quer, drehung);
      g.strokeStyle = "rgba(58,46,36,0.75)";
      g.lineWidth = 1.4;
      g.stroke();
    }
  }
  for (let k = 0; k < Math.ceil(flaeche / 4000); k++) {
    const x = a + 8 + zufall() * (b - a - 16);
    const y = zufall() * STEIG_HOCH;
    for (const weg of DREIFACH) strich(g, "rgba(58,46,36,0.35)", 2, x - 5, y + weg + 8, x + 5, y + weg - 8);
  }
}

function maleVerlauf(g: Pinsel, farbe: string, x0: number, x1: number): void {
  const verlauf = g.createLinearGradient(x0, 0, x1, 0);
  verlauf.addColorStop(0, farbe);
  verlauf.addColorStop(1, "rgba(0,0,0,0)");
  g.fillStyle = verlauf;
  g.fillRect(x0, 0, x1 - x0, STEIG_HOCH);
}

function maleSteigmauer(g: Pinsel, bis: number, zufall: Zufall): void {
  const breite = bis / 3;
  for (let n = 0; n < 3; n++) {
    const x = bis - (n + 1) * breite;
    // The middle column starts half a slab higher, so its joints do not begin level with those of
    // its neighbours.
    for (let y = n === 1 ? -96 : 0; y < STEIG_HOCH; ) {
      const h = 192 * (0.55 + zufall() * 0.5);
      const k = 0.9 + zufall() * 0.16 - 0.05 * n;
      const schraffur = zufall() < 0.6 ? [x + breite * (0.3 + zufall() * 0.4), h * (0.2 + zufall() * 0.6)] : null;
      // A stone that crosses the lower edge is painted again one picture height up. With y = 500
      // and h = 150 the copy ends at 74 px and covers the start of the column, which closes the
      // seam.
      for (const oben of y + h > STEIG_HOCH ? [y, y - STEIG_HOCH] : [y]) {
        fuelle(g, grau(168, 161, 149, k), x + 2, oben + 2, breite - 4, h - 4);
        fuelle(g, grau(168, 161, 149, 1.1 * k), x + breite - 9, oben + 2, 6, h - 4);
        if (!schraffur) continue;
        const [hx, hy] = schraffur;
        strich(g, "rgba(58,46,36,0.35)", 2, hx - 6, oben + hy + 6, hx + 6, oben + hy - 6);
      }
      y += h;
    }
  }
}

/** Quer: Mauer, Randstein, Belag, Böschung nach ihrer abgewickelten Länge. */
export const bahnsteigTextur = einmal(() =>
  male(1024, STEIG_HOCH, true, (g) => {
    const zufall = erzeugeLcgZufall(1903);
    const schraege = Math.hypot(0.4, 0.47);
    const gesamt = 0.85 + 0.3 + Math.hypot(3.55, 0.03) + schraege;
    // Widths are shares of the unrolled cross-section of about 5.32 m: the wall ends at pixel 164,
    // the edge stone at 221 and the paving at 905. The platform mesh has to use the same lengths
    // for its u.
    const i = Math.round((0.85 / gesamt) * 1024);
    const c = Math.round((1.15 / gesamt) * 1024);
    const u = Math.round(((gesamt - schraege) / gesamt) * 1024);
    const d = 48;
    g.lineCap = "round";
    g.lineJoin = "round";
    // The stone areas come first because their patches reach up to 44 px past the strip. The slope
    // covers what spills over at u, and the edge stones cover what spills over at c.
    maleSteinflaeche(g, c, u, [160, 153, 140], 1 / 900, zufall);
    maleVerlauf(g, "rgba(70,60,50,0.22)", c, c + 70);
    maleSteinflaeche(g, u, 1024, [136, 129, 116], 1 / 1100, zufall);
    for (let k = 0; k < 70; k++) {
      const x = 1020 - zufall() * 45;
      const y = zufall() * STEIG_HOCH;
      const lang = 8 + zufall() * 12;
      const schief = (zufall() - 0.5) * 8;
      for (const weg of DREIFACH) strich(g, "#55663a", 2.2, x, y + weg, x - lang, y + weg + schief);
    }
    // This ink shows through as the joints, since the wall stones are painted 2 px smaller on each
    // side.
    fuelle(g, TINTE, 0, 0, i, STEIG_HOCH);
    maleSteigmauer(g, i - d, zufall);
    maleVerlauf(g, "rgba(50,40,30,0.35)", 0, i - d);
    for (let platte = 0; platte < STEIG_HOCH; platte += 192) {
      const k = 0.95 + zufall() * 0.1;
      fuelle(g, grau(176, 170, 158, k), i - d, platte, d, 192);
      fuelle(g, grau(196, 190, 178, k), i, platte, c - i, 192);
      fuelle(g, grau(210, 205, 194, k), i, platte, 10, 192);
      for (let n = 0; n < 3; n++) {
        const y = platte + 20 + zufall() * 152;
        const x = i + 14 + zufall() * (c - i - 28);
        strich(g, "rgba(58,46,36,0.3)", 2, x - 5, y + 7, x + 5, y - 7);
      }
      fuelle(g, TINTE, i - d, platte, c - i + d, 3);
    }
    for (const [x, dick] of [
      [1.5, 3],
      [i - d, 3],
      [i, 6],
      [c, 4],
      [u, 4],
    ]) {
      fuelle(g, TINTE, x - dick / 2, 0, dick, STEIG_HOCH);
    }
  }),
);
