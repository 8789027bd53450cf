// Jede Scheibe trägt genau die Farbe `glas`: daran findet die Patina die Fenster und die Nacht das Licht.
import { je, schritte, zaehle } from "../stift/teilung.ts";
import type { Punkt, Zeichenstift } from "../stift/typen.ts";
import { zeichneRundbogen } from "../stift/umriss.ts";
import { dreieck, kappenweg, weg } from "../stift/weg.ts";
import { BOGENZIEGEL, HOF_LOCHFARBE, HOF_SPROSSENFARBE, KASTENGRUEN, RAHMENWEISS } from "./festfarben.ts";
import type { Fensterart, Fensterbild, Fensteroeffnung, Ladenfluegel } from "./hausangaben.ts";
import { LADENABSTAND, zeichneLaden } from "./laeden.ts";
import { type Baufarben, wahlfarbe } from "./palette.ts";

/**
 * Turns a wall opening, given by its edges, into an SVG string for one window. zeichneFenster
 * resolves the palette colours, converts the edges to corner and size, and hands both to the
 * drawer that FENSTER holds for that kind of window. Several of those drawers add trim around
 * zeichneHoffenster, which paints surround, shutters, glass and bars. Nothing is kept between
 * calls: strings are joined, and as SVG paints later shapes over earlier ones, the order of
 * joining decides what stays visible. Heights grow upward, so y is a window's lower edge.
 */
const SOHLBANK = "#d8d2c4";

export interface Hoffensterwahl {
  gewaende?: string;
  laden?: string;
  /**
   * Widths of the left and right leaf; when left out, each is half the window plus 0.03, so 0.53
   * for a window 1 wide.
   */
  fluegel?: Ladenfluegel;
  /** Höhen der Kämpfer als Anteile der Fensterhöhe. */
  quer?: readonly number[];
  bank?: string;
  blumen?: boolean;
}

export function zeichneHoffenster(
  stift: Zeichenstift,
  x: number,
  y: number,
  w: number,
  h: number,
  glas: string,
  { gewaende, laden, fluegel = [w / 2 + 0.03, w / 2 + 0.03], quer = [0.62], bank, blumen }: Hoffensterwahl = {},
): string {
  let svg = "";
  // The surround is one filled box behind the whole window, not a frame, so it has to come before
  // the glass that covers its middle.
  if (gewaende) svg += stift.kasten(x - 0.12, y - 0.1, w + 0.24, h + 0.22, gewaende);
  if (laden) {
    const [links, rechts] = fluegel;
    // The left leaf is placed by its own width, so a wider leaf grows away from the window and the
    // gap LADENABSTAND stays the same on both sides.
    svg += zeichneLaden(stift, x - LADENABSTAND - links, y, links, h, laden);
    svg += zeichneLaden(stift, x + w + LADENABSTAND, y, rechts, h, laden);
  }
  svg += stift.kasten(x, y, w, h, glas);
  svg += stift.strich(x + w / 2, y, x + w / 2, y + h, HOF_SPROSSENFARBE, 0.8);
  svg += je(quer, (anteil) => stift.strich(x, y + anteil * h, x + w, y + anteil * h, HOF_SPROSSENFARBE, 0.7));
  if (bank) svg += stift.kasten(x - 0.08, y - 0.08, w + 0.16, 0.08, bank, false);
  if (blumen) {
    svg += stift.kasten(x - 0.04, y - 0.04, w + 0.08, 0.2, KASTENGRUEN, false);
    svg += je([0.1, 0.45, 0.78], (anteil) =>
      stift.kasten(x + anteil * w - 0.04, y + 0.1, 0.13, 0.11, "#b9453a", false),
    );
  }
  return svg;
}

function zeichneRosette(stift: Zeichenstift, x: number, y: number, r: number, stein: string, glas: string): string {
  // Each spoke is a rectangle laid out along the x axis in units of r and then turned by k times
  // 45 degrees. It runs from 0.18 r to 0.86 r, so its ends slip under the hub (0.2 r) and over the
  // rim (from 0.84 r) and leave no gap.
  const speichen = je(zaehle(8), (k) => {
    const [cos, sin] = [Math.cos((k * Math.PI) / 4), Math.sin((k * Math.PI) / 4)];
    const ecke = (laengs: number, quer: number): Punkt => [
      x + r * (laengs * cos - quer * sin),
      y + r * (laengs * sin + quer * cos),
    ];
    return stift.eck([ecke(0.18, -0.05), ecke(0.86, -0.05), ecke(0.86, 0.05), ecke(0.18, 0.05)], stein, false);
  });
  // Discs of shrinking size make the rings: stone shows from 0.84 r to r and from 0.42 r to 0.5 r.
  // The hub comes last to cover the inner spoke ends.
  return (
    stift.kreis(x, y, r, stein) +
    stift.kreis(x, y, 0.84 * r, glas, false) +
    stift.kreis(x, y, 0.5 * r, stein, false) +
    stift.kreis(x, y, 0.42 * r, glas, false) +
    speichen +
    stift.kreis(x, y, 0.2 * r, stein)
  );
}

/**
 * Has the signature of zeichneRundbogen so that bogenfenster can take either one.
 */
export const zeichneSpitzbogen: typeof zeichneRundbogen = (stift, x, y, w, h, fuellung, rand) => {
  // The arch rises 0.8 of the width but never more than the full height; otherwise the springing
  // line would drop below the sill. With y = 0, w = 1 and h = 2 it springs at 1.2 and the control
  // points sit at 1.75. The control height is scaled from the rise, so a flattened arch keeps its
  // proportions.
  const stich = Math.min(0.8 * w, h);
  const [kaempfer, griff] = [y + h - stich, y + h - (stich * 0.25) / 0.8];
  const bogen = weg`M${[x, y]} L${[x, kaempfer]} Q${[x, griff]} ${[x + w / 2, y + h]} Q${[x + w, griff]} ${[x + w, kaempfer]} L${[x + w, y]} Z`;
  return stift.pfad(bogen, fuellung, rand);
};

/** Ein Fenster mit aufgelösten Farben; `stein` ist das Gewände oder, ohne eines, der Werkstein der Palette. */
interface Fenster extends Omit<Fensterbild, "laden" | "gewaende"> {
  x: number;
  y: number;
  w: number;
  h: number;
  glas: string;
  stein: string;
  laden?: string;
  fluegel?: Ladenfluegel;
  gewaende?: string;
}

type Fensterzeichner = (stift: Zeichenstift, fenster: Fenster, palette: Baufarben) => string;

/**
 * Builds a drawer for a given arch outline; surround and opening use the same outline, the
 * surround merely being larger.
 */
function bogenfenster(bogen: typeof zeichneRundbogen): Fensterzeichner {
  return (stift, { x, y, w, h, glas, gewaende, dunkel, sprossen }) => {
    let svg = gewaende ? bogen(stift, x - 0.14, y - 0.1, w + 0.28, h + 0.24, gewaende, true) : "";
    svg += bogen(stift, x, y, w, h, dunkel ? HOF_LOCHFARBE : glas, true);
    // A dark opening is a plain hole, so it gets no bars.
    if (dunkel) return svg;
    // Only windows wider than 0.7 get a middle bar. The small tolerance matters because the width
    // is a difference of two edges: 0.7 may arrive a hair too large, and the stepped gable's
    // niches are meant to be exactly that wide.
    if (w > 0.7 + 1e-9) svg += stift.strich(x + w / 2, y, x + w / 2, y + h - 0.3 * w, HOF_SPROSSENFARBE, 0.8);
    if (sprossen)
      svg += je(schritte(y + 0.45, y + h - 0.5 * w, 0.45), (v) => stift.strich(x, v, x + w, v, HOF_SPROSSENFARBE, 0.5));
    return svg;
  };
}

/**
 * The Record type demands an entry for every Fensterart, so a new kind does not compile until it
 * has a drawer here.
 */
const FENSTER: Record<Fensterart, Fensterzeichner> = {
  fe: (stift, { x, y, w, h, glas, laden, fluegel, gewaende, bank, blumen }) =>
    zeichneHoffenster(stift, x, y, w, h, glas, {
      laden,
      fluegel,
      gewaende,
      quer: [0.64],
      bank: bank ? SOHLBANK : undefined,
      blumen,
    }),

  klein: (stift, { x, y, w, h, glas, laden, fluegel, gewaende }) =>
    zeichneHoffenster(stift, x, y, w, h, glas, { laden, fluegel, gewaende, quer: [0.5] }),

  stich(stift, { x, y, w, h, glas, laden, fluegel, gewaende = BOGENZIEGEL }) {
    // The brick arch spans 0.14 beyond the window on both sides. A quadratic curve reaches half
    // its control height in the middle, so the band's lower edge peaks at 0.225 and its upper edge
    // at 0.48 above the lintel line.
    const [links, mitte, rechts, sturz] = [x - 0.14, x + w / 2, x + w + 0.14, y + h];
    const bogen = weg`M${[links, sturz]} Q${[mitte, sturz + 0.45]} ${[rechts, sturz]} L${[rechts, sturz + 0.24]} Q${[mitte, sturz + 0.72]} ${[links, sturz + 0.24]} Z`;
    return (
      stift.pfad(bogen, gewaende, false) +
      stift.pfad(kappenweg(x, x + w, sturz, 0.38), RAHMENWEISS, false) +
      zeichneHoffenster(stift, x, y, w, h, glas, {
        gewaende: RAHMENWEISS,
        laden,
        fluegel,
        quer: [0.66],
        bank: SOHLBANK,
      })
    );
  },

  rund: bogenfenster(zeichneRundbogen),
  spitz: bogenfenster(zeichneSpitzbogen),

  // Two lights stand on one stone slab, which shows between them as a post 0.16 wide. With w = 1.6
  // each light is 0.72 wide and the post runs from 0.72 to 0.88.
  gekuppelt: (stift, { x, y, w, h, glas, stein }) =>
    stift.kasten(x - 0.12, y - 0.1, w + 0.24, h + 0.22, stein) +
    je([x, x + w / 2 + 0.08], (links) => zeichneHoffenster(stift, links, y, w / 2 - 0.08, h, glas, { quer: [0.7] })),

  kreuzstock: (stift, { x, y, w, h, glas, stein, laden, fluegel }) =>
    zeichneHoffenster(stift, x, y, w, h, glas, { gewaende: stein, laden, fluegel, quer: [0.68] }) +
    stift.kasten(x - 0.25, y + h + 0.12, w + 0.5, 0.18, stein, false),

  schau: (stift, { x, y, w, h, glas }, palette) =>
    stift.kasten(x - 0.1, y - 0.1, w + 0.2, h + 0.2, palette.tuer) +
    stift.kasten(x, y, w, h, glas) +
    stift.strich(x + w / 2, y, x + w / 2, y + h, HOF_SPROSSENFARBE, 0.7) +
    stift.strich(x, y + 0.78 * h, x + w, y + 0.78 * h, HOF_SPROSSENFARBE, 0.6),

  palazzo(stift, { x, y, w, h, glas, stein, laden, fluegel, verdachung }) {
    let svg = zeichneHoffenster(stift, x, y, w, h, glas, { gewaende: stein, laden, fluegel, quer: [0.68] });
    svg += stift.kasten(x - 0.22, y - 0.16, w + 0.44, 0.14, stein);
    if (verdachung === "dreieck") svg += stift.eck(dreieck(x - 0.3, x + w + 0.3, y + h + 0.14, 0.48), stein);
    if (verdachung === "bogen") svg += stift.pfad(kappenweg(x - 0.3, x + w + 0.3, y + h + 0.14, 0.61), stein);
    // Drawn after the pediment so that this ledge covers its lower edge; without a verdachung
    // there is no ledge either.
    if (verdachung) svg += stift.kasten(x - 0.3, y + h + 0.04, w + 0.6, 0.12, stein);
    return svg;
  },

  luke: (stift, { x, y, w, h, gewaende }) =>
    stift.kasten(x, y, w, h, HOF_LOCHFARBE) +
    (gewaende ? stift.kasten(x - 0.1, y + h, w + 0.2, 0.14, gewaende, false) : ""),

  schlitz: (stift, { x, y, w, h }) => stift.kasten(x, y, w, h, HOF_LOCHFARBE, false),

  rundluke(stift, { x, y, w, h, glas, stein, gewaende = HOF_LOCHFARBE, dunkel }) {
    // The radius comes from the width alone; the height only sets the centre.
    const [mx, my, r] = [x + w / 2, y + h / 2, w / 2];
    // From a width of 1.8 a lit round window becomes a rosette; the tolerance again catches
    // rounding in the width.
    if (w >= 1.8 - 1e-9 && !dunkel) return zeichneRosette(stift, mx, my, r, stein, glas);
    // The inner radius is held at zero, because below a width of 0.2 the subtraction would turn
    // negative.
    return stift.kreis(mx, my, r, gewaende) + stift.kreis(mx, my, Math.max(0, r - 0.1), dunkel ? HOF_LOCHFARBE : glas);
  },
};

const zeichneLueftlmalerei: Fensterzeichner = (stift, { x, y, w, h }, { maler }) =>
  stift.kasten(x - 0.22, y - 0.25, w + 0.44, h + 0.4, maler, false) +
  stift.eck(dreieck(x - 0.3, x + w + 0.3, y + h + 0.18, 0.44), maler, false) +
  stift.kasten(x - 0.12, y - 0.15, w + 0.24, h + 0.22, RAHMENWEISS, false);

export function zeichneFenster(
  stift: Zeichenstift,
  oeffnung: Fensteroeffnung,
  palette: Baufarben,
  glas: string,
): string {
  const { u0, u1, v0, v1, art = "fe", fluegel, verdachung, bank, blumen, sprossen, dunkel } = oeffnung;
  // Stays undefined if the opening asks for no surround, and the drawers rely on that to leave it
  // out or to use their own default. Those that need stone in any case read stein instead.
  const gewaende = wahlfarbe(palette, oeffnung.gewaende, "stein");
  const laden = wahlfarbe(palette, oeffnung.laden, "laden");
  const stein = gewaende ?? palette.stein;
  const fenster = {
    x: u0,
    y: v0,
    w: u1 - u0,
    h: v1 - v0,
    glas,
    stein,
    gewaende,
    laden,
    fluegel,
    verdachung,
    bank,
    blumen,
    sprossen,
    dunkel,
  };
  // The painted frame is a rectangle with a gable, so slits and round openings go without it. It
  // is put before the window, which then covers its white centre.
  const bemalt = oeffnung.maler && art !== "schlitz" && art !== "rundluke";
  return (bemalt ? zeichneLueftlmalerei(stift, fenster, palette) : "") + FENSTER[art](stift, fenster, palette);
}
