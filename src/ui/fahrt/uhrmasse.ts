// Maße der Zifferblätter: ein Feld von 100 × 100, Winkel im Uhrzeigersinn von oben, die Skala läuft von -135 bis 135°.
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";

export const ATM_IN_BAR = 1.01325;
const MITTE = 50;
const ANFANG = -135;
const BOGEN = 270;
/** So weit schlägt der Zeiger über das Ende der Skala aus. */
const UEBER = 1.03;

/**
 * Point on the dial as "x y" for an SVG path. Zero degrees is at the top and y grows downwards,
 * hence sine for x and minus cosine for y: 90° at radius 37.5 gives "87.50 50.00".
 */
export function punktAuf(grad: number, radius: number): string {
  const w = (grad * Math.PI) / 180;
  return `${(MITTE + radius * Math.sin(w)).toFixed(2)} ${(MITTE - radius * Math.cos(w)).toFixed(2)}`;
}

/**
 * Maps 0 to ende onto -135° to 135°. Negative values rest at the start; values beyond the end stop
 * at 1.03 times ende, which is about 143°. ende must be greater than 0.
 */
const zeigerWinkel = (wert: number, ende: number) =>
  ANFANG + (BOGEN * Math.min(UEBER * ende, Math.max(0, wert))) / ende;

/**
 * End of the scale in whole atmospheres, a quarter above nominal pressure and at least 2. For 12
 * bar: 11.84 atm times 1.25 is 14.8, so the scale ends at 15.
 */
export function druckSkalaAtm(nenndruckBar: number): number {
  return Math.max(2, Math.ceil((nenndruckBar / ATM_IN_BAR) * 1.25));
}

export function druckWinkel(druckBar: number, nenndruckBar: number): number {
  return zeigerWinkel(druckBar / ATM_IN_BAR, druckSkalaAtm(nenndruckBar));
}

export function druckUhrText(druckBar: number, nenndruckBar: number): string {
  const atm = (bar: number) => Math.max(0, bar / ATM_IN_BAR).toFixed(1);
  return `Kesseldruck ${atm(druckBar)} Atmosphären, rote Marke bei ${atm(nenndruckBar)}`;
}

export function waermeWinkel(waermeC: number, endeC: number): number {
  return zeigerWinkel(waermeC, endeC);
}

/**
 * Arc between two temperatures. The large-arc flag must be 1 beyond 180°, otherwise SVG picks the
 * shorter way round; the full scale spans 270°. The sweep is fixed clockwise, so vonC must not
 * exceed bisC.
 */
export function waermeBogen(vonC: number, bisC: number, endeC: number): string {
  const [von, bis] = [waermeWinkel(vonC, endeC), waermeWinkel(bisC, endeC)];
  return `M${punktAuf(von, 37.5)}A37.5 37.5 0 ${bis - von > 180 ? 1 : 0} 1 ${punktAuf(bis, 37.5)}`;
}

export interface Skalenstrich {
  grad: number;
  gross: boolean;
  zahl?: number;
}

/**
 * Strokes at every half step, with the whole steps large. If ende is 15, the step is 2: strokes
 * fall on 0, 1, 2 up to 15 and large ones on the even values. A small dial then labels only 0, 4,
 * 8 and 12.
 */
export function druckStriche(nenndruckBar: number, gross: boolean): Skalenstrich[] {
  const ende = druckSkalaAtm(nenndruckBar);
  const schritt = ende <= 6 ? 1 : 2;
  const nurJedeVierte = !gross && ende > 6;
  const striche: Skalenstrich[] = [];
  for (let halbe = 0; (halbe * schritt) / 2 <= ende; halbe++) {
    const wert = (halbe * schritt) / 2;
    const haupt = halbe % 2 === 0;
    const mitZahl = haupt && !(nurJedeVierte && wert % 4 !== 0);
    striche.push({ grad: zeigerWinkel(wert, ende), gross: haupt, zahl: mitZahl ? Math.round(wert) : undefined });
  }
  return striche;
}

const WAERME_TEILE = 12;

/**
 * Thirteen strokes, since both ends count. With endeC 300 they lie 25 degrees of heat apart, and
 * every fourth is labelled: 0, 100, 200, 300.
 */
export function waermeStriche(endeC: number): Skalenstrich[] {
  return Array.from({ length: WAERME_TEILE + 1 }, (_, n) => {
    const wert = (n * endeC) / WAERME_TEILE;
    return { grad: waermeWinkel(wert, endeC), gross: n % 2 === 0, zahl: n % 4 === 0 ? Math.round(wert) : undefined };
  });
}

// --- Was die Wärmemesser messen

export type Waermeart = "motor" | "widerstand";

interface Waermelage {
  name: string;
  waermeC: number;
  gelbAbC: number;
  rotAbC: number;
  warnungAbC: number;
  warnung: string;
}

/**
 * Motors warn as soon as throttling starts, where yellow begins too. Resistors turn yellow at 85 %
 * of their limit, 255 for 300, but warn only at the limit itself. Fixed values stand in when there
 * is no electrical data.
 */
export function waermeLage({ elektro }: Pick<Anzeigestand, "elektro">, art: Waermeart): Waermelage {
  if (art === "motor") {
    const drosselnC = elektro?.drosselnC ?? 88;
    return {
      name: "Motoren",
      waermeC: elektro?.motorC ?? 20,
      gelbAbC: drosselnC,
      rotAbC: elektro?.grenzeC ?? 100,
      warnungAbC: drosselnC,
      warnung: "zu heiß: ausschalten und abkühlen lassen",
    };
  }
  const grenzeC = elektro?.widerstandGrenzeC ?? 300;
  return {
    name: "Widerstände",
    waermeC: elektro?.widerstandC ?? 20,
    gelbAbC: 0.85 * grenzeC,
    rotAbC: grenzeC,
    warnungAbC: grenzeC,
    warnung: "zu heiß: Schaden",
  };
}

/**
 * The warning compares the unrounded temperature: 87.6 against a threshold of 88 reads "88 Grad"
 * without a warning.
 */
export function waermeUhrText({ name, waermeC, warnungAbC, warnung }: Waermelage): string {
  return `${name} ${Math.round(waermeC)} Grad${waermeC >= warnungAbC ? `, ${warnung}` : ""}`;
}
