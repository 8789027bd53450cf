/*
 * Drives clock, weather, light and the eye's adaptation without rendering, by setting the shared
 * state and stepping time by hand. Most tests set a day, hour and weather kind, or feed in app
 * reports, and then read the blended weather values or the light uniforms. All of that state lives
 * in modules and outlasts a single test, so a common starting point is restored before each one.
 */
import { beforeEach, expect, it } from "vitest";
import { auge, augeSchritt, zuSehen } from "../himmel/auge.ts";
import { jahresstand } from "../jahreszeit/jahresstand.ts";
import { dunstU, himmelU, LAMPE, lichtFarbe, lichtstand, mondLicht, nachtU, SCHATTEN } from "../licht/lichtwerte.ts";
import { stelleLicht } from "../licht/stelleLicht.ts";
import { WETTER } from "./wetterarten.ts";
import { setzeAppWetter, setzeWetter, uebergangSchritt, uhrSchritt } from "./wetterlauf.ts";
import { holeBodenWind, tagesStand, wetterLauf, wetterWert, wolkenStand } from "./wetterstand.ts";

const [NEUMOND, VOLLMOND] = [88, 102];

/**
 * `setzeWetter` runs with `sofort`, so no transition is left over and the light is computed for
 * the finished weather.
 */
function stelle(tag: number, stunde: number, wetter: number = WETTER.wolkenlos): void {
  jahresstand.jahresTag = tag;
  tagesStand.stunde = stunde;
  setzeWetter(wetter, true);
  stelleLicht();
}

beforeEach(() => {
  Object.assign(tagesStand, { blitz: 0, raffer: 0 });
  // Otherwise the random countdown could start a new weather in the middle of a test.
  wetterLauf.auto = false;
  stelle(196, 13);
});

it("das erste Wetter des Spiels steht sofort, das nächste blendet in 90 s über und beginnt nicht von vorn", () => {
  setzeAppWetter({ nebel: 1 }, true);
  expect(wetterWert("nebel")).toBe(1);
  expect(dunstU.dunstWeite.value).toBeLessThan(500);
  const regen = { niederschlagMmH: 2, art: "regen" } as const;
  setzeAppWetter(regen, false);
  // 45 of 90 seconds put the transition at one half.
  uebergangSchritt(45, 1);
  // The same report again must only adjust the target strength. If it started a new transition,
  // fog would be back at 1 rather than 0.5.
  setzeAppWetter(regen, false);
  expect(wetterWert("nebel")).toBeCloseTo(0.5);
  uebergangSchritt(44.9, 1);
  // 45 + 44.9 + 0.2 = 90.1 seconds carry it just past the end, where rain and shadow have exactly
  // the table values for `regen`.
  uebergangSchritt(0.2, 1);
  expect([wetterWert("regen"), SCHATTEN.staerke.value]).toEqual([0.55, 0]);
});

it("Regen wird allmählich stärker, und ein neues Wetter wartet, bis das vorige da ist: Nichts springt", () => {
  const verlauf: number[] = [];
  const sieh = (wetter: Parameters<typeof setzeAppWetter>[0], sekunden: number) => {
    for (let s = 0; s < sekunden; s++) {
      // Reports arrive every second as in a running game; only the very first counts as the first
      // weather.
      setzeAppWetter(wetter, verlauf.length === 0);
      uebergangSchritt(1, 1);
      verlauf.push(wetterWert("dicht"));
    }
    return wetterWert("regen");
  };
  const niesel = sieh({ niederschlagMmH: 0.1, art: "regen" }, 1);
  const halb = sieh({ niederschlagMmH: 2, art: "regen" }, 30);
  expect(halb).toBeGreaterThan(1.3 * niesel);
  expect(halb).toBeLessThan(0.5);
  expect(sieh({ niederschlagMmH: 2, art: "regen" }, 60)).toBeCloseTo(0.55);
  sieh({ nebel: 1 }, 40);
  // Fog has had 40 of its 90 seconds. The thunderstorm waits out the remaining 50 and then needs
  // 90 itself, so it is complete after 140 of the 150.
  expect(sieh({ gewitter: 1 }, 150)).toBeCloseTo(1);
  // The logarithm measures relative jumps, in either direction alike: 0.05 means about 5 % of
  // visibility per second.
  const spruenge = verlauf.slice(1).map((sicht, k) => Math.abs(Math.log(sicht / verlauf[k])));
  expect(Math.max(...spruenge)).toBeLessThan(0.05);
});

it("was das Wetter beim Namen nennt, ist schwach zu sehen, wo es schwach ist", () => {
  const sieh = (wetter: Parameters<typeof setzeAppWetter>[0]) => {
    // The same half-covered sky lies beneath every case, so differences come from the named
    // weather alone.
    setzeAppWetter({ bewoelkung: 0.5, ...wetter }, true);
    return { sicht: wetterWert("dicht"), regen: wetterWert("regen"), blitz: wetterWert("blitz") };
  };
  const trocken = sieh({});
  const [dunst, nebel] = [sieh({ nebel: 0.16 }), sieh({ nebel: 0.8 })];
  expect(dunst.sicht).toBeLessThan(trocken.sicht / 3);
  expect(dunst.sicht).toBeGreaterThan(2 * nebel.sicht);
  const [niesel, regen] = [sieh({ niederschlagMmH: 0.05, art: "regen" }), sieh({ niederschlagMmH: 2, art: "regen" })];
  expect(niesel.regen).toBeGreaterThan(0.1);
  expect(niesel.regen).toBeLessThan(regen.regen / 2);
  // Darüber blitzt es.
  expect(sieh({ gewitter: 0.06 }).blitz).toBeGreaterThan(0.6);
});

it("Westwind weht nach Osten; ohne Angabe bleibt die Richtung, und die Stärke ist die der Wetterart", () => {
  setzeAppWetter({ windRichtungGrad: 270, windKmh: 36 }, true);
  // Wind from 270° blows towards 90°, which is east and hence angle 0; 36 km/h are 10 m/s.
  expect([wolkenStand.windR, holeBodenWind()]).toEqual([expect.closeTo(0), 10]);
  setzeAppWetter({ windRichtungGrad: 180 }, false);
  setzeAppWetter({}, false);
  // From 180° it blows north, a quarter turn from east. The empty report keeps that direction but
  // drops the measured speed.
  expect([wolkenStand.windR, holeBodenWind()]).toEqual([expect.closeTo(Math.PI / 2), 1.6]);
  expect(wolkenStand.str).not.toBeNaN();
});

it("der Zeitraffer läuft über Mitternacht und zieht das Licht nach", () => {
  Object.assign(tagesStand, { stunde: 23.99, raffer: 360 });
  // 0.3 s × 360 / 3600 add 0.03 hours, so 24.02 wraps to 0.02. The step also exceeds the 0.2 s
  // light interval, which is why the light follows immediately.
  uhrSchritt(0.3);
  expect(tagesStand.stunde).toBeCloseTo(0.02);
  expect(lichtstand.nachtTiefe).toBe(1);
});

it("der Vollmond hellt die Nacht auf, eine Wolkendecke nimmt ihn fort", () => {
  stelle(NEUMOND, 0.5);
  expect([mondLicht.value, nachtU.nachtStaerke.value]).toEqual([expect.closeTo(0), expect.closeTo(0.96)]);
  expect(lichtFarbe.value.toArray()).toEqual([0.02, 0.025, 0.045].map((wert) => expect.closeTo(wert, 3)));
  stelle(VOLLMOND, 0.5);
  expect([mondLicht.value, nachtU.nachtStaerke.value]).toEqual([expect.closeTo(1), expect.closeTo(0.56)]);
  stelle(VOLLMOND, 0.5, WETTER.bedeckt);
  expect(mondLicht.value).toBeLessThan(0.15);
});

it("Nebel verbirgt Sterne und Mond, und über der Stadt leuchtet er warm statt blau", () => {
  lichtstand.stadtlicht = 1;
  const himmel = (wetter: number) => {
    stelle(VOLLMOND, 0.5, wetter);
    const { x: rot, z: blau } = dunstU.himmelOben.value;
    return { blau: blau > rot, sterne: zuSehen.sterne, mond: himmelU.durchblick.value > 0.1 };
  };
  expect(himmel(WETTER.wolkenlos)).toEqual({ blau: true, sterne: true, mond: true });
  expect(himmel(WETTER.nebel)).toEqual({ blau: false, sterne: false, mond: false });
  // Put back by hand, because `beforeEach` does not reset the city light.
  lichtstand.stadtlicht = 0;
});

it("ein Blitz erhellt das Land, ohne die Laternen zu löschen", () => {
  stelle(NEUMOND, 0.5, WETTER.gewitter);
  const vorher = lichtstand.lichtHelligkeit;
  tagesStand.blitz = 1;
  stelleLicht();
  expect(lichtFarbe.value.g).toBeGreaterThan(1);
  // The brightness measure ignores the flash although the light colour and the night uniform
  // follow it.
  expect([lichtstand.lichtHelligkeit, nachtU.nachtStaerke.value]).toEqual([vorher, 0]);
});

it("das Auge gewöhnt sich langsam ans Dunkel und verliert es im Licht der Laternen schnell", () => {
  stelle(NEUMOND, 0.5);
  const warte = (sekunden: number) => {
    for (let k = 0; k < sekunden * 10; k++) augeSchritt(0.1);
    return auge.wert;
  };
  // 0.63 is about 1 - 1/e, so the adaptation has a time constant of roughly 40 seconds.
  expect(warte(40)).toBeCloseTo(0.63, 1);
  LAMPE.an.value = 1;
  expect(warte(10)).toBeLessThan(0.02);
});
