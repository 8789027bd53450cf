/*
 * Checks the staff texts against a real game instead of invented rows where possible: durations,
 * the wage total, what each role still lacks, and whether the promised time to the next level is
 * true. For the last one the staff simulation is run step by step and its time compared with the
 * text.
 */
import { describe, expect, it } from "vitest";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { type Personallage, personalSchritt, type Rolle } from "../../zug/personal/personal.ts";
import {
  arbeitsdauerText,
  lernstandText,
  lerntNoch,
  lohnsummeText,
  neuerBahnhofText,
  ruheText,
} from "./personaltexte.ts";

describe("Dauer", () => {
  // The values sit on both sides of the limits: minutes up to 5399 s, hours with one decimal from
  // 5400 s, whole hours from 36000 s. 35999 s is still below the last limit and so rounds to "10,0
  // h" with its decimal.
  it.each([
    [900, "15 min"],
    [3600, "60 min"],
    [5340, "89 min"],
    [5400, "1,5 h"],
    [10800, "3,0 h"],
    [35999, "10,0 h"],
    [36000, "10 h"],
  ])("%i s", (sekunden, text) => {
    expect(arbeitsdauerText(sekunden)).toBe(text);
  });
});

describe("Mannschaft", () => {
  it("rechnet Ruhende nicht zum Lohn", async () => {
    // Plenty of money, so that no hiring fails on the fee.
    const spiel = await neuesTestspiel({ geld: 1e6 });
    expect(lohnsummeText(spiel.personal())).toMatch(/^Noch niemand eingestellt/);
    spiel.stelleEin("heizer");
    const allein = lohnsummeText(spiel.personal());
    expect(allein).toMatch(/^Lohn zusammen 3,16/);
    spiel.stelleEin("schaffner");
    spiel.lasseRuhen("schaffner");
    // The resting schaffner must add nothing, so the text has to equal the one with the heizer
    // alone.
    expect(lohnsummeText(spiel.personal())).toBe(allein);
    // With this locomotive the heizer stays hired but has no duty, which needs a different text
    // from having no staff.
    spiel.zustand.aktuellerZugtypName = "btbde22";
    expect(lohnsummeText(spiel.personal())).toMatch(/^Zurzeit hat niemand Dienst/);
    expect(ruheText(5400)).toContain("1,5 h");
  });

  it("sagt jedem, was ihm noch fehlt", async () => {
    const spiel = await neuesTestspiel({ geld: 1e6, ort: "Basel SBB" });
    for (const rolle of ["lokfuehrer", "bautrupp", "zugfuehrer"] as const) spiel.stelleEin(rolle);
    const zeile = (rolle: Rolle) => spiel.personal().find((z) => z.rolle === rolle)!;
    expect(lernstandText(zeile("lokfuehrer"))).toBe("voll gelernt nach weiteren 10’000 km");
    // Overwriting single fields in a copy of a real row reaches states that would take a long game
    // to play.
    expect(lernstandText({ ...zeile("lokfuehrer"), fehltKm: 0 })).toBe("voll gelernt");
    expect(lerntNoch({ ...zeile("lokfuehrer"), fehltKm: 0 })).toBe(false);
    expect(lernstandText(zeile("bautrupp"))).toBe("");
    expect(lerntNoch(zeile("bautrupp"))).toBe(false);
    const zugfuehrer = { ...zeile("zugfuehrer"), stufe: 3, fehltBahnhoefe: 1 };
    expect(lernstandText(zugfuehrer)).toBe("Stufe 4 nach 1 neuen Bahnhof");
    // null means that no unknown station is left. While the contract rests, even that is not
    // mentioned.
    expect(neuerBahnhofText({ ...zugfuehrer, naechsterNeuer: null })).toMatch(/^Er kennt schon jeden/);
    expect(neuerBahnhofText({ ...zugfuehrer, naechsterNeuer: null, ruht: true })).toBe("");
    expect(neuerBahnhofText({ ...zugfuehrer, naechsterNeuer: { name: "Olten", km: 39.4 } })).toContain(
      "Olten, 39.4 km",
    );
  });

  it.each([
    ["heizer", "Arbeit"],
    ["bremser", "Bremszeit"],
    ["streckenkundiger", "Arbeit"],
    ["schaffner", "Arbeit"],
  ] as const)("nennt die Arbeit bis zur nächsten Stufe, wie sie wirklich dauert: %s", async (rolle, was) => {
    const spiel = await neuesTestspiel({ geld: 1e6 });
    spiel.stelleEin(rolle);
    const zeile = () => spiel.personal().find((z) => z.rolle === rolle)!;
    // Takes the minutes and the kind of work out of the sentence. If the wording does not match,
    // the result is null and the test breaks off here.
    const [, minuten, genannt] = /^Stufe 1 in etwa (\d+) min (\w+)$/.exec(lernstandText(zeile()))!;
    expect(genannt).toBe(was);
    // Sets driving, braking, steam and a passenger train all at once, so that each of the four
    // roles tested has work in every step.
    const lage: Personallage = {
      unterDampf: true,
      faehrt: true,
      bremst: true,
      bremserImZug: 1,
      personenzug: true,
      lokfuehrerFaehrt: false,
      bauwagenDabei: false,
      elektrolok: false,
      wegM: 10,
    };
    let sekunden = 0;
    // Counts in steps of 10 s until level 1 is reached. Each step gets a fresh purse of 1000, so
    // wages never run out and stop the learning.
    for (; zeile().stufe < 1; sekunden += 10) personalSchritt(spiel.zustand.personal, { euro: 1000 }, lage, 10);
    // Precision 0 allows a difference of less than half a minute, which leaves room for the
    // rounded minutes in the text and the 10 s steps.
    expect(sekunden / 60).toBeCloseTo(Number(minuten), 0);
  });
});
