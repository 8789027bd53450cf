/*
 * Draws a terrace of three or four dwellings under one long roof, in a model frame 30 units wide
 * with heights counted up from the ground. The random picks are read first and in a set order, so
 * adding or moving one shifts those after it. The dwelling centres then place doors, stairs,
 * chimneys and window pairs. Pieces are joined from back to front, because later ones cover
 * earlier ones.
 */
import { achsen, linien } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Linie } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichnePult } from "./daecher.ts";
import { TORHOLZ, ZIEGELDAECHER } from "./fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import { achsenfenster, oeffnungsgitter, zeichneFabrikwand, zeichneKlapplaeden } from "./fassade.ts";
import { type Oeffnung, zeichneLinien, zeichneOeffnungen, zeichneVielecke } from "./formen.ts";
import { meldeSchlot } from "./kamin.ts";

const TRAUFE = 10.3;
const HOCHPARTERRE = 1.3;
const RAHMEN = "#3a3128";

/**
 * bei turns a distance from the house end into x: a distance of 4 gives 34 with seite 1 and -4
 * with seite -1. A seite of 0 would collapse the shed onto x = 15, so the caller has to skip that
 * case.
 */
function holzschopf(s: Fabrikstift, seite: number, dach: string): string {
  const bei = (abstand: number) => 15 + seite * (15 + abstand);
  // Board tops follow the sloping wall: the drop from 4.95 to 3.66 over 4 units is 0.3225 per
  // unit, so new wall heights need a new factor.
  const bretter = schritte(0.35, 4, 0.35).map((d): Linie => [bei(d), 0, bei(d), 4.95 - 0.3225 * d]);
  return reihe(
    zeichnePult(s, [bei(0), 0, 4.95], [bei(4), 0, 3.66], "#7d6650"),
    zeichneLinien(s, bretter, "#00000030", 0.4),
    zeichnePult(s, [bei(0), 4.9, 5.4], [bei(4.4), 3.5, 4], dach),
  );
}

function freitreppe(s: Fabrikstift, m: number, seite: number): string {
  const [podest, fuss] = [m + 0.8 * seite, m + 2.6 * seite];
  // Balusters stand on the sloping edge: for t = 4 the foot lies 1.8 beyond podest, which is fuss,
  // at height 0. The rail runs 0.9 above these feet, so its fixed 2.2 has to move with
  // HOCHPARTERRE.
  const staebe = [1, 2, 3, 4].flatMap((t) => {
    const y = HOCHPARTERRE * (1 - t / 4);
    return senkrechte([podest + 0.45 * t * seite], y, y + 0.9);
  });
  return reihe(
    zeichneVielecke(
      s,
      [
        rechteckUmriss(m - 0.8, m + 0.8, 0, HOCHPARTERRE),
        [
          [podest, 0],
          [podest, HOCHPARTERRE],
          [fuss, 0],
        ],
      ],
      "#b3ab96",
      "#5a5044",
      0.5,
    ),
    zeichneLinien(s, [[m - 0.8, 2.2, m + 0.8, 2.2], [podest, 2.2, fuss, 0.9], ...staebe], "#3a3634", 0.5),
  );
}

export const zeichneKosthaus: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 30);
  const wohnungen = waehleAus(zufall, [3, 4, 4]);
  const wand = waehleAus(zufall, ["#e3dccb", "#dcd3bf", "#e6e0d2", "#d8cfba"]);
  const dach = waehleAus(zufall, ZIEGELDAECHER);
  const laden = waehleAus(zufall, [undefined, "#5f7458", "#6b6f6a"]);
  const [mitRiegeln, mitGauben] = [zufall() < 0.3, zufall() < 0.5];
  const schopfseite = waehleAus(zufall, [-1, 1, 0]);
  // With 4 dwellings the centres are 7.5 apart and aussen is 2.85, so the window pairs end at m ±
  // 2.85, inside the half width of 3.75.
  const [mitten, aussen] = [feldmitten(0, 30, wohnungen), (0.38 * 30) / wohnungen];
  const scheiben = (liste: Oeffnung[]) => zeichneOeffnungen(s, liste, licht, "recht", RAHMEN, 0.5);

  const fenster = oeffnungsgitter(
    mitten.flatMap((m) => [m - aussen, m - aussen + 1.1, m + aussen - 2, m + aussen - 0.9]),
    achsen(2, 2.9, 3),
    0.9,
    1.4,
  );
  const kreuze = fenster.flatMap(([x, y, w, h]) =>
    linien([x + w / 2, y, x + w / 2, y + h], [x, y + 0.6 * h, x + w, y + 0.6 * h]),
  );
  const zeile = reihe(
    zeichneFabrikwand(s, 0, 30, TRAUFE, wand, HOCHPARTERRE, "#aba38e"),
    mitRiegeln &&
      zeichneLinien(
        s,
        [...waagrechte([7.1, 10.2], 0, 30), ...senkrechte(feldgrenzen(0, 30, 20), 7.1, 10.2)],
        "#6e3a2a",
        1.6,
      ),
    laden && zeichneKlapplaeden(s, fenster, laden),
    scheiben(fenster),
    zeichneLinien(s, kreuze, RAHMEN, 0.35),
    scheiben(achsenfenster(mitten, [3.85, 6.75], 0.7, 0.9)),
    zeichneOeffnungen(s, achsenfenster(mitten, [HOCHPARTERRE], 1, 2.2), TORHOLZ),
    je(mitten, (m, k) => freitreppe(s, m, k % 2 ? 1 : -1)),
  );
  // The chimney boxes below run from TRAUFE + 3.7 to TRAUFE + 6.1, so this height has to match
  // their tops. The return value is dropped; the call matters for its side effect.
  for (const m of mitten) meldeSchlot(s, m, TRAUFE + 6.1, 0.8, 1);
  const gaube = (m: number) =>
    reihe(
      s.kasten(m - 0.65, TRAUFE + 1.1, 1.3, 1.1, wand),
      scheiben([[m - 0.5, TRAUFE + 1.2, 1, 1]]),
      s.eck(trapez(m, 1.6, 1.2, TRAUFE + 2.2, TRAUFE + 2.8), dach),
    );
  // The roof comes after the chimneys to hide their shafts up to TRAUFE + 5.2, which leaves 0.9 in
  // view; the dormers then sit on the roof.
  return fabrikbild(
    "kosthaus",
    schopfseite !== 0 && holzschopf(s, schopfseite, dach),
    zeile,
    zeichneOeffnungen(s, achsenfenster(mitten, [TRAUFE + 3.7], 0.8, 2.4), "#9a8c7c"),
    zeichneFabrikdach(s, -0.6, 30.6, TRAUFE, TRAUFE + 5.2, dach, { lagen: 0.55 }),
    mitGauben && je(feldmitten(0, 30, 2 * wohnungen), gaube),
  );
};
