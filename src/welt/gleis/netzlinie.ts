// Die Linie einer Fahrt aus den Gleisen der befahrenen Netzstücke, ohne sie neu zu teilen.
import { halberPerron } from "../../zug/bau/mastplan.ts";
import { mussWenden } from "../../zug/netz/wenden.ts";
import { endetGleisIn, PRELLBOCK_M } from "../../zug/strecke/gleisende.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import type { Netzgleisform } from "../welttypen.ts";
import type { Kettentafel } from "./kettentafel.ts";
import { holeNetzgleisform } from "./netzgleis.ts";
import { SCHRITT_M } from "./proben.ts";
import type { Linienwende } from "./streckenmeter.ts";
import { folgeGeradeaus } from "./wendegleis.ts";

export interface Netzlinie {
  /** letzte Probe */
  n: number;
  x: Float64Array;
  z: Float64Array;
  /** Planum */
  h: Float32Array;
  tunnel: Uint8Array;
  zahn: Uint8Array;
  /** Ecken, um die der Zug fährt, ohne zu wenden */
  kehren: number[];
  wenden: Linienwende[];
  grenzen: Kettentafel;
  stuecke: { key: string; i0: number; rueck: boolean }[];
}

/** Knickt die Fahrt stärker, wechselt sie auf eine kreuzende Strecke: Darüber steht kein Zug. */
const ECKE_COS = Math.cos((45 * Math.PI) / 180);

/** Sammelt Proben; wächst wie eine Liste, liegt aber dicht im Speicher. */
class Probenreihe {
  readonly x: number[] = [];
  readonly z: number[] = [];
  readonly h: number[] = [];
  readonly tunnel: number[] = [];
  readonly zahn: number[] = [];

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
}

/** So weit hinter dem Prellbock folgt die Linie noch dem Gleis, für Kamera und Klang. */
const HINTER_PRELLBOCK_M = 50;

const dreh = (richtung: Punkt): Punkt => [-richtung[0], -richtung[1]];

type Fahrtstueck = { g: Netzgleisform; rueck: boolean };

function wendetZwischen(davor: Fahrtstueck, danach: Fahrtstueck): boolean {
  const von = davor.rueck ? davor.g.b : davor.g.a;
  const [ort, nach] = danach.rueck ? [danach.g.b, danach.g.a] : [danach.g.a, danach.g.b];
  return mussWenden(ort, von, nach);
}

export function baueNetzlinie(gegend: Gegend): Netzlinie {
  const ursprungM = gegend.halteM?.[0] ?? gegend.anfangM ?? 0;
  let reihe = new Probenreihe();
  const kehren: number[] = [];
  const wenden: Linienwende[] = [];
  const grenzen: Kettentafel = { s: [], m: [] };
  const stuecke: Netzlinie["stuecke"] = [];
  let anfang: { richtung: Punkt; m: number } | undefined;
  let ende: { richtung: Punkt; m: number; g: Netzgleisform; rueck: boolean } | undefined;

  /** Der Zug rollt am Ort der Wende geradeaus weiter und kommt auf dem Gleis zurück, das in seinen Rückweg führt. */
  const legeWende = (ort: string, ankunft: Netzgleisform, abfahrt: Netzgleisform, spielM: number): void => {
    const vorS = (reihe.zahl - 1) * SCHRITT_M;
    const weitM = endetGleisIn(ort) ? 0 : halberPerron(ort) + PRELLBOCK_M;
    const [hin, her] = [ankunft, abfahrt].map((g) => folgeGeradeaus(gegend, g, ort, weitM + HINTER_PRELLBOCK_M));
    for (const { x, z, h, tunnel } of [...hin, ...her.toReversed()]) reihe.lege(x, z, h, tunnel);
    wenden.push({ spielM, vorS, nachS: reihe.zahl * SCHRITT_M, weitM });
  };

  for (const { key, rueck, vonM, bisM } of gegend.teile ?? []) {
    const g = holeNetzgleisform(gegend.zuLage, key);
    if (!g) continue;
    const hin = rueck ? dreh(g.tb) : g.ta;
    const weg = rueck ? dreh(g.ta) : g.tb;
    const probe = (j: number) => (rueck ? g.n - j : j);
    if (!ende) anfang = { richtung: hin, m: vonM - ursprungM };
    else if (wendetZwischen(ende, { g, rueck })) {
      grenzen.s.push((reihe.zahl - 1) * SCHRITT_M);
      grenzen.m.push(ende.m);
      legeWende(rueck ? g.b : g.a, ende.g, g, vonM);
      const erste = probe(0);
      reihe.lege(g.x[erste], g.z[erste], g.h[erste], g.tunnel[erste], g.zahn[erste]);
    } else {
      const letzte = reihe.zahl - 1;
      if (ende.richtung[0] * hin[0] + ende.richtung[1] * hin[1] < ECKE_COS) kehren.push(letzte * SCHRITT_M);
      const [ax, az, ah] = [reihe.x[letzte], reihe.z[letzte], reihe.h[letzte]];
      const erste = probe(0);
      const luecke = Math.hypot(g.x[erste] - ax, g.z[erste] - az);
      for (let d = SCHRITT_M; d < luecke; d += SCHRITT_M) {
        const t = d / luecke;
        reihe.lege(ax + (g.x[erste] - ax) * t, az + (g.z[erste] - az) * t, ah + (g.h[erste] - ah) * t);
      }
    }
    const i0 = Math.max(0, reihe.zahl - 1);
    grenzen.s.push(i0 * SCHRITT_M);
    grenzen.m.push(vonM - ursprungM);
    stuecke.push({ key, i0, rueck });
    for (let j = ende ? 1 : 0; j <= g.n; j++) {
      const k = probe(j);
      reihe.lege(g.x[k], g.z[k], g.h[k], g.tunnel[k], g.zahn[k]);
    }
    ende = { richtung: weg, m: bisM - ursprungM, g, rueck };
  }
  const letzte = reihe.zahl - 1;
  if (ende) {
    grenzen.s.push(letzte * SCHRITT_M);
    grenzen.m.push(ende.m);
  }

  const nachlauf = Math.round((gegend.geradeNachM ?? 0) / SCHRITT_M);
  if (ende && nachlauf > 0) {
    const [ax, az, ah] = [reihe.x[letzte], reihe.z[letzte], reihe.h[letzte]];
    for (let k = 1; k <= nachlauf; k++) {
      reihe.lege(ax + ende.richtung[0] * k * SCHRITT_M, az + ende.richtung[1] * k * SCHRITT_M, ah);
    }
    grenzen.s.push((reihe.zahl - 1) * SCHRITT_M);
    grenzen.m.push(ende.m + nachlauf * SCHRITT_M);
  }
  const vorlauf = Math.round((gegend.geradeVorM ?? 0) / SCHRITT_M);
  if (anfang && vorlauf > 0) {
    const hinten = reihe;
    reihe = new Probenreihe();
    for (let k = vorlauf; k >= 1; k--) {
      const d = k * SCHRITT_M;
      reihe.lege(hinten.x[0] - anfang.richtung[0] * d, hinten.z[0] - anfang.richtung[1] * d, hinten.h[0]);
    }
    for (let k = 0; k < hinten.zahl; k++) {
      reihe.lege(hinten.x[k], hinten.z[k], hinten.h[k], hinten.tunnel[k], hinten.zahn[k]);
    }
    const d = vorlauf * SCHRITT_M;
    grenzen.s = [0, ...grenzen.s.map((s) => s + d)];
    grenzen.m = [anfang.m - d, ...grenzen.m];
    for (let i = 0; i < kehren.length; i++) kehren[i] += d;
    for (const wende of wenden) {
      wende.vorS += d;
      wende.nachS += d;
    }
    for (const stueck of stuecke) stueck.i0 += vorlauf;
  }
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
