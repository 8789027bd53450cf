/*
 * Checks how the ground tiles are chosen, collected for a first picture and replaced at a new
 * track. A fake worker either answers inside the order itself or gathers orders that the test
 * answers later, leaves open or reports as lost. Planning and handing out are repeated because
 * arriving tiles can lead to further orders. The triangle count, the number of tiles and the list
 * of open orders then show what was decided.
 */
import { PerspectiveCamera } from "three";
import { expect, it, vi } from "vitest";
import { KACHEL_PUNKTE, kachelweite } from "../../welt/land/landkachel.ts";
import { STUFE3D_MALEN } from "../stufen.ts";
import { Kachelverwalter } from "./kachelverwalter.ts";

vi.mock("../buehne", async (echt) => ({ ...(await echt<object>()), renderer: { copyTextureToTexture() {} } }));

/** Land, dessen Ecken um einen Anteil ihrer Masche auf und ab springen; gibt die Dreiecke der ersten Bilder. */
function dreiecke(rauheit: number, bodenDreiecke: number): number[] {
  const arbeiter = {
    frei: true,
    baue({ stufe, i, j }: { stufe: number; i: number; j: number }) {
      // The jump is a share of the distance between two points, so the land is equally rough at
      // each level: 0.4 means 40 % of one mesh width.
      const oben = (rauheit * kachelweite(stufe)) / (KACHEL_PUNKTE - 1);
      // A point takes four floats, so k % 8 picks the first value of every second point. The
      // integer array below views the same bytes without converting them.
      const hoehen = new Float32Array(4 * KACHEL_PUNKTE ** 2).map((_, k) => (k % 8 === 0 ? oben : 0));
      // Answers while the order is still being placed. land is declared further down, which works
      // because orders come only after it exists.
      land.nimm({ art: "land", d: { stufe, i, j, unten: 0, oben, ecken: new Uint32Array(hoehen.buffer) } } as never);
      return true;
    },
  };
  const vorgabe = { ...STUFE3D_MALEN.spar, bodenDreiecke };
  const land = new Kachelverwalter(vorgabe, arbeiter as never, { bereit: () => true } as never, 1200);
  for (let runde = 0; runde < 12; runde++) {
    land.plane({ x: 10, z: 10, vx: 0, vz: -1, halb: 0.5 }, () => false, 0);
    land.beliefere(0);
    while (land.uebernimm());
  }
  const kamera = new PerspectiveCamera(30, 2, 1, 50_000);
  kamera.position.set(10, 15, 10);
  // Nothing is rendered here that would carry the new position over into the camera's matrix.
  kamera.updateMatrixWorld();
  // The camera stands still for 60 pictures, so a changing count can come only from the selection
  // itself.
  return Array.from({ length: 60 }, () => {
    land.waehleFuer(kamera);
    return land.netz.dreiecke;
  });
}

it("die Ebene kostet weniger als das Gebirge, und das hält vom ersten Bild an sein Maß, ohne zu flackern", () => {
  const [[ebene], [gebirge]] = [dreiecke(0, Infinity), dreiecke(0.4, Infinity)];
  expect(ebene).toBeLessThan(0.6 * gebirge);
  const begrenzt = dreiecke(0.4, 0.7 * gebirge);
  expect(Math.max(...begrenzt)).toBeLessThanOrEqual(0.7 * gebirge);
  expect(Math.min(...begrenzt)).toBeGreaterThan(ebene);
  // The first 20 pictures may still settle; after that the number must not change any more.
  expect(new Set(begrenzt.slice(20)).size).toBe(1);
});

it("sammelt das Land des ersten Bildes für den nächsten Besuch und gibt auf, wo eine Kachel fehlt", () => {
  const auftraege: { stufe: number; i: number; j: number }[] = [];
  const arbeiter = { frei: true, baue: (auftrag: (typeof auftraege)[number]) => auftraege.push(auftrag) > 0 };
  const land = new Kachelverwalter(STUFE3D_MALEN.spar, arbeiter as never, { bereit: () => true } as never, 1200);
  const sammle = () => land.sammleErstesBild({ x: 10, z: 10, vx: 0, vz: -1, halb: 0.5 }, () => false, 0);
  const liefere = () => {
    // The answer carries just the place and no corners, which is enough for collecting because
    // nothing is taken over for drawing.
    for (const platz of auftraege.splice(0)) land.nimm({ art: "land", d: platz } as never);
  };
  expect(sammle()).toBeUndefined();
  const zahl = auftraege.length;
  // The second call finds the orders still open: it returns nothing and must not order them again.
  expect([zahl > 10, sammle(), auftraege.length]).toEqual([true, undefined, zahl]);
  liefere();
  expect(sammle()).toHaveLength(zahl);

  land.vergissSammlung();
  sammle();
  const { stufe, i, j } = auftraege.pop()!;
  liefere();
  land.verloren(`${stufe}|${i}|${j}`, 0);
  // With one tile lost, the collection yields nothing although the others have arrived, and it
  // places no new order either.
  expect([sammle(), auftraege.length]).toEqual([undefined, 0]);
});

it("der Boden an einem neuen Gleis bleibt liegen, bis der neue da ist", () => {
  const offen: { stufe: number; i: number; j: number }[] = [];
  const arbeiter = { frei: true, baue: (auftrag: (typeof offen)[number]) => offen.push(auftrag) > 0 };
  const land = new Kachelverwalter(STUFE3D_MALEN.spar, arbeiter as never, { bereit: () => true } as never, 1200);
  const liefere = (hoehe: number) => {
    const ecken = new Uint32Array(new Float32Array(4 * KACHEL_PUNKTE ** 2).fill(hoehe).buffer);
    for (const platz of offen.splice(0))
      land.nimm({ art: "land", d: { ...platz, unten: 0, oben: hoehe, ecken } } as never);
    while (land.uebernimm());
  };
  const plane = () => {
    land.plane({ x: 10, z: 10, vx: 0, vz: -1, halb: 0.5 }, () => false, 0);
    land.beliefere(0);
    return offen.length;
  };
  while (plane() > 0) liefere(1);
  const { kacheln } = land.zahlen;
  // Holds for tiles that contain the point 10|10. The upper bounds are exclusive, so that a point
  // on an edge belongs to one tile per level.
  land.neuesGleis({ keys: new Set(), nah: ([x0, z0, x1, z1]) => x0 <= 10 && x1 > 10 && z0 <= 10 && z1 > 10 });
  // One replacement is ordered, while the count and the share of 1 show that the old tile still
  // lies there and counts.
  expect([plane(), land.zahlen.kacheln, land.anteil]).toEqual([1, kacheln, 1]);
  liefere(2);
  expect([plane(), land.zahlen.kacheln]).toEqual([0, kacheln]);
  // Kam sein Gelände erst jetzt, liegt auch das ferne Land anders.
  land.neuesGleis({ keys: new Set(), nah: () => true, gelaende: [0, 0, 1, 1] });
  expect(plane()).toBeGreaterThan(0);
  while (plane() > 0) liefere(3);
  // After the whole land was renewed the count is the same: tiles were exchanged, not added.
  expect(land.zahlen.kacheln).toBe(kacheln);
});
