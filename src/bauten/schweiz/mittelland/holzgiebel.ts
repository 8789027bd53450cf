// Holzhäuser mit Fensterbändern in der Giebelfront.

import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import {
  EIN_KAEMPFER,
  OHNE_KAEMPFER,
  TORFUGE,
  ZWEI_KAEMPFER,
  zeichneFensterreihe,
  zeichneGiebelabschluss,
  zeichneSchalung,
} from "../../../zeichnen/haus/hof/fassade.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { giebelfront, giebellinie } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneHofklebdach } from "../../../zeichnen/haus/hof/wandglieder.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneHoffugen, zeichneHoflagen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";

/**
 * Paints a wide gable front with two storeys of window bands, small roofs between them and, in
 * about 70 percent of cases, a clipped gable top. The eaves, peak and clip heights are shared by
 * wall, joints and roof edge, which keeps the three in line.
 */
export const zeichneLuzernerBauernhaus = hofzeichner("k-luzerner-bauernhaus", 10, (s, licht, zufall) => {
  const taefer = waehleAus(zufall, ["#8d7258", "#9a7d5e", "#c8bea8", "#bfb39a"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#7d4a3a", "#98563e"]);
  // One object carries the clip to both the wall outline and the roof edge; undefined stands for a
  // full pointed gable, and spreading it further down adds nothing.
  const gerschild = zufall() < 0.7 ? { walm: 11.9, first: 13.5, firstHalb: 0.45 } : undefined;
  // n windows need n - 1 fields, since the field limits serve as left window edges. The last
  // window ends at 8.68 + 0.72 = 9.4, mirroring the 0.6 on the left. Six windows are listed twice
  // and so come up twice as often as five.
  const achsen = feldgrenzen(0.6, 8.68, waehleAus(zufall, [5, 6, 6]) - 1);
  const [traufe, spitze, band] = [5.8, 13.8, "#ddd3bd"];
  const ortgang = giebellinie(0, 10, traufe, spitze);

  const sockel = [s.kasten(0, 0, 10, 0.75, "#b6ae9a"), s.kasten(7.6, 0, 0.9, 0.7, HOF_LOCHFARBE)];
  // Joints stop 0.1 below the gable slope or the clip, whichever is lower: in the middle at 11.8
  // with the clip, at 13.7 without it.
  const wand = [
    s.eck(giebelfront(0, 10, 0.75, traufe, spitze, gerschild?.walm), taefer),
    zeichneHoffugen(s, 0, 10, 0.75, (x) => Math.min(ortgang(x), gerschild?.walm ?? spitze) - 0.1, 0.32, "#00000022"),
  ];
  const fensterbaender = [1.4, 3.75].map((y) => [
    s.kasten(0.35, y - 0.42, 9.3, 0.36, band),
    zeichneFensterreihe(s, achsen, y, 0.72, 1.1, licht, ZWEI_KAEMPFER),
  ]);
  const klebdaecher = [3.1, 5.45].map((y) => zeichneHofklebdach(s, 0, 10, y, dach));
  const giebel = [
    s.kasten(1.9, 5.95, 6.2, 0.3, band),
    zeichneFensterreihe(s, feldgrenzen(2.2, 7.08, 3), 6.35, 0.66, 1, licht, EIN_KAEMPFER),
    zeichneHofklebdach(s, 1.5, 8.5, 7.75, dach, 0.36),
    zeichneFensterreihe(s, [3.95, 5.35], 8.35, 0.7, 0.9, licht, EIN_KAEMPFER),
    s.kasten(4.72, 10, 0.56, 0.7, HOF_LOCHFARBE),
  ];
  // The chimney is painted first so that the gable wall hides its foot.
  return [
    zeichneHofkamin(s, 6.4, 10.4, 0.55, 3.3),
    sockel,
    wand,
    fensterbaender,
    klebdaecher,
    giebel,
    zeichneGiebelabschluss(s, 0, 10, traufe, spitze, dach, { ueber: 0.9, dick: 0.5, ...gerschild }),
  ];
});

/**
 * Paints the stable wing to the right of the house. Its roof starts at x = 6.4, well inside the
 * house front that ends at 8.4, so the wing must be painted before the front, which then covers
 * the overlap.
 */
function appenzellerStall(s: Zeichenstift, holz: string, dach: string, licht: string): Malschicht {
  return [
    s.kasten(8.4, 0, 7.6, 0.45, "#bab4a4"),
    zeichneSchalung(s, 8.4, 16, 0.45, 4.65, holz),
    s.kasten(9.2, 0.45, 1.05, 1.95, "#5a4632"),
    zeichneFensterreihe(s, [11, 12.1, 13.2, 14.3], 1.5, 0.6, 0.5, licht, OHNE_KAEMPFER),
    s.kasten(12.3, 2.7, 1.6, 1.6, "#6a543e"),
    s.strich(13.1, 2.7, 13.1, 4.3, TORFUGE, 0.8),
    zeichneTraufschatten(s, 8.4, 16, 4.4, 0.35),
    zeichneTraufdach(s, 6.4, 16.6, 4.35, 8.4, dach, { reihe: 0.45 }),
  ];
}

export const zeichneAppenzellerBauernhaus = hofzeichner("k-appenzeller-bauernhaus", 16, (s, licht, zufall) => {
  // The first red appears twice and therefore gets two chances in eight.
  const schirm = waehleAus(zufall, [
    "#8a3b2c",
    "#7e3527",
    "#94432f",
    "#8a3b2c",
    "#d8d0bc",
    "#cfc7b0",
    "#c9ccbc",
    "#a88a64",
  ]);
  // The inner draw chooses the palette and happens before the pick of the colour within it.
  const dach = waehleAus(zufall, zufall() < 0.5 ? ["#6d5f50", "#62574c"] : ["#8e4a34", "#7d4a3a"]);
  const stallholz = waehleAus(zufall, ["#8f7a60", "#7e6a52", "#9a7e5c"]);
  const fensterzahl = waehleAus(zufall, [6, 7]);
  const [traufe, spitze, rahmen] = [6.03, 11.35, "#f0ebe0"];
  // Windows are 0.78 wide at a spacing of 0.9, so the final gap of 0.12 is taken off. Six windows
  // give a row of 5.28, which centred on 4.2 starts at 1.56.
  const reihe = 0.9 * fensterzahl - 0.12;
  const links = 4.2 - reihe / 2;

  // Inset of the shingle lines from the wall edge: constant up to the eaves, then growing with the
  // gable slope. At y = 8.69, halfway up, it is 2.1 + 0.08 = 2.18.
  const einzug = (y: number) => (y > traufe ? (4.2 * (y - traufe)) / (spitze - traufe) + 0.08 : 0.05);
  // The lines end at 11 rather than at the peak of 11.35, because above about 11.25 the inset
  // exceeds half the width and left and right ends would swap.
  const front = [
    s.kasten(0, 0, 8.4, 0.8, "#d6d0c2"),
    s.kasten(1, 0.25, 0.5, 0.35, HOF_LOCHFARBE),
    s.eck(giebelfront(0, 8.4, 0.8, traufe, spitze), schirm),
    zeichneHoflagen(s, einzug, (y) => 8.4 - einzug(y), 0.8, 11, 0.2, "#0000001a", 0.5),
  ];
  // Called once per storey with `y` as the lower window edge; panel, frame and top strip hang on
  // it and on the row width, so they follow the number of windows.
  const fensterband = (y: number, h: number) => [
    s.kasten(links - 0.15, y - 0.95, reihe + 0.3, 0.85, "#e8e2d2"),
    s.kasten(links - 0.15, y - 0.08, reihe + 0.3, h, rahmen),
    zeichneFensterreihe(s, schritte(links, links + reihe, 0.9), y, 0.78, 1.1, licht, ZWEI_KAEMPFER),
    s.kasten(links - 0.25, y + 1.2, reihe + 0.5, 0.1, "#6a5a48", false),
  ];
  const giebel = [
    s.kasten(2.05, 6.12, 4.3, 1.2, rahmen),
    zeichneFensterreihe(s, [2.15, 3.2, 4.25, 5.3], 6.2, 0.9, 1.02, licht, EIN_KAEMPFER),
    zeichneHoffenster(s, 3.85, 8.5, 0.7, 0.85, licht, EIN_KAEMPFER),
  ];
  return [
    appenzellerStall(s, stallholz, dach, licht),
    zeichneHofkamin(s, 5.4, 8, 0.5, 3.5),
    front,
    fensterband(1.55, 1.3),
    fensterband(3.95, 1.26),
    giebel,
    zeichneGiebelabschluss(s, 0, 8.4, traufe, spitze, dach, { tief: 0.35, ueber: 0.6 }),
  ];
});
