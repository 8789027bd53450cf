// Die Hohkönigsburg im Wiederaufbau: links das Bollwerk in Trümmern, in der Mitte die Baustelle.

import { achsen, ecken, linien, raster } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneEckquader, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum } from "../../zeichnen/stift/profil.ts";
import { feldgrenzen, je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { KRAEFTIG, zeichneQuaderwand } from "../bausteine/fugen.ts";
import { schattenkante } from "../bausteine/gotik.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Composes the castle hill as nested lists of drawing strings, which reihe joins in order so that
 * later parts paint over earlier ones. BERG holds the hill outline; fundament reads from it how
 * deep a wall has to start, and ruine closes a broken top edge down to that depth. The hill comes
 * first, then the old walls, the new building, the building site and the outer ward. Forest,
 * bollwerk and vorburg are handed the same zufall, in that order.
 */
const ALT = "#93604f";
const NEU = "#b5735f";
const WERKSTEIN = "#c98a74";
const HOLZ = "#8a6a48";
const KUPPE = 44;

// biome-ignore format: Tabelle
const BERG: Vieleck = [
  [0, 0], [16, 9], [32, 22], [46, 33], [58, 40], [70, KUPPE], [176, KUPPE], [188, 39], [202, 27], [216, 12], [230, 0],
];
/**
 * Sinks the foot 1.2 below the lowest ground of the span, so that no gap opens where the hill
 * falls away. On the flat top between 112 and 150 this gives 44 - 1.2 = 42.8.
 */
const fundament = (x0: number, x1: number) => findeProfilMinimum(BERG, x0, x1) - 1.2;

/** Eine Mauer unter ihrer Bruchkante, die von rechts nach links läuft. */
function ruine(s: Massstift, ...kante: Punkt[]): string {
  // The last point is the left end and the first the right end, so the outline runs along the foot
  // and back over the edge. Points given from left to right would hand fundament a reversed span,
  // and an empty edge throws.
  const [x0, x1] = [kante.at(-1)![0], kante[0][0]];
  return s.eck([[x0, fundament(x0, x1)], [x1, fundament(x0, x1)], ...kante], ALT);
}

function zeichneGeruest(s: Massstift, x0: number, x1: number, y0: number, y1: number): string {
  // At s.fein 0 one translucent field stands in for the poles; the appended 55 is its alpha, about
  // a third.
  if (s.fein === 0) return s.feld(x0, x1, y0, y1, `${HOLZ}55`, false);
  // Aims at fields about 3 wide, but at least 2 of them: a width of 12.8 gives round(4.27) = 4.
  const staender = senkrechte(feldgrenzen(x0, x1, Math.max(2, Math.round((x1 - x0) / 3))), y0, y1);
  const streben = schritte(y0, y1 - 2, 4).map((y): Linie => [x0, y, x1, y + 4]);
  return s.striche([...staender, ...waagrechte(schritte(y0, y1 + 0.01, 2), x0, x1), ...streben], HOLZ, 0.14);
}

function rundturm(s: Massstift, x: number, w: number, h: number): Bildteil {
  // The tower height counts from the hilltop, not from the sunken foot: h = 19 puts the rim near
  // 63. The shade on the right 38 percent starts at the foot and is h - 2 high, so it ends below
  // the broken rim, whose lowest point is oben - 2.
  const oben = KUPPE + h;
  return [
    ruine(
      s,
      [x + w, oben - 2],
      [x + 0.7 * w, oben],
      [x + 0.45 * w, oben - 1.6],
      [x + 0.2 * w, oben + 0.4],
      [x, oben - 1],
    ),
    s.kasten(x + 0.62 * w, fundament(x, x + w), 0.38 * w, h - 2, "#00000020", false),
    zeichneSchlitze(s, [x + 0.35 * w], 50, 1.6, 0.35),
    zeichneSchlitze(s, [x + 0.35 * w], 56, 1.4, 0.35),
  ];
}

function bollwerk(s: Massstift, zufall: Zufall): Bildteil {
  // The towers come last, because their plain fill has to cover the joints of the walls behind
  // them.
  return [
    ruine(
      s,
      [176, 50],
      [168, 51.5],
      [160, 50.2],
      [150, 52],
      [112, 52],
      [104, 50.4],
      [92, 51.6],
      [80, 50.8],
      [70, 51.4],
    ),
    zeichneBruchsteinfugen(s, 70.5, 175.5, KUPPE, 50, zufall, KRAEFTIG),
    ruine(s, [102, 57], [98, 59.5], [93, 58], [87, 60.5], [80, 57.5], [78, 59], [72, 56]),
    zeichneBruchsteinfugen(s, 72.5, 101.5, KUPPE, 57, zufall, KRAEFTIG),
    rundturm(s, 69, 9, 19),
    rundturm(s, 96, 8, 17.5),
  ];
}

function hochschloss(s: Massstift): Bildteil {
  const fuss = fundament(112, 150);
  // The window rows at 53 and 60 leave room for the string course at 56.6, which projects 0.3 past
  // the wall on both sides like the upper one.
  return [
    zeichneQuaderwand(s, 112, 150, fuss, 68, NEU, KUPPE),
    raster(achsen(115, 5.5, 6), [53, 60], (x, y) => s.kasten(x, y, 1.4, 2.2, FARBE.loch, false)),
    zeichneEckquader(s, 112, KUPPE, 68, WERKSTEIN),
    je([56.6, 67.6], (y) => s.feld(111.7, 150.3, y, y + 0.6, WERKSTEIN)),
    schattenkante(s, 146, 150, fuss, 68),
  ];
}

function baustelle(s: Massstift): Bildteil {
  const kran = [
    s.striche(linien([141, 86, 141, 93], [138, 92, 150, 92.6], [141, 93, 150, 92.6], [141, 93, 138, 92]), HOLZ, 0.3),
    s.strich(149.5, 92.5, 149.5, 83, "#2a2622", 0.06),
    s.feld(149.1, 149.9, 82.4, 83, "#5a5a5a", false),
  ];
  const bauhuette = [
    s.feld(103.5, 110.5, KUPPE, 47.2, HOLZ),
    s.eck(dreieck(103.1, 110.9, 47.2, 1.6), "#6a5a4a"),
    s.feld(104.5, 105.5, KUPPE, 46, FARBE.loch, false),
  ];
  // The keep starts at 64, below the wall top of 68 in hochschloss, and therefore has to be drawn
  // after it. Its scaffold reaches 3 above the keep, and the crane mast stands on the keep's top
  // at 86.
  return [
    zeichneQuaderwand(s, 136, 146, 64, 86, NEU),
    s.feld(140.5, 141.5, 74, 76.2, FARBE.loch, false),
    schattenkante(s, 143, 146, 64, 86),
    zeichneGeruest(s, 134.6, 147.4, 68, 89),
    zeichneGeruest(s, 110.8, 130, 58, 69),
    kran,
    bauhuette,
  ];
}

function vorburg(s: Massstift, zufall: Zufall): Bildteil {
  // The joints stop at 50, the lowest point of the first edge. The narrow gate tower then covers
  // them between 168 and 174.
  return [
    ruine(s, [174, 50], [170, 52.5], [165, 51], [161, 53.5], [157, 52], [152, 54]),
    zeichneBruchsteinfugen(s, 152.5, 173.5, KUPPE, 50, zufall, KRAEFTIG),
    ruine(s, [174, 57], [172, 58.5], [169.6, 56.6], [168, 57.6]),
    s.bogen(169.4, KUPPE, 3, 4, FARBE.loch),
  ];
}

export const zeichneHohkoenigsburg: Zeichnung = (s, _licht, zufall) =>
  reihe(
    alsBoden(s.eck(BERG, "#3f5a36")),
    bewaldeHuegel(s, BERG, zufall, "#344d2e", { bis: 41 }),
    alsBoden(s.eck(ecken([66, 38], [76, 42.5], [170, 42.5], [180, 39], [174, KUPPE], [72, KUPPE]), "#8a6e5a", false)),
    bollwerk(s, zufall),
    hochschloss(s),
    baustelle(s),
    vorburg(s, zufall),
  );
