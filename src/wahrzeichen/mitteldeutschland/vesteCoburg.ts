// Die Veste Coburg hinter ihren beiden Mauerringen.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { gespiegelt } from "../../zeichnen/stift/weg.ts";
import { KRAEFTIG, verband } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import { type Bauhuette, bauwerk, HUEGELGRUEN, WALDSCHATTEN } from "./bauhuette.ts";

/**
 * Uses the joints from KRAEFTIG with its own course height and butt spacing; the spread comes
 * last, so a field of the same name in KRAEFTIG would win.
 */
const STEIN = {
  wand: "#cdc7b8",
  zier: "#b2ac9c",
  ziegel: "#9a4f3e",
  schiefer: "#4e545c",
  fugen: verband({ lage: 0.8, stoss: 1.6, ...KRAEFTIG }),
};
const HELL = "#dcd7ca";
/**
 * The summit is level at y = 40 from 59 to 159 and carries the outer ring wall, which runs from 60
 * to 158.
 */
const BERG = ecken([0, 0], [20, 12], [40, 26], [52, 35], [59, 40], [159, 40], [166, 33], [173, 18], [180, 0]);
/**
 * Left half of a stepped gable; mirrored at 77.7, its foot reaches from 74 to 81.4.
 */
const STAFFELN = ecken([74, 66], [74, 69], [75.4, 69], [75.4, 72], [76.8, 72], [76.8, 74.6]);

/**
 * Fixes the foot at 53, the top edge of the inner ring wall. Raising that wall means changing this
 * value as well.
 */
const bau = (b: Bauhuette, x0: number, x1: number, traufe: number) => b.mauer(x0, x1, 53, traufe, 53.3);

const berg = ({ s }: Bauhuette) => alsBoden(s.eck(BERG, HUEGELGRUEN));

/**
 * The rings are stacked: the outer wall fills 40 to 46, the inner one, set in by 6 units at each
 * end, 46 to 53. The outer towers rise to 49 and overlap the inner wall, so a list order with the
 * outer wall first keeps their bases in front of it. The loopholes are left out unless the pen
 * draws fine detail.
 */
const mauerringe = (b: Bauhuette): Bildteil => [
  b.mauer(60, 158, 40, 46, 40.3, STEIN.zier),
  b.band(60, 158, 46, 0.6, HELL),
  [60, 108, 152].map((x) => [
    b.mauer(x, x + 6, 40, 49, 40.3),
    b.schatten(x + 4.4, x + 6, 40, 49),
    b.band(x - 0.2, x + 6.2, 49, 0.6, HELL),
  ]),
  b.mauer(66, 152, 46, 53, 46.3),
  b.band(66, 152, 53, 0.6, HELL),
  b.s.fein > 0 && b.scharte(achsen(70, 6.4, 13), 49, 0.3, 1),
];

/**
 * Both window rows use the same five axes, 69 to 81.8. The corner turrets follow the gable and
 * roof, and each spire starts at 62 + 8 = 70.
 */
const fuerstenbau = (b: Bauhuette): Bildteil => [
  b.schieferdach(67, 86, 66, 9, 0.3),
  bau(b, 67, 86, 66),
  b.fenster(achsen(69, 3.2, 5), 55, 1.2, 2),
  b.fenster(achsen(69, 3.2, 5), 60.4, 1.2, 2.2),
  b.s.eck(gespiegelt(STAFFELN, 77.7), STEIN.wand),
  b.fugen(74.2, 81.2, 66, 69),
  b.scheibe(77.1, 70, 1.2, 1.8),
  [67.6, 85.4].map((x) => [b.aufsatz(x, 62, 2, 8, HELL), b.helm(x - 1.2, x + 1.2, 70, 5), b.knauf(x, 74.8, 0.15, 0.4)]),
];

/**
 * The main tower is centred on x = 95, which window, spire and knob share. Cornice and spire meet
 * at 73 + 0.4 = 73.4.
 */
const tuerme = (b: Bauhuette): Bildteil => [
  b.s.feld(88, 90.4, 53, 69, STEIN.wand),
  b.helm(87.8, 90.6, 69, 6),
  bau(b, 92, 98, 73),
  b.schatten(96.4, 98, 53, 73),
  [61, 67].map((y) => b.scheibe(94.4, y, 1.2, 2)),
  b.gesims(91.8, 98.2, 73, 0.4, 0.2, HELL),
  b.helm(91.6, 98.4, 73.4, 10),
  b.knauf(95, 83.2, 0.2, 0.6),
];

const hohesHaus = (b: Bauhuette): Bildteil => [
  b.ziegeldach(98, 128, 63, 8, 0.3, { walmR: 3 }),
  b.gauben(101, 125, 64.6, 5, 1, 1.3, STEIN.ziegel),
  bau(b, 98, 128, 63),
  b.fenster(achsen(100, 3, 9), [54.6, 58.6], 1.1, 1.8),
];

/**
 * The gable is written out in full, with its apex at 137 above the centre of 134 to 140.
 */
const ostbau = (b: Bauhuette): Bildteil => [
  b.ziegeldach(128, 140, 61, 6, 0.3),
  bau(b, 128, 140, 61),
  b.s.eck(ecken([134, 61], [134, 64.5], [137, 68], [140, 64.5], [140, 61]), STEIN.wand),
  b.scheibe(136.4, 62, 1.2, 1.8),
  b.fenster([129.6, 132.6, 135.6], 55, 1.1, 1.8),
];

/**
 * The limit lies one unit below the summit at 40, where the ring walls begin.
 */
const wald = ({ s }: Bauhuette, zufall: Zufall) => bewaldeHuegel(s, BERG, zufall, WALDSCHATTEN, { bis: 39 });

export const zeichneVesteCoburg = bauwerk(STEIN, berg, mauerringe, fuerstenbau, tuerme, hohesHaus, ostbau, wald);
