// Schloss Neu-Augustusburg über der Saale.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import { type Bauhuette, bauwerk, HUEGELGRUEN, istNah, OHNE_BANK, WALDSCHATTEN } from "./bauhuette.ts";

const PUTZ = { wand: "#ddd5c2", zier: "#c2b597", schiefer: "#535960" };
/**
 * The flat top at y = 10 between x = 5.5 and x = 98 is the ground for both wings, whose walls
 * start at 10 and stay within x = 6 to 96.
 */
const BERG = ecken([0, 0], [3, 5], [5.5, 10], [98, 10], [101, 6], [104, 0]);

const berg = ({ s }: Bauhuette) => alsBoden(s.eck(BERG, HUEGELGRUEN));

const niedererFluegel = (b: Bauhuette): Bildteil => [
  b.schieferdach(6, 18, 18, 5, 0.3, { walmL: 3 }),
  b.s.feld(6, 18, 10, 18, PUTZ.wand),
  b.gesims(6, 18, 17.6, 0.4, 0.15),
  b.fenster([7.6, 10.6, 13.6], 11.6, 1.2, 2),
  b.fenster([7.6, 10.6, 13.6], 15, 1.2, 1.8),
];

/**
 * Leaves out the middle bay, where hauptbau places its own window column and gate. The axis at
 * 52.4 stays, 55.15 and 57.9 drop out, and 60.65 is kept again, just right of the pilaster that
 * ends at 60.
 */
const fensterachsen = (b: Bauhuette) =>
  schritte(19.4, 93.7, istNah(b.s) ? 2.75 : 5.5).filter((x) => x < 53.7 || x > 60);

/**
 * Storeys repeat every 4.1 units, and windows, cornices and storey lines share that step, so they
 * must change together. The middle column at 56.85 begins one storey higher, at 15.9 instead of
 * 11.8, because the gate occupies 10 to 14 there. Gate and middle windows are both centred on
 * 57.5, halfway between the inner pilasters.
 */
const hauptbau = (b: Bauhuette): Bildteil => [
  b.schieferdach(18, 96, 32, 11, 0.4, { walmL: 7, walmR: 7 }),
  b.gauben(24, 90, 34.2, istNah(b.s) ? 16 : 8, 1.1, 1.5),
  b.gauben(30, 84, 38.4, istNah(b.s) ? 10 : 5, 0.9, 1.2),
  b.s.feld(18, 96, 10, 32, PUTZ.wand),
  b.band(18, 96, 10, 1.2),
  b.gesims(17.8, 96.2, 31.4, 0.6, 0.25),
  b.gesims(18, 96, achsen(14.9, 4.1, 4), 0.25, 0.1),
  b.fenster(fensterachsen(b), achsen(11.8, 4.1, 5), 1.3, 2.4, OHNE_BANK),
  b.fenster(56.85, achsen(15.9, 4.1, 4), 1.3, 2.4, OHNE_BANK),
  b.geschosslinien(18, 96, 11.2, 31.4, 4.1, 90),
  [18, 55, 59, 95].map((x) => b.s.feld(x, x + 1, 10, 32, PUTZ.zier)),
  b.schatten(84, 96, 10, 32, "#00000010"),
  b.bogenloch(56.2, 10, 2.6, 4),
];

/**
 * The shaft begins at 36, inside the height of the main roof (32 to 43), so it has to follow
 * hauptbau to appear in front of that roof.
 */
const kirchturm = (b: Bauhuette): Bildteil => [
  b.s.feld(82, 87, 36, 44, PUTZ.wand),
  b.scheibe(83.9, 38, 1.2, 2.2),
  b.schatten(86, 87, 36, 44, "#00000018"),
  b.gesims(81.8, 87.2, 44, 0.4, 0.15),
  b.haube(84.5, 44.4, 5.6, 3.2, 1, 0.34),
  b.aufsatz(84.5, 47, 2, 2.6, PUTZ.wand),
  b.scharte(84.1, 47.4, 0.8, 1.8),
  b.haube(84.5, 49.6, 2.6, 2, 1.04, 0.2),
  b.knauf(84.5, 51.5, 0.2, 0.6),
];

/**
 * The limit of 9.5 stays just below the plateau at 10, where the walls begin.
 */
const wald = ({ s }: Bauhuette, zufall: Zufall) =>
  bewaldeHuegel(s, BERG, zufall, WALDSCHATTEN, { bis: 9.5, frei: (x) => x > 3 && x < 100 });

export const zeichneSchlossWeissenfels = bauwerk(PUTZ, berg, niedererFluegel, hauptbau, kirchturm, wald);
