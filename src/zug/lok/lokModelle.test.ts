/*
 * Checks the real locomotive catalogue for physical sense and then the functions that give access
 * to it. The catalogue file is read and expanded once while the module loads, and small formulas
 * for pull and train resistance compare the engines with each other. Later tests load game data,
 * either the full test data or a selection of one or two engines, because zugtypen shows whatever
 * is loaded at the moment. The last block covers the wording of the brakes and the places of the
 * brakemen.
 */
import { readFileSync } from "node:fs";
import { beforeEach, describe, expect, it, vi } from "vitest";
import { ladeTestdaten } from "../daten/spieldaten.testhilfe.ts";
import { setzeSpieldaten, spieldaten } from "../daten/spieldaten.ts";
import { wagenGewichtKg } from "../waren/waren.ts";
import { BAUREIHEN } from "./baureihen.ts";
import { anlassStufen, gangTempoMs, sicherungSchritt, stromAnteil, stufenKraftN } from "./elektro.ts";
import { entfalteZugtypen } from "./katalogzeile.ts";
import {
  BREMSER_JE_WAGEN,
  bremseInWorten,
  bremserPlaetze,
  bremserPlaetzeImZug,
  DRUCKLUFT,
  holeZugtypEigenschaften,
  type Lokmodell,
  zugtypen,
} from "./lokModelle.ts";

/**
 * Has to be ready before the tests are registered, since it.each below needs its rows at that
 * point.
 */
const katalog = entfalteZugtypen(
  JSON.parse(readFileSync(new URL("../../../data/zugtypen.json", import.meta.url), "utf8")),
);
const alle = Object.entries(katalog);

/**
 * Pull at starting in newtons, taking 0.6 of the boiler pressure as effective. With 10 bar, a 400
 * mm cylinder, 600 mm stroke and 1200 mm wheels: 0.6 × 1,000,000 × 0.16 × 0.5 = 48,000 N. An
 * engine without a triebwerk gives 0.
 */
function anfahrkraftN(lok: Lokmodell): number {
  const t = lok.triebwerk;
  if (!t) return 0;
  return 0.6 * t.kesseldruck_bar * 1e5 * (t.zylinder_mm / 1000) ** 2 * (t.hub_mm / t.treibrad_mm);
}

/** Beladene Kohlenwagen, die die Lok auf der Steigung (Promille) anfährt */
function wagenAmBerg(lok: Lokmodell, promille: number): number {
  // Force needed per kilogram of train, from rolling resistance plus gradient. At 6 per mille this
  // is 9.81 × 0.0085, about 0.083 N.
  const jeKg = 9.81 * (0.0025 + promille / 1000);
  // Counted with full supplies, the heaviest case. What remains of the pull after the engine's own
  // needs is shared out among the wagons, so the result may be a fraction.
  const lokKg = lok.gewicht_lok_kg + lok.gewicht_anhaenger_fix_kg + lok.wasser_max_kg + lok.kohle_max_kg;
  const triebwerkN = lok.gewicht_auf_antriebsachsen_kg * 9.81 * 0.006;
  return (anfahrkraftN(lok) - triebwerkN - lokKg * jeKg) / (wagenGewichtKg("Kohle") * jeKg);
}

describe("Katalogdatei", () => {
  it("enthält genau die bekannten Baureihen, die Lok des Anfangs zuerst", () => {
    // Both sides are sorted, so this compares only the contents; the next line checks the order.
    expect(Object.keys(katalog).sort()).toEqual([...BAUREIHEN].sort());
    expect(alle[0][0]).toBe("rocket");
  });

  it.each(alle)("%s ist in sich stimmig", (id, lok) => {
    const vorraeteKg = lok.wasser_max_kg + lok.kohle_max_kg;
    const zugKg = lok.gewicht_lok_kg + lok.gewicht_anhaenger_fix_kg;
    expect(lok.gewicht_auf_antriebsachsen_kg).toBeLessThanOrEqual(zugKg);
    // Works in both directions: an engine with air brakes must be in the set, and one in the set
    // must have them.
    expect(lok.bremse.art === "luft", "DRUCKLUFT").toBe(DRUCKLUFT.has(id));
    expect(lok.preis_euro || lok.wert_euro).toBeGreaterThan(0);
    // A price and a place of discovery go together; having just one of them is an error in the
    // catalogue.
    expect(Boolean(lok.preis_euro), "preis_euro und entdeckt_in").toBe(Boolean(lok.entdeckt_in));
    if (lok.elektro) {
      // Electric engines carry neither water nor coal, and the boiler checks below do not apply to
      // them, so the test ends here.
      expect(vorraeteKg).toBe(0);
      expect(lok.start_sequenz[0].beschreibung).toBe("Bügel heben");
      return;
    }
    // Ein Kessel verdampft je m² und Stunde keine 70 kg, und eine Stunde Wasser muss an Bord sein.
    expect(lok.wasser_verbrauch_pro_stunde_kg / lok.kessel!.heizflaeche_m2!).toBeLessThan(70);
    expect(lok.wasser_max_kg).toBeGreaterThan(0.8 * lok.wasser_verbrauch_pro_stunde_kg);
    // Auf trockener Schiene dürfen die Räder beim Anfahren nicht dauernd durchgehen.
    const haftN = (lok.gewicht_auf_antriebsachsen_kg + vorraeteKg * lok.tender_weight_transfer_fraction) * 9.81 * 0.25;
    // Compares the pull with the grip at a friction value of 0.25 and allows 2 percent more. Rack
    // engines are exempt because their cogwheel does not depend on grip.
    if (!lok.zahnrad) expect(anfahrkraftN(lok)).toBeLessThan(1.02 * haftN);
  });

  it("gibt der ersten Lok ein paar Wagen und jeder gekauften mehr", () => {
    const { rocket } = katalog;
    expect(wagenAmBerg(rocket, 6)).toBeGreaterThan(4);
    expect(wagenAmBerg(rocket, 12)).toBeGreaterThan(2);
    for (const [id, lok] of alle) {
      // The first engine is the yardstick itself, and the steam formula says nothing about
      // electric ones.
      if (id === "rocket" || lok.elektro) continue;
      expect(lok.traktionsleistung_ps, id).toBeGreaterThan(1.5 * rocket.traktionsleistung_ps);
      expect(wagenAmBerg(lok, 6), id).toBeGreaterThan(1.2 * wagenAmBerg(rocket, 6));
    }
  });

  it("schont jede Sicherung, wenn das Gas dem Tempo höchstens eine Stufe voraus ist", () => {
    const stufenloks = alle.flatMap(([id, { elektro }]) => (elektro && !elektro.umrichter ? [{ id, elektro }] : []));
    // Makes sure the loop below has something to check; with an empty list it would pass without
    // testing anything.
    expect(stufenloks.length).toBeGreaterThan(1);
    for (const { id, elektro } of stufenloks) {
      const stufen = anlassStufen(elektro);
      for (let gang = 0; gang < elektro.gaenge_kmh.length; gang++) {
        for (let stufe = 1; stufe <= stufen; stufe++) {
          // The speed belongs to the step before. At step 3 of 6 in a gear for 12 m/s, the train
          // runs at 4 m/s; at step 1 it stands still.
          const tempoMs = (gangTempoMs(elektro, gang) * (stufe - 1)) / stufen;
          const strom = stromAnteil(elektro, gang, stufe, stufenKraftN(elektro, gang, stufe, tempoMs), tempoMs);
          expect(sicherungSchritt(0, strom, 1), `${id}, Gang ${gang}, Stufe ${stufe}`).toBe(0);
        }
      }
    }
  });

  it("nennt nur Bahnhöfe, die es im Netz gibt", async () => {
    await ladeTestdaten();
    for (const [id, lok] of Object.entries(zugtypen)) {
      // Either field may be missing, a single name or a list; flat turns all these forms into one
      // list.
      for (const ort of [lok.entdeckt_in ?? [], lok.auch_in ?? []].flat()) {
        expect(spieldaten.bahnhofsDaten.bahnhoefe[ort], `${id}: ${ort}`).toBeDefined();
      }
    }
  });
});

describe("Zugriff auf den Katalog", () => {
  // Set before each test because the tests replace the loaded data themselves.
  beforeEach(() => setzeSpieldaten({ zugtypen: { rocket: katalog.rocket, t3: katalog.t3 } }));

  it("folgt den geladenen Daten", () => {
    expect(Object.keys(zugtypen)).toEqual(["rocket", "t3"]);
    setzeSpieldaten({ zugtypen: { rocket: katalog.rocket } });
    expect(Object.keys(zugtypen)).toEqual(["rocket"]);
  });

  // The last two names exist on ordinary objects through the prototype. A plain lookup would find
  // something there and never reach the fallback.
  it.each(["nirgends", "constructor", "__proto__"])("gibt für %s die erste Lok und warnt", (id) => {
    const warnung = vi.spyOn(console, "warn").mockImplementation(() => {});
    expect(holeZugtypEigenschaften(id)).toBe(katalog.rocket);
    expect(warnung).toHaveBeenCalledWith(`Zugtyp '${id}' nicht gefunden! Verwende 'rocket' als Fallback.`);
    warnung.mockRestore();
  });
});

describe("Bremsen", () => {
  it.each([
    [{}, "Spindel ; Güterwagen bremsen nur mit Bremserhaus"],
    [
      { bremse: { art: "luft", wo: "alle" } },
      "Druckluft an allen Rädern, bremst Personenwagen mit; Güterwagen bremsen nur mit Bremserhaus",
    ],
    [
      { bremse: { art: "hebel", wo: "tender", holz: true } },
      "Hebel am Tender, Holzklötze; Güterwagen bremsen nur mit Bremserhaus",
    ],
  ] as const)("beschreibt %j", (lok, text) => {
    expect(bremseInWorten(lok)).toBe(text);
  });

  it("verteilt die Bremser", () => {
    // With the default spacing, every fourth wagon has a brakeman, so three wagons get none.
    // Spacing 0 means every wagon, and 2.6 leads to every third.
    expect(bremserPlaetze(10)).toEqual([4, 8]);
    expect(bremserPlaetze(3)).toEqual([]);
    expect(bremserPlaetze(5, 0)).toEqual([1, 2, 3, 4, 5]);
    expect(bremserPlaetze(10, 2.6)).toEqual([3, 6, 9]);
    // Counting begins behind the first three wagons: 3 + 4 = 7, and the next place, 11, is beyond
    // the end of the train. Leaving out more wagons than there are gives an empty list.
    expect(bremserPlaetzeImZug(10, 4, 3)).toEqual([7]);
    expect(bremserPlaetzeImZug(10, 4, 0)).toEqual([4, 8]);
    expect(bremserPlaetzeImZug(5, 1, 9)).toEqual([]);
    expect(bremserPlaetze(40, BREMSER_JE_WAGEN.ice1)).toEqual([]);
  });
});
