/*
 * Draws three broad timber chalets seen from the gable end, each with a masonry base, log storeys,
 * rows of windows, carved or painted friezes and an overhanging roof. Each function makes its
 * random choices, fixes eaves and ridge as traufe and first, and defines small local helpers for
 * parts that repeat at several heights. The finished groups are returned in painting order, with
 * the chimney first so that the roof covers its foot. Roof, galleries, braces and stones depend on
 * the same two heights, which keeps them aligned when the pitch changes.
 */
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import { dachUnterkante, zeichneGiebelfrontdach, zeichneSchwersteine, zeichneSuedhofkamin } from "./daecher.ts";
import { TUERHOLZ } from "./farben.ts";
import { bogenreihe, wellenlinie, wuerfelmuster, zeichneInschrift } from "./friese.ts";
import { zeichneBrettfugen, zeichneGelaender, zeichneLagengiebel, zeichneVorstoesse } from "./holzwerk.ts";
import { zeichneBruchsteinmauer, zeichneSteinflecken } from "./mauerwerk.ts";
import { VERGITTERT, zeichneBretterwand, zeichneFensterzeile, zeichneSuedhoffenster } from "./oeffnungen.ts";
import { type Suedhofstift, suedhofzeichner } from "./stift.ts";

const KAMINKALK = "#cfc8b8";
const KERBE = "#2e1e12";

/** Würfel, Zahnschnitt, Welle und Bogen. */
const BRIENZER_MUSTER: ((s: Suedhofstift, x1: number, x2: number, y: number) => string)[] = [
  (s, x1, x2, y) => s.felder(wuerfelmuster(x1 + 0.06, x2, y + 0.04, 0.08, 0.08), KERBE),
  (s, x1, x2, y) =>
    s.felder(
      schritte(x1 + 0.05, x2 - 0.1, 0.15).map((x) => [x, y + 0.05, 0.07, 0.16]),
      KERBE,
    ),
  (s, x1, x2, y) => s.kurve(wellenlinie(x1 + 0.06, x2 - 0.32, y + 0.13, 0.3, 0.11), KERBE, 1.1),
  (s, x1, x2, y) => s.kurve(bogenreihe(x1 + 0.06, x2 - 0.32, y + 0.04, 0.3, 0.3), KERBE, 1.1),
];

export const zeichneOberhasliChalet = suedhofzeichner("bau-oberhasli-chalet", 10, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#5a3d26", "#65442a", "#4f3622"]);
  const zier = waehleAus(zufall, ["#8a6440", "#7e5a3a"]);
  const schindeln = waehleAus(zufall, ["#7c7266", "#6f665b", "#857a6c"]);
  const brienzer = zufall() < 0.65;
  // Without the carved style, side galleries and roof stones are certain and no number is drawn
  // for them. With it, each needs its own draw, so the two styles consume the zufall sequence
  // differently. Overall, side galleries appear in 0.35 + 0.65 * 0.3 = 54.5 % of cases.
  const mitSeitenlauben = !brienzer || zufall() < 0.3;
  const mitGiebellaube = zufall() < (brienzer ? 0.3 : 0.65);
  const beschwert = !brienzer || zufall() < 0.2;
  const [traufe, first] = [6.1, 7.92];
  const unterDach = (x: number) => dachUnterkante(0, 10, traufe, first, x);
  const rahmen = { rahmen: zier, rb: 0.05 };

  const seitenlaube = (wand: number, hinaus: number) => {
    // hinaus is -1 for the left wall and 1 for the right. The box is always measured from its left
    // edge, so links must shift by the full width on the left: wall 0 gives -1.15, while wall 10
    // gives 10. The post needs no such case because it is placed by its centre.
    const [links, pfosten] = [wand + 0.575 * (hinaus - 1), wand + 1.08 * hinaus];
    // The post reaches from the gallery floor to the roof underside at its own x, outside the
    // wall, so its length follows the roof pitch.
    return [
      s.kasten(pfosten - 0.07, 3.87, 0.14, unterDach(pfosten) - 3.87, holz),
      s.kasten(links, 3.75, 1.15, 0.12, zier),
      s.eck(
        [
          [wand, 2.95],
          [wand, 3.2],
          [wand + 0.9 * hinaus, 3.75],
          [wand + 1.1 * hinaus, 3.75],
        ],
        holz,
      ),
      s.kasten(links, 3.87, 1.15, 0.9, zier),
      zeichneBrettfugen(s, links, links + 1.15, 3.87, 4.77, 0.16, "#00000045"),
    ];
  };
  const keller = [
    s.kasten(0, 0, 10, 1.4, "#cdc6b8"),
    zeichneSteinflecken(s, zufall, 0.2, 9.8, 0.1, 1.25, 5, 0.45, "#b9b1a2"),
    s.bogen(1.2, 0, 0.95, 1.3, "#3e2e20"),
    zeichneSuedhoffenster(s, 6.8, 0.6, 0.5, 0.45, licht, VERGITTERT),
  ];
  const block = [
    zeichneLagengiebel(s, 1.4, traufe, first, holz, 0.22, "#00000045"),
    zeichneVorstoesse(s, 0, 10, 1.4, traufe, 0.2, "#6e5034", 0.22),
    s.kasten(-0.2, 1.4, 10.4, 0.2, "#3a281a"),
  ];
  // The starting pattern is 0 to 3 and the friezes count on from it, wrapping at 4, which must
  // match the length of BRIENZER_MUSTER. The two storeys use numbers 0 to 3, so each pattern
  // appears once there: a start of 3 gives 3, 0, 1, 2. The gable asks for number 1 and repeats the
  // upper frieze of the lower storey.
  const erstesMuster = Math.floor(zufall() * 4);
  const fries = (x1: number, x2: number, y: number, nummer: number) =>
    s.kasten(x1, y, x2 - x1, 0.26, zier) + BRIENZER_MUSTER[(erstesMuster + nummer) % 4](s, x1, x2, y);
  const geschosse = [2.25, 4.6].map((y, i) => [
    brienzer
      ? [fries(0, 10, y - 0.34, 2 * i), fries(0, 10, y + 0.95, 2 * i + 1)]
      : [s.kasten(0.7, y - 0.2, 2.8, 0.14, zier), s.kasten(6.3, y - 0.2, 2.15, 0.14, zier)],
    zeichneFensterzeile(s, [0.9, 1.7, 2.5, 6.5, 7.35], y, 0.6, 0.85, licht, rahmen),
  ]);
  // The gallery follows the windows since its railing, from 6.3 to 6.82, passes in front of their
  // lower part, which begins at 6.55.
  const giebel = [
    brienzer && fries(1.2, 8.8, 6.15, 1),
    zeichneFensterzeile(s, [3.8, 5.7], 6.55, 0.5, 0.6, licht, rahmen),
    mitGiebellaube && [
      s.kasten(2.9, 6.15, 4.2, 0.15, zier),
      zeichneGelaender(s, 2.9, 7.1, 6.3, 6.82, schritte(3.1, 6.95, 0.24), zier, 2.2, 0.1),
    ],
  ];
  const dach = [
    zeichneGiebelfrontdach(s, 0, 10, traufe, first, schindeln, 1.3, 0.25, { linien: 1, pfetten: [0.1, 5, 9.9] }),
    beschwert &&
      zeichneSchwersteine(s, zufall, (x) => unterDach(x) + 0.31, {
        stellen: schritte(-1, 11.1, 0.85).filter((x) => Math.abs(x - 5) >= 0.5),
        luecken: 0.3,
        streuung: 0.3,
        zuwachs: 0.09,
        latte: { anteil: 0.4, versatz: 0.35, r: 0.06, bis: 11.2 },
      }),
  ];
  return [
    zeichneSuedhofkamin(s, 4.7, 6.32, 8.82, 0.6, KAMINKALK),
    mitSeitenlauben && [seitenlaube(0, -1), seitenlaube(10, 1)],
    keller,
    block,
    geschosse,
    zeichneSuedhoffenster(s, 4.45, 2.25, 0.6, 0.85, licht, rahmen),
    giebel,
    dach,
  ];
});

export const zeichnePraettigauerHaus = suedhofzeichner("bau-praettigauer-haus", 9, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#6e4128", "#7a4a2c", "#5e3a24"]);
  const zier = waehleAus(zufall, ["#9a6a44", "#8e6240"]);
  const roh = zufall() < 0.6;
  const stein = waehleAus(zufall, ["#a39b8e", "#9a9286"]);
  const kalk = !roh && waehleAus(zufall, ["#e3ddd0", "#dcd5c6"]);
  const schindeln = waehleAus(zufall, ["#6d665d", "#7a7064", "#625a52"]);
  // The list holds 4 twice, making it as likely as 3 and 5 together. Even five windows, the last
  // at 0.8 + 0.65 * 4 = 3.4 and 0.55 wide, end at 3.95, clear of the single window at 7. Both
  // storeys reuse these positions, so their windows line up.
  const stubenfenster = zaehle(waehleAus(zufall, [3, 4, 4, 5])).map((k) => 0.8 + 0.65 * k);
  const wuerfel = zufall() < 0.5;
  const [traufe, first, kerbe, dunkel] = [7, 9.8, "#3a2416", "#4a2e1c"];

  // The wave's end is pulled in by 0.4, slightly more than its 0.36 step, whereas the cube pattern
  // receives the full right edge.
  const fries = (x1: number, x2: number, y: number) => [
    s.kasten(x1, y, x2 - x1, 0.22, zier),
    wuerfel
      ? s.felder(wuerfelmuster(x1 + 0.06, x2, y + 0.03, 0.08, 0.07, 0.09), kerbe)
      : s.kurve(wellenlinie(x1 + 0.08, x2 - 0.4, y + 0.11, 0.36, 0.09), kerbe, 1.1),
  ];
  const fenster = (y: number) =>
    zeichneFensterzeile(s, [...stubenfenster, 7], y, 0.55, 0.75, licht, { rahmen: zier, rb: 0.05 });
  const keller = [
    kalk
      ? [s.kasten(0, 0, 9, 2.2, kalk), zeichneSteinflecken(s, zufall, 0.2, 8.8, 0.15, 2, 5, 0.45, "#c9c1b1")]
      : zeichneBruchsteinmauer(s, zufall, 0, 9, 2.2, stein, 0.3, "#00000045"),
    s.bogen(0.9, 0, 1.1, 1.85, "#c4bcad"),
    s.bogen(1, 0, 0.9, 1.75, TUERHOLZ),
    zeichneFensterzeile(s, [4.2, 6.9], 1, 0.45, 0.45, licht, VERGITTERT),
  ];
  const block = [
    zeichneLagengiebel(s, 2.2, traufe, first, holz, 0.21, "#00000048"),
    zeichneVorstoesse(s, 0, 9, 2.2, traufe, 0.24, "#8a5a38", 0.21),
    s.kasten(-0.24, 2.2, 9.48, 0.24, dunkel),
  ];
  // The inscription takes numbers from zufall when it is built here, not where it appears in the
  // returned list, so moving this statement past another drawing step that uses zufall alters
  // both.
  const spruch = zeichneInschrift(s, zufall, 0.3, 8.7, 6.35, zier, {
    einzug: 0.3,
    rand: 0.07,
    links: 0.4,
    schritt: 0.1,
    streuung: 0.07,
    tinte: kerbe,
  });
  const giebel = [
    fries(0.8, 8.2, 7.05),
    zeichneFensterzeile(s, [3.65, 4.8], 7.45, 0.55, 0.7, licht, { rahmen: zier }),
    s.kasten(4.35, 8.75, 0.3, 0.3, "#1a130e"),
  ];
  const dach = zeichneGiebelfrontdach(s, 0, 9, traufe, first, schindeln, 0.7, 0.24, {
    linien: 1,
    pfetten: [0.1, 2.3, 4.5, 6.7, 8.9],
    pg: 0.24,
    pfarbe: dunkel,
  });
  return [
    zeichneSuedhofkamin(s, 4.2, 8.2, 10.7, 0.6, KAMINKALK),
    keller,
    block,
    fenster(3),
    fries(0, 9, 4.45),
    fenster(5.4),
    spruch,
    giebel,
    dach,
  ];
});

export const zeichneSaanerChalet = suedhofzeichner("bau-saaner-chalet", 12, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#9a6a3c", "#8e5f36", "#a3743f"]);
  const band = waehleAus(zufall, ["#c89e68", "#bf9460"]);
  const bemalung = waehleAus(zufall, ["#8a3a2e", "#4e5e6e", "#3e3024"]);
  const schindeln = waehleAus(zufall, ["#6f6457", "#7a6e60", "#5e564c"]);
  // Each k yields a mirrored pair about the centre line x = 6, allowing for the window width of
  // 0.62: k = 0 gives 0.7 and 10.68, and the right one ends at 11.3, also 0.7 from its wall. The
  // pairs are interleaved, so the list is not sorted by x.
  const gruppen = zaehle(zufall() < 0.5 ? 4 : 3).flatMap((k) => [0.7 + 0.76 * k, 10.68 - 0.76 * k]);
  const [traufe, first, balkenkopf] = [6, 8.42, "#7a5230"];
  // Roof underside one unit outside the left wall, where the outermost purlin sits at x = -1. The
  // roof is symmetrical, so the same height serves the brace on the right, under the purlin at 13.
  const flugpfette = dachUnterkante(0, 12, traufe, first, -1);

  const fries = (x1: number, x2: number, y: number) => [
    s.kasten(x1, y, x2 - x1, 0.24, band),
    s.felder(wuerfelmuster(x1 + 0.05, x2, y + 0.03, 0.09, 0.08), bemalung),
  ];
  const fenster = (stellen: number[], y: number) =>
    zeichneFensterzeile(s, stellen, y, 0.62, 0.9, licht, { rahmen: band, rb: 0.06 });
  const block = [
    zeichneLagengiebel(s, 1, traufe, first, holz, 0.22, "#00000030", 0.5),
    s.kasten(0, 0, 12, 1, "#e0d9ca"),
    zeichneVorstoesse(s, 0, 12, 1, traufe, 0.2, balkenkopf, 0.22),
  ];
  const erdgeschoss = [
    fenster(gruppen, 1.55),
    zeichneBretterwand(s, 5.5, 1, 1, 2.1, "#6a4a2c"),
    s.kasten(5.3, 0.8, 1.4, 0.2, "#b3aa98"),
  ];
  const obergeschoss = [
    fries(0, 12, 3.35),
    fenster([...gruppen, 5.3, 6.08], 3.95),
    zeichneInschrift(s, zufall, 0.3, 11.7, 5.3, "#d8c29a", {
      einzug: 0.25,
      rand: 0.08,
      links: 0.3,
      schritt: 0.11,
      streuung: 0.08,
      tinte: "#3a2a1c",
    }),
  ];
  const giebel = [
    fries(1, 11, 6.05),
    zeichneFensterzeile(s, [3.9, 4.75, 6.63, 7.48], 6.55, 0.55, 0.75, licht, { rahmen: band, rb: 0.05 }),
  ];
  // The brace rises from the wall to just beneath the outer purlin. hinaus mirrors it, -1 to the
  // left and 1 to the right, and since its upper points hang on flugpfette, it follows changes to
  // the eaves or ridge.
  const bug = (wand: number, hinaus: number) =>
    s.eck(
      [
        [wand, 4.7],
        [wand, 5],
        [wand + 0.95 * hinaus, flugpfette - 0.1],
        [wand + 1.12 * hinaus, flugpfette - 0.3],
      ],
      balkenkopf,
    );
  const dach = zeichneGiebelfrontdach(s, 0, 12, traufe, first, schindeln, 1.4, 0.3, {
    linien: 2,
    pfetten: [-1, 0.1, 3, 6, 9, 11.9, 13],
    pg: 0.26,
    pfarbe: "#5a3a20",
    schatten: 0.4,
  });
  return [
    zeichneSuedhofkamin(s, 5.7, 6.82, 9.32, 0.6, KAMINKALK),
    block,
    erdgeschoss,
    obergeschoss,
    giebel,
    bug(0, -1),
    bug(12, 1),
    dach,
  ];
});
