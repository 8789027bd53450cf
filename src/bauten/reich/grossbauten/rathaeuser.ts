/*
 * Defines two families of town hall, a newer one for the town core and an older one also placed in
 * village cores, and passes them to baueBautypen in a single call at module load. Storeys come
 * either from grossbauGeschosse, which takes one set of options for several floors, or from
 * separate geschoss calls where the floors differ. The ornaments are then placed by hand against
 * those storeys, so the window layout has to be settled before gables, oriels and pilasters are
 * moved.
 */
import { baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GESIMS,
  GEWAENDE,
  GURT,
  geschoss,
  giebel,
  giebelhaus,
  reihe,
  sockel,
  traufhaus,
  tuer,
  zier,
} from "../../katalog/kurzformen.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { FACHWERK_FARBEN } from "../laenderUndFarben.ts";
import { GROSSBAU_FARBEN, grossbauGeschosse, grossbauTurm } from "./bauweise.ts";

/**
 * The sandstone front makes its two oriels with a map over [0.2, 19], so they share one set of
 * measurements and differ only in u. The result is an array placed unspread in the list of parts,
 * which means that list may contain nested lists. Each oriel is 2.8 wide, so they cover 0.2 to 3
 * and 19 to 21.8, the same 0.2 from either end of the 22 wide house. If the width changes, the
 * second start must become the width less 3.
 */
export const RATHAEUSER = baueBautypen([
  {
    name: "rathaus_neorenaissance",
    titel: "Rathaus der Kleinstadt in Neorenaissance",
    vorbild: "Neues Rathaus einer Kleinstadt in den Formen der deutschen Renaissance.",
    varianten:
      "Traufständig, verputzt, mit Zwerchhaus; traufständig, aus Backstein, mit Turm; traufständig, aus Sandstein, mit Erker.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_kern"],
    gewicht: 0.6,
    hoch: 1.34,
    ohneLaeden: true,
    farben: GROSSBAU_FARBEN,
    formen: [
      traufhaus(0, 20, [
        sockel(1, "sandstein"),
        grossbauGeschosse(2, 7, "putz", {
          h: 4.2,
          ohne: [3],
          tuer: { u: 8.9, w: 2.2, h: 3.4, art: "rundtuer" },
          verdachung: "dreieck",
        }),
        dach("sattel", 5.4, "schiefer", { kamine: [3, 17], gauben: [3.5, 16.5], gaubeW: 1.1 }),
        zier("zwerch", { u: 6.6, w: 6.8, h: 4.6, form: "schweif" }),
        zier("balkon", { u: [10], v: 5.3, w: 3.6 }),
        zier("treppe", { u: 8.2, w: 3.6, h: 1, farbe: "sandstein" }),
        zier("lisenen", { u: [0, 6.4, 13.2, 19.5], farbe: "sandstein" }),
        zier("dachreiter", { u: 10, v: 16, w: 1.6, h: 2.2, helm: "spitz", helmH: 3.6 }),
      ]),
      [
        traufhaus(0, 16, [
          sockel(1, "sandstein"),
          grossbauGeschosse(2, 6, "backstein", { h: 4.2, art: "stich", gewaende: "sandstein" }),
          dach("sattel", 5.2, "schiefer", { kamine: [4, 12] }),
          zier("zwerch", { u: 5.5, w: 5, h: 3.6, form: "treppen", n: 2 }),
          zier("zahnfries", { v: 9.1 }),
        ]),
        grossbauTurm(16, 5.4, 20, "backstein", "spitz", 8, {
          uhr: true,
          fenster: [
            { v: 1, w: 2.4, h: 3.4, art: "rundtuer" },
            { v: 6, w: 1.3, h: 2.3, art: "rund", gewaende: true },
            { v: 10.4, w: 1.3, h: 2.2, art: "rund", gewaende: true },
          ],
        }),
      ],
      traufhaus(0, 22, [
        sockel(1, "sandstein"),
        geschoss(4.2, "sandstein", fenster(7, 1.4, 2.4, "rund", { ohne: [3] }), tuer(9.8, 2.4, 3.4, "rundtuer")),
        geschoss(4.6, "sandstein", fenster(7, 1.4, 3, "kreuzstock", GEWAENDE, { verdachung: "bogen" }), GURT),
        geschoss(3.4, "sandstein", fenster(7, 1.3, 1.8, GEWAENDE), GURT),
        dach("walm", 5, "schiefer"),
        [0.2, 19].map((u) =>
          zier("erker", { u, w: 2.8, v: 5.4, h: 7.6, helm: "haube", helmH: 3.4, helmFarbe: "kupfer" }),
        ),
        zier("zwerch", { u: 7.8, w: 6.4, h: 3.4, form: "schweif" }),
        zier("treppe", { u: 9.2, w: 3.6, h: 1, farbe: "sandstein" }),
      ]),
    ],
  },
  {
    name: "rathaus_laube_dachreiter",
    titel: "Altes Rathaus mit Laube und Dachreiter",
    vorbild: "Altes Rathaus am Markt mit offener Halle und Glockenreiter.",
    varianten:
      "Traufständig, verputzt, mit Bögen; giebelständig, in Fachwerk, mit Dachreiter; giebelständig, aus Backstein, mit Dachreiter.",
    rolle: "grossbau",
    gegenden: REICHSLAENDER,
    zonen: ["stadt_kern", "dorf_kern"],
    gewicht: 0.5,
    hoch: 1.388,
    farben: { ...GROSSBAU_FARBEN, ...FACHWERK_FARBEN },
    formen: [
      traufhaus(0, 14, [
        geschoss(4, "putz"),
        geschoss(
          3.6,
          "putz",
          fenster([1.3, 3.4, 5.4, 8.6, 10.6, 12.7], 1.15, 1.9, "kreuzstock", GEWAENDE),
          GURT,
          GESIMS,
        ),
        dach("walm", 6, "biber", { gauben: [4.7, 9.3], gaubeArt: "schlepp" }),
        zier("arkaden", { h: 3.5, n: 5, rahmen: "stein" }),
        zier("dachreiter", { u: 7, w: 1.4, h: 1.8, helm: "zwiebel", helmH: 1.9 }),
        zier("sonnenuhr", { u: 7, v: 6.2 }),
      ]),
      giebelhaus(0, 13, [
        sockel(0.8),
        geschoss(4, "bruchstein", fenster(5, 1.3, 2.1, GEWAENDE), achstuer(2, 2, 3.3)),
        geschoss(3.2, fachwerk("mann"), fenster(5, 1.3, 1.7)),
        dach("sattel", 6.6, "biber"),
        giebel(fachwerk("mann"), reihe(3, 0.7, 0.9, 2.2), reihe(1, 0.6, 0.7, { v: 3.4 })),
        zier("dachreiter", { u: 6.5, w: 1.4, h: 1.8, helm: "spitz", helmH: 2.7 }),
      ]),
      giebelhaus(0, 15, [
        sockel(0.8),
        geschoss(4.2, "backstein", fenster(5, 1.3, 2.2, "spitz", GEWAENDE), achstuer(2, 2, 3.4, "rundtuer")),
        geschoss(3.8, "backstein", fenster(5, 1.3, 2, "spitz", GEWAENDE), GURT),
        dach("treppen", 7),
        giebel("backstein", { blenden: 5 }),
        zier("dachreiter", { u: 7.5, w: 1.4, h: 1.8, helm: "spitz", helmH: 2.7 }),
      ]),
    ],
  },
]);
