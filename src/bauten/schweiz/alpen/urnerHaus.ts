/*
 * Paints a gabled timber house 9 metres wide in a steep or a flat form. `steil` is drawn first and
 * influences cladding, colours, storey odds and ridge height; the later layers take their heights
 * from `traufe` and `first`. One gable layer is built for each form, and the other becomes false.
 * The chimney is returned first, so wall and roof cover its foot.
 */
import { RAHMENWEISS } from "../../../zeichnen/haus/festfarben.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import {
  dachUnterkante,
  zeichneGiebelfrontdach,
  zeichneKlebdach,
  zeichneSchwersteine,
  zeichneSuedhofkamin,
} from "./daecher.ts";
import { TUERHOLZ } from "./farben.ts";
import { zeichneLagengiebel, zeichneVorstoesse } from "./holzwerk.ts";
import { zeichneSteinflecken } from "./mauerwerk.ts";
import { OHNE_KREUZ, VERGITTERT, zeichneFensterzeile, zeichneSuedhoffenster, zeichneTuerfugen } from "./oeffnungen.ts";
import { suedhofzeichner } from "./stift.ts";

const SOCKEL = 2.3;
const GESCHOSS = 2.45;
const RAHMEN = { rahmen: RAHMENWEISS, rb: 0.09 };
const SCHMALER_RAHMEN = { rahmen: RAHMENWEISS, rb: 0.07 };

/**
 * Computed once and shared by all houses of this type. The filter drops 4.1 and 4.9 beside the
 * ridge at 4.5, and 5.7 and 6.5 near the chimney, which leaves ten positions. The numbers fit a
 * house 9 wide and must follow if the ridge or chimney moves.
 */
const BESCHWERUNG = {
  // Am First und vor dem Kamin liegt kein Stein.
  stellen: schritte(-0.7, 9.8, 0.8).filter((x) => Math.abs(x - 4.5) >= 0.45 && (x <= 5.5 || x >= 6.8)),
  luecken: 0.25,
  streuung: 0.25,
  zuwachs: 0.08,
  latte: { anteil: 0.45, versatz: 0.38, r: 0.055, bis: 9.8 },
};

export const zeichneUrnerHaus = suedhofzeichner("bau-urner-haus", 9, (s, licht, zufall) => {
  const steil = zufall() < 0.3;
  // A steep house is shingled without a further draw, because `||` stops early.
  const geschindelt = steil || zufall() < 0.45;
  const holz = waehleAus(zufall, geschindelt ? ["#9c978e", "#8f8a82", "#a39d92"] : ["#6e5c4a", "#78644f", "#625244"]);
  const klebdach = waehleAus(zufall, ["#6f6a62", "#666058"]);
  const putz = waehleAus(zufall, ["#e2ddd2", "#dad4c7"]);
  // Three storeys are likelier on a steep house, at 0.45 against 0.3.
  const stock = zufall() < (steil ? 0.45 : 0.3) ? 3 : 2;
  const achsen = [0.9, 1.75, 2.6, ...(zufall() < 0.5 ? [5.6, 7.3] : [6.6])];
  const deckung = waehleAus(zufall, steil ? ["#8e5a44", "#98624a", "#86523e"] : ["#6f675d", "#7a7166", "#655e55"]);
  // Two storeys give 7.2, three give 9.65.
  const traufe = SOCKEL + GESCHOSS * stock;
  const first = traufe + (steil ? 5.4 : 2.2);
  const unterDach = (x: number) => dachUnterkante(0, 9, traufe, first, x);

  // On the flat roof the height is measured at 6.45, the chimney's right edge, where the slope
  // away from the ridge is lower.
  const kamin = zeichneSuedhofkamin(s, 5.9, traufe, steil ? first - 0.5 : unterDach(6.45) + 1.16, 0.55, "#d8d2c6");
  const keller = [
    s.kasten(0, 0, 9, SOCKEL, putz),
    zeichneSteinflecken(s, zufall, 0.2, 8.8, 0.15, 2.1, 4, 0.45, "#cbc4b6"),
    s.kasten(0.75, 0, 1.6, 0.15, "#a9a295"),
    s.bogen(1, 0.15, 1.1, 2, TUERHOLZ),
    zeichneTuerfugen(s, [1.55], 0.2, 1.6),
    zeichneFensterzeile(s, [4.5, 6.9], 1, 0.5, 0.55, licht, VERGITTERT),
  ];
  // Shingles get closer courses and no log ends. The log ends start at 2.5, the top of the beam
  // that is painted last over the joint with the cellar.
  const wand = [
    geschindelt
      ? zeichneLagengiebel(s, SOCKEL, traufe, first, holz, 0.14, "#00000026", 0.5)
      : [
          zeichneLagengiebel(s, SOCKEL, traufe, first, holz, 0.23, "#00000050"),
          zeichneVorstoesse(s, 0, 9, 2.5, traufe, 0.2, "#86705a", 0.23),
        ],
    s.kasten(-0.1, SOCKEL, 9.2, 0.2, "#5a5249"),
  ];
  // `y` is a storey floor. The windows reach from 0.75 to 1.7 above it, which leaves room for the
  // small roof at 1.95.
  const geschosse = schritte(SOCKEL, traufe, GESCHOSS).map((y) => [
    zeichneFensterzeile(s, achsen, y + 0.75, 0.65, 0.95, licht, RAHMEN),
    steil && zeichneKlebdach(s, -0.3, 9.3, y + 1.95, 0.35, klebdach),
  ]);
  const steilgiebel = steil && [
    zeichneFensterzeile(s, [3.5, 4.9], traufe + 0.45, 0.6, 0.85, licht, RAHMEN),
    zeichneKlebdach(s, 2.9, 6.1, traufe + 1.6, 0.3, klebdach),
    zeichneSuedhoffenster(s, 4.3, traufe + 2.7, 0.4, 0.5, licht, { ...SCHMALER_RAHMEN, ...OHNE_KREUZ }),
    zeichneGiebelfrontdach(s, 0, 9, traufe, first, deckung, 0.45, 0.32, { linien: 1, schatten: 0.25 }),
  ];
  const flachgiebel = !steil && [
    zeichneFensterzeile(s, [3.55, 4.9], traufe + 0.35, 0.55, 0.65, licht, SCHMALER_RAHMEN),
    zeichneGiebelfrontdach(s, 0, 9, traufe, first, deckung, 0.95, 0.26, {
      linien: 1,
      pfetten: [0.1, 4.5, 8.9],
      pg: 0.2,
    }),
    zeichneSchwersteine(s, zufall, (x) => unterDach(x) + 0.32, BESCHWERUNG),
  ];
  return [kamin, keller, wand, geschosse, steilgiebel, flachgiebel];
});
