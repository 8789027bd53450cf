/*
 * Checks where signals are placed and how signals and buffers follow the game's reports. Each test
 * starts from the same line A–B–C, set up anew. The first test asks the collecting function
 * directly; the second keeps one set of signals and one of buffers through several reports, so the
 * order of its steps matters.
 */
import { beforeEach, expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import type { Welt3dZustand } from "../../zug/welt3dNachrichten.ts";
import { nimmStreckenstand, prellboecke } from "../spielpost.ts";
import { setzeWelt, weltModell3d } from "../weltstand.ts";
import { Prellboecke } from "./prellboecke.ts";
import { Signale } from "./signale.ts";
import { sammleSignale } from "./signalorte.ts";

const signal = (schluessel: string, beiM: number, zeigtHalt = false) => ({
  schluessel,
  name: schluessel,
  beiM,
  zeigtHalt,
  wartenS: 30,
});

/** Nach Osten von A über B nach C, je 4 km; das Signal vor C liegt im Tunnel. */
function stelleWelt(): void {
  // Half the platform plus the signal distance, 100 + 300, puts a signal 400 m from its station.
  const angaben = { perron_m: 200, signal_vor_m: 300 };
  setzeTestwelt(
    {
      A: { x: 0, z: 0, hoehe: 400, angaben },
      B: { x: 4000, z: 0, hoehe: 400, angaben },
      C: { x: 8000, z: 0, hoehe: 400, angaben },
    },
    [
      { von: "A", nach: "B" },
      { von: "B", nach: "C", bauwerke: [{ art: "tunnel", bei_m: 3700, laenge_m: 200 }] },
    ],
  );
  const signale = [signal("B", 3600, true), signal("C", 7600)];
  setzeWelt(
    "netz:A|C|0",
    testgegend(["A", "B", "C"], () => 400, { signale }),
  );
  weltModell3d.netzVorbereiten(-9000, -9000, 9000, 9000);
}

const melde = (zustand: Partial<Welt3dZustand>) => nimmStreckenstand(zustand);

beforeEach(stelleWelt);

it("stellt jedes Signal einmal, links vom ankommenden Zug und statt in den Tunnel vor sein Portal", () => {
  const signale = sammleSignale(4000, 0, 5000).map(({ ort, x, z }) => [ort, Math.round(x), +z.toFixed(2)]);
  // Sorted by x, since the ride's signals come first in the raw list. Trains heading west pass on
  // positive z, those heading east on negative z. The signal for C moves from 7600 to 6 m past the
  // portal.
  expect(signale.sort((a, b) => Number(a[1]) - Number(b[1]))).toEqual([
    ["A", 400, 4.35],
    ["B", 3600, -4.35],
    ["B", 4400, 4.35],
    ["C", 7708, -4.35],
  ]);
  expect(sammleSignale(0, 0, 1000).map(({ ort }) => ort)).toEqual(["A"]);
});

it("folgt dem Spiel: Flügel und Prellböcke", () => {
  const [signale, stellen] = [new Signale(), new Prellboecke()];
  const boecke = stellen.gruppe;
  const zeige = () => {
    signale.plane(2400, 0, null);
    stellen.plane(prellboecke, null);
    // One digit per signal, 1 for clear and 0 for halt, in the order B at 3600, A at 400, B at
    // 4400. C lies beyond the 2500 m radius around 2400.
    return signale.bilder.liste.map(({ name }) => Number(name === "bahn:signal")).join("");
  };
  // Die Fahrt nennt ihr Signal zuerst; vor der ersten Meldung gilt der Stand der Strecke.
  expect(zeige()).toBe("011");
  melde({ rot: ["A"], prellboecke: [3000, 7000] });
  expect(zeige()).toBe("101");
  expect(boecke.children.map(({ position }) => Math.round(position.x))).toEqual([3000, 7000]);
  const [, zweiter] = boecke.children;
  // 7000.2 is within half a metre of 7000, so the same mesh must survive; 3000 is gone, and 99,999
  // lies past the end of the line and gets no buffer.
  melde({ rot: ["A", "B"], prellboecke: [7000.2, 99_999] });
  expect(zeige()).toBe("000");
  expect(boecke.children).toEqual([zweiter]);
  // An empty list is still a report: it clears B too, though B's own default is halt.
  melde({ rot: [] });
  expect(zeige()).toBe("111");
});
