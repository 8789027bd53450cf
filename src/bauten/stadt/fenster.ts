// Ein Fenster liefert seine Teile nach Lagen; eine ganze Fassade wird so zu höchstens neun Pfaden.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck, ringweg, waagrechte } from "../../zeichnen/stift/weg.ts";
import { STADT_LADENFARBEN } from "./farben.ts";
import type { Formlage, Stadtstift, Strichbuendel } from "./stift.ts";
import { OEFFNUNGEN, rechteck, rund, stich, vieleck } from "./umrisse.ts";

type Flaeche = "laden" | "gewaende" | "glas" | "sturz" | "dachSchatten" | "bank" | "dach";
/**
 * Shapes of one or more windows sorted by layer. Every layer is optional, and a missing one counts
 * as empty when the layers are collected.
 */
export type Fensterlagen = Partial<Record<Flaeche, Formlage> & Record<"lamellen" | "sprossen", Strichbuendel>>;
/**
 * Lists may be nested, and `false` is allowed so that callers can write a condition followed by
 * `&&` and a window.
 */
type Fensterliste = Fensterlagen | false | readonly Fensterliste[];

export type Verdachung = "gerade" | "dreieck" | "stich";

export interface Fensterart {
  /** Breite des Gewändes. */
  g?: number;
  form?: "recht" | "rund" | "stich";
  laden?: boolean;
  sprossen?: "kreuz" | "sechs" | "keine";
  bank?: boolean;
  dach?: Verdachung;
}

/**
 * `gewaende` also colours sills and hoods. If `laden` is null or absent, the first of the shared
 * shutter colours is used.
 */
interface Fensterfarben {
  gewaende: string;
  laden?: string | null;
  sprossen?: string;
}

function flach(liste: Fensterliste): Fensterlagen[] {
  if (!liste) return [];
  // Arrays are told apart by their `length`; a layer object has no such key.
  return "length" in liste ? liste.flatMap(flach) : [liste];
}

/**
 * Gathers the same layer from all windows before drawing it, so the order below holds for the
 * whole call and not per window. This lets one entry supply a wide surround and others the panes
 * in it: the glass still lands on top. Windows that must cover one another completely need
 * separate calls.
 */
export function zeichneFensterlagen(s: Stadtstift, farben: Fensterfarben, ...liste: Fensterliste[]): string {
  const alle = flach(liste);
  const flaechen = (name: Flaeche) => alle.flatMap((lagen) => lagen[name] ?? []);
  const zuege = (name: "lamellen" | "sprossen") => alle.flatMap((lagen) => lagen[name] ?? []);
  return reihe(
    s.lage(flaechen("laden"), farben.laden ?? STADT_LADENFARBEN[0]),
    s.striche(zuege("lamellen"), "#00000038", 0.6),
    s.lage(flaechen("gewaende"), farben.gewaende),
    s.lage(flaechen("glas"), s.licht),
    s.lage(flaechen("sturz"), "#0000002e", false),
    s.striche(zuege("sprossen"), farben.sprossen ?? "#ece6d8", 0.9),
    s.lage(flaechen("dachSchatten"), "#00000026", false),
    s.lage(flaechen("bank"), farben.gewaende),
    s.lage(flaechen("dach"), farben.gewaende),
  );
}

/** Eine Scheibe mit Mittelsprosse, Quersprossen in den Höhen `quer` über ihrem Fuß und Schatten unter dem Sturz. */
export function scheibe(
  u: number,
  v: number,
  w: number,
  h: number,
  quer: readonly number[],
  schatten = 0,
): Fensterlagen {
  return {
    glas: [rechteck(u, v, w, h)],
    sturz: [rechteck(u, v + h - schatten, w, schatten)],
    sprossen: [
      [u + w / 2, v, u + w / 2, v + h],
      ...waagrechte(
        quer.map((hoehe) => v + hoehe),
        u,
        u + w,
      ),
    ],
  };
}

function laeden(u: number, v: number, w: number, h: number, g: number): Fensterlagen {
  // Each leaf is slightly wider than half the opening and hangs 0.02 outside the surround. For w =
  // 1.1 and g = 0.14 it is 0.59 wide and the left one starts at u - 0.75.
  const breite = w / 2 + 0.04;
  const kanten = [u - g - 0.02 - breite, u + w + g + 0.02];
  return {
    laden: kanten.map((links) => rechteck(links, v, breite, h)),
    lamellen: kanten.flatMap((links) => waagrechte(achsen(v + h / 6, h / 6, 5), links, links + breite)),
  };
}

function verdachung(art: Verdachung, u: number, v: number, w: number): Fensterlagen {
  // `u` and `w` already include the surround, and `v` is its top edge. The hood sits on that edge
  // and extends past both sides, while its shadow falls on the 0.12 below.
  const formen = {
    gerade: rechteck(u - 0.14, v, w + 0.28, 0.2),
    dreieck: ringweg(dreieck(u - 0.16, u + w + 0.16, v, 0.2 + 0.3 * w)),
    stich: stich(u - 0.14, v, w + 0.28, 0.34, 0.2),
  };
  return { dachSchatten: [rechteck(u, v - 0.12, w, 0.12)], dach: [formen[art]] };
}

export function zeichneStadtfenster(u: number, v: number, w: number, h: number, art: Fensterart = {}): Fensterlagen {
  const { g = 0.14, form = "recht", sprossen = "kreuz", bank = true } = art;
  // Rise of the segmental arch; 0 for the other forms, whose hood then sits directly on the
  // surround.
  const pfeil = form === "stich" ? 0.14 * w : 0;
  // Height of the upper cross bar. In round and segmental windows it lies where the arch springs:
  // w = 1.2 and h = 2.2 give 1.6 and 2.03, while a rectangular window gets 0.72 * 2.2 = 1.58.
  const kaempfer = { recht: 0.72 * h, rund: h - w / 2, stich: h - pfeil }[form];
  const quer = sprossen === "sechs" ? [kaempfer, kaempfer / 2] : [kaempfer];
  // The order of the spreads matters: the plain pane comes first, and the later `sprossen` and
  // `glas` replace its entries. The lintel shadow is a rectangle and so has height only in
  // rectangular windows.
  return {
    ...scheibe(u, v, w, h, quer, form === "recht" ? Math.min(0.2, 0.12 * h) : 0),
    ...(sprossen === "keine" && { sprossen: [] }),
    glas: [OEFFNUNGEN[form](u, v, w, h)],
    gewaende: g > 0 ? [OEFFNUNGEN[form](u - g, v, w + 2 * g, h + g, pfeil + 0.2 * g)] : [],
    bank: bank ? [rechteck(u - g - 0.08, v - 0.13, w + 2 * g + 0.16, 0.13)] : [],
    ...(art.laden && laeden(u, v, w, h, g)),
    ...(art.dach && verdachung(art.dach, u - g, v + h + g + pfeil, w + 2 * g)),
  };
}

/**
 * `kanten` holds the left edges of the openings, not their centres.
 */
export function fensterreihe(
  kanten: readonly number[],
  v: number,
  w: number,
  h: number,
  art?: Fensterart,
): Fensterlagen[] {
  return kanten.map((u) => zeichneStadtfenster(u, v, w, h, art));
}

/** Das Steinkreuz ist das Gewände, das zwischen den vier Scheiben sichtbar bleibt. */
export function zeichneKreuzstockfenster(u: number, v: number, w: number, h: number): Fensterlagen {
  const [g, pfosten] = [0.16, 0.14];
  // The post is taken from the width and the transom from the height, centred at 0.66 of it. For w
  // = 1.2 the lights are 0.53 wide; for h = 1.8 they are 1.118 and 0.542 high with 0.14 between.
  const lichte = (w - pfosten) / 2;
  const kanten = [u, u + lichte + pfosten];
  return {
    gewaende: [rechteck(u - g, v, w + 2 * g, h + g)],
    glas: kanten.flatMap((links) => [
      rechteck(links, v, lichte, 0.66 * h - pfosten / 2),
      rechteck(links, v + 0.66 * h + pfosten / 2, lichte, 0.34 * h - pfosten / 2),
    ]),
    sturz: kanten.map((links) => rechteck(links, v + h - 0.12, lichte, 0.12)),
    bank: [rechteck(u - g - 0.1, v - 0.13, w + 2 * g + 0.2, 0.13)],
  };
}

/** Gestaffelte Lichter um `mitte`; das Gewände springt mitten in den Pfosten. */
export function zeichneStaffelfenster(mitte: number, v: number, w: number, hoehen: readonly number[]): Fensterlagen[] {
  const [g, pfosten, n] = [0.16, 0.16, hoehen.length];
  const breite = n * w + (n - 1) * pfosten;
  const u = mitte - breite / 2;
  const kanten = achsen(u, w + pfosten, n);
  // Two head corners per light, from left to right. Neighbouring lights meet in the middle of
  // their post, which makes the step vertical; the outermost corners use the full surround
  // instead.
  const stufen = hoehen.flatMap((h, j) =>
    ecken([kanten[j] - (j ? pfosten / 2 : g), v + h + g], [kanten[j] + w + (j < n - 1 ? pfosten / 2 : g), v + h + g]),
  );
  // The foot runs from left to right, so the head corners are reversed to lead back from right to
  // left and close the outline without crossing.
  return [
    {
      gewaende: [vieleck([u - g, v], [u + breite + g, v], ...stufen.reverse())],
      bank: [rechteck(u - g - 0.12, v - 0.14, breite + 2 * g + 0.24, 0.14)],
    },
    ...hoehen.map((h, j) => scheibe(kanten[j], v, w, h, [0.64 * h], 0.14)),
  ];
}

export function zeichneFensterpaar(
  u: number,
  v: number,
  w: number,
  h: number,
  art: { rund: boolean; dach: boolean },
): Fensterlagen[] {
  const kaempfer = art.rund ? h - w / 2 : 0.72 * h;
  // The surround is two lights, the 0.3 post and 0.18 on each side: 2 * w + 0.66. Round lights
  // replace the glass rectangle and drop the straight shadow.
  return [
    {
      gewaende: [rechteck(u - 0.18, v, 2 * w + 0.66, h + 0.18)],
      bank: [rechteck(u - 0.28, v - 0.15, 2 * w + 0.86, 0.15)],
      dach: art.dach ? [rechteck(u - 0.32, v + h + 0.18, 2 * w + 0.94, 0.25)] : [],
    },
    ...[u, u + w + 0.3].map((links) => ({
      ...scheibe(links, v, w, h, [kaempfer, kaempfer / 2], art.rund ? 0 : 0.18),
      ...(art.rund && { glas: [rund(links, v, w, h)] }),
    })),
  ];
}

/**
 * The glass is painted over the outer disc, so the ring's width is `r` - `glasR`.
 */
export function zeichneOchsenauge(
  s: Stadtstift,
  u: number,
  v: number,
  r: number,
  glasR: number,
  farbe: string,
): string {
  return s.kreis(u, v, r, farbe) + s.kreis(u, v, glasR, s.licht);
}
