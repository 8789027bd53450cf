// Ein Spielstand mit beschädigten Feldern lädt schnell, lässt sich weiterspielen und wieder speichern, und was heil war,
// ist noch da.
import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { liesBrowserStand } from "../stand/ablage/browserstand.ts";
import { Testspeicher } from "../stand/ablage/speicher.testhilfe.ts";
import { SPIELSTAND_SCHLUESSEL } from "../stand/ablage/verschleierung.ts";
import { Spiel } from "./spiel.ts";
import { neuesTestspiel } from "./testspiel.testhilfe.ts";

/**
 * In milliseconds; the fields that end in _unix hold seconds and are therefore compared with JETZT
 * / 1000.
 */
const JETZT = Date.UTC(2026, 6, 2, 9);
const speicher = new Testspeicher();
let heil: Record<string, unknown>;

// Builds the sound save once: a game with something in many fields runs for a moment, is saved and
// read back. heil thus has the field names of the save, such as geld_euro, not those of zustand.
beforeAll(async () => {
  vi.stubGlobal("localStorage", speicher);
  // Only Date is faked. Real timers keep running, so nothing awaited here can hang on a stopped
  // one.
  vi.useFakeTimers({ now: JETZT, toFake: ["Date"] });
  const reisende = Array.from({ length: 100 }, (_, km) => ({
    von: "Olten",
    ziel: "Aarau",
    anzahl: 1,
    km,
    anBordS: 0,
  }));
  const spiel = await neuesTestspiel({
    ort: "Olten",
    lok: "t3",
    geld: 90_000,
    zustand: (zustand) =>
      Object.assign(zustand, {
        reisende,
        personenwagen: ["zweiachser3", "zweiachser3"],
        gueterwagen: [{ nr: 1, art: "offen", bremserhaus: false, ladung: [] }],
        depotLager: { "Basel SBB": { Milch: { kg: 40, preisJeKg: 1, chargen: [{ kg: 40, bisMs: 9e9 }] } } },
        reisendeAbholungen: { "Olten>Aarau": { ms: JETZT, rest: 0 } },
        ansichtskarten: { "rhein:1": { zeit: JETZT, lage: "Basel", lok: "t3" } },
      }),
  });
  spiel.tick(0.25);
  spiel.speichern();
  heil = { ...liesBrowserStand() };
});
beforeEach(() => {
  // Needed before every test, since afterEach goes back to the real clock.
  vi.useFakeTimers({ now: JETZT, toFake: ["Date"] });
  // An error that is merely logged would go unnoticed, so logging one throws.
  vi.spyOn(console, "error").mockImplementation((...worte) => {
    throw new Error(worte.join(" "));
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Loads the save, plays 4 * 0.25 = 1 second, saves and loads again. The game returned is the
 * second one, so the tests see only what survived the whole round.
 */
function spieleMit(stand: unknown): Spiel {
  speicher.werte.clear();
  speicher.werte.set(SPIELSTAND_SCHLUESSEL, JSON.stringify(stand));
  const spiel = new Spiel();
  for (let bild = 0; bild < 4; bild++) spiel.tick(0.25);
  spiel.speichern();
  return new Spiel();
}

type Satz = Record<string, unknown>;

/** Der heile Stand, in dem an diesem Weg ein anderer Wert steht. */
function mit(weg: string, wert: unknown): Satz {
  // heil is shared by all cases, so each one changes its own copy.
  const stand = structuredClone(heil);
  const felder = weg.split(".");
  const letztes = felder.pop()!;
  // Walks down to the object that holds the last field and creates missing levels on the way. Dots
  // separate the steps, so "reisende_abholungen.Olten>Aarau.ms" has three, and no field name in a
  // path may contain a dot.
  const satz = felder.reduce((innen, feld) => (innen[feld] ??= {}) as Satz, stand);
  satz[letztes] = wert;
  return stand;
}

function alleZahlen(x: unknown, wert: number): unknown {
  // The reviver sees every value at every depth. Digits inside strings and keys stay: { km: 7,
  // lok: "t3" } with -1 becomes { km: -1, lok: "t3" }.
  return JSON.parse(JSON.stringify(x), (_, alt) => (typeof alt === "number" ? wert : alt));
}

/**
 * Collects paths instead of stopping at the first find, so a failing test shows entries like
 * ".reisende.0.anzahl = -1".
 */
function unmoegliche(x: unknown, weg = ""): string[] {
  if (typeof x === "number") {
    // The pattern is tested against the whole path, so it also covers numbers below a matching
    // name. Other numbers may be negative but must be finite.
    const vorrat = /Kg|\.kg|menge|anzahl|Euro|preis/.test(weg);
    return Number.isFinite(x) && !(vorrat && x < 0) ? [] : [`${weg} = ${x}`];
  }
  // Strings must stop here: Object.entries splits them into characters, and a single character
  // would yield itself without end.
  return Object.entries(x ?? {}).flatMap(([feld, wert]) =>
    typeof x === "string" ? [] : unmoegliche(wert, `${weg}.${feld}`),
  );
}

test.each([1e13, 1e9, 1e5, 0.5, 0, -1, -1e9, -1e13])("jede Zahl ist %d", (wert) => {
  const { zustand } = spieleMit(alleZahlen(heil, wert));
  expect(unmoegliche(zustand)).toEqual([]);
  // Jedem wird einzeln ein Platz gesucht: an Millionen rechnete das Spiel minutenlang.
  expect(zustand.reisende.reduce((summe, { anzahl }) => summe + anzahl, 0)).toBeLessThanOrEqual(10_000);
});

const WEIT = JETZT * 5;

// Each row gives a path in the save, the damaged value, what to read from the reloaded game and
// what that must be.
test.each<[weg: string, wert: unknown, danach: (spiel: Spiel) => unknown, erwartet: unknown]>([
  ["einzelwagen", "ja", ({ zustand }) => zustand.gueterwagen.length, 1],
  ["statistik.spielzeitS", 1e13, ({ zustand }) => zustand.depotLager?.["Basel SBB"].Milch.kg, 40],
  ["reisende_halt", { bahnhof: "Olten", restS: 1e13 }, ({ zustand }) => zustand.reisendeHalt!.restS <= 240, true],
  ["zug.untersuchung_bis_unix", WEIT, ({ zustand }) => zustand.untersuchungBisUnix <= JETZT / 1000, true],
  ["zug.umstellung_bis_unix", WEIT, ({ zustand }) => zustand.umstellungBisUnix! <= JETZT / 1000 + 3600, true],
  [
    "zug.ausbesserung",
    { lok: "t3", vonAnteil: 0.5, zielAnteil: 1, startUnix: JETZT / 1000, bisUnix: WEIT, kostenEuro: 90 },
    ({ zustand }) => zustand.ausbesserung!.bisUnix <= JETZT / 1000 + 400,
    true,
  ],
  ["wehen_nacht_ms", WEIT, ({ zustand }) => zustand.wehenNachtMs! <= JETZT, true],
  ["lager_stand_unix", WEIT, ({ zustand }) => zustand.lagerStandUnix, JETZT / 1000],
  ["reisende_abholungen.Olten>Aarau.ms", WEIT, ({ zustand }) => zustand.reisendeAbholungen["Olten>Aarau"].ms, JETZT],
])("%s = %j hält nichts an und nimmt nichts weg", (weg, wert, danach, erwartet) => {
  const spiel = spieleMit(mit(weg, wert));
  expect(danach(spiel)).toEqual(erwartet);
  const { spielerGeldEuro, personenwagen, besesseneZugtypen, ansichtskarten } = spiel.zustand;
  // With 0 digits, a difference below half a euro is accepted.
  expect(spielerGeldEuro).toBeCloseTo((heil.spieler as { geld_euro: number }).geld_euro, 0);
  expect({ personenwagen, besesseneZugtypen, ansichtskarten }).toEqual({
    personenwagen: heil.personenwagen,
    besesseneZugtypen: heil.besessene_zugtypen,
    ansichtskarten: heil.ansichtskarten,
  });
});
