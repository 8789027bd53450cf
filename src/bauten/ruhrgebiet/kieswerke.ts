// Schwefelkies und Säure am Niederrhein und im Sauerland.
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import {
  dach,
  fenster,
  geschoss,
  giebel,
  giebelhaus,
  reihe,
  SPROSSEN,
  schlot,
  sockel,
  teil,
  tor,
  traufhaus,
  turm,
} from "../katalog/kurzformen.ts";

/**
 * The three types below share this one array for gegenden, so a region added here extends all of
 * them at once. It is narrower than REVIER_LAENDER in ruhrgebiet.ts, which holds these two regions
 * and three more. Without "as const" it has the type string[], so the compiler does not catch a
 * misspelt region in this line.
 */
const KIESWERK_LAENDER = ["Rheinprovinz", "Westfalen"];
/**
 * One palette object serves all three types. Several keys are also named as strings inside the
 * forms: "kies" and "abbrand" colour the heaps, "kies" is the content of the bunkers, "foerder"
 * colours the winding frames and "dach" the tent roofs of the shaft towers. Renaming such a key
 * means changing those strings as well. The heaps follow one more rule: those in "kies" also set
 * glanz, those in "abbrand" leave it out. A type that uses only some of the keys still gets the
 * full set.
 */
const KIESWERK_FARBEN = {
  ziegel: ["#8a4632", "#7e3f2e", "#94503a"],
  dach: ["#4a4844", "#55524c", "#3f3d3a"],
  holz: ["#5d4a38", "#4e3e30", "#6a5440"],
  stein: ["#c9b48e", "#bfae8c"],
  bruch: ["#8d867a", "#9a9284", "#7f786c"],
  kies: ["#a3965e", "#9c8f58", "#a99c62"],
  abbrand: ["#7b3a3c", "#843f3e", "#723536"],
  foerder: ["#4a5a50", "#5a4a42", "#3c4a52"],
};

/** Jeder Röstofen hat seinen eigenen Kamin. */
function baueRoestofenhaus(u: number, w: number, seite: "trauf" | "giebel" = "trauf") {
  // About one furnace per 2.6 units of width, rounded, but at least three. A width of 14 gives
  // 5.38 and so 5 furnaces, 11 gives 4, and 10 gives 3.85 and so 4 as well. The lower limit takes
  // effect below a width of 6.5. It also protects the next line, which divides by oefen - 1: with
  // a single furnace that would be 0 / 0, and the chimney position would become NaN.
  const oefen = Math.max(3, Math.round(w / 2.6));
  // Spreads one chimney per furnace evenly between 1.2 from the left edge and 1.2 from the right
  // edge. For w = 14 and 5 furnaces the step is 11.6 / 4 = 2.9, which gives 1.2, 4.1, 7, 9.9 and
  // 12.8. The positions count from the edge of the house, so u must not be added; the house at
  // 41.8 gets the same kind of values as the one at 0. The width has to exceed 2.4, or the
  // chimneys fall on one point or run backwards.
  const kamine = Array.from({ length: oefen }, (_, i) => 1.2 + (i * (w - 2.4)) / (oefen - 1));
  // Picks the builder first and then calls it, since both take the same start, width and list of
  // parts; only the third Säurefabrik form asks for "giebel". The number of hatches follows the
  // width: 14 gives 6, 11 gives 5 and 10 gives 4. The gate is centred by subtracting half its own
  // width, so for w = 14 it runs from 5.7 to 8.3. Whoever changes the 2.6 must change the 1.3 with
  // it, or the gate slips off centre.
  return (seite === "trauf" ? traufhaus : giebelhaus)(u, w, [
    sockel(0.5),
    geschoss(
      5.2,
      "backstein",
      fenster(Math.round(w / 2.3), 0.8, 1.1, "luke", { v: 1.4 }),
      tor(w / 2 - 1.3, 2.6, 3, "schiebe"),
    ),
    dach("sattel", 2.2, "pappe", { kamine }),
  ]);
}

/** Die Bleikammern stehen über einer offenen Pfeilerhalle, damit man Lecks von unten findet. */
function baueKammerhaus(u: number, w: number, hoehe = 9) {
  // The lower floor is fixed at 3.2, and hoehe sets only the boarded floor above it: 9 by default,
  // 8 or 9.5 in the later forms. The hatches start at hoehe - 2 and are 1 high, so one unit of
  // wall stays free above them, for example 7 to 8 out of 9. A hoehe below 2 would put them under
  // the floor line. Both window rows follow the width: 16 gives 5 arches below and 6 hatches
  // above. The roof begins at 3.2 + hoehe, so a new height also concerns the pipes drawn up to
  // this house.
  return traufhaus(u, w, [
    geschoss(3.2, "backstein", fenster(Math.round(w / 3.4), 2.2, 2.7, "rund", { v: 0, dunkel: true })),
    geschoss(hoehe, "bretter", fenster(Math.round(w / 2.8), 0.9, 1, "luke", { v: hoehe - 2 })),
    dach("sattel", 3, "pappe"),
  ]);
}

/**
 * Positions within a form are absolute and build on each other. In the first Säurefabrik the parts
 * start at 0, 14, 17.6, 38.6, 41.8 and 44.6, each start being the previous start plus its width.
 * Changing one width therefore moves all later parts, and the pipes too, because they bridge two
 * neighbours: the first runs from 15.8 to 18.6 and crosses the joint at 17.6, falling from 17.4
 * near the tower top to 13.6 at the roof of the chamber house. Heaps may share their span with a
 * building, as the one from 0.6 to 9.6 does.
 */
export const DE_RUHR_WERKE = baueBautypen([
  {
    name: "saeurefabrik",
    titel: "Säurefabrik (Bleikammern)",
    vorbild: "Röstöfen, Gloverturm, Kammerhaus und Säureballons, wie in Duisburg und Stolberg.",
    varianten: "Mit zwei Türmen; mit zwei Kammerhäusern; mit einem Turm.",
    rolle: "fabrik",
    gegenden: KIESWERK_LAENDER,
    zonen: ["industrie_schwer"],
    hoch: 0.788,
    nurAmWerk: true,
    farben: KIESWERK_FARBEN,
    formen: [
      [
        baueRoestofenhaus(0, 14),
        teil("saeureturm", 14, 3.6, { h: 17 }),
        baueKammerhaus(17.6, 21),
        teil("saeureturm", 38.6, 3.2, { h: 19 }),
        teil("rohr", 15.8, 2.8, { v: 17.4, v2: 13.6, d: 0.6 }),
        teil("rohr", 37.6, 2.6, { v: 13.2, v2: 18.6, d: 0.5 }),
        schlot(41.8, 2.8, 38),
        teil("halde", 0.6, 9, { h: 2, farbe: "kies", glanz: true }),
        teil("ballons", 44.6, 6.4, { n: 7 }),
      ],
      [
        schlot(0, 3, 40),
        teil("saeureturm", 3, 3.2, { h: 18 }),
        baueKammerhaus(6.2, 16, 8),
        baueKammerhaus(22.2, 16, 8),
        teil("saeureturm", 38.2, 3.6, { h: 16 }),
        baueRoestofenhaus(41.8, 10),
        teil("rohr", 4.6, 2.6, { v: 17.6, v2: 12.4, d: 0.5 }),
        teil("rohr", 20.2, 4, { v: 13.2, v2: 13.2, d: 0.5 }),
        teil("rohr", 36.4, 3.6, { v: 12.6, v2: 16.6, d: 0.55 }),
        teil("ballons", 22.6, 6.6, { n: 7 }),
        teil("halde", 42.6, 8, { h: 1.8, farbe: "kies", glanz: true }),
      ],
      [
        baueRoestofenhaus(0, 11, "giebel"),
        teil("saeureturm", 11, 3.4, { h: 18 }),
        baueKammerhaus(14.4, 18, 9.5),
        teil("rohr", 12.6, 3.2, { v: 18.4, v2: 14.4, d: 0.55 }),
        schlot(32, 3, 34),
        teil("ballons", 35.6, 5.6, { n: 6 }),
        teil("halde", 15.2, 8, { h: 1.6, farbe: "abbrand" }),
      ],
    ],
  },
  {
    name: "kupferhuette",
    titel: "Kupferhütte (Kiesabbrände)",
    vorbild: "Rösthalle, Laugerei und purpurne Halde, wie bei der Duisburger Kupferhütte.",
    varianten: "Mit langer Rösthalle; mit Fällhaus; mit zwei Hallen.",
    rolle: "fabrik",
    gegenden: KIESWERK_LAENDER,
    zonen: ["industrie_schwer"],
    hoch: 1.043,
    nurAmWerk: true,
    farben: KIESWERK_FARBEN,
    formen: [
      [
        traufhaus(0, 20, [
          sockel(0.6),
          geschoss(6.5, "backstein", fenster(7, 1.4, 2.6, "rund", SPROSSEN, { v: 1.6 }), tor(8.5, 3, 3.6, "schiebe")),
          dach("sattel", 3, "pappe", { kamine: [2, 5, 8, 11, 14, 17] }),
        ]),
        teil("laugerei", 20.6, 14, { h: 6.5, n: 4 }),
        schlot(35.2, 3.4, 52),
        teil("halde", 38.8, 13, { h: 4.6, farbe: "abbrand" }),
      ],
      [
        teil("halde", 0, 14, { h: 5, farbe: "abbrand" }),
        teil("laugerei", 14.4, 12, { h: 6, n: 3 }),
        giebelhaus(27, 12, [
          sockel(0.6),
          geschoss(7, "backstein", fenster(3, 1.4, 2.8, "rund", SPROSSEN, { v: 1.8 }), tor(4.5, 3, 3.6, "schiebe")),
          dach("sattel", 4, "pappe", { kamine: [2.5, 9.5] }),
          giebel("backstein", reihe(1, 1.4, 1.4, "rundluke")),
        ]),
        schlot(39.6, 3.2, 48),
        traufhaus(43.4, 10, [
          geschoss(4.5, "bretter", fenster(3, 1, 1, "luke", { v: 2.6 })),
          dach("flach", 0.8, "pappe"),
        ]),
      ],
      [
        traufhaus(0, 14, [
          sockel(0.6),
          geschoss(6, "backstein", fenster(5, 1.4, 2.4, "rund", { v: 1.6 })),
          dach("sattel", 2.8, "pappe", { kamine: [2, 5, 8, 11] }),
        ]),
        teil("laugerei", 14.6, 13, { h: 6.2, n: 4 }),
        traufhaus(28.2, 14, [
          sockel(0.6),
          geschoss(6, "backstein", fenster(5, 1.4, 2.4, "rund", { v: 1.6 }), tor(5.5, 3, 3.4, "schiebe")),
          dach("sattel", 2.8, "pappe", { kamine: [2, 5, 8, 11] }),
        ]),
        schlot(42.6, 3, 50),
        teil("halde", 2, 10, { h: 2.4, farbe: "abbrand" }),
        teil("halde", 30, 9, { h: 2, farbe: "abbrand" }),
      ],
    ],
  },
  {
    name: "kiesgrube",
    titel: "Schwefelkiesgrube",
    vorbild: "Schacht, Aufbereitung und Erzbunker, wie in Meggen.",
    varianten: "Mit Fördergerüst; mit Schachtturm; mit beiden.",
    rolle: "fabrik",
    gegenden: KIESWERK_LAENDER,
    zonen: ["industrie_schwer"],
    hoch: 0.659,
    nurAmWerk: true,
    farben: KIESWERK_FARBEN,
    formen: [
      [
        teil("foerder", 0, 12, { h: 26, farbe: "foerder" }),
        giebelhaus(1, 10, [
          geschoss(10, "backstein", fenster([1.6, 8.4], 1, 2.6, "rund", { v: 5 }), tor(3.5, 3, 3.6, "schiebe")),
          dach("sattel", 3.4, "pappe"),
          giebel("backstein", reihe(1, 1.2, 1.2, "rundluke")),
        ]),
        traufhaus(11, 14, [
          sockel(0.5),
          geschoss(4.5, "bruchstein", fenster(4, 1.2, 1.6, "stich")),
          geschoss(3.8, "bretter", fenster(5, 1, 1.2)),
          geschoss(3.2, "bretter", fenster(5, 1, 1)),
          dach("sattel", 3.4, "pappe"),
        ]),
        schlot(24.6, 2.6, 26),
        teil("bunker", 27.2, 9, { h: 9, inhalt: "kies" }),
        teil("halde", 36.6, 9, { h: 3, farbe: "kies", glanz: true }),
      ],
      [
        teil("halde", 0, 9, { h: 3.4, farbe: "kies", glanz: true }),
        turm(9, 9, 20, "bruchstein", {
          helm: "zelt",
          helmH: 3,
          helmFarbe: "dach",
          schall: 2,
          fenster: [
            { v: 4, w: 1.4, h: 2.6, art: "rund", gewaende: true },
            { v: 12, w: 1.2, h: 2.2, art: "rund", gewaende: true },
          ],
        }),
        traufhaus(18, 12, [
          sockel(0.5),
          geschoss(5, "bruchstein", fenster(4, 1.2, 1.8, "stich")),
          geschoss(3.6, "bretter", fenster(4, 1, 1.1)),
          dach("sattel", 3.2, "pappe"),
        ]),
        schlot(29.6, 2.8, 28),
        teil("bunker", 32.4, 10, { h: 9.5, inhalt: "kies" }),
      ],
      [
        teil("foerder", 0, 11, { h: 22, farbe: "foerder" }),
        giebelhaus(1, 9, [geschoss(7.5, "backstein", tor(3, 3, 3.4, "schiebe")), dach("sattel", 2.8, "pappe")]),
        traufhaus(10, 10, [
          sockel(0.5),
          geschoss(4.2, "bruchstein", fenster(3, 1.2, 1.6, "stich")),
          geschoss(3.6, "bretter", fenster(4, 1, 1.1)),
          dach("sattel", 3, "pappe"),
        ]),
        turm(20, 8, 18, "backstein", {
          helm: "zelt",
          helmH: 2.6,
          helmFarbe: "dach",
          schall: 2,
          fenster: [
            { v: 3.5, w: 1.3, h: 2.4, art: "rund", gewaende: true },
            { v: 10, w: 1.1, h: 2, art: "rund", gewaende: true },
          ],
        }),
        teil("bunker", 28, 8, { h: 8.5, inhalt: "kies" }),
        teil("halde", 1, 8, { h: 2.2, farbe: "kies", glanz: true }),
      ],
    ],
  },
]);
