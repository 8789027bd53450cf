// Der rundum verglaste Mittelführerstand.
import { dunkler, heller, schattiere } from "../../fahrzeug/farben.ts";
import {
  type Bildteil,
  ellipse,
  feld,
  gruppe,
  mittig,
  type Paar,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  waagrecht,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, stumpf } from "../../fahrzeug/stile.ts";
import { type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import type { Feld, Lokzeichnung, Strecke } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";
import { type Bogendach, bogendachweg, hausdachY } from "./dachbogen.ts";
import { type Kastenfarben, kastenFarben } from "./kastenfarben.ts";
import { lichtmarke, zeichneSpiegelung } from "./scheiben.ts";
import { vorbauOberkanteY } from "./vorbau.ts";

/**
 * The heights run downwards from `traufe` over `sturz` and `bruestung` to `unten`; the glass fills
 * the space between `sturz` and `bruestung`.
 */
interface Glashaus extends Strecke {
  unten: number;
  bruestung: number;
  sturz: number;
  traufe: number;
  /** Die Scheiben liegen zwischen den Pfosten. */
  pfosten: readonly Paar[];
  /** Die Öffnung der Schiebetür */
  offen: Paar;
}

export interface Glashausteile {
  glashaus?: Glashaus;
  hausdach?: Bogendach;
}

function zeichneFahrschalter({ offen, bruestung }: Glashaus, f: Lokfarben, w: number, k: Kastenfarben): string {
  // Placed by the edges of the door opening, so the equipment stays visible in the unglazed part
  // when the door is moved.
  const x = offen[0] + 3;
  const stahl = schattiere(f.metall);
  return reihe(
    gruppe(
      "fahrschalter",
      mittig(x, bruestung - 3.6, 1.6, 3.6, fein(k.rahmenT.schatten, w)),
      ellipse(x, bruestung - 4, 1.4, 0.35, stumpf(stahl.licht, 0.22)),
      senkrecht(x, bruestung - 4, bruestung - 3.6, k.fein(stahl.grund, 0.16)),
    ),
    senkrecht(offen[1] - 1.7, bruestung - 3, bruestung, stumpf(k.rahmenT.schatten, 0.3)),
    rechteck(offen[1] - 2.2, bruestung - 5.4, 1, 2.6, flaeche(dunkler(f.dach, 0.5)), 0.3),
  );
}

/** Das Licht des Hauses fällt auf die Vorbauten und verliert sich nach außen und unten. */
function widerschein(m: Lokzeichnung, wand: number, aussen: number): Bildteil {
  // Ten strips of 2.5 go outwards from the wall, each with four rows of 1.75 going down. Many
  // small fields take the place of a gradient.
  return wiederhole(10, (streifen) => {
    // For the left side `aussen` is -1, so the strip runs from larger to smaller x. This is why
    // the field below sorts the two ends with min and max.
    const enden = [streifen, streifen + 1].map((i) => wand + 2.5 * i * aussen);
    // Takes the lower of the two edge heights, so that no light appears above a sloping Vorbau.
    const kante = Math.max(...enden.map((x) => vorbauOberkanteY(m, x)));
    return wiederhole(4, (zeile) => {
      // Falls off with the square outwards and a little more gently downwards. The first field
      // gets about 0.22. In the top row the eighth strip still has about 0.015, while the ninth
      // falls to about 0.006, below the limit of 0.01, and is dropped.
      const staerke = 0.3 * (1 - (streifen + 0.5) / 10) ** 2 * (1 - (zeile + 0.5) / 4) ** 1.5;
      const oben = kante + 1.75 * zeile;
      return (
        staerke >= 0.01 &&
        lichtmarke({ von: Math.min(...enden), bis: Math.max(...enden), oben, unten: oben + 1.75 }, staerke, true)
      );
    });
  });
}

export const zeichneGlashaus = bauteil("glashaus", (haus, f, w, m) => {
  const { von, bis, sturz: oben, bruestung: unten, pfosten, offen } = haus;
  const k = kastenFarben(m, f);
  const holz = stufenVon(f, "fensterrahmen");
  // Each pane lies between the right edge of one post and the left edge of the next, so posts must
  // be sorted from left to right. Posts at 10 to 11, 18 to 19 and 26 to 27 give the panes 11 to 18
  // and 19 to 26.
  const felder = pfosten.slice(1).map(([ende], i): Feld => ({ von: pfosten[i][1], bis: ende, oben, unten }));
  // A pane counts as open only if it lies wholly within the door opening, with a tolerance of 0.1
  // at the right edge. Open ones get a weaker tint and no glass.
  const istOffen = (fach: Feld) => fach.von >= offen[0] && fach.bis <= offen[1] + 0.1;
  const dahinter = (fach: Feld) =>
    feld(fach.von, fach.bis, oben, unten, `${flaeche(k.innen.grund)} fill-opacity="${istOffen(fach) ? 0.12 : 0.24}"`);
  const scheibe = (fach: Feld) =>
    gruppe(
      "scheibe",
      waagrecht(fach.von, fach.bis, oben + 3.4, stumpf(holz.schatten, 0.3)),
      feld(fach.von + 0.25, fach.bis - 0.25, oben + 0.25, unten - 0.25, k.fein(holz.schatten)),
      zeichneSpiegelung(fach, 0.4, [0.5, 0.8, 0.35, 0.1], 0.1),
    );
  // Interior and light come first, then glass and posts, and last the door rails, Brüstung and
  // Sturz, which cover the edges of the panes. The glow on the Vorbauten needs their upper edge
  // and is therefore tied to `vorbaukasten`.
  return reihe(
    gruppe("fuehrerraum", felder.map(dahinter), zeichneFahrschalter(haus, f, w, k)),
    felder.map((fach) => lichtmarke(fach, 0.55)),
    pfosten.map(([x1, x2]) => lichtmarke({ von: x1, bis: x2, oben, unten }, 0.16, true)),
    m.vorbaukasten && [widerschein(m, von, -1), widerschein(m, bis, 1)],
    felder.filter((fach) => !istOffen(fach)).map(scheibe),
    pfosten.map(([x1, x2]) =>
      gruppe(
        "fensterpfosten",
        feld(x1, x2, oben, unten, fein(holz.grund, w)),
        senkrecht(x1 + 0.2, oben + 0.3, unten - 0.3, k.fein(holz.licht, 0.1)),
      ),
    ),
    gruppe(
      "schiebetuer",
      [oben + 0.4, unten + 0.3].map((y) => waagrecht(...offen, y, k.fein(schattiere(f.metall).schatten, 0.2))),
    ),
    gruppe(
      "bruestung",
      feld(von, bis, unten, haus.unten, fein(k.t.grund, w)),
      waagrecht(von + 0.3, bis - 0.3, unten + 0.35, k.fein(k.t.licht)),
      nietung(heller(f.lok, 0.4), 1.1, 0.24).zeile(von + 0.8, bis - 0.8, haus.unten - 0.6),
    ),
    gruppe(
      "sturz",
      feld(von, bis, haus.traufe, oben, fein(holz.grund, w)),
      waagrecht(von + 0.3, bis - 0.3, oben - 0.25, k.fein(holz.schatten, 0.12)),
    ),
  );
});

export const zeichneHausdach = bauteil("hausdach", (dach, f, w, m) => {
  const { von, bis, traufe, first } = dach;
  const k = kastenFarben(m, f);
  const blech = schattiere(f.dach);
  // Highlight just below the roof line; thanks to the symmetrical arch one height serves both
  // ends.
  const glanzY = hausdachY(dach, von + 1.2) + 0.3;
  // The control height first - 0.6 must match hausdachY, which gives the highlight its starting
  // point on this curve.
  return gruppe(
    "hausdach",
    pfad(bogendachweg(dach, first - 0.6, 0.5), fein(blech.grund, w)),
    waagrecht(von + 0.4, bis - 0.4, traufe + 0.2, k.fein(blech.schatten, 0.16)),
    pfad(
      svg`M${von + 1.2} ${glanzY}Q${(von + bis) / 2} ${first - 0.3} ${bis - 1.2} ${glanzY}`,
      k.fein(blech.licht, 0.12),
    ),
  );
});
