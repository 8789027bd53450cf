// Das gebaute Spiel hinter einem eigenen Starter, und ein Browser, der auch ohne Grafikkarte in 3D malt.
import { mkdtempSync, rmSync } from "node:fs";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join, resolve } from "node:path";
import { type Browser, type BrowserContext, chromium, type LaunchOptions } from "playwright-core";
import { findeChromium } from "../chromium.mjs";
import { erzeugeStarter } from "../starter/server.mjs";

const MESA = ["--use-gl=angle", "--use-angle=gl-egl", "--ignore-gpu-blocklist", "--enable-gpu"];
const ERSATZ = ["--use-angle=swiftshader", "--enable-unsafe-swiftshader"];

export interface Pruefstand {
  adresse: string;
  schliesse(): void;
}

/** Der Spielstand liegt in einem Ordner, der mit dem Prüfstand verschwindet. `BAU` nennt einen anderen Bau. */
export async function oeffnePruefstand(): Promise<Pruefstand> {
  const ordner = mkdtempSync(join(tmpdir(), "pruefstand-"));
  const starter = erzeugeStarter({ bau: resolve(process.env.BAU ?? "bau"), ordner });
  await new Promise<void>((fertig) => starter.listen(0, "127.0.0.1", fertig));
  return {
    adresse: `http://127.0.0.1:${(starter.address() as AddressInfo).port}`,
    schliesse() {
      starter.close();
      rmSync(ordner, { recursive: true, force: true });
    },
  };
}

const einstellung = (schalter: readonly string[]): LaunchOptions => ({
  executablePath: findeChromium(),
  args: [...schalter, "--disable-background-networking"],
  env: { ...process.env, EGL_PLATFORM: "surfaceless" },
});

export const starteBrowser = (schalter: readonly string[]): Promise<Browser> => chromium.launch(einstellung(schalter));

/** Ein Browser, dessen Profil im Ordner liegt: nur so behält er beim Neuladen, was er schon geholt hat. */
export const oeffneProfil = (ordner: string, schalter: readonly string[]): Promise<BrowserContext> =>
  chromium.launchPersistentContext(ordner, einstellung(schalter));

/** Nimmt Mesa, wo es WebGL hergibt, sonst den eingebauten Ersatz. */
export async function starteBrowser3d(schalter: readonly string[] = []): Promise<Browser> {
  const browser = await starteBrowser([...MESA, ...schalter]);
  const seite = await browser.newPage();
  const malt = await seite.evaluate(() => document.createElement("canvas").getContext("webgl2") !== null);
  await seite.close();
  if (malt) return browser;
  await browser.close();
  return starteBrowser([...ERSATZ, ...schalter]);
}
