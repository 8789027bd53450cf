/*
 * Checks how a chosen destination, route or waypoint becomes the line the train runs on, both at
 * the platform and on the move. The helpers start a trip, put the train somewhere along it and
 * take a snapshot of the state. Where a request is refused, the tests compare the reason and often
 * the snapshot too, since a refusal must not leave a half-changed trip. Where it succeeds, they
 * look at the stops, the destination or the stored waypoints.
 */
import { describe, expect, test } from "vitest";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import { streckenKnoten } from "./ziele.ts";

/** Der Zug steht am Start einer Fahrt, die der Spieler gewählt hat. */
const ab = (ort: string, ziel: string, lok?: string) =>
  neuesTestspiel({
    ort,
    ziel,
    lok,
    // While startStrecke is set, fahrtZielSchluessel returns null and waypoints are refused for
    // want of a destination.
    zustand: (zustand) => {
      zustand.startStrecke = undefined;
    },
  });

/**
 * Clears the station along with setting place and speed. A train that still counted as standing at
 * a platform would get its waypoints by a fresh start there instead of through zielUnterwegs.
 */
function fahre(spiel: Spiel, m: number): void {
  const { zustand } = spiel;
  Object.assign(zustand, {
    streckePositionM: m,
    zugGeschwindigkeitMs: 10,
    zugStehtInBahnhof: false,
    aktuellerBahnhofName: "",
  });
}

/**
 * The name in the state and the name of the loaded line are both kept, because they are written
 * separately and have to agree.
 */
function stand({ zustand, strecke }: Spiel) {
  const { streckeName, streckePositionM, wegpunkte, startStrecke } = zustand;
  return { streckeName, streckePositionM, wegpunkte, startStrecke, geladen: strecke.name };
}

describe("Fahrt beginnen", () => {
  test("mit der ersten eigenen Fahrt gibt es ein Ziel, der alte Halt gilt nicht mehr", async () => {
    const spiel = await ab("Olten", "Luzern");
    const { zustand } = spiel;
    // Goes back to the state before the first choice: a line to Luzern is loaded, but it does not
    // count as a destination.
    zustand.startStrecke = true;
    expect(spiel.fahrtZielSchluessel()).toBeNull();
    expect(spiel.starteFahrt("Strecke Olten-Bern")).toBe(true);
    expect(spiel.fahrtZielSchluessel()).toBe("Bern");
    // starteFahrt keeps this stop only while passengers are boarding at the current station.
    expect(zustand.reisendeHalt).toBeUndefined();
    expect(spiel.startStreckeUngewaehlt()).toBe(false);
  });

  test("eine Strecke, die am Zug endet, wird andersherum gefahren", async () => {
    const spiel = await ab("Olten", "Luzern");
    // The named line ends where the train stands, so vorwaertsName swaps its ends before loading.
    expect(spiel.starteFahrt("Strecke Bern-Olten")).toBe(true);
    expect([spiel.strecke.startBahnhof, spiel.strecke.zielBahnhof]).toEqual(["Olten", "Bern"]);
  });

  test("was es nicht gibt, ändert nichts", async () => {
    const spiel = await ab("Olten", "Luzern");
    const vorher = stand(spiel);
    expect(spiel.starteFahrt("Strecke Olten-Nirgendwo")).toBe(false);
    // drahtFehlt needs an existing profile to blame the wire. There is none here, so the reason is
    // the missing way.
    expect(spiel.routeSetzen(["Nirgendwo"])).toEqual({ erfolg: false, grund: "Dorthin führt kein Weg" });
    expect(stand(spiel)).toEqual(vorher);
  });

  test("ohne Fahrdraht kommt nur die Lok hin, die keinen braucht", async () => {
    const drahtlos = "Bis dorthin hängt kein Fahrdraht – die Elektrolok kommt nicht hin";
    const elektro = await ab("Olten", "Luzern", "btbde22");
    // Null means that no chain of stops under wire was found. The line itself exists, which is why
    // the next refusal names the wire.
    expect(elektro.mitUmweg("Strecke Olten-Bern")).toBeNull();
    expect(elektro.routeSetzen(["Bern"])).toEqual({ erfolg: false, grund: drahtlos });
    const eigenstrom = await ab("Olten", "Luzern", "ice1");
    // Only the beginning is compared, as stops may be appended to the name.
    expect(eigenstrom.mitUmweg("Strecke Olten-Bern")).toMatch(/^Strecke Olten-Bern/);
  });
});

describe("Neues Ziel unterwegs", () => {
  test("der gefahrene Teil bleibt, damit der Ort des Zugs weiter stimmt", async () => {
    const spiel = await ab("Basel SBB", "Luzern");
    fahre(spiel, 12_500);
    // Reaches 2 km past the train, because the old trip is kept up to the next stop and not just
    // up to the train.
    const vorher = streckenKnoten(spiel).filter(({ m }) => m < 14_500);
    const { nachOsten } = spiel.strecke;
    expect(spiel.zielUnterwegs("Bern")).toEqual({ erfolg: true });
    expect(streckenKnoten(spiel).slice(0, vorher.length)).toEqual(vorher);
    expect(spiel.strecke).toMatchObject({ zielBahnhof: "Bern", nachOsten });
    expect(spiel.zustand).toMatchObject({ streckePositionM: 12_500, streckeName: spiel.strecke.name });
  });

  test("der Kopfbahnhof, von dem er kam, wird kein Zwischenhalt", async () => {
    const spiel = await ab("Luzern", "Olten");
    fahre(spiel, 2500);
    // The middle of the starting platform can lie at a positive metre in a terminus. nameUnterwegs
    // therefore skips the first stop by its index, otherwise Luzern would follow itself in the
    // name.
    expect(spiel.nameUnterwegs("Basel SBB").name).toMatch(/^Strecke Luzern-Basel SBB über Emmenbrücke/);
  });

  test("Absagen lassen alles, wie es war", async () => {
    const spiel = await ab("Basel SBB", "Liestal");
    fahre(spiel, 10_000);
    const vorher = stand(spiel);
    expect(spiel.zielUnterwegs("Basel SBB").grund).toMatch(/^Liegt hinter dem Zug/);
    expect(spiel.zielUnterwegs("Nirgendwo").grund).toBe("Dorthin führt kein Weg");
    // Puts the tip at the very end of the track: a 200 m train has its middle 100 m before it.
    // That is past the platform, and this is tested before any way is searched.
    fahre(spiel, spiel.strecke.laengeM - rechneZuglaenge(spiel.zustand) / 2);
    expect(spiel.zielUnterwegs("Olten").grund).toMatch(/^Hinter dem Bahnhof auf dem Ausziehgleis/);
    // The position is taken from the current state because fahre moved the train in between, not
    // the refusal.
    expect(stand(spiel)).toEqual({ ...vorher, streckePositionM: spiel.zustand.streckePositionM });
  });
});

test("auf dem Zahnrad führt der Lokführer zu keinem Ziel hinter der Zahnstange", async () => {
  const spiel = await ab("Rigi Staffel", "Arth-Goldau", "rigih12");
  fahre(spiel, 2000);
  // falscheRaederBis checks the wheels only with this set and the cogwheel in use.
  spiel.zustand.bisHalt = true;
  const vorher = stand(spiel);
  expect(spiel.zielUnterwegs("Steinerberg").grund).toMatch(/km ohne Zahnstange – erst .* das Zahnrad .* wechseln$/);
  expect(stand(spiel)).toEqual(vorher);
  // Wer selbst fährt, kann unterwegs noch die Räder wechseln.
  spiel.zustand.bisHalt = undefined;
  // Place and destination are the same as before, so the acceptance comes from bisHalt alone.
  expect(spiel.zielUnterwegs("Steinerberg")).toEqual({ erfolg: true });
});

describe("Wegpunkte", () => {
  test("jeder kommt dorthin, wo er den kleinsten Umweg macht", async () => {
    const spiel = await ab("Basel SBB", "Luzern");
    // Chains that name a place twice in a row are dropped. Basel SBB, Luzern, Luzern is such a
    // chain, no candidate is left, and the reason is then chosen by comparing with the destination
    // first.
    expect(spiel.wegpunktSetzen("Luzern").grund).toBe("Das ist schon das Ziel");
    expect(spiel.wegpunktSetzen("Basel SBB").grund).toBe("Hier steht der Zug schon");
    // Olten comes second but ends up first: of Olten, Sursee and Sursee, Olten the former gives
    // the shorter way to Luzern.
    for (const ort of ["Sursee", "Olten"]) {
      expect(spiel.wegpunktSetzen(ort)).toEqual({ erfolg: true });
    }
    expect(spiel.offeneWegpunkte()).toEqual(["Olten", "Sursee"]);
  });

  test("ein einzelner geht nicht zweimal, einer von zweien schon", async () => {
    const spiel = await ab("Basel SBB", "Luzern");
    const hier = { zugStehtInBahnhof: true, aktuellerBahnhofName: "Basel SBB" };
    spiel.wegpunktSetzen("Olten");
    Object.assign(spiel.zustand, hier);
    // With Olten as the only open waypoint, both places for a second one give Olten, Olten, so
    // nothing remains to try.
    expect(spiel.wegpunktSetzen("Olten").grund).toBe("Ist schon ein Wegpunkt");
    expect(spiel.routeSetzen(["Olten", "Sursee", "Luzern"])).toEqual({ erfolg: true });
    Object.assign(spiel.zustand, hier);
    // Between Olten and Sursee the new entry has three places. The first two put Olten next to
    // itself, only the one after Sursee is left.
    expect(spiel.wegpunktSetzen("Olten")).toEqual({ erfolg: true });
    expect(spiel.zustand.wegpunkte?.punkte).toEqual(["Olten", "Sursee", "Olten"]);
  });

  test("unterwegs bleiben die erreichten stehen, offen sind nur die übrigen", async () => {
    const spiel = await ab("Basel SBB", "Luzern");
    spiel.routeSetzen(["Liestal", "Sursee", "Luzern"]);
    const liestalM = streckenKnoten(spiel).find(({ name }) => name === "Liestal")!.m;
    // The train stands in Liestal with its middle 40 m short of the station's. offeneWegpunkte
    // still counts the stop as reached, because it goes by the current station as well as by the
    // metre.
    Object.assign(spiel.zustand, {
      streckePositionM: liestalM - 40,
      zugStehtInBahnhof: true,
      aktuellerBahnhofName: "Liestal",
    });
    expect(spiel.offeneWegpunkte()).toEqual(["Sursee"]);
    fahre(spiel, liestalM + 500);
    expect(spiel.wegpunktSetzen("Olten")).toEqual({ erfolg: true });
    // Of the stored Liestal, Sursee one is open, so the first 2 - 1 = 1 entries are kept and
    // Olten, Sursee follow. The record must carry the new line name, or it would be ignored.
    expect(spiel.zustand.wegpunkte).toEqual({
      strecke: spiel.zustand.streckeName,
      punkte: ["Liestal", "Olten", "Sursee"],
    });
  });

  test("auf dem Weg zu einer Baustelle gibt es keine", async () => {
    const spiel = await ab("Muttenz", "baustelle:adlertunnel");
    const vorher = stand(spiel);
    // wegpunkteAnlegen refuses before it starts a trip, so nothing has been touched.
    expect(spiel.wegpunktSetzen("Pratteln").grund).toBe("Dorthin führt kein Weg");
    expect(stand(spiel)).toEqual(vorher);
  });

  test("ohne Ziel gibt es keine", async () => {
    const spiel = await ab("Basel SBB", "Luzern");
    // The line still has its end station, but a completed trip no longer counts as having a
    // destination.
    spiel.zustand.streckeAbgeschlossen = true;
    expect(spiel.wegpunktSetzen("Olten").grund).toBe("Erst ein Ziel wählen");
    expect(spiel.routeSetzen(["Olten"]).grund).toBe("Erst ein Ziel wählen");
  });
});

test("eine rückwärts gespeicherte Strecke wird dieselbe, vorwärts befahren", async () => {
  const spiel = await ab("Basel SBB", "Liestal");
  const { zustand, strecke } = spiel;
  Object.assign(zustand, { streckeRichtungVorwaerts: false, streckePositionM: 2500, zugGeschwindigkeitMs: 4 });
  spiel.dreheStreckeUm();
  // dreheStreckeUm rewrites only the state. The line has to be loaded under the new name before
  // its ends and length can be read.
  expect(strecke.ladeStrecke(zustand.streckeName, true)).toBe(true);
  expect([strecke.startBahnhof, strecke.zielBahnhof]).toEqual(["Liestal", "Basel SBB"]);
  // The train stays where it is and is measured from the other end: on 14,000 m, 2500 becomes
  // 11,500. Speed and direction change sign with it, so it keeps rolling the same way.
  expect(zustand).toMatchObject({
    streckeRichtungVorwaerts: true,
    streckePositionM: strecke.laengeM - 2500,
    zugGeschwindigkeitMs: -4,
    fahrtrichtung: -1,
  });
});
