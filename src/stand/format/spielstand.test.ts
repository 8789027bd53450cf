/*
 * Checks that a game written by schreibeSpielstand comes back from ladeSpielstand unchanged, and
 * that old, damaged or senseless stands still load into a usable state. Two ways lead in:
 * langesSpiel fills every saved field and goes through the writer, while lade puts handmade JSON
 * straight into the store and reads it. gespeichert looks at the stored form in between. The tests
 * share one store and a clock frozen at JETZT, both reset before each test, so times can be
 * compared exactly.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { LOKSCHAEDEN } from "../../lauf/schaden/lokschaden.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { neuesPersonal } from "../../zug/personal/personal.ts";
import type { GespeicherterZustand, Spielzustand } from "../../zug/spielzustand.ts";
import { neueStatistik } from "../../zug/statistik.ts";
import { netzBahnhofsdateien } from "../../zug/waren/bahnhofsdatei.ts";
import { holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { verbindeOnline } from "../ablage/onlineMelder.ts";
import { Testspeicher } from "../ablage/speicher.testhilfe.ts";
import { entschleiereStand, SPIELSTAND_SCHLUESSEL } from "../ablage/verschleierung.ts";
import { kaufeWare } from "../buchung/handel.ts";
import { erzeugeZustand, setzeStartortWahl } from "../neuesSpiel.ts";
import { ladeSpielstand } from "./spielstandLesen.ts";
import { onlineStandText, schreibeSpielstand } from "./spielstandSchreiben.ts";

/**
 * Falls on a whole second, so JETZT / 1000 stays an integer and survives the change between
 * milliseconds and seconds without rounding.
 */
const JETZT = Date.parse("2026-06-15T10:20:00Z");
const speicher = new Testspeicher();

beforeAll(ladeTestdaten);
beforeEach(() => {
  vi.stubGlobal("localStorage", speicher);
  // Only Date is replaced. Timeouts and promises keep running for real, while Date.now() stands
  // still until a test moves it with setSystemTime.
  vi.useFakeTimers({ toFake: ["Date"], now: JETZT });
  speicher.werte.clear();
});
afterEach(() => {
  vi.useRealTimers();
  // The chosen start place is kept outside the state, so a choice made in one test would otherwise
  // shape each erzeugeZustand() of the next.
  setzeStartortWahl(null);
});

/**
 * Gives the stand under its stored field names, before any reading step has touched it. This is
 * the place to check what the writer leaves out and in which order it writes.
 */
function gespeichert(): Record<string, unknown> {
  return JSON.parse(entschleiereStand(speicher.werte.get(SPIELSTAND_SCHLUESSEL) ?? "null")!);
}

function lade(stand: object): Spielzustand {
  // The text goes in as plain JSON, without the veiling the writer uses, so the loader has to
  // accept both. gespeichert_ms comes first in the object and can be overridden by the test; left
  // alone, no time has passed since saving.
  speicher.werte.set(SPIELSTAND_SCHLUESSEL, JSON.stringify({ gespeichert_ms: JETZT, ...stand }));
  const zustand = ladeSpielstand();
  expect(zustand).not.toBeNull();
  return zustand!;
}

/** Ein Spiel, in dem jedes Feld des Spielstands etwas trägt. */
function langesSpiel(): Spielzustand {
  // Both units occur below: fields ending in Unix or S count seconds and take jetztS, fields
  // ending in Ms count milliseconds and take JETZT. Mixing them up would be wrong by a factor of
  // 1000.
  const jetztS = JETZT / 1000;
  // The same route name is used for the position, the waypoints, the gradients and the signals,
  // because the writer drops details that belong to a route other than the current one.
  const mitte = "Strecke Basel SBB-Olten über Liestal";
  const personal = neuesPersonal();
  personal.zugfuehrer = { angestellt: true, erfahrungS: 9, unbezahlt: false, besucht: ["Bern"] };
  // Required turns each optional field into a duty. A field newly added to GespeicherterZustand
  // stops the type check here until it gets a value, and with that it also takes part in the round
  // trip. The values should differ from those of a new game, or a lost field would go unnoticed.
  const felder: Required<GespeicherterZustand> = {
    spielerGeldEuro: 123456.78,
    startort: "Bern",
    aktuellerBahnhofName: "Liestal",
    zugStehtInBahnhof: true,
    streckeName: mitte,
    streckeRichtungVorwaerts: false,
    streckePositionM: 4321.5,
    streckeAnfangM: -70,
    streckeOrtVersatzM: 12,
    streckeWendeFreiM: 900,
    bildNachOsten: false,
    streckeAbgeschlossen: true,
    festgefahren: { strecke: mitte, positionM: 4000 },
    wegpunkte: { strecke: mitte, punkte: ["Liestal"] },
    begonneneSteigungen: { strecke: mitte, abM: [4100, 4300] },
    startStrecke: true,
    letzteSchnellreiseMs: JETZT - 5,
    zugGeschwindigkeitMs: -0.01,
    zugGashebel: 0.4,
    zugBremse: 0.2,
    zugMotorkraftNominalN: 900,
    zugEntgleist: true,
    zugMotorAn: false,
    letzterBetriebUnix: jetztS - 60,
    lokSequenz: { typ: "start", seitUnix: jetztS - 20 },
    fahrtrichtung: -1,
    reisezeit: 77.5,
    steuerung: "indirekt",
    fahrreglerStand: { u: -0.5, uhrS: 3, ziel: 0.2, korrigiert: true, be: 1, ab: 2 },
    fahrweise: 3,
    sollKmh: -20,
    bisHalt: true,
    aktuellerZugtypName: "btbde22",
    besesseneZugtypen: ["rocket", "btbde22"],
    zugWasserKg: 0,
    zugKohleKg: 0,
    zugSandKg: 7,
    vorratJeLok: { rocket: { wasserKg: 0, kohleKg: 0, sandKg: 5, kesselKg: 1 } },
    kesselJeLok: { rocket: jetztS - 900 },
    kesselWasserKg: 321,
    kesselWasserLok: "rocket",
    kesselDruck: { lok: "rocket", bar: 3.5, kgS: 0.2 },
    glutKg: 4,
    schlacke: 0.3,
    speisen: false,
    speisenVonHand: true,
    feuernVonHand: true,
    sandVonHand: true,
    lokZustand: { rocket: 0.8 },
    lokStreckeM: { rocket: 55555 },
    ausbesserung: {
      lok: "rocket",
      vonAnteil: 0.5,
      zielAnteil: 1,
      startUnix: jetztS,
      bisUnix: jetztS + 9,
      kostenEuro: 8,
    },
    lokSchaden: { art: "heisslaeufer", phase: "reparatur", reparaturBisUnix: jetztS + 5 },
    ausruestung: { rocket: { schneepflug: "angebaut" } },
    umstellungBisUnix: jetztS + 30,
    lokNamen: { rocket: "Änne <3" },
    fabrikNummern: { rocket: 19 },
    lokFarbmodell: { rocket: "kobaltblau" },
    lokFarbenGekauft: { rocket: ["kirschrot", "kobaltblau"] },
    zielLok: "patentee",
    zugAnhaengerGewichtKg: 9000,
    zugAnhaengerSchwerpunktHoeheM: 2.5,
    steilstesBefahrenesPromille: 21,
    elektroWaerme: { wicklung: 0.6, anlasser: 0.2 },
    elektroWaermeJeLok: { stes02: [0.2, 0.1, jetztS] },
    elektroAussenC: -3,
    elektroBuegel: { nr: 1, hub: 0.5 },
    elektroAusgeloest: { lok: "btbde22", art: "sicherung" },
    depots: ["Bern", "Olten"],
    lokDepots: { rocket: ["Bern"], btbde22: ["Olten"] },
    lokAbgestellt: { rocket: "Liestal" },
    lokstationen: ["Sissach"],
    depotwagen: true,
    depotwagenArt: "station",
    personenwagen: ["zweiachser3", "dreiachser"],
    wagenImDepot: ["dreiachser"],
    gueterwagen: [{ nr: 4, art: "gedeckt", bremserhaus: true, ladung: [{ gut: "Käse", menge: 3 }] }],
    gueterwagenImDepot: [{ art: "kessel", bremserhaus: true }],
    bauwagen: [{ art: "mast", masten: 3 }],
    bauwagenImDepot: ["kran"],
    bauarbeit: { art: "mast", paar: "Basel SBB|Muttenz", nummer: 3, restS: 12 },
    depotBauteile: { Bern: { masten: 2, trommeln: 1 } },
    bauteilAuftraege: { Bern: [{ teil: "trommeln", n: 2, fertigMs: JETZT + 9 }] },
    zugReihe: ["w:4", "lok"],
    depotLager: {
      Bern: {
        Milch: { kg: 40, preisJeKg: 0.5, chargen: [{ kg: 40, bisMs: 9_000_000 }] },
        Stahl: { kg: 900, preisJeKg: 1 },
      },
    },
    lagerAusbau: { Bern: { kg: 200000, bau: [{ kg: 500000, fertigMs: JETZT + 1 }] } },
    zugLadung: [
      {
        gut: "Käse",
        menge: 3,
        kaufpreis_je: 12,
        rueckgabe: [{ bahnhof: "Liestal", menge: 3, preis: 12, rabatt: 1, ms: JETZT - 9 }],
      },
      {
        gut: "Schutt",
        menge: 100,
        kaufpreis_je: 0,
        schutt: { von: "Felssturz", ziel: "a|b:7", abnehmer: [{ bahnhof: "Olten", km: 12, gebuehr: -4 }] },
      },
    ],
    kaufBahnhof: "Liestal",
    bahnhofLager: { olten: { kaufen: { Bier: 3 }, verkaufen: { Wein: 2 } } },
    lagerStandUnix: jetztS - 5,
    freischaltungen: ["sperren-beachten"],
    bauauftraege: {
      "stelle:a|b:7": {
        art: "stelle",
        ziel: "a|b:7",
        name: "Felssturz",
        bahnhoefe: ["Olten"],
        liefern: { Holz: 2 },
        abfahren: { Schutt: 4 },
        gesamtWagen: 6,
      },
    },
    ausbauten: { adlertunnel: jetztS + 99 },
    warenAuftraege: [
      {
        id: "2026-06-15|Bern|Käse",
        tag: "2026-06-15",
        von: "Bern",
        ziel: "Olten",
        gut: "Käse",
        km: 60,
        wagen: 1,
        menge: 50,
        stufe: "leicht",
        einkaufJe: 10,
        zielJe: 12,
        bonus: 0.03,
        fristMs: 7_200_000,
        restS: 100,
      },
    ],
    warenGenommen: { "2026-06-15|Bern|Käse": JETZT },
    gesellschaftsBau: {
      id: 7,
      seit_ms: JETZT - 9,
      von: { "f:repariert:x": { von: "Emma", ms: 5 } },
      gemeldet: ["f:x"],
      auftraege: { k: { liefern: { Holz: 1 }, abfahren: {} } },
      auftraegeUnbestaetigt: { k: { liefern: { Holz: 0.5 }, abfahren: {} } },
      auftragVon: { k: "Emma" },
      patzerBis: 3,
      depots: ["Luzern"],
      lokstationen: ["Aarau"],
      kundeGemeldet: { h: 1, n: 2, a: 3 },
      serverSchluessel: { neu: "alt" },
    },
    lagerRueckgaben: [
      { art: "ein", depot: "Luzern", gut: "Kohle", menge: 50, preis_kg: 2, frische: 1, vorher_kg: 900 },
      { art: "aus", depot: "Luzern", gut: "Bier", menge: 3, falls_kg: 40, nach_nr: 7 },
    ],
    bauteilAbgaben: { Luzern: { gab: { masten: -4, trommeln: 0.5 }, dort: { masten: 1, trommeln: 0 } } },
    onlineHandelNr: 12,
    konzessionen: ["basel"],
    reisende: [
      {
        von: "Bern",
        ziel: "Olten",
        anzahl: 4,
        km: 60.5,
        anBordS: 12.5,
        klasse: 2,
        wagen: 0,
        ohneSchaffner: true,
        speise: { euro: 2.5, mahl: 1, trank: 2, fenster: "mittag", satt: 3 },
        endziel: "Aarau",
        um: true,
        karte: "Ausflug",
      },
    ],
    halteart: "gross",
    halteartGewaehlt: "alle",
    reisendeAbholungen: { "Olten>~Bern": { ms: JETZT - 5, rest: 0 } },
    reisendeUmsteiger: { "Olten>Bern": 3 },
    reisendeAnkuenfte: { Olten: { "Bern>": 2 } },
    reisendeRueck: { Olten: [{ ab: JETZT, k: 1, n: 2, h: "Bern" }] },
    reisendeKarten: { Olten: "Ausflug" },
    reisendeHalt: { bahnhof: "Liestal", restS: 4 },
    zusatzhilfen: {
      zuletztS: 4,
      gezeigt: { heim: { s: 1, n: 1 } },
      ziel: { lok: "rocket", stufe: 1 },
      halte: [3],
      ohnePlatz: [[0, 1, 2]],
    },
    personal,
    personalWaerme: 0.4,
    personalImWarmen: true,
    aufwaermenNoetig: true,
    ausgeruhtS: 1800,
    untersuchungSignale: 2,
    untersuchungBisUnix: jetztS + 3,
    signaleFreiBis: { s: JETZT + 5 },
    festeSignale: { strecke: mitte, orte: { s: 30 }, gewartetS: 12.5 },
    wehen: { "Basel SBB-Muttenz@12": { cm: 40, rest: [12, 30] } },
    wehenNachtMs: JETZT - 100,
    wehenGesehen: { "Basel SBB-Muttenz@12": JETZT - 50 },
    schneelage: { Basel: [0, 1, 2, 3, 4, 5] },
    neuschnee: { standMs: JETZT - 20, grenzeM: 260 },
    besuchteBahnhoefe: ["Bern", "Olten"],
    durchfahreneBahnhoefe: ["Aarau"],
    bedienteBahnhoefe: { bern: 3 },
    bekannteAbschnitte: ["Lausen|Liestal"],
    betriebFahrten: 3,
    betriebStreckeM: 70000,
    statistik: { ...neueStatistik(), spielzeitS: 3600, meterJeLok: { rocket: 55555 } },
    ansichtskarten: { "rhein:1": { zeit: JETZT, lage: "Basel", lok: "rocket", bauwerk: true } },
    zeitungGelesen: "2026-06-15",
    eingeloesteCodes: ["X"],
    gutschriftenErhalten: [4, 5],
    tutorialGesehen: true,
    ersteFahrt: "fertig",
    offlineGefahren: true,
    geldGerettet: true,
    startbonusErhalten: true,
    achslastGeprueft: true,
    startwagenErhalten: true,
    wagenregel: 1,
    einzelwagen: 1,
  };
  // The filled fields come last and override the fresh ones. What is not part of the saved state
  // keeps its value from a new game.
  return { ...erzeugeZustand(), ...felder };
}

it("rechnet nie mit Zahlen, die es im Spiel nicht gibt", () => {
  // 1e308 is a finite number, so a mere check for NaN or Infinity would let it through and the
  // next multiplication could overflow.
  const zustand = lade({
    zug: { geschwindigkeit_ms: 1e308 },
    spieler: { geld_euro: 1e300 },
    wehen_nacht_ms: -1e308,
    bahnhof_lager: { olten: { kaufen: { Bier: -3, Holz: [1, 2] }, verkaufen: { Wein: {}, Obst: 2 } } },
  });
  // A value this far out is discarded and the speed starts at 0. The -5000 further down is treated
  // differently: it is pulled to the limit of -100.
  expect(zustand.zugGeschwindigkeitMs).toBe(0);
  expect(zustand.spielerGeldEuro).toBeLessThan(1e6);
  expect(zustand.wehenNachtMs).toBeUndefined();
  // A negative stock becomes 0 and keeps its entry, while a list or an object in place of the
  // number removes the entry. Valid neighbours such as Obst stay untouched.
  expect(zustand.bahnhofLager.olten).toEqual({ kaufen: { Bier: 0 }, verkaufen: { Obst: 2 } });
  expect(lade({ zug: { geschwindigkeit_ms: -5000 } }).zugGeschwindigkeitMs).toBe(-100);
  const gruppe = (anzahl: number) => ({ von: "Bern", ziel: "Olten", anzahl, km: 60 });
  // The impossible group is dropped as a whole and not cut down to some maximum; the group of 4
  // after it still loads.
  expect(lade({ reisende: [gruppe(1e13), gruppe(4)] }).reisende.map(({ anzahl }) => anzahl)).toEqual([4]);
});

describe("Speichern und Laden", () => {
  it("verliert nichts", () => {
    const z = langesSpiel();
    schreibeSpielstand(z);
    const geladen = ladeSpielstand();
    // The three added fields are set by saving and loading and do not come from langesSpiel.
    // Everything else must match exactly, which works only because the clock stands still between
    // writing and reading.
    expect(geladen).toEqual({ ...z, letzteEchtzeitUnix: JETZT / 1000, standGespeichertMs: JETZT, wehenStand: 1 });
  });

  it("behält Vorräte, mit denen gehandelt wurde, und lässt bloß angesehene weg", () => {
    const z = erzeugeZustand();
    // Takes the first two stations that sell more than two goods: one to trade at, one merely to
    // look at.
    const [[hier, datei], [dort]] = netzBahnhofsdateien().filter(
      ([, d]) => Object.keys(d.gueter?.kaufen ?? {}).length > 2,
    );
    // Looking up a stock is enough to enter it in the state. This one stays unchanged and must
    // therefore be missing after saving.
    holeBahnhofslager(z, dort);
    const vorrat = holeBahnhofslager(z, hier)!;
    // Needs more than 1 in stock, so that taking one away leaves a positive amount and not an
    // empty entry.
    const gut = Object.keys(datei.gueter!.kaufen!).find((g) => vorrat.kaufen[g] > 1)!;
    vorrat.kaufen[gut] -= 1;
    schreibeSpielstand(z);
    // No time has passed, so the traded stock comes back exactly as it was left, without any
    // refill.
    expect(ladeSpielstand()!.bahnhofLager).toEqual({ [hier]: vorrat });
    // One hour later the same saved text is loaded again. The stock has grown meanwhile, because
    // loading ends with aktualisiereBahnhofslager.
    vi.setSystemTime(JETZT + 3_600_000);
    expect(ladeSpielstand()!.bahnhofLager[hier].kaufen[gut]).toBeGreaterThan(vorrat.kaufen[gut]);
    expect(kaufeWare(z, hier, gut, 0.5, 1)).toBe(false);
  });

  it("lässt einer umgebauten Lok, was in ihre größeren Kästen passt", () => {
    const vorrat = { zugWasserKg: 5000, zugKohleKg: 1900 };
    schreibeSpielstand({
      ...erzeugeZustand(),
      aktuellerZugtypName: "t3",
      ausruestung: { t3: { umbau: true } },
      ...vorrat,
    });
    // Both amounts must come back uncut. That depends on the order of the reading steps: leseLok
    // takes in the equipment before leseVorraete reads water and coal.
    expect(ladeSpielstand()).toMatchObject(vorrat);
  });

  it("behält jeden Schaden, den die Tabelle kennt", () => {
    // Runs over the table itself, so a newly added kind of damage is tested without touching this
    // file.
    for (const art of Object.keys(LOKSCHAEDEN)) {
      const schaden = { art, phase: "notfahrt" };
      expect(lade({ lok_schaden: schaden }).lokSchaden).toEqual(schaden);
    }
  });

  it("schreibt nur, was zur jetzigen Strecke und Steuerung gehört", () => {
    const z = langesSpiel();
    // The current route is still the one from langesSpiel. Being stuck at metre 1 of another route
    // would place the train wrongly if it were read back, so it must not be written.
    z.festgefahren = { strecke: "andere", positionM: 1 };
    z.wegpunkte = { strecke: "andere", punkte: ["Bern"] };
    // The regulator's state and the drive to the next stop mean something only together with a
    // kind of control. Without it both fields have to vanish from the stand.
    delete z.steuerung;
    schreibeSpielstand(z);
    const stand = gespeichert();
    expect(stand.strecke).not.toHaveProperty("festgefahren_m");
    expect(stand.strecke).not.toHaveProperty("wegpunkte");
    expect(stand).not.toHaveProperty("fahrregler_stand");
    expect(stand).not.toHaveProperty("bis_halt");
    // These marks tell zieheUm which conversions a stand already has behind it. If the writer left
    // out ohligs_umgestellt, a current game would be converted again at each load.
    expect(stand).toMatchObject({ gleisumbau: 15, ohligs_umgestellt: true });
    // Pins the order of the first keys, not just their presence; toMatchObject above would not
    // notice a change of order.
    expect(Object.keys(stand).slice(0, 3)).toEqual(["gespeichert_ms", "spielzeit", "zug"]);
  });

  it("drängt beim Dienst nur, wenn sich Besitz oder Ladung ändert", () => {
    const texte: string[] = [];
    const sichereBald = vi.fn();
    // The writer may hand over the finished text or a function that builds it on demand. The test
    // accepts both and collects the result.
    verbindeOnline({ merkeOnline: (text) => texte.push(typeof text === "string" ? text : text()), sichereBald });
    const z = langesSpiel();
    z.depots.push("Luzern");
    schreibeSpielstand(z);
    // Moving on 500 m and spending 5 euros changes neither property nor cargo, so the second save
    // reports its text but does not press for a quick backup.
    z.streckePositionM += 500;
    z.spielerGeldEuro -= 5;
    schreibeSpielstand(z);
    expect(sichereBald).toHaveBeenCalledTimes(1);
    z.besesseneZugtypen.push("patentee");
    schreibeSpielstand(z);
    expect(sichereBald).toHaveBeenCalledTimes(2);
    // Each of the three saves delivered a text, although only two of them were urgent.
    expect(texte).toHaveLength(3);
    // Station stocks stay in the local stand. onlineStandText takes them out, so a stand that
    // holds nothing else shrinks to an empty object.
    expect(JSON.parse(texte[0])).not.toHaveProperty("bahnhof_lager");
    expect(onlineStandText({ bahnhof_lager: {} })).toBe("{}");
    // The connection lives beyond this test. Without clearing it, later saves would go on filling
    // this list.
    verbindeOnline({ merkeOnline: undefined, sichereBald: undefined });
  });
});

describe("ältere und beschädigte Stände", () => {
  it("zahlt Rettung und Startgeld nacheinander", () => {
    // Neither mark is set, so both payments are made, and 10000 becomes 30000.
    expect(lade({ spieler: { geld_euro: 10000 } }).spielerGeldEuro).toBe(30000);
    // The rescue is marked as done, which leaves only the start bonus: 40000 + 5000 = 45000.
    expect(lade({ spieler: { geld_euro: 40000 }, geld_gerettet: true }).spielerGeldEuro).toBe(45000);
    // With both marks set, only the old passenger job is left to settle. 30 of 60 seconds are half
    // the run and half of 99 is 49.5; with the 3 euros in hand that ends at the whole amount 53.
    expect(
      lade({
        spieler: { geld_euro: 3 },
        geld_gerettet: true,
        startbonus_erhalten: true,
        personen_auftrag: { laufS: 30, sollS: 60, lohnEuro: 99 },
      }).spielerGeldEuro,
    ).toBe(53);
  });

  it("stellt den Zug nur an Bahnhöfe, die es gibt, und bei gleichen Schildern an den richtigen", () => {
    // Every plain object inherits a property called constructor. A station lookup that does not
    // check for own entries would take this name for a real station.
    const bahnhof = { zug_steht_in_bahnhof: true, aktueller_bahnhof_name: "constructor" };
    expect(lade({ bahnhof }).aktuellerBahnhofName).toBe("");
    const strecke = { name: "Strecke Weyersberg-Steinen (Schwyz)", richtung_vorwaerts: false };
    // The stand names no station here, so it follows from the route: driven backwards, the journey
    // begins at the second name. The addition in brackets must survive, since it tells this place
    // from others with the same sign.
    expect(lade({ strecke }).aktuellerBahnhofName).toBe("Steinen (Schwyz)");
  });

  it("versteht frühere Formen", () => {
    // Each field here has an outdated shape, an unknown name or a wrong type; the checks below
    // follow one by one what becomes of it.
    const alt = lade({
      wagen_im_depot: { Basel: ["zweiachser3", "gibtsnicht"] },
      startwagen_erhalten: true,
      startort: "Nirgendwo",
      depots: ["Olten"],
      zug: { fahrtrichtung: "-1", untersuchung_offen: true },
      ladung: [
        { gut: "Uhren", kisten: 2, kaufpreis_pro_kiste: 50 },
        { gut: "Getreide", anzahl_waggons: 0.5, kaufpreis_pro_waggon: 1000 },
        { gut: "Holz", anzahl_waggons: 0 },
      ],
      bauauftraege: { a: { name: "x", bahnhoefe: ["Olten"], liefern: {}, abfahren: { Schutt: 2, Stein: 3 } } },
    });
    // Wagons used to be listed by depot and now form one flat list. The unknown kind is dropped
    // without taking its neighbour along.
    expect(alt.wagenImDepot).toEqual(["zweiachser3"]);
    expect(alt.startort).toBeUndefined();
    // The depot of the default start place is put in front, because the stand names only Olten and
    // its start place is unknown.
    expect(alt.depots).toEqual(["Basel SBB", "Olten"]);
    // The text "-1" is not converted to a number. It counts as unusable, and the direction falls
    // back to 1.
    expect(alt.fahrtrichtung).toBe(1);
    // The former yes or no becomes a count, and an open inspection is worth one signal.
    expect(alt.untersuchungSignale).toBe(1);
    expect(alt.einzelwagen).toBeUndefined();
    // Old crates and wagon loads become amounts: two crates of Uhren stay 2, Getreide continues as
    // Weizen with a converted amount, and the empty Holz entry disappears.
    expect(alt.zugLadung.map(({ gut, menge }) => [gut, menge])).toEqual([
      ["Uhren", 2],
      ["Weizen", expect.any(Number)],
    ]);
    expect(alt.zugLadung[0].kaufpreis_je).toBeCloseTo(50);
    // Stein is now counted as Schutt, so both amounts are added: 2 + 3 = 5. Overwriting one with
    // the other would lose part of the job.
    expect(alt.bauauftraege?.a.abfahren).toEqual({ Schutt: 5 });
  });

  it("kühlt einen Elektroantrieb nur, wenn die Lok stand", () => {
    // The warmth is stored as a pair, winding first and starter second. Even 0.05 m/s counts as
    // moving.
    const zug = { zugtyp: "btbde22", geschwindigkeit_ms: 0.05, elektro_waerme: [0.6, 0.2] };
    expect(lade({ gespeichert_ms: JETZT - 600_000, zug }).elektroWaerme).toEqual({ wicklung: 0.6, anlasser: 0.2 });
    const abgestellt = lade({ gespeichert_ms: JETZT - 600_000, zug: { ...zug, geschwindigkeit_ms: 0 } }).elektroWaerme!;
    // Ten minutes have passed, which is 600 s against a time constant of 300 s. The starter
    // therefore falls to 0.2 times e to the power of -2, about 0.027.
    expect(abgestellt.anlasser).toBeCloseTo(0.2 * Math.exp(-2), 3);
    // The stored warmth is ignored once the locomotive is one without an electric drive.
    expect(lade({ zug: { ...zug, zugtyp: "rocket" } }).elektroWaerme).toBeUndefined();
  });

  /** Zahlen im Zustand, die keine sind. */
  function kaputteZahlen(x: unknown, pfad = ""): string[] {
    // NaN and both infinities are reported with their path, so a failure names the field directly.
    if (typeof x === "number") return Number.isFinite(x) ? [] : [pfad];
    if (typeof x !== "object" || x === null) return [];
    // Lists are walked like objects, with the index as field name, for example .reisende.0.km.
    return Object.entries(x).flatMap(([feld, wert]) => kaputteZahlen(wert, `${pfad}.${feld}`));
  }

  it("lädt trotz Unsinn in jedem Feld", () => {
    schreibeSpielstand(langesSpiel());
    const heil = gespeichert();
    const frisch = erzeugeZustand();
    // Values that JSON can carry, from a wrong simple type to a container whose inner values are
    // wrong. The nested ones reach checks that look only at the outer shape.
    const unsinn = ["Text", -1, null, true, [], [null, 3], { a: null }, { a: { b: "x" } }, [["x"]]];
    const satz = (x: unknown) => typeof x === "object" && x !== null && !Array.isArray(x);
    // ohneAbbruch swallows an error and merely logs it. Throwing from the log call carries it out
    // of the catch block, so a step that fails quietly still fails this test.
    vi.spyOn(console, "error").mockImplementation((...worte) => {
      throw new Error(worte.join(" "));
    });
    vi.spyOn(console, "warn").mockImplementation(() => {});
    const pruefe = (stand: Record<string, unknown>, wo: string) => {
      const zustand = lade(stand);
      expect(kaputteZahlen(zustand), wo).toEqual([]);
      for (const [feld, wert] of Object.entries(frisch)) {
        // Fields that are empty in a new game have no type to compare with. startStrecke and
        // einzelwagen are exempt as well, the latter because an older stand may load without it.
        if (wert === null || wert === undefined || feld === "startStrecke" || feld === "einzelwagen") continue;
        // A coarse check: typeof gives "object" for lists, records and null alike, so it does not
        // tell these apart.
        expect(typeof zustand[feld as keyof Spielzustand], `${wo} -> ${feld}`).toBe(typeof wert);
      }
    };
    for (const [feld, wert] of Object.entries(heil)) {
      for (const x of unsinn) {
        pruefe({ ...heil, [feld]: x }, `${feld} = ${JSON.stringify(x)}`);
        // Only records are spoiled from the inside too. The continue goes on to the next nonsense
        // value, so lists, simple values, statistik and personal are still replaced as a whole by
        // each one.
        if (!satz(wert) || feld === "statistik" || feld === "personal") continue;
        for (const innen of Object.keys(wert as object)) {
          pruefe({ ...heil, [feld]: { ...(wert as object), [innen]: x } }, `${feld}.${innen} = ${JSON.stringify(x)}`);
        }
      }
    }
    // Gives back the real console; otherwise each later error message would throw.
    vi.restoreAllMocks();
  });
});

describe("neues Spiel", () => {
  it("teilt keine Liste mit einem anderen und kennt nur angebotene Heimatorte", () => {
    const [a, b] = [erzeugeZustand(), erzeugeZustand()];
    // Changes an object inside a list and then a list itself, so a copy that is only one level
    // deep would be noticed as well.
    a.gueterwagenImDepot[0].art = "kessel";
    a.depots.push("Olten");
    expect(b.gueterwagenImDepot[0].art).toBe("offen");
    expect(b.depots).toEqual(["Basel SBB"]);
    expect(b).not.toHaveProperty("startort");
    setzeStartortWahl("Nirgendwo");
    // An unknown place is treated as if no choice had been made; the result equals the untouched
    // second game.
    expect(erzeugeZustand()).toEqual(b);
    setzeStartortWahl("Bern");
    // The choice moves more than the name: the first depot and the home of the first locomotive
    // follow it, and the route below starts there too.
    expect(erzeugeZustand()).toMatchObject({ startort: "Bern", depots: ["Bern"], lokDepots: { rocket: ["Bern"] } });
    expect(erzeugeZustand().streckeName).toMatch(/^Strecke Bern-/);
  });
});
