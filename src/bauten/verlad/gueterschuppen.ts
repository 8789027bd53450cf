/*
 * Draws a goods shed on a loading platform, with a gabled office at its right end. The layout has
 * fixed coordinates apart from the shed's left edge, anfang, from which the gates, windows,
 * brackets and roof are derived. The main function makes the random choices for style and colours
 * first, builds shed and canopy from them, and then fills the free stretches of the platform with
 * goods. The final order of the pieces puts the platform at the back and the goods at the front.
 */
import { achsen, linien } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, feldmitten, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import type { Spanne } from "../../zeichnen/stift/umriss.ts";
import { linienzug, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneSpitzdach } from "../industrie/daecher.ts";
import { ALTHOLZ, DACHPAPPE, FABRIK_EISEN, FABRIK_TOR, RUSSSCHWARZ } from "../industrie/fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerVerladestift } from "../industrie/fabrikstift.ts";
import {
  achsenfenster,
  oeffnungsgitter,
  ohne,
  pfeilerkanten,
  zeichneBretter,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
  zeichneGerahmteTore,
  zeichneLisenen,
} from "../industrie/fassade.ts";
import {
  zeichneDachlinien,
  zeichneFenster,
  zeichneLinien,
  zeichneOeffnungen,
  zeichneWandlagen,
} from "../industrie/formen.ts";
import { zeichneLadegut } from "./ladegut.ts";
import { KANTENHOLZ, RAMPENHOEHE, RAMPENSTEINE } from "./rampe.ts";

/**
 * Serves twice: as roof colours to choose from and as the test whether the roof gets upright seams
 * or rows of tiles.
 */
const PAPPEN = ["#5b5f63", DACHPAPPE];
/** Hier endet der Schuppen und beginnt die Expedition. */
const ENDE = 25;
/**
 * Upper end of boards, timber posts and pilasters. The wall box itself is 4.4 high from
 * RAMPENHOEHE and does not read this value, so both must change together.
 */
const TRAUFE = 5.5;

/**
 * The platform runs on to x = 30 under the office, while its left end slopes down to the ground at
 * -3.5.
 */
function ladesteig(s: Fabrikstift, stein: string): string {
  // Every second joint is moved by half a step, giving 0.4, 1.75, 2.2, 3.55 and so on. The second
  // check against ENDE is needed because the shift can carry a joint over the edge: the last one
  // moves from 24.7 to 25.15 and is dropped.
  const fugen = schritte(0.4, ENDE, 0.9)
    .map((x, j) => x + 0.45 * (j % 2))
    .filter((x) => x < ENDE);
  return reihe(
    s.eck(
      [
        [-3.5, 0],
        [30, 0],
        [30, RAMPENHOEHE],
        [0, RAMPENHOEHE],
      ],
      stein,
    ),
    zeichneWandlagen(s, 0, 0, ENDE, RAMPENHOEHE, 0.32),
    zeichneLinien(s, senkrechte(fugen, 0, 0.9), "#00000020", 0.4),
    s.kasten(0, 0.9, ENDE, 0.2, KANTENHOLZ, false),
  );
}

/**
 * Draws the timber frame over the plastered wall. The door posts stand 1.4 from each gate's
 * middle, just clear of the leaves, which reach 1.25. A slanting brace closes the frame at either
 * end.
 */
function riegelwerk(s: Fabrikstift, anfang: number, tore: number[]): string {
  const hoelzer = linien(
    ...waagrechte([1.2, 4.4, 5.38], anfang, ENDE),
    ...senkrechte(feldgrenzen(anfang, ENDE, tore.length), RAMPENHOEHE, TRAUFE),
    ...senkrechte(
      tore.flatMap((m) => [m - 1.4, m + 1.4]),
      RAMPENHOEHE,
      4.4,
    ),
    [anfang, 1.2, anfang + 1.1, 4.4],
    [ENDE, 1.2, 23.9, 4.4],
  );
  return zeichneLinien(s, hoelzer, ALTHOLZ, 1.6);
}

/**
 * Draws one leaf per gate and leaves the gate with index offen open. Its leaf is pushed 2.3 to the
 * right, and being 2.5 wide it still covers the last 0.2 of the opening.
 */
function schiebetore(s: Fabrikstift, tore: number[], offen: number, farbe: string): string {
  const luecke = tore[offen] - 1.25;
  const fluegel = achsenfenster(
    tore.map((m, k) => (k === offen ? m + 2.3 : m)),
    [RAMPENHOEHE],
    2.5,
    3,
  );
  // Battens for each leaf: two rails, a diagonal between them and three uprights at the quarters.
  const leisten = fluegel.flatMap(([x, y, w, h]) => {
    const [unten, oben] = [y + 0.12 * h, y + 0.88 * h];
    return linien(
      ...waagrechte([unten, oben], x, x + w),
      [x, unten, x + w, oben],
      ...senkrechte(achsen(x + w / 4, w / 4, 3), y, y + h),
    );
  });
  // The dark opening comes first, then the goods inside it, then the leaves, so the pushed leaf
  // lies over the edge of the opening.
  return reihe(
    zeichneOeffnungen(s, [[luecke, RAMPENHOEHE, 2.5, 3]], FABRIK_TOR),
    zeichneOeffnungen(
      s,
      [
        [luecke + 0.2, RAMPENHOEHE, 1, 0.7],
        [luecke + 1.35, RAMPENHOEHE, 0.8, 0.55],
      ],
      ALTHOLZ,
      "recht",
      null,
    ),
    zeichneOeffnungen(s, fluegel, farbe, "recht", "#2e241c"),
    zeichneLinien(s, leisten, skaliereFarbe(farbe, 0.7)),
  );
}

/**
 * The gable is two triangles. The larger one in the roof colour lies behind, and the smaller one
 * in the wall colour covers its inside, leaving a rim that reads as the roof's edge.
 */
function expedition(s: Fabrikstift, putz: string, stein: string, dach: string, licht: string): string {
  const rahmen = "#e8e0cc";
  return reihe(
    zeichneFabrikwand(s, ENDE, 5, 6.5, putz, RAMPENHOEHE, stein),
    zeichneSpitzdach(s, 27.5, 3, 6.25, 9.5, dach),
    zeichneSpitzdach(s, 27.5, 2.5, 6.5, 9, putz),
    zeichneGerahmteTore(s, [[25.7, RAMPENHOEHE, 1.1, 2.4]], ALTHOLZ, rahmen, 0.14, "stich"),
    zeichneGerahmteFenster(s, [[27.9, 2, 1.2, 1.8]], licht, rahmen, 0.14, "stich"),
    s.kreis(27.5, 7.55, 0.42, licht),
    zeichneLinien(s, [[ENDE, 5.7, 30, 5.7]], skaliereFarbe(putz, 0.8), 0.9),
  );
}

/**
 * Stands on the open platform left of the shed. The arm reaches x = 3.6, which stays clear of the
 * smallest shed edge, 4.
 */
function handkran(s: Fabrikstift): string {
  return reihe(
    zeichneLinien(
      s,
      linienzug([
        [1.2, RAMPENHOEHE],
        [1.2, 5.3],
        [3.6, 4.7],
        [1.2, 3.7],
      ]),
      FABRIK_EISEN,
      1.6,
    ),
    zeichneLinien(
      s,
      linienzug([
        [3.5, 4.7],
        [3.5, 2.45],
        [3.7, 2.55],
      ]),
      RUSSSCHWARZ,
    ),
    s.kasten(0.85, 2.2, 0.7, 0.6, FABRIK_EISEN),
  );
}

export const zeichneGueterschuppen: Bauzeichner = (x0, boden, breite, licht, zufall, ware) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 30);
  const bauart = waehleAus(zufall, ["holz", "holz", "riegel", "mauer"]);
  const bretter = waehleAus(zufall, ["#8a6e50", "#7d6a55", "#94785a", "#6f5d4a"]);
  const putz = waehleAus(zufall, ["#d8cdb4", "#cfc3a6", "#ddd3bd"]);
  const stein = waehleAus(zufall, RAMPENSTEINE);
  const dach = waehleAus(zufall, ["#8b4a35", "#7c4533", ...PAPPEN]);
  const torfarbe = waehleAus(zufall, ["#6b4f3a", "#5a4a3a", "#5d6552"]);
  // Only the brick style draws again here, so the random numbers for the later choices depend on
  // the style.
  const wand =
    bauart === "mauer" ? waehleAus(zufall, ["#a85a40", "#9c5540", putz]) : bauart === "holz" ? bretter : putz;
  const anfang = waehleAus(zufall, [4, 5.5, 7]);
  const laenge = ENDE - anfang;
  // One gate for about 9 of length, but at least two. The possible lengths 21, 19.5 and 18 all
  // round to two.
  const tore = feldmitten(anfang, ENDE, Math.max(2, Math.round(laenge / 9)));
  // Rounding down gives a valid gate index as long as zufall stays below 1.
  const [offen, mitKran] = [Math.floor(zufall() * tore.length), zufall() < 0.45];

  // Wall first, then the surface that belongs to the style, then gates, rail and windows. The
  // windows sit evenly on both sides of each gate, from 2.1 to 3.4 off its middle, and so miss the
  // closed leaf.
  const schuppen = reihe(
    s.kasten(anfang, RAMPENHOEHE, laenge, 4.4, wand),
    bauart === "holz" &&
      zeichneBretter(s, anfang + 0.25, ENDE, 0.28, RAMPENHOEHE, TRAUFE, skaliereFarbe(bretter, 0.78)),
    bauart === "riegel" && riegelwerk(s, anfang, tore),
    bauart === "mauer" &&
      zeichneWandlagen(s, anfang, RAMPENHOEHE, laenge, 4.4, 0.3, "#00000018") +
        zeichneLisenen(
          s,
          pfeilerkanten(anfang, ENDE, tore.length, 0.6),
          0.6,
          RAMPENHOEHE,
          TRAUFE,
          skaliereFarbe(wand, 1.1),
        ),
    schiebetore(s, tore, offen, torfarbe),
    zeichneLinien(s, [[anfang + 0.2, 4.25, 24.8, 4.25]], FABRIK_EISEN, 1.1),
    zeichneFenster(
      s,
      oeffnungsgitter(
        tore.flatMap((m) => [m - 3.4, m + 2.1]),
        [4.6],
        1.3,
        0.6,
      ),
      licht,
      "recht",
      3,
      1,
    ),
  );
  // Two brackets' fields per gate. The outer brackets are pulled inwards because each has a strut
  // reaching 0.5 to the right: for anfang = 4 they move from 4 to 4.2 and from 25 to 24.3, so the
  // last strut ends at 24.8.
  const konsolen = feldgrenzen(anfang, ENDE, 2 * tore.length).map((x) => Math.min(24.3, Math.max(anfang + 0.2, x)));
  // Drawn after the shed, so the dark strip under the roof covers the tops of the windows. The
  // roof's left edge leans from anfang - 1.2 at height 5.65 to anfang - 0.4 at 8. The function
  // given to zeichneDachlinien repeats this slope, 0.8 over 2.35, and must follow if the corners
  // change.
  const vordach = reihe(
    s.kasten(anfang, 4.95, laenge, 0.55, skaliereFarbe(wand, 0.55), false),
    zeichneLinien(
      s,
      konsolen.flatMap((x) => linien([x, 4.3, x, 5.65], [x, 4.3, x + 0.5, 5.65])),
      "#4a3a2c",
      1,
    ),
    s.eck(
      [
        [anfang - 1.2, 5.65],
        [ENDE, 5.65],
        [ENDE, 8],
        [anfang - 0.4, 8],
      ],
      dach,
    ),
    PAPPEN.includes(dach)
      ? zeichneBretter(s, anfang, ENDE, 0.8, 5.7, 8, "#2c2f31", 0.7)
      : zeichneDachlinien(
          s,
          (y) => anfang - 1.2 + (0.8 * (y - 5.65)) / 2.35,
          () => ENDE,
          5.65,
          8,
          0.4,
          "#00000030",
          0.5,
        ),
    s.kasten(anfang - 1.2, 5.4, laenge + 1.2, 0.28, skaliereFarbe(bretter, 0.7)),
  );
  // Goods stand only before closed gates, at each with a chance of one half, so the open one stays
  // free.
  const vorDenToren = ohne(tore, offen)
    .filter(() => zufall() < 0.5)
    .map((m): Spanne => [m - 1, m + 1]);
  // The first stretch is the open platform left of the shed. With the crane it starts at 2.2
  // instead of 0.3, to the right of the crane's post at 1.2.
  const ladegut = zeichneLadegut(s, [[mitKran ? 2.2 : 0.3, anfang - 0.3], ...vorDenToren], RAMPENHOEHE, zufall, ware);
  return fabrikbild(
    "gueterschuppen",
    ladesteig(s, stein),
    schuppen,
    vordach,
    expedition(s, putz, stein, dach, licht),
    mitKran && handkran(s),
    ladegut,
  );
};
