/*
 * Draws a sheet-metal tender in side view: running gear, frame plate, coal, water box, brake
 * column and buffer beams. zeichneRegeltender fixes the painting order, and zeichneKasten supplies
 * the box with its rivets, trim, lid and optional rear platform. Both work from the constant
 * BODEN, where the box stands on the frame plate, so table entries give only the upper edge and
 * the plate's height. Optional measures get their defaults in the drawing functions rather than in
 * the table.
 */
import { zeichneDeckel } from "../../fahrzeug/armaturen.ts";
import { zeichneGriff, zeichneTritt } from "../../fahrzeug/aufstieg.ts";
import { BREMSKLOTZ_FARBE, zeichneBremssaeule } from "../../fahrzeug/bremse.ts";
import { dunkler, schattiere } from "../../fahrzeug/farben.ts";
import { zeichneAchslager, zeichneFeder } from "../../fahrzeug/federung.ts";
import { feld, gruppe, pfad, rechteck, reihe, svg, waagrecht, wiederhole } from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import { zeichneVorrat } from "../aufbau/kohlenkasten.ts";
import {
  type Gespann,
  type Tendermasse,
  zeichneSchwereBohlen,
  zeichneTenderbremse,
  zeichneTenderraeder,
  zeichneWappen,
} from "./tenderteile.ts";

export interface Regeltender extends Tendermasse {
  /**
   * Having no tag is what marks this type: the switch in tender.ts reaches it through its default
   * branch, and the stroke width is chosen by testing for a missing form.
   */
  form?: undefined;
  oben: number;
  /**
   * End of the coal space. Up to here the box wall stays 1 below `oben`; over the next 2 it slopes
   * up to full height.
   */
  kohleBis: number;
  /** Höhe der Rahmenwange */
  rahmen?: number;
  /**
   * Defaults to 3.6. The coal always begins 1 behind it.
   */
  kastenVon?: number;
  /** Dahinter liegt eine Bühne. */
  kastenBis?: number;
  /**
   * Without it the lid is 3 wide and sits 6.4 before the rear edge of the box.
   */
  deckel?: { x: number; breite: number };
  /**
   * Missing or 0 gives one trim panel across the whole box.
   */
  felder?: number;
  /**
   * The crest's x. It is compared with undefined, so 0 would still be drawn.
   */
  adler?: number;
}

/**
 * Shared edge of box and frame plate. Step, springs and platform are all placed relative to it, so
 * changing it shifts them together.
 */
const BODEN = -11.6;

/**
 * `ende` is the tender's length, not the platform's width. The sheet falls from 7.7 high at the
 * box to 6.4 at ende - 2.4, and the handrail stands just behind it.
 */
function zeichneTenderBuehne(von: number, ende: number, boden: number, f: Lokfarben, w: number): string {
  const blech = schattiere(f.lok);
  return gruppe(
    "tender-buehne",
    pfad(svg`M${von} ${boden}v-7.7L${ende - 2.4} ${boden - 6.4}V${boden}Z`, voll(blech.grund, w)),
    rechteck(von + 0.8, boden - 3.4, ende - von - 4.2, 3, stumpf(blech.schatten, 0.3), 0.2),
    zeichneGriff(ende - 2, boden - 9, boden - 0.6, f),
  );
}

function zeichneKasten(tender: Regeltender, gespann: Gespann): string {
  const { f, w } = gespann;
  const { laenge, oben, kohleBis, felder, adler, deckel, kastenVon: von = 3.6, kastenBis: bis = laenge - 2.6 } = tender;
  const blech = schattiere(f.lok);
  // Runs from the front top edge down, along the floor, up the back and round the rear corner with
  // radius 1.4, then forward to the slope that drops 1 to the coal space.
  const umriss = svg`M${von} ${oben + 1}V${BODEN}H${bis}V${oben + 1.4}q0 -1.4 -1.4 -1.4H${kohleBis + 2}l-2 1Z`;
  const zierfeld = (x1: number, x2: number, rund: number) =>
    feld(x1, x2, oben + 2.8, BODEN - 1.6, stumpf(f.linie, 0.2, 0.8), rund);
  // Spacing of the trim panels, leaving 1.8 free at each end of the box and 1.2 between
  // neighbours. A box from 3.6 to 63.6 with 3 panels gets 19.2: the first runs from 5.4 to 23.4,
  // the second starts at 24.6 and the last ends at 61.8.
  const teilung = (bis - von - 2.4) / (felder ?? 1);
  return reihe(
    pfad(umriss, voll(blech.grund, w)),
    pfad(svg`M${kohleBis + 2.2} ${oben + 0.45}H${bis - 1.4}q0.95 0 0.95 0.95`, stumpf(blech.licht, 0.45)),
    feld(von, kohleBis, oben + 0.4, oben + 1.3, fein(blech.schatten, w)),
    [oben + 1.8, BODEN - 0.7].map((y) => nietung(blech.grund, 1.1, 0.2).zeile(von + 0.6, bis - 0.6, y)),
    felder
      ? wiederhole(felder, (i) => zierfeld(von + 1.8 + i * teilung, von + 0.6 + (i + 1) * teilung, 0.4))
      : zierfeld(von + 1.8, bis - 2.6, 0.6),
    adler !== undefined && zeichneWappen(adler, (oben + BODEN) / 2, 1.15, gespann),
    tender.kastenBis !== undefined && zeichneTenderBuehne(bis, laenge, BODEN, f, w),
    zeichneDeckel(deckel?.x ?? bis - 6.4, oben, f, w, { breite: deckel?.breite ?? 3 }),
  );
}

export function zeichneRegeltender(tender: Regeltender, gespann: Gespann): string {
  const { f, w, bau } = gespann;
  const { laenge, achsen, r, oben } = tender;
  // Lower edge of the frame plate: a `rahmen` of 6.4 gives -5.2, the default 3.8 gives -7.8.
  const wange = BODEN + (tender.rahmen ?? 3.8);
  const dunkel = schattiere(dunkler(f.lokDunkel, 0.3));
  // Die Kohle liegt im Kasten, auch wo er weiter hinten beginnt.
  const kohleVon = (tender.kastenVon ?? 3.6) + 1;
  // The dark underframe lies at the back and the coal goes before the box, so the box overlaps it.
  // Wheels follow the frame plate, with brakes, axle boxes and springs over them. Because slice(1)
  // drops the first axle, achsen[i] is the axle ahead of x; axles 19 and 37 with r 5 are joined
  // from 22 to 34, clear of the hubs.
  return reihe(
    feld(3, laenge - 3, wange - 0.5, -2.6, flaeche(dunkel.grund)),
    achsen.slice(1).map((x, i) => waagrecht(achsen[i] + 0.6 * r, x - 0.6 * r, -3.4, stumpf(dunkel.licht, 0.35))),
    feld(1.6, laenge - 1.6, BODEN, wange, voll(f.rahmen, w)),
    zeichneSchwereBohlen(tender, f),
    zeichneVorrat(kohleVon, tender.kohleBis, oben - 0.2, f, w, { saat: `tender-${bau}`, hoehe: 2.6, brocken: 0.6 }),
    zeichneKasten(tender, gespann),
    zeichneBremssaeule(5.2, BODEN, oben - 2.6, f, w),
    zeichneTritt(3.2, BODEN + 5.4, BODEN + 3.8, f, w),
    zeichneTenderraeder(tender, gespann),
    zeichneTenderbremse(tender, gespann, { seite: -1, rahmenY: wange, dicke: 0.9, klotz: BREMSKLOTZ_FARBE }),
    achsen.map((x) => [
      zeichneAchslager(x, -r, f, w, { breite: 3, hoehe: 3, ton: dunkler(f.rahmen, 0.2) }),
      zeichneFeder(x, BODEN + 2.2, 7.6, f, w, { ton: dunkler(f.rahmen, 0.15), gehaengeBis: BODEN + 0.6 }),
    ]),
  );
}
