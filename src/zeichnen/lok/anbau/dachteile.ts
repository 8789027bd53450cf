// Was auf dem Dach des Führerhauses steht, und der Glockenzug dorthin.
import { dunkler, schattiere } from "../../fahrzeug/farben.ts";
import {
  drehkoerper,
  feld,
  gruppe,
  kreis,
  pfad,
  senkrecht,
  svg,
  trapez,
  umAchse,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, mitKlasse, strich, stumpf } from "../../fahrzeug/stile.ts";
import { anbauFussY, dachHoeheBei } from "../haus/haus.ts";
import type { Linienstueck, Strecke } from "../lokzeichnung.ts";
import type { Werkbank } from "./werkbank.ts";

/**
 * y grows downwards here, so oben is the smaller number. The foot is not given, it follows from
 * the roof height at x.
 */
interface Dachzier {
  x: number;
  breite: number;
  oben: number;
}

interface Stange {
  x: number;
  oben: number;
  unten: number | "dach";
  ton?: "dunkel";
  /** Trägt ein Seil: "einfach" in einem Ring, sonst auf einem Bock. */
  rolle?: "einfach" | true;
  dicke?: number;
  /** x, bis zu dem ein Arm reicht */
  arm?: number;
  armY?: number;
}

export const DACHTEILE = {
  aufsatz({ von, bis, oben, schraeg = 0.5 }: Strecke & { oben: number; schraeg?: number }, { m, f, w }: Werkbank) {
    // The roof is curved or sloped as dachHoeheBei says, so both ends are measured separately. The
    // extra 0.3 sinks the walls into the roof and leaves no gap.
    const [vorn, hinten] = [von, bis].map((x) => dachHoeheBei(m, x) + 0.3);
    return gruppe(
      "dachaufsatz",
      pfad(svg`M${von} ${vorn}L${von + schraeg} ${oben + 0.6}H${bis - 0.3}L${bis} ${hinten}Z`, fein(f.lok, w)),
      feld(von + schraeg - 0.7, bis + 0.2, oben, oben + 0.7, fein(f.lokDunkel, w), 0.2),
    );
  },

  urne({ x, breite, oben }: Dachzier, { m, f, w }: Werkbank) {
    const fuss = dachHoeheBei(m, x) + 0.25;
    const halb = breite / 2;
    // Turns a share of the height into y: 0 is the foot, 1 the top. With fuss 20 and oben 10,
    // hoch(0.25) is 17.5.
    const hoch = (anteil: number) => fuss - anteil * (fuss - oben);
    const blech = schattiere(dunkler(f.lokDunkel, 0.1));
    const stil = fein(blech.grund, w);
    const glanz = svg`M${x + 0.35 * halb} ${hoch(0.25)}Q${x + 0.6 * halb} ${hoch(0.5)} ${x + 0.25 * halb} ${hoch(0.72)}`;
    return gruppe(
      "dachlaterne",
      umAchse(x, halb, fuss - 0.5, fuss + 0.1, stil, 0.2),
      drehkoerper(
        x,
        stil,
        [0.55 * halb, fuss - 0.5],
        [1.05 * halb, hoch(0.35), 0.8 * halb, hoch(0.75), 0.3 * halb, hoch(0.82)],
      ),
      pfad(glanz, strich(blech.licht, 0.25)),
      umAchse(x, 0.3, oben, hoch(0.8), stil, 0.2),
    );
  },

  kegel({ x, breite, oben }: Dachzier, { m, f, w }: Werkbank) {
    const fuss = dachHoeheBei(m, x) + 0.3;
    // The cone takes the lower 45 % of the height, the thin pipe the rest: fuss 20 and oben 10 put
    // the neck at 15.5.
    const hals = fuss - 0.45 * (fuss - oben);
    const stil = fein(f.lokDunkel, w);
    return gruppe("kegel", trapez(x, hals, 0.4, fuss, breite / 2, stil), umAchse(x, 0.25, oben, hals, stil));
  },

  stange(teil: Stange, { m, w, dunkel, stahl }: Werkbank) {
    const { x, oben, rolle, dicke = 0.55, arm, armY = oben } = teil;
    // unten may be a y or "dach"; anbauFussY turns it into the y of the foot at this x.
    const unten = anbauFussY(m, { fuss: teil.unten }, x);
    const { grund, licht, schatten } = teil.ton === "dunkel" ? dunkel : stahl;
    const ring = (breite: number, nabe: number) =>
      kreis(x, oben, 0.65, stumpf(grund, breite)) + kreis(x, oben, nabe, flaeche(grund));
    // This test has to come first, because "einfach" is truthy too and would otherwise end up on
    // the trestle below.
    if (rolle === "einfach")
      return gruppe("stange stange--ring", senkrecht(x, unten, oben + 0.65, stumpf(schatten, 0.35)), ring(0.32, 0.2));
    if (rolle) {
      // Two slanting legs and an upright meet 0.6 below the ring's centre, just inside its radius
      // of 0.65.
      const bock = svg`M${x - 0.9} ${unten}L${x} ${oben + 0.6}L${x + 0.9} ${unten}M${x} ${unten}V${oben + 0.6}`;
      return gruppe("stange stange--rolle", pfad(bock, strich(schatten, 0.3)), ring(0.28, 0.18));
    }
    // The arm is compared with undefined, so an arm reaching to x = 0 is still drawn. Without armY
    // it leaves at the top of the post.
    return gruppe(
      "stange",
      senkrecht(x, unten, oben, strich(schatten, dicke)),
      senkrecht(x + 0.1, unten - 0.3, oben + 0.3, stumpf(licht, 0.18)),
      arm !== undefined && [waagrecht(x, arm, armY, strich(schatten, 0.35)), kreis(arm, armY, 0.35, fein(grund, w))],
      umAchse(x, 0.5, oben - 0.5, oben + 0.2, fein(grund, w), 0.25),
    );
  },

  /** Hängt in der Mitte bis `tief` durch. */
  seil({ von: [x1, y1], bis: [x2, y2], tief }: Linienstueck & { tief: number }, { dunkel }: Werkbank) {
    // A quadratic curve passes its middle halfway between the control point and the mean of its
    // ends, hence the doubled tief. Ends at 10 and 12 with tief 14 put the control point at 17,
    // and the middle at (11 + 17) / 2 = 14.
    const weg = svg`M${x1} ${y1}Q${(x1 + x2) / 2} ${2 * tief - (y1 + y2) / 2} ${x2} ${y2}`;
    return pfad(weg, mitKlasse("glockenzug", stumpf(dunkel.schatten, 0.16)));
  },
};
