// Womit ein neues Spiel beginnt, und die Zahlen, die daran hängen.

import { holeUnixzeit } from "../zug/grund/kalender.ts";
import { holeZugtypEigenschaften, STANDARD_ZUGTYP } from "../zug/lok/lokModelle.ts";
import { istStartort, STANDARD_STARTORT } from "../zug/netz/schluessel.ts";
import { neuesPersonal } from "../zug/personal/personal.ts";
import type { Spielzustand } from "../zug/spielzustand.ts";
import { neueStatistik } from "../zug/statistik.ts";
import { ersteStreckeAb, standardStrecke } from "../zug/strecke/profil.ts";
import { START_GUETERWAGEN_IM_DEPOT } from "../zug/wagen/wagenliste.ts";

const STARTGELD_EURO = 50000;
export const STARTBONUS_SOCKEL_EURO = 25000;
export const STARTBONUS_EURO = 5000;
export const RETTUNGSGELD_EURO = 25000;
export const EINZELWAGEN_AUSGLEICH_EURO = 25000;
export const EINZELWAGEN_MODELL = 1;
/** Heutige Regel für Personenwagen; Spielstände merken sich, welcher sie folgen. */
export const WAGENREGEL = 1;
export const MOTOR_AN_ANFANG = true;
/** Spielzeit zwischen zwei selbsttätigen Sicherungen */
export const AUTOSAVE_S = 120;
export const HANDSICHERUNG_PAUSE_MS = 60000;

let gewaehlterStartort: string | undefined;

/** Die Heimatstadt, die zum Konto gehört; gilt für das nächste neue Spiel. */
export function setzeStartortWahl(ort: string | null | undefined): void {
  gewaehlterStartort = ort && istStartort(ort) ? ort : undefined;
}

export function erzeugeZustand(): Spielzustand {
  const lok = holeZugtypEigenschaften(STANDARD_ZUGTYP);
  const heim = gewaehlterStartort ?? STANDARD_STARTORT;
  const jetzt = holeUnixzeit();
  return {
    spielerGeldEuro: STARTGELD_EURO,
    ...(gewaehlterStartort && { startort: gewaehlterStartort }),
    aktuellerBahnhofName: "",
    zugStehtInBahnhof: false,
    streckeName: gewaehlterStartort ? ersteStreckeAb(gewaehlterStartort) : standardStrecke(),
    streckeRichtungVorwaerts: true,
    streckePositionM: 0,
    streckeAbgeschlossen: false,
    startStrecke: true,

    zugGeschwindigkeitMs: 0,
    zugGashebel: 0,
    zugBremse: 1,
    zugMotorkraftNominalN: 0,
    zugEntgleist: false,
    zugMotorAn: MOTOR_AN_ANFANG,
    fahrtrichtung: 1,
    reisezeit: 0,

    aktuellerZugtypName: STANDARD_ZUGTYP,
    besesseneZugtypen: [STANDARD_ZUGTYP],
    zugWasserKg: lok.wasser_max_kg,
    zugKohleKg: lok.kohle_max_kg,
    zugSandKg: lok.sandkasten_kg ?? 0,
    vorratJeLok: {},
    kesselJeLok: {},
    letzterBetriebUnix: jetzt,
    lokZustand: {},
    lokStreckeM: {},
    ausbesserung: null,
    ausruestung: {},
    lokNamen: {},
    zugAnhaengerGewichtKg: 0,
    zugAnhaengerSchwerpunktHoeheM: lok.default_trailer_cog_height_m,
    steilstesBefahrenesPromille: 0,

    depots: [heim],
    lokDepots: { [STANDARD_ZUGTYP]: [heim] },
    lokAbgestellt: {},
    depotwagen: false,
    personenwagen: [],
    wagenImDepot: [],
    gueterwagen: [],
    gueterwagenImDepot: START_GUETERWAGEN_IM_DEPOT.map((wagen) => ({ ...wagen })),

    zugLadung: [],
    bahnhofLager: {},
    lagerStandUnix: jetzt,
    freischaltungen: [],
    konzessionen: [],

    reisende: [],
    halteart: "durch",
    reisendeAbholungen: {},

    personal: neuesPersonal(),
    untersuchungSignale: 0,
    untersuchungBisUnix: 0,

    wehen: {},
    wehenGesehen: {},
    besuchteBahnhoefe: [],
    bedienteBahnhoefe: {},
    bekannteAbschnitte: [],
    betriebFahrten: 0,
    betriebStreckeM: 0,
    statistik: neueStatistik(),

    tutorialGesehen: false,
    ersteFahrt: "laeuft",
    geldGerettet: true,
    startbonusErhalten: true,
    achslastGeprueft: true,
    startwagenErhalten: true,
    wagenregel: WAGENREGEL,
    einzelwagen: EINZELWAGEN_MODELL,
    letzteEchtzeitUnix: jetzt,

    entgleisungsDauerS: 0,
  };
}
