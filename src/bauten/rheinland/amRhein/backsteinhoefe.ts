/*
 * Draws two kinds of brick farm building: a farmstead 19 units wide in three layouts, and a barn
 * 11 wide in three views. The exported drawers make the random choices; the farmstead bundles them
 * in a Backsteinhof and hands it to one layout function, which draws no random numbers itself.
 * Small helpers supply the tarred wall, gates, stable doors and frieze. Layers are painted in
 * array order, so walls precede their openings and the barn wing precedes the house that overlaps
 * it.
 */
import { BOGENZIEGEL, HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import { zeichneGiebelabschluss } from "../../../zeichnen/haus/hof/fassade.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneTenntor } from "../../../zeichnen/haus/hof/tore.ts";
import { giebellinie } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneHoffugen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte } from "../../../zeichnen/stift/weg.ts";
import { SOCKEL_TEER, WERKSTEIN, ZIEGELTOENE } from "./farben.ts";
import { zeichneBacksteingiebel, zeichneBacksteinwand, zeichneMaueranker, zeichneUhlenloecher } from "./mauern.ts";
import { zeichneHaustuer, zeichneStichbogenfenster, zeichneStichbogenreihe } from "./oeffnungen.ts";
import { waehleVariante } from "./wahl.ts";

const HOLZTOENE = ["#5d4a36", "#4e5c48", "#6b4a32"];
/**
 * Shared row spacing for the eaves-side roofs, so that the wings of one farm match.
 */
const PFANNEN = { reihe: 0.42 };

/**
 * The choices for one farm, shared by its house and barn. offen concerns one gate per layout;
 * laden may be undefined, and the windows are then drawn without a shutter colour.
 */
interface Backsteinhof {
  ziegel: string;
  dach: string;
  holz: string;
  offen: boolean;
  licht: string;
  laden?: string;
}

/**
 * x1 is the right edge, but kasten wants a width, hence x1 - x0: from 10 to 19 gives 9. The tar
 * strip is painted over the foot of the wall.
 */
function geteerteWand(s: Zeichenstift, x0: number, x1: number, h: number, ziegel: string, sockel = 0.5): Malschicht {
  return [zeichneBacksteinwand(s, x0, x1, 0, h, ziegel), s.kasten(x0, 0, x1 - x0, sockel, SOCKEL_TEER)];
}

function dielentor(s: Zeichenstift, x: number, b: number, h: number, holz: string, offen = false): string {
  return zeichneTenntor(s, x, b, h, "#86412f", holz, { offen });
}

/**
 * Starts at 0.5, the default height of the tar strip. With h = 2 the brick lintel sits at 2.5 and
 * projects 0.1 on both sides.
 */
function stalltuer(s: Zeichenstift, x: number, b: number, h: number, holz: string): Malschicht {
  return [s.kasten(x, 0.5, b, h, holz), s.kasten(x - 0.1, 0.5 + h, b + 0.2, 0.18, BOGENZIEGEL, false)];
}

/**
 * Always begins at x = 0, so it suits walls that start there. y is the lower edge of the band,
 * with the teeth hanging 0.2 below it: y = 6.25 fills up to 6.6, the house eaves in traufhof.
 */
function zahnfries(s: Zeichenstift, x1: number, y: number): Malschicht {
  return [
    s.kasten(0, y, x1, 0.35, BOGENZIEGEL),
    s.buendel(senkrechte(schritte(0.15, x1 - 0.15, 0.3), y - 0.2, y), BOGENZIEGEL, 0.14),
  ];
}

function traufhof(s: Zeichenstift, { ziegel, dach, holz, offen, licht, laden }: Backsteinhof): Malschicht {
  const scheune = [
    geteerteWand(s, 10, 19, 5, ziegel),
    dielentor(s, 11.4, 3.2, 3.7, holz, offen),
    zeichneStichbogenfenster(s, 15.6, 1.8, 0.8, 0.9, licht, { rahmen: WERKSTEIN }),
    stalltuer(s, 17.2, 1, 2, holz),
    zeichneUhlenloecher(s, 16.2, 3.9),
    zeichneTraufschatten(s, 10, 19, 4.8, 0.35),
    zeichneTraufdach(s, 10, 19.4, 4.95, 8.4, dach, PFANNEN),
  ];
  // The door replaces the third window on the ground floor; the upper window at 5.15 shares its
  // centre, 5.65.
  const haus = [
    geteerteWand(s, 0, 10, 6.6, ziegel, 0.55),
    zeichneStichbogenreihe(s, [0.9, 2.9, 7.9], 1.2, 1, 1.5, licht, { laden }),
    zeichneStichbogenreihe(s, [0.9, 2.9, 5.15, 7.9], 4, 1, 1.35, licht, { laden }),
    zeichneHaustuer(s, 5.1, 1.1, 2.6, holz),
    zeichneMaueranker(s, [0.45, 4.6, 7.4, 9.55], 3.55),
    zahnfries(s, 10, 6.25),
    zeichneTraufschatten(s, 0, 10, 6.6, 0.3),
    zeichneTraufdach(s, -0.5, 10.3, 6.55, 11.4, dach, PFANNEN),
  ];
  // The chimneys come last, over the roof: they start at 10.4 and end at 11.9, so they rise 0.5
  // above the ridge at 11.4.
  return [scheune, haus, [1.4, 8.1].map((x) => zeichneHofkamin(s, x, 10.4, 0.6, 1.5, ziegel))];
}

function giebelhof(s: Zeichenstift, { ziegel, dach, holz, offen, licht, laden }: Backsteinhof): Malschicht {
  // The barn roof starts at 8, while the house wall reaches to 8.2. The barn must therefore be
  // painted first, so that the house covers the overlap. Only the first gate may stand open.
  const scheune = [
    geteerteWand(s, 8.2, 19, 5.2, ziegel),
    dielentor(s, 9.6, 3, 3.6, holz, offen),
    dielentor(s, 14.4, 3, 3.6, holz),
    zeichneUhlenloecher(s, 13.5, 4.1, 1),
    zeichneTraufschatten(s, 8.2, 19, 5, 0.35),
    zeichneTraufdach(s, 8, 19.4, 5.15, 9, dach, PFANNEN),
  ];
  const haus = [
    geteerteWand(s, 0, 8.2, 6.2, ziegel, 0.55),
    zeichneStichbogenreihe(s, [0.9, 5.9], 1.2, 1, 1.5, licht, { laden }),
    zeichneHaustuer(s, 3.55, 1.1, 2.6, holz),
    zeichneStichbogenreihe(s, [0.9, 3.6, 5.9], 3.9, 1, 1.35, licht, { laden }),
    zeichneMaueranker(s, [0.4, 7.8], 3.5),
  ];
  // Begins at 6.2, where the wall ends; both numbers must change together, here and in the verge
  // below. These windows get no shutters.
  const giebel = [
    zeichneBacksteingiebel(s, 0, 8.2, 6.2, 11.6, ziegel),
    zeichneStichbogenreihe(s, [2.6, 4.7], 6.9, 0.8, 1, licht),
    s.kasten(3.85, 9.3, 0.5, 0.7, HOF_LOCHFARBE),
    zeichneMaueranker(s, [2, 6.2], 6.4),
  ];
  return [scheune, haus, giebel, zeichneGiebelabschluss(s, 0, 8.2, 6.2, 11.6, dach, { ueber: 0.35 })];
}

function torhaus(s: Zeichenstift, { ziegel, dach, holz, offen, licht, laden }: Backsteinhof): Malschicht {
  // Used for both storeys so that the windows line up. The gap between the third and fourth axis
  // leaves room for the gateway from 8 to 11.
  const achsen = [0.9, 2.9, 5, 12.4, 14.5, 16.6];
  // The stone above the gate spans 8.9 to 10.1, so both are centred on 9.5, the middle of the
  // front.
  const durchfahrt = [dielentor(s, 8, 3, 4.2, holz, offen), s.kasten(8.9, 4.75, 1.2, 0.5, WERKSTEIN)];
  const fenster = [
    zeichneStichbogenreihe(s, achsen, 1.3, 0.9, 1.3, licht, { laden }),
    zeichneStichbogenreihe(s, achsen, 3.9, 0.9, 1.1, licht, { laden }),
  ];
  // The frieze at 5.65 is 0.35 high and ends exactly at the wall top of 6. The spread keeps the
  // common tile spacing and adds the hip settings for this roof alone.
  return [
    geteerteWand(s, 0, 19, 6, ziegel),
    durchfahrt,
    fenster,
    zeichneMaueranker(s, [0.4, 4.4, 14, 18.6], 3.4),
    zahnfries(s, 19, 5.65),
    zeichneTraufschatten(s, 0, 19, 6, 0.3),
    zeichneTraufdach(s, -0.4, 19.4, 5.95, 10.2, dach, { ...PFANNEN, walm: 1.2, kr: 8.6 }),
    [3, 15].map((x) => zeichneHofkamin(s, x, 9.4, 0.6, 1.4, ziegel)),
  ];
}

export const zeichneNiederrheinischerBacksteinhof = hofzeichner("k-niederrheinischer-hof", 19, (s, licht, zufall) => {
  // Properties are evaluated in the order written, so reordering them changes which random number
  // each choice receives. Two of the four shutter entries are undefined, which allows farms
  // without shutters.
  const hof = {
    licht,
    ziegel: waehleAus(zufall, ZIEGELTOENE),
    dach: waehleAus(zufall, ["#a8573c", "#9a4a34", "#b0613f", "#8c4636"]),
    laden: waehleAus(zufall, ["#4f6b48", "#3f5a44", undefined, undefined]),
    holz: waehleAus(zufall, HOLZTOENE),
    offen: zufall() < 0.35,
  };
  // The layout is drawn last. The three functions share one signature and fill the same width of
  // 19, so any of them can be called here.
  return [traufhof, giebelhof, torhaus][waehleVariante(zufall)](s, hof);
});

export const zeichneRheinischeBacksteinscheune = hofzeichner("k-rheinische-scheune", 11, (s, _licht, zufall) => {
  const ziegel = waehleAus(zufall, ZIEGELTOENE);
  const dach = waehleAus(zufall, ["#a8573c", "#9a4a34", "#8c4636"]);
  const holz = waehleAus(zufall, HOLZTOENE);
  const offen = zufall() < 0.4;
  const ansicht = ["steingiebel", "traufe", "brettergiebel"][waehleVariante(zufall)];
  // Narrow wall slits of fixed size; the caller gives just their left edges and a common height.
  const schlitze = (stellen: number[], y: number) =>
    stellen.map((x) => s.kasten(x, y, 0.14, 0.8, HOF_LOCHFARBE, false));

  // The eaves view has its own wall height of 4.4 and returns before the gable measurements apply.
  // The slit at 4.7 starts at 3, clear of the stable door, whose lintel ends at 2.58.
  if (ansicht === "traufe") {
    return [
      geteerteWand(s, 0, 11, 4.4, ziegel),
      dielentor(s, 0.9, 2.8, 3.4, holz, offen),
      dielentor(s, 6.2, 2.8, 3.4, holz),
      stalltuer(s, 4.4, 0.9, 1.9, holz),
      schlitze([4.7, 9.7], 3),
      zeichneTraufschatten(s, 0, 11, 4.2, 0.35),
      zeichneTraufdach(s, -0.4, 11.4, 4.35, 9, dach, PFANNEN),
    ];
  }
  const [traufe, spitze] = [4.6, 10.2];
  // dreieck takes a height, hence spitze - traufe = 5.6, whereas the brick gable takes the apex
  // itself. In the boarded version the brick strip from 4.5 to 4.7 covers the seam between wall
  // and boards at 4.6.
  const giebel =
    ansicht === "steingiebel"
      ? [
          zeichneBacksteingiebel(s, 0, 11, traufe, spitze, ziegel),
          zeichneUhlenloecher(s, 5.5, 7),
          zeichneMaueranker(s, [3.2, 7.8], 5.4),
        ]
      : [
          s.eck(dreieck(0, 11, traufe, spitze - traufe), holz),
          zeichneHoffugen(s, 0, 11, traufe, giebellinie(0, 11, traufe, spitze), 0.35, "#00000030"),
          s.kasten(4.9, 6.2, 1.2, 1.3, HOF_LOCHFARBE),
          s.kasten(0, 4.5, 11, 0.2, BOGENZIEGEL, false),
        ];
  // The gate is centred at 5.5 under the apex. The verge comes last to cover the gable edges,
  // whichever material was chosen.
  return [
    geteerteWand(s, 0, 11, traufe, ziegel),
    giebel,
    dielentor(s, 3.9, 3.2, 3.9, holz, offen),
    [1.4, 2.8].map((y) => schlitze([1.4, 9.4], y)),
    zeichneGiebelabschluss(s, 0, 11, traufe, spitze, dach, { ueber: 0.35 }),
  ];
});
