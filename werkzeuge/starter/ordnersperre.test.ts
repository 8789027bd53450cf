/*
 * Checks that a save folder goes to a single starter, and that a lock left behind does not block
 * it. Real servers listen here because `belegeOrdner` asks the holder over HTTP whether it still
 * runs. All share one process and thus one pid, so only their ports tell them apart.
 */
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import type { Server } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, it } from "vitest";
import { belegeOrdner } from "./ordnersperre.mjs";
import { erzeugeStarter } from "./server.mjs";

let ordner: string;
let starter: Server[];

beforeEach(() => {
  ordner = mkdtempSync(join(tmpdir(), "sperre-"));
  starter = [];
});

afterEach(() => {
  for (const einer of starter) einer.close();
  rmSync(ordner, { recursive: true, force: true });
});

async function starte(): Promise<number> {
  const neu = erzeugeStarter({ bau: ordner, ordner });
  starter.push(neu);
  await new Promise<void>((fertig) => neu.listen(0, "127.0.0.1", fertig));
  return (neu.address() as AddressInfo).port;
}

it("gibt den Ordner nur einem Starter, gleich auf welchem Port der zweite hört", async () => {
  const [erster, zweiter] = [await starte(), await starte()];
  expect(await belegeOrdner(ordner, erster)).toBeNull();
  expect(await belegeOrdner(ordner, zweiter)).toBe(erster);
});

it("einigt zwei, die zugleich beginnen, auch über der Sperre eines abgestürzten", async () => {
  const porte = [await starte(), await starte()];
  writeFileSync(join(ordner, "starter.json"), JSON.stringify({ port: 1, pid: 1 }));
  const antworten = await Promise.all(porte.map((port) => belegeOrdner(ordner, port)));
  // The winner gets null, the other the winner's port: `[null, p0]` gives `[p0]`. Two winners
  // would leave the filtered list empty and fail.
  const inhaber = porte[antworten.indexOf(null)];
  expect(antworten.filter((antwort) => antwort !== null)).toEqual([inhaber]);
});

it.each(['{"port":1,"pid":1}', "", "kaputt"])(
  "übernimmt den Ordner, wenn die Sperre nur übrig blieb: %s",
  async (rest) => {
    // Unreadable JSON counts as no holder, so the file is removed and written anew.
    writeFileSync(join(ordner, "starter.json"), rest);
    expect(await belegeOrdner(ordner, await starte())).toBeNull();
  },
);
