/*
 * Paints a farmyard 20 units wide, with a barn on the right and one of three dwellings on the
 * left. Colours and the state of the gate are drawn once into a record that all parts read, so
 * barn, yard wall and house match. The two gabled houses bring the yard wall along to close the
 * gap up to the barn, whereas the gatehouse fills that width itself. Layers are ordered from back
 * to front, beginning with the barn.
 */
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import {
  zeichneFensterreihe,
  zeichneGewaendetuer,
  zeichneGiebelabschluss,
  zeichneQuaderecken,
  zeichneSchalung,
} from "../../../zeichnen/haus/hof/fassade.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneTenntor } from "../../../zeichnen/haus/hof/tore.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { dreieck } from "../../../zeichnen/stift/weg.ts";
import { zeichneFirstkamin } from "./daecher.ts";
import { BIBERSCHWANZ, SANDSTEIN_ROT } from "./farben.ts";
import { zeichneFachwerkgeschoss } from "./mauern.ts";
import { waehleVariante } from "./wahl.ts";

const HAUSTUER = "#5e3a26";
const FACHWERKHOLZ = "#5a3626";

interface Hofreite {
  putz: string;
  sandstein: string;
  laden: string;
  dach: string;
  holz: string;
  offen: boolean;
  licht: string;
}

/**
 * Fixes one window size of 0.95 by 1.3 for the dwellings. The frame falls back to the yard's
 * sandstone, a default that can refer to the record because that parameter is unpacked first.
 */
function fensterreihe(
  s: Zeichenstift,
  { sandstein, laden, licht }: Hofreite,
  stellen: number[],
  y: number,
  gewaende = sandstein,
): string {
  return zeichneFensterreihe(s, stellen, y, 0.95, 1.3, licht, { gewaende, laden });
}

/**
 * The barn starts at 14, exactly where the yard wall or gatehouse ends. Its roof reaches back to
 * 13.6, and the dwelling, painted later, goes over that overhang.
 */
function scheune(s: Zeichenstift, { putz, sandstein, dach, holz }: Hofreite): Malschicht {
  return [
    s.kasten(14, 0, 6, 3, putz),
    zeichneSchalung(s, 14, 20, 3, 5.8, holz, 0.3, "#00000030"),
    zeichneGewaendetuer(s, 17.4, 1.6, 2.4, sandstein, 2.25, "#5e4430"),
    zeichneTraufschatten(s, 14, 20, 5.6, 0.35),
    zeichneTraufdach(s, 13.6, 20.4, 5.55, 9.6, dach),
  ];
}

function torfahrthaus(s: Zeichenstift, hof: Hofreite): Malschicht {
  const { putz, sandstein, dach, holz, offen } = hof;
  const mauer = [
    s.kasten(0, 0, 14, 6.2, putz),
    s.kasten(0, 0, 14, 0.6, sandstein),
    zeichneQuaderecken(s, 14, 0.6, 6.2, sandstein),
    s.kasten(0, 3.2, 14, 0.16, sandstein, false),
  ];
  // Openings follow the masonry because the gate, 3.6 high, cuts through the ledge at 3.2. Gate
  // and door share the ground floor, from 8.6 to 11.6 and from 12 to 13.3.
  const oeffnungen = [
    zeichneTenntor(s, 8.6, 3, 3.6, sandstein, holz, { offen }),
    fensterreihe(s, hof, [1.2, 3.4, 5.8], 1.3),
    fensterreihe(s, hof, [1.2, 3.4, 5.8, 8.2, 10.4, 12.4], 4),
    zeichneGewaendetuer(s, 12, 1.3, 2.4, sandstein, 2.25, HAUSTUER, { fuss: 0.6 }),
  ];
  // The roof is hipped on the left alone; on the right it meets the barn.
  return [
    mauer,
    oeffnungen,
    zeichneTraufschatten(s, 0, 14, 6.2, 0.35),
    zeichneTraufdach(s, -0.5, 14.3, 6.15, 11, dach, { walm: 1.2, kr: 9.6, nur: "links" }),
    zeichneHofkamin(s, 4.4, 10, 0.55, 1.6),
  ];
}

function hofmauer(s: Zeichenstift, { putz, sandstein, dach, holz, offen }: Hofreite): Malschicht {
  // The dark arch is inset by 0.1 on both sides and is 0.15 lower, so the sandstone behind it
  // remains visible as a frame. Swapping the two would hide the opening.
  const pforte = [s.bogen(12.75, 0, 0.75, 2, sandstein, true), s.bogen(12.85, 0, 0.55, 1.85, HAUSTUER)];
  return [
    s.kasten(8.6, 0, 5.4, 4.5, putz),
    zeichneTenntor(s, 9.3, 3, 3.6, sandstein, holz, { offen }),
    pforte,
    s.eck(
      [
        [8.6, 4.45],
        [14.1, 4.45],
        [14, 4.9],
        [8.6, 4.9],
      ],
      dach,
    ),
  ];
}

/**
 * Two steps of 0.3 add up to the 0.6 passed as fuss, so changing the steps means changing that
 * value too. Both are centred on 4.3, the axis of the gable.
 */
function eingang(s: Zeichenstift, sandstein: string): Malschicht {
  return [
    zeichneGewaendetuer(s, 3.6, 1.4, 2.4, sandstein, 2.25, HAUSTUER, { fuss: 0.6 }),
    s.kasten(3.4, 0, 1.8, 0.3, "#b3aa94"),
    s.kasten(3.5, 0.3, 1.6, 0.3, "#b3aa94"),
  ];
}

function putzgiebelhaus(s: Zeichenstift, hof: Hofreite): Malschicht {
  const { putz, sandstein, dach, licht } = hof;
  const mauer = [
    s.kasten(0, 0, 8.6, 6, putz),
    s.kasten(0, 0, 8.6, 0.6, sandstein),
    zeichneQuaderecken(s, 8.6, 0.6, 6, sandstein),
    s.kasten(0, 3, 8.6, 0.16, sandstein, false),
  ];
  const giebel = [
    s.eck(dreieck(0, 8.6, 6, 4.6), putz),
    zeichneFensterreihe(s, [2.9, 4.8], 6.9, 0.8, 0.95, licht, { gewaende: sandstein }),
    s.kasten(4.05, 8.6, 0.5, 0.6, HOF_LOCHFARBE),
  ];
  // The chimney comes first so that the gable hides its foot, and the verge comes last to cover
  // the gable's edges. The tip at 10.6 is 6 + 4.6 and appears in three places that must agree.
  return [
    zeichneFirstkamin(s, 4.3, 10.6),
    hofmauer(s, hof),
    mauer,
    fensterreihe(s, hof, [1.4, 6.3], 1.3),
    eingang(s, sandstein),
    fensterreihe(s, hof, [1.4, 3.85, 6.3], 3.9),
    giebel,
    zeichneGiebelabschluss(s, 0, 8.6, 6, 10.6, dach, { ueber: 0.45 }),
  ];
}

function fachwerkgiebelhaus(s: Zeichenstift, hof: Hofreite): Malschicht {
  const { putz, sandstein, dach, licht } = hof;
  // The wall itself is sandstone here, so the windows get a darker frame; the default would vanish
  // against it.
  const erdgeschoss = [
    s.kasten(0, 0, 8.6, 3.2, sandstein),
    s.kasten(0, 0, 8.6, 0.6, sandstein),
    zeichneQuaderecken(s, 8.6, 0.6, 3.2, sandstein),
    fensterreihe(s, hof, [1.4, 6.3], 1.3, "#8a5446"),
    eingang(s, sandstein),
  ];
  // The gable is as wide as the projecting upper storey, 0.2 beyond the ground floor on either
  // side. Its windows are painted after the timbers, because the slanting struts run across their
  // area.
  const giebel = [
    s.eck(dreieck(-0.2, 8.8, 6, 4.8), putz),
    s.buendel(
      [
        [4.3, 6, 4.3, 10.7],
        [1.3, 6, 4.3, 9],
        [7.3, 6, 4.3, 9],
        [1.1, 7.6, 7.5, 7.6],
      ],
      FACHWERKHOLZ,
      0.15,
    ),
    zeichneFensterreihe(s, [2.3, 5.4], 6.3, 0.8, 0.95, licht),
  ];
  return [
    zeichneFirstkamin(s, 4.3, 10.8),
    hofmauer(s, hof),
    erdgeschoss,
    zeichneFachwerkgeschoss(s, -0.2, 8.8, 3.2, 6, FACHWERKHOLZ, putz, licht, { figur: "mann", feld: 1.3 }),
    giebel,
    zeichneGiebelabschluss(s, -0.2, 8.8, 6, 10.8, dach, { ueber: 0.45 }),
  ];
}

export const zeichneRheinhessischeHofreite = hofzeichner("k-rheinhessische-hofreite", 20, (s, licht, zufall) => {
  // The draws happen in the order of the fields, and the variant is drawn after them; a new field
  // placed in between would change the yards that come out.
  const hof = {
    licht,
    putz: waehleAus(zufall, ["#ebe3d2", "#e8d8b8", "#efe6d6", "#e6cdb4", "#e2dcc8"]),
    sandstein: waehleAus(zufall, SANDSTEIN_ROT),
    laden: waehleAus(zufall, ["#5e7456", "#6f7478", "#7a6a50", "#4f6070"]),
    dach: waehleAus(zufall, BIBERSCHWANZ),
    holz: waehleAus(zufall, ["#7e5c3e", "#8a6444", "#6e5a44"]),
    offen: zufall() < 0.4,
  };
  const wohnhaus = [putzgiebelhaus, torfahrthaus, fachwerkgiebelhaus][waehleVariante(zufall)];
  return [scheune(s, hof), wohnhaus(s, hof)];
});
