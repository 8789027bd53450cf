/*
 * Separates the degrees of knowledge a player can have of a station: visited, known, shared by the
 * company, or merely named by the game. The preview turns these into a plain name, a name flagged
 * as new ground, or the placeholder for an unknown station. Many answers are cached, so the tests
 * compare object identity to see that they are reused while nothing changes and replaced once
 * something does. The last group follows company knowledge from its arrival in batches until the
 * player leaves.
 */
import { describe, expect, test } from "vitest";
import type { Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { trenneWeltdienst, verbindeWeltdienst } from "../../stand/buchung/weltdienst.ts";
import { UNBEKANNT } from "../../zug/netz/orte.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { mischeKunde, neueKunde } from "../gesellschaft/gesellschaftskunde.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

/**
 * Only kind, text and detail matter to the hiding of names; the distance is a filler.
 */
const zeile = (art: Vorschauzeile["art"], text: string, detail = ""): Vorschauzeile => ({
  art,
  text,
  detail,
  distanzM: 100,
  imSegment: false,
});

/** Ein Dorf, das niemand von Anfang an kennt. */
const DORF = "Läufelfingen";

describe("Was der Spieler kennt", () => {
  test("dieselbe Antwort, bis sich etwas ändert", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Olten" });
    const besucht = spiel.besuchteBahnhoefe();
    expect(besucht).toEqual(["Basel SBB"]);
    // toBe demands the very same array, not an equal one. Without a company the uncovered stations
    // are that same array as well.
    expect(spiel.besuchteBahnhoefe()).toBe(besucht);
    expect(spiel.aufgedeckteBahnhoefe()).toBe(besucht);
    const bekannt = spiel.bekannteBahnhoefe();
    expect(spiel.bekannteBahnhoefe()).toBe(bekannt);
    expect(bekannt.has(DORF)).toBe(false);
    // Ein Auftrag dorthin macht den Ort bekannt.
    spiel.zustand.warenAuftraege = [{ ziel: DORF } as Warenauftrag];
    expect(spiel.bekannteBahnhoefe().has(DORF)).toBe(true);
    // The list is extended in place, so a cache that compared only the array's identity would miss
    // the new station.
    spiel.zustand.besuchteBahnhoefe.push("Liestal");
    expect(spiel.besuchteBahnhoefe()).toContain("Liestal");
  });

  test("die Gesellschaft teilt Bahnhöfe und Abschnitte", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Olten" });
    const abschnitte = spiel.bekannteAbschnitte();
    spiel.kunde = neueKunde(1);
    mischeKunde(spiel.kunde, [{ s: `h:${DORF}`, von: "Anna" }, { s: "h:Basel SBB", von: "Anna" }, { s: "a:A|B" }]);
    // Anna reported Basel SBB too, but the player has been there himself, so only the village
    // counts as known through the company alone.
    expect([...spiel.nurAusGesellschaft()]).toEqual([[DORF, "Anna"]]);
    expect(spiel.aufgedeckteBahnhoefe()).toEqual(["Basel SBB", DORF]);
    expect(spiel.bekannteAbschnitte()).not.toBe(abschnitte);
    expect(spiel.bekannteAbschnitte().has("A|B")).toBe(true);
    // The name is shown because the company knows it, yet it remains new ground for this player.
    expect(spiel.verbirgUnbekannte(zeile("bahnhof", DORF))).toMatchObject({
      text: DORF,
      neuland: true,
      gesellschaft: true,
    });
  });

  test("mitten im Satz steht kein „Unbekannter Bahnhof“", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Olten" });
    expect(spiel.bahnhofImSatz("nach", "Basel SBB")).toBe("nach Basel SBB");
    // The preposition is passed in because it changes along with the name: "nach" becomes "zu
    // einem".
    expect(spiel.bahnhofImSatz("nach", DORF)).toBe("zu einem Bahnhof, den du noch nicht kennst");
  });

  test("die Vorschau nennt nur bekannte Bahnhöfe", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Olten" });
    const hier = zeile("bahnhof", "Basel SBB");
    // A visited station needs no change, so the row itself comes back rather than a copy.
    expect(spiel.verbirgUnbekannte(hier)).toBe(hier);
    expect(spiel.verbirgUnbekannte(zeile("bahnhof", DORF)).text).toBe(UNBEKANNT);
    // Olten is known but not yet visited: the name stays and the row is flagged as new ground.
    expect(spiel.verbirgUnbekannte(zeile("bahnhof", "Olten"))).toMatchObject({ text: "Olten", neuland: true });
    // Inside a detail only the station name is replaced; the rest of the text survives.
    expect(spiel.verbirgUnbekannte(zeile("signal", "Halt", `${DORF} · wartet`)).detail).toBe(`${UNBEKANNT} · wartet`);
    const steigung = zeile("steigung", DORF);
    // A gradient row is left alone even if its text happens to be the name of an unknown village.
    expect(spiel.verbirgUnbekannte(steigung)).toBe(steigung);
  });
});

describe("Orte, von denen das Spiel erzählt", () => {
  test("stehen auf der Karte und zählen als bekannt, sobald der Spieler nachsieht", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Olten" });
    // In Liestal gibt es eine Lok zu entdecken.
    expect(spiel.benannteBahnhoefe().has("Liestal")).toBe(true);
    expect(spiel.bekannteBahnhoefe().has("Liestal")).toBe(false);
    expect(spiel.benannteBahnhoefe().has(DORF)).toBe(false);
    // netzKnoten finds nothing for "Nirgendwo", so it is dropped without an error. The village
    // enlarges genannteOrte, and that new size makes benannteBahnhoefe rebuild its cached set.
    spiel.nenneOrte([DORF, "Nirgendwo"]);
    expect(spiel.benannteBahnhoefe().has(DORF)).toBe(true);
    // Being named puts a station on the map only; the preview hides it until merkeOrt records that
    // the player looked it up.
    expect(spiel.verbirgUnbekannte(zeile("bahnhof", DORF)).text).toBe(UNBEKANNT);
    spiel.merkeOrt(DORF);
    // The second call finds the station already known and adds nothing, so the list below holds it
    // once.
    spiel.merkeOrt(DORF);
    expect(spiel.verbirgUnbekannte(zeile("bahnhof", DORF))).toMatchObject({ text: DORF, neuland: true });
    expect(spiel.zustand.durchfahreneBahnhoefe).toEqual([DORF]);
  });
});

describe("Wissen der Gesellschaft im Spiel", () => {
  test("steht aus, bis der Dienst alles geschickt hat, und geht mit der Gesellschaft", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Olten" });
    expect(spiel.kundeAusstehend()).toBe(false);
    spiel.zustand.gesellschaftsBau = { id: 4, seit_ms: 0, von: {} };
    // Membership alone leaves nothing outstanding; a connected service is needed as well.
    expect(spiel.kundeAusstehend()).toBe(false);
    verbindeWeltdienst({ handelt: () => true });
    expect(spiel.kundeAusstehend()).toBe(true);
    // The final false marks a batch that more will follow, so knowledge stays outstanding until
    // the next call, which leaves it out.
    spiel.uebernimmKunde(4, [{ s: `h:${DORF}`, nr: 1, von: "Anna" }], false);
    expect(spiel.kundeAusstehend()).toBe(true);
    const stand = spiel.kundeStand;
    spiel.uebernimmKunde(4, [{ s: "n:Sissach", nr: 2 }]);
    expect(spiel.kundeAusstehend()).toBe(false);
    expect(spiel.kundeStand).not.toBe(stand);
    expect(spiel.bekannteBahnhoefe().has(DORF)).toBe(true);
    // Without a company the shared knowledge goes, and the village is unknown again.
    spiel.uebernimmKunde(null);
    expect(spiel.bekannteBahnhoefe().has(DORF)).toBe(false);
    // The connection is held outside the game object and would otherwise carry over into later
    // tests.
    trenneWeltdienst();
  });

  test("meldet Erkundetes nur einmal", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Olten" });
    spiel.zustand.besuchteBahnhoefe = ["Basel SBB"];
    spiel.zustand.bekannteAbschnitte = ["A|B"];
    const { neu, bis } = spiel.eigeneErkundung(null);
    expect(neu).toEqual(["h:Basel SBB", "a:A|B"]);
    spiel.zustand.besuchteBahnhoefe.push("Olten");
    // Passing bis back in limits the report to what was added since; null asks for everything.
    expect(spiel.eigeneErkundung(bis).neu).toEqual(["h:Olten"]);
  });
});
