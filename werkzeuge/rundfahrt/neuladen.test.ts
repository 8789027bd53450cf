/*
 * Reloads the built game 30 times in one lasting browser profile and expects no JSON request to
 * fail. Then it cuts off a data file, a stylesheet and a script, one per visit, and expects the
 * data to arrive all the same.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { expect, it, onTestFinished } from "vitest";
import { oeffneProfil, oeffnePruefstand } from "./pruefstand.ts";

const SO_OFT = 30;

const warteAufDaten = (seite: Page) => seite.waitForFunction(() => window.ferrovaneDaten, null, { timeout: 60000 });

it("lädt immer wieder neu, ohne dass eine Datei fehlt, und fragt nach einer verlorenen noch einmal", async () => {
  const pruefstand = await oeffnePruefstand();
  onTestFinished(pruefstand.schliesse);
  const profil = mkdtempSync(join(tmpdir(), "profil-"));
  onTestFinished(() => rmSync(profil, { recursive: true, force: true }));
  const browser = await oeffneProfil(profil, ["--disable-gpu", "--disable-3d-apis"]);
  onTestFinished(() => browser.close());

  const [seite] = browser.pages();
  const verloren: string[] = [];
  seite.on("requestfailed", (anfrage) => anfrage.url().endsWith(".json") && verloren.push(anfrage.url()));
  await seite.goto(`${pruefstand.adresse}/?laden=schonend`);
  await warteAufDaten(seite);
  for (let mal = 0; mal < SO_OFT; mal++) {
    // commit does not wait for the page to finish loading, so the next reload follows as soon as
    // the data is there.
    await seite.reload({ waitUntil: "commit" });
    await warteAufDaten(seite);
  }
  expect(verloren).toEqual([]);

  for (const datei of [/verlauf-.*\.json/, /Spielrahmen-.*\.css/, /spiel-.*\.js/]) {
    // times: 1 aborts only the first matching request; a repeated one gets through, so the wait
    // below can succeed if the game asks again.
    await seite.route(datei, (anfrage) => anfrage.abort(), { times: 1 });
    await seite.goto(pruefstand.adresse);
    await warteAufDaten(seite);
  }
}, 300000);
