/*
 * Checks the two stages of train formation: reading the load text into goods and counts, and
 * lining the vehicles up by position. The second part works on edges computed from centre and
 * length, so it tests gaps and centring without fixing any vehicle's actual length.
 */
import { beforeAll, expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe";
import { KUPPELABSTAND_M } from "../../zug/wagen/wagenmasse";
import { leseLadung, reiheZugAuf } from "./zugbildung";

// Locomotive and wagon dimensions come from the game data, so these have to be loaded before a
// train can be lined up.
beforeAll(() => ladeTestdaten());

it.each([
  ["", []],
  ["Kohle", [["Kohle", 1]]],
  [
    "Kohle:3,Holz",
    [
      ["Kohle", 3],
      ["Holz", 1],
    ],
  ],
  ["Personenwagen:dreiachser:2", [["Personenwagen:dreiachser", 2]]],
  ["Personenwagen:dreiachser", [["Personenwagen:dreiachser", 1]]],
  ["Leerwagen:offen:0", [["Leerwagen:offen", 0]]],
  ["Posten=Kohle*0+Holz*2:4", [["Holz", 4]]],
  ["Kisten=Bier*5^BH", [["Bier^BH", 1]]],
])("liest die Ladung %j", (text, erwartet) => {
  expect(leseLadung(text).map(({ gut, anzahl }) => [gut, anzahl])).toEqual(erwartet);
});

// The front edge of the first vehicle must mirror the rear edge of the last. Between neighbours
// the gap is the coupling distance, except 0.3 in front of a tender.
it("reiht lückenlos um die Mitte auf, die Lok auch hinten", () => {
  for (const ladung of ["Kohle:3,Personenwagen:dzug", "Kohle:2,@lok"]) {
    const zug = reiheZugAuf({ lok: "prs3", ladung });
    const kanten = zug.map(({ mitteM, laengeM }) => [mitteM + laengeM / 2, mitteM - laengeM / 2]);
    expect(kanten[0][0]).toBeCloseTo(-kanten[kanten.length - 1][1], 6);
    for (const [k, [vorn]] of kanten.entries()) {
      if (k === 0) continue;
      expect(kanten[k - 1][1] - vorn).toBeCloseTo(zug[k].art === "tender" ? 0.3 : KUPPELABSTAND_M, 6);
    }
  }
  // With the locomotive named inside the load, none is added at the front, and its tender still
  // follows directly behind it.
  expect(reiheZugAuf({ lok: "prs3", ladung: "Kohle:2,@lok" }).map(({ art }) => art)).toEqual([
    "wagen",
    "wagen",
    "lok",
    "tender",
  ]);
});
