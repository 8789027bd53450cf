// Kamine. Jedes Bauteil: (Teil, eigene Maße, ganzer Satz).

import { GRAD } from "../../../src/zug/grund/kreis.ts";
import type { Zug } from "../baukasten/formen.ts";
import { drehteil, form, haut, kreis, niet, plus, polar, reihe, stufen, walze } from "../baukasten/formen.ts";
import type { Masse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";
import { aufsatz, kehle, scheitel } from "./kesselmantel.ts";

/** Schaftprofile: (Radius, Höhe) -> Punkte über der Kehle bis in die Mündung */
const KAMINE: Record<Masse["kamin"]["form"], (r: number, h: number) => Zug> = {
  // Heights count from the boiler crown. The lower points are fixed and the upper ones hang from
  // h, so only the stretch between them grows with the chimney. Here h must exceed 0.605, or the
  // points at 0.405 and h - 0.2 change order.
  kobel: (r, h) => [
    [r * 0.94, 0.34],
    [r * 1.1, 0.355],
    [r * 1.1, 0.39],
    [r * 0.94, 0.405],
    [r * 1.28, h - 0.2],
    [r * 1.36, h - 0.15],
    [r * 1.6, h - 0.11],
    [r * 1.6, h - 0.07],
    [r * 1.34, h - 0.05],
    [r * 1.32, h],
  ],
  kegel: (r, h) => [
    [r * 0.92, 0.3],
    [r * 1.3, h - 0.08],
    [r * 1.48, h - 0.06],
    [r * 1.48, h],
  ],
  // Starts just below the head; the straight shaft down to the boiler results from the line to the
  // last point of `kehle`.
  krempe: (r, h) => [
    [r, h - 0.3],
    [r * 1.12, h - 0.18],
    [r * 1.55, h - 0.11],
    [r * 1.55, h - 0.08],
    [r * 1.1, h - 0.05],
    [r * 1.08, h],
  ],
  trompete: (r, h) => [
    [r, h - 0.42],
    [r * 1.1, h - 0.24],
    [r * 1.4, h - 0.09],
    [r * 1.85, h - 0.02],
    [r * 1.85, h],
  ],
  // Measured entirely from the mouth, so h has to be clearly more than 1.5 for the fillet to fit
  // underneath.
  funkenfang: (r, h) => [
    [r * 0.85, h - 1.5],
    [r, h - 1.48],
    [r * 1.85, h - 0.42],
    [r * 1.95, h - 0.4],
    [r * 1.95, h - 0.36],
    [r * 1.15, h - 0.24],
    [r * 1.3, h - 0.03],
    [r * 1.3, h],
  ],
  deckel: (r, h) => [
    [r, h * 0.5],
    [r * 2.4, h - 0.18],
    [r * 2.4, h - 0.13],
    [r * 1.9, h - 0.05],
    [r * 1.2, h],
  ],
  trichter: (r, h) => [
    [r, 0.28],
    [r * 2.3, h - 0.1],
    [r * 2.42, h - 0.08],
    [r * 2.42, h],
  ],
  rohr: (r, h) => [
    [r, h - 0.07],
    [r * 1.14, h - 0.05],
    [r * 1.14, h],
  ],
};

export function kamin(teil: Teil, { x, r, oben, form: art, krone }: Masse["kamin"], satz: Satz) {
  // `oben` is an absolute height, while the profiles need the height above the boiler crown at x.
  const h = oben - scheitel(x, satz);
  const schaft = KAMINE[art](r, h);
  // Inner radius of the mouth, with a wall of 0.025. For `rohr` with r 0.2 that is 0.228 - 0.025 =
  // 0.203.
  const weite = schaft.at(-1)![0] - 0.025;
  const sitz = aufsatz(teil, x, satz);
  sitz.grob("schlot", drehteil([...kehle(r, r * 0.75), ...schaft, [weite, h]], 20));
  // Turns the top of the profile again, 0.006 larger, so the coloured crown covers the shaft. The
  // trumpet needs the deeper limit of 0.45 because its flare already begins at h - 0.42.
  if (krone)
    sitz.grob(
      krone,
      drehteil(
        schaft.filter(([, y]) => y > h - (art === "trompete" ? 0.45 : 0.31)).map(([u, y]) => [u + 0.006, y]),
        20,
      ),
    );
  // The dark lining runs from the rim downwards, hence the `reverse`. Profile points that would be
  // as wide as the mouth or wider are skipped, and a flat floor 0.3 below the mouth blocks the
  // view into the chimney.
  sitz.fein(
    "schwarz",
    drehteil(
      [
        [weite, h],
        ...schaft
          .filter(([u, y]) => y > h - 0.3 && u - 0.025 < weite)
          .map(([u, y]) => [u - 0.025, y])
          .reverse(),
        [Math.min(weite, r) * 0.85, h - 0.3],
        [0, h - 0.3],
      ],
      20,
    ),
  );
  sitz.fein(
    "feder",
    kreis(0, 0, r * 1.55, 12).map(([u, z]) =>
      niet(0, 0, 0)
        .dreheX(-Math.PI / 2)
        .nach(u, 0.022, z),
    ),
  );
  // Placed on `teil` with the absolute height, since `sitz` counts from the crown.
  teil.kind("rauchmuendung", [x, oben, 0], { art: "rauch" });
}

/** Der hohe Kamin der Frühzeit: kommt im Bogen aus der Kesselstirn und endet in einer Blätterkrone. */
export function kronenkamin(teil: Teil, { x, r, oben, knie, naehte, blaetter = 14 }: Masse["kronenkamin"]) {
  const krone = oben - 0.3;
  // Rings along a quarter bend around (x + r + 0.06, knie). At w 0 the ring faces the boiler and
  // is widened by 1.6, at 45 degrees by 1.3, and at 90 it is a plain circle at (x, knie), where
  // the shaft begins.
  const hals = stufen(0, 90, 7).map((w) => {
    const bauch = 1 + 0.6 * Math.cos(w * GRAD) ** 2;
    // Only the outer side of the bend bulges. The inner side is just 0.06 from the centre of the
    // bend, and widening it would push it past that centre.
    return kreis(0, 0, r, 20).map(([a, z]) => [
      ...plus([x + r + 0.06, knie], polar(r + 0.06 + a * (a > 0 ? bauch : 1), (270 - w) * GRAD)),
      z * bauch,
    ]);
  });
  teil.grob(
    "schlot",
    haut(hals),
    drehteil(
      [
        [r, knie],
        [r, krone],
      ],
      20,
    ).nach(x),
  );
  const achse = teil.an(x);
  achse.grob(
    "schlot",
    drehteil(
      [
        [r, knie + 0.28],
        [r + 0.04, knie + 0.28],
        [r + 0.04, knie + 0.33],
        [r, knie + 0.33],
      ],
      20,
    ),
  );
  for (const y of [...naehte, krone]) {
    achse.grob(
      "schlot",
      drehteil(
        [
          [r, y - 0.035],
          [r + 0.01, y - 0.035],
          [r + 0.01, y + 0.035],
          [r, y + 0.035],
        ],
        20,
      ),
    );
    achse.fein(
      "stahl",
      reihe(14, (k) => niet(0, y, r + 0.008, 0.012).dreheY((2 * Math.PI * k) / 14)),
    );
  }
  // Has as many segments as there are leaves, and its upper rim shares radius and height with
  // their feet.
  const kelch = drehteil(
    [
      [r, krone],
      [r + 0.012, krone + 0.08],
      [r + 0.045, krone + 0.16],
    ],
    blaetter,
    50,
  );
  // `polar` gives two coordinates; the height is inserted between them as y.
  const ecke = (k: number, weite: number, h: number) => polar(weite, (2 * Math.PI * k) / blaetter).toSpliced(1, 0, h);
  // A leaf is one triangle from corner k to k + 1 with its tip halfway. The last one ends at a
  // full turn and so closes the ring.
  achse.grob(
    "schlot",
    kelch,
    form(
      reihe(blaetter, (k) => [
        ecke(k, r + 0.045, krone + 0.16),
        ecke(k + 0.5, r + 0.14, oben),
        ecke(k + 1, r + 0.045, krone + 0.16),
      ]),
      50,
    ),
  );
  achse.fein("schwarz", walze(r - 0.012, krone - 0.05, krone + 0.04, 20));
  teil.kind("rauchmuendung", [x, oben, 0], { art: "rauch" });
}
