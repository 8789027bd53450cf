// Dörfer und Städte: Häuser in Reihen an der Straße, zur Mitte hin dichter, die Kirche mitten im Ort, dahinter Gärten,
// am Rand Obstwiesen und draußen Scheunen. In der Stadt schließen sich die Reihen.
import type { Gegend } from "../gegend/gegend";
import { streu } from "../gegend/gelaendeform";
import { glatt } from "../glatt";
import { LANDKLASSE, orteNahe, ortRadius } from "../land/landklassen";
import { aufStrasse, GASSEN_M, naechsteStrasse, type Strassenplatz } from "../strassen/ortsstrassen";
import type { Weltmodell } from "../welttypen";
import { HAUSART, HAUSFARBEN, type Pflanzer } from "./pflanzer";

/** Breite eines Bauplatzes; in der Stadt füllt ihn das Haus ganz. */
const PLATZ_M = 12.8;
const STRASSE_HALB_M = 4.2;
const KIRCHHOF_M = 27;
const HAUS_VOM_GLEIS_M = 26;
const STEIL_M = 3.2;
const STADT_AB_RADIUS_M = 520;

interface Ortsmitte {
  x: number;
  z: number;
  drehung: number;
  radius: number;
  kirche: boolean;
}
/**
 * Keyed by the place entry itself, so the church site is searched once and a result without a
 * church is kept too. welt is not part of the key.
 */
const ortsmitten = new WeakMap<Gegend["orte"][number], Ortsmitte>();

/** Der Ort liegt neben seinem Bahnhof: seine Mitte ist die Kirche, an einer Straße abseits der Bahn. */
function ortsmitteVon(ort: Gegend["orte"][number], welt: Weltmodell): Ortsmitte {
  const bekannt = ortsmitten.get(ort);
  if (bekannt) return bekannt;
  const radius = ortRadius(ort);
  const mitte: Ortsmitte = { x: ort[0], z: ort[1], drehung: 0, radius, kirche: false };
  const weg = Math.max(75, radius * 0.34);
  const winkel = streu(Math.round(ort[0]), Math.round(ort[1]), 42) * 2 * Math.PI;
  // Eight steps of 0.785 rad, about 45° each, make one full circle at distance weg: 75 m for
  // radius 200, 136 m for radius 400. Below radius 105 the loop never runs and the centre stays at
  // ort itself, without a church.
  for (let k = 0; k < 8 && radius >= 105 && !mitte.kirche; k++) {
    const x = ort[0] + Math.cos(winkel + k * 0.785) * weg;
    const z = ort[1] + Math.sin(winkel + k * 0.785) * weg;
    const strasse = aufStrasse(0, naechsteStrasse(0, x, z), z);
    const platz = neben(strasse, x < strasse.x ? 1 : -1, 19);
    const ufer = welt.G?.uferBei(platz.x, platz.z);
    if (welt.gleisFerne(platz.x, platz.z) < 60 || (ufer && ufer.abstand < 30)) continue;
    Object.assign(mitte, platz, { drehung: -Math.atan2(strasse.tz, strasse.tx), kirche: true });
  }
  ortsmitten.set(ort, mitte);
  return mitte;
}

/**
 * Shifts at right angles to the street direction; seite 1 and -1 land on opposite sides. m counts
 * as metres only while (tx, tz) has length 1.
 */
const neben = ({ x, z, tx, tz }: Strassenplatz, seite: number, m: number) => ({
  x: x - tz * seite * m,
  z: z + tx * seite * m,
});

interface Lage {
  /** 0 am Rand bis 1 in der Mitte */
  mitte: number;
  radius: number;
  kirchhof: boolean;
}

/** Wie nah der Punkt einer Ortsmitte ist; neben der Bahn stehen auch fern davon einzelne Häuser. */
function lageIm(gegend: Gegend, welt: Weltmodell, x: number, z: number): Lage {
  // These values hold far from any place: 0.12 gives bebaue a building chance of 0.12 + 1.25 ×
  // 0.12 = 0.27, and radius 120 rules out the town branch.
  const lage: Lage = { mitte: 0.12, radius: 120, kirchhof: false };
  for (const ort of orteNahe(gegend, x, z)) {
    const { radius, kirche, ...punkt } = ortsmitteVon(ort, welt);
    const weg = Math.hypot(punkt.x - x, punkt.z - z);
    // Tested before the comparison below, so a churchyard counts even when another place has the
    // stronger pull.
    if (kirche && weg < KIRCHHOF_M) lage.kirchhof = true;
    // Falls from 1 at the centre to 0 at 1.35 times the radius: radius 400 and weg 270 give 0.5.
    // The largest value wins and brings its radius along.
    const mitte = 1 - weg / (radius * 1.35);
    if (mitte <= lage.mitte) continue;
    lage.mitte = mitte;
    lage.radius = radius;
  }
  return lage;
}

class Baumeister {
  constructor(
    private readonly p: Pflanzer,
    private readonly gegend: Gegend,
    private readonly welt: Weltmodell,
  ) {}

  private drin(x: number, z: number): boolean {
    const { x0, z0, weite } = this.p;
    return x >= x0 && z >= z0 && x < x0 + weite && z < z0 + weite;
  }

  private stelle(x: number, z: number, breite: number, wand: number, tiefe: number, drehung: number, art: number) {
    const { p, welt } = this;
    if (!p.frei(x, z, HAUS_VOM_GLEIS_M)) return false;
    const h = welt.hoehe(x, z).h;
    const hx = welt.hoehe(x + 8, z).h;
    const hz = welt.hoehe(x, z + 8).h;
    if (Math.abs(hx - h) > STEIL_M || Math.abs(hz - h) > STEIL_M) return false;
    // The lowest of the three heights, less 0.5 m, keeps the base from floating on a slope. The
    // order of the eight values is the one fixed at Bewuchs.
    p.haeuser.push(x - p.x0, Math.min(h, hx, hz) - 0.5, z - p.z0, breite, wand, tiefe, drehung, art);
    return true;
  }

  /** Ein Bauplatz an der Straße: Haus, dahinter Stall oder Garten. */
  private bebaue(strasse: Strassenplatz, seite: -1 | 1, i: number, j: number): void {
    const { p, gegend } = this;
    // This point, 12 m from the axis, decides which tile owns the plot. The bodies are placed from
    // the street afterwards and may reach past the tile edge.
    const { x, z } = neben(strasse, seite, 12);
    if (!this.drin(x, z) || gegend.klasse(x, z) !== LANDKLASSE.ort) return;
    const { mitte, radius, kirchhof } = lageIm(gegend, this.welt, x, z);
    if (kirchhof) return;
    // i >> 2 gives four plots in a row the same threshold between 0.34 and 0.46, so closed rows
    // begin in groups, not house by house.
    const stadt = radius > STADT_AB_RADIUS_M && mitte > 0.34 + 0.12 * streu(i >> 2, j, 35);
    const wurf = streu(i, j, 33);
    const farbe = Math.floor(streu(i, j, 41) * HAUSFARBEN);
    const laengs = -Math.atan2(strasse.tz, strasse.tx);
    if (stadt) {
      // Lücken sind Höfe; Nachbarn haben fast dieselbe Traufe.
      if (wurf < 0.06) return;
      const wand = 8.6 + 3 * streu(i >> 2, j, 37) + 1.6 * streu(i, j, 38) + 2.4 * glatt(0.6, 0.95, mitte);
      const vorn = neben(strasse, seite, STRASSE_HALB_M + 6);
      // 13.1 m of house on a 12.8 m plot closes the row. The centre lies 10.2 m out and half the
      // depth is 5.7 m, so the front stands 4.5 m from the axis.
      this.stelle(vorn.x, vorn.z, PLATZ_M + 0.3, wand, 11.4, laengs, farbe);
      const hof = neben(strasse, seite, STRASSE_HALB_M + 23);
      if (streu(i, j, 40) < 0.5 * mitte) this.stelle(hof.x, hof.z, 10, wand * 0.6, 7.5, laengs, farbe);
      return;
    }
    // At mitte 0.5 the chance of a house is 0.745; the cap of 0.93, reached near 0.65, leaves a
    // few gaps even in the centre.
    const dicht = Math.min(0.93, 0.12 + 1.25 * mitte);
    if (wurf > dicht) {
      const garten = neben(strasse, seite, 9 + 14 * streu(i, j, 34));
      if (streu(i, j, 36) < 0.7 && p.frei(garten.x, garten.z, 20)) p.baum(garten.x, garten.z, i, j, 7.5, false);
      return;
    }
    // Ein ganzer Straßenzug wendet der Straße den Giebel oder die Traufe zu.
    const giebel = streu(i >> 3, j, 39) < 0.5;
    const breite = 10.5 + 3.5 * streu(i, j, 42);
    const tiefe = 8 + 1.4 * streu(i, j, 43);
    // Adds half of whichever side points away from the street, which is breite when the gable
    // faces it. The front thus stays 5.8 to 8 m from the axis.
    const weg = STRASSE_HALB_M + 1.6 + 2.2 * streu(i, j, 44) + (giebel ? breite : tiefe) / 2;
    const haus = neben(strasse, seite, weg);
    const drehung = laengs + (giebel ? Math.PI / 2 : 0) + 0.07 * (streu(i, j, 45) - 0.5);
    const wand = 4.4 + 1.8 * streu(i, j, 46) + 1.2 * glatt(0.5, 0.9, mitte);
    if (!this.stelle(haus.x, haus.z, breite, wand, tiefe, drehung, farbe)) return;
    const hinten = neben(strasse, seite, weg + 17 + 3 * streu(i, j, 47));
    // The else belongs to the dice, not to the result of stelle: a shed that finds no room is not
    // replaced by a tree.
    if (streu(i, j, 48) < 0.3) this.stelle(hinten.x, hinten.z, 12, 4.2, 8.2, laengs, 3);
    else if (p.frei(hinten.x, hinten.z, 20)) p.baum(hinten.x, hinten.z, i, j, 7, false);
  }

  baueStrassen(): void {
    const { x0, z0, weite } = this.p;
    for (const schar of [0, 1] as const) {
      const [quer0, m0] = schar === 0 ? [x0, z0] : [z0, x0];
      const kreuzt = GASSEN_M[1 - schar];
      // Eckplätze gehören der Straße nach Süden; die andere beginnt erst hinter deren Häusern.
      const ecke = schar === 0 ? 11 : 25;
      const erste = Math.floor((quer0 - 70) / GASSEN_M[schar]);
      const letzte = Math.ceil((quer0 + weite + 70) / GASSEN_M[schar]);
      for (let n = erste; n <= letzte; n++) {
        // i counts plots from the world origin, not from the tile, so neighbouring tiles draw the
        // same streu values for the same plot.
        for (let i = Math.floor(m0 / PLATZ_M) - 3; i * PLATZ_M < m0 + weite + 40; i++) {
          const strasse = aufStrasse(schar, n, (i + 0.5) * PLATZ_M);
          if (!this.inDerNaehe(strasse)) continue;
          const andere = aufStrasse(
            schar === 0 ? 1 : 0,
            naechsteStrasse(schar === 0 ? 1 : 0, strasse.x, strasse.z),
            schar === 0 ? strasse.x : strasse.z,
          );
          const zurEcke = Math.abs(schar === 0 ? andere.z - strasse.z : andere.x - strasse.x);
          // Half the crossing spacing caps the corner distance, so that closely spaced streets do
          // not lose all their plots.
          if (zurEcke < Math.min(ecke, kreuzt / 2)) continue;
          // Gives each side of each street its own number for streu: n = 3, schar = 1, seite = 1
          // make 15.
          for (const seite of [-1, 1] as const) this.bebaue(strasse, seite, i, 4 * n + 2 * schar + (seite > 0 ? 1 : 0));
        }
      }
    }
  }

  private inDerNaehe({ x, z }: Strassenplatz): boolean {
    const { x0, z0, weite } = this.p;
    // A street point just outside can still have its plot inside; 16 m covers the 12 m offset used
    // in bebaue.
    return x > x0 - 16 && z > z0 - 16 && x < x0 + weite + 16 && z < z0 + weite + 16;
  }

  baueKirchen(): void {
    const { p, gegend, welt } = this;
    for (const ort of gegend.orte) {
      const { x0, z0, weite } = p;
      if (Math.abs(ort[0] - x0 - weite / 2) > weite + 500 || Math.abs(ort[1] - z0 - weite / 2) > weite + 500) continue;
      const platz = ortsmitteVon(ort, welt);
      if (!platz.kirche || !this.drin(platz.x, platz.z) || !p.frei(platz.x, platz.z, 40)) continue;
      const groesse = 0.85 + 0.5 * glatt(150, 900, platz.radius);
      const art = HAUSART.kirche * 10 + Math.floor(streu(Math.round(ort[0]), 7, 43) * HAUSFARBEN);
      const h = welt.hoehe(platz.x, platz.z).h - 0.6;
      const masse = [22 * groesse, 10 * groesse, 11 * groesse, platz.drehung, art];
      p.haeuser.push(platz.x - p.x0, h, platz.z - p.z0, ...masse);
    }
  }

  /** Obstwiesen um die Dörfer und einzelne Scheunen im Feld. */
  baueRand(): void {
    const { p, gegend } = this;
    p.raster(11, 71, (x, z, i, j) => {
      // Eight by eight cells share one draw, so orchards stand in patches of 88 m and about half
      // of the patches stay empty.
      if (streu(i >> 3, j >> 3, 72) > 0.5) return;
      if (gegend.klasse(x, z) !== LANDKLASSE.wiese) return;
      const { mitte } = lageIm(gegend, this.welt, x, z);
      // For radius 200 this band lies about 162 to 227 m from the centre. The default 0.12 of
      // lageIm falls below it, so open country gets no orchards.
      if (mitte < 0.16 || mitte > 0.4 || streu(i, j, 73) > 0.55 * p.dichte || !p.frei(x, z, 30)) return;
      p.baum(x, z, i, j, 6.5, false);
    });
    p.raster(310, 75, (x, z, i, j) => {
      const klasse = gegend.klasse(x, z);
      if ((klasse !== LANDKLASSE.wiese && klasse !== LANDKLASSE.acker) || streu(i, j, 77) > 0.3) return;
      this.stelle(x, z, 13, 4.2, 8.5, Math.PI * streu(i, j, 78), 3);
    });
  }
}

export function baueSiedlung(p: Pflanzer, gegend: Gegend, welt: Weltmodell): void {
  const bau = new Baumeister(p, gegend, welt);
  bau.baueStrassen();
  bau.baueKirchen();
  bau.baueRand();
}
