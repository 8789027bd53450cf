/*
 * Turns the measurements of a glass building into drawing strings, with y growing upward from the
 * ground at 0. Each drawer fills in its defaults, derives the heights of plinth, eaves and roof,
 * and builds panes, foliage and glazing bars from them. The strings are joined in painting order,
 * so the foliage comes after the panes behind it and before the bars that cross it. Both buildings
 * share the helpers for plinth, foliage and reflections and hand them heights already worked out.
 */
import { GOLD, KREUZEISEN } from "../../haus/festfarben.ts";
import { heller, mischeBaufarbe } from "../../stift/farbe.ts";
import { interpoliereProfil } from "../../stift/profil.ts";
import { feldgrenzen, je, schritte } from "../../stift/teilung.ts";
import type { Linie, Punkt, Vieleck, Zeichenstift } from "../../stift/typen.ts";
import { rechteckUmriss } from "../../stift/umriss.ts";
import { dreieck, gespiegelt, linienzug, senkrechte, trapez, verbinde, waagrechte, weg } from "../../stift/weg.ts";
import type { Teil } from "../teilangaben.ts";
import type { Teilgrund, Teilzeichner } from "../teilgrund.ts";

const GLAS = "#b4ccd0";
const SPROSSE = "#e6e3d8";

/**
 * Painted in this order, the tall dark layer first and the low light one over it. kante, von and
 * bis are shares of the plant height; kante lies below von, so a bush arches upward from its edge.
 */
const LAUBSCHICHTEN = [
  { farbe: "#45633a", kante: 0.4, von: 0.65, bis: 1, schritt: 0.7, phase: 0 },
  { farbe: "#6c8c4c", kante: 0.2, von: 0.35, bis: 0.6, schritt: 0.55, phase: 1.1 },
];

/** Grün hinter Glas. */
function zeichnePflanzenreihen(
  stift: Zeichenstift,
  links: number,
  rechts: number,
  boden: number,
  hoehe: number,
  glas: string,
): string {
  if (rechts - links < 0.6 || hoehe < 0.3) return "";
  return je(LAUBSCHICHTEN, ({ farbe, kante, von, bis, schritt, phase }) => {
    const y = boden + kante * hoehe;
    const buesche = schritte(links, rechts - 0.05, schritt).map((x, i) => {
      const ende = Math.min(rechts, x + schritt);
      // The sine is squeezed into 0 to 1, which keeps the crest between von and bis. links enters
      // the angle, so strips at different places get a different rhythm.
      const scheitel = boden + hoehe * (von + (bis - von) * (0.5 + 0.5 * Math.sin(2.3 * i + phase + 1.7 * links)));
      // A quadratic curve rises only halfway to its control point, so that point lies as far above
      // the crest as the crest lies above y. With y = 1.18 and a crest of 1.48 it sits at 1.78.
      return weg`Q${[(x + ende) / 2, 2 * scheitel - y]} ${[ende, y]}`;
    });
    const umriss = verbinde([weg`M${[links, boden]} L${[links, y]}`, ...buesche, weg`L${[rechts, boden]} Z`]);
    return stift.pfad(umriss, mischeBaufarbe(farbe, glas, 0.3), false);
  });
}

/**
 * The coping takes up the top 0.1 of the plinth instead of lying on it, so glass can begin exactly
 * at h. The height is a parameter because the two buildings have different defaults for it.
 */
function zeichneSockel(
  stift: Zeichenstift,
  { w, stoff = "backstein" }: Teil<"glashaus">,
  h: number,
  { links, rechts, palette, wand }: Teilgrund,
): string {
  return wand(stoff, rechteckUmriss(links, rechts, 0, h)) + stift.kasten(links, h - 0.1, w, 0.1, palette.stein, false);
}

function zeichneSpiegelung(stift: Zeichenstift, x: number, y: number, h: number): string {
  return stift.eck(
    [
      [x, y],
      [x + 0.5, y],
      [x + 0.5 + 0.4 * h, y + h],
      [x + 0.4 * h, y + h],
    ],
    "#ffffff30",
    false,
  );
}

/**
 * Runs from the outer foot (x - rx, y) to the top (x, y + ry). A negative rx puts the arc right of
 * x, and rx = 0 gives a vertical line; the dome ribs use both.
 */
const viertelellipse = (x: number, y: number, rx: number, ry: number): Vieleck =>
  feldgrenzen(0, Math.PI / 2, 14).map((winkel) => [x - rx * Math.cos(winkel), y + ry * Math.sin(winkel)]);

export const GLASHAEUSER: Teilzeichner<"glashaus" | "kuppelglashaus"> = {
  glashaus(stift, teil, grund) {
    const { w, sockel = 0.7, wand = 1.6, dachH = 1.8, feld = 0.62, pflanzen = true, klappen = [0.25, 0.6] } = teil;
    const { links, mitte, rechts, ton } = grund;
    const [glas, sprosse] = [ton(teil.glas ?? GLAS), ton(teil.sprosse ?? SPROSSE)];
    const [traufe, first] = [sockel + wand, sockel + wand + dachH];
    const stellen = schritte(links + feld, rechts - 0.1, feld);
    const fuss = zeichneSockel(stift, teil, sockel, grund);
    const gruen = pflanzen ? zeichnePflanzenreihen(stift, links + 0.05, rechts - 0.05, sockel, 0.75 * wand, glas) : "";

    if (teil.seite === "giebel") {
      const dach = dreieck(links, rechts, traufe, dachH);
      const sprossen = [
        ...linienzug([...dach, dach[0]]),
        ...stellen.map((x): Linie => [x, sockel, x, interpoliereProfil(dach, x)]),
      ];
      // Relies on dach running from the left eave over the ridge to the right eave; another order
      // would make the outline cross itself.
      const scheiben = stift.eck([[links, sockel], ...dach, [rechts, sockel]], glas);
      return (
        fuss +
        scheiben +
        gruen +
        stift.buendel(sprossen, sprosse, 0.06) +
        stift.kasten(mitte - 0.45, 0, 0.9, 2, "#5d6a58")
      );
    }

    // The distance from the middle shrinks by the same ratio as the roof, whose top edge is w -
    // 0.5 wide. For w = 10, a bar 4 from the middle at the eaves ends 3.8 from it at the ridge.
    const sparren = stellen.map((x): Linie => [x, traufe, mitte + ((x - mitte) * (w - 0.5)) / w, first]);
    const sprossen = [...senkrechte(stellen, sockel, traufe), ...sparren, ...waagrechte([traufe], links, rechts)];
    const klappe = (anteil: number) =>
      stift.kasten(links + anteil * w, traufe + 0.45 * dachH, 2 * feld, 0.35 * dachH, heller(glas, 0.35));
    return (
      fuss +
      stift.kasten(links, sockel, w, wand, glas) +
      gruen +
      stift.eck(trapez(mitte, w + 0.2, w - 0.5, traufe, first), heller(glas, 0.12)) +
      stift.buendel(sprossen, sprosse, 0.06) +
      zeichneSpiegelung(stift, links + 0.1 * w, traufe + 0.1, dachH - 0.2) +
      je(klappen, klappe) +
      stift.kasten(links + 0.2, first - 0.04, w - 0.4, 0.14, sprosse, false)
    );
  },

  kuppelglashaus(stift, teil, grund) {
    // The part's mitte is the width of the hall, while the mitte of grund is the axis, hence the
    // new name halle. Its default uses w, so w must stay ahead of it in this pattern.
    const {
      w,
      sockel = 0.8,
      mitte: halle = 0.36 * w,
      wand = 2.8,
      dachH = 1.6,
      mittelWand = 5.4,
      kuppelH = 3.4,
      feld = 0.6,
    } = teil;
    const { links, mitte, rechts, ton } = grund;
    const [glas, sprosse] = [ton(teil.glas ?? GLAS), ton(teil.sprosse ?? SPROSSE)];
    // Both heights count from the plinth: with the defaults traufe is 3.6 and kranz 6.2.
    // mittelWand has to exceed wand by more than 0.3, or the upper reflection has no height left.
    const [x0, x1, traufe, kranz] = [mitte - halle / 2, mitte + halle / 2, sockel + wand, sockel + mittelWand];
    const [radius, scheitel, laterne] = [halle / 2 - 0.15, kranz + kuppelH, 0.16 * halle];

    const fluegeldach = viertelellipse(x0, traufe, x0 - links, dachH);
    const fluegel: Vieleck = [[links, sockel], ...fluegeldach, [x0, sockel]];
    // The last point is dropped and set again as [mitte, scheitel], because Math.cos(Math.PI / 2)
    // is not exactly 0 and would miss the axis by a trace.
    const kuppel = viertelellipse(mitte, kranz, radius, kuppelH).slice(0, -1);
    const scheiben =
      stift.eck(fluegel, glas) +
      stift.eck(
        fluegel.map(([x, y]): Punkt => [2 * mitte - x, y]),
        glas,
      ) +
      stift.kasten(x0, sockel, halle, mittelWand, glas) +
      stift.eck(gespiegelt([...kuppel, [mitte, scheitel]], mitte), heller(glas, 0.12));
    const gruen = (von: number, bis: number, h: number) =>
      zeichnePflanzenreihen(stift, von + 0.05, bis - 0.05, sockel, h, glas);
    const fluegelgruen = Math.min(1.3, 0.6 * wand);

    // Posts are counted outward from the axis and drawn in mirrored pairs, with a single one at
    // distance 0. Below a distance of 0.8 they start at 2.5, the top of the door, which is 0.75
    // wide to either side. Outside the hall they end at the wing roof, read on the left and valid
    // on the right by symmetry.
    const pfosten = schritte(0, w / 2 - 0.1, feld).flatMap((abstand) => {
      const oben = abstand < halle / 2 ? kranz : interpoliereProfil(fluegeldach, mitte - abstand);
      return senkrechte(abstand ? [mitte - abstand, mitte + abstand] : [mitte], abstand < 0.8 ? 2.5 : sockel, oben);
    });
    const rippen = [-0.8, -0.42, 0, 0.42, 0.8].flatMap((anteil) =>
      linienzug(viertelellipse(mitte, kranz, anteil * radius, kuppelH)),
    );
    const ringe = [kuppel[3], kuppel[7]].map(([x, y]): Linie => [x, y, 2 * mitte - x, y]);
    const kaempfer = waagrechte([sockel + wand / 2, traufe], links, x0).flatMap((l): Linie[] => [
      l,
      [x1, l[1], rechts, l[1]],
    ]);

    // The beam at kranz goes over the seam between hall and dome. Above it the pieces overlap by
    // 0.05 so that no gap shows: the lantern ends at scheitel + 0.65, its roof at 1.1, and the rod
    // starts at 1.05.
    return (
      zeichneSockel(stift, teil, sockel, grund) +
      scheiben +
      gruen(links, x0, fluegelgruen) +
      gruen(x1, rechts, fluegelgruen) +
      gruen(x0, x1, 1.6) +
      stift.kasten(mitte - 0.75, 0, 1.5, 2.5, mischeBaufarbe(glas, "#1e2a2c", 0.45)) +
      stift.buendel([...pfosten, ...kaempfer, ...rippen, ...ringe], sprosse, 0.07) +
      stift.kasten(x0 - 0.12, kranz - 0.12, halle + 0.24, 0.24, sprosse) +
      zeichneSpiegelung(stift, x0 + 0.3, traufe, kranz - traufe - 0.3) +
      zeichneSpiegelung(stift, links + 0.6, sockel + wand / 2, wand / 2) +
      stift.kasten(mitte - laterne / 2, scheitel - 0.05, laterne, 0.7, glas) +
      stift.eck(dreieck(mitte - laterne / 2 - 0.12, mitte + laterne / 2 + 0.12, scheitel + 0.65, 0.45), sprosse) +
      stift.kasten(mitte - 0.03, scheitel + 1.05, 0.06, 0.7, KREUZEISEN, false) +
      stift.kreis(mitte, scheitel + 1.4, 0.13, GOLD, false)
    );
  },
};
