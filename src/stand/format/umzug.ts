// Ältere Spielstände ziehen in das heutige Netz um: Orte heißen anders, Halte sind weg, Linien führen anders.

import { SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { startortVon } from "../../zug/bau/depotorte.ts";
import { schliesseFertigeAb } from "../../zug/bau/elektrobau.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { findePfad, findePfadUeber } from "../../zug/netz/pfade.ts";
import { alteSchluessel, istBahnhof, neuerSchluessel } from "../../zug/netz/schluessel.ts";
import {
  entfernteHalte,
  gestricheneHalte,
  haltUmbenennung,
  neuerHaltName,
  umlegungsNummer,
} from "../../zug/netz/umlegung.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import { START_GUETERWAGEN_IM_DEPOT } from "../../zug/wagen/wagenliste.ts";
import { bahnhofsdateiSchluessel } from "../../zug/waren/bahnhofsdatei.ts";
import { wagenAusStuecken } from "../../zug/waren/mengen.ts";
import { meldeSpieler } from "../ablage/sicherungsmeldung.ts";
import { rechneErloes } from "../buchung/handel.ts";
import { EINZELWAGEN_AUSGLEICH_EURO, EINZELWAGEN_MODELL } from "../neuesSpiel.ts";
import { type Baurueckgabe, gibInsDepot, legeBauteile } from "./baurueckgabe.ts";
import { type Umbenennung, zieheZumErsatz } from "./ersatzhalte.ts";
import { erstatteFahrleitungen } from "./fahrleitungserstattung.ts";
import { legeZugUm } from "./gleisumlegung.ts";
import { ohneDoppelte } from "./lesehilfen.ts";
import { legeFahrleitungUm, legeMastenAufsKurzeGleis, type Umgelegtes } from "./mastumlegung.ts";

/**
 * These names are looked up before `neuerSchluessel` and also feed the renaming of the counts in
 * `benenneOrteNeu`.
 */
const ORTSNAMEN_NEU: Readonly<Record<string, string>> = {
  Mülhausen: "Mulhouse",
  "St. Ludwig": "Saint-Louis",
};

function neuerOrtsname(ort: string): string {
  return Object.hasOwn(ORTSNAMEN_NEU, ort) ? ORTSNAMEN_NEU[ort] : neuerSchluessel(ort);
}

/**
 * Reading and rebuilding the name renews all places in it at once. A name that cannot be read is
 * returned as it is.
 */
function neuerStreckenName(name: string): string {
  const strecke = leseStreckenName(name);
  return strecke ? streckenName(strecke.von, strecke.nach, strecke.ueber) : name;
}

/**
 * Only the part before the last `@` is a route; the rest is kept literally, so `Liestal-Olten
 * SCB@40` becomes `Liestal-Olten@40`. Without an `@`, or with nothing before it, the key stays.
 */
function neuerWehenSchluessel(schluessel: string): string {
  const stelle = schluessel.lastIndexOf("@");
  const strecke = stelle > 0 ? leseStreckenName(schluessel.slice(0, stelle)) : null;
  return strecke ? `${strecke.von}-${strecke.nach}${schluessel.slice(stelle)}` : schluessel;
}

/** Orte, an denen dem Spieler etwas gehört oder an die jemand will. */
function benenneBesitzUm(zustand: Spielzustand, neu: Umbenennung): void {
  // Two old names can lead to the same new one, so the list is cleared of duplicates after
  // renaming.
  const liste = (orte: readonly string[]) => ohneDoppelte(orte.map(neu));
  // Changes only the values. The keys of these maps are locomotives, not places, and must stay.
  const werte = <T, R>(karte: Record<string, T>, wandle: (wert: T) => R): Record<string, R> =>
    Object.fromEntries(Object.entries(karte).map(([schluessel, wert]) => [schluessel, wandle(wert)]));
  zustand.depots = liste(zustand.depots);
  zustand.lokDepots = werte(zustand.lokDepots, liste);
  zustand.lokAbgestellt = werte(zustand.lokAbgestellt, neu);
  if (zustand.startort) zustand.startort = neu(zustand.startort);
  if (zustand.kaufBahnhof) zustand.kaufBahnhof = neu(zustand.kaufBahnhof);
  // The entries of both lists are changed in place, so other references to them see the new names
  // too.
  for (const weg of [...(zustand.warenAuftraege ?? []), ...zustand.reisende]) {
    weg.von = neu(weg.von);
    weg.ziel = neu(weg.ziel);
  }
  if (zustand.reisendeHalt) zustand.reisendeHalt.bahnhof = neu(zustand.reisendeHalt.bahnhof);
}

function benenneBesuchteUm(zustand: Spielzustand, neu: Umbenennung): void {
  zustand.besuchteBahnhoefe = ohneDoppelte(zustand.besuchteBahnhoefe.map(neu));
  const { zugfuehrer } = zustand.personal;
  if (zugfuehrer.besucht) zugfuehrer.besucht = ohneDoppelte(zugfuehrer.besucht.map(neu));
}

/** Zählungen stehen unter kleingeschriebenen Namen; was zusammenfällt, zählt zusammen. */
function benenneBedienteUm(
  zustand: Spielzustand,
  namen: Iterable<readonly [alt: string, neu: string | (() => string)]>,
): void {
  const orte = Object.entries(zustand.bedienteBahnhoefe);
  if (orte.length === 0) return;
  // The keys are lowered to match the stored counts. If a name occurs twice, the later pair wins.
  const klein = new Map([...namen].map(([alt, neu]) => [alt.toLowerCase(), neu]));
  const bediente = new Map<string, number>();
  for (const [ort, zahl] of orte) {
    // A new name may be given as a function; it is called only for places that were really served.
    const heute = klein.get(ort);
    const neu = (typeof heute === "function" ? heute() : heute)?.toLowerCase() ?? ort;
    // With `aarau nord` at 2 and `aarau` at 3, both arrive at `aarau` and give 5. Plain assignment
    // would lose one of them.
    bediente.set(neu, (bediente.get(neu) ?? 0) + zahl);
  }
  zustand.bedienteBahnhoefe = Object.fromEntries(bediente);
}

export function benenneOrteNeu(zustand: Spielzustand): void {
  zustand.streckeName = neuerStreckenName(zustand.streckeName);
  if (zustand.aktuellerBahnhofName) zustand.aktuellerBahnhofName = neuerOrtsname(zustand.aktuellerBahnhofName);
  benenneBesuchteUm(zustand, neuerOrtsname);
  benenneBesitzUm(zustand, neuerOrtsname);
  // `ORTSNAMEN_NEU` comes last and so takes precedence, just as in `neuerOrtsname`.
  benenneBedienteUm(zustand, [...Object.entries(alteSchluessel), ...Object.entries(ORTSNAMEN_NEU)]);
  zustand.wehen = Object.fromEntries(
    Object.entries(zustand.wehen).map(([schluessel, wehe]) => [neuerWehenSchluessel(schluessel), wehe]),
  );
}

interface AlteStrecke {
  von: string;
  nach: string;
  ueber: string[];
}

const WEYERSBERG = "Weyersberg";

/** Wie `leseStreckenName`, kennt aber auch Halte, die es nicht mehr gibt, und lässt ihre Namen stehen. */
function leseAlteStrecke(name: string): AlteStrecke | null {
  const [orte, halte] = name.replace(/^Strecke /, "").split(" über ");
  const bekannt = (ort: string) => istBahnhof(ort) || entfernteHalte().has(ort) || ort === WEYERSBERG;
  // Place names may contain hyphens themselves, so each one is tried as the separator until both
  // sides are known. `Saint-Louis-Olten` fails at the first hyphen, with `Saint` and
  // `Louis-Olten`, and fits at the second.
  for (let strich = orte.indexOf("-"); strich >= 0; strich = orte.indexOf("-", strich + 1)) {
    const [von, nach] = [orte.slice(0, strich), orte.slice(strich + 1)];
    if (bekannt(von) && bekannt(nach)) return { von, nach, ueber: halte ? halte.split(", ") : [] };
  }
  return null;
}

/** Stellt den Zug an den Anfang einer Strecke, die er noch nicht gefahren ist. */
function stelleAnAnfang(zustand: Spielzustand, bahnhof: string): void {
  // The position on the route is not set here; the flag `streckeAnfangSetzen` records that this is
  // still to be done.
  zustand.aktuellerBahnhofName = bahnhof;
  zustand.zugStehtInBahnhof = true;
  zustand.streckeAnfangSetzen = true;
}

const UMGELEGTE_ORTE: ReadonlySet<string> = new Set(["Ohligs", "Haan", "Leichlingen"]);
const nachSolingen: Umbenennung = (ort) => (ort === WEYERSBERG ? "Solingen" : ort);

function fuehrtUeberOhligs({ von, nach, ueber }: AlteStrecke, freischaltungen: readonly string[]): boolean {
  // The old name alone decides, before any path is searched. For other routes it is enough that
  // one edge of the path touches a moved place; if no path is found, the route is left alone.
  if ([von, ...ueber, nach].includes(WEYERSBERG)) return true;
  const weg = findePfadUeber(von, nach, ueber, freischaltungen)?.weg ?? [];
  return weg.some(({ kante }) => UMGELEGTE_ORTE.has(kante.von) || UMGELEGTE_ORTE.has(kante.nach));
}

/** Die Linien um Solingen führen jetzt über Ohligs. */
export function stelleOhligsUm(zustand: Spielzustand): void {
  const strecke = leseAlteStrecke(zustand.streckeName);
  if (strecke && fuehrtUeberOhligs(strecke, zustand.freischaltungen)) {
    const von = nachSolingen(strecke.von);
    const nach = nachSolingen(strecke.nach);
    // The start depends on the direction of travel: driven backwards, Weyersberg–Olten starts in
    // Olten.
    const [anfang, ende] = zustand.streckeRichtungVorwaerts ? [von, nach] : [nach, von];
    if (zustand.zugStehtInBahnhof) {
      const hier = nachSolingen(bahnhofSchluesselVon(zustand.aktuellerBahnhofName));
      // The new route begins where the train stands and leads to the end it was heading for. If it
      // is already there, it leads back: standing in Olten at the end of Weyersberg–Olten gives
      // Olten–Solingen. As the name now begins with this place, the direction must be forwards.
      zustand.streckeName = streckenName(hier, hier === ende ? anfang : ende);
      zustand.streckeRichtungVorwaerts = true;
      stelleAnAnfang(zustand, hier);
    } else {
      // After renaming, an intermediate stop can coincide with one of the ends and must then drop
      // out.
      const ueber = strecke.ueber.map(nachSolingen).filter((ort) => ort !== von && ort !== nach);
      zustand.streckeName = streckenName(von, nach, ueber);
      stelleAnAnfang(zustand, anfang);
    }
  }
  // Stands outside the condition, because depots and orders may name the old place whatever route
  // the train is on.
  benenneBesitzUm(zustand, nachSolingen);
}

/** Schlüssel, unter denen je ein Vorrat des Halts gespeichert wurde. */
function lagerSchluesselVarianten(halt: string): string[] {
  // Keeps only a–z and digits, so the text must be lowercase already. For `Zürich` this gives
  // `zrich` directly, `zurich` after NFD has split off the accent, and `zuerich` from the
  // transcription.
  const nurZeichen = (text: string) => text.replace(/[^a-z0-9]/g, "");
  const klein = halt.toLowerCase();
  const umschrift = klein.replaceAll("ä", "ae").replaceAll("ö", "oe").replaceAll("ü", "ue");
  return [
    bahnhofsdateiSchluessel(halt),
    nurZeichen(klein),
    nurZeichen(klein.normalize("NFD")),
    nurZeichen(umschrift.normalize("NFD")),
  ];
}

/** Neues Streckenende für einen weggefallenen Halt: der Nachbar auf der dem anderen Ende abgewandten Seite. */
function ersatzEnde(halt: string, anderes: string, freischaltungen: readonly string[]): { ort: string; m: number } {
  const entfernt = entfernteHalte().get(halt);
  if (!entfernt) return { ort: halt, m: 0 };
  // The other end may have been dropped as well; its replacement is used so that a path can be
  // searched at all.
  const dorthin = entfernteHalte().get(anderes)?.ersatz ?? anderes;
  const [a, b] = entfernt.zwischen.map((ort) => findePfad(ort, dorthin, freischaltungen)?.laenge ?? 0);
  // The neighbour with the longer way to the other end lies on the far side. For Itingen–Olten
  // that is Liestal, so the route still covers the old stop. If both are equal, or no path is
  // found for either, the first neighbour is taken.
  const i = b > a ? 1 : 0;
  return { ort: entfernt.zwischen[i], m: entfernt.abstand_m[i] };
}

/** Halte, die es 1903 nicht gab oder die damals anders hießen. */
export function stelleHalteUm(zustand: Spielzustand): void {
  // The old name is kept because the field is overwritten next, and the search for the dropped
  // stop further down needs it.
  const vorher = zustand.aktuellerBahnhofName;
  zustand.aktuellerBahnhofName = neuerHaltName(vorher);
  benenneBesuchteUm(zustand, neuerHaltName);
  benenneBedienteUm(zustand, haltUmbenennung());
  const entfernte = entfernteHalte();
  for (const halt of entfernte.keys()) {
    // Happens before the early returns, so the stocks disappear even if the route itself is not
    // affected.
    for (const schluessel of lagerSchluesselVarianten(halt)) delete zustand.bahnhofLager[schluessel];
  }
  if (entfernte.size === 0) return;

  const strecke = leseAlteStrecke(zustand.streckeName);
  if (!strecke || ![strecke.von, strecke.nach, ...strecke.ueber].some((ort) => entfernte.has(ort))) return;
  // A train standing in a dropped stop gets a new route from the replacement to the other
  // neighbour. In all other cases the old route is extended and the train stays where it is on the
  // track.
  const hier = zustand.zugStehtInBahnhof ? entfernte.get(vorher) : undefined;
  if (hier) {
    const { ersatz, zwischen } = hier;
    zustand.streckeName = streckenName(ersatz, zwischen.find((ort) => ort !== ersatz) ?? ersatz);
    zustand.streckeRichtungVorwaerts = true;
    stelleAnAnfang(zustand, ersatz);
    return;
  }
  // Both ends are worked out from the old names before the route name is overwritten.
  const von = ersatzEnde(strecke.von, strecke.nach, zustand.freischaltungen);
  const nach = ersatzEnde(strecke.nach, strecke.von, zustand.freischaltungen);
  const ueber = strecke.ueber.map((ort) => entfernte.get(ort)?.ersatz ?? ort);
  zustand.streckeName = streckenName(
    von.ort,
    nach.ort,
    ueber.filter((ort) => ort !== von.ort && ort !== nach.ort),
  );
  // Positions count from the first end, so only its extension shifts them: 100 m after Itingen
  // become 5100 m after Liestal. An extension at the far end changes nothing here.
  zustand.streckePositionM += von.m;
}

/**
 * Both results of a relocation belong together: the player's unlocks and the part that came from
 * `gesellschaftsBau`. Without such a project there is nothing to take over for the second.
 */
function uebernimmFahrleitung(zustand: Spielzustand, { freischaltungen, fremd }: Umgelegtes): void {
  zustand.freischaltungen = freischaltungen;
  if (zustand.gesellschaftsBau) zustand.gesellschaftsBau.von = fremd;
}

/** Zählt die Masten auf dem Gleis, das die Züge nehmen. Die Antwort ist, was dort keinen Platz hat. */
export function zaehleMastenNeu(zustand: Spielzustand): Baurueckgabe[] {
  const umgelegt = legeMastenAufsKurzeGleis(zustand);
  uebernimmFahrleitung(zustand, umgelegt);
  return umgelegt.zurueck;
}

/** Bringt die Fahrleitung aus einem früheren Netz ins heutige. Die Antwort ist, was dort keinen Platz hat. */
export function legeMastenUm(zustand: Spielzustand, gleisumbau: unknown): Baurueckgabe[] {
  const nummer = umlegungsNummer(gleisumbau);
  // Without a number there is no relocation to make up for, so nothing changes and nothing is
  // returned.
  if (nummer === null) return [];
  const umgelegt = legeFahrleitungUm(zustand.freischaltungen, nummer, zustand.gesellschaftsBau?.von);
  uebernimmFahrleitung(zustand, umgelegt);
  return umgelegt.zurueck;
}

export function gibUeberzaehligeZurueck(zustand: Spielzustand, rueckgaben: readonly Baurueckgabe[]): void {
  const teile = gibInsDepot(zustand, rueckgaben);
  // The message appears only if parts really went back to the depot.
  if (teile) meldeSpieler(`Am heutigen Gleis ist nicht mehr für alle Masten Platz. Zurück bekommst du ${teile}.`);
}

/** Bringt den Zug aus einem früheren Netz ins heutige. */
export function stelleZugUm(zustand: Spielzustand, gleisumbau: unknown): void {
  const nummer = umlegungsNummer(gleisumbau);
  if (nummer !== null && zustand.streckeName) legeZugUm(zustand, nummer);
}

/** Gibt zurück, was sich nicht mehr bauen lässt, und nimmt in Betrieb, woran nichts mehr zu tun ist. */
export function schliesseFahrleitungenAb(zustand: Spielzustand): void {
  erstatteFahrleitungen(zustand);
  // Reads the unlocks again after the refund, so the order of the two steps matters.
  zustand.freischaltungen = schliesseFertigeAb(zustand.freischaltungen);
}

/** Auch heutige Spielstände nennen noch gestrichene Halte: Früher zog nicht alles mit um. */
export function verlasseGestricheneHalte(zustand: Spielzustand): void {
  const ersatzhalte = gestricheneHalte();
  // `hasOwn` keeps inherited object properties from being taken for a place; unknown names pass
  // through.
  const neu: Umbenennung = (ort) => (Object.hasOwn(ersatzhalte, ort) ? ersatzhalte[ort] : ort);
  zustand.aktuellerBahnhofName = neu(zustand.aktuellerBahnhofName);
  benenneBesuchteUm(zustand, neu);
  benenneBedienteUm(zustand, Object.entries(ersatzhalte));
  benenneBesitzUm(zustand, neu);
  zieheZumErsatz(zustand, neu);
}

function loeseLadungAuf(zustand: Spielzustand, bahnhof: string | undefined): number {
  let euro = 0;
  for (const { gut, menge, kaufpreis_je, schutt } of zustand.zugLadung) {
    // Rubble is not sold. Its amount goes back, counted in wagons, to what the matching building
    // order still has to remove. If no order has that name, the load lapses.
    if (gut === SCHUTT) {
      const auftrag = Object.values(zustand.bauauftraege ?? {}).find(({ name }) => name === schutt?.von);
      if (auftrag) auftrag.abfahren[SCHUTT] = (auftrag.abfahren[SCHUTT] ?? 0) + wagenAusStuecken(SCHUTT, menge);
      continue;
    }
    const erloes = bahnhof ? rechneErloes(zustand, bahnhof, gut, menge) : 0;
    // Without a station, or where the goods bring nothing, the purchase price is refunded: 10
    // pieces at 1.5 give 15.
    euro += erloes > 0 ? erloes : menge * kaufpreis_je;
  }
  // Rounds the sum to whole cents once at the end, not for each load.
  return Math.round(euro * 100) / 100;
}

function loeseBauwagenAuf(zustand: Spielzustand): void {
  for (const { art, masten = 0, trommeln = 0 } of zustand.bauwagen ?? []) {
    // The parts go to the starting place, whatever the wagon. Of the wagons themselves only `kran`
    // and `montage` are kept in the depot.
    legeBauteile(zustand, startortVon(zustand), { masten, trommeln });
    if (art === "kran" || art === "montage") zustand.bauwagenImDepot = [...(zustand.bauwagenImDepot ?? []), art];
  }
  delete zustand.bauwagen;
  delete zustand.zugReihe;
}

/** Früher fuhr jede Ware in ihrem eigenen Wagen. Die Ladung wird verkauft; die Antwort ist der Erlös. */
export function loeseEinzelwagenAuf(zustand: Spielzustand, bahnhof?: string): number {
  // Has to run before the load is emptied below, as it reads it. The returned proceeds do not
  // include the compensation, although both are credited.
  const erloes = loeseLadungAuf(zustand, bahnhof);
  zustand.spielerGeldEuro += erloes + EINZELWAGEN_AUSGLEICH_EURO;
  zustand.zugLadung = [];
  zustand.gueterwagen = [];
  loeseBauwagenAuf(zustand);
  // The starting wagons are added to those already in the depot, as copies, so that later changes
  // to one do not reach the shared template.
  zustand.gueterwagenImDepot = [
    ...zustand.gueterwagenImDepot,
    ...START_GUETERWAGEN_IM_DEPOT.map((wagen) => ({ ...wagen })),
  ];
  zustand.einzelwagen = EINZELWAGEN_MODELL;
  return erloes;
}
