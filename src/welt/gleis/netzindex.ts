// Verzeichnisse über das Netz für die 3D-Welt: Abschnitte je Ort und Kasten, Bahnsteige, Land und Abstand zum Gleis.

import type { Abschnitt, Gradkasten, Lagepunkt, Netzbahnhof } from "../../zug/daten/netzdaten.ts";
import type { Ortsfaecher } from "../../zug/daten/ortsfaecher.ts";
import { beiDatenwechsel, spieldaten } from "../../zug/daten/spieldaten.ts";
import { ortsfaecher } from "../../zug/netz/abgaenge.ts";
import { abschnitte, datenSchluessel } from "../../zug/netz/netz.ts";
import { knoten } from "../../zug/netz/schluessel.ts";
import { gelegteNeubauten } from "../../zug/netz/varianten.ts";
import { endetGleisIn, hatDenSteig, steigAmGleisende } from "../../zug/strecke/gleisende.ts";
import { SIGNAL_VOR_M } from "../../zug/strecke/signale.ts";
import { fussanteil } from "../fussanteil.ts";
import type { Abbildung, Projektion } from "../gegend/projektion.ts";
import type { Kasten } from "../welttypen.ts";
import { zellSchluessel } from "../zellen.ts";
import { faehrtOben } from "./turmbahnhof.ts";

interface Netzbahnhofsdaten {
  art: string;
  land: string;
  verlad: boolean;
  halt: boolean;
  perronM: number;
  signalVorM: number;
}

interface Bahnsteigmass {
  /** so weit reicht der Bahnsteig vom Ort in diesen Abschnitt: zur Hälfte, am Gleisende ganz */
  bahnsteigM: number;
  /** so weit vom Ort behält das Gleis seinen Lauf */
  festM: number;
}

const PERRON_M = 220;
const FEST_HOECHSTENS_M = 120;
const HALB_MINDESTENS_M = 110;
const ANLAUF_M = 30;
const FREI_M = 20;
const NIRGENDS = 1e6;
const GEBIET_M = 16_000;
const GRAD_HOECHSTENS_M = 112_000;

/** Gefragt wird nur um den Zug herum: Was nicht jeder gleich braucht, entsteht bei der ersten Frage danach. */
interface Netzindex {
  faecher: Ortsfaecher;
  /** je Abschnitt west, sued, ost, nord */
  kaesten: Float64Array;
  abschnitt: Map<string, Abschnitt | undefined>;
  amOrt: Map<string, string[]>;
  /** Nummern der Abschnitte je Zehntelgrad */
  zellen: Map<number, number[]>;
  stationen?: Map<number, Netzbahnhof[]>;
  segmente: WeakMap<Projektion, Netzsegmente>;
}

let index: Netzindex | undefined;
beiDatenwechsel(() => {
  index = undefined;
});

/** Neubauten, deren Gleis in der gezeigten Welt liegt. Jeder Faden zeigt nur eine. */
let neubauten: ReadonlySet<string> = new Set();

export function zeigeNeubauten(freischaltungen: readonly string[]): void {
  const gelegte = gelegteNeubauten(freischaltungen);
  if (gelegte.size === neubauten.size && [...gelegte].every((name) => neubauten.has(name))) return;
  neubauten = gelegte;
  index = undefined;
}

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

function kastenUm(punkte: readonly Lagepunkt[] = []): Gradkasten {
  const kasten: Gradkasten = [Infinity, Infinity, -Infinity, -Infinity];
  for (const [laenge, breite] of punkte) {
    kasten[0] = Math.min(kasten[0], laenge);
    kasten[1] = Math.min(kasten[1], breite);
    kasten[2] = Math.max(kasten[2], laenge);
    kasten[3] = Math.max(kasten[3], breite);
  }
  return kasten;
}

const schluesselVon = (nummer: number) => datenSchluessel(abschnitte[nummer]);

function verlaufskaesten(): Float64Array {
  const { kaesten, abschnitte: verlaeufe } = spieldaten.verlaufDaten;
  return kaesten?.() ?? Float64Array.from(abschnitte.flatMap((a) => kastenUm(verlaeufe[datenSchluessel(a)])));
}

export const netzindex = (): Netzindex =>
  (index ??= {
    faecher: ortsfaecher(),
    kaesten: verlaufskaesten(),
    abschnitt: new Map(),
    amOrt: new Map(),
    zellen: new Map(),
    segmente: new WeakMap(),
  });

/** Liegen mehrere zwischen denselben Orten, gilt der erste, der keine Variante ist. */
export function holeAbschnitt(key: string): Abschnitt | undefined {
  const { abschnitt, faecher } = netzindex();
  if (!abschnitt.has(key)) {
    const gleiche = faecher.zwischen(...abschnittOrte(key)).map((nummer) => abschnitte[nummer]);
    abschnitt.set(key, gleiche.find(({ variante }) => !variante) ?? gleiche[0]);
  }
  return abschnitt.get(key);
}

/** Welcher von zwei Abschnitten liegen bleibt, wenn sie sich berühren: Eine Zahnradbahn richtet sich nach den übrigen. */
export function gehtVor(a: string, b: string): boolean {
  const [zahnA, zahnB] = [a, b].map((key) => !!holeAbschnitt(key)?.zahnstange?.length);
  return zahnA === zahnB ? a < b : zahnB;
}

export function abschnitteAmBahnhof(ort: string): readonly string[] {
  const { amOrt, faecher } = netzindex();
  let keys = amOrt.get(ort);
  if (!keys) {
    keys = [...new Set(faecher.am(ort).map(schluesselVon))];
    amOrt.set(ort, keys);
  }
  return keys;
}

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

/** Am Gleisende liegt der ganze Bahnsteig an den alten Strecken; ein Neubau dahinter hat keinen. */
const steigM = (ort: string, nachbar: string, abschnittM: number) =>
  hatDenSteig(ort, nachbar) ? steigAmGleisende(ort, abschnittM).bisM : 0;

export function bemesseBahnsteig(key: string, ort: string): Bahnsteigmass {
  const halb = platzbedarf(ort);
  if (halb === 0) return { bahnsteigM: 0, festM: 0 };
  const [a, b] = abschnittOrte(key);
  const laengeM = holeAbschnitt(key)?.laenge_m ?? Infinity;
  const bedarf = platzbedarf(a) + platzbedarf(b) + 2 * ANLAUF_M;
  const faktor = Math.min(1, Math.max(0, (laengeM - FREI_M) / bedarf));
  return {
    bahnsteigM: endetGleisIn(ort)
      ? steigM(ort, a === ort ? b : a, laengeM)
      : (holeNetzBahnhof(ort)!.perronM / 2) * faktor,
    festM: Math.min(FEST_HOECHSTENS_M, (halb + ANLAUF_M) * faktor),
  };
}

function legeStationen(): Map<number, Netzbahnhof[]> {
  const stationen = new Map<number, Netzbahnhof[]>();
  for (const name of Object.keys(knoten)) {
    const ort = knoten[name];
    if (ort.art === "abzweig" || !ort.lage || !ort.region || istAbzweigname(name)) continue;
    haenge(stationen, gradZelle(Math.floor(ort.lage.laenge * 4), Math.floor(ort.lage.breite * 4)), ort);
  }
  return stationen;
}

/** Region, Land und Höhe des nächsten Bahnhofs; null weitab von allen. */
export function regionUndLandBei(
  laenge: number,
  breite: number,
): { region: string; land: string; hoeheM: number } | null {
  const stationen = (netzindex().stationen ??= legeStationen());
  const i = Math.floor(laenge * 4);
  const j = Math.floor(breite * 4);
  const stauchung = Math.cos((breite * Math.PI) / 180);
  let bester: Netzbahnhof | undefined;
  let abstand2 = Infinity;
  for (let ring = 0; ring <= 3; ring++) {
    for (let a = -ring; a <= ring; a++) {
      for (let b = -ring; b <= ring; b++) {
        if (Math.max(Math.abs(a), Math.abs(b)) !== ring) continue;
        for (const ort of stationen.get(gradZelle(i + a, j + b)) ?? []) {
          const lage = ort.lage!;
          const d2 = ((lage.laenge - laenge) * stauchung) ** 2 + (lage.breite - breite) ** 2;
          if (d2 >= abstand2) continue;
          abstand2 = d2;
          bester = ort;
        }
      }
    }
    if (bester && Math.sqrt(abstand2) < ring * 0.25 * stauchung) break;
  }
  return bester ? { region: bester.region!, land: bester.land ?? "", hoeheM: bester.hoehe_m ?? 0 } : null;
}

/** Neubauten zählen erst, wenn ihr Gleis liegt, und von gleichnamigen Abschnitten gilt der Verlauf des ersten. */
function zaehlt(nummer: number): boolean {
  const { von, nach } = abschnitte[nummer];
  if (netzindex().faecher.zwischen(von, nach)[0] !== nummer) return false;
  const variante = holeAbschnitt(schluesselVon(nummer))?.variante;
  return !variante || neubauten.has(variante);
}

/** Der Kasten um den Verlauf eines Abschnitts. */
export function verlaufskasten(key: string): Gradkasten | undefined {
  const { faecher, kaesten } = netzindex();
  const [nummer] = faecher.zwischen(...abschnittOrte(key));
  return nummer === undefined ? undefined : ([...kaesten.subarray(4 * nummer, 4 * nummer + 4)] as Gradkasten);
}

/** Abschnitte, deren Kasten eine Zelle trifft. */
function abschnitteInZelle(i: number, j: number): readonly number[] {
  const { zellen, kaesten } = netzindex();
  let nummern = zellen.get(gradZelle(i, j));
  if (nummern) return nummern;
  nummern = [];
  for (let k = 0; k < kaesten.length; k += 4) {
    if (kaesten[k] * 10 >= i + 1 || kaesten[k + 2] * 10 < i) continue;
    if (kaesten[k + 1] * 10 >= j + 1 || kaesten[k + 3] * 10 < j) continue;
    if (zaehlt(k / 4)) nummern.push(k / 4);
  }
  zellen.set(gradZelle(i, j), nummern);
  return nummern;
}

/** Abschnitte, deren Kasten den genannten trifft. */
export function abschnitteImKasten(west: number, sued: number, ost: number, nord: number): string[] {
  const { kaesten } = netzindex();
  const gefunden = new Set<number>();
  for (let i = Math.floor(west * 10); i <= Math.floor(ost * 10); i++) {
    for (let j = Math.floor(sued * 10); j <= Math.floor(nord * 10); j++) {
      for (const nummer of abschnitteInZelle(i, j)) {
        const k = 4 * nummer;
        const trifft = kaesten[k + 2] >= west && kaesten[k] <= ost && kaesten[k + 3] >= sued && kaesten[k + 1] <= nord;
        if (trifft) gefunden.add(nummer);
      }
    }
  }
  return Array.from(gefunden, schluesselVon);
}

/** Abschnitte, die einen Kasten der Ebene treffen können. Seine Kanten laufen schräg zu den Graden. */
export function abschnitteUm(
  { zuLonLat }: Pick<Abbildung, "zuLonLat">,
  [x0, z0, x1, z1]: Kasten,
  rand: number,
): string[] {
  const nw = zuLonLat(x0 - rand, z0 - rand);
  const sw = zuLonLat(x0 - rand, z1 + rand);
  const no = zuLonLat(x1 + rand, z0 - rand);
  const so = zuLonLat(x1 + rand, z1 + rand);
  return abschnitteImKasten(
    Math.min(nw[0], sw[0]),
    Math.min(sw[1], so[1]),
    Math.max(no[0], so[0]),
    Math.max(nw[1], no[1]),
  );
}

/** Die Verläufe in Zellen von 1000 m. Das ganze Netz abzubilden kostete eine halbe Sekunde: Es geschieht gebietsweise. */
class Netzsegmente {
  private readonly zellen = new Map<number, number[]>();
  private readonly gebiete = new Set<number>();
  private offen: { nummer: number; x: number; z: number; radius: number }[] = [];

  constructor(private readonly zuLage: Projektion) {
    const { kaesten } = netzindex();
    for (const nummer of abschnitte.keys()) {
      const [west, sued, ost, nord] = kaesten.subarray(4 * nummer, 4 * nummer + 4);
      const [x, z] = zuLage((west + ost) / 2, (sued + nord) / 2);
      const radius = (GRAD_HOECHSTENS_M * Math.hypot(ost - west, nord - sued)) / 2;
      this.offen.push({ nummer, x, z, radius });
    }
  }

  private trageEin(nummer: number): void {
    if (!zaehlt(nummer)) return;
    const verlauf = spieldaten.verlaufDaten.abschnitte[schluesselVon(nummer)] ?? [];
    const punkte = verlauf.map(([laenge, breite]) => this.zuLage(laenge, breite));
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
      this.offen = this.offen.filter(({ nummer, x, z, radius }) => {
        const fern = Math.max(Math.abs(x - mx), Math.abs(z - mz)) > radius + GEBIET_M / 2;
        if (!fern) this.trageEin(nummer);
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
  const t = fussanteil(px - ax, pz - az, ux, uz);
  return Math.hypot(px - ax - ux * t, pz - az - uz * t);
}

/** Weiter wird nicht gesucht. */
const FERNSTE_BAHN_M = 13000;

/** Abstand zum nächsten Gleis des Netzes; 1 000 000 jenseits der Grenze. */
export function netzAbstand(zuLage: Projektion, x: number, z: number): number {
  const { segmente } = netzindex();
  let raster = segmente.get(zuLage);
  if (!raster) {
    raster = new Netzsegmente(zuLage);
    segmente.set(zuLage, raster);
  }
  const i = Math.floor(x / 1000);
  const j = Math.floor(z / 1000);
  let abstand = Infinity;
  for (let ring = 0; ring * 1000 <= FERNSTE_BAHN_M + 1000; ring++) {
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
  return abstand <= FERNSTE_BAHN_M ? abstand : NIRGENDS;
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

/** Ob der Abschnitt in einem Turmbahnhof über der anderen Linie ankommt. */
export const faehrtObenAm = (ort: string, key: string): boolean =>
  abschnittOrte(key).some((ende) => faehrtOben(ort, ende));

/** Der dem Text nach erste Abschnitt eines Ortes, der keine Variante ist; am Turmbahnhof der unteren oder oberen Linie. */
export function ersterAbschnitt(ort: string, oben = false): string | null {
  let erster: string | null = null;
  for (const key of abschnitteAmBahnhof(ort)) {
    const zaehlt = !holeAbschnitt(key)?.variante && faehrtObenAm(ort, key) === oben;
    if (zaehlt && (erster === null || key < erster)) erster = key;
  }
  return erster;
}
