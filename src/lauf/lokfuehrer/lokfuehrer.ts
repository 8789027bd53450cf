// Der Lokführer: er liest das Solltempo und stellt Regler, Bremse und Steuerung danach. Ein Schritt je Fahrschritt,
// vor der Physik. Er misst, was der Zug tut, und kennt seine Lok: aus beidem findet er die Hebelstellung.

import { begrenze } from "../../zug/grund/zahlen.ts";
import { anlassStufen } from "../../zug/lok/elektro.ts";
import { LOKFUEHRER_REAKTION_S } from "../../zug/personal/personal.ts";
import { fuehreGegendampf, type Gegenlage, rechneGleitfreienRegler } from "../antrieb/gegendampf.ts";
import { rechneZugkraftVorschau } from "../antrieb/zugkraft.ts";
import { rechneBremsLoesezeit } from "../bremse/bremsauskunft.ts";
import { zaehleLuftbremsWagen } from "../bremse/bremsstellung.ts";
import { findeBestenGriff, rechneVolleBremskraftN } from "../bremse/bremswirkung.ts";
import { ERDBESCHLEUNIGUNG, type Kontext } from "../kontext.ts";
import { holeNotfahrtKmh, istLokLahmgelegt, rechneZugHoechstKmh } from "../schaden/lokschaden.ts";
import { laesstSacken, rechneGreifendenRegler } from "./anfahren.ts";
import type { Fahrregler } from "./fahrregler.ts";
import {
  BREMSHEBEL_JE_S,
  FAHRWEISEN,
  type Fahrweise,
  type Fahrweisenwerte,
  HEBEL_TOTZONE,
  HEBEL_ZEIT_S,
  LANGSAM_MS,
  REGEL_VERSTAERKUNG,
  rechneWunschbeschleunigung,
  VORAUS_MIN_S,
} from "./fahrweisen.ts";
import { type Elektrolage, fahreElektrisch, rechneElektroZielMs } from "./lokfuehrerElektro.ts";
import { rechneNeulingZiel, rechnePendelBezugKmh } from "./neuling.ts";
import { schaueUeberKante, stelleZahnradGegendampf, type Zahnstangenhang } from "./zahnstange.ts";

/** So weit offen ist der Regler beim Anfahren mindestens, und so weit, bis die Bremse ganz gelöst ist. */
const ANFAHR_REGLER = 0.12;
const VORAUS_BESCHL_S = 1.5;
const BESCHL_GLAETTUNG_S = 0.8;
const ABWEICHUNG_GLAETTUNG_S = 3;
const STEHT_M_JE_S = 0.25;
const ANGEROLLT_MS = 0.1;
const STEHT_ZURUECK_S = 2;
const UEBER_SOLL_MS = 2 / 3.6;
/** So wenig bremst er zum Halt nur, wo die Bremsen kaum mehr leisten. */
const SCHWACH_MS2 = 0.15;
/** In flacherem Gefälle bremst ein Neuling nicht nur wegen seines eigenen Pendelns. */
const NEULING_GEFAELLE_PROMILLE = 3;
const NEULING_HEBEL_DAEMPFUNG = 0.6;
const SCHLUPF_ANTEIL = 0.95;
const SCHLUPF_ERHOLUNG_JE_S = 1 / 300;
const SCHLUPF_ABBAU = 0.03;
const SCHLUPF_REST = 0.05;
/** So nah an dieser Grenze zieht die Lok so stark, wie sie kann. */
const GREIFT_FAST = 0.95;
export const UMLEGEN_S = 1.5;
const REGLER_ZU = 0.005;
const HEBEL_HALBIERUNGEN = 14;

/** Kippt der Hang so weit, bremst er schon vor der Kante, auch wenn er noch zu langsam ist. */
const KANTE_AB_MS2 = 0.1;
/** Treibt ihn der Hang so stark, löst er die Bremsen nie ganz: bis sie wieder griffen, liefe er ihm davon. */
const STEIL_AB_MS2 = 0.25;
/** So weit löst er sie, um dort anzurollen. */
const STEIL_ANROLLEN_MS2 = 0.15;
/** Rollt er so lange nicht an, hält ihn etwas anderes: dann löst er sie doch. */
const STEIL_HOECHSTENS_S = 10;

/** Im Kriechen gleitet ein Rad kaum schlechter, als es rollt. */
const GRIFF_ZAEHLT_AB_MS = 2;
const GRIFF_NEU_S = 0.5;

const bremsanteil = (hebel: number) => (hebel < -HEBEL_TOTZONE ? (-hebel - HEBEL_TOTZONE) / (1 - HEBEL_TOTZONE) : 0);
const hebelFuer = (griff: number) => -(HEBEL_TOTZONE + griff * (1 - HEBEL_TOTZONE));

/** Was ein Schritt über den Zug weiß. */
interface Zuglage extends Gegenlage {
  richtung: 1 | -1;
  sollMs: number;
  falschherum: boolean;
  /** die Lok kann gerade ziehen */
  zieht: boolean;
  /** die Steuerung liegt in der gewollten Richtung */
  richtigGelegt: boolean;
  /** nur auf der Zahnstange */
  hang: Zahnstangenhang | null;
  /** um so viel treibt der Hang gleich stärker als jetzt */
  kanteA: number;
}

/** Jeder Schritt füllt denselben Satz neu: 60-mal in der Sekunde entsteht nichts. */
const SCHRITTLAGE: Zuglage = {
  hebel: 0,
  vollHebel: -1,
  vZielMs: 0,
  tempoMs: 0,
  fehlendMs: 0,
  wunschA: 0,
  steht: false,
  lahm: false,
  richtung: 1,
  sollMs: 0,
  falschherum: false,
  zieht: false,
  richtigGelegt: false,
  hang: null,
  kanteA: 0,
};
const elektrolage: Elektrolage = { regler: 0, bremse: 0, vZielMs: 0, sZielMs: 0, tempoMs: 0, bereit: false };

function liesSoll(r: Fahrregler, fehler: number, dtS: number): void {
  if (fehler > 0 && r.gesehenKmh !== r.sollKmh) {
    r.wartenS += dtS;
    if (r.wartenS < LOKFUEHRER_REAKTION_S * fehler) return;
    r.neulingZiel = null;
  }
  r.gesehenKmh = r.sollKmh;
  r.wartenS = 0;
}

function waehleRichtung(kontext: Kontext, r: Fahrregler, kmh: number): 1 | -1 {
  if (kmh !== 0) return kmh > 0 ? 1 : -1;
  if (r.gegendampf) return r.gegenFahrt;
  const v = kontext.zustand.zugGeschwindigkeitMs;
  if (Math.abs(v) > 0.01) return v > 0 ? 1 : -1;
  return kontext.zustand.fahrtrichtung ?? 1;
}

function setzeZiele(lage: Zuglage, kontext: Kontext, r: Fahrregler, fehler: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const v = zustand.zugGeschwindigkeitMs;
  lage.falschherum = r.gesehenKmh !== 0 && v * Math.sign(r.gesehenKmh) < -STEHT_M_JE_S;
  const kmh = lage.falschherum ? 0 : r.gesehenKmh;
  lage.richtung = waehleRichtung(kontext, r, kmh);
  lage.tempoMs = v * lage.richtung;
  lage.steht = Math.abs(v) < STEHT_M_JE_S;

  const notfahrtKmh = holeNotfahrtKmh(zustand);
  const zielKmh = Math.min(Math.abs(kmh), notfahrtKmh ?? Number.POSITIVE_INFINITY);
  lage.sollMs = rechneElektroZielMs(eigenschaften, zustand, zielKmh / 3.6);
  const hoechstKmh = rechneZugHoechstKmh(zustand, eigenschaften, lage.richtung);
  const bezugMs = rechnePendelBezugKmh(kmh, hoechstKmh, notfahrtKmh) / 3.6;
  const pendelt = eigenschaften.elektro ? 0 : fehler;
  lage.vZielMs = rechneNeulingZiel(r, lage.sollMs, lage.tempoMs, pendelt, bezugMs);

  lage.lahm = istLokLahmgelegt(zustand);
  lage.richtigGelegt = (zustand.fahrtrichtung ?? 1) === lage.richtung;
  lage.zieht = zustand.zugMotorAn && !lage.lahm && !lauf.umlegen && lage.richtigGelegt && !r.gegendampf;
}

/** Gemessene Beschleunigung dieses Schritts in Fahrtrichtung; undefined im ersten. */
function missBeschleunigung(lage: Zuglage, r: Fahrregler, v: number, dtS: number): number | undefined {
  let gemessen: number | undefined;
  if (r.vorher !== null && dtS > 0) {
    gemessen = ((v - r.vorher) / dtS) * lage.richtung;
    r.beschleunigung += (gemessen - r.beschleunigung) * Math.min(1, dtS / BESCHL_GLAETTUNG_S);
  }
  r.vorher = v;
  return gemessen;
}

/** Bergab plant er mit der schwächsten Bremse des Wegs. Greift sie dann besser, hielte er sonst weit vor dem Bahnsteig. */
function zieleAufHalt(wunschA: number, tempoMs: number, haltWegM: number): number {
  const noetigA = tempoMs ** 2 / (2 * Math.max(1, haltWegM));
  return noetigA < SCHWACH_MS2 ? Math.max(wunschA, -noetigA) : wunschA;
}

/** Was am Tempo fehlt, und welche Beschleunigung er darum will. */
function waehleWunsch(
  lage: Zuglage,
  kontext: Kontext,
  r: Fahrregler,
  weise: Fahrweisenwerte,
  fehler: number,
  masseKg: number,
): void {
  const { vZielMs, sollMs, tempoMs, richtung } = lage;
  const vorausS = Math.max(VORAUS_MIN_S, rechneBremsLoesezeit(kontext) + HEBEL_ZEIT_S) * (1 - fehler);
  const gebremst = bremsanteil(r.u);
  // Die Luftbremse der Wagen wirkt nach: was sie noch tun wird, zählt schon jetzt.
  const nachwirkungA =
    gebremst > 0 && zaehleLuftbremsWagen(kontext.zustand, kontext.eigenschaften) > 0
      ? (r.abweichungA ?? 0) - rechneVolleBremskraftN(kontext, gebremst) / masseKg
      : 0;
  const bremstA = Math.min(r.beschleunigung, nachwirkungA);
  const wirdLangsamer = vZielMs > 0 && tempoMs > vZielMs && bremstA < 0;
  const vorausMs = wirdLangsamer ? -bremstA * vorausS : 0;

  let fehlendMs = vZielMs - tempoMs + vorausMs;
  if (vZielMs > 0 && tempoMs < vZielMs) {
    fehlendMs -= Math.max(0, r.beschleunigung) * VORAUS_BESCHL_S * (1 - fehler);
  }
  let wunschA: number;
  if (vZielMs === 0) {
    wunschA = tempoMs > 0.01 ? -Math.min(weise.anhalten, Math.max(0.05, tempoMs / 4)) : -tempoMs / 2;
    if (tempoMs > LANGSAM_MS && r.haltWegM !== undefined) wunschA = zieleAufHalt(wunschA, tempoMs, r.haltWegM);
  } else if (fehlendMs >= 0) wunschA = rechneWunschbeschleunigung(weise, fehlendMs);
  else wunschA = Math.max(-weise.verzoegerung, fehlendMs / weise.bremsZeitS);

  const gefaelle = -Math.tan((kontext.lauf.neigungswinkelGrad * Math.PI) / 180) * 1000 * richtung;
  if (vZielMs < sollMs && tempoMs > vZielMs && gefaelle < NEULING_GEFAELLE_PROMILLE) {
    const zumSollMs = sollMs - tempoMs + vorausMs;
    wunschA = zumSollMs < 0 ? Math.max(-weise.verzoegerung, zumSollMs / weise.bremsZeitS) : Math.max(wunschA, 0);
  }
  lage.fehlendMs = fehlendMs;
  lage.wunschA = wunschA;
}

function waehleGriff(lage: Zuglage, kontext: Kontext, r: Fahrregler, dtS: number): void {
  r.griffUhrS -= dtS;
  if (r.griffUhrS <= 0) {
    r.griffUhrS = GRIFF_NEU_S;
    r.vollerGriff = Math.abs(lage.tempoMs) < GRIFF_ZAEHLT_AB_MS ? 1 : findeBestenGriff(kontext);
  }
  lage.vollHebel = hebelFuer(r.vollerGriff);
}

const treibtDerHang = (r: Fahrregler) => (r.abweichungA ?? 0) > STEIL_AB_MS2 && r.anrollS < STEIL_HOECHSTENS_S;

function merkeRollen(lage: Zuglage, r: Fahrregler, dtS: number): void {
  r.stehtS = lage.steht ? r.stehtS + dtS : 0;
  r.anrollS = lage.steht && lage.vZielMs > 0 ? r.anrollS + dtS : 0;
  if (lage.falschherum) r.angerollt = false;
  else if (lage.tempoMs > ANGEROLLT_MS) r.angerollt = true;
  if (r.stehtS > STEHT_ZURUECK_S) r.angerollt = false;
}

/** Beschleunigung, die Regler oder Bremse bei dieser Hebelstellung brächten */
function rechneHebelA(lage: Zuglage, kontext: Kontext, hebel: number, masseKg: number): number {
  if (hebel < 0) {
    const anteil = bremsanteil(hebel);
    return anteil > 0 ? -rechneVolleBremskraftN(kontext, anteil) / masseKg : 0;
  }
  if (!lage.zieht) return 0;
  const kraftN = rechneZugkraftVorschau(kontext, hebel);
  const { elektro } = kontext.eigenschaften;
  return (elektro && !elektro.umrichter ? Math.max(0, kraftN) : kraftN) / masseKg;
}

/** Eine Kante der Zahnstange kennt er, ehe er sie spürt. */
function merkeHang(lage: Zuglage, kontext: Kontext, r: Fahrregler): void {
  const hang = schaueUeberKante(kontext, lage.richtung);
  lage.hang = hang;
  lage.kanteA = hang ? hang.gleichA - hang.jetztA : 0;
  if (hang && r.hangA !== undefined && r.abweichungA !== undefined) r.abweichungA += hang.jetztA - r.hangA;
  r.hangA = hang?.jetztA;
}

function schaetzeAbweichung(
  lage: Zuglage,
  kontext: Kontext,
  r: Fahrregler,
  gemessenA: number | undefined,
  masseKg: number,
  dtS: number,
): void {
  const { lauf } = kontext;
  if (lage.steht) {
    // Fährt er eben aus einer Wende ab, ist `neigungswinkelGrad` noch der Hang davor.
    const neigungA = -ERDBESCHLEUNIGUNG * Math.sin((lauf.neigungswinkelGrad * Math.PI) / 180) * lage.richtung;
    const hangA = lage.hang?.jetztA ?? neigungA;
    r.abweichungA ??= hangA;
    // Was er beim Zurückrollen maß, ließe ihn mit zu wenig Dampf am Berg stehen.
    if (r.stehtS > STEHT_ZURUECK_S) r.abweichungA = Math.min(r.abweichungA, hangA);
    return;
  }
  if (gemessenA === undefined) return;
  let zugN = 0;
  if (lage.hang) zugN = lauf.motorkraftMittelN * lage.richtung;
  else if (lage.richtigGelegt) zugN = rechneZugkraftVorschau(kontext, Math.max(0, lauf.reglerIst));
  const stellA = (zugN - lauf.lokBremskraftN - lauf.wagenBremskraftN) / masseKg;
  if (r.abweichungA === undefined) r.abweichungA = r.beschleunigung - stellA;
  else r.abweichungA += (gemessenA - stellA - r.abweichungA) * Math.min(1, dtS / ABWEICHUNG_GLAETTUNG_S);
}

/** Der Hebel, der diese Beschleunigung bringt; solange die Räder rollen, steigt sie mit dem Hebel. */
function findeHebel(lage: Zuglage, kontext: Kontext, wunschA: number, abweichungA: number, masseKg: number): number {
  let oben = lage.zieht ? 1 : 0;
  let unten = lage.vollHebel;
  if (rechneHebelA(lage, kontext, oben, masseKg) + abweichungA <= wunschA) return oben;
  if (rechneHebelA(lage, kontext, unten, masseKg) + abweichungA >= wunschA) return unten;
  for (let i = 0; i < HEBEL_HALBIERUNGEN; i++) {
    const mitte = (unten + oben) / 2;
    if (rechneHebelA(lage, kontext, mitte, masseKg) + abweichungA < wunschA) unten = mitte;
    else oben = mitte;
  }
  return (unten + oben) / 2;
}

/** Um so viel will er den Hebel in diesem Schritt bewegen. */
function rechneHebelweg(
  lage: Zuglage,
  kontext: Kontext,
  r: Fahrregler,
  weise: Fahrweisenwerte,
  masseKg: number,
  dtS: number,
): number {
  const { vZielMs, sollMs, tempoMs, wunschA, fehlendMs, zieht } = lage;
  const { u } = r;
  const abweichungA = r.abweichungA === undefined ? undefined : r.abweichungA + lage.kanteA;
  const jeSchritt = Math.min(1, dtS / HEBEL_ZEIT_S);
  const kenntZug =
    abweichungA !== undefined &&
    (lage.hang !== null || (!r.gegendampf && !kontext.lauf.umlegen && lage.richtigGelegt)) &&
    (tempoMs > STEHT_M_JE_S || (vZielMs > 0 && zieht && tempoMs > -STEHT_M_JE_S));

  let weg: number;
  if (kenntZug) {
    const rolltAn = lage.steht && vZielMs > 0;
    const steil = treibtDerHang(r);
    const gewolltA = rolltAn && steil ? Math.max(wunschA, STEIL_ANROLLEN_MS2) : wunschA;
    let ziel = findeHebel(lage, kontext, gewolltA, abweichungA, masseKg);
    if (vZielMs > 0 && tempoMs > vZielMs && ziel > 0) {
      const bremsA = Math.min(wunschA, (vZielMs - tempoMs) / VORAUS_MIN_S);
      ziel = Math.min(ziel, Math.max(0, findeHebel(lage, kontext, bremsA, abweichungA, masseKg)));
    }
    if (rolltAn && !steil) ziel = Math.max(ziel, ANFAHR_REGLER);
    weg = (ziel - u) * jeSchritt;
  } else {
    weg = REGEL_VERSTAERKUNG * (wunschA - r.beschleunigung) * dtS;
    if (u >= 0) weg = Math.min(weg, weise.aufJeS * dtS);
    else weg = begrenze(weg, -BREMSHEBEL_JE_S * dtS, BREMSHEBEL_JE_S * dtS);
  }
  if (u > 0 && tempoMs - sollMs > UEBER_SOLL_MS && fehlendMs < -UEBER_SOLL_MS) weg = Math.min(weg, -u * jeSchritt);
  if (!kenntZug && fehlendMs < 0 && weg > 0 && u >= 0) weg = 0;
  return weg;
}

function nimmBeiSchlupfZurueck(lage: Zuglage, kontext: Kontext, r: Fahrregler, hebel: number, dtS: number): number {
  const schlupf = kontext.lauf.schlupfAktiv;
  if (schlupf && !r.schlupfte && r.u > 0) r.schlupfGrenze = r.u * SCHLUPF_ANTEIL;
  r.schlupfte = schlupf;
  // Nach dem ersten Schleudern hält er den Dampf knapp darunter: jedes weitere kostet am Berg den Schwung.
  const kenntHaftung = r.schlupfGrenze !== undefined && lage.zieht && !kontext.eigenschaften.elektro;
  const greifend = kenntHaftung ? rechneGreifendenRegler(kontext) : 1;
  if (greifend < 1) {
    r.schlupfGrenze = greifend;
    return Math.min(hebel, greifend);
  }
  if (schlupf && hebel > 0) return Math.max(SCHLUPF_REST, hebel - SCHLUPF_ABBAU);
  if (r.schlupfGrenze === undefined) return hebel;
  r.schlupfGrenze += dtS * SCHLUPF_ERHOLUNG_JE_S;
  if (r.schlupfGrenze < 1) return Math.min(hebel, r.schlupfGrenze);
  r.schlupfGrenze = undefined;
  return hebel;
}

/** Die Reihenfolge gilt: jede spätere Regel darf die früheren überstimmen. */
function stelleHebel(
  lage: Zuglage,
  kontext: Kontext,
  r: Fahrregler,
  weise: Fahrweisenwerte,
  weg: number,
  fehler: number,
  dtS: number,
): number {
  const { vZielMs, sollMs, tempoMs, fehlendMs, zieht } = lage;
  const { u } = r;
  const schlupf = kontext.lauf.schlupfAktiv;
  const hoechstens = zieht ? 1 : 0;
  const faehrt = vZielMs > 0;
  let hebel = begrenze(u + weg, lage.vollHebel, Math.max(hoechstens, Math.min(u, 1)));
  if (fehler > 0 && faehrt && !r.neulingKorrigiert) {
    hebel = begrenze(u + weg * (1 - NEULING_HEBEL_DAEMPFUNG * fehler), lage.vollHebel, hoechstens);
  }
  if (hebel > -HEBEL_TOTZONE && hebel < 0 && weg < 0 && fehlendMs < -0.3) hebel = -HEBEL_TOTZONE;
  const steil = treibtDerHang(r);
  const kippt = lage.kanteA > KANTE_AB_MS2 || steil;
  if (faehrt && tempoMs < Math.max(vZielMs, sollMs) && hebel < 0 && u >= 0 && zieht && !kippt) hebel = 0;
  if (faehrt && !r.angerollt && hebel < 0 && zieht && !steil) hebel = 0;
  if (r.haltGeloest && faehrt && tempoMs < vZielMs / 2 && zieht && !schlupf) {
    hebel = Math.max(hebel, r.anfahrRegler ?? ANFAHR_REGLER);
  }
  if (lage.falschherum) hebel = lage.vollHebel;
  if (!faehrt && (Math.abs(tempoMs) < LANGSAM_MS || weise.anhaltenVoll)) hebel = lage.vollHebel;
  hebel = nimmBeiSchlupfZurueck(lage, kontext, r, hebel, dtS);
  r.u = hebel;
  return hebel;
}

/** Beim Anfahren geht die Bremse erst auf, wenn der Regler wirklich zieht: der Zug rollt nicht zurück. */
function haelteBeimAnfahren(lage: Zuglage, kontext: Kontext, r: Fahrregler, hebel: number): number {
  const { zustand, lauf, eigenschaften } = kontext;
  const reglerIst = Math.max(0, lauf.reglerIst);
  const lokMs = lauf.kette?.v[lauf.kette.lok] ?? zustand.zugGeschwindigkeitMs;
  const bewegt = lokMs * lage.richtung > 0.05;
  // Ein elektrischer Antrieb zieht schon auf der ersten Stufe mit voller Kraft.
  const ersteStufe = eigenschaften.elektro ? 1 / anlassStufen(eigenschaften.elektro) : 1;
  const vollRegler = Math.min(ANFAHR_REGLER, ersteStufe, GREIFT_FAST * (r.schlupfGrenze ?? 1));
  if (lage.vZielMs === 0 || hebel < -HEBEL_TOTZONE) {
    r.haltGeloest = false;
    r.anfahrRegler = undefined;
  } else if (!r.haltGeloest && lage.richtigGelegt) {
    // Drehen die Räder schon jetzt durch, zieht die Lok nie stärker: sie käme sonst auf glatter Schiene nie los.
    const ziehtVoll = reglerIst >= vollRegler || (lauf.schlupfAktiv && reglerIst > 0);
    if (ziehtVoll || (bewegt && reglerIst > 0 && !r.angerollt)) {
      r.haltGeloest = true;
      r.anfahrRegler = Math.min(ANFAHR_REGLER, reglerIst);
    }
  }
  const haelt =
    lage.vZielMs > 0 &&
    !eigenschaften.elektro?.umrichter &&
    !r.angerollt &&
    !r.haltGeloest &&
    hebel >= 0 &&
    lage.richtigGelegt &&
    reglerIst < vollRegler;
  return haelt ? 1 - reglerIst / vollRegler : 0;
}

/** Legt die Steuerung um, sobald der Regler zu ist. Ergebnis: sie liegt richtig. */
function legeSteuerung(lage: Zuglage, kontext: Kontext, r: Fahrregler): boolean {
  const { zustand, lauf } = kontext;
  let nach: 1 | -1 = lage.richtung;
  if (r.gegendampf) nach = r.gegenFahrt === 1 ? -1 : 1;
  else if (lage.falschherum) nach = r.gesehenKmh > 0 ? 1 : -1;
  else if (lage.vZielMs > 0) r.gegenGelegt = false;
  // Steht der Zug, legt er sie zurück: wer jetzt selbst Gas gibt, soll nicht rückwärts anfahren.
  const zurueck = r.gegenGelegt === true && !r.gegendampf && lage.steht;
  if (zurueck) {
    nach = r.gegenFahrt;
    r.gegenGelegt = (zustand.fahrtrichtung ?? 1) !== nach;
  }
  if ((zustand.fahrtrichtung ?? 1) === nach && !lauf.umlegen) return true;
  const gewollt = r.gegendampf || lage.vZielMs > 0 || lage.falschherum || zurueck;
  if (gewollt && !lauf.umlegen && lauf.reglerIst <= REGLER_ZU && zustand.zugMotorAn) {
    lauf.umlegen = { nach, restS: UMLEGEN_S };
  }
  return false;
}

/** `fehler`: Unerfahrenheit des Lokführers, 0 bis 1 */
export function steuereLokfuehrer(
  kontext: Kontext,
  fahrregler: Fahrregler,
  fahrweise: Fahrweise,
  dtS: number,
  fehler = 0,
): void {
  const { zustand, lauf, eigenschaften } = kontext;
  if (zustand.zugEntgleist) return;
  const r = fahrregler;
  const lage = SCHRITTLAGE;
  const weise = FAHRWEISEN[fahrweise];
  const masseKg = Math.max(1, lauf.gesamtmasseKg);

  liesSoll(r, fehler, dtS);
  if (fehler > 0) r.neulingUhrS += dtS;
  setzeZiele(lage, kontext, r, fehler);
  const gemessenA = missBeschleunigung(lage, r, zustand.zugGeschwindigkeitMs, dtS);
  waehleWunsch(lage, kontext, r, weise, fehler, masseKg);
  waehleGriff(lage, kontext, r, dtS);
  merkeRollen(lage, r, dtS);
  merkeHang(lage, kontext, r);
  schaetzeAbweichung(lage, kontext, r, gemessenA, masseKg, dtS);
  const weg = rechneHebelweg(lage, kontext, r, weise, masseKg, dtS);
  let hebel = stelleHebel(lage, kontext, r, weise, weg, fehler, dtS);

  const regler = Math.max(0, hebel);
  let bremse = Math.max(bremsanteil(hebel), haelteBeimAnfahren(lage, kontext, r, hebel));
  if (!eigenschaften.elektro) {
    lage.hebel = hebel;
    if (lage.hang) {
      const drangA = (r.abweichungA ?? lage.hang.jetztA) + lage.kanteA - lage.wunschA;
      const darf = zustand.zugMotorAn && !lage.lahm;
      stelleZahnradGegendampf(kontext, r, lage.hang, drangA, darf, lage.vZielMs === 0);
    } else if (fuehreGegendampf(kontext, r, weise, dtS, lage)) {
      hebel = lage.vollHebel;
      r.u = hebel;
    }
    bremse = Math.max(bremse, bremsanteil(hebel));
  }

  let stellung = 0;
  if (legeSteuerung(lage, kontext, r)) {
    stellung = r.gegendampf
      ? r.gegen(Math.min(r.gegenStell, rechneGleitfreienRegler(kontext)), lauf.treibGleiten !== undefined, dtS)
      : regler;
    if (laesstSacken(kontext, r, lage.tempoMs)) stellung = 0;
  }
  if (eigenschaften.elektro) {
    elektrolage.regler = stellung;
    elektrolage.bremse = bremse;
    elektrolage.vZielMs = lage.vZielMs;
    elektrolage.sZielMs = lage.sollMs;
    elektrolage.tempoMs = lage.tempoMs;
    elektrolage.bereit = lage.richtigGelegt && !lauf.umlegen;
    fahreElektrisch(kontext, eigenschaften.elektro, r, fahrweise, dtS, elektrolage);
    stellung = elektrolage.regler;
    bremse = elektrolage.bremse;
  }
  zustand.zugGashebel = zustand.zugMotorAn && !lage.lahm ? stellung : 0;
  zustand.zugBremse = begrenze(bremse, 0, 1);
  r.haltWegM = undefined;
}
