// Wie schnell der Zug bergab fahren darf, damit ihn seine Bremsen noch halten. Danach fährt der Lokführer, und dasselbe
// sagt die Karte. Es zählen nur Bremsen, die auch besetzt sind.
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { zahnradBremskraftN, zahnradKmh, zahnradUebersetzung } from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { BREMSERHAUS, WAGENARTEN, wagenLeerKg } from "../../zug/wagen/gueterwagen.ts";
import { PLATZ_M } from "../../zug/wagen/wagenmasse.ts";
import { KURBEL_SPITZENFAKTOR } from "../antrieb/kurbel.ts";
import { rechneTriebwerkWiderstand } from "../bewegung/widerstaende.ts";
import { ERDBESCHLEUNIGUNG, HAFTWERT, ROLLWIDERSTAND } from "../kontext.ts";
import { GEGENDAMPF_SCHONT_BIS_KMH, GEGENDAMPF_ZEHRT_AB_KMH } from "../schaden/verschleiss.ts";
import {
  geheBoegen,
  holeSteigungsprofil,
  holeTempoDeckel,
  listeZahnstangen,
  type Pruefstrecke,
  rechneStreckenziel,
} from "../strecke/fahrtprofil.ts";
import { type Bremskraefte, legeBremskraefte, rechneTreibradAnteil } from "./bremskraft.ts";
import { rechnePlanZugkraftN, rechneZugMasseKg, type Zugdaten } from "./bremsvermoegen.ts";
import { rechneReibungsgewichtKg } from "./reibung.ts";

/** Ein Gefälle, auf dem der Zug langsamer bleiben muss, als er könnte; Orte gelten für seine Spitze. */
export interface Talstueck {
  vonM: number;
  bisM: number;
  promille: number;
  /** 0: hier halten die Bremsen den Zug bei keinem Tempo */
  kmh: number;
  /** die Lok steht dabei im Zahnrad */
  zahnstange?: boolean;
  /** So langsam ist er hier nur, weil er gleich hält oder nicht schneller fahren darf. */
  anfahrt?: boolean;
}

export interface Talzug extends Zugdaten {
  /** der Lokführer nimmt Verschleiß in Kauf, um schneller zu sein */
  gegendampfMitSchaden?: boolean;
  /** Der Spieler hat die Hebel: Er nimmt Gegendampf nur im Schritt und nur, wo sonst nichts hält. */
  vonHand?: boolean;
  /** Gefragt ist, was die Bremsen allein halten. */
  ohneGegendampf?: boolean;
  /** Haftung der Schiene, mit der zu rechnen ist; 1: trocken */
  haftFaktor?: number;
  /** Haftung unter dem Zug, der schon fährt: ob ihn die Bremsen halten, sagt sie, nicht die Vorhersage */
  haftHier?: number;
  /** wo die Spitze unterwegs zum Stehen kommen muss: Wenden, Halte für Reisende */
  haltM?: readonly number[];
  /** rote Signale, die er schon sieht: davor muss er stehen können */
  rotM?: readonly number[];
  /** Er fährt schon: das Versprechen von der Abfahrt gilt, solange die Bremsen ihn überhaupt halten. */
  unterwegs?: boolean;
}

/** So viel muss über das bloße Halten hinaus bleiben, sonst hält er vor keinem Signal. */
const RESERVE_MS2 = 0.02;
/** Unterwegs darf etwas davon fehlen: die Lok wird leichter, und sonst hielte er mitten am Berg an. */
const RESERVE_UNTERWEGS_MS2 = 0.008;
/** So viel der Bremskraft verspricht er lieber nicht: je steiler, desto mehr hängt daran. */
export const BREMSE_GENUTZT = 0.96;
/** Im Stand schwankt kein Tempo: Da zählt fast alles. */
const BREMSE_IM_STAND_GENUTZT = 0.98;
/** So weit schwankt er über sein Soll. Je schneller das Rad, desto glatter der Klotz: was bremst, muss auch da halten. */
const SCHWANKT_KMH = 1.5;
/** Wer selbst an den Hebeln steht, darf so schnell sein, dass der Zug auf diesem Weg steht: So weit sieht er jedes Signal. */
const VON_HAND_HALT_M = 1000;
/** Wird der Zug so rasch langsamer, darf es auch weiter sein. */
const VON_HAND_LEICHT_MS2 = 0.035;
/**
 * Steht er aus voller Fahrt auf diesem Weg, halten ihn die Bremsen: Dann ist es ein Bremsweg und keine Grenze. Wer noch
 * länger bremsen muss, dem läuft der Zug mit etwas weniger Bremse schon davon.
 */
export const HAELT_BIS_M = 5000;
/** So rasch muss er es auf dem Gefälle selbst werden; sonst braucht er Gegendampf. */
export const VON_HAND_WENIGSTENS_MS2 = 0.005;
/** So lange läuft er ihm davon, bis alle Bremsen greifen. */
const VON_HAND_GREIFT_S = 8;
/** So wenig nimmt er auch dann in Kauf: sonst schliche er jedes sanfte Gefälle hinunter. */
const WENIG_GEGENDAMPF_MS2 = 0.05;
/** Der Lokführer bleibt etwas unter der Haftgrenze. */
const GEGENDRUCK_ANTEIL = 0.9;
/** Wer selbst fährt, trifft nicht, wie weit er den Regler öffnen darf, ehe die gebremsten Räder gleiten. */
const VON_HAND_GEGENDRUCK_ANTEIL = 0.7;
/** Langsamer fährt kein Zug einen Berg hinunter. */
export const KLEINSTES_TAL_KMH = 8;
/** Eine Grenze, die sich alle 50 m ändert, könnte niemand fahren. */
const TEMPOSTUFE_KMH = 5;
/** Auf dieser Länge zählt das mittlere Gefälle, unter einem längeren Zug auf seiner ganzen. */
export const MITTEL_MIN_M = 300;
const SCHRITT_M = 50;
const ZELLEN_JE_SCHRITT = 1000;

/** Stellungen des Bremsgriffs; auf glatter Schiene bremst der volle schwächer. */
const BREMSGRIFFE: readonly number[] = [1, 0.9, 0.8, 0.7, 0.6, 0.5, 0.4, 0.3];
const VOLLER_GRIFF: readonly number[] = [1];
const TEMPI_JE_KMH = 2;
/** So schnell darf er auf einen Halt zufahren: daraus hält er auch mit schwachen Bremsen. */
const VOR_HALT_KMH = 15;
/** Vor einem Halt braucht er nur dort ein eigenes Tempo, wo es hinabgeht und die Bremsen kaum mehr leisten. */
const HALT_AB_PROMILLE = 3;
const SCHWACH_MS2 = 0.12;
/** Weiter davor hält ihn nicht mehr der Halt so langsam, sondern das Gefälle. */
const ANFAHRT_M = 600;
/** Bremst er so gut, ist es auch weiter davor noch der Halt: Ein schwerer Zug kommt von weit her. */
const ANFAHRT_MS2 = 0.03;

/** Bei Nacht sieht er erst so spät, ob ein Signal Halt zeigt; ein Stück davon fährt er, bis die Bremsen greifen. */
const SIGNAL_SICHT_M = 1500;
const SIGNAL_REAKTION_M = 150;

/** Glatter wird keine Schiene unter einem ganzen Zug, so vorsichtig man auch rechnet. */
const GLATTESTE_SCHIENE = 0.33;

/** Der leichteste bremst am wenigsten, der schwerste schiebt am meisten: Hält er mit beiden, dann auch mit jedem anderen. */
const BREMSWAGEN_KG = Object.keys(WAGENARTEN).map((art) => wagenLeerKg(art, true));
const BREMSWAGEN_VON_BIS_KG = [Math.min(...BREMSWAGEN_KG), Math.max(...BREMSWAGEN_KG)];
const BREMSWAGEN_M = PLATZ_M + BREMSERHAUS.mehrLaengeM;

const kraefte: Bremskraefte = { lok: 0, wagen: 0 };
const haftungUnter = ({ haftFaktor = 1 }: Pick<Talzug, "haftFaktor">) => Math.max(GLATTESTE_SCHIENE, haftFaktor);

type Bremslok = Pick<
  Talzug,
  "vorratKg" | "wagenKg" | "lokFaktor" | "haftFaktor" | "gegendampfMitSchaden" | "vonHand" | "ohneGegendampf"
>;

/** Was Klotz und Maschine zusammen auf die Schiene bringen, ohne dass die Räder gleiten */
export function rechneLokBremseN(
  lok: Lokmodell,
  zug: Bremslok,
  klotzN: number,
  kmh: number,
  zahnstange: boolean,
): number {
  const { vorratKg, lokFaktor = 1 } = zug;
  const haftFaktor = haftungUnter(zug);
  // Ohne Gegendruckbremse verschleißt Gegendampf bei höherem Tempo die Zylinder.
  const nimmtIhn = zug.gegendampfMitSchaden === true || (!zug.vonHand && lok.gegendruckbremse === true);
  const schont = nimmtIhn || kmh < GEGENDAMPF_ZEHRT_AB_KMH;
  const wenigN = zug.vonHand ? 0 : WENIG_GEGENDAMPF_MS2 * rechneZugMasseKg(lok, zug);
  const erlaubtN = schont ? Number.POSITIVE_INFINITY : wenigN;
  const zugkraftN =
    lok.elektro || zug.ohneGegendampf
      ? 0
      : Math.min(erlaubtN, rechnePlanZugkraftN(lok, vorratKg, zahnstange ? 1 : haftFaktor));
  if (zahnstange) {
    const haltN = lok.zahnradbremse ? zahnradBremskraftN(lok, vorratKg) * lokFaktor : klotzN;
    return haltN + zugkraftN * zahnradUebersetzung(lok);
  }
  const haftN = rechneReibungsgewichtKg(lok, vorratKg) * ERDBESCHLEUNIGUNG * HAFTWERT * haftFaktor;
  const freiN = Math.max(0, haftN - klotzN * rechneTreibradAnteil(lok, vorratKg));
  const anteil = zug.vonHand ? VON_HAND_GEGENDRUCK_ANTEIL : GEGENDRUCK_ANTEIL;
  return klotzN + anteil * Math.min(zugkraftN, freiN / KURBEL_SPITZENFAKTOR);
}

/** Was alle Bremsen zusammen bei diesem Tempo leisten, so fest angezogen, dass möglichst wenige Räder gleiten */
function rechneBremseN(lok: Lokmodell, zug: Talzug, kmh: number, zahnstange: boolean): number {
  const haftFaktor = haftungUnter(zug);
  let besteN = 0;
  for (const griff of haftFaktor < 1 ? BREMSGRIFFE : VOLLER_GRIFF) {
    legeBremskraefte(kraefte, lok, zug, kmh, griff, griff, haftFaktor, griff);
    besteN = Math.max(besteN, rechneLokBremseN(lok, zug, kraefte.lok, kmh, zahnstange) + kraefte.wagen);
  }
  return besteN;
}

/** Gefälle (‰) und Tempo -> wie der Zug trotz aller Bremsen schneller wird; negativ, wenn sie ihn halten */
type Drang = (promille: number, kmh: number) => number;

/** Die Bremsen leisten auf jedem Gefälle dasselbe: gerechnet wird je Tempo einmal. */
function erstelleDrang(lok: Lokmodell, zug: Talzug, zahnstange: boolean, reserveMs2 = RESERVE_MS2): Drang {
  const masseKg = rechneZugMasseKg(lok, zug);
  const rollN = masseKg * ERDBESCHLEUNIGUNG * ROLLWIDERSTAND + rechneTriebwerkWiderstand(lok);
  const haltN: number[] = [];
  return (promille, kmh) => {
    const i = Math.ceil(kmh * TEMPI_JE_KMH);
    haltN[i] ??= rollN + BREMSE_GENUTZT * rechneBremseN(lok, zug, i / TEMPI_JE_KMH + SCHWANKT_KMH, zahnstange);
    return ERDBESCHLEUNIGUNG * Math.sin(Math.atan(promille / 1000)) - haltN[i] / masseKg + reserveMs2;
  };
}

/**
 * Gefälle unter dem ganzen Zug, je Schritt; bergauf negativ. Kurze Stücke gehen im Mittel unter. Mit `bogenAnteil` zählt
 * auch, was die Bögen bremsen.
 */
function mittleGefaelle(strecke: Pruefstrecke, laengeM: number, bogenAnteil = 0): Float64Array {
  const zellen = Math.max(1, Math.ceil(rechneStreckenziel(strecke) / SCHRITT_M));
  /** wie tief die Strecke bis zu diesem Schritt gefallen ist, in mm */
  const tiefe = new Float64Array(zellen + 1);
  const hebe = (vonM: number, bisM: number, promille: number) => {
    for (let i = Math.floor(vonM / SCHRITT_M); i < zellen && i * SCHRITT_M < bisM; i++) {
      const drinM = Math.min(bisM, (i + 1) * SCHRITT_M) - Math.max(vonM, i * SCHRITT_M);
      tiefe[i + 1] -= Math.max(0, drinM) * promille;
    }
  };
  for (const { vonM, bisM, promille } of holeSteigungsprofil(strecke)) hebe(vonM, bisM, promille);
  if (bogenAnteil > 0) {
    geheBoegen(strecke, 0, zellen * SCHRITT_M, ({ vonM, bisM, widerstandPromille }) => {
      hebe(vonM, bisM, bogenAnteil * widerstandPromille);
    });
  }
  for (let i = 1; i <= zellen; i++) tiefe[i] += tiefe[i - 1];
  const fenster = Math.max(1, Math.round(Math.max(MITTEL_MIN_M, laengeM) / SCHRITT_M));
  const gefaelle = new Float64Array(zellen);
  for (let i = 0; i < zellen; i++) {
    gefaelle[i] = (tiefe[i + 1] - tiefe[Math.max(0, i + 1 - fenster)]) / (fenster * SCHRITT_M);
  }
  return gefaelle;
}

const stufe = (kmh: number) =>
  kmh < GEGENDAMPF_ZEHRT_AB_KMH + 1 ? Math.floor(kmh) : Math.floor(kmh / TEMPOSTUFE_KMH) * TEMPOSTUFE_KMH;

/**
 * Die Gefälle, auf denen der Zug langsamer fahren muss, als er könnte. Vom Ende her gerechnet: ein kurzes Gefälle darf
 * ihn auch gegen die Bremsen etwas schneller machen, ein langes nicht. `lok` ist die Lok, wie sie heute noch zieht.
 */
export function listeTalstuecke(
  lok: Lokmodell,
  zug: Talzug,
  strecke: Pruefstrecke,
  hoechstKmh = lok.max_speed_kmh,
): Talstueck[] {
  return rechneDurch(sucheTalstuecke(lok, zug, strecke, hoechstKmh));
}

/** Ein verbotenes Stück, von dem nur verboten bleibt, was auch in `haeltNicht` liegt; den Rest kriecht er hinab. */
function sperreNur(tal: Talstueck, haeltNicht: readonly Talstueck[]): Talstueck[] {
  const teile: Talstueck[] = [];
  let abM = tal.vonM;
  for (const { vonM, bisM } of haeltNicht) {
    const vonHierM = Math.max(abM, vonM);
    const bisHierM = Math.min(tal.bisM, bisM);
    if (vonHierM >= bisHierM) continue;
    if (vonHierM > abM) teile.push({ ...tal, vonM: abM, bisM: vonHierM, kmh: KLEINSTES_TAL_KMH });
    teile.push({ ...tal, vonM: vonHierM, bisM: bisHierM });
    abM = bisHierM;
  }
  if (abM < tal.bisM) teile.push({ ...tal, vonM: abM, kmh: KLEINSTES_TAL_KMH });
  return teile;
}

/** Wie `listeTalstuecke`, in Schritten. */
export function* sucheTalstuecke(
  lok: Lokmodell,
  zug: Talzug,
  strecke: Pruefstrecke,
  hoechstKmh: number,
): Generator<void, Talstueck[]> {
  const stuecke = zug.vonHand
    ? yield* planeVonHand(lok, zug, strecke, hoechstKmh)
    : yield* planeMit(lok, zug, strecke, hoechstKmh, RESERVE_MS2, true);
  if (stuecke.every(({ kmh }) => kmh > 0)) return stuecke;
  // Ein Signal, das vielleicht Halt zeigt, verbietet keine Fahrt: wo ihn davor nichts hielte, kriecht er hinab.
  const reserveMs2 = zug.unterwegs ? RESERVE_UNTERWEGS_MS2 : RESERVE_MS2;
  // Ob er gar nicht fahren darf, hängt nicht daran, wer bremst: Im Schritt trifft auch der Spieler den Gegendampf.
  const jetzt = { ...zug, vonHand: false, haftFaktor: zug.haftHier ?? zug.haftFaktor };
  const ohneSignale = yield* planeMit(lok, jetzt, strecke, hoechstKmh, reserveMs2, false);
  const haeltNicht = ohneSignale.filter(({ kmh }) => kmh === 0);
  return stuecke.flatMap((tal) => (tal.kmh > 0 ? tal : sperreNur(tal, haeltNicht)));
}

/** Schritt -> Tempo, aus dem er vor dem Signal noch hält, das er von dort zum ersten Mal sieht */
function rechneSichttempi(
  { segmente }: Pruefstrecke,
  schritte: number,
  hoechstKmh: number,
  rechneDavor: (i: number, kmh: number) => number,
): Map<number, number> {
  const tempi = new Map<number, number>();
  for (const { type, start } of segmente) {
    const signal = Math.floor(start / SCHRITT_M);
    if (type !== "signal" || signal >= schritte) continue;
    const ab = Math.max(0, signal - Math.round((SIGNAL_SICHT_M - SIGNAL_REAKTION_M) / SCHRITT_M));
    let kmh = VOR_HALT_KMH;
    for (let i = signal - 1; i >= ab && kmh < hoechstKmh; i--) kmh = Math.max(VOR_HALT_KMH, rechneDavor(i, kmh));
    const gesehen = Math.max(0, ab - Math.round(SIGNAL_REAKTION_M / SCHRITT_M));
    tempi.set(gesehen, Math.min(kmh, tempi.get(gesehen) ?? hoechstKmh));
  }
  return tempi;
}

const findeZahnstange = (lok: Lokmodell, strecke: Pruefstrecke): ((i: number) => boolean) => {
  const zahnstangen = lok.zahnrad ? listeZahnstangen(strecke) : [];
  return (i) => zahnstangen.some(({ vonM, bisM }) => vonM <= i * SCHRITT_M && i * SCHRITT_M < bisM);
};

/** Vom Ende her: Ein Schritt mit demselben Tempo gehört zum Stück, das nach ihm kommt. */
function setzeDavor(
  stuecke: Talstueck[],
  vonM: number,
  neigung: number,
  kmh: number,
  zahnstange: boolean,
  anfahrt = false,
): void {
  const bisM = vonM + SCHRITT_M;
  const promille = Math.max(0, Math.round(neigung));
  const danach = stuecke.at(-1);
  if (danach?.vonM === bisM && danach.kmh === kmh) {
    danach.vonM = vonM;
    danach.promille = Math.max(danach.promille, promille);
    if (zahnstange) danach.zahnstange = true;
    if (!anfahrt) danach.anfahrt = undefined;
  } else
    stuecke.push({ vonM, bisM, promille, kmh, zahnstange: zahnstange || undefined, anfahrt: anfahrt || undefined });
}

/**
 * Wer selbst an den Hebeln steht, liest an Halt und Signal, wann er dafür bremst. Hier zählt nur, aus welchem Tempo ihn die
 * Bremse auf dem Gefälle noch zum Stehen bringt; wo sie das nicht tut, hält ihn im Schritt der Gegendampf.
 */
function* planeVonHand(
  lok: Lokmodell,
  zug: Talzug,
  strecke: Pruefstrecke,
  hoechstKmh: number,
): Generator<void, Talstueck[]> {
  const { laengeM = 0, wagenKurve = 1 } = zug;
  const neigung = mittleGefaelle(strecke, laengeM);
  const gefaelle = mittleGefaelle(strecke, laengeM, wagenKurve);
  const aufZahnstange = findeZahnstange(lok, strecke);
  const erstelle = (mit: Talzug, reserveMs2: number) => {
    const raeder = erstelleDrang(lok, mit, false, reserveMs2);
    const zahnrad = erstelleDrang(lok, mit, true, reserveMs2);
    return (i: number, kmh: number) => (aufZahnstange(i) ? zahnrad : raeder)(gefaelle[i], kmh);
  };
  const nurBremse = erstelle({ ...zug, ohneGegendampf: true }, 0);
  const mitGegendampf = erstelle(zug, RESERVE_MS2);
  /** So viel schneller wird er, bis alle Bremsen greifen. */
  const rechneZulaufKmh = (i: number) =>
    3.6 * VON_HAND_GREIFT_S * Math.max(0, ERDBESCHLEUNIGUNG * (gefaelle[i] / 1000 - ROLLWIDERSTAND));
  const rechneHaltbarKmh = (i: number) => {
    let v2 = 0;
    for (let j = i + VON_HAND_HALT_M / SCHRITT_M - 1; j >= i; j--) {
      const draengt = nurBremse(Math.min(j, gefaelle.length - 1), 3.6 * Math.sqrt(v2));
      v2 = Math.max(0, v2 - 2 * draengt * SCHRITT_M);
    }
    return 3.6 * Math.sqrt(v2) - rechneZulaufKmh(i);
  };
  const haeltAusVollerFahrt = (ab: number, darfKmh: number) => {
    // Auf der Zahnstange ist er langsam und das Gefälle steil: Da genügt kein so langer Weg.
    if (aufZahnstange(ab)) return false;
    const hoechstensKmh = darfKmh + rechneZulaufKmh(ab);
    let kmh = hoechstensKmh;
    if (nurBremse(ab, kmh) > -VON_HAND_WENIGSTENS_MS2) return false;
    for (let i = ab; i < ab + HAELT_BIS_M / SCHRITT_M && kmh > 0 && kmh <= hoechstensKmh; i++) {
      const draengt = nurBremse(Math.min(i, gefaelle.length - 1), kmh);
      kmh = 3.6 * Math.sqrt(Math.max(0, (kmh / 3.6) ** 2 + 2 * draengt * SCHRITT_M));
    }
    return kmh === 0;
  };
  const stuecke: Talstueck[] = [];
  for (let i = gefaelle.length - 1; i >= 0; i--) {
    if (i % ZELLEN_JE_SCHRITT === 0) yield;
    const darfKmh = aufZahnstange(i) ? Math.min(hoechstKmh, zahnradKmh(lok)) : hoechstKmh;
    let kmh = darfKmh;
    if (nurBremse(i, kmh) <= -VON_HAND_LEICHT_MS2 || haeltAusVollerFahrt(i, kmh)) continue;
    const haltbarKmh = rechneHaltbarKmh(i);
    while (kmh > haltbarKmh && kmh > 0 && nurBremse(i, kmh) > -VON_HAND_LEICHT_MS2) kmh--;
    kmh = Math.max(kmh, Math.min(darfKmh, haltbarKmh));
    // Auf dem Gefälle selbst muss er langsamer werden, nicht erst in der Ebene danach: Davor steht vielleicht ein Signal.
    while (kmh > 0 && nurBremse(i, kmh) > -VON_HAND_WENIGSTENS_MS2) kmh--;
    let schrittKmh = Math.min(darfKmh, GEGENDAMPF_SCHONT_BIS_KMH - SCHWANKT_KMH);
    while (schrittKmh > kmh && mitGegendampf(i, schrittKmh) > 0) schrittKmh--;
    kmh = Math.max(kmh, schrittKmh);
    const grenze = kmh < KLEINSTES_TAL_KMH ? 0 : stufe(kmh);
    if (grenze < stufe(hoechstKmh)) setzeDavor(stuecke, i * SCHRITT_M, neigung[i], grenze, aufZahnstange(i));
  }
  return stuecke.reverse();
}

function* planeMit(
  lok: Lokmodell,
  zug: Talzug,
  strecke: Pruefstrecke,
  hoechstKmh: number,
  reserveMs2: number,
  vorSignalen: boolean,
): Generator<void, Talstueck[]> {
  const gefaelle = mittleGefaelle(strecke, zug.laengeM ?? 0);
  const halte = new Set((zug.haltM ?? []).map((m) => Math.floor(m / SCHRITT_M)));
  const rote = new Set(vorSignalen ? (zug.rotM ?? []).map((m) => Math.floor(m / SCHRITT_M) - 1) : []);
  const aufZahnstange = findeZahnstange(lok, strecke);
  const raeder = erstelleDrang(lok, zug, false, reserveMs2);
  const zahnrad = erstelleDrang(lok, zug, true, reserveMs2);
  const drangBei = (i: number) => (aufZahnstange(i) ? zahnrad : raeder);
  const rechneDavor = (i: number, kmh: number) =>
    3.6 * Math.sqrt(Math.max(0, (kmh / 3.6) ** 2 - 2 * drangBei(i)(gefaelle[i], kmh) * SCHRITT_M));
  // Wo er langsam sein muss, muss er es schon davor werden können.
  const deckelV2 = holeTempoDeckel(strecke, zug.laengeM ?? 0, zug.kurvenFaktor ?? 1, lok);
  const sichttempi = vorSignalen ? rechneSichttempi(strecke, gefaelle.length, hoechstKmh, rechneDavor) : null;
  const stuecke: Talstueck[] = [];
  let kmh = Math.min(hoechstKmh, VOR_HALT_KMH);
  /** das Tempo kommt von dem, was danach liegt, nicht vom Gefälle */
  let vorHalt = true;
  /** Wo der nächste Halt oder eine Grenze liegt, von der es kommt; ein Signal, das Halt zeigen könnte, zählt nicht. */
  let anfahrtBisM = gefaelle.length * SCHRITT_M;
  for (let i = gefaelle.length - 1; i >= 0; i--) {
    if (i % ZELLEN_JE_SCHRITT === 0) yield;
    const vonM = i * SCHRITT_M;
    const promille = gefaelle[i];
    const drang = drangBei(i);
    if (kmh > VOR_HALT_KMH && halte.has(i)) {
      kmh = VOR_HALT_KMH;
      vorHalt = true;
      anfahrtBisM = vonM;
    }
    if (rote.has(i)) {
      kmh = 0;
      vorHalt = true;
      anfahrtBisM = vonM;
    }
    const deckelKmh = Math.max(
      KLEINSTES_TAL_KMH,
      3.6 * Math.sqrt(Math.min(deckelV2(vonM), deckelV2(vonM + SCHRITT_M))),
    );
    const darfKmh = Math.min(deckelKmh, sichttempi?.get(i) ?? hoechstKmh);
    if (kmh > darfKmh) {
      kmh = darfKmh;
      vorHalt = true;
      anfahrtBisM = darfKmh === deckelKmh ? vonM : Number.POSITIVE_INFINITY;
    }
    const draengt = drang(promille, kmh);
    if (draengt >= 0) vorHalt = false;
    const v2 = (kmh / 3.6) ** 2 - 2 * draengt * SCHRITT_M;
    const davorKmh = Math.min(hoechstKmh, v2 > 0 ? Math.sqrt(v2) * 3.6 : 0);
    // Unter diesem Tempo hilft der Gegendampf: hält er den Zug dort, bleibt es dabei.
    const schwelle = GEGENDAMPF_SCHONT_BIS_KMH - SCHWANKT_KMH;
    const ueberSchwelle = Math.max(kmh, davorKmh) > schwelle && Math.min(kmh, davorKmh) <= schwelle;
    const bleibt = ueberSchwelle && drang(promille, schwelle) <= 0 && drang(promille, schwelle + 1) > 0;
    kmh = bleibt ? schwelle : davorKmh;
    const grenze = kmh < KLEINSTES_TAL_KMH ? 0 : stufe(kmh);
    // Wer schon kriecht und noch immer schneller würde, käme nie heil an.
    if (grenze === 0) kmh = KLEINSTES_TAL_KMH;
    if (grenze >= stufe(hoechstKmh)) continue;
    if (vorHalt && (promille < HALT_AB_PROMILLE || draengt < -SCHWACH_MS2)) continue;
    const fernM = anfahrtBisM - vonM;
    const anfahrt = vorHalt && (fernM <= ANFAHRT_M || (fernM < Number.POSITIVE_INFINITY && draengt < -ANFAHRT_MS2));
    setzeDavor(stuecke, vonM, promille, grenze, aufZahnstange(i), anfahrt);
  }
  return stuecke.reverse();
}

/**
 * Ob ihn auf der Zahnstange seine Bremsen allein halten, solange er steht. Den rollenden Zug hält dort oft erst der
 * Gegendampf, und mit kalter Lok rutschte er ab.
 */
export function haeltOhneDampf(lok: Lokmodell, zug: Talzug, promille: number): boolean {
  const masseKg = rechneZugMasseKg(lok, zug);
  legeBremskraefte(kraefte, lok, zug, 0, 1, 1, haftungUnter(zug), 1);
  const { vorratKg, lokFaktor = 1 } = zug;
  const lokN = lok.zahnradbremse ? zahnradBremskraftN(lok, vorratKg) * lokFaktor : kraefte.lok;
  const rollN = masseKg * ERDBESCHLEUNIGUNG * ROLLWIDERSTAND + rechneTriebwerkWiderstand(lok);
  const hangN = masseKg * ERDBESCHLEUNIGUNG * Math.sin(Math.atan(promille / 1000));
  return rollN + BREMSE_IM_STAND_GENUTZT * (lokN + kraefte.wagen) > hangN;
}

/** Derselbe Zug, wenn der Spieler so viele Wagen mit Bremserhaus dazukauft: Sie sind leer. */
function haengeBremswagenAn(zug: Talzug, mehr: number, leerKg: number): Talzug {
  const { laengeM, bremser = 0, bremserKg = 0 } = zug;
  const mehrKg = mehr * leerKg;
  return {
    ...zug,
    wagen: zug.wagen + mehr,
    wagenKg: zug.wagenKg + mehrKg,
    wagenLeerKg: zug.wagenLeerKg + mehrKg,
    bremser: bremser + mehr,
    bremserKg: bremserKg + mehrKg,
    laengeM: laengeM && laengeM + mehr * BREMSWAGEN_M,
  };
}

/** Derselbe Zug, wenn so viele seiner Wagen auch noch ein Bremserhaus hätten */
function tauscheGegenBremswagen(zug: Talzug, mehr: number): Talzug {
  const { wagenKg, wagenLeerKg, wagen, bremser = 0, bremserKg = 0 } = zug;
  const hausKg = mehr * BREMSERHAUS.mehrKg;
  return {
    ...zug,
    wagenKg: wagenKg + hausKg,
    wagenLeerKg: wagenLeerKg + hausKg,
    bremser: bremser + mehr,
    bremserKg: bremserKg + (mehr * wagenKg) / wagen + hausKg,
  };
}

/** Ob ihn die Bremsen dort überhaupt halten könnten; das Gefälle ist gerundet, und der Plan rechnet genauer. */
export function haeltVielleicht(
  lok: Lokmodell,
  zug: Talzug,
  { promille, zahnstange = false }: Pick<Talstueck, "promille" | "zahnstange">,
): boolean {
  const mit = { ...zug, vonHand: false, haftFaktor: zug.haftHier ?? zug.haftFaktor };
  return erstelleDrang(lok, mit, zahnstange, 0)(promille - 0.5, KLEINSTES_TAL_KMH) <= 0;
}

/** Eine Frage an den Zug, wie er nach dem Kauf aussähe */
export type Zugprobe = (mit: Talzug) => Generator<void, boolean>;

/**
 * Was einem Zug fehlt, den die Bremsen hier nicht halten. `haeltUeberall` ist die Prüfung, die auch danach wieder
 * entscheidet; am Bahnsteig ist noch für so viele Wagen `platz`. Zu nichts rät er, was die Lok dann nicht `zieht`.
 */
export function* sucheWasFehlt(
  zug: Talzug,
  platz: number | undefined,
  haeltHier: (mit: Talzug) => boolean,
  zieht: Zugprobe,
  haeltUeberall?: Zugprobe,
): Generator<void, string> {
  const { wagen, bremser = 0, luftWagen = 0 } = zug;
  if (wagen === 0) return "dazu braucht es eine stärkere Lok";
  // Ist er der Lok schon so zu schwer, erspart das die Suche.
  if (!(yield* zieht(zug))) return "es helfen nur weniger Wagen";
  const halten = function* (zuege: readonly Talzug[]): Generator<void, boolean> {
    if (!zuege.every(haeltHier)) return false;
    for (const mit of haeltUeberall ? zuege : []) if (!(yield* haeltUeberall!(mit))) return false;
    return true;
  };
  const zaehle = function* (hoechstens: number, baue: (mehr: number) => Talzug[]): Generator<void, number> {
    for (let mehr = 1; mehr <= hoechstens; mehr++) if (yield* halten(baue(mehr))) return mehr;
    return 0;
  };
  // Mit mehr als noch einmal so vielen käme er den nächsten Berg nicht hinauf.
  const dazu = yield* zaehle(wagen, (mehr) =>
    BREMSWAGEN_VON_BIS_KG.map((leerKg) => haengeBremswagenAn(zug, mehr, leerKg)),
  );
  const ziehtMehr = dazu > 0 && (yield* zieht(haengeBremswagenAn(zug, dazu, Math.max(...BREMSWAGEN_VON_BIS_KG))));
  if (ziehtMehr && (platz === undefined || dazu <= platz)) {
    return dazu === 1 ? "es fehlt ein Wagen mit Bremserhaus" : `es fehlen ${dazu} Wagen mit Bremserhaus`;
  }
  const statt = yield* zaehle(wagen - luftWagen - bremser, (mehr) => [tauscheGegenBremswagen(zug, mehr)]);
  const davon = bremser + statt === 1 ? "einer" : bremser + statt;
  const rat = `es helfen nur weniger Wagen${statt > 0 ? `, oder ${davon} davon mit Bremserhaus` : ""}`;
  return ziehtMehr ? `${rat}; für ${dazu === 1 ? "einen" : dazu} mehr mit Bremserhaus ist kein Platz` : rat;
}
