// Der Kessel der fahrenden Lok: Dampf für die Zylinder, Wasser, Feuer, Verbrauch und was ihm schadet.

import { holeUnixzeit } from "../../zug/grund/kalender.ts";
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
  spuckSchaden,
  verbrennungsGuete,
  type Zylindereingabe,
  zylinderDampfKgS,
} from "../../zug/lok/kessel.ts";
import { heizerLeistung, wirksameStufe } from "../../zug/personal/personal.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Kontext } from "../kontext.ts";
import type { Laufzustand } from "../laufzustand.ts";
import { holeLokHoechstKmh } from "../schaden/lokschaden.ts";
import { rechneWasserMehrverbrauch, verschleisseLok } from "../schaden/lokzustand.ts";
import { rechneAnfahrzugkraft } from "./anfahrzugkraft.ts";
import { rechneRadTempoMs } from "./haftung.ts";
import { rechneAbkuehlung } from "./inbetriebnahme.ts";
import { faehrtGegenSteuerung, holeZahnradUebersetzung } from "./zugkraft.ts";

/**
 * In m/s, compared with the absolute speed, so it holds for both directions; below it
 * rechneGegendampf charges no steam.
 */
const GEGENDAMPF_AB_M_JE_S = 0.5;
/** Darunter gilt der Regler als geschlossen. */
export const REGLER_ZU = 0.05;
/** Schneller lassen die Kanäle nicht mehr Dampf durch. */
const DURCHLASS_ANTEIL = 0.8;
/** Langsamer facht der Abdampf das Feuer nicht an. */
const BLASROHR_AB_M_JE_S = 0.5;
/**
 * The injector needs pressure behind it: at 1 bar or less speisewunschKgS asks for no water, in
 * automatic and manual feeding alike.
 */
const SPEISEN_AB_BAR = 1;
/** So langsam brennt bei geschlossenem Regler die Schlacke ab. */
const ABBRAND_UNTER_M_JE_S = 0.1;
/** So nah am Rand gilt der Kessel als voll. */
const VOLL_TOLERANZ_KG = 0.5;
/**
 * One shared record, so that no object is created per step. zylinderdampf overwrites every field
 * before each use, and rechneKessel may call it twice in a step; nobody may hold on to it between
 * calls.
 */
const zylinder: Required<Zylindereingabe> = {
  dampfKraftN: 0,
  groessteKraftN: 0,
  druckBar: 0,
  radTempoMs: 0,
  durchlassMs: 0,
  reglerAnteil: 0,
};
/**
 * Reused in the same way: rechneKessel must set all the fields before kesselSchritt, because a
 * field left out would carry the value of the previous step or of another engine.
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
  // Less boiler pressure or a worn engine lowers the greatest force, and with it the steam that a
  // given regulator share costs.
  const groesste = rechneAnfahrzugkraft(eigenschaften) * druckAnteil(lauf, eigenschaften) * lauf.lokFaktor;
  zylinder.groessteKraftN = groesste;
  // Am Zahnrad schiebt die Lok stärker, als ihre Zylinder drücken; dafür drehen sie schneller.
  const uebersetzung = holeZahnradUebersetzung(kontext);
  // With null the force actually exerted counts, otherwise a share of the greatest one. At a gear
  // ratio of 2, 60,000 N at the rail are 30,000 N at the cylinders, and the line for the wheel
  // speed doubles the speed to match.
  zylinder.dampfKraftN = anteil === null ? lauf.dampfKraftN / uebersetzung : groesste * anteil;
  // A negative pressure marks a boiler that has not been taken over yet; it counts as nominal
  // pressure.
  zylinder.druckBar = lauf.kesseldruckBar < 0 ? nenndruckBar(eigenschaften) : lauf.kesseldruckBar;
  zylinder.radTempoMs = rechneRadTempoMs(kontext) * uebersetzung;
  // In m/s: a top speed of 90 km/h gives 90 * 0.8 / 3.6 = 20.
  zylinder.durchlassMs = (holeLokHoechstKmh(eigenschaften, zustand.fahrtrichtung) * DURCHLASS_ANTEIL) / 3.6;
  zylinder.reglerAnteil = regler;
  return zylinderDampfKgS(eigenschaften, zylinder);
}

/**
 * Steam used while the reverser lies against the motion. The regulator position serves twice: as
 * the share of the greatest force and as the valve opening. At 0.4 the cylinders are charged for
 * 40 percent of that force.
 */
function rechneGegendampf(kontext: Kontext): number {
  const { zustand, lauf } = kontext;
  const wirkt =
    zustand.zugMotorAn &&
    faehrtGegenSteuerung(zustand) &&
    lauf.reglerIst > REGLER_ZU &&
    Math.abs(zustand.zugGeschwindigkeitMs) >= GEGENDAMPF_AB_M_JE_S;
  return wirkt ? zylinderdampf(kontext, Math.min(1, lauf.reglerIst), lauf.reglerIst) : 0;
}

/** Druck einer Lok unter Dampf vor dem ersten Schritt: der, mit dem sie gespeichert wurde, sonst der volle. */
export function anfangsdruckBar({ zustand, eigenschaften }: Pick<Kontext, "zustand" | "eigenschaften">): number {
  const { kesselDruck, aktuellerZugtypName: lok } = zustand;
  const vollBar = nenndruckBar(eigenschaften);
  // The saved pressure counts only for the engine that saved it, and is capped in case it lies
  // above the nominal pressure.
  return kesselDruck?.lok === lok ? Math.min(kesselDruck.bar, vollBar) : vollBar;
}

/** So stark brennt das Feuer vor dem ersten Schritt. */
function anfangsdampfKgS({ zustand, eigenschaften }: Kontext): number {
  const { kesselDruck, aktuellerZugtypName: lok, zugMotorAn } = zustand;
  const nennKgS = nennVerdampfungKgS(eigenschaften);
  // A saved firing rate is used only while the engine is in steam; otherwise the fire starts at
  // its idle share. Either way it stays within the nominal evaporation.
  const gespeichert = zugMotorAn && kesselDruck?.lok === lok ? kesselDruck.kgS : undefined;
  return Math.min(nennKgS, gespeichert ?? nennKgS * LEERLAUF_ANTEIL);
}

/** Eine andere Lok bringt ihren eigenen Druck mit und, wenn das Wasser nicht ihres ist, einen vollen Kessel. */
function uebernimmKessel(kontext: Kontext, kaltBar: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const lok = zustand.aktuellerZugtypName;
  // Runs in every step, so it must leave a boiler alone that already belongs to this engine. A
  // negative pressure forces a fresh takeover even for the same engine.
  if (lauf.kesselLok === lok && lauf.kesseldruckBar >= 0) return;
  lauf.kesselLok = lok;
  lauf.kesseldruckBar = zustand.zugMotorAn ? anfangsdruckBar(kontext) : kaltBar;
  lauf.dampfErzeugungKgS = anfangsdampfKgS(kontext);
  lauf.sicherheitsventil = false;
  // Water has its own owner mark in the saved state. An engine whose mark still matches keeps its
  // level, even though its pressure was just set anew.
  if (zustand.kesselWasserLok === lok) return;
  zustand.kesselWasserLok = lok;
  // Without a stated capacity the level stays undefined, which switches off feeding, water
  // accounting and boiler damage further down.
  zustand.kesselWasserKg = eigenschaften.kessel?.wasser_kg;
}

/**
 * Writes pressure and firing rate back to the game state, where anfangsdruckBar and
 * anfangsdampfKgS find them again. The record is changed in place and replaced only when the
 * engine changes.
 */
function merkeDruck(zustand: Spielzustand, lauf: Laufzustand): void {
  const { kesselLok: lok, kesseldruckBar: bar, dampfErzeugungKgS: kgS } = lauf;
  if (zustand.kesselDruck?.lok === lok) {
    zustand.kesselDruck.bar = bar;
    zustand.kesselDruck.kgS = kgS;
  } else zustand.kesselDruck = { lok, bar, kgS };
}

/**
 * Clears the steam flows only. Pressure and steam generation are left to the callers, which need
 * different values: ruheKessel keeps an idle fire, vergissKessel sets generation to zero.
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

/**
 * Resets the rates that rechneVerbrauch reports; the stocks in the game state are untouched.
 */
export function vergissVerbrauch(lauf: Laufzustand): void {
  lauf.wasserVerbrauchProS = 0;
  lauf.kohleVerbrauchProS = 0;
  lauf.wasserBedarfProS = 0;
}

/** Eine elektrische Lok führt den Kessel ihrer Vorgängerin nicht weiter, auch wenn der noch unter Dampf stand. */
export function vergissKessel(lauf: Laufzustand): void {
  if (lauf.kesselLok === "") return;
  lauf.kesselLok = "";
  // Negative is the mark for "no boiler": uebernimmKessel takes over afresh as soon as a steam
  // engine follows.
  lauf.kesseldruckBar = -1;
  lauf.dampfErzeugungKgS = 0;
  stelleDampfAb(lauf);
  vergissVerbrauch(lauf);
}

/**
 * Boiler of an engine that is switched off. It follows the cooling curve, except during the start
 * sequence, when the pressure climbs from kaltBar with the time elapsed.
 */
function ruheKessel(kontext: Kontext, kaltBar: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  stelleDampfAb(lauf);
  lauf.dampfErzeugungKgS = nennVerdampfungKgS(eigenschaften) * LEERLAUF_ANTEIL;
  if (!lauf.sequenzLaeuft || lauf.sequenzTyp !== "start") {
    lauf.kesseldruckBar = kaltBar;
    return;
  }
  // Taken from the clock and not summed from dt, so the pressure depends only on when the sequence
  // began.
  const vergangenS = holeUnixzeit() - lauf.sequenzStartUnix;
  lauf.kesseldruckBar = anheizDruckBar(eigenschaften, lauf.sequenzSchritte, vergangenS, kaltBar);
  if (zustand.feuernVonHand) {
    // Raises the bed to the level reached by lighting up but never lowers it, so repeating this
    // each step does no harm to a fuller fire.
    zustand.glutKg = Math.max(zustand.glutKg ?? 0, GLUT_NACH_ANHEIZEN * feuerbettKg(eigenschaften));
  }
}

/** Wasser, das in diesem Schritt in den Kessel soll */
function speisewunschKgS(kontext: Kontext, dampfKgS: number, dt: number): number {
  const { zustand, lauf, eigenschaften } = kontext;
  const { kesselWasserKg, speiseOffenKg = 0, zugWasserKg } = zustand;
  // Written as a negated comparison so that NaN also ends in "no feeding".
  if (!(lauf.kesseldruckBar > SPEISEN_AB_BAR) || kesselWasserKg === undefined) return 0;
  if (!zustand.speisenVonHand) return speiseKgS(eigenschaften, kesselWasserKg, zugWasserKg, dampfKgS, dt);
  const hoechstens = SPEISE_JE_NENN * nennVerdampfungKgS(eigenschaften);
  // The smallest of three limits wins: what the feed can deliver, what is left of the order, and
  // what the tender holds. An open order of 2 kg at dt = 0.5 s allows at most 4 kg/s. dt must be
  // above zero.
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
    // Free space plus what leaves in the same step: 1 kg of room at dt = 0.5 s and 3 kg/s of
    // outflow admit 2 + 3 = 5 kg/s. Above the target the room turns negative, and feeding then
    // covers only part of the outflow or stops.
    const platzKgS = Math.max(0, (zielKg - zustand.kesselWasserKg) / dt + hinausKgS);
    lauf.speisenKgS = Math.min(lauf.speisenKgS, platzKgS);
  }
  const neuKg = zustand.kesselWasserKg + (lauf.speisenKgS - hinausKgS) * dt;
  zustand.kesselWasserKg = Math.min(randKg, Math.max(0, neuKg));
  if (!zustand.speisenVonHand || !zustand.speiseOffenKg) return;
  const voll = zustand.kesselWasserKg >= randKg - VOLL_TOLERANZ_KG;
  // Once the boiler is practically full the rest of the order lapses; otherwise it would start
  // feeding again by itself as soon as the level sank.
  zustand.speiseOffenKg = voll ? 0 : Math.max(0, zustand.speiseOffenKg - lauf.speisenKgS * dt);
}

/** Der geschmolzene Pfropfen hat das Feuer gelöscht und ist noch nicht ersetzt. */
function pfropfenOffen(zustand: Pick<Spielzustand, "lokSchaden">): boolean {
  // In the phase "notfahrt" the damage is still recorded, yet the fire may burn again.
  return zustand.lokSchaden?.art === "schmelzpfropfen" && zustand.lokSchaden.phase !== "notfahrt";
}

/** Wer selbst feuert, hat mit Schlacke zu tun und kann mit einem schlechten Feuer die Rohre verderben. */
function verschlackeHandfeuer(kontext: Kontext, glut: number, blasrohrKgS: number, dt: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const nennKgS = nennVerdampfungKgS(eigenschaften);
  const erzeugung = Math.min(1, lauf.dampfErzeugungKgS / nennKgS);
  const ruht = Math.abs(zustand.zugGeschwindigkeitMs) < ABBRAND_UNTER_M_JE_S && lauf.reglerIst <= REGLER_ZU;
  const schlacke = schlackeSchritt(zustand.schlacke ?? 0, glut, erzeugung, ruht, dt);
  // No slag is stored as undefined and read back as 0.
  zustand.schlacke = schlacke > 0 ? schlacke : undefined;
  verschleisseLok(zustand, zustand.aktuellerZugtypName, rohrSchaden(glut, Math.min(1, blasrohrKgS / nennKgS)) * dt);
}

/**
 * One boiler step. The order matters: take over the boiler first, then settle the inflows, let
 * kesselSchritt work out pressure and steam, and only then save the pressure and move the water,
 * which needs the outflows and the feed rate.
 */
export function rechneKessel(kontext: Kontext, dt: number, personalWetter: { feuer: number }): void {
  const { zustand, lauf, eigenschaften } = kontext;
  // Pressure left after cooling: 12 bar nominal and a cooling of 0.25 give 9 bar.
  const kaltBar = nenndruckBar(eigenschaften) * (1 - rechneAbkuehlung(zustand, eigenschaften));
  uebernimmKessel(kontext, kaltBar);
  if (!zustand.zugMotorAn) {
    ruheKessel(kontext, kaltBar);
    return;
  }

  const zylinderKgS = zylinderdampf(kontext, null, lauf.dampfKraftN > 0 ? lauf.reglerIst : 0);
  // Read before kesselSchritt, so this is the outflow left over from the previous step; the feed
  // reacts one step late.
  const hinausKgS = Math.max(0, lauf.dampfVerbrauchKgS) + Math.max(0, lauf.abblasenKgS);
  lauf.speisenKgS = speisewunschKgS(kontext, hinausKgS, dt);
  lauf.gegendampfKgS = lauf.treibGleiten === "zurueck" ? 0 : rechneGegendampf(kontext);
  lauf.pfeifeKgS = lauf.pfeift ? pfeifeKgS(eigenschaften, lauf.kesseldruckBar) : 0;

  const vonHand = zustand.feuernVonHand === true;
  // Hand firing begins with a full bed. A bed burnt down to 0 stays at 0, since only a missing
  // value is filled in.
  if (vonHand) zustand.glutKg ??= feuerbettKg(eigenschaften);
  const glut = vonHand ? (zustand.glutKg ?? 0) / feuerbettKg(eigenschaften) : undefined;
  const blasrohr = zylinderKgS > 0 && Math.abs(zustand.zugGeschwindigkeitMs) > BLASROHR_AB_M_JE_S;

  feuer.zylinderDampfKgS = zylinderKgS;
  feuer.blasrohr = blasrohr;
  feuer.reglerZu = lauf.reglerIst <= REGLER_ZU;
  feuer.heizer = heizerLeistung(wirksameStufe(zustand.personal, "heizer"));
  feuer.wetter = personalWetter.feuer;
  feuer.lok = lauf.lokFaktor;
  feuer.speiseDampfKgS = speiseDampfKgS(lauf.speisenKgS, hinausKgS, lauf.kesseldruckBar);
  feuer.pfeifeKgS = lauf.pfeifeKgS;
  // By hand the bed decides whether there is a fire, however much coal the tender holds; otherwise
  // the tender's coal decides. A melted plug puts out either.
  feuer.feuerAus = (vonHand ? (zustand.glutKg ?? 0) <= 0 : zustand.zugKohleKg <= 0) || pfropfenOffen(zustand);
  feuer.glut = glut;
  feuer.schlacke = vonHand ? zustand.schlacke : undefined;
  kesselSchritt(lauf, eigenschaften, feuer, dt);
  merkeDruck(zustand, lauf);

  if (glut !== undefined) verschlackeHandfeuer(kontext, glut, blasrohr ? zylinderKgS : 0, dt);
  fuehreWasserNach(kontext, dt);
}

/**
 * Deducts water and coal from the tender. While running it charges the feed rate that rechneKessel
 * has settled, so it belongs after that call.
 */
export function rechneVerbrauch(kontext: Kontext, dt: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const nennWasser = nennVerdampfungKgS(eigenschaften);
  const nennKohle = eigenschaften.kohle_verbrauch_pro_stunde_kg / 3600;
  let wasserKgS = 0;
  let kohle = 0;
  let ausGlutKgS = 0;
  let bedarfKgS = 0;
  if (lauf.sequenzLaeuft) {
    if (lauf.sequenzTyp === "start") {
      wasserKgS = 0.25 * nennWasser;
      kohle = 0.25 * nennKohle;
    }
    // While shutting down, both rates stay at 0, and so does the demand.
    bedarfKgS = wasserKgS;
  } else if (zustand.zugMotorAn) {
    const undichtKgS = rechneWasserMehrverbrauch(lauf.lokFaktor) * nennWasser;
    // The tender loses what is fed plus leakage, while the demand below counts the steam that
    // leaves the boiler. The two differ whenever the level rises or falls.
    wasserKgS = Math.max(0, lauf.speisenKgS) + undichtKgS;
    bedarfKgS = Math.max(0, lauf.dampfVerbrauchKgS) + Math.max(0, lauf.abblasenKgS) + undichtKgS;
    const glutKg = zustand.feuernVonHand ? (zustand.glutKg ?? 0) : null;
    const fuellung = glutKg === null ? 1 : glutKg / feuerbettKg(eigenschaften);
    const guete = verbrennungsGuete(feuerLast(lauf.dampfErzeugungKgS, lauf.feuerGrenzeKgS)) * glutGuete(fuellung);
    kohle = kohleKgS(eigenschaften, lauf.dampfErzeugungKgS, lauf.lokFaktor, guete);
    if (glutKg !== null) {
      // Hand firing burns the bed, not the tender. With 10 kg glowing, 0.2 kg/s and dt = 0.5 s,
      // 0.1 kg goes and 9.9 kg remain. Setting kohle to 0 afterwards keeps the same coal from
      // being deducted twice.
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
  // Rates of what really left the stocks, so they drop to 0 with an empty tender, while
  // wasserBedarfProS keeps showing the uncapped demand.
  lauf.wasserVerbrauchProS = wasserKg / dt;
  lauf.kohleVerbrauchProS = kohleKg / dt + ausGlutKgS;
  lauf.wasserBedarfProS = bedarfKgS;
}

/**
 * Damage from a wrong water level. Low water wears the engine over time and finally melts the
 * plug; high water does harm only while steam is drawn.
 */
export function pruefeKesselSchaeden(kontext: Kontext, dt: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  if (!zustand.zugMotorAn || zustand.zugEntgleist || zustand.kesselWasserKg === undefined) return;
  if (eigenschaften.elektro || pfropfenOffen(zustand)) return;
  const lok = zustand.aktuellerZugtypName;
  const stand = kesselAnteil(eigenschaften, zustand.kesselWasserKg);
  if (stand < KESSEL_GLUEHT && zustand.zugKohleKg > 0) verschleisseLok(zustand, lok, GLUEHT_SCHADEN_JE_S * dt);
  const spucken = spuckSchaden(spuckAnteil(stand));
  if (spucken > 0 && lauf.reglerIst > REGLER_ZU) verschleisseLok(zustand, lok, SPUCKEN_SCHADEN_JE_S * spucken * dt);
  // An engine on its emergency run gets past the check above with its plug damage still recorded;
  // this condition keeps the one-off damage from striking it again in each step.
  if (stand < KESSEL_PFROPFEN && zustand.lokSchaden?.art !== "schmelzpfropfen") {
    zustand.lokSchaden = { art: "schmelzpfropfen", phase: "halten" };
    verschleisseLok(zustand, lok, PFROPFEN_SCHADEN);
  }
}
