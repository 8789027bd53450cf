/*
 * Builds single tiles in a small artificial world and checks where things end up standing. Most
 * cases go through `baue`, which sets up region, world model, roads and images, computes the tile
 * and returns its pieces with a filter. The cases then measure distances to the straight track and
 * road, whose positions are fixed, or compare two tiles that differ in one condition. Many first
 * check a minimum count, so that a rule is not met merely because nothing was placed. The last
 * case builds its own world without terrain.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { waehleFeldfrucht } from "../../zeichnen/natur/feld/anbau.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { feldParzelle } from "../land/felder.ts";
import { erzeugeKlassenspeicher } from "../land/klassenspeicher.ts";
import { LANDKLASSE } from "../land/landklassen.ts";
import { bahnstrassenIn } from "../strassen/bahnstrassen.ts";
import { kaisIn } from "../strassen/stadtstrassen.ts";
import { strassenRichtungVon } from "../strassen/strassenrichtung.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import { erzeugeKachel } from "./erzeugeKachel.ts";
import { katalogAus, SOMMER, type Stueck, stueckeDer, testbilder } from "./kachel.testhilfe.ts";
import { JE_HAUS, JE_ZAUNFELD, type Kacheloptionen } from "./kacheldaten.ts";

/**
 * The region name must match `regionen` in `baue`. Several roles have a single type here, so
 * counting a name such as "dorfkirche" or "mietshaus" counts the whole role.
 */
const KATALOG = katalogAus([
  ["bauernhaus", "hof", 12, "Testland"],
  ["speicher", "nebenbau", 6, "Testland"],
  ["gemeindehaus", "dorfbau", 12, "Testland"],
  ["dorfschule", "dorfbau", 12, "Testland"],
  ["spritzenhaus", "dorfbau", 6, "Testland"],
  ["dorfkirche", "kirche", 24, "Testland"],
  ["mietshaus", "stadthaus", 17, "Testland"],
  ["weberei", "fabrik", 30, "Testland"],
]);

// The test world is shared state that `testgegend` draws on by station name, and the last case
// replaces it, so it is set anew before each case.
beforeEach(() =>
  setzeTestwelt({ A: { x: 0, z: 100, hoehe: 400 }, B: { x: 4000, z: 100, hoehe: 400 } }, [{ von: "A", nach: "B" }]),
);

/** Die Kachel von x = 2000 bis 2400 und z = 0 bis 400, ganz von einer Klasse; das Gleis liegt auf z = 100. */
function baue(
  klasse: number,
  opt: Partial<Kacheloptionen> = {},
  mehr: Partial<Gegend> = {},
  katalog = KATALOG,
  ernteAlleM?: number,
) {
  const gegend = testgegend(["A", "B"], () => 400, {
    regionen: ["Testland"],
    // Both class lookups get the same answer. A case with mixed land has to replace both through
    // `mehr`, which is spread last and therefore wins.
    klasse: () => klasse,
    klasseRoh: () => klasse,
    ...mehr,
  });
  const welt = baueWeltmodell(gegend, "test", true, katalog);
  // The road along z = 300 runs 100 m past the tile on either side, so neither of its ends falls
  // inside. The roads must be in the model before the tile is computed.
  welt.strassenHinzu([
    {
      b: 5.5,
      belag: 1,
      o: [0, 0],
      p: [
        [1900, 300],
        [2500, 300],
      ],
    },
    ...bahnstrassenIn(welt, [2000, 0, 4000, 2000]),
    ...kaisIn(welt, [2000, 0, 4000, 2000]),
  ]);
  // Sets `alleM` on crops alone; left undefined, the crops stand in rows.
  const bilder = testbilder(welt, katalog).map((bild) =>
    bild.art === "frucht" ? { ...bild, alleM: ernteAlleM } : bild,
  );
  // Tile 5, 0 at 400 m a side begins at x = 2000 and z = 0. `opt` comes after the summer defaults
  // and overrides them.
  const d = rechneDurch(erzeugeKachel(welt, 5, 0, bilder, { ...SOMMER, ...opt }));
  const stuecke = stueckeDer(d, bilder);
  // Matches either the kind or the start of the name, so "ding:gaslaterne" selects one sort and
  // the empty string selects every piece.
  const von = (art: string) => stuecke.filter((stueck) => stueck.art === art || stueck.name.startsWith(art));
  return { welt, d, von };
}

const zumGleis = ({ z }: Stueck) => Math.abs(z - 100);
const zurStrasse = ({ z }: Stueck) => Math.abs(z - 300);
/**
 * An empty list yields Infinity: a lower bound then holds by itself, while an upper bound fails.
 */
const kleinstes = (stuecke: Stueck[], mass: (stueck: Stueck) => number) => Math.min(...stuecke.map(mass));

describe("Wald", () => {
  it("hält Gleis und Straße frei", () => {
    const baeume = baue(LANDKLASSE.wald).von("baum");
    expect(baeume.length).toBeGreaterThan(2800);
    expect(kleinstes(baeume, zumGleis)).toBeGreaterThan(7);
    expect(baeume.filter((baum) => zurStrasse(baum) < 1 && baum.x % 10 < 2)).toEqual([]);
  });

  it("wird mit der Dichte lichter, ohne dass ein Baum rückt oder die Nadelkarte sich ändert", () => {
    const [voll, licht, kahl] = [1, 0.3, 0].map((dichte) => baue(LANDKLASSE.wald, { dichte }));
    // Compared as text, because a Set would tell equal objects from different tiles apart. A tree
    // that changed in any written field would be missing here.
    const plaetze = new Set(voll.von("baum").map((baum) => JSON.stringify(baum)));
    expect(licht.von("baum").every((baum) => plaetze.has(JSON.stringify(baum)))).toBe(true);
    // One decimal place means a tolerance of 0.05, so a share between 0.25 and 0.35 passes.
    expect(licht.von("baum").length / plaetze.size).toBeCloseTo(0.3, 1);
    expect([...kahl.von("baum"), ...kahl.von("gras")]).toEqual([]);
    expect(kahl.d.nadel).toEqual(voll.d.nadel);
    // Without this, a needle map of one constant value would pass the comparison above.
    expect(new Set(voll.d.nadel).size).toBeGreaterThan(10);
  });
});

describe("Hang", () => {
  /** Hinter z = 200 steigt das Land so steil. */
  const inOrtUndWald = (steigung: number) => {
    // Level up to z = 200, so the track at z = 100 stays on flat ground. With a slope of 0.8 the
    // land at z = 300 lies at 480 m.
    const hoehe = (_: number, z: number) => 400 + steigung * Math.max(0, z - 200);
    const hinten = [LANDKLASSE.ort, LANDKLASSE.wald].flatMap((klasse) => baue(klasse, {}, { hoehe }).von(""));
    // Leaves out the first 20 m behind the bend, where level and sloping ground meet.
    return hinten.filter(({ z }) => z > 220);
  };

  it("trägt nur Pflanzen und Tiere, wo kein Wagen hielte, und an der Bergwand allein den Wald", () => {
    const [sanft, steil, wand] = [0.2, 0.8, 1.3].map(inOrtUndWald);
    const eben = (stuecke: Stueck[]) => stuecke.filter(({ art }) => art === "leute" || art === "ding").length;
    // The gentle slope is the counter-check: it shows that people and things do appear here when
    // the ground allows it.
    expect([eben(sanft) > 10, eben(steil)]).toEqual([true, 0]);
    expect(steil.length).toBeGreaterThan(500);
    expect(wand.length).toBeGreaterThan(500);
    // Equality of sets asks for both: trees and bushes must occur, and no other kind may.
    expect(new Set(wand.map(({ art }) => art))).toEqual(new Set(["baum", "busch"]));
  });
});

describe("Ort", () => {
  // The first two numbers place the centre at x = 2200, z = 250, inside the tile; the last is the
  // population.
  const orte: Gegend["orte"] = [[2200, 250, 2, 3000]];

  it("hat Rathaus, Spritzenhaus und Schule je einmal, und nur, wo seine Mitte liegt", () => {
    const zaehle = ({ von }: ReturnType<typeof baue>) =>
      ["gemeindehaus", "spritzenhaus", "dorfschule"].map((typ) => von(typ).length);
    expect(zaehle(baue(LANDKLASSE.ort, {}, { orte }))).toEqual([1, 1, 1]);
    // The same village land, but no entry in `orte`, hence no centre and none of the three
    // buildings.
    expect(zaehle(baue(LANDKLASSE.ort))).toEqual([0, 0, 0]);
  });

  it("rückt die Kirche von der Straße, die durch die Ortsmitte führt", () => {
    const kirchen = baue(LANDKLASSE.ort).von("dorfkirche");
    // Comparing with a list of one value checks two things at once: there is exactly one church,
    // and it stands more than 19 m from the road's axis.
    expect(kirchen.map((kirche) => zurStrasse(kirche) > 19)).toEqual([true]);
  });

  it.each([
    ["eine eigene Kirche, wo es allein liegt", 2180, 1],
    ["keine zweite, wo es nur der Rand eines Dorfes ist", 2400, 0],
  ])("gibt einem Viertel %s", (_, mitte, zahl) => {
    // A square of village 400 m wide around `mitte`. At 2180 it covers x from 1980 to 2380, nearly
    // all of it in the tile; at 2400 it reaches from 2200 to 2600, so half lies in the
    // neighbouring tile.
    const klasse = (x: number, z: number) =>
      Math.abs(x - mitte) < 200 && Math.abs(z - 250) < 200 ? LANDKLASSE.ort : LANDKLASSE.wiese;
    expect(baue(LANDKLASSE.ort, {}, { klasse, klasseRoh: klasse }).von("dorfkirche").length).toBe(zahl);
  });

  it("reiht Häuser an die Straße, mit dem Gesicht zu ihr, und keines auf Gleis oder Fahrbahn", () => {
    const { d, von } = baue(LANDKLASSE.ort, {}, { orte });
    const haeuser = von("haus");
    expect(kleinstes(haeuser, zumGleis)).toBeGreaterThan(9);
    expect(kleinstes(haeuser, zurStrasse)).toBeGreaterThan(4);
    // One wall record of `JE_HAUS` numbers per house piece; the cases below step through the array
    // by that length.
    expect(d.haeuser.length).toBe(haeuser.length * JE_HAUS);
    // Takes the leading numbers of each record. The sign turns the test toward the road from
    // either side: at z = 290 `fz` must exceed 0.98, at z = 310 it must be below -0.98, which for
    // a unit vector allows about 11 degrees of deviation.
    const zugewandt = haeuser
      .map((_, k) => d.haeuser.subarray(k * JE_HAUS))
      .filter(([, z, , , fz]) => Math.abs(z - 300) < 25 && fz * Math.sign(300 - z) > 0.98);
    expect(zugewandt.length).toBeGreaterThan(15);
    expect(von("dorfkirche").length + von("ding:").length).toBeGreaterThan(10);
  });

  it("lässt Häuser und Straßendinge an ihrem Platz, was auch dahinter wächst", () => {
    // Changes the land only beyond z = 350, well behind the road, and returns name, place and
    // rotation. If placing a house depended on what grows behind it, the lists would differ.
    const stehtIm = (hinten: number) => {
      const klasse = (_: number, z: number) => (z > 350 ? hinten : LANDKLASSE.ort);
      const { von } = baue(LANDKLASSE.ort, {}, { klasse, klasseRoh: klasse });
      const dinge = von("ding").filter((ding) => zurStrasse(ding) < 5);
      return [...von("haus"), ...dinge].map(({ name, x, z, dreh }) => [name, x, z, dreh]);
    };
    const ort = stehtIm(LANDKLASSE.wiese);
    expect(ort.length).toBeGreaterThan(40);
    for (const hinten of [LANDKLASSE.acker, LANDKLASSE.saum]) expect(stehtIm(hinten)).toEqual(ort);
  });

  it("lässt an der Straße den Häusern der Nachbarkachel Platz", () => {
    const reihe = baue(LANDKLASSE.ort, {}, { orte })
      .von("haus")
      .filter((haus) => zurStrasse(haus) < 15);
    expect(reihe.length).toBeGreaterThan(10);
    // Distance to the left and right edge of the tile, where the row along the road continues in
    // the neighbour.
    expect(kleinstes(reihe, ({ x }) => Math.min(x - 2000, 2400 - x))).toBeGreaterThan(2);
  });

  it("lässt jeder Hauswand ihren Platz, auch vor der Nachbarkachel", () => {
    const { d, von } = baue(LANDKLASSE.ort, {}, { orte });
    const waende = Array.from({ length: d.haeuser.length / JE_HAUS }, (_, k) => {
      const [x, z, b, fx, fz] = d.haeuser.subarray(k * JE_HAUS);
      return { x, z, b, fx, fz, zumRand: Math.min(x - 2000, 2400 - x, z, 400 - z) };
    });
    expect(waende.length).toBeGreaterThan(40);
    // A wall 12 m wide must have its centre at least 4.2 m from the nearest edge.
    expect(waende.filter(({ b, zumRand }) => zumRand < 0.35 * b)).toEqual([]);
    const inDerWand = ({ x, z }: Pick<Stueck, "x" | "z">) =>
      waende.some((w) => {
        // Turns the offset into the wall's own frame: the product with the facing direction gives
        // the depth, the one across it the distance along the wall. For a width of 12 m, a point
        // counts as inside up to 6 m sideways and 0.5 m in front or behind.
        const [dx, dz] = [x - w.x, z - w.z];
        return Math.abs(dx * w.fx + dz * w.fz) < 0.5 && Math.abs(dx * w.fz - dz * w.fx) < w.b / 2;
      });
    expect([...von("baum"), ...von("busch"), ...von("leute"), ...von("ding")].filter(inDerWand)).toEqual([]);
    // A fence panel is stored by its two end points; the skipped entries lie between x and z. Its
    // midpoint is tested.
    const zaunmitten = Array.from({ length: d.zaeune.length / JE_ZAUNFELD }, (_, k) => {
      const [ax, , az, bx, , bz] = d.zaeune.subarray(k * JE_ZAUNFELD);
      return { x: (ax + bx) / 2, z: (az + bz) / 2 };
    });
    expect(zaunmitten.length).toBeGreaterThan(100);
    // Fences get a tolerance of one in a hundred, unlike the trees, bushes, people and things
    // above, where no hit is allowed.
    expect(zaunmitten.filter(inDerWand).length / zaunmitten.length).toBeLessThan(0.01);
  });

  it.each([3000, 300_000])(
    "lässt bei %i Einwohnern niemanden in Baum, Busch, Laterne oder Kachelkante stehen",
    (einwohner) => {
      const { von } = baue(LANDKLASSE.ort, {}, { orte: [[2200, 250, 0, einwohner]] });
      const figuren = ["leute", "tier", "ding:fuhrwerk", "ding:droschke"].flatMap(von);
      // "ding" also catches the carts and cabs, which count as figures here. They can be removed
      // with `includes` because `von` filters the same piece objects each time.
      const hindernisse = ["baum", "busch", "ding"].flatMap(von).filter((ding) => !figuren.includes(ding));
      expect(figuren.length).toBeGreaterThan(40);
      // For each figure the smallest of its distances to the four tile edges and to the nearest
      // obstacle; the worst figure decides.
      const engste = figuren.map((figur) =>
        Math.min(
          ...[figur.x - 2000, 2400 - figur.x, figur.z, 400 - figur.z],
          kleinstes(hindernisse, ({ x, z }) => Math.hypot(x - figur.x, z - figur.z)),
        ),
      );
      expect(Math.min(...engste)).toBeGreaterThan(0.6);
    },
  );

  it("stellt selten zweimal dasselbe Haus nebeneinander", () => {
    const hoefe = ["riegelhaus", "steinhaus", "staenderhaus", "giebelhaus", "walmhaus"];
    const katalog = katalogAus(hoefe.map((name) => [name, "hof", 12, "Testland"]));
    const haeuser = baue(LANDKLASSE.ort, {}, { orte }, katalog).von("haus");
    // A house is infinitely far from itself. This lets the search below start with the house
    // itself and be beaten by the first other one.
    const abstand = (a: Stueck, b: Stueck) => (a === b ? Infinity : Math.hypot(a.x - b.x, a.z - b.z));
    const zwillinge = haeuser.filter((haus) => {
      const nachbar = haeuser.reduce((a, b) => (abstand(haus, b) < abstand(haus, a) ? b : a), haus);
      return nachbar.name === haus.name;
    });
    expect(haeuser.length).toBeGreaterThan(40);
    // Nach dem reinen Los wäre es jedes fünfte.
    expect(zwillinge.length / haeuser.length).toBeLessThan(0.1);
  });

  it("braucht nur einen Bäcker, auch wo sonst nur zwei Höfe zur Wahl stehen", () => {
    const typen = ["riegelhaus", "steinhaus", "dorfbaeckerei"];
    const katalog = katalogAus(typen.map((name) => [name, "hof", 12, "Testland"]));
    const { von } = baue(LANDKLASSE.ort, {}, { orte }, katalog);
    expect(von("haus").length).toBeGreaterThan(40);
    // An even draw among three types would give more than 13 bakeries in over 40 houses.
    expect(von("dorfbaeckerei").length).toBeLessThanOrEqual(5);
    expect(von("dorfbaeckerei").length).toBeGreaterThan(0);
  });

  it("füllt den Streifen am Gleis mit Gärten, Zäunen und Leuten", () => {
    const { d, von } = baue(LANDKLASSE.ort, {}, { orte });
    for (const art of ["frucht", "gras", "busch", "leute"])
      expect(von(art).filter((s) => zumGleis(s) < 50).length, art).toBeGreaterThan(20);
    expect(kleinstes(von("frucht"), zumGleis)).toBeGreaterThan(9);
    // Counts stored numbers, not panels; each panel takes `JE_ZAUNFELD` of them.
    expect(d.zaeune.length).toBeGreaterThan(1000);
  });

  it("stellt am Hang jede Wand auf den Boden unter ihr, nicht auf einen Sockel von der Höhe des Hangs dahinter", () => {
    // Rises 0.3 m per metre from z = 130, so the ground at z = 230 lies at 430 m.
    const hoehe = (_: number, z: number) => 400 + 0.3 * Math.max(0, z - 130);
    const haeuser = baue(LANDKLASSE.ort, {}, { hoehe, orte })
      .von("haus")
      .filter(({ z }) => z > 160);
    expect(haeuser.length).toBeGreaterThan(20);
    // Keine Wand ist breiter als 24 m; so weit steigt der Boden unter ihr bis zum oberen Ende.
    const sockel = haeuser.map(({ x, y, z, dreh }) => y - hoehe(x, z) - 0.3 * 12 * Math.abs(Math.sin(dreh!)));
    // 12 m is half the widest wall. One that runs straight up the slope may stand 3.6 m above the
    // ground at its centre, one along the slope not at all; half a metre is left as tolerance.
    expect(Math.max(...sockel)).toBeLessThan(0.5);
  });

  it("baut nicht am Steilhang und dreht auf Wunsch alles längs zum Gleis", () => {
    // From z = 230 the ground climbs 2 m per metre. The check starts 15 m further back, clear of
    // the bend.
    const hoehe = (_: number, z: number) => 400 + 2 * Math.max(0, z - 230);
    expect(
      baue(LANDKLASSE.ort, {}, { hoehe })
        .von("haus")
        .filter(({ z }) => z > 245),
    ).toEqual([]);
    const amGleis = baue(LANDKLASSE.werk, { dreh: 0 })
      .von("weberei")
      .filter((s) => zumGleis(s) < 110);
    expect(amGleis.length).toBeGreaterThan(5);
    // The sine is near zero for no turn and for a half turn alike, so a building may face either
    // way as long as it lies along the track.
    for (const { dreh } of amGleis) expect(Math.sin(dreh!)).toBeCloseTo(0, 2);
  });

  it("stellt auf Werksland Werke an die Straße, und Fässer und Karren nur zu ihnen", () => {
    const { welt, von } = baue(LANDKLASSE.werk);
    const werke = von("weberei");
    expect(werke.filter((werk) => zurStrasse(werk) < 25).length).toBeGreaterThan(8);
    // Drops the barrels and carts near a road, which need no factory beside them; the rest must
    // have one within 35 m.
    const lose = ["ding:faesser", "ding:handkarren"].flatMap(von).filter(({ x, z }) => !welt.strasseNah(x, z, 5));
    expect(lose.length).toBeGreaterThan(0);
    for (const ding of lose) {
      expect(kleinstes(werke, ({ x, z }) => Math.hypot(x - ding.x, z - ding.z))).toBeLessThan(35);
    }
  });
});

describe("Innenstadt", () => {
  const orte: Gegend["orte"] = [[2200, 250, 0, 300_000]];
  // Flows along x = 2200 across the whole tile. With a width of 60 m its banks lie at x = 2170 and
  // 2230, which is why `zumWasser` subtracts 30 and turns negative in the water.
  const strom: Gegend["fluesse"] = [
    {
      p: [
        [2200, -1000],
        [2200, 1500],
      ],
      b: 60,
      art: "river",
      kanal: false,
    },
  ];
  const zumWasser = ({ x }: Stueck) => Math.abs(x - 2200) - 30;

  it("baut Mietshäuser, keines im anderen, und hat weder Höfe noch Hühner noch Beete", () => {
    const { von } = baue(LANDKLASSE.ort, { dichte: 0.3 }, { orte });
    const haeuser = von("mietshaus");
    expect(haeuser.length).toBeGreaterThan(180);
    // 99 keeps a house from being its own nearest neighbour at distance 0.
    const zumNachbarn = (a: Stueck) => kleinstes(haeuser, (b) => (a === b ? 99 : Math.hypot(a.x - b.x, a.z - b.z)));
    expect(kleinstes(haeuser, zumNachbarn)).toBeGreaterThan(12);
    expect(["bauernhaus", "tier:huhn", "frucht"].flatMap(von)).toEqual([]);
  });

  it("reicht bis an den Kai, und was auf ihm steht, steht über dem Wasser", () => {
    const { welt, von } = baue(LANDKLASSE.ort, {}, { orte, fluesse: strom });
    expect(kleinstes(von("haus"), zumWasser)).toBeGreaterThan(11);
    expect(von("haus").filter((haus) => zumWasser(haus) < 30).length).toBeGreaterThan(15);
    const laternen = von("ding:gaslaterne").filter((laterne) => zumWasser(laterne) < 3);
    expect(laternen.length).toBeGreaterThan(25);
    expect(kleinstes(laternen, ({ x, y, z }) => y - welt.flussBett(x, z)!.s)).toBeGreaterThan(1.5);
  });
});

it("lässt die Burg auf dem Berg das ganze Jahr am selben Platz", () => {
  // A round hill of 100 m with its top at x = 2050, z = 380. At 200 m from the top the exponent is
  // -1, which leaves about 37 m.
  const hoehe = (x: number, z: number) => 400 + 100 * Math.exp(-((x - 2050) ** 2 + (z - 380) ** 2) / 40_000);
  const katalog = new Map([...KATALOG, ...katalogAus([["felsenburg", "burg", 12, "Testland"]])]);
  const burgen = (jahreszeit: number) => baue(LANDKLASSE.wiese, { jahreszeit }, { hoehe }, katalog).von("felsenburg");
  const imWinter = burgen(3);
  // Two empty lists would also be equal, so the castle has to exist first.
  expect(imWinter.length).toBeGreaterThan(0);
  expect(burgen(1)).toEqual(imWinter);
});

describe("Flussufer", () => {
  it("trägt an jedem Ort dasselbe Haus, was auch ringsum wächst", () => {
    // A straight channel along z = 200 with a point every 10 m, from one edge of the tile to the
    // other.
    const p = Array.from({ length: 41 }, (_, k): Punkt => [2000 + 10 * k, 200]);
    const fluesse: Gegend["fluesse"] = [{ p, b: 6, art: "canal", kanal: false }];
    const uferhaeuser = [
      ...katalogAus(["waschhaus", "bootshaus", "badehaus"].map((typ) => [typ, "ufer", 8, "Testland"])),
    ];
    const amUfer = (hinten: number) => {
      const klasse = (_: number, z: number) => (z > 350 ? hinten : LANDKLASSE.wiese);
      const { von } = baue(
        LANDKLASSE.wiese,
        {},
        { fluesse, klasse, klasseRoh: klasse },
        new Map([...KATALOG, ...uferhaeuser]),
      );
      return uferhaeuser.flatMap(([typ]) => von(typ).map(({ x, z }) => [typ, x, z]));
    };
    const haeuser = amUfer(LANDKLASSE.wiese);
    expect(haeuser.length).toBeGreaterThan(2);
    // At least two different types must appear; otherwise the comparison below could not show that
    // the choice of type stays the same.
    expect(new Set(haeuser.map(([typ]) => typ)).size).toBeGreaterThan(1);
    for (const hinten of [LANDKLASSE.acker, LANDKLASSE.saum]) expect(amUfer(hinten)).toEqual(haeuser);
  });
});

describe("Seeufer", () => {
  const zumWasser = ({ x }: Pick<Stueck, "x">) => 2180 - x;
  /** Der See füllt den Osten der Kachel; seine Linie läuft mitten durch eine Spalte von Zellen. */
  const amSee = (klasse: number, spiegel = 399) => {
    // Positive on land, negative in the lake; the shore lies at x = 2180.
    const uferBei: Gegend["uferBei"] = (x) => ({ abstand: zumWasser({ x }), spiegel });
    const speicher = erzeugeKlassenspeicher(uferBei);
    // Yields the blocks (0, -1), (0, 0), (1, -1) and (1, 0). Blocks are 2000 m wide, so the tile
    // sits in a corner of (1, 0), and its surroundings reach into the other three.
    for (const [bi, bj] of [0, 1, 2, 3].map((k) => [k >> 1, (k & 1) - 1])) {
      // Decides by the centre of a 50 m cell. Column 3 of block 1 has its centre at 2175, 5 m from
      // the water, and counts as land, although the shore cuts through it at 2180. Column 4,
      // centred on 2225, is water. Between 2180 and 2200 only `uferBei` tells that it is wet.
      const nass = (k: number) => zumWasser({ x: 2000 * bi + 50 * ((k % 40) + 0.5) }) < 0;
      const raster = Uint8Array.from({ length: 1600 }, (_, k) => (nass(k) ? LANDKLASSE.wasser : klasse));
      speicher.setzeKlassenBlock(bi, bj, raster);
    }
    const katalog = new Map([...KATALOG, ...katalogAus([["schiffstation", "ufer", 12, "Testland"]])]);
    // Spread as `mehr`, the entries of the store take the place of the uniform class functions in
    // `baue`.
    return baue(klasse, {}, { ...speicher, uferBei }, katalog);
  };

  it.each([LANDKLASSE.ort, LANDKLASSE.wald, LANDKLASSE.acker])(
    "lässt von Land %i nichts im Wasser stehen als Schilf",
    (klasse) => {
      const alles = amSee(klasse)
        .von("")
        .filter(({ name }) => !name.includes("schilf"));
      expect(alles.length).toBeGreaterThan(1000);
      expect(kleinstes(alles, zumWasser)).toBeGreaterThanOrEqual(0);
    },
  );

  it("trägt im Seichten einen dichten Gürtel aus Schilf, der hier und da offen bleibt", () => {
    const schilf = amSee(LANDKLASSE.wiese)
      .von("wiese:gras:schilf")
      .filter((halm) => zumWasser(halm) < 0);
    expect(kleinstes(schilf, zumWasser)).toBeGreaterThan(-8);
    // Cuts the shore into 20 strips of 20 m and counts the stalks in each.
    const jeZelle = Array.from({ length: 20 }, (_, k) => schilf.filter(({ z }) => Math.floor(z / 20) === k).length);
    const bewachsen = jeZelle.filter((zahl) => zahl > 30).length;
    // Strips with more than 30 stalks count as overgrown. Six to 18 of 20 may be, so the belt has
    // to exist and has to have gaps.
    expect(bewachsen).toBeGreaterThan(5);
    expect(bewachsen).toBeLessThan(19);
  });

  // The ground lies at 400 m throughout. The first two cases lower the water to 0 and 390 m; the
  // third keeps the usual 399 m and changes the land class instead.
  it.each([
    ["am Meer", LANDKLASSE.wiese, 0],
    ["an einem steilen Ufer", LANDKLASSE.wiese, 390],
    ["im Ort", LANDKLASSE.ort, 399],
  ])("hat %s kein Schilf im Wasser", (_, klasse, spiegel) => {
    const schilf = amSee(klasse, spiegel).von("wiese:gras:schilf");
    expect(schilf.filter((halm) => zumWasser(halm) < 0)).toEqual([]);
  });

  it("stellt an den Ort, was ans Wasser gehört", () => {
    const laenden = amSee(LANDKLASSE.ort).von("schiffstation");
    expect(laenden.length).toBeGreaterThan(0);
    for (const laende of laenden) expect(zumWasser(laende)).toBeLessThan(12);
  });
});

describe("Flur", () => {
  it("stellt einen Hof mit seinen Nebenbauten in Sichtweite der Bahn", () => {
    const { von } = baue(LANDKLASSE.acker);
    const mitSpeicher = (hof: Stueck) => von("speicher").some(({ x, z }) => Math.hypot(x - hof.x, z - hof.z) < 30);
    // Without a farm that has a store within 30 m the minimum is Infinity and the check fails.
    expect(kleinstes(von("bauernhaus").filter(mitSpeicher), zumGleis)).toBeLessThan(150);
  });

  it("pflanzt Obst auf die Wiesen am Dorf, aber nicht fern davon", () => {
    // The village ends exactly at the tile's west edge, so the tile is pure meadow and the fruit
    // trees can only come from what lies next to it.
    const klasse = (x: number) => (x < 2000 ? LANDKLASSE.ort : LANDKLASSE.wiese);
    const apfelbaeume = (mehr: Partial<Gegend>) => baue(LANDKLASSE.wiese, {}, mehr).von("baum:apfel").length;
    expect(apfelbaeume({ klasse, klasseRoh: klasse })).toBeGreaterThan(150);
    expect(apfelbaeume({})).toBeLessThan(30);
  });

  it("sät jede Frucht in ihr Feld, nie zweimal an einen Platz und nicht an Rain oder Gleis", () => {
    const { welt, von } = baue(LANDKLASSE.acker);
    const pflanzen = von("frucht");
    expect(pflanzen.length).toBeGreaterThan(8000);
    expect(new Set(pflanzen.map(({ x, z }) => x + "|" + z)).size).toBe(pflanzen.length);
    expect(kleinstes(pflanzen, zumGleis)).toBeGreaterThan(7.8);
    const falsche = pflanzen.filter(({ name, x, z }) => {
      // Looks up the parcel under each plant again, with the same road direction, and demands the
      // crop chosen for it and at least 1.29 m to the parcel's edge.
      const { art, rand } = feldParzelle(x, z, strassenRichtungVon(welt));
      return rand < 1.29 || !name.startsWith(`frucht:${waehleFeldfrucht("schweiz", art)}:`);
    });
    expect(falsche).toEqual([]);
  });

  it("bestellt auch den sanften Hang an der Bahn, aber keinen steilen", () => {
    // The slope begins 5 m behind the track; at 0.18 the ground at z = 155 is 9 m higher. Counts
    // are compared with the level field, so the limits do not depend on the sowing density.
    const amHang = (gefaelle: number) =>
      baue(LANDKLASSE.acker, {}, { hoehe: (_, z) => 400 + gefaelle * Math.max(0, z - 105) })
        .von("frucht")
        .filter(({ z }) => z > 125 && z < 155).length;
    expect(amHang(0.18)).toBeGreaterThan(0.9 * amHang(0));
    expect(amHang(0.6)).toBeLessThan(0.4 * amHang(0));
  });

  it("stellt Hocken und Haufen einzeln, nach allen Seiten mit Abstand", () => {
    const { welt, von } = baue(LANDKLASSE.acker, {}, {}, KATALOG, 8);
    const hocken = von("frucht");
    expect(hocken.length).toBeGreaterThan(300);
    const parzelle = ({ x, z }: Stueck) => feldParzelle(x, z, strassenRichtungVon(welt));
    const zuNah = hocken.filter((hocke, k) => {
      const { mx, mz, rand } = parzelle(hocke);
      // Starting at k + 1 checks each pair once. The spacing asked for is 8 m; 7.9 leaves room for
      // rounding.
      const nah = hocken.slice(k + 1).filter(({ x, z }) => Math.hypot(x - hocke.x, z - hocke.z) < 7.9);
      // Stacks in different parcels may stand closer together, so a near neighbour counts only if
      // the parcel centre is the same.
      return rand < 1.29 || nah.some((andere) => parzelle(andere).mx === mx && parzelle(andere).mz === mz);
    });
    expect(zuNah).toEqual([]);
  });

  it("richtet die Felder nach der Straße", () => {
    const { welt } = baue(LANDKLASSE.acker);
    // The road runs along x, so a field beside it should have an angle near zero or a half turn.
    expect(Math.sin(feldParzelle(2200, 330, strassenRichtungVon(welt)).winkel)).toBeCloseTo(0, 1);
  });

  it("stellt kein Tier in ein anderes", () => {
    const tiere = baue(LANDKLASSE.wiese).von("tier");
    const zumNaechsten = (tier: Stueck) =>
      kleinstes(
        tiere.filter((anderes) => anderes !== tier),
        ({ x, z }) => Math.hypot(x - tier.x, z - tier.z),
      );
    expect(tiere.length).toBeGreaterThan(10);
    expect(kleinstes(tiere, zumNaechsten)).toBeGreaterThan(1.5);
  });

  it("treibt das Vieh im Winter in den Stall und sonst von dort, wo Schnee liegt", () => {
    // Rises with x from 400 m at the west edge to 480 m at the east edge.
    const hoehe = (x: number) => 400 + 0.2 * (x - 2000);
    const vieh = (opt: Partial<Kacheloptionen>) =>
      baue(LANDKLASSE.wiese, opt, { hoehe })
        .von("tier")
        .filter(({ name }) => !/huhn|hund|reh/.test(name));
    const imSommer = vieh({});
    expect(imSommer.length).toBeGreaterThan(10);
    expect(vieh({ jahreszeit: 3 })).toEqual([]);
    expect(vieh({ schneegrenzeM: 420 })).toEqual([]);
    const grenzeM = 490;
    const unten = vieh({ schneegrenzeM: grenzeM });
    expect(unten.length).toBeGreaterThan(0);
    expect(unten.length).toBeLessThan(imSommer.length);
    // Cattle stay 40 m below the snow line. A line at 490 m lies above the whole tile, yet clears
    // everything from 450 m up, which is x = 2250 and beyond. A line at 420 m gives 380 m, lower
    // than any ground here, so no animal is left.
    expect(Math.max(...unten.map(({ y }) => y))).toBeLessThan(grenzeM - 40);
  });
});

it("baut auch ohne Gelände Dörfer", () => {
  const ort = (x: number) => ({ x, z: 0, hoehe: 400 });
  const kette = ["Basel SBB", "Abzweig Basel SBB Ost", "Muttenz", "Liestal"];
  // Replaces the world from `beforeEach` with four stations 1 km apart. `slice(1)` shifts the list
  // by one, so `kette[k]` is the station before `nach`.
  setzeTestwelt(
    Object.fromEntries(kette.map((name, k) => [name, ort(1000 * k)])),
    kette.slice(1).map((nach, k) => ({ von: kette[k], nach })),
  );
  const katalog = katalogAus([["hof", "hof", 12, "Uri"]]);
  const welt = baueWeltmodell(null, "ersatz", false, katalog);
  // Takes the first of six cells that has a village; if none had one, the next use of `dorf` would
  // throw.
  const dorf = [1, 2, 3, 4, 5, 6].map((ci) => welt.dorfIn(ci, 3)).find(Boolean)!;
  const bilder = testbilder(welt, katalog);
  // Dividing by the tile size of 400 m and rounding down picks the tile that holds the village
  // centre.
  const d = rechneDurch(erzeugeKachel(welt, Math.floor(dorf.x / 400), Math.floor(dorf.z / 400), bilder, SOMMER));
  expect(stueckeDer(d, bilder).filter(({ art }) => art === "haus").length).toBeGreaterThan(5);
  // Without terrain the houses appear as image pieces alone; no wall records are written.
  expect(d.haeuser).toHaveLength(0);
});
