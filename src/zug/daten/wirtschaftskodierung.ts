// Dichte Form der Wirtschaftsdaten und ihr Entfalten. Jeder Bahnhof wird erst ausgepackt, wenn jemand nach ihm fragt;
// was aus Preis ab Werk und Ortsgröße folgt, steht nicht in der Datei.

import { nummernVon, spaeterWert, spaeteWerte } from "../grund/spaeteWerte.ts";
import { type Zahlentext, Zahlenzeilen } from "../grund/zahlenzeilen.ts";
import type { Einwohnerdaten } from "../netz/orte.ts";
import { lokkohleJeKgEuro, preisAbWerkEuro } from "../waren/preise.ts";
import { FRANKEN_AB_WERK } from "../waren/preistabelle.ts";
import { fernwege } from "./fernwege.ts";
import type { Netzbahnhof } from "./netzdaten.ts";
import type {
  Auftragsziel,
  AuftragszieleDatei,
  Auftragszielliste,
  Ausflugsziel,
  Bahnhofsdatei,
  Bahnhofsgueter,
  Betrieb,
  Fernanschluss,
  Kaufposten,
  KettenDatei,
  Lokalziel,
  Reisendendaten,
  Saisonfenster,
  Verkaufsposten,
  Werkregeln,
  ZieleDatei,
} from "./wirtschaftsdaten.ts";

export interface Saisonangabe {
  fenster?: Saisonfenster;
  monate?: number[];
}

/** Art eines Betriebs: Name, Erzeugnisse und Rohstoffe als Nummern der Güterliste. */
export type Betriebsart = [name: string, macht: number[], braucht: number[]];

/** Nummer der Betriebsart, Firma, und 1, wenn er nur für den Ort arbeitet. */
export type Betriebszeile = number | [art: number, firma: string, fuerDenOrt?: 1];

/** Alle Listen laufen gleich mit `orte`; Texte haben je Ort eine Zeile (`Zahlenzeilen`). */
export interface DichteWirtschaft {
  orte: string[];
  /** Kennungen der Orte, die sonst wie ein anderer hießen */
  kennungen: Record<string, string>;
  einwohner: number[];
  /** Frachtweg der Kohle zum Bahnhof, km */
  kohleKm: number[];
  gueter: string[];
  arten: Betriebsart[];
  /** je Gut Nummer, Aufschlag in Promille des Handelswerts, Größe des Angebots (1 bis 6) */
  kaufen: Zahlentext;
  /** je Gut Nummer und Aufschlag in Promille des Handelswerts */
  verkaufen: Zahlentext;
  /** nur Orte, die welche haben */
  betriebe: [ort: number, zeilen: Betriebszeile[]][];
  saison: { kaufen: Record<string, Saisonangabe>; verkaufen: Record<string, Saisonangabe> };
  verbindungen: Record<string, string[]>;
  ketten: KettenDatei;
  regeln: Werkregeln;
}

export interface DichteAuftragsziele {
  /** je Bahnhof und Gut seines Angebots: Zahl der nahen und aller Ziele, dann Ortsnummer und km jedes Ziels */
  ziele: Zahlentext;
}

export interface DichteReisende {
  /** je Bahnhof Ortsnummer, km mal 10, Rate mal 100 */
  ziele: Zahlentext;
  /** Ortsnummern der Knoten des Fernnetzes */
  knoten: number[];
  /** Kante: Knoten, Knoten, km mal 10, Tarifkilometer mal 10 */
  kanten: number[][];
  /** je Bahnhof Knoten, km mal 10, Tarifkilometer mal 10 */
  anschluss: Zahlentext;
  fern: number[];
  endziel: number[];
  leute: number[];
  /** Name, Ortsnummer, Dauer, Ortsnummern und Raten mal 100 */
  ausflug: [name: string, ort: number, bleibt: string, raten: number[]][];
}

/** Die Wirtschaft mit aufgeschlagenen Texten. */
interface Wirtschaft extends Omit<DichteWirtschaft, "kaufen" | "verkaufen" | "betriebe"> {
  kaufen: Zahlenzeilen;
  verkaufen: Zahlenzeilen;
  betriebe: ReadonlyMap<number, readonly Betriebszeile[]>;
}

export function oeffneWirtschaft(daten: DichteWirtschaft): Wirtschaft {
  return {
    ...daten,
    kaufen: new Zahlenzeilen(daten.kaufen),
    verkaufen: new Zahlenzeilen(daten.verkaufen),
    betriebe: new Map(daten.betriebe),
  };
}

/** Ab dieser Entfernung fährt man wie im Fernverkehr. */
export const NAHVERKEHR_KM = 60;

const WASSER_EURO_JE_LITER = 0.0008;
const NACHSCHUB_JE_STUNDE = 0.00917;
const PREIS_VOLL_ANTEIL = 0.978;
const LAGER_JE_GROESSE = [20, 20, 26, 32, 45, 61];
const NACHSCHUB_JE_GROESSE = [1, 1.6, 2.5, 4, 6, 9];
/** Güter, die billiger sind (Franken je 100 kg), gehen in ganzen Zügen. */
const MASSENGUT_UNTER_FRANKEN = 3;
const MINDESTENS_WAGEN = 20;
const HOECHSTENS_WAGEN = 400;
const EINWOHNER_JE_WAGEN = 4000;
const EINWOHNER_JE_KOHLENWAGEN = 400;
const ERHOLUNG_STUNDEN = 480;

/** Wer erzeugt, was kein Betrieb der Liste macht. */
const LANDBETRIEBE: readonly (readonly [name: string, gueter: string, braucht: string])[] = [
  ["Wald", "Holz Wild Gerbrinde Christbäume Harz", "Werkzeuge"],
  ["Weinberge", "Wein Tafeltrauben", "Fassdauben"],
  [
    "Gärten",
    "Obst Gemüse Frühgemüse Spargel Zitrusfrüchte Marroni Nüsse Schnittblumen Blumenzwiebeln Olivenöl",
    "Dünger",
  ],
  ["Fischer", "Fisch Seefisch Hering", ""],
  ["Torfstich", "Torf", ""],
  [
    "Gruben und Brüche",
    "Kohle Braunkohle Eisenerz Zinkerz Ton Sand Kreide Kalk Granit Pflastersteine Sandstein Schiefer",
    "Holz",
  ],
];

function landbetriebe(gueter: readonly string[]): Betrieb[] {
  const rest = new Set(gueter);
  const betriebe: Betrieb[] = [];
  for (const [name, liste, braucht] of LANDBETRIEBE) {
    const macht = liste.split(" ").filter((gut) => rest.delete(gut));
    if (macht.length) betriebe.push({ name, macht, braucht: braucht ? [braucht] : [] });
  }
  if (rest.size) betriebe.push({ name: "Höfe", macht: [...rest], braucht: ["Dünger"] });
  return betriebe;
}

/** Name einer Datei aus dem Namen des Bahnhofs: "Illingen (Bz. Trier)" wird "illingen-bz-trier". */
function bahnhofskennung(name: string): string {
  return name
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "")
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, "-")
    .replace(/^-|-$/g, "");
}

/** Ohne Vorbild legt der Browser sie gleich als Tabelle an, statt für jede Reihenfolge der Güter eine eigene Form zu bauen. */
const leereKarte = <T>(): Record<string, T> => Object.create(null);

/** Packt Güter und Betriebe beim ersten Zugriff aus. */
class GepackterBahnhof implements Bahnhofsdatei {
  readonly name: string;
  readonly netz: string;
  readonly verbindungen?: { strecke: string }[];
  readonly #daten: Wirtschaft;
  readonly #nummer: number;
  readonly #ort: Netzbahnhof;
  #gueter: Bahnhofsgueter | undefined;
  #betriebe: Betrieb[] | undefined;

  constructor(daten: Wirtschaft, nummer: number, ort: Netzbahnhof) {
    // Der Schlüssel ist eindeutig; über den Anzeigenamen fände man bei „Essen“ auch Bad Essen.
    const schluessel = daten.orte[nummer]!;
    this.#daten = daten;
    this.#nummer = nummer;
    this.#ort = ort;
    this.name = schluessel;
    this.netz = schluessel;
    const strecken = daten.verbindungen[schluessel];
    if (strecken) this.verbindungen = strecken.map((strecke) => ({ strecke }));
  }

  get beschreibung(): string {
    return `${this.name} - ${this.#ort.region ?? ""}`;
  }

  get lage(): { laenge: number; breite: number } | undefined {
    return this.#ort.lage;
  }

  get preise(): { kohle_pro_kg: number; wasser_pro_liter: number } {
    const kohle = lokkohleJeKgEuro(this.#daten.kohleKm[this.#nummer]!);
    return { kohle_pro_kg: Math.round(kohle * 10000) / 10000, wasser_pro_liter: WASSER_EURO_JE_LITER };
  }

  get gueter(): Bahnhofsgueter {
    return (this.#gueter ??= this.#packeGueterAus());
  }

  get betriebe(): Betrieb[] {
    return (this.#betriebe ??= this.#packeBetriebeAus());
  }

  #packeGueterAus(): Bahnhofsgueter {
    const kaufen = spaeterWert(() => this.#packeAngebotAus());
    const verkaufen = spaeterWert(() => this.#packeNachfrageAus());
    // Wer nach dem Angebot fragt, braucht selten auch die zehnmal so lange Nachfrage.
    return {
      get kaufen() {
        return kaufen();
      },
      get verkaufen() {
        return verkaufen();
      },
    };
  }

  #packeAngebotAus(): Bahnhofsgueter["kaufen"] {
    const { gueter, kaufen, saison } = this.#daten;
    const angebot = kaufen.lies(this.#nummer);
    const posten = leereKarte<Kaufposten>();
    for (let i = 0; i < angebot.length; i += 3) {
      const gut = gueter[angebot[i]!]!;
      const groesse = angebot[i + 2]! - 1;
      const masse = FRANKEN_AB_WERK[gut]! < MASSENGUT_UNTER_FRANKEN;
      posten[gut] = {
        preis_pro_waggon: preisMitPromille(gut, angebot[i + 1]!),
        lager_max: LAGER_JE_GROESSE[groesse]! * (masse ? 3 : 1),
        nachschub_pro_stunde: NACHSCHUB_JE_STUNDE * NACHSCHUB_JE_GROESSE[groesse]! * (masse ? 6 : 1),
        ...saison.kaufen[gut],
      };
    }
    return posten;
  }

  #packeNachfrageAus(): Bahnhofsgueter["verkaufen"] {
    const { gueter, kaufen, verkaufen, einwohner, saison } = this.#daten;
    const angebot = kaufen.lies(this.#nummer);
    const imAngebot = new Set<number>();
    for (let i = 0; i < angebot.length; i += 3) imAngebot.add(angebot[i]!);
    const nachfrage = verkaufen.lies(this.#nummer);
    const posten = leereKarte<Verkaufsposten>();
    for (let i = 0; i < nachfrage.length; i += 2) {
      if (imAngebot.has(nachfrage[i]!)) continue;
      const gut = gueter[nachfrage[i]!]!;
      const preis = preisMitPromille(gut, nachfrage[i + 1]!);
      const wagen = einwohner[this.#nummer]! / (gut === "Kohle" ? EINWOHNER_JE_KOHLENWAGEN : EINWOHNER_JE_WAGEN);
      const kapazitaet = Math.min(HOECHSTENS_WAGEN, Math.max(MINDESTENS_WAGEN, Math.round(wagen)));
      const eintrag: Verkaufsposten = {
        preis_pro_waggon: preis,
        preis_voll: Math.round(preis - (preis - preisAbWerkEuro(gut) + handelswertEuro(gut)) * (1 - PREIS_VOLL_ANTEIL)),
        kapazitaet_max: kapazitaet,
        abnahme_pro_stunde: kapazitaet / ERHOLUNG_STUNDEN,
      };
      posten[gut] = saison.verkaufen[gut] ? { ...eintrag, ...saison.verkaufen[gut] } : eintrag;
    }
    return posten;
  }

  #packeBetriebeAus(): Betrieb[] {
    const { gueter, arten, betriebe } = this.#daten;
    const namen = (nummern: readonly number[]) => nummern.map((nummer) => gueter[nummer]!);
    const ergebnis = (betriebe.get(this.#nummer) ?? []).map((zeile): Betrieb => {
      const [art, firma, fuerDenOrt] = typeof zeile === "number" ? [zeile, ""] : zeile;
      const [name, macht, braucht] = arten[art]!;
      const betrieb: Betrieb = { name: firma || name, macht: namen(macht), braucht: namen(braucht) };
      if (firma) betrieb.art = name;
      if (fuerDenOrt) betrieb.fuerDenOrt = true;
      return betrieb;
    });
    const gemacht = new Set(ergebnis.flatMap((betrieb) => (betrieb.fuerDenOrt ? [] : betrieb.macht)));
    const { kaufen, verkaufen } = this.gueter;
    const land = landbetriebe(Object.keys(kaufen).filter((gut) => !gemacht.has(gut)));
    // Was der Ort weder abnimmt noch selbst hat, soll ihm auch niemand bringen wollen.
    return [...ergebnis, ...land].map((betrieb) => ({
      ...betrieb,
      braucht: betrieb.braucht.filter((gut) => gut in verkaufen || gut in kaufen),
    }));
  }
}

/** Teurere Wagenladungen bringen keine größere Spanne: Sonst zahlte ein Wagen Seide mehr als jeder Weg und jede Last. */
export const HANDELSWERT_HOECHSTENS_EURO = 40_000;

/** Der Teil des Warenwerts, von dem Aufschläge und Abschläge gerechnet werden. */
export const handelswertEuro = (gut: string) => Math.min(HANDELSWERT_HOECHSTENS_EURO, preisAbWerkEuro(gut));

export function preisMitPromille(gut: string, promille: number): number {
  return Math.round(preisAbWerkEuro(gut) + (handelswertEuro(gut) * promille) / 1000);
}

type Netzorte = Readonly<Record<string, Netzbahnhof>>;

/** Kennungen, die `bahnhofskennung` nicht allein ergibt. Gesucht wird ohne Bindestriche, auch so sind sie verschieden. */
export function besondereKennungen(orte: readonly string[]): Record<string, string> {
  const besondere: Record<string, string> = {};
  const vergeben = new Set<string>();
  for (const schluessel of orte) {
    const stamm = bahnhofskennung(schluessel);
    let kennung = stamm;
    for (let n = 2; vergeben.has(kennung.replaceAll("-", "")); n++) kennung = `${stamm}-${n}`;
    vergeben.add(kennung.replaceAll("-", ""));
    if (kennung !== stamm) besondere[schluessel] = kennung;
  }
  return besondere;
}

type Bahnhofsdateien = Record<string, Bahnhofsdatei>;
interface GepackteDatei {
  readonly datei: Bahnhofsdatei;
  readonly pfad: () => string;
}

type Dateisuche = (schluessel: string) => GepackteDatei | undefined;

const suchen = new WeakMap<Bahnhofsdateien, Dateisuche>();

/** Der kurze Weg zu einer gepackten Datei: ohne ihn müssten alle ausgepackt werden, um eine zu finden. */
export const findeGepackteDatei = (dateien: Bahnhofsdateien, schluessel: string) => suchen.get(dateien)?.(schluessel);

export function entfalteBahnhofsdateien(daten: Wirtschaft, orte: Netzorte): Bahnhofsdateien {
  const pfad = (schluessel: string) =>
    `../../../data/stations/${daten.kennungen[schluessel] ?? bahnhofskennung(schluessel)}.json`;
  const fertig = new Map<number, GepackteDatei>();
  const hole = (nummer: number) => {
    let eintrag = fertig.get(nummer);
    if (!eintrag) {
      const schluessel = daten.orte[nummer]!;
      const datei = new GepackterBahnhof(daten, nummer, orte[schluessel]!);
      eintrag = { datei, pfad: spaeterWert(() => pfad(schluessel)) };
      fertig.set(nummer, eintrag);
    }
    return eintrag;
  };
  const dateien = spaeteWerte(
    () => daten.orte.map(pfad),
    (nummer) => hole(nummer).datei,
  );
  suchen.set(dateien, (schluessel) => {
    const nummer = nummernVon(daten.orte).get(schluessel);
    return nummer === undefined ? undefined : hole(nummer);
  });
  return dateien;
}

export function entfalteEinwohner(daten: Wirtschaft, orte: Netzorte): Einwohnerdaten {
  const ergebnis: Einwohnerdaten = { schweiz: {}, uebrige: {} };
  for (const [nummer, schluessel] of daten.orte.entries()) {
    const ort = daten.einwohner[nummer]!;
    for (const name of [schluessel, orte[schluessel]?.quelle]) {
      if (!name) continue;
      if (orte[schluessel]?.land === "CH") ergebnis.schweiz[name] = ort;
      else ergebnis.uebrige[name] = { ort };
    }
  }
  return ergebnis;
}

/** Nahe und ferne Abnehmer eines Guts, zu lesen erst, wenn es am Tag einen Auftrag hat: das gilt für eines von fünf. */
class GepackteAbnehmer implements Auftragszielliste {
  constructor(
    private readonly orte: readonly string[],
    private readonly zahlen: ArrayLike<number>,
    private readonly anfang: number,
    private readonly mitte: number,
    private readonly ende: number,
  ) {}

  get n(): Auftragsziel[] {
    return this.lies(this.anfang, this.mitte);
  }

  get f(): Auftragsziel[] {
    return this.lies(this.mitte, this.ende);
  }

  private lies(von: number, bis: number): Auftragsziel[] {
    const ziele: Auftragsziel[] = [];
    for (let i = von; i < bis; i += 2) ziele.push([this.orte[this.zahlen[i]!]!, this.zahlen[i + 1]!]);
    return ziele;
  }
}

export function entfalteAuftragsziele(daten: DichteAuftragsziele, wirtschaft: Wirtschaft): AuftragszieleDatei {
  const zeilen = new Zahlenzeilen(daten.ziele);
  return spaeteWerte(
    () => wirtschaft.orte,
    (nummer) => {
      const gueter = leereKarte<Auftragszielliste>();
      const angebot = wirtschaft.kaufen.lies(nummer);
      const zahlen = zeilen.lies(nummer);
      let stelle = 0;
      for (let i = 0; i < angebot.length; i += 3) {
        const [nahe, alle] = [zahlen[stelle]!, zahlen[stelle + 1]!];
        const anfang = stelle + 2;
        stelle = anfang + 2 * alle;
        if (alle === 0) continue;
        const mitte = anfang + 2 * Math.min(nahe, alle);
        const gut = wirtschaft.gueter[angebot[i]!]!;
        gueter[gut] = new GepackteAbnehmer(wirtschaft.orte, zahlen, anfang, mitte, stelle);
      }
      return gueter;
    },
  );
}

function entfalteZiele(daten: DichteReisende, schluessel: readonly string[]): ZieleDatei {
  const zeilen = new Zahlenzeilen(daten.ziele);
  return spaeteWerte(
    () => schluessel,
    (nummer) => {
      const liste: Lokalziel[] = [];
      const zahlen = zeilen.lies(nummer);
      for (let i = 0; i < zahlen.length; i += 3) {
        const km = zahlen[i + 1]! / 10;
        liste.push([schluessel[zahlen[i]!]!, km, zahlen[i + 2]! / 100, km > NAHVERKEHR_KM]);
      }
      return liste;
    },
  );
}

function entfalteAnschluesse(daten: DichteReisende, schluessel: readonly string[]): Record<string, Fernanschluss[]> {
  const zeilen = new Zahlenzeilen(daten.anschluss);
  return spaeteWerte(
    () => schluessel,
    (nummer) => {
      const liste: Fernanschluss[] = [];
      const zahlen = zeilen.lies(nummer);
      for (let i = 0; i < zahlen.length; i += 3) liste.push([zahlen[i]!, zahlen[i + 1]! / 10, zahlen[i + 2]! / 10]);
      return liste;
    },
  );
}

function entfalteAusfluege(daten: DichteReisende, schluessel: readonly string[]): Record<string, Ausflugsziel> {
  const ergebnis: Record<string, Ausflugsziel> = {};
  for (const [name, ort, bleibt, raten] of daten.ausflug) {
    const rate: Record<string, number> = {};
    for (let i = 0; i < raten.length; i += 2) rate[schluessel[raten[i]!]!] = raten[i + 1]! / 100;
    const summe = Object.values(rate).reduce((a, b) => a + b, 0);
    // Wer als Ausflügler kam, fährt auch wieder dorthin heim.
    const heim = Object.fromEntries(Object.entries(rate).map(([von, wert]) => [von, wert / summe]));
    ergebnis[name] = { bahnhof: schluessel[ort]!, rate, heim, bleibt };
  }
  return ergebnis;
}

const MINUTEN_JE_GRAD = 4;
const OHNE_LAGE_LAENGE = 8;

export function entfalteReisende(daten: DichteReisende, wirtschaft: Wirtschaft, orte: Netzorte): Reisendendaten {
  const schluessel = wirtschaft.orte;
  const ausfluege = spaeterWert(() => entfalteAusfluege(daten, schluessel));
  return {
    ziele: entfalteZiele(daten, schluessel),
    fern: {
      knoten: daten.knoten.map((nummer) => schluessel[nummer]!),
      ...fernwege(daten.knoten.length, daten.kanten),
      anschluss: entfalteAnschluesse(daten, schluessel),
      fern: spaeteWerte(
        () => schluessel,
        (nummer) => daten.fern[nummer]! / 100,
      ),
      endziel: daten.endziel,
      leute: daten.leute,
      get ausflug() {
        return ausfluege();
      },
    },
    sonne: spaeteWerte(
      () => schluessel,
      (nummer) => Math.round((orte[schluessel[nummer]!]?.lage?.laenge ?? OHNE_LAGE_LAENGE) * MINUTEN_JE_GRAD),
    ),
  };
}

/** Die Dateien in `data/wirtschaft`, unter ihrem Namen. */
export interface Wirtschaftsdateien {
  bahnhoefe: DichteWirtschaft;
  auftragsziele: DichteAuftragsziele;
  reisende: DichteReisende;
}
