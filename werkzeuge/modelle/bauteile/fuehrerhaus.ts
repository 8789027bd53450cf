// Das Führerhaus und sein Stand. Jedes Bauteil: (Teil, eigene Maße, ganzer Satz).

import type { Zug } from "../baukasten/formen.ts";
import {
  blatt,
  bogen,
  bolzen,
  flacheisen,
  kreis,
  nieten,
  oval,
  platte,
  quader,
  rechteck,
  rohr,
  runde,
  strich,
  stufen,
  walze,
  woelbung,
} from "../baukasten/formen.ts";
import type { Masse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";
import { dach, fenster, wand, zierfeld } from "./waende.ts";

/**
 * Builds the side walls, then the end walls, the roof and finally the fittings through `stand`.
 * `satz.kessel` must be set beforehand, because `stand` takes its measures from it.
 */
export function fuehrerhaus(teil: Teil, m: Masse["fuehrerhaus"], satz: Satz) {
  const {
    von,
    bis,
    boden,
    bruestung,
    traufe,
    stich,
    halb,
    keil = 0,
    tuer,
    dachBis = bis + 0.1,
    stirnfenster,
    offenAb = bis - 0.4,
  } = m;
  // `hoehe` gives the roof height at a distance z from the middle. End walls, roof and roof rails
  // all use it, so they meet without gaps.
  const [seite, farben, hoehe] = [teil.beidseits, ["lok", "innen_wand"] as const, woelbung(halb, traufe, stich)];
  const sturz = traufe - 0.16;
  const luken = m.fenster.map(([a, b]) => rechteck(a, b, bruestung + 0.12, sturz, [0.04, 0.04, 0.12, 0.12]));
  // Tenderloks haben eine Rückwand und halbhohe Türen; Schlepptenderloks schwingen hinten offen aus.
  const ausschnitt = tuer
    ? rechteck(tuer[0], tuer[1], bruestung, sturz, [0.03, 0.03, 0.2, 0.2], 4)
    : runde(
        [
          [bis, bruestung],
          [offenAb, bruestung],
          [offenAb, sturz],
          [bis, sturz + 0.06],
        ],
        [0, 0.3, 0.4, 0],
        { n: 5 },
      );
  // A door is a closed hole inside the wall, but the open cutout is part of the outline itself. It
  // is spliced in between the lower and upper rear corners and has to run from bottom to top, or
  // the outline would cross itself.
  const umriss = [[von, boden], [bis, boden], ...(tuer ? [] : ausschnitt), [bis, traufe], [von, traufe]];
  wand(seite, farben, umriss, halb, 0.03, tuer ? [...luken, ausschnitt] : luken);
  // The edging is a closed loop round a door, and an open line along the cutout, which has no rear
  // side.
  seite.fein(tuer ? "dunkel" : "messing", strich(ausschnitt, 0.04, halb + 0.002, Boolean(tuer)));
  for (const luke of luken) fenster(seite, luke, halb, m.fensterFeld);
  // A door splits the side into three panels with gaps of 0.06; panels no wider than 0.4 are left
  // out. With von 0, bis 2 and a door from 1.3 to 1.8, the rear strip from 1.86 to 2 gets none.
  for (const [a, b] of tuer ? [[von, tuer[0] - 0.06], tuer, [tuer[1] + 0.06, bis]] : [[von, bis]])
    if (b - a > 0.4) zierfeld(seite, a, b, m.zierAb ?? boden, bruestung, halb);
  seite.fein(
    "lok",
    nieten(
      [
        [von + 0.035, bruestung],
        [von + 0.035, traufe - 0.07],
        [bis - 0.035, traufe - 0.07],
      ],
      halb,
      0.16,
      0.016,
    ),
  );
  // The opening begins only at `bruestung`, so the lower half of the door is merely drawn on the
  // sheet.
  if (tuer)
    seite.fein(
      "schwarz",
      strich(
        [
          [tuer[0], bruestung],
          [tuer[0], boden + 0.02],
          [tuer[1], boden + 0.02],
          [tuer[1], bruestung],
        ],
        0.014,
        halb,
      ),
    );
  const griff = (x: number) =>
    rohr(
      [
        [x, boden + 0.15, halb],
        [x, boden + 0.15, halb + 0.07],
        [x, bruestung + 0.15, halb + 0.07],
        [x, bruestung + 0.15, halb],
      ],
      0.016,
      { n: 4 },
    );
  seite.fein(
    "stahl",
    tuer
      ? [griff(tuer[0] - 0.05), griff(tuer[1] + 0.05)]
      : rohr(
          [
            [bis + 0.06, boden, halb - 0.02],
            [bis + 0.06, traufe, halb - 0.02],
          ],
          0.018,
        ),
  );

  // Stirnwände in (z, y); ein Keil besteht aus zwei gescherten Hälften.
  const haelfte = [[0, boden], [halb - 0.002, boden], ...stufen(halb - 0.002, 0, 5).map((z) => [z, hoehe(z)])];
  // Describes one window only; its partner comes from mirroring z.
  const auge =
    "rund" in stirnfenster
      ? oval(...stirnfenster.mitte, ...stirnfenster.rund, 18)
      : rechteck(...stirnfenster.eck, 0.07);
  // Maps wall coordinates (z, y, thickness) into the part. At z = halb the wall stands at `von`,
  // in the middle it is `keil` further forward: with keil 0.3 and halb 1.5, z 0.75 lies 0.15
  // ahead. The wedge is drawn through `seite`, so one half is enough.
  const vorn = (keil ? seite : teil).mit((f) => f.bilde(([z, y, d]) => [von - d - keil * (1 - z / halb), y, z]));
  // Reversing after the mirroring keeps the direction of travel, so a mirrored half can be
  // appended directly to the first.
  const drueben = (zug: Zug) => zug.map(([z, y]) => [-z, y]).reverse();
  for (const stirn of tuer ? [vorn, teil.mit((f) => f.stirn().nach(bis))] : [vorn]) {
    // The flat wall joins both halves into one outline. The bottom middle point is dropped, and
    // the ridge point is left out of the mirrored half so that it does not appear twice.
    if (keil) wand(stirn, farben, haelfte, 0, 0.03, [auge]);
    else wand(stirn, farben, [...haelfte.slice(1), ...drueben(haelfte.slice(1, -1))], 0, 0.03, [auge, drueben(auge)]);
    for (const loch of keil ? [auge] : [auge, drueben(auge)]) {
      fenster(stirn, loch, 0);
      // The visor follows the upper half of an oval window, 0.03 above it. For a rectangular
      // window the filter leaves nothing and no visor is built.
      const schirm = loch
        .filter(([, y]) => "rund" in stirnfenster && y > stirnfenster.mitte[1])
        .map(([z, y]) => [z, y + 0.03]);
      if (schirm.length) stirn.fein("dunkel", flacheisen(schirm, 0.014, 0, 0.11));
    }
  }
  dach(teil, { von: von - 0.1, bis: dachBis, halb: halb + 0.07, hoehe, keil, decke: "innen_wand" });
  seite.fein(
    "dach",
    rohr(
      [von - 0.08, dachBis - 0.02].map((x) => [x, hoehe(halb - 0.08) + 0.05, halb - 0.08]),
      0.018,
      { n: 4 },
    ),
  );
  if (!m.ohneLuefter) luefter(teil, (von + bis) / 2, traufe + stich);
  // Has to describe the closed cab, so it replaces any earlier value.
  satz.innenlicht = [von, bis, bruestung, traufe, halb];
  // `rueckwand` is not passed, so the backhead stands at von + 0.45.
  stand(teil, { von, bis, boden: m.stand ?? boden, halb }, satz);
}

function luefter(teil: Teil, lx: number, ly: number) {
  teil.grob("lok", quader(lx - 0.35, lx + 0.35, ly, ly + 0.14, -0.3, 0.3)).beidseits.fein(
    "schwarz",
    stufen(lx - 0.24, lx + 0.24, 3).map((x) =>
      strich(
        [
          [x - 0.06, ly + 0.085],
          [x + 0.06, ly + 0.085],
        ],
        0.05,
        0.3,
      ),
    ),
  );
  // The small roof starts 0.02 below the top of the box and overhangs it on all sides.
  dach(teil, {
    von: lx - 0.41,
    bis: lx + 0.41,
    halb: 0.37,
    hoehe: woelbung(0.37, ly + 0.12, 0.05),
    decke: "dach",
    n: 4,
  });
}

/** Boden, Stehkesselrückwand, Feuertür, Regler, Uhren, Wasserstand */
export function stand(
  teil: Teil,
  { von, bis, boden: stand, halb, rueckwand = von + 0.45 }: Masse["stand"],
  satz: Satz,
) {
  // Throws if the set has no boiler. Its centre and radius place the backhead, the pipes and the
  // gauges.
  const { y, r } = satz.kessel!;
  teil.fein("innen_boden", quader(von, bis - 0.01, stand - 0.02, stand + 0.02, 0.03 - halb, halb - 0.03));
  teil.grob(
    "innen_eisen",
    platte([[r, stand], ...bogen(0, y, r, 0, 180, 12), [-r, stand]], rueckwand - 0.44, rueckwand).stirn(),
  );
  // The origin lies on the face of the backhead: positive depth points into the cab, negative
  // depth lies over the boiler.
  const pult = teil.mit((f) => f.stirn().nach(rueckwand));
  pult.fein("stahl_matt", platte(oval(0, stand + 0.42, 0.22, 0.17, 12), 0, 0.04));
  pult.fein(
    "stahl",
    rohr(
      [
        [0, y + r * 0.6, 0],
        [0, y + r * 0.6, 0.1],
        [-0.45, y + r * 0.85, 0.12],
        [-0.45, y + r * 0.85, 0.26],
      ],
      0.02,
    ),
  );
  // The cases sit at 0.7 * 0.3 = 0.21 from the middle. The dials and the copper pipes below repeat
  // that 0.21, so the values must change together.
  pult.fein(
    "messing",
    [-0.3, 0.3].map((z) => [
      walze(0.022, y - 0.05, y + 0.3, 6).nach(z, 0, 0.04),
      bolzen([z * 0.7, y + r + 0.25], 0.1, -0.1, -0.03, 12),
    ]),
  );
  pult.fein(
    "skala",
    [-0.21, 0.21].map((z) => blatt(kreis(z, y + r + 0.25, 0.08, 12), -0.025)),
  );
  pult.fein(
    "kupfer",
    [-1, 1].map((s) =>
      rohr(
        [
          [s * 0.21, y + r + 0.2, -0.07],
          [s * 0.21, y + r * 0.8, -0.07],
          [s * (r - 0.08), y, 0.04],
          [s * (r - 0.08), stand, 0.04],
        ],
        0.016,
        { n: 4 },
      ),
    ),
  );
}
