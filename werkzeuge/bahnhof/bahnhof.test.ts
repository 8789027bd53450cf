/*
 * Builds each station model afresh from its design and checks the mesh for sound indices, finite
 * positions and clearance to the train. It then compares the result with the GLB file on disk, so
 * a design changed without writing the model again shows up here.
 */
import { readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { BAHNHOFSBAUTEN, type Bahnhofsgroesse, type Bahnhofsland, breiteVon } from "../../src/bauten/bahnhofsbauten.ts";
import { baueBahnhof } from "./bauen.ts";
import { FELDNAMEN } from "./farbtafel.ts";

/** Der beschreibende Teil einer GLB-Datei. */
function liesGlb(name: string) {
  // Resolved against this module, so the working directory does not matter.
  const datei = readFileSync(new URL(`../../oeffentlich/modelle/bahnhof/${name}.glb`, import.meta.url));
  expect(datei.toString("latin1", 0, 4)).toBe("glTF");
  // Bytes 8 to 11 hold the total length; a truncated file fails here.
  expect(datei.readUInt32LE(8)).toBe(datei.length);
  // The JSON starts at byte 20, after the 12-byte file header and the 8-byte chunk header, whose
  // first field is its length.
  return JSON.parse(datei.toString("utf8", 20, 20 + datei.readUInt32LE(12)));
}

const bauten = Object.entries(BAHNHOFSBAUTEN).flatMap(([land, groessen]) =>
  Object.keys(groessen).map((groesse) => [land, groesse] as [Bahnhofsland, Bahnhofsgroesse]),
);

it.each(bauten)("%s %s: Das Modell ist ganz, passt an den Bahnsteig und stammt aus diesem Entwurf", (land, groesse) => {
  const { netz, schild } = baueBahnhof(land, groesse);
  const ecken = netz.feld.length;
  // Indices count from 0, so the highest must stay below the number of corners.
  expect(Math.max(...netz.index)).toBeLessThan(ecken);
  expect(Math.max(...netz.feld)).toBeLessThan(FELDNAMEN.length);
  expect(netz.lage.every(Number.isFinite)).toBe(true);
  // lage is flat, three numbers per corner: remainder 0 is x, 2 is z.
  const x = netz.lage.filter((_, k) => k % 3 === 0);
  expect(Math.max(...x) - Math.min(...x) - breiteVon(land, groesse)).toBeLessThan(4);
  // Nichts ragt bis an die Wagen: die Vorderwand steht 7,75 m neben der Mitte, der Zug braucht 3,4 m.
  expect(Math.max(...netz.lage.filter((_, k) => k % 3 === 2))).toBeLessThan(7.75 - 3.4);
  // Lesbar über den Zug hinweg
  expect(schild.lage[1]).toBeGreaterThan(3.3);

  const { accessors, meshes, nodes, materials } = liesGlb(land + "_" + groesse);
  // A ratio with one decimal place tolerates a deviation below 0.05: for 10,000 indices, fewer
  // than 500 more or less.
  expect(accessors[meshes[0].primitives[0].indices].count / netz.index.length).toBeCloseTo(1, 1);
  expect(materials[0].extras.farbfelder.glas_fenster).toBe(FELDNAMEN.indexOf("glas_fenster"));
  const { stil, hoehe, platz } = schild;
  expect(nodes[1].extras).toEqual({ art: "namensschild", stil, hoehe_m: hoehe, platz_m: platz, land });
});
