// Im ganzen Reich: Kirchen, Klöster und Friedhöfe.
import { baueBautypen } from "../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GEWAENDE,
  GURT,
  geschoss,
  giebel,
  giebelhaus,
  KIRCHTUER,
  LAEDEN,
  mauer,
  reihe,
  SPROSSEN,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  turmfenster,
  zier,
} from "../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../katalog/listen.ts";
import { kirchenAnbau, kirchenHalle, kirchenTurm } from "./kirchenteile.ts";
import {
  FACHWERK_FARBEN,
  GELBER_BACKSTEIN,
  NORDDEUTSCHE_LAENDER,
  ORTSRAND_ZONEN,
  PUTZBAU_FARBEN,
  SUEDDEUTSCHE_LAENDER,
  ZIEGELBAU_FARBEN,
} from "./laenderUndFarben.ts";

/**
 * Shared by the three town church types: the brick hall church, the twin-towered church and the
 * centrally planned church. All three entries point to the same array, so adding or removing a
 * zone here changes where all of them may stand, and writing to the list through one entry would
 * alter the others as well. The remaining types spell out their own zones because they also belong
 * in villages, fields or at the edge of a settlement.
 */
const STADTKIRCHEN_ZONEN = ["stadt_dicht", "stadt_rand", "stadt_kern"];

/**
 * A second name for the same object, not a copy, so a change to PUTZBAU_FARBEN also reaches the
 * churches. It is used directly by the Baroque monastery, the pilgrimage church and the Calvary,
 * whose houses and towers all have "putz" walls in each of their three shapes. If one of them
 * gains a brick shape, it needs KIRCHEN_FARBEN instead, as this palette adds nothing from the
 * brick set.
 */
const KIRCHEN_PUTZFARBEN = PUTZBAU_FARBEN;
/**
 * Also an alias rather than a copy. The brick hall church and the brick monastery use it alone
 * because every house, hall, tower and wall in their shapes is built of "backstein". The mixed
 * palette below takes its brick entries from here too, so an edit to the source object affects
 * both those two types and the types that combine plaster with brick.
 */
const KIRCHEN_ZIEGELFARBEN = ZIEGELBAU_FARBEN;
/**
 * Merges both palettes for types whose shapes differ in material, such as the town parsonage with
 * two plastered houses and one of brick. The order matters where both objects have the same key:
 * the brick value comes second and replaces the plaster value. The spread copies only the top
 * level, so arrays or objects inside remain shared with the sources. The emergency church and the
 * sexton's house spread this result once more and put FACHWERK_FARBEN last, which lets the
 * timber-frame values win there for the same reason.
 */
const KIRCHEN_FARBEN = { ...KIRCHEN_PUTZFARBEN, ...KIRCHEN_ZIEGELFARBEN };
/**
 * Dark brown for the four tall crosses of the Calvary; the cross in the cemetery gateway sets no
 * colour of its own. On the first hill the crosses span 2.9 to 4.7, 4.8 to 7.2 and 7.3 to 9.1,
 * which leaves gaps of 0.1 and centres the taller middle one on 6, half of the rock's width of 12.
 * Their base value auf is 3.9 against a rock height of 4, and 4.9 against 5 on the other hill.
 * Changing a rock's height therefore means moving everything that stands on it.
 */
const KREUZHOLZ = "#4a3a2a";

/**
 * Builds one wayside shrine as a tiny gabled house with its left edge at u. It has no plinth and
 * no door, just one round-arched opening, whose v of 0.9 plus height of 1.2 gives 2.1 and so stays
 * below the wall height of 2.4. The width of 1.8 is repeated in the callers' sums: a shrine at 0
 * is followed by a wall at 1.8 that is 3 long, then the next shrine at 4.8 and a wall at 6.6. A
 * different width here would open gaps or cause overlaps unless those positions move too.
 */
const kreuzwegstation = (u: number) =>
  giebelhaus(u, 1.8, [geschoss(2.4, "putz", fenster(1, 0.9, 1.2, "rund", { v: 0.9 })), dach("sattel", 1, "biber")]);
/**
 * Builds one of the two slim towers that flank the gabled front in the second shape of the brick
 * hall church. The map turns the heights 4 and 9 into two equal lancet windows; at 2.4 high they
 * end at 6.4 and 11.4, well below the tower height of 17. The width of 3.6 fixes the neighbours:
 * the first tower covers 0 to 3.6, the 14 wide front reaches 17.6, the second tower ends at 21.2,
 * and the nave starts exactly there. Changing the width means shifting all three following parts.
 */
const treppenturm = (u: number) =>
  kirchenTurm(u, 3.6, 17, "backstein", "spitz", 8, {
    schall: 1,
    spitzbogen: true,
    fenster: [4, 9].map((v) => ({ v, w: 0.9, h: 2.4, art: "spitz" })),
  });
/**
 * Options shared by the main towers in the first and third shapes of the brick hall church, so
 * both get the same clock, pointed portal and window style. The stair towers pass their own
 * options instead and ask for neither clock nor portal. With as const the strings keep their
 * literal types rather than widening to string, and the properties are read-only for the type
 * checker. Nothing is frozen at run time, and both calls receive the same object, so code that
 * wrote to it would affect both towers.
 */
const GOTISCH = { spitzbogen: true, uhr: true, portal: "spitztuer", art: "spitz" } as const;

/**
 * A shape is either a single house or an array of parts standing side by side. In an array each
 * part normally starts where the previous one ends: tower 0 to 7, nave 7 to 27, annexe from 27.
 * Positions inside a part count from its own left edge, so the door at 5.6 with width 2.8 is
 * centred on 7 in the 14 wide front, although that front starts at 3.6. Parts on the Calvary's
 * rocks are the exception and deliberately overlap them. Widening a part means moving all later
 * parts; the clauses in varianten follow the order of formen.
 */
export const REICH_KIRCHEN = baueBautypen([
  {
    name: "backstein_hallenkirche",
    titel: "Neugotische Backstein-Hallenkirche",
    vorbild: "Neugotische Pfarrkirche eines neuen Stadtviertels.",
    varianten:
      "Traufständig, aus Backstein, mit Turm; giebelständig, aus Backstein, mit Turm; traufständig, aus Backstein, mit Turm.",
    rolle: "kirche",
    gegenden: NORDDEUTSCHE_LAENDER,
    zonen: STADTKIRCHEN_ZONEN,
    gewicht: 1,
    hoch: 1.389,
    farben: KIRCHEN_ZIEGELFARBEN,
    formen: [
      [
        kirchenTurm(0, 7, 26, "backstein", "spitz", 22, GOTISCH),
        kirchenHalle(7, 20, 10, "backstein", 5, { strebe: "ziegel" }),
        kirchenAnbau(27, 6, 8, "backstein"),
      ],
      [
        treppenturm(0),
        giebelhaus(3.6, 14, [
          sockel(0.8),
          geschoss(
            11,
            "backstein",
            fenster([2.6, 11.4], 1.4, 5, "spitz", SPROSSEN, GEWAENDE, { v: 3 }),
            tuer(5.6, 2.8, 4.4, "rundtuer"),
          ),
          dach("sattel", 9, "schiefer"),
          giebel("backstein", reihe(1, 3, 3, "rundluke", { v: 3 }), reihe(3, 0.8, 2, "spitz", { v: 0.5 })),
        ]),
        treppenturm(17.6),
        kirchenHalle(21.2, 13, 10, "backstein", 3, { dachH: 9, strebe: "ziegel" }),
      ],
      [
        kirchenAnbau(0, 6, 8, "backstein"),
        kirchenHalle(6, 19, 10, "backstein", 5, { strebe: "ziegel" }),
        kirchenTurm(25, 6.4, 23, "backstein", "rauten", 12, GOTISCH),
        traufhaus(31.4, 4.6, [geschoss(4.2, "backstein", fenster(2, 0.9, 2, "spitz")), dach("walm", 3, "schiefer")]),
      ],
    ],
  },
  {
    name: "neuromanische_doppelturmkirche",
    titel: "Neuromanische Kirche mit zwei Türmen",
    vorbild: "Stadtkirche nach dem Vorbild der rheinischen Romanik.",
    varianten:
      "Giebelständig, aus Sandstein, mit Turm; traufständig, verputzt, mit Turm; giebelständig, aus Backstein, mit Turm.",
    rolle: "kirche",
    gegenden: REICHSLAENDER,
    zonen: STADTKIRCHEN_ZONEN,
    gewicht: 0.8,
    hoch: 1.026,
    farben: KIRCHEN_FARBEN,
    formen: [
      [
        kirchenTurm(0, 6, 24, "sandstein", "rauten", 8.1),
        giebelhaus(6, 11, [
          sockel(0.8),
          geschoss(
            13,
            "sandstein",
            fenster([2.3, 8.8], 2.4, 6.5, "rund", GEWAENDE, SPROSSEN),
            tuer(4.5, 2, 3.4, "rundtuer"),
          ),
          dach("sattel", 5.4, "schiefer"),
          giebel("sandstein", reihe(1, 1.5, 1.5, "rundluke")),
          zier("treppe", { u: 3.9, w: 3.2, h: 0.5 }),
          zier("zahnfries", { v: 12.4, farbe: "stein" }),
        ]),
        kirchenTurm(17, 6, 24, "sandstein", "rauten", 8.1),
      ],
      [
        kirchenTurm(0, 5.6, 25, "putz", "rauten", 10.3, { uhr: true }),
        kirchenTurm(5.6, 5.6, 25, "putz", "rauten", 10.3),
        kirchenHalle(11.2, 19, 11, "putz", 5, {
          art: "rund",
          sockel: { h: 1, stoff: "sandstein" },
          streben: false,
          zier: [
            zier("zahnfries", { v: 11.4, farbe: "#b8a480" }),
            zier("lisenen", { u: [0, 3.6, 7.4, 11.2, 15, 18.5] }),
          ],
        }),
        turm(30.2, 5.6, 8.6, "putz", { helm: "kegel", helmH: 4.8, schall: false }),
      ],
      [
        kirchenTurm(0, 5.4, 20, "backstein", "zelt", 4.1),
        giebelhaus(5.4, 12, [
          sockel(0.8),
          geschoss(
            11,
            "backstein",
            fenster([2.5, 9.5], 2.4, 5.5, "rund", GEWAENDE, SPROSSEN),
            tuer(5, 2, 3.4, "rundtuer"),
          ),
          dach("sattel", 6.4, "schiefer"),
          giebel("backstein", reihe(1, 1.7, 1.7, "rundluke")),
          zier("zahnfries", { v: 10.4 }),
        ]),
        kirchenTurm(17.4, 5.4, 20, "backstein", "zelt", 4.1, { uhr: true }),
      ],
    ],
  },
  {
    name: "zentralbau_kirche",
    titel: "Evangelische Kirche als Zentralbau",
    vorbild: "Predigtkirche, deren Bänke sich um Kanzel und Altar ordnen.",
    varianten:
      "Traufständig, aus Sandstein, mit Turm; giebelständig, verputzt, mit Turm; traufständig, aus Backstein, mit Turm.",
    rolle: "kirche",
    gegenden: REICHSLAENDER,
    zonen: STADTKIRCHEN_ZONEN,
    gewicht: 0.7,
    hoch: 1.326,
    farben: KIRCHEN_FARBEN,
    formen: [
      [
        traufhaus(0, 8, [
          sockel(0.8),
          geschoss(8, "sandstein", fenster(2, 1.7, 4, "rund", GEWAENDE, SPROSSEN)),
          dach("walm", 5, "schiefer"),
        ]),
        kirchenTurm(8, 8, 22, "sandstein", "haube", 11.1, { uhr: true }),
        traufhaus(16, 8, [
          sockel(0.8),
          geschoss(8, "sandstein", fenster(2, 1.7, 4, "rund", GEWAENDE, SPROSSEN)),
          dach("walm", 5, "schiefer"),
        ]),
      ],
      [
        giebelhaus(0, 16, [
          sockel(0.8),
          geschoss(9, "putz", fenster([3.5, 12.5], 1.7, 4.5, "rund", GEWAENDE, SPROSSEN), tuer(7, 2, 3.4, "rundtuer")),
          dach("schweif", 8),
          giebel("putz", reihe(1, 2.2, 2.2, "rundluke")),
          zier("treppe", { u: 6.4, w: 3.2, h: 0.5 }),
          zier("lisenen", { u: [0, 15.5] }),
        ]),
        kirchenTurm(16, 6, 24, "putz", "haube", 6.6, { uhr: true }),
      ],
      [
        traufhaus(0, 6, [
          sockel(0.5),
          geschoss(7, "backstein", fenster(2, 1.45, 3.5, "rund", GEWAENDE, SPROSSEN)),
          dach("walm", 3.4, "schiefer"),
        ]),
        turm(6, 14, 13, "backstein", {
          helm: "kuppel",
          helmH: 8.4,
          helmFarbe: "kupfer",
          schall: 5,
          fenster: [KIRCHTUER, { v: 5.4, w: 1.2, h: 1.8, art: "rund" }],
        }),
        traufhaus(20, 6, [
          sockel(0.5),
          geschoss(7, "backstein", fenster(2, 1.45, 3.5, "rund", GEWAENDE, SPROSSEN)),
          dach("walm", 3.4, "schiefer"),
        ]),
      ],
    ],
  },
  {
    name: "diaspora_notkirche",
    titel: "Katholische Notkirche der Diaspora",
    vorbild: "Bescheidene Kirche für zugewanderte Katholiken, das Pfarrhaus oft angebaut.",
    varianten:
      "Giebelständig, aus Backstein, mit Dachreiter; traufständig, aus Backstein, mit Dachreiter; traufständig, in Fachwerk, mit Dachreiter.",
    rolle: "kirche",
    gegenden: NORDDEUTSCHE_LAENDER,
    zonen: ["stadt_rand", "stadt_dicht", "dorf_rand"],
    gewicht: 0.2,
    hoch: 1.049,
    farben: { ...KIRCHEN_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      giebelhaus(0, 10, [
        sockel(0.8),
        geschoss(6.4, "backstein", fenster([2, 8], 1.7, 3.2, "spitz", GEWAENDE, SPROSSEN), tuer(4, 2, 3.4, "rundtuer")),
        dach("sattel", 6, "schiefer"),
        giebel("backstein", reihe(1, 1.4, 1.4, "rundluke")),
        zier("dachreiter", { u: 5, w: 1.4, h: 1.8, helm: "spitz", helmH: 3.6 }),
        zier("strebe", { u: [0.4, 9.6], h: 5.1, farbe: "ziegel" }),
      ]),
      [
        kirchenHalle(0, 11, 6.4, "backstein", 3, {
          strebe: "ziegel",
          zier: [zier("dachreiter", { u: 5.5, w: 1.4, h: 1.8, helm: "spitz", helmH: 2.7 })],
        }),
        traufhaus(11, 7, [
          sockel(0.5),
          geschoss(3.3, "backstein", fenster(3, 1, 1.7, "stich", GEWAENDE)),
          geschoss(3, "backstein", fenster(3, 1, 1.6, "stich", GEWAENDE)),
          dach("sattel", 3.8, "schiefer"),
        ]),
      ],
      traufhaus(0, 12, [
        sockel(0.8, "bruchstein"),
        geschoss(
          5.6,
          fachwerk("kreuz"),
          fenster([1.2, 3.5, 8.5, 10.8], 1.45, 2.8, "spitz", SPROSSEN),
          tuer(5, 2, 3.4, "rundtuer"),
        ),
        dach("sattel", 4.6, "schiefer"),
        zier("dachreiter", { u: 6, w: 1.4, h: 1.8, helm: "spitz", helmH: 2.7 }),
      ]),
    ],
  },
  {
    name: "freikirchliche_kapelle",
    titel: "Freikirchliche Kapelle",
    vorbild: "Turmloser Betsaal einer Freikirche.",
    varianten:
      "Giebelständig, verputzt; giebelständig, aus Backstein, mit Treppengiebel; traufständig, verputzt, mit Anbau.",
    rolle: "kirche",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_dicht", "stadt_rand", "dorf_kern"],
    gewicht: 0.2,
    hoch: 0.755,
    ohneLaeden: true,
    kreuz: false,
    farben: KIRCHEN_FARBEN,
    formen: [
      giebelhaus(0, 10, [
        sockel(0.8),
        geschoss(7, "putz", fenster([2, 8], 1.7, 3.5, "rund", GEWAENDE, SPROSSEN), tuer(4, 2, 3.4, "rundtuer")),
        dach("sattel", 3.6, "schiefer"),
        giebel("putz", reihe(1, 1.1, 1.1, "rundluke")),
        zier("band", { v: 6.3, h: 0.3 }),
        zier("lisenen", { u: [0, 9.5] }),
      ]),
      giebelhaus(0, 11, [
        sockel(0.8),
        geschoss(
          6.6,
          "backstein",
          fenster([2.3, 8.8], 1.7, 3.3, "spitz", GEWAENDE, SPROSSEN),
          tuer(4.5, 2, 3.4, "rundtuer"),
        ),
        dach("treppen", 5.6),
        giebel("backstein", { blenden: 3 }),
      ]),
      [
        traufhaus(0, 10, [
          sockel(0.8),
          geschoss(
            6.4,
            "putz",
            fenster([0.9, 2.8, 7.2, 9.1], 1.2, 3.2, "rund", GEWAENDE, SPROSSEN),
            tuer(4, 2, 3.4, "rundtuer"),
          ),
          dach("sattel", 3.4, "schiefer"),
        ]),
        giebelhaus(10, 6.5, [
          sockel(0.5),
          geschoss(3.3, "putz", fenster(3, 1, 1.7, GEWAENDE), achstuer(1, 1.2, 2.6, "rundtuer")),
          geschoss(3, "putz", fenster(3, 1, 1.6, GEWAENDE)),
          dach("sattel", 3.6, "schiefer"),
          giebel("putz", reihe(1, 0.9, 0.9, "rundluke")),
        ]),
      ],
    ],
  },
  {
    name: "barockkloster",
    titel: "Barockes Kloster mit Kirche",
    vorbild: "Abtei des 18. Jahrhunderts mit Kirche und Konventflügel.",
    varianten:
      "Traufständig, verputzt, mit Turm; traufständig, verputzt, mit Turm; giebelständig, verputzt, mit Dachreiter.",
    rolle: "kirche",
    gegenden: SUEDDEUTSCHE_LAENDER,
    zonen: ["dorf_kern", "dorf_rand", "stadt_rand", "stadt_kern"],
    gewicht: 0.15,
    hoch: 0.855,
    ohneLaeden: true,
    farben: KIRCHEN_PUTZFARBEN,
    formen: [
      [
        kirchenTurm(0, 5, 20, "putz", "zwiebel", 6, { uhr: true, helmFarbe: "kupfer" }),
        giebelhaus(5, 9, [
          sockel(0.8),
          geschoss(
            13,
            "putz",
            fenster(1, 2.4, 4.6, "rund", GEWAENDE, SPROSSEN, { v: 6.4 }),
            tuer(3.5, 2, 3.4, "rundtuer"),
          ),
          dach("schweif", 6),
          giebel("putz", reihe(1, 1.3, 1.3, "rundluke")),
          zier("lisenen"),
        ]),
        kirchenTurm(14, 5, 20, "putz", "zwiebel", 6, { helmFarbe: "kupfer" }),
        traufhaus(19, 21, [
          sockel(0.8),
          geschoss(3.8, "putz", fenster(8, 1.1, 2, GEWAENDE), tuer(9.5, 2, 3.1, "rundtuer")),
          geschoss(3.6, "putz", fenster(8, 1.1, 1.9, GEWAENDE)),
          dach("walm", 5, "biber", { gauben: [5.3, 10.5, 15.8], gaubeArt: "schlepp" }),
        ]),
      ],
      [
        traufhaus(0, 22, [
          sockel(0.8),
          geschoss(3.8, "putz", fenster(9, 1.1, 2, GEWAENDE), achstuer(4, 2, 3.1, "rundtuer")),
          geschoss(3.6, "putz", fenster(9, 1.1, 1.9, GEWAENDE)),
          dach("mansard", 5.6, "biber", { gauben: [2.2, 5.5, 16.5, 19.8] }),
          zier("zwerch", { u: 7.9, w: 6.2, h: 2.8, form: "schweif", n: 2 }),
          zier("lisenen", { u: [0, 7.1, 14.4, 21.5] }),
        ]),
        kirchenHalle(22, 13, 11, "putz", 3, {
          art: "rund",
          deckung: "biber",
          dachH: 6,
          streben: false,
          zier: [zier("lisenen", { u: [0, 4.1, 8.4, 12.5] })],
        }),
        kirchenTurm(35, 5.6, 22, "putz", "zwiebel", 11.3, { uhr: true, helmFarbe: "kupfer" }),
      ],
      [
        traufhaus(0, 12, [
          sockel(0.8),
          geschoss(3.8, "putz", fenster(5, 1.1, 2, GEWAENDE)),
          geschoss(3.6, "putz", fenster(5, 1.1, 1.9, GEWAENDE)),
          dach("walm", 4.6, "biber"),
        ]),
        giebelhaus(12, 13, [
          sockel(0.8),
          geschoss(14, "putz", fenster([2.8, 10.3], 2.4, 7, "rund", GEWAENDE, SPROSSEN), tuer(5.5, 2, 3.4, "rundtuer")),
          dach("schweif", 8),
          giebel("putz", reihe(1, 1.8, 1.8, "rundluke")),
          zier("lisenen", { u: [0, 12.5] }),
          zier("dachreiter", { u: 6.5, w: 1.4, h: 1.8, helm: "zwiebel", helmH: 1.9 }),
        ]),
        traufhaus(25, 12, [
          sockel(0.8),
          geschoss(3.8, "putz", fenster(5, 1.1, 2, GEWAENDE)),
          geschoss(3.6, "putz", fenster(5, 1.1, 1.9, GEWAENDE)),
          dach("walm", 4.6, "biber"),
        ]),
      ],
    ],
  },
  {
    name: "backsteinkloster",
    titel: "Backstein-Klosteranlage",
    vorbild: "Mittelalterliches Kloster der Backsteingotik.",
    varianten:
      "Giebelständig, aus Backstein, mit Treppengiebel; traufständig, aus Backstein, mit Dachreiter; traufständig, aus Backstein, mit Mauer.",
    rolle: "kirche",
    gegenden: NORDDEUTSCHE_LAENDER,
    zonen: ["dorf_kern", "dorf_rand", "stadt_rand", "stadt_kern"],
    gewicht: 0.15,
    hoch: 0.841,
    farben: KIRCHEN_ZIEGELFARBEN,
    formen: [
      [
        giebelhaus(0, 14, [
          sockel(0.8),
          geschoss(14, "backstein", fenster(3, 2.25, 7, "spitz", GEWAENDE, SPROSSEN), achstuer(1, 2, 3.4, "rundtuer")),
          dach("treppen", 10),
          giebel("backstein", { blenden: 5 }),
          zier("strebe", { u: [0.4, 13.6], h: 11.2, farbe: "ziegel" }),
        ]),
        traufhaus(14, 20, [
          sockel(0.8),
          geschoss(4.4, "backstein", fenster(7, 1.1, 2.3, "spitz", GEWAENDE)),
          geschoss(3.6, "backstein", fenster(7, 1.1, 1.9, "spitz", GEWAENDE)),
          dach("sattel", 6, "hohl"),
        ]),
      ],
      [
        kirchenHalle(0, 24, 13, "backstein", 6, {
          deckung: "hohl",
          dachH: 9,
          strebe: "ziegel",
          zier: [zier("dachreiter", { u: 12, w: 1.8, h: 2.2, helm: "spitz", helmH: 5.9 })],
        }),
        traufhaus(24, 14, [
          geschoss(4.6, "backstein"),
          geschoss(3.4, "backstein", fenster(6, 1.1, 1.8, "spitz", GEWAENDE)),
          dach("sattel", 5, "hohl"),
          zier("arkaden", { h: 4.1, n: 5, rahmen: "stein" }),
        ]),
      ],
      [
        giebelhaus(0, 8, [
          sockel(0.8),
          geschoss(5, "backstein", fenster(3, 1.3, 2.5, "spitz", GEWAENDE, SPROSSEN), achstuer(1, 2, 3.4, "rundtuer")),
          geschoss(3.2, "backstein", fenster(3, 1, 1.7, "spitz", GEWAENDE)),
          dach("treppen", 5.6),
          giebel("backstein", { blenden: 3 }),
        ]),
        mauer(8, 6, 3.4, "backstein", { deckel: "stein", pfeiler: 3 }),
        kirchenHalle(14, 20, 12, "backstein", 5, {
          deckung: "hohl",
          dachH: 8.6,
          strebe: "ziegel",
          zier: [zier("dachreiter", { u: 10, w: 1.8, h: 2.2, helm: "spitz", helmH: 3.5 })],
        }),
      ],
    ],
  },
  {
    name: "wallfahrtskirche_berg",
    titel: "Wallfahrtskirche auf dem Berg",
    vorbild: "Barocke Wallfahrtskirche, von weit her zu sehen.",
    varianten: "Doppelturmfront; Kuppelbau; Schiff mit Turm und Mesnerhaus.",
    rolle: "kapelle",
    gegenden: SUEDDEUTSCHE_LAENDER,
    zonen: ["dorf_rand", "feld_offen", "feld_hecken", "waldrand", "weinberg"],
    gewicht: 0.5,
    hoch: 1.035,
    ohneLaeden: true,
    farben: KIRCHEN_PUTZFARBEN,
    formen: [
      [
        turm(0, 4.6, 18, "putz", {
          helm: "zwiebel",
          helmH: 9.2,
          helmFarbe: "kupfer",
          schall: false,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.1, 1.8, "rund"),
        }),
        giebelhaus(4.6, 9, [
          sockel(0.8),
          geschoss(
            11,
            "putz",
            fenster(1, 2.4, 3.9, "rund", GEWAENDE, SPROSSEN, { v: 5.3 }),
            tuer(3.5, 2, 3.4, "rundtuer"),
          ),
          dach("schweif", 5.6),
          giebel("putz", reihe(1, 1.3, 1.3, "rundluke")),
          zier("lisenen"),
          zier("treppe", { u: 2.9, w: 3.2, h: 0.5 }),
        ]),
        turm(13.6, 4.6, 18, "putz", {
          helm: "zwiebel",
          helmH: 9.2,
          helmFarbe: "kupfer",
          schall: false,
          uhr: true,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.1, 1.8, "rund"),
        }),
      ],
      [
        turm(0, 13, 10, "putz", {
          helm: "kuppel",
          helmH: 7.8,
          helmFarbe: "kupfer",
          schall: 4,
          fenster: [KIRCHTUER, { v: 5.4, w: 1.2, h: 1.8, art: "rund" }],
        }),
        turm(13, 4.6, 17.5, "putz", {
          helm: "zwiebel",
          helmH: 5.5,
          helmFarbe: "kupfer",
          schall: false,
          uhr: true,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.1, 1.8, "rund"),
        }),
      ],
      [
        traufhaus(0, 5, [
          sockel(0.5),
          geschoss(7, "putz", fenster(2, 1.2, 3.5, "rund", GEWAENDE, SPROSSEN)),
          dach("walm", 4.9, "biber"),
        ]),
        traufhaus(5, 12, [
          sockel(0.8),
          geschoss(9, "putz", fenster(3, 1.7, 4.5, "rund", GEWAENDE, SPROSSEN)),
          dach("sattel", 6, "biber"),
          zier("band", { v: 8.3, h: 0.3 }),
          zier("zahnfries", { v: 8.4, farbe: "stein" }),
          zier("lisenen"),
        ]),
        turm(17, 4.6, 17.5, "putz", {
          helm: "zwiebel",
          helmH: 5.5,
          helmFarbe: "kupfer",
          schall: false,
          uhr: true,
          fenster: turmfenster([1.4, 5.6, 9.8], 1.1, 1.8, "rund"),
        }),
        traufhaus(21.6, 6, [
          sockel(0.5),
          geschoss(3.2, "putz", fenster(3, 1, 1.7, GEWAENDE)),
          dach("walm", 3.6, "biber"),
        ]),
      ],
    ],
  },
  {
    name: "kalvarienberg",
    titel: "Kalvarienberg mit Kreuzweg",
    vorbild: "Kreuzweg, der zu einer Kreuzigungsgruppe oder Kapelle hinaufführt.",
    varianten: "Giebelständig, verputzt; giebelständig, verputzt, mit Mauer; giebelständig, verputzt, mit Anbau.",
    rolle: "kapelle",
    gegenden: SUEDDEUTSCHE_LAENDER,
    zonen: ["dorf_rand", "feld_offen", "feld_hecken", "waldrand", "weinberg"],
    gewicht: 0.4,
    hoch: 0.782,
    ohneLaeden: true,
    farben: KIRCHEN_PUTZFARBEN,
    formen: [
      [
        teil("fels", 0, 12, { h: 4, oben: 0.6 }),
        teil("hochkreuz", 2.9, 1.8, { h: 4.2, auf: 3.9, farbe: KREUZHOLZ, sockel: false }),
        teil("hochkreuz", 4.8, 2.4, { h: 5.6, auf: 3.9, farbe: KREUZHOLZ, korpus: true }),
        teil("hochkreuz", 7.3, 1.8, { h: 4.2, auf: 3.9, farbe: KREUZHOLZ, sockel: false }),
        kreuzwegstation(12),
      ],
      [
        kreuzwegstation(0),
        mauer(1.8, 3, 0.8, "bruchstein", { deckel: "stein" }),
        kreuzwegstation(4.8),
        mauer(6.6, 3, 0.8, "bruchstein", { deckel: "stein" }),
        giebelhaus(9.6, 6, [
          sockel(0.5),
          geschoss(4.4, "putz", fenster([1.2, 4.8], 0.8, 2, "rund", { v: 1.6 }), tuer(2.1, 1.8, 3, "rundtuer")),
          dach("sattel", 3.6, "biber"),
          giebel("putz", reihe(1, 0.9, 0.9, "rundluke")),
          zier("dachreiter", { u: 3, w: 1, h: 1.4, helm: "zwiebel", helmH: 2 }),
        ]),
      ],
      [
        teil("fels", 0, 14, { h: 5, oben: 0.55 }),
        giebelhaus(3.6, 4.4, [
          geschoss(3.2, "putz", tuer(1.3, 1.8, 2.6, "rundtuer")),
          dach("sattel", 2.4, "biber"),
          giebel("putz", reihe(1, 0.7, 0.7, "rundluke")),
          { auf: 4.9 },
        ]),
        teil("hochkreuz", 8.4, 2.2, { h: 5, auf: 4.9, farbe: KREUZHOLZ, korpus: true }),
        kreuzwegstation(14),
      ],
    ],
  },
  {
    name: "friedhofsportal",
    titel: "Friedhofsportal mit Mauer",
    vorbild: "Eingang eines Friedhofs.",
    varianten: "Verputztes Torhaus; Pfeiler und Hochkreuz zwischen Gräbern; Backsteintor.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: ORTSRAND_ZONEN,
    gewicht: 0.6,
    hoch: 0.504,
    farben: KIRCHEN_FARBEN,
    formen: [
      [
        mauer(0, 5, 2, "bruchstein", { deckel: "stein" }),
        giebelhaus(5, 4.6, [geschoss(3.8, "putz", tor(1.1, 2.5, 3.5, "rundtor")), dach("sattel", 2.4, "biber")]),
        mauer(9.6, 5, 2, "bruchstein", { deckel: "stein" }),
      ],
      [
        teil("grabsteine", 0, 4, { h: 1.3, kreuze: true }),
        mauer(4, 1.1, 3, "sandstein", { deckel: "stein" }),
        teil("hochkreuz", 5.1, 2.8, { h: 5.2 }),
        mauer(7.9, 1.1, 3, "sandstein", { deckel: "stein" }),
        teil("grabsteine", 9, 5, { h: 1.2, kreuze: true }),
      ],
      [
        mauer(0, 4.5, 2.2, "backstein", { deckel: "stein" }),
        giebelhaus(4.5, 5, [
          geschoss(4, "backstein", tor(1.1, 2.8, 3.7, "rundtor")),
          dach("treppen", 3.2),
          giebel("backstein", "luke"),
        ]),
        mauer(9.5, 4.5, 2.2, "backstein", { deckel: "stein" }),
      ],
    ],
  },
  {
    name: "mausoleum",
    titel: "Mausoleum und Erbbegräbnis",
    vorbild: "Grabbau einer wohlhabenden Familie.",
    varianten: "Tempelchen; gotische Kapelle; Kuppelbau.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: ORTSRAND_ZONEN,
    gewicht: 0.4,
    hoch: 2.009,
    farben: KIRCHEN_FARBEN,
    formen: [
      giebelhaus(0, 6, [
        geschoss(4, "sandstein", tuer(2.4, 1.2, 2.6, "rundtuer")),
        dach("sattel", 1.6, "schiefer"),
        zier("vorlaube", { u: 0.5, w: 5, h: 3.5 }),
        zier("treppe", { u: 1.8, w: 2.4, h: 0.5 }),
      ]),
      giebelhaus(0, 5.4, [
        sockel(0.5),
        geschoss(4.4, "backstein", fenster(2, 1.3, 2.2, "spitz", GEWAENDE), achstuer(1, 1.2, 2.6, "rundtuer")),
        dach("sattel", 4.4, "schiefer"),
        giebel("backstein", reihe(1, 0.7, 0.9)),
        zier("strebe", { u: [0.4, 5], h: 3.5, farbe: "ziegel" }),
        zier("dachreiter", { u: 2.7, w: 1, h: 1.4, helm: "spitz", helmH: 1.6 }),
      ]),
      turm(0, 6.4, 5.4, "sandstein", {
        helm: "kuppel",
        helmH: 3.8,
        helmFarbe: "kupfer",
        schall: false,
        fenster: [{ v: 0, w: 1.9, h: 2.4, art: "rundtuer" }],
      }),
    ],
  },
  {
    name: "juedischer_friedhof",
    titel: "Jüdischer Friedhof mit Taharahaus",
    vorbild: "Begräbnisplatz vor dem Ort, mit dem Haus für die Totenwaschung.",
    varianten: "Mit verputztem Taharahaus; Steine beidseits der Pforte; mit Halle aus Backstein.",
    rolle: "nebenbau",
    gegenden: REICHSLAENDER,
    zonen: [...ORTSRAND_ZONEN, "feld_offen", "waldrand"],
    gewicht: 0.3,
    hoch: 0.431,
    kreuz: false,
    farben: KIRCHEN_FARBEN,
    formen: [
      [
        giebelhaus(0, 5.4, [
          sockel(0.5),
          geschoss(3.6, "putz", fenster(2, 1.1, 1.9, "rund", GEWAENDE), achstuer(1, 1.2, 2.6, "rundtuer")),
          dach("sattel", 2.6, "biber"),
          giebel("putz", reihe(1, 0.7, 0.9)),
        ]),
        mauer(5.4, 4, 2.2, "bruchstein", { deckel: "stein" }),
        teil("grabsteine", 9.4, 5.6, { h: 1.5 }),
      ],
      [
        teil("grabsteine", 0, 6, { h: 1.6 }),
        mauer(6, 1, 2.6, "sandstein", { deckel: "stein" }),
        mauer(7, 2.4, 0.5, "sandstein", { deckel: "stein" }),
        mauer(9.4, 1, 2.6, "sandstein", { deckel: "stein" }),
        teil("grabsteine", 10.4, 6, { h: 1.5 }),
      ],
      [
        mauer(0, 4, 2.4, "backstein", { deckel: "stein" }),
        traufhaus(4, 8, [
          sockel(0.5),
          geschoss(4.2, GELBER_BACKSTEIN, fenster(3, 1.1, 2.2, "rund", GEWAENDE), achstuer(1, 1.2, 2.6, "rundtuer")),
          dach("walm", 2.8, "schiefer"),
          zier("zahnfries", { v: 3.6 }),
        ]),
        teil("grabsteine", 12, 4.6, { h: 1.5 }),
      ],
    ],
  },
  {
    name: "stadtpfarrhaus",
    titel: "Pfarrhaus der Stadt mit Garten",
    vorbild: "Pfarrhaus neben der Stadtkirche.",
    varianten:
      "Traufständig, verputzt, mit Walmdach; traufständig, aus Backstein, mit Zwerchhaus; traufständig, verputzt, mit Mauer.",
    rolle: "stadthaus",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_kern", "stadt_rand", "dorf_kern"],
    gewicht: 1,
    hoch: 0.795,
    farben: KIRCHEN_FARBEN,
    formen: [
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3.6, "putz", fenster(5, 1.1, 1.9, LAEDEN), achstuer(2, 1.2, 2.6)),
        geschoss(3.3, "putz", fenster(5, 1, 1.7, LAEDEN), GURT),
        dach("walm", 4.8, "biber", { gauben: [4.3, 8.7], gaubeArt: "schlepp" }),
        zier("treppe", { u: 5.3, w: 2.4, h: 0.5 }),
      ]),
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.6, "backstein", fenster(5, 1.1, 1.9, "spitz", GEWAENDE), achstuer(2, 1.2, 2.6, "rundtuer")),
        geschoss(3.3, "backstein", fenster(5, 1, 1.7, "spitz", GEWAENDE), GURT),
        dach("sattel", 4.6, "schiefer"),
        zier("zwerch", { u: 4.3, w: 3.4, h: 2.3, form: "treppen" }),
        zier("zahnfries", { v: 6.3 }),
      ]),
      [
        traufhaus(0, 11, [
          sockel(0.5),
          geschoss(3.6, "putz", fenster(4, 1.1, 1.9, LAEDEN), achstuer(1, 1.2, 2.6)),
          geschoss(3.3, "putz", fenster(4, 1, 1.7, LAEDEN), GURT),
          dach("mansard", 5, "schiefer", { gauben: [3.7, 7.3] }),
        ]),
        mauer(11, 6, 2.2, "bruchstein", { deckel: "stein" }),
      ],
    ],
  },
  {
    name: "kuesterhaus_kantorhaus",
    titel: "Küsterhaus und Kantorhaus mit Schulstube",
    vorbild: "Kleines Haus bei der Kirche, in dem auch Schule gehalten wird.",
    varianten:
      "Traufständig, verputzt; traufständig, in Fachwerk, mit Krüppelwalm; traufständig, aus Backstein, mit Dachreiter.",
    rolle: "dorfbau",
    gegenden: REICHSLAENDER,
    zonen: ["dorf_kern", "stadt_kern", "dorf_rand"],
    gewicht: 0.8,
    hoch: 1.005,
    farben: { ...KIRCHEN_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      traufhaus(0, 12, [
        sockel(0.5),
        geschoss(3.3, "putz", fenster(4, 1, 1.7, LAEDEN), achstuer(1, 1.2, 2.6)),
        dach("sattel", 5, "biber", { gauben: [4, 8], gaubeArt: "schlepp" }),
      ]),
      traufhaus(0, 11, [
        sockel(0.5, "bruchstein"),
        geschoss(3, fachwerk("mann"), fenster(5, 0.9, 1.4), achstuer(2, 1, 2.2)),
        geschoss(2.7, fachwerk("mann"), fenster(5, 0.9, 1.2)),
        dach("krueppel", 5, "biber"),
      ]),
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3.6, "backstein", fenster(5, 1.1, 1.9, "stich", GEWAENDE), achstuer(2, 1.2, 2.6)),
        dach("sattel", 4.6, "hohl"),
        zier("dachreiter", { u: 6.5, w: 1.4, h: 1.8, helm: "spitz", helmH: 2 }),
        zier("zahnfries", { v: 3 }),
      ]),
    ],
  },
]);
