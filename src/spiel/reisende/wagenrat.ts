// Welcher Wagen dem Zug hülfe: mehr Sitze für die, die stehen blieben, oder ein Speisewagen, zu dem jemand kommt.

import type { Klasse } from "../../zug/reisende/reisendengruppe.ts";
import type { Zusatzhilfen } from "../../zug/spielzustand.ts";
import { istSpeisewagen, PERSONENWAGEN, type Personenwagenbauart, sitzDaten } from "../../zug/wagen/personenwagen.ts";
import { KLASSEN } from "../../zug/wagen/wagenmasse.ts";
import { wagenZuLang } from "../depot/wagendepot.ts";
import type { Spiel } from "../spiel.ts";

export interface Wagenrat {
  name: string;
  klassen: readonly Klasse[];
  preisEuro: number;
  /** Er steht schon im Depot. */
  imDepot: boolean;
}

type Zurueckgelassene = NonNullable<Zusatzhilfen["ohnePlatz"]>[number];

/** Weniger Reisende je Halt lohnen keinen Wagen. */
const LOHNT_AB = 10;
const LOHNT_HALTE = 3;
/** bleibt nach dem Kauf übrig */
const GELD_RESERVE_EURO = 3000;

/** Wie viele der Zurückgelassenen in diesem Wagen mitführen: jeder in seiner oder einer besseren Klasse. */
function nimmtMit({ sitze }: Pick<Personenwagenbauart, "sitze">, zurueck: Zurueckgelassene): number {
  let frei = 0;
  let mit = 0;
  for (const klasse of KLASSEN) {
    frei += sitze[klasse] ?? 0;
    const steigenEin = Math.min(frei, zurueck[klasse - 1]);
    frei -= steigenEin;
    mit += steigenEin;
  }
  return mit;
}

const passtAnDenZug = (spiel: Spiel, typ: string): boolean =>
  !spiel.eigenschaften.keine_wagen && wagenZuLang(spiel, typ) === null;

/** Der Wagen, der an den letzten Halten am meisten Reisende fürs Geld mitgenommen hätte; einer im Depot kostet nichts. */
export function rateSitzwagen(spiel: Spiel, ohnePlatz: readonly Zurueckgelassene[]): Wagenrat | null {
  const suche = (typen: readonly string[], imDepot: boolean): Wagenrat | null => {
    let bester: Wagenrat | null = null;
    let besterWert = 0;
    for (const typ of new Set(typen)) {
      const wagen = PERSONENWAGEN[typ];
      const mit = ohnePlatz.map((zurueck) => nimmtMit(wagen, zurueck));
      if (mit.filter((n) => n >= LOHNT_AB).length < LOHNT_HALTE || !passtAnDenZug(spiel, typ)) continue;
      const wert = mit.reduce((summe, n) => summe + n, 0) / (imDepot ? 1 : wagen.preisEuro);
      if (wert <= besterWert) continue;
      besterWert = wert;
      bester = { name: wagen.name, klassen: wagen.klassen, preisEuro: wagen.preisEuro, imDepot };
    }
    return bester;
  };
  const { wagenImDepot, spielerGeldEuro } = spiel.zustand;
  const zuKaufen = Object.keys(PERSONENWAGEN).filter(
    (typ) => spiel.wagenEntdeckt(typ) && PERSONENWAGEN[typ].preisEuro + GELD_RESERVE_EURO <= spielerGeldEuro,
  );
  return suche(wagenImDepot, true) ?? suche(zuKaufen, false);
}

/** Ob ein Speisewagen zu haben ist, zu dem Reisende der 1. und 2. Klasse kämen; die anderen essen kaum etwas. */
export function lohntSpeisewagen(spiel: Spiel): boolean {
  const { spielerGeldEuro } = spiel.zustand;
  const hatGaeste = spiel.sitzwagen().some((id) => {
    const { ohneDurchgang, sitze } = sitzDaten(id);
    return !ohneDurchgang && (sitze[1] ?? 0) + (sitze[2] ?? 0) > 0;
  });
  if (!hatGaeste) return false;
  return Object.keys(PERSONENWAGEN).some(
    (typ) =>
      istSpeisewagen(typ) &&
      spiel.wagenEntdeckt(typ) &&
      PERSONENWAGEN[typ].preisEuro <= spielerGeldEuro &&
      passtAnDenZug(spiel, typ),
  );
}
