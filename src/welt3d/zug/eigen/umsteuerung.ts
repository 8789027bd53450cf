// Die Steuerung der Lok folgt dem Führer: im Stand ganz ausgelegt, in Fahrt nach der Füllung.
import { MathUtils } from "three";
import type { Zugeffekte } from "../../../zug/welt3dNachrichten.ts";

const VOLLE_FUELLUNG = 0.75;
/** von ganz vorwärts bis ganz rückwärts */
const UMLEGEN_S = 1.5;

export function stelleUmsteuerung(stand: number, steuerung: Zugeffekte["steuerung"], kmh: number, dt: number): number {
  const { richtung, fuellung, umlegen } = steuerung;
  const ausgelegt = umlegen || Math.abs(kmh) < 0.5;
  const weit = ausgelegt ? 1 : fuellung > 0 ? Math.min(1, fuellung / VOLLE_FUELLUNG) : Math.abs(stand);
  const schritt = (2 / UMLEGEN_S) * Math.min(0.1, dt);
  return stand + MathUtils.clamp((richtung < 0 ? -weit : weit) - stand, -schritt, schritt);
}
