/*
 * Paints three house types, each as a callback that first draws its random choices, then builds
 * named layers and returns them from back to front. Random numbers are used up in the order the
 * layers are built, which differs from the painting order in places, so moving a statement can
 * change a house even if the returned list stays the same. Alternatives such as gallery or stairs
 * share one flag, and the one not chosen becomes false. Heights are literal metres that have to
 * agree between the parts.
 */
import type { Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { treppenlauf } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneBlock } from "../../../zeichnen/stift/block.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";
import { senkrechte, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneDachflaeche, zeichneGiebelfrontdach, zeichnePlattenfugen, zeichneSuedhofkamin } from "./daecher.ts";
import { HOHLZIEGEL, LUKENDUNKEL, STEINPLATTEN } from "./farben.ts";
import { bogenreihe } from "./friese.ts";
import {
  zeichneBrettfugen,
  zeichneGelaender,
  zeichneGiebelfrontwand,
  zeichneGiebellagen,
  zeichneLagenstriche,
} from "./holzwerk.ts";
import { zeichneBruchsteinlagen, zeichneEckverband, zeichneSteinflecken } from "./mauerwerk.ts";
import { OHNE_KREUZ, zeichneBretterwand, zeichneFensterzeile, zeichneSuedhoffenster } from "./oeffnungen.ts";
import { type Feld, type Suedhofstift, suedhofzeichner } from "./stift.ts";

const GRANIT = "#b3ada2";
const TROCKENFUGE = "#4f4b45";
const TORHOLZ = "#5a4632";

export const zeichneTessinerRustico = suedhofzeichner("bau-tessiner-rustico", 6, (s, licht, zufall) => {
  const gneis = waehleAus(zufall, ["#9a968e", "#a09a8f", "#8f8b84"]);
  const holz = waehleAus(zufall, ["#5e4a38", "#6b5642", "#54402e"]);
  // Decides between gallery and outside stairs, and also moves the lower barred window so that it
  // suits the choice.
  const mitLaube = zufall() < 0.65;
  const platten = waehleAus(zufall, ["#6a665f", "#76726b", "#5f5c57"]);
  const [traufe, first] = [5, 7.5];
  const gitterfenster = (x: number, y: number) =>
    zeichneSuedhoffenster(s, x, y, 0.5, 0.6, licht, { gitter: true, rahmen: GRANIT, rb: 0.1 });
  // The lintel is 1.1 wide over a door of 0.8, so it rests 0.15 on either side.
  const obereTuer = (x: number, y: number, h: number) => [
    zeichneBretterwand(s, x, y, 0.8, h, holz),
    s.kasten(x - 0.15, y + h, 1.1, 0.24, GRANIT),
  ];

  // Joints go over the patches and the corner stones over both. The random courses stop at
  // `traufe` because they fill a full rectangle; above it `zeichneGiebellagen` takes over,
  // starting at 5.36 with 0.432 drawn in on each side.
  const mauer = [
    zeichneGiebelfrontwand(s, 0, 6, 0, traufe, first, gneis),
    zeichneSteinflecken(s, zufall, 0.2, 5.8, 0.1, 4.8, 12, 0.6, "#b1aca2"),
    zeichneSteinflecken(s, zufall, 0.2, 5.8, 0.1, 4.8, 7, 0.5, "#7f7b74"),
    zeichneBruchsteinlagen(s, zufall, 0, 6, 0, traufe, 0.36, TROCKENFUGE, 0.8),
    zeichneGiebellagen(s, 0, 6, traufe, traufe, first, 0.36, TROCKENFUGE, 0.8),
    zeichneEckverband(s, 0, 6, 0, traufe, 0.5, 0.95, 0.55, "#b0aa9f"),
  ];
  const oeffnungen = [
    zeichneBretterwand(s, 1, 0, 0.9, 1.8, TORHOLZ),
    s.kasten(0.75, 1.8, 1.4, 0.3, GRANIT),
    gitterfenster(mitLaube ? 4.2 : 2.6, 1),
    s.kasten(2.8, 5.6, 0.4, 0.4, "#221a14"),
  ];
  // The heights build on one another: beam ends from 2.3 to 2.6, floor up to 2.74, where the door
  // and the staves stand, and the rail from 3.6 to 3.68, where the posts begin that reach up to
  // `traufe`.
  const laube = mitLaube && [
    obereTuer(2.6, 2.74, 1.75),
    zeichneSuedhoffenster(s, 4.4, 3.85, 0.45, 0.5, licht, OHNE_KREUZ),
    [0.45, 2.9, 5.35].map((x) => s.kasten(x, 2.3, 0.2, 0.3, "#3a2c20")),
    s.kasten(0.2, 2.6, 5.6, 0.14, holz),
    zeichneGelaender(s, 0.2, 5.8, 2.74, 3.6, schritte(0.35, 5.75, 0.14), holz, 1.6),
    [0.2, 5.66].map((x) => s.kasten(x, 3.68, 0.14, traufe - 3.68, holz)),
  ];
  const treppe = !mitLaube && [
    gitterfenster(1.2, 3.1),
    obereTuer(3.8, 2.6, 1.7),
    s.eck([...treppenlauf(7.14, 10, -0.26, 0.26), [3.6, 2.6], [3.6, 0]], "#a8a398"),
  ];
  const dach = [
    zeichneGiebelfrontdach(s, 0, 6, traufe, first, platten, 0.45, 0.4, { linien: 3, linienFarbe: "#45423d" }),
    zeichnePlattenfugen(s, traufe, first, 0.4, schritte(-0.3, 6.4, 0.42), 0.2),
  ];
  // The roof comes last so that it covers the upper wall edge and the post tops.
  return [mauer, oeffnungen, laube, treppe, dach];
});

const GITTERHOLZ = "#7a5e40";

function felsenkeller(s: Suedhofstift): Malschicht {
  // The rock begins at 3.6 although the house wall ends at 5. The wall is painted later and
  // overlaps it, so no gap opens between them.
  const fels = s.eck(
    [
      [3.6, 0],
      [6.4, 0],
      [6.45, 0.9],
      [6.2, 2.1],
      [5.8, 3.1],
      [5.1, 3.7],
      [4.3, 4],
      [3.6, 3.8],
    ],
    "#8a857d",
  );
  const risse = s.striche(
    [
      [5.9, 2.6, 6.2, 1.7],
      [6.2, 1.7, 6.1, 1.1],
      [5.2, 3.5, 5.6, 2.9],
    ],
    "#5f5b55",
    0.8,
  );
  // Drawn without an outline, so that the shadow's inner edge doesn't look like an edge of the
  // rock.
  const schattenseite = s.eck(
    [
      [5.75, 0],
      [6.4, 0],
      [6.45, 0.9],
      [6.2, 2.1],
      [5.9, 1.2],
    ],
    "#7a756e",
    false,
  );
  return [
    fels,
    risse,
    schattenseite,
    s.bogen(5.3, 0, 0.75, 1.5, LUKENDUNKEL),
    s.striche([...senkrechte([5.49, 5.87], 0, 1.4), [5.68, 0, 5.68, 1.5], [5.3, 0.7, 6.05, 0.7]], GITTERHOLZ),
  ];
}

/**
 * Centre x, centre y and radius of each leaf cluster. The last two hang below the beam, which
 * spans 2.4 to 2.53.
 */
const REBLAUB = [
  [-1.2, 2.68, 0.22],
  [-0.9, 2.62, 0.26],
  [-0.5, 2.72, 0.32],
  [-0.05, 2.63, 0.27],
  [0.4, 2.74, 0.3],
  [0.85, 2.64, 0.27],
  [1.3, 2.68, 0.24],
  [-0.7, 2.3, 0.2],
  [0.6, 2.32, 0.19],
];

/**
 * Stands across the left house corner, from -1.45 to 1.6, and therefore has to be painted after
 * the house. The leaf colours are chosen one by one while the list is built.
 */
function pergola(s: Suedhofstift, zufall: Zufall): Malschicht {
  const [fuss, platte] = ["#9d978c", "#c2bcb1"];
  const geruest = [
    [-1.35, 1.25].map((x) => s.kasten(x, 0, 0.22, 2.4, GRANIT)),
    s.kasten(-1.45, 2.4, 3.05, 0.13, "#6b5238"),
  ];
  const reben = [
    s.striche(
      [
        [-1.2, 2.53, -0.6, 2.2],
        [-0.6, 2.2, 0.2, 2.5],
        [0.4, 2.53, 1.1, 2.25],
      ],
      "#4a3a26",
      1.2,
    ),
    REBLAUB.map(([x, y, r]) => s.kreis(x, y, r, waehleAus(zufall, ["#5f7a45", "#6f8a4f"]), false)),
  ];
  const tisch = [[-0.95, 0.25].map((x) => s.kasten(x, 0, 0.18, 0.75, fuss)), s.kasten(-1.1, 0.75, 1.7, 0.1, platte)];
  const bank = [s.kasten(-1.2, 0.42, 1.9, 0.08, platte), [-1.05, 0.4].map((x) => s.kasten(x, 0, 0.14, 0.42, fuss))];
  return [geruest, reben, tisch, bank];
}

export const zeichneTessinerGrotto = suedhofzeichner("bau-tessiner-grotto", 5, (s, licht, zufall) => {
  const verputzt = zufall() < 0.55;
  const stein = waehleAus(zufall, ["#a09a8f", "#978f84"]);
  // A plastered wall takes a further colour, and `stein` then shows through as patches; otherwise
  // `stein` is the wall itself.
  const wand = verputzt ? waehleAus(zufall, ["#d6cbb5", "#cdbfa5"]) : stein;
  const platten = zufall() < 0.4;
  const mitPergola = zufall() < 0.8;

  const mauer = [
    zeichneGiebelfrontwand(s, 0, 5, 0, 3.4, 4.4, wand),
    verputzt
      ? zeichneSteinflecken(s, zufall, 0.2, 4.8, 0.1, 3.1, 6, 0.55, stein)
      : zeichneBruchsteinlagen(s, zufall, 0, 5, 0, 3.4, 0.32, TROCKENFUGE, 0.8),
    zeichneEckverband(s, 0, 5, 0, 3.4, 0.45, 0.7, 0.45, GRANIT),
  ];
  const kellertuer = [
    s.bogen(1.9, 0, 1.1, 2.1, "#2e241c"),
    s.striche(
      [...senkrechte(schritte(2.08, 3, 0.18), 0, 1.9), ...waagrechte(schritte(0.3, 1.8, 0.3), 1.9, 3)],
      GITTERHOLZ,
    ),
    s.kreis(2.45, 2.65, 0.16, LUKENDUNKEL),
  ];
  const fenster = zeichneSuedhoffenster(s, 3.8, 1.5, 0.45, 0.5, licht, { gitter: true, rahmen: GRANIT });
  // `platten` selects the colours here and the matching roof numbers below, so these belong
  // together.
  const deckung = waehleAus(zufall, platten ? STEINPLATTEN : HOHLZIEGEL);
  const dach = zeichneGiebelfrontdach(s, 0, 5, 3.4, 4.4, deckung, 0.4, platten ? 0.28 : 0.2, {
    linien: platten ? 2 : 1,
  });
  // The chimney goes before wall and roof, which cover its lower part. `pergola` is called here,
  // so its leaf colours are drawn after all other choices of this house.
  return [
    felsenkeller(s),
    zeichneSuedhofkamin(s, 3.9, 3.4, 4.75, 0.45, wand),
    mauer,
    kellertuer,
    fenster,
    dach,
    mitPergola && pergola(s, zufall),
  ];
});

const TENNENDUNKEL = "#3e3228";

function ziegelgitter(s: Suedhofstift, x: number): Malschicht {
  // Odd rows shift by 0.24, half the pitch of 0.48 and exactly one hole width, so each hole sits
  // above solid brick. The rightmost hole ends at `x + 3`, inside the panel of 3.2.
  const loecher = schritte(3.35, 6.05, 0.3).flatMap((y, reihe) =>
    schritte(x + 0.12 + 0.24 * (reihe % 2), x + 2.9, 0.48).map((links): Feld => [links, y, 0.24, 0.14]),
  );
  return [s.kasten(x, 3.15, 3.2, 3.25, "#b0664c"), s.felder(loecher, "#2e2420")];
}

/**
 * Fills the same 3.2 by 3.25 area as `ziegelgitter`, so either can stand between two pillars. The
 * strokes end at 5.5, where the dark gap under the roof begins.
 */
function heustock(s: Suedhofstift, x: number): Malschicht {
  return [
    s.kasten(x, 3.15, 3.2, 3.25, "#b89a55"),
    s.kasten(x, 5.5, 3.2, 0.9, TENNENDUNKEL, false),
    zeichneBrettfugen(s, x, x + 3.2, 3.2, 5.5, 0.3, "#8a6e3a", 0.8),
  ];
}

export const zeichneTessinerCascina = suedhofzeichner("bau-tessiner-cascina", 12, (s, licht, zufall) => {
  const backstein = waehleAus(zufall, ["#a0543a", "#94503a", "#a86248"]);
  const putz = waehleAus(zufall, ["#d8c3a0", "#d1b48f", "#ddd0b8"]);
  const mitArkade = zufall() < 0.4;
  // Gives 0, 1 or 2, or undefined. Undefined matches no index below, so all three bays then get
  // brick lattice.
  const offenesFeld = zufall() < 0.4 ? Math.floor(zufall() * 3) : undefined;

  const mauer = [s.kasten(0, 0, 12, 3, putz), zeichneSteinflecken(s, zufall, 0.3, 11.7, 0.2, 2.7, 5, 0.6, "#00000012")];
  const arkade = mitArkade && [
    [0.9, 4.7, 8.5].map((x) => [s.bogen(x - 0.2, 0, 3, 2.8, backstein), s.bogen(x, 0, 2.6, 2.6, TENNENDUNKEL)]),
    s.kasten(1.4, 0, 1.3, 0.9, "#6a5a44"),
    s.kasten(9.2, 0, 1.6, 1.1, "#6a5a44"),
  ];
  const stall = !mitArkade && [
    s.kasten(1.8, 2.4, 2, 0.22, backstein),
    zeichneBretterwand(s, 2, 0, 1.6, 2.4, TORHOLZ, 0.2),
    zeichneBretterwand(s, 6.5, 0, 1, 2.1, TORHOLZ),
    zeichneFensterzeile(s, [4.4, 9.2], 1.4, 0.6, 0.6, licht, { gitter: true, rahmen: backstein, rb: 0.1 }),
  ];
  // Pillars are 0.6 wide and 3.8 apart, leaving the 3.2 that the bays fill.
  const pfeiler = [0, 3.8, 7.6, 11.4].map((x) => [
    zeichneBlock(s, x, 3.15, 0.6, 3.25, backstein),
    zeichneLagenstriche(s, x, x + 0.6, 3.15, 6.35, 0.2, "#00000030", 0.5),
  ]);
  const heuboden = [0.6, 4.4, 8.2].map((x, i) => (i === offenesFeld ? heustock(s, x) : ziegelgitter(s, x)));
  const dach = [
    zeichneDachflaeche(s, -0.6, 12.6, 6.4, 8, waehleAus(zufall, HOHLZIEGEL), { l: 0, schatten: 0.4 }),
    s.striche(senkrechte(schritte(-0.45, 12.5, 0.22), 6.45, 7.95), "#00000030", 0.7),
    s.kurve(bogenreihe(-0.6, 12.5, 6.4, 0.22, 0.14), "#6e3526"),
  ];
  const sparren = s.felder(
    schritte(0.2, 12, 0.6).map((x) => [x, 6.18, 0.12, 0.22]),
    "#4a3622",
  );
  // The beam from 2.95 to 3.15 hides the seam between the ground floor, which ends at 3, and the
  // upper parts, which start at 3.15.
  return [mauer, arkade, stall, s.kasten(0, 2.95, 12, 0.2, "#6a5238"), pfeiler, heuboden, dach, sparren];
});
