/*
 * Checks the balance of the generated sounds by measuring the waves themselves, without playing
 * them. Knocks and strokes are compared by energy in decibels after a high-pass filter; whistles
 * are judged by their highest sample after the game's gains. Several fixed seeds stand in for the
 * random variation between recordings.
 */
import { expect, test } from "vitest";
import { GESAMT_PEGEL, HUPE_PEGEL } from "../../src/ui/klang/klangnetz.ts";
import { abstandsPegel, ROLL_NAH_GEWICHT } from "../../src/ui/klang/pegel.ts";
import { baueRollen, baueStoss } from "./fahrwerk.ts";
import { blase, PFEIFEN, stimmePegel } from "./pfeifen.ts";
import { baueSchlag, SCHLAEGE } from "./schlaege.ts";
import { filtere, TAKT, type Welle, zufallAb } from "./signal.ts";

/** So lange sammelt das Ohr einen kurzen Schlag. */
const OHR_S = 0.125;
/**
 * Takes power, not amplitude, hence the factor 10: twice the power is about 3 dB.
 */
const db = (leistung: number) => 10 * Math.log10(leistung);
/**
 * Sums over time, so a longer wave has more energy; for a mean power it still has to be divided by
 * a duration.
 */
const energie = (welle: Welle) => welle.reduce((summe, wert) => summe + wert * wert, 0) / TAKT;

/** Was ein kleiner Lautsprecher übrig lässt */
const ausDemTelefon = (welle: Welle) => filtere(filtere(welle, "hoch", 500), "hoch", 500);

test("Schienenstöße stehen auch aus dem Telefon über dem Rollen von acht Achsen", () => {
  const rollen = ausDemTelefon(baueRollen());
  const rollenDb = db((8 * ROLL_NAH_GEWICHT * energie(rollen)) / (rollen.length / TAKT));
  for (let saat = 1; saat <= 8; saat++) {
    // Divided by the ear's 0.125 s, not by the 0.36 s of the wave, which would read about 4.6 dB
    // lower.
    const stossDb = db(energie(ausDemTelefon(baueStoss(zufallAb(saat)))) / OHR_S);
    expect(stossDb - rollenDb, `Stoß ${saat}`).toBeGreaterThan(3);
  }
});

test("alle Schläge einer Art sind gleich laut, sonst geht der Takt der Zylinder unter", () => {
  for (const [art, bau] of Object.entries(SCHLAEGE)) {
    // Six seeds per kind; the gap between loudest and quietest counts, not the level itself.
    const mitten = Array.from({ length: 6 }, (_, i) =>
      db(energie(filtere(baueSchlag(bau, zufallAb(i + 1)), "hoch", 300, 0.4))),
    );
    expect(Math.max(...mitten) - Math.min(...mitten), art).toBeLessThan(1);
  }
});

/** Mehr fängt der Begrenzer nicht ab, sobald der Hall eines Tunnels dazukommt. */
const HOECHSTENS = 0.55;

test.each([
  ["hupe", HUPE_PEGEL],
  ["luftpfiff", 1],
  ["pfiff", 1],
] as const)("%s übersteuert auch dicht neben der Lok nicht", (art, pegel) => {
  const bau = PFEIFEN[art];
  for (let saat = 1; saat <= 4; saat++) {
    // With false for the held tone, attack speed and pitch drift vary with the seed.
    const ruf = stimmePegel(bau, blase(bau, [[0, 1.2]], zufallAb(saat), false));
    const spitze = ruf.reduce((groesste, wert) => Math.max(groesste, Math.abs(wert)), 0);
    expect(spitze * pegel * abstandsPegel(0) * GESAMT_PEGEL).toBeLessThan(HOECHSTENS);
  }
});
