// Wie lange der Zug für eine Strecke braucht: eine rasche Fahrt als ein Punkt, mit dem Dampf, den der Kessel hergibt, und
// dem Tempo, auf das ihn sein Lokführer bremst.
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import {
  rechnePlanVerzoegerung,
  rechneZugMasseKg,
  rechneZugVerzoegerung,
  type Zugdaten,
} from "../bremse/bremsvermoegen.ts";
import { rechneLesezeitS } from "../lokfuehrer/bremsbahn.ts";
import { FAHRWEISEN, type Fahrweise, rechneWunschbeschleunigung } from "../lokfuehrer/fahrweisen.ts";
import { type Haltplan, rechneZielKmhUnterGrenze } from "../lokfuehrer/haltplan.ts";
import { listeAnnaeherung, rechneWiederSchnellerAbM } from "../lokfuehrer/handradfuehrung.ts";
import {
  findeProfilStueck,
  holeSteigungsprofil,
  holeTempoDeckel,
  type Pruefstrecke,
  rechneStreckenziel,
} from "./fahrtprofil.ts";
import { fehltJeDampf, Probekessel } from "./probekessel.ts";
import {
  erstelleZugkraft,
  LANGSAMSTES_M_JE_S,
  PLAN_SCHRITT_M,
  rechneHemmungN,
  rechneVolleZugkraftN,
  type Zugkraft,
} from "./streckenpruefung.ts";

/** Stärker bremst auch von Hand niemand, der es nicht eilig hat. */
const BREMS_A = 0.3;
const HALT_S = 60;
/** Auf langen Strecken rechnet er gröber, damit die Karte nicht wartet. */
const ZELLEN_HOECHSTENS = 15_000;
const ZELLEN_JE_SCHRITT = 1000;

/** Wer den Zug fährt; ohne ihn fährt er aus, was Lok, Bremsen und Grenzen erlauben. */
export interface Probefahrer {
  fehler: number;
  fahrweise: Fahrweise;
  /** des Zugs: Je näher daran, desto weiter pendelt ein Neuling. */
  zugKmh: number;
}

/** Was die Fahrzeit außer Zug und Strecke bestimmt */
export interface Probenplan {
  hoechstKmh: number;
  haltePunkte?: readonly number[];
  /** Hier kommt er zum Stehen und fährt gleich weiter. */
  wendenM?: readonly number[];
  /** Stücke, auf denen er langsamer bleibt; hier braucht auch ein Neuling keinen Abstand */
  langsam?: readonly { vonM: number; bisM: number; kmh: number }[];
  vonM?: number;
  bisM?: number;
  startTempoMs?: number;
  /** Haftung unter gebremsten Rädern; 1: trocken */
  bremsHaftung?: number;
  fahrer?: Probefahrer;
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

interface Probenzellen {
  kraft: Zugkraft;
  vonM: number;
  zellen: number;
  zelleM: number;
  halte: ReadonlySet<number>;
}

/** Je Zelle, als Quadrate von m/s */
interface Tempoplan {
  /** was alle Grenzen und der Weg erlauben, den der Zug davor zum Bremsen braucht */
  darfV2: Float64Array;
  /** das Tempo, auf das hin er hier schon bremsen muss */
  zielV2: Float64Array;
  /** 1: Bis dahin ist es so weit, dass er noch einmal schneller wird, wenn er schon so langsam ist. */
  weitWeg: Uint8Array;
}

const planeHalt = ({ fehler, fahrweise, zugKmh }: Probefahrer, verzoegerung: number, vollBremse: number): Haltplan => {
  const zug = { hoechstRadKmh: zugKmh, obenKmh: zugKmh, hoechstKmh: zugKmh, totzeitS: 0 };
  return { ...zug, zwaenge: [], verzoegerung, vollBremse, fahrweise, fehler };
};

function* planeTempo(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  { hoechstKmh, langsam = [], fahrer, bremsHaftung }: Probenplan,
  { kraft, vonM, zellen, zelleM, halte }: Probenzellen,
): Generator<void, Tempoplan> {
  const streckenV2 = holeTempoDeckel(strecke, zugdaten.laengeM ?? 0, zugdaten.kurvenFaktor ?? 1, lok);
  const unterGrenze = new Map<number, number>();
  const grenzeV2 = (m: number) => {
    const v2 = streckenV2(m);
    if (!fahrer || v2 === Number.POSITIVE_INFINITY) return v2;
    let ziel = unterGrenze.get(v2);
    if (ziel === undefined) {
      ziel = (rechneZielKmhUnterGrenze(3.6 * Math.sqrt(v2), fahrer.fehler, fahrer.zugKmh) / 3.6) ** 2;
      unterGrenze.set(v2, ziel);
    }
    return ziel;
  };
  const darfV2 = new Float64Array(zellen + 1);
  for (let i = 0; i < zellen; i++) {
    if (i % ZELLEN_JE_SCHRITT === 0) yield;
    const m = vonM + i * zelleM;
    const stangeV2 = kraft.aufZahnstange(m) ? kraft.zahnradV2 : Number.POSITIVE_INFINITY;
    darfV2[i] = halte.has(i) ? 0 : Math.min((hoechstKmh / 3.6) ** 2, stangeV2, grenzeV2(m));
  }
  const vollA = new Map<number, number>();
  const vollBremseBei = (promille: number) => {
    let a = vollA.get(promille);
    if (a === undefined) {
      a = rechneZugVerzoegerung(lok, zugdaten, promille, hoechstKmh, bremsHaftung);
      vollA.set(promille, a);
    }
    return a;
  };
  const bremseBei = (promille: number) =>
    fahrer
      ? rechnePlanVerzoegerung(fahrer.fahrweise, vollBremseBei(promille))
      : Math.min(BREMS_A, vollBremseBei(promille));
  const profil = holeSteigungsprofil(strecke);
  const bergabBei = (m: number) => Math.max(0, Math.round(-(findeProfilStueck(profil, m)?.promille ?? 0)));

  const vorHalten = [...halte, zellen].flatMap((halt) => {
    if (!fahrer) return [];
    const bisM = vonM + halt * zelleM;
    const promille = bergabBei(bisM - zelleM);
    const plan = planeHalt(fahrer, bremseBei(promille), vollBremseBei(promille));
    return listeAnnaeherung(plan).map(({ wegM, kmh }) => ({ vonM: bisM - wegM, bisM, kmh }));
  });
  for (const stueck of [...langsam, ...vorHalten]) {
    const ab = Math.max(0, Math.ceil((stueck.vonM - vonM) / zelleM));
    for (let i = ab; i < zellen && vonM + i * zelleM < stueck.bisM; i++) {
      darfV2[i] = Math.min(darfV2[i], (stueck.kmh / 3.6) ** 2);
    }
  }

  const zielV2 = new Float64Array(zellen + 1);
  const weitWeg = new Uint8Array(zellen + 1);
  const wiederAb = new Map<number, number>();
  const wiederAbM = (promille: number, v2: number) => {
    if (!fahrer) return Number.POSITIVE_INFINITY;
    const schluessel = 1000 * Math.round(36 * Math.sqrt(v2)) + promille;
    let wegM = wiederAb.get(schluessel);
    if (wegM === undefined) {
      const plan = planeHalt(fahrer, bremseBei(promille), vollBremseBei(promille));
      wegM = rechneWiederSchnellerAbM(plan, Math.sqrt(v2), plan.verzoegerung, rechneLesezeitS(plan));
      wiederAb.set(schluessel, wegM);
    }
    return wegM;
  };
  let steilstes = 0;
  let ziel = zellen;
  for (let i = zellen - 1; i >= 0; i--) {
    if (i % ZELLEN_JE_SCHRITT === 0) yield;
    // Wer selbst fährt, bremst bergab erst, wo es die Talstücke verlangen.
    const bergab = fahrer ? bergabBei(vonM + i * zelleM) : 0;
    const gebremstV2 = darfV2[i + 1] + 2 * bremseBei(Math.max(steilstes, bergab)) * zelleM;
    const bremst = gebremstV2 < darfV2[i];
    zielV2[i] = bremst ? zielV2[i + 1] : darfV2[i];
    if (bremst) darfV2[i] = gebremstV2;
    else ziel = i;
    steilstes = bremst ? Math.max(steilstes, bergab) : bergab;
    if (bremst && (ziel - i) * zelleM >= wiederAbM(steilstes, zielV2[i])) weitWeg[i] = 1;
  }
  return { darfV2, zielV2, weitWeg };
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
  const profil = holeSteigungsprofil(strecke);
  let bremst = false;
  let zeitS = 0;
  let v2 = Math.min(darfV2[0], startTempoMs ** 2);
  for (let i = 0; i < zellen; i++) {
    if (i % ZELLEN_JE_SCHRITT === 0) yield;
    if (wartet.has(i)) {
      zeitS += HALT_S;
      kessel?.ziehe(0, 0, HALT_S);
    }
    const m = vonM + i * zelleM;
    const hoechstN = kraft.hoechstN(m);
    const promille = findeProfilStueck(profil, m)?.promille ?? 0;
    const tempoMs = Math.sqrt(v2);
    const stelle = { m, endeM: m + zelleM, promille, tempoMs, hoechstN };
    const hemmtN = rechneHemmungN(lok, zugdaten, strecke, masseKg, stelle);
    const zugN = kessel
      ? Math.min(hoechstN, kessel.hoechstN(Math.max(tempoMs, LANGSAMSTES_M_JE_S)))
      : rechneVolleZugkraftN(lok, stelle);
    let vollV2 = v2 + (2 * (zugN - hemmtN) * zelleM) / masseKg;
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
    if (kessel) {
      const genutztN = hemmtN + (masseKg * (danachV2 - v2)) / (2 * zelleM);
      kessel.ziehe(Math.min(zugN, Math.max(0, genutztN)), zelleM / dauerS, dauerS);
    }
    v2 = danachV2;
  }
  return zeitS;
}
