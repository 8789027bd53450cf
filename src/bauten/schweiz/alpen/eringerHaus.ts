/*
 * Draws a tall house, 10 wide, whose plastered kitchen part and timber block meet at a vertical
 * seam. The seam, the number of floors and the roof covering are chosen first, and nearly all
 * later positions are derived from them. Masonry parts go on using the same generator while they
 * are drawn, so the order in which the parts are built matters as well as the order in which they
 * are returned.
 */
import type { Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { giebellinie } from "../../../zeichnen/haus/hof/umrisse.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../../zeichnen/stift/typen.ts";
import { dachUnterkante, zeichneGiebelfrontdach, zeichnePlattenfugen, zeichneSuedhofkamin } from "./daecher.ts";
import { LAERCHENHOLZ, LUKENDUNKEL, STEINPLATTEN, TUERHOLZ } from "./farben.ts";
import { zeichneGelaender, zeichneVorstoss } from "./holzwerk.ts";
import { zeichneBruchsteinmauer, zeichneSteinflecken } from "./mauerwerk.ts";
import {
  VERGITTERT,
  zeichneBretterwand,
  zeichneFensterzeile,
  zeichneSuedhoffenster,
  zeichneTuerfugen,
} from "./oeffnungen.ts";
import { type Suedhofstift, suedhofzeichner } from "./stift.ts";

const SOCKEL = 2.1;
const GESCHOSS = 2.3;
const GEWAENDE = "#b7ae9e";

/**
 * `y` is the floor level of the storey. The blossoms are drawn after their box and stand 0.06
 * above it, up to `y` + 1.26.
 */
function balkon(s: Suedhofstift, x0: number, x1: number, y: number, holz: string, geranien: boolean): Malschicht {
  const blumen = geranien && [
    s.kasten(x0 + 0.2, y + 1.04, x1 - x0 - 0.4, 0.16, "#5d7a45", false),
    s.felder(
      schritte(x0 + 0.3, x1 - 0.4, 0.42).map((x) => [x, y + 1.14, 0.2, 0.12]),
      "#b0473a",
    ),
  ];
  return [
    [x0 + 0.2, x1 - 0.4].map((x) => s.kasten(x, y - 0.35, 0.2, 0.35, "#2e2016")),
    s.kasten(x0, y, x1 - x0, 0.16, holz),
    zeichneGelaender(s, x0, x1, y + 0.16, y + 0.95, schritte(x0 + 0.12, x1 - 0.08, 0.16), holz, 1.5, 0.09),
    blumen,
  ];
}

export const zeichneEringerHaus = suedhofzeichner("bau-eringer-haus", 10, (s, licht, zufall) => {
  const holz = waehleAus(zufall, LAERCHENHOLZ);
  const rahmen = waehleAus(zufall, ["#7a5a3c", "#6e5036"]);
  const kalk = waehleAus(zufall, ["#e6e0d3", "#ddd6c8", "#ebe6db"]);
  const stein = waehleAus(zufall, ["#9d968a", "#a39b8e"]);
  // Hier stößt der gemauerte Küchenteil an den Blockbau.
  const naht = waehleAus(zufall, [3.2, 3.5]);
  const stock = zufall() < 0.5 ? 4 : 3;
  // Window axes are distances from the seam, so they move with it: seam 3.2 and 0.9 give 4.1. The
  // balcony needs at least two of them.
  const achsen = (zufall() < 0.5 ? [0.9, 3, 5.1] : [1.5, 4.3]).map((x) => naht + x);
  // The lowest timber floor never gets the balcony: with three floors the result is 1 or 2.
  // Undefined matches no floor, so all keep plain windows.
  const balkonstock = zufall() < 0.55 ? 1 + Math.floor(zufall() * (stock - 1)) : undefined;
  const geranien = zufall() < 0.5;
  const platten = zufall() < 0.75;
  const deckung = platten ? waehleAus(zufall, STEINPLATTEN) : "#5e5248";
  const traufe = SOCKEL + GESCHOSS * stock;
  const [first, dicke] = [traufe + 2.6, platten ? 0.34 : 0.22];
  // Height of the gable slope at the seam. Both wall parts use this corner, so they meet without a
  // step.
  const nahtOben = giebellinie(0, 10, traufe, first)(naht);

  // The roof rises to the right here, so the height is taken at the chimney's right edge. With
  // seam 3.2, `traufe` 9 and slabs, that is 9.964 + 0.34 + 0.95, about 11.25 before the chimney's
  // own variation.
  const kamin = zeichneSuedhofkamin(
    s,
    naht / 2 - 0.35,
    traufe,
    dachUnterkante(0, 10, traufe, first, naht / 2 + 0.35) + dicke + 0.95,
    0.7,
    kalk,
    "#5f5b56",
  );
  // The outline follows the left roof slope from the eaves up to the seam.
  const kuechenteil = [
    s.eck(
      [
        [0, 0],
        [naht, 0],
        [naht, nahtOben],
        [0, traufe],
      ],
      kalk,
    ),
    zeichneSteinflecken(s, zufall, 0.2, naht - 0.2, 0.3, traufe - 0.4, 6, 0.45, "#c3bcae"),
    s.kasten(0, 0, naht, 0.35, "#b9b1a2", false),
    s.kasten(0.75, 0, 1.2, 2.15, GEWAENDE),
    zeichneBretterwand(s, 0.85, 0, 1, 2.05, TUERHOLZ),
    zaehle(stock).map((i) =>
      zeichneSuedhoffenster(s, naht / 2 - 0.22 + (i % 2 ? 0.15 : -0.1), 3.05 + GESCHOSS * i, 0.42, 0.52, licht, {
        rahmen: GEWAENDE,
        gitter: i === 0,
      }),
    ),
    s.kasten(naht / 2 - 0.35, traufe + 0.5, 0.3, 0.35, LUKENDUNKEL),
  ];
  const keller = [
    zeichneBruchsteinmauer(s, zufall, naht, 10, SOCKEL, stein, 0.3),
    s.bogen(naht + 0.8, 0, 1.15, 1.85, TUERHOLZ),
    zeichneTuerfugen(s, [naht + 1.375], 0.05, 1.3),
    zeichneBretterwand(s, naht + 3.4, 0, 0.9, 1.75, TUERHOLZ),
    zeichneSuedhoffenster(s, 8.75, 1, 0.45, 0.5, licht, VERGITTERT),
  ];
  // Above the eaves the gable narrows, but the left end stays at the seam until the slope passes
  // it. With seam 3.2, `traufe` 9 and `first` 11.6, the line at 10.85 runs from about 3.56 to
  // 6.44.
  const lagen = schritte(2.35, first - 0.25, 0.25).map((y): Linie => {
    const einzug = (5 * Math.max(0, y - traufe)) / (first - traufe);
    return [Math.max(naht, einzug), y, 10 - einzug, y];
  });
  const block = [
    s.eck(
      [
        [naht, SOCKEL],
        [10, SOCKEL],
        [10, traufe],
        [5, first],
        [naht, nahtOben],
      ],
      holz,
    ),
    s.striche(lagen, "#00000050", 0.6),
    zeichneVorstoss(s, 10, SOCKEL, traufe, 0.22, "#5e4430", 0.25),
    s.kasten(naht, SOCKEL, 10.22 - naht, 0.2, "#35261a"),
    s.strich(naht, 0, naht, nahtOben, "#00000040", 1.4),
  ];
  const fenster = (stellen: number[], y: number) =>
    zeichneFensterzeile(s, stellen, y, 0.6, 0.75, licht, { rahmen, rb: 0.06 });
  const geschosse = zaehle(stock).map((i) => {
    const y = SOCKEL + GESCHOSS * i;
    if (i !== balkonstock) return fenster(achsen, y + 0.9);
    // On the balcony floor the first axis becomes the door. The second window sits at 1.12 instead
    // of 0.9 to clear the railing, which ends at 0.95. `weitere` is empty when there are two axes.
    const [erste, zweite, ...weitere] = achsen;
    return [
      zeichneBretterwand(s, erste, y + 0.05, 0.75, 1.95, "#5a4430", 0.19),
      fenster([zweite], y + 1.12),
      fenster(weitere, y + 0.9),
      balkon(s, erste - 0.5, zweite + 1.1, y, rahmen, geranien),
    ];
  });
  const giebelfenster = zeichneFensterzeile(s, [5.45, 6.9], traufe + 0.35, 0.5, 0.58, licht, { rahmen, rb: 0.05 });
  // The joints start at -0.6 and stay within the overhang of 0.85. They come after the covering,
  // which would otherwise hide them.
  const dach = [
    zeichneGiebelfrontdach(s, 0, 10, traufe, first, deckung, 0.85, dicke, {
      linien: 2,
      pfetten: [0.12, 2.6, 5, 7.4, 9.88],
      schatten: 0.4,
    }),
    platten && zeichnePlattenfugen(s, traufe, first, dicke, schritte(-0.6, 10.7, 0.5), 0.25),
  ];
  return [kamin, kuechenteil, keller, block, geschosse, giebelfenster, dach];
});
