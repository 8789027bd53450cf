/*
 * Builds the bridge at one spot of a real line and checks its wing walls on the finished mesh, not
 * on the plan. The test data and the line must be in place before the bridge is planned, and
 * planning, building and measuring all run inside the callback that sets the geometry. The walls
 * are picked out of the instanced pier masonry by the shape of their matrices, then their corners
 * are compared with the terrain.
 */
import { Group, type InstancedMesh, Matrix4, Vector3 } from "three";
import { expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { mitNetzstueckGeometrie } from "../gleis/aufLinie.ts";
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { stelleEchteStrecke } from "../gleis/echteStrecke.testhilfe.ts";
import { holeGleisPunkt, linie, SCHRITT } from "../gleis/linie.ts";
import { pfeilerMaterial } from "../gleis/mauerwerk.ts";
import { mitBauziel } from "../weltstand.ts";
import { baueBruecken } from "./baueBruecken.ts";
import { planeBruecken, WIDERLAGER_M } from "./brueckenplan.ts";

it("lässt jede Flügelmauer vom Widerlager in einem Zug bis in den Boden fallen", async () => {
  await ladeTestdaten();
  await stelleEchteStrecke("Wassen|Göschenen", 768, 700);
  mitNetzstueckGeometrie("Wassen|Göschenen", () => {
    const { von, bis } = planeBruecken(0, linie.N).find((plan) => plan.von < 768 && plan.bis > 768)!;
    const gruppe = new Group();
    // The plan counts in metres along the line, the builder in samples, hence the division by
    // `SCHRITT`.
    mitBauziel(gruppe, () => [...baueBruecken(von / SCHRITT, bis / SCHRITT, new Uint8Array(0))]);
    const steine = gruppe.children.find(
      (netz) => (netz as InstancedMesh).material === pfeilerMaterial,
    ) as InstancedMesh;
    const mauern = Array.from({ length: steine.count }, (_, k) => {
      const lage = new Matrix4();
      steine.getMatrixAt(k, lage);
      // Takes -1 or 1 for bottom or top and for either end, at mid thickness. Instance matrices
      // are relative to the mesh, so its position is added.
      const ecke = (oben: number, quer: number) =>
        new Vector3(0, oben / 2, quer / 2).applyMatrix4(lage).add(steine.position);
      // Matrices are stored by columns: element 9 is the rise along the block's local z axis,
      // element 5 its upright extent. A wing wall slopes by more than 0.5 m and is at least 1 m
      // high.
      return { schraeg: Math.abs(lage.elements[9]) > 0.5, platte: lage.elements[5] < 1, ecke };
    }).filter(({ schraeg, platte }) => schraeg && !platte);
    // Two abutments with a wall on either side.
    expect(mauern).toHaveLength(4);
    for (const { ecke } of mauern) {
      const stirn = [von + WIDERLAGER_M, bis - WIDERLAGER_M].map((s) => holeGleisPunkt(s, 0));
      const abstand = (p: Vector3) => Math.min(...stirn.map(({ x, z }) => Math.hypot(p.x - x, p.z - z)));
      // The end nearer to an abutment's front counts as the inner one, whichever way the block is
      // turned.
      const [innen, aussen] = [-1, 1].sort((a, b) => abstand(ecke(1, a)) - abstand(ecke(1, b)));
      expect(ecke(1, innen).y - ecke(1, aussen).y).toBeGreaterThan(2);
      for (const quer of [innen, aussen]) {
        const fuss = ecke(-1, quer);
        expect(fuss.y).toBeLessThan(hoeheRaster(fuss.x, fuss.z));
      }
      const ende = ecke(1, aussen);
      // The outer end of the crown may lie below the grass, but not 2 m or more above it.
      expect(ende.y - hoeheRaster(ende.x, ende.z)).toBeLessThan(2);
    }
  });
}, 60_000);
