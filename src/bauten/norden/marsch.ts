// Marsch und Nordseeküste: Klinker und Reet.
import type { Teilangaben } from "../../zeichnen/teile/teilangaben.ts";
import { baueBautypen, type Form } from "../../zeichnen/teile/vorlage.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  gefaerbt,
  geschoss,
  giebel,
  giebelhaus,
  mal,
  reihe,
  sockel,
  teil,
  tor,
  traufhaus,
  tuer,
  turm,
  VORKRAGEND,
  zier,
} from "../katalog/kurzformen.ts";
import { DORF_FELD_ZONEN, DORFRAND_ZONEN, MARSCH_LAENDER } from "../katalog/listen.ts";

/**
 * Brick shades for the marsh houses, handed over as one list under the palette key ziegel.
 * KLINKERHAUS carries it into eight entries, while sielhafen_packhaus and marschscheune use the
 * array directly because they pair it with other keys, tor in one and holz in the other. These
 * entries all hold the same array object, so an in-place change such as a sort or push would show
 * in each of them. The Altland, Vierlande and church entries write out their own ziegel lists and
 * do not follow an edit made here.
 */
const MARSCH_KLINKER = ["#8e3e2c", "#9c4a34", "#7f3a2a", "#a04e36"];
/**
 * Door colours that reach the table through KLINKERHAUS alone, so an edit touches exactly the
 * entries using that palette. The Altland and Vierlande houses repeat the first two values,
 * #3f6a4a and #2f5a7a, as literals in their own tuer lists; a change of tone meant for the whole
 * coast has to be made there as well. The key is tuer, which is separate from the tor key that the
 * Prunkpforte, the Packhaus and the Hallenhaus palettes fill.
 */
const MARSCH_TUEREN = ["#3f6a4a", "#2f5a7a", "#e6e0d2", "#4a6a8a"];
/**
 * One white with two jobs: it is the window surround inside WEISS, and it is also the first balken
 * colour of altlaender_fachwerkhaus and altlaender_prunkpforte. Toning it down for the brick
 * houses therefore also changes the white timbers of the Altland. It is a single string rather
 * than a list, so the balken palettes put it in an array beside a second shade, while WEISS takes
 * it as it is.
 */
const MARSCH_WEISS = "#f2efe8";

/**
 * Palette object shared by reference among eight entries, from the Uthland house to the Hallig
 * house, so it must be treated as read-only. It fills just ziegel and tuer. Parts in these entries
 * that are neither brick nor door, such as the timber-framed gable variant of the Deichkate or its
 * boarded gable, get no colour list from here. An entry that needs one more key should have its
 * own object built from the two arrays, as the Packhaus does with MARSCH_KLINKER, instead of a key
 * added here.
 */
const KLINKERHAUS = { ziegel: MARSCH_KLINKER, tuer: MARSCH_TUEREN };
/**
 * Window option passed as the last argument of fenster, in the place where other calls give a form
 * name such as "stich"; no call in this table combines the two. It appears only on storeys of
 * "backstein", and the timber-framed storeys leave it out. The const assertion keeps gewaende
 * readonly and typed as the literal colour; without it the property would widen to string. One
 * object serves all these windows, so a special case needs a fresh object rather than a changed
 * field.
 */
const WEISS = { gewaende: MARSCH_WEISS } as const;
/**
 * Crossed framing with brick infill, used both as a storey wall and as gable material. The first
 * Altland gable spreads it into new objects to add a bruestung, "kreuz" on the lower storey and
 * "raute" on the upper one. The spread matters: setting bruestung on this constant would carry it
 * into the Altland gables and into the Vierlande house, which use the plain object. The table for
 * Niedersachsen imports a binding of the same name from katalog/fachwerke.ts, so storeys copied
 * between the two files can change their framing without a compile error.
 */
const KREUZE = fachwerk("kreuz", "backstein");
/**
 * Braced framing with brick infill, for the Altland front with the large door and for the
 * eaves-side forms of the Altland and Vierlande houses. The Deichkate calls fachwerk("streben",
 * "wand") in place because its second argument differs; swapping this constant in would turn its
 * infill into brick. As with KREUZE, a constant of the same name comes from the catalogue in the
 * Niedersachsen table and is a separate binding.
 */
const STREBEN = fachwerk("streben", "backstein");
/**
 * Used by vierlaender_kate alone, in two spots: the gable of its first form and the stoff of the
 * dormer gable on its third. Sharing the constant keeps both on the same framing. The dormer is
 * written out with zier instead of friesengiebel, since that helper has no parameter for stoff and
 * fixes a steeper value, 0.75 against the 0.7 wanted there.
 */
const MANN = fachwerk("mann", "backstein");
/**
 * Board material tied to the name "balken", which is also a key in the farben of
 * altlaender_prunkpforte, holding white and green. That entry defines no holz list, unlike the
 * other boarded buildings with a palette such as marschscheune and glockenstapel, which pass plain
 * "bretter". The constant serves the wall of PFORTE and the gable of the first form, so wall and
 * gable stay the same material. Renaming the balken key in that entry means changing the argument
 * here too.
 */
const PFORTENBRETTER = gefaerbt("bretter", "balken");
/**
 * Options given to both openings of PFORTE, so the wide arch and the small one share a single
 * stone colour. The value is fixed here and not taken from the farben of the entry. The same red
 * also stands third in the tor list of altlaender_prunkpforte, as a separate literal; changing one
 * leaves the other as it was.
 */
const PFORTENBOGEN = { stein: "#7a2f26" } as const;
/**
 * Gate storey, built once at load and reused by all three forms of altlaender_prunkpforte, which
 * differ only in roof and gable. The numbers assume a front 6 wide: the carriage opening runs from
 * 0.5 to 0.5 + 3.2 = 3.7, the foot gate from 4.5 to 5.5, which leaves 0.5 at either end and a post
 * of 0.8 between them. The taller opening is 3.3 high and keeps 0.5 of wall below the storey
 * height of 3.8. A form with another width needs its own storey, because these positions do not
 * scale.
 */
const PFORTE = geschoss(
  3.8,
  PFORTENBRETTER,
  tor(0.5, 3.2, 3.3, "rundtor", PFORTENBOGEN),
  tor(4.5, 1, 2.3, "rundtuer", PFORTENBOGEN),
);

/**
 * Fixes roof kind and covering, and leaves height and walmAb to the caller. For example,
 * reetkrueppel(5.8) becomes dach("krueppel", 5.8, "reet", { walmAb: 0.72 }), while reetkrueppel(7,
 * 0.75) replaces the default. Changing 0.72 moves each roof that relies on it, among them the
 * Altland houses, the Hallig gable and the boarded barn; the Uthland and Deichkate gables pass
 * their own value. The Gulfhaus calls dach directly since it gives no reed covering. The values
 * used in both tables stay between 0.68 and 0.78.
 */
const reetkrueppel = (h: number, walmAb = 0.72) => dach("krueppel", h, "reet", { walmAb });
/**
 * Dormer gable with the steepness fixed at 0.75; u is its left edge, w its width and h its height.
 * On the first Uthland house it runs from 8.4 to 11.6, so its middle is 10, half of the 20 wide
 * front, where the fourth of seven axes holds the door. On the second the middle is 4.4 + 1.7 =
 * 6.1, against a door centred at 5.5 + 0.5 = 6. Nothing links the two, so whoever moves a door or
 * changes the house width has to work out u again.
 */
const friesengiebel = (u: number, w: number, h: number) => zier("zwerch", { u, w, h, steil: 0.75 });

/** Die Flügel stehen bei jeder Mühle anders. */
function hollaender(spanne: number, angaben: Teilangaben["hollaender"]): Form {
  // The angle is drawn when the returned function runs, not when the table is built; calling teil
  // straight away would freeze one position for good. Each call takes exactly one value from
  // zufall and ignores the first argument. A draw of 0 gives 0.3, 0.5 gives 0.3 + 0.6 = 0.9, and
  // draws below 1 stay under 1.5. Because winkel comes after the spread, it wins over a winkel in
  // angaben, and the new object leaves the caller's angaben unchanged.
  return (_, zufall) => teil("hollaender", 0, spanne, { ...angaben, winkel: 0.3 + 1.2 * zufall() });
}

/**
 * The table is evaluated at import, so the constants above must be initialised first. Every entry
 * gives three formen, and varianten describes them in the same order, separated by semicolons;
 * reorder both together. A form is one building or an array of parts sharing one horizontal scale,
 * where the first number is the start and the second the width. In the Gulfhaus the barn starts at
 * 9 and the front house covers 0 to 10, so they overlap by 1 and leave no gap. Positions of doors,
 * anchors and chimneys are plain numbers that do not follow a changed width.
 */
export const DE_MARSCH = baueBautypen([
  {
    name: "uthlandfriesisches_haus",
    titel: "Uthlandfriesisches Haus",
    vorbild: "Langes Backsteinhaus der nordfriesischen Inseln unter Reet, mit dem Friesengiebel über der Tür.",
    varianten: "Wohnhaus; mit Stall und Tor; Giebelseite.",
    rolle: "hof",
    gegenden: ["Schleswig-Holstein", "Dänemark"],
    zonen: DORF_FELD_ZONEN,
    hoch: 0.454,
    farben: KLINKERHAUS,
    formen: [
      traufhaus(0, 20, [
        sockel(0.4),
        geschoss(2.7, "backstein", fenster(7, 0.85, 1.15, WEISS), achstuer(3, 1, 2.1)),
        dach("walm", 6.2, "reet", { walm: 2.6, kamine: [5, 15] }),
        friesengiebel(8.4, 3.2, 1.6),
      ]),
      traufhaus(0, 23, [
        sockel(0.4),
        geschoss(
          2.7,
          "backstein",
          fenster([1.2, 2.8, 4.4, 7.6, 9.2, 13.5], 0.85, 1.15, WEISS),
          tuer(5.5, 1, 2.1),
          tor(16.5, 3.2, 2.6),
        ),
        dach("walm", 6.6, "reet", { walm: 2.8, kamine: [6] }),
        friesengiebel(4.4, 3.4, 1.7),
      ]),
      giebelhaus(0, 9, [
        sockel(0.4),
        geschoss(2.7, "backstein", fenster(3, 0.85, 1.15, WEISS), achstuer(1, 1, 2.1)),
        reetkrueppel(7, 0.75),
        giebel("backstein", reihe(2, 0.7, 0.9, 2.2), "uhlenloch"),
      ]),
    ],
  },
  {
    name: "haubarg",
    titel: "Haubarg",
    vorbild: "Großhof auf Eiderstedt: ein Reetdach wie eine Pyramide über niedrigen Backsteinwänden.",
    varianten: "Wohnseite; Torseite; kleiner Haubarg.",
    rolle: "hof",
    gegenden: ["Schleswig-Holstein"],
    zonen: DORFRAND_ZONEN,
    gewicht: 0.6,
    hoch: 0.692,
    farben: KLINKERHAUS,
    formen: [
      traufhaus(0, 26, [
        sockel(0.4),
        geschoss(3.2, "backstein", fenster(9, 0.9, 1.3, WEISS), achstuer(4, 1.1, 2.3)),
        dach("walm", 13.5, "reet", { walm: 11, kamine: [9, 17] }),
      ]),
      giebelhaus(0, 24, [
        sockel(0.4),
        geschoss(3.2, "backstein", fenster([2, 4, 20, 22], 0.9, 1.2, WEISS), tor(9.8, 4.2, 3)),
        dach("walm", 13.5, "reet"),
      ]),
      traufhaus(0, 21, [
        sockel(0.4),
        geschoss(3, "backstein", fenster(6, 0.9, 1.2, WEISS), achstuer(2, 1.1, 2.2)),
        dach("walm", 10.5, "reet", { walm: 8.5, kamine: [7] }),
      ]),
    ],
  },
  {
    name: "ostfriesisches_gulfhaus",
    titel: "Ostfriesisches Gulfhaus",
    vorbild: "Vorderhaus aus Klinker vor einer großen Scheune, deren Walmdach tief herabreicht.",
    varianten: "Langseite; Giebelseite; unter Reet.",
    rolle: "hof",
    gegenden: ["Hannover", "Oldenburg"],
    zonen: DORFRAND_ZONEN,
    hoch: 0.479,
    farben: KLINKERHAUS,
    formen: [
      [
        traufhaus(9, 23, [
          geschoss(3.6, "backstein", fenster([3, 6, 17, 20], 0.7, 0.7, "stich"), tor(9.5, 3.6, 3.3)),
          dach("walm", 9.5, "ziegel", { walm: 5 }),
        ]),
        traufhaus(0, 10, [
          sockel(0.5),
          geschoss(3.2, "backstein", fenster(4, 0.95, 1.4, WEISS), achstuer(1, 1.1, 2.5)),
          geschoss(2.2, "backstein", fenster(4, 0.8, 0.9, WEISS)),
          dach("sattel", 4.6, { kamine: [1.5, 8.5] }),
        ]),
      ],
      [
        giebelhaus(0, 22, [
          geschoss(3.6, "backstein"),
          dach("krueppel", 12, { walmAb: 0.78 }),
          giebel("backstein", "uhlenloch"),
        ]),
        giebelhaus(5.5, 11, [
          sockel(0.5),
          geschoss(3.2, "backstein", fenster(4, 0.95, 1.4, WEISS), achstuer(2, 1.1, 2.5)),
          geschoss(2.2, "backstein", fenster(4, 0.8, 0.9, WEISS)),
          dach("sattel", 5.4),
          giebel("backstein", reihe(2, 0.7, 0.9)),
          zier("anker", { u: [2, 9], v: 5.5 }),
        ]),
      ],
      [
        traufhaus(8, 22, [
          geschoss(3.2, "backstein", fenster([3, 18], 0.7, 0.7, "stich"), tor(8.5, 3.6, 3)),
          dach("walm", 9.5, "reet", { walm: 5 }),
        ]),
        traufhaus(0, 9, [
          sockel(0.5),
          geschoss(3, "backstein", fenster(3, 0.95, 1.3, WEISS), achstuer(1, 1.1, 2.4)),
          dach("walm", 5.2, "reet", { walm: 2.5, kamine: [4.5] }),
        ]),
      ],
    ],
  },
  {
    name: "ostfriesisches_landarbeiterhaus",
    titel: "Ostfriesisches Landarbeiterhaus",
    vorbild: "Kleines Klinkerhaus, den Giebel zur Straße und den Stall unter demselben Dach.",
    varianten: "Unter Reet; unter Hohlpfannen; Langseite.",
    rolle: "hof",
    gegenden: ["Hannover", "Oldenburg", "Bremen", "Hamburg"],
    zonen: DORF_FELD_ZONEN,
    gewicht: 0.8,
    hoch: 0.739,
    farben: KLINKERHAUS,
    formen: [
      giebelhaus(0, 7.5, [
        sockel(0.3),
        geschoss(2.6, "backstein", fenster(2, 0.85, 1.1, WEISS), tuer(3.2, 1, 2.1)),
        reetkrueppel(5.8),
        giebel("backstein", reihe(1, 0.6, 0.8)),
      ]),
      giebelhaus(0, 8, [
        sockel(0.3),
        geschoss(2.8, "backstein", fenster(3, 0.85, 1.1, "stich"), achstuer(1, 1, 2.1)),
        dach("sattel", 5.2, "hohl"),
        giebel("backstein", reihe(2, 0.6, 0.8, 2), "luke"),
        zier("anker", { u: [1.5, 6.5], v: 3.4 }),
      ]),
      traufhaus(0, 12, [
        sockel(0.3),
        geschoss(
          2.6,
          "backstein",
          fenster([1.3, 2.9, 6], 0.85, 1.1, WEISS),
          tuer(3.9, 1, 2.1),
          tor(8.6, 2.2, 2.2, "stall"),
        ),
        dach("walm", 5.2, "reet", { walm: 2.2, kamine: [3] }),
      ]),
    ],
  },
  {
    name: "altlaender_fachwerkhaus",
    titel: "Altländer Fachwerkhaus",
    vorbild: "Hallenhaus des Alten Landes mit einem Schaugiebel aus weißen Balken und Backstein.",
    varianten: "Schaugiebel; Giebel mit der großen Tür; Langseite.",
    rolle: "hof",
    gegenden: ["Hannover", "Hamburg"],
    zonen: ["dorf_kern", "dorf_rand", "weiler", "obstgarten", "ufer"],
    hoch: 0.633,
    farben: {
      balken: [MARSCH_WEISS, "#ebe6dc"],
      ziegel: ["#9c4232", "#8e3a2c", "#a8503a"],
      tuer: ["#3f6a4a", "#2f5a7a", "#6d3a2c"],
    },
    formen: [
      giebelhaus(0, 11.5, [
        sockel(0.4),
        geschoss(2.9, { ...KREUZE, bruestung: "kreuz" }, fenster(4, 0.9, 1.2), achstuer(1, 1.1, 2.3)),
        geschoss(2.4, { ...KREUZE, bruestung: "raute" }, VORKRAGEND, fenster(4, 0.85, 1.1)),
        reetkrueppel(7.5),
        giebel(KREUZE, reihe(2, 0.7, 0.9, 2.4), "pferde"),
      ]),
      giebelhaus(0, 12, [
        sockel(0.4),
        geschoss(4.2, STREBEN, fenster([1.2, 10.8], 0.9, 1.2), tor(4.2, 3.6, 3.7, "grootdoer")),
        reetkrueppel(8.5),
        giebel(KREUZE, reihe(2, 0.7, 0.9, 3), "pferde"),
      ]),
      traufhaus(0, 22, [
        sockel(0.4),
        geschoss(2.9, STREBEN, fenster(8, 0.9, 1.2), achstuer(2, 1.1, 2.3)),
        dach("walm", 7.5, "reet", { walm: 3.5, kamine: [7] }),
      ]),
    ],
  },
  {
    name: "altlaender_prunkpforte",
    titel: "Altländer Prunkpforte",
    vorbild: "Hoftor mit Wagendurchfahrt und Leutepforte unter einem kleinen Dach.",
    varianten: "Mit Sonnengiebel; gewalmt; mit Rundbögen.",
    rolle: "nebenbau",
    gegenden: ["Hannover", "Hamburg"],
    zonen: ["dorf_kern", "dorf_rand", "obstgarten"],
    gewicht: 0.5,
    hoch: 1.021,
    farben: { tor: ["#e8e4da", "#3f6a4a", "#7a2f26"], balken: [MARSCH_WEISS, "#3f6a4a"] },
    formen: [
      giebelhaus(0, 6, [PFORTE, dach("sattel", 1.6, "reet", { ueber: 0.4 }), giebel(PFORTENBRETTER, "sonne")]),
      traufhaus(0, 6, [PFORTE, dach("walm", 1.8, "reet", { walm: 1 })]),
      traufhaus(0, 6, [PFORTE, dach("sattel", 1.6, "ziegel")]),
    ],
  },
  {
    name: "vierlaender_kate",
    titel: "Vierländer Kate",
    vorbild: "Fachwerkkate der Vierlande mit Backstein in den Gefachen, unter Reet.",
    varianten: "Giebel mit Streben; Giebel mit der großen Tür; Langseite mit Zwerchhaus.",
    rolle: "hof",
    gegenden: ["Hamburg", "Hannover"],
    zonen: DORF_FELD_ZONEN,
    hoch: 0.71,
    farben: { balken: ["#3b2d22", "#5a2a22", "#2e2620"], ziegel: ["#9c4232", "#a8503a"], tuer: ["#3f6a4a", "#2f5a7a"] },
    formen: [
      giebelhaus(0, 10, [
        sockel(0.3),
        geschoss(2.7, fachwerk("k", "backstein"), fenster(3, 0.9, 1.1), achstuer(1, 1, 2.2)),
        reetkrueppel(7, 0.7),
        giebel(MANN, reihe(2, 0.7, 0.8, 2.4), "pferde"),
      ]),
      giebelhaus(0, 11, [
        sockel(0.3),
        geschoss(3.9, KREUZE, fenster([1.1, 9.9], 0.85, 1.1), tor(3.8, 3.4, 3.4, "grootdoer")),
        reetkrueppel(7.8),
        giebel(KREUZE, "pferde"),
      ]),
      traufhaus(0, 18, [
        sockel(0.3),
        geschoss(2.7, STREBEN, fenster(6, 0.9, 1.1), achstuer(4, 1, 2.2)),
        dach("walm", 6.8, "reet", { walm: 3, gauben: [9.5], gaubeArt: "fledermaus", gaubeW: 1.6 }),
        zier("zwerch", { u: 1.6, w: 3, h: 1.4, steil: 0.7, stoff: MANN }),
      ]),
    ],
  },
  {
    name: "deichkate",
    titel: "Deichkate",
    vorbild: "Kate am Fuß des Deichs: eine Stube und ein Stall.",
    varianten: "Langseite; Fachwerkgiebel; mit Stall.",
    rolle: "nebenbau",
    gegenden: MARSCH_LAENDER,
    zonen: ["dorf_rand", "weiler", "feld_offen", "ufer"],
    hoch: 0.835,
    farben: KLINKERHAUS,
    formen: [
      traufhaus(0, 9, [
        geschoss(2.2, "backstein", fenster([1.4, 3, 7.4], 0.8, 0.95, WEISS), tuer(4.6, 0.95, 1.9)),
        dach("walm", 5, "reet", { walm: 2.4, kamine: [4] }),
      ]),
      giebelhaus(0, 7, [
        geschoss(2.3, fachwerk("streben", "wand"), fenster(2, 0.8, 0.95), tuer(2.9, 0.95, 1.9)),
        reetkrueppel(5, 0.7),
        giebel("bretter"),
      ]),
      traufhaus(0, 10, [
        geschoss(
          2.2,
          "backstein",
          fenster([1.2, 2.8], 0.8, 0.95, WEISS),
          tuer(4.1, 0.95, 1.9),
          tor(6.6, 2.4, 1.9, "stall"),
        ),
        dach("walm", 4.8, "reet", { walm: 2.2 }),
      ]),
    ],
  },
  {
    name: "sielwaerterhaus",
    titel: "Sielwärterhaus",
    vorbild: "Zweistöckiges Klinkerhaus des Sielwärters unter Hohlpfannen.",
    varianten: "Mit Walmdach; Giebel zum Wasser; mit Schuppen.",
    rolle: "ufer",
    gegenden: MARSCH_LAENDER,
    zonen: ["ufer", "dorf_rand", "stadt_rand"],
    hoch: 0.905,
    farben: KLINKERHAUS,
    formen: [
      traufhaus(0, 10.5, [
        sockel(0.6),
        geschoss(3, "backstein", fenster(4, 0.95, 1.4, WEISS), achstuer(2, 1.1, 2.5)),
        geschoss(2.8, "backstein", fenster(4, 0.9, 1.3, WEISS)),
        dach("walm", 4.2, "hohl", { walm: 3, kamine: [3, 7.5] }),
        zier("zahnfries", { v: 5.5 }),
      ]),
      giebelhaus(0, 9, [
        sockel(0.6),
        geschoss(3, "backstein", fenster(3, 0.95, 1.4, "stich"), achstuer(1, 1.1, 2.5)),
        geschoss(2.6, "backstein", fenster(3, 0.9, 1.2, "stich")),
        dach("sattel", 5, "hohl"),
        giebel("backstein", reihe(1, 0.7, 0.9, "rundluke")),
        zier("anker", { u: [1.5, 7.5], v: 5.4 }),
      ]),
      [
        traufhaus(7.5, 5, [geschoss(2.6, "bretter", tor(1.2, 2.4, 2.2)), dach("sattel", 2, "pappe")]),
        traufhaus(0, 8, [
          sockel(0.6),
          geschoss(3, "backstein", fenster(3, 0.95, 1.4, WEISS), achstuer(1, 1.1, 2.5)),
          geschoss(2.6, "backstein", fenster(3, 0.9, 1.2, WEISS)),
          dach("walm", 3.8, "hohl", { walm: 2.5, kamine: [4] }),
        ]),
      ],
    ],
  },
  {
    name: "friesische_dorfkirche",
    titel: "Friesische Dorfkirche",
    vorbild: "Romanische Saalkirche aus Backstein oder Granitquadern.",
    varianten: "Turm mit Satteldach; Granit mit Spitzhelm; Dachreiter statt Turm.",
    rolle: "kirche",
    gegenden: MARSCH_LAENDER,
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    hoch: 1.096,
    farben: { ziegel: ["#8e4a36", "#9c5640", "#7f4432"], granit: ["#9a958e", "#a8a39a"] },
    formen: [
      [
        turm(0, 7, 16, "backstein", { helm: "sattel", helmH: 5, helmFarbe: "dach", schall: 2 }),
        traufhaus(7, 20, [
          geschoss(6.5, "backstein", fenster(5, 0.9, 2.2, "rund", { v: 3.3 })),
          dach("sattel", 7.5, "hohl"),
          zier("lisenen", { u: [0, 5, 10, 15, 19.5], farbe: "ziegel" }),
        ]),
      ],
      [
        turm(0, 7, 14, "granit", { helm: "spitz", helmH: 14, schall: 1 }),
        traufhaus(7, 19, [
          geschoss(6, "granit", fenster(4, 0.8, 2, "rund", { v: 3.2 }), tuer(3, 1.4, 2.6, "rundtuer")),
          dach("sattel", 7.5, "ziegel"),
        ]),
      ],
      traufhaus(0, 24, [
        geschoss(6.2, "backstein", fenster(5, 0.9, 2.2, "rund", { v: 3.2 }), achstuer(0, 1.4, 2.6, "rundtuer")),
        dach("sattel", 7.5, "hohl"),
        zier("dachreiter", { u: 4, w: 1.6, h: 2.2, helm: "spitz", helmH: 4.5 }),
        zier("strebe", { u: [0.4, 23.6], h: 5.5, farbe: "ziegel" }),
      ]),
    ],
  },
  {
    name: "glockenstapel",
    titel: "Glockenstapel",
    vorbild: "Hölzerner Glockenturm, der frei neben der Kirche steht.",
    varianten: "Zeltdach; geschindelt mit Spitzhelm; Satteldach.",
    rolle: "kapelle",
    gegenden: ["Schleswig-Holstein", "Hannover", "Oldenburg", "Hamburg", "Mecklenburg"],
    zonen: ["dorf_kern", "dorf_rand", "weiler"],
    gewicht: 0.6,
    hoch: 3.876,
    farben: { holz: ["#4a3a2c", "#3b3028", "#5a4532"], schindel: ["#5a4a3c", "#6e5a48"] },
    formen: [
      turm(0, 5, 9, "bretter", { helm: "zelt", helmH: 4.5, helmFarbe: "schindel", schall: 1, gesims: "holz" }),
      turm(0, 4.5, 10, "schindel", { helm: "spitz", helmH: 8, helmFarbe: "schindel", schall: 1, gesims: "holz" }),
      turm(0, 5, 8, "bretter", { helm: "sattel", helmH: 3.2, helmFarbe: "dach", schall: 2, gesims: "holz" }),
    ],
  },
  {
    name: "galeriehollaender",
    titel: "Galerieholländer",
    vorbild: "Holländermühle mit achtkantigem Turm, Galerie und Reetkappe.",
    varianten: "Mit Reet verkleidet; aus Backstein; ohne Galerie.",
    rolle: "dorfbau",
    gegenden: MARSCH_LAENDER,
    zonen: ["dorf_rand", "feld_offen", "weiler", "stadt_rand"],
    gewicht: 0.4,
    hoch: 1.389,
    farben: { holz: ["#e8e2d4", "#d8d0c0"] },
    formen: [
      hollaender(20, { h: 15, fuss: 8, stoff: "reet", galerie: 5.5 }),
      hollaender(20, { h: 16, fuss: 8.5, stoff: "backstein", galerie: 6 }),
      hollaender(18, { h: 11, fuss: 6.5, stoff: "reet" }),
    ],
  },
  {
    name: "leuchtturm_nordsee",
    titel: "Leuchtturm",
    vorbild: "Leuchtturm der Nordseeküste mit Galerie und Laterne.",
    varianten: "Rot und weiß; schwarz und weiß; aus Backstein.",
    rolle: "ufer",
    gegenden: MARSCH_LAENDER,
    zonen: ["ufer", "feld_offen"],
    gewicht: 0.3,
    hoch: 5.32,
    formen: [
      teil("leucht", 0, 6, {
        h: 30,
        streifen: [
          [0.2, 0.36],
          [0.52, 0.68],
          [0.84, 1],
        ],
      }),
      teil("leucht", 0, 6.5, { h: 28, streifen: [[0.35, 0.65]], streifenFarbe: "#2a2a2a" }),
      teil("leucht", 0, 5.5, { h: 22, stoff: "backstein" }),
    ],
  },
  {
    name: "friesisches_kapitaenshaus",
    titel: "Friesisches Kapitänshaus",
    vorbild: "Klinkerhaus eines Kapitäns oder Kaufmanns mit großen, weiß gerahmten Fenstern.",
    varianten: "Mit Zwerchgiebel; Treppengiebel zur Straße; unter Reet.",
    rolle: "stadthaus",
    gegenden: MARSCH_LAENDER,
    zonen: ["dorf_kern", "stadt_kern", "stadt_dicht", "stadt_rand", "ufer"],
    hoch: 0.926,
    farben: KLINKERHAUS,
    formen: [
      traufhaus(0, 13, [
        sockel(0.5),
        geschoss(3.1, "backstein", fenster(5, 1, 1.6, WEISS), achstuer(2, 1.2, 2.7)),
        geschoss(2.7, "backstein", fenster(5, 0.95, 1.4, WEISS)),
        dach("sattel", 5, "hohl", { kamine: [2, 11] }),
        zier("zwerch", { u: 4.6, w: 3.8, h: 1.4, steil: 0.6, n: 2 }),
      ]),
      giebelhaus(0, 9, [
        sockel(0.5),
        geschoss(3.1, "backstein", fenster(3, 1, 1.6, WEISS), achstuer(1, 1.2, 2.7)),
        geschoss(2.7, "backstein", fenster(3, 0.95, 1.4, WEISS)),
        dach("treppen", 6, { stufen: 4 }),
        giebel("backstein", reihe(2, 0.75, 1, 2.2)),
        zier("anker", { u: [1, 8], v: 5.6 }),
      ]),
      traufhaus(0, 14, [
        sockel(0.4),
        geschoss(2.9, "backstein", fenster(6, 0.95, 1.3, WEISS), achstuer(2, 1.1, 2.4)),
        dach("walm", 6, "reet", { walm: 2.6, kamine: [4, 10] }),
        friesengiebel(4.6, 3.4, 1.6),
      ]),
    ],
  },
  {
    name: "sielhafen_packhaus",
    titel: "Packhaus am Sielhafen",
    vorbild: "Speicher eines Sielhafens, die Ladeluken übereinander.",
    varianten: "Giebelspeicher; mit Treppengiebel; breit und traufständig.",
    rolle: "lager",
    gegenden: MARSCH_LAENDER,
    zonen: ["ufer", "stadt_kern", "stadt_dicht", "industrie_leicht"],
    hoch: 0.962,
    farben: { ziegel: MARSCH_KLINKER, tor: ["#3f6a4a", "#6d3a2c", "#4e3a2a"] },
    formen: [
      giebelhaus(0, 10, [
        sockel(0.6),
        geschoss(3.2, "backstein", fenster([1.6, 8.4], 0.9, 1.2, "stich"), tor(3.9, 2.2, 2.6)),
        mal(2, geschoss(2.6, "backstein", fenster([1.6, 8.4], 0.9, 1.1, "stich"), tor(4.3, 1.4, 1.9, { v: 0.3 }))),
        dach("sattel", 6.2, "hohl"),
        giebel("backstein", reihe(1, 1.2, 1.6, "luke")),
        zier("anker", { u: [1, 9], v: 8.6 }),
      ]),
      giebelhaus(0, 11, [
        sockel(0.6),
        geschoss(3.2, "backstein", fenster([1.8, 9.2], 0.9, 1.2, "stich"), tor(4.3, 2.4, 2.6)),
        geschoss(2.8, "backstein", fenster([1.8, 9.2], 0.9, 1.1, "stich"), tor(4.8, 1.4, 2, { v: 0.3 })),
        dach("treppen", 6.8, { stufen: 5 }),
        giebel("backstein", reihe(1, 1.2, 1.6, "luke")),
      ]),
      traufhaus(0, 16, [
        sockel(0.6),
        geschoss(3.2, "backstein", fenster(6, 0.9, 1.2, "stich"), tor(6.8, 2.4, 2.6)),
        mal(2, geschoss(2.6, "backstein", fenster(6, 0.9, 1.1, "stich"))),
        dach("sattel", 5, "hohl"),
        zier("zwerch", { u: 6.6, w: 2.8, h: 1.8, steil: 0.6 }),
      ]),
    ],
  },
  {
    name: "hallighaus",
    titel: "Hallighaus auf der Warft",
    vorbild: "Backsteinhaus der Halligen, Wohnung und Stall unter einem Reetdach.",
    varianten: "Langseite; Giebel mit Krüppelwalm; Doppelhaus.",
    rolle: "hof",
    gegenden: ["Schleswig-Holstein"],
    zonen: ["ufer", "feld_offen", "weiler"],
    gewicht: 0.5,
    hoch: 0.548,
    farben: KLINKERHAUS,
    formen: [
      traufhaus(0, 16, [
        sockel(0.5),
        geschoss(2.5, "backstein", fenster(5, 0.85, 1.1, WEISS), achstuer(2, 1, 2)),
        dach("walm", 6, "reet", { walm: 3.2, kamine: [8] }),
      ]),
      giebelhaus(0, 8, [
        sockel(0.5),
        geschoss(2.5, "backstein", fenster(2, 0.85, 1.1, WEISS), tuer(3.5, 1, 2)),
        reetkrueppel(6),
        giebel("backstein", reihe(1, 0.6, 0.8)),
      ]),
      traufhaus(0, 18, [
        sockel(0.5),
        geschoss(
          2.5,
          "backstein",
          fenster([1.3, 2.9, 6.5, 11.5, 15.1, 16.7], 0.85, 1.1, WEISS),
          tor(8.2, 1.8, 2.1, "stall"),
        ),
        dach("walm", 6.2, "reet", { walm: 3, kamine: [4, 14] }),
      ]),
    ],
  },
  {
    name: "marschscheune",
    titel: "Marschscheune",
    vorbild: "Freistehende Scheune der Elb- und Wesermarschen mit der Einfahrt im Giebel.",
    varianten: "Verbrettert unter Reet; Backstein unter Hohlpfannen; Langseite mit zwei Toren.",
    rolle: "nebenbau",
    gegenden: MARSCH_LAENDER,
    zonen: DORFRAND_ZONEN,
    hoch: 0.638,
    farben: { holz: ["#4a3a2c", "#5a4532", "#3b3028", "#7a3a2c"], ziegel: MARSCH_KLINKER },
    formen: [
      giebelhaus(0, 11, [geschoss(3.4, "bretter", tor(3.8, 3.4, 3.2)), reetkrueppel(8), giebel("bretter", "luke")]),
      giebelhaus(0, 12, [
        geschoss(3.6, "backstein", fenster([1.5, 10.5], 0.15, 0.9, "schlitz"), tor(4.2, 3.6, 3.4, "rundtor")),
        dach("sattel", 7, "hohl"),
        giebel("bretter", "luke"),
      ]),
      traufhaus(0, 18, [geschoss(3.2, "bretter", tor([2.5, 11.5], 3.2, 3)), dach("walm", 7, "reet", { walm: 3.5 })]),
    ],
  },
]);
