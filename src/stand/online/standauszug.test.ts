/*
 * Checks the place text that standKurz derives from a stand, before and after the game data are
 * loaded. The order matters, since the first expectation needs the names still unresolved.
 */
import { expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { standKurz } from "./standauszug.ts";

const ortIn = (steht: boolean, ueber = "Schinznach-Bad") =>
  standKurz(
    JSON.stringify({
      bahnhof: { zug_steht_in_bahnhof: steht, aktueller_bahnhof_name: "Freiburg im Breisgau" },
      strecke: { name: `Strecke Freiburg im Breisgau-Hinterzarten über ${ueber}` },
    }),
  )?.ort;

it("nennt Orte, wie sie auf dem Schild stehen, sobald die Daten da sind", async () => {
  expect(ortIn(true)).toBe("in Freiburg im Breisgau");
  await ladeTestdaten();
  expect(ortIn(true)).toBe("in Freiburg");
  expect(ortIn(false)).toBe("unterwegs auf der Strecke Freiburg-Hinterzarten über Schinznach");
  // loetschberg_berg names a line variant, not a place, and drops out of the list.
  expect(ortIn(false, "Brig, loetschberg_berg, Frutigen")).toBe(
    "unterwegs auf der Strecke Freiburg-Hinterzarten über Brig, Frutigen",
  );
});
