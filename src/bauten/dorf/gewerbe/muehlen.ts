/*
 * Draws two mills. The first shows its gable to the viewer and has a wheel at its right edge, fed
 * from above by a wooden channel; the second stands in a river, with eaves to the front and its
 * wheel in an open shed beside the house. They share the palettes, the millstone and the wheel
 * module, but each has its own helpers and its own fixed measures. In both lists water is drawn
 * after the wheel, so that it runs over the wood.
 */
import { ecken } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_DUNKEL, DORF_WASSER } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneGiebelwand } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { zeichneBlock } from "../../../zeichnen/stift/block.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { formatiereZahl } from "../../../zeichnen/stift/svgtext.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { dreieck, senkrechte, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { traufdach, zeichneDorfgiebeldach } from "../daecher.ts";
import { GRAUER_SANDSTEIN, LUKE, OSTSCHWEIZER_ZIEGEL, TUERHOLZ } from "../farben.ts";
import { eckverband, fensterzeile, rundportal } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";
import { WASSERSTRAHL, zeichneDorfwasserrad, zeichneSchaufelrad } from "./wasserrad.ts";

const PUTZ = ["#e6dcc4", "#ddd4c0", "#e9e1cf"];
const LAEDEN = ["#6d7f5a", "#7a5a3e", "#56676d"];
const NASSES_HOLZ = ["#4e3a2a", "#5a4430", "#463628"];

function muehlstein(s: Dorfstift, x: number, y: number, r: number, auge: number): string {
  // The given y is the centre, so a stone rests on a surface when y equals that height plus r:
  // 0.68 on the ground, or 1 + 0.62 on the river mill's plinth.
  return s.kreis(x, y, r, "#a8a296") + s.kreis(x, y, auge, "#5a5248");
}

function sackaufzug(s: Dorfstift, mitte: number, stein: string): string {
  // The stone surround is 0.15 wider on each side than the hatch and 0.15 higher. The rope hangs
  // from the underside of the beam at 13.9 and ends in front of the opening.
  return reihe(
    zeichneBlock(s, mitte - 0.65, 12, 1.3, 1.6, stein),
    s.kasten(mitte - 0.5, 12, 1, 1.45, LUKE),
    s.kasten(mitte - 0.15, 13.9, 0.3, 0.3, TUERHOLZ),
    s.strich(mitte, 13.9, mitte, 12.9, DORF_DUNKEL, 0.6),
  );
}

function gerinne(s: Dorfstift, holz: string): string {
  // Both supports stand to the right of the wheel, which has its centre at s.W and a radius of 3.
  const [innen, aussen] = s.bei(1.245, 1.29);
  // The trough begins 0.2 inside the wall edge and lies at 6.35, just above the wheel top at 3.1 +
  // 3 = 6.1. The water lines end at 6 and so reach the rim; moving the wheel means moving these
  // heights too.
  return reihe(
    s.striche(senkrechte([innen, aussen], 0, 6.35), holz, 2.2),
    s.strich(innen, 1.2, aussen, 3.6, holz, 1.4),
    s.kasten(s.W - 0.2, 6.35, 0.3 * s.W + 0.2, 0.55, "#6a5038"),
    je(s.bei(0.02, 0.05, 0.08), (wurf) =>
      s.strich(s.W - 0.1 + 0.2 * wurf, 6.35, s.W - 0.2 + 0.4 * wurf, 6, WASSERSTRAHL, 1.2),
    ),
  );
}

export const zeichneDorfmuehle = dorfzeichner("dorfmuehle", 13, (s, zufall) => {
  const putz = waehleAus(zufall, [...PUTZ, "#d8cdb4"]);
  const stein = waehleAus(zufall, GRAUER_SANDSTEIN);
  const dach = waehleAus(zufall, OSTSCHWEIZER_ZIEGEL);
  const fassung = { rahmen: stein, laden: waehleAus(zufall, LAEDEN) };
  const rad = waehleAus(zufall, NASSES_HOLZ);
  // Wall and roof both receive this value. If they differed, the clipped gable and the roof edge
  // would no longer meet.
  const krueppel = zufall() < 0.4 ? 0.18 : 0;
  // The ground floor leaves out the window axis at 0.1 because the portal stands there. No window
  // sits near the right edge, where the left half of the wheel covers the wall.
  return reihe(
    zeichneGiebelwand(s, 0, s.W, 0, 9, 15.4, putz, krueppel),
    s.band(0, 0.6, stein),
    eckverband(s, 0.6, 9, 0.55, 0.6, stein),
    je([3.2, 6.1], (y) => s.band(y, 0.15, stein)),
    rundportal(s, 2.25, 1.9, 2.6, 0.15, stein, TUERHOLZ, 2.3),
    fensterzeile(s, s.bei(0.4, 0.6), 1.2, 0.9, 1.2, fassung),
    je([4.1, 7], (y) => fensterzeile(s, s.bei(0.1, 0.4, 0.6), y, 0.9, 1.2, fassung)),
    fensterzeile(s, s.bei(0.28, 0.63), 9.8, 0.8, 1, { rahmen: stein }),
    sackaufzug(s, s.W / 2, stein),
    zeichneDorfgiebeldach(s, 9, 15.4, dach, { ueber: 0.65, dicke: 0.5, krueppel }),
    muehlstein(s, 0.312 * s.W, 0.68, 0.68, 0.15),
    zeichneDorfwasserrad(s, s.W, 3.1, 3, rad),
    gerinne(s, rad),
  );
});

/** Die Flussmühle steht so tief im Wasser; die Bodenlinie ist der Wasserspiegel. */
const TIEFE = 1.4;
/**
 * The house takes the first 12 of the 18 units; the wheel shed begins where it ends.
 */
const MUEHLHAUS = 12;

function imFluss(s: Dorfstift, x: number, w: number, h: number, stein: string): string {
  // Split at the water line: the submerged part has no outline of its own, the part above does.
  return s.kasten(x, -TIEFE, w, TIEFE, stein, false) + s.kasten(x, 0, w, h, stein);
}

function unterbau(s: Dorfstift, stein: string): string {
  // Half the distance between 2.95 and 6.65, which makes the arch a true semicircle. The radius
  // goes into the path text directly, so it has to be scaled by hand, while X and Y convert the
  // points.
  const r = formatiereZahl(1.85 * s.breite);
  return reihe(
    imFluss(s, 0, MUEHLHAUS, 1, stein),
    s.striche(waagrechte([-0.8, -0.2, 0.4], 0, MUEHLHAUS), "#00000030", 0.6),
    s.bogen(3.2, -TIEFE, 3.2, 2.1, "#2c3a40", false),
    s.pfad((X, Y) => `M${X(2.95)} ${Y(-TIEFE)}V${Y(-0.9)}A${r} ${r} 0 0 1 ${X(6.65)} ${Y(-0.9)}V${Y(-TIEFE)}`, "none"),
  );
}

function aufzugsgaube(s: Dorfstift, putz: string, dach: string): string {
  // Centred on 6, the middle of the house. Its roof peaks at 10.4 + 1.1 = 11.5, slightly above the
  // main ridge at 11.4, and it is drawn after that roof.
  return reihe(
    s.kasten(5, 8, 2, 2.4, putz),
    s.eck(dreieck(4.8, 7.2, 10.4, 1.1), dach),
    s.kasten(5.4, 8.2, 1.2, 1.7, LUKE),
    s.strich(6, 10.7, 6, 8.8, DORF_DUNKEL, 0.6),
  );
}

function radhaus(s: Dorfstift, stein: string, holz: string): string {
  // Upper edge of the back wall at x: 5.4 at the house, 4.5 at 18.4. The roof underside falls by
  // the same 0.9 but lies 0.1 lower, so it overlaps the boards along the whole slope.
  const schraege = (x: number) => 5.4 - (0.9 * (x - MUEHLHAUS)) / 6.4;
  return reihe(
    imFluss(s, 17.8, 0.9, 2.45, stein),
    // Die Rückwand endet unter dem Pultdach.
    s.eck(ecken([MUEHLHAUS, 0], [18.4, 0], [18.4, schraege(18.4)], [MUEHLHAUS, 5.4]), "#3a3026"),
    je(schritte(12.6, 18.4, 0.6), (x) => s.strich(x, 0, x, schraege(x), "#00000040", 0.6)),
    s.eck(ecken([MUEHLHAUS, 5.3], [18.4, 4.4], [18.4, 4.7], [MUEHLHAUS, 5.6]), holz),
    s.striche(senkrechte([13, 18.1], 1.6, 4.5), holz, 1.6),
  );
}

function wasser(s: Dorfstift, x0: number, x1: number, deckkraft: number): string {
  // A string pattern makes replace change the first match alone, so the opacity reaches a single
  // element.
  return s.kasten(x0, -TIEFE, x1 - x0, TIEFE, DORF_WASSER.WASSER, false).replace("/>", `opacity="${deckkraft}"/>`);
}

export const zeichneFlussmuehle = dorfzeichner("flussmuehle", 18, (s, zufall) => {
  const putz = waehleAus(zufall, [...PUTZ, "#d6ccb2"]);
  const stein = waehleAus(zufall, ["#a39a88", "#9a9284", "#aaa290"]);
  const dach = waehleAus(zufall, OSTSCHWEIZER_ZIEGEL);
  const fassung = { rahmen: stein, laden: waehleAus(zufall, LAEDEN) };
  const pultdach = waehleAus(zufall, NASSES_HOLZ);
  const rad = waehleAus(zufall, ["#8a6a48", "#7d5f40", "#94744f"]);
  // Paddles and spokes get the same turn, so the wheel rotates as one piece.
  const drehung = 0.4 * zufall();
  // The wheel sits at 15.2, midway between 12 and 18.4, and its paddles reach down to 1.55 - 2.85
  // = -1.3, still above the river bed at -1.4. The water must come last; its middle stretch is
  // more transparent than the outer two, so the submerged paddles show through.
  return reihe(
    unterbau(s, stein),
    s.kasten(0, 1, MUEHLHAUS, 6.6, putz),
    eckverband(s, 1, 7.6, 0.55, 0.6, stein, 0, MUEHLHAUS),
    s.kasten(0, 4.3, MUEHLHAUS, 0.15, stein),
    fensterzeile(s, [4.4, 7.4, 10], 2, 0.95, 1.3, fassung),
    fensterzeile(s, [1.4, 4.4, 7.4, 10], 5.2, 0.95, 1.3, fassung),
    s.bogen(1, 0.3, 1.6, 2.4, TUERHOLZ),
    muehlstein(s, 2.6, 1.62, 0.62, 0.14),
    traufdach(s, 7.6, 11.4, dach, { x1: MUEHLHAUS, ueber: 0.5, brett: 0.4, lagen: 0.55 }),
    aufzugsgaube(s, putz, dach),
    radhaus(s, stein, pultdach),
    zeichneSchaufelrad(s, 15.2, 1.55, rad, drehung),
    s.strich(15.2, 1.55, 18.2, 1.55, DORF_DUNKEL, 1.6),
    wasser(s, 0, MUEHLHAUS, 0.92),
    wasser(s, MUEHLHAUS, 17.8, 0.62),
    wasser(s, 17.8, 18.7, 0.92),
  );
});
