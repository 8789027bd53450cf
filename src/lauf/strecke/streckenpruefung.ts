// Kommt der Zug über die Strecke, kann er auf jeder Rampe wieder anfahren, und wo ginge er bergab durch? Rasche Fahrten
// als ein Punkt in Schritten von 20 m; die Physik selbst bleibt aus dem Spiel.
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { zahnradKmh, zahnradUebersetzung } from "../../zug/lok/ausruestung.ts";
import type { Elektroantrieb } from "../../zug/lok/elektro.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { rechneAnfahrzugkraft } from "../antrieb/anfahrzugkraft.ts";
import { rechneLeistungsKurve } from "../antrieb/leistungskurve.ts";
import { rechneBogenKmh } from "../bewegung/entgleisung.ts";
import { rechneLokKurvenFaktor } from "../bewegung/gleislage.ts";
import { LUFT_CWA_STANDARD, rechneLuftwiderstand, rechneTriebwerkWiderstand } from "../bewegung/widerstaende.ts";
import { rechnePlanZugkraftN, rechneZugMasseKg, type Zugdaten } from "../bremse/bremsvermoegen.ts";
import { ERDBESCHLEUNIGUNG, LOSBRECHWIDERSTAND, ROLLWIDERSTAND, WATT_JE_PS } from "../kontext.ts";
import {
  findeProfilStueck,
  geheBoegen,
  holeBogenmittel,
  holeSteigungsprofil,
  holeTempoDeckel,
  listeRampen,
  listeZahnstangen,
  type Pruefstrecke,
  type Rampe,
  rechneStreckenziel,
} from "./fahrtprofil.ts";
import { erstelleProbeantrieb, type Probeantrieb } from "./probeantrieb.ts";
import { Probekessel } from "./probekessel.ts";

export const PLAN_SCHRITT_M = 20;
/** So viele Zellen fährt eine Prüfung am Stück. */
const ZELLEN_JE_SCHRITT = 2000;
/** Auf kürzeren Rampen bleibt kaum je ein Zug stehen. */
const RAMPE_MIN_M = 100;
const ANFAHR_BEREICH_M = 300;
const DURCHGEHEN_UEBER_KMH = 5;
export const GEFAELLE_MIN_PROMILLE = 20;
/** Nimmt die Auskunft auf die schlechteste Haftung des Tages, bevor sie hier fragt. */
export const HAFTUNG_VORSICHT_FAKTOR = 0.85;
export const LANGSAMSTES_M_JE_S = 0.5;

export interface Rampenurteil {
  rampe: Rampe;
  beiKm: number;
  /** Anhängelast, die noch hinaufkommt */
  hoechstensKg: number;
}

export interface Anfahrlast {
  promille: number;
  hoechstensKg: number;
}

/** Ab hier haftet die Schiene so, bis zum nächsten Stück. */
export interface Schienenstueck {
  abM: number;
  haftFaktor: number;
}

/** Was der Zug noch befährt. Hinter seinem Ziel darf es so steil sein, wie es will. */
export interface Fahrweg {
  abM: number;
  bisM: number;
  /** wo er langsamer bleibt und darum keinen Schwung holt */
  langsam?: readonly { vonM: number; bisM: number; kmh: number }[];
  /** der Reihe nach; fehlt es, haftet sie überall gleich */
  schiene?: readonly Schienenstueck[];
  /** rechnet für den, der am Berg nicht wieder anführe, auch den Dampf: die Lok mit vollem Kessel und ihr Reisetempo */
  dampf?: { lok: Lokmodell; reiseKmh: number; fussKmh: number };
  /** rechnet mit, wie heiß eine elektrische Lok wird: ihr Antrieb, als wäre er neu, und ihr Reisetempo */
  strom?: { elektro: Elektroantrieb; reiseKmh: number };
  /** Ob er nach einem Halt wieder anführe, ist nicht gefragt. */
  ohneHalt?: boolean;
}
const GANZE_STRECKE: Fahrweg = { abM: 0, bisM: Number.POSITIVE_INFINITY };

interface Steigurteil {
  steckt: Rampenurteil | null;
  /** die steilste Rampe, auf der er nicht wieder anfahren kann */
  anfahren: Rampenurteil | null;
  /** er kommt schon am Start nicht weg */
  zuSchwer: Anfahrlast | null;
}

/** Ein Gefälle, auf dem der Zug ungebremst durchgeht */
interface Durchgang {
  vonM: number;
  bisM: number;
  spitzeKmh: number;
  promille: number;
  /** engste Bogengrenze, die er dabei überschreitet */
  kurveKmh?: number;
}

function rechneLokgruppeKg(lok: Lokmodell, vorratKg: number): number {
  return lok.gewicht_lok_kg + lok.gewicht_anhaenger_fix_kg + vorratKg;
}

/** Mit `zugdaten` beim Anfahren: dann muss sich wenigstens die Lok losreißen. */
function rechneFahrwiderstandN(
  lok: Lokmodell,
  masseKg: number,
  promille: number,
  zusatzN = 0,
  zugdaten?: Zugdaten,
): number {
  const hang = Math.sin(Math.atan(promille / 1000));
  const triebwerkN = rechneTriebwerkWiderstand(lok);
  const rollendN = masseKg * ERDBESCHLEUNIGUNG * (hang + ROLLWIDERSTAND) + triebwerkN + zusatzN;
  if (!zugdaten) return rollendN;
  const lokKg = rechneLokgruppeKg(lok, zugdaten.vorratKg);
  return Math.max(rollendN, lokKg * ERDBESCHLEUNIGUNG * (hang + LOSBRECHWIDERSTAND) + triebwerkN);
}

export function rechneBogenWiderstandN(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  vonM: number,
  bisM: number,
): number {
  if (bisM <= vonM) return 0;
  let promilleMeter = 0;
  geheBoegen(strecke, vonM, bisM, (bogen, laengeM) => {
    promilleMeter += bogen.widerstandPromille * laengeM;
  });
  return promilleMeter === 0 ? 0 : (rechneBogenN(lok, zugdaten) * promilleMeter) / (bisM - vonM);
}

/** Was ihn je Promille Bogenwiderstand hemmt */
function rechneBogenN(lok: Lokmodell, zugdaten: Zugdaten): number {
  const uebrigeLokKg = lok.gewicht_anhaenger_fix_kg + zugdaten.vorratKg;
  const wirksamKg =
    lok.gewicht_lok_kg * rechneLokKurvenFaktor(lok) + uebrigeLokKg + zugdaten.wagenKg * (zugdaten.wagenKurve ?? 1);
  return (wirksamKg * ERDBESCHLEUNIGUNG) / 1000;
}

function rechneHoechstlastMitKraftKg(lok: Lokmodell, vorratKg: number, promille: number, kraftN: number): number {
  const hang = Math.sin(Math.atan(promille / 1000));
  const zugN = kraftN - rechneTriebwerkWiderstand(lok);
  const lokKg = rechneLokgruppeKg(lok, vorratKg);
  const losbrechN = ERDBESCHLEUNIGUNG * (hang + LOSBRECHWIDERSTAND);
  if (lokKg * losbrechN > zugN) return zugN / losbrechN - lokKg;
  return zugN / (ERDBESCHLEUNIGUNG * (hang + ROLLWIDERSTAND)) - lokKg;
}

/** Größte Anhängelast auf einer Steigung; negativ, wenn schon die Lok allein nicht hinaufkommt. */
export function rechneHoechstlastKg(lok: Lokmodell, vorratKg: number, promille: number, haftFaktor = 1): number {
  return rechneHoechstlastMitKraftKg(lok, vorratKg, promille, rechnePlanZugkraftN(lok, vorratKg, haftFaktor));
}

/** Die Rampen auf seinem Weg, soweit er sie befährt. */
export function rampenAuf(strecke: Pruefstrecke, { abM, bisM }: Fahrweg): Rampe[] {
  const rampen: Rampe[] = [];
  for (const rampe of listeRampen(strecke)) {
    const teil = { vonM: Math.max(rampe.vonM, abM), bisM: Math.min(rampe.bisM, bisM) };
    if (teil.bisM - teil.vonM < RAMPE_MIN_M) continue;
    if (teil.vonM === rampe.vonM && teil.bisM === rampe.bisM) rampen.push(rampe);
    else {
      const stuecke = holeSteigungsprofil(strecke).filter((s) => s.vonM < teil.bisM && s.bisM > teil.vonM);
      rampen.push({ ...rampe, ...teil, promille: Math.max(...stuecke.map(({ promille }) => promille)) });
    }
  }
  return rampen;
}

/** Wie die Lok auf dieser Strecke zieht: auf Rädern oder, wo eine Zahnstange liegt, auf dem Zahnrad */
export function erstelleZugkraft(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  haftFaktor: number,
  schiene: readonly Schienenstueck[] = [],
) {
  const zahnstangen = lok.zahnrad ? listeZahnstangen(strecke) : [];
  // Jede Zelle jeder Probefahrt fragt danach: Meist gibt es weder Zahnstangen noch Stücke, und dann kostet es nichts.
  const aufZahnstange = (m: number) =>
    zahnstangen.length > 0 && zahnstangen.some(({ vonM, bisM }) => vonM <= m && m < bisM);
  const zahnradN = lok.zahnrad ? rechneAnfahrzugkraft(lok) * zahnradUebersetzung(lok) : 0;
  const rechneRadN = (haftung: number) => rechnePlanZugkraftN(lok, zugdaten.vorratKg, haftung);
  const ueberallN = rechneRadN(haftFaktor);
  const stuecke = schiene.map((stueck) => ({ abM: stueck.abM, radN: rechneRadN(stueck.haftFaktor) }));
  const radN = (m: number) =>
    stuecke.length === 0 ? ueberallN : (stuecke.findLast(({ abM }) => abM <= m)?.radN ?? ueberallN);
  return {
    zahnradN,
    zahnradV2: lok.zahnrad ? (zahnradKmh(lok) / 3.6) ** 2 : Number.POSITIVE_INFINITY,
    aufZahnstange,
    liegtAufZahnstange: ({ vonM, bisM }: Rampe) => zahnstangen.some((z) => z.vonM <= vonM && z.bisM >= bisM - 1),
    hoechstN: (m: number) => (aufZahnstange(m) ? zahnradN : radN(m)),
  };
}
export type Zugkraft = ReturnType<typeof erstelleZugkraft>;

function bewerteRampe(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  rampe: Rampe,
  kraft: Zugkraft,
  haftFaktor: number,
): Rampenurteil {
  const { vorratKg } = zugdaten;
  const kg = kraft.liegtAufZahnstange(rampe)
    ? rechneHoechstlastMitKraftKg(lok, vorratKg, rampe.promille, kraft.zahnradN)
    : rechneHoechstlastKg(lok, vorratKg, rampe.promille, haftFaktor);
  return { rampe, beiKm: rampe.vonM / 1000, hoechstensKg: Math.max(0, kg) };
}

/**
 * Verlässt die Lok oben die Zahnstange, hängen die Wagen noch am steilen Hang, und sie zieht schon auf Rädern: So viel mehr
 * hemmt ihn das.
 */
function rechneNachhangN(
  lok: Lokmodell,
  { laengeM = 0, wagenKg }: Zugdaten,
  strecke: Pruefstrecke,
  kraft: Zugkraft,
  m: number,
): number {
  if (!lok.zahnrad || kraft.aufZahnstange(m)) return 0;
  const wagenM = laengeM - lok.laenge_mit_tender_m;
  const verlassen = listeZahnstangen(strecke).findLast(({ bisM }) => bisM <= m);
  if (!verlassen || m >= verlassen.bisM + wagenM) return 0;
  const profil = holeSteigungsprofil(strecke);
  const promilleBei = (stelleM: number) => findeProfilStueck(profil, stelleM)?.promille ?? 0;
  const steiler = Math.max(0, promilleBei(verlassen.bisM - 1) - promilleBei(m));
  const haengt = 1 - (m - verlassen.bisM) / wagenM;
  return haengt * wagenKg * ERDBESCHLEUNIGUNG * Math.sin(Math.atan(steiler / 1000));
}

/** Wie er an die Rampen kommt */
interface Anlauf {
  kraft: Zugkraft;
  schwungKmh: number;
  /** Wer um sein Tempo pendelt, kommt so langsam an den Fuß der Rampe. */
  fussKmh?: number;
  /** ohne ihn fehlt der Lok nie der Dampf */
  kessel?: Probekessel;
  /** nur elektrisch; ohne ihn werden die Motoren nie zu heiß */
  antrieb?: Probeantrieb;
  /** nur hier bliebe er; sonst wartet er im Stand auf Dampf oder kühle Motoren und fährt wieder an */
  nurAuf?: readonly Rampe[];
}

/** Eine elektrische Lok hält ihr Tempo, solange sie nicht zu heiß wird; eine Dampflok kommt auch einmal langsamer an. */
function nimmAnlauf(lok: Lokmodell, kraft: Zugkraft, { strom }: Fahrweg): Anlauf {
  if (!strom || !lok.elektro) return { kraft, schwungKmh: lok.max_speed_kmh / 2 };
  return { kraft, schwungKmh: strom.reiseKmh, antrieb: erstelleProbeantrieb(lok, strom.elektro) };
}

/** Die Rampe, auf der er aus der Fahrt heraus stecken bleibt */
function* findeSteckrampe(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  { kraft, schwungKmh, fussKmh = schwungKmh, kessel, antrieb, nurAuf }: Anlauf,
  { abM, bisM: zielM, langsam = [] }: Fahrweg,
): Generator<void, Rampe | null> {
  const masseKg = rechneZugMasseKg(lok, zugdaten);
  const leistungW = lok.traktionsleistung_ps * WATT_JE_PS;
  const schwungV2 = (schwungKmh / 3.6) ** 2;
  const fussV2 = (fussKmh / 3.6) ** 2;
  const davor = (m: number) => fussV2 < schwungV2 && !nurAuf?.some(({ vonM, bisM }) => vonM < m && m <= bisM);
  const streckenV2 = holeTempoDeckel(strecke, zugdaten.laengeM ?? 0, zugdaten.kurvenFaktor ?? 1, lok);
  const hoechstV2 = (m: number) =>
    Math.min(
      davor(m) ? fussV2 : schwungV2,
      kraft.aufZahnstange(m) ? kraft.zahnradV2 : Number.POSITIVE_INFINITY,
      streckenV2(m),
    );
  const bogenmittel = holeBogenmittel(strecke, PLAN_SCHRITT_M);
  const jePromilleN = rechneBogenN(lok, zugdaten);
  const { luft_cwa_m2: luftCwaM2 = LUFT_CWA_STANDARD } = lok;
  const { stillM = [] } = zugdaten;
  let halt = 0;
  let naechstes = 0;
  let v2 = 0;
  let deckelV2 = hoechstV2(0);
  let zelle = 0;
  for (const { vonM, bisM: stueckEndeM, promille } of holeSteigungsprofil(strecke)) {
    const bisM = Math.min(stueckEndeM, zielM);
    const geradeausN = rechneFahrwiderstandN(lok, masseKg, promille);
    for (let m = vonM; m < bisM; m += PLAN_SCHRITT_M) {
      const bogenN = jePromilleN * bogenmittel[zelle];
      if (++zelle % ZELLEN_JE_SCHRITT === 0) yield;
      const endeM = Math.min(bisM, m + PLAN_SCHRITT_M);
      while (halt < stillM.length && stillM[halt] < m) halt++;
      if (stillM[halt] < endeM) {
        v2 = 0;
        antrieb?.halte();
      }
      const tempoMs = Math.max(Math.sqrt(v2), LANGSAMSTES_M_JE_S);
      const luftN = kessel || antrieb ? rechneLuftwiderstand(tempoMs, luftCwaM2, zugdaten.wagenKg) : 0;
      const nachhangN = rechneNachhangN(lok, zugdaten, strecke, kraft, m);
      const widerstandN = geradeausN + bogenN + luftN + nachhangN;
      const greiftN = kraft.hoechstN(m);
      const maschineN = antrieb?.hoechstN(tempoMs, greiftN) ?? kessel?.hoechstN(tempoMs) ?? leistungW / tempoMs;
      const zugN = Math.min(greiftN, maschineN);
      const vorherV2 = v2;
      const abHierV2 = deckelV2;
      deckelV2 = hoechstV2(endeM);
      v2 = Math.min(abHierV2, deckelV2, v2 + (2 * (zugN - widerstandN) * (endeM - m)) / masseKg);
      // Auf der Zahnstange wird er nur so langsam, bis die Kraft reicht; ein Schritt ist länger als das.
      if (greiftN > widerstandN && kraft.aufZahnstange(m)) {
        v2 = Math.max(v2, Math.min(vorherV2, (leistungW / widerstandN) ** 2));
      }
      const genutztN = widerstandN + (masseKg * (v2 - vorherV2)) / (2 * (endeM - m));
      kessel?.ziehe(Math.min(zugN, Math.max(0, genutztN)), tempoMs, (endeM - m) / tempoMs);
      if (antrieb && v2 > 0) {
        const mittelMs = (Math.sqrt(vorherV2) + Math.sqrt(v2)) / 2;
        antrieb.ziehe(genutztN, mittelMs, (endeM - m) / mittelMs);
      }
      while (naechstes < langsam.length && langsam[naechstes].bisM <= m) naechstes++;
      const tal = langsam[naechstes];
      if (tal && tal.vonM <= m) v2 = Math.min(v2, (tal.kmh / 3.6) ** 2);
      if (v2 > 0) continue;
      v2 = 0;
      antrieb?.halte();
      if (endeM <= abM || nurAuf?.every((rampe) => m < rampe.vonM || m >= rampe.bisM)) continue;
      const rampe = promille > 0 && listeRampen(strecke).find((r) => r.vonM - 1 <= vonM && vonM < r.bisM);
      if (rampe) return rampe;
      // In der Ebene hemmt ihn ein enger Bogen so wie eine Rampe.
      const hemmtPromille = (1000 * (bogenN + nachhangN)) / (masseKg * ERDBESCHLEUNIGUNG);
      return { vonM: m, bisM, promille: Math.max(0, promille + hemmtPromille), stuecke: [] };
    }
  }
  return null;
}

function kannAnfahren(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  kraft: Zugkraft,
  rampe: Rampe,
): boolean {
  const masseKg = rechneZugMasseKg(lok, zugdaten);
  const profil = holeSteigungsprofil(strecke);
  for (let m = rampe.vonM; m < rampe.bisM; m += PLAN_SCHRITT_M) {
    const bogenN = rechneBogenWiderstandN(lok, zugdaten, strecke, m, Math.min(rampe.bisM, m + PLAN_SCHRITT_M));
    const zusatzN = bogenN + rechneNachhangN(lok, zugdaten, strecke, kraft, m);
    const promille = findeProfilStueck(profil, m)?.promille ?? 0;
    const hoechstN = kraft.hoechstN(m);
    if (hoechstN <= rechneFahrwiderstandN(lok, masseKg, promille, zusatzN, zugdaten)) return false;
  }
  return true;
}

const PROBELAST_KG = 1000;

/** Für welche Last die Kraft gerade reicht: Der Widerstand wächst gleichmäßig von dem ohne Wagen zu dem mit Probelast. */
const rechneLastgrenzeKg = (kraftN: number, leerN: number, beladenN: number): number =>
  ((kraftN - leerN) * PROBELAST_KG) / (beladenN - leerN);

/** Mit welcher Last er nach einem Halt auf jeder Rampe wieder anführe */
export function rechneAnfahrgrenzeKg(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  haftFaktor: number,
  weg = GANZE_STRECKE,
): number {
  const kraft = erstelleZugkraft(lok, zugdaten, strecke, haftFaktor, weg.schiene);
  const profil = holeSteigungsprofil(strecke);
  const leer = { ...zugdaten, wagenKg: 0 };
  const beladen = { ...zugdaten, wagenKg: PROBELAST_KG };
  const widerstandN = (zug: Zugdaten, promille: number, vonM: number, bisM: number) => {
    const bogenN = rechneBogenWiderstandN(lok, zug, strecke, vonM, bisM);
    return rechneFahrwiderstandN(lok, rechneZugMasseKg(lok, zug), promille, bogenN);
  };
  let kg = Number.POSITIVE_INFINITY;
  for (const { vonM, bisM } of rampenAuf(strecke, weg)) {
    for (let m = vonM; m < bisM; m += PLAN_SCHRITT_M) {
      const endeM = Math.min(bisM, m + PLAN_SCHRITT_M);
      const promille = findeProfilStueck(profil, m)?.promille ?? 0;
      const leerN = widerstandN(leer, promille, m, endeM);
      const hoechstN = kraft.hoechstN(m);
      kg = Math.min(kg, rechneLastgrenzeKg(hoechstN, leerN, widerstandN(beladen, promille, m, endeM)));
    }
  }
  return Math.max(0, kg);
}

/**
 * Wo eine elektrische Lok nach einem Halt stecken bleibt, obwohl die Kraft genügt: Auf einer langen Rampe wird der Anlasser
 * zu heiß, ehe der Zug in Fahrt ist.
 */
export function* findeHeissrampe(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  haftFaktor: number,
  weg: Fahrweg,
): Generator<void, Rampenurteil | null> {
  const rampen = weg.strom ? rampenAuf(strecke, weg) : [];
  if (rampen.length === 0) return null;
  const kraft = erstelleZugkraft(lok, zugdaten, strecke, haftFaktor, weg.schiene);
  const nachHalt = { ...zugdaten, stillM: rampen.map(({ vonM }) => vonM) };
  const ausDemStand = { ...nimmAnlauf(lok, kraft, weg), nurAuf: rampen };
  const bisM = Math.max(...rampen.map((rampe) => rampe.bisM));
  const rampe = yield* findeSteckrampe(lok, nachHalt, strecke, ausDemStand, { ...weg, bisM });
  return rampe && bewerteRampe(lok, zugdaten, rampe, kraft, haftFaktor);
}

export function pruefeStreckeFuerZug(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  haftFaktor = 1,
): Steigurteil {
  return rechneDurch(pruefeStreckeInSchritten(lok, zugdaten, strecke, haftFaktor));
}

/** Wie `pruefeStreckeFuerZug`: Auf einer langen Strecke hielte sie ein Telefon auf. */
export function* pruefeStreckeInSchritten(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  haftFaktor: number,
  weg = GANZE_STRECKE,
): Generator<void, Steigurteil> {
  const kraft = erstelleZugkraft(lok, zugdaten, strecke, haftFaktor, weg.schiene);
  const bewerte = (rampe: Rampe) => bewerteRampe(lok, zugdaten, rampe, kraft, haftFaktor);
  const mitSchwung = nimmAnlauf(lok, kraft, weg);
  const steckrampe = yield* findeSteckrampe(lok, zugdaten, strecke, mitSchwung, weg);
  let steckt = steckrampe && bewerte(steckrampe);
  yield;
  const ohneAnfahrt = rampenAuf(strecke, weg).filter((rampe) => !kannAnfahren(lok, zugdaten, strecke, kraft, rampe));
  const amStart = ohneAnfahrt.find(({ vonM }) => vonM < ANFAHR_BEREICH_M);
  if (!steckt && amStart) steckt = bewerte(amStart);
  if (!steckt && !weg.ohneHalt) {
    yield;
    const zuHeiss = yield* findeHeissrampe(lok, zugdaten, strecke, haftFaktor, weg);
    if (zuHeiss) ohneAnfahrt.push(zuHeiss.rampe);
  }
  if (!steckt && ohneAnfahrt.length > 0 && weg.dampf) {
    const { lok: dampflok, reiseKmh, fussKmh } = weg.dampf;
    const dampfkraft = erstelleZugkraft(dampflok, zugdaten, strecke, haftFaktor, weg.schiene);
    const bisM = Math.max(...ohneAnfahrt.map((rampe) => rampe.bisM));
    // Wer pendelt, kommt einmal schnell an die Rampe und einmal langsam: Hinauf muss er beide Male.
    for (const amFussKmh of new Set([reiseKmh, fussKmh])) {
      yield;
      const mitDampf: Anlauf = {
        kraft: dampfkraft,
        schwungKmh: reiseKmh,
        fussKmh: amFussKmh,
        kessel: new Probekessel(dampflok, zugdaten.lokFaktor),
        nurAuf: ohneAnfahrt,
      };
      const ohneDruck = yield* findeSteckrampe(dampflok, zugdaten, strecke, mitDampf, { ...weg, bisM });
      steckt = ohneDruck && bewerte(ohneDruck);
      if (steckt) break;
    }
  }
  const steilste = ohneAnfahrt.reduce<Rampe | null>(
    (bisher, rampe) => (bisher && bisher.promille >= rampe.promille ? bisher : rampe),
    null,
  );
  return {
    steckt,
    anfahren: steilste && bewerte(steilste),
    zuSchwer: pruefeAnfahrLast(lok, zugdaten, strecke, weg.schiene?.[0]?.haftFaktor ?? haftFaktor),
  };
}

export function pruefeAnfahrLast(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  haftFaktor = 1,
): Anfahrlast | null {
  const kraft = erstelleZugkraft(lok, zugdaten, strecke, haftFaktor);
  const promille = holeSteigungsprofil(strecke)[0]?.promille ?? 0;
  const widerstandN = (wagenKg: number, anfahrend?: Zugdaten) => {
    const zug = { ...zugdaten, wagenKg };
    const bogenN = rechneBogenWiderstandN(lok, zug, strecke, 0, PLAN_SCHRITT_M);
    return rechneFahrwiderstandN(lok, rechneZugMasseKg(lok, zug), promille, bogenN, anfahrend);
  };
  const hoechstN = kraft.hoechstN(0);
  if (hoechstN > widerstandN(zugdaten.wagenKg, zugdaten)) return null;
  const lokFaehrt = hoechstN > widerstandN(0, zugdaten);
  return {
    promille,
    hoechstensKg: lokFaehrt ? rechneLastgrenzeKg(hoechstN, widerstandN(0), widerstandN(PROBELAST_KG)) : 0,
  };
}

interface Fahrstelle {
  m: number;
  endeM: number;
  promille: number;
  tempoMs: number;
  hoechstN: number;
}

/** Was ihn dort bremst, ohne seine Bremsen */
export function rechneHemmungN(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  masseKg: number,
  { m, endeM, promille, tempoMs }: Fahrstelle,
): number {
  const bogenN = rechneBogenWiderstandN(lok, zugdaten, strecke, m, endeM);
  const luftN = rechneLuftwiderstand(tempoMs, lok.luft_cwa_m2 ?? LUFT_CWA_STANDARD, zugdaten.wagenKg);
  return rechneFahrwiderstandN(lok, masseKg, promille, bogenN) + luftN;
}

/** Bei voller Leistung, solange der Dampf reicht */
export function rechneVolleZugkraftN(lok: Lokmodell, { tempoMs, hoechstN }: Fahrstelle): number {
  const leistungW = lok.traktionsleistung_ps * WATT_JE_PS;
  return (
    Math.min(hoechstN, leistungW / Math.max(tempoMs, LANGSAMSTES_M_JE_S)) *
    rechneLeistungsKurve(tempoMs / (lok.max_speed_kmh / 3.6))
  );
}

export function findeGefaelleGefahren(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  strecke: Pruefstrecke,
  hoechstKmh: number,
): Durchgang[] {
  const masseKg = rechneZugMasseKg(lok, zugdaten);
  const hoechstN = rechnePlanZugkraftN(lok, zugdaten.vorratKg);
  const kurvenFaktor = zugdaten.kurvenFaktor ?? 1;
  const schwelleMs = (hoechstKmh + DURCHGEHEN_UEBER_KMH) / 3.6;
  const zielM = rechneStreckenziel(strecke);
  const gefahren: Durchgang[] = [];
  let offen: Durchgang | null = null;
  let v2 = 0;
  for (const { vonM, bisM, promille } of holeSteigungsprofil(strecke)) {
    const stueckEndeM = Math.min(bisM, zielM);
    for (let m = vonM; m < stueckEndeM; m += PLAN_SCHRITT_M) {
      const endeM = Math.min(stueckEndeM, m + PLAN_SCHRITT_M);
      const stelle = { m, endeM, promille, tempoMs: Math.sqrt(v2), hoechstN };
      const ueberschussN = rechneVolleZugkraftN(lok, stelle) - rechneHemmungN(lok, zugdaten, strecke, masseKg, stelle);
      v2 = Math.max(0, v2 + (2 * ueberschussN * (endeM - m)) / masseKg);
      const tempoMs = Math.sqrt(v2);
      if (tempoMs <= schwelleMs) {
        offen = null;
        continue;
      }
      if (!offen) {
        offen = { vonM: m, bisM: endeM, spitzeKmh: 0, promille: -promille };
        gefahren.push(offen);
      }
      const durchgang = offen;
      durchgang.bisM = endeM;
      durchgang.spitzeKmh = Math.max(durchgang.spitzeKmh, tempoMs * 3.6);
      durchgang.promille = Math.max(durchgang.promille, -promille);
      geheBoegen(strecke, m, endeM, ({ radius }) => {
        const bogenKmh = rechneBogenKmh(radius) * kurvenFaktor;
        if (bogenKmh < tempoMs * 3.6) {
          durchgang.kurveKmh = Math.min(durchgang.kurveKmh ?? Number.POSITIVE_INFINITY, bogenKmh);
        }
      });
    }
  }
  return gefahren
    .filter(({ promille }) => promille > GEFAELLE_MIN_PROMILLE)
    .map((g) => ({
      ...g,
      spitzeKmh: Math.round(g.spitzeKmh),
      ...(g.kurveKmh === undefined ? {} : { kurveKmh: Math.floor(g.kurveKmh) }),
    }));
}
