/*
 * Checks the rules for construction wagons: where the crane and assembly wagon may stand in the
 * row, how masts and drums are loaded and removed, and how wagons are weighed, labelled and read
 * from a save. The functions run on small literal objects. entnimmBauteile and
 * bauwagenZuFlachwagen change what they are given, so those cases look at the same object again
 * after the call, and later steps build on earlier ones.
 */
import { describe, expect, it } from "vitest";
import {
  type Bauwagen,
  bauwagenDoppelt,
  bauwagenEtikett,
  bauwagenHinweise,
  bauwagenKg,
  bauwagenLeer,
  bauwagenRegeln,
  bauwagenZuFlachwagen,
  entnimmBauteile,
  KRAN_REGEL,
  ladewagenFuer,
  leseBauwagen,
  leseBauwagenImDepot,
  MONTAGE_REGEL,
} from "./bauwagen.ts";

describe("Platzregel", () => {
  // An empty object means that no rule is broken. Otherwise the key is the crane or assembly wagon
  // itself, not the wagon that stands behind it.
  it.each([
    ["richtig", ["lok", "b:kran:1", "b:mast:1"], {}],
    ["Trommeln dahinter", ["lok", "b:kran:1", "b:trommel:1"], { "b:kran:1": KRAN_REGEL }],
    ["nicht an der Lok", ["lok", "p:dzug:1", "b:kran:1", "b:mast:1"], { "b:kran:1": KRAN_REGEL }],
    ["vor der Lok", ["b:mast:1", "b:kran:1", "lok"], { "b:kran:1": KRAN_REGEL }],
    ["nichts dahinter", ["lok", "b:montage:1"], { "b:montage:1": MONTAGE_REGEL }],
  ])("%s", (_fall, reihe, fehler) => {
    expect(bauwagenRegeln(reihe)).toEqual(fehler);
  });

  it("zeigt beide Regeln, die verletzte rot", () => {
    expect(bauwagenHinweise(["lok", "b:kran:1", "b:mast:1", "b:montage:1", "b:trommel:1"])).toEqual([
      { text: KRAN_REGEL, rot: false },
      { text: MONTAGE_REGEL, rot: true },
    ]);
  });
});

describe("Masten und Trommeln", () => {
  it("lädt, so viel ein Wagen fasst", () => {
    // 14.7 is floored to 14 and then capped at 11, while drums keep three decimals.
    expect(ladewagenFuer("masten", 14.7)).toEqual({ art: "mast", masten: 11 });
    expect(ladewagenFuer("trommeln", 2.34567)).toEqual({ art: "trommel", trommeln: 2.346 });
    expect(ladewagenFuer("masten", 0.9)).toBeNull();
    expect(ladewagenFuer("trommeln", 0)).toBeNull();
  });

  it("entnimmt vom letzten Wagen her", () => {
    const wagen: Bauwagen[] = [{ art: "mast", masten: 11 }, { art: "kran" }, { art: "mast", masten: 11 }];
    // The last wagon gives its 11 masts, the crane is skipped, and the first gives the remaining 4
    // and keeps 7.
    expect(entnimmBauteile(wagen, "masten", 15)).toBe(15);
    expect(wagen).toEqual([{ art: "mast", masten: 7 }, { art: "kran" }, { art: "mast" }]);
    expect(entnimmBauteile(wagen, "masten", 99)).toBe(7);

    const trommel: Bauwagen[] = [{ art: "trommel", trommeln: 0.3 }];
    // In binary floating point 0.3 - 0.1 is slightly below 0.2, so the exact comparison on the
    // next line holds only because the remainder is rounded.
    expect(entnimmBauteile(trommel, "trommeln", 0.1)).toBe(0.1);
    expect(trommel[0].trommeln).toBe(0.2);
    entnimmBauteile(trommel, "trommeln", 1);
    expect(trommel[0]).not.toHaveProperty("trommeln");
    expect(bauwagenLeer(trommel[0])).toBe(true);
  });

  it("macht aus leeren Ladewagen Rungenwagen", () => {
    const zustand = {
      bauwagen: [{ art: "mast" }, { art: "kran" }, { art: "mast", masten: 1 }, { art: "trommel" }] as Bauwagen[],
      gueterwagen: [{ nr: 5, art: "offen", bremserhaus: false, ladung: [] }],
    };
    // The empty mast and drum wagons go, and two flat wagons are numbered on from the existing 5.
    // The crane has no load either but stays.
    expect(bauwagenZuFlachwagen(zustand)).toBe(true);
    expect(zustand.bauwagen).toEqual([{ art: "kran" }, { art: "mast", masten: 1 }]);
    expect(zustand.gueterwagen.map((w) => [w.nr, w.art])).toEqual([
      [5, "offen"],
      [6, "flach"],
      [7, "flach"],
    ]);
    expect(bauwagenZuFlachwagen(zustand)).toBe(false);
    const leer = { bauwagen: [{ art: "mast" }] as Bauwagen[], gueterwagen: [] };
    bauwagenZuFlachwagen(leer);
    expect(leer).not.toHaveProperty("bauwagen");
  });

  it("wiegt und benennt", () => {
    // 4800 kg empty plus three masts of 895 kg each give 7485.
    expect([bauwagenKg({ art: "mast", masten: 3 }), bauwagenKg({ art: "kran" })]).toEqual([7485, 34000]);
    expect(bauwagenKg({ art: "trommel", trommeln: 2 })).toBe(7200);
    expect(bauwagenEtikett({ art: "trommel", trommeln: 2.5 })).toBe("Trommelwagen:2.5");
    expect(bauwagenEtikett({ art: "mast" })).toBe("Mastwagen:0");
  });
});

describe("Besitz und Spielstand", () => {
  it("erlaubt nur einen Kran- und einen Montagewagen", () => {
    // The crane is on the train and the assembly wagon in the depot; both places count as owned.
    const zustand = { bauwagen: [{ art: "kran" }] as Bauwagen[], bauwagenImDepot: ["montage" as const] };
    expect(bauwagenDoppelt(zustand, "kran")).toBe("Du hast schon einen Kranwagen");
    expect(bauwagenDoppelt(zustand, "montage")).toBe("Du hast schon einen Montagewagen");
    expect(bauwagenDoppelt({}, "kran")).toBeNull();
  });

  it("liest, was zu lesen ist", () => {
    expect(
      leseBauwagen([
        { art: "mast", masten: 20 },
        { art: "trommel", trommeln: -2 },
        { art: "mast", masten: "viele" },
        { art: "toString" },
        null,
        { art: "trommel", trommeln: 9, masten: 3 },
      ]),
    ).toEqual([{ art: "mast", masten: 16 }, { art: "trommel" }, { art: "mast" }, { art: "trommel", trommeln: 8 }]);
    expect([leseBauwagen([]), leseBauwagen({}), leseBauwagenImDepot(["mast"])]).toEqual([
      undefined,
      undefined,
      undefined,
    ]);
    // Mast wagons are dropped from the depot list, but duplicates stay.
    expect(leseBauwagenImDepot(["kran", "mast", "kran"])).toEqual(["kran", "kran"]);
  });
});
