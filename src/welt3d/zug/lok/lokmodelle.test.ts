// Die echten Modelldateien, so wie die 3D-Welt sie stellt.
import { type Object3D, Vector3 } from "three";
import { expect, it } from "vitest";
import { szenenlicht } from "../../licht/szenenlicht.ts";
import { liesModell, PROBEBILD, probekamera } from "../../wagen/modelle.testhilfe.ts";
import { bauePflugAn } from "./bau/lokdatei.ts";
import { Skelett } from "./bau/skelett.ts";
import { baueLok3d } from "./lok3d.ts";

/**
 * The returned scene is the very object the locomotive is built on, so a test can drive a part
 * through `lok` and read its position off `szene`. The plough is fitted while the argument is put
 * together, before baueLok3d runs.
 */
async function lade(name: string, pflugdatei?: Object3D) {
  const { scene: szene, animations: clips } = await liesModell(`lok/${name}`);
  const datei = { name, ort: name, szene, clips, tafel: null, atlas: null, angaben: {} };
  const stoffliste = { stoffe: {}, objekte: {} };
  return { szene, lok: baueLok3d({ ...datei, stoffliste, pflug: bauePflugAn(szene, pflugdatei) }, szenenlicht) };
}

it("eine Lok mit Tender, Namen und Pflug zeichnet nur, was zu sehen ist", async () => {
  const { lok } = await lade("prs3", (await liesModell("lok/pflug_gross")).scene);
  // Counts visible meshes as a measure of draw calls. traverseVisible skips whatever hangs below a
  // hidden object, so a mesh counts only if its parents inside the group are visible too.
  const aufrufe = (pxJeMeter: number, pflug: boolean) => {
    lok.ausruestung(0, pflug);
    lok.nachStellen(probekamera(pxJeMeter), PROBEBILD as never);
    let zahl = 0;
    for (const { gruppe } of lok.teile) gruppe.traverseVisible(({ type }) => (zahl += Number(type === "Mesh")));
    return zahl;
  };
  lok.teile[0].gruppe.getObjectByName("namen")!.visible = true;
  // At 3 px per metre 10 meshes remain, at 60 px there are 19, and the fitted plough adds three
  // more.
  expect([aufrufe(3, false), aufrufe(60, false), aufrufe(60, true)]).toEqual([10, 19, 22]);
}, 60_000);

it.each([5, 6])(
  "der Einholm legt seine Wippe waagrecht an einen Draht in %i m Höhe",
  async (draht) => {
    const { szene, lok } = await lade("ice1");
    lok.stromabnehmer(1, new Vector3(0, draht, 0));
    szene.updateMatrixWorld();
    const wippe = szene.getObjectByName("buegel0_wippe")!;
    // The contact face lies 0.16 above the pan's pivot, the same figure einholm falls back to for
    // `wippe_m`. Two points are checked because a tilted pan could still meet the wire height at
    // one of them.
    for (const x of [-0.18, 0.18]) expect(wippe.localToWorld(new Vector3(x, 0.16, 0)).y).toBeCloseTo(draht);
  },
  60_000,
);

it("Unterarm, Oberarm und Wippe des Einholms bewegen sich jedes für sich", async () => {
  const { scene } = await liesModell("lok/ice1");
  const skelett = new Skelett(scene, []);
  const glieder = ["buegel0", "buegel0_oberarm", "buegel0_wippe"].map((name) => scene.getObjectByName(name)!);
  // Two nodes sharing a joint would shrink the set below three, and those limbs would then move as
  // one.
  expect(new Set(glieder.map((glied) => skelett.gelenkVon(glied, 0))).size).toBe(3);
});

it("im Triebwagen sitzen so viele Reisende, wie er besetzt ist", async () => {
  const { szene, lok } = await lade("czm12");
  const sitzende = (anteil: number) => {
    lok.fahrgaeste(anteil);
    // A passenger who is absent is shrunk by `zeige`, not made invisible, so a scale of exactly 1
    // marks those on show.
    return szene.children.filter(({ userData, scale }) => userData.art === "fahrgast" && scale.x === 1).length;
  };
  expect([0, 0.25, 1].map(sitzende)).toEqual([0, 4, 16]);
}, 60_000);
