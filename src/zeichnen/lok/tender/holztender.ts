// Die ältesten Tender: ein Bretterkasten und ein Fass auf Rädern.
import { bildeRadgruppe } from "../../fahrzeug/beweglich.ts";
import { messingFarbe, mischeFarbe, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { zeichneFass, zeichneFassLager } from "../../fahrzeug/fass.ts";
import { zeichneAchshalter } from "../../fahrzeug/federung.ts";
import {
  feld,
  kreis,
  linie,
  mittig,
  type Paar,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  umAchse,
  verteile,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { zeichneStrichmuster } from "../../fahrzeug/oberflaeche.ts";
import { zeichneHolzrad, zeichneRadGlanz } from "../../fahrzeug/raeder.ts";
import { fein, flaeche, passeUmrissBreite, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon } from "../anstrich/farbverweis.ts";
import type { Kohlewahl } from "../aufbau/kohlenkasten.ts";
import type { Feld, Hoehen, Strecke } from "../lokzeichnung.ts";
import {
  type Gespann,
  type LeichteBohlen,
  type Tendermasse,
  zeichneKoks,
  zeichneLeichteBohlen,
  zeichneSpreizbremse,
  zeichneTenderraeder,
} from "./tenderteile.ts";

/**
 * Heights are SVG y values with the rail at 0, so a part further up has the smaller number and
 * `oben` is below `unten` in value. Both wooden tenders share these measures because
 * zeichneLeichteBohlen, zeichneSpreizbremse and the spindle are drawn the same way for each.
 */
interface Holzmasse extends Tendermasse, Hoehen, LeichteBohlen {
  /** x der Handbremse */
  spindel: number;
}

export interface Holzkastentender extends Holzmasse {
  form: "holzkasten";
  /**
   * Left and right edge of the plank box; its height comes from `oben` and `unten`.
   */
  kasten: Paar;
  /**
   * Lower edge of the frame beam. Its upper edge is the box's `unten`, so the two have to stay in
   * order: with -12.6 and -9.4 the beam is 3.2 high.
   */
  traeger: number;
  /**
   * Counts only the stakes between the two at the box ends. Drawing asks for leisten + 2
   * positions, so 3 here gives 5 stakes.
   */
  leisten: number;
  deckel: number;
  /**
   * Prefix for the wheel groups; the axle's index is appended, so "lauf" becomes "lauf0" and
   * "lauf1".
   */
  kennung: string;
  kohle: Kohlewahl & Strecke;
}

/** `oben` und `unten` sind hier die Kanten des Rahmens. */
export interface Fasstender extends Holzmasse {
  form: "fass";
  /**
   * One complete name per axle, read by index and used without a suffix, so the list must be at
   * least as long as `achsen`.
   */
  kennungen: readonly string[];
  /**
   * Needs an `oben` of its own: the heap lies in the small plank box at -15.4, while the tender's
   * `oben` is the frame edge at -11.4.
   */
  kohle: Kohlewahl & Strecke & { oben: number };
  fass: Strecke & { r: number; boden: number; holz: string; lager: number };
  /**
   * A plain colour that is passed through f.daempfen when drawn, unlike the two references below,
   * which farbeVon resolves against the locomotive's colours.
   */
  klotzHolz: string;
  radHolz: Farbverweis;
  radTon: Farbverweis;
}

/**
 * `unten` comes before `oben` because the post is drawn upward from the frame. The light stroke
 * sits 0.12 to the right and stops 0.2 short at both ends, which makes the post look round. The
 * disc comes last so that it covers the start of the crank.
 */
function zeichneSpindel(x: number, unten: number, oben: number, { f, w }: Gespann): string {
  const eisen = schattiere(f.rahmen);
  return reihe(
    senkrecht(x, unten, oben, stumpf(eisen.schatten, 0.55)),
    senkrecht(x + 0.12, unten - 0.2, oben + 0.2, stumpf(eisen.licht, 0.16)),
    linie(x, oben + 0.1, x + 1.55, oben - 0.75, strich(f.metall, 0.35)),
    kreis(x, oben + 0.1, 0.4, fein(f.metall, w)),
  );
}

/**
 * Three stacked rectangles give a beam lit from above. The light strip ends 0.62 below the top and
 * the shadow begins 0.58 above the bottom, so a beam lower than 1.2 would make them overlap. The
 * fass frame, 2.6 high, keeps 1.4 of its base colour between them.
 */
function zeichneBalken({ von, bis, oben, unten }: Feld, farbe: string, w: number): string {
  const holz = schattiere(farbe);
  return reihe(
    feld(von, bis, oben, unten, voll(holz.grund, w)),
    feld(von + 0.1, bis - 0.1, oben + 0.1, oben + 0.62, flaeche(holz.licht)),
    feld(von + 0.1, bis - 0.1, unten - 0.58, unten - 0.1, flaeche(holz.schatten)),
  );
}

function zeichneBretterkasten(
  { kasten: [von, bis], oben, unten, leisten }: Holzkastentender,
  { f, w }: Gespann,
): string {
  // The planks are darkened toward the outline colour by 0.28 and the stakes by 0.5, so the stakes
  // stand out from the planks even when a livery changes f.lok.
  const holz = mischeFarbe(f.lok, f.kontur, 0.28);
  const licht = mischeFarbe(holz, "#f0e2c8", 0.22);
  const runge = schattiere(mischeFarbe(f.lok, f.kontur, 0.5));
  const eisen = schattiere(f.rahmen);
  // x and y give the outer corner, while sx and sy are 1 or -1 and mirror one path into all four
  // corners. With sx = -1 the arms run to the left. In the second path the zero-length `h0` pieces
  // are the bolts: SVG paints them only when the line cap is round or square, so the stroke style
  // must keep such a cap.
  const winkel = (x: number, y: number, sx: number, sy: number) => [
    pfad(svg`M${x} ${y}h${1.5 * sx}v${0.42 * sy}h${-1.08 * sx}v${1.08 * sy}H${x}Z`, fein(eisen.grund, w)),
    pfad(
      svg`M${x + 0.21 * sx} ${y + 0.21 * sy}h0m${0.94 * sx} 0h0m${-0.94 * sx} ${0.94 * sy}h0`,
      strich(eisen.licht, 0.24),
    ),
  ];
  // Later parts cover earlier ones: planks, gaps, stakes, corner irons, then the top rail. The
  // light stripes use the same 2.1 spacing as the dark gaps but are shifted by 0.25, giving each
  // gap a lit edge. The last stake position is replaced by bis - 0.9, so that the 0.9 wide stake
  // ends flush with the box, for example 49.5 to 50.4.
  return reihe(
    feld(von, bis, oben, unten, voll(holz, w)),
    zeichneStrichmuster(von, bis, oben + 0.3, unten - 0.3, 2.1, UMRISS_FARBE, 0.45, 0.22),
    zeichneStrichmuster(von + 0.25, bis + 0.25, oben + 0.3, unten - 0.3, 2.1, licht, 0.4, 0.14),
    waagrecht(von + 0.3, bis - 0.3, oben + 0.3, strich(licht, 0.2, 0.6)),
    feld(von + 0.2, bis - 0.2, unten - 1.6, unten - 0.2, flaeche(UMRISS_FARBE, 0.12)),
    verteile(von, bis, leisten + 2)
      .with(-1, bis - 0.9)
      .map(
        (x) =>
          feld(x, x + 0.9, oben, unten, fein(runge.grund, w)) +
          senkrecht(x + 0.68, oben, unten, stumpf(runge.licht, 0.16, 0.8)),
      ),
    [winkel(von, oben, 1, 1), winkel(bis, oben, -1, 1), winkel(von, unten, 1, -1), winkel(bis, unten, -1, -1)],
    feld(von - 0.2, bis + 0.2, oben - 0.5, oben + 0.2, fein(f.metall, w)),
    waagrecht(von, bis, oben - 0.35, stumpf(schattiere(f.metall).licht, 0.14)),
  );
}

export function zeichneHolzkastentender(tender: Holzkastentender, gespann: Gespann): string {
  const { f, w } = gespann;
  const { laenge, achsen, r, oben, unten, traeger, spindel, deckel, kohle, kennung } = tender;
  const guss = schattiere(mischeFarbe(f.rahmen, f.metall, 0.15));
  // The order makes the overlaps. Wheels and brake lie under the frame beam and the axle guards.
  // The lid and the coal come before the plank box, whose boards and top rail then hide the lid's
  // base at oben + 0.3. The brass plate and the spindle go on last, in front of the box.
  return reihe(
    waagrecht(spindel, achsen[0] + r + 0.95, traeger + 0.45, stumpf(schattiere(f.rahmen).schatten, 0.38)),
    zeichneTenderraeder(tender, gespann, { kennung }),
    zeichneSpreizbremse(tender, gespann, { rahmenY: traeger }),
    zeichneBalken({ von: 2, bis: laenge - 2, oben: unten, unten: traeger }, f.rahmen, w),
    nietung(f.rahmen, 2.2, 0.2).zeile(2.9, laenge - 2.9, (unten + traeger) / 2),
    zeichneLeichteBohlen(tender, f),
    achsen.map((x) => zeichneAchshalter(x, r, traeger, f, w)),
    pfad(svg`M${deckel - 3.5} ${oben + 0.3}q3.5 -2.3 7 0Z`, voll(guss.grund, w)),
    pfad(svg`M${deckel - 2.6} ${oben - 0.2}q1.8 -0.8 3.8 -0.7`, strich(guss.licht, 0.3)),
    umAchse(deckel, 0.8, oben - 2.4, oben - 0.7, fein(guss.grund, w)),
    mittig(deckel, oben - 2.8, 2.2, 0.5, fein(f.metall, w), 0.2),
    zeichneKoks(kohle.von, kohle.bis, oben, kohle, gespann),
    zeichneBretterkasten(tender, gespann),
    mittig(laenge / 2, unten - 4.6, 3.6, 1.4, fein(messingFarbe(f), w), 0.2),
    zeichneSpindel(spindel, traeger, oben - 3.2, gespann),
  );
}

function zeichneWasserfass({ fass, oben }: Fasstender, sattelholz: string, { f, w }: Gespann): string {
  // Puts the barrel's underside 0.8 above the frame, leaving room for the saddle. With oben -11.4
  // and radius 4.4 the centre is at -16.6, and the barrel reaches from -21 to -12.2.
  const y = oben - 0.8 - fass.r;
  const koerper = zeichneFass(fass.von, fass.bis, y, fass.r, fass.boden, f.daempfen(fass.holz), f);
  const { sattel, baender } = zeichneFassLager(koerper, fass.von, fass.bis, y, oben, fass.lager, f, sattelholz);
  // The saddle goes behind the barrel and the straps in front of it, and all three get their
  // outline width adjusted together. The filler neck and its cap use fixed x values, both centred
  // on 14.5, which suit a barrel from 8.4 to 20.4; moving the barrel means moving them too.
  return reihe(
    passeUmrissBreite(sattel + koerper.bild + baender, w),
    rechteck(13.7, y - fass.r - 1.3, 1.6, 1.2, fein(sattelholz, w)),
    rechteck(13.4, y - fass.r - 1.6, 2.2, 0.45, fein(f.metall, w), 0.2),
  );
}

/**
 * Many x and y values below are fixed numbers that fit a tender of length 22, such as the beam
 * from 2.2 to 19.8 and the coal box from 2.4 to 8.1. Changing the length or the coal's place in
 * the table does not move them.
 */
export function zeichneFasstender(tender: Fasstender, gespann: Gespann): string {
  const { f, w } = gespann;
  const { achsen, r, oben, unten, spindel, kohle, kennungen } = tender;
  const pfosten = mischeFarbe(f.lok, f.kontur, 0.3);
  const bretter = schattiere(mischeFarbe(f.holz, f.kontur, 0.15));
  // Drawn once and reused for each axle. The spread makes a copy of the colours in which only the
  // wheel's wood and tone are replaced, so the rest of the tender keeps the values in f.
  const rad = zeichneHolzrad(r, 10, { ...f, holz: farbeVon(f, tender.radHolz), rad: farbeVon(f, tender.radTon) }, w);
  const klotz = mischeFarbe(f.daempfen(tender.klotzHolz), f.kontur, 0.15);
  // Wheels come first so that the frame and axle guards overlap them. The coal is drawn before the
  // board box, whose top edge at -15.4 equals kohle.oben, so the boards cover whatever hangs below
  // that edge.
  return reihe(
    achsen.map((x, i) => bildeRadgruppe(kennungen[i], r, x, rad) + zeichneRadGlanz(x, r, f)),
    zeichneSpreizbremse(tender, gespann, { rahmenY: unten, dicke: 0.7, klotz }),
    waagrecht(spindel, achsen[0] + r + 0.75, unten + 0.4, stumpf(schattiere(f.rahmen).schatten, 0.38)),
    zeichneBalken({ von: 2.2, bis: 19.8, oben, unten }, f.lok, w),
    nietung(f.lok, 2, 0.22).zeile(3, 19, (oben + unten) / 2),
    zeichneLeichteBohlen(tender, f),
    achsen.map((x) => zeichneAchshalter(x, r, unten, f, w, { lagen: 4 })),
    zeichneWasserfass(tender, pfosten, gespann),
    zeichneKoks(kohle.von, kohle.bis, kohle.oben, kohle, gespann),
    [2.6, 7.9].map((x) => senkrecht(x, oben, -15.3, stumpf(pfosten, 0.6))),
    feld(2.4, 8.1, -15.4, oben, voll(bretter.grund, w)),
    [-14.05, -12.7].map((y) => waagrecht(2.4, 8.1, y, stumpf(bretter.schatten, 0.2))),
    [-15.15, -13.8, -12.45].map((y) => waagrecht(2.6, 7.9, y, stumpf(bretter.licht, 0.16, 0.8))),
    zeichneSpindel(spindel, unten, -19.4, gespann),
  );
}
