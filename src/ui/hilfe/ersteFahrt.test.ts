import { afterAll, beforeAll, expect, it, vi } from "vitest";
import type { Spiel } from "../../spiel/spiel";
import { neuesTestspiel, spieleWeiter } from "../../spiel/testspiel";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei";
import { stueckeJeWagen } from "../../zug/waren/mengen";
import type { Modus } from "../start/ansichten";
import { liesFahrtlage, waehleRat } from "./ersteFahrt";
import { type Geschaeft, sucheErstesGeschaeft } from "./erstesGeschaeft";

let spiel: Spiel;
let geschaeft: Geschaeft;
const rat = (modus: Modus) => waehleRat(liesFahrtlage(spiel, spiel.anzeige(), modus), geschaeft);

beforeAll(async () => {
  // Ob das Signal vor Muttenz Fahrt zeigt, hängt an der Uhr.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-06-15T10:00:00Z") });
  spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  geschaeft = sucheErstesGeschaeft(spiel)!;
});
afterAll(() => void vi.useRealTimers());

it("findet gleich am Anfang ein Geschäft, das sich lohnt und zu bezahlen ist", () => {
  expect(geschaeft.gewinnEuro).toBeGreaterThan(100);
  expect(geschaeft.km).toBeGreaterThan(1);
  expect(holeBahnhofsdatei(geschaeft.halt)?.gueter?.verkaufen?.[geschaeft.gut]).toBeDefined();
});

it("führt vom ersten Schirm bis zum Gewinn", () => {
  const { gut, halt } = geschaeft;
  expect(rat("fahrt")).toMatchObject({ id: "willkommen", text: expect.stringContaining(halt) });
  expect(rat("bahnhof")).toMatchObject({ id: "kaufen", titel: `Kauf ${gut}` });

  const hier = spiel.zustand.aktuellerBahnhofName;
  spiel.bereiteBahnhofVor();
  const preisJe = holeBahnhofsdatei(hier)!.gueter!.kaufen![gut].preis_pro_waggon / stueckeJeWagen(gut);
  const menge = 20;
  expect(spiel.kaufe(gut, menge, preisJe)).toBe(true);
  expect(rat("bahnhof")?.id).toBe("los");
  expect(rat("fahrt")?.id).toBe("bremse");
  spiel.setzeBremse(0);
  expect(rat("fahrt")?.id).toBe("gas");
  spiel.setzeGas(50);
  spieleWeiter(spiel, 60);
  expect(rat("fahrt")?.id).toBe("unterwegs");
  expect(rat("depot")).toBeNull();
  expect(waehleRat({ ...liesFahrtlage(spiel, spiel.anzeige(), "fahrt"), ort: "Sissach", halt: null }, null)?.id).toBe(
    "ziel",
  );

  // Kurz vor dem Halt, dann am Bahnsteig.
  const { zustand } = spiel;
  const bahnsteig = spiel.strecke.segmente.find(({ type, params }) => type === "station" && params.name === halt)!;
  zustand.streckePositionM = bahnsteig.start - 200;
  expect(rat("fahrt")?.id).toBe("anhalten");
  zustand.streckePositionM = bahnsteig.start;
  zustand.zugGeschwindigkeitMs = 0;
  spiel.setzeGas(0);
  spiel.setzeBremse(100);
  spieleWeiter(spiel, 3);
  expect([zustand.zugStehtInBahnhof, rat("fahrt")?.id]).toEqual([true, "vorziehen"]);
  zustand.streckePositionM = (bahnsteig.start + bahnsteig.end) / 2;
  spieleWeiter(spiel, 3);
  expect(rat("fahrt")?.id).toBe("angekommen");
  // Wer noch ausrollt oder unter Dampf steht, wäre weg, ehe das Menü offen ist.
  zustand.zugGeschwindigkeitMs = 0.1;
  expect(rat("fahrt")?.id).toBe("anhalten");
  zustand.zugGeschwindigkeitMs = 0;
  spiel.setzeGas(20);
  expect(rat("fahrt")?.id).toBe("anhalten");
  spiel.setzeGas(0);
  spiel.bereiteBahnhofVor();
  expect(rat("bahnhof")?.id).toBe("verkaufen");
  expect(spiel.verkaufe(gut, menge)).toBe(true);
  const fertig = rat("bahnhof");
  expect(fertig?.id).toBe("fertig");
  expect(fertig?.gewinnEuro).toBeGreaterThan(0);
});

it("lässt vor einem roten Signal halten und warten, statt zum Bahnsteig zu schicken", async () => {
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  const { gut } = geschaeft;
  const preisJe = holeBahnhofsdatei("Basel SBB")!.gueter!.kaufen![gut].preis_pro_waggon / stueckeJeWagen(gut);
  expect(spiel.kaufe(gut, 1, preisJe)).toBe(true);
  const { zustand, lauf, strecke } = spiel;
  const signal = strecke.segmente.find(({ type }) => type === "signal")!;
  lauf.festeSignale![signal.params.signalOrt!] = 40;
  const ratVor = (meter: number, kmh: number) => {
    zustand.streckePositionM += signal.start - meter - spiel.lokSpitzeM();
    zustand.zugGeschwindigkeitMs = kmh / 3.6;
    spieleWeiter(spiel, 0.25);
    return waehleRat(liesFahrtlage(spiel, spiel.anzeige(), "fahrt"), geschaeft)?.id;
  };
  expect(ratVor(1200, 20)).toBe("unterwegs");
  expect(ratVor(150, 50)).toBe("signal");
  expect(ratVor(150, 0)).toBe("signal vorziehen");
  expect(ratVor(30, 0)).toBe("signal warten");
  spieleWeiter(spiel, 40);
  expect(ratVor(30, 0)).toBe("vorziehen");
  expect(zustand.untersuchungSignale).toBe(0);
});
