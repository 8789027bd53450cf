/*
 * Checks what fellow players get to see of a train: the renamed fields, the fill levels being
 * dropped when the text grows too long, and the fallback when they cannot be computed. zugbild is
 * mocked, so each test sets the train itself.
 */
import { beforeEach, expect, it, vi } from "vitest";
import type { Spiel } from "../../spiel/spiel.ts";
import { berechneBesetzung, beschreibeZug } from "../fahrt/welt3d/zugbild.ts";
import { beschreibeFuerMitspieler } from "./spielmelder.ts";

vi.mock("../fahrt/welt3d/zugbild", () => ({ berechneBesetzung: vi.fn(), beschreibeZug: vi.fn() }));

/**
 * Holds just the two fields that beschreibeFuerMitspieler reads; the cast covers the rest.
 */
const spiel = { zustand: {}, lauf: { gesamtmasseKg: 120_000 } } as Spiel;
const zug = (wagen: string[]) => ({ lok: "B VIII", wagen, laengeM: 40.5, masseT: 120, voll: wagen.map(() => 50) });

beforeEach(() => {
  vi.mocked(beschreibeZug).mockReturnValue(zug(["Kohle"]));
});

it("zeigt Mitspielern den Zug und wie voll er ist", () => {
  expect(beschreibeFuerMitspieler(spiel)).toEqual({
    lok: "B VIII",
    wagen: ["Kohle"],
    laenge: 40.5,
    masse: 120,
    voll: [50],
  });
});

// Encoded, each name takes 62 characters, so 60 of them make 3720; their encoded quotes and commas
// push the text past the limit of 4000.
it("lässt die Belegung weg, wenn die Kopfzeile zu lang würde", () => {
  vi.mocked(beschreibeZug).mockReturnValue(
    zug(Array.from({ length: 60 }, () => "Posten=Eisenträger*4+Maschinenöl*2+Käse*1")),
  );
  expect(beschreibeFuerMitspieler(spiel)).not.toHaveProperty("voll");
});

it("kommt ohne Belegung aus, wenn sie sich nicht rechnen lässt", () => {
  // holeBesetzung catches this error and hands on null, which the last expectation looks for.
  vi.mocked(berechneBesetzung).mockImplementation(() => {
    throw new Error("unbekannter Wagen");
  });
  beschreibeFuerMitspieler(spiel);
  expect(beschreibeZug).toHaveBeenLastCalledWith(spiel.zustand, 120_000, null);
});
