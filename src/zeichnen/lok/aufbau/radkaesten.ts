/*
 * Draws the splashers over the wheels, as far as they rise above the footplate. Each entry in the
 * model's list goes to the drawer for its form, and entries without one get the regular box. Most
 * shapes are circle segments about a wheel centre, cut off at the footplate, and the small helpers
 * work out where circle and footplate meet. The rail is y 0 and heights are negative, so a wheel
 * of radius r has its centre at -r. Angles are in radians, except in the inscription's limits and
 * in SVG rotations.
 */
import { GRAD } from "../../../zug/grund/kreis.ts";
import { schildSpiegel, zeichneSchrift } from "../../fahrzeug/beschriftung.ts";
import { dunkler, heller, messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import {
  bogenweg,
  ellipse,
  gedreht,
  gruppe,
  gruppeMit,
  kreis,
  linie,
  pfad,
  reihe,
  ringstueckweg,
  svg,
  verteile,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import type { Lokzeichnung, MitTon } from "../lokzeichnung.ts";
import { umlaufend } from "../steuerung/punkte.ts";
import { bauteil } from "../zeichner.ts";

export interface Radkasten extends MitTon {
  x: number;
  /** Bei "bogen" und ohne Form der Halbmesser des Kastens, sonst der des Rades */
  r: number;
  form?: "kappe" | "geschlitzt" | "haube" | "inschrift" | "spritzblech" | "flach" | "bogen";
  /**
   * `aussen` and `innen` are distances from r outwards, not radii.
   */
  aussen?: number;
  innen?: number;
  /** Die Inschrift: Winkel, Zahl der Zeichen, jedes wievielte eine Lücke ist */
  von?: number;
  /**
   * Degrees, with -90 straight up. -160 to -20 spans the wheel from front to back.
   */
  bis?: number;
  zeichen?: number;
  luecke?: number;
  loecher?: number;
  /**
   * Half the width of the flat box, which takes no account of `r`.
   */
  halb?: number;
  linie?: boolean;
  /**
   * `bogen` is set letter by letter along the curve, `unten` straight beneath it. The regular box
   * is the form that draws it.
   */
  schild?: { bogen: string; unten: string };
}

type Kastenzeichner = (kasten: Radkasten, f: Lokfarben, w: number, m: Lokzeichnung) => string;

/**
 * y grows downwards, so a quarter turn in the negative direction points up.
 */
const OBEN = -Math.PI / 2;

/**
 * Half the width of a circle at a distance from its centre: radius 5 at distance 3 gives 4. The
 * distance is squared, so its sign doesn't matter. Beyond the circle the result is 0, where the
 * bare root would put NaN into the path.
 */
const halbeSehne = (r: number, abstand: number) => Math.sqrt(Math.max(0, r ** 2 - abstand ** 2));

/**
 * The flags pick the shorter arc over the top, so a cap is at most a half circle. The path stays
 * open, and callers add `Z` when they need an area.
 */
const kappenweg = (x: number, y: number, halb: number, r: number) =>
  svg`M${x - halb} ${y}A${r} ${r} 0 0 1 ${x + halb} ${y}`;

/** Was vom Kreis um (x, mitteY) über dem Umlauf liegt. */
const segmentweg = (x: number, mitteY: number, r: number, umlauf: number) =>
  `${kappenweg(x, umlauf, halbeSehne(r, umlauf - mitteY), r)}Z`;

/**
 * Looks for a wheel within 0.5 of the box and returns its centre height. If none stands there, the
 * box is taken to clear its wheel by 1: radius 11 gives -10.
 */
const radmitteUnter = ({ x, r }: Radkasten, m: Lokzeichnung) =>
  -(m.raeder.find((rad) => Math.abs(rad.x - x) <= 0.5)?.r ?? r - 1);

/**
 * Draws nothing if the circle doesn't reach the footplate. With r 10 and footplate -21 the
 * distance is 11 against a radius of 10.7. At -15 the distance is 5 and the cap is about 9.46 wide
 * to each side.
 */
const zeichneKappenRadkasten: Kastenzeichner = ({ x, r, ton }, f, w, { umlauf }) =>
  r + 0.7 <= Math.abs(umlauf + r) ? "" : pfad(segmentweg(x, -r, r + 0.7, umlauf), voll(farbeVon(f, ton), w));

const zeichneGeschlitztenRadkasten: Kastenzeichner = ({ x, r }, f, w, { umlauf }) => {
  const aussen = r + 0.9;
  const loch = flaeche(f.lokDunkel, 0.9);
  // Each slot is drawn at the top and then turned about the wheel centre. Dividing by `GRAD` gives
  // the degrees SVG wants: 0.62 becomes about 35.5.
  const schlitz = (winkel: number) =>
    gedreht(winkel / GRAD, { x, y: -r }, ellipse(x, -r - aussen + 2.2, 1.3, 0.55, loch));
  return gruppe(
    "radkasten",
    pfad(segmentweg(x, -r, aussen, umlauf), voll(f.lok, w)),
    pfad(kappenweg(x, umlauf, halbeSehne(aussen, umlauf + r) + 0.6, aussen + 0.5), strich(heller(f.metall, 0.2), 0.8)),
    [-0.62, -0.2, 0.2, 0.62].map(schlitz),
    kreis(x, -r - 0.52 * aussen, 1.25, loch),
  );
};

/** Bögen um die Radmitte, die `ein` vor dem Umlauf enden. */
function boegenBisUmlauf(x: number, r: number, aussen: number, umlauf: number) {
  // Angle from the top to where the outer circle meets the footplate. With r 9, outer radius 10
  // and footplate -14 it is acos(0.5), or 60 degrees to each side. The upper limit of 1 turns a
  // circle that stays below into an empty arc instead of NaN.
  const halb = Math.acos(Math.min(1, (-r - umlauf) / aussen));
  // The angle belongs to the outer circle, and a smaller radius at that angle would end below the
  // footplate. Inner arcs therefore need `ein` to pull their ends back up.
  return (radius: number, ein = 0) => bogenweg(x, -r, radius, OBEN - halb + ein, OBEN + halb - ein);
}

const zeichneHaube: Kastenzeichner = ({ x, r, ton = "rahmen", aussen = 0.9 }, f, w, { umlauf }) => {
  const blech = stufenVon(f, ton);
  // The edge lines and the shadow are measured inwards from this radius. The light falls on the
  // front of the crown, from about -126 to -92 degrees.
  const rand = r + aussen;
  const bogen = boegenBisUmlauf(x, r, rand, umlauf);
  return gruppe(
    "spritzblech",
    pfad(`${bogen(rand)}Z`, fein(blech.grund, w)),
    pfad(bogen(rand - 0.35, 0.05), stumpf(messingFarbe(f), 0.45)),
    pfad(bogen(rand - 1.3, 0.25), stumpf(blech.schatten, 0.3, 0.7)),
    pfad(bogenweg(x, -r, rand - 0.9, -2.2, -1.6), stumpf(blech.licht, 0.4, 0.8)),
  );
};

const zeichneSpritzblech: Kastenzeichner = (kasten, f, w, { umlauf }) => {
  const { x, r, ton = "lokDunkel", aussen = 1, innen = 0.25, loecher = 7 } = kasten;
  const blech = stufenVon(f, ton);
  const bogen = boegenBisUmlauf(x, r, r + aussen, umlauf);
  const loch = (i: number) => {
    // Spreads the holes evenly about the top. Seven holes run from -0.66 to 0.66 in steps of 0.22,
    // and an even number leaves the top itself free.
    const stelle = umlaufend({ x, y: -r }, r - 0.5, OBEN + (i - (loecher - 1) / 2) * 0.22);
    return kreis(stelle.x, stelle.y, 0.5, flaeche(dunkler(blech.grund, 0.55)));
  };
  return reihe(
    pfad(`${bogen(r + aussen)}Z`, fein(blech.grund, w)),
    pfad(bogen(r + aussen - 0.35), stumpf(messingFarbe(f), 0.55)),
    pfad(bogen(r + innen, 0.15), stumpf(blech.licht, 0.2, 0.6)),
    wiederhole(loecher, loch),
  );
};

const zeichneInschrift: Kastenzeichner = (kasten, f, w) => {
  const {
    x,
    r,
    ton = "lokDunkel",
    aussen = 0.9,
    innen = 0.15,
    von = -160,
    bis = -20,
    zeichen = 44,
    luecke = 7,
  } = kasten;
  // The characters are short strokes, not letters, kept 0.1 inside the plate's ends. By default
  // every seventh is dropped as a word gap, which leaves 38 of 44.
  const buchstaben = verteile(von * GRAD + 0.1, bis * GRAD - 0.1, zeichen)
    .filter((_, i) => i % luecke !== luecke - 1)
    .map((winkel) => bogenweg(x, -r, r + (innen + aussen) / 2, winkel - 0.016, winkel + 0.016));
  return gruppe(
    "spritzblech",
    pfad(ringstueckweg(x, -r, r + innen, r + aussen, von * GRAD, bis * GRAD), fein(farbeVon(f, ton), w)),
    pfad(reihe(buchstaben), stumpf(schattiere(messingFarbe(f)).licht, 0.32, 0.85)),
  );
};

const zeichneFlachkasten: Kastenzeichner = ({ x, halb = 4.2, ton }, f, w, { umlauf }) => {
  // The control points lie `hoch` above the ends, but such a curve reaches three quarters of that:
  // 1.9 gives a hump about 1.43 high.
  const buckel = (weit: number, y: number, hoch: number) =>
    svg`M${x - weit} ${y}C${x - weit + 0.8} ${y - hoch} ${x + weit - 0.8} ${y - hoch} ${x + weit} ${y}`;
  return (
    pfad(`${buckel(halb, umlauf - 0.6, 1.9)}Z`, fein(farbeVon(f, ton ?? f.radkasten), w)) +
    pfad(buckel(halb - 0.4, umlauf - 0.8, 1.4), stumpf(heller(f.metall, 0.2), 0.25))
  );
};

const zeichneBogenkasten: Kastenzeichner = (kasten, f, w, m) => {
  const { x, r } = kasten;
  const blech = stufenVon(f, kasten.ton);
  const mitte = radmitteUnter(kasten, m);
  // Front end of the arc on the footplate. The highlight starts just behind it and stops at the
  // crown, so that the rear half stays without light.
  const vorn = x - halbeSehne(r, mitte - m.umlauf);
  return (
    pfad(segmentweg(x, mitte, r, m.umlauf), fein(blech.grund, w)) +
    pfad(
      svg`M${vorn + 0.6} ${m.umlauf - 0.15}A${r - 0.25} ${r - 0.25} 0 0 1 ${x} ${mitte - r + 0.25}`,
      stumpf(blech.licht, 0.25),
    )
  );
};

const zeichneBogenschild: Kastenzeichner = (kasten, f, w, m) => {
  const { x, schild } = kasten;
  if (!schild) return "";
  const mitte = radmitteUnter(kasten, m);
  const messing = schattiere(messingFarbe(f));
  // The plate sits 0.9 inside the box's edge, and its letters stand on a circle 1 smaller still.
  const r = kasten.r - 0.9;
  const halb = halbeSehne(r, m.umlauf - mitte);
  // Letter size times an assumed width of 0.62, turned into an angle on the baseline. A box of
  // radius 11.9 has its baseline at 10, giving 0.0558, or about 3.2 degrees per letter.
  const schritt = (0.9 * 0.62) / (r - 1);
  const buchstaben = [...schild.bogen].map((zeichen, i, alle) => {
    // Centres the word on the top: three letters sit at -1, 0 and 1 steps.
    const winkel = (i + 0.5 - alle.length / 2) * schritt;
    const stelle = umlaufend({ x, y: mitte }, r - 1, OBEN + winkel);
    // SVG applies the right-hand part first. The letter is turned at the origin and then moved,
    // and the other order would swing it away from its place.
    const lage = svg` transform="translate(${stelle.x} ${stelle.y}) rotate(${winkel / GRAD})"`;
    return zeichneSchrift(0, 0, 0.9, zeichen, f.lokDunkel, lage);
  });
  return reihe(
    pfad(`${kappenweg(x, m.umlauf - 0.35, halb, r)}Z`, fein(messing.grund, w)),
    pfad(kappenweg(x, m.umlauf - 0.7, halb - 0.6, r - 0.5), stumpf(messing.schatten, 0.15)),
    gruppeMit(
      `class="schildschrift"${schildSpiegel(x)}`,
      buchstaben,
      zeichneSchrift(x, m.umlauf - 0.85, 1, schild.unten, f.lokDunkel, ' letter-spacing="0.2"'),
    ),
  );
};

const zeichneRegelkasten: Kastenzeichner = (kasten, f, w, m) => {
  const { x, r } = kasten;
  const mitte = radmitteUnter(kasten, m);
  const kante = kasten.linie ? stumpf(f.linie, 0.25) : stumpf(messingFarbe(f), 0.45);
  return reihe(
    pfad(segmentweg(x, mitte, r, m.umlauf), voll(f.radkasten ?? f.lok, w)),
    pfad(kappenweg(x, m.umlauf - 0.3, halbeSehne(r - 0.7, m.umlauf - mitte), r - 0.7), kante),
    zeichneBogenschild(kasten, f, w, m),
  );
};

/**
 * The record is typed over the forms, so a new form without a drawer does not compile.
 */
const FORMEN: Record<NonNullable<Radkasten["form"]>, Kastenzeichner> = {
  kappe: zeichneKappenRadkasten,
  geschlitzt: zeichneGeschlitztenRadkasten,
  haube: zeichneHaube,
  inschrift: zeichneInschrift,
  spritzblech: zeichneSpritzblech,
  flach: zeichneFlachkasten,
  bogen: zeichneBogenkasten,
};

export const zeichneRadkaesten = bauteil("radkaesten", (kaesten, f, w, m) =>
  gruppe(
    "radkaesten",
    kaesten.map((kasten) => (kasten.form ? FORMEN[kasten.form] : zeichneRegelkasten)(kasten, f, w, m)),
  ),
);

/**
 * The single box takes this fixed wheel centre and does not look through the engine's wheels.
 */
const HOHES_TREIBRAD_Y = -9.15;

/** Der einzelne, strahlig geschlitzte Kasten der Personenzuglok. */
export const zeichneRadkasten = bauteil("radkasten", ({ x, r }, f, w, { umlauf }) => {
  const blech = schattiere(f.radkasten ?? f.lok);
  const halb = halbeSehne(r, umlauf - HOHES_TREIBRAD_Y);
  // Maps 0 to 1 onto the upper half circle from front to back. 0.5 points straight up, and the
  // slots run from 0.22 to 0.78, about 50 degrees to either side.
  const schlitz = (anteil: number) => {
    // Inner and outer end of the slot, both on the same ray from the wheel centre.
    const [a, b] = [r - 2.6, r - 1.3].map((weit) =>
      umlaufend({ x, y: HOHES_TREIBRAD_Y }, weit, Math.PI * (1 + anteil)),
    );
    return linie(a.x, a.y, b.x, b.y, stumpf(blech.schatten, 0.6));
  };
  return gruppe(
    "radkasten",
    pfad(segmentweg(x, HOHES_TREIBRAD_Y, r, umlauf), voll(blech.grund, w)),
    pfad(kappenweg(x, umlauf - 0.3, halb - 0.8, r - 0.8), stumpf(messingFarbe(f), 0.45)),
    verteile(0.22, 0.78, 7).map(schlitz),
  );
});
