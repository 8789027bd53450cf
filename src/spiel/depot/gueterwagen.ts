// Güterwagen kaufen, an- und abhängen. Leere Wagen im Depot warten in einer Liste, die für alle Depots gilt.
import { zaehleWagenplaetze } from "../../stand/buchung/ladung.ts";
import { WAGENARTEN } from "../../zug/wagen/gueterwagen.ts";
import {
  GUETERWAGEN_ARTEN,
  gueterwagenName,
  leergewichtVon,
  naechsteWagenNr,
  wagenFuerWare,
  wagenLeer,
  wagenPreisVon,
  wagenRuecknahmeEuro,
} from "../../zug/wagen/wagenliste.ts";
import { wagenFassung } from "../../zug/waren/mengen.ts";
import { type Aktionsergebnis, GELUNGEN, KEINE_WAGEN, lehneAb } from "../aktionsergebnis.ts";
import { bezahle, erstatte, ZU_WENIG_GELD } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { KEIN_DEPOT, KEIN_SOLCHER_WAGEN, type Verkaufsergebnis, wagenregelnHier } from "./wagendepot.ts";

/**
 * One kind of wagon with or without brakeman's cab. amZug includes the loaded wagons and leerAmZug
 * only the empty ones, which are those that can be uncoupled; kauf is null when buying is
 * possible.
 */
export interface Gueterwagenangebot {
  art: string;
  bremserhaus: boolean;
  name: string;
  preisEuro: number;
  ruecknahmeEuro: number;
  leerKg: number;
  tragkraftKg: number;
  amZug: number;
  leerAmZug: number;
  imDepot: number;
  kauf: string | null;
}

/**
 * The four obstacle texts are null when the action is allowed. They apply to the place as a whole,
 * while missing money is judged for each kind in its own kauf.
 */
export interface Gueterwagendepot {
  hier: string | null;
  hindernis: string | null;
  anhaengen: string | null;
  abhaengen: string | null;
  verkaufen: string | null;
  /** je Art erst ohne, dann mit Bremserhaus */
  arten: Gueterwagenangebot[];
}

type Variante = Pick<Gueterwagenangebot, "art" | "bremserhaus">;

/**
 * flatMap puts the two variants of an art next to each other, so three arts would give six entries
 * in pairs. The order of arten in the answer comes from here.
 */
const VARIANTEN: readonly Variante[] = GUETERWAGEN_ARTEN.flatMap((art) => [
  { art, bremserhaus: false },
  { art, bremserhaus: true },
]);
const NICHT_IM_DEPOT = "Kein solcher Wagen im Depot";

/**
 * Compares just these two fields, so the same test fits wagons in the train, entries in the depot
 * and offers.
 */
const ist =
  ({ art, bremserhaus }: Variante) =>
  (wagen: Variante): boolean =>
    wagen.art === art && wagen.bremserhaus === bremserhaus;

/**
 * Built anew from the state on each call. The actions below use it as their gate, so a button and
 * the action behind it cannot disagree.
 */
function gueterwagenDepot(spiel: Spiel): Gueterwagendepot {
  const { zustand } = spiel;
  const { hier, hindernis, anhaengen: platz } = spiel.wagenDepot();
  // A loco that may not pull wagons is named before a lack of space, because more room would not
  // help.
  const anhaengen = spiel.eigenschaften.keine_wagen ? KEINE_WAGEN : platz;
  return {
    hier,
    hindernis,
    anhaengen,
    // Reisende im Zug stört es nicht, wenn hinten ein Güterwagen wegkommt.
    abhaengen: wagenregelnHier(spiel).abhaengen,
    verkaufen: hindernis,
    arten: VARIANTEN.map((variante) => {
      const amZug = zustand.gueterwagen.filter(ist(variante));
      const preisEuro = wagenPreisVon(variante);
      return {
        ...variante,
        name: gueterwagenName(variante),
        preisEuro,
        ruecknahmeEuro: wagenRuecknahmeEuro(variante),
        leerKg: leergewichtVon(variante),
        tragkraftKg: WAGENARTEN[variante.art].tragkraftKg,
        amZug: amZug.length,
        leerAmZug: amZug.filter(wagenLeer).length,
        imDepot: zustand.gueterwagenImDepot.filter(ist(variante)).length,
        kauf: anhaengen ?? (zustand.spielerGeldEuro < preisEuro ? ZU_WENIG_GELD : null),
      };
    }),
  };
}

/**
 * Neither checks nor saves; that is up to the caller. The number is worked out from the wagons now
 * in the train, so a wagon from the depot gets a new one each time it is coupled.
 */
function haengeLeerenAn(spiel: Spiel, { art, bremserhaus }: Variante): void {
  const { gueterwagen } = spiel.zustand;
  spiel.lokBleibtStehen(() => gueterwagen.push({ nr: naechsteWagenNr(gueterwagen), art, bremserhaus, ladung: [] }));
}

/** Nimmt den ersten passenden Wagen aus dem Depot. */
function nimmAusDepot(spiel: Spiel, variante: Variante): boolean {
  const { gueterwagenImDepot } = spiel.zustand;
  const index = gueterwagenImDepot.findIndex(ist(variante));
  // The guard matters: findIndex gives -1 for no match, and splice(-1, 1) would remove the last
  // wagon of the list.
  if (index >= 0) gueterwagenImDepot.splice(index, 1);
  return index >= 0;
}

function kaufeGueterwagen(spiel: Spiel, art: string, bremserhaus: boolean): Aktionsergebnis {
  const angebot = gueterwagenDepot(spiel).arten.find(ist({ art, bremserhaus }));
  if (!angebot) return lehneAb(KEIN_SOLCHER_WAGEN);
  if (angebot.kauf) return lehneAb(angebot.kauf);
  bezahle(spiel, angebot.preisEuro);
  haengeLeerenAn(spiel, angebot);
  spiel.speichern();
  return GELUNGEN;
}

function haengeGueterwagenAn(spiel: Spiel, art: string, bremserhaus: boolean): Aktionsergebnis {
  const { anhaengen } = gueterwagenDepot(spiel);
  // Must come before nimmAusDepot, which already removes the wagon. A refusal after that step
  // would lose it.
  if (anhaengen) return lehneAb(anhaengen);
  if (!nimmAusDepot(spiel, { art, bremserhaus })) return lehneAb(NICHT_IM_DEPOT);
  haengeLeerenAn(spiel, { art, bremserhaus });
  spiel.speichern();
  return GELUNGEN;
}

function haengeGueterwagenAb(spiel: Spiel, nr: number): Aktionsergebnis {
  const { zustand } = spiel;
  const { abhaengen } = gueterwagenDepot(spiel);
  if (abhaengen) return lehneAb(abhaengen);
  const wagen = zustand.gueterwagen.find((w) => w.nr === nr);
  if (!wagen) return lehneAb(KEIN_SOLCHER_WAGEN);
  if (!wagenLeer(wagen)) return lehneAb("Erst ausladen – nur leere Wagen bleiben im Depot");
  spiel.lokBleibtStehen(() => {
    zustand.gueterwagen = zustand.gueterwagen.filter((w) => w !== wagen);
  });
  // Only the kind is kept. The number belongs to the train, and the load is known to be empty at
  // this point.
  zustand.gueterwagenImDepot.push({ art: wagen.art, bremserhaus: wagen.bremserhaus });
  spiel.speichern();
  return GELUNGEN;
}

/** Hängt den letzten leeren Wagen dieser Art ab. */
function haengeGueterwagenArtAb(spiel: Spiel, art: string, bremserhaus: boolean): Aktionsergebnis {
  const wagen = spiel.zustand.gueterwagen.filter(ist({ art, bremserhaus }));
  // If no wagon of the kind is empty, the last loaded one is passed on so that the player reads
  // the request to unload. With 3 empty and 5 and 7 loaded, number 3 is uncoupled; with all three
  // loaded, 7 leads to the refusal.
  const weg = wagen.filter(wagenLeer).at(-1) ?? wagen.at(-1);
  return haengeGueterwagenAb(spiel, weg?.nr ?? 0);
}

/**
 * Sells only from the depot list; a wagon in the train has to be uncoupled first.
 */
function verkaufeGueterwagen(spiel: Spiel, art: string, bremserhaus: boolean): Verkaufsergebnis {
  const { verkaufen, hier } = gueterwagenDepot(spiel);
  if (verkaufen || !hier) return lehneAb(verkaufen ?? KEIN_DEPOT);
  if (!nimmAusDepot(spiel, { art, bremserhaus })) return lehneAb(NICHT_IM_DEPOT);
  const euro = wagenRuecknahmeEuro({ art, bremserhaus });
  erstatte(spiel, euro);
  spiel.speichern();
  return { erfolg: true, euro };
}

/** Hängt Wagen aus dem Depot an, bis `menge` der Ware in den Zug passt. Der Aufrufer speichert. */
function haengeFuerWareAn(spiel: Spiel, gut: string, menge: number): void {
  const { zustand } = spiel;
  // A function rather than a value, because the capacity grows with each wagon coupled in the
  // loop.
  const reicht = () => wagenFassung(zustand.gueterwagen, gut) >= menge;
  if (reicht() || gueterwagenDepot(spiel).anhaengen) return;
  const frei = spiel.wagenPlaetzeHier() - zaehleWagenplaetze(zustand);
  // slice also makes a copy, so taking wagons out of the depot list does not disturb the loop.
  // With 10 places and 8 taken, at most 2 are tried. The loop may end before the amount fits,
  // without telling the caller.
  for (const wagen of wagenFuerWare(zustand.gueterwagenImDepot, gut).slice(0, frei)) {
    if (reicht()) return;
    nimmAusDepot(spiel, wagen);
    haengeLeerenAn(spiel, wagen);
  }
}

export const gueterwagenMethoden = {
  gueterwagenDepot,
  kaufeGueterwagen,
  haengeGueterwagenAn,
  haengeGueterwagenAb,
  haengeGueterwagenArtAb,
  verkaufeGueterwagen,
  haengeFuerWareAn,
};
