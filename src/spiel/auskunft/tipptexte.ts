// Die einzelnen Spieltipps: wann einer passt, was er sagt und wohin er den Spieler führt.
import { inAnfuehrung } from "../../zug/grund/texte.ts";
import { zahlenformat } from "../../zug/grund/zahlenformat.ts";
import type { Zusatzhilfen } from "../../zug/spielzustand.ts";
import type { Wagenrat } from "../reisende/wagenrat.ts";

/** Ein Schritt einer Führung durch die Ansichten; `ziel` wählt das gezeigte Element. */
interface Anleitungsschritt {
  ansicht: string;
  /**
   * A CSS selector, which may list several elements separated by commas, as the wagon hints do.
   */
  ziel: string;
  titel: string;
  text: string;
}

export interface Zielstufe {
  lok: string;
  /**
   * The share of the price that was reached, one of the values in ZIEL_STUFEN.
   */
  stufe: number;
}

/**
 * These strings are also the keys in daten.gezeigt, so a renamed one would no longer find its
 * earlier record, and a hint meant to appear once could come back.
 */
export type Tippkennung = "heim" | "entgleisungen" | "geld" | "verlust" | "plaetze" | "ware" | "speisewagen" | "ziel";

export interface Tipp {
  id: Tippkennung;
  titel: string;
  absaetze: string[];
  schritte: Anleitungsschritt[];
  /**
   * Only the goal hint sets this; it travels with the offer and is stored in daten.ziel on
   * dismissal.
   */
  zielStufe?: Zielstufe;
}

/** Die Lok, auf die der Spieler spart. */
export interface Ziellage {
  lok: string;
  name: string;
  preisEuro: number;
  /** wo sie zu entdecken ist */
  ort?: string;
  /** Name der Konzession, die noch fehlt */
  konzession?: string;
}

/** Was das Spiel über die Lage des Spielers weiß, wenn es nach einem Tipp sucht. */
export interface Tippanlass {
  /**
   * The current game time, on the same clock as the derailment times and knappSeitS, so that
   * differences between them are ages in seconds.
   */
  spielS: number;
  daten: Zusatzhilfen;
  /** Spielzeit der eigenen Entgleisungen */
  entgleisungenS: readonly number[];
  /** die davon auf einen Prellbock gingen */
  gleisendeS: readonly number[];
  indirekt: boolean;
  lokfuehrerDa: boolean;
  /**
   * Can be true only under indirect control, because baueAnlass ties it to that mode.
   */
  lokfuehrerNeu: boolean;
  geldEuro: number;
  /** seit wann der Zug leer und fast ohne Geld am Bahnhof steht */
  knappSeitS: number | null;
  personenwagen: number;
  /** der Wagen, der denen am meisten hülfe, die zuletzt stehen blieben */
  wagenrat: Wagenrat | null;
  speisewagenImZug: boolean;
  speisewagenLohnt: boolean;
  /**
   * Quantities sold so far plus the number of loads now on the train, so it can be above zero
   * before the first sale.
   */
  verkaufteWaren: number;
  zugfuehrerDa: boolean;
  heim: string;
  /**
   * Missing when no goal is set or the player already owns the locomotive.
   */
  ziel?: Ziellage;
}

/**
 * Serves both as the cap of the list and as the number of stops pruefePlaetze requires, so the
 * hint waits until the list is full.
 */
export const LETZTE_HALTE = 5;
const PLAETZE_MIN_HALTE = 3;
const PLAETZE_MIN_ZURUECK = 20;
/**
 * The text in pruefeVerlust spells this number out as 5, so both must change together.
 */
export const LETZTE_VERKAEUFE = 5;
const SPEISE_MIN_REISENDE = 200;
const SPEISE_MIN_KM = 60;
const SPEISE_MIN_ANTEIL = 0.2;
/**
 * Must stay in ascending order, because findLast takes the last stage reached as the highest. The
 * final 1 is also what pruefeZiel tests to decide that the money suffices.
 */
const ZIEL_STUFEN = [0.7, 1] as const;
const ENTGLEISUNGEN_MIN = 2;
const ENTGLEISUNGEN_ZEIT_S = 18000;
const KNAPP_DAUER_S = 600;
const WARE_AB_S = 10800;

const ganzeZahl = zahlenformat("de-DE", { maximumFractionDigits: 0 });
/**
 * The non-breaking space keeps amount and euro sign on one line.
 */
const geld = (euro: number) => `${ganzeZahl(Math.round(euro))}\u00a0€`;
const teil = (name: string) => `[data-teil="${name}"]`;

const KAUFEN = teil("kaufen");
const VERKAUFEN = teil("verkaufen");

/**
 * Needs just two fields of the Tippanlass, so sucheTipp can call it away from a station without
 * building the whole thing.
 */
export function pruefeHeim({ daten, heim }: Pick<Tippanlass, "daten" | "heim">): Tipp | null {
  // merkeHaenger sets this flag, and dismissing the hint deletes it.
  if (!daten.heimFaellig) return null;
  const nach = heim ? ` nach ${heim}` : "";
  return {
    id: "heim",
    titel: "Kommst du hier nicht weg?",
    absaetze: [
      "Deine Lok ist hier mehrmals nicht den Berg hinaufgekommen. Ist sie für die Strecken hier zu schwach, kommst du womöglich gar nicht mehr weg.",
      `Auf der Karte kannst du dich jederzeit ins Startdepot${nach} schleppen lassen. Es kostet wie Abschleppen – reicht dein Geld nicht, zahlst du nur, was du hast, und ohne Geld ist es kostenlos.`,
      "Deine Ladung kauft dir die Bahn dabei für ein Viertel des Kaufpreises ab.",
    ],
    schritte: [
      {
        ansicht: "ziel",
        ziel: teil("heimschleppen"),
        titel: "Ins Startdepot schleppen",
        text: `Hier lässt du dich ins Startdepot${nach} schleppen. Dort gibt es Kohle, Wasser und die Werkstatt auch ohne Geld.`,
      },
    ],
  };
}

/**
 * The second step points to the control the player actually uses: the handwheel under indirect
 * control, the brake otherwise.
 */
function prellbockTipp(zuletzt: number, indirekt: boolean): Tipp {
  return {
    id: "entgleisungen",
    titel: "Zu spät gebremst?",
    absaetze: [
      `Dein Zug ist in den letzten Stunden ${zuletzt}-mal entgleist. Meist fuhr er am Bahnhof vorbei auf den Prellbock.`,
      "Brems früh: Ein schwerer Zug braucht lange, bergab noch länger. Bist du doch vorbei, halt an und fahr rückwärts an den Bahnsteig.",
    ],
    schritte: [
      {
        ansicht: "fahrt",
        ziel: teil("vorschau"),
        titel: "Der nächste Halt",
        text: "Wird er gelb, musst du jetzt bremsen. Wird er rot, reicht der Weg nicht mehr.",
      },
      {
        ansicht: "fahrt",
        ziel: teil(indirekt ? "handrad" : "bremse"),
        titel: indirekt ? "Früh langsamer werden" : "Die Bremse",
        text: indirekt
          ? "Dreh das Handrad schon vor dem Bahnhof zurück, am Bahnsteig auf null."
          : "Zieh sie ganz an und nimm das Gas weg. Loslassen kannst du immer noch.",
      },
    ],
  };
}

function pruefeEntgleisungen(anlass: Tippanlass): Tipp | null {
  const { entgleisungenS, gleisendeS, spielS, indirekt, lokfuehrerDa, lokfuehrerNeu } = anlass;
  // Counts derailments of the last five hours of game time. A NaN time makes the comparison false
  // and is left out.
  const zaehle = (zeiten: readonly number[]) => zeiten.filter((s) => spielS - s <= ENTGLEISUNGEN_ZEIT_S).length;
  const zuletzt = zaehle(entgleisungenS);
  if (zuletzt < ENTGLEISUNGEN_MIN) return null;
  // The buffer stop must account for more than half. With four derailments, two at the end of the
  // track give 4 > 4 and the speed hint follows; three give 6 > 4 and lead to the buffer hint.
  if (zaehle(gleisendeS) * 2 > zuletzt) return prellbockTipp(zuletzt, indirekt);
  const absaetze = [
    `Dein Zug ist in den letzten Stunden ${zuletzt}-mal entgleist. Meist war er für einen Bogen oder eine Langsamfahrstelle zu schnell.`,
    "Die Vorschau nennt jede Grenze rechtzeitig. Brems früh: Ein schwerer Zug braucht dafür lange, bergab noch länger.",
  ];
  const schritte: Anleitungsschritt[] = [
    {
      ansicht: "fahrt",
      ziel: teil("vorschau"),
      titel: "Was vor dir liegt",
      text: "Hier steht, welches Tempo wo gilt. Sei an der Stelle schon so langsam, nicht erst danach.",
    },
  ];
  // A learning driver implies indirect control, so he gets advice instead of an offer to hire.
  // With an experienced driver under indirect control neither branch applies, and the general text
  // stands alone.
  if (lokfuehrerNeu) {
    absaetze.push("Dein Lokführer lernt noch und pendelt um das Tempo. Gib ihm vor Bögen ein paar km/h weniger vor.");
  } else if (!indirekt) {
    absaetze.push("Ein Lokführer hält das Tempo für dich: Du gibst es nur noch am Handrad vor.");
    // Whoever already employs a driver only has to switch the control mode; everyone else is led
    // to the staff view first.
    schritte.push(
      lokfuehrerDa
        ? {
            ansicht: "optionen",
            ziel: teil("optionen-steuerung"),
            titel: "Die Steuerung",
            text: "Dein Lokführer fährt schon mit: Wähl hier „Indirekt“, dann bedient er Regler und Bremse.",
          }
        : {
            ansicht: "personal",
            ziel: teil("personal-lokfuehrer"),
            titel: "Der Lokführer",
            text: "Hier stellst du ihn ein. Danach wählst du in den Optionen die indirekte Steuerung.",
          },
    );
  }
  return { id: "entgleisungen", titel: "Zu schnell unterwegs?", absaetze, schritte };
}

/**
 * Ends without a full stop because the callers continue the sentence, one with a full stop and one
 * with the price.
 */
const woGefragt = (zugfuehrerDa: boolean) =>
  zugfuehrerDa
    ? "Unter jeder Ware steht, wo sie gefragt ist"
    : "Mit einem Zugführer steht unter jeder Ware, wo sie gefragt ist";

function pruefeGeld({ knappSeitS, spielS, geldEuro, personenwagen, zugfuehrerDa }: Tippanlass): Tipp | null {
  // The shortage must have lasted 600 seconds without a break: starting at 5000, the hint can come
  // from 5600 on. Null means there is no shortage at present.
  if (knappSeitS === null || spielS - knappSeitS < KNAPP_DAUER_S) return null;
  // Less than one euro is treated as no money at all. The hint then points only to passengers and
  // has no steps, since a guide to buying would lead nowhere.
  const kannKaufen = geldEuro >= 1;
  return {
    id: "geld",
    titel: "Das Geld ist knapp",
    absaetze: [
      kannKaufen
        ? `Du hast noch ${geld(geldEuro)}, und dein Zug ist leer. Schon wenig Ware bringt wieder etwas ein: Kauf eine billige, die anderswo gefragt ist.`
        : "Du hast kein Geld mehr, und dein Zug ist leer.",
      personenwagen > 0
        ? "Reisende kosten nichts: Wähl ein Ziel und halte, wo sie hinwollen – sie zahlen beim Aussteigen."
        : "Reisende kosten nichts: Häng im Depot einen Personenwagen an – sie zahlen beim Aussteigen.",
    ],
    schritte: kannKaufen
      ? [
          {
            ansicht: "bahnhof",
            ziel: KAUFEN,
            titel: "Klein anfangen",
            text: `${woGefragt(zugfuehrerDa)}. Kauf nur so viel, dass noch Geld für Kohle und Wasser bleibt.`,
          },
        ]
      : [],
  };
}

function pruefeVerlust({ daten, zugfuehrerDa }: Tippanlass): Tipp | null {
  const verkaeufe = daten.verkaeufe ?? [];
  // The list must be full and hold nothing but ones: 1, 1, 0, 1, 1 gives no hint, and neither do
  // four losses in a row at the start.
  if (verkaeufe.length < LETZTE_VERKAEUFE || verkaeufe.some((darunter) => darunter !== 1)) return null;
  return {
    id: "verlust",
    titel: "Unter dem Einkaufspreis verkauft",
    absaetze: [
      "Deine letzten 5 Verkäufe brachten weniger, als die Ware gekostet hat.",
      "Je mehr von einer Ware schon an einem Ort liegt, desto weniger zahlt er. Schau vor dem Kauf, wo sie gefragt ist und was sie dort bringt – und fahr sie dorthin.",
    ],
    schritte: [
      {
        ansicht: "bahnhof",
        ziel: KAUFEN,
        titel: "Vor dem Kauf",
        text: `${woGefragt(zugfuehrerDa)} und zu welchem Preis. Kauf nur, was dort mehr bringt.`,
      },
      {
        ansicht: "bahnhof",
        ziel: VERKAUFEN,
        titel: "Vor dem Verkauf",
        text: "Hier steht, was die Ware an diesem Ort jetzt bringt. Ist es zu wenig, fahr weiter.",
      },
    ],
  };
}

function pruefePlaetze({ daten, wagenrat }: Tippanlass): Tipp | null {
  // This hint comes only once, since gezeigt.plaetze is never removed here. Without a wagon to
  // recommend there would be nothing to offer, so it stays silent then too.
  if (daten.gezeigt?.plaetze || !wagenrat) return null;
  const halte = daten.halte ?? [];
  // A stop counts as full from 20 people left behind. The list 25, 0, 30, 22, 5 has three such
  // stops and triggers the hint; with 19 in place of 22 there are two, which is too few.
  const volle = halte.filter((zurueck) => zurueck >= PLAETZE_MIN_ZURUECK).length;
  if (halte.length < LETZTE_HALTE || volle < PLAETZE_MIN_HALTE) return null;
  // If the recommended wagon already stands in the depot, the text and the highlighted button
  // switch from buying to coupling, and no price is mentioned.
  const { name, klassen, preisEuro, imDepot: steht } = wagenrat;
  // Classes 1 and 2 become "Wagen der 1. und 2. Klasse".
  const wagen = `Wagen der ${klassen.map((klasse) => `${klasse}.`).join(" und ")} Klasse`;
  return {
    id: "plaetze",
    titel: "Dein Zug ist zu klein",
    absaetze: [
      `An ${volle} der letzten ${halte.length} Halte blieben jedes Mal Reisende am Bahnsteig stehen, weil kein Platz mehr frei war.`,
      steht
        ? `Im Depot steht noch ein ${wagen} von dir, ${inAnfuehrung(name)} – häng ihn an, dann fahren mehr mit und zahlen.`
        : `Am meisten hilft ein ${wagen}: ${inAnfuehrung(name)} für ${geld(preisEuro)}. Mit ihm fahren mehr Reisende mit und zahlen bei jeder Fahrt.`,
    ],
    schritte: [
      {
        ansicht: "depot",
        ziel: `${teil("wagenreiter")}, ${teil(steht ? "wagenanhaengen" : "wagenkauf")}`,
        titel: steht ? "Wagen anhängen" : "Noch ein Wagen",
        text: steht
          ? `Unter „Wagen“ steht dein abgestellter Wagen ${inAnfuehrung(name)} – „Anhängen“. Das geht in jedem Depot.`
          : `Unter „Wagen“ findest du ${inAnfuehrung(name)} – „Kaufen und anhängen“. Das geht in jedem Depot.`,
      },
    ],
  };
}

function pruefeWare({ spielS, verkaufteWaren, zugfuehrerDa }: Tippanlass): Tipp | null {
  // Comes from three hours of game time on, and only if nothing was ever sold and no goods are on
  // board.
  if (spielS < WARE_AB_S || verkaufteWaren > 0) return null;
  const schritte: Anleitungsschritt[] = [
    {
      ansicht: "bahnhof",
      ziel: KAUFEN,
      titel: "Güter kaufen",
      text: "Was es hier gibt, kaufst du hier und verkaufst es dort, wo es gefragt ist.",
    },
  ];
  // Without a conductor the guide gets a second step that leads to hiring one.
  if (!zugfuehrerDa) {
    schritte.push({
      ansicht: "personal",
      ziel: teil("personal-zugfuehrer"),
      titel: "Der Zugführer",
      text: "Er kennt die Preise an den Bahnhöfen, an denen ihr schon wart.",
    });
  }
  return {
    id: "ware",
    titel: "Schon einmal Güter gefahren?",
    absaetze: [
      "Du hast noch nie Ware verkauft. Mit Gütern verdienst du oft mehr als mit Reisenden.",
      zugfuehrerDa
        ? "Dein Zugführer sagt dir, wo eine Ware gefragt ist und was sie dort bringt."
        : "Häng im Depot einen Güterwagen an, kauf billig ein und bring die Ware dorthin, wo sie fehlt.",
    ],
    schritte,
  };
}

function pruefeSpeisewagen({ daten, speisewagenImZug, speisewagenLohnt }: Tippanlass): Tipp | null {
  // The hint is pointless if a dining car is already owned, be it in the train or in the depot.
  if (speisewagenImZug || !speisewagenLohnt) return null;
  const reisen = daten.reisen ?? [];
  let reisende = 0;
  let personenKm = 0;
  let bessere = 0;
  // Walks from the newest journey backwards and stops once 200 passengers are reached, so older
  // habits carry no weight. The last group counts in full: 120 people over 80 km in class 2, then
  // 100 over 50 km in class 3, make 220 passengers and 14600 passenger kilometres. That is 66 km
  // on average with 55 % in the better classes, enough for the hint.
  for (let i = reisen.length - 1; i >= 0 && reisende < SPEISE_MIN_REISENDE; i--) {
    const [anzahl, km, klasse] = reisen[i];
    reisende += anzahl;
    // Weighted by group size, so that a large group shapes the average more than a single
    // traveller.
    personenKm += anzahl * km;
    if (klasse !== 3) bessere += anzahl;
  }
  // Too few passengers say little about the average, and this also rules out dividing by zero
  // below.
  if (reisende < SPEISE_MIN_REISENDE) return null;
  const mittelKm = personenKm / reisende;
  if (mittelKm < SPEISE_MIN_KM || bessere / reisende < SPEISE_MIN_ANTEIL) return null;
  return {
    id: "speisewagen",
    titel: "Ein Speisewagen?",
    absaetze: [
      `Deine Reisenden fahren im Schnitt ${Math.round(mittelKm)} km, und viele sitzen in der 1. und 2. Klasse.`,
      "Im Speisewagen essen und trinken sie unterwegs und zahlen das beim Aussteigen mit dem Fahrgeld. Er bedient die drei Wagen vor und hinter sich, soweit ein Durchgang hinführt.",
    ],
    schritte: [
      {
        ansicht: "depot",
        ziel: `${teil("wagenreiter")}, ${teil("speisewagenkauf")}`,
        titel: "Der Speisewagen",
        text: "Unter „Wagen“ steht er zum Kaufen. Stell ihn mitten unter deine Wagen mit Durchgang: Durch Abteilwagen kommt niemand zu ihm.",
      },
    ],
  };
}

function pruefeZiel({ daten, ziel, geldEuro }: Tippanlass): Tipp | null {
  // Written as a negated comparison so that NaN is rejected along with zero and negative prices
  // before the division.
  if (!ziel || !(ziel.preisEuro > 0)) return null;
  const { lok, name, preisEuro, ort, konzession } = ziel;
  const anteil = geldEuro / preisEuro;
  // Undefined below 70 % of the price. At a price of 50000, 36000 gives 0.72 and so stage 0.7.
  const stufe = ZIEL_STUFEN.findLast((s) => anteil >= s);
  // A stage remembered for another locomotive does not count, so a new goal starts from 0. For the
  // same one, only a higher stage speaks up: after 0.7 the next hint comes at the full price, and
  // money that drops and recovers repeats nothing.
  const gemeldet = daten.ziel?.lok === lok ? daten.ziel.stufe : 0;
  if (stufe === undefined || stufe <= gemeldet) return null;
  // Starts with a space because it is appended to a finished sentence. Once the money suffices, it
  // is left out while a concession is missing, since the purchase is not possible yet.
  const wo = ort ? ` Kaufen kannst du sie im Depot in ${ort}.` : "";
  const reicht = stufe === 1;
  // The percentage is rounded down so that 99.9 % does not appear as 100; the tiny addend catches
  // products that floating-point arithmetic leaves just under a whole number.
  const absaetze = [
    reicht
      ? `Das Geld reicht für deine Ziel-Lok ${inAnfuehrung(name)}.${konzession ? "" : wo}`
      : `Du hast ${Math.floor(anteil * 100 + 1e-9)}\u00a0% zusammen – noch ${geld(preisEuro - geldEuro)}, dann kannst du dir die Lok ${inAnfuehrung(name)} leisten.${wo}`,
  ];
  if (konzession) {
    absaetze.push(`Es fehlt noch die Konzession „${konzession}“ – im Depot steht, was dafür zu tun ist.`);
  }
  return {
    id: "ziel",
    titel: reicht ? `Genug Geld für die Lok ${inAnfuehrung(name)}` : `Bald geschafft: ${name}`,
    absaetze,
    schritte: [
      {
        ansicht: "depot",
        ziel: teil("ziellok"),
        titel: "Dein Ziel",
        text: "Hier siehst du, wie viel noch fehlt. Ein anderes Ziel wählst du an einer Lok mit „Als Ziel merken“.",
      },
    ],
    zielStufe: { lok, stufe },
  };
}

/** In dieser Reihenfolge gefragt: das Dringendste zuerst. */
export const TIPPS: readonly (readonly [Tippkennung, (anlass: Tippanlass) => Tipp | null])[] = [
  ["heim", pruefeHeim],
  ["entgleisungen", pruefeEntgleisungen],
  ["geld", pruefeGeld],
  ["verlust", pruefeVerlust],
  ["plaetze", pruefePlaetze],
  ["ware", pruefeWare],
  ["speisewagen", pruefeSpeisewagen],
  ["ziel", pruefeZiel],
];
