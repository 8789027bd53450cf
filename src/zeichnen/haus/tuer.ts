/*
 * Turns a door opening, given by its edges and optional colour keys, into drawing text.
 * zeichneTuer fills in defaults, resolves the keys against the palette and hands the finished
 * record to the painter that the table holds for the kind of door. Painters therefore never see
 * the palette, and related kinds share a builder that takes the differing part as a function.
 * Within a painter the order of the joined pieces matters, as later shapes cover earlier ones.
 */
import { zeichneBlock } from "../stift/block.ts";
import { abdunkeln } from "../stift/farbe.ts";
import { je, schritte } from "../stift/teilung.ts";
import type { Linie, Zeichenstift } from "../stift/typen.ts";
import { zeichneRundbogen } from "../stift/umriss.ts";
import { senkrechte, weg } from "../stift/weg.ts";
import { zeichneSpitzbogen } from "./fenster.ts";
import { GUSSEISEN, HOF_LOCHFARBE, RAHMENWEISS } from "./festfarben.ts";
import type { Tuerart, Tueroeffnung } from "./hausangaben.ts";
import { type Baufarben, farbeAus } from "./palette.ts";

/** Eine Tür mit aufgelösten Farben. */
interface Tuer {
  x: number;
  y: number;
  w: number;
  h: number;
  blatt: string;
  stein: string;
  rahmen: string;
  balken: string;
  glas: string;
  /**
   * Read only by the doors built with brettertor; without it they get no lintel.
   */
  sturz?: string;
  /**
   * The plain and arched doors and the lade ignore this.
   */
  offen?: boolean;
}

type Tuerzeichner = (stift: Zeichenstift, tuer: Tuer) => string;

/** Steht immer auf dem Boden des Stifts. */
export function zeichneRundtor(
  stift: Zeichenstift,
  x: number,
  w: number,
  h: number,
  stein: string,
  blatt: string,
  { offen = false } = {},
): string {
  // When open, a dark arch of half the width fills the right side up to h - w / 4, and the middle
  // line stops at the same height.
  const mitte = x + w / 2;
  // The board lines end where the round arch begins, at h - w / 2: a gate 3 wide and 3.5 high has
  // them up to 2. The minimum of 0.1 covers gates too squat to have a straight part.
  const bretter = senkrechte(schritte(x + 0.36, x + w - 0.1, 0.36), 0.05, Math.max(0.1, h - w / 2));
  return (
    zeichneRundbogen(stift, x - 0.32, 0, w + 0.64, h + 0.32, stein, true) +
    zeichneRundbogen(stift, x, 0, w, h, blatt, true) +
    (offen ? zeichneRundbogen(stift, mitte, 0, w / 2, h - w / 4, HOF_LOCHFARBE) : "") +
    stift.strich(mitte, 0, mitte, offen ? h - w / 4 : h - 0.05, "#00000055", 0.9) +
    stift.buendel(bretter, "#00000026", 0.03) +
    stift.kasten(mitte - 0.22, h - 0.05, 0.44, 0.44, stein)
  );
}

/**
 * A step belongs only to a door at ground level; higher ones yield an empty string, which the
 * callers can join without a check.
 */
const stufe: Tuerzeichner = (stift, { x, y, w }) =>
  y < 0.05 ? stift.kasten(x - 0.3, 0, w + 0.6, 0.18, "#b6ad9c") : "";

/**
 * Takes the arch shape as a function, so round and pointed doors share everything else. The larger
 * stone arch goes first and the leaf on top leaves a 0.16 surround showing.
 */
function bogentuer(bogen: typeof zeichneRundbogen): Tuerzeichner {
  return (stift, tuer) => {
    const { x, y, w, h, blatt, stein } = tuer;
    return (
      bogen(stift, x - 0.16, y, w + 0.32, h + 0.16, stein, true) +
      bogen(stift, x, y, w, h, blatt, true) +
      stift.strich(x + w / 2, y, x + w / 2, y + h - w / 2, "#00000045", 0.8) +
      stufe(stift, tuer)
    );
  };
}

const strebe = (stift: Zeichenstift, linie: Linie, blatt: string) => stift.buendel([linie], abdunkeln(blatt), 0.12);

/**
 * Builds a painter whose boards and fittings appear only when closed; open, the dark hole stays
 * bare. The lintel is added in both states.
 */
function brettertor(beschlag: Tuerzeichner): Tuerzeichner {
  return (stift, tor) => {
    const { x, y, w, h, blatt, offen, sturz } = tor;
    let svg = zeichneBlock(stift, x, y, w, h, offen ? HOF_LOCHFARBE : blatt);
    if (!offen) {
      svg += stift.buendel(
        senkrechte(schritte(x + 0.25, x + w - 0.1, 0.25), y + 0.05, y + h - 0.05),
        "#00000026",
        0.03,
      );
      svg += beschlag(stift, tor);
    }
    return sturz ? svg + stift.kasten(x - 0.2, y + h, w + 0.4, 0.3, sturz) : svg;
  };
}

/**
 * The width is a difference of two edges, so the small tolerance keeps a gate of nominally 2 from
 * gaining a middle joint through rounding. The brace spans at most 2.2 less its margins: a gate 4
 * wide has it from 0.1 to 2.1.
 */
const fluegeltor = brettertor(
  (stift, { x, y, w, h, blatt }) =>
    (w > 2 + 1e-9 ? stift.buendel([[x + w / 2, y, x + w / 2, y + h]], "#00000050", 0.07) : "") +
    strebe(stift, [x + 0.1, y + 0.2, x + Math.min(w, 2.2) - 0.1, y + h - 0.2], blatt),
);

const TUEREN: Record<Tuerart, Tuerzeichner> = {
  tuer(stift, tuer) {
    const { x, y, w, h, blatt, rahmen, glas } = tuer;
    // Above 2.4 a fanlight takes the top: h = 2.5 gives a leaf of 2.0 and glass from 2.05 to 2.47.
    // The tolerance absorbs rounding in h.
    const mitOberlicht = h > 2.4 + 1e-9;
    const blatthoehe = mitOberlicht ? h - 0.5 : h;
    return (
      stift.kasten(x - 0.12, y, w + 0.24, h + 0.12, rahmen) +
      stift.kasten(x, y, w, blatthoehe, blatt) +
      (mitOberlicht ? stift.kasten(x, y + h - 0.45, w, 0.42, glas) : "") +
      stift.strich(x + w / 2, y, x + w / 2, y + blatthoehe, "#00000045", 0.8) +
      stufe(stift, tuer)
    );
  },

  rundtuer: bogentuer(zeichneRundbogen),
  spitztuer: bogentuer(zeichneSpitzbogen),

  tor: fluegeltor,
  stall: fluegeltor,
  schiebe: brettertor((stift, { x, y, w, h }) => stift.kasten(x - 0.2, y + h, w + 0.4, 0.12, GUSSEISEN, false)),
  rundtor: (stift, { x, w, h, stein, blatt, offen }) => zeichneRundtor(stift, x, w, h, stein, blatt, { offen }),

  korbtor(stift, { x, y, w, h, blatt, stein, offen }) {
    const [mitte, kaempfer] = [x + w / 2, y + h - 0.6];
    // Draws both the stone surround and the leaf. They share the springing height kaempfer, so the
    // larger outer rise makes the surround thickest at the crown.
    const korb = (x0: number, x1: number, oben: number) =>
      weg`M${[x0, y]} L${[x0, kaempfer]} Q${[x0, oben]} ${[mitte, oben]} Q${[x1, oben]} ${[x1, kaempfer]} L${[x1, y]} Z`;
    const fugen: Linie[] = [
      [mitte, y, mitte, y + h - 0.05],
      [x + 0.62 * w, y, x + 0.62 * w, y + 2],
    ];
    return (
      stift.pfad(korb(x - 0.35, x + w + 0.35, y + h + 0.45), stein) +
      stift.pfad(korb(x, x + w, y + h), offen ? HOF_LOCHFARBE : blatt) +
      (offen ? "" : stift.buendel(fugen, "#00000050", 0.07)) +
      stift.kasten(mitte - 0.2, y + h, 0.4, 0.42, stein)
    );
  },

  grootdoer(stift, { x, y, w, h, blatt, balken, offen }) {
    const mitte = x + w / 2;
    let svg = stift.kasten(x, y, w, h, offen ? HOF_LOCHFARBE : blatt);
    if (!offen) {
      svg += stift.buendel(
        [
          [mitte, y, mitte, y + h],
          [x, y + 0.55 * h, x + w, y + 0.55 * h],
        ],
        "#00000055",
        0.08,
      );
      // The two braces mirror each other, rising towards the middle and ending below the cross
      // joint at 0.55 h.
      svg += strebe(stift, [x + 0.1, y + 0.15, mitte - 0.1, y + 0.5 * h], blatt);
      svg += strebe(stift, [x + w - 0.1, y + 0.15, mitte + 0.1, y + 0.5 * h], blatt);
    }
    // Half the beam height of 0.42, so the dashed line, which suggests lettering, runs along the
    // beam's centre.
    const spruch: Linie = [x - 0.1, y + h + 0.21, x + w + 0.1, y + h + 0.21];
    svg += stift.kasten(x - 0.35, y + h, w + 0.7, 0.42, balken);
    svg += stift.buendel([spruch], "#e8e0c8", 0.06, { strich: [0.18, 0.1] });
    // The posts stand outside the opening and come last; the beam reaches 0.15 beyond them on
    // either side.
    return svg + je([x - 0.2, x + w], (links) => stift.kasten(links, y, 0.2, h, balken, false));
  },

  lade: (stift, { x, y, w, h, blatt }) =>
    stift.kasten(x, y, w, h, HOF_LOCHFARBE) + stift.kasten(x - 0.1, y + h, w + 0.2, 0.15, blatt, false),
};

export function zeichneTuer(stift: Zeichenstift, oeffnung: Tueroeffnung, palette: Baufarben, glas: string): string {
  const { u0, u1, v0, v1, art = "tuer", farbe, stein = "stein", rahmen = RAHMENWEISS, sturz, offen } = oeffnung;
  // Without a colour of its own, a kind whose name ends in "tuer" takes the door colour;
  // everything else, including the lade, takes the gate colour.
  return TUEREN[art](stift, {
    x: u0,
    y: v0,
    w: u1 - u0,
    h: v1 - v0,
    blatt: farbeAus(palette, farbe ?? (art.endsWith("tuer") ? "tuer" : "tor")),
    stein: farbeAus(palette, stein),
    rahmen: farbeAus(palette, rahmen),
    sturz: farbeAus(palette, sturz),
    balken: palette.balken,
    glas,
    offen,
  });
}
