/*
 * Draws a seven-unit-wide gabled town house with a stone ground floor, rows of windows above and
 * an optionally timbered gable. Nearly all positions are fixed around the centre line at 3.5, so
 * the width cannot be changed alone. Random choices come first; the storey count then sets the
 * gable's foot, from which the timbers, gable windows, hatch and verge are measured. The parts are
 * joined from back to front.
 */
import { achsen, ecken, linien } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { zeichneBlock } from "../../../zeichnen/stift/block.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../../zeichnen/stift/typen.ts";
import { dreieck } from "../../../zeichnen/stift/weg.ts";
import { zeichneOrtgang, zeichneStadtkamin } from "../daecher.ts";
import { STADT_BOGENDUNKEL, STADT_DACHFARBEN, STADT_DUNKELHOLZ, STADT_KAMIN, STADT_TORFUGE } from "../farben.ts";
import { type Fensterlagen, fensterreihe, scheibe, zeichneFensterlagen } from "../fenster.ts";
import { zeichneGurtgesims, zeichneQuaderfugen } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { rechteck, rund } from "../umrisse.ts";

const HAUSTEIN = "#bdb6a0";
const RIEGEL = "#6e3526";
/**
 * Rise of the gable above its foot. The timber lengths are derived from it as well, so they follow
 * the slope if it changes.
 */
const GIEBEL = 4.6;

function ladenbogen(s: Stadtstift, u: number): string {
  return reihe(
    s.pfad(rund(u, 0.55, 3.2, 2.7), STADT_BOGENDUNKEL),
    s.pfad(rechteck(u + 0.25, 0.75, 2.7, 1.3), s.licht),
    s.striche(linien([u + 1.6, 0.75, u + 1.6, 2.05], [u + 0.25, 1.45, u + 2.95, 1.45]), STADT_BOGENDUNKEL, 1.2),
  );
}

/**
 * Centres the row on 3.5. Four lights of 0.72 with 0.2 posts make 3.48, so the row starts at 1.76;
 * the final - 0.2 removes the post after the last light. The sill keeps its full length whatever
 * the number of lights.
 */
function reihenfenster(v: number, lichter: number): Fensterlagen[] {
  const w = lichter === 4 ? 0.72 : 0.8;
  const breite = lichter * (w + 0.2) - 0.2;
  const u = 3.5 - breite / 2;
  return [
    { gewaende: [rechteck(u - 0.16, v, breite + 0.32, 1.72)], bank: [rechteck(0.25, v - 0.14, 6.5, 0.14)] },
    ...achsen(u, w + 0.2, lichter).map((links) => scheibe(links, v, w, 1.56, [1.05], 0.16)),
  ];
}

function riegelwerk(s: Stadtstift, v: number): string {
  // Half the gable's width at a height of 2.1, less 0.1 so that the beam ends inside the slope:
  // 3.5 * (1 - 2.1 / 4.6) - 0.1 = 1.80.
  const kehle = 3.5 * (1 - 2.1 / GIEBEL) - 0.1;
  // Posts end at the collar beam or, nearer the eaves, at the slope: the one at 1.3 stops at 1.71,
  // the one at 2.95 reaches 2.1.
  const pfosten = [1.3, 2.95, 4.05, 5.7].map(
    (u): Linie => [u, v, u, v + Math.min(2.1, (1 - Math.abs(u - 3.5) / 3.5) * GIEBEL)],
  );
  const balken = linien([0, v + 0.08, 7, v + 0.08], [3.5 - kehle, v + 2.1, 3.5 + kehle, v + 2.1]);
  const streben = linien([2.95, v + 0.1, 1.3, v + 1.5], [4.05, v + 0.1, 5.7, v + 1.5]);
  return s.striche([...balken, ...pfosten, ...streben], RIEGEL, 2.6);
}

/**
 * The frame is 0.08 wider than the door at both sides and at the top. The small block above sits
 * in front of the gable at `v` + 1.42, and the thin line hangs from it to about half the door's
 * height.
 */
function ladeluke(s: Stadtstift, v: number, rahmen: string): string {
  return reihe(
    zeichneBlock(s, 2.97, v, 1.06, 1.3, rahmen),
    s.kasten(3.05, v, 0.9, 1.22, "#4a3526"),
    s.strich(3.5, v, 3.5, v + 1.22, STADT_TORFUGE, 0.8),
    s.kasten(3.36, v + 1.42, 0.28, 0.28, STADT_DUNKELHOLZ),
    s.strich(3.5, v + 1.42, 3.5, v + 0.65, "#2e2e2e", 0.6),
  );
}

export const zeichneZuercherAltstadthaus = stadtzeichner("haus-zuerich", 7, (s, zufall) => {
  const wand = waehleAus(zufall, ["#d6caae", "#cbbd9c", "#c8c1ae", "#d0b99f", "#bfc2b4"]);
  const stein = waehleAus(zufall, ["#aea892", "#a7a38f"]);
  const dach = waehleAus(zufall, STADT_DACHFARBEN);
  const geschosse = waehleAus(zufall, [2, 3, 3]);
  const geriegelt = zufall() < 0.4;
  const tuerLinks = zufall() < 0.5;
  // The lowest row has three or four lights, higher ones may have two. The number of draws depends
  // on the storey count, so `geschosse` must be chosen before this.
  const lichter = zaehle(geschosse).map((i) => waehleAus(zufall, i ? [2, 3, 4] : [3, 4]));
  const fuss = 3.4 + 3.1 * geschosse + 0.2;
  const first = fuss + GIEBEL;
  const rahmen = geriegelt ? RIEGEL : stein;
  // Lower left corners, measured from the gable's foot. With the width of 0.22 the pairs mirror
  // each other about 3.5: 7 - 0.95 - 0.22 = 5.83.
  const pfetten = ecken([0.95, 1.08], [5.83, 1.08], [2, 2.46], [4.78, 2.46]);
  return reihe(
    s.kasten(0, 0, s.W, 3.4, stein),
    zeichneQuaderfugen(s, 0, 3.4, 0.45, "#00000022", 1.2),
    zeichneHaustuer(s, tuerLinks ? 0.8 : 5, 1.2, 2.75, { form: "rund", gewaende: HAUSTEIN }),
    ladenbogen(s, tuerLinks ? 3 : 0.8),
    zeichneGurtgesims(s, 3.35, 0.22, HAUSTEIN, 0.05),
    s.kasten(0, 3.57, s.W, fuss - 3.57, wand),
    zeichneFensterlagen(
      s,
      { gewaende: stein },
      lichter.map((anzahl, i) => reihenfenster(4.35 + 3.1 * i, anzahl)),
    ),
    zeichneStadtkamin(s, tuerLinks ? 4.76 : 1.75, first - 1.8, 2.3, STADT_KAMIN, 0.55),
    s.eck(dreieck(0, s.W, fuss, GIEBEL), wand),
    geriegelt && riegelwerk(s, fuss),
    zeichneFensterlagen(
      s,
      { gewaende: rahmen },
      fensterreihe([1.75, 4.35], fuss + 0.55, 0.9, 1.2, { g: geriegelt ? 0.1 : 0.12, bank: !geriegelt }),
    ),
    ladeluke(s, fuss + 2.3, rahmen),
    zeichneOrtgang(s, 3.5, 3.72, 3.38, fuss - 0.1, first - 0.15, first + 0.32, dach),
    s.lage(
      pfetten.map(([u, v]) => rechteck(u, fuss + v, 0.22, 0.2)),
      "#5a4232",
    ),
  );
});
