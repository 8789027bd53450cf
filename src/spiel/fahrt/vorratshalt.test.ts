/*
 * Pins down what the driver, the button and the route card say when coal or water will not last to
 * the next stop. The planner's question is mocked so that its callbacks pile up in `offen`, and
 * the tests answer them by hand. The usual order is to call setzeSteuerung(true), empty `offen`,
 * press the button once to raise the question, answer it, and press again to read the advice.
 * Where real amounts matter, antworte() answers with beantworteVorratsfrage() instead of an
 * invented result.
 */
import { beforeAll, expect, test, vi } from "vitest";
import { beantworteVorratsfrage, type Tankhalt } from "../../lauf/vorrat/verbrauch.ts";
import { holeSteigungsTeile } from "../../lauf/vorrat/vorratsplaner.ts";
import { UNBEKANNT } from "../../zug/netz/orte.ts";
import { bewerteStrecke } from "../auskunft/streckenurteil.ts";
import { SCHRITT_S } from "../schrittweite.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import { type Lokfuehrerwunsch, spielMitLokfuehrer } from "./lokfuehrerspiel.testhilfe.ts";

/**
 * Shared by all tests and filled in the order of asking, so each test empties it before its own
 * question; otherwise offen[0] would be a callback of an earlier game.
 */
const offen: ((tank: Tankhalt | null) => void)[] = [];
vi.mock(import("../../lauf/vorrat/vorratsplaner.ts"), async (lade) => ({
  ...(await lade()),
  // Only the asking is replaced. The rest of the module stays real, since the game needs it to
  // build its question and antworte() takes the gradients from it.
  frageVorratsplaner: (_strecke, _frage, antwort) => {
    offen.push(antwort);
  },
}));

const knapp = (index: number): Tankhalt => ({ index, knapp: "wasser", bisKey: "Sissach", erreichbar: true });

beforeAll(() => neuesTestspiel(), 60_000);

test("nur die Antwort auf die jüngste Frage zählt", async () => {
  const spiel = await spielMitLokfuehrer({
    ort: "Basel SBB",
    ziel: "Olten",
    zustand: (z) => {
      z.halteart = "durch";
    },
  });
  spiel.setzeSteuerung(true);
  spiel.schalteBisHalt(true);
  offen.length = 0;
  spiel.tick(SCHRITT_S * 1.01);
  const [alte] = offen;
  spiel.bisHaltNeuWaehlen();
  spiel.tick(SCHRITT_S);
  expect(offen).toHaveLength(2);
  // By now haltfahrt.tankFrage holds the second question, so the callback of the first finds a
  // different object there and returns without touching tankPlan.
  alte(knapp(0));
  expect(spiel.haltfahrt.tankPlan).toBeNull();
  offen[1](knapp(2));
  expect(spiel.haltfahrt.tankPlan?.station?.key).toBe("Niederschönthal");
  // Erst wenn kein früherer Bahnhof mehr kommt, entscheidet er sich.
  spiel.tick(0.1);
  // The answer set tankBlickS to 0, so the next step looks at once. A station before
  // Niederschönthal can still be used, so the plan stays and no stop is fixed yet.
  expect(spiel.haltfahrt.tankHalt).toBeNull();
  expect(spiel.haltfahrt.tankPlan).not.toBeNull();
});

test.each([
  [undefined, "wasser", "das nächste Wasser"],
  // Mit eingelegtem Zahnrad passt nur das Gleis zum unerreichbaren Ziel.
  ["rigih12", "wasser", "das nächste Wasser"],
  ["rigih12", "kohle", "die nächste Kohle"],
] as const)(
  "wohin er zum Auffüllen muss, erfährt der Spieler, auch wenn er nie dort war (Lok %s, %s)",
  async (lok, was, naechste) => {
    const spiel = await spielMitLokfuehrer({ ort: "Rorschach", ziel: "Heiden", lok });
    spiel.setzeSteuerung(true);
    offen.length = 0;
    spiel.bisHaltKnopf();
    // The callback stores the answer and clears the cached advice. The train has not moved, so the
    // second press finds the same key and reads this answer instead of asking again.
    offen[0]({ index: 0, knapp: was, bisKey: "Heiden", erreichbar: false, aussichtslos: true });
    const { geht, grund } = spiel.bisHaltKnopf();
    expect(geht).toBe(false);
    expect(grund).toContain(`${naechste} gibt es in `);
    expect(grund).not.toContain(UNBEKANNT);
  },
);

test("liegt das nächste Wasser erst am Halt selbst, nennt er ihn nicht zweimal", async () => {
  const spiel = await spielMitLokfuehrer({ ort: "Vitznau", ziel: "Rigi-Kulm", lok: "rigih12" });
  spiel.setzeSteuerung(true);
  offen.length = 0;
  spiel.bisHaltKnopf();
  // Without `aussichtslos` the place to refill is the station at index 0. Its key equals bisKey,
  // so the text says there is none before it, and the train may still leave.
  offen[0]({ index: 0, knapp: "wasser", bisKey: "Rigi Kaltbad", erreichbar: false });
  expect(spiel.bisHaltKnopf()).toMatchObject({
    geht: true,
    grund: `Das Wasser reicht nicht sicher ${spiel.bahnhofImSatz("bis", "Rigi Kaltbad")} – vorher gibt es keins`,
  });
});

/** Was Knopf und Karte sagen, wenn der Tender voll ist. */
async function frageVollenZug(wunsch: Lokfuehrerwunsch) {
  // "durch" is set first and the caller's wish runs after it, so a test can still choose another
  // halteart, as the one with "alle" does.
  const zustand: Lokfuehrerwunsch["zustand"] = (z) => {
    z.halteart = "durch";
    wunsch.zustand?.(z);
  };
  return antworte(await spielMitLokfuehrer({ ...wunsch, zustand }));
}

function antworte(spiel: Spiel) {
  spiel.setzeSteuerung(true);
  offen.length = 0;
  spiel.bisHaltKnopf();
  // tankFrage() gives null for an electric engine or without a stop ahead; the games passed in
  // here must therefore run on coal and water and have a destination.
  offen[0](beantworteVorratsfrage(holeSteigungsTeile(spiel.strecke), spiel.tankFrage()!.frage));
  return { knopf: spiel.bisHaltKnopf(), karte: bewerteStrecke(spiel.fahrtAuskunft()).map(({ text }) => text) };
}

test.each([
  ["Zermatt", "Gornergrat", ["zweiachser3", "zweiachser3"], "höchstens 1 Wagen"],
  // Hier kriecht die Lok mit offenem Regler und braucht die Hälfte mehr.
  ["Wilderswil", "Schynige Platte", ["dreiachser"], "nur ohne Wagen"],
])(
  "reicht auch ein voller Vorrat von %s nach %s nicht, nennen Knopf und Karte, wie viele Wagen gehen",
  async (ort, ziel, wagen, rat) => {
    const zustand: Lokfuehrerwunsch["zustand"] = (z) => (z.personenwagen = wagen);
    const { knopf, karte } = await frageVollenZug({ ort, ziel, lok: "rigih12", zustand });
    expect(knopf).toMatchObject({ geht: false, grund: expect.stringMatching(new RegExp(`^Das Wasser .* – ${rat}$`)) });
    expect(karte).toContain(`Das Wasser reicht nicht für diese Fahrt – ${rat}`);
    expect(karte.some((text) => text.startsWith("Fahrzeit"))).toBe(false);
  },
);

test("auch hinter dem Nachfüllen muss ein voller Vorrat reichen; bis zum Halt davor fährt er trotzdem", async () => {
  const frage = (halteart: "alle" | "durch") =>
    frageVollenZug({
      ort: "Zweilütschinen",
      ziel: "Schynige Platte",
      lok: "ixa",
      zustand: (z) => {
        z.personenwagen = ["dreiachser", "dreiachser"];
        z.halteart = halteart;
      },
    });
  const { knopf, karte } = await frage("durch");
  const grund = "Das Wasser reicht nicht bis Schynige Platte – höchstens 1 Wagen";
  expect(knopf).toMatchObject({ geht: false, grund });
  expect(karte).toContain("Das Wasser reicht nicht für diese Fahrt – höchstens 1 Wagen");
  // With "alle" the question is about a nearer stop, and the full tender lasts that far, so the
  // same train may leave.
  expect((await frage("alle")).knopf).toMatchObject({ geht: true, grund: "" });
  // Leichter fährt er nur bis zum Nachfüllen.
  const spiel = await spielMitLokfuehrer({ ort: "Lauterbrunnen", ziel: "Schynige Platte", lok: "ixa" });
  // Changed on the finished game and handed straight to antworte(), because frageVollenZug() would
  // build a new one.
  spiel.zustand.personenwagen = ["zweiachser3", "zweiachser3"];
  spiel.zustand.zugKohleKg *= 0.4;
  spiel.zustand.zugWasserKg *= 0.5;
  expect(antworte(spiel).karte).toContain("Das Wasser reicht nicht für diese Fahrt – höchstens 1 Wagen");
});

test.each([
  // Hier führt nur die Zahnstange aus dem Tal.
  ["Vitznau", "Rigi-Kulm", { zugWasserKg: 540 }, false, "erst auffüllen", /^Fahrzeit/],
  [
    "Grindelwald Grund",
    "Kleine Scheidegg",
    { zugWasserKg: 900 },
    false,
    "in Grindelwald, 1 km",
    /^Hier gibt es kein Wasser.* – nur ohne Wagen$/,
  ],
  // Das reicht knapp, aber nur genau gewogen.
  ["Lauterbrunnen", "Kleine Scheidegg", { zugKohleKg: 145 }, true, "nicht sicher", /^Fahrzeit/],
])(
  "von %s nach %s rechnet die Karte mit dem Tender nur, wo er nicht voll wird",
  async (ort, ziel, zug, geht, rat, sagt) => {
    const spiel = await spielMitLokfuehrer({
      ort,
      ziel,
      lok: "rigih12",
      zustand: (z) => {
        if (geht) Object.assign(z, { halteart: "durch", personenwagen: [] });
      },
    });
    Object.assign(spiel.zustand, zug);
    const { knopf, karte } = antworte(spiel);
    // "erst auffüllen" needs a station that offers what is short and a tender under nine tenths
    // full; at Grindelwald Grund there is no water, so the advice names the next place instead.
    expect(knopf).toMatchObject({ geht, grund: expect.stringContaining(rat) });
    expect(karte).toContainEqual(expect.stringMatching(sagt));
  },
);

test("ohne Zahnstange warnt er mit vollem Tender nur, denn gerechnet ist vorsichtig", async () => {
  const { knopf, karte } = await frageVollenZug({
    ort: "Freilassing",
    ziel: "Traundorf",
    lok: "koechlin",
    zustand: (z) => {
      z.personenwagen = [];
      // Fourteen loaded wagons make the train heavy enough for the cautious reckoning to doubt the
      // water even with a full tender.
      z.gueterwagen = Array.from({ length: 14 }, (_, nr) => {
        return { nr, art: "offen", bremserhaus: true, ladung: [{ gut: "Stein", menge: 10_000 }] };
      });
    },
  });
  expect(knopf).toMatchObject({ geht: true, grund: expect.stringMatching(/^Das Wasser reicht nicht sicher .* km$/) });
  // The card must stay silent about water altogether, though the button warns in the same
  // situation.
  expect(karte.filter((text) => text.includes("Wasser"))).toEqual([]);
});
