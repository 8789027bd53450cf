// Käme der Zug mit der Ware eines Auftrags ans Ziel? Zeitung, Angebot und Karte sagen dasselbe: gefragt wird für den
// Zug, wie er dann dastünde, und die Antwort hat den Wortlaut der Karte.

import { rechneStartDauerS } from "../../lauf/antrieb/inbetriebnahme.ts";
import { behalteGleiches } from "../../zug/grund/gleich.ts";
import { rechneNaechstenTag } from "../../zug/grund/kalender.ts";
import { luftlinieKm } from "../../zug/grund/luftlinie.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { suchePfad } from "../../zug/netz/pfade.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { holeStreckenprofil, leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import { sucheStreckenplan } from "../../zug/strecke/streckenplan.ts";
import { ladeInWagen } from "../../zug/wagen/gueterwagen.ts";
import { naechsteWagenNr, wagenFuerWare } from "../../zug/wagen/wagenliste.ts";
import type { Gueterwagen } from "../../zug/wagen/zugreihe.ts";
import { wagenFassung } from "../../zug/waren/mengen.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";
import { mittagDesTages, type Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { KEIN_FAHRDRAHT, KEIN_WEG } from "../aktionsergebnis.ts";
import { type Probefahrt, planeProbefahrt } from "../auskunft/probefahrt/probefahrt.ts";
import { besetzt } from "../auskunft/probefahrt/probezug.ts";
import { ANKUNFT_KMH } from "../auskunft/probefahrt/schiene.ts";
import { pruefeHindernisAuf, type Weghindernis } from "../auskunft/weghindernis.ts";
import type { Spiel } from "../spiel.ts";
import { sucheUmweg } from "../ziele/ziele.ts";

type Auftragsort = Pick<Warenauftrag, "id" | "tag" | "von">;
type Auftragsfahrt = Auftragsort & Pick<Warenauftrag, "ziel" | "gut" | "menge" | "fristMs">;

/** Woran die Antwort hängt: woher der Zug käme, wie er ist und womit er beladen würde. */
interface Auftragsfrage {
  /** von hier zum Werk, mit besetzten Plätzen */
  fahrt: Probefahrt;
  wagen: readonly Wagenangabe[];
  imDepot: Spielzustand["gueterwagenImDepot"];
}

type Wagenangabe = Pick<Gueterwagen, "art" | "bremserhaus"> & { ladung: readonly [gut: string, menge: number][] };

interface Wegantwort {
  hindernis: Weghindernis | null;
  /** so lange braucht er zum Werk */
  hinwegMs: number;
}

interface Auftragsmerk {
  /** die jüngste; bleibt dasselbe Objekt, solange sich nichts geändert hat */
  frage: Auftragsfrage | null;
  /** die Frage, der die letzte Antwort galt */
  beantwortet?: Auftragsfrage;
  antwort?: Wegantwort;
}

interface AuftragswegFelder {
  /** je Auftrag */
  auftragswegMerk: Map<string, Auftragsmerk>;
}

export const auftragswegFelder = (): AuftragswegFelder => ({ auftragswegMerk: new Map() });

const MERK_HOECHSTENS = 200;
const STUNDE_MS = 3_600_000;
/** Vor der Fahrt zum Werk hängt er noch Wagen an, und unterwegs nimmt er Wasser. */
const AUFENTHALT_MS = 600_000;
const ZU_SPAET: Weghindernis = { text: "Gilt nur bis Mitternacht – bis dahin kommst du nicht zum Werk" };

const stehtDort = (spiel: Spiel, { von }: Auftragsort) => spiel.bahnhofHier() === von;

/** Der Zug, wie er am Werk abführe. Woanders ist bis dahin verkauft, was er jetzt geladen hat. */
function beladeProbe(spiel: Spiel, auftrag: Auftragsfahrt): { leer: Spielzustand; voll: Spielzustand } {
  const { zustand, eigenschaften } = spiel;
  const { gut, menge } = auftrag;
  const dort = stehtDort(spiel, auftrag);
  const art = wagenartVon(gut);
  const kopiere = (mitLadung: boolean) =>
    zustand.gueterwagen.map(
      (wagen): Gueterwagen => ({ ...wagen, ladung: mitLadung ? wagen.ladung.map((posten) => ({ ...posten })) : [] }),
    );
  const gueterwagen = kopiere(dort);
  const imDepot = wagenFuerWare(zustand.gueterwagenImDepot, gut);
  while (wagenFassung(gueterwagen, gut) < menge) {
    const bremserhaus = imDepot.shift()?.bremserhaus ?? false;
    gueterwagen.push({ nr: naechsteWagenNr(gueterwagen), art, bremserhaus, ladung: [] });
  }
  // Vor der Abfahrt füllt er auf.
  const vorrat = { zugWasserKg: eigenschaften.wasser_max_kg, zugKohleKg: eigenschaften.kohle_max_kg };
  const leer = { ...zustand, ...vorrat, gueterwagen: gueterwagen.map((wagen) => ({ ...wagen })) };
  ladeInWagen(gueterwagen, gut, menge);
  return { leer, voll: { ...zustand, ...vorrat, gueterwagen } };
}

/** So viele Stunden vergehen, bis der Zug am Werk ist. */
function anfahrtH(ab: string, von: string, kmh = ANKUNFT_KMH): number {
  const hier = bahnhoefe[ab]?.lage;
  const dort = bahnhoefe[von]?.lage;
  return hier && dort ? luftlinieKm(hier, dort) / kmh : 0;
}

/** Unterwegs vom Ziel aus; von einer Baustelle kommt der Zug nur dorthin zurück, wo ihr Gleis beginnt. */
function fahrtBeginn(spiel: Spiel, { von }: Auftragsfahrt): string {
  const { baugleis, startBahnhof } = spiel.strecke;
  return spiel.bahnhofHier() ?? (baugleis ? startBahnhof : (spiel.fahrtZielSchluessel() ?? von));
}

const beschreibeWagen = (liste: readonly Gueterwagen[], mitLadung: boolean): Wagenangabe[] =>
  liste.map(({ art, bremserhaus, ladung }) => ({
    art,
    bremserhaus,
    ladung: mitLadung ? ladung.map(({ gut, menge }) => [gut, menge]) : [],
  }));

function stelleFrage(spiel: Spiel, auftrag: Auftragsfahrt): Auftragsfrage {
  const { gueterwagen, gueterwagenImDepot } = spiel.zustand;
  const fahrt = planeProbefahrt(spiel, streckenName(fahrtBeginn(spiel, auftrag), auftrag.von));
  return {
    fahrt: { ...fahrt, zug: besetzt(fahrt.zug) },
    wagen: beschreibeWagen(gueterwagen, stehtDort(spiel, auftrag)),
    imDepot: [...gueterwagenImDepot],
  };
}

function merkeFrage(spiel: Spiel, auftrag: Auftragsfahrt): Auftragsmerk & { frage: Auftragsfrage } {
  const { auftragswegMerk: alle } = spiel;
  const merk = alle.get(auftrag.id) ?? { frage: null };
  if (alle.size >= MERK_HOECHSTENS && !alle.has(auftrag.id)) alle.clear();
  alle.set(auftrag.id, merk);
  return Object.assign(merk, { frage: behalteGleiches(merk.frage, stelleFrage(spiel, auftrag)) });
}

function* pruefeWeg(
  spiel: Spiel,
  fahrt: Probefahrt,
  fristMs: number,
  merkeDauerMs?: (dauerMs: number) => void,
): Generator<void, Weghindernis | null> {
  const { name, freischaltungen } = fahrt.strecke;
  const ganzerName = yield* sucheUmweg(spiel, name);
  yield;
  const gelesen = leseStreckenName(ganzerName ?? name);
  if (!ganzerName) {
    const weg = gelesen && (yield* suchePfad(gelesen.von, gelesen.nach, freischaltungen));
    return { text: weg ? KEIN_FAHRDRAHT : KEIN_WEG };
  }
  // Erst der Plan, dann das Profil daraus: Auf einer langen Strecke dauert beides.
  if (gelesen) yield* sucheStreckenplan(gelesen, freischaltungen);
  yield;
  holeStreckenprofil(ganzerName, freischaltungen);
  yield;
  const strecke = spiel.ladePlanstrecke(ganzerName);
  yield;
  return strecke ? yield* pruefeHindernisAuf(fahrt, strecke, fristMs, merkeDauerMs) : { text: KEIN_WEG };
}

/** Zwei Fahrten: mit der Ware ans Ziel, und vorher mit leeren Wagen zum Werk, falls der Zug nicht dort steht. */
function* pruefeFahrten(spiel: Spiel, auftrag: Auftragsfahrt): Generator<void, Wegantwort> {
  const { von, ziel, fristMs } = auftrag;
  const geladen = spiel.laufenderWarenAuftrag(auftrag.id) !== undefined;
  const { leer, voll } = geladen ? { leer: spiel.zustand, voll: spiel.zustand } : beladeProbe(spiel, auftrag);
  const ab = fahrtBeginn(spiel, auftrag);
  const luftweg = { hindernis: null, hinwegMs: anfahrtH(ab, von, spiel.eigenschaften.max_speed_kmh) * STUNDE_MS };
  if (antworte(spiel, auftrag, luftweg) === ZU_SPAET) return { ...luftweg, hindernis: ZU_SPAET };
  const weg = planeProbefahrt(spiel, streckenName(von, ziel), { zustand: voll, inStunden: anfahrtH(ab, von) });
  const hin = ab === von ? null : planeProbefahrt(spiel, streckenName(ab, von), { zustand: leer });
  yield;
  const hindernis = yield* pruefeWeg(spiel, weg, fristMs);
  let hinwegMs = 0;
  if (!hin || (hindernis && !hindernis.nurBeiNaesse)) return { hindernis, hinwegMs };
  const hinweg = yield* pruefeWeg(spiel, hin, Number.POSITIVE_INFINITY, (dauerMs) => {
    hinwegMs = dauerMs + AUFENTHALT_MS;
  });
  if (!hinweg || (hindernis && hinweg.nurBeiNaesse)) return { hindernis, hinwegMs };
  return { hindernis: { ...hinweg, text: `Schon der Weg zum Werk – ${hinweg.text}` }, hinwegMs };
}

/** So lange dauert es noch, bis er zum Werk aufbrechen kann: anheizen oder erst am Ziel ankommen. */
function bisAufbruchMs(spiel: Spiel): number {
  const { zustand, strecke, eigenschaften } = spiel;
  if (spiel.bahnhofHier()) return zustand.zugMotorAn ? 0 : 1000 * rechneStartDauerS(zustand, eigenschaften);
  const restM = strecke.baugleis ? zustand.streckePositionM : strecke.zielM - zustand.streckePositionM;
  return (Math.max(0, restM) / 1000 / ANKUNFT_KMH) * STUNDE_MS;
}

const hatZeit = (spiel: Spiel, auftrag: Auftragsort): boolean =>
  stehtDort(spiel, auftrag) || spiel.laufenderWarenAuftrag(auftrag.id) !== undefined;

/** Angenommen wird ein Auftrag nur an seinem Tag. Der rückt näher, ohne dass jemand neu rechnet. */
function antworte(spiel: Spiel, auftrag: Auftragsort, antwort: Wegantwort): Weghindernis | null {
  if (hatZeit(spiel, auftrag)) return antwort.hindernis;
  const amWerkMs = Date.now() + bisAufbruchMs(spiel) + antwort.hinwegMs;
  return amWerkMs < rechneNaechstenTag(mittagDesTages(auftrag.tag)) ? antwort.hindernis : ZU_SPAET;
}

/** Warum der Zug mit diesem Auftrag nicht ankäme, in Schritten; null: er kommt gut an. */
export function* pruefeAuftragsweg(spiel: Spiel, auftrag: Auftragsfahrt): Generator<void, Weghindernis | null> {
  const merk = merkeFrage(spiel, auftrag);
  const { frage } = merk;
  const bisher = bekannterAuftragsweg(spiel, auftrag) ?? null;
  if (merk.beantwortet === frage) return bisher;
  // Einmal unterwegs, sagt die Karte, wie es weitergeht; der Auftrag behält seine letzte Antwort.
  const laeuft = spiel.laufenderWarenAuftrag(auftrag.id) !== undefined;
  if (laeuft && !stehtDort(spiel, auftrag)) return bisher;
  const antwort = yield* pruefeFahrten(spiel, auftrag);
  // Solange hier gerechnet wurde, kann eine jüngere Frage schon beantwortet sein. Was nur zu spät schien, ist noch nicht
  // geprüft: Kommt der Zug doch eher an, wird dieselbe Frage wieder gestellt.
  const beantwortet = antwort.hindernis === ZU_SPAET ? undefined : frage;
  if (merk.beantwortet !== merk.frage) Object.assign(merk, { antwort, beantwortet });
  return antworte(spiel, auftrag, antwort);
}

function auftragsweg(spiel: Spiel, auftrag: Auftragsfahrt): Weghindernis | null {
  return rechneDurch(pruefeAuftragsweg(spiel, auftrag));
}

/** Bleibt dasselbe Objekt, solange die Antwort dieselbe ist. */
const auftragsfrage = (spiel: Spiel, auftrag: Auftragsfahrt): object => merkeFrage(spiel, auftrag).frage;

/** Die letzte Antwort, ohne zu rechnen; undefined, solange noch niemand den Weg geprüft hat. */
function bekannterAuftragsweg(spiel: Spiel, auftrag: Auftragsort): Weghindernis | null | undefined {
  const antwort = spiel.auftragswegMerk.get(auftrag.id)?.antwort;
  const weg = antwort && antworte(spiel, auftrag, antwort);
  // Wer trotzdem am Werk ist, kam nicht zu spät.
  return weg === ZU_SPAET && hatZeit(spiel, auftrag) ? undefined : weg;
}

export const auftragswegMethoden = { auftragsweg, auftragsfrage, bekannterAuftragsweg };
