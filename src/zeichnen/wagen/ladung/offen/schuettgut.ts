// Was bei einem offenen Wagen über die Bordwand ragt; ohne eigenes Bild ist es ein Haufen in der Farbe der Ware.
import { heller, holeDaempfung, UMRISS_FARBE } from "../../../fahrzeug/farben.ts";
import { feld, type Paar, pfad, reihe, svg, verschoben, wegDurch, wiederhole } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { gerandet, strich, stumpf } from "../../../fahrzeug/stile.ts";
import { nachbarn, schritte } from "../../../stift/teilung.ts";
import { WAGENBODEN_Y } from "../../masse.ts";
import { hochweg, kraeftig, querweg, wege } from "../../striche.ts";
import type { Zufall } from "../../typen.ts";
import { eintragIn } from "../../wagenart.ts";
import { tiefer } from "../../wagenfarben.ts";
import { senkeHaufen } from "../anteil.ts";
import { zeichneOffeneLadung } from "./offeneLadung.ts";
import { SCHUETTGUT_WAGENFARBEN } from "./schuettgutfarben.ts";

/**
 * Colour for goods that have no entry in the colour table.
 */
const ERDE = "#7d6a55";
/**
 * These get a soft light line along the surface in place of single lumps.
 */
const FEIN = ["Sand", "Kalk"];
const GROB = ["Granit", "Stein", "Schutt"];
/**
 * Corners in units of the lump's size. The second and third must form the upper edge, in this
 * shape and in `STUECK`, because `zeichneBrocken` draws the light along them.
 */
const BROCKEN: readonly Paar[] = [
  [-1, 0.6],
  [-0.8, -0.4],
  [0.2, -0.6],
  [1, -0.1],
  [0.7, 0.6],
];
const STUECK: readonly Paar[] = [
  [-1, 0.4],
  [-0.3, -0.5],
  [0.8, -0.2],
  [0.6, 0.6],
];

/**
 * Four courses of 0.85 fill the field exactly, from y + 0.5 up to y - 2.9. Every other course
 * starts 1.1 further on, half a brick, so that the upright joints alternate.
 */
function zeichneZiegel(von: number, bis: number, y: number, farbe: string): string {
  const fugen = wiederhole(4, (lage) => {
    const unten = y + 0.5 - 0.85 * lage;
    const stoesse = schritte(von + (lage % 2) * 1.1, bis, 2.2).map((x) => hochweg(x, unten, unten - 0.85));
    return querweg(von, bis, unten) + stoesse.join("");
  });
  return feld(von, bis, y - 2.9, y + 0.5, kraeftig(farbe)) + wege(fugen, stumpf(heller(farbe, 0.22), 0.18, 0.8));
}

/** Zwei auf jedem Abschnitt der Oberfläche. */
function zeichneBrocken(gut: string, profil: readonly Paar[], farbe: string, zufall: Zufall): string {
  const grob = GROB.includes(gut);
  const brocken = nachbarn(profil).flatMap(([[x1, y1], [x2, y2]]) =>
    [0.25, 0.75].map((v) => {
      // Coarse lumps measure 1 to 1.7, others 0.45 to 0.8.
      const groesse = grob ? 1 + 0.7 * zufall() : 0.45 + 0.35 * zufall();
      // Follows the straight line between two surface points, raised slightly towards the middle
      // to match the rounded tops. Adding 0.55 of the size sinks larger lumps deeper, so that they
      // sit in the heap and not on it.
      const y = y1 + v * (y2 - y1) - 0.4 * Math.sin(Math.PI * v) + 0.55 * groesse + 0.8 * zufall();
      return (grob ? BROCKEN : STUECK).map(([dx, dy]): Paar => [x1 + v * (x2 - x1) + dx * groesse, y + dy * groesse]);
    }),
  );
  // The light edge lies 0.1 below the upper outline so that it does not cover it.
  const kanten = brocken.map((ecken) => wegDurch(ecken.slice(1, 3).map(([x, y]) => [x, y + 0.1])));
  // Every third lump gets a spark at its second corner; they are used only for Schwefelkies.
  const glimmer = brocken.filter((_, i) => i % 3 === 0).map(([, [x, y]]) => svg`M${x} ${y}h0.5`);
  const stil = grob
    ? gerandet(heller(farbe, 0.1), tiefer(farbe, 0.3), 0.18)
    : gerandet(heller(farbe, 0.08), UMRISS_FARBE, 0.18);
  return reihe(
    wege(
      brocken.map((ecken) => `${wegDurch(ecken)}Z`),
      stil,
    ),
    wege(kanten, strich(heller(farbe, 0.22), 0.25, 0.7)),
    gut === "Schwefelkies" && wege(glimmer, strich("#f6eaa8", 0.35)),
  );
}

function zeichneHaufen(gut: string, von: number, bis: number, y: number, farbe: string, zufall: Zufall): string {
  // One section per 6.5 of length, but at least 7. A span of 60 gives 9 sections and so 10 surface
  // points.
  const zahl = Math.max(7, Math.round((bis - von) / 6.5));
  const profil = wiederhole(zahl + 1, (i): Paar => {
    // The ends stay at 0.3. In between, 2.2 to 3.8 is scaled by a factor that grows to 1 in the
    // middle: with 8 sections the first inner point gets 0.69 and the fourth gets 1.
    const hoehe = i === 0 || i === zahl ? 0.3 : (2.2 + 1.6 * zufall()) * (0.5 + 0.5 * Math.sin((Math.PI * i) / zahl));
    return [von + 0.5 + ((bis - von - 1) * i) / zahl, y - hoehe];
  });
  // The control point lies 0.5 above the higher neighbour, so each section bulges upwards even on
  // a slope.
  const kuppen = nachbarn(profil).map(
    ([[x1, y1], [x2, y2]]) => svg`Q${(x1 + x2) / 2} ${Math.min(y1, y2) - 0.5} ${x2} ${y2}`,
  );
  const umriss = svg`M${profil[0][0]} ${y + 0.8}V${profil[0][1]}${kuppen.join("")}V${y + 0.8}Z`;
  return reihe(
    pfad(umriss, kraeftig(farbe)),
    FEIN.includes(gut)
      ? verschoben(0, 0.6, pfad(umriss, strich(heller(farbe, 0.22), 0.6, 0.35)))
      : zeichneBrocken(gut, profil, farbe, zufall),
  );
}

export function zeichneSchuettgut(
  gut: string,
  von: number,
  bis: number,
  y: number,
  f: Tagesfarben,
  zufall: Zufall,
  anteil = 1,
): string {
  // The own picture receives the unlowered `y` and `anteil`, because it applies the share itself.
  // Only the fallback below lowers the edge.
  const eigenes = zeichneOffeneLadung(gut, von, bis, y, WAGENBODEN_Y, f, zufall, anteil);
  // Compares with null on purpose: an empty string also counts as drawn and must not bring up a
  // heap.
  if (eigenes !== null) return eigenes;
  const farbe = holeDaempfung(f)(eintragIn(SCHUETTGUT_WAGENFARBEN, gut) ?? ERDE);
  const oben = senkeHaufen(y, WAGENBODEN_Y, anteil);
  return gut === "Ziegel"
    ? zeichneZiegel(von + 0.6, bis - 0.6, oben, farbe)
    : zeichneHaufen(gut, von, bis, oben, farbe, zufall);
}
