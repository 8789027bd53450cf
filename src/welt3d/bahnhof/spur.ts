// Ein Bahnhof liegt zwischen Netzstücken. Seine Spur führt gerade durch ihn hindurch; an ihr stehen die Leute.
import { abschnitteAmBahnhof, ersterAbschnitt } from "../../welt/gleis/netzindex.ts";
import type { Netzgleisform } from "../../welt/welttypen.ts";
import { type Bahnlinie, gleisBei, SCHRITT } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";

/** Proben vor und hinter dem Bahnhof: Am Gleisende liegt der längste Bahnsteig ganz auf einer Seite. */
const HALB = 190;
export const SPURMITTE_M = HALB * SCHRITT;
const ANSCHLUSS_M = 30;

type Punkt = [x: number, z: number, h: number];
type Richtung = readonly [x: number, z: number];

const hinein = (g: Netzgleisform, ort: string): Richtung => (g.a === ort ? g.ta : [-g.tb[0], -g.tb[1]]);

function probeAb(g: Netzgleisform, ort: string, k: number): Punkt {
  const i = g.a === ort ? k : g.n - k;
  return [g.x[i], g.z[i], g.h[i]];
}

/** Vom Bahnhof ins Stück hinein; wo es endet oder fehlt, geht es geradeaus weiter. */
function folgeGleis(g: Netzgleisform | undefined, ort: string, anfang: Punkt, richtung: Richtung): Punkt[] {
  const punkte = [anfang];
  let [dx, dz] = richtung;
  for (let k = 1; k <= HALB; k++) {
    const [x, z, h] = punkte[k - 1];
    const naechster: Punkt = g && k <= g.n ? probeAb(g, ort, k) : [x + SCHRITT * dx, z + SCHRITT * dz, h];
    const weg = Math.hypot(naechster[0] - x, naechster[1] - z);
    if (weg > 1e-6) [dx, dz] = [(naechster[0] - x) / weg, (naechster[1] - z) / weg];
    punkte.push(naechster);
  }
  return punkte;
}

function fortsetzung(heim: Netzgleisform, ort: string): Netzgleisform | undefined {
  const [x, z] = probeAb(heim, ort, 0);
  const [hx, hz] = hinein(heim, ort);
  let beste: Netzgleisform | undefined;
  let geradeste = 0.5;
  for (const key of abschnitteAmBahnhof(ort)) {
    const g = weltModell3d.netzStueck(key)?.g;
    if (!g || g === heim) continue;
    const [ex, ez] = probeAb(g, ort, 0);
    const [tx, tz] = hinein(g, ort);
    const gerade = -(tx * hx + tz * hz);
    if (gerade > geradeste && Math.hypot(ex - x, ez - z) <= ANSCHLUSS_M) [beste, geradeste] = [g, gerade];
  }
  return beste;
}

/** In Richtung des Stücks, an dem das Gebäude steht; undefined, solange es nicht geladen ist. */
export function bahnhofsSpur(ort: string): Bahnlinie | undefined {
  const heim = weltModell3d.netzStueck(ersterAbschnitt(ort) ?? "")?.g;
  if (!heim) return undefined;
  const mitte = probeAb(heim, ort, 0);
  const [hx, hz] = hinein(heim, ort);
  const dahinter = folgeGleis(fortsetzung(heim, ort), ort, mitte, [-hx, -hz]);
  const punkte = [...dahinter.slice(1).reverse(), ...folgeGleis(heim, ort, mitte, [hx, hz])];
  return alsSpur(heim.a === ort ? punkte : punkte.reverse());
}

/** Auf einer Strecke ohne Netz ist die Spur ein Stück von ihr. */
export const streckenSpur = (s: number): Bahnlinie =>
  alsSpur(
    Array.from({ length: 2 * HALB + 1 }, (_, k) => {
      const { x, z, h } = gleisBei(s + (k - HALB) * SCHRITT, 0);
      return [x, z, h];
    }),
  );

function alsSpur(punkte: readonly Punkt[]): Bahnlinie {
  const frei = new Uint8Array(punkte.length);
  return {
    gx: Float64Array.from(punkte, (p) => p[0]),
    gz: Float64Array.from(punkte, (p) => p[1]),
    gh: Float32Array.from(punkte, (p) => p[2]),
    N: 2 * HALB,
    tunnel: frei,
    bruecke: frei,
    zahn: frei,
    boden: null,
    netzstueck: null,
  };
}
