// Von allem, was der Baukasten zeichnen kann, ein Stück. Die Typen sorgen dafür, dass keine Teil- oder Zierart fehlt.
import {
  type Baustoff,
  type Fachwerkmuster,
  STOFF_FARBSCHLUESSEL,
  type Stoffart,
} from "../../zeichnen/haus/baustoff.ts";
import {
  type Dachform,
  type Fensterart,
  type Helmart,
  TUERARTEN,
  type Zierangaben,
  type Zierart,
} from "../../zeichnen/haus/hausangaben.ts";
import { loeseBaupalette } from "../../zeichnen/haus/palette.ts";
import { bindeNennbreite } from "../../zeichnen/stift/kern.ts";
import { neuerMeterstift } from "../../zeichnen/stift/meterstift.ts";
import { zeichneFormteil } from "../../zeichnen/teile/formteil.ts";
import { DENKMALTURM_ART, type Formteil, type Teilangaben, type Teilart } from "../../zeichnen/teile/teilangaben.ts";
import {
  achstuer,
  dach,
  fachwerk,
  fenster,
  GEWAENDE,
  geschoss,
  giebel,
  giebelhaus,
  LAEDEN,
  reihe,
  teil,
  tor,
  traufhaus,
  turm,
  zier,
} from "./kurzformen.ts";
import { VR_FARBEN } from "./regionalfarben.ts";

/**
 * The element type rejects a wrong word but does not ask for a complete list. A new Fachwerkmuster
 * has to be added here by hand to be drawn; the same goes for FENSTER, HELME and DAECHER.
 */
const MUSTER: Fachwerkmuster[] = ["mann", "weible", "kreuz", "streben", "eng", "k", "fussband", "kurz"];
const FENSTER: Fensterart[] = [
  "fe",
  "klein",
  "stich",
  "rund",
  "spitz",
  "gekuppelt",
  "kreuzstock",
  "schau",
  "palazzo",
  "luke",
  "schlitz",
  "rundluke",
];
const HELME: Helmart[] = [
  "spitz",
  "zelt",
  "zwiebel",
  "haube",
  "kuppel",
  "laterne",
  "kegel",
  "flach",
  "rauten",
  "sattel",
  "zinnen",
];
/**
 * Used for both the eaves and the gable view. Forms that are tried in one view only are added in
 * the respective chapter, such as shed and tonne for the eaves.
 */
const DAECHER: Dachform[] = ["sattel", "walm", "krueppel", "zelt", "mansard", "flach"];

/**
 * The mapped type demands one entry for each Zierart, so a new ornament does not compile until it
 * has a sample. Positions are metres on the test house in MUSTERBUCH, which is 8 m wide with two
 * storeys of 3 m and a roof of 3 m. Its eaves are therefore at 6 m and its ridge at 9 m, which is
 * why the wetterfahne sits at u 4 and v 9.
 */
const ZIER: { [Art in Zierart]: Zierangaben[Art] } = {
  band: { v: 2.9 },
  zahnfries: { v: 5.4 },
  lisenen: {},
  quader: {},
  strebe: { u: [0.3, 7.7], h: 4 },
  anker: { u: [2.7, 5.3], v: 3 },
  zinnen: {},
  treppe: { u: 0.5, w: 3, h: 2 },
  laube: { v: 3, ausgesaegt: true, stuetzen: [0, 8] },
  arkaden: { h: 2.7, rahmen: true, saeulen: true, gelaender: true },
  balkon: { u: [4], v: 3.2 },
  ringhiera: { v: [3] },
  erker: { u: 2.9, v: 3, h: 3, stoff: "fachwerk" },
  zwerch: { u: 2.5, form: "schweif", gewaende: true },
  vorlaube: { u: 1.5, w: 5, oben: true },
  dachreiter: { u: 4, helm: "zwiebel" },
  glocke: { u: 4, v: 8.8 },
  kamin: { u: 2, v: 8.2 },
  schild: { u: 8, v: 3.4 },
  wetterfahne: { u: 4, v: 9 },
  storch: {},
  bild: { u: 2.7, v: 3.4, w: 1.2 },
  fresko: { u: 2.7, v: 3.2, dach: true },
  sonnenuhr: { u: 2.7, v: 4 },
  blumen: { u: [1.33, 4], v: 3.6 },
  holz: { u: 5, w: 2.8, h: 1 },
  pergola: { u: 2 },
};

/**
 * Each tuple starts with the width in metres; every object after it becomes a sample of its own,
 * so zaun yields three and turm one. A missing Teilart does not compile, but a tuple with nothing
 * except a width does, and it would add no sample. Variants of one part share a label, so a
 * failing test names the part and not the variant.
 */
const TEILE: { [Art in Teilart]: [breite: number, ...Teilangaben[Art][]] } = {
  turm: [
    6,
    { h: 14, stoff: "bruchstein", quader: true, uhr: true, oben: { w: 4.5, h: 4, stoff: "fachwerk" }, helmH: 7 },
  ],
  [DENKMALTURM_ART]: [10, { bauart: "saeule" }, { bauart: "zinnen" }, {}],
  leucht: [5, { h: 18, streifen: [[0.3, 0.6]] }],
  schlot: [2.4, { h: 22 }],
  flaschenofen: [8, {}],
  bock: [16, {}],
  paltrock: [16, {}],
  hollaender: [18, { galerie: 5 }],
  windrad: [5, {}],
  wasserrad: [5, {}],
  foerder: [10, { h: 24 }],
  bohrturm: [6, {}],
  hochofen: [12, { h: 24 }],
  cowper: [6, { h: 22 }],
  bruchwand: [22, {}],
  gradier: [15, {}],
  tank: [8, { h: 7 }],
  saeureturm: [4, {}],
  rohr: [10, { v: 5, v2: 7, stuetzen: true }],
  ballons: [5, {}],
  laugerei: [14, {}],
  ausleger: [4, { v: 4 }],
  bunker: [9, { inhalt: "#a3965e" }],
  halde: [10, { glanz: true }],
  stapel: [5, {}],
  langholz: [4, {}],
  offen: [9, { rueckwand: true, inhalt: [teil("stapel", 0.5, 4), teil("langholz", 5, 3)], ...dach("sattel", 1.4) }],
  hochkreuz: [1.6, { h: 4, korpus: true }],
  grabsteine: [7, { kreuze: true }],
  mauer: [7, { h: 2, pfeiler: 3 }],
  zaun: [
    8,
    { tor: [3, 1.2] },
    { zaun: "eisen", h: 1.8, tor: [3, 2] },
    { zaun: "bretter", h: 2, tor: [5, 2], plakate: [{ u: 1 }] },
  ],
  glashaus: [7, {}, { seite: "giebel" }],
  kuppelglashaus: [22, {}],
  fruehbeet: [6, {}],
  beet: [12, { reihen: ["kohl", "salat", "kartoffel", "bohnen", "blumen"] }],
  fels: [12, {}],
  bruchmauer: [9, { zinnen: true }, { bruch: 2, zinnen: true, efeu: 0.3, busch: 2, schutt: true }],
};

/**
 * One storey of 3 m with three window axes; called without an argument it is plastered.
 */
const stube = (stoff: Baustoff = "putz") => geschoss(3, stoff, fenster(3));
/**
 * With its roof of 4 m this house is 7 m high, and only the material changes between samples.
 */
const haeuschen = (stoff: Baustoff) => giebelhaus(0, 8, [stube(stoff), dach("sattel", 4)]);

/**
 * The type parameter keeps the words as literal types, so a builder can pass its word straight on
 * to dach, giebel or tor without a cast.
 */
function kapitel<Wort extends string>(titel: string, woerter: readonly Wort[], baue: (wort: Wort) => Formteil) {
  // Builders run at once, while the module loads, so an exception in one stops the import and not
  // just a single sample.
  return woerter.map((wort): [string, Formteil] => [`${titel} ${wort}`, baue(wort)]);
}

/**
 * Each chapter varies one word and keeps the rest of the building fixed, so a failure points to
 * that word. Flat shapes get heights of their own: 0.4 m instead of 3 for a roof seen from the
 * eaves, 2 m instead of 5 behind a gable, 1 m instead of 6 for a flat or battlemented helm. In the
 * ornament chapter, zinnen yields false in place of the roof, which haus skips. There, achstuer(1)
 * puts a door in the middle axis, so ornaments are drawn together with a door and windows.
 */
export const MUSTERBUCH: [name: string, teil: Formteil][] = [
  ...kapitel("stoff", Object.keys(STOFF_FARBSCHLUESSEL) as Stoffart[], (art) => haeuschen({ art, umgebinde: true })),
  ...kapitel("stoff", MUSTER, (muster) =>
    haeuschen(fachwerk(muster, "gefach", { bruestung: muster === "weible" ? "raute" : undefined })),
  ),
  ...kapitel("fenster", FENSTER, (art) =>
    traufhaus(0, 5, [
      geschoss(
        3.4,
        "putz",
        fenster(1, 1.8, 2, art, GEWAENDE, LAEDEN, { verdachung: "bogen", sprossen: true, blumen: true }),
      ),
      geschoss(3, "putz", fenster(2, 0.9, 1.3, art), { maler: true }),
    ]),
  ),
  ...kapitel("tuer", TUERARTEN, (art) =>
    traufhaus(0, 8, [geschoss(4, "putz", tor(0.7, 2.8, 3, art), tor(4.5, 2.8, 3, art, { offen: true }))]),
  ),
  ...kapitel("dach", [...DAECHER, "shed", "tonne"], (form) =>
    traufhaus(0, 10, [stube(), dach(form, form === "flach" ? 0.4 : 3)]),
  ),
  ...kapitel("dach", ["giebel", "schlepp", "fledermaus"], (gaubeArt) =>
    traufhaus(0, 10, [stube(), dach("walm", 4, "biber", { gauben: [5], gaubeArt })]),
  ),
  ...kapitel("dach", ["piode", "legschindel", "stroh"], (deckung) =>
    traufhaus(0, 10, [stube(), dach("walm", 3, deckung)]),
  ),
  ...kapitel("giebel", [...DAECHER, "treppen", "schweif", "schweifstufen"], (form) =>
    giebelhaus(0, 8, [
      stube(),
      dach(form, form === "flach" ? 2 : 5, { kamine: [1] }),
      giebel(undefined, reihe(1), { blenden: 4 }),
    ]),
  ),
  ...kapitel("giebel", ["pferde", "stange", "sonne", "kreuz"], (art) =>
    giebelhaus(0, 8, [stube(), dach("sattel", 4), giebel("putz", art)]),
  ),
  ...kapitel("helm", HELME, (helm) =>
    turm(0, 4, 5, "putz", { helm, helmH: helm === "flach" || helm === "zinnen" ? 1 : 6 }),
  ),
  ...kapitel("zier", Object.keys(ZIER) as Zierart[], (art) =>
    traufhaus(0, 8, [
      geschoss(3, "putz", fenster(3), achstuer(1)),
      stube(),
      art !== "zinnen" && dach("sattel", 3),
      zier(art, ZIER[art]),
    ]),
  ),
  ...Object.entries(TEILE).flatMap(([art, [w, ...spielarten]]) =>
    spielarten.map((angaben): [string, Formteil] => [`teil ${art}`, { art, u: 0, w, ...angaben } as Formteil]),
  ),
];

/**
 * Returns the SVG of one sample. Parts wider than 12 m are allowed, as the 12 fixes the scale and
 * not the size of the part.
 */
export function zeichneMuster(muster: Formteil, pxJeMeter: number): string {
  // A constant draw makes the picture repeatable: the same sample at the same scale gives the same
  // text.
  const zufall = () => 0.3;
  // The later properties win over those from loeseBaupalette, so the parts draw from the same
  // constant source and kreuz is on whatever the colours say.
  const palette = { ...loeseBaupalette(VR_FARBEN, zufall), zufall, kreuz: true };
  // The pen gets 12 * pxJeMeter pixels for 12 m, for example 216 pixels at a scale of 18.
  const zeichne = () => zeichneFormteil(neuerMeterstift(0, 0, 12 * pxJeMeter, 12), muster, palette, "#5f7486");
  // bindeNennbreite returns a wrapped function, hence the second call. Its 12 must match the width
  // given to the pen, or code that asks for the current nominal width would reckon with another
  // scale.
  return bindeNennbreite(12, zeichne)();
}
