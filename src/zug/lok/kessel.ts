// Dampf, Feuer und Speisewasser: was die Zylinder ziehen, was das Feuer hergibt und wie Druck und Wasser folgen.
// Drücke in bar Überdruck, Mengen in kg/s, Zeiten in s. Bis auf `kesselSchritt` ändert hier nichts einen Zustand.
import { begrenze } from "../grund/zahlen.ts";
import type { Lokmodell, Sequenzschritt } from "./lokModelle.ts";

/** Eine Schaufel als Anteil des normalen Feuerbetts */
const GLUT_SCHUB = 0.05;
export const GLUT_HOECHSTENS = 2;
export const GLUT_NACH_ANHEIZEN = 0.8;
export const SCHLACKE_AB = 1.1;
export const ROHRE_LEIDEN_UNTER = 0.2;
/** Dampf bei geschlossenem Regler, Anteil der Nennverdampfung */
export const LEERLAUF_ANTEIL = 0.03;
/** Kohle, die unabhängig von der Last verbrennt */
export const GRUNDFEUER_ANTEIL = 0.05;
const GUETE_AN_DER_GRENZE = 0.85;
export const HOECHSTFUELLUNG = 0.75;
export const KLEINSTE_FUELLUNG = 0.1;

/** Das Wasserstandsglas zeigt dieses Stück des Kesselwassers. */
export const GLAS_ANTEIL = 0.25;
export const KESSEL_NORMAL = 1;
export const KESSEL_GLAS_LEER = KESSEL_NORMAL - GLAS_ANTEIL;
const UEBER_GLAS = 0.4;
/** Hier spuckt die Lok ganz. */
export const KESSEL_VOLL = KESSEL_NORMAL + GLAS_ANTEIL * UEBER_GLAS;
export const KESSEL_WARNUNG = KESSEL_GLAS_LEER + GLAS_ANTEIL * 0.25;
export const KESSEL_GLUEHT = 0.7;
export const KESSEL_PFROPFEN = 0.65;
const SPEISE_SCHUB = 0.05;
export const SPEISE_JE_NENN = 2.5;
export const STARK_SPUCKEN_AB = 0.5;
export const SPUCKEN_SCHADEN_JE_S = 0.002 / 60;
export const GLUEHT_SCHADEN_JE_S = 0.01 / 60;
export const PFROPFEN_SCHADEN = 0.15;

const ATMOSPHAERE_BAR = 1.013;
const WASSER_KJ_KG_K = 4.4;
const VERDAMPFUNG_KJ_KG = 2050;
const SPEISEWASSER_C = 70;
export const ERZEUGUNG_TRAEGHEIT_S = 15;
/** So viel mehr verdampft das Feuer, je mehr Druck fehlt, bis zu seiner Grenze. */
export const DRUCK_AUFHOLEN = 8;
const OHNE_BLASROHR = 0.5;
const SCHLACKE_VERLUST = 0.35;
const SCHLACKE_WACHSEN_S = 600;
const SCHLACKE_ABBRAND_S = 180;
const ROHR_SCHADEN_JE_S = 0.004 / 60;
const UEBERLAST = 0.25;
const SCHADRAUM = 0.05;
/** Bei diesem Anteil der Nennkraft legt die Nennleistung das Bezugstempo fest. */
const BEZUGSKRAFT = 0.75;
const OHNE_TRIEBWERK_BAR = 10;
const OHNE_TRIEBWERK_LITER = 64;
const WATT_JE_PS = 735.5;

// --- Nennwerte

export function nenndruckBar(lok: Lokmodell): number {
  return lok.triebwerk?.kesseldruck_bar ?? OHNE_TRIEBWERK_BAR;
}

export function nennVerdampfungKgS(lok: Lokmodell): number {
  return lok.wasser_verbrauch_pro_stunde_kg / 3600;
}

/** kg Dampf je kg Kohle */
export function verdampfungsziffer(lok: Lokmodell): number {
  return lok.wasser_verbrauch_pro_stunde_kg / ((1 - GRUNDFEUER_ANTEIL) * lok.kohle_verbrauch_pro_stunde_kg);
}

function siedepunktC(absolutBar: number): number {
  return 100 * (Math.max(0.05, absolutBar) / ATMOSPHAERE_BAR) ** 0.25;
}

/** kg Dampf, die ein bar mehr im Kesselwasser speichert; unendlich ohne Wassermodell */
export function dampfJeBarKg(lok: Lokmodell, druckBar: number): number {
  const wasserKg = lok.kessel?.wasser_kg;
  if (!wasserKg) return Number.POSITIVE_INFINITY;
  const absolut = Math.max(0, druckBar) + ATMOSPHAERE_BAR;
  const kelvinJeBar = (25 * (absolut / ATMOSPHAERE_BAR) ** -0.75) / ATMOSPHAERE_BAR;
  return (wasserKg * WASSER_KJ_KG_K * kelvinJeBar) / VERDAMPFUNG_KJ_KG;
}

/** Kesselfelder des Laufzustands */
export interface Kesselstand {
  /** negativ: noch nicht gesetzt, gilt als Nenndruck */
  kesseldruckBar: number;
  dampfErzeugungKgS: number;
  dampfVerbrauchKgS: number;
  abdampfKgS: number;
  sicherheitsventil: boolean;
  abblasenKgS: number;
  feuerGrenzeKgS: number;
}

export function druckAnteil(lauf: Pick<Kesselstand, "kesseldruckBar">, lok: Lokmodell): number {
  return lauf.kesseldruckBar < 0 ? 1 : begrenze(lauf.kesseldruckBar / nenndruckBar(lok));
}

// --- Zylinder

/** Mittlerer Druck als Anteil des Eintrittsdrucks bei dieser Füllung */
function mitteldruck(fuellung: number): number {
  return fuellung * (1 - Math.log(fuellung));
}

const MITTELDRUCK_VOLL = mitteldruck(HOECHSTFUELLUNG);
const MITTELDRUCK_KLEINST = mitteldruck(KLEINSTE_FUELLUNG);
const KRAFT_KLEINSTE_FUELLUNG = MITTELDRUCK_KLEINST / MITTELDRUCK_VOLL;

/** Füllung, die diesen Teil der Kraft bei größter Füllung gibt */
export function fuellungFuer(anteil: number): number {
  const ziel = begrenze(anteil) * MITTELDRUCK_VOLL;
  if (ziel <= MITTELDRUCK_KLEINST) return KLEINSTE_FUELLUNG;
  let unten = KLEINSTE_FUELLUNG;
  let oben = HOECHSTFUELLUNG;
  for (let runde = 0; runde < 30; runde++) {
    const mitte = (unten + oben) / 2;
    if (mitteldruck(mitte) < ziel) unten = mitte;
    else oben = mitte;
  }
  return (unten + oben) / 2;
}

/** Dampf je Hub für einen Kraftanteil; unter der kleinsten Füllung wird gedrosselt. */
function dampfJeHub(kraftAnteil: number): number {
  const kraft = begrenze(kraftAnteil);
  const drossel = kraft < KRAFT_KLEINSTE_FUELLUNG ? kraft / KRAFT_KLEINSTE_FUELLUNG : 1;
  return (fuellungFuer(kraft) + SCHADRAUM) * drossel;
}

const DAMPF_JE_HUB_BEZUG = dampfJeHub(BEZUGSKRAFT);

function dampfdichte(absolutBar: number): number {
  return 0.09 + 0.505 * Math.max(0, absolutBar);
}

export interface Zylindereingabe {
  dampfKraftN: number;
  /** größte Kraft bei jetzigem Druck und Zustand */
  groessteKraftN: number;
  druckBar: number;
  radTempoMs: number;
  /** Darüber lassen die Kanäle nicht mehr Dampf durch. */
  durchlassMs?: number;
  reglerAnteil?: number;
}

/** Wie dicht der Dampf bei diesem Druck ist, gegen den bei vollem */
export const dampfdichteAnteil = (druckBar: number, vollBar: number): number =>
  dampfdichte(druckBar + ATMOSPHAERE_BAR) / dampfdichte(vollBar + ATMOSPHAERE_BAR);

export function zylinderDampfKgS(lok: Lokmodell, eingabe: Zylindereingabe): number {
  const { dampfKraftN, groessteKraftN, druckBar, durchlassMs } = eingabe;
  if (dampfKraftN <= 0 || groessteKraftN <= 0 || druckBar <= 0) return 0;
  const leistungW = lok.traktionsleistung_ps * WATT_JE_PS;
  const nenn = nennVerdampfungKgS(lok);
  const triebwerk = lok.triebwerk;
  if (!triebwerk) return (nenn * dampfKraftN * Math.abs(eingabe.radTempoMs)) / leistungW;

  const { kesseldruck_bar, zylinder_mm, hub_mm, treibrad_mm } = triebwerk;
  const nennkraftN = 0.6 * kesseldruck_bar * 1e5 * (zylinder_mm / 1000) ** 2 * (hub_mm / treibrad_mm);
  const kraft = dampfKraftN / groessteKraftN;
  let tempo = Math.abs(eingabe.radTempoMs);
  if (durchlassMs !== undefined && tempo > durchlassMs) tempo = durchlassMs;

  if (triebwerk.steuerung === "fest") {
    const regler = eingabe.reglerAnteil === undefined ? Math.min(1, kraft) : begrenze(eingabe.reglerAnteil);
    const wirksam = Math.max(0, Math.min(regler, kraft));
    const drossel =
      regler > 0
        ? (regler * dampfdichte(wirksam * druckBar + ATMOSPHAERE_BAR)) /
          dampfdichte(regler * druckBar + ATMOSPHAERE_BAR)
        : 0;
    const dichte = dampfdichteAnteil(druckBar, kesseldruck_bar);
    return nenn * (tempo / (leistungW / nennkraftN)) * drossel * dichte;
  }
  const bezugstempo = leistungW / (BEZUGSKRAFT * nennkraftN);
  const dichte = dampfdichteAnteil(druckBar, kesseldruck_bar);
  return (nenn * (tempo / bezugstempo) * dampfJeHub(kraft) * dichte) / DAMPF_JE_HUB_BEZUG;
}

/** Überlast 1..1,25: nur mit weit offenem Regler und unter vier Fünfteln des Höchsttempos */
export function ueberlastBei(tempoAnteil: number, reglerAnteil = 1): number {
  return 1 + UEBERLAST * begrenze((1 - tempoAnteil) / 0.2) * begrenze((reglerAnteil - 0.8) / 0.2);
}

export function pfeifeKgS(lok: Lokmodell, druckBar: number): number {
  const t = lok.triebwerk;
  const liter = t ? (Math.PI / 4) * (t.zylinder_mm / 1000) ** 2 * (t.hub_mm / 1000) * 1000 : OHNE_TRIEBWERK_LITER;
  return 0.15 * Math.cbrt(Math.max(1, liter) / 64) * ((Math.max(0, druckBar) + 1) / 13);
}

/** Öffnung der Dampfventile 0..1 */
export function ventileOffen(stand: {
  sequenzLaeuft: boolean;
  sequenzTyp: string;
  sequenzBeschreibung: string;
  sequenzFortschritt: number;
  motorAn: boolean;
}): number {
  if (!stand.sequenzLaeuft) return stand.motorAn ? 1 : 0;
  const schliesst = stand.sequenzTyp === "stop" && stand.sequenzBeschreibung === "Dampfventile schließen";
  return schliesst ? 1 - begrenze(stand.sequenzFortschritt) : 1;
}

// --- Kessel

export interface Kesseleingaben {
  zylinderDampfKgS: number;
  reglerZu: boolean;
  pfeifeKgS?: number;
  speiseDampfKgS?: number;
  heizer: number;
  wetter: number;
  lok?: number;
  /** Abdampf zieht das Feuer an. */
  blasrohr: boolean;
  feuerAus: boolean;
  /** Füllung des Feuerbetts, nur beim Feuern von Hand */
  glut?: number;
  schlacke?: number;
}

export function kesselSchritt(lauf: Kesselstand, lok: Lokmodell, ein: Kesseleingaben, dt: number): void {
  const nenndruck = nenndruckBar(lok);
  const nenn = nennVerdampfungKgS(lok);
  const zylinder = Math.max(0, ein.zylinderDampfKgS);
  const verbrauch = zylinder + (ein.reglerZu ? nenn * LEERLAUF_ANTEIL : 0) + Math.max(0, ein.pfeifeKgS ?? 0);
  const speise = ein.speiseDampfKgS ?? 0;
  const druck = lauf.kesseldruckBar < 0 ? nenndruck : lauf.kesseldruckBar;

  const zug = ein.blasrohr ? 1 : OHNE_BLASROHR;
  let grenze = 0;
  let ueberschuss = 0;
  if (!ein.feuerAus) {
    grenze = nenn * ein.heizer * ein.wetter * (ein.lok ?? 1) * zug;
    if (ein.glut !== undefined) {
      grenze *= glutLeistung(ein.glut) * (1 - SCHLACKE_VERLUST * (ein.schlacke ?? 0));
      ueberschuss = nenn * Math.min(0.6, 0.8 * Math.max(0, ein.glut - 1)) * zug;
    }
  }
  const aufholen = nenn * DRUCK_AUFHOLEN * Math.max(0, 1 - druck / nenndruck);
  const ziel = Math.max(0, Math.min(grenze, verbrauch + speise + aufholen) + ueberschuss);

  lauf.feuerGrenzeKgS = grenze;
  lauf.dampfErzeugungKgS += (ziel - lauf.dampfErzeugungKgS) * (1 - Math.exp(-dt / ERZEUGUNG_TRAEGHEIT_S));
  lauf.dampfVerbrauchKgS = verbrauch;
  lauf.abdampfKgS = zylinder;

  const jeBarKg = dampfJeBarKg(lok, druck);
  if (!Number.isFinite(jeBarKg)) {
    lauf.kesseldruckBar = nenndruck;
    lauf.sicherheitsventil = false;
    lauf.abblasenKgS = 0;
    return;
  }
  const bilanz = lauf.dampfErzeugungKgS - verbrauch - speise;
  const neu = druck + (bilanz * dt) / jeBarKg;
  // Ein Ventil bläst nur, solange der Kessel noch gewinnt.
  lauf.sicherheitsventil = neu >= nenndruck && bilanz > 0.02 * nenn;
  lauf.abblasenKgS = neu > nenndruck && dt > 0 ? ((neu - nenndruck) * jeBarKg) / dt : 0;
  lauf.kesseldruckBar = Math.max(0, Math.min(neu, nenndruck));
}

/** Druck beim Anheizen: steigt quadratisch vom Anzünden bis zum Ende des Druckaufbaus. */
export function anheizDruckBar(
  lok: Lokmodell,
  schritte: readonly Sequenzschritt[],
  vergangenS: number,
  startdruckBar: number,
): number {
  const nenndruck = nenndruckBar(lok);
  let zeit = 0;
  let anzuendenS = 0;
  let fertigS = -1;
  for (const schritt of schritte) {
    if (schritt.beschreibung === "Feuer anzünden") anzuendenS = zeit;
    zeit += schritt.dauer_s;
    if (schritt.beschreibung === "Dampfdruck aufbauen") fertigS = zeit;
  }
  if (fertigS < 0) fertigS = zeit;
  if (fertigS <= anzuendenS) return nenndruck;
  const anteil = begrenze((vergangenS - anzuendenS) / (fertigS - anzuendenS));
  const start = Math.min(nenndruck, Math.max(0, startdruckBar));
  return start + (nenndruck - start) * anteil ** 2;
}

// --- Feuer

/** Glut des normalen Feuerbetts */
export function feuerbettKg(lok: Lokmodell): number {
  return 40 + 0.14 * lok.kohle_verbrauch_pro_stunde_kg;
}

export function glutSchubKg(lok: Lokmodell): number {
  return GLUT_SCHUB * feuerbettKg(lok);
}

export function glutLeistung(fuellung: number): number {
  if (fuellung <= 0) return 0;
  if (fuellung <= 1) return 1 - (1 - fuellung) ** 1.6;
  return Math.max(0.5, 1 - 0.6 * (fuellung - 1) ** 2);
}

export function glutGuete(fuellung: number): number {
  return fuellung <= 1 ? 1 : Math.max(0.7, 1 - 0.35 * (fuellung - 1));
}

export function glutRuss(fuellung: number): number {
  return begrenze((fuellung - 1) / 0.4);
}

export function schlackeSchritt(
  schlacke: number,
  fuellung: number,
  erzeugungAnteil: number,
  stehtZu: boolean,
  dt: number,
): number {
  if (fuellung > SCHLACKE_AB) {
    const wachsen = ((fuellung - SCHLACKE_AB) / 0.4) * Math.max(0.2, erzeugungAnteil);
    return begrenze(schlacke + (wachsen * dt) / SCHLACKE_WACHSEN_S);
  }
  return begrenze(stehtZu ? schlacke - dt / SCHLACKE_ABBRAND_S : schlacke);
}

/** Schaden je s, wenn die Lok über zu dünnem Feuer arbeitet */
export function rohrSchaden(fuellung: number, arbeit: number): number {
  if (fuellung >= ROHRE_LEIDEN_UNTER || arbeit <= 0) return 0;
  const fehlt = (ROHRE_LEIDEN_UNTER - Math.max(0, fuellung)) / ROHRE_LEIDEN_UNTER;
  return ROHR_SCHADEN_JE_S * fehlt * Math.min(1, arbeit);
}

export function feuerLast(bedarfKgS: number, grenzeKgS: number): number {
  return grenzeKgS > 0 ? Math.max(0, bedarfKgS) / grenzeKgS : 0;
}

export function verbrennungsGuete(last: number): number {
  return 1 - (1 - GUETE_AN_DER_GRENZE) * begrenze((last - 0.8) / 0.2) ** 2;
}

export function kohleKgS(lok: Lokmodell, dampfKgS: number, lokFaktor = 1, guete = GUETE_AN_DER_GRENZE): number {
  const dampfJeKohle =
    (verdampfungsziffer(lok) * Math.max(0.05, lokFaktor) * Math.max(0.05, guete)) / GUETE_AN_DER_GRENZE;
  return Math.max(0, dampfKgS) / dampfJeKohle + (GRUNDFEUER_ANTEIL * lok.kohle_verbrauch_pro_stunde_kg) / 3600;
}

// --- Wasser

/** Wasserstand als Anteil des Nennwassers */
export function kesselAnteil(lok: Lokmodell, kesselKg: number | null | undefined): number {
  const wasserKg = lok.kessel?.wasser_kg;
  return !wasserKg || kesselKg === undefined || kesselKg === null ? 1 : kesselKg / wasserKg;
}

/** Stand im Glas: unter 0 leer, über 1 nicht mehr abzulesen */
export function glasAnteil(anteil: number): number {
  return (anteil - KESSEL_GLAS_LEER) / GLAS_ANTEIL;
}

export function spuckAnteil(anteil: number): number {
  return begrenze((anteil - KESSEL_NORMAL) / (KESSEL_VOLL - KESSEL_NORMAL));
}

export function spuckKraftVerlust(spuck: number): number {
  return spuck <= STARK_SPUCKEN_AB ? 0.2 * spuck : 0.1 + 0.4 * (spuck - STARK_SPUCKEN_AB);
}

export function spuckSchaden(spuck: number): number {
  return Math.max(0, (spuck - STARK_SPUCKEN_AB) / (1 - STARK_SPUCKEN_AB));
}

/** Wasser eines Zugs am Injektor */
export function speiseSchubKg(lok: Lokmodell): number {
  return SPEISE_SCHUB * GLAS_ANTEIL * (lok.kessel?.wasser_kg ?? 0);
}

export function speiseKgS(
  lok: Lokmodell,
  kesselKg: number,
  tenderKg: number,
  dampfKgS: number,
  dt: number,
  ziel = KESSEL_NORMAL,
): number {
  const wasserKg = lok.kessel?.wasser_kg;
  if (!wasserKg) return 0;
  const gebraucht = Math.max(0, (ziel * wasserKg - kesselKg) / dt + Math.max(0, dampfKgS));
  return Math.max(0, Math.min(SPEISE_JE_NENN * nennVerdampfungKgS(lok), gebraucht, tenderKg / dt));
}

/** Dampf, den das Aufheizen des kalten Wassers kostet; negativ, wenn weniger gespeist als verdampft wird. */
export function speiseDampfKgS(speisenKgS: number, dampfKgS: number, druckBar: number): number {
  const waermer = Math.max(0, siedepunktC(Math.max(0, druckBar) + ATMOSPHAERE_BAR) - SPEISEWASSER_C);
  return ((speisenKgS - Math.max(0, dampfKgS)) * WASSER_KJ_KG_K * waermer) / VERDAMPFUNG_KJ_KG;
}
