// Die Säulenzypresse: eine dunkle Flamme auf einem Stummel.
import { fest } from "../../pinsel/festzahl.ts";
import { baumStrichAttribute, flaeche, fuerJedes, type Ort, strich, wiederholt } from "../../pinsel/formen.ts";
import { SCHNEE_WEISS } from "../../pinsel/schnee.ts";
import { schablone, vieleck } from "../../pinsel/wege.ts";
import { wertAus } from "../../spanne.ts";
import { type Baumauftrag, zeichneBodenschatten } from "../baumauftrag.ts";
import type { Saeulenform } from "../tafeln/baumform.ts";
import { LAUBFARBEN } from "../tafeln/laubfarben.ts";

/**
 * Number of steps from base to tip, which yields 23 heights. The snow reads entries up to index 20
 * of these lists, so a smaller value must keep that index in range.
 */
const STUFEN = 22;
/**
 * Share of the height left bare under the foliage. The stump is drawn twice as tall, so its top
 * disappears behind the foliage painted over it.
 */
const STUMMEL = 0.025;
/**
 * Relative height at which the column is widest.
 */
const BAUCH_BEI = 0.3;

/**
 * Relative half width at height v: 0.78 at the base, 1 at the belly, 0 at the tip. Both branches
 * give 1 at v = 0.3, so there is no step; v = 0.65 gives 0.5 ** 0.62, about 0.65. Math.max keeps
 * the base from going negative, since a negative number raised to a fractional power is NaN.
 */
const profil = (v: number) =>
  v < BAUCH_BEI ? 0.78 + (0.22 * v) / BAUCH_BEI : Math.max(0, 1 - (v - BAUCH_BEI) / (1 - BAUCH_BEI)) ** 0.62;

/**
 * Joins the points with arcs that bulge away from the axis. The control point is the midpoint of
 * two neighbours, pushed out by 0.18 of the end point's distance from achse: from (10, 100) to
 * (12, 90) with achse 0 it lies at (13.16, 95). rand needs at least one point.
 */
function gebauscht(rand: readonly Ort[], achse: number): string {
  // slice(1) shifts the list by one, so rand[i] is the point before the current one.
  const boegen = fuerJedes(rand.slice(1), ({ x, y }, i) => {
    return fest`Q${(rand[i].x + x) / 2 + 0.18 * (x - achse)} ${(rand[i].y + y) / 2} ${x} ${y}`;
  });
  return fest`M${rand[0].x} ${rand[0].y}${boegen}Z`;
}

/**
 * Describes the tree through relative heights v and sideways shares quer, which bei turns into
 * points. The ragged edge lists rechts and links are drawn once and then serve outline, shoots and
 * snow alike, so all three sit on the same edge.
 */
export function zeichneSaeulenbaum(baum: Baumauftrag<Saeulenform>): string {
  const { form, x, y, h, w, zufall } = baum;
  const [dunkel, mittel, hell] = LAUBFARBEN.zypresse.sommer;
  const breite = h * wertAus(form.breite, zufall());
  const halb = (v: number) => (breite / 2) * profil(v);
  // quer = -1 and 1 are the smooth left and right edges, 0 is the axis. For h = 100, v = 0 lies
  // 2.5 above the ground and v = 1 exactly 100 above it.
  const bei = (v: number, quer: number): Ort => ({ x: x + quer * halb(v), y: y - h * (STUMMEL + (1 - STUMMEL) * v) });
  const hoehen = Array.from({ length: STUFEN + 1 }, (_, i) => i / STUFEN);

  const rechts: Ort[] = [];
  const links: Ort[] = [];
  // Each side gets its own wobble of 0.88 to 1.12 for zufall() between 0 and 1. At v = 1 the half
  // width is 0, so both lists end in the same tip. Both run from base to tip.
  for (const v of hoehen) {
    rechts.push(bei(v, 0.88 + 0.24 * zufall()));
    links.push(bei(v, -0.88 - 0.24 * zufall()));
  }
  const stummel = schablone(x, y, (h * form.dicke) / 6, 2 * STUMMEL * h)("M-3,0 L-2,-1 L2,-1 L3,0 Z");
  // A lengthwise strip between two sideways shares: up along one edge and back down the other.
  // Without reverse() the polygon would jump back to the base and cross itself.
  const band = (aussen: number, innen: number) =>
    vieleck([...hoehen.map((v) => bei(v, aussen)), ...hoehen.map((v) => bei(v, innen)).reverse()]);
  const schuppen = wiederholt(33, (i) => {
    // Keeps the scales off base and tip: v runs from about 0.07 for i = 0 to about 0.91 for i =
    // 32.
    const v = 0.04 + (0.9 * (i + 1)) / 34;
    const mitte = bei(v, (zufall() - 0.5) * 1.2);
    const b = halb(v) * (0.35 + 0.3 * zufall());
    return fest`M${mitte.x - b} ${mitte.y}Q${mitte.x} ${mitte.y - 0.7 * b} ${mitte.x + b} ${mitte.y}`;
  });
  // Puts a short stroke on every second point. rechts has 23 entries, an odd number, so on the
  // left the choice falls on the odd heights and on the right on the even ones, and the shoots
  // alternate. Being a function, it does its work only in the stage "maitrieb".
  const triebe = () =>
    fuerJedes([...rechts, ...links], (p, i) => (i % 2 ? "" : fest`M${p.x} ${p.y}l${-2 * w} ${-3 * w}`));
  const schnee = () =>
    wiederholt(10, (i) => {
      // Every second point of the left edge, from index 2 to 20, which leaves out base and tip.
      const p = links[2 * i + 2];
      const b = halb(hoehen[2 * i + 2]);
      // Each arc starts a little inside the left edge and ends just beyond the axis, so the right
      // side stays free of snow.
      return fest`M${p.x + 0.15 * b} ${p.y}Q${p.x + 0.6 * b} ${p.y - 0.35 * b} ${x + 0.1 * b} ${p.y + 0.05 * b}`;
    });

  // Later parts cover earlier ones: shadow, stump, body, the dark strip right of the axis, the
  // light one to its left, scales, then shoots and snow. The outline goes up the right side and
  // down the left. It reverses a copy of links, because triebe and schnee run afterwards and still
  // need that list from base to tip; reversing it in place would put the snow arcs at the wrong
  // widths.
  return (
    zeichneBodenschatten(baum, breite) +
    flaeche(stummel, form.rinde[0], baumStrichAttribute(w)) +
    flaeche(gebauscht([...rechts, ...[...links].reverse()], x), mittel, baumStrichAttribute(w)) +
    flaeche(band(0.92, 0.35), dunkel) +
    flaeche(band(-0.85, -0.45), hell) +
    strich(schuppen, "#00000038", 0.9 * w) +
    (baum.stufe === "maitrieb" ? strich(triebe(), form.trieb, 1.6 * w) : "") +
    (baum.schnee ? strich(schnee(), SCHNEE_WEISS, 2.4 * w) : "")
  );
}
