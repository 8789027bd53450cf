// Dome, Sandkasten, Ventile und Griffe am Kessel. Jedes Bauteil: (Teil, eigene Maße, ganzer Satz).

import { GRAD } from "../../../src/zug/grund/kreis.ts";
import type { Punkt } from "../baukasten/formen.ts";
import { bolzen, drehteil, flacheisen, haut, kugel, quader, rohr, runde, stufen, walze } from "../baukasten/formen.ts";
import type { Masse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";
import { aufsatz, haube, kehle, mantelBei, scheitel } from "./kesselmantel.ts";

/**
 * Builds the fittings on and around the boiler. Those that sit on top take their height from the
 * boiler crown at x and are then drawn from there, so their profile heights count from the crown,
 * while pfeife and luftpumpe bring their own y. Heavy shapes go to grob, thin ones to fein. Empty
 * children with an `art` mark the places of sand, valves and whistle; their positions are
 * absolute, not relative to the seat.
 */
export function dome(
  teil: Teil,
  { x, r, oben, feld = "kessel", stich = r * 0.6, ring = "messing" }: Masse["dome"],
  satz: Satz,
) {
  const h = oben - scheitel(x, satz);
  const sitz = aufsatz(teil, x, satz);
  // Small domes get a tighter foot and fewer sides: r 0.3 passes 0.1 to kehle and uses 24 sides, r
  // 0.15 passes 0.075 and uses 16.
  sitz.grob(feld, drehteil([...kehle(r, Math.min(0.1, r * 0.5)), ...haube(r, h, stich)], r > 0.2 ? 24 : 16));
  sitz.fein(
    ring,
    drehteil(
      [
        [r + 0.008, h - stich - 0.035],
        [r + 0.008, h - stich],
      ],
      r > 0.2 ? 24 : 16,
    ),
  );
  sitz.fein(
    "messing",
    drehteil(
      [
        [0.05, h - 0.01],
        [0.025, h + 0.025],
        [0.035, h + 0.05],
        [0, h + 0.07],
      ],
      8,
    ),
  );
}

/** Kasten auf dem Kessel; die Rohre folgen dem Mantel und enden dicht vor dem Rad. */
export function sandkasten(teil: Teil, { x, laenge, oben, zu }: Masse["sandkasten"], satz: Satz) {
  const { y, r } = satz.kessel!;
  if (laenge && oben) {
    const [h, sitz] = [oben - y - r, aufsatz(teil, x, satz)];
    // One horizontal outline at height `hoch`, grown by `mehr` on all sides; a negative value
    // shrinks it. With `laenge` 1 and `mehr` 0.035 it reaches 0.535 along x and 0.305 across. The
    // zeros leave the four points along the ends unrounded.
    const ring = ([mehr, hoch]: Punkt) =>
      runde(
        [
          [-1, -1],
          [1, -1],
          [1, -0.35],
          [1, 0.35],
          [1, 1],
          [-1, 1],
          [-1, 0.35],
          [-1, -0.35],
        ].map(([u, v]) => [u * (laenge / 2 + mehr), v * (0.27 + mehr)]),
        [0.08, 0.08, 0, 0, 0.08, 0.08, 0, 0],
        { zu: true },
      ).map(([u, z]) => [u, hoch, z]);
    sitz.grob(
      "lok",
      haut(
        [
          [0.035, -0.02],
          [0.035, 0.02],
          [0, 0.08],
          [0, 0.2],
          [0, h - 0.08],
        ].map(ring),
      ),
    );
    // The lid starts on the body's last ring, so no gap opens, juts out 2.5 cm and then draws in
    // towards the top.
    sitz.grob(
      "dunkel",
      haut(
        [
          [0, h - 0.08],
          [0.025, h - 0.08],
          [0.025, h - 0.05],
          [-0.07, h],
        ].map(ring),
        { deckel: true },
      ),
    );
    sitz.fein(
      "messing",
      drehteil(
        [
          [0.12, h],
          [0.12, h + 0.025],
          [0.03, h + 0.045],
          [0.03, h + 0.08],
          [0, h + 0.085],
        ],
        12,
      ),
    );
  }
  for (const [i, ziel] of zu.entries()) {
    // Leaves the box on the side of the target: x 3 and target 4 give 3.13. A target equal to x
    // gives sign 0 and stays at 3.
    const ab = x + Math.sign(ziel - x) * 0.13;
    const amMantel = stufen(62, 0, 4).map((w) => [
      ab,
      y + (r + 0.03) * Math.sin(w * GRAD),
      (r + 0.03) * Math.cos(w * GRAD),
    ]);
    // Drops from the flank to the target, then bends 14 cm back towards the box: x 3 and target 4
    // end at 3.86. If both are equal, `|| 1` still bends the end, to 3.14.
    const fall = runde(
      [
        amMantel.at(-1)!,
        [ab, y - r * 0.8, r + 0.04],
        [ziel, satz.umlauf?.weg.at(-1)?.[1] ?? 1.1, 0.75],
        [ziel, 0.4, 0.75],
        [ziel + Math.sign(x - ziel || 1) * 0.14, 0.09, 0.75],
      ],
      0.2,
    );
    // `fall` already begins with the last point of `amMantel`, so that one is left out here.
    teil.beidseits.fein("eisen", rohr([...amMantel.slice(0, -1), ...fall], 0.02));
    // beidseits mirrors shapes only, not children, so both sides are marked by hand. `with` copies
    // the point and leaves the pipe's own end alone.
    for (const s of [-1, 1])
      teil.kind(`sand_${Math.round(x * 10)}_${i}${s > 0 ? "l" : "r"}`, fall.at(-1)!.with(2, s * 0.75), { art: "sand" });
  }
}

/** Doppelventil mit Feder und Hebel ins Führerhaus oder, mit `waage`, ein einzelnes an der Federwaage */
export function ventile(teil: Teil, { x, hoehe, fuss, waage, feld = "messing" }: Masse["ventile"], satz: Satz) {
  const y = fuss ?? scheitel(x, satz);
  const sitz = teil.an(x, y);
  const saeule = drehteil(
    [
      [0.085, -0.03],
      [0.085, 0.05],
      [0.05, 0.1],
      [0.045, hoehe - 0.1],
      [0.07, hoehe - 0.04],
      [0.07, hoehe],
      [0, hoehe],
    ],
    10,
  );
  teil.kind(`ventil_${Math.round(x * 10)}`, [x, y + hoehe, 0], { art: "ventil" });
  // `waage` is the distance from the valve to the balance along x; without it, or at 0, the double
  // valve below is built. The rod goes down to the crown even if the valve stands higher: foot 3.1
  // and crown 2.8 put its end at -0.32 from the seat.
  if (waage) {
    sitz.grob(feld, saeule).fein(
      "stahl",
      flacheisen(
        [
          [-0.08, hoehe + 0.02],
          [waage, hoehe + 0.04],
        ],
        0.03,
        -0.01,
        0.01,
      ),
      rohr(
        [
          [waage - 0.02, hoehe + 0.04, 0],
          [waage - 0.02, (satz.kessel ? scheitel(x, satz) - y : 0) - 0.02, 0],
        ],
        0.008,
      ),
    );
    sitz.fein("messing", walze(0.024, 0.05, hoehe * 0.8, 8).nach(waage - 0.02));
    return;
  }
  // Squeezed across to an oval: radius 0.25 becomes 0.155 in z, while both columns stand side by
  // side along x.
  sitz.grob(
    "dunkel",
    drehteil(
      [
        [0.25, -0.08],
        [0.22, 0.05],
        [0.2, 0.08],
        [0, 0.08],
      ],
      16,
    ).bilde(([u, h, z]) => [u, h, z * 0.62]),
  );
  sitz.grob(feld, saeule.nach(-0.11, 0.06), saeule.nach(0.11, 0.06));
  sitz.fein(
    "stahl",
    flacheisen(
      [
        [-0.16, hoehe + 0.08],
        [0.16, hoehe + 0.08],
        [0.62, hoehe + 0.14],
      ],
      0.035,
      -0.012,
      0.012,
    ),
  );
  // Alternating radii make the zigzag of the coils.
  sitz.fein(
    "feder",
    drehteil(
      stufen(0.08, hoehe + 0.06, 8).map((h, k) => [k % 2 ? 0.036 : 0.024, h]),
      5,
    ),
  );
}

export function pfeife(teil: Teil, { x, y, z = 0, hoehe = 0.34 }: Masse["pfeife"]) {
  const h = hoehe;
  // `hoehe` has to stay above 0.24, or the neck at h - 0.21 falls below the foot point at 0.03 and
  // the profile folds back.
  teil.an(x, y, z).fein(
    "messing",
    drehteil(
      [
        [0.03, -0.08],
        [0.016, 0.03],
        [0.016, h - 0.21],
        [0.042, h - 0.18],
        [0.015, h - 0.16],
        [0.04, h - 0.15],
        [0.04, h - 0.03],
        [0.012, h],
        [0, h + 0.03],
      ],
      8,
    ),
    rohr(
      [
        [0, h - 0.23, 0],
        [0.14, h - 0.18, 0],
      ],
      0.008,
      { n: 3 },
    ),
  );
  teil.kind("pfeife", [x, y + h, z], { art: "pfeife" });
}

export function glocke(teil: Teil, { x }: Masse["glocke"], satz: Satz) {
  const sitz = teil.an(x, scheitel(x, satz));
  sitz.grob(
    "messing",
    drehteil(
      [
        [0, 0.17],
        [0.135, 0.16],
        [0.1, 0.21],
        [0.08, 0.32],
        [0.05, 0.37],
        [0, 0.38],
      ],
      14,
    ),
  );
  // The post stands at 0.17, clear of the rim at 0.135. Its arm comes down to 0.36, inside the
  // bell's top, so the bell hangs without a gap.
  sitz.fein(
    "eisen",
    walze(0.06, -0.03, 0.06, 8).nach(0.17),
    rohr(
      [
        [0.17, 0, 0],
        [0.19, 0.47, 0],
        [0, 0.47, 0],
        [0, 0.36, 0],
      ],
      0.02,
      { biege: 0.1 },
    ),
    kugel(0.028).nach(0, 0.14),
  );
}

/** Handstange auf Stützen; `winkel` zählt von der Kesselmitte nach oben. */
export function handlauf(
  teil: Teil,
  { stuetzen, von, bis, winkel = 24, abstand = 0.07 }: Masse["handlauf"],
  satz: Satz,
) {
  // The widest support sets the distance for the whole bar, which keeps it straight where the
  // boiler narrows: radii 0.7 and 0.75 give 0.82. At least one support is needed, as Math.max of
  // nothing is -Infinity.
  const weite = Math.max(...stuetzen.map((x) => mantelBei(x, satz).r)) + abstand;
  const punkt = (x: number, r: number) => [
    x,
    satz.kessel!.y + r * Math.sin(winkel * GRAD),
    r * Math.cos(winkel * GRAD),
  ];
  teil.beidseits.fein(
    "stahl",
    rohr([punkt(von, weite), punkt(bis, weite)], 0.016, { deckel: true }),
    stuetzen.map((x) => [
      rohr([punkt(x, mantelBei(x, satz).r - 0.01), punkt(x, weite)], 0.014, { n: 4 }),
      kugel(0.032, 4).nach(...punkt(x, weite)),
    ]),
  );
}

/** Speiseventil an der Kesselflanke; `weg` führt von dort zur Strahlpumpe. */
export function speisung(teil: Teil, { x, weg }: Masse["speisung"], satz: Satz) {
  const { y, r } = satz.kessel!;
  const [seite, z] = [teil.beidseits, r + 0.09];
  seite.fein(
    "messing",
    bolzen([x, y], 0.075, r - 0.02, r + 0.025),
    bolzen([x, y], 0.035, r, z, 6),
    drehteil(
      [
        [0, -0.14],
        [0.06, -0.14],
        [0.06, -0.11],
        [0.035, -0.1],
        [0.06, -0.03],
        [0.06, 0.04],
        [0.03, 0.08],
        [0.02, 0.13],
        [0, 0.13],
      ],
      8,
    ).nach(x, y, z),
  );
  // Starts inside the valve body, whose profile reaches down to -0.14, so the joint stays hidden.
  seite.fein("kupfer", rohr([[x, y - 0.1, z], ...weg], 0.026, { biege: 0.16 }));
}

export function luftpumpe(teil: Teil, { x, y, z }: Masse["luftpumpe"]) {
  const sitz = teil.an(x, y, z);
  // One cylinder with a flange at each end, 0.31 high. The second starts at 0.46 and ends at 0.77,
  // just where the brass cap begins; the rod bridges the space between.
  const topf = (h: number) => [
    walze(0.125, h, h + 0.3, 10),
    walze(0.15, h, h + 0.035, 10),
    walze(0.15, h + 0.265, h + 0.31, 10),
  ];
  sitz
    .grob("eisen", topf(0), topf(0.46))
    .fein("stahl", walze(0.05, 0.3, 0.46, 6))
    .fein("messing", walze(0.035, 0.77, 0.88, 6));
  // The bracket reaches 0.3 towards the middle of the track from either side; at z 0 it would have
  // no depth.
  sitz.fein("eisen", quader(-0.08, 0.08, 0.1, 0.66, -0.3 * Math.sign(z), 0));
}
