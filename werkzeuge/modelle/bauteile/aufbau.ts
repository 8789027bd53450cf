// Umlauf, Radkästen, Laternen, Schilder und Bleche. Jedes Bauteil: (Teil, eigene Maße, ganzer Satz).

import type { Punkt } from "../baukasten/formen.ts";
import {
  bei,
  bogen,
  drehteil,
  flacheisen,
  form,
  kreis,
  nieten,
  platte,
  quader,
  rechteck,
  rohr,
  runde,
  schrift,
  strich,
} from "../baukasten/formen.ts";
import type { Masse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";

/** Laufblech mit Randwinkel; `weg` ist seine Oberkante und darf sich schwingen. */
export function umlauf(teil: Teil, { weg, halb, innen = 0.56, vornZu }: Masse["umlauf"]) {
  // The corners are rounded once, and sheet, angle and lining all use lowered copies of this path,
  // so they bend together.
  const kante = runde(weg, 0.25, { n: 4 });
  // Shifts straight down, not at right angles to the path. The 0.024 thick sheet is lowered by
  // half its thickness, which brings its upper face back up to `weg`.
  const tiefer = (d: number) => kante.map(([x, y]) => [x, y - d]);
  const seite = teil.beidseits;
  seite.grob("eisen", flacheisen(tiefer(0.012), 0.024, innen, halb));
  seite.grob("rahmen", flacheisen(tiefer(0.06), 0.075, halb - 0.05, halb - 0.02));
  seite.fein("linie", strich(tiefer(0.065), 0.014, halb - 0.02));
  // Closes the gap between the two side sheets from the first path point to `vornZu`. It takes its
  // height from that first point alone, so the path has to be level up to `vornZu`.
  teil.grob("eisen", quader(weg[0][0], vornZu, weg[0][1] - 0.024, weg[0][1], -innen, innen));
}

export function radkaesten(teil: Teil, { x, r, ab, text, z = 0.86 }: Masse["radkaesten"], satz: Satz) {
  // The splasher's x must equal an axle's x exactly; without a match the lookup yields undefined
  // and reading `r` throws. The wheel stands on height 0, so its radius is also the height of its
  // centre.
  const y = satz.achsen.find((a) => a.x === x)!.r;
  // Angle at which the arc meets height `ab`: with y 0.8, r 1 and ab 1.3 it is asin(0.5) = 30
  // degrees, so the arc runs from 30 to 150. If `ab` is further than r from the axle, the result
  // is NaN.
  const fuss = (Math.asin((ab - y) / r) * 180) / Math.PI;
  // Insets the arc by d and also trims d * 70 degrees off both ends, so the lining at 0.08 stops
  // 5.6 degrees short of the foot.
  const rand = (d: number) => bogen(x, y, r - d, fuss + d * 70, 180 - fuss - d * 70, 14);
  const seite = teil.beidseits;
  seite.grob("lok", platte(rand(0), 0.55, z)).fein("messing", flacheisen(rand(0.012), 0.045, z - 0.02, z + 0.012));
  seite.fein("linie", strich(rand(0.08), 0.014, z));
  if (text) schilder(teil, { x, y: ab + (y + r - ab) * 0.38, z, text, hoehe: 0.15 });
}

/** Bremsspindel mit Kurbel */
export function spindel(teil: Teil, { x, z, unten, oben }: Masse["spindel"]) {
  // The origin moves only in x and z, so `unten` and `oben` remain heights of the part. The crank
  // starts 0.03 below the spindle's top to leave no gap.
  teil
    .an(x, 0, z)
    .fein(
      "eisen",
      drehteil(
        [
          [0.06, unten],
          [0.032, unten + 0.12],
          [0.026, oben - 0.12],
          [0, oben - 0.12],
        ],
        6,
      ),
    )
    .fein(
      "stahl",
      rohr(
        [
          [0, oben - 0.15, 0],
          [0, oben, 0],
          [0.12, oben, 0.14],
          [0.12, oben + 0.13, 0.14],
        ],
        0.014,
        { n: 4 },
      ),
    );
}

/** Öllaterne mit Schornstein und Bügel; y ist ihr Standort, `nach` -1 schaut nach vorn. */
export function laternen(teil: Teil, { x, y, z = 0, r = 0.15, nach = -1 }: Masse["laternen"]) {
  // Without z there is one lamp on the centre line, otherwise a pair at -z and z.
  for (const quer of z ? [-z, z] : [0]) {
    // The origin is the middle of the lamp body. With r 0.15 and y 2 it lies at 2.22, and the foot
    // reaches 0.22 down, back to 2.
    const sitz = teil.mit((f) => (nach < 0 ? f.dreheY(Math.PI) : f).nach(x, y + r + 0.07, quer));
    sitz.grob(
      "laterne",
      drehteil(
        [
          [0, -r * 0.8],
          [r * 0.75, -r * 0.7],
          [r, -r * 0.2],
          [r, r * 0.7],
        ],
        14,
      ).laengs(),
      quader(-r * 0.55, r * 0.55, -r - 0.07, -r * 0.6, -r * 0.6, r * 0.6),
      drehteil(
        [
          [r * 0.42, r * 0.8],
          [r * 0.36, r * 1.5],
          [r * 0.56, r * 1.52],
          [0, r * 1.84],
        ],
        9,
      ),
    );
    sitz.fein(
      "messing",
      drehteil(
        [
          [r * 1.06, r * 0.64],
          [r * 1.06, r * 0.88],
          [r * 0.88, r * 0.8],
        ],
        14,
      ).laengs(),
    );
    sitz.fein(
      "stahl_matt",
      rohr(
        bogen(0, r * 0.9, r * 1.02, -30, 210, 6).map(([u, h]) => [0, h * 1.12, u]),
        0.008,
        { n: 3 },
      ),
    );
    // Subtracts the lamp's place again, so the middle of the glass maps to (0, 0) and its rim to
    // radius 0.9.
    const glas = { stoff: "m_lampenglas", uv: ([, h, u]: Punkt) => [(u - quer) / r, (h - y - 0.07) / r - 1] };
    // Positions are rounded to tenths: x -4.2, y 2.1, z 0.6 ends in -42_21_6. Lamps that round
    // alike would share a name.
    const name = `laternenglas_${[x, y, quer].map((v) => Math.round(v * 10)).join("_")}`;
    sitz.netz(
      name,
      glas,
      "skala",
      drehteil(
        [
          [r * 0.9, r * 0.76],
          [0, r * 0.9],
        ],
        14,
      ).laengs(),
    );
  }
}

/** Gussschild mit fester Aufschrift; mit `name` liegt darüber das Schild für den Namen, den der Spieler vergibt. */
export function schilder(
  teil: Teil,
  { x, y, z, text = "", hoehe = 0.17, breite = text.length * hoehe * 0.52 + 0.14, name }: Masse["schilder"],
) {
  // The default width follows the text: five letters at height 0.17 give 0.442 + 0.14 = 0.582.
  // Without text only the 0.14 remains, so a plate with just `name` needs its own `breite`.
  const umriss = rechteck(x - breite / 2, x + breite / 2, y - hoehe / 2, y + hoehe / 2, 0.03, 2);
  if (text) {
    teil.beidseits.fein("messing", platte(umriss, z - 0.03, z + 0.012)).fein(
      "schildgrund",
      strich(
        [
          [x - breite / 2 + 0.018, y],
          [x + breite / 2 - 0.018, y],
        ],
        hoehe - 0.036,
        z + 0.012,
      ),
    );
    teil.fein("zier", schrift(text, hoehe * 0.52).lesbar(x, y, z + 0.016));
  }
  if (!name) return;
  // Its face at z + 0.026 lies in front of the cast lettering at z + 0.016 and hides it.
  teil.beidseits.netz("namensschild", {}, "messing", platte(umriss, z - 0.03, z + 0.026));
  for (const s of [1, -1]) {
    const feld = form([bei(rechteck(x - breite / 2, x + breite / 2, y - hoehe / 2, y + hoehe / 2), z + 0.03)]);
    const eigenes = {
      // u changes direction with s, so the name reads correctly from either side; v runs
      // downwards, 0 at the top edge. The square-cornered field fills the range 0 to 1 exactly.
      uv: ([u, v]: Punkt) => [0.5 + (s * (u - x)) / breite, 0.5 - (v - y) / hoehe],
      extras: { breite_m: breite, hoehe_m: hoehe },
    };
    teil.netz(`namensfeld_${s > 0 ? "l" : "r"}`, eigenes, "messing", s > 0 ? feld : feld.gespiegelt());
  }
}

/** Blechwinkel und Konsolen nach einem Umriss, auf beiden Seiten */
export function bleche(teil: Teil, { umriss, z, feld = "rahmen", loecher = [], niet }: Masse["bleche"]) {
  teil.beidseits.grob(
    feld,
    platte(
      runde(umriss, 0.05, { zu: true, n: 2 }),
      z[0],
      z[1],
      loecher.map(([x, y, r]) => kreis(x, y, r, 12)),
    ),
  );
  // Rivets sit on z[1], the outer of the two plate faces.
  if (niet) teil.beidseits.fein("stahl_matt", nieten(niet, z[1], 0.11, 0.015));
}
