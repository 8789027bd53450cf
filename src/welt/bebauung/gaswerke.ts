// Jede Stadt hat ihr Gaswerk an der Bahn, die ihm die Kohle bringt, aber nicht am Bahnhofsplatz. Die Straßen fragen
// danach und lassen ihm seinen Grund.
import { erzeugeZufall } from "../../zug/grund/zufall.ts";
import type { Gegend, Ort3d } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { Flussindex } from "../strassen/flussindex.ts";
import type { Gleislinie } from "../strassen/planvorgabe.ts";
import type { Kasten, Weltgrund } from "../welttypen.ts";
import { RUNDUM } from "../zellen.ts";
import { stadtReicht } from "./ortsmass.ts";
import type { Sonderstelle } from "./sonderstellen.ts";

export const GASOMETER = "gasometer";

const AB_EINWOHNERN = 5000;
const ZWEI_WERKE_AB = 250_000;
const WERKE_ABSTAND_M = 3000;
const BIS_GLEIS_M = 2500;
/**
 * Measured from each gasometer to each halt, in taugt(). It also widens the box in which plane()
 * looks for halts, so a halt just outside the track search still counts.
 */
const VOM_HALT_M = 180;
const VOM_GLEIS_M = 60;
const BEHAELTER_M = 30;
/**
 * Centre to centre, so two neighbours of 30 m leave 8 m between them.
 */
const BEHAELTER_ABSTAND_M = 38;
/** Läuft eine Straße über seinen Grund, rückt ein Behälter um so viel vom Gleis ab, zuletzt auf dessen anderer Seite. */
const AUSWEICHEN_M = [12, 24, 36, 48, 64, 80];
const HOECHSTES_GEFAELLE_M = 5;
const VOM_UFER_M = 25;
const JEDE_PROBE = 25;

interface Gleisort {
  linie: Gleislinie;
  k: number;
  /** So weit liegt er vom Ring um die Stadt, auf dem ihr Gaswerk steht. */
  vomRingM: number;
}

export class Gaswerke {
  private orte: Ort3d[] = [];
  /**
   * Keyed by the Ort3d object itself and filled on demand by von(). verteile() empties it, because
   * a new state of the Gegend may move towns, rivers or shores.
   */
  private readonly jeOrt = new Map<Ort3d, Sonderstelle[]>();
  /** Nicht jeder Faden kennt die gerechneten Flüsse so weit draußen, aber alle kennen ihren Lauf. */
  private fluesse = new Flussindex([]);
  /**
   * State of the Gegend from which towns and rivers were taken; um() rebuilds both as soon as it
   * differs.
   */
  private version = -1;

  constructor(
    private readonly welt: Weltgrund,
    private readonly gegend: Gegend,
  ) {}

  /** Alle Behälter, die im Kasten stehen können, und ihre Nachbarn. */
  um([x0, z0, x1, z1]: Kasten): Sonderstelle[] {
    if (this.version !== this.gegend.stand.version) this.verteile();
    return this.orte.flatMap((ort) => {
      // Distance from the town to the circle around the box, so never more than the distance to
      // the box itself. The 200 m on top cover what a row adds to its track point: at most 57 m
      // along and 140 m across, about 151 m. No gasometer inside the box is missed, some outside
      // it are returned.
      const weg = Math.hypot(ort[0] - (x0 + x1) / 2, ort[1] - (z0 + z1) / 2) - Math.hypot(x1 - x0, z1 - z0) / 2;
      return weg < BIS_GLEIS_M + 200 ? this.von(ort) : [];
    });
  }

  private verteile(): void {
    const { gegend, welt } = this;
    this.version = gegend.stand.version;
    this.jeOrt.clear();
    this.fluesse = new Flussindex(gegend.fluesse);
    this.orte = [];
    const staedte = gegend.orte.filter(([, , klasse, leute]) => klasse <= 1 && leute >= AB_EINWOHNERN);
    // Largest town first, equal ones from west to east, so the result does not hang on the order
    // of the input. A smaller town within 3000 m of one already chosen gets no gasworks of its
    // own. A town too far from the track is not entered and so blocks no neighbour.
    for (const ort of staedte.sort((a, b) => b[3] - a[3] || a[0] - b[0])) {
      const versorgt = this.orte.some(([x, z]) => Math.hypot(x - ort[0], z - ort[1]) < WERKE_ABSTAND_M);
      if (!versorgt && welt.gleisFerne(ort[0], ort[1]) <= BIS_GLEIS_M) this.orte.push(ort);
    }
  }

  private von(ort: Ort3d): Sonderstelle[] {
    let behaelter = this.jeOrt.get(ort);
    // An empty plan is stored too, so a town without a suitable place is not searched again.
    if (!behaelter) this.jeOrt.set(ort, (behaelter = this.plane(ort)));
    return behaelter;
  }

  private gleisorteUm(ort: Ort3d): Gleisort[] {
    const { welt } = this;
    const [x, z] = ort;
    // The nearer a track point is to this ring, the earlier plane() tries it. With a ring of 400
    // m, a point 550 m out (150 off) comes before one 200 m out (200 off).
    const ringM = 0.4 * stadtReicht(ort);
    const orte: Gleisort[] = [];
    const linien = welt.NETZ_AN
      ? welt.netzGleise(x - BIS_GLEIS_M, z - BIS_GLEIS_M, x + BIS_GLEIS_M, z + BIS_GLEIS_M)
      : [{ x: welt.gx, z: welt.gz, n: welt.N }];
    for (const linie of linien) {
      for (let k = JEDE_PROBE; k < linie.n; k += JEDE_PROBE) {
        const weit = Math.hypot(linie.x[k] - x, linie.z[k] - z);
        if (weit < BIS_GLEIS_M) orte.push({ linie, k, vomRingM: Math.abs(weit - ringM) });
      }
    }
    return orte.sort((a, b) => a.vomRingM - b.vomRingM);
  }

  private plane(ort: Ort3d): Sonderstelle[] {
    const { welt } = this;
    const [x, z, , einwohner] = ort;
    const m = BIS_GLEIS_M + VOM_HALT_M;
    const kasten: Kasten = [x - m, z - m, x + m, z + m];
    if (welt.NETZ_AN) welt.netzVorbereiten(...kasten);
    const halte = welt.NETZ_AN ? welt.netzHalte(...kasten) : [];
    // One gasometer, plus one for each threshold reached: 50,000 people pass two of the three and
    // get 3; the most is 4.
    const zahl = 1 + [15_000, 40_000, 100_000].filter((ab) => einwohner >= ab).length;
    // Seeded by the town's position alone, so each new plan starts on the same side of the track.
    const seite = erzeugeZufall(Math.round(x) * 31 + Math.round(z) * 17 + 7)() < 0.5 ? 1 : -1;
    const werke: Sonderstelle[][] = [];
    for (const gleisort of this.gleisorteUm(ort)) {
      const { linie, k } = gleisort;
      // Compared with the first gasometer of each finished row, which exists because zahl is at
      // least 1. It keeps a second gasworks 1500 m away from the first.
      if (werke.some(([erster]) => Math.hypot(erster.x - linie.x[k], erster.z - linie.z[k]) < WERKE_ABSTAND_M / 2))
        continue;
      // A row counts only if all its gasometers fit. The other side of the track is taken when the
      // preferred one fails, before the next track point is tried.
      const werk = [seite, -seite]
        .map((hier) => behaelterreihe(gleisort, hier, zahl))
        .find((reihe) => reihe.every((behaelter) => this.taugt(behaelter, halte)));
      if (werk) werke.push(werk);
      if (werke.length === (einwohner >= ZWEI_WERKE_AB ? 2 : 1)) break;
    }
    return werke.flat();
  }

  private taugt({ x, z }: Sonderstelle, halte: readonly Punkt[]): boolean {
    const { welt, gegend, fluesse } = this;
    if (halte.some(([hx, hz]) => Math.hypot(hx - x, hz - z) < VOM_HALT_M)) return false;
    // The row is straight and the track may bend towards it, hence 8 m less than the planned 60.
    if (welt.amGleis(x, z).d < VOM_GLEIS_M - 8 || fluesse.suche(x, z, VOM_UFER_M)) return false;
    if ((gegend.uferBei(x, z)?.abstand ?? Infinity) < VOM_UFER_M) return false;
    // Terrain heights on a circle of 15 m, the edge of the gasometer; they must differ by less
    // than 5 m.
    const ringsum = RUNDUM.map(([dx, dz]) => welt.welle(x + (BEHAELTER_M / 2) * dx, z + (BEHAELTER_M / 2) * dz));
    return Math.max(...ringsum) - Math.min(...ringsum) < HOECHSTES_GEFAELLE_M;
  }
}

/** Eine Reihe neben dem Gleis; zwischen ihr und der Bahn hat noch eine Straße Platz. */
function behaelterreihe({ linie, k }: Gleisort, seite: number, zahl: number): Sonderstelle[] {
  // Direction of the track from the points before and after k.
  const winkel = Math.atan2(linie.z[k + 1] - linie.z[k - 1], linie.x[k + 1] - linie.x[k - 1]);
  const [dx, dz] = [Math.cos(winkel), Math.sin(winkel)];
  return Array.from({ length: zahl }, (_, n) => {
    // Centres the row on the track point: three stand at -38, 0 and 38 m, two at -19 and 19 m.
    const laengs = (n - (zahl - 1) / 2) * BEHAELTER_ABSTAND_M;
    const neben = (quer: number): Punkt => [
      linie.x[k] + dx * laengs - dz * seite * quer,
      linie.z[k] + dz * laengs + dx * seite * quer,
    ];
    const [x, z] = neben(VOM_GLEIS_M);
    // Alternatives in order of preference: first 72 to 140 m out on the same side, then the same
    // distances across the track.
    const sonst = [1, -1].flatMap((hier) => AUSWEICHEN_M.map((m) => neben(hier * (VOM_GLEIS_M + m))));
    return { name: GASOMETER, x, z, lang: BEHAELTER_M, winkel, sonst };
  });
}
