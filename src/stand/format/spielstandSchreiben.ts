// Macht aus dem Zustand den Text des Spielstands und bringt ihn dorthin, wo er bleibt.

import { auftraegeZumSpeichern, bauteileZumSpeichern } from "../../zug/bau/werkstatt.ts";
import { GLEISUMBAU } from "../../zug/netz/umlegung.ts";
import { abholungenAufraeumen } from "../../zug/reisende/umsteiger.ts";
import type { GespeicherterZustand, Spielzustand } from "../../zug/spielzustand.ts";
import { gehandelteVorraete } from "../../zug/waren/bahnhofslager.ts";
import { type Ladungsuebersicht, merkeOnline, sichereBald, standHerkunft } from "../ablage/onlineMelder.ts";
import { darfSpeichern, legeStandAb, meldeFehlschlag } from "../ablage/spielstandSpeicher.ts";
import { sichereDateiBald } from "../ablage/starterdatei.ts";
import { lagerEinheitenGesamt, rechneSpielzeitMs, schreibeDepotLager } from "../buchung/depotLager.ts";
import { schreibeLagerAusbau } from "../buchung/lagerausbau.ts";
import { nichtleer } from "./lesehilfen.ts";
import { pruefeUhr } from "./uhrsprung.ts";

/** Nur was sich seit dem letzten Speichern hier ändert, muss schnell zum Dienst und in die Datei. */
let letztePruefsumme: string | undefined;

/**
 * Three spellings decide what reaches the text. A plain value is written as it is, `|| undefined`
 * makes false, 0 and empty text drop out, and `?? null` keeps the key even when there is nothing,
 * as with `ausbesserung`. While the motor runs, `letzter_betrieb_unix` is the moment of saving;
 * with the motor off, the stored time stays.
 */
function baueZug(zustand: Spielzustand, jetztUnix: number) {
  const { elektroWaerme, elektroBuegel, elektroAusgeloest, festeSignale } = zustand;
  // The small electric records shrink to pairs in which only the position tells the values apart,
  // so swapping `nr` and `hub` would still give valid JSON with a different meaning. The `&&`
  // passes a missing record on as undefined. For `feste_signale` the test looks at the places
  // alone, but the whole record is written.
  return {
    geschwindigkeit_ms: zustand.zugGeschwindigkeitMs,
    gashebel_prozent: zustand.zugGashebel,
    bremse_prozent: zustand.zugBremse,
    motorkraft_nominal_n: zustand.zugMotorkraftNominalN,
    entgleist: zustand.zugEntgleist,
    motor_an: zustand.zugMotorAn,
    letzter_betrieb_unix: zustand.zugMotorAn ? jetztUnix : zustand.letzterBetriebUnix,
    lok_sequenz: zustand.lokSequenz,
    elektro_waerme: elektroWaerme && [elektroWaerme.wicklung, elektroWaerme.anlasser],
    elektro_buegel: elektroBuegel && [elektroBuegel.nr, elektroBuegel.hub],
    elektro_ausgeloest: elektroAusgeloest && [elektroAusgeloest.lok, elektroAusgeloest.art],
    kessel_je_lok: zustand.kesselJeLok,
    elektro_waerme_je_lok: nichtleer(zustand.elektroWaermeJeLok),
    elektro_aussen_c: zustand.elektroAussenC,
    lok_zustand: zustand.lokZustand,
    lok_strecke_m: zustand.lokStreckeM,
    lok_farbmodell: nichtleer(zustand.lokFarbmodell),
    lok_farben_gekauft: nichtleer(zustand.lokFarbenGekauft),
    ausbesserung: zustand.ausbesserung ?? null,
    fahrtrichtung: zustand.fahrtrichtung,
    untersuchung_signale: zustand.untersuchungSignale || undefined,
    signale_frei_bis: nichtleer(zustand.signaleFreiBis),
    feste_signale: nichtleer(festeSignale?.orte) && festeSignale,
    untersuchung_bis_unix: zustand.untersuchungBisUnix,
    umstellung_bis_unix: zustand.umstellungBisUnix || undefined,
    personal_waerme: zustand.personalWaerme,
    aufwaermen_noetig: zustand.aufwaermenNoetig || undefined,
    personal_im_warmen: zustand.personalImWarmen || undefined,
    strecke_abgeschlossen: zustand.streckeAbgeschlossen,
    zugtyp: zustand.aktuellerZugtypName,
  };
}

function baueVorraete(zustand: Spielzustand) {
  // Without `vorratJeLok` the list is empty and `je_lok` becomes `{}`, so the key is present
  // either way. The inner records are rebuilt field by field because their keys are spelled
  // differently in the text. The key check at `Vergessen` does not look in here, so a new kind of
  // stock has to be added by hand.
  const jeLok = Object.entries(zustand.vorratJeLok ?? {}).map(([lok, vorrat]) => [
    lok,
    { wasser_kg: vorrat.wasserKg, kohle_kg: vorrat.kohleKg, sand_kg: vorrat.sandKg, kessel_kg: vorrat.kesselKg },
  ]);
  return {
    wasser_kg: zustand.zugWasserKg,
    kohle_kg: zustand.zugKohleKg,
    sand_kg: zustand.zugSandKg,
    je_lok: Object.fromEntries(jeLok),
  };
}

function baueStrecke(zustand: Spielzustand) {
  const { streckeName: name, festgefahren, wegpunkte, begonneneSteigungen: steigungen } = zustand;
  // The last three entries carry the name of the route they were noted on and are written only if
  // it is the current one. After a change from route A to route B, a record still marked A stays
  // out of the text, because its metres would point to another place on B. The state itself keeps
  // the record.
  return {
    name,
    richtung_vorwaerts: zustand.streckeRichtungVorwaerts,
    position_m: zustand.streckePositionM,
    anfang_m: zustand.streckeAnfangM,
    ort_versatz_m: zustand.streckeOrtVersatzM,
    wende_frei_m: zustand.streckeWendeFreiM,
    festgefahren_m: festgefahren?.strecke === name ? festgefahren.positionM : undefined,
    wegpunkte: wegpunkte?.strecke === name ? wegpunkte.punkte : undefined,
    begonnene_steigungen: steigungen?.strecke === name ? nichtleer(steigungen.abM) : undefined,
  };
}

/**
 * Leaves out what was seen before the current night, in the text only; the map in the state is not
 * touched. With a night starting at 1000, `{ a: 900, b: 1000 }` becomes `{ b: 1000 }`, as the
 * limit itself still counts.
 */
function geseheneWehen({ wehenGesehen, wehenNachtMs }: Spielzustand): Record<string, number> {
  // Without a known night there is no limit to compare with, so the whole map is passed on.
  if (wehenNachtMs === undefined) return wehenGesehen;
  return Object.fromEntries(Object.entries(wehenGesehen).filter(([, ms]) => ms >= wehenNachtMs));
}

/** Der Spielstand in der Reihenfolge seiner Schlüssel; was `undefined` ist, steht nicht im Text. */
function baueSpielstand(zustand: Spielzustand, jetztMs: number) {
  // Seconds with their fraction: 1500 ms become 1.5. Both forms come from one reading of the
  // clock, so `gespeichert_ms` and `echtzeit_unix` name the same moment.
  const jetztUnix = jetztMs / 1000;
  // Three keys depend on this. In direct control `steuerung`, `fahrregler_stand` and `bis_halt`
  // are all missing from the text, even if the state still holds values for them.
  const indirekt = zustand.steuerung === "indirekt";
  // The boiler water is written only together with its locomotive. An amount of 0 kg still counts
  // as known, because it is compared with undefined and not tested for truth. Of the `fahrweise`
  // values only 1 and 3 are written; a missing key stands for everything else.
  const { fahrweise, kesselWasserKg, kesselWasserLok } = zustand;
  // Lists and maps are mostly taken over by reference, so this object is a view of the state and
  // not a snapshot until it is turned into text. `ohligs_umgestellt`, `gleisumbau` and
  // `masten_auf_kurzem_gleis` do not come from the state: they are the same in every text written
  // here. `ausgeruht_s` is rounded first, so 0.4 becomes 0 and the key drops out.
  return {
    gespeichert_ms: jetztMs,
    ...standHerkunft(),
    spielzeit: { reisezeit_sekunden: zustand.reisezeit },
    zug: baueZug(zustand, jetztUnix),
    vorraete: baueVorraete(zustand),
    strecke: baueStrecke(zustand),
    bild_nach_osten: zustand.bildNachOsten,
    anhaenger: {
      gewicht_kg: zustand.zugAnhaengerGewichtKg,
      schwerpunkt_hoehe_m: zustand.zugAnhaengerSchwerpunktHoeheM,
    },

    ladung: zustand.zugLadung,
    freischaltungen: zustand.freischaltungen,
    ausbauten: nichtleer(zustand.ausbauten),
    bauauftraege: nichtleer(zustand.bauauftraege),
    waren_auftraege: nichtleer(zustand.warenAuftraege),
    waren_genommen: nichtleer(zustand.warenGenommen),
    besessene_zugtypen: zustand.besesseneZugtypen,
    startort: zustand.startort,
    depots: zustand.depots,
    lok_depots: zustand.lokDepots,
    lok_abgestellt: zustand.lokAbgestellt,
    letzte_schnellreise_ms: zustand.letzteSchnellreiseMs,
    depotwagen: zustand.depotwagen,
    depotwagen_art: (zustand.depotwagen && zustand.depotwagenArt) || undefined,
    lokstationen: nichtleer(zustand.lokstationen),
    zug_reihe: nichtleer(zustand.zugReihe),
    personenwagen: zustand.personenwagen,
    wagen_im_depot: zustand.wagenImDepot,
    depot_lager: schreibeDepotLager(zustand.depotLager),
    lager_ausbau: schreibeLagerAusbau(zustand.lagerAusbau),
    depot_bauteile: bauteileZumSpeichern(zustand.depotBauteile),
    bauteil_auftraege: auftraegeZumSpeichern(zustand.bauteilAuftraege),
    bauwagen: nichtleer(zustand.bauwagen),
    bauwagen_im_depot: nichtleer(zustand.bauwagenImDepot),
    bauarbeit: zustand.bauarbeit,
    gueterwagen: zustand.gueterwagen,
    gueterwagen_im_depot: zustand.gueterwagenImDepot,
    einzelwagen: zustand.einzelwagen || undefined,
    startwagen_erhalten: zustand.startwagenErhalten,
    wagenregel: zustand.wagenregel,

    reisende: zustand.reisende,
    halteart: zustand.halteart,
    halteart_gewaehlt: zustand.halteartGewaehlt || undefined,
    reisende_abholungen: zustand.reisendeAbholungen,
    reisende_umsteiger: nichtleer(zustand.reisendeUmsteiger),
    reisende_ankuenfte: nichtleer(zustand.reisendeAnkuenfte),
    reisende_karten: nichtleer(zustand.reisendeKarten),
    reisende_rueck: nichtleer(zustand.reisendeRueck),
    reisende_halt: zustand.reisendeHalt,
    konzessionen: zustand.konzessionen,
    betrieb_fahrten: zustand.betriebFahrten,
    betrieb_strecke_m: zustand.betriebStreckeM,
    bediente_bahnhoefe: zustand.bedienteBahnhoefe,
    steilstes_promille: zustand.steilstesBefahrenesPromille,
    spieler: { geld_euro: zustand.spielerGeldEuro },
    bahnhof: {
      zug_steht_in_bahnhof: zustand.zugStehtInBahnhof,
      aktueller_bahnhof_name: zustand.aktuellerBahnhofName,
    },
    echtzeit_unix: jetztUnix,
    lager_stand_unix: zustand.lagerStandUnix,
    online_handel_nr: zustand.onlineHandelNr,
    gesellschafts_bau: zustand.gesellschaftsBau,
    lager_rueckgaben: nichtleer(zustand.lagerRueckgaben),
    bauteil_abgaben: nichtleer(zustand.bauteilAbgaben),
    bahnhof_lager: gehandelteVorraete(zustand),
    tutorial_gesehen: zustand.tutorialGesehen,
    zusatzhilfen: zustand.zusatzhilfen,
    ziel_lok: zustand.zielLok || undefined,
    erste_fahrt: zustand.ersteFahrt === "laeuft" ? "laeuft" : undefined,
    start_strecke: zustand.startStrecke || undefined,
    geld_gerettet: zustand.geldGerettet,
    achslast_geprueft: zustand.achslastGeprueft === true,
    ohligs_umgestellt: true,
    gleisumbau: GLEISUMBAU,
    masten_auf_kurzem_gleis: true,
    startbonus_erhalten: zustand.startbonusErhalten,

    wehen: zustand.wehen,
    wehen_nacht_ms: zustand.wehenNachtMs,
    wehen_gesehen: geseheneWehen(zustand),
    schneelage: zustand.schneelage,
    neuschnee: zustand.neuschnee,
    eingeloeste_codes: zustand.eingeloesteCodes,
    lok_schaden: zustand.lokSchaden,
    kessel_wasser:
      kesselWasserKg !== undefined && kesselWasserLok ? { kg: kesselWasserKg, lok: kesselWasserLok } : undefined,
    kessel_druck: zustand.kesselDruck,
    speisen: zustand.speisen,
    speisen_von_hand: zustand.speisenVonHand,
    feuern_von_hand: zustand.feuernVonHand,
    sand_von_hand: zustand.sandVonHand,
    kauf_bahnhof: zustand.kaufBahnhof,
    glut_kg: zustand.glutKg,
    schlacke: zustand.schlacke || undefined,
    steuerung: indirekt ? "indirekt" : undefined,
    fahrweise: fahrweise === 1 || fahrweise === 3 ? fahrweise : undefined,
    soll_kmh: zustand.sollKmh || undefined,
    fahrregler_stand: indirekt ? zustand.fahrreglerStand : undefined,
    bis_halt: (indirekt && zustand.bisHalt) || undefined,
    offline_gefahren: zustand.offlineGefahren || undefined,
    ansichtskarten: nichtleer(zustand.ansichtskarten),
    ausgeruht_s: Math.round(zustand.ausgeruhtS ?? 0) || undefined,
    zeitung_gelesen: zustand.zeitungGelesen,
    gutschriften_erhalten: nichtleer(zustand.gutschriftenErhalten),
    ausruestung: zustand.ausruestung,
    personal: zustand.personal,
    besuchte_bahnhoefe: zustand.besuchteBahnhoefe,
    durchfahrene_bahnhoefe: zustand.durchfahreneBahnhoefe,
    bekannte_abschnitte: zustand.bekannteAbschnitte,
    lok_namen: zustand.lokNamen,
    fabrik_nummern: zustand.fabrikNummern,
    statistik: zustand.statistik,
  };
}

/**
 * Derived from the builder, so a key added there is known at once to the check below and to
 * `onlineStandText`.
 */
type Spielstand = ReturnType<typeof baueSpielstand>;

/** Ältere Felder, deren Schlüssel anders heißen. */
type AndersBenannt =
  | "spielerGeldEuro"
  | "streckeName"
  | "streckeRichtungVorwaerts"
  | "streckePositionM"
  | "streckeAnfangM"
  | "streckeOrtVersatzM"
  | "streckeWendeFreiM"
  | "festgefahren"
  | "zugGeschwindigkeitMs"
  | "zugGashebel"
  | "zugBremse"
  | "zugMotorkraftNominalN"
  | "zugEntgleist"
  | "zugMotorAn"
  | "reisezeit"
  | "aktuellerZugtypName"
  | "zugWasserKg"
  | "zugKohleKg"
  | "zugSandKg"
  | "vorratJeLok"
  | "kesselWasserKg"
  | "kesselWasserLok"
  | "zugAnhaengerGewichtKg"
  | "zugAnhaengerSchwerpunktHoeheM"
  | "steilstesBefahrenesPromille"
  | "zugLadung";

/** Der Schlüssel heißt wie sein Feld, nur mit Strichen: `lokNamen` steht unter `lok_namen`. */
type Schluessel<Feld extends string> = Feld extends `${infer Zeichen}${infer Rest}`
  ? `${Zeichen extends Lowercase<Zeichen> ? Zeichen : `_${Lowercase<Zeichen>}`}${Schluessel<Rest>}`
  : "";

/**
 * The keys of stored fields that the builder does not write, worked out by the type checker alone.
 * `zielLok` becomes `ziel_lok`, is found in `Spielstand` and disappears from the union. If a field
 * is left over, the `satisfies` in `schreibeSpielstand` demands a key that the object lacks, and
 * type checking fails. With nothing left the type is `never` and the demand is empty. A field
 * listed in `AndersBenannt` is exempt, so its key must be looked after by hand.
 */
type Vergessen = Exclude<
  Schluessel<Exclude<keyof GespeicherterZustand, AndersBenannt>>,
  keyof Spielstand | keyof Spielstand["zug"] | keyof Spielstand["strecke"] | keyof Spielstand["bahnhof"]
>;

/** Der Text für den Dienst: die Vorräte der Bahnhöfe führt er selbst. */
export function onlineStandText(stand: Partial<Spielstand>): string {
  // The undefined overrides the key in a shallow copy and `JSON.stringify` then leaves it out. The
  // object passed in keeps its stocks.
  return JSON.stringify({ ...stand, bahnhof_lager: undefined });
}

function ladungsUebersicht(zustand: Spielzustand): Ladungsuebersicht {
  // The loop below adds into the object returned here, so it must belong to this call alone.
  const ware = lagerEinheitenGesamt(zustand, rechneSpielzeitMs(zustand));
  // Several loads of the same goods add up: 4 units in the depots and loads of 10 and 5 give 19.
  // Goods found only on the train start from 0.
  for (const { gut, menge } of zustand.zugLadung) ware[gut] = (ware[gut] ?? 0) + menge;
  return { nr: zustand.onlineHandelNr ?? 0, ware };
}

/** Besitz, Ladung und Aufträge als Text. Geld, Ort und Zeit fehlen: sie ändern sich ständig. */
function pruefsummeStand(zustand: Spielzustand): string {
  // The entries have no names, so their position is part of the comparison. The passenger cars are
  // sorted in a copy: a new order alone is no change, and the state keeps its own order. Of the
  // travellers only the number counts. Depots and parts go through the same writers as in the
  // text, so both see them in the same form.
  return JSON.stringify([
    zustand.zugLadung,
    zustand.besesseneZugtypen,
    zustand.depots,
    zustand.freischaltungen,
    zustand.bauauftraege,
    zustand.onlineHandelNr ?? 0,
    zustand.lokAbgestellt ?? null,
    [...zustand.personenwagen].sort(),
    zustand.wagenImDepot,
    zustand.lokstationen ?? null,
    zustand.depotwagenArt ?? null,
    zustand.zugReihe ?? null,
    zustand.reisende.length,
    schreibeDepotLager(zustand.depotLager) ?? null,
    schreibeLagerAusbau(zustand.lagerAusbau) ?? null,
    bauteileZumSpeichern(zustand.depotBauteile) ?? null,
    auftraegeZumSpeichern(zustand.bauteilAuftraege) ?? null,
    zustand.bauwagen ?? null,
    zustand.bauwagenImDepot ?? null,
  ]);
}

/** Speichert den Zustand. Misslingt es, bleibt der vorige Stand liegen und das Spiel läuft weiter. */
export function schreibeSpielstand(zustand: Spielzustand): void {
  // If saving is not allowed, nothing at all happens: the clock check and the tidying below also
  // change the state and are left out with it.
  if (!darfSpeichern()) return;
  try {
    const jetztMs = Date.now();
    // Must come before the text is built, because it may move deadlines in the state. If the last
    // save was at 10:00 and the clock now says 9:00, they move back by one hour and are written
    // that way. The tidying of the pick-ups follows, since their times are among those moved.
    pruefeUhr(zustand, jetztMs);
    abholungenAufraeumen(zustand.reisendeAbholungen, jetztMs);
    const stand = baueSpielstand(zustand, jetztMs) satisfies Record<Vergessen, unknown>;
    const pruefsumme = pruefsummeStand(zustand);
    // On the first save after loading the module there is no earlier value, so that save counts as
    // changed.
    const geaendert = pruefsumme !== letztePruefsumme;
    letztePruefsumme = pruefsumme;
    legeStandAb(JSON.stringify(stand));
    // The text for the service is handed over as a function and made only when that is called,
    // while the overview of goods is worked out now. An error in `legeStandAb` jumps to the catch,
    // so this line is then not reached.
    merkeOnline(() => onlineStandText(stand), ladungsUebersicht(zustand));
    // Storing and noting for the service have already happened here. An unchanged checksum only
    // skips the hurry, so money or position alone do not trigger it.
    if (!geaendert) return;
    void sichereDateiBald();
    sichereBald();
  } catch (fehler) {
    meldeFehlschlag(fehler);
  }
}

/** Die selbsttätige Sicherung: auch die Datei des Starters wird gleich geschrieben. */
export function speichereAlles(zustand: Spielzustand): void {
  // Errors while saving are caught inside this call, so the file is requested in every case: after
  // a failure, without a change in the checksum, and when saving is not allowed.
  schreibeSpielstand(zustand);
  void sichereDateiBald();
}
