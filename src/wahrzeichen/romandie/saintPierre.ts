// Saint-Pierre in Genf von Westen: die Säulenhalle vor Kuppel, Türmen und der neuen Spitze.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import { type Massstift, strichweg } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneKrabben } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { BEIDSEITS, type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck, senkrechte, trapez, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a church front that is symmetrical about one axis, with a columned porch before a domed
 * body, a tall spire and two side towers. The parts are joined from back to front: towers, clock,
 * spire, dome, porch. Builders return nested lists, and finer lines are added only when `s.fein`
 * is high enough.
 */
const STEIN = "#d9d2c0";
const HELL = "#e8e2d2";
const GESIMS = "#b6ae98";
const TURMSTEIN = "#aaa088";
const PATINA = "#5f927c";
/**
 * Spire, dome and porch are centred here, but many of their walls are written as plain numbers
 * around 22, such as 18.5 to 25.5. Changing this value alone would pull domes and crosses away
 * from their walls.
 */
const ACHSE = 22;

/**
 * `x0` is the left edge of a tower 10 wide. The calls with 0.5 and 33.5 give the axes 5.5 and
 * 38.5, both 16.5 away from the church's axis at 22. The two shading strips come after the sound
 * opening and run over the full wall height of 43.
 */
function turm(s: Massstift, licht: string, x0: number): Bildteil {
  const [mitte, x1] = [x0 + 5, x0 + 10];
  return [
    zeichneQuaderwand(s, x0, x1, 0, 43, TURMSTEIN, 1),
    zeichneMauerblock(s, x0, x1, 1, GESIMS),
    zeichneSchalloeffnung(s, mitte - 2.2, 33, 4.4, 6.5, { spitzig: true, stein: HELL }),
    s.kasten(x0 + 1.2, 0, 1.2, 43, "#ffffff14", false),
    s.kasten(x1 - 1.8, 0, 1.8, 43, "#00000020", false),
    zeichneRundbogenfenster(s, mitte - 0.6, 14, 1.2, 3.2, licht, HELL, { sprossen: false }),
    s.feld(x0 - 0.3, x1 + 0.3, 43, 43.8, GESIMS),
    zeichneTurmhelm(s, x0 - 0.2, x1 + 0.2, 43.8, 4.2, "#5c6068", { acht: false }),
  ];
}

/** Ihr Kupfer ist 1903 noch braun. */
function spitze(s: Massstift): Bildteil {
  // The ornaments along the edges repeat the helm's measures: half its base, (24.9 − 19.1) / 2 =
  // 2.9, and its height of 26.4. The wall starts at 30 because the dome, painted later, covers
  // what lies below and part of what stands above.
  return [
    s.feld(18.5, 25.5, 30, 38, TURMSTEIN),
    s.feld(19.4, 24.6, 38, 43, "#9a6a44"),
    s.fein > 0 &&
      s.striche([[19.4, 40.5, 24.6, 40.5], ...senkrechte(achsen(20.4, 1.1, 4), 38.4, 42.6)], "#6a4a30", 0.1),
    zeichneTurmhelm(s, 19.1, 24.9, 43, 26.4, "#a0703f", { art: "falz", deckFarbe: "#00000030" }),
    zeichneKrabben(s, ACHSE, 43, 2.9, 26.4, "#8a5a30", 2.2),
    zeichneTurmkreuz(s, ACHSE, 69.35, 1.6),
  ];
}

/**
 * Each level begins a little inside the one beneath: the drum at 26 within a roof reaching 27, the
 * lantern at 36.1 below the dome's top at 29.5 + 6.8 = 36.3. Painted in this order, the overlaps
 * leave no gaps.
 */
function kuppelbau(s: Massstift): Bildteil {
  return [
    s.feld(9.5, 34.5, 0, 24, STEIN),
    alsDach(s.eck(trapez(ACHSE, 26, 22, 24, 27), "#8e4a36")),
    s.feld(17, 27, 26, 29.5, STEIN),
    zeichneKuppel(s, ACHSE, 29.5, 10.4, 6.8, PATINA, { rippen: 6 }).t,
    s.feld(21.1, 22.9, 36.1, 38.3, STEIN),
    zeichneKuppel(s, ACHSE, 38.3, 2.2, 1.3, PATINA, { rippen: 0 }).t,
    zeichneTurmkreuz(s, ACHSE, 39.55, 1.4),
  ];
}

function saeule(s: Massstift, x: number): Bildteil {
  // One formula gives both scrolls, since `seite` only turns the sideways offset around. For `x` =
  // 12.1 and `seite` = 1, the curve runs from (12.4, 14) to (12.7, 14.5), bending towards (13.1,
  // 14.9).
  const voluten = BEIDSEITS.map(
    (seite) => weg`M${[x + 0.3 * seite, 14]} Q${[x + seite, 14.9]} ${[x + 0.6 * seite, 14.5]}`,
  );
  // Base, shaft and capital meet at 2.2 and 13.8 and end at 15, where the beam begins. The shaded
  // right side appears from detail level 1. Flutes and scrolls need level 2 and are merged into a
  // single path, so they are drawn as one line element per column.
  return [
    s.feld(x - 0.85, x + 0.85, 1.5, 2.2, HELL),
    s.feld(x - 0.62, x + 0.62, 2.2, 13.8, HELL),
    s.feld(x - 0.9, x + 0.9, 13.8, 15, HELL),
    s.fein > 0 && s.feld(x + 0.1, x + 0.62, 2.2, 13.8, "#00000016", false),
    s.fein === 2 && s.linie(verbinde([strichweg(senkrechte([x - 0.3, x + 0.2], 2.4, 13.6)), ...voluten]), GESIMS, 0.06),
  ];
}

function saeulenhalle(s: Massstift): Bildteil {
  // `as const` keeps `"gerade"` as a literal type. Without it the property would widen to `string`
  // once the options are stored in a variable shared by the three doors.
  const tuer = { art: "gerade", stufen: 1, stein: HELL, holz: "#5a4030" } as const;
  // The steps shrink by 0.4 at each end and rise by 0.5: 9.8–34.2, 10.2–33.8, 10.6–33.4. They end
  // at 1.5, the floor on which doors and columns stand. The dark field comes next, then the doors,
  // and the columns after them, so the doors appear to lie inside the porch. Six columns from 12.1
  // to 31.9 are symmetrical about 22. The last line reuses the triangle's corner points as
  // positions, which puts one statue at each foot of the gable and one at its peak.
  return [
    je([GESIMS, HELL, GESIMS], (farbe, k) =>
      s.feld(9.8 + 0.4 * k, 34.2 - 0.4 * k, 0.5 * k, 0.5 * (k + 1), farbe, false),
    ),
    s.feld(11, 33, 1.5, 16, "#00000030", false),
    zeichnePortal(s, ACHSE, 1.5, 2.6, 5.6, tuer),
    je([15.6, 28.4], (x) => zeichnePortal(s, x, 1.5, 1.8, 4.4, tuer)),
    achsen(12.1, 3.96, 6).map((x) => saeule(s, x)),
    s.feld(10.6, 33.4, 15, 17.2, HELL),
    s.fein > 0 && s.feld(10.6, 33.4, 15, 15.5, GESIMS, false),
    s.eck(dreieck(10.4, 33.6, 17.2, 5.2), HELL),
    s.eck(dreieck(12.2, 31.8, 17.7, 3.9), "#00000014", false),
    s.kreis(ACHSE, 19.1, 0.9, GESIMS),
    je(dreieck(10.7, 33.3, 17.2, 5.2), ([x, y]) => zeichneStatue(s, x, y, 2, "#e6e0d0")),
  ];
}

/**
 * The clock belongs to the right tower, whose axis is 33.5 + 5 = 38.5, and must follow that
 * tower's wall. Moving the tower means moving the clock as well.
 */
export const zeichneSaintPierre: Zeichnung = (s, licht) =>
  reihe(
    turm(s, licht, 0.5),
    turm(s, licht, 33.5),
    uhr(s, 38.5, 27.5, 1.5, { blatt: "#2a3446" }),
    spitze(s),
    kuppelbau(s),
    saeulenhalle(s),
  );
