// Der Streckenplan: eine Fahrt als gerade Messlinie in Metern, auf der alles liegt, was sie berührt.
// 0 ist der Startbahnhof, die Meter wachsen in Fahrtrichtung.

import { elektrobauStand } from "../bau/mastplan.ts";
import type {
  Bahnhofsart,
  Brueckenzeichnung,
  Landschaftsart,
  Meerufer,
  Streckenklasse,
  Werkflaeche,
} from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Kurzspeicher } from "../grund/kurzspeicher.ts";
import { rechneDurch } from "../grund/scheiben.ts";
import { type Versorgungspunkt, versorgungsPunkte } from "../netz/netz.ts";
import type { Wegschritt } from "../netz/netzgraph.ts";
import { suchePfadUeber, wendenAuf } from "../netz/pfade.ts";
import { bahnhoefe, halberPerronM, istAbzweig, neuerSchluessel } from "../netz/schluessel.ts";
import { BAUGLEIS, baugleisAm, istBaugleis } from "../netz/varianten.ts";
import { BAUFORTSCHRITT, istBauSchluessel, SPERREN_BEACHTEN } from "../netz/weltmarken.ts";
import { BAHNHOEFE_MIT_FAHRLEITUNG } from "../netz/weltschluessel.ts";
import { type Anschluss, fuehrtGleisWeiter, kehrpunktM, legeSteig, PRELLBOCK_M } from "./gleisende.ts";
import {
  beschneide,
  beschneidePlan,
  dehne,
  dehneLandschaft,
  einmalJeWahrzeichen,
  grenzwacheBei,
  legeWerke,
  type Planschritt,
} from "./planabschluss.ts";
import { kantenkennung, Planbau } from "./planabschnitt.ts";
import { anfangVon, endeVon, geradesteFortsetzung, legeAbzweig, legeBahnhof } from "./planorte.ts";
import { type Einfahrsignal, setzeEinfahrsignale } from "./signale.ts";

/** Gleis, das hinter einem Durchgangsbahnhof noch zum Plan gehört. */
export const NACHLAUF_M = 1500;

export interface Planstrecke {
  vonM: number;
  bisM: number;
}

export interface Planbahnhof extends Planstrecke {
  schluessel: string;
  name: string;
  art: Bahnhofsart;
  gebaeudeM: number;
  land: string;
  verlad: boolean | null;
  istZiel: boolean;
  istStart: boolean;
}

export interface Planlandschaft extends Planstrecke {
  art: Landschaftsart;
  hang?: string;
  fluss?: string;
  seeHinten?: boolean;
  meerM?: number;
  meerWeiteM?: number;
  meerUfer?: Meerufer;
}

/** Felder wie in den Netzdaten, dazu die Stelle im Plan: bei Tunneln und Galerien das Ende in Fahrtrichtung. */
export interface Planbauwerk extends Brueckenzeichnung {
  art: "bruecke" | "tunnel" | "galerie" | "uebergang" | "tunnelbau";
  beiM: number;
  bei_m?: number;
  osm_bei_m?: number;
  name?: string;
  laenge_m?: number;
  groesse?: "gross" | "klein";
  ueber?: "wasser" | "tal";
  gewaesser_m?: number;
  fluss_m?: number;
  grenze_kmh?: number;
  gestein?: string;
  strasse?: string;
  /** Baufortschritt (0 bis 1) eines "tunnelbau" */
  anteil?: number;
}

export interface Planeinzelstueck {
  was: string;
  bei_m: number;
  beiM: number;
  name?: string;
}

interface Plansteigung extends Planstrecke {
  promille: number;
}

export interface Planhindernis extends Planstrecke {
  art: string;
  name?: string;
  limitKmh?: number;
  widerstandPromille?: number;
  schneeAbM?: number;
  gesperrt?: true;
  geraeumt?: true;
  stelleId?: string;
  baustelle?: true;
  weheId?: string;
  weheVon?: number;
  weheBis?: number;
  weheRueck?: boolean;
}

interface Plankurve extends Planstrecke {
  radiusM: number;
  richtung: "left" | "right";
}

/** Höhe und Ferne der Hügel am Horizont, je am Anfang und am Ende des Bandes. */
interface Plangebirge extends Planstrecke {
  vonGipfelM: number;
  bisGipfelM: number;
  vonFernM: number;
  bisFernM: number;
}

/** Ein Mast einer Strecke, die gerade elektrifiziert wird. */
export interface Baumast {
  /** Strecke "a|b" */
  paar: string;
  nummer: number;
  meterM: number;
  bahnhof: boolean;
  tunnel: boolean;
  gesetzt: boolean;
  geklemmt: boolean;
}

export interface Planabzweig {
  schluessel: string;
  name: string;
  beiM: number;
  seite: "vorn" | "hinten";
  /** wohin der nicht befahrene Zweig führt; leer, wenn es keinen gibt */
  nach: string;
}

interface Planwende extends Planstrecke {
  /** Schlüssel wie an den Bahnsteigen; auf dem Schild steht oft etwas anderes */
  bahnhof: string;
  prellbockM: number;
}

export interface Plankante extends Planstrecke {
  /** Quellschlüssel der beiden Enden in Datenrichtung, verbunden mit ">" */
  kennung: string;
  rueckwaerts: boolean;
  klasse: Streckenklasse;
}

interface Planwerk extends Planstrecke {
  schluessel: string;
  bauten: Werkflaeche["bauten"];
  laendlich: boolean;
}

export interface Streckenplan {
  vonBahnhof: string;
  nachBahnhof: string;
  laengeM: number;
  ueber: string[];
  vorlaufM: number;
  zielM: number;
  zielIstKopfbahnhof: boolean;
  stationen: Planbahnhof[];
  landschaft: Planlandschaft[];
  bauwerke: Planbauwerk[];
  einzelstuecke: Planeinzelstueck[];
  steigungen: Plansteigung[];
  hindernisse: Planhindernis[];
  kurven: Plankurve[];
  gebirge: Plangebirge[];
  fahrleitung: Planstrecke[];
  ohneTelegraf?: Planstrecke[];
  elektroBau?: Baumast[];
  abzweige: Planabzweig[];
  zahnstangen: Planstrecke[];
  wenden: Planwende[];
  kanten: Plankante[];
  werke: Planwerk[];
  startHoeheM: number;
  versorgung: Versorgungspunkt[];
  signale: Einfahrsignal[];
  baugleis?: { variante: string; portalM: number; tafelM: number };
}

const VORLAUF_M = 1500;
const ABSCHNITTE_JE_SCHRITT = 10;
/** So weit über die Bahnsteige hinaus hängt in einem elektrifizierten Bahnhof Draht. */
export const BAHNHOFSDRAHT_M = 60;
const VOR_DEM_PORTAL_M = 1;

function leererPlan(
  vonBahnhof: string,
  nachBahnhof: string,
  ueber: string[],
  freischaltungen: readonly string[],
): Streckenplan {
  return {
    vonBahnhof,
    nachBahnhof,
    laengeM: 0,
    ueber,
    vorlaufM: 0,
    zielM: 0,
    zielIstKopfbahnhof: !fuehrtGleisWeiter(nachBahnhof, freischaltungen),
    stationen: [],
    landschaft: [],
    bauwerke: [],
    einzelstuecke: [],
    steigungen: [],
    hindernisse: [],
    kurven: [],
    gebirge: [],
    fahrleitung: [],
    abzweige: [],
    zahnstangen: [],
    wenden: [],
    kanten: [],
    werke: [],
    startHoeheM: bahnhoefe[vonBahnhof]?.hoehe_m ?? 0,
    versorgung: [],
    signale: [],
  };
}

/** Draht in und um Bahnhöfe mit Fahrleitung, auch wo die Strecke selbst keinen hat. */
function elektrifiziereBahnhoefe(plan: Streckenplan, fertige: ReadonlySet<string> | undefined): void {
  const hatDraht = (ort: string) => BAHNHOEFE_MIT_FAHRLEITUNG.has(ort) || !!fertige?.has(ort);
  for (const { schluessel, vonM, bisM } of plan.stationen) {
    if (!hatDraht(schluessel)) continue;
    const wende = plan.wenden.find((w) => w.vonM === vonM);
    const endeM = wende ? Math.max(bisM, 2 * kehrpunktM(wende) - vonM) : bisM;
    plan.fahrleitung.push({ vonM: vonM - BAHNHOFSDRAHT_M, bisM: endeM + BAHNHOFSDRAHT_M });
  }
  if (hatDraht(plan.nachBahnhof) && plan.laengeM > plan.zielM) {
    plan.fahrleitung.push({ vonM: plan.zielM, bisM: plan.laengeM });
  }
  if (hatDraht(plan.vonBahnhof) && plan.vorlaufM === 0) plan.fahrleitung.push({ vonM: -VORLAUF_M, bisM: 0 });
}

/** Stellt eine Wache an die Grenze, wenn dort kein Zollhaus steht. */
function stelleGrenzwache({ einzelstuecke }: Streckenplan, gefahren: readonly Planschritt[], gelegtM: number): void {
  if (einzelstuecke.some(({ was }) => was === "zollhaus")) return;
  const beiM = grenzwacheBei(gefahren, gelegtM);
  if (beiM !== undefined) einzelstuecke.push({ was: "grenzwachtposten", bei_m: beiM, beiM });
}

/** Ein Plan im Entstehen und was seine Schritte voneinander brauchen. */
interface Entwurf {
  plan: Streckenplan;
  bau: Planbau;
  weg: readonly Wegschritt[];
  freischaltungen: readonly string[];
  /** Bahnhöfe mit dem Planmeter, vor dem ihr Einfahrsignal steht */
  einfahrten: Parameters<typeof setzeEinfahrsignale>[0][number][];
}

const ankunft = (schritt: Wegschritt): Anschluss => ({ nachbar: anfangVon(schritt), laengeM: schritt.kante.laenge_m });
const abfahrt = (schritt: Wegschritt): Anschluss => ({ nachbar: endeVon(schritt), laengeM: schritt.kante.laenge_m });

/** Das Gleis hinter dem Zug, der noch am Start steht, von dort weg gesehen; keines, wo es dort endet. */
function* legeVorlauf({ plan, bau, weg, freischaltungen }: Entwurf): Generator<void, Wegschritt | undefined> {
  const start = plan.vonBahnhof;
  if (weg.length === 0 || !fuehrtGleisWeiter(start, freischaltungen)) return undefined;
  const vorlauf = geradesteFortsetzung(start, endeVon(weg[0]), weg[0].kante, freischaltungen);
  if (!vorlauf) return undefined;
  const { kante, rueckwaerts } = vorlauf;
  plan.vorlaufM = Math.min(VORLAUF_M, kante.laenge_m);
  yield* bau.legeUmgebung({ abschnitt: kante, rueckwaerts: !rueckwaerts, beiM: -kante.laenge_m });
  return vorlauf;
}

function legeStart({ plan, weg, freischaltungen }: Entwurf, vorlauf: Wegschritt | undefined): Planbahnhof {
  const ort = plan.vonBahnhof;
  // Ohne Vorlauf liegt der Bahnsteig ganz vor dem Zug.
  const bahnhof = legeBahnhof(ort, vorlauf ? 0 : halberPerronM(ort));
  bahnhof.istStart = true;
  if (weg.length > 0) {
    const weiter = fuehrtGleisWeiter(ort, freischaltungen);
    Object.assign(bahnhof, legeSteig(ort, 0, vorlauf && abfahrt(vorlauf), abfahrt(weg[0]), weiter));
  }
  plan.stationen.push(bahnhof);
  return bahnhof;
}

/** Das Gleis, auf dem ein Zug hinter dem Ziel ausrollt. */
function sucheAuslauf({ plan, weg, freischaltungen }: Entwurf): Wegschritt | undefined {
  const letzter = weg.at(-1);
  if (!letzter || plan.zielIstKopfbahnhof) return undefined;
  return geradesteFortsetzung(plan.nachBahnhof, anfangVon(letzter), letzter.kante, freischaltungen);
}

/** Der Bahnhof am Ende eines Schritts. */
function legeHalt(
  { plan, freischaltungen, einfahrten }: Entwurf,
  schritt: Wegschritt,
  naechster: Wegschritt | undefined,
  { ortM, istZiel, wendet }: { ortM: number; istZiel: boolean; wendet: boolean },
): void {
  const ort = endeVon(schritt);
  const bahnhof = legeBahnhof(ort, ortM);
  bahnhof.istZiel = istZiel;
  const weiter = !wendet && fuehrtGleisWeiter(ort, freischaltungen);
  Object.assign(bahnhof, legeSteig(ort, ortM, ankunft(schritt), naechster && abfahrt(naechster), weiter));
  plan.stationen.push(bahnhof);
  const { schluessel, name, vonM, bisM } = bahnhof;
  if (wendet) plan.wenden.push({ bahnhof: schluessel, vonM, bisM, prellbockM: bisM + PRELLBOCK_M });
  // Es steht überall gleich weit vom Ort, auch wo der ganze Bahnsteig davor liegt: so auch in der Landschaft.
  einfahrten.push({ schluessel, name, vonM: ortM - Math.min(halberPerronM(ort), (bisM - vonM) / 2) });
}

/** Legt die Fahrt und ihren Auslauf Abschnitt für Abschnitt hintereinander. */
function* legeFahrt(entwurf: Entwurf, auslauf: Wegschritt | undefined): Generator<void, Planschritt[]> {
  const { plan, bau, weg } = entwurf;
  const schritte = auslauf ? [...weg, auslauf] : weg;
  const wenden = new Map(wendenAuf(weg).map(({ index, bahnhof }) => [index, bahnhof]));
  const kopfbahnhoefe = new Set([plan.vonBahnhof, plan.nachBahnhof, ...wenden.values()]);
  const gefahren: Planschritt[] = [];
  let vonM = 0;
  for (const [index, schritt] of schritte.entries()) {
    if (index % ABSCHNITTE_JE_SCHRITT === 0) yield;
    const { kante, rueckwaerts } = schritt;
    const gehoertZurFahrt = index < weg.length;
    const platz = { abschnitt: kante, rueckwaerts, beiM: vonM };
    yield* bau.legeUmgebung(platz);
    bau.legeGleis(platz, gehoertZurFahrt ? kopfbahnhoefe : new Set());
    const [von, nach, bisM] = [anfangVon(schritt), endeVon(schritt), vonM + kante.laenge_m];
    if (gehoertZurFahrt) plan.zielM = bisM;
    const naechster = schritte[index + 1];
    if (istAbzweig(nach)) plan.abzweige.push(legeAbzweig(nach, bisM, von, naechster && endeVon(naechster)));
    else {
      const lage = { ortM: bisM, istZiel: index === weg.length - 1, wendet: wenden.has(index) };
      legeHalt(entwurf, schritt, naechster, lage);
    }
    gefahren.push({ von, nach, vonM, bisM });
    vonM = bisM;
  }
  yield;
  return gefahren;
}

/** Nimmt weg, was über die Enden des Plans hinausragt, und bringt den Rest in die Reihenfolge der Fahrt. */
function beschneideUndOrdne(plan: Streckenplan): void {
  plan.stationen = beschneide(plan.stationen, plan.laengeM, -plan.vorlaufM);
  beschneidePlan(plan, plan.laengeM, -plan.vorlaufM);
  plan.landschaft.sort((a, b) => a.vonM - b.vonM);
  plan.steigungen.sort((a, b) => a.vonM - b.vonM);
}

const listeRoehren = ({ bauwerke }: Streckenplan): Planstrecke[] =>
  bauwerke.flatMap(({ art, beiM: bisM, laenge_m = 0 }) =>
    art === "tunnel" || art === "galerie" ? { vonM: bisM - laenge_m, bisM } : [],
  );

function stelleSignale({ plan, freischaltungen, einfahrten }: Entwurf): Einfahrsignal[] {
  const saat = 1 + freischaltungen.filter((schluessel) => !istBauSchluessel(schluessel)).length;
  const imPlan = einfahrten.filter(({ vonM }) => vonM < plan.laengeM);
  return setzeEinfahrsignale(imPlan, plan.laengeM, saat, listeRoehren(plan));
}

/** Plan einer Fahrt, oder null, wenn es keinen Weg gibt. Mit `auslauf` reicht das Gleis über beide Enden hinaus. */
export function baueStrecke(
  von: string,
  nach: string,
  freischaltungen: readonly string[] = [],
  auslauf = true,
  ueber: readonly string[] = [],
): Streckenplan | null {
  return rechneDurch(legeStrecke(von, nach, freischaltungen, auslauf, ueber));
}

function* legeStrecke(
  von: string,
  nach: string,
  freischaltungen: readonly string[],
  auslauf: boolean,
  ueber: readonly string[],
): Generator<void, Streckenplan | null> {
  if (istBaugleis(nach)) return baueBaugleisStrecke(von, nach, freischaltungen, auslauf);
  const start = neuerSchluessel(von);
  const ziel = neuerSchluessel(nach);
  const halte = ueber.map(neuerSchluessel);
  const weg = (yield* suchePfadUeber(start, ziel, halte, freischaltungen))?.weg;
  if (!weg) return null;
  yield;

  const plan = leererPlan(start, ziel, halte, freischaltungen);
  const baustand = elektrobauStand(freischaltungen);
  const bau = new Planbau(plan, freischaltungen, baustand);
  const entwurf: Entwurf = { plan, bau, weg, freischaltungen, einfahrten: [] };

  const startbahnhof = legeStart(entwurf, auslauf ? yield* legeVorlauf(entwurf) : undefined);
  yield;
  const gefahren = yield* legeFahrt(entwurf, auslauf ? sucheAuslauf(entwurf) : undefined);
  const gelegtM = gefahren.at(-1)?.bisM ?? 0;
  startbahnhof.bisM = Math.min(startbahnhof.bisM, gelegtM);
  plan.elektroBau?.sort((a, b) => a.meterM - b.meterM);
  plan.einzelstuecke = einmalJeWahrzeichen(plan);
  stelleGrenzwache(plan, gefahren, gelegtM);

  plan.laengeM = plan.zielM;
  if (auslauf && !(plan.zielIstKopfbahnhof && weg.length > 0)) plan.laengeM += NACHLAUF_M;
  if (gelegtM < plan.laengeM) dehne(plan, plan.laengeM);
  elektrifiziereBahnhoefe(plan, baustand?.bahnhoefe);
  legeWerke(plan);
  beschneideUndOrdne(plan);
  plan.versorgung = versorgungsPunkte(plan.stationen);
  plan.signale = stelleSignale(entwurf);
  return plan;
}

export interface Streckenname {
  von: string;
  nach: string;
  /** Orte, und Neubauten, für die kein Ort stehen kann */
  ueber?: readonly string[];
}

const ZULETZT_GEFRAGTE = 4;
const plaene = new Kurzspeicher<Streckenplan | null>(ZULETZT_GEFRAGTE);
beiDatenwechsel(() => plaene.leere());

const planmarke = ({ von, nach, ueber = [] }: Streckenname, freischaltungen: readonly string[]): string =>
  JSON.stringify([von, nach, ueber, freischaltungen.toSorted()]);

/** Plan mit Auslauf. Er ist geteilt und nur zu lesen. */
export function holeStreckenplan(name: Streckenname, freischaltungen: readonly string[]): Streckenplan | null {
  return rechneDurch(sucheStreckenplan(name, freischaltungen));
}

/** Wie `holeStreckenplan`, in Schritten. */
export function* sucheStreckenplan(
  name: Streckenname,
  freischaltungen: readonly string[],
): Generator<void, Streckenplan | null> {
  const marke = planmarke(name, freischaltungen);
  const bekannt = plaene.hole(marke);
  if (bekannt !== undefined) return bekannt;
  return plaene.merke(marke, yield* legeStrecke(name.von, name.nach, freischaltungen, true, name.ueber ?? []));
}

/** Ein Plan zum Aufheben: Wer ihn beim nächsten Besuch zurückgibt, erspart dem Start die Suche durch das ganze Netz. */
export interface Planvorrat {
  marke: string;
  plan: Streckenplan;
}

/** Nur wenn er schon gerechnet ist. */
export function packeStreckenplan(name: Streckenname, freischaltungen: readonly string[]): Planvorrat | null {
  const marke = planmarke(name, freischaltungen);
  const plan = plaene.hole(marke);
  return plan ? { marke, plan } : null;
}

export function uebernimmStreckenplan({ marke, plan }: Planvorrat): void {
  plaene.merke(marke, plan);
}

/** Wie weit der Bau eines Neubaus ist, von 0 bis 1. */
function bauanteil(variante: string, freischaltungen: readonly string[]): number {
  const anfang = BAUFORTSCHRITT + variante + ":";
  const zehntel = Number(freischaltungen.find((schluessel) => schluessel.startsWith(anfang))?.slice(anfang.length));
  return Number.isFinite(zehntel) ? Math.min(1, Math.max(0, zehntel / 10)) : 0;
}

/** Plan einer Fahrt bis vor den Tunnel einer Baustelle oder vor eine gesperrte Stelle. */
function baueBaugleisStrecke(
  von: string,
  ziel: string,
  freischaltungen: readonly string[],
  auslauf: boolean,
): Streckenplan | null {
  const start = neuerSchluessel(von);
  const variante = ziel.slice(BAUGLEIS.length);
  const baustelle = baugleisAm(variante, start);
  if (!baustelle) return null;
  const { abschnitt, nach, portalM, anderesM, tunnel } = baustelle;
  const offen = [...freischaltungen.filter((schluessel) => schluessel !== SPERREN_BEACHTEN), variante];
  const plan = baueStrecke(start, nach, offen, auslauf);
  const letzte = plan?.kanten.find(({ bisM }) => bisM >= anderesM);
  if (!plan || letzte?.kennung !== kantenkennung(abschnitt)) return null;

  const endeM = portalM - VOR_DEM_PORTAL_M;
  beschneidePlan(plan, endeM);
  dehneLandschaft(plan.landschaft, endeM);
  if (tunnel) {
    plan.bauwerke.push({
      art: "tunnelbau",
      beiM: portalM,
      name: tunnel.name,
      gestein: tunnel.gestein,
      anteil: bauanteil(variante, freischaltungen),
    });
  }
  return {
    ...plan,
    nachBahnhof: ziel,
    laengeM: endeM,
    zielM: endeM,
    zielIstKopfbahnhof: true,
    // Eine gesperrte Stelle kann am Bahnsteig beginnen.
    stationen: beschneide(
      plan.stationen.filter(({ istStart }) => istStart),
      endeM,
    ),
    kanten: beschneide(plan.kanten, endeM),
    versorgung: plan.versorgung.filter(({ bisM }) => bisM <= endeM),
    signale: plan.signale.filter(({ beiM }) => beiM < endeM),
    baugleis: { variante, portalM, tafelM: endeM - VOR_DEM_PORTAL_M },
  };
}
