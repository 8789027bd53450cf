// Die preußischen Schnellzugtender: die Räder laufen hinter einer gelochten Wange.
import { rohrleger } from "../../fahrzeug/armaturen.ts";
import { zeichneTritt } from "../../fahrzeug/aufstieg.ts";
import { BREMSKLOTZ_FARBE, zeichneBremssaeule } from "../../fahrzeug/bremse.ts";
import { dunkler, heller, schattiere } from "../../fahrzeug/farben.ts";
import { zeichneAchslager, zeichneFeder } from "../../fahrzeug/federung.ts";
import {
  BEIDSEITS,
  eckweg,
  feld,
  feldweg,
  gelocht,
  linie,
  mittig,
  type Paar,
  pfad,
  reihe,
  senkrecht,
  svg,
  umAchse,
  verschoben,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import { zeichneVorrat } from "../aufbau/kohlenkasten.ts";
import { zeichneZweiteLaterne } from "../aufbau/laternen.ts";
import type { Feld, Hoehen, Linienstueck, Strecke } from "../lokzeichnung.ts";
import {
  type Gespann,
  type Tendermasse,
  zeichneSchwereBohlen,
  zeichneTenderbremse,
  zeichneTenderraeder,
  zeichneWappen,
} from "./tenderteile.ts";

/**
 * Measures in the drawing's units: x runs from the front end backwards, y is negative upwards with
 * the axles at -r. A smaller y is therefore higher, and each "oben" has to be less than its
 * "unten".
 */
interface Aussenmasse {
  /**
   * leiste is the height of a moulding with a rivet row just below it. rund rounds the upper front
   * corner only; the rear corner stays square.
   */
  kasten: Feld & { leiste: number; rund?: number };
  /** Eine niedrigere Stufe vor dem Kasten */
  vorn?: { von: number; oben: number };
  /**
   * Panels as x ranges sharing feldOben and feldUnten. Keep them in order from left to right,
   * since a rivet column is set midway between each panel and the next.
   */
  felder?: readonly Paar[];
  feldOben: number;
  feldUnten: number;
  adler: Paar;
  nietSpalten?: readonly number[];
  schraege?: Linienstueck;
  aufsatz?: Strecke & { oben: number };
  rahmen: Hoehen;
  /** Unterkante des Langträgers */
  langtraeger?: number;
  /**
   * Openings as x ranges, all with the same upper and lower edge, through which wheels and brake
   * gear show.
   */
  loecher: readonly Paar[];
  lochOben: number;
  lochUnten: number;
  /** Eine Querstange, durch die Löcher gesehen */
  balken?: Strecke & { y: number };
  /**
   * The x range of a dark strip between the long beam, or the frame top without one, and the top
   * of the openings.
   */
  pfosten?: Paar;
  /**
   * The coal begins at von and runs up to the front of the tank or its step, so no end is stored.
   */
  kohle: { von: number; oben: number };
}

export interface Aussenrahmentender extends Tendermasse {
  form: "aussen";
  aussen: Aussenmasse;
}

/**
 * One tone for everything lying in deep shade: the space behind the frame, the post and the coal
 * recess.
 */
const tiefschatten = (f: Lokfarben) => dunkler(f.lokDunkel, 0.35);

function zeichneWange({ laenge, achsen, r, aussen }: Aussenrahmentender, { f, w }: Gespann): string {
  const { loecher, lochOben, lochUnten, langtraeger, pfosten } = aussen;
  const { oben, unten } = aussen.rahmen;
  const eisen = schattiere(f.rahmen);
  const nietton = heller(f.rahmen, 0.35);
  const nieten = nietung(nietton, 0.8, 0.2);
  // The sides run straight down to -7.2 and then curve inwards over 4 units to the lower edge.
  // This expects the lower edge below -7.2; a higher one would turn the corners upwards.
  const umriss =
    svg`M1.6 ${oben}H${laenge - 1.6}V-7.2Q${laenge - 2.6} ${unten} ${laenge - 5.6} ${unten}` +
    svg`H5.6Q2.6 ${unten} 1.6 -7.2Z`;
  // Common reference for axle guides, their rivets and springs, which keeps them together when the
  // beam changes. With langtraeger at -14 the seat is -16.5, the spring starts at -12 and the
  // guide at -11.9.
  const federsitz = langtraeger === undefined ? oben : langtraeger - 2.5;
  // Openings are cut out of the plate itself, not painted on, so what was drawn earlier stays
  // visible in them. Rivets, beam, guides, axle boxes and springs then lie on top in this order; a
  // tender without beam or post passes false or undefined for them.
  return reihe(
    gelocht(
      reihe(
        umriss,
        loecher.map(([von, bis]) => feldweg(von, bis, lochOben, lochUnten, 0.9)),
      ),
      voll(eisen.grund, w),
    ),
    waagrecht(2, laenge - 2, oben + 1.1, stumpf(eisen.licht, 0.3)),
    nieten.zeile(2.4, laenge - 2.4, oben + 0.55),
    loecher.map(([von, bis]) => [lochOben - 0.6, lochUnten + 0.6].map((y) => nieten.zeile(von + 0.6, bis - 0.6, y))),
    langtraeger !== undefined && [
      feld(1.6, laenge - 1.6, oben, langtraeger, fein(eisen.schatten, w)),
      waagrecht(2, laenge - 2, langtraeger + 0.25, stumpf(nietton, 0.4)),
      nieten.zeile(2.4, laenge - 2.4, langtraeger + 0.8),
    ],
    pfosten && feld(...pfosten, langtraeger ?? oben, lochOben, fein(tiefschatten(f), w)),
    achsen.map((x) => [
      umAchse(x, 2.3, federsitz + 4.6, unten, fein(eisen.grund, w), 0.3),
      zeichneAchslager(x, -r, f, w, { breite: 2.8, hoehe: 3.4, ton: dunkler(f.rahmen, 0.15) }),
      BEIDSEITS.map((s) => nietung(nietton, 0.7, 0.16).spalte(x + 1.9 * s, federsitz + 5.2, unten - 0.6)),
      zeichneFeder(x, federsitz + 4.5, 9, f, w, {
        ton: heller(f.rahmen, 0.12),
        gehaengeBis: langtraeger ?? oben + 0.3,
      }),
    ]),
  );
}

function zeichneKasten(aussen: Aussenmasse, gespann: Gespann): string {
  const { f, w } = gespann;
  const { vorn, felder = [], feldOben, feldUnten, schraege, aufsatz } = aussen;
  // The default for rund shapes the corner and the rim, but the front rivet column adds only an
  // explicitly given value. A rund of 3 starts that column at oben + 4.8, no value at oben + 1.8.
  const { von, bis, oben, unten, leiste, rund = 1.6 } = aussen.kasten;
  const blech = schattiere(f.lok);
  const naht = nietung(heller(f.lok, 0.35), 0.9, 0.17);
  const stoss = nietung(heller(f.lok, 0.35), 0.9, 0.21);
  // The rim stands out 0.3 at both ends and 0.4 above the sheet, and follows the rounded front
  // corner down to oben + 1.3.
  const bord = svg`M${bis + 0.3} ${oben - 0.4}H${von + rund - 0.3}Q${von - 0.3} ${oben - 0.4} ${von + 0.3} ${oben + 1.3}L${von + rund} ${oben + 0.5}H${bis}Z`;
  // The step comes first and reaches 0.5 under the tank, so no gap shows at the joint. The lower
  // rivet row then runs through step and tank together. Panels at 10 to 20 and 22 to 32 get their
  // joint at x 21; the last panel has none behind it.
  return reihe(
    vorn && [
      feld(vorn.von, von + 0.5, vorn.oben, unten, voll(blech.grund, w)),
      waagrecht(vorn.von + 0.3, von, vorn.oben + 0.3, stumpf(blech.licht, 0.3)),
    ],
    pfad(svg`${eckweg(von, oben, rund, bis)}V${unten}H${von}Z`, voll(blech.grund, w)),
    pfad(bord, fein(blech.grund, w)),
    waagrecht(von + rund, bis - 0.3, oben + 0.3, stumpf(blech.licht, 0.3)),
    waagrecht(von + 0.3, bis - 0.3, leiste, stumpf(blech.licht, 0.35)),
    naht.zeile(von + 0.5, bis - 0.5, leiste + 0.45),
    naht.zeile((vorn?.von ?? von) + 0.5, bis - 0.5, unten - 0.4),
    felder.map(([x1, x2], i) => [
      feld(x1, x2, feldOben, feldUnten, stumpf(f.linie, 0.22, 0.85), 0.3),
      senkrecht(x2 + 0.25, feldOben, feldUnten, stumpf(blech.schatten, 0.2)),
      i < felder.length - 1 && stoss.spalte((x2 + felder[i + 1][0]) / 2, feldOben, feldUnten),
    ]),
    stoss.spalte(von + 0.45, oben + 1.8 + (aussen.kasten.rund ?? 0), unten - 0.8),
    stoss.spalte(bis - 0.45, oben + 1.8, unten - 0.8),
    aussen.nietSpalten?.map((x) => stoss.spalte(x, oben + 1.2, unten - 0.8)),
    schraege && [
      linie(...schraege.von, ...schraege.bis, stumpf(blech.licht, 0.35)),
      verschoben(0, 0.4, stoss.schraeg(...schraege.von, ...schraege.bis)),
    ],
    naht.zeile(von + rund, bis - 0.5, oben + 1.2),
    zeichneWappen(...aussen.adler, 1.2, gespann),
    aufsatz && feld(aufsatz.von, aufsatz.bis, aufsatz.oben, oben - 0.4, fein(f.lokDunkel, w), 0.15),
  );
}

export function zeichneAussenrahmentender(tender: Aussenrahmentender, gespann: Gespann): string {
  const { f, w, lok, bau } = gespann;
  const { laenge, r, aussen } = tender;
  const { kasten, rahmen, balken, kohle } = aussen;
  // Front face of the body, at the step if there is one. Coal and the front handrail both end or
  // stand here, so they move along with a changed step.
  const stirn = aussen.vorn?.von ?? kasten.von;
  // The ladder stands 0.4 behind the rear wall, and its rungs reach 0.8 forward to meet it.
  const leiter = kasten.bis + 0.4;
  const rohr = rohrleger(f, w);
  // The order makes the depth: dark ground, crossbar, wheels and brake first, then the pierced
  // frame over them, and the coal before the tank. Lantern, ladder and front handrail have fixed
  // heights, so a body of another height needs these numbers adjusted too. The coal's seed
  // contains bau, so an equal bau passes an equal seed.
  return reihe(
    feld(3, laenge - 3, rahmen.oben, 1 - r, flaeche(tiefschatten(f))),
    balken && [
      feld(balken.von, balken.bis, balken.y - 0.6, balken.y + 0.6, fein(schattiere(f.metall).schatten, w), 0.2),
      mittig((balken.von + balken.bis) / 2, balken.y - 1.2, 1.4, 2.4, flaeche(f.metall)),
    ],
    zeichneTenderraeder(tender, gespann, { offen: true, flansch: lok.flansch }),
    zeichneTenderbremse(tender, gespann, { seite: -1, rahmenY: rahmen.oben + 1, dicke: 0.9, klotz: BREMSKLOTZ_FARBE }),
    zeichneWange(tender, gespann),
    zeichneSchwereBohlen(tender, f),
    feld(kohle.von, stirn, kohle.oben + 1, kasten.unten, flaeche(tiefschatten(f))),
    zeichneVorrat(kohle.von, stirn, kohle.oben + 1.4, f, w, { saat: `tender-${bau}`, hoehe: 1.6, brocken: 0.5 }),
    zeichneKasten(aussen, gespann),
    zeichneZweiteLaterne(laenge - 2.4, -16.6, -12.8, f, w, true),
    rohr(0.35, [leiter, -23.4], [leiter, -13]),
    [-22, -19.8, -17.6, -15.4].map((y) => rohr(0.25, [leiter, y], [leiter - 0.8, y])),
    rohr(0.35, [stirn - 0.6, -26], [stirn - 0.6, -13.2]),
    zeichneBremssaeule(5.2, rahmen.oben, kohle.oben + 0.6, f, w),
    zeichneTritt(6.6, -7.8, rahmen.oben + 1, f, w),
    zeichneTritt(6.6, -3.6, -7.8, f, w),
    zeichneTritt(laenge - 3.4, rahmen.unten - 0.6, rahmen.oben + 1, f, w, { breite: 2.2 }),
  );
}
