/*
 * Draws a broad stone lodge of three or four storeys, limewashed or in bare masonry, with a hipped
 * roof and on request a shed and a ridge turret. The choice of `gekalkt` comes first, since wall
 * colour, trim, shutters and stonework depend on it. All heights follow from the number of storeys
 * through `traufe`. Layers are painted from back to front: chimneys before the roof that hides
 * their feet, the turret after it.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldmitten, schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, trapez } from "../../zeichnen/stift/weg.ts";
import { FUGE, MESSING, MOERTEL, SCHMIEDEEISEN, SOCKEL } from "./farben.ts";
import { zeichneQuaderecken, zeichneSeefenster } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { anteilslagen, glockenweg, pultwand, schildweg, schraegplatte } from "./umrisse.ts";

const BREITE = 24;
const MITTE = BREITE / 2;
/**
 * Height of the plinth and floor of the ground storey. The portal's two steps of 0.3 end exactly
 * here.
 */
const FUSS = 0.6;
const GESCHOSS = 3.2;
const GRANIT = "#8a857b";
const QUADER = "#b3ad9f";

export const zeichnePasshospiz = seezeichner("passhospiz", BREITE, (s, licht, zufall) => {
  const gekalkt = zufall() < 0.45;
  const wand = waehleAus(zufall, gekalkt ? ["#d9d3c6", "#d2cbbb"] : ["#9a958b", "#8f8a80", "#a39a8a"]);
  const geschosse = zufall() < 0.4 ? 4 : 3;
  const achsen = zufall() < 0.5 ? 9 : 7;
  const mitReiter = zufall() < 0.65;
  const remisenseite = waehleAus(zufall, ["links", "rechts", "keine"]);
  const dach = waehleAus(zufall, ["#6c6862", "#7a7f80", "#5f5a55"]);
  // Only limewashed walls can have shutters; for bare stone the random draw is skipped as well.
  const laden = gekalkt && zufall() < 0.5 ? "#5a6a5a" : undefined;
  const [gurt, gewaende] = gekalkt ? ["#b8b0a0", "#b8b0a0"] : [QUADER, "#c2baa8"];
  // Gives 10.2 for three storeys and 13.4 for four; roof, chimneys and turret are placed from it.
  const traufe = FUSS + GESCHOSS * geschosse;
  // The ridge runs from 4.2 to 19.8. The chimneys stand between those limits and rise 1.5 above
  // it.
  const walm = trapez(MITTE, 24.9, 15.6, traufe - 0.1, traufe + 2.4);
  return [
    remisenseite === "links" && remise(s, 0, -1, wand, dach),
    remisenseite === "rechts" && remise(s, BREITE, 1, wand, dach),
    [4.5, 14.5, 18.5].map((x) => s.kasten(x, traufe + 1, 0.9, 2.9, gekalkt ? "#cfc8ba" : GRANIT)),
    s.kasten(0, 0, BREITE, traufe, wand),
    s.kasten(-0.1, 0, 24.2, FUSS, GRANIT),
    !gekalkt && bruchsteine(s, traufe),
    s.kasten(-0.1, 3.6, 24.2, 0.22, gurt, false),
    s.kasten(-0.2, traufe - 0.35, 24.4, 0.35, gurt, false),
    fensterreihen(s, geschosse, achsen, gewaende, licht, laden),
    portal(s),
    s.eck(walm, dach),
    s.striche(anteilslagen(walm, [1 / 3, 2 / 3]), FUGE, 0.8),
    mitReiter && dachreiter(s, traufe + 2.2, gekalkt ? wand : "#cfc8ba", dach),
  ];
});

/**
 * `mauer` is the x of the house wall it leans on, `seite` is -1 for left and 1 for right.
 */
function remise(s: Seestift, mauer: number, seite: number, wand: string, dach: string): Malschicht {
  const aussen = mauer + 6.5 * seite;
  // The gate is drawn from its left edge, so the smaller of both wall positions counts: on the
  // left -6.5 + 1.6 = -4.9, on the right 24 + 1.6 = 25.6.
  const tor = Math.min(mauer, aussen) + 1.6;
  return [
    s.eck(pultwand(mauer, 5.5, aussen, 4.35), wand),
    s.bogen(tor, 0, 3.2, 3.3, "#4a3a2c", true),
    s.striche(
      [
        [tor + 1.6, 0, tor + 1.6, 3.3],
        [tor, 1.6, tor + 3.2, 1.6],
      ],
      "#2e241c",
    ),
    s.eck(schraegplatte(mauer, 5.4, mauer + 6.8 * seite, 4.2, 0.4), dach),
  ];
}

function bruchsteine(s: Seestift, traufe: number): Malschicht {
  // Three start offsets take turns from row to row, 0.33, 0.66 and 0, so that joints do not line
  // up. The corner stones are painted afterwards and cover the strokes that run into them.
  const steine = schritte(0.9, traufe - 0.2, 0.42).flatMap((y, i) =>
    schritte(0.2 + 0.33 * ((i + 1) % 3), 23.1, 1.25).map((x): Linie => [x, y, x + 0.7, y + 0.03]),
  );
  return [
    s.striche(steine, MOERTEL, 0.6),
    zeichneQuaderecken(s, 0, BREITE, FUSS, traufe, { lage: 0.6, hoehe: 0.55, lang: 0.9, kurz: 0.55 }, QUADER),
  ];
}

function fensterreihen(
  s: Seestift,
  geschosse: number,
  achsen: number,
  gewaende: string,
  licht: string,
  laden?: string,
): Malschicht {
  // Left edges of the windows, which are 0.9 wide and centred in their bays.
  const alle = feldmitten(0, BREITE, achsen).map((mitte) => mitte - 0.45);
  // Drops the bay in the middle. `achsen` must be odd for this, as 7 and 9 are; with an even
  // number no bay would be centred over the portal.
  const nebenPortal = alle.filter((_, i) => i !== Math.floor(achsen / 2));
  const gitter = nebenPortal.flatMap((x) => senkrechte([x + 0.22, x + 0.45, x + 0.68], FUSS + 1, FUSS + 2.3));
  return [
    zaehle(geschosse).map((i) => {
      // The two lowest storeys go without the middle window: the portal fills the first, and its
      // coat of arms reaches up to 5.45, past the second storey's sill at 4.8.
      const bank = FUSS + GESCHOSS * i + 1;
      return (i < 2 ? nebenPortal : alle).map((x) => [
        s.kasten(x - 0.12, bank - 0.12, 1.14, 1.54, gewaende, false),
        zeichneSeefenster(s, x, bank, 0.9, 1.3, licht, laden),
      ]);
    }),
    s.striche(gitter, "#2e2a26"),
  ];
}

/**
 * The dark doorway leaves 0.3 of the stone arch visible on both sides and above. The upper step is
 * narrower than the lower one.
 */
function portal(s: Seestift): Malschicht {
  return [
    s.bogen(MITTE - 1.2, FUSS, 2.4, 3.3, QUADER),
    s.bogen(MITTE - 0.9, FUSS, 1.8, 3, "#4a3624", true),
    s.strich(MITTE, 0.7, MITTE, 2.8, "#00000050", 0.8),
    s.kasten(MITTE - 0.55, 4.15, 1.1, 1.3, "#c2baa8"),
    s.pfad(schildweg(MITTE, 0.7, 5.25, 4.75, 4.3), "#8e4a38"),
    s.kasten(MITTE - 1.6, 0, 3.2, 0.3, SOCKEL),
    s.kasten(MITTE - 1.35, 0.3, 2.7, 0.3, SOCKEL),
  ];
}

/**
 * `y` lies 0.2 below the ridge, so the turret's foot overlaps the roof without a gap. The bell is
 * painted after the dark opening it hangs in.
 */
function dachreiter(s: Seestift, y: number, wand: string, dach: string): Malschicht {
  return [
    s.kasten(MITTE - 0.8, y, 1.6, 2.2, wand),
    s.bogen(MITTE - 0.45, y + 0.6, 0.9, 1.3, "#2e2a26"),
    s.pfad(glockenweg(MITTE, 0.5, y + 0.75, y + 1.32), MESSING, false),
    s.eck(dreieck(MITTE - 1.05, MITTE + 1.05, y + 2.2, 1.4), dach),
    s.striche(
      [
        [MITTE, y + 3.6, MITTE, y + 4.6],
        [MITTE - 0.3, y + 4.25, MITTE + 0.3, y + 4.25],
      ],
      SCHMIEDEEISEN,
      1.4,
    ),
  ];
}
