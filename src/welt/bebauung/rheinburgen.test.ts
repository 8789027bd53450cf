/*
 * Generates the world tiles that hold the castles between Coblenz and Bingerbrück and compares
 * what each tile produces with the list from rheinburgenIn. The test data come first, then the
 * region from files on disk, then the world on top of it; per castle the surrounding tiles are
 * prepared before its own is generated. Comparing the whole tile catches a missing castle as well
 * as an additional one.
 */
import { readFile } from "node:fs/promises";
import { expect, it } from "vitest";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { ladeGegend } from "../gegend/gegend.ts";
import { gegendSchluessel } from "../gegend/gegendschluessel.ts";
import type { Bildangabe } from "../kachel/bildangabe.ts";
import { erzeugeKachel } from "../kachel/erzeugeKachel.ts";
import { SOMMER, stueckeDer } from "../kachel/kachel.testhilfe.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import { rheinburgenIn } from "./rheinburgen.ts";

const ordner = new URL("../../../oeffentlich/welt3d/netz/", import.meta.url);
const STROM_M = 78;

it("stellt jede Rheinburg über den Strom und neben das Gleis und erfindet keine dazu", async () => {
  await ladeTestdaten();
  const gegend = await ladeGegend(gegendSchluessel({ von: "Coblenz", nach: "Bingerbrück" }), async (name) => {
    return new Uint8Array(await readFile(new URL(name, ordner)));
  });
  const welt = baueWeltmodell(gegend, "");
  const bilder = welt.BURGEN.map((name): Bildangabe => ({ name, art: "haus", b: 32, h: 25 }));
  const kachelVon = (x: number, z: number) => [Math.floor(x / KACHEL_M), Math.floor(z / KACHEL_M)];
  for (const { x, z } of rheinburgenIn(gegend)) {
    const [i, j] = kachelVon(x, z);
    await gegend.vorbereiten((i - 1) * KACHEL_M, (j - 1) * KACHEL_M, (i + 2) * KACHEL_M, (j + 2) * KACHEL_M);
    expect(welt.amGleis(x, z).d).toBeGreaterThan(60);
    const burgen = stueckeDer(rechneDurch(erzeugeKachel(welt, i, j, bilder, SOMMER)), bilder);
    // Two castles can share a tile, so all of its castles are expected. The template strings
    // compare the tile indices by content; two separate arrays would never be equal.
    const hier = rheinburgenIn(gegend).filter((burg) => `${kachelVon(burg.x, burg.z)}` === `${[i, j]}`);
    expect(burgen.map(({ name }) => name).sort()).toEqual(hier.map(({ typ }) => typ).sort());
    for (const { y } of burgen) expect(y).toBeGreaterThan(STROM_M + 10);
  }
}, 60_000);
