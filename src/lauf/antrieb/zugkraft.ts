// Vom Regler zur Zugkraft: was die Lok ziehen will, ehe die Haftung mitredet.

import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { zahnradUebersetzung } from "../../zug/lok/ausruestung.ts";
import { druckAnteil, kesselAnteil, spuckAnteil, spuckKraftVerlust, ueberlastBei } from "../../zug/lok/kessel.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { type Kontext, WATT_JE_PS } from "../kontext.ts";
import { holeLokHoechstKmh } from "../schaden/lokschaden.ts";
import { istAusbesserungAktiv } from "../schaden/lokzustand.ts";
import { rechneAnfahrzugkraft } from "./anfahrzugkraft.ts";
import { fordereElektrokraft } from "./elektroantrieb.ts";
import { rechneLeistungsKurve } from "./leistungskurve.ts";
import { fuehreReglerNach } from "./regler.ts";

export interface Zugkraftwunsch {
  /** N am Rad, vor der Zahnradübersetzung */
  angefordert: number;
  /** N, nach denen sich der Dampfverbrauch richtet */
  dampfKraft: number;
  uebersetzung: number;
  /** 0 bis 1: was Kesseldruck und Spucken von der Kraft lassen */
  druck: number;
  /**
   * N at the wheel that pressure and engine condition allow, whatever the speed; before the gear
   * ratio, like `angefordert`.
   */
  zylinderGrenze: number;
}

/** Darunter gibt die Leistung keine Grenze für die Kraft mehr. */
const LEISTUNG_AB_M_JE_S = 0.5;
/** Bis zu diesem Tempo wirkt wenig Gegendampf stärker. */
export const GEGENDAMPF_VOLL_M_JE_S = 2;

/**
 * Two reusable results save a new object per step. They are separate so that a preview cannot
 * overwrite the nominal values; whoever calls must read the result before the next call fills it
 * again.
 */
const nennwunsch: Zugkraftwunsch = leererWunsch();
const vorschauwunsch: Zugkraftwunsch = leererWunsch();

function leererWunsch(): Zugkraftwunsch {
  return { angefordert: 0, dampfKraft: 0, uebersetzung: 1, druck: 1, zylinderGrenze: 0 };
}

export function faehrtGegenSteuerung(zustand: Pick<Spielzustand, "zugGeschwindigkeitMs" | "fahrtrichtung">): boolean {
  // At standstill the product is 0, so a standing train never runs against its gear.
  return zustand.zugGeschwindigkeitMs * zustand.fahrtrichtung < 0;
}

/** Die Lok steht still, bis etwas erledigt ist: Untersuchung, Werkstatt, Umstellung oder das Aufwärmen. */
export function darfNichtZiehen(kontext: Kontext): boolean {
  const { zustand, lauf } = kontext;
  const jetzt = holeUnixzeit();
  return (
    zustand.untersuchungBisUnix > jetzt ||
    (zustand.umstellungBisUnix ?? 0) > jetzt ||
    (zustand.aufwaermenNoetig === true && lauf.personalImWarmen === true) ||
    istAusbesserungAktiv(zustand)
  );
}

/**
 * One step from lever to force, with a fixed order: finish reversing, move the regulator, then ask
 * for the pull. The result goes into `zugMotorkraftNominalN` (signed) and `dampfKraftN`. Calling
 * it twice per step would make reversing and the regulator run twice as fast.
 */
export function rechneNennzugkraft(kontext: Kontext, dt: number): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const umlegen = lauf.umlegen;
  if (umlegen) {
    umlegen.restS -= dt;
    if (umlegen.restS <= 0) {
      // The new direction counts from this very step, and the regulator may open again at once.
      zustand.fahrtrichtung = umlegen.nach;
      lauf.umlegen = undefined;
    }
  }
  const tempo = Math.abs(zustand.zugGeschwindigkeitMs);
  // While reversing, or with the engine off, the regulator heads for 0, but only as fast as it can
  // close.
  const soll = zustand.zugMotorAn && !lauf.umlegen ? zustand.zugGashebel : 0;
  // Comes before the early exit, so the regulator keeps moving while the engine is not allowed to
  // pull.
  lauf.reglerIst = fuehreReglerNach(lauf.reglerIst, soll, eigenschaften, tempo * 3.6, dt);
  if (!zustand.zugMotorAn || darfNichtZiehen(kontext)) {
    zustand.zugMotorkraftNominalN = 0;
    lauf.dampfKraftN = 0;
    return;
  }

  const gegen = faehrtGegenSteuerung(zustand);
  const wunsch = rechneZugkraftWunsch(kontext, lauf.reglerIst, gegen, nennwunsch);
  // Against the motion the cylinders brake instead of pulling, so the demand is replaced by a
  // share of their limit. At regulator 0.3 that is 0.6 of the limit at 1 m/s and 0.3 from 2 m/s
  // on. `tempo` cannot be 0 here, because running against the gear needs motion.
  if (gegen && !eigenschaften.elektro) {
    wunsch.angefordert =
      wunsch.zylinderGrenze * Math.min(1, lauf.reglerIst * Math.max(1, GEGENDAMPF_VOLL_M_JE_S / tempo));
  }
  // Counter-steam draws no steam in this account.
  lauf.dampfKraftN = gegen ? 0 : wunsch.dampfKraft * wunsch.uebersetzung;
  // The sign follows the gear, not the motion; when both differ, the force slows the train.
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
  if (eigenschaften.elektro) return fordereElektrokraft(kontext, regler, ergebnis);

  const uebersetzung = holeZahnradUebersetzung(kontext);
  // On the rack the wheel turns faster by the ratio and the power limit shrinks by as much;
  // callers multiply the force by it again. Against the gear 0 is used, so the speed does not cut
  // the force.
  const radTempo = gegenRichtung ? 0 : Math.abs(zustand.zugGeschwindigkeitMs) * uebersetzung;
  const hoechstMs = holeLokHoechstKmh(eigenschaften, zustand.fahrtrichtung) / 3.6;
  // A top speed of 0 would divide by zero; the share then stays 0.
  const tempoAnteil = hoechstMs > 0 ? radTempo / hoechstMs : 0;
  const spucken = spuckKraftVerlust(spuckAnteil(kesselAnteil(eigenschaften, zustand.kesselWasserKg)));
  // Losses multiply: 0.8 from low pressure and 0.7 after priming leave 0.56.
  const druck = druckAnteil(lauf, eigenschaften) * (1 - spucken);
  const grenze = rechneAnfahrzugkraft(eigenschaften) * druck * lauf.lokFaktor;
  // Engine condition lowers both the power here and the cylinder limit above.
  const leistungW = eigenschaften.traktionsleistung_ps * WATT_JE_PS * lauf.lokFaktor;
  const kraft =
    (leistungW / Math.max(radTempo, LEISTUNG_AB_M_JE_S)) * ueberlastBei(tempoAnteil, regler) * druck * regler;

  // Near standstill power alone would allow far too much: 400 PS over 0.5 m/s are 588 kN, while
  // the cylinders end at 53.6 kN.
  ergebnis.dampfKraft = Math.min(kraft, grenze);
  // The power curve trims only the pull, not the steam: at 1.25 times top speed half the force
  // remains while steam use stays unreduced.
  ergebnis.angefordert = Math.min(kraft * rechneLeistungsKurve(tempoAnteil), grenze);
  ergebnis.uebersetzung = uebersetzung;
  ergebnis.druck = druck;
  ergebnis.zylinderGrenze = grenze;
  return ergebnis;
}

/** Was die Dampfmaschine gegen die Fahrt bei offenem Regler höchstens bremst */
export function rechneGegendampfGrenzeN(kontext: Kontext): number {
  // With `true` the speed drops out, and only the limit and the ratio are read from the shared
  // result.
  const { zylinderGrenze, uebersetzung } = rechneZugkraftWunsch(kontext, 1, true, vorschauwunsch);
  return zylinderGrenze * uebersetzung;
}

export function rechneZugkraftVorschau(kontext: Kontext, regler: number): number {
  if (!kontext.zustand.zugMotorAn) return 0;
  // Takes the given regulator position as reached, without lag, and leaves the nominal result
  // alone. The value has no sign for the direction.
  const wunsch = rechneZugkraftWunsch(kontext, regler, false, vorschauwunsch);
  return wunsch.angefordert * wunsch.uebersetzung;
}

/** Solange das Zahnrad greift, treibt es mit Übersetzung; sonst 1. */
export function holeZahnradUebersetzung(kontext: Pick<Kontext, "lauf" | "eigenschaften">): number {
  const { lauf, eigenschaften } = kontext;
  return eigenschaften.zahnrad && lauf.zahnstangeUnterLok ? zahnradUebersetzung(eigenschaften) : 1;
}
