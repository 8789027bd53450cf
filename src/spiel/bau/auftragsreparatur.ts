// Bringt Bauaufträge aus älteren Spielständen in Ordnung.

import {
  ausbauMaterial,
  type Bauauftrag,
  type Material,
  offeneWagen,
  reparaturMaterial,
  schuttAbnehmer,
} from "../../zug/bau/bauauftraege.ts";
import { type Schadstelle, schadstellenAm } from "../../zug/bau/schadstellen.ts";
import { zahlOderNull } from "../../zug/grund/zahlen.ts";
import { TUNNELPROJEKTE } from "../../zug/netz/tunnelprojekte.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Schuttabnehmer } from "../../zug/waren/waren.ts";

type Auftraege = Spielzustand["bauauftraege"];

/**
 * Shared by all orders without a known plan, therefore frozen; it counts as an empty need.
 */
const KEIN_MATERIAL: Material = Object.freeze({ liefern: {}, abfahren: {} });

function findeStelle(bahnhof: string | undefined, ziel: string, freischaltungen: readonly string[]) {
  // An order without a station finds no spot instead of asking with an undefined name.
  return bahnhof === undefined ? undefined : schadstellenAm(bahnhof, freischaltungen).find(({ id }) => id === ziel);
}

function materialplan(auftrag: Bauauftrag, freischaltungen: readonly string[]): Material {
  if (auftrag.art === "ausbau") {
    // Checks for an own key, so a target named like an inherited object property is not taken for
    // a project.
    const projekt = Object.hasOwn(TUNNELPROJEKTE, auftrag.ziel) ? TUNNELPROJEKTE[auftrag.ziel] : undefined;
    return projekt ? ausbauMaterial(projekt.preisEuro) : KEIN_MATERIAL;
  }
  let stelle: Schadstelle | undefined;
  // The stations are tried in order and the first one that knows the spot supplies it.
  for (const bahnhof of auftrag.bahnhoefe) {
    stelle = findeStelle(bahnhof, auftrag.ziel, freischaltungen);
    if (stelle) break;
  }
  return stelle ? reparaturMaterial(stelle.art, stelle.laengeM, auftrag.schritt) : KEIN_MATERIAL;
}

/** Früher zahlten manche Abnehmer einen Preis: das ist heute eine Gebühr unter 0. */
type AlterAbnehmer = Partial<Schuttabnehmer> & Pick<Schuttabnehmer, "bahnhof"> & { preis?: unknown };

function ergaenzeGebuehren(auftrag: Bauauftrag): boolean {
  const abnehmer = auftrag.abnehmer as AlterAbnehmer[] | undefined;
  // If every taker has a numeric fee, the list stays as it is and the order counts as unchanged.
  if (!abnehmer?.some(({ gebuehr }) => typeof gebuehr !== "number")) return false;
  // Existing fees are kept. An old price of 50 becomes -50, a negative or missing one becomes 0;
  // subtracting from 0 avoids a negative zero.
  auftrag.abnehmer = abnehmer.map(({ bahnhof, km, gebuehr, preis }) => ({
    bahnhof,
    km: zahlOderNull(km),
    gebuehr: typeof gebuehr === "number" ? gebuehr : 0 - Math.max(0, zahlOderNull(preis)),
  }));
  return true;
}

function ergaenzeUmfang(auftrag: Bauauftrag, freischaltungen: readonly string[]): boolean {
  if (auftrag.gesamtWagen > 0) return false;
  // The larger of outstanding wagons and today's plan, so that an order already partly done does
  // not appear smaller than its plan.
  const gesamt = Math.max(offeneWagen(auftrag), offeneWagen(materialplan(auftrag, freischaltungen)));
  // Ohne Material gibt es nichts nachzutragen; sonst änderte sich der Auftrag bei jedem Laden.
  if (gesamt === auftrag.gesamtWagen) return false;
  auftrag.gesamtWagen = gesamt;
  // Rubble without takers gets them added here, at no fee.
  if (Object.keys(auftrag.abfahren).length && !auftrag.abnehmer?.length) {
    auftrag.abnehmer = schuttAbnehmer(auftrag.bahnhoefe, freischaltungen).map((stadt) => ({ ...stadt, gebuehr: 0 }));
  }
  return true;
}

/** Antwortet mit den Schlüsseln der geänderten Aufträge. */
export function repariereBauauftraege(auftraege: Auftraege, freischaltungen: readonly string[] = []): string[] {
  return Object.entries(auftraege ?? {}).flatMap(([schluessel, auftrag]) => {
    // Stored before the size is handled, because both repairs must run; joined directly with “or”,
    // the first success would skip the second.
    const gebuehren = ergaenzeGebuehren(auftrag);
    return ergaenzeUmfang(auftrag, freischaltungen) || gebuehren ? [schluessel] : [];
  });
}

/** Keine Baustelle verlangt mehr, als ihr heutiger Plan vorsieht. */
export function kappeLieferungen(auftraege: Auftraege, freischaltungen: readonly string[] = []): void {
  for (const auftrag of Object.values(auftraege ?? {})) {
    if (auftrag.art !== "stelle") continue;
    // Looks only at the first station, unlike the search for the material plan.
    const stelle = findeStelle(auftrag.bahnhoefe[0], auftrag.ziel, freischaltungen);
    if (!stelle) continue;
    const plan = reparaturMaterial(stelle.art, stelle.laengeM, auftrag.schritt).liefern;
    const gueter = Object.keys(auftrag.liefern);
    // A single good outside the plan leaves the whole order alone, since its plan then does not
    // match.
    if (!gueter.every((gut) => Object.hasOwn(plan, gut))) continue;
    // With 10 wagons in the plan, a demand of 1000000 falls to 10 and one of -3 rises to 0;
    // smaller demands stay.
    for (const gut of gueter) auftrag.liefern[gut] = Math.min(plan[gut], Math.max(0, auftrag.liefern[gut]));
  }
}
