/*
 * Paints a town house 9 units wide, as a variant with balcony, oriel or mansard roof. One entry of
 * a table supplies the window axes, the window width and the chimney, and the variant name then
 * switches the extra parts on. Layers run from the wall through storeys and additions to cornice,
 * roof and chimney, so what projects is painted over what lies behind. Parts that do not belong to
 * the variant become false in the list.
 */
import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { SCHMIEDEEISEN } from "../../../zeichnen/haus/festfarben.ts";
import { zeichneGiebeldach } from "../../../zeichnen/haus/giebeldach.ts";
import { zeichneFensterreihe } from "../../../zeichnen/haus/hof/fassade.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, trapez } from "../../../zeichnen/stift/weg.ts";
import { zeichneGaube, zeichneMansarddach } from "./daecher.ts";
import { RHEINSCHIEFER } from "./farben.ts";
import { zeichneRustika } from "./mauern.ts";
import { VERDACHUNGEN, zeichneHaustuer, zeichneVerdachtfenster } from "./oeffnungen.ts";
import { waehleVariante } from "./wahl.ts";

/**
 * The axes are left window edges, not centres: in the balcony form 3.95 + 1.1 / 2 = 4.5 is the
 * middle of the house. The chimney holds x, y and height.
 */
const FORMEN = [
  { form: "balkon", achsen: [1, 3.95, 6.9], w: 1.1, kamin: [4.2, 16.8, 1.2] },
  { form: "erker", achsen: [0.6, 2.6, 5.3, 7.3], w: 1, kamin: [7.4, 16.8, 1.2] },
  { form: "mansarde", achsen: [1.6, 6.3], w: 1.1, kamin: [6.6, 17.8, 1.4] },
] as const;

const OBERGESCHOSSE = [
  { y: 4.6, h: 2.1 },
  { y: 8.1, h: 2 },
  { y: 11.4, h: 1.7 },
];

/**
 * The slab ends at 4.35 + 0.22 = 4.57, where the bars begin; they end at the handrail at 5.3.
 */
function balkon(s: Zeichenstift, stuck: string): Malschicht {
  return [
    s.kasten(3.4, 4.35, 2.2, 0.22, stuck),
    s.buendel([[3.45, 5.3, 5.55, 5.3], ...senkrechte(feldgrenzen(3.5, 5.5, 8), 4.57, 5.3)], SCHMIEDEEISEN, 0.05),
  ];
}

/**
 * The body spans 2.3 to 6.7 and 4.2 to 11, in front of the first two upper storeys.
 */
function erker(s: Zeichenstift, stuck: string, licht: string): Malschicht {
  return [
    s.kasten(2.3, 4.2, 4.4, 6.8, stuck),
    s.kasten(5.9, 4.2, 0.8, 6.8, "#00000018", false),
    [4.7, 8.1].map((y) => zeichneFensterreihe(s, [2.7, 3.95, 5.2], y, 0.95, 2, licht, { quer: [0.72] })),
    s.eck(trapez(4.5, 3.8, 4.8, 3.85, 4.25), stuck),
    s.eck(dreieck(2.1, 6.9, 11, 1.4), "#6c9a85"),
  ];
}

export const zeichneKoelnerBuergerhaus = hofzeichner("k-koelner-buergerhaus", 9, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#e9e1cf", "#e4d9c2", "#ded6c6", "#e8dccb", "#d9d2c2", "#e3d0bc"]);
  const stuck = waehleAus(zufall, ["#f2ede2", "#d6ccb6"]);
  const schiefer = waehleAus(zufall, RHEINSCHIEFER);
  const tuer = waehleAus(zufall, ["#4e3826", "#3f4a3c"]);
  const {
    form,
    achsen,
    w,
    kamin: [kaminX, kaminY, kaminH],
  } = FORMEN[waehleVariante(zufall)];

  const wand = [
    s.kasten(0, 0, 9, 14, putz),
    zeichneRustika(s, 9, 3.8, stuck, [0.6, 1.2, 1.8, 2.4, 3]),
    s.kasten(-0.1, 3.75, 9.2, 0.35, stuck),
  ];
  // The last axis belongs to the door. It is 0.1 wider than a window and shifted by half of that,
  // which keeps it centred under the windows above.
  const erdgeschoss = [
    zeichneFensterreihe(s, achsen.slice(0, -1), 1.1, w, 2, licht, { quer: [0.7] }),
    zeichneHaustuer(s, achsen[achsen.length - 1] - 0.05, w + 0.1, 3, tuer, stuck),
  ];
  // The oriel replaces the two inner axes on the lower two storeys, leaving 0.6 and 7.3. toSpliced
  // returns a copy, so the table stays intact for the next house. The index k also picks the
  // window head, so both lists must keep the same order.
  const geschosse = OBERGESCHOSSE.map(({ y, h }, k) =>
    (form === "erker" && k < 2 ? achsen.toSpliced(1, 2) : achsen).map((x) => [
      s.kasten(x - 0.18, y - 0.15, w + 0.36, h + 0.3, stuck),
      zeichneVerdachtfenster(s, x, y, w, h, licht, stuck, VERDACHUNGEN[k]),
    ]),
  );
  const gesims = [s.kasten(-0.25, 13.9, 9.5, 0.5, stuck), zeichneTraufschatten(s, 0, 9, 13.9, 0.35)];
  const dach =
    form === "mansarde"
      ? zeichneMansarddach(s, 0, 9, 14.4, schiefer, [2.2, 6.9], stuck, licht)
      : zeichneTraufdach(s, -0.3, 9.3, 14.4, 17.6, schiefer, { reihe: 0.35 });
  // The cross gable must follow the roof: its tip at 16.3 + 2 = 18.3 rises above the ridge at 17.6
  // and stands in front of the slope.
  const zwerchgiebel = form === "erker" && [
    s.kasten(2.6, 14.3, 3.8, 2, putz),
    s.eck(dreieck(2.6, 6.4, 16.3, 2), putz),
    zeichneHoffenster(s, 3.9, 14.7, 1.2, 1.4, licht, { gewaende: stuck }),
    zeichneGiebeldach(s, 2.6, 6.4, 16.3, 18.3, schiefer, { ueber: 0.2, dick: 0.3 }),
  ];
  const gauben = form === "balkon" && [1.2, 6.6].map((x) => zeichneGaube(s, x, 15, 1.2, stuck, licht, schiefer));
  return [
    wand,
    erdgeschoss,
    geschosse,
    form === "balkon" && balkon(s, stuck),
    form === "erker" && erker(s, stuck, licht),
    gesims,
    dach,
    zwerchgiebel,
    gauben,
    zeichneHofkamin(s, kaminX, kaminY, 0.6, kaminH, "#9c6a58"),
  ];
});
