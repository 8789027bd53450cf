// Giebelwand und Dachkante je Dachform.
import { feldmitten, je, nachbarn, schritte, zaehle } from "../stift/teilung.ts";
import type { Linie, Punkt, Zeichenstift } from "../stift/typen.ts";
import { spanneBeiHoehe } from "../stift/umriss.ts";
import { dreieck, gespiegelt, trapez, verbinde, weg } from "../stift/weg.ts";
import { type Stoffangabe, stofffarbe } from "./baustoff.ts";
import { istWeichdach, lagenabstandVon } from "./deckung.ts";
import { zeichneGiebelwand } from "./fachwerk.ts";
import { zeichneFenster } from "./fenster.ts";
import { HOF_LOCHFARBE, RAHMENWEISS } from "./festfarben.ts";
import { dachdicke, krueppelwalmVon, treppengiebelUmriss, zeichneGiebeldach } from "./giebeldach.ts";
import type { Dachangabe, Dachform, Giebelfeld } from "./hausangaben.ts";
import type { Baufarben } from "./palette.ts";
import { zeichneGiebelschatten, zeichneTraufschatten } from "./schatten.ts";
import { zeichneWandstoff } from "./wandstoff.ts";

/**
 * Draws the gable wall and roof edge for each roof form. Each form is a function that takes the
 * same Giebel measures and returns a Giebelbild: the SVG plus two heights, by which windows and
 * ornaments are placed afterwards. SONDERGIEBEL maps the special forms to their functions, and
 * satteldach serves the others. Within a form the joining order counts, since walls hide the roof
 * behind them and trim has to lie on top. All heights are absolute, measured upward on the same
 * scale as traufe.
 */
export interface Giebel {
  u: number;
  w: number;
  mitte: number;
  traufe: number;
  h: number;
  ueber: number;
  dachfarbe: string;
  stoff: Stoffangabe;
  dach: Dachangabe;
  feld: Giebelfeld;
}

/**
 * The drawing may rise above oben: in schweifstufen the curved cap and ball stand higher, and with
 * a half hip the roof goes on above the wall.
 */
export interface Giebelbild {
  svg: string;
  /** Bis hierher reicht die Wand. */
  oben: number;
  /** Danach richtet sich die Sohlbank der Giebelfenster. */
  fensterlinie: number;
}

type Giebelform = (stift: Zeichenstift, giebel: Giebel, palette: Baufarben) => Giebelbild;

const walmflaeche: Giebelform = (stift, { u, w, mitte, traufe, h, ueber, dachfarbe, dach }) => {
  // The eaves hang below traufe by the overhang times h / w: with w = 8, h = 4 and ueber 0.5 that
  // is 0.25.
  const fuss = traufe - (ueber * h) / w;
  // Without firstHalb the top edge has no length and the face ends in a point.
  const flaeche = trapez(mitte, w + 2 * ueber, 2 * (dach.firstHalb ?? 0), fuss, traufe + h);
  const lagen = schritte(traufe + 0.4, traufe + h - 0.2, lagenabstandVon(dach)).map((y): Linie => {
    // The assertion holds because the rows start above traufe and stop 0.2 below the top, so each
    // height lies within the face.
    const [links, rechts] = spanneBeiHoehe(flaeche, y)!;
    return [links + 0.08, y, rechts - 0.08, y];
  });
  const weich = istWeichdach(dach);
  const svg =
    zeichneTraufschatten(stift, u, u + w, traufe, 0.35) +
    stift.eck(flaeche, dachfarbe) +
    stift.buendel(lagen, weich ? "#00000020" : "#00000026", 0.04) +
    (weich ? stift.strich(u - ueber, fuss, u + w + ueber, fuss, "#00000050", 1.6) : "");
  return { svg, oben: traufe + h, fensterlinie: traufe + 0.3 * h };
};

const mansard: Giebelform = (stift, { u, mitte, traufe, h, dachfarbe, stoff, dach: { ein = 0.9 } }, palette) => {
  // The slope bends at 62 percent of the height. With traufe 3 and h 5 that is 6.1, and the window
  // line, taken from the steep lower part only, is 4.24.
  const [knick, first] = [traufe + 0.62 * h, traufe + h];
  // The two strokes overlap a little at the bend, so no notch shows there.
  const links: Linie[] = [
    [u - 0.25, traufe - 0.1, u + ein - 0.12, knick + 0.1],
    [u + ein - 0.15, knick + 0.05, mitte, first + 0.3],
  ];
  const rechts = links.map(([x1, y1, x2, y2]): Linie => [2 * mitte - x1, y1, 2 * mitte - x2, y2]);
  const wand = gespiegelt(
    [
      [u, traufe],
      [u + ein, knick],
      [mitte, first],
    ],
    mitte,
  );
  const svg = zeichneGiebelwand(stift, stoff, wand, palette) + stift.buendel([...links, ...rechts], dachfarbe, 0.42);
  return { svg, oben: first, fensterlinie: traufe + 0.4 * (knick - traufe) };
};

const treppen: Giebelform = (stift, { u, w, traufe, h, dachfarbe, stoff, dach, feld: { blenden = 0 } }, palette) => {
  const umriss = treppengiebelUmriss(u, u + w, traufe, h, dach.stufen);
  // Treads are the edges whose ends have equal heights. The exact comparison works because
  // treppengiebelUmriss gives both ends of a tread the same computed value.
  const tritte = nachbarn(umriss)
    .filter(([a, b]) => a[1] === b[1])
    .map(([a, b]): Linie => [a[0] - 0.05, a[1], b[0] + 0.05, b[1]]);
  let svg = stift.eck(dreieck(u + 0.3, u + w - 0.3, traufe, 0.92 * h), dachfarbe, false);
  svg += zeichneWandstoff(stift, stoff, umriss, palette);
  svg += stift.buendel(tritte, "#5a504a", 0.14);
  svg += je(feldmitten(u, u + w, blenden), (x, k) => {
    // Niches get lower away from the middle. With three of them and h = 8 the tops lie 2, 6 and 2
    // above traufe. Tops at 1.5 or less are left out, so every niche drawn is more than 0.9 tall.
    const hoehe = 0.75 * h * (1 - Math.abs(k + 0.5 - blenden / 2) / (blenden / 2));
    const blende = { art: "spitz", u0: x - 0.35, u1: x + 0.35, v0: traufe + 0.6, v1: traufe + hoehe } as const;
    // Frame white goes in as the glass colour, which makes the window drawer produce a blind
    // niche.
    return hoehe > 1.5 ? zeichneFenster(stift, blende, palette, RAHMENWEISS) : "";
  });
  return { svg, oben: traufe + h, fensterlinie: traufe + 0.35 * h };
};

const schweifstufen: Giebelform = (
  stift,
  { u, w, mitte, traufe, h, dachfarbe, stoff, dach: { stufen = 3 } },
  palette,
) => {
  // Half the width left after k steps; at the top 18 percent remains. For w = 10 and three steps:
  // 5, 3.63, 2.27 and 0.9.
  const halb = (k: number) => (w / 2) * (1 - (0.82 * k) / stufen);
  const stufe = (0.84 * h) / stufen;
  const hoehe = (k: number, anteil = 0) => traufe + (k + anteil) * stufe;
  const [krone, first] = [hoehe(stufen), traufe + h];
  // One step of the outline from bottom to top: a short upright, then an S-curve inward whose two
  // control points sit above the outer and the inner edge. seite is 1 for right and -1 for left.
  const volute = (k: number, seite: number): Punkt[] => {
    const [aussen, innen] = [mitte + seite * halb(k), mitte + seite * halb(k + 1)];
    return [
      [aussen, hoehe(k)],
      [aussen, hoehe(k, 0.3)],
      [aussen, hoehe(k, 0.825)],
      [innen, hoehe(k, 0.475)],
      [innen, hoehe(k, 1)],
    ];
  };
  // The right side is traced upward. The foot point is skipped because the path already stands
  // there.
  const hinauf = zaehle(stufen)
    .map((k) => volute(k, 1))
    .map(([, a, b, c, d]) => weg`L${a} C${b} ${c} ${d}`);
  // The left side is traced downward, so each curve lists its points backwards and omits its upper
  // end, where the path already stands. The list itself is reversed later so that the top step
  // comes first.
  const hinab = zaehle(stufen)
    .map((k) => volute(k, -1))
    .map(([fuss, a, b, c]) => weg`C${c} ${b} ${a} L${fuss}`);
  const [links, rechts, schulter] = [mitte - halb(stufen), mitte + halb(stufen), krone + 0.35 * (first - krone)];
  const umriss = verbinde([
    weg`M${[u + w, traufe]}`,
    ...hinauf,
    weg`L${[rechts, schulter]} Q${[rechts, first]} ${[mitte, first]}`,
    weg`Q${[links, first]} ${[links, schulter]} L${[links, krone]}`,
    ...hinab.reverse(),
    weg`Z`,
  ]);
  const svg =
    stift.eck(dreieck(u + 0.3, u + w - 0.3, traufe, 0.8 * h), dachfarbe, false) +
    stift.pfad(umriss, stofffarbe(palette, stoff)) +
    je(zaehle(stufen), (k) =>
      stift.kasten(mitte - halb(k + 1) - 0.2, hoehe(k + 1) - 0.08, 2 * halb(k + 1) + 0.4, 0.22, palette.stein),
    ) +
    stift.kasten(u - 0.15, traufe - 0.1, w + 0.3, 0.25, palette.stein) +
    stift.kreis(mitte, first + 0.25, 0.25, palette.stein);
  return { svg, oben: krone, fensterlinie: traufe + 0.15 * h };
};

/** Punkte auf der Kurve von `a` nach `b`, ohne `a`. */
function kurve(a: Punkt, griff: Punkt, b: Punkt): Punkt[] {
  // Eight points at t = 1/8 to 1, so the last one is exactly b. They are needed as points because
  // the wall is handed on as a polygon.
  return zaehle(8).map((k): Punkt => {
    const t = (k + 1) / 8;
    const bei = (achse: 0 | 1) => (1 - t) ** 2 * a[achse] + 2 * t * (1 - t) * griff[achse] + t ** 2 * b[achse];
    return [bei(0), bei(1)];
  });
}

const schweif: Giebelform = (stift, { u, w, mitte, traufe, h, stoff }, palette) => {
  // Turns shares into coordinates: quer runs from -1 to 1 across the wall, hoch from 0 to 1 up to
  // the ridge. With w = 10 and h = 6 the shoulder lies 3 left of the middle and 2.7 above traufe.
  const bei = (quer: number, hoch: number): Punkt => [mitte + (quer * w) / 2, traufe + hoch * h];
  const [fuss, schulter, hals, kopf] = [bei(-1, 0), bei(-0.6, 0.45), bei(-0.55, 0.62), bei(-0.22, 0.86)];
  const haelfte = [
    fuss,
    ...kurve(fuss, bei(-0.95, 0.4), schulter),
    hals,
    ...kurve(hals, bei(-0.32, 0.7), kopf),
    bei(0, 1),
  ];
  const svg =
    zeichneWandstoff(stift, stoff, gespiegelt(haelfte, mitte), palette) +
    // Neben dem Gesims geht die Wand ohne Umriss in den Giebel über; sonst gälte er im Schnee als Dach.
    je([u + 0.08, u + w - 0.38], (x) => stift.kasten(x, traufe - 0.1, 0.3, 0.25, stofffarbe(palette, stoff), false)) +
    stift.kasten(u + 0.35, traufe - 0.1, w - 0.7, 0.22, palette.stein) +
    stift.kasten(...bei(-0.65, 0.43), 0.65 * w, 0.22, palette.stein) +
    stift.kreis(...bei(0, 0.72), 0.28, palette.stein);
  return { svg, oben: traufe + h, fensterlinie: traufe + 0.12 * h };
};

/** Sattel, Krüppelwalm und das flache Dach der Alpen. */
export const satteldach: Giebelform = (
  stift,
  { u, w, mitte, traufe, h, ueber, dachfarbe, stoff, dach, feld },
  palette,
) => {
  const dick = dachdicke(dach);
  const walm = krueppelwalmVon(dach, traufe);
  const oben = walm?.fuss ?? traufe + h;
  // With a half hip the wall stops at its foot, as wide as the gable is there: for w = 8 and a
  // start at 0.7 of the height, 2.4.
  const wand = walm ? trapez(mitte, w, w * (1 - (oben - traufe) / h), traufe, oben) : dreieck(u, u + w, traufe, h);

  let svg = zeichneGiebelwand(stift, stoff, wand, palette);
  // The negative height turns the triangle upside down, so it hangs from just under the hip.
  if (walm && feld.uhlenloch)
    svg += stift.eck(dreieck(mitte - 0.45, mitte + 0.45, oben - 0.05, -0.7), HOF_LOCHFARBE, false);
  svg += zeichneGiebelschatten(stift, u, u + w, traufe, traufe + h, { walm: walm?.fuss });
  // Passing first with the thickness added keeps the drawn ridge level with dachOberkante.
  svg += zeichneGiebeldach(stift, u, u + w, traufe, traufe + h, dachfarbe, {
    ueber,
    dick,
    walm: walm?.fuss,
    first: walm && walm.spitze + dick,
    reihe: lagenabstandVon(dach, 0.55),
  });
  if (dach.form === "flach") {
    // Three purlin ends per side. Using the same share of half width and of height puts each one
    // on the slope, and the offsets then hang it 0.15 to 0.45 below.
    const pfetten = [0.15, 0.45, 0.75].flatMap((anteil) =>
      [u + (anteil * w) / 2, u + w - (anteil * w) / 2].map(
        (x): Linie => [x, traufe + anteil * h - 0.15, x, traufe + anteil * h - 0.45],
      ),
    );
    svg += stift.buendel(pfetten, palette.holz, 0.22);
  }
  return { svg, oben, fensterlinie: traufe + 0.45 * (oben - traufe) };
};

/**
 * A form missing here falls back to satteldach. The chimney placement also tests this table, so
 * adding an entry stops the chimney from moving aside for a stork.
 */
export const SONDERGIEBEL: Partial<Record<Dachform, Giebelform>> = {
  walm: walmflaeche,
  zelt: walmflaeche,
  mansard,
  treppen,
  schweifstufen,
  schweif,
};
