// Wie der Zug weiterläuft, während sein Fahrer noch liest und dann bremst: mit den Bremsen, die er hat, auf den
// Steigungen, die wirklich vor ihm liegen. Bergab hält eine schwache Bremse erst spät oder gar nicht.
import { zahnradBremskraftN } from "../../zug/lok/ausruestung.ts";
import { LOKFUEHRER_REAKTION_S, lokfuehrerFehler } from "../../zug/personal/personal.ts";
import { LUFT_CWA_STANDARD, rechneLuftwiderstand, rechneWiderstaende } from "../bewegung/widerstaende.ts";
import { ERDBESCHLEUNIGUNG, type Kontext } from "../kontext.ts";
import { FAHRWEISEN, type Fahrweise } from "../lokfuehrer/fahrweisen.ts";
import { rechneNeulingSchwankungKmh } from "../lokfuehrer/neuling.ts";
import { GEGENDAMPF_SCHONT_BIS_KMH } from "../schaden/verschleiss.ts";
import { ersteKanteNach, holeStreckenlisten } from "../strecke/streckenlisten.ts";
import { rechneBremsAnteil } from "./bremsauskunft.ts";
import { type Bremskraefte, legeBremskraefte } from "./bremskraft.ts";
import { rechneBremsVerzug } from "./bremsvermoegen.ts";
import { holeBremsDaten } from "./bremswirkung.ts";
import { BREMSE_GENUTZT, rechneLokBremseN, VON_HAND_WENIGSTENS_MS2 } from "./taltempo.ts";

/** Je Sekunde, wo die Spitze ist, vom Zug aus gemessen, und wie schnell sie dort fährt. */
export interface Bremsaussicht {
  wegeM: readonly number[];
  tempiKmh: readonly number[];
}

/** So zieht ein Neuling den Hebel, wenn ihm niemand mehr sagt. */
const NEULING_BREMST = 0.6;
/** Bis der Hebel umgelegt ist und die Klötze der Lok anliegen */
const GREIFT_S = 2;
/** Bis er merkt, dass die Klötze nicht reichen, umgesteuert hat und die Maschine gegen die Fahrt drückt */
const UMGESTEUERT_S = 8;
const HOECHSTENS_S = 900;
/** So rasch holt sein Lokführer auf; ein ungeübter pendelt dabei über das hinaus, was am Rad steht. */
const HOLT_AUF_MS2 = 0.15;
const STEHT_M_JE_S = 0.05;

/** Steigung unter der Mitte des Zugs, als Anteil; bergauf positiv. */
function steigungBei({ strecke }: Kontext, m: number): number {
  const { steigungenNachEnde } = holeStreckenlisten(strecke);
  const segment = steigungenNachEnde[ersteKanteNach(steigungenNachEnde, "end", m)];
  return segment && segment.start <= m ? (segment.params.slope ?? 0) : 0;
}

const liegtAufZahnstange = ({ strecke }: Kontext, m: number) =>
  holeStreckenlisten(strecke).zahnstangen.some(({ start, end }) => start <= m && m < end);

interface Bremsung {
  /** so lange ist noch nicht gebremst */
  liestS: number;
  /** und so lange dauert es danach, bis alle Bremsen greifen */
  greiftS: number;
  /** bis dahin ohne Gas und Bremse statt mit den Hebeln, wie sie liegen */
  rollt: boolean;
  /** Anteil der ganzen Bremskraft */
  bremse: number;
  /** so stark bremst er mit Gegendampf, wo die Klötze nicht reichen; wo es die Zylinder kostet, nur in der Not */
  gegendampfMs2: number;
  /** Der Spieler bremst selbst: Zu Gegendampf greift er erst, wenn der Zug kaum noch langsamer wird. */
  vonHand?: boolean;
  /** rückwärts negativ */
  abMs: number;
  /** Langsamer wird er nicht, ehe er zu bremsen beginnt: Was jetzt schon bremst, hält vielleicht nur das Tempo. */
  bleibtSchnell?: boolean;
  /** Der Lokführer holt auf, vielleicht öffnet er den Regler gerade erst: So rasch wird der Zug bis dahin schneller. */
  holtAufMs2?: number;
  /** schneller wird der Zug bis dahin nicht, und stärker gebremst wird danach nicht */
  hoechstensMs: number;
  hoechstensMs2: number;
  /** Mitte des Zugs, sonst dort, wo er ist */
  vonM?: number;
  /** weiter muss niemand vorausschauen */
  bisM?: number;
}

/** Schneller drückt der Gegendampf nur so weit, dass der Zug nicht davonläuft. */
const NOT_MS2 = 0.03;
/** Wer selbst bremst und von Gegendampf gelesen hat, hält den Zug damit und wird langsam langsamer. */
const VON_HAND_MS2 = 0.05;
const VON_HAND = { gegendampfMs2: VON_HAND_MS2, vonHand: true };
const UNBEGRENZT = { hoechstensMs: Number.POSITIVE_INFINITY, hoechstensMs2: Number.POSITIVE_INFINITY };

function rechneBremsung(kontext: Kontext, bremsung: Bremsung): Bremsaussicht {
  const { liestS, greiftS, rollt, bremse, gegendampfMs2, vonHand, abMs, bleibtSchnell, hoechstensMs, hoechstensMs2 } =
    bremsung;
  const { zustand, lauf, eigenschaften: lok } = kontext;
  const { vonM = zustand.streckePositionM, bisM = Number.POSITIVE_INFINITY, holtAufMs2 = 0 } = bremsung;
  const { gesamtmasseKg: kg } = lauf;
  const haftung = Math.max(0.001, lauf.adhaesionsmultiplikator);
  const daten = { ...holeBremsDaten(kontext), haftFaktor: haftung, gegendampfMitSchaden: true, vonHand };
  const { reibungN, losbrechN } = rechneWiderstaende(kontext);
  // Der Bogen oder der Schnee unter dem Zug liegt gleich hinter ihm.
  const streckePromille = lauf.zusatzWiderstandPromille + (lauf.kurvenWiderstandPromille ?? 0);
  const rolltN = reibungN - (kg * ERDBESCHLEUNIGUNG * streckePromille) / 1000 - (lauf.schneeKraftN ?? 0);
  const kraefte: Bremskraefte = { lok: 0, wagen: 0 };
  const richtung = abMs < -STEHT_M_JE_S ? -1 : 1;
  // Was hinter dem geschlossenen Regler noch an Dampf ist, zieht nur einen Augenblick.
  const zugkraftN =
    rollt || zustand.zugGashebel === 0
      ? 0
      : Math.abs(lauf.angezeigteKraftN) * (richtung === zustand.fahrtrichtung ? 1 : -1);
  // Wer eben erst am Hebel zog, hat die Bremsen noch nicht.
  const bremstSchon = rollt || zustand.zugBremse === 0 ? 0 : rechneBremsAnteil(kontext);
  const kommtNoch = rollt ? 0 : zustand.zugBremse - bremstSchon;

  const wegeM = [0];
  let v = Math.abs(abMs);
  const tempiKmh = [v * 3.6];
  let wegM = 0;
  for (let s = 0; s < HOECHSTENS_S && wegM <= bisM && (s < liestS || v > STEHT_M_JE_S); s++) {
    const bremst = s >= liestS;
    const kmh = v * 3.6;
    const greift = (abS: number) => Math.min(1, Math.max(0, s - abS + 1) / greiftS);
    const anteil = Math.max(bremstSchon + kommtNoch * greift(0), bremse * greift(liestS));
    const beiM = vonM + richtung * wegM;
    const zahnstange = lok.zahnrad === true && liegtAufZahnstange(kontext, beiM);
    legeBremskraefte(kraefte, lok, daten, kmh, anteil, anteil, haftung, anteil);
    if (zahnstange && lok.zahnradbremse) {
      kraefte.lok = anteil * zahnradBremskraftN(lok, daten.vorratKg) * lauf.lokFaktor;
    }
    const steigung = richtung * steigungBei(kontext, beiM);
    const luftN = rechneLuftwiderstand(v, lok.luft_cwa_m2 ?? LUFT_CWA_STANDARD, daten.wagenKg);
    const bremsN = (vonHand ? BREMSE_GENUTZT : 1) * (kraefte.lok + kraefte.wagen);
    const hemmtN = rolltN + (v === 0 ? losbrechN : 0) + luftN + bremsN;
    const ziehtN = (bremst ? 0 : zugkraftN) - kg * ERDBESCHLEUNIGUNG * steigung;
    let wirdMs2 = (ziehtN - hemmtN) / kg;
    const schont = kmh < GEGENDAMPF_SCHONT_BIS_KMH || lok.gegendruckbremse === true;
    const gegenMs2 = schont ? gegendampfMs2 : Math.min(gegendampfMs2, NOT_MS2);
    if (s >= liestS + UMGESTEUERT_S && wirdMs2 > -(vonHand ? VON_HAND_WENIGSTENS_MS2 : gegenMs2)) {
      const gegenN = rechneLokBremseN(lok, daten, kraefte.lok, kmh, zahnstange) - kraefte.lok;
      wirdMs2 = Math.max(-gegenMs2, wirdMs2 - gegenN / kg);
    }
    const frei = Math.max(0, v + Math.max(-hoechstensMs2, wirdMs2));
    const vorher = Math.min(bleibtSchnell ? Math.max(v + holtAufMs2, frei) : frei, Math.max(v, hoechstensMs));
    const neu = bremst ? frei : vorher;
    wegM += (v + neu) / 2;
    v = neu;
    wegeM.push(wegM);
    tempiKmh.push(v * 3.6);
  }
  return { wegeM, tempiKmh };
}

function rechneVerzugS({ zustand, lauf, eigenschaften }: Kontext, tempoMs: number, geloest: boolean): number {
  return rechneBremsVerzug(zustand, eigenschaften, geloest ? { bremserWeg: [] } : lauf, Math.abs(tempoMs) * 3.6);
}

/** Die Bremser der Wagen drehen nacheinander zu, im Mittel nach diesem Verzug. */
const rechneGreiftS = (kontext: Kontext, abMs: number, geloest: boolean) =>
  Math.max(GREIFT_S, 2 * rechneVerzugS(kontext, abMs, geloest));

/**
 * `liestS` lang bleiben die Hebel, wie sie sind, oder der Zug `rollt` so lange ohne Gas und Bremse. Danach bremst der
 * Spieler, wie er es meist tut, oder `ganz`; liest er nichts mehr, bleibt es bei der Bremse, die schon angezogen ist.
 */
export function rechneBremsaussicht(kontext: Kontext, liestS: number, rollt = false, ganz = false): Bremsaussicht {
  const { zugBremse, zugGeschwindigkeitMs: abMs } = kontext.zustand;
  const haelt = rollt ? 0 : zugBremse;
  const wieUeblich = liestS > 0 ? Math.max(haelt, NEULING_BREMST) : haelt || NEULING_BREMST;
  const bremse = ganz ? 1 : wieUeblich;
  const greiftS = rechneGreiftS(kontext, abMs, rollt);
  return rechneBremsung(kontext, { liestS, greiftS, rollt, bremse, gegendampfMs2: 0, abMs, ...UNBEGRENZT });
}

/** So lange liest der Lokführer noch, wenn das Rad in `liestS` auf null steht; steht es schon dort, hat er angefangen. */
function rechneLesezeitS({ lauf, zustand }: Kontext, liestS: number): number {
  const reaktionS = LOKFUEHRER_REAKTION_S * lokfuehrerFehler(zustand.personal.lokfuehrer);
  const regler = lauf.fahrregler;
  if (liestS > 0 || regler?.sollKmh !== 0) return liestS + reaktionS;
  return regler.gesehenKmh === 0 ? 0 : Math.max(0, reaktionS - regler.wartenS);
}

/**
 * So weit fährt der Zug noch, wenn sein Lokführer das Handrad in `liestS` auf null findet: Er liest es, pfeift den
 * Bremsern und hält, wie es seine Fahrweise ist. Mit `kmh`, als führe er schon so; rückwärts negativ. Ein ungeübter
 * fährt gerade dann vielleicht schneller, als das Rad steht.
 */
export function rechneAnhaltewegM(
  kontext: Kontext,
  fahrweise: Fahrweise,
  liestS: number,
  kmh?: number,
  bisM?: number,
): number {
  const { zustand, lauf, eigenschaften } = kontext;
  const fehler = lokfuehrerFehler(zustand.personal.lokfuehrer);
  // Steht das Rad schon auf null, fährt er noch, was er zuletzt las.
  const { sollKmh: radKmh = 0, gesehenKmh = 0 } = lauf.fahrregler ?? {};
  const sollKmh = kmh ?? (radKmh || gesehenKmh);
  const hoechstensMs = (Math.abs(sollKmh) + rechneNeulingSchwankungKmh(zustand, eigenschaften, sollKmh, fehler)) / 3.6;
  const abMs = kmh === undefined ? zustand.zugGeschwindigkeitMs : Math.sign(kmh) * hoechstensMs;
  const verzugS = rechneVerzugS(kontext, abMs, kmh !== undefined);
  const { anhalten, beschleunigung } = FAHRWEISEN[fahrweise];
  const bremsung = {
    greiftS: GREIFT_S,
    bremse: 1,
    gegendampfMs2: anhalten,
    abMs,
    hoechstensMs,
    hoechstensMs2: anhalten,
    bisM,
  };
  if (kmh === undefined) {
    const bisS = Math.round(rechneLesezeitS(kontext, liestS) + verzugS);
    const holtAufMs2 = sollKmh * abMs > 0 ? Math.min(HOLT_AUF_MS2, beschleunigung) : 0;
    const bleibtSchnell = liestS > 0;
    return haltewegM(rechneBremsung(kontext, { ...bremsung, liestS: bisS, rollt: false, bleibtSchnell, holtAufMs2 }));
  }
  const bisS = Math.round(liestS + LOKFUEHRER_REAKTION_S * fehler + verzugS);
  return Math.abs(abMs) * bisS + haltewegM(rechneBremsung(kontext, { ...bremsung, liestS: 0, rollt: true }));
}

/**
 * So weit fährt der Zug noch, wenn der Spieler in `liestS` zu halten beginnt: An den Hebeln bremst er ganz, am Handrad
 * dreht er auf null. Unendlich, wenn er bis `bisM` nicht steht.
 */
export function rechneSpielerhaltM(kontext: Kontext, fahrweise: Fahrweise, liestS: number, bisM: number): number {
  const { steuerung, zugGeschwindigkeitMs: abMs } = kontext.zustand;
  if (steuerung === "indirekt") return rechneAnhaltewegM(kontext, fahrweise, liestS, undefined, bisM);
  const greiftS = rechneGreiftS(kontext, abMs, false);
  const bleibtSchnell = liestS > 0;
  const bremsung = { liestS, greiftS, rollt: false, bremse: 1, abMs, bleibtSchnell, bisM };
  return haltewegM(rechneBremsung(kontext, { ...bremsung, ...UNBEGRENZT, ...VON_HAND }));
}

/** So weit führe der Zug noch, wenn er mit `kmh` an diese Stelle käme und dann sofort gebremst würde. */
export function rechneBremswegAbM(kontext: Kontext, fahrweise: Fahrweise, vonM: number, kmh: number): number {
  const amRad = kontext.zustand.steuerung === "indirekt";
  const { anhalten } = FAHRWEISEN[fahrweise];
  const abMs = kmh / 3.6;
  const bremsung = { liestS: 0, greiftS: rechneGreiftS(kontext, abMs, true), rollt: true, bremse: 1, abMs, vonM };
  const hand = amRad ? { gegendampfMs2: anhalten, hoechstensMs2: anhalten } : VON_HAND;
  return haltewegM(rechneBremsung(kontext, { ...bremsung, ...UNBEGRENZT, ...hand }));
}

/** Bis dahin steht der Zug; unendlich, wenn diese Bremse ihn nicht hält. */
export function haltewegM({ wegeM, tempiKmh }: Bremsaussicht): number {
  return tempiKmh[tempiKmh.length - 1] > STEHT_M_JE_S * 3.6 ? Number.POSITIVE_INFINITY : wegeM[wegeM.length - 1];
}

/** Das höchste Tempo von dort an. */
export function hoechstesTempoAb({ wegeM, tempiKmh }: Bremsaussicht, abM: number): number {
  return tempiKmh.reduce((hoechstes, kmh, i) => (wegeM[i] >= abM ? Math.max(hoechstes, kmh) : hoechstes), 0);
}
