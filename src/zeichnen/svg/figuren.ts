// Eine Zeichnung, fertig zum Messen und Malen: jede Form als Pfad, mit ererbtem Stil und ganzer Abbildung.
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Schneelast } from "../elemente/schneelast.ts";
import { type Abbildung, GLEICH, leseTransform, verkette } from "./abbildung.ts";
import { leseSvgBaum, type SvgKnoten } from "./svgBaum.ts";

/**
 * Serves as the starting style and also as the list of attributes that `erbe` takes over: a name
 * missing here does not reach a `Stil`. `opacity` is left out because SVG does not inherit it;
 * `lese` stores it per figure as `deckung`.
 */
const GRUNDSTIL = {
  fill: "#000",
  "fill-opacity": "1",
  "fill-rule": "nonzero",
  "clip-rule": "nonzero",
  stroke: "none",
  "stroke-width": "1",
  "stroke-opacity": "1",
  "stroke-linecap": "butt",
  "stroke-linejoin": "miter",
  "stroke-miterlimit": "4",
  "stroke-dasharray": "none",
  "stroke-dashoffset": "0",
  "font-family": "serif",
  "font-size": "16",
  "font-style": "normal",
  "font-weight": "normal",
  "letter-spacing": "0",
  "text-anchor": "start",
};
export type Stil = typeof GRUNDSTIL;

export interface Form {
  art: "form";
  /** Name des Elements, aus dem der Pfad entstand */
  element: string;
  klasse?: string;
  d: string;
  /**
   * Leads from the coordinates in `d` straight to those of the drawing, with every outer transform
   * already included.
   */
  m: Abbildung;
  stil: Stil;
  /**
   * The element's own opacity, not yet multiplied by that of the groups around it.
   */
  deckung: number;
}

export interface Schrift {
  art: "schrift";
  text: string;
  x: number;
  y: number;
  m: Abbildung;
  stil: Stil;
  deckung: number;
}

/**
 * Carries no mapping, since a group's transform is already worked into the `m` of its children.
 */
export interface Gruppe {
  art: "gruppe";
  kinder: Figur[];
  deckung: number;
  /** Nur was in diesen Formen liegt, ist zu sehen. */
  ausschnitt: Form[] | null;
  /** was sie im Schnee trägt */
  last?: Schneelast;
}

export type Figur = Form | Schrift | Gruppe;

interface Figuren {
  wurzel: Gruppe;
  /** Das erste, was nur der Browser selbst malen kann: Verläufe, Filter, Masken … */
  fremd: string | null;
}

/**
 * These elements are skipped together with their children. A gradient counts as foreign through
 * the `url` that uses it, and a `clipPath` is looked up by its id.
 */
const UNSICHTBAR = new Set([
  "defs",
  "clipPath",
  "animate",
  "animateTransform",
  "title",
  "desc",
  "linearGradient",
  "radialGradient",
  "pattern",
  "mask",
]);
/**
 * The mere presence of one of these attributes marks the drawing as foreign, whatever its value.
 */
const FREMDE_WERTE = new Set([
  "filter",
  "mask",
  "paint-order",
  "vector-effect",
  "mix-blend-mode",
  "textLength",
  "dx",
  "dy",
]);

/** Wie `parseFloat`, doch Unlesbares gilt als `sonst`. */
export function zahlVon(text: string | undefined, sonst = 0): number {
  // `parseFloat` stops at the first character that does not fit, so "12px" gives 12.
  const zahl = text === undefined ? sonst : Number.parseFloat(text);
  return Number.isNaN(zahl) ? sonst : zahl;
}

function ellipse({ cx, cy }: SvgKnoten["werte"], rx: number, ry: number): string {
  if (!(rx > 0 && ry > 0)) return "";
  // Two half arcs are needed, because an SVG arc that ends where it starts draws nothing. With
  // `cx` 5 and radius 2 the path starts at 7, goes back 4 to 3 and returns by 4.
  const halb = (weit: number) => `a${rx} ${ry} 0 0 1 ${weit} 0`;
  return `M${zahlVon(cx) + rx} ${zahlVon(cy)}${halb(-2 * rx)}${halb(2 * rx)}Z`;
}

function rechteck(werte: SvgKnoten["werte"]): string {
  const [x, y, b, h] = [zahlVon(werte.x), zahlVon(werte.y), zahlVon(werte.width), zahlVon(werte.height)];
  if (!(b > 0 && h > 0)) return "";
  // A single given radius serves both directions, and each is capped at half its side: 10 × 4 with
  // `rx` 3 gives radii 3 and 2.
  const rx = Math.min(b / 2, zahlVon(werte.rx ?? werte.ry));
  const ry = Math.min(h / 2, zahlVon(werte.ry ?? werte.rx));
  if (!(rx > 0 && ry > 0)) return `M${x} ${y}h${b}v${h}h${-b}Z`;
  const ecke = (u: number, v: number) => `a${rx} ${ry} 0 0 1 ${u * rx} ${v * ry}`;
  return `M${x + rx} ${y}H${x + b - rx}${ecke(1, 1)}V${y + h - ry}${ecke(-1, 1)}H${x + rx}${ecke(-1, -1)}V${y + ry}${ecke(1, -1)}Z`;
}

/**
 * An empty string means a known element with nothing to draw, while a missing entry makes `lese`
 * report the element as foreign.
 */
const PFADE: Record<string, ((werte: SvgKnoten["werte"]) => string) | undefined> = {
  path: ({ d }) => d ?? "",
  // Further number pairs after `M` count as line targets, so the point list can be used unchanged.
  polygon: ({ points }) => (points ? `M${points}Z` : ""),
  polyline: ({ points }) => (points ? `M${points}` : ""),
  line: ({ x1, y1, x2, y2 }) => `M${zahlVon(x1)} ${zahlVon(y1)}L${zahlVon(x2)} ${zahlVon(y2)}`,
  rect: rechteck,
  circle: (werte) => ellipse(werte, zahlVon(werte.r), zahlVon(werte.r)),
  ellipse: (werte) => ellipse(werte, zahlVon(werte.rx), zahlVon(werte.ry)),
};

/**
 * Runs over the whole tree before any figure is read, so a clip path may stand after its first
 * use. For a repeated id the first one stays.
 */
function sammleAusschnitte(knoten: SvgKnoten, nachId = new Map<string, SvgKnoten>()): Map<string, SvgKnoten> {
  const { id } = knoten.werte;
  if (knoten.name === "clipPath" && id && !nachId.has(id)) nachId.set(id, knoten);
  for (const kind of knoten.kinder) sammleAusschnitte(kind, nachId);
  return nachId;
}

export function leseFiguren(markup: string): Figuren {
  const baum = leseSvgBaum(markup);
  const ausschnitte = sammleAusschnitte(baum);
  let fremd: string | null = null;

  function erbe(eltern: Stil, werte: SvgKnoten["werte"]): Stil {
    let stil = eltern;
    for (const name in werte) {
      if (FREMDE_WERTE.has(name) || name.endsWith("-baseline")) fremd ??= name;
      if (!(name in GRUNDSTIL)) continue;
      // Copies on the first change, so neither the parent's style nor `GRUNDSTIL` is altered.
      // Elements without style attributes share their parent's object, which must therefore not be
      // modified later.
      if (stil === eltern) stil = { ...eltern };
      stil[name as keyof Stil] = werte[name]!;
    }
    if (stil.fill.startsWith("url") || stil.stroke.startsWith("url")) fremd ??= "url";
    return stil;
  }

  function leseAusschnitt(verweis: string | undefined, m: Abbildung): Form[] | null {
    const knoten = verweis && ausschnitte.get(/#([^)"']+)/.exec(verweis)?.[1] ?? "");
    if (!knoten) return null;
    if (knoten.werte.clipPathUnits) fremd ??= "clipPathUnits";
    // The clip shapes lie in the coordinates of the element that refers to them, so `m` must
    // already contain that element's own transform.
    const innen = verkette(m, leseTransform(knoten.werte.transform));
    return leseKinder(knoten, innen, erbe(GRUNDSTIL, knoten.werte)).filter((figur) => figur.art === "form");
  }

  function leseKinder(knoten: SvgKnoten, m: Abbildung, stil: Stil): Figur[] {
    return knoten.kinder.map((kind) => lese(kind, m, stil)).filter((figur) => figur !== null);
  }

  function lese(knoten: SvgKnoten, aussen: Abbildung, ererbt: Stil): Figur | null {
    const { name, werte } = knoten;
    if (UNSICHTBAR.has(name) || werte.display === "none" || werte.visibility === "hidden") return null;
    const m = werte.transform ? verkette(aussen, leseTransform(werte.transform)) : aussen;
    const stil = erbe(ererbt, werte);
    const deckung = begrenze(zahlVon(werte.opacity, 1));
    const ausschnitt = leseAusschnitt(werte["clip-path"], m);
    if (name === "g") {
      const last = werte["data-schnee"] as Schneelast | undefined;
      return { art: "gruppe", kinder: leseKinder(knoten, m, stil), deckung, ausschnitt, last };
    }
    const d = PFADE[name]?.(werte);
    // A `text` has no path either but can be drawn, unless it has child elements.
    if (d === undefined && (name !== "text" || knoten.kinder.length > 0)) fremd ??= name;
    const text = knoten.text.trim().replace(/\s+/g, " ");
    if (!d && !text) return null;
    const figur: Figur = d
      ? { art: "form", element: name, klasse: werte.class, d, m, stil, deckung }
      : { art: "schrift", text, x: zahlVon(werte.x), y: zahlVon(werte.y), m, stil, deckung };
    // A form or text has no place for a clip, so a group is wrapped around it. Its `deckung` is 1
    // because the figure keeps its own; otherwise 0.5 would count twice and become 0.25.
    return ausschnitt ? { art: "gruppe", kinder: [figur], deckung: 1, ausschnitt } : figur;
  }

  // Must be finished before `fremd` is returned, since walking the tree is what sets it.
  const wurzel: Gruppe = { art: "gruppe", kinder: leseKinder(baum, GLEICH, GRUNDSTIL), deckung: 1, ausschnitt: null };
  return { wurzel, fremd };
}
