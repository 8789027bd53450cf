/*
 * Draws a small storehouse in stacked storeys: a masonry base, a log-built floor, an overhanging
 * gallery and a gable. The exported function makes the random choices and passes the wood colour
 * to the helpers that need it. The helpers share the module's colours and outline constants, and
 * their heights interlock: the base ends at 1.32, the log wall runs from 1.56 to 3.62, and the
 * gallery starts at 3.92. Changing one of these heights means adjusting the neighbouring storeys
 * as well.
 */
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import {
  zeichneBohlenwand,
  zeichneGiebelabschluss,
  zeichneSchalung,
  zeichneTorfuge,
} from "../../../zeichnen/haus/hof/fassade.ts";
import { neuesGebaelk } from "../../../zeichnen/haus/hof/gebaelk.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { giebellinie, treppenlauf } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneHoffugen, zeichneHoflagen } from "../../../zeichnen/haus/linien.ts";
import { zeichneBlock } from "../../../zeichnen/stift/block.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { dreieck, weg } from "../../../zeichnen/stift/weg.ts";

const HELL = "#c29566";
const DUNKEL = "#5a3a22";
const STEIN = "#c2b89c";
const SCHATTENHOLZ = "#6a4428";
const BESCHLAG = "#26201a";
/** Das Obergeschoss kragt beidseits vor. */
const [LINKS, RECHTS, TRAUFE, SPITZE] = [-0.36, 5.86, 5.62, 8.7];

/**
 * The upright joints are offset from course to course, so none continues straight into the next
 * course. The last course ends at 1.32, the top of the base wall.
 */
function bruchsteinfugen(s: Zeichenstift): Malschicht {
  const fugen = neuesGebaelk(s, "#00000026");
  return [
    fugen.riegel([0.34, 0.7, 1.02], 0, 5.5, 0.7),
    fugen.pfosten([0.9, 2.3, 3.6, 4.7], 0, 0.34, 0.7),
    fugen.pfosten([0.4, 1.7, 3, 4.2], 0.34, 0.68, 0.7),
    fugen.pfosten([1.1, 2.6, 3.9, 5], 0.7, 1.02, 0.7),
    fugen.pfosten([0.6, 2, 3.3, 4.6], 1.02, 1.32, 0.7),
  ];
}

/**
 * Six steps of 0.22 lead from x 1.9 to 3.22 and up to 1.32. From there the landing runs to 4.25,
 * in front of the door on the log floor. Both arches and the seam share the centre line x = 1.
 */
function kellerUndTreppe(s: Zeichenstift): Malschicht {
  return [
    s.kasten(-0.06, 1.2, 5.62, 0.12, STEIN),
    s.bogen(0.38, 0, 1.24, 1.18, STEIN, true),
    s.bogen(0.52, 0, 0.96, 1.04, "#5e4430", true),
    zeichneTorfuge(s, 1, 1.04, 0.8),
    neuesGebaelk(s, "#00000033").pfosten([0.76, 1.24], 0, 0.95, 0.6),
    s.kasten(1.3, 0.45, 0.07, 0.12, BESCHLAG, false),
    s.kasten(4.55, 0.55, 0.42, 0.22, HOF_LOCHFARBE),
    s.eck([...treppenlauf(1.9, 6, 0.22, 0.22), [4.25, 1.32], [4.25, 0]], "#b3aa94"),
    s.strich(3.22, 1.32, 4.25, 1.32, "#00000030", 0.8),
  ];
}

function blockgeschoss(s: Zeichenstift, holz: string): Malschicht {
  // These strips lie just outside the wall, from -0.2 to 0 and from 5.5 to 5.7. They use the same
  // layer height 0.23 as the wall, so the beam ends line up with its courses.
  const vorstoesse = [-0.2, 5.5].map((x) => zeichneBohlenwand(s, x, x + 0.2, 1.56, 3.62, HELL, 0.23, "#00000040"));
  const tuer = [
    zeichneBlock(s, 3.2, 1.56, 1.1, 1.9, HELL),
    zeichneBlock(s, 3.32, 1.56, 0.86, 1.72, "#5e3c22"),
    neuesGebaelk(s, BESCHLAG).riegel([1.85, 3], 3.36, 4.05, 1.4),
    s.kasten(3.98, 2.25, 0.1, 0.16, BESCHLAG, false),
  ];
  // Each bracket is a triangle that leaves the wall at height 3 and reaches the overhang at 3.62,
  // directly under the dark beam.
  const konsolen = [
    [0, LINKS],
    [5.5, RECHTS],
  ].map(([wand, aussen]) =>
    s.eck(
      [
        [wand, 3],
        [wand, 3.62],
        [aussen, 3.62],
      ],
      HELL,
    ),
  );
  // Short light dashes, 0.18 long and 0.32 apart, stand in for lettering on the beam.
  const spruchbalken = [
    s.kasten(LINKS, 3.62, RECHTS - LINKS, 0.3, DUNKEL),
    schritte(0.1, 5.3, 0.32).map((x) => s.strich(x, 3.77, x + 0.18, 3.77, "#d8c49a", 0.9)),
  ];
  return [
    s.kasten(-0.12, 1.32, 5.74, 0.24, DUNKEL),
    s.kasten(0, 1.56, 5.5, 2.06, holz),
    zeichneHoflagen(s, 0, 5.5, 1.56, 3.62, 0.23, "#00000030", 0.7),
    vorstoesse,
    tuer,
    s.kasten(1.2, 2.65, 0.34, 0.2, HOF_LOCHFARBE),
    konsolen,
    spruchbalken,
  ];
}

function offeneLaube(s: Zeichenstift): Malschicht {
  const balken = neuesGebaelk(s, DUNKEL);
  // Each figure is a diamond standing on its tip with a triangle above, joined at 4.36. It is 0.16
  // wide and repeats every 0.24, so 0.08 of the light parapet shows between neighbours.
  const docken = schritte(-0.12, 5.7, 0.24).map((x) =>
    s.eck(
      [
        [x, 4.04],
        [x + 0.08, 4.2],
        [x, 4.36],
        [x + 0.08, 4.52],
        [x - 0.08, 4.52],
        [x, 4.36],
        [x - 0.08, 4.2],
      ],
      DUNKEL,
      false,
    ),
  );
  // The doorway is painted before the parapet, which hides its lower part up to 4.77. The posts
  // start at that rail and carry on to the eaves.
  return [
    s.kasten(LINKS, 3.92, RECHTS - LINKS, 1.7, SCHATTENHOLZ),
    s.kasten(2.35, 3.92, 0.8, 1.55, "#4a3020"),
    s.kasten(LINKS, 3.92, RECHTS - LINKS, 0.85, HELL),
    docken,
    balken.riegel([4.77], LINKS, RECHTS, 1.6),
    balken.pfosten([-0.25, 1.3, 4.2, 5.75], 4.77, TRAUFE),
  ];
}

function verschalteLaube(s: Zeichenstift, holz: string): Malschicht {
  return [
    zeichneSchalung(s, LINKS, RECHTS, 3.92, TRAUFE, holz, 0.26, "#00000030"),
    s.eck(
      [
        [2.6, 4.6],
        [2.75, 4.85],
        [2.9, 4.6],
        [2.75, 4.35],
      ],
      HOF_LOCHFARBE,
    ),
    [0.9, 4.4].map((x) => s.kasten(x, 4.4, 0.2, 0.5, HOF_LOCHFARBE)),
  ];
}

/**
 * Two closed curves, mirrored about x = 2.75, leave a light arched band between them. It is 0.3
 * thick at the crown, from 7.4 to 7.7, and 0.4 wide at the feet.
 */
function ruende(s: Zeichenstift): Malschicht {
  return [
    s.pfad(
      weg`M${[-0.2, TRAUFE]} C${[0.5, 6.4]} ${[1.8, 7.7]} ${[2.75, 7.7]} C${[3.7, 7.7]} ${[5, 6.4]} ${[5.7, TRAUFE]} Z`,
      HELL,
    ),
    s.pfad(
      weg`M${[0.2, TRAUFE]} C${[0.8, 6.3]} ${[1.9, 7.4]} ${[2.75, 7.4]} C${[3.6, 7.4]} ${[4.7, 6.3]} ${[5.3, TRAUFE]} Z`,
      SCHATTENHOLZ,
    ),
  ];
}

export const zeichneEmmentalerSpeicher = hofzeichner("k-emmentaler-speicher", 5.5, (s, _licht, zufall) => {
  const holz = waehleAus(zufall, ["#8e5a34", "#7e4e2e", "#9a6840", "#86603e"]);
  // The covering decides twice: here it selects the roof colours, and at the end it sets the row
  // height, 0.3 for shingles and 0.45 otherwise.
  const schindeln = zufall() < 0.5;
  const dach = waehleAus(zufall, schindeln ? ["#6b5d4d", "#5f564c"] : ["#8e4a34", "#7d4332"]);
  const offen = zufall() < 0.65;
  const mitRuende = zufall() < 0.5;
  const verputzt = zufall() < 0.5;
  const mauer = waehleAus(zufall, verputzt ? ["#ddd6c4", "#d6cfbc"] : ["#b8b09a", "#aea690"]);
  const ortgang = giebellinie(LINKS, RECHTS, TRAUFE, SPITZE);

  const sockel = [s.kasten(0, 0, 5.5, 1.32, mauer), !verputzt && bruchsteinfugen(s), kellerUndTreppe(s)];
  // The arch and the boarded front exclude each other. The dark opening comes after both, so it
  // stays visible in either variant.
  const giebel = [
    s.eck(dreieck(LINKS, RECHTS, TRAUFE, SPITZE - TRAUFE), holz),
    mitRuende
      ? ruende(s)
      : [
          zeichneHoffugen(s, LINKS, RECHTS, TRAUFE, (x) => ortgang(x) - 0.08, 0.3),
          s.strich(2.75, 6.75, 2.75, 8.6, DUNKEL, 1.6),
        ],
    s.kasten(2.5, 6.05, 0.5, 0.6, HOF_LOCHFARBE),
  ];
  return [
    sockel,
    blockgeschoss(s, holz),
    offen ? offeneLaube(s) : verschalteLaube(s, holz),
    giebel,
    zeichneGiebelabschluss(s, LINKS, RECHTS, TRAUFE, SPITZE, dach, {
      tief: 0.35,
      ueber: 0.75,
      dick: 0.38,
      reihe: schindeln ? 0.3 : 0.45,
    }),
  ];
});
