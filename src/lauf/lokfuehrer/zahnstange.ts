// Der Lokführer auf der Zahnstange. Dort kippt das Gleis in wenigen Metern um 200 Promille: wartete er, bis er es spürt,
// liefe der Zug davon. Er stellt vor der Kante, was der Hang dahinter braucht, und was die Bremsen nicht halten, hält
// Gegendampf.
import { begrenze } from "../../zug/grund/zahlen.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { GEGENDAMPF_VOLL_M_JE_S, rechneGegendampfGrenzeN } from "../antrieb/zugkraft.ts";
import { holeSegmenteUm } from "../bewegung/segmentfenster.ts";
import { holeZugaufbau } from "../bewegung/zugaufbau.ts";
import { rechneVolleBremskraftN } from "../bremse/bremswirkung.ts";
import { ERDBESCHLEUNIGUNG, type Kontext } from "../kontext.ts";
import type { Fahrregler } from "./fahrregler.ts";

/** So lange brauchen die Bremsen, bis sie greifen. */
const BREMSE_VORAUS_S = 1.5;
/** So lange dauert es, die Steuerung umzulegen und den Regler zu öffnen. */
const GEGENDAMPF_VORAUS_S = 5;
const BREMSE_GENUTZT = 0.95;
/** Bremste er unterwegs um mehr zu stark, käme er mit der sparsamen Fahrweise nie auf Tempo. */
const ZU_STARK_HOECHSTENS_MS2 = 0.02;
const GEGENDAMPF_AB = 0.85;
const GEGENDAMPF_BIS = 0.7;
/** Mit dem Regler für dieses Tempo hält der Gegendampf auch einen stehenden Zug. */
const FESTHALTEN_MS = 0.25;

/** Wie der Hang den Zug antreibt, in m/s²; null, wo keine Zahnstange unter der Lok liegt */
export interface Zahnstangenhang {
  jetztA: number;
  /** wenn die Bremsen greifen, die er jetzt anlegt */
  gleichA: number;
  /** wenn der Gegendampf wirkt, den er jetzt gibt */
  baldA: number;
}

const hang: Zahnstangenhang = { jetztA: 0, gleichA: 0, baldA: 0 };

/** So viel steigt das Gleis von einer Stelle zur anderen, in m */
function rechneHub({ strecke }: Kontext, vonM: number, bisM: number): number {
  let hubM = 0;
  for (const { type, start, end, params } of holeSegmenteUm(strecke, vonM, bisM)) {
    if (type === "grade" && params.slope) {
      hubM += params.slope * Math.max(0, Math.min(end, bisM) - Math.max(start, vonM));
    }
  }
  return hubM;
}

/** Im Mittel nach Gewicht: kippt die schwere Lok, zieht schon fast der ganze Zug. */
function rechneHangA(kontext: Kontext, spitzeM: number): number {
  const { zustand, lauf, eigenschaften } = kontext;
  const zugM = rechneZuglaenge(zustand);
  const lokM = Math.min(zugM, eigenschaften.laenge_mit_tender_m);
  const lokVornM = spitzeM - holeZugaufbau(zustand).vorlaengeM;
  const lokHubM = rechneHub(kontext, lokVornM - lokM, lokVornM);
  const wagenTeil = zugM > lokM ? zustand.zugAnhaengerGewichtKg / Math.max(1, lauf.gesamtmasseKg) : 0;
  const wagenHubM = wagenTeil > 0 ? rechneHub(kontext, spitzeM - zugM, spitzeM) - lokHubM : 0;
  const steigung = ((1 - wagenTeil) * lokHubM) / lokM + (wagenTeil * wagenHubM) / Math.max(1, zugM - lokM);
  return -ERDBESCHLEUNIGUNG * Math.sin(Math.atan(steigung));
}

/** Gilt bis zum nächsten Aufruf. */
export function schaueUeberKante(kontext: Kontext, richtung: 1 | -1): Zahnstangenhang | null {
  const { zustand, lauf, eigenschaften } = kontext;
  if (!eigenschaften.zahnrad || !lauf.zahnstangeUnterLok) return null;
  const spitzeM = zustand.streckePositionM + rechneZuglaenge(zustand) / 2;
  const v = zustand.zugGeschwindigkeitMs;
  hang.jetztA = richtung * rechneHangA(kontext, spitzeM);
  hang.gleichA = richtung * rechneHangA(kontext, spitzeM + v * BREMSE_VORAUS_S);
  hang.baldA = richtung * rechneHangA(kontext, spitzeM + v * GEGENDAMPF_VORAUS_S);
  return hang;
}

/** Öffnet den Regler gegen die Fahrt so weit, wie die volle Bremse nicht genügt. `drangA`: was beide halten sollen. */
export function stelleZahnradGegendampf(
  kontext: Kontext,
  r: Fahrregler,
  { gleichA, baldA }: Zahnstangenhang,
  drangA: number,
  darf: boolean,
  anhalten: boolean,
): void {
  const { zustand, lauf } = kontext;
  const vollN = rechneVolleBremskraftN(kontext, 1);
  const drangN = drangA * lauf.gesamtmasseKg;
  const baldN = drangN + Math.max(0, baldA - gleichA) * lauf.gesamtmasseKg;
  const war = r.gegendampf;
  r.gegendampf = darf && baldN > (war ? GEGENDAMPF_BIS : GEGENDAMPF_AB) * vollN;
  if (!r.gegendampf) return;
  if (!war) {
    r.gegenGelegt = true;
    r.gegenFahrt = zustand.zugGeschwindigkeitMs >= 0 ? 1 : -1;
  }
  // Unter diesem Tempo wirkt dieselbe Öffnung stärker.
  const tempoMs = Math.max(anhalten ? FESTHALTEN_MS : 0, Math.abs(zustand.zugGeschwindigkeitMs));
  const zuStarkN = anhalten ? Number.POSITIVE_INFINITY : ZU_STARK_HOECHSTENS_MS2 * lauf.gesamtmasseKg;
  const genutztN = Math.max(BREMSE_GENUTZT * vollN, vollN - zuStarkN);
  const anteil = (drangN - genutztN) / Math.max(1, rechneGegendampfGrenzeN(kontext));
  r.gegenStell = begrenze(anteil * Math.min(1, tempoMs / GEGENDAMPF_VOLL_M_JE_S));
}
