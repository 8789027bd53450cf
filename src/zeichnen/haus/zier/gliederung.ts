// Was die Wand gliedert.
import { zeichneBlock } from "../../stift/block.ts";
import { je, schritte, zaehle } from "../../stift/teilung.ts";
import type { Punkt } from "../../stift/typen.ts";
import { senkrechte } from "../../stift/weg.ts";
import { zeichneEckquader } from "../eckquader.ts";
import { BOGENZIEGEL, SCHMIEDEEISEN } from "../festfarben.ts";
import type { Zierzeichner } from "./ziergrund.ts";

export const GLIEDERUNG: Zierzeichner<"band" | "zahnfries" | "lisenen" | "quader" | "strebe" | "anker" | "zinnen"> = {
  band: (stift, { v, h = 0.25, farbe = "stein" }, { teil, ton }) =>
    stift.kasten(teil.u - 0.05, v, teil.w + 0.1, h, ton(farbe)),

  zahnfries(stift, { v, farbe = BOGENZIEGEL }, { teil: { u, w }, ton }) {
    // Each tooth sits in the middle of a 0.3 wide cell: w = 1 gives three, at 0.15, 0.45 and 0.75.
    // The 1e-9 keeps a tooth from getting lost when the division lands just below a whole number.
    const zaehne = zaehle(Math.floor(w / 0.3 + 1e-9)).map((k) => u + 0.15 + 0.3 * k);
    return stift.kasten(u, v, w, 0.3, ton(farbe)) + stift.buendel(senkrechte(zaehne, v - 0.2, v), ton(farbe), 0.14);
  },

  // x is the left edge of a strip 0.5 wide, so the default pair ends flush with both ends of the
  // wall.
  lisenen: (stift, { u, farbe = "stein" }, { teil, traufe, ton }) =>
    je(u ?? [0, teil.w - 0.5], (x) => zeichneBlock(stift, teil.u + x, 0, 0.5, traufe, ton(farbe))),

  quader: (stift, { bis, farbe = "stein" }, { links, rechts, traufe, ton }) =>
    zeichneEckquader(stift, links, rechts, bis ?? traufe, 0.5, ton(farbe)),

  strebe(stift, { u, h: hoehe, farbe = "stein" }, { links, traufe, ton }) {
    const h = hoehe ?? traufe;
    // The buttress narrows from 0.7 at the ground to 0.6 at 60 % of the height and 0.3 at the top.
    const pfeiler = (x: number) =>
      stift.eck(
        [
          [x - 0.35, 0],
          [x + 0.35, 0],
          [x + 0.3, 0.6 * h],
          [x + 0.15, h],
          [x - 0.15, h],
        ],
        ton(farbe),
      );
    return je(u, (x) => pfeiler(links + x));
  },

  anker: (stift, { u, v }, { links }) =>
    je(
      u,
      (x) =>
        stift.kasten(links + x - 0.04, v - 0.28, 0.08, 0.56, SCHMIEDEEISEN, false) +
        stift.kasten(links + x - 0.12, v - 0.04, 0.24, 0.08, SCHMIEDEEISEN, false),
    ),

  zinnen(stift, { v, h = 1.2, b = 0.9, farbe = "ziegel", gerade }, { links, rechts, traufe, ton }) {
    const fuss = v ?? traufe;
    const schwalbenschwanz: Punkt[] = gerade
      ? []
      : [
          [0.32, 1],
          [0.5, 0.55],
          [0.68, 1],
        ];
    // One merlon in unit coordinates, scaled by width and h below. The notch points must stay
    // between the two upper corners, in order from left to right.
    const zinne: Punkt[] = [[0, 0], [0, 1], ...schwalbenschwanz, [1, 1], [1, 0]];
    // A gap is 0.7 times as wide as a merlon. The last merlon is cut off at rechts instead of
    // sticking out: starting at 4.59 on a wall ending at 5, it is 0.41 wide.
    const kranz = schritte(links, rechts, 1.7 * b).flatMap((x) =>
      zinne.map(([quer, hoch]): Punkt => [x + quer * Math.min(b, rechts - x), fuss + hoch * h]),
    );
    return stift.eck([[links, fuss - 0.05], ...kranz, [rechts, fuss], [rechts, fuss - 0.05]], ton(farbe));
  },
};
