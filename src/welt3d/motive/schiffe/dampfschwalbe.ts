// Der kleine Schraubendampfer für den Ortsverkehr.
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";
import { blass, gruppe, reihe, versetzt, type Weg } from "../skizze.ts";
import { AUSFLUEGLER, herr, SCHIFFSFUEHRER, zeichneSitzende, zeichneStehende } from "./leute.ts";
import {
  anstieg,
  entlang,
  SCHIFFSFARBEN as F,
  linieEntlang,
  type Schiffstift,
  type Schiffszeichner,
  type Sprung,
  schiffStift,
  zeichneFlagge,
  zeichneKielwasser,
  zeichneReling,
  zeichneRumpf,
  zeichneSonnendach,
} from "./schiffStift.ts";

/**
 * Hull colour and the stripe that goes with it, picked as a pair.
 */
const ANSTRICHE = [
  [F.rumpf, F.gruen],
  [F.rumpf, "#8a3a2e"],
  ["#3e5446", "#d8c088"],
];
const FAHRGAESTE = [
  AUSFLUEGLER.imStrohhut,
  AUSFLUEGLER.helleDame,
  AUSFLUEGLER.grueneDame,
  AUSFLUEGLER.imFilzhut,
  { ...herr("#e8e0d0", "#5a4a3a", "stroh", "#d0bc80"), weste: "#3a3a30" },
];
/**
 * Fraction of the length, used by the funnel and by the gap the passengers leave for it.
 */
const SCHLOT_BEI = 0.56;

/**
 * Walks from the stern to 3.6 m before the bow, where the helmsman's place begins, and seats
 * people 1.3 to 2.1 m apart. The list may stay empty.
 */
function fahrgaeste(p: Schiffstift, sprung: Sprung, zufall: Zufall): string[] {
  const leute: string[] = [];
  for (let u = 2.2; u < p.L - 3.6; u += 1.3 + 0.8 * zufall()) {
    // `continue` still runs the loop's step, so a skipped seat stays free. For L = 19 the funnel
    // stands at 10.64, which keeps 9.74 to 11.54 clear; elsewhere a quarter of the seats remain
    // empty.
    if (Math.abs(u - SCHLOT_BEI * p.L) < 0.9 || zufall() < 0.25) continue;
    const gast = { ...waehleAus(zufall, FAHRGAESTE), blick: zufall() < 0.5 ? 1 : -1 };
    leute.push(zeichneSitzende(p, u, sprung(u) + 0.42, { ...gast, hand: [0.22, -0.32] }));
  }
  return leute;
}

/**
 * The top is fixed at 5.9 m above the water, and the shaft's height is the rest above `deck`; a
 * higher deck shortens the funnel. The smoke starts at that same 5.9 and trails 6 m aft.
 */
function schlot(p: Schiffstift, deck: number): string[] {
  const u = SCHLOT_BEI * p.L;
  const fahne: Weg = [
    [-0.2, 0],
    [-1, 0.8, -3, 0.95],
    [-4.6, 1.15, -6, 0.8],
    [-4.2, 0.45, -2.4, 0.4],
    [-0.7, 0.3, 0.2, 0],
  ];
  return [
    p.kasten(u - 0.275, deck, 0.55, 5.9 - deck, "#262626"),
    p.kasten(u - 0.29, 4.2, 0.58, 0.18, F.messing, false),
    p.kasten(u - 0.33, 5.75, 0.66, 0.15, "#262626"),
    blass(p.pfad(versetzt(u, 5.9, 1, 1, fahne), F.rauch, false), 0.35),
  ];
}

export const zeichneDampfschwalbe: Schiffszeichner = (x, y, k, zufall, { richtung, flagge } = {}) => {
  const L = waehleAus(zufall, [19, 21, 17]);
  const [farbe, streifen] = waehleAus(zufall, ANSTRICHE);
  const p = schiffStift(x, y, k, L, richtung);
  const sprung = (u: number) => 0.95 + 0.4 * anstieg(u, 0.55 * L, L);
  // Returns a sheer line raised by `hoch`, so that stripe, bulwark and railing follow the curve of
  // the deck.
  const ueberDeck = (hoch: number) => (u: number) => sprung(u) + hoch;
  // The wheel stands 0.55 m ahead of the helmsman at L - 2.4, within reach of his outstretched
  // hand.
  const ruder = L - 1.85;
  // The passengers come before the bulwark, which covers their legs up to 0.45 m above deck. The
  // railing stands on that bulwark as far as L - 3 and on the bare deck ahead of it. The
  // passengers also use up a varying number of random values before the awning's colour is chosen,
  // so changing their loop changes that colour too.
  return gruppe("schiff dampfschwalbe", [
    zeichneKielwasser(p, 0.4, L - 0.2, 0.7),
    zeichneRumpf(p, sprung, [1, L - 0.35], [-0.15, 0.45], 1, farbe),
    p.pfad(
      [
        [0.95, 0],
        [L - 0.35, 0],
        [L - 0.3, 0.22],
        [0.5, 0.22],
      ],
      F.wasserpass,
      false,
    ),
    linieEntlang(p, 0.3, L - 0.25, 1.5, ueberDeck(-0.18), streifen, 2),
    ...fahrgaeste(p, sprung, zufall),
    p.eck([...entlang(0.6, L - 2.4, 1, sprung), ...entlang(0.6, L - 3.2, 1, ueberDeck(0.45)).reverse()], farbe, 0.8),
    linieEntlang(p, 0.7, L - 3.2, 1.5, ueberDeck(0.36), streifen),
    zeichneReling(p, 1, L - 1.2, 0.7, (u) => sprung(u) + (u < L - 3 ? 0.45 : 0), ueberDeck(0.95), F.stuetze),
    zeichneSonnendach(
      p,
      1.2,
      L - 3.4,
      3.3,
      F.sonnendach,
      waehleAus(zufall, ["#b8342a", F.gruen, "#d6c9a8"]),
      [...reihe(1.2, L - 4, 2.2), L - 3.4],
      1.4,
    ),
    ...schlot(p, sprung(SCHLOT_BEI * L)),
    zeichneStehende(p, L - 2.4, sprung(L - 2.4), SCHIFFSFUEHRER),
    p.strich(ruder, sprung(ruder), ruder, sprung(ruder) + 1, "#6a4a2e", 1.4),
    p.ring(ruder, sprung(ruder) + 1, 0.3, "#6a4a2e", 1.2),
    zeichneFlagge(p, flagge, 0.35, sprung(0.35), 2.2, 0.9),
  ]);
};
