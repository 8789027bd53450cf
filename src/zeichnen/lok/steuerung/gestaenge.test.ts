/*
 * Checks the rod geometry by physical rules instead of stored pictures: rods keep their length,
 * and sliding parts stay on their tracks through a full turn. These rules run over every steam
 * model in the table, so a new entry is covered without a new test. Single cases then pin down the
 * turning direction, the naming of a second set of gear, the lookup of pins by class, the openings
 * in the running board and the solver's fallback.
 */
import { describe, expect, it } from "vitest";
import { wiederhole } from "../../fahrzeug/formen.ts";
import { masseFuer } from "../masse/lokmasse.ts";
import { LOKMASSE_JE_MODELL } from "../masse/masstabelle.ts";
import { type Dampfmasse, hatZylinder } from "../masse/typen.ts";
import { abstand } from "../masse/zylinderachse.ts";
import { gestaengeAussparungen } from "./aussparungen.ts";
import { gestaenge, kuppelVersatz } from "./gestaenge.ts";
import { loeseGleichungen } from "./loeser.ts";
import { TEIL_PUNKTE, teilPunkte } from "./teilpunkte.ts";

const DAMPFLOKS = Object.keys(LOKMASSE_JE_MODELL).map(masseFuer).filter(hatZylinder);
/** Sie gleiten in ihrer Buchse, oder ihre Bolzen gehören bei dieser Steuerung nicht zusammen. */
const nachgiebig = (masse: Dampfmasse) => [
  "kolbenstange",
  "schieberstange",
  masse.steuerung?.art === "walschaerts" && "schieberschubstange",
];
const spanne = (werte: number[]) => Math.max(...werte) - Math.min(...werte);

describe.each(DAMPFLOKS)("$bau", (masse) => {
  // Negative angles in steps of 15 degrees are one forward turn.
  const umdrehung = wiederhole(24, (i) => gestaenge((-i * Math.PI) / 12, masse));

  it("behält bei jeder Kurbelstellung die Länge jeder Stange", () => {
    for (const [klasse, [a, b]] of Object.entries(TEIL_PUNKTE)) {
      // Valve gears differ in their points, so a rod whose ends are missing in this model is
      // skipped. The first position is enough to tell.
      if (!umdrehung[0][a] || !umdrehung[0][b] || nachgiebig(masse).includes(klasse)) continue;
      expect(spanne(umdrehung.map((p) => abstand(p[a], p[b]))), klasse).toBeLessThan(1e-6);
    }
  });

  it("hält Kreuzkopf, Stein und Schieber auf ihren Bahnen", () => {
    // The crosshead's travel is twice the crank radius. The tolerance is coarse because the 24
    // positions need not hit the dead centres exactly.
    expect(spanne(umdrehung.map((p) => abstand(p.stopfbuchse, p.kreuzkopf)))).toBeCloseTo(2 * masse.kurbelR, 1);
    for (const p of umdrehung) {
      expect(abstand(masse.zylinderAnker, p.kreuzkopf) - masse.zylinderLaenge).toBeGreaterThan(1.9);
      if (!p.stein) continue;
      // The two partial distances add up to the whole just when the die lies on the straight line
      // between the link's ends.
      expect(abstand(p.kulisseOben, p.stein) + abstand(p.stein, p.kulisseUnten)).toBeCloseTo(
        abstand(p.kulisseOben, p.kulisseUnten),
      );
      expect(p.schieber.x - p.schieberBuchse.x).toBeGreaterThan(1.7);
    }
    if (umdrehung[0].schieber) expect(spanne(umdrehung.map((p) => p.schieber.x))).toBeGreaterThan(0.5);
  });
});

it("dreht die Kurbel vorwärts über oben und setzt die Kuppelzapfen danach", () => {
  const t3 = masseFuer("t3");
  // A quarter turn forward puts the crank pin straight above the axle, so the offset is the crank
  // radius upwards, -2.75. Opposed coupling pins flip the sign.
  const punkte = gestaenge(-Math.PI / 2, t3);
  expect(kuppelVersatz(punkte, t3)).toEqual({ x: expect.closeTo(0), y: -2.75 });
  expect(kuppelVersatz(punkte, { ...t3, kuppelGegenueber: true }).y).toBe(2.75);
});

it("nennt die Punkte eines zweiten Triebwerks mit einer 2", () => {
  const punkte = gestaenge(0, { ...masseFuer("g71"), zweites: { treibradX: 60 } });
  // Crank pin, crosshead and stuffing box, once for either set of gear.
  expect(Object.keys(punkte)).toHaveLength(6);
  expect([punkte.kurbelzapfen.x, punkte.kurbelzapfen2.x]).toEqual([54.15, 63.15]);
});

it.each([
  ["exzenterstange exzenterstange--vor", ["exzenterVor", "kulisseOben"]],
  [
    ["kolbenstange", "triebwerk"],
    ["stopfbuchse", "kreuzkopf"],
  ],
  ["treibstange--2", ["kreuzkopf2", "kurbelzapfen2"]],
  ["constructor", null],
  [null, null],
])("findet die Bolzen zu %j", (klassen, namen) => expect(teilPunkte(klassen)).toEqual(namen));

it("spart den Umlauf nur aus, wo Stangen ihn erreichen", () => {
  const g71 = masseFuer("g71");
  const zapfen = '<circle class="kurbelzapfen"/>';
  // The pin's top reaches -10.6 at best, well below a board ending at -13.
  expect(gestaengeAussparungen(g71, -14, -13, zapfen)).toEqual([]);
  // With the lower edge at -10.5 just the topmost crank position touches. At 15 degrees to either
  // side the pin's top is already at about -10.49, so one opening of 51 plus or minus 1.6 remains.
  const [[von, bis, hoechst], ...weitere] = gestaengeAussparungen(g71, -14, -10.5, zapfen);
  expect([von, bis, hoechst, weitere]).toEqual([expect.closeTo(49.4), expect.closeTo(52.6), expect.closeTo(-10.6), []]);
});

it("gibt ohne Lösung die besten endlichen Werte zurück", () => {
  // The first equation has no real root; its error is smallest at a = 0, while b = 2 solves the
  // second.
  const [x, y] = loeseGleichungen(([a, b]) => [a * a + 1, b - 2], [1, 0]);
  expect([x, y]).toEqual([expect.closeTo(0, 1), expect.closeTo(2, 1)]);
});
