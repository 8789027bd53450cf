// Macht aus dem Bericht des Dienstes das Bild des gemeinsamen Depotlagers.

import { nenneZuWenig, zaehleAnhaengbar } from "../../stand/buchung/depotLager.ts";
import { LAGER_GRUNDGROESSE_KG } from "../../stand/buchung/lagerausbau.ts";
import { listeAus, satzAus } from "../../stand/format/lesehilfen.ts";
import { istSatz, istText } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";

export interface Gesellschaftsware {
  gut: string;
  kg: number;
  /** Stücke, die in einen Wagen passen */
  anhaengbar: number;
  /** wann Verderbliches verdirbt */
  ablaufMs: number | null;
  /**
   * Depends only on the goods, not on kg, so it is filled even when enough is there for a wagon.
   */
  zuWenig: string;
}

export interface Gesellschaftslager<A> {
  /** die schwerste zuerst */
  waren: Gesellschaftsware[];
  /**
   * The present size; what is still under construction is not included.
   */
  groesseKg: number;
  bau: { kg: number; fertigMs: number; von: string }[];
  ausbau: A;
}

/**
 * Rejects 0 and negative numbers as well as anything that is not a number.
 */
const ueberNull = (x: unknown): x is number => istZahl(x) && x > 0;

/** `rechneAusbau` bekommt die geplante Größe und was da liegt. */
export function gesellschaftsLagerAusBericht<A>(
  bericht: unknown,
  rechneAusbau: (geplantKg: number, kgJeGut: ReadonlyMap<string, number>) => A,
): Gesellschaftslager<A> {
  const roh = satzAus(bericht);
  // A missing or impossible size falls back to the basic one, so later sums always start from a
  // positive number.
  const groesseKg = ueberNull(roh.groesse_kg) ? roh.groesse_kg : LAGER_GRUNDGROESSE_KG;
  // A building entry needs a positive weight and finishing time; a missing builder only becomes an
  // empty text.
  const bau = listeAus(roh.bau)
    .filter(istSatz)
    .flatMap(({ kg, fertig_ms, von }) =>
      ueberNull(kg) && ueberNull(fertig_ms) ? { kg, fertigMs: fertig_ms, von: istText(von) ? von : "" } : [],
    );
  const waren = listeAus(roh.lager)
    .filter(istSatz)
    .flatMap(({ gut, kg, ablauf_ms }) => {
      // Remainders below one kilogram count as nothing and do not appear in the list.
      if (!istText(gut) || !istZahl(kg) || kg < 1) return [];
      // Passed as a store holding just these goods; the price is a filler, since only the number
      // of pieces is wanted.
      const anhaengbar = zaehleAnhaengbar({ [gut]: { kg, preisJeKg: 0 } }, gut);
      return { gut, kg, anhaengbar, ablaufMs: istZahl(ablauf_ms) ? ablauf_ms : null, zuWenig: nenneZuWenig(gut) };
    })
    .sort((a, b) => b.kg - a.kg);
  // Without a planned size from the service, it is the present size plus everything under
  // construction, for example 300000 + 1000 = 301000.
  const geplantKg = ueberNull(roh.geplant_kg) ? roh.geplant_kg : bau.reduce((summe, { kg }) => summe + kg, groesseKg);
  return { waren, groesseKg, bau, ausbau: rechneAusbau(geplantKg, new Map(waren.map(({ gut, kg }) => [gut, kg]))) };
}
