import { describe, expect, test, vi } from "vitest";
import { holeStreckenprofil } from "../../zug/strecke/profil.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

vi.mock("../../zug/strecke/profil", async (wirklich) => {
  const modul = await wirklich<typeof import("../../zug/strecke/profil")>();
  return { ...modul, holeStreckenprofil: vi.fn(modul.holeStreckenprofil) };
});

const MINUTE_MS = 60_000;
const JETZT = Date.UTC(2026, 5, 1, 12);

const imDepot = (geld = 1000) =>
  neuesTestspiel({
    ort: "Basel SBB",
    geld,
    zustand: (zustand) => {
      zustand.depots = ["Basel SBB", "Olten"];
      zustand.lokDepots = { [zustand.aktuellerZugtypName]: ["Basel SBB", "Olten"] };
    },
  });

describe("Schnellreise", () => {
  test("bringt die Lok allein ins andere Depot und kostet Fahrkarten", async () => {
    const spiel = await imDepot();
    const { zustand } = spiel;
    const lok = zustand.aktuellerZugtypName;
    zustand.personenwagen = ["zweiachser3"];
    const imDepotVorher = zustand.wagenImDepot.length;
    const ziel = spiel.schnellreiseAuskunft(JETZT)?.ziele[0];
    expect(ziel).toMatchObject({ depot: "Olten", km: 39, preisEuro: 13, loks: [{ schluessel: lok }] });
    zustand.neuschnee = { standMs: JETZT, grenzeM: 0 };

    expect(spiel.schnellreise("Olten", lok, JETZT)).toEqual({ erfolg: true });
    expect(zustand).toMatchObject({ spielerGeldEuro: 987, personenwagen: [], zugMotorAn: false });
    expect(zustand.wagenImDepot).toHaveLength(imDepotVorher + 1);
    expect(spiel.bahnhofHier()).toBe("Olten");
    expect(spiel.ortsSprung).toBe(1);
    // Der Schnee reist nicht mit.
    expect(zustand.neuschnee).toBeUndefined();
    await vi.waitFor(() => expect(spiel.stundenwetter?.hoeheM).toBe(spiel.hoeheDesZuges()), 20_000);

    expect(spiel.schnellreiseAuskunft(JETZT + 59 * MINUTE_MS)?.hindernis).toMatch(/die nächste in 1 min$/);
    expect(spiel.schnellreise("Basel SBB", lok, JETZT + 40 * MINUTE_MS).grund).toMatch(/die nächste in 20 min$/);
    expect(spiel.schnellreise("Basel SBB", lok, JETZT + 60 * MINUTE_MS)).toEqual({ erfolg: true });
  });

  test("Absagen kosten nichts", async () => {
    const spiel = await imDepot(5);
    const { zustand } = spiel;
    const lok = zustand.aktuellerZugtypName;
    const vorher = structuredClone(zustand);
    expect(spiel.schnellreise("Luzern", lok, JETZT).grund).toBe("Dort steht kein eigenes Depot");
    expect(spiel.schnellreise("Olten", "limmat", JETZT).grund).toBe("Diese Lok steht dort nicht bereit");
    expect(spiel.schnellreise("Olten", lok, JETZT).grund).toBe("Das Geld reicht nicht");
    expect(zustand).toEqual(vorher);
    zustand.depotwagen = true;
    expect(spiel.schnellreise("Olten", lok, JETZT).grund).toBe("Der Depotwagen reist nicht mit");
  });
});

describe("Ladung als Zahlungsmittel", () => {
  const mitLadung = async (geld: number) => {
    const spiel = await neuesTestspiel({ ort: "Olten", geld });
    spiel.zustand.zugLadung = [
      { gut: "Maschinen", menge: 10, kaufpreis_je: 120 },
      { gut: "Milch", menge: 50, kaufpreis_je: 400, verdorben: true },
      { gut: "Schutt", menge: 50, kaufpreis_je: 400 },
    ];
    return spiel;
  };

  test("verkauft nur so viel wie nötig, nie Verdorbenes oder Schutt", async () => {
    const spiel = await mitLadung(0);
    expect(spiel.frachtZahlung(100)).toMatchObject({ posten: [{ gut: "Maschinen", menge: 4 }], erloes: 120 });
    expect(spiel.frachtZahlung(301)).toBeNull();
    expect(spiel.frachtZahlung(0)).toEqual({ posten: [], erloes: 0, text: "", restEuro: 0 });
    spiel.zahleMitFracht(100);
    expect(spiel.zustand.spielerGeldEuro).toBe(120);
    expect(spiel.zustand.zugLadung[0].menge).toBe(6);
  });

  test("deckt immer den ganzen Betrag, auch bei Bruchteilen von Cents", async () => {
    const spiel = await mitLadung(0);
    spiel.zustand.zugLadung = [{ gut: "Kohle", menge: 20_000, kaufpreis_je: 0.0333 }];
    spiel.zahleMitFracht(77.77);
    expect(spiel.zustand.spielerGeldEuro).toBeGreaterThanOrEqual(77.77);
    expect(spiel.zustand.spielerGeldEuro).toBeLessThan(77.8);
  });
});

describe("Heimholen", () => {
  const fern = async (geld: number) => {
    const spiel = await neuesTestspiel({ ort: "Olten", geld });
    spiel.zustand.gueterwagen = [{ nr: 1, art: "offen", bremserhaus: false, ladung: [{ gut: "Kohle", menge: 8000 }] }];
    spiel.zustand.zugLadung = [{ gut: "Kohle", menge: 8000, kaufpreis_je: 0.25 }];
    return spiel;
  };

  test("kostet höchstens alles, was da ist", async () => {
    const spiel = await fern(0);
    const { zustand } = spiel;
    const angebot = spiel.heimAngebot();
    expect(angebot).toMatchObject({ ziel: "Basel SBB", grund: "Kein Geld mehr", preisEuro: 1319, euro: 500 });
    expect(angebot?.verliert).toMatch(/^Die Bahn verkauft die Ladung für 500,00/);
    expect(spiel.heimholen()).toEqual({ erfolg: true });
    expect(zustand).toMatchObject({ spielerGeldEuro: 0, zugLadung: [], zugMotorAn: false });
    expect(zustand.gueterwagen).toEqual([{ nr: 1, art: "offen", bremserhaus: false, ladung: [] }]);
    expect([spiel.bahnhofHier(), spiel.ortsSprung, spiel.heimSprung]).toEqual(["Basel SBB", 1, 1]);
    expect(spiel.heimAngebot()).toBeNull();
    expect(spiel.heimholen().erfolg).toBe(false);
  });

  test("ist umsonst, wenn der Lohn vom letzten Geld nur Bruchteile eines Cents ließ", async () => {
    const spiel = await fern(3e-7);
    spiel.zustand.zugLadung = [];
    expect(spiel.heimAngebot()).toMatchObject({ grund: "Kein Geld mehr", euro: 0 });
  });

  test("droht nicht mit Verlusten, die es nicht gibt: die Wagen kommen mit", async () => {
    const spiel = await fern(10_000);
    spiel.zustand.zugLadung[0].verdorben = true;
    expect(spiel.heimAngebot()?.verliert).toBe("Die Ladung bleibt zurück");
    spiel.zustand.zugLadung = [];
    expect(spiel.heimAngebot()?.verliert).toBeNull();
  });

  test.each([10_000, 1500, 300])("nimmt von %i € so viel wie angeboten, auch mit Reisenden", async (geld) => {
    const spiel = await fern(geld);
    const { zustand } = spiel;
    zustand.personenwagen = ["zweiachser3"];
    zustand.reisende = [{ von: "Luzern", ziel: "Zürich HB", anzahl: 37, km: 90, anBordS: 600, klasse: 3 }];
    zustand.warenAuftraege = spiel.warenAuftraegeFuerZeitung("").slice(0, 1);
    const angebot = spiel.heimAngebot()!;
    expect(angebot.verliert).toContain("37 Reisende steigen aus");
    spiel.heimholen();
    expect(zustand.spielerGeldEuro).toBeCloseTo(geld + 500 - angebot.euro);
  });

  test("führt keine Strecke vom Startbahnhof weg, gehen weder Aufträge noch Reisende verloren", async () => {
    const spiel = await fern(100);
    const raus = vi.spyOn(spiel, "reisendeRaus");
    const vorher = structuredClone(spiel.zustand);
    vi.mocked(holeStreckenprofil).mockReturnValueOnce(null);
    expect(spiel.heimholen()).toEqual({ erfolg: false, grund: "Dorthin führt kein Weg" });
    spiel.zustand.startort = "Nirgendwo";
    expect(spiel.heimholen()).toEqual({ erfolg: false, grund: "Vom Depot führt keine Strecke weg" });
    expect(raus).not.toHaveBeenCalled();
    expect(spiel.zustand).toEqual({ ...vorher, startort: "Nirgendwo" });
  });
});

test("in Not ist, wer weder Geld noch genug Ladung zum Abschleppen hat", async () => {
  const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Luzern", geld: 100 });
  const { zustand } = spiel;
  expect(spiel.heimNot()).toBeNull();
  Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "", streckePositionM: 2500 });
  zustand.lokSchaden = { art: "stangenbruch", phase: "notfahrt" };
  expect([spiel.heimNot(), spiel.abschleppAngebot()?.euro]).toEqual([null, expect.any(Number)]);
  zustand.zugKohleKg = 0;
  expect(spiel.heimNot()).toBe("Das Geld reicht nicht zum Abschleppen");
  zustand.zugLadung = [{ gut: "Maschinen", menge: 100, kaufpreis_je: 1000 }];
  expect(spiel.heimNot()).toBeNull();
  zustand.spielerGeldEuro = 0.5;
  expect(spiel.heimNot()).toBe("Kein Geld mehr");
});

test("wer das Schleppen zum nahen Bahnhof bezahlen kann, erfährt, dass es nur bis dorthin reicht", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Liestal", geld: 900 });
  const { zustand } = spiel;
  const muttenz = spiel.stationenVorausLage().find(({ key }) => key === "Muttenz");
  const streckePositionM = (muttenz?.endM ?? 0) + 50;
  const festgefahren = { strecke: zustand.streckeName, positionM: streckePositionM };
  Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "", streckePositionM, festgefahren });
  expect(spiel.abschleppZiele().map(({ ziel, euro }) => [ziel, euro <= 900])).toEqual([
    ["Muttenz", true],
    ["Basel SBB", false],
  ]);
  expect(spiel.heimNot()).toBe("Das Geld reicht zum Abschleppen nur bis Muttenz");
  zustand.spielerGeldEuro = 2000;
  expect(spiel.heimNot()).toBeNull();
});
