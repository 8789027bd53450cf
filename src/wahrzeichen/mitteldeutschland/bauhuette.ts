// Die Bauglieder der mitteldeutschen Tafel, gebunden an den Stift, das Licht und die Baustoffe eines Bauwerks.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { giebelband, zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { type Fensterart, zeichneGaubenreihe, zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBogenfries } from "../../zeichnen/elemente/fries.ts";
import { type Schallart, zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneBruchsteinfugen, zeichneGesims, zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { type Portalart, zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { KRAEFTIG, zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { zeichneSpitzbogenband } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Only `wand` and `zier` are required. A missing `dunkel` falls back to the wall colour and
 * missing joints to the coarse ones; slate and tile get their defaults in daecher. These defaults
 * are not written back, so `stoffe.dunkel` can still be undefined.
 */
interface Baustoffe {
  wand: string;
  /** Gesimse, Pfeiler und Gewände. */
  zier: string;
  /** Blenden, Friese und Bogenfelder. */
  dunkel?: string;
  schiefer?: string;
  ziegel?: string;
  fugen?: typeof zeichneGrobeFugen;
}

/** Eine Stelle oder eine ganze Reihe. */
type Stellen = number | number[];
/**
 * These keys are passed on unchanged to zeichneDachflaeche, so they must match its option names.
 */
type Walme = { walmL?: number; walmR?: number; deckFarbe?: string };

/**
 * Lets callers pass one position or several: 4.6 becomes [4.6], while [12, 18] stays as it is. An
 * empty list draws nothing.
 */
const an = (stellen: Stellen, zeichne: (stelle: number) => string) => je([stellen].flat(), zeichne);

export const HUEGELGRUEN = "#6f8a4a";
export const WALDSCHATTEN = "#4b6537";
/** Die Deckung der hohen Helme ist etwas zarter als die der kleinen. */
export const ZARTE_DECKUNG = "#00000024";

/** Unter drei Pixeln je Meter verschwimmen enge Fensterreihen. */
export const istNah = (s: Massstift) => s.e >= 3;

/**
 * Binds the pen and the colours once, so that calls need only positions and sizes. The defaults in
 * the parameters take the bound colours, and a caller can override them for a single piece.
 */
function mauerglieder(s: Massstift, { wand, zier, dunkel = wand, fugen = zeichneGrobeFugen }: Baustoffe) {
  return {
    /** Am Boden bleibt die unterste Lage glatt. */
    mauer: (x0: number, x1: number, y0: number, y1: number, fugenAb = y0 || 0.6, farbe = wand) =>
      s.feld(x0, x1, y0, y1, farbe) + fugen(s, x0, x1, fugenAb, y1),
    fugen: (x0: number, x1: number, y0: number, y1: number) => fugen(s, x0, x1, y0, y1),
    // Unlike `mauer` it has no default for `fugenAb`; the caller decides how far above y0 the
    // joints begin, for example 19.4 for a wall that starts at 19.2.
    bruchstein: (x0: number, x1: number, y0: number, y1: number, fugenAb: number, zufall: Zufall, farbe = wand) =>
      s.feld(x0, x1, y0, y1, farbe) + zeichneBruchsteinfugen(s, x0, x1, fugenAb, y1, zufall, KRAEFTIG),
    // At the coarsest level this yields `false` instead of a string. Put it into a list of parts;
    // joining it with `+` would write the word into the drawing.
    geschosslinien: (
      x0: number,
      x1: number,
      y0: number,
      y1: number,
      lage: number,
      stoss: number,
      farbe = "#00000012",
    ) => s.fein > 0 && zeichneQuaderfugen(s, x0, x1, y0, y1, { lage, stoss, farbe, dicke: 0.06 }),
    // Lies over whatever has already been drawn, so it has to follow the wall and any windows that
    // it should darken.
    schatten: (x0: number, x1: number, y0: number, y1: number, farbe = "#0000001c") =>
      s.feld(x0, x1, y0, y1, farbe, false),
    gesims: (x0: number, x1: number, ys: Stellen, h: number, vor: number, farbe = zier) =>
      an(ys, (y) => zeichneGesims(s, x0, x1, y, h, farbe, { vor })),
    // `ys` are lower edges and the band grows upwards by `h`: a band at 0 with height 1.6 ends at
    // 1.6.
    band: (x0: number, x1: number, ys: Stellen, h: number, farbe = zier) =>
      an(ys, (y) => s.feld(x0, x1, y, y + h, farbe)),
    fries: (x0: number, x1: number, y: number, joch: number, farbe = dunkel) =>
      zeichneBogenfries(s, x0, x1, y, joch, farbe),
    bruestung: (x0: number, x1: number, y: number, h: number) => zeichneSpitzbogenband(s, x0, x1, y, h, zier, dunkel),
    pfeiler: (xs: Stellen, w: number, y0: number, y1: number, fiale: number, stufen: number, farbe = zier) =>
      an(xs, (x) => zeichneStrebepfeiler(s, x, w, y0, y1, farbe, { fiale, stufen })),
    // Draws only the surface, without joints. Joints need a separate call to `fugen`, which fills
    // a rectangle, so its range must be narrow enough to fit under the slopes.
    giebel: (x0: number, x1: number, y: number, h: number, farbe = wand) => s.eck(dreieck(x0, x1, y, h), farbe),
    /** Die rechte Hälfte eines Giebels. */
    giebelschatten: (x0: number, x1: number, y: number, h: number, farbe: string) =>
      s.eck(ecken([(x0 + x1) / 2, y], [(x0 + x1) / 2, y + h], [x1, y]), farbe, false),
    // The band is lowered by half its thickness: with y = 20.5 and a thickness of 0.3 it starts at
    // 20.35. The result is marked as roof through alsDach, like the roof surfaces.
    ortgang: (x0: number, x1: number, y: number, h: number, dicke: number, farbe = zier) =>
      alsDach(s.eck(giebelband(x0, x1, y - dicke / 2, h, 0, dicke), farbe, false)),
    krabben: (x: number, y: number, halb: number, h: number, abstand: number) =>
      zeichneKrabben(s, x, y, halb, h, zier, abstand),
  };
}

/** Eckige und bogige Öffnungen stehen mit der linken Kante bei `x`, Kreise und Portale mit der Achse. */
function oeffnungen(s: Massstift, licht: string, { zier }: Baustoffe) {
  // Shared by the openings below, so that their outlines disappear together at the coarsest level
  // of detail.
  const umriss = s.fein > 0;
  return {
    // Rows and columns are combined: two heights and three positions give six windows of equal
    // size.
    fenster: (xs: Stellen, ys: Stellen, w: number, h: number, art?: Fensterart) =>
      an(ys, (y) => an(xs, (x) => zeichneRechteckfenster(s, x, y, w, h, licht, zier, art))),
    masswerk: (xs: Stellen, y: number, w: number, h: number, bahnen = 2) =>
      an(xs, (x) => zeichneMasswerkfenster(s, x, y, w, h, licht, zier, { bahnen })),
    bogenfenster: (xs: Stellen, y: number, w: number, h: number) => an(xs, (x) => s.bogen(x, y, w, h, licht, umriss)),
    lanzette: (xs: Stellen, y: number, w: number, h: number, fuellung = licht) =>
      an(xs, (x) => s.spitz(x, y, w, h, fuellung, umriss)),
    scheibe: (xs: Stellen, y: number, w: number, h: number) => an(xs, (x) => s.kasten(x, y, w, h, licht)),
    bogenloch: (xs: Stellen, y: number, w: number, h: number, rand = umriss) =>
      an(xs, (x) => s.bogen(x, y, w, h, FARBE.loch, rand)),
    // Combines heights and positions like `fenster`, but without an outline, since the slit is
    // dark anyway.
    scharte: (xs: Stellen, ys: Stellen, w: number, h: number) =>
      an(ys, (y) => an(xs, (x) => s.kasten(x, y, w, h, FARBE.loch, false))),
    // The caller's options are spread last and can therefore replace the stone colour. Leaving
    // `art` out is allowed, because spreading undefined adds nothing.
    schallfenster: (x: number, y: number, w: number, h: number, art?: Schallart) =>
      zeichneSchalloeffnung(s, x, y, w, h, { stein: zier, ...art }),
    auge: (x: number, y: number, r: number) => s.kreis(x, y, r, licht, umriss),
    rose: (x: number, y: number, r: number, speichen: number) =>
      zeichneRosenfenster(s, x, y, r, licht, zier, { speichen }),
    // Without further details a portal is pointed and has three steps. `art` comes last and wins,
    // so { art: "rund", stufen: 2 } changes these two and keeps the stone.
    portal: (x: number, y: number, w: number, h: number, art: Portalart) =>
      zeichnePortal(s, x, y, w, h, { art: "spitz", stufen: 3, stein: zier, ...art }),
  };
}

/**
 * Slate and tile get their default colours here, so a building without such roofs need not name
 * them.
 */
function daecher(s: Massstift, licht: string, { wand, schiefer = "#4b5159", ziegel = "#9c4f3c" }: Baustoffe) {
  return {
    // The ridge lies at y + h and `ueber` is the overhang. Draw the roof before its wall if the
    // wall should cover the lower edge.
    schieferdach: (x0: number, x1: number, y: number, h: number, ueber: number, walme?: Walme, farbe = schiefer) =>
      zeichneDachflaeche(s, x0, x1, y, h, farbe, { ueber, art: "schiefer", ...walme }),
    ziegeldach: (x0: number, x1: number, y: number, h: number, ueber: number, walme?: Walme) =>
      zeichneDachflaeche(s, x0, x1, y, h, ziegel, { ueber, ...walme }),
    gauben: (x0: number, x1: number, y: number, zahl: number, w: number, h: number, dach = schiefer, wange = wand) =>
      zeichneGaubenreihe(s, x0, x1, y, zahl, dach, licht, { w, h, wange }),
    // Takes the left and right edge, whereas `kegel`, `haube` and `nadel` take the axis and a
    // width. Confusing the two shifts or stretches the roof.
    helm: (x0: number, x1: number, y: number, h: number, farbe = schiefer, deckFarbe?: string) =>
      zeichneTurmhelm(s, x0, x1, y, h, farbe, { deckFarbe }),
    // Turns axis and width into edges: x = 5 with w = 1.6 covers 4.2 to 5.8.
    kegel: (x: number, y: number, w: number, h: number, farbe = schiefer) =>
      zeichneTurmhelm(s, x - w / 2, x + w / 2, y, h, farbe, { acht: false, art: null }),
    // zeichneZwiebelhelm returns an object; only its drawn part `t` is needed here.
    haube: (x: number, y: number, w: number, h: number, bauch: number, hals: number, farbe = schiefer) =>
      zeichneZwiebelhelm(s, x, y, w, h, farbe, { fuss: 1, bauch, hals }).t,
    /** Ein Block um die Achse `x`: Laterne, Dachreiter oder Fialenleib. */
    aufsatz: (x: number, y: number, w: number, h: number, farbe = schiefer) => s.kasten(x - w / 2, y, w, h, farbe),
    /** Die offene Seite einer Laterne. */
    durchblick: (x: number, y: number, w: number, h: number) => s.bogen(x - w / 2, y, w, h, FARBE.loch),
    nadel: (x: number, y: number, w: number, h: number) =>
      alsDach(s.eck(dreieck(x - w / 2, x + w / 2, y, h), schiefer)),
    /** Winzige Gauben in einem Helm. */
    luken: (x: number, ys: Stellen, w: number, h: number, lochW = w / 2, lochH = lochW) =>
      an(ys, (y) =>
        reihe(
          alsDach(s.eck(dreieck(x - w / 2, x + w / 2, y, h), schiefer)),
          s.kasten(x - lochW / 2, y + 0.1, lochW, lochH, FARBE.loch, false),
        ),
      ),
    knauf: (x: number, y: number, r: number, dorn: number) => zeichneTurmknauf(s, x, y, r, FARBE.gold, dorn),
    kreuz: (x: number, y: number, h: number, farbe?: string) => zeichneTurmkreuz(s, x, y, h, farbe),
  };
}

/**
 * The three groups are merged into one object, so a member name may occur only once across them; a
 * later group would silently replace an earlier one. The building materials are kept as given, so
 * that mitStoffen can derive a new set from them.
 */
export function bauhuette(s: Massstift, licht: string, stoffe: Baustoffe) {
  return {
    s,
    licht,
    stoffe,
    ...mauerglieder(s, stoffe),
    ...oeffnungen(s, licht, stoffe),
    ...daecher(s, licht, stoffe),
  };
}

/**
 * Derived from the function, so a new member in one of the groups is available to the buildings
 * without a second declaration.
 */
export type Bauhuette = ReturnType<typeof bauhuette>;

/**
 * Rebuilds the whole set, because the members have already captured their colours; changing
 * `stoffe` on an existing one would have no effect on them. Parts that read a building's STEIN
 * constant directly are not affected by the exchange.
 */
export const mitStoffen = (b: Bauhuette, andere: Partial<Baustoffe>) =>
  bauhuette(b.s, b.licht, { ...b.stoffe, ...andere });

/** Für den hinteren Turm eines Paares: alles eine Stufe dunkler. */
export const abgedunkelt = (b: Bauhuette) =>
  mitStoffen(b, { wand: b.stoffe.dunkel ?? b.stoffe.wand, zier: b.stoffe.wand });

/** Macht aus den Bauteilen, von hinten nach vorn, eine Zeichnung. */
export const bauwerk =
  (stoffe: Baustoffe, ...teile: ((b: Bauhuette, zufall: Zufall) => Bildteil)[]): Zeichnung =>
  (s, licht, zufall) => {
    // Created anew for each drawing, since pen and light differ from call to call. The parts share
    // this one set and the same `zufall`.
    const b = bauhuette(s, licht, stoffe);
    return reihe(teile.map((teil) => teil(b, zufall)));
  };

export const OHNE_BANK = { bank: false };
export const SPITZIG = { spitzig: true };
