// Die Müngstener Brücke. Jede Schar von Stäben ist ein einziger Pfad: So bleibt das Gitter bei wenigen Elementen.

import { achsen, ecken, linien } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneFlussbett } from "../../zeichnen/elemente/untergrund.ts";
import { BEIDSEITS, type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { feldgrenzen, je, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { andreaskreuz, linienzug, senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneSandsteinfugen } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Pairs of distance from the bridge centre and ground height. The point at 85 has the height of
 * kaempfer, 38.8, and the far point at 10000 carries the plateau of 101 on as a level line.
 */
const TALPROFIL = ecken(
  [0, 0],
  [22, 3],
  [50, 17],
  [85, 38.8],
  [130, 66],
  [175, 87],
  [215, 98],
  [240, 101],
  [10000, 101],
);

/** Höhen über der Wupper, Abstände von der Brückenmitte. */
const MUENGSTEN = {
  L: 465,
  fahrbahn: 107,
  traeger: 5.5,
  kaempfer: 38.8,
  halbSpann: 85,
  tuerme: [85, 130, 175, 220],
  // The absolute value lets half a profile serve both sides: -85 and 85 both give 38.8. The cap at
  // 10000 matches the last point of TALPROFIL and keeps the lookup inside the table.
  tal: (abstand: number): number => interpoliereProfil(TALPROFIL, Math.min(Math.abs(abstand), 10000)),
} as const;

const { L: LAENGE, fahrbahn: FAHRBAHN, kaempfer: KAEMPFER, halbSpann: HALBSPANN } = MUENGSTEN;
/**
 * The underside of the girder, 107 - 5.5 = 101.5. Arch, towers and abutments are all measured
 * against this height.
 */
const UNTERKANTE = FAHRBAHN - MUENGSTEN.traeger;
const OBERBAU = "#3e3a36";
const TURMKOPF_M = 3.6;

/**
 * The argument differs from use to use: obergurt and untergurt take the distance from the bridge
 * centre, gelaende takes a position in the picture, and halb in geruestpfeiler takes a height and
 * returns half a width.
 */
type Hoehenlinie = (x: number) => number;

interface Brueckenart {
  /** Hier steht das linke Widerlager. */
  o?: number;
  /**
   * Expects picture coordinates that already include o, not distances from the centre.
   */
  gelaende: Hoehenlinie;
  stahl?: string;
  hell?: string;
  stein?: string;
  /** So weit reicht das Gleis über jedes Widerlager hinaus. */
  gleis?: number;
  schotter?: string;
}

/**
 * The form used while drawing, with the defaults filled in, so the part functions need no checks
 * for undefined.
 */
type Bruecke = Required<Brueckenart> & { mitte: number };

/**
 * A parabola that touches the girder's underside at the centre (w = 0 gives 101.5) and comes down
 * to the springing at both ends (w = ±85 gives 38.8).
 */
const obergurt: Hoehenlinie = (w) => KAEMPFER + (UNTERKANTE - KAEMPFER) * (1 - (w / HALBSPANN) ** 2);
/**
 * The arch grows deeper towards its ends: the lower chord lies 4.5 below the upper one at the
 * crown (97) and 10 below it at the springing (28.8).
 */
const untergurt: Hoehenlinie = (w) => obergurt(w) - 4.5 - 5.5 * (w / HALBSPANN) ** 2;
const wechsel = (k: number) => (k % 2 === 0 ? -1 : 1);
/**
 * On a slope the ground differs from one side of a foundation to the other. Taking the lowest of
 * three samples keeps the foot buried on the downhill side too.
 */
const tiefsterGrund = ({ gelaende }: Bruecke, x: number, r: number) =>
  Math.min(gelaende(x - r), gelaende(x), gelaende(x + r));

function kaempferpfeiler(s: Massstift, bruecke: Bruecke, x: number): Bildteil {
  // The stone reaches 14 below the lowest ground. The terrain is painted over the bridge later and
  // hides that part.
  const sohle = tiefsterGrund(bruecke, x, 7) - 14;
  return [
    s.eck(trapez(x, 14, 11, sohle, KAEMPFER + 1.5), bruecke.stein),
    zeichneSandsteinfugen(s, x - 5.3, x + 5.3, sohle, KAEMPFER + 0.4),
    s.feld(x - 5.6, x + 5.6, KAEMPFER + 0.4, KAEMPFER + 1.5, "#8a8478"),
  ];
}

function bogen(s: Massstift, { mitte, stahl }: Bruecke): Bildteil {
  // The extra 0.1 on the upper limit keeps the end point at +85 in the row; without it the arch
  // could stop one step short.
  const zug = (schritt: number, hoehe: (w: number, k: number) => number) =>
    linienzug(schritte(-HALBSPANN, HALBSPANN + 0.1, schritt).map((w, k): Punkt => [mitte + w, hoehe(w, k)]));
  const rippen = [obergurt, untergurt].flatMap((gurt) => [
    ...zug(2.5, (w) => gurt(w) - 0.6),
    ...zug(2.5, (w) => gurt(w) + 0.6),
    ...zug(1.25, (w, k) => gurt(w) + 0.6 * wechsel(k)),
  ]);
  // The struts swing between the chords every 5 units. The 170 units of span make 34 steps, an
  // even number, so the zigzag starts and ends on the lower chord.
  const streben = zug(5, (w, k) => (k % 2 === 0 ? untergurt(w) : obergurt(w)));
  const staender = achsen(-75, 15, 11).flatMap((w) => {
    const [x, fuss] = [mitte + w, obergurt(w)];
    // Near the crown there is no room for a post. At w = 0 the gap is 0 and the post is dropped;
    // at w = ±15 it is about 1.95 and the post stays.
    if (UNTERKANTE - fuss < 1) return [];
    const gitter = schritte(fuss, UNTERKANTE - 0.8, 0.9).map(
      (y, k): Linie => [x + 0.45 * wechsel(k), y, x - 0.45 * wechsel(k), y + 0.9],
    );
    return [...senkrechte([x - 0.45, x + 0.45], fuss, UNTERKANTE), ...gitter];
  });
  return [s.striche(rippen, stahl, 0.22), s.striche(streben, stahl, 0.55), s.striche(staender, stahl, 0.2)];
}

function geruestpfeiler(s: Massstift, bruecke: Bruecke, abstand: number): Bildteil {
  const x = bruecke.mitte + abstand;
  // The comparison is exact because the towers' 85 and halbSpann are the same whole number. These
  // two towers stand on the springing piers, whose tops lie at 40.3, and so get no plinth of their
  // own.
  const aufKaempfer = Math.abs(abstand) === HALBSPANN;
  const fuss = aufKaempfer ? KAEMPFER + 1.5 : tiefsterGrund(bruecke, x, 6) + 1.8;
  const hoehe = UNTERKANTE - fuss;
  // A tower with almost no height is left out. In this valley that happens to the pair at 220: the
  // ground near 97.7 puts the foot near 99.5, only about 2 below the girder.
  if (hoehe < 4) return [];
  // Half the distance between the leg axes: 3.6 at the top, growing by 0.05 per unit downwards. At
  // the springing, 61.2 lower, it is 6.66.
  const halb: Hoehenlinie = (y) => TURMKOPF_M + 0.05 * (UNTERKANTE - y);
  const bein = (seite: number) => {
    // Returns a point on one edge of a leg, with rand -1 or 1 choosing the edge. Half the leg's
    // own width tapers from 0.6 at the foot to 0.45 at the top.
    const kante = (y: number, rand: number): Punkt => [
      x + seite * halb(y) + rand * (0.6 - (0.15 * (y - fuss)) / hoehe),
      y,
    ];
    const kanten = [-1, 1].map((rand): Linie => [...kante(fuss, rand), ...kante(UNTERKANTE, rand)]);
    const gitter = schritte(fuss, UNTERKANTE - 0.6, 0.9).map(
      (y, k): Linie => [...kante(y, wechsel(k)), ...kante(y + 0.9, -wechsel(k))],
    );
    return s.striche([...kanten, ...gitter], bruecke.stahl, 0.22);
  };
  // The tower is split into storeys of roughly 11 units, each with crossed braces and a top bar. A
  // height of 61.2 gives 6 storeys of 10.2. Heights from 4 to just under 5.5 would round to 0
  // storeys, hence the minimum of 1.
  const kreuze = nachbarn(feldgrenzen(fuss, UNTERKANTE, Math.max(1, Math.round(hoehe / 11)))).flatMap(([y0, y1]) =>
    linien(
      [x - halb(y0), y0, x + halb(y1), y1],
      [x + halb(y0), y0, x - halb(y1), y1],
      [x - halb(y1), y1, x + halb(y1), y1],
    ),
  );
  const unten = halb(fuss);
  // The plinth depth of 15.8 is the 1.8 by which the foot stands above the lowest ground plus the
  // same 14 of buried stone as under the other piers.
  return [
    !aufKaempfer && [
      s.eck(trapez(x, 2 * unten + 4, 2 * unten + 2.4, fuss - 15.8, fuss), bruecke.stein),
      zeichneSandsteinfugen(s, x - unten - 1, x + unten + 1, fuss - 15.8, fuss - 0.1),
    ],
    je([-1, 1], bein),
    s.striche(kreuze, bruecke.stahl, 0.45),
  ];
}

function widerlager(s: Massstift, bruecke: Bruecke, x: number): Bildteil {
  const sohle = tiefsterGrund(bruecke, x, 6) - 14;
  return [
    s.eck(trapez(x, 12, 10, sohle, UNTERKANTE + 0.3), bruecke.stein),
    zeichneSandsteinfugen(s, x - 4.8, x + 4.8, sohle, UNTERKANTE + 0.2),
  ];
}

function fahrbahntraeger(s: Massstift, { o, stahl, hell }: Bruecke): Bildteil {
  const ende = o + LAENGE;
  const [unten, oben] = [UNTERKANTE + 0.4, FAHRBAHN - 0.45];
  // Here the limit stays 0.1 short of the end, because a panel reaches 5 units to the right: the
  // last of the 93 starts at 460 from o and closes at 465. The railing posts below need the end
  // itself and therefore add 0.1.
  const fachwerk = schritte(o, ende - 0.1, 5).flatMap((x) => [
    ...senkrechte([x], unten, oben),
    ...andreaskreuz(x, x + 5, unten, oben),
  ]);
  const gelaender = [
    ...waagrechte([FAHRBAHN + 1.5, FAHRBAHN + 0.95], o, ende),
    ...senkrechte(schritte(o, ende + 0.1, 2.5), FAHRBAHN + 0.45, FAHRBAHN + 1.5),
  ];
  return [
    s.feld(o, ende, FAHRBAHN - 0.9, FAHRBAHN, stahl, false),
    s.feld(o, ende, UNTERKANTE, UNTERKANTE + 0.8, stahl, false),
    s.striche(fachwerk, stahl, 0.4),
    s.fein > 0 && s.feld(o, ende, FAHRBAHN - 0.9, FAHRBAHN - 0.65, hell, false),
    s.feld(o, ende, FAHRBAHN, FAHRBAHN + 0.45, OBERBAU, false),
    s.striche(gelaender, stahl, 0.12),
  ];
}

/** Das Gleis senkt sich aufs Gelände und verblasst mit der Entfernung. */
function zufahrt(s: Massstift, { gelaende, gleis, schotter }: Bruecke, von: number, richtung: number): string {
  const trasse = feldgrenzen(0, 1, 8).map((q): Punkt => {
    const x = von + richtung * q * gleis;
    const boden = gelaende(x) + 0.6;
    // The descent is finished after a third of the length. At q = 1/8 the track has lost 37.5 % of
    // its height above the ground, and from q = 3/8 on it lies on the ground. The maximum matters
    // where the ground rises above the deck: there the track follows the ground instead of running
    // through it.
    return [x, Math.max(boden, FAHRBAHN - (FAHRBAHN - boden) * Math.min(1, 3 * q))];
  });
  // Eight pieces with an opacity of their own produce the fading, from 1.00 beside the abutment
  // down to 0.13 at the far end. A negative h in streifen puts the ballast below the line, a
  // positive one the track above it.
  return je(nachbarn(trasse), ([[x0, y0], [x1, y1]], k) => {
    const streifen = (h: number, farbe: string) =>
      s.eck(ecken([x0, y0], [x1, y1], [x1, y1 + h], [x0, y0 + h]), farbe, false);
    return `<g opacity="${(1 - k / 8).toFixed(2)}">${streifen(-1.4, schotter)}${streifen(0.45, OBERBAU)}</g>`;
  });
}

function zeichneStahlbogenbruecke(
  s: Massstift,
  {
    o = 0,
    gelaende,
    stahl = "#55504b",
    hell = "#77706a",
    stein = "#9a9284",
    gleis = 0,
    schotter = "#8d867a",
  }: Brueckenart,
): string {
  const bruecke = { o, gelaende, stahl, hell, stein, gleis, schotter, mitte: o + LAENGE / 2 };
  // The deck follows the towers and abutments so that its lower flange covers their upper ends,
  // where lattice bars can stick out a little above the underside.
  return reihe(
    BEIDSEITS.map((seite) => kaempferpfeiler(s, bruecke, bruecke.mitte + seite * HALBSPANN)),
    bogen(s, bruecke),
    BEIDSEITS.map((seite) => MUENGSTEN.tuerme.map((abstand) => geruestpfeiler(s, bruecke, seite * abstand))),
    [o, o + LAENGE].map((x) => widerlager(s, bruecke, x)),
    fahrbahntraeger(s, bruecke),
    gleis > 0 && [zufahrt(s, bruecke, o, -1), zufahrt(s, bruecke, o + LAENGE, 1)],
  );
}

const VORLAND_M = 60;
const BILDBREITE_M = LAENGE + 2 * VORLAND_M;
const AUSLAUF_M = 30;

/** Das Tal; zu den Bildrändern fallen die Hochflächen auf den Boden ab. */
function wuppertal(x: number): number {
  const abstand = x - BILDBREITE_M / 2;
  const ueber = Math.abs(abstand) - (BILDBREITE_M / 2 - AUSLAUF_M);
  // In the outer 30 units the height follows a parabola from 101 down to 0 at the picture's edge.
  // It joins without a step because the profile is already level at 101 there, 262.5 from the
  // centre. Changing the plateau height means changing both places.
  return ueber <= 0 ? MUENGSTEN.tal(abstand) : Math.max(0, 101 * (1 - (ueber / AUSLAUF_M) ** 2));
}

export const zeichneMuengstenerBruecke: Zeichnung = (s, _licht, zufall) => {
  // The 585 units are exactly 117 steps of 5, and the extra 1 keeps the last point in. Both end
  // points have height 0, so the closing edge of the outline runs along the base.
  const profil = schritte(0, BILDBREITE_M + 1, 5).map((x): Punkt => [x, wuppertal(x)]);
  // The ground has to come after the bridge because it hides the buried foundations. The river bed
  // is centred on 292.5, which is also the middle of the bridge: 60 + 465 / 2.
  return reihe(
    zeichneStahlbogenbruecke(s, { o: VORLAND_M, gelaende: wuppertal, gleis: 50 }),
    alsBoden(s.eck(profil, "#4f6a42")),
    bewaldeHuegel(s, profil, zufall, "#3d5434", { bis: 99 }),
    bewaldeHuegel(s, profil, zufall, "#5c7a3c", { bis: 70 }),
    zeichneFlussbett(s, 282.5, 302.5, { tiefe: 2.5, wasser: 0.8, boeschung: 4 }),
  );
};
