// Wie der Lokführer eine elektrische Lok fährt: Anlassstufen einzeln hoch, den Umrichter auf sein Tempo, und beides
// nur, solange Wicklung und Anlasser nicht zu heiß sind.
import { begrenze } from "../../zug/grund/zahlen.ts";
import {
  anlassStufen,
  type Elektroantrieb,
  gangTempoMs,
  KALTER_ANTRIEB,
  NENN_SCHLUPF,
  stromAnteil,
  stufenKraftN,
  UMRICHTER_RAMPE_MS,
} from "../../zug/lok/elektro.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { holeElektroGang, rechneElektroBremskraftN } from "../antrieb/elektroantrieb.ts";
import { rechneHaftkraftMitSandN } from "../antrieb/haftung.ts";
import { rechneVolleBremskraftN } from "../bremse/bremswirkung.ts";
import type { Kontext } from "../kontext.ts";
import type { Fahrregler } from "./fahrregler.ts";
import type { Fahrweise } from "./fahrweisen.ts";

/** So weit über das Gangtempo zielt er, damit der Antrieb auf der letzten Stufe bleibt. */
const UEBER_GANG = 1.03;
const EIN_ABSTAND_MS = 2 / 3.6;
const WICKLUNG_GRENZE = 1;
const WICKLUNG_RUECK = 0.15;
const ANLASSER_HEISS_AN = 0.85;
const ANLASSER_HEISS_AUS = 0.5;
/** Langsamer als so hält er den Zug fest, während der Antrieb abkühlt. */
const HALTEN_UNTER_MS = 5 / 3.6;
const STUFE_TAKT_S: Readonly<Record<Fahrweise, number>> = { 1: 2, 2: 1.2, 3: 0.6 };
const STUFE_KRAFT_ANTEIL: Readonly<Record<Fahrweise, number>> = { 1: 0.9, 2: 0.95, 3: 1 };
const STUFE_GLEICH_ANTEIL = 0.995;
const VOLLSTUFE_ANTEIL = 0.9;
/** Mit weniger Kraft lohnt die letzte Stufe nicht, dann lieber warten. */
const VOLLSTUFE_MIN_ANTEIL = 0.5;
const UMRICHTER_MIN_SOLL = 0.001;
/** Etwas Abstand zu der Kraft, bei der die Räder durchdrehen, und zu dem Strom, bei dem die Sicherung schmilzt */
const HAFTUNG_GENUTZT = 0.99;
const STROM_HOECHSTENS = 2.45;

export function rechneElektroZielMs(eigenschaften: Lokmodell, zustand: Spielzustand, zielMs: number): number {
  const { elektro } = eigenschaften;
  if (!elektro) return zielMs;
  const gangMs = gangTempoMs(elektro, holeElektroGang(zustand) ?? 0);
  return zielMs >= gangMs * (1 - NENN_SCHLUPF) ? gangMs * UEBER_GANG : zielMs;
}

/** Was er vom Antrieb weiß, wenn er die Stufe wählt */
export type Antriebsblick = Pick<Fahrregler, "elektroStufe" | "elektroKuehlt" | "elektroAnlasserHeiss">;

export function pruefeElektroWaerme(fahrregler: Antriebsblick, zustand: Pick<Spielzustand, "elektroWaerme">): void {
  const { wicklung, anlasser } = zustand.elektroWaerme ?? KALTER_ANTRIEB;
  if (wicklung >= WICKLUNG_GRENZE) fahrregler.elektroKuehlt = true;
  else if (wicklung <= WICKLUNG_GRENZE - WICKLUNG_RUECK) fahrregler.elektroKuehlt = false;
  if (anlasser >= ANLASSER_HEISS_AN) fahrregler.elektroAnlasserHeiss = true;
  else if (anlasser <= ANLASSER_HEISS_AUS) fahrregler.elektroAnlasserHeiss = false;
}

function schalteAus(fahrregler: Fahrregler, wartet: boolean): number {
  fahrregler.elektroStufe = 0;
  fahrregler.elektroWartet = wartet;
  return 0;
}

/** Die niedrigste Stufe mit wenigstens `kraftN` */
function findeStufe(elektro: Elektroantrieb, gang: number, tempoMs: number, kraftN: number, hoechste: number): number {
  for (let k = 1; k < hoechste; k++) if (stufenKraftN(elektro, gang, k, tempoMs) >= kraftN) return k;
  return hoechste;
}

/** Die Stufe, auf die er hinauswill; 0: warten, bis der Anlasser kühler ist. */
export function waehleZielstufe(
  elektro: Elektroantrieb,
  gang: number,
  fahrregler: Antriebsblick,
  tempoMs: number,
  fahrweise: Fahrweise,
): number {
  const stufen = anlassStufen(elektro);
  let besteN = Number.NEGATIVE_INFINITY;
  let wahl = 1;
  for (let k = 1; k <= stufen; k++) {
    const kraftN = stufenKraftN(elektro, gang, k, tempoMs);
    if (kraftN > besteN) {
      besteN = kraftN;
      wahl = k;
    }
  }
  const volleN = stufenKraftN(elektro, gang, stufen, tempoMs);
  wahl = findeStufe(elektro, gang, tempoMs, STUFE_GLEICH_ANTEIL * besteN, wahl);
  const gehalten = fahrregler.elektroStufe ?? 0;
  const amRand = gehalten === 0 || gehalten === stufen;
  if (wahl < stufen && amRand && volleN >= VOLLSTUFE_ANTEIL * besteN) wahl = stufen;
  const genuegsam = STUFE_KRAFT_ANTEIL[fahrweise];
  if (!fahrregler.elektroAnlasserHeiss) {
    if (genuegsam < 1) wahl = findeStufe(elektro, gang, tempoMs, genuegsam * besteN, stufen);
    return wahl;
  }
  if (wahl === stufen) return stufen;
  const schmilzt = stromAnteil(elektro, gang, stufen, volleN, tempoMs) > STROM_HOECHSTENS;
  return schmilzt || volleN < VOLLSTUFE_MIN_ANTEIL * besteN ? 0 : stufen;
}

/**
 * Dreht die gewählte Stufe auf glatter Schiene die Räder durch, zieht eine schwächere stärker. Gibt es keine, die greift
 * und die Sicherung schont, bleibt es bei der gewählten.
 */
export function nimmGreifende(
  elektro: Elektroantrieb,
  gang: number,
  tempoMs: number,
  gewaehlt: number,
  greiftN: number,
): number {
  if (stufenKraftN(elektro, gang, gewaehlt, tempoMs) <= greiftN) return gewaehlt;
  let greifende = 0;
  let besteN = 0;
  for (let k = 1; k <= anlassStufen(elektro); k++) {
    const kraftN = stufenKraftN(elektro, gang, k, tempoMs);
    const gehtNicht = kraftN > greiftN || stromAnteil(elektro, gang, k, kraftN, tempoMs) > STROM_HOECHSTENS;
    if (gehtNicht && greifende === 0) continue;
    // Jede weitere zöge schwächer und brauchte mehr Strom.
    if (gehtNicht || kraftN < besteN) break;
    greifende = k;
    besteN = kraftN;
  }
  return greifende || gewaehlt;
}

interface Tempolage {
  /** Tempo, dem er nachfährt */
  vZielMs: number;
  /** verlangtes Tempo */
  sZielMs: number;
  /** in der gewollten Richtung */
  tempoMs: number;
}

/** Stellung des Reglers, 0 bis 1 */
export function waehleAnlassStufe(
  kontext: Kontext,
  elektro: Elektroantrieb,
  fahrregler: Fahrregler,
  { vZielMs, sZielMs, tempoMs }: Tempolage,
  fahrweise: Fahrweise,
  dtS: number,
): number {
  const { zustand } = kontext;
  fahrregler.elektroWartet = false;
  pruefeElektroWaerme(fahrregler, zustand);
  if (fahrregler.elektroKuehlt) {
    fahrregler.elektroAn = false;
    return schalteAus(fahrregler, true);
  }
  const gang = holeElektroGang(zustand) ?? 0;
  const gangMs = gangTempoMs(elektro, gang);
  if (elektro.umrichter) {
    fahrregler.elektroAn = true;
    fahrregler.elektroStufe = 0;
    return begrenze(vZielMs / gangMs);
  }

  if (tempoMs >= vZielMs) fahrregler.elektroAn = false;
  else if (sZielMs > gangMs || tempoMs < vZielMs - EIN_ABSTAND_MS) fahrregler.elektroAn = true;
  if (!fahrregler.elektroAn) return schalteAus(fahrregler, false);

  const stufen = anlassStufen(elektro);
  if (tempoMs >= gangMs) {
    fahrregler.elektroStufe = stufen;
    fahrregler.elektroUhrS = 0;
    return 1;
  }
  const vorwaertsMs = Math.max(0, tempoMs);
  const gewollt = waehleZielstufe(elektro, gang, fahrregler, vorwaertsMs, fahrweise);
  if (gewollt === 0) return schalteAus(fahrregler, true);

  const greiftN = (HAFTUNG_GENUTZT * rechneHaftkraftMitSandN(kontext)) / kontext.lauf.lokFaktor;
  const wahl = nimmGreifende(elektro, gang, vorwaertsMs, gewollt, greiftN);
  let stufe = fahrregler.elektroStufe ?? 0;
  let uhrS = (fahrregler.elektroUhrS ?? 0) + dtS;
  if (wahl <= stufe || wahl !== gewollt) stufe = wahl;
  else if (stufe === 0 || uhrS >= STUFE_TAKT_S[fahrweise]) {
    stufe = stufe === 0 ? wahl : stufe + 1;
    uhrS = 0;
  }
  fahrregler.elektroStufe = stufe;
  fahrregler.elektroUhrS = uhrS;
  return stufe / stufen;
}

export interface Elektrolage extends Tempolage {
  /** Öffnung und Bremse, wie sie der Hebel verlangt; hier werden sie angepasst */
  regler: number;
  bremse: number;
  /** die Steuerung liegt in der gewollten Richtung und wird nicht umgelegt */
  bereit: boolean;
}

/** Bremst elektrisch, soweit es der Umrichter kann; den Rest tut die Klotzbremse. */
function bremseElektrisch(kontext: Kontext, elektro: Elektroantrieb, lage: Elektrolage, sollAnteil: number): void {
  const klotzN = rechneVolleBremskraftN(kontext, lage.bremse);
  const elektroN = Math.min(klotzN, rechneElektroBremskraftN(kontext));
  if (!(elektroN > 0)) return;
  const gangMs = gangTempoMs(elektro, holeElektroGang(kontext.zustand) ?? 0);
  const vollN =
    Math.min((elektro.anfahrkraft_kn ?? 0) * 1000, (elektro.stundenleistung_kw * 1000) / Math.max(lage.tempoMs, 0.1)) *
    (kontext.lauf.lokFaktor ?? 1);
  const soll = (lage.tempoMs - (UMRICHTER_RAMPE_MS * elektroN) / vollN) / gangMs;
  lage.regler = Math.min(1, sollAnteil, Math.max(UMRICHTER_MIN_SOLL, soll));
  lage.bremse *= 1 - elektroN / klotzN;
}

/** Macht aus Regler und Bremse des Hebels die Stellungen der elektrischen Lok. */
export function fahreElektrisch(
  kontext: Kontext,
  elektro: Elektroantrieb,
  fahrregler: Fahrregler,
  fahrweise: Fahrweise,
  dtS: number,
  lage: Elektrolage,
): void {
  pruefeElektroWaerme(fahrregler, kontext.zustand);
  const haeltTempo = elektro.umrichter === true && lage.vZielMs > 0 && lage.bereit;
  let sollAnteil = 1;
  if (lage.regler > 0 || haeltTempo) {
    lage.regler = waehleAnlassStufe(kontext, elektro, fahrregler, lage, fahrweise, dtS);
    if (haeltTempo && lage.regler > 0) sollAnteil = lage.regler;
  } else {
    fahrregler.elektroAn = false;
    schalteAus(fahrregler, false);
  }
  if (fahrregler.elektroWartet && lage.tempoMs < HALTEN_UNTER_MS) lage.bremse = 1;
  if (elektro.umrichter && lage.bremse > 0 && lage.bereit && lage.tempoMs > 0) {
    bremseElektrisch(kontext, elektro, lage, sollAnteil);
  }
}
