/*
 * Draws a lakeside restaurant pavilion with arched windows, a hipped roof with a lantern on top,
 * and a terrace on one side. The random source decides colours, cloth, number of bays, awnings and
 * the terrace side before any layer is built. The bay boundaries then place windows, awnings and
 * pillars together. Wall edges and heights come from the shared constants, whereas several roof
 * measures are written out for a width of 16 and need changing along with it.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, feldmitten, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { ringweg, senkrechte, trapez, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { SOCKEL, SPROSSE } from "./farben.ts";
import { zeichneBehangsaum, zeichnePfaehle } from "./glieder.ts";
import { zeichneLandesfahne } from "./landesfahne.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { lagenIn, schraegplatte } from "./umrisse.ts";

const BREITE = 16;
/**
 * Added outside `BREITE`, so the drawing reaches to -4.6 on the left or 20.6 on the right, beyond
 * the nominal picture width.
 */
const TERRASSE = 4.6;
const BODEN = 0.6;
const TRAUFE = 4.9;

type Stoff = readonly [grund: string, streifen: string];
const STOFFE: Stoff[] = [
  ["#e8dcc4", "#b8453a"],
  ["#e8dcc4", "#4f7250"],
  ["#e3dccb", "#5a6a8a"],
  ["#d9c49a", "#9a5a3a"],
];

export const zeichneSeerestaurantPavillon = seezeichner("seerestaurant", BREITE, (s, licht, zufall) => {
  const wand = waehleAus(zufall, ["#d8cdb0", "#c8cfb8", "#dcc8a4", "#cfc6b8"]);
  const zier = waehleAus(zufall, ["#5b4030", "#3f5245", "#6b3a2c", "#4a4a5a"]);
  const dach = waehleAus(zufall, ["#6e7472", "#8a4a38", "#5f5a55"]);
  const stoff = waehleAus(zufall, STOFFE);
  // Five bays are 3.2 wide, six about 2.67. The pillars are centred on the boundaries but clamped
  // to 0 and 15.7; without that, the outer ones, 0.3 wide, would stick out of the wall by half
  // their width.
  const joche = feldgrenzen(0, BREITE, zufall() < 0.5 ? 5 : 6);
  const mitMarkisen = zufall() < 0.75;
  const terrasseLinks = zufall() < 0.5;
  // The post stands 0.2 inside the terrace's outer edge, at -4.4 or 20.4, and the awning goes 0.3
  // past it. Its top at 3.2 ends within the cloth, which is painted later and hides it.
  const pfosten = terrasseLinks ? 0.2 - TERRASSE : BREITE + TERRASSE - 0.2;
  return [
    terrasse(s, terrasseLinks ? -TERRASSE : BREITE, zier),
    s.kasten(pfosten - 0.07, BODEN, 0.14, 2.6, zier, false),
    terrasseLinks ? sonnendach(s, 0, pfosten - 0.3, stoff) : sonnendach(s, BREITE, pfosten + 0.3, stoff),
    s.kasten(0, 0, BREITE, BODEN, SOCKEL),
    s.kasten(0, BODEN, BREITE, TRAUFE - BODEN, wand),
    nachbarn(joche).map(([a, b]) => [bogenfenster(s, a, b, zier, licht), mitMarkisen && markise(s, a, b, stoff)]),
    zeichnePfaehle(
      s,
      joche.map((x) => Math.min(15.7, Math.max(0, x - 0.15))),
      0.3,
      BODEN,
      TRAUFE,
      zier,
    ),
    s.kasten(-0.1, TRAUFE - 0.55, 16.2, 0.55, zier),
    zeichneBehangsaum(s, -0.1, 16.1, TRAUFE - 0.55, 0.2, 0.45, zier, true),
    walmdach(s, dach, zier),
    laterne(s, wand, dach, licht),
  ];
});

/**
 * `x` is the left edge on either side of the house. The railing comes last so that it passes in
 * front of tables and chairs.
 */
function terrasse(s: Seestift, x: number, zier: string): Malschicht {
  const rechts = x + TERRASSE;
  return [
    s.kasten(x, 0, TERRASSE, BODEN, SOCKEL),
    [x + 1, x + 3].map((tisch) => [
      s.kasten(tisch - 0.04, BODEN, 0.08, 0.72, SPROSSE, false),
      s.oval(tisch, 1.34, 0.38, 0.06, "#e8e2d6"),
      s.striche(
        [-1, 1].map((seite) => [tisch + 0.55 * seite, BODEN, tisch + 0.5 * seite, 1.45]),
        "#5a4030",
        1.2,
      ),
    ]),
    s.striche([[x, 1.6, rechts, 1.6], ...senkrechte(schritte(x + 0.1, rechts, 0.25), BODEN, 1.6)], zier, 0.9),
  ];
}

function sonnendach(s: Seestift, mauer: number, saum: number, [grund, streifen]: Stoff): Malschicht {
  // A point on the awning's lower edge, counted in ninths from the wall. Since the difference
  // keeps its sign, the same formula serves both sides: from 0 to -4.7 the ninth point is (-4.7,
  // 3.05).
  const kante = (neuntel: number): Punkt => [mauer + ((saum - mauer) * neuntel) / 9, 3.75 - (0.7 * neuntel) / 9];
  // Nine strips, of which 1, 3, 5 and 7 are painted over the base cloth; an odd number leaves the
  // base colour at both ends.
  const bahn = (von: number, bis: number) => schraegplatte(...kante(von), ...kante(bis), 0.55);
  return [s.eck(bahn(0, 9), grund), [1, 3, 5, 7].map((i) => s.eck(bahn(i, i + 1), streifen, false))];
}

/**
 * The pane is inset 0.1 further than the frame at the sides and 0.05 at top and bottom, and what
 * remains visible is the frame.
 */
function bogenfenster(s: Seestift, a: number, b: number, zier: string, licht: string): Malschicht {
  return [
    s.bogen(a + 0.45, 1.1, b - a - 0.9, 3, zier),
    s.bogen(a + 0.55, 1.15, b - a - 1.1, 2.9, licht, true),
    s.striche([...senkrechte([(a + b) / 2], 1.15, 3.8), [a + 0.55, 3, b - 0.55, 3]], zier),
  ];
}

function markise(s: Seestift, a: number, b: number, [grund, streifen]: Stoff): Malschicht {
  const weite = b - a - 0.4;
  // One stripe sits in the middle of each quarter and fills half of it. In a bay of 3.2 the cloth
  // is 2.8 wide, a quarter 0.7 and a stripe 0.35. The outer stripes thus begin far enough in to
  // stay inside the cloth, which narrows by 0.1 per side.
  const bahnen = feldmitten(a + 0.2, b - 0.2, 4).map((x) =>
    ringweg(rechteckUmriss(x - weite / 16, x + weite / 16, 3.25, 4.05)),
  );
  return [
    s.eck(trapez((a + b) / 2, weite, weite - 0.2, 3.25, 4.05), grund),
    s.pfad(verbinde(bahnen), streifen, false),
    zeichneBehangsaum(s, a + 0.2, b - 0.2, 3.25, 0.12, 0.35, streifen, true),
  ];
}

function walmdach(s: Seestift, dach: string, zier: string): Malschicht {
  const flaeche = trapez(8, 17.4, 10.8, 4.8, 6.8);
  // The ridge runs from 2.6 to 13.4, the upper edge of the roof trapezium (8 ± 5.4). Alternating
  // between 6.8 and 7.05 makes the saw-tooth comb.
  const kamm = schritte(2.6, 13.4, 0.25).map((x, i): Punkt => [x, i % 2 ? 7.05 : 6.8]);
  return [
    s.eck(flaeche, dach),
    s.striche(lagenIn(flaeche, schritte(5.3, 6.7, 0.4)), "#00000024", 0.6),
    s.zug(kamm, zier),
  ];
}

/**
 * Starts at 6.6, below the ridge at 6.8, and is painted after the roof, so no gap shows between
 * them. The flag stands on the peak at 9.6.
 */
function laterne(s: Seestift, wand: string, dach: string, licht: string): Malschicht {
  return [
    s.kasten(6.9, 6.6, 2.2, 1.4, wand),
    [7.15, 8.15].map((x) => s.kasten(x, 7, 0.7, 0.75, licht)),
    s.pfad(weg`M${[6.5, 8]} Q${[7.6, 8.3]} ${[8, 9.6]} Q${[8.4, 8.3]} ${[9.5, 8]} Z`, dach),
    zeichneLandesfahne(s, 8, 9.6, 2.4, 0.9),
  ];
}
