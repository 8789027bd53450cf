// Macht aus den Mittelwerten der Wetterstationen die beiden Klimadateien des Spiels.
import { readFileSync } from "node:fs";
import type { KlimaDatei, KlimaorteDatei, Klimastation } from "../../../src/zug/daten/netzdaten.ts";
import { rundeAufStellen } from "../../../src/zug/grund/zahlen.ts";
import { baueKlima } from "./basel.ts";
import { GEGENDEN } from "./gegenden.ts";

/**
 * January first, to match the other monthly lists. February has 678 hours, which is 28.25 days of
 * 24.
 */
const STUNDEN = [744, 678, 744, 720, 744, 720, 744, 744, 720, 744, 720, 744];
/** mm einer nassen Stunde in Basel, Januar zuerst */
const NASSE_STUNDE_MM = [0.6, 0.62, 0.68, 0.8, 1, 1.2, 1.35, 1.3, 1.1, 0.85, 0.7, 0.62];
/** bei so viel Niederschlag im Monat gilt der Wert von Basel */
const MONATSREGEN_MM = 68;

/**
 * The count matters as much as the number format: a blank text splits into one empty piece, which
 * Number turns into 0, so only the length test catches it.
 */
function zahlen(text: string, anzahl: number, wo: string): number[] {
  const werte = text.trim().split(/\s+/).map(Number);
  if (werte.length !== anzahl || werte.some(Number.isNaN)) throw new Error(`Klimastation ${wo}: ${text.trim()}`);
  return werte;
}

/**
 * Takes one station as three lines: head, temperatures, rainfall. The share of wet hours grows
 * with rainfall to the power 0.6, because the other 0.4 goes into heavier hours: 68 mm in a
 * January with ergiebigkeit 1 give 68 / (744 * 0.6) = 0.152, while 136 mm give 0.231 and not twice
 * as much.
 */
function leseStation([kopf, temperaturen, regen]: readonly string[]): Klimastation {
  const [name, lage, gegend, faktoren] = kopf.split(";").map((feld) => feld.trim());
  const [breite, laenge, hoehe_m] = zahlen(lage, 3, name);
  const [wind, gewittertage, hochnebel, nebel] = zahlen(faktoren, 4, name);
  const merkmale = GEGENDEN[gegend];
  if (!merkmale) throw new Error(`Klimastation ${name}: Gegend ${gegend} fehlt`);
  const p = zahlen(regen, 12, name);
  return {
    name,
    breite,
    laenge,
    hoehe_m,
    t: zahlen(temperaturen, 12, name),
    p,
    p_reanalyse: p,
    // Wo mehr fällt, regnet es länger und zugleich stärker.
    nass: p.map((mm, m) =>
      rundeAufStellen(mm / (STUNDEN[m] * NASSE_STUNDE_MM[m] * merkmale.ergiebigkeit * (mm / MONATSREGEN_MM) ** 0.4), 3),
    ),
    wolken: [...merkmale.wolken],
    wind_faktor: p.map((_, m) => rundeAufStellen(wind * (1 + merkmale.winterwind * Math.cos((m / 6) * Math.PI)), 2)),
    gewittertage,
    hochnebel,
    nebel,
  };
}

export function erzeugeKlimadaten(): { klima: KlimaDatei; klimaorte: KlimaorteDatei } {
  const text = readFileSync(new URL("./stationen.txt", import.meta.url), "utf8");
  // Blank lines and # lines have to go before the grouping in threes below; a single one left in
  // would shift every later station.
  const zeilen = text.split("\n").filter((zeile) => zeile.trim() && !zeile.startsWith("#"));
  const stationen: Klimastation[] = [];
  for (let i = 0; i < zeilen.length; i += 3) stationen.push(leseStation(zeilen.slice(i, i + 3)));
  const basel = stationen.find(({ name }) => name === "Basel");
  if (!basel) throw new Error("Die Klimastation Basel fehlt");
  return { klima: baueKlima(basel), klimaorte: { stationen } };
}
