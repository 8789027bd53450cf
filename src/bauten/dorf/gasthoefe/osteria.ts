/*
 * Draws the front of a village inn with gallery, pergola and vine as one string, with y rising
 * from the ground. The exported drawer first picks colours and variants from zufall, then hands
 * the parts to reihe from back to front: wall, openings, gallery, roof, chimney, pergola, vine.
 * Later parts lie over earlier ones, so the order of the list is part of the picture. mauerfugen
 * and rebe take further random numbers while that list is being built.
 */
import { ecken, setzeVorlage } from "../../../zeichnen/elemente/aufriss.ts";
import { zeichneHohlziegelreihen } from "../../../zeichnen/elemente/dorf/dorfdach.ts";
import { DORF_DUNKEL } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, feldmitten, je, schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Zufall } from "../../../zeichnen/stift/typen.ts";
import { senkrechte, verbinde, weg } from "../../../zeichnen/stift/weg.ts";
import { kamin, steinplatten, traufdach } from "../daecher.ts";
import { fensterzeile, zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 11;
const TRAUFE = 5.8;
const FIRST = 8.4;
/**
 * Top of the pillars and underside of the beam. rebe hangs its leaves and berries from the same
 * height, so pergola and vine move together.
 */
const PERGOLA = 2.6;
/** Wie weit die Lappen der Rebe über und unter den Balken greifen. */
const LAUB_OBEN = [1.3, 1.6, 1.2, 1.7, 1.4, 1.6, 1.2];
/**
 * Needs seven entries like LAUB_OBEN, one per field in rebe. The even indexes hold the deeper
 * lobes, and those are the ones that carry berries.
 */
const LAUB_UNTEN = [0.55, 0.2, 0.75, 0.25, 0.65, 0.15, 0.5];

function mauerfugen(anzahl: number, zufall: Zufall): Linie[] {
  return zaehle(anzahl).map(() => {
    // With draws from 0 to 1 the start lies between 0.22 and 10.12, so even the longest joint of
    // 0.8 ends at 10.92, inside W = 11. The height stays below TRAUFE in the same way.
    const [x, y] = [(0.02 + 0.9 * zufall()) * W, 0.2 + 5.2 * zufall()];
    return [x, y, x + 0.4 + 0.4 * zufall(), y + (zufall() - 0.5) * 0.1];
  });
}

function tuerMitBuschen(s: Dorfstift, x: number, granit: string, holz: string, laub: string): string {
  return reihe(
    s.kasten(x - 0.15, 0, 1.4, 2.35, granit),
    s.kasten(x, 0, 1.1, 2.2, holz),
    s.strich(x + 1.3, 2.5, x + 1.9, 2.5, DORF_DUNKEL, 1),
    je(ecken([1.85, 2.3], [1.97, 2.15], [1.75, 2.1], [1.87, 1.95]), ([u, y]) => s.kreis(x + u, y, 0.2, laub, false)),
  );
}

function laubengang(s: Dorfstift, granit: string, holz: string): string {
  // The railing rods start at 0.07 * W, a little right of x0, so the first one does not fall on
  // the corner post.
  const [x0, x1] = s.bei(0.06, 0.94);
  return reihe(
    s.kasten(x0, 2.9, x1 - x0, 0.15, holz),
    je(s.bei(0.1, 0.5, 0.9), (x) => s.kasten(x - 0.12, 2.6, 0.24, 0.3, granit)),
    s.striche(senkrechte(schritte(0.07 * W, x1, 0.25), 3.05, 4), holz, 0.9),
    s.striche([[x0, 4, x1, 4], ...senkrechte([x0, x1], 2.9, 5.5)], holz, 1.6),
  );
}

function pergola(s: Dorfstift, granit: string, holz: string): string {
  const x = -0.22 * W;
  const tisch = (links: number, w: number) =>
    s.kasten(links, 0.72, w, 0.1, holz) + s.striche(senkrechte([links + 0.15, links + w - 0.2], 0, 0.72), holz, 1.4);
  // The beam overhangs the outer pillar centres by 0.2 on both sides: they stand at -2.42 and 4.4,
  // and the beam runs from -2.62 to 4.6. Changing the outer shares in s.bei means changing the
  // factor 0.62 too.
  return reihe(
    tisch(x + 0.3, 1.8),
    s.kasten(x + 2.6, 0, 1.6, 0.45, holz),
    tisch(x + 2.3, 1.9),
    je(s.bei(-0.22, 0.09, 0.4), (mitte) => s.kasten(mitte - 0.14, 0, 0.28, PERGOLA, granit)),
    s.kasten(x - 0.2, PERGOLA, 0.62 * W + 0.4, 0.18, holz),
  );
}

function rebe(s: Dorfstift, laub: string, zufall: Zufall): string {
  const [x0, x1] = s.bei(-0.25, 0.43);
  const [grenzen, mitten] = [feldgrenzen(x0, x1, 7), feldmitten(x0, x1, 7)];
  // Upper edge from left to right: lobe k ends at the right border of its field, which is why
  // grenzen needs one entry more than mitten.
  const oben = mitten.map(
    (x, k) => weg`Q${[x, PERGOLA + LAUB_OBEN[k] + 0.3 * zufall()]} ${[grenzen[k + 1], PERGOLA + 0.6]}`,
  );
  // Lower edge on the way back. Lobe k ends at its left border, and reverse() makes the path start
  // at x1; without it the outline would cross itself.
  const unten = mitten.map((x, k) => weg`Q${[x, PERGOLA - LAUB_UNTEN[k]]} ${[grenzen[k], PERGOLA]}`).reverse();
  // Ein Lappen hängt nur halb so tief wie sein Stützpunkt.
  const beeren = [0, 2, 4, 6].flatMap((k) =>
    setzeVorlage(ecken([-0.09, 0], [0.09, 0], [0, -0.16]), mitten[k], PERGOLA - LAUB_UNTEN[k] / 2 + 0.02, 1),
  );
  return reihe(
    s.pfad(verbinde([weg`M${[x0, PERGOLA]}`, ...oben, weg`L${[x1, PERGOLA]}`, ...unten, weg`Z`]), laub),
    je(beeren, ([x, y]) => s.kreis(x, y, 0.1, "#4a3048", false)),
    s.strich(-0.22 * W, 1.2, -0.22 * W + 0.2, PERGOLA, "#5a4a30", 1.2),
  );
}

export const zeichneTessinerOsteria = dorfzeichner("osteria", W, (s, zufall) => {
  const bruchstein = waehleAus(zufall, ["#9d968a", "#948e84", "#a39c90"]);
  const granit = waehleAus(zufall, ["#b8b4ac", "#c2bdb2"]);
  const holz = waehleAus(zufall, ["#6e5038", "#7a5a3e", "#5e4632"]);
  const mitPlatten = zufall() < 0.6;
  // Only the slab variant makes a colour choice here, so laub and verputzt read a different place
  // in the random sequence in the two variants.
  const dach = mitPlatten ? waehleAus(zufall, ["#6f6a64", "#7a756c", "#66625c"]) : "#a4583e";
  const laub = waehleAus(zufall, ["#5f7a3a", "#6a8040", "#56703a"]);
  const verputzt = zufall() < 0.25;
  const fassung = { rahmen: granit, laden: holz };
  return reihe(
    s.band(0, TRAUFE, verputzt ? "#d9c8a8" : bruchstein),
    s.striche(mauerfugen(verputzt ? 5 : 18, zufall), "#7a746a", 0.7),
    zeichneDorffenster(s, 0.82 * W, 1, 0.8, 1, fassung),
    fensterzeile(s, s.bei(0.12, 0.42, 0.78), 3.4, 0.8, 1, fassung),
    tuerMitBuschen(s, 0.58 * W, granit, holz, laub),
    laubengang(s, granit, holz),
    traufdach(s, TRAUFE, FIRST, dach, { ueber: 0.55, brett: 0.35 }),
    mitPlatten
      ? steinplatten(s, TRAUFE, FIRST, { lage: 0.45, platte: 0.9, ueber: 0.045 * W, streu: 97, versatz: 0.6 })
      : zeichneHohlziegelreihen(s, -0.55, W + 0.55, 5.45, FIRST, 0, 0.42),
    kamin(s, 0.2 * W, 7.4, 9.2, 0.55, bruchstein),
    pergola(s, granit, holz),
    rebe(s, laub, zufall),
  );
});
