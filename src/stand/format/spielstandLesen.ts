// Macht aus dem gespeicherten Text wieder einen Zustand. Nichts darin gilt ungeprüft: was nicht passt, beginnt frisch.

import type { Rohsatz } from "../../zug/grund/rohwerte.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import type { GespeicherterZustand, Spielzustand } from "../../zug/spielzustand.ts";
import { bekannteAusBesuchten } from "../../zug/strecke/streckenkunde.ts";
import { aktualisiereBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { leseStandText, liesBrowserStand } from "../ablage/browserstand.ts";
import { MELDUNG, meldeSpieler } from "../ablage/sicherungsmeldung.ts";
import { uebernimmStand } from "../ablage/standschluessel.ts";
import { dateiStand, istDateiModus, merkeDateiStand, uebernimmNachzuegler } from "../ablage/starterdatei.ts";
import { SPIELSTAND_SCHLUESSEL } from "../ablage/verschleierung.ts";
import { stummeSpielgeraeusche } from "../lautstaerke.ts";
import { erzeugeZustand } from "../neuesSpiel.ts";
import { ersetzeOhligsAbschnitte, zerlegeAbschnitte } from "./abschnittwechsel.ts";
import type { Baurueckgabe } from "./baurueckgabe.ts";
import { leseAnteile, leseLager, leseLoksUndDepots, leseWagen, leseWaren } from "./leseBesitz.ts";
import { leseBetrieb, leseErlebtes, leseKenntnis, leseSchnee } from "./leseFortschritt.ts";
import { leseReisende } from "./leseReisende.ts";
import {
  leseBedienung,
  leseBewegung,
  leseLok,
  leseMannschaft,
  leseSignale,
  leseStreckenlage,
  leseVorraete,
} from "./leseZug.ts";
import { kappeFristen, pruefeUhr } from "./uhrsprung.ts";
import {
  benenneOrteNeu,
  gibUeberzaehligeZurueck,
  legeMastenUm,
  schliesseFahrleitungenAb,
  stelleHalteUm,
  stelleOhligsUm,
  stelleZugUm,
  verlasseGestricheneHalte,
  zaehleMastenNeu,
} from "./umzug.ts";

/** Ein einzelner Schritt, der misslingt, darf das Laden nicht verhindern. */
function ohneAbbruch(schritt: () => void): void {
  try {
    // The steps change the state in place. Whatever a step managed before its error stays, and the
    // following steps continue from there.
    schritt();
  } catch (fehler) {
    console.error("Spielstand: ein Schritt beim Laden ist misslungen:", fehler);
  }
}

/** Mit dem Starter zählt seine Datei. Der Stand im Browser weicht erst, wenn sie einen lesbaren hat. */
function liesStarterStand(): Rohsatz | null {
  uebernimmNachzuegler();
  const stand = leseStandText(dateiStand());
  // Only a stand that could be read counts. An empty or damaged file leads on to the browser's
  // copy, which has not been touched up to this point.
  if (stand) {
    try {
      // Removed only now that the file has proved readable, so there is no moment without a usable
      // copy. Access to localStorage can itself throw, and that must not cost the player the stand
      // just read.
      localStorage.removeItem(SPIELSTAND_SCHLUESSEL);
    } catch {
      // Er stört dort auch nicht.
    }
    return stand;
  }
  const browserstand = liesBrowserStand();
  // The browser's stand moves into the file, so the next start can find it there. Loading does not
  // wait for the write. The player is told only if a file has content and neither source can be
  // read; a missing file is simply a new game.
  if (browserstand) void merkeDateiStand(JSON.stringify(browserstand));
  else if (dateiStand() !== null) meldeSpieler(MELDUNG.unlesbar);
  return browserstand;
}

/**
 * A step returns nothing and writes straight into the state. The time is passed in, so that every
 * step reckons from the same moment.
 */
type Leseschritt = (zustand: Spielzustand, stand: Rohsatz, jetztMs: number) => void;

/** In dieser Reihenfolge wird gelesen. Jeder Schritt nennt die Felder, die er liest. */
const LESESCHRITTE = [
  {
    lies: leseBewegung,
    felder: [
      "reisezeit",
      "zugGeschwindigkeitMs",
      "zugGashebel",
      "zugBremse",
      "zugMotorkraftNominalN",
      "zugEntgleist",
      "zugMotorAn",
      "letzterBetriebUnix",
      "lokSequenz",
      "streckeAbgeschlossen",
      "fahrtrichtung",
    ],
  },
  {
    lies: leseLok,
    felder: [
      "aktuellerZugtypName",
      "kesselJeLok",
      "lokStreckeM",
      "lokZustand",
      "ausbesserung",
      "umstellungBisUnix",
      "lokSchaden",
      "ausruestung",
      "lokNamen",
      "fabrikNummern",
      "elektroWaerme",
      "elektroWaermeJeLok",
      "elektroAussenC",
      "elektroBuegel",
      "elektroAusgeloest",
      "lokFarbmodell",
      "lokFarbenGekauft",
    ],
  },
  { lies: leseSignale, felder: ["untersuchungSignale", "untersuchungBisUnix", "signaleFreiBis", "festeSignale"] },
  { lies: leseMannschaft, felder: ["personalImWarmen", "personalWaerme", "aufwaermenNoetig", "personal"] },
  {
    lies: leseVorraete,
    felder: [
      "zugWasserKg",
      "zugKohleKg",
      "zugSandKg",
      "vorratJeLok",
      "kesselWasserKg",
      "kesselWasserLok",
      "kesselDruck",
    ],
  },
  {
    lies: leseStreckenlage,
    felder: [
      "streckeName",
      "streckeRichtungVorwaerts",
      "streckePositionM",
      "streckeAnfangM",
      "streckeOrtVersatzM",
      "streckeWendeFreiM",
      "bildNachOsten",
      "festgefahren",
      "wegpunkte",
      "begonneneSteigungen",
      "zugAnhaengerGewichtKg",
      "zugAnhaengerSchwerpunktHoeheM",
    ],
  },
  {
    lies: leseWaren,
    felder: ["zugLadung", "freischaltungen", "ausbauten", "bauauftraege", "warenAuftraege", "warenGenommen"],
  },
  {
    lies: leseLoksUndDepots,
    felder: [
      "besesseneZugtypen",
      "startort",
      "depots",
      "lokDepots",
      "lokAbgestellt",
      "letzteSchnellreiseMs",
      "depotwagen",
      "depotwagenArt",
      "lokstationen",
      "zugReihe",
    ],
  },
  {
    lies: leseWagen,
    felder: [
      "personenwagen",
      "wagenImDepot",
      "startwagenErhalten",
      "bauwagen",
      "bauwagenImDepot",
      "bauarbeit",
      "gueterwagen",
      "gueterwagenImDepot",
      "einzelwagen",
    ],
  },
  {
    lies: leseReisende,
    felder: [
      "reisende",
      "halteart",
      "halteartGewaehlt",
      "wagenregel",
      "reisendeAbholungen",
      "reisendeUmsteiger",
      "reisendeAnkuenfte",
      "reisendeRueck",
      "reisendeKarten",
      "reisendeHalt",
    ],
  },
  {
    lies: leseBetrieb,
    felder: [
      "konzessionen",
      "betriebFahrten",
      "betriebStreckeM",
      "steilstesBefahrenesPromille",
      "bedienteBahnhoefe",
      "achslastGeprueft",
      "zugStehtInBahnhof",
      "aktuellerBahnhofName",
      "ausgeruhtS",
      "lagerStandUnix",
      "onlineHandelNr",
      "bahnhofLager",
      "spielerGeldEuro",
      "geldGerettet",
      "startbonusErhalten",
    ],
  },
  { lies: leseAnteile, felder: ["gesellschaftsBau", "lagerRueckgaben", "bauteilAbgaben"] },
  {
    lies: leseErlebtes,
    felder: [
      "tutorialGesehen",
      "zusatzhilfen",
      "zielLok",
      "ersteFahrt",
      "startStrecke",
      "zeitungGelesen",
      "gutschriftenErhalten",
      "kaufBahnhof",
      "offlineGefahren",
      "ansichtskarten",
      "eingeloesteCodes",
      "statistik",
    ],
  },
  { lies: leseSchnee, felder: ["wehen", "wehenNachtMs", "wehenGesehen", "schneelage", "neuschnee"] },
  {
    lies: leseBedienung,
    felder: [
      "speisen",
      "speisenVonHand",
      "feuernVonHand",
      "sandVonHand",
      "glutKg",
      "schlacke",
      "steuerung",
      "fahrweise",
      "sollKmh",
      "bisHalt",
      "fahrreglerStand",
    ],
  },
  { lies: leseLager, felder: ["depotLager", "lagerAusbau", "depotBauteile", "bauteilAuftraege"] },
  { lies: leseKenntnis, felder: ["besuchteBahnhoefe", "durchfahreneBahnhoefe", "bekannteAbschnitte"] },
] as const satisfies readonly { lies: Leseschritt; felder: readonly (keyof GespeicherterZustand)[] }[];

/**
 * The union of all names listed under felder. They remain literal names, so Exclude can subtract
 * them one by one from the saved fields.
 */
type GelesenesFeld = (typeof LESESCHRITTE)[number]["felder"][number];
/** Meldet der Übersetzer hier einen Fehler, nennt er das Feld, das kein Schritt liest. */
type Leseschritte<_Vergessen extends never> = readonly { lies: Leseschritt }[];
/**
 * Nothing is computed here; the assignment exists for its type. If glutKg were missing from the
 * table, Exclude would leave "glutKg" instead of never and the type check would fail. It proves
 * only that a name is listed, not that the step really reads it, so the lists have to be kept in
 * line with the reading functions.
 */
const LUECKENLOS: Leseschritte<Exclude<keyof GespeicherterZustand, GelesenesFeld>> = LESESCHRITTE;

function zieheUm(zustand: Spielzustand, stand: Rohsatz): void {
  // Anything but a true mark means the stand dates from before this conversion. The answer is
  // needed twice, here for the state and at the end for the list of known sections.
  const ueberOhligs = stand.ohligs_umgestellt !== true;
  ohneAbbruch(() => benenneOrteNeu(zustand));
  if (ueberOhligs) ohneAbbruch(() => stelleOhligsUm(zustand));
  ohneAbbruch(() => stelleHalteUm(zustand));
  // Two steps can find surplus masts. Both add to this list, and it is settled once, after the two
  // have run. If one of them fails, the finds of the other are still returned.
  const ueberzaehlige: Baurueckgabe[] = [];
  if (stand.masten_auf_kurzem_gleis !== true) {
    ohneAbbruch(() => ueberzaehlige.push(...zaehleMastenNeu(zustand)));
  }
  // The raw mark from the stand is passed on, and the step itself decides what is still to be
  // done. stelleZugUm below gets the same value.
  ohneAbbruch(() => ueberzaehlige.push(...legeMastenUm(zustand, stand.gleisumbau)));
  ohneAbbruch(() => gibUeberzaehligeZurueck(zustand, ueberzaehlige));
  ohneAbbruch(() => stelleZugUm(zustand, stand.gleisumbau));
  ohneAbbruch(() => schliesseFahrleitungenAb(zustand));
  ohneAbbruch(() => verlasseGestricheneHalte(zustand));
  // Asks the stand and not the state, because an empty list is a valid answer and must stay empty.
  // Only a stand without such a list has its known sections derived from the visited stations, as
  // the moves above have left them.
  if (!Array.isArray(stand.bekannte_abschnitte)) {
    zustand.bekannteAbschnitte = bekannteAusBesuchten(abschnitte, zustand.besuchteBahnhoefe);
  }
  ohneAbbruch(() => {
    const bekannte = zustand.bekannteAbschnitte;
    // Replacing comes before splitting, so the sections that were put in are split as well. The
    // assignment is the last act; if either call fails, the previous list remains in place.
    zustand.bekannteAbschnitte = zerlegeAbschnitte(ueberOhligs ? ersetzeOhligsAbschnitte(bekannte) : bekannte);
  });
}

function baueZustand(stand: Rohsatz): Spielzustand {
  // Taken once, so that deadlines, clock check and reading steps agree on the same present.
  const jetztMs = Date.now();
  // Starts from a complete new game. A field that a step leaves alone because its value is missing
  // or unusable thus keeps a sensible start value.
  const zustand = erzeugeZustand();
  // Runs in the order of the table, and later steps may rely on what earlier ones entered. These
  // calls are not wrapped in ohneAbbruch, so a reading step has to cope with nonsense in the stand
  // by itself.
  for (const { lies } of LUECKENLOS) lies(zustand, stand, jetztMs);
  // This setting is not part of the state, so it is applied directly as a side effect of loading.
  if (stand.fotoklang_aus === true) stummeSpielgeraeusche();
  // A stand without a time of saving counts as saved at 0. The clock check comes before the
  // deadlines are capped, and both come before the moves.
  pruefeUhr(zustand, jetztMs, zustand.standGespeichertMs ?? 0);
  kappeFristen(zustand, jetztMs);
  zieheUm(zustand, stand);
  // Comes last, so that the stocks are brought up to date on the state as the moves have left it.
  ohneAbbruch(() => aktualisiereBahnhofslager(zustand));
  return zustand;
}

/** Der gespeicherte Zustand; null, wenn es keinen gibt und ein neues Spiel beginnt. */
export function ladeSpielstand(): Spielzustand | null {
  uebernimmStand();
  const stand = istDateiModus() ? liesStarterStand() : liesBrowserStand();
  // Without a stand the null is passed through and no state is built; the caller then has to begin
  // a new game.
  return stand && baueZustand(stand);
}
