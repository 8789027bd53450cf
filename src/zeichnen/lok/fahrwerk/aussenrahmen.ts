// Die Rahmen der ersten Loks liegen vor den Rädern.
import { heller, mischeFarbe, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { zeichneAchslager } from "../../fahrzeug/federung.ts";
import {
  BEIDSEITS,
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  type Paar,
  pfad,
  svg,
  trapez,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung, zeichneNietlinie, zeichneNietstrich } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import { type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import type { Feld, MitTon } from "../lokzeichnung.ts";
import type { Rad } from "./radsaetze.ts";

/**
 * A wheel stands on y = 0 and y grows downwards, so its axle centre lies at -r. The drawers below
 * derive every bearing height from that.
 */
type Achse = Pick<Rad, "x" | "r">;

interface Halterrahmen extends Feld, MitTon {
  form: "halter";
  halter: readonly Achse[];
}

interface Balkenrahmen extends Feld {
  form: "balken";
  lager: readonly Achse[];
  stuetzen: readonly number[];
  /**
   * The y where the supports end; their other end is the beam's top edge `oben`.
   */
  stuetzeBis: number;
  nieten: number;
}

interface Holzrahmen extends Feld, MitTon {
  /**
   * May be left out: zeichneAussenrahmen takes whatever is neither "halter" nor "balken" as wood.
   */
  form?: "holz";
  /** Die Wölbung über der Treibachse; `punkte` sind die sechs x ihrer Kurve. */
  buckel: { x: number; h: number; punkte: readonly number[] };
  gabeln: readonly (Achse & { breit: number; schmal: number })[];
  /** Breite und Höhe der Achslager */
  lager: Paar;
  nieten: number;
}

export type Aussenrahmen = Halterrahmen | Balkenrahmen | Holzrahmen;

/**
 * Each bracket hangs from the frame's lower edge and narrows to 1.6 below the axle centre, and the
 * box is then painted over its foot. For r = 5 the bracket ends at -3.4 and the box runs from -6.4
 * to -3.6, so the axle at -5 sits in its middle.
 */
function zeichneHalterrahmen({ von, bis, oben, unten, halter, ton }: Halterrahmen, f: Lokfarben, w: number) {
  const blech = stufenVon(f, ton ?? "rahmen");
  return gruppe(
    "rahmen",
    feld(von, bis, oben, unten, voll(blech.grund, w)),
    waagrecht(von + 0.4, bis - 0.4, oben + 0.3, stumpf(blech.licht, 0.3)),
    nietung(blech.grund, 1.3, 0.17).zeile(von + 0.8, bis - 0.8, (oben + unten) / 2),
    halter.map(({ x, r }) => [
      trapez(x, unten, 3.2, -r + 1.6, 2, fein(blech.grund, w)),
      BEIDSEITS.map((s) => linie(x + 1.4 * s, unten + 0.2, x + 1.2 * s, -r + 1.3, stumpf(blech.schatten, 0.25))),
      mittig(x, -r - 1.4, 2.6, 2.8, fein(blech.grund, w), 0.3),
      kreis(x, -r, 0.7, fein(mischeFarbe(f.metall, blech.grund, 0.3), w)),
    ]),
  );
}

function zeichneBalkenrahmen(rahmen: Balkenrahmen, f: Lokfarben, w: number): string {
  const { von, bis, oben, unten } = rahmen;
  // The rivet seam runs 0.3 below the middle of the beam: edges at -10 and -8 give -8.7.
  const naht = (oben + unten) / 2 + 0.3;
  // Bearings and supports come before the beam so that it covers their upper ends.
  return gruppe(
    "rahmen",
    rahmen.lager.map(({ x, r }) => trapez(x, unten, 1.6, -r + 1.5, 1.2, fein(f.rahmen, w))),
    rahmen.stuetzen.map((x) => trapez(x, rahmen.stuetzeBis, 0.6, oben, 1, fein(f.rahmen, w))),
    feld(von, bis, oben, unten, voll(f.rahmen, w)),
    waagrecht(von + 0.4, bis - 0.4, oben + 0.5, stumpf(heller(f.rahmen, 0.25), 0.35, 0.8)),
    zeichneNietstrich(von + 1.2, naht, bis - 1.2, naht, rahmen.nieten, f.kontur, 0.2),
  );
}

function zeichneHolzrahmen(rahmen: Holzrahmen, f: Lokfarben, w: number): string {
  const { von, bis, oben, unten, buckel } = rahmen;
  const holz = stufenVon(f, rahmen.ton ?? "holz");
  // All six are needed, from front to back: p1 and p6 are where the curve leaves and rejoins the
  // top edge, the other four are Bézier control points.
  const [p1, p2, p3, p4, p5, p6] = buckel.punkte;
  // Up is negative, so the height is subtracted: oben = -9 and h = 1.5 put the crest at -10.5.
  const kuppe = oben - buckel.h;
  // The control points share the height of the end they belong to. This keeps the curve level at
  // the edge and at the crest, so no kink shows where the pieces meet.
  const balken =
    svg`M${von} ${unten}V${oben}H${p1}C${p2} ${oben} ${p3} ${kuppe} ${buckel.x} ${kuppe}` +
    svg`C${p4} ${kuppe} ${p5} ${oben} ${p6} ${oben}H${bis}V${unten}Z`;
  const gabeln = rahmen.gabeln.map(({ x, r, breit, schmal }) => {
    // The fork starts 0.1 inside the beam, so no gap opens between them, and tapers from `breit`
    // to `schmal` on each side of the axle. Its foot lies 2.15 below the axle centre, at -2.85 for
    // r = 5.
    const gabel =
      svg`M${x - breit} ${unten - 0.1}C${x - schmal - 0.4} ${unten + 0.2} ${x - schmal} ${unten + 1.2} ${x - schmal} ${2.15 - r}` +
      svg`H${x + schmal}C${x + schmal} ${unten + 1.2} ${x + schmal + 0.4} ${unten + 0.2} ${x + breit} ${unten - 0.1}Z`;
    const [breite, hoehe] = rahmen.lager;
    return pfad(gabel, voll(holz.grund, w)) + zeichneAchslager(x, -r, f, w, { breite, hoehe });
  });
  return gruppe(
    "rahmen",
    pfad(balken, voll(holz.grund, w)),
    feld(von + 0.4, bis - 0.4, oben + 0.3, oben + 0.8, flaeche(holz.licht)),
    gabeln,
    zeichneNietlinie(von + 0.9, oben + 1, bis - 0.8, oben + 1, rahmen.nieten, UMRISS_FARBE),
  );
}

/**
 * Wood is the fallback, so a new form must be tested before the last line.
 */
export function zeichneAussenrahmen(rahmen: Aussenrahmen, f: Lokfarben, w: number): string {
  if (rahmen.form === "halter") return zeichneHalterrahmen(rahmen, f, w);
  if (rahmen.form === "balken") return zeichneBalkenrahmen(rahmen, f, w);
  return zeichneHolzrahmen(rahmen, f, w);
}
