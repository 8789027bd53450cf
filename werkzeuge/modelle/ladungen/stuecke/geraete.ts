// Maschinen, Fahrzeuge, Trommeln und Masten.
import type { Feld } from "../../baukasten/farben.ts";
import {
  bogen,
  drehteil,
  flacheisen,
  kugel,
  platte,
  polar,
  quader,
  reifen,
  reihe,
  rohr,
  strich,
  stufen,
  walze,
} from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { gitter, liegend } from "../../wagen/werk/gitter.ts";
import { feld, type Gestalt, gedrechselt, klotz, mitten } from "../ladung.ts";

/** Steht quer, um den Ursprung. */
function speichenrad(teil: Teil, r: number, dicke: number, [reif, speiche]: Feld[], nah: boolean) {
  // The ring is drawn in by `dicke`, so that the tyre's own thickness brings the wheel out to `r`.
  aufgemalt(teil, reif, reifen(r - dicke, dicke, nah ? 12 : 6).quer());
  // Each stroke runs through the hub to the opposite side and makes two spokes, so half a turn is
  // enough: 4 strokes give 8 spokes.
  const arme = nah ? 4 : 2;
  aufgemalt(
    teil,
    speiche,
    reihe(arme, (k) =>
      strich([polar(r - dicke, (k * Math.PI) / arme), polar(dicke - r, (k * Math.PI) / arme)], 0.7 * dicke, 0),
    ),
  );
}

/** Eine liegende Dampfmaschine auf ihrem Schlitten */
export const maschine: Gestalt = (teil, { l, b, h, nah }) => {
  // The flywheel sets the height: its centre lies at 0.14 + r, so it clears the sledge of 0.12 by
  // 2 cm and its top ends at h.
  const [lack, n, r] = [feld("lok", "#35503f"), nah ? 10 : 5, (h - 0.14) / 2];
  teil.grob(feld("holz", "#b08a58"), klotz(l, 0.12, b));
  // The second block stands under the flywheel's shaft and must keep the same x, l / 2 - r, as the
  // wheel, the rod and the shaft further down.
  teil.grob(lack, klotz(0.92 * l, 0.3, 0.5 * b, 0.12), klotz(0.3, r, 0.4 * b, 0.12).nach(l / 2 - r));
  // One profile for the thick cylinder and the thinner guide in front of it. The first point on
  // the axis closes the back.
  teil.grob(
    lack,
    gedrechselt(
      [
        [0, -0.47 * l],
        [0.27, -0.47 * l],
        [0.27, -0.1 * l],
        [0.1, -0.1 * l],
        [0.1, 0.05 * l],
      ],
      n,
      0.7,
    ),
  );
  speichenrad(
    teil.beidseits.an(l / 2 - r, 0.14 + r, 0.4 * b),
    r,
    0.07,
    [feld("stahl", "#6b7073"), feld("rot", "#8a2f24")],
    nah,
  );
  if (!nah) return;
  // The rod runs from the cylinder's axis at 0.7 to the shaft's x, and the shaft joins the two
  // wheels.
  teil.fein(
    "stahl_hell",
    rohr(
      [
        [0, 0.7, 0],
        [l / 2 - r, 0.9, 0],
      ],
      0.035,
    ),
    walze(0.05, -0.45 * b, 0.45 * b, 6)
      .quer()
      .nach(l / 2 - r, 0.14 + r),
  );
  teil.fein(
    "messing",
    walze(0.025, 0.9, 1.35, 4).nach(-0.3 * l),
    [-0.1, 0.1].map((x) => kugel(0.06, 4).nach(x - 0.3 * l, 1.2)),
  );
};

/** Eine Sämaschine mit Kasten, Scharen und Sitz */
export const landmaschine: Gestalt = (teil, { l, b, h, nah }) => {
  // The big wheels take their radius from the height, and the same `r` is the height of their
  // axle, so they stand on the ground. The small wheel does the same with 0.24.
  const [rot, gelb, r] = [feld("rot", "#9a3b2a"), feld("rad", "#d0a23a"), 0.46 * h];
  speichenrad(teil.beidseits.an(0.2 * l, r, b / 2 - 0.04), r, 0.035, ["eisen", gelb], nah);
  speichenrad(teil.an(-0.36 * l, 0.24), 0.24, 0.03, ["eisen", gelb], nah);
  // Wider at the top than at the bottom, and 0.12 short of each side so that it stays between the
  // wheels.
  teil.grob(
    rot,
    platte(
      [
        [0.12 * l, 0.5 * h],
        [0.28 * l, 0.5 * h],
        [0.36 * l, 0.9 * h],
        [0.04 * l, 0.9 * h],
      ],
      0.12 - b / 2,
      b / 2 - 0.12,
    ),
  );
  teil.grob("holz_hell", quader(-l / 2, 0.2 * l, r, r + 0.08, -0.05, 0.05));
  if (!nah) return;
  // Each tube bends back and ends 2 cm above the ground. Five of them at b / 6 take up two thirds
  // of the width.
  teil.fein(
    "stahl_matt",
    mitten(5, b / 6).map((z) =>
      rohr(
        [
          [0.22 * l, 0.5 * h, z],
          [0.45 * l, 0.25 * h, z],
          [0.4 * l, 0.02, z],
        ],
        0.018,
        { n: 3 },
      ),
    ),
  );
  // The strut and the seat share the point at 0.92 h; the seat opens from there like a shallow
  // bowl.
  teil.fein(
    "eisen",
    rohr(
      [
        [-0.05 * l, r, 0],
        [-0.15 * l, 0.92 * h, 0],
      ],
      0.02,
    ),
    drehteil(
      [
        [0, 0.92 * h],
        [0.18, h],
      ],
      8,
    ).nach(-0.15 * l),
  );
};

export const automobil: Gestalt = (teil, { l, b, h, nah }) => {
  // `halb` is half the width of the body. It stays 0.25 inside each side, which leaves room for
  // wheels and mudguards.
  const [lack, leder, r, halb] = [feld("lok", "#6a2a2a"), feld("leder", "#2a211c"), 0.42, b / 2 - 0.25];
  // The car faces -x. The front wheel touches the end of the length, while the rear one leaves
  // 0.15 for the body behind it.
  const [vorn, hinten] = [r - l / 2, l / 2 - r - 0.15];
  for (const x of [vorn, hinten]) {
    speichenrad(
      teil.beidseits.an(x, r, b / 2 - 0.08),
      r,
      0.05,
      [feld("gummi", "#c9c4b6"), feld("rad", "#c8a03a")],
      nah,
    );
    aufgemalt(
      teil.beidseits,
      "schwarz",
      flacheisen(bogen(x, r, r + 0.09, 10, 150, nah ? 4 : 2), 0.02, b / 2 - 0.2, b / 2),
    );
  }
  teil.grob("schwarz", quader(vorn - 0.2, l / 2 - 0.1, 0.5, 0.62, -halb, halb));
  // The outline is the bonnet seen from the front, pulled from the radiator to the dashboard;
  // `stirn` turns it to run along the car.
  teil.grob(
    lack,
    platte(
      [
        [-0.36, 0.62],
        [0.36, 0.62],
        [0.36, 1],
        [0.18, 1.15],
        [-0.18, 1.15],
        [-0.36, 1],
      ],
      vorn - 0.1,
      -0.5,
    ).stirn(),
  );
  teil.grob("messing", quader(vorn - 0.17, vorn - 0.1, 0.6, 1.18, -0.34, 0.34));
  teil.grob(lack, quader(-0.5, -0.44, 0.62, 1.3, -halb, halb));
  // Front edge and cushion height of the two rows of seats. The rear one sits 0.1 higher, and both
  // use the same outlines below.
  for (const [x, y] of [
    [0.05, 1],
    [0.95, 1.1],
  ]) {
    teil.grob(
      lack,
      platte(
        [
          [x, 0.62],
          [x + 0.6, 0.62],
          [x + 0.76, y + 0.45],
          [x + 0.62, y + 0.45],
          [x + 0.5, y + 0.12],
          [x, y],
        ],
        -halb - 0.05,
        halb + 0.05,
      ),
    );
    // The leather stands out 2 cm in front and 7 cm above the back, so it shows past the body, but
    // it is 5 cm narrower on each side.
    teil.fein(
      leder,
      platte(
        [
          [x - 0.02, y],
          [x + 0.55, y],
          [x + 0.7, y + 0.52],
          [x + 0.54, y + 0.52],
          [x + 0.42, y + 0.16],
          [x - 0.02, y + 0.12],
        ],
        -halb,
        halb,
      ),
    );
  }
  if (!nah) return;
  // The windscreen frame is only half drawn, up to the middle at z 0; mirrored, the halves meet
  // there.
  teil.beidseits.fein(
    "messing",
    walze(0.1, -0.1, 0.08, 8)
      .laengs()
      .nach(vorn - 0.2, 0.9, 0.48),
    rohr(
      [
        [-0.47, 1.3, halb],
        [-0.47, h, halb],
        [-0.47, h, 0],
      ],
      0.018,
      { n: 3 },
    ),
  );
  // The column ends at the centre of the steering wheel, so both must be moved together.
  teil.fein(
    "eisen",
    rohr(
      [
        [-0.45, 0.8, -0.25],
        [-0.1, 1.45, -0.25],
      ],
      0.02,
    ),
    reifen(0.17, 0.018, 8).dreheZ(-0.5).nach(-0.1, 1.45, -0.25),
  );
};

/** Die Achse liegt in x. */
export const trommel =
  (wickel: Feld): Gestalt =>
  (teil, { l, h, nah }) => {
    // The diameter comes from `h` alone; `b` is not read.
    const [r, n] = [h / 2, nah ? 14 : 8];
    teil.grob(
      feld("holz", "#b39a6e"),
      [-l / 2, l / 2 - 0.07].map((x) =>
        walze(r, x, x + 0.07, n)
          .laengs()
          .nach(0, r),
      ),
    );
    // Every second point lies 3 cm further out, which gives the winding its ridges. The ends meet
    // the inner faces of the two discs, each 0.07 thick.
    const windungen = stufen(0.07 - l / 2, l / 2 - 0.07, nah ? 8 : 1).map((x, k) => [0.82 * r + (k % 2) * 0.03, x]);
    teil.fein(wickel, gedrechselt(windungen, n, r));
    if (nah)
      teil.fein(
        "eisen",
        walze(0.13, -l / 2 - 0.01, l / 2 + 0.01, 6)
          .laengs()
          .nach(0, r),
      );
  };

export const mast: Gestalt = (teil, { l, h, nah }) => {
  // The lattice lies with its axis at h / 2 and widens from 0.22 h to h / 2 - 0.03, just inside
  // the square plate that closes the thick end.
  const { gurte, streben } = gitter(
    liegend(-l / 2, h / 2, 0.22 * h),
    liegend(l / 2, h / 2, h / 2 - 0.03),
    nah ? 10 : 3,
    0.035,
  );
  teil.fein(feld("eisen", "#6f7570"), gurte, streben, klotz(0.04, h, h).nach(l / 2));
};

export const fahrrad: Gestalt = (teil, { l, b, h, nah }) => {
  const r = 0.35 * h;
  // The joints of the frame. Tubes, wheels, handlebar and saddle all start from these points, so
  // moving one keeps the parts together. The wheels reach exactly to both ends of `l`.
  const [vorn, hinten, tret, sattel, lenker] = [
    [r - l / 2, r, 0],
    [l / 2 - r, r, 0],
    [0.05, 0.3 * h, 0],
    [0.14 * l, 0.85 * h, 0],
    [-0.2 * l, 0.85 * h, 0],
  ];
  for (const [x] of [vorn, hinten]) speichenrad(teil.an(x, r), r, 0.02, [feld("gummi", "#b9b2a2"), "stahl_hell"], nah);
  const rahmen = [
    [vorn, lenker],
    [lenker, sattel],
    [sattel, hinten],
    [hinten, tret],
    [tret, sattel],
    [tret, lenker],
  ];
  teil.fein(
    feld("lok", "#1d2a3a"),
    rahmen.map((stab) => rohr(stab, 0.018, { n: 3 })),
  );
  // Half a handlebar, out to b / 2; `beide` adds the other half.
  teil.fein("stahl_hell", rohr([lenker, [-0.19 * l, h, 0], [-0.14 * l, h, b / 2]], 0.014, { n: 3 }).beide());
  teil.fein(feld("leder", "#6b3d22"), klotz(0.24, 0.05, 0.13, 0.88 * h).nach(sattel[0]));
};

/** Eine Kommode mit Schubladen */
export const moebel: Gestalt = (teil, { l, b, h, nah, wurf }) => {
  // Drawn once and kept, so that body, feet and drawers of one chest match.
  const farbe = ["#6b3a22", "#8a5a30", "#4a2a1c"][Math.floor(wurf() * 3)];
  teil.grob(feld("holz", farbe), klotz(0.92 * l, 0.84 * h, 0.9 * b, 0.1 * h), klotz(0.98 * l, 0.06 * h, b, 0.94 * h));
  teil.beidseits.fein(
    feld("holz", farbe),
    [-0.4, 0.4].map((t) => klotz(0.07, 0.1 * h, 0.07).nach(t * l, 0, 0.38 * b)),
  );
  // Drawers of 0.22 h at steps of 0.26 h leave narrow strips of the body between them. They are on
  // front and back alike, so the chest looks right from either door; the knobs sit at half the
  // drawer's height.
  for (const y of nah ? [0.15, 0.41, 0.67] : []) {
    teil.beidseits.fein(feld("holz", farbe, 1.6), klotz(0.8 * l, 0.22 * h, 0.03, y * h).nach(0, 0, 0.45 * b));
    teil.beidseits.fein(
      "messing",
      [-0.22, 0.22].map((t) => kugel(0.025, 4).nach(t * l, (y + 0.11) * h, 0.48 * b)),
    );
  }
};
