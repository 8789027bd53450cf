// Was die Bewohner anbringen, aufmalen und aufschichten.
import { zeichneBlock } from "../../stift/block.ts";
import { feldgrenzen, je, schritte } from "../../stift/teilung.ts";
import { ortsHash, zeichneRundbogen } from "../../stift/umriss.ts";
import { dreieck, senkrechte, verbinde, weg } from "../../stift/weg.ts";
import { BLUETENROT, GOLD, KASTENGRUEN, SCHMIEDEEISEN } from "../festfarben.ts";
import { dachOberkante } from "../giebeldach.ts";
import { zeichneHolzbeige } from "../holzbeige.ts";
import type { Zierzeichner } from "./ziergrund.ts";

/**
 * Positions are measured from links with v growing upwards. What a drawer appends later is painted
 * over what came before, so the order of the summands matters.
 */
export const BEIWERK: Zierzeichner<
  "schild" | "wetterfahne" | "storch" | "bild" | "fresko" | "sonnenuhr" | "blumen" | "holz" | "pergola"
> = {
  // The panel hangs just clear of its arm: it starts at v - 0.9 and is 0.8 high, which leaves a
  // gap of 0.1 below the stroke.
  schild: (stift, { u, v, farbe = GOLD }, { links, ton }) =>
    stift.strich(links + u, v, links + u + 1.4, v, SCHMIEDEEISEN, 1.4) +
    stift.kasten(links + u + 0.5, v - 0.9, 0.75, 0.8, ton(farbe)),

  wetterfahne(stift, { u, v }, { links }) {
    const x = links + u;
    return (
      stift.strich(x, v, x, v + 1.4, SCHMIEDEEISEN) +
      stift.eck(
        [
          [x, v + 1.1],
          [x + 0.7, v + 1.2],
          [x, v + 1.4],
        ],
        SCHMIEDEEISEN,
        false,
      )
    );
  },

  storch(stift, { u, v }, { teil, traufe }) {
    // Without u the nest sits in the middle of the part, without v just above the roof's upper
    // edge. A given 0 is kept, since ?? replaces only null and undefined.
    const [x, y] = [teil.u + (u ?? teil.w / 2), v ?? dachOberkante(teil, traufe) + 0.05];
    const bei = (dx: number, dy: number) => [x + dx, y + dy] as const;
    const nest = weg`M${bei(-0.75, 0)} Q${bei(0, -0.35)} ${bei(0.75, 0)} L${bei(0.65, 0.35)} L${bei(-0.65, 0.35)} Z`;
    // The second piece begins with L, not M, so it carries on from the first. The two have to stay
    // in this order to form one closed outline.
    const vogel = verbinde([
      weg`M${bei(-0.35, 0.35)} Q${bei(-0.1, 0.75)} ${bei(0.25, 0.55)} L${bei(0.3, 1.05)}`,
      weg`L${bei(0.42, 1.05)} L${bei(0.38, 0.45)} Q${bei(0.1, 0.3)} ${bei(-0.35, 0.35)} Z`,
    ]);
    return (
      stift.pfad(nest, "#6a5640") +
      stift.pfad(vogel, "#f2f0ea") +
      stift.strich(...bei(0.42, 1.02), ...bei(0.75, 0.95), "#c8442c", 1.6) +
      stift.kasten(...bei(-0.38, 0.35), 0.3, 0.12, SCHMIEDEEISEN, false)
    );
  },

  // u is the middle and v the lower edge. At h = 1.8 the triangle ends at v + 1.35 and the circle
  // is centred at v + 1.38, so they overlap.
  bild(stift, { u, v, w = 1.4, h = 1.8 }, { links, palette }) {
    const x = links + u;
    return (
      stift.kasten(x - w / 2, v, w, h, palette.maler) +
      stift.kasten(x - w / 2 + 0.12, v + 0.12, w - 0.24, h - 0.24, "#d6dde2", false) +
      stift.eck(dreieck(x - 0.25, x + 0.25, v + 0.2, h - 0.65), "#5a6a94", false) +
      stift.kreis(x, v + h - 0.42, 0.16, "#d8b48c", false)
    );
  },

  // Unlike in bild, the figure scales with w and h. The triangle is drawn after the circle and
  // covers its lower edge: at h = 2 it reaches v + 1.12, the circle starts near v + 1.02.
  fresko(
    stift,
    { u, v, w = 1.6, h = 2, rahmen = "stein", grund = "#6a7ea0", mantel = "#a8402e", dach },
    { links, palette, ton },
  ) {
    const x = links + u;
    return (
      zeichneBlock(stift, x - w / 2, v, w, h, ton(rahmen)) +
      zeichneRundbogen(stift, x - w / 2 + 0.15, v + 0.15, w - 0.3, h - 0.3, ton(grund)) +
      stift.kreis(x, v + 0.62 * h, 0.14 * w, "#e0c49a", false) +
      stift.eck(dreieck(x - 0.22 * w, x + 0.22 * w, v + 0.25, 0.56 * h - 0.25), ton(mantel), false) +
      (dach ? stift.eck(dreieck(x - w / 2 - 0.3, x + w / 2 + 0.3, v + h, 0.5), palette.dach) : "")
    );
  },

  sonnenuhr: (stift, { u, v }, { links }) =>
    stift.kasten(links + u - 0.6, v, 1.2, 1.2, "#e8e0cc") +
    stift.strich(links + u, v + 1.1, links + u + 0.35, v + 0.5, SCHMIEDEEISEN),

  // The red strip starts 0.05 below the top of the green box, so no gap shows between them.
  blumen: (stift, { u, v }, { links }) =>
    je(
      u,
      (x) =>
        stift.kasten(links + x - 0.5, v, 1, 0.25, KASTENGRUEN, false) +
        stift.kasten(links + x - 0.4, v + 0.2, 0.8, 0.15, BLUETENROT, false),
    ),

  holz: (stift, { u, w, h = 1.6 }, { links }) => zeichneHolzbeige(stift, links + u, w, h),

  pergola(stift, { u, w = 4, h = 2.4, pfosten = "holz", laub = "#5e7a3a" }, { links, palette, ton }) {
    const x0 = links + u;
    // Each arch is 0.8 wide but the next one starts after 0.7, so the leaves overlap. The crown
    // height depends on the place through ortsHash.
    const ranke = (x: number) =>
      weg`M${[x, h + 0.05]} Q${[x + 0.35, h + 0.75 + 0.3 * ortsHash(x, h)]} ${[x + 0.8, h + 0.05]} Z`;
    // Posts stand about 2 apart: w = 4 gives two fields, and a width below 1 still gives one.
    return (
      stift.buendel(senkrechte(feldgrenzen(x0, x0 + w, Math.max(1, Math.round(w / 2))), 0, h), ton(pfosten), 0.14) +
      stift.kasten(x0 - 0.2, h, w + 0.4, 0.12, palette.holz, false) +
      stift.pfad(verbinde(schritte(x0 - 0.3, x0 + w + 0.2, 0.7).map(ranke)), ton(laub), false)
    );
  },
};
