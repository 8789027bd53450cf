/*
 * Draws a boat landing with a quay on the left, a jetty of varying length, an open hall over its
 * beginning and a gabled waiting house. All colours, lengths and optional parts are drawn from the
 * random source first, and the helpers receive them as plain values. Quay, jetty and everything
 * standing on them share the floor height `KAI`. The waiting house comes late in the list so that
 * it covers the hall's near end.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { giebelfront } from "../../zeichnen/haus/hof/umrisse.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, linienzug, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { GRAUSTEIN, KERBE, MESSING, MOERTEL, PFAHL, SPROSSE, STEGHOLZ, TAU } from "./farben.ts";
import { zeichneBehangsaum, zeichneBretterfugen, zeichneKnauf, zeichnePfaehle, zeichneSeefenster } from "./glieder.ts";
import { zeichneLandesfahne } from "./landesfahne.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { dachband, glockenweg, schraegplatte, stossfugen } from "./umrisse.ts";

const KAI = 1.2;

export const zeichneSchiffstation = seezeichner("schiffstation", 12, (s, licht, zufall) => {
  const wand = waehleAus(zufall, ["#c9b48a", "#a3b09a", "#bf9272", "#d2c7a6"]);
  const zier = waehleAus(zufall, ["#5b4030", "#3f5245", "#6b3a2c"]);
  const dach = waehleAus(zufall, ["#8a4a36", "#6d665f", "#7a4634"]);
  // The jetty ends between 13.4 and 15.4 and the hall between 10.4 and 11.6. The roof sticks out
  // 0.3 further, to 11.9 at most, and so stays clear of the bollard, whose cap starts at 12.0 or
  // later.
  const stegende = 13.4 + zufall() * 2;
  const hallenende = 10.4 + zufall() * 1.2;
  // All three draws happen whether or not the parts appear, so the random sequence has the same
  // length for every variant.
  const [mitLampe, mitFahne, mitGlocke] = [zufall() < 0.75, zufall() < 0.5, zufall() < 0.5];
  return [
    kaimauer(s),
    landungssteg(s, stegende),
    halle(s, hallenende, zier, dach, mitGlocke),
    s.striche(
      [...waagrechte([2.2, 1.7], 6.9, stegende), ...senkrechte(schritte(7, stegende, 1.2), KAI, 2.2)],
      zier,
      1.1,
    ),
    poller(s, stegende - 1.3),
    mitLampe && lampe(s, stegende - 0.35, licht),
    wartehaus(s, wand, zier, dach, licht),
    mitFahne && zeichneLandesfahne(s, -0.25, KAI, 6.6, 1.1),
  ];
});

/**
 * Three courses of 0.4 fill the wall up to `KAI`. The middle one starts its joints at 1.4 instead
 * of 0.8, half a stone of 1.2 further on.
 */
function kaimauer(s: Seestift): Malschicht {
  return [
    s.kasten(-0.4, 0, 7.2, KAI, GRAUSTEIN),
    s.striche([...waagrechte([0.4, 0.8], -0.4, 6.8), ...stossfugen(0.8, 6.7, 1.2, 0, 0.4, 3)], MOERTEL, 0.6),
    s.kasten(-0.5, 1.05, 7.4, 0.18, "#b7b1a4"),
  ];
}

/**
 * The deck begins at 6.8, the right edge of the quay wall, and its top at 0.9 + 0.3 meets `KAI`.
 * The diagonals span 1.6, the pile spacing, so each runs from one pile to the next.
 */
function landungssteg(s: Seestift, ende: number): Malschicht {
  return [
    zeichnePfaehle(s, schritte(7.4, ende, 1.6), 0.28, 0, 0.95),
    s.striche(
      [7.4, 10.6].map((x) => [x, 0.2, x + 1.6, 0.95]),
      PFAHL,
      1.2,
    ),
    s.kasten(6.8, 0.9, ende - 6.8, 0.3, STEGHOLZ),
  ];
}

function halle(s: Seestift, ende: number, zier: string, dach: string, mitGlocke: boolean): Malschicht {
  // Height of the roof's underside at `x`, falling from 4.3 at 5.2 to 3.75 at the eaves. With
  // `ende` at 11 it gives about 4.05 at x = 8. The end points must match those of the roof slab
  // below, or posts, braces and bell lose contact with it.
  const decke = (x: number) => 4.3 - (0.55 * (x - 5.2)) / (ende + 0.3 - 5.2);
  // A brace leaves the post's middle axis, half of 0.22 in from its edge, 0.8 below the roof and
  // meets the underside `aus` metres to the side. The outer post gets only the inward one.
  const bug = (x: number, aus: number): Linie => [x + 0.11, decke(x) - 0.8, x + 0.11 + aus, decke(x + 0.11 + aus)];
  const haken = decke(9.2);
  return [
    [8, ende - 0.25].map((x) => s.kasten(x, KAI, 0.22, decke(x) - KAI, zier, false)),
    s.striche([bug(8, -0.7), bug(8, 0.7), bug(ende - 0.25, -0.7)], zier, 1.4),
    bank(s),
    s.eck(schraegplatte(5.2, 4.3, ende + 0.3, 3.75, 0.25), dach),
    zeichneBehangsaum(s, 5.4, ende + 0.3, 3.75, 0.2, 0.5, zier),
    mitGlocke && [
      s.strich(9.2, haken, 9.2, haken - 0.3, SPROSSE, 0.8),
      s.pfad(glockenweg(9.2, 0.4, haken - 0.7, haken - 0.28), MESSING),
    ],
  ];
}

function bank(s: Seestift): Malschicht {
  return [
    s.kasten(5.6, 1.65, 2.1, 0.1, "#7a5a3c"),
    s.striche([...senkrechte([5.8, 7.5], KAI, 1.65), [5.6, 1.75, 5.7, 2.3], [5.7, 2.3, 7.7, 2.3]], "#5a4030", 1.2),
  ];
}

function poller(s: Seestift, x: number): Malschicht {
  return [s.kasten(x, KAI, 0.35, 0.45, TAU), s.kasten(x - 0.1, KAI + 0.45, 0.55, 0.1, TAU)];
}

/**
 * Pole, lantern and cap share the axis x + 0.08. The lantern sits at 4.3, which is where the pole
 * ends (1.2 + 3.1).
 */
function lampe(s: Seestift, x: number, licht: string): Malschicht {
  const eisen = "#3c3a36";
  return [
    s.kasten(x, KAI, 0.16, 3.1, eisen, false),
    s.kasten(x - 0.17, 4.3, 0.5, 0.55, licht),
    s.eck(dreieck(x - 0.25, x + 0.41, 4.85, 0.3), eisen),
  ];
}

function wartehaus(s: Seestift, wand: string, zier: string, dach: string, licht: string): Malschicht {
  // The vertical piece starts at 6.6, the inner peak of the roof band (ridge 6.9 less its
  // thickness of 0.3). If the ridge moves, this ornament and the knob have to follow.
  const giebelzier: Linie[] = [[3, 6.6, 3, 5.5], [2.28, 5.8, 3.72, 5.8], ...linienzug(dreieck(2.55, 3.45, 5.8, 0.45))];
  return [
    s.eck(giebelfront(0.6, 5.4, KAI, 4.2, 6.6), wand),
    zeichneBretterfugen(s, 0.6, 5.4, KAI, 4.2, 0.3, "#00000020"),
    s.kasten(0.6, 4, 4.8, 0.2, zier, false),
    s.kasten(1.2, KAI, 1.05, 2.25, zier),
    s.strich(1.725, KAI, 1.725, 3.45, KERBE, 0.8),
    s.kasten(1.1, 3.45, 1.25, 0.12, zier, false),
    zeichneSeefenster(s, 3.2, 2.15, 1.4, 1.35, licht),
    [2.05, 3.5].map((y) => s.kasten(3.1, y, 1.6, 0.1, zier, false)),
    s.kreis(3, 5.05, 0.33, licht),
    s.eck(dachband(-0.05, 6.05, 3.95, 6.9, 0.3, 0.3), dach),
    s.striche(giebelzier, zier, 1.5),
    zeichneKnauf(s, 3, 6.9, 0.6, 0.14, zier, 1.6, zier),
  ];
}
