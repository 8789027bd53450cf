// Rote Signale an der Strecke: warten, bis sie fallen, oder die Strafe und die Untersuchung am nächsten Halt.

import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { bucheAusgabe } from "../../zug/statistik.ts";
import {
  ROT_ABSCHNITT_MS,
  ROT_ABSTAND_M,
  ROT_HOECHSTENS_S,
  rotEndeNachUhr,
  rotNachUhr,
  SIGNAL_GEDULDET_M,
  SIGNAL_WARTEBEREICH_M,
} from "../../zug/strecke/signale.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { markInEuro } from "../../zug/waren/tarif.ts";
import type { Laufzustand } from "../laufzustand.ts";

export const SIGNAL_STRAFE_EURO = Math.round(markInEuro(30));
export const UNTERSUCHUNG_JE_SIGNAL_S = 300;

const STEHT_BIS_M_JE_S = 1 / 3.6;
/** Weiter hinten liegende Signale hat der Zug auf dieser Fahrt nicht überfahren. */
const UEBERFAHREN_BIS_M = 400;

type Signalsegment = Streckensegment & { params: { signalOrt: string } };

const signaleJeListe = new WeakMap<readonly Streckensegment[], readonly Signalsegment[]>();

function listeSignale({ alleSegmente }: Strecke): readonly Signalsegment[] {
  let liste = signaleJeListe.get(alleSegmente);
  if (!liste) {
    liste = alleSegmente.filter((s): s is Signalsegment => s.type === "signal" && Boolean(s.params.signalOrt));
    signaleJeListe.set(alleSegmente, liste);
  }
  return liste;
}

/** Innerhalb eines Abschnitts steht das Signal fest: gewürfelt wird nur, wenn ein neuer beginnt. */
const standJeOrt = new Map<string, { rotS: number; bisMs: number }>();

/** Einmal je Schritt gelesen: eine lange Strecke hat Hunderte Signale. */
let jetztMs = 0;

function rotJetzt(ort: string): number {
  let stand = standJeOrt.get(ort);
  if (!stand || jetztMs >= stand.bisMs || jetztMs < stand.bisMs - ROT_ABSCHNITT_MS) {
    stand = { rotS: rotNachUhr(ort, jetztMs), bisMs: rotEndeNachUhr(ort, jetztMs) };
    standJeOrt.set(ort, stand);
  }
  return stand.rotS;
}

/** Nach einem Neuladen der Seite gilt, was der Zug schon gesehen hat; was hinter ihm liegt, ist frei. */
function beginneStrecke(zustand: Spielzustand, lauf: Laufzustand, strecke: Strecke, spitzeM: number): void {
  const gespeichert = zustand.festeSignale;
  const neuGeladen = lauf.signalStrecke === undefined && gespeichert?.strecke === strecke.name;
  if (neuGeladen) lauf.signalWartenS = gespeichert.gewartetS ?? 0;
  const orte = { ...(neuGeladen ? gespeichert.orte : lauf.festeSignale) };
  for (const { start, params } of listeSignale(strecke)) if (start < spitzeM) orte[params.signalOrt] = 0;
  lauf.signalStrecke = strecke.name;
  lauf.festeSignale = orte;
  zustand.festeSignale = { strecke: strecke.name, orte };
}

function bestrafe(zustand: Spielzustand): void {
  const euro = Math.min(SIGNAL_STRAFE_EURO, Math.max(0, zustand.spielerGeldEuro));
  zustand.spielerGeldEuro -= euro;
  bucheAusgabe(zustand.statistik, euro);
  zustand.untersuchungSignale += 1;
}

/** Stellt alle Signale und bestraft, wer eines überfuhr. Gibt das nächste zurück, das Halt zeigt. */
function stelleSignale(
  zustand: Spielzustand,
  lauf: Laufzustand,
  strecke: Strecke,
  spitzeM: number,
  rotFuer: (ort: string) => number,
): Signalsegment | undefined {
  const feste = lauf.festeSignale!;
  const signale = listeSignale(strecke);
  let naechstes: Signalsegment | undefined;
  for (let i = 0; i < signale.length; i++) {
    const signal = signale[i];
    const { start, params } = signal;
    let rotS = feste[params.signalOrt];
    if (rotS === undefined) {
      rotS = rotFuer(params.signalOrt);
      if (rotS > 0 && (zustand.signaleFreiBis?.[params.signalOrt] ?? 0) > jetztMs) rotS = 0;
      if (Math.abs(start - zustand.streckePositionM) <= ROT_ABSTAND_M) feste[params.signalOrt] = rotS;
    }
    params.zeigtHalt = rotS > 0 && !lauf.freigegebeneSignale.includes(start);
    if (rotS > 0) params.wartenS = rotS;
    if (!params.zeigtHalt) continue;
    const voraus = start - spitzeM;
    if (voraus < -SIGNAL_GEDULDET_M) {
      if (voraus > -UEBERFAHREN_BIS_M) {
        lauf.freigegebeneSignale.push(start);
        bestrafe(zustand);
      }
    } else if (!naechstes || start < naechstes.start) naechstes = signal;
  }
  return naechstes;
}

/** Wer davor hält und lange genug wartet, bekommt freie Fahrt. */
function warteVor(
  { start, params }: Signalsegment,
  zustand: Spielzustand,
  lauf: Laufzustand,
  spitzeM: number,
  dt: number,
): void {
  const rotS = params.wartenS || ROT_HOECHSTENS_S;
  lauf.signalHalt = params.name || "Signal";
  lauf.signalDistanzM = Math.abs(start - spitzeM);
  lauf.signalRotS = rotS;
  if (Math.abs(zustand.zugGeschwindigkeitMs) > STEHT_BIS_M_JE_S) {
    lauf.signalWartenS = 0;
    return;
  }
  if (lauf.signalDistanzM > SIGNAL_WARTEBEREICH_M) return;
  lauf.signalWartenS += dt;
  if (lauf.signalWartenS < rotS) return;
  lauf.freigegebeneSignale.push(start);
  // Auch im Spielstand: sonst stünde das Signal nach einem Neuladen wieder auf Halt.
  lauf.festeSignale![params.signalOrt] = 0;
  gibSignalFrei(zustand, params.signalOrt);
  params.zeigtHalt = false;
  lauf.signalHalt = "";
  lauf.signalWartenS = 0;
}

/** Läuft in jedem Fahrschritt: nach dem ersten legt er nichts mehr an. */
export function pruefeSignale(
  zustand: Spielzustand,
  lauf: Laufzustand,
  strecke: Strecke,
  dt: number,
  rotFuer: (ort: string) => number = rotJetzt,
): void {
  const spitzeM = zustand.streckePositionM + rechneZuglaenge(zustand) / 2;
  if (lauf.signalStrecke !== strecke.name || !lauf.festeSignale) beginneStrecke(zustand, lauf, strecke, spitzeM);
  jetztMs = Date.now();
  const naechstes = stelleSignale(zustand, lauf, strecke, spitzeM, rotFuer);
  if (naechstes) warteVor(naechstes, zustand, lauf, spitzeM, dt);
  else {
    lauf.signalHalt = "";
    lauf.signalDistanzM = 0;
    lauf.signalWartenS = 0;
    lauf.signalRotS = undefined;
  }
  if (zustand.festeSignale) zustand.festeSignale.gewartetS = lauf.signalWartenS || undefined;
}

/** Bis zum Ende des Abschnitts bleibt dieses Signal für jeden Zug frei. */
function gibSignalFrei(zustand: Pick<Spielzustand, "signaleFreiBis">, ort: string): void {
  const uhrMs = Date.now();
  const gueltig = Object.entries(zustand.signaleFreiBis ?? {}).filter(([, bisMs]) => bisMs > uhrMs);
  zustand.signaleFreiBis = { ...Object.fromEntries(gueltig), [ort]: rotEndeNachUhr(ort, uhrMs) };
}

/** Am Halt nimmt der Stationsvorstand die überfahrenen Signale auf; so lange gibt die Lok keine Kraft. */
export function starteUntersuchung(zustand: Pick<Spielzustand, "untersuchungSignale" | "untersuchungBisUnix">): void {
  if (!(zustand.untersuchungSignale > 0)) return;
  zustand.untersuchungBisUnix = holeUnixzeit() + zustand.untersuchungSignale * UNTERSUCHUNG_JE_SIGNAL_S;
  zustand.untersuchungSignale = 0;
}
