// Das Dessauer Rathaus: links Erker und Volutengiebel, rechts der Turm.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { gespiegelt } from "../../zeichnen/stift/weg.ts";
import { KRAEFTIG, verband } from "../bausteine/fugen.ts";
import { type Bauhuette, bauwerk, OHNE_BANK } from "./bauhuette.ts";

/**
 * KRAEFTIG is spread last, so a lage or stoss inside it would override the values given here.
 */
const STEIN = {
  wand: "#d2c6ab",
  zier: "#e0d6bf",
  dunkel: "#b3a68b",
  schiefer: "#50555d",
  fugen: verband({ lage: 0.6, stoss: 1.3, ...KRAEFTIG }),
};

/**
 * The dormers keep to x 18 to 34, since the tower starts at 35 and the volutengiebel covers the
 * roof up to about 20. The ridge turret starts at 36.4, below the ridge at 37, so its foot is sunk
 * into the roof.
 */
const dach = (b: Bauhuette): Bildteil => [
  b.schieferdach(0, 46, 25, 12, 0.4, { walmL: 4, walmR: 4 }),
  zeichneGaubenreihe(b.s, 18, 34, 27.4, 3, STEIN.schiefer, b.licht, { w: 1.4, h: 1.6 }),
  zeichneGaubenreihe(b.s, 20, 32, 31.4, 2, STEIN.schiefer, b.licht, { w: 1.1, h: 1.3 }),
  b.aufsatz(25, 36.4, 1.6, 4),
  b.durchblick(25, 37.4, 0.8, 1.8),
  b.helm(23.8, 26.2, 40.4, 12.6),
  b.knauf(25, 52.8, 0.22, 0.6),
];

/**
 * Everything on an axis is centred on x + 1.4, though the widths differ: 0.4 + 2 / 2, 0.35 + 2.1 /
 * 2 and 0.5 + 1.8 / 2 all give 1.4. Change an offset together with its width. The portal follows
 * the axes because it overlaps the arch at 24.2.
 */
const front = (b: Bauhuette): Bildteil => [
  b.mauer(0, 46, 0, 25, 0.5),
  b.band(0, 46, 0, 1.2, STEIN.dunkel),
  b.gesims(0, 46, 7.6, 0.5, 0.2),
  b.gesims(0, 46, [13, 18.6], 0.35, 0.15),
  b.gesims(-0.3, 46.3, 24.2, 0.8, 0.3),
  achsen(3.2, 4.2, 8).map((x) => [
    b.s.bogen(x, 1.2, 2.8, 5.4, "#00000030"),
    b.bogenfenster(x + 0.4, 1.2, 2, 4.8),
    b.fenster(x + 0.35, [8.8, 14.2], 2.1, 3.2),
    b.fenster(x + 0.5, 19.6, 1.8, 2.8),
  ]),
  b.portal(25, 0, 2.6, 5.6, { art: "rund" }),
];

/**
 * The negative height turns the giebel upside down, so it tapers from 8 to 6.2 as a support under
 * the bay.
 */
const erker = (b: Bauhuette): Bildteil => [
  b.mauer(-0.6, 3, 8, 22.6, 8, STEIN.zier),
  b.giebel(-0.6, 3, 8, -1.8, STEIN.dunkel),
  b.fenster(0.4, [9.2, 14.4], 1.6, 3, OHNE_BANK),
  b.haube(1.2, 22.6, 4, 3.4, 1, 0.2),
  b.knauf(1.2, 26, 0.2, 0.8),
];

/**
 * The outline scales with the width, but the windows keep fixed offsets. The lowest tier is 0.39 *
 * w wide on each side, 7.02 for w = 18, and has to hold windows starting 6.3 left of the centre.
 */
function zeichneDessauerGiebel(b: Bauhuette, x0: number, x1: number, y: number): Bildteil {
  const [c, w] = [(x0 + x1) / 2, x1 - x0];
  // Each entry is inset, foot and head. A head must equal the next foot, otherwise the steps in
  // the outline turn slanted.
  const staffeln = [
    [0.11 * w, y, y + 5],
    [0.22 * w, y + 5, y + 9.6],
    [0.34 * w, y + 9.6, y + 13.6],
  ];
  // Left edge only, from bottom to top; gespiegelt supplies the right. For x0 = 2, w = 18, y = 25
  // it starts (3.98, 25), (3.98, 30), (5.96, 30), (5.96, 34.6).
  const treppe = staffeln.flatMap(([einzug, fuss, kopf]) => ecken([x0 + einzug, fuss], [x0 + einzug, kopf]));
  return [
    b.s.eck(gespiegelt([[x0, y], ...treppe, [c - 0.14 * w, y + 13.6], [c - 0.14 * w, y + 16.2]], c), STEIN.wand),
    staffeln.map(([einzug, fuss, kopf]) => [
      b.fugen(x0 + einzug + 0.2, x1 - einzug - 0.2, fuss, kopf),
      [x0 + einzug - 0.5, x1 - einzug + 0.5].map((x) => b.s.kreis(x, fuss + 0.6, 0.6, STEIN.zier)),
      b.gesims(x0 + einzug, x1 - einzug, fuss, 0.3, 0.15),
    ]),
    b.fenster(achsen(c - 6.3, 2.6, 5), y + 1.4, 1.4, 2.6, OHNE_BANK),
    b.fenster(achsen(c - 3.7, 2.6, 3), y + 6.2, 1.4, 2.4, OHNE_BANK),
    b.fenster([c - 1.3, c + 0.1], y + 10.4, 1.2, 1.8, OHNE_BANK),
    b.auge(c, y + 13.8, 0.7),
    b.aufsatz(c, y + 16.2, 2, 2.4, STEIN.wand),
    b.durchblick(c, y + 16.6, 0.8, 1.6),
    b.haube(c, y + 18.6, 2.6, 2.4, 1, 0.25),
    b.knauf(c, y + 21, 0.2, 1.2),
  ];
}

const volutengiebel = (b: Bauhuette) => zeichneDessauerGiebel(b, 2, 20, 25);

/**
 * The cornices at 7.6, 13, 18.6 and 24.2 repeat the heights in front, so the lines carry on across
 * the tower. The corner turrets start at 38, below the main cornice, and therefore follow it.
 */
const turm = (b: Bauhuette): Bildteil => [
  b.mauer(35, 45, 0, 41, 0.5),
  b.band(35, 45, 0, 1.2, STEIN.dunkel),
  b.gesims(34.85, 45.15, [7.6, 13, 18.6, 24.2, 33], 0.4, 0.15),
  b.bogenfenster(38.4, 1.2, 3.2, 5.4),
  b.fenster(39, [9, 14.4], 2, 3),
  b.fenster(39.2, 20, 1.6, 2.6),
  b.bogenfenster(39.4, 34.6, 1.2, 2.6),
  b.bogenloch([37.2, 41.8], 34.6, 1, 2.4, false),
  uhr(b.s, 40, 29.2, 1.9, { blatt: "#2e3748" }),
  b.schatten(42.4, 45, 0, 41, "#0000001a"),
  b.gesims(34.6, 45.4, 41, 0.6, 0.25),
  b.bruestung(34.7, 45.3, 41.6, 1.2),
  [35.4, 44.6].map((x) => [
    b.aufsatz(x, 38, 1.6, 7.4, STEIN.zier),
    b.scharte(x - 0.3, 41.5, 0.6, 1.4),
    b.helm(x - 1, x + 1, 45.4, 3.6),
    b.knauf(x, 48.9, 0.15, 0.4),
  ]),
];

/**
 * Starts at 42.8, the top of the parapet, and fits between the corner turrets. The needle runs
 * from 63.1 to 72.4, and the last knauf sits on it at 66.
 */
const turmkrone = (b: Bauhuette): Bildteil => [
  b.mauer(36.6, 43.4, 42.8, 52, 43),
  b.bogenfenster([38.3, 40.5], 45, 1.2, 4),
  b.schatten(41.6, 43.4, 42.8, 52, "#0000001e"),
  b.gesims(36.3, 43.7, 52, 0.4, 0.2),
  b.haube(40, 52.4, 6.6, 6, 1.04, 0.3),
  b.aufsatz(40, 57.6, 2.2, 3, STEIN.wand),
  b.durchblick(40, 58, 0.9, 2),
  b.haube(40, 60.6, 2.8, 2.6, 1.02, 0.2),
  b.nadel(40, 63.1, 0.44, 9.3),
  b.knauf(40, 66, 0.2, 0.3),
];

export const zeichneRathausDessau = bauwerk(STEIN, dach, front, erker, volutengiebel, turm, turmkrone);
