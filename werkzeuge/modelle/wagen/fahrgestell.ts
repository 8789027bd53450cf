// Alles unter dem Wagenboden: Rahmen, Räder, Drehgestelle, Puffer und Kupplungen.
import { FLASCHEN } from "../../../src/welt3d/wagen/satz/ladeplaetze.ts";
import { KASTEN_ANFANG, KASTEN_ENDE, WAGENBOHLEN } from "../../../src/zeichnen/wagen/masse.ts";
import { GRAD } from "../../../src/zug/grund/kreis.ts";
import { blatt, drehteil, kreis, platte, polar, quader, reihe, rohr, strich, walze } from "../baukasten/formen.ts";
import type { Achse, Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";
import { aufgemalt } from "../baukasten/wagenmodell.ts";
import { bohlen, bremse, federn, RAD_AUSSEN, RAD_INNEN, achsen as speichenradsatz } from "../bauteile/laufwerk.ts";
import { BODEN, TRAEGER_Z, untergestell } from "../bauteile/wagen.ts";

export const LADEBODEN = FLASCHEN.boden;
/** So weit reicht der Kasten eines Güterwagens im Riss. */
export const KASTEN = { von: KASTEN_ANFANG / 10, bis: KASTEN_ENDE / 10 };
/**
 * Distance of the buffer beam from the wagon end in metres; the rear beam mirrors it.
 */
const BOHLE = WAGENBOHLEN.vorn / 10;
const WANGE_Z = 0.95;

/**
 * Positions count from the front end at x = 0. Axles must be listed front to rear, because the
 * builders take the first and last entries as the outer ones.
 */
export interface Fahrgestell {
  laenge: number;
  achsen: Achse[];
  /** Personenwagen haben Luftbremse, Gaskessel und längere Federn. */
  personen?: boolean;
}

/** Die Klötze hängen zur Mitte des Wagens oder des Drehgestells hin. */
export function wagenachsen(lagen: readonly number[], r = 0.5, gestell?: number): Achse[] {
  // The first axle gets its block behind it, the last one in front: axles at 2, 5 and 8 yield [1],
  // [] and [-1]. A lone axle counts as the first.
  const klotz = (nr: number) => (nr === 0 ? [1] : nr === lagen.length - 1 ? [-1] : []);
  return lagen.map((x, nr) => ({ x, r, speichen: 8, art: "lauf", gestell, bremse: klotz(nr) }));
}

/**
 * The wheelset is its own node with the origin at the axle centre, so it can turn about itself.
 */
function scheibenradsatz(traeger: Teil, achse: Achse, name: string) {
  const { x, r } = achse;
  const radsatz = traeger.kind(name, [x, r, 0], { art: "rad" });
  // The place stays fixed and only the angle grows, by a full circle per turn.
  radsatz.lage = (umdrehungen) => [x, r, 2 * Math.PI * umdrehungen];
  const [i, a] = [RAD_INNEN, RAD_AUSSEN];
  radsatz
    .an(x, r)
    .fein(
      "unterbau",
      rohr(
        [
          [0, 0, -i],
          [0, 0, i],
        ],
        0.07,
        { n: 4 },
      ),
    )
    .beidseits.grob(
      "reif",
      drehteil(
        [
          [r + 0.025, i],
          [r, a],
          [r - 0.05, a],
        ],
        18,
      ).quer(),
    )
    .grob(
      "rad",
      drehteil(
        [
          [r - 0.05, a],
          [0, a - 0.05],
        ],
        18,
      ).quer(),
    )
    .fein(
      "schwarz",
      reihe(4, (k) => blatt(kreis(0, 0, 0.055, 5), a - 0.008).nach(...polar(0.6 * r, k * 90 * GRAD))),
    );
  // The blocks hang on the carrier rather than on the wheelset, otherwise they would spin with it.
  for (const lage of achse.bremse ?? []) bremse(traeger, achse, lage, name);
}

/**
 * Bogie 1 comes before bogie 2, so number minus one is the index used later. Wagons without bogies
 * give an empty list.
 */
const drehgestelleVon = (achsen: readonly Achse[]) =>
  [1, 2].map((nr) => achsen.filter(({ gestell }) => gestell === nr)).filter((paar) => paar.length > 0);

/**
 * Takes exactly two axles, the front one first. The node's origin lies midway between them at axle
 * height.
 */
function drehgestell(teil: Teil, [a, b]: Achse[], nah: boolean): Teil {
  const [x, y, z] = [(a.x + b.x) / 2, a.r, WANGE_Z];
  const gestell = teil.kind(`drehgestell_${a.gestell}`, [x, y, 0], { art: "drehgestell" });
  const halbe = [
    [a.x - 0.62, 0.9],
    [a.x - 0.62, 0.74],
    [a.x - 0.18, y - 0.2],
    [a.x + 0.18, y - 0.2],
    [a.x + 0.55, 0.62],
  ];
  // Mirrors the front half about the middle. With axles at 2 and 4.5 the middle is 3.25, and the
  // corner at 1.38 returns at 5.12. Reversing keeps the outline running round in one direction.
  const wange = [...halbe, ...halbe.map(([u, v]) => [2 * x - u, v]).reverse()];
  gestell.beidseits.grob("rahmen", nah ? platte(wange, z - 0.04, z) : blatt(wange, z));
  // From afar the side outline is enough; springs, bolster and axle boxes follow only for the near
  // model.
  if (!nah) return gestell;
  // Die Wiege ruht auf Federn, die unter der Wange hervorschauen.
  gestell.fein(
    "rahmen",
    quader(x - 0.22, x + 0.22, 0.6, 1, -z - 0.05, z + 0.05),
    quader(x - 0.3, x + 0.3, 0.28, 0.33, -z - 0.08, z + 0.08),
  );
  gestell.beidseits.fein(
    "stahl_matt",
    [-0.15, 0.15].map((u) =>
      drehteil(
        [
          [0.09, 0.33],
          [0.06, 0.42],
          [0.09, 0.51],
          [0.06, 0.6],
        ],
        4,
      ).nach(x + u, 0, z - 0.02),
    ),
  );
  for (const achse of [a, b]) {
    gestell.beidseits.grob("eisen", quader(achse.x - 0.1, achse.x + 0.1, y - 0.13, y + 0.14, z, z + 0.15));
    gestell.beidseits.fein("stahl_matt", blatt(kreis(achse.x, y, 0.07, 6), z + 0.155));
    federn(gestell, { x: achse.x, y: y + 0.15, breite: 1, z: z + 0.06, bis: 0.86, lagen: 3 });
  }
  return gestell;
}

/** Zugstangen unter den Langträgern halten den langen Kasten gerade. */
function sprengwerk(teil: Teil, von: number, bis: number) {
  // The posts stand at the thirds: a span from 4 to 13 puts them at 7 and 10.
  const [a, b] = [von + (bis - von) / 3, bis - (bis - von) / 3];
  aufgemalt(
    teil.beidseits,
    "eisen",
    rohr(
      [
        [von, 1, 1.05],
        [a, 0.48, 1.05],
        [b, 0.48, 1.05],
        [bis, 1, 1.05],
      ],
      0.025,
      { n: 3 },
    ),
    [a, b].map((x) =>
      rohr(
        [
          [x, 0.48, 1.05],
          [x, 1, 1.05],
        ],
        0.03,
        { n: 3 },
      ),
    ),
  );
  // The lengthwise cylinder keeps 0.2 clear of each post, so it needs a middle third longer than
  // 0.4.
  teil.beidseits.grob(
    "eisen",
    walze(0.2, a + 0.2, b - 0.2, 8)
      .laengs()
      .nach(0, 0.76, 0.6),
  );
}

/**
 * Draws the main beam and returns the bogies, so that callers can attach wheels to them. The list
 * is empty for wagons with plain axles.
 */
function rahmen(teil: Teil, { laenge, achsen }: Fahrgestell, nah: boolean): Teil[] {
  teil.grob("rahmen", quader(BOHLE + 0.02, laenge - BOHLE - 0.02, 0.96, BODEN - 0.03, -TRAEGER_Z, TRAEGER_Z));
  const gestelle = drehgestelleVon(achsen);
  // The truss spans the gap between the inner axles, the second of the front bogie and the first
  // of the rear one. It therefore relies on two complete bogies.
  if (gestelle.length > 0) sprengwerk(teil, gestelle[0][1].x + 0.3, gestelle[1][0].x - 0.3);
  return gestelle.map((paar) => drehgestell(teil, paar, nah));
}

/**
 * The first axle decides the path. With bogies, `rahmen` supplies the frame and the function ends
 * early; otherwise `untergestell` does, so no wagon gets both.
 */
export function nahesFahrgestell(teil: Teil, fahrgestell: Fahrgestell) {
  const { laenge, achsen, personen } = fahrgestell;
  const satz: Satz = { laenge, achsen, wagen: true, bezugR: achsen[0].r };
  for (const x of [BOHLE, laenge - BOHLE])
    bohlen(teil, { x, y: [0.9, 1.19], halb: 1.08, feld: "rahmen", luft: personen }, satz);
  if (achsen[0].gestell) {
    const gestelle = rahmen(teil, fahrgestell, true);
    // Each wheelset becomes a child of its bogie and so moves along when the bogie swivels.
    for (const [nr, achse] of achsen.entries()) scheibenradsatz(gestelle[achse.gestell! - 1], achse, `radsatz_${nr}`);
    return;
  }
  const hinterErster = achsen[0].x + 1.15;
  // The tank starts behind the first axle and is shorter if a middle axle follows: with the first
  // axle at 2 it runs from 3.15 to 4.55 instead of 5.55.
  const behaelter = personen ? [hinterErster, hinterErster + (achsen.length > 2 ? 1.4 : 2.4)] : undefined;
  untergestell(teil, { von: BOHLE + 0.08, bis: laenge - BOHLE - 0.08, feder: personen ? 1.6 : 1.1, behaelter }, satz);
  for (const [nr, achse] of achsen.entries()) {
    // Two axles get spoked wheels, three get discs. The letters a, b and c cover at most three
    // axles on this path.
    if (achsen.length === 2) speichenradsatz(teil, achse, satz);
    else scheibenradsatz(teil, achse, `achse_${"abc"[nr]}`);
  }
}

/** Ein volles Rad wäre im Schatten des Wagens ein schwarzer Klumpen: Scheibe und Reif sind heller als aus der Nähe. */
function fernesScheibenrad(rad: Teil, r: number) {
  aufgemalt(rad, "scheibe_fern#4c5154", blatt(kreis(0, 0, r - 0.08, 10), RAD_AUSSEN));
  aufgemalt(rad, "reif_fern#757877", strich(kreis(0, 0, r - 0.05, 10), 0.1, RAD_AUSSEN, true));
}

function fernesSpeichenrad(rad: Teil, r: number) {
  // Each stroke runs right through the hub, so four strokes at 45 degree steps look like eight
  // spokes.
  const speichen = reihe(4, (k) => strich([polar(r, k * 45 * GRAD), polar(-r, k * 45 * GRAD)], 0.06, RAD_AUSSEN));
  aufgemalt(rad, "rad_fern#36393b", [strich(kreis(0, 0, r - 0.05, 10), 0.11, RAD_AUSSEN, true), speichen]);
}

/**
 * Wheels are painted flat onto the wagon or its bogie instead of becoming nodes of their own, so
 * they do not turn. The frame comes from `rahmen` for all wagons here, with or without bogies.
 */
export function fernesFahrgestell(teil: Teil, fahrgestell: Fahrgestell) {
  const { laenge, achsen } = fahrgestell;
  const gestelle = rahmen(teil, fahrgestell, false);
  // Zwischen drei Achsen ohne Trittbrett sähe man unter dem Wagen hindurch, und die Räder hingen einzeln in der Luft.
  if (achsen.length === 3) {
    // Only the outer axles matter for this sheet; the middle one is skipped.
    const [von, , bis] = achsen;
    aufgemalt(
      teil.beidseits,
      "eisen",
      blatt(
        [
          [von.x + 0.6, 0.97],
          [von.x + 0.9, 0.6],
          [bis.x - 0.9, 0.6],
          [bis.x - 0.6, 0.97],
        ],
        0.55,
      ),
    );
  }
  for (const { x, r, gestell } of achsen) {
    const seite = (gestell ? gestelle[gestell - 1] : teil).beidseits;
    // Same choice as in the near model, so the wheel type does not change with distance.
    if (achsen.length > 2) fernesScheibenrad(seite.an(x, r), r);
    else fernesSpeichenrad(seite.an(x, r), r);
    // On a bogie the side frame already covers the axle; guard and spring are only for axles under
    // the wagon itself.
    if (gestell) continue;
    aufgemalt(
      seite,
      "rahmen",
      blatt(
        [
          [x - 0.45, 0.96],
          [x - 0.14, 0.3],
          [x + 0.14, 0.3],
          [x + 0.45, 0.96],
        ],
        TRAEGER_Z - 0.04,
      ),
    );
    aufgemalt(
      seite,
      "stahl_matt",
      strich(
        [
          [x - 0.55, 0.84],
          [x, 0.7],
          [x + 0.55, 0.84],
        ],
        0.07,
        TRAEGER_Z + 0.04,
      ),
    );
  }
  // `s` points outwards at either end. The buffer thus runs from the beam to 0.28 beyond the
  // wagon: from `BOHLE` to -0.28 in front, and mirrored behind.
  for (const [x, s] of [
    [0, -1],
    [laenge, 1],
  ]) {
    aufgemalt(
      teil.beidseits,
      "eisen",
      rohr(
        [
          [x - s * BOHLE, 1.05, 0.875],
          [x + s * 0.28, 1.05, 0.875],
        ],
        0.08,
        { n: 3 },
      ),
    );
    // The plate sits 1 cm beyond the end of the shaft, so it closes the open tube from outside.
    aufgemalt(teil.beidseits, "stahl_matt", blatt(kreis(0.875, 1.05, 0.18, 5), x + s * 0.29).stirn());
  }
}
