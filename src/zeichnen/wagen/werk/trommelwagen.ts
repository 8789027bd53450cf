// Fahrdraht auf Trommeln in zwei Reihen; durch die Fenster der Scheibe sieht man, wie viel noch darauf ist.
import { GRAD } from "../../../zug/grund/kreis.ts";
import { mischeFarbe } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  feld,
  gelocht,
  gruppe,
  kreis,
  mittig,
  ovalweg,
  reihe,
  ringstueckweg,
  svg,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../fahrzeug/stile.ts";
import { feldmitten, schritte } from "../../stift/teilung.ts";
import { zeichneBolzenkranz } from "../ladung/flach/kabeltrommeln.ts";
import { KASTEN_ANFANG } from "../masse.ts";
import { beiAnteilen, kraeftig, wege, zart } from "../striche.ts";
import { tiefer, type Wagenfarben } from "../wagenfarben.ts";
import { bildeBauteil, DECK_Y, type Werkfarben, werkwagenFarben, zahlIm, zeichneDeck } from "./werkteile.ts";

/**
 * `R` is the outer rim and `KERN` the hub. `VOLL` lies just beyond the outer edge of the disc
 * windows at 5.15, so a full drum fills them completely.
 */
const R = 6.2;
const KERN = 1.9;
const VOLL = 5.2;
const JE_REIHE = 4;
/** So viel höher steht die hintere Reihe. */
const BOCK = 3.6;

/**
 * Builds the drum around its own origin, from back to front: dark rear disc, winding, front disc
 * with windows, then fittings. `schatten` darkens the wood, metal and wire, which sets the rear
 * row apart.
 */
function zeichneTrommel(fuellung: number, farben: Werkfarben, schatten: number): string {
  const ton = (farbe: string) => tiefer(farbe, schatten);
  const holz = ton(mischeFarbe(farben.holz, "#d9c7a0", 0.45));
  const [kupfer, eisen] = [ton(farben.kupfer), ton(farben.eisen)];
  // The radius grows evenly with the filling: 0.5 gives 1.9 + 3.3 * 0.5 = 3.55. The windows only
  // begin at 2.6, so below a filling of about 0.21 no wire shows in them.
  const wickel = KERN + (VOLL - KERN) * fuellung;
  // Four openings of 64 degrees, from 13 to 77 and then every 90, leaving 26 degrees of wood
  // between them for the cross-shaped fittings.
  const fenster = wiederhole(4, (i) => ringstueckweg(0, 0, 2.6, 5.15, (13 + 90 * i) * GRAD, (77 + 90 * i) * GRAD));
  // At 0.02 or less the winding is left out altogether, and the dark rear disc shows through the
  // windows.
  return reihe(
    kreis(0, 0, 5.8, flaeche(tiefer(holz, 0.55))),
    fuellung > 0.02 && [
      kreis(0, 0, wickel, flaeche(kupfer)),
      wege(
        schritte(2.35, wickel, 0.45).map((r) => ovalweg(0, 0, r)),
        strich(tiefer(kupfer, 0.35), 0.12),
      ),
      kreis(0, 0, wickel, strich(mischeFarbe(kupfer, "#f4d0a0", 0.45), 0.25)),
    ],
    gelocht(ovalweg(0, 0, R) + fenster.join(""), zart(holz)),
    wege(["M-5.9 0H5.9", "M0 -5.9V5.9"], strich(eisen, 0.55)),
    kreis(0, 0, 6, strich(eisen, 0.4)),
    zeichneBolzenkranz(0, 0, 5.65, 8, 22.5 * GRAD, 0.22, eisen),
    kreis(0, 0, KERN, kraeftig(eisen)),
    zeichneBolzenkranz(0, 0, 1.1, 4, 45 * GRAD, 0.2, ton(farben.rohr)),
    kreis(0, 0, 0.6, zart(ton(farben.rohr))),
  );
}

export function zeichneTrommelwagen(f: Tagesfarben, wf: Wagenfarben, ende: number, schluessel: string): string {
  const farben = werkwagenFarben(f);
  const vorrat = zahlIm(schluessel);
  const vorn = feldmitten(KASTEN_ANFANG, ende, JE_REIHE);
  // Must hold as many places as `JE_REIHE`, because that number is subtracted from the stock
  // before this row is filled.
  const hinten = beiAnteilen(KASTEN_ANFANG, ende, 0.2, 0.4, 0.6, 0.8);
  // Place `i` gets what remains after `i` full drums, at most 1, and nothing is drawn when that is
  // zero or less. A stock of 2.5 gives the front row 1, 1 and 0.5. With 6 the front row is full
  // and the rear row receives 2; below 4 its remainder is negative and it stays empty. Stock
  // beyond 8 isn't shown.
  const trommeln = (plaetze: number[], rest: number, y: number, schatten: number) =>
    plaetze.map(
      (x, i) => rest > i && bildeBauteil("trommel", x, y, zeichneTrommel(Math.min(1, rest - i), farben, schatten)),
    );
  const bock = zart(tiefer(farben.holz, 0.3));
  // A wedge beside the drum on side `s`. Its tip is 4.84 units from the centre and 2.2 high, just
  // under the rim, which is about 2.3 above the deck there.
  const keil = (x: number, s: number) =>
    svg`M${x + 0.55 * R * s} ${DECK_Y}H${x + 0.95 * R * s}L${x + 0.78 * R * s} ${DECK_Y - 2.2}Z`;
  // Trestle and rear drums come first so that the front row covers them. Wedges are drawn at all
  // front places, even those without a drum, and the deck comes last, closing the lower edge.
  return gruppe(
    "kasten kasten--trommel",
    beiAnteilen(KASTEN_ANFANG, ende, 0.12, 0.5, 0.88).map((x) => mittig(x, DECK_Y - BOCK, 1.2, BOCK, bock)),
    feld(4.2, ende - 2, DECK_Y - BOCK, DECK_Y - BOCK + 1.3, bock),
    trommeln(hinten, vorrat - JE_REIHE, DECK_Y - BOCK - R, 0.25),
    trommeln(vorn, vorrat, DECK_Y - R, 0),
    wege(
      vorn.flatMap((x) => BEIDSEITS.map((s) => keil(x, s))),
      zart(farben.holz),
    ),
    zeichneDeck(KASTEN_ANFANG, ende, wf),
  );
}
