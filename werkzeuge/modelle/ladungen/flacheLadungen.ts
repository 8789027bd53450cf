// Was auf Rungenwagen, Plattformwagen und im Viehwagen fährt.
import {
  feld,
  type Gestalt,
  gestapelt,
  gewendet,
  klotz,
  type Ladung,
  type Ladungstafel,
  type Mass,
  mitten,
  type Stapelplan,
  stapel,
} from "./ladung.ts";
import { kreuzstapel } from "./offeneLadungen.ts";
import { fass, glasballon, kessel, milchkanne } from "./stuecke/gefaesse.ts";
import { automobil, landmaschine, maschine, mast, trommel } from "./stuecke/geraete.ts";
import { barren, block, gussstueck, roehre, schiene, stabbund, stamm, traeger } from "./stuecke/halbzeug.ts";
import { lagenbund } from "./stuecke/packen.ts";
import { huehnerkaefig, PFERD, RIND, SCHAF, SCHWEIN, type Tierbau, tier, unterBoden } from "./stuecke/tiere.ts";

const OHNE_BORDE = { wagen_waende: "ab" };
/**
 * Both the height of the bearers and the floor of the stack on top, so the two cannot drift apart.
 */
const KANTHOLZ = 0.12;

/** Langes liegt auf Kanthölzern, damit eine Kette darunter kommt; die Borde sind abgenommen. */
const aufHoelzern = (stueck: Gestalt, plan: Stapelplan, anders: Partial<Mass> = {}): Ladung => ({
  stueck,
  extras: OHNE_BORDE,
  voll(teil, mass) {
    // Three bearers across the wagon, 1.9 apart and centred on it.
    teil.grob(
      feld("holz", "#8a6a45"),
      mitten(3, 1.9).map((x) => klotz(0.16, KANTHOLZ, 2.6).nach(x)),
    );
    // anders changes the measures for the full load only; the single piece keeps those of the
    // good. boden comes last and replaces any value in the plan.
    stapel(teil, stueck, { ...mass, ...anders }, { ...plan, boden: KANTHOLZ });
  },
});

/**
 * For pieces that stand side by side in one layer with the boards taken off, so hoch is fixed at
 * 1.
 */
const einzeln = (stueck: Gestalt, laengs: number, quer: number, luft: [number, number]): Ladung => ({
  ...gestapelt(stueck, { laengs, quer, hoch: 1, luft }),
  extras: OHNE_BORDE,
});

/** Die Böden schauen zur Seite. */
const faesser = (holz: string, reif?: string): Ladung => ({
  stueck: fass(holz, reif),
  voll(teil, mass) {
    // The barrels are turned, so their b counts along the wagon: with 0.6, 5.75 / 0.6 gives 9 in a
    // row. There are two rows across.
    const [laengs, quer] = [Math.floor(5.75 / mass.b), 2];
    // Barrels higher than 0.9 lie in one layer, smaller ones in two, the upper ones in the hollows
    // between the lower.
    const plan = { laengs, quer, hoch: mass.h > 0.9 ? 1 : 2, gedreht: true, imSattel: true };
    // From afar each barrel is stretched to 1.3, so two of them fill the width of 2.6 and the gap
    // below becomes 0. Near by, a length of 0.8 leaves a gap of 1.0.
    const l = mass.nah ? mass.l : 1.3;
    stapel(teil, fass(holz, reif), { ...mass, l }, { ...plan, luft: [0, 2.6 - 2 * l] });
    // Fills that gap with a third row if three lengths fit: 3 times 0.8 is 2.4 and fits, 3 times
    // 0.9 is 2.7 and does not. Only its ends could be seen between the others, so it uses the
    // simpler far shape.
    if (mass.nah && 3 * mass.l < 2.6)
      stapel(teil, fass(holz, reif), { ...mass, nah: false }, { ...plan, quer: 1, luft: [0, 0] });
  },
});

/** Großvieh steht quer, abwechselnd mit dem Kopf zur einen und zur anderen Seite. */
const grossvieh = (bau: Tierbau, anzahl: number): Ladung => ({
  stueck: tier(bau),
  voll(teil, mass) {
    // Shares 5.5 of length evenly: six animals stand about 0.92 apart, five 1.1.
    for (const [nr, x] of mitten(anzahl, 5.5 / anzahl).entries()) {
      // A quarter turn to one side or the other sets the animal across the wagon. The fixed 0.25
      // radians and a small random part keep the row from looking too regular.
      tier(bau)(gewendet(teil.an(x), (nr % 2 ? 0.5 : -0.5) * Math.PI + 0.25 + 0.15 * mass.wurf()), mass);
    }
  },
});

const kleinvieh = (bau: Tierbau): Ladung => ({
  stueck: unterBoden(bau),
  voll(teil, mass) {
    // The upper deck: 0.96 plus its thickness of 0.04 gives the 1 at which the second group stands
    // below, so these values belong together.
    teil.fein(feld("brett", "#8a6a45"), klotz(5.8, 0.04, 2.55, 0.96));
    // Draws twice for each animal: first whether it faces the other way, then a small turn around
    // that direction. The order of placement therefore decides which animal gets which pose.
    const unruhig: Gestalt = (platz) =>
      tier(bau)(gewendet(platz, (mass.wurf() < 0.5 ? Math.PI : 0) + 0.7 * (mass.wurf() - 0.5)), mass);
    // Two decks of 5 by 3 make 30 animals near by; 5 by 2 make 20 from afar, with a wider gap
    // across so that they still spread over the floor.
    for (const boden of [0.02, 1])
      stapel(teil, unruhig, mass, {
        laengs: 5,
        quer: mass.nah ? 3 : 2,
        hoch: 1,
        boden,
        luft: [0.12, mass.nah ? 0.5 : 1.3],
      });
  },
});

/**
 * Made once, outside the table, since the same shape serves as load and as single piece.
 */
const KIRSCHBALLON = glasballon("#4c6a4e");

/**
 * Keys are the names of the goods and lead to the files, so renaming one breaks its lookup. An
 * entry without stueck, such as Petroleum, yields only the full model. Measures given after a plan
 * apply to the loaded wagon and must fit it together with the gaps: 13 rails of 0.16 with 12 gaps
 * of 0.02 are 2.32 wide, and two stacks of sheets of 2.6 with a gap of 0.2 are 5.4 long.
 */
export const FLACHE_LADUNGEN: Ladungstafel = {
  Holz: gestapelt(stamm, { laengs: 1, quer: 6, hoch: 4, imSattel: true, luft: [0, 0] }, { l: 5.6, b: 0.43, h: 0.43 }),
  Schnittholz: {
    ...gestapelt(
      lagenbund("#cfa874", "#6d5a32", "brett"),
      { laengs: 1, quer: 4, hoch: 4, luft: [0, 0.02] },
      { l: 5.6, b: 0.63, h: 0.36 },
    ),
    stueck: block("brett", "#cfa874"),
  },
  Schwellen: gestapelt(
    block("holz", "#4a3a2c"),
    { laengs: 16, quer: 1, hoch: 5, gedreht: true, luft: [0.05, 0] },
    { b: 0.3, h: 0.19 },
  ),
  Fassdauben: gestapelt(
    lagenbund("#c49a62", "#6d5a32", "brett"),
    { laengs: 5, quer: 3, hoch: 3, luft: [0.1, 0.04] },
    { b: 0.82, h: 0.4 },
  ),
  Stahl: aufHoelzern(stabbund, { laengs: 1, quer: 8, hoch: 3, luft: [0, 0.04] }, { l: 5.6, b: 0.26, h: 0.2 }),
  Schienen: aufHoelzern(schiene, { laengs: 1, quer: 13, hoch: 3, luft: [0, 0.02] }, { l: 5.8, b: 0.16, h: 0.16 }),
  Träger: aufHoelzern(traeger, { laengs: 1, quer: 8, hoch: 3, luft: [0, 0.08] }, { l: 5.8, b: 0.22, h: 0.3 }),
  Röhren: aufHoelzern(
    roehre("eisen", "#6a7178"),
    { laengs: 1, quer: 8, hoch: 4, imSattel: true, luft: [0, 0] },
    { l: 5.5, b: 0.32, h: 0.32 },
  ),
  Bleche: aufHoelzern(
    block("stahl", "#7b828a"),
    { laengs: 2, quer: 1, hoch: 9, luft: [0.2, 0] },
    { l: 2.6, b: 2.2, h: 0.05 },
  ),
  Aluminium: { ...kreuzstapel(barren("metall", "#c9cdd1"), 0.77, 0), extras: OHNE_BORDE },
  Gusswaren: einzeln(gussstueck, 5, 3, [0.12, 0.25]),
  Maschinen: einzeln(maschine, 2, 2, [0.7, 0.1]),
  Landmaschinen: einzeln(landmaschine, 3, 2, [0.08, 0.1]),
  Automobile: einzeln(automobil, 1, 1, [0, 0]),
  Kabel: gestapelt(trommel(feld("gummi", "#23262a")), {
    laengs: 4,
    quer: 2,
    hoch: 1,
    gedreht: true,
    luft: [0.12, 0.5],
  }),
  Drahttrommel: gestapelt(trommel(feld("kupfer", "#b0673c")), {
    laengs: 4,
    quer: 2,
    hoch: 1,
    gedreht: true,
    luft: [0.12, 0.5],
  }),
  Mast: { ...gestapelt(mast, { laengs: 1, quer: 4, hoch: 2, luft: [0, 0.1] }, { l: 7.65 }), extras: OHNE_BORDE },

  Wein: faesser("#6f4329"),
  Bier: faesser("#9b7040"),
  Most: faesser("#8e683c"),
  Branntwein: faesser("#7a5030", "#7a2a22"),
  Spiritus: faesser("#8a7a5a", "#2f4a7a"),
  Melasse: faesser("#4a3020"),
  Harz: faesser("#a07848", "#6d5a32"),
  Pflanzenöl: faesser("#8a6a3a", "#9a8a2a"),
  Olivenöl: faesser("#7a6a3a", "#3f5a2a"),
  Petroleum: { voll: kessel },
  Milch: gestapelt(milchkanne, { laengs: 13, quer: 5, hoch: 1, luft: [0.05, 0.15] }),
  Schwefelsäure: gestapelt(glasballon("#a9c4b2", true), { laengs: 10, quer: 4, hoch: 1, luft: [0.08, 0.2] }),
  // Ohne Anordnung steht das Modell auf jedem der 24 Plätze, und als Stück dient es auch.
  Kirsch: { voll: KIRSCHBALLON, extras: { anordnung: undefined } },

  Vieh: grossvieh(RIND, 6),
  Pferde: grossvieh(PFERD, 5),
  Schweine: kleinvieh(SCHWEIN),
  Schafe: kleinvieh(SCHAF),
  Geflügel: gestapelt(huehnerkaefig, { laengs: 5, quer: 2, hoch: 4, luft: [0.1, 1.2] }),
};
