// Burgen haben keine Gegend: das Weltmodell setzt sie auf Kuppen.
import type { Mauerloch, Teilangaben } from "../../zeichnen/teile/teilangaben.ts";
import { dach, fachwerk, fenster, geschoss, sockel, teil, traufhaus, turm } from "../katalog/kurzformen.ts";
import { vrEintraege } from "../katalog/regionalfarben.ts";

/**
 * Both castle entries take this same object as their farben, so a changed tone shows in the rock
 * castle and the forest ruin alike.
 */
const BURGFARBEN = { bruch: ["#a59a88", "#9a8f7e", "#8f8576"], wand: ["#e6dcc6", "#d9d0bc"] };

/**
 * The last number fits a share of w that is left at the top, centred on the rock: fels(3, 16, 14,
 * 0.5) gives 16 * 0.5 = 8 around u 11, so 7 to 15, just the stretch the two walls on it fill.
 * Change w or oben and those walls have to move too.
 */
const fels = (u: number, w: number, h: number, oben: number) => teil("fels", u, w, { h, oben });

/**
 * The holes come last as loose arguments, so a wall without openings needs no empty list. A
 * computed row has to be spread into the call, as with the three slits at 2, 6 and 10. Their u
 * counts from the left end of the wall and their v from its foot, not from the ground under the
 * rock.
 */
function ruine(
  u: number,
  w: number,
  h: number,
  angaben: Teilangaben["bruchmauer"] & { auf?: number },
  ...loecher: Mauerloch[]
) {
  // The order of the spread counts: an h inside angaben would replace the argument h, while
  // loecher stands last and wins over a list of the same name in angaben. With no holes given it
  // is an empty array, not undefined.
  return teil("bruchmauer", u, w, { h, ...angaben, loecher });
}

/**
 * Here u is the left edge: in the 7.5 wide tower, bogen(3.2, 7.5, 1.1, 2.2) leaves 3.2 on both
 * sides. With v = 0 the arch reaches the foot of the wall and becomes a gateway.
 */
const bogen = (u: number, v: number, w: number, h: number): Mauerloch => ({ u, v, w, h, art: "rund" });
/**
 * A slit carries no w, so only its place and height can be set here.
 */
const scharte = (u: number, v: number, h: number): Mauerloch => ({ u, v, h, art: "schlitz" });
/**
 * Size is fixed and art stays unset. Two of them at 1.4 and 5.2 in a 7.5 wide wall sit evenly, as
 * 7.5 - 5.2 - 0.9 = 1.4.
 */
const luke = (u: number, v: number): Mauerloch => ({ u, v, w: 0.9, h: 1.4 });

/**
 * Parts of one form may share the same stretch of u, so they are no simple row: in the second rock
 * castle the wall runs from 4 to 17 and the tower already starts at 14.4. In each form with a
 * rock, the rock is listed before what stands on it, and auf is 0.1 or 0.2 less than the height of
 * the rock (13.8 on 14, 4.9 on 5), which lets the foot sink in a little instead of floating. If h
 * of a rock changes, each auf above it must follow.
 */
export const VR_BURGEN = vrEintraege([
  {
    name: "felsenburg",
    titel: "Burg auf dem Felsen",
    vorbild:
      "Höhenburg auf einem Felsklotz, wie im Wasgau und auf der Alb: meist Ruine, hier und da wieder unter Dach.",
    varianten: "Felsturm mit Ringmauer; Felsblock mit Schildmauer und Bergfried; wiederhergestellt.",
    rolle: "nebenbau",
    gegenden: [],
    zonen: ["schlucht", "nadelwald", "wald_dicht", "wald_licht", "waldrand", "alm"],
    gewicht: 1,
    hoch: 1.22,
    farben: BURGFARBEN,
    formen: [
      [
        ruine(0, 7, 3.4, { bruch: 1.2, efeu: 0.15 }),
        fels(3, 16, 14, 0.5),
        ruine(7, 8, 6, { bruch: 2.4, auf: 13.8 }, bogen(1.4, 2.2, 0.9, 1.8), bogen(4.6, 2.2, 0.9, 1.8)),
        ruine(11, 4, 9, { bruch: 2, auf: 13.8 }, scharte(1.9, 4, 1.2)),
      ],
      [
        fels(0, 24, 9, 0.7),
        ruine(4, 13, 9, { bruch: 2.2, auf: 8.8, efeu: 0.08 }, ...[2, 6, 10].map((u) => scharte(u, 4, 1.3))),
        ruine(14.4, 6, 17, { bruch: 2.6, auf: 8.8 }, scharte(2.9, 6, 1.4), bogen(2.5, 11, 1, 1.8)),
      ],
      [
        fels(0, 22, 10, 0.66),
        ruine(3.7, 14.6, 3, { zinnen: true, auf: 9.8 }),
        traufhaus(4.5, 9, [
          { auf: 9.8 },
          sockel(0.6, "bruchstein"),
          geschoss(3.4, "bruchstein", fenster(3, 0.8, 1.2, "stich")),
          geschoss(2.8, fachwerk("streben", "wand"), fenster(3, 0.8, 1.1)),
          dach("sattel", 4, "schiefer", { kamine: [2] }),
        ]),
        turm(13.5, 4.6, 13, "bruchstein", {
          auf: 9.8,
          schall: false,
          helmH: 5,
          fenster: [
            { v: 5, w: 0.3, h: 1.2 },
            { v: 9, w: 0.7, h: 1.4, art: "rund" },
          ],
        }),
      ],
    ],
  },
  {
    name: "waldburgruine",
    titel: "Burgruine im Wald",
    vorbild: "Reste einer kleinen Burg im Wald, von Efeu und Büschen überwachsen.",
    varianten: "Wohnturm mit Efeu; Mauerreste mit Torbogen; Stumpf des Bergfrieds mit Aussichtsplattform.",
    rolle: "nebenbau",
    gegenden: [],
    zonen: ["wald_licht", "waldrand", "nadelwald", "wald_dicht"],
    gewicht: 1,
    hoch: 0.99,
    farben: BURGFARBEN,
    formen: [
      [
        ruine(0, 5, 3, { bruch: 1.4, efeu: 0.2, schutt: [0.5, 0] }),
        fels(2, 14, 5, 0.7),
        ruine(8.5, 6, 7, { bruch: 2.6, hinten: 0.3, auf: 4.9 }, bogen(2.4, 3, 0.9, 1.6)),
        ruine(
          4.3,
          7.5,
          13,
          { bruch: 3.2, auf: 4.9, efeu: 0.22, busch: 2 },
          luke(1.4, 3.5),
          luke(5.2, 3.5),
          bogen(3.2, 7.5, 1.1, 2.2),
        ),
        ruine(11, 3.6, 3.2, { bruch: 1.4, auf: 4.9, efeu: 0.3, busch: 1 }),
      ],
      [
        ruine(2.5, 13, 9, { bruch: 3.4, hinten: 0.3 }, bogen(2.2, 4, 1, 2), bogen(9.6, 4, 1, 2)),
        ruine(0, 7, 6, { bruch: 2.4, efeu: 0.2, busch: 1, schutt: [0.45, 0] }, bogen(3.6, 2.8, 0.9, 1.5)),
        ruine(7, 5, 7.5, { bruch: 1.2, busch: 1 }, bogen(1.2, 0, 2.6, 3.8)),
        ruine(12, 7, 4.4, { bruch: 2.2, efeu: 0.3, schutt: [0, 0.5] }),
      ],
      [
        ruine(0, 4, 2.6, { bruch: 1.2, efeu: 0.2, schutt: [0.6, 0] }),
        ruine(9, 7, 4.2, { bruch: 1.8, efeu: 0.25, busch: 1, schutt: [0, 0.4] }, bogen(3.2, 1.6, 0.8, 1.3)),
        ruine(
          2,
          7.5,
          11,
          { bruch: 0.9, efeu: 0.12, plattform: true, schutt: [0.3, 0] },
          scharte(3.4, 4.5, 1.3),
          bogen(2.1, 7.6, 0.9, 1.5),
          bogen(2.9, 0, 1.6, 2.4),
        ),
      ],
    ],
  },
]);
