// Bauaufträge: was eine Baustelle noch braucht, wohin ihr Schutt geht und was die Gesellschaft davon erfährt.

import { begrenze } from "../grund/zahlen.ts";
import { einwohner } from "../netz/orte.ts";
import { alleWege } from "../netz/pfade.ts";
import { benenneBauschluesselUm, umbenenneStelle } from "../netz/umlegung.ts";
import {
  BEHELF,
  EINGESTUERZT,
  FREIGERAEUMT,
  type Freischaltung,
  REPARIERT,
  SPERREN_BEACHTEN,
} from "../netz/weltmarken.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { ladeInWagen } from "../wagen/gueterwagen.ts";
import { entladeAusWagen, stueckeJeWagen, wagenFassung, zieheStueckeAb } from "../waren/mengen.ts";
import type { Ladeposten, Schuttabnehmer } from "../waren/waren.ts";

/** Ware -> Wagenladungen */
export type Materialliste = Record<string, number>;

/**
 * Open amounts in wagonloads, which may be fractions; a value of 0 or less counts as done.
 */
export interface Material {
  liefern: Materialliste;
  abfahren: Materialliste;
}

/** Steht in `bauauftraege` unter "stelle:" + Kennung der Stelle oder "ausbau:" + Name des Neubaus. */
export interface Bauauftrag extends Material {
  art: "stelle" | "ausbau";
  ziel: string;
  name: string;
  /** 1: erst räumen, 2: danach reparieren */
  schritt?: number;
  /** baut eine Behelfsbrücke über die eingestürzte */
  behelf?: boolean;
  bahnhoefe: string[];
  abnehmer?: Schuttabnehmer[];
  /** Wagenladungen am Anfang */
  gesamtWagen: number;
}

export const SCHUTT = "Schutt";
export const TAFEL_TOLERANZ_M = 10;
const SCHUTT_STADT_AB_EINWOHNER = 5000;
const SCHUTT_NAECHSTE = 3;
const SCHUTT_FERN_KM = 40;
const PREISANTEIL = 0.75;

/**
 * Rounds to steps of 50: 9990 gives 7492.5, then 7500.
 */
export function ermaessigterPreis(preis: number): number {
  return Math.round((preis * PREISANTEIL) / 50) * 50;
}

/**
 * Started lengths count as whole wagons, and even a length of 0 needs one.
 */
function wagenJeLaenge(laengeM: number, jeM: number): number {
  return Math.max(1, Math.ceil(laengeM / jeM));
}

/** Material einer Reparatur; die Wagen richten sich nach der Länge der Schadstelle. */
export function reparaturMaterial(art: string, laengeM: number, schritt?: number): Material {
  const laenge = Math.max(0, laengeM);
  const n = (jeM: number) => wagenJeLaenge(laenge, jeM);
  const raeumen = schritt === 1;
  switch (art) {
    case "baustelle":
      // Steel joins only above 500 m: 501 m need ceil(501 / 150) = 4 wagons of Holz and 1 of
      // Stahl.
      return { liefern: laenge > 500 ? { Holz: n(150), Stahl: n(1000) } : { Holz: n(150) }, abfahren: {} };
    case "unterspuelt":
      return { liefern: { Sand: n(40), Stein: n(60) }, abfahren: {} };
    case "ufer":
      return { liefern: { Stein: n(40), Zement: 1 }, abfahren: {} };
    case "steinschlag":
      return raeumen
        ? { liefern: {}, abfahren: { [SCHUTT]: n(3) } }
        : { liefern: { Zement: 1 }, abfahren: { [SCHUTT]: n(40) } };
    case "rutschung":
      return raeumen
        ? { liefern: {}, abfahren: { [SCHUTT]: n(4) } }
        : { liefern: { Holz: n(60) }, abfahren: { [SCHUTT]: n(10) } };
    case "bruecke":
      return { liefern: { Stahl: n(75), Zement: n(80) }, abfahren: {} };
    case "geschiebe":
      return { liefern: {}, abfahren: { [SCHUTT]: n(12) } };
    case "felssturz":
      return { liefern: { Zement: 1 }, abfahren: { [SCHUTT]: n(3) } };
    case "murgang":
      return { liefern: { Holz: n(60) }, abfahren: { [SCHUTT]: n(5) } };
    case "weggerissen":
      return { liefern: { Stahl: n(40), Zement: 2 }, abfahren: {} };
    case "eingestuerzt":
      return { liefern: { Holz: n(40), Zement: 1 }, abfahren: {} };
    case "lawine":
      return { liefern: {}, abfahren: { [SCHUTT]: n(15) } };
    default:
      // An unknown kind needs nothing, and auftragErfuellt treats such an empty list as fulfilled.
      return { liefern: {}, abfahren: {} };
  }
}

/**
 * Scales from 20 wagons of Schutt at a price of 15000. A price of 3000 gives 4 wagons out and,
 * rounded up, 1 each of Zement and Holz.
 */
export function ausbauMaterial(preisEuro: number): Material {
  const schutt = Math.max(1, Math.round((20 * preisEuro) / 15000));
  return {
    liefern: { Zement: Math.ceil(schutt / 10), Holz: Math.ceil(schutt / 20) },
    abfahren: { [SCHUTT]: schutt },
  };
}

function mengen({ liefern, abfahren }: Material): number[] {
  return [...Object.values(liefern), ...Object.values(abfahren)];
}

export function offeneWagen(auftrag: Material): number {
  return mengen(auftrag).reduce((summe, wagen) => summe + wagen, 0);
}

export function auftragsFortschritt(auftrag: Material & Pick<Bauauftrag, "gesamtWagen">): number {
  const rest = mengen(auftrag).reduce((summe, wagen) => summe + Math.max(0, wagen), 0);
  // Without a starting amount the rest itself is the whole: progress is 0 while something is open
  // and 1 when nothing is.
  const gesamt = auftrag.gesamtWagen || rest;
  return gesamt > 0 ? begrenze(1 - rest / gesamt) : 1;
}

export function auftragErfuellt(auftrag: Material): boolean {
  return mengen(auftrag).every((wagen) => wagen <= 0);
}

export function auftragOffen(auftrag: Material): boolean {
  return mengen(auftrag).some((wagen) => wagen > 0);
}

/** Die Stelle ist schon gemacht, etwa von einem Mitglied der Gesellschaft. */
export function stelleSchonFertig(
  { freischaltungen }: Pick<Spielzustand, "freischaltungen">,
  auftrag: Pick<Bauauftrag, "art" | "ziel" | "schritt" | "behelf">,
): boolean {
  if (auftrag.art !== "stelle") return false;
  const hat = (marke: string) => freischaltungen.includes(marke + auftrag.ziel);
  if (hat(REPARIERT)) return true;
  if (auftrag.schritt === 1 && hat(FREIGERAEUMT)) return true;
  // A makeshift bridge counts only until it collapses; the EINGESTUERZT marker outweighs the
  // BEHELF marker.
  return auftrag.behelf === true && hat(BEHELF) && !hat(EINGESTUERZT);
}

type Zugstand = Pick<Spielzustand, "zugLadung" | "gueterwagen">;

/**
 * Takes pieces from the wagons and from the train list together, since both record the same load.
 */
function verkleinerePosten(zustand: Zugstand, posten: Ladeposten, zahl: number): void {
  entladeAusWagen(zustand.gueterwagen, posten.gut, zahl);
  // posten must be the very object from zugLadung: indexOf compares by identity, and for -1 splice
  // would remove the last entry.
  if (zahl >= posten.menge) zustand.zugLadung.splice(zustand.zugLadung.indexOf(posten), 1);
  else posten.menge -= zahl;
}

/** Ganze Stücke, die für so viele Wagenladungen noch fehlen. */
export function fehlendeStuecke(gut: string, wagen: number): number {
  // The small deduction absorbs floating point noise: (0.1 + 0.2) * 10 lies just above 3 and would
  // otherwise round up to 4.
  return Math.ceil(wagen * stueckeJeWagen(gut) - 1e-9);
}

/** Liefert Ware aus dem Zug an die Baustelle und nennt die gelieferten Stücke. */
export function liefereMaterial(zustand: Zugstand, auftrag: Material, gut: string, menge: number): number {
  const offen = auftrag.liefern[gut] ?? 0;
  const posten = zustand.zugLadung.find((p) => p.gut === gut);
  // The negated comparisons also turn away NaN, which a plain <= 0 would let through.
  if (!posten || posten.verdorben || !(offen > 0) || !(menge > 0)) return 0;
  const zahl = Math.min(Math.floor(menge), fehlendeStuecke(gut, offen), Math.floor(posten.menge));
  if (!(zahl > 0)) return 0;
  verkleinerePosten(zustand, posten, zahl);
  // The last piece delivered may be more than the fraction still open, so the rest is held at 0.
  auftrag.liefern[gut] = Math.max(0, zieheStueckeAb(gut, offen, zahl));
  return zahl;
}

/**
 * Ob der Schutt von dieser Baustelle kommt. Namen wie "Steinschlag" gibt es oft, darum zählt die Kennung;
 * ältere Posten tragen nur den Namen.
 */
export function istSchuttVon(posten: Pick<Ladeposten, "schutt">, auftrag: Pick<Bauauftrag, "name" | "ziel">): boolean {
  const herkunft = posten.schutt;
  if (!herkunft) return false;
  return herkunft.ziel === undefined ? herkunft.von === auftrag.name : herkunft.ziel === auftrag.ziel;
}

/** Kommt vom anderen Ende der Baustelle noch etwas dazu, nehmen den Schutt die Städte beider Enden, zum kleineren Preis. */
function vereineAbnehmer(bisher: readonly Schuttabnehmer[], dazu: readonly Schuttabnehmer[]): Schuttabnehmer[] {
  const jeStadt = new Map(bisher.map((stadt) => [stadt.bahnhof, stadt]));
  for (const stadt of dazu) {
    const bekannt = jeStadt.get(stadt.bahnhof);
    // A lower fee replaces the whole entry with its km; on equal fees the first stays. The copy
    // keeps the load apart from the contract's own list.
    if (!bekannt || stadt.gebuehr < bekannt.gebuehr) jeStadt.set(stadt.bahnhof, { ...stadt });
  }
  return [...jeStadt.values()].sort((a, b) => a.km - b.km);
}

/** Lädt Schutt der Baustelle in die Wagen und nennt die geladenen Stücke. */
export function ladeSchutt(zustand: Zugstand, auftrag: Bauauftrag, gut: string, menge: number): number {
  const offen = auftrag.abfahren[gut] ?? 0;
  const posten = zustand.zugLadung.find((p) => p.gut === gut);
  // Loading looks at the first entry of the good only; if it comes from another site, nothing is
  // loaded and sources never mix.
  if (posten && !istSchuttVon(posten, auftrag)) return 0;
  const zahl = Math.min(Math.floor(menge), fehlendeStuecke(gut, offen), wagenFassung(zustand.gueterwagen, gut));
  if (!(zahl > 0)) return 0;
  ladeInWagen(zustand.gueterwagen, gut, zahl);
  const abnehmer = vereineAbnehmer(posten?.schutt?.abnehmer ?? [], auftrag.abnehmer ?? []);
  if (posten?.schutt) {
    posten.menge += zahl;
    posten.schutt.abnehmer = abnehmer;
  } else {
    zustand.zugLadung.push({
      gut,
      menge: zahl,
      kaufpreis_je: 0,
      schutt: { von: auftrag.name, ziel: auftrag.ziel, abnehmer },
    });
  }
  auftrag.abfahren[gut] = Math.max(0, zieheStueckeAb(gut, offen, zahl));
  return zahl;
}

/** Kippt Schutt dieser Baustelle dort wieder ab. */
export function gibSchuttZurueck(zustand: Zugstand, auftrag: Bauauftrag, menge: number): number {
  const posten = zustand.zugLadung.find((p) => p.gut === SCHUTT && istSchuttVon(p, auftrag));
  if (!posten || !(menge > 0)) return 0;
  const zahl = Math.min(Math.floor(menge), posten.menge);
  if (!(zahl > 0)) return 0;
  verkleinerePosten(zustand, posten, zahl);
  // The negative count adds wagons back: 5000 pieces at 10000 per wagon raise 1.5 to 2.
  auftrag.abfahren[SCHUTT] = zieheStueckeAb(SCHUTT, auftrag.abfahren[SCHUTT] ?? 0, -zahl);
  return zahl;
}

/**
 * Falls by 4 per km from 160 and is rounded to tens: 25 km cost 60, and from 39 km on the fee is
 * 0.
 */
export function schuttGebuehr(km: number): number {
  return Math.max(0, Math.round((160 - 4 * km) / 10) * 10);
}

/**
 * Nahe Städte nehmen Schutt gegen Gebühr, eine ferne nimmt ihn umsonst. Gemessen wird von den Enden der Baustelle; wo kein Weg
 * über sie führt, nur von dem, an dem der Zug ist.
 */
export function schuttAbnehmer(
  bahnhoefe: readonly string[],
  freischaltungen: readonly Freischaltung[],
  ab: readonly string[] = bahnhoefe,
): Schuttabnehmer[] {
  // Holds the shortest distance in metres to each place, over all starting points.
  const entfernung = new Map<string, number>();
  for (const ort of ab) {
    for (const [ziel, m] of alleWege(ort, [...freischaltungen, SPERREN_BEACHTEN]).laenge) {
      if (m < (entfernung.get(ziel) ?? Number.POSITIVE_INFINITY)) entfernung.set(ziel, m);
    }
  }
  // Places at the ends of the site are left out even if large enough; sorting makes slice and find
  // below yield the nearest.
  const staedte = [...entfernung]
    .filter(([ort]) => einwohner(ort) >= SCHUTT_STADT_AB_EINWOHNER && !bahnhoefe.includes(ort))
    .sort((a, b) => a[1] - b[1]);
  const gewaehlt = staedte.slice(0, SCHUTT_NAECHSTE);
  // Uses exact metres: 39600 m shows as 40 km but is not yet far.
  const fern = staedte.find(([, m]) => m >= SCHUTT_FERN_KM * 1000);
  // includes works by identity, as both lists hold the same pairs; a far town among the nearest
  // three is not added twice.
  if (fern && !gewaehlt.includes(fern)) gewaehlt.push(fern);
  return gewaehlt.map(([bahnhof, m]) => {
    const km = Math.round(m / 1000);
    return { bahnhof, km, gebuehr: schuttGebuehr(km) };
  });
}

/** Gebühr je Stück für den Schutt an Bord; fehlt, wenn ihn der Bahnhof nicht nimmt. */
export function schuttGebuehrJeStueck(zugLadung: readonly Ladeposten[], bahnhof: string): number | undefined {
  const posten = zugLadung.find((p) => p.gut === SCHUTT && p.schutt);
  const abnehmer = posten?.schutt?.abnehmer.find((stadt) => stadt.bahnhof === bahnhof);
  // A free taker gives 0 and a missing one undefined, so callers must tell the two apart.
  return abnehmer && abnehmer.gebuehr / stueckeJeWagen(SCHUTT);
}

// Austausch mit der Gesellschaft

type Gesellschaftsstand = Pick<Spielzustand, "bauauftraege" | "freischaltungen" | "gesellschaftsBau" | "ausbauten">;

/** Neuer Auftrag für die Gesellschaft; `bis`: wann der Neubau fertig wird. */
interface AuftragsMeldung {
  s: string;
  auftrag: Bauauftrag;
  bis: number | null;
}

/** Was seit dem letzten Austausch geliefert und abgefahren wurde. */
interface AuftragsAenderung extends Material {
  /**
   * Key as the service knows it, which may be the one before a renaming.
   */
  s: string;
}

/** Auftrag, wie ihn der Dienst führt. */
export interface GesellschaftsAuftrag {
  s: string;
  auftrag: Bauauftrag;
  /**
   * Compared with ich on adoption: only a foreign value is noted in auftragVon.
   */
  von: string;
  bis?: number | null;
  /**
   * A set, nonzero time closes the local contract.
   */
  fertig_ms?: number | null;
}

/** Entfernt übernommene Aufträge, deren Stelle schon gemacht ist. */
export function raeumeFertigeGesellschaftsAuftraege(zustand: Gesellschaftsstand): void {
  const auftragVon = zustand.gesellschaftsBau?.auftragVon;
  const auftraege = zustand.bauauftraege;
  if (!auftragVon || !auftraege) return;
  for (const [schluessel, auftrag] of Object.entries(auftraege)) {
    // Contracts without an entry in auftragVon stay, even when their site is done.
    if (!Object.hasOwn(auftragVon, schluessel) || !stelleSchonFertig(zustand, auftrag)) continue;
    delete auftraege[schluessel];
    delete auftragVon[schluessel];
    // The baseline goes too; otherwise auftragsAenderungen would take the missing contract for one
    // fully delivered and report it.
    delete zustand.gesellschaftsBau?.auftraege?.[schluessel];
  }
  if (Object.keys(auftraege).length === 0) zustand.bauauftraege = undefined;
}

/**
 * Known minus own amount per good, leaving out zeros. Known 1.5 against own 2 gives -0.5, as when
 * rubble was tipped back; a good missing from eigen counts as 0 left.
 */
function unterschied(bekannt: Materialliste, eigen: Materialliste = {}): Materialliste {
  const weniger: Materialliste = {};
  for (const gut of new Set([...Object.keys(bekannt), ...Object.keys(eigen)])) {
    const wagen = (bekannt[gut] ?? 0) - Math.max(0, eigen[gut] ?? 0);
    if (wagen !== 0) weniger[gut] = wagen;
  }
  return weniger;
}

/**
 * Compares the contracts with the baseline that uebernimmAuftraege stored in bau.auftraege. Own
 * contracts missing there are new, unless auftragVon names another member; the rest yield
 * differences. Nothing is changed, so a second call before the next adoption returns the same
 * amounts.
 */
export function auftragsAenderungen(zustand: Gesellschaftsstand): {
  neu: AuftragsMeldung[];
  aenderung: AuftragsAenderung[];
} {
  const neu: AuftragsMeldung[] = [];
  const aenderung: AuftragsAenderung[] = [];
  const bau = zustand.gesellschaftsBau;
  if (!bau) return { neu, aenderung };
  const bekannte = bau.auftraege ?? {};
  const eigene = zustand.bauauftraege ?? {};
  const melde = (schluessel: string, auftrag?: Bauauftrag) => {
    const liefern = unterschied(bekannte[schluessel].liefern, auftrag?.liefern);
    const abfahren = unterschied(bekannte[schluessel].abfahren, auftrag?.abfahren);
    if (Object.keys(liefern).length === 0 && Object.keys(abfahren).length === 0) return;
    aenderung.push({ s: bau.serverSchluessel?.[schluessel] ?? schluessel, liefern, abfahren });
  };
  for (const [schluessel, auftrag] of Object.entries(eigene)) {
    // A finished site is reported neither as new nor as a change.
    if (stelleSchonFertig(zustand, auftrag)) continue;
    if (Object.hasOwn(bekannte, schluessel)) {
      melde(schluessel, auftrag);
    } else if (!Object.hasOwn(bau.auftragVon ?? {}, schluessel)) {
      const bis = auftrag.art === "ausbau" ? (zustand.ausbauten?.[auftrag.ziel] ?? null) : null;
      neu.push({ s: schluessel, auftrag, bis });
    }
  }
  for (const schluessel of Object.keys(bekannte)) {
    // Known but no longer held: called without a contract, melde reports everything that was open
    // as done.
    if (!Object.hasOwn(eigene, schluessel)) melde(schluessel);
  }
  return { neu, aenderung };
}

function leere(auftrag: Material): void {
  // Keeps the goods as keys with 0, which auftragErfuellt accepts as fulfilled.
  for (const liste of [auftrag.liefern, auftrag.abfahren]) for (const gut of Object.keys(liste)) liste[gut] = 0;
}

/** Übernimmt die Aufträge der Gesellschaft und nennt die Schlüssel derer, die sie fertiggebaut hat. */
export function uebernimmAuftraege(
  zustand: Gesellschaftsstand,
  auftraege: readonly GesellschaftsAuftrag[],
  ich: string,
): string[] {
  const bau = zustand.gesellschaftsBau;
  if (!bau) return [];
  const beendet: string[] = [];
  const bekannte = new Map<string, Material>();
  const serverSchluessel = new Map<string, string>();
  const gemeldet = new Set(auftraege.map((eintrag) => eintrag.s));
  for (const eintrag of auftraege) {
    const schluessel = benenneBauschluesselUm(eintrag.s);
    if (schluessel !== eintrag.s) {
      // When the service lists both the old and the new key, the entry under the new one wins.
      if (gemeldet.has(schluessel)) continue;
      serverSchluessel.set(schluessel, eintrag.s);
    }
    // A finished entry only empties the local contract and gets no baseline; without a local one
    // it is passed over.
    if (eintrag.fertig_ms) {
      const eigener = zustand.bauauftraege?.[schluessel];
      if (!eigener) continue;
      leere(eigener);
      beendet.push(schluessel);
      continue;
    }
    // The copy lets later deliveries change the local contract without touching the service's
    // entry.
    const auftrag = structuredClone(eintrag.auftrag);
    if (auftrag.art === "stelle") auftrag.ziel = umbenenneStelle(auftrag.ziel);
    if (stelleSchonFertig(zustand, auftrag)) continue;
    zustand.bauauftraege ??= {};
    // Overwrites the local state, so auftragsAenderungen has to be read first, or deliveries since
    // the last exchange are lost.
    zustand.bauauftraege[schluessel] = auftrag;
    if (eintrag.von !== ich) {
      bau.auftragVon ??= {};
      bau.auftragVon[schluessel] = eintrag.von;
    }
    // A finishing time already known locally wins over the one from the service.
    if (eintrag.bis && auftrag.art === "ausbau" && zustand.ausbauten?.[auftrag.ziel] === undefined) {
      zustand.ausbauten ??= {};
      zustand.ausbauten[auftrag.ziel] = eintrag.bis;
    }
    // Separate copies again, since deliveries must not move the baseline they are measured
    // against.
    bekannte.set(schluessel, { liefern: { ...auftrag.liefern }, abfahren: { ...auftrag.abfahren } });
  }
  bau.auftraege = Object.fromEntries(bekannte);
  bau.serverSchluessel = serverSchluessel.size > 0 ? Object.fromEntries(serverSchluessel) : undefined;
  // Has to come after the baseline is set, as it also deletes from it.
  raeumeFertigeGesellschaftsAuftraege(zustand);
  return beendet;
}
