/*
 * Draws plates and number discs as SVG text, with the backing shape first and any lettering on
 * top. The parts bring their position and size, the Werkbank brings the colours, and
 * zeichneSchildschrift sets the text. Nothing is kept between calls, so plates can be drawn in any
 * order.
 */
import { zeichneSchildschrift } from "../../fahrzeug/beschriftung.ts";
import { feld, gruppe, kreis, mittig, type Punkt, reihe } from "../../fahrzeug/formen.ts";
import { fein, flaeche, stumpf, umrissen } from "../../fahrzeug/stile.ts";
import { farbeVon } from "../anstrich/farbverweis.ts";
import { zeichneLokfabrikschild } from "../aufbau/namensschild.ts";
import type { Schildplatz } from "../haus/haus.ts";
import type { Feld, MitTon, Schriftmass } from "../lokzeichnung.ts";
import type { Werkbank } from "./werkbank.ts";

/**
 * y is the vertical middle of the plate. schrift.dy moves the text from that middle, not from the
 * upper edge.
 */
interface Textschild extends Punkt {
  breite: number;
  hoehe: number;
  rx?: number;
  umriss?: number;
  text: string;
  schrift: Schriftmass;
  schriftTon?: string;
}

export const SCHILDER = {
  schild(teil: Feld & { messing?: boolean; text?: string }, { w, dunkel, stahl, messing }: Werkbank) {
    const { von, bis, oben, unten } = teil;
    const hoehe = unten - oben;
    // Lettering contrasts with the plate: dark on brass, light steel on dark. Both choices hang on
    // teil.messing and must change together.
    const schrift = teil.messing ? dunkel.grund : stahl.licht;
    // Text scales with the plate: at a height of 2 the size is 1.24 and the baseline lies 0.54
    // above unten. A width of 8 leaves 7.4 for the text.
    return gruppe(
      "schild",
      feld(von, bis, oben, unten, fein(teil.messing ? messing.grund : dunkel.grund, w), 0.2),
      feld(von + 0.25, bis - 0.25, oben + 0.25, unten - 0.25, stumpf(stahl.licht, 0.15), 0.15),
      zeichneSchildschrift((von + bis) / 2, unten - 0.27 * hoehe, 0.62 * hoehe, bis - von - 0.6, teil.text, schrift),
    );
  },

  textschild(teil: Textschild, { w, messing }: Werkbank) {
    const { x, y, breite, hoehe, schrift, rx = 0.15, umriss = 0.25, schriftTon = "#2a2a28" } = teil;
    return gruppe(
      "fabrikschild",
      mittig(x, y - hoehe / 2, breite, hoehe, umrissen(messing.grund, w, umriss), rx),
      zeichneSchildschrift(x, y + schrift.dy, schrift.h, schrift.b, teil.text, schriftTon),
    );
  },

  // innen must be smaller than r, or no brass ring remains. The text size is fixed and does not
  // grow with r.
  nummer: (
    { x, y, r, innen, ton, text }: Punkt & MitTon & { r: number; innen: number; text: string },
    { f, w, messing }: Werkbank,
  ) =>
    reihe(
      kreis(x, y, r, fein(messing.grund, w)),
      kreis(x, y, innen, flaeche(farbeVon(f, ton))),
      zeichneSchildschrift(x, y + 0.35, 0.9, 1, text, messing.grund),
    ),

  fabrikschild: (teil: Schildplatz, { f, w }: Werkbank) => zeichneLokfabrikschild(teil, f, w),

  scheibe: ({ x, y, r }: Punkt & { r: number }, { w, dunkel, messing }: Werkbank) =>
    gruppe("scheibe", kreis(x, y, r, fein(messing.grund, w)), kreis(x, y, 0.62 * r, fein(dunkel.grund, w))),
};
