/*
 * Draws the driver's cab. The last function picks a drawer by form: column cabs and open stands
 * have their own modules, while the closed sheet-metal cab is built here. For that one the
 * interior is painted first, then the wall with its openings punched out, then glazing and roof.
 * The pieces fit because they take their heights from the same helpers for eaves, roof line and
 * boiler top.
 */
import { zeichneGriff } from "../../fahrzeug/aufstieg.ts";
import { dunkler, messingFarbe, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import {
  eckweg,
  feld,
  feldweg,
  gelocht,
  gruppe,
  kreis,
  linie,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  verteile,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, gerandet, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { zeichneAnbauEbene } from "../anbau/anbau.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import { bauteil, kesselScheitel } from "../zeichner.ts";
import { type Blechhaus, dachende, dachHoeheBei, tonnendachweg } from "./haus.ts";
import { fuehrerhausOeffnungen, GEGENSEITE, glasstil, traufeVon, zeichneVerglasung } from "./oeffnungen.ts";
import { zeichneBruestungsstand, zeichneGelaenderstand } from "./offenerstand.ts";
import { zeichneSaeulenhaus, zeichneStirnsaeulenhaus } from "./saeulenhaus.ts";

/** Was man durch die Öffnungen sieht: die andere Wand und die Rückseite des Kessels. */
function zeichneInneres(haus: Blechhaus, m: Lokzeichnung, f: Lokfarben): string {
  // `von` is the front wall and `bis` the rear one; x grows towards the rear and y downwards, so a
  // smaller y is higher.
  const { von, bis } = haus;
  const boden = m.umlauf;
  const decke = traufeVon(haus) + 0.2;
  const wand = schattiere(dunkler(f.lok, 0.42));
  const messing = schattiere(messingFarbe(f));
  const stahl = schattiere(f.metall);
  const x = von + 0.3;
  const scheitel = kesselScheitel(m);
  // The gauge hangs at least 3 above the sill and 2 above the boiler top: brust = -18 and scheitel
  // = -20 give -22.
  const uhr = Math.min(haus.brust - 3, scheitel - 2);
  // The far wall gets openings of its own, and punching them out lets one look right through the
  // cab.
  const gegenueber = reihe(fuehrerhausOeffnungen(haus, boden, ...GEGENSEITE));
  return gruppe(
    "fuehrerhaus-innen",
    gelocht(feldweg(von, bis, decke, boden) + gegenueber, flaeche(wand.grund)),
    feld(von, bis, decke, decke + 1, flaeche(UMRISS_FARBE, 0.35)),
    feld(x, x + 2.4, scheitel - 0.6, boden, flaeche(dunkler(f.kessel, 0.5))),
    m.kessel && rechteck(x + 0.9, m.kessel.my + 1, 1.5, 1.4, flaeche("#c8643a", 0.85), 0.2),
    senkrecht(x + 1.2, scheitel - 0.6, uhr, stumpf(stahl.schatten, 0.25)),
    kreis(x + 2, uhr, 0.95, gerandet(messing.grund, UMRISS_FARBE, 0.12)),
    kreis(x + 2, uhr, 0.62, flaeche("#e8e2d0")),
    linie(x + 2, uhr, x + 2.35, uhr - 0.4, stumpf(UMRISS_FARBE, 0.1)),
    feld(x + 3.3, x + 3.75, uhr + 0.6, uhr + 3.2, gerandet("#d9e3e8", messing.schatten, 0.12), 0.15),
    linie(x + 2.4, scheitel, x + 4.4, scheitel - 2.4, strich(stahl.licht, 0.32)),
    feld(von, bis, boden - 0.8, boden, flaeche(wand.schatten)),
  );
}

function zeichneStirn({ stirn, von, brust }: Blechhaus, m: Lokzeichnung, stil: string): string {
  if (!stirn) return "";
  // `rund` is the width of the curved front corner and `tief` its height, so the two may differ.
  const { oben, bis: vorn, rund = 2, tief = 2.6 } = stirn;
  // Takes the lower of the two heights, so the front always reaches at least 0.3 below the boiler
  // top. With scheitel = -20, a sill at -18 gives -18 and one at -21 gives -19.7.
  const unten = Math.max(brust, kesselScheitel(m) + 0.3);
  return pfad(
    svg`M${von + 0.2} ${oben}H${vorn + rund}Q${vorn} ${oben} ${vorn} ${oben + tief}V${unten}H${von + 0.2}Z`,
    stil,
  );
}

function zeichneKeil({ keil, von, vordach }: Blechhaus, m: Lokzeichnung, f: Lokfarben, w: number): string {
  if (!keil) return "";
  const { spitze, glas } = keil;
  const blech = schattiere(f.lok);
  // Measured at von - 0.6, the front edge of the roof in zeichneDach.
  const dach = dachHoeheBei(m, von - 0.6);
  // A canopy lies lower than the roof line here, so the wedge ends at its underside if there is
  // one.
  const oben = vordach?.unten ?? dach;
  return reihe(
    pfad(svg`M${von + 0.3} ${m.umlauf}H${spitze}V${oben + 0.1}L${von + 0.3} ${dach + 0.6}Z`, voll(blech.schatten, w)),
    glas && feld(glas.von, glas.bis, glas.oben, glas.unten, glasstil(f, w), 0.5),
    senkrecht(spitze + 0.4, oben + 0.5, m.umlauf - 0.5, stumpf(blech.licht, 0.35, 0.7)),
  );
}

function zeichneKonsole(haus: Blechhaus, m: Lokzeichnung, stil: string): string {
  const { bis } = haus;
  const ende = dachende(haus);
  // Two heights are needed because a curved or sloping roof need not be level between the wall and
  // the end of its overhang.
  const [anWand, amEnde] = [bis, ende].map((x) => dachHoeheBei(m, x) + 0.8);
  // The control point lies close to the wall, which makes the bracket hollow. It runs out 4.6
  // below the upper reference height.
  const kehle = svg`Q${bis + 0.4} ${anWand + 1} ${bis - 0.2} ${anWand + 4.6}`;
  return pfad(svg`M${bis - 0.2} ${anWand - 0.1}L${ende} ${amEnde - 0.1}l-0.4 0.7${kehle}Z`, stil);
}

function zeichneDach(haus: Blechhaus, f: Lokfarben, w: number): string {
  const { von, dachY } = haus;
  // The roof stands 0.6 proud of the front wall; the rear overhang comes from the cab's own data.
  const [vorn, hinten] = [von - 0.6, dachende(haus)];
  const dunkel = schattiere(f.lokDunkel);
  if (haus.dachForm === "band") {
    const { traufe, rundVorn = 0.5, rundHinten = 0.5 } = haus;
    const blech = haus.dachTon ? schattiere(f.daempfen(haus.dachTon)) : dunkel;
    // Ends where the rear corner's curve begins, so this x and the start of the Q below depend on
    // the same rundHinten.
    const first = eckweg(vorn, dachY, rundVorn, hinten - rundHinten);
    return reihe(
      pfad(svg`${first}Q${hinten} ${dachY} ${hinten} ${dachY + rundHinten}V${traufe}H${vorn}Z`, voll(blech.grund, w)),
      waagrecht(vorn + rundVorn, hinten - rundHinten, dachY + 0.4, stumpf(blech.licht, 0.35)),
      feld(vorn + 0.2, hinten - 0.2, traufe - 0.9, traufe, flaeche(blech.schatten, 0.6)),
      waagrecht(vorn, hinten, traufe + 0.15, stumpf(dunkel.grund, 0.35)),
    );
  }
  if (haus.dachForm === "schraeg") {
    // The two heights may differ; the sheet is 0.8 thick at both ends, so its edges stay parallel.
    const { dachVorn, dachHinten } = haus;
    return reihe(
      pfad(svg`M${vorn} ${dachVorn}L${hinten} ${dachHinten}v0.8L${vorn} ${dachVorn + 0.8}Z`, voll(dunkel.grund, w)),
      linie(von + 0.4, dachVorn + 0.25, hinten - 1, dachHinten + 0.25, stumpf(dunkel.licht, 0.3)),
    );
  }
  // Every other form gets a barrel roof. Its highlight peaks just under dachY: ends at +0.9 and a
  // control point at -0.75 put the middle at +0.075.
  const mitte = (von + hinten) / 2;
  return reihe(
    pfad(tonnendachweg(vorn, hinten, mitte, traufeVon(haus)), voll(dunkel.grund, w)),
    pfad(
      svg`M${von + 0.4} ${dachY + 0.9}Q${mitte} ${dachY - 0.75} ${hinten - 1} ${dachY + 0.9}`,
      stumpf(dunkel.licht, 0.3),
    ),
  );
}

/**
 * The canopy reaches forward from the wall, so its `bis` is smaller than `von`. It overlaps the
 * cab by 0.4 to leave no gap at the joint.
 */
function zeichneVordach({ vordach, von }: Blechhaus, f: Lokfarben, w: number): string {
  if (!vordach) return "";
  const { bis: vorn, oben, unten } = vordach;
  return reihe(
    feld(vorn, von + 0.4, oben, unten, voll(f.lok, w)),
    feld(vorn + 0.1, von + 0.1, oben - 0.3, oben + 0.3, fein(f.lokDunkel, w), 0.2),
    waagrecht(vorn + 0.6, von, unten - 0.5, stumpf(f.linie, 0.2)),
  );
}

function zeichneBlechhaus(haus: Blechhaus, f: Lokfarben, w: number, m: Lokzeichnung): string {
  const { von, bis, brust } = haus;
  const boden = m.umlauf;
  const traufe = traufeVon(haus);
  const blech = schattiere(f.lok);
  // Stays empty for a cab without openings. The interior is then skipped, since the solid wall
  // would hide it.
  const oeffnungen = reihe(fuehrerhausOeffnungen(haus, boden));
  // The wall's upper edge follows the roof in short straight pieces, 0.5 below the roof height, so
  // that the roof painted later covers it.
  const oberkante = reihe(verteile(von, bis, 13).map((x) => svg`L${x} ${dachHoeheBei(m, x) + 0.5}`));
  const nieten = (x: number) => nietung(blech.grund, 0.95, 0.16).spalte(x, traufe + 1, boden - 0.6);
  // Only a tank engine without a coal bunker gets this panel, which fills the space from the cab
  // to the rear beam. An unset `rueckwand` counts as yes; only false removes it.
  const rueckwand = m.tenderlok && !m.kohle && haus.rueckwand !== false;
  // The order matters: the interior must lie behind the punched wall, the glazing over its
  // openings, and the roof over the upper ends of wall, wedge and bracket.
  return gruppe(
    "fuehrerhaus",
    oeffnungen && zeichneInneres(haus, m, f),
    zeichneAnbauEbene(m, "haus", f, w),
    zeichneStirn(haus, m, voll(blech.schatten, w)),
    gelocht(svg`M${von} ${boden}${oberkante}V${boden}Z${oeffnungen}`, voll(blech.grund, w)),
    zeichneKeil(haus, m, f, w),
    haus.konsole && zeichneKonsole(haus, m, voll(blech.grund, w)),
    senkrecht(von + 0.4, traufe + 0.4, boden, stumpf(blech.licht, 0.45, 0.8)),
    nieten(von + 0.9),
    !haus.ohneNietenHinten && nieten(bis - 0.8),
    zeichneVerglasung(haus, boden, f, w),
    !m.tenderlok && feld(von + 1.4, bis - 1.4, brust + 1, boden - 1.2, stumpf(f.linie, 0.2, 0.8), 0.6),
    !haus.ohneGriff && zeichneGriff(bis - 1.4, brust - 0.4, boden - 2.4, f),
    zeichneDach(haus, f, w),
    zeichneVordach(haus, f, w),
    rueckwand && feld(bis, m.bohle.hinten, traufe + 0.6, boden, fein(blech.schatten, w)),
  );
}

/**
 * `name` is passed on to the column cab only. In the default case a cab with `stand` set yields an
 * empty string here.
 */
export const zeichneFuehrerhaus = bauteil("haus", (haus, f, w, m, name: string) => {
  switch (haus.form) {
    case "saeulen":
      return zeichneSaeulenhaus(haus, f, w, m.umlauf, name);
    case "stirnsaeule":
      return zeichneStirnsaeulenhaus(haus, f, w, m);
    case "bruestung":
      return zeichneBruestungsstand(haus, f, w, m.umlauf);
    case "gelaender":
      return zeichneGelaenderstand(haus, f, w, m.umlauf);
    default:
      return haus.stand ? "" : zeichneBlechhaus(haus, f, w, m);
  }
});
