/*
 * Builds the drawing string for an apartment house 17 wide with an arcade, four upper floors and a
 * mansard roof. The axis count, five or six, is the main variable: arches, windows, balconies,
 * dormers and chimneys are all spaced from it over the same range, 0.4 to 16.6. Floor heights are
 * fixed in a table that the window layer maps over. Chimneys are placed after the roof and party
 * walls, and the dormers come last.
 */
import { linien } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import { zeichneBrandmauern, zeichneLukarne, zeichneMansarddach } from "../daecher.ts";
import { STADT_PORTALHOLZ, STADT_SCHIEFERFARBEN } from "../farben.ts";
import { fensterreihe, type Verdachung, zeichneFensterlagen } from "../fenster.ts";
import { zeichneBaenderung, zeichneBalustrade, zeichneGurtgesims, zeichneQuaderfugen } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { rechteck, rund, verteileAchsen } from "../umrisse.ts";
import { zeichneGussbalkon } from "../vorbauten.ts";

const GESIMS = "#bfb49b";
const KRANZ = 19.5;
/**
 * Each boden is the previous boden plus hoehe, for instance 5.6 + 3.6 = 9.2, so changing one
 * height means shifting the rows that follow. The last floor ends at 19.1, below KRANZ.
 */
const GESCHOSSE: { boden: number; hoehe: number; dach?: Verdachung }[] = [
  { boden: 5.6, hoehe: 3.6, dach: "dreieck" },
  { boden: 9.2, hoehe: 3.5, dach: "gerade" },
  { boden: 12.7, hoehe: 3.3 },
  { boden: 16, hoehe: 3.1 },
];

function arkade(s: Stadtstift, achszahl: number): string {
  const dunkel = "#3b352d";
  // Leaves at least 0.7 between arches: five axes give 3.24 - 0.7 = 2.54, capped at 2.4, and six
  // give 2.
  const w = Math.min(2.4, 16.2 / achszahl - 0.7);
  const boegen = verteileAchsen(0.4, 16.6, achszahl, w);
  // With five arches this is the middle one; with six it is index 3, just right of the centre. The
  // door there replaces the shop window.
  const eingang = boegen[Math.floor(achszahl / 2)];
  const auslagen = boegen.filter((u) => u !== eingang);
  return reihe(
    s.lage(
      boegen.map((u) => rund(u, 0.3, w, 4.9)),
      dunkel,
    ),
    s.lage(
      auslagen.flatMap((u) => [rechteck(u + 0.15, 0.55, w - 0.3, 2.4), rund(u + 0.15, 3.35, w - 0.3, 1.6)]),
      s.licht,
    ),
    s.striche(
      auslagen.flatMap((u) => linien([u + w / 2, 0.55, u + w / 2, 4.9], [u + 0.15, 3.2, u + w - 0.15, 3.2])),
      dunkel,
      1.2,
    ),
    zeichneHaustuer(s, eingang + 0.15, w - 0.3, 4.6, {
      form: "rund",
      g: 0,
      gewaende: GESIMS,
      holz: STADT_PORTALHOLZ,
      oberlicht: 1.6,
    }),
  );
}

/**
 * The lid juts out 0.08 on each side, and the two pots lie evenly about mitte, from -0.4 to -0.1
 * and from 0.1 to 0.4.
 */
function kaminblock(s: Stadtstift, mitte: number, v: number): string {
  return reihe(
    s.kasten(mitte - 0.55, v, 1.1, 2.8, "#b7ab93"),
    s.kasten(mitte - 0.63, v + 2.8, 1.26, 0.16, "#6e6860"),
    je([mitte - 0.4, mitte + 0.1], (u) => s.kasten(u, v + 2.96, 0.3, 0.4, "#8a6a52")),
  );
}

export const zeichneGenferImmeuble = stadtzeichner("haus-geneve", 17, (s, zufall) => {
  const stein = waehleAus(zufall, ["#d9d0bb", "#d3c8ae", "#dcd3c2", "#cfc6b2"]);
  const schiefer = waehleAus(zufall, STADT_SCHIEFERFARBEN);
  const achszahl = waehleAus(zufall, [5, 6]);
  // null leaves the shutters off, both as colour and through the flag on every window row.
  const laden = waehleAus(zufall, ["#7a8079", "#8e9594", null]);
  const kanten = verteileAchsen(0.4, 16.6, achszahl, 1.2);
  // joch is the width of one axis field. The chimneys stand one field in from each end, at 3.64
  // and 13.36 with five axes, which is a border between fields, so they rise between the dormers.
  const [joch, fuss] = [16.2 / achszahl, KRANZ + 0.02];
  // Windows start 0.45 above each boden, and the balcony heights 6, 9.6 and 16.4 lie 0.05 below
  // those sills. The first and fourth floors get one across the front, the second has one per
  // window and the third none. These numbers do not follow the table by themselves.
  return reihe(
    s.kasten(0, 0, s.W, KRANZ, stein),
    zeichneQuaderfugen(s, 5.6, KRANZ, 0.5, "#00000018", 1.5),
    zeichneBaenderung(s, 0.8, 5.3, 0.5),
    arkade(s, achszahl),
    zeichneGurtgesims(s, 5.5, 0.35, GESIMS, 0.08),
    zeichneFensterlagen(
      s,
      { gewaende: GESIMS, laden },
      GESCHOSSE.map(({ boden, hoehe, dach }) =>
        fensterreihe(kanten, boden + 0.45, 1.2, hoehe - 1.1, {
          g: 0.16,
          sprossen: "sechs",
          bank: false,
          laden: laden !== null,
          dach,
        }),
      ),
    ),
    je([6, 16.4], (v) => zeichneGussbalkon(s, 0.2, v, 16.6, GESIMS)),
    je(kanten, (u) => zeichneGussbalkon(s, u - 0.3, 9.6, 1.8, GESIMS)),
    zeichneBalustrade(s, KRANZ - 0.3, GESIMS, "#00000028"),
    zeichneMansarddach(s, 0, s.W, fuss, fuss + 4.2, fuss + 5.2, schiefer),
    zeichneBrandmauern(s, fuss, fuss + 5.2, "#a39a88"),
    je([0.4 + joch, 16.6 - joch], (mitte) => kaminblock(s, mitte, fuss + 3.6)),
    je(kanten, (u) =>
      zeichneLukarne(s, u - 0.25, fuss + 0.4, 1.7, 2.6, { wand: stein, dach: stein, fw: 1, form: "stich", g: 0.1 }),
    ),
  );
});
