/*
 * Draws a smithy with an open workshop gate, a lean-to for shoeing on the left and a heavy
 * chimney. A single choice, bewohnt, decides between a house with an upper floor and a low one
 * with two hatches; eaves, ridge and chimney all follow from it. The workshop scene is built from
 * small groups painted into the dark gate opening, so they depend on being drawn after it.
 */
import { ecken, linien } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_DUNKEL } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneKreisring } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { UMRISSFARBE, waehleAus, zeichneLagenlinien } from "../../../zeichnen/stift/kern.ts";
import { je, zaehle } from "../../../zeichnen/stift/teilung.ts";
import { senkrechte, trapez, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { kamin, traufdach } from "../daecher.ts";
import { LUKE, TORDUNKEL, TUERHOLZ } from "../farben.ts";
import { fensterzeile, strahlen } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 10;

function werkstatttor(s: Dorfstift, stein: string, holz: string): string {
  // The hood comes last and covers the glow above 1.1, so the fire seems to burn beneath it.
  const esse = [
    s.kasten(2.5, 0.6, 1.1, 0.5, "#b4552a", false),
    s.kreis(3.05, 1, 0.28, "#e8a052", false),
    s.kasten(2.3, 1.1, 1.5, 1.4, "#3a302a", false),
  ];
  const amboss = [
    s.kasten(1.35, 0, 0.3, 0.7, "#4a4038", false),
    s.eck(trapez(1.55, 0.9, 0.6, 0.7, 0.9), "#5a5048", false),
  ];
  // The shoe is made by covering, not cutting: a dark disc, a smaller one in stein, and a box as
  // wide as the small disc, 2 * 0.13, that opens the ring from its centre upwards.
  const hufeisen = [
    s.kreis(2.4, 3.05, 0.22, DORF_DUNKEL),
    s.kreis(2.4, 3.05, 0.13, stein, false),
    s.kasten(2.27, 3.05, 0.26, 0.25, stein, false),
  ];
  return reihe(
    s.kasten(0.85, 0, 3.1, 2.85, stein),
    s.kasten(1, 0, 2.8, 2.7, TORDUNKEL),
    esse,
    amboss,
    s.kasten(0, 0, 0.85, 2.7, holz),
    s.strich(0.42, 0, 0.42, 2.7, "#00000030", 0.7),
    hufeisen,
  );
}

function wagenrad(s: Dorfstift, x: number, y: number): string {
  return (
    zeichneKreisring(s, x, y, 0.66, 0.08, TUERHOLZ) +
    s.striche(strahlen(x, y, 0, 0.64, 6), TUERHOLZ, 1.2) +
    s.kreis(x, y, 0.12, UMRISSFARBE)
  );
}

function beschlagbruecke(s: Dorfstift, holz: string, dach: string): string {
  // Everything here has negative x, to the left of the house wall at 0. The roof strip stays 0.3
  // thick while it falls from 3.7 at the wall to 2.75 at the outer end.
  return reihe(
    s.eck(ecken([0, 3.7], [-2.9, 2.75], [-2.9, 2.45], [0, 3.4]), dach),
    s.strich(-2.7, 0, -2.7, 2.5, holz, 2.2),
    s.striche(linien([-2.7, 1.9, -2, 2.7], [-2.2, 0.4, -0.6, 1.2]), holz, 1.4),
    s.striche(senkrechte([-2.2, -0.6], 0, 2.1), holz, 2.4),
    s.striche(waagrechte([1.2, 2], -2.3, -0.5), holz, 2),
  );
}

export const zeichneHufschmiede = dorfzeichner("hufschmiede", W, (s, zufall) => {
  const putz = waehleAus(zufall, ["#d8d0bc", "#cfc6b2", "#ddd5c4"]);
  const stein = waehleAus(zufall, ["#9a9284", "#a39a88", "#8f887c"]);
  const holz = waehleAus(zufall, ["#7a5a3e", "#6b4f36", "#8a6646"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#7d4332", "#6f6259"]);
  const bewohnt = zufall() < 0.5;
  const mitRad = zufall() < 0.7;
  // Nine stones take three draws each, so 27 draws pass before walm is chosen; changing the number
  // shifts that choice as well. The tops stay below 3.2, inside the plaster that ends at 3.4.
  const blankeSteine = je(zaehle(9), () =>
    s.kasten(0.3 + 9 * zufall(), 0.3 + 2.6 * zufall(), 0.5 + 0.5 * zufall(), 0.3, stein, false),
  );
  const walm = waehleAus(zufall, [0, 0.5]);
  // The ridge lies 3 above this, and the chimney runs from 1 to 4.6 above it, so it clears the
  // ridge by 1.6 in both variants. The wooden band is 2.6 or 0.9 high.
  const traufe = bewohnt ? 6 : 4.3;
  return reihe(
    s.band(0, 3.4, putz),
    blankeSteine,
    s.band(0, 0.4, stein),
    s.band(3.4, traufe - 3.4, holz),
    bewohnt
      ? [
          zeichneLagenlinien(s, 0, W, 3.4, traufe, 0.45, "#00000022", 0.5),
          fensterzeile(s, [1.2, 3.4, 5.8, 8], 4.2, 0.85, 1.2, { laden: "#5d6b58" }),
        ]
      : je([2, 7], (x) => s.kasten(x, 3.5, 0.8, 0.3, LUKE)),
    werkstatttor(s, stein, holz),
    fensterzeile(s, [5.2, 7.2], 1.1, 0.9, 1.1, { rahmen: stein }),
    mitRad && wagenrad(s, 9.2, 0.72),
    traufdach(s, traufe, traufe + 3, dach, { ueber: 0.4, brett: 0.4, walm, lagen: 0.5 }),
    kamin(s, 6.6, traufe + 1, traufe + 4.6, 0.95, "#8a7e70"),
    beschlagbruecke(s, holz, dach),
  );
});
