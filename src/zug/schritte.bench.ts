// Läuft in jedem Fahrschritt, 60-mal in der Sekunde: höchstens 5 Mikrosekunden.
import { bench } from "vitest";
import { neuesPersonal, type Personallage, personalSchritt, ROLLEN } from "./personal/personal.ts";
import { neueStatistik, type Statistikschritt, statistikSchritt } from "./statistik.ts";

const personal = neuesPersonal();
// Hiring every role in ROLLEN has to happen before the first measured run.
for (const rolle of ROLLEN) personal[rolle].angestellt = true;
const kasse = { euro: 1e12 };
const lage: Personallage = {
  unterDampf: true,
  faehrt: true,
  bremst: true,
  bremserImZug: 3,
  personenzug: true,
  lokfuehrerFaehrt: true,
  bauwagenDabei: true,
  elektrolok: false,
  wegM: 0.3,
};
bench("personalSchritt", () => personalSchritt(personal, kasse, lage, 1 / 60));

/**
 * One record serves all runs, so its counters keep growing. After the first run the keys for the
 * engine and the three goods exist, and later runs add to them.
 */
const statistik = neueStatistik();
/**
 * Positive speed, coal, water and load take the step through the distance branch and one load call
 * per good.
 */
const schritt: Statistikschritt = {
  dtS: 1 / 60,
  lok: "rocket",
  tempoMs: 20,
  dampf: true,
  kohleKgS: 0.1,
  wasserKgS: 1,
  treibradM: 1.5,
  wagenzugKg: 60000,
  nacht: 0.5,
  schleudert: false,
  steht: false,
  temperaturC: 4,
  ladungKgJeGut: new Map([
    ["Kohle", 30000],
    ["Weizen", 10000],
    ["Uhren", 1500],
  ]),
};
bench("statistikSchritt", () => statistikSchritt(statistik, schritt));
