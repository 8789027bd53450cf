// Wie lange der Zug für eine Strecke braucht: eine rasche Fahrt als ein Punkt, mit dem Dampf, den der Kessel hergibt, oder
// der Zeit, in der eine elektrische Lok abkühlt, und dem Tempo, auf das ihn sein Lokführer bremst.
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import type { Elektroantrieb } from "../../zug/lok/elektro.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { rechneZugMasseKg, type Zugdaten } from "../bremse/bremsvermoegen.ts";
import { FAHRWEISEN, rechneWunschbeschleunigung } from "../lokfuehrer/fahrweisen.ts";
import { findeProfilStueck, holeSteigungsprofil, type Pruefstrecke, rechneStreckenziel } from "./fahrtprofil.ts";
import { erstelleProbeantrieb } from "./probeantrieb.ts";
import { fehltJeDampf, Probekessel } from "./probekessel.ts";
import {
  erstelleZugkraft,
  LANGSAMSTES_M_JE_S,
  PLAN_SCHRITT_M,
  rechneHemmungN,
  rechneVolleZugkraftN,
} from "./streckenpruefung.ts";
import { planeTempo, type Tempovorgabe, ZELLEN_JE_SCHRITT } from "./tempoplan.ts";

const HALT_S = 60;
/** Auf langen Strecken rechnet er gröber, damit die Karte nicht wartet. */
const ZELLEN_HOECHSTENS = 15_000;

/** Was die Fahrzeit außer Zug und Strecke bestimmt */
export interface Probenplan extends Tempovorgabe {
  haltePunkte?: readonly number[];
  /** Hier kommt er zum Stehen und fährt gleich weiter. */
  wendenM?: readonly number[];
  vonM?: number;
  bisM?: number;
  startTempoMs?: number;
  /** der Antrieb einer elektrischen Lok, als wäre er neu; fehlt, wo sie nie zu heiß wird */
  elektro?: Elektroantrieb;
}

/** Fahrzeit in s mit Halten, von eigener Hand; null, wenn der Zug unterwegs stecken bleibt. */
export function schaetzeFahrzeit(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  hoechstKmh: number,
  haltePunkte: readonly number[] = [],
  vonM = 0,
  bisM = rechneStreckenziel(strecke),
  startTempoMs = 0,
): number | null {
  return rechneDurch(fahreProbe(lok, zugdaten, strecke, { hoechstKmh, haltePunkte, vonM, bisM, startTempoMs }));
}

/** Wie `schaetzeFahrzeit`, in Schritten und mit dem, der fährt. */
export function* fahreProbe(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  plan: Probenplan,
): Generator<void, number | null> {
  const { haltePunkte = [], wendenM = [], vonM = 0, bisM = rechneStreckenziel(strecke), startTempoMs = 0 } = plan;
  if (bisM <= vonM) return 0;
  const masseKg = rechneZugMasseKg(lok, zugdaten);
  const kraft = erstelleZugkraft(lok, zugdaten, strecke, 1);
  const zellen = Math.min(ZELLEN_HOECHSTENS, Math.max(1, Math.ceil((bisM - vonM) / PLAN_SCHRITT_M)));
  const zelleM = (bisM - vonM) / zellen;
  const alsZellen = (orteM: readonly number[]) =>
    new Set(orteM.filter((m) => m > vonM && m < bisM - zelleM).map((m) => Math.round((m - vonM) / zelleM)));
  const wartet = alsZellen(haltePunkte);
  const halte = alsZellen([...haltePunkte, ...wendenM]);
  const { darfV2, zielV2, weitWeg } = yield* planeTempo(lok, zugdaten, strecke, plan, {
    kraft,
    vonM,
    zellen,
    zelleM,
    halte,
  });

  const weise = plan.fahrer && FAHRWEISEN[plan.fahrer.fahrweise];
  const kessel = fehltJeDampf(lok) ? new Probekessel(lok, zugdaten.lokFaktor, true) : undefined;
  const antrieb = plan.elektro && erstelleProbeantrieb(lok, plan.elektro);
  const maschine = kessel ?? antrieb;
  const profil = holeSteigungsprofil(strecke);
  let bremst = false;
  let zeitS = 0;
  let v2 = Math.min(darfV2[0], startTempoMs ** 2);
  for (let i = 0; i < zellen; i++) {
    if (i % ZELLEN_JE_SCHRITT === 0) yield;
    if (wartet.has(i)) {
      zeitS += HALT_S;
      maschine?.ziehe(0, 0, HALT_S);
    }
    const m = vonM + i * zelleM;
    const hoechstN = kraft.hoechstN(m);
    const promille = findeProfilStueck(profil, m)?.promille ?? 0;
    const tempoMs = Math.sqrt(v2);
    const stelle = { m, endeM: m + zelleM, promille, tempoMs, hoechstN };
    const hemmtN = rechneHemmungN(lok, zugdaten, strecke, masseKg, stelle);
    const rechneZugN = () =>
      maschine
        ? Math.min(hoechstN, maschine.hoechstN(Math.max(tempoMs, LANGSAMSTES_M_JE_S), hoechstN))
        : rechneVolleZugkraftN(lok, stelle);
    let zugN = rechneZugN();
    let vollV2 = v2 + (2 * (zugN - hemmtN) * zelleM) / masseKg;
    if (antrieb && vollV2 < LANGSAMSTES_M_JE_S ** 2) {
      zeitS += antrieb.kuehleAb();
      zugN = rechneZugN();
      vollV2 = (2 * (zugN - hemmtN) * zelleM) / masseKg;
    }
    if (vollV2 < LANGSAMSTES_M_JE_S ** 2) {
      // Fehlt ihm nur der Dampf, kriecht er weiter, bis der Druck wieder reicht.
      if (!kessel || hoechstN <= hemmtN) return null;
      vollV2 = LANGSAMSTES_M_JE_S ** 2;
    }
    const fehlendMs = Math.sqrt(darfV2[i + 1]) - tempoMs;
    const willV2 =
      weise && fehlendMs > 0
        ? v2 + 2 * rechneWunschbeschleunigung(weise, fehlendMs) * zelleM
        : Number.POSITIVE_INFINITY;
    let danachV2 = Math.min(darfV2[i + 1], vollV2, willV2);
    const zumZielV2 = zielV2[i + 1];
    bremst =
      zumZielV2 > 0 && zumZielV2 < darfV2[i + 1] && (danachV2 === darfV2[i + 1] || (bremst && zumZielV2 === zielV2[i]));
    // Der Lokführer beginnt früh, weil er den Bremsen wenig zutraut; dann ist er bald so langsam, weit davor zu bald.
    if (v2 <= zumZielV2 && weitWeg[i + 1]) bremst = false;
    if (weise && bremst) danachV2 = Math.min(danachV2, Math.max(zumZielV2, v2 - 2 * weise.verzoegerung * zelleM));
    const dauerS = zelleM / Math.max(0.3, (tempoMs + Math.sqrt(danachV2)) / 2);
    zeitS += dauerS;
    if (maschine) {
      const genutztN = hemmtN + (masseKg * (danachV2 - v2)) / (2 * zelleM);
      maschine.ziehe(Math.min(zugN, Math.max(0, genutztN)), zelleM / dauerS, dauerS);
    }
    v2 = danachV2;
  }
  return zeitS;
}
