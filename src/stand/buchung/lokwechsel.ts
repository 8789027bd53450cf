// Loks wechseln: Jede behält ihre Vorräte, ihren Kessel und ihre Wärme.
import { antriebsWaermeSchritt } from "../../lauf/antrieb/elektroantrieb.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { lokMitUmbau } from "../../zug/lok/ausruestung.ts";
import type { Elektroantrieb } from "../../zug/lok/elektro.ts";
import { holeZugtypEigenschaften, type Lokmodell, zugtypen } from "../../zug/lok/lokModelle.ts";
import type { ElektroWaerme, Lokvorrat, Spielzustand } from "../../zug/spielzustand.ts";

/** Die Wärme eines Antriebs, durch den so lange kein Strom ging. */
function kuehleAntriebAb(
  waerme: ElektroWaerme,
  antrieb: Elektroantrieb,
  sekunden: number,
  aussenC?: number,
): ElektroWaerme {
  // No time passed, or a clock set back, leaves the heat unchanged.
  if (!(sekunden > 0)) return waerme;
  return antriebsWaermeSchritt(waerme, antrieb, { aussenC }, sekunden);
}

/**
 * Puts away everything that belongs to the current locomotive. It has to run while
 * aktuellerZugtypName and the supply fields still describe the old one, so before uebernimm.
 */
function stelleAb(zustand: Spielzustand, jetzt: number): void {
  const alt = zustand.aktuellerZugtypName;
  // With the engine running, operation ends now; otherwise the earlier time of last operation
  // stays valid.
  zustand.kesselJeLok[alt] = zustand.zugMotorAn ? jetzt : zustand.letzterBetriebUnix;
  const vorrat: Lokvorrat = {
    wasserKg: zustand.zugWasserKg,
    kohleKg: zustand.zugKohleKg,
    sandKg: zustand.zugSandKg,
  };
  // The boiler level is kept only if it belongs to this locomotive, since the field can still hold
  // the value of another one.
  if (zustand.kesselWasserLok === alt && zustand.kesselWasserKg !== undefined) vorrat.kesselKg = zustand.kesselWasserKg;
  // Eine Panne fährt nicht mit der neuen Lok weiter. Abgestellt wird sie behoben, ein leerer Kessel dabei gefüllt.
  if (zustand.lokSchaden?.art === "schmelzpfropfen") vorrat.kesselKg = holeZugtypEigenschaften(alt).kessel?.wasser_kg;
  zustand.lokSchaden = undefined;
  // Auch ihr Feuer nicht: Auf einem kleineren Rost wäre es ein Berg.
  zustand.glutKg = undefined;
  zustand.schlacke = undefined;
  // Stored under the model name, so a later parking of the same model replaces the entry.
  zustand.vorratJeLok[alt] = vorrat;
  const { elektroWaerme } = zustand;
  if (!elektroWaerme || !holeZugtypEigenschaften(alt).elektro) return;
  zustand.elektroWaermeJeLok ??= {};
  // The time goes along with both heat values, so that cooling can be worked out in one go on
  // return instead of while parked.
  zustand.elektroWaermeJeLok[alt] = [elektroWaerme.wicklung, elektroWaerme.anlasser, jetzt];
}

function uebernimm(zustand: Spielzustand, neu: string, lok: Lokmodell, jetzt: number): void {
  // Zero stands for a locomotive that was never parked.
  zustand.letzterBetriebUnix = zustand.kesselJeLok[neu] ?? 0;
  const vorrat = zustand.vorratJeLok[neu];
  // Without a parked entry the stores start full. A stored 0 stays 0, because ?? replaces only
  // null and undefined.
  zustand.zugWasserKg = vorrat?.wasserKg ?? lok.wasser_max_kg;
  zustand.zugKohleKg = vorrat?.kohleKg ?? lok.kohle_max_kg;
  // Infinity lets the sandbox size decide when nothing was stored: a box of 50 kg gives 50, a
  // model without one gives 0.
  zustand.zugSandKg = Math.min(vorrat?.sandKg ?? Number.POSITIVE_INFINITY, lok.sandkasten_kg ?? 0);
  // Without a stored level both boiler fields keep the old values and kesselWasserLok goes on
  // naming the other locomotive, which is what the check in stelleAb relies on.
  if (vorrat?.kesselKg !== undefined) {
    zustand.kesselWasserKg = vorrat.kesselKg;
    zustand.kesselWasserLok = neu;
  }
  // Supplies are either in the state or parked, not both; a leftover entry would hold outdated
  // amounts.
  delete zustand.vorratJeLok[neu];
  const waerme = zustand.elektroWaermeJeLok?.[neu];
  delete zustand.elektroWaermeJeLok?.[neu];
  if (!waerme || !lok.elektro) {
    // The heat of the previous drive must not pass to a locomotive that has no drive or was not
    // parked with heat.
    delete zustand.elektroWaerme;
    return;
  }
  const [wicklung, anlasser, seit] = waerme;
  zustand.elektroWaerme = kuehleAntriebAb({ wicklung, anlasser }, lok.elektro, jetzt - seit, zustand.elektroAussenC);
}

export function wechsleLok(zustand: Spielzustand, neu: string): boolean {
  // Object.hasOwn keeps inherited names such as toString from passing as models. A refusal changes
  // nothing in the state.
  if (!Object.hasOwn(zugtypen, neu) || !zustand.besesseneZugtypen.includes(neu)) return false;
  const lok = lokMitUmbau(zustand, neu);
  // Choosing the current locomotive again skips parking and taking over, but the limits and the
  // height below are still applied.
  if (neu !== zustand.aktuellerZugtypName) {
    const jetzt = holeUnixzeit();
    stelleAb(zustand, jetzt);
    uebernimm(zustand, neu, lok, jetzt);
  }
  zustand.aktuellerZugtypName = neu;
  // Follows the takeover, because parked stores may exceed what the locomotive holds now: 2600 kg
  // of water with a limit of 1700 becomes 1700.
  zustand.zugWasserKg = Math.min(zustand.zugWasserKg, lok.wasser_max_kg);
  zustand.zugKohleKg = Math.min(zustand.zugKohleKg, lok.kohle_max_kg);
  zustand.zugAnhaengerSchwerpunktHoeheM = lok.default_trailer_cog_height_m;
  return true;
}
