// Wie weit zwei Nachbarn zusammengedrückt oder auseinandergezogen sind, und wo ihre Kupplung endet.
import type { Vector3 } from "three";
import { HAKEN_Y } from "../../../zeichnen/fahrzeug/kupplung.ts";
import { LOSE_M, loseVon } from "../../../zug/wagen/kupplung.ts";
import { SCHIENENOBERKANTE } from "../../gleis/linie.ts";
import { bildXZuStreckeM } from "../bild/bildmass.ts";
import type { Ende } from "../lok/typen.ts";
import { punktImZug, type Zugverband } from "./zugverband.ts";

const HAKENHOEHE = SCHIENENOBERKANTE - HAKEN_Y / 10;
const SPIEL_M = 0.5;

/** Gestreckt positiv. */
export function kupplungsDehnung({ teile }: Zugverband, i: number, j: number): number {
  return Math.abs(teile[i].mitteM - teile[j].mitteM) - Math.abs(teile[i].ruheM - teile[j].ruheM);
}

/** So weit ist jeder der beiden Puffer eingedrückt; ohne Nachbarn 0. */
export function pufferDruck(zug: Zugverband, i: number, j: number): number {
  return zug.teile[j] ? Math.max(0, -kupplungsDehnung(zug, i, j) / 2) : 0;
}

const straff = ({ fahrzeuge }: Zugverband, nr: number) =>
  fahrzeuge[nr].art !== "waggon" || fahrzeuge[nr].gut.startsWith("Personenwagen:");

export function kupplungsLose(zug: Zugverband, i: number, j: number): number {
  return zug.eigen ? loseVon(straff(zug, i) && straff(zug, j)) : LOSE_M;
}

/** Rückt `partner` dorthin, wo die Kupplung endet, die vom `haken` zu ihm hinüberhängt. */
export function kupplungsEnde(haken: Vector3, partner: Vector3, laenge: number, dehnung: number, lose = LOSE_M) {
  const abstand = haken.distanceTo(partner);
  if (abstand === 0) return partner;
  const weit = Math.min(abstand + SPIEL_M, Math.max(abstand - SPIEL_M, laenge - lose + dehnung));
  return partner.lerp(haken, 1 - weit / abstand);
}

/** Der Zughaken einer Karte; `hoeheM` zählt ab Planum. */
export function bildHaken(zug: Zugverband, nr: number, ende: Ende, ziel: Vector3, hoeheM = HAKENHOEHE): Vector3 {
  const teil = zug.teile[nr];
  return punktImZug(zug, bildXZuStreckeM(teil, teil.haken[ende === "vorn" ? 0 : 1]), hoeheM, ziel);
}
