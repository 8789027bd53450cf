// Weiches: Säcke, Ballen, Bunde, Rollen und Ringe.
import {
  bogen,
  drehteil,
  haut,
  nachbarn,
  oval,
  platte,
  rechteck,
  reihe,
  stufen,
  zarge,
} from "../../baukasten/formen.ts";
import { feld, type Gestalt, gedrechselt, gestreut, klotz, mitten } from "../ladung.ts";

/** Lage und Fülle eines Sacks von Naht zu Naht */
const SACKRINGE = [
  [-0.5, 0.15],
  [-0.38, 0.9],
  [-0.07, 1],
  [0.07, 1],
  [0.38, 0.9],
  [0.5, 0.15],
];

/**
 * Without `band` the middle strip takes the colour of the cloth.
 */
export const sack =
  (farbe: string, band = farbe): Gestalt =>
  (teil, { l, b, h, nah, wurf }) => {
    const tuch = gestreut("sack", farbe, wurf);
    if (!nah) return void teil.grob(tuch, platte(oval(0, h / 2, l / 2, h / 1.7, 6), -b / 2, b / 2));
    // Towards the seam the sack goes flat but hardly narrower: at 0.15 the ring keeps 0.83 of the
    // half width, but its half height falls from 0.6 h to 0.09 h.
    const ringe = SACKRINGE.map(([t, voll]) =>
      oval(0, 0, (b / 2) * (0.8 + 0.2 * voll), 0.6 * h * voll, 6).map(([z, y]) => [t * l, h / 2 + y, z]),
    );
    teil.grob(
      tuch,
      haut(ringe.slice(0, 3), { deckel: true, weich: 80 }),
      haut(ringe.slice(3), { deckel: true, weich: 80 }),
    );
    // Rings 2 and 3 are the inner edges of the two halves above, so the strip fills the space
    // between them exactly.
    teil.grob(feld("sack", band), haut(ringe.slice(2, 4), { weich: 80 }));
  };

export const ballen =
  (farbe: string, band: string, baender = 3): Gestalt =>
  (teil, { l, b, h, nah, wurf }) => {
    const tuch = gestreut("sack", farbe, wurf);
    if (!nah) return void teil.grob(tuch, klotz(0.96 * l, 0.96 * h, 0.96 * b));
    // `mehr` moves the outline outwards on all four sides. Cloth at -0.006 and straps at 0 share
    // this shape, so the straps stand out evenly.
    const schnitt = (mehr: number) => rechteck(-b / 2 - mehr, b / 2 + mehr, -mehr, h + mehr, 0.2 * Math.min(b, h), 1);
    teil.grob(tuch, platte(schnitt(-0.006), -0.485 * l, 0.485 * l).stirn());
    // Dividing by slightly more than the number keeps the outer straps off the ends: three on l =
    // 1 sit about 0.303 apart, while the cloth reaches 0.485.
    teil.fein(
      feld("seil", band),
      mitten(baender, l / (baender + 0.3)).map((x) => zarge(schnitt(0), x - 0.016, x + 0.016).stirn()),
    );
  };

/** Häute, Leder, Platten: dünne Lagen, die nicht genau aufeinander liegen */
export const lagenbund =
  (farbe: string, schnur?: string, stoff = "sack"): Gestalt =>
  (teil, { l, b, h, nah, wurf }) => {
    const lagen = nah ? 3 : 1;
    // The layers fill the height without gaps, and each draws its own length and width. At most
    // 0.99 b wide, they stay within the cord below.
    for (const y of reihe(lagen, (k) => (k * h) / lagen)) {
      teil.grob(
        gestreut(stoff, farbe, wurf),
        klotz(l * (0.92 + 0.08 * wurf()), h / lagen, b * (0.92 + 0.07 * wurf()), y),
      );
    }
    if (nah && schnur)
      teil.fein(
        feld("seil", schnur),
        [-l / 4, l / 4].map((x) => zarge(rechteck(-b / 2, b / 2, 0, h + 0.004), x - 0.012, x + 0.012).stirn()),
      );
  };

/** `kern` sieht man an den Stirnen; mit mehreren Farben ist jede Rolle anders. */
export const rolle =
  (farben: readonly string[], kern: string): Gestalt =>
  (teil, { l, h, nah, wurf }) => {
    const [r, n] = [h / 2, nah ? 10 : 6];
    const farbe = feld("papier", farben[Math.floor(wurf() * farben.length)]);
    teil.grob(
      farbe,
      gedrechselt(
        [
          [0, -l / 2],
          [r, -l / 2],
          [r, l / 2],
          [0, l / 2],
        ],
        n,
        r,
      ),
    );
    // The core runs through the whole roll and stands out 0.005 at both ends; flush with the paper
    // it would share its plane and flicker.
    if (nah)
      teil.fein(
        feld("papier", kern),
        gedrechselt(
          [
            [0, -l / 2 - 0.006],
            [0.25 * r, -l / 2 - 0.005],
            [0.25 * r, l / 2 + 0.005],
            [0, l / 2 + 0.006],
          ],
          6,
          r,
        ),
      );
  };

/** Draht oder Tauwerk, in Windungen aufgeschossen */
export const ring =
  (stoff: string, farbe: string): Gestalt =>
  (teil, { l, h, nah, wurf }) => {
    // A turn is about 0.125 high: h = 0.5 gives four. Far, one bulge covers the whole height.
    const windungen = nachbarn(stufen(0, h, nah ? Math.round(h / 0.125) : 1));
    // Maps a unit half circle onto one turn: v = -1 lands on `a`, v = 1 on `b`, and the radius
    // swells from 0.42 l to 0.5 l and back. Neighbours share a height, so the turns join without a
    // gap.
    const wulst = ([a, b]: number[]) =>
      bogen(0, 0, 1, -90, 90, 2).map(([u, v]) => [l * (0.42 + 0.08 * u), (a + b + v * (b - a)) / 2]);
    teil.grob(
      gestreut(stoff, farbe, wurf),
      drehteil([...windungen.flatMap(wulst), [0.24 * l, h], [0.24 * l, 0]], nah ? 8 : 6),
    );
  };
