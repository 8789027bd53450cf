/*
 * Draws the front of a village shop as layered SVG pieces, with x running along the wall and y
 * rising from the ground. The exported drawing first makes its random choices, then hands the
 * resulting colours to the helpers for shop front, post corner, goods, canopy and cross gable.
 * reihe strings the results together, and later pieces cover earlier ones, so the order in that
 * list is part of the picture.
 */
import { achsen, ecken } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_DUNKEL, DORF_GOLD, DORF_SCHATTEN } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneGiebelwand, zeichneKreisring } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus, zeichneLagenlinien } from "../../../zeichnen/stift/kern.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import { senkrechte, trapez, waagrechte, weg } from "../../../zeichnen/stift/weg.ts";
import { kamin, traufdach, zeichneDorfgiebeldach } from "../daecher.ts";
import { LUKE, OSTSCHWEIZER_ZIEGEL, TUERHOLZ } from "../farben.ts";
import { fensterzeile, zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 12;
const MITTE = W / 2;
const TRAUFE = 7.4;
/**
 * Serves both as the plate of the post sign and as the window frame colour of shingled houses.
 */
const EMAIL = "#e6dfcc";

function ladenfront(s: Dorfstift, holz: string, stein: string): string {
  // Half the door width of 1.3 left of the middle, so the door runs from 5.35 to 6.65.
  const tuer = MITTE - 0.65;
  return reihe(
    s
      .bei(0.07, 0.62)
      .map((x) => [
        s.kasten(x - 0.12, 0.5, 2.54, 2.5, holz),
        s.kasten(x, 0.7, 2.3, 2.1, s.licht),
        s.striche([...senkrechte(achsen(x + 2.3 / 3, 2.3 / 3, 2), 0.7, 2.8), [x, 2.3, x + 2.3, 2.3]], holz, 1),
      ]),
    s.kasten(tuer - 0.1, 0.5, 1.5, 2.6, holz),
    s.kasten(tuer, 0.5, 1.3, 2.4, TUERHOLZ),
    s.kasten(tuer + 0.2, 1.5, 0.9, 1.1, s.licht),
    s.kasten(tuer, 2.55, 1.3, 0.35, s.licht),
    s.kasten(tuer - 0.2, 0, 1.7, 0.25, stein),
  );
}

function postablage(s: Dorfstift, x: number): string {
  return reihe(
    s.kasten(x, 1.9, 0.55, 0.4, EMAIL),
    zeichneKreisring(s, x + 0.2, 2.1, 0.11, 0.035, DORF_DUNKEL),
    s.eck(ecken([x + 0.3, 2.1], [x + 0.48, 2.02], [x + 0.48, 2.18]), DORF_DUNKEL, false),
    s.kasten(x + 0.05, 1, 0.45, 0.6, "#4a5a4e"),
    s.strich(x + 0.12, 1.45, x + 0.43, 1.45, "#1e1e1a", 1),
    s.kasten(x + 0.02, 1.6, 0.51, 0.08, "#3a4a3e"),
  );
}

function waren(s: Dorfstift, x: number): string {
  // The curve control points lie 0.08 outside the foot, so the sides bulge before closing in to
  // the 0.3 wide neck.
  const sack = weg`M${[x + 0.8, 0]}Q${[x + 0.72, 0.55]} ${[x + 1, 0.8]}L${[x + 1.3, 0.8]}Q${[x + 1.58, 0.55]} ${[x + 1.5, 0]}Z`;
  return (
    s.kasten(x, 0, 0.7, 0.95, "#7a5a3a") +
    s.striche(waagrechte([0.2, 0.75], x, x + 0.7), DORF_DUNKEL, 1) +
    s.pfad(sack, "#c8b48c")
  );
}

function vordachMitSchild(s: Dorfstift, holz: string): string {
  // The outer struts lean towards the middle as they rise, from 0.6 to 0.9 on the left, while
  // seite 0 gives an upright. The gold lines sit on the edges of the inner sign panel, at 3.6 and
  // 3.6 + 0.35.
  return reihe(
    s.kasten(0.02 * W, 2.75, 0.96 * W, 0.35, DORF_SCHATTEN, false),
    je([-1, 0, 1], (seite) => s.strich(MITTE + 5.4 * seite, 2.6, MITTE + 5.1 * seite, 3.2, DORF_DUNKEL, 1)),
    s.eck(trapez(MITTE, 0.98 * W, 0.96 * W, 3.1, 3.45), "#6a7072"),
    s.kasten(2.4, 3.5, 7.2, 0.55, holz),
    s.kasten(2.52, 3.6, 6.96, 0.35, holz),
    s.striche(waagrechte([3.6, 3.95], 2.52, 9.48), DORF_GOLD, 1),
  );
}

function quergiebel(s: Dorfstift, wand: string, rahmen: string, dach: string): string {
  const [x0, x1] = [MITTE - 2.2, MITTE + 2.2];
  // The wall starts at 7, below the eaves at 7.4, and so breaks the eaves line; the main roof must
  // already be drawn. Wall and roof share 8, 10.3, x0 and x1, which have to change together.
  return reihe(
    zeichneGiebelwand(s, x0, x1, 7, 8, 10.3, wand),
    zeichneDorffenster(s, MITTE - 0.5, 7.5, 1, 1.3, { rahmen }),
    zeichneDorfgiebeldach(s, 8, 10.3, dach, { x0, x1, ueber: 0.24, dicke: 0.35 }),
  );
}

export const zeichneDorfladenMitPost = dorfzeichner("dorfladen", W, (s, zufall) => {
  const geschindelt = zufall() < 0.35;
  const wand = waehleAus(zufall, geschindelt ? ["#a89c8a", "#9e9484"] : ["#e8dcc0", "#ebe3d0", "#e2d2b4", "#dcd4c4"]);
  const stein = waehleAus(zufall, ["#b3ab9a", "#bdb09a"]);
  const dach = waehleAus(zufall, OSTSCHWEIZER_ZIEGEL);
  const laden = waehleAus(zufall, ["#5f7458", "#4f6a6a", "#7a3a2a"]);
  const holz = waehleAus(zufall, ["#4a5a44", "#5a3e2a", "#3e4a52"]);
  const mitGiebel = zufall() < 0.55;
  const rahmen = geschindelt ? EMAIL : stein;
  // The wall colour fills the full height first, then the ground floor is laid over it up to 3.8,
  // which also sets where the shingle lines begin.
  return reihe(
    s.band(0, TRAUFE, wand),
    geschindelt && zeichneLagenlinien(s, 0, W, 3.8, TRAUFE, 0.22, "#00000024", 0.5),
    s.band(0, 3.8, geschindelt ? "#e2d8c2" : wand),
    s.band(0, 0.5, stein),
    ladenfront(s, holz, stein),
    postablage(s, 0.62 * W + 2.55),
    waren(s, 0.02 * W),
    vordachMitSchild(s, holz),
    fensterzeile(s, s.bei(0.1, 0.33, 0.58, 0.81), 4.6, 0.95, 1.5, { rahmen, laden }),
    je(s.bei(0.22, 0.7), (x) => s.kasten(x, 6.75, 0.7, 0.4, LUKE)),
    traufdach(s, TRAUFE, 10.9, dach, { ueber: 0.48, brett: 0.4, lagen: 0.5 }),
    mitGiebel && quergiebel(s, wand, rahmen, dach),
    kamin(s, 0.8 * W, 9.7, 11.7, 0.5),
  );
});
