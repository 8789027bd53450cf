import { mkdtempSync, rmSync } from "node:fs";
import type { Server } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { type Browser, chromium, type Page } from "playwright-core";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { findeChromium } from "../chromium.mjs";
import { erzeugeStarter } from "../starter/server.mjs";

let browser: Browser;
let starter: Server;
let ordner: string;
let adresse: string;

beforeAll(async () => {
  ordner = mkdtempSync(join(tmpdir(), "rundfahrt-"));
  starter = erzeugeStarter({ bau: join(process.cwd(), "bau"), ordner });
  await new Promise<void>((fertig) => starter.listen(0, "127.0.0.1", fertig));
  adresse = `http://127.0.0.1:${(starter.address() as AddressInfo).port}/`;
  browser = await chromium.launch({
    executablePath: findeChromium(),
    args: ["--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--disable-background-networking"],
  });
});

afterAll(async () => {
  await browser?.close();
  starter?.close();
  rmSync(ordner, { recursive: true, force: true });
});

/** Öffnet das Spiel und sammelt jeden Fehler der Konsole. */
async function oeffne(): Promise<{ seite: Page; fehler: string[] }> {
  const seite = await browser.newPage({ viewport: { width: 1280, height: 800 } });
  const fehler: string[] = [];
  seite.on("console", (meldung) => meldung.type() === "error" && fehler.push(meldung.text()));
  seite.on("pageerror", (f) => fehler.push(String(f)));
  await seite.goto(adresse);
  return { seite, fehler };
}

describe("Rundfahrt im Browser", () => {
  it("öffnet das Spiel ohne einen Fehler in der Konsole", async () => {
    const { seite, fehler } = await oeffne();
    await seite.getByText("Ferrovane").first().waitFor();
    expect(fehler).toEqual([]);
  });
});
