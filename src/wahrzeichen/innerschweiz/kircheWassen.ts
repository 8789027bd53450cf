// Die Kirche von Wassen auf ihrem Felskopf, rechts das Beinhaus.

import { achsen, linien } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquader, zeichneEckquaderpaar } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { zeichneFelssockel } from "../../zeichnen/elemente/untergrund.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum, interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Vieleck } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#f1ede3";
const GRAU = "#b9b09a";
const DACH = "#a24b33";
const SCHIEFER = "#5a5f66";
/**
 * Nominal ground height for quoins and portal. The walls themselves start deeper, at the value
 * from fundament.
 */
const BODEN = 22;
const QUADER = { kurz: 0.35, lang: 0.7, lage: 0.5 };

// biome-ignore format: Tabelle
const FELS: Vieleck = [
  [0, 0], [6, 3], [11, 8], [14, 13], [17, 18.5], [21, 21.2], [28, 22.2], [50, 22.8], [66, 22.4], [72, 21], [75, 16],
  [78, 9], [81, 4], [84, 0],
];
/**
 * Rock height at x, read from the same profile that is drawn, so things placed with it follow a
 * changed outline. At 68.5 it lies between 22.4 and 21 and gives about 21.82.
 */
const fels = (x: number) => interpoliereProfil(FELS, x);
/**
 * A wall has one straight lower edge but the rock slopes, so the lowest point below it counts. The
 * extra 0.5 sinks the wall into the rock, which is painted later and covers the surplus.
 */
const fundament = (x0: number, x1: number) => findeProfilMinimum(FELS, x0, x1) - 0.5;

function sonnenuhr(s: Massstift): Bildteil {
  // Nine rays in steps of 18 degrees, from 18 to 162. The sine is subtracted, so they point
  // downwards; the fifth, at 90 degrees, runs straight from 28.8 to 26.6. The radii 1.2 and 2.2
  // keep the ends inside the pale face.
  const stunden = achsen(0.1 * Math.PI, 0.1 * Math.PI, 9).map(
    (a): Linie => [54.3, 28.8, 54.3 - 1.2 * Math.cos(a), 28.8 - 2.2 * Math.sin(a)],
  );
  return [
    s.feld(52.8, 55.8, 26.2, 29.2, GRAU),
    s.feld(53, 55.6, 26.4, 29, "#f4f0e4"),
    s.fein > 0 && [s.striche(stunden, "#5a4a3a", 0.06), s.strich(54.3, 28.8, 54.6, 27.4, FARBE.eisen)],
  ];
}

/**
 * Nave and choir use one foundation height taken over their whole width, so their lower edges line
 * up. The grey base runs from there up to 23. The choir's shadow comes last in order to darken the
 * quoins at its right edge as well.
 */
function schiffUndChor(s: Massstift, licht: string): Bildteil {
  const fuss = fundament(30, 64);
  return [
    s.feld(30, 58, fuss, 32, PUTZ),
    zeichneEckquader(s, 58, BODEN, 32, GRAU, { ...QUADER, rechts: true }),
    s.feld(30, 58, 31.4, 31.8, GRAU),
    s.feld(30, 58, fuss, 23, GRAU),
    je(
      [39.8, 46.8],
      (x) => s.feld(x - 0.3, x + 0.3, 23, 31.4, "#e2dccf", false) + s.feld(x - 0.5, x + 0.5, 30.8, 31.3, GRAU),
    ),
    zeichnePortal(s, 33.2, BODEN, 1.6, 2.8, { art: "rund", stufen: 1, stein: GRAU }),
    alsDach(s.eck(dreieck(31.9, 34.5, 25.3, 1.1), DACH)),
    zeichneDachflaeche(s, 30, 58, 32, 7.5, DACH, { walmL: 3, walmR: 3 }),
    zeichneGaubenreihe(s, 34, 54, 34, 3, DACH, licht, { w: 0.9, h: 1, wange: PUTZ }),
    s.feld(58, 64, fuss, 30.5, PUTZ),
    zeichneEckquader(s, 64, BODEN, 30.5, GRAU, { ...QUADER, rechts: true }),
    zeichneDachflaeche(s, 58, 64, 30.5, 5, DACH, { ueber: 0.5, walmR: 4 }),
    je([36, 43, 50], (x) => zeichneRundbogenfenster(s, x - 0.8, 25.2, 1.6, 4.4, licht, GRAU)),
    zeichneRundbogenfenster(s, 60.4, 25.2, 1.3, 3.8, licht, GRAU),
    sonnenuhr(s),
    s.feld(62.5, 64, fuss, 30.5, "#0000001a", false),
  ];
}

/**
 * Overlaps the nave between 30 and 30.5 and is therefore drawn after it. The helmet function
 * returns an object, of which t is the drawing. The lantern begins at 43.1, below the lower
 * helmet's top at 43.8, so it grows out of the narrowing tip without a gap.
 */
function turm(s: Massstift): Bildteil {
  const fuss = fundament(24.5, 30.5);
  return [
    s.feld(24.5, 30.5, fuss, 40, PUTZ),
    zeichneEckquaderpaar(s, 24.5, 30.5, BODEN, 40, GRAU, QUADER),
    s.feld(29.6, 30.5, fuss, 40, "#00000018", false),
    je([28, 32.6], (y) => s.kasten(24.5, y, 6, 0.3, GRAU)),
    je([25, 29.6], (y) => s.kasten(27.25, y, 0.5, 1.4, FARBE.loch, false)),
    uhr(s, 27.5, 34.5, 1.1, { blatt: "#2a3446" }),
    zeichneSchalloeffnung(s, 26.4, 36.6, 2.2, 2.6, { bahnen: 1, stein: GRAU }),
    s.feld(24.3, 30.7, 39.8, 40.2, GRAU),
    zeichneZwiebelhelm(s, 27.5, 40.2, 6, 3.6, SCHIEFER, { hals: 0.2 }).t,
    s.feld(26.9, 28.1, 43.1, 44.9, PUTZ),
    s.feld(27.2, 27.8, 43.5, 44.5, FARBE.loch, false),
    zeichneZwiebelhelm(s, 27.5, 44.9, 1.6, 1.6, SCHIEFER, { hals: 0.1 }).t,
    zeichneTurmkreuz(s, 27.5, 46.45, 1.5),
  ];
}

function beinhaus(s: Massstift): Bildteil {
  // The eaves follow the rock at the building's middle: about 21.82 plus 4.2 gives 26.02. Opening,
  // cornice and helmet hang on this value and move along with it.
  const [fuss, traufe] = [fundament(65.9, 71.1), fels(68.5) + 4.2];
  // Kept as an object because two parts are needed: t for the drawing and spitze for the height of
  // the cross, which is sunk by 0.05 so that it does not float.
  const haube = zeichneZwiebelhelm(s, 68.5, traufe, 5.6, 2.8, SCHIEFER, { hals: 0.15 });
  return [
    s.feld(65.9, 71.1, fuss, traufe, PUTZ),
    s.feld(69.28, 71.1, fuss, traufe, "#0000001a", false),
    s.feld(68, 69, traufe - 3.4, traufe - 1.6, FARBE.loch, false),
    s.feld(65.75, 71.25, traufe - 0.4, traufe, GRAU),
    haube.t,
    zeichneTurmkreuz(s, 68.5, haube.spitze - 0.05, 1),
  ];
}

function kirchhof(s: Massstift): Bildteil {
  // The wall follows the rock. Its upper edge runs left to right and the lower one is reversed,
  // otherwise the outline would cross itself. x1 is appended because steps of 0.5 can miss the
  // end: from 71.1 they stop at 73.1, not 73.5.
  const mauer = (x0: number, x1: number) => {
    const kante = (hoch: number) => [...schritte(x0, x1, 0.5), x1].map((x): Punkt => [x, fels(x) + hoch]);
    return s.eck([...kante(1.1), ...kante(-0.4).reverse()], "#d8d2c4");
  };
  // The crosses start 0.9 above the rock, just under the wall's top at 1.1, and rise to 2.3, with
  // a crossbar 0.7 wide.
  const kreuze = [17, 19, 21.2, 23, 70.5, 72.2].flatMap((x) => {
    const y = fels(x) + 0.9;
    return linien([x, y, x, y + 1.4], [x - 0.35, y + 1, x + 0.35, y + 1]);
  });
  return [mauer(15.5, 24.5), mauer(71.1, 73.5), s.fein > 0 && s.striche(kreuze, FARBE.eisen, 0.12)];
}

/**
 * The rock has to follow the buildings to hide their sunken walls, and the churchyard has to
 * follow the rock it stands on.
 */
export const zeichneKircheWassen: Zeichnung = (s, licht, zufall) =>
  reihe(
    schiffUndChor(s, licht),
    turm(s),
    beinhaus(s),
    zeichneFelssockel(s, FELS, zufall, { fels: "#8d887c", rasen: "#6f8a4f", rasenTiefe: 1.2 }),
    kirchhof(s),
  );
