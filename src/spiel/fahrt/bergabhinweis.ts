// Was die Vorschau an einem Gefälle über die Bremsen sagt: das Tempo aus dem Plan der Talfahrt, nach dem auch die Karte
// urteilt, und ob dafür Gegendampf nötig ist.

import { rechneBremswegAbM } from "../../lauf/bremse/bremsaussicht.ts";
import {
  BREMSWEG_GRENZE_M,
  type Bremsurteil,
  pruefeBremsvermoegen,
  rechneBremswegM,
  skaliereLokLeistung,
  type Zugdaten,
} from "../../lauf/bremse/bremsvermoegen.ts";
import { HAELT_BIS_M, KLEINSTES_TAL_KMH, MITTEL_MIN_M, type Talstueck } from "../../lauf/bremse/taltempo.ts";
import { GEGENDAMPF_ZEHRT_AB_KMH } from "../../lauf/schaden/verschleiss.ts";
import { rechneAbfahrtSpitzeM } from "../../lauf/strecke/abfahrt.ts";
import { DANACH, STEIL_AB_PROMILLE, type Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { zahnradKmh } from "../../zug/lok/ausruestung.ts";
import { holeProbezug, stelleWetterfrage } from "../auskunft/probefahrt/probefahrt.ts";
import type { Probezug } from "../auskunft/probefahrt/probezug.ts";
import type { Spiel } from "../spiel.ts";

/** Ein Gefälle unter oder vor dem Zug */
interface Tal {
  promille: number;
  vonM: number;
  zahnstange: boolean;
  /** so schnell soll er dort höchstens sein; unendlich, wo ihn nichts zurückhält, und undefined ohne Plan */
  kmh: number | undefined;
  /** Er ist dort, und dahinter geht es steiler hinab: Dafür muss er schon hier langsam werden. */
  vorSteilerem: boolean;
}

const GEMERKT_HOECHSTENS = 300;
/** So lange dauert es, bis der Spieler es gelesen hat und die Bremsen greifen. */
const BIS_ER_BREMST_S = 15;
/** So weit voraus gilt an den Hebeln schon das kleinste Tempo: Sonst spränge die Zahl in jedem Bogen auf und ab. */
const VON_HAND_VORAUS_M = 500;
/** Feiner unterscheidet der Plan nicht. */
const PLANSCHRITT_M = 50;
/** So weit davor bremst der Zug für das, was danach kommt. */
const BREMST_DAVOR_M = 1500;

/** So weit sieht man ein Signal: Wer nicht so lange braucht, bremst auf sanftem Gefälle immer noch rechtzeitig. */
const SIGNAL_ZU_SEHEN_M = 3000;
/** Zwei Worte in einer Zeile: Am Telefon verdeckten sie sonst die nächste. */
const fasseKurz = (zusatz: string): string =>
  zusatz.replace(/Bremse hält aus \d+ km\/h nicht mehr, /, "").replace("halten nur mit", "nur mit");

function beschreibeBremsurteil({ kmh, wegM, nurMitGegendampf, geradeNochKmh }: Bremsurteil): string {
  const v = Math.floor(kmh);
  if (nurMitGegendampf) return ` - halten nur mit Gegendampf, bis ${v} km/h`;
  if (geradeNochKmh !== undefined) {
    const k = Math.floor(geradeNochKmh);
    if (k < 5) return " - Bremse hält gar nicht mehr";
    return ` - Bremse hält aus ${v} km/h nicht mehr, aus ${k} km/h gerade noch`;
  }
  if (wegM <= BREMSWEG_GRENZE_M || !Number.isFinite(wegM)) return "";
  const km = Math.max(BREMSWEG_GRENZE_M, Math.round(wegM / 500) * 500) / 1000;
  return ` - Bremsweg aus ${v} km/h ca. ${String(km).replace(".", ",")} km`;
}

function urteileUeberTal(spiel: Spiel, zugdaten: Zugdaten, haftFaktor: number, tal: Tal): Bremsurteil {
  const { promille, zahnstange, vonM, kmh: talKmh, vorSteilerem } = tal;
  const lok = skaliereLokLeistung(spiel.eigenschaften, zugdaten.lokFaktor ?? 1);
  const kmh = lok.max_speed_kmh;
  // Schneller klettert die Lok aus der Zahnstange.
  const darfKmh = zahnstange ? Math.min(kmh, zahnradKmh(lok)) : kmh;
  const amRad = spiel.zustand.steuerung === "indirekt";
  const sanft = promille < STEIL_AB_PROMILLE;
  const rechneWegM = (ab: number) => rechneBremswegM(lok, zugdaten, promille, ab, false, zahnstange, haftFaktor);
  const rechneWegHierM = () => {
    const wegM = rechneBremswegAbM(spiel.kontext, spiel.fahrweise, vonM, darfKmh);
    return sanft && wegM < SIGNAL_ZU_SEHEN_M ? 0 : wegM;
  };
  const haelt = () => {
    if (!amRad) return rechneWegM(kmh) < SIGNAL_ZU_SEHEN_M;
    const wegM = sanft ? rechneWegHierM() : 0;
    return rechneWegM(kmh) < HAELT_BIS_M || (wegM > 0 && wegM < HAELT_BIS_M);
  };
  // Manches Tempo im Plan gilt einem Halt oder einem Signal dahinter, nicht dem Gefälle.
  if (talKmh === Number.POSITIVE_INFINITY || (talKmh && !vorSteilerem && haelt())) {
    return { kmh: darfKmh, wegM: rechneWegHierM(), nurMitGegendampf: false };
  }
  // Schneller als im Schritt rechnet der Plan für die Hebel nie mit Gegendampf.
  if (talKmh && talKmh > GEGENDAMPF_ZEHRT_AB_KMH && !amRad) {
    return { kmh, wegM: Number.POSITIVE_INFINITY, nurMitGegendampf: false, geradeNochKmh: talKmh };
  }
  // Der Plan gibt auf, was ihm zu knapp ist; im Schritt hält es vielleicht doch.
  const imSchritt = talKmh === 0 && Number.isFinite(rechneWegM(KLEINSTES_TAL_KMH));
  const haltbarKmh = imSchritt ? KLEINSTES_TAL_KMH : talKmh;
  return pruefeBremsvermoegen(lok, zugdaten, promille, zahnstange, haftFaktor, haltbarKmh);
}

/** Der Zug, für den der Plan gilt: derselbe, solange sich nichts Nennenswertes an ihm ändert. */
const holeZug = (spiel: Spiel): Probezug => spiel.talplan?.zug ?? holeProbezug(spiel);

/** Leer, wenn die Bremsen genügen. Gerechnet wird nur, wenn sich am Zug, am Gefälle oder an der Schiene etwas ändert. */
function beschreibeTal(spiel: Spiel, tal: Tal): string {
  const { strecke, bergabCache } = spiel;
  const zug = holeZug(spiel);
  const haftFaktor = stelleWetterfrage(spiel).schieneHier ?? 1;
  if (spiel.bergabZug !== zug || bergabCache.size > GEMERKT_HOECHSTENS) bergabCache.clear();
  spiel.bergabZug = zug;
  const { promille, vonM, zahnstange, kmh, vorSteilerem } = tal;
  const schluessel = `${strecke.name}|${spiel.fahrweise}|${promille}|${vonM}|${zahnstange}|${kmh}|${vorSteilerem}|${haftFaktor}`;
  let zusatz = bergabCache.get(schluessel);
  if (zusatz === undefined) {
    zusatz = beschreibeBremsurteil(urteileUeberTal(spiel, zug.daten, haftFaktor, tal));
    bergabCache.set(schluessel, zusatz);
  }
  return zusatz;
}

/**
 * So schnell soll er dort nach dem Plan höchstens sein; unendlich, wo ihn nichts zurückhält. Vor einem steileren Gefälle
 * muss er langsamer werden: Das sagt die Zeile erst, wenn es so weit ist, sonst schliche er schon kilometerweit davor.
 */
function leseTalplan(
  spiel: Spiel,
  plan: readonly Talstueck[],
  { promille, vonM, bisM }: Record<"promille" | "vonM" | "bisM", number>,
): Pick<Tal, "kmh" | "vorSteilerem"> {
  // Wer zurücksetzt, hat dafür keinen Plan.
  if (spiel.bewegungsrichtung() < 0) return { kmh: undefined, vorSteilerem: false };
  // Der Plan gilt für die Spitze: Solange der Zug hinten noch am steileren Gefälle hängt, sagt es dessen Zeile.
  const { daten, hoechstKmh, vonHand } = holeZug(spiel);
  const zugM = daten.laengeM ?? 0;
  const spitzeM = rechneAbfahrtSpitzeM(spiel.kontext);
  const ganzDrinM = vonM + Math.max(zugM, MITTEL_MIN_M);
  const abM = Math.max(Math.min(ganzDrinM, bisM - PLANSCHRITT_M), spitzeM);
  // Nicht mit dem Tempo, das er gerade hat: Sonst käme und ginge das Wort, sooft er etwas schneller oder langsamer wird.
  const brauchtM = PLANSCHRITT_M + (BIS_ER_BREMST_S * hoechstKmh) / 3.6;
  const baldM = abM + (vonHand ? Math.max(brauchtM, VON_HAND_VORAUS_M) : brauchtM);
  let kmh = Number.POSITIVE_INFINITY;
  for (const stueck of plan) {
    const endeM = stueck.promille <= promille ? bisM + zugM : bisM;
    const zaehlt = stueck.kmh === 0 || stueck.vonM < baldM;
    if (zaehlt && stueck.bisM > abM && stueck.vonM < endeM) kmh = Math.min(kmh, stueck.kmh);
  }
  const istDort = spitzeM >= vonM && Number.isFinite(kmh);
  const vorSteilerem =
    istDort &&
    plan.some((stueck) => {
      const bald = stueck.bisM > abM && stueck.vonM < bisM + BREMST_DAVOR_M;
      return bald && stueck.promille > promille + 1 && stueck.kmh <= kmh;
    });
  return { kmh, vorSteilerem };
}

function findeTal(
  spiel: Spiel,
  plan: readonly Talstueck[],
  zahnstange: boolean,
  steil: number,
  vonM: number,
  bisM: number,
): Tal {
  const promille = Math.round(steil);
  return { promille, vonM, zahnstange, ...leseTalplan(spiel, plan, { promille, vonM, bisM }) };
}

/** Was über die Bremsen zu sagen ist; leer, wenn sie genügen. */
function sageZumTal(spiel: Spiel, tal: Tal): string {
  // An den Hebeln steht auf sanftem Gefälle im Plan, wo er langsamer sein muss; am Rad sagt es der Bremsweg.
  const fragt = tal.promille >= STEIL_AB_PROMILLE || Number.isFinite(tal.kmh) || spiel.zustand.steuerung === "indirekt";
  return fragt ? beschreibeTal(spiel, tal) : "";
}

/** Sagt an Gefällen, ob die Bremsen den Zug halten; an dem, das danach kommt, nur, wenn er dort langsamer sein muss. */
export function bergabHinweis(
  spiel: Spiel,
  zeile: Vorschauzeile,
  plan: readonly Talstueck[] = spiel.talstuecke(),
): Vorschauzeile {
  const { art, promille = 0, danach, stelleM = 0, endeM = stelleM } = zeile;
  const faellt = art === "gefaelle";
  const faelltDann = danach?.art === "gefaelle";
  if (!faellt && !faelltDann) return zeile;
  const zahnstange = zeile.zahnstange === true && spiel.eigenschaften.zahnrad === true;
  const hier = faellt ? findeTal(spiel, plan, zahnstange, promille, stelleM, endeM) : undefined;
  const dann = faelltDann ? findeTal(spiel, plan, zahnstange, danach.promille, endeM, danach.endeM) : undefined;
  const zusatz = hier ? sageZumTal(spiel, hier) : "";
  const gilt = dann ? sageZumTal(spiel, dann) : "";
  if (!zusatz && !gilt) return zeile;
  const beide = zusatz && gilt && zusatz !== gilt && (dann?.kmh ?? 0) <= (hier?.kmh ?? 0);
  const [sagt, folgt] = beide ? [fasseKurz(zusatz), fasseKurz(gilt)] : [zusatz, zusatz ? "" : gilt];
  const [erst, ...folge] = zeile.detail.split(DANACH);
  return { ...zeile, schwierig: true, detail: [erst + sagt, ...folge.map((text) => text + folgt)].join(DANACH) };
}
