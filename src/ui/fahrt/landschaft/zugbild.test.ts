/*
 * Checks the side view of the train without painting it: the vehicles must add up to the train
 * length, the cheap change mark must move together with the drawings, and a distance travelled
 * must map to the right wheel position. The first two tests build a fresh game state and overwrite
 * fields in it.
 */
import { expect, test } from "vitest";
import { neuesTestspiel } from "../../../spiel/testspiel.testhilfe.ts";
import { FARBMODELLE } from "../../../zug/lok/farbtabelle.ts";
import type { Spielzustand } from "../../../zug/spielzustand.ts";
import { rechneZuglaenge } from "../../../zug/wagen/zuglaenge.ts";
import { baueZugbild, zugbildMarke } from "./zugbild.ts";
import { RADSTELLUNGEN } from "./zugbildlager.ts";
import { radstellung } from "./zugmaler.ts";

test("reiht die Fahrzeuge so lang auf, wie der Zug ist", async () => {
  const { zustand } = await neuesTestspiel();
  Object.assign(zustand, { aktuellerZugtypName: "g71", personenwagen: ["dzug", "zweiachser3"], gueterwagen: [] });
  const zug = baueZugbild(zustand, false);
  const { hinterM, motiv } = zug.at(-1)!;
  expect(zug.map(({ masse }) => masse?.bau)).toEqual(["g71", undefined, undefined]);
  // The start of the last vehicle plus its own length is the whole train. Drawing units are
  // divided by 10 to get metres, and 0.7 m of deviation is allowed.
  expect(Math.abs(hinterM + motiv.laenge / 10 - rechneZuglaenge(zustand))).toBeLessThan(0.7);
});

test("merkt jede Änderung, die das Bild ändert", async () => {
  const { zustand } = await neuesTestspiel();
  const lok = zustand.aktuellerZugtypName;
  const aenderungen: Partial<Spielzustand>[] = [
    { lokNamen: { [lok]: "Gertrud" } },
    { lokFarbmodell: { [lok]: FARBMODELLE[lok][1].id }, lokFarbenGekauft: { [lok]: [FARBMODELLE[lok][1].id] } },
    { ausruestung: { [lok]: { schneepflug: "angebaut" } } },
    { gueterwagen: [{ nr: 1, art: "gedeckt", bremserhaus: false, ladung: [{ gut: "Uhren", menge: 10 }] }] },
    { gueterwagen: [{ nr: 1, art: "gedeckt", bremserhaus: false, ladung: [{ gut: "Uhren", menge: 90 }] }] },
  ];
  const stand = () => [
    zugbildMarke(zustand, false),
    baueZugbild(zustand, false)
      .map(({ motiv }) => motiv.marke)
      .join(),
  ];
  // The changes pile up in one state, so each is compared with the one before. The last two differ
  // in the amount alone, 10 against 90.
  for (const aenderung of aenderungen) {
    const [marke, bilder] = stand();
    Object.assign(zustand, aenderung);
    expect(stand()[0]).not.toBe(marke);
    expect(stand()[1]).not.toBe(bilder);
  }
});

test("dreht die Räder auch rückwärts durch alle Stellungen", () => {
  // The tiny offset keeps rounding from dropping a value just below its step. -0.01 turns leaves
  // the fraction 0.99, and 0.99 · 16 = 15.84 gives position 15.
  expect([0, 0.5, -0.01, 7.25].map((anteil) => radstellung((anteil + 1e-9) * 2 * Math.PI, 1))).toEqual([
    0,
    RADSTELLUNGEN / 2,
    RADSTELLUNGEN - 1,
    RADSTELLUNGEN / 4,
  ]);
});
