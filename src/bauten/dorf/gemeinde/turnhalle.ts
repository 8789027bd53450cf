/*
 * Draws a long gymnasium with a row of tall windows between posts, a ridge ventilator with a flag,
 * and a porch at one end. The drawer decides between timber cladding and plaster first, because
 * wall, post, window frame and porch colours follow from it. The bays fill the stretch that the
 * porch leaves free. Wall and posts come before the roof, ventilator and porch after it.
 */
import { achsen, ecken } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_KONTUR } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneGiebelwand } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus, zeichneLagenlinien } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, feldmitten, je } from "../../../zeichnen/stift/teilung.ts";
import { dreieck, linienzug, senkrechte, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { traufdach, turmspitze, zeichneDorfgiebeldach } from "../daecher.ts";
import { GRAUER_SANDSTEIN, OSTSCHWEIZER_ZIEGEL, SCHWEIZERROT, TORFUGE, TUERHOLZ } from "../farben.ts";
import { weissesKreuz } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 24;
const MITTE = W / 2;
const TRAUFE = 6.6;
const SOCKEL = "#a9a296";

function hallenfenster(s: Dorfstift, mitte: number, rahmen: string): string {
  const x = mitte - 0.85;
  // Two uprights split the pane into thirds of 1.7. The crossbars are spaced unevenly, at 3.25,
  // 4.37 and 5.14, so the lowest panes are the tallest.
  const sprossen = [
    ...senkrechte(achsen(x + 1.7 / 3, 1.7 / 3, 2), 2.2, 5.7),
    ...waagrechte(
      [0.3, 0.62, 0.84].map((anteil) => 2.2 + 3.5 * anteil),
      x,
      x + 1.7,
    ),
  ];
  return (
    s.kasten(x - 0.1, 2.1, 1.9, 3.7, rahmen) +
    s.kasten(x, 2.2, 1.7, 3.5, s.licht) +
    s.striche(sprossen, DORF_KONTUR, 0.7)
  );
}

function luefterMitFahne(s: Dorfstift, wand: string, dach: string): string {
  // The box starts at 9.8, below the ridge at 10.2, and therefore stands in front of the roof.
  // turmspitze serves as the flagpole from 13.1 to 16.6. The flag droops by 0.1 towards its free
  // end, and the cross sits at its centre, 15.85.
  return reihe(
    s.kasten(MITTE - 1.1, 9.8, 2.2, 1.9, wand),
    je(achsen(10.3, 0.3, 4), (y) => s.strich(MITTE - 0.9, y, MITTE + 0.9, y + 0.12, "#2e2824", 1.4)),
    s.eck(dreieck(MITTE - 1.45, MITTE + 1.45, 11.7, 1.4), dach),
    turmspitze(s, MITTE, 13.1, 16.6),
    s.eck(ecken([MITTE, 16.55], [MITTE + 1.35, 16.45], [MITTE + 1.35, 15.15], [MITTE, 15.25]), SCHWEIZERROT),
    weissesKreuz(s, MITTE + 0.675, 15.85, 0.86, 0.24),
  );
}

function windfang(s: Dorfstift, x0: number, wand: string, dach: string): string {
  const [mitte, x1] = [x0 + 1.8, x0 + 3.6];
  return reihe(
    zeichneGiebelwand(s, x0, x1, 0, 3.8, 5.4, wand),
    s.kasten(x0, 0, 3.6, 0.4, SOCKEL),
    s.kasten(mitte - 0.85, 0.4, 1.7, 2.6, TUERHOLZ),
    s.strich(mitte, 0.4, mitte, 3, TORFUGE, 0.8),
    s.kasten(mitte - 0.85, 3, 1.7, 0.45, s.licht),
    zeichneDorfgiebeldach(s, 3.8, 5.4, dach, { x0, x1, ueber: 0.012 * W, dicke: 0.3 }),
  );
}

export const zeichneDorfturnhalle = dorfzeichner("turnhalle", W, (s, zufall) => {
  const verschalt = zufall() < 0.6;
  const wand = waehleAus(zufall, verschalt ? ["#b89468", "#a8845c", "#c2a070"] : ["#e6dcc4", "#ddd4c0", "#e8dcc0"]);
  // Only plaster takes a draw here, so the choices after it read a different place in the random
  // sequence.
  const stuetze = verschalt ? "#6e5038" : waehleAus(zufall, GRAUER_SANDSTEIN);
  const dach = waehleAus(zufall, OSTSCHWEIZER_ZIEGEL);
  // Eight is the upper limit: a bay is then 18.48 / 8 = 2.31 wide, just enough for a window frame
  // of 1.9 and a post of 0.4.
  const joche = waehleAus(zufall, [6, 7, 8]);
  // Porch on the left or on the right. Both cases leave 0.77 * W for the bays and a small gap
  // beside the porch.
  const [eingang, von, bis] = zufall() < 0.6 ? s.bei(0.03, 0.2, 0.97) : s.bei(0.82, 0.03, 0.8);
  const pfosten = feldgrenzen(von, bis, joche);
  // The negative height turns the triangles upside down, so the struts run from the post at 5.2 up
  // to the eaves. They follow traufdach in order to stay visible in front of it.
  return reihe(
    s.band(0, TRAUFE, wand),
    verschalt && zeichneLagenlinien(s, 0, W, 1, TRAUFE, 0.3, "#00000022", 0.5),
    s.band(0, 1, SOCKEL),
    je(pfosten, (x) => s.kasten(x - 0.2, 1, 0.4, TRAUFE - 1, stuetze)),
    je(feldmitten(von, bis, joche), (x) => hallenfenster(s, x, verschalt ? "#e8e0cc" : stuetze)),
    traufdach(s, TRAUFE, 10.2, dach, { ueber: 0.03 * W, brett: 0.5, lagen: 0.55 }),
    verschalt &&
      s.striche(
        pfosten.flatMap((x) => linienzug(dreieck(x - 0.5, x + 0.5, 6.1, -0.9))),
        stuetze,
        1.6,
      ),
    luefterMitFahne(s, verschalt ? stuetze : wand, dach),
    windfang(s, eingang, verschalt ? "#c9a878" : wand, dach),
  );
});
