// Die Wartenden an den Bahnhöfen: Einsteiger aus den Töpfen nehmen und zurücklegen, Umsteiger und Ausflügler
// ablegen und alles mit der gemeinsamen Welt abgleichen.

import { weltdienst } from "../../stand/buchung/weltdienst.ts";
import type { Reisendenumsteiger } from "../../stand/online/dienst.ts";
import { ausflugAmBahnhof, fernWartende } from "../../zug/reisende/fernverkehr.ts";
import type { Einstiegsgruppe } from "../../zug/reisende/halt.ts";
import { abfertigungLaeuft, type Halteabfertigung } from "../../zug/reisende/halt.ts";
import {
  abholungNach,
  fernSchluessel,
  klassenZielAus,
  leseFernSchluessel,
  poolSchluessel,
  umsteigerSchluessel,
  wartende,
} from "../../zug/reisende/nahverkehr.ts";
import type { Klasse, Reisendengruppe } from "../../zug/reisende/reisendengruppe.ts";
import { ausflugAnkunftMerken, faelligeRueckfahrer, umsteigerStand } from "../../zug/reisende/umsteiger.ts";
import type { Abholung, Spielzustand } from "../../zug/spielzustand.ts";
import type { Spiel } from "../spiel.ts";
import type { Reisendenmeldung } from "./reisende.ts";

/**
 * Joins station and pool into one flat key, such as "Bern>^Olten#1". With an empty pool it yields
 * "Bern>", the prefix by which all pools of one station are found.
 */
const schluesselVon = (bahnhof: string, topf: string) => bahnhof + ">" + topf;

/**
 * Cuts the station prefix off, so "Bern>^Olten": 3 becomes "^Olten": 3. The record is a fresh one,
 * so changes to it do not reach the game state.
 */
function umsteigerVon({ reisendeUmsteiger = {} }: Spielzustand, bahnhof: string): Record<string, number> {
  const vorsatz = schluesselVon(bahnhof, "");
  const umsteiger: Record<string, number> = {};
  for (const schluessel of Object.keys(reisendeUmsteiger)) {
    if (schluessel.startsWith(vorsatz)) umsteiger[schluessel.slice(vorsatz.length)] = reisendeUmsteiger[schluessel];
  }
  return umsteiger;
}

/**
 * Replaces the whole set for one station: pools that umsteiger does not list disappear, while
 * other stations stay untouched.
 */
function setzeUmsteiger(zustand: Spielzustand, bahnhof: string, umsteiger: Readonly<Record<string, number>>): void {
  const vorsatz = schluesselVon(bahnhof, "");
  const alle = (zustand.reisendeUmsteiger ??= {});
  for (const schluessel of Object.keys(alle)) if (schluessel.startsWith(vorsatz)) delete alle[schluessel];
  // Zero and negative counts are not stored, so a missing key means that nobody is waiting.
  for (const topf of Object.keys(umsteiger)) if (umsteiger[topf] > 0) alle[vorsatz + topf] = umsteiger[topf];
}

/**
 * Merges new arrivals into the counts already waiting. umsteigerStand works from both the counts
 * and the remembered arrivals, so both results are written back together; storing just one would
 * feed the next call a mismatched pair.
 */
function nimmUmsteigerAuf(zustand: Spielzustand, bahnhof: string, neue: Readonly<Record<string, number>>): void {
  const bisher = umsteigerVon(zustand, bahnhof);
  const stand = umsteigerStand(bahnhof, bisher, zustand.reisendeAnkuenfte?.[bahnhof], neue, Date.now());
  setzeUmsteiger(zustand, bahnhof, stand.umsteiger);
  zustand.reisendeAnkuenfte ??= {};
  zustand.reisendeAnkuenfte[bahnhof] = stand.ankuenfte;
}

/** Die Umsteiger, die hier warten, je Topf; Ausflügler kommen dazu, sobald sie heimwollen. */
export function umsteigerHier({ zustand }: Spiel, bahnhof: string): Record<string, number> {
  // Reading has a side effect: day trippers whose time has come move from reisendeRueck into the
  // transfer pools before the counts are returned.
  const liste = zustand.reisendeRueck?.[bahnhof];
  if (liste) {
    const { faellig, rest } = faelligeRueckfahrer(ausflugAmBahnhof(bahnhof) ?? bahnhof, liste, Date.now());
    // The shortened list is stored before the due ones are added to the pools, so a later call no
    // longer finds them and nobody is counted twice. If nobody is due, nothing is written.
    if (rest.length < liste.length) {
      if (rest.length > 0) zustand.reisendeRueck![bahnhof] = rest;
      else delete zustand.reisendeRueck![bahnhof];
      nimmUmsteigerAuf(zustand, bahnhof, faellig);
    }
  }
  return umsteigerVon(zustand, bahnhof);
}

function meldeUmsteiger(spiel: Spiel, bahnhof: string, um: Reisendenumsteiger): void {
  if (!weltdienst.handelt()) return;
  let meldung = spiel.reisendeFuerServer.at(-1);
  // Only the last report is checked, which keeps the reports in order: events at A, B and then A
  // again give three reports, while two in a row at A share one.
  if (meldung?.bahnhof !== bahnhof) {
    meldung = { bahnhof, nimm: {}, gib: {}, um: [] };
    spiel.reisendeFuerServer.push(meldung);
  }
  meldung.um.push(um);
}

export function umsteigerAnkunft(spiel: Spiel, bahnhof: string, pool: string, n: number, karte?: string): void {
  // The local booking happens in any case; meldeUmsteiger adds the report only while weltdienst
  // acts.
  nimmUmsteigerAuf(spiel.zustand, bahnhof, { [pool]: n });
  meldeUmsteiger(spiel, bahnhof, { pool, n, karte });
}

/** Ausflügler sind am Ziel und warten später hier auf die Rückfahrt nach `heim`. */
export function ausflugAnkunft(
  spiel: Spiel,
  bahnhof: string,
  ausflug: string,
  klasse: Klasse,
  n: number,
  karte?: string,
  heim?: string,
): void {
  const { zustand } = spiel;
  zustand.reisendeRueck ??= {};
  const liste = zustand.reisendeRueck[bahnhof];
  // Locally they stay in reisendeRueck until umsteigerHier finds them due, but the report below
  // names them at once, under their transfer pool.
  zustand.reisendeRueck[bahnhof] = ausflugAnkunftMerken(ausflug, liste, klasse, n, Date.now(), heim);
  meldeUmsteiger(spiel, bahnhof, { pool: umsteigerSchluessel(ausflug, klasse), n, karte });
}

/** Wie viele von höchstens `n` in diesem Topf noch warten. */
export function reisendeWartend(
  { zustand }: Spiel,
  bahnhof: string,
  pool: string,
  n: number,
  jetztMs = Date.now(),
): number {
  const schluessel = schluesselVon(bahnhof, pool);
  const fern = leseFernSchluessel(pool);
  // Transfer pools are plain counts that do not depend on the time. The other pools are worked out
  // from their last pickup and jetztMs.
  if (fern?.um) return Math.min(n, zustand.reisendeUmsteiger?.[schluessel] ?? 0);
  const abholung = zustand.reisendeAbholungen[schluessel];
  if (fern) {
    // Kleine Töpfe geben zusammen einen ganzen Reisenden her, der dann aus einem von ihnen kommt.
    const warten = fernWartende(bahnhof, fern.endziel, fern.klasse, abholung, jetztMs);
    // Any fraction is rounded up, so 0.2 waiting offers one passenger. Subtracting 1e-9 keeps a
    // rounding error such as 2.0000000001 from becoming 3, and the lower bound catches the
    // negative rest that reisendeAbgeholt can leave behind.
    return Math.min(n, Math.max(0, Math.ceil(warten - 1e-9)));
  }
  const ziel = klassenZielAus(bahnhof, pool);
  return ziel ? Math.min(n, wartende(ziel, abholung, jetztMs, bahnhof)) : 0;
}

/** Bucht `n` Reisende aus dem Topf aus. */
export function reisendeAbgeholt(
  { zustand }: Spiel,
  bahnhof: string,
  pool: string,
  n: number,
  jetztMs = Date.now(),
): void {
  const schluessel = schluesselVon(bahnhof, pool);
  const fern = leseFernSchluessel(pool);
  if (fern?.um) {
    const umsteiger = (zustand.reisendeUmsteiger ??= {});
    // Taking more than are counted just empties the pool: 3 waiting minus 5 gives -2, and the key
    // is deleted.
    const rest = (umsteiger[schluessel] ?? 0) - n;
    if (rest > 0) umsteiger[schluessel] = rest;
    else delete umsteiger[schluessel];
    return;
  }
  const abholungen = zustand.reisendeAbholungen;
  const vorher = abholungen[schluessel];
  if (fern) {
    const warten = fernWartende(bahnhof, fern.endziel, fern.klasse, vorher, jetztMs);
    // The rest may go below zero: with 0.3 waiting and 1 taken, -0.7 is stored. The whole
    // passenger was offered by rounding up, and the missing part stays on the books as a debt.
    abholungen[schluessel] = { ms: jetztMs, rest: warten - n };
    return;
  }
  const ziel = klassenZielAus(bahnhof, pool);
  // A pool key that klassenZielAus cannot resolve counts as having nobody waiting.
  abholungen[schluessel] = abholungNach(ziel ? wartende(ziel, vorher, jetztMs, bahnhof) : 0, n, jetztMs);
}

/** Das Gegenteil von `reisendeAbgeholt`. Ein Topf ohne Abholung ist ohnehin voll. */
function legeZurueck(zustand: Spielzustand, bahnhof: string, pool: string, n: number): void {
  const schluessel = schluesselVon(bahnhof, pool);
  if (leseFernSchluessel(pool)?.um) {
    zustand.reisendeUmsteiger ??= {};
    zustand.reisendeUmsteiger[schluessel] = (zustand.reisendeUmsteiger[schluessel] ?? 0) + n;
    return;
  }
  const abholung = zustand.reisendeAbholungen[schluessel];
  // Keeps the time of the last pickup and raises only the rest: a rest of 4 with 3 put back
  // becomes 7 at the same ms.
  if (abholung) zustand.reisendeAbholungen[schluessel] = { ms: abholung.ms, rest: abholung.rest + n };
}

export function zurueckAufDenBahnsteig({ zustand }: Spiel, gruppe: Reisendengruppe): void {
  // The group returns to the station where it boarded, gruppe.von, which need not be where the
  // train is now.
  legeZurueck(zustand, gruppe.von, poolSchluesselVon(gruppe), gruppe.anzahl);
}

/** Bucht die ganze Einsteigeliste sofort aus, damit kein anderer Spieler dieselben Reisenden mitnimmt. */
export function reisendeVormerken(spiel: Spiel, halt: Halteabfertigung): void {
  const { bahnhof, ein = [], fernMit = [] } = halt;
  // Cleared before the early return below, so that an old mark cannot make
  // reisendeVorgemerkteZurueck put back people who were not booked out this time.
  delete halt.vorgemerkt;
  delete spiel.zustand.reisendeKarten?.[bahnhof];
  if (ein.length === 0 || !weltdienst.handelt()) return;
  const nimm: Record<string, number> = {};
  for (const gruppe of ein) {
    const pool = poolSchluesselVon(gruppe);
    // Groups from the same pool are added up: 4 and 3 become a single booking of 7.
    nimm[pool] = (nimm[pool] ?? 0) + gruppe.anzahl;
  }
  // Pools in fernMit without a group of their own are booked with 0. That takes nobody away, but
  // stores their present level under the same time and names them in the report.
  for (const pool of fernMit) nimm[pool] ??= 0;
  const jetztMs = Date.now();
  for (const pool of Object.keys(nimm)) spiel.reisendeAbgeholt(bahnhof, pool, nimm[pool], jetztMs);
  halt.vorgemerkt = true;
  spiel.reisendeFuerServer.push({ bahnhof, nimm, gib: {}, um: [] });
}

/** Wer vorgemerkt war und nicht eingestiegen ist, wartet wieder. */
export function reisendeVorgemerkteZurueck({ zustand }: Spiel, halt: Halteabfertigung): void {
  // The mark makes the return happen once: it is deleted at the end, so a second call changes
  // nothing.
  if (!halt.vorgemerkt) return;
  for (const gruppe of halt.ein ?? []) legeZurueck(zustand, halt.bahnhof, poolSchluesselVon(gruppe), gruppe.anzahl);
  delete halt.vorgemerkt;
}

/** Der Dienst hat nicht geantwortet oder abgelehnt: der Halt geht ohne Vormerkung weiter. */
export function vormerkungGescheitert(spiel: Spiel, bahnhof: string): void {
  const halt = spiel.zustand.reisendeHalt;
  // An answer for a station other than that of the current stop leaves the stop alone.
  if (halt?.bahnhof === bahnhof) spiel.reisendeVorgemerkteZurueck(halt);
}

/** Der Dienst gab `n` Reisende weniger her als vorgemerkt. */
export function wenigerVorgemerkt(spiel: Spiel, bahnhof: string, pool: string, n: number): void {
  const halt = spiel.zustand.reisendeHalt;
  let uebrig = n;
  if (halt?.bahnhof === bahnhof && halt.vorgemerkt) {
    const ein = halt.ein ?? [];
    // Runs backwards, so the groups last in the boarding list lose their places first. Counts
    // change in place; emptied groups are removed after the loop, which keeps the indexes valid.
    for (let i = ein.length - 1; i >= 0 && uebrig > 0; i--) {
      const gruppe = ein[i];
      if (poolSchluesselVon(gruppe) !== pool) continue;
      const weg = Math.min(uebrig, gruppe.anzahl);
      gruppe.anzahl -= weg;
      uebrig -= weg;
      // An entry with wagen -1 matches a group in any wagon. Without a matching entry only the
      // group shrinks, as there is no counter to correct.
      const wagen = halt.je?.find((eintrag) => eintrag.wagen === -1 || eintrag.wagen === gruppe.wagen);
      if (!wagen) continue;
      // Lowers the planned total only by what is still open: with summe 10, getan 7 and weg 5 it
      // falls by 3 to 7, never below what is already done.
      const offen = Math.min(weg, wagen.summe - wagen.getan);
      wagen.summe -= offen;
      halt.summe = Math.max(halt.getan ?? 0, (halt.summe ?? 0) - offen);
    }
    halt.ein = ein.filter(({ anzahl }) => anzahl > 0);
    // If the cut leaves nothing to handle, the stop is closed here.
    if (!abfertigungLaeuft(halt)) spiel.reisendeHaltSchluss(halt, false);
  }
  // What the boarding list could not cover must come off the train: short by 5 with 3 still
  // listed, 2 are removed on board.
  if (uebrig > 0) spiel.korrigiereEinstieg(bahnhof, pool, uebrig);
}

/** Nimmt Reisende wieder aus dem Zug, die ein anderer Spieler schon mitgenommen hat; die letzten zuerst. */
export function korrigiereEinstieg({ zustand }: Spiel, bahnhof: string, pool: string, n: number): void {
  const { reisende, reisendeHalt } = zustand;
  let uebrig = n;
  for (let i = reisende.length - 1; i >= 0 && uebrig > 0; i--) {
    const gruppe = reisende[i];
    // Station and pool must both match, since the same pool key can occur at several stations.
    if (gruppe.von !== bahnhof || poolSchluesselVon(gruppe) !== pool) continue;
    const weg = Math.min(uebrig, gruppe.anzahl);
    gruppe.anzahl -= weg;
    uebrig -= weg;
  }
  zustand.reisende = reisende.filter(({ anzahl }) => anzahl > 0);
  // Subtracts those actually found, not those asked for: if 5 are wanted and 3 found, rein drops
  // by 3, but not below zero.
  if (reisendeHalt?.bahnhof === bahnhof) reisendeHalt.rein = Math.max(0, (reisendeHalt.rein ?? 0) - (n - uebrig));
}

export function uebernimmAbholungen({ zustand }: Spiel, abholungen: Readonly<Record<string, Abholung>>): void {
  // The keys already hold station and pool. Listed pools are overwritten and all others stay,
  // unlike uebernimmUmsteiger, which replaces a station's whole set.
  for (const [schluessel, { ms, rest }] of Object.entries(abholungen)) {
    zustand.reisendeAbholungen[schluessel] = { ms, rest };
  }
}

export function uebernimmUmsteiger(
  { zustand }: Spiel,
  bahnhof: string,
  umsteiger: Readonly<Record<string, number>>,
): void {
  setzeUmsteiger(zustand, bahnhof, umsteiger);
}

export function uebernimmFahrkarte({ zustand }: Spiel, bahnhof: string, karte: string): void {
  zustand.reisendeKarten ??= {};
  // Held per station until reisendeVormerken deletes it at the next boarding list there.
  zustand.reisendeKarten[bahnhof] = karte;
}

/** Die Meldungen für den Dienst; danach ist die Liste leer. */
export function holeReisendeMeldungen(spiel: Spiel): Reisendenmeldung[] {
  const meldungen = spiel.reisendeFuerServer;
  // A new array takes over, so later reports cannot slip into the batch just handed out.
  if (meldungen.length > 0) spiel.reisendeFuerServer = [];
  return meldungen;
}

/** Aus welchem Vorrat wartender Reisender der Eintrag kommt. */
export function poolSchluesselVon({
  ziel,
  klasse = 3,
  endziel,
  um,
}: Pick<Einstiegsgruppe, "ziel" | "klasse" | "endziel" | "um">): string {
  // With an endziel, ziel plays no part in the key: { ziel: "Olten", endziel: "Bern", klasse: 2 }
  // gives "~Bern#2". A long-distance group can therefore change its exit stop and still belong to
  // the same pool.
  if (!endziel) return poolSchluessel(ziel, klasse);
  return um ? umsteigerSchluessel(endziel, klasse) : fernSchluessel(endziel, klasse);
}
