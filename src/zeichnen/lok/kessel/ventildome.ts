// Dome, die das Sicherheitsventil tragen.
import { hebelGruppe } from "../../fahrzeug/beweglich.ts";
import { heller, messingFarbe, messingFarbeLok, schattiere } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  drehkoerper,
  feld,
  gruppe,
  kreis,
  mittig,
  pfad,
  reihe,
  senkrecht,
  svg,
  trapez,
  umAchse,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import { dachHoeheBei } from "../haus/haus.ts";
import type { Lokzeichnung, MitTon } from "../lokzeichnung.ts";
import { zwischen } from "../steuerung/punkte.ts";
import { type Dommasse, domstufen, zeichneDomfuss } from "./dommasse.ts";

interface Cramptondom extends Dommasse {
  form: "crampton";
  /**
   * Measured downwards from `kopfY`, 6.8 if missing.
   */
  hals?: number;
  /** Ventil und Hebelenden, ab der Domachse */
  ventile?: { x: number; lang: number; kurz: number };
}

interface Saeulenventildom extends Dommasse {
  form: "saeulenventile";
  /**
   * Measured upwards from the foot, 1.4 if missing, unlike the field of the same name in
   * `Cramptondom`.
   */
  hals?: number;
}

/**
 * Has no `kopfY`, because its heights are counted upwards from the foot and turned into y values
 * while drawing.
 */
interface Salterdom extends Omit<Dommasse, "kopfY">, MitTon {
  form: "salter";
  zyl: number;
  /** Über dem Fuß: Kehle, Mantel, Flansch, Haube, Spindel, Ventil */
  hoehen: readonly number[];
  /** Die Federwaage; Höhen über dem Fuß */
  waage: Record<"dx" | "oben" | "unten" | "gelenk" | "arm", number>;
}

export type Ventildom = Cramptondom | Saeulenventildom | Salterdom;

/** Beide Hebel greifen auf das Dach des Führerhauses. */
function zeichneDomventile(m: Lokzeichnung, { x, kopfY, ventile }: Cramptondom, f: Lokfarben, w: number): string {
  if (!ventile) return "";
  const messing = fein(messingFarbeLok(f), w);
  const stahl = schattiere(f.metall);
  // The offsets in `ventile` count from the dome axis, so the valve and both lever ends move with
  // `x`.
  const ventil = x + ventile.x;
  const sitz = kopfY - 1.6;
  // A bar with a rod hanging from its far end. The roof height is looked up at that very x, so
  // rods of different length still meet a curved roof.
  const hebel = (von: number, bis: number, y: number, dicke: number) =>
    waagrecht(von, bis, y, strich(stahl.schatten, dicke)) +
    senkrecht(bis, y, dachHoeheBei(m, bis), strich(stahl.grund, 0.25));
  // The short lever lies on the tip of the spindle at `kopfY` - 2.8 and stays fixed. The long one,
  // rod included, goes into `hebelGruppe` with the top of the valve as its point.
  return gruppe(
    "ventile",
    umAchse(ventil, 0.45, sitz, kopfY + 0.1, messing),
    umAchse(ventil, 0.7, sitz - 0.35, sitz + 0.1, messing, 0.15),
    senkrecht(ventil, sitz, kopfY - 2.8, strich(stahl.grund, 0.25)),
    hebel(ventil, x + ventile.kurz, kopfY - 2.8, 0.3),
    hebelGruppe(ventil, sitz - 0.35, hebel(ventil - 0.4, x + ventile.lang, kopfY - 0.3, 0.35), -3),
  );
}

export function zeichneCramptondom(m: Lokzeichnung, dom: Cramptondom, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY } = dom;
  // With `kopfY` -40 and no `hals` this gives -33.2. The value must stay above the foot, as the
  // body is built from the foot upwards.
  const hals = kopfY + (dom.hals ?? 6.8);
  const messing = fein(messingFarbeLok(f), w);
  // The brass rings come after the body because they cover its edges: the lower one lies across
  // the shoulder at `hals`, the upper one reaches 0.1 past the end of the body.
  return gruppe(
    "dom dom--crampton",
    drehkoerper(x, voll(f.lok, w), [b + 1.6, fuss], [b + 0.6, hals], [b, hals - 0.8], [b, kopfY + 1.2]),
    umAchse(x, b + 0.7, hals - 0.4, hals + 0.6, messing),
    umAchse(x, b + 0.3, kopfY, kopfY + 1.3, messing, 0.3),
    senkrecht(x + b - 1.1, kopfY + 2, hals - 1.5, stumpf(heller(f.lok, 0.2), 0.9, 0.8)),
    feld(x - b + 0.1, x - b + 1.4, kopfY + 1.4, hals - 1, flaeche(f.kontur, 0.2)),
    zeichneDomventile(m, dom, f, w),
  );
}

export function zeichneSaeulenventildom(dom: Saeulenventildom, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY } = dom;
  const blech = domstufen(dom, f);
  const messing = schattiere(messingFarbe(f));
  // With the foot at -30 and the default the neck lies at -31.4. The body starts 0.1 below it and
  // the brass ring is laid across, so foot and body show no gap.
  const hals = fuss - (dom.hals ?? 1.4);
  const glanz = svg`M${x + 0.45 * b} ${hals - 0.4}V${kopfY + 1}Q${x + 0.4 * b} ${kopfY + 0.8} ${x - 0.2 * b} ${kopfY + 0.5}`;
  // The valve columns reach 0.2 below the top of the dome, so they stand in the sheet and do not
  // float above its curve.
  return gruppe(
    "dom",
    zeichneDomfuss(dom, fuss, hals, voll(blech.grund, w)),
    drehkoerper(x, voll(blech.grund, w), [b, hals + 0.1], [b, kopfY + 1.1], [b, kopfY, 0, kopfY]),
    pfad(glanz, strich(blech.licht, 0.55)),
    feld(x - b + 0.1, x - 0.6 * b + 0.1, kopfY + 1.2, hals, flaeche(blech.schatten, 0.55)),
    umAchse(x, b + 0.3, hals - 0.5, hals + 0.2, fein(messing.schatten, w), 0.2),
    gruppe(
      "ventil",
      BEIDSEITS.map((s) => umAchse(x + 0.85 * s, 0.45, kopfY - 3, kopfY + 0.2, fein(messing.grund, w))),
      BEIDSEITS.map((s) => umAchse(x + 0.85 * s, 0.65, kopfY - 3.4, kopfY - 2.9, fein(messing.schatten, w))),
      waagrecht(x - 0.4, x + 0.4, kopfY - 2.6, stumpf(schattiere(f.metall).schatten, 0.35)),
      hebelGruppe(x, kopfY - 3.4),
    ),
  );
}

/**
 * Draws the spring balance beside the dome, with the arm that holds it and the lever that joins it
 * to the valve. `ventilY` is already a y value, whereas the entries of `waage` are still heights
 * over the foot.
 */
function zeichneFederwaage(
  { x, zyl, waage }: Salterdom,
  f: Lokfarben,
  w: number,
  fuss: number,
  ventilY: number,
): string {
  const messing = schattiere(messingFarbe(f));
  const stahl = schattiere(f.metall);
  const gelenk = { x: x + waage.dx, y: fuss - waage.gelenk };
  // The arm starts at the dome's shell, one radius `zyl` from the axis.
  const arm = { x: x + zyl, y: fuss - waage.arm };
  const [oben, unten] = [fuss - waage.oben, fuss - waage.unten];
  // The clips follow the sag of the curved arm: `anteil` 0.3 lowers the clip by about 0.36, 0.55
  // by about 0.44. The 0.15 taken off is half the clip's height.
  const schelle = (anteil: number) => {
    const stelle = zwischen(gelenk, arm, anteil);
    return mittig(stelle.x, stelle.y + 0.45 * Math.sin(anteil * Math.PI) - 0.15, 0.36, 0.3, flaeche(messing.licht));
  };
  // Lever, rod and nut are handed over as one piece, so they stay joined when the group is turned.
  // The rod reaches 0.3 into the balance case.
  const hebel = [
    waagrecht(x - 0.9, gelenk.x + 0.3, ventilY + 0.6, stumpf(stahl.schatten, 0.42)),
    senkrecht(gelenk.x, ventilY - 0.3, oben + 0.3, stumpf(stahl.grund, 0.22)),
    mittig(gelenk.x, ventilY - 0.15, 0.76, 0.38, fein(stahl.grund, w), 0.12),
  ];
  return reihe(
    pfad(
      svg`M${gelenk.x} ${gelenk.y}Q${gelenk.x + 0.2} ${arm.y + 0.3} ${arm.x} ${arm.y}`,
      stumpf(messing.schatten, 0.9),
    ),
    [0.3, 0.55, 0.8].map(schelle),
    umAchse(gelenk.x, 0.3, oben, unten, fein(messing.grund, w), 0.2),
    senkrecht(gelenk.x - 0.08, oben + 0.3, unten - 0.3, stumpf(messing.licht, 0.15)),
    kreis(gelenk.x, gelenk.y, 0.32, fein(messing.grund, w)),
    hebelGruppe(x, ventilY, hebel, -4),
  );
}

export function zeichneSalterdom(dom: Salterdom, f: Lokfarben, w: number, fuss: number): string {
  const { x, zyl } = dom;
  // Read by position, so the six heights must keep the order given at `hoehen`; a missing one
  // would turn coordinates into NaN. With the foot at -30, a height of 2 becomes y -32.
  const [kehle, mantel, flansch, haube, spindel, ventil] = dom.hoehen.map((hoch) => fuss - hoch);
  const blech = stufenVon(f, dom.ton);
  const blank = heller(blech.grund, 0.35);
  // Shell and hood are two bodies that end at `mantel` and `flansch`. The flange plate fills the
  // space between them, so `flansch` must be the greater height, and it is painted after both to
  // cover their edges.
  return gruppe(
    "dom",
    drehkoerper(x, voll(blech.grund, w), [3.45, fuss + 0.2], [2.7, fuss - 0.25, zyl, kehle], [zyl, mantel]),
    feld(x - zyl + 0.5, x - zyl + 1.5, mantel + 0.4, kehle - 0.4, flaeche(blank, 0.55)),
    feld(x + zyl - 1.3, x + zyl - 0.4, mantel + 0.2, kehle - 0.2, flaeche(blech.schatten, 0.6)),
    drehkoerper(x, voll(blech.grund, w), [zyl, flansch], [zyl, haube, 0, haube]),
    pfad(svg`M${x - 1.6} ${flansch - 0.4}Q${x - 1.5} ${haube + 1} ${x - 0.3} ${haube + 0.45}`, strich(blank, 0.6)),
    umAchse(x, 3.25, flansch, mantel, fein(blech.grund, w), 0.35),
    waagrecht(x - 3, x + 3, flansch + 0.2, stumpf(blank, 0.2)),
    umAchse(x, 0.5, spindel, haube + 0.2, fein(blech.schatten, w)),
    trapez(x, ventil, 1.25, spindel, 0.6, fein(blech.grund, w)),
    zeichneFederwaage(dom, f, w, fuss, ventil),
  );
}
