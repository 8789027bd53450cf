import { expect, test } from "vitest";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

/** Haspe hat weder Kohle noch Wasser, Hagen beides. */
const inHaspe = (geld: number, kohleKg: number) =>
  neuesTestspiel({
    ort: "Haspe",
    ziel: "Vogelsang",
    lok: "eb24",
    geld,
    zustand: (zustand) => {
      zustand.startStrecke = undefined;
      zustand.zugKohleKg = kohleKg;
      zustand.zugWasserKg = 3000;
    },
  });

test("mit leerem Tender kommt der Zug auch aus einem Bahnhof zur nächsten Kohle und fährt von dort ans alte Ziel", async () => {
  const spiel = await inHaspe(2000, 0);
  const { zustand } = spiel;
  expect(spiel.anzeige()).toMatchObject({ vorratAus: "kohle", heimGrund: "" });
  const [{ ziel, euro }] = spiel.abschleppZiele();
  expect(ziel).toBe("Hagen");
  expect(spiel.pfropfenAbschleppen(false, ziel)).toBe(true);
  expect([spiel.bahnhofHier(), spiel.versorgung("kohle")?.hier, zustand.spielerGeldEuro]).toEqual([
    "Hagen",
    true,
    2000 - euro,
  ]);
  expect(spiel.fahrtZielSchluessel()).toBe("Vogelsang");
  expect([spiel.anzeige().vorratAus, spiel.abschleppZiele()]).toEqual(["", []]);
});

test("wer das Schleppen zur Kohle nicht bezahlen kann, erfährt es; wer noch Kohle hat, sieht nichts davon", async () => {
  const arm = await inHaspe(500, 0);
  expect(arm.heimNot()).toBe("Das Geld reicht nicht zum Abschleppen");
  const versorgt = await inHaspe(500, 800);
  expect([versorgt.heimNot(), versorgt.anzeige().vorratAus, versorgt.abschleppZiele()]).toEqual([null, "", []]);
});

test("reicht das Geld bis zur nächsten Kohle, sitzt niemand fest, auch wenn der Lokschuppen zu teuer ist", async () => {
  const spiel = await inHaspe(1150, 0);
  spiel.zustand.besuchteBahnhoefe = ["Soest"];
  const preise = spiel.abschleppZiele().map(({ ziel, euro }) => [ziel, euro <= 1150]);
  expect(preise).toEqual([
    ["Hagen", true],
    ["Soest", false],
  ]);
  expect(spiel.heimNot()).toBeNull();
});

test("wer vom erreichten Ziel zur Kohle zurückgeschleppt wird, steht nicht mehr am Ziel", async () => {
  const spiel = await neuesTestspiel({ ort: "Hagen", ziel: "Haspe", lok: "eb24", geld: 2000 });
  const { zustand } = spiel;
  const [{ startM, endM }] = spiel.stationenDerFahrt().slice(-1);
  Object.assign(zustand, {
    startStrecke: undefined,
    streckePositionM: (startM + endM) / 2,
    aktuellerBahnhofName: "Haspe",
    streckeAbgeschlossen: true,
    zugKohleKg: 0,
  });
  expect(spiel.pfropfenAbschleppen(false, "Hagen")).toBe(true);
  expect([spiel.bahnhofHier(), spiel.fahrtZielSchluessel()]).toEqual(["Hagen", "Haspe"]);
});
