// Die Längswände eines Personenwagens mit Fenstern, Türen, Leisten und Anschriften.
import { blatt, platte, quader, rechteck, rohr, schrift, strich, zarge } from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { BRUESTUNG, FUSSBODEN, GLAS, HALB, mitteVon, type Personenriss, type Spanne, STURZ, TRAUFE } from "./riss.ts";

/**
 * The wall starts at 1.18 m and is vertical from 1.65 m up. Between them eingezogen shifts points
 * inwards, by 0.06 m at the bottom and 0.03 m at half height.
 */
const [UNTEN, KNICK, EINZUG] = [FUSSBODEN - 0.07, FUSSBODEN + 0.4, 0.06];
const FENSTERBANK = BRUESTUNG + 0.08;

/** Unten zieht sich die Wand ein; Leisten und Linien machen das mit. */
const eingezogen = (teil: Teil) =>
  teil.beidseits.mit((f) => f.bilde(([x, y, z]) => [x, y, z - (EINZUG * Math.max(0, KNICK - y)) / (KNICK - UNTEN)]));

/**
 * Pairs of side offset and height, from bottom to top. The slope must match eingezogen, which uses
 * the same constants; otherwise the trim would leave the wall surface.
 */
export const WANDSCHNITT = [
  [HALB - EINZUG, UNTEN],
  [HALB, KNICK],
  [HALB, BRUESTUNG],
];

/**
 * Door glass is 0.08 m narrower than the door on both sides: a door from 4.6 to 5.4 gets an
 * opening from 4.68 to 5.32.
 */
const luken = ({ fenster, tueren }: Personenriss): Spanne[] => [
  ...fenster,
  ...tueren.map(({ von, bis }) => ({ von: von + 0.08, bis: bis - 0.08 })),
];
const luke = ({ von, bis }: Spanne) => rechteck(von, bis, FENSTERBANK, STURZ, [0, 0, 0.05, 0.05], 1);
/**
 * The extra points at KNICK let the outline bend with the wall. eingezogen moves points, so a
 * straight edge from bottom to top would cut across the knee. This needs unten below KNICK and
 * oben above it.
 */
const feld = (von: number, bis: number, unten: number, oben: number) => [
  [von, unten],
  [bis, unten],
  [bis, KNICK],
  [bis, oben],
  [von, oben],
  [von, KNICK],
];

function fensterband(seite: Teil, riss: Personenriss) {
  const { von, bis, fenster } = riss;
  // Outer sheet, inner lining and reveals all use these same holes, so the openings line up
  // through the wall. The outer sheet begins at BRUESTUNG because seitenwand has already set the
  // lower part.
  const [umriss, loecher] = [rechteck(von, bis, BRUESTUNG, TRAUFE), luken(riss).map(luke)];
  seite.grob("oben", blatt(umriss, HALB, loecher));
  seite.fein("innen_holz", blatt(rechteck(von, bis, FUSSBODEN, TRAUFE), HALB - 0.075, loecher).gekehrt());
  seite.fein(
    "fensterrahmen",
    loecher.map((loch) => zarge(loch, HALB - 0.075, HALB).gekehrt()),
    luken(riss).map((eine) =>
      strich(
        rechteck(eine.von + 0.015, eine.bis - 0.015, FENSTERBANK + 0.015, STURZ - 0.015),
        0.045,
        HALB - 0.02,
        true,
      ),
    ),
  );
  // One pane runs the full length, 0.04 m behind the outer face and in front of the lining at
  // 0.075 m. It shows through the holes, so it needs no cutting per window.
  aufgemalt(seite, GLAS, blatt(rechteck(von + 0.05, bis - 0.05, BRUESTUNG, STURZ + 0.05), HALB - 0.04));
  for (const { von: a, bis: b, raum } of fenster) {
    // Kitchen glass lies at 0.03 m depth, just outside the long pane, and takes the place of
    // curtains.
    if (raum.kueche) seite.fein("innen_milchglas#aaa892", blatt(rechteck(a, b, FENSTERBANK, STURZ), HALB - 0.03));
    else if (raum.klasse !== 3 && b - a > 0.6) {
      // s is 1 at the left edge and -1 at the right, which mirrors the shape. A curtain is 0.2 m
      // wide at the top and runs to a point at the sill; two cover 0.4 m, so windows over 0.6 m
      // keep a gap. A missing klasse counts as not third class and gets curtains too.
      const vorhang = (x: number, s: number) =>
        blatt(
          [
            [x, FENSTERBANK],
            [x + s * 0.07, FENSTERBANK + 0.25],
            [x + s * 0.2, STURZ],
            [x, STURZ],
          ],
          HALB - 0.06,
        );
      seite.fein("vorhang#e4d2a6", vorhang(a, 1), vorhang(b, -1));
    }
  }
  // Two fine lines above each opening, at 3.13 and 3.18 m, still below the eaves at 3.34 m.
  seite.fein(
    "leiste",
    luken(riss).flatMap((eine) =>
      [0.11, 0.16].map((d) =>
        strich(
          [
            [eine.von + 0.05, STURZ + d],
            [eine.bis - 0.05, STURZ + d],
          ],
          0.018,
          HALB,
        ),
      ),
    ),
  );
}

function tueren(teil: Teil, { tueren: liste }: Personenriss) {
  // The outline starts at floor height, below the knee, so it has to follow the inward slope;
  // there it moves in by about 0.05 m.
  eingezogen(teil).fein(
    "leiste",
    liste.map(({ von, bis }) => strich(feld(von, bis, FUSSBODEN, TRAUFE - 0.1), 0.028, HALB + 0.004, true)),
  );
  for (const { von, bis } of liste) {
    // A grab rail 0.06 m beside the door: its ends touch the wall and the middle stands 0.06 m
    // clear of it.
    const griff = [
      [von - 0.06, 1.62, HALB],
      [von - 0.06, 1.66, HALB + 0.06],
      [von - 0.06, 2.04, HALB + 0.06],
      [von - 0.06, 2.08, HALB],
    ];
    teil.beidseits.fein(
      "messing",
      rohr(griff, 0.013, { n: 3 }),
      rohr(
        [
          [bis - 0.17, 1.98, HALB + 0.03],
          [bis - 0.05, 1.98, HALB + 0.03],
        ],
        0.016,
        { n: 3 },
      ),
    );
  }
}

function trittbretter(teil: Teil, { ansicht, von, bis, tueren: liste }: Personenriss) {
  const seite = teil.beidseits;
  // A compartment coach has one running board along its whole side, less 0.2 m at the ends; other
  // coaches get a pair of steps per door.
  for (const brett of ansicht.abteilwagen ? [{ von: von + 0.2, bis: bis - 0.2 }] : liste) {
    seite.grob(
      "holz",
      [
        [0.92, 1.25],
        [0.52, 1.32],
      ].map(([y, z]) => quader(brett.von, brett.bis, y - 0.035, y, z, z + 0.22)),
    );
  }
  // The long board is held once at the middle of each door, a single step near both of its ends.
  const halter = liste.flatMap((tuer) => (ansicht.abteilwagen ? [mitteVon(tuer)] : [tuer.von + 0.04, tuer.bis - 0.04]));
  // The bracket drops from the wall's lower edge and turns outwards at 0.48 m, directly under the
  // lower step, whose underside is at 0.485 m.
  seite.fein(
    "rahmen",
    halter.map((x) =>
      rohr(
        [
          [x, UNTEN, 1.2],
          [x, 0.48, 1.32],
          [x, 0.48, 1.5],
        ],
        0.02,
        { n: 3 },
      ),
    ),
  );
}

function anschriften(teil: Teil, { ansicht, buchten, tueren: liste, laenge }: Personenriss) {
  const schreibe = (text: string, x: number, hoehe: number) =>
    teil.fein("zier", schrift(text, hoehe).lesbar(x, KNICK + 0.2, HALB + 0.004));
  // Repeats the stroke, so 2 becomes II; this works up to class 3, and a bay without a class gives
  // an empty text. Negative numbers count from the end.
  const klasse = (nr: number) => "I".repeat(buchten.at(nr)!.raum.klasse ?? 0);
  // The door number doubles as the bay number, so a compartment coach needs its doors in bay order
  // and no more doors than bays.
  if (ansicht.abteilwagen) for (const [nr, tuer] of liste.entries()) schreibe(klasse(nr), mitteVon(tuer), 0.17);
  else if (ansicht.schrift) schreibe(ansicht.schrift.toUpperCase(), laenge / 2, 0.21);
  else {
    // Class at the first and last door; a coach without doors uses its end bays instead.
    for (const nr of [0, -1]) schreibe(klasse(nr), mitteVon(liste.at(nr) ?? buchten.at(nr)!), 0.17);
    schreibe("K.P.E.V.", mitteVon(buchten[buchten.length >> 1]), 0.13);
  }
}

function leisten(teil: Teil, { ansicht, von, bis, buchten, laenge }: Personenriss) {
  teil.beidseits.fein(
    "leiste",
    [BRUESTUNG, TRAUFE - 0.04].map((y) => quader(von, bis, y - 0.032, y + 0.032, HALB - 0.02, HALB + 0.018)),
  );
  // Posts within 1.3 m of the middle are left out where a name is written, so they don't cross the
  // letters.
  const unterSchrift = (x: number) => Boolean(ansicht.schrift) && Math.abs(x - laenge / 2) < 1.3;
  // The start of the first bay plus the end of each bay, which makes one post more than there are
  // bays, before those under the lettering drop out.
  const pfeiler = [buchten[0].von, ...buchten.map((bucht) => bucht.bis)].filter((x) => !unterSchrift(x));
  // The corner posts are added by hand. Compartment coaches therefore lose the first and last bay
  // edge, which would otherwise stand beside them; the Set removes exact duplicates.
  const senkrecht = [...new Set([von + 0.025, ...(ansicht.abteilwagen ? pfeiler.slice(1, -1) : pfeiler), bis - 0.025])];
  eingezogen(teil).fein(
    "leiste",
    senkrecht.map((x) =>
      strich(
        [
          [x, UNTEN],
          [x, KNICK],
          [x, TRAUFE],
        ],
        0.045,
        HALB + 0.002,
      ),
    ),
    strich(
      [
        [von, UNTEN + 0.04],
        [bis, UNTEN + 0.04],
      ],
      0.08,
      HALB + 0.003,
    ),
  );
  if (!ansicht.anstrich.zier) return;
  // A field lies between two neighbouring posts: 2.0 and 3.6 give 2.09 to 3.51. Where posts were
  // dropped for the lettering, one wide field spans the gap.
  const felder = pfeiler.slice(1).map((x, nr) => feld(pfeiler[nr] + 0.09, x - 0.09, FUSSBODEN + 0.1, BRUESTUNG - 0.1));
  eingezogen(teil).fein(
    "zier",
    felder.map((umriss) => strich(umriss, 0.016, HALB + 0.002, true)),
  );
}

export function seitenwand(teil: Teil, riss: Personenriss, nah: boolean) {
  const { von, bis } = riss;
  const seite = teil.beidseits;
  // The profile climbs the outside and comes back down the inside, so the order of points matters.
  // The wall is 0.07 m thick at the top and 0.01 m at the bottom. Both levels of detail use it.
  seite.grob("unten", platte([...WANDSCHNITT, [HALB - 0.07, BRUESTUNG], [HALB - 0.07, UNTEN]], von, bis).stirn());
  if (nah || riss.ansicht.abteilwagen) trittbretter(teil, riss);
  if (nah) {
    fensterband(seite, riss);
    tueren(teil, riss);
    leisten(teil, riss);
    anschriften(teil, riss);
    return;
  }
  // From here on the far model: the upper wall has no holes, and windows are laid on it as plain
  // rectangles.
  const scheiben = luken(riss).map((eine) => rechteck(eine.von, eine.bis, FENSTERBANK, STURZ));
  const linie = (y: number, breite: number) =>
    strich(
      [
        [von, y],
        [bis, y],
      ],
      breite,
      HALB + 0.015,
    );
  const fuge = (x: number) =>
    strich(
      [
        [x, UNTEN],
        [x, TRAUFE],
      ],
      0.05,
      HALB + 0.015,
    );
  seite.grob("oben", blatt(rechteck(von, bis, BRUESTUNG, TRAUFE), HALB));
  // Lines lie 0.015 m, dark panes 0.02 m and glass 0.04 m outside the wall. Keep these distances
  // apart, since surfaces in one plane would flicker. Joints start at the second bay because the
  // first edge is the coach end.
  aufgemalt(
    seite,
    "leiste",
    linie(BRUESTUNG, 0.07),
    riss.buchten.slice(1).map((bucht) => fuge(bucht.von)),
  );
  if (riss.ansicht.anstrich.zier)
    aufgemalt(seite, "zier", linie(BRUESTUNG - 0.12, 0.025), linie(FUSSBODEN + 0.1, 0.025));
  aufgemalt(
    seite,
    "fenster_fern#3b3229",
    scheiben.map((umriss) => blatt(umriss, HALB + 0.02)),
  );
  aufgemalt(
    seite,
    GLAS,
    scheiben.map((umriss) => blatt(umriss, HALB + 0.04)),
  );
}
