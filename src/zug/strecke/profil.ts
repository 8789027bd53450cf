// Streckenprofile: aus einem Streckennamen wird die gespeicherte Form einer Strecke. Die zuletzt gefragten bleiben.

import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Kurzspeicher } from "../grund/kurzspeicher.ts";
import { STRECKENKLASSEN } from "../netz/linienklassen.ts";
import { abschnitte } from "../netz/netz.ts";
import { umkreis } from "../netz/pfade.ts";
import {
  alteSchluessel,
  bahnhoefe,
  istBahnhof,
  knoten,
  neuerSchluessel,
  STANDARD_STARTORT,
} from "../netz/schluessel.ts";
import { benenneBauschluesselUm } from "../netz/umlegung.ts";
import { BAUGLEIS } from "../netz/varianten.ts";
import { holeBahnhofsdatei, netzBahnhofsdateien } from "../waren/bahnhofsdatei.ts";
import { platziereWahrzeichen } from "./seitenbild.ts";
import { SIGNAL_GEDULDET_M } from "./signale.ts";
import type { Segmentangaben, Segmentart } from "./strecke.ts";
import {
  type Baumast,
  holeStreckenplan,
  type Planeinzelstueck,
  type Planhindernis,
  type Planstrecke,
  type Streckenname,
  type Streckenplan,
} from "./streckenplan.ts";
import { istWahrzeichen } from "./wahrzeichenlage.ts";
import { WAHRZEICHEN_NAMEN } from "./wahrzeichennamen.ts";

/** Ein Segment, wie es im Profil steht; ältere Profile nennen Steigung und Halbmesser außerhalb der `params`. */
export interface Profilsegment {
  type: Segmentart;
  start_m?: number;
  end_m?: number;
  name?: string;
  slope_promille?: number;
  radius_m?: number;
  direction?: "left" | "right";
  params?: Readonly<Segmentangaben>;
}

/**
 * Optional fields stay away when there is nothing to tell: `baueStreckenprofil` sets `ueber`,
 * `wenden`, `baugleis` and `elektro_bau` just for plans that have them, so a reader must expect
 * undefined there, not an empty list.
 */
export interface Streckenprofil {
  name: string;
  laenge_m: number;
  ziel_m?: number;
  anfang_m?: number;
  ueber?: string[];
  start_bahnhof: string;
  ziel_bahnhof: string;
  ziel_ist_kopfbahnhof?: boolean;
  wenden?: { bahnhof: string; von_m: number; bis_m: number; prellbock_m: number }[];
  baugleis?: { variante: string; tafel_m: number };
  elektro_bau?: Baumast[];
  nach_osten?: boolean;
  segmente: Profilsegment[];
}

/** Kraft, mit der eine gesperrte Stelle jeden Zug hält. */
const SPERRE_KRAFT_KN = 1000;

/**
 * Serves twice: as the gap below which two rack stretches become one, and as the reach within
 * which a platform pulls a stretch over itself.
 */
const ZAHNSTANGEN_ABSTAND_M = 400;
const FAHRLEITUNG_LUECKE_M = 1;
const ABZWEIG_M = 8;
const ZULETZT_GEFRAGTE = 8;

/** Fügt Strecken zusammen, zwischen denen weniger als die Lücke liegt. */
function verbinde(strecken: readonly Planstrecke[], istNah: (lueckeM: number) => boolean): Planstrecke[] {
  const verbunden: Planstrecke[] = [];
  // Sorting works on a copy and the results are fresh objects, so `zahnstangen` can widen them
  // without touching the plan.
  for (const { vonM, bisM } of strecken.toSorted((a, b) => a.vonM - b.vonM)) {
    const letzte = verbunden.at(-1);
    // A stretch lying inside the previous one must not shorten it, hence the maximum. Overlaps
    // give a negative gap and count as near for both callers. For racks, 0–1000 and 1300–1500 have
    // a gap of 300, under 400, and become 0–1500.
    if (letzte && istNah(vonM - letzte.bisM)) letzte.bisM = Math.max(letzte.bisM, bisM);
    else verbunden.push({ vonM, bisM });
  }
  return verbunden;
}

/** Zahnstangen reichen bis über die Bahnsteige in ihrer Nähe: dort wird ein- und ausgefahren. */
function zahnstangen({ zahnstangen, stationen }: Streckenplan): Planstrecke[] {
  const verbunden = verbinde(zahnstangen, (luecke) => luecke < ZAHNSTANGEN_ABSTAND_M);
  for (const strecke of verbunden) {
    for (const { vonM, bisM } of stationen) {
      // The reach is measured from the stretch as already widened, so an absorbed platform can
      // bring the next one into range: 2000–5000 takes in a platform at 5300–5500 (5300 ≤ 5400),
      // then ends at 5500 and reaches up to 5900. The order of the stations therefore matters.
      if (vonM > strecke.bisM + ZAHNSTANGEN_ABSTAND_M || bisM < strecke.vonM - ZAHNSTANGEN_ABSTAND_M) continue;
      strecke.vonM = Math.min(strecke.vonM, vonM);
      strecke.bisM = Math.max(strecke.bisM, bisM);
    }
  }
  return verbunden;
}

function hindernisangaben(hindernis: Planhindernis): Segmentangaben {
  const { name, art, stelleId, limitKmh, widerstandPromille, gesperrt, baustelle, schneeAbM, weheId } = hindernis;
  const angaben: Segmentangaben = { art };
  // Compared with undefined, so that a 0 or an empty name still gets through; `gesperrt` and
  // `baustelle` are written just when true.
  if (name !== undefined) angaben.name = name;
  if (stelleId !== undefined) angaben.stelle_id = stelleId;
  if (limitKmh !== undefined) angaben.speed_limit_kmh = limitKmh;
  if (widerstandPromille !== undefined) angaben.widerstand_promille = widerstandPromille;
  if (gesperrt) Object.assign(angaben, { kraft_kn: SPERRE_KRAFT_KN, gesperrt: true });
  if (baustelle) angaben.baustelle = true;
  if (schneeAbM !== undefined) angaben.schnee_ab_m = schneeAbM;
  if (weheId !== undefined) {
    angaben.wehe_id = weheId;
    angaben.wehe_von = hindernis.weheVon;
    angaben.wehe_bis = hindernis.weheBis;
    angaben.wehe_rueck = hindernis.weheRueck;
  }
  return angaben;
}

function wahrzeichensegment(plan: Streckenplan, stueck: Planeinzelstueck): Profilsegment {
  const bild = platziereWahrzeichen(plan, stueck);
  const params: Segmentangaben = { name: WAHRZEICHEN_NAMEN[stueck.was], was: stueck.was };
  if (bild) {
    params.parallaxe = bild.parallaxe;
    params.mitte_m = bild.mitteM;
  }
  // The segment has to cover the centre of the picture as well as the spot on the line, plus one
  // metre so that it is not empty. `obertor` at 5000 is 8 m wide and centred at 5004, which gives
  // 5000–5005.
  const mitteM = bild?.mitteM ?? stueck.beiM;
  return { type: "wahrzeichen", start_m: stueck.beiM, end_m: Math.max(stueck.beiM, mitteM) + 1, params };
}

function segmenteAus(plan: Streckenplan): Profilsegment[] {
  const segmente: Profilsegment[] = [];
  const lege = (type: Segmentart, { vonM, bisM }: Planstrecke, params: Segmentangaben) => {
    segmente.push({ type, start_m: vonM, end_m: bisM, params });
  };
  // Stations carry their key in `name` on the segment itself and have no `params`, unlike the
  // kinds laid by `lege`.
  for (const { schluessel, vonM, bisM } of plan.stationen) {
    segmente.push({ type: "station", start_m: vonM, end_m: bisM, name: schluessel });
  }
  // The plan counts in per mille, the segment as a ratio: 25 becomes 0.025.
  for (const steigung of plan.steigungen) lege("grade", steigung, { slope: steigung.promille / 1000 });
  for (const strecke of zahnstangen(plan)) lege("zahnstange", strecke, { name: "Zahnstange" });
  for (const strecke of verbinde(plan.fahrleitung, (luecke) => luecke <= FAHRLEITUNG_LUECKE_M)) {
    lege("fahrleitung", strecke, { name: "Fahrdraht" });
  }
  for (const kurve of plan.kurven) lege("curve", kurve, { radius: kurve.radiusM, direction: kurve.richtung });
  for (const hindernis of plan.hindernisse) lege("obstacle", hindernis, hindernisangaben(hindernis));
  for (const { schluessel, name, beiM, zeigtHalt, wartenS } of plan.signale) {
    const laenge = { vonM: beiM, bisM: beiM + SIGNAL_GEDULDET_M };
    lege("signal", laenge, { name, zeigtHalt, wartenS, signalOrt: schluessel });
  }
  for (const kante of plan.kanten) {
    const { stufe, name } = STRECKENKLASSEN[kante.klasse];
    // Edges ranked `haupt` or higher get no segment of this kind.
    if (stufe < STRECKENKLASSEN.haupt.stufe) lege("klasse", kante, { klasse_stufe: stufe, name });
  }
  for (const { name, nach, beiM } of plan.abzweige) {
    lege("abzweig", { vonM: beiM, bisM: beiM + ABZWEIG_M }, { name, nach });
  }
  for (const stueck of plan.einzelstuecke) {
    if (istWahrzeichen(stueck.was)) segmente.push(wahrzeichensegment(plan, stueck));
  }
  // The sort is stable: at equal starts the order of laying above decides, stations first. The `!`
  // holds because each segment made here has a `start_m`.
  return segmente.sort((a, b) => a.start_m! - b.start_m!);
}

/** Ob das Ziel östlich vom Start liegt; wo eine Lage fehlt, gilt es als östlich. */
function gehtNachOsten(von: string, nach: string): boolean {
  const start = bahnhoefe[neuerSchluessel(von)]?.lage;
  const ziel = bahnhoefe[neuerSchluessel(nach)]?.lage;
  // Equal longitudes count as east too.
  return !start || !ziel || ziel.laenge >= start.laenge;
}

export function baueStreckenprofil(
  von: string,
  nach: string,
  freischaltungen: readonly string[] = [],
  ueber: readonly string[] = [],
): Streckenprofil | null {
  const plan = holeStreckenplan({ von, nach, ueber }, freischaltungen);
  if (!plan) return null;
  const { baugleis, elektroBau } = plan;
  // The name leaves out the stops on the way, which go into `ueber` instead. `anfang_m` is the
  // lead-in as a negative metre, 300 giving -300; subtracting from 0 keeps a lead-in of 0 at 0
  // rather than -0.
  const profil: Streckenprofil = {
    name: streckenName(von, nach),
    laenge_m: plan.laengeM,
    ziel_m: plan.zielM,
    anfang_m: 0 - plan.vorlaufM,
    start_bahnhof: plan.vonBahnhof,
    ziel_bahnhof: plan.nachBahnhof,
    ziel_ist_kopfbahnhof: plan.zielIstKopfbahnhof,
    nach_osten: gehtNachOsten(von, nach),
    segmente: segmenteAus(plan),
  };
  // This is the plan's own array, as is `elektro_bau` below: changing it in the profile would
  // change the plan.
  if (plan.ueber.length > 0) profil.ueber = plan.ueber;
  if (plan.wenden.length > 0) {
    profil.wenden = plan.wenden.map(({ bahnhof, vonM, bisM, prellbockM }) => ({
      bahnhof,
      von_m: vonM,
      bis_m: bisM,
      prellbock_m: prellbockM,
    }));
  }
  if (baugleis) profil.baugleis = { variante: baugleis.variante, tafel_m: baugleis.tafelM };
  if (elektroBau?.length) profil.elektro_bau = elektroBau;
  return profil;
}

/**
 * Null is kept as well, so a readable name without a plan is not planned again while its entry
 * lasts.
 */
const profile = new Kurzspeicher<Streckenprofil | null>(ZULETZT_GEFRAGTE);
beiDatenwechsel(() => profile.leere());

/** Profil zu einem Streckennamen. Das Ergebnis ist geteilt und nur zu lesen. */
export function holeStreckenprofil(name: string, freischaltungen: readonly string[] = []): Streckenprofil | null {
  const gelesen = leseStreckenName(name);
  if (!gelesen) return null;
  // The unlocks are sorted, so their order does not lead to a second entry. The name goes in as
  // asked: with and without the leading "Strecke " it makes two entries.
  const marke = name + "\0" + freischaltungen.toSorted().join("|");
  const bekannt = profile.hole(marke);
  // Only undefined means not stored; a plain truth test would rebuild a stored null each time.
  if (bekannt !== undefined) return bekannt;
  return profile.merke(marke, baueStreckenprofil(gelesen.von, gelesen.nach, freischaltungen, gelesen.ueber));
}

/**
 * A, B and the stops C, D give "Strecke A-B über C, D", the form that `leseStreckenName` takes
 * apart again.
 */
export function streckenName(von: string, nach: string, ueber: readonly string[] = []): string {
  return "Strecke " + von + "-" + nach + (ueber.length > 0 ? UEBER + ueber.join(", ") : "");
}

const UEBER = " über ";

const kenntNamen = (name: string) => Object.hasOwn(bahnhoefe, name) || Object.hasOwn(alteSchluessel, name);

/** Trennt Start und Ziel. Bahnhöfe können selbst Bindestriche tragen: es gilt der erste zwischen zwei bekannten Namen. */
function trenneOrte(text: string, kennt: typeof kenntNamen): Streckenname | null {
  // Construction targets come first, split at the last such mark, because their key is renamed by
  // a function of its own and not by `neuerSchluessel`. The position must be above 0, or the start
  // would be empty.
  const baustelle = text.lastIndexOf("-" + BAUGLEIS);
  if (baustelle > 0) {
    const nach = text.slice(baustelle + 1 + BAUGLEIS.length);
    return { von: neuerSchluessel(text.slice(0, baustelle)), nach: BAUGLEIS + benenneBauschluesselUm(nach) };
  }
  const striche = [...text.matchAll(/-/g)].map(({ index }) => index);
  // With "A-Nord" and "B" known, "A-Nord-B" fails at the first hyphen, since "Nord-B" is unknown,
  // and splits at the second. If no hyphen fits, the first one decides, so unknown places still
  // yield a result.
  const strich = striche.find((i) => kennt(text.slice(0, i)) && kennt(text.slice(i + 1))) ?? striche[0];
  if (strich === undefined) return null;
  return { von: neuerSchluessel(text.slice(0, strich)), nach: neuerSchluessel(text.slice(strich + 1)) };
}

/** `fruehere` nennt Halte, die es nicht mehr gibt. */
export function leseStreckenName(name: string, fruehere: readonly string[] = []): Streckenname | null {
  // Former stops only help to find the right hyphen; they do not otherwise change the result.
  const kennt = (ort: string) => kenntNamen(ort) || fruehere.includes(ort);
  const text = name.startsWith("Strecke ") ? name.slice("Strecke ".length) : name;
  const ueber = text.indexOf(UEBER);
  if (ueber < 0) return trenneOrte(text, kennt);
  // The stops are cut off first, so that hyphens in their names cannot be mistaken for the one
  // between start and destination.
  const orte = trenneOrte(text.slice(0, ueber), kennt);
  const halte = text.slice(ueber + UEBER.length).split(", ");
  return orte && { ...orte, ueber: halte.map(neuerSchluessel) };
}

/** Strecke, auf die ein Spiel zurückfällt; leer, wenn kein Bahnhof eine nennt. */
export function standardStrecke(): string {
  const gewohnte = holeBahnhofsdatei(STANDARD_STARTORT)?.verbindungen?.[0]?.strecke;
  if (gewohnte) return gewohnte;
  for (const [, datei] of netzBahnhofsdateien()) {
    const strecke = datei.verbindungen?.[0]?.strecke;
    if (strecke) return strecke;
  }
  return "";
}

/** Die erste Strecke eines neuen Spiels: zum nächsten Halt. */
export function ersteStreckeAb(start: string): string {
  const ort = neuerSchluessel(start);
  // The default start has its usual route, and an unknown place has no neighbours to search.
  if (ort === STANDARD_STARTORT || !istBahnhof(ort)) return standardStrecke();
  // Two halts are asked for because the first entry is taken to be the start itself; index 1 is
  // then its neighbour.
  const naechster = umkreis(ort, knoten, abschnitte, 2).halte[1];
  return naechster ? streckenName(ort, naechster[0]) : standardStrecke();
}

const ERSTES_ZIEL_AB_M = 1500;
const ERSTE_ZIELE = 6;

export function erstesZielAb(start: string): { ziel: string; m: number } | null {
  const ort = neuerSchluessel(start);
  if (!istBahnhof(ort)) return null;
  // One more than wanted, since the start may be among the halts and is skipped below.
  const { halte } = umkreis(ort, knoten, abschnitte, ERSTE_ZIELE + 1);
  // The first halt in the list that is far enough wins: with 900 m and 2100 m it is the second. If
  // none of them reaches 1500 m the answer is null, without the fallback route that
  // `ersteStreckeAb` uses.
  const erstes = halte.find(([ziel, m]) => ziel !== ort && m >= ERSTES_ZIEL_AB_M);
  return erstes ? { ziel: erstes[0], m: erstes[1] } : null;
}
