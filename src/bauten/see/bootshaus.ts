/*
 * Draws a boathouse on piles with two or three gates below, a club storey with a balcony above and
 * a timbered gable. Random values first settle colours, number of gates, how many are open, and
 * the jetty; gate width and pier width follow from these. Each gate bay is then filled either with
 * boat racks or with a closed boarded gate. Balcony and gable are laid over the finished front,
 * with the roof and pennant last.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { giebelfront } from "../../zeichnen/haus/hof/umrisse.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, kappenweg, linienzug, senkrechte, verbinde, waagrechte } from "../../zeichnen/stift/weg.ts";
import { DECKBALKEN, DUNKEL, FAHNENROT, STEGHOLZ } from "./farben.ts";
import { zeichnePfaehle, zeichneSeefenster, zeichneSprossenkreuz, zeichneWimpel } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { bretterIn, dachband } from "./umrisse.ts";

const BUEHNE = 0.7;
const TORHOEHE = 2.7;
/**
 * Wall and trim are picked as a pair, so a wall colour is never combined with another pair's trim.
 */
const ANSTRICHE = [
  ["#8e4a3a", "#e2d6bc"],
  ["#5f7258", "#e6dfcc"],
  ["#8a6a4a", "#d9c49a"],
  ["#c9bc9c", "#5b4a3a"],
];

export const zeichneBootshaus = seezeichner("bootshaus", 10, (s, licht, zufall) => {
  const [wand, zier] = waehleAus(zufall, ANSTRICHE);
  const dach = waehleAus(zufall, ["#6e4a3a", "#5f5a55", "#8a4a36"]);
  const tore = zufall() < 0.4 ? 3 : 2;
  // Adding 1 lets the result reach the full number of gates: with two gates, a random value of 0.7
  // gives floor(2.1) = 2, both open.
  const offene = Math.floor(zufall() * (tore + 1));
  const mitSteg = zufall() < 0.5;
  const wimpel = waehleAus(zufall, ["#2f4f86", FAHNENROT, "#e6dfcc"]);
  const torbreite = tore === 3 ? 2.5 : 3.4;
  // Shares the remaining width evenly among the piers, including the two outer ones: (10 - 7.5) /
  // 4 = 0.625 for three gates.
  const pfeiler = (10 - tore * torbreite) / (tore + 1);
  const front = giebelfront(0, 10, BUEHNE, 6.5, 11.7);
  return [
    zeichnePfaehle(s, [0.2, 2.6, 5, 7.4, 9.5], 0.3, 0, BUEHNE),
    mitSteg && [zeichnePfaehle(s, [-2.6, -1.3], 0.25, 0, BUEHNE), s.kasten(-2.8, 0.5, 2.8, 0.2, STEGHOLZ)],
    s.kasten(-0.1, 0.45, 10.2, 0.25, DECKBALKEN),
    s.eck(front, wand),
    s.striche(bretterIn(front, schritte(0.35, 10, 0.35), BUEHNE, 0.05), "#0000002a", 0.7),
    zaehle(tore).map((i) => {
      // The trim box sits behind the gate and sticks out 0.15 at both sides and the top. Open
      // gates are counted from the left.
      const x = pfeiler + i * (torbreite + pfeiler);
      return [
        s.kasten(x - 0.15, BUEHNE, torbreite + 0.3, 2.85, zier, false),
        i < offene ? bootslager(s, x, torbreite) : brettertor(s, x, torbreite, wand, zier),
      ];
    }),
    clubgeschoss(s, wand, zier, licht),
    giebel(s, zier, dach, licht),
    zeichneWimpel(s, 5, 12.1, 2.6, 1.6, wimpel),
  ];
});

function bootslager(s: Seestift, x: number, breite: number): Malschicht {
  const gestelle = [1.25, 2.2];
  // The range ends one boat width before the right edge, so the last boat still fits. In a 2.5 bay
  // the offsets are 0.3, 1.1 and 1.9, and the last one ends at 2.45.
  const boote = gestelle.flatMap((y) => schritte(x + 0.3, x + breite - 0.55, 0.8).map((links) => [links, y]));
  // All hulls are joined into one path, while the light stripes follow separately because they
  // need their own colour.
  return [
    s.kasten(x, BUEHNE, breite, TORHOEHE, DUNKEL),
    s.striche(waagrechte(gestelle, x, x + breite), STEGHOLZ, 1.4),
    s.pfad(verbinde(boote.map(([links, y]) => kappenweg(links, links + 0.55, y, 0.48))), "#a8784a", false),
    s.striche(
      boote.map(([links, y]) => [links + 0.05, y + 0.05, links + 0.5, y + 0.05]),
      "#e2d6bc",
      0.8,
    ),
  ];
}

function brettertor(s: Seestift, x: number, breite: number, wand: string, zier: string): Malschicht {
  // The triangle's apex reaches BUEHNE + 2.4 on the centre line, 0.3 below the top of the gate.
  const leisten = [
    ...senkrechte([x + breite / 2], BUEHNE, BUEHNE + TORHOEHE),
    ...linienzug(dreieck(x, x + breite, BUEHNE + 0.3, 2.1)),
    ...waagrechte([BUEHNE + TORHOEHE / 2], x, x + breite),
  ];
  return [s.kasten(x, BUEHNE, breite, TORHOEHE, wand), s.striche(leisten, zier, 1.4)];
}

function clubgeschoss(s: Seestift, wand: string, zier: string, licht: string): Malschicht {
  // The negative height turns the triangles upside down: brackets hang from 3.85 to a point at
  // 3.1.
  const balkon = [
    s.kasten(0, 3.55, 10, 0.3, zier),
    [0.3, 4.9, 9.5].map((x) => s.eck(dreieck(x, x + 0.2, 3.85, -0.75), zier, false)),
    s.kasten(-0.3, 3.85, 10.6, 0.2, zier),
  ];
  const fenster = [1, 7.9].map((x) => [
    zeichneSeefenster(s, x, 4.55, 1.1, 1.65, licht),
    s.kasten(x - 0.12, 6.2, 1.34, 0.14, zier, false),
  ]);
  const balkontuer = [
    s.kasten(4.3, 4.05, 1.4, 2.3, licht),
    zeichneSprossenkreuz(s, 4.3, 4.05, 1.4, 2.3, 5.6),
    s.kasten(4.18, 6.35, 1.64, 0.14, zier, false),
  ];
  const bruestung = [
    s.kasten(-0.3, 4.05, 10.6, 0.95, zier),
    s.striche(senkrechte(schritte(-0.05, 10.2, 0.3), 4.2, 4.85), wand, 1.6),
    s.kasten(-0.35, 4.98, 10.7, 0.12, zier),
  ];
  // The railing has to come last, since it hides the lower part of the windows and the balcony
  // door.
  return [balkon, fenster, balkontuer, bruestung];
}

function giebel(s: Seestift, zier: string, dach: string, licht: string): Malschicht {
  // The tie beam ends where the gable edge is at height 8.8: 5 * (8.8 - 6.5) / 5.2 ≈ 2.21,
  // mirrored to 7.79. The triangle below peaks at 6.55 + 2.25 = 8.8 and so meets the beam.
  // Changing the gable means recomputing these numbers.
  const gespaerre: Linie[] = [
    [2.21, 8.8, 7.79, 8.8],
    [5, 8.8, 5, 11.5],
    ...linienzug(dreieck(2.91, 7.09, 6.55, 2.25)),
    [0.2, 6.5, 9.8, 6.5],
  ];
  // The larger circle has no fill and adds only a ring around the window.
  return [
    s.striche(gespaerre, zier, 2),
    s.kreis(5, 7.6, 0.55, licht),
    s.kreis(5, 7.6, 0.7, "none"),
    s.eck(dachband(-0.7, 10.7, 6.15, 12.1, 0.3, 0.4), dach),
    s.zug(dreieck(-0.4, 10.4, 6.15, 5.55), zier, 2.4),
  ];
}
