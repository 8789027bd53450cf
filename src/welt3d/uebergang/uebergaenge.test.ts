/*
 * Checks the way from a road polyline to a moving barrier: crossings are found, the road is raised
 * to them, the group is built and its barriers follow the train. Track, world and barrier set are
 * shared module state, so they are set up before each case, and two cases then swap in a network
 * of their own. Barriers survive a step only if their group hangs in a scene.
 */
import { Scene } from "three";
import { beforeEach, expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import type { Punkt } from "../../welt/gegend/projektion.ts";
import { verdichte } from "../../welt/strassen/polylinie.ts";
import { linie } from "../gleis/linie.ts";
import { stelleTeststrecke } from "../gleis/teststrecke.testhilfe.ts";
import { setzeWelt, weltModell3d } from "../weltstand.ts";
import { baueUebergang } from "./baueUebergang.ts";
import { setzeBauumgebung } from "./bauumgebung.ts";
import { bewegeSchranken, schranken } from "./schranken.ts";
import { type Bahnuebergang, findeUebergaenge, imUebergang, uebergangsRampe } from "./uebergaenge.ts";

beforeEach(() => {
  schranken.clear();
  // The track lies at 400 m, so the ground is 1 m below it at first and 8 m below it beyond x =
  // 3000.
  stelleTeststrecke({ boden: (x) => (x > 3000 ? 392 : 399), bauwerke: [{ art: "tunnel", bei_m: 700, laenge_m: 300 }] });
  setzeBauumgebung(weltModell3d);
});

// biome-ignore format: eine Straße je Zeile
const quer = (x: number, schief = 0): Punkt[] => [[x - schief, -41], [x + schief, 41]];

function finde(...strassen: Punkt[][]): Bahnuebergang[] {
  const liste: Bahnuebergang[] = [];
  // All roads write into one list, so a later road is also checked against the crossings of
  // earlier ones.
  for (const [nr, punkte] of strassen.entries()) findeUebergaenge(verdichte(punkte, 10), 4, nr, liste);
  return liste;
}

it("findet Übergänge nur auf gleicher Höhe, nie im Tunnel und nie doppelt", () => {
  // One road that crosses at 1500 and comes back at 1520: less than 30 m apart on the same track,
  // so the second is dropped. The road at 1002 falls away because 1000 is within 4 m.
  const hinUndHer = [...quer(1500), ...quer(1520).reverse()];
  const orte = finde(quer(500), quer(1000), quer(1002), hinUndHer, quer(3500)).map(({ x }) => Math.round(x));
  expect(orte).toEqual([1000, 1500]);
});

it("sperrt, wo weder ein Übergang noch eine Durchfahrt Platz hat", () => {
  // In the tunnel at 500 the road simply passes over. At 3500 the difference of 8 m exceeds the
  // permitted 6 m, so the road is blocked.
  const gesperrt = [500, 1000, 3500].map((x) => findeUebergaenge(verdichte(quer(x), 10), 4, 0, []).length > 0);
  expect(gesperrt).toEqual([false, false, true]);
});

it("führt die Straße mit acht Prozent zu den Bohlen hinauf", () => {
  const liste = finde(quer(1000));
  // A 1 m rise at 0.08 makes a ramp of 12.5 m, starting 3.95 m from the track axis. Halfway along
  // it the height is the mean of 400.52 and 399, which is 399.76.
  const hoehen = [0, 3.9, 3.95 + 6.25, 3.95 + 12.5].map((z) => +uebergangsRampe(liste, 1000, z, 399).toFixed(2));
  expect(hoehen).toEqual([400.52, 400.52, 399.76, 399]);
  expect([imUebergang(liste, 1000, 3), imUebergang(liste, 1000, 4.2), imUebergang(liste, 1020, 0)]).toEqual([
    true,
    false,
    false,
  ]);
});

it("senkt die Schranken vor dem Zug, hebt sie hinter ihm und vergisst, was nicht in der Szene steht", () => {
  // The shift makes the road cross at 30 degrees, so sinW is 0.5.
  const [u] = finde(quer(1000, 41 * Math.sqrt(3)));
  const gruppe = baueUebergang(u);
  // This second group never enters a scene, so its two barriers are already gone after the first
  // step.
  baueUebergang(u);
  new Scene().add(gruppe);
  const s = 2 * linie.gx.findIndex((x) => x >= 1000);
  const fahre = (dt: number, vorn: number, tempo: number) => {
    bewegeSchranken(dt, s + vorn, s + vorn - 80, tempo);
    return Array.from(schranken, ({ offen }) => offen).join();
  };
  // The first step sets the state at once. At 20 m/s the warning reaches 600 m, so 3 of 6 seconds
  // lower the beam by half. With the front at 90 the rear is only 10 m past, within the 15 m kept
  // closed; at 100 it is 20 m past, and 2 of 4 seconds raise the beam by half.
  expect([fahre(1, -500, 0), fahre(3, -500, 20), fahre(3, -150, 0), fahre(1, 90, 20), fahre(2, 100, 20)]).toEqual([
    "1,1",
    "0.5,0.5",
    "0,0",
    "0,0",
    "0.5,0.5",
  ]);
  // Auch an der schiefen Straße stehen sie beiderseits des Gleises.
  expect(Array.from(schranken, ({ dreh }) => Math.sign(dreh.position.z))).toEqual([-1, 1]);
  gruppe.removeFromParent();
  expect(fahre(1, 0, 0)).toBe("");
});

it("senkt die Schranken auch, wo die Fahrt auf dem Gleis einer anderen Linie liegt", () => {
  const ort = (x: number, z: number) => ({ x, z, hoehe: 400 });
  // Both lines share the track up to x = 1500, and the journey runs on the second of them.
  setzeTestwelt({ A: ort(0, 0), B: ort(4000, -1500), C: ort(4000, 1500) }, [
    { von: "A", nach: "B", ueber: [[1500, 0]] },
    { von: "A", nach: "C", ueber: [[1500, 0]] },
  ]);
  setzeWelt(
    "netz:A|C|0",
    testgegend(["A", "C"], () => 399),
  );
  weltModell3d.netzVorbereiten(-9000, -9000, 9000, 9000);
  setzeBauumgebung(weltModell3d);
  new Scene().add(...finde(quer(500), quer(1000)).map(baueUebergang));
  // Standing still, the warning is 200 m: it covers the crossing at 500 but not the one at 1000.
  bewegeSchranken(1, 450, 370, 0);
  expect(Array.from(schranken, ({ offen }) => offen)).toEqual([0, 0, 1, 1]);
  schranken.clear();
});

it("hat an jedem von zwei Gleisen Bohlen, aber zwischen ihnen keine Schranke", () => {
  const ort = (x: number, z: number) => ({ x, z, hoehe: 400 });
  setzeTestwelt({ A: ort(0, 0), B: ort(4000, 0), C: ort(0, 14), D: ort(4000, 14) }, [
    { von: "A", nach: "B" },
    { von: "C", nach: "D" },
  ]);
  setzeWelt(
    "netz:A|B|0",
    testgegend(["A", "B"], () => 399),
  );
  weltModell3d.netzVorbereiten(-9000, -9000, 9000, 9000);
  setzeBauumgebung(weltModell3d);
  const uebergaenge = finde(quer(1000));
  // The tracks are 14 m apart, more than the 3 m that would count as one track and less than the
  // 30 m of a row, so both crossings stay and share a row.
  expect(uebergaenge.map(({ z }) => Math.round(z))).toEqual([0, 14]);
  new Scene().add(...uebergaenge.map(baueUebergang));
  // Beide senken sich vor dem Zug auf dem einen Gleis.
  bewegeSchranken(1, 950, 870, 0);
  expect(Array.from(schranken, ({ offen }) => offen)).toEqual([0, 0]);
  schranken.clear();
});
