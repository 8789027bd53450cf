/*
 * Changes the world keys under a train on its trip and checks what has to stay the same, in the
 * live game and after saving and loading. The helpers put the train on the line, take a snapshot
 * of its place and stops, and reload the game. Keys change through building work that a tick
 * completes, through setzeWeltschluessel, or by leaving a company. The snapshot must come before
 * the step being tested, because that step rebuilds the line under the train.
 */
import { describe, expect, test } from "vitest";
import { loeseGesellschaftsBau } from "../../zug/bau/gesellschaftsbau.ts";
import { findePfad } from "../../zug/netz/pfade.ts";
import { EINGESTUERZT, REPARIERT } from "../../zug/netz/weltmarken.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { Spiel } from "../spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";
import { setzeWeltschluessel } from "./weltwechsel.ts";
import { streckenKnoten } from "./ziele.ts";

/**
 * With this value in `ausbauten` even a tick of length zero completes the work, so no test has to
 * wait.
 */
const ABGELAUFEN_S = 1;

/** Der Zug rollt 2 km hinter einem Bahnhof seiner Fahrt. */
async function unterwegs(von: string, nach: string, hinter: string, zustand: Partial<Spielzustand> = {}) {
  const spiel = await neuesTestspiel({
    ort: von,
    ziel: nach,
    // A set startStrecke would mean that no destination was chosen yet. The caller's values are
    // spread last and win over it.
    zustand: (z) => void Object.assign(z, { startStrecke: undefined, ...zustand }),
  });
  // `m` is the middle of the platform. A station that is not on the line makes the destructuring
  // throw here, before a test can compare anything.
  const { m } = streckenKnoten(spiel).find(({ name }) => name === hinter)!;
  Object.assign(spiel.zustand, {
    streckePositionM: m + 2000,
    zugGeschwindigkeitMs: 8,
    zugStehtInBahnhof: false,
    aktuellerBahnhofName: "",
  });
  return spiel;
}

/**
 * The constructor gets nothing handed over, so the state has to travel through what speichern
 * stored. The old object stays usable beside the new one.
 */
function ladeNeu(spiel: Spiel): Spiel {
  spiel.speichern();
  return new Spiel();
}

/**
 * The stops carry their metres, so comparing them also shows whether the line changed its length
 * before any of them.
 */
const lage = (spiel: Spiel) => ({
  ort: spiel.ortDesZuges(),
  m: spiel.zustand.streckePositionM,
  halte: streckenKnoten(spiel),
});

describe("Ein Neubau geht auf", () => {
  // The columns are start, destination, the station just passed, the keys already open and the key
  // that is added. The third row begins with an open key, so there the new one joins a list that
  // is not empty.
  test.each<[string, string, string, string[], string]>([
    ["Basel SBB", "Luzern", "Läufelfingen", [], "hauenstein_basis"],
    ["Luzern", "Bellinzona", "Göschenen", [], "gotthard_basis"],
    ["Brig", "Bern", "Brig", ["loetschberg_berg"], "loetschberg_basis"],
  ])("zwischen %s und %s: der Zug hinter %s bleibt, wo er ist", async (von, nach, hinter, freischaltungen, neubau) => {
    const spiel = await unterwegs(von, nach, hinter, { freischaltungen });
    const { zustand } = spiel;
    const vorher = lage(spiel);
    // This record names its line. If the trip gets a longer name, benenneFahrtUm has to rename the
    // record too, otherwise it would belong to a line that no longer exists.
    zustand.festgefahren = { strecke: zustand.streckeName, positionM: vorher.m };
    zustand.ausbauten = { [neubau]: ABGELAUFEN_S };
    spiel.tick(0);
    expect(zustand.freischaltungen).toContain(neubau);
    // Stops that the new name adds to hold the old way must not show up as waypoints of the
    // player.
    expect([lage(spiel), spiel.offeneWegpunkte()]).toEqual([vorher, []]);
    const geladen = ladeNeu(spiel);
    expect(lage(geladen)).toEqual(vorher);
    expect(geladen.zustand.festgefahren).toEqual({ strecke: geladen.zustand.streckeName, positionM: vorher.m });
  });

  test("ein neues Ziel unterwegs lässt den gefahrenen Teil, wie er war", async () => {
    const spiel = await unterwegs("Bern", "Brig", "Frutigen", { freischaltungen: ["loetschberg_berg"] });
    spiel.zustand.ausbauten = { loetschberg_basis: ABGELAUFEN_S };
    spiel.tick(0);
    const { ort, halte } = lage(spiel);
    expect(spiel.zielUnterwegs("Sion")).toEqual({ erfolg: true });
    // The whole former list has to be the beginning of the new one, not just the stations already
    // passed.
    expect(lage(spiel).halte.slice(0, halte.length)).toEqual(halte);
    expect(spiel.ortDesZuges()).toEqual(ort);
  });

  test("was die Fahrt noch vor sich hat, liegt nicht hinter dem Zug, auch wenn es zurück nun kürzer wäre", async () => {
    const spiel = await unterwegs("Visp", "Interlaken Ost", "Visp", { freischaltungen: ["loetschberg_berg"] });
    const { ort, halte } = lage(spiel);
    // From the next stop the shortest way may now lead back over the track the train came on.
    // letzterGemeinsamerHalt then looks for a stop ahead that both ways share, and the trip is
    // kept up to there.
    setzeWeltschluessel(spiel, ["loetschberg_berg", "loetschberg_basis"]);
    for (const ziel of ["Interlaken Ost", "Frutigen", "Thun"]) {
      expect(spiel.zielUnterwegs(ziel)).toEqual({ erfolg: true });
      expect(lage(spiel).halte.slice(0, 3)).toEqual(halte.slice(0, 3));
      expect(spiel.ortDesZuges()).toEqual(ort);
    }
    expect(spiel.zielUnterwegs("Sion").grund).toMatch(/^Liegt hinter dem Zug/);
  });

  test("ein langer Zug steht noch im Bahnhof, dessen Bahnsteig mit ihm wächst", async () => {
    const spiel = await neuesTestspiel({
      ort: "Frutigen",
      ziel: "Spiez",
      lok: "badviia",
      zustand: (z) => void (z.personenwagen = new Array(20).fill("zweiachser3")),
    });
    const { zustand } = spiel;
    const vorherM = zustand.streckePositionM;
    zustand.ausbauten = { loetschberg_berg: ABGELAUFEN_S };
    spieleWeiter(spiel, 1);
    expect(zustand.freischaltungen).toContain("loetschberg_berg");
    // The growing platform may move the train a little, so this allows a shift of under 15 m
    // instead of asking for the same metre.
    expect(Math.abs(zustand.streckePositionM - vorherM)).toBeLessThan(15);
    const geladen = ladeNeu(spiel);
    spieleWeiter(geladen, 1);
    expect([spiel.bahnhofHier(), geladen.bahnhofHier()]).toEqual(["Frutigen", "Frutigen"]);
    expect(geladen.zustand.streckePositionM).toBeCloseTo(zustand.streckePositionM);
  });

  test("mit der nächsten Fahrt gilt der kürzere Weg", async () => {
    const spiel = await neuesTestspiel({ ort: "Sissach", ziel: "Olten" });
    spiel.zustand.ausbauten = { hauenstein_basis: ABGELAUFEN_S };
    spiel.tick(0);
    // Computed from the network with the new key. The trip begun earlier keeps its longer way, and
    // only starteFahrt takes this one.
    const neuM = findePfad("Sissach", "Olten", ["hauenstein_basis"])!.laenge;
    expect(spiel.strecke.zielM).toBeGreaterThan(neuM);
    spiel.starteFahrt(streckenName("Sissach", "Olten"));
    expect(spiel.strecke.zielM).toBe(neuM);
  });
});

test("Wer die Gesellschaft verlässt, fährt in ihrem Tunnel noch zu Ende", async () => {
  const von = { "f:hauenstein_basis": { von: "Anna", ms: 1 } };
  const spiel = await unterwegs("Basel SBB", "Luzern", "Sissach", {
    freischaltungen: ["hauenstein_basis"],
    gesellschaftsBau: { id: 1, seit_ms: Date.now(), von },
  });
  const vorher = lage(spiel);
  // Here a key disappears instead of being added. The list ends up empty, yet the line keeps its
  // way through the tunnel, even after loading.
  loeseGesellschaftsBau(spiel.zustand);
  spiel.uebernimmBaustand();
  expect(spiel.zustand.freischaltungen).toEqual([]);
  expect(lage(ladeNeu(spiel))).toEqual(vorher);
});

test("Ist hinter der reparierten Stelle noch eine zu, endet die Fahrt weiter vor der ersten", async () => {
  const [erste, zweite] = [1301, 6215].map((m) => `Pirna-Pirna-Rottwerndorf@${m}`);
  // The same place takes two prefixes: this one closes it, REPARIERT in front of the same id opens
  // it again.
  const freischaltungen = [EINGESTUERZT + erste, EINGESTUERZT + zweite];
  const spiel = await neuesTestspiel({ ort: "Pirna", zustand: (z) => void Object.assign(z, { freischaltungen }) });
  expect(spiel.repariereStelle("Pirna", erste)).toMatchObject({ erfolg: true });
  const baugleis = streckenName("Pirna", spiel.baugleiseHier("Pirna")[0].ziel);
  expect(spiel.starteFahrtAmBahnsteig(baugleis)).toBe(true);
  Object.assign(spiel.zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
  // Moves the train by the distance its tip still lacks to 1290 m, 11 m short of the first place.
  // With the tip at 90 the position grows by 1200.
  spiel.zustand.streckePositionM += 1290 - spiel.lokSpitzeM();
  const lagen: unknown[] = [];
  for (const stelle of [erste, zweite]) {
    setzeWeltschluessel(spiel, [...spiel.zustand.freischaltungen, REPARIERT + stelle]);
    for (const einer of [spiel, ladeNeu(spiel)]) lagen.push([einer.strecke.name, Math.round(einer.lokSpitzeM())]);
  }
  const frei = streckenName("Pirna", "Pirna-Rottwerndorf");
  // After the first repair the way to the next station is still blocked by the second place, so
  // fahrtDurchStelle leaves the name alone. After the second repair the trip runs through to the
  // station. The tip stays at 1290 m in all four readings.
  expect(lagen).toEqual([baugleis, baugleis, frei, frei].map((name) => [name, 1290]));
});

test("Wird hinter dem Zug gesperrt, führt ihn ein neues Ziel nicht auf den Umweg", async () => {
  const stelle = REPARIERT + "Sattel-Aegeri-Steinerberg@2720";
  const spiel = await unterwegs("Chur", "Bellinzona", "Brunnen", { freischaltungen: [stelle] });
  const { ort, halte } = lage(spiel);
  // Dropping the only key closes the place again, now behind the train.
  setzeWeltschluessel(spiel, []);
  for (const ziel of ["Lugano", "Bellinzona", "Sisikon"]) {
    expect(spiel.zielUnterwegs(ziel)).toEqual({ erfolg: true });
    const bisher = lage(spiel);
    expect(bisher.ort).toEqual(ort);
    // Counts the stops up to and including Brunnen: found at index 4, five entries are compared.
    // What follows may differ with the destination.
    const gefahren = halte.findIndex(({ name }) => name === "Brunnen") + 1;
    expect(bisher.halte.slice(0, gefahren)).toEqual(halte.slice(0, gefahren));
  }
});
