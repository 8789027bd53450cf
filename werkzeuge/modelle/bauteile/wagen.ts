// Das Untergestell eines Wagens mit festen Achsen.
import { drehteil, flacheisen, niet, platte, quader, rohr } from "../baukasten/formen.ts";
import type { Masse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";
import { achslager, federn } from "./laufwerk.ts";

/** Oberkante der Langträger */
export const BODEN = 1.22;
/**
 * Half the distance between the two longitudinal beams. Shapes drawn through seite are given for
 * +z only, while shapes drawn on teil itself span from -z to +z.
 */
export const TRAEGER_Z = 1;

/** Langträger aus U-Eisen, Achshalter, Lager, Federn und was unter dem Boden hängt */
export function untergestell(teil: Teil, { von, bis, feder, behaelter }: Masse["untergestell"], satz: Satz) {
  const [seite, z, unten] = [teil.beidseits, TRAEGER_Z, 0.95];
  // Cross-section as [z, y] pairs: a web 0.03 thick from height 0.95 up to 1.19, with a foot 0.025
  // thick that reaches out to z 1.06.
  const u = [
    [z - 0.03, unten],
    [z + 0.06, unten],
    [z + 0.06, unten + 0.025],
    [z, unten + 0.025],
    [z, BODEN - 0.03],
    [z - 0.03, BODEN - 0.03],
  ];
  seite.grob("rahmen", platte(u, von, bis).stirn());
  // Fills the space between the inner faces of both webs, z -0.97 to 0.97, with its top flush with
  // theirs at 1.19.
  teil.fein("unterbau", quader(von, bis, BODEN - 0.14, BODEN - 0.03, 0.03 - z, z - 0.03));
  for (const { x, r } of satz.achsen) {
    // s puts one upright strap and one slanting stay on either side of the axle. The stay starts
    // 0.48 away at the beam and ends 0.14 away near the bearing, set back by 0.002 in z so that
    // the overlapping faces do not coincide.
    for (const s of [-1, 1]) {
      seite.fein(
        "rahmen",
        flacheisen(
          [
            [x + s * 0.13, unten],
            [x + s * 0.13, r - 0.22],
          ],
          0.06,
          z - 0.06,
          z - 0.04,
        ),
        flacheisen(
          [
            [x + s * 0.48, unten],
            [x + s * 0.14, r - 0.14],
          ],
          0.055,
          z - 0.062,
          z - 0.042,
        ),
      );
      seite.fein(
        "stahl_matt",
        [0.13, 0.48].map((d) => niet(x + s * d, unten + 0.1, z)),
      );
    }
    // Ties the lower ends of the two straps together: they end at r - 0.22, inside this bar's
    // range of r - 0.25 to r - 0.21.
    seite.fein("rahmen", quader(x - 0.19, x + 0.19, r - 0.25, r - 0.21, z - 0.07, z - 0.03));
    achslager(seite, x, r, z - 0.04);
    federn(teil, { x, y: r + 0.16, breite: feder, z: z + 0.02, bis: unten, lagen: 4 });
  }
  // Needs at least one axle and a list sorted by x. Axles at 1 and 5 give a truss rod from 1.58 to
  // 4.42.
  const [a, b] = [satz.achsen[0].x + 0.58, satz.achsen.at(-1)!.x - 0.58];
  teil.fein(
    "eisen",
    rohr(
      [
        [a, 0.26, 0],
        [a + 0.1, 0.66, 0],
        [b - 0.1, 0.66, 0],
        [b, 0.26, 0],
      ],
      0.016,
      { n: 4 },
    ),
    quader((a + b) / 2 - 0.03, (a + b) / 2 + 0.03, 0.6, BODEN - 0.1, -0.02, 0.02),
  );
  if (!behaelter) return;
  const [x0, x1] = behaelter;
  // The profile lists radius and position along the axis. With radius 0.21 around height 0.72 the
  // tank tops out at 0.93, just under the beam's lower edge at 0.95.
  teil.grob(
    "eisen",
    drehteil(
      [
        [0, x0 - 0.07],
        [0.15, x0 - 0.04],
        [0.21, x0 + 0.03],
        [0.21, x1 - 0.03],
        [0.15, x1 + 0.04],
        [0, x1 + 0.07],
      ],
      12,
    )
      .laengs()
      .nach(0, 0.72, 0.6),
  );
  // The straps use radius 0.218 to stand clear of the tank's 0.21. Their hangers start inside the
  // tank at 0.9 and end at 1.1, inside the underframe block that begins at 1.08.
  teil.fein(
    "stahl_matt",
    [x0 + 0.3, x1 - 0.3].map((x) => [
      drehteil(
        [
          [0.218, x - 0.025],
          [0.218, x + 0.025],
        ],
        12,
      )
        .laengs()
        .nach(0, 0.72, 0.6),
      quader(x - 0.025, x + 0.025, 0.9, 1.1, 0.59, 0.61),
    ]),
  );
}
