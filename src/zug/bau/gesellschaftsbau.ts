// Was eine Gesellschaft teilt: Weltschlüssel ("f:"), Depots ("d:") und Lokstationen ("l:") als Liste von Schlüsseln.

import { benenneBauschluesselUm, benenneFreischaltungUm, umbenenneStelle } from "../netz/umlegung.ts";
import {
  BAUAUFTRAG,
  BAUFORTSCHRITT,
  EINGESTUERZT,
  ELEKTRIFIZIERUNG,
  ELEKTROBAU,
  FREIGERAEUMT,
  SPERREN_BEACHTEN,
} from "../netz/weltmarken.ts";
import type { Gesellschaftsbau, Spielzustand } from "../spielzustand.ts";
import { raeumeFertigeGesellschaftsAuftraege } from "./bauauftraege.ts";
import { lokAusDepot, startortVon } from "./depotorte.ts";

/** "f:" + Weltschlüssel, "d:" + Bahnhof mit Depot oder "l:" + Bahnhof mit Lokstation. */
type Gesellschaftsschluessel = string;

/** Eintrag der Gesellschaft: `da` sagt, ob es den Schlüssel gibt. */
export interface Baustandseintrag {
  s: Gesellschaftsschluessel;
  da: boolean;
  /**
   * Compared with the player's own name in the company. A mark from somebody else is remembered
   * under `bau.von` and can be taken back later.
   */
  von: string;
  /**
   * Weighed against `seit_ms` on leaving: an ordinary mark from before the membership does not
   * stay.
   */
  ms: number;
}

/** So lange muss man Mitglied sein, damit beim Austritt bleibt, was die Gesellschaft gebaut hat. */
const MITGLIED_FEST_MS = 604800000;

/**
 * Carries the "f:" prefix, so it matches full company keys and not the bare marks in
 * `freischaltungen`.
 */
const EINSTURZ = `f:${EINGESTUERZT}`;
const ELEKTRO = [`f:${ELEKTRIFIZIERUNG}`, `f:${ELEKTROBAU}`];
/** Nur diese Marken verschwinden im Lauf des Spiels wieder; Reparaturen und Neubauten bleiben. */
const WIDERRUFLICH = [EINSTURZ, `f:${FREIGERAEUMT}`, ...ELEKTRO];

function beginntMit(schluessel: string, anfaenge: readonly string[]): boolean {
  return anfaenge.some((anfang) => schluessel.startsWith(anfang));
}

/**
 * Sorted, so the order of the lists in the save does not matter. Sites borrowed from the company
 * sit in `gesellschaftsBau` and are not reported from here, while marks taken over from others
 * are, since they live among the player's own.
 */
export function gesellschaftsSchluessel(
  zustand: Pick<Spielzustand, "freischaltungen" | "depots" | "lokstationen" | "startort">,
): Gesellschaftsschluessel[] {
  const daheim = startortVon(zustand);
  return [
    ...zustand.freischaltungen
      .filter((marke) => marke !== SPERREN_BEACHTEN && !beginntMit(marke, [BAUAUFTRAG, BAUFORTSCHRITT]))
      .map((marke) => `f:${marke}`),
    ...zustand.depots.filter((ort) => ort !== daheim).map((ort) => `d:${ort}`),
    ...(zustand.lokstationen ?? []).map((ort) => `l:${ort}`),
  ].sort();
}

/**
 * Hands out the stored array itself, so callers must not change it in place. A key with neither
 * "d:" nor "l:" falls through to the marks.
 */
function eigeneListe(zustand: Spielzustand, schluessel: Gesellschaftsschluessel): readonly string[] {
  if (schluessel.startsWith("d:")) return zustand.depots;
  if (schluessel.startsWith("l:")) return zustand.lokstationen ?? [];
  return zustand.freischaltungen;
}

function hatGesellschaftsSchluessel(zustand: Spielzustand, schluessel: Gesellschaftsschluessel): boolean {
  // The prefixes are two characters long, so `slice(2)` leaves the bare place or mark: "d:A" looks
  // for "A" in `depots`.
  return eigeneListe(zustand, schluessel).includes(schluessel.slice(2));
}

export function setzeGesellschaftsSchluessel(
  zustand: Spielzustand,
  schluessel: Gesellschaftsschluessel,
  an: boolean,
): void {
  const wert = schluessel.slice(2);
  const alt = eigeneListe(zustand, schluessel);
  if (an && alt.includes(wert)) return;
  // Immer eine neue Liste: wer Ergebnisse je Liste behält, merkt den Wechsel.
  const neu = an ? [...alt, wert] : alt.filter((eintrag) => eintrag !== wert);
  if (schluessel.startsWith("d:")) zustand.depots = neu;
  else if (schluessel.startsWith("l:")) zustand.lokstationen = neu;
  else zustand.freischaltungen = neu;
  // Runs after the list has been replaced, so `lokAusDepot` already meets a state without the
  // site.
  if (!an && beginntMit(schluessel, ["d:", "l:"])) lokAusDepot(zustand, wert);
}

/** Was seit dem letzten Bericht dazukam und was davon wieder wegfällt. */
export function schluesselDifferenz(
  gemeldet: readonly Gesellschaftsschluessel[] | null | undefined,
  jetzt: readonly Gesellschaftsschluessel[],
): { neu: Gesellschaftsschluessel[]; weg: Gesellschaftsschluessel[] } {
  // With no earlier report there is nothing to compare against: all keys held count as new except
  // collapses, and none as gone.
  if (!gemeldet) return { neu: jetzt.filter((schluessel) => !schluessel.startsWith(EINSTURZ)), weg: [] };
  const frueher = new Set(gemeldet);
  const heute = new Set(jetzt);
  // If "d:A" and a collapse were reported and both are missing today, `weg` holds just the
  // collapse, because depot keys are not in `WIDERRUFLICH`.
  return {
    neu: jetzt.filter((schluessel) => !frueher.has(schluessel)),
    weg: gemeldet.filter((schluessel) => !heute.has(schluessel) && beginntMit(schluessel, WIDERRUFLICH)),
  };
}

/** Schlüssel mit heutigen Stellenkennungen; steht der neue schon in der Liste, fällt der alte weg. */
function benenneEintraegeUm(eintraege: readonly Baustandseintrag[]): Baustandseintrag[] {
  // Collected before renaming, so an entry that already uses today's key wins wherever it stands
  // in the list.
  const vorhanden = new Set(eintraege.map((eintrag) => eintrag.s));
  const neue: Baustandseintrag[] = [];
  for (const eintrag of eintraege) {
    const s = benenneBauschluesselUm(eintrag.s);
    if (s === eintrag.s) neue.push(eintrag);
    else if (!vorhanden.has(s)) neue.push({ ...eintrag, s });
  }
  return neue;
}

/**
 * Sites of the company are kept in `bau`, apart from the player's own `depots` and `lokstationen`,
 * so leaving can drop them without touching owned ones.
 */
function wendeStandortAn(zustand: Spielzustand, bau: Gesellschaftsbau, { s, da }: Baustandseintrag): boolean {
  const feld = s.startsWith("d:") ? "depots" : "lokstationen";
  const ort = s.slice(2);
  const liste = bau[feld] ?? [];
  // A site the player owns is not borrowed as well; if it was on the borrowed list, it comes off.
  const soll = da && !hatGesellschaftsSchluessel(zustand, s);
  if (liste.includes(ort) === soll) return false;
  bau[feld] = soll ? [...liste, ort] : liste.filter((eintrag) => eintrag !== ort);
  if (!soll) lokAusDepot(zustand, ort);
  return true;
}

function wendeMarkeAn(
  zustand: Spielzustand,
  bau: Gesellschaftsbau,
  { s, da, von, ms }: Baustandseintrag,
  ich: string,
): boolean {
  // Already as wanted, so the recorded origin stays as it is too.
  if (da === hatGesellschaftsSchluessel(zustand, s)) return false;
  if (da) {
    setzeGesellschaftsSchluessel(zustand, s, true);
    // Marks go straight into the player's own list, so this note is what tells foreign ones apart
    // on leaving. Own marks get none.
    if (von !== ich) bau.von[s] = { von, ms };
    return true;
  }
  // A missing key removes a lasting mark only if it came from somebody else; what the player built
  // survives. Revocable marks go whoever set them.
  if (!beginntMit(s, WIDERRUFLICH) && !Object.hasOwn(bau.von, s)) return false;
  setzeGesellschaftsSchluessel(zustand, s, false);
  delete bau.von[s];
  return true;
}

/** Übernimmt den Stand der Gesellschaft; `ich` ist der eigene Name dort. */
export function wendeBaustandAn(zustand: Spielzustand, eintraege: readonly Baustandseintrag[], ich: string): boolean {
  const bau = zustand.gesellschaftsBau;
  if (!bau) return false;
  let geaendert = false;
  for (const eintrag of benenneEintraegeUm(eintraege)) {
    // The call stands left of `||` so that it still runs once `geaendert` is true; the other way
    // round, later entries would be skipped.
    if (beginntMit(eintrag.s, ["d:", "l:"])) geaendert = wendeStandortAn(zustand, bau, eintrag) || geaendert;
    else if (eintrag.s.startsWith("f:")) geaendert = wendeMarkeAn(zustand, bau, eintrag, ich) || geaendert;
  }
  return geaendert;
}

/** Ob ein übernommener Schlüssel beim Austritt bleibt. */
function bleibtBeimAustritt(bau: Gesellschaftsbau, schluessel: Gesellschaftsschluessel, langeDabei: boolean): boolean {
  // The order of the checks matters: collapses stay even after a short membership, while sites and
  // electrification go even after a long one.
  if (schluessel.startsWith(EINSTURZ)) return true;
  if (beginntMit(schluessel, ["d:", "l:", ...ELEKTRO])) return false;
  // Expects a key from `bau.von`. With `seit_ms` at 1000, a mark with `ms` 999 goes and one with
  // 1000 stays, provided the seven days have passed.
  return langeDabei && bau.von[schluessel].ms >= bau.seit_ms;
}

/** Austritt aus der Gesellschaft: gibt zurück, was nur durch sie da war. */
export function loeseGesellschaftsBau(zustand: Spielzustand, jetztMs = Date.now()): boolean {
  const bau = zustand.gesellschaftsBau;
  if (!bau) return false;
  let geaendert = false;
  const langeDabei = jetztMs - bau.seit_ms >= MITGLIED_FEST_MS;
  for (const schluessel of Object.keys(bau.von)) {
    if (bleibtBeimAustritt(bau, schluessel, langeDabei)) continue;
    // The mark may have vanished since it was taken over; then nothing is left to take back and it
    // does not count as a change.
    if (!hatGesellschaftsSchluessel(zustand, schluessel)) continue;
    setzeGesellschaftsSchluessel(zustand, schluessel, false);
    geaendert = true;
  }
  // Copied before the lists are emptied, because `lokAusDepot` runs afterwards, when the sites no
  // longer count as borrowed.
  const standorte = [...(bau.depots ?? []), ...(bau.lokstationen ?? [])];
  bau.depots = [];
  bau.lokstationen = [];
  for (const ort of standorte) lokAusDepot(zustand, ort);
  if (standorte.length > 0) geaendert = true;
  const auftraege = zustand.bauauftraege;
  if (auftraege) {
    // Orders noted in `auftragVon` leave with the company; the player's other orders stay. If none
    // remain, the field becomes undefined instead of an empty object.
    for (const schluessel of Object.keys(bau.auftragVon ?? {})) {
      if (!Object.hasOwn(auftraege, schluessel)) continue;
      delete auftraege[schluessel];
      geaendert = true;
    }
    if (Object.keys(auftraege).length === 0) zustand.bauauftraege = undefined;
  }
  // Dropping the whole record also drops `von`, so its entries need no clearing above, and a
  // second call returns false.
  zustand.gesellschaftsBau = undefined;
  return geaendert;
}

function schluessleUm<T>(alt: Readonly<Record<string, T>>): Record<string, T> {
  const neu = new Map<string, T>();
  for (const [schluessel, wert] of Object.entries(alt)) {
    const heute = benenneBauschluesselUm(schluessel);
    // An entry already under today's key beats a renamed one, and of two old keys with the same
    // new name the first wins. If "x" is now "y", { x: 1, y: 2 } becomes { y: 2 }.
    if (heute !== schluessel && (Object.hasOwn(alt, heute) || neu.has(heute))) continue;
    neu.set(heute, wert);
  }
  return Object.fromEntries(neu);
}

/** Beim Start: alte Stellenkennungen in allen Schlüsseln durch die heutigen ersetzen. */
export function benenneSchluesselUm(zustand: Spielzustand): boolean {
  // Compared as text because some steps below change objects in place; a kept reference would show
  // the new values on both sides.
  const stand = () => JSON.stringify([zustand.freischaltungen, zustand.bauauftraege, zustand.gesellschaftsBau]);
  const vorher = stand();
  // The set merges marks that become equal once old and current identifiers are unified.
  zustand.freischaltungen = [...new Set(zustand.freischaltungen.map(benenneFreischaltungUm))];
  if (zustand.bauauftraege) {
    zustand.bauauftraege = schluessleUm(zustand.bauauftraege);
    for (const auftrag of Object.values(zustand.bauauftraege)) {
      if (auftrag.art === "stelle") auftrag.ziel = umbenenneStelle(auftrag.ziel);
    }
  }
  for (const { schutt } of zustand.zugLadung) if (schutt?.ziel) schutt.ziel = umbenenneStelle(schutt.ziel);
  const bau = zustand.gesellschaftsBau;
  if (bau) {
    // Der Dienst führt den Auftrag noch unter dem alten Schlüssel.
    for (const schluessel of Object.keys(bau.auftraege ?? {})) {
      const heute = benenneBauschluesselUm(schluessel);
      if (heute === schluessel || Object.hasOwn(bau.auftraege ?? {}, heute)) continue;
      // Maps today's key back to the old one. This has to happen before `bau.auftraege` is rekeyed
      // below, since the old keys are gone after that.
      bau.serverSchluessel = { ...bau.serverSchluessel, [heute]: schluessel };
    }
    bau.von = schluessleUm(bau.von);
    if (bau.auftraege) bau.auftraege = schluessleUm(bau.auftraege);
    if (bau.auftraegeUnbestaetigt) bau.auftraegeUnbestaetigt = schluessleUm(bau.auftraegeUnbestaetigt);
    if (bau.auftragVon) bau.auftragVon = schluessleUm(bau.auftragVon);
  }
  // Comes after all renaming, so it works on today's keys, and before the final comparison, so
  // what it clears counts as a change.
  raeumeFertigeGesellschaftsAuftraege(zustand);
  return stand() !== vorher;
}

/**
 * Deletes the matching origin notes, the home place included, but returns the places without it.
 * With "d:A" and "d:B" noted and A as home, both notes go and ["B"] comes back.
 */
function nimmMarken(zustand: Spielzustand, anfang: "d:" | "l:"): string[] {
  const von = zustand.gesellschaftsBau?.von ?? {};
  const marken = Object.keys(von).filter((schluessel) => schluessel.startsWith(anfang));
  for (const marke of marken) delete von[marke];
  const daheim = startortVon(zustand);
  return marken.map((marke) => marke.slice(2)).filter((ort) => ort !== daheim);
}

/** Ältere Spielstände führten Depots der Gesellschaft unter den eigenen. */
export function raeumeDepotMarken(zustand: Spielzustand): void {
  const bau = zustand.gesellschaftsBau;
  if (!bau) return;
  // Moves each place from the own depots to the borrowed ones. The notes are used up on the way,
  // so a repeated call finds nothing to move.
  for (const ort of nimmMarken(zustand, "d:")) {
    if (!zustand.depots.includes(ort)) continue;
    zustand.depots = zustand.depots.filter((depot) => depot !== ort);
    if (!bau.depots?.includes(ort)) bau.depots = [...(bau.depots ?? []), ort];
  }
}

/** Ältere Spielstände hielten Lokstationen der Gesellschaft für eigene Depots. */
export function raeumeLokstationsMarken(zustand: Spielzustand): void {
  // Just takes the places out of the own depots; `wendeStandortAn` enters them as borrowed
  // stations once a company entry names them.
  for (const ort of nimmMarken(zustand, "l:")) zustand.depots = zustand.depots.filter((depot) => depot !== ort);
}
