// Ein Knoten, der sich aus seiner Ruhe dreht, schiebt oder verschwindet.
import { type Object3D, type Quaternion, Vector3 } from "three";
import { richtungAm, vektorAm } from "../bau/knoten.ts";

/**
 * `ruhe` is a copy taken when the record is made. Angles are measured from it, so repeated calls
 * of drehe() replace one another and don't add up.
 */
export interface Drehung {
  knoten: Object3D;
  ruhe: Quaternion;
  achse: Vector3;
}

export interface Schub {
  knoten: Object3D;
  ruhe: Vector3;
  richtung: Vector3;
}

/**
 * Not quite zero, because a scale of zero would make the node's matrix impossible to invert.
 */
const VERSCHWUNDEN = 0.0001;

/**
 * Shared by reference with each rotation built on it, so it must not be changed in place.
 */
export const QUERACHSE = new Vector3(0, 0, 1);

export const drehungUm = (knoten: Object3D, achse: Vector3): Drehung => ({
  knoten,
  ruhe: knoten.quaternion.clone(),
  achse,
});

export const neueDrehung = (knoten: Object3D, sonst = [0, 1, 0]): Drehung =>
  drehungUm(knoten, vektorAm(knoten, "drehachse", sonst).normalize());

export const neuerSchub = (knoten: Object3D): Schub => ({
  knoten,
  ruhe: knoten.position.clone(),
  richtung: richtungAm(knoten),
});

export function drehe({ knoten, ruhe, achse }: Drehung, winkel: number): void {
  // The turn is applied after the rest pose, so the axis is meant in the parent's frame. It must
  // have length 1.
  knoten.quaternion.setFromAxisAngle(achse, winkel).multiply(ruhe);
}

export function schiebe({ knoten, ruhe, richtung }: Schub, weg: number): void {
  knoten.position.copy(ruhe).addScaledVector(richtung, weg);
}

/** Sein Netz ist mit anderen verschmolzen; verbergen heißt darum schrumpfen. */
export function zeige(knoten: Object3D, zuSehen: boolean): void {
  knoten.scale.setScalar(zuSehen ? 1 : VERSCHWUNDEN);
}
