// Ein Bahnhof liegt zwischen Netzstücken. Seine Spur führt gerade durch ihn hindurch; an ihr stehen die Leute.
import type { Bahnhofsplatz } from "../../welt/gleis/bahnhofsplatz.ts";
import { abschnitteAmBahnhof, ersterAbschnitt } from "../../welt/gleis/netzindex.ts";
import { steigmitteAm } from "../../welt/gleis/steigmitte.ts";
import type { Netzgleisform, Netzstueck } from "../../welt/welttypen.ts";
import { endetGleisIn, hatDenSteig } from "../../zug/strecke/gleisende.ts";
import { type Bahnlinie, gleisBei, SCHRITT } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";

/** Proben vor und hinter dem Bahnhof: Am Gleisende liegt der längste Bahnsteig ganz auf einer Seite. */
const HALB = 190;
export const SPURMITTE_M = HALB * SCHRITT;
const ANSCHLUSS_M = 30;
/** Näher beisammen ist es derselbe Bahnsteig. */
const EIGENER_STEIG_M = 3;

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

/** Der Abschnitt, auf dem der Zug an einem Gleisende ankommt, oder der, auf dem er es verlässt. */
function ankunftIn(ort: string): Netzstueck | undefined {
  let ankunft: Netzstueck | undefined;
  for (const key of abschnitteAmBahnhof(ort)) {
    const stueck = weltModell3d.netzStueck(key);
    if (!stueck?.routen.length || !hatDenSteig(ort, stueck.g.a === ort ? stueck.g.b : stueck.g.a)) continue;
    if (!ankunft || stueck.routen[0].i0 < ankunft.routen[0].i0) ankunft = stueck;
  }
  return ankunft;
}

/**
 * Der Abschnitt, an dessen Bahnsteig die Leute stehen. Laufen an einem Gleisende zwei Linien auseinander, hat jede ihren
 * eigenen, und sie warten dort, wo der Zug hält.
 */
export function steigabschnitt(ort: string): string {
  const erster = ersterAbschnitt(ort) ?? "";
  const heim = weltModell3d.netzStueck(erster);
  const ankunft = heim && endetGleisIn(ort) ? ankunftIn(ort) : undefined;
  if (!ankunft) return erster;
  const [hier, dort] = [heim!, ankunft].map(({ g }) => ({ g, k: steigmitteAm(g, ort).k }));
  const weg = Math.hypot(hier.g.x[hier.k] - dort.g.x[dort.k], hier.g.z[hier.k] - dort.g.z[dort.k]);
  return weg > EIGENER_STEIG_M ? ankunft.key : erster;
}

/** Auf welcher Seite dieses Abschnitts das Gebäude steht. */
export function hausseite(abschnitt: string, { ort, x, z }: Bahnhofsplatz): 1 | -1 {
  const { g } = weltModell3d.netzStueck(abschnitt)!;
  const { k, tx, tz } = steigmitteAm(g, ort);
  return (z - g.z[k]) * tx > (x - g.x[k]) * tz ? 1 : -1;
}

/** Ein Gebäude zwischen zwei Linien kehrt Vorderseite und Schild denen zu, die auf den Zug warten. */
export function wendeZuDenLeuten(haus: Bahnhofsplatz): Bahnhofsplatz {
  const { ort, x, z, tx, tz, seite, tief } = haus;
  const abschnitt = steigabschnitt(ort);
  if (abschnitt === ersterAbschnitt(ort)) return haus;
  const { g } = weltModell3d.netzStueck(abschnitt)!;
  const { k } = steigmitteAm(g, ort);
  const rueckwand = { x: x - tz * seite * tief, z: z + tx * seite * tief };
  const fern = (wand: typeof rueckwand) => Math.hypot(wand.x - g.x[k], wand.z - g.z[k]);
  return fern(rueckwand) < fern(haus) ? { ...haus, ...rueckwand, seite: seite > 0 ? -1 : 1 } : haus;
}

/** In Richtung des Abschnitts, an dem die Leute stehen; undefined, solange er nicht geladen ist. */
export function bahnhofsSpur(ort: string, abschnitt: string): Bahnlinie | undefined {
  const heim = weltModell3d.netzStueck(abschnitt)?.g;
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
