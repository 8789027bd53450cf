// Die Verkleidung, mit der eine Dampflok den Wind schneidet.

import { GRAD } from "../../../src/zug/grund/kreis.ts";
import type { Punkt } from "../baukasten/formen.ts";
import { bei, bogen, drehteil, haut, mische, niet, nieten, rohr, stufen, vereine, walze } from "../baukasten/formen.ts";
import type { Masse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";

/** Verkleidete Rauchkammer mit Bug, Keil um den Kamin, Haube über Dom und Sandkasten */
export function windschneide(
  teil: Teil,
  { spitze, spitzeOben, von, bis, r, fuss, kamin: k, haube: hb }: Masse["windschneide"],
  satz: Satz,
) {
  const y = satz.kessel!.y;
  // Outline as [z, y] pairs: up one side from the foot, over the half circle around y, down the
  // other side. The brass edge below takes the first eleven points as the run from foot to crown,
  // so the 16 steps and that slice must change together.
  const hufeisen = [[r, fuss], [r, (fuss + y) / 2], ...bogen(0, y, r, 0, 180, 16), [-r, (fuss + y) / 2], [-r, fuss]];
  // Maps an outline point to the bow. At t = 0 it stays on the outline at x = von; at t = 1 it
  // lies on the nose edge, which runs from spitze at the foot to spitze + 0.3 at the crown.
  const bugpunkt =
    (t: number) =>
    ([z, h]: Punkt) => {
      const hoch = (h - fuss) / (y + r - fuss);
      // The exponents keep the bow full for a while before it narrows: at t = 0.5 about 67 percent
      // of the width is left. At t = 1 the crown has sunk to spitzeOben and each side stays 0.006
      // off the middle. Rounding before the sign makes a crown point with a tiny z remainder count
      // as exactly central.
      return [
        von + (spitze + 0.3 * hoch - von) * t,
        fuss + hoch * (y + r - fuss - (y + r - spitzeOben) * t ** 2.2),
        z * (1 - t ** 1.6) + Math.sign(Math.round(z * 1e4)) * 0.006 * t,
      ];
    };
  // A flat section at x. A positive mehr widens the sides and lifts the arch around y, but leaves
  // heights up to y alone, so the foot stays level.
  const schnitt = (x: number, mehr = 0) =>
    hufeisen.map(([z, h]) => [x, h > y ? y + (h - y) * (1 + mehr) : h, z * (1 + mehr)]);
  // The rings run from t = 1 back to 0, front to rear, the same direction as the smokebox from von
  // to bis.
  teil.grob(
    "lok",
    haut(
      stufen(1, 0, 7).map((t) => hufeisen.map(bugpunkt(t))),
      { offen: true },
    ),
  );
  teil.grob("rauch", haut([schnitt(von), schnitt(bis)], { deckel: true }));
  // The band is 1.2 percent larger than the shell and covers the joint at von. The tube follows
  // the nose edge; setting z to 0 removes the 0.006 that bugpunkt leaves on one side.
  teil.fein(
    "messing",
    haut([schnitt(von - 0.02, 0.012), schnitt(von + 0.025, 0.012)], { offen: true }),
    rohr(
      hufeisen
        .slice(0, 11)
        .map(bugpunkt(1))
        .map((p) => p.with(2, 0)),
      0.018,
    ),
  );
  teil.beidseits.fein(
    "feder",
    [von + 0.12, bis - 0.06].map((x) =>
      nieten(
        [
          [x, fuss + 0.08],
          [x, y - 0.05],
        ],
        r,
        0.14,
      ),
    ),
  );
  // Continues the two straight rivet rows over the arch. Each rivet is made at height 0 relative
  // to the boiler axis, so turning it about x moves it along the circle; ten degrees stay free at
  // both ends, where the straight rows stop.
  teil.an(0, y).fein(
    "feder",
    [von + 0.12, bis - 0.06].map((x) => stufen(-170, -10, 15).map((w) => niet(x, 0, r - 0.003).dreheX(w * GRAD))),
  );
  // Fuge, Bänder und Griff der Bugtür
  const aufBug = (t: number, h: number) => bugpunkt(t)([r, h]).map((v, i) => v + [-0.006, 0, 0.01][i]);
  // Goes forward along the lower edge, back at height y, and repeats its first point to close the
  // loop. aufBug starts from half width r, which matches the outline only up to y, so no line may
  // lie higher.
  teil.beidseits.fein(
    "linie",
    rohr(
      [
        ...stufen(0.12, 0.86, 4).map((t) => aufBug(t, fuss + 0.14)),
        ...stufen(0.86, 0.12, 4).map((t) => aufBug(t, y)),
        aufBug(0.12, fuss + 0.14),
      ],
      0.009,
      { n: 3 },
    ),
  );
  teil.beidseits.fein(
    "stahl",
    [fuss + 0.36, y - 0.22].map((h) =>
      rohr(
        stufen(0, 0.5, 4).map((t) => aufBug(t, h)),
        0.02,
        { n: 4, deckel: true },
      ),
    ),
  );

  /** Tropfen im Grundriss: hinten rund, vorn spitz */
  const tropfen = (vorn: number, x: number, halb: number, h: number) => {
    // t = 0 and t = 1 are left out because the arc's end and the tip already supply those points;
    // duplicates would create faces without area.
    const flanke = stufen(0.2, 0.8, 3).map((t) => [x + (vorn - x) * t, halb * (1 - t ** 1.8)]);
    // The mirrored flank is reversed so that the points form one continuous loop: round the back,
    // forward to the tip, and back again.
    return [...bogen(x, 0, halb, -90, 90, 10), ...flanke, [vorn, 0], ...flanke.map(([u, z]) => [u, -z]).reverse()].map(
      ([u, z]) => [u, h, z],
    );
  };
  // The share is 0 at the boiler crown and 1 at k.oben, and negative for the lowest ring. A wider
  // ring also pushes its tip forward by twice mehr.
  const kaminring = (h: number, mehr = 0) =>
    tropfen(mische([k.vornUnten], [k.vornOben], (h - y - r) / (k.oben - y - r))[0] - mehr * 2, k.x, k.r + mehr, h);
  // Starts 0.3 below the crown so that the base stays buried in the curved shell on the flanks
  // too.
  teil.grob(
    "schlot",
    haut([kaminring(y + r - 0.3, 0.09), kaminring(y + r, 0.035), kaminring(y + r + 0.16), kaminring(k.oben)], {
      deckel: true,
    }),
  );
  teil.grob(
    "kupfer",
    haut([
      kaminring(k.oben - 0.11),
      kaminring(k.oben - 0.07, 0.03),
      kaminring(k.oben - 0.02, 0.03),
      kaminring(k.oben + 0.002),
    ]),
  );
  // A dark disc 0.04 narrower than the chimney, raised just above the copper rim so that it reads
  // as the opening.
  teil.fein("schwarz", walze(k.r - 0.04, k.oben, k.oben + 0.008, 16).nach(k.x));
  teil.kind("rauchmuendung", [k.x, k.oben, 0], { art: "rauch" });

  // ein is the inset: it narrows the half width, pulls in the rear, and draws the tip back by 2.5
  // times as much; negative values lie outside the hood. The front drop gives up its own rear arc
  // through slice(10), and the arc near hb.bis replaces it.
  const haubenring = ([ein, h]: Punkt) => {
    const halb = hb.halb - ein;
    const ring = tropfen(hb.von + ein * 2.5 + 0.3 * (h - y - r), hb.von + 1.2, halb, h);
    return [
      ...bei(bogen(hb.bis - hb.halb, 0, halb, -90, 90, 10), 0).map(([u, z]) => [u, h, z]),
      ...ring.slice(10),
      ring[0],
    ];
  };
  // A quarter circle of radius 0.2: it begins at inset 0 and hb.oben - 0.2, and ends at inset 0.2
  // and hb.oben.
  const kante = stufen(0, 90, 4).map((w) => [0.2 * (1 - Math.cos(w * GRAD)), hb.oben - 0.2 + 0.2 * Math.sin(w * GRAD)]);
  teil.grob(
    "lok",
    haut([[-0.1, y + r - 0.36], [-0.02, y + r - 0.04], [0, y + r + 0.12], ...kante].map(haubenring), { deckel: true }),
  );
  teil.fein(
    "messing",
    haut(
      [
        [-0.008, hb.oben - 0.25],
        [-0.008, hb.oben - 0.215],
      ].map(haubenring),
    ),
  );
  teil.grob(
    "messing",
    vereine(
      hb.deckel.map((x) =>
        drehteil(
          [
            [0.19, -0.02],
            [0.19, 0.04],
            [0.12, 0.08],
            [0.03, 0.1],
            [0, 0.15],
          ],
          12,
        ).nach(x, hb.oben),
      ),
    ),
  );
}
