/*
 * Paints two timber stores that stand on posts with round plates. Their heights are stacked from
 * the ground: base, post, plate, then the log block at `fuss`, on which doors, slots and roof
 * depend. In the first store this sum is calculated from a random base; in the second it is
 * written out as fixed numbers that have to be changed together. Layers are returned from back to
 * front, with the block over the plates.
 */
import { treppenlauf } from "../../../zeichnen/haus/hof/umrisse.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen } from "../../../zeichnen/stift/teilung.ts";
import { gespiegelt, trapez, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneGiebelfrontdach } from "./daecher.ts";
import { LAERCHENHOLZ, STEINPLATTEN, TUERHOLZ } from "./farben.ts";
import { zeichneLagengiebel, zeichneVorstoesse } from "./holzwerk.ts";
import { zeichneBruchsteinmauer, zeichneSteinflecken } from "./mauerwerk.ts";
import { OHNE_KREUZ, VERGITTERT, zeichneBretterwand, zeichneSuedhoffenster } from "./oeffnungen.ts";
import { type Suedhofstift, suedhofzeichner } from "./stift.ts";

const SCHWELLE = "#35261a";
const BRETT = "#5a4430";
const BALKENKOPF = "#65492f";
const ROHSTEIN = "#a39b8e";
const LUFTLOCH = "#1a130e";

/** Die runde Platte auf der Stütze, an der keine Maus vorbeikommt. */
function maeuseplatte(s: Suedhofstift, x: number, y: number, r: number, fase: number, h: number): string {
  // Three points of the left side are mirrored about `x` into a hexagon. It is widest at half
  // height, `r` on either side, and narrower by `fase` at top and bottom.
  return s.eck(
    gespiegelt(
      [
        [x - r + fase, y],
        [x - r, y + h / 2],
        [x - r + fase, y + h],
      ],
      x,
    ),
    "#9a9387",
  );
}

function tuerbaender(s: Suedhofstift, x0: number, x1: number, y: number): string {
  return s.striche(waagrechte([y, y + 0.95], x0, x1), "#1e1712", 1.2);
}

export const zeichneWalliserStadel = suedhofzeichner("bau-walliser-stadel", 6.5, (s, licht, zufall) => {
  const holz = waehleAus(zufall, LAERCHENHOLZ);
  const platten = zufall() < 0.7;
  const deckung = platten ? waehleAus(zufall, STEINPLATTEN) : "#5e5248";
  const aufStall = zufall() < 0.4;
  // Four or five posts: the number of fields is one less than the number of posts, since both
  // outer borders count.
  const stellen = feldgrenzen(0.45, 6.05, waehleAus(zufall, [4, 5, 5]) - 1);
  const [unterbau, stuetze] = aufStall ? [1.8, 0.55] : [0.25, 0.85];
  // The 0.15 is the plate height passed to `maeuseplatte` below. On a stall this gives 1.8 + 0.55
  // + 0.15 = 2.5, otherwise 1.25.
  const fuss = unterbau + stuetze + 0.15;
  const [traufe, first] = [fuss + 3.9, fuss + 5.6];

  const stall = aufStall && [
    zeichneBruchsteinmauer(s, zufall, 0.2, 6.3, 1.8, ROHSTEIN, 0.3),
    zeichneBretterwand(s, 3.9, 0, 0.9, 1.55, TUERHOLZ),
    s.kasten(3.8, 1.55, 1.1, 0.14, "#5a4632"),
    zeichneSuedhoffenster(s, 1.3, 0.85, 0.4, 0.4, licht, VERGITTERT),
  ];
  const stuetzen = stellen.map((x) => [
    !aufStall && s.eck(trapez(x, 0.6, 0.44, 0, 0.25), "#8e877c"),
    s.kasten(x - 0.14, unterbau, 0.28, stuetze, holz),
    maeuseplatte(s, x, unterbau + stuetze, 0.44, 0.08, 0.15),
  ]);
  const block = [
    zeichneLagengiebel(s, fuss, traufe, first, holz, 0.24, "#00000050"),
    zeichneVorstoesse(s, 0, 6.5, fuss, traufe, 0.2, BALKENKOPF, 0.24),
    s.kasten(-0.2, fuss, 6.9, 0.26, SCHWELLE),
    s.kasten(-0.28, fuss + 2, 7.06, 0.2, SCHWELLE),
  ];
  // Either position keeps the door clear of the slots at 4.6; at 2.8 it ends at 3.8.
  const tuerX = waehleAus(zufall, [1, 2.8]);
  const tueren = [
    zeichneBretterwand(s, tuerX, fuss + 0.3, 1, 1.6, BRETT, 0.2),
    tuerbaender(s, tuerX + 0.1, tuerX + 0.55, fuss + 0.6),
    zeichneBretterwand(s, 2.85, fuss + 2.45, 0.8, 1.1, BRETT, 0.2),
  ];
  const schlitze = s.felder(
    [
      [4.6, fuss + 1, 0.7, 0.07],
      [4.6, fuss + 1.35, 0.7, 0.07],
      [1.4, fuss + 2.9, 0.6, 0.07],
      [4.5, fuss + 2.9, 0.6, 0.07],
    ],
    LUFTLOCH,
  );
  const dach = zeichneGiebelfrontdach(s, 0, 6.5, traufe, first, deckung, 0.55, platten ? 0.3 : 0.2, {
    linien: platten ? 2 : 3,
    pfetten: [3.25, 1.56, 4.94],
    schatten: 0.35,
  });
  return [stall, stuetzen, block, tueren, schlitze, dach];
});

export const zeichneWalliserMazot = suedhofzeichner("bau-walliser-mazot", 4, (s, licht, zufall) => {
  const holz = waehleAus(zufall, LAERCHENHOLZ);
  // Holds either false or the plaster colour, so it serves as the switch and the value at once.
  const kalk = zufall() >= 0.35 && waehleAus(zufall, ["#ddd6c8", "#d4ccbc"]);
  const schindeln = zufall() < 0.6;
  const deckung = waehleAus(zufall, schindeln ? ["#5a4d42", "#645548"] : STEINPLATTEN);
  const mitTreppe = zufall() < 0.85;
  // `fuss` is the sum of the parts below: cellar 1.5, sill 0.18, post 0.36 and plate 0.12.
  // Changing one of them means changing this and the literal heights in the layers.
  const [fuss, traufe, first] = [2.16, 4.71, 6.31];

  const keller = [
    kalk
      ? [s.kasten(0.1, 0, 3.8, 1.5, kalk), zeichneSteinflecken(s, zufall, 0.2, 3.8, 0.1, 1.4, 5, 0.35, "#b9b2a4")]
      : zeichneBruchsteinmauer(s, zufall, 0.1, 3.9, 1.5, ROHSTEIN, 0.28),
    s.bogen(2.3, 0, 0.85, 1.35, "#3a2c20"),
    s.kasten(0.6, 0.8, 0.14, 0.4, "#241c15"),
    s.kasten(0, 1.5, 4, 0.18, SCHWELLE),
  ];
  const stuetzen = [0.35, 2, 3.65].map((x) => [
    s.kasten(x - 0.12, 1.68, 0.24, 0.36, holz),
    maeuseplatte(s, x, 2.04, 0.34, 0.06, 0.12),
  ]);
  const block = [
    zeichneLagengiebel(s, fuss, traufe, first, holz, 0.22, "#00000050"),
    zeichneVorstoesse(s, 0, 4, fuss, traufe, 0.16, BALKENKOPF, 0.22),
    s.kasten(-0.16, fuss, 4.32, 0.22, SCHWELLE),
    zeichneBretterwand(s, 0.55, 2.41, 0.75, 1.45, BRETT, 0.19),
    tuerbaender(s, 0.62, 1, 2.66),
    zeichneSuedhoffenster(s, 2.7, 3.46, 0.35, 0.35, licht, OHNE_KREUZ),
    s.kasten(1.8, 5.06, 0.4, 0.28, LUFTLOCH),
  ];
  const dach = zeichneGiebelfrontdach(s, 0, 4, traufe, first, deckung, 0.4, schindeln ? 0.18 : 0.22, {
    linien: 2,
    pfetten: [2],
    pg: 0.18,
  });
  const treppe = mitTreppe && [
    s.eck([...treppenlauf(-1.15, 9, 1 / 6, 2.36 / 9), [0.35, fuss], [-0.8, 0]], BRETT),
    s.kasten(0.3, 0, 0.14, 2.24, "#4a3622"),
    s.kasten(0.2, 2.24, 1.25, 0.12, BRETT),
  ];
  // The stairs come last because they stand in front of the cellar and the posts.
  return [keller, stuetzen, block, dach, treppe];
});
