// Die Bauten zwischen Rhein und Weser bestehen aus denselben Gliedern; verschieden sind nur Stein und Maße.

import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import {
  zeichneGaubenreihe,
  zeichneRechteckfenster,
  zeichneRundbogenfenster,
} from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe, zeichneBogenfries, zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import {
  type Fugenart,
  zeichneGesims,
  zeichneMauerblock,
  zeichneQuaderfugen,
} from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Vieleck } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";

/**
 * Shared tones for the region. NW_SCHIEFER is also built into the roof parts and the gables below,
 * so changing it recolours them in every building that uses those parts.
 */
export const NW_BACKSTEIN = "#8e4b37";
export const NW_BACKSTEIN_DUNKEL = "#77402f";
export const NW_SCHIEFER = "#565b63";

export const KLEINQUADER: Fugenart = { lage: 0.7, stoss: 1.5, farbe: "#00000036", dicke: 0.1 };
/**
 * Only the two spacings differ; colour and line width come from KLEINQUADER and follow any change
 * made there.
 */
export const GROSSQUADER: Fugenart = { ...KLEINQUADER, lage: 0.75, stoss: 1.6 };
/**
 * No dicke is set here. Used as a building's fugen, the line width is left to the drawing
 * function; passed to b.fugen as an override, the width of the building's own joints stays in
 * force.
 */
export const ZIEGELFUGEN: Fugenart = { lage: 0.35, stoss: 0.6, farbe: "#00000016" };
export const BLASSE_ZIEGELFUGEN: Fugenart = { ...ZIEGELFUGEN, farbe: "#00000014" };
/** Der Stoß ist so weit, dass nur die Lagerfugen bleiben. */
export const PUTZRILLEN: Fugenart = { lage: 0.6, stoss: 10000, farbe: "#0000003a", dicke: 0.1 };
/**
 * Sets only colour and line width. As an override for b.fugen it leaves the spacing of the
 * building's joints untouched.
 */
export const GROBER_BRUCHSTEIN = { farbe: "#00000048", dicke: 0.09 };
export const KLEINE_GAUBE = { w: 0.9, h: 1 };
export const WASSERGRABEN = { tiefe: 2.2, wasser: 0.7, boeschung: 2 };

/**
 * Only wand and zier are required. bauhuette fills in the others: dunkel and rahmen fall back to
 * zier, fugen to KLEINQUADER.
 */
interface Baustoff {
  wand: string;
  /** Bänder, Gesimse und Abdeckungen. */
  zier: string;
  /** Strebepfeiler, Friese und Sockel. */
  dunkel?: string;
  /** Die Gewände der Fenster und Portale. */
  rahmen?: string;
  fugen?: Fugenart;
}

/**
 * Positions for a repeated part. A single window is still passed as a list, such as [7.3].
 */
type Stellen = readonly number[];
/**
 * Picks the type of one parameter of a drawing function by its index, counted from zero, so the
 * options here follow the drawing function without being declared again. If a parameter is
 * inserted before it there, the index has to be raised as well.
 */
type Wahl<Zeichner extends (...werte: never[]) => unknown, Stelle extends number> = Parameters<Zeichner>[Stelle];

/**
 * Expects a material with the defaults already filled in, because several parts use dunkel and
 * fugen without checking them.
 */
function mauerglieder(s: Massstift, { wand, zier, dunkel, fugen }: Required<Baustoff>) {
  // The tone is translucent and has no outline, so the wall colour shows through. It stands
  // outside the returned object because schaft and geschoss build on it too.
  const schatten = (x0: number, x1: number, y0: number, y1: number, ton = "#0000001a") =>
    s.feld(x0, x1, y0, y1, ton, false);
  return {
    schatten,
    wand: (x0: number, x1: number, y0: number, y1: number) => s.feld(x0, x1, y0, y1, wand),
    /** Ein Turm vom Boden an, ab `schattenAb` im Schatten. */
    schaft: (x0: number, x1: number, h: number, schattenAb: number, ton = "#0000001e") =>
      s.feld(x0, x1, 0, h, wand) + schatten(schattenAb, x1, 0, h, ton),
    // schattenAb is an absolute x, not a width. With 3, 12 and 9.5 the shadow covers 9.5 to 12, so
    // moving a storey sideways means moving this value as well.
    geschoss: (x0: number, x1: number, y0: number, y1: number, schattenAb: number, ton = "#00000022") =>
      s.feld(x0, x1, y0, y1, wand) + schatten(schattenAb, x1, y0, y1, ton),
    // The override is merged field by field. With KLEINQUADER as the base, { stoss: 1.4 } changes
    // the block length and keeps course height, colour and line width.
    fugen: (x0: number, x1: number, y0: number, y1: number, anders?: Fugenart) =>
      zeichneQuaderfugen(s, x0, x1, y0, y1, { ...fugen, ...anders }),
    // y is the lower edge and h the height, so the next part up starts at y + h. With a large h
    // this also serves for pilasters, frames and lanterns; rand = false removes the outline where
    // the piece should merge with its surroundings.
    baender: (x0: number, x1: number, ys: Stellen, h: number, rand = true) =>
      je(ys, (y) => s.feld(x0, x1, y, y + h, zier, rand)),
    gesims: (x0: number, x1: number, y: number, h = 0.3) => zeichneGesims(s, x0, x1, y, h, zier),
    // The foot comes last here although the drawing function takes it before the top, because most
    // buttresses stand on the ground. To set stufen, fiale has to be given too, even if it is 0.
    streben: (xs: Stellen, w: number, oben: number, fiale = 0, stufen = 2, fuss = 0) =>
      je(xs, (x) => zeichneStrebepfeiler(s, x, w, fuss, oben, dunkel, { fiale, stufen, deckel: zier })),
    // x is the axis of the pinnacle: at 3 with a width of 1.2 it covers 2.4 to 3.6.
    fialen: (xs: Stellen, y: number, w: number, h: number) =>
      je(xs, (x) => s.eck(dreieck(x - w / 2, x + w / 2, y, h), dunkel)),
    lisenen: (x0: number, x1: number, y0: number, y1: number, felder: number) =>
      zeichneLisenen(s, x0, x1, y0, y1, felder, zier),
    fries: (x0: number, x1: number, ys: Stellen, joch: number) =>
      je(ys, (y) => zeichneBogenfries(s, x0, x1, y, joch, dunkel)),
    spitzblenden: (x0: number, x1: number, y: number, h: number, zahl = 1) =>
      zeichneBlendbogenreihe(s, x0, x1, y, h, zahl, { spitz: true }),
    rundblenden: (x0: number, x1: number, y: number, h: number, zahl = 1) =>
      zeichneBlendbogenreihe(s, x0, x1, y, h, zahl),
    // The wall colour fills the gable, but its covering is slate whatever the building is made of.
    // Gables in another material have to call zeichneGiebeldreieck directly.
    giebel: (x0: number, x1: number, y: number, h: number, ueber = 0.3, band = 0.5) =>
      zeichneGiebeldreieck(s, x0, x1, y, h, wand, NW_SCHIEFER, { ueber, band }),
    // It takes no y, since it stands on the ground. Buildings add it at the end so that it covers
    // the feet of the parts drawn before.
    sockel: (x0: number, x1: number, h = 0.8, farbe = dunkel) => zeichneMauerblock(s, x0, x1, h, farbe),
  };
}

/** Portale und Rosen stehen auf ihrer Achse, alles andere an der linken Kante. */
function oeffnungen(s: Massstift, licht: string, stein: string) {
  // The base height y comes last and defaults to the ground. x is the axis, so spitzportal(7.5, 3,
  // 6) reaches from 6 to 9.
  const portal =
    (art: "rund" | "spitz") =>
    (x: number, w: number, h: number, stufen = 2, y = 0) =>
      zeichnePortal(s, x, y, w, h, { art, stufen, stein });
  // x is the left edge here. To centre an opening 4.8 wide on 7.5, pass 7.5 - 2.4 = 5.1.
  const schall =
    (spitzig: boolean) =>
    (x: number, y: number, w: number, h: number, bahnen = 2) =>
      zeichneSchalloeffnung(s, x, y, w, h, { bahnen, spitzig, stein });
  return {
    rundportal: portal("rund"),
    spitzportal: portal("spitz"),
    rundschall: schall(false),
    spitzschall: schall(true),
    masswerk: (xs: Stellen, y: number, w: number, h: number, bahnen = 2) =>
      je(xs, (x) => zeichneMasswerkfenster(s, x, y, w, h, licht, stein, { bahnen })),
    rundfenster: (xs: Stellen, y: number, w: number, h: number, art?: Wahl<typeof zeichneRundbogenfenster, 7>) =>
      je(xs, (x) => zeichneRundbogenfenster(s, x, y, w, h, licht, stein, art)),
    fenster: (xs: Stellen, y: number, w: number, h: number, art?: Wahl<typeof zeichneRechteckfenster, 7>) =>
      je(xs, (x) => zeichneRechteckfenster(s, x, y, w, h, licht, stein, art)),
    // Two discs, stone below and glass above; the visible ring is r minus glas. With 2.4 and 1.9
    // it is 0.5 wide, so glas has to stay below r.
    rose: (x: number, y: number, r: number, glas: number) =>
      s.kreis(x, y, r, stein) + s.kreis(x, y, glas, licht, false),
    bogenloch: (x: number, y: number, w: number, h: number) => s.bogen(x, y, w, h, FARBE.loch, s.fein > 0),
  };
}

/**
 * Colour is fixed to slate except in haube, which accepts another one. Copper dormers or spires
 * therefore bypass these parts.
 */
function schieferwerk(s: Massstift, licht: string) {
  const helm = (x0: number, x1: number, y: number, h: number) => zeichneTurmhelm(s, x0, x1, y, h, NW_SCHIEFER);
  return {
    helm,
    // The caller's options are spread last, so { ueber: 0.3 } replaces the overhang and keeps the
    // slate pattern.
    dach: (x0: number, x1: number, traufe: number, h: number, art?: Wahl<typeof zeichneDachflaeche, 6>) =>
      zeichneDachflaeche(s, x0, x1, traufe, h, NW_SCHIEFER, { ueber: 0.4, art: "schiefer", ...art }),
    gauben: (x0: number, x1: number, y: number, zahl: number, art?: Wahl<typeof zeichneGaubenreihe, 7>) =>
      zeichneGaubenreihe(s, x0, x1, y, zahl, NW_SCHIEFER, licht, art),
    /** Gauben ohne Glas. */
    luken: (x0: number, x1: number, y: number, zahl: number, w = 0.8) =>
      zeichneGaubenreihe(s, x0, x1, y, zahl, NW_SCHIEFER, FARBE.loch, { w, h: 1 }),
    // Each point becomes a row with a single dormer between x - 0.6 and x + 0.6, which makes x its
    // centre.
    helmluken: (stellen: Vieleck, w = 0.8, h = 1) =>
      je(stellen, ([x, y]) => zeichneGaubenreihe(s, x - 0.6, x + 0.6, y, 1, NW_SCHIEFER, FARBE.loch, { w, h })),
    // The cross stands on the tip: halfway between x0 and x1, at y + h. For 3.1, 11.9, 50.2 and
    // 37.8 that is 7.5 and 88.
    kreuzhelm: (x0: number, x1: number, y: number, h: number, kreuz = 1.8) =>
      helm(x0, x1, y, h) + zeichneTurmkreuz(s, (x0 + x1) / 2, y + h, kreuz),
    kegel: (x0: number, x1: number, y: number, h: number) =>
      zeichneTurmhelm(s, x0, x1, y, h, NW_SCHIEFER, { acht: false }),
    // x is the axis, and hals comes before bauch although the options name them the other way
    // round. The drawing function returns an object, of which only the drawing t is passed on.
    haube: (x: number, y: number, w: number, h: number, hals: number, bauch = 1, farbe = NW_SCHIEFER) =>
      zeichneZwiebelhelm(s, x, y, w, h, farbe, { bauch, hals }).t,
  };
}

/** Die Bauglieder, an Stift, Glas und Stein eines Bauwerks gebunden. */
export function bauhuette(s: Massstift, licht: string, baustoff: Baustoff) {
  // The material is spread over the defaults, so an optional key should be left out rather than
  // passed as undefined, which would overwrite its default. fugen is replaced whole, not merged.
  const stoff = { dunkel: baustoff.zier, rahmen: baustoff.zier, fugen: KLEINQUADER, ...baustoff };
  // The three groups become one object in which a later group would silently replace an equal name
  // from an earlier one, so part names must stay distinct. Openings get rahmen as their stone, not
  // zier.
  return { ...mauerglieder(s, stoff), ...oeffnungen(s, licht, stoff.rahmen), ...schieferwerk(s, licht) };
}

/**
 * Derived from the function, so a new part is available to helpers that take a Bauhuette without a
 * second declaration.
 */
export type Bauhuette = ReturnType<typeof bauhuette>;
