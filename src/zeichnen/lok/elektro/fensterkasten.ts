// Der Aufbau der Kastenlok.
import { zeichneGriff } from "../../fahrzeug/aufstieg.ts";
import { dunkler, heller, schattiere } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  feld,
  feldweg,
  gelocht,
  gruppe,
  kreis,
  mittig,
  type Paar,
  pfad,
  rechteck,
  reihe,
  svg,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import type { Enden } from "../../fahrzeug/kupplung.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import type { Feld, Strecke } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";
import { type Bogendach, bogendachweg, kastendachY } from "./dachbogen.ts";
import { zeichneSpiegelung } from "./scheiben.ts";

/**
 * Wall, windows and inner room share these measures. `traufe` is the top of the wall and `unten`
 * its bottom, so going down the numbers run traufe, fensterOben, fensterUnten, unten.
 */
interface Fensterkasten extends Strecke {
  unten: number;
  traufe: number;
  /**
   * Left and right edge of each window. The index matters, because `tafeln` refers to it.
   */
  fenster: readonly Paar[];
  fensterOben: number;
  fensterUnten: number;
  /** x der Porzellanklemmen unter der Decke */
  klemmen: readonly number[];
  /** Hinter diesen Fenstern steht eine Schalttafel. */
  tafeln: readonly number[];
  /**
   * Framed panels: any number below the windows, and one at window height.
   */
  felder: { unten: readonly Paar[]; mitte: Paar };
}

type Griffstange = readonly [x: number, oben: number, unten: number];

export interface Fensterkastenteile {
  fensterkasten?: Fensterkasten;
  kastendach?: Bogendach;
  /**
   * The first grab iron belongs to the front end, the second to the rear.
   */
  stirnseiten?: { griffe: readonly [Griffstange, Griffstange] };
}

/**
 * Shared by the room and the panes, so that the tint of the glass matches what lies behind it.
 */
const innenstufen = (f: Lokfarben) => schattiere(dunkler(f.lokDunkel, 0.45));

function zeichneMaschinenraum(kasten: Fensterkasten, f: Lokfarben): string {
  const { von, bis, fenster, fensterOben: oben, fensterUnten: unten } = kasten;
  const innen = innenstufen(f);
  // `nummer` is an index into `fenster` and must exist there. The panel is centred on that window:
  // edges at 20 and 26 put it at x 23.
  const schalttafel = (nummer: number) => {
    const x = (fenster[nummer][0] + fenster[nummer][1]) / 2;
    const y = unten - 4.2;
    return [
      mittig(x, y - 2.4, 4, 4.6, flaeche(innen.licht, 0.55)),
      BEIDSEITS.map((s) => kreis(x + 0.9 * s, y - 1.1, 0.7, flaeche("#d8d2bd", 0.55))),
      mittig(x, y + 0.4, 0.4, 1.4, flaeche("#8a8578", 0.6)),
    ];
  };
  // Painted before the wall and seen through its openings. The pale fields stand for the windows
  // on the opposite side; they are set in more on the left than on the right, which gives an
  // oblique view. Without `himmel` in the colours a fixed grey-blue is used.
  return gruppe(
    "maschinenraum",
    feld(von + 0.4, bis - 0.4, oben, unten, flaeche(innen.grund, 0.7)),
    fenster.map(([x1, x2]) => feld(x1 + 1.2, x2 - 0.2, oben + 1.6, unten - 1.4, flaeche(f.himmel ?? "#9fb6c8", 0.28))),
    waagrecht(von + 0.4, bis - 0.4, oben + 0.7, strich(innen.licht, 0.35)),
    waagrecht(von + 0.4, bis - 0.4, oben + 1.2, strich(innen.licht, 0.22)),
    kasten.klemmen.map((x) => mittig(x, oben + 0.5, 0.36, 0.8, flaeche(farbeVon(f, "porzellan"), 0.35))),
    kasten.tafeln.map(schalttafel),
  );
}

/**
 * The pane is a faint tint, so the room remains visible. The frame is one path of two nested
 * rectangles 0.55 apart; for a window from 20 to 26 the glass shows from 20.55 to 25.45.
 */
function zeichneFenster(fenster: Feld, f: Lokfarben, w: number): string {
  const { von, bis, oben, unten } = fenster;
  const holz = schattiere(f.lokDunkel);
  return gruppe(
    "fenster",
    feld(von, bis, oben, unten, `${flaeche(innenstufen(f).grund)} fill-opacity="0.18"`),
    gelocht(
      feldweg(von, bis, oben, unten) + feldweg(von + 0.55, bis - 0.55, oben + 0.55, unten - 0.55),
      fein(holz.licht, w),
    ),
    waagrecht(von + 0.55, bis - 0.6, oben + 0.6, strich(holz.schatten, 0.16)),
    zeichneSpiegelung(fenster, 0.7, [0.55, 0.85, 0.35, 0.12], 0.07),
    feld(von - 0.4, bis + 0.4, unten, unten + 0.45, fein(schattiere(f.lok).licht, w)),
  );
}

export const zeichneFensterkasten = bauteil("fensterkasten", (kasten, f, w) => {
  const { von, bis, unten, traufe, fenster, fensterOben, fensterUnten, felder } = kasten;
  const lack = schattiere(f.lok);
  // Two nested lines, a dark one and a lighter one 0.3 further in, make the panel look recessed.
  const wandfeld = (x1: number, x2: number, y1: number, y2: number) =>
    feld(x1, x2, y1, y2, strich(schattiere(f.lokDunkel).schatten, 0.24)) +
    feld(x1 + 0.3, x2 - 0.3, y1 + 0.3, y2 - 0.3, strich(heller(f.lok, 0.34), 0.16));
  // The window outlines are appended to the wall's path, so that the windows become openings in
  // the sheet. Drawn as separate shapes they would hide the room instead.
  const loecher = reihe(fenster.map((spanne) => feldweg(...spanne, fensterOben, fensterUnten)));
  // The order builds the depth: room, pierced wall, panes and frames, then panel lines and strips
  // on top. The wall has to follow the room, or nothing would be seen through the windows.
  return reihe(
    zeichneMaschinenraum(kasten, f),
    gelocht(feldweg(von, bis, traufe, unten) + loecher, voll(lack.grund, w)),
    fenster.map(([x1, x2]) => zeichneFenster({ von: x1, bis: x2, oben: fensterOben, unten: fensterUnten }, f, w)),
    gruppe(
      "wandfelder",
      felder.unten.map((spanne) => wandfeld(...spanne, fensterUnten + 1.4, unten - 1.4)),
      wandfeld(...felder.mitte, fensterOben, fensterUnten),
      wandfeld(von + 0.9, bis - 0.9, traufe + 0.8, fensterOben - 0.7),
    ),
    gruppe(
      "leisten",
      feld(von + 0.2, bis - 0.2, fensterUnten + 0.45, fensterUnten + 1.05, fein(lack.licht, w)),
      feld(von, von + 0.7, traufe, unten, fein(lack.schatten, w)),
      feld(bis - 0.7, bis, traufe, unten, fein(lack.licht, w)),
      feld(von, bis, unten - 1.1, unten, fein(f.lokDunkel, w)),
      nietung(f.lokDunkel, 1.1, 0.14).zeile(von + 0.8, bis - 0.8, unten - 0.55),
    ),
  );
});

export const zeichneKastendach = bauteil("kastendach", (dach, f, w) => {
  const { von, bis, traufe, first } = dach;
  const blech = schattiere(f.dach);
  // The highlight starts 0.35 below the roof line. The arch is symmetrical, so the same y also
  // serves the right end.
  const glanzY = kastendachY(dach, von + 1.5) + 0.35;
  // The control height first - 1.4 has to equal the one in kastendachY, otherwise parts set on the
  // roof would float or sink. With the eaves at 20 and first at 15, the ends lie at 19.8, the
  // control point at 13.6 and the crown at 16.7.
  return gruppe(
    "dach",
    pfad(bogendachweg(dach, first - 1.4, 0.6), voll(blech.grund, w)),
    waagrecht(von + 0.5, bis - 0.5, traufe + 0.25, stumpf("#d9d4c8", 0.22, 0.7)),
    pfad(
      svg`M${von + 1.5} ${glanzY}Q${(von + bis) / 2} ${first - 1.05} ${bis - 1.5} ${glanzY}`,
      strich(blech.licht, 0.14),
    ),
    [von, bis - 0.5].map((x) => rechteck(x, traufe - 0.2, 0.5, 0.8, flaeche(blech.schatten))),
  );
});

export const zeichneStirnseiten = bauteil(
  "stirnseiten",
  ({ griffe }, f, w, { bohle, bohleY }, enden?: Enden | null) => {
    const stahl = schattiere(f.metall);
    const y = bohleY[1];
    // `aussen` is -1 at the front and 1 at the rear and mirrors the offsets. Without `haengt` only
    // the connection on the Bohle is drawn; the hose and its coupling head are left out.
    const bremsschlauch = (x: number, aussen: number, haengt: boolean) =>
      gruppe(
        "bremsschlauch",
        mittig(x + 0.2 * aussen, y - 0.2, 0.6, 0.7, fein(stahl.schatten, w)),
        haengt && [
          pfad(
            svg`M${x + 0.2 * aussen} ${y + 0.4}Q${x + 0.3 * aussen} ${y + 2.8} ${x + 1.3 * aussen} ${y + 3}`,
            strich("#1b1b1b", 0.42),
          ),
          mittig(x + 1.75 * aussen, y + 2.65, 0.9, 0.7, fein(stahl.grund, w), 0.15),
        ],
      );
    // The front hose hangs in every case. The rear one is left out when `enden.schlauchHinten` is
    // set; with missing or null `enden` it hangs too.
    return reihe(
      zeichneGriff(...griffe[0], f),
      bremsschlauch(bohle.vorn, -1, true),
      zeichneGriff(...griffe[1], f),
      bremsschlauch(bohle.hinten, 1, !enden?.schlauchHinten),
    );
  },
);
