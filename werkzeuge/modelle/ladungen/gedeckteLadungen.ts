// Was im gedeckten Wagen fährt. Man sieht es nur durch die offene Tür, also steht es nur dort.
import { KISTENWAGEN_RAUM } from "../../../src/zug/wagen/gueterwagen.ts";
import { KISTEN, type Kistengut, type Kistenmarke } from "../../../src/zug/waren/warentabelle.ts";
import { reihe } from "../baukasten/formen.ts";
import {
  feld,
  type Gestalt,
  gestapelt,
  gestreut,
  gewendet,
  klotz,
  type Ladung,
  type Ladungstafel,
  type Mass,
  mitten,
} from "./ladung.ts";
import { blechtrommel, fass, kaeselaib, tonne } from "./stuecke/gefaesse.ts";
import { fahrrad, moebel } from "./stuecke/geraete.ts";
import { block } from "./stuecke/halbzeug.ts";
import { blueten, glaeser, kiste, kistenseiten, korb, steige } from "./stuecke/kisten.ts";
import { ballen, lagenbund, ring, rolle, sack } from "./stuecke/packen.ts";
import { erlegtesReh, wildstange } from "./stuecke/tiere.ts";

/**
 * Shared by the entries of GEDECKTE_LADUNGEN below: whichever way a Ladung is built here, its
 * extras ask for the open door, because without it the load could not be seen.
 */
const TUER_OFFEN = { wagen_tuer: "offen" };
/**
 * EINBLICK_M is the length along the wagon that must be filled with pieces, and WAND_Z is where
 * the outer face of the front row stands, measured from the middle of the wagon.
 */
const [EINBLICK_M, WAND_Z] = [1.7, 1.22];
const { breiteM, hoeheM } = KISTENWAGEN_RAUM;

/** Vorn eine angebrochene Reihe, dahinter eine volle. Mit `stirn` schauen die Stücke mit dem Ende heraus. */
const inDerTuer = (stueck: Gestalt, stirn = false, anders: Partial<Mass> = {}): Ladung => ({
  stueck,
  extras: TUER_OFFEN,
  // Builds only what the doorway shows: one or two rows per side and a dark block in place of
  // everything behind them. `anders` changes the pieces here, while the single `stueck` is handed
  // on with its own measures.
  voll(teil, eigenes) {
    const mass = { ...eigenes, ...anders };
    // A Gestalt lies along x, so with `stirn` its width runs along the wagon and its length goes
    // into the depth. Tapeten with l 0.7 and b 0.28 give breit 0.28 and tief 0.7.
    const [breit, tief] = stirn ? [mass.b, mass.l] : [mass.l, mass.b];
    // A piece taller than the wagon's inner height still gets one layer.
    const lagen = Math.max(1, Math.floor(hoeheM / mass.h));
    // The second row is drawn only close up, and only if two depths fit between the wall and the
    // middle. A depth of 0.6 fits (1.2 of 1.22), one of 0.7 does not.
    const zweiReihen = mass.nah && 2 * tief <= WAND_Z;
    // Half the depth left over behind the rows. The block reaches this far to both sides of the
    // middle and touches the backs of the pieces; under 2 cm it is left out.
    const kern = WAND_Z - (zweiReihen ? 2 : 1) * tief;
    if (kern > 0.02) teil.fein(feld("schatten", "#2c2219"), klotz(2.4, lagen * mass.h - 0.05, 2 * kern));
    // The half turn lets the same placing towards +z serve the opposite door. Each side draws its
    // own wurf values, so the two stacks differ.
    for (const seite of [teil, gewendet(teil, Math.PI)]) {
      // Rounded up, so that the pieces cover at least EINBLICK_M: a width of 0.28 gives 7 columns.
      for (const x of mitten(Math.ceil(EINBLICK_M / breit), breit + 0.01)) {
        // The front row reaches 40 to 85 percent of the height if a full row stands behind it,
        // otherwise 70 to 100 percent. With 6 layers that is 2 to 5, or 4 to 6.
        const vorn = Math.max(1, Math.round(lagen * (zweiReihen ? 0.4 + 0.45 * mass.wurf() : 0.7 + 0.3 * mass.wurf())));
        // Pairs of layer and distance from the wall, counted in piece depths to the centre of the
        // piece. The back row begins at the front row's top layer, since what lies lower is
        // hidden: with 6 layers and vorn 3, the front holds layers 0 to 2 and the back 2 to 5.
        const plaetze = [
          ...reihe(vorn, (lage) => [lage, 0.5]),
          ...reihe(zweiReihen ? lagen - vorn + 1 : 0, (k) => [vorn - 1 + k, 1.5]),
        ];
        for (const [lage, reihen] of plaetze) {
          const platz = seite.an(x + 0.05 * (mass.wurf() - 0.5), lage * mass.h, WAND_Z - reihen * tief);
          // Kleines in der hinteren Reihe liegt im Dunkeln und darf schlicht sein.
          stueck(stirn ? gewendet(platz) : platz, reihen > 1 && mass.l <= 0.6 ? { ...mass, nah: false } : mass);
        }
      }
    }
  },
});

/** Das Modell ist eine Reihe quer über den Wagen; die Anordnung füllt ihn mit solchen Reihen. */
function kistenreihen(gut: string, bild: Kistengut): Ladung {
  const { l, b, h } = bild;
  const [quer, hoch] = [Math.floor(breiteM / b), Math.floor(hoeheM / h)];
  // Fills 5.8 m of length with rows of depth l; if there are more than two layers, every second
  // row stays one lower. With l 0.6 and hoch 4 that makes 9 rows of 4, 3, 4, 3 and so on.
  const anordnung = mitten(Math.floor(5.8 / l), l).flatMap((x, nr) =>
    reihe(hoch - (hoch > 2 ? nr % 2 : 0), (lage) => [x, 0, lage * h, 0]),
  );
  return {
    stueck: kiste(bild, gut),
    extras: { ...TUER_OFFEN, kisten: { quer, hoch, l, h }, anordnung },
    voll(teil, mass) {
      // The block is slightly smaller than the l and h by which the arrangement moves it, which
      // leaves a visible joint between rows and layers.
      teil.grob(gestreut("kiste", bild.holz, mass.wurf), klotz(l - 0.015, h - 0.006, quer * b));
      // The sides are told the width of the whole row and get a wurf fixed at 0, so nothing drawn
      // from it can vary from crate to crate.
      kistenseiten(teil, bild, gut, { ...mass, b: quer * b, wurf: () => 0 });
    },
  };
}

/**
 * Colour of the sack, then of its band, parted by exactly one space because tafelAus splits there.
 * Weizen has only one word, so its band arrives as undefined.
 */
const SAECKE: Readonly<Record<string, string>> = {
  Weizen: "#c4a15c",
  Reis: "#e3d6b2 #b0412e",
  Mehl: "#ece6d8 #3d5f8c",
  Zucker: "#f1eee6 #2f5a9a",
  Salz: "#dde2e4 #b03a2e",
  Kaffee: "#9c9a6c #3f4a2e",
  Zement: "#9b9a94 #3b3d40",
  Gips: "#e6e2d6 #7a6a52",
  Dünger: "#8a6b47 #d8cfa8",
  Kakaobohnen: "#8d6c49 #3a2a1c",
  Marroni: "#9b7a52 #a8402e",
  Roggen: "#a88f5a",
  Gerste: "#d6bf7c #7a6a3a",
  Hafer: "#c9b98e #6a5a32",
  Mais: "#d9a43a #3f6a2e",
  Malz: "#b07a3e #5a3a1c",
  Hülsenfrüchte: "#a8946a #5f8a3a",
  Futtermittel: "#8f7a52 #3f3a2a",
  Chilesalpeter: "#eae6dc #c0392b",
  Soda: "#ecebe6 #5b6470",
  Zichorie: "#7a5a3a #2f5a9a",
  Nüsse: "#a07a4a #c9a227",
  Gewürze: "#b8956a #a8402e",
  Holzkohle: "#3a3632 #9a8a6a",
  Schwefel: "#e4cf5a #6a5a1a",
  Kaolin: "#f2f0ea #9a9a9a",
  Graphit: "#5a5e62 #cfd2d4",
  Ölsaaten: "#8a7246 #d8c27a",
  Trockenobst: "#9b6a4a #5e3a6e",
};

const BALLEN: Readonly<Record<string, string>> = {
  Baumwolle: "#efebe0 #5b5e63",
  Wolle: "#d9ccab #8a6d45",
  Tabak: "#7f5730 #d1b98a",
  Leinen: "#d6ccb0 #7a6a4c",
  Hopfen: "#b9c27e #5d6e2e",
  Rohseide: "#f0e4c2 #b8902e",
  Strohwaren: "#d4bd72 #8a6d3a",
  Flachs: "#d8c99a #8a7a4a",
  Hanf: "#b8a670 #6a5a32",
  Jute: "#c2a46a #4a3a22",
  Garn: "#f3efe6 #2f5a9a",
  Kautschuk: "#4a3a2e #8a7a6a",
};

const BUNDE: Readonly<Record<string, string>> = {
  Kork: "#a87a4e #5a3a22",
  Häute: "#8a5a3c #c9b28a",
  Leder: "#a9764a #4a3020",
  Stockfisch: "#cfc4a6 #6a6050",
  Zellstoff: "#e8e4da #7a7a7a",
  Säcke: "#b89a62 #6a5032",
};

/** Holz, Marke und ihre Farbe */
const MARKENKISTEN: Readonly<Record<string, string>> = {
  Kondensmilch: "#d2b583 schild #2f5a9a",
  Konserven: "#b08a58 uhr #a8322a",
  Suppenwürze: "#c9a36a band #e0b422",
  Zigarren: "#9a5f3a schild #d8b85a",
  Butter: "#dcc79a rosette #e0b83a",
  Margarine: "#cdb484 band #d88a2a",
  Fleischwaren: "#a8875a sohle #9a3028",
  Feingebäck: "#d8bd8c rosette #8a4a22",
  Süßwaren: "#d8bd8c tupfen #d0507a",
  Teigwaren: "#cdb07a band #2f5a9a",
  Hefe: "#b9a074 stempel #6a5a32",
  Keramik: "#a8875a uhr #a8502f",
  Porzellan: "#c9ab78 stempel #2f4f9a",
  Tafelglas: "#b39266 schild #9cc4c0",
  Seife: "#c9ab78 schild #5f8a4a",
  Kerzen: "#cdb484 band #f2ece0",
  Zündhölzer: "#c9a36a schild #d8a822",
  Gummiwaren: "#9c7a52 uhr #33302e",
  Werkzeuge: "#8a6a44 reifen #3b3f44",
  Elektrowaren: "#b08a58 rosette #c8a02a",
  Nähmaschinen: "#9c7a52 stempel #23201e",
  Spielwaren: "#d2b583 tupfen #c0392b",
};

/**
 * Each Gestalt is made once, when the table is built, and then shared by all drawings. The rows
 * use the defaults of inDerTuer; a Ware that needs `stirn` or other measures has to be entered by
 * hand below.
 */
function tafelAus(
  zeilen: Readonly<Record<string, string>>,
  gestalt: (worte: string[], gut: string) => Gestalt,
): Ladungstafel {
  return Object.fromEntries(
    Object.entries(zeilen).map(([gut, zeile]) => [gut, inDerTuer(gestalt(zeile.split(" "), gut))]),
  );
}

const tapeten = rolle(["#b85a5a", "#5a7aa8", "#6a9a6a", "#d8c070"], "#ebe5d6");

/**
 * Later entries replace earlier ones of the same name, so a line written out here wins over the
 * tables spread above it. The cast on `marke` switches off the compiler's check: the middle word
 * in MARKENKISTEN must be spelled as in Kistenmarke.
 */
export const GEDECKTE_LADUNGEN: Ladungstafel = {
  ...Object.fromEntries(Object.entries(KISTEN).map(([gut, bild]) => [gut, kistenreihen(gut, bild)])),
  ...tafelAus(SAECKE, ([farbe, band]) => sack(farbe, band)),
  ...tafelAus(BALLEN, ([farbe, band]) => ballen(farbe, band)),
  ...tafelAus(BUNDE, ([farbe, schnur]) => lagenbund(farbe, schnur)),
  ...tafelAus(MARKENKISTEN, ([holz, marke, farbe], gut) => kiste({ holz, marke: marke as Kistenmarke, farbe }, gut)),
  Obst: inDerTuer(steige(["#b8322a", "#c8b03a", "#8aa83a"])),
  Gemüse: inDerTuer(steige(["#6f9a48", "#6a3a66", "#d8782a"])),
  Frühgemüse: inDerTuer(steige(["#8ab850", "#c8402a", "#e8e4c8"])),
  Zitrusfrüchte: inDerTuer(steige(["#e8861e", "#ecd032"])),
  Tafeltrauben: inDerTuer(steige(["#4a2f5e", "#a8bc58"]), false, { h: 0.28 }),
  Eier: inDerTuer(steige(["#f2ead8", "#e0c49a"])),
  Blumenzwiebeln: inDerTuer(steige(["#a8703a", "#c89a5a"])),
  Spargel: inDerTuer(steige(["#ece4c8"], "stange")),
  Fisch: inDerTuer(steige(["#9aa8a0"], "stange", "#9c8a68")),
  Seefisch: inDerTuer(steige(["#8a9cb0"], "stange", "#8f8570")),
  Mineralwasser: inDerTuer(steige(["#4f8a62"], "flasche", "#a8875a")),
  Schnittblumen: inDerTuer(korb(blueten)),
  Glas: inDerTuer(korb(glaeser)),
  Hering: inDerTuer(tonne("#9a8058", "#5a4a30")),
  Anilin: inDerTuer(fass("#7a5634", "#5b3f8c"), true),
  Karbid: inDerTuer(blechtrommel),
  Käse: inDerTuer(kaeselaib),
  Eis: inDerTuer(block("porzellan", "#c4dde8")),
  Draht: inDerTuer(ring("stahl", "#7a8088")),
  Seile: inDerTuer(ring("seil", "#c8b07a")),
  Papier: inDerTuer(rolle(["#ece8dd"], "#8a6a44"), true),
  Linoleum: inDerTuer(rolle(["#7a6a4a", "#7a3a2e", "#4a5f48"], "#3a3a3a"), true, { l: 1.2 }),
  Tapeten: inDerTuer(tapeten, true, { l: 0.7, b: 0.28, h: 0.28 }),
  Fahrräder: { ...gestapelt(fahrrad, { laengs: 1, quer: 6, hoch: 1, luft: [0, 0.17] }), extras: TUER_OFFEN },
  Möbel: inDerTuer(moebel),
  Wild: { voll: wildstange, stueck: erlegtesReh, extras: TUER_OFFEN },
};
