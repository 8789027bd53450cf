// Was Feuer, Druck und Steuerung der Lok gerade tun, in Zahlen und Worten für die Anzeige.
import { rechneAnfahrzugkraft } from "../../lauf/antrieb/anfahrzugkraft.ts";
import { anfangsdruckBar } from "../../lauf/antrieb/dampfkessel.ts";
import { rechneAbkuehlung } from "../../lauf/antrieb/inbetriebnahme.ts";
import type { Kontext } from "../../lauf/kontext.ts";
import type { Laufzustand } from "../../lauf/laufzustand.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import {
  anheizDruckBar,
  dampfJeBarKg,
  druckAnteil,
  fuellungFuer,
  HOECHSTFUELLUNG,
  KLEINSTE_FUELLUNG,
} from "../../zug/lok/kessel.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";

/**
 * Falls in priority from left to right: a running start or stop sequence wins over the engine
 * flag, and pressure decides just between the last two.
 */
export type Kesselwort = "heizt an" | "stellt ab" | "unter Dampf" | "kühlt aus" | "kalt";

export type Fuellungsanzeige =
  | { art: "fest" }
  | { art: "keine" }
  /** `prozent` null: die Zylinder ziehen nicht */
  | { art: "kulisse"; prozent: number | null; gedrosselt: boolean };

/** So hell brennt das Feuer, sobald die Mannschaft beim Anheizen so weit ist. */
const FEUER_STUFEN: readonly (readonly [schritt: string, staerke: number])[] = [
  ["Feuer anzünden", 0.3],
  ["Bläser öffnen", 0.55],
  ["Kohle auflegen", 0.85],
];
const GLUT_VOM_VORTAG = 0.12;
const BEIM_AUSRAEUMEN = 0.35;
/**
 * Exclusive limit: exactly 0.05 bar already counts as cold.
 */
export const KALT_BIS_BAR = 0.05;

/**
 * Matches the step by its exact description, so rewording a step in the sequence silently changes
 * the fire; -1 means the sequence has no such step.
 */
const schrittIndex = ({ sequenzSchritte }: Laufzustand, text: string) =>
  sequenzSchritte.findIndex(({ beschreibung }) => beschreibung === text);

/**
 * Returns 0 to 1. Without a running sequence the engine flag alone decides; otherwise the current
 * step index is compared with the positions of named steps.
 */
export function feuerStaerke({ zugMotorAn }: Pick<Spielzustand, "zugMotorAn">, lauf: Laufzustand): number {
  const brennt = zugMotorAn ? 1 : 0;
  const jetzt = lauf.sequenzSchrittIndex;
  if (!lauf.sequenzLaeuft || lauf.sequenzTyp === "keine") return brennt;
  if (lauf.sequenzTyp === "stop") {
    const ausraeumen = schrittIndex(lauf, "Feuer ausräumen");
    if (ausraeumen < 0) return brennt;
    // Full fire before the clearing step, 0.35 during it, nothing afterwards.
    return jetzt < ausraeumen ? 1 : jetzt === ausraeumen ? BEIM_AUSRAEUMEN : 0;
  }
  // A start sequence without a lighting step begins from embers at 0.12 instead of a dead grate.
  let staerke = schrittIndex(lauf, "Feuer anzünden") < 0 ? GLUT_VOM_VORTAG : 0;
  for (const [schritt, mindestens] of FEUER_STUFEN) {
    const index = schrittIndex(lauf, schritt);
    // The maximum keeps the fire from dropping as steps are passed. With the blower step current,
    // 0.3 is raised to 0.55; steps absent from the sequence are skipped.
    if (index >= 0 && jetzt >= index) staerke = Math.max(staerke, mindestens);
  }
  const aufgelegt = schrittIndex(lauf, "Kohle auflegen");
  // While coal is being laid on the value is 0.85; only the step after it gives the full 1.
  return aufgelegt >= 0 && jetzt > aufgelegt ? 1 : staerke;
}

export function kesseldruckBar(kontext: Kontext): number {
  const { zustand, lauf } = kontext;
  // Zero is a valid reading, so an empty boiler stays at 0; only a negative value falls back to
  // the estimate below.
  if (lauf.kesseldruckBar >= 0) return lauf.kesseldruckBar;
  return zustand.zugMotorAn ? anfangsdruckBar(kontext) : 0;
}

export function kesselWort({ zustand, lauf }: Pick<Kontext, "zustand" | "lauf">, druckBar: number): Kesselwort {
  if (lauf.sequenzLaeuft && lauf.sequenzTyp === "start") return "heizt an";
  if (lauf.sequenzLaeuft && lauf.sequenzTyp === "stop") return "stellt ab";
  if (zustand.zugMotorAn) return "unter Dampf";
  return druckBar > KALT_BIS_BAR ? "kühlt aus" : "kalt";
}

/** bar je Minute */
export function druckRate({ zustand, lauf, eigenschaften }: Kontext, druckBar: number, nenndruckBar: number): number {
  // Steam balance applies only in normal running; during a sequence the later branches decide.
  if (zustand.zugMotorAn && !lauf.sequenzLaeuft) {
    const jeBarKg = dampfJeBarKg(eigenschaften, druckBar);
    if (!Number.isFinite(jeBarKg) || jeBarKg <= 0) return 0;
    const bilanz = lauf.dampfErzeugungKgS - lauf.dampfVerbrauchKgS;
    // Balance in kg/s divided by kg per bar gives bar/s, times 60 for minutes: a surplus of 0.1
    // kg/s at 2 kg per bar is 3 bar/min. At nominal pressure a surplus shows 0, since pressure
    // rises no further, while a deficit still shows as falling; 1e-9 absorbs rounding.
    return druckBar >= nenndruckBar - 1e-9 && bilanz >= 0 ? 0 : (bilanz / jeBarKg) * 60;
  }
  if (lauf.sequenzLaeuft && lauf.sequenzTyp === "start") {
    // Heating starts from what cooling has left: with 12 bar nominal and a cooling share of 0.25,
    // from 9 bar.
    const ab = nenndruckBar * (1 - rechneAbkuehlung(zustand, eigenschaften));
    const vergangenS = holeUnixzeit() - lauf.sequenzStartUnix;
    const bei = (s: number) => anheizDruckBar(eigenschaften, lauf.sequenzSchritte, s, ab);
    // The slope is the pressure gained over the next second, scaled to a minute.
    return (bei(vergangenS + 1) - bei(vergangenS)) * 60;
  }
  // The negated comparison also catches a missing or NaN cooling time, which would otherwise reach
  // the division.
  if (lauf.sequenzLaeuft || druckBar <= 0 || !(eigenschaften.abkuehlzeit_s > 0)) return 0;
  // Cooling is linear and ignores the current pressure: 12 bar over 36000 s gives -0.02 bar/min.
  return (-nenndruckBar / eigenschaften.abkuehlzeit_s) * 60;
}

/** Anteil der Kraft, die der Kessel jetzt hergäbe; null, wenn die Zylinder nicht ziehen. */
function kraftAnteil(lauf: Laufzustand, lok: Lokmodell): number | null {
  const vollN = rechneAnfahrzugkraft(lok) * druckAnteil(lauf, lok) * lauf.lokFaktor;
  // Checking both forces first rules out division by zero and turns coasting into null rather than
  // a share of 0.
  return Number.isFinite(vollN) && vollN > 0 && lauf.dampfKraftN > 0 ? lauf.dampfKraftN / vollN : null;
}

export function fuellungsAnzeige({ lauf, eigenschaften }: Pick<Kontext, "lauf" | "eigenschaften">): Fuellungsanzeige {
  const { triebwerk } = eigenschaften;
  if (!triebwerk) return { art: "keine" };
  if (triebwerk.steuerung === "fest") return { art: "fest" };
  const anteil = kraftAnteil(lauf, eigenschaften);
  if (anteil === null) return { art: "kulisse", prozent: null, gedrosselt: false };
  const fuellung = fuellungFuer(anteil);
  // At the smallest cut-off the gear can reduce force no further, so the rest counts as
  // throttling; the tolerance covers rounding.
  return { art: "kulisse", prozent: fuellung * 100, gedrosselt: fuellung <= KLEINSTE_FUELLUNG + 1e-6 };
}

/**
 * Gives a fraction, not a percentage, and 0 where the display has null or no engine gear. Fixed
 * gear yields the maximum even when no force is exerted.
 */
export function fuellungsAnteil(lauf: Laufzustand, eigenschaften: Lokmodell): number {
  if (eigenschaften.triebwerk?.steuerung === "fest") return HOECHSTFUELLUNG;
  const anteil = eigenschaften.triebwerk ? kraftAnteil(lauf, eigenschaften) : null;
  return anteil === null ? 0 : fuellungFuer(anteil);
}
