// Was die Vorschau an einem Gefälle über die Bremsen sagt: das Tempo aus dem Plan der Talfahrt, nach dem auch die Karte
// urteilt, und ob dafür Gegendampf nötig ist.

import { rechneBremswegAbM } from "../../lauf/bremse/bremsaussicht.ts";
import {
  BREMSWEG_GRENZE_M,
  type Bremsurteil,
  holeZugdaten,
  pruefeBremsvermoegen,
  rechneBremswegM,
  skaliereLokLeistung,
  type Zugdaten,
} from "../../lauf/bremse/bremsvermoegen.ts";
import { KLEINSTES_TAL_KMH, MITTEL_MIN_M, type Talstueck } from "../../lauf/bremse/talfahrt.ts";
import { holeAbfahrtsstrecke } from "../../lauf/strecke/abfahrt.ts";
import { DANACH, STEIL_AB_PROMILLE, type Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { stelleWetterfrage } from "../auskunft/probefahrt/probefahrt.ts";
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
const MASSE_SCHRITT_KG = 500;
/** So lange dauert es, bis der Spieler es gelesen hat und die Bremsen greifen. */
const BIS_ER_BREMST_S = 15;
/** Feiner unterscheidet der Plan nicht. */
const PLANSCHRITT_M = 50;
/** So weit davor bremst der Zug für das, was danach kommt. */
const BREMST_DAVOR_M = 1500;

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
  const haeltAus = (ab: number) =>
    Number.isFinite(rechneBremswegM(lok, zugdaten, promille, ab, false, zahnstange, haftFaktor));
  // Manches Tempo im Plan gilt einem Halt oder einem Signal dahinter, nicht dem Gefälle.
  const haeltIhnNichts = talKmh === Number.POSITIVE_INFINITY || (talKmh && !vorSteilerem && haeltAus(kmh));
  if (!haeltIhnNichts) {
    // Der Plan gibt auf, was ihm zu knapp ist; im Schritt hält es vielleicht doch.
    const haelt = talKmh === 0 && haeltAus(KLEINSTES_TAL_KMH) ? KLEINSTES_TAL_KMH : talKmh;
    return pruefeBremsvermoegen(lok, zugdaten, promille, zahnstange, haftFaktor, haelt);
  }
  const wegM = promille < STEIL_AB_PROMILLE ? 0 : rechneBremswegAbM(spiel.kontext, spiel.fahrweise, vonM, kmh);
  return { kmh, wegM, nurMitGegendampf: false };
}

/** Leer, wenn die Bremsen genügen. Gerechnet wird nur, wenn sich am Zug, am Gefälle oder an der Schiene etwas ändert. */
function beschreibeTal(spiel: Spiel, tal: Tal): string {
  const { zustand, strecke, eigenschaften, bergabCache } = spiel;
  const zugdaten = holeZugdaten(zustand, eigenschaften);
  const haftFaktor = stelleWetterfrage(spiel).schieneHier ?? 1;
  const inSchritten = (kg = 0) => Math.round(kg / MASSE_SCHRITT_KG);
  const schluessel = [
    zustand.aktuellerZugtypName,
    strecke.name,
    zustand.steuerung,
    spiel.fahrweise,
    ...Object.values(tal),
    zugdaten.wagen,
    inSchritten(zugdaten.vorratKg),
    inSchritten(zugdaten.wagenKg),
    inSchritten(zugdaten.bremserKg),
    inSchritten(zugdaten.luftKg),
    zugdaten.bremserStufe,
    // Beim Fahren nutzt sie sich ständig ab.
    Math.round(100 * (zugdaten.lokFaktor ?? 1)),
    haftFaktor,
  ].join("|");
  let zusatz = bergabCache.get(schluessel);
  if (zusatz === undefined) {
    zusatz = beschreibeBremsurteil(urteileUeberTal(spiel, zugdaten, haftFaktor, tal));
    if (bergabCache.size > GEMERKT_HOECHSTENS) bergabCache.clear();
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
  // Wer zurücksetzt oder erst noch wendet, hat dafür keinen Plan.
  if (spiel.bewegungsrichtung() < 0 || holeAbfahrtsstrecke(spiel.kontext) !== spiel.strecke) {
    return { kmh: undefined, vorSteilerem: false };
  }
  // Der Plan gilt für die Spitze: Solange der Zug hinten noch am steileren Gefälle hängt, sagt es dessen Zeile.
  const zugM = rechneZuglaenge(spiel.zustand);
  const ganzDrinM = vonM + Math.max(zugM, MITTEL_MIN_M);
  const abM = Math.max(Math.min(ganzDrinM, bisM - PLANSCHRITT_M), spiel.lokSpitzeM());
  const baldM = abM + PLANSCHRITT_M + BIS_ER_BREMST_S * spiel.zustand.zugGeschwindigkeitMs;
  let kmh = Number.POSITIVE_INFINITY;
  for (const stueck of plan) {
    const endeM = stueck.promille <= promille ? bisM + zugM : bisM;
    const zaehlt = stueck.kmh === 0 || stueck.vonM < baldM;
    if (zaehlt && stueck.bisM > abM && stueck.vonM < endeM) kmh = Math.min(kmh, stueck.kmh);
  }
  const istDort = spiel.lokSpitzeM() >= vonM && Number.isFinite(kmh);
  const vorSteilerem =
    istDort &&
    plan.some((stueck) => {
      const bald = stueck.bisM > abM && stueck.vonM < bisM + BREMST_DAVOR_M;
      return bald && stueck.promille > promille + 1 && stueck.kmh <= kmh;
    });
  return { kmh, vorSteilerem };
}

/** Sagt an Gefällen, ob die Bremsen den Zug halten; an dem, das danach kommt, nur, wenn er dort langsamer sein muss. */
export function bergabHinweis(
  spiel: Spiel,
  zeile: Vorschauzeile,
  plan: readonly Talstueck[] = spiel.talstuecke(),
): Vorschauzeile {
  const { art, promille = 0, danach, stelleM = 0, endeM = stelleM } = zeile;
  const zahnstange = zeile.zahnstange === true && spiel.eigenschaften.zahnrad === true;
  const finde = (steil: number, vonM: number, bisM: number): Tal => {
    const gerundet = Math.round(steil);
    return { promille: gerundet, vonM, zahnstange, ...leseTalplan(spiel, plan, { promille: gerundet, vonM, bisM }) };
  };
  const hier = art === "gefaelle" ? finde(promille, stelleM, endeM) : undefined;
  const dann = danach?.art === "gefaelle" ? finde(danach.promille, endeM, danach.endeM) : undefined;
  const sage = (tal?: Tal) =>
    tal && (tal.promille >= STEIL_AB_PROMILLE || Number.isFinite(tal.kmh)) ? beschreibeTal(spiel, tal) : "";
  const zusatz = sage(hier);
  const gilt = sage(dann);
  const folgt = zusatz === gilt || (zusatz && (dann?.kmh ?? 0) > (hier?.kmh ?? 0)) ? "" : gilt;
  if (!zusatz && !folgt) return zeile;
  const [erst, ...folge] = zeile.detail.split(DANACH);
  return { ...zeile, schwierig: true, detail: [erst + zusatz, ...folge.map((text) => text + folgt)].join(DANACH) };
}
