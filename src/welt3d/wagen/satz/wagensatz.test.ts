/*
 * Checks a set of wagons by what it would draw, without rendering a picture. A set is loaded with
 * a fixed stock per kind, stelle writes the frame into data textures, and instanzen decodes these
 * back into world boxes, opacities and colours. Most expectations then compare boxes or count
 * instances between two states of a wagon. The tests of the first group share one set, which works
 * because each call of stelle starts its frame afresh; the blending progress lives in the wagon
 * state instead. The last three tests load sets of their own, with altered models or options.
 */
import {
  Box3,
  type DataTexture,
  Matrix4,
  type Mesh,
  type MeshStandardMaterial,
  Quaternion,
  type ShaderMaterial,
  Texture,
  Vector3,
} from "three";
import { beforeAll, describe, expect, it, vi } from "vitest";
import { JE_SATZ } from "../bild/eckenvorrat.ts";
import { ECKEN_JE_BUENDEL } from "../bild/sammelnetz.ts";
import { JE_LAGE } from "../bild/satzbild.ts";
import { ladeProbesatz, liesModell, PROBEBILD, probekamera } from "../modelle.testhilfe.ts";
import type { Wagensatz3d } from "./wagensatz.ts";
import { neuerWagenstand, type Wagenstand } from "./wagenstand.ts";

vi.spyOn(console, "info").mockImplementation(() => {});

const stand = (gut: string, mehr: Partial<Wagenstand> = {}) => ({ ...neuerWagenstand(1, gut), ...mehr });
/**
 * Only these meshes carry the bodies that are counted; the hoses, named schlauch, stay out.
 */
const KOERPER = /^(toon|glas)/;

/** Liest die Datenbilder wie der Shader: je Instanz ihr Kasten in der Welt, ihre Deckung und ihre Farben. */
function instanzen(satz: Wagensatz3d) {
  // Keyed by the instance number, so the bundles of one instance, even from different meshes, end
  // up in one box.
  const alle = new Map<number, { kasten: Box3; deck: number; farben: Set<number> }>();
  for (const netz of satz.gruppe.children as Mesh[]) {
    if (!netz.visible || !KOERPER.test(netz.name)) continue;
    const daten = (name: string) => (netz.material as ShaderMaterial).uniforms[name].value.image.data as Uint32Array;
    // The same bytes seen as floats: positions and matrices are stored as floats in textures of
    // whole numbers.
    const [orte, lagen] = ["vorrat", "lagen"].map((name) => new Float32Array(daten(name).buffer));
    for (let k = 0; k < netz.geometry.drawRange.count / ECKEN_JE_BUENDEL; k++) {
      // Each bundle takes four numbers, of which the first three are used: its first corner, its
      // number of corners and its instance.
      const [erster, ecken, nr] = daten("buendel").subarray(4 * k);
      // The texture holds the upper three rows of the matrix one after the other, but fromArray
      // fills columns, hence the added last row and the transpose. The opacity follows as the 13th
      // value.
      const lage = new Matrix4()
        .fromArray([...lagen.subarray(JE_LAGE * nr, JE_LAGE * nr + 12), 0, 0, 0, 1])
        .transpose();
      const eine = alle.get(nr) ?? { kasten: new Box3(), deck: lagen[JE_LAGE * nr + 12], farben: new Set() };
      alle.set(nr, eine);
      for (let ecke = JE_SATZ * erster; ecke < JE_SATZ * (erster + ecken); ecke += JE_SATZ) {
        // Instances are relative to the anchor, which is the position of the mesh; adding it leads
        // back to the world.
        eine.kasten.expandByPoint(new Vector3().fromArray(orte, ecke).applyMatrix4(lage).add(netz.position));
        // The fourth value of a corner is its packed colour and must be read as a whole number,
        // not through the float view.
        eine.farben.add(daten("vorrat")[ecke + 3]);
      }
    }
  }
  return [...alle.values()];
}

/**
 * Draws one frame and returns a box per instance. At the default of 60 pixels per metre a wagon
 * seen for the first time is drawn with its near model alone.
 */
function zeichne(satz: Wagensatz3d, staende: Wagenstand[], pxJeMeter = 60, x = 0): Box3[] {
  satz.stelle(staende, 0, probekamera(pxJeMeter, x), PROBEBILD);
  return instanzen(satz).map(({ kasten }) => kasten);
}

const umfang = (kaesten: Box3[]) => kaesten.reduce((alle, einer) => alle.union(einer), new Box3());

describe("ein Satz Wagen", () => {
  const [DZUG, DREIACHSER] = ["Personenwagen:dzug", "Personenwagen:dreiachser"];
  let satz: Wagensatz3d;
  beforeAll(async () => {
    // The numbers are the stock per kind. Some tests depend on them: the second express coach must
    // not fit, and a stock of 0 for Holz must leave that kind unknown.
    satz = await ladeProbesatz({
      Kohle: 2,
      "Kohle^BH": 1,
      Kirsch: 1,
      Mehl: 1,
      Obst: 1,
      [DZUG]: 1,
      [DREIACHSER]: 1,
      Kranwagen: 1,
      Holz: 0,
    });
  }, 30_000);

  it("liest die Maße aus den Modellen", () => {
    expect(satz.masse(DZUG).stuetzen).toEqual([expect.closeTo(6.2), expect.closeTo(-6.2)]);
    expect(satz.masse(DREIACHSER)).toMatchObject({ stuetzen: [3.6, -3.6], mittelachseX: expect.closeTo(0) });
    expect(satz.masse("Kohle")).toMatchObject({
      stuetzen: [1.65, -1.65],
      mittelachseX: null,
      schlauch: null,
      ladungX: 0,
    });
    expect(satz.masse("Kohle^BH").ladungX).toBeCloseTo(0.55);
    expect(satz.kennt("Holz")).toBe(false);
  });

  it("wechselt erst deutlich näher oder ferner das Modell und überblendet dabei nur wenige Bilder lang", () => {
    const wagen = stand("Kohle");
    // The same wagon object goes through all calls, since its naehe carries the progress from
    // frame to frame. The opacities of the near and the far model must add up to 1 at each stop.
    const nachBildern = (px: number, bilder: number) => {
      for (let bild = 0; bild < bilder; bild++) zeichne(satz, [wagen], px);
      const { nah, fern } = satz.zahlen();
      const anteile = new Set(instanzen(satz).map(({ deck }) => deck));
      expect([...anteile].reduce((a, b) => a + b)).toBeCloseTo(1);
      return nah && fern ? "beide" : nah ? "nah" : "fern";
    };
    // At 21 the new wagon starts near, as only the lower limit of 18 counts for it. At 17 it loses
    // 1/15 per frame: after 5 frames 0.67 of the near model is left, after 15 more none.
    expect([nachBildern(21, 1), nachBildern(17, 5), nachBildern(17, 15)]).toEqual(["nah", "beide", "fern"]);
    // Now 21 is not enough to return, because a far wagon needs 25. At 26 it reaches 0.33 after 5
    // frames and 1 after the next 15.
    expect([nachBildern(21, 15), nachBildern(26, 5), nachBildern(26, 15)]).toEqual(["fern", "beide", "nah"]);
  });

  it("kostet mit allen Formen und Ladungen, nah wie fern, nicht mehr Aufrufe als ein Reisezugwagen", () => {
    zeichne(satz, [stand(DZUG)]);
    expect(satz.zahlen().aufrufe).toBe(5);
    const alle = ["Kohle", "Kohle^BH", "Kirsch", "Mehl", "Obst", DZUG, DREIACHSER, "Kranwagen"].map((gut) =>
      stand(gut),
    );
    // Halfway through the blend, each wagon writes both models in the same frame, which is the
    // most costly case.
    for (const wagen of alle) wagen.naehe = 0.5;
    zeichne(satz, alle, 21);
    expect(satz.zahlen()).toMatchObject({ nah: 8, fern: 8, aufrufe: 5 });
  });

  it("gibt jedem Modell die Farben seiner eigenen Tafel", () => {
    zeichne(satz, [stand("Kohle")]);
    // Relies on stelle writing the parts of the wagon before its load, so the first instance is
    // wagon and the last one is cargo.
    const [wagen, ladung] = [instanzen(satz)[0], instanzen(satz).at(-1)!];
    // The lowest byte of the packed colour is red.
    const hellstesRot = ({ farben }: typeof wagen) => Math.max(...[...farben].map((farbe) => farbe & 255));
    expect(hellstesRot(wagen)).toBeGreaterThan(200);
    expect(hellstesRot(ladung)).toBeLessThan(100);
    expect(hellstesRot(ladung)).toBeGreaterThan(20);
  });

  it("zeichnet nichts außerhalb des Bilds und nichts über den Vorrat", () => {
    expect(zeichne(satz, [stand("Kohle")], 60, 500)).toEqual([]);
    expect(satz.zahlen()).toEqual({ nah: 0, fern: 0, ausserhalb: 1, aufrufe: 0 });
    // The stock holds one express coach, so a second one must add no instance.
    expect(zeichne(satz, [stand(DZUG), stand(DZUG)])).toHaveLength(zeichne(satz, [stand(DZUG)]).length);
  });

  it("steht auch 400 km vom Nullpunkt auf den Millimeter", () => {
    // A 32-bit float can only step by about 3 cm at this distance. The test passes only if the
    // instances count from an anchor near the wagon and the large part is added afterwards in
    // double precision.
    const x = 400_000.123;
    const dort = stand("Kohle", { matrix: new Matrix4().makeTranslation(x, 0, 0) });
    expect(umfang(zeichne(satz, [dort], 60, x)).max.x - x).toBeCloseTo(3.5, 3);
  });

  it.each([
    [-1, 3.5],
    [0.04, 3.46],
    [1, 3.4],
  ])("ein Druck von %f m lässt den Puffer bis %f m stehen", (vorn, bis) => {
    // Picks the buffer at the front end on one side. A negative push must not pull it out beyond
    // 3.5 m, and a push of 1 m stops after 10 cm.
    const teller = zeichne(satz, [stand("Kohle", { puffer: { vorn, hinten: 0 } })]).filter(
      ({ min }) => min.x > 3.1 && min.z > 0.6,
    );
    expect(umfang(teller).max.x).toBeCloseTo(bis, 3);
  });

  it("hängt die Kupplung in den Haken des Nachbarn, oder lässt sie ihm", () => {
    const haken = new Vector3(-3.72, 1.06, 0);
    const gekuppelt = zeichne(satz, [stand("Kohle", { kupplung: { vorn: null, hinten: haken } })]);
    expect(umfang(gekuppelt).min.x).toBeCloseTo(haken.x - 0.03, 1);
    // With its front coupling left to the neighbour, the wagon draws two instances fewer.
    expect(zeichne(satz, [stand("Kohle", { kupplungAus: { vorn: true, hinten: false } })])).toHaveLength(
      gekuppelt.length - 2,
    );
  });

  it("legt die Klötze beim Bremsen an die Räder", () => {
    // The window from 0.8 to 1.4 m along the wagon singles out one block; the distance its front
    // edge moves between released and fully applied is measured.
    const klotz = (bremse: number) =>
      zeichne(satz, [stand("Kohle", { bremse })]).find(({ min, max }) => min.x > 0.8 && max.x < 1.4)!.max.x;
    // Die Mitte des Klotzes macht 4 cm, seine Spitze etwas mehr.
    expect(klotz(1) - klotz(0)).toBeCloseTo(0.055, 2);
  });

  it("belädt je Posten, setzt Reisende nur auf Sitze und zeigt Werkzeug nur, wenn es gebraucht wird", () => {
    const mehr = (gut: string, a: Partial<Wagenstand>, b: Partial<Wagenstand>) =>
      zeichne(satz, [stand(gut, a)]).length - zeichne(satz, [stand(gut, b)]).length;
    const posten = [
      { gut: "Mehl", menge: 7 },
      { gut: "Obst", menge: 5 },
      { gut: "Mondgestein", menge: 3 },
    ];
    // 7 of Mehl and 5 of Obst make 12; the unknown Mondgestein adds nothing.
    expect(mehr("Mehl", { posten }, { posten: [] })).toBe(12);
    // A new state has null as posten, which shows the full load of its kind, while an empty list
    // shows none.
    expect(mehr("Kirsch", {}, { posten: [] })).toBe(24);
    expect(
      mehr(
        DZUG,
        {
          gaeste: [
            { platz: 3, figur: 1 },
            { platz: 999, figur: 1 },
          ],
        },
        {},
      ),
    ).toBe(1);
    // The same worker with and without a tool: 10 instances for the figure, one more for what he
    // holds.
    const mann = (werkzeug: boolean) => ({ leute: [{ figur: 2, matrix: new Matrix4(), glieder: {}, werkzeug }] });
    expect([mehr("Kranwagen", mann(false), {}), mehr("Kranwagen", mann(true), {})]).toEqual([10, 11]);
  });

  it.each([60, 10])("schwenkt den Kran bei %i Bildpunkten je Meter", (px) => {
    // A quarter turn about the upright axis carries the boom from +x to -z. Testing at 60 and 10
    // pixels per metre covers the near and the far model.
    const gelenke = { kran_dreh: { q: new Quaternion().setFromAxisAngle(new Vector3(0, 1, 0), Math.PI / 2) } };
    expect(umfang(zeichne(satz, [stand("Kranwagen", { gelenke })], px)).min.z).toBeLessThan(-13);
    expect(umfang(zeichne(satz, [stand("Kranwagen")], px)).min.z).toBeGreaterThan(-2);
  });
});

it("hinter dichtem Glas bleibt der gedeckte Wagen zu, und das Entsorgen gibt alles Eigene frei", async () => {
  const satz = await ladeProbesatz({ "Mehl^BH": 1 }, { glasDicht: true });
  expect(zeichne(satz, [stand("Mehl^BH")])).toEqual(zeichne(satz, [stand("Mehl^BH", { posten: [] })]));
  // Each resource takes itself out of the set when it fires its dispose event, so an empty set
  // means that none was forgotten. The set also merges resources used by several meshes.
  const belegt = new Set<DataTexture>(
    (satz.gruppe.children as Mesh<never, ShaderMaterial>[]).flatMap(({ geometry, material }) => [
      geometry,
      material,
      ...["vorrat", "lagen", "buendel"].map((name) => material.uniforms[name].value),
    ]),
  );
  for (const ding of belegt) ding.addEventListener("dispose", () => belegt.delete(ding));
  satz.entsorge();
  expect(belegt.size).toBe(0);
});

it("nur ein Modell mit Nietatlas bekommt eigene Stoffe", async () => {
  const atlas = new Texture();
  const hole = async (name: string) => {
    const modell = await liesModell(name);
    const netz = modell.scene.getObjectByProperty("isMesh", true) as Mesh<never, MeshStandardMaterial>;
    // Gives an atlas to this one model only; the other models loaded for Kohle keep their
    // material, so two kinds of body mesh must result.
    if (name.endsWith("hochbordwagen")) netz.material.normalMap = atlas;
    return modell;
  };
  const satz = await ladeProbesatz({ Kohle: 1 }, { hole });
  zeichne(satz, [stand("Kohle")]);
  const koerper = satz.gruppe.getObjectsByProperty("name", "toon") as Mesh<never, ShaderMaterial>[];
  expect(koerper.map(({ visible, material }) => [visible, material.uniforms.nietAtlas.value])).toEqual([
    [true, null],
    [true, atlas],
  ]);
});

it("ein Modell ohne einen nötigen Knoten wird mit Namen abgewiesen", async () => {
  const hole = async (name: string) => {
    const modell = await liesModell(name);
    modell.scene.getObjectByName("haken_hinten")?.removeFromParent();
    return modell;
  };
  await expect(ladeProbesatz({ Depotwagen: 1 }, { hole })).rejects.toThrow(
    "Wagen 3D: fehlt haken_hinten in depotwagen",
  );
});
