/*
 * Pins the track colours at both ends of the darkness range: unchanged palette colours at 0, and
 * at 1 a ballast foot that keeps some light.
 */
import { expect, test } from "vitest";
import { palette } from "../../fahrzeug/palette.ts";
import { gleisFarben } from "./gleisFarben.ts";

const TAG = palette(40, "sommer", {});

test("am Tag trägt das Gleis die Farben der Palette", () => {
  expect(gleisFarben(TAG, 0)).toMatchObject({ holz: "#6a5844", schotterGrund: "#7a6f61", strang: "#9aa2ab" });
});

test("auch ganz abgedunkelt wird der Schotter nicht schwarz", () => {
  expect(gleisFarben(TAG, 1).schotterFuss).toBe("#0f0d0c");
});
