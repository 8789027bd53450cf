// Stellvertreter der Fahrzeuge: richtige Länge, Höhe und Farbe, dazu Räder, Schornstein und Dach. x zeigt nach vorn,
// y 0 ist die Schienenoberkante.
import type { BufferGeometry } from "three";
import { GRUNDFARBEN } from "../../zug/lok/farbtabelle";
import { holeZugtypEigenschaften } from "../../zug/lok/lokModelle";
import { personenwagenArt, RADSTAND_M } from "../../zug/wagen/wagenmasse";
import { wagenartVon } from "../../zug/waren/waren";
import { baueKoerper, KASTEN, KEGEL, KUPPEL, ROHR, type Teil } from "./koerper";
import type { Fahrzeug } from "./zugbildung";

/**
 * `x` counts from the middle of the vehicle, forwards positive, and `r` is the radius in metres.
 * `farbe` must be "#rrggbb", because `EigenerZug` reads it as hexadecimal digits.
 */
export interface Radsatz {
  x: number;
  r: number;
  farbe: string;
}

/**
 * The fixed parts are joined into one geometry. Wheels are listed apart because they turn, and the
 * two points because others need to find them on the moving engine.
 */
export interface Fahrzeugkoerper {
  form: BufferGeometry;
  raeder: Radsatz[];
  /** Mündung des Schornsteins, fehlt ohne Dampf */
  schlot?: [x: number, y: number];
  /** Laterne vorn */
  lampe?: [x: number, y: number];
}

const RAHMEN = "#2b2f31";
const SCHWARZ = "#1e2224";
const MESSING = "#b88a3c";
const ROT = "#8f2f27";
const GLAS = "#3d545e";
/** Im oberen Teil der Scheibe steht der Himmel. */
const GLAS_HELL = "#6f8a93";
const FENSTERHOLZ = "#37281f";

/**
 * `x`, `y`, `z` give the middle of the box; `l`, `h`, `b` are its full length, height and width
 * along the same axes.
 */
const kasten = (
  farbe: string,
  x: number,
  y: number,
  z: number,
  l: number,
  h: number,
  b: number,
  fenster = false,
): Teil => ({
  form: KASTEN,
  farbe,
  ort: [x, y, z],
  mass: [l, h, b],
  fenster,
});
/** Seitenfenster durch den ganzen Kasten: Rahmen, Scheibe und der Himmel darin. */
const scheibe = (x: number, y: number, l: number, h: number, b: number): Teil[] => [
  kasten(FENSTERHOLZ, x, y, 0, l + 0.12, h + 0.12, b - 0.02),
  kasten(GLAS, x, y, 0, l, h, b, true),
  kasten(GLAS_HELL, x, y + h * 0.31, 0, l, h * 0.38, b + 0.01, true),
];
/**
 * The cylinder stands upright by itself, so its length is the second measure, and `liegt` lays it
 * along the vehicle. `r` is a radius, `y` the height of the axis.
 */
const liegend = (farbe: string, x: number, y: number, r: number, l: number): Teil => ({
  form: ROHR,
  farbe,
  ort: [x, y, 0],
  mass: [r, l, r],
  liegt: true,
});
/**
 * `y` is half way up, not the foot: a height of 0.5 at `y` 3 reaches from 2.75 to 3.25.
 */
const stehend = (farbe: string, x: number, y: number, r: number, h: number): Teil => ({
  form: ROHR,
  farbe,
  ort: [x, y, 0],
  mass: [r, h, r],
});

/**
 * Buffers and coupling for both ends. For a length of 10 the buffer plates end just short of 5 m,
 * while the coupling bar reaches 5.35 and so bridges the gap to the next vehicle.
 */
function puffer(laenge: number): Teil[] {
  const teile: Teil[] = [];
  for (const ende of [-1, 1]) {
    const x = (ende * laenge) / 2;
    for (const z of [-0.88, 0.88]) {
      // `liegend` puts its part on the centre line, so `ort` is replaced to move the buffer out to
      // its side.
      teile.push({ ...liegend(RAHMEN, x - ende * 0.28, 1.05, 0.09, 0.5), ort: [x - ende * 0.28, 1.05, z] });
      teile.push({ ...liegend(RAHMEN, x - ende * 0.04, 1.05, 0.21, 0.07), ort: [x - ende * 0.04, 1.05, z] });
    }
    teile.push(kasten(RAHMEN, x + ende * 0.1, 1.0, 0, 0.5, 0.07, 0.09));
  }
  return teile;
}

/** "2'B h2" -> Laufachsen vorn, Treibachsen, Laufachsen hinten. */
export function leseAchsfolge(achsfolge = "C"): [vorn: number, treib: number, hinten: number] {
  // "1'D1'" gives [1, 4, 1], and a plain "C" gives [0, 3, 0]. What follows the rear digits is
  // ignored. Text that does not match falls back to two driving axles.
  const treffer = /^(\d*)'?([A-E])(\d*)/.exec(achsfolge);
  if (!treffer) return [0, 2, 0];
  // The letter counts the driving axles: "A" has code 65 and gives 1, "E" gives 5. Missing digits
  // mean no carrying axle.
  return [Number(treffer[1] || 0), treffer[2].charCodeAt(0) - 64, Number(treffer[3] || 0)];
}

/**
 * Lays the axles out from front to back, each taking its own diameter plus a gap, and stretches or
 * squeezes the row to suit the engine's length.
 */
function achsenDerLok(laenge: number, r: number, achsfolge?: string): Radsatz[] {
  const [vorn, treib, hinten] = leseAchsfolge(achsfolge);
  const lauf = Math.min(0.5, r);
  const weiten = [...Array(vorn).fill(lauf), ...Array(treib).fill(r), ...Array(hinten).fill(lauf)] as number[];
  const platz = weiten.reduce((summe, w) => summe + 2 * w + 0.12, 0);
  // Three axles of radius 0.6 need 3.96 m. On a 9 m engine the factor would be 1.79 and is held at
  // 1.35, which puts the axles at 1.78, 0 and -1.78. The lower limit of 0.8 lets wheels on a short
  // engine move closer than their diameters.
  const dehnung = Math.min(1.35, Math.max(0.8, (laenge - 1.9) / platz));
  const raeder: Radsatz[] = [];
  // Each surplus axle in front moves the row 5 cm back, each one behind moves it forward.
  let x = (platz * dehnung) / 2 + (hinten - vorn) * 0.05;
  for (const [k, w] of weiten.entries()) {
    const halb = (w + 0.06) * dehnung;
    const treibt = k >= vorn && k < vorn + treib;
    raeder.push({ x: x - halb, r: w, farbe: treibt ? ROT : "#7a2d26" });
    x -= 2 * halb;
  }
  return raeder;
}

/**
 * Derives the whole engine from its length and wheel size, so the parts stay joined for engines of
 * different size. Boiler, cab and chimney build on one another's edges; a change to one measure
 * moves those after it.
 */
function baueDampflok(baureihe: string, laenge: number): Fahrzeugkoerper {
  const lok = holeZugtypEigenschaften(baureihe);
  const mitTender = lok.gewicht_anhaenger_fix_kg > 0;
  const farbe = GRUNDFARBEN[baureihe] ?? "#2f4a3b";
  // Diameter in millimetres to radius in metres: 1200 becomes 0.6.
  const r = (lok.triebwerk?.treibrad_mm ?? 1200) / 2000;
  const raeder = achsenDerLok(laenge, r, lok.achsfolge);
  const halb = laenge / 2;
  // Grows with length up to 0.84, which is reached at about 11.7 m; a 9 m engine gets 0.744.
  const kesselR = Math.min(0.84, 0.42 + laenge * 0.036);
  // Larger wheels and a thicker boiler lift the axis, within limits. With `r` 0.6 and `kesselR`
  // 0.744 it lies at 2.076 m.
  const achse = Math.max(2.05, Math.min(2.65, r * 0.9 + 1.35 + kesselR * 0.25));
  const haus = Math.min(2.1, laenge * 0.2 + 0.35);
  const hausX = -halb + (mitTender ? 0.35 : 0.85) + haus / 2;
  const kesselVorn = halb - 0.95;
  // The boiler runs 0.2 m into the cab so that no gap shows between them. For 9 m without a tender
  // it reaches from -1.75 to 3.55.
  const kesselHinten = hausX + haus / 2 - 0.2;
  const kesselL = kesselVorn - kesselHinten;
  // The front 22 percent of the boiler, at most 1.1 m, becomes the dark section that carries the
  // chimney. The coloured barrel is shortened by the same amount.
  const kammer = Math.min(1.1, kesselL * 0.22);
  const schlotX = kesselVorn - kammer * 0.52;
  const schlotY = Math.min(4.35, achse + kesselR + 1.15);
  // The roof stays above the boiler: at least 3.5 m, and higher once boiler top plus 0.38 exceeds
  // that.
  const dach = Math.max(3.5, achse + kesselR + 0.38);
  const blech = Math.min(1.45, Math.max(1.25, r + 0.35));
  const teile: Teil[] = [
    kasten(RAHMEN, 0, blech - 0.14, 0, laenge - 1.1, 0.24, 2.1),
    kasten(RAHMEN, 0.1, blech, 0, laenge - 1.2, 0.07, 2.75),
    kasten("#a3382c", halb - 0.55, 1.05, 0, 0.16, 0.46, 2.6),
    kasten("#a3382c", -halb + 0.55, 1.05, 0, 0.16, 0.46, 2.6),
    liegend(farbe, (kesselVorn + kesselHinten) / 2 - kammer / 2, achse, kesselR, kesselL - kammer),
    liegend(SCHWARZ, kesselVorn - kammer / 2, achse, kesselR + 0.05, kammer),
    liegend(SCHWARZ, kesselVorn + 0.05, achse, kesselR * 0.86, 0.1),
    kasten(SCHWARZ, kesselVorn - kammer / 2, (achse + blech) / 2, 0, kammer * 0.9, achse - blech, kesselR * 1.3),
    kasten(farbe, kesselHinten + kesselL * 0.12, (achse + blech) / 2, 0, kesselL * 0.24, achse - blech + 0.2, 1.3),
    stehend(SCHWARZ, schlotX, (achse + kesselR + schlotY) / 2 - 0.05, 0.19, schlotY - achse - kesselR + 0.15),
    { form: KEGEL, farbe: MESSING, ort: [schlotX, schlotY + 0.05, 0], mass: [0.3, 0.2, 0.3] },
    stehend(MESSING, kesselHinten + kesselL * 0.52, achse + kesselR + 0.22, 0.34, 0.5),
    {
      form: KUPPEL,
      farbe: MESSING,
      ort: [kesselHinten + kesselL * 0.52, achse + kesselR + 0.46, 0],
      mass: [0.34, 0.3, 0.34],
    },
    stehend(farbe, kesselHinten + kesselL * 0.24, achse + kesselR + 0.12, 0.25, 0.36),
    kasten(farbe, hausX, (blech + dach) / 2, 0, haus, dach - blech, 2.7),
    kasten("#4c4a48", hausX - 0.05, dach + 0.05, 0, haus + 0.55, 0.12, 2.95),
    ...scheibe(hausX, dach - 0.72, haus * 0.42, 0.66, 2.74),
    kasten("#caa558", hausX, blech + 0.12, 0, haus + 0.02, 0.05, 2.73),
    stehend("#e8dfc4", halb - 0.62, 1.62, 0.13, 0.26),
  ];
  // Bands at fractions of the coloured barrel. They are 2 cm larger in radius, otherwise they
  // would disappear inside it.
  for (const t of [0.08, 0.42, 0.74]) {
    teile.push(liegend(MESSING, kesselHinten + (kesselL - kammer) * t + 0.1, achse, kesselR + 0.02, 0.06));
  }
  const treib = raeder.filter((rad) => rad.r === r);
  for (const z of [-1.12, 1.12]) {
    teile.push({
      ...liegend(RAHMEN, halb - 1.5, Math.max(0.75, r), 0.3, 0.8),
      ort: [halb - 1.5, Math.max(0.75, r), z],
    });
    // A rod needs two axles to join. The list runs from front to back, so `a` is larger than `b`
    // and the length `a - b` is positive.
    if (treib.length > 1) {
      const [a, b] = [treib[0].x, treib[treib.length - 1].x];
      teile.push(kasten("#aab0b3", (a + b) / 2, r * 0.72, z * 0.93, a - b, 0.09, 0.06));
    }
  }
  // Without a tender the engine gets long boxes on both sides of the boiler, covering 62 percent
  // of its length.
  if (!mitTender) {
    const kastenL = kesselL * 0.62;
    for (const z of [-1.02, 1.02]) {
      teile.push(kasten(farbe, kesselHinten + kastenL / 2, blech + 0.55, z, kastenL, 1.1, 0.62));
      teile.push(kasten("#caa558", kesselHinten + kastenL / 2, blech + 0.98, z * 1.31, kastenL - 0.2, 0.04, 0.02));
    }
  }
  return {
    form: baueKoerper([...teile, ...puffer(laenge)]),
    raeder,
    schlot: [schlotX, schlotY + 0.15],
    lampe: [halb, 1.7],
  };
}

/** Maße in Metern von vorn: die frühen Loks sehen nicht aus wie kleine neue. */
interface Fruehform {
  /**
   * Position of the driving axle, not its size; the radius comes from the engine's data. Like the
   * other distances here it counts back from the front end, while heights count from the rail.
   */
  treib: number;
  lauf: readonly (readonly [x: number, r: number])[];
  /**
   * The boiler spans `von` to `bis`, with `achse` as the height of its axis and `r` as its radius.
   */
  kessel: readonly [von: number, bis: number, achse: number, r: number];
  schlot: readonly [x: number, hoehe: number];
  feuer: readonly [von: number, bis: number, hoehe: number];
  zylinder: readonly [x: number, hoehe: number];
}

/**
 * The keys are compared with `gut`. An entry here selects the early engine and also gives its
 * tender the barrel.
 */
const FRUEHFORMEN: Readonly<Record<string, Fruehform>> = {
  rocket: {
    treib: 1.2,
    lauf: [[3.35, 0.38]],
    kessel: [0.55, 2.7, 1.75, 0.5],
    schlot: [0.62, 4.3],
    feuer: [2.7, 3.45, 2.25],
    zylinder: [3.0, 2.05],
  },
  patentee: {
    treib: 2.28,
    lauf: [
      [0.9, 0.46],
      [3.66, 0.46],
    ],
    kessel: [0.4, 3.1, 1.72, 0.5],
    schlot: [0.6, 4.2],
    feuer: [3.1, 4.0, 2.7],
    zylinder: [0.75, 0.9],
  },
};

/** Achshalter aus Holz zwischen Rahmen und Rad. */
const halter = (raeder: readonly Radsatz[]): Teil[] =>
  raeder.flatMap(({ x, r }) => [-0.62, 0.62].map((z) => kasten("#5c4630", x, (r + 1) / 2, z, 0.16, 1 - r + 0.2, 0.08)));

/**
 * Builds from the fixed measures in `form` instead of deriving them from the length, which only
 * sets the frame, the buffers and the driver's place at the rear.
 */
function baueFruehlok(baureihe: string, laenge: number, form: Fruehform): Fahrzeugkoerper {
  const farbe = GRUNDFARBEN[baureihe] ?? "#d9a441";
  const r = (holeZugtypEigenschaften(baureihe).triebwerk?.treibrad_mm ?? 1400) / 2000;
  // Turns a distance from the front into a position around the middle: on a 4 m engine, 1.2
  // becomes 0.8.
  const x = (m: number) => laenge / 2 - m;
  const [von, bis, achse, kesselR] = form.kessel;
  const [schlotX, schlotY] = form.schlot;
  const [feuerVon, feuerBis, feuerY] = form.feuer;
  const mitte = (von + bis) / 2;
  const teile: Teil[] = [
    kasten("#5c4630", 0, 0.98, 0, laenge - 0.7, 0.16, 1.5),
    liegend(farbe, x(mitte), achse, kesselR, bis - von),
    ...[0.06, 0.36, 0.66, 0.96].map((t) => liegend(MESSING, x(von + (bis - von) * t), achse, kesselR + 0.02, 0.05)),
    kasten("#4a4f52", x((feuerVon + feuerBis) / 2), (feuerY + 1) / 2, 0, feuerBis - feuerVon, feuerY - 1, 0.95),
    stehend("#ece4d0", x(schlotX), (achse + schlotY) / 2, 0.16, schlotY - achse),
    { form: KEGEL, farbe: "#ece4d0", ort: [x(schlotX), schlotY, 0], mass: [0.3, 0.34, 0.3] },
    kasten("#5c4630", x(laenge - 0.55), 1.12, 0, 0.9, 0.08, 1.5),
  ];
  for (const z of [-0.62, 0.62]) {
    const [zx, zy] = form.zylinder;
    teile.push({ ...liegend("#3a3f42", x(zx), zy, 0.13, 0.6), ort: [x(zx), zy, z] });
    // The rod is a level bar half way between cylinder height and axle height. The absolute value
    // is needed because the cylinder may lie behind the driving axle (3.0 against 1.2) or ahead of
    // it (0.75 against 2.28).
    teile.push(
      kasten("#aab0b3", (x(zx) + x(form.treib)) / 2, (zy + r) / 2, z * 1.3, Math.abs(zx - form.treib), 0.05, 0.04),
    );
  }
  // Der Lokführer steht im Freien.
  const fuehrer = x(laenge - 0.55);
  teile.push(
    stehend("#2f3b52", fuehrer, 1.85, 0.17, 1.1),
    { form: KUPPEL, farbe: "#c99a78", ort: [fuehrer, 2.45, 0], mass: [0.13, 0.24, 0.13] },
    stehend("#22252a", fuehrer, 2.72, 0.14, 0.16),
  );
  // The driving axle must come first: `slice(1)` below leaves it out, so the wooden holders go to
  // the carrying axles alone.
  const raeder: Radsatz[] = [
    { x: x(form.treib), r, farbe: ROT },
    ...form.lauf.map(([lx, lr]) => ({ x: x(lx), r: lr, farbe: ROT })),
  ];
  return {
    form: baueKoerper([...teile, ...halter(raeder.slice(1)), ...puffer(laenge)]),
    raeder,
    schlot: [x(schlotX), schlotY + 0.2],
    lampe: [laenge / 2, 1.4],
  };
}

/**
 * The barrel takes 60 percent of the length, at most 1.3 m. Its three hoops sit at fractions of
 * that same measure and stand out by 1.5 cm.
 */
function baueFasstender(laenge: number): Fahrzeugkoerper {
  const teile: Teil[] = [
    kasten("#5c4630", 0, 0.98, 0, laenge - 0.3, 0.16, 1.5),
    { ...liegend("#9a6a3c", -0.1, 1.6, 0.5, Math.min(1.3, laenge * 0.6)) },
    ...[-0.4, 0, 0.4].map((t) => liegend("#4a4f52", -0.1 + t * Math.min(1.3, laenge * 0.6), 1.6, 0.515, 0.05)),
  ];
  const raeder = [-0.28, 0.28].map((t) => ({ x: t * laenge, r: 0.45, farbe: "#5c4630" }));
  return { form: baueKoerper([...teile, ...halter(raeder), ...puffer(laenge)]), raeder };
}

function baueElektrolok(baureihe: string, laenge: number): Fahrzeugkoerper {
  const farbe = GRUNDFARBEN[baureihe] ?? "#2e5236";
  const halb = laenge / 2;
  const teile: Teil[] = [
    kasten(RAHMEN, 0, 1.15, 0, laenge - 1, 0.3, 2.4),
    kasten(farbe, 0, 2.35, 0, laenge - 1.1, 2.2, 2.8),
    kasten("#5b5650", 0, 3.52, 0, laenge - 0.8, 0.16, 2.95),
    kasten(GLAS, halb - 0.57, 2.85, 0, 0.06, 0.7, 2.1, true),
    kasten(GLAS, -halb + 0.57, 2.85, 0, 0.06, 0.7, 2.1, true),
    kasten(SCHWARZ, 0, 5.1, 0, 0.1, 0.06, 1.7),
  ];
  // One window for each full 1.9 m, at least two. At 15 m that makes 7, spaced 13.2 / 7 = 1.89 m
  // apart and centred on the vehicle.
  const fenster = Math.max(2, Math.floor(laenge / 1.9));
  for (let k = 0; k < fenster; k++) {
    teile.push(...scheibe((k + 0.5 - fenster / 2) * ((laenge - 1.8) / fenster), 2.85, 0.9, 0.8, 2.84));
  }
  // The two posts reach from 3.5 to 5.1 m, from just inside the roof up to the crossbar.
  for (const x of [-0.5, 0.5]) teile.push({ ...stehend(SCHWARZ, x, 4.3, 0.04, 1.6) });
  const raeder = [0.3, -0.3].map((t) => ({ x: t * laenge, r: 0.6, farbe: "#3c4246" }));
  return { form: baueKoerper([...teile, ...puffer(laenge)]), raeder, lampe: [halb, 1.7] };
}

function baueTender(baureihe: string, laenge: number): Fahrzeugkoerper {
  const farbe = GRUNDFARBEN[baureihe] ?? "#2f4a3b";
  const wand = laenge - 0.9;
  const teile: Teil[] = [
    kasten(RAHMEN, 0, 1.15, 0, laenge - 0.6, 0.26, 2.3),
    kasten(farbe, 0, 2.02, 0, wand, 1.5, 2.7),
    kasten("#caa558", 0, 1.5, 0, wand + 0.02, 0.05, 2.73),
    kasten("#caa558", 0, 2.62, 0, wand + 0.02, 0.05, 2.73),
    { form: KUPPEL, farbe: "#1d1d1e", ort: [0.1, 2.7, 0], mass: [wand * 0.42, 0.62, 1.1] },
  ];
  // Three axles above 5 m, otherwise two. For 6 m they stand at -1.47, 0 and 1.47.
  const achsen = laenge > 5 ? 3 : 2;
  const raeder = Array.from({ length: achsen }, (_, k) => ({
    x: (k - (achsen - 1) / 2) * ((laenge - 2) / achsen) * 1.1,
    r: 0.5,
    farbe: "#7a2d26",
  }));
  return { form: baueKoerper([...teile, ...puffer(laenge)]), raeder };
}

/**
 * Kinds without an entry get the green that `bauePersonenwagen` falls back to.
 */
const PERSONENFARBEN: Readonly<Record<string, string>> = {
  zweiachser3: "#7b4632",
  zweiachser23: "#23513f",
  dreiachser: "#23513f",
  vierachser: "#2a5a45",
  dzug: "#5d3a2b",
  speise3: "#6d2c2f",
  speise4: "#6d2c2f",
};

function bauePersonenwagen(art: string, laenge: number): Fahrzeugkoerper {
  const kind = personenwagenArt(art);
  const farbe = PERSONENFARBEN[kind] ?? "#23513f";
  const wand = laenge - 1.15;
  const teile: Teil[] = [
    kasten(RAHMEN, 0, 1.12, 0, laenge - 0.7, 0.24, 2.3),
    kasten(farbe, 0, 2.36, 0, wand, 2.3, 2.76),
    kasten("#d8bd7b", 0, 1.95, 0, wand + 0.02, 0.045, 2.79),
    kasten("#d8bd7b", 0, 1.72, 0, wand + 0.02, 0.03, 2.79),
    kasten("#5b5650", 0, 3.57, 0, wand + 0.45, 0.17, 2.95),
    kasten("#6a655e", 0, 3.72, 0, wand + 0.3, 0.16, 2.1),
    kasten(RAHMEN, 0, 0.72, 0, wand * 0.72, 0.07, 2.9),
  ];
  // The number of windows follows the wall and the spacing then fills it evenly: a 13 m coach has
  // 11.85 m of wall, 9 windows and a spacing of 1.24 m. Short coaches still get four.
  const zahl = Math.max(4, Math.round(wand / 1.35));
  const takt = (wand - 0.7) / zahl;
  for (let k = 0; k < zahl; k++) {
    teile.push(...scheibe((k + 0.5 - zahl / 2) * takt, 2.78, takt * 0.62, 0.84, 2.81));
  }
  const radstand = RADSTAND_M[kind];
  // For these kinds `radstand` is the distance within one bogie, whose middle lies 2.9 m from the
  // end. With 20 m and 2.5 m the axles stand at 5.85 and 8.35 on either side. For the others it
  // spans the outer axles of the whole coach.
  const drehgestelle = kind === "vierachser" || kind === "dzug" || kind === "speise4";
  const achsen = drehgestelle
    ? [-1, 1].flatMap((e) => [e * (laenge / 2 - 2.9) - radstand / 2, e * (laenge / 2 - 2.9) + radstand / 2])
    : kind === "dreiachser" || kind === "speise3"
      ? [-radstand / 2, 0, radstand / 2]
      : [-radstand / 2, radstand / 2];
  return {
    form: baueKoerper([...teile, ...puffer(laenge)]),
    raeder: achsen.map((x) => ({ x, r: 0.5, farbe: "#3c4246" })),
  };
}

/**
 * The first matching row wins, so the order counts: "Holzkohle" contains both words and is
 * coloured as coal, not as wood.
 */
const LADUNGSFARBEN: readonly [muster: RegExp, farbe: string][] = [
  [/kohle|koks|torf/i, "#232324"],
  [/holz|brett|balken|stamm/i, "#a9824f"],
  [/erz|eisen|schrott/i, "#7a4f3d"],
  [/kies|sand|stein|kalk|ziegel/i, "#b3a58c"],
  [/rübe|kartoffel|obst/i, "#9a8050"],
];

function baueGueterwagen(gut: string, laenge: number): Fahrzeugkoerper {
  // The suffix "^BH" asks for the small cabin at the front end. It is cut off so that the
  // comparisons below see the bare name.
  const mitHaus = gut.endsWith("^BH");
  const name = mitHaus ? gut.slice(0, -3) : gut;
  const leer = name.startsWith("Leerwagen:");
  // An empty wagon names its type after the prefix: "Leerwagen:offen" gives "offen". Otherwise the
  // special names are tested first, and `wagenartVon` decides for the rest.
  const art = leer
    ? name.slice(10)
    : /^(Mast|Trommel|Kran|Montage)/.test(name)
      ? "flach"
      : name === "Depotwagen"
        ? "gedeckt"
        : wagenartVon(name);
  // The cabin takes 0.9 m from the body, and `x` moves the body back by half of that. On a 9 m
  // wagon the body ends at 3.15 and the cabin begins at 3.23.
  const wand = laenge - 0.9 - (mitHaus ? 0.9 : 0);
  const x = mitHaus ? -0.45 : 0;
  const teile: Teil[] = [
    kasten(RAHMEN, 0, 1.12, 0, laenge - 0.6, 0.24, 2.3),
    kasten("#5c4a38", 0, 1.27, 0, laenge - 0.7, 0.07, 2.7),
  ];
  // A load that matches no pattern gets the light brown.
  const last = LADUNGSFARBEN.find(([muster]) => muster.test(name))?.[1] ?? "#a8895c";
  if (art === "offen") {
    for (const z of [-1.32, 1.32]) teile.push(kasten("#6d4a36", x, 1.82, z, wand, 1.05, 0.07));
    for (const e of [-1, 1]) teile.push(kasten("#6d4a36", x + (e * wand) / 2, 1.82, 0, 0.07, 1.05, 2.7));
    // `k / 4 - 0.5` runs from -0.5 to 0.5, so the first and last of the five posts stand at the
    // ends of the wall.
    for (let k = 0; k < 5; k++)
      for (const z of [-1.37, 1.37])
        teile.push(kasten("#54382a", x + (k / 4 - 0.5) * (wand - 0.1), 1.82, z, 0.08, 1.05, 0.05));
    // The dome is measured by its half axes: 0.47 of the wall's length and 1.22 across keep the
    // heap inside the side walls.
    if (!leer) teile.push({ form: KUPPEL, farbe: last, ort: [x, 2.05, 0], mass: [wand * 0.47, 0.62, 1.22] });
  } else if (art === "flach") {
    for (let k = 0; k < 4; k++)
      for (const z of [-1.3, 1.3])
        teile.push(kasten(RAHMEN, x + (k / 3 - 0.5) * (wand - 0.5), 1.95, z, 0.07, 1.35, 0.07));
    // Three layers, each narrower than the one below: 2.2, 1.8 and 1.4 m.
    if (!leer)
      for (let k = 0; k < 3; k++)
        teile.push(
          liegend(last, x, 1.62 + k * 0.42, 0.42, wand * 0.96),
          kasten(last, x, 1.55 + k * 0.36, 0, wand * 0.94, 0.34, 2.2 - k * 0.4),
        );
  } else if (art === "kessel") {
    teile.push(liegend("#4a5257", x, 2.25, 0.92, wand - 0.3), stehend("#4a5257", x, 3.2, 0.3, 0.4));
  } else {
    // Types other than open, flat and tank wagons end up here with a closed body and differ in
    // colour, so an unknown type still gets a complete wagon.
    const farbe =
      art === "vieh" ? "#7d5a40" : art === "fass" ? "#6b5f4b" : name === "Depotwagen" ? "#4f5a52" : "#6e4635";
    teile.push(
      kasten(farbe, x, 2.28, 0, wand, 2.05, 2.7),
      kasten("#6a655e", x, 3.37, 0, wand + 0.2, 0.14, 2.85),
      kasten("#7a756d", x, 3.48, 0, wand + 0.1, 0.12, 1.9),
    );
    // The door is 2.78 m wide against 2.7 m for the body, so it shows on both sides without
    // sharing a surface with the wall.
    teile.push(kasten("#54382a", x, 2.2, 0, 1.5, 1.85, 2.78));
    for (let k = 0; k < 7; k++)
      teile.push(kasten("#54382a", x + (k / 6 - 0.5) * (wand - 0.08), 2.28, 0, 0.07, 2.05, 2.75));
    if (art === "vieh") teile.push(kasten("#2a2522", x, 2.95, 0, wand - 0.5, 0.32, 2.73));
  }
  if (mitHaus)
    teile.push(
      kasten("#6e4635", laenge / 2 - 0.85, 2.7, 0, 0.85, 2.8, 1.9),
      kasten("#6a655e", laenge / 2 - 0.85, 4.15, 0, 1.05, 0.12, 2.1),
    );
  // The axles stand 52 percent of the length apart: 4.68 m on a 9 m wagon.
  const radstand = laenge * 0.52;
  return {
    form: baueKoerper([...teile, ...puffer(laenge)]),
    raeder: [-radstand / 2, radstand / 2].map((ort) => ({ x: ort, r: 0.5, farbe: "#3c4246" })),
  };
}

const PERSONEN = "Personenwagen:";

/**
 * `gut` has a double meaning: for engines and tenders it is the key of the engine type, for wagons
 * the name of the load. That is why `art` is checked before the text of `gut`.
 */
export function baueFahrzeugkoerper({ art, gut, laengeM }: Pick<Fahrzeug, "art" | "gut" | "laengeM">): Fahrzeugkoerper {
  const frueh = FRUEHFORMEN[gut];
  if (art === "tender") return frueh ? baueFasstender(laengeM) : baueTender(gut, laengeM);
  if (art === "lok") {
    if (frueh) return baueFruehlok(gut, laengeM, frueh);
    return holeZugtypEigenschaften(gut).elektro ? baueElektrolok(gut, laengeM) : baueDampflok(gut, laengeM);
  }
  // Must come before the goods wagons, which accept whatever name is left.
  if (gut.startsWith(PERSONEN)) return bauePersonenwagen(gut.slice(PERSONEN.length), laengeM);
  return baueGueterwagen(gut, laengeM);
}
