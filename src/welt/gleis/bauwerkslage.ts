// Wo Brücken stehen: an Flüssen, die das Gleis kreuzt, und wo die Daten eine nennen.
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import type { Bodenform } from "../land/bodenform.ts";
import type { Flussabschnitt, Flusswerk } from "../land/flusswerk.ts";
import { streckenAbstand } from "./netzindex.ts";
import { SCHRITT_M } from "./proben.ts";

/** Eine Brücke der Daten als Strecke in Metern entlang der Linie. */
export interface Bauwerksspanne {
  /**
   * Both ends include a margin of SPANNE_RAND_M, which the calculator takes off again before it
   * uses the length.
   */
  lo: number;
  hi: number;
  /**
   * Both flags can be false, when the data name something other than water or railway; the bridge
   * is then sought by height close to its stated place.
   */
  ueberWasser: boolean;
  ueberBahn: boolean;
}

/**
 * N is the index of the last sample, not their number: gx, gz and gh need N + 1 entries.
 */
export interface Brueckenkontext {
  gx: Float64Array;
  gz: Float64Array;
  gh: Float32Array;
  N: number;
  tunnelDaten: Uint8Array;
  werke(): readonly Bauwerksspanne[];
}

/**
 * Margin in samples around the requested window. An extension along a high embankment ends after
 * the same number, so one that starts outside the margin cannot reach into the window.
 */
const WEIT_PROBEN = 75;
/** Höher schüttet niemand einen Damm: dort steht ein Viadukt. */
export const HOHER_DAMM_M = 14;
/** So weit über das Ufer hinaus reicht eine Flussbrücke. */
const WIDERLAGER_M = 7;
/** Schräger quert keine Brücke; läuft der Fluss neben der Bahn her, hält eine Mauer den Damm. */
const SCHRAEG_SIN = 0.42;
/**
 * Widens only the query for river courses; their segments are then checked against the bounding
 * box of the track itself.
 */
const LAUF_NAH_M = 1500;
const QUERUNG_M = 100;
const DATENBRUECKE_NAH_M = 150;
const SPANNE_RAND_M = 10;
const BRUECKE_M = 20;

/**
 * Without a length, a bridge at 1000 m gets 10 m plus 10 m of margin each way: lo 980, hi 1020.
 */
export function spanneUm(mitteM: number, bauwerk: { laenge_m?: number; ueber?: string }): Bauwerksspanne {
  const halb = (bauwerk.laenge_m ?? BRUECKE_M) / 2 + SPANNE_RAND_M;
  return {
    lo: mitteM - halb,
    hi: mitteM + halb,
    // Ohne Angabe führt eine Brücke über Wasser.
    ueberWasser: (bauwerk.ueber ?? "wasser") === "wasser",
    ueberBahn: bauwerk.ueber === "bahn",
  };
}

/**
 * Packs both cell indices into one number: (250, -30) gives 2 * 100003 - 1 = 200005. Should two
 * cells share a number, that only costs extra tests, since kreuzen decides.
 */
const querungsZelle = (x: number, z: number) => Math.floor(x / QUERUNG_M) * 100003 + Math.floor(z / QUERUNG_M);

/**
 * True if each segment has its ends on opposite sides of the other. Track (0,0)-(2,0) and river
 * (1,-1)-(1,1) give -4 for both products, so they cross. A mere touch gives 0 and does not count.
 */
function kreuzen(
  ax: number,
  az: number,
  bx: number,
  bz: number,
  cx: number,
  cz: number,
  dx: number,
  dz: number,
): boolean {
  const seite = (px: number, pz: number, qx: number, qz: number, rx: number, rz: number) =>
    (qx - px) * (rz - pz) - (qz - pz) * (rx - px);
  return (
    seite(ax, az, bx, bz, cx, cz) * seite(ax, az, bx, bz, dx, dz) < 0 &&
    seite(cx, cz, dx, dz, ax, az) * seite(cx, cz, dx, dz, bx, bz) < 0
  );
}

/**
 * Measured over up to two samples either side, one-sided at the ends of the line. If the points
 * coincide, the result is the zero vector instead of NaN.
 */
function richtungBei(k: number, { gx, gz, N }: Brueckenkontext): Punkt {
  const [v, w] = [Math.max(0, k - 2), Math.min(N, k + 2)];
  const [dx, dz] = [gx[w] - gx[v], gz[w] - gz[v]];
  const l = Math.hypot(dx, dz) || 1;
  return [dx / l, dz / l];
}

/** Rechnet die Brückenmarken der Proben a bis b − 1 einer Linie. */
export class Brueckenrechner {
  constructor(
    private readonly gegend: Gegend,
    private readonly boden: Bodenform,
    private readonly fluesse: Flusswerk,
  ) {}

  /**
   * The window is half-open and the result starts at a, so sample k is found at k - a. An empty or
   * reversed window gives an empty array.
   */
  rechne(a: number, b: number, kontext: Brueckenkontext): Uint8Array {
    const marken = new Uint8Array(Math.max(0, b - a));
    if (marken.length === 0) return marken;
    const { gx, gz, gh, N } = kontext;
    const von = Math.max(0, a - WEIT_PROBEN);
    const bis = Math.min(N, b + WEIT_PROBEN);
    // Drops samples outside the window, so the callers may lay whole bridges without clipping
    // them.
    const setze = (k: number) => {
      if (k >= a && k < b) marken[k - a] = 1;
    };

    // Height of the track above the ground, remembered per sample for this call, because
    // overlapping searches ask for the same samples again.
    const hub = new Map<number, number>();
    const steigt = (k: number): number => {
      let wert = hub.get(k);
      if (wert === undefined) {
        wert = gh[k] - this.boden.hoeheOhneDamm(gx[k], gz[k]);
        hub.set(k, wert);
      }
      return wert;
    };
    // Needed before the bridges from the data, which give way to a river crossing found here.
    const querungen = this.findeQuerungen(von, bis, kontext);

    for (const spanne of kontext.werke()) this.legeDatenbruecke(spanne, von, bis, N, querungen, steigt, setze);
    this.legeFlussbruecken(von, bis, kontext, querungen, steigt, setze);

    // Has to come last: the steps before only set marks, and this one clears them again.
    for (const { art, lon, lat, r_m = 0 } of spieldaten.flussHandDatei.stellen) {
      if (art !== "keine_bruecke") continue;
      const [x, z] = this.gegend.zuLage(lon, lat);
      for (let k = a; k < b; k++) if (Math.hypot(gx[k] - x, gz[k] - z) <= r_m) marken[k - a] = 0;
    }
    return marken;
  }

  /** Proben, zwischen denen ein Flusslauf das Gleis schneidet. */
  private findeQuerungen(von: number, bis: number, { gx, gz }: Brueckenkontext): Set<number> {
    const querungen = new Set<number>();
    let [x0, z0, x1, z1] = [Infinity, Infinity, -Infinity, -Infinity];
    const zellen = new Map<number, number[]>();
    for (let k = von; k <= bis; k++) {
      x0 = Math.min(x0, gx[k]);
      x1 = Math.max(x1, gx[k]);
      z0 = Math.min(z0, gz[k]);
      z1 = Math.max(z1, gz[k]);
      // The last sample counts for the box but starts no segment; at the end of the line k + 1
      // would lie past the arrays.
      if (k === bis) continue;
      // The set keeps k from being listed twice when both ends fall into one cell.
      for (const zelle of new Set([querungsZelle(gx[k], gz[k]), querungsZelle(gx[k + 1], gz[k + 1])])) {
        const liste = zellen.get(zelle);
        if (liste) liste.push(k);
        else zellen.set(zelle, [k]);
      }
    }
    const weit = LAUF_NAH_M;
    for (const { pk } of this.fluesse.laeufeIn(x0 - weit, z0 - weit, x1 + weit, z1 + weit)) {
      for (let i = 1; i < pk.length; i++) {
        const [ax, az] = pk[i - 1];
        const [bx, bz] = pk[i];
        if (Math.max(ax, bx) < x0 || Math.min(ax, bx) > x1 || Math.max(az, bz) < z0 || Math.min(az, bz) > z1) continue;
        for (const zelle of new Set([querungsZelle(ax, az), querungsZelle(bx, bz)])) {
          for (const k of zellen.get(zelle) ?? []) {
            if (!kreuzen(gx[k], gz[k], gx[k + 1], gz[k + 1], ax, az, bx, bz)) continue;
            // Both ends of the cut segment count, so a bridge can start from either one that is
            // high enough above the ground.
            querungen.add(k);
            querungen.add(k + 1);
          }
        }
      }
    }
    return querungen;
  }

  /**
   * Stated positions are taken as approximate: except over railways, the bridge goes to the
   * highest stretch of track above ground nearby and grows from there to its length.
   */
  private legeDatenbruecke(
    { lo, hi, ueberWasser, ueberBahn }: Bauwerksspanne,
    von: number,
    bis: number,
    N: number,
    querungen: ReadonlySet<number>,
    steigt: (k: number) => number,
    setze: (k: number) => void,
  ): void {
    const reichweite = ueberWasser ? 300 : 25;
    if (hi + reichweite < von * SCHRITT_M || lo - reichweite > bis * SCHRITT_M) return;
    if (ueberWasser) {
      // Kreuzt dort ein Fluss, stellt die Querung selbst die Brücke.
      for (const k of querungen) if (k * SCHRITT_M >= lo - 300 && k * SCHRITT_M <= hi + 300) return;
    }
    const laengeM = Math.max(6, hi - lo - 2 * SPANNE_RAND_M);
    if (ueberBahn) {
      // Dividing by 4 halves the sum and then reckons two metres per sample, so it depends on
      // SCHRITT_M. A span from 980 to 1020 gives mitte 500 and halb 5, hence samples 495 to 505.
      const mitte = Math.round((lo + hi) / 4);
      const halb = Math.round(laengeM / 4);
      for (let k = mitte - halb; k <= mitte + halb; k++) setze(k);
      return;
    }
    const rand = ueberWasser ? 200 : 25;
    let hoechster = ueberWasser ? 3 : 1.5;
    let links = -1;
    const letzte = Math.min(N, Math.floor((hi + rand) / SCHRITT_M));
    // Searches the whole reach, even beyond the window, so that neighbouring windows settle on the
    // same peak. Of equal heights the last wins.
    for (let k = Math.max(0, Math.ceil((lo - rand) / SCHRITT_M)); k <= letzte; k++) {
      if (steigt(k) < hoechster) continue;
      hoechster = steigt(k);
      links = k;
    }
    if (links < 0) return;
    let rechts = links;
    // Grows one sample at a time towards the higher side, to the right if equal. It may end short
    // of its length where both neighbours are less than 1.5 m above ground; the -Infinity at the
    // ends of the line stops it there too.
    while ((rechts - links) * SCHRITT_M < laengeM) {
      const vorn = rechts < N ? steigt(rechts + 1) : -Infinity;
      const hinten = links > 0 ? steigt(links - 1) : -Infinity;
      if (Math.max(vorn, hinten) < 1.5) break;
      if (vorn >= hinten) rechts++;
      else links--;
    }
    for (let k = links; k <= rechts; k++) setze(k);
  }

  private legeFlussbruecken(
    von: number,
    bis: number,
    kontext: Brueckenkontext,
    querungen: ReadonlySet<number>,
    steigt: (k: number) => number,
    setze: (k: number) => void,
  ): void {
    for (let k = von; k <= bis; k++) {
      if (steigt(k) < 1.5 || !(querungen.has(k) || this.quertWasser(k, kontext))) continue;
      setze(k);
      const halb = this.halbeLaenge(k, kontext);
      for (const schritt of [-1, 1]) {
        for (let j = k + schritt; j >= 0 && j <= kontext.N; j += schritt) {
          const weit = Math.abs(j - k);
          // Within halb each sample is marked whatever its height. Beyond that the bridge goes on
          // only while the track is at least HOHER_DAMM_M above ground, so a valley crossing
          // becomes one viaduct instead of a short bridge between high embankments.
          if (weit > halb && (weit > WEIT_PROBEN || steigt(j) < HOHER_DAMM_M)) break;
          setze(j);
        }
      }
    }
  }

  private flussBei(x: number, z: number, rand: number): Flussabschnitt | null {
    const a = this.fluesse.flussAbschnittAm(x, z);
    // However wide the river, at most 15 m from its axis count, plus rand: with r = 40 that is 15
    // m for a crossing and 40 m when halbeLaenge asks with 25.
    return a && streckenAbstand(x, z, a.ax, a.az, a.bx, a.bz) <= Math.min(a.r, 15) + rand ? a : null;
  }

  private istNass(x: number, z: number): boolean {
    // Where no shore is known the distance counts as 1, which means dry; negative distances lie in
    // the water.
    return (this.gegend.uferBei(x, z)?.abstand ?? 1) < 0 || (this.fluesse.flussBett(x, z)?.t ?? 0) > 0.16;
  }

  /** Ob das Gleis hier einen Fluss schneidet oder zu beiden Seiten im Wasser steht. */
  private quertWasser(k: number, kontext: Brueckenkontext): boolean {
    const [x, z] = [kontext.gx[k], kontext.gz[k]];
    const [dx, dz] = richtungBei(k, kontext);
    const fluss = this.flussBei(x, z, 0);
    if (fluss) {
      // The signs tell on which side of the track each end of the river segment lies; opposite
      // signs mean that it passes underneath.
      const eine = (fluss.ax - x) * dz - (fluss.az - z) * dx;
      const andere = (fluss.bx - x) * dz - (fluss.bz - z) * dx;
      if (eine * andere < 0) return true;
    }
    // Water must lie 30 m off on both sides as well, so a track along a shore gets no bridge from
    // this test.
    return this.istNass(x, z) && this.istNass(x - dz * 30, z + dx * 30) && this.istNass(x + dz * 30, z - dx * 30);
  }

  /** Halbe Länge der Brücke in Proben: die Breite des Wassers, schräg gemessen, oder was die Daten nennen. */
  private halbeLaenge(k: number, kontext: Brueckenkontext): number {
    const fluss = this.flussBei(kontext.gx[k], kontext.gz[k], 25);
    let halbM = 10;
    if (fluss) {
      const [dx, dz] = richtungBei(k, kontext);
      const l = Math.hypot(fluss.bx - fluss.ax, fluss.bz - fluss.az) || 1;
      const sin = Math.abs(((fluss.bx - fluss.ax) * dz - (fluss.bz - fluss.az) * dx) / l);
      // The flatter the angle, the longer the way across: with r = 10 it is 17 m at a right angle
      // and 34 m at 30 degrees. The lower limit for the sine caps it at about 40 m.
      halbM = (fluss.r + WIDERLAGER_M) / Math.max(SCHRAEG_SIN, sin);
    }
    for (const { lo, hi, ueberWasser } of kontext.werke()) {
      if (!ueberWasser || Math.abs((lo + hi) / 2 - k * SCHRITT_M) > DATENBRUECKE_NAH_M) continue;
      // Data can only lengthen the bridge. A stated length of 60 m arrives as a span of 80 m and
      // gives 40 - 10 = 30 m, half the real length.
      halbM = Math.max(halbM, (hi - lo) / 2 - SPANNE_RAND_M);
    }
    return Math.ceil(halbM / SCHRITT_M);
  }
}
