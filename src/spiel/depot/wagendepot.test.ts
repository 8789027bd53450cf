/*
 * Runs the depot methods against a fresh test game per case and compares the refusal texts, the
 * money and the resulting lists in the game state. Each case builds its state through one small
 * helper that takes a place and a change to the state, then calls methods on the game object in
 * sequence, so later expectations in a case depend on the earlier calls. The cases cover passenger
 * wagons, the order of the train, and goods wagons. Refusals are compared by their exact German
 * text or by a pattern, so rewording a message breaks cases here.
 */
import { describe, expect, test } from "vitest";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { rechneVorlaenge } from "../../zug/wagen/zuglaenge.ts";
import { zugReiheSchluessel } from "../../zug/wagen/zugreihe.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

/**
 * The three places differ in what they allow: the first has a depot, the second only an engine
 * shed, the third neither.
 */
const DEPOT = "Basel SBB";
const SCHUPPEN = "Liestal";
const KLEIN = "Pratteln";
const OHNE_DEPOT = "Wagen gibt es nur in einem Bahnhof mit Depot; abhängen geht auch an einem Lokschuppen";

/**
 * A goods wagon counts as empty through its cargo list; the number becomes part of its row key, so
 * 4 is addressed as "w:4".
 */
const leer = (nr: number, art = "offen", bremserhaus = false) => ({ nr, art, bremserhaus, ladung: [] });
/**
 * Starting money is fixed at 10000, the figure the balances in the first case are counted from.
 */
const ein = (ort: string, aendere: (zustand: Spielzustand) => void = () => {}) =>
  neuesTestspiel({ ort, geld: 10000, zustand: aendere });

/**
 * The second argument is the index of the wagon the group sits in, which rearranging the train has
 * to keep up to date.
 */
const reisende = (anzahl: number, wagen: number) => ({
  von: "Basel SBB",
  ziel: "Olten",
  anzahl,
  km: 39,
  anBordS: 0,
  wagen,
});

describe("Personenwagen", () => {
  test("kaufen, abhängen, anhängen, verkaufen", async () => {
    const spiel = await ein(DEPOT, (z) => {
      z.halteart = "leer";
      z.halteartGewaehlt = "gross";
    });
    const { zustand } = spiel;
    const spitzeM = spiel.lokSpitzeM();
    // The game starts with one passenger wagon in the depot and none in the train; one in total is
    // the limit below which selling is refused.
    expect(spiel.verkaufeWagen(0)).toEqual({
      erfolg: false,
      grund: "Den letzten Personenwagen kann man nicht verkaufen",
    });
    expect(spiel.kaufeWagen("zweiachser23")).toEqual({ erfolg: true });
    // Attaching the first seats replaces "leer" with the player's earlier choice "gross".
    expect(zustand.halteart).toBe("gross");
    expect(zustand.spielerGeldEuro).toBe(6500);
    expect(zustand.statistik.ausgabenEuro).toBe(3500);
    expect(spiel.haengeWagenAn(0).erfolg).toBe(true);
    expect(zustand.personenwagen).toEqual(["zweiachser23", "zweiachser3"]);
    // The depot list is now empty, so index 0 finds nothing.
    expect(spiel.haengeWagenAn(0).grund).toBe("Diesen Wagen gibt es nicht");
    expect(spiel.lokSpitzeM()).toBeCloseTo(spitzeM);
    expect(spiel.haengeWagenartAb("zweiachser3").erfolg).toBe(true);
    expect(spiel.verkaufeWagen(0)).toEqual({ erfolg: true, euro: 1875 });
    expect(zustand.spielerGeldEuro).toBe(8375);
    // A sale reduces expenses instead of adding income: 3500 - 1875 = 1625, and income stays 0.
    expect([zustand.statistik.ausgabenEuro, zustand.statistik.einnahmenEuro]).toEqual([1625, 0]);
    expect(zustand.wagenImDepot).toEqual([]);
    expect(spiel.kaufeWagen("dzug").grund).toMatch(/^Zu entdecken in .* oder München$/);
    // Every object inherits a member called "toString", so a plain property lookup would find
    // something; the purchase must search only the wagon types that are really listed.
    expect(spiel.kaufeWagen("toString").grund).toBe("Diesen Wagen gibt es nicht");
  });

  test("am Lokschuppen geht nur abhängen", async () => {
    const spiel = await ein(SCHUPPEN, (z) => z.personenwagen.push("zweiachser3"));
    expect(spiel.haengeWagenAb(0).erfolg).toBe(true);
    expect(spiel.zustand.wagenImDepot).toEqual(["zweiachser3", "zweiachser3"]);
    // The account reports an empty depot here although the state holds two wagons, because they
    // can only be fetched at a depot.
    expect(spiel.wagenDepot()).toMatchObject({ hier: null, imDepot: [], abhaengen: null });
    expect(spiel.haengeWagenAn(0).grund).toMatch(/^Kein Depot hier: am Lokschuppen/);
    expect(spiel.kaufeWagen("zweiachser3").grund).toBe("Nur im Depot stehend");
    expect(spiel.zustand.personenwagen).toEqual([]);
  });

  test("mit Reisenden im Zug und auf der Strecke bleibt alles, wie es ist", async () => {
    const spiel = await ein(DEPOT, (z) => z.personenwagen.push("zweiachser3"));
    const { zustand } = spiel;
    zustand.reisende = [reisende(3, 0)];
    expect(spiel.haengeWagenAb(0).grund).toBe("Erst aussteigen lassen – es sitzen Reisende im Zug");
    // Movement is checked before passengers, so the reason changes even though the three
    // travellers are still aboard.
    zustand.zugGeschwindigkeitMs = 3;
    expect(spiel.wagenDepot()).toMatchObject({ hindernis: "Nur im Depot stehend", umstellen: "Nur im Depot stehend" });
    expect(spiel.stelleZugReihe(0, 1).grund).toBe("Umstellen nur im Bahnhof stehend");
    expect(zustand.personenwagen).toEqual(["zweiachser3"]);
  });

  test("der Bahnsteig begrenzt den Zug", async () => {
    const spiel = await ein(DEPOT);
    const frei = spiel.wagenPlaetzeHier();
    // Leaves exactly one place free: a passenger wagon needs more than that and is refused as too
    // long, while a goods wagon still fits and fills the platform.
    spiel.zustand.gueterwagen = Array.from({ length: frei - 1 }, (_, i) => leer(i + 1));
    expect(spiel.kaufeWagen("zweiachser3").grund).toMatch(/zu lang/);
    expect(spiel.kaufeGueterwagen("flach", false).erfolg).toBe(true);
    expect(spiel.kaufeGueterwagen("flach", false).grund).toMatch(/^Mehr Wagen stellt der Bahnhof/);
    expect(spiel.zustand.gueterwagen).toHaveLength(frei);
  });
});

describe("Reihe des Zuges", () => {
  // Gives the row lok, p:zweiachser3:1, p:zweiachser23:1, w:4, which the index arguments below
  // refer to.
  const wagen = (z: Spielzustand) => {
    z.personenwagen = ["zweiachser3", "zweiachser23"];
    z.gueterwagen = [leer(4)];
  };

  test("umgestellt wird im Bahnhof, einzeln verschoben nur im Depot", async () => {
    const spiel = await ein(KLEIN, wagen);
    expect(spiel.verschiebeAnhaenger("w:4", -1).grund).toBe(OHNE_DEPOT);
    expect(spiel.setzeAnhaenger("w:4", 0).grund).toBe(OHNE_DEPOT);
    expect(spiel.stelleZugReihe(3, 1).grund).toBe("Dort ist kein Platz");
    // The swap puts a wagon ahead of the engine, so the length in front is subtracted before
    // comparing; the difference must not change.
    const lokM = () => spiel.lokSpitzeM() - rechneVorlaenge(spiel.zustand);
    const vorher = lokM();
    expect(spiel.stelleZugReihe(0, 1).erfolg).toBe(true);
    expect(spiel.zugReiheAuskunft().fahrzeuge.map(({ name }) => name)).toEqual([
      "Zweiachser 3. Kl.",
      "Rocket",
      "Zweiachser 2./3. Kl.",
      "Offener Wagen",
    ]);
    expect(lokM()).toBeCloseTo(vorher);
  });

  test("die Lok behält ihren Platz, der Wagen kommt höchstens ans Ende", async () => {
    const spiel = await ein(DEPOT, wagen);
    const reihe = () => zugReiheSchluessel(spiel.zustand);
    // A negative place is treated as 0, the first place among the wagons, and the engine still
    // leads the row.
    expect(spiel.setzeAnhaenger("w:4", -3).erfolg).toBe(true);
    expect(reihe()).toEqual(["lok", "w:4", "p:zweiachser3:1", "p:zweiachser23:1"]);
    expect(spiel.setzeAnhaenger("w:4", 99).erfolg).toBe(true);
    expect(reihe().at(-1)).toBe("w:4");
    expect(spiel.verschiebeAnhaenger("w:4", -1).erfolg).toBe(true);
    expect(reihe()).toEqual(["lok", "p:zweiachser3:1", "w:4", "p:zweiachser23:1"]);
    // w:4 is now second among the wagons, so two steps forward would lead to index -1.
    expect(spiel.verschiebeAnhaenger("w:4", -2).grund).toBe("Dort ist kein Platz");
    expect(spiel.setzeAnhaenger("w:5", 0).grund).toBe("Diesen Wagen gibt es nicht");
  });

  test("Reisende bleiben in ihrem Wagen", async () => {
    const spiel = await ein(DEPOT, wagen);
    const { zustand } = spiel;
    zustand.reisende = [reisende(3, 0), reisende(2, 1)];
    // Index 1 is the first wagon because the engine counts as 0; the two passenger wagons swap and
    // each group's index follows.
    expect(spiel.stelleZugReihe(1, 1).erfolg).toBe(true);
    expect(zustand.personenwagen).toEqual(["zweiachser23", "zweiachser3"]);
    expect(zustand.reisende.map(({ wagen: platz }) => platz)).toEqual([1, 0]);
  });
});

describe("Güterwagen", () => {
  test("nur leere Wagen bleiben im Depot, neue bekommen die nächste Nummer", async () => {
    const spiel = await ein(DEPOT, (z) => {
      // Wagon 2 has a cargo entry with amount 0 and must still count as empty; wagon 5 is really
      // loaded.
      z.gueterwagen = [leer(1), { ...leer(2), ladung: [{ gut: "Kohle", menge: 0 }] }, leer(5)];
      z.gueterwagen[2].ladung = [{ gut: "Kohle", menge: 5 }];
      z.gueterwagenImDepot = [{ art: "vieh", bremserhaus: true }];
    });
    const { zustand } = spiel;
    expect(spiel.haengeGueterwagenAn("vieh", false).grund).toBe("Kein solcher Wagen im Depot");
    expect(spiel.haengeGueterwagenAn("vieh", true).erfolg).toBe(true);
    // The new number is the highest in the train plus one (5 + 1 = 6); the gap at 3 and 4 is not
    // filled.
    expect(zustand.gueterwagen[3]).toEqual({ nr: 6, art: "vieh", bremserhaus: true, ladung: [] });
    expect(spiel.haengeGueterwagenAb(5).grund).toBe("Erst ausladen – nur leere Wagen bleiben im Depot");
    expect(spiel.haengeGueterwagenAb(2).erfolg).toBe(true);
    // Detaching by kind takes the empty wagon 1 and leaves the loaded wagon 5 in place; it is
    // refused only once no empty one is left.
    expect(spiel.haengeGueterwagenArtAb("offen", false).erfolg).toBe(true);
    expect(zustand.gueterwagen.map(({ nr }) => nr)).toEqual([5, 6]);
    expect(spiel.haengeGueterwagenArtAb("offen", false).grund).toMatch(/^Erst ausladen/);
    expect(spiel.verkaufeGueterwagen("offen", false)).toEqual({ erfolg: true, euro: 3000 });
    expect(spiel.gueterwagenDepot().arten[0]).toMatchObject({ amZug: 1, leerAmZug: 0, imDepot: 1, preisEuro: 4000 });
    expect(spiel.kaufeGueterwagen("gold", false).grund).toBe("Diesen Wagen gibt es nicht");
  });

  test("für eine Ware kommen passende Wagen aus dem Depot, ohne Bremserhaus zuerst", async () => {
    const spiel = await ein(DEPOT, (z) => {
      z.gueterwagenImDepot = [
        { art: "offen", bremserhaus: true },
        { art: "flach", bremserhaus: false },
        { art: "offen", bremserhaus: false },
      ];
    });
    const { zustand } = spiel;
    spiel.haengeFuerWareAn("Kohle", 100);
    // Repeating the request adds nothing, since the empty wagon attached by the first call already
    // suffices for 100.
    spiel.haengeFuerWareAn("Kohle", 100);
    expect(zustand.gueterwagen).toEqual([leer(1)]);
    // Far more than the depot can carry: every suitable wagon is taken, the one with a brake house
    // last, and the flat wagon stays behind.
    spiel.haengeFuerWareAn("Kohle", 1e6);
    expect(zustand.gueterwagen).toEqual([leer(1), leer(2, "offen", true)]);
    expect(zustand.gueterwagenImDepot).toEqual([{ art: "flach", bremserhaus: false }]);
  });
});
