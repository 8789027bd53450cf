/*
 * Builds the strip at the foot of a wall on a real stretch of line and compares its inner edge
 * with the tile ground at the same points. Both heights are taken relative to the line, and the
 * strip has to run far smoother without dipping more than a centimetre below the tiles.
 */
import "./leinwand.testhilfe.ts";
import { type Mesh, Object3D } from "three";
import { beforeAll, expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { mitBauziel, weltModell3d } from "../weltstand.ts";
import { mitNetzstueckGeometrie } from "./aufLinie.ts";
import { hoeheRaster } from "./bodenhoehe.ts";
import { stelleEchteStrecke } from "./echteStrecke.testhilfe.ts";
import { SCHRITT } from "./linie.ts";
import { legeMauerfuss } from "./mauerfuss.ts";

const MAUER_Q = 5.4;
const PROBEN = 60;

beforeAll(ladeTestdaten);

it("zieht den Boden gerade an der Mauer entlang, wo die Maschen der Kacheln gezackt an sie stoßen", {
  timeout: 30_000,
}, async () => {
  await stelleEchteStrecke("Hirsau|Calw", 1103, 500);
  const { g } = weltModell3d.netzStueck("Hirsau|Calw")!;
  const von = Math.round(1103 / SCHRITT) - PROBEN / 2;
  const ziel = new Object3D();
  // legeMauerfuss is a generator that adds its mesh only after the yield, so Array.from has to run
  // it to the end.
  mitNetzstueckGeometrie("Hirsau|Calw", () =>
    mitBauziel(ziel, () => Array.from(legeMauerfuss(new Uint8Array(g.n + 1).fill(1), von, von + PROBEN, MAUER_Q))),
  );
  const [{ geometry, position }] = ziel.children as Mesh[];
  const lage = geometry.getAttribute("position");
  // Each ring has two corners, hence 2 * ring for the one at the wall; adding the mesh position
  // undoes the anchor.
  const amFuss = Array.from({ length: PROBEN + 1 }, (_, ring) => {
    const [x, y, z] = [0, 1, 2].map((achse) => lage.getComponent(2 * ring, achse) + position.getComponent(achse));
    return { streifen: y - g.h[von + ring], kacheln: hoeheRaster(x, z) - g.h[von + ring] };
  });
  // Holds each height against the mean of its neighbours three samples away, so an even slope
  // gives 0.
  const zacken = (hoehen: number[]) =>
    Math.max(...hoehen.slice(6).map((h, k) => Math.abs(hoehen[k + 3] - (h + hoehen[k]) / 2)));
  expect(zacken(amFuss.map(({ kacheln }) => kacheln))).toBeGreaterThan(0.5);
  expect(zacken(amFuss.map(({ streifen }) => streifen))).toBeLessThan(0.1);
  for (const { streifen, kacheln } of amFuss) expect(streifen).toBeGreaterThan(kacheln - 0.01);
});
