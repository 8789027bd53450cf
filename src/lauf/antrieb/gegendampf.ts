// Gegendampf: liegt die Steuerung gegen die Fahrt, bremst die Dampfmaschine. Wann der Lokführer dazu greift und wie weit
// er den Regler dabei öffnet.
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { rechneBremsAnteil } from "../bremse/bremsauskunft.ts";
import { rechneTreibachsBremskraftN, rechneVolleBremskraftN } from "../bremse/bremswirkung.ts";
import { ERDBESCHLEUNIGUNG, type Kontext } from "../kontext.ts";
import type { Fahrregler } from "../lokfuehrer/fahrregler.ts";
import { type Fahrweisenwerte, HEBEL_ZEIT_S, REGEL_VERSTAERKUNG } from "../lokfuehrer/fahrweisen.ts";
import { GEGENDAMPF_SCHONT_BIS_KMH } from "../schaden/verschleiss.ts";
import { rechneHaftkraftN } from "./haftung.ts";
import { KURBEL_SPITZENFAKTOR } from "./kurbel.ts";
import { rechneReglerZeiten } from "./regler.ts";
import { GEGENDAMPF_VOLL_M_JE_S, rechneGegendampfGrenzeN } from "./zugkraft.ts";

const VOLLBREMSE_VOR_GEGENDAMPF_S = 2;
const AUS_S = 4;
const ABBAU_JE_S = 0.15;
const RUECK_JE_S = 1.5;
const KRIECH_M = 0.05;
const HALT_ZUSCHLAG = 0.05;
const ERSTE_OEFFNUNG = 0.3;
const VOLLE_BREMSE = 0.98;
/** Etwas Abstand zur Haftgrenze */
const HAFTUNG_GENUTZT = 0.97;
/** So weit über dem Soll geht der Zug durch: dann sind die Zylinder das kleinere Übel. */
const GEHT_DURCH_M_JE_S = 3 / 3.6;

/** Wie der Lokführer in diesem Schritt fährt, in der gewollten Richtung gesehen */
export interface Gegenlage {
  hebel: number;
  /** wo der Hebel bei voller Bremse liegt */
  vollHebel: number;
  vZielMs: number;
  /** das Handrad; `vZielMs` schwankt bei einem Neuling darum */
  sollMs: number;
  tempoMs: number;
  /** was zum Ziel fehlt, mit Vorausschau */
  fehlendMs: number;
  wunschA: number;
  steht: boolean;
  lahm: boolean;
}

function istTeuer({ zustand, eigenschaften }: Kontext): boolean {
  return !eigenschaften.gegendruckbremse && Math.abs(zustand.zugGeschwindigkeitMs) * 3.6 > GEGENDAMPF_SCHONT_BIS_KMH;
}

/** Ob die volle Bremse den Zug in dieser Neigung ohne Gegendampf hält. */
export function haeltDieBremse(kontext: Kontext): boolean {
  const { gesamtmasseKg, neigungswinkelGrad } = kontext.lauf;
  const hangabtriebN = gesamtmasseKg * ERDBESCHLEUNIGUNG * Math.abs(Math.sin((neigungswinkelGrad * Math.PI) / 180));
  return rechneVolleBremskraftN(kontext, 1) > hangabtriebN;
}

/**
 * So weit darf der Regler gegen die Fahrt aufgehen, ohne dass die Treibräder gleiten: die Klötze brauchen dieselbe
 * Haftung. Gleiten sie, bremsen Klotz und Maschine zusammen weniger als vorher eines allein.
 */
export function rechneGleitfreienRegler(kontext: Kontext): number {
  const freiN = HAFTUNG_GENUTZT * rechneHaftkraftN(kontext) - rechneTreibachsBremskraftN(kontext);
  const anteil = freiN / Math.max(1, KURBEL_SPITZENFAKTOR * rechneGegendampfGrenzeN(kontext));
  const tempoMs = Math.abs(kontext.zustand.zugGeschwindigkeitMs);
  return begrenze(anteil * Math.min(1, tempoMs / GEGENDAMPF_VOLL_M_JE_S));
}

function brauchtGegendampf(r: Fahrregler, lage: Gegenlage, teuer: boolean): boolean {
  const a = r.beschleunigung;
  const lange = r.vollGebremstS >= VOLLBREMSE_VOR_GEGENDAMPF_S;
  if (!(teuer ? lange && a > -0.01 : a > lage.wunschA - 0.02)) return false;
  if (lage.fehlendMs < -0.15 && lage.tempoMs > 0.5 && (lage.vZielMs > 0 || lange)) return true;
  return lage.vZielMs === 0 && lage.tempoMs > 0.25 && a > 0.01;
}

/** Ob ihn die Klötze allein nicht vor der Stelle halten, an der er stehen muss. */
function reichtDerWegNicht(r: Fahrregler, { vZielMs, tempoMs }: Gegenlage): boolean {
  if (vZielMs !== 0 || r.haltWegM === undefined || tempoMs < 0.5) return false;
  return r.beschleunigung > -(tempoMs ** 2) / (2 * Math.max(1, r.haltWegM));
}

function stelleNach(r: Fahrregler, lage: Gegenlage, wunschA: number, fastSteht: boolean, dtS: number): void {
  const { tempoMs, steht } = lage;
  let stell = begrenze(r.gegenStell + REGEL_VERSTAERKUNG * (r.beschleunigung - wunschA) * dtS);
  if (fastSteht) stell = Math.max(0, stell - dtS / HEBEL_ZEIT_S);
  if (tempoMs < -0.01) {
    stell = Math.max(0, stell - RUECK_JE_S * dtS);
    r.gegenHalt = Math.min(r.gegenHalt, stell);
  }
  r.gegenKriechM = steht ? Math.max(0, r.gegenKriechM + tempoMs * dtS) : 0;
  if (steht && tempoMs > 0.01 && r.gegenKriechM > KRIECH_M) {
    r.gegenHalt = Math.min(1, Math.max(r.gegenHalt, stell + HALT_ZUSCHLAG));
    stell = Math.max(stell, r.gegenHalt);
    r.gegenKriechM = 0;
  } else if (steht && tempoMs >= -0.01) {
    stell = Math.max(Math.min(stell, r.gegenHalt), stell - ABBAU_JE_S * dtS, 0);
  }
  r.gegenStell = stell;
  r.gegenNullS = stell <= 0 ? r.gegenNullS + dtS : 0;
}

function beginne(r: Fahrregler, zustand: Spielzustand): void {
  r.gegendampf = true;
  r.gegenGelegt = true;
  r.gegenFahrt = zustand.zugGeschwindigkeitMs >= 0 ? 1 : -1;
  r.gegenStell = ERSTE_OEFFNUNG;
  r.gegenNullS = 0;
  r.gegenHalt = 0;
  r.gegenKriechM = 0;
}

/** Beginnt, führt oder beendet den Gegendampf. Ergebnis: er lief schon, der Hebel gehört also auf volle Bremse. */
export function fuehreGegendampf(
  kontext: Kontext,
  r: Fahrregler,
  weise: Fahrweisenwerte,
  dtS: number,
  lage: Gegenlage,
): boolean {
  const { zustand, eigenschaften } = kontext;
  const teuer = istTeuer(kontext);
  const vollGebremst = lage.hebel <= VOLLE_BREMSE * lage.vollHebel;
  const liegtAn = rechneBremsAnteil(kontext) >= VOLLE_BREMSE * r.vollerGriff;
  r.vollGebremstS = vollGebremst && liegtAn ? r.vollGebremstS + dtS : 0;
  // Auf einem Gefälle, das die Bremsen nicht halten, liefe der Zug sonst bis zur Entgleisung davon.
  const zuWeit = r.vollGebremstS >= VOLLBREMSE_VOR_GEGENDAMPF_S && reichtDerWegNicht(r, lage);
  if (!r.gegendampf) {
    r.gegenNot = zuWeit || (lage.tempoMs > lage.sollMs + GEHT_DURCH_M_JE_S && brauchtGegendampf(r, lage, true));
  }
  const darf = zustand.zugMotorAn && !lage.lahm && (!teuer || weise.gegendampfMitSchaden || r.gegenNot === true);

  const vollHalt = lage.vZielMs === 0 && weise.anhaltenVoll && !teuer && r.haltWegM === undefined;
  const restS = r.beschleunigung < -0.05 ? lage.tempoMs / -r.beschleunigung : Number.POSITIVE_INFINITY;
  const fastSteht = vollHalt && (lage.tempoMs <= 0.5 || restS < rechneReglerZeiten(eigenschaften).zuS + HEBEL_ZEIT_S);

  if (!r.gegendampf) {
    const braucht = vollHalt ? !fastSteht : zuWeit || brauchtGegendampf(r, lage, teuer);
    if (darf && vollGebremst && braucht) beginne(r, zustand);
    return false;
  }
  // Über dem schonenden Tempo nur so viel, dass der Zug nicht schneller wird oder eben noch rechtzeitig hält.
  const sanftA = teuer && r.haltWegM === undefined ? Math.max(lage.wunschA, -0.03) : lage.wunschA;
  const wunschA = vollHalt && !fastSteht ? -10 : sanftA;
  // Was er sich beim Kriechen als nötig gemerkt hat, gilt nur, bis die Bremse den Zug allein hält.
  if (r.gegenHalt > 0 && Math.abs(lage.tempoMs) <= 0.01 && haeltDieBremse(kontext)) r.gegenHalt = 0;
  stelleNach(r, lage, wunschA, fastSteht, dtS);
  const a = r.beschleunigung;
  const ausgelaufen = r.gegenNullS >= AUS_S && (a < wunschA - 0.02 || (lage.steht && Math.abs(a) < 0.01));
  if (!darf || ausgelaufen || (lage.vZielMs > 0 && lage.fehlendMs > 0.3)) r.gegendampf = false;
  return true;
}
