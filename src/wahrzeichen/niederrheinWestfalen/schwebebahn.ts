// Die Schwebebahn über der Wupper, zwischen Haltestelle und Schieferhaus.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneFlussbett } from "../../zeichnen/elemente/untergrund.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette } from "./bauhuette.ts";

const STAHL = "#4d5a52";
const STAHL_HELL = "#647268";
const GITTER = "#8c998f";

function stuetze(s: Massstift, x: number): string {
  const sprossen = schritte(-1, 10.4, 2.2).flatMap((y) => {
    // Half the length of a rung. It shrinks from 0.95 at y = -3.4 to 0.3 at 11.4 over a height of
    // 14.8, while the leg itself narrows from 1.1 to 0.45. The rungs thus keep 0.15 clear of both
    // edges.
    const halb = 0.95 - (0.65 * (y + 3.4)) / 14.8;
    return waagrechte([y], x - halb, x + halb);
  });
  return reihe(
    s.eck(trapez(x, 2.2, 0.9, -3.4, 11.4), STAHL),
    s.fein > 0 && s.striche([[x - 0.8, -2, x + 0.35, 9.9], [x + 0.8, -2, x - 0.35, 9.9], ...sprossen], GITTER, 0.12),
  );
}

function traeger(s: Massstift): Bildteil {
  // Each section sends three strokes to one upper point: from x = 7 the feet 7, 7.8 and 8.6 meet
  // at (7.8, 12.8). The next section starts at the last foot. The limit 118.4 plus 1.6 keeps the
  // lattice within the girder end at 120.
  const fachwerk = schritte(7, 118.4, 1.6).flatMap((x) =>
    [0, 0.8, 1.6].map((fuss): Linie => [x + fuss, 11.6, x + 0.8, 12.8]),
  );
  return [
    s.feld(7, 120, 11.4, 13, STAHL),
    s.fein > 0 && [
      s.feld(7, 120, 12.75, 13, STAHL_HELL, false),
      s.feld(7, 120, 11.4, 11.62, STAHL_HELL, false),
      s.striche(fachwerk, GITTER, 0.1),
    ],
  ];
}

/**
 * The hangers end at 11.4, the lower edge of the girder. The uprights start at 64.65 and share the
 * step 1.45 with the panes, which puts each one 0.15 left of a pane. The door comes after the row
 * of windows and covers its middle.
 */
function wagen(s: Massstift, licht: string): Bildteil {
  const leisten = [...waagrechte([7.45, 9.35], 64, 76), ...senkrechte(schritte(64.65, 75.5, 1.45), 7.45, 9.4)];
  return [
    je([66.5, 73.5], (x) => s.feld(x - 0.18, x + 0.18, 9.7, 11.4, STAHL, false)),
    s.eck(trapez(70, 11.4, 10.8, 9.75, 10.15), "#3d4642"),
    s.feld(64, 76, 6.4, 9.75, "#e1d6b8"),
    s.feld(64, 76, 6.4, 7.3, "#5d6e5a", false),
    je(achsen(64.8, 1.45, 8), (x) => s.kasten(x, 7.7, 1, 1.4, licht, s.fein > 0)),
    s.fein > 0 && s.striche(leisten, "#8d8065", 0.08),
    s.feld(69.45, 70.55, 7.3, 9.3, "#c9bc9a"),
    s.feld(69.65, 70.35, 8, 9.2, licht, false),
    s.feld(73.8, 76, 6.4, 9.75, "#00000018", false),
  ];
}

function treppe(s: Massstift): Bildteil {
  // Eight lines divide the flight into nine steps; 0 and 1 are left out because the outline
  // already draws them. For q = 1/3 the line lies at 1.73 and runs from 1.67 to 3.27, following
  // the slant of the polygon.
  const stufen = achsen(1 / 9, 1 / 9, 8).flatMap((q) => waagrechte([5.2 * q], 5 * q, 1.6 + 5 * q));
  return [
    s.eck(ecken([0, 0], [1.6, 0], [6.6, 5.2], [5, 5.2]), "#8a8478"),
    s.fein > 0 && s.striche(stufen, "#5f5a50", 0.1),
  ];
}

/**
 * With s.wasser set the stair is left out and the posts reach down to -3.4 instead of 0. Panes and
 * glazing bars both derive from tafeln, so they move together, and the wall posts at 9, 11.5 and
 * so on fall into the gaps between panes.
 */
function haltestelle(s: Massstift, licht: string): Bildteil {
  const tafeln = achsen(7, 2.5, 6);
  const sprossen = tafeln.flatMap((x) => [
    ...senkrechte([x + 0.85], 6.6, 11.8),
    ...waagrechte([7.9, 9.4, 10.8], x, x + 1.7),
  ]);
  return [
    !s.wasser && treppe(s),
    je([7.5, 20.5], (x) => s.feld(x - 0.35, x + 0.35, s.wasser ? -3.4 : 0, 5.2, STAHL)),
    s.feld(5.6, 22.4, 4.6, 5.2, STAHL),
    s.feld(6, 22, 5.2, 13.6, "#7d8f7a"),
    je(tafeln, (x) => s.kasten(x, 6.6, 1.7, 5.2, licht, s.fein > 0)),
    s.fein > 0 && s.striche(sprossen, "#c9d2c4", 0.1),
    zeichneBlendbogenreihe(s, 6, 22, 12.2, 0.9, 12, { farbe: "#00000040" }),
    je(achsen(6.5, 2.5, 7), (x) => s.feld(x - 0.12, x + 0.12, 5.8, 12.2, "#4f5d52", false)),
    s.feld(6, 22, 6.2, 6.45, "#4f5d52", false),
    s.fein > 0 && [s.feld(6, 22, 12.4, 12.8, "#66776a", false), s.feld(20.4, 22, 5.2, 13.6, "#0000001c", false)],
    zeichneDachflaeche(s, 6, 22, 13.6, 1.6, "#6c7470", { ueber: 0.8, walmL: 0.6, walmR: 0.6, art: null }),
  ];
}

function schieferhaus(s: Massstift, licht: string): string {
  const weiss = "#e8e4da";
  const b = bauhuette(s, licht, { wand: "#4f5660", zier: weiss });
  // Every height of the house counts from this foot, so with water the whole house sinks by 3.5
  // and its ridge moves from 21 to 17.5.
  const fuss = s.wasser ? -3.5 : 0;
  return reihe(
    b.wand(116, 134, fuss, fuss + 15.4),
    s.fein > 0 && s.striche(waagrechte(schritte(fuss + 0.9, fuss + 15, 0.7), 116, 134), "#454b54", 0.06),
    je([1.8, 5.4, 9, 12.4], (y) => b.fenster(achsen(118.4, 4.2, 4), fuss + y, 1.3, 2.2, { laeden: "#4f7a58" })),
    b.schatten(131.6, 134, fuss, fuss + 15.4, "#0000001e"),
    zeichneMauerblock(s, 116, 134, 0.7, "#7a7468", fuss),
    b.dach(116, 134, fuss + 15.4, 5.6, { walmL: 3.2, walmR: 3.2 }),
    b.gauben(120, 130, fuss + 16.6, 2, { w: 1.3, h: 1.5, wange: weiss }),
  );
}

export const zeichneSchwebebahn: Zeichnung = (s, licht) => {
  // The supports end at 11.4, where the girder begins, and the carriage is laid over the girder it
  // hangs from.
  const svg = reihe(
    zeichneFlussbett(s, 27, 112, { tiefe: 3.6, wasser: 1.1, boeschung: 3 }),
    je(achsen(29, 27, 4), (x) => stuetze(s, x)),
    traeger(s),
    wagen(s, licht),
    haltestelle(s, licht),
  );
  const vorn = schieferhaus(s, licht);
  // With water the house stays separate in vorn for the caller to place. Otherwise it is appended
  // last, so it covers the girder end between 116 and 120.
  return s.wasser ? { svg, vorn } : svg + vorn;
};
