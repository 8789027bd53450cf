// Sankt Peter in Rommerskirchen: der Tuffturm vor dem weißen Schiff.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { spitzloch, zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneWetterhahn } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je, nachbarn } from "../../zeichnen/stift/teilung.ts";
import { senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { schallboegen } from "../bausteine/romanik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a village church from three part lists: the nave, the tower shaft and the tower's crown.
 * They are joined from back to front, so the tower stands before the nave and the crown sits on
 * the shaft's top edge at 25. Only the nave takes `licht`, since the tower has sound openings and
 * a clock but no lit panes. Entries guarded by `s.fein > 0` become `false` at the coarsest level,
 * which a part list accepts.
 */
const TURMGLIEDER = "#b39c70";
const BRUESTUNG = "#4c4e52";
const PUTZ = "#efede7";
const GRAU = "#dcd8ce";
const SCHIEFER = "#4d5157";
const GEWAENDE = "#c9bfa8";

function schiff(s: Massstift, licht: string): Bildteil {
  // Unlike a helper that works from centres, this one takes the left and lower edge. The aisle
  // windows therefore subtract 0.45, half their width of 0.9, before calling it.
  const scheibe = (x: number, y: number, w: number, h: number) =>
    zeichneRechteckfenster(s, x, y, w, h, licht, null, { sprossen: false });
  const seitenschiff = [
    s.kasten(10.5, 4.6, 14.8, 1.9, SCHIEFER),
    s.fein > 0 && s.kasten(10.5, 4.6, 14.8, 0.35, "#00000030", false),
    s.kasten(10.5, 0, 14.5, 4.6, PUTZ),
    s.kasten(10.5, 4.25, 14.5, 0.35, GRAU, false),
    je([13.5, 17.5, 21.5], (x) => scheibe(x - 0.45, 1.6, 0.9, 1.9)),
    zeichnePortal(s, 11.9, 0, 1.5, 2.9, { art: "rund", stufen: 1, stein: GRAU }),
  ];
  // `slice(1, -1)` removes the outer boundaries, because the frame already marks them. Four
  // columns leave uprights at 26.55, 27.7 and 28.85, and nine rows leave eight crossbars.
  const gitter = [
    ...senkrechte(feldgrenzen(25.4, 30, 4).slice(1, -1), 0.7, 11.3),
    ...waagrechte(feldgrenzen(0.7, 11.3, 9).slice(1, -1), 25.4, 30),
  ];
  // The grey box is 0.25 larger than the pane on every side (25.15 to 30.25 around 25.4 to 30) and
  // must come first, as what remains visible of it is the frame.
  const grossesFenster = [
    s.kasten(25.15, 0.45, 5.1, 11.1, GRAU),
    s.feld(25.4, 30, 0.7, 11.3, licht, s.fein > 0),
    s.fein > 0 && s.striche(gitter, "#e9e6de", 0.14),
  ];
  // Four strips, each 2 wide, run from 31.5 to the wall's end at 39.5. Their opacity grows to the
  // right, which makes the flat wall look as if it curves away.
  const chorrundung = ["#00000006", "#0000000e", "#00000018", "#00000024"].map((farbe, k) =>
    s.kasten(31.5 + 2 * k, 0, 2, 12, farbe, false),
  );
  // Strips and upper windows share the step 2.66 but start at 10.75 and 12, so each window falls
  // between two strips: the first spans 12 to 12.6 between strips ending at 11.45 and starting at
  // 13.41. Change the step in both or they drift into each other.
  return [
    zeichneDachflaeche(s, 10.5, 39.5, 12, 6, SCHIEFER, { ueber: 0.4, walmR: 3.5, art: "schiefer" }),
    s.feld(10.5, 39.5, 0, 12, PUTZ),
    seitenschiff,
    je(achsen(10.75, 2.66, 6), (x) => s.kasten(x, 6.5, 0.7, 5.1, GRAU, false)),
    je(achsen(12, 2.66, 5), (x) => scheibe(x, 7.2, 0.6, 3.8)),
    grossesFenster,
    s.fein > 0 && chorrundung,
    scheibe(33.6, 9.4, 0.9, 0.9),
    zeichneMauerblock(s, 10.5, 39.5, 0.5, "#8a8780"),
  ];
}

/**
 * Six heights give five storeys through `nachbarn`, and each band ends exactly at its storey's
 * upper height. The list stops at 21.5 to leave the wall above free for the pair of sound openings
 * starting at 22.1.
 */
function turm(s: Massstift): Bildteil {
  return [
    s.feld(0.5, 10.5, 0, 25, "#cdb68a"),
    s.feld(8.1, 10.5, 0, 25, "#0000001a", false),
    zeichneEckquaderpaar(s, 0.5, 10.5, 0, 25, "#8f8b84"),
    nachbarn([0.8, 5.4, 9.6, 13.6, 17.6, 21.5]).map(([y0, y1]) => [
      zeichneLisenen(s, 1.5, 9.5, y0, y1, 3, TURMGLIEDER, { breite: 0.5 }),
      s.kasten(0.35, y1 - 0.3, 10.3, 0.3, TURMGLIEDER),
    ]),
    zeichnePortal(s, 5.5, 0, 1.7, 3.3, { art: "rund", stufen: 2, stein: GEWAENDE }),
    je([6.6, 10.6, 14.6], (y) => schallboegen(s, [5.2], y, 0.6, 1.7)),
    uhr(s, 5.5, 19.55, 1.15, { blatt: "#f2efe6", zeiger: "#2b2b2b", rahmen: "#2b2b2b", zeit: 0.38 }),
    je([3.4, 6.1], (x) => zeichneSchalloeffnung(s, x, 22.1, 1.5, 2.6, { bahnen: 1, spitzig: true, stein: GEWAENDE })),
  ];
}

/**
 * Builds upward from the shaft: slab, parapet, set-back drum, helm. The eight parapet arches run
 * from 1.02 to 9.98, leaving 0.62 at either end of the parapet. The weathercock starts at 41, just
 * under the helm's tip at 29.45 + 11.6 = 41.05, so it does not float.
 */
function turmkrone(s: Massstift): Bildteil {
  return [
    s.kasten(0.2, 25, 10.6, 0.45, BRUESTUNG),
    s.kasten(0.4, 25.45, 10.2, 1, BRUESTUNG),
    s.fein > 0 && je(achsen(1.02, 1.15, 8), (x) => s.spitz(x, 25.6, 0.91, 0.7, "#6a6d72")),
    s.kasten(2.6, 26.45, 5.8, 3, "#e6dec8"),
    s.kasten(6.7, 26.45, 1.7, 3, "#00000020", false),
    je([0.5, 5.5, 10.5], (x) => s.eck(spitzloch(x - 0.3, x + 0.3, 25.45, 26.6, 27.9), BRUESTUNG)),
    zeichneTurmhelm(s, 2.3, 8.7, 29.45, 11.6, SCHIEFER),
    zeichneWetterhahn(s, 5.5, 41, 1.6),
  ];
}

export const zeichneStPeterRommerskirchen: Zeichnung = (s, licht) => reihe(schiff(s, licht), turm(s), turmkrone(s));
