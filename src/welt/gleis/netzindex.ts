// Verzeichnisse über das Netz für die 3D-Welt: Abschnitte je Ort und Kasten, Bahnsteige, Land und Abstand zum Gleis.

import type { Abschnitt, Gradkasten, Lagepunkt } from "../../zug/daten/netzdaten";
import { beiDatenwechsel, spieldaten } from "../../zug/daten/spieldaten";
import { abschnitte } from "../../zug/netz/netz";
import { knoten } from "../../zug/netz/schluessel";
import type { Projektion } from "../gegend/projektion";
import { zellSchluessel } from "../zellen";

interface Netzbahnhofsdaten {
  art: string;
  land: string;
  verlad: boolean;
  halt: boolean;
  perronM: number;
  signalVorM: number;
}

interface Bahnsteigmass {
  /** halbe Länge des Bahnsteigs auf diesem Abschnitt */
  bahnsteigM: number;
  /** so weit vom Ort behält das Gleis seinen Lauf */
  festM: number;
}

const PERRON_M = 220;
const SIGNAL_VOR_M = 260;
const FEST_HOECHSTENS_M = 120;
const HALB_MINDESTENS_M = 110;
const ANLAUF_M = 30;
const FREI_M = 20;
const NIRGENDS = 1e6;
const GEBIET_M = 16_000;
const GRAD_HOECHSTENS_M = 112_000;

type Stationseintrag = [laenge: number, breite: number, region: string, land: string];

interface Netzindex {
  abschnitt: Map<string, Abschnitt>;
  amOrt: Map<string, string[]>;
  stationen: Map<number, Stationseintrag[]>;
  kaesten: Map<string, Gradkasten>;
  zellen: Map<number, string[]>;
  segmente: WeakMap<Projektion, Netzsegmente>;
}

let index: Netzindex | undefined;
beiDatenwechsel(() => {
  index = undefined;
});

/** Knoten ohne Bahnhof, auch die gedachten Enden eines Streckenfensters. */
export const istAbzweigname = (ort: string) => ort.startsWith("Abzweig");

const gradZelle = (i: number, j: number) => i * 10000 + j;

export function abschnittOrte(key: string): [a: string, b: string] {
  const trenner = key.indexOf("|");
  return [key.slice(0, trenner), key.slice(trenner + 1)];
}

function haenge<K, V>(karte: Map<K, V[]>, schluessel: K, wert: V): void {
  const liste = karte.get(schluessel);
  if (liste) liste.push(wert);
  else karte.set(schluessel, [wert]);
}

function kastenUm(punkte: readonly Lagepunkt[]): Gradkasten {
  const kasten: Gradkasten = [Infinity, Infinity, -Infinity, -Infinity];
  for (const [laenge, breite] of punkte) {
    kasten[0] = Math.min(kasten[0], laenge);
    kasten[1] = Math.min(kasten[1], breite);
    kasten[2] = Math.max(kasten[2], laenge);
    kasten[3] = Math.max(kasten[3], breite);
  }
  return kasten;
}

/** Jeder Faden braucht die Kästen des ganzen Netzes, die Punkte aber nur dort, wo der Zug fährt. */
function verlaufskaesten(): Map<string, Gradkasten> {
  const { kaesten, abschnitte: verlaeufe } = spieldaten.verlaufDaten;
  return kaesten?.() ?? new Map(Object.entries(verlaeufe).map(([key, punkte]) => [key, kastenUm(punkte)]));
}

function baueIndex(): Netzindex {
  const neu: Netzindex = {
    abschnitt: new Map(),
    amOrt: new Map(),
    stationen: new Map(),
    kaesten: verlaufskaesten(),
    zellen: new Map(),
    segmente: new WeakMap(),
  };
  for (const abschnitt of abschnitte) {
    const key = abschnitt.von + "|" + abschnitt.nach;
    const bisher = neu.abschnitt.get(key);
    if (!bisher || (bisher.variante && !abschnitt.variante)) neu.abschnitt.set(key, abschnitt);
  }
  for (const [key, kasten] of neu.kaesten) {
    const [von, nach] = abschnittOrte(key);
    haenge(neu.amOrt, von, key);
    if (nach !== von) haenge(neu.amOrt, nach, key);
    for (let i = Math.floor(kasten[0] * 10); i <= Math.floor(kasten[2] * 10); i++) {
      for (let j = Math.floor(kasten[1] * 10); j <= Math.floor(kasten[3] * 10); j++) {
        haenge(neu.zellen, gradZelle(i, j), key);
      }
    }
  }
  for (const [name, ort] of Object.entries(knoten)) {
    if (ort.art === "abzweig" || !ort.lage || !ort.region || istAbzweigname(name)) continue;
    const { laenge, breite } = ort.lage;
    const zelle = gradZelle(Math.floor(laenge * 4), Math.floor(breite * 4));
    haenge(neu.stationen, zelle, [laenge, breite, ort.region, ort.land ?? ""]);
  }
  return neu;
}

export const netzindex = () => (index ??= baueIndex());

export const holeAbschnitt = (key: string): Abschnitt | undefined => netzindex().abschnitt.get(key);

/** Welcher von zwei Abschnitten liegen bleibt, wenn sie sich berühren: Eine Zahnradbahn richtet sich nach den übrigen. */
export function gehtVor(a: string, b: string): boolean {
  const [zahnA, zahnB] = [a, b].map((key) => !!holeAbschnitt(key)?.zahnstange?.length);
  return zahnA === zahnB ? a < b : zahnB;
}

export const abschnitteAmBahnhof = (ort: string): readonly string[] => netzindex().amOrt.get(ort) ?? [];

const verlaufVonKey = (key: string): Lagepunkt[] | undefined => spieldaten.verlaufDaten.abschnitte[key];

/** Art eines Knotens; leer, wo keine steht. */
export const bahnhofArt = (ort: string): string => (Object.hasOwn(knoten, ort) ? knoten[ort]?.art : undefined) ?? "";

export function holeNetzBahnhof(name: string): Netzbahnhofsdaten | null {
  const ort = Object.hasOwn(knoten, name) ? knoten[name] : undefined;
  if (!ort || ort.art === "abzweig" || istAbzweigname(name)) return null;
  return {
    art: ort.art ?? "klein",
    land: ort.land ?? "",
    verlad: !!ort.verlad,
    halt: ort.halt !== false,
    perronM: ort.perron_m ?? PERRON_M,
    signalVorM: ort.signal_vor_m ?? SIGNAL_VOR_M,
  };
}

/** Platz, den der Bahnsteig eines Ortes auf einem Abschnitt mindestens will. */
function platzbedarf(ort: string): number {
  const bahnhof = holeNetzBahnhof(ort);
  return bahnhof?.halt ? Math.max(HALB_MINDESTENS_M, bahnhof.perronM / 2) : 0;
}

export function bemesseBahnsteig(key: string, ort: string): Bahnsteigmass {
  const halb = platzbedarf(ort);
  if (halb === 0) return { bahnsteigM: 0, festM: 0 };
  const [a, b] = abschnittOrte(key);
  const laengeM = holeAbschnitt(key)?.laenge_m ?? Infinity;
  const bedarf = platzbedarf(a) + platzbedarf(b) + 2 * ANLAUF_M;
  const faktor = Math.min(1, Math.max(0, (laengeM - FREI_M) / bedarf));
  return {
    bahnsteigM: (holeNetzBahnhof(ort)!.perronM / 2) * faktor,
    festM: Math.min(FEST_HOECHSTENS_M, (halb + ANLAUF_M) * faktor),
  };
}

/** Region und Land des nächsten Bahnhofs; null weitab von allen. */
export function regionUndLandBei(laenge: number, breite: number): { region: string; land: string } | null {
  const { stationen } = netzindex();
  const i = Math.floor(laenge * 4);
  const j = Math.floor(breite * 4);
  const stauchung = Math.cos((breite * Math.PI) / 180);
  let bester: Stationseintrag | undefined;
  let abstand2 = Infinity;
  for (let ring = 0; ring <= 3; ring++) {
    for (let a = -ring; a <= ring; a++) {
      for (let b = -ring; b <= ring; b++) {
        if (Math.max(Math.abs(a), Math.abs(b)) !== ring) continue;
        for (const eintrag of stationen.get(gradZelle(i + a, j + b)) ?? []) {
          const d2 = ((eintrag[0] - laenge) * stauchung) ** 2 + (eintrag[1] - breite) ** 2;
          if (d2 >= abstand2) continue;
          abstand2 = d2;
          bester = eintrag;
        }
      }
    }
    if (bester && Math.sqrt(abstand2) < ring * 0.25 * stauchung) break;
  }
  return bester ? { region: bester[2], land: bester[3] } : null;
}

/** Abschnitte, deren Kasten den genannten trifft; Varianten zählen nicht. */
export function abschnitteImKasten(west: number, sued: number, ost: number, nord: number): string[] {
  const { zellen, kaesten } = netzindex();
  const gesehen = new Set<string>();
  const gefunden: string[] = [];
  for (let i = Math.floor(west * 10); i <= Math.floor(ost * 10); i++) {
    for (let j = Math.floor(sued * 10); j <= Math.floor(nord * 10); j++) {
      for (const key of zellen.get(gradZelle(i, j)) ?? []) {
        if (gesehen.has(key)) continue;
        gesehen.add(key);
        if (holeAbschnitt(key)?.variante) continue;
        const kasten = kaesten.get(key)!;
        if (kasten[2] >= west && kasten[0] <= ost && kasten[3] >= sued && kasten[1] <= nord) gefunden.push(key);
      }
    }
  }
  return gefunden;
}

/** Die Verläufe in Zellen von 1000 m. Das ganze Netz abzubilden kostete eine halbe Sekunde: Es geschieht gebietsweise. */
class Netzsegmente {
  private readonly zellen = new Map<number, number[]>();
  private readonly gebiete = new Set<number>();
  private offen: { key: string; x: number; z: number; radius: number }[] = [];

  constructor(private readonly zuLage: Projektion) {
    for (const [key, [west, sued, ost, nord]] of netzindex().kaesten) {
      const [x, z] = zuLage((west + ost) / 2, (sued + nord) / 2);
      const radius = (GRAD_HOECHSTENS_M * Math.hypot(ost - west, nord - sued)) / 2;
      if (!holeAbschnitt(key)?.variante) this.offen.push({ key, x, z, radius });
    }
  }

  private trageEin(key: string): void {
    const punkte = verlaufVonKey(key)!.map(([laenge, breite]) => this.zuLage(laenge, breite));
    for (let k = 1; k < punkte.length; k++) {
      const [[ax, az], [bx, bz]] = [punkte[k - 1], punkte[k]];
      for (let i = Math.floor(Math.min(ax, bx) / 1000); i * 1000 <= Math.max(ax, bx); i++) {
        for (let j = Math.floor(Math.min(az, bz) / 1000); j * 1000 <= Math.max(az, bz); j++) {
          for (const wert of [ax, az, bx, bz]) haenge(this.zellen, zellSchluessel(i, j), wert);
        }
      }
    }
  }

  zelle(i: number, j: number): number[] | undefined {
    const gebiet = zellSchluessel(i >> 4, j >> 4);
    if (!this.gebiete.has(gebiet)) {
      this.gebiete.add(gebiet);
      const [mx, mz] = [i, j].map((zelle) => ((zelle >> 4) + 0.5) * GEBIET_M);
      this.offen = this.offen.filter(({ key, x, z, radius }) => {
        const fern = Math.max(Math.abs(x - mx), Math.abs(z - mz)) > radius + GEBIET_M / 2;
        if (!fern) this.trageEin(key);
        return fern;
      });
    }
    return this.zellen.get(zellSchluessel(i, j));
  }
}

/** Abstand eines Punktes zur Strecke a–b; entartete Strecken messen zum Anfang. */
export function streckenAbstand(px: number, pz: number, ax: number, az: number, bx: number, bz: number): number {
  const ux = bx - ax;
  const uz = bz - az;
  const l2 = ux * ux + uz * uz;
  const t = l2 > 0 ? Math.min(1, Math.max(0, ((px - ax) * ux + (pz - az) * uz) / l2)) : 0;
  return Math.hypot(px - ax - ux * t, pz - az - uz * t);
}

/** Abstand zum nächsten Gleis des Netzes; 1 000 000 jenseits der Grenze. */
export function netzAbstand(zuLage: Projektion, x: number, z: number, grenzeM = 13000): number {
  const { segmente } = netzindex();
  let raster = segmente.get(zuLage);
  if (!raster) {
    raster = new Netzsegmente(zuLage);
    segmente.set(zuLage, raster);
  }
  const i = Math.floor(x / 1000);
  const j = Math.floor(z / 1000);
  let abstand = Infinity;
  for (let ring = 0; ring * 1000 <= grenzeM + 1000; ring++) {
    for (let a = -ring; a <= ring; a++) {
      const schritt = Math.abs(a) === ring ? 1 : 2 * ring;
      for (let b = -ring; b <= ring; b += schritt) {
        const liste = raster.zelle(i + a, j + b);
        if (!liste) continue;
        for (let k = 0; k < liste.length; k += 4) {
          const d = streckenAbstand(x, z, liste[k]!, liste[k + 1]!, liste[k + 2]!, liste[k + 3]!);
          if (d < abstand) abstand = d;
        }
      }
    }
    if (abstand <= ring * 1000) break;
  }
  return abstand <= grenzeM ? abstand : NIRGENDS;
}

/** Kürzester halber Bahnsteig, den ein Ort auf seinen Abschnitten hat; 0 ohne Bahnhof. */
export function kuerzesterBahnsteig(ort: string): number {
  const bahnhof = holeNetzBahnhof(ort);
  if (!bahnhof) return 0;
  let kuerzester = bahnhof.perronM / 2;
  for (const key of abschnitteAmBahnhof(ort)) {
    const { bahnsteigM } = bemesseBahnsteig(key, ort);
    if (bahnsteigM > 0) kuerzester = Math.min(kuerzester, bahnsteigM);
  }
  return kuerzester;
}

/** Der dem Text nach erste Abschnitt eines Ortes, der keine Variante ist. */
export function ersterAbschnitt(ort: string): string | null {
  let erster: string | null = null;
  for (const key of abschnitteAmBahnhof(ort)) {
    if (!holeAbschnitt(key)?.variante && (erster === null || key < erster)) erster = key;
  }
  return erster;
}
