// Sucht zu einem Punkt das nächste Gleis: auf der Strecke oder auf allen angemeldeten Netzstücken.

import type { Gleisnaehe, Gleisreihe, Netzgleisform, Netzstueck, Streckenplatz } from "../welttypen.ts";
import { type Netzregister, PROBENZELLE_M, RASTER_PROBEN } from "./netzregister.ts";
import { setzePortalnaehe } from "./portalnaehe.ts";

/** So viele Proben neben der gefundenen entscheidet sich, ob sie am Portal liegt. */
const PORTAL_PROBEN = 7;
/** Weiter entfernte Proben desselben Stücks sind ein anderes Gleis: die zweite Runde einer Kehrschleife. */
const EIGENE_PROBEN = 50;
/** Abstände darüber heißen: kein Gleis. */
export const GLEIS_FERN = 1e5;

/**
 * Its distance lies far above `GLEIS_FERN`, so a caller that compares `d` with that limit sees no
 * track; `sp` is null and both indices are −1, so neither may be used for a lookup.
 */
function keinGleis(): Gleisnaehe {
  return { d: 1e9, i: -1, h: 0, br: 0, tu: 0, pn: 255, portal: false, tx: 1, tz: 0, sp: null, j: -1 };
}

/** Die Strecke, wie die Suche sie liest. */
interface Suchstrecke extends Gleisreihe {
  portalNah: Uint8Array;
}

/**
 * Best hit so far: squared distance in m² and probe index. `verfeinere` overwrites it in place,
 * and the root is taken once the search is over.
 */
interface Treffer {
  d2: number;
  j: number;
}

/**
 * The raster holds probes at wide spacing, so the hit is sharpened among its neighbours up to
 * `RASTER_PROBEN` away on both sides. `mitte` is fixed beforehand because `t.j` moves during the
 * loop; `n` is itself a valid index.
 */
function verfeinere({ x, z, n }: { x: Float64Array; z: Float64Array; n: number }, px: number, pz: number, t: Treffer) {
  const mitte = t.j;
  for (let k = Math.max(0, mitte - RASTER_PROBEN); k <= Math.min(n, mitte + RASTER_PROBEN); k++) {
    const d2 = (x[k] - px) ** 2 + (z[k] - pz) ** 2;
    if (d2 >= t.d2) continue;
    t.d2 = d2;
    t.j = k;
  }
}

function beschreibe(sp: Gleisreihe, pn: number, j: number, d: number, platz: Streckenplatz | undefined): Gleisnaehe {
  const { x, z, h, n, tunnel, bruecke } = sp;
  const von = Math.max(0, j - 1);
  const bis = Math.min(n, j + 1);
  const dx = x[bis] - x[von];
  const dz = z[bis] - z[von];
  const l = Math.hypot(dx, dz) || 1;
  const tu = tunnel[j];
  // Only the two probes at the edge of the window count. In a long tunnel beginning at probe 100,
  // probes 100 to 106 are at the portal, while 107 looks back at 100 and is not. At the ends of
  // the row the index is clamped to the last probe there.
  const frei = !tunnel[Math.max(0, j - PORTAL_PROBEN)] || !tunnel[Math.min(n, j + PORTAL_PROBEN)];
  return {
    d,
    i: platz ? (platz.rueck ? platz.i0 + n - j : platz.i0 + j) : -1,
    h: h[j],
    br: bruecke[j],
    tu,
    pn,
    portal: tu > 0 && frei,
    tx: dx / l,
    tz: dz / l,
    sp,
    j,
  };
}

/**
 * Answers from one of two sources, fixed at construction: without the net from its own raster over
 * the line, with it from the cells of the register. `offenesGleisUnter` reads the register in
 * either case.
 */
export class Gleissuche {
  private readonly strecke = new Map<string, number[]>();
  private readonly reihen = new WeakMap<Netzstueck, Gleisreihe>();

  constructor(
    private readonly linie: Suchstrecke,
    private readonly register: Netzregister,
    private readonly netzAn: boolean,
  ) {
    if (netzAn) return;
    const { x, z, n } = linie;
    // The last probe may fall between two raster steps; `verfeinere` still reaches it from the
    // raster probe before it.
    for (let k = 0; k <= n; k += RASTER_PROBEN) {
      const zelle = Math.floor(x[k] / PROBENZELLE_M) + "|" + Math.floor(z[k] / PROBENZELLE_M);
      const liste = this.strecke.get(zelle);
      if (liste) liste.push(k);
      else this.strecke.set(zelle, [k]);
    }
  }

  /** Nächste Probe der Strecke; ohne eine in den Nachbarzellen ist der Index −1. */
  naechsteProbe(px: number, pz: number): { d: number; i: number } {
    const { x, z } = this.linie;
    const bester: Treffer = { d2: Infinity, j: -1 };
    const ci = Math.floor(px / PROBENZELLE_M);
    const cj = Math.floor(pz / PROBENZELLE_M);
    for (let a = -1; a <= 1; a++) {
      for (let b = -1; b <= 1; b++) {
        for (const k of this.strecke.get(ci + a + "|" + (cj + b)) ?? []) {
          const d2 = (x[k] - px) ** 2 + (z[k] - pz) ** 2;
          if (d2 >= bester.d2) continue;
          bester.d2 = d2;
          bester.j = k;
        }
      }
    }
    if (bester.j < 0) return { d: Infinity, i: -1 };
    verfeinere(this.linie, px, pz, bester);
    return { d: Math.sqrt(bester.d2), i: bester.j };
  }

  private reihe(stueck: Netzstueck): Gleisreihe {
    // Arrays are compared by identity, so marks changed in place would leave `brueckeNah` stale.
    // On the first call `reihe` is undefined and the left comparison already holds, so the right
    // one never reads from undefined.
    let reihe = this.reihen.get(stueck);
    // Neue Marken kommen als neue Felder an: die alte Reihe gilt dann nicht mehr.
    if (reihe?.tunnel !== stueck.tunnel || reihe.bruecke !== stueck.bruecke) {
      const { x, z, h, n }: Netzgleisform = stueck.g;
      const { tunnel, bruecke } = stueck;
      const brueckeNah = new Uint8Array(bruecke.length);
      // Ein Bogen über einer anderen Linie hat seine eigenen Flügelmauern.
      setzePortalnaehe(
        bruecke.map((art) => (art === 1 ? 1 : 0)),
        brueckeNah,
      );
      reihe = { x, z, h, n, tunnel, bruecke, brueckeNah };
      this.reihen.set(stueck, reihe);
    }
    return reihe;
  }

  private beschreibeStueck(stueck: Netzstueck, treffer: Treffer): Gleisnaehe {
    return beschreibe(
      this.reihe(stueck),
      stueck.portalNah[treffer.j],
      treffer.j,
      Math.sqrt(treffer.d2),
      stueck.routen[0],
    );
  }

  amGleis(px: number, pz: number): Gleisnaehe {
    if (!this.netzAn) {
      const { d, i } = this.naechsteProbe(px, pz);
      return i < 0 ? keinGleis() : beschreibe(this.linie, this.linie.portalNah[i], i, d, { i0: 0, rueck: false });
    }
    const stueck = this.suche(px, pz);
    this.letzterKey = stueck?.key ?? "";
    return stueck ? this.beschreibeStueck(stueck, this.erster) : keinGleis();
  }

  /** Netzstück der letzten Antwort von `amGleis`, "" ohne eines */
  letzterKey = "";

  /**
   * Shared by successive calls of `suche` and valid until the next one. Just `d2` is reset, so `j`
   * means something only when a piece was found.
   */
  private readonly erster: Treffer = { d2: Infinity, j: -1 };

  private suche(px: number, pz: number): Netzstueck | undefined {
    const { erster } = this;
    erster.d2 = Infinity;
    let gefunden: Netzstueck | undefined;
    const ci = Math.floor(px / PROBENZELLE_M);
    const cj = Math.floor(pz / PROBENZELLE_M);
    for (let a = -1; a <= 1; a++) {
      for (let b = -1; b <= 1; b++) {
        const zelle = this.register.probenzelle(ci + a, cj + b);
        if (!zelle) continue;
        const { stueck, probe } = zelle;
        for (let i = 0; i < probe.length; i++) {
          const { x, z } = stueck[i].g;
          const k = probe[i];
          const d2 = (x[k] - px) ** 2 + (z[k] - pz) ** 2;
          if (d2 >= erster.d2) continue;
          erster.d2 = d2;
          erster.j = k;
          gefunden = stueck[i];
        }
      }
    }
    if (gefunden) verfeinere(gefunden.g, px, pz, erster);
    return gefunden;
  }

  /** Das tiefste Gleis unter freiem Himmel im Umkreis, außer dem `eigenen`; nur eines, das unter `hoehe` liegt. */
  offenesGleisUnter(px: number, pz: number, umkreis: number, hoehe: number, eigenes: Gleisnaehe): Gleisnaehe | null {
    // A raster probe can lie outside the circle while a finer one beside it lies inside, hence the
    // margin. The exact radius is tested after refining.
    const weit = umkreis + RASTER_PROBEN;
    let tiefstes: Gleisnaehe | null = null;
    for (let ci = Math.floor((px - weit) / PROBENZELLE_M); ci * PROBENZELLE_M <= px + weit; ci++) {
      for (let cj = Math.floor((pz - weit) / PROBENZELLE_M); cj * PROBENZELLE_M <= pz + weit; cj++) {
        const zelle = this.register.probenzelle(ci, cj);
        for (let i = 0; zelle && i < zelle.probe.length; i++) {
          const stueck = zelle.stueck[i];
          const j = zelle.probe[i];
          const { x, z, h } = stueck.g;
          // Identity of the `x` array marks the same piece, even if its `Gleisreihe` has been
          // rebuilt meanwhile. With `eigenes.j` 200, raster probes 150 to 250 are skipped and 251
          // counts as another track. If `eigenes.sp` is null, nothing is excluded.
          if (h[j] >= hoehe || (x === eigenes.sp?.x && Math.abs(j - eigenes.j) <= EIGENE_PROBEN)) continue;
          const d2 = (x[j] - px) ** 2 + (z[j] - pz) ** 2;
          if (d2 > weit ** 2) continue;
          const treffer = { d2, j };
          verfeinere(stueck.g, px, pz, treffer);
          if (treffer.d2 > umkreis ** 2 || stueck.tunnel[treffer.j]) continue;
          // Refining can land on a higher probe than the raster one, so the first candidate is
          // measured against `hoehe` again. At equal height the earlier find stays.
          if (h[treffer.j] < (tiefstes?.h ?? hoehe)) tiefstes = this.beschreibeStueck(stueck, treffer);
        }
      }
    }
    return tiefstes;
  }
}
