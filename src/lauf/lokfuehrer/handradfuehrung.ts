// Dreht für den Spieler am Handrad: so, dass der Lokführer jede Grenze einhält und am Halt auf wenige Meter genau steht.
// Gerechnet wird höchstens einmal in der Sekunde; dazwischen steht schon fest, wann sich das Soll ändert.
import { aufZehntel } from "../../zug/grund/zahlen.ts";
import {
  rechneAnhaltetempo,
  rechneAnhalteweg,
  rechneBremsweg,
  rechneBremswegZu,
  rechneEndtempo,
  rechneHorizontS,
  rechneLesezeitS,
  rechneReaktionszeitS,
  rechneZwischentempo,
  schaetzeVerzoegerung,
} from "./bremsbahn.ts";
import type { Fahrregler } from "./fahrregler.ts";
import { HALT_TOLERANZ_M, type Haltgrund, type Haltplan, type Zwang } from "./haltplan.ts";
import { rechnePendelKmh } from "./neuling.ts";

/** So lange gilt ein Soll höchstens, ohne neu gerechnet zu werden. */
export const HALT_NEULESEN_S = 1;
const HALT_STEHT_M_JE_S = 0.05;
/** Stufen, über die er sich dem Halt nähert */
const ANNAEHERUNG_KMH: readonly number[] = [30, 12];
const ANNAEHERUNG_ZURUECK_KMH: readonly number[] = [12];
const ANNAEHERUNG_ZUSCHLAG_M = 20;
const ZIEL_TOLERANZ_MS = 0.5 / 3.6;
const BESCHL_VORAUS_S = 3;
/** So rasch zieht eine elektrische Lok an, während ihr Lokführer noch liest, dass er schon wieder bremsen soll. */
const ELEKTRISCH_AN_MS2 = 0.5;
const BESCHL_GLAETTUNG_S = 0.5;
const LERN_MIN_BREMSWEG_M = 5;
const LERN_FAKTOR_MIN = 0.5;
const LERN_FAKTOR_MAX = 2;
/** So weit liegen die Kennungen der Stufen auseinander. */
const STUFEN_SCHLUESSEL_M = 1e7;
const GLEICHE_STELLE_M = 3;
const MERKE_HOECHSTENS = 40;
const PENDEL_BEZUG_KMH = 100;
/** Ist es noch so weit, und reichte der Weg doppelt, um wieder so viel schneller zu fahren, dann tut er es. */
const WIEDER_AB_M = 400;
const WIEDER_SCHNELLER_MS = 15 / 3.6;
/** Bliebe er so weit vor dem Halt stehen, obwohl er schon bremst, dann fährt er noch etwas heran. */
const ZU_KURZ_M = 20;

export interface Haltlauf {
  /** das Soll ist 0, bis der Zug steht */
  aufNull: boolean;
  radKmh?: number;
  gelesenKmh?: number;
  wartenS: number;
  /** Kennungen der Zwänge, für die schon gebremst wird oder die erreicht sind */
  angefangen: number[];
  erreicht: number[];
  vorherMs?: number;
  beschleunigung: number;
  /** gelernt: wirklicher zu geplantem Anhalteweg */
  nullFaktor: number;
  uhrS: number;
  stand: boolean;
  /** wo der Zug stehen soll, während er auf null bremst */
  haltBeiM?: number;
  nullAb?: { m: number; bremsM: number; leseM: number };
  vorStufe?: { k: number; ms: number }[];
  /** gemessene Bremsverzögerung; setzt der Aufrufer bei Zügen ohne Luftbremse */
  bremstA?: number;
}

export interface Haltbefehl {
  /** negativ: zurücksetzen */
  radKmh: number;
  /** woran der Zug steht */
  steht?: Haltgrund;
}

export function erzeugeHaltLauf(): Haltlauf {
  return {
    aufNull: false,
    wartenS: 0,
    angefangen: [],
    erreicht: [],
    beschleunigung: 0,
    nullFaktor: 1,
    uhrS: 0,
    stand: false,
  };
}

const istStelle = (a: number, b: number) => Math.abs(a - b) <= GLEICHE_STELLE_M;

function merke<T>(liste: T[], eintrag: T): void {
  liste.push(eintrag);
  if (liste.length > MERKE_HOECHSTENS) liste.shift();
}

function vergiss(lauf: Haltlauf, kennung: number): void {
  const andere = (k: number) => !istStelle(k, kennung);
  lauf.erreicht = lauf.erreicht.filter(andere);
  lauf.angefangen = lauf.angefangen.filter(andere);
  lauf.vorStufe = lauf.vorStufe?.filter(({ k }) => andere(k));
}

/** Was eine Rechnung über Plan und Zug wissen muss */
interface Blick {
  plan: Haltplan;
  lauf: Haltlauf;
  /** nur nachsehen: nichts merken, nichts lernen */
  probe: boolean;
  /** so lange liest der Lokführer noch */
  leseS: number;
  /** mit dem ihm eigenen Verzug gewonnenes Tempo */
  zuwachsMs: number;
}

interface Annaeherung {
  kennung: number;
  wegM: number;
  tempoMs: number;
  vorausMs: number;
  zielMs: number;
  obenMs?: number;
}

type Haltzwang = Zwang & { art: Haltgrund };
const istHaltzwang = (zwang: Zwang): zwang is Haltzwang => zwang.art !== "grenze";
const verzoegerungFuer = (plan: Haltplan, zwang: Zwang) => zwang.verzoegerung ?? plan.verzoegerung;
const vollBremseFuer = (plan: Haltplan, zwang: Zwang) => zwang.vollBremse ?? plan.vollBremse;

/** Ist er so weit vor einem Ziel schon so langsam, wird er noch einmal schneller: den Rest des Wegs schleicht er nicht. */
export const rechneWiederSchnellerAbM = (plan: Haltplan, zielMs: number, a: number, leseS: number): number =>
  Math.max(WIEDER_AB_M, 2 * rechneBremsweg(plan, zielMs + WIEDER_SCHNELLER_MS, zielMs, a, leseS));

/** Das Soll für einen Zwang; unendlich, solange er noch nicht drängt. */
function rechneZwangTempo({ plan, lauf, probe, leseS }: Blick, zwang: Zwang, an: Annaeherung): number {
  const { kennung, wegM, tempoMs, vorausMs, zielMs, obenMs } = an;
  const a = verzoegerungFuer(plan, zwang);
  const vollA = vollBremseFuer(plan, zwang);
  const erreiche = () => {
    if (!probe) merke(lauf.erreicht, kennung);
    return zielMs;
  };
  if (lauf.erreicht.some((k) => istStelle(k, kennung))) {
    // Hinter einem steilen Stück bremst er wieder besser.
    if (probe || wegM < rechneWiederSchnellerAbM(plan, zielMs, a, leseS)) return zielMs;
    vergiss(lauf, kennung);
  }

  const angefangen = lauf.angefangen.some((k) => istStelle(k, kennung));
  const bremstJetztA = Math.min(0, lauf.beschleunigung);
  if (tempoMs <= zielMs + ZIEL_TOLERANZ_MS) {
    const liestNochMs = plan.haeltTempo ? leseS * ELEKTRISCH_AN_MS2 : 0;
    const bald =
      Math.max(vorausMs, zielMs + 2 * ZIEL_TOLERANZ_MS) +
      Math.max(0, lauf.beschleunigung) * BESCHL_VORAUS_S +
      liestNochMs;
    const nah = wegM <= rechneBremsweg(plan, bald, zielMs, a, leseS) + tempoMs * BESCHL_VORAUS_S;
    return angefangen || nah ? erreiche() : Number.POSITIVE_INFINITY;
  }
  const stufe = lauf.vorStufe?.find((s) => istStelle(s.k, kennung));
  if (stufe) {
    // Wird er unter der Stufe wieder schneller, trägt ihn die lösende Bremse nicht mehr bis ans Ziel.
    const sinkt = tempoMs >= stufe.ms || lauf.beschleunigung <= 0;
    return sinkt && tempoMs + bremstJetztA * leseS > zielMs + ZIEL_TOLERANZ_MS ? stufe.ms : erreiche();
  }

  const horizontS = rechneHorizontS(plan, leseS);
  const erwartetA = schaetzeVerzoegerung(plan, tempoMs, zielMs, vollA);
  if (!angefangen) {
    const kurz = obenMs !== undefined && obenMs > zielMs;
    if (kurz && tempoMs + Math.min(bremstJetztA, -erwartetA) * horizontS <= zielMs) {
      const mitteMs = Math.max(zielMs + ZIEL_TOLERANZ_MS, (zielMs + obenMs) / 2);
      const braucht = Math.max(
        rechneBremsweg(plan, vorausMs, zielMs, a, leseS),
        rechneBremswegZu(plan, vorausMs, zielMs, mitteMs, a, leseS),
      );
      return wegM > braucht ? Number.POSITIVE_INFINITY : erreiche();
    }
    if (wegM > rechneBremsweg(plan, vorausMs, zielMs, a, leseS)) return Number.POSITIVE_INFINITY;
    if (!probe) merke(lauf.angefangen, kennung);
  }

  const bremstA = angefangen ? Math.min(erwartetA, lauf.bremstA ?? Number.POSITIVE_INFINITY) : erwartetA;
  if (tempoMs + Math.min(bremstJetztA, -bremstA) * horizontS > zielMs) return rechneEndtempo(plan, zielMs);
  const laufendA = angefangen ? Math.max(bremstA, -bremstJetztA) : 0;
  const mitteMs = rechneZwischentempo(plan, tempoMs, zielMs, vollA, laufendA);
  if (mitteMs - zielMs < ZIEL_TOLERANZ_MS) return erreiche();
  if (!probe) {
    lauf.vorStufe ??= [];
    merke(lauf.vorStufe, { k: kennung, ms: mitteMs });
  }
  return mitteMs;
}

/** Nach dem Stillstand: war der Anhalteweg so lang wie geplant? */
function lerne(lauf: Haltlauf, frontM: number): void {
  lauf.aufNull = false;
  if (!lauf.nullAb) return;
  const { m, bremsM, leseM } = lauf.nullAb;
  if (bremsM > LERN_MIN_BREMSWEG_M && bremsM >= 2 * leseM) {
    const faktor = (lauf.nullFaktor * (Math.abs(frontM - m) - leseM)) / bremsM;
    lauf.nullFaktor = Math.min(LERN_FAKTOR_MAX, Math.max(LERN_FAKTOR_MIN, faktor));
  }
  lauf.nullAb = undefined;
}

const istUngelesen = (plan: Haltplan, lauf: Haltlauf) => plan.fehler > 0 && lauf.radKmh !== lauf.gelesenKmh;

/** Was er an früheren Halten gelernt hat; vor einem Signal hofft er nicht auf bessere Bremsen. */
const gelernterFaktor = ({ nullFaktor }: Haltlauf, art: Haltgrund) =>
  art === "signal" ? Math.max(1, nullFaktor) : nullFaktor;

/** Weg, solange er liest, und der Anhalteweg danach; er fährt dabei vielleicht noch schneller. */
function rechneHaltwege(blick: Blick, zwang: Haltzwang, nachMs: number, richtung: number) {
  const { plan, lauf, leseS } = blick;
  const { gelesenKmh } = lauf;
  const gelesenMs = gelesenKmh === undefined ? Number.POSITIVE_INFINITY : (gelesenKmh * richtung) / 3.6;
  const bezugKmh = plan.hoechstKmh || PENDEL_BEZUG_KMH;
  const pendelMs = rechnePendelKmh(plan.fehler, Math.abs(gelesenKmh ?? 0), bezugKmh) / 3.6;
  const zulegenA = Math.max(0, lauf.beschleunigung * richtung);
  const dannMs = Math.max(nachMs, Math.min(gelesenMs + pendelMs, nachMs + zulegenA * leseS));
  const zulegenS = zulegenA > 0 ? Math.min(leseS, (dannMs - nachMs) / zulegenA) : 0;
  return {
    dannMs,
    leseM: ((nachMs + dannMs) / 2) * zulegenS + dannMs * (leseS - zulegenS),
    bremsM: rechneAnhalteweg(plan, dannMs, vollBremseFuer(plan, zwang), zwang.art) * gelernterFaktor(lauf, zwang.art),
  };
}

/** Ob ihn vor einem Signal schon eine Grenze so weit bremst, dass er danach noch hält. */
function bremstSchonVorher({ plan, leseS }: Blick, signal: Haltzwang, frontM: number, tempoMs: number): boolean {
  const vollA = vollBremseFuer(plan, signal);
  return plan.zwaenge.some(({ art, beiM, zielKmh }) => {
    if (art !== "grenze" || beiM <= frontM || zielKmh / 3.6 >= tempoMs) return false;
    return beiM + rechneAnhalteweg(plan, zielKmh / 3.6, vollA, "signal") + (zielKmh / 3.6) * leseS <= signal.beiM;
  });
}

/** Tempo in Richtung des Halts, über die Stufen der Annäherung */
function rechneAnnaeherung(
  blick: Blick,
  zwang: Haltzwang,
  wegM: number,
  tempoMs: number,
  deckelMs: number,
  toleranzM: number,
  richtung: number,
): number {
  const { plan, lauf } = blick;
  const stufen = richtung < 0 ? ANNAEHERUNG_ZURUECK_KMH : ANNAEHERUNG_KMH;
  const vollA = vollBremseFuer(plan, zwang);
  const leseS = rechneLesezeitS(plan);
  const letzteMs = stufen[stufen.length - 1] / 3.6;
  const faktor = gelernterFaktor(lauf, zwang.art);
  const brauchtM =
    rechneAnhalteweg(plan, letzteMs, vollA, zwang.art) * faktor + letzteMs * leseS + ANNAEHERUNG_ZUSCHLAG_M;

  if (wegM <= brauchtM) {
    const haltbarMs = rechneAnhaltetempo(plan, wegM + toleranzM / 2, leseS, vollA, letzteMs, faktor, zwang.art);
    const ziel = Math.min(deckelMs, letzteMs, haltbarMs);
    const bisherMs = ((lauf.radKmh ?? 0) * richtung) / 3.6;
    // Ein neues Soll läse er erst nach Sekunden: er behält das alte, das ihn ebenso ans Ziel bringt.
    return leseS > 0 && bisherMs > ziel ? Math.min(bisherMs, deckelMs, letzteMs) : ziel;
  }

  const vorausMs = tempoMs + blick.zuwachsMs;
  const stufenziel = (i: number, bisM: number) =>
    rechneZwangTempo(blick, zwang, {
      kennung: zwang.beiM + STUFEN_SCHLUESSEL_M * i * richtung,
      wegM: wegM - bisM,
      tempoMs,
      vorausMs,
      zielMs: stufen[i] / 3.6,
    });
  const letzte = stufen.length - 1;
  let bisM = brauchtM;
  let ziel = deckelMs;
  let bremstNoch = false;
  for (let i = letzte - 1; i >= 0; i--) {
    const stufeMs = stufen[i] / 3.6;
    bisM +=
      rechneBremsweg(plan, stufeMs, stufen[i + 1] / 3.6, verzoegerungFuer(plan, zwang), leseS) + ANNAEHERUNG_ZUSCHLAG_M;
    const zielMs = wegM > bisM ? stufenziel(i, bisM) : stufeMs;
    if (wegM > bisM && zielMs < tempoMs && tempoMs > stufeMs + ZIEL_TOLERANZ_MS) bremstNoch = true;
    ziel = Math.min(ziel, zielMs);
  }
  // Solange er auf die Stufe davor bremst, drängt die letzte nicht: Sonst wäre er bald zu langsam und führe noch einmal an.
  return plan.haeltTempo && bremstNoch ? ziel : Math.min(ziel, stufenziel(letzte, brauchtM));
}

/** Wie weit vor einem Halt er auf welches Tempo herunter ist */
export function listeAnnaeherung(plan: Haltplan): { wegM: number; kmh: number }[] {
  const leseS = rechneLesezeitS(plan);
  let wegM = 0;
  let danachMs = 0;
  return ANNAEHERUNG_KMH.toReversed().map((kmh) => {
    const ms = kmh / 3.6;
    wegM += ANNAEHERUNG_ZUSCHLAG_M;
    if (danachMs > 0) wegM += rechneBremsweg(plan, ms, danachMs, plan.verzoegerung, leseS);
    else wegM += rechneAnhalteweg(plan, ms, plan.vollBremse) + ms * leseS;
    danachMs = ms;
    return { wegM, kmh };
  });
}

/** Das Soll für den ersten Halt voraus */
function rechneHaltZwang(
  blick: Blick,
  zwang: Haltzwang,
  frontM: number,
  tempoMs: number,
  hoechstMs: number,
  deckelMs: number,
): Haltbefehl {
  const { plan, lauf, probe } = blick;
  const abstandM = zwang.beiM - frontM;
  const toleranzM = zwang.art === "halt" ? (plan.toleranzM ?? HALT_TOLERANZ_M) : HALT_TOLERANZ_M;
  if (Math.abs(tempoMs) < HALT_STEHT_M_JE_S && Math.abs(abstandM) <= toleranzM) return { radKmh: 0, steht: zwang.art };

  const zurueck = abstandM < -toleranzM || (abstandM < 0 && tempoMs < -HALT_STEHT_M_JE_S);
  const richtung = zurueck ? -1 : 1;
  const wegM = abstandM * richtung;
  const nachMs = tempoMs * richtung;
  if (nachMs < -HALT_STEHT_M_JE_S) return { radKmh: 0 };

  const { dannMs, leseM, bremsM } = rechneHaltwege(blick, zwang, nachMs, richtung);
  const ungelesenM = istUngelesen(plan, lauf) ? dannMs * rechneLesezeitS(plan) : 0;
  // Am Fuß eines Gefälles greifen die Bremsen plötzlich besser, als er geplant hat.
  if (lauf.aufNull && !probe && nachMs > HALT_STEHT_M_JE_S && wegM > 2 * (leseM + bremsM) + ZU_KURZ_M) {
    lauf.aufNull = false;
    lauf.nullAb = undefined;
  }
  const mussHalten =
    nachMs > HALT_STEHT_M_JE_S &&
    wegM <= leseM + bremsM + ungelesenM &&
    !(zwang.art === "signal" && bremstSchonVorher(blick, zwang, frontM, nachMs));
  if (lauf.aufNull || mussHalten) {
    if (!probe) {
      const rollt = Math.abs(tempoMs) > HALT_STEHT_M_JE_S;
      if (!lauf.aufNull && rollt) lauf.nullAb = { m: frontM, bremsM, leseM };
      lauf.aufNull = rollt;
      lauf.haltBeiM = zwang.beiM;
    }
    return { radKmh: 0 };
  }
  const grenzeMs = zurueck ? Math.min(hoechstMs, ANNAEHERUNG_ZURUECK_KMH[0] / 3.6) : deckelMs;
  const ziel = rechneAnnaeherung(blick, zwang, wegM, nachMs, grenzeMs, toleranzM, richtung);
  return { radKmh: richtung * Math.max(0, ziel) * 3.6 };
}

/** Um so viel wird er noch schneller, bis die Bremsen greifen. Wer sein Tempo hält, wird es nur bis zu dem, das er las. */
function rechneZuwachsMs(plan: Haltplan, lauf: Haltlauf, tempoMs: number, leseS: number): number {
  const zuwachsMs = Math.max(0, lauf.beschleunigung) * rechneReaktionszeitS(plan, leseS);
  if (!plan.haeltTempo || lauf.gelesenKmh === undefined) return zuwachsMs;
  return Math.min(zuwachsMs, Math.max(0, lauf.gelesenKmh / 3.6 - tempoMs));
}

function rechneHaltSoll(plan: Haltplan, lauf: Haltlauf, frontM: number, tempoMs: number, probe = false): Haltbefehl {
  let hoechstMs = plan.hoechstRadKmh / 3.6;
  for (const { art, beiM, zielKmh } of plan.zwaenge) {
    if (art === "grenze" && beiM <= frontM) hoechstMs = Math.min(hoechstMs, zielKmh / 3.6);
  }
  if (!probe && Math.abs(tempoMs) < HALT_STEHT_M_JE_S) lerne(lauf, frontM);

  const lesezeitS = rechneLesezeitS(plan);
  const leseS = istUngelesen(plan, lauf) ? Math.max(0, lesezeitS - lauf.wartenS) : lesezeitS;
  const zuwachsMs = rechneZuwachsMs(plan, lauf, tempoMs, leseS);
  const blick: Blick = { plan, lauf, probe, leseS, zuwachsMs };

  let deckelMs = hoechstMs;
  for (const zwang of plan.zwaenge) {
    if (istHaltzwang(zwang)) return rechneHaltZwang(blick, zwang, frontM, tempoMs, hoechstMs, deckelMs);
    const { beiM, zielKmh, obenKmh } = zwang;
    if (beiM <= frontM) continue;
    const ziel = rechneZwangTempo(blick, zwang, {
      kennung: beiM,
      wegM: beiM - frontM,
      tempoMs,
      vorausMs: tempoMs + zuwachsMs,
      zielMs: zielKmh / 3.6,
      obenMs: obenKmh === undefined ? undefined : obenKmh / 3.6,
    });
    deckelMs = Math.min(deckelMs, ziel);
  }
  return { radKmh: Math.max(0, deckelMs) * 3.6 };
}

/** Wann das Soll wieder gerechnet werden muss: beim nächsten Wechsel, spätestens in einer Sekunde. */
function findeNaechsteUhr(
  plan: Haltplan,
  lauf: Haltlauf,
  frontM: number,
  tempoMs: number,
  dtS: number,
  radKmh: number,
): number {
  if (Math.abs(tempoMs) <= HALT_STEHT_M_JE_S) return HALT_NEULESEN_S;
  const a = lauf.beschleunigung;
  const bleibt = (t: number) => {
    const dortM = frontM + tempoMs * t + (a * t * t) / 2;
    return aufZehntel(rechneHaltSoll(plan, lauf, dortM, Math.max(0, tempoMs + a * t), true).radKmh) === radKmh;
  };
  if (bleibt(HALT_NEULESEN_S)) return HALT_NEULESEN_S;
  let unten = 0;
  let oben = HALT_NEULESEN_S;
  while (oben - unten > dtS) {
    const mitte = (unten + oben) / 2;
    if (bleibt(mitte)) unten = mitte;
    else oben = mitte;
  }
  return Math.max(dtS, oben);
}

/** Das Handrad für diesen Schritt. `fahrer`: was der Lokführer schon gelesen hat. */
export function rechneHaltTempo(
  plan: Haltplan,
  haltlauf: Haltlauf,
  frontM: number,
  tempoMs: number,
  dtS: number,
  fahrer?: Pick<Fahrregler, "gesehenKmh" | "wartenS" | "haltWegM">,
): Haltbefehl {
  const lauf = haltlauf;
  const leseS = rechneLesezeitS(plan);
  if (fahrer) {
    lauf.gelesenKmh = fahrer.gesehenKmh;
    lauf.wartenS = fahrer.wartenS;
  }
  if (lauf.vorherMs !== undefined) {
    const gemessen = (tempoMs - lauf.vorherMs) / dtS;
    lauf.beschleunigung += (gemessen - lauf.beschleunigung) * Math.min(1, dtS / BESCHL_GLAETTUNG_S);
  }
  lauf.vorherMs = tempoMs;
  lauf.uhrS -= dtS;
  const steht = Math.abs(tempoMs) < HALT_STEHT_M_JE_S;
  const geradeStehend = steht && !lauf.stand;
  lauf.stand = steht;

  const { radKmh: bisher } = lauf;
  let befehl: Haltbefehl = { radKmh: bisher ?? 0 };
  if (lauf.uhrS <= 0 || geradeStehend || bisher === undefined) {
    befehl = rechneHaltSoll(plan, lauf, frontM, tempoMs);
    befehl.radKmh = aufZehntel(befehl.radKmh);
    lauf.uhrS = befehl.steht ? HALT_NEULESEN_S : findeNaechsteUhr(plan, lauf, frontM, tempoMs, dtS, befehl.radKmh);
  }
  lauf.gelesenKmh ??= bisher ?? (steht && leseS > 0 ? 0 : befehl.radKmh);
  if (leseS > 0 && bisher !== undefined && bisher !== lauf.gelesenKmh) {
    const gleicheFahrt = befehl.radKmh !== 0 && Math.sign(befehl.radKmh) === Math.sign(bisher);
    if (gleicheFahrt && !befehl.steht) befehl.radKmh = bisher;
  }
  lauf.radKmh = befehl.radKmh;
  if (fahrer && lauf.aufNull && lauf.haltBeiM !== undefined) {
    fahrer.haltWegM = Math.max(0, (lauf.haltBeiM - frontM) * (tempoMs < 0 ? -1 : 1));
  }
  if (lauf.gelesenKmh === lauf.radKmh) lauf.wartenS = 0;
  else {
    lauf.wartenS += dtS;
    if (lauf.wartenS >= leseS) {
      lauf.gelesenKmh = lauf.radKmh;
      lauf.wartenS = 0;
    }
  }
  return befehl;
}
