// Wie schnell der Zug an jeder Stelle sein darf und wann er zu bremsen beginnt, in Zellen gleicher Länge.
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { rechnePlanVerzoegerung, rechneZugVerzoegerung, type Zugdaten } from "../bremse/bremsvermoegen.ts";
import { rechneLesezeitS } from "../lokfuehrer/bremsbahn.ts";
import type { Fahrweise } from "../lokfuehrer/fahrweisen.ts";
import { type Haltplan, rechneZielKmhUnterGrenze } from "../lokfuehrer/haltplan.ts";
import { listeAnnaeherung, rechneWiederSchnellerAbM } from "../lokfuehrer/handradfuehrung.ts";
import { findeProfilStueck, holeSteigungsprofil, holeTempoDeckel, type Pruefstrecke } from "./fahrtprofil.ts";
import type { Zugkraft } from "./streckenpruefung.ts";

/** Stärker bremst auch von Hand niemand, der es nicht eilig hat. */
const BREMS_A = 0.3;
export const ZELLEN_JE_SCHRITT = 1000;

/** Wer den Zug fährt; ohne ihn fährt er aus, was Lok, Bremsen und Grenzen erlauben. */
export interface Probefahrer {
  fehler: number;
  fahrweise: Fahrweise;
  /** des Zugs: Je näher daran, desto weiter pendelt ein Neuling. */
  zugKmh: number;
}

export interface Tempovorgabe {
  hoechstKmh: number;
  /** Stücke, auf denen er langsamer bleibt; hier braucht auch ein Neuling keinen Abstand */
  langsam?: readonly { vonM: number; bisM: number; kmh: number }[];
  /** Haftung unter gebremsten Rädern; 1: trocken */
  bremsHaftung?: number;
  fahrer?: Probefahrer;
}

export interface Probenzellen {
  kraft: Zugkraft;
  vonM: number;
  zellen: number;
  zelleM: number;
  /** in diesen Zellen steht er */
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

/** Rechnet für jeden Schlüssel einmal. */
function einmalJe(rechne: (zahl: number) => number, schluesselVon = (zahl: number) => zahl): (zahl: number) => number {
  const bekannt = new Map<number, number>();
  return (zahl) => {
    const schluessel = schluesselVon(zahl);
    let wert = bekannt.get(schluessel);
    if (wert === undefined) bekannt.set(schluessel, (wert = rechne(zahl)));
    return wert;
  };
}

/** Wie der Zug auf einem Gefälle bremst */
type Bremsen = ReturnType<typeof erstelleBremsen>;

function erstelleBremsen(lok: Lokmodell, zugdaten: Zugdaten, { hoechstKmh, fahrer, bremsHaftung }: Tempovorgabe) {
  const voll = einmalJe((promille) => rechneZugVerzoegerung(lok, zugdaten, promille, hoechstKmh, bremsHaftung));
  const geplant = (promille: number) =>
    fahrer ? rechnePlanVerzoegerung(fahrer.fahrweise, voll(promille)) : Math.min(BREMS_A, voll(promille));
  /** Der Plan, nach dem dieser Lokführer dort bremst */
  const haltplan = ({ fehler, fahrweise, zugKmh }: Probefahrer, promille: number): Haltplan => {
    const zug = { hoechstRadKmh: zugKmh, obenKmh: zugKmh, hoechstKmh: zugKmh, totzeitS: 0 };
    return { ...zug, zwaenge: [], verzoegerung: geplant(promille), vollBremse: voll(promille), fahrweise, fehler };
  };
  return { geplant, haltplan };
}

/** Was Strecke und Lok erlauben; ein Lokführer bleibt darunter. */
function* planeGrenzen(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  { hoechstKmh, fahrer }: Tempovorgabe,
  { kraft, vonM, zellen, zelleM, halte }: Probenzellen,
): Generator<void, Float64Array> {
  const streckenV2 = holeTempoDeckel(strecke, zugdaten.laengeM ?? 0, zugdaten.kurvenFaktor ?? 1, lok);
  const zielUnter = einmalJe((v2) =>
    fahrer && v2 < Number.POSITIVE_INFINITY
      ? (rechneZielKmhUnterGrenze(3.6 * Math.sqrt(v2), fahrer.fehler, fahrer.zugKmh) / 3.6) ** 2
      : v2,
  );
  const darfV2 = new Float64Array(zellen + 1);
  for (let i = 0; i < zellen; i++) {
    if (i % ZELLEN_JE_SCHRITT === 0) yield;
    const m = vonM + i * zelleM;
    const stangeV2 = kraft.aufZahnstange(m) ? kraft.zahnradV2 : Number.POSITIVE_INFINITY;
    darfV2[i] = halte.has(i) ? 0 : Math.min((hoechstKmh / 3.6) ** 2, stangeV2, zielUnter(streckenV2(m)));
  }
  return darfV2;
}

/** Auf jeden Halt fährt ein Lokführer in Stufen zu. */
function listeAnfahrten(
  fahrer: Probefahrer,
  { haltplan }: Bremsen,
  bergabBei: (m: number) => number,
  { vonM, zellen, zelleM, halte }: Probenzellen,
) {
  return [...halte, zellen].flatMap((halt) => {
    const bisM = vonM + halt * zelleM;
    const stufen = listeAnnaeherung(haltplan(fahrer, bergabBei(bisM - zelleM)));
    return stufen.map(({ wegM, kmh }) => ({ vonM: bisM - wegM, bisM, kmh }));
  });
}

export function* planeTempo(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  vorgabe: Tempovorgabe,
  lage: Probenzellen,
): Generator<void, Tempoplan> {
  const { langsam = [], fahrer } = vorgabe;
  const { vonM, zellen, zelleM } = lage;
  const darfV2 = yield* planeGrenzen(lok, zugdaten, strecke, vorgabe, lage);
  const bremsen = erstelleBremsen(lok, zugdaten, vorgabe);
  const profil = holeSteigungsprofil(strecke);
  const bergabBei = (m: number) => Math.max(0, Math.round(-(findeProfilStueck(profil, m)?.promille ?? 0)));
  const vorHalten = fahrer ? listeAnfahrten(fahrer, bremsen, bergabBei, lage) : [];
  for (const stueck of [...langsam, ...vorHalten]) {
    const ab = Math.max(0, Math.ceil((stueck.vonM - vonM) / zelleM));
    for (let i = ab; i < zellen && vonM + i * zelleM < stueck.bisM; i++) {
      darfV2[i] = Math.min(darfV2[i], (stueck.kmh / 3.6) ** 2);
    }
  }

  const zielV2 = new Float64Array(zellen + 1);
  const weitWeg = new Uint8Array(zellen + 1);
  let steilstes = 0;
  let ziel = zellen;
  const wiederAbM = einmalJe(
    (v2) => {
      if (!fahrer) return Number.POSITIVE_INFINITY;
      const plan = bremsen.haltplan(fahrer, steilstes);
      return rechneWiederSchnellerAbM(plan, Math.sqrt(v2), plan.verzoegerung, rechneLesezeitS(plan));
    },
    (v2) => 1000 * Math.round(36 * Math.sqrt(v2)) + steilstes,
  );
  // Vom Ende her: Wie weit davor muss er bremsen?
  for (let i = zellen - 1; i >= 0; i--) {
    if (i % ZELLEN_JE_SCHRITT === 0) yield;
    // Wer selbst fährt, bremst bergab erst, wo es die Talstücke verlangen.
    const bergab = fahrer ? bergabBei(vonM + i * zelleM) : 0;
    const gebremstV2 = darfV2[i + 1] + 2 * bremsen.geplant(Math.max(steilstes, bergab)) * zelleM;
    const bremst = gebremstV2 < darfV2[i];
    zielV2[i] = bremst ? zielV2[i + 1] : darfV2[i];
    if (bremst) darfV2[i] = gebremstV2;
    else ziel = i;
    steilstes = bremst ? Math.max(steilstes, bergab) : bergab;
    if (bremst && (ziel - i) * zelleM >= wiederAbM(zielV2[i])) weitWeg[i] = 1;
  }
  return { darfV2, zielV2, weitWeg };
}
