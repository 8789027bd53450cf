// Was rund ist und sich nach oben verjüngt.
import { GUSSEISEN, HOF_LOCHFARBE, SCHMIEDEEISEN } from "../../haus/festfarben.ts";
import { merkeKaminkopf } from "../../stift/kopfpunkte.ts";
import { feldgrenzen, je } from "../../stift/teilung.ts";
import type { Linie, Punkt } from "../../stift/typen.ts";
import { zeichneRundbogen } from "../../stift/umriss.ts";
import { gespiegelt, kappenweg, senkrechte, trapez } from "../../stift/weg.ts";
import type { Teilzeichner } from "../teilgrund.ts";

export const SCHAEFTE: Teilzeichner<"schlot" | "leucht" | "flaschenofen"> = {
  schlot(stift, { w, h, stoff = "backstein", kopf = "ziegel" }, { mitte, wand, ton }) {
    // Width at a share of the height, from w at the ground to 0.55 w at the top. Wall, iron bands
    // and head all use it; for w = 3 the shaft ends 1.65 wide and the head measures 2.15.
    const breite = (anteil: number) => w * (1 - 0.45 * anteil);
    const band = (anteil: number) =>
      stift.kasten(mitte - breite(anteil) / 2 - 0.05, anteil * h, breite(anteil) + 0.1, 0.25, SCHMIEDEEISEN, false);
    const kopfbreite = breite(1) + 0.5;
    return (
      wand(stoff, trapez(mitte, w, breite(1), 0, h)) +
      stift.kasten(mitte - kopfbreite / 2, h - 1, kopfbreite, 1, ton(kopf)) +
      je([0.3, 0.55, 0.8], band) +
      merkeKaminkopf(stift, mitte, h, kopfbreite, 0)
    );
  },

  leucht(
    stift,
    { w, h, stoff = { art: "putz", farbe: "#ece6da" }, streifen = [], streifenFarbe = "#a8402e" },
    { mitte, wand, ton, licht },
  ) {
    const breite = (anteil: number) => w * (1 - 0.38 * anteil);
    // A slice of the tower between two shares of its height, with the same taper as the wall, so
    // stripes end flush with its edges. For h = 20, the stripe [0.25, 0.5] runs from 5 to 10 and
    // narrows from 0.905 w to 0.81 w.
    const ring = (von: number, bis: number) => trapez(mitte, breite(von), breite(bis), von * h, bis * h);
    const oben = breite(1);
    // boden is the upper edge of the 0.3 thick gallery plate, and dach lies 2.2 above it, exactly
    // the height of the lantern.
    const [x0, x1, boden, dach] = [mitte - oben / 2 - 0.8, mitte + oben / 2 + 0.8, h + 0.3, h + 2.5];
    const gelaender: Linie[] = [
      [x0, boden + 1, x1, boden + 1],
      ...senkrechte(feldgrenzen(x0, x1, 6), boden, boden + 1),
    ];
    // Plate and railing come last because they stand in front of the lantern.
    return (
      wand(stoff, ring(0, 1)) +
      je(streifen, ([von, bis]) => stift.eck(ring(von, bis), ton(streifenFarbe), false)) +
      je([0.35, 0.65], (anteil) => stift.kasten(mitte - 0.3, anteil * h, 0.6, 0.9, licht)) +
      stift.kasten(mitte - 0.32 * oben, boden, 0.64 * oben, 2.2, "#f0e6b0") +
      stift.buendel([[mitte, boden, mitte, dach]], GUSSEISEN, 0.1) +
      stift.pfad(kappenweg(mitte - 0.4 * oben, mitte + 0.4 * oben, dach, 1.4), "#3d4a48") +
      stift.kasten(x0, h, x1 - x0, 0.3, GUSSEISEN) +
      stift.buendel(gelaender, GUSSEISEN, 0.08)
    );
  },

  flaschenofen(stift, { w, h = 16, stoff = "backstein" }, { links, mitte, wand }) {
    const hals = 0.28 * w;
    // The shoulder moves inward quickly at first and then ever more slowly, until it meets the
    // neck at 0.88 h without a kink. For w = 10 the neck is 2.8 wide; halfway, at 0.58 h, the edge
    // has already covered 2.7 of the 3.6 inward.
    const bauch = feldgrenzen(0, 1, 12).map(
      (k): Punkt => [links + ((w - hals) / 2) * (1 - (1 - k) ** 2), h * (0.28 + 0.6 * k)],
    );
    // The dark bands span the full width, so they must lie below 0.28 h, where the wall is still
    // upright. With h = 16 the upper one ends at 4.04 and the shoulder begins at 4.48.
    return (
      wand(stoff, gespiegelt([[links, 0], ...bauch, [mitte - hals / 2, h]], mitte)) +
      stift.kasten(mitte - hals / 2 - 0.1, h - 0.35, hals + 0.2, 0.35, SCHMIEDEEISEN, false) +
      je([0.12, 0.24], (anteil) => stift.kasten(links, anteil * h, w, 0.2, "#2a262290", false)) +
      zeichneRundbogen(stift, mitte - 0.7, 0, 1.4, 2.2, HOF_LOCHFARBE, true)
    );
  },
};
