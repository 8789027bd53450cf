// Armaturen, Deckel und Luken am Kessel.
import { rohrleger, zeichneDeckel, zeichneKesselband, zeichneRauchkammertuer } from "../../fahrzeug/armaturen.ts";
import { heller, schattiere } from "../../fahrzeug/farben.ts";
import {
  drehkoerper,
  eckweg,
  ellipse,
  gruppe,
  gruppeMit,
  haubenweg,
  kreis,
  mittig,
  type Paar,
  type Punkt,
  pfad,
  svg,
  umAchse,
  verschoben,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, stumpf } from "../../fahrzeug/stile.ts";
import { farbeVon } from "../anstrich/farbverweis.ts";
import { anbauFussY } from "../haus/haus.ts";
import { zeichneDampfpfeife } from "../kessel/kesselarmaturen.ts";
import type { Feld, Hoehen, MitTon, Strecke } from "../lokzeichnung.ts";
import { kesselScheitel } from "../zeichner.ts";
import { anbauTonFuer, type MitFuss, type Werkbank } from "./werkbank.ts";

/**
 * Each entry turns a part description and the shared Werkbank into SVG text. y grows downwards, so
 * oben is the smaller number, and what comes later in a group covers what came before.
 */
export const KESSELTEILE = {
  speiseventil: ({ x, oben, unten }: Hoehen & { x: number }, { w, messing }: Werkbank) =>
    gruppe(
      "speiseventil",
      umAchse(x, 0.5, oben + 0.4, unten - 0.2, fein(messing.grund, w), 0.25),
      umAchse(x, 0.75, oben, oben + 0.6, fein(messing.licht, w), 0.25),
      umAchse(x, 0.7, unten - 0.6, unten, fein(messing.schatten, w), 0.2),
    ),

  // The main pipe runs at height y from von to bis. A thinner branch drops from von to m.umlauf
  // and ends 0.6 further left. The numbers in ventile are absolute x positions, not offsets from
  // von.
  armatur(
    { von, bis, y, ventile }: Strecke & { y: number; ventile: readonly number[] },
    { m, f, w, dunkel }: Werkbank,
  ) {
    const rohr = rohrleger(f, w);
    return gruppe(
      "armatur",
      rohr(0.6, [von, y], [bis, y]),
      rohr(0.45, [von, y], [von - 0.6, m.umlauf]),
      ventile.map((x) => [
        umAchse(x, 0.7, y - 1.2, y + 0.8, fein(dunkel.grund, w), 0.3),
        umAchse(x, 0.9, y - 1.6, y - 1.1, fein(f.metall, w), 0.2),
      ]),
    );
  },

  schale: ({ x, y }: Punkt, { w, messing }: Werkbank) =>
    gruppe(
      "schale",
      umAchse(x, 0.45, y - 1.3, y + 0.2, fein(messing.schatten, w)),
      drehkoerper(x, fein(messing.grund, w), [1.7, y - 2.9], [1.4, y - 1.2, 0, y - 1.2]),
      umAchse(x, 1.85, y - 3.15, y - 2.75, fein(messing.licht, w), 0.15),
    ),

  pfeife: (teil: MitFuss & { x: number; hoehe?: number }, { m, f, w }: Werkbank) =>
    zeichneDampfpfeife(teil.x, anbauFussY(m, teil, teil.x), teil.hoehe ?? 3.6, f, w),

  // The pipe is laid from a local origin and then moved to x, y, so the group's own origin is the
  // start of the pull. ende is absolute and must be made relative first: from 10, 5 to 14, 3 the
  // pipe gets [4, -2].
  pfeifenzug({ x, y, ende }: Punkt & { ende: Paar }, { f, w }: Werkbank) {
    const zug = rohrleger(f, w, f.lokDunkel)(0.15, [0, 0], [ende[0] - x, ende[1] - y]);
    return verschoben(
      x,
      y,
      gruppeMit('class="hebelDreh" data-hebel="pfeife" data-grad="-16" data-dampf="0 -0.3"', zug),
    );
  },

  // ton stands after the spread so that the resolved colour replaces the raw reference in teil; in
  // the other order a mix object could reach the drawing function as a colour.
  kesselband: (teil: Hoehen & MitTon & { x: number; breite?: number }, { f, w }: Werkbank) =>
    zeichneKesselband(teil.x, teil.oben, teil.unten, f, w, { ...teil, ton: farbeVon(f, teil.ton ?? "messing") }),

  // Adding 0.2 sets the lid slightly below the crown of the boiler, so that no gap shows between
  // them.
  kesseldeckel: ({ x, breite = 2.4 }: { x: number; breite?: number }, { m, f, w }: Werkbank) =>
    zeichneDeckel(x, kesselScheitel(m) + 0.2, f, w, { breite, ton: f.kessel }),

  // Without ton, farbeVon falls back to f.lok, so the lid takes the engine's paint.
  deckel: ({ x, y, breite = 2.6, ton }: Punkt & MitTon & { breite?: number }, { f, w }: Werkbank) =>
    zeichneDeckel(x, y, f, w, { breite, ton: farbeVon(f, ton) }),

  reinigungsdeckel({ von, bis, oben, unten, rund = 1.1 }: Feld & { rund?: number }, { f, w, stahl }: Werkbank) {
    const blech = schattiere(heller(f.lok, 0.06));
    const nieten = nietung(heller(f.lok, 0.3), 0.75, 0.2);
    // The highlight follows the outline 0.25 further in. The radius shrinks by the same 0.25 to
    // keep the corner parallel: with rund 1.1 it is 0.85, and the arc meets the left stroke at
    // oben + 1.1. rund must therefore stay above 0.25.
    const licht =
      eckweg(von + 0.25, oben + 0.25, rund - 0.25, bis - rund) + svg`M${von + 0.25} ${oben + rund}V${unten - 0.25}`;
    // The rivet columns start at oben + 1.2, just below a corner of the default radius 1.1. They
    // don't move with rund, and the row needs a lid wider than 2.4.
    return gruppe(
      "reinigungsdeckel",
      pfad(haubenweg(von, bis, oben, unten, rund), fein(blech.grund, w)),
      pfad(licht, stumpf(blech.licht, 0.22)),
      [von + 0.45, bis - 0.45].map((x) => nieten.spalte(x, oben + 1.2, unten - 0.4)),
      nieten.zeile(von + 1.2, bis - 1.2, oben + 0.45),
      [von + 1.6, bis - 1.6].map((x) => mittig(x, oben + 0.9, 0.9, 0.4, fein(stahl.grund, w), 0.1)),
      mittig((von + bis) / 2, unten - 0.9, 1, 0.55, fein(stahl.schatten, w), 0.15),
    );
  },

  luke(teil: Punkt & MitTon & { rx?: number; ry?: number; schrauben?: number }, { f, w }: Werkbank) {
    const { x, y, rx = 0.9, ry = 0.7, schrauben = 8, ton = "kessel" } = teil;
    const blech = schattiere(anbauTonFuer(f, ton));
    // Bolts sit on an ellipse between the inner plate (0.45 rx, 0.4 ry) and the rim. With 8 bolts
    // the step is 45 degrees: number 0 lies to the right, number 2 straight below the centre.
    const schraube = (i: number) => {
      const winkel = (2 * Math.PI * i) / schrauben;
      return kreis(x + 0.78 * rx * Math.cos(winkel), y + 0.74 * ry * Math.sin(winkel), 0.15, flaeche(blech.licht));
    };
    return gruppe(
      "luke",
      ellipse(x, y, rx, ry, fein(blech.schatten, w)),
      wiederhole(schrauben, schraube),
      ellipse(x, y, 0.45 * rx, 0.4 * ry, fein(blech.grund, w)),
    );
  },

  rauchkammertuer: ({ x, oben, unten }: Hoehen & { x: number }, { f, w }: Werkbank) =>
    zeichneRauchkammertuer(x, oben, unten, f, w),
};
