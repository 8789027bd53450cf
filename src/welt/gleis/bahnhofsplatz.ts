// Wo neben dem Gleis das Empfangsgebäude steht: auf der üblichen Seite hinter dem Bahnsteig, und so weit zurück, dass
// auch kein anderes Gleis des Bahnhofs hindurchführt. Seite, Worker und Kamera finden denselben Platz.
import { type Bahnhofsgroesse, type Bahnhofsland, breiteVon, landFuer } from "../../bauten/bahnhofsbauten.ts";
import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { endetGleisIn, hatDenSteig } from "../../zug/strecke/gleisende.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import type { Netzgleisform } from "../welttypen.ts";
import { dammfussM } from "./dammfuss.ts";
import { holeNetzgleisform } from "./netzgleis.ts";
import { abschnitteAmBahnhof, abschnitteUm, ersterAbschnitt, holeAbschnitt, holeNetzBahnhof } from "./netzindex.ts";
import { punktNeben } from "./punktNeben.ts";
import { type Steigmitte, steigmitteAm } from "./steigmitte.ts";

export interface Bahnhofsplatz {
  ort: string;
  land: Bahnhofsland;
  groesse: Bahnhofsgroesse;
  /** Mitte der Vorderwand */
  x: number;
  z: number;
  /** Planum am Bahnsteig */
  h: number;
  /** Richtung des Gleises */
  tx: number;
  tz: number;
  /** 1 rechts, −1 links davon */
  seite: 1 | -1;
  halb: number;
  tief: number;
}

export const TIEFE_M: Readonly<Record<Bahnhofsgroesse, number>> = { gross: 20, mittel: 12, klein: 9, haltestelle: 4 };
/** Vorderwand hinter dem Bahnsteig */
export const VORN_M = 3.5 / 2 + 5.5 + 0.5;
const FREI_VORN_M = 7.6;
const FREI_HINTEN_M = 6.5;
const WEG_HOECHSTENS_M = 26;
const ANDERE_SEITE_M = 5;
/** So weit neben seinem üblichen Platz steht ein Gebäude, ehe der Bahnhof keines hat. */
const UMWEG_HOECHSTENS_M = 120;
const LAENGS_SCHRITT_M = 5;
/** So weit liegen die Bahnsteige zweier Linien auseinander, wenn dazwischen ein Gebäude steht. */
const KEIL_AB_M = 15;
/** Weiter als so neben den haltenden Zügen steht es nicht dort. */
const KEIL_HOECHSTENS_M = 60;
/** So viel weiter weg als für die erste Linie darf es für die weitere sein. */
const NEBENLINIE_M = 10;
const UMKREIS_M = 200;
/** Ein niedrigerer Damm läuft in den Bahnhofsplatz aus. */
const DAMM_AB_M = 1;

const groessen: ReadonlySet<string> = new Set(["gross", "mittel", "haltestelle"]);

export const groesseVon = (art: string): Bahnhofsgroesse => (groessen.has(art) ? (art as Bahnhofsgroesse) : "klein");

/** Wo Platz ist, steht das Gebäude im Norden des Gleises. */
export const ueblicheSeite = (tx: number, tz: number): 1 | -1 => (tx - 0.3 * tz > 0 ? -1 : 1);

interface Standplatz {
  seite: 1 | -1;
  /** hinter seiner üblichen Flucht */
  m: number;
  /** neben der Mitte des Bahnsteigs */
  laengsM: number;
}

/** Jede dritte Probe der Gleise um einen Punkt, bei höheren auch die Füße ihres Damms; im Berg stören sie nicht. */
function gleiseUm(gegend: Gegend, ort: string, x: number, z: number, h: number): Punkt[] {
  const keys = new Set(abschnitteAmBahnhof(ort));
  for (const key of abschnitteUm(gegend, [x, z, x, z], UMKREIS_M)) keys.add(key);
  const punkte: Punkt[] = [];
  for (const key of keys) {
    const g = holeNetzgleisform(gegend.zuLage, key);
    if (!g) continue;
    for (let k = 0; k <= g.n; k += 3) {
      const nah = Math.abs(g.x[k] - x) < UMKREIS_M && Math.abs(g.z[k] - z) < UMKREIS_M;
      if (!nah) k += 12;
      if (!nah || g.tunnel[k] === 1) continue;
      punkte.push([g.x[k], g.z[k]]);
      if (g.h[k] - h < DAMM_AB_M) continue;
      const fuss = dammfussM(g.h[k] - h);
      punkte.push(punktNeben(g, k, fuss), punktNeben(g, k, -fuss));
    }
  }
  return punkte;
}

/** Wie weit es zurückrücken muss, bis kein Gleis hindurchführt; mehr als `bisM`, wenn das nicht reicht. */
type Wegfrage = (seite: 1 | -1, bisM?: number, laengsM?: number) => number;

/** Wo sich Linien kreuzen oder gabeln, steht es neben der Mitte des Bahnsteigs oder weiter draußen. */
function sucheAusweichplatz(weg: Wegfrage, seiten: readonly (1 | -1)[]): Standplatz | null {
  let bester: Standplatz | null = null;
  let umweg = UMWEG_HOECHSTENS_M;
  for (let u = 0; u < umweg; u += LAENGS_SCHRITT_M) {
    for (const laengsM of u > 0 ? [u, -u] : [0]) {
      for (const seite of seiten) {
        const m = weg(seite, umweg - u, laengsM);
        if (u + m >= umweg) continue;
        umweg = u + m;
        bester = { seite, m, laengsM };
      }
    }
  }
  return bester;
}

/** Ein Punkt vom Bahnsteig aus: längs des Gleises und quer dazu nach rechts. */
interface Nebenpunkt {
  laengsM: number;
  querM: number;
}

/**
 * Wo der Zug einer weiteren Linie hält, die am selben Gleisende von anderswo ankommt; undefined, wo beide
 * beisammenliegen.
 */
function andererSteig(
  gegend: Gegend,
  ort: string,
  heim: Netzgleisform,
  { k, tx, tz }: Steigmitte,
): Nebenpunkt | undefined {
  if (!endetGleisIn(ort)) return undefined;
  for (const key of abschnitteAmBahnhof(ort)) {
    const g = key !== heim.key && !holeAbschnitt(key)?.variante && holeNetzgleisform(gegend.zuLage, key);
    if (!g || !hatDenSteig(ort, g.a === ort ? g.b : g.a)) continue;
    const dort = steigmitteAm(g, ort).k;
    const [dx, dz] = [g.x[dort] - heim.x[k], g.z[dort] - heim.z[k]];
    const querM = dz * tx - dx * tz;
    if (Math.abs(querM) > KEIL_AB_M) return { laengsM: dx * tx + dz * tz, querM };
  }
  return undefined;
}

/** Zwischen zwei Bahnsteigen, die auseinanderlaufen, steht das Gebäude so, dass beide Züge davor halten. */
function suchePlatzImKeil(
  frei: (seite: number, vorn: number, laengsM: number) => boolean,
  andere: Nebenpunkt,
  { halb, tief }: Pick<Bahnhofsplatz, "halb" | "tief">,
): Standplatz | null {
  const seite = andere.querM > 0 ? 1 : -1;
  const breitM = Math.abs(andere.querM);
  let bester: Standplatz | null = null;
  let fern = KEIL_HOECHSTENS_M;
  for (let laengsM = -KEIL_HOECHSTENS_M; laengsM <= KEIL_HOECHSTENS_M; laengsM += LAENGS_SCHRITT_M) {
    for (let m = 0; VORN_M + m + tief < breitM; m++) {
      const vorn = VORN_M + m;
      const neben = (laengs: number) => Math.max(0, Math.abs(laengs - laengsM) - halb);
      const hier = Math.hypot(neben(0), vorn);
      const dort = Math.hypot(neben(andere.laengsM), breitM - vorn - tief);
      const weiter = Math.max(hier, dort - NEBENLINIE_M);
      if (weiter >= fern || !frei(seite, vorn, laengsM)) continue;
      fern = weiter;
      bester = { seite, m, laengsM };
    }
  }
  return bester;
}

function waehleStandplatz(weg: Wegfrage, ueblich: 1 | -1): Standplatz | null {
  const hier: Standplatz = { seite: ueblich, m: weg(ueblich), laengsM: 0 };
  if (hier.m <= ANDERE_SEITE_M) return hier;
  const andere = ueblich === 1 ? -1 : 1;
  const drueben: Standplatz = { seite: andere, m: weg(andere), laengsM: 0 };
  const platz = drueben.m < hier.m - ANDERE_SEITE_M ? drueben : hier;
  return platz.m <= WEG_HOECHSTENS_M ? platz : sucheAusweichplatz(weg, [ueblich, andere]);
}

function suchePlatz(gegend: Gegend, ort: string): Bahnhofsplatz | null {
  const bahnhof = holeNetzBahnhof(ort);
  const key = bahnhof?.halt && !bahnhof.verlad ? ersterAbschnitt(ort) : null;
  const g = key === null ? null : holeNetzgleisform(gegend.zuLage, key);
  if (!bahnhof || !g) return null;
  const mitte = steigmitteAm(g, ort);
  const { k, tx, tz } = mitte;
  if (g.tunnel[k]) return null;
  const land = landFuer(bahnhof.land);
  const groesse = groesseVon(bahnhof.art);
  const halb = breiteVon(land, groesse) / 2;
  const tief = TIEFE_M[groesse];
  const gleise = gleiseUm(gegend, ort, g.x[k], g.z[k], g.h[k]);

  const frei = (seite: number, vorn: number, laengsM: number): boolean => {
    const nx = -tz * seite;
    const nz = tx * seite;
    return gleise.every(([x, z]) => {
      const laengs = (x - g.x[k]) * tx + (z - g.z[k]) * tz - laengsM;
      const quer = (x - g.x[k]) * nx + (z - g.z[k]) * nz;
      if (Math.abs(laengs) > halb + FREI_HINTEN_M) return true;
      return quer <= vorn - FREI_VORN_M || quer >= vorn + tief + FREI_HINTEN_M;
    });
  };
  const weg: Wegfrage = (seite, bisM = WEG_HOECHSTENS_M, laengsM = 0) => {
    let m = 0;
    while (m <= bisM && !frei(seite, VORN_M + m, laengsM)) m += 0.5;
    return m;
  };
  const andere = andererSteig(gegend, ort, g, mitte);
  const platz =
    (andere && suchePlatzImKeil(frei, andere, { halb, tief })) ?? waehleStandplatz(weg, ueblicheSeite(tx, tz));
  if (!platz) return null;
  const { seite, m, laengsM } = platz;
  const vorn = (VORN_M + m) * seite;
  const x = g.x[k] + tx * laengsM - tz * vorn;
  const z = g.z[k] + tz * laengsM + tx * vorn;
  return { ort, land, groesse, x, z, h: g.h[k], tx, tz, seite, halb, tief };
}

let plaetze = new WeakMap<Gegend["zuLage"], Map<string, Bahnhofsplatz | null>>();
beiDatenwechsel(() => {
  plaetze = new WeakMap();
});

/** null: kein Halt, nur zum Verladen, im Tunnel oder kein Platz zwischen den Gleisen. */
export function bahnhofsplatz(gegend: Gegend, ort: string): Bahnhofsplatz | null {
  let orte = plaetze.get(gegend.zuLage);
  if (!orte) {
    orte = new Map();
    plaetze.set(gegend.zuLage, orte);
  }
  let platz = orte.get(ort);
  if (platz === undefined) {
    platz = suchePlatz(gegend, ort);
    orte.set(ort, platz);
  }
  return platz;
}

/** Meter von einem Punkt bis zum Grundriss des Gebäudes, in ihm 0. */
export function abstandZumGebaeude({ x, z, tx, tz, seite, halb, tief }: Bahnhofsplatz, px: number, pz: number): number {
  const laengs = Math.abs((px - x) * tx + (pz - z) * tz) - halb;
  const quer = ((pz - z) * tx - (px - x) * tz) * seite;
  return Math.hypot(Math.max(0, laengs), Math.max(0, -quer, quer - tief));
}
