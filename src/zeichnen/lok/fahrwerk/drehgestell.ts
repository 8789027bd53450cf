// Der Rahmen eines führenden Drehgestells; seine Räder stehen wie alle anderen in `raeder`.
import { dunkler, messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { zeichneAchslager, zeichneFeder } from "../../fahrzeug/federung.ts";
import { feld, gruppe, kreis, mittig, type Paar, pfad, reihe, svg, waagrecht } from "../../fahrzeug/formen.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import { umlaufHoeheBei } from "../aufbau/umlauf.ts";
import type { Lokzeichnung, Strecke } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";

export interface Drehgestell {
  /**
   * Front axle first: both frame drawers take the smaller x as `vorn` and build their outline from
   * it.
   */
  achsen: Paar;
  r: number;
  form?: "aussenrahmen";
  /**
   * Read by the outside frame only, while `oben` below is read by the inside frame only.
   */
  feder?: number;
  oben?: number;
}

/** Ein Blech unter dem Umlauf, über den Laufrädern mit dem Halbmesser `bogen` ausgeschnitten. */
export interface Schuerze extends Strecke {
  unten: number;
  bogen: number;
}

function zeichneInnengestell(gestell: Drehgestell, f: Lokfarben, w: number, m: Lokzeichnung): string {
  const { achsen, r } = gestell;
  const [vorn, hinten] = achsen;
  const mitte = (vorn + hinten) / 2;
  // With a skirt, the dark backing reaches as far as the cut-outs do, so nothing behind shows
  // through them. For r = 4 and bogen = 5.5 its top is at -9.5, level with the top of the arc.
  const rand = m.schuerze?.bogen ?? r + 1;
  const blech = schattiere(dunkler(f.rahmen, 0.15));
  // The plate fills the space between the axles, and its lower edge arches up: the ends lie at 0.8
  // - r, the middle at 0.1 - r.
  const wange = svg`M${vorn + 1.8} ${-r - 2.2}H${hinten - 1.8}V${0.8 - r}Q${mitte} ${-r - 0.6} ${vorn + 1.8} ${0.8 - r}Z`;
  return gruppe(
    "drehgestell",
    feld(vorn - rand, hinten + rand, gestell.oben ?? -r - rand, 1.6 - r, flaeche(blech.schatten)),
    pfad(wange, fein(blech.grund, w)),
    mittig(mitte, -r - 2.4, 2.8, r - 2.2, fein(blech.grund, w), 0.3),
    zeichneFeder(mitte, -r - 1.2, 6, f, w, { lagen: 5, ton: dunkler(f.rahmen, 0.1), gehaengeBis: -r - 2.2 }),
    achsen.map((x) => zeichneAchslager(x, -r, f, w, { breite: 2.6, hoehe: 2.6, ton: dunkler(f.rahmen, 0.2) })),
  );
}

function zeichneAussengestell({ achsen, r, feder = 5.6 }: Drehgestell, f: Lokfarben, w: number, m: Lokzeichnung) {
  const [vorn, hinten] = achsen;
  const mitte = (vorn + hinten) / 2;
  // Both edges lie above the axle centre; r = 4 gives a band from -6.2 to -4.9.
  const [oben, unten] = [-r - 2.2, -r - 0.9];
  const blech = schattiere(f.rahmen);
  const messing = schattiere(messingFarbe(f));
  // Clockwise from the front bevel. The lower edge rises by 0.6 at mid-length, half the 1.2 by
  // which the control point is lifted.
  const wange =
    svg`M${vorn - 3} ${oben + 0.6}L${vorn - 2.2} ${oben}H${hinten + 2.2}L${hinten + 3} ${oben + 0.6}L${hinten + 2.2} ${unten}` +
    svg`H${mitte + 2}Q${mitte} ${unten - 1.2} ${mitte - 2} ${unten}H${vorn - 2.2}Z`;
  // The axle boxes follow the plate so that they lie on top of it; the spring and the centre post
  // then link the plate to the running board.
  return gruppe(
    "drehgestell",
    pfad(wange, fein(blech.grund, w)),
    waagrecht(vorn - 2, hinten + 2, oben + 0.3, stumpf(blech.licht, 0.22)),
    achsen.map((x) => [
      mittig(x, -r - 1.5, 2.6, 2.9, fein(blech.grund, w), 0.35),
      kreis(x, -r, 0.85, fein(messing.grund, w)),
      kreis(x - 0.2, -r - 0.25, 0.32, flaeche(messing.licht)),
    ]),
    zeichneFeder(mitte, oben - 0.2, feder, f, w, { lagen: 5, gehaengeBis: m.umlaufUnten }),
    feld(mitte - 0.8, mitte + 0.8, m.umlaufUnten, oben - 1, fein(blech.schatten, w)),
  );
}

export const zeichneDrehgestell = bauteil("drehgestell", (gestell, f, w, m) =>
  gestell.form === "aussenrahmen" ? zeichneAussengestell(gestell, f, w, m) : zeichneInnengestell(gestell, f, w, m),
);

export const zeichneSchuerze = bauteil("schuerze", ({ von, bis, unten, bogen }, f, w, m) => {
  // Half the width of a cut-out at the lower edge, by Pythagoras from the axle centre at -r. With
  // bogen = 5, r = 4 and unten = -7 the edge is 3 above the axle, so halb is 4. If the circle does
  // not reach the edge, the 0 prevents a root of a negative number.
  const halb = Math.sqrt(Math.max(0, bogen ** 2 - (unten + (m.drehgestell?.r ?? 5)) ** 2));
  // The lower edge is drawn from `bis` back to `von`, so the rear axle has to come first. Without
  // a bogie there are no cut-outs.
  const achsen = m.drehgestell?.achsen.toSorted((a, b) => b - a) ?? [];
  // A negative dy lifts the edge and widens the arc by the same amount, which gives the brass line
  // its even distance of 0.6 from the sheet's edge.
  const ausschnitte = (dy: number) =>
    reihe(
      achsen.map((x) => svg`L${x + halb} ${unten + dy}A${bogen - dy} ${bogen - dy} 0 0 0 ${x - halb} ${unten + dy}`),
    );
  // The board's height at `von`, lowered by the board's thickness: -10 there, with umlauf = -12
  // and umlaufUnten = -11, gives -9.
  const oben = umlaufHoeheBei(m, von) + m.umlaufUnten - m.umlauf;
  const umriss = svg`M${m.umlaufVon ?? von} ${oben}H${bis}V${unten}${ausschnitte(0)}H${von}V${m.bohleY[0]}Z`;
  return gruppe(
    "schuerze",
    pfad(umriss, voll(dunkler(f.rahmen, 0.05), w)),
    pfad(svg`M${bis - 0.5} ${unten - 0.6}${ausschnitte(-0.6)}H${von + 0.5}`, stumpf(messingFarbe(f), 0.25, 0.9)),
  );
});
