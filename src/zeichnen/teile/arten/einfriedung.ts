// Mauern und Zäune.
import { GITTEREISEN, GUSSEISEN } from "../../haus/festfarben.ts";
import { abdunkeln, dunkler } from "../../stift/farbe.ts";
import { feldgrenzen, je, schritte } from "../../stift/teilung.ts";
import type { Linie, Vieleck, Zeichenstift } from "../../stift/typen.ts";
import { ortsHash, rechteckUmriss, type Spanne } from "../../stift/umriss.ts";
import { dreieck, gespiegelt, ringweg, senkrechte, verbinde, waagrechte } from "../../stift/weg.ts";
import type { Plakat, Teil } from "../teilangaben.ts";
import type { Teilgrund, Teilzeichner } from "../teilgrund.ts";

/**
 * A fence with its measurements worked out: `laeufe` are the stretches left and right of the gate,
 * `durchlass` is the gap for it, both in absolute x. The fence drawers rely on `EINFRIEDUNG.zaun`
 * having filled these in.
 */
interface Zaun extends Teil<"zaun"> {
  h: number;
  laeufe: Spanne[];
  durchlass?: Spanne;
  /** Die Pfosten an den Enden und am Tor. */
  eckpfosten: number[];
}

type Zaunzeichner = (stift: Zeichenstift, zaun: Zaun, grund: Teilgrund) => string;

const zeichnePfosten = (stift: Zeichenstift, stellen: number[], h: number, farbe: string) =>
  je(stellen, (x) => stift.kasten(x - 0.06, 0, 0.12, h + 0.08, farbe));

/**
 * Two horizontal rails and a diagonal rising from lower left to upper right, used to brace a gate
 * leaf.
 */
const zVerband = ([x0, x1]: Spanne, y0: number, y1: number): Linie[] => [
  ...waagrechte([y0, y1], x0, x1),
  [x0, y0, x1, y1],
];

/**
 * Puts the outlines into one path, and returns nothing for an empty list, so no path without
 * content is drawn.
 */
function fuelleAlle(stift: Zeichenstift, umrisse: Vieleck[], farbe: string): string {
  return umrisse.length ? stift.pfad(verbinde(umrisse.map(ringweg)), farbe, false) : "";
}

function zeichnePlakat(stift: Zeichenstift, plakat: Plakat, zaun: Zaun, { ton }: Teilgrund): string {
  // Without a given height the poster hangs with 55% of the free space below it: on a fence 2
  // high, a poster of 1.2 starts at 0.44. Its `u` counts from the fence's left edge.
  const { w = 0.9, h = 1.2, v = (zaun.h - h) * 0.55, farbe = "#e8e0cc", kopf = "#b8543c" } = plakat;
  const x = zaun.u + plakat.u;
  // The lines of text start level and end raggedly, shortened by up to 35% of the poster's width.
  const zeilen = [0.52, 0.4, 0.28, 0.16].map(
    (anteil, i): Linie => [x + 0.12, v + anteil * h, x + w - 0.12 - ortsHash(x, i) * 0.35 * w, v + anteil * h],
  );
  return (
    stift.kasten(x, v, w, h, ton(farbe)) +
    stift.kasten(x + 0.08, v + 0.68 * h, w - 0.16, 0.2 * h, ton(kopf), false) +
    stift.buendel(zeilen, GUSSEISEN, 0.05) +
    stift.eck(
      [
        [x + w - 0.16, v + h],
        [x + w, v + h],
        [x + w, v + h - 0.16],
      ],
      "#00000030",
      false,
    )
  );
}

const bretter: Zaunzeichner = (stift, zaun, grund) => {
  const { h, farbe = "holz", pfosten, torFarbe = "tor", plakate = [], durchlass } = zaun;
  const { ton, wand } = grund;
  // Posts and top rail share this colour; without a post colour it is the darkened colour of the
  // boards.
  const kante = pfosten ? ton(pfosten) : abdunkeln(ton(farbe));
  const lauf = ([x0, x1]: Spanne) =>
    wand({ art: "bretter", farbe }, rechteckUmriss(x0, x1, 0, h)) +
    stift.kasten(x0 - 0.04, h, x1 - x0 + 0.08, 0.1, kante, false);
  const svg =
    je(zaun.laeufe, lauf) +
    zeichnePfosten(stift, zaun.eckpfosten, h, kante) +
    je(plakate, (plakat) => zeichnePlakat(stift, plakat, zaun, grund));
  if (!durchlass) return svg;
  // The gate leaf keeps 0.05 clear at top and bottom so that it stands out from the fixed boards.
  const blatt = wand({ art: "bretter", farbe: torFarbe }, rechteckUmriss(...durchlass, 0.05, h - 0.05));
  return svg + blatt + stift.buendel(zVerband(durchlass, 0.3, h - 0.35), abdunkeln(ton(torFarbe)), 0.12);
};

const eisen: Zaunzeichner = (stift, zaun, { palette, ton, wand }) => {
  const { h, farbe = GITTEREISEN, sockel = 0.4, stoff = "backstein", durchlass } = zaun;
  const anstrich = ton(farbe);
  const svg = je(zaun.laeufe, ([x0, x1]) => {
    // The bars stop short of the right end, so that the last spike, 0.05 wide on each side, does
    // not reach far past the stretch.
    const staebe = schritte(x0 + 0.08, x1 - 0.04, 0.13);
    return (
      wand(stoff, rechteckUmriss(x0, x1, 0, sockel)) +
      stift.kasten(x0, sockel, x1 - x0, 0.08, palette.stein, false) +
      stift.buendel(
        [...waagrechte([sockel + 0.25, h - 0.25], x0, x1), ...senkrechte(staebe, sockel, h)],
        anstrich,
        0.035,
      ) +
      fuelleAlle(
        stift,
        staebe.map((x) => dreieck(x - 0.05, x + 0.05, h, 0.14)),
        anstrich,
      )
    );
  });
  if (!durchlass) return svg;
  const [x0, x1] = durchlass;
  // The tops of the gate bars follow half a sine wave. For a fence 1.2 high they rise from about
  // 1.3 at the sides to 1.55 in the middle, where the centre post ends at 1.5.
  const staebe = schritte(x0 + 0.1, x1, 0.13).map(
    (x): Linie => [x, 0.2, x, h + 0.1 + 0.25 * Math.sin((Math.PI * (x - x0)) / (x1 - x0))],
  );
  const rahmen = [...waagrechte([0.2, h + 0.1], x0, x1), ...senkrechte([(x0 + x1) / 2], 0.05, h + 0.3)];
  // The gate pillars are 0.2 wide and stand outside the gap, so the opening keeps its full width.
  const pfeiler = zaun.ohnePfosten ? [] : [x0 - 0.2, x1];
  return (
    svg +
    stift.buendel([...rahmen, ...staebe], anstrich, 0.04) +
    je(pfeiler, (x) => stift.kasten(x, 0, 0.2, h + 0.4, anstrich))
  );
};

/**
 * Draws the rails first and the pickets over them. The gate uses the same pickets, but shortened
 * by 0.1 at both ends and with a diagonal brace behind.
 */
const staketen: Zaunzeichner = (stift, { h, farbe = "#a8987c", laeufe, durchlass }, { ton }) => {
  const holz = ton(farbe);
  const latten = (von: number, bis: number, fuss: number, spitze: number) => {
    // Only the left half of the pointed picket is given; `gespiegelt` completes it around `x`.
    const latte = (x: number) =>
      gespiegelt(
        [
          [x - 0.04, fuss],
          [x - 0.04, spitze - 0.06],
          [x, spitze],
        ],
        x,
      );
    return fuelleAlle(stift, schritte(von, bis - 0.04, 0.15).map(latte), holz);
  };
  const svg = je(
    laeufe,
    ([x0, x1]) =>
      stift.buendel(waagrechte([0.3, h - 0.25], x0, x1), dunkler(holz, 0.35), 0.09) + latten(x0 + 0.07, x1, 0, h),
  );
  if (!durchlass) return svg;
  return (
    svg +
    stift.buendel(zVerband(durchlass, 0.3, h - 0.3), dunkler(holz, 0.25), 0.08) +
    latten(durchlass[0] + 0.1, durchlass[1], 0.1, h - 0.1)
  );
};

const latten: Zaunzeichner = (stift, zaun, grund) => {
  const { h, feld = 2.4, pfosten = "balken" } = zaun;
  // Posts between the ends stand `feld` apart, but not closer than 0.6 to the end of a stretch.
  // The odd 0.599 lets exactly 0.6 pass: a stretch of 3 with the default 2.4 has its limit at
  // 2.401 and still gets its post.
  const dazwischen = zaun.laeufe.flatMap(([x0, x1]) => schritte(x0 + feld, x1 - 0.599, feld));
  return (
    staketen(stift, zaun, grund) + zeichnePfosten(stift, [...zaun.eckpfosten, ...dazwischen], h, grund.ton(pfosten))
  );
};

const ZAEUNE = { latten, staketen, bretter, eisen };

export const EINFRIEDUNG: Teilzeichner<"mauer" | "zaun"> = {
  mauer(stift, { w, h, stoff, deckel = "dach", pfeiler }, { links, rechts, ton, wand }) {
    // `pfeiler` is the desired spacing, rounded to whole fields. A wall 10 long with spacing 3
    // gets 3 fields and 4 piers. The inset of 0.25 is half a pier, so the outer ones end flush
    // with the wall.
    const stellen = pfeiler ? feldgrenzen(links + 0.25, rechts - 0.25, Math.max(1, Math.round(w / pfeiler))) : [];
    return (
      wand(stoff, rechteckUmriss(links, rechts, 0, h)) +
      stift.kasten(links - 0.1, h, w + 0.2, 0.22, ton(deckel)) +
      je(
        stellen,
        (x) =>
          wand(stoff, rechteckUmriss(x - 0.25, x + 0.25, 0, h + 0.3)) +
          stift.kasten(x - 0.33, h + 0.3, 0.66, 0.16, ton(deckel)),
      )
    );
  },

  zaun(stift, teil, grund) {
    const { links, rechts } = grund;
    const { h = 1.2, zaun = "latten", tor } = teil;
    // `tor` holds the distance from the left end and the width of the gate.
    const durchlass: Spanne | undefined = tor && [links + tor[0], links + tor[0] + tor[1]];
    const stuecke: Spanne[] = durchlass
      ? [
          [links, durchlass[0]],
          [durchlass[1], rechts],
        ]
      : [[links, rechts]];
    // A gate at the very end of the fence leaves an empty stretch or a sliver, which is dropped
    // here.
    const laeufe = stuecke.filter(([x0, x1]) => x1 - x0 > 0.05);
    // The 0.06 is half a post's width: end posts stay within the fence, and gate posts stand just
    // outside the gap.
    const eckpfosten = [links + 0.06, rechts - 0.06, ...(durchlass ? [durchlass[0] - 0.06, durchlass[1] + 0.06] : [])];
    return ZAEUNE[zaun](stift, { ...teil, h, laeufe, durchlass, eckpfosten }, grund);
  },
};
