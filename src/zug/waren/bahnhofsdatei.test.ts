/*
 * Checks that a station's file is found under several spellings, that stations whose names sound
 * alike stay apart, and that files outside the network are passed over. The lookup reduces names
 * to plain letters and digits and falls back on the exact network name where two of them collide.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { leereAlleSpieldaten, setzeSpieldaten } from "../daten/spieldaten.ts";
import type { Bahnhofsdatei } from "../daten/wirtschaftsdaten.ts";
import { bahnhofsdateiSchluessel, holeBahnhofsdatei, netzBahnhofsdateien } from "./bahnhofsdatei.ts";

const posten = {
  preis_pro_waggon: 100,
  lager_max: 20,
  nachschub_pro_stunde: 1,
  kapazitaet_max: 20,
  abnahme_pro_stunde: 1,
};
const datei = (name: string, netz = name): Bahnhofsdatei => ({ name, netz });

describe("Wirtschaftsdateien der Bahnhöfe", () => {
  // Building the directory deletes entries from the files themselves, so the data is written out
  // anew for each test.
  beforeEach(() => {
    leereAlleSpieldaten();
    setzeSpieldaten({
      bahnhofsDaten: {
        bahnhoefe: {
          "Zürich HB": { name: "Zürich HB" },
          Biel: { name: "Biel" },
          "Neu Stadt": { name: "Neu Stadt" },
          Neustadt: { name: "Neustadt" },
        },
      },
      alleBahnhofsdateien: {
        "../../../data/stations/zurich-hb.json": {
          ...datei("Zürich HB"),
          gueter: { kaufen: { Seide: posten }, verkaufen: { Seide: posten, Kohle: posten } },
        },
        "../../../data/stations/biel.json": datei("Biel"),
        "../../../data/stations/neustadt.json": datei("Neustadt"),
        "../../../data/stations/neu-stadt-2.json": datei("Neu Stadt"),
        "../../../data/stations/atlantis.json": datei("Atlantis"),
      },
    });
  });

  it("findet die Datei unter jeder Schreibweise und unter dem alten Schlüssel", () => {
    for (const name of ["Zürich HB", "zurich hb", "ZÜRICH-HB"]) expect(holeBahnhofsdatei(name)?.name).toBe("Zürich HB");
    // Reduced to letters this is bielbienne, which matches no file; the second lookup through
    // neuerSchluessel finds it.
    expect(holeBahnhofsdatei("Biel/Bienne")?.name).toBe("Biel");
    expect(bahnhofsdateiSchluessel("Zürich HB")).toBe("zurichhb");
  });

  it("hält gleich klingende Bahnhöfe auseinander", () => {
    // Both names reduce to neustadt, and the first file claims that key. The second is stored as
    // neustadt2 after its path, and its exact netz name leads there.
    expect(holeBahnhofsdatei("Neustadt")?.netz).toBe("Neustadt");
    expect(holeBahnhofsdatei("Neu Stadt")?.netz).toBe("Neu Stadt");
    expect(bahnhofsdateiSchluessel("Neu Stadt")).not.toBe(bahnhofsdateiSchluessel("Neustadt"));
  });

  it("übergeht, was nicht im Netz liegt", () => {
    // The file exists, but neither its path nor its names occur among the stations.
    expect(holeBahnhofsdatei("Atlantis")).toBeNull();
    expect(netzBahnhofsdateien().map(([, { name }]) => name)).toEqual(["Zürich HB", "Biel", "Neustadt", "Neu Stadt"]);
  });

  it("nimmt nicht ab, was der Bahnhof selbst anbietet", () => {
    const gueter = holeBahnhofsdatei("Zürich HB")?.gueter;
    expect(Object.keys(gueter?.kaufen ?? {})).toEqual(["Seide"]);
    // Seide is offered here, so it drops out of the demand; Kohle stays.
    expect(Object.keys(gueter?.verkaufen ?? {})).toEqual(["Kohle"]);
  });
});
