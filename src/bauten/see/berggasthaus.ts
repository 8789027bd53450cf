/*
 * Draws a wide shingled mountain inn whose storeys are marked by rows of windows with narrow pent
 * roofs between them. A veranda may stand on the left, on the right or not at all, and the flag
 * moves out of its way. The window rows share one helper that works out its own length and can
 * centre itself, which suits the narrowing gable. Annexes and flag come first and the main roof
 * last, so the house covers their inner edges and the roof covers the top of the front.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { giebelfront } from "../../zeichnen/haus/hof/umrisse.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import { dreieck, senkrechte, trapez } from "../../zeichnen/stift/weg.ts";
import { GRAUSTEIN, SOCKEL, STEGHOLZ } from "./farben.ts";
import { zeichneSeefenster, zeichneSprossenkreuz } from "./glieder.ts";
import { zeichneLandesfahne } from "./landesfahne.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { dachband, lagenIn, pultwand, schraegplatte } from "./umrisse.ts";

const BREITE = 12;
/**
 * Height of the stone base. Front, veranda wall, door and bench all stand on it, and the entrance
 * steps climb to the same 0.7.
 */
const FUSS = 0.7;
const WEISS = "#e8e2d2";
const RAHMEN = 0.14;

export const zeichneBerggasthaus = seezeichner("berggasthaus", BREITE, (s, licht, zufall) => {
  const schindeln = waehleAus(zufall, ["#8d8a82", "#8a6a4a", "#7e7a70", "#94603e"]);
  const dach = waehleAus(zufall, ["#5f5a55", "#6d665e", "#6a4e3a"]);
  const verandaseite = waehleAus(zufall, ["links", "rechts", "keine"]);
  const front = giebelfront(0, BREITE, FUSS, 6.2, 11.4);
  // Takes the lower width; the upper edge is 0.2 narrower and 0.35 higher. At 8.15 the gable is
  // about 7.5 wide, so the 4.4 used there stays inside it.
  const klebdach = (y: number, breite: number) => s.eck(trapez(BREITE / 2, breite, breite - 0.2, y, y + 0.35), dach);
  // The flag goes to the right only when the veranda is on the left. With no veranda it stands on
  // the left.
  return [
    verandaseite === "links" && veranda(s, 0, -1, dach, licht),
    verandaseite === "rechts" && veranda(s, BREITE, 1, dach, licht),
    zufall() < 0.6 && zeichneLandesfahne(s, verandaseite === "links" ? 13.6 : -1.6, 0, 9.5, 1.4),
    s.kasten(7.8, 8.6, 0.6, 2.4, GRAUSTEIN),
    s.kasten(-0.05, 0, 12.1, FUSS, GRAUSTEIN),
    s.eck(front, schindeln),
    s.striche(lagenIn(front, schritte(0.92, 11.2, 0.22)), "#00000022", 0.5),
    fensterband(s, 4, 0.72, 1.15, 1.55, licht, 0.6),
    fensterband(s, 3, 0.72, 1.15, 1.55, licht, 8.68),
    eingang(s),
    klebdach(3.25, 12.6),
    fensterband(s, 11, 0.72, 1.1, 4, licht, 1.15),
    klebdach(5.6, 12.6),
    fensterband(s, 4, 0.66, 1, 6.75, licht),
    klebdach(8.15, 4.4),
    fensterband(s, 2, 0.6, 0.85, 8.85, licht),
    s.eck(dachband(-0.85, 12.85, 5.7, 11.85, 0.35, 0.45), dach),
    s.zug(dreieck(-0.5, 12.5, 5.7, 5.7), WEISS, 1.6),
  ];
});

/** Ohne `links` steht das Band in der Mitte. */
function fensterband(
  s: Seestift,
  n: number,
  b: number,
  h: number,
  bank: number,
  licht: string,
  links?: number,
): Malschicht {
  // One frame strip per pane plus a closing one: four panes of 0.72 give 4 * 0.86 + 0.14 = 3.58.
  const laenge = n * (b + RAHMEN) + RAHMEN;
  // Only a missing value centres the row; 0 would count as a real position. Two panes of 0.6 are
  // 1.62 long and start at 5.19.
  const x = links ?? (BREITE - laenge) / 2;
  // The white strip lies underneath and shows between and around the panes as their frame. Each
  // pane starts 0.86 after the previous one when b is 0.72.
  return [
    s.kasten(x, bank - RAHMEN, laenge, h + 2 * RAHMEN, WEISS, false),
    zaehle(n).map((i) => zeichneSeefenster(s, x + RAHMEN + i * (b + RAHMEN), bank, b, h, licht)),
  ];
}

function veranda(s: Seestift, mauer: number, seite: number, dach: string, licht: string): Malschicht {
  const aussen = mauer + 3.3 * seite;
  // The outer edge lies left of the wall on one side and right of it on the other, and boxes need
  // the smaller x: -3.3 or 12.
  const x = Math.min(mauer, aussen);
  // Panes are 0.95 wide and set 1.05 apart, leaving gaps of 0.1. They end at 3.3, below the wall's
  // lowest top edge at 3.45, so the roof slope does not cut them.
  return [
    s.kasten(x, 0, 3.3, FUSS, GRAUSTEIN),
    s.eck(pultwand(mauer, 4.2, aussen, 3.45, FUSS), STEGHOLZ),
    [0.12, 1.17, 2.22].map((aus) => [
      s.kasten(x + aus, 1.9, 0.95, 1.4, licht),
      zeichneSprossenkreuz(s, x + aus, 1.9, 0.95, 1.4, 2.9),
    ]),
    s.striche(senkrechte(schritte(x + 0.2, x + 3.3, 0.25), 0.85, 1.65), WEISS, 1.3),
    s.kasten(x, 1.65, 3.3, 0.14, WEISS, false),
    s.eck(schraegplatte(mauer, 4.1, aussen + 0.2 * seite, 3.35, 0.25), dach),
  ];
}

function eingang(s: Seestift): Malschicht {
  const hausbank = [
    s.kasten(6.25, 1.12, 2.1, 0.1, STEGHOLZ),
    s.striche(senkrechte([6.45, 8.15], FUSS, 1.12), "#4a3828", 1.4),
  ];
  // The door fits between the two ground-floor rows, which end at 4.18 and resume at 8.68. The two
  // steps add up to 0.2 + 0.5 = 0.7, the height of the threshold.
  return [
    s.kasten(4.85, FUSS, 1.15, 2.2, "#5a4030"),
    s.kasten(4.75, 2.9, 1.35, RAHMEN, WEISS, false),
    s.kasten(4.05, 0, 2.75, 0.2, SOCKEL),
    s.kasten(4.05, 0.2, 2.75, 0.5, SOCKEL, false),
    hausbank,
  ];
}
