/*
 * Measures assembling the network, a fresh route search and a repeated query for the same route.
 * Data, graph and the distant station are prepared at module level, so their cost stays outside
 * the timings.
 */
import { bench, describe } from "vitest";
import { ladeTestdaten } from "../daten/spieldaten.testhilfe.ts";
import { spieldaten } from "../daten/spieldaten.ts";
import { kuerzesteWege } from "./kuerzesteWege.ts";
import { setzeNetzZusammen } from "./netz.ts";
import { alleWege, baueNetzgraph, findePfad, WENDE_UMWEG_M } from "./pfade.ts";
import { bahnhoefe } from "./schluessel.ts";

await ladeTestdaten();
const orte = Object.keys(bahnhoefe);
/**
 * Picks the station with the greatest longitude; one without a position counts as 0.
 */
const fern = orte.reduce((a, b) => ((bahnhoefe[b].lage?.laenge ?? 0) > (bahnhoefe[a].lage?.laenge ?? 0) ? b : a));
const graph = baueNetzgraph([]);
alleWege("Basel SBB");

describe("Netz", () => {
  bench("Aufbau (Ziel 500 ms)", () => {
    setzeNetzZusammen(spieldaten.abschnittsDaten);
  });
  bench("Weg durch das ganze Netz, neu gesucht (Ziel 10 ms)", () => {
    kuerzesteWege("Basel SBB", graph, ({ laenge_m }) => laenge_m, WENDE_UMWEG_M, fern);
  });
  bench("derselbe Weg aus dem Speicher (Ziel 0,1 ms)", () => {
    findePfad("Basel SBB", fern);
  });
});
