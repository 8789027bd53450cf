// Macht aus dem gespeicherten Text wieder einen Zustand. Nichts darin gilt ungeprüft: was nicht passt, beginnt frisch.

import type { Rohsatz } from "../../zug/grund/rohwerte.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import type { GespeicherterZustand, Spielzustand } from "../../zug/spielzustand.ts";
import { bekannteAusBesuchten } from "../../zug/strecke/streckenkunde.ts";
import { leseStandText, liesBrowserStand } from "../ablage/browserstand.ts";
import { MELDUNG, meldeSpieler } from "../ablage/sicherungsmeldung.ts";
import { uebernimmStand } from "../ablage/standschluessel.ts";
import { dateiStand, istDateiModus, merkeDateiStand, uebernimmNachzuegler } from "../ablage/starterdatei.ts";
import { SPIELSTAND_SCHLUESSEL } from "../ablage/verschleierung.ts";
import { aktualisiereBahnhofslager } from "../buchung/bahnhofslager.ts";
import { stummeSpielgeraeusche } from "../lautstaerke.ts";
import { erzeugeZustand } from "../neuesSpiel.ts";
import { ersetzeOhligsAbschnitte, zerlegeAbschnitte } from "./abschnittwechsel.ts";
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
import { benenneOrteNeu, legeGleiseUm, stelleHalteUm, stelleOhligsUm, verlasseGestricheneHalte } from "./umzug.ts";

/** Ein einzelner Schritt, der misslingt, darf das Laden nicht verhindern. */
function ohneAbbruch(schritt: () => void): void {
  try {
    schritt();
  } catch (fehler) {
    console.error("Spielstand: ein Schritt beim Laden ist misslungen:", fehler);
  }
}

/** Mit dem Starter zählt seine Datei. Der Stand im Browser weicht erst, wenn sie einen lesbaren hat. */
function liesStarterStand(): Rohsatz | null {
  uebernimmNachzuegler();
  const stand = leseStandText(dateiStand());
  if (stand) {
    try {
      localStorage.removeItem(SPIELSTAND_SCHLUESSEL);
    } catch {
      // Er stört dort auch nicht.
    }
    return stand;
  }
  const browserstand = liesBrowserStand();
  if (browserstand) void merkeDateiStand(JSON.stringify(browserstand));
  else if (dateiStand() !== null) meldeSpieler(MELDUNG.unlesbar);
  return browserstand;
}

type Leseschritt = (zustand: Spielzustand, stand: Rohsatz, jetztMs: number) => void;

/** Wer welches Feld liest. Die Schritte laufen in dieser Reihenfolge, jeder einmal. */
const GELESEN_VON: Readonly<Record<keyof GespeicherterZustand, Leseschritt>> = {
  reisezeit: leseBewegung,
  zugGeschwindigkeitMs: leseBewegung,
  zugGashebel: leseBewegung,
  zugBremse: leseBewegung,
  zugMotorkraftNominalN: leseBewegung,
  zugEntgleist: leseBewegung,
  zugMotorAn: leseBewegung,
  letzterBetriebUnix: leseBewegung,
  streckeAbgeschlossen: leseBewegung,
  fahrtrichtung: leseBewegung,
  aktuellerZugtypName: leseLok,
  kesselJeLok: leseLok,
  lokStreckeM: leseLok,
  lokZustand: leseLok,
  ausbesserung: leseLok,
  umstellungBisUnix: leseLok,
  lokSchaden: leseLok,
  ausruestung: leseLok,
  lokNamen: leseLok,
  fabrikNummern: leseLok,
  elektroWaerme: leseLok,
  elektroWaermeJeLok: leseLok,
  elektroAussenC: leseLok,
  elektroBuegel: leseLok,
  elektroAusgeloest: leseLok,
  lokFarbmodell: leseLok,
  lokFarbenGekauft: leseLok,
  untersuchungSignale: leseSignale,
  untersuchungBisUnix: leseSignale,
  signaleFreiBis: leseSignale,
  festeSignale: leseSignale,
  personalImWarmen: leseMannschaft,
  personalWaerme: leseMannschaft,
  aufwaermenNoetig: leseMannschaft,
  personal: leseMannschaft,
  zugWasserKg: leseVorraete,
  zugKohleKg: leseVorraete,
  zugSandKg: leseVorraete,
  vorratJeLok: leseVorraete,
  kesselWasserKg: leseVorraete,
  kesselWasserLok: leseVorraete,
  kesselDruck: leseVorraete,
  streckeName: leseStreckenlage,
  streckeRichtungVorwaerts: leseStreckenlage,
  streckePositionM: leseStreckenlage,
  streckeAnfangM: leseStreckenlage,
  streckeOrtVersatzM: leseStreckenlage,
  streckeWendeFreiM: leseStreckenlage,
  festgefahren: leseStreckenlage,
  wegpunkte: leseStreckenlage,
  zugAnhaengerGewichtKg: leseStreckenlage,
  zugAnhaengerSchwerpunktHoeheM: leseStreckenlage,
  zugLadung: leseWaren,
  freischaltungen: leseWaren,
  ausbauten: leseWaren,
  bauauftraege: leseWaren,
  warenAuftraege: leseWaren,
  warenGenommen: leseWaren,
  besesseneZugtypen: leseLoksUndDepots,
  startort: leseLoksUndDepots,
  depots: leseLoksUndDepots,
  lokDepots: leseLoksUndDepots,
  lokAbgestellt: leseLoksUndDepots,
  letzteSchnellreiseMs: leseLoksUndDepots,
  depotwagen: leseLoksUndDepots,
  depotwagenArt: leseLoksUndDepots,
  lokstationen: leseLoksUndDepots,
  zugReihe: leseLoksUndDepots,
  personenwagen: leseWagen,
  wagenImDepot: leseWagen,
  startwagenErhalten: leseWagen,
  bauwagen: leseWagen,
  bauwagenImDepot: leseWagen,
  gueterwagen: leseWagen,
  gueterwagenImDepot: leseWagen,
  einzelwagen: leseWagen,
  reisende: leseReisende,
  halteart: leseReisende,
  halteartGewaehlt: leseReisende,
  wagenregel: leseReisende,
  reisendeAbholungen: leseReisende,
  reisendeUmsteiger: leseReisende,
  reisendeAnkuenfte: leseReisende,
  reisendeRueck: leseReisende,
  reisendeKarten: leseReisende,
  reisendeHalt: leseReisende,
  konzessionen: leseBetrieb,
  betriebFahrten: leseBetrieb,
  betriebStreckeM: leseBetrieb,
  steilstesBefahrenesPromille: leseBetrieb,
  bedienteBahnhoefe: leseBetrieb,
  achslastGeprueft: leseBetrieb,
  zugStehtInBahnhof: leseBetrieb,
  aktuellerBahnhofName: leseBetrieb,
  ausgeruhtS: leseBetrieb,
  lagerStandUnix: leseBetrieb,
  onlineHandelNr: leseBetrieb,
  bahnhofLager: leseBetrieb,
  spielerGeldEuro: leseBetrieb,
  geldGerettet: leseBetrieb,
  startbonusErhalten: leseBetrieb,
  gesellschaftsBau: leseAnteile,
  lagerRueckgaben: leseAnteile,
  bauteilAbgaben: leseAnteile,
  tutorialGesehen: leseErlebtes,
  zusatzhilfen: leseErlebtes,
  zielLok: leseErlebtes,
  ersteFahrt: leseErlebtes,
  startStrecke: leseErlebtes,
  zeitungGelesen: leseErlebtes,
  gutschriftenErhalten: leseErlebtes,
  kaufBahnhof: leseErlebtes,
  offlineGefahren: leseErlebtes,
  ansichtskarten: leseErlebtes,
  eingeloesteCodes: leseErlebtes,
  statistik: leseErlebtes,
  wehen: leseSchnee,
  wehenNachtMs: leseSchnee,
  wehenGesehen: leseSchnee,
  schneelage: leseSchnee,
  speisen: leseBedienung,
  speisenVonHand: leseBedienung,
  feuernVonHand: leseBedienung,
  sandVonHand: leseBedienung,
  glutKg: leseBedienung,
  schlacke: leseBedienung,
  steuerung: leseBedienung,
  fahrweise: leseBedienung,
  sollKmh: leseBedienung,
  bisHalt: leseBedienung,
  fahrreglerStand: leseBedienung,
  depotLager: leseLager,
  lagerAusbau: leseLager,
  depotBauteile: leseLager,
  bauteilAuftraege: leseLager,
  besuchteBahnhoefe: leseKenntnis,
  durchfahreneBahnhoefe: leseKenntnis,
  bekannteAbschnitte: leseKenntnis,
};

function zieheUm(zustand: Spielzustand, stand: Rohsatz): void {
  const ueberOhligs = stand.ohligs_umgestellt !== true;
  ohneAbbruch(() => benenneOrteNeu(zustand));
  if (ueberOhligs) ohneAbbruch(() => stelleOhligsUm(zustand));
  ohneAbbruch(() => stelleHalteUm(zustand));
  ohneAbbruch(() => legeGleiseUm(zustand, stand.gleisumbau));
  ohneAbbruch(() => verlasseGestricheneHalte(zustand));
  if (!Array.isArray(stand.bekannte_abschnitte)) {
    zustand.bekannteAbschnitte = bekannteAusBesuchten(abschnitte, zustand.besuchteBahnhoefe);
  }
  ohneAbbruch(() => {
    const bekannte = zustand.bekannteAbschnitte;
    zustand.bekannteAbschnitte = zerlegeAbschnitte(ueberOhligs ? ersetzeOhligsAbschnitte(bekannte) : bekannte);
  });
}

function baueZustand(stand: Rohsatz): Spielzustand {
  const jetztMs = Date.now();
  const zustand = erzeugeZustand();
  for (const lies of new Set(Object.values(GELESEN_VON))) lies(zustand, stand, jetztMs);
  if (stand.fotoklang_aus === true) stummeSpielgeraeusche();
  pruefeUhr(zustand, jetztMs, zustand.standGespeichertMs ?? 0);
  kappeFristen(zustand, jetztMs);
  zieheUm(zustand, stand);
  ohneAbbruch(() => aktualisiereBahnhofslager(zustand));
  return zustand;
}

/** Der gespeicherte Zustand; null, wenn es keinen gibt und ein neues Spiel beginnt. */
export function ladeSpielstand(): Spielzustand | null {
  uebernimmStand();
  const stand = istDateiModus() ? liesStarterStand() : liesBrowserStand();
  return stand && baueZustand(stand);
}
