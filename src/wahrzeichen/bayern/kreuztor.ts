// Das Ingolstädter Kreuztor von der Feldseite.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { kegelhelm } from "../bausteine/bauglieder.ts";
import { zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { BACKSTEIN, BACKSTEIN_DUNKEL, BACKSTEIN_HELL, ziegelwand } from "./ziegelbau.ts";

const ZIEGELROT = "#a8452f";
const WEISS = "#ece6d8";

/**
 * The coping sits on the wall top at 7.5 and sticks out 0.2 on both sides. Joints start at 0.8,
 * above the plinth that is later drawn up to 0.5.
 */
const flanke = (s: Massstift, x0: number, x1: number): Bildteil => [
  ziegelwand(s, x0, x1, 0, 7.5, BACKSTEIN_DUNKEL, 0.8),
  s.feld(x0 - 0.2, x1 + 0.2, 7.5, 8, ZIEGELROT),
];

/**
 * The lower wall has joints only from 12 upwards, because vorwerk is drawn afterwards and hides
 * what lies below.
 */
function torturm(s: Massstift, licht: string): Bildteil {
  // Builds one corner turret around its axis x. The height of -1 turns the triangle downwards,
  // giving a pointed foot from 15.6 to 14.6. The helm ends at 20.2 + 3.6 = 23.8, where the knob is
  // set.
  const erker = (x: number) => [
    s.feld(x - 0.8, x + 0.8, 15.6, 20.2, BACKSTEIN_HELL),
    s.eck(dreieck(x - 0.8, x + 0.8, 15.6, -1), BACKSTEIN_DUNKEL),
    kegelhelm(s, x, 1.9, 20.2, 3.6, BACKSTEIN_DUNKEL),
    zeichneTurmknauf(s, x, 23.8, 0.14, FARBE.kupfer, 0.4),
  ];
  // The axis is x = 15, with the turrets at 15 ± 4.4. They come last so that they stand in front
  // of the wall edges and the battlements. The helm ends at 23 + 12.6 = 35.6, the height of the
  // knob.
  return [
    ziegelwand(s, 9.6, 20.4, 0, 15, BACKSTEIN, 12),
    ziegelwand(s, 10.4, 19.6, 15, 22.4, BACKSTEIN_HELL),
    s.feld(16.8, 19.6, 15, 22.4, "#00000020", false),
    zeichneSpitzoeffnung(s, 15, 18, 1, 2.2, FARBE.loch),
    s.kasten(14.6, 16, 0.8, 1.1, licht, false),
    s.feld(11.1, 18.9, 22.4, 23, BACKSTEIN_DUNKEL, false),
    zeichneZinnen(s, 10.2, 19.8, 22.4, 0.9, 0.8, BACKSTEIN_HELL),
    zeichneTurmhelm(s, 11.1, 18.9, 23, 12.6, ZIEGELROT, { art: "biber" }),
    zeichneTurmknauf(s, 15, 35.6, 0.25, FARBE.kupfer, 0.6),
    [10.6, 19.4].map(erker),
  ];
}

function vorwerk(s: Massstift, licht: string): Bildteil {
  // The shade covers the right third of the 3-wide shaft, from x + 0.5 to x + 1.5, which suggests
  // light from the left.
  const eckturm = (x: number) => [
    ziegelwand(s, x - 1.5, x + 1.5, 0, 13.6, BACKSTEIN, 0.8),
    s.kasten(x + 0.5, 0, 1, 13.6, "#0000001c", false),
    s.kasten(x - 1.6, 8.4, 3.2, 0.8, WEISS),
    s.kasten(x - 0.25, 10.6, 0.5, 1, licht, false),
    kegelhelm(s, x, 3.2, 13.6, 6.6, BACKSTEIN_DUNKEL),
    zeichneTurmknauf(s, x, 20.2, 0.16, FARBE.kupfer, 0.6),
  ];
  // The small niches appear only when s.fein is above 0. Nine of them start at 10.6 in steps of
  // 1.05, so the last runs from 19 to 19.8 and ends flush with the white band.
  return [
    ziegelwand(s, 8.6, 21.4, 0, 12, BACKSTEIN, 0.8),
    s.spitz(12.6, 0, 4.8, 6.6, FARBE.loch, true),
    je([12.05, 17.45], (x) => s.kasten(x, 0, 0.5, 3.6, "#e9e3d6", false)),
    s.feld(10.2, 19.8, 7.6, 8.9, WEISS),
    s.fein > 0 && je(achsen(10.6, 1.05, 9), (x) => s.spitz(x, 7.7, 0.8, 1, "#b9ae98")),
    s.kasten(14.3, 9.6, 1.4, 1.6, WEISS),
    je([11, 18.4], (x) => s.kasten(x, 9.8, 0.6, 1, licht, false)),
    s.feld(8.6, 21.4, 11.6, 12.1, "#e7e0d0"),
    [8.2, 21.8].map(eckturm),
  ];
}

/**
 * Runs from back to front. The corner towers in vorwerk overlap the inner ends of the flanking
 * walls by 0.8, so vorwerk has to follow flanke as well as torturm.
 */
export const zeichneKreuztor: Zeichnung = (s, licht) =>
  reihe(
    flanke(s, 0.5, 7.5),
    flanke(s, 22.5, 29.5),
    torturm(s, licht),
    vorwerk(s, licht),
    zeichneMauerblock(s, 0.5, 29.5, 0.5, BACKSTEIN_DUNKEL),
  );
