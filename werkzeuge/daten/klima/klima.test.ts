/*
 * Builds the climate data afresh from the station list and compares it with the stored JSON files,
 * so a changed input or formula fails until those files are renewed. The fresh result then has to
 * keep within plausible limits, which catches errors that both copies would share.
 */
import { readFileSync } from "node:fs";
import { expect, it } from "vitest";
import { erzeugeKlimadaten } from "./erzeugen.ts";

const lies = (name: string): unknown =>
  JSON.parse(readFileSync(new URL(`../../../data/${name}.json`, import.meta.url), "utf8"));

it("gibt die abgelegten Klimadateien wieder, vollständig und in sinnvollen Grenzen", () => {
  const { klima, klimaorte } = erzeugeKlimadaten();
  expect(lies("klima")).toEqual(klima);
  expect(lies("klimaorte")).toEqual(klimaorte);

  const stuetzen = klima.quantil_stuetzen;
  // Equal neighbours pass, since cloud cover stays at 0 or 100 over several steps.
  const aufsteigend = (liste: readonly number[]) => liste.every((wert, i) => i === 0 || wert >= liste[i - 1]);
  expect(stuetzen.at(-1)).toBeLessThan(1);
  for (const monat of klima.monate) {
    for (const liste of [monat.bewoelkung_quantile, monat.wind_quantile, monat.regen_quantile]) {
      expect(liste).toHaveLength(stuetzen.length);
      expect(aufsteigend(liste)).toBe(true);
    }
  }
  // erzeugeKlimadaten takes the first match, so a second Basel would go unnoticed there.
  expect(klimaorte.stationen.filter(({ name }) => name === "Basel")).toHaveLength(1);
  for (const station of klimaorte.stationen) {
    // Der Juli ist überall wenigstens 14 Grad wärmer als der Januar; ein verrutschter Wert fiele hier auf.
    const { name, t, p, nass } = station;
    expect(t[6] - t[0], name).toBeGreaterThan(14);
    expect(Math.min(...p), name).toBeGreaterThan(20);
    expect(Math.max(...nass), name).toBeLessThan(0.35);
    for (let m = 1; m < 12; m++) expect(Math.abs(t[m] - t[m - 1]), `${name}, Monat ${m + 1}`).toBeLessThan(7);
  }
});
