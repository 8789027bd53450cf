/*
 * Draws a border guard post: a plastered house with a hipped roof, perhaps a sentry box beside it,
 * and a barrier that is open or closed. The recipe settles colours and variants by random draws
 * and hands them to small helpers that return layers. Layers are painted in list order, so the
 * sentry box lies behind the house and the barrier, coming last, passes in front of everything. A
 * variant that is not chosen leaves `false` in the list.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Vieleck } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, linienzug, trapez } from "../../zeichnen/stift/weg.ts";
import { FAHNENROT, FAHNENWEISS, KERBE, SOCKEL, SPROSSE, TORHOLZ, ZIEGELLAGE } from "./farben.ts";
import { zeichneSchweizerkreuz, zeichneSeefenster } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { anteilslagen, schildweg } from "./umrisse.ts";

const EISEN = "#4a4a46";
/**
 * Pivot of the barrier and origin of its own coordinates; the counterweight, the pole and the bolt
 * are placed from here.
 */
const DREHPUNKT: Punkt = [6.2, 1.15];

export const zeichneGrenzwachtposten = seezeichner("grenzwachtposten", 9, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#e4dccb", "#ddd0b4", "#e0d6c8"]);
  const dach = waehleAus(zufall, ["#8a4a36", "#6d665f", "#9a5038"]);
  const [geflammt, offen] = [zufall() < 0.5, zufall() < 0.4];
  // Spans -0.55 to 5.95 and starts at 3.6, a little below the wall top at 3.7, so no gap shows at
  // the eaves. The same outline yields the tile courses. The chimney is painted before it, so the
  // roof hides the chimney's foot.
  const walm = trapez(2.7, 6.5, 2.2, 3.6, 5.8);
  return [
    zufall() < 0.5 && schilderhaus(s, dach),
    s.kasten(0, 0, 5.4, 3.7, putz),
    s.kasten(-0.05, 0, 5.5, 0.45, SOCKEL),
    [0.75, 3.85].map((x) => [
      geflammt && [flammenladen(s, x - 0.4), flammenladen(s, x + 0.83)],
      zeichneSeefenster(s, x, 1, 0.8, 1.2, licht, geflammt ? undefined : "#4f6b4a"),
    ]),
    eingang(s, dach),
    wandlampe(s, licht),
    s.kasten(3.4, 5.1, 0.45, 1.1, "#b8a88e"),
    s.eck(walm, dach),
    s.striche(anteilslagen(walm, [0.35, 0.7]), ZIEGELLAGE, 0.7),
    schlagbaum(s, offen),
  ];
});

function schilderhaus(s: Seestift, dach: string): Malschicht {
  return [
    s.kasten(6.9, 0, 1.1, 2.3, FAHNENROT),
    s.striche(
      [
        [6.9, 0.2, 8, 1.1],
        [6.9, 1.1, 8, 2],
        [7.4, 0, 8, 0.5],
      ],
      FAHNENWEISS,
      3.5,
    ),
    s.kasten(7.15, 0, 0.6, 1.9, "#3a2c22"),
    s.eck(dreieck(6.75, 8.15, 2.3, 0.8), dach),
  ];
}

function flammenladen(s: Seestift, x: number): Malschicht {
  // Three parallel slanting stripes. The third is cut short at 0.26 because it already meets the
  // shutter's upper edge at 2.2 there. These shutters replace the plain ones, for which the window
  // then receives no colour.
  const flammen: Linie[] = [
    [x, 1.15, x + 0.37, 1.5],
    [x, 1.55, x + 0.37, 1.9],
    [x, 1.95, x + 0.26, 2.2],
  ];
  return [s.kasten(x, 1, 0.37, 1.2, FAHNENROT, false), s.striche(flammen, FAHNENWEISS, 2.2)];
}

/**
 * The door starts at 0.45, on top of the plinth. The shield fills the space between the canopy's
 * top at 2.85 and the eaves at 3.6, and the cross, reaching from 3.07 to 3.43, has to fit inside
 * it.
 */
function eingang(s: Seestift, dach: string): Malschicht {
  return [
    s.kasten(2.2, 0.45, 1, 2.05, TORHOLZ),
    s.strich(2.7, 0.45, 2.7, 2.5, KERBE, 0.8),
    s.eck(trapez(2.7, 1.7, 1.5, 2.6, 2.85), dach),
    s.striche(
      [
        [1.95, 2.2, 2.1, 2.6],
        [3.45, 2.2, 3.3, 2.6],
      ],
      TORHOLZ,
      1.2,
    ),
    s.pfad(schildweg(2.7, 0.6, 3.55, 3.3, 2.95), FAHNENROT),
    zeichneSchweizerkreuz(s, 2.7, 3.25, 0.12),
  ];
}

function wandlampe(s: Seestift, licht: string): Malschicht {
  return [
    s.strich(5.4, 2.6, 5.75, 2.6, SPROSSE, 1.2),
    s.kasten(5.6, 2.1, 0.3, 0.4, licht),
    s.eck(dreieck(5.53, 5.97, 2.5, 0.22), SPROSSE),
  ];
}

function schlagbaum(s: Seestift, offen: boolean): Malschicht {
  const [x, y] = DREHPUNKT;
  // In radians, about 72 degrees when open. The pole's tip then moves from (11.4, 1.15) to about
  // (7.84, 6.08), while the counterweight on the far side sinks but stays above the ground.
  const winkel = offen ? 1.25 : 0;
  const [sin, cos] = [Math.sin(winkel), Math.cos(winkel)];
  // Builds a piece lying along the pole, `von` and `bis` measured from the pivot and negative on
  // the counterweight's side, then turns it by the angle and moves it to the pivot. Because all
  // pieces pass through here, stripes and pole stay aligned in both positions.
  const stueck = (von: number, bis: number, dicke: number): Vieleck =>
    rechteckUmriss(von, bis, -dicke / 2, dicke / 2).map(([a, b]) => [x + a * cos - b * sin, y + a * sin + b * cos]);
  // The fork's post ends at 1.06, the underside of the closed pole: 1.15 minus half its thickness
  // of 0.18. The negative triangle height below turns the tip down onto that point.
  const gabel = offen ? 10.8 : 11.1;
  return [
    s.kasten(x - 0.2, 0, 0.4, 1.3, "#8f897c"),
    s.eck(stueck(-0.9, -0.3, 0.44), EISEN),
    s.eck(stueck(-0.3, 5.2, 0.18), FAHNENWEISS),
    schritte(0.1, 5, 0.9).map((a) => s.eck(stueck(a, a + 0.45, 0.18), FAHNENROT, false)),
    s.striche([[gabel, 0, gabel, 1.06], ...linienzug(dreieck(gabel - 0.2, gabel + 0.2, 1.3, -0.24))], EISEN, 1.6),
    s.kreis(x, y, 0.1, EISEN),
  ];
}
