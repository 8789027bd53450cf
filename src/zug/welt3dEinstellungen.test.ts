/*
 * Checks how stored texts and the defaults of the level "voll" combine into one setting. A plain
 * object stands in for the storage, and a missing name reads as null.
 */
import { expect, it } from "vitest";
import { liesEinstellung3d, STUFE3D_VORGABE } from "./welt3dEinstellungen.ts";

const aus = (speicher: Record<string, string>) => liesEinstellung3d("voll", (name) => speicher[name] ?? null);

it("gemerkte Werte gehen vor der Stufe, auch die Null", () => {
  const speicher = {
    sicht: "5000",
    oberflaeche: "0",
    vordergrundAn: "1",
    "schattenarten.sonne": '{"zug":false,"tiere":true}',
  };
  // rauch has no stored text, so the 1 comes from "voll". Only kinds stored as false are listed,
  // hence "zug" but not "tiere".
  expect(aus(speicher)).toMatchObject({
    sicht: 5000,
    oberflaeche: 0,
    rauch: 1,
    vordergrundAn: true,
    ohneSchatten: { sonne: ["zug"], lampe: [] },
  });
});

it("was nicht zur Wahl steht, zählt nicht", () => {
  const speicher = {
    sicht: "4000",
    oberflaeche: "",
    rauch: "viel",
    "schattenarten.sonne": "{",
    "schattenarten.lampe": "null",
  };
  expect(aus(speicher)).toEqual({
    ...STUFE3D_VORGABE.voll,
    vordergrundAn: false,
    ohneSchatten: { sonne: [], lampe: [] },
  });
});
