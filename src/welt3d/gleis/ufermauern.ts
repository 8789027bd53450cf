// Mauern statt Böschungen: am Wasser und zwischen zwei Gleisen auf verschiedener Höhe.

import { Mesh } from "three";
import { MAUER_Q, MAUERSTUFE, WASSER_DAVOR_M, zuHochFuerUfermauer } from "../../welt/land/mauermasse.ts";
import { bauZiel, weltModell3d } from "../weltstand.ts";
import { hoeheRaster } from "./bodenhoehe.ts";
import { dammMaterial, ERDE, gleisFarben3d } from "./gleisstoffe.ts";
import { linie } from "./linie.ts";
import { schliesseLuecken } from "./luecken.ts";
import { Mauerflaechen } from "./mauerflaechen.ts";
import { legeMauerfuss } from "./mauerfuss.ts";
import { langmauerMaterial } from "./mauerwerk.ts";
import { bildeFreiMaske, extrudiereQuerschnitt, richtungBei } from "./querschnitt.ts";

/** Links (negativer Versatz) und rechts, je ein Byte je Probe. */
type Mauermasken = [links: Uint8Array, rechts: Uint8Array];

/**
 * The order matches Mauermasken: index 0 is the left mask with -1, index 1 the right one with 1.
 */
const SEITEN = [-1, 1] as const;
/** Ihre Innenseite, am Schotter */
const INNEN_Q = MAUER_Q - 0.6;
const KRONE_UNTER_PLANUM_M = 0.05;
/** An einem freien Ende taucht die Krone in die Böschung; an Brücken und Tunneln stößt sie an Mauerwerk. */
const TAUCHT_M = 0.7;
const PROBEN_JE_SCHEIBE = 32;

const imZweiGleis = (): boolean =>
  weltModell3d.NETZ_AN && linie.netzstueck !== null && weltModell3d.zweiGleiseAn(linie.netzstueck);

/** Punkt neben einer Probe, nach außen gezählt. */
function neben(i: number, seite: number, m: number): [x: number, z: number] {
  // Turns the direction of the track by a quarter. Where it runs along x (tx = 1, tz = 0), side 1
  // and m = 3 give a point 3 further in z, side -1 one 3 back.
  const [tx, tz] = richtungBei(i);
  return [linie.gx[i] - tz * seite * m, linie.gz[i] + tx * seite * m];
}

function amWasser(i: number, seite: number, fussM: number): boolean {
  for (const weit of WASSER_DAVOR_M) {
    const bett = weltModell3d.flussBett(...neben(i, seite, fussM + weit));
    // The first distance with a bed close enough decides, even when the answer is no; the
    // distances after it are not tried.
    if (bett && bett.t > -0.5) return !zuHochFuerUfermauer(linie.gh[i], bett.s);
  }
  return false;
}

/**
 * Yields between slices and returns the masks at the end. They are indexed by the probe's number
 * on the whole line, but only von to bis, both included, is examined, so bis may not exceed N.
 */
export function* findeUfermauern(von: number, bis: number, fussM: number): Generator<void, Mauermasken> {
  const { gh, N } = linie;
  const frei = bildeFreiMaske();
  const zweiGleise = imZweiGleis();
  const { davorM, tieferM } = zweiGleise ? MAUERSTUFE.zwischenGleisen : MAUERSTUFE.amWasser;
  const braucht = (i: number, seite: number): boolean => {
    if (!frei[i]) return false;
    // Between two tracks the drop in height is enough; elsewhere there must be water in front as
    // well.
    if (!zweiGleise && !amWasser(i, seite, fussM)) return false;
    return gh[i] - tieferM > weltModell3d.hoehe(...neben(i, seite, fussM + davorM)).h;
  };
  const [links, rechts] = [new Uint8Array(N + 1), new Uint8Array(N + 1)];
  for (let i = von; i <= bis; i++) {
    links[i] = Number(braucht(i, -1));
    rechts[i] = Number(braucht(i, 1));
    if (i % PROBEN_JE_SCHEIBE === 0) yield;
  }
  return [schliesseLuecken(links, frei, von, bis), schliesseLuecken(rechts, frei, von, bis)];
}

/** Die Mauer reicht in den Boden davor hinein. */
const fussBei = (i: number, seite: number): number =>
  Math.min(hoeheRaster(...neben(i, seite, 6.3)), hoeheRaster(...neben(i, seite, 10))) - 1.5;

/**
 * At a free end the crown lies 0.05 + 0.7 = 0.75 m below the track height, otherwise 0.05 m.
 * Neighbours outside von to bis do not count as free, so a wall that runs on into the next section
 * does not dip at the joint.
 */
function kroneUnterPlanum(i: number, maske: Uint8Array, von: number, bis: number): number {
  const frei = (k: number) => k >= von && k <= bis && !maske[k] && !linie.bruecke[k] && !linie.tunnel[k];
  return KRONE_UNTER_PLANUM_M + (frei(i - 1) || frei(i + 1) ? TAUCHT_M : 0);
}

function* baueMauerseite(
  flaechen: Mauerflaechen,
  maske: Uint8Array,
  nr: number,
  von: number,
  bis: number,
  anker: readonly number[],
): Generator<void, void> {
  const seite = SEITEN[nr];
  const punkt = (i: number, m: number) => {
    const [x, z] = neben(i, seite, m);
    return [x - anker[0], z - anker[2]] as const;
  };
  const oben = (i: number) => linie.gh[i] - kroneUnterPlanum(i, maske, von, bis) - anker[1];
  const fuesse: number[] = [];
  // Neighbouring spans, both faces and the ends ask for the same foot, so each is worked out once
  // and kept under i - von.
  const fuss = (i: number) => {
    fuesse[i - von] ??= fussBei(i, seite) - anker[1];
    return fuesse[i - von];
  };
  const normale = (i: number) => {
    const [tx, tz] = richtungBei(i);
    return [-tz * seite, 0, tx * seite] as const;
  };
  for (let i = von; i < bis; i++) {
    // A span needs the wall at both of its probes; a single marked probe gives no wall.
    if (!maske[i] || !maske[i + 1]) continue;
    if (i % PROBEN_JE_SCHEIBE === 0) yield;
    const j = i + 1;
    const [na, nb] = [normale(i), normale(j)];
    for (const m of [MAUER_Q, INNEN_Q]) {
      const [a, b] = [punkt(i, m), punkt(j, m)];
      flaechen.viereck(
        [a[0], fuss(i), a[1], ...na, 0.5, 0],
        [b[0], fuss(j), b[1], ...nb, 0.5, 0],
        [b[0], oben(j), b[1], ...nb, 0.5, 1],
        [a[0], oben(i), a[1], ...na, 0.5, 1],
      );
    }
    const [a, b, c, d] = [punkt(i, INNEN_Q), punkt(j, INNEN_Q), punkt(j, MAUER_Q), punkt(i, MAUER_Q)];
    flaechen.viereck(
      [a[0], oben(i), a[1], 0, 1, 0, 0.5, 0],
      [b[0], oben(j), b[1], 0, 1, 0, 0.5, 0],
      [c[0], oben(j), c[1], 0, 1, 0, 0.5, 1],
      [d[0], oben(i), d[1], 0, 1, 0, 0.5, 1],
    );
    // Closes the wall where it starts or stops, and at the section's borders too. With probes 10
    // to 12 marked, the span from 10 closes at 10 and the span from 11 closes at 12.
    const stirnen = [...(i === von || !maske[i - 1] ? [i] : []), ...(j >= bis || !maske[j + 1] ? [j] : [])];
    for (const k of stirnen) {
      const [nx, , nz] = normale(k);
      const [p, q] = [punkt(k, INNEN_Q), punkt(k, MAUER_Q)];
      flaechen.viereck(
        [p[0], fuss(k), p[1], nz, 0, -nx, 0, 0],
        [q[0], fuss(k), q[1], nz, 0, -nx, 1, 0],
        [q[0], oben(k), q[1], nz, 0, -nx, 1, 1],
        [p[0], oben(k), p[1], nz, 0, -nx, 0, 1],
      );
    }
  }
}

/**
 * The mesh goes into bauZiel only after many yields, so whoever steps this must set the right
 * target for each step, as fuehreAus in streckenbau.ts does.
 */
export function* baueUfermauern(von: number, bis: number, fussM: number, masken: Mauermasken): Generator<void, void> {
  const { gx, gh, gz } = linie;
  // Corners are stored relative to this whole-metre point and mesh.position adds it back. At
  // 200,000 m a 32-bit float can only step by about 1.6 cm, which would make the wall jagged.
  const anker = [Math.round(gx[von]), Math.round(gh[von]), Math.round(gz[von])];
  const flaechen = new Mauerflaechen();
  for (const [nr, maske] of masken.entries()) {
    yield* baueMauerseite(flaechen, maske, nr, von, bis, anker);
    yield;
    yield* legeMauerfuss(maske, von, bis, INNEN_Q * SEITEN[nr]);
    yield;
    // Takes the strip from the foot of the ballast to the wall's inner face. The depth comes from
    // the same kroneUnterPlanum as the wall, so the strip also follows the dip at a free end.
    const rand = (i: number) =>
      [
        [fussM * SEITEN[nr], 0],
        [INNEN_Q * SEITEN[nr], -kroneUnterPlanum(i, maske, von, bis)],
      ] as const;
    extrudiereQuerschnitt(
      [
        [0, 0, gleisFarben3d.schotterFuss, 0],
        [0, 0, ERDE, -1],
      ],
      dammMaterial,
      maske,
      von,
      bis,
      0,
      false,
      rand,
    );
  }
  if (flaechen.leer) return;
  const mesh = new Mesh(flaechen.baue(), langmauerMaterial);
  mesh.position.set(anker[0], anker[1], anker[2]);
  // Must follow the setting of the position: with automatic updates off, a later move would not
  // show.
  mesh.updateMatrix();
  mesh.matrixAutoUpdate = false;
  bauZiel.add(mesh);
}
