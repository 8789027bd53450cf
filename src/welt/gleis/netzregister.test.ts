/*
 * Checks, through the world model, how track pieces are registered, forgotten and compared with
 * their neighbours. Each test first sets up a small network of places and sections and then builds
 * a model for the run from A to B. The expectations build on each other within a test, so the
 * order of the calls matters.
 */
import { expect, it } from "vitest";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe.ts";
import { erzeugeAbbildung } from "../gegend/projektion.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import { gelegteNetzgleise, trageGleiseEin } from "./netzgleis.ts";

it("nimmt die Bögen mit dem Gleis eines anderen Fadens, ohne die kreuzende Linie zu legen", () => {
  const ort = (x: number, z: number, hoehe: number) => ({ x, z, hoehe });
  setzeTestwelt({ A: ort(0, 0, 400), B: ort(4000, 0, 400), N: ort(2000, -2000, 409), S: ort(2000, 2000, 409) }, [
    { von: "A", nach: "B" },
    { von: "N", nach: "S" },
  ]);
  // Each call creates its own projection, so the tracks laid for one are kept apart from those of
  // the other.
  const faden = () => ({ ...testgegend(["A", "B"], () => 400), ...erzeugeAbbildung([8, 47]) });
  const [erster, zweiter] = [faden(), faden()];
  const boegen = baueWeltmodell(erster, "").netzBoegen("A|B");
  expect(boegen).toMatchObject([{ oben: "N|S", unten: "A|B" }]);
  // The query above has already stored the arches on this track, so the clone brings them along
  // and N|S need not be laid to find them.
  const gleis = gelegteNetzgleise(erster.zuLage).get("A|B")!;
  trageGleiseEin(zweiter.zuLage, { gleise: [["A|B", structuredClone(gleis)]] });
  expect(baueWeltmodell(zweiter, "").netzBoegen("A|B")).toEqual(boegen);
  expect([...gelegteNetzgleise(zweiter.zuLage).keys()]).toEqual(["A|B"]);
});

it("vergisst Netzstücke weit hinter der Fahrt, nie die eigene Strecke, und legt sie bei der Rückkehr gleich wieder an", () => {
  const ort = (x: number, z: number) => ({ x, z, hoehe: 400 });
  setzeTestwelt(
    { A: ort(0, 0), B: ort(4000, 0), C: ort(0, 900), D: ort(4000, 900), E: ort(90_000, 0), F: ort(94_000, 0) },
    [
      { von: "A", nach: "B" },
      { von: "C", nach: "D" },
      { von: "E", nach: "F" },
    ],
  );
  const welt = baueWeltmodell(
    testgegend(["A", "B"], () => 400),
    "",
  );
  const stelle = (x: number) => {
    welt.netzVorbereiten(x, -1000, x + 4000, 2000);
    return ["A|B", "C|D", "E|F"].filter((key) => welt.netzStueck(key));
  };
  expect(stelle(0)).toEqual(["A|B", "C|D"]);
  // C to D runs at z = 900, so this point lies about 3 m beside it.
  const nebenan = welt.amGleis(2000, 903).d;
  expect(nebenan).toBeLessThan(4);
  // The window now starts at x = 90 000 and keeps what lies within 30 km, that is from x = 60 000
  // on. C|D ends at 4000 and goes; A|B is just as far away but is the model's own route.
  expect(stelle(90_000)).toEqual(["A|B", "E|F"]);
  expect(welt.amGleis(2000, 903).d).toBeGreaterThan(100);
  expect(stelle(0)).toEqual(["A|B", "C|D"]);
  expect(welt.amGleis(2000, 903).d).toBe(nebenan);
});

it("sperrt Stangen am Gleis eines Nachbarn auch weit im Westen, wo die Kanten der Karte schräg laufen", () => {
  const ort = (x: number, z: number) => ({ x: x - 450_000, z, hoehe: 400 });
  setzeTestwelt({ A: ort(0, 0), B: ort(4000, -1000), C: ort(3750, -925) }, [
    { von: "A", nach: "B" },
    { von: "C", nach: "B" },
  ]);
  const welt = baueWeltmodell(
    testgegend(["A", "B"], () => 400),
    "",
  );
  welt.netzVorbereiten(-451_000, -2000, -445_000, 2000);
  const gesperrt = rechneDurch(welt.netzMastGesperrt("A|B", 5, 5));
  // C lies 12.5 m beside the line from A to B and both tracks meet in B, so only the last samples
  // come too close.
  expect(gesperrt.subarray(-40)).toContain(1);
  expect(gesperrt.subarray(0, 1000)).not.toContain(1);
});
