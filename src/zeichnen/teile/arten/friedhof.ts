/*
 * Draws a tall cross on a stepped base, and rows of gravestones whose varied heights come from a
 * fixed pattern of their index.
 */
import { GITTEREISEN } from "../../haus/festfarben.ts";
import { zeichneBlock } from "../../stift/block.ts";
import { feldmitten, je } from "../../stift/teilung.ts";
import { waagrechte } from "../../stift/weg.ts";
import type { Teilzeichner } from "../teilgrund.ts";

export const FRIEDHOF: Teilzeichner<"hochkreuz" | "grabsteine"> = {
  hochkreuz(stift, { u, w, h, farbe = "stein", staerke: s = 0.28, sockel = true, korpus }, { mitte, ton }) {
    // Widths are multiples of the beam's thickness `s`, heights are shares of `h`, so the cross
    // keeps its build at other heights. With `s` at 0.28 the lower step is 3.8 * 0.28 = 1.064
    // wide.
    const stueck = (breite: number, von: number, hoehe: number) =>
      zeichneBlock(stift, mitte - (breite * s) / 2, von * h, breite * s, hoehe * h, ton(farbe));
    return (
      stueck(1, 0, 1) +
      (sockel ? stueck(3.8, 0, 0.13) + stueck(2.4, 0.13, 0.06) : "") +
      stift.kasten(u, 0.72 * h, w, s, ton(farbe)) +
      (korpus ? stift.kasten(mitte - 0.35 * s, 0.5 * h, 0.7 * s, 0.24 * h, "#e8e0cc", false) : "")
    );
  },

  grabsteine: (stift, { u, w, n = Math.max(2, Math.round(w / 1.3)), h = 1.2, farbe = "stein", kreuze }, { ton }) =>
    je(feldmitten(u, u + w, n), (x, i) => {
      // Steps through five heights between 0.7 and 1 times `h` without a visible slope: 0.925,
      // 0.7, 0.85, 1, 0.775, then again from the start.
      const hoehe = h * (0.7 + (0.3 * ((7 * i + 3) % 5)) / 4);
      // With `kreuze` set, the second stone and each third one after it becomes an iron cross.
      if (kreuze && i % 3 === 1) {
        return (
          stift.kasten(x - 0.07, 0, 0.14, 1.2 * hoehe, GITTEREISEN, false) +
          stift.kasten(x - 0.3, 0.8 * hoehe, 0.6, 0.12, GITTEREISEN, false)
        );
      }
      const inschrift = waagrechte([0.45 * hoehe, 0.62 * hoehe], x - 0.15, x + 0.15);
      return stift.kasten(x - 0.25, 0, 0.5, hoehe, ton(farbe)) + stift.buendel(inschrift, "#00000033", 0.06);
    }),
};
