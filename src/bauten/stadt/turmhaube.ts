/*
 * Draws a tower roof in one of three shapes, with ribs, a pole and a gilded ball. A table picks
 * the shape's function, which returns its painted body, the rib lines and the height of its tip;
 * the shared code then adds ribs and finial. The tip must therefore be the true top of the body,
 * or the pole would float or sink in.
 */
import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import type { Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { gespiegelt, senkrechte, weg } from "../../zeichnen/stift/weg.ts";
import { STADT_GOLD } from "./farben.ts";
import type { Stadtstift } from "./stift.ts";

export type Haubenform = "kuppel" | "helm" | "welsch";

/**
 * `spitze` is an absolute height, not one above `v`, and the ribs are in metres as well.
 */
type Haube = (
  s: Stadtstift,
  mitte: number,
  v: number,
  w: number,
  farbe: string,
) => { koerper: string; rippen: Linie[]; spitze: number };

const kuppel: Haube = (s, mitte, v, w, farbe) => {
  // Both curves have their control points at the height of the tip, so they meet there level and
  // the crown has no kink. The dormer is in fixed metres and reaches v + 1.35, so it stays below
  // the crown only from about w = 1.73 on.
  const [u0, u1, spitze] = [mitte - w / 2, mitte + w / 2, v + 0.78 * w];
  return {
    spitze,
    koerper: reihe(
      s.pfad(weg`M${[u0, v]}Q${[u0 + 0.05, spitze]} ${[mitte, spitze]}Q${[u1 - 0.05, spitze]} ${[u1, v]}Z`, farbe),
      s.eck(gespiegelt(ecken([mitte + 0.35, v + 0.5], [mitte + 0.35, v + 1.1], [mitte, v + 1.35]), mitte), "#7a7f84"),
      s.kreis(mitte, v + 0.85, 0.2, s.licht),
    ),
    rippen: [-0.3, -0.1, 0.1, 0.3].map((f) => [mitte + f * w, v, mitte + 0.45 * f * w, v + 0.56 * w]),
  };
};

const helm: Haube = (s, mitte, v, w, farbe) => {
  // Maps shares of the width to metres, so the whole shape grows with w: for w = 4 the tip lies 6
  // above v.
  const p = (x: number, y: number): Punkt => [mitte + x * w, v + y * w];
  const umriss = weg`M${p(-0.5, 0)}Q${p(-0.32, 0.25)} ${p(-0.16, 0.45)}L${p(0, 1.5)}L${p(0.16, 0.45)}Q${p(0.32, 0.25)} ${p(0.5, 0)}Z`;
  return { spitze: v + 1.5 * w, koerper: s.pfad(umriss, farbe), rippen: senkrechte([mitte], v, v + 1.5 * w - 0.3) };
};

const welsch: Haube = (s, mitte, v, w, farbe) => {
  const p = (x: number, y: number): Punkt => [mitte + x * w, v + y * w];
  const glocke = weg`M${p(-0.5, 0)}Q${p(-0.42, 0.42)} ${p(-0.12, 0.42)}L${p(0.12, 0.42)}Q${p(0.42, 0.42)} ${p(0.5, 0)}Z`;
  // The onion starts at 0.64, where the lantern on top of the bell ends (0.42 + 0.22).
  const zwiebel = weg`M${p(-0.12, 0.64)}Q${p(-0.28, 0.82)} ${p(0, 1.06)}Q${p(0.28, 0.82)} ${p(0.12, 0.64)}Z`;
  return {
    spitze: v + 1.06 * w,
    koerper: s.pfad(glocke, farbe) + s.kasten(...p(-0.1, 0.42), 0.2 * w, 0.22 * w, "#8a8272") + s.pfad(zwiebel, farbe),
    rippen: [-1, 1].map((seite) => [...p(0.2 * seite, 0), ...p(0.06 * seite, 0.42)]),
  };
};

const HAUBEN = { kuppel, helm, welsch };

export function zeichneTurmhaube(
  s: Stadtstift,
  u0: number,
  u1: number,
  v: number,
  form: Haubenform,
  farbe: string,
): string {
  const mitte = (u0 + u1) / 2;
  const { koerper, rippen, spitze } = HAUBEN[form](s, mitte, v, u1 - u0, farbe);
  return reihe(
    koerper,
    s.striche(rippen, "#00000038", 0.8),
    s.strich(mitte, spitze, mitte, spitze + 1.1, "#3a3530", 1.2),
    s.kreis(mitte, spitze + 0.35, 0.16, STADT_GOLD),
  );
}
