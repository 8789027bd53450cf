// Ein neues Spiel, gespielt wie von jemandem, der es zum ersten Mal sieht: ohne Seite, nur über das Spielobjekt.
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { Testspeicher } from "../stand/ablage/speicher.testhilfe.ts";
import { rechneErloes } from "../stand/buchung/handel.ts";
import { ladeTestdaten } from "../zug/daten/spieldaten.testhilfe.ts";
import { holeBahnhofsdatei } from "../zug/waren/bahnhofsdatei.ts";
import { stueckeJeWagen } from "../zug/waren/mengen.ts";
import { Spiel } from "./spiel.ts";

const HEIM = "Basel SBB";
const NACHBAR = "Basel Badischer Bahnhof";
const FAESSER = 59;

beforeAll(async () => {
  await ladeTestdaten();
  // An diesem Tag gibt es einen Warenauftrag, den sich ein Anfänger leisten kann.
  vi.useFakeTimers({ now: Date.UTC(2026, 6, 2, 9), toFake: ["Date"] });
  vi.stubGlobal("localStorage", new Testspeicher());
});
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Lässt Spiel und Uhr laufen, bis es so weit ist; davor ist jedes Mal der Spieler dran. */
function spieleBis(spiel: Spiel, fertig: () => boolean, hoechstensS: number, spieler?: () => void): void {
  for (let bild = 0; bild < hoechstensS * 4; bild++) {
    if (fertig()) return;
    spieler?.();
    spiel.tick(0.25);
    vi.setSystemTime(Date.now() + 250);
  }
  throw new Error(`Nach ${hoechstensS} s nicht so weit: ${JSON.stringify(spiel.anzeige(false))}`);
}

const preisJe = (seite: "kaufen" | "verkaufen", bahnhof: string, gut: string) =>
  holeBahnhofsdatei(bahnhof)!.gueter![seite]![gut].preis_pro_waggon / stueckeJeWagen(gut);

test("vom ersten Kauf bis zum Weiterspielen am nächsten Tag", () => {
  const spiel = new Spiel();
  const { zustand } = spiel;
  spieleBis(spiel, () => spiel.bahnhofHier() === HEIM, 5);

  // Personal
  const startgeld = zustand.spielerGeldEuro;
  expect(spiel.stelleEin("lokfuehrer")).toBe(true);
  expect(zustand.spielerGeldEuro).toBe(startgeld - 1000);

  // Warenauftrag: die Fahrt geht an sein Ziel
  const auftrag = spiel.warenAuftraegeHier(HEIM, Date.now()).find(({ gut }) => gut === "Weizen")!;
  expect(spiel.nimmWarenAuftrag(auftrag.id)).toEqual({ erfolg: true });
  expect(spiel.fahrtZielSchluessel()).toBe(auftrag.ziel);

  // Ware für den nächsten Bahnhof
  const vorKauf = zustand.spielerGeldEuro;
  expect(spiel.kaufe("Bier", FAESSER, preisJe("kaufen", HEIM, "Bier"))).toBe(true);
  const kosten = vorKauf - zustand.spielerGeldEuro;
  expect(kosten).toBeCloseTo(FAESSER * preisJe("kaufen", HEIM, "Bier"));
  expect(zustand.gueterwagen).toHaveLength(2);

  // Reisende
  expect(spiel.haengeWagenAn(0)).toEqual({ erfolg: true });
  spiel.setzeHalteart("alle");
  spieleBis(spiel, () => spiel.reisendeAnBord() > 0 && !spiel.reisendeHaltStand(), 600);
  expect(spiel.reisendeImZug().map(({ ziel }) => ziel)).toContain(NACHBAR);

  // Der neue Lokführer trifft weder Tempo noch Haltepunkt genau, und die Lok bremst schwach.
  expect(spiel.setzeSteuerung(true)).toBe(true);
  const [halt] = spiel.stationenVorausLage();
  expect(halt.key).toBe(NACHBAR);
  const dreheHandrad = () => {
    const freiM = spiel.haltPunktM(halt) - spiel.lokSpitzeM();
    const soll = freiM > 1300 ? 20 : freiM > 120 ? 8 : 0;
    if (spiel.fahrregler.sollKmh !== soll) spiel.setzeSollTempo(soll);
  };
  const vorFahrt = zustand.spielerGeldEuro;
  spieleBis(spiel, () => spiel.steht && spiel.bahnhofHier() === NACHBAR, 1800, dreheHandrad);
  expect(zustand.personal.lokfuehrer.gefahrenM).toBeGreaterThan(4000);
  spieleBis(spiel, () => spiel.reisendeHaltStand() !== null, 10);
  spieleBis(spiel, () => !spiel.reisendeHaltStand(), 600);
  expect(zustand.spielerGeldEuro).toBeGreaterThan(vorFahrt);
  expect(spiel.reisendeImZug().map(({ ziel }) => ziel)).not.toContain(NACHBAR);

  // Verkauf: der Preis sinkt mit jedem Fass
  const erloes = rechneErloes(zustand, NACHBAR, "Bier", FAESSER);
  const vorVerkauf = zustand.spielerGeldEuro;
  expect(spiel.verkaufe("Bier", FAESSER)).toBe(true);
  expect(zustand.spielerGeldEuro - vorVerkauf).toBeCloseTo(erloes);
  expect(erloes).toBeGreaterThan(kosten);
  expect(erloes).toBeLessThanOrEqual(FAESSER * preisJe("verkaufen", NACHBAR, "Bier"));

  // Nach vielen Fahrten ist die Lok abgenutzt.
  zustand.lokZustand[zustand.aktuellerZugtypName] = 0.7;
  const angebot = spiel.ausbesserungsAngebot()!;
  expect(angebot).toMatchObject({ moeglich: true, bis: 1 });
  const vorWerkstatt = zustand.spielerGeldEuro;
  spiel.ausbessern();
  spieleBis(spiel, () => zustand.ausbesserung === null, angebot.dauerS + 5);
  expect(spiel.anzeige(false).lokZustandProzent).toBeCloseTo(100, 1);
  const lohnEuro = 10;
  expect(Math.abs(vorWerkstatt - angebot.kostenEuro - zustand.spielerGeldEuro)).toBeLessThan(lohnEuro);

  // Am nächsten Tag geht es dort weiter, wo der Zug steht.
  spiel.speichern();
  const weiter = new Spiel();
  expect(weiter.zustand).not.toBe(zustand);
  vi.setSystemTime(Date.now() + 24 * 3_600_000);
  weiter.tick(0.25);
  expect(weiter.steht && weiter.bahnhofHier()).toBe(NACHBAR);
  expect(weiter.lokSpitzeM()).toBeCloseTo(spiel.lokSpitzeM(), 1);
  expect(weiter.fahrtZielSchluessel()).toBe(auftrag.ziel);
  expect(weiter.zustand.zugLadung).toMatchObject([{ gut: "Weizen", menge: auftrag.menge }]);
  expect(weiter.laufenderWarenAuftrag(auftrag.id)).toBeTruthy();
  expect(weiter.reisendeAnBord()).toBe(spiel.reisendeAnBord());
  expect(weiter.zustand.personal.lokfuehrer.angestellt).toBe(true);
  expect(weiter.zustand.spielerGeldEuro).toBeCloseTo(zustand.spielerGeldEuro, 2);
});
