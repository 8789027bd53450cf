// Was nur frühe Loks und Bergbahnen haben: offener Stand, stehender Kessel, Zahnrad.
import { GRAD } from "../../../src/zug/grund/kreis.ts";
import {
  blatt,
  drehteil,
  kreis,
  nieten,
  platte,
  polar,
  rechteck,
  reihe,
  rohr,
  runde,
  stufen,
  walze,
  woelbung,
} from "../baukasten/formen.ts";
import type { Masse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";
import { dach, fenster, wand, zierfeld } from "./waende.ts";

/**
 * Both entries are the same here, whereas the closed cab passes a separate inner colour to `wand`.
 */
const FARBEN = ["lok", "lok"] as const;

/** Seitenbleche oder Geländer um den offenen Stand, wahlweise mit Brillenwand und einem Dach auf Säulen */
export function bruestung(teil: Teil, m: Masse["bruestung"], satz: Satz) {
  const { von, bis, boden, oben, halb, gelaender, hinten, brille } = m;
  const seite = teil.beidseits;
  // One outline serves as the path of the handrail and as the edge of the side sheet. The rear
  // upper corner is rounded by 0.35 only when there is no back wall, since that wall needs a
  // square corner to join.
  const rand = runde(
    [
      [von, boden],
      [von, oben],
      [bis, oben],
      [bis, boden],
    ],
    [0, 0.12, hinten ? 0 : 0.35, 0],
    { n: 4 },
  );
  seite.fein(
    "messing",
    rohr(
      rand.map(([x, y]) => [x, y, halb]),
      0.02,
    ),
  );
  if (gelaender) {
    // Bars stand about 0.13 apart. The first is dropped because the rail itself comes down there,
    // and two are dropped at the rear, where a full-height bar would poke out above the rounded
    // corner.
    const staebe = stufen(von, bis, Math.round((bis - von) / 0.13)).slice(1, -2);
    seite.fein(
      "eisen",
      staebe.map((x) =>
        rohr(
          [
            [x, boden, halb],
            [x, oben, halb],
          ],
          0.011,
          { n: 4 },
        ),
      ),
    );
  } else {
    wand(seite, FARBEN, rand, halb, 0.025);
    zierfeld(seite, von, bis - (hinten ? 0 : 0.1), boden, oben - 0.02, halb);
  }
  if (hinten)
    wand(
      teil.mit((f) => f.stirn().nach(bis)),
      FARBEN,
      rechteck(-halb, halb, boden, oben),
      0,
      0.025,
    );
  if (brille) {
    const vorn = teil.mit((f) => f.dreheY(-Math.PI / 2).nach(von));
    // The same circles are cut out of the wall and handed to `fenster`, so hole and frame agree.
    // With halb 1.2 and brille 2.8 their centres lie at -0.696 and 0.696, height 2.44.
    const augen = [-1, 1].map((s) => kreis(s * halb * 0.58, brille - 0.36, 0.17, 14));
    wand(vorn, FARBEN, rechteck(-halb, halb, boden, brille, [0, 0, 0.25, 0.25]), 0, 0.025, augen);
    for (const auge of augen) fenster(vorn, auge, 0);
  }
  // `dach` is the height of the eaves. Without it there are no columns either, and the interior
  // light is left untouched.
  if (!m.dach) return;
  const traufe = m.dach;
  dach(teil, {
    von: von - 0.18,
    bis: bis + 0.22,
    halb: halb + 0.1,
    hoehe: woelbung(halb, traufe, 0.2),
    decke: "innen_wand",
  });
  seite.fein(
    "stahl",
    [von + 0.02, bis - 0.02].map((x) =>
      rohr(
        [
          [x, boden, halb - 0.03],
          [x, traufe, halb - 0.03],
        ],
        0.024,
      ),
    ),
  );
  // Keeps an entry that is already set, whereas `fuehrerhaus` overwrites it. The order is from,
  // to, lower edge, upper edge, half width.
  satz.innenlicht ??= [von, bis, oben, traufe, halb];
}

/** Er steht schräg, damit er am Berg lotrecht ist. */
export function stehenderKessel(
  teil: Teil,
  { x, unten, oben, r, kaminX, kaminOben, kaminR }: Masse["stehenderKessel"],
) {
  // Distance from the foot of the boiler to the chimney mouth. With 0.7 sideways and 2.4 upwards
  // it is 2.5, and the tilt is asin(0.28), about 16.3 degrees.
  const laenge = Math.hypot(x - kaminX, kaminOben - unten);
  const hoehe = oben - unten;
  // From here on, y runs along the tilted axis: 0 is the boiler foot and `laenge` is exactly the
  // point (kaminX, kaminOben).
  const achse = teil.mit((f) => f.dreheZ(Math.asin((x - kaminX) / laenge)).nach(x, unten));
  achse.grob("kessel", walze(r, 0, hoehe, 24));
  achse.fein(
    "messing",
    stufen(0.5, hoehe - 0.05, 3).map((h) =>
      drehteil(
        [
          [r + 0.008, h - 0.025],
          [r + 0.008, h + 0.025],
        ],
        24,
      ),
    ),
  );
  achse.fein(
    "dunkel",
    reihe(24, (k) => blatt(rechteck(-0.004, 0.004, 0, hoehe), r + 0.002).dreheY(k * 15 * GRAD)),
  );
  achse.grob(
    "rauch",
    drehteil(
      [
        [r + 0.02, hoehe],
        [r + 0.02, hoehe + 0.06],
        [kaminR * 1.7, hoehe + 0.55],
      ],
      24,
    ),
  );
  // Begins at the radius and height where the cone above the boiler ends; change both together or
  // a gap opens.
  achse.grob(
    "schlot",
    drehteil(
      [
        [kaminR * 1.7, hoehe + 0.55],
        [kaminR * 1.6, laenge - 0.06],
        [kaminR * 1.9, laenge - 0.05],
        [kaminR * 1.9, laenge],
        [kaminR * 1.45, laenge],
      ],
      16,
    ),
  );
  achse.fein("schwarz", walze(kaminR * 1.45, laenge - 0.05, laenge - 0.01, 16));
  achse.beidseits.fein(
    "kupfer",
    rohr(
      [
        [0, hoehe - 0.2, r],
        [0, hoehe - 0.3, r + 0.12],
        [0, 0.1, r + 0.12],
      ],
      0.035,
      { biege: 0.1 },
    ),
  );
  achse.fein(
    "stahl_matt",
    [0.12, 0.3].map((h) => reihe(24, (k) => nieten([[0, h]], r).dreheY(k * 15 * GRAD))),
  );
  // Hangs on `teil`, not on the tilted axis, so the untilted coordinates apply.
  teil.kind("rauchmuendung", [kaminX, kaminOben, 0], { art: "rauch" });
}

export function zahnrad(teil: Teil, { x, r }: Masse["zahnrad"], satz: Satz) {
  const ZAEHNE = 20;
  // The tooth tips reach r + 0.04, which leaves 0.01 above height 0.
  const y = r + 0.05;
  const lager = teil.kind("zahnradlager", [x, y, 0], { art: "zahnrad", hub_m: 0.14 });
  const rad = lager.kind("zahnrad", [x, y, 0]);
  // Four points per tooth, given as fractions of the pitch: root, tip, tip, root. The pitch is 18
  // degrees, so tooth 1 has its points at 18, 21.6, 25.56 and 29.16 degrees, and the rest up to 36
  // is the gap.
  const kranz = reihe(ZAEHNE, (k) =>
    [
      [0, -0.04],
      [0.2, 0.04],
      [0.42, 0.04],
      [0.62, -0.04],
    ].map(([t, mehr]) => polar(r + mehr, ((k + t) * 2 * Math.PI) / ZAEHNE)),
  ).flat();
  rad
    .an(x, y)
    .fein("stahl", platte(kranz, -0.05, 0.05))
    .fein("eisen", walze(0.07, -0.5, 0.5, 8).quer());
  // Rounded to whole teeth per turn of the reference wheel, so the gear looks the same after a
  // full turn. With bezugR 0.45 and r 0.35, 25.7 becomes 26 teeth, a ratio of 1.3.
  const uebersetzung = Math.round((satz.bezugR / r) * ZAEHNE) / ZAEHNE;
  rad.lage = (umdrehungen) => [x, y, 2 * Math.PI * umdrehungen * uebersetzung];
}
