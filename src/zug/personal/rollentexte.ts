// Was das Spiel über jede Rolle sagt: wozu sie da ist, wie sie lernt und was ihre Stufe bewirkt.
import { zahlenformat } from "../grund/zahlenformat.ts";
import {
  BEKANNT_SICHT_M,
  KUNDIG_JE_STUFE_M,
  SIGNAL_SICHT_FAKTOR,
  STRECKENKUNDIGER_STUFEN,
  UNBEKANNT_TAG_M,
  unbekanntSichtM,
} from "../strecke/streckenkunde.ts";
import {
  type Angestellter,
  BAUTRUPP_ANWERBUNG_EURO,
  BAUTRUPP_MANN,
  bremserKraft,
  bremserZeit,
  ERSTE_STUFE_S,
  heizerAnheizen,
  heizerLeistung,
  KUNDIG_LERNANTEIL,
  LOKFUEHRER_PENDEL_KMH,
  LOKFUEHRER_REAKTION_S,
  LOKFUEHRER_VOLL_KM,
  lokfuehrerFehler,
  type Rolle,
  schaffnerHalt,
  schaffnerPlus,
  zugfuehrerUnsicherheit,
} from "./personal.ts";

/**
 * Swiss format groups thousands with a stroke and uses a decimal point, hence "2.5 km" beside "0,5
 * %" in the same game.
 */
const schweizerZahlen = zahlenformat("de-CH");
/**
 * Fixing both digit limits at 2 keeps trailing zeros, so 10 appears as "10,00".
 */
const zweiStellen = zahlenformat("de-DE", { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** Je nach Gerät trennt "de-CH" mit dem geraden oder dem gebogenen Strich; hier immer mit diesem. */
function schweizerZahl(zahl: number): string {
  return schweizerZahlen(zahl).replaceAll("'", "’");
}

/**
 * Expects a fraction, not a percentage: 0.005 becomes "0,5". The sign is left to the caller, which
 * first turns a factor into a gain or a loss: a factor of 1.01 gives 1.01 - 1 and "1,0", a factor
 * of 0.97 gives 1 - 0.97 and "3,0".
 */
function prozent(anteil: number): string {
  return (anteil * 100).toFixed(1).replace(".", ",");
}

function km(meter: number): string {
  return schweizerZahl(meter / 1000);
}

/**
 * A single error factor scales both the swing around the target speed and the reaction time, so
 * the two shrink together as the kilometres add up. A missing entry is handed on to
 * `lokfuehrerFehler` as it is, which decides what null or undefined means.
 */
export function lokfuehrerWirkt(eintrag: Pick<Angestellter, "gefahrenM"> | null | undefined): string {
  const fehler = lokfuehrerFehler(eintrag);
  // Without this branch a fully trained driver would be described with "±0,00 km/h" and "0,00 s".
  if (fehler <= 0) return "hält das Tempo so genau, wie es geht · reagiert sofort";
  const pendel = zweiStellen(LOKFUEHRER_PENDEL_KMH * fehler);
  const reaktion = zweiStellen(LOKFUEHRER_REAKTION_S * fehler);
  return `pendelt beim Höchsttempo um ±${pendel} km/h ums Ziel, langsamer weniger · reagiert nach ${reaktion} s`;
}

/**
 * One entry per role. The fixed texts are plain strings, while the effect depends on the stage and
 * is therefore a function.
 */
interface Rollentext {
  readonly name: string;
  readonly nutzen: string;
  readonly lernt: string;
  /** ersetzt `lernt`, wo es mehr zu sagen gibt */
  readonly punkte?: readonly string[];
  /**
   * What `stufe` means depends on the role: for the Lokführer it is a percentage of the full
   * distance, so 50 is turned back into half of `LOKFUEHRER_VOLL_KM` in metres before
   * `lokfuehrerWirkt` gets it.
   */
  wirkt(stufe: number): string;
}

const OHNE_ERFAHRUNG = "Noch ohne Erfahrung – wirkt ab Stufe 1";

/**
 * Wraps a text function so that it is not called at stage 0 or below; those stages get the fixed
 * sentence instead of lines such as "+0,0 %". Roles that already have something to say at stage 0
 * do without this wrapper.
 */
function abStufe1(text: (stufe: number) => string): (stufe: number) => string {
  return (stufe) => (stufe > 0 ? text(stufe) : OHNE_ERFAHRUNG);
}

/**
 * The `Record` over `Rolle` makes the type checker demand an entry for every role, so a new role
 * does not compile until its texts exist. Figures that come from formulas or imported constants
 * follow them by themselves, but those typed into the prose, such as "je Stufe 0,5 %", have to be
 * kept in step by hand.
 */
export const ROLLEN_TEXT: Readonly<Record<Rolle, Rollentext>> = {
  heizer: {
    name: "Heizer",
    nutzen: "Hält das Feuer: mehr Dampf in Fahrt, kürzeres Anheizen.",
    lernt: "lernt beim Fahren · auf der Elektrolok ruht er ohne Lohn",
    wirkt: abStufe1(
      (stufe) =>
        `+${prozent(heizerLeistung(stufe) - 1)}\u00a0% Dampf in Fahrt · Anheizen und Abstellen −${prozent(1 - heizerAnheizen(stufe))}\u00a0%`,
    ),
  },
  bremser: {
    name: "Bremser",
    nutzen: "Bremst mit: Lok- und Wagenbremse liegen schneller an und greifen fester, je Stufe 0,5 %.",
    lernt: "lernt beim Bremsen in Fahrt, mit Lok- oder Wagenbremse · Lohn je Bremser im Zug, mindestens einer",
    wirkt: abStufe1(
      (stufe) =>
        `greifen ${prozent(1 - bremserZeit(stufe))}\u00a0% schneller · +${prozent(bremserKraft(stufe) - 1)}\u00a0% Bremskraft`,
    ),
  },
  zugfuehrer: {
    name: "Zugführer",
    nutzen:
      "Kennt die Preise an Bahnhöfen, an denen ihr schon wart – beim Kaufen im Bahnhof und unter „Preise ansehen“.",
    lernt:
      "lernt an jedem Bahnhof, an dem er zum ersten Mal hält – stellst du ihn später ein, kennt er sofort alle Bahnhöfe, die du schon aufgedeckt hast · nach dem Wiederaufnehmen braucht er 15 Minuten, bis er die Preise wieder kennt",
    // Stage 0 is meaningful here, because the price information starts out as a wide span.
    wirkt(stufe) {
      const unsicher = zugfuehrerUnsicherheit(stufe);
      // The factor 200 is 100 for percent times 2, since the uncertainty counts to both sides of
      // the price: 0.25 means a quarter below to a quarter above, shown as a span of about 50 %.
      return unsicher > 0
        ? `Preisauskunft als Spanne von etwa ${Math.round(200 * unsicher)}\u00a0%`
        : "Preisauskunft genau";
    },
  },
  streckenkundiger: {
    name: "Streckenkundiger",
    nutzen: "Kennt die Strecke voraus: die Vorschau reicht auf unbekannter Strecke weiter.",
    lernt: "lernt beim Fahren",
    // A getter, so the list is built afresh on every read and two reads give two different arrays.
    // In its last entry the time for the first stage is divided by the learning share, because a
    // smaller share means slower learning: a share of 0.5 doubles the minutes.
    get punkte() {
      return [
        `Bekannte Strecke – jeder Abschnitt, den ihr einmal ganz gefahren seid: Vorschau ${km(BEKANNT_SICHT_M)} km, Tag und Nacht, auch ohne ihn`,
        `Unbekannte Strecke bei Tag: ${km(UNBEKANNT_TAG_M)} km Sicht, er gibt je Stufe ${km(KUNDIG_JE_STUFE_M)} km dazu – höchstens Stufe ${STRECKENKUNDIGER_STUFEN}, dann ${km(unbekanntSichtM(STRECKENKUNDIGER_STUFEN, 0))} km`,
        "Nachts auf unbekannter Strecke die Hälfte",
        `Signale leuchten: ${SIGNAL_SICHT_FAKTOR}-mal so weit zu sehen. Schneewehen und die Stellung der Signale muss man immer neu sehen – dafür gilt auch auf bekannter Strecke nur die Sicht der unbekannten`,
        "Lernt, solange der Zug unter Dampf fährt, halb so schnell wie der Heizer; Regen und Schnee auf dem offenen Führerstand bremsen das Lernen",
        `Stufe 1 nach rund ${Math.round(ERSTE_STUFE_S / 60 / KUNDIG_LERNANTEIL)} Minuten Fahrt, jede weitere dauert ein Viertel länger`,
      ];
    },
    wirkt: abStufe1(
      (stufe) =>
        `auf unbekannter Strecke ${km(unbekanntSichtM(stufe, 0))} km Sicht statt ${km(unbekanntSichtM(0, 0))} km, nachts die Hälfte`,
    ),
  },
  schaffner: {
    name: "Schaffner",
    nutzen:
      "Fährt in Personenzügen mit: prüft die Fahrkarten und fertigt am Bahnsteig schneller ab – je Stufe 0,5 % mehr Einnahmen (von Reisenden, deren ganze Fahrt er dabei war) und 1 % kürzere Haltezeit.",
    lernt: "lernt auf Personenfahrten · Lohn nur mit Reisenden an Bord",
    wirkt: abStufe1(
      (stufe) =>
        `+${prozent(schaffnerPlus(stufe))}\u00a0% Einnahmen je Personenfahrt · Haltezeit −${prozent(1 - schaffnerHalt(stufe))}\u00a0%`,
    ),
  },
  lokfuehrer: {
    name: "Lokführer",
    nutzen:
      "Übernimmt Regler und Bremse: du gibst am Handrad nur noch das Tempo vor (Optionen › Spiel › Steuerung: Indirekt). Ohne ihn geht das nicht. Geschult fährt er auf Knopfdruck selbst bis zum nächsten Halt.",
    lernt: `lernt, solange er fährt, nach Kilometern – voll nach ${schweizerZahl(LOKFUEHRER_VOLL_KM)} km · Lohn, solange er Regler und Bremse führt, auch im Stand`,
    // Seine Stufe ist der Anteil der vollen Kilometer in Prozent.
    wirkt: (stufe) => lokfuehrerWirkt({ gefahrenM: (stufe / 100) * LOKFUEHRER_VOLL_KM * 1000 }),
  },
  bautrupp: {
    name: "Bautrupp",
    nutzen: `${BAUTRUPP_MANN} Mann für die Elektrifizierung: Mit dem Kranwagen setzen sie die Masten, mit dem Montagewagen machen sie den Draht fest. Ohne sie wird nicht gebaut.`,
    lernt: `lernt nicht · Lohn für alle ${BAUTRUPP_MANN}, solange Kran- oder Montagewagen am Zug sind · anwerben einmalig ${schweizerZahl(BAUTRUPP_ANWERBUNG_EURO)}\u00a0€`,
    // Takes no stage, as this crew does not learn.
    wirkt: () => "Baut, sobald der Zug mit Kran- oder Montagewagen an einem Mast steht",
  },
};
