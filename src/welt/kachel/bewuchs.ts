// Das Gitter von 7 m, aus dem Wald, Hecken, Gras und Wild kommen. Fern der Bahn wird es weiter und der Baum größer.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { amSee, istBebaut, istFlur, LANDKLASSE } from "../land/landklassen.ts";
import { KREUZ, wertrauschen } from "../zellen.ts";
import { Zellenspeicher } from "../zellenspeicher.ts";
import type { Kachelbau } from "./kachelbau.ts";
import { bewuchsArt, bewuchsDichte, setzeBodenbewuchs, setzeGehoelz, setzeWild } from "./pflanzen.ts";

/**
 * Covers a tile with trees, shrubs, ground plants and game. pflanzeBewuchs walks a jittered grid,
 * keeps fewer points the farther the track is, and passes each to a Gaertner, which sorts it by
 * land class into rock, rockslide, forest or open land. These steps share the stream hauptZufall,
 * so one draw more or less changes everything that follows in the tile. pflanzeOrtsgruen fills the
 * built-up area in a pass with its own stream and does not disturb the first.
 */
const GITTER_M = 7;
/** Bis zu dieser Weite des Gitters wächst mehr als nur Wald. */
const FEIN_BIS_M = 7.5;
/**
 * The rows of trees in baumreihen.ts keep this distance too.
 */
export const BAEUME_AB_GLEIS_M = 16;
const NASSE_WIESE_M = 12;
const NASSE_WIESE_BIS_GLEIS_M = 400;

function gitterweite({ welt, x0, z0 }: Kachelbau): (x: number, z: number) => number {
  if (!welt.G) return () => GITTER_M;
  // Bit 0 of k moves along x and bit 1 along z, which gives the four corners in the order the
  // interpolation below expects. That way the distance is looked up four times per tile instead of
  // once per point.
  const [a, b, c, d] = [0, 1, 2, 3].map((k) => welt.gleisFerne(x0 + (k & 1) * KACHEL_M, z0 + (k >> 1) * KACHEL_M));
  return (x, z) => {
    const u = (x - x0) / KACHEL_M;
    const v = (z - z0) / KACHEL_M;
    const ferne = (a + (b - a) * u) * (1 - v) + (c + (d - c) * u) * v;
    // The width grows from 7 m at 700 m to 20 m at 3000 m; halfway, at 1850 m, it is about 12.3 m.
    // It passes FEIN_BIS_M at roughly 890 m, beyond which open land stays bare.
    return ferne <= 700 ? GITTER_M : GITTER_M + 13 * Math.min(1, (ferne - 700) / 2300) ** 1.3;
  };
}

class Gaertner {
  private readonly seenaehe = new Zellenspeicher<boolean>(1000);

  constructor(private readonly bau: Kachelbau) {}

  bepflanze(x: number, z: number, weite: number): void {
    const { bau } = this;
    const { welt, hauptZufall } = bau;
    // Larger trees make up for the thinning: at a width of 20 m about one point in eight remains,
    // with a factor of 1.69.
    const mass = Math.sqrt(weite / GITTER_M);
    const roh = bau.klasse(x, z);
    if (roh === LANDKLASSE.fels || roh === LANDKLASSE.geroell) {
      if (weite < FEIN_BIS_M && hauptZufall() < 0.0006 && bau.gleisM(x, z) > 60) setzeWild(bau, "gaemse", x, z);
    } else if (roh === LANDKLASSE.sturzplatten || roh === LANDKLASSE.sturztruemmer) {
      this.imBergsturz(x, z, roh === LANDKLASSE.sturztruemmer, weite, mass);
    } else if (roh < LANDKLASSE.ort || roh === LANDKLASSE.reben) {
      // The branch relies on the numbering of LANDKLASSE: whatever lies below ort counts as
      // growing land, so a new class must be numbered with that in mind.
      const gleisM = bau.gleisM(x, z);
      if (gleisM < 6) return;
      const klasse = welt.G ? roh : ersatzklasse(welt.waldig(x, z));
      const baumErlaubt = gleisM >= BAEUME_AB_GLEIS_M && !welt.imDorf(x, z);
      // Forest too close to the track or inside a village goes on to imOffenen, where baumErlaubt
      // still holds back the feldgehoelz.
      if (klasse === LANDKLASSE.wald && baumErlaubt) {
        setzeGehoelz(bau, "baum", x, z, mass, bewuchsArt(bau, x, z, klasse, bau.zoneAm(x, z), 0));
      } else if (weite <= FEIN_BIS_M) this.imOffenen(x, z, klasse, gleisM, baumErlaubt);
    }
  }

  private imBergsturz(x: number, z: number, truemmer: boolean, weite: number, mass: number): void {
    const { bau } = this;
    const gleisM = bau.gleisM(x, z);
    const los = bau.hauptZufall();
    if (gleisM < BAEUME_AB_GLEIS_M) return;
    // One draw is split into bands. On rubble, below 0.035 means a tree and from there to 0.06 a
    // shrub; on slabs only a shrub below 0.012.
    if (truemmer && los < 0.035) setzeGehoelz(bau, "baum", x, z, mass, "truemmer");
    else if (los < (truemmer ? 0.06 : 0.012)) setzeGehoelz(bau, "strauch", x, z, mass, "alp");
    else if (truemmer && weite <= FEIN_BIS_M && bau.hauptZufall() < 0.06) {
      setzeBodenbewuchs(bau, x, z, gleisM, LANDKLASSE.wiese);
    }
  }

  private amSee(x: number, z: number): boolean {
    const { G } = this.bau.welt;
    const [i, j] = [Math.floor(x / 25), Math.floor(z / 25)];
    // The first point asked in a 25 m cell decides for the whole cell. With ?? a stored false
    // counts as an answer; || would compute it again each time.
    return this.seenaehe.hole(i, j) ?? this.seenaehe.merke(i, j, !!G && (amSee(G, x, z, 50) || amSee(G, x, z, 100)));
  }

  /** Hinter dem Schilf eines Sees stehen die Seggen dicht. */
  private aufNasserWiese(x: number, z: number, gleisM: number): boolean {
    // amSee is true only with terrain, which is what allows G! in the next line.
    if (gleisM > NASSE_WIESE_BIS_GLEIS_M || !this.amSee(x, z) || wertrauschen(x / 60, z / 60) < -0.1) return false;
    return (this.bau.welt.G!.uferBei(x, z)?.abstand ?? Infinity) < NASSE_WIESE_M;
  }

  /** Ob der Punkt damit vergeben ist. */
  private imSaum(x: number, z: number, gleisM: number): boolean {
    const { bau } = this;
    const ufer = this.amSee(x, z);
    const standort = ufer ? "ufer" : "waldrand";
    const los = bau.hauptZufall();
    // At the forest edge a draw of 0.6 means a tree. If the track is too close for it, the point
    // still counts as taken and stays empty, while on a lake shore it goes on to the other plants.
    const baum = los < (ufer ? 0.09 : 0.65);
    if (los < (ufer ? 0.06 : 0.5)) setzeGehoelz(bau, "strauch", x, z, 1, standort);
    else if (baum && gleisM >= BAEUME_AB_GLEIS_M) setzeGehoelz(bau, "baum", x, z, 1, standort);
    else return baum && !ufer;
    return true;
  }

  private imOffenen(x: number, z: number, roh: number, gleisM: number, baumErlaubt: boolean): void {
    const { bau } = this;
    const { welt, hauptZufall } = bau;
    const parzelle = welt.G && istFlur(roh) ? bau.parzelle(x, z) : undefined;
    const klasse = parzelle ? bau.flurklasse(roh, parzelle) : roh;
    const zumRain = parzelle && klasse === LANDKLASSE.acker ? parzelle.rand : undefined;
    const imAcker = zumRain !== undefined && zumRain > 1.5 && gleisM >= 12;

    if (klasse === LANDKLASSE.saum && this.imSaum(x, z, gleisM)) return;
    // In this strip along the track a hit uses up the point even in a field, where no shrub is
    // set.
    if (gleisM >= 9 && gleisM < 24 && hauptZufall() < 0.07) {
      if (!imAcker) setzeGehoelz(bau, "strauch", x, z, 1, "feld");
      return;
    }
    // The rare draw comes before amWaldrand, which needs up to four class lookups.
    if (parzelle && gleisM > 50 && hauptZufall() < 0.0005 && this.amWaldrand(x, z)) {
      setzeWild(bau, welt.welle(x, z) > 1300 || bau.zoneAm(x, z) === "schlucht" ? "gaemse" : "reh", x, z);
      return;
    }
    // Must run before the exit for imAcker, or the strip between 1.5 m and 3.5 m from the field's
    // edge would lose its trees and shrubs.
    if (baumErlaubt && klasse !== LANDKLASSE.saum && this.feldgehoelz(x, z, klasse, zumRain)) return;
    if (imAcker) return;
    if (gleisM < 40 && hauptZufall() < 0.55) {
      setzeBodenbewuchs(bau, x, z, gleisM, klasse);
      setzeBodenbewuchs(bau, x + 2 * hauptZufall(), z + 2 * hauptZufall(), gleisM, klasse);
    } else if (hauptZufall() < (this.aufNasserWiese(x, z, gleisM) ? 0.8 : 0.04)) {
      setzeBodenbewuchs(bau, x, z, gleisM, klasse);
    }
  }

  private amWaldrand(x: number, z: number): boolean {
    return KREUZ.some(([dx, dz]) => this.bau.klasse(x + 30 * dx, z + 30 * dz) === LANDKLASSE.wald);
  }

  /** Auf dem Acker wächst Gehölz nur am Rain. */
  private feldgehoelz(x: number, z: number, klasse: number, zumRain: number | undefined): boolean {
    const { bau } = this;
    const zone = bau.zoneAm(x, z);
    const h = bau.wuchshoehe(x, z);
    const standort = bewuchsArt(bau, x, z, klasse, zone, h);
    const { baum, busch } = bewuchsDichte(zone, standort, bau.gegendBei(h));
    // On a field, 2 m from the edge gives five times the density and 10 m gives none; elsewhere
    // the density is unchanged.
    const faktor = zumRain === undefined || standort !== "feld" ? 1 : zumRain < 3.5 ? 5 : 0;
    const los = bau.hauptZufall();
    if (los >= (baum + busch) * faktor) return false;
    setzeGehoelz(bau, los < baum * faktor ? "baum" : "strauch", x, z, 1, standort);
    return true;
  }
}

const ersatzklasse = (waldig: number) =>
  waldig > 0.75 ? LANDKLASSE.wald : waldig > 0.62 ? LANDKLASSE.saum : LANDKLASSE.wiese;

export function* pflanzeBewuchs(bau: Kachelbau): Generator<void> {
  const { x0, z0, hauptZufall } = bau;
  const weiteBei = gitterweite(bau);
  const gaertner = new Gaertner(bau);
  for (let dz = 0, zeile = 1; dz < KACHEL_M; dz += GITTER_M, zeile++) {
    if (zeile % 5 === 0) yield;
    for (let dx = 0; dx < KACHEL_M; dx += GITTER_M) {
      const x = x0 + dx + 6 * hauptZufall();
      const z = z0 + dz + 6 * hauptZufall();
      const weite = weiteBei(x, z);
      // At a width of 14 m a point is kept with a chance of (7 / 14) ** 2 = 0.25. Close to the
      // track no number is drawn for this.
      if (weite <= FEIN_BIS_M || hauptZufall() <= (GITTER_M / weite) ** 2) gaertner.bepflanze(x, z, weite);
    }
  }
}

const ORTSZONE = /^(dorf|stadt|weiler|industrie)/;

/** Bäume und Sträucher zwischen den Häusern. */
export function* pflanzeOrtsgruen(bau: Kachelbau): Generator<void> {
  if (!bau.kennt(istBebaut)) return;
  const { x0, z0, ortsgruenZufall } = bau;
  for (let dz = 0; dz < KACHEL_M; dz += 10) {
    if (dz % 50 === 0) yield;
    for (let dx = 0; dx < KACHEL_M; dx += 10) {
      const x = x0 + dx + 8 * ortsgruenZufall();
      const z = z0 + dz + 8 * ortsgruenZufall();
      const klasse = bau.klasse(x, z);
      if (!istBebaut(klasse) || bau.gleisM(x, z) < BAEUME_AB_GLEIS_M) continue;
      const zone = bau.zoneAm(x, z);
      const h = bau.wuchshoehe(x, z);
      const standort = bewuchsArt(bau, x, z, klasse, zone, h);
      const { baum, busch } = bewuchsDichte(ORTSZONE.test(zone) ? zone : "", standort, bau.gegendBei(h));
      // Drawing only up to 0.49 roughly doubles the density: baum + busch = 0.1 is met in about 20
      // percent of cases.
      const los = 0.49 * ortsgruenZufall();
      const wuchs = los < baum ? "baum" : "strauch";
      // A tree needs 4 m to the nearest house, a shrub only 2 m.
      if (los < baum + busch && !bau.hausraster.nah(x, z, wuchs === "strauch" ? 2 : 4))
        setzeGehoelz(bau, wuchs, x, z, 1, standort);
    }
  }
}
