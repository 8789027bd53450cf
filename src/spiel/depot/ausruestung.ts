// Schneepflug, Zahnrad und Umbau einer Lok und ihre Umstellung im Betrieb.

import { listeUmstellungen, setzeAusruestungsWahl, type Umstellung } from "../../lauf/antrieb/umstellung.ts";
import { holeWerkstattArt } from "../../lauf/schaden/ausbesserung.ts";
import { hatDepot, lokStehtIn } from "../../zug/bau/depotorte.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import {
  pflugDaten,
  pflugMoeglich,
  umbauEingebaut,
  zahnradMoeglich,
  zahnradNachruestbar,
} from "../../zug/lok/ausruestung.ts";
import { holeZugtypEigenschaften } from "../../zug/lok/lokModelle.ts";
import type { Lokausruestung } from "../../zug/spielzustand.ts";
import { type Aktionsergebnis, GELUNGEN, lehneAb } from "../aktionsergebnis.ts";
import { bezahle, ZU_WENIG_GELD } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { umbauPreis, zahnradPreis } from "./lokwertung.ts";

interface Umstellungsangebot {
  /**
   * null when switching is possible; wahl is filled in either case.
   */
  hindernis: string | null;
  wahl: Umstellung[];
  /** so lange steht der Zug, wenn auf der Strecke umgestellt wird */
  unterwegsS: number | null;
}

const ERST_KAUFEN = "Erst die Lok kaufen";
const NICHT_UMSTELLBAR = "Das lässt sich an dieser Lok nicht umstellen";
/**
 * Five minutes, in seconds.
 */
const UMSTELLUNG_UNTERWEGS_S = 300;

type Anbauteil = "schneepflug" | "zahnrad";

/**
 * Merges instead of replacing, so a stored pflug survives the purchase of a zahnrad. A lok without
 * an entry yet works too, since spreading undefined adds nothing.
 */
function ruesteAus({ zustand }: Spiel, id: string, neu: Lokausruestung): void {
  zustand.ausruestung[id] = { ...zustand.ausruestung[id], ...neu };
}

// --- Kaufen

function teilKaufHindernis(spiel: Spiel, id: string): string | null {
  // Despite its name, depotOffen returns the reason for a refusal, or something falsy if there is
  // none.
  const zu = spiel.depotOffen();
  if (zu) return zu;
  if (!spiel.depotHierSchluessel()) return "Nur in einem Bahnhof mit Depot";
  return spiel.zustand.besesseneZugtypen.includes(id) ? null : ERST_KAUFEN;
}

/**
 * Shared end of the two part purchases; the callers have already checked place, ownership and
 * suitability. Money is checked before anything changes, so a refusal leaves the state as it was.
 * Saving comes last, so payment and part are stored together.
 */
function kaufeTeil(spiel: Spiel, id: string, preisEuro: number, neu: Lokausruestung): Aktionsergebnis {
  if (spiel.zustand.spielerGeldEuro < preisEuro) return lehneAb(ZU_WENIG_GELD);
  bezahle(spiel, preisEuro);
  ruesteAus(spiel, id, neu);
  spiel.speichern();
  return GELUNGEN;
}

function kaufePflug(spiel: Spiel, id: string): Aktionsergebnis {
  const hindernis = teilKaufHindernis(spiel, id);
  if (hindernis) return lehneAb(hindernis);
  if (!pflugMoeglich(id)) return lehneAb("Für diese Maschine gibt es keinen Pflug");
  // "gelagert" and "angebaut" both count as owned.
  if (spiel.zustand.ausruestung[id]?.schneepflug) return lehneAb("Hat schon einen Pflug");
  // A bought pflug is only put in store; baueePflug attaches it in a separate step.
  return kaufeTeil(spiel, id, pflugDaten(id).preisEuro, { schneepflug: "gelagert" });
}

function kaufeZahnrad(spiel: Spiel, id: string): Aktionsergebnis {
  const hindernis = teilKaufHindernis(spiel, id);
  if (hindernis) return lehneAb(hindernis);
  if (!zahnradMoeglich(id)) return lehneAb("Für diese Maschine gibt es kein Zahnrad");
  if (!zahnradNachruestbar(spiel.zustand)) return lehneAb("Erst eine Zahnradlok kaufen");
  if (spiel.zustand.ausruestung[id]?.zahnrad) return lehneAb("Hat schon ein Zahnrad");
  return kaufeTeil(spiel, id, zahnradPreis(holeZugtypEigenschaften(id)), { zahnrad: "gelagert" });
}

/**
 * Does not use kaufeTeil, because the umbau is bought and fitted in one go. The lok itself must
 * therefore be here, which pflugUmbauHindernis checks, while pflug and zahnrad can be bought for
 * an owned lok that stands elsewhere.
 */
function kaufeUmbau(spiel: Spiel, id: string): Aktionsergebnis {
  const { zustand, lauf } = spiel;
  const lok = holeZugtypEigenschaften(id);
  if (!lok.umbau) return lehneAb("Für diese Maschine gibt es keinen Umbau");
  if (!zustand.besesseneZugtypen.includes(id)) return lehneAb(ERST_KAUFEN);
  if (umbauEingebaut(zustand, id)) return lehneAb("Schon eingebaut");
  const hindernis = pflugUmbauHindernis(spiel, id);
  if (hindernis) return lehneAb(hindernis);
  const preisEuro = umbauPreis(lok);
  // The last check before the first change: from here on nothing is refused any more.
  if (zustand.spielerGeldEuro < preisEuro) return lehneAb(ZU_WENIG_GELD);
  bezahle(spiel, preisEuro);
  spiel.lokBleibtStehen(() => ruesteAus(spiel, id, { umbau: true }));
  // Der Kessel wird neu gefüllt.
  zustand.kesselWasserLok = undefined;
  // lauf keeps its own marker beside the one in zustand; both are cleared, so neither still names
  // a lok.
  lauf.kesselLok = "";
  spiel.speichern();
  return GELUNGEN;
}

// --- An- und abbauen

/** Das besorgt die Werkstatt, und die Lok muss dafür hier sein. */
function pflugUmbauHindernis(spiel: Spiel, id: string): string | null {
  const { zustand } = spiel;
  const zu = spiel.depotOffen();
  if (zu) return zu;
  const hier = spiel.bahnhofHier();
  // Either a depot of one's own or a station whose workshop is a lokschuppen will do.
  if (!hier || (!hatDepot(zustand, hier) && holeWerkstattArt(hier) !== "lokschuppen")) {
    return "Nur in einem Bahnhof mit Lokschuppen";
  }
  // The lok counts as present if it is the one in use, is parked at this station, or stands in the
  // depot here.
  const da = id === zustand.aktuellerZugtypName || zustand.lokAbgestellt[id] === hier || lokStehtIn(zustand, id, hier);
  return da ? null : "Diese Lok steht nicht hier";
}

/**
 * Serves both parts and both directions; fehlt is the refusal for a part not yet bought. Attaching
 * a part that is already attached is no error: the same value is written again and the call
 * succeeds.
 */
function baueTeil(spiel: Spiel, id: string, teil: Anbauteil, an: boolean, fehlt: string): Aktionsergebnis {
  const hindernis = pflugUmbauHindernis(spiel, id);
  if (hindernis) return lehneAb(hindernis);
  if (!spiel.zustand.ausruestung[id]?.[teil]) return lehneAb(fehlt);
  // The change must happen inside the callback, so that lokBleibtStehen can act around it.
  spiel.lokBleibtStehen(() => ruesteAus(spiel, id, { [teil]: an ? "angebaut" : "gelagert" }));
  spiel.speichern();
  return GELUNGEN;
}

function baueePflug(spiel: Spiel, id: string, an: boolean): Aktionsergebnis {
  return baueTeil(spiel, id, "schneepflug", an, "Erst einen Pflug kaufen");
}

function baueZahnrad(spiel: Spiel, id: string, an: boolean): Aktionsergebnis {
  return baueTeil(spiel, id, "zahnrad", an, "Erst ein Zahnrad kaufen");
}

// --- Umstellen

function umstellungHier(spiel: Spiel): Umstellungsangebot {
  const { zustand } = spiel;
  let hindernis: string | null = null;
  // Asked first, so a derailed train is refused with this reason whether it moves or stands.
  if (zustand.zugEntgleist) hindernis = "Der Zug ist entgleist";
  else if (!spiel.steht) hindernis = "Nur im Stillstand";
  else if ((zustand.umstellungBisUnix ?? 0) > holeUnixzeit()) hindernis = "Die Lok wird gerade umgestellt";
  return {
    hindernis,
    wahl: listeUmstellungen(zustand),
    unterwegsS: spiel.imBahnhof() ? null : UMSTELLUNG_UNTERWEGS_S,
  };
}

/**
 * Asks umstellungHier again at the moment of the change, as the train may have moved since the
 * choice was displayed.
 */
function stelleLokUm(spiel: Spiel, art: string, nach: string): Aktionsergebnis {
  const { zustand } = spiel;
  const { hindernis, wahl, unterwegsS } = umstellungHier(spiel);
  if (hindernis) return lehneAb(hindernis);
  const gewaehlt = wahl.find((umstellung) => umstellung.art === art && umstellung.nach === nach);
  // setzeAusruestungsWahl makes the change itself and runs only for a choice that is on the list;
  // a falsy result from it is refused as well.
  if (!gewaehlt || !setzeAusruestungsWahl(zustand, art, nach)) return lehneAb(NICHT_UMSTELLBAR);
  // Only out on the line, and only for a choice that is not sofort, does a wait begin: now plus
  // 300 seconds. Until that time is reached, umstellungHier reports a hindrance.
  if (unterwegsS !== null && !gewaehlt.sofort) zustand.umstellungBisUnix = holeUnixzeit() + unterwegsS;
  spiel.speichern();
  return GELUNGEN;
}

export const ausruestungMethoden = {
  kaufePflug,
  kaufeZahnrad,
  kaufeUmbau,
  pflugUmbauHindernis,
  baueePflug,
  baueZahnrad,
  umstellungHier,
  stelleLokUm,
};
