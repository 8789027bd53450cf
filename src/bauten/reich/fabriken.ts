// Im ganzen Reich: Fabriken.
import type { Baustoff } from "../../zeichnen/haus/baustoff.ts";
import { type Bautypvorlage, baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  mal,
  OFFEN,
  reihe,
  sockel,
  teil,
  tor,
  traufhaus,
  turm,
  zier,
} from "../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../katalog/listen.ts";
import {
  geschossBau,
  giebelHalle,
  haldeTeil,
  mauerTeil,
  schlotTeil,
  stapelTeil,
  tankTeil,
  traufHalle,
} from "./fabrikteile.ts";
import { GELBER_BACKSTEIN, ZIEGELROT } from "./rahmen.ts";

/**
 * One array object is shared by every factory entry, since fabrikEintraege puts this same
 * reference into each of them. Changing it in place would change the zones of all factories at
 * once. It is inferred as a plain string array, so a misspelt zone name is not caught at this
 * declaration.
 */
const FABRIK_ZONEN = ["industrie_leicht", "industrie_schwer", "stadt_rand"];
/**
 * Palette shared by reference across all factory entries; each key holds a list of alternative
 * tones. Some keys are also addressed by name from the shapes below: "ziegel" as farbe of lisenen
 * and as helmFarbe of towers, "tuer" as farbe of the painted bands. Renaming either key means
 * changing those strings too, because they are ordinary literals. Colours may also be given there
 * directly as hex values, as the tanks and heaps do, and those do not depend on this table.
 */
const FABRIK_FARBEN = {
  ziegel: ZIEGELROT,
  gelb: ["#d8c48e", "#ccb87e", "#e0cc96"],
  stein: ["#e2dccc", "#d8cfbd"],
  tuer: ["#4e3a2a", "#3f4a3c"],
  wand: ["#e8dcc4", "#e2d6bc", "#d9d6cc", "#e6d2c0", "#dce0d4"],
  sandstein: ["#d4c09a", "#c9b48e"],
  laden: ["#3f6a4a", "#6d3a2c"],
  balken: ["#3b2d22", "#5a2a22", "#4a3a2a"],
  gefach: ["#ece6d8", "#e8dcc4"],
  holz: ["#6a4a32", "#5a4030", "#7a5a3c"],
  kies: ["#b8b0a0", "#c4bca8"],
};
/**
 * A fixed hex value kept outside the palette, so it is passed straight to helmFarbe and does not
 * vary between tones. Both the cone built by darre and the roof rider of the third maelzerei_darre
 * shape use it, which keeps the two kiln tops the same colour.
 */
const RUSS = "#3a3632";

/**
 * Builds a kiln tower with a fixed width of 6 and a cone 5 high; callers choose the start, the
 * wall height, the material and the window heights. Each number in fensterV becomes one arched
 * window of 1 by 1.6 at that height, so [3, 9] on a tower of height 16 gives openings from 3 to
 * 4.6 and from 9 to 10.6. An empty list gives a tower with an empty window list. The caller has to
 * allow for the fixed width: a kiln at 0 means the next part starts at 6, and one at 20 ends at
 * 26.
 */
const darre = (u: number, h: number, stoff: Baustoff, fensterV: number[]) =>
  turm(u, 6, h, stoff, {
    helm: "kegel",
    helmH: 5,
    helmFarbe: RUSS,
    schall: false,
    fenster: fensterV.map((v) => ({ v, w: 1, h: 1.6, art: "stich" })),
  });

/**
 * Adds to each template the values that all factories share, then hands the completed list to
 * baueBautypen and returns its result. The parameter type leaves out rolle, gegenden and zonen, so
 * an entry written as a literal below is rejected by the type checker if it tries to set them. The
 * list is readonly and map creates new outer objects, so the passed templates are not altered,
 * though nested values such as formen remain the same objects. Order is kept, and an empty list
 * simply reaches baueBautypen empty.
 */
function fabrikEintraege(vorlagen: readonly Omit<Bautypvorlage, "rolle" | "gegenden" | "zonen">[]) {
  // The spread comes first and the shared fields after it, so the shared values win over anything
  // of the same name in the template. This matters for farben, which the parameter type does not
  // exclude: a palette written into a single entry would be replaced by FABRIK_FARBEN. A factory
  // that needs its own colours either passes them to individual parts, as haldeTeil and tankTeil
  // calls do, or needs this order changed, which would then let every entry override the shared
  // values.
  return baueBautypen(
    vorlagen.map((vorlage) => ({
      ...vorlage,
      rolle: "fabrik",
      gegenden: REICHSLAENDER,
      zonen: FABRIK_ZONEN,
      farben: FABRIK_FARBEN,
    })),
  );
}

/**
 * This call runs while the module loads, so every constant it touches must already be initialised.
 * The function fabrikEintraege is hoisted, but FABRIK_ZONEN, FABRIK_FARBEN, RUSS and darre are
 * const bindings; moving any of them below this statement would raise a ReferenceError on import,
 * not merely at first use.
 */
export const REICH_FABRIKEN = fabrikEintraege([
  {
    name: "maelzerei_darre",
    titel: "Mälzerei mit Darrschlot",
    vorbild: "Niedrige Keimböden und der hohe Turm der Darre.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, aus gelbem Backstein, mit Turm; traufständig, verputzt, mit Schlot.",
    gewicht: 0.6,
    hoch: 0.875,
    formen: [
      [
        geschossBau(0, 20, 4, 9, "backstein", { h: 2.7, fw: 0.9, fh: 1, tor: 4 }),
        darre(20, 16, "backstein", [3, 9]),
        schlotTeil(27, 24),
      ],
      [
        darre(0, 15, GELBER_BACKSTEIN, [3]),
        geschossBau(6, 16, 3, 7, GELBER_BACKSTEIN, { h: 2.8, fw: 0.9, fh: 1.1, tor: 3, dachH: 4 }),
        darre(22, 15, GELBER_BACKSTEIN, [3]),
      ],
      [
        geschossBau(0, 18, 4, 8, "putz", {
          h: 2.7,
          fw: 0.9,
          fh: 1,
          tor: 2,
          dach: "walm",
          dachH: 4,
          deckung: "biber",
          zier: [zier("dachreiter", { u: 9, w: 3.2, h: 3, helm: "zelt", helmH: 3, helmFarbe: RUSS })],
        }),
        traufHalle(18, 8, 4.4, "backstein", 3, { fh: 2 }),
        schlotTeil(26.4, 22),
      ],
    ],
  },
  {
    name: "kleinstadt_brauerei_felsenkeller",
    titel: "Kleinstadt-Brauerei mit Felsenkeller",
    vorbild: "Sudhaus und Lagerkeller einer kleinen Brauerei.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, verputzt, mit offenem Schuppen; traufständig, aus gelbem Backstein, mit Schlot.",
    gewicht: 0.8,
    hoch: 0.875,
    formen: [
      [
        geschossBau(0, 12, 3, 5, "backstein", {
          art: "rund",
          h: 3.8,
          tor: 2,
          zier: [zier("dachreiter", { u: 6, w: 7.2, h: 1, helm: "flach", helmH: 0.3 })],
        }),
        traufHalle(12, 10, 4, "backstein", 3),
        schlotTeil(22.4, 24),
      ],
      [
        giebelHalle(0, 10, 7, "putz", { art: "rund", dachH: 4, deckung: "biber" }),
        geschossBau(10, 12, 2, 5, "putz", { dachH: 4.4, deckung: "biber", tor: 2 }),
        teil("offen", 22, 6, { h: 3.2, ...dach("sattel", 1.2, "pappe") }),
      ],
      [
        giebelhaus(0, 7, [geschoss(2.8, "bruchstein", tor(2.2, 2.6, 2.5)), dach("tonne", 2.2)]),
        geschossBau(7, 14, 3, 6, GELBER_BACKSTEIN, { art: "rund", dach: "flach", tor: 2 }),
        schlotTeil(21.4, 22),
      ],
    ],
  },
  {
    name: "eisfabrik_kuehlhaus",
    titel: "Eisfabrik und Kühlhaus",
    vorbild: "Fensterloses Kühlhaus neben der Halle der Kältemaschinen.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Turm; traufständig, verputzt, mit Schlot.",
    gewicht: 0.4,
    hoch: 0.907,
    formen: [
      [
        traufhaus(0, 14, [
          geschoss(9, "backstein", tor(4.9, 4.2, 4.3)),
          dach("flach", 1),
          zier("arkaden", { h: 3.4, n: 4, v: 4.6, innen: "#7a3c2c" }),
          zier("lisenen", { u: [0, 3.4, 10.1, 13.5], farbe: "ziegel" }),
          zier("zahnfries", { v: 8.4 }),
        ]),
        traufHalle(14, 10, 6, "backstein", 3, { art: "rund" }),
        schlotTeil(24.4, 24),
      ],
      [
        turm(0, 5, 9, "bretter", {
          helm: "flach",
          helmH: 0.3,
          schall: false,
          fenster: [
            { v: 1.4, w: 1.2, h: 1.8, art: "fe" },
            { v: 5.6, w: 1.2, h: 1.8, art: "fe" },
          ],
        }),
        traufHalle(5, 10, 6, GELBER_BACKSTEIN, 3, { art: "rund" }),
        traufhaus(15, 12, [
          geschoss(8, GELBER_BACKSTEIN, tor(3.9, 4.2, 4.3)),
          dach("flach", 1),
          zier("lisenen", { u: [0, 2.9, 8.6, 11.5], farbe: "ziegel" }),
        ]),
      ],
      [
        traufhaus(0, 16, [
          sockel(0.3),
          geschoss(7.6, "putz", fenster(5, 1.55, 3.8, GEWAENDE), tor(6.6, 2.8, 4.3)),
          dach("sattel", 2.6, "pappe"),
          zier("lisenen", { u: [0, 3, 12.6, 15.5] }),
        ]),
        traufHalle(16, 8, 5, "putz", 3),
        schlotTeil(24.4, 20),
      ],
    ],
  },
  {
    name: "gerberei_lederfabrik",
    titel: "Gerberei und Lederfabrik",
    vorbild: "Wasserwerkstatt unten, luftige Trockenböden darüber.",
    varianten:
      "Traufständig, aus Brettern, mit Schlot; giebelständig, aus Brettern, mit offenem Schuppen; traufständig, aus Backstein, mit Schlot.",
    gewicht: 0.6,
    hoch: 0.817,
    formen: [
      [
        traufhaus(0, 20, [
          sockel(0.3),
          geschoss(3.8, "backstein", fenster(8, 1.25, 2, "stich", GEWAENDE), tor(7.4, 2.8, 3.5)),
          mal(2, geschoss(2.8, "bretter", fenster(8, 1.4, 1.4, "luke"))),
          dach("sattel", 3.4, "pappe"),
        ]),
        schlotTeil(20.4, 22),
      ],
      [
        giebelhaus(0, 12, [
          sockel(0.3),
          geschoss(3.8, "bruchstein", fenster(4, 1.3, 2, GEWAENDE), tor(3.1, 2.8, 3.5)),
          geschoss(2.8, "bretter", fenster(4, 1.6, 1.4, "luke")),
          dach("sattel", 4.4, "biber"),
          giebel("bretter", reihe(2, 0.7, 0.9, 2.2)),
        ]),
        teil("offen", 12, 8, { h: 3.4, inhalt: [teil("stapel", 0.6, 6.6, { h: 2 })], ...dach("sattel", 1.4, "pappe") }),
        schlotTeil(20.4, 18),
      ],
      [
        geschossBau(0, 18, 3, 8, "backstein", { tor: 3 }),
        traufhaus(18, 8, [
          sockel(0.3),
          geschoss(3.4, "backstein", fenster(3, 1.3, 1.8, "stich", GEWAENDE), achstuer(1, 1.2, 2.6)),
          geschoss(2.6, "bretter", fenster(3, 1.45, 1.3, "luke")),
          dach("sattel", 2.4, "pappe"),
        ]),
        schlotTeil(26.4, 22),
      ],
    ],
  },
  {
    name: "schuhfabrik_allgemein",
    titel: "Schuhfabrik",
    vorbild: "Geschossbau mit hellen Sälen für die Steppmaschinen.",
    varianten:
      "Traufständig, verputzt, mit Turm; traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit flachem Dach.",
    gewicht: 0.5,
    hoch: 0.851,
    formen: [
      [
        geschossBau(0, 18, 3, 9, "putz", { dachH: 3, tor: 4 }),
        turm(18, 4, 14, "putz", {
          helm: "zelt",
          helmH: 3,
          schall: false,
          fenster: [
            { v: 1.4, w: 1, h: 1.8, art: "fe" },
            { v: 5.6, w: 1, h: 1.8, art: "fe" },
            { v: 9.8, w: 1, h: 1.8, art: "fe" },
          ],
        }),
        schlotTeil(22.4, 18, 1.5),
      ],
      [
        geschossBau(0, 22, 3, 10, "backstein", {
          dachH: 3.6,
          deckung: "schiefer",
          tor: 4,
          zier: [zier("zwerch", { u: 7.9, w: 6.2, h: 1.8, form: "treppen", n: 2 })],
        }),
        schlotTeil(22.4, 20, 1.5),
      ],
      [
        geschossBau(0, 8, 2, 3, GELBER_BACKSTEIN, { dach: "walm", deckung: "schiefer", tuer: 1 }),
        geschossBau(8, 16, 4, 8, GELBER_BACKSTEIN, { h: 3.4, dach: "flach", tor: 3 }),
      ],
    ],
  },
  {
    name: "moebelfabrik",
    titel: "Möbelfabrik mit Holzlager",
    vorbild: "Tischlersäle und Holzplatz.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, verputzt, mit offenem Schuppen; traufständig, aus gelbem Backstein, mit Stapel.",
    gewicht: 0.6,
    hoch: 0.675,
    formen: [
      [
        geschossBau(0, 16, 3, 8, "backstein", { tor: 3 }),
        schlotTeil(16.4, 18, 1.5),
        stapelTeil(18.4, 5, 2.6),
        stapelTeil(23.4, 4, 2),
      ],
      [
        traufHalle(0, 18, 5, "putz", 6, { shed: 4, tor: 2 }),
        teil("offen", 18, 8, {
          h: 3.6,
          inhalt: [teil("stapel", 0.6, 6.6, { h: 2.2 })],
          ...dach("sattel", 1.2, "pappe"),
        }),
        schlotTeil(26.4, 16, 1.5),
      ],
      [
        geschossBau(0, 20, 3, 9, GELBER_BACKSTEIN, {
          tor: 4,
          zier: [zier("zwerch", { u: 7.2, w: 5.6, h: 1.7, n: 2, steil: 0.36 })],
        }),
        stapelTeil(20, 5, 2.4),
        schlotTeil(25.4, 18, 1.5),
      ],
    ],
  },
  {
    name: "waggonfabrik",
    titel: "Wagen- und Waggonfabrik",
    vorbild: "Montagehallen mit einem Tor für jedes Gleis.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot; giebelständig, aus Backstein, mit Anbau.",
    gewicht: 0.5,
    hoch: 0.624,
    formen: [
      [
        traufhaus(0, 26, [
          sockel(0.3),
          geschoss(
            6,
            "backstein",
            tor([1.3, 6.3, 16.3, 21.3], 3.4, 4.4, "rundtor"),
            tor(11.3, 3.4, 4.4, "rundtor", OFFEN),
          ),
          dach("sattel", 3.6, "pappe"),
          zier("dachreiter", { u: 13, w: 18, h: 1.2, helm: "flach", helmH: 0.3 }),
          zier("zahnfries", { v: 6 }),
        ]),
        traufHalle(26, 8, 5, "backstein", 3, { fh: 2.6 }),
        schlotTeil(34.4, 22),
      ],
      [
        traufHalle(0, 24, 5.4, GELBER_BACKSTEIN, 8, { shed: 5, tor: 3 }),
        giebelHalle(24, 9, 6, GELBER_BACKSTEIN),
        schlotTeil(33.4, 22),
      ],
      [
        giebelHalle(0, 12, 6.4, "backstein"),
        giebelHalle(12, 12, 6.4, "backstein"),
        giebelHalle(24, 12, 6.4, "backstein"),
      ],
    ],
  },
  {
    name: "lokomotivfabrik",
    titel: "Lokomotivfabrik",
    vorbild: "Hohe Hallen, in denen der Laufkran ganze Kessel hebt.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Turm; giebelständig, aus Backstein, mit Schlot.",
    gewicht: 0.3,
    hoch: 0.828,
    formen: [
      [
        geschossBau(0, 9, 3, 4, "backstein", { dach: "walm", dachH: 3, deckung: "schiefer", tuer: 1 }),
        traufHalle(9, 26, 11, "backstein", 7, { art: "rund", dachH: 4, luefter: true, tor: 3 }),
        schlotTeil(35.4, 30, 2.2),
      ],
      [
        traufHalle(0, 16, 10, GELBER_BACKSTEIN, 4, { art: "rund", dachH: 3.6, luefter: true, tor: 1 }),
        turm(16, 5, 18, GELBER_BACKSTEIN, {
          helm: "zelt",
          helmH: 3.8,
          schall: false,
          uhr: true,
          fenster: [
            { v: 1.4, w: 1.2, h: 1.8, art: "stich" },
            { v: 5.6, w: 1.2, h: 1.8, art: "stich" },
            { v: 9.8, w: 1.2, h: 1.8, art: "stich" },
          ],
        }),
        traufHalle(21, 16, 10, GELBER_BACKSTEIN, 4, { art: "rund", dachH: 3.6, luefter: true, tor: 1 }),
      ],
      [
        giebelHalle(0, 16, 10, "backstein", { art: "rund", torW: 4.4 }),
        giebelHalle(16, 16, 10, "backstein", { art: "rund", torW: 4.4 }),
        schlotTeil(32.4, 30, 2.2),
        schlotTeil(35.6, 26, 2),
      ],
    ],
  },
  {
    name: "kesselschmiede_brueckenbau",
    titel: "Kesselschmiede und Brückenbauanstalt",
    vorbild: "Niethalle für Dampfkessel und Brückenträger.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; giebelständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Sheddach.",
    gewicht: 0.5,
    hoch: 0.724,
    formen: [
      [
        traufHalle(0, 22, 8, "backstein", 6, { art: "rund", dachH: 3.4, luefter: true, tor: 2 }),
        teil("langholz", 22, 7, { farbe: "#5a524c", d: 0.9, lagen: 2 }),
        schlotTeil(29.4, 22),
      ],
      [
        giebelHalle(0, 16, 8.6, GELBER_BACKSTEIN, { art: "rund", torW: 4.4 }),
        traufHalle(16, 12, 5, GELBER_BACKSTEIN, 4, { tor: 1 }),
        schlotTeil(28.4, 22),
      ],
      [traufHalle(0, 24, 6, "putz", 7, { shed: 5, tor: 3 }), geschossBau(24, 7, 2, 3, "putz", { tuer: 1 })],
    ],
  },
  {
    name: "tuchfabrik",
    titel: "Tuchfabrik",
    vorbild: "Spinnsäle übereinander, die Weberei im Shedbau.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Schlot.",
    gewicht: 0.6,
    hoch: 0.9,
    formen: [
      [
        geschossBau(0, 20, 4, 10, "backstein", { h: 3.4, dach: "flach", tor: 4 }),
        turm(20, 4.6, 18, "backstein", {
          helm: "zinnen",
          helmH: 1.2,
          helmFarbe: "ziegel",
          schall: false,
          fenster: [
            { v: 1.4, w: 1.1, h: 1.8, art: "stich" },
            { v: 5.6, w: 1.1, h: 1.8, art: "stich" },
            { v: 9.8, w: 1.1, h: 1.8, art: "stich" },
          ],
        }),
        schlotTeil(25, 26),
      ],
      [
        geschossBau(0, 14, 3, 7, GELBER_BACKSTEIN, { h: 3.5, tor: 3 }),
        traufHalle(14, 14, 5, GELBER_BACKSTEIN, 5, { shed: 3, tor: 2 }),
        schlotTeil(28.4, 24),
      ],
      [
        geschossBau(0, 22, 4, 10, "putz", {
          h: 3.3,
          fh: 1.7,
          dachH: 4,
          deckung: "biber",
          tor: 4,
          zier: [zier("dachreiter", { u: 11, w: 1.8, h: 2.2, helm: "spitz", helmH: 3.5 })],
        }),
        schlotTeil(22.4, 24),
      ],
    ],
  },
  {
    name: "faerberei_bleiche",
    titel: "Färberei und Bleiche",
    vorbild: "Färbehaus mit Dunstabzug und Trockenturm.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, aus gelbem Backstein, mit Schlot; traufständig, aus Brettern, mit Schlot.",
    gewicht: 0.5,
    hoch: 0.817,
    formen: [
      [
        traufHalle(0, 16, 5, "backstein", 5, { luefter: true, tor: 2 }),
        turm(16, 6, 15, "bretter", {
          helm: "flach",
          helmH: 0.3,
          schall: false,
          fenster: [
            { v: 1.4, w: 1.2, h: 1.8, art: "fe" },
            { v: 5.6, w: 1.2, h: 1.8, art: "fe" },
            { v: 9.8, w: 1.2, h: 1.8, art: "fe" },
          ],
        }),
        schlotTeil(22.4, 22),
      ],
      [
        traufHalle(0, 26, 5.4, GELBER_BACKSTEIN, 8, {
          tor: 3,
          zier: [zier("dachreiter", { u: 13, w: 1.8, h: 2.2, helm: "zelt", helmH: 1.6 })],
        }),
        schlotTeil(26.4, 22),
      ],
      [
        traufhaus(0, 18, [
          sockel(0.3),
          geschoss(3.8, "putz", fenster(7, 1.3, 2, GEWAENDE), tor(7.6, 2.8, 3.5)),
          geschoss(3, "bretter", fenster(7, 1.4, 1.5, "luke")),
          dach("sattel", 3.6, "biber"),
        ]),
        schlotTeil(18.4, 20),
      ],
    ],
  },
  {
    name: "seilerei_reeperbahn",
    titel: "Seilerei mit Reeperbahn",
    vorbild: "Die lange, niedrige Bahn, auf der Taue geschlagen werden.",
    varianten:
      "Traufständig, aus Brettern, mit Anbau; traufständig, aus Brettern, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot.",
    gewicht: 0.3,
    hoch: 0.419,
    formen: [
      [
        geschossBau(0, 8, 2, 3, "backstein", { tuer: 1 }),
        traufhaus(8, 30, [sockel(0.3), geschoss(2.8, "bretter", fenster(12, 1.25, 1.5)), dach("sattel", 1.6, "pappe")]),
      ],
      [
        traufhaus(0, 32, [
          sockel(0.3),
          geschoss(2.8, "bretter", fenster(13, 1.25, 1.5), tor(14.7, 2.6, 2.5)),
          dach("sattel", 1.6, "pappe"),
        ]),
        giebelHalle(32, 6, 3.6, "backstein", { dachH: 2, torW: 2, fw: 1 }),
        schlotTeil(38.2, 12, 1.2),
      ],
      [
        traufHalle(0, 8, 5, GELBER_BACKSTEIN, 3),
        schlotTeil(8.2, 16, 1.4),
        traufhaus(9.6, 28, [
          sockel(0.3),
          geschoss(3, GELBER_BACKSTEIN, fenster(11, 1.25, 1.6, "stich", GEWAENDE), tor(12.7, 2.6, 2.7)),
          dach("sattel", 1.6, "pappe"),
          zier("lisenen", { u: [0, 9.9, 17.6, 27.5], farbe: "ziegel" }),
        ]),
      ],
    ],
  },
  {
    name: "druckerei_zeitungshaus",
    titel: "Druckerei und Zeitungshaus",
    vorbild: "Redaktion zur Straße, Maschinensaal dahinter.",
    varianten:
      "Traufständig, verputzt, mit Schlot; traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Anbau.",
    gewicht: 0.5,
    hoch: 0.706,
    formen: [
      [
        geschossBau(0, 10, 3, 4, "putz", {
          dachH: 3.6,
          deckung: "schiefer",
          tuer: 1,
          zier: [zier("band", { v: 3.1, h: 0.45, farbe: "tuer" })],
        }),
        traufHalle(10, 12, 5, "backstein", 4, { shed: 3, tor: 1 }),
        schlotTeil(22.2, 16, 1.4),
      ],
      [
        geschossBau(0, 18, 3, 6, "backstein", {
          dach: "flach",
          tuer: 2,
          zier: [zier("band", { v: 3.1, h: 0.45, farbe: "tuer" })],
        }),
        schlotTeil(18.2, 16, 1.4),
      ],
      [
        geschossBau(0, 9, 2, 4, GELBER_BACKSTEIN, { dach: "walm", deckung: "schiefer", tuer: 1 }),
        traufHalle(9, 14, 5.4, GELBER_BACKSTEIN, 5, { tor: 2 }),
      ],
    ],
  },
  {
    name: "dampfwaescherei",
    titel: "Dampfwäscherei",
    vorbild: "Waschhalle mit Trockenboden.",
    varianten:
      "Traufständig, aus Brettern, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Schlot.",
    gewicht: 0.4,
    hoch: 0.831,
    formen: [
      [
        traufhaus(0, 16, [
          sockel(0.3),
          geschoss(3.8, "backstein", fenster(7, 1.15, 2, "stich", GEWAENDE), tor(6.6, 2.8, 3.5)),
          geschoss(2.6, "bretter", fenster(7, 1.25, 1.3, "luke")),
          dach("sattel", 3, "pappe"),
        ]),
        schlotTeil(16.4, 18, 1.5),
      ],
      [
        traufHalle(0, 18, 4.6, GELBER_BACKSTEIN, 6, {
          tor: 2,
          zier: [zier("dachreiter", { u: 9, w: 1.4, h: 1.8, helm: "zelt", helmH: 1.2 })],
        }),
        schlotTeil(18.4, 18, 1.5),
      ],
      [
        geschossBau(0, 14, 2, 6, "putz", { dachH: 4, deckung: "biber", tor: 2 }),
        giebelHalle(14, 7, 4.4, "backstein", { dachH: 2.2, torW: 2, fw: 1 }),
        schlotTeil(21.2, 16, 1.4),
      ],
    ],
  },
  {
    name: "essigfabrik",
    titel: "Essig- und Senffabrik",
    vorbild: "Geschossbau für die hohen Essigbildner, Fässer im Hof.",
    varianten:
      "Giebelständig, aus Backstein, mit offenem Schuppen; traufständig, verputzt, mit Schlot; traufständig, aus gelbem Backstein, mit Mauer.",
    gewicht: 0.4,
    hoch: 0.599,
    formen: [
      [
        geschossBau(0, 12, 3, 5, "backstein", {
          seite: "giebel",
          h: 3.2,
          fh: 1.7,
          dachH: 4,
          tuer: 2,
          zier: [zier("band", { v: 2.7, h: 0.45, farbe: "tuer" })],
        }),
        teil("offen", 12, 7, { h: 3, inhalt: [teil("stapel", 0.6, 5.6, { h: 1.8 })], ...dach("sattel", 1, "pappe") }),
      ],
      [
        geschossBau(0, 18, 3, 8, "putz", {
          h: 3.2,
          fh: 1.7,
          dachH: 3.6,
          deckung: "biber",
          tuer: 3,
          zier: [zier("band", { v: 2.7, h: 0.45, farbe: "tuer" })],
        }),
        schlotTeil(18.2, 14, 1.3),
      ],
      [
        mauerTeil(0, 5),
        geschossBau(5, 14, 3, 6, GELBER_BACKSTEIN, { h: 3.2, fh: 1.7, dach: "flach", tor: 2 }),
        mauerTeil(19, 5),
      ],
    ],
  },
  {
    name: "seifenfabrik",
    titel: "Seifen- und Lichterfabrik",
    vorbild: "Siedehaus mit Dunstabzug und Lager.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, verputzt, mit Schlot; giebelständig, aus gelbem Backstein, mit Mauer.",
    gewicht: 0.4,
    hoch: 0.759,
    formen: [
      [
        traufHalle(0, 12, 5.4, "backstein", 4, {
          tor: 1,
          zier: [zier("dachreiter", { u: 6, w: 1.4, h: 1.8, helm: "zelt", helmH: 1.2 })],
        }),
        geschossBau(12, 10, 2, 4, "backstein", { h: 3.2, fh: 1.7, tuer: 1 }),
        schlotTeil(22.2, 18, 1.5),
      ],
      [
        geschossBau(0, 16, 3, 7, "putz", { deckung: "schiefer", tor: 3 }),
        giebelHalle(16, 7, 4.6, "backstein", { dachH: 2.2, torW: 2, fw: 1 }),
        schlotTeil(23.2, 18, 1.5),
      ],
      [
        geschossBau(0, 13, 3, 5, GELBER_BACKSTEIN, { seite: "giebel", h: 3.3, fh: 1.7, dachH: 4, tor: 2 }),
        mauerTeil(13, 6),
        schlotTeil(19.2, 16, 1.4),
      ],
    ],
  },
  {
    name: "kaffeeroesterei_zichorie",
    titel: "Kaffeerösterei und Zichorienfabrik",
    vorbild: "Darre und Rösterei für Kaffee und seinen Ersatz.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; traufständig, verputzt, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot.",
    gewicht: 0.4,
    hoch: 0.964,
    formen: [
      [
        turm(0, 8, 11, "backstein", {
          helm: "kegel",
          helmH: 6.8,
          schall: false,
          fenster: [
            { v: 1.4, w: 1.2, h: 1.8, art: "stich" },
            { v: 5.6, w: 1.2, h: 1.8, art: "stich" },
          ],
        }),
        geschossBau(8, 14, 3, 6, "backstein", { h: 3.3, fh: 1.7, tor: 2 }),
        schlotTeil(22.2, 20, 1.5),
      ],
      [
        geschossBau(0, 20, 3, 9, "putz", {
          h: 3.3,
          fh: 1.7,
          dachH: 3.6,
          deckung: "biber",
          tor: 4,
          zier: [zier("dachreiter", { u: 10, w: 1.8, h: 2.2, helm: "zelt", helmH: 1.6 })],
        }),
        schlotTeil(20.2, 18, 1.5),
      ],
      [
        geschossBau(0, 12, 4, 5, GELBER_BACKSTEIN, { h: 3.2, fh: 1.7, dach: "flach", tor: 2 }),
        traufHalle(12, 10, 4.6, GELBER_BACKSTEIN, 3),
        schlotTeil(22.2, 22, 1.6),
      ],
    ],
  },
  {
    name: "staerkefabrik",
    titel: "Stärkefabrik",
    vorbild: "Fabrik, die im Herbst Kartoffeln zu Stärke reibt.",
    varianten:
      "Traufständig, aus Brettern, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Halde.",
    gewicht: 0.4,
    hoch: 0.761,
    formen: [
      [
        traufhaus(0, 12, [
          sockel(0.3),
          geschoss(3.6, "backstein", fenster(5, 1.2, 1.9, "stich", GEWAENDE), tor(4.6, 2.8, 3.3)),
          mal(3, geschoss(2.6, "bretter", fenster(5, 1.3, 1.3, "luke"))),
          dach("sattel", 3, "pappe"),
        ]),
        traufHalle(12, 16, 4.4, "backstein", 5, { tor: 2 }),
        schlotTeil(28.4, 22),
      ],
      [
        geschossBau(0, 22, 3, 10, GELBER_BACKSTEIN, { h: 3.3, fh: 1.7, tor: 4 }),
        schlotTeil(22.4, 22),
        haldeTeil(24.4, 6, 1.8, "#a88c5c"),
      ],
      [
        traufHalle(0, 20, 5, "putz", 6, { luefter: true, tor: 2 }),
        haldeTeil(20, 6, 2, "#a88c5c"),
        schlotTeil(26.4, 20),
      ],
    ],
  },
  {
    name: "duengerfabrik",
    titel: "Düngerfabrik",
    vorbild: "Hallen für Superphosphat und Knochenmehl.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; giebelständig, aus Brettern, mit Halde; traufständig, aus gelbem Backstein, mit Schlot.",
    gewicht: 0.3,
    hoch: 0.792,
    formen: [
      [
        traufHalle(0, 14, 7, "backstein", 4, { dachH: 3.2, luefter: true, tor: 1 }),
        giebelHalle(14, 14, 5, "bretter", { dachH: 5, torW: 4.4, tor: "schiebe" }),
        schlotTeil(28.4, 26),
      ],
      [
        giebelHalle(0, 16, 6, "bretter", { dachH: 6, torW: 4.4, tor: "schiebe" }),
        haldeTeil(16, 8, 2.4),
        traufHalle(24, 8, 5, "backstein", 3),
        schlotTeil(32.4, 24),
      ],
      [
        traufHalle(0, 24, 6.4, GELBER_BACKSTEIN, 7, { luefter: true, tor: 3 }),
        schlotTeil(24.4, 26),
        schlotTeil(27.4, 22, 1.6),
      ],
    ],
  },
  {
    name: "dachpappenfabrik",
    titel: "Dachpappen- und Teerfabrik",
    vorbild: "Teerkessel und Tränkhalle.",
    varianten:
      "Traufständig, aus Backstein, mit Tanks; giebelständig, aus Backstein, mit offenem Schuppen; traufständig, aus gelbem Backstein, mit Stapel.",
    gewicht: 0.4,
    hoch: 0.77,
    formen: [
      [
        traufHalle(0, 16, 4.6, "backstein", 5, { tor: 2 }),
        tankTeil(16, 4.4, 6, "#3a3836"),
        tankTeil(20.4, 4.4, 6, "#3a3836"),
        schlotTeil(25, 20),
      ],
      [
        teil("offen", 0, 12, { h: 3.4, ...dach("sattel", 1.4, "pappe") }),
        giebelHalle(12, 9, 5, "backstein"),
        tankTeil(21, 4, 5.4, "#3a3836"),
        schlotTeil(25.2, 18),
      ],
      [
        traufHalle(0, 20, 5, GELBER_BACKSTEIN, 6, { luefter: true, tor: 2 }),
        stapelTeil(20, 5, 1.6, "#4a4844"),
        schlotTeil(25.2, 20),
      ],
    ],
  },
  {
    name: "zementwarenfabrik",
    titel: "Zementwarenfabrik",
    vorbild: "Schuppen und Hof, in dem Röhren und Platten abbinden.",
    varianten:
      "Traufständig, aus Brettern, mit Stapel; traufständig, verputzt, mit Halde; traufständig, aus Backstein, mit offenem Schuppen.",
    gewicht: 0.4,
    hoch: 0.402,
    formen: [
      [traufHalle(0, 14, 4.2, "bretter", 5, { tor: 2 }), stapelTeil(14, 6, 1.4, "#b4b2aa"), haldeTeil(20, 6, 2)],
      [haldeTeil(0, 6, 2.2), traufHalle(6, 16, 4.4, "putz", 5, { tor: 2 }), stapelTeil(22, 5, 1.2, "#b4b2aa")],
      [
        geschossBau(0, 7, 2, 3, "backstein", { h: 3.2, fh: 1.7, tuer: 1 }),
        teil("offen", 7, 12, {
          h: 3.6,
          inhalt: [
            teil("stapel", 0.6, 4.9, { h: 2.2, farbe: "#b4b2aa" }),
            teil("stapel", 6.3, 4.9, { h: 1.6, farbe: "#b4b2aa" }),
          ],
          ...dach("sattel", 1.6, "pappe"),
        }),
        haldeTeil(19, 6, 2),
      ],
    ],
  },
  {
    name: "gipswerk",
    titel: "Gipswerk",
    vorbild: "Brennofen und Mühle am Gipsbruch.",
    varianten:
      "Traufständig, verputzt, mit Halde; traufständig, aus Backstein, mit Schlot; giebelständig, verputzt, mit offenem Schuppen.",
    gewicht: 0.3,
    hoch: 0.802,
    formen: [
      [
        haldeTeil(0, 7, 2.6, "#e4e0d6"),
        turm(7, 6, 9, "bruchstein", {
          helm: "kegel",
          helmH: 5.1,
          schall: false,
          fenster: [
            { v: 1.4, w: 1.2, h: 1.8, art: "fe" },
            { v: 5.6, w: 1.2, h: 1.8, art: "fe" },
          ],
        }),
        geschossBau(13, 12, 3, 5, "putz", { h: 3.2, fh: 1.7, tor: 2 }),
        schlotTeil(25.2, 18),
      ],
      [
        traufHalle(0, 16, 6, "backstein", 5, { luefter: true, tor: 2 }),
        schlotTeil(16.4, 22),
        haldeTeil(18.4, 8, 3, "#e4e0d6"),
      ],
      [
        giebelHalle(0, 12, 6, "putz", { dachH: 3.6 }),
        teil("offen", 12, 10, { h: 3.4, ...dach("sattel", 1.4, "pappe") }),
        haldeTeil(22, 6, 2.4, "#e4e0d6"),
      ],
    ],
  },
  {
    name: "schamottefabrik",
    titel: "Schamotte- und Tonwarenfabrik",
    vorbild: "Rundöfen und Trockenschuppen für feuerfeste Steine.",
    varianten:
      "Traufständig, aus Brettern, mit Turm; traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Halde.",
    gewicht: 0.4,
    hoch: 0.859,
    formen: [
      [
        turm(0, 6, 4.6, "backstein", {
          helm: "kuppel",
          helmH: 2.6,
          helmFarbe: "ziegel",
          schall: false,
          fenster: [{ v: 0, w: 1.8, h: 2.1, art: "rundtuer" }],
        }),
        turm(6, 6, 4.6, "backstein", {
          helm: "kuppel",
          helmH: 2.6,
          helmFarbe: "ziegel",
          schall: false,
          fenster: [{ v: 0, w: 1.8, h: 2.1, art: "rundtuer" }],
        }),
        schlotTeil(12.2, 18),
        traufhaus(14, 14, [
          sockel(0.3),
          geschoss(3.6, "bretter", fenster(6, 1.3, 1.8, "luke"), tor(4.4, 2.8, 3.3)),
          dach("sattel", 2, "pappe"),
        ]),
      ],
      [traufHalle(0, 18, 6, "backstein", 5, { luefter: true, tor: 2 }), schlotTeil(18.4, 24), haldeTeil(20.4, 7, 2.2)],
      [
        haldeTeil(0, 6, 2.2),
        traufHalle(6, 16, 4.6, GELBER_BACKSTEIN, 5, { tor: 2 }),
        stapelTeil(22, 5, 1.6),
        schlotTeil(27.2, 20),
      ],
    ],
  },
  {
    name: "emaillierwerk",
    titel: "Emaillierwerk und Blechwarenfabrik",
    vorbild: "Stanzerei und Brennhaus mit einem Schlot je Ofen.",
    varianten:
      "Traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Schlot; traufständig, verputzt, mit Schlot.",
    gewicht: 0.4,
    hoch: 0.647,
    formen: [
      [
        traufHalle(0, 18, 5, "backstein", 6, { shed: 4, tor: 2 }),
        traufHalle(18, 10, 6, "backstein", 3),
        schlotTeil(28.2, 14, 1.4),
        schlotTeil(30, 14, 1.4),
        schlotTeil(31.8, 20, 1.6),
      ],
      [
        traufHalle(0, 22, 6, GELBER_BACKSTEIN, 7, { luefter: true, tor: 3 }),
        schlotTeil(22.2, 14, 1.4),
        schlotTeil(24, 14, 1.4),
        schlotTeil(25.8, 14, 1.4),
      ],
      [
        geschossBau(0, 14, 3, 6, "putz", { dach: "flach", tor: 2 }),
        traufHalle(14, 14, 5, "putz", 5, { shed: 3, tor: 2 }),
        schlotTeil(28.2, 20),
      ],
    ],
  },
  {
    name: "kistenfabrik",
    titel: "Kisten- und Fassfabrik",
    vorbild: "Sägehalle zwischen Bretterstapeln.",
    varianten:
      "Traufständig, aus Brettern, mit Stapel; traufständig, aus Backstein, mit Schlot; traufständig, aus gelbem Backstein, mit Stapel.",
    gewicht: 0.5,
    hoch: 0.703,
    formen: [
      [
        traufHalle(0, 16, 4.6, "bretter", 5, { tor: 2 }),
        stapelTeil(16, 5, 3),
        stapelTeil(21, 4, 2.2),
        schlotTeil(25.2, 16, 1.4),
      ],
      [
        traufHalle(0, 14, 5, "backstein", 4, { tor: 1 }),
        schlotTeil(14.2, 18, 1.5),
        teil("offen", 15.8, 10, {
          h: 3.6,
          inhalt: [teil("stapel", 0.6, 3.9, { h: 2.2 }), teil("stapel", 5.3, 3.9, { h: 1.6 })],
          ...dach("sattel", 1.4, "pappe"),
        }),
      ],
      [traufHalle(0, 18, 5, GELBER_BACKSTEIN, 6, { shed: 4, tor: 2 }), stapelTeil(18, 6, 2), schlotTeil(24.2, 16, 1.4)],
    ],
  },
  {
    name: "getreidesilo_elevator",
    titel: "Getreidesilo mit Elevator",
    vorbild: "Fensterlose Zellen, über denen der Elevator steht.",
    varianten: "Backsteinsilo; Holzsilo; Rundzellen aus Eisen.",
    gewicht: 0.5,
    hoch: 1.163,
    formen: [
      [
        traufhaus(0, 14, [
          sockel(0.3),
          geschoss(4, "backstein", fenster(4, 1.3, 2.1, "stich", GEWAENDE), tor(3.9, 2.8, 3.7)),
          geschoss(12, "backstein"),
          dach("sattel", 2.6, "pappe"),
          zier("lisenen", { u: [0, 3.3, 6.8, 10.3, 13.5], farbe: "ziegel" }),
          zier("dachreiter", { u: 7, w: 4, h: 4, helm: "flach", helmH: 0.3 }),
        ]),
        traufHalle(14, 6, 4, "backstein", 2),
      ],
      [
        giebelhaus(0, 12, [
          sockel(0.3),
          geschoss(4, "bruchstein", fenster(3, 1.3, 2.1, GEWAENDE), tor(4.6, 2.8, 3.7)),
          geschoss(11, "bretter"),
          dach("sattel", 3.4, "pappe"),
          giebel("bretter", reihe(3, 0.7, 0.9)),
          zier("dachreiter", { u: 6, w: 3.6, h: 1, helm: "flach", helmH: 0.3 }),
        ]),
        teil("offen", 12, 8, { h: 3.6, ...dach("sattel", 1.2, "pappe") }),
      ],
      [
        tankTeil(0, 5, 14),
        tankTeil(5, 5, 14),
        turm(10, 5, 20, GELBER_BACKSTEIN, {
          helm: "flach",
          helmH: 0.3,
          schall: false,
          fenster: [
            { v: 1.4, w: 1.2, h: 1.8, art: "stich" },
            { v: 5.6, w: 1.2, h: 1.8, art: "stich" },
            { v: 9.8, w: 1.2, h: 1.8, art: "stich" },
          ],
        }),
        tankTeil(15, 5, 14),
      ],
    ],
  },
  {
    name: "petroleumlager",
    titel: "Petroleumlager",
    vorbild: "Tanks und Fassschuppen abseits der Wohnhäuser.",
    varianten: "Drei Tanks mit Pumpenhaus; Tanks hinter der Mauer; Kontor mit zwei großen Tanks.",
    gewicht: 0.3,
    hoch: 0.417,
    formen: [
      [
        tankTeil(0, 6, 7),
        tankTeil(6, 6, 7),
        tankTeil(12, 6, 7),
        traufhaus(18, 6, [
          sockel(0.3),
          geschoss(3.4, "backstein", fenster([0.6, 5.5], 1.3, 1.8, "stich", GEWAENDE), tor(1.4, 3.2, 3.1)),
          dach("sattel", 2, "pappe"),
        ]),
      ],
      [
        mauerTeil(0, 4, 2),
        tankTeil(4, 5, 6),
        tankTeil(9, 5, 6),
        mauerTeil(14, 3, 2),
        teil("offen", 17, 9, {
          h: 3.2,
          inhalt: [teil("stapel", 0.6, 7.6, { h: 1.9 })],
          ...dach("sattel", 1.2, "pappe"),
        }),
      ],
      [geschossBau(0, 7, 2, 3, GELBER_BACKSTEIN, { h: 3.2, fh: 1.7, tuer: 1 }), tankTeil(7, 8, 9), tankTeil(15, 8, 9)],
    ],
  },
  {
    name: "landmaschinenhandlung",
    titel: "Landmaschinenhandlung",
    vorbild: "Kontor und offene Halle für Pflüge und Mähmaschinen.",
    varianten:
      "Traufständig, aus Backstein, mit offenem Schuppen; giebelständig, aus Brettern, mit offenem Schuppen; traufständig, verputzt, mit Mauer.",
    gewicht: 0.5,
    hoch: 0.451,
    formen: [
      [
        geschossBau(0, 8, 2, 3, "backstein", { h: 3.3, fh: 1.7, dachH: 3.6, deckung: "biber", tuer: 1 }),
        teil("offen", 8, 14, { h: 3.8, ...dach("sattel", 1.6, "pappe") }),
      ],
      [
        giebelHalle(0, 11, 5, "bretter", { dachH: 3, tor: "schiebe" }),
        teil("offen", 11, 9, { h: 3.4, ...dach("sattel", 1.2, "pappe") }),
        schlotTeil(20.2, 10, 1.1),
      ],
      [
        geschossBau(0, 9, 2, 4, "putz", {
          h: 3.3,
          fh: 1.7,
          dachH: 3.8,
          deckung: "biber",
          tuer: 1,
          zier: [zier("band", { v: 2.8, h: 0.45, farbe: "tuer" })],
        }),
        traufHalle(9, 12, 4.4, "backstein", 4, { tor: 1 }),
        mauerTeil(21, 4, 2.2),
      ],
    ],
  },
]);
