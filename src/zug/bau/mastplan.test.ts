/*
 * Checks where the masts of a line are placed and how building keys turn into a state per mast.
 * The tests load a tiny network into the shared game data, then ask for plans and states by a pair
 * such as "A|B". Because that data is global, it is cleared and set again before each test's
 * checks. The expected numbers follow from the 60 m mast spacing and the section lengths.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { Abschnitt, Netzbahnhof } from "../daten/netzdaten.ts";
import { leereAlleSpieldaten, type Spieldaten, setzeSpieldaten } from "../daten/spieldaten.ts";
import { elektroBauKanten, elektroBauplan, elektrobauStand, elektroStrecke, elektroStreckeRaster } from "./mastplan.ts";

/** A - Weiche - B, von der Weiche auch nach C; der Neubau führt an der Weiche vorbei. */
function setzeKleinesNetz(eigenes: Partial<Spieldaten> = {}) {
  const bahnhoefe: Record<string, Netzbahnhof> = { A: {}, B: {}, C: {}, Weiche: { art: "abzweig", stamm: "A" } };
  // B to Weiche is stored against the direction of travel from A to B, which exercises the
  // reversed case. A to D exists only once the variant "neubau" is open.
  const abschnitte: Abschnitt[] = [
    { von: "A", nach: "Weiche", laenge_m: 1000 },
    { von: "B", nach: "Weiche", laenge_m: 500 },
    { von: "Weiche", nach: "C", laenge_m: 500 },
    { von: "A", nach: "D", laenge_m: 600, variante: "neubau" },
  ];
  bahnhoefe.D = {};
  leereAlleSpieldaten();
  setzeSpieldaten({ bahnhofsDaten: { bahnhoefe }, abschnittsDaten: { abschnitte }, ...eigenes });
}

describe("Mastplan", () => {
  it("teilt eine Strecke gleichmäßig und zählt die Masten an den Bahnhöfen mit", () => {
    leereAlleSpieldaten();
    setzeSpieldaten({
      bahnhofsDaten: { bahnhoefe: { A: {}, B: {} } },
      abschnittsDaten: {
        abschnitte: [
          {
            von: "A",
            nach: "B",
            laenge_m: 1000,
            bauwerke: [{ art: "tunnel", bei_m: 500, laenge_m: 100 }],
          },
        ],
      },
    });
    const plan = elektroStrecke("A|B")!;
    // 1000 m at no more than 60 m apart gives 17 fields of about 58.8 m, hence 18 masts.
    expect(plan.mastM).toHaveLength(18);
    const nummern = (marken: boolean[]) => marken.flatMap((gilt, i) => (gilt ? [i] : []));
    expect(nummern(plan.bahnhof)).toEqual([0, 1, 16, 17]);
    // `bei_m` is the far end of the tunnel, so it covers 400 to 500 m: masts 7 (411.8 m) and 8
    // (470.6 m) lie inside, 6 and 9 outside.
    expect(nummern(plan.tunnel)).toEqual([7, 8]);
  });

  it("zählt den Mast an einer Weiche einmal und misst vom Anfang der Daten", () => {
    setzeKleinesNetz();
    const plan = elektroStrecke("A|B")!;
    expect(plan.laengeM).toBe(1500);
    // 500 m gives 9 fields and 10 masts, but the one at the Weiche already belongs to the first
    // section.
    expect(plan.mastM).toHaveLength(18 + 9);
    expect(plan.mastM.toSorted((a, b) => a - b)).toEqual(plan.mastM);
    const [, zweite] = plan.kanten;
    expect(zweite.vorwaerts).toBe(false);
    // The last mast stands at B, where the stored section begins, so its distance in the data is
    // 0.
    expect(zweite.masten.at(-1)).toEqual({ nummer: 26, vonDaten: 0 });
    expect(elektroStreckeRaster("A|B")!.kanten[1]).toMatchObject({ ersterMast: 17, felder: 9 });
    expect(elektroStrecke("B|C")).toBeNull();
  });

  it("nimmt vermessene Masten nur, wenn die Länge noch stimmt", () => {
    const mit = (laenge: number) =>
      setzeKleinesNetz({
        maststellen3d: {
          abschnitte: {
            "A|Weiche": [
              laenge,
              [
                [0, 59.9, 3, 2],
                [400, 333.33, 3, 1],
              ],
            ],
          },
        },
      });
    mit(1000);
    const plan = elektroStrecke("A|C")!;
    // Each row is start, step, count and kind. The second yields 400, 733.3 and 1066.7, the last
    // capped at the section's 1000 m.
    expect(plan.mastM.slice(0, 6)).toEqual([0, 59.9, 119.8, 400, 733.3, 1000]);
    expect(plan.bahnhof.slice(0, 5)).toEqual([true, true, true, false, false]);
    expect(plan.tunnel[3]).toBe(true);
    mit(1001);
    // The measured length of 1000 no longer matches 1001, so the even spacing of 17 fields
    // returns.
    expect(elektroStrecke("A|C")!.mastM[1]).toBeCloseTo(1000 / 17);
  });

  it("folgt einem Neubau, auch wenn dieselbe Liste der Weltschlüssel weiterwächst", () => {
    setzeKleinesNetz();
    const schluessel = ["elektrifizierung:A|D"];
    expect(elektroStrecke("A|D", schluessel)).toBeNull();
    expect(elektrobauStand(schluessel)!.kanten.size).toBe(0);
    // The array stays the same object, so a cache tied to its identity would still answer null
    // here.
    schluessel.push("neubau");
    expect(elektroStrecke("A|D", schluessel)!.laengeM).toBe(600);
    expect(elektrobauStand(schluessel)!.kanten.size).toBe(1);
  });
});

describe("Elektrifizierung", () => {
  beforeEach(() => setzeKleinesNetz());
  // One string per section under construction, with the order for A|B in place throughout.
  const zeichen = (...schluessel: string[]) =>
    Object.values(elektroBauKanten(["elektrifizierung:A|B", ...schluessel])).map(([, stand]) => stand);

  it("liest gesetzte Masten und geklemmten Draht", () => {
    expect(elektrobauStand(["repariert:x"])).toBeNull();
    expect(zeichen()).toEqual(["220000000000000000", "000000022"]);
    // Masts 2, 4 and 9 stand, and mast 3 shows 2 because its wire hangs. The station masts at both
    // ends count as wired without any key.
    expect(zeichen("elektrobau:A|B:v2:m2-4,9:k3")).toEqual(["221210000100000000", "000000022"]);
    // The stray "x" spoils the whole key, so its valid mast list is ignored as well.
    expect(zeichen("elektrobau:A|B:v2:m2-4:k9x")).toEqual(zeichen());
    expect(zeichen("elektrobau:A|C:v2:m2:k")).toEqual(zeichen());
  });

  it("überträgt das alte Raster; rund um die Bahnhöfe galt dort alles als gebaut", () => {
    // Without "v2" the numbers refer to the old grid, which coincides with the plan here, so 5
    // stays 5. The station zone reaches 60 m further and takes in masts 2 and 24.
    expect(zeichen("elektrobau:A|B:m5:k5")).toEqual(["222002000000000000", "000000222"]);
  });

  it("zählt auf Gleis mit Draht jeden Mast als gebaut", () => {
    const gebaut = (paar: string, ...schluessel: string[]) =>
      elektroBauplan(paar, schluessel)!
        .bahnhof.map((steht) => (steht ? "x" : "-"))
        .join("");
    expect(gebaut("A|C")).toBe(`xx${"-".repeat(23)}xx`);
    // The wired section from A covers 18 masts including the one at the Weiche; 7 remain open
    // before the two at C.
    expect(gebaut("A|C", "elektrisch:A|B")).toBe(`${"x".repeat(18)}-------xx`);
    expect(gebaut("A|B", "elektrisch:A|B")).toBe("x".repeat(27));
  });

  it("zeigt fertige Strecken nicht mehr als Bau, auch nicht auf geteilten Stücken", () => {
    const schluessel = ["elektrisch:A|B", "elektrifizierung:A|C"];
    // Both lines share the section from A to the Weiche. The finished one claims it, leaving just
    // the rest towards C as construction.
    expect(Object.keys(elektroBauKanten(schluessel))).toEqual(["Weiche|C"]);
    expect([...elektrobauStand(schluessel)!.bahnhoefe]).toEqual(["A", "B"]);
  });
});
