// Wie der Lokführer bremst, als Rechnung: welchen Weg er von einem Tempo zum nächsten braucht und welches Soll ihn dazu
// bringt. Alles in m, s und m/s.
import { LOKFUEHRER_REAKTION_S } from "../../zug/personal/personal.ts";
import { BREMSHEBEL_JE_S, FAHRWEISEN, HEBEL_TOTZONE, HEBEL_ZEIT_S, LANGSAM_MS, VORAUS_MIN_S } from "./fahrweisen.ts";
import type { Haltgrund, Haltplan } from "./haltplan.ts";

const HEBEL_TOTZEIT_S = 0.5;
const HALBE_BREMSE = 0.5;
/** Ein Neuling plant mit so viel weniger Bremse. */
const NEULING_BREMS_ABSCHLAG = 0.3;
const MIN_ENDTEMPO_M_JE_S = 1 / 3.6;
const KLEINSTE_VERZOEGERUNG = 0.02;
const KLEINSTE_VOLLBREMSE = 0.05;
const ANHALTE_HALBIERUNGEN = 24;

export function rechneLesezeitS(plan: Pick<Haltplan, "fehler">): number {
  return LOKFUEHRER_REAKTION_S * plan.fehler;
}

/** Vom neuen Soll bis zur halben Bremse */
export function rechneReaktionszeitS(
  plan: Pick<Haltplan, "fehler" | "totzeitS">,
  leseS = rechneLesezeitS(plan),
): number {
  return leseS + HEBEL_TOTZEIT_S + (HEBEL_TOTZONE + HALBE_BREMSE) / BREMSHEBEL_JE_S + plan.totzeitS;
}

/** Bis eine laufende Verzögerung wieder enden kann */
export function rechneHorizontS(plan: Haltplan, leseS: number): number {
  return leseS + HALBE_BREMSE / BREMSHEBEL_JE_S + (plan.loesezeitS ?? 0);
}

function rechneZulaufS(plan: Haltplan): number {
  const vorausS = Math.max(VORAUS_MIN_S, (plan.loesezeitS ?? 0) + HEBEL_ZEIT_S);
  return FAHRWEISEN[plan.fahrweise].bremsZeitS + vorausS * (1 - plan.fehler);
}

/** Das Soll, auf das hin er mit seiner gewohnten Verzögerung dem Ziel zuläuft */
export function rechneEndtempo(plan: Haltplan, zielMs: number): number {
  return Math.max(MIN_ENDTEMPO_M_JE_S, zielMs - FAHRWEISEN[plan.fahrweise].verzoegerung * rechneZulaufS(plan));
}

/** Erst gleichmäßig gebremst, dann immer sanfter auf das Soll `endMs` zu; das Ziel `aufMs` liegt darüber. */
export function rechneBremswegZu(
  plan: Haltplan,
  vonMs: number,
  endMs: number,
  aufMs: number,
  a: number,
  leseS: number,
): number {
  if (vonMs <= aufMs) return 0;
  const wirksamA = Math.max(KLEINSTE_VERZOEGERUNG, a * (1 - NEULING_BREMS_ABSCHLAG * plan.fehler));
  const zulaufS = rechneZulaufS(plan);
  // Liegt das Ziel unter dem kleinsten Soll, fällt der sanfte Teil weg.
  const sanftAb = aufMs > endMs ? Math.min(vonMs, Math.max(aufMs, endMs + wirksamA * zulaufS)) : aufMs;
  let wegM = vonMs * rechneReaktionszeitS(plan, leseS);
  if (vonMs > sanftAb) wegM += (vonMs ** 2 - sanftAb ** 2) / (2 * wirksamA);
  if (sanftAb > aufMs) {
    wegM += zulaufS * (sanftAb - aufMs + endMs * Math.log((sanftAb - endMs) / (aufMs - endMs)));
  }
  return wegM;
}

export function rechneBremsweg(plan: Haltplan, vonMs: number, aufMs: number, a: number, leseS: number): number {
  return rechneBremswegZu(plan, vonMs, rechneEndtempo(plan, aufMs), aufMs, a, leseS);
}

export function rechneAnhalteweg(plan: Haltplan, tempoMs: number, vollBremse: number, art: Haltgrund = "halt"): number {
  if (tempoMs <= 0) return 0;
  // Ein Signal verzeiht keinen Meter: was der Plan davor den Bremsen zutraut, gilt.
  const vollA = art === "signal" ? vollBremse : Math.max(KLEINSTE_VOLLBREMSE, vollBremse);
  const { anhalten, anhaltenVoll } = FAHRWEISEN[plan.fahrweise];
  const totM = tempoMs * (HEBEL_TOTZEIT_S + plan.totzeitS);
  if (anhaltenVoll) return tempoMs ** 2 / (2 * vollA) + totM;
  const a = Math.min(anhalten, vollA);
  const sanftAb = Math.max(LANGSAM_MS, 4 * a);
  const sanftMs = Math.min(tempoMs, sanftAb);
  const schlussMs = Math.min(tempoMs, LANGSAM_MS);
  return (tempoMs ** 2 - sanftMs ** 2) / (2 * a) + 4 * (sanftMs - schlussMs) + schlussMs ** 2 / (2 * vollA) + totM;
}

/** Höchstes Tempo bis `obenMs`, aus dem er auf `wegM` noch hält */
export function rechneAnhaltetempo(
  plan: Haltplan,
  wegM: number,
  leseS: number,
  vollBremse: number,
  obenMs: number,
  faktor: number,
  art: Haltgrund,
): number {
  if (wegM <= 0) return 0;
  let unten = 0;
  let oben = obenMs;
  for (let i = 0; i < ANHALTE_HALBIERUNGEN; i++) {
    const mitte = (unten + oben) / 2;
    if (mitte * leseS + rechneAnhalteweg(plan, mitte, vollBremse, art) * faktor <= wegM) unten = mitte;
    else oben = mitte;
  }
  return unten;
}

/** Wie stark er voraussichtlich bremst, wenn das Ziel verlangt wird */
export function schaetzeVerzoegerung(plan: Haltplan, tempoMs: number, zielMs: number, hoechstens: number): number {
  const { verzoegerung, bremsZeitS } = FAHRWEISEN[plan.fahrweise];
  return Math.max(0, Math.min(verzoegerung, (tempoMs - rechneEndtempo(plan, zielMs)) / bremsZeitS, hoechstens));
}

/** Ein Neuling mit trägen Bremsen zielt erst etwas zu hoch, sonst trüge ihn das Lösen unter das Ziel. */
export function rechneZwischentempo(
  plan: Haltplan,
  tempoMs: number,
  zielMs: number,
  vollBremse: number,
  a0: number,
): number {
  const { verzoegerung, bremsZeitS } = FAHRWEISEN[plan.fahrweise];
  const loesenS = (plan.loesezeitS ?? 0) + HEBEL_ZEIT_S;
  const laengerS = loesenS > VORAUS_MIN_S ? loesenS * plan.fehler : 0;
  if (laengerS <= 0 || tempoMs <= zielMs) return zielMs;
  const hoechstA = Math.min(verzoegerung, Math.max(KLEINSTE_VOLLBREMSE, vollBremse));
  const f = laengerS / bremsZeitS;
  let mitte = (zielMs + tempoMs * f) / (1 + f);
  if ((tempoMs - mitte) / bremsZeitS > hoechstA) mitte = zielMs + hoechstA * laengerS;
  return Math.min(tempoMs, Math.max(mitte, zielMs + a0 * laengerS));
}
