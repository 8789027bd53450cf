// Regler und Bremshebel, und wie rasch die Mannschaft ihnen folgt.

import { begrenze } from "../../zug/grund/zahlen.ts";
import { reglerStellung } from "../../zug/lok/elektro.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Kontext } from "../kontext.ts";
import { istLokLahmgelegt } from "../schaden/lokschaden.ts";

type Reglerlok = Pick<Lokmodell, "triebwerk" | "elektro">;

const STEUERUNG_S = 1.5;
/** Ab hier kostet das Umlegen der Steuerung die ganze Zeit. */
const STEUERUNG_AB_KMH = 10;

export function stelleRegler(kontext: Kontext, prozent: number): void {
  const { zustand, eigenschaften } = kontext;
  // After a derailment or with a disabled engine the lever stays where it was; the command is
  // dropped silently.
  if (zustand.zugEntgleist || istLokLahmgelegt(zustand)) return;
  const anteil = begrenze(prozent / 100);
  // Electric engines snap to one of their own positions: 30 percent becomes 0.25 on the electric
  // test engine. Steam keeps the exact share.
  zustand.zugGashebel = eigenschaften.elektro ? reglerStellung(eigenschaften.elektro, anteil) : anteil;
}

export function stelleBremse(kontext: Pick<Kontext, "zustand">, prozent: number): void {
  kontext.zustand.zugBremse = begrenze(prozent / 100);
}

/** So schwer drückt der Dampf den Regler zu. */
function rechneReglerKraftN(eigenschaften: Reglerlok): number {
  const triebwerk = eigenschaften.triebwerk;
  if (!triebwerk) return 0;
  // Area of two pistons: 440 mm give 2 · π/4 · 0.44² = 0.304 m².
  const kolbenM2 = 2 * (Math.PI / 4) * (triebwerk.zylinder_mm / 1000) ** 2;
  return 0.15 * triebwerk.kesseldruck_bar * 1e5 * 0.1 * kolbenM2;
}

interface Reglerzeiten {
  handS: number;
  steuerungS: number;
  zuS: number;
}

// In jedem Fahrschritt gefragt.
const gemerkt = new WeakMap<Reglerlok, Reglerzeiten>();

export function rechneReglerZeiten(eigenschaften: Reglerlok): Readonly<Reglerzeiten> {
  // Keyed by the model object itself, so a model changed after the first call would keep its old
  // times.
  let zeiten = gemerkt.get(eigenschaften);
  if (!zeiten) {
    const kn = rechneReglerKraftN(eigenschaften) / 1000;
    // With 4.56 kN, opening takes 1 + 2.28 = 3.28 s and closing 0.4 + 0.68 = 1.08 s: the harder
    // the steam presses, the slower both get.
    zeiten = {
      handS: 1 + 0.5 * kn,
      steuerungS: eigenschaften.triebwerk?.steuerung === "fest" ? 0 : STEUERUNG_S,
      zuS: 0.4 + 0.15 * kn,
    };
    gemerkt.set(eigenschaften, zeiten);
  }
  return zeiten;
}

function rechneOeffnenS(eigenschaften: Reglerlok, kmh: number): number {
  const { handS, steuerungS } = rechneReglerZeiten(eigenschaften);
  // The share for the valve gear grows evenly with speed: 0.75 s at 5 km/h, 1.5 s from 10 km/h on.
  // Negative speed counts as standstill.
  return handS + steuerungS * Math.min(1, Math.max(0, kmh) / STEUERUNG_AB_KMH);
}

export function fuehreReglerNach(ist: number, soll: number, eigenschaften: Reglerlok, kmh: number, dt: number): number {
  const ziel = begrenze(soll);
  // A negative position stands for "not set yet" and jumps to the target, as electric engines do
  // in every step.
  if (ist < 0 || eigenschaften.elektro) return ziel;
  // The times hold for the whole way from 0 to 1, so a step moves by dt / time; the minimum keeps
  // it from overshooting.
  if (ziel > ist) return Math.min(ziel, ist + dt / rechneOeffnenS(eigenschaften, kmh));
  return Math.max(ziel, ist - dt / rechneReglerZeiten(eigenschaften).zuS);
}
