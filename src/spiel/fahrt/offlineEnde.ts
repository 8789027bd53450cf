// Wo eine Fahrt endet, die niemand beobachtet: am nächsten Halt oder davor, wenn der Zug nicht so weit darf oder kommt.
import { rechneSchwerpunktHoeheM } from "../../lauf/bewegung/entgleisung.ts";
import { HALT_TOLERANZ_M, MAUER_VOR_M } from "../../lauf/lokfuehrer/haltplan.ts";
import { brauchtDraht, findeDrahtende } from "../../lauf/strecke/fahrdraht.ts";
import { beantworteVorratsfrage, type Tankhalt } from "../../lauf/vorrat/verbrauch.ts";
import { holeSteigungsTeile } from "../../lauf/vorrat/vorratsplaner.ts";
import { sammleTempolimits } from "../../lauf/vorschau/warnungen.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { grenzeDesBekannten } from "../../zug/strecke/streckenkunde.ts";
import { rechneLoklaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Spiel } from "../spiel.ts";
import { type Fahrthalt, GRENZE_VOR_M } from "./fahrthalte.ts";
import { lokFuerVorschau } from "./vorausschau.ts";

export type Offlineart = "ziel" | "wende" | "grenze" | "mauer" | "wehe" | "draht" | "bau" | "tank";

/** Ende einer Teilfahrt; `m` gilt für die Spitze des Zugs. */
export interface Offlineende {
  m: number;
  art: Offlineart;
  key?: string;
  tank?: Tankhalt;
}

const frueher = (ende: Offlineende, anderes: Offlineende) => (anderes.m < ende.m ? anderes : ende);

/** Bis hierher kennt er die Strecke; null, wenn er schon auf unbekannter steht. */
function bisZurGrenze(spiel: Spiel, halt: Fahrthalt, spitzeM: number, ende: Offlineende): Offlineende | null {
  const grenze = grenzeDesBekannten(spiel.strecke, spiel.bekannteAbschnitte(), spitzeM, halt.endM);
  if (!grenze) return ende;
  if (!grenze.knoten) return null;
  const { schluessel, startM, endeM, bahnhof } = grenze.knoten;
  const key = bahnhofSchluesselVon(schluessel);
  const m = bahnhof ? spiel.haltPunktM({ key, startM, endM: endeM }) : startM - GRENZE_VOR_M;
  return frueher(ende, { m, art: "grenze", key });
}

/** Vor Mauern und Schneewehen hält er; null, wenn er schon in einer steckt. */
function bisZumHindernis(spiel: Spiel, spitzeM: number, ende: Offlineende): Offlineende | null {
  const { zustand, strecke, eigenschaften } = spiel;
  const limits = sammleTempolimits(
    strecke,
    spitzeM,
    ende.m,
    rechneSchwerpunktHoeheM(zustand, eigenschaften),
    rechneZuglaenge(zustand),
    rechneLoklaenge(zustand),
    lokFuerVorschau(eigenschaften),
  );
  let naechstes = ende;
  for (const { vonM, limitKmh, wehe } of limits) {
    if (limitKmh > 0 && !wehe) continue;
    if (vonM > spitzeM) naechstes = frueher(naechstes, { m: vonM - MAUER_VOR_M, art: limitKmh > 0 ? "wehe" : "mauer" });
    else if (wehe) return null;
  }
  return naechstes;
}

/** Vor einem Gefälle, das die Bremsen nicht halten, bleibt er stehen; steht er schon darauf, fährt er gar nicht. */
function bisZumSteilen(spiel: Spiel, spitzeM: number, ende: Offlineende): Offlineende {
  const steiles = spiel.talstuecke().find(({ kmh, bisM }) => kmh === 0 && bisM > spitzeM);
  return steiles ? frueher(ende, { m: steiles.vonM - MAUER_VOR_M, art: "mauer" }) : ende;
}

/** Eine Elektrolok kommt so weit wie der Fahrdraht; null, wenn sie nicht darunter steht. */
function bisZumDrahtende(spiel: Spiel, spitzeM: number, ende: Offlineende): Offlineende | null {
  if (!brauchtDraht(spiel.eigenschaften)) return ende;
  const drahtM = findeDrahtende(spiel.strecke, spitzeM - rechneLoklaenge(spiel.zustand));
  return drahtM > spitzeM ? frueher(ende, { m: drahtM, art: "draht" }) : null;
}

/** Reicht der Vorrat nicht, endet die Fahrt am Bahnhof zum Nachfüllen. */
function bisZumNachfuellen(spiel: Spiel, ende: Offlineende): Offlineende {
  if (spiel.eigenschaften.elektro || ende.art === "bau") return ende;
  const letzte = spiel.stationenDerFahrt().findLast((s) => spiel.haltPunktM(s) <= ende.m + HALT_TOLERANZ_M);
  if (!letzte) return ende;
  const frage = spiel.tankFrage(letzte);
  const tank = frage && beantworteVorratsfrage(holeSteigungsTeile(spiel.strecke), frage.frage);
  const station = tank && frage.stationen[tank.index];
  if (!station) return ende;
  // Auch am Halt selbst: sonst führe er dort weiter, ohne aufzufüllen.
  const m = spiel.haltPunktM(station);
  return m > ende.m ? ende : { m, art: "tank", key: station.key, tank };
}

export function offlineEnde(spiel: Spiel): Offlineende | null {
  const halt = spiel.naechsterHalt();
  if (!halt || spiel.bleibtAmHalt(halt)) return null;
  const spitzeM = spiel.lokSpitzeM();
  let ende: Offlineende | null = { m: spiel.haltPunktM(halt), art: "ziel", key: halt.key };
  ende = bisZurGrenze(spiel, halt, spitzeM, ende);
  if (!ende) return null;
  if (spiel.istWendeHalt(halt) && !spiel.reisendenHalte().includes(halt.key)) ende.art = "wende";
  ende = bisZumHindernis(spiel, spitzeM, ende);
  ende &&= bisZumSteilen(spiel, spitzeM, ende);
  ende &&= bisZumDrahtende(spiel, spitzeM, ende);
  if (!ende) return null;
  const bauHalt = spiel.strecke.elektroBau.length ? spiel.naechsterBauHalt(ende.m).halt : null;
  if (bauHalt) ende = frueher(ende, { m: bauHalt.spitzeM, art: "bau" });
  ende = bisZumNachfuellen(spiel, ende);
  return ende.m > spitzeM + HALT_TOLERANZ_M ? ende : null;
}
