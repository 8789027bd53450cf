/*
 * Checks where bridges stand, how they are divided into fields and which pieces they are built of.
 * Each test first lays out a landscape, either a synthetic one with chosen ground and rivers or a
 * real stretch from the test data, and then asks for a plan or builds the meshes inside the
 * geometry of one stretch. Plans are checked by their fields; built bridges by instance counts per
 * material, by block matrices or by spied calls. The landscape has to be set before the geometry
 * is entered, since both planning and building read it.
 */
import { Group, type InstancedMesh, type Material, Matrix4, type Vector3 } from "three";
import { expect, it, vi } from "vitest";
import type { Bauwerk } from "../../zug/daten/netzdaten.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { mitNetzstueckGeometrie } from "../gleis/aufLinie.ts";
import { stelleEchteStrecke } from "../gleis/echteStrecke.testhilfe.ts";
import { holeGleisPunkt, linie, SCHRITT } from "../gleis/linie.ts";
import { deckMaterial, pfeilerMaterial, stahlMaterial } from "../gleis/mauerwerk.ts";
import { Quaderreihe } from "../gleis/quader.ts";
import { stelleTeststrecke } from "../gleis/teststrecke.testhilfe.ts";
import { mitBauziel, weltModell3d } from "../weltstand.ts";
import { baueBruecken } from "./baueBruecken.ts";
import { type Brueckenfeld, planeBruecken } from "./brueckenplan.ts";
import { AUS_STEIN, Gewoelbe } from "./gewoelbe.ts";
import { fachwerk } from "./stahlwerk.ts";

/** Ein Tal von 200 m unter der Grenze zweier Abschnitte. */
const stelleTal = (angabe: Partial<Bauwerk>) =>
  stelleTeststrecke({
    // The ground drops by 20 m between x = 400 and x = 600, and the bridge is centred on it.
    boden: (x) => (Math.abs(x - 500) < 100 ? 380 : 400),
    bauwerke: [{ art: "bruecke", bei_m: 500, laenge_m: 200, ueber: "tal", ...angabe }],
  });

/** Wie viele Stücke je Stoff in den Abschnitten entstehen. */
function baue(...abschnitte: [number, number][]): (stoff: Material) => number {
  const gruppe = new Group();
  for (const [von, bis] of abschnitte) {
    // baueBruecken hands out its work step by step; spreading it runs every step while target and
    // geometry are still set.
    mitBauziel(gruppe, () => mitNetzstueckGeometrie("A|B", () => [...baueBruecken(von, bis, new Uint8Array(0))]));
  }
  const netze = gruppe.children as InstancedMesh[];
  // Materials are compared by identity, so a test must pass the very object the builder uses.
  return (stoff) => netze.reduce((summe, { material, count }) => summe + (material === stoff ? count : 0), 0);
}

// Each counter has to come out at 1: one field longer than 25 m for the first bridge, four lattice
// fields divided by four for the second.
it.each([
  ["Göltzschtalbrücke", "ziegel", (felder: Brueckenfeld[]) => felder.filter(({ von, bis }) => bis - von > 25).length],
  ["Cölner Dombrücke", "tore", (felder: Brueckenfeld[]) => felder.filter(({ typ }) => typ === "gitter").length / 4],
] as const)("baut die %s nach ihrem Vorbild, lückenlos von Ufer zu Ufer", (name, merkmal, zaehle) => {
  stelleTeststrecke({
    // A V-shaped valley: 330 at x = 700, rising one metre in four until it meets 400 at 280 m to
    // either side.
    boden: (x) => 400 - Math.max(0, 70 - Math.abs(x - 700) / 4),
    bauwerke: [{ art: "bruecke", name, bei_m: 700, laenge_m: 500, ueber: "tal" }],
  });
  const [plan] = mitNetzstueckGeometrie("A|B", () => planeBruecken(250, 500))!;
  expect([zaehle(plan.felder), plan.ziegel, plan.tore.length]).toEqual(
    merkmal === "tore" ? [1, false, 2] : [1, true, 0],
  );
  // Each field must begin where the one before ended, with 8 m left at both ends of the plan. For
  // a plan from 100 to 140 with fields 108 to 120 and 120 to 132, both lists read 108, 120, 132.
  const stoesse = [plan.von + 8, ...plan.felder.map(({ bis }) => bis)];
  expect([...plan.felder.map(({ von }) => von), plan.bis - 8]).toEqual(stoesse.map((s) => expect.closeTo(s)));
});

it("führt die Berliner Stadtbahn auf Bögen über Straße und Spree, nicht durch die Bahnsteige", async () => {
  await ladeTestdaten();
  const key = "Berlin Börse|Berlin Friedrichstraße";
  await stelleEchteStrecke("Berlin Friedrichstraße|Berlin Alexanderplatz", 800, 700);
  mitNetzstueckGeometrie(key, () => {
    const [{ von, bis, felder, ziegel }, ...weitere] = planeBruecken(0, linie.N);
    // An empty rest means one unbroken viaduct, not several pieces.
    expect([weitere.length, ziegel, new Set(felder.map(({ typ }) => typ))]).toEqual([0, true, new Set(["steinbogen"])]);
    // Sixty metres at each end of the stretch stay free of arches for the platforms.
    expect(von).toBeGreaterThan(60);
    expect(bis).toBeLessThan(linie.N * SCHRITT - 60);
    for (const feld of felder) {
      const mitte = (feld.von + feld.bis) / 2;
      const { x, z, h } = holeGleisPunkt(mitte, 0);
      // Checks both directions: an arch over the river must be wider than 18 m, and one over land
      // must not be.
      expect(feld.bis - feld.von > 18, `Bogen bei ${mitte}`).toBe(weltModell3d.imFluss(x, z));
      expect(h - weltModell3d.hoehe(x, z).h).toBeGreaterThan(2.5);
    }
  });
}, 60_000);

it.each([
  ["Varese|Bisuschio-Viggiù", "Malnate|Gavirate", 4378],
  ["Schaffhausen|Neuhausen Badischer Bahnhof", "Neuhausen|Schaffhausen", 1004],
  ["Jocketa|Jößnitz", "Plauen i. V. unt. Bf.|Barthmühle", 9160],
])(
  "führt %s auf einer Brücke über %s, ohne einen Pfeiler auf deren Gleis",
  async (oben, unten, beiM) => {
    await ladeTestdaten();
    const { x, z, h } = await stelleEchteStrecke(unten, beiM, 700);
    mitNetzstueckGeometrie(oben, () => {
      // Distance on the map from the chosen point of the lower line, leaving height out.
      const abstand = (s: number) => Math.hypot(holeGleisPunkt(s, 0).x - x, holeGleisPunkt(s, 0).z - z);
      // Picks the bridge that has a field whose middle lies nearer to the crossing than the field
      // is long; other bridges of the stretch drop out.
      const darueber = planeBruecken(0, linie.N).filter(({ felder }) =>
        felder.some((feld) => abstand((feld.von + feld.bis) / 2) < feld.bis - feld.von),
      );
      expect(darueber).toHaveLength(1);
      // The first field starts at the abutment, so the piers are the starts of the fields after
      // it.
      for (const { von } of darueber[0].felder.slice(1)) expect(abstand(von), `Pfeiler bei ${von}`).toBeGreaterThan(6);
      expect(holeGleisPunkt(darueber[0].felder[0].von, 0).h - h).toBeGreaterThan(10);
    });
  },
  60_000,
);

it.each([
  [{}, "steinbogen", true],
  [{ bauart: "fachwerk", lage: "unten" }, "fachwerk", false],
  [{ bauart: "stein_mit_blechtraeger" }, "steinbogen blechtraeger", true],
] as [Partial<Bauwerk>, string, boolean][])(
  "baut %j aus %s, über die Grenze hinweg nur einmal",
  (angabe, typen, bruestung) => {
    stelleTal(angabe);
    // The range counts line points, not metres. It begins at the section border in the middle of
    // the valley, yet the plan must cover the whole bridge.
    const [plan] = mitNetzstueckGeometrie("A|B", () => planeBruecken(250, 500))!;
    expect([[...new Set(plan.felder.map(({ typ }) => typ))].join(" "), plan.bruestung]).toEqual([typen, bruestung]);
    expect(plan.felder.at(-1)!.bis).toBeCloseTo(plan.bis - 8);
    // Built once in a single piece and once in two calls that meet at point 250; equal counts show
    // that nothing is missing or doubled at the border.
    const [ganz, geteilt] = [baue([0, 500]), baue([0, 250], [250, 500])];
    const stoffe = [deckMaterial, pfeilerMaterial, stahlMaterial];
    expect(stoffe.map(geteilt)).toEqual(stoffe.map(ganz));
    // One deck piece for every 2 m, and one more pier than fields because both ends have one: ten
    // fields need eleven.
    expect([ganz(deckMaterial), ganz(pfeilerMaterial)]).toEqual([(plan.bis - plan.von) / 2, plan.felder.length + 1]);
    expect(ganz(AUS_STEIN.stirn) > 0).toBe(typen.includes("steinbogen"));
  },
);

it.each([
  [8, "steinbogen"],
  [40, "steinbogen"],
  [70, "fachwerk"],
])("spannt über %i m Wasser %s und keinen steinernen Pfeiler mitten hinein", (b, typ) => {
  // The river runs along z and crosses the line at x = 1000, so distances along the line can be
  // compared with that number.
  const lauf = [-1500, -500, 500, 1500].map((z): [number, number] => [1000, z]);
  stelleTeststrecke({ boden: () => 394, fluesse: [{ p: lauf, b, art: b < 20 ? "canal" : "river", kanal: false }] });
  const [plan] = mitNetzstueckGeometrie("A|B", () => planeBruecken(0, linie.N))!;
  expect([...new Set(plan.felder.map((feld) => feld.typ))]).toEqual([typ]);
  // Applies to stone arches: no joint between fields may lie within 3 m of midstream. For the
  // truss the test is false from the start, so its supports are not judged here.
  const amSteinpfeiler = plan.felder.some(({ bis }) => typ === "steinbogen" && Math.abs(bis - 1000) < 3);
  expect(amSteinpfeiler).toBe(false);
});

it("rückt die Pfeiler eines Viadukts aus dem Bach, wo immer er fließt", () => {
  // The stream moves in 5 m steps under the same viaduct, so a spacing that happens to miss it in
  // one place is not enough.
  for (const bei of [495, 500, 505, 510]) {
    const lauf = [-1500, -500, 500, 1500].map((z): [number, number] => [bei, z]);
    stelleTeststrecke({
      boden: (x) => (Math.abs(x - 500) < 100 ? 380 : 400),
      bauwerke: [{ art: "bruecke", bei_m: 500, laenge_m: 200, ueber: "tal", bauart: "steinbogen" }],
      fluesse: [{ p: lauf, b: 4, art: "river", kanal: false }],
    });
    const [plan] = mitNetzstueckGeometrie("A|B", () => planeBruecken(0, linie.N))!;
    const abstaende = plan.felder.map(({ bis }) => Math.abs(bis - bei));
    // The stream reaches 2 m to either side of its middle, so 3.5 keeps every pier axis more than
    // 1.5 m from the bank.
    expect(Math.min(...abstaende), `Bach bei ${bei}`).toBeGreaterThan(3.5);
  }
});

it.each([
  [8, 0],
  [40, 8],
])("teilt %i m Wasser mit %i Spitzen vor den Pfeilern, am Ufer mit keiner", (b, spitzen) => {
  const lauf = [-1500, -500, 500, 1500].map((z): [number, number] => [1000, z]);
  stelleTeststrecke({ boden: () => 394, fluesse: [{ p: lauf, b, art: "river", kanal: false }] });
  const gruppe = new Group();
  mitBauziel(gruppe, () => mitNetzstueckGeometrie("A|B", () => [...baueBruecken(0, linie.N, new Uint8Array(0))]));
  const steine = gruppe.children.find((netz) => (netz as InstancedMesh).material === pfeilerMaterial) as InstancedMesh;
  const lage = new Matrix4();
  const schraeg = Array.from({ length: steine.count }, (_, k) => {
    steine.getMatrixAt(k, lage);
    // Element 2 is the z part of the block's own x axis. The test line runs along x, so blocks
    // square to it give 0 and those turned for a cutwater do not.
    return Math.abs(lage.elements[2]) > 0.1;
  });
  expect(schraeg.filter(Boolean)).toHaveLength(spitzen);
});

it("schließt ein Feld mit Mauerwerk, statt einen Bogen in den Boden zu wölben", () => {
  const baueUeber = (tiefe: number) => {
    stelleTeststrecke({
      boden: (x) => (Math.abs(x - 500) < 20 ? 400 - tiefe : 400),
      bauwerke: [{ art: "bruecke", bei_m: 500, laenge_m: 40, ueber: "tal", bauart: "steinbogen" }],
    });
    const [{ felder }] = mitNetzstueckGeometrie("A|B", () => planeBruecken(0, linie.N))!;
    const zahl = baue([0, linie.N]);
    // Piers and filled fields share one material; taking away the fields + 1 piers leaves the
    // blocks that fill fields.
    return { boegen: zahl(AUS_STEIN.stirn) > 0, mauern: zahl(pfeilerMaterial) - (felder.length + 1), felder };
  };
  const [hoch, flach] = [baueUeber(8), baueUeber(2.8)];
  // In the shallow dip no arch is built and every field gets exactly one filling block.
  expect([hoch.boegen, flach.boegen, flach.mauern]).toEqual([true, false, flach.felder.length]);
  expect(hoch.mauern).toBeLessThan(flach.mauern);
});

it("schließt auch ein niedriges Feld am Ufer und lässt nur den Bach hindurch", async () => {
  await ladeTestdaten();
  await stelleEchteStrecke("Börßum|Schladen (Harz)", 3797, 700);
  // The spies still call the real methods, so the bridge is built as usual while the arguments are
  // recorded.
  const woelbe = vi.spyOn(Gewoelbe.prototype, "woelbe");
  const setze = vi.spyOn(Quaderreihe.prototype, "setze");
  mitBauziel(new Group(), () =>
    mitNetzstueckGeometrie("Börßum|Schladen (Harz)", () => {
      // The plan gives metres but the builder takes point numbers, hence the division by SCHRITT
      // in the next step.
      const { von, bis, felder } = planeBruecken(0, linie.N).find((plan) => plan.von < 3797 && plan.bis > 3797)!;
      for (const _ of baueBruecken(von / SCHRITT, bis / SCHRITT, new Uint8Array(0)));
      const mitten = felder.map((feld) => holeGleisPunkt((feld.von + feld.bis) / 2, 0));
      // A field counts as walled up when a block longer than 5 m was set within 2 m of its middle;
      // the length keeps piers from being taken for walls.
      const gemauert = mitten.map(({ x, z }) =>
        setze.mock.calls.some(([p, lang]) => lang > 5 && Math.hypot(p.x - x, p.z - z) < 2),
      );
      // One arch in all, over the middle of three fields, with masonry on both sides.
      expect([woelbe.mock.calls.length, gemauert]).toEqual([1, [true, false, true]]);
    }),
  );
  vi.restoreAllMocks();
}, 60_000);

it("hängt das Fachwerk am flachen Ufer höher, statt es einzugraben", () => {
  stelleTeststrecke({ boden: () => 400 });
  mitNetzstueckGeometrie("A|B", () => {
    const enden = [500, 540].map((s) => holeGleisPunkt(s, 0));
    // The first two entries of each member are its end points.
    const punkte = fachwerk(500, 540, false, [3.5, 12]).flatMap((stab) => stab.slice(0, 2) as Vector3[]);
    // For each end, how far the lowest point of the truss within 4.7 m lies below the rail.
    const tiefe = enden.map(({ x, z, h }) =>
      Math.max(...punkte.filter((p) => Math.hypot(p.x - x, p.z - z) < 4.7).map((p) => h - p.y)),
    );
    // The end limited to 3.5 m must stay above that depth, while the end with 12 m to spare may
    // hang deeper than 5; one shared depth for both would fail.
    expect(tiefe[0]).toBeLessThan(3.5);
    expect(tiefe[1]).toBeGreaterThan(5);
  });
});

it("lässt im unteren Stockwerk der Elstertalbrücke keinen halben Bogen aus dem Hang ragen", async () => {
  await ladeTestdaten();
  await stelleEchteStrecke("Plauen i. V. unt. Bf.|Barthmühle", 9160, 700);
  const woelbe = vi.spyOn(Gewoelbe.prototype, "woelbe");
  mitBauziel(new Group(), () =>
    mitNetzstueckGeometrie("Jocketa|Jößnitz", () => {
      for (const _ of baueBruecken(0, linie.N, new Uint8Array(0)));
      // Arches that start more than 20 m below the formation belong to the lower storey.
      const untere = woelbe.mock.calls.filter(([, , unterPlanum]) => unterPlanum > 20);
      // Without this an empty list would let the loop below pass unchecked.
      expect(untere.length).toBeGreaterThan(2);
      for (const [von, bis, unterPlanum] of untere) {
        for (const s of [von, bis]) {
          const { x, z, h } = holeGleisPunkt(s, 0);
          // Both feet of an arch must lie above the natural ground without the embankment; a foot
          // below it would leave half an arch sticking out of the slope.
          expect(h - unterPlanum, `${s} m`).toBeGreaterThan(weltModell3d.hoeheOhneDamm(x, z));
        }
      }
    }),
  );
  woelbe.mockRestore();
}, 60_000);
