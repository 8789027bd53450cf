// Langkessel, Rauchkammer und Stehkessel. Jedes Bauteil: (Teil, eigene Maße, ganzer Satz).

import { GRAD } from "../../../src/zug/grund/kreis.ts";
import type { Feld } from "../baukasten/farben.ts";
import type { Punkt } from "../baukasten/formen.ts";
import {
  bei,
  bogen,
  bolzen,
  drehteil,
  flacheisen,
  form,
  haut,
  kreis,
  niet,
  nieten,
  platte,
  quader,
  rechteck,
  reifen,
  reihe,
  rohr,
  runde,
  stufen,
  walze,
} from "../baukasten/formen.ts";
import type { Masse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";
import { band, nietkranz, RUND } from "./kesselmantel.ts";

export function kessel(teil: Teil, { von, bis, y, r, baender, bandFeld = "dunkel", dauben, stirn }: Masse["kessel"]) {
  const achse = teil.an(0, y);
  achse.grob("kessel", walze(r, von, bis, RUND).laengs());
  achse.fein(
    bandFeld,
    baender.map((x) => band(r, x, bandFeld === "messing" ? 0.04 : 0.055)),
  );
  // The lining lies 0.003 deeper and is 0.08 wide, so 0.0125 of it shows on either side of the
  // 0.055 band.
  if (bandFeld === "dunkel")
    achse.fein(
      "linie",
      baender.map((x) => band(r - 0.003, x, 0.08)),
    );
  // One narrow strip per segment of the barrel, slightly above its surface.
  if (dauben)
    achse.fein(
      "dunkel",
      reihe(RUND, (k) => form([bei(rechteck(von, bis, -0.004, 0.004), r + 0.003)]).dreheX((2 * Math.PI * k) / RUND)),
    );
  // `stirn` is the colour of the front ring; without it the barrel ends plain, with no ring and no
  // rivets.
  if (!stirn) return;
  achse.grob(stirn, walze(r + 0.012, von - 0.03, von + 0.04, RUND).laengs());
  achse.fein(
    "stahl_matt",
    kreis(0, 0, r - 0.04, 28).map(([a, b]) =>
      niet(a, b, 0)
        .dreheY(-Math.PI / 2)
        .nach(von - 0.03),
    ),
  );
}

/**
 * Takes axis height and radius from `satz.kessel`, which must therefore exist.
 */
export function rauchkammer(teil: Teil, { von, bis, r, fuss, tuer = r * 0.8 }: Masse["rauchkammer"], satz: Satz) {
  const achse = teil.an(0, satz.kessel!.y);
  // The profile begins and ends on the axis, which closes both ends of the drum.
  achse.grob(
    "rauch",
    drehteil(
      [
        [0, von],
        [r - 0.025, von],
        [r, von + 0.025],
        [r, bis],
        [0, bis],
      ],
      RUND,
    ).laengs(),
  );
  achse.fein("feder", nietkranz(r, von + 0.08), nietkranz(r, bis - 0.06));
  // Leads from the smokebox radius to the boiler radius over 0.06 and covers the step between
  // them.
  achse.fein(
    "messing",
    drehteil(
      [
        [r - 0.03, bis],
        [satz.kessel!.r + 0.02, bis + 0.03],
        [satz.kessel!.r, bis + 0.06],
      ],
      RUND,
    ).laengs(),
  );
  // One half of the saddle, mirrored below into a closed outline. Its top point is about 0.97 r
  // from the axis (0.8 across, 0.55 down), just inside the drum, so the joint stays hidden.
  const sattel = runde(
    [
      [0.66, fuss],
      [r * 0.66, fuss + 0.05],
      [r * 0.8, satz.kessel!.y - r * 0.55],
    ],
    0.2,
  );
  teil.grob("rauch", platte([...sattel, ...sattel.map(([z, y]) => [-z, y]).reverse()], von + 0.1, bis - 0.1).stirn());

  // Ab hier schaut +z nach vorn. Bänder und Riegel folgen der Wölbung der Tür.
  const front = achse.mit((f) => f.dreheY(-Math.PI / 2).nach(von));
  // Height of the door's curve at distance u from its middle. With tuer 0.6 it is 0.191 at the
  // centre, 0.152 at 0.3 and 0.035 at the rim. Beyond the rim the clamp holds it at 0.035, which
  // the hinge ends rely on.
  const bauch = (u: number) => 0.035 + tuer * 0.26 * Math.max(0, 1 - (u / tuer) ** 2);
  front.grob("rauch", drehteil([[tuer, 0], ...stufen(tuer, 0, 4).map((u) => [u, bauch(u)])], RUND).quer());
  front.fein(
    "stahl",
    drehteil(
      [
        [tuer + 0.028, 0],
        [tuer + 0.022, 0.02],
        [tuer, 0.024],
      ],
      RUND,
    ).quer(),
  );
  // Adds the curve to the depth of points drawn through this frame, so straps can be described as
  // if the door were flat.
  const gewoelbt = front.mit((f) => f.bilde(([x, y, z]) => [x, y, z + bauch(Math.hypot(x, y))]));
  for (const y of [-0.36 * tuer, 0.36 * tuer]) {
    const schnitt = (x: number) => rechteck(y - 0.026, y + 0.026, -0.03, 0.014).map((p) => [x, ...p]);
    // Only the cross-sections are bent, so the strap needs several of them; with just the two ends
    // it would cut straight through the curved door.
    gewoelbt.fein("stahl", haut(stufen(-tuer * 0.25, tuer + 0.04, 7).map(schnitt), { deckel: true }));
    front.fein("stahl", walze(0.036, y - 0.055, y + 0.055, 8).nach(tuer + 0.04, 0, 0.03));
  }
  front.fein("stahl", walze(0.018, -tuer * 0.52, tuer * 0.52, 6).nach(tuer + 0.04, 0, 0.035));
  // The angle 0 is missing because the hinge is on that side.
  front.fein(
    "stahl_matt",
    [60, 120, 180, 240, 300].map((w) => quader(tuer - 0.05, tuer + 0.06, -0.018, 0.018, 0, 0.075).dreheZ(w * GRAD)),
  );
  // Starts at the highest point of the curve, so bolt, handle and wheel stand clear of the door.
  const mitte = front.an(0, 0, bauch(0));
  mitte.fein(
    "stahl",
    bolzen([0, 0], 0.032, -0.02, 0.13, 8),
    rohr(
      [
        [0, 0, 0.04],
        [-0.1, -0.22, 0.04],
      ],
      0.014,
      { deckel: true },
    ),
  );
  // Three full diameters turned by 60 degrees make six spokes.
  mitte.fein(
    "messing",
    reifen(0.11, 0.014, 14).quer().nach(0, 0, 0.1),
    [0, 60, 120].map((w) =>
      rohr(
        [
          [-0.11, 0, 0.1],
          [0.11, 0, 0.1],
        ],
        0.009,
        { n: 4 },
      ).dreheZ(w * GRAD),
    ),
  );
}

/** Querschnitt (z, y) des Stehkessels: oben rund oder, mit `ecke`, flach nach Belpaire; unten zwischen die Räder eingezogen */
function stehkesselschnitt({ halb, oben, unten, ecke = halb, taille = Math.min(halb, 0.58) }: Masse["stehkessel"]) {
  // Right half from bottom to crown. With halb 0.8, oben 2.9 and unten 0.9, the waist goes
  // straight up to 1.5, widens until 1.9, and the arc starts at 2.1. A round top stops at 84
  // degrees, because at 90 the point would lie on the middle line and coincide with its mirror
  // image; with a smaller `ecke` the two ends stay apart and form the flat top.
  const rechts = [
    [taille, unten],
    [taille, Math.max(unten + 0.02, oben - halb - 0.6)],
    [halb, oben - halb - 0.2],
    ...bogen(halb - ecke, oben - ecke, ecke, 0, ecke < halb ? 90 : 84, 7),
  ];
  return [...rechts, ...rechts.map(([z, y]) => [-z, y]).reverse()];
}

function vierseitkuppel(teil: Teil, { von, bis, halb, oben, unten, feld = "kessel" }: Masse["stehkessel"], grat: Feld) {
  // `stich` is the height of the dome above the straight walls.
  const [mitte, lang, stich] = [(von + bis) / 2, (bis - von) / 2, 0.62];
  // Pairs of scale and height. Ending at 84 degrees leaves a small top of about a tenth of the
  // width, which the lid closes; at 90 the last ring would shrink to a point.
  const profil = [
    [1, unten],
    ...stufen(0, 84, 6).map((w) => [Math.cos(w * GRAD), oben - stich + stich * Math.sin(w * GRAD)]),
  ];
  const ring = ([k, y]: Punkt) =>
    rechteck(mitte - k * lang, mitte + k * lang, -k * halb, k * halb, 0.14 * k, 2).map(([x, z]) => [x, y, z]);
  teil.grob(feld, haut(profil.map(ring), { deckel: true }));
  // Follows one corner of the shrinking rings, 0.04 further in because those corners are rounded.
  // Front and rear edge on both sides make the four ridges.
  const kante = (s: number) => profil.map(([k, y]) => [mitte + s * k * (lang - 0.04), y, k * (halb - 0.04)]);
  teil.beidseits.fein(grat, rohr(kante(-1), 0.04), rohr(kante(1), 0.04));
  teil.fein(grat, haut([oben - stich - 0.05, oben - stich].map((y) => ring([1.015, y]))));
}

export function stehkessel(teil: Teil, m: Masse["stehkessel"]) {
  const { von, bis, halb, oben, unten, feld = "kessel", baender = [], luken = [], asche, genietet } = m;
  // Section at x, enlarged by `mehr` at the sides and the top; the bottom edge stays put. Negative
  // values round off the front edge, and 0.008 lifts the bands off the shell.
  const ring = (x: number, mehr = 0) =>
    stehkesselschnitt({ ...m, halb: halb + mehr, oben: oben + mehr }).map(([z, y]) => [x, y, z]);
  // `kuppel` is both the switch and the colour of the ridges.
  if (m.kuppel) vierseitkuppel(teil, m, m.kuppel);
  else
    teil.grob(feld, haut([ring(von, -0.05), ring(von + 0.015, -0.015), ring(von + 0.05), ring(bis)], { deckel: true }));
  teil.fein(
    "messing",
    baender.map((x) => haut([ring(x - 0.02, 0.008), ring(x + 0.02, 0.008)])),
    luken.map((x) => bolzen([x, oben - 0.42], 0.05, halb - 0.05, halb + 0.025).beide()),
  );
  // `asche` is the height of the ash pan's floor; its upper edge meets the firebox at `unten`.
  if (asche)
    teil.grob(
      "unterbau",
      platte(
        [
          [von + 0.03, unten],
          [von + 0.05, asche + 0.25],
          [von + 0.25, asche],
          [bis - 0.2, asche],
          [bis - 0.03, asche + 0.25],
          [bis - 0.03, unten],
        ],
        -0.5,
        0.5,
      ),
    );
  // The rivets and the fittings on the rear wall belong together: without `genietet` neither is
  // built.
  if (!genietet) return;
  // The rows end 0.05 below the start of the curve, since they all lie in the flat plane at
  // `halb`.
  teil.beidseits.fein(
    "stahl_matt",
    stufen(unten + 0.07, oben - halb - 0.05, 5).map((y) =>
      nieten(
        [
          [von + 0.11, y],
          [bis - 0.07, y],
        ],
        halb,
        0.13,
      ),
    ),
  );
  const hinten = teil.mit((f) => f.stirn().nach(bis));
  // The fire door and its bar have fixed heights and do not move with `unten` or `oben`; the
  // fittings further up follow `oben`.
  hinten.grob("eisen", platte(rechteck(-0.17, 0.17, 1.15, 1.42, 0.1), 0, 0.03));
  hinten.fein(
    "messing",
    flacheisen(
      [
        [-0.2, 1.28],
        [0.24, 1.28],
      ],
      0.03,
      0.03,
      0.045,
    ),
    bolzen([0, oben - 0.14], 0.04, 0, 0.08),
    rohr(
      [
        [0, oben - 0.14, 0.07],
        [0.3, oben - 0.02, 0.09],
      ],
      0.014,
    ),
  );
}
