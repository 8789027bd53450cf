// Kleine Zeichen der Fahrzeuge für den Zug auf einer Zeile: 22 Einheiten hoch, Räder unten, vorn ist rechts.

import { istLeerwagen, wagenart } from "../../zeichnen/wagen/wagenart.ts";
import type { Reihenschluessel } from "../../zug/wagen/zugreihe.ts";

/** Die Farben dazu stehen in `reihenfolge.css`. */
type Ton = "lack" | "schwarz" | "glas" | "braun" | "gruen" | "rot" | "linie" | "stahl" | "holz" | "messing" | "last";

/**
 * One path in one tone. Lists of forms run from back to front, so windows come after the wall they
 * sit in.
 */
interface Form {
  ton: Ton;
  d: string;
  /** Breite, wenn die Form ein Strich ist */
  strich?: number;
}

/**
 * The drawings below use fixed coordinates that fit these widths. Changing a width alone moves the
 * rear or front wheel but not the body.
 */
const LOK_ZEICHEN_BREITE = 30;
const WAGEN_ZEICHEN_BREITE = 20;
export const ZEICHEN_HOEHE = 22;
/**
 * Height of the wheel centres. With a radius of 2.2 they reach from 15.8 to 20.2, so their tops
 * tuck under bodies ending at 16.
 */
const RAD_HOEHE = 18;

/**
 * Only the start is absolute; Z draws the left edge. `rechteck(0, 6, 20, 10)` gives "M0
 * 6h20v10h-20Z".
 */
const rechteck = (x: number, y: number, breite: number, hoehe: number) => `M${x} ${y}h${breite}v${hoehe}h${-breite}Z`;
/**
 * Two half arcs are needed, because an SVG arc whose end equals its start draws nothing.
 */
const scheibe = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;
/**
 * The parts can be joined without a separator because each starts with its own M and so remains a
 * separate outline.
 */
const flaeche = (ton: Ton, ...d: string[]): Form => ({ ton, d: d.join("") });
const strich = (ton: Ton, breite: number, ...d: string[]): Form => ({ ton, d: d.join(""), strich: breite });

const kasten = (ton: Ton): Form[] => [
  flaeche(ton, rechteck(0, 6, 20, 10)),
  flaeche("schwarz", "M.4 6.4Q10 2.6 19.600 6.4Z"),
];
/**
 * Ends at 16 like the closed body, so flat and boxed wagons sit on the wheels at the same height.
 */
const rahmen = (ton: Ton) => flaeche(ton, rechteck(0, 13.6, 20, 2.4));
const fenster = (...orte: [x: number, y: number, breite: number, hoehe: number][]) =>
  flaeche("glas", ...orte.map((ort) => rechteck(...ort)));
const gedeckt = [...kasten("braun"), strich("linie", 0.7, rechteck(7, 7.4, 6, 7.4))];

/** Gitter aus sechs Streben zwischen zwei Höhen. */
function gitter(von: number, bis: number, oben: number, unten: number): string {
  // Six struts need seven corners; even ones lie at `unten`, odd ones at `oben`. From -0.8 to 20.8
  // the step is 3.6, giving -0.8, 2.8, 6.4 and so on.
  const ecken = Array.from({ length: 7 }, (_, i) => `${von + ((bis - von) * i) / 6} ${i % 2 ? oben : unten}`);
  return `M${ecken.join("L")}`;
}

/**
 * Two chords 1.8 apart with a lattice between them. They start at -0.8 and run 21.6, so the load
 * overhangs a 20 wide wagon by 0.8 at each end.
 */
function mast(h: number): Form[] {
  return [
    strich("stahl", 0.6, `M-.8 ${h}h21.6M-.8 ${h + 1.8}h21.6`),
    strich("stahl", 0.4, gitter(-0.8, 20.8, h, h + 1.8)),
  ];
}

function trommel(x: number): Form[] {
  return [
    flaeche("holz", scheibe(x, 9.8, 3.8)),
    flaeche("messing", scheibe(x, 9.8, 2.4)),
    flaeche("schwarz", scheibe(x, 9.8, 0.9)),
  ];
}

function kran(nachVorn: boolean): Form[] {
  // The cab is 9 wide and fills 1 to 10 or 10 to 19. The jib tip at 21.5 or -1.5 reaches past the
  // wagon edge, and the hook hangs from that same point.
  const [haus, glas, wurzel, spitze] = nachVorn ? [1, 1.4, 9, 21.5] : [10, 4.4, 11, -1.5];
  return [
    flaeche("gruen", rechteck(haus, 6, 9, 8)),
    fenster([haus + glas, 7.6, 3.2, 2.6]),
    strich("schwarz", 1.2, `M${wurzel} 8.4L${spitze} 4.6`),
    strich("stahl", 0.5, `M${spitze} 4.600V9.6`),
    flaeche("schwarz", rechteck(spitze - 1, 9.4, 2, 1.8)),
    rahmen("gruen"),
  ];
}

/** Was auf einem beladenen Wagen liegt. */
const LADUNG: Readonly<Record<string, readonly Form[]>> = {
  offen: [flaeche("last", "M1.500 10.400Q10 3.600 18.500 10.400Z")],
  flach: [flaeche("holz", rechteck(0.6, 9.4, 18.8, 2), rechteck(0.6, 11.6, 18.8, 2))],
};

/**
 * `gedeckt` has to stay, since unknown kinds fall back to it. `kran:vorn` is a variant that is
 * chosen when the symbol is assembled.
 */
const ZEICHEN: Readonly<Record<string, readonly Form[]>> = {
  lok: [
    flaeche("schwarz", rechteck(24, 5, 3, 5)),
    flaeche("lack", rechteck(0, 4, 10, 12), rechteck(9, 9, 21, 7)),
    fenster([2.4, 6, 4.6, 3.6]),
  ],
  personen: [...kasten("rot"), fenster([2.2, 8, 3.6, 3.4], [8.2, 8, 3.6, 3.4], [14.2, 8, 3.6, 3.4])],
  speise: [...kasten("rot"), fenster([2.6, 8, 6.6, 3.4], [10.8, 8, 6.6, 3.4])],
  gedeckt,
  vieh: [...kasten("braun"), flaeche("linie", ...[8.2, 10.4, 12.6].map((y) => rechteck(2, y, 16, 0.9)))],
  depot: [flaeche("schwarz", rechteck(14, 0.6, 1.6, 4)), ...gedeckt, fenster([2.2, 8.4, 3, 2.6], [14.8, 8.4, 3, 2.6])],
  offen: [flaeche("braun", rechteck(0, 10, 20, 6))],
  flach: [flaeche("schwarz", ...[2.4, 10, 17.6].map((x) => rechteck(x - 0.5, 8.4, 1, 5.6))), rahmen("braun")],
  fass: [
    flaeche("holz", ...[1.6, 7.75, 13.9].map((x) => rechteck(x, 7.4, 4.5, 6.6))),
    flaeche("schwarz", ...[1.6, 7.75, 13.9].map((x) => rechteck(x, 10.2, 4.5, 0.8))),
    rahmen("braun"),
  ],
  mast: [...mast(8.6), ...mast(11.2), rahmen("gruen")],
  trommel: [...trommel(5.4), ...trommel(14.6), rahmen("gruen")],
  kran: kran(false),
  "kran:vorn": kran(true),
  montage: [
    strich("stahl", 0.8, "M3 13.600V1.600M7 13.600V1.6"),
    strich("stahl", 0.5, "M3 13.600L7 10.600 3 7.600 7 4.600 3 1.6"),
    flaeche("holz", rechteck(1.4, 1, 7.2, 1.1)),
    flaeche("gruen", rechteck(10.6, 6.6, 8.4, 7.4)),
    fenster([12, 8.2, 2.6, 2.6]),
    rahmen("gruen"),
  ],
};

/** Welches Zeichen für ein Fahrzeug steht; was keines hat, sieht aus wie ein gedeckter Wagen. */
export function fahrzeugZeichenArt(schluessel: Reihenschluessel, bild: string): string {
  if (schluessel === "lok") return "lok";
  // Passenger cars are recognised by their key alone; the image name only matters for what
  // remains.
  if (schluessel.startsWith("p:")) return schluessel.startsWith("p:speise") ? "speise" : "personen";
  const art = wagenart(bild || "Depotwagen");
  // `hasOwn` ignores inherited names such as "toString", which a plain lookup would find and
  // return as if it were a drawing.
  return Object.hasOwn(ZEICHEN, art) ? art : "gedeckt";
}

interface Fahrzeugzeichen {
  breite: number;
  formen: readonly Form[];
}

export function fahrzeugzeichen(schluessel: Reihenschluessel, bild: string): Fahrzeugzeichen {
  const art = fahrzeugZeichenArt(schluessel, bild);
  const breite = art === "lok" ? LOK_ZEICHEN_BREITE : WAGEN_ZEICHEN_BREITE;
  // Wheel centres sit 4 from each end: at 4 and 16 for a wagon, at 4 and 26 for the engine.
  const raeder = flaeche("schwarz", scheibe(4, RAD_HOEHE, 2.2), scheibe(breite - 4, RAD_HOEHE, 2.2));
  // Kinds without an entry, the engine among them, get no load shapes even when the image is not
  // an empty wagon.
  const ladung = istLeerwagen(bild) ? [] : (LADUNG[art] ?? []);
  // Without the ":vorn" ending a crane points backwards.
  const formen = ZEICHEN[art === "kran" && bild.endsWith(":vorn") ? "kran:vorn" : art];
  // The load comes before the body so that the wall covers its lower edge: the heap ends at 10.4,
  // the wall of an open wagon starts at 10.
  return { breite, formen: [raeder, ...ladung, ...formen] };
}
