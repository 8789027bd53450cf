/*
 * Draws the dome on a boiler in one of several shapes. `zeichneDom` settles the height of the
 * foot, then hands over to the function for the dome's `form`; domes with valves go to a
 * neighbouring module. The bodies are symmetrical about the axis `x`, with `b` as half-width, and
 * most heights are measured either down from `kopfY` or up from `fuss`, where up means a smaller
 * y. In the profiles a row of two numbers is a half-width and a height, and a row of four holds
 * two such pairs. Within a group, later parts cover earlier ones, so highlights and rings follow
 * the body.
 */
import {
  dunkler,
  heller,
  kupferFarbe,
  MESSING_FARBE,
  messingFarbe,
  messingFarbeLok,
  mischeFarbe,
  russiger,
  schattiere,
} from "../../fahrzeug/farben.ts";
import {
  drehkoerper,
  feld,
  gruppe,
  linie,
  pfad,
  rechteck,
  senkrecht,
  svg,
  trapez,
  umAchse,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import type { Lokzeichnung, MitTon } from "../lokzeichnung.ts";
import { kesselScheitel } from "../zeichner.ts";
import { type Dommasse, domstufen, zeichneDomfuss } from "./dommasse.ts";
import { type Ventildom, zeichneCramptondom, zeichneSaeulenventildom, zeichneSalterdom } from "./ventildome.ts";

interface Runddom extends Dommasse {
  form?: "rund";
  /** Mit diesem Eckhalbmesser ist er oben flach. */
  rund?: number;
  ohneKnopf?: boolean;
}

interface Saeulendom extends Dommasse {
  form: "saeule";
  /**
   * Height of the rounded cap, from `kopfY` down to the shaft; 0.75 of `b` if absent.
   */
  woelbung?: number;
  ohneFuss?: boolean;
  /**
   * Height of an extra ring whose lower edge lies 0.3 above `fuss`.
   */
  wulst?: number;
  /**
   * Even an empty object counts: the knob keeps its default size but changes from the dome's
   * colour to `lokDunkel`.
   */
  knauf?: { b?: number; h?: number };
}

type Trommeldom = Dommasse & { form: "trommel"; ohneKnopf?: boolean };
/**
 * `ring` is a height in the drawing like `kopfY`, not a distance from it.
 */
type Rohrdom = Dommasse & MitTon & { form: "rohr"; ring: number };
type Schlichtdom = Dommasse & { form: "flach" | "haube" | "glocke" | "kuppel" | "messinghals" };

export type Dom = Runddom | Saeulendom | Trommeldom | Rohrdom | Schlichtdom | Ventildom;

function zeichneRunddom(dom: Runddom, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY, rund } = dom;
  const blech = domstufen(dom, f);
  const hals = fuss - 1.2;
  // Half-width of the flat top. With `b` 3 and `rund` 1 it is 1.4, and the corner begins 1 below
  // `kopfY`; without `rund` the curve closes at the axis and begins 1.65 below. `rund` has to stay
  // under 0.625 of `b`, or the value turns negative.
  const scheitel = rund === undefined ? 0 : b - 1.6 * rund;
  const glanz = svg`M${x + 0.5 * b} ${hals - 0.4}V${kopfY + 0.5 * b}Q${x + 0.45 * b} ${kopfY + 0.6} ${x - 0.1 * b} ${kopfY + 0.4}`;
  return gruppe(
    "dom",
    zeichneDomfuss(dom, fuss, hals, voll(blech.grund, w)),
    drehkoerper(x, voll(blech.grund, w), [b, hals + 0.1], [b, kopfY + (rund ?? 0.55 * b)], [b, kopfY, scheitel, kopfY]),
    pfad(glanz, strich(blech.licht, 0.6)),
    feld(x - b + 0.1, x - 0.6 * b + 0.1, kopfY + 0.6 * b, hals, flaeche(blech.schatten, 0.5)),
    !dom.ohneKnopf && umAchse(x, 0.2, kopfY - 0.9, kopfY + 0.2, fein(f.metall, w)),
  );
}

/**
 * The foot reaches up to `fuss - 1.8` and the shaft down to `fuss - 1.6`, so they overlap by 0.2
 * and no gap shows. The same holds for shaft and cap at `schulter`.
 */
function zeichneSaeulendom(dom: Saeulendom, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY, wulst, knauf } = dom;
  const blech = domstufen(dom, f);
  const stil = voll(blech.grund, w);
  const hals = fuss - 1.2;
  const schulter = kopfY + (dom.woelbung ?? 0.75 * b);
  return gruppe(
    "dom dom--saeule",
    !dom.ohneFuss && drehkoerper(x, stil, [b + 1.8, fuss], [b + 0.4, fuss - 0.4, b + 0.2, hals - 0.6]),
    umAchse(x, b, schulter, hals - 0.4, stil),
    drehkoerper(x, stil, [b + 0.2, schulter + 0.2], [b, kopfY, 0, kopfY]),
    feld(x + 0.35 * b, x + 0.65 * b, schulter + 0.6, hals - 1, flaeche(blech.licht, 0.7)),
    feld(x - b + 0.15, x - 0.6 * b + 0.15, schulter + 0.6, hals - 1, flaeche(blech.schatten, 0.5)),
    [schulter + 0.4, hals - 1.4].map((y) => umAchse(x, b + 0.15, y, y + 0.55, fein(f.metall, w))),
    wulst !== undefined && [
      umAchse(x, b + 0.4, fuss - wulst - 0.3, fuss - 0.3, voll(dunkler(f.kessel, 0.45), w), 0.45 * wulst),
      rechteck(x - b + 0.3, fuss - wulst + 0.1, 1.4 * b, 0.45, flaeche(blech.licht, 0.45), 0.2),
    ],
    umAchse(
      x,
      knauf?.b ?? 0.5,
      kopfY - (knauf?.h ?? 1.2),
      kopfY + 0.2,
      fein(knauf ? f.lokDunkel : blech.grund, w),
      0.3,
    ),
  );
}

/**
 * The light strip is at least 0.4 high, so a low drum does not get a negative height: with `kopfY`
 * 10 a `fuss` of 16 gives 4.1, while one of 12 would give only 0.1.
 */
function zeichneTrommeldom(dom: Trommeldom, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY } = dom;
  const blech = domstufen(dom, f);
  return gruppe(
    "dom dom--trommel",
    umAchse(x, b + 0.3, fuss - 0.1, fuss + 1, fein(blech.schatten, w), 0.2),
    umAchse(x, b, kopfY, fuss, voll(blech.grund, w)),
    rechteck(x + 0.35 * b, kopfY + 0.9, 0.35 * b, Math.max(0.4, fuss - 1.9 - kopfY), flaeche(blech.licht, 0.55)),
    umAchse(x, b + 0.2, kopfY - 0.1, kopfY + 0.8, fein(blech.schatten, w), 0.25),
    !dom.ohneKnopf && [
      umAchse(x, 0.2, kopfY - 1, kopfY, fein(f.metall, w)),
      umAchse(x, 0.65, kopfY - 1.4, kopfY - 0.9, fein(f.metall, w), 0.2),
    ],
  );
}

function zeichneRohrdom({ x, b, kopfY, ring, ton }: Rohrdom, f: Lokfarben, w: number, fuss: number): string {
  // Here `f.dom` beats the dome's own `ton`, and the boiler colour comes last; `messing` has no
  // effect on this form.
  const blech = schattiere(f.dom ?? farbeVon(f, ton ?? "kessel"));
  const stil = fein(blech.grund, w);
  return gruppe(
    "dom",
    drehkoerper(x, stil, [b + 0.65, fuss], [b + 0.15, fuss - 0.7, b, fuss - 1.3]),
    umAchse(x, b, kopfY + 0.6, fuss - 1.2, stil),
    senkrecht(x + 0.35, kopfY + 1, fuss - 1.5, stumpf(blech.licht, 0.3, 0.7)),
    umAchse(x, b + 0.25, ring, ring + 0.55, fein(messingFarbe(f), w), 0.2),
    umAchse(x, b + 0.3, kopfY, kopfY + 0.75, stil, 0.25),
  );
}

/**
 * The lid reaches 0.4 below the top of the body and stands out by 0.2, so it covers the joint. The
 * body falls back to the engine colour, not the boiler's.
 */
function zeichneFlachdom({ x, b, kopfY }: Dommasse, f: Lokfarben, w: number, fuss: number): string {
  return gruppe(
    "dom",
    drehkoerper(x, voll(f.dom ?? f.lok, w), [b + 0.8, fuss], [b, fuss - 0.7, b, fuss - 1.8], [b, kopfY + 0.8]),
    umAchse(x, b + 0.2, kopfY, kopfY + 1.2, fein(messingFarbeLok(f), w), 0.4),
  );
}

/**
 * `kopfY` is not used: all heights count from `fuss`, and the top always lies at `fuss - 5.3`. To
 * move or fit this dome, change `fuss`.
 */
function zeichneHaubendom({ x, b }: Dommasse, f: Lokfarben, w: number, fuss: number): string {
  const kupfer = schattiere(f.dom ?? kupferFarbe(f));
  const stil = fein(kupfer.grund, w);
  return gruppe(
    "dom",
    drehkoerper(x, stil, [b + 0.6, fuss + 0.5], [b, fuss - 0.1, b, fuss - 0.8]),
    umAchse(x, b, fuss - 3.6, fuss - 0.7, stil),
    senkrecht(x + 0.6, fuss - 3.3, fuss - 1, stumpf(kupfer.licht, 0.4, 0.7)),
    drehkoerper(x, stil, [b + 0.1, fuss - 3.5], [b + 0.1, fuss - 5.3, 0, fuss - 5.3]),
    pfad(svg`M${x + 0.3} ${fuss - 4.9}q0.9 0.1 1 1`, stumpf(kupfer.licht, 0.3)),
  );
}

function zeichneGlockendom(dom: Dommasse, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY } = dom;
  const blech = domstufen(dom, f);
  const hals = fuss - 1.2;
  const glanz =
    svg`M${x + 0.5 * b} ${hals - 0.8}L${x + 0.4 * b} ${kopfY + 2.4}` +
    svg`Q${x + 0.3 * b} ${kopfY + 0.8} ${x - 0.2 * b} ${kopfY + 0.5}`;
  // `anteil` runs from 0 at `kopfY` to 1 at the neck, and the groove widens with the bell so that
  // it ends near the outline. With `b` 3, 0.35 gives a half-width of 2.688.
  const rille = (anteil: number) => {
    const halb = b * (0.84 + 0.16 * anteil);
    return waagrecht(x - halb, x + halb, kopfY + (hals - kopfY) * anteil, stumpf(blech.schatten, 0.35));
  };
  const stil = voll(blech.grund, w);
  return gruppe(
    "dom dom--glocke",
    drehkoerper(
      x,
      stil,
      [b + 1.6, fuss],
      [b + 1.4, hals, b, hals - 1],
      [0.82 * b, kopfY + 2.6],
      [0.8 * b, kopfY, 0, kopfY],
    ),
    pfad(glanz, strich(blech.licht, 0.7)),
    [0.35, 0.7].map(rille),
    umAchse(x, 0.6, kopfY - 1.4, kopfY + 0.2, fein(blech.grund, w), 0.3),
  );
}

function zeichneKuppeldom({ x, b, kopfY }: Dommasse, f: Lokfarben, w: number, fuss: number): string {
  const farbe = f.dom ?? f.lok;
  const licht = heller(farbe, 0.16);
  // The cap has a fixed height of 3.4 and the foot curve takes 2.4, so `fuss` must lie at least
  // 5.8 below `kopfY`; otherwise the profile folds back on itself.
  const schulter = kopfY + 3.4;
  const glanz = svg`M${x + 0.15 * b} ${kopfY + 0.9}Q${x + 0.65 * b} ${kopfY + 1.1} ${x + 0.8 * b} ${schulter - 0.4}`;
  return gruppe(
    "dom",
    drehkoerper(x, voll(farbe, w), [b + 0.8, fuss], [b, fuss - 1, b, fuss - 2.4], [b, schulter], [b, kopfY, 0, kopfY]),
    umAchse(x, b + 0.3, schulter - 0.2, schulter + 0.8, fein(f.metall, w)),
    senkrecht(x + b - 1.1, schulter + 1, fuss - 2, stumpf(licht, 1, 0.8)),
    feld(x - b + 0.2, x - b + 1.3, schulter + 0.6, fuss - 1.6, flaeche(russiger(f.lok, 0.3))),
    pfad(glanz, strich(licht, 0.6, 0.8)),
    trapez(x, kopfY - 1.6, 0.5, kopfY + 0.2, 0.9, fein(f.metall, w)),
  );
}

function zeichneMessinghalsdom({ x, b, kopfY }: Dommasse, f: Lokfarben, w: number, fuss: number): string {
  // Neither `f.dom` nor the dome's `messing` is consulted; without `f.messing` the colour is mixed
  // from metal and brass.
  const messing = f.messing ?? mischeFarbe(f.metall, MESSING_FARBE, 0.75);
  const kehle = [b, fuss - 0.8, b, fuss - 2];
  const schulter = [0.8 * b, kopfY + 1.6, 0.9, kopfY + 1.2];
  return gruppe(
    "dom",
    drehkoerper(x, voll(messing, w), [b + 0.7, fuss], kehle, [0.8 * b, kopfY + 3.2], schulter, [0.7, kopfY]),
    umAchse(x, 1.3, kopfY - 0.8, kopfY + 0.1, fein(messing, w), 0.3),
    linie(x - 0.55 * b, fuss - 1.6, x - 0.45 * b, kopfY + 3.4, stumpf(heller(messing, 0.35), 0.8, 0.8)),
  );
}

export function zeichneDom(m: Lokzeichnung, dom: Dom, f: Lokfarben, w: number): string {
  // Without its own `fuss` a dome is set 0.5 below the boiler's crown, so that its foot sinks into
  // the boiler instead of touching it at one point.
  const { fuss = kesselScheitel(m) + 0.5 } = dom;
  switch (dom.form) {
    case "saeule":
      return zeichneSaeulendom(dom, f, w, fuss);
    case "trommel":
      return zeichneTrommeldom(dom, f, w, fuss);
    case "rohr":
      return zeichneRohrdom(dom, f, w, fuss);
    case "flach":
      return zeichneFlachdom(dom, f, w, fuss);
    case "haube":
      return zeichneHaubendom(dom, f, w, fuss);
    case "glocke":
      return zeichneGlockendom(dom, f, w, fuss);
    case "kuppel":
      return zeichneKuppeldom(dom, f, w, fuss);
    case "messinghals":
      return zeichneMessinghalsdom(dom, f, w, fuss);
    case "crampton":
      return zeichneCramptondom(m, dom, f, w, fuss);
    case "saeulenventile":
      return zeichneSaeulenventildom(dom, f, w, fuss);
    case "salter":
      return zeichneSalterdom(dom, f, w, fuss);
    // Takes `rund` and a missing `form`. A new form added to `Dom` needs its own case, or its type
    // will not fit `zeichneRunddom`.
    default:
      return zeichneRunddom(dom, f, w, fuss);
  }
}
