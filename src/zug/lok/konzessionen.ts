// Konzessionen: Bewilligungen der Bahnverwaltungen, ohne die manche Lok nicht zu kaufen ist.
import { kgText } from "../grund/texte.ts";
import { bahnhofsName } from "../netz/schluessel.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { ladungVon } from "../waren/waren.ts";
import {
  findeNachbarort,
  holeBefoerderteReisende,
  holeGeliefertKg,
  holeGeliefertTonnenImKanton,
  listeBesuchteImKanton,
  listeKantonsBahnhoefe,
  zaehleBedienteZechen,
  zaehleBedienungen,
  zechen,
} from "./konzessionswerte.ts";

export interface Konzessionsort {
  text: string;
  erledigt: boolean;
}

/**
 * A concession holds no progress of its own. Each method works out its answer from the state
 * passed in, so nothing has to be updated when the player achieves something.
 */
export interface Konzession {
  /**
   * Stored in zustand.konzessionen once granted. If an id is changed, states holding the old one
   * count as not having the concession.
   */
  readonly id: string;
  readonly name: string;
  readonly stelle: string;
  /**
   * Some entries supply this as a getter that reads the current game data. Spreading such an entry
   * into a new object would freeze the text at that moment.
   */
  readonly bedingung: string;
  /** Bahnhof, den die Bedingung nennt */
  readonly bahnhof?: string;
  erfuellt(zustand: Spielzustand): boolean;
  /** 0..1 */
  fortschritt(zustand: Spielzustand): number;
  stand(zustand: Spielzustand): string;
  /**
   * Present only where the condition covers several places worth listing. The callback kennt
   * decides whether a place may be named; it has no influence on erledigt.
   */
  orte?(zustand: Spielzustand, kennt: (bahnhof: string) => boolean): Konzessionsort[];
}

type Titel = Pick<Konzession, "id" | "name" | "stelle">;

/** Mehrmals eine Fahrt am selben Bahnhof beenden. */
function fahrtenNach(titel: Titel, bahnhof: string, ziel: number, bedingung: string): Konzession {
  // Counted afresh from the state at each call, with all spellings of the station added together.
  // The wording in bedingung is passed separately from ziel, so both must be changed together.
  const fahrten = (zustand: Spielzustand) => zaehleBedienungen(zustand, bahnhof);
  return {
    ...titel,
    bahnhof,
    bedingung,
    erfuellt: (zustand) => fahrten(zustand) >= ziel,
    fortschritt: (zustand) => Math.min(1, fahrten(zustand) / ziel),
    stand: (zustand) => `${fahrten(zustand)} von ${ziel} Fahrten`,
  };
}

/** So viele Wagenladungen einer Ware verkaufen. */
function verkaufVon(titel: Titel, gut: string, wagen: number, ware: string, zusatz = ""): Konzession {
  // A function rather than a constant: the table is built when this module loads, and the load of
  // a wagon is looked up only when someone asks. For coal, 30 wagons of 10,000 kg make 300 t.
  const ziel = () => wagen * ladungVon(gut).kg;
  return {
    ...titel,
    get bedingung() {
      return `${kgText(ziel())} ${gut} verkaufen${zusatz}`;
    },
    erfuellt: (zustand) => holeGeliefertKg(zustand, gut) >= ziel(),
    fortschritt: (zustand) => Math.min(1, holeGeliefertKg(zustand, gut) / ziel()),
    // The sold amount is capped at the target, so selling 450 t of 300 t still reads as 300 t. The
    // key gut finds the amount in the statistics, while ware is only the word shown.
    stand: (zustand) => `${kgText(Math.min(holeGeliefertKg(zustand, gut), ziel()))} von ${kgText(ziel())} ${ware}`,
  };
}

/** An allen Bahnhöfen eines Kantons halten, oder an einem Anteil davon. */
export function kantonsKonzession(id: string, kanton: string, stelle: string, anteil = 1): Konzession {
  // Rounds a share up to whole stations: a third of 7 is 2.33, so 3 are needed. The tiny deduction
  // absorbs floating-point excess; 100 stations at a share of 0.07 give 7.000000000000001, which
  // would otherwise become 8.
  const noetig = () => Math.ceil(listeKantonsBahnhoefe(kanton).length * anteil - 1e-9);
  const besucht = (zustand: Spielzustand) => listeBesuchteImKanton(zustand, kanton).length;
  return {
    id,
    name: anteil === 1 ? `Alle Bahnhöfe im Kanton ${kanton}` : `Bahnhöfe im Kanton ${kanton}`,
    stelle,
    // Read on demand because the number of stations depends on the network loaded at the time.
    get bedingung() {
      return `an ${anteil === 1 ? "allen Bahnhöfen" : `${noetig()} Bahnhöfen`} im Kanton ${kanton} halten`;
    },
    // Ein Kanton ohne Bahnhöfe im Netz ist nicht schon deshalb ganz besucht.
    erfuellt: (zustand) => noetig() > 0 && besucht(zustand) >= noetig(),
    // With no stations needed, the division would be 0 / 0 and yield NaN, which Math.min passes
    // on.
    fortschritt: (zustand) => (noetig() > 0 ? Math.min(1, besucht(zustand) / noetig()) : 0),
    // With a partial share, more stations can be visited than needed. If 3 of 9 are required and 5
    // visited, this shows 3 of 3.
    stand: (zustand) => `${Math.min(besucht(zustand), noetig())} von ${noetig()} Bahnhöfen im Kanton ${kanton} besucht`,
  };
}

/**
 * Used for the check, the progress and the text of the condition alike, so these stay in step.
 */
const STEIGUNG_PROMILLE = 20;
/**
 * The condition text of the mine contract spells this number out as a word and must be changed
 * along with it.
 */
const ZECHEN_ZIEL = 3;
const REISENDE_ZIEL = 100;
const BERN_ZIEL_T = 150;

/** In dieser Reihenfolge werden sie auch erteilt. */
export const KONZESSIONEN: readonly Konzession[] = [
  {
    id: "bergfahrt",
    name: "Bergfahrtbewilligung",
    stelle: "Generaldirektion der Schweizerischen Bundesbahnen, Bern",
    bedingung: `einen Abschnitt mit ${STEIGUNG_PROMILLE} Promille oder mehr ganz befahren, bergauf oder bergab`,
    // The small tolerance lets a gradient through that arithmetic has left a hair under 20, such
    // as 19.9999995. A real 19.99 still fails.
    erfuellt: (zustand) => zustand.steilstesBefahrenesPromille >= STEIGUNG_PROMILLE - 1e-6,
    fortschritt: (zustand) => Math.min(1, zustand.steilstesBefahrenesPromille / STEIGUNG_PROMILLE),
    stand: ({ steilstesBefahrenesPromille }) =>
      steilstesBefahrenesPromille > 0
        ? `steilster geschaffter Abschnitt bisher: ${steilstesBefahrenesPromille.toFixed(1)} Promille`
        : "noch keine Steigung geschafft",
  },
  fahrtenNach(
    {
      id: "badische_vereinbarung",
      name: "Badische Vereinbarung",
      stelle: "Generaldirektion der Großherzoglich Badischen Staatseisenbahnen, Karlsruhe",
    },
    "Basel Badischer Bahnhof",
    3,
    "dreimal eine Fahrt in Basel Badischer Bahnhof beenden",
  ),
  {
    id: "anschlussvertrag",
    name: "Anschlussvertrag der Zechen",
    stelle: "Königliche Eisenbahndirektion Essen",
    bedingung: "Fahrten an drei verschiedenen Zechen beenden",
    // Counts different mines, not trips: ten trips to the same mine are still one of three.
    erfuellt: (zustand) => zaehleBedienteZechen(zustand) >= ZECHEN_ZIEL,
    fortschritt: (zustand) => Math.min(1, zaehleBedienteZechen(zustand) / ZECHEN_ZIEL),
    stand: (zustand) => `${zaehleBedienteZechen(zustand)} von ${ZECHEN_ZIEL} Zechen`,
    // Lists every mine of the network in city order, including those the player has not found. An
    // unknown mine loses its name but keeps the nearest city as a hint, and the city is left out
    // only if none can be determined.
    orte: (zustand, kennt) =>
      zechen().map((zeche) => {
        const stadt = findeNachbarort(zeche);
        const name = kennt(zeche) ? bahnhofsName(zeche) : "unbekannte Zeche";
        return { text: stadt ? `${name} bei ${stadt}` : name, erledigt: zaehleBedienungen(zustand, zeche) > 0 };
      }),
  },
  fahrtenNach(
    {
      id: "burgholzbahn",
      name: "Bewilligung für die Burgholzbahn",
      stelle: "Königliche Eisenbahndirektion Elberfeld",
    },
    "Cronenberg",
    2,
    "zweimal eine Fahrt in Cronenberg beenden",
  ),
  verkaufVon(
    {
      id: "kohlenkontrakt",
      name: "Kohlenkontrakt der Ruhrzechen",
      stelle: "Lokomotivfabrik Hohenzollern, Düsseldorf",
    },
    "Kohle",
    30,
    "Steinkohle",
    " (nur Steinkohle – Braunkohle und Koks zählen nicht)",
  ),
  {
    id: "schnellzugdienst",
    name: "Zulassung zum Schnellzugdienst",
    stelle: "Königliche Eisenbahndirektion Cöln",
    bedingung: `${REISENDE_ZIEL} Reisende an ihr Ziel bringen`,
    erfuellt: (zustand) => holeBefoerderteReisende(zustand) >= REISENDE_ZIEL,
    fortschritt: (zustand) => Math.min(1, holeBefoerderteReisende(zustand) / REISENDE_ZIEL),
    stand: (zustand) => `${holeBefoerderteReisende(zustand)} von ${REISENDE_ZIEL} Reisenden`,
  },
  fahrtenNach(
    {
      id: "hochdahl",
      name: "Streckenkunde Elberfeld – Düsseldorf",
      stelle: "Königliche Eisenbahn-Betriebsinspektion Düsseldorf",
    },
    "Hochdahl",
    3,
    "dreimal eine Fahrt in Hochdahl beenden",
  ),
  fahrtenNach(
    {
      id: "hoellentalbahn",
      name: "Betriebsbewilligung für die Höllentalbahn",
      stelle: "Großherzogliche Betriebsinspektion Freiburg",
    },
    "Hinterzarten",
    2,
    "zweimal eine Fahrt in Hinterzarten beenden",
  ),
  verkaufVon(
    {
      id: "holzabfuhr",
      name: "Holzabfuhr aus dem Volmetal",
      stelle: "Königliche Eisenbahn-Betriebsinspektion Hagen",
    },
    "Holz",
    10,
    "Holz",
  ),
  kantonsKonzession("kanton_uri", "Uri", "Gotthardbahn-Gesellschaft, Luzern"),
  kantonsKonzession("kanton_zuerich", "Zürich", "Sihltalbahn-Gesellschaft, Zürich", 1 / 3),
  kantonsKonzession("kanton_schwyz", "Schwyz", "Schweizerische Südostbahn, Wädenswil"),
  {
    id: "kanderwerk",
    name: "Strom vom Kanderwerk",
    stelle: "Burgdorf-Thun-Bahn, Burgdorf",
    bedingung: `${BERN_ZIEL_T} t Ware im Kanton Bern abliefern`,
    erfuellt: (zustand) => holeGeliefertTonnenImKanton(zustand, "Bern") >= BERN_ZIEL_T,
    fortschritt: (zustand) => Math.min(1, holeGeliefertTonnenImKanton(zustand, "Bern") / BERN_ZIEL_T),
    stand: (zustand) => {
      // Rounded down so that the text does not claim the target early: 149.9 t reads as 149,
      // whereas rounding to nearest would show 150 while erfuellt is still false.
      const tonnen = Math.floor(Math.min(holeGeliefertTonnenImKanton(zustand, "Bern"), BERN_ZIEL_T));
      return `${tonnen} von ${BERN_ZIEL_T} t im Kanton Bern abgeliefert`;
    },
  },
];

/**
 * Gives undefined for an id that is not in the table, so callers have to deal with that case.
 */
export function findeKonzession(id: string): Konzession | undefined {
  return KONZESSIONEN.find((konzession) => konzession.id === id);
}

/** Erteilt alles, was jetzt erfüllt ist, und nennt das Neue. */
export function vergibKonzessionen(zustand: Spielzustand): Konzession[] {
  // Everything is judged before the first id is stored. The filter keeps the table order, which
  // therefore also decides the order of the result.
  const neue = KONZESSIONEN.filter(
    (konzession) => !zustand.konzessionen.includes(konzession.id) && konzession.erfuellt(zustand),
  );
  // Changes the state passed in. Ids are only added here, so a granted concession stays even if
  // its condition no longer holds, and a repeated call does not report it again.
  for (const { id } of neue) zustand.konzessionen.push(id);
  return neue;
}
