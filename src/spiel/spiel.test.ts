/*
 * Checks how a game comes into being from an empty store, a saved state or a state handed to the
 * constructor, and what survives the trip through storage. Some tests construct Spiel directly on
 * a stubbed localStorage, others let neuesTestspiel prepare the state first. The rest cover
 * messages, failed saving, a resumed start-up sequence and a growing train.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import { holeSicherungsfehler } from "../stand/ablage/sicherungsmeldung.ts";
import { Testspeicher } from "../stand/ablage/speicher.testhilfe.ts";
import { erzeugeZustand } from "../stand/neuesSpiel.ts";
import { ladeTestdaten } from "../zug/daten/spieldaten.testhilfe.ts";
import { UNBEKANNT } from "../zug/netz/orte.ts";
import { STARTWAGEN } from "../zug/wagen/personenwagen.ts";
import { patzerOrt } from "./fahrt/wache.ts";
import { Spiel } from "./spiel.ts";
import { neuesTestspiel, spieleWeiter } from "./testspiel.testhilfe.ts";

/** Im Test selbst anlegen: frühere Spiele rechnen noch an ihrem Wetter und speichern danach. */
function leererSpeicher(): Testspeicher {
  const speicher = new Testspeicher();
  vi.stubGlobal("localStorage", speicher);
  return speicher;
}

// The first tests construct Spiel without neuesTestspiel, which would otherwise load this data
// itself, so it has to be ready before them.
beforeAll(ladeTestdaten);
beforeEach(leererSpeicher);

describe("Ein neues Spiel", () => {
  test("steht am Anfang seiner Strecke, mit einem Wagen im Depot", () => {
    leererSpeicher();
    const spiel = new Spiel();
    const { zustand, strecke } = spiel;
    expect(zustand.wagenImDepot).toEqual([STARTWAGEN]);
    expect(strecke.name).toBe(zustand.streckeName);
    expect(patzerOrt(spiel)).toBe(spiel.bahnhofFuerSpieler(strecke.startBahnhof));
    expect(spiel.bahnhofFuerSpieler(strecke.zielBahnhof)).not.toBe(UNBEKANNT);
    spiel.tick(0.25);
    expect(spiel.bahnhofHier()).toBe(strecke.startBahnhof);
    expect(spiel.steht && spiel.imBahnhof()).toBe(true);
  });

  test("geht nach dem Speichern dort weiter, wo es war", () => {
    leererSpeicher();
    const spiel = new Spiel();
    spiel.zustand.spielerGeldEuro = 1234;
    spieleWeiter(spiel, 2);
    spiel.speichern();
    const { aktuellerBahnhofName, streckeName, streckePositionM } = spiel.zustand;
    const weiter = new Spiel();
    expect(weiter.zustand).not.toBe(spiel.zustand);
    expect(weiter.zustand).toMatchObject({ aktuellerBahnhofName, streckeName, spielerGeldEuro: 1234 });
    expect(weiter.zustand.streckePositionM).toBeCloseTo(streckePositionM, 1);
    // The constructor calls merkeOffline only for a loaded state that carries a save time, so a
    // non-null value shows that the time away is waiting to be caught up.
    expect(weiter.offlineAbMs).not.toBeNull();
  });

  test("kennt einen Halt, der anders heißt als sein Schlüssel, nach dem Laden nicht doppelt", async () => {
    leererSpeicher();
    const spiel = await neuesTestspiel({ ort: "Bedburg-Hau" });
    spiel.zustand.besuchteBahnhoefe = ["Bedburg (Kr. Cleve)", "Bedburg-Hau"];
    spiel.speichern();
    const { zustand } = new Spiel();
    expect(zustand).toMatchObject({ aktuellerBahnhofName: "Bedburg-Hau", besuchteBahnhoefe: ["Bedburg-Hau"] });
  });
});

describe("Ein geladener Stand", () => {
  test("bekommt den Halt seines Bahnhofs", async () => {
    const spiel = await neuesTestspiel({ ort: "Olten" });
    expect(spiel.zustand.reisendeHalt).toMatchObject({ bahnhof: "Olten", restS: 0 });
  });

  test("mit dem alten Wagenmodell wird einmal umgestellt", async () => {
    const spiel = await neuesTestspiel({
      ort: "Olten",
      zustand: (zustand) => {
        // A state handed over counts as loaded, so without this marker the constructor calls
        // loeseEinzelwagenAuf. The second construction below finds the marker at 1 and skips the
        // conversion, hence the unchanged money.
        delete zustand.einzelwagen;
      },
    });
    expect(spiel.zustand.einzelwagen).toBe(1);
    const geld = spiel.zustand.spielerGeldEuro;
    expect(new Spiel(spiel.zustand).zustand.spielerGeldEuro).toBe(geld);
  });

  test("wird nur einmal auf die Achslast geprüft", () => {
    // The constructor itself makes the call, so the spy must sit on the prototype before an
    // instance exists.
    const pruefung = vi.spyOn(Spiel.prototype, "versetzeZuSchwereLok");
    const zustand = erzeugeZustand();
    zustand.achslastGeprueft = false;
    new Spiel(zustand);
    new Spiel(zustand);
    expect(pruefung).toHaveBeenCalledTimes(1);
    expect(zustand.achslastGeprueft).toBe(true);
  });
});

describe("Meldungen", () => {
  test("derselbe Text gilt beim nächsten Mal als neu", async () => {
    const spiel = await neuesTestspiel();
    spiel.zeigeHinweis("Kopf", "Text", "info", true);
    const erste = spiel.hinweis;
    spiel.zeigeHinweis("Kopf", "Text", "info", true);
    expect(spiel.hinweis).toEqual({ ...erste, nr: (erste?.nr ?? 0) + 1 });
  });

  test("der Spieler erfährt, wenn sein Spiel nicht zu speichern ist", async () => {
    const stumm = vi.spyOn(console, "error").mockReturnValue();
    const spiel = await neuesTestspiel();
    const speicher = leererSpeicher();
    spiel.speichern();
    // The object from leererSpeicher is the current localStorage, so shrinking its room makes the
    // next save fail; the successful save after that clears the report.
    speicher.platz = 10;
    spiel.speichern();
    expect(holeSicherungsfehler()).toMatch(/ließ sich nicht speichern/);
    speicher.platz = Number.POSITIVE_INFINITY;
    spiel.speichern();
    expect(holeSicherungsfehler()).toBeNull();
    stumm.mockRestore();
  });
});

test("wer beim Anheizen neu lädt, sieht es schon vor dem ersten Schritt weitergehen", async () => {
  const seitUnix = Date.now() / 1000 - 20;
  const spiel = await neuesTestspiel({
    ort: "Olten",
    zustand: (zustand) => {
      zustand.zugMotorAn = false;
      zustand.lokSequenz = { typ: "start", seitUnix };
    },
  });
  // No tick has run yet: the constructor has already taken up the saved sequence. Using the engine
  // switch now must leave seitUnix alone, or the 20 seconds already elapsed would be lost.
  expect(spiel.anzeige().sequenzLaeuft).toBe(true);
  spiel.motorUmschalten();
  expect(spiel.zustand.lokSequenz).toEqual({ typ: "start", seitUnix });
});

test("wächst der Zug, bleibt die Lok stehen", async () => {
  const spiel = await neuesTestspiel({ ort: "Olten" });
  const spitzeM = spiel.lokSpitzeM();
  const ergebnis = spiel.lokBleibtStehen(() => {
    // The longer train shifts its middle, so lokBleibtStehen corrects streckePositionM by the
    // change in the tip's distance from it. If that distance grew from 10 to 15 m, the position
    // would drop by 5 m and the tip would stay put.
    spiel.zustand.gueterwagen.push({ nr: 1, art: "offen", bremserhaus: false, ladung: [] });
    return 7;
  });
  expect(ergebnis).toBe(7);
  expect(spiel.lokSpitzeM()).toBeCloseTo(spitzeM);
});

test("ragt der gewachsene Zug hinter den Anfang der Strecke, springt er beim Zurückrollen nicht nach vorn", async () => {
  const spiel = await neuesTestspiel({ ort: "Königsberg i. Pr. Ostbahnhof", geld: 200_000 });
  const { zustand } = spiel;
  zustand.depots.push("Königsberg i. Pr. Ostbahnhof");
  while (spiel.kaufeGueterwagen("offen", false).erfolg);
  expect(zustand.gueterwagen.length).toBeGreaterThan(10);
  const spitzeM = spiel.lokSpitzeM();
  zustand.zugGeschwindigkeitMs = -0.1;
  // At 0.1 m/s for 0.1 s the tip moves about 1 cm, so the 10 cm bound allows the roll but not a
  // push from the buffer stop.
  spiel.tick(0.1);
  expect(Math.abs(spiel.lokSpitzeM() - spitzeM)).toBeLessThan(0.1);
});
