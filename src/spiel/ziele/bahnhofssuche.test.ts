/*
 * Checks name lookup, the engine shed text and network coverage against the loaded test data. The
 * lookup cases go through the directory in bahnhofssuche.ts, while the other two build a bare
 * track or pick sections from the network, so none of them needs a running game.
 */
import { beforeAll, describe, expect, test } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { Strecke } from "../../zug/strecke/strecke.ts";
import { lokschuppenText } from "../depot/lokschuppen.ts";
import { bahnhofHoehe, bahnhofLage, findeBahnhofSchluessel } from "./bahnhofssuche.ts";
import { netzAbdeckung } from "./netzabdeckung.ts";

beforeAll(ladeTestdaten);

describe("Bahnhöfe und Strecken", () => {
  test("findet Bahnhöfe nach Schlüssel und Anzeigenamen", () => {
    expect(bahnhofLage("basel sbb")).toMatchObject({ breite: expect.closeTo(47.5, 0) });
    expect(bahnhofHoehe("Olten")).toBeGreaterThan(350);
    // The directory stores no empty text, so an empty name finds nothing and bahnhofLage turns
    // that into null.
    expect(bahnhofLage("")).toBeNull();
    expect(findeBahnhofSchluessel("Olten")).toBe("Olten");
    expect(findeBahnhofSchluessel("Nirgendwo")).toBe("Nirgendwo");
  });

  test("nennt die Lokschuppen vor und hinter dem Zug", () => {
    const strecke = new Strecke();
    strecke.alleSegmente = [{ type: "station", start: 900, end: 1100, params: { name: "Olten" } }];
    // From 600 m the segment lies only 300 to 500 m ahead, yet the text must say 1 km.
    expect(lokschuppenText(strecke, 600)).toBe(": Olten 1 km voraus");
    expect(lokschuppenText(strecke, 9000)).toBe(": Olten 8 km zurück");
    expect(lokschuppenText(new Strecke(), 0)).toBe("");
  });

  test("zählt bekannte Abschnitte, gleich in welcher Richtung sie stehen", () => {
    const [a, b] = abschnitte.filter(({ variante }) => !variante);
    // Sorting both ends gives A to B and B to A the same key.
    const paar = ({ von, nach }: { von: string; nach: string }) => [von, nach].sort().join("|");
    const leer = netzAbdeckung([], []);
    expect(leer).toMatchObject({ abschnitte: 0, km: 0, anteil: 0 });
    const zwei = netzAbdeckung([paar(a), paar(b)], []);
    expect(zwei.abschnitte).toBe(2);
    // The share goes by length, not by number of sections.
    expect(zwei.anteil).toBeCloseTo((a.laenge_m + b.laenge_m) / 1000 / leer.gesamtKm, 4);
  });
});
