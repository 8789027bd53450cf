// Risse der Triebfahrzeuge ohne liegenden Kessel: Kästen mit Fenstern, Bügel statt Schornstein.
import { BOHLE } from "./lokteile";
import { dachbogen, type Form, kasten, linie, PUFFER_HOEHE, pfad, pufferAm, type Rad, type Riss } from "./riss";

/** Fenster als Löcher: im selben Pfad wie die Wand, gegenläufig. */
function fensterreihe(von: number, bis: number, anzahl: number, unten: number, oben: number): string {
  // Each window gets an equal share and fills 64 % of it, with 18 % free on both sides. From 412
  // to 788 with 4 windows the share is 94, so the first starts at 428.92 and is 60.16 wide.
  const takt = (bis - von) / anzahl;
  let d = "";
  for (let i = 0; i < anzahl; i++) {
    const links = von + takt * (i + 0.18);
    // Heights count upwards from the rail while SVG's y runs downwards, hence the minus signs. The
    // order is bottom left, right, up, back; turning it round would fill the window.
    d += pfad`M${links} ${-unten}h${takt * 0.64}V${-oben}h${-takt * 0.64}Z`;
  }
  return d;
}

/**
 * Both ends get the same beam and buffers, the buffers spanning from the beam to the outermost
 * point of the vehicle.
 */
function enden(laenge: number, boden: number): Form[] {
  // The beam reaches up to the frame's top edge, but at least 22 above the buffer height, so a low
  // frame still leaves the buffers backed.
  const bohle = (x: number) => kasten(x - 6, x + 6, PUFFER_HOEHE - 24, Math.max(boden, PUFFER_HOEHE + 22));
  return [
    ...pufferAm(BOHLE, 0),
    ...pufferAm(laenge - BOHLE, laenge),
    { ton: "bohle", d: bohle(BOHLE) + bohle(laenge - BOHLE) },
  ];
}

/**
 * The apex lies 14 behind x, and the contact bar is centred on it: for x = 190 the apex is at 204
 * and the bar runs from 158 to 250. The top is fixed at 425, so dach has to stay below that.
 */
function buegel(x: number, dach: number): Form[] {
  const [oben, breit] = [425, 46];
  return [
    { ton: "stahl", d: linie([x - 30, dach], [x + 14, oben], [x + 44, dach]), strich: 4 },
    { ton: "stahl", d: linie([x - breit + 14, oben], [x + breit + 14, oben]), strich: 6 },
  ];
}

function burgdorfThun(): Riss {
  // Measured in centimetres, as in lokriss.ts, where metres are multiplied by 100: 720 is 7.20 m.
  const laenge = 720;
  const raeder: Rad[] = [
    { x: 201, r: 61.5 },
    { x: 515, r: 61.5 },
  ];
  const dach = 345;
  return {
    laenge,
    raeder,
    formen: [
      { ton: "rahmen", d: kasten(BOHLE, laenge - BOHLE, 92, 140) },
      ...enden(laenge, 140),
      { ton: "rahmen", d: kasten(300, 420, 40, 100, 6) },
      { ton: "lack", d: kasten(62, laenge - 62, 138, dach, 4) + fensterreihe(80, laenge - 80, 6, 245, 318) },
      { ton: "linie", d: kasten(78, laenge - 78, 152, 230, 4), strich: 3 },
      { ton: "schwarz", d: dachbogen(44, laenge - 44, dach - 2, 12) },
      ...buegel(190, dach + 8),
      ...buegel(500, dach + 8),
    ],
    // Blindwelle in der Mitte treibt beide Achsen über die Kuppelstange.
    triebwerk: { zylinder: null, treibrad: raeder[0], kuppelraeder: [201, 358, 515] },
  };
}

/**
 * Symmetrical about x = 600. Several positions are fixed numbers that mirror each other only at
 * this length (400 and 800, 385 and 815, the outer wheels 157.5 and 1042.5), so a new laenge means
 * moving them too. Without a triebwerk entry the Riss carries no rods.
 */
function studiengesellschaft(): Riss {
  const laenge = 1200;
  const dach = 350;
  return {
    laenge,
    raeder: [157.5, 482.5, 717.5, 1042.5].map((x) => ({ x, r: 62.5 })),
    formen: [
      { ton: "rahmen", d: kasten(BOHLE, laenge - BOHLE, 96, 142) },
      ...enden(laenge, 142),
      {
        ton: "lack",
        d:
          pfad`M70 -140V-215Q72 -238 100 -240H400V-140Z` +
          pfad`M${laenge - 70} -140V-215Q${laenge - 72} -238 ${laenge - 100} -240H800V-140Z`,
      },
      { ton: "linie", d: kasten(95, 385, 155, 220, 4) + kasten(815, laenge - 95, 155, 220, 4), strich: 3 },
      { ton: "lack", d: kasten(400, 800, 140, dach, 4) + fensterreihe(412, 788, 4, 240, 322) },
      { ton: "schwarz", d: dachbogen(385, 815, dach - 2, 12) },
      {
        ton: "stahl",
        d: linie([600, dach], [600, 436]) + [385, 405, 425].map((h) => linie([565, h], [635, h])).join(""),
        strich: 5,
      },
    ],
  };
}

/**
 * Two window rows leave a gap between 300 and 330 for the dividing line at 318. Just the front
 * axle is listed as driven, so kuppelraeder has a single entry.
 */
function dampftriebwagen(): Riss {
  const laenge = 1100;
  const dach = 340;
  const raeder: Rad[] = [
    { x: 273, r: 51 },
    { x: 730, r: 51 },
  ];
  return {
    laenge,
    raeder,
    formen: [
      { ton: "rahmen", d: kasten(BOHLE, laenge - BOHLE, 96, 122) },
      ...enden(laenge, 122),
      { ton: "schwarz", d: kasten(150, 178, dach, 415) + kasten(143, 185, 410, 420, 2) },
      {
        ton: "lack",
        d:
          kasten(60, laenge - 60, 120, dach, 4) +
          fensterreihe(330, laenge - 80, 7, 225, 305) +
          fensterreihe(75, 300, 2, 225, 305),
      },
      { ton: "linie", d: linie([75, 210], [laenge - 75, 210]) + linie([318, 128], [318, dach - 8]), strich: 3 },
      {
        ton: "schwarz",
        d: dachbogen(42, laenge - 42, dach - 2, 10) + kasten(360, laenge - 130, dach + 8, dach + 26, 4),
      },
    ],
    triebwerk: { zylinder: [130, 72], treibrad: raeder[0], kuppelraeder: [273] },
  };
}

/** Zwei Köpfe, drei Wagen dazwischen. */
function schnellzug(): Riss {
  const [kopf, wagen] = [2055, 2640];
  // 2 × 2055 + 3 × 2640 = 12030, a train of 120.30 m.
  const laenge = 2 * kopf + 3 * wagen;
  const raeder: Rad[] = [];
  // Puts two bogies 420 inside the ends of one vehicle, each with wheels 130 before and behind its
  // centre. The first head, from 0 to 2055, gets wheels at 290, 550, 1505 and 1765.
  const drehgestelle = (von: number, bis: number) => {
    for (const mitte of [von + 420, bis - 420]) raeder.push({ x: mitte - 130, r: 48 }, { x: mitte + 130, r: 48 });
  };
  const formen: Form[] = [];
  // nach is 1 for the front and -1 for the rear, which mirrors every horizontal step. The body
  // stops 15 short of the head's inner end; with the 15 left by the next car, the gap is 30.
  const spitze = (x: number, nach: number) =>
    pfad`M${x} -60Q${x + 10 * nach} -150 ${x + 330 * nach} -340Q${x + 380 * nach} -375 ${x + 520 * nach} -378H${x + (kopf - 15) * nach}V-60Z`;
  formen.push({ ton: "blech", d: spitze(0, 1) + spitze(laenge, -1) });
  formen.push({
    ton: "glas",
    d: pfad`M235 -282L350 -345H440V-290Z` + pfad`M${laenge - 235} -282L${laenge - 350} -345H${laenge - 440}V-290Z`,
  });
  drehgestelle(0, kopf);
  for (let i = 0; i < 3; i++) {
    const von = kopf + i * wagen;
    formen.push({ ton: "blech", d: kasten(von + 15, von + wagen - 15, 60, 378, 12) });
    formen.push({ ton: "glas", d: kasten(von + 130, von + wagen - 130, 205, 295, 10) });
    drehgestelle(von, von + wagen);
  }
  drehgestelle(laenge - kopf, laenge);
  formen.push({ ton: "rot", d: kasten(120, laenge - 120, 150, 168) });
  return { laenge, raeder, formen };
}

/**
 * Holds functions, not finished drawings, so one is built when its id is first asked for. An id
 * listed here bypasses the steam engine path in lokRiss.
 */
export const KASTENRISSE: Readonly<Record<string, () => Riss>> = {
  btbde22: burgdorfThun,
  stes02: studiengesellschaft,
  czm12: dampftriebwagen,
  ice1: schnellzug,
};
