/*
 * Turns a locomotive's name into the SVG of its tender, with its measures deciding between drawing
 * and blank box.
 */
import { rechteck } from "../fahrzeug/formen.ts";
import type { Enden } from "../fahrzeug/kupplung.ts";
import type { Tagesfarben } from "../fahrzeug/palette.ts";
import { masseFuer } from "../lok/masse/lokmasse.ts";
import { zeichneTender } from "../lok/tender/tender.ts";
import { tenderEinheiten } from "./zugmasse.ts";

const TENDER_HOEHE_STANDARD = 34;

/** Ein Tender, den es nur als 3D-Modell gibt, ist ein unsichtbares Rechteck seiner Größe. */
export function tenderFuer(lok: string, tag: Tagesfarben, enden?: Enden | null): string {
  const masse = masseFuer(lok);
  if (!masse.nur3d) return zeichneTender(tag, enden, masse.bau);
  // Up is negative, so the box reaches from `-hoehe` down to 0; without a height of its own it is
  // 34 high.
  const hoehe = masse.tenderHoehe ?? TENDER_HOEHE_STANDARD;
  return rechteck(0, -hoehe, tenderEinheiten(masse), hoehe, 'fill="none" stroke="none"');
}
