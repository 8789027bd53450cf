// Zweiachsige Blechtender der ersten Jahrzehnte.
import { zeichneHandlauf, zeichneTritt } from "../../fahrzeug/aufstieg.ts";
import { zeichneBremssaeule } from "../../fahrzeug/bremse.ts";
import { dunkler, heller, messingFarbeLok, mischeFarbe, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { zeichneAchshalter, zeichneFeder } from "../../fahrzeug/federung.ts";
import {
  BEIDSEITS,
  eckweg,
  ellipse,
  feld,
  gruppe,
  gruppeMit,
  kreis,
  mittig,
  type Paar,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  trapez,
  verteile,
  waagrecht,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import { zeichneKohlenhaufen } from "../../fahrzeug/kohle.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { zeichneZierlinie } from "../../fahrzeug/oberflaeche.ts";
import { fein, flaeche, gerandet, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Kohlewahl } from "../aufbau/kohlenkasten.ts";
import type { Hoehen } from "../lokzeichnung.ts";
import {
  type Gespann,
  type LeichteBohlen,
  type Tendermasse,
  zeichneKoks,
  zeichneLeichteBohlen,
  zeichneSchwereBohlen,
  zeichneSpreizbremse,
  zeichneTenderbremse,
  zeichneTenderraeder,
} from "./tenderteile.ts";

interface Blechkastenmasse extends Tendermasse, LeichteBohlen {
  kasten: Paar;
  oben: number;
  /**
   * Only the cross-frame tender reads von; the other two start the coal just inside the front edge
   * of the tank.
   */
  kohle: Kohlewahl & { von?: number; bis: number };
}

/** Unterkante der Wange und der Achshalter */
interface Hornmasse {
  rahmenU: number;
  /**
   * Lies lower than rahmenU, so it is the larger number; the plate reaches it only at the axles.
   */
  hornU: number;
}

/**
 * Has a plain x range for its coal instead of a Kohlewahl, because its heap is drawn by
 * zeichneKohlenhaufen directly.
 */
export type Fruehtender = Tendermasse & Hoehen & { form: "frueh"; kohle: Paar };
/**
 * unten is both the floor of the tank and the top of the frame, traeger the lower edge of the
 * frame. deckel is the x of the filler lid's centre.
 */
export type Niettender = Blechkastenmasse & { form: "genietet"; unten: number; traeger: number; deckel: number };
/**
 * felder is the number of equal panels, whose width is computed; spalten are the x positions of
 * rivet columns between the two end columns.
 */
export type Doppelrahmentender = Blechkastenmasse &
  Hornmasse & { form: "doppelrahmen"; unten: number; felder: number; spalten: readonly number[] };
/**
 * rahmenO is the top of the frame and also the floor of tank and coal box. kohleKasten is the
 * upper edge of the lower box in front of the tank, on which the coal lies.
 */
export type Kreuzrahmentender = Blechkastenmasse &
  Hornmasse & { form: "kreuzrahmen"; rahmenO: number; kohleKasten: number; saeule: { x: number; oben: number } };

export function zeichneFruehtender(tender: Fruehtender, gespann: Gespann): string {
  const { f, w } = gespann;
  const { laenge, achsen, oben, unten } = tender;
  // The frame has a fixed depth of 4.6 below the tank floor: with unten at -14 it ends at -9.4.
  // Brake, step and footboard struts start from this edge.
  const wange = unten + 4.6;
  const messing = fein(messingFarbeLok(f), w);
  const rand = fein(mischeFarbe(f.lok, f.kontur, 0.25), w);
  const nietzeile = (y: number) => verteile(4, laenge - 4, 20).map((x) => kreis(x, y, 0.3, flaeche(f.kontur, 0.5)));
  // Each spring is a group of its own that carries the axle's x in data-achse, so it can be
  // matched to its axle. The control point lies 2 below the ends, which makes the curve sag by 1
  // in the middle.
  const feder = (x: number) =>
    gruppeMit(
      svg`class="feder" data-achse="${x}"`,
      pfad(svg`M${x - 4.4} ${unten + 1.4}q4.4 2 8.8 0`, strich(f.metall, 0.9)),
      mittig(x, unten + 2.6, 3.4, 3.2, fein(f.lokDunkel, w), 0.4),
    );
  // Here the wheels come after frame and tank and so stand in front of them, unlike in the other
  // tenders of this group. The springs follow last, or the wheels would cover them. The coal comes
  // before the tank so that the side wall hides its foot.
  return reihe(
    feld(1.6, laenge - 1.6, unten, wange, voll(f.rahmen, w)),
    zeichneSchwereBohlen(tender, f, f.rahmen),
    zeichneKohlenhaufen(...tender.kohle, oben - 0.6, 2.4, mischeFarbe(f.kontur, f.rahmen, 0.35), f, 0.6),
    pfad(svg`M3.6 ${oben}V${unten}H${laenge - 2.4}V${oben}H${laenge - 5}v-1.2H6v1.2Z`, voll(f.lok, w)),
    rechteck(3.2, oben - 0.4, laenge - 5.2, 1, rand, 0.4),
    [oben + 1.4, unten - 0.9].map(nietzeile),
    zeichneZierlinie(5.4, oben + 2.4, laenge - 9.6, unten - oben - 3.8, f.linie, { form: "rund", r: 0.6 }),
    zeichneBremssaeule(4.6, unten, oben - 3.2, f, w),
    zeichneTritt(3.2, wange + 1, wange, f, w),
    rechteck(0.42 * laenge, (oben + unten) / 2 - 1.1, 7, 2.2, messing, 0.3),
    senkrecht(2.2, unten, oben + 2, strich(f.metall, 0.5)),
    pfad(svg`M${laenge - 13} ${oben - 1.2}q2.5 -1.8 5 0Z`, rand),
    kreis(laenge - 10.5, oben - 2.4, 0.45, messing),
    senkrecht(4.6, unten, oben - 3.6, strich(f.rahmen, 0.6)),
    ellipse(4.6, oben - 3.6, 1.4, 0.35, strich(f.metall, 0.4)),
    [2.6, 3.8].map((x) => senkrecht(x, wange, -3.8, strich(f.rahmen, 0.35))),
    rechteck(2.2, -4.1, 2, 0.45, fein(f.holz, w)),
    zeichneTenderraeder(tender, gespann),
    zeichneTenderbremse(tender, gespann, { seite: -1, rahmenY: wange }),
    achsen.map(feder),
  );
}

export function zeichneNiettender(tender: Niettender, gespann: Gespann): string {
  const { f, w } = gespann;
  const { laenge, achsen, r, oben, unten, traeger, deckel, kohle } = tender;
  const [von, bis] = tender.kasten;
  const blech = schattiere(f.lok);
  const messing = messingFarbeLok(f);
  // The rivets take the tank's own colour as their base; the same pen serves the rows and both end
  // columns.
  const naht = nietung(blech.grund, 0.9, 0.17);
  // Wheels and brake are drawn first and disappear partly behind frame and axle guards; the coal
  // goes behind the tank wall. Only the upper front corner is rounded, so the front rivet column
  // starts one unit lower than the rear one. The lined panel keeps 2.4 from every edge, so a tank
  // needs more than 4.8 in length and height. The name plate is centred on laenge, not on the
  // tank.
  return reihe(
    zeichneTenderraeder(tender, gespann),
    zeichneSpreizbremse(tender, gespann, { rahmenY: traeger }),
    feld(1.6, laenge - 1.6, unten, traeger, voll(f.rahmen, w)),
    feld(1.7, laenge - 1.7, unten + 0.1, unten + 0.55, flaeche(schattiere(f.rahmen).licht)),
    nietung(f.rahmen, 2, 0.18).zeile(2.4, laenge - 2.4, (unten + traeger) / 2),
    achsen.map((x) => zeichneAchshalter(x, r, traeger, f, w)),
    zeichneLeichteBohlen(tender, f),
    zeichneKoks(von + 1, kohle.bis, oben, kohle, gespann),
    pfad(svg`M${von} ${unten}V${oben + 2.2}q0 -2.2 2.6 -2.2H${bis}V${unten}Z`, voll(blech.grund, w)),
    pfad(eckweg(von + 0.4, oben + 0.4, 2, bis - 0.4), stumpf(blech.licht, 0.45, 0.8)),
    feld(von + 0.3, bis - 0.3, unten - 2, unten - 0.3, flaeche(blech.schatten, 0.5)),
    [oben + 0.9, unten - 0.6].map((y) => naht.zeile(von + 0.6, bis - 0.6, y)),
    naht.spalte(bis - 0.6, oben + 1.6, unten - 1.2),
    naht.spalte(von + 0.6, oben + 2.6, unten - 1.2),
    feld(von + 2.4, bis - 2.4, oben + 2.4, unten - 2.4, stumpf(f.linie, 0.22), 0.6),
    mittig(laenge / 2, (oben + unten) / 2 - 0.8, 5.2, 1.6, gerandet(f.lokDunkel, messing, 0.22), 0.25),
    pfad(svg`M${deckel - 2} ${oben}q2 -1.6 4 0Z`, fein(blech.schatten, w)),
    kreis(deckel, oben - 1, 0.3, flaeche(messing)),
    zeichneBremssaeule(3.6, unten, oben - 3, f, w),
    zeichneHandlauf(von - 0.2, von + 4, oben - 1.4, f, w, { stuetzen: [von + 3.6], lang: 1.4 }),
    zeichneTritt(2.6, -6, traeger, f, w, { breite: 2 }),
  );
}

/** Eine Wange, die an jeder Achse als Horn herabgreift. */
function zeichneHornwange(tender: Tendermasse & Hornmasse, oben: number, halbUnten: number, { f, w }: Gespann): string {
  const { laenge, rahmenU, hornU } = tender;
  // The lower edge is traced from right to left, so the axles are taken in reverse; this relies on
  // achsen rising from left to right, otherwise the outline would cross itself. toReversed leaves
  // the tender's own list alone. For an axle at 10 with halbUnten 2.2, rahmenU -6 and hornU -3 the
  // path goes to 13, slopes to 12.2 at -3, runs to 7.8 and climbs to 7 at -6.
  const hoerner = tender.achsen
    .toReversed()
    .map((x) => svg`H${x + 3}L${x + halbUnten} ${hornU}H${x - halbUnten}L${x - 3} ${rahmenU}`);
  // The outline expects the pen at rahmenU when each horn begins, and each horn ends there again,
  // so any number of axles can be joined.
  return (
    pfad(svg`M1.4 ${oben}H${laenge - 1.4}V${rahmenU}${reihe(hoerner)}H1.4Z`, voll(f.rahmen, w)) +
    waagrecht(1.8, laenge - 1.8, oben + 0.3, stumpf(schattiere(f.rahmen).licht, 0.25))
  );
}

function zeichneLeiter(oben: number, f: Lokfarben): string {
  // The rails follow oben, but the five rungs spread over fixed heights from -3.2 to -14.4. An
  // upper end lower than -14.4 would leave rungs standing above the rails.
  const stahl = schattiere(f.metall);
  return gruppe(
    "leiter",
    [2, 3.4].map((x) => senkrecht(x, oben, -2.6, stumpf(stahl.schatten, 0.35))),
    verteile(-3.2, -14.4, 5).map((y) => waagrecht(2, 3.4, y, stumpf(stahl.grund, 0.3))),
  );
}

function zeichneHandlaterne(x: number, fuss: number, { f, w }: Gespann): string {
  // All parts are measured upwards from the foot, so the lantern moves as a whole with fuss. At
  // fuss -20 the body spans -23 to -20.9 and the roof reaches up to -23.8.
  const { schatten } = schattiere(f.metall);
  return gruppe(
    "laterne",
    mittig(x, fuss - 0.9, 0.5, 0.9, flaeche(schatten)),
    mittig(x, fuss - 3, 2, 2.1, fein(heller(f.schlot, 0.15), w), 0.2),
    mittig(x, fuss - 2.7, 1.2, 1.4, flaeche(mischeFarbe("#f2e6c0", f.schlot, 0.25))),
    trapez(x, fuss - 3.8, 0, fuss - 3, 1.2, fein(f.schlot, w)),
    pfad(svg`M${x - 0.5} ${fuss - 3.8}q0.5 -1 1 0`, strich(schatten, 0.2)),
  );
}

export function zeichneDoppelrahmentender(tender: Doppelrahmentender, gespann: Gespann): string {
  const { f, w } = gespann;
  const { laenge, achsen, r, oben, unten, rahmenU, felder, kohle } = tender;
  const [von, bis] = tender.kasten;
  const blech = schattiere(f.lokDunkel);
  const naht = nietung(blech.grund, 0.75, 0.14);
  // Subtracts one unit of margin at each end and one between neighbouring panels, felder + 1 in
  // all. A tank from 5 to 33 with three panels gives (28 - 1 - 3) / 3 = 8, so they start at 6, 15
  // and 24 and the last ends at 32. The offset in the loop below uses the same gap and has to
  // change with it.
  const feldbreite = (bis - von - 1 - felder) / felder;
  // The dark strip at the back stands for the inner frame, with wheels and brakes before it and
  // the outer plate over them. Behind each spring a dark patch imitates an opening. Patch and
  // spring have fixed heights while the axle box follows r, so another wheel size calls for a look
  // at both. The rim overhangs the tank by 0.55 at each end, and the hand lantern stands near the
  // rear on top.
  return reihe(
    feld(2.6, laenge - 2.6, unten, -3.6, fein(dunkler(f.rahmen, 0.6), w)),
    zeichneTenderraeder(tender, gespann),
    BEIDSEITS.map((seite) => zeichneTenderbremse(tender, gespann, { seite, rahmenY: rahmenU })),
    zeichneHornwange(tender, unten, 2.2, gespann),
    [unten + 0.7, rahmenU - 0.5].map((y) => nietung(f.rahmen, 0.9, 0.15).zeile(2, laenge - 2, y)),
    achsen.map((x) => [
      pfad(svg`M${x - 3.6} -8.4q3.6 5.8 7.2 0Z`, fein(dunkler(f.rahmen, 0.7), w)),
      zeichneFeder(x, -5.9, 6.2, f, w, { lagen: 5 }),
      mittig(x, -r - 1.6, 2.6, 3.2, fein(schattiere(f.rahmen).schatten, w), 0.3),
      kreis(x, -r, 0.55, flaeche(f.metall)),
    ]),
    zeichneLeichteBohlen(tender, f),
    zeichneKoks(von + 0.6, kohle.bis, oben, kohle, gespann),
    pfad(svg`M${von} ${unten}V${oben + 0.9}l-0.55 -0.9H${bis + 0.55}l-0.55 0.9V${unten}Z`, voll(blech.grund, w)),
    waagrecht(von - 0.3, bis + 0.3, oben + 0.35, stumpf(blech.licht, 0.35, 0.8)),
    waagrecht(von, bis, oben + 0.95, stumpf(UMRISS_FARBE, 0.25, 0.6)),
    feld(von + 0.3, bis - 0.3, unten - 1.6, unten - 0.2, flaeche(blech.schatten, 0.5)),
    wiederhole(felder, (i) =>
      rechteck(von + 1 + i * (feldbreite + 1), oben + 2, feldbreite, unten - oben - 4.2, stumpf(f.linie, 0.18), 0.5),
    ),
    [oben + 1.4, unten - 1].map((y) => naht.zeile(von + 0.5, bis - 0.5, y)),
    [von + 0.5, ...tender.spalten, bis - 0.5].map((x) => naht.spalte(x, oben + 2, unten - 1.6)),
    zeichneLeiter(oben + 1.4, f),
    zeichneHandlauf(von - 0.3, von + 3.4, oben - 1, f, w, { stuetzen: [von + 3], lang: 1 }),
    zeichneBremssaeule(4.6, unten, oben - 2.4, f, w),
    zeichneHandlaterne(bis - 2.4, oben - 0.2, gespann),
  );
}

export function zeichneKreuzrahmentender(tender: Kreuzrahmentender, gespann: Gespann): string {
  const { f, w } = gespann;
  // The column's place comes from the tender's measures here; the other tenders derive it from
  // fixed x values and the tank's top.
  const { laenge, achsen, r, oben, rahmenO, rahmenU, kohle, kohleKasten, saeule } = tender;
  const [von, bis] = tender.kasten;
  const blech = schattiere(f.lok);
  const naht = nietung(blech.grund, 0.9, 0.14);
  // Two right-angled triangles on each side of the axle, one pointing down from the top and one up
  // from the bottom; the metal left between them forms the cross. The factor s mirrors them: for
  // an axle at 10 the right pair spans 10.6 to 13.2, the left pair 9.4 to 6.8.
  const durchbrueche = (x: number) =>
    BEIDSEITS.map(
      (s) =>
        svg`M${x + 0.6 * s} ${rahmenO + 1}h${2.6 * s}l${-2.6 * s} 2.2ZM${x + 0.6 * s} ${rahmenU - 0.6}h${2.6 * s}l${-2.6 * s} -2Z`,
    );
  // The triangles are dark areas painted on the plate, not real openings, so they must follow it
  // and the wheels do not show through. The low box and its coal come before the tank, which
  // covers the heap where it runs on behind. The brake column gets a copy of the colours with a
  // darker metal, which leaves f unchanged for all other parts.
  return reihe(
    feld(2.4, laenge - 2.4, rahmenO, -3.6, fein(dunkler(f.rahmen, 0.6), w)),
    zeichneTenderraeder(tender, gespann),
    zeichneTenderbremse(tender, gespann, { seite: -1, rahmenY: rahmenU }),
    zeichneHornwange(tender, rahmenO, 2.1, gespann),
    pfad(reihe(achsen.map(durchbrueche)), flaeche(dunkler(f.rahmen, 0.72))),
    nietung(f.rahmen, 1, 0.15).zeile(1.9, laenge - 1.9, rahmenO + 0.6),
    achsen.map((x) => [
      mittig(x, -r - 1.5, 2.6, 3, fein(schattiere(f.rahmen).schatten, w), 0.3),
      kreis(x, -r, 0.6, flaeche(mischeFarbe(f.metall, f.rahmen, 0.3))),
    ]),
    zeichneLeichteBohlen(tender, f),
    feld(2.2, von, kohleKasten, rahmenO, voll(f.lokDunkel, w)),
    zeichneKoks(kohle.von ?? von, kohle.bis, kohleKasten, kohle, gespann),
    feld(von, bis, oben + 1.4, rahmenO, voll(blech.grund, w)),
    feld(von + 0.4, bis - 0.4, oben + 1.8, oben + 2.7, flaeche(blech.licht, 0.5)),
    feld(von + 0.3, bis - 0.3, rahmenO - 1.6, rahmenO - 0.2, flaeche(blech.schatten, 0.5)),
    [oben + 2.2, rahmenO - 0.6].map((y) => naht.zeile(von + 0.5, bis - 0.5, y)),
    verteile(von + 0.5, bis - 0.5, 3).map((x) => naht.spalte(x, oben + 2.8, rahmenO - 1.2)),
    pfad(svg`M${von - 0.5} ${oben}H${bis + 0.6}l-0.6 1.4H${von}Z`, fein(f.lokDunkel, w)),
    zeichneBremssaeule(saeule.x, rahmenO, saeule.oben, { ...f, metall: f.lokDunkel }, w),
  );
}
