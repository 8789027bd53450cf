// Die Linie einer Fahrt aus den Gleisen der befahrenen Netzstücke, ohne sie neu zu teilen.
import { halberPerronM } from "../../zug/netz/schluessel.ts";
import { mussWenden } from "../../zug/netz/wenden.ts";
import { endetGleisIn, PRELLBOCK_M } from "../../zug/strecke/gleisende.ts";
import type { Gegend, Gegendteil } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import type { Netzgleisform } from "../welttypen.ts";
import type { Kettentafel } from "./kettentafel.ts";
import { holeNetzgleisform } from "./netzgleis.ts";
import { SCHRITT_M } from "./proben.ts";
import type { Linienwende } from "./streckenmeter.ts";
import { folgeGeradeaus } from "./wendegleis.ts";

/**
 * All five sample arrays have n + 1 entries, and sample k counts as lying k * SCHRITT_M along the
 * line. The positions in kehren, in vorS and nachS of wenden and in grenzen.s are metres on that
 * scale, while i0 in stuecke is a sample index. If no piece could be laid, the arrays are empty
 * and n is -1.
 */
export interface Netzlinie {
  /** letzte Probe */
  n: number;
  /**
   * Double precision, because a 32-bit float moves in steps of about 3 cm at coordinates near 450
   * km.
   */
  x: Float64Array;
  z: Float64Array;
  /** Planum */
  h: Float32Array;
  tunnel: Uint8Array;
  zahn: Uint8Array;
  /** Ecken, um die der Zug fährt, ohne zu wenden */
  kehren: number[];
  wenden: Linienwende[];
  /**
   * s and m are read in pairs: s is the position on this line, m the route metre there, counted
   * from the origin Linienbau picked. Between two pairs the scales may run at different rates.
   */
  grenzen: Kettentafel;
  /**
   * Sample i0 + j of the line is the piece's own sample j, or g.n - j when rueck is set.
   */
  stuecke: { key: string; i0: number; rueck: boolean }[];
}

/** Knickt die Fahrt stärker, wechselt sie auf eine kreuzende Strecke: Darüber steht kein Zug. */
const ECKE_COS = Math.cos((45 * Math.PI) / 180);

/** So weit hinter dem Prellbock folgt die Linie noch dem Gleis, für Kamera und Klang. */
const HINTER_PRELLBOCK_M = 50;

/**
 * ArrayLike lets uebernimm copy both from a track form and from another Probenreihe, which
 * stelleVoran relies on.
 */
type Probenquelle = Record<"x" | "z" | "h" | "tunnel" | "zahn", ArrayLike<number>>;

/** Sammelt Proben; wächst wie eine Liste, liegt aber dicht im Speicher. */
class Probenreihe {
  readonly x: number[] = [];
  readonly z: number[] = [];
  readonly h: number[] = [];
  readonly tunnel: number[] = [];
  readonly zahn: number[] = [];

  /**
   * lege is the only place that pushes, and it fills all five lists, so the length of x speaks for
   * the others.
   */
  get zahl(): number {
    return this.x.length;
  }

  lege(x: number, z: number, h: number, tunnel = 0, zahn = 0): void {
    this.x.push(x);
    this.z.push(z);
    this.h.push(h);
    this.tunnel.push(tunnel);
    this.zahn.push(zahn);
  }

  uebernimm({ x, z, h, tunnel, zahn }: Probenquelle, k: number): void {
    this.lege(x[k], z[k], h[k], tunnel[k], zahn[k]);
  }
}

/** Ein Netzstück, wie der Zug es befährt. */
interface Fahrtstueck extends Gegendteil {
  g: Netzgleisform;
}

/**
 * ta and tb both point from a towards b. A piece run backwards is entered at b, so its entry
 * direction is tb turned round.
 */
const dreh = (richtung: Punkt): Punkt => [-richtung[0], -richtung[1]];
const anfangsort = ({ g, rueck }: Fahrtstueck): string => (rueck ? g.b : g.a);
const endort = ({ g, rueck }: Fahrtstueck): string => (rueck ? g.a : g.b);
const hinein = ({ g, rueck }: Fahrtstueck): Punkt => (rueck ? dreh(g.tb) : g.ta);
const hinaus = ({ g, rueck }: Fahrtstueck): Punkt => (rueck ? dreh(g.ta) : g.tb);
/** Die j-te Probe in Fahrtrichtung */
const probe = ({ g, rueck }: Fahrtstueck, j: number): number => (rueck ? g.n - j : j);

/** Legt die Stücke einer Fahrt aneinander. */
class Linienbau {
  /**
   * Not readonly, because stelleVoran replaces the whole row. Read it afresh after that call.
   */
  private reihe = new Probenreihe();
  private readonly kehren: number[] = [];
  private readonly wenden: Linienwende[] = [];
  private readonly grenzen: Kettentafel = { s: [], m: [] };
  private readonly stuecke: Netzlinie["stuecke"] = [];
  private readonly ursprungM: number;
  private erstes: Fahrtstueck | undefined;
  private letztes: Fahrtstueck | undefined;

  constructor(private readonly gegend: Gegend) {
    // The route metre that becomes 0 in grenzen.m: the first entry of halteM, else anfangM, else
    // 0. With 1200 here, a piece starting at route metre 1000 is noted as -200.
    this.ursprungM = gegend.halteM?.[0] ?? gegend.anfangM ?? 0;
  }

  /**
   * Position of the sample laid last. Before the first sample this would be negative, so callers
   * lay one first.
   */
  private get bisherS(): number {
    return (this.reihe.zahl - 1) * SCHRITT_M;
  }

  private merkeGrenze(streckenM: number): void {
    this.grenzen.s.push(this.bisherS);
    this.grenzen.m.push(streckenM - this.ursprungM);
  }

  /**
   * Call once per piece in order of travel. The first piece and one after a reversal lay their own
   * sample 0; any other piece uses the sample laid last in its place. Two touching pieces with n =
   * 100 and n = 50 thus give 151 samples, and the second has i0 = 100.
   */
  legeStueck(stueck: Fahrtstueck): void {
    const { reihe, letztes } = this;
    const { key, g, rueck, vonM } = stueck;
    if (!letztes) {
      this.erstes = stueck;
      reihe.uebernimm(g, probe(stueck, 0));
    } else if (mussWenden(anfangsort(stueck), anfangsort(letztes), endort(stueck))) {
      this.legeWende(letztes, stueck);
      reihe.uebernimm(g, probe(stueck, 0));
    } else {
      // The corner must be noted before the gap is filled, as bisherS still points at the end of
      // the previous piece here.
      this.merkeKehre(letztes, stueck);
      this.schliesseLuecke(stueck);
    }
    // By now the sample standing for the start of the piece exists, so the boundary and i0 both
    // refer to it.
    this.merkeGrenze(vonM);
    this.stuecke.push({ key, i0: reihe.zahl - 1, rueck });
    for (let j = 1; j <= g.n; j++) reihe.uebernimm(g, probe(stueck, j));
    this.letztes = stueck;
  }

  /** Der Zug rollt am Ort der Wende geradeaus weiter und kommt auf dem Gleis zurück, das in seinen Rückweg führt. */
  private legeWende(ankunft: Fahrtstueck, abfahrt: Fahrtstueck): void {
    const { gegend, reihe } = this;
    const ort = anfangsort(abfahrt);
    // The arrival's end gets its own boundary, since the detour that follows adds line metres
    // without any route metres.
    this.merkeGrenze(ankunft.bisM);
    const vorS = this.bisherS;
    // Where the track ends, the train does not roll on, and only the stretch of HINTER_PRELLBOCK_M
    // is followed.
    const weitM = endetGleisIn(ort) ? 0 : halberPerronM(ort) + PRELLBOCK_M;
    const [hin, her] = [ankunft, abfahrt].map(({ g }) => folgeGeradeaus(gegend, g, ort, weitM + HINTER_PRELLBOCK_M));
    // The return track is reversed, so the line runs out on one track and comes back in on the
    // other. Both belong to the samples between vorS and nachS.
    for (const { x, z, h, tunnel } of [...hin, ...her.toReversed()]) reihe.lege(x, z, h, tunnel);
    // Sample 0 of the departing piece is laid by legeStueck right after this and gets index zahl,
    // hence no minus one. With 101 samples before and 60 on the detour, vorS is 100 steps and
    // nachS 161.
    this.wenden.push({ spielM: abfahrt.vonM, vorS, nachS: reihe.zahl * SCHRITT_M, weitM });
  }

  private merkeKehre(davor: Fahrtstueck, danach: Fahrtstueck): void {
    const [ax, az] = hinaus(davor);
    const [bx, bz] = hinein(danach);
    // The product is the cosine of the angle between both directions, given unit vectors. A bend
    // of 30° gives 0.87 and is not noted; 90° gives 0 and is.
    if (ax * bx + az * bz < ECKE_COS) this.kehren.push(this.bisherS);
  }

  /** Gleise, die im Bahnhof nebeneinander enden, verbindet eine Gerade. */
  private schliesseLuecke(danach: Fahrtstueck): void {
    const { reihe } = this;
    const { x, z, h } = danach.g;
    const letzte = reihe.zahl - 1;
    const erste = probe(danach, 0);
    const [ax, az, ah] = [reihe.x[letzte], reihe.z[letzte], reihe.h[letzte]];
    const luecke = Math.hypot(x[erste] - ax, z[erste] - az);
    // A gap of 3.5 steps gets samples after 1, 2 and 3 steps, the first at t = 0.29. A gap of one
    // step or less gets none, so a zero gap never reaches the division.
    for (let d = SCHRITT_M; d < luecke; d += SCHRITT_M) {
      const t = d / luecke;
      reihe.lege(ax + (x[erste] - ax) * t, az + (z[erste] - az) * t, ah + (h[erste] - ah) * t);
    }
  }

  /** Vor dem ersten und hinter dem letzten Stück liegt das Gleis gerade, so weit die Gegend es verlangt. */
  verlaengere(): void {
    // Call once, after the last piece and before reading linie. The closing boundary is noted
    // first, while the last sample is still the real end of the track.
    const { erstes, letztes, gegend } = this;
    if (!erstes || !letztes) return;
    this.merkeGrenze(letztes.bisM);
    const nachlauf = Math.round((gegend.geradeNachM ?? 0) / SCHRITT_M);
    if (nachlauf > 0) this.haengeAn(letztes, nachlauf);
    const vorlauf = Math.round((gegend.geradeVorM ?? 0) / SCHRITT_M);
    if (vorlauf > 0) this.stelleVoran(erstes, vorlauf);
  }

  private haengeAn(letztes: Fahrtstueck, proben: number): void {
    const { reihe } = this;
    const letzte = reihe.zahl - 1;
    const [dx, dz] = hinaus(letztes);
    // letzte stays fixed, so each sample is measured from the real end of the track and the height
    // stays level.
    for (let d = SCHRITT_M; d <= proben * SCHRITT_M; d += SCHRITT_M) {
      reihe.lege(reihe.x[letzte] + dx * d, reihe.z[letzte] + dz * d, reihe.h[letzte]);
    }
    this.merkeGrenze(letztes.bisM + proben * SCHRITT_M);
  }

  private stelleVoran(erstes: Fahrtstueck, proben: number): void {
    const { reihe: hinten, grenzen } = this;
    const vorn = new Probenreihe();
    const [dx, dz] = hinein(erstes);
    // Runs from the farthest sample inwards, because the new row has to start at the far end.
    for (let d = proben * SCHRITT_M; d > 0; d -= SCHRITT_M) {
      vorn.lege(hinten.x[0] - dx * d, hinten.z[0] - dz * d, hinten.h[0]);
    }
    for (let k = 0; k < hinten.zahl; k++) vorn.uebernimm(hinten, k);
    this.reihe = vorn;
    this.verschiebe(proben);
    // Added only after verschiebe, which would otherwise move this new zero as well.
    grenzen.s.unshift(0);
    grenzen.m.unshift(erstes.vonM - this.ursprungM - proben * SCHRITT_M);
  }

  /** Rückt alles, was schon gemerkt ist, um so viele Proben nach hinten. */
  private verschiebe(proben: number): void {
    // Sample indices move by proben, metres by proben * SCHRITT_M. grenzen.m, spielM and weitM
    // stay, since they are not positions on this line.
    const { grenzen, kehren, wenden, stuecke } = this;
    const weitM = proben * SCHRITT_M;
    grenzen.s = grenzen.s.map((s) => s + weitM);
    for (let i = 0; i < kehren.length; i++) kehren[i] += weitM;
    for (const wende of wenden) {
      wende.vorS += weitM;
      wende.nachS += weitM;
    }
    for (const stueck of stuecke) stueck.i0 += proben;
  }

  get linie(): Netzlinie {
    // The samples are copied into typed arrays here, but kehren, wenden, grenzen and stuecke are
    // handed out as the builder's own objects.
    const { reihe, kehren, wenden, grenzen, stuecke } = this;
    return {
      n: reihe.zahl - 1,
      x: Float64Array.from(reihe.x),
      z: Float64Array.from(reihe.z),
      h: Float32Array.from(reihe.h),
      tunnel: Uint8Array.from(reihe.tunnel),
      zahn: Uint8Array.from(reihe.zahn),
      kehren,
      wenden,
      grenzen,
      stuecke,
    };
  }
}

/**
 * A piece without a track form is left out, and the next one is joined to whatever was laid last.
 */
export function baueNetzlinie(gegend: Gegend): Netzlinie {
  const bau = new Linienbau(gegend);
  for (const teil of gegend.teile ?? []) {
    const g = holeNetzgleisform(gegend.zuLage, teil.key);
    if (g) bau.legeStueck({ ...teil, g });
  }
  bau.verlaengere();
  return bau.linie;
}
