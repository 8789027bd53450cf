import type { Browser, Page } from "playwright-core";
import { afterAll, beforeAll, describe, expect, it, onTestFinished } from "vitest";
import { oeffnePruefstand, type Pruefstand, starteBrowser } from "./pruefstand.ts";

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

/** Was auf dem Zettel steht, und wohin ein folgsamer Spieler darauf die Hebel legt. */
const HANDGRIFFE = [
  [/ganz nach unten/, { gas: 0, bremse: 0 }],
  [/ganz wenig Gas/, { gas: 20, bremse: 0 }],
  [/langsam nach oben|wieder Gas/, { gas: 100, bremse: 0 }],
  [/lös die Bremse/i, { gas: 0, bremse: 0 }],
  [/\bbrems\b/i, { gas: 0, bremse: 70 }],
  [/Gas weg/, { gas: 0, bremse: 0 }],
] as const;

/** Läuft vor der Seite. Das Spiel rechnet dieselben Schritte, nur das Malen dazwischen kostet weniger Zeit. */
function zeigeWenigeBilder(): void {
  window.requestAnimationFrame = (bild) => window.setTimeout(() => bild(performance.now()), 125);
  window.cancelAnimationFrame = (nummer) => window.clearTimeout(nummer);
}

/** Ein Spieler mit Telefon, Augen und einer Uhr, die er vorstellen kann. */
class Spieler {
  readonly fehler: string[] = [];

  constructor(readonly seite: Page) {
    seite.on("console", (meldung) => meldung.type() === "error" && this.fehler.push(meldung.text()));
    seite.on("pageerror", (fehler) => this.fehler.push(String(fehler)));
  }

  static async oeffne(zeit: string, ziel = adresse): Promise<Spieler> {
    const seite = await browser.newPage({ viewport: { width: 390, height: 844 } });
    // Ein trockener Junitag: das Wetter folgt der Uhr, und auf nassen Schienen bremst der Zug schlechter.
    await seite.clock.install({ time: new Date(zeit) });
    await seite.addInitScript(zeigeWenigeBilder);
    const spieler = new Spieler(seite);
    await seite.goto(ziel);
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

  /** Tut, was der Zettel der Anleitung sagt, und sonst nichts, bis er in den Bahnhof schickt. */
  async fahreNachAnleitung(): Promise<void> {
    const gas = this.seite.getByRole("slider", { name: "Gas" });
    const bremse = this.seite.getByRole("slider", { name: "Bremse" });
    const gelesen = new Set<string>();
    let getan = "";
    // Liefe die Uhr auch zwischen den Blicken, hinge es an der Last des Rechners, wo der Zug hält.
    await this.seite.clock.pauseAt((await this.seite.evaluate(() => Date.now())) + 60_000);
    for (let blicke = 0; blicke < 900; blicke++) {
      const [zettel = ""] = await this.seite.locator(".blase").allInnerTexts();
      const titel = zettel.split("\n")[0];
      gelesen.add(titel);
      if (zettel.includes("Gut gefahren")) return this.seite.clock.resume();
      // Auf nasser Schiene nennt der Zettel, wie weit der Hebel darf.
      const prozent = /(\d+)\s%/.exec(zettel)?.[1];
      const handgriff = HANDGRIFFE.find(([worte]) => worte.test(zettel));
      if (prozent) {
        await gas.fill(prozent);
        await bremse.fill("0");
      } else if (handgriff && handgriff[0].source !== getan) {
        await gas.fill(String(handgriff[1].gas));
        await bremse.fill(String(handgriff[1].bremse));
      }
      getan = handgriff?.[0].source ?? "";
      expect(await this.seite.locator("[data-teil=vorschau]").evaluate((liste) => liste.scrollTop)).toBe(0);
      await this.warte(2);
    }
    throw new Error(`Der Zug kam nicht an. Gelesen: ${[...gelesen].join("; ")}`);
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
    await spieler.fahreNachAnleitung();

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

  it("lässt unter dem ersten Zettel Zug und Hebel frei und schickt die Landschaft mit dem Fehlerbericht", async () => {
    // Ein eigener Starter: Der erste Zettel gehört einem neuen Spiel.
    const eigener = await oeffnePruefstand();
    onTestFinished(eigener.schliesse);
    const spieler = await Spieler.oeffne("2026-06-16T10:00:00+02:00", eigener.adresse);
    const { seite } = spieler;
    await seite.locator(".blase").waitFor();
    const [zettel, bild, gas] = await Promise.all(
      [".blase", "[data-teil=bild]", "[data-teil=gas]"].map(async (teil) => {
        const { y, height } = (await seite.locator(teil).boundingBox())!;
        return { obenY: y, untenY: y + height };
      }),
    );
    // Der Zug fährt im unteren Drittel des Bildes: Darüber ist Platz, und zwischen Bild und Hebeln.
    const himmelBisY = bild.obenY + 0.6 * (bild.untenY - bild.obenY);
    if (zettel.untenY > himmelBisY) expect(zettel.obenY).toBeGreaterThanOrEqual(bild.untenY);
    expect(zettel.untenY).toBeLessThan(gas.obenY);

    await seite.route("**/dienst/**", (anfrage) => anfrage.fulfill({ status: 404, json: {} }));
    await seite.evaluate(() => localStorage.setItem("ferrovane:online-adresse", `${location.origin}/dienst`));
    await spieler.zeige("Optionen");
    await seite.getByText("Fehler melden").click();
    await seite.getByLabel("Was ist passiert").fill("Die Lok steht schief.");
    const [bericht] = await Promise.all([
      seite.waitForRequest(/fehlerbericht$/),
      seite.getByRole("button", { name: "Abschicken" }).click(),
    ]);
    // Eine leere Fläche wäre viel kürzer.
    expect(bericht.postDataJSON().bild).toMatch(/^data:image\/jpeg;base64,.{6000}/);
  }, 120000);

  it("zeigt den Ort aus der Zeitung einmal auf der Karte und nicht bei jedem Aufschlagen wieder", async () => {
    // Ein eigener Starter: Nach der ersten Fahrt läge ein Zettel im Weg.
    const eigener = await oeffnePruefstand();
    onTestFinished(eigener.schliesse);
    const spieler = await Spieler.oeffne("2026-06-16T10:00:00+02:00", eigener.adresse);
    const { seite } = spieler;
    const tafelZu = seite.getByRole("button", { name: "Schließen" });
    await spieler.zeige("Fahrtenbuch");
    await seite.getByRole("button", { name: "Auf der Karte zeigen" }).first().click({ timeout: 60000 });
    await tafelZu.waitFor();
    await spieler.zeige("Fahrt");
    await spieler.zeige("Karte");
    await seite.getByText("Wohin?").waitFor();
    await spieler.warte(1);
    expect(await tafelZu.count()).toBe(0);
  }, 120000);

  it("kauft nicht zweimal und setzt nichts zurück, weil jemand doppelt tippt oder die Eingabetaste hält", async () => {
    // Ein eigener Starter: Am Anfang steht der Zug vor einem Depot.
    const eigener = await oeffnePruefstand();
    onTestFinished(eigener.schliesse);
    const spieler = await Spieler.oeffne("2026-06-16T10:00:00+02:00", eigener.adresse);
    const { seite } = spieler;
    await spieler.zeige("Depot");
    await seite.getByText("Wagen", { exact: true }).first().click();
    const anfang = await spieler.geld();
    await seite.getByRole("button", { name: "Kaufen (4.000 €)" }).first().dblclick();
    await spieler.warte(1);
    expect(anfang - (await spieler.geld())).toBeCloseTo(4000, 0);

    await spieler.zeige("Optionen");
    const taste = seite.getByRole("button", { name: "Spiel zurücksetzen" });
    const frage = seite.getByRole("alertdialog");
    await taste.focus();
    for (let mal = 0; mal < 3; mal++) await seite.keyboard.down("Enter");
    await spieler.warte(1);
    expect(await frage.isVisible()).toBe(true);
    await seite.keyboard.press("Escape");
    // Am unteren Rand rückt die Antwort unter den Finger.
    await taste.evaluate((knopf) => knopf.scrollIntoView({ block: "end" }));
    await taste.dblclick();
    await spieler.warte(1);
    expect(await frage.isVisible()).toBe(true);
  }, 120000);
});
