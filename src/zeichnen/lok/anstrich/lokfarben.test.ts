/*
 * Checks how an engine's colour set comes about: the railway's works colours, the damping by
 * daylight, a bought colour scheme, polished metal and the resolving of colour references. The
 * cases run through `lokFarben`, and several read the finished set with `farbeVon`. They share one
 * summer palette, under which the tested raw colours come out unchanged, so plain hex values can
 * be expected.
 */
import { expect, it } from "vitest";
import { schattiere } from "../../fahrzeug/farben.ts";
import { type Lackierung, palette } from "../../fahrzeug/palette.ts";
import { farbeVon } from "./farbverweis.ts";
import { liesFarbe, nachHsl } from "./hsl.ts";
import { lokFarben } from "./lokfarben.ts";

const TAG = palette(40, "sommer");
/**
 * Swaps the colour scheme on a copy, so the shared palette stays as it is for the other cases.
 */
const lackiert = (lok: string, farbmodell: Lackierung) => lokFarben({ ...TAG, farbmodell }, lok);

it("nimmt die Farben der Bahn und dämpft sie mit dem Licht", () => {
  // `constructor` is inherited by plain objects. It must count as an unknown engine and get the
  // default railway colours.
  expect(lokFarben(TAG, "constructor")).toMatchObject({ lok: "#2f4a37", rad: "#7a3024", kontur: "#3a2e24" });
  // The frame takes its own colour, but the wheel keeps the day's colour, because a wheel colour
  // counts only where the railway paints its running gear.
  expect(lokFarben(TAG, "ixa", { rahmen: "#111111", rad: "#111111" })).toMatchObject({
    rahmen: "#111111",
    rad: TAG.rad,
  });
  const nacht = palette(-20, "winter");
  expect(lokFarben(nacht, "t3").lok).toBe(nacht.daempfen("#2f4a37"));
});

it("färbt um, was im Lack der Lok gestrichen war, und hält Dunkles dunkler", () => {
  const rot = lackiert("t3", { farbe: "#6b1c22", rad: "#1e1c1b" });
  expect(rot).toMatchObject({
    lok: "#6b1c22",
    kessel: "#6b1c22",
    rahmen: "#7a3024",
    rad: "#1e1c1b",
    speiche: "#1e1c1b",
  });
  // With -1 digits the hue may be off by 5 degrees, with 1 digit the other values by 0.05.
  // Lightness falls from about 0.26 to 0.16, which is the 0.38 darkening.
  expect(nachHsl(liesFarbe(rot.lokDunkel)!)).toEqual([
    expect.closeTo(355, -1),
    expect.closeTo(0.58, 1),
    expect.closeTo(0.16, 1),
  ]);
});

it("lässt Unlesbares aus einem Farbmodell nicht ins Bild", () => {
  // Each unreadable value falls back on its own, while the valid switch beside it still changes
  // the boiler.
  expect(lackiert("t3", { farbe: "rot", linie: '"/><script>', russisch: true })).toMatchObject({
    lok: "#2f4a37",
    linie: "#b9b08c",
    kessel: "#5f6b79",
  });
});

it("poliert zur Parade Dom, Armaturen und die Kupferteile der Rocket", () => {
  expect(farbeVon(lokFarben(TAG, "rocket"), "eisen")).toBe("#2e2b29");
  // The iron set turns to copper because its `blank` equals the one in the scheme.
  const parade = lackiert("rocket", { blank: "kupfer" });
  expect(["dom", "messing", "eisen"].map((ton) => farbeVon(parade, ton))).toEqual(["#c27445", "#c27445", "#c27445"]);
});

it("löst Farbverweise auf", () => {
  const f = lokFarben(TAG, "rigih12");
  expect(farbeVon(f, { ton: "kessel", stufe: "licht" })).toBe(schattiere("#356543").licht);
  // Half of 255 is 127.5, rounded to 128, which is hex 80.
  expect(farbeVon(f, { ton: "#000000", mit: "#ffffff", anteil: 0.5 })).toBe("#808080");
  expect([farbeVon(f, { oder: "gold" }), farbeVon(f, { oder: "silber" })]).toEqual(["#b8952f", f.lok]);
});
