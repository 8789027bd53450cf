/*
 * Builds a small engine with its tender from named nodes and boxes, runs it through the real
 * assembly and checks the results: measures, blended motion, brake, buffer, coupling and
 * pantograph poses, the plough switch, disposal, coal level and paints. baue returns the model
 * together with lookups into its node tree, so a test calls the model and then reads where a node
 * has gone. Those node places are in the frame of the file, since the tree stays outside the
 * placed groups, while the points the model hands out are world positions. Each call of baue makes
 * a new tree, so no test sees nodes moved by another.
 */
import {
  AnimationClip,
  BoxGeometry,
  type BufferGeometry,
  Group,
  type Material,
  Mesh,
  MeshBasicMaterial,
  type Object3D,
  Vector3,
  VectorKeyframeTrack,
} from "three";
import { expect, it } from "vitest";
import { FARBMODELLE } from "../../../zug/lok/farbtabelle.ts";
import { szenenlicht } from "../../licht/szenenlicht.ts";
import { bauePflugAn } from "./bau/lokdatei.ts";
import { FARBMODELLE3D } from "./farbmodelle3d.ts";
import { baueLok3d } from "./lok3d.ts";
import { anteilLeer } from "./mechanik/kohlenhaufen.ts";

function knoten(name: string, x: number, y: number, userData: object, ...kinder: Object3D[]): Object3D {
  const gruppe = Object.assign(new Group(), { name, userData });
  gruppe.position.set(x, y, 0);
  for (const kind of kinder) gruppe.add(kind);
  return gruppe;
}

const klotz = (laenge = 0.1) => new Mesh(new BoxGeometry(laenge, 0.1, 0.1), new MeshBasicMaterial({ name: "m_blech" }));
/**
 * A new group for each call, because bauePflugAn takes the plough node out of it.
 */
const pflugdatei = () =>
  new Group().add(knoten("schneepflug", 0, 0, { art: "anbau", kennung: "schneepflug" }, klotz(3)));

/** Eine Lok von x = -2 bis 6 und ihr Tender; der Schieber steht in jeder der drei Stellungen anderswo. */
function baue() {
  const knick = knoten("knick", 0, -0.3, { art: "kupplungsknick" }, knoten("oese", 0, -0.3, {}), klotz());
  // 48 frames per setting match 2 s of the track below, and 24 frames per turn match 1 s of it.
  const szene = Object.assign(new Group(), {
    userData: { stellungen: [1, 0, -1], stellung_bilder: 48, umdrehung_bilder: 24 },
  }).add(
    knoten("kessel", 2, 1, {}, klotz(8)),
    knoten("kulisse", 40, 1, {}, klotz()),
    knoten("rad0", 3, 0.5, { art: "rad" }),
    knoten("rad1", 0, 0.5, { art: "rad" }),
    knoten("gestell", 5, 0.5, { art: "drehgestell" }),
    knoten("rauchmuendung", 5, 4, { art: "rauch" }),
    knoten("schieber", 0, 0, {}, klotz()),
    knoten("bremse", 1, 1, { art: "bremse", anlegen_grad: 10 }, klotz()),
    knoten("puffer", 5.5, 1, { art: "puffer" }, klotz()),
    knoten("kupplung", 5.5, 1, { art: "kupplung", laenge_m: 0.6 }, knick),
    knoten("buegel", 0, 3, { art: "hebel", kennung: "buegel0", spitze: [-2, 0, 0] }, knoten("schuh", -2, 0, {})),
    knoten("tender_kasten", -5, 1, {}, klotz(4)),
  );
  // Setting 1 runs y from 0 to 1, setting 0 from 10 to 11 and setting -1 from 20 to 21, so a
  // height tells both the setting and the part of the turn.
  const spur = new VectorKeyframeTrack(
    "schieber.position",
    [0, 1, 2, 3, 4, 5],
    [0, 1, 10, 11, 20, 21].flatMap((y) => [0, y, 0]),
  );
  const datei = { name: "probe", ort: "probe.glb", szene, tafel: null, atlas: null, angaben: {} };
  // The mask at x = 40 and the 3 m plough would both spoil the measured length if they were
  // counted.
  const lok = baueLok3d(
    {
      ...datei,
      clips: [new AnimationClip("lauf", 5, [spur])],
      stoffliste: { stoffe: {}, objekte: { kulisse: ["masken"] } },
      pflug: bauePflugAn(szene, pflugdatei()),
    },
    szenenlicht,
  );
  const finde = (name: string) => szene.getObjectByName(name)!;
  const ort = (name: string) => finde(name).getWorldPosition(new Vector3());
  return { lok, teil: lok.teile[0], finde, ort };
}

it("teilt Lok und Tender, ohne Masken und Pflug mitzumessen", () => {
  const { lok, teil } = baue();
  // The boiler reaches from -2 to 6, so its middle is 2. The bogie pivot at 5 and the rear
  // wheelset at 0 become 3 and -2. The tender has no wheels and gets the assumed 2 and -2.
  expect(lok.teile.map(({ art, laengeM, achsen }) => [art, laengeM, achsen])).toEqual([
    ["lok", 8, [3, -2]],
    ["tender", 4, [2, -2]],
  ]);
  // The points lie 5 m apart like the axles, so the middle comes to z = 2 - 0.4 * 5 = 0. The
  // chimney, 3 m ahead of it, then stands at z = -3. The large x shows that nothing is lost far
  // from the origin.
  lok.stelle(teil, new Vector3(500_000, 0, -3), new Vector3(500_000, 0, 2));
  expect(lok.punkte("rauch")[0].distanceTo(new Vector3(500_000, 4, -3))).toBeLessThan(1e-6);
  expect(lok.punkte("rauch", "tender")).toEqual([]);
});

// Turning back a quarter gives 0.75, and whole turns start again at 10. Halfway between two
// settings 0.5 and 10.5 blend to 5.5. A setting of -7 is held at -1 and gives 20.5.
it.each([
  [-0.25, 1, 0.75],
  [3, 0, 10],
  [0.5, 0.5, 5.5],
  [0.5, -7, 20.5],
])("mischt bei %f Umdrehungen und Steuerung %f die Stellungen", (umdrehungen, steuerung, y) => {
  const { lok, ort } = baue();
  lok.bewege(umdrehungen, 0, steuerung);
  expect(ort("schieber").y).toBeCloseTo(y);
});

it("legt Bremse, Puffer, Kupplung und Bügel an", () => {
  const { lok, teil, finde, ort } = baue();
  // Puts the middle, x = 2 in the file, at world x = 100, so world and file differ by (98, 50, 0)
  // in what follows.
  lok.stelle(teil, new Vector3(103, 50, 0), new Vector3(98, 50, 0));
  const grad = [1, 0].map((bremse) => {
    lok.bewege(0, bremse);
    return Math.round((finde("bremse").rotation.z * 180) / Math.PI);
  });
  expect(grad).toEqual([-10, 30]);

  // Cloned, so that add doesn't change the point the model returned.
  const partner = lok
    .haken(teil, "vorn")!
    .punkt.clone()
    .add(new Vector3(0.4, 0.1, 0));
  lok.stelleStoss(teil, { vorn: 0.5, hinten: 0 }, { vorn: partner, hinten: null });
  // Half a metre is asked for, but the buffer yields 0.1. The eye reaches the partner's point: 5.5
  // + 0.4 and 1 + 0.1 in the file.
  expect(ort("puffer").x).toBeCloseTo(5.4);
  expect(ort("oese").distanceTo(new Vector3(5.9, 1.1, 0))).toBeCloseTo(0);
  expect(ort("knick").y).toBeLessThan(1);
  expect(lok.haken(teil, "hinten")).toBeNull();

  lok.stromabnehmer(1, new Vector3(100, 54.5, 0));
  // The wire at 54.5 less the engine's height of 50.
  expect(ort("schuh").y).toBeCloseTo(4.5);
});

it("tauscht die vordere Kupplung gegen den Pflug", () => {
  const { lok, finde } = baue();
  // Nodes are hidden by their scale, so the scale tells which of the two is showing.
  const zuSehen = () => ["schneepflug", "kupplung"].filter((name) => finde(name).scale.x === 1);
  expect(zuSehen()).toEqual(["kupplung"]);
  lok.ausruestung(0, true);
  expect(zuSehen()).toEqual(["schneepflug"]);
  // The engine now carries a plough, so a second one is refused.
  expect(bauePflugAn(finde("schneepflug").parent!, pflugdatei())).toBeNull();
});

it("gibt beim Entsorgen jede Form und jeden Stoff frei", () => {
  const { lok } = baue();
  const belegt = new Set<BufferGeometry | Material>();
  for (const { gruppe } of lok.teile) {
    gruppe.traverse((ding) => ding instanceof Mesh && belegt.add(ding.geometry).add(ding.material));
  }
  for (const ding of belegt) (ding as Material).addEventListener("dispose", () => belegt.delete(ding));
  // Makes sure the set really holds something; an empty one would pass the last check without any
  // disposal.
  expect(belegt.size).toBeGreaterThan(8);
  lok.entsorge();
  expect(belegt.size).toBe(0);
});

it("lässt den Inhalt des Kohlenhaufens dem Vorrat folgen", () => {
  // The first row fits (1 - f) / 0.75, held at 1: 0.375 / 0.75 = 0.5 for the second value. Without
  // the further arguments it is 1 - f.
  expect([1, 0.625, 0.25, 0].map((fuellung) => anteilLeer(fuellung, 2, 0.5))).toEqual([0, 0.5, 1, 1]);
  expect(anteilLeer(0.25)).toBe(0.75);
});

it("macht aus jedem Farbmodell einer Baureihe einen anderen Anstrich", () => {
  for (const [lok, modelle] of Object.entries(FARBMODELLE)) {
    // Equal paints fall together in the set, so its size must match the number of colour models.
    // "{}" would be a model that changes no field.
    const anstriche = new Set(modelle.map(({ id }) => JSON.stringify(FARBMODELLE3D[lok]?.[id])));
    expect([anstriche.size, anstriche.has("{}")], lok).toEqual([modelle.length, false]);
  }
});
