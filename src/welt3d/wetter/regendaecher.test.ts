/*
 * Builds the bridges of two real stretches of line and checks that a structure lies above the
 * track at the crossing, but not 40 further along in either direction. Depth maps are swapped for
 * a class that merely collects the meshes handed to it, so nothing is rendered. Rays cast upwards
 * against those meshes then decide what is dry.
 */
import "../gleis/leinwand.testhilfe.ts";
import { Group, type Object3D, Raycaster, Vector3 } from "three";
import { expect, it, vi } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { mitNetzstueckGeometrie } from "../gleis/aufLinie.ts";
import { BAUSCHRITTE } from "../gleis/bauschritte.ts";
import { stelleEchteStrecke } from "../gleis/echteStrecke.testhilfe.ts";
import { holeGleisPunkt, linie } from "../gleis/linie.ts";
import { mitBauziel, weltModell3d } from "../weltstand.ts";
import { regenMesh, regenMitte } from "./regen.ts";
import { zeichneRegenDaecher } from "./regendaecher.ts";

/**
 * `vi.mock` is hoisted above the imports, so the list its factory refers to has to be hoisted as
 * well.
 */
const karte = vi.hoisted(() => ({ daecher: [] as Object3D[] }));

vi.mock("../licht/schattenwerfer.ts", async (echt) => ({
  ...(await echt<object>()),
  Tiefenkarte: class {
    nimm = (dach: Object3D) => void karte.daecher.push(dach);
    zeichne() {}
  },
}));

it.each([
  ["einem Bogen", "Gusow|Werbig", 3666, "Werbig|Seelow (Mark)"],
  ["einer Brücke", "Plauen i. V. unt. Bf.|Barthmühle", 9160, "Jocketa|Jößnitz"],
])(
  "hält den Regen unter %s ab und daneben nicht",
  async (_, unten, beiM, oben) => {
    await ladeTestdaten();
    const mitte = await stelleEchteStrecke(unten, beiM, 700);
    const gruppe = new Group();
    mitNetzstueckGeometrie(oben, () => {
      const platz = { key: oben, von: 0, bis: linie.N, verdeckt: new Uint8Array(linie.N + 2), gruppe, beimAbriss: [] };
      mitBauziel(gruppe, () => [...BAUSCHRITTE.bruecken(platz)]);
    });
    gruppe.updateMatrixWorld(true);
    // While the rain is invisible, `zeichneRegenDaecher` returns before it hands over a single
    // roof.
    regenMesh.visible = true;
    regenMitte.set(mitte.x, mitte.h, mitte.z);
    // Draws even at time 0, because the building map is still switched off.
    zeichneRegenDaecher(0);
    const istTrocken = (weg: number) => {
      const { x, z, h } = holeGleisPunkt(weltModell3d.spielZuS(beiM + weg), 0);
      const hinauf = new Raycaster(new Vector3(x, h + 1, z), new Vector3(0, 1, 0));
      return hinauf.intersectObjects(karte.daecher).length > 0;
    };
    expect([-40, 0, 40].map(istTrocken)).toEqual([false, true, false]);
  },
  60_000,
);
