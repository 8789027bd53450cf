/*
 * Draws half-timbered walls as a filled surface with a bundle of beams on top; other materials go
 * straight to `zeichneWandstoff`. In a storey the posts are set first, from the wall ends and
 * openings, then the spaces between them become fields, and the unobstructed fields receive
 * braces. A gable has slanting edges, so its beams are measured against the polygon and its braces
 * cut where they would leave it. The Umgebinde is a frame of its own, with posts placed between
 * the openings.
 */
import { feldgrenzen, je, nachbarn, schritte } from "../stift/teilung.ts";
import type { Linie, Punkt, Vieleck, Zeichenstift } from "../stift/typen.ts";
import { grenzenVon, rechteckUmriss, type Spanne, spanneBeiHoehe, spanneBeiX } from "../stift/umriss.ts";
import { andreaskreuz, linienzug, senkrechte, verbinde, waagrechte, weg, zeichneKurve } from "../stift/weg.ts";
import { alsStoff, type Baustoff, type Fachwerkmuster, type Stoffangabe } from "./baustoff.ts";
import type { Flaeche } from "./hausangaben.ts";
import { type Baufarben, farbeAus } from "./palette.ts";
import { zeichneWandstoff } from "./wandstoff.ts";

/** Die Höhen eines Geschosses: Boden, Decke und Brustriegel, wo es einen hat. */
interface Rahmen {
  y0: number;
  y1: number;
  /**
   * Filled in even if `hatRiegel` is false, so check the flag before drawing a rail at this
   * height.
   */
  riegel: number;
  hatRiegel: boolean;
}

const gefachbreite = (stoff: Stoffangabe) => stoff.feld ?? (stoff.muster === "eng" ? 0.75 : 1.2);

/**
 * Returns the post positions in ascending order, which `nachbarn` needs later to form fields from
 * them.
 */
function staenderVon(x0: number, x1: number, gefach: number, oeffnungen: readonly Flaeche[]): number[] {
  // Posts that must stand: one near each wall end and one on either side of each opening.
  const noetig = [x0 + 0.08, x1 - 0.08, ...oeffnungen.flatMap(({ u0, u1 }) => [u0 - 0.09, u1 + 0.09])];
  // Keeps the intermediate posts out of windows and doors, with a margin of 0.05.
  const frei = (x: number) => !oeffnungen.some(({ u0, u1 }) => x > u0 - 0.05 && x < u1 + 0.05);
  const staender: number[] = [];
  for (const x of noetig.sort((a, b) => a - b)) {
    const voriger = staender.at(-1);
    if (voriger !== undefined) {
      // Two posts closer than 0.25 become one and the left one stays, so a narrow pier between two
      // windows gets a single post.
      if (x - voriger < 0.25) continue;
      // A gap of 3.0 at a width of 1.2 gives floor(2.5) + 1 = 3 fields of 1.0. The slice drops the
      // two ends, which are posts already.
      const dazwischen = feldgrenzen(voriger, x, Math.floor((x - voriger) / gefach) + 1).slice(1, -1);
      staender.push(...dazwischen.filter(frei));
    }
    staender.push(x);
  }
  return staender;
}

/**
 * Long braces rise from the feet to 0.62 of the height and short ones drop from the top to 0.4, so
 * they cross. A field wider than 1.1 also gets a post in the middle.
 */
function mann([links, rechts]: Spanne, { y0, y1 }: Rahmen): Linie[] {
  const mitte = (links + rechts) / 2;
  const h = y1 - y0;
  return [
    ...[links, rechts].map((x): Linie => [x, y0 + 0.1, mitte, y0 + 0.62 * h]),
    ...[links, rechts].map((x): Linie => [x, y1 - 0.1, mitte, y0 + 0.4 * h]),
    ...senkrechte(rechts - links > 1.1 ? [mitte] : [], y0 + 0.08, y1 - 0.08),
  ];
}

/**
 * One brace from each post of the field. Each spans at most half the width, so the pair can meet
 * but not cross. The same code makes foot and head braces, depending on the two heights.
 */
function baender([links, rechts]: Spanne, amStaender: number, amBalken: number): Linie[] {
  const lang = Math.min(0.55, (rechts - links) / 2);
  return [
    [links, amStaender, links + lang, amBalken],
    [rechts, amStaender, rechts - lang, amBalken],
  ];
}

function strebenVon(muster: Fachwerkmuster, felder: readonly Spanne[], rahmen: Rahmen): Linie[] {
  // A wall full of openings may have no free field, and the lines below need a first one.
  if (!felder.length) return [];
  const { y0, y1, riegel, hatRiegel } = rahmen;
  const [unten, oben, halb] = [y0 + 0.1, y1 - 0.1, (y0 + y1) / 2];
  const [erstes, letztes] = [felder[0], felder[felder.length - 1]];
  // With a single field, first and last are the same; listing it once avoids drawing its braces
  // twice.
  const enden = felder.length > 1 ? [erstes, letztes] : [erstes];
  switch (muster) {
    case "mann":
    case "weible": {
      // Inner fields get the full figure only if they are wider than 1.4; the end fields get it at
      // any width.
      const breite = felder.slice(1, -1).filter(([links, rechts]) => rechts - links > 1.4);
      const kreuze = muster === "weible" ? enden.flatMap((feld) => andreaskreuz(...feld, unten, riegel)) : [];
      return [...[...enden, ...breite].flatMap((feld) => mann(feld, rahmen)), ...kreuze];
    }
    case "kreuz":
      return felder.flatMap((feld) => andreaskreuz(...feld, unten, hatRiegel ? riegel : oben));
    case "streben":
    case "eng":
      // The second brace is mirrored, so both lean towards the middle of the wall.
      return enden.map(([links, rechts], i) => (i ? [rechts, unten, links, oben] : [links, unten, rechts, oben]));
    case "k":
      // Both braces start at half height on the inner post and run to the outer corners, so the
      // two ends of the wall mirror each other.
      return [unten, oben].flatMap((y): Linie[] => [
        [erstes[1], halb, erstes[0], y],
        [letztes[0], halb, letztes[1], y],
      ]);
    case "kurz":
      return felder.flatMap((feld) => baender(feld, y0 + 0.6, unten));
    case "fussband":
      return felder.flatMap((feld) => [...baender(feld, y0 + 0.6, unten), ...baender(feld, y1 - 0.6, oben)]);
    case "raute":
      return [];
  }
}

/**
 * Fills the space below a window between its two posts, using the same offset of 0.09 as
 * `staenderVon`.
 */
function bruestungUnter({ u0, u1 }: Flaeche, art: Stoffangabe["bruestung"], { y0, riegel }: Rahmen): Linie[] {
  const [links, rechts, unten] = [u0 - 0.09, u1 + 0.09, y0 + 0.1];
  if (art !== "raute") return andreaskreuz(links, rechts, unten, riegel);
  const [mitte, halb] = [(u0 + u1) / 2, (unten + riegel) / 2];
  // The first point is repeated at the end to close the diamond.
  return linienzug([
    [links, halb],
    [mitte, riegel],
    [rechts, halb],
    [mitte, unten],
    [links, halb],
  ]);
}

function zeichneFachwerkgeschoss(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  baustoff: Baustoff,
  palette: Baufarben,
  oeffnungen: readonly Flaeche[] = [],
): string {
  const stoff = alsStoff(baustoff);
  const { muster = "mann", bruestung } = stoff;
  const h = y1 - y0;
  // At a height of 2.5 the rail lies 0.825 above the floor; from about 2.88 on it stays at 0.95.
  // The 1e-9 keeps rounding errors from pushing a storey of exactly 1.8 over the limit.
  const rahmen = { y0, y1, riegel: y0 + Math.min(0.95, 0.33 * h), hatRiegel: h > 1.8 + 1e-9 };

  const staender = staenderVon(x0, x1, gefachbreite(stoff), oeffnungen);
  const quer = [y0 + 0.08, y1 - 0.1];
  if (rahmen.hatRiegel) quer.push(rahmen.riegel);
  // Tall storeys get a second rail near the top: at 2.6 it lies 0.442 below the ceiling.
  if (h > 2.4 + 1e-9 && muster !== "kurz") quer.push(y1 - Math.min(0.5, 0.17 * h));
  // Fields for braces must be wider than 0.4 and free of openings. An opening that begins within
  // the top 0.3 does not count as an obstacle.
  const felder = nachbarn(staender).filter(
    ([links, rechts]) =>
      rechts - links > 0.4 &&
      !oeffnungen.some(({ u0, u1, v0 }) => u1 > links + 0.05 && u0 < rechts - 0.05 && v0 < y1 - 0.3),
  );
  // Only openings whose sill is at rail height or above have room for a pattern below; doors drop
  // out this way.
  const mitBruestung = bruestung && rahmen.hatRiegel ? oeffnungen.filter(({ v0 }) => v0 >= rahmen.riegel - 0.05) : [];

  const balken = [
    ...senkrechte(staender, y0 + 0.08, y1 - 0.08),
    ...waagrechte(quer, x0, x1),
    ...strebenVon(muster, felder, rahmen),
    ...mitBruestung.flatMap((oeffnung) => bruestungUnter(oeffnung, bruestung, rahmen)),
  ];
  // The surface has to come first, or it would cover the beams.
  return (
    zeichneWandstoff(stift, stoff, rechteckUmriss(x0, x1, y0, y1), palette) +
    stift.buendel(balken, farbeAus(palette, stoff.balken ?? "balken"), stoff.dicke ?? 0.16)
  );
}

/** Von `fuss` auf `ziel` zu, soweit die Strebe im Giebel bleibt. */
function gekappteStrebe(fuss: Punkt, ziel: Punkt, innen: (punkt: Punkt) => boolean): Linie[] {
  if (!innen(fuss)) return [];
  const bei = (t: number): Punkt => [fuss[0] + (ziel[0] - fuss[0]) * t, fuss[1] + (ziel[1] - fuss[1]) * t];
  // If the target is inside, both bounds are 1, the loop is skipped and the brace keeps its full
  // length.
  let [drinnen, draussen] = innen(ziel) ? [1, 1] : [0, 1];
  // Bisection along the brace: `drinnen` stays a point inside and `draussen` one outside. After 24
  // halvings the error is far below anything visible.
  for (let i = 0; i < 24 && drinnen < draussen; i++) {
    const t = (drinnen + draussen) / 2;
    if (innen(bei(t))) drinnen = t;
    else draussen = t;
  }
  const kopf = bei(drinnen);
  // Ending at `drinnen` keeps the head within the gable. A remainder of 0.8 or less is dropped as
  // too short.
  return Math.hypot(kopf[0] - fuss[0], kopf[1] - fuss[1]) > 0.8 ? [[...fuss, ...kopf]] : [];
}

function zeichneFachwerkgiebel(stift: Zeichenstift, baustoff: Baustoff, giebel: Vieleck, palette: Baufarben): string {
  const stoff = alsStoff(baustoff);
  const { x0, x1, y0, y1 } = grenzenVon(giebel);
  const dicke = stoff.dicke ?? 0.15;
  // At least two fields, so there is at least one inner division. A width of 7 at 1.2 gives 5.83,
  // rounded to 6.
  const gefache = Math.max(2, Math.round((x1 - x0) / gefachbreite(stoff)));
  // `luft` is half a beam plus 0.08, so a brace's thickness does not stick out past the roof edge.
  const [gefach, mitte, luft] = [(x1 - x0) / gefache, (x0 + x1) / 2, dicke / 2 + 0.08];
  const [fuss, kehle] = [y0 + 0.1, Math.min(y1 - 0.4, y0 + 2.1)];
  // A height at which the gable has no width counts as outside.
  const innen = ([x, y]: Punkt) => {
    const spanne = spanneBeiHoehe(giebel, y);
    return !!spanne && x >= spanne[0] + luft && x <= spanne[1] - luft;
  };

  const balken: Linie[] = [];
  for (const x of feldgrenzen(x0, x1, gefache).slice(1, -1)) {
    const spanne = spanneBeiX(giebel, x);
    // Near the eaves the gable is too low for a post, so those up to 0.4 high are left out.
    if (spanne && spanne[1] - spanne[0] > 0.4) balken.push([x, spanne[0] + 0.05, x, spanne[1] - 0.05]);
  }
  for (const y of schritte(fuss, y1 - 0.6, 2.1)) {
    const spanne = spanneBeiHoehe(giebel, y);
    if (spanne) balken.push([spanne[0], y, spanne[1], y]);
  }

  const [unten, oben] = [spanneBeiHoehe(giebel, fuss), spanneBeiHoehe(giebel, kehle)];
  if (stoff.muster === "kreuz") {
    // With an odd number of fields one straddles the middle and gets a single cross. With an even
    // number a post stands in the middle and a cross goes on either side of it.
    const grenzen = gefache % 2 ? [mitte - gefach / 2, mitte + gefach / 2] : [mitte - gefach, mitte, mitte + gefach];
    for (const [links, rechts] of nachbarn(grenzen)) {
      let kopf = kehle;
      // Lowers the top of the cross in steps of 0.05 until both upper corners fit under the roof.
      // If that fails down to 0.9 above the base, no cross is drawn.
      while (kopf > y0 + 0.9 && !(innen([links, kopf]) && innen([rechts, kopf]))) kopf -= 0.05;
      if (kopf > y0 + 0.9) balken.push(...andreaskreuz(links, rechts, fuss, kopf));
    }
  } else if (unten && oben) {
    const ein = 0.9 * gefach;
    // The extra condition stops each brace short of the centre line, so the left and right one
    // cannot cross.
    balken.push(
      ...gekappteStrebe([unten[0] + ein, fuss], [oben[0] + ein - 0.4, kehle], (p) => innen(p) && p[0] <= mitte - luft),
      ...gekappteStrebe([unten[1] - ein, fuss], [oben[1] - ein + 0.4, kehle], (p) => innen(p) && p[0] >= mitte + luft),
    );
  }
  return (
    zeichneWandstoff(stift, stoff, giebel, palette) +
    stift.buendel(balken, farbeAus(palette, stoff.balken ?? "balken"), dicke)
  );
}

/** Das Ständerwerk, das in der Lausitz vor der Blockstube steht und das Obergeschoss trägt. */
export function zeichneUmgebinde(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  oeffnungen: readonly Flaeche[],
  palette: Baufarben,
): string {
  // Sorted by left edge so that neighbours in the list are neighbours on the wall; toSorted leaves
  // the caller's array as it is. A post needs more than 0.5 between two openings.
  const pfeiler = nachbarn(oeffnungen.toSorted((a, b) => a.u0 - b.u0)).filter(([a, b]) => b.u0 - a.u1 > 0.5);
  // The inset of 0.12 is half the post thickness of 0.24, so the end posts finish flush with the
  // wall.
  const staender = [x0 + 0.12, ...pfeiler.map(([a, b]) => (a.u1 + b.u0) / 2), x1 - 0.12];
  const raehm = y1 - 0.25;
  const boegen = je(nachbarn(staender), ([links, rechts]) => {
    // The arch depth follows the span: 0.6 for a span of 2, and no more than 0.9 from a span of 3
    // on.
    const tief = raehm - Math.min(0.9, 0.3 * (rechts - links));
    // Half the span at most, so the two curved braces of a field meet without overlapping.
    const weit = Math.min(1.2, (rechts - links) / 2);
    // `hin` is 1 or -1 and mirrors the curve, so one formula serves both posts of a field.
    const kopfband = (x: number, hin: number) =>
      weg`M${[x + 0.1 * hin, tief]} Q${[x + 0.15 * hin, raehm - 0.03]} ${[x + weit * hin, raehm]}`;
    return zeichneKurve(stift, verbinde([kopfband(links, 1), kopfband(rechts, -1)]), palette.balken, 0.16);
  });
  return (
    stift.buendel(senkrechte(staender, y0, y1 - 0.1), palette.balken, 0.24) +
    stift.kasten(x0 - 0.05, raehm, x1 - x0 + 0.1, 0.25, palette.balken, false) +
    boegen
  );
}

/** Eine rechteckige Wand aus jedem Stoff, Fachwerk mit seinen Balken. */
export function zeichneWand(
  stift: Zeichenstift,
  { u0, u1, v0, v1 }: Flaeche,
  baustoff: Baustoff | undefined,
  palette: Baufarben,
  oeffnungen?: readonly Flaeche[],
): string {
  // Without a material the wall is plastered, as set in `alsStoff`.
  const stoff = alsStoff(baustoff);
  return stoff.art === "fachwerk"
    ? zeichneFachwerkgeschoss(stift, u0, u1, v0, v1, stoff, palette, oeffnungen)
    : zeichneWandstoff(stift, stoff, rechteckUmriss(u0, u1, v0, v1), palette);
}

/** Eine Giebelwand aus jedem Stoff, Fachwerk mit seinen Balken. */
export function zeichneGiebelwand(
  stift: Zeichenstift,
  baustoff: Baustoff | undefined,
  giebel: Vieleck,
  palette: Baufarben,
): string {
  const stoff = alsStoff(baustoff);
  // Both functions take the same arguments in the same order; keep it that way if either signature
  // changes.
  return (stoff.art === "fachwerk" ? zeichneFachwerkgiebel : zeichneWandstoff)(stift, stoff, giebel, palette);
}
