/*
 * Paints a brick church 30 units long in one of three forms: hall church, basilica or aisleless
 * church. A set of building parts is created first; it fixes the colours, the side of the tower
 * and the form by drawing from the shared random source, and its closures carry these choices into
 * each later call. The form functions then work in coordinates for a left-hand tower and return
 * nested layers ordered from back to front, while the parts do the mirroring. Coordinates that
 * skip these helpers would stay unmirrored.
 */
import { GOLD, HOF_LOCHFARBE, KREUZEISEN } from "../../../zeichnen/haus/festfarben.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Vieleck, Zeichenstift, Zufall } from "../../../zeichnen/stift/typen.ts";
import { dreieck, linienzug, verbinde, type Weg, weg } from "../../../zeichnen/stift/weg.ts";
import { RHEINSCHIEFER, ZIEGELTOENE } from "./farben.ts";
import { zeichneBacksteinwand } from "./mauern.ts";
import { waehleVariante } from "./wahl.ts";

const LAENGE = 30;
const TURMMITTE = 3.25;
const PORTAL = "#4e3524";

/** Die Bauglieder, alle für einen Turm auf der linken Seite vermaßt und bei Bedarf gespiegelt. */
function neueBauglieder(s: Zeichenstift, licht: string, zufall: Zufall) {
  // Three of the four brick tones are offered, so the last entry of ZIEGELTOENE does not occur
  // here.
  const ziegel = waehleAus(zufall, ZIEGELTOENE.slice(0, 3));
  const stein = waehleAus(zufall, ["#d2c6aa", "#cbbf9f"]);
  const schiefer = waehleAus(zufall, RHEINSCHIEFER);
  const turmLinks = zufall() < 0.75;
  const form = (["hallenkirche", "basilika", "saalkirche"] as const)[waehleVariante(zufall)];
  const romanisch = form === "basilika";

  /** Das linke Ende einer Strecke der Breite `b`. */
  const ort = (x: number, b = 0) => (turmLinks ? x : LAENGE - x - b);
  // The width must go into ort, because mirroring swaps the edges: a box at x 24 with width 5.4
  // starts at 30 - 24 - 5.4 = 0.6 when the tower stands right.
  const kasten = (x: number, y: number, b: number, h: number, farbe: string, rand?: boolean) =>
    s.kasten(ort(x, b), y, b, h, farbe, rand);
  // Corners are mirrored one by one with width 0, unlike boxes, which are mirrored by their far
  // edge.
  const eck = (punkte: Vieleck, farbe: string) =>
    s.eck(
      punkte.map(([x, y]) => [ort(x), y]),
      farbe,
    );
  // The basilica gets round arches and the other two forms pointed ones, so callers give just
  // positions and sizes.
  const oeffnungen = (stellen: number[], y: number, b: number, h: number, farbe = licht) =>
    je(stellen, (x) =>
      romanisch ? s.bogen(ort(x, b), y, b, h, farbe, true) : s.pfad(spitzbogen(ort(x, b), y, b, h), farbe),
    );

  return {
    form,
    ziegel,
    stein,
    schiefer,
    kasten,
    eck,
    oeffnungen,
    mauer: (x: number, y: number, b: number, h: number) =>
      zeichneBacksteinwand(s, ort(x, b), ort(x, b) + b, y, y + h, ziegel),
    /** Das östliche Ende ist um `walm` abgeschrägt. */
    dach(x0: number, x1: number, y0: number, y1: number, walm = 0) {
      // Rounding down keeps the top row below the ridge: a roof 9.4 high gets 22 rows, the last
      // one 0.4 + 21 * 0.42 = 9.22 above the eaves.
      const reihen = zaehle(Math.floor((y1 - y0) / 0.42)).map((k): Linie => {
        const y = y0 + 0.4 + 0.42 * k;
        // The far end moves in with the hip in proportion to the height reached, so the row stops
        // 0.05 short of the slope instead of crossing it.
        return [ort(x0 + 0.05), y, ort(x1 - 0.05 - (walm * (y - y0)) / (y1 - y0)), y];
      });
      return (
        eck(
          [
            [x0, y0],
            [x1, y0],
            [x1 - walm, y1],
            [x0, y1],
          ],
          schiefer,
        ) + s.buendel(reihen, "#00000028", 0.035)
      );
    },
    // The start is already mirrored by ort, so the teeth go straight to the pen; sending them
    // through eck would mirror them twice.
    zackenfries(x: number, b: number, y: number) {
      const zacken = schritte(ort(x, b) + 0.1, ort(x, b) + b - 0.6, 0.7).flatMap((von) =>
        linienzug(dreieck(von, von + 0.7, y, 0.3)),
      );
      return s.buendel(zacken, stein, 0.08);
    },
    // Here x is the axis of the cross and y its foot, not a left edge; armY is measured upwards
    // from the foot.
    kreuz: (x: number, y: number, h = 1.4, arm = 0.8, armY = 0.8) =>
      kasten(x - 0.04, y, 0.08, h, KREUZEISEN, false) + kasten(x - arm / 2, y + armY, arm, 0.08, KREUZEISEN, false),
    /** Die Sonne dreht sich nicht mit der Kirche: der Schatten liegt immer rechts. */
    helmschatten: (traufe: number, innen: number, spitze: number) =>
      s.eck(
        [
          [ort(TURMMITTE), innen],
          [ort(TURMMITTE) + 2.85, traufe],
          [ort(TURMMITTE), spitze],
        ],
        "#00000028",
        false,
      ),
    knauf: (y: number) => s.kreis(ort(TURMMITTE), y, 0.12, GOLD, false),
  };
}

type Bauglieder = ReturnType<typeof neueBauglieder>;

/**
 * The sides rise straight to 0.6 * b below the tip. Each control point lies on the side line, 0.15
 * * b below the tip, so the curve leaves the wall vertically yet meets its twin at an angle. With
 * y 2.4, b 1.6 and h 5.4 the tip is at 7.8, the curve starts at 6.84 and its control is at 7.56.
 */
function spitzbogen(x: number, y: number, b: number, h: number): Weg {
  const [kaempfer, griff] = [y + h - 0.6 * b, y + h - 0.15 * b];
  return verbinde([
    weg`M${[x, y]} L${[x, kaempfer]} Q${[x, griff]} ${[x + b / 2, y + h]}`,
    weg`Q${[x + b, griff]} ${[x + b, kaempfer]} L${[x + b, y]} Z`,
  ]);
}

const joche = (x: number, n: number, weite: number) => zaehle(n).map((k) => x + k * weite);

/**
 * The choir is the rearmost layer in both forms that use it, so the nave hides the joint at x 24.
 */
function chor(k: Bauglieder): Malschicht {
  return [
    k.kasten(24, 0, 5.4, 7.5, k.ziegel),
    k.eck(
      [
        [23.8, 7.4],
        [29.8, 7.4],
        [27.2, 14.5],
        [23.8, 14.5],
      ],
      k.schiefer,
    ),
    k.oeffnungen([25.8], 2.2, 1, 4),
  ];
}

function hallenkirche(k: Bauglieder, zufall: Zufall): Malschicht {
  // The spire is 13 to 16 high; shadow, cross and knob are derived from this value and move with
  // the tip.
  const helmhoehe = 13 + 3 * zufall();
  // Buttresses stand at 6.4, 10.5, 14.6, 18.7 and 22.8; the windows use the same spacing of 4.1
  // from 7.6 and therefore fall between them.
  const strebepfeiler = joche(6.4, 5, 4.1).map((x) => [
    k.kasten(x - 0.4, 0, 0.8, 6.8, k.ziegel),
    k.kasten(x - 0.45, 6.6, 0.9, 0.25, k.stein),
    k.kasten(x - 0.3, 3.4, 0.6, 0.2, k.stein),
  ]);
  const langhaus = [
    k.mauer(6, 0, 18, 9),
    k.kasten(6, 8.6, 18, 0.4, k.stein),
    k.oeffnungen(joche(7.6, 4, 4.1), 2.4, 1.6, 5.4),
    strebepfeiler,
    k.kasten(6, 0, 18, 0.6, k.stein),
    k.dach(5.7, 24.3, 8.8, 18.2),
  ];
  const turm = [
    k.mauer(0.5, 0, 5.5, 23),
    k.oeffnungen([2.4], 0.6, 1.7, 3.6, PORTAL),
    k.kasten(0.4, 0, 5.7, 0.6, k.stein),
    [8.5, 16].map((y) => k.kasten(0.4, y, 5.7, 0.3, k.stein)),
    k.oeffnungen([2.65], 9.6, 1.2, 3.2),
    k.oeffnungen([2.25, 3.35], 17.3, 0.9, 3.6, HOF_LOCHFARBE),
    k.kasten(0.3, 22.8, 5.9, 0.35, k.stein),
  ];
  // The shadow's outer foot is added after mirroring: 3.25 + 2.85 = 6.1 on the left, 26.75 + 2.85
  // = 29.6 on the right, in both cases the right-hand eaves.
  const helm = [
    k.eck(dreieck(0.4, 6.1, 23.1, helmhoehe), k.schiefer),
    k.helmschatten(23.1, 23.1, 23.1 + helmhoehe),
    k.kreuz(TURMMITTE, 23 + helmhoehe),
    k.knauf(23.2 + helmhoehe),
  ];
  return [chor(k), langhaus, turm, helm];
}

function basilika(k: Bauglieder): Malschicht {
  // The clerestory comes before the aisle, whose slate strip from 6.1 to 8.2 covers its foot; the
  // windows start just above, at 8.4.
  const obergaden = [
    k.mauer(6, 6, 18, 6.5),
    k.oeffnungen(joche(7.2, 6, 2.85), 8.4, 0.9, 2.2),
    k.zackenfries(6, 18, 12),
    k.dach(5.7, 24.3, 12.4, 19.5),
  ];
  const lisenen = joche(5.95, 7, 2.85).map((x) => k.kasten(x, 0.6, 0.5, 5.4, "#00000016", false));
  const seitenschiff = [
    k.mauer(6, 0, 18, 6.2),
    k.oeffnungen(joche(7, 6, 2.85), 1.6, 1.2, 3),
    k.zackenfries(6, 18, 5.7),
    lisenen,
    k.kasten(5.8, 6.1, 18.4, 2.1, k.schiefer),
    k.kasten(6, 0, 18, 0.6, k.stein),
  ];
  const turm = [
    k.mauer(0.5, 0, 5.5, 18),
    k.oeffnungen([2.4], 0.6, 1.7, 3.6, PORTAL),
    [6.5, 12.5].map((y) => k.zackenfries(0.5, 5.5, y)),
    k.oeffnungen([2.75], 7.6, 1, 2.6),
    k.oeffnungen([1.8, 2.85, 3.9], 13.6, 0.8, 2.8, HOF_LOCHFARBE),
    k.kasten(0.3, 17.8, 5.9, 0.3, k.stein),
  ];
  // The added point at 21.4 cuts a notch into the foot of the slate, which lets the brick gable
  // behind show up to 18.1 + 3.3 = 21.4. This relies on dreieck listing the tip between the two
  // feet. The shadow takes the same 21.4 as its inner corner.
  const rautendach = [
    k.eck(dreieck(0.4, 6.1, 18.1, 3.3), k.ziegel),
    k.eck([...dreieck(0.4, 6.1, 18.1, 9.4), [TURMMITTE, 21.4]], k.schiefer),
    k.helmschatten(18.1, 21.4, 27.5),
    k.kreuz(TURMMITTE, 27.4),
  ];
  return [chor(k), obergaden, seitenschiff, turm, rautendach];
}

function saalkirche(k: Bauglieder): Malschicht {
  const sakristei = [k.kasten(20, 0, 4.5, 4.2, k.ziegel), k.dach(19.8, 24.7, 4.1, 6.4, 2)];
  const altarraum = [
    k.kasten(17.5, 0, 5, 6.5, k.ziegel),
    k.eck(
      [
        [17.3, 6.4],
        [22.6, 6.4],
        [20.6, 12],
        [17.3, 12],
      ],
      k.schiefer,
    ),
    k.oeffnungen([19.3], 2.2, 0.9, 3.2),
  ];
  const strebepfeiler = joche(4.3, 4, 3.8).map((x) => [
    k.kasten(x - 0.35, 0, 0.7, 5.4, k.ziegel),
    k.kasten(x - 0.4, 5.2, 0.8, 0.22, k.stein),
  ]);
  const schiff = [
    k.mauer(4, 0, 13.5, 7.5),
    k.kasten(4, 7.1, 13.5, 0.4, k.stein),
    k.kasten(4, 0, 13.5, 0.5, k.stein),
    k.oeffnungen([6, 9.8, 13.6], 2.2, 1.4, 4.4),
    strebepfeiler,
    k.dach(3.7, 17.8, 7.3, 15.2),
  ];
  const dachreiter = [
    k.kasten(6, 15, 1.2, 1.9, k.schiefer),
    k.kasten(6.3, 15.4, 0.6, 1, HOF_LOCHFARBE, false),
    k.eck(dreieck(5.85, 7.35, 16.9, 4.3), k.schiefer),
    k.kreuz(6.6, 21.1, 1, 0.56, 0.6),
  ];
  // The portal is painted last because it starts at 4.5, while the first buttress reaches to 4.65.
  return [sakristei, altarraum, schiff, dachreiter, k.oeffnungen([4.5], 0.5, 1.3, 2.8, PORTAL)];
}

export const zeichneRheinischeBacksteinkirche = hofzeichner(
  "k-rheinische-backsteinkirche",
  LAENGE,
  (s, licht, zufall) => {
    const glieder = neueBauglieder(s, licht, zufall);
    return { hallenkirche, basilika, saalkirche }[glieder.form](glieder, zufall);
  },
);
