// Handel, Warenaufträge und Mitspieler in der gemeinsamen Welt, so wie die Bildschirme des Bahnhofs sie rufen.

import { type Auftragswelt, type Handelsauftrag, weltdienst } from "../../stand/buchung/weltdienst.ts";
import { karteAus, satzAus } from "../../stand/format/lesehilfen.ts";
import { istText } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { type Aktionsergebnis, GELUNGEN, lehneAb } from "../aktionsergebnis.ts";
import type { Spiel } from "../spiel.ts";
import { type Handelsart, type Handelsergebnis, handleGemeinsam } from "./handelssender.ts";
import { uebernimmWerkstand } from "./weltlager.ts";

const MITSPIELER_FRISCH_MS = 60_000;
/** So oft holt der Bahnhofsbildschirm den Vorrat, an dem der Zug steht. */
export const GEMEINSAMES_LAGER_TAKT_MS = 30_000;

const KEIN_AUFTRAG = "Kein solcher Auftrag.";

function alsAktionsergebnis({ ok, fehler }: Handelsergebnis): Aktionsergebnis {
  if (ok) return GELUNGEN;
  return fehler ? lehneAb(fehler) : { erfolg: false };
}

/**
 * The callers below have already put the game's objections before the service is asked.
 */
const keinEinwand = () => null;

/** Führt eine Handlung an einem Warenauftrag über den Dienst aus; ohne Text des Dienstes zählt der des Spiels. */
async function handleAuftrag<T extends Aktionsergebnis>(
  spiel: Spiel,
  art: Handelsart,
  { gut, menge }: { gut: string; menge: number },
  auftrag: Handelsauftrag,
  lokal: () => T,
): Promise<{ ergebnis: Aktionsergebnis; lokal: T | undefined }> {
  // Stays undefined if the local step is never run; then there is no reason from the game and no
  // proceeds to pass on.
  let eigenes: T | undefined;
  const fuehreAus = () => {
    eigenes = lokal();
    return eigenes.erfolg;
  };
  const handel = await handleGemeinsam(spiel, art, gut, menge, keinEinwand, fuehreAus, auftrag);
  return { ergebnis: alsAktionsergebnis({ ok: handel.ok, fehler: handel.fehler ?? eigenes?.grund }), lokal: eigenes };
}

export async function nimmAuftragAn(spiel: Spiel, id: string): Promise<Aktionsergebnis> {
  const { a: auftrag, grund } = spiel.warenHindernis(id);
  if (!auftrag) return { erfolg: false, grund };
  if (!weltdienst.handelt()) return spiel.nimmWarenAuftrag(id);
  return (await handleAuftrag(spiel, "kaufen", auftrag, { id }, () => spiel.nimmWarenAuftrag(id))).ergebnis;
}

export async function gibAuftragZurueck(spiel: Spiel, id: string): Promise<Aktionsergebnis> {
  const grund = spiel.warenZurueckHindernis(id);
  const auftrag = spiel.laufenderWarenAuftrag(id);
  // The game can have no objection and still know no such order; then the fixed text stands in.
  if (grund || !auftrag) return lehneAb(grund ?? KEIN_AUFTRAG);
  if (!weltdienst.handelt()) return spiel.gibWarenAuftragZurueck(id);
  return (await handleAuftrag(spiel, "zurueck", auftrag, { id }, () => spiel.gibWarenAuftragZurueck(id))).ergebnis;
}

export async function liefereAuftrag(spiel: Spiel, id: string): Promise<Aktionsergebnis & { erloesEuro?: number }> {
  const grund = spiel.warenLieferHindernis(id);
  const auftrag = spiel.laufenderWarenAuftrag(id);
  if (grund || !auftrag) return lehneAb(grund ?? KEIN_AUFTRAG);
  if (!weltdienst.handelt()) return spiel.liefereWarenAuftrag(id);
  const { ergebnis, lokal } = await handleAuftrag(spiel, "verkaufen", auftrag, { id, liefern: true }, () =>
    spiel.liefereWarenAuftrag(id),
  );
  const erloesEuro = lokal?.erloesEuro;
  // The proceeds come from the game's own step, but count only if the whole trade succeeded. Zero
  // is kept, since just undefined means none.
  return ergebnis.erfolg && erloesEuro !== undefined ? { erfolg: true, erloesEuro } : ergebnis;
}

/** Wie lange reserviert bleibt, entscheidet der Dienst. */
export async function reserviereWarenAuftrag(spiel: Spiel, id: string, bahnhof: string): Promise<Aktionsergebnis> {
  if (!weltdienst.handelt()) return lehneAb("Reservieren gibt es nur in der gemeinsamen Welt.");
  const antwort = await weltdienst.reserviereAuftrag(bahnhof, id);
  // Fetched before answering, so the caller finds the newly fetched state in the game once the
  // promise resolves.
  if (antwort.ok) await holeWeltLager(spiel, [bahnhof]);
  return alsAktionsergebnis(antwort);
}

/** Der Name des Mitspielers kommt bis in die Zeitung: Was keiner ist, reserviert nichts. */
function leseAuftrag(x: unknown): Auftragswelt {
  const auftrag: Auftragswelt = satzAus(x);
  const { bisMs, name } = satzAus(auftrag.reserviert);
  // Clears the reservation in a copy and keeps the order's other fields: { bisMs: 9, name: {} }
  // becomes null because the name is no text.
  return istZahl(bisMs) && istText(name) ? auftrag : { ...auftrag, reserviert: null };
}

/** Holt, was der Dienst über Werke und Aufträge dieser Bahnhöfe weiß. */
export async function holeWeltLager(spiel: Spiel, bahnhoefe: readonly string[]): Promise<void> {
  if (!weltdienst.handelt() || bahnhoefe.length === 0) return;
  // No answer counts as an empty one: what the game knew stays as it was.
  const werke = (await weltdienst.holeWarenStand([...bahnhoefe])) ?? {};
  for (const [bahnhof, werk] of Object.entries(werke)) {
    if (!werk) continue;
    uebernimmWerkstand(spiel.zustand, bahnhof, werk);
    spiel.setzeWarenWelt(bahnhof, { auftraege: karteAus(werk.auftraege, leseAuftrag), standMs: Date.now() });
  }
}

/**
 * Both belong to the module, not to a game: the station key alone decides whether a request is
 * running or was made lately.
 */
const mitspielerUnterwegs = new Set<string>();
const mitspielerVersuchMs = new Map<string, number>();

/**
 * Fetches the fellow players of one station. Without force, a table or an attempt younger than
 * 60,000 ms is enough to skip it: an attempt at 1,000,000 blocks 1,059,999 but not 1,060,000.
 * Force lifts that wait, not the lock on a request already running.
 */
export async function frischeMitspielerAuf(
  spiel: Spiel,
  bahnhof: string,
  erzwingen = false,
  jetztMs = Date.now(),
): Promise<void> {
  if (!weltdienst.handelt() || mitspielerUnterwegs.has(bahnhof)) return;
  const jung = (ms: number | undefined) => ms !== undefined && jetztMs - ms < MITSPIELER_FRISCH_MS;
  if (!erzwingen && (jung(spiel.mitspielerWelt(bahnhof)?.standMs) || jung(mitspielerVersuchMs.get(bahnhof)))) return;
  // Noted before the request, so a failed one also holds back the next for a minute; the main loop
  // would otherwise ask again at each beat.
  mitspielerVersuchMs.set(bahnhof, jetztMs);
  mitspielerUnterwegs.add(bahnhof);
  try {
    const tafel = await weltdienst.holePersonenTafel(bahnhof);
    if (!tafel) return;
    const { spieler, ueberweisen, abholungen } = tafel;
    // Stamped on arrival, not with jetztMs, which was taken before the request went out.
    spiel.setzeMitspielerWelt(bahnhof, { spieler, ueberweisen, standMs: Date.now() });
    spiel.uebernimmAbholungen(abholungen);
  } finally {
    // Also after an error: a station left in the set would never be asked again.
    mitspielerUnterwegs.delete(bahnhof);
  }
}

/** Die Hauptschleife ruft das nach jedem Takt: fast immer ist nichts zu tun. */
export function frischeMitspielerHierAuf(spiel: Spiel, jetztMs = Date.now()): void {
  const { zugStehtInBahnhof, aktuellerBahnhofName: name } = spiel.zustand;
  if (!zugStehtInBahnhof || !name || !weltdienst.handelt()) return;
  // Not awaited: the main loop goes on while the answer is under way.
  void frischeMitspielerAuf(spiel, bahnhofSchluesselVon(name), false, jetztMs);
}

/**
 * Runs a trade for a button: clears the old message, shows the new reason if there is one, and
 * redraws last. The redraw also follows a thrown error, which is then passed on.
 */
export async function handleMitMeldung(
  spiel: Spiel,
  art: Handelsart,
  gut: string,
  menge: number,
  lokal: () => boolean,
  aktualisiere: () => void,
  setzeFehler: (text: string | null) => void,
): Promise<void> {
  setzeFehler(null);
  try {
    const { fehler } = await spiel.handle(art, gut, menge, lokal);
    if (fehler) setzeFehler(fehler);
  } finally {
    aktualisiere();
  }
}
