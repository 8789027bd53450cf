/*
 * Drives the waiting travellers through pflegeBahnsteigLeute and bewegeBahnsteigLeute as the
 * running world would, on a test line and in a small network with a shared terminus. The count
 * goes in through welt3dWartende; the results are read from netzSteige, from the picture bundles
 * and from the messages to the game. A replaceable view function decides which spots count as
 * seen, so the tests can tell people who may simply appear from those who must walk in. Stations,
 * pictures and counts live in module state, which is why the order of the calls within a test
 * matters.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { setzeTestwelt, testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import { bahnhofsplatz } from "../../welt/gleis/bahnhofsplatz.ts";
import { buendel } from "../bilder/bildbuendel.ts";
import { bildNummer, bildstand, trageBildEin } from "../bilder/bildtafel.ts";
import { stelleTeststrecke } from "../gleis/teststrecke.testhilfe.ts";
import { sendeAnSpiel } from "../post.ts";
import { welt3dWartende } from "../spielpost.ts";
import { gegendDaten, setzeWelt, weltModell3d } from "../weltstand.ts";
import { wendeZuDenLeuten } from "./spur.ts";
import {
  bewegeBahnsteigLeute,
  netzSteige,
  pflegeBahnsteigLeute,
  raeumeBahnsteige,
  raeumeVerlasseneSteige,
} from "./wartende.ts";

/**
 * vi.mock is lifted above the imports, so the object its factory uses has to be hoisted as well.
 * The mock looks up `imBild` at each call, which lets a test swap the view halfway through.
 */
const sicht = vi.hoisted(() => ({ imBild: (_x: number, _z: number): boolean => false }));
vi.mock("../bilder/vorAugen", () => ({ blicke: () => (x: number, _: number, z: number) => sicht.imBild(x, z) }));
vi.mock("../post", () => ({ sendeAnSpiel: vi.fn() }));

/**
 * The one number serves as the train's x and as its metre on the line.
 */
const zugBei = (x: number) => pflegeBahnsteigLeute(x, 0, x, () => true);

/**
 * Sets the count for B, runs one update and returns who is standing there. People still on their
 * way are not in this list.
 */
function reisende(wartende: number, x = 1900) {
  welt3dWartende.B = wartende;
  zugBei(x);
  return netzSteige.get("B")?.reisende.liste ?? [];
}

// The stations outlive a test in a module-wide map. Clearing them makes the next update build new
// Steigleute, whose first count shows everyone at once.
beforeEach(() => {
  sicht.imBild = () => false;
  raeumeBahnsteige();
  stelleTeststrecke({ inB: { art: "gross", perron_m: 200 } });
});

it("zeigt so viele, wie warten, auf dem Bahnsteig", () => {
  const alle = reisende(60.7);
  expect(alle).toHaveLength(60);
  for (const { x, z } of alle) {
    expect(Math.abs(x - 2000)).toBeLessThan(99);
    expect(Math.abs(Math.abs(z) - 5.5)).toBeLessThan(1.5);
  }
  // Both signs of z occur, so both platforms are occupied.
  expect(new Set(alle.map(({ z }) => Math.sign(z))).size).toBe(2);
  // Für den Träger gibt es nur dieses eine Bild.
  const personal = netzSteige.get("B")!.personal.liste.map(({ name }) => name);
  expect(personal).toEqual(["warte:beamter:0:0", "warte:traeger:0:0"]);
  // A smaller count keeps the front of the fixed sequence, and going back to 60 brings the same
  // people back.
  expect(reisende(12)).toEqual(alle.slice(0, 12));
  expect(reisende(-3)).toEqual([]);
  expect(reisende(60)).toEqual(alle);
  // From 4100 the train is about 2100 m from B, beyond the 2000 m at which a station is cleared.
  // The next call builds it afresh and meets the upper limit of 432.
  expect(reisende(9999, 4100)).toEqual([]);
  expect(reisende(9999)).toHaveLength(432);
});

function male(figuren: readonly { name: string }[]): void {
  for (const { name } of figuren) {
    if (bildNummer(name) >= 0) continue;
    const kasten = { x: -9, y: -33, width: 18, height: 33 };
    trageBildEin({ name, art: "ding", motiv: { art: "ding", name }, jeM: 18, px: 64, kasten });
  }
  bildstand.bilderDa = true;
}

it("wer dazukommt, erscheint nicht vor aller Augen, sondern kommt den Bahnsteig entlang", () => {
  const alle = reisende(60);
  male(alle);
  const imBild = (x: number) => Math.abs(x - 2000) < 40;
  // Without someone inside the window, the steps below would prove nothing.
  expect(alle.some(({ x }) => imBild(x))).toBe(true);
  reisende(0);
  sicht.imBild = imBild;
  // Only those outside the 80 m window appear at once; the others have to walk.
  expect(new Set(reisende(60))).toEqual(new Set(alle.filter(({ x }) => !imBild(x))));
  const orte = () =>
    buendel.flatMap((eines) =>
      eines ? eines.griffeWo((x) => imBild(x)).map((griff) => eines.werte(griff).iLage[0]) : [],
    );
  // In the first round there are no earlier places, so only the distance to the window's edge
  // counts: a figure at 1960.3 is 0.3 m inside and passes.
  let vorher: number[] = [];
  for (let s = 0; s < 300; s += 0.5) {
    bewegeBahnsteigLeute(0.5);
    // Each update sends off one missing person at most, so it has to be repeated along with the
    // walking.
    reisende(60);
    const jetzt = orte();
    // Jeder ist in diesem halben Schritt nur ein Stück gegangen oder eben ins Bild gekommen.
    for (const x of jetzt)
      expect(Math.min(...vorher.map((altes) => Math.abs(altes - x)), 40 - Math.abs(x - 2000))).toBeLessThan(0.7);
    vorher = jetzt;
  }
  // Compared as sets, because arrivals are appended in the order in which they reach their places.
  expect(new Set(reisende(60))).toEqual(new Set(alle));
  // Leaving needs no unseen moment: the surplus goes at once, even in full view.
  expect(reisende(5)).toHaveLength(5);
  bildstand.bilderDa = false;
});

const zuSehen = () =>
  buendel.flatMap((eines) => eines?.griffeWo(() => true).map((griff) => eines.werte(griff).iLage) ?? []);

it("wer vor dem Bahnsteig losgeht, geht dort auf dem Boden; wer keinen Anfang findet, hält die anderen nicht auf", () => {
  const alle = reisende(60);
  male(alle);
  reisende(0);
  // Auf der einen Seite sieht jemand alles, auf der anderen den ganzen Bahnsteig.
  sicht.imBild = (x, z) => z > 0 || Math.abs(x - 2000) < 115;
  // Heights are sorted by distance from the middle; the strip from 100 to 104 m, around the
  // platform's end, is left out.
  const hoehen = { davor: [] as number[], darauf: [] as number[] };
  for (let s = 0; s < 900; s += 0.5) {
    reisende(60);
    bewegeBahnsteigLeute(0.5);
    for (const [x, y] of zuSehen()) {
      const fernM = Math.abs(x - 2000);
      if (fernM > 104) hoehen.davor.push(y);
      else if (fernM < 100) hoehen.darauf.push(y);
    }
  }
  // Those with z > 0 find no unseen start and stay away, yet everyone on the other side arrives,
  // because zaehle takes the missing in turn.
  expect(new Set(reisende(60))).toEqual(new Set(alle.filter(({ z }) => z < 0)));
  expect(Math.max(...hoehen.davor)).toBeLessThan(400.25);
  expect(Math.min(...hoehen.darauf)).toBeGreaterThan(400.48);
  bildstand.bilderDa = false;
});

it("stellt am Ende der Strecke niemanden auf die Wiese", () => {
  welt3dWartende.C = 80;
  zugBei(3900);
  const { liste } = netzSteige.get("C")!.reisende;
  expect([liste.length, Math.max(...liste.map(({ x }) => x)) < 4002]).toEqual([80, true]);

  // Dort liegt der ganze Bahnsteig auf einer Seite des Ortes: Auch wer dazukommt, geht auf ihm.
  male(liste);
  welt3dWartende.C = 0;
  zugBei(3900);
  sicht.imBild = (x) => x > 3900;
  welt3dWartende.C = 80;
  // Nine updates without a step between them send nine people off, and none of them can arrive
  // yet.
  for (let mal = 0; mal < 9; mal++) zugBei(3900);
  bewegeBahnsteigLeute(0.5);
  expect(zuSehen().length).toBe(netzSteige.get("C")!.reisende.liste.length + 9);
  expect(Math.min(...zuSehen().map(([, y]) => y))).toBeGreaterThan(400.48);
  bildstand.bilderDa = false;
});

it("nennt dem Spiel die nahen Bahnhöfe, wenn sich ihre Folge ändert", () => {
  zugBei(100);
  // The first position has already sent a message; from here on only changes count.
  vi.mocked(sendeAnSpiel).mockClear();
  // 200 and 2200 leave the order as it was and send nothing. At 7000, A is beyond the 6000 m limit
  // and drops out.
  for (const x of [200, 2100, 2200, 7000]) zugBei(x);
  expect(vi.mocked(sendeAnSpiel).mock.calls.map(([post]) => post.ferrovane3dHalte?.join(""))).toEqual(["BCA", "CB"]);
});

it("wo zwei Linien auseinander enden, warten die Leute an der, auf der der Zug ankommt; das Haus steht dazwischen", () => {
  const ort = (x: number, z: number) => ({ x, z, hoehe: 400 });
  setzeTestwelt({ Ende: ort(0, 0), Nord: ort(-4000, -1200), Sued: ort(-4000, 1200) }, [
    { von: "Ende", nach: "Nord" },
    { von: "Ende", nach: "Sued" },
  ]);
  welt3dWartende.Ende = 40;
  // Distance from the line z = steigung * x; 1.044 is the square root of 1 + 0.3².
  const neben = ({ x, z }: { x: number; z: number }, steigung: number) => Math.abs(z - steigung * x) / 1.044;
  for (const [ziel, steigung] of [
    ["Nord", 0.3],
    ["Sued", -0.3],
  ] as const) {
    setzeWelt(
      "test",
      testgegend(["Ende", ziel], () => 400),
    );
    weltModell3d.netzVorbereiten(-3000, -3000, 3000, 3000);
    // In the second round this drops the people built for the first line. Otherwise the map would
    // keep them, and they would go on waiting there.
    raeumeVerlasseneSteige();
    pflegeBahnsteigLeute(0, 0, 0, () => true);
    const { liste } = netzSteige.get("Ende")!.reisende;
    expect([liste.length, Math.max(...liste.map((leute) => neben(leute, steigung))) < 9]).toEqual([40, true]);
  }
  const haus = bahnhofsplatz(gegendDaten!, "Ende")!;
  expect(Math.abs(haus.z)).toBeLessThan(12);
  // Seine Vorderseite sieht zum Zug: hier nach Süden.
  expect(wendeZuDenLeuten(haus).z).toBeGreaterThan(haus.z + 5);
});
