/*
 * Provides the roofs, dormers, verges and chimneys that the houses place on their walls. Each
 * function returns a string of shapes, with `v` values growing upwards and later shapes covering
 * earlier ones. Roof bodies are mostly trapezoids given by their widths at foot and top, and the
 * course lines are interpolated along the same slope so that they stay inside the edges. The
 * pavilion roof calls the dormer function, and that in turn uses the window layers.
 */
import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { zeichneBlock } from "../../zeichnen/stift/block.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { ortsHash } from "../../zeichnen/stift/umriss.ts";
import { dreieck, gespiegelt, senkrechte, trapez, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { STADT_EISEN, STADT_KAMIN, STADT_SCHATTEN } from "./farben.ts";
import { type Fensterart, zeichneFensterlagen, zeichneStadtfenster } from "./fenster.ts";
import type { Stadtstift } from "./stift.ts";
import { vieleck } from "./umrisse.ts";

const LAGENFUGE = "#00000030";

/** Die Traufseite; ohne Walm und Überstand ein Rechteck zwischen den Brandmauern. */
export function zeichneStadtdach(
  s: Stadtstift,
  traufe: number,
  first: number,
  farbe: string,
  { ueber = 0, walm = 0, abstand = 0.55 } = {},
): string {
  // The upper limit keeps the last course clear of the ridge.
  const lagen = schritte(traufe + abstand, first - 0.4 * abstand, abstand).map((v): Linie => {
    // Moves from the overhang at the eaves to the hip inset at the ridge, plus 0.08 to stay off
    // the outline. Halfway up, with `ueber` 0.3 and `walm` 2, this is -0.3 + 0.5 * 2.3 + 0.08 =
    // 0.93. With both at 0 it stays at 0.08.
    const links = -ueber + ((v - traufe) / (first - traufe)) * (walm + ueber) + 0.08;
    return [links, v, s.W - links, v];
  });
  return (
    s.eck(trapez(s.W / 2, s.W + 2 * ueber, s.W - 2 * walm, traufe, first), farbe) + s.striche(lagen, LAGENFUGE, 0.7)
  );
}

/**
 * A steep lower part loses 0.35 on each side up to `knick`, and a flatter upper part loses another
 * 1.05. The width therefore has to exceed 2.8 for a ridge to remain. The strip drawn last covers
 * the seam between the two.
 */
export function zeichneMansarddach(
  s: Stadtstift,
  u0: number,
  u1: number,
  traufe: number,
  knick: number,
  first: number,
  farbe: string,
): string {
  const [mitte, w] = [(u0 + u1) / 2, u1 - u0];
  return reihe(
    s.eck(trapez(mitte, w, w - 0.7, traufe, knick), farbe),
    s.striche(waagrechte(schritte(traufe + 0.4, knick - 0.15, 0.4), u0 + 0.1, u1 - 0.1), LAGENFUGE, 0.6),
    s.eck(trapez(mitte, w - 0.7, w - 2.8, knick, first), farbe),
    s.kasten(u0 + 0.25, knick - 0.08, w - 0.5, 0.16, "#6f7479"),
  );
}

/**
 * The walls stand inside the house's width and end 0.1 above `oben`, so they stay visible beside
 * the ridge.
 */
export function zeichneBrandmauern(s: Stadtstift, unten: number, oben: number, farbe: string): string {
  return je([0, s.W - 0.26], (u) => zeichneBlock(s, u, unten, 0.26, oben + 0.1 - unten, farbe));
}

/** Das Dach eines Hauses in der Zeile. */
export function zeichneZeilendach(
  s: Stadtstift,
  traufe: number,
  hoehe: number,
  farbe: string,
  mauer: string,
  abstand = 0.5,
): string {
  // The walls come second because they have to cover the ends of the roof's course lines, which
  // begin only 0.08 from the edge, while a wall is 0.26 wide.
  return (
    zeichneStadtdach(s, traufe, traufe + hoehe, farbe, { abstand }) +
    zeichneBrandmauern(s, traufe, traufe + hoehe, mauer)
  );
}

/**
 * `v` is the upper edge; the shade hangs down from it by `h`.
 */
export function zeichneSchattenband(s: Stadtstift, v: number, h: number): string {
  return s.kasten(0, v - h, s.W, h, STADT_SCHATTEN, false);
}

/** Die Ortgänge eines Giebels um `mitte`: `aussen` und `innen` sind die halben Breiten an ihrem Fuß. */
export function zeichneOrtgang(
  s: Stadtstift,
  mitte: number,
  aussen: number,
  innen: number,
  fuss: number,
  kehle: number,
  first: number,
  farbe: string,
): string {
  // Only the right half is listed, from the inner apex down to the foot and up to the outer apex;
  // mirroring about `mitte` completes the band. Its thickness comes from `kehle` lying below
  // `first` and `innen` being smaller than `aussen`.
  return s.eck(
    gespiegelt(ecken([mitte, kehle], [mitte + innen, fuss], [mitte + aussen, fuss], [mitte, first]), mitte),
    farbe,
  );
}

/** Hängt nur am Ort, damit ein Kamin in jeder Zeichnung gleich aussieht. */
function streueKaminmass(u: number, v: number): { hoch: number; breit: number } {
  // The second hash uses rescaled coordinates so that width and height vary separately. A hash of
  // 0.5 gives 0.925 of the height and the full width. No random source is used, so adding a
  // chimney does not shift a caller's other choices.
  return { hoch: 0.85 + 0.15 * ortsHash(u, v), breit: 0.9 + 0.2 * ortsHash((u * 269.5) / 127.1, (v * 183.3) / 311.7) };
}

export function zeichneStadtkamin(
  s: Stadtstift,
  u: number,
  v: number,
  h: number,
  farbe = STADT_KAMIN,
  w = 0.6,
): string {
  const { hoch, breit } = streueKaminmass(u, v);
  // Keeps the varied shaft centred on the nominal one: w = 0.6 at 0.9 becomes 0.54 and moves right
  // by 0.03.
  const links = u + (w - w * breit) / 2;
  return (
    s.kasten(links, v, w * breit, h * hoch, farbe) +
    s.kasten(links - 0.08, v + h * hoch, w * breit + 0.16, 0.14, "#5e5650")
  );
}

interface Lukarnenart {
  wand: string;
  dach: string;
  /** Breite des Fensters. */
  fw?: number;
  g?: number;
  form?: Fensterart["form"];
  /**
   * Chooses a hipped outline instead of a gable; `steil` then has no effect.
   */
  walm?: boolean;
  /**
   * Rise of the gable per unit of half its width, overhang included.
   */
  steil?: number;
}

export function zeichneLukarne(s: Stadtstift, u: number, v: number, w: number, h: number, art: Lukarnenart): string {
  const { wand, dach, fw = 0.56 * w, g = 0.06, form, walm, steil = 0.95 } = art;
  const fuss = v + h - 0.05;
  // The roof starts 0.05 below the wall's top to hide the joint, and the gable adds that 0.05 back
  // to its rise. For w = 1.3 and the default slope the rise is 0.05 + 0.85 * 0.95 = 0.86.
  const umriss = walm
    ? trapez(u + w / 2, w + 0.4, 0.44 * w, fuss, v + h + 0.4 * w)
    : dreieck(u - 0.2, u + w + 0.2, fuss, 0.05 + (w / 2 + 0.2) * steil);
  return reihe(
    s.kasten(u, v, w, h, wand),
    zeichneFensterlagen(
      s,
      { gewaende: wand },
      zeichneStadtfenster(u + (w - fw) / 2, v + 0.16, fw, h - 0.36, { g, form, bank: false }),
    ),
    s.eck(umriss, dach),
  );
}

/** Flaches Walmdach aus Hohlziegeln. */
export function zeichneCoppiWalmdach(s: Stadtstift, v: number, hoehe: number, farbe: string): string {
  // Horizontal run of the hip: 0.7 of overhang plus an inset of 1.3 times the height. The
  // trapezoid below uses the same figures, so change them together. The ridge vanishes once 2.6 *
  // `hoehe` reaches the width.
  const walm = 1.3 * hoehe + 0.7;
  const sparren = schritte(0.15, s.W - 0.2, 0.6).map((u) =>
    vieleck([u, v - 0.02], [u + 0.18, v - 0.02], [u + 0.18, v - 0.6], [u, v - 0.5]),
  );
  const ziegel = schritte(-0.4, s.W + 0.5, 0.32).flatMap((u) => {
    // Tile lines near a side end at the hip. At height 1.9 the run is 3.17, so a line at u = 0
    // gets 1.9 * 0.7 / 3.17 = 0.42. Very short ones are dropped because 0.05 is trimmed from both
    // ends.
    const laenge = hoehe * Math.min(1, (Math.min(u, s.W - u) + 0.7) / walm);
    return laenge > 0.15 ? senkrechte([u], v + 0.05, v + laenge - 0.05) : [];
  });
  return reihe(
    s.kasten(0, v - 0.75, s.W, 0.75, "#4a3a2c"),
    s.lage(sparren, "#6a4a32", false),
    s.eck(trapez(s.W / 2, s.W + 1.4, s.W - 2.6 * hoehe, v, v + hoehe), farbe),
    s.striche(ziegel, "#00000038", 0.7),
    s.kasten(-0.7, v - 0.06, s.W + 1.4, 0.14, "#7a4a36", false),
  );
}

export function zeichneKonsolenwalmdach(
  s: Stadtstift,
  u0: number,
  u1: number,
  v: number,
  hoehe: number,
  farbe: string,
  stein: string,
  ueber: number,
): string {
  const w = u1 - u0;
  // Auf einem schmalen Turm träfen sich die Grate sonst über Kreuz.
  const walm = Math.min(1.4 * hoehe, w / 2);
  const konsolen = schritte(u0 + 0.1, u1 - 0.2, 0.75).map((u) =>
    vieleck([u, v], [u + 0.22, v], [u + 0.22, v - 0.45], [u + 0.08, v - 0.55], [u, v - 0.3]),
  );
  const lagen = schritte(v + 0.6, v + hoehe - 0.2, 0.45).map((z): Linie => {
    // The slope begins at v + 0.23, the top of the stone slab, where the inset is 0.1 - `ueber`;
    // at the ridge it reaches `walm` + 0.1.
    const einzug = ((z - v - 0.23) / (hoehe - 0.23)) * (walm + ueber) + 0.1 - ueber;
    return [u0 + einzug, z, u1 - einzug, z];
  });
  return reihe(
    s.kasten(u0, v - 0.6, w, 0.6, "#00000030", false),
    s.lage(konsolen, stein),
    s.kasten(u0 - ueber, v - 0.02, w + 2 * ueber, 0.25, stein),
    s.eck(trapez(u0 + w / 2, w + 2 * ueber, w - 2 * walm, v + 0.23, v + hoehe), farbe),
    s.striche(lagen, LAGENFUGE, 0.7),
  );
}

export function zeichnePavillondach(
  s: Stadtstift,
  u0: number,
  u1: number,
  v: number,
  hoehe: number,
  farbe: string,
  gaube: string,
): string {
  // The outline curves up to the bend at 80 percent of the height, with the 60 percent level as
  // its control height, then runs straight to the flat top. That top is inset 1.4 on each side, so
  // the roof must be wider than 2.8.
  const [bauch, knick, oben] = [v + 0.6 * hoehe, v + 0.8 * hoehe, v + hoehe];
  const kamm = [
    ...senkrechte(schritte(u0 + 1.5, u1 - 1.4, 0.3), oben, oben + 0.5),
    ...waagrechte([oben + 0.3], u0 + 1.4, u1 - 1.4),
  ];
  const links = weg`M${[u0 - 0.2, v]}Q${[u0 + 0.1, bauch]} ${[u0 + 0.7, knick]}L${[u0 + 1.4, oben]}`;
  // Continues the path begun by `links`, so it starts with a line command and has to be joined
  // after it.
  const rechts = weg`L${[u1 - 1.4, oben]}L${[u1 - 0.7, knick]}Q${[u1 - 0.1, bauch]} ${[u1 + 0.2, v]}Z`;
  return reihe(
    s.pfad(verbinde([links, rechts]), farbe),
    s.striche(waagrechte(schritte(v + 0.45, v + 0.78 * hoehe, 0.45), u0 + 0.3, u1 - 0.3), LAGENFUGE, 0.6),
    s.kasten(u0 + 0.6, knick - 0.06, u1 - u0 - 1.2, 0.12, "#707478"),
    s.striche(kamm, STADT_EISEN, 0.6),
    zeichneLukarne(s, (u0 + u1) / 2 - 1, v + 0.8, 2, 2.6, { wand: gaube, dach: gaube, fw: 1.1, form: "rund", g: 0.12 }),
  );
}
