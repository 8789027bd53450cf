// Woraus die Welt ihre Häuser wählt. Hier hängt kein Zeichner dran, darum dürfen auch die Worker es laden.
import type { Bauart } from "../../zeichnen/stift/bautyp.ts";
import bauliste from "./bauliste.json" with { type: "json" };
import { type Bauliste, entpackeBauliste } from "./bauliste.ts";

export interface Bauplatzart extends Omit<Bauart, "landschaft"> {
  gruppe: string;
  gewicht: number;
  landschaft: readonly string[] | null;
  grenznah: boolean;
}

const SELTENHEITSFAKTOREN: Readonly<Record<string, number>> = {
  mittelland_heuscheune: 3,
  emmentaler_speicher: 1.5,
  mittelland_wagenschopf: 1.5,
  mittelland_waschhaus: 0.6,
  mittelland_bienenhaus: 0.5,
  mittelland_taunerhaus: 0.7,
  bahnwaerterhaus: 0.4,
  wasserturm: 0.3,
  aussichtsturm: 0.2,
  grenzwachtposten: 0.6,
  arbeiterreihenhaus: 0.5,
  kosthaus: 0.6,
  lagerschuppen_holz: 0.6,
  gasometer: 0.4,
  // Die Kaue steht schon bei ihrem Schacht, und eine Molkerei versorgt das ganze Viertel.
  lohnhalle_kaue: 0.1,
  genossenschaftsmolkerei: 0.25,
  // Ein Kasino hat jede Zeche, eine Remise nur, wer eine Kutsche hält.
  zechenkasino: 0.3,
  // Sonst stünde in Altbayern an jedem dritten Hof der Turm einer Hopfendarre.
  hallertauer_hopfenhof: 0.15,
  kutscherhaus: 0.25,
  // Ihre Gegend hat nur wenige Kirchentypen; ohne Abschlag hätte dort jedes vierte Dorf ein Kloster.
  kloster_konvent: 0.15,
  englische_kirche: 0.1,
  synagoge_endingen: 0.05,
  // Auch Stadthäuser sind in der Schweiz wenige, und nicht jedes steht an einer Ecke.
  eckhaus_mit_turm: 0.4,
};

const UNTERLAND = ["mittelland", "jura"];
const GANZE_SCHWEIZ = [...UNTERLAND, "alpen"];

const LANDSCHAFTEN: Readonly<Record<string, readonly string[]>> = {
  freiberger_bauernhaus: ["jura"],
  neuenburger_uhrmacherhaus: ["jura"],
  saaner_chalet: ["alpen"],
  oberhasli_chalet: ["alpen"],
  greyerzer_chalet: ["alpen"],
  emmentaler_stoeckli: ["mittelland"],
  seelaender_bauernhaus: ["mittelland"],
  mittelland_taunerhaus: ["mittelland"],
  aargauer_dreisaessenhaus: ["mittelland"],
  lavaux_winzerhaus: ["mittelland"],
  emmentaler_speicher: ["mittelland", "alpen"],
  luzerner_bauernhaus: ["mittelland", "alpen"],
  mittelland_heuscheune: UNTERLAND,
  solothurner_jurahof: UNTERLAND,
  markgraefler_winzerhof: UNTERLAND,
  markgraefler_dorfkirche: UNTERLAND,
  kurpfaelzer_fachwerkhof: ["norden", "odenwald"],
  mittelrhein_fachwerkhaus: ["norden"],
  appenzeller_bauernhaus: GANZE_SCHWEIZ,
  thurgauer_riegelbauernhaus: GANZE_SCHWEIZ,
  alpkaeserei: GANZE_SCHWEIZ,
  fischerhaus_bodensee: GANZE_SCHWEIZ,
};

const SUEDEN = ["Tessin", "Lombardei"];

const WEITERE_GEGENDEN: Readonly<Record<string, readonly string[]>> = {
  elektrizitaetswerk: SUEDEN,
  dampfmuehle: SUEDEN,
  grossbrauerei: SUEDEN,
  gewerbehof: SUEDEN,
  dampfsaegewerk: SUEDEN,
  wasserwerk_pumpenhaus: SUEDEN,
  stadtwasserturm: SUEDEN,
  casa_porticata: ["Tessin"],
  casa_di_bottega: ["Tessin"],
};

/** Diese Gegenden haben keine oder nur eine Handvoll Typen und bauen wie ihre Nachbarn. */
const BAUT_WIE: ReadonlyMap<string, string> = new Map([
  ["Piemont", "Lombardei"],
  ["Obwalden", "Luzern"],
  ["Nidwalden", "Uri"],
  ["Appenzell Ausserrhoden", "St. Gallen"],
  ["Zug", "Luzern"],
  ["Birkenfeld", "Rheinprovinz"],
  ["Schaumburg-Lippe", "Hannover"],
  ["Salzburg", "Oberbayern"],
  ["Böhmen", "Sachsen"],
  ["Österreichisch-Schlesien", "Schlesien"],
]);

/** Unter welchem Namen die Typen einer Gegend in `gegenden` stehen. */
export function baugegendVon(gegend: string): string {
  return BAUT_WIE.get(gegend) ?? gegend;
}

export function alsBauplatzart(art: Bauart, gruppe: string): Bauplatzart {
  const { name, gegenden } = art;
  // Ein Typ ohne Gegend wird nach eigener Regel aufgestellt und bleibt darum ohne.
  const weitere = gegenden.length ? WEITERE_GEGENDEN[name]?.filter((gegend) => !gegenden.includes(gegend)) : undefined;
  return {
    ...art,
    gruppe,
    gegenden: weitere ? [...gegenden, ...weitere] : gegenden,
    gewicht: (art.gewicht ?? 1) * (SELTENHEITSFAKTOREN[name] ?? 1),
    landschaft: LANDSCHAFTEN[name] ?? art.landschaft ?? null,
    grenznah: name === "grenzwachtposten",
  };
}

/** Jeder Typ steht in so vielen Formen in der Welt: mit anderem Giebel, anderen Fenstern oder anderem Putz. */
export const HAUSFORMEN = 3;

export const FLAGGENLAENDER = ["CH", "DE", "AT", "IT", "FR"] as const;
export type Flaggenland = (typeof FLAGGENLAENDER)[number];

/** Über ihnen weht eine Flagge, und sie stehen auch jenseits der Grenze. */
const BEFLAGGT = ["aussichtsturm", "schiffstation", "seerestaurant_pavillon"];

/** Die Länder, in denen ein Typ verschieden aussieht. */
export const laenderVon = (typ: string): readonly Flaggenland[] => (BEFLAGGT.includes(typ) ? FLAGGENLAENDER : ["CH"]);

/** So heißt das Bild einer Form, wie sie in diesem Land aussieht. */
export function formname(typ: string, form: number, land = "CH"): string {
  const name = form === 0 ? typ : `${typ}:${form}`;
  return land !== "CH" && laenderVon(typ).some((eines) => eines === land) ? `${name}|${land}` : name;
}

/** Jeder Typ des Katalogs in dessen Folge. */
export const ALLE_BAUARTEN: readonly Bauplatzart[] = Object.entries(
  entpackeBauliste(bauliste as unknown as Bauliste),
).flatMap(([gruppe, arten]) => arten.map((art) => alsBauplatzart(art, gruppe)));

export const BAUART_NACH_NAME: ReadonlyMap<string, Bauplatzart> = new Map(ALLE_BAUARTEN.map((art) => [art.name, art]));
