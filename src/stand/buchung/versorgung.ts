// Kohle, Wasser und Sand kaufen; Loks wechseln, von denen jede ihre Vorräte behält.
import { antriebsWaermeSchritt } from "../../lauf/antrieb/elektroantrieb";
import { stehtDaheim } from "../../zug/bau/depotorte";
import { holeUnixzeit } from "../../zug/grund/kalender";
import type { Elektroantrieb } from "../../zug/lok/elektro";
import { holeZugtypEigenschaften, type Lokmodell, zugtypen } from "../../zug/lok/lokModelle";
import { bietetVersorgung, type Versorgungsart } from "../../zug/netz/versorgungsorte";
import type { ElektroWaerme, Lokvorrat, Spielzustand } from "../../zug/spielzustand";
import { bucheAusgabe } from "../../zug/statistik";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei";

export interface Versorgungsangebot {
  /** bis voll */
  fehlt: number;
  maximum: number;
  /** so viel wird gekauft */
  menge: number;
  euro: number;
  /** was dem Spieler daheim geschenkt wird */
  erlassenEuro: number;
  /** ob es die Versorgung an diesem Bahnhof gibt */
  hier: boolean;
}

const FELDER = {
  kohle: { vorrat: "zugKohleKg", maximum: "kohle_max_kg", preis: "kohle_pro_kg" },
  wasser: { vorrat: "zugWasserKg", maximum: "wasser_max_kg", preis: "wasser_pro_liter" },
} as const satisfies Record<Versorgungsart, Record<string, string>>;

const versorgungHier: (zustand: Spielzustand, bahnhof: string, art: Versorgungsart) => boolean = bietetVersorgung;

/** Was das Auffüllen hier kostet; null an einem Ort ohne Wirtschaft. */
export function versorgungsAngebot(zustand: Spielzustand, art: Versorgungsart): Versorgungsangebot | null {
  const bahnhof = zustand.aktuellerBahnhofName;
  const datei = holeBahnhofsdatei(bahnhof);
  if (!datei) return null;
  const feld = FELDER[art];
  const maximum = holeZugtypEigenschaften(zustand.aktuellerZugtypName)[feld.maximum];
  const fehlt = Math.max(0, maximum - zustand[feld.vorrat]);
  const angebot = { fehlt, maximum, menge: 0, euro: 0, erlassenEuro: 0, hier: versorgungHier(zustand, bahnhof, art) };
  if (!angebot.hier) return angebot;
  const preis = datei.preise?.[feld.preis] ?? 0;
  const kosten = fehlt * preis;
  const geld = Math.max(0, zustand.spielerGeldEuro);
  if (kosten <= geld) return { ...angebot, menge: fehlt, euro: kosten };
  // Daheim bleibt niemand ohne Kohle und Wasser liegen.
  if (stehtDaheim(zustand)) return { ...angebot, menge: fehlt, euro: geld, erlassenEuro: kosten - geld };
  const menge = Math.min(fehlt, Math.floor(geld / preis));
  return { ...angebot, menge, euro: menge * preis };
}

function zahle(zustand: Spielzustand, euro: number): void {
  const bezahlt = Math.min(euro, Math.max(0, zustand.spielerGeldEuro));
  zustand.spielerGeldEuro = Math.max(0, zustand.spielerGeldEuro - euro);
  bucheAusgabe(zustand.statistik, bezahlt);
}

function fuelleAuf(zustand: Spielzustand, art: Versorgungsart): boolean {
  const angebot = versorgungsAngebot(zustand, art);
  if (!angebot || !(angebot.menge > 0)) return false;
  zahle(zustand, angebot.euro);
  const feld = FELDER[art].vorrat;
  zustand[feld] = Math.min(angebot.maximum, zustand[feld] + angebot.menge);
  return true;
}

export function kaufeKohle(zustand: Spielzustand): boolean {
  return fuelleAuf(zustand, "kohle");
}

export function kaufeWasser(zustand: Spielzustand): boolean {
  return fuelleAuf(zustand, "wasser");
}

/** Die Wärme eines Antriebs, durch den so lange kein Strom ging. */
function kuehleAntriebAb(
  waerme: ElektroWaerme,
  antrieb: Elektroantrieb,
  sekunden: number,
  aussenC?: number,
): ElektroWaerme {
  if (!(sekunden > 0)) return waerme;
  return antriebsWaermeSchritt(waerme, antrieb, { aussenC }, sekunden);
}

function stelleAb(zustand: Spielzustand, jetzt: number): void {
  const alt = zustand.aktuellerZugtypName;
  zustand.kesselJeLok[alt] = zustand.zugMotorAn ? jetzt : zustand.letzterBetriebUnix;
  const vorrat: Lokvorrat = {
    wasserKg: zustand.zugWasserKg,
    kohleKg: zustand.zugKohleKg,
    sandKg: zustand.zugSandKg,
  };
  if (zustand.kesselWasserLok === alt && zustand.kesselWasserKg !== undefined) vorrat.kesselKg = zustand.kesselWasserKg;
  // Eine Panne fährt nicht mit der neuen Lok weiter. Abgestellt wird sie behoben, ein leerer Kessel dabei gefüllt.
  if (zustand.lokSchaden?.art === "schmelzpfropfen") vorrat.kesselKg = holeZugtypEigenschaften(alt).kessel?.wasser_kg;
  zustand.lokSchaden = undefined;
  // Auch ihr Feuer nicht: Auf einem kleineren Rost wäre es ein Berg.
  zustand.glutKg = undefined;
  zustand.schlacke = undefined;
  zustand.vorratJeLok[alt] = vorrat;
  const { elektroWaerme } = zustand;
  if (!elektroWaerme || !holeZugtypEigenschaften(alt).elektro) return;
  zustand.elektroWaermeJeLok ??= {};
  zustand.elektroWaermeJeLok[alt] = [elektroWaerme.wicklung, elektroWaerme.anlasser, jetzt];
}

function uebernimm(zustand: Spielzustand, neu: string, lok: Lokmodell, jetzt: number): void {
  zustand.letzterBetriebUnix = zustand.kesselJeLok[neu] ?? 0;
  const vorrat = zustand.vorratJeLok[neu];
  zustand.zugWasserKg = vorrat?.wasserKg ?? lok.wasser_max_kg;
  zustand.zugKohleKg = vorrat?.kohleKg ?? lok.kohle_max_kg;
  zustand.zugSandKg = Math.min(vorrat?.sandKg ?? Number.POSITIVE_INFINITY, lok.sandkasten_kg ?? 0);
  if (vorrat?.kesselKg !== undefined) {
    zustand.kesselWasserKg = vorrat.kesselKg;
    zustand.kesselWasserLok = neu;
  }
  delete zustand.vorratJeLok[neu];
  const waerme = zustand.elektroWaermeJeLok?.[neu];
  delete zustand.elektroWaermeJeLok?.[neu];
  if (!waerme || !lok.elektro) {
    delete zustand.elektroWaerme;
    return;
  }
  const [wicklung, anlasser, seit] = waerme;
  zustand.elektroWaerme = kuehleAntriebAb({ wicklung, anlasser }, lok.elektro, jetzt - seit, zustand.elektroAussenC);
}

export function wechsleLok(zustand: Spielzustand, neu: string): boolean {
  if (!Object.hasOwn(zugtypen, neu) || !zustand.besesseneZugtypen.includes(neu)) return false;
  const lok = holeZugtypEigenschaften(neu);
  if (neu !== zustand.aktuellerZugtypName) {
    const jetzt = holeUnixzeit();
    stelleAb(zustand, jetzt);
    uebernimm(zustand, neu, lok, jetzt);
  }
  zustand.aktuellerZugtypName = neu;
  zustand.zugWasserKg = Math.min(zustand.zugWasserKg, lok.wasser_max_kg);
  zustand.zugKohleKg = Math.min(zustand.zugKohleKg, lok.kohle_max_kg);
  zustand.zugAnhaengerSchwerpunktHoeheM = lok.default_trailer_cog_height_m;
  return true;
}
