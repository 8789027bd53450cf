// Das Obere Schloss in Greiz auf seinem Bergkegel, links der Bergfried.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import { type Bauhuette, bauwerk, HUEGELGRUEN, OHNE_BANK, WALDSCHATTEN } from "./bauhuette.ts";

const PUTZ = { wand: "#ddd6c4", zier: "#bfb59c", schiefer: "#4f555d" };
const STEIN = "#a69a84";
/**
 * Outline of the hill, used for the ground and again for the trees. The plateau from 44 to 100
 * lies at 30, and every building repeats that 30 as its base, so a new height must be changed
 * there too.
 */
const BERG = ecken([0, 0], [14, 9], [28, 20], [38, 27], [44, 30], [100, 30], [104, 26], [108, 12], [112, 0]);
/**
 * Gives 31.5, 35, 38.5, 42 and 45.5. The top windows end at 47.5, below the cornice at 48.5, in
 * both buildings that use it.
 */
const GESCHOSSE = achsen(31.5, 3.5, 5);

const berg = ({ s }: Bauhuette) => alsBoden(s.eck(BERG, HUEGELGRUEN));

/**
 * Everything is centred on 47.25. The slits and the scheibe take their left edge instead, hence
 * 46.95 for a width of 0.6 and 46.85 for 0.8.
 */
const bergfried = (b: Bauhuette, zufall: Zufall): Bildteil => [
  b.bruchstein(44, 50.5, 30, 49, 30.3, zufall, STEIN),
  b.schatten(48.5, 50.5, 30, 49, "#00000022"),
  b.scharte(46.95, [38, 44], 0.6, 1.4),
  b.gesims(43.8, 50.7, 49, 0.4, 0.15),
  b.aufsatz(47.25, 49.4, 4.7, 3.4, PUTZ.wand),
  b.scheibe(46.85, 50.2, 0.8, 1.6),
  b.haube(47.25, 52.8, 5.3, 2.6, 1.02, 0.3),
  b.aufsatz(47.25, 55.2, 1, 1.4),
  b.knauf(47.25, 56.6, 0.15, 0.4),
];

/**
 * Only the left end of the roof is hipped, since giebelbau adjoins at 88. Twelve windows at step
 * 2.6 end at 87.1, just inside the wall.
 */
const hauptbau = (b: Bauhuette): Bildteil => [
  b.schieferdach(56, 88, 49, 7, 0.4, { walmL: 4 }),
  b.gauben(59, 85, 50.8, 7, 1, 1.3),
  b.s.feld(56, 88, 30, 49, PUTZ.wand),
  b.band(56, 88, 30, 1),
  b.gesims(55.8, 88.2, 48.5, 0.5, 0.2),
  b.fenster(achsen(57.3, 2.6, 12), GESCHOSSE, 1.2, 2, OHNE_BANK),
  b.geschosslinien(56, 88, 31, 48.5, 3.5, 60),
];

/**
 * The gable over the right part has the wall's colour and starts at the wall's top, so both read
 * as one surface. Its peak at 56.6 rises just above the roof's 56.
 */
const giebelbau = (b: Bauhuette): Bildteil => [
  b.schieferdach(88, 98, 50, 6, 0.3),
  b.s.feld(88, 98, 30, 50, PUTZ.wand),
  b.band(88, 98, 30, 1),
  b.fenster([89.4, 92.4, 95.4], GESCHOSSE, 1.2, 2, OHNE_BANK),
  b.s.eck(ecken([92, 50], [92, 53.2], [95, 56.6], [98, 53.2], [98, 50]), PUTZ.wand),
  b.scheibe(94.4, 51.2, 1.2, 1.8),
  b.schatten(96, 98, 30, 50, "#00000014"),
];

/**
 * Closes the gap between the bergfried, which ends at 50.5, and the main building, which starts at
 * 56.
 */
const ringmauer = (b: Bauhuette, zufall: Zufall) => b.bruchstein(50.5, 56, 30, 36, 30.2, zufall, STEIN);

/**
 * The limit of 29.5 stays just under the plateau, so the wood, drawn last, does not climb in front
 * of the walls.
 */
const wald = ({ s }: Bauhuette, zufall: Zufall) =>
  bewaldeHuegel(s, BERG, zufall, WALDSCHATTEN, { bis: 29.5, frei: (x) => x > 6 && x < 104 });

export const zeichneOberesSchlossGreiz = bauwerk(PUTZ, berg, bergfried, hauptbau, giebelbau, ringmauer, wald);
