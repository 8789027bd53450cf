/*
 * Draws a water-driven sawmill: a stone wheel chamber below, an open sawing floor above it, a
 * wheel with its channel on the left, and logs and stacked boards on the right. The floor is drawn
 * complete with log and saw, then partly closed again by boarding whose starting point is random.
 * Wheel and board stack lie outside 0 to W, so the picture is wider than the building.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Zufall } from "../../../zeichnen/stift/typen.ts";
import { senkrechte } from "../../../zeichnen/stift/weg.ts";
import { traufdach } from "../daecher.ts";
import { LUKE, TORDUNKEL } from "../farben.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";
import { WASSERSTRAHL, zeichneDorfwasserrad } from "./wasserrad.ts";

const W = 18;
const BODEN = 2.2;
const TRAUFE = 5.4;
const SCHNITTFLAECHE = "#d8b884";

function radkammer(s: Dorfstift, mauer: string, bretter: string, zufall: Zufall): string {
  // Each joint takes three draws, for x, y and length. The ranges keep it on the wall: x ends
  // below 0.92 * W + 0.9 = 17.46, and y stays under 1.9, below the floor at 2.2.
  const fugen = zaehle(12).map((): Linie => {
    const [x, y] = [(0.02 + 0.9 * zufall()) * W, 0.3 + 1.6 * zufall()];
    return [x, y, x + 0.4 + 0.5 * zufall(), y];
  });
  return reihe(
    s.band(0, BODEN, mauer),
    s.striche(fugen, "#6a6258", 0.6),
    s.bogen(0.04 * W, 0, 1.6, 1.7, TORDUNKEL),
    s.kasten(W / 2, 0, 1.2, 1.9, bretter),
  );
}

function saegeboden(s: Dorfstift, bretter: string): string {
  const [balken, gatter] = ["#5a4838", 0.44 * W];
  // The log lies on the carriage, whose top is 2.8 + 0.12 = 2.92. The blade runs at gatter + 0.7,
  // the middle of both the 1.4 wide frame and the 0.9 wide sash.
  return reihe(
    s.band(BODEN, TRAUFE - BODEN, LUKE),
    s.kasten(0.02 * W, BODEN, 0.96 * W, 0.2, balken, false),
    s.band(BODEN, 0.6, bretter),
    s.kasten(0.05 * W, 2.8, 0.7 * W, 0.12, balken, false),
    s.kasten(0.07 * W, 2.92, 0.62 * W, 0.55, "#7a5a3a"),
    s.kreis(0.07 * W, 3.2, 0.28, SCHNITTFLAECHE),
    s.striche([...senkrechte([gatter, gatter + 1.4], 2.8, TRAUFE), [gatter, 5.05, gatter + 1.4, 5.05]], "#b89468", 3),
    s.kasten(gatter + 0.25, 2.7, 0.9, 1.9, "none"),
    s.strich(gatter + 0.7, 2.7, gatter + 0.7, 4.6, "#d8d4cc", 1.4),
    s.strich(gatter + 0.7, 4.6, gatter + 0.7, 5.05, "#8a7a64", 1.4),
  );
}

function radMitKennel(s: Dorfstift): string {
  const [holz, x] = ["#4a3828", -0.13 * W];
  // The channel ends at x + 0.2, just past the wheel's centre line, and lies at 4.7 above the
  // wheel top at 4.5. The water falls to 4.4 and so meets the rim.
  return reihe(
    zeichneDorfwasserrad(s, x, 2.3, 2.2, holz),
    s.kasten(-0.295 * W, 4.7, 0.165 * W + 0.2, 0.45, "#5e4834"),
    s.strich(-0.27 * W, 0, -0.27 * W, 4.7, holz, 2),
    je(zaehle(3), (k) => s.strich(x + 0.05 + 0.12 * k, 4.7, x + 0.2 + 0.2 * k, 4.4, WASSERSTRAHL, 1.2)),
  );
}

function stamm(s: Dorfstift, x0: number, y: number): string {
  // All logs end at 0.92 * W, so stacked ones are flush at the cut face and differ at the left.
  return s.kasten(x0, y, 0.92 * W - x0, 0.6, "#6a4a30") + s.kreis(0.92 * W, y + 0.3, 0.3, SCHNITTFLAECHE);
}

function bretterstapel(s: Dorfstift, lagen: number): string {
  const [x, w] = s.bei(1.04, 0.24);
  // A layer is 0.22 high: a board of 0.121 plus spacers of 0.099. Nine layers on the 0.25 base
  // reach 2.23.
  return reihe(
    achsen(0.25, 0.22, lagen).map((y) => [
      s.kasten(x, y, w, 0.121, "#c9a878"),
      je([0.05, 0.5, 0.92], (anteil) => s.kasten(x + anteil * w, y + 0.121, 0.1, 0.099, "#6a5038", false)),
    ]),
    s.kasten(x, 0, w, 0.25, "#7a6a5a"),
  );
}

export const zeichneSaegerei = dorfzeichner("saegerei", W, (s, zufall) => {
  const mauer = waehleAus(zufall, ["#9a9284", "#a39a88", "#8f887c"]);
  const pfosten = waehleAus(zufall, ["#8a6444", "#7a583c", "#94704c"]);
  const bretter = waehleAus(zufall, ["#6e5a48", "#7a6452"]);
  const geschindelt = zufall() < 0.5;
  const dach = waehleAus(zufall, geschindelt ? ["#6f6259", "#76685a"] : ["#8e4a34", "#8a5238"]);
  // Left edge of the boarding. Even the smallest share, 0.62, stays right of the saw frame, which
  // ends near 0.52 * W.
  const schalung = waehleAus(zufall, s.bei(0.72, 0.62, 0.8));
  const lagen = waehleAus(zufall, [6, 8, 9]);
  // The posts skip the quarter point at 0.75, and one stands at the edge of the boarding instead.
  // Roof and beam come after the posts and cover their upper ends.
  return reihe(
    radkammer(s, mauer, bretter, zufall),
    saegeboden(s, bretter),
    s.kasten(schalung, BODEN, W - schalung, TRAUFE - BODEN, bretter),
    s.striche(senkrechte(schritte(schalung + 0.35, W, 0.35), BODEN, TRAUFE), "#00000028", 0.6),
    je([...s.bei(0, 0.25, 0.5, 1), schalung], (x) => s.kasten(x - 0.12, BODEN, 0.24, TRAUFE - BODEN, pfosten)),
    s.kasten(-0.01 * W, 5.1, 1.02 * W, 0.3, pfosten),
    traufdach(s, TRAUFE, 8, dach, { ueber: 0.06 * W, brett: 0.5, lagen: geschindelt ? 0.35 : 0.5 }),
    radMitKennel(s),
    stamm(s, 0.66 * W, 0),
    stamm(s, 0.7 * W, 0.62),
    bretterstapel(s, lagen),
  );
});
