// Reiht Lok, Tender und Wagen auf. Vorn ist der größere Wert.

import { GRAD } from "../../zug/grund/kreis.ts";
import { LOK_IM_BILD } from "../../zug/wagen/wagenmasse.ts";
import { KUPPLUNG } from "../fahrzeug/kupplung.ts";
import { masseFuer, TENDER_LAENGE_STANDARD } from "../lok/masse/lokmasse.ts";
import { wagenEinheiten } from "../wagen/masse.ts";
import { einheitenInMeter, ohneTender, tenderKupplung } from "../wagen/zugmasse.ts";
import type { Wagenposten } from "./wagenposten.ts";

type Fahrzeugart = "lok" | "tender" | "waggon";

export interface Fahrzeugplatz {
  art: Fahrzeugart;
  /** bei Lok und Tender leer */
  gut: string;
  kisten: NonNullable<Wagenposten["kisten"]> | null;
  posten?: Wagenposten["posten"];
  /** Länge in Zeicheneinheiten */
  einheiten: number;
  laengeM: number;
  vorderM: number;
  hintenM: number;
  mitteM: number;
  /** in Grad, bergauf negativ */
  winkel: number;
}

type Fahrzeug = Pick<Fahrzeugplatz, "art" | "gut" | "kisten" | "posten" | "einheiten">;

const EBEN = (): number => 0;

/**
 * Expands the entries to one vehicle per wagon. Engine and tender stand where an entry names
 * LOK_IM_BILD, otherwise at the front, so the list holds at least the engine.
 */
function reihe(liste: readonly Wagenposten[], lok: string): Fahrzeug[] {
  const masse = masseFuer(lok);
  const gespann: Fahrzeug[] = [{ art: "lok", gut: "", kisten: null, einheiten: masse.laenge }];
  if (!ohneTender(masse)) {
    gespann.push({ art: "tender", gut: "", kisten: null, einheiten: masse.tenderLaenge ?? TENDER_LAENGE_STANDARD });
  }
  const zug = liste.flatMap(({ gut, anzahl, kisten = null, posten }): Fahrzeug[] => {
    if (gut === LOK_IM_BILD) return gespann;
    const wagen: Fahrzeug = { art: "waggon", gut, kisten, ...(posten && { posten }), einheiten: wagenEinheiten(gut) };
    // All wagons of an entry share one object here; fahrzeugListe spreads it into a new one per
    // place. A count of 0 adds nothing.
    return Array.from({ length: anzahl }, () => wagen);
  });
  return liste.some(({ gut }) => gut === LOK_IM_BILD) ? zug : [...gespann, ...zug];
}

export function fahrzeugListe(
  posten: readonly Wagenposten[],
  startM: number,
  promilleBei: (m: number) => number,
  lok: string,
): Fahrzeugplatz[] {
  // Carries the rear edge from one vehicle to the next, so the map must run front to back.
  let hintenM = startM;
  return reihe(posten, lok).map((fahrzeug, nr) => {
    // The gap belongs to the vehicle behind it: the first has none, a tender uses the engine's own
    // coupling, the rest KUPPLUNG.
    const luecke = nr === 0 ? 0 : fahrzeug.art === "tender" ? tenderKupplung(masseFuer(lok)) : KUPPLUNG;
    const vorderM = hintenM - einheitenInMeter(luecke);
    const laengeM = einheitenInMeter(fahrzeug.einheiten);
    hintenM = vorderM - laengeM;
    // The sum of both ends over 2000 is the mean slope as a ratio: 10 per mille at each end gives
    // atan(0.01), about -0.57 degrees.
    const winkel = -Math.atan((promilleBei(vorderM) + promilleBei(hintenM)) / 2000) / GRAD;
    return { ...fahrzeug, laengeM, vorderM, hintenM, mitteM: (vorderM + hintenM) / 2, winkel };
  });
}

export function zugLaengeM(posten: readonly Wagenposten[], lok: string): number {
  // Starting at 0, the last rear edge is the negative train length; reihe never returns an empty
  // list, so at(-1) exists.
  return -fahrzeugListe(posten, 0, EBEN, lok).at(-1)!.hintenM;
}

/** Die Mitte des Zuges liegt bei 0. */
export function legeZugMittigAus(posten: readonly Wagenposten[], lok: string): Fahrzeugplatz[] {
  return fahrzeugListe(posten, zugLaengeM(posten, lok) / 2, EBEN, lok);
}
