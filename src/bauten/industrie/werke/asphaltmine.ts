/*
 * Draws an asphalt mine as one string: a rock hill with a tunnel gate, a track with a loaded cart,
 * a roofed row of kettles and a stack of blocks. The exported drawer sets up one pen in building
 * units, picks the colours from the random source and passes the pen to helpers that each return a
 * fragment. The fragments are joined back to front, so their order decides what covers what.
 */
import { achsen, ecken, linien, setzeVorlage } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { zeichneBlock } from "../../../zeichnen/stift/block.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../../zeichnen/stift/typen.ts";
import { trapez } from "../../../zeichnen/stift/weg.ts";
import { zeichnePult } from "../daecher.ts";
import { DACHPAPPE, GLUT, GUSSSCHWARZ } from "../fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerVerladestift } from "../fabrikstift.ts";
import { oeffnungsgitter, zeichneGerahmteTore, zeichneZiegellagen } from "../fassade.ts";
import { zeichneLinien, zeichneOeffnungen } from "../formen.ts";
import { VERRUSSTER_SOCKEL, zeichneFeuerloch } from "./werkteile.ts";

const [ASPHALT, KESSELEISEN, PORTALSTEIN] = ["#2f2b29", "#3c3836", "#c4b89c"];
/**
 * Open edge from left to right, used both as the top of the rock and as one side of the grass
 * strip, so a change here moves both.
 */
const KUPPE = ecken([0.3, 3], [1.4, 8], [3, 12], [5, 14.6], [7.2, 15.6], [9.4, 14.4], [11.2, 11.4], [12.6, 7.6]);
const RISSE = linien([2, 9, 3.6, 8.2], [10.4, 6, 11.6, 5.2], [1, 2.4, 2.6, 3], [5, 12, 7, 11.2], [8.6, 9.5, 10, 10.4]);

function stollenmund(s: Fabrikstift): string {
  return reihe(
    s.kasten(4, 0, 5.8, 5.2, "#b3a78c"),
    zeichneZiegellagen(s, 4, 0, 5.8, 5.2, 0.6, "#00000022"),
    s.kasten(3.8, 5.2, 6.2, 0.45, PORTALSTEIN),
    zeichneGerahmteTore(s, [[5.2, 0, 3.4, 4]], "#1e1a17", PORTALSTEIN, 0.5, "rund"),
  );
}

function grubenbahn(s: Fabrikstift): string {
  return reihe(
    s.kasten(5.4, 0, 28.6, 0.2, "#3a3634", false),
    s.eck(trapez(13.5, 2.2, 2.8, 0.6, 1.8), "#5a4f45"),
    s.eck(
      [
        [12.3, 1.8],
        [13, 2.4],
        [13.9, 2.5],
        [14.7, 1.8],
      ],
      ASPHALT,
    ),
    je([12.8, 14.2], (x) => s.kreis(x, 0.4, 0.3, GUSSSCHWARZ)),
  );
}

/**
 * Placed by its centre line m. The flue runs from 3 to 9.6, through the height where the lean-to
 * roof is drawn afterwards, so its upper end stands out above the roof.
 */
function mastixkessel(s: Fabrikstift, m: number): string {
  return reihe(
    s.kasten(m - 1.6, 0.6, 3.2, 1.4, "#9a8f7c"),
    zeichneFeuerloch(s, [m - 0.5, 0.8, 1, 0.5], GLUT, 0.4),
    s.eck(trapez(m, 2.8, 2.2, 2, 3), KESSELEISEN),
    s.kasten(m - 0.25, 3, 0.5, 6.6, KESSELEISEN),
    s.kasten(m - 0.45, 9.4, 0.9, 0.4, KESSELEISEN),
  );
}

export const zeichneAsphaltmine: Bauzeichner = (x0, boden, breite, _licht, zufall) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 34);
  const fels = waehleAus(zufall, ["#9a8e78", "#a39782", "#8f8470"]);
  const gras = waehleAus(zufall, ["#6f7d4a", "#68784a"]);
  const holz = waehleAus(zufall, ["#6e5a46", "#7d6650"]);
  const dach = waehleAus(zufall, ["#5b5f63", DACHPAPPE, "#7c4533"]);

  // The grass shape follows the hill edge and returns along a displaced copy; without reversing
  // that copy the band would cross itself.
  const berg = reihe(
    s.eck([[0, 0], ...KUPPE, [13.7, 3.6], [14.5, 0]], fels),
    s.eck([...KUPPE, ...[...setzeVorlage(KUPPE, -0.25, 0.75, 1)].reverse()], gras, false),
    zeichneLinien(s, RISSE, "#00000030", 0.5),
  );
  const kocherei = reihe(
    s.kasten(16, 0.6, 13.5, 4.4, "#4a423a"),
    s.kasten(16, 0, 13.5, 0.6, VERRUSSTER_SOCKEL),
    je(achsen(19.4, 4, 3), (m) => mastixkessel(s, m)),
    je([16.3, 21.3, 25.3, 28.9], (x) => zeichneBlock(s, x, 0.6, 0.35, 4.4, holz)),
    zeichnePult(s, [15.2, 5, 6.6], [30.3, 5, 5.7], dach),
  );
  // Layers of 4, 3 and 2 blocks. Each starts 0.42 further right, about half the 0.85 spacing, so
  // blocks sit over joints: the second layer begins at x 30.82, height 0.55.
  const brote = [4, 3, 2].flatMap((zahl, lage) =>
    oeffnungsgitter(achsen(30.4 + 0.42 * lage, 0.85, zahl), [0.55 * lage], 0.8, 0.5),
  );
  return fabrikbild(
    "asphaltmine",
    berg,
    stollenmund(s),
    grubenbahn(s),
    kocherei,
    zeichneOeffnungen(s, brote, ASPHALT, "recht", "#5a504a", 0.4),
  );
};
