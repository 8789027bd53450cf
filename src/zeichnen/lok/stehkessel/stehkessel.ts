// Der stehende Kessel neigt sich nach vorn, damit er am Berg senkrecht steht. Gezeichnet wird er aufrecht über
// seinem Fußpunkt und dann gekippt.
import { GRAD } from "../../../zug/grund/kreis.ts";
import { rohrleger } from "../../fahrzeug/armaturen.ts";
import { hebelGruppe } from "../../fahrzeug/beweglich.ts";
import { heller, messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  ellipse,
  gruppeMit,
  kreis,
  mittig,
  type Paar,
  type Punkt,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  trapez,
  umAchse,
  waagrecht,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import { zeichneDampfpfeife } from "../kessel/kesselarmaturen.ts";
import { umlaufend } from "../steuerung/punkte.ts";
import { bauteil } from "../zeichner.ts";

/**
 * x and y are the foot point and the pivot of the tilt. Lengths such as mantel, kegel and kamin
 * are positive and stack upwards along the boiler's own axis.
 */
export interface Stehkessel extends Punkt {
  neigung: number;
  r: number;
  /** Höhen von Mantel, Kegel und Kamin */
  mantel: number;
  kegel: number;
  kamin: number;
  kaminR: number;
  /**
   * Measured sideways from the boiler axis, before the tilt, as is the whistle's x.
   */
  ventilX: number;
  pfeife: { x: number; hoehe: number };
  /**
   * Unlike the fittings above, bis and ventilY are positions in the finished drawing and do not
   * tilt with the boiler.
   */
  dampfrohr?: { bis: Paar; ventilY: number };
  schmierleitung?: Paar;
}

/**
 * Repeats in numbers what the group transform in zeichneStehkessel does, for pipes drawn outside
 * that group. hoehe counts upwards along the axis and quer across it, negative towards the front.
 * If one of the two changes, the other must follow, or the pipes come off the boiler.
 */
function stehkesselPunkt({ x, y, neigung }: Stehkessel, hoehe: number, quer: number): Punkt {
  const [sin, cos] = [Math.sin(neigung * GRAD), Math.cos(neigung * GRAD)];
  return { x: x - sin * hoehe + cos * quer, y: y - cos * hoehe - sin * quer };
}

function zeichneMantel({ r, mantel }: Stehkessel, f: Lokfarben, w: number): string {
  const blech = schattiere(f.kessel);
  const band = (y: number) => [
    umAchse(0, r, y - 0.3, y + 0.3, flaeche(farbeVon(f, "gold"))),
    [y + 0.5, y - 0.85].map((zierY) => mittig(0, zierY, 2 * r, 0.25, flaeche(f.linie))),
  ];
  // The shell reaches 1.4 below the foot point. The half-transparent shadow and light strips lie
  // on it, and the hoops come last so that they are not tinted; for a mantel of 24.6 they sit at
  // about -4.4, -12.3 and -20.2.
  return reihe(
    umAchse(0, r, -mantel, 1.4, voll(blech.grund, w)),
    rechteck(0.5 - r, 0.6 - mantel, 0.55 * r, mantel, flaeche(blech.schatten, 0.5)),
    rechteck(0.25 * r, 0.6 - mantel, 0.35 * r, mantel, flaeche(blech.licht, 0.55)),
    [0.18, 0.5, 0.82].map((anteil) => band(-mantel * anteil)),
  );
}

function zeichneRauchfang({ r, mantel, kegel, kamin, kaminR }: Stehkessel, f: Lokfarben, w: number): string {
  const blech = schattiere(f.schlot);
  // Heights turn negative here because y grows downwards: 24.6, 4.8 and 7.6 give -29.4 for the
  // neck and -37 for the top.
  const hals = -mantel - kegel;
  const kopf = hals - kamin;
  const nietton = heller(f.schlot, 0.35);
  // Cone and chimney are drawn before the rings that hide their seams, and the chimney runs 0.3
  // past the neck so no slit opens. The lid is turned about the chimney's right edge, so its
  // ellipse hangs off to that side.
  return reihe(
    trapez(0, hals, kaminR + 0.4, -mantel, r, voll(blech.grund, w)),
    umAchse(0, r + 0.2, -mantel - 0.4, 0.4 - mantel, fein(blech.schatten, w), 0.2),
    nietung(nietton, 0.6, 0.18).zeile(0.3 - r, r - 0.3, -mantel),
    umAchse(0, kaminR, kopf, hals + 0.3, voll(blech.grund, w)),
    umAchse(0, kaminR + 0.5, hals - 0.6, hals + 0.2, fein(blech.schatten, w), 0.2),
    nietung(nietton, 0.6, 0.17).zeile(-kaminR - 0.1, kaminR + 0.1, hals - 0.2),
    umAchse(0, kaminR + 0.25, kopf - 0.4, kopf + 0.4, fein(blech.schatten, w), 0.2),
    senkrecht(0.4 * kaminR, kopf + 0.6, hals - 0.6, stumpf(blech.licht, 0.45, 0.7)),
    gruppeMit(
      svg`transform="translate(${kaminR + 0.3} ${kopf - 0.4}) rotate(28)"`,
      ellipse(1.8, 0, 2, 0.45, fein(blech.grund, w)),
    ),
    rohrleger(f, w, f.lokDunkel)(0.22, [kaminR + 0.4, kopf + 0.2], [kaminR + 1.4, hals + 1], [r - 0.6, 1.6 - mantel]),
  );
}

function zeichneWaschluke(mitte: Punkt, f: Lokfarben, w: number): string {
  const { x, y } = mitte;
  const deckel = schattiere(f.lokDunkel);
  // The eight bolts lie at 1.08, on the ring between the lid's edge at 0.8 and the outer edge at
  // 1.3.
  const schrauben = wiederhole(8, (i) => umlaufend(mitte, 1.08, 45 * i * GRAD));
  return reihe(
    kreis(x, y, 1.3, fein(schattiere(f.kessel).schatten, w)),
    schrauben.map((schraube) => kreis(schraube.x, schraube.y, 0.17, flaeche(schattiere(f.metall).licht))),
    kreis(x, y, 0.8, fein(deckel.grund, w)),
    pfad(svg`M${x - 0.55} ${y - 0.2}a0.6 0.6 0 0 1 0.8 -0.35`, strich(deckel.licht, 0.16)),
  );
}

export const zeichneStehkessel = bauteil("stehkessel", (kessel, f, w) => {
  const { x, y, neigung, r, mantel, pfeife } = kessel;
  const messing = fein(messingFarbe(f), w);
  // SVG applies the rotation before the shift here, so the boiler turns about its foot; the
  // reverse order would swing the foot away. The angle is negated because positive angles turn
  // clockwise, and the top must lean towards smaller x.
  return gruppeMit(
    svg`class="kessel" transform="translate(${x} ${y}) rotate(${-neigung})"`,
    zeichneMantel(kessel, f, w),
    zeichneRauchfang(kessel, f, w),
    [1 - mantel, -0.66 * mantel, -0.4].map((naht) =>
      nietung(heller(f.kessel, 0.3), 0.7, 0.2).zeile(0.5 - r, r - 0.5, naht),
    ),
    rechteck(r - 1, -0.42 * mantel, 1.6, 2.2, messing, 0.3),
    zeichneWaschluke({ x: 0.2 * r, y: -0.9 * mantel }, f, w),
    rechteck(1 - r, -0.2 * mantel, 1.2, 1.6, messing, 0.3),
    hebelGruppe(kessel.ventilX, -mantel - 1.6),
    zeichneDampfpfeife(pfeife.x, -mantel - 0.5, pfeife.hoehe, f, w),
  );
});

/**
 * Shares the boiler's data but is a layer of its own, so that a model can place the pipe behind
 * the boiler. It returns an empty string when the model has no such pipe.
 */
export const zeichneDampfrohr = bauteil("stehkessel", (kessel, f, w) => {
  if (!kessel.dampfrohr) return "";
  const { bis, ventilY } = kessel.dampfrohr;
  // The pipe starts just outside the front of the shell, 1.2 below its top. For the Rigi model
  // that is height 23.4 and quer -5.9, which lands at about (17.04, -30.44).
  const oben = stehkesselPunkt(kessel, kessel.mantel - 1.2, -kessel.r - 0.3);
  const knie: Paar = [oben.x - 0.2, oben.y + 3];
  // Sideways travel per unit of height on the last stretch. It divides by the height difference,
  // so bis must not be level with the knee.
  const gefaelle = (bis[0] - knie[0]) / (bis[1] - knie[1]);
  const guss = schattiere(f.lokDunkel);
  const stahl = schattiere(f.metall);
  // Puts the valve on the sloping pipe at ventilY and turns it to match. With the Rigi numbers the
  // slope is -0.034, giving x = 16.40 and a turn of about 2 degrees.
  const lage = svg`translate(${knie[0] + (ventilY - knie[1]) * gefaelle} ${ventilY}) rotate(${-Math.atan(gefaelle) / GRAD})`;
  return reihe(
    rohrleger(f, w, f.lokDunkel)(0.6, [oben.x, oben.y], [oben.x - 0.6, oben.y + 1], knie, bis),
    gruppeMit(
      `class="absperrventil" transform="${lage}"`,
      mittig(0, -1.3, 1.1, 2.6, fein(guss.grund, w), 0.4),
      senkrecht(0.2, -1, 1, stumpf(guss.licht, 0.18)),
      BEIDSEITS.map((s) => mittig(0, 1.45 * s - 0.2, 1.5, 0.4, fein(stahl.grund, w), 0.1)),
      waagrecht(0.55, 1.5, 0, stumpf(stahl.schatten, 0.3)),
      kreis(1.5, 0, 0.3, fein(stahl.licht, w)),
    ),
  );
});

export const zeichneSchmierleitung = bauteil("stehkessel", (kessel, f, w) => {
  if (!kessel.schmierleitung) return "";
  // This is the lower edge of the small brass box at -0.2 * mantel in zeichneStehkessel, so box
  // and line must be moved together.
  const { x, y } = stehkesselPunkt(kessel, 0.2 * kessel.mantel - 1.6, 1.4 - kessel.r);
  return rohrleger(f, w, messingFarbe(f))(0.22, [x, y], [x - 0.3, y + 1.2], kessel.schmierleitung);
});
