/*
 * Draws a water tower from bottom to top: plinth, tapering shaft, projecting tank and one of three
 * roofs. The random source picks the shaft material, which decides the surface details, then
 * cladding, tank colour, roof form and roof colour. Everything is arranged around the axis
 * `MITTE`, and left-hand parts are mirrored there. `KOPF` and `TRAUFE` are the heights at which
 * tank and roof join on, so the shaft's details must be painted before the tank.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { formatiereZahl } from "../../zeichnen/stift/svgtext.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Vieleck } from "../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, trapez, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { KERBE, MOERTEL, SCHMIEDEEISEN, SOCKEL, SPROSSE, ZIEGELLAGE } from "./farben.ts";
import { zeichneBretterfugen, zeichneKnauf } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { anteilslagen, lagenIn, spiegelbild, stossfugen } from "./umrisse.ts";

const MITTE = 3.25;
const SANDSTEIN = "#cbb892";
/**
 * Narrows from 6.5 at height 1.1 to 5.9 at height 15. Joint lines are cut to this outline, so they
 * follow the taper on their own.
 */
const SCHAFT = trapez(MITTE, 6.5, 5.9, 1.1, 15);
const SCHAFTFARBEN = { backstein: "#9c5a42", haustein: "#c6b28a", putz: "#dcd2bd" };
const KOPF = 15.35;
const TRAUFE = 19.35;

/**
 * How far the shaft's edge has moved inwards on each side at height `y`: 0 at 1.1, about 0.09 at
 * 5.4 and 0.3 at 15. The numbers repeat the taper of `SCHAFT` and must change with it.
 */
const flucht = (y: number) => (0.3 * (y - 1.1)) / 13.9;

export const zeichneWasserturm = seezeichner("wasserturm", 6.5, (s, licht, zufall) => {
  const stoff = waehleAus(zufall, ["backstein", "haustein", "putz"] as const);
  const verschalt = zufall() < 0.55;
  // The palette depends on the cladding, so `verschalt` has to be drawn first.
  const kopf = waehleAus(zufall, verschalt ? ["#5f6a5c", "#6a5240", "#7a7466"] : ["#6d7270", "#5a625e"]);
  const form = waehleAus(zufall, ["zelt", "glocke", "laterne"] as const);
  const dach = waehleAus(zufall, ["#5f615e", "#7a4a3a", "#56605a"]);
  // The crane's draw comes after all the others, so having one or not leaves colours and roof form
  // unaffected.
  return [
    zufall() < 0.4 && wasserkran(s),
    s.kasten(-0.25, 0, 7, 1.1, SOCKEL),
    s.striche([[-0.25, 0.55, 6.75, 0.55], ...senkrechte([1, 5.2], 0, 0.55), [3, 0.55, 3, 1.1]], MOERTEL, 0.6),
    s.eck(SCHAFT, SCHAFTFARBEN[stoff]),
    stoff === "backstein" && [backsteinlagen(s), lisenen(s, "#8a4a36")],
    stoff === "haustein" && quaderfugen(s),
    stoff === "putz" && lisenen(s, SANDSTEIN),
    oeffnungen(s, licht),
    bogenfries(s, stoff === "backstein" ? SANDSTEIN : "#00000055"),
    s.kasten(-0.2, 15, 6.9, 0.35, SANDSTEIN),
    behaelter(s, kopf, verschalt, licht),
    form === "zelt" && zeltdach(s, dach),
    form === "glocke" && glockendach(s, dach),
    form === "laterne" && laternendach(s, dach, kopf, licht),
  ];
});

/**
 * Stands from 7.25 onwards, right of the plinth, which ends at 6.75, and beyond the nominal width
 * of 6.5.
 */
function wasserkran(s: Seestift): Malschicht {
  const guss = "#4a504c";
  return [
    s.kasten(7.25, 0, 0.6, 0.35, "#5a5e5a"),
    s.kasten(7.4, 0.35, 0.3, 3, guss),
    s.kasten(7.3, 3.35, 1.1, 0.22, guss),
    s.zug(
      [
        [8.35, 3.35],
        [8.4, 2.6],
        [8.2, 2.1],
      ],
      SCHMIEDEEISEN,
      2.4,
    ),
    s.kreis(7.55, 1.2, 0.18, guss),
  ];
}

function backsteinlagen(s: Seestift): Malschicht {
  // The bands take their width from `flucht` at both edges to lie flush with the shaft: at 5.4
  // that is about 6.31, at 5.8 about 6.30. The brick courses follow as a translucent layer and so
  // show on the bands too.
  return [
    [5.4, 10.2].map((y) =>
      s.eck(trapez(MITTE, 6.5 - 2 * flucht(y), 6.5 - 2 * flucht(y + 0.4), y, y + 0.4), SANDSTEIN, false),
    ),
    s.striche(lagenIn(SCHAFT, schritte(1.4, 14.2, 0.3)), "#00000018", 0.5),
  ];
}

function quaderfugen(s: Seestift): string {
  // The count of horizontal joints also sets the number of courses for the upright ones. The first
  // course runs from 1.1 to 1.7, where the first horizontal line lies, and the spacing of 0.6 must
  // agree in both calls.
  const lagen = schritte(1.7, 14.2, 0.6);
  return s.striche([...lagenIn(SCHAFT, lagen), ...stossfugen(1, 6.1, 1.4, 1.1, 0.6, lagen.length)], "#8a7a5c", 0.6);
}

function lisenen(s: Seestift, farbe: string): Malschicht {
  // The outer edge moves from 0 to 0.3 just as the shaft does, so the strip stays flush with it;
  // the inner edge leans in almost equally.
  const links: Vieleck = [
    [0, 1.1],
    [0.55, 1.1],
    [0.83, 15],
    [0.3, 15],
  ];
  return [links, spiegelbild(links, MITTE)].map((lisene) => s.eck(lisene, farbe, false));
}

function oeffnungen(s: Seestift, licht: string): Malschicht {
  return [
    s.bogen(2.45, 1.1, 1.6, 2.7, SANDSTEIN),
    s.bogen(2.63, 1.1, 1.24, 2.5, "#4a3624", true),
    [5.9, 10.4].map((bank) => [
      s.bogen(2.75, bank, 1, 2.1, SANDSTEIN),
      s.bogen(2.89, bank + 0.08, 0.72, 1.9, licht, true),
      s.strich(MITTE, bank + 0.08, MITTE, bank + 1.6, SPROSSE, 0.7),
    ]),
  ];
}

function bogenfries(s: Seestift, farbe: string): string {
  // The arc radius is needed in pixels, so it is scaled by hand from 0.25 m, half the width of an
  // arch. Arches repeat every 0.55, which leaves 0.05 between them.
  const r = formatiereZahl(0.25 * s.k);
  const [fuss, kaempfer] = [s.Y(14.25), s.Y(14.55)];
  const bogen = (x: number) => `M${s.X(x)} ${fuss}V${kaempfer}A${r} ${r} 0 0 1 ${s.X(x + 0.5)} ${kaempfer}V${fuss}`;
  // The path text is already in pixels, so the function ignores the converters that `kurve` hands
  // it.
  return s.kurve(() => je(schritte(0.5, 5.9, 0.55), bogen), farbe, 1.1);
}

function behaelter(s: Seestift, farbe: string, verschalt: boolean, licht: string): Malschicht {
  // The bracket carries the tank's overhang: it widens from the shaft to -1 at `KOPF`, just short
  // of the tank's edge at -1.1.
  const konsole: Vieleck = [
    [0.3, 13.65],
    [0.45, 13.65],
    [0.45, KOPF],
    [-1, KOPF],
  ];
  // Seams of the metal-coloured variant, used only without boarding. They end at 19.15, the tank's
  // top (15.35 + 3.8); the cornice after it reaches 19.35, which is `TRAUFE`.
  const naehte = [...waagrechte([16.45, 17.55, 18.65], -1.1, 7.6), ...senkrechte(schritte(0.4, 7.6, 1.5), KOPF, 19.15)];
  return [
    [konsole, spiegelbild(konsole, MITTE)].map((umriss) => s.eck(umriss, SANDSTEIN)),
    s.kasten(-1.1, KOPF, 8.7, 3.8, farbe),
    verschalt ? zeichneBretterfugen(s, -1.1, 7.6, KOPF, 19.15, 0.35) : s.striche(naehte, KERBE, 0.8),
    schritte(-0.2, 6, 1.8).map((x) => s.kasten(x, 17.35, 0.55, 0.75, licht)),
    s.kasten(-1.25, 19.05, 9, 0.3, SANDSTEIN),
  ];
}

function zeltdach(s: Seestift, dach: string): Malschicht {
  // The peak lies at 19.35 + 4.2 = 23.55, the height given to the knob below.
  const flaeche = dreieck(-1.6, 8.1, TRAUFE, 4.2);
  return [
    s.eck(flaeche, dach),
    s.striche(anteilslagen(flaeche, [0.3, 0.6]), ZIEGELLAGE, 0.7),
    zeichneKnauf(s, MITTE, 23.55, 1.1, 0.15),
  ];
}

function glockendach(s: Seestift, dach: string): Malschicht {
  // The second piece begins with a curve and no starting point of its own. It continues from the
  // peak where the first one ends, so the two cannot be swapped or drawn separately.
  const haube = verbinde([
    weg`M${[-1.5, TRAUFE]} Q${[-0.6, 19.65]} ${[0.3, 20.75]} Q${[1.85, 22.45]} ${[MITTE, 22.55]}`,
    weg`Q${[4.65, 22.45]} ${[6.2, 20.75]} Q${[7.1, 19.65]} ${[8, TRAUFE]} Z`,
  ]);
  return [s.pfad(haube, dach), zeichneKnauf(s, MITTE, 22.55, 1.2, 0.15)];
}

/**
 * Stacked from below: the box starts at 21.35, a little under the roof's upper edge at 21.55, and
 * hides the joint. The small roof rises from the box's top at 22.65 to 23.75, where the rod
 * begins.
 */
function laternendach(s: Seestift, dach: string, wand: string, licht: string): Malschicht {
  return [
    s.eck(trapez(MITTE, 9.7, 2, TRAUFE, 21.55), dach),
    s.kasten(2.45, 21.35, 1.6, 1.3, wand),
    s.kasten(2.8, 21.65, 0.9, 0.7, licht),
    s.eck(dreieck(2.1, 4.4, 22.65, 1.1), dach),
    s.strich(MITTE, 23.75, MITTE, 24.65, SCHMIEDEEISEN, 1.4),
  ];
}
