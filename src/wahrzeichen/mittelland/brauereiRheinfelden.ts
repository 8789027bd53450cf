// Die Brauerei Feldschlösschen: gelber Backstein im Burgenstil, dahinter der Schlot.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneZinnen, zeichneZinnenkranz } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import { zeichneFabrikschlot } from "../bausteine/schlot.ts";
import { zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const BRAUEREI_GELB = "#dcc791";
const BRAUEREI_ROT = "#a6523a";
const BRAUEREI_GRANIT = "#b4afa3";
const BRAUEREI_OCKER = "#c6af78";

/**
 * Draws a wing with evenly divided storeys and bays. links and rechts keep pilasters and windows
 * clear of a tower at that end, while wall, bands and battlements still span the full width.
 * geschosse and joche must be at least 1, as both are divisors.
 */
function zeichneBrauereiBau(
  s: Massstift,
  x0: number,
  x1: number,
  h: number,
  licht: string,
  geschosse: number,
  joche: number,
  { kranzH = 1.5, fensterB = 1.4, links = 0, rechts = 0 } = {},
): Bildteil {
  const [von, bis] = [x0 + links, x1 - rechts];
  // Takes off 1 for the plinth and 0.6 for the top edge. With h = 10 and two storeys, each gets
  // 4.2, the floors lie at 1 and 5.2, and the last storey ends at 9.4.
  const stock = (h - 1.6) / geschosse;
  const boeden = achsen(1, stock, geschosse);
  // Limits the window to 45 percent of its bay so that neighbours cannot touch. In the low wing
  // from 82 to 92 the bays are 5 wide, so the requested 2.4 shrinks to 2.25.
  const w = Math.min(fensterB, (0.45 * (bis - von)) / joche);
  // The lowest floor gets no brick band because the plinth ends there. The shade on the right is a
  // tenth of the width but at most 2.5: the wing of 28 gets 2.5, the one of 10 gets 1.
  return [
    s.feld(x0, x1, 0, h, BRAUEREI_GELB),
    zeichneLisenen(s, von, bis, 1, h - 0.6, joche, BRAUEREI_ROT, { fries: false }),
    je(boeden.slice(1), (y) => s.feld(x0, x1, y - 0.35, y + 0.05, BRAUEREI_ROT, s.fein > 0)),
    raster(feldmitten(von, bis, joche), boeden, (x, y) =>
      zeichneRundbogenfenster(s, x - w / 2, y + 0.18 * stock, w, 0.56 * stock, licht, BRAUEREI_ROT),
    ),
    zeichneMauerblock(s, x0, x1, 1, BRAUEREI_GRANIT),
    zeichneZinnenkranz(s, x0, x1, h, kranzH),
    s.feld(x1 - Math.min(2.5, (x1 - x0) / 10), x1, 0, h, "#00000016", false),
  ];
}

/**
 * x is the left edge here, not the centre. Above the wall come a brick course of 0.5 and a light
 * one of 0.6, which is why the battlements start at h + 1.1.
 */
function zeichneBrauereiEckturm(s: Massstift, x: number, w: number, h: number, licht: string): Bildteil {
  return [
    s.kasten(x, 0, w, h, BRAUEREI_GELB),
    s.feld(x + 0.62 * w, x + w, 0, h, "#0000001a", false),
    s.fein > 0 && je(schritte(4, h - 2, 4), (y) => s.kasten(x, y, w, 0.3, BRAUEREI_ROT)),
    s.kasten(x + w / 2 - 0.15, h - 4.2, 0.3, 1.4, licht, false),
    s.kasten(x - 0.3, h, w + 0.6, 0.5, BRAUEREI_ROT),
    s.kasten(x - 0.3, h + 0.5, w + 0.6, 0.6, BRAUEREI_GELB),
    zeichneZinnen(s, x - 0.3, x + w + 0.3, h + 1.1, 0.8, 0.6, BRAUEREI_GRANIT),
  ];
}

/**
 * Here x is the centre, unlike in zeichneBrauereiEckturm. Openings repeat every 4.5 units from 7.5
 * and start no higher than h - 4, so their height of 3.6 still ends below the top.
 */
function zeichneTreppentuermchen(s: Massstift, x: number, w: number, h: number, helm: number, licht: string): Bildteil {
  const [x0, x1] = [x - w / 2, x + w / 2];
  return [
    s.feld(x0, x1, 0, h, BRAUEREI_GELB),
    s.feld(x + 0.12 * w, x1, 0, h, "#0000001c", false),
    schritte(7.5, h - 4, 4.5).map((y) => [
      zeichneSpitzoeffnung(s, x, y, 0.64 * w, 3.6, BRAUEREI_ROT),
      s.spitz(x - 0.25, y + 0.6, 0.5, 2, licht),
    ]),
    s.feld(x0 - 0.25, x1 + 0.25, h - 0.6, h, BRAUEREI_ROT),
    zeichneMauerblock(s, x0, x1, 1, BRAUEREI_GRANIT),
    zeichneTurmhelm(s, x0 - 0.2, x1 + 0.2, h, helm, FARBE.schiefer),
    zeichneTurmknauf(s, x, h + helm, 0.25),
  ];
}

/**
 * Bays and turrets follow from the width. From 44 to 79.4 there are ten bays of 3.54 with recesses
 * of 2.64, and four turret fields, hence five turrets. A width under 1.7 would round to zero bays
 * and divide by zero.
 */
function zeichnePicherei(s: Massstift, x0: number, x1: number, h: number, licht: string): Bildteil {
  const joche = Math.round((x1 - x0) / 3.4);
  const blende = (x1 - x0) / joche - 0.9;
  // The outer turrets are pulled in by half their width, from 44 to 44.6 and from 79.4 to 78.8, so
  // their shafts end flush with the wall.
  const tuermchen = feldgrenzen(x0, x1, Math.round((x1 - x0) / 8.5)).map((x) =>
    Math.min(x1 - 0.6, Math.max(x0 + 0.6, x)),
  );
  return [
    s.feld(x0, x1, 0, h, BRAUEREI_GELB),
    feldmitten(x0, x1, joche).map((x) => [
      s.bogen(x - blende / 2, 0.8, blende, h - 1.9, BRAUEREI_ROT, s.fein > 0),
      zeichneRundbogenfenster(s, x - 0.55, 1.4, 1.1, h - 2.6, licht),
    ]),
    zeichneMauerblock(s, x0, x1, 0.8, BRAUEREI_GRANIT),
    zeichneZinnenkranz(s, x0, x1, h, 1.2),
    tuermchen.map((x) => [
      s.kasten(x - 0.6, h, 1.2, 2.4, BRAUEREI_GELB),
      s.kasten(x - 0.75, h + 2.4, 1.5, 0.35, BRAUEREI_ROT),
      zeichneTurmhelm(s, x - 0.75, x + 0.75, h + 2.75, 1.6, FARBE.schiefer, { acht: false }),
    ]),
    s.feld(x1 - 2, x1, 0, h, "#00000016", false),
  ];
}

export const zeichneBrauerei: Zeichnung = (s, licht) => {
  // The insets of 2.2 equal the width of the corner towers, which stand at 0 and at 28 - 2.2 =
  // 25.8.
  const gaerkeller = [
    zeichneBrauereiBau(s, 0, 28, 10, licht, 2, 6, { kranzH: 1.2, links: 2.2, rechts: 2.2 }),
    [0, 25.8].map((x) => zeichneBrauereiEckturm(s, x, 2.2, 12.2, licht)),
  ];
  // The left inset matches the corner tower; the right one of 1.5 is half the width of the stair
  // turret at x = 56.
  const sudhaus = [
    zeichneBrauereiBau(s, 38, 56, 16, licht, 3, 4, { links: 2.6, rechts: 1.5 }),
    zeichneBrauereiEckturm(s, 38, 2.6, 19.5, licht),
  ];
  // Mirrors that arrangement: the stair turret takes 1.5 on the left, and the corner tower fills
  // 79.4 to 82 on the right.
  const stammhaus = [
    zeichneBrauereiBau(s, 56, 82, 22, licht, 5, 6, { links: 1.5, rechts: 2.6 }),
    zeichneBrauereiEckturm(s, 79.4, 2.6, 25.5, licht),
  ];
  // The chimney comes first so that the low wing from 82 to 92 hides its foot. The stair turret
  // follows both tall buildings because it covers their joint at 56, from 54.5 to 57.5. The
  // Picherei is last, in front of them, and ends at 79.4, where the corner tower begins.
  return reihe(
    zeichneFabrikschlot(s, 87.5, 45, 3.2, 2, BRAUEREI_OCKER, BRAUEREI_GRANIT),
    gaerkeller,
    sudhaus,
    stammhaus,
    zeichneTreppentuermchen(s, 56, 3, 25, 5.5, licht),
    zeichneBrauereiBau(s, 82, 92, 9, licht, 1, 2, { kranzH: 1.2, fensterB: 2.4 }),
    zeichnePicherei(s, 44, 79.4, 4.8, licht),
  );
};
