// Worauf man vor dem Haus geht und steht.
import { feldmitten, je, nachbarn, schritte, zaehle } from "../../stift/teilung.ts";
import type { Linie, Punkt, Zeichenstift } from "../../stift/typen.ts";
import { zeichneRundbogen } from "../../stift/umriss.ts";
import { gespiegelt, senkrechte } from "../../stift/weg.ts";
import { GITTEREISEN, GUSSEISEN, HOF_LOCHFARBE } from "../festfarben.ts";
import { wahlfarbe } from "../palette.ts";
import type { Zierzeichner } from "./ziergrund.ts";

/**
 * Heights count from the floor the railing stands on, rand from its left end. The bars must end
 * inside the handrail so that it hides their tops: with hoehe 0.95 and lauf [0.92, 0.1] they stop
 * between 0.92 and 1.02.
 */
interface Gitterart {
  rand: number;
  abstand: number;
  stab: number;
  hoehe: number;
  /** Unterkante und Höhe des Handlaufs. */
  lauf: [number, number];
}

const ARKADENGITTER: Gitterart = { rand: 0.12, abstand: 0.16, stab: 0.05, hoehe: 0.95, lauf: [0.92, 0.1] };
const BALKONGITTER: Gitterart = { rand: 0.08, abstand: 0.12, stab: 0.03, hoehe: 0.95, lauf: [0.93, 0.07] };
const EISENGITTER: Gitterart = { rand: 0.08, abstand: 0.13, stab: 0.035, hoehe: 1, lauf: [0.98, 0.07] };
const HOLZGITTER: Gitterart = { rand: 0.08, abstand: 0.2, stab: 0.07, hoehe: 1, lauf: [0.98, 0.12] };

/**
 * The bars start art.rand after x0 and repeat up to the limit x1, while the handrail spans the
 * full width. It is drawn last, over the ends of the bars.
 */
function zeichneGitter(stift: Zeichenstift, x0: number, x1: number, v: number, farbe: string, art: Gitterart): string {
  return (
    stift.buendel(senkrechte(schritte(x0 + art.rand, x1, art.abstand), v, v + art.hoehe), farbe, art.stab) +
    stift.kasten(x0, v + art.lauf[0], x1 - x0, art.lauf[1], farbe, false)
  );
}

/** Höher steigt eine Treppe an der Wand entlang. */
const FREITREPPE = 1.2;

/** Der Umriss einer Treppe, die von `x0` nach `x1` auf `h` steigt. */
function stufenumriss(x0: number, x1: number, h: number, stufen: number): Punkt[] {
  // Each step gives two points, the foot and the top of its riser, so odd indexes are upper edges;
  // treppe relies on that. From 0 to 2 with h = 0.8 and four steps the last pair is (1.5, 0.6) and
  // (1.5, 0.8). The outline stops there, and the caller has to add the last tread.
  return zaehle(stufen).flatMap((k): Punkt[] => {
    const x = x0 + (k * (x1 - x0)) / stufen;
    return [
      [x, (k * h) / stufen],
      [x, ((k + 1) * h) / stufen],
    ];
  });
}

export const GAENGE: Zierzeichner<"treppe" | "laube" | "arkaden" | "balkon" | "ringhiera"> = {
  treppe(stift, { u, w, h, farbe = "stein" }, { teil, links, ton }) {
    const x = links + u;
    // A flight along the wall is chosen for a height above 1.2 or when the door of the lowest
    // storey has a v other than 0.
    const zurHohenTuer = h > FREITREPPE || !!teil.stock[0]?.tuer?.v;
    // A riser is about 0.18 high: h = 0.9 gives 5 steps. Low stairs still get two.
    const stufen = Math.max(2, Math.round(h / 0.18));
    // The steps take the first 60 % of w, the rest is a landing at height h that drops straight to
    // the ground.
    if (zurHohenTuer) {
      return stift.eck([...stufenumriss(x, x + 0.6 * w, h, stufen), [x + w, h], [x + w, 0]], ton(farbe));
    }
    // One side runs 0.3 per step but at most a fifth of w, so after mirroring at least 60 % of the
    // width stays flat on top.
    const umriss = stufenumriss(x, x + Math.min(0.3 * stufen, 0.2 * w), h, stufen);
    // Keeps the upper riser points and drops the topmost, which already lies on the upper edge of
    // the outline. Five steps give four lines, each running to its mirror point 2 * x + w - kante.
    const tritte = umriss.filter((_, i) => i % 2).slice(0, -1);
    return (
      stift.eck(gespiegelt(umriss, x + w / 2), ton(farbe)) +
      stift.buendel(
        tritte.map(([kante, v]) => [kante, v, 2 * x + w - kante, v]),
        "#00000050",
        0.05,
      )
    );
  },

  laube(
    stift,
    { v, h = 1, von = -0.3, bis, farbe = "holz", ausgesaegt, stuetzen = [], boden = 0 },
    { teil, palette, ton },
  ) {
    // von and bis are both offsets from the left edge of the part, so bis is not a width. By
    // default the gallery sticks out 0.3 on either side.
    const [x0, x1] = [teil.u + von, teil.u + (bis ?? teil.w + 0.3)];
    // A hole is a thick stroke only 0.1 long. Board joints lie at 0.2, 0.4, 0.6 and so on, holes
    // at 0.25 to 0.35 and 0.65 to 0.75, hence in the middle of every second board.
    const loecher = (ausgesaegt ? schritte(x0 + 0.25, x1 - 0.15, 0.4) : []).map(
      (x): Linie => [x, v + h / 2, x + 0.1, v + h / 2],
    );
    return (
      stift.kasten(x0, v - 0.25, x1 - x0, 0.25, palette.balken) +
      stift.kasten(x0, v, x1 - x0, h, ton(farbe)) +
      stift.buendel(senkrechte(schritte(x0 + 0.2, x1 - 0.05, 0.2), v, v + h), "#00000035", 0.035) +
      stift.buendel(loecher, HOF_LOCHFARBE, 0.16) +
      stift.kasten(x0, v + h, x1 - x0, 0.1, palette.balken, false) +
      je(stuetzen, (x) => stift.kasten(teil.u + x - 0.1, boden, 0.2, v - boden, palette.balken, false))
    );
  },

  arkaden(stift, zier, { teil, palette, ton }) {
    const { v = 0, h = 3.2, n = 3, von = 0.4, bis = teil.w - 0.4, innen = HOF_LOCHFARBE, flach } = zier;
    // An opening takes 72 % of its field, at most 3.2. With von 0, bis 12 and n = 3 that is 2.88.
    // n still sets this width when u gives the centres.
    const w = zier.w ?? Math.min(3.2, (0.72 * (bis - von)) / n);
    const mitten = (zier.u ?? feldmitten(von, bis, n)).map((x) => teil.u + x);
    const kanten = mitten.map((x) => x - w / 2);
    // These three colours also act as switches: if wahlfarbe returns an empty value, the part is
    // left out below.
    const rahmen = wahlfarbe(palette, zier.rahmen, "stein");
    const gelaender = wahlfarbe(palette, zier.gelaender, GUSSEISEN);
    const saeulen = wahlfarbe(palette, zier.saeulen, "stein");

    // All frames come before the first opening. Each is a filled arch 0.22 larger, of which the
    // opening leaves only the rim; drawn in turn, a frame could cover its neighbour's opening.
    let svg = rahmen ? je(kanten, (x) => zeichneRundbogen(stift, x - 0.22, v, w + 0.44, h + 0.22, rahmen)) : "";
    svg += je(kanten, (x) =>
      flach ? stift.kasten(x, v, w, h, ton(innen)) : zeichneRundbogen(stift, x, v, w, h, ton(innen)),
    );
    if (gelaender) svg += je(kanten, (x) => zeichneGitter(stift, x, x + w, v, gelaender, ARKADENGITTER));
    // A column stands halfway between two neighbouring centres, so a single arch has none.
    if (saeulen)
      svg += je(nachbarn(mitten), ([a, b]) => stift.kasten((a + b) / 2 - 0.13, v, 0.26, h - w / 4, saeulen, false));
    return svg;
  },

  // v is the upper side of the slab; the slab and its two brackets hang below it, the railing
  // stands on it.
  balkon: (stift, { u, v, w = 1.6, farbe = GITTEREISEN }, { links, palette, ton }) =>
    je(u, (mitte) => {
      const x = links + mitte - w / 2;
      return (
        stift.kasten(x, v - 0.18, w, 0.18, palette.stein) +
        stift.buendel(senkrechte([x + 0.25, x + w - 0.25], v - 0.55, v - 0.18), palette.stein, 0.16) +
        zeichneGitter(stift, x, x + w, v, ton(farbe), BALKONGITTER)
      );
    }),

  ringhiera(stift, { v: boeden, von = -0.2, bis, holz, farbe = GITTEREISEN, platte = "stein" }, { teil, ton }) {
    const [x0, x1] = [teil.u + von, teil.u + (bis ?? teil.w + 0.2)];
    // holz switches both the colour and the bar spacing, and then farbe is not used.
    const gang = (v: number) =>
      stift.kasten(x0, v - 0.16, x1 - x0, 0.16, ton(platte)) +
      stift.buendel(senkrechte(schritte(x0 + 0.4, x1, 1.6), v - 0.5, v - 0.16), ton(platte), 0.16) +
      zeichneGitter(stift, x0, x1, v, ton(holz ? "holz" : farbe), holz ? HOLZGITTER : EISENGITTER);
    return je(boeden, gang);
  },
};
