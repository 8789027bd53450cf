// Der Obere Turm in Aarau, links das Torhaus.

import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneDachdeckung } from "../../zeichnen/elemente/deckung.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen, zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Builds a gate tower with a lower gatehouse on its left, from the ground up to the weather vane.
 * Gatehouse, shaft, dials and roof are separate functions whose results are joined in that order,
 * so the shaft covers whatever the gatehouse roof pushes past x = 6.5 and the dials land on
 * finished masonry. The heights are plain numbers that must meet: the shaft ends at 44, where the
 * roof begins.
 */
const HELL = "#ddd3ba";
const KUPFER = "#4f7564";
/**
 * Middle of the shaft, (6.5 + 16) / 2. Several window and gate positions have this value worked
 * into their own numbers, so changing it alone does not move the tower.
 */
const ACHSE = 11.25;

function torhaus(s: Massstift, licht: string): Bildteil {
  return [
    s.kasten(0, 0, 6.5, 8.2, "#e4dbc6"),
    zeichneMauerblock(s, 0, 6.5, 0.8, "#b0a68f"),
    s.bogen(1.2, 0, 3.4, 4.4, "#2a2118"),
    s.bogen(0.9, 0, 4, 4.8, "none", true),
    zeichneRechteckfenster(s, 1.9, 5.4, 1.1, 1.6, licht, HELL, { laeden: "#5c7a5e" }),
    zeichneDachflaeche(s, 0, 6.5, 8.2, 3.6, "#9a4d37", { ueber: 0.5, walmL: 2.4 }),
  ];
}

/**
 * Stamps one boss outline over the lower shaft. The rows start at 0.9 and rise by 0.75, the same
 * as the coarse joints in schaft, so the bosses stay between the joint lines. Odd rows start 0.55
 * further left, half of the 1.1 spacing used at detail 2; below that the spacing doubles to 2.2.
 */
function buckelquader(s: Massstift): string {
  const buckel = ecken([0.1, 0.1], [0.95, 0.1], [0.9, 0.6], [0.15, 0.62]);
  const steine = schritte(0.9, 20.6, 0.75).flatMap((y, k) =>
    schritte(k % 2 ? 6.7 : 7.25, 15.5, s.fein === 2 ? 1.1 : 2.2).map((x) => setzeVorlage(buckel, x, y, 1)),
  );
  return s.flaechen(steine, "#00000018");
}

/**
 * Two stages: the upper wall from 21 to 44 is 0.25 narrower on both sides, and the cornice at 21
 * covers the step. Gate and windows follow the shadow strip and so are not darkened by it.
 */
function schaft(s: Massstift, licht: string): Bildteil {
  return [
    s.kasten(6.5, 0, 9.5, 21, "#cfc3a6"),
    s.fein > 0 && buckelquader(s),
    zeichneGrobeFugen(s, 6.5, 16, 0.9, 21, { lage: 0.75 }),
    zeichneQuaderwand(s, 6.75, 15.75, 21, 44, HELL),
    zeichneGesims(s, 6.5, 16, 21, 0.4, HELL, { vor: 0.1 }),
    s.kasten(14.2, 0, 1.8, 44, "#0000001c", false),
    s.bogen(9.55, 0, 3.4, 5.2, "#241a12"),
    s.bogen(9.25, 0, 4, 5.6, "none", true),
    je([9, 15.5, 25, 31], (y) => zeichneRechteckfenster(s, 10.75, y, 1, 1.7, licht, HELL)),
  ];
}

function uhren(s: Massstift): Bildteil {
  // Seven hour lines of a sundial, from -60 to 60 degrees in steps of 20, fanning down from one
  // point at 37.6. At 0 degrees the end is (11.25, 34.8), at 60 degrees about (13.07, 36.2), both
  // inside the plate.
  const stunden = achsen(-Math.PI / 3, Math.PI / 9, 7).map(
    (a): Linie => [ACHSE, 37.6, ACHSE + 2.1 * Math.sin(a), 37.6 - 2.8 * Math.cos(a)],
  );
  return [
    s.kasten(8.85, 34.5, 4.8, 3.6, "#e9e2cf"),
    s.fein > 0 && [s.striche(stunden, "#6a5a42", 0.07), s.strich(ACHSE, 37.6, 12.35, 36.2, FARBE.eisen, 0.12)],
    zeichneSchalloeffnung(s, 9.45, 41, 3.6, 2.4, { stein: HELL }),
    uhr(s, ACHSE, 39.5, 1.2, { blatt: "#2c3548" }),
  ];
}

function dach(s: Massstift): Bildteil {
  const windfahne = [
    s.kasten(11.2, 61.1, 0.1, 1.5, FARBE.eisen, false),
    s.eck(ecken([ACHSE, 62.2], [12.25, 62.05], [12.25, 61.7], [ACHSE, 61.8]), FARBE.eisen, false),
  ];
  // The roof trapezoid appears twice, as centre and widths for the face and as corner values for
  // the covering: 11.25 - 5.25 = 6 and 11.25 + 5.25 = 16.5. Both must change together, and so must
  // the shadow on the right half. The ball precedes the vane, whose rod passes in front of it.
  return [
    s.kasten(6.3, 43.6, 9.9, 0.5, HELL),
    alsDach(s.eck(trapez(ACHSE, 10.5, 2, 44, 56.5), KUPFER)),
    s.eck(ecken([ACHSE, 44], [16.5, 44], [12.25, 56.5], [11.35, 56.5]), "#00000024", false),
    zeichneDachdeckung(s, 44, 6, 16.5, 56.5, 10.25, 12.25, "falz"),
    s.kasten(10.25, 56.5, 2, 2, FARBE.loch, s.fein > 0),
    je([10.25, 11.17, 12.09], (x) => s.kasten(x, 56.5, 0.16, 2, KUPFER, false)),
    zeichneTurmhelm(s, 10, 12.5, 58.5, 2.6, KUPFER, { art: null }),
    s.kreis(ACHSE, 61.4, 0.3, "#b08a4a"),
    windfahne,
  ];
}

export const zeichneOberturm: Zeichnung = (s, licht) => reihe(torhaus(s, licht), schaft(s, licht), uhren(s), dach(s));
