/*
 * Draws a lakeside fisherman's house with a net rack beside it, a plastered ground floor, an upper
 * floor that is timber-framed in most cases, and a tiled roof with a hoist dormer. Random values
 * choose colours, shutters, framing, the rack's side and how many nets hang there. The drawing
 * builds up from the rack through both floors to the roof. The dormer has to follow the roof
 * because it stands on the tiled surface.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { andreaskreuz, dreieck, senkrechte, trapez, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { DUNKEL, GRAUSTEIN, STEGHOLZ, TORHOLZ, ZIEGELLAGE } from "./farben.ts";
import { zeichneBretterfugen, zeichneBretterwand, zeichnePfaehle, zeichneSeefenster } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { dachband, lagenIn } from "./umrisse.ts";

const BREITE = 10.5;
const OBERGESCHOSS = 2.9;
/**
 * The upper wall's height is entered as 2.7, which is TRAUFE - OBERGESCHOSS. Changing either
 * constant calls for changing that number too.
 */
const TRAUFE = 5.6;
const FIRST = 9.8;

/**
 * The x values count from the rack's left post, and the upper edge is one of the two bar heights,
 * 6.1 or 4.2, from which the nets hang.
 */
type Netz = readonly [links: number, rechts: number, oben: number, unten: number];
/**
 * The order is the painting order: the last net lies in front of the others and gets the lighter
 * colour.
 */
const VOLL_BEHAENGT: Netz[] = [
  [0.15, 1.35, 6.1, 1],
  [1.45, 2.65, 6.1, 1.4],
  [0.5, 2.2, 4.2, 1.9],
];
const HALB_BEHAENGT: Netz[] = [
  [0.15, 1.35, 6.1, 2.2],
  [1.5, 2.6, 4.2, 2.6],
];

export const zeichneFischerhausBodensee = seezeichner("fischerhaus-bodensee", BREITE, (s, licht, zufall) => {
  const balken = waehleAus(zufall, ["#7a3a28", "#6b3322", "#5a4034"]);
  const dach = waehleAus(zufall, ["#9c4a36", "#8a4332", "#a0553c"]);
  const kalk = waehleAus(zufall, ["#ece4d2", "#e8dcc0", "#e6e0d4"]);
  const mitRiegel = zufall() < 0.75;
  // The colour is drawn only when there are shutters, so the later random values shift by one
  // depending on this outcome. Without shutters the windows receive undefined.
  const laden = zufall() < 0.45 ? waehleAus(zufall, ["#4f6b4a", "#6b4a3a"]) : undefined;
  // The rack is 2.8 wide: it ends at -0.2 on the left side or starts 0.25 beyond the house on the
  // right.
  const gestell = zufall() < 0.5 ? -3 : 10.75;
  return [
    netzhaenge(s, gestell, zufall() < 0.7 ? VOLL_BEHAENGT : HALB_BEHAENGT),
    erdgeschoss(s, kalk, licht, laden),
    s.kasten(0, OBERGESCHOSS, BREITE, 2.7, kalk),
    mitRiegel ? riegelwerk(s, balken) : s.kasten(0, 2.8, BREITE, 0.2, "#c9bfa8", false),
    [1.83, 3.33, 6.33, 7.83].map((x) => zeichneSeefenster(s, x, 3.85, 0.84, 1.1, licht, laden)),
    s.kasten(7.6, 8.4, 0.55, 1.9, "#b3a48e"),
    ziegeldach(s, dach),
    aufzugsgaube(s, dach),
  ];
});

function netzhaenge(s: Seestift, x: number, netze: Netz[]): Malschicht {
  return [
    zeichnePfaehle(s, [x + 0.05, x + 1.3, x + 2.55], 0.18, 0, 6.5, STEGHOLZ),
    s.striche(waagrechte([6.1, 4.2], x, x + 2.8), TORHOLZ, 2.2),
    netze.map(([links, rechts, oben, unten], i) => {
      const [a, b] = [x + links, x + rechts];
      // The control point lies below the hem so that the curve itself reaches down to unten. At
      // its middle the offsets cancel: 0.25 * 0.3 - 0.5 * 0.25 + 0.25 * 0.2 = 0.
      const tuch = weg`M${[a, oben]} L${[b, oben]} L${[b, unten + 0.3]} Q${[(a + b) / 2, unten - 0.25]} ${[a, unten + 0.2]} Z`;
      // The mesh lines tilt by 0.12 so the net looks slack, and they start 0.5 above unten to stay
      // clear of the curved hem.
      return [
        s.pfad(tuch, i === netze.length - 1 ? "#8a8470cc" : "#5e5a4ecc", false),
        s.striche(
          schritte(unten + 0.5, oben - 0.2, 0.45).map((y) => [a, y, b, y + 0.12]),
          "#3a362e55",
          0.6,
        ),
        zeichnePfaehle(s, schritte(a + 0.1, b - 0.1, 0.35), 0.14, oben - 0.18, oben - 0.06, "#b08a52"),
      ];
    }),
  ];
}

function erdgeschoss(s: Seestift, kalk: string, licht: string, laden?: string): Malschicht {
  // The gate's joints stop at 1.4, since full-height lines near its sides would run past the arch.
  // The two steps of 0.15 lead up to the door's sill at 0.3.
  return [
    s.kasten(0, 0, BREITE, OBERGESCHOSS, kalk),
    s.kasten(0, 0, BREITE, 0.35, "#b3ab9c", false),
    s.bogen(0.8, 0, 2.4, 2.55, TORHOLZ, true),
    zeichneBretterfugen(s, 0.8, 3.2, 0, 1.4, 0.3),
    s.strich(2, 0, 2, 2.5, DUNKEL),
    [4, 8.5].map((x) => zeichneSeefenster(s, x, 1.05, 0.8, 0.95, licht, laden)),
    s.kasten(6, 0.3, 1, 2.1, TORHOLZ),
    s.kasten(5.8, 0, 1.4, 0.15, GRAUSTEIN),
    s.kasten(5.9, 0.15, 1.2, 0.15, GRAUSTEIN),
  ];
}

function riegelwerk(s: Seestift, balken: string): string {
  // Seven fields of 10.5 / 7 = 1.5. The windows are centred in the second, third, fifth and sixth:
  // the field from 1.5 to 3 holds one from 1.83 to 2.67. The outer fields carry braces and the
  // middle one the cross. Moving the fields means moving the windows as well.
  const hoelzer: Linie[] = [
    ...senkrechte(feldgrenzen(0, BREITE, 7), OBERGESCHOSS, TRAUFE),
    ...waagrechte([2.98, 3.75, 5.15, 5.52], 0, BREITE),
    [0, 3.75, 1.5, 5.15],
    [BREITE, 3.75, 9, 5.15],
    ...andreaskreuz(4.5, 6, 2.98, 3.75),
  ];
  return s.striche(hoelzer, balken, 3);
}

function ziegeldach(s: Seestift, dach: string): Malschicht {
  // Wider than the house by 0.5 at each eaves end and 0.3 at each ridge end, so the sides slant.
  // Tile rows are clipped to this shape.
  const flaeche = trapez(BREITE / 2, 11.5, 11.1, 5.5, FIRST);
  return [
    s.eck(flaeche, dach),
    s.striche(lagenIn(flaeche, schritte(5.95, 9.7, 0.36)), ZIEGELLAGE, 0.7),
    s.strich(-0.3, FIRST, 10.8, FIRST, "#5a3a2c", 2),
    s.striche(
      [
        [-0.42, 5.5, -0.24, FIRST],
        [10.92, 5.5, 10.74, FIRST],
      ],
      "#6a4a34",
      3,
    ),
  ];
}

function aufzugsgaube(s: Seestift, dach: string): Malschicht {
  const holz = "#8a6a4a";
  // Everything is centred on 5.25, the middle of the house. The wall starts at 5.5, the lower edge
  // of the roof, and ends at 7.8, where its small gable begins.
  return [
    zeichneBretterwand(s, 4.25, 5.5, 2, 2.3, holz, 0.28),
    s.kasten(4.75, 5.8, 1, 1.4, "#3a2c22"),
    s.eck(dreieck(4.25, 6.25, 7.8, 0.8), holz),
    s.kasten(5.11, 7.65, 0.28, 0.28, TORHOLZ),
    s.eck(dachband(3.9, 6.6, 7.6, 8.9, 0.25, 0.25), dach),
  ];
}
