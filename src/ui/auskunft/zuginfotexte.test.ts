/*
 * Checks the wording of the data sheet and which lines it leaves out. One test game supplies a
 * single Zuginfo that the tests share, and each case spreads it into a copy with the few fields it
 * needs changed. The snapshot itself stays as it is, so the tests do not depend on their order.
 */
import { beforeAll, expect, it } from "vitest";
import type { Elektrikinfo, Zuginfo } from "../../spiel/auskunft/zuginfo.ts";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import {
  druckverlauf,
  fahrtblock,
  gewichtsblock,
  kNText,
  mittelzeile,
  motorenblock,
  reichtDauerText,
  treibachsblock,
  untertitel,
  verderbblock,
  vorratsblock,
  type Werteblock,
} from "./zuginfotexte.ts";

let info: Zuginfo;
// Building a whole game is slow, so it happens once and gets a limit of 60 seconds. The tests
// below count on a steam engine with a tender.
beforeAll(async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Liestal" });
  info = spiel.zuginfo();
}, 60_000);

const namen = ({ zeilen }: Werteblock) => zeilen.map(({ name }) => name);
/**
 * Gives the first line of that name, or undefined, which then fails the comparison.
 */
const zeile = ({ zeilen }: Werteblock, name: string) => zeilen.find((eintrag) => eintrag.name === name);

it("schreibt Dauern, Kräfte und Mittelwerte", () => {
  // 89.4 minutes lie below the limit of 90 and are rounded to 89; 95 minutes are 1.58 hours and
  // become 1,6 h.
  expect([null, 89.4 * 60, 95 * 60].map(reichtDauerText)).toEqual(["–", "89 min", "1,6 h"]);
  // -20 N is -0.02 kN, which rounds to zero and must lose its minus. NaN is written as zero too.
  expect([kNText(-20), kNText(Number.NaN), kNText(12_340)]).toEqual(["0,0", "0,0", "12,3"]);
  const mittel = (ueberMin: number) => mittelzeile({ kgH: 800, ueberMin, reichtS: 3600, reichtKm: 42 });
  // 14.6 is within half a minute of the full window and counts as 15, while 6.9 is rounded down to
  // 6.
  expect([mittel(14.6).name, mittel(6.9).name]).toEqual([
    "im Mittel der letzten 15 min",
    "im Mittel der letzten 6 min",
  ]);
  expect(mittel(15).wert).toBe("800 kg/h · 60 min · 42,0 km");
  expect(mittelzeile(null).wert).toBe("–");
});

it("lässt weg, was der Zug nicht hat", () => {
  const ohneWagen = { ...info, gewicht: { ...info.gewicht, wagen: [] } };
  expect(untertitel(ohneWagen)).toMatch(/, ohne Wagen$/);
  expect(namen(gewichtsblock(ohneWagen))).toEqual(["Lok", "Tender leer", "Wasser", "Kohle", "Zug zusammen"]);
  // 0.4 lies below the half that marks a supporting tender; the 1 further down lies above it and
  // gives a plain Lok.
  const stuetztender = { ...ohneWagen, treibachse: { ...info.treibachse, vorratAnteil: 0.4 } };
  expect(namen(gewichtsblock(stuetztender))[0]).toBe("Lok mit Stütztender");
  expect(namen(treibachsblock(stuetztender))[1]).toBe("davon Wasser und Kohle im Stütztender (40\u00a0%)");
  const tenderlok = { ...ohneWagen, treibachse: { ...info.treibachse, vorratAnteil: 1 } };
  expect(namen(gewichtsblock(tenderlok))[0]).toBe("Lok");
  expect(namen(treibachsblock(tenderlok))[1]).toBe("davon Wasser und Kohle (100\u00a0%)");
  expect(treibachsblock(info).hinweis).toContain("11\u00a0% über dem Mittel");
  expect(verderbblock({ verderb: [] })).toBeNull();
  const eis = { gut: "Eis", temperaturC: 12.4, verdorben: true, text: "" };
  // For spoiled goods the word from verdorbenWort replaces the text, and the line is stressed.
  expect(verderbblock({ verderb: [eis] })?.zeilen).toEqual([{ name: "Eis", wert: "geschmolzen", art: "stark" }]);
});

it("zeigt Vorrat und Kräfte der Fahrt", () => {
  // The 0.04 N of curve resistance stay under the threshold of 0.05 and the line goes; 1 N of
  // braking is over 0.5 and stays.
  const namenDerFahrt = namen(
    fahrtblock({ fahrt: { ...info.fahrt, luftN: -5, steigungN: -1, kurveN: 0.04, bremseN: 1 } }),
  );
  expect(namenDerFahrt).toEqual(
    expect.arrayContaining(["Luft (Rückenwind schiebt)", "Hangabtrieb (schiebt)", "Bremsen"]),
  );
  expect(namenDerFahrt).not.toContain("Bogenwiderstand");
  expect(namen(vorratsblock(info)).slice(0, 4)).toEqual([
    "Wasser",
    "reicht noch",
    "im Mittel der letzten 15 min",
    "Kohle",
  ]);
  // A rate of 0.004 is below 0.005 and counts as steady. Whether "voll" is added depends on the
  // pressure: 12 of 12 bar gets it, 9 does not.
  const druck = (druckRateBarMin: number, druckBar = 12) =>
    druckverlauf({ ...info.kessel, sicherheitsventil: false, nenndruckBar: 12, druckBar, druckRateBarMin });
  expect([druck(0), druck(0.004, 9), druck(0.1), druck(-0.25)]).toEqual([
    "hält, voll",
    "hält",
    "steigt 0,10 bar/min",
    "fällt 0,25 bar/min",
  ]);
});

it("nennt Strom, der zurück ins Netz geht, und zu heiße Wicklungen", () => {
  // Power flows back here, since leitungKw and fahrtKw are negative, and the windings are one
  // degree over grenzeC. Without zielKmh the block describes the starter.
  const e: Elektrikinfo = {
    fahrdraht: true,
    buegel: true,
    spannungV: 750,
    frequenzHz: 40,
    motoren: 4,
    gangKmh: 36,
    gaengeKmh: [18, 36],
    stromA: 20,
    leitungKw: -12,
    fahrtKw: -9,
    waermeKw: 3,
    wicklungC: 121,
    anlasserC: 200,
    anlasserGrenzeC: 400,
    drosselnC: 100,
    grenzeC: 120,
    stundenleistungKw: 220,
    dauerleistungKw: 180,
    stromEuroFahrt: 3.456,
    euroJeStunde: 1,
    preisJeKwh: 0.08,
    stufe: 5,
    stufen: 5,
  };
  const block = motorenblock(e);
  expect(zeile(block, "Rückspeisung")).toEqual({ name: "Rückspeisung", wert: "12 kW · 20 A", art: "stark" });
  // The -9 kW are raised to zero, as nothing drawn from the line goes into motion.
  expect(zeile(block, "Davon als Fahrt")?.wert).toBe("0 kW");
  expect(zeile(block, "Wicklungen")).toMatchObject({ wert: "121 °C – zu heiß, Schaden", art: "stark" });
  expect(zeile(block, "Anlasser")?.wert).toBe("Stufe 5 von 5, ohne Widerstand");
  // Adding zielKmh is enough to switch the block from starter to converter.
  expect(namen(motorenblock({ ...e, zielKmh: 30 }))).toContain("Umrichter");
  // No room for sand means no sand line, which leaves just the two amounts in euros; 3.456 rounds
  // to 3,46.
  const strom = vorratsblock({ vorrat: { ...info.vorrat, sandMaxKg: 0 }, elektrik: e });
  expect(strom.zeilen.map(({ wert }) => wert)).toEqual(["1,00\u00a0€ je Stunde", "3,46\u00a0€"]);
  expect(namen(treibachsblock({ ...info, elektrik: e }))).toContain("Motoren geben her");
  expect(namen(gewichtsblock({ ...info, elektrik: e, gewicht: { ...info.gewicht, tenderKg: 0 } }))).not.toContain(
    "Tender leer",
  );
});
