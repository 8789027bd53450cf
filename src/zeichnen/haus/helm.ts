// Womit Türme, Dachreiter und Erker enden.
import { zeichneBlock } from "../stift/block.ts";
import { feldgrenzen } from "../stift/teilung.ts";
import type { Punkt, Zeichenstift } from "../stift/typen.ts";
import { zeichneRundbogen } from "../stift/umriss.ts";
import { dreieck, kappenweg, verbinde, weg } from "../stift/weg.ts";
import type { Stoffangabe } from "./baustoff.ts";
import { GOLD, HOF_LOCHFARBE, KREUZEISEN } from "./festfarben.ts";
import { zeichneGiebeldach } from "./giebeldach.ts";
import type { Helmart } from "./hausangaben.ts";
import type { Baupalette } from "./palette.ts";
import { zeichneWandstoff } from "./wandstoff.ts";

/**
 * Measures shared by all helm shapes: `x0` and `x1` are the edges of the wall below, `b` the
 * distance between them, `y` the foot and `h` the full height. Eaves that jut out are added by
 * each shape itself.
 */
interface Helm {
  x0: number;
  x1: number;
  mitte: number;
  b: number;
  y: number;
  h: number;
  farbe: string;
  /** Der gemauerte Giebel dieser Höhe über dem Fuß. */
  giebel(hoehe: number): string;
}

/** Eine Laterne der Breite `q` mit ihrer dunklen Öffnung; Höhen als [Fuß, Höhe] in Anteilen des Helms. */
function laterne(
  stift: Zeichenstift,
  { mitte, y, h, farbe }: Helm,
  q: number,
  leib: Punkt,
  loch: Punkt,
  lochbreite: number,
) {
  // With `h` = 5 a `leib` of [0.42, 0.2] starts 2.1 m above the foot and is 1 m high. The opening
  // is painted second, or the body would hide it.
  return (
    zeichneBlock(stift, mitte - q / 2, y + leib[0] * h, q, leib[1] * h, farbe) +
    stift.kasten(mitte - (lochbreite * q) / 2, y + loch[0] * h, lochbreite * q, loch[1] * h, HOF_LOCHFARBE, false)
  );
}

/**
 * The `Record` type demands an entry for each `Helmart`, so a new kind does not compile until it
 * has its shape here.
 */
const HELME: Record<Helmart, (stift: Zeichenstift, helm: Helm) => string> = {
  spitz: (stift, { x0, x1, mitte, b, y, h, farbe }) =>
    stift.eck(dreieck(x0 - 0.15, x1 + 0.15, y, h), farbe) +
    stift.strich(mitte - 0.22 * b, y, mitte, y + h, "#00000030", 0.8) +
    stift.strich(mitte + 0.22 * b, y, mitte, y + h, "#ffffff22", 0.8),

  zelt: (stift, { x0, x1, mitte, y, h, farbe }) =>
    stift.eck(dreieck(x0 - 0.25, x1 + 0.25, y, h), farbe) +
    stift.strich(mitte, y + 0.2, mitte, y + h - 0.1, "#00000030", 0.8),

  kegel: (stift, { x0, x1, y, h, farbe }) => stift.eck(dreieck(x0 - 0.2, x1 + 0.2, y, h), farbe),

  // Even with `h` at 0 a slab 0.3 m thick remains.
  flach: (stift, { x0, b, y, h, farbe }) => stift.kasten(x0 - 0.2, y, b + 0.4, Math.max(0.3, h), farbe),

  zwiebel(stift, helm) {
    const { x0, x1, mitte, b, y, h, farbe } = helm;
    // `d` scales the height of the big onion, `q` is the width of the lantern. For `h` = 5 and `b`
    // = 2 they are 2.1 and 0.64.
    const [d, q] = [0.42 * h, 0.32 * b];
    // The small onion starts at 0.62 `h`, where the lantern ends (0.42 + 0.2). Its tip at 0.84 `h`
    // carries a rod of 0.16 `h`, which closes the full height. Changing one share opens a gap
    // unless its neighbours follow.
    const [bauch, hals, fuss, kopf] = [y + 0.55 * d, y + 0.95 * d, y + 0.62 * h, y + 0.84 * h];
    // The Q control points pull the curve without lying on it, so the belly stays narrower than
    // the 0.18 `b` written here.
    const grosse = verbinde([
      weg`M${[x0 - 0.1, y]} Q${[x0 - 0.18 * b, bauch]} ${[mitte - 0.12 * b, hals]}`,
      weg`Q${[mitte, y + 1.15 * d]} ${[mitte + 0.12 * b, hals]} Q${[x1 + 0.18 * b, bauch]} ${[x1 + 0.1, y]} Z`,
    ]);
    const kleine = verbinde([
      weg`M${[mitte - 0.6 * q, fuss]} Q${[mitte - 0.75 * q, fuss + 0.11 * h]} ${[mitte, kopf]}`,
      weg`Q${[mitte + 0.75 * q, fuss + 0.11 * h]} ${[mitte + 0.6 * q, fuss]} Z`,
    ]);
    return (
      stift.pfad(grosse, farbe) +
      laterne(stift, helm, q, [0.42, 0.2], [0.46, 0.12], 0.5) +
      stift.pfad(kleine, farbe) +
      stift.kasten(mitte - 0.06, kopf, 0.12, 0.16 * h, farbe, false)
    );
  },

  haube(stift, helm) {
    const { x0, x1, mitte, b, y, h, farbe } = helm;
    // The cap ends at 0.4 `h`, the lantern reaches 0.62 and the little roof 0.9, the share at
    // which `SPITZE` sets the finial.
    const [schulter, hals, q] = [y + 0.36 * h, y + 0.4 * h, 0.34 * b];
    const kappe = verbinde([
      weg`M${[x0 - 0.1, y]} Q${[x0 + 0.05 * b, schulter]} ${[mitte - 0.15 * b, hals]}`,
      weg`L${[mitte + 0.15 * b, hals]} Q${[x1 - 0.05 * b, schulter]} ${[x1 + 0.1, y]} Z`,
    ]);
    return (
      stift.pfad(kappe, farbe) +
      laterne(stift, helm, q, [0.4, 0.22], [0.45, 0.12], 0.44) +
      stift.eck(dreieck(mitte - 0.6 * q, mitte + 0.6 * q, y + 0.62 * h, 0.28 * h), farbe)
    );
  },

  kuppel(stift, { x0, x1, mitte, b, y, h, farbe }) {
    const scheitel = y + 0.75 * h;
    const schale = weg`M${[x0, y]} Q${[x0, scheitel]} ${[mitte, scheitel]} Q${[x1, scheitel]} ${[x1, y]} Z`;
    // The block starts at 0.72 `h`, a little below the crown at 0.75, so no gap shows at the
    // curve. It ends at 0.92, matching `SPITZE`.
    return stift.pfad(schale, farbe) + zeichneBlock(stift, mitte - 0.08 * b, y + 0.72 * h, 0.16 * b, 0.2 * h, farbe);
  },

  // A method's name is not in scope in its own body, so `laterne(...)` below calls the function
  // above and does not recurse.
  laterne(stift, helm) {
    const { x0, x1, mitte, b, y, h, farbe } = helm;
    const q = 0.4 * b;
    return (
      stift.pfad(kappenweg(x0, x1, y, 0.35 * h), farbe) +
      laterne(stift, helm, q, [0.12, 0.43], [0.25, 0.22], 0.5) +
      stift.eck(dreieck(mitte - 0.65 * q, mitte + 0.65 * q, y + 0.55 * h, 0.45 * h), farbe)
    );
  },

  rauten(stift, { x0, x1, mitte, b, y, h, farbe, giebel }) {
    // The gable height follows the width, not `h`: 1.1 m for a tower 2 m wide. The roof's extra
    // corner uses the same `d`, so both meet at the gable's peak.
    const d = 0.55 * b;
    return (
      stift.eck([...dreieck(x0, x1, y, h), [mitte, y + d]], farbe) +
      giebel(d) +
      zeichneRundbogen(stift, mitte - 0.25, y + 0.3, 0.5, 0.5 * d, HOF_LOCHFARBE) +
      stift.strich(mitte, y + d, mitte, y + h, "#00000040")
    );
  },

  sattel: (stift, { x0, x1, y, h, farbe, giebel }) =>
    giebel(h) + zeichneGiebeldach(stift, x0, x1, y, y + h, farbe, { ueber: 0.25, dick: 0.35 }),

  zinnen(stift, { x0, x1, b, y, h, farbe }) {
    // At least three fields, otherwise about one per 0.9 m: 3.6 m gives four. Each merlon takes 55
    // % of its field, the gap the rest.
    const n = Math.max(3, Math.round(b / 0.9));
    const [links, rechts, zinne, scharte] = [x0 - 0.15, x1 + 0.15, (0.55 * (b + 0.3)) / n, y + 0.55 * h];
    // The last boundary is the right edge itself; a merlon starting there would stand outside, so
    // it is dropped.
    const kranz = feldgrenzen(links, rechts, n)
      .slice(0, -1)
      .flatMap((x): Punkt[] => [
        [x, scharte],
        [x, y + h],
        [x + zinne, y + h],
        [x + zinne, scharte],
      ]);
    return stift.eck([[links, y], ...kranz, [rechts, scharte], [rechts, y]], farbe);
  },
};

/** Auf welchem Anteil der Höhe Kreuz oder Knauf sitzen. */
const SPITZE: Partial<Record<Helmart, number>> = { spitz: 1, zwiebel: 1, haube: 0.9, kuppel: 0.92, rauten: 1 };

/**
 * Sizes are fixed in metres and do not grow with the helm, so the finial adds 0.9 or 1 m above
 * `y`.
 */
function zeichneSpitze(stift: Zeichenstift, x: number, y: number, kreuz: boolean): string {
  if (!kreuz)
    return stift.kasten(x - 0.03, y, 0.06, 0.9, KREUZEISEN, false) + stift.kreis(x, y + 0.3, 0.16, GOLD, false);
  return (
    stift.kasten(x - 0.04, y, 0.08, 1, KREUZEISEN, false) +
    stift.kasten(x - 0.3, y + 0.6, 0.6, 0.07, KREUZEISEN, false) +
    stift.kreis(x, y + 0.08, 0.12, GOLD, false)
  );
}

/** `wand` ist Stoff oder Farbe der Giebel von "rauten" und "sattel". */
export function zeichneHelm(
  stift: Zeichenstift,
  art: Helmart,
  x0: number,
  x1: number,
  y: number,
  h: number,
  farbe: string,
  palette: Baupalette,
  wand: Stoffangabe | string = palette.wand,
): string {
  const mitte = (x0 + x1) / 2;
  // Each shape picks the height of its gable, while colour or material is settled here. Shapes
  // that never call it draw no masonry.
  const giebel = (hoehe: number) => {
    const umriss = dreieck(x0, x1, y, hoehe);
    return typeof wand === "string" ? stift.eck(umriss, wand) : zeichneWandstoff(stift, wand, umriss, palette);
  };
  // Kinds without an entry give `undefined` and end without cross or knob. A "haube" with foot 10
  // and height 4 gets its finial at 13.6.
  const spitze = SPITZE[art];
  return (
    HELME[art](stift, { x0, x1, mitte, b: x1 - x0, y, h, farbe, giebel }) +
    (spitze ? zeichneSpitze(stift, mitte, y + spitze * h, palette.kreuz) : "")
  );
}
