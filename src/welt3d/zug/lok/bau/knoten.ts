// Was Namen und Angaben der Knoten in der Datei einer Lok bedeuten.
import { Mesh, type Object3D, Vector3 } from "three";
import type { Ende } from "../typen.ts";

export const LOK = "lok";
export const TENDER = "tender";

const GLIED = /^wagen_(\d+)$/;
/**
 * A node of one of these kinds counts as moving in Skelett even when no clip has a track for it.
 */
const BEWEGTE_ARTEN: ReadonlySet<string> = new Set(
  "puffer bremse bremszug kupplung kupplungsknick luftschlauch hebel zahnrad anbau fahrgast".split(" "),
);

export const artVon = (knoten: Object3D): string => knoten.userData.art ?? "";
export const istGlied = (knoten: Object3D): boolean => GLIED.test(knoten.name);
export const hatBewegteArt = (knoten: Object3D): boolean => BEWEGTE_ARTEN.has(artVon(knoten));
export const istNetz = (knoten: Object3D): knoten is Mesh => knoten instanceof Mesh;
export const stoffVon = (netz: Mesh): string => [netz.material].flat()[0].name;
/**
 * Reads the stored world matrix without refreshing it, so the matrices must be up to date before
 * the call.
 */
export const ortVon = (knoten: Object3D): Vector3 => new Vector3().setFromMatrixPosition(knoten.matrixWorld);

/** Der Knoten und alles unter ihm. */
export function alleKnoten(wurzel: Object3D): Object3D[] {
  const liste: Object3D[] = [];
  wurzel.traverse((knoten) => liste.push(knoten));
  return liste;
}

/** Vom Knoten aufwärts, ohne die Szene. */
export function ahnen(knoten: Object3D): Object3D[] {
  const weg: Object3D[] = [];
  // The node itself comes first. The loop ends at the first node without a parent, so a root given
  // here yields an empty list.
  for (let ahn = knoten; ahn.parent; ahn = ahn.parent) weg.push(ahn);
  return weg;
}

/** Ein Netz heißt auch wie sein Elternknoten. */
export const heisst = (netz: Object3D, muster: RegExp): boolean =>
  muster.test(netz.name) || muster.test(netz.parent?.name ?? "");

export const angabenVon = (netz: Object3D) => ({ ...netz.parent?.userData, ...netz.userData });

export function teilVon(knoten: Object3D): string {
  const weg = ahnen(knoten);
  // A tender name anywhere on the way up wins over a wagon number.
  if (weg.some(({ name }) => name.includes(TENDER))) return TENDER;
  // The way runs upwards, so findLast picks the outermost link. Number 0 belongs to the engine:
  // under wagen_0 the answer is "lok", under wagen_2 it is "wagen_2".
  const glied = weg.findLast(istGlied)?.name;
  return glied && Number(GLIED.exec(glied)![1]) !== 0 ? glied : LOK;
}

export function zahlAm(knoten: Object3D, name: string, sonst: number): number {
  const wert = knoten.userData[name];
  return typeof wert === "number" ? wert : sonst;
}

/** Die Angaben zählen mit z nach oben. */
export function vektorAm(knoten: Object3D, name: string, sonst: readonly number[] = [0, 0, 0]): Vector3 {
  const [a, b, c] = knoten.userData[name] ?? sonst;
  // Turns z-up into y-up and keeps the frame right-handed: [1, 2, 3] becomes (1, 3, -2).
  return new Vector3(a, c, -b);
}

export const richtungAm = (knoten: Object3D): Vector3 => vektorAm(knoten, "richtung", [1, 0, 0]).normalize();
/**
 * A direction straight across or straight up has x = 0 and counts as "vorn".
 */
export const endeVon = (knoten: Object3D): Ende => (richtungAm(knoten).x >= 0 ? "vorn" : "hinten");
