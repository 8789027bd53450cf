// Werke eines Bahnhofs: aus gelieferten Rohstoffen wird mit der Zeit zusätzliches Erzeugnis,
// und der Lieferant bekommt darauf sofort Nachlass.

import { beiDatenwechsel, spieldaten } from "../daten/spieldaten.ts";
import type { Bahnhofsdatei, Verkaufsposten } from "../daten/wirtschaftsdaten.ts";
import type { Zeitpunkt } from "../grund/kalender.ts";
import { stueckKg } from "./mengen.ts";
import { abnahmeJetzt, kapazitaetJetzt, lagerMaxJetzt, nachschubJetzt, verkaufAngebotJetzt } from "./saisonwerte.ts";
import type { Bahnhofsvorrat } from "./vorrat.ts";
import { ladungVon } from "./waren.ts";

/** Ein Glied der Produktion an einem Bahnhof: dieser Rohstoff wird hier zu diesem Erzeugnis. */
interface Werkskette {
  erzeugnis: string;
  rohstoff: string;
  /** kg Erzeugnis je kg Rohstoff */
  ausbeute: number;
  koppel?: string;
}

interface Werkertrag {
  werk: Werkskette;
  /** Wagenladungen Erzeugnis, die diese Lieferung bringt */
  mehr: number;
  /** davon mit Nachlass, Wagenladungen */
  nachlass: number;
  /** Anteil der Lieferung, der an dieses Glied geht */
  teil: number;
}

type Datei = Bahnhofsdatei | null | undefined;

const regel = {
  abnahmeTage: () => spieldaten.werkregeln.werke.abnahme_tage ?? 3,
  wagenJeTag: () => spieldaten.werkregeln.werke.hoechstens_wagen_je_tag ?? 20,
  rabatt: () => spieldaten.werkregeln.werke.rabatt ?? 0.1,
  rabattHoechstens: () => spieldaten.werkregeln.werke.rabatt_hoechstens_rohstoffwert ?? 0.5,
  mehrleistung: () => spieldaten.werkregeln.werke.mehrleistung ?? 1,
};

const KEINE: readonly Werkskette[] = [];

interface Werkliste {
  alle: Werkskette[];
  jeRohstoff: Map<string, Werkskette[]>;
}

let werklisten = new WeakMap<object, Werkliste>();
beiDatenwechsel(() => {
  werklisten = new WeakMap();
});

function werklisteVon(datei: Datei): Werkliste | undefined {
  const gueter = datei?.gueter;
  if (!gueter) return undefined;
  let liste = werklisten.get(gueter);
  if (liste) return liste;
  liste = { alle: [], jeRohstoff: new Map() };
  for (const kette of spieldaten.kettenDaten.ketten) {
    if (!gueter.kaufen || !Object.hasOwn(gueter.kaufen, kette.erzeugnis)) continue;
    for (const { gut, ausbeute } of kette.rohstoffe) {
      if (!gueter.verkaufen || !Object.hasOwn(gueter.verkaufen, gut)) continue;
      const glied: Werkskette = { erzeugnis: kette.erzeugnis, rohstoff: gut, ausbeute };
      if (kette.koppel) glied.koppel = kette.koppel;
      liste.alle.push(glied);
      const gleiche = liste.jeRohstoff.get(gut);
      if (gleiche) gleiche.push(glied);
      else liste.jeRohstoff.set(gut, [glied]);
    }
  }
  werklisten.set(gueter, liste);
  return liste;
}

function werkskettenVon(datei: Datei): readonly Werkskette[] {
  return werklisteVon(datei)?.alle ?? KEINE;
}

function gliederVon(datei: Datei, rohstoff: string): readonly Werkskette[] {
  return werklisteVon(datei)?.jeRohstoff.get(rohstoff) ?? KEINE;
}

/** Alle Glieder desselben Arbeitsgangs. */
function koppelGruppe(datei: Datei, glied: Werkskette): readonly Werkskette[] {
  if (!glied.koppel) return [glied];
  return gliederVon(datei, glied.rohstoff).filter((g) => g.koppel === glied.koppel);
}

/** Ein gekoppelter Arbeitsgang zählt nur mit seinem ersten Glied. */
function istErstesDerGruppe(datei: Datei, glied: Werkskette): boolean {
  return !glied.koppel || gliederVon(datei, glied.rohstoff).find((g) => g.koppel === glied.koppel) === glied;
}

function wagenladungKg(gut: string): number {
  return ladungVon(gut).kg;
}

/** Rohstoff, der stündlich so viel Erzeugnis gäbe, wie der Bahnhof selbst nachfüllt. */
function rohstoffKgJeStunde(datei: Datei, glied: Werkskette, zeit: Zeitpunkt = Date.now()): number {
  const posten = datei?.gueter?.kaufen?.[glied.erzeugnis];
  if (!posten || !(glied.ausbeute > 0)) return 0;
  return (nachschubJetzt(posten, glied.erzeugnis, zeit) * wagenladungKg(glied.erzeugnis)) / glied.ausbeute;
}

function gliedBedarfKg(datei: Datei, glied: Werkskette, zeit: Zeitpunkt = Date.now()): number {
  let bedarf = 0;
  for (const g of koppelGruppe(datei, glied)) bedarf = Math.max(bedarf, rohstoffKgJeStunde(datei, g, zeit));
  return bedarf;
}

function rohstoffWagenJeStunde(datei: Datei, rohstoff: string, zeit: Zeitpunkt = Date.now()): number {
  let kg = 0;
  for (const glied of gliederVon(datei, rohstoff)) {
    if (istErstesDerGruppe(datei, glied)) kg += gliedBedarfKg(datei, glied, zeit);
  }
  return kg / wagenladungKg(rohstoff);
}

/** Drosselt die Werke, damit sie von einem Rohstoff nicht mehr als die erlaubten Wagen am Tag verarbeiten. */
function werkDrossel(datei: Datei, rohstoff: string, zeit: Zeitpunkt = Date.now()): number {
  const wagen = rohstoffWagenJeStunde(datei, rohstoff, zeit);
  return wagen > 0 ? Math.min(1, regel.wagenJeTag() / 24 / wagen) : 1;
}

function gliedLeistungKg(datei: Datei, glied: Werkskette, zeit: Zeitpunkt = Date.now()): number {
  return gliedBedarfKg(datei, glied, zeit) * werkDrossel(datei, glied.rohstoff, zeit);
}

/** Wagenladungen des Rohstoffs, die die Werke stündlich verarbeiten. */
export function werkAbnahmeJeStunde(datei: Datei, rohstoff: string, zeit: Zeitpunkt = Date.now()): number {
  const wagen = rohstoffWagenJeStunde(datei, rohstoff, zeit);
  return Math.min(wagen, regel.wagenJeTag() / 24);
}

export function verkaufKapazitaetMitWerk(
  datei: Datei,
  rohstoff: string,
  posten: Verkaufsposten,
  zeit: Zeitpunkt = Date.now(),
): number {
  const ohneWerk = kapazitaetJetzt(posten, rohstoff, zeit);
  const bedarf = werkAbnahmeJeStunde(datei, rohstoff, zeit) * 24 * regel.abnahmeTage();
  return bedarf > 0 ? Math.max(ohneWerk, Math.round(bedarf)) : ohneWerk;
}

export function verkaufAbnahmeMitWerk(
  datei: Datei,
  rohstoff: string,
  posten: Verkaufsposten,
  zeit: Zeitpunkt = Date.now(),
): number {
  return Math.max(abnahmeJetzt(posten, rohstoff, zeit), werkAbnahmeJeStunde(datei, rohstoff, zeit));
}

export function verkaufAngebotMitWerk(
  datei: Datei,
  posten: Verkaufsposten,
  rohstoff: string,
  zeit: Zeitpunkt = Date.now(),
): Verkaufsposten {
  return {
    ...verkaufAngebotJetzt(posten, rohstoff, zeit),
    kapazitaet_max: verkaufKapazitaetMitWerk(datei, rohstoff, posten, zeit),
    abnahme_pro_stunde: verkaufAbnahmeMitWerk(datei, rohstoff, posten, zeit),
  };
}

/** Anteil je Glied: Arbeitsgänge teilen die Lieferung nach ihrer Leistung, stillstehende zu gleichen Teilen. */
function teileLieferung(datei: Datei, glieder: readonly Werkskette[], zeit: Zeitpunkt): number[] {
  const gruppenname = (glied: Werkskette) => (glied.koppel ? "k:" + glied.koppel : "e:" + glied.erzeugnis);
  const leistungen = new Map<string, number>();
  for (const glied of glieder) {
    const name = gruppenname(glied);
    leistungen.set(name, Math.max(leistungen.get(name) ?? 0, gliedLeistungKg(datei, glied, zeit)));
  }
  let summe = 0;
  for (const leistung of leistungen.values()) summe += leistung;
  return glieder.map((glied) => (summe > 0 ? leistungen.get(gruppenname(glied))! / summe : 1 / leistungen.size));
}

/** Was eine Lieferung bringt, je Glied; leer, wenn hier niemand den Rohstoff verarbeitet. */
export function werkErtrag(datei: Datei, rohstoff: string, kg: number, zeit: Zeitpunkt = Date.now()): Werkertrag[] {
  const glieder = gliederVon(datei, rohstoff);
  if (glieder.length === 0 || !(kg > 0)) return [];
  const teile = teileLieferung(datei, glieder, zeit);

  const abnahme = datei!.gueter!.verkaufen![rohstoff];
  const preis = abnahme.preis_voll ?? abnahme.preis_pro_waggon;
  const rohstoffwert = preis > 0 ? (kg * preis) / wagenladungKg(rohstoff) : 0;
  let nachlasswert = 0;
  const ertrag = glieder.map((werk, i): Werkertrag => {
    const mehr = (kg * teile[i] * werk.ausbeute) / wagenladungKg(werk.erzeugnis);
    nachlasswert += mehr * (datei!.gueter!.kaufen![werk.erzeugnis].preis_pro_waggon ?? 0) * regel.rabatt();
    return { werk, mehr, nachlass: mehr, teil: teile[i] };
  });
  // Aus billigem Rohstoff kann teures Erzeugnis werden; der Nachlass darf die Lieferung nicht übertreffen.
  if (rohstoffwert > 0 && nachlasswert > 0) {
    const kappe = Math.min(1, (rohstoffwert * regel.rabattHoechstens()) / nachlasswert);
    for (const eintrag of ertrag) eintrag.nachlass = eintrag.mehr * kappe;
  }
  return ertrag;
}

/** Nach jedem Verkauf an den Bahnhof: ist die Ware hier Rohstoff, geht sie ans Werk. */
export function werkBeliefern(
  vorrat: Bahnhofsvorrat,
  datei: Datei,
  rohstoff: string,
  stuecke: number,
  zeit: Zeitpunkt = Date.now(),
): void {
  const kg = stuecke * stueckKg(rohstoff);
  const ertrag = werkErtrag(datei, rohstoff, kg, zeit);
  if (ertrag.length === 0) return;
  vorrat.werkVorrat ??= {};
  vorrat.werkVorrat[rohstoff] = (vorrat.werkVorrat[rohstoff] ?? 0) + kg;
  vorrat.rabatt ??= {};
  for (const { werk, nachlass } of ertrag) {
    const dazu = (nachlass * wagenladungKg(werk.erzeugnis)) / stueckKg(werk.erzeugnis);
    vorrat.rabatt[werk.erzeugnis] = (vorrat.rabatt[werk.erzeugnis] ?? 0) + dazu;
  }
}

/** Stücke, die noch mit Nachlass zu haben sind. */
export function rabattMenge(vorrat: Bahnhofsvorrat, erzeugnis: string): number {
  const menge = vorrat.rabatt?.[erzeugnis] ?? 0;
  return menge > 1e-9 ? menge : 0;
}

export function rabattPreis(
  vorrat: Bahnhofsvorrat,
  erzeugnis: string,
  stuecke: number,
  preisJe: number,
): { summe: number; mitRabatt: number } {
  const mitRabatt = Math.max(0, Math.min(stuecke, rabattMenge(vorrat, erzeugnis)));
  return { summe: stuecke * preisJe - mitRabatt * preisJe * regel.rabatt(), mitRabatt };
}

/** So viele ganze Stücke gibt es mit Nachlass für dieses Geld. */
export function kaufbarMitGeld(vorrat: Bahnhofsvorrat, erzeugnis: string, geld: number, preisJe: number): number {
  if (!(preisJe > 0)) return Number.POSITIVE_INFINITY;
  const billig = rabattMenge(vorrat, erzeugnis);
  const nurBillige = geld / (preisJe * (1 - regel.rabatt()));
  const stuecke = nurBillige <= billig ? nurBillige : geld / preisJe + billig * regel.rabatt();
  const ganze = Math.max(0, Math.floor(stuecke + 1e-9));
  // Die Toleranz darf kein Stück versprechen, für das am Ende ein Bruchteil fehlt.
  return ganze > 0 && rabattPreis(vorrat, erzeugnis, ganze, preisJe).summe > geld ? ganze - 1 : ganze;
}

/** Rohstoff, der das Lager des Erzeugnisses bis zur Grenze füllen würde. */
function platzKg(vorrat: Bahnhofsvorrat, datei: Datei, glied: Werkskette, zeit: Zeitpunkt): number {
  const gut = glied.erzeugnis;
  const grenze = Math.max(1, lagerMaxJetzt(datei!.gueter!.kaufen![gut], gut, zeit));
  const frei = Math.max(0, grenze - vorrat.kaufen[gut] - (vorrat.zusatz?.[gut] ?? 0));
  return (frei * wagenladungKg(gut)) / glied.ausbeute;
}

/** Rohstoff, der das leere Lager zur Hälfte füllen würde */
function halbesLagerKg(datei: Datei, glied: Werkskette, zeit: Zeitpunkt): number {
  return platzKg({ kaufen: { [glied.erzeugnis]: 0 }, verkaufen: {} }, datei, glied, zeit) / 2;
}

/** Erzeugnisse, deren Lager zu voll ist für das, was eine Wagenladung Rohstoff gibt: darauf wartet das Werk. */
export function werkWartetAuf(
  vorrat: Bahnhofsvorrat,
  datei: Datei,
  rohstoff: string,
  erzeugnis: string,
  zeit: Zeitpunkt = Date.now(),
): string[] {
  const glieder = gliederVon(datei, rohstoff);
  const glied = glieder.find((g) => g.erzeugnis === erzeugnis);
  if (!glied) return [];
  const lieferungKg = wagenladungKg(rohstoff) * teileLieferung(datei, glieder, zeit)[glieder.indexOf(glied)];
  return koppelGruppe(datei, glied)
    .filter((g) => vorrat.kaufen[g.erzeugnis] !== undefined)
    .filter((g) => platzKg(vorrat, datei, g, zeit) < Math.min(lieferungKg, halbesLagerKg(datei, g, zeit)))
    .map((g) => g.erzeugnis);
}

/** Lässt die Werke so viele Stunden arbeiten. */
export function werkSchritt(vorrat: Bahnhofsvorrat, datei: Datei, stunden: number, zeit: Zeitpunkt = Date.now()): void {
  const lager = vorrat.werkVorrat;
  if (!lager || !(stunden > 0)) return;
  for (const glied of werkskettenVon(datei)) {
    const da = lager[glied.rohstoff] ?? 0;
    if (!(da > 0) || !istErstesDerGruppe(datei, glied)) continue;
    const gruppe = koppelGruppe(datei, glied).filter((g) => vorrat.kaufen[g.erzeugnis] !== undefined);
    if (gruppe.length === 0) continue;
    let kg = Math.min(da, gliedLeistungKg(datei, glied, zeit) * regel.mehrleistung() * stunden);
    for (const g of gruppe) kg = Math.min(kg, platzKg(vorrat, datei, g, zeit));
    if (!(kg > 0)) continue;
    lager[glied.rohstoff] = da - kg;
    vorrat.zusatz ??= {};
    for (const g of gruppe) {
      const dazu = (kg * g.ausbeute) / wagenladungKg(g.erzeugnis);
      vorrat.zusatz[g.erzeugnis] = (vorrat.zusatz[g.erzeugnis] ?? 0) + dazu;
    }
  }
  for (const gut of Object.keys(lager)) if (lager[gut] <= 1e-6) delete lager[gut];
}

/** Stunden, für die der gelieferte Rohstoff noch reicht. */
export function werkVorratStunden(
  vorrat: Bahnhofsvorrat,
  datei: Datei,
  rohstoff: string,
  zeit: Zeitpunkt = Date.now(),
): number {
  const kg = vorrat.werkVorrat?.[rohstoff] ?? 0;
  const jeStunde = werkAbnahmeJeStunde(datei, rohstoff, zeit) * wagenladungKg(rohstoff) * regel.mehrleistung();
  return kg > 0 && jeStunde > 0 ? kg / jeStunde : 0;
}

export interface Kettenertrag {
  /** Wagenladungen Erzeugnis aus einer Wagenladung Rohstoff */
  wagen: number;
  nachlass: number;
  /** unendlich, wenn das Werk gerade ruht */
  stunden: number;
}

export interface Kettenuebersicht {
  rohstoff: Record<string, (Kettenertrag & { erzeugnis: string })[]>;
  erzeugnis: Record<string, (Kettenertrag & { rohstoff: string })[]>;
}

/** Was je eine Wagenladung der Rohstoffe hier bringt, nach Rohstoff und nach Erzeugnis. */
export function kettenUebersicht(datei: Datei, zeit: Zeitpunkt = Date.now()): Kettenuebersicht {
  const uebersicht: Kettenuebersicht = { rohstoff: {}, erzeugnis: {} };
  for (const rohstoff of new Set(werkskettenVon(datei).map((glied) => glied.rohstoff))) {
    const kg = wagenladungKg(rohstoff);
    for (const { werk, mehr, nachlass, teil } of werkErtrag(datei, rohstoff, kg, zeit)) {
      const jeStunde = gliedLeistungKg(datei, werk, zeit) * regel.mehrleistung();
      const ertrag = {
        wagen: mehr,
        nachlass,
        stunden: jeStunde > 0 ? (kg * teil) / jeStunde : Number.POSITIVE_INFINITY,
      };
      (uebersicht.rohstoff[rohstoff] ??= []).push({ erzeugnis: werk.erzeugnis, ...ertrag });
      (uebersicht.erzeugnis[werk.erzeugnis] ??= []).push({ rohstoff, ...ertrag });
    }
  }
  return uebersicht;
}
