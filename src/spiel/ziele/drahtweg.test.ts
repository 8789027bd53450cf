/*
 * Follows an electric locomotive through the places where the overhead wire limits it: changing
 * locomotives, buying one, judging the loaded trip, fast travel and towing. The change is the
 * core: planeDrahtfahrt looks for a wired route to the old destination, drahtHindernis refuses if
 * passengers would lose theirs, and folgeDemDraht then loads the result. Most cases start in Thun,
 * which has wired neighbours but no wire towards Spiez.
 */
import { describe, expect, test } from "vitest";
import { zugtypen } from "../../zug/lok/lokModelle.ts";
import { KEIN_FAHRDRAHT } from "../aktionsergebnis.ts";
import { bewerteStrecke } from "../auskunft/streckenurteil.ts";
import { lokFundorte } from "../depot/lokfundorte.ts";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";
import { nachbarstreckeFuer, verlaesstDraht } from "./drahtweg.ts";

const LOK = "btbde22";

/** Mit Dampf in Thun, unterwegs an ein Ziel; in der Lokstation wartet die Elektrolok. */
const inThun = (ziel: string) =>
  neuesTestspiel({
    ort: "Thun",
    ziel,
    geld: 100_000,
    // The locomotive must be both owned and stationed in Thun, or there would be nothing to change
    // to there.
    zustand: (zustand) => {
      delete zustand.startStrecke;
      zustand.besesseneZugtypen.push(LOK);
      zustand.lokstationen = ["Thun"];
      zustand.lokDepots[LOK] = ["Thun"];
    },
  });

describe("Wer in eine Elektrolok steigt", () => {
  test("behält sein Ziel unter Draht und sucht sich sonst ein neues", async () => {
    const unterDraht = await inThun("Konolfingen");
    expect(unterDraht.waehleLok(LOK)).toEqual({ erfolg: true });
    expect(unterDraht.fahrtZielSchluessel()).toBe("Konolfingen");

    const spiel = await inThun("Spiez");
    expect(spiel.waehleLok(LOK)).toEqual({ erfolg: true });
    // No wired route to Spiez exists, so planeDrahtfahrt returns a trip without a route.
    // folgeDemDraht loads the line to a wired neighbour, here Steffisburg, which gives the train a
    // track but does not count as a chosen destination.
    expect(spiel.fahrtZielSchluessel()).toBeNull();
    expect(spiel.hinweis?.detail).toContain("Bis Spiez hängt kein Fahrdraht");
    expect(spiel.strecke.zielBahnhof).toBe("Steffisburg");
    expect(spiel.bahnhofHier()).toBe("Thun");
  });

  test("fährt an einem Wegpunkt ohne Draht vorbei, statt das Ziel aufzugeben", async () => {
    const spiel = await inThun("Burgdorf");
    const { zustand } = spiel;
    zustand.personenwagen = ["zweiachser3"];
    zustand.reisende = [{ von: "Thun", ziel: "Burgdorf", anzahl: 3, km: 40, wagen: 0, anBordS: 0 }];
    // planeDrahtfahrt first tries the route with the waypoint Spiez and gets nothing, then tries
    // it with an empty waypoint list. That second attempt reaches Burgdorf, so the destination
    // survives and only the waypoint is dropped.
    expect(spiel.routeSetzen(["Spiez", "Burgdorf"])).toEqual({ erfolg: true });
    expect(spiel.waehleLok(LOK)).toEqual({ erfolg: true });
    expect([spiel.fahrtZielSchluessel(), spiel.offeneWegpunkte(), verlaesstDraht(spiel)]).toEqual([
      "Burgdorf",
      [],
      false,
    ]);
    // Burgdorf is still the destination, so the three passengers bound for it lose nothing and
    // stay aboard.
    expect(spiel.reisendeAnBord()).toBe(3);
  });

  test("setzt dabei niemanden aus", async () => {
    const spiel = await inThun("Spiez");
    const { zustand } = spiel;
    zustand.personenwagen = ["zweiachser3"];
    zustand.reisende = [{ von: "Bern", ziel: "Spiez", anzahl: 3, km: 40, wagen: 0, anBordS: 0 }];
    const vorher = zustand.aktuellerZugtypName;
    expect(spiel.waehleLok(LOK).grund).toMatch(/^Zum Ziel der Reisenden an Bord hängt kein Fahrdraht/);
    // The refusal has to come before anything is altered: both the locomotive and the destination
    // are the old ones.
    expect([zustand.aktuellerZugtypName, spiel.fahrtZielSchluessel()]).toEqual([vorher, "Spiez"]);
    // Passengers bound for Thun, where the train already stands, lose nothing by the new trip, so
    // the same change now succeeds.
    zustand.reisende[0].ziel = "Thun";
    expect(spiel.waehleLok(LOK)).toEqual({ erfolg: true });
  });
});

test("wo es Elektroloks zu kaufen gibt, kommen sie auch weg", async () => {
  const spiel = await inThun("Spiez");
  const loks = Object.values(zugtypen).filter(({ elektro }) => elektro && !elektro.ueberall);
  const orte = loks.flatMap((lok) =>
    lokFundorte(lok).map((ort) => ({ ort, strecke: nachbarstreckeFuer(spiel, ort, lok) })),
  );
  // Without this an empty list of places would let the next check pass without testing anything.
  expect(orte.length).toBeGreaterThan(1);
  expect(orte.filter(({ strecke }) => strecke === null)).toEqual([]);
});

test("führt die geladene Fahrt vom Draht, sagen es Karte und Lokführer", async () => {
  const fahrt = async (ziel: string) => {
    const spiel = await neuesTestspiel({ ort: "Thun", ziel, lok: LOK, geld: 1000 });
    spiel.zustand.zugMotorAn = true;
    spiel.zustand.personal.lokfuehrer = { angestellt: true, erfahrungS: 0, unbezahlt: false, geschult: true };
    const karte = bewerteStrecke(spiel.fahrtAuskunft()).some(({ text }) => text === KEIN_FAHRDRAHT);
    // Only the missing wire counts here; a button blocked for some other reason would give false.
    return { karte, knopf: spiel.bisHaltKnopf().grund === KEIN_FAHRDRAHT };
  };
  expect(await fahrt("Spiez")).toEqual({ karte: true, knopf: true });
  expect(await fahrt("Steffisburg")).toEqual({ karte: false, knopf: false });
});

test("die Schnellreise bringt eine Elektrolok nur unter Draht", async () => {
  const spiel = await neuesTestspiel({
    ort: "Basel SBB",
    geld: 1000,
    zustand: (zustand) => {
      zustand.depots = ["Basel SBB", "Thun", "Olten"];
      zustand.besesseneZugtypen.push(LOK);
      zustand.lokDepots[LOK] = ["Thun", "Olten"];
    },
  });
  expect(spiel.schnellreise("Olten", LOK).grund).toMatch(/^Dort hängt kein Fahrdraht/);
  // A refused journey must not cost anything.
  expect(spiel.zustand.spielerGeldEuro).toBe(1000);
  expect(spiel.schnellreise("Thun", LOK)).toEqual({ erfolg: true });
  expect(spiel.strecke.zielBahnhof).toBe("Steffisburg");
});

test("in einem Bahnhof ohne Draht hilft das Schleppen zum nächsten mit einem", async () => {
  const spiel = await neuesTestspiel({ ort: "Spiez", ziel: "Thun", lok: LOK, geld: 5000 });
  spieleWeiter(spiel, 6);
  // Spiez has no wire, so the only tow offered leads to Thun. Once there the wire is overhead, the
  // offer ends and a wired line is loaded.
  expect(spiel.abschleppZiele().map(({ ort }) => ort)).toEqual(["Thun"]);
  expect(spiel.pfropfenAbschleppen()).toBe(true);
  spieleWeiter(spiel, 6);
  expect([spiel.bahnhofHier(), spiel.lauf.fahrdrahtUeberLok, spiel.abschleppAngebot()]).toEqual(["Thun", true, null]);
  expect(spiel.strecke.zielBahnhof).toBe("Steffisburg");
});
