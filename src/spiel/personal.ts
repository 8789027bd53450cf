// Das Personal aus Sicht des Spielers: wer angestellt ist, was er kann und kostet, und wie man ihn anheuert.
import { listeBremserPlaetze } from "../lauf/bremse/bremsstellung.ts";
import { hatBaumaschine, hatReisende } from "../lauf/strecke/unterwegs.ts";
import { netzKnoten, UNBEKANNT } from "../zug/netz/orte.ts";
import { alleWege } from "../zug/netz/pfade.ts";
import { bahnhofsName } from "../zug/netz/schluessel.ts";
import { SPERREN_BEACHTEN } from "../zug/netz/weltmarken.ts";
import {
  arbeitet,
  BAUTRUPP_ANWERBUNG_EURO,
  EINSTELL_GEBUEHR,
  fortschritt,
  HOECHSTE_STUFE,
  imDienst,
  LOKFUEHRER_VOLL_KM,
  lohnJeStunde,
  lokfuehrerKoennen,
  ROLLEN,
  type Rolle,
  SCHULUNG_EURO,
  ZUGFUEHRER_JE_BAHNHOF_S,
  ZUGFUEHRER_VOLL,
  zugfuehrerEingearbeitet,
  zugfuehrerHoltNach as zugfuehrerLerntNach,
} from "../zug/personal/personal.ts";
import { lokfuehrerWirkt, ROLLEN_TEXT } from "../zug/personal/rollentexte.ts";
import { bezahle } from "./kasse.ts";
import type { Spiel } from "./spiel.ts";

/**
 * km has one decimal, and name may be the placeholder UNBEKANNT.
 */
interface NeuerBahnhof {
  name: string;
  km: number;
}

/**
 * A snapshot worked out from the state on each call; changing a row changes nothing in the game.
 * Optional fields are missing, not empty, where they do not apply to a role.
 */
export interface Personalzeile {
  rolle: Rolle;
  name: string;
  nutzen: string;
  lernt: string;
  punkte?: readonly string[];
  angestellt: boolean;
  ruht: boolean;
  gebuehr: number;
  /** arbeitet, bekommt aber gerade keinen Lohn */
  unbezahlt: boolean;
  /** Ohne Dienst kostet er auch unter Dampf nichts. */
  imDienst: boolean;
  /**
   * For the lokfuehrer whole percent of his skill, otherwise the level reached through experience.
   */
  stufe: number;
  /** Anteil des Wegs zur nächsten Stufe */
  anteil: number;
  /**
   * Seconds of experience still missing, as fortschritt reports them.
   */
  fehltS: number;
  hoechsteStufe?: number;
  wirkt: string;
  lohnJeStunde: number;
  /** nur Zugführer: neue Bahnhöfe bis zur nächsten Stufe */
  fehltBahnhoefe?: number;
  /** nur Zugführer: null, wenn er alle kennt oder nicht mehr lernt */
  naechsterNeuer?: NeuerBahnhof | null;
  /** nur Zugführer, solange er sich wieder einarbeitet */
  einarbeitung?: number;
  /** nur Lokführer */
  geschult?: boolean;
  /**
   * Rounded up, so 0 appears only once the full distance has been driven.
   */
  fehltKm?: number;
}

/**
 * The row and the hiring both ask here, so the price shown is the price charged.
 */
function einstellGebuehr(_spiel: Spiel, rolle: Rolle): number {
  return rolle === "bautrupp" ? BAUTRUPP_ANWERBUNG_EURO : EINSTELL_GEBUEHR;
}

/** 1, sobald er wieder ganz im Bild ist. */
function zugfuehrerEinarbeitung({ zustand }: Spiel): number {
  return zugfuehrerEingearbeitet(zustand.personal.zugfuehrer, zustand.statistik.spielzeitS);
}

/** Der Zugführer kennt alles, was der Spieler schon aufgedeckt hat. */
function zugfuehrerHoltNach(spiel: Spiel): void {
  zugfuehrerLerntNach(spiel.zustand.personal, spiel.aufgedeckteBahnhoefe());
}

/** Der nächste Bahnhof, an dem der Zugführer noch etwas lernt. */
export function naechsterNeuerFuerZugfuehrer(spiel: Spiel): NeuerBahnhof | null | undefined {
  const { zustand } = spiel;
  // Without a known starting place the answer is undefined; null further down means that no
  // reachable station is new.
  const hier = netzKnoten(zustand.aktuellerBahnhofName);
  if (!hier) return undefined;
  // Brought to the same node form as the keys of alleWege, otherwise visited stations would count
  // as new.
  const besucht = new Set((zustand.personal.zugfuehrer.besucht ?? []).map(netzKnoten));
  let naechster: string | undefined;
  let weitM = Number.POSITIVE_INFINITY;
  for (const [ort, meter] of alleWege(hier, [...zustand.freischaltungen, SPERREN_BEACHTEN]).laenge) {
    // A plain search for the minimum: on equal distance the one found first stays.
    if (ort === hier || meter >= weitM || besucht.has(ort)) continue;
    naechster = ort;
    weitM = meter;
  }
  if (naechster === undefined) return null;
  // The name stays hidden until the player knows the station, but the distance is given anyway.
  // Rounding goes to 100 m: 12345 m become 12.3 km.
  return {
    name: spiel.bekannteBahnhoefe().has(naechster) ? bahnhofsName(naechster) : UNBEKANNT,
    km: Math.round(weitM / 100) / 10,
  };
}

/**
 * Gathers what the present train and way of driving mean for duty; imDienst decides. The answer
 * can change with each wagon or locomotive, so it is not stored.
 */
function hatDienst({ zustand, eigenschaften }: Spiel, rolle: Rolle): boolean {
  return imDienst(rolle, {
    personenzug: hatReisende(zustand),
    lokfuehrerFaehrt: zustand.steuerung === "indirekt",
    bauwagenDabei: hatBaumaschine(zustand),
    elektrolok: eigenschaften.elektro !== undefined,
  });
}

function baueZeile(spiel: Spiel, rolle: Rolle): Personalzeile {
  const { zustand } = spiel;
  const eintrag = zustand.personal[rolle];
  const text = ROLLEN_TEXT[rolle];
  const tut = arbeitet(eintrag);
  const hoechste = HOECHSTE_STUFE[rolle];
  const stand = fortschritt(eintrag.erfahrungS, hoechste);
  // The wage is multiplied by the brakemen's places, and at least one is paid even when the train
  // has none.
  const bremser = rolle === "bremser" ? Math.max(1, listeBremserPlaetze(zustand).length) : 1;
  // The spread of stand supplies stufe, anteil and fehltS. The branches below overwrite single
  // fields, so they have to come after this object.
  const zeile: Personalzeile = {
    rolle,
    name: text.name,
    nutzen: text.nutzen,
    lernt: text.lernt,
    angestellt: eintrag.angestellt,
    ruht: eintrag.angestellt && eintrag.ruht === true,
    gebuehr: einstellGebuehr(spiel, rolle),
    unbezahlt: tut && (eintrag.unbezahlt || zustand.spielerGeldEuro <= 0),
    imDienst: hatDienst(spiel, rolle),
    ...stand,
    wirkt: text.wirkt(stand.stufe),
    lohnJeStunde: lohnJeStunde(rolle, eintrag) * bremser,
  };
  if (text.punkte) zeile.punkte = text.punkte;
  if (hoechste !== undefined) zeile.hoechsteStufe = hoechste;

  if (rolle === "heizer" && spiel.eigenschaften.elektro) {
    zeile.wirkt = "Auf der Elektrolok nichts zu tun: ruht ohne Lohn";
  } else if (rolle === "zugfuehrer") {
    // The tiny deduction catches rounding errors: a quotient of 3.0000000001 would otherwise ask
    // for 4 stations instead of 3.
    zeile.fehltBahnhoefe = Math.max(0, Math.ceil(stand.fehltS / ZUGFUEHRER_JE_BAHNHOF_S - 1e-9));
    // The search runs through the whole network, so it is made only while he works and still has
    // something to learn.
    zeile.naechsterNeuer = tut && stand.stufe < ZUGFUEHRER_VOLL ? naechsterNeuerFuerZugfuehrer(spiel) : null;
    const einarbeitung = zugfuehrerEinarbeitung(spiel);
    if (tut && einarbeitung < 1) zeile.einarbeitung = einarbeitung;
  } else if (rolle === "lokfuehrer") {
    // His skill comes from the distance driven, not from experience. A value of 0.25 gives level
    // 25, and anteil then stands for the whole way instead of the next step.
    const koennen = lokfuehrerKoennen(eintrag);
    zeile.wirkt = lokfuehrerWirkt(eintrag);
    zeile.geschult = eintrag.geschult === true;
    zeile.stufe = Math.floor(koennen * 100);
    zeile.anteil = koennen;
    zeile.fehltKm = Math.max(0, Math.ceil(LOKFUEHRER_VOLL_KM - (eintrag.gefahrenM ?? 0) / 1000));
  }
  return zeile;
}

/**
 * The order of ROLLEN is the order of the rows.
 */
function personal(spiel: Spiel): Personalzeile[] {
  return ROLLEN.map((rolle) => baueZeile(spiel, rolle));
}

/** Wer neu anfängt, auch ein früherer Angestellter, hat noch keine Erfahrung. */
function stelleEin(spiel: Spiel, rolle: Rolle): boolean {
  const { zustand } = spiel;
  const gebuehr = einstellGebuehr(spiel, rolle);
  // Both refusals come before anything is changed, so false means neither money nor state was
  // touched.
  if (zustand.personal[rolle].angestellt || gebuehr > zustand.spielerGeldEuro) return false;
  bezahle(spiel, gebuehr);
  // A new object, not a changed one: distance driven, schooling, visited stations and a rest all
  // vanish with the old entry. References taken earlier no longer point to the employee.
  zustand.personal[rolle] = { angestellt: true, erfahrungS: 0, unbezahlt: false };
  // Has to follow the replacement, or the visited stations would be written into the discarded
  // entry.
  if (rolle === "zugfuehrer") zugfuehrerHoltNach(spiel);
  spiel.speichern();
  return true;
}

/** Kein Lohn und keine Wirkung, aber die Erfahrung bleibt. */
function lasseRuhen(spiel: Spiel, rolle: Rolle): void {
  const eintrag = spiel.zustand.personal[rolle];
  // Whoever is not working cannot be sent to rest, and nothing is saved in that case.
  if (!arbeitet(eintrag)) return;
  eintrag.ruht = true;
  spiel.speichern();
}

function nimmWiederAuf(spiel: Spiel, rolle: Rolle): void {
  const { personal: alle, statistik } = spiel.zustand;
  const eintrag = alle[rolle];
  if (!eintrag.angestellt || !eintrag.ruht) return;
  // The mark is removed instead of set to false, so the entry looks as it did before the rest.
  delete eintrag.ruht;
  // Start of his settling in, measured in played time. zugfuehrerEinarbeitung compares it with the
  // current spielzeitS.
  if (rolle === "zugfuehrer") eintrag.aufgenommenS = statistik.spielzeitS;
  spiel.speichern();
}

/** Geschult fährt der Lokführer selbst bis zum nächsten Halt. */
function schuleLokfuehrer(spiel: Spiel): boolean {
  const { zustand } = spiel;
  const eintrag = zustand.personal.lokfuehrer;
  // Exactly SCHULUNG_EURO is enough. A second schooling is refused, so it cannot be paid for
  // twice.
  if (!eintrag.angestellt || eintrag.geschult || zustand.spielerGeldEuro < SCHULUNG_EURO) return false;
  bezahle(spiel, SCHULUNG_EURO);
  eintrag.geschult = true;
  spiel.speichern();
  return true;
}

/**
 * Each function takes the Spiel first; as a method on the game it is called without it, as in
 * spiel.stelleEin("heizer").
 */
export const personalMethoden = {
  lasseRuhen,
  nimmWiederAuf,
  personal,
  schuleLokfuehrer,
  stelleEin,
  zugfuehrerHoltNach,
};
