// Was im offenen Wagen fährt.
import { reihe, strich } from "../baukasten/formen.ts";
import {
  feld,
  type Gestalt,
  gestapelt,
  gestreut,
  gewendet,
  klotz,
  type Ladung,
  type Ladungstafel,
  mitten,
  stapel,
} from "./ladung.ts";
import { haufen } from "./schuettung.ts";
import { barren, block, christbaum, roehre } from "./stuecke/halbzeug.ts";
import { ballen, lagenbund } from "./stuecke/packen.ts";

/**
 * A Ware given to `steine` needs its colour here, because it is looked up by name.
 */
export const STEINFARBEN: Readonly<Record<string, string>> = { Ziegel: "#a8502f", Pflastersteine: "#7f8286" };

/** Ein Packen aus Steinen: laengs x hoch x quer, die Fugen nur aufgemalt. */
export const steinpacken =
  (farbe: string, laengs: number, hoch: number, quer: number): Gestalt =>
  (teil, { l, b, h, nah, wurf }) => {
    teil.grob(gestreut("stein", farbe, wurf), klotz(l, h, b));
    if (!nah) return;
    // Joints of one face as a flat grid centred on the origin, pushed out to `z`. n fields need n
    // - 1 lines: 4 stones over 0.94 have joints at -0.235, 0 and 0.235, and a single stone has
    // none.
    const fugen = (n: number, weit: number, m: number, breit: number, z: number) => [
      mitten(n - 1, weit / n).map((u) =>
        strich(
          [
            [u, -breit / 2],
            [u, breit / 2],
          ],
          0.012,
          z,
        ),
      ),
      mitten(m - 1, breit / m).map((v) =>
        strich(
          [
            [-weit / 2, v],
            [weit / 2, v],
          ],
          0.012,
          z,
        ),
      ),
    ];
    const dunkel = feld("fuge", farbe, 0.3);
    // The grid is centred, so it is first raised to half the height. The long sides come from this
    // line, the ends from the next one with a quarter turn.
    teil.an(0, h / 2).beidseits.fein(dunkel, fugen(laengs, l, hoch, h, b / 2));
    gewendet(teil.an(0, h / 2)).beidseits.fein(dunkel, fugen(quer, b, hoch, h, l / 2));
    // Tipping the grid about x turns its distance `z` into height, so `h` puts the joints on the
    // top face. The underside gets none.
    teil.mit((form) => form.dreheX(-Math.PI / 2)).fein(dunkel, fugen(laengs, l, quer, b, h));
  };

const steine = (gut: string): Ladung => ({
  voll(teil, mass) {
    // Whole stones only; the painted ones stretch a little to fill the pack. A stone of 0.25 by
    // 0.12 gives 4 lengthwise and 11 across.
    const [laengs, quer] = [Math.round(0.95 / mass.l), Math.round(1.28 / mass.b)];
    // Twelve packs, two abreast. They are 0.94 long at a spacing of 0.96 and 1.28 wide with
    // centres 1.30 apart, which leaves 2 cm between neighbours both ways.
    for (const x of mitten(6, 0.96)) {
      for (const z of [-0.65, 0.65]) {
        // Between 1.05 and 1.35 m, rounded to full layers. The pack's height is then worked out
        // again from `hoch`, so that the joints fall on real stone heights; stones of 0.065 give
        // 16 to 21 layers.
        const hoch = Math.round((1.05 + 0.3 * mass.wurf()) / mass.h);
        steinpacken(
          STEINFARBEN[gut],
          laengs,
          hoch,
          quer,
        )(teil.an(x, 0, z), { ...mass, l: 0.94, b: 1.28, h: hoch * mass.h });
      }
    }
  },
});

/** Kreuzweise geschichtet, bis über die Bordwand; von weitem bleibt je Stapel ein Klotz. */
export const kreuzstapel = (stueck: Gestalt, hoehe = 1.3, verdeckt = 0.7): Ladung => ({
  stueck,
  voll(teil, mass) {
    // Thin pieces count as at least 0.11 high, which keeps the number of layers small.
    const [kante, h] = [1, Math.max(0.11, mass.h)];
    for (const x of mitten(3, 1.85)) {
      for (const z of [-0.62, 0.62]) {
        const platz = teil.an(x, 0, z);
        // Close up the solid base ends at `verdeckt` and the rest is layered; from afar it takes
        // all but one layer. With the defaults and h 0.11 that is a base of 0.7 under 5 layers, or
        // one of 1.19 under a single layer.
        const sockel = mass.nah ? verdeckt : hoehe - h;
        // The base is the piece itself stretched to the full square, so it keeps the same surface
        // and colour. It drops out when no height is left for it.
        if (sockel > 0) stueck(platz, { ...mass, l: kante, b: kante, h: sockel });
        for (const lage of reihe(Math.round((hoehe - sockel) / h), (k) => k)) {
          // A further quarter turn per layer makes the bars cross those below.
          const schicht = gewendet(platz.an(0, sockel + lage * h), (lage * Math.PI) / 2);
          // Four bars of 0.19 with gaps of 0.07 span 0.97, just inside the edge of 1, so a turned
          // layer covers the same square.
          stapel(schicht, stueck, { ...mass, l: kante, b: 0.19, h }, { laengs: 1, quer: 4, hoch: 1, luft: [0, 0.07] });
        }
      }
    }
  },
});

const quadern = (farbe: string, adern: string): Ladung => {
  const stueck = block("stein", farbe, adern);
  return {
    stueck,
    voll(teil, mass) {
      for (const x of mitten(4, 1.42)) {
        // The blocks turn by at most 0.06 either way. The gaps of 0.17 lengthwise and 0.19 across
        // leave room for that.
        for (const z of [-0.62, 0.62])
          stueck(gewendet(teil.an(x, 0, z), 0.12 * (mass.wurf() - 0.5)), {
            ...mass,
            l: 1.25,
            b: 1.05,
            h: 1.15 + 0.45 * mass.wurf(),
          });
      }
    },
  };
};

/**
 * The lower two of five layers are one dark block up to 0.92 m, so 60 of the 100 bales are really
 * drawn.
 */
const gepresst = (farbe: string, schnur: string) =>
  gestapelt(
    ballen(farbe, schnur, 2),
    { laengs: 5, quer: 4, hoch: 5, verdeckt: [2, feld("sack", farbe, 0.6)] },
    { l: 1.12, b: 0.64, h: 0.46 },
  );

const erz = (farbe: string, beimischung: string) => haufen(farbe, { korn: 0.13, beimischung, lage: "schwer" });

/**
 * Without `korn` a heap is a bare surface, as with Sand, Rohphosphat and Kiesabbrände. Heaps and
 * `steine` bring no single `stueck`. Tonrohre lie across the wagon in the hollows of the layer
 * below: of 4 layers the lower 2 are a block, and above it lie 14 and then 13 pairs.
 */
export const OFFENE_LADUNGEN: Ladungstafel = {
  Kohle: haufen("#2c2d32", { korn: 0.14, beimischung: "#41434a" }),
  Braunkohle: haufen("#45342a", { korn: 0.12 }),
  Briketts: haufen("#2f2926", { korn: 0.13, art: "ziegel" }),
  Koks: haufen("#55585e", { korn: 0.11, lage: "leicht" }),
  Torf: haufen("#5a4431", { korn: 0.18, art: "ziegel", lage: "leicht" }),
  Gerbrinde: haufen("#7a4e2e", { korn: 0.2, art: "scheit", beimischung: "#b08050", lage: "leicht" }),
  Stein: haufen("#8f8a7e", { korn: 0.24 }),
  Granit: haufen("#94908f", { korn: 0.3, art: "ziegel", beimischung: "#a8908a" }),
  Kalk: haufen("#dcd8c8", { korn: 0.17 }),
  Kreide: haufen("#efece2", { korn: 0.12 }),
  Bims: haufen("#c9c1ac", { korn: 0.09, art: "knolle", lage: "leicht" }),
  Sand: haufen("#cdb47e"),
  Ton: haufen("#9a8672", { korn: 0.22, art: "knolle" }),
  Schutt: haufen("#8a8174", { korn: 0.15, art: "ziegel", beimischung: "#a0553a" }),
  Schamotte: haufen("#d0b183", { korn: 0.14, art: "ziegel" }),
  Kalisalz: haufen("#dcc4b8", { korn: 0.08, beimischung: "#c48672" }),
  Rohphosphat: haufen("#b3a482"),
  Kiesabbrände: haufen("#6a3230", { lage: "schwer" }),
  Kartoffeln: haufen("#a88252", { korn: 0.1, art: "knolle" }),
  Zuckerrüben: haufen("#d6c9a9", { korn: 0.14, art: "ruebe", beimischung: "#9a8f66", lage: "leicht" }),
  Bauxit: erz("#b0603c", "#d09a70"),
  Eisenerz: erz("#74402f", "#54423c"),
  Bohnerz: haufen("#7d5430", { korn: 0.07, art: "knolle", lage: "schwer" }),
  Bleierz: erz("#5d636d", "#9aa1ac"),
  Kupfererz: erz("#5c5a4a", "#3f8f74"),
  Manganerz: erz("#37323a", "#57495a"),
  Zinkerz: erz("#7d6a52", "#b09a6a"),
  Schwefelkies: erz("#857f58", "#c8b450"),
  Eisen: kreuzstapel(barren("eisen", "#6a5244")),
  Kupfer: kreuzstapel(barren("kupfer", "#b36a3c")),
  Zinn: kreuzstapel(barren("metall", "#b5b9bd")),
  Blei: kreuzstapel(barren("blei", "#5d636b")),
  Zink: kreuzstapel(block("metall", "#9aa0a6")),
  Asphalt: kreuzstapel(barren("pech", "#2f2b29")),
  Marmor: quadern("#e2dfd7", "#8d949a"),
  Sandstein: quadern("#b8ad86", "#948862"),
  Ziegel: steine("Ziegel"),
  Pflastersteine: steine("Pflastersteine"),
  Schiefer: gestapelt(
    lagenbund("#4b5159", undefined, "stein"),
    { laengs: 6, quer: 3, hoch: 4, luft: [0.08, 0.08], verdeckt: [2, feld("stein", "#33373d")] },
    { l: 0.88, b: 0.78, h: 0.33 },
  ),
  Tonrohre: gestapelt(
    roehre("porzellan", "#8a4a2a"),
    {
      laengs: 14,
      quer: 2,
      hoch: 4,
      gedreht: true,
      imSattel: true,
      luft: [0, 0.02],
      verdeckt: [2, feld("stein", "#4a2a1a")],
    },
    { l: 1.26, b: 0.4, h: 0.4 },
  ),
  Heu: gepresst("#a9a562", "#6d6636"),
  Stroh: gepresst("#d8bf6a", "#8a7238"),
  Christbäume: {
    stueck: christbaum,
    voll(teil, mass) {
      // Fills the space under the trees. It reaches 1.05 while the stack begins at 0.8, so the
      // lowest trees sink into it and no gap shows.
      teil.fein(feld("nadeln", "#22382a"), klotz(5.6, 1.05, 2.5));
      // The second half is turned round, so its trees point the other way. Each half is moved out
      // by 1.3 with trees 3 long, and the two overlap by 0.4 in the middle.
      for (const haelfte of [teil, gewendet(teil, Math.PI)]) {
        // Wraps christbaum so that each tree in the stack gets its own tilt of up to 0.14, while
        // the single `stueck` stays level.
        const schraeg: Gestalt = (platz, baum) =>
          christbaum(
            platz.mit((form) => form.dreheZ(0.14 * baum.wurf())),
            baum,
          );
        // Layers of 5, 4 and 5 trees per half. The negative gap pushes neighbours into each other
        // by 2 cm.
        stapel(
          haelfte.an(1.3),
          schraeg,
          { ...mass, l: 3, b: 0.5, h: 0.52 },
          { laengs: 1, quer: 5, hoch: 3, imSattel: true, boden: 0.8, luft: [0, -0.02] },
        );
      }
    },
  },
};
