// Was alle Schiffe teilen. u zählt vom Heck zum Bug, v von der Wasserlinie nach oben.
import { skaliereFarbe } from "../../../zeichnen/stift/farbe.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";
import { blass, neueSkizze, type Ort, reihe, type Skizze, type Strecke, versetzt, type Weg } from "../skizze.ts";

/**
 * The keys hold plain hex colours, and `as const` keeps them as literals; STREIFEN below takes its
 * red and its white cloth from here, so a change shows on ships and flags together.
 */
export const SCHIFFSFARBEN = {
  fenster: "#3a4650",
  wasserpass: "#2c3a34",
  gruen: "#3d6a52",
  holz: "#8a5a36",
  reling: "#5a4a3a",
  stuetze: "#4a4038",
  tau: "#3a3430",
  rauch: "#8a8a88",
  rumpf: "#f2eee4",
  aufbau: "#f4f1e8",
  sonnendach: "#efe8d6",
  uniform: "#1e2a44",
  messing: "#c8a448",
  rot: "#c0342a",
  tuch: "#f2ece0",
  gischt: "#f2f7f8",
} as const;

/** Ohne Angabe weht das Schweizer Kreuz. */
export type Schiffsflagge = "reich" | "oesterreich" | "italien" | "frankreich";

/**
 * An option left out is undefined, which zeichneFlagge takes as the Swiss cross and schiffStift as
 * a bow to the right.
 */
export interface Schiffsoptionen {
  /** 1: Bug nach rechts */
  richtung?: number;
  flagge?: Schiffsflagge;
  licht?: string;
  laengeM?: number;
}

export type Schiffszeichner = (x: number, y: number, k: number, zufall: Zufall, optionen?: Schiffsoptionen) => string;

/** Die Höhe der Deckskante über dem Wasser. */
export type Sprung = (u: number) => number;

/**
 * x is the middle of the hull, so the origin moves back by half a length to put u = 0 at the stern
 * and u = L at the bow. With x = 0, k = 10 and L = 20 the stern lies at -100 and the bow at 100;
 * with richtung -1 the two swap. The outline is 0.05 m wide but keeps at least 0.12 points, which
 * takes hold below k = 2.4.
 */
export const schiffStift = (x: number, y: number, k: number, L: number, richtung = 1) => ({
  ...neueSkizze({ x: x - (richtung * k * L) / 2, y, k, s: Math.max(0.12, 0.05 * k), richtung }),
  L,
});

export type Schiffstift = ReturnType<typeof schiffStift>;

export const dunkler = (farbe: string, anteil = 0.22): string => skaliereFarbe(farbe, 1 - anteil);

/** 0 bis `von`, 1 bei `bis`: So steigt das Deck zum Bug oder zum Heck. */
export const anstieg = (u: number, von: number, bis: number, hoch = 2): number =>
  Math.max(0, (u - von) / (bis - von)) ** hoch;

/**
 * reihe stops short of u1, so u1 is added by hand and the line ends exactly there: 0 to 5 in steps
 * of 2 gives 0, 2, 4, 5. The last step may therefore be shorter than the others.
 */
export const entlang = (u0: number, u1: number, schritt: number, hoehe: Sprung): Ort[] =>
  [...reihe(u0, u1, schritt), u1].map((u) => [u, hoehe(u)]);

export const linieEntlang = (
  p: Skizze,
  u0: number,
  u1: number,
  schritt: number,
  hoehe: Sprung,
  farbe: string,
  faktor = 1,
) => p.zug(entlang(u0, u1, schritt, hoehe), farbe, faktor);

/** Der Rumpf zwischen den Enden des Kiels; der Griff rundet das Heck. */
export function zeichneRumpf(
  p: Schiffstift,
  sprung: Sprung,
  [heck, bug]: Ort,
  griff: Ort,
  schritt: number,
  farbe: string,
) {
  // The keel runs from stern to bow, so the deck must come back from bow to stern; unreversed, the
  // outline would cross itself. The closing curve leads from the deck at u = 0 over the handle
  // down to the stern end of the keel.
  const deck = entlang(0, p.L, schritt, sprung).reverse();
  return p.pfad([[heck, 0], [bug, 0], ...deck, [...griff, heck, 0]], farbe);
}

/** Stützen von `unten` bis `oben` mit einem Handlauf darüber. */
export function zeichneReling(
  p: Skizze,
  u0: number,
  u1: number,
  abstand: number,
  unten: Sprung,
  oben: Sprung,
  farbe: string,
) {
  // Posts and handrail use the same u0, u1 and spacing, so the top of a post meets a corner of the
  // rail. A post also stands at u1, even where the spacing does not come out even.
  const stuetzen = entlang(u0, u1, abstand, unten).map(([u, v]): Strecke => [u, v, u, oben(u)]);
  return p.striche(stuetzen, farbe, 0.7) + linieEntlang(p, u0, u1, abstand, oben, farbe, 0.7);
}

export function zeichneKielwasser(p: Skizze, u0: number, u1: number, tief: number, bugwelle = true): string {
  const lang = u1 - u0;
  // Scales the bow wave to the hull: 10 m of waterline give 1.2, and from about 20.8 m on it stays
  // at 2.5.
  const w = Math.min(2.5, 0.12 * lang);
  // The reflection lies below the waterline, hence the negative heights; it is drawn in a little
  // at both ends.
  const spiegel: Weg = [
    [u0, 0],
    [u1, 0],
    [u1 - 0.5, -tief, u1 - 0.2 * lang, -tief],
    [u0 + 0.15 * lang, -tief],
    [u0 + 0.3, -0.8 * tief, u0, 0],
  ];
  // Stretched by w along the hull but not upwards, so the foam of a long ship grows wider without
  // growing taller.
  const welle = versetzt<Weg>(u1, 0, w, 1, [
    [-1.6, 0.02],
    [-0.3, 0.25, 0.3, 0.02],
    [0.6, -0.05, 1, -0.02],
  ]);
  // Later SVG elements cover earlier ones: reflection, bright waterline, then foam. blass must
  // wrap a single element, because it puts the opacity before the last closing mark; around the
  // joined string it would fade just the final shape.
  return (
    blass(p.pfad(spiegel, "#1e3a48", false), 0.28) +
    p.bahn(
      [
        [u0 - 0.4, -0.02],
        [u1 + 0.3, -0.02],
      ],
      "#e8f2f6",
      1.2,
      0.7,
    ) +
    (bugwelle ? blass(p.pfad(welle, SCHIFFSFARBEN.gischt, false), 0.8) : "")
  );
}

/**
 * Both bars of the cross share the centre u - 0.5a, oben - 0.37a; whoever moves one must move the
 * other. They are 0.46a long and 0.16a wide.
 */
function zeichneSchweizerFlagge(p: Skizze, u: number, oben: number, a: number): string {
  const tuch: Weg = [
    [u, oben],
    [u - 0.5 * a, oben + 0.08, u - a, oben - 0.05],
    [u - a, oben - 0.75 * a],
    [u - 0.5 * a, oben - 0.67 * a, u, oben - 0.7 * a],
  ];
  return (
    p.pfad(tuch, SCHIFFSFARBEN.rot, false) +
    p.kasten(u - 0.58 * a, oben - 0.6 * a, 0.16 * a, 0.46 * a, SCHIFFSFARBEN.tuch, false) +
    p.kasten(u - 0.73 * a, oben - 0.45 * a, 0.46 * a, 0.16 * a, SCHIFFSFARBEN.tuch, false)
  );
}

/**
 * Colours run from top to bottom, or from the pole outwards with `senkrecht`. The band geometry
 * below counts on exactly three of them.
 */
const STREIFEN: Readonly<Record<Schiffsflagge, { farben: readonly string[]; senkrecht?: boolean }>> = {
  reich: { farben: ["#1e1e1e", SCHIFFSFARBEN.tuch, SCHIFFSFARBEN.rot] },
  oesterreich: { farben: [SCHIFFSFARBEN.rot, SCHIFFSFARBEN.tuch, SCHIFFSFARBEN.rot] },
  italien: { farben: ["#3f7a4c", SCHIFFSFARBEN.tuch, SCHIFFSFARBEN.rot], senkrecht: true },
  frankreich: { farben: ["#34497a", SCHIFFSFARBEN.tuch, SCHIFFSFARBEN.rot], senkrecht: true },
};

/** Das Tuch weht von der Stange nach hinten und hängt dort ein wenig. */
function zeichneStreifenflagge(p: Skizze, flagge: Schiffsflagge, u: number, oben: number, a: number): string {
  const { farben, senkrecht } = STREIFEN[flagge];
  const streif = 0.22 * a;
  // The sag is in metres and does not grow with the flag: the free end hangs 0.04 lower than the
  // pole side.
  const haengt = (anteil: number) => -0.04 * anteil;
  // Corners of stripe k, measured from the top of the pole. For k = 1 an upright stripe spans a/3
  // to 2a/3 at full height, while a level one spans the full length from 0.22a to 0.44a below the
  // top.
  const band = (k: number): Ort[] => {
    const [vorn, hinten, von, bis] = senkrecht ? [k / 3, (k + 1) / 3, 0, 3] : [0, 1, k, k + 1];
    return [
      [-vorn * a, haengt(vorn) - von * streif],
      [-hinten * a, haengt(hinten) - von * streif],
      [-hinten * a, haengt(hinten) - bis * streif],
      [-vorn * a, haengt(vorn) - bis * streif],
    ];
  };
  return farben.map((farbe, k) => p.eck(versetzt(u, oben, 1, 1, band(k)), farbe, false)).join("");
}

export function zeichneFlagge(
  p: Skizze,
  flagge: Schiffsflagge | undefined,
  u: number,
  v: number,
  stock: number,
  lang: number,
) {
  // Both flags are hung by their upper edge, so they get the top of the pole, v + stock, and not
  // its foot.
  const tuch = flagge
    ? zeichneStreifenflagge(p, flagge, u, v + stock, lang)
    : zeichneSchweizerFlagge(p, u, v + stock, lang);
  return p.strich(u, v, u, v + stock, SCHIFFSFARBEN.stuetze) + tuch;
}

export const zeichneWimpel = (p: Skizze, u: number, v: number, lang: number, farbe: string): string =>
  p.pfad(
    [
      [u, v],
      [u - 0.5 * lang, v + 0.05, u - lang, v - 0.15],
      [u, v - 0.3],
    ],
    farbe,
    false,
  );

/**
 * Posts come first so that the roof covers their heads, and the hem hangs from the roof's lower
 * edge. The roof juts out 0.3 m beyond u0 and u1.
 */
export function zeichneSonnendach(
  p: Skizze,
  u0: number,
  u1: number,
  h: number,
  dach: string,
  saum: string,
  pfosten: readonly number[],
  fuss: number,
): string {
  const [von, bis, kante] = [u0 - 0.3, u1 + 0.3, h - 0.12];
  // Scallops should be about 0.85 m wide but must fill the hem exactly, so their number is rounded
  // and w worked out afterwards. For u0 = 0 and u1 = 5 the hem is 5.6 m long, which gives 7
  // scallops of 0.8 m. Short roofs still get two.
  const zahl = Math.max(2, Math.round((bis - von) / 0.85));
  const w = (bis - von) / zahl;
  // The curve passes halfway between its ends and its handle, so a scallop dips to h - 0.49, not
  // to the h - 0.56 of the handle.
  const boegen = reihe(von, bis, w).flatMap(
    (u): Weg => [
      [u, h - 0.42],
      [u + w / 2, h - 0.56, u + w, h - 0.42],
    ],
  );
  return (
    p.striche(
      pfosten.map((u) => [u, fuss, u, h]),
      SCHIFFSFARBEN.stuetze,
      1.1,
    ) +
    p.pfad(
      [
        [von, h],
        [(u0 + u1) / 2, h + 0.35, bis, h],
        [bis, kante],
        [von, kante],
      ],
      dach,
    ) +
    p.pfad([[von, kante], ...boegen, [bis, kante]], saum, 0.6)
  );
}
