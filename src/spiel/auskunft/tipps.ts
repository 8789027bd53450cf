// Spieltipps: das Spiel merkt sich, woran der Spieler hängen bleibt, und bietet dazu höchstens einen Tipp an.
import { startortVon } from "../../zug/bau/depotorte.ts";
import { aufZehntel } from "../../zug/grund/zahlen.ts";
import { findeKonzession } from "../../zug/lok/konzessionen.ts";
import { zugtypen } from "../../zug/lok/lokModelle.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { arbeitet, lokfuehrerFehler } from "../../zug/personal/personal.ts";
import { summeJeKlasse } from "../../zug/reisende/nahverkehr.ts";
import type { JeKlasse } from "../../zug/reisende/reisendengruppe.ts";
import type { Spielzustand, Zusatzhilfen } from "../../zug/spielzustand.ts";
import { istSpeisewagen } from "../../zug/wagen/personenwagen.ts";
import { lokFundorteText } from "../depot/lokfundorte.ts";
import { weissPreise } from "../handel/abnehmer.ts";
import { lohntSpeisewagen, rateSitzwagen } from "../reisende/wagenrat.ts";
import type { Spiel } from "../spiel.ts";
import {
  LETZTE_HALTE,
  LETZTE_VERKAEUFE,
  pruefeHeim,
  TIPPS,
  type Tipp,
  type Tippanlass,
  type Tippkennung,
  type Ziellage,
  type Zielstufe,
} from "./tipptexte.ts";

/**
 * Collects traces of where the player gets stuck and turns them into at most one pending hint. The
 * merke functions append events to capped lists in Zusatzhilfen. A search at a station condenses
 * those lists and the game state into a Tippanlass, which waehleTipp passes to the checks in
 * TIPPS; when stopped elsewhere, only the way home is checked. The result waits in
 * spiel.hilfeAngebot until the player dismisses it, which records it as shown, resets its evidence
 * and saves. Times are seconds of game time.
 */
const TIPP_ABSTAND_S = 600;
const TIPP_SPERRE_S = 3600;
const HAENGER_ANZAHL = 3;
const HAENGER_ZEIT_S = 7200;
const HAENGER_WEG = 20000;
const KNAPP_GELD_EURO = 2000;
const LETZTE_REISEN = 60;
/** Ab diesem Fehler gilt ein Lokführer als Neuling. */
const NEULING_FEHLER = 0.1;

type Zeitlage = Pick<Tippanlass, "spielS" | "daten">;

/** Tipps kommen nur in Abständen; allein der Weg nach Hause wartet nicht, kommt dafür nur einmal. */
export function istTippFaellig({ spielS, daten }: Zeitlage, id: Tippkennung): boolean {
  const gezeigt = daten.gezeigt?.[id];
  if (id === "heim") return !gezeigt;
  // "ziel" skips the one-hour lock because its stored stage already stops repeats. For the others
  // both waits apply: shown at 1000, a hint is locked until 4600, and if another one is shown at
  // 4500, it waits until 5100.
  if (id !== "ziel" && gezeigt && spielS - gezeigt.s < TIPP_SPERRE_S) return false;
  return daten.zuletztS === undefined || spielS - daten.zuletztS >= TIPP_ABSTAND_S;
}

export function waehleTipp(anlass: Tippanlass): Tipp | null {
  // The first match wins, so the order of TIPPS is the priority. A locked hint is not even
  // checked, which lets a less urgent one step in.
  for (const [id, pruefe] of TIPPS) {
    const tipp = istTippFaellig(anlass, id) ? pruefe(anlass) : null;
    if (tipp) return tipp;
  }
  return null;
}

export function markiereTippGezeigt(
  daten: Zusatzhilfen,
  id: Tippkennung,
  spielS: number,
  zielStufe?: Zielstufe | null,
): void {
  daten.gezeigt = { ...daten.gezeigt, [id]: { s: spielS, n: (daten.gezeigt?.[id]?.n ?? 0) + 1 } };
  daten.zuletztS = spielS;
  if (zielStufe) daten.ziel = zielStufe;
  // Both lists describe the same stops, so they are emptied together.
  if (id === "plaetze") {
    daten.halte = [];
    delete daten.ohnePlatz;
  }
  // Starting from an empty list, the hint needs five new loss-making sales on top of the one-hour
  // lock.
  if (id === "verlust") daten.verkaeufe = [];
  if (id === "speisewagen") daten.reisen = [];
  // Once gezeigt.heim is set, merkeHaenger returns early, so neither field is needed again.
  if (id === "heim") {
    delete daten.haenge;
    delete daten.heimFaellig;
  }
}

/**
 * Returns a new array with the newest entries last: 1 to 5 plus 6 with a limit of 5 gives 2 to 6.
 * The limit must be at least 1, because slice(-0) would keep everything.
 */
const letzte = <T>(liste: readonly T[] | undefined, neu: T, hoechstens: number): T[] =>
  [...(liste ?? []), neu].slice(-hoechstens);

/** Reisende, die an einem Halt keinen Platz mehr fanden. */
export function merkeZurueckgelassene(daten: Zusatzhilfen, je: Readonly<JeKlasse>): void {
  // A stop with nobody left behind is stored as 0 and so pushes older full stops out of the list.
  daten.halte = letzte(daten.halte, Math.round(summeJeKlasse(je)), LETZTE_HALTE);
  daten.ohnePlatz = letzte(daten.ohnePlatz, [je[1], je[2], je[3]], LETZTE_HALTE);
}

export function merkeVerkauf(daten: Zusatzhilfen, unterEinkauf: boolean): void {
  // A single 0 among the last five sales is enough to hold back the loss hint.
  daten.verkaeufe = letzte(daten.verkaeufe, unterEinkauf ? 1 : 0, LETZTE_VERKAEUFE);
}

export function merkeReise(daten: Zusatzhilfen, anzahl: number, km: number, klasse: number): void {
  if (anzahl > 0) daten.reisen = letzte(daten.reisen, [anzahl, aufZehntel(km), klasse], LETZTE_REISEN);
}

/** Die Lok kam einen Berg nicht hinauf; oft genug in derselben Gegend, und der Weg nach Hause wird angeboten. */
export function merkeHaenger(daten: Zusatzhilfen, spielS: number, meter: number): void {
  // After the offer is due or was shown, further failures are not recorded, so the flag stays as
  // it is.
  if (daten.gezeigt?.heim || daten.heimFaellig) return;
  const haenger: [number, number] = [Math.round(spielS), Math.round(meter)];
  const haenge = letzte(daten.haenge, haenger, HAENGER_ANZAHL);
  daten.haenge = haenge;
  // Only the oldest and newest of the three entries are compared. Failures at 1000 s and 50000 m,
  // 4000 s and 52000 m, 8000 s and 61000 m span 7000 s and 11000 m, so the way home becomes due.
  const [vonS, vonM] = haenge[0];
  const [bisS, bisM] = haenge[haenge.length - 1];
  if (haenge.length === HAENGER_ANZAHL && bisS - vonS <= HAENGER_ZEIT_S && bisM - vonM <= HAENGER_WEG) {
    daten.heimFaellig = true;
  }
}

/** Das Gedächtnis der Tipps; es entsteht mit dem ersten Eintrag. */
export function hilfenVon(zustand: Pick<Spielzustand, "zusatzhilfen">): Zusatzhilfen {
  // This writes the empty object into the game state. sucheTipp only reads and uses a throwaway
  // object instead, so searching alone creates no memory.
  return (zustand.zusatzhilfen ??= {});
}

interface TippsFelder {
  knappSeitS: number | null;
  hilfeAngebot: Tipp | null;
}

export const tippsFelder = (): TippsFelder => ({ knappSeitS: null, hilfeAngebot: null });

/** Die Ziel-Lok, solange sie dem Spieler noch nicht gehört. */
export function zielLage(spiel: Spiel): Ziellage | undefined {
  const { zustand } = spiel;
  const lok = zustand.zielLok;
  const modell = lok ? zugtypen[lok] : undefined;
  // A key without an entry in zugtypen is treated like having no goal.
  if (!lok || !modell || zustand.besesseneZugtypen.includes(lok)) return undefined;
  const lage: Ziellage = { lok, name: modell.name, preisEuro: spiel.lokGesamtpreisEuro(lok) };
  const ort = lokFundorteText(modell);
  if (ort) lage.ort = ort;
  const konzession = modell.konzession;
  if (konzession && !zustand.konzessionen.includes(konzession)) {
    // Set only while the concession is missing; its key stands in if no name is found.
    lage.konzession = findeKonzession(konzession)?.name ?? konzession;
  }
  return lage;
}

const AM_GLEISENDE: ReadonlySet<string> = new Set(["streckenende", "streckenanfang"]);

/**
 * Only derailments without a `wer` count. One without a finite time is dropped from
 * entgleisungenS; in gleisendeS a missing time becomes NaN, which fails the later age comparison
 * and so is not counted either.
 */
function baueAnlass(spiel: Spiel, daten: Zusatzhilfen): Tippanlass {
  const { zustand } = spiel;
  const { statistik, personal } = zustand;
  const indirekt = zustand.steuerung === "indirekt";
  return {
    spielS: statistik.spielzeitS,
    daten,
    entgleisungenS: (statistik.patzer ?? []).flatMap(({ art, wer, spielS }) =>
      art === "entgleisung" && !wer && Number.isFinite(spielS) ? [spielS as number] : [],
    ),
    gleisendeS: (statistik.patzer ?? []).flatMap(({ art, wer, spielS, grund }) =>
      art === "entgleisung" && !wer && AM_GLEISENDE.has(grund ?? "") ? [spielS ?? Number.NaN] : [],
    ),
    indirekt,
    lokfuehrerDa: arbeitet(personal.lokfuehrer),
    lokfuehrerNeu: indirekt && arbeitet(personal.lokfuehrer) && lokfuehrerFehler(personal.lokfuehrer) > NEULING_FEHLER,
    geldEuro: zustand.spielerGeldEuro,
    knappSeitS: spiel.knappSeitS,
    personenwagen: spiel.sitzwagen().length,
    wagenrat: rateSitzwagen(spiel, daten.ohnePlatz ?? []),
    speisewagenImZug: [...zustand.personenwagen, ...zustand.wagenImDepot].some(istSpeisewagen),
    speisewagenLohnt: lohntSpeisewagen(spiel),
    // Wer gerade Ware im Zug hat, fährt sie schon.
    verkaufteWaren: Object.values(statistik.verkauftJeGut).reduce(
      (summe, menge) => summe + menge,
      zustand.zugLadung.length,
    ),
    zugfuehrerDa: weissPreise(zustand),
    heim: bahnhofsName(startortVon(zustand)),
    ziel: zielLage(spiel),
  };
}

function sucheTipp(spiel: Spiel): Tipp | null {
  const { zustand } = spiel;
  const ruht = spiel.steht && zustand.ersteFahrt !== "laeuft";
  const amBahnhof = ruht && zustand.zugStehtInBahnhof;
  const spielS = zustand.statistik.spielzeitS;
  const knapp =
    amBahnhof &&
    zustand.spielerGeldEuro < KNAPP_GELD_EURO &&
    zustand.zugLadung.length === 0 &&
    spiel.reisendeAnBord() === 0;
  // Keeps the first moment of the shortage while it lasts and clears it as soon as one condition
  // fails, such as leaving the station. This must run before baueAnlass, which copies the value
  // for pruefeGeld.
  spiel.knappSeitS = knapp ? (spiel.knappSeitS ?? spielS) : null;

  const daten = zustand.zusatzhilfen ?? {};
  if (amBahnhof) return waehleTipp(baueAnlass(spiel, daten));
  if (!ruht || !istTippFaellig({ spielS, daten }, "heim")) return null;
  return pruefeHeim({ daten, heim: bahnhofsName(startortVon(zustand)) });
}

/** Sucht den Tipp, der jetzt passt. Auf der Strecke gibt es nur den Weg nach Hause. */
function zusatzhilfe(spiel: Spiel): Tipp | null {
  spiel.hilfeAngebot = sucheTipp(spiel);
  return spiel.hilfeAngebot;
}

/** Der Spieler hat den Tipp gelesen. */
function zusatzhilfeWeg(spiel: Spiel, id: Tippkennung): void {
  const { zustand, hilfeAngebot } = spiel;
  // The stage is taken over only if the pending offer is the hint being dismissed; otherwise the
  // remembered goal stays untouched.
  const zielStufe = hilfeAngebot?.id === id ? hilfeAngebot.zielStufe : undefined;
  markiereTippGezeigt(hilfenVon(zustand), id, zustand.statistik.spielzeitS, zielStufe);
  spiel.hilfeAngebot = null;
  spiel.speichern();
}

export const tippsMethoden = { zusatzhilfe, zusatzhilfeWeg };
