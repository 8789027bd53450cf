// Die Porta Nigra von der Feldseite, links die Apsis der früheren Simeonskirche.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je, nachbarn } from "../../zeichnen/stift/teilung.ts";
import { bogenloch } from "../bausteine/bauglieder.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { mauerwerk } from "./bauteile.ts";

const STEIN = "#76685d";
const SAEULE = "#887a6e";
const DUNKEL = "#5a4e45";
const APSIS = "#8a7b6c";

/**
 * Courses 1.1 high with butt joints every 1.9, starting 0.6 above the foot; the explicit joint
 * calls below repeat the first two numbers so that the masonry matches.
 */
const wand = mauerwerk(1.1, 1.9, 0.6);
const gurt = (s: Massstift, x0: number, x1: number, y: number) =>
  zeichneGesims(s, x0, x1, y, 0.7, SAEULE, { vor: 0.3 });

/**
 * Draws n bays with n + 1 half columns. With rund the columns are spaced evenly by angle and
 * projected with the sine; dividing by sin(1.15) keeps the outer two on x0 and x1. From 8.1 to
 * 18.4 with n = 4 they stand at about 8.1, 10.2, 13.25, 16.3 and 18.4.
 */
function zeichneRoemerarkaden(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  n: number,
  { fenster = true, rund = false } = {},
): Bildteil {
  // Auf dem Halbrund rücken die Säulen zu den Rändern hin zusammen.
  const saeulen = rund
    ? feldgrenzen(-1.15, 1.15, n).map((winkel) => (x0 + x1 + ((x1 - x0) * Math.sin(winkel)) / Math.sin(1.15)) / 2)
    : feldgrenzen(x0, x1, n);
  const halbsaeule = (x: number) => [
    s.feld(x - 0.3, x + 0.3, y0, y1 - 0.4, SAEULE),
    s.fein > 0 && [
      s.feld(x + 0.1, x + 0.3, y0, y1 - 0.4, "#0000002a", false),
      s.kasten(x - 0.42, y1 - 0.85, 0.84, 0.45, SAEULE),
    ],
  ];
  // The opening takes 52 percent of the bay, at most 1.9, and is centred in it. On the round
  // towers the outer bays thus get narrower openings than the inner ones.
  const oeffnung = ([a, b]: number[]) => {
    const w = Math.min(1.9, 0.52 * (b - a));
    const x = (a + b - w) / 2;
    return [
      bogenloch(s, x, y0 + 0.9, w, 0.62 * (y1 - y0)),
      s.fein > 0 && s.kasten(x - 0.15, y0 + 0.75, w + 0.3, 0.18, DUNKEL, false),
    ];
  };
  return [saeulen.map(halbsaeule), fenster && nachbarn(saeulen).map(oeffnung)];
}

/**
 * The entries of geschosse are the heights at which the storeys end and their cornices begin. The
 * next storey starts 0.7 higher, the height of that cornice: 9.2, 15.8 and 22.2 give 0.6 to 9.2,
 * 9.9 to 15.8 and 16.5 to 22.2. The ground storey has no windows. The list must not be empty, as
 * its first entry also limits the joints.
 */
function zeichneRoemerturm(s: Massstift, x0: number, x1: number, geschosse: number[], oben: number): Bildteil {
  // The limits are fractions of the tower width. The veils run over the full height, light on the
  // left and darker towards the right, and so make the flat field look round.
  const streifen = (von: number, bis: number, ton: string) =>
    s.feld(x0 + von * (x1 - x0), x0 + bis * (x1 - x0), 0, oben, ton, false);
  return [
    s.feld(x0, x1, 0, oben, STEIN),
    zeichneGrobeFugen(s, x0, x1, 0.6, geschosse[0], { lage: 1.1, stoss: 1.9 }),
    geschosse.map((y, i) =>
      zeichneRoemerarkaden(s, x0 + 0.5, x1 - 0.5, i ? geschosse[i - 1] + 0.7 : 0.6, y, 4, {
        rund: true,
        fenster: i > 0,
      }),
    ),
    je(geschosse, (y) => gurt(s, x0, x1, y)),
    streifen(0, 0.1, "#ffffff14"),
    streifen(0.62, 0.8, "#0000001a"),
    streifen(0.8, 1, "#00000033"),
    zeichneGesims(s, x0, x1, oben - 0.6, 0.6, DUNKEL),
  ];
}

/**
 * The dark arch at the end reaches 9.1, past the wall edge at 7.6; the left tower, drawn later,
 * cuts it off there.
 */
function apsis(s: Massstift): Bildteil {
  return [
    wand(s, 0, 7.6, 0, 19.2, APSIS),
    je([0.4, 3.6, 6.9], (x) => s.kasten(x, 0, 0.7, 18, "#9c8c7c")),
    je([1.6, 4.6], (x) => bogenloch(s, x, 11.2, 1.4, 3.4)),
    s.fein > 0 && je(achsen(0.7, 1.1, 6), (x) => s.bogen(x, 17.6, 0.9, 0.7, "#00000030")),
    zeichneGesims(s, 0, 7.6, 18.3, 0.5, SAEULE, { vor: 0.2 }),
    s.feld(0, 7.6, 18.8, 19.2, APSIS),
    zeichneZinnen(s, 0, 7.6, 19.2, 1.1, 0.7, APSIS),
    s.feld(5.6, 7.6, 0, 19.2, "#00000024", false),
    s.bogen(5.9, 0, 3.2, 6.8, "#3a322b", s.fein > 0),
  ];
}

/**
 * Fills the space between the towers, with arcades at the same heights as theirs. The ground
 * storey gets the two gateways instead.
 */
function torbau(s: Massstift): Bildteil {
  const durchfahrt = (x: number) => [
    s.bogen(x - 0.4, 0, 4.9, 6.9, SAEULE),
    s.bogen(x, 0, 4.1, 6.3, "#2c2620", s.fein > 0),
    s.fein > 0 && s.bogen(x + 1.1, 0, 1.9, 3.4, "#4d443b"),
  ];
  return [
    wand(s, 18.9, 34.6, 0, 21.4, STEIN),
    zeichneRoemerarkaden(s, 19.3, 34.2, 9.9, 15.8, 5),
    zeichneRoemerarkaden(s, 19.3, 34.2, 16.5, 20.8, 5),
    je([9.2, 15.8], (y) => gurt(s, 18.9, 34.6, y)),
    zeichneGesims(s, 18.9, 34.6, 20.8, 0.6, DUNKEL),
    [21.4, 28.4].map(durchfahrt),
    s.eck(ecken([28.6, 21.4], [29, 22.6], [34.6, 29.3], [34.6, 21.4]), DUNKEL),
    zeichneGrobeFugen(s, 32.2, 34.6, 21.8, 27, { lage: 1.1, stoss: 1.9 }),
  ];
}

/**
 * Both towers come last and cover the edges of the apse and the gate building. The right one has a
 * fourth storey, up to 29.3, the height to which the broken wall beside it climbs. No light colour
 * is taken, since none of the openings is glazed.
 */
export const zeichnePortaNigra: Zeichnung = (s) =>
  reihe(
    apsis(s),
    torbau(s),
    zeichneRoemerturm(s, 7.6, 18.9, [9.2, 15.8, 22.2], 23.3),
    zeichneRoemerturm(s, 34.6, 44, [9.2, 15.8, 22.2, 29.3], 29.3),
  );
