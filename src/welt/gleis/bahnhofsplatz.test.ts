/*
 * Checks where bahnhofsplatz puts a station building and how far the ground around it stays clear,
 * on small made-up networks at a uniform height of 400 m. The shared gegend is set anew before
 * each test, and some tests replace it with a layout of their own. Positions are compared with the
 * track samples from holeNetzgleisform and with aufVorplatz of a Kachelgrund. The last block
 * checks the lookup of designs by country and width, without any network.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { breiteVon, landFuer } from "../../bauten/bahnhofsbauten.ts";
import { steigAmGleisende } from "../../zug/strecke/gleisende.ts";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe.ts";
import type { Gegend } from "../gegend/gegend.ts";
import { Kachelgrund } from "../kachel/kachelgrund.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import { bahnhofsplatz } from "./bahnhofsplatz.ts";
import { holeNetzgleisform } from "./netzgleis.ts";

let gegend: Gegend;

/** Eine Linie nach Osten durch B; von B zweigt eine zweite ab, die erst neben der ersten läuft. */
function setze(abzweigZ: number, gekreuzt = false): void {
  setzeTestwelt(
    {
      N: { x: 20, z: -2000, hoehe: 400 },
      S: { x: -20, z: 2000, hoehe: 400 },
      A: { x: -3000, z: 0, hoehe: 400 },
      B: { x: 0, z: 0, hoehe: 400, angaben: { art: "mittel" } },
      C: { x: 3000, z: 0, hoehe: 400, angaben: { halt: false } },
      D: { x: 3000, z: abzweigZ * 8, hoehe: 400, angaben: { verlad: true } },
    },
    [
      { von: "A", nach: "B" },
      { von: "B", nach: "C" },
      { von: "B", nach: "D", ueber: [[300, abzweigZ]] },
      ...(gekreuzt ? [{ von: "N", nach: "S" }] : []),
    ],
  );
  gegend = testgegend(["A", "B", "C"], () => 400);
}

beforeEach(() => setze(120));

describe("Platz des Empfangsgebäudes", () => {
  // Negative z is north, where ueblicheSeite puts the building on an east-west track, so the first
  // two branches run on its preferred side and the next two on the other. The last case sends a
  // line from north to south right through B.
  it.each([
    [-160, false],
    [-60, false],
    [60, false],
    [160, false],
    [60, true],
  ])("hält Abstand zu jedem Gleis, auch zu dem, das nach %i m abzweigt; gekreuzt: %s", (abzweigZ, gekreuzt) => {
    setze(abzweigZ, gekreuzt);
    const platz = bahnhofsplatz(gegend, "B")!;
    // Unit normal from the track towards the building: seite turns the right-hand normal round
    // when the building stands on the left.
    const [nx, nz] = [-platz.tz * platz.seite, platz.tx * platz.seite];
    let naechstes = Infinity;
    for (const key of ["A|B", "B|C", "B|D", ...(gekreuzt ? ["N|S"] : [])]) {
      const g = holeNetzgleisform(gegend.zuLage, key)!;
      for (let u = -platz.halb; u <= platz.halb; u += 2) {
        for (const t of [0, platz.tief]) {
          const x = platz.x + platz.tx * u + nx * t;
          const z = platz.z + platz.tz * u + nz * t;
          for (let k = 0; k <= g.n; k++) naechstes = Math.min(naechstes, Math.hypot(g.x[k] - x, g.z[k] - z));
        }
      }
    }
    // The search demands 6.5 m behind and beside the building but looks at every third track
    // sample, while this loop measures all of them; hence a bound slightly below.
    expect(naechstes).toBeGreaterThan(6);
    // Es steht am Bahnsteig, nicht irgendwo im Feld.
    expect(Math.abs(platz.x * nx + platz.z * nz)).toBeLessThan(35);
  });

  it("bleibt frei von Bäumen und Häusern", () => {
    const platz = bahnhofsplatz(gegend, "B")!;
    const welt = baueWeltmodell(gegend, "test");
    welt.netzVorbereiten(-200, -200, 200, 200);
    const grund = new Kachelgrund(welt, 0, 0);
    // Negated: true means the point, m behind the front wall and u along it, lies outside the
    // forecourt.
    const hinten = (m: number, u: number) =>
      !grund.aufVorplatz(
        platz.x - platz.tz * platz.seite * m + platz.tx * u,
        platz.z + platz.tx * platz.seite * m + platz.tz * u,
      );
    expect([
      hinten(platz.tief - 1, 0),
      hinten(platz.tief - 1, platz.halb),
      hinten(platz.tief - 1, -platz.halb),
    ]).toEqual([false, false, false]);
    expect(hinten(platz.tief + 25, 0)).toBe(true);
    expect(hinten(platz.tief - 1, -platz.halb - 30)).toBe(true);
  });

  it("hält auch den Platz bis zum Bahnsteig frei, wenn es hinter anderen Gleisen steht", () => {
    const ort = (x: number, z: number) => ({ x, z, hoehe: 400, angaben: { art: "mittel" } as const });
    // The building is 12 m deep, so a track 17 m away blocks its usual place at 7.75 m on both
    // sides alike. It moves back in half-metre steps until 7.6 m are clear in front, to about
    // 24.75 m.
    const nebenan = { W: ort(-3000, -17), O: ort(3000, -17), U: ort(-3000, 17), V: ort(3000, 17) };
    setzeTestwelt({ A: ort(-3000, 0), B: ort(0, 0), C: ort(3000, 0), ...nebenan }, [
      { von: "A", nach: "B" },
      { von: "B", nach: "C" },
      { von: "W", nach: "O" },
      { von: "U", nach: "V" },
    ]);
    gegend = testgegend(["A", "B", "C"], () => 400);
    const platz = bahnhofsplatz(gegend, "B")!;
    expect(Math.abs(platz.z)).toBeGreaterThan(20);
    const welt = baueWeltmodell(gegend, "test");
    welt.netzVorbereiten(-200, -200, 200, 200);
    const grund = new Kachelgrund(welt, 0, 0);
    expect([0.2, 0.5, 0.8].map((anteil) => grund.aufVorplatz(platz.x, anteil * platz.z))).toEqual([true, true, true]);
    // The same distance on the far side of the track stays ordinary ground: the strip is kept
    // clear towards the building only.
    expect(grund.aufVorplatz(platz.x, -0.5 * platz.z)).toBe(false);
  });

  it("liegt am Gleisende neben dem haltenden Zug, nicht hinter dem Prellbock", () => {
    const steigM = steigAmGleisende("A", 3000);
    // Precision -1 allows 5 m of deviation, precision 0 in the next check half a metre.
    expect(bahnhofsplatz(gegend, "A")?.x).toBeCloseTo(-3000 + (steigM.abM + steigM.bisM) / 2, -1);
    expect(bahnhofsplatz(gegend, "B")?.x).toBeCloseTo(0, 0);
  });

  it("gibt es nur, wo Züge halten und nicht bloß verladen wird", () => {
    // A names no art, and groesseVon turns whatever it does not know into klein.
    expect(bahnhofsplatz(gegend, "A")?.groesse).toBe("klein");
    expect(bahnhofsplatz(gegend, "C")).toBeNull();
    expect(bahnhofsplatz(gegend, "D")).toBeNull();
    expect(bahnhofsplatz(gegend, "Nirgends")).toBeNull();
  });
});

describe("Entwürfe der Bahnhöfe", () => {
  it("kennt Land und Breite", () => {
    expect(["AT", "LI", "IT", "NL", undefined].map(landFuer)).toEqual(["DE", "DE", "IT", "CH", "CH"]);
    // This is the full width in metres; suchePlatz halves it, so halb would be 57 here.
    expect(breiteVon("DE", "gross")).toBe(114);
    expect(breiteVon("FR", "klein")).toBe(21);
  });
});
