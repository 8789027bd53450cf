import type { Browser, Page } from "playwright-core";
import { afterAll, beforeAll, describe, expect, it } from "vitest";
import { oeffnePruefstand, type Pruefstand, starteBrowser } from "./pruefstand";

let browser: Browser;
let pruefstand: Pruefstand;
let adresse: string;

beforeAll(async () => {
  pruefstand = await oeffnePruefstand();
  // Ohne WebGL bleibt es beim gezeichneten Bild: ohne Grafikkarte wäre die Landschaft zu langsam.
  adresse = `${pruefstand.adresse}/?laden=schonend`;
  browser = await starteBrowser(["--disable-gpu", "--disable-3d-apis"]);
});

afterAll(async () => {
  await browser?.close();
  pruefstand?.schliesse();
});

/** Ein Spieler mit Maus, Augen und einer Uhr, die er vorstellen kann. */
class Spieler {
  readonly fehler: string[] = [];

  constructor(readonly seite: Page) {
    seite.on("console", (meldung) => meldung.type() === "error" && this.fehler.push(meldung.text()));
    seite.on("pageerror", (fehler) => this.fehler.push(String(fehler)));
  }

  static async oeffne(zeit: string): Promise<Spieler> {
    const seite = await browser.newPage({ viewport: { width: 1280, height: 800 } });
    // Ein trockener Junitag: das Wetter folgt der Uhr, und auf nassen Schienen bremst der Zug schlechter.
    await seite.clock.install({ time: new Date(zeit) });
    const spieler = new Spieler(seite);
    await seite.goto(adresse);
    await spieler.menue.waitFor({ timeout: 60000 });
    return spieler;
  }

  get menue() {
    return this.seite.locator("[data-teil=menue]").first();
  }

  async zeige(ansicht: string): Promise<void> {
    await this.menue.click();
    await this.seite.getByText(ansicht, { exact: true }).first().click();
  }

  async warte(sekunden: number): Promise<void> {
    await this.seite.clock.runFor(sekunden * 1000);
  }

  async geld(): Promise<number> {
    const text = await this.seite.locator(".kasse").first().innerText();
    return Number((/[\d.]+,\d\d/.exec(text)?.[0] ?? "").replaceAll(".", "").replace(",", "."));
  }

  /** Liest Tempo und Abstand vom Pult ab. */
  async blick(): Promise<{ kmh: number; abstandM: number; amBahnsteig: boolean }> {
    await this.warte(0.25);
    const pult = await this.seite.locator(".werte").first().innerText();
    const liste = (await this.seite.locator("[data-teil=vorschau]").first().innerText()).replace(/\s+/g, " ");
    const halt = [...liste.matchAll(/🚉 (.*?) (noch|in) ([\d.]+) (k?m)/gu)].find(
      (zeile) => !zeile[1]?.startsWith("Basel SBB"),
    );
    return {
      kmh: Number((/\d+,\d/.exec(pult)?.[0] ?? "").replace(",", ".")),
      abstandM: halt ? Number(halt[3]) * (halt[4] === "km" ? 1000 : 1) : Number.POSITIVE_INFINITY,
      amBahnsteig: halt?.[2] === "noch",
    };
  }

  /** Fährt mit Gas und Bremse bis an den nächsten Bahnsteig und hält dort. */
  async fahreZumNaechstenHalt(): Promise<void> {
    const gas = this.seite.getByRole("slider", { name: "Gas" });
    const bremse = this.seite.getByRole("slider", { name: "Bremse" });
    for (let griffe = 0; griffe < 150; griffe++) {
      const { kmh, abstandM, amBahnsteig } = await this.blick();
      if (amBahnsteig && kmh === 0) return;
      const ziel = amBahnsteig ? 0 : Math.min(36, 7 + 3.6 * Math.sqrt(2 * 0.06 * Math.max(0, abstandM - 20)));
      if (amBahnsteig || kmh > ziel + 1) {
        await gas.fill("0");
        await bremse.fill(kmh > ziel + 4 || amBahnsteig ? "100" : "40");
      } else {
        await bremse.fill("0");
        await gas.fill(kmh < ziel - 4 ? "70" : "25");
      }
      const ruhig = amBahnsteig ? 1.5 : Math.min(40, Math.max(1.5, (abstandM - 80) / Math.max(4, kmh / 3.6) / 3));
      if (ruhig < 2.5) await this.warte(ruhig);
      else {
        // Während der Fahrt sieht er sich im Depot um: dort wird nichts gezeichnet, und die Zeit vergeht schneller.
        await this.zeige("Depot");
        await this.warte(ruhig);
        await this.zeige("Fahrt");
      }
    }
    throw new Error("Der Zug kam nicht an.");
  }
}

describe("Rundfahrt im Browser", () => {
  it("führt einen neuen Spieler vom ersten Bild zum ersten Gewinn und nach dem Neuladen weiter", async () => {
    const spieler = await Spieler.oeffne("2026-06-16T10:00:00+02:00");
    const { seite } = spieler;

    await spieler.zeige("Bahnhof");
    const anfang = await spieler.geld();
    const kaufen = seite.locator("[data-teil=kaufen]");
    await kaufen.locator("summary").first().click();
    const bier = kaufen.locator("details.ware").filter({ hasText: /^Bier/ });
    // Was die Anleitung verlangt, liegt schon offen.
    await bier.getByRole("button", { name: /Wagen voll/ }).click();
    await bier.locator(".knopf-haupt").click();
    await spieler.warte(1);
    const nachKauf = await spieler.geld();
    expect(nachKauf).toBeLessThan(anfang - 1000);

    await spieler.zeige("Fahrt");
    await spieler.fahreZumNaechstenHalt();

    await spieler.zeige("Bahnhof");
    const verkaufen = seite.locator("[data-teil=verkaufen]");
    await verkaufen.locator("summary").first().click();
    await verkaufen.locator(".knopf-haupt").first().click();
    await spieler.warte(1);
    const nachVerkauf = await spieler.geld();
    expect(nachVerkauf).toBeGreaterThan(anfang);

    const ort = await seite.locator(".ortsschild").innerText();
    await seite.reload();
    await spieler.menue.waitFor({ timeout: 60000 });
    await spieler.zeige("Bahnhof");
    expect(await seite.locator(".ortsschild").innerText()).toBe(ort);
    expect(await spieler.geld()).toBeCloseTo(nachVerkauf, 0);
    expect(spieler.fehler).toEqual([]);
  }, 600000);
});
