// Von Hand lässt sich in die Adresse jeder Meter schreiben; hinter dem Ziel gibt es weder Gleis noch Land.
import { leseGegendschluessel } from "../../welt/gegend/gegendschluessel.ts";
import { holeStreckenplan } from "../../zug/strecke/streckenplan.ts";
import { type Fahrtlage, fensterFuer } from "../fahrt/fahrtfenster.ts";

export function meterAufDerStrecke(lage: Fahrtlage): number {
  const frage = leseGegendschluessel(fensterFuer(lage).schluessel);
  const plan = frage && holeStreckenplan(frage, frage.freischaltungen);
  return plan ? Math.min(plan.zielM, Math.max(0, lage.pos)) : lage.pos;
}
