// Was auf dem Umlauf steht oder an ihm hängt.
import { GRAD } from "../../../zug/grund/kreis.ts";
import { zeichneGriff, zeichneHandlauf, zeichneTritt } from "../../fahrzeug/aufstieg.ts";
import { dunkler, schattiere } from "../../fahrzeug/farben.ts";
import {
  bogenweg,
  feld,
  gruppe,
  linie,
  mittig,
  type Paar,
  type Punkt,
  pfad,
  senkrecht,
  umAchse,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich, voll } from "../../fahrzeug/stile.ts";
import { farbeVon } from "../anstrich/farbverweis.ts";
import { zeichneZweiteLaterne } from "../aufbau/laternen.ts";
import type { Hoehen, MitTon, Strecke } from "../lokzeichnung.ts";
import { umlaufend } from "../steuerung/punkte.ts";
import type { Werkbank } from "./werkbank.ts";

/**
 * y is the centre line and r half the height, so the body spans y - r to y + r. Leaving out ton
 * gives a darkened f.lokDunkel.
 */
interface Behaelter extends Strecke {
  y: number;
  r: number;
  ton?: "lok";
  /** Rohre nach unten: x und Ende */
  haengt?: readonly Paar[];
}

export const UMLAUFTEILE = {
  // The column stands on m.umlauf, so only its upper end is given. Rounded corners grow with the
  // width, 0.6 for a width of 2, while eckig keeps them at 0.3. The highlight is inset by 0.6 at
  // both ends and needs a column taller than 1.2.
  saeule({ von, bis, oben, eckig }: Strecke & { oben: number; eckig?: boolean }, { m, f, w }: Werkbank) {
    const blech = schattiere(dunkler(f.lokDunkel, 0.1));
    const breite = bis - von;
    return gruppe(
      "saeule",
      feld(von, bis, oben, m.umlauf, voll(blech.grund, w), eckig ? 0.3 : 0.3 * breite),
      feld(von + 0.6 * breite, von + 0.8 * breite, oben + 0.6, m.umlauf - 0.6, flaeche(blech.licht, 0.6)),
    );
  },

  // b is half the width. The pipe starts at oben + 0.4 but the lip reaches down to oben + 0.6, and
  // this overlap of 0.2 hides the joint. The lip has to be drawn last.
  rohr({ x, b, oben, unten }: Hoehen & { x: number; b: number }, { f, w }: Werkbank) {
    const blech = schattiere(f.schlot);
    return gruppe(
      "rohr",
      umAchse(x, b, oben + 0.4, unten, fein(blech.grund, w)),
      feld(x + 0.2 * b, x + 0.65 * b, oben + 0.8, unten - 0.6, flaeche(blech.licht, 0.6)),
      umAchse(x, b + 0.15, oben, oben + 0.6, fein(blech.schatten, w), 0.2),
    );
  },

  behaelter({ von, bis, y, r, ton, haengt }: Behaelter, { m, f, w, dunkel }: Werkbank) {
    const blech = schattiere(ton === "lok" ? f.lok : dunkler(f.lokDunkel, 0.15));
    // Straps sit at a quarter and three quarters of the length: from 10 to 18 that gives 12 and
    // 16. The same positions serve the hangers behind the body and the bands in front of it.
    const baender = [0.25, 0.75].map((anteil) => von + anteil * (bis - von));
    // Hangers come before the body, bands after it, so the vessel seems to lie inside its straps.
    // Without haengt the last entry is undefined and adds no pipes.
    return gruppe(
      "behaelter",
      baender.map((x) => senkrecht(x, m.umlaufUnten, y - r, strich(dunkel.schatten, 0.5))),
      feld(von, bis, y - r, y + r, voll(blech.grund, w), 0.9 * r),
      feld(von + r / 2, bis - r / 2, y - 0.7 * r, y - 0.35 * r, flaeche(blech.licht, 0.6), 0.2),
      baender.map((x) => umAchse(x, 0.35, y - r - 0.1, y + r + 0.1, fein(blech.schatten, w))),
      haengt?.map(([x, ende]) => [
        senkrecht(x, y + r, ende, strich(dunkel.schatten, 0.35)),
        mittig(x, ende - 0.6, 0.8, 0.8, fein(dunkel.grund, w)),
      ]),
    );
  },

  griff: ({ x, oben, unten }: Hoehen & { x: number }, { f }: Werkbank) => zeichneGriff(x, oben, unten, f),

  // The metal tone applies only when ton is missing. As the last key it overrides the unresolved
  // ton from the spread.
  handlauf: (teil: Strecke & MitTon & { y: number; stuetzen?: readonly number[]; lang?: number }, { f, w }: Werkbank) =>
    zeichneHandlauf(teil.von, teil.bis, teil.y, f, w, { ...teil, ton: farbeVon(f, teil.ton ?? "metall") }),

  laterne: ({ x, y, fuss, halter = true }: Punkt & { fuss: number; halter?: boolean }, { f, w }: Werkbank) =>
    zeichneZweiteLaterne(x, y, fuss, f, w, halter),

  /** Ein Hebel vor seinem Rastenbogen; positive Winkel zeigen abwärts. */
  hebelbogen({ x, y, r, bogen, zeiger }: Punkt & { r: number; bogen: number; zeiger: number }, { w, stahl }: Werkbank) {
    // bogen is half the opening angle in degrees: 30 draws an arc of 60. The offsets dx and dy
    // shift the same arc a little for its highlight.
    const rasten = (dx: number, dy: number) => bogenweg(x + dx, y + dy, r, -bogen * GRAD, bogen * GRAD);
    // The lever reaches 0.1 past the arc so that it visibly crosses it. zeiger is not limited to
    // bogen, so callers must keep it between -bogen and bogen.
    const griff = umlaufend({ x, y }, r + 0.1, zeiger * GRAD);
    return gruppe(
      "hebelbogen",
      pfad(rasten(0, 0), strich(stahl.schatten, 0.42)),
      pfad(rasten(-0.08, -0.06), strich(stahl.licht, 0.14)),
      linie(x, y, griff.x, griff.y, strich(stahl.schatten, 0.34)),
      linie(x, y - 0.08, griff.x, griff.y - 0.08, strich(stahl.licht, 0.12)),
      umAchse(x, 0.45, y - 0.35, y + 0.35, fein(stahl.grund, w), 0.2),
    );
  },

  // Without halter the step hangs from the lower edge of the running board. A halter of 0 still
  // counts as given.
  tritt: (
    { x, oben, halter, breite = 2.2 }: { x: number; oben: number; halter?: number; breite?: number },
    { m, f, w }: Werkbank,
  ) => zeichneTritt(x, oben, halter ?? m.umlaufUnten, f, w, { breite }),
};
