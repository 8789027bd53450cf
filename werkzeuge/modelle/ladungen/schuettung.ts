// Lose Ladung im offenen Wagen: ein Haufen und die Brocken darauf.
import { drehteil, type Form, form, haut, reihe, stufen, walze } from "../baukasten/formen.ts";
import { feld, gestreut, klotz, type Ladung } from "./ladung.ts";

/**
 * Half length and half width of the heap. The net, the ridge and the scattering of the lumps all
 * use them and must agree.
 */
const [HALB_L, HALB_B] = [2.9, 1.32];

type Korn = "brocken" | "knolle" | "ruebe" | "ziegel" | "scheit";

/** um den Ursprung, etwa `r` groß */
const KOERNER: Readonly<Record<Korn, (r: number) => Form>> = {
  brocken: (r) =>
    drehteil(
      [
        [0, -r],
        [r, 0],
        [0, 0.8 * r],
      ],
      4,
      20,
    ),
  knolle: (r) =>
    drehteil(
      [
        [0, -r],
        [0.75 * r, 0],
        [0, r],
      ],
      4,
      100,
    ).laengs(),
  ruebe: (r) =>
    drehteil(
      [
        [0, -1.6 * r],
        [0.7 * r, 0.5 * r],
        [0, r],
      ],
      4,
      100,
    ).laengs(),
  ziegel: (r) => klotz(2 * r, 0.8 * r, r, -0.3 * r),
  scheit: (r) => walze(0.3 * r, -2.5 * r, 2.5 * r, 3).laengs(),
};

interface Schuettgut {
  /** Größe der Brocken; ohne sie ist es fein wie Sand. */
  korn?: number;
  art?: Korn;
  /** was an Andersfarbigem darunter ist */
  beimischung?: string;
  /** Erz liegt in zwei Kegeln über den Achsen, Leichtes türmt sich über die Bordwand. */
  lage?: "schwer" | "leicht";
}

function oberflaeche(lage: Schuettgut["lage"]) {
  // Taking the amount of x mirrors one cone to both sides, with its peak at 1.5 and its foot 1.6
  // away lengthwise and 1.45 across.
  const kegel = (x: number, z: number) => Math.max(0, 1 - Math.hypot((Math.abs(x) - 1.5) / 1.6, z / 1.45));
  // Falls to 0 on all four edges, so there the height is just the base value in the last line. The
  // cosine adds a gentle wave along the wagon.
  const ruecken = (x: number, z: number) =>
    (1 - (z / HALB_B) ** 2) * (1 - (x / HALB_L) ** 4) * (1 + 0.15 * Math.cos(2.4 * x));
  // The cap at 0.88 blunts the cones: they rise from 0.6 to about 1.35.
  if (lage === "schwer") return (x: number, z: number) => 0.6 + 0.85 * Math.min(0.88, kegel(x, z));
  // Only "leicht" or no `lage` gets this far. In the middle the ridge is 1.15, which gives about
  // 1.75 for light goods and 1.44 otherwise.
  return (x: number, z: number) => (lage ? 1 + 0.65 * ruecken(x, z) : 0.92 + 0.45 * ruecken(x, z));
}

export const haufen = (
  farbe: string,
  { korn = 0, art = "brocken", beimischung = farbe, lage }: Schuettgut = {},
): Ladung => ({
  voll(teil, { nah, wurf }) {
    const hoehe = oberflaeche(lage);
    const [laengs, quer] = nah ? [20, 8] : [8, 4];
    const rauh = korn ? 0.09 : 0.025;
    const netz = stufen(-HALB_L, HALB_L, laengs).map((x) =>
      stufen(-HALB_B, HALB_B, quer).map((z) => [x, hoehe(x, z) + rauh * (wurf() - 0.5), z]),
    );
    // Corners run round the cell, first along z and then along x, so that both triangles face
    // upwards; the other direction would turn them down.
    const zellen = reihe(laengs, (i) =>
      reihe(quer, (j) => [netz[i][j], netz[i][j + 1], netz[i + 1][j + 1], netz[i + 1][j]]),
    ).flat();
    const dreiecke = zellen.flatMap(([a, b, c, d]) => [
      [a, b, c],
      [a, c, d],
    ]);
    // Once round the edge of the net and back to the first corner. The skin joins this line to its
    // copy on the floor and so closes the sides.
    const rand = [
      ...netz[0],
      ...netz.map((zeile) => zeile[quer]),
      ...netz[laengs].toReversed(),
      ...netz.map((zeile) => zeile[0]).reverse(),
    ];
    const grund = feld("schutt", farbe, korn && nah ? 0.65 : 1);
    teil.fein(grund, form(dreiecke, korn ? 8 : 70), haut([rand, rand.map(([x, , z]) => [x, 0, z])]));
    // Smaller lumps need more pieces to cover the heap: korn 0.24 gives 78, 0.13 gives 266, and
    // 0.07 would give 918 but stops at 400. From afar 30 is the limit.
    const anzahl = korn ? Math.min(nah ? 400 : 30, Math.round(4.5 / korn ** 2)) : 0;
    for (let k = 0; k < anzahl; k++) {
      const r = korn * (0.65 + 0.6 * wurf());
      // Keeps the centres away from the edge, more for larger lumps. A `scheit` reaches 2.5 r from
      // its centre and needs that much room across.
      const [x, z] = [
        (2 * wurf() - 1) * (HALB_L - 1.5 * r),
        (2 * wurf() - 1) * (HALB_B - (art === "scheit" ? 2.5 : 1.2) * r),
      ];
      // Turned while still on the origin; after `nach` the turns would swing the lump round the
      // middle of the wagon.
      const stein = KOERNER[art](r)
        .dreheZ(wurf() - 0.5)
        .dreheY(6.3 * wurf());
      // About a quarter take the colour of `beimischung`, which is `farbe` itself if none is
      // given. Raised by only 0.25 r, the lumps stay partly sunk in the surface.
      teil.fein(
        gestreut("brocken", wurf() < 0.25 ? beimischung : farbe, wurf),
        stein.nach(x, hoehe(x, z) + 0.25 * r, z),
      );
    }
  },
});
