// Die Schleifbügel auf dem Dach der Kastenlok.
import { GRAD } from "../../../zug/grund/kreis.ts";
import { rohrleger } from "../../fahrzeug/armaturen.ts";
import { heller, schattiere } from "../../fahrzeug/farben.ts";
import {
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  type Paar,
  type Punkt,
  pfad,
  reihe,
  senkrecht,
  svg,
  umAchse,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import type { Hoehen } from "../lokzeichnung.ts";
import type { Lokmasse } from "../masse/typen.ts";
import { bauteil } from "../zeichner.ts";
import { armGruppe, armstufen, gehobenerAnteil } from "./abnehmerarm.ts";
import { type Bogendach, kastendachY } from "./dachbogen.ts";

/**
 * All Bügel of a locomotive share one arm length and one wire height; they differ only in place
 * and direction.
 */
interface Buegel {
  /** `zurMitte` ist 1, wenn der Arm nach hinten zeigt. */
  stellen: readonly { x: number; zurMitte: number }[];
  /**
   * Distance from the bearing to the tip of the arm, in drawing units.
   */
  lang: number;
  /**
   * y of the contact wire. It has to lie above the bearing, so it is the smaller number.
   */
  fahrdraht: number;
  /** So weit zur Mitte geht das Kabel durchs Dach. */
  durch: number;
}

export interface Buegelteile {
  buegelstangen?: Hoehen & { x: readonly number[]; oesen: readonly number[] };
  /** Ein Sockel je Bügel */
  buegelsockel?: { sockel: readonly Paar[]; laufbretter: readonly Paar[] };
  buegel?: Buegel;
}

/**
 * Radius of the contact shoe at the tip. The same value sets the rest angle and goes into the
 * arm's data attributes, so the three stay in step.
 */
const SCHUH = 0.4;

/**
 * Compares the roof at both ends of the span and takes the smaller y, which is the higher one. A
 * block on the sloping roof thus gets a level top.
 */
const hoechsterPunkt = (dach: Bogendach, [von, bis]: Paar) => Math.min(kastendachY(dach, von), kastendachY(dach, bis));

function zeichneIsolator(x: number, y: number, f: Lokfarben, w: number, hoehe = 1.2): string {
  const porzellan = stufenVon(f, "porzellan");
  // One porcelain shade: a flat base with a curved top. The heights are fractions of `hoehe`, so a
  // shorter insulator keeps its proportions, while the width stays the same.
  const schirm = (halb: number, rand: number, kuppe: number, farbe: string) =>
    pfad(
      svg`M${x - halb} ${y - rand * hoehe}Q${x} ${y - kuppe * hoehe} ${x + halb} ${y - rand * hoehe}Z`,
      fein(farbe, w),
    );
  return gruppe(
    "isolator",
    umAchse(x, 0.22, y - hoehe, y, fein(porzellan.schatten, w)),
    schirm(0.6, 0.3, 0.62, porzellan.grund),
    schirm(0.48, 0.66, 0.96, porzellan.licht),
    mittig(x, y - hoehe - 0.25, 0.56, 0.3, flaeche(schattiere(f.metall).schatten)),
  );
}

export const zeichneBuegelstangen = bauteil("buegelstangen", ({ x: stellen, oben, unten, oesen }, f, w) => {
  const { licht } = schattiere(f.holz);
  const stange = (x: number) =>
    gruppe(
      "buegelstange",
      senkrecht(x, oben - 0.2, unten + 2.4, strich(licht, 0.34)),
      senkrecht(x + 0.08, oben, unten + 2.2, strich(heller(licht, 0.3), 0.1)),
      oesen.map((y) => mittig(x, y - 0.2, 0.8, 0.4, flaeche(schattiere(f.metall).schatten))),
      mittig(x, unten + 2.3, 1.4, 0.35, fein(f.metall, w), 0.15),
    );
  return reihe(stellen.map(stange));
});

/**
 * Works on the curved roof, so a model with `buegelsockel` must also have a `kastendach`.
 */
export const zeichneBuegelsockel = bauteil("buegelsockel", ({ sockel, laufbretter }, f, w, m) => {
  const dach = m.kastendach!;
  const holz = schattiere(f.holz);
  // The block reaches down to the eaves line. Its top at y - 1 is the level on which zeichneBuegel
  // later places the insulators, so both have to change together.
  const bock = ([von, bis]: Paar) => {
    const y = hoechsterPunkt(dach, [von, bis]);
    return gruppe(
      "buegelsockel",
      feld(von, bis, y - 1, dach.traufe - 0.1, fein(holz.schatten, w)),
      waagrecht(von + 0.3, bis - 0.3, y - 0.8, strich(holz.licht, 0.14)),
      [von + 0.6, bis - 0.6].map((x) => umAchse(x, 0.2, y - 0.7, dach.traufe - 0.2, flaeche(holz.grund))),
    );
  };
  // The board is level, but the support below it follows the roof: its lower corners take the roof
  // height at their own x and go 0.2 deeper, which leaves no gap on the slope.
  const brett = ([von, bis]: Paar) => {
    const y = hoechsterPunkt(dach, [von, bis]) - 0.3;
    const [vorn, hinten] = [von + 0.3, bis - 0.3];
    return gruppe(
      "laufbrett",
      pfad(
        svg`M${vorn} ${y}H${hinten}V${kastendachY(dach, hinten) + 0.2}L${vorn} ${kastendachY(dach, vorn) + 0.2}Z`,
        flaeche(holz.schatten),
      ),
      feld(von, bis, y - 0.45, y, fein(holz.grund, w)),
      waagrecht(von + 0.2, bis - 0.2, y - 0.36, strich(holz.licht, 0.1)),
    );
  };
  return reihe(sockel.map(bock), laufbretter.map(brett));
});

/**
 * Draws the arm in its rest position around the origin. armGruppe then moves it to the bearing and
 * turns it, so raising the arm never changes the coordinates of its parts.
 */
function zeichneArm(buegel: Buegel, nummer: number, lager: Punkt, gehoben: number, f: Lokfarben, w: number): string {
  const { lang, fahrdraht } = buegel;
  const { zurMitte } = buegel.stellen[nummer];
  const arm = armstufen(f);
  const stahl = schattiere(f.metall);
  // At rest the tip lies one shoe radius above the bearing: the sine is SCHUH / lang, so the tip's
  // y is -0.4.
  const ruhe = Math.asin(Math.min(1, SCHUH / lang));
  // Angle at which the tip is 1.2 below the wire. With the bearing at 10, the wire at 2.8 and a
  // length of 12, the sine is 6 / 12 and the angle 30 degrees. The cap at 1 avoids NaN when the
  // wire is out of reach; the arm then stands upright.
  const amDraht = Math.asin(Math.min(1, (lager.y - fahrdraht - 1.2) / lang));
  // Polar to SVG coordinates: y is negated because it grows downwards, and zurMitte mirrors x. A
  // negative distance, as for the counter lever, lands on the far side of the bearing.
  const punkt = (weit: number, winkel: number) => ({
    x: zurMitte * weit * Math.cos(winkel),
    y: -weit * Math.sin(winkel),
  });
  const [spitze, strebe, gegenhebel] = [punkt(lang, ruhe), punkt(2.6, ruhe - 0.5), punkt(-1.3, ruhe + 0.9)];
  // SVG turns clockwise for positive degrees, so an arm pointing to the right needs a negative
  // angle to rise. From a rest angle of about 2 to 30 degrees, half raised, this gives roughly
  // -14.
  return armGruppe(
    { nummer, lager, spitze, schuh: SCHUH, grad: (-zurMitte * (amDraht - ruhe) * gehoben) / GRAD },
    linie(0, 0, gegenhebel.x, gegenhebel.y, strich(stahl.schatten, 0.4)),
    linie(strebe.x, strebe.y, spitze.x, spitze.y, strich(arm.grund, 0.26)),
    linie(0, 0, spitze.x, spitze.y, strich(arm.schatten, 0.4)),
    linie(0, 0, strebe.x, strebe.y, strich(arm.schatten, 0.32)),
    kreis(0, 0, 0.45, fein(stahl.grund, w)),
    kreis(spitze.x, spitze.y, SCHUH, fein(stahl.licht, w)),
  );
}

/** Nur der hintere Bügel geht an den Draht. */
export const zeichneBuegel = bauteil("buegel", (buegel, f, w, m, masse: Lokmasse) => {
  const dach = m.kastendach!;
  const stahl = schattiere(f.metall);
  // The last entry of `stellen` is the one that gets the raised share; the others stay at 0. Each
  // entry also needs a Sockel at the same index.
  const abnehmer = buegel.stellen.map(({ x, zurMitte }, i) => {
    // Measures from the bearing towards the middle. For x 50 and zurMitte -1, innen(6.2) is 43.8,
    // so one set of numbers serves both directions.
    const innen = (weit: number) => x + weit * zurMitte;
    const y = hoechsterPunkt(dach, m.buegelsockel!.sockel[i]) - 1;
    const durch = innen(buegel.durch);
    // The cable ends where it meets the roof, so the bushing takes the roof height at that point
    // and not the level of the block.
    const durchY = kastendachY(dach, durch);
    return gruppe(
      "stromabnehmer",
      [innen(-0.8), innen(0.8)].map((fuss) => zeichneIsolator(fuss, y, f, w)),
      mittig(x, y - 1.6, 2.6, 0.6, fein(stahl.schatten, w)),
      mittig(innen(-2.3), y - 1.25, 1.1, 1.15, fein(stahl.schatten, w), 0.25),
      waagrecht(innen(-2.6), innen(-2), y - 0.85, strich(stahl.licht, 0.1)),
      rohrleger(f, w, f.lokDunkel)(
        0.24,
        [innen(0.8), y - 1.25],
        [innen(6.2), y - 1.1],
        [durch, y - 1.1],
        [durch, durchY - 0.6],
      ),
      zeichneIsolator(innen(6.2), y, f, w, 0.9),
      mittig(durch, durchY - 1, 0.9, 1.1, fein(farbeVon(f, "porzellan"), w), 0.2),
      zeichneArm(buegel, i, { x, y: y - 1.3 }, i === buegel.stellen.length - 1 ? gehobenerAnteil(masse) : 0, f, w),
    );
  });
  return reihe(abnehmer);
});
