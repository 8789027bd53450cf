/*
 * The finished model files on disk are checked against the code that builds them and against the
 * side view drawings. First come validity, surplus files and total size, then loading, then a byte
 * comparison for a selection that is quick to rebuild. The last group opens each locomotive and
 * measures its nodes in drawing units. The list of models is awaited while the module loads,
 * because the parametrised tests need the names before any test runs.
 */
import { readdirSync, readFileSync, statSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import { getBounds } from "@gltf-transform/core";
import { describe, expect, it } from "vitest";
import { liesModell } from "../../src/welt3d/wagen/modelle.testhilfe.ts";
import { KUPPLUNG } from "../../src/zeichnen/fahrzeug/kupplung.ts";
import { LOKMASSE_JE_MODELL } from "../../src/zeichnen/lok/masse/masstabelle.ts";
import { LOKZEICHNUNGEN } from "../../src/zeichnen/lok/modelle/lokzeichnungen.ts";
import { zugtypen } from "../../src/zug/lok/lokModelle.ts";
import { alleModelle } from "./alleModelle.ts";
import { holeDateischnittstelle, schreibeGlb } from "./schreibeGlb.ts";

const ORDNER = join(import.meta.dirname, "../../oeffentlich/modelle");
const { validateBytes } = createRequire(import.meta.url)("gltf-validator");
const dateien = await alleModelle();
/**
 * Throws if the file is missing, so a listed model without a file fails its test.
 */
const lies = (name: string) => new Uint8Array(readFileSync(join(ORDNER, `${name}.glb`)));

it("jede Datei ist gültiges glTF, keine liegt übrig, und alle zusammen bleiben unter 30 MB", async () => {
  for (const { name } of dateien) {
    // The validator marks errors with severity 0; warnings and hints pass.
    const { issues } = await validateBytes(lies(name));
    expect(
      issues.messages.filter(({ severity }: { severity: number }) => severity === 0),
      name,
    ).toEqual([]);
  }
  const vorhanden = readdirSync(ORDNER, { recursive: true, encoding: "utf8" }).filter((datei) =>
    datei.endsWith(".glb"),
  );
  // Each listed name was already read above, so an equal count leaves no room for a surplus file.
  expect(vorhanden).toHaveLength(dateien.length);
  expect(vorhanden.reduce((summe, datei) => summe + statSync(join(ORDNER, datei)).size, 0)).toBeLessThan(30e6);
});

it("jede Datei lässt sich entpacken und laden", { timeout: 240_000 }, async () => {
  for (const { name } of dateien) await expect(liesModell(name), name).resolves.toBeDefined();
});

/** Klein genug, um alle neu zu bauen; von den übrigen Modellen genügt je Art eines. */
const FERNE_WAGEN = dateien.map(({ name }) => name).filter((name) => /^wagen\/.*_fern$/.test(name));

it.each([
  "lok/hohenz",
  "lok/btbde22",
  "bahnhof/CH_klein",
  "wagen/personen_dzug",
  "ladung/schuett_kohle",
  ...FERNE_WAGEN,
])("%s entsteht Byte für Byte wieder", async (gesucht) => {
  // Any change to geometry, colours or encoder settings shows up here until the files are written
  // again.
  const neu = await schreibeGlb(dateien.find(({ name }) => name === gesucht)!.baue());
  expect(Buffer.compare(neu, lies(gesucht))).toBe(0);
});

describe("die Loks", () => {
  it.each(Object.keys(zugtypen))("%s hat, was die 3D-Welt an ihr sucht, und passt zur Seitenansicht", async (id) => {
    const datei = lies(`lok/${id}`);
    const wurzel = (await (await holeDateischnittstelle()).readBinary(datei)).getRoot();
    const knoten = wurzel.listNodes();
    const von = (art: string) => knoten.filter((einer) => einer.getExtras().art === art);
    // A multi-part train has nodes `wagen_0`, `wagen_1` and so on, and the limits below apply per
    // part. Without such nodes the divisor is 1.
    const glieder = Math.max(1, knoten.filter((einer) => /^wagen_\d+$/.test(einer.getName())).length);
    // Looking at the first primitive is enough, since the writer puts exactly one into each mesh.
    const indizes = wurzel
      .listMeshes()
      .reduce((summe, netz) => summe + netz.listPrimitives()[0].getIndices()!.getCount(), 0);
    expect(indizes / 3 / glieder).toBeLessThanOrEqual(30_000);
    expect(datei.length / glieder).toBeLessThanOrEqual(400_000);
    expect(new Set(knoten.map((einer) => einer.getName())).size).toBe(knoten.length);
    expect(getBounds(wurzel.listScenes()[0]).min[1]).toBeGreaterThan(-0.25);

    const { laenge, tenderLaenge = 0, schlotX, schlotKopfY = 0, ohnePfeife = false } = LOKMASSE_JE_MODELL[id];
    const noetig = ["rad", "bezug", ...(zugtypen[id].elektro ? ["hebel"] : ["rauch", "ventil"])];
    // Compared in both directions: a missing whistle fails, and so does one on a locomotive marked
    // as having none.
    if (!zugtypen[id].elektro) expect(von("pfeife").length === 0).toBe(ohnePfeife);
    if (glieder === 1) noetig.push("puffer", "kupplung", "kupplungsknick", "klotz");
    if (id === "czm12") noetig.push("fahrgast");
    if (zugtypen[id].umbau) noetig.push("anbau");
    expect(noetig.filter((art) => von(art).length === 0)).toEqual([]);

    // A single locomotive is measured over its buffers only, a multi-part train over the whole
    // scene.
    const enden = (glieder > 1 ? wurzel.listScenes() : von("puffer")).map(getBounds);
    const ueberAlles = Math.max(...enden.map(({ max }) => max[0])) - Math.min(...enden.map(({ min }) => min[0]));
    const mitTender = knoten.some((einer) => einer.getName().startsWith("tender"));
    const gezeichnet = laenge + (mitTender ? tenderLaenge : 0) + (glieder > 1 ? 0 : KUPPLUNG);
    // The factor 10 turns metres into drawing units, so the tolerance is 10 cm.
    expect(Math.abs(10 * ueberAlles - gezeichnet), "Länge").toBeLessThanOrEqual(1);
    if (glieder > 1) return;

    // The origin lies mid-length and the tip points to positive x. With a length of 80, an axle at
    // 1.94 m is 40 - 19.4 = 20.6 units behind the tip.
    const abSpitze = (einer: (typeof knoten)[number]) => laenge / 2 - 10 * einer.getWorldTranslation()[0];
    const achsen = von("rad")
      .filter((einer) => !einer.getName().startsWith("tender"))
      .map(abSpitze);
    // Each drawn wheel needs an axle within one unit; additional axles in the model do not fail.
    for (const { x } of LOKZEICHNUNGEN[id].raeder)
      expect(
        achsen.some((achse) => Math.abs(achse - x) <= 1),
        `Achse ${x}`,
      ).toBe(true);
    if (schlotX === undefined) return;
    const [muendung] = von("rauch");
    expect(Math.abs(abSpitze(muendung) - schlotX)).toBeLessThanOrEqual(1);
    // The drawing counts upwards as negative, so a matching height adds up to about zero.
    expect(Math.abs(10 * muendung.getWorldTranslation()[1] + schlotKopfY)).toBeLessThanOrEqual(1);
  });
});
