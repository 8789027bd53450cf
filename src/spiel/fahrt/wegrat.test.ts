/*
 * Plays out departures with trains of different weight and checks the button's reason, the
 * matching text on the card and the driver's warning after setting off. The game's first weather
 * must be settled before a chosen one replaces it, or the computed weather would decide the
 * answer. The button is asked twice, since the first question merely starts the calculation that
 * the second one reads. Setting off comes last, because the warning needs the drive to be switched
 * on.
 */
import { expect, test, vi } from "vitest";
import type { Wetter } from "../../lauf/wetter/wetter.ts";
import { RUHIGES_WETTER } from "../../lauf/wetter/wetterrechnung.ts";
import { zugPlaetze } from "../../zug/wagen/personenwagen.ts";
import { bewerteStrecke } from "../auskunft/streckenurteil.ts";
import type { Spiel } from "../spiel.ts";
import { bereiteFahrtestsVor, spielMitLokfuehrer } from "./lokfuehrerspiel.testhilfe.ts";
import { warneVorDemWeg } from "./wegrat.ts";
import { uebernimmWetter } from "./zugwetter.ts";

bereiteFahrtestsVor();

const SCHNEE: Partial<Wetter> = { temperaturC: -3, feuchte: 0.97, niederschlagMmH: 1.5, niederschlagsart: "schnee" };

const BERGAUF = ["Kastel", "Chausseehaus"];

/**
 * With 0 wagons the locomotive runs alone. Fields left out of the partial weather come from
 * RUHIGES_WETTER.
 */
async function mitSteinwagen(wagen: number, wetter: Partial<Wetter> = {}, [ort, ziel] = BERGAUF): Promise<Spiel> {
  vi.setSystemTime(new Date("2024-01-16T09:00:00Z"));
  const spiel = await spielMitLokfuehrer({
    ort,
    ziel,
    lok: "rocket",
    zustand: (z) => {
      z.personenwagen = [];
      z.gueterwagen = Array.from({ length: wagen }, (_, nr) => {
        return { nr, art: "offen", bremserhaus: true, ladung: [{ gut: "Stein", menge: 10_000 }] };
      });
    },
  });
  spiel.setzeSteuerung(true);
  // Das gerechnete Wetter käme sonst mitten in die Frage.
  await vi.waitUntil(() => spiel.wetterGeklaert, { timeout: 30_000 });
  // wetterGeklaert turns true only once frischeWetter has finished, so its result no longer
  // overwrites this one.
  uebernimmWetter(spiel, { ...RUHIGES_WETTER, ...wetter });
  return spiel;
}

/** Die Antwort kommt in Scheiben. */
async function frageKnopf(spiel: Spiel): Promise<string> {
  // On a standing train this starts the calculation and still returns the old reason. After the
  // await, the same route, state and place lead back to the same Wegauskunft, now with its result.
  spiel.bisHaltKnopf();
  await spiel.wegauskunft?.gerechnet;
  const { geht, grund } = spiel.bisHaltKnopf();
  expect(geht).toBe(true);
  return grund;
}

async function fahreLos(spiel: Spiel): Promise<string | undefined> {
  expect(spiel.schalteBisHalt(true)).toBe(true);
  await spiel.wegauskunft?.gerechnet;
  // warneVorDemWeg waits for the same promise and then once more for pruefeWieBesetzt. This extra
  // turn lets it show the hint first; it is enough only where no second calculation in slices is
  // needed.
  await Promise.resolve();
  return spiel.hinweis?.kopf;
}

// One wagon draws "Nicht anhalten" on dry rail but "zu schwer" in snow. Only the latter brings a
// warning: an obstacle that arises just after a stop (nurNachHalt) does not count as getting
// stuck.
test.each([
  ["trocken und leicht", 0, {}, /^$/, undefined],
  ["trocken mit Schwung", 1, {}, /^Nicht anhalten: /, undefined],
  ["trocken und schwer", 4, {}, /^Zu schwer: /, "Der Lokführer warnt"],
  ["erst im Schnee zu schwer", 1, SCHNEE, /^Bei verschneiter Schiene .*zu schwer: /, "Der Lokführer warnt"],
  [
    "im Schnee mit Schwung",
    2,
    SCHNEE,
    /^Bei verschneiter Schiene .*nicht anhalten: /,
    undefined,
    ["Dürnten", "Wolfhausen"],
  ],
])(
  "der Knopf sagt vor dem Losfahren, was die Karte sagt, und geht trotzdem: %s",
  async (_, wagen, wetter, sagt, kopf, weg = BERGAUF) => {
    const spiel = await mitSteinwagen(wagen, wetter, weg);
    const grund = await frageKnopf(spiel);
    expect(grund).toMatch(sagt);
    const karte = bewerteStrecke(spiel.fahrtAuskunft()).map(({ text }) => text);
    // The button may give a shortened text, so the card's need only begin with it.
    expect(karte.some((text) => text.startsWith(grund))).toBe(true);
    expect(await fahreLos(spiel)).toBe(kopf);
  },
);

// The end anchor tells the cases apart: with 15 wagons letzterHalt is empty and drops out, with 18
// wegrat appends it after ". ".
test.each([
  // Unterwegs nimmt er es genauer als vor der Abfahrt: Fehlt nur wenig, kommt er durch.
  [15, /mit Bremserhaus$/],
  [18, /mit Bremserhaus\. Der Lokführer bleibt in Grenzau$/],
])("mit %i Wagen sagt der Knopf vorher, ob er vor dem Gefälle bleibt", async (wagen, sagt) => {
  const spiel = await spielMitLokfuehrer({
    ort: "Ransbach (Westerw.)",
    ziel: "Bendorf-Sayn",
    lok: "t3",
    zustand: (z) => {
      z.personenwagen = ["dreiachser"];
      z.gueterwagen = Array.from({ length: wagen }, (_, nr) => {
        return { nr, art: "offen", bremserhaus: false, ladung: [{ gut: "Stein", menge: 10_000 }] };
      });
    },
  });
  spiel.setzeSteuerung(true);
  await vi.waitUntil(() => spiel.wetterGeklaert, { timeout: 30_000 });
  uebernimmWetter(spiel, RUHIGES_WETTER);
  expect(await frageKnopf(spiel)).toMatch(sagt);
});

test.each([
  ["leer", false, undefined],
  ["voll", true, "Der Lokführer warnt"],
])(
  "ein Zug, der nur voll besetzt zu schwer ist, fährt ohne Warnung los, solange Plätze frei sind: %s",
  async (_, voll, kopf) => {
    const spiel = await spielMitLokfuehrer({
      ort: "Niederdorf (Erzgeb.)",
      ziel: "Niederwürschnitz",
      lok: "rocket",
      zustand: (z) => {
        z.personenwagen = ["zweiachser3", "zweiachser3"];
      },
    });
    spiel.setzeSteuerung(true);
    await vi.waitUntil(() => spiel.wetterGeklaert, { timeout: 30_000 });
    uebernimmWetter(spiel, RUHIGES_WETTER);
    expect(await frageKnopf(spiel)).toMatch(/^Voll besetzt – zu schwer: /);
    // Wer seither einstieg, zählt beim Losfahren mit.
    const anzahl = voll ? zugPlaetze(spiel.sitzwagen()).plaetze : 0;
    // The button assumes full seats, while the warning is worked out again with voll set to null,
    // so this number decides it.
    spiel.zustand.reisende = [{ von: "Niederdorf (Erzgeb.)", ziel: "Niederwürschnitz", anzahl, km: 5, anBordS: 0 }];
    expect(spiel.schalteBisHalt(true)).toBe(true);
    // Awaited directly, as the second calculation takes more than one turn.
    await warneVorDemWeg(spiel);
    expect(spiel.hinweis?.kopf).toBe(kopf);
  },
);

test("gerechnet wird nur, wenn sich etwas ändert, und beim Übernehmen in voller Fahrt erst dann", async () => {
  const spiel = await mitSteinwagen(4);
  await frageKnopf(spiel);
  const { wegauskunft } = spiel;
  await frageKnopf(spiel);
  // Each new calculation creates a new object, so identity proves that none took place.
  expect(spiel.wegauskunft).toBe(wegauskunft);
  spiel.lokBleibtStehen(() => {
    spiel.zustand.gueterwagen = [];
  });
  expect(await frageKnopf(spiel)).toBe("");

  const rollend = await mitSteinwagen(4);
  Object.assign(rollend.zustand, { zugGeschwindigkeitMs: 5, zugStehtInBahnhof: false });
  rollend.zustand.streckePositionM += 500;
  // A rolling train gets no reason and starts no calculation; setting off does that, for the place
  // reached by then.
  expect(rollend.bisHaltKnopf().grund).toBe("");
  expect(await fahreLos(rollend)).toBe("Der Lokführer warnt");
  expect(rollend.hinweis?.detail).toMatch(/^Zu schwer: \d+ ‰ in /);
});
