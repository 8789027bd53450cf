// Was über die Bauteile eines Entwurfs gemalt wird. Getrennt von ihnen, weil die Worker nur die Maße brauchen.

import { type Bahnhofsstift, SPROSSENEISEN } from "../../zeichnen/bahnhof/bahnhofsstift.ts";
import { zeichneBahnsteigdach, zeichneBank } from "../../zeichnen/bahnhof/bahnsteigdach.ts";
import {
  zeichneBalustrade,
  zeichneFirstgitter,
  zeichneKnaufstange,
  zeichneSchweifgiebel,
  zeichneZiergespaerre,
} from "../../zeichnen/bahnhof/bekroenung.ts";
import { zeichneStandbild, zeichneVase, zeichneWappen } from "../../zeichnen/bahnhof/bildwerk.ts";
import {
  zeichneFaecherfenster,
  zeichneRundfenster,
  zeichneTriumphbogen,
} from "../../zeichnen/bahnhof/hallenfenster.ts";
import { zeichneNamensschild, zeichneSchriftzug } from "../../zeichnen/bahnhof/namensschild.ts";
import { zeichneBehang, zeichneKranzgesims, zeichneSparrenkoepfe } from "../../zeichnen/bahnhof/traufe.ts";
import { zeichneBahnhofsuhr, zeichneUhrgaube } from "../../zeichnen/bahnhof/uhr.ts";
import { HOF_LOCHFARBE } from "../../zeichnen/haus/festfarben.ts";
import type { Baufarben } from "../../zeichnen/haus/palette.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, kappenweg, senkrechte, weg } from "../../zeichnen/stift/weg.ts";
import type { Bahnhofsgroesse, Bahnhofsland } from "./entwurf.ts";

/**
 * Returns SVG fragments in painting order, so an element further down the list covers the ones
 * before it. Entries that need no licht simply leave the last parameter out.
 */
type Extra = (stift: Bahnhofsstift, palette: Baufarben, name: string, licht: string) => string[];
/**
 * A Record over the sizes makes the type check fail when a country lacks one of them, so the
 * lookup by size needs no fallback.
 */
type Ausstattung = Record<Bahnhofsgroesse, Extra>;

/**
 * Positions here and in the other countries are metres from the left edge and up from the ground
 * of the building. They are tied to its nominal width, 7, 24, 46 and 112 for the Swiss sizes, and
 * nothing recalculates them: if a width changes, these numbers have to move with it.
 */
const schweiz: Ausstattung = {
  // Rafter ends and hanging trim both run from -0.9 to 7.9, which is 0.9 beyond each side of the 7
  // metre building. Change the two ranges together.
  haltestelle: (stift, { holz }, name) => [
    zeichneBank(stift, 1.3, 5.7, holz),
    zeichneSparrenkoepfe(stift, -0.9, 7.9, 3, [0, 7]),
    zeichneBehang(stift, -0.9, 7.9, 2.95, 0.33, 0.15, holz, "zunge"),
    zeichneNamensschild(stift, "CH", name, 3.5, 2.24, 0.34, 5),
  ],
  // The middle here is 10, not half of the 24 metres. Roof, sign and clock share it, and the posts
  // mirror around it: 3.9 with 16.1, 7.25 with 12.75.
  klein: (stift, palette, name) => [
    zeichneSparrenkoepfe(stift, 3.2, 16.8, 8, [4.5, 15.5], [7.9, 12.1]),
    zeichneSparrenkoepfe(stift, 15.5, 25, 4, [15.5, 24]),
    zeichneBahnsteigdach(stift, "CH", 3.6, 16.4, 3.8, palette, { stuetzen: [3.9, 7.25, 10, 12.75, 16.1] }),
    zeichneNamensschild(stift, "CH", name, 10, 4.78, 0.55, 10),
    zeichneBahnhofsuhr(stift, 10, 9.95, 0.5),
  ],
  // Everything mirrors around 23, so two matching positions add up to 46, as 4.9 and 41.1 do. The
  // two rafter rows stop at 18 and 28 and leave that gap to the ornamental truss. The sign follows
  // the platform roof so that it lies over it.
  mittel: (stift, palette, name) => [
    zeichneSparrenkoepfe(stift, 4.9, 18, 8.8, [6, 18]),
    zeichneSparrenkoepfe(stift, 28, 41.1, 8.8, [28, 40]),
    zeichneZiergespaerre(stift, 18, 28, 8.8, 4.2, palette.holz, false),
    zeichneBahnhofsuhr(stift, 23, 9.62, 0.6),
    zeichneBahnsteigdach(stift, "CH", 2.5, 43.5, 4.4, palette, { stuetzen: [3, 6, 12, 18, 21, 25, 28, 34, 40, 43] }),
    zeichneNamensschild(stift, "CH", name, 23, 5.25, 0.6, 9.4),
  ],
  // The attic block reaches 20.1 plus 3.4, so 23.5, and the slab on it starts at 23.4; the small
  // overlap leaves no seam. The slab ends at 23.8, which is where the three statues stand, so a
  // new block height moves the slab and the statues too. The panels end at 53 and begin at 59,
  // keeping the middle free for the clock at 56.
  gross: (stift, { stein, sandstein }, name, licht) => [
    zeichneTriumphbogen(stift, 50, 0, 12, 16, stein, licht),
    stift.kasten(46, 20.1, 20, 3.4, sandstein),
    stift.kasten(45.6, 23.4, 20.8, 0.4, stein),
    ...[48.5, 59].map((x) => stift.kasten(x, 20.7, 4.5, 2, stein)),
    zeichneBahnhofsuhr(stift, 56, 21.8, 1.1),
    zeichneStandbild(stift, 56, 23.8, 5.2, stein, "helvetia", 1),
    zeichneStandbild(stift, 51, 23.8, 3.8, stein, "kranz", -1),
    zeichneStandbild(stift, 61, 23.8, 3.8, stein, "kranz", 1),
    zeichneSchriftzug(stift, name, 56, 17.6, 0.8, "#3a3026", 0.25, 16),
  ],
};

/**
 * The larger German buildings are not all symmetrical: klein is arranged around 12.5 and 21.5, and
 * gross around 53 although it is 114 metres wide. Take the axis from the part in question, not
 * from half the width.
 */
const deutschland: Ausstattung = {
  // The strip starts at -0.45 and is 7.9 wide, so it ends at 7.45 and overhangs the 7 metre
  // building equally on both sides.
  haltestelle: (stift, { holz }, name) => [
    zeichneBank(stift, 1.5, 5.5, holz),
    stift.kasten(-0.45, 2.75, 7.9, 0.12, holz, false),
    zeichneNamensschild(stift, "DE", name, 3.5, 2.36, 0.34, 5),
  ],
  // Two axes are in use: the finial rod and the sign share 21.5, while the clock sits at 12.5,
  // midway between the inner roof posts at 10.8 and 14.2.
  klein: (stift, palette, name) => [
    zeichneKnaufstange(stift, 21.5, 13.4),
    zeichneBahnhofsuhr(stift, 12.5, 8.45, 0.42),
    zeichneBahnsteigdach(stift, "DE", 7.6, 16.8, 3.75, palette, { stuetzen: [7.9, 10.8, 14.2, 16.5] }),
    zeichneNamensschild(stift, "DE", name, 21.5, 4.4, 0.6, 8.2),
  ],
  // The gable has to come first, since the clock and the round window at 23 lie within its span
  // from 18 to 28 and would be covered otherwise. The posts come in pairs that add up to 46, such
  // as 2.67 with 43.33 and 21.1 with 24.9.
  mittel: (stift, palette, name, licht) => [
    zeichneSchweifgiebel(stift, 18, 28, 9.2, 7, palette.wand, palette.sandstein),
    zeichneBahnhofsuhr(stift, 23, 10.75, 0.8),
    zeichneRundfenster(stift, 23, 13.3, 0.5, 0.34, palette.sandstein, licht),
    zeichneBahnsteigdach(stift, "DE", 1, 45, 4.4, palette, {
      stuetzen: [2.67, 8, 11.33, 14.67, 18, 21.1, 24.9, 28, 31.33, 34.67, 38, 43.33],
    }),
    zeichneNamensschild(stift, "DE", name, 23, 5.25, 0.6, 9.4),
  ],
  // The gable spans 38 to 68, which puts its axis at 53, and is painted before the window it would
  // hide. The glazing bars reach 1.1 to each side of 53 and of 18.7, the same 1.1 that is passed
  // to the round window; change both together or the bars no longer end at its inner edge. The
  // cresting pieces at 6.5 and 106.5 are 1 wide and mirror around 57, the middle of the whole
  // building.
  gross: (stift, { stein, sandstein }, name, licht) => [
    zeichneSchweifgiebel(stift, 38, 68, 16, 11, sandstein, stein),
    zeichneRundfenster(stift, 53, 18.7, 1.4, 1.1, stein, licht),
    stift.buendel(
      [
        [51.9, 18.7, 54.1, 18.7],
        [53, 17.6, 53, 19.8],
      ],
      SPROSSENEISEN,
      0.1,
    ),
    stift.kasten(50.6, 22.4, 4.8, 1.6, stein),
    zeichneBahnhofsuhr(stift, 72, 29.6, 1.5),
    ...[6.5, 106.5].map((x) => zeichneFirstgitter(stift, x, x + 1, 21.7)),
    zeichneSchriftzug(stift, name, 53, 5.32, 0.5, "#2c2c2a", 0.25, 28),
  ],
};

/**
 * All four sizes are centred on half their width: 3, 10.5, 21 and 55. The platform roofs of klein
 * and mittel are given anker positions where the other countries pass stuetzen.
 */
const frankreich: Ausstattung = {
  // The dark opening is painted first so that the curved band can lie over its top. The band's
  // lower and upper curves differ by 0.25 at the ends and at the control point, which keeps that
  // height throughout: at the middle they pass 2.575 and 2.825.
  haltestelle: (stift, { holz, ziegel }, name) => [
    stift.pfad(kappenweg(1.1, 4.9, 2.28, 0.57), HOF_LOCHFARBE, false),
    stift.pfad(weg`M${[0.9, 2.3]} Q${[3, 2.85]} ${[5.1, 2.3]} L${[5.1, 2.55]} Q${[3, 3.1]} ${[0.9, 2.55]} Z`, ziegel),
    zeichneBank(stift, 1.4, 4.6, holz),
    zeichneNamensschild(stift, "FR", name, 3, 3, 0.6, 4.2),
  ],
  // The roof from 4.6 to 16.4 and its anchors at 5.5 and 15.5 both centre on 10.5, the same axis
  // as the sign.
  klein: (stift, palette, name) => [
    zeichneBahnsteigdach(stift, "FR", 4.6, 16.4, 4.15, palette, { anker: [5.5, 15.5] }),
    zeichneNamensschild(stift, "FR", name, 10.5, 7.7, 0.5, 8.2),
  ],
  // Clock dormer, cresting from 15.9 to 26.1, roof and sign all centre on 21, so shifting one
  // alone shows at once.
  mittel: (stift, palette, name) => [
    zeichneUhrgaube(stift, 21, 9.1, 2.6, 2.8, palette.stein),
    zeichneFirstgitter(stift, 15.9, 26.1, 13.2),
    zeichneBahnsteigdach(stift, "FR", 5.5, 36.5, 4.3, palette, { anker: [14, 28] }),
    zeichneNamensschild(stift, "FR", name, 21, 8.25, 0.5, 12.2),
  ],
  // The stone band runs from 38 to 72 and ends at 8.2 plus 1.2, so 9.4, the height at which the
  // fan window begins. The balustrades, 22 long from 16 and from 72, close up to the band's two
  // ends. The slab under the statue likewise finishes at 27.3 plus 0.4, the statue's 27.7. The
  // sign is painted last because it lies across the band.
  gross: (stift, { stein, sandstein }, name, licht) => [
    stift.kasten(38, 8.2, 34, 1.2, stein),
    zeichneFaecherfenster(stift, 55, 9.4, 11, stein, licht),
    ...[16, 72].map((x) => zeichneBalustrade(stift, x, x + 22, 11.5, stein)),
    stift.kasten(48.5, 23.8, 13, 3.6, sandstein),
    stift.kasten(48.1, 27.3, 13.8, 0.4, stein),
    zeichneBahnhofsuhr(stift, 55, 25.6, 1.3),
    zeichneStandbild(stift, 55, 27.7, 5, stein, "kranz", 1),
    ...[2.5, 96.5].map((x) => zeichneFirstgitter(stift, x, x + 11, 22.7)),
    ...[8, 102].map((x) => zeichneRundfenster(stift, x, 18.8, 0.75, 0.5, stein, licht)),
    zeichneNamensschild(stift, "FR", name, 55, 8.3, 1, 30),
  ],
};

/**
 * Every size is symmetrical about half its width: 3, 10, 21 and 56. The mapped lists give left
 * edges, so the mirror of a piece starting at 0 begins at the full width less its length.
 */
const italien: Ausstattung = {
  // The posts stand at 1.05 and 4.95; with a thickness of 0.3 their outer faces reach 0.9 and 5.1,
  // exactly the ends of the beam across them. A different thickness needs new end points.
  haltestelle: (stift, { holz, stein }, name) => [
    stift.buendel([...senkrechte([1.05, 4.95], 0, 2.55), [0.9, 2.55, 5.1, 2.55]], stein, 0.3),
    zeichneBank(stift, 1.5, 4.5, holz),
    zeichneKranzgesims(stift, 0, 6, 3.6, stein, 0.65),
    stift.kasten(0.5, 2.78, 5, 0.42, stein, false),
    zeichneNamensschild(stift, "IT", name, 3, 2.75, 0.48, 4.8),
  ],
  // The three cornices meet at 4.5 and 15.5 and so cover the 20 metres without a gap, the middle
  // one higher at 8.4 against 4.6.
  klein: (stift, palette, name) => [
    ...[0, 15.5].map((x) => zeichneKranzgesims(stift, x, x + 4.5, 4.6, palette.stein, 0.65)),
    zeichneKranzgesims(stift, 4.5, 15.5, 8.4, palette.stein, 0.75),
    zeichneBahnsteigdach(stift, "IT", 3.5, 16.5, 4.2, palette, { stuetzen: [3.8, 8.17, 11.83, 16.2] }),
    zeichneNamensschild(stift, "IT", name, 10, 7.35, 0.55, 9.6),
  ],
  // The clock gable is built from back to front. The box ends at 11.65 and the ledge starts at
  // 11.6, overlapping a little; the ledge ends at 11.85, where the stone triangle begins. The
  // smaller wall-coloured triangle then covers its middle and leaves a stone rim, so swapping the
  // two would hide it. Below, balustrades from 6 to 14 and 28 to 36 fill the gaps between the
  // cornices.
  mittel: (stift, palette, name) => [
    ...[0, 36].map((x) => zeichneKranzgesims(stift, x, x + 6, 8.8, palette.stein, 0.75)),
    zeichneKranzgesims(stift, 14, 28, 9.2, palette.stein, 0.85),
    ...[6, 28].map((x) => zeichneBalustrade(stift, x, x + 8, 5.3, palette.stein)),
    stift.kasten(17.5, 9.55, 7, 2.1, palette.wand),
    stift.kasten(17.3, 11.6, 7.4, 0.25, palette.stein),
    stift.eck(dreieck(17.3, 24.7, 11.85, 1.65), palette.stein),
    stift.eck(dreieck(17.9, 24.1, 12, 1.2), palette.wand, false),
    zeichneBahnhofsuhr(stift, 21, 12.45, 0.5),
    zeichneNamensschild(stift, "IT", name, 21, 10.1, 0.95, 6.6),
    zeichneBahnsteigdach(stift, "IT", 5.5, 36.5, 4.2, palette, {
      stuetzen: [5.8, 8.67, 11.33, 14, 16.8, 19.6, 22.4, 25.2, 28, 30.67, 33.33, 36.2],
    }),
  ],
  // Cornices and balustrades alternate along the 112 metres, meeting at 14, 42, 70 and 98. The
  // vases step by 7 from 17.5 and from 73.5, so 17.5 mirrors 94.5 and 38.5 mirrors 73.5; a new
  // step or start has to keep those sums at 112. The upper slab ends at 20.8, the base of both
  // statues and of the vase between them.
  gross: (stift, { stein, wand }, name) => [
    ...[0, 98].map((x) => zeichneKranzgesims(stift, x, x + 14, 14.8, stein, 0.85)),
    zeichneKranzgesims(stift, 42, 70, 16, stein),
    ...[14, 70].map((x) => zeichneBalustrade(stift, x, x + 28, 11.5, stein)),
    ...[...schritte(17.5, 41, 7), ...schritte(73.5, 97, 7)].map((x) => zeichneVase(stift, x, 12.6, 1.3, stein)),
    stift.kasten(48, 16.8, 16, 3.8, wand),
    stift.kasten(47.7, 20.4, 16.6, 0.4, stein),
    zeichneBahnhofsuhr(stift, 56, 18.7, 1.2),
    ...[51.5, 60.5].map((x) => zeichneWappen(stift, x, 17.4, 2, stein)),
    zeichneStandbild(stift, 49, 20.8, 4.2, stein, "kranz", -1),
    zeichneStandbild(stift, 63, 20.8, 4.2, stein, "kranz", 1),
    zeichneVase(stift, 56, 20.8, 1.8, stein),
    zeichneNamensschild(stift, "IT", name, 56, 6.25, 0.85, 26),
  ],
};

/**
 * Read by country and then size, with the same two keys that pick the building parts. A new
 * country needs an entry in both tables, and the Record type rejects this one while a country is
 * absent.
 */
export const BAHNHOFSAUSSTATTUNG: Record<Bahnhofsland, Ausstattung> = {
  CH: schweiz,
  DE: deutschland,
  FR: frankreich,
  IT: italien,
};
