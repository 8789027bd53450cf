// Die Hanfpalme: ein geringelter Stamm, ein Rock aus dürren Wedeln und ein Schopf aus Fächern.
import type { Zufall } from "../../../stift/typen.ts";
import { fest } from "../../pinsel/festzahl.ts";
import { baumStrichAttribute, flaeche, fuerJedes, type Ort, strich, wiederholt } from "../../pinsel/formen.ts";
import { SCHNEE_WEISS } from "../../pinsel/schnee.ts";
import { geneigt, punktAufKurve, schablone, vieleck, zug } from "../../pinsel/wege.ts";
import { ganzzahlAus, wertAus } from "../../spanne.ts";
import { type Baumauftrag, zeichneBodenschatten } from "../baumauftrag.ts";
import type { Palmenform } from "../tafeln/baumform.ts";
import { LAUBFARBEN } from "../tafeln/laubfarben.ts";

type Palme = Baumauftrag<Palmenform>;

interface Faecher {
  /** Die schrägsten werden zuerst gemalt. */
  schraege: number;
  /**
   * Hub of the fan: the leaf stalk ends here and all rays of the blade start here.
   */
  mitte: Ort;
  /**
   * Middle of the ray spread. It is kept apart from the stalk's own angle, so a blade can hang
   * further over than its stalk.
   */
  richtung: number;
  /**
   * Length of the long tips; the notches between them and the creases are fractions of it.
   */
  radius: number;
  /**
   * Index into LAUBFARBEN.hanfpalme.sommer, from 0 to 2.
   */
  ton: number;
}

/**
 * Draws the trunk as one closed outline and lays the leaf scars over it. Both follow the same
 * curve from the foot through knie to kopf, so a change to the bend has to reach both. The scar
 * loop draws a varying number of values from zufall, which shifts everything drawn after it.
 */
function zeichneStamm({ form, x, y, h, w, zufall }: Palme, kopf: Ort): string {
  // Width at the top; the foot is 15 percent wider. With h = 100 and dicke = 0.035 that gives 3.5
  // at the top and 4.025 at the ground.
  const oben = h * form.dicke;
  const unten = 1.15 * oben;
  // Control point of the bend: halfway up, but only 35 percent of the way across to the head. At
  // 50 percent it would lie on the straight line from foot to head and the trunk would not curve.
  const knie = { x: x + 0.35 * (kopf.x - x), y: (y + kopf.y) / 2 };
  // Up the left edge, across the top, down the right edge. Each edge is the centre curve moved
  // sideways by half the width, with the upper width used at the knee.
  const umriss =
    fest`M${x - unten / 2} ${y}Q${knie.x - oben / 2} ${knie.y} ${kopf.x - oben / 2} ${kopf.y}` +
    fest`L${kopf.x + oben / 2} ${kopf.y}Q${knie.x + oben / 2} ${knie.y} ${x + unten / 2} ${y}Z`;
  let narben = "";
  // Steps of 0.07 to 0.10 for zufall() between 0 and 1 keep the rings uneven; the bounds leave the
  // very foot and the top edge free.
  for (let t = 0.06; t < 0.96; t += 0.07 + 0.03 * zufall()) {
    const mitte = punktAufKurve({ x, y }, knie, kopf, t);
    // Trunk width at this height, so that the rings shrink with the taper. Halfway up the example
    // trunk, b is 4.025 - 0.525 * 0.5 = 3.7625.
    const b = unten + (oben - unten) * t;
    // A ring spans 90 percent of the width and so stays inside the outline; its right end sits
    // 0.12 b higher, which tilts it.
    narben += fest`M${mitte.x - 0.45 * b} ${mitte.y}L${mitte.x + 0.45 * b} ${mitte.y - 0.12 * b}`;
  }
  return flaeche(umriss, form.rinde[0], baumStrichAttribute(w)) + strich(narben, form.rinde[1], 0.8 * w);
}

/**
 * Builds the skirt of dead fronds as narrow closed shapes in one path. They start across the top
 * of the trunk and hang 0.35 to 0.5 of wedel below kopf. Each frond takes two values from zufall,
 * first for its length and then for the sideways shift of its tip.
 */
function zeichneRock({ form, h, w, zufall }: Palme, kopf: Ort, wedel: number): string {
  const duerre = wiederholt(7, (j) => {
    // For j from 0 to 6 the angle runs from -0.6 to 0.6, so the fronds spread evenly to both sides
    // of the trunk.
    const seite = Math.sin(-0.6 + 0.2 * j);
    const x = kopf.x + 0.45 * wedel * seite;
    const y = kopf.y + wedel * (0.35 + 0.15 * zufall());
    return (
      fest`M${kopf.x + h * form.dicke * seite} ${kopf.y}Q${x} ${kopf.y + 0.1 * wedel} ` +
      fest`${x + (zufall() - 0.5) * 0.1 * wedel} ${y}L${x + 0.08 * wedel} ${y - 0.05 * wedel}Z`
    );
  });
  return flaeche(duerre, "#7a6040", baumStrichAttribute(0.7 * w));
}

/**
 * Places one fan of the outer ring. lage runs from -0.5 to 0.5 and becomes an angle of about -2.05
 * to 2.05, so the outermost fans droop past the horizontal. For lage = 0.5 with every draw at 0.5,
 * stiel is 0.9 * 0.85 = 0.765 of wedel, the radius about 0.43 of wedel and richtung 2.05 + 0.35 =
 * 2.4.
 */
function aeussererFaecher(kopf: Ort, wedel: number, lage: number, zufall: Zufall): Faecher {
  const winkel = lage * 4.1 + (zufall() - 0.5) * 0.15;
  const schraege = Math.abs(winkel);
  // Strongly drooping fans get a stalk 15 percent shorter. Hub distance and radius both derive
  // from stiel, so the whole fan shrinks with it.
  const stiel = wedel * (0.8 + 0.2 * zufall()) * (schraege > 1.6 ? 0.85 : 1);
  // Past 1.5 the fan is attached a little below kopf, so the drooping leaves do not all spring
  // from one point.
  const mitte = geneigt({ x: kopf.x, y: kopf.y + (schraege > 1.5 ? 0.15 * stiel : 0) }, winkel, 0.58 * stiel);
  // Math.sign turns the extra droop outwards on either side; without it one side would be bent
  // back up.
  const richtung = winkel + (zufall() - 0.5) * 0.25 + (schraege > 1.3 ? 0.35 * Math.sign(winkel) : 0);
  const seite = Math.sin(winkel);
  return { schraege, mitte, richtung, radius: 0.56 * stiel, ton: seite < -0.2 ? 2 : seite > 0.4 ? 0 : 1 };
}

/**
 * Places one fan of the inner ring, with the same parameters as aeussererFaecher so that kranz can
 * take either. The angle reaches only about 1.1 to each side and the stalks are shorter, which
 * fills the heart of the crown.
 */
function innererFaecher(kopf: Ort, wedel: number, lage: number, zufall: Zufall): Faecher {
  const winkel = lage * 2.2 + (zufall() - 0.5) * 0.2;
  const stiel = wedel * (0.55 + 0.15 * zufall());
  const richtung = winkel + (zufall() - 0.5) * 0.2;
  const ton = Math.sin(winkel) < -0.2 ? 2 : 1;
  // schraege holds half the angle here, not the angle itself. An inner fan at 1.1 is therefore
  // sorted like an outer one at 0.55 and painted late, over the drooping leaves. It also stays
  // below the snow limit of 1.2 in zeichneFaecher.
  return {
    schraege: Math.abs(winkel / 2),
    mitte: geneigt(kopf, winkel, 0.3 * stiel),
    richtung,
    radius: 0.62 * stiel,
    ton,
  };
}

/**
 * Paints one fan from back to front: stalk, blade, creases, snow. The blade covers the end of the
 * stalk, and the translucent black creases darken whichever tone lies beneath them.
 */
function zeichneFaecher({ w, schnee }: Palme, kopf: Ort, { schraege, mitte, richtung, radius, ton }: Faecher): string {
  // Point on ray k at a fraction of the radius. Rays 0 to 11 cover 1.7 radians centred on
  // richtung; k = 0 lies at -0.85 and k = 11 at +0.85.
  const strahl = (k: number, anteil: number) => geneigt(mitte, richtung - 0.85 + (1.7 * k) / 11, anteil * radius);
  // Even rays reach the full radius and odd ones 0.72 of it, which gives the jagged edge. Snow
  // later reuses points 2 to 5 of this list, so their order matters.
  const zacken = Array.from({ length: 12 }, (_, k) => strahl(k, k % 2 ? 0.72 : 1));
  // One crease for each long tip, on rays 0, 2, 4 and so on to 10, ending at 0.85 of the radius
  // before the tip.
  const falten = wiederholt(6, (k) => zug([mitte, strahl(2 * k, 0.85)]));
  return (
    strich(zug([kopf, mitte]), "#4a5a34", 1.1 * w) +
    flaeche(vieleck([mitte, ...zacken]), LAUBFARBEN.hanfpalme.sommer[ton], baumStrichAttribute(w)) +
    strich(falten, "#00000030", 0.6 * w) +
    (schnee && schraege < 1.2 ? strich(zug(zacken.slice(2, 6)), SCHNEE_WEISS, 2.2 * w) : "")
  );
}

/**
 * Fixes head and width first, then builds trunk, skirt and crown from them and joins the parts
 * from back to front. All parts share one zufall, so the order of these statements is part of the
 * result: moving one gives every later part different values.
 */
export function zeichnePalme(palme: Palme): string {
  const { form, x, y, h, w, zufall } = palme;
  // The head leans at most a quarter of krumm * h to either side. With h = 100, krumm = 0.15 and
  // stamm = 0.82 that is up to 3.75 sideways and 82 up.
  const kopf = { x: x + (zufall() - 0.5) * form.krumm * h * 0.5, y: y - h * form.stamm };
  const breite = h * wertAus(form.breite, zufall());
  const wedel = breite / 2;
  const stamm = zeichneStamm(palme, kopf) + zeichneRock(palme, kopf, wedel);
  // Spreads zahl fans evenly over lage -0.5 to 0.5, both ends included. zahl must be at least 2,
  // because a single fan would divide 0 by 0 and get NaN coordinates.
  const kranz = (zahl: number, baue: typeof innererFaecher) =>
    Array.from({ length: zahl }, (_, j) => baue(kopf, wedel, j / (zahl - 1) - 0.5, zufall));
  // Both rings go into one list so that they can be sorted together: drooping fans are painted
  // first and upright ones end up on top. Sorting in place is harmless, as this array belongs to
  // this call alone.
  const schopf = [...kranz(ganzzahlAus(form.faecher, zufall()), aeussererFaecher), ...kranz(6, innererFaecher)];
  // The unopened leaf, a unit shape scaled by wedel and therefore 0.4 of wedel tall. It is painted
  // last and only in the stage "maitrieb".
  const speer = schablone(kopf.x, kopf.y, wedel)("M-.06,0 L-.03,-.38 L.05,-.4 L.06,0 Z");
  return (
    zeichneBodenschatten(palme, breite) +
    stamm +
    fuerJedes(
      schopf.sort((a, b) => b.schraege - a.schraege),
      (faecher) => zeichneFaecher(palme, kopf, faecher),
    ) +
    (palme.stufe === "maitrieb" ? flaeche(speer, form.trieb, baumStrichAttribute(w)) : "")
  );
}
