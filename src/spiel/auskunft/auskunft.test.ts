/*
 * Drives whole games from neuesTestspiel and checks what the player is told about the route ahead,
 * the next water or coal, and the position at a platform. The tests write straight into zustand
 * and then ask the Spiel again, so they also check that remembered answers follow a changed state.
 * Where a stop has to be registered first, spieleWeiter lets game time run between the change and
 * the question. Expected texts are compared literally or by pattern, so a changed wording in the
 * hints has to be carried over here.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import type { Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { UNBEKANNT } from "../../zug/netz/orte.ts";
import { abschnittSchluessel, knotenDerStrecke } from "../../zug/strecke/streckenkunde.ts";
import { rechneLoklaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";
import { haltePunkte } from "./probefahrt/halte.ts";
import { beschreibeProbezug } from "./probefahrt/probezug.ts";
import { bewerteStrecke } from "./streckenurteil.ts";

// Replacing just Date keeps timers and promises real, so awaiting neuesTestspiel still works,
// while code that reads the clock sees the same noon in each test.
beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 5, 15, 12), toFake: ["Date"] });
});
// Gives Date back after each test, so the frozen clock does not leak into later ones.
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Marks the whole route as known. Because of slice(1), index i in the map points at the
 * predecessor of ort, so n nodes give n - 1 section keys, each built in travel order. The previous
 * list of known sections is replaced, not extended.
 */
function kenneStrecke({ zustand, strecke }: Spiel): void {
  const knoten = knotenDerStrecke(strecke).map(({ schluessel }) => schluessel);
  zustand.bekannteAbschnitte = knoten.slice(1).map((ort, i) => abschnittSchluessel(knoten[i], ort));
}

/**
 * Replaces the goods wagons with the given number of identical ones, numbered from 0 and each
 * loaded with 10,000 of coal. Train length and weight change with this, so measure lengths after
 * calling it.
 */
function haengeKohleAn({ zustand }: Spiel, wagen: number): void {
  zustand.gueterwagen = Array.from({ length: wagen }, (_, nr) => ({
    nr,
    art: "offen",
    bremserhaus: false,
    ladung: [{ gut: "Kohle", menge: 10_000 }],
  }));
}

describe("Streckenauskunft", () => {
  // The same train is asked before and after the route becomes known. An unknown route yields the
  // rough steil and no steckt property at all; a known one yields steckt, null here because
  // nothing holds the light train, and no steil. The second call must not hand back the first
  // answer.
  test("Steigungen kennt nur, wer jeden Abschnitt bis zum Ziel kennt", async () => {
    const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Liestal", lok: "eb24" });
    const fremd = spiel.fahrtAuskunft();
    expect(fremd).toMatchObject({ bekannt: false, steil: false, zuSchwer: null });
    expect(fremd).not.toHaveProperty("steckt");
    kenneStrecke(spiel);
    const bekannt = spiel.fahrtAuskunft();
    expect(bekannt).toMatchObject({ bekannt: true, steckt: null, anfahren: null });
    expect(bekannt).not.toHaveProperty("steil");
    expect(bekannt?.steilste?.promille).toBeGreaterThan(15);
  });

  test("ein zu schwerer Zug erfährt, wo er stecken bleibt und wie viel er mitnehmen dürfte", async () => {
    const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Liestal", lok: "eb24" });
    kenneStrecke(spiel);
    haengeKohleAn(spiel, 20);
    // The zero defaults cannot hide missing fields: the product would then be 0, and hoechstensKg
    // would have to be both above and below 0.
    const { steckt, wagen = 0, jeWagenKg = 0 } = spiel.fahrtAuskunft()!;
    expect(steckt?.karte?.anteil).toBeGreaterThan(0);
    expect(steckt?.hoechstensKg).toBeGreaterThan(0);
    expect(steckt?.hoechstensKg).toBeLessThan(wagen * jeWagenKg);
  });

  // kenneStrecke is deliberately not called here: the closure has to be reported on an unknown
  // route too, and as impassable rather than as a matter of weight or momentum.
  test("durch eine Sperre kommt auch ein schwerer Zug mit Schwung nicht", async () => {
    const spiel = await neuesTestspiel({ ort: "Sattel-Aegeri", ziel: "Walchwil", lok: "prs4" });
    haengeKohleAn(spiel, 40);
    expect(spiel.fahrtAuskunft()?.sperre).toMatchObject({
      stufe: "steckt",
      text: expect.stringMatching(/hier kommt kein Zug durch$/),
    });
  });

  test("eine Sperre bleibt eine, auch hinter einer anderen langsamen Stelle auf unbekannter Strecke", async () => {
    const spiel = await neuesTestspiel({ ort: "Sattel-Aegeri", ziel: "Walchwil", lok: "prs4" });
    const { strecke } = spiel;
    // Puts a 50 m stretch limited to 20 km/h in front of the closure, from 200 to 150 m before its
    // start. Inserting at the index of the closure keeps the list in route order, and baueSegmente
    // has to follow because the list was edited in place.
    const sperre = strecke.alleSegmente.findIndex(({ params }) => params.gesperrt);
    const { start } = strecke.alleSegmente[sperre];
    const davor = { start: start - 200, end: start - 150, params: { speed_limit_kmh: 20 } };
    strecke.alleSegmente.splice(sperre, 0, { type: "obstacle", ...davor });
    strecke.baueSegmente();
    expect(spiel.fahrtAuskunft()?.sperre?.text).toMatch(/hier kommt kein Zug durch$/);
  });

  test("unterwegs zählt nur noch der Rest der Strecke", async () => {
    const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Liestal", lok: "eb24" });
    kenneStrecke(spiel);
    const ganz = spiel.fahrtAuskunft();
    // Identity, not equality: with nothing changed, the answer comes from memory instead of being
    // calculated again.
    expect(spiel.fahrtAuskunft()).toBe(ganz);
    // Moving the train alone is not enough. The station fields are cleared as well, because a
    // train 15 km out no longer stands at its departure station.
    Object.assign(spiel.zustand, { streckePositionM: 15_000, zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
    const rest = spiel.fahrtAuskunft();
    expect(rest?.fahrzeitS).toBeLessThan(0.8 * (ganz?.fahrzeitS ?? 0));
    expect(rest?.spitzeKm).toBeCloseTo(spiel.lokSpitzeM() / 1000);
  });

  // fahrzeitS is a function so that each use asks again under the current control. Hiring a driver
  // and handing over leaves the time exactly equal; it is the geschult flag that makes the run
  // more than a fifth longer.
  test("am Handrad ist der Spieler so schnell da wie am Regler, erst ein geschulter Lokführer fährt gemächlich", async () => {
    const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Liestal", lok: "eb24", geld: 1e5 });
    const fahrzeitS = () => spiel.fahrtAuskunft()?.fahrzeitS ?? 0;
    const selbst = fahrzeitS();
    spiel.stelleEin("lokfuehrer");
    expect(spiel.setzeSteuerung(true)).toBe(true);
    expect(fahrzeitS()).toBe(selbst);
    spiel.zustand.personal.lokfuehrer.geschult = true;
    expect(fahrzeitS()).toBeGreaterThan(1.2 * selbst);
  });

  test("auf der Zahnstange gilt das Tempo des Zahnrads, und ein neuer Lokführer bleibt weit darunter", async () => {
    const spiel = await neuesTestspiel({ ort: "Rigi-Kulm", ziel: "Vitznau", lok: "rigih12", geld: 1e5 });
    const texte = () => bewerteStrecke(spiel.fahrtAuskunft()).map(({ text }) => text);
    const fahrzeitS = () => spiel.fahrtAuskunft()?.fahrzeitS ?? 0;
    // The pattern accepts any rack length from 6.0 to 6.9 km, so small changes to the track data
    // do not break it, but the 9 km/h must match exactly.
    expect(texte()).toContainEqual(expect.stringMatching(/^Langsamste Stelle: 9 km\/h – Zahnstange auf 6,\d km$/));
    const selbst = fahrzeitS();
    spiel.stelleEin("lokfuehrer");
    spiel.schuleLokfuehrer();
    // Over about 6.5 km, 9 km/h takes some 43 minutes and 3.5 km/h some 111, a ratio near 2.6. The
    // factor 2 leaves room for the parts of the run that do not depend on this speed.
    spiel.setzeSteuerung(true);
    // Er fährt die knapp sieben Kilometer mit 3,5 km/h.
    expect(fahrzeitS()).toBeGreaterThan(2 * selbst);

    // Control goes back to the player before the gearing changes, so the missing slowest spot is
    // due to the wheel and not to the driver.
    spiel.setzeSteuerung(false);
    spiel.stelleLokUm("wechselrad", "normal");
    expect(texte()).not.toContainEqual(expect.stringMatching(/^Langsamste Stelle/));

    // A fresh game, in which the locomotive has not been switched to "normal". Away from the rack
    // it manages 5 km/h, and that counts as an obstacle.
    const imTal = await neuesTestspiel({ ort: "Arth-Goldau", ziel: "Steinerberg", lok: "rigih12" });
    const ohne = "Langsamste Stelle: 5 km/h – 3 km ohne Zahnstange";
    const urteil = bewerteStrecke(imTal.fahrtAuskunft());
    expect(urteil).toContainEqual({ stufe: "hindernis", text: ohne });
    // Neben „Strecke nicht befahrbar“ steht keine Fahrzeit.
    expect(urteil.filter(({ stufe }) => stufe === "gut")).toEqual([]);
  });

  test("Halte unterwegs hängen an der Halteart und an Sitzplätzen", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Luzern" });
    const { zustand, strecke } = spiel;
    zustand.personenwagen = ["zweiachser3"];
    // The callback sets halteart before beschreibeProbezug reads the state, so each count belongs
    // to its own stopping mode. The object maps mode to number of stops.
    const halte = Object.fromEntries(
      (["alle", "gross", "durch", "leer"] as const).map((halteart) => {
        zustand.halteart = halteart;
        return [halteart, haltePunkte(beschreibeProbezug(spiel), strecke).length];
      }),
    );
    expect(halte).toMatchObject({ durch: 0, leer: 0 });
    expect(halte.gross).toBeGreaterThan(0);
    expect(halte.alle).toBeGreaterThan(halte.gross);
    // Back to the mode with the most stops but without coaches: the empty result then comes from
    // the missing seats alone.
    Object.assign(zustand, { halteart: "alle", personenwagen: [] });
    expect(haltePunkte(beschreibeProbezug(spiel), strecke)).toEqual([]);
  });
});

test("die nächste Versorgung liegt an der Strecke, am Ziel rundherum im Netz", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Luzern" });
  const voraus = spiel.naechsteVersorgung("wasser");
  expect(voraus.aufRoute).toBe(true);
  expect(voraus.stellen).toHaveLength(2);
  expect(voraus.stellen.map(({ name }) => name)).not.toContain(UNBEKANNT);
  expect(voraus.stellen[0].km).toBeLessThan(voraus.stellen[1].km);
  // With the route finished, the search along the track is skipped and the network around the
  // current station is used. The two empty objects demand exactly two places, whatever they
  // contain.
  spiel.zustand.streckeAbgeschlossen = true;
  expect(spiel.naechsteVersorgung("kohle")).toMatchObject({ aufRoute: false, stellen: [{}, {}] });
  // Without a current station there is no point to search from, so the list is empty rather than
  // an error.
  Object.assign(spiel.zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
  expect(spiel.naechsteVersorgung("kohle")).toEqual({ aufRoute: false, stellen: [] });
});

test("rundherum zählt nur, wohin die Räder der Lok passen", async () => {
  const spiel = await neuesTestspiel({ ort: "Arth-Goldau", ziel: "Steinerberg", lok: "rigih12" });
  spiel.zustand.streckeAbgeschlossen = true;
  const orte = () => spiel.naechsteVersorgung("wasser").stellen.map(({ name }) => name);
  expect(orte()).toEqual(["Rigi Kaltbad", "Vitznau"]);
  // The remembered network search is keyed by the gearing as well as by the station. If that part
  // were missing from the key, the second call would still name the rack stations.
  spiel.stelleLokUm("wechselrad", "normal");
  expect(orte()).toEqual(["Sattel-Aegeri", "Küssnacht am Rigi"]);
});

test("am Bahnsteig sagt ein Hinweis, wie weit die Lok noch rücken muss", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Luzern" });
  const { zustand, strecke } = spiel;
  const olten = strecke.segmente.find(({ type, params }) => type === "station" && params.name === "Olten")!;
  // Places the tip of the locomotive at a given metre. streckePositionM is the middle of the
  // train, hence half the length is subtracted.
  const stelle = (spitzeM: number) => {
    zustand.streckePositionM = spitzeM - rechneZuglaenge(zustand) / 2;
    Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
    return spiel.bahnsteigHinweis();
  };
  const lokM = rechneLoklaenge(zustand);
  // Locomotive and tender fit once the tip is lokM past the platform start, so 4 m less asks for 4
  // m. The next case overshoots the end by 3 m; the last two give no hint, one standing properly,
  // one too far away to belong to the platform.
  expect(stelle(olten.start + lokM - 4)).toBe("Tender steht noch vor dem Bahnsteig Olten – 4 m vorziehen");
  expect(stelle(olten.end + 3)).toBe("Lok steht über den Bahnsteig Olten hinaus – 3 m zurücksetzen");
  expect(stelle(olten.start + lokM + 20)).toBe("");
  expect(stelle(olten.end + 500)).toBe("");
});

test("wer am Ziel zu früh anhält, erfährt, wie weit er zum Abladen vorziehen muss", async () => {
  const spiel = await neuesTestspiel({ ort: "Göschenen", ziel: "Wassen", lok: "gbd44" });
  const { zustand, strecke } = spiel;
  const wassen = strecke.segmente.find(({ type, params }) => type === "station" && params.name === "Wassen")!;
  // zugendeM is where the rear of the train stands relative to the platform start: -16.5 leaves
  // 16.5 m sticking out, 0 just fits. The second of play with the brake on lets the game register
  // the stop.
  const halte = (zugendeM: number) => {
    const zugM = rechneZuglaenge(zustand);
    Object.assign(zustand, { streckePositionM: wassen.start + zugendeM + zugM / 2, zugBremse: 1 });
    spieleWeiter(spiel, 1);
    return [zustand.streckeAbgeschlossen, spiel.bahnsteigHinweis(), spiel.abladen().ok];
  };
  const zeile = () => {
    const { art, detail, imSegment, distanzM } = spiel
      .anzeige()
      .vorschau.find(({ text }) => text === "Wassen") as Vorschauzeile;
    return [art, detail, imSegment, distanzM];
  };
  // Wer nichts geladen hat, steht auch so gut.
  haengeKohleAn(spiel, 6);
  expect(halte(-16.5)).toEqual([true, "", false]);
  expect(zeile()).toEqual(["bahnhof", "Lok am Bahnsteig · Halt möglich", true, expect.any(Number)]);
  zustand.zugLadung = [{ gut: "Kohle", menge: 60_000, kaufpreis_je: 0.02 }];
  // The same position as before is now insufficient because there is coal to unload: 16.5 m is
  // rounded up to 17, and the preview row must name the same distance.
  expect(halte(-16.5)).toEqual([true, "Zum Abladen noch 17 m vorziehen", false]);
  const vorziehen = ["bahnhof", "Zum Abladen vorziehen", true, 17];
  expect(zeile()).toEqual(vorziehen);
  // Auch sobald er wieder rollt.
  Object.assign(zustand, { zugBremse: 0, zugGeschwindigkeitMs: 0.4 });
  // At 0.4 m/s a quarter second moves the train about 0.1 m, so roughly 16.4 m remain and the
  // rounded 17 still holds.
  spieleWeiter(spiel, 0.25);
  expect([zustand.zugStehtInBahnhof, ...zeile()]).toEqual([false, ...vorziehen]);
  expect(halte(0)).toEqual([true, "", true]);
});

test("wer zum Abladen kommt und vor dem Bahnsteig steht, liest gleich, wie weit der ganze Zug vor muss", async () => {
  const spiel = await neuesTestspiel({ ort: "Göschenen", ziel: "Wassen", lok: "gbd44" });
  const { zustand, strecke } = spiel;
  const wassen = strecke.segmente.find(({ type, params }) => type === "station" && params.name === "Wassen")!;
  haengeKohleAn(spiel, 6);
  const zugM = rechneZuglaenge(zustand);
  const lokM = rechneLoklaenge(zustand);
  Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
  // Puts the tip 3.4 m short of where locomotive and tender would fit, which reads as 4 m for a
  // train with nothing to unload.
  zustand.streckePositionM = wassen.start + lokM - 3.4 - zugM / 2;
  // If the hint has another form, the match is missing and Number(undefined) gives NaN, so the
  // expectations fail instead of passing by accident.
  const meter = () => Number(/ (\d+) m vorziehen$/.exec(spiel.bahnsteigHinweis())?.[1]);
  expect(meter()).toBe(4);
  zustand.zugLadung = [{ gut: "Kohle", menge: 60_000, kaufpreis_je: 0.02 }];
  // With a load to deliver, the tip must be a full train length past the platform start, which
  // adds zugM - lokM to the 3.4 m.
  expect(meter()).toBe(Math.ceil(zugM - lokM + 3.4));
  zustand.streckePositionM += meter();
  spieleWeiter(spiel, 1);
  expect([spiel.bahnsteigHinweis(), spiel.abladen().ok]).toEqual(["", true]);
});

// Both routes touch Chambrelien, once as destination and once as the place to reverse; the last
// column is the text added only in the second case.
test.each([
  ["am Ziel", "Corcelles-Peseux", "Chambrelien", ""],
  ["an der Wende", "Corcelles-Peseux", "Les Hauts-Geneveys", "; vorwärts geht es andersherum weiter"],
])("hinter dem Bahnsteig hört auch eine kurze Lok am Prellbock, was zu tun ist: %s", async (_, ort, ziel, weiter) => {
  const spiel = await neuesTestspiel({ ort, ziel, lok: "t3" });
  const { zustand, strecke } = spiel;
  const steig = strecke.segmente.find(({ type, params }) => type === "station" && params.name === "Chambrelien")!;
  const prellbockM = strecke.gleisEndeVorM(steig.end);
  // Tests just past the platform and right at the buffer stop. There a short locomotive no longer
  // touches the platform, so the search must reach further back than its own length.
  for (const spitzeM of [steig.end + 2, prellbockM]) {
    zustand.streckePositionM = spitzeM - rechneZuglaenge(zustand) / 2;
    // Eben angehalten, und wenn alle Wagen stehen und die Weiterfahrt frei ist.
    for (const sekunden of [0.25, 3]) {
      spieleWeiter(spiel, sekunden);
      const hinweis = `Lok steht über den Bahnsteig hinaus – ${spitzeM - steig.end} m zurücksetzen${weiter}`;
      expect([zustand.zugStehtInBahnhof, spiel.bahnsteigHinweis()]).toEqual([false, hinweis]);
    }
  }
});
