// Niedrige Vielzweckhäuser aus Holz unter tief gezogenem Walmdach.

import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import {
  EIN_KAEMPFER,
  OHNE_KAEMPFER,
  ZWEI_KAEMPFER,
  zeichneBohlenwand,
  zeichneFensterreihe,
  zeichneHalbtuer,
  zeichneSchalung,
} from "../../../zeichnen/haus/hof/fassade.ts";
import { neuesGebaelk } from "../../../zeichnen/haus/hof/gebaelk.ts";
import { hofzeichner } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneBrettertor } from "../../../zeichnen/haus/hof/tore.ts";
import { zeichneHolzbeige } from "../../../zeichnen/haus/holzbeige.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneHoflagen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import { zeichneScheunentor } from "./scheunentor.ts";

/**
 * The front splits at x 8 and 13 into living part, threshing bay and stable, and the three layers
 * must meet at those borders.
 */
export const zeichneDreisaessenhaus = hofzeichner("k-dreisaessenhaus", 22, (s, licht, zufall) => {
  const scheunenholz = waehleAus(zufall, ["#8a6242", "#7b5a3e", "#936a48"]);
  const hausholz = waehleAus(zufall, ["#86603e", "#7a5638", "#8e6644"]);
  const stroh = zufall() < 0.15;
  const deckung = waehleAus(zufall, stroh ? ["#9a8a62", "#8c7e5c", "#a39068"] : ["#94503a", "#86503e", "#9e5a40"]);
  // The first shape is listed twice, so it comes up in half of the cases.
  const walme = waehleAus(zufall, [{ walm: 6.5 }, { walm: 6.5 }, { walm: 3.6, kr: 8.4 }, { walm: 2.4, kr: 9.8 }]);
  const verputzt = zufall() < 0.25;
  const mitBeige = zufall() < 0.6;
  // The colour is drawn only for plastered houses, so this branch also shifts the draws for the
  // shutters below.
  const putz = verputzt && waehleAus(zufall, ["#e7e0cf", "#e2d8c0"]);
  // undefined is a real choice here and means a house without shutters.
  const laden = waehleAus(zufall, ["#6b7a5c", "#7a6a50", undefined]);
  const dunkel = "#5a3e28";
  const balken = neuesGebaelk(s, dunkel);

  // Plaster covers the planks from 0.4 to 2.5, and the posts then start at 2.5 instead of 0.4 so
  // that no timber crosses it. The four shutters frame two window groups: 0.16 and 3.1 belong to
  // the first three windows, 4.96 and 7.05 to the last two.
  const wohnteil = [
    zeichneBohlenwand(s, 0, 8, 0.4, 4.4, hausholz, 0.28),
    putz && s.kasten(0, 0.4, 8, 2.1, putz),
    balken.pfosten([0.1, 3.3, 7.9], verputzt ? 2.5 : 0.4, 4.4, 2.2),
    balken.riegel([2.5], 0, 8, 1.8),
    zeichneFensterreihe(s, [0.6, 1.45, 2.3, 5.4, 6.25], 1.05, 0.72, 1.05, licht, ZWEI_KAEMPFER),
    laden && [0.16, 3.1, 4.96, 7.05].map((x) => s.kasten(x, 1.05, 0.36, 1.05, laden, false)),
    zeichneHalbtuer(s, 3.75, 0.4, 1, 1.95, dunkel, 1.4),
    s.kasten(3.6, 0.1, 1.3, 0.3, "#a8a090"),
    zeichneFensterreihe(s, [1, 2.2, 5.6, 6.8], 2.8, 0.55, 0.62, licht, OHNE_KAEMPFER),
  ];
  // The small door from 11.2 to 12 lies inside the right gate leaf, which spans 10.5 to 12.45, so
  // it must be painted after the gate.
  const tenn = [
    zeichneSchalung(s, 8, 13, 0.4, 4.4, scheunenholz),
    zeichneScheunentor(s, 8.55, 12.45, 0, 3.5, "#6e4e34", 0.32, [0.4, 3.1]),
    s.kasten(11.2, 0, 0.8, 1.85, dunkel),
  ];
  const stall = [
    zeichneBohlenwand(s, 13, 22, 0.4, 2.6, hausholz, 0.28),
    zeichneSchalung(s, 13, 22, 2.6, 4.4, scheunenholz),
    schritte(13.5, 21.8, 0.9).map((x) => s.kasten(x, 2.85, 0.06, 0.9, HOF_LOCHFARBE, false)),
    balken.pfosten([13.05, 17.5, 21.9], 0.4, 4.4, 2.2),
    balken.riegel([2.6], 13, 22, 1.8),
    zeichneHalbtuer(s, 14, 0.4, 1.1, 1.85, dunkel, 1.3),
    zeichneFensterreihe(s, [16, 18.2, 19.3], 1.4, 0.6, 0.5, licht, OHNE_KAEMPFER),
    s.kasten(20.6, 0.4, 0.95, 1.8, dunkel),
  ];
  // The thatched variant reaches 0.2 further out on each side, has taller rows and a thick strip
  // along the eaves, and gets no chimney. The tiled one gets the chimney after the roof, so that
  // it stands in front of the roof surface.
  const dach = stroh
    ? [
        zeichneTraufdach(s, -1.2, 23.2, 3.9, 12.4, deckung, { ...walme, reihe: 0.9, linie: "#0000001a" }),
        s.kasten(-1.2, 3.8, 24.4, 0.35, "#6f6448", false),
      ]
    : [zeichneTraufdach(s, -1, 23, 3.95, 12.4, deckung, walme), zeichneHofkamin(s, 6.2, 10.4, 0.6, 2.3)];
  // The walls reach 4.4 but the roof begins at 3.9 or 3.95, so it has to come last to cover their
  // upper edge.
  return [
    s.kasten(0, 0, 22, 0.4, "#b9b2a2"),
    wohnteil,
    tenn,
    stall,
    mitBeige && zeichneHolzbeige(s, 15.6, 3.5, 1.1),
    zeichneTraufschatten(s, 0, 22, 4.1, 0.45),
    dach,
  ];
});

export const zeichneTaunerhaus = hofzeichner("k-taunerhaus", 11, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#7c5436", "#86603e", "#6f4e34"]);
  const dach = waehleAus(zufall, ["#8a4a36", "#7d4a3a", "#94543c"]);
  const neueZiegel = waehleAus(zufall, ["#9e5c44", "#976048", "#74503e"]);
  // Decides between two households and one household with barn and stable. It also controls which
  // of the following draws take place.
  const doppelt = zufall() < 0.3;
  // Plaster is possible only on the double house. tor is the counterpart and holds a colour only
  // on the single one, so the two are never set together.
  const putz = doppelt && zufall() < 0.55 && waehleAus(zufall, ["#e6dfcf", "#e2d6bc"]);
  const tor = !doppelt && waehleAus(zufall, ["#6e5038", "#76624c"]);
  // The patch starts between 1.5 and 7.5 and is 1.3 wide, so it ends at 8.8 at the latest and
  // stays clear of the roof ends at -0.7 and 11.7.
  const flickX = 1.5 + 6 * zufall();
  const tuerholz = "#4e3622";

  const wand = [
    s.kasten(0, 0, 11, 0.35, "#aca592"),
    zeichneBohlenwand(s, 0, 11, 0.35, 3, holz, 0.3),
    putz && s.kasten(5.5, 0.35, 5.5, 2.65, putz),
    neuesGebaelk(s, "#4a3020").pfosten(doppelt ? [0.08, 5.5, 10.92] : [0.08, 5.3, 8.1, 10.92], 0.35, 3),
  ];
  // The double house uses this for both halves, with the doors towards the outer ends and the
  // windows towards the middle.
  const haushalt = (tuerX: number, fenster: number[]) => [
    zeichneHalbtuer(s, tuerX, 0.35, 0.85, 1.85, tuerholz, 1.25),
    zeichneFensterreihe(s, fenster, 1.15, 0.6, 0.75, licht, EIN_KAEMPFER),
  ];
  const tennUndStall = tor && [
    zeichneSchalung(s, 5.3, 8.1, 0.35, 3, "#8a7458", 0.28),
    zeichneBrettertor(s, 5.65, 7.75, 2.35, tor),
    zeichneHalbtuer(s, 8.45, 0.35, 0.8, 1.6, tuerholz, 1.15),
    s.kasten(9.75, 1.95, 0.5, 0.35, HOF_LOCHFARBE),
  ];
  // The line spacing 0.42 equals the row height of the roof, so the patch reads as replaced tiles.
  // It has to follow the roof in the list or it would be covered.
  const flick = [
    s.kasten(flickX, 4.1, 1.3, 1.25, neueZiegel, false),
    zeichneHoflagen(s, flickX, flickX + 1.3, 4.1, 5.35, 0.42, "#00000026"),
  ];
  const kamine = (doppelt ? [3.2, 7.4] : [3.2]).map((x) => zeichneHofkamin(s, x, 6.2, 0.45, 1.6, "#b0a594"));
  // The wood pile moves with the variant. In the double house it starts at 4.9, in the gap between
  // the left windows, which end at 4.8, and the right ones, which begin at 6.4.
  return [
    wand,
    haushalt(0.8, [2.55, 3.3, 4.2]),
    doppelt ? haushalt(9.2, [6.4, 7.15, 8.15]) : tennUndStall,
    zeichneHolzbeige(s, doppelt ? 4.9 : 9.55, 1.3, 1.5),
    zeichneTraufschatten(s, 0, 11, 2.85, 0.35),
    zeichneTraufdach(s, -0.7, 11.7, 2.8, 7.4, dach, { walm: 2.4, kr: 4.4, reihe: 0.42 }),
    flick,
    kamine,
  ];
});
