// Der Blechkeil vor der Rauchkammer und die Haube, die Dom und Sandkasten verbirgt.
import { zeichneKesselband } from "../../fahrzeug/armaturen.ts";
import { messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  ellipse,
  feld,
  gruppe,
  linie,
  type Punkt,
  pfad,
  reihe,
  senkrecht,
  svg,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import { umlaufHoeheBei } from "../aufbau/umlauf.ts";
import type { Lokzeichnung, Strecke } from "../lokzeichnung.ts";
import { bauteil, rauchkammerScheitel } from "../zeichner.ts";

/**
 * Measures of wedge and casing in drawing units, x from the front to the rear. The outlines walk
 * through these points in a fixed order and sort nothing, so `ring`, `mantelVon`, `buckelVon`,
 * `buckelSchraeg` and `buckelBis` have to rise.
 */
export interface Windschneide {
  spitze: number;
  spitzeOben: number;
  /** Hier stößt der Keil an den Mantel. */
  ring: number;
  mantelVon: number;
  mantelOben: number;
  buckelVon: number;
  buckelSchraeg: number;
  buckelBis: number;
  buckelOben: number;
  flansch?: Strecke & { oben: number };
  /** Die offene Kaminklappe, bei `an` angeschlagen */
  klappe?: Punkt & { an: number };
}

export function zeichneWindschneidenRing(
  x: number,
  oben: number,
  unten: number,
  f: Lokfarben,
  w: number,
  farbe: string,
) {
  // The two thin lines flank the brass band at 0.5 on either side of its centre.
  return reihe(
    zeichneKesselband(x, oben, unten, f, w, { ton: messingFarbe(f), breite: 0.55 }),
    BEIDSEITS.map((s) => senkrecht(x + 0.5 * s, oben + 0.2, unten, stumpf(farbe, 0.18))),
  );
}

function zeichneMantel(wind: Windschneide, f: Lokfarben, w: number, m: Lokzeichnung): string {
  const { ring, mantelVon, mantelOben, buckelVon, buckelSchraeg, buckelBis, buckelOben } = wind;
  const { umlauf, umlaufVorn: stufe } = m;
  const blech = schattiere(f.kessel);
  // Goes clockwise from the ring: along the smokebox crown, up to the casing, in an S-curve onto
  // the hump, down its rear end and back along the running board. Where the lower front part of
  // the board ends ahead of the hump's rear, the underside follows the step: with `stufe.bis` 20
  // the curve runs from x 20.8 to 19.2. Otherwise it stays level at `umlauf`.
  const umriss = reihe(
    svg`M${ring} ${rauchkammerScheitel(m)}H${mantelVon}V${mantelOben}H${buckelVon}`,
    svg`C${buckelVon + 1.4} ${mantelOben} ${buckelSchraeg - 1.6} ${buckelOben} ${buckelSchraeg} ${buckelOben}`,
    svg`H${buckelBis - 1.6}q1.6 0 1.6 1.6V${umlauf}`,
    stufe &&
      stufe.bis < buckelBis &&
      svg`H${stufe.bis + 0.8}C${stufe.bis} ${umlauf} ${stufe.bis} ${stufe.y} ${stufe.bis - 0.8} ${stufe.y}`,
    svg`H${ring}Z`,
  );
  const zierstrich =
    svg`M${mantelVon + 0.6} ${mantelOben + 1.2}H${buckelVon}` +
    svg`M${buckelSchraeg + 0.4} ${buckelOben + 1.6}H${buckelBis - 0.6}V${umlauf - 0.6}`;
  const nieten = nietung(blech.grund, 1.1, 0.15);
  return reihe(
    pfad(umriss, voll(blech.grund, w)),
    feld(buckelSchraeg, buckelBis - 1.8, buckelOben + 0.5, buckelOben + 1.5, flaeche(blech.licht, 0.5)),
    feld(mantelVon + 0.4, buckelVon + 0.4, mantelOben + 0.5, mantelOben + 1.4, flaeche(blech.licht, 0.45)),
    pfad(zierstrich, stumpf(f.linie, 0.22)),
    nieten.spalte(mantelVon + 1, mantelOben + 2.2, umlaufHoeheBei(m, wind.spitze) - 1),
    nieten.spalte(buckelBis - 1, buckelOben + 2.4, umlauf - 1),
  );
}

/**
 * The sloping base starts 0.3 inside the hump and reaches 0.1 under the plate, which closes both
 * seams.
 */
function zeichneDomflansch({ von, bis, oben }: Strecke & { oben: number }, buckel: number, f: Lokfarben, w: number) {
  const messing = schattiere(messingFarbe(f));
  return gruppe(
    "domflansch",
    pfad(
      svg`M${von - 0.4} ${buckel + 0.3}L${von} ${oben + 0.9}H${bis}L${bis + 0.4} ${buckel + 0.3}Z`,
      fein(messing.grund, w),
    ),
    feld(von - 0.3, bis + 0.3, oben, oben + 1, fein(messing.schatten, w), 0.3),
    waagrecht(von + 0.5, bis - 0.5, oben + 1.4, stumpf(messing.licht, 0.3)),
  );
}

function zeichneKeil({ spitze, spitzeOben, ring, mantelVon }: Windschneide, f: Lokfarben, w: number, m: Lokzeichnung) {
  const blech = schattiere(f.kessel);
  // Taken at the tip, since the running board may lie lower there than `m.umlauf`.
  const unten = umlaufHoeheBei(m, spitze);
  const oben = rauchkammerScheitel(m) + 0.1;
  // The wedge rises to the front foot of a `keil` chimney if that is known; for other chimneys, or
  // without the value, it ends 0.3 ahead of the ring.
  const schlot = (m.kamin?.form === "keil" ? m.kamin.vornFuss : undefined) ?? ring - 0.3;
  const umriss =
    svg`M${ring + 0.4} ${unten}H${spitze}V${spitzeOben}` +
    svg`C${spitze + 0.6} ${spitzeOben - 3.8} ${schlot - 2.4} ${oben + 1} ${schlot} ${oben}H${ring + 0.4}Z`;
  const zierstrich =
    svg`M${spitze + 0.55} ${unten - 0.55}V${spitzeOben + 0.1}` +
    svg`C${spitze + 1.1} ${spitzeOben - 3.4} ${schlot - 2.4} ${oben + 1.6} ${schlot - 0.4} ${oben + 0.7}`;
  // The wedge reaches 0.4 past the ring, and the lower lining runs on to the casing. The ring
  // comes last because it hides the joint and crosses the lining.
  return reihe(
    pfad(umriss, voll(blech.grund, w)),
    senkrecht(spitze + 0.45, spitzeOben + 0.8, unten - 1, stumpf(blech.licht, 0.6, 0.55)),
    pfad(zierstrich, stumpf(f.linie, 0.28)),
    waagrecht(spitze + 0.6, mantelVon - 0.4, unten - 0.55, stumpf(f.linie, 0.28)),
    nietung(blech.grund, 0.9, 0.15).spalte(spitze + 1.1, spitzeOben + 0.6, unten - 1),
    zeichneWindschneidenRing(ring, oben + 0.2, unten - 0.2, f, w, f.linie),
  );
}

/**
 * The casing has to come before the wedge, which overlaps it at the ring. Flange and chimney flap
 * are optional and drawn when given.
 */
export const zeichneWindschneide = bauteil("wind", (wind, f, w, m) => {
  const { flansch, klappe } = wind;
  return gruppe(
    "windschneide",
    zeichneMantel(wind, f, w, m),
    flansch && zeichneDomflansch(flansch, wind.buckelOben, f, w),
    zeichneKeil(wind, f, w, m),
    klappe &&
      gruppe(
        "kaminklappe",
        linie(klappe.an, klappe.y + 0.1, klappe.x, klappe.y, stumpf(f.lokDunkel, 0.4)),
        ellipse(klappe.x, klappe.y, 2.6, 0.4, fein(f.lokDunkel, w)),
      ),
  );
});
