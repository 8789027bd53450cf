import { PerspectiveCamera } from "three";
import { describe, expect, it } from "vitest";
import { streuung } from "../../zug/grund/zufall.ts";
import { draussen, type Vogelblick } from "./anflug.ts";
import { fliege } from "./flug.ts";
import { hindernisAuf } from "./hindernisse.ts";
import { planeRuetteln, ruettelstand } from "./ruetteln.ts";
import { flughoehenVon, VOGELARTEN } from "./vogelarten.ts";
import { vogelDichte } from "./vogeldichte.ts";
import { spannweiteM } from "./vogelformen.ts";
import { fluegelSchlaege, KEIN_HINDERNIS, Vogelgruppe } from "./vogelgruppe.ts";
import { baueVogelKoerper } from "./vogelkoerper.ts";
import { Vogelschar } from "./vogelschar.ts";

const JUNI = { monat: 6, sonneY: 0.8, regen: 0, schnee: 0, gewitter: 0, nebel: 0 };
const ARTEN = Object.keys(VOGELARTEN);

function neuerBlick(): Vogelblick {
  const kamera = new PerspectiveCamera(40, 2, 4, 80000);
  kamera.position.set(0, 10, 60);
  kamera.lookAt(0, 25, 0);
  kamera.updateMatrixWorld();
  return { kamera, fx: 0, fy: 0, fz: 0, abstandM: 60, weitM: 400, bildPx: 2000, sichtM: 20000 };
}

describe("Vogeldichte", () => {
  it.each([
    ["Januar", { monat: 1 }, "maeusebussard turmfalke rabenkraehe graureiher star", 1],
    ["Regen im Oktober", { monat: 10, regen: 0.5 }, "rabenkraehe graureiher star graugans", 0.35],
    ["Nacht im November", { monat: 11, sonneY: -0.5 }, "graureiher graugans", 0.5 / 6],
    ["Gewitter", { gewitter: 0.4 }, "", 0],
  ])("%s", (_, wetter, arten, dichte) => {
    const ergebnis = vogelDichte({ ...JUNI, ...wetter });
    expect([[...ergebnis.arten.keys()].join(" "), ergebnis.dichte]).toEqual([arten, expect.closeTo(dichte)]);
  });
});

describe("Vogelschar", () => {
  it.each(ARTEN)("%s beginnt außerhalb des Bildes, fliegt hinein und bleibt über dem Boden", (art) => {
    const [schar, blick] = [new Vogelschar(() => 0, streuung(3)), neuerBlick()];
    const dichte = { dichte: 1, arten: new Map([[art, 1]]) };
    for (let s = 0; s < 600 && schar.gruppen.length === 0; s++) schar.schritt(1, blick, dichte, () => true);
    const [g] = schar.gruppen;
    expect(draussen(blick, g.x, g.y, g.z, g.halbM, 0)).toBe(true);
    while (g.alter < g.frei) fliege(schar, g, 0.05);
    expect(draussen(blick, g.x, g.y, g.z, g.halbM, 0)).toBe(false);
    let tiefste = Infinity;
    for (let k = 0; k < 2000; k++, fliege(schar, g, 0.05)) tiefste = Math.min(tiefste, g.y);
    expect(tiefste).toBeGreaterThan(flughoehenVon(art)[0] / 2 - 0.01);
    expect([g.vor.length(), g.auf.length(), g.vor.dot(g.auf)]).toEqual([1, 1, 0].map((wert) => expect.closeTo(wert)));
  });

  it("steigt rechtzeitig über einen Wald", () => {
    const schar = new Vogelschar(
      () => 0,
      streuung(1),
      (x, _z, r) => (x + r > 200 ? 30 : KEIN_HINDERNIS),
    );
    const g = Object.assign(new Vogelgruppe(1, "rabenkraehe", schar.zufall), {
      y: 12,
      basisY: 12,
      sy: 12,
      ueberM: 12,
      frei: 999,
    });
    for (let vorher = g.y; g.x < 200; vorher = g.y) {
      fliege(schar, g, 0.05);
      expect(g.y - vorher).toBeLessThan(1);
    }
    expect(g.y).toBeGreaterThan(30);
  });

  it("ruft nur erlaubte Arten und leert den Himmel, wenn der Zug springt", () => {
    const [schar, blick, dichte] = [new Vogelschar(() => 0, streuung(5)), neuerBlick(), vogelDichte(JUNI)];
    const fliegeEineMinute = (erlaubt: (art: string) => boolean) => {
      for (let k = 0; k < 600; k++) schar.schritt(0.1, blick, dichte, erlaubt);
    };
    fliegeEineMinute((art) => art === "weissstorch");
    expect(new Set(schar.gruppen.map(({ art }) => art))).toEqual(new Set(["weissstorch"]));
    blick.fx += 2500;
    fliegeEineMinute(() => false);
    expect([schar.gruppen.length, schar.vx]).toEqual([0, 0]);
  });
});

describe("Flugprogramme", () => {
  it("der Falke springt nie, auch nicht von einer Runde in die nächste", () => {
    const plan = planeRuetteln(streuung(2));
    let { weg, tiefe } = ruettelstand(plan, 0);
    for (let t = 0.05; t < 2.1 * plan.dauer; t += 0.05) {
      const jetzt = ruettelstand(plan, t);
      expect(jetzt.weg - weg > -1e-9 && jetzt.weg - weg < 0.0501 && Math.abs(jetzt.tiefe - tiefe) < 0.2, `${t} s`).toBe(
        true,
      );
      ({ weg, tiefe } = jetzt);
    }
  });

  it("der Bussard hält beim Gleiten die Flügel still und schlägt dann dreimal", () => {
    const g = new Vogelgruppe(1, "maeusebussard", streuung(4));
    const [gleit] = g.kreis!.gleit;
    expect([gleit - 0.1, gleit + 0.42, gleit + 5].map((t) => fluegelSchlaege(g, t))).toEqual([
      0,
      expect.closeTo(1.5),
      3,
    ]);
  });
});

it.each(ARTEN)("%s hat einen Körper von seiner Spannweite", (art) => {
  const form = baueVogelKoerper(art);
  form.computeBoundingBox();
  const { min, max } = form.boundingBox!;
  expect(max.z).toBeCloseTo(-min.z);
  expect((2 * max.z) / spannweiteM(art)).toBeCloseTo(1.03, 1);
});

it("findet das höchste Hindernis im Umkreis, auch über die Kachelgrenze, und übersieht das Korn", () => {
  const bilder = [
    { art: "baum", b: 10, h: 20 },
    { art: "frucht", b: 4, h: 99 },
    { art: "haus", b: 140, h: 150 },
  ] as const;
  const kachel = {
    i: -1,
    j: 0,
    baeume: [
      [-4, 100, 50, 1.5, 1],
      [-4, 100, 50, 1, 1],
      [-200, 100, 390, 1, 1],
    ],
  };
  const hindernis = hindernisAuf(new Map([["-1|0", kachel]]), bilder);
  expect([hindernis(8, 50, 5), hindernis(30, 50, 5), hindernis(-200, 460, 5)]).toEqual([130, KEIN_HINDERNIS, 250]);
});
