// Wo eine Straße das Gleis auf gleicher Höhe kreuzt, und wie sie zu ihm hinaufführt.
import type { Punkt } from "../../welt/gegend/projektion.ts";
import { glatt } from "../../welt/glatt.ts";
import { abstandZwischen } from "../../welt/strassen/polylinie.ts";
import { DURCHFAHRT_M } from "../../welt/strassen/uebergangsplatz.ts";
import type { Gleisreihe } from "../../welt/welttypen.ts";
import { GLEISABSTAND, SCHIENENOBERKANTE, SCHRITT } from "../gleis/linie.ts";
import { type Bauumgebung, bauumgebung } from "./bauumgebung.ts";

export const uebergangHalbbreite = GLEISABSTAND / 2 + 1.9 + 0.3;
/** Die Bohlen liegen knapp unter den Schienenköpfen. */
export const BOHLEN_M = SCHIENENOBERKANTE - 0.03;
const UEBERGANG_RAMPE_MIN_M = 7;
const STEIGUNG = 0.08;
const HOECHSTENS_M = 6;
const BAUWERK_FERN = 3;
const REIHE_M = 30;
/** Näher liegen zwei Linien auf einem Gleis. */
const EIN_GLEIS_M = 3;

export interface Bahnuebergang {
  x: number;
  z: number;
  /** Planum */
  h: number;
  rampe: number;
  /** Richtung des Gleises, seine Normale und die Richtung der Straße */
  tx: number;
  tz: number;
  nx: number;
  nz: number;
  rx: number;
  rz: number;
  sinW: number;
  b: number;
  strasse: number;
  /** alle Übergänge, die diese Straße hier dicht hintereinander hat, auch dieser: Zwischen ihnen steht keine Schranke. */
  reihe: Bahnuebergang[];
}

/** Das erste Stück des Gleises um Probe `j`, das die Strecke von p nach q schneidet, und wie weit auf ihm. */
function schneide({ x, z, n }: Gleisreihe, j: number, p: Punkt, q: Punkt): [k: number, anteil: number] | undefined {
  const [rx, rz] = [q[0] - p[0], q[1] - p[1]];
  const fenster = Math.ceil((Math.hypot(rx, rz) / 2 + 15) / SCHRITT) + 2;
  for (let k = Math.max(0, j - fenster); k < Math.min(n, j + fenster); k++) {
    const [ux, uz, wx, wz] = [x[k + 1] - x[k], z[k + 1] - z[k], x[k] - p[0], z[k] - p[1]];
    const kreuz = rx * uz - rz * ux;
    if (Math.abs(kreuz) < 1e-9) continue;
    const [aufStrasse, aufGleis] = [(wx * uz - wz * ux) / kreuz, (wx * rz - wz * rx) / kreuz];
    if (aufStrasse >= 0 && aufStrasse <= 1 && aufGleis >= 0 && aufGleis <= 1) return [k, aufGleis];
  }
  return undefined;
}

/** "gesperrt": Die Straße kommt weder über das Gleis noch unter ihm hindurch. */
function kreuzung(
  welt: Bauumgebung,
  p: Punkt,
  q: Punkt,
): Omit<Bahnuebergang, "b" | "strasse" | "reihe"> | "gesperrt" | undefined {
  const laenge = abstandZwischen(p, q);
  const { sp: gleis, j, d } = welt.amGleis((p[0] + q[0]) / 2, (p[1] + q[1]) / 2);
  const treffer = gleis && j >= 0 && d <= laenge / 2 + 12 && schneide(gleis, j, p, q);
  if (!treffer) return undefined;
  const [k, anteil] = treffer;
  const [ux, uz] = [gleis.x[k + 1] - gleis.x[k], gleis.z[k + 1] - gleis.z[k]];
  const [x, z] = [gleis.x[k] + ux * anteil, gleis.z[k] + uz * anteil];
  const probe = Math.round(k + anteil);
  const h = gleis.h[probe];
  const hub = h - welt.hoeheOhneDamm(x, z);
  if (gleis.tunnel[probe] || (gleis.bruecke[probe] && hub > DURCHFAHRT_M)) return undefined;
  for (let i = probe - BAUWERK_FERN; i <= probe + BAUWERK_FERN; i++) {
    if (gleis.tunnel[i] || gleis.bruecke[i]) return "gesperrt";
  }
  const unterschied = Math.abs(hub);
  if (unterschied > HOECHSTENS_M) return "gesperrt";
  const [tx, tz] = [ux / Math.hypot(ux, uz), uz / Math.hypot(ux, uz)];
  const [rx, rz] = [(q[0] - p[0]) / laenge, (q[1] - p[1]) / laenge];
  const rampe = Math.max(UEBERGANG_RAMPE_MIN_M, unterschied / STEIGUNG);
  return { x, z, h, rampe, tx, tz, nx: -tz, nz: tx, rx, rz, sinW: Math.max(0.2, Math.abs(tx * rz - tz * rx)) };
}

const quer = (u: Bahnuebergang, x: number, z: number) => Math.abs((x - u.x) * u.nx + (z - u.z) * u.nz);
const laengs = (u: Bahnuebergang, x: number, z: number) => Math.abs((x - u.x) * u.tx + (z - u.z) * u.tz);

/**
 * Trägt die Übergänge einer Straße in `liste` ein; an einem Gleis genügt dicht beieinander einer. Die Antwort nennt die
 * Stellen, an denen sie nicht weiterkommt.
 */
export function findeUebergaenge(
  punkte: readonly Punkt[],
  b: number,
  strasse: number,
  liste: Bahnuebergang[],
): Punkt[] {
  const gesperrt: Punkt[] = [];
  for (let k = 1; bauumgebung && k < punkte.length; k++) {
    const neu = kreuzung(bauumgebung, punkte[k - 1], punkte[k]);
    if (neu === "gesperrt") gesperrt.push(punkte[k]);
    if (!neu || neu === "gesperrt") continue;
    const nah = (m: number) => (u: Bahnuebergang) => Math.hypot(u.x - neu.x, u.z - neu.z) < m;
    const davor = liste.filter((u) => u.strasse === strasse).filter(nah(REIHE_M));
    if (liste.some(nah(4)) || davor.some((u) => quer(u, neu.x, neu.z) < EIN_GLEIS_M)) continue;
    const reihe = davor[0]?.reihe ?? [];
    const uebergang = { ...neu, b, strasse, reihe };
    reihe.push(uebergang);
    liste.push(uebergang);
  }
  return gesperrt;
}

/** An den Übergängen jeden Meter ein Punkt, damit die Rampe rund wird. */
export function verdichteStrasse(punkte: Punkt[], uebergaenge: readonly Bahnuebergang[]): Punkt[] {
  if (uebergaenge.length === 0) return punkte;
  const nah = ([x, z]: Punkt) =>
    uebergaenge.some((u) => Math.hypot(x - u.x, z - u.z) < (uebergangHalbbreite + u.rampe) / u.sinW + 25);
  return punkte.flatMap((q, k) => {
    const p = punkte[k - 1];
    if (!p || !(nah(p) || nah(q))) return [q];
    const teile = Math.ceil(abstandZwischen(p, q));
    const bei = (t: number): Punkt => [p[0] + (q[0] - p[0]) * t, p[1] + (q[1] - p[1]) * t];
    return Array.from({ length: teile }, (_, j) => bei((j + 1) / teile));
  });
}

/** Auf den Bohlen liegt keine Straße. */
export const imUebergang = (uebergaenge: readonly Bahnuebergang[], x: number, z: number): boolean =>
  uebergaenge.some((u) => quer(u, x, z) < uebergangHalbbreite - 0.1 && laengs(u, x, z) < (u.b / 2 + 2) / u.sinW + 2);

export function uebergangsRampe(uebergaenge: readonly Bahnuebergang[], x: number, z: number, strasse: number): number {
  let hoehe = strasse;
  for (const u of uebergaenge) {
    const davor = quer(u, x, z) - uebergangHalbbreite;
    if (davor > u.rampe || laengs(u, x, z) > 40 + u.rampe) continue;
    const bohlen = u.h + BOHLEN_M;
    const hier = bohlen + (strasse - bohlen) * glatt(0, u.rampe, davor);
    hoehe = bohlen >= strasse ? Math.max(hoehe, hier) : Math.min(hoehe, hier);
  }
  return hoehe;
}
