// Vom Regler zur Zugkraft, und was die Dampflok dafür an Dampf, Wasser und Kohle braucht.

import { holeUnixzeit } from "../../zug/grund/kalender";
import { zahnradUebersetzung } from "../../zug/lok/ausruestung";
import {
  anheizDruckBar,
  druckAnteil,
  feuerbettKg,
  feuerLast,
  GLUEHT_SCHADEN_JE_S,
  GLUT_NACH_ANHEIZEN,
  glutGuete,
  KESSEL_GLUEHT,
  KESSEL_NORMAL,
  KESSEL_PFROPFEN,
  KESSEL_VOLL,
  type Kesseleingaben,
  kesselAnteil,
  kesselSchritt,
  kohleKgS,
  LEERLAUF_ANTEIL,
  nenndruckBar,
  nennVerdampfungKgS,
  PFROPFEN_SCHADEN,
  pfeifeKgS,
  rohrSchaden,
  SPEISE_JE_NENN,
  SPUCKEN_SCHADEN_JE_S,
  schlackeSchritt,
  speiseDampfKgS,
  speiseKgS,
  spuckAnteil,
  spuckKraftVerlust,
  spuckSchaden,
  ueberlastBei,
  verbrennungsGuete,
  type Zylindereingabe,
  zylinderDampfKgS,
} from "../../zug/lok/kessel";
import { heizerLeistung, wirksameStufe } from "../../zug/personal/personal";
import type { Spielzustand } from "../../zug/spielzustand";
import { type Kontext, WATT_JE_PS } from "../kontext";
import type { Laufzustand } from "../laufzustand";
import { holeLokHoechstKmh } from "../schaden/lokschaden";
import { istAusbesserungAktiv, rechneWasserMehrverbrauch, verschleisseLok } from "../schaden/lokzustand";
import { rechneAnfahrzugkraft } from "./anfahrzugkraft";
import { rechneAbkuehlung } from "./bedienung";
import { fordereElektrokraft } from "./elektroantrieb";
import { rechneRadTempoMs } from "./haftung";
import { fuehreReglerNach } from "./inbetriebnahme";
import { rechneKurbelMittel } from "./kurbel";
import { rechneLeistungsKurve } from "./leistungskurve";

/**
 * A request for force that rechneZugkraftWunsch fills in place. For steam, the forces in it stand
 * before the gearing, so a caller has to multiply by uebersetzung to get what acts on the train.
 */
export interface Zugkraftwunsch {
  /** N am Rad, vor der Zahnradübersetzung */
  angefordert: number;
  /** N, nach denen sich der Dampfverbrauch richtet */
  dampfKraft: number;
  uebersetzung: number;
  /** 0 bis 1: was Kesseldruck und Spucken von der Kraft lassen */
  druck: number;
  /**
   * N that the cylinders can give at the present pressure and condition of the loco; caps both
   * forces above and is the base for counter-steam.
   */
  zylinderGrenze: number;
}

/** Darunter gibt die Leistung keine Grenze für die Kraft mehr. */
const LEISTUNG_AB_M_JE_S = 0.5;
/** Bis zu diesem Tempo wirkt wenig Gegendampf stärker. */
const GEGENDAMPF_VOLL_M_JE_S = 2;
const GEGENDAMPF_AB_M_JE_S = 0.5;
/**
 * Openings up to and including this value count as closed, both for the fire and for spitting and
 * counter-steam.
 */
const REGLER_ZU = 0.05;
/** Schneller lassen die Kanäle nicht mehr Dampf durch. */
const DURCHLASS_ANTEIL = 0.8;
/**
 * Wheel diameter in metres for a loco whose triebwerk names none.
 */
const TREIBRAD_M = 1.5;
const SPEISEN_AB_BAR = 1;
/** So langsam brennt bei geschlossenem Regler die Schlacke ab. */
const ABBRAND_UNTER_M_JE_S = 0.1;
/** So nah am Rand gilt der Kessel als voll. */
const VOLL_TOLERANZ_KG = 0.5;

/**
 * Both buffers are reused in every step, so their contents hold only until the next call. There
 * are two so that a preview cannot overwrite the request of the running step.
 */
const nennwunsch: Zugkraftwunsch = leererWunsch();
const vorschauwunsch: Zugkraftwunsch = leererWunsch();

function leererWunsch(): Zugkraftwunsch {
  return { angefordert: 0, dampfKraft: 0, uebersetzung: 1, druck: 1, zylinderGrenze: 0 };
}

/**
 * Strictly below zero: at a standstill the product is 0 and nothing counts as running against the
 * reverser.
 */
function faehrtGegenSteuerung(zustand: Pick<Spielzustand, "zugGeschwindigkeitMs" | "fahrtrichtung">): boolean {
  return zustand.zugGeschwindigkeitMs * zustand.fahrtrichtung < 0;
}

/** Die Lok steht still, bis etwas erledigt ist: Untersuchung, Werkstatt, Umstellung oder das Aufwärmen. */
export function darfNichtZiehen(kontext: Kontext): boolean {
  const { zustand, lauf } = kontext;
  const jetzt = holeUnixzeit();
  // A missing umstellungBisUnix counts as over. The need to warm up does not block by itself;
  // personalImWarmen has to be true as well.
  return (
    zustand.untersuchungBisUnix > jetzt ||
    (zustand.umstellungBisUnix ?? 0) > jetzt ||
    (zustand.aufwaermenNoetig === true && lauf.personalImWarmen === true) ||
    istAusbesserungAktiv(zustand)
  );
}

/**
 * Finishes a pending reverser change, then moves the regulator, then turns its position into
 * force. In this order a change that ends now already lets the lever and the new direction count
 * in the same step.
 */
export function rechneNennzugkraft(kontext: Kontext, dt: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const umlegen = lauf.umlegen;
  // Until restS has run out the old direction stays in force and the regulator target is 0. With
  // 0.5 s left and steps of 1/60 s that lasts about 30 steps.
  if (umlegen) {
    umlegen.restS -= dt;
    if (umlegen.restS <= 0) {
      zustand.fahrtrichtung = umlegen.nach;
      lauf.umlegen = undefined;
    }
  }
  const tempo = Math.abs(zustand.zugGeschwindigkeitMs);
  const soll = zustand.zugMotorAn && !lauf.umlegen ? zustand.zugGashebel : 0;
  lauf.reglerIst = fuehreReglerNach(lauf.reglerIst, soll, eigenschaften, tempo * 3.6, dt);
  // The regulator was moved before this test, so it goes on following the lever while the loco may
  // not pull; only the forces are cleared.
  if (!zustand.zugMotorAn || darfNichtZiehen(kontext)) {
    zustand.zugMotorkraftNominalN = 0;
    lauf.dampfKraftN = 0;
    return;
  }

  const gegen = faehrtGegenSteuerung(zustand);
  const wunsch = rechneZugkraftWunsch(kontext, lauf.reglerIst, gegen, nennwunsch);
  // Running against the reverser, steam takes its share from the cylinder limit instead of from
  // power. At 0.5 m/s a regulator of 0.2 is multiplied by 4 and gives 0.8 of the limit; from 2 m/s
  // it gives 0.2. The speed cannot be 0 here, since gegen needs movement.
  if (gegen && !eigenschaften.elektro) {
    wunsch.angefordert =
      wunsch.zylinderGrenze * Math.min(1, lauf.reglerIst * Math.max(1, GEGENDAMPF_VOLL_M_JE_S / tempo));
  }
  // Zero while running against the reverser, because rechneGegendampf works out that steam
  // separately. Otherwise the gearing is included, and zylinderdampf divides it out again.
  lauf.dampfKraftN = gegen ? 0 : wunsch.dampfKraft * wunsch.uebersetzung;
  zustand.zugMotorkraftNominalN = wunsch.angefordert * zustand.fahrtrichtung * wunsch.uebersetzung;
}

/** Was die Lok bei dieser Reglerstellung ziehen will. `ergebnis` wird beschrieben und zurückgegeben. */
export function rechneZugkraftWunsch(
  kontext: Kontext,
  regler: number,
  gegenRichtung: boolean,
  ergebnis: Zugkraftwunsch = leererWunsch(),
): Zugkraftwunsch {
  const { zustand, lauf, eigenschaften } = kontext;
  // Electric locos leave here: boiler pressure, spitting and the cylinder limit play no part for
  // them, and gegenRichtung is not passed on.
  if (eigenschaften.elektro) return fordereElektrokraft(kontext, regler, ergebnis);

  const uebersetzung = holeZahnradUebersetzung(kontext);
  const radTempo = gegenRichtung ? 0 : Math.abs(zustand.zugGeschwindigkeitMs) * uebersetzung;
  const hoechstMs = holeLokHoechstKmh(eigenschaften, zustand.fahrtrichtung) / 3.6;
  const tempoAnteil = hoechstMs > 0 ? radTempo / hoechstMs : 0;
  // Too high a water level costs force through spitting, too low a pressure through druckAnteil;
  // the two factors are multiplied and act on both the limit and the power.
  const spucken = spuckKraftVerlust(spuckAnteil(kesselAnteil(eigenschaften, zustand.kesselWasserKg)));
  const druck = druckAnteil(lauf, eigenschaften) * (1 - spucken);
  const grenze = rechneAnfahrzugkraft(eigenschaften) * druck * lauf.lokFaktor;
  const leistungW = eigenschaften.traktionsleistung_ps * WATT_JE_PS * lauf.lokFaktor;
  // Force is power over wheel speed: 500 kW at 10 m/s make 50 kN before the other factors. The
  // floor of 0.5 m/s avoids a division by 0 and leaves the start to grenze. The regulator scales
  // only this power force, not the limit, so a partly open one can still reach the limit at low
  // speed.
  const kraft =
    (leistungW / Math.max(radTempo, LEISTUNG_AB_M_JE_S)) * ueberlastBei(tempoAnteil, regler) * druck * regler;

  // Steam follows the force before the power curve is applied, so the two results can differ at
  // the same regulator.
  ergebnis.dampfKraft = Math.min(kraft, grenze);
  ergebnis.angefordert = Math.min(kraft * rechneLeistungsKurve(tempoAnteil), grenze);
  ergebnis.uebersetzung = uebersetzung;
  ergebnis.druck = druck;
  ergebnis.zylinderGrenze = grenze;
  return ergebnis;
}

/**
 * Force at the wheel with gearing and without the sign of the direction of travel, as if the train
 * were not running against the reverser. It does not ask darfNichtZiehen, so a loco that is held
 * up still gets a value.
 */
export function rechneZugkraftVorschau(kontext: Kontext, regler: number): number {
  if (!kontext.zustand.zugMotorAn) return 0;
  const wunsch = rechneZugkraftWunsch(kontext, regler, false, vorschauwunsch);
  return wunsch.angefordert * wunsch.uebersetzung;
}

/** Solange das Zahnrad greift, treibt es mit Übersetzung; sonst 1. */
export function holeZahnradUebersetzung(kontext: Pick<Kontext, "lauf" | "eigenschaften">): number {
  const { lauf, eigenschaften } = kontext;
  return eigenschaften.zahnrad && lauf.zahnstangeUnterLok ? zahnradUebersetzung(eigenschaften) : 1;
}

/** Um so viel dreht sich das Treibrad in diesem Schritt. */
function drehungRad(kontext: Kontext, dt: number): number {
  const treibradMm = kontext.eigenschaften.triebwerk?.treibrad_mm;
  // Angle is distance over radius, hence the 2 above the diameter: 3 m/s for 1/60 s on a 1.5 m
  // wheel turn it by about 0.067 rad.
  return (2 * rechneRadTempoMs(kontext) * dt) / (treibradMm ? treibradMm / 1000 : TREIBRAD_M);
}

/**
 * Takes the mean over the turn that starts at the stored angle, without moving it. Call it before
 * dreheTreibrad in the same step, or the mean covers the following stretch.
 */
export function rechneKurbelFaktor(kontext: Kontext, dt: number): number {
  if (kontext.eigenschaften.elektro) return 1;
  const winkel = kontext.lauf.treibWinkelRad;
  return rechneKurbelMittel(winkel, winkel + drehungRad(kontext, dt));
}

export function dreheTreibrad(kontext: Kontext, dt: number): void {
  const umdrehung = 2 * Math.PI;
  const winkel = (kontext.lauf.treibWinkelRad + drehungRad(kontext, dt)) % umdrehung;
  // The remainder keeps the sign of the dividend, so rolling back can give a negative angle, and
  // one turn is added. The second remainder catches a tiny negative value that rounds up to
  // exactly one full turn; the result stays from 0 to below 2π.
  kontext.lauf.treibWinkelRad = winkel < 0 ? (winkel + umdrehung) % umdrehung : winkel;
}

// --- Kessel

const zylinder: Required<Zylindereingabe> = {
  dampfKraftN: 0,
  groessteKraftN: 0,
  druckBar: 0,
  radTempoMs: 0,
  durchlassMs: 0,
  reglerAnteil: 0,
};
/**
 * Shared by all locos and reused in every step. rechneKessel sets each field before kesselSchritt
 * reads it; a new field must be set there too, or the value of an earlier call stays in it.
 */
const feuer: Kesseleingaben = {
  zylinderDampfKgS: 0,
  reglerZu: true,
  pfeifeKgS: 0,
  speiseDampfKgS: 0,
  heizer: 1,
  wetter: 1,
  lok: 1,
  blasrohr: false,
  feuerAus: false,
  glut: undefined,
  schlacke: undefined,
};

/** Dampf der Zylinder für eine Kraft, beim jetzigen Druck und Radtempo */
function zylinderdampf(kontext: Kontext, anteil: number | null, regler: number): number {
  const { zustand, lauf, eigenschaften } = kontext;
  const groesste = rechneAnfahrzugkraft(eigenschaften) * druckAnteil(lauf, eigenschaften) * lauf.lokFaktor;
  zylinder.groessteKraftN = groesste;
  // Am Zahnrad schiebt die Lok stärker, als ihre Zylinder drücken; dafür drehen sie schneller.
  const uebersetzung = holeZahnradUebersetzung(kontext);
  // null stands for the force that rechneNennzugkraft has left in lauf, with the gearing taken out
  // again. A number is a share of the greatest cylinder force, as counter-steam needs it.
  zylinder.dampfKraftN = anteil === null ? lauf.dampfKraftN / uebersetzung : groesste * anteil;
  // A negative pressure marks a boiler that has not been set up yet; the nominal pressure then
  // stands in.
  zylinder.druckBar = lauf.kesseldruckBar < 0 ? nenndruckBar(eigenschaften) : lauf.kesseldruckBar;
  zylinder.radTempoMs = rechneRadTempoMs(kontext) * uebersetzung;
  // 80 percent of the top speed, in m/s: 90 km/h give 20 m/s.
  zylinder.durchlassMs = (holeLokHoechstKmh(eigenschaften, zustand.fahrtrichtung) * DURCHLASS_ANTEIL) / 3.6;
  zylinder.reglerAnteil = regler;
  return zylinderDampfKgS(eigenschaften, zylinder);
}

function rechneGegendampf(kontext: Kontext): number {
  const { zustand, lauf } = kontext;
  const wirkt =
    zustand.zugMotorAn &&
    faehrtGegenSteuerung(zustand) &&
    lauf.reglerIst > REGLER_ZU &&
    Math.abs(zustand.zugGeschwindigkeitMs) >= GEGENDAMPF_AB_M_JE_S;
  // lauf.dampfKraftN is 0 in this case, so the regulator itself serves as the share of the
  // cylinder force, capped at 1.
  return wirkt ? zylinderdampf(kontext, Math.min(1, lauf.reglerIst), lauf.reglerIst) : 0;
}

/** Druck einer Lok unter Dampf vor dem ersten Schritt: der, mit dem sie gespeichert wurde, sonst der volle. */
export function anfangsdruckBar({ zustand, eigenschaften }: Pick<Kontext, "zustand" | "eigenschaften">): number {
  const { kesselDruck, aktuellerZugtypName: lok } = zustand;
  const vollBar = nenndruckBar(eigenschaften);
  // A stored pressure counts only for the loco it was stored with, and never above that loco's
  // nominal pressure.
  return kesselDruck?.lok === lok ? Math.min(kesselDruck.bar, vollBar) : vollBar;
}

/** Eine andere Lok bringt ihren eigenen Druck mit und, wenn das Wasser nicht ihres ist, einen vollen Kessel. */
function uebernimmKessel(kontext: Kontext, kaltBar: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const lok = zustand.aktuellerZugtypName;
  // Normally ends here in every step. It goes on only when the loco has changed or the pressure is
  // negative, as vergissKessel leaves it.
  if (lauf.kesselLok === lok && lauf.kesseldruckBar >= 0) return;
  lauf.kesselLok = lok;
  lauf.kesseldruckBar = zustand.zugMotorAn ? anfangsdruckBar(kontext) : kaltBar;
  lauf.dampfErzeugungKgS = nennVerdampfungKgS(eigenschaften) * LEERLAUF_ANTEIL;
  lauf.sicherheitsventil = false;
  // Water has its own owner in zustand. A loco that already owns it gets its pressure set up again
  // but keeps its level, so setting up the boiler anew does not refill it.
  if (zustand.kesselWasserLok === lok) return;
  zustand.kesselWasserLok = lok;
  // Stays undefined for a loco without boiler data; feeding, the water balance and the damage
  // check then drop out.
  zustand.kesselWasserKg = eigenschaften.kessel?.wasser_kg;
}

function merkeDruck(zustand: Spielzustand, { kesselLok: lok, kesseldruckBar: bar }: Laufzustand): void {
  // Changes the existing record in place, so whoever holds a reference to kesselDruck sees later
  // steps too. A snapshot needs a copy.
  if (zustand.kesselDruck?.lok === lok) zustand.kesselDruck.bar = bar;
  else zustand.kesselDruck = { lok, bar };
}

/**
 * Clears the flows only. Pressure and dampfErzeugungKgS are left to the callers, which set
 * different values for them.
 */
function stelleDampfAb(lauf: Laufzustand): void {
  lauf.sicherheitsventil = false;
  lauf.abblasenKgS = 0;
  lauf.dampfVerbrauchKgS = 0;
  lauf.abdampfKgS = 0;
  lauf.speisenKgS = 0;
  lauf.gegendampfKgS = 0;
  lauf.pfeifeKgS = 0;
  lauf.feuerGrenzeKgS = 0;
}

export function vergissVerbrauch(lauf: Laufzustand): void {
  lauf.wasserVerbrauchProS = 0;
  lauf.kohleVerbrauchProS = 0;
  lauf.wasserBedarfProS = 0;
}

/** Eine elektrische Lok führt den Kessel ihrer Vorgängerin nicht weiter, auch wenn der noch unter Dampf stand. */
export function vergissKessel(lauf: Laufzustand): void {
  if (lauf.kesselLok === "") return;
  lauf.kesselLok = "";
  // A negative value makes uebernimmKessel set up the boiler again before its next use.
  lauf.kesseldruckBar = -1;
  lauf.dampfErzeugungKgS = 0;
  stelleDampfAb(lauf);
  vergissVerbrauch(lauf);
}

function ruheKessel(kontext: Kontext, kaltBar: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  stelleDampfAb(lauf);
  lauf.dampfErzeugungKgS = nennVerdampfungKgS(eigenschaften) * LEERLAUF_ANTEIL;
  // Outside the start sequence the pressure simply follows the cooling.
  if (!lauf.sequenzLaeuft || lauf.sequenzTyp !== "start") {
    lauf.kesseldruckBar = kaltBar;
    return;
  }
  // Pressure is worked out from the time since the start, not added up step by step, so the length
  // of dt has no influence on it.
  const vergangenS = holeUnixzeit() - lauf.sequenzStartUnix;
  lauf.kesseldruckBar = anheizDruckBar(eigenschaften, lauf.sequenzSchritte, vergangenS, kaltBar);
  if (zustand.feuernVonHand) {
    // Raises the embers to the level after heating up but never lowers a bed that already holds
    // more.
    zustand.glutKg = Math.max(zustand.glutKg ?? 0, GLUT_NACH_ANHEIZEN * feuerbettKg(eigenschaften));
  }
}

/** Wasser, das in diesem Schritt in den Kessel soll */
function speisewunschKgS(kontext: Kontext, dampfKgS: number, dt: number): number {
  const { zustand, lauf, eigenschaften } = kontext;
  const { kesselWasserKg, speiseOffenKg = 0, zugWasserKg } = zustand;
  // Written as a negation so that a pressure of NaN also means no feeding.
  if (!(lauf.kesseldruckBar > SPEISEN_AB_BAR) || kesselWasserKg === undefined) return 0;
  if (!zustand.speisenVonHand) return speiseKgS(eigenschaften, kesselWasserKg, zugWasserKg, dampfKgS, dt);
  const hoechstens = SPEISE_JE_NENN * nennVerdampfungKgS(eigenschaften);
  // The smallest of three rates wins: the feed limit, the rest of the opened amount and the
  // tender. Dividing by dt gives the rate that would use up an amount in just this step: 2 kg at
  // 1/60 s would be 120 kg/s, so usually the feed limit decides.
  return Math.max(0, Math.min(hoechstens, speiseOffenKg / dt, zugWasserKg / dt));
}

/** Wasserstand nach Speisen und Verdampfen; was nicht mehr hineingeht, wird nicht gespeist. */
function fuehreWasserNach(kontext: Kontext, dt: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  if (zustand.kesselWasserKg === undefined) return;
  const hinausKgS = lauf.dampfVerbrauchKgS + lauf.abblasenKgS;
  const fasstKg = eigenschaften.kessel?.wasser_kg;
  const randKg = fasstKg ? KESSEL_VOLL * fasstKg : Number.POSITIVE_INFINITY;
  if (fasstKg) {
    const zielKg = zustand.speisenVonHand ? randKg : KESSEL_NORMAL * fasstKg;
    // What leaves in this step makes room as well: 10 kg below the target, 2 kg/s leaving and a
    // step of 1 s allow 12 kg/s. The cut goes back into lauf.speisenKgS because rechneVerbrauch
    // takes that amount from the tender afterwards.
    const platzKgS = Math.max(0, (zielKg - zustand.kesselWasserKg) / dt + hinausKgS);
    lauf.speisenKgS = Math.min(lauf.speisenKgS, platzKgS);
  }
  const neuKg = zustand.kesselWasserKg + (lauf.speisenKgS - hinausKgS) * dt;
  zustand.kesselWasserKg = Math.min(randKg, Math.max(0, neuKg));
  if (!zustand.speisenVonHand || !zustand.speiseOffenKg) return;
  // Near the rim the rest of the order is dropped. Otherwise it would stay open and go on feeding
  // as soon as steam makes room.
  const voll = zustand.kesselWasserKg >= randKg - VOLL_TOLERANZ_KG;
  zustand.speiseOffenKg = voll ? 0 : Math.max(0, zustand.speiseOffenKg - lauf.speisenKgS * dt);
}

/** Der geschmolzene Pfropfen hat das Feuer gelöscht und ist noch nicht ersetzt. */
function pfropfenOffen(zustand: Pick<Spielzustand, "lokSchaden">): boolean {
  // In phase notfahrt the plug no longer counts as open, so the fire may burn again.
  return zustand.lokSchaden?.art === "schmelzpfropfen" && zustand.lokSchaden.phase !== "notfahrt";
}

/**
 * Needs reglerIst and dampfKraftN from rechneNennzugkraft of the same step and leaves speisenKgS
 * and the steam rates for rechneVerbrauch. Within it, the inflows and outflows are gathered first,
 * kesselSchritt then moves the pressure, and the water level follows last.
 */
export function rechneKessel(kontext: Kontext, dt: number, personalWetter: { feuer: number }): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const kaltBar = nenndruckBar(eigenschaften) * (1 - rechneAbkuehlung(zustand, eigenschaften));
  uebernimmKessel(kontext, kaltBar);
  if (!zustand.zugMotorAn) {
    ruheKessel(kontext, kaltBar);
    return;
  }

  const nenn = nennVerdampfungKgS(eigenschaften);
  const zylinderKgS = zylinderdampf(kontext, null, lauf.dampfKraftN > 0 ? lauf.reglerIst : 0);
  // Read before kesselSchritt runs, so these are still the rates left from the step before.
  const hinausKgS = Math.max(0, lauf.dampfVerbrauchKgS) + Math.max(0, lauf.abblasenKgS);
  lauf.speisenKgS = speisewunschKgS(kontext, hinausKgS, dt);
  lauf.gegendampfKgS = lauf.treibGleiten === "zurueck" ? 0 : rechneGegendampf(kontext);
  lauf.pfeifeKgS = lauf.pfeift ? pfeifeKgS(eigenschaften, lauf.kesseldruckBar) : 0;

  const vonHand = zustand.feuernVonHand === true;
  // Only a missing value is filled with a whole bed. A 0 stays 0, so a fire that has burnt out
  // does not light itself again.
  if (vonHand) zustand.glutKg ??= feuerbettKg(eigenschaften);
  const glut = vonHand ? (zustand.glutKg ?? 0) / feuerbettKg(eigenschaften) : undefined;
  const reglerZu = lauf.reglerIst <= REGLER_ZU;
  const tempo = Math.abs(zustand.zugGeschwindigkeitMs);
  const blasrohr = zylinderKgS > 0 && tempo > 0.5;

  feuer.zylinderDampfKgS = zylinderKgS;
  feuer.blasrohr = blasrohr;
  feuer.reglerZu = reglerZu;
  feuer.heizer = heizerLeistung(wirksameStufe(zustand.personal, "heizer"));
  feuer.wetter = personalWetter.feuer;
  feuer.lok = lauf.lokFaktor;
  feuer.speiseDampfKgS = speiseDampfKgS(lauf.speisenKgS, hinausKgS, lauf.kesseldruckBar);
  feuer.pfeifeKgS = lauf.pfeifeKgS;
  // Fired by hand, the embers decide, even with coal on the tender; otherwise the tender coal
  // does. An open plug puts the fire out in both cases.
  feuer.feuerAus = (vonHand ? (zustand.glutKg ?? 0) <= 0 : zustand.zugKohleKg <= 0) || pfropfenOffen(zustand);
  feuer.glut = glut;
  feuer.schlacke = vonHand ? zustand.schlacke : undefined;
  kesselSchritt(lauf, eigenschaften, feuer, dt);
  merkeDruck(zustand, lauf);

  if (glut !== undefined) {
    const erzeugung = Math.min(1, lauf.dampfErzeugungKgS / nenn);
    const ruht = tempo < ABBRAND_UNTER_M_JE_S && reglerZu;
    const schlacke = schlackeSchritt(zustand.schlacke ?? 0, glut, erzeugung, ruht, dt);
    zustand.schlacke = schlacke > 0 ? schlacke : undefined;
    // Without blast the load passed on is 0; with it, cylinder steam counts as a share of the
    // nominal rate, at most 1.
    const schaden = rohrSchaden(glut, blasrohr ? Math.min(1, zylinderKgS / nenn) : 0);
    verschleisseLok(zustand, zustand.aktuellerZugtypName, schaden * dt);
  }
  // Has to come after kesselSchritt, so that the level falls by the steam of this step.
  fuehreWasserNach(kontext, dt);
}

export function rechneVerbrauch(kontext: Kontext, dt: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const nennWasser = nennVerdampfungKgS(eigenschaften);
  const nennKohle = eigenschaften.kohle_verbrauch_pro_stunde_kg / 3600;
  let wasserKgS = 0;
  let kohle = 0;
  let ausGlutKgS = 0;
  let bedarfKgS = 0;
  if (lauf.sequenzLaeuft) {
    // Heating up takes a quarter of the nominal water and coal; other sequences use nothing.
    if (lauf.sequenzTyp === "start") {
      wasserKgS = 0.25 * nennWasser;
      kohle = 0.25 * nennKohle;
    }
    bedarfKgS = wasserKgS;
  } else if (zustand.zugMotorAn) {
    // Leakage goes from the tender without reaching the boiler, so it is added to both consumption
    // and demand.
    const undichtKgS = rechneWasserMehrverbrauch(lauf.lokFaktor) * nennWasser;
    wasserKgS = Math.max(0, lauf.speisenKgS) + undichtKgS;
    // Demand counts the steam that leaves, consumption the water that is fed. The two part
    // whenever the boiler level rises or falls.
    bedarfKgS = Math.max(0, lauf.dampfVerbrauchKgS) + Math.max(0, lauf.abblasenKgS) + undichtKgS;
    const glutKg = zustand.feuernVonHand ? (zustand.glutKg ?? 0) : null;
    const fuellung = glutKg === null ? 1 : glutKg / feuerbettKg(eigenschaften);
    const guete = verbrennungsGuete(feuerLast(lauf.dampfErzeugungKgS, lauf.feuerGrenzeKgS)) * glutGuete(fuellung);
    kohle = kohleKgS(eigenschaften, lauf.dampfErzeugungKgS, lauf.lokFaktor, guete);
    if (glutKg !== null) {
      // Fired by hand, coal comes out of the embers, at most what is left of them. The tender
      // amount is set to 0, and ausGlutKgS keeps the burnt coal visible in kohleVerbrauchProS.
      const verbranntKg = Math.min(glutKg, kohle * dt);
      zustand.glutKg = glutKg - verbranntKg;
      ausGlutKgS = verbranntKg / dt;
      kohle = 0;
    }
  }
  // Mehr, als da ist, verbraucht niemand.
  const wasserKg = Math.min(zustand.zugWasserKg, wasserKgS * dt);
  const kohleKg = Math.min(zustand.zugKohleKg, kohle * dt);
  zustand.zugWasserKg -= wasserKg;
  zustand.zugKohleKg -= kohleKg;
  // Rates come from the amounts really taken: with an empty tender this is 0 while
  // wasserBedarfProS still shows the demand.
  lauf.wasserVerbrauchProS = wasserKg / dt;
  lauf.kohleVerbrauchProS = kohleKg / dt + ausGlutKgS;
  lauf.wasserBedarfProS = bedarfKgS;
}

export function pruefeKesselSchaeden(kontext: Kontext, dt: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  if (!zustand.zugMotorAn || zustand.zugEntgleist || zustand.kesselWasserKg === undefined) return;
  if (eigenschaften.elektro || pfropfenOffen(zustand)) return;
  const lok = zustand.aktuellerZugtypName;
  const stand = kesselAnteil(eigenschaften, zustand.kesselWasserKg);
  if (stand < KESSEL_GLUEHT && zustand.zugKohleKg > 0) verschleisseLok(zustand, lok, GLUEHT_SCHADEN_JE_S * dt);
  const spucken = spuckSchaden(spuckAnteil(stand));
  if (spucken > 0 && lauf.reglerIst > REGLER_ZU) verschleisseLok(zustand, lok, SPUCKEN_SCHADEN_JE_S * spucken * dt);
  // The plug melts once. After it has melted, the check above ends the following steps early, and
  // in phase notfahrt this comparison of art prevents a second melting.
  if (stand < KESSEL_PFROPFEN && zustand.lokSchaden?.art !== "schmelzpfropfen") {
    zustand.lokSchaden = { art: "schmelzpfropfen", phase: "halten" };
    verschleisseLok(zustand, lok, PFROPFEN_SCHADEN);
  }
}
