/*
 * Draws two buildings as strings of shapes, a gasholder in a guide frame and a retort house with
 * chimneys. Each Bauzeichner first makes its choices from zufall, then turns them into a list of
 * bay or column positions that the later steps share, so walls, windows and pillars line up. The
 * parts are joined by fabrikbild in painting order, and what comes later covers what came before.
 * Optional parts are passed as false when they are not wanted. Since one random source is read in
 * sequence, moving or adding a draw changes the choices that follow it.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { UMRISSFARBE, waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, feldmitten, je, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { andreaskreuz, kappenweg, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichneSpitzdach } from "./daecher.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  achsenfenster,
  pfeilerkanten,
  zeichneBretter,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
  zeichneGerahmteTore,
  zeichneLisenen,
  zeichneZiegellagen,
} from "./fassade.ts";
import { zeichneFenster, zeichneLinien, zeichneOeffnungen, zeichneRundbogenfries } from "./formen.ts";
import { zickzack } from "./gitterwerk.ts";

/**
 * Top of the basin and foot of bell, columns and bracing alike, so a change here shifts all of
 * them together.
 */
const BECKEN = 2.4;
const SAEULE = 0.55;

/**
 * Shaft and capital end at the same height: 2.4 + 22.6 = 25 and 24.5 + 0.5 = 25. If one height
 * changes, the other has to follow.
 */
function fuehrungssaeulen(s: Fabrikstift, stellen: number[], eisen: string): string {
  return zeichneOeffnungen(
    s,
    [...achsenfenster(stellen, [BECKEN], SAEULE, 22.6), ...achsenfenster(stellen, [24.5], 1.1, 0.5)],
    eisen,
    "recht",
    "#26282a",
    0.4,
  );
}

/**
 * Builds the bell from basin to dome. A tall telescopic bell gets a wider lower section with a
 * collar, otherwise a single wall rises from the basin. The seams are translucent and painted
 * after the walls, so one set serves both forms.
 */
function gasglocke(s: Fabrikstift, oben: number, teleskop: boolean, farbe: string): string {
  // zugabe widens the ring equally on both sides, so it stays centred on 15: with 0.25 it runs
  // from 1.05 to 28.95.
  const ring = (zugabe: number, y0: number, y1: number, ton: number) =>
    s.kasten(1.3 - zugabe, y0, 27.4 + 2 * zugabe, y1 - y0, skaliereFarbe(farbe, ton));
  // The split needs more than 8 units of visible bell. With oben = 14.65 the height is 12.25 and
  // the joint lies at 2.4 + 0.48 * 12.25 = 8.28.
  const [zweiteilig, tasse] = [teleskop && oben - BECKEN > 8, BECKEN + 0.48 * (oben - BECKEN)];
  const naehte = [
    ...senkrechte(schritte(2.9, 28.2, 1.6), BECKEN, oben),
    ...waagrechte(schritte(3.8, oben - 0.4, 1.4), 1.3, 28.7),
  ];
  // The plus binds tighter than &&, so lower section and collar appear or vanish together. The
  // upper wall starts at tasse + 0.1, where the collar ends, which leaves no gap.
  return reihe(
    zweiteilig && ring(0.25, BECKEN, tasse, 0.93) + ring(0.45, tasse - 0.6, tasse + 0.1, 0.8),
    ring(0, zweiteilig ? tasse + 0.1 : BECKEN, oben, 1),
    zeichneLinien(s, naehte, "#00000026", 0.4),
    ring(0.25, oben - 0.25, oben + 0.15, 0.8),
    s.pfad(kappenweg(1.3, 28.7, oben + 0.15, 2.85), skaliereFarbe(farbe, 1.08)),
  );
}

/**
 * Settles the random choices first, then derives column positions, bracing and girders, and
 * finally stacks the layers from back to front.
 */
export const zeichneGasometer: Bauzeichner = (x0, boden, breite, _licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 30);
  // The count must stay even, because half of it is used as the number of fields over the half
  // circle. Eight columns give four fields and five front positions, about 0.28, 4.39, 15, 25.61
  // and 29.73; the outer two are pulled in by half a column width.
  const saeulen = waehleAus(zufall, [8, 10, 12]);
  // slice(1) drops the lowest boundary, where no girder belongs. Two fields leave 13.45 and 24.75,
  // so the last girder sits at 24.75 whatever the count.
  const ringe = feldgrenzen(BECKEN - 0.25, 24.75, waehleAus(zufall, [2, 3, 3])).slice(1);
  const farbe = waehleAus(zufall, ["#6f7a6e", "#7b6a5e", "#65707a", "#84584a"]);
  const eisen = waehleAus(zufall, ["#4a524e", "#3f4a4f", "#564a44"]);
  // The fill level runs from 30 to 95 percent of 19.6, so for draws between 0 and 1 oben lies
  // between 8.28 and 21.02.
  const oben = BECKEN + (0.3 + 0.65 * zufall()) * 19.6;
  const [teleskop, verstrebt] = [zufall() < 0.55, zufall() < 0.6];
  // Von der Seite gesehen steht jede hintere Säule genau hinter einer vorderen.
  const vorn = feldgrenzen(0, Math.PI, saeulen / 2).map((w) =>
    Math.min(30 - SAEULE / 2, Math.max(SAEULE / 2, 15 - 15 * Math.cos(w))),
  );

  // Bays narrower than 2.5 stay without a cross. This concerns the outermost bays with twelve
  // columns, where perspective leaves only about 1.7. Each cross starts just above the girder
  // below, or at 2.9 in the lowest row, and stops at the underside of its own girder.
  const kreuze = ringe.flatMap((y, k) =>
    nachbarn(vorn)
      .filter(([a, b]) => b - a >= 2.5)
      .flatMap(([a, b]) => andreaskreuz(a, b, k ? ringe[k - 1] + 0.25 : 2.9, y - 0.9)),
  );
  // The 67 positions end at 66 * 0.45 = 29.7, so the lattice stays within the 30-wide frame.
  const gurte = ringe.flatMap((y) => [
    ...waagrechte([y, y - 0.9], 0, 30),
    ...zickzack(achsen(0, 0.45, 67), y - 0.9, y),
  ]);
  // Order is depth here: darkened rear columns, basin, bell, then the front frame. The small
  // blocks on the bell's rim use only columns with 1.3 < x < 28.7, since the outer ones stand
  // beside the bell.
  return fabrikbild(
    "gasometer",
    fuehrungssaeulen(s, vorn.slice(1, -1), skaliereFarbe(eisen, 0.8)),
    s.kasten(0, 0, 30, BECKEN, "#a59d88"),
    zeichneZiegellagen(s, 0, 0, 30, BECKEN, 0.45, "#00000022"),
    s.kasten(-0.2, 2.05, 30.4, 0.35, "#8f887a"),
    gasglocke(s, oben, teleskop, farbe),
    zeichneOeffnungen(
      s,
      achsenfenster(
        vorn.filter((x) => x > 1.3 && x < 28.7),
        [oben - 0.2],
        0.8,
        0.7,
      ),
      "#3a3a38",
      "recht",
      null,
    ),
    fuehrungssaeulen(s, vorn, eisen),
    verstrebt && zeichneLinien(s, kreuze, eisen, 0.35),
    zeichneLinien(s, gurte, eisen, 0.5),
    zeichneOeffnungen(s, achsenfenster(vorn, [BECKEN], 0.99, 0.6), eisen, "recht", null),
    je(vorn, (x) => s.kreis(x, 25.3, 0.35, eisen)),
  );
};

const [GELBER_ZIEGEL, ROTER_ZIEGEL, WERKSTEIN] = ["#c9a878", "#a2573f", "#c3b89a"];

/**
 * Composes tower, hall, ridge lantern and chimneys on a width of 42. Wall colour and bay count are
 * drawn once and passed on, so the parts match in colour and rhythm.
 */
export const zeichneOfenhaus: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 42);
  const wand = waehleAus(zufall, ["#9c5140", "#a65c45", GELBER_ZIEGEL, "#8f4a3a"]);
  // The comparison is by colour value, so the yellow entry in the list has to remain this very
  // constant, or the red trim is no longer chosen.
  const gelb = wand === GELBER_ZIEGEL;
  const zier = gelb ? ROTER_ZIEGEL : skaliereFarbe(wand, 1.18);
  const dach = waehleAus(zufall, ["#5d5f66", "#55504c", "#6a5a52"]);
  const joche = waehleAus(zufall, [6, 7]);
  const essen = waehleAus(zufall, [2, 3, 4]);
  const mitTurm = zufall() < 0.55;
  // Side and window offset belong together: the tower spans -4 to 3 or 39 to 46, and the offset
  // puts the low window on the 4 units that stick out past the hall. The side is drawn even
  // without a tower, so the later chimney draws keep their place in the sequence.
  const [turmX, aussenfenster] = zufall() < 0.5 ? [-4, 1.2] : [39, 4.5];
  const mitten = feldmitten(0, 42, joche);

  // Painted before the hall, which covers the 3 units where both overlap. Without a tower the
  // value is false.
  const kohlenturm =
    mitTurm &&
    reihe(
      s.kasten(turmX, 0, 7, 23, skaliereFarbe(wand, 0.96)),
      zeichneZiegellagen(s, turmX, 1, 7, 23, 0.5),
      zeichneLisenen(s, [turmX, turmX + 6.4], 0.6, 0, 23, zier),
      zeichneFenster(
        s,
        [
          [turmX + 2.6, 17.6, 1.8, 3.2],
          [turmX + aussenfenster, 5, 1.3, 2.6],
        ],
        licht,
        "rund",
      ),
      zeichneRundbogenfries(s, turmX + 0.6, turmX + 6.4, 22.7, 0.9),
      zeichneSpitzdach(s, turmX + 3.5, 4, 23, 27.2, dach),
      s.kreis(turmX + 3.5, 27.4, 0.25, "#8a8478"),
    );
  // Works from wall to roof. The arched frieze is shortened by 0.45 at each end, half of a
  // 0.9-wide pilaster. Tall windows fill every bay from 4.8 up; below them gates take the even
  // bays and small windows the odd ones, so six bays give three of each and seven give four gates
  // and three windows.
  const halle = reihe(
    zeichneFabrikwand(s, 0, 42, 12.5, wand, 1, "#aaa28c"),
    zeichneZiegellagen(s, 0, 1, 42, 12.5),
    zeichneLisenen(s, pfeilerkanten(0, 42, joche, 0.9), 0.9, 1, 12.5, zier),
    je(nachbarn(feldgrenzen(0, 42, joche)), ([a, b]) =>
      zeichneRundbogenfries(s, a + 0.45, b - 0.45, 12, 0.85, gelb ? "#8a4a36" : "#00000050"),
    ),
    s.kasten(-0.3, 12, 42.6, 0.5, gelb ? ROTER_ZIEGEL : "#b8ab90"),
    zeichneGerahmteFenster(
      s,
      achsenfenster(mitten, [4.8], 2.8, 6),
      licht,
      gelb ? ROTER_ZIEGEL : WERKSTEIN,
      0.25,
      "rund",
      3,
      5,
    ),
    zeichneGerahmteTore(
      s,
      achsenfenster(
        mitten.filter((_, k) => k % 2 === 0),
        [0],
        3,
        3.4,
      ),
      "#2f2925",
      WERKSTEIN,
      0.25,
      "stich",
    ),
    zeichneFenster(
      s,
      achsenfenster(
        mitten.filter((_, k) => k % 2),
        [1.4],
        1.6,
        1.9,
      ),
      licht,
      "stich",
      2,
      2,
    ),
    zeichneFabrikdach(s, -0.7, 42.7, 12.4, 16.7, dach, { lagen: 0.7, ton: "#00000024" }),
  );
  // Starts at 16.6, slightly below the ridge at 16.7, so no gap shows between roof and lantern.
  const laterne = reihe(
    s.kasten(3, 16.6, 36, 1.9, "#5e5750"),
    zeichneBretter(s, 3.8, 39, 0.8, 16.9, 18.3, "#2a2622", 0.5),
    s.kasten(2.4, 18.5, 37.2, 1.1, dach),
  );
  // Each chimney draws its own offset, width and height, in that order. The offset stays within
  // 1.26 of the field centre, so even four chimneys, 10.5 apart, keep nearly 8 between their axes.
  const esse = (m: number) => {
    const [x, b, oben] = [m + 2.52 * (zufall() - 0.5), 1.5 + 0.6 * zufall(), 18.5 + 2.2 * zufall()];
    // Pieces are given by their lower edge and all reach up to oben, so the collar covers the top
    // of the shaft.
    const stueck = (w: number, y: number, ton: number) =>
      zeichneOeffnungen(s, [[x - w / 2, y, w, oben - y]], skaliereFarbe(wand, ton), "recht", UMRISSFARBE, 0.8);
    return (
      stueck(b, 14, 0.9) +
      stueck(b + 0.5, oben - 0.8, 0.8) +
      s.kasten(x - b / 2 - 0.25, oben - 0.3, b + 0.5, 0.3, "#3a3330", false)
    );
  };
  return fabrikbild("ofenhaus", kohlenturm, halle, laterne, je(feldmitten(0, 42, essen), esse));
};
