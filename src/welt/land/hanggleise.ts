// Zwei Linien übereinander am selben Hang. Formte den Boden nur das nächste Gleis, spränge er auf halbem Weg von der einen
// Höhe zur anderen: Hier bekommt jedes Gleis seine eigene Böschung, und dazwischen bleibt der natürliche Hang.
import { begrenze } from "../../zug/grund/zahlen.ts";
import { fussanteil } from "../fussanteil.ts";
import { glatt } from "../glatt.ts";
import { trifft } from "../gleis/boegen.ts";
import { type Netzregister, PROBENZELLE_M, RASTER_PROBEN } from "../gleis/netzregister.ts";
import type { Gleisnaehe, Netzstueck } from "../welttypen.ts";
import { Zellenspeicher } from "../zellenspeicher.ts";
import { MAUER_Q } from "./mauermasse.ts";

const HOECHSTENS_ZELLEN = 4000;
/** So weit reichen Damm und Einschnitt eines Gleises. */
const REICHT_M = 115;
/** Ein anderes Gleis zählt bis hierher, ab NAH_M immer weniger. */
const ANDERES_BIS_M = 200;
const NAH_M = 80;
export const BOESCHUNG = 2 / 3;
/** Talwärts fällt der Boden gleich neben dem Schotter. */
const KRONE_M = 6;
/** Bergwärts steigt er erst, wo keine seiner Maschen mehr aufs Gleisbett reicht. */
const GRABEN_M = 13;
/** Am Steilhang holt die Böschung den Berg so wieder ein. */
const STEILER_JE_M = 100;
/** Steiler hält kein Hang ohne Mauer. */
const STEILSTE = 1;
/** So weit liegt der Boden unter dem Planum. */
export const BODEN_UNTER_PLANUM_M = 0.4;
const BRUECKE_HOCH_M = 1.1;
const PORTAL_PROBEN = 25;
export const UEBERDECKUNG_M = 11.5;
/** So breit liegt die Decke eines Tunnels, und so weit daneben ist der Berg wieder, wie er war. */
const TUNNEL_DECKE_M = 10;
const TUNNEL_WEIT_M = 40;
/** Was eine gewöhnliche Steigung erklärt, ist keine Stufe. */
const STEIGUNG = 0.06;
const STUFE_M = { ab: 1.5, ganz: 5 };
/** Weiter entfernte Proben desselben Stücks sind ein anderes Gleis: die zweite Runde einer Kehrschleife. */
const EIGENE_PROBEN = 110;
const GROBE_PROBEN = 4 * RASTER_PROBEN;
const GROBE_STUFE_M = 0.5;
const TRIFFT_PROBEN = 30;

/** Das Gleis von einer Rasterprobe zur nächsten. */
interface Gleisstueck {
  stueck: Netzstueck;
  j: number;
  x: number;
  z: number;
  ux: number;
  uz: number;
  h: number;
  steigt: number;
}

/** Um wie viel zwei Gleise mehr als gewöhnlich auseinanderliegen. */
const stufeM = (hoeherM: number, weitM: number) => Math.abs(hoeherM) - STEIGUNG * weitM;

/** Im Bahnhof liegen hunderte Proben: Jede vierte genügt, um zu sehen, ob ein Gleis über dem anderen liegt. */
function hatStufe(alle: readonly Gleisstueck[]): boolean {
  const gleise = alle.filter(({ j }) => j % GROBE_PROBEN === 0);
  for (let i = 0; i < gleise.length; i++) {
    const a = gleise[i];
    for (let k = 0; k < i; k++) {
      const b = gleise[k];
      const hoeherM = Math.abs(b.h - a.h);
      if (a.stueck === b.stueck && Math.abs(a.j - b.j) <= EIGENE_PROBEN) continue;
      if (a.stueck.tunnel[a.j] > 0 !== b.stueck.tunnel[b.j] > 0) return true;
      if (hoeherM <= GROBE_STUFE_M) continue;
      if (stufeM(hoeherM, Math.sqrt((b.x - a.x) ** 2 + (b.z - a.z) ** 2)) > GROBE_STUFE_M) return true;
    }
  }
  return false;
}

interface Boeschung {
  kante: number;
  planum: number;
  /** vom Gleis zum Punkt */
  d: number;
}

/** Was die Gleise ringsum am gefragten Punkt vom Boden wollen. */
interface Hangform {
  /** die höchste Schüttung */
  damm: Boeschung;
  /** der tiefste Aushub */
  einschnitt: Boeschung;
  /** was der Berg über einem Tunnel mindestens braucht; `planum` ist hier die Höhe der Decke */
  decke: Boeschung;
}

const neueBoeschung = (): Boeschung => ({ kante: 0, planum: 0, d: 0 });

function setze(boeschung: Boeschung, kante: number, planum: number, d: number): void {
  boeschung.kante = kante;
  boeschung.planum = planum;
  boeschung.d = d;
}

const talwaerts = (d: number) => Math.max(0, d - KRONE_M);
const bergwaerts = (d: number) => Math.max(0, d - GRABEN_M);
/** So hoch darf ein anderes Gleis den Boden neben einem offenen höchstens legen. */
export const hoechstensNeben = (planum: number, d: number) => planum + STEILSTE * bergwaerts(d);
export const boeschung = (weitM: number) => BOESCHUNG * weitM * (1 + weitM / STEILER_JE_M);

/** Haben beide Böschungen keinen Platz, verbindet eine steilere die Gleise; genügt auch sie nicht, hält eine Mauer das obere. */
function ohnePlatz({ damm, einschnitt }: Hangform): number {
  const hoeher = damm.planum - einschnitt.planum;
  const unten = bergwaerts(einschnitt.d);
  const platz = talwaerts(damm.d) + unten;
  if (hoeher <= STEILSTE * platz) return einschnitt.planum + (hoeher * unten) / platz;
  return damm.d > MAUER_Q ? Math.min(damm.planum, einschnitt.planum + STEILSTE * unten) : damm.planum;
}

/** Der Berg über einem Tunnel fällt zum Einschnitt daneben, wo es eng ist, als gleichmäßige Felswand. */
function mitDecke(geformt: number, { einschnitt, decke }: Hangform): number {
  if (decke.kante <= geformt) return geformt;
  if (einschnitt.kante === Infinity) return decke.kante;
  const unten = bergwaerts(einschnitt.d);
  // Das offene Gleis liegt frei, auch wo es den Tunnel kreuzt.
  if (unten === 0) return geformt;
  const platz = unten + Math.max(0, decke.d - TUNNEL_DECKE_M);
  const wand = einschnitt.planum + ((decke.planum - einschnitt.planum) * unten) / platz;
  return Math.max(geformt, Math.min(decke.kante, wand));
}

/** Vor dem Portal bleibt der Einschnitt schmal, damit der Berg über dem Tunnel steht. */
function vorDemPortal(geformt: number, { pn, h }: Gleisnaehe, grund: number, allein: number): number {
  if (pn >= PORTAL_PROBEN || grund <= h - BODEN_UNTER_PLANUM_M) return geformt;
  return geformt + Math.max(0, allein - geformt) * (1 - pn / PORTAL_PROBEN);
}

/** Steht über dem Tunnel ein Berg, bleibt er; auf halbem Weg zum Einschnitt treffen sich beide Formen. */
function anteilAmTunnel({ d, h }: Gleisnaehe, grund: number, einschnitt: Boeschung): number {
  const halbwegs = begrenze((d + einschnitt.d) / 2, TUNNEL_DECKE_M + 1, TUNNEL_WEIT_M);
  const fehlt = h - BODEN_UNTER_PLANUM_M + UEBERDECKUNG_M - grund;
  const ohneBerg = glatt(0, TUNNEL_DECKE_M, Math.min(fehlt, einschnitt.d - GRABEN_M));
  return Math.max(ohneBerg, glatt(TUNNEL_DECKE_M, halbwegs, d));
}

function ueberdecke(decke: Boeschung, planum: number, d: number): void {
  const oben = planum + UEBERDECKUNG_M;
  const kante = oben - STEILSTE * Math.max(0, d - TUNNEL_DECKE_M);
  if (kante > decke.kante) setze(decke, kante, oben, d);
}

function boesche({ damm, einschnitt }: Hangform, planum: number, d: number, grund: number): void {
  // Hält der Hang nicht an, laufen Damm und Einschnitt wie überall nach und nach in ihn aus.
  const auslauf = planum + (grund - planum) * glatt(GRABEN_M, REICHT_M, d);
  const schuettung = Math.min(auslauf, planum - boeschung(talwaerts(d)));
  if (schuettung > damm.kante) setze(damm, schuettung, planum, d);
  const aushub = Math.max(auslauf, planum + boeschung(bergwaerts(d)));
  if (aushub < einschnitt.kante) setze(einschnitt, aushub, planum, d);
}

/** Wie sehr ein anderes Gleis in `d` Metern, um so viel höher als gewöhnlich, den Boden mitformt. */
const mitspracheVon = (stufe: number, d: number) =>
  stufe > STUFE_M.ab ? glatt(STUFE_M.ab, STUFE_M.ganz, stufe) * (1 - glatt(NAH_M, ANDERES_BIS_M, d)) : 0;

/** Füllt `form`; zurück kommt, wie sehr sie gilt statt des nächsten Gleises allein. */
function sammleBoeschungen(
  form: Hangform,
  gleise: readonly Gleisstueck[],
  x: number,
  z: number,
  { sp, j: hier, d: zumNaechsten, h: hoeheHier, tu }: Gleisnaehe,
  grund: number,
): number {
  let anteil = 0;
  form.damm.kante = form.decke.kante = -Infinity;
  form.einschnitt.kante = form.einschnitt.d = Infinity;
  for (const gleis of gleise) {
    const { stueck, j } = gleis;
    const t = fussanteil(x - gleis.x, z - gleis.z, gleis.ux, gleis.uz);
    const fx = gleis.x + gleis.ux * t;
    const fz = gleis.z + gleis.uz * t;
    // Hier wird tausendfach gefragt: Math.hypot wäre das Langsamste daran.
    const d = Math.sqrt((x - fx) ** 2 + (z - fz) ** 2);
    if (d >= ANDERES_BIS_M) continue;
    const planum = gleis.h + gleis.steigt * t - BODEN_UNTER_PLANUM_M;
    const imTunnel = stueck.tunnel[j] > 0;
    if (sp && (stueck.g.x !== sp.x || Math.abs(j - hier) > EIGENE_PROBEN)) {
      if (anteil < 1) {
        const hoeherM = planum + BODEN_UNTER_PLANUM_M - hoeheHier;
        const stufe = imTunnel || tu ? STUFE_M.ganz : stufeM(hoeherM, d + zumNaechsten);
        anteil = Math.max(anteil, mitspracheVon(stufe, d));
      }
      // Jenseits des nächsten Gleises formt ein anderes nichts mehr.
      if (d * d > (fx - sp.x[hier]) ** 2 + (fz - sp.z[hier]) ** 2) continue;
    } else if (imTunnel !== tu > 0) continue;
    if (d >= REICHT_M) continue;
    if (imTunnel) ueberdecke(form.decke, planum, d);
    else if (stueck.bruecke[j] !== 1 || planum - grund <= BRUECKE_HOCH_M) boesche(form, planum, d, grund);
  }
  return anteil;
}

export class Hanggleise {
  /** null, wo alle Gleise ringsum auf einer Höhe liegen und keines neben dem Tunnel eines anderen: fast überall */
  private readonly zellen = new Zellenspeicher<readonly Gleisstueck[] | null>(HOECHSTENS_ZELLEN);
  /** Neu gesucht wird nur, wenn ein Nachbar dazukam. */
  private readonly betroffen = new WeakMap<Netzstueck, { nachbarn: number; ja: boolean }>();
  private ausgabe = 0;
  private letzte: { i: number; j: number; gleise: readonly Gleisstueck[] | null } = { i: NaN, j: NaN, gleise: null };

  /** Wird tausendfach gefüllt, darum immer dieselbe. */
  private readonly form: Hangform = { damm: neueBoeschung(), einschnitt: neueBoeschung(), decke: neueBoeschung() };

  constructor(private readonly register: Netzregister) {}

  /** Ob neben diesem Abschnitt ein anderer höher oder tiefer am Hang liegt. */
  trifft(stueck: Netzstueck): boolean {
    const { g, kasten } = stueck;
    const [x0, z0, x1, z1] = kasten;
    const r = ANDERES_BIS_M;
    let nachbarn = 0;
    for (const anderes of this.register.stuecke.values()) {
      if (trifft(anderes.kasten, x0 - r, z0 - r, x1 + r, z1 + r)) nachbarn++;
    }
    const bekannt = this.betroffen.get(stueck);
    if (bekannt?.nachbarn === nachbarn) return bekannt.ja;
    let ja = false;
    for (let k = 0; k <= g.n && !ja; k += TRIFFT_PROBEN) ja = !!this.gleiseUm(g.x[k], g.z[k]);
    this.betroffen.set(stueck, { nachbarn, ja });
    return ja;
  }

  /** Ob ein Gleis ringsum höher liegt als ein anderes oder neben dessen Tunnel. */
  liegtAmHang(x: number, z: number): boolean {
    return this.gleiseUm(x, z) !== null;
  }

  /** Die Bodenhöhe am Hang. `allein` ist die, zu der das nächste Gleis für sich den Boden formt. */
  hoehe(x: number, z: number, naechstes: Gleisnaehe, grund: number, allein: number): number {
    if (naechstes.d > REICHT_M) return allein;
    const gleise = this.gleiseUm(x, z);
    if (!gleise) return allein;
    const { form } = this;
    const anteil = sammleBoeschungen(form, gleise, x, z, naechstes, grund);
    if (anteil === 0) return allein;
    const { damm, einschnitt } = form;
    const hatPlatz = damm.kante <= einschnitt.kante;
    const geformt = mitDecke(hatPlatz ? begrenze(grund, damm.kante, einschnitt.kante) : ohnePlatz(form), form);
    if (naechstes.tu) return allein + (geformt - allein) * (anteil * anteilAmTunnel(naechstes, grund, einschnitt));
    return allein + (vorDemPortal(geformt, naechstes, grund, allein) - allein) * anteil;
  }

  private gleiseUm(x: number, z: number): readonly Gleisstueck[] | null {
    const i = Math.floor(x / PROBENZELLE_M);
    const j = Math.floor(z / PROBENZELLE_M);
    const { stueckausgabe } = this.register;
    if (stueckausgabe !== this.ausgabe) {
      this.ausgabe = stueckausgabe;
      this.zellen.leere();
    } else if (i === this.letzte.i && j === this.letzte.j) return this.letzte.gleise;
    let gleise = this.zellen.hole(i, j);
    if (gleise === undefined) gleise = this.zellen.merke(i, j, this.sammle(i, j));
    this.letzte = { i, j, gleise };
    return gleise;
  }

  private sammle(i: number, j: number): readonly Gleisstueck[] | null {
    const gleise: Gleisstueck[] = [];
    const zellen = Math.ceil(ANDERES_BIS_M / PROBENZELLE_M);
    const fern = (wert: number, zelle: number) =>
      Math.max(zelle * PROBENZELLE_M - wert, wert - (zelle + 1) * PROBENZELLE_M) > ANDERES_BIS_M + RASTER_PROBEN * 2;
    for (let a = i - zellen; a <= i + zellen; a++) {
      for (let b = j - zellen; b <= j + zellen; b++) {
        const zelle = this.register.probenzelle(a, b);
        zelle?.stueck.forEach((stueck, k) => {
          const von = zelle.probe[k];
          const { x, z, h, n } = stueck.g;
          if (fern(x[von], i) || fern(z[von], j)) return;
          const bis = Math.min(n, von + RASTER_PROBEN);
          const [ux, uz] = [x[bis] - x[von], z[bis] - z[von]];
          gleise.push({ stueck, j: von, x: x[von], z: z[von], ux, uz, h: h[von], steigt: h[bis] - h[von] });
        });
      }
    }
    return hatStufe(gleise) ? gleise : null;
  }
}
