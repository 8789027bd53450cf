// Was auf einer Kachel wächst und steht: Bäume, Hecken, Garben, Häuser und Kirchen. Alles folgt aus der Lage,
// darum steht nach dem Neubau einer Kachel jeder Baum wieder an seinem Platz.

import type { Gegend } from "../gegend/gegend";
import { streu } from "../gegend/gelaendeform";
import { glatt } from "../glatt";
import { LANDKLASSE, wertRauschen } from "../land/landklassen";
import type { Weltmodell } from "../welttypen";
import { feldBei, KORN_UNTER } from "./feldmuster";
import { type Bewuchs, BILDART, Pflanzer } from "./pflanzer";
import { baueSiedlung } from "./siedlung";

/** Abstand der Bäume im Wald je Kachelstufe; ferne stehen lockerer und sind größer. */
const WALDRASTER_M = [8.5, 14] as const;
const WALDGROESSE_M = [13, 16] as const;
const GARBEN_BIS_GLEIS_M = 420;

const FREI_UM_GLEIS_M = 15;
/** Der Wald bleibt weiter weg und beginnt niedrig: man soll ins Land sehen. */
const WALD_VOM_GLEIS_M = 22;
const WALD_HOCH_AB_M = 60;

/** In der Höhe und in Gruppen stehen Nadelbäume, im warmen Tal Laub. */
function nadelig(x: number, z: number, h: number, i: number, j: number): boolean {
  const gruppe = wertRauschen(x / 190 + 11, z / 190 + 5);
  return 0.35 * streu(i, j, 23) + 0.65 * gruppe < 0.24 + 0.62 * glatt(350, 1150, h);
}

/** Hecken und Büsche auf Feldgrenzen, Garben auf dem Korn. */
function bepflanzeFelder(p: Pflanzer, gegend: Gegend, welt: Weltmodell, stufe: number): void {
  const felder = (x: number, z: number) => {
    const klasse = gegend.klasse(x, z);
    return klasse === LANDKLASSE.acker || klasse === LANDKLASSE.wiese;
  };
  p.raster(stufe === 0 ? 4.6 : 8, 52, (x, z, i, j) => {
    const { rand, grenze } = feldBei(x, z);
    if (rand > 2.4 || streu(grenze, 3, 54) > 0.34 || streu(i, j, 55) > 0.72 * p.dichte) return;
    if (!felder(x, z) || !p.frei(x, z, FREI_UM_GLEIS_M)) return;
    if (streu(i, j, 56) < 0.09) p.baum(x, z, i, j, 10.5, false);
    else p.setze(x, z, BILDART.busch, 2 + 2.2 * streu(i, j, 57), 0.88 + 0.24 * streu(i, j, 58));
  });
  if (stufe > 0) return;
  p.raster(9, 91, (x, z, i, j) => {
    const feld = feldBei(x, z);
    if (feld.art > KORN_UNTER || feld.rand < 3 || gegend.klasse(x, z) !== LANDKLASSE.acker) return;
    const gleisM = welt.amGleis(x, z).d;
    if (gleisM > GARBEN_BIS_GLEIS_M || gleisM < 18 || !p.frei(x, z, 18)) return;
    p.setze(x, z, BILDART.garbe, 1.5 + 0.3 * streu(i, j, 94), 0.92 + 0.16 * streu(i, j, 95));
  });
}

export function bepflanze(
  welt: Weltmodell,
  x0: number,
  z0: number,
  weite: number,
  stufe: number,
  dichte: number,
): Bewuchs {
  const p = new Pflanzer(welt, x0, z0, weite, dichte);
  const gegend = welt.G;
  const klasse = (x: number, z: number) => {
    if (!gegend) return welt.waldig(x, z) > 0.7 ? LANDKLASSE.wald : LANDKLASSE.wiese;
    return gegend.klasseRoh(x, z) === 255 ? LANDKLASSE.wiese : gegend.klasse(x, z);
  };
  p.raster(WALDRASTER_M[stufe], 21, (x, z, i, j) => {
    const art = klasse(x, z);
    const wald = art === LANDKLASSE.wald;
    const einzeln = art === LANDKLASSE.saum ? 0.12 : art === LANDKLASSE.wiese || art === LANDKLASSE.acker ? 0.007 : 0;
    if (streu(i, j, 27) > (wald ? p.dichte : einzeln * (stufe === 0 ? 1 : 2.2))) return;
    if (!p.frei(x, z, WALD_VOM_GLEIS_M + 10 * streu(i >> 2, j >> 2, 28))) return;
    const h = welt.welle(x, z);
    const hoch = 0.45 + 0.55 * glatt(WALD_VOM_GLEIS_M, WALD_HOCH_AB_M, p.gleisM);
    const groesse = WALDGROESSE_M[stufe] * (1 - 0.45 * glatt(1400, 1950, h)) * (wald ? 1 : 0.75) * hoch;
    p.baum(x, z, i, j, groesse, wald ? nadelig(x, z, h, i, j) : h > 1200);
  });
  if (gegend) {
    baueSiedlung(p, gegend, welt);
    bepflanzeFelder(p, gegend, welt, stufe);
  }
  return { bilder: Float32Array.from(p.bilder), haeuser: Float32Array.from(p.haeuser) };
}
