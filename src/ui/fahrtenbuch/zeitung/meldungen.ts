// Wovon der Bote heute schreibt. Die schwerste Meldung wird die Schlagzeile.

import type { Spiel } from "../../../spiel/spiel.ts";
import { onlineName } from "../../../stand/online/dienst.ts";
import { euroText, inAnfuehrung } from "../../../zug/grund/texte.ts";
import { zielName } from "../../../zug/netz/varianten.ts";
import { geraeteTagSchluessel, type Patzer, patzerDesTages } from "../../../zug/statistik.ts";
import { auftragLohn, auftragWarenwert, type Warenauftrag } from "../../../zug/waren/warenauftraege.ts";
import { auftragsMengeText } from "../../bahnhof/warenauftragstexte.ts";
import { haltZusammen } from "../../bausteine/umbruch.ts";
import { type Ausgabentag, datumText, monatsname, tagDavorMs, waehleFuer } from "./ausgabe.ts";
import type { Marktzeile } from "./markt.ts";
import { baueUnfallmeldung } from "./patzermeldung.ts";
import { listeSaisonwaren } from "./saison.ts";
import { stilleTage } from "./stilletage.ts";
import { gradText, type Ortswetter } from "./wetterbericht.ts";

/**
 * Date.parse reads an id such as "2026-03-12" as midnight UTC, so dividing by this gives a whole
 * day number, here 20524, which nimmReihum can use as a list index.
 */
const TAG_MS = 86_400_000;

export interface Meldung {
  /**
   * Decides the place in the paper: the heaviest report becomes the headline, the next two the
   * short ones. Quiet reports weigh 1, a storm 90.
   */
  gewicht: number;
  titel: string;
  vorspann: string;
  /**
   * The headline prints all paragraphs, a short report only its lead and the first one, so the
   * first must make sense without the rest.
   */
  absaetze: string[];
  /** Schlüssel des Orts, den die Karte zeigen kann */
  ort?: string;
}

interface Nachrichtenlage {
  tag: Ausgabentag;
  wetter: readonly Ortswetter[];
  markt: readonly Marktzeile[];
  /**
   * baueBlatt passes the first order that is still open and can be done; undefined means no order
   * report today.
   */
  auftrag: Warenauftrag | undefined;
  /** Missgeschicke anderer aus der Gesellschaft */
  fremdePatzer: readonly Patzer[];
}

/** „30 Ziegel Ziegel“ schreibt keine Zeitung. */
export const mengenwort = (auftrag: Pick<Warenauftrag, "gut" | "menge">) =>
  auftragsMengeText(auftrag).replace(/ (\S+) \1$/, " $1");

/** Ein Ziegel kostet nur Cent; gerundet wäre er geschenkt. */
export const glatterPreis = (euro: number) => euroText(euro < 10 ? euro : Math.round(euro)).replace(/,00(?=\s|$)/, "");

/**
 * One kind of weather worth a report. `trifft` tests a single place; the title is a function
 * because it names the place that matched.
 */
interface Wetterlage {
  trifft: (ort: Ortswetter) => boolean;
  gewicht: number;
  titel: (name: string) => string;
  vorspann: string;
  rat: string;
}

/**
 * Sorted by falling weight, and wettermeldung stops at the first hit, so the order is part of the
 * logic. With a thunderstorm value of 0.4 at 33 degrees, the storm is reported and not the heat. A
 * new entry belongs where its weight puts it.
 */
const WETTERLAGEN: readonly Wetterlage[] = [
  {
    trifft: ({ wetter }) => wetter.boeenKmh > 85,
    gewicht: 90,
    titel: (name) => `Sturm über ${name}`,
    vorspann: "Ziegel fliegen, Bäume ächzen, und auf der Strecke liegt, was der Wind dort hingelegt hat.",
    rat: "Gegenwind kostet jede Lokomotive Kraft. Wer heute einen langen Zug zieht, rechne mit mehr Kohle und weniger Tempo.",
  },
  {
    trifft: ({ wetter }) => wetter.niederschlagsart === "schnee" && wetter.niederschlagMmH > 0.3,
    gewicht: 85,
    titel: (name) => `Schnee in ${name}`,
    vorspann: "Seit der Nacht fällt es weiß, und es sieht nicht nach Aufhören aus.",
    rat: "Auf verschneiten Schienen greifen Räder und Bremsen schlecht. Wer Sand im Kasten hat, ist im Vorteil; wer in die Berge will, nimmt den Schneepflug.",
  },
  {
    trifft: ({ wetter }) => wetter.gewitter > 0.3,
    gewicht: 75,
    titel: (name) => `Gewitter ziehen über ${name}`,
    vorspann: "Am Mittag soll es krachen. Heu und Wäsche gehören bis dahin unter Dach.",
    rat: "Nach dem ersten Guss sind die Schienen am glattesten. Fahrt sanft an, sonst drehen die Räder durch.",
  },
  {
    trifft: ({ wetter }) => wetter.temperaturC <= -10,
    gewicht: 72,
    titel: (name) => `Klirrende Kälte in ${name}`,
    vorspann: "Die Brunnen sind zugefroren, die Pferde tragen Decken, und der Bahnhofsvorstand trägt zwei Mäntel.",
    rat: "Eine abgestellte Lokomotive ist bei diesem Frost bald kalt. Lasst sie nicht länger stehen als nötig.",
  },
  {
    trifft: ({ wetter }) => wetter.temperaturC >= 31,
    gewicht: 70,
    titel: (name) => `Hitze in ${name}`,
    vorspann: "Im Schatten des Wasserkrans ist kein Platz mehr frei.",
    rat: "Milch, Fisch und Butter verderben heute doppelt so schnell. Ladet sie zuletzt und fahrt ohne Umweg.",
  },
  {
    trifft: ({ wetter }) => wetter.nebel > 0.4,
    gewicht: 55,
    titel: (name) => `${name} liegt im Nebel`,
    vorspann: "Vom Bahnsteig aus sieht man die Uhr, aber nicht die Zeiger.",
    rat: "Wer die Strecke kennt, fährt im Nebel ruhiger. Allen anderen sei gesagt: Das Signal steht trotzdem da.",
  },
  {
    trifft: ({ wetter }) => wetter.niederschlagsart === "regen" && wetter.niederschlagMmH > 1.5,
    gewicht: 50,
    titel: (name) => `Regen, Regen, Regen in ${name}`,
    vorspann: "Die Schirmhändler melden gute Geschäfte.",
    rat: "Nasse Schienen verlängern den Bremsweg. Fangt vor dem Bahnhof früher an.",
  },
];

/**
 * Yields at most one weather report. The kinds of weather form the outer loop, so a storm in the
 * last place beats snow in the first; among places with the same weather, the first in the list
 * wins.
 */
function wettermeldung({ wetter }: Nachrichtenlage): Meldung | null {
  for (const { trifft, gewicht, titel, vorspann, rat } of WETTERLAGEN) {
    const stadt = wetter.find(trifft);
    if (!stadt) continue;
    const grad = `In ${stadt.name} werden am Mittag ${gradText(stadt.wetter)} erwartet, ${stadt.wetter.lage}.`;
    const anderswo = wetter.filter((ort) => ort !== stadt).slice(0, 2);
    const vergleich = anderswo.map(({ name, wetter }) => `${name} meldet ${gradText(wetter)}, ${wetter.lage}`);
    // With only one place in the list there is nothing to compare, and the filter drops the empty
    // sentence.
    const absaetze = [grad, rat, vergleich.length > 0 ? `${vergleich.join("; ")}.` : ""].filter(Boolean);
    return { gewicht, titel: titel(stadt.name), vorspann, absaetze, ort: stadt.ort };
  }
  return null;
}

/** Der Reihe nach: Erst wenn alle gedruckt sind, kommt ein Satz wieder. */
const nimmReihum = <T>({ id }: Ausgabentag, vorrat: readonly T[], versatzTage: number): T =>
  vorrat[(Date.parse(id) / TAG_MS + versatzTage) % vorrat.length];

/**
 * Takes one sentence from each stock, the second stock running three days ahead of the first. On
 * day 20524, five rules give index 4 and seven voices index 20527 % 7 = 3. Empty sentences are
 * dropped, so a "" in a stock means a day with a shorter report, and the result may hold fewer
 * sentences than there are stocks.
 */
const saetzeFuer = (tag: Ausgabentag, ...vorrat: readonly (readonly string[])[]) =>
  vorrat.map((saetze, nr) => nimmReihum(tag, saetze, 3 * nr)).filter(Boolean);

/**
 * No entry here may be empty: auftragsmeldung takes the first sentence it gets as the rule, and if
 * that were dropped, a voice would slip into its place.
 */
const AUFTRAGSREGELN = [
  "Der Preis steht fest, was immer der Markt bis dahin tut.",
  "Bezahlt wird, was vereinbart ist, auch wenn der Markt inzwischen fällt.",
  "Das Werk bezahlt bei Ankunft und feilscht nicht.",
  "Um den Lohn wird nicht gewürfelt: Er steht auf dem Frachtbrief.",
  "Abgerechnet wird an der Rampe, bar und ohne Handeln.",
];

const AUFTRAGSSTIMMEN = [
  "Angenommen wird am Bahnhof, an dem die Ware liegt. Wer zuerst kommt, fährt zuerst.",
  "Der Lademeister steht schon an der Rampe und sieht auf die Uhr.",
  "Zwei Fuhrleute haben abgewinkt: Mit Pferden sei das nichts.",
  "Im Werk heißt es, man habe auch schon einmal länger gewartet. Gern sage das dort niemand.",
  "Der Vorsteher hat ein Gleis frei gehalten. Bis wann, wollte er nicht versprechen.",
  "Die Ware ist verpackt, gewogen und gezählt. Es fehlt nur noch der Zug.",
  "",
];

function auftragsmeldung({ tag, auftrag }: Nachrichtenlage): Meldung | null {
  if (!auftrag) return null;
  const { von, gut, km } = auftrag;
  const ziel = haltZusammen(zielName(auftrag.ziel));
  const einkauf = glatterPreis(auftragWarenwert(auftrag));
  const lohn = glatterPreis(auftragLohn(auftrag));
  const [regel, ...stimmen] = saetzeFuer(tag, AUFTRAGSREGELN, AUFTRAGSSTIMMEN);
  // Weight and title are both drawn from lists of three. The prefix in the seed separates the two
  // draws; with the same seed each weight would always come with the same title. On a day with 46
  // fog (55) goes ahead of the order, on a day with 58 it does not.
  return {
    gewicht: waehleFuer(`auftrag${tag.id}`, [46, 58, 64]),
    titel: waehleFuer(tag.id, [
      `${ziel} wartet auf ${gut}`,
      `${gut} für ${ziel}: Zug gesucht`,
      `Wer fährt ${gut} nach ${ziel}?`,
    ]),
    vorspann: `${haltZusammen(zielName(von))} gibt ${mengenwort(auftrag)} auf die Bahn. Die Ladung kostet ${einkauf}; wer sie abliefert, bekommt ${lohn}.`,
    absaetze: [`Der Weg ist ${km} Kilometer lang, die Frist läuft mit der Annahme. ${regel}`, ...stimmen],
    ort: von,
  };
}

const SAISONLAGE = [
  "Volle Lager machen volle Wagen. Wer jetzt kauft, findet auch am Nachmittag noch Ware.",
  "Die Schuppen stehen offen, weil die Türen nicht mehr zugehen.",
  "Vor den Rampen stehen die Fuhrwerke in zwei Reihen.",
  "Gehandelt wird schon auf dem Bahnhofsvorplatz, lange vor der Waage.",
  "Die Waagmeister schreiben sich die Finger blau.",
  "Wer einen Schuppen zu vermieten hat, nennt dieser Tage seinen Preis.",
];

const SAISONSTIMMEN = [
  "An den Laderampen arbeitet man bis in den Abend. Es fehlt nicht an Händen, sagen die Vorsteher, es fehlt an Zügen.",
  "„Mehr Wagen!“, ruft es aus jedem Güterbahnhof. Die Verwaltung hat es gehört.",
  "Alte Händler sagen, so sei es jedes Jahr. Junge Händler haben noch keine Zeit gehabt, es zu bemerken.",
  "Im Gasthaus am Bahnhof schläft man zu dritt in einem Bett, und auch das nur abwechselnd.",
  "Die Weichenwärter zählen die Güterzüge und hören bei zwanzig auf.",
  "",
];

function saisonmeldung({ tag }: Nachrichtenlage): Meldung | null {
  // Keeps only goods whose season starts in this very month, counted from 0 like `tag.monat`.
  // Goods from earlier months still appear in the Saison section.
  const neue = listeSaisonwaren(tag).filter(({ von }) => von === tag.monat);
  // Must come before the draw: waehleFuer finds nothing in an empty list, and taking the result
  // apart would throw.
  if (neue.length === 0) return null;
  const { gut, bis } = waehleFuer(tag.id, neue);
  // On the first three days of the month the season counts as news and weighs 68; from the fourth
  // it drops to 44 and gets the other title.
  const ganzNeu = tag.tag <= 3;
  return {
    gewicht: ganzNeu ? 68 : 44,
    titel: ganzNeu ? `${gut}: Die gute Zeit beginnt` : `${gut}: Die Lager sind voll`,
    vorspann: `Bis Ende ${monatsname(bis)} gibt es davon mehr als sonst im Jahr.`,
    absaetze: saetzeFuer(tag, SAISONLAGE, SAISONSTIMMEN),
  };
}

/** Erst von einem solchen Sprung seit der letzten Ausgabe spricht der Markt. */
const PREISSPRUNG_PROZENT = 8;

const MARKTSTIMMEN = [
  "Auf dem Markt wird seit dem Morgen über nichts anderes gesprochen. Die Händler schieben es auf die Bahn, die Bahn auf die Händler, und beide bestellen nach.",
  "Wer gestern verkauft hat, geht heute nicht ans Telefon.",
  "Der Wirt der „Krone“ will es vorher gewusst haben. Gesagt hat er es keinem.",
  "Drei Händler standen um sechs Uhr früh am Güterschuppen, jeder ganz zufällig.",
  "An der Tafel im Kontor wischt der Lehrling heute öfter, als er schreibt.",
];

const MARKTRAT = [
  "Der Preis hält, bis die ersten Züge eingetroffen sind. Danach sinkt er mit jeder Ladung.",
  "Wer die Ware schon im Wagen hat, sollte nicht erst noch frühstücken.",
  "Mit jedem Wagen, der ankommt, zahlt man dort ein wenig weniger.",
  "Ein Zug voll bringt gutes Geld, der zweite schon weniger, und vom dritten erzählt man besser nicht.",
];

function marktmeldung({ tag, markt }: Nachrichtenlage): Meldung | null {
  // Sorts a copy by the jump since the last edition, because the market table prints the same list
  // in its own order.
  const [zeile] = markt.toSorted((a, b) => b.sprungProzent - a.sprungProzent);
  // No row at all means an empty market. A product whose best bid now comes from another place
  // than last time has a jump of 0 and so never gets past this line.
  if (!zeile || zeile.sprungProzent < PREISSPRUNG_PROZENT) return null;
  const { gut, name, mehrProzent, sprungProzent, ort, euro, einheit } = zeile;
  // The weight grows with the jump but is capped: 8 percent gives 48, 12 gives 52, and from 25 on
  // it stays at 65, below heat and storm.
  return {
    gewicht: 40 + Math.min(25, sprungProzent),
    titel: waehleFuer(`markt${tag.id}`, [
      `${name} zahlt mehr für ${gut}`,
      `${name} sucht ${gut}`,
      `${gut} steigt um ${sprungProzent} Prozent`,
    ]),
    vorspann: `Je ${einheit === "t" ? "Tonne" : einheit} gibt es in ${name} jetzt ${glatterPreis(euro)}, ${mehrProzent} Prozent mehr als in der Gegend üblich.`,
    absaetze: saetzeFuer(tag, MARKTSTIMMEN, MARKTRAT),
    ort,
  };
}

/** Ein guter Tag des Spielers ist der Zeitung eine Zeile wert. */
function erfolgsmeldung(spiel: Spiel, { tag }: Nachrichtenlage): Meldung | null {
  const { einnahmenJeTag } = spiel.zustand.statistik;
  // Day 0 rolls back to the last day of the month before, so 1 March asks for the end of February.
  // Noon keeps a clock change from shifting the date.
  const gestern = geraeteTagSchluessel(new Date(tag.jahr, tag.monat, tag.tag - 1, 12));
  const euro = einnahmenJeTag[gestern] ?? 0;
  if (euro < 1000) return null;
  // Compares with earlier days only: yesterday itself and anything later pass by the first half.
  // An equal amount on an earlier day is enough to deny the record, and with no earlier day it is
  // granted. The comparison relies on day keys that sort as text like dates.
  const bestes = Object.entries(einnahmenJeTag).every(([tag, anderes]) => tag >= gestern || anderes < euro);
  const lok = spiel.lokName() || spiel.lokTyp();
  const wer = onlineName() ?? "Ein junger Fuhrunternehmer";
  return {
    gewicht: bestes ? 66 : 42,
    titel: bestes ? `So viel wie noch nie: ${glatterPreis(euro)}` : `Guter Tag für die Lok ${inAnfuehrung(lok)}`,
    vorspann: `${wer} nahm gestern ${glatterPreis(euro)} ein.`,
    absaetze: [
      `Man sah die Lok ${inAnfuehrung(lok)} am Abend blank geputzt im Bahnhof stehen. Neider sagen, es sei nur der Regen gewesen.`,
    ],
  };
}

/** So viele, dass sie auch ein Blatt füllen, in dem sonst nichts steht; nach einer Woche kommt die erste wieder. */
const ruhemeldungen = (tag: Ausgabentag): Meldung[] =>
  [0, 7, 14].map((versatzTage) => {
    // The stock depends on the month, so the rotation moves to another list when the month
    // changes.
    const { titel, vorspann, absatz } = nimmReihum(tag, stilleTage(tag.monat), versatzTage);
    return { gewicht: 1, titel, vorspann, absaetze: [absatz] };
  });

/**
 * Gathers every report the day offers and sorts them by weight. The single builders return null
 * when they have nothing to say; the three quiet reports are always added, so baueBlatt can count
 * on a headline and two short reports even on an empty day.
 */
export function sammleMeldungen(spiel: Spiel, lage: Nachrichtenlage): Meldung[] {
  const { tag, fremdePatzer } = lage;
  const patzer = [...(spiel.zustand.statistik.patzer ?? []), ...fremdePatzer];
  // Looks at yesterday, from its local midnight to the one that opens this edition, among the
  // player's own mishaps and those of others together.
  const unfall = patzerDesTages(patzer, tagDavorMs(tag), tag.anfangMs);
  const meldungen = [
    unfall && baueUnfallmeldung(unfall),
    wettermeldung(lage),
    auftragsmeldung(lage),
    saisonmeldung(lage),
    marktmeldung(lage),
    erfolgsmeldung(spiel, lage),
  ].filter((meldung) => meldung != null);
  // The sort is stable, so equal weights keep the order of the list above: an order at 58 stands
  // before a market jump of 18 percent, which also weighs 58.
  return [...meldungen, ...ruhemeldungen(tag)].sort((a, b) => b.gewicht - a.gewicht);
}

/**
 * The year is fixed text because `jahr` holds the real year from the id; the weekday already
 * belongs to 1903.
 */
export const ausgabenzeile = ({ wochentag, tag, monat }: Ausgabentag) =>
  `${wochentag}, ${datumText({ tag, monat })} 1903`;
