// Der Kran, der die Masten setzt. Im Modell liegt der Ausleger waagrecht nach vorn; Seile zeichnet die Baustelle.
import { blatt, flacheisen, platte, quader, rechteck, rohr, strich, walze, woelbung } from "../../baukasten/formen.ts";
import type { Extras, Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { dach } from "../../bauteile/waende.ts";
import { KASTEN, LADEBODEN } from "../fahrgestell.ts";
import { anschrift, ladeflaeche } from "../gueter/ladeflaeche.ts";
import { stirnseite } from "../waende.ts";
import { gitter, liegend } from "./gitter.ts";

export const KRANFARBE = "blech#c08a2e";
const DUNKEL = "blech#8f6420";
/**
 * FUSS_Y counts from DREH_Y, which puts the jib foot at 1.55 + 1.55 = 3.1 m. SPITZE_UNTER is
 * subtracted from that height.
 */
const [DREH_Y, FUSS_X, FUSS_Y, AUSLEGER, SPITZE_UNTER, HAKEN] = [1.55, 1.2, 1.55, 12, 0.3, 0.6];
/**
 * Counted from the slewing axis, with forward positive; the model's own x runs the other way, so
 * the sign is flipped when building.
 */
const BOCK = { x: -0.5, y: 3.15 };
/**
 * Resting hook: 1.2 + 12 = 13.2 m ahead of the axis, at 1.55 + 1.55 - 0.3 = 2.8 m.
 */
const HAKEN_RUHE = { x: FUSS_X + AUSLEGER, y: DREH_Y + FUSS_Y - SPITZE_UNTER };

/**
 * Points are given as forward, sideways, up, unlike the model's own order with height second. Foot
 * and trestle heights count from DREH_Y, while haken_ruhe already includes it. Building code and
 * these values share the constants, so change those and not a number here.
 */
export const KRANANGABEN: Extras = {
  dreh_hoehe_m: DREH_Y,
  ausleger_fuss: [FUSS_X, 0, FUSS_Y],
  ausleger_spitze_m: AUSLEGER,
  ausleger_spitze_unter_m: SPITZE_UNTER,
  bock_oben: [BOCK.x, 0, BOCK.y],
  haken_hoehe_m: HAKEN,
  deck_hoehe_m: LADEBODEN,
  haken_ruhe: [HAKEN_RUHE.x, 0, HAKEN_RUHE.y],
};

/**
 * z is the wall plane. Backing, glass and frame lie 0.012, 0.025 and 0.03 m in front of it, in
 * this order, so that none hides in another.
 */
export function werkfenster(teil: Teil, x0: number, x1: number, y0: number, y1: number, z: number) {
  const umriss = rechteck(x0, x1, y0, y1);
  aufgemalt(teil, "schwarz", blatt(umriss, z + 0.012));
  aufgemalt(teil, "scheibe_innen#9fb4c4", blatt(umriss, z + 0.025));
  teil.fein(
    "leiste",
    strich(umriss, 0.05, z + 0.03, true),
    strich(
      [
        [(x0 + x1) / 2, y0],
        [(x0 + x1) / 2, y1],
      ],
      0.03,
      z + 0.03,
    ),
  );
}

/** x zählt ab der Drehachse. */
function kranhaus(haus: Teil) {
  // The front is at negative x. Heights stay absolute, because the caller moves the origin
  // lengthwise only.
  const [vorn, hinten, halb, traufe] = [-1, 1.5, 1.1, 3.75];
  haus.grob(KRANFARBE, quader(vorn, hinten, DREH_Y, traufe + 0.03, -halb, halb));
  haus.grob("eisen", quader(hinten, hinten + 0.5, DREH_Y, 2.7, -1, 1));
  dach(haus, {
    von: vorn - 0.1,
    bis: hinten + 0.1,
    halb: halb + 0.08,
    hoehe: woelbung(halb, traufe, 0.14),
    decke: "dach",
    n: 4,
  });
  werkfenster(haus.beidseits, -0.8, 0, 2.75, 3.45, halb);
  // stirnseite turns and moves the drawing plane to the front wall, so the window's own z is 0.
  // The two windows mirror each other about the middle, which makes the direction of turning
  // irrelevant to their place.
  for (const z of [-0.95, 0.45]) werkfenster(stirnseite(haus, vorn, -1), z, z + 0.5, 2.75, 3.45, 0);
  aufgemalt(haus.beidseits, DUNKEL, blatt(rechteck(0.25, 0.95, 1.65, 3.45), halb + 0.012));
  haus.beidseits.fein(
    "schwarz",
    [3, 3.15, 3.3].map((y) =>
      strich(
        [
          [1.08, y],
          [1.4, y],
        ],
        0.06,
        halb,
      ),
    ),
  );
  anschrift(haus, "3 T", -0.4, 2.2, halb, 0.22);
  // The trestle top in model direction: x 0.5 behind the axis, height 1.55 + 3.15 = 4.7 m. It
  // matches bock_oben, and the struts and the roller both meet here.
  const spitze = [-BOCK.x, DREH_Y + BOCK.y];
  aufgemalt(
    haus.beidseits,
    DUNKEL,
    rohr(
      [
        [-0.5, traufe, 0.6],
        [...spitze, 0.08],
        [1.4, traufe, 0.6],
      ],
      0.05,
      { n: 4 },
    ),
  );
  haus.grob(
    "eisen",
    walze(0.16, -0.06, 0.06, 8)
      .quer()
      .nach(...spitze),
  );
  // Cheeks on both sides of the jib foot, tapering to 0.15 m beyond its pivot. The jib is 0.3 m to
  // each side there and fits between the inner faces at 0.34 m.
  haus.beidseits.grob(
    DUNKEL,
    platte(
      [
        [vorn, 2.2],
        [-FUSS_X - 0.15, DREH_Y + FUSS_Y],
        [vorn, 3.4],
      ],
      0.34,
      0.4,
    ),
  );
}

export function kranwagen(teil: Teil, laenge: number, nah: boolean) {
  const mitte = laenge / 2;
  ladeflaeche(teil, 1.35, { von: KASTEN.von, bis: laenge - KASTEN.von });
  // The drum fills the space from the deck to the slewing height. It hangs on the wagon itself,
  // not on the slewing part, and so stays put when the crane turns.
  teil.grob("eisen", walze(1.05, LADEBODEN, DREH_Y, nah ? 20 : 8).nach(mitte));
  teil.beidseits.fein(
    KRANFARBE,
    [0.9, laenge - 0.9].map((x) => [
      quader(x - 0.12, x + 0.12, 1, 1.2, 1, 1.45),
      walze(0.04, 0.5, 1.5, 5).nach(x, 0, 1.38),
      walze(0.14, 0.46, 0.5, 6).nach(x, 0, 1.38),
    ]),
  );
  // The node's pivot is the slewing axis. kranhaus is built from that axis, whereas the jib below
  // uses wagon coordinates.
  const oberwagen = teil.kind("kran_dreh", [mitte, DREH_Y, 0], { art: "bau" });
  kranhaus(oberwagen.an(mitte));

  const [fuss, y] = [mitte - FUSS_X, DREH_Y + FUSS_Y];
  // A child of the slewing part, so it turns along with it, and it has its own pivot at the foot
  // for raising and lowering.
  const ausleger = oberwagen.kind("kran_ausleger", [fuss, y, 0], { art: "bau" });
  // The lattice tapers from 0.22 by 0.3 m half size to 0.09 m. Over 12 m, 22 fields are about 0.55
  // m long and 8 are 1.5 m.
  const { gurte, streben } = gitter(liegend(fuss, y, 0.22, 0.3), liegend(fuss - AUSLEGER, y, 0.09), nah ? 22 : 8, 0.04);
  aufgemalt(ausleger, KRANFARBE, gurte, streben);
  ausleger.grob(
    "eisen",
    walze(0.2, -0.07, 0.07, 8)
      .quer()
      .nach(fuss - AUSLEGER, y - 0.1),
  );

  // The hook belongs to the wagon rather than to the jib, so turning the crane doesn't carry it
  // along. Its origin is its upper edge, and the shape hangs down from 0.
  const ort = [mitte - HAKEN_RUHE.x, HAKEN_RUHE.y, 0];
  const haken = teil.kind("kran_haken", ort, { art: "bau" }).an(...ort);
  haken.grob(KRANFARBE, quader(-0.12, 0.12, -0.3, 0, -0.08, 0.08));
  haken.fein(
    "eisen",
    flacheisen(
      [
        [0, -0.3],
        [0, -0.42],
        [0.08, -0.5],
        [0, -HAKEN + 0.02],
        [-0.08, -0.5],
      ],
      0.04,
      -0.02,
      0.02,
    ),
  );
}
