/*
 * Checks the offer, the running payment and the end of a workshop repair on a plain game state.
 * The times are passed in as seconds, so no test waits or reads the clock. An offer is worked out
 * first and then started; after that, paying, finishing and aborting all change the same state, so
 * the order of calls within a test is part of what it checks.
 */
import { describe, expect, it } from "vitest";
import { baueKontext } from "../lauf.testhilfe.ts";
import {
  bezahleAusbesserung,
  brecheAusbesserungAb,
  rechneAusbesserungAngebot,
  schliesseAusbesserungAb,
  starteAusbesserung,
} from "./ausbesserung.ts";
import { holeLokZustand, verschleisseLok } from "./lokzustand.ts";

const JETZT = 1000;
/**
 * Full repair costs 0.6 of this price, 6000 euros, and takes 400 s; the expected figures below
 * follow from these two.
 */
const lok = { preis_euro: 10_000 };

function stand(anteil: number, geld: number) {
  const { zustand } = baueKontext({ lokZustand: { rocket: anteil }, spielerGeldEuro: geld });
  return zustand;
}

describe("Angebot", () => {
  it("repariert, soweit Werkstatt und Geld reichen", () => {
    expect(rechneAusbesserungAngebot(stand(0.5, 9000), lok, "lokschuppen", JETZT)).toMatchObject({
      moeglich: true,
      bis: 1,
      kostenEuro: 3000,
      dauerS: 200,
    });
    // 1500 of 6000 euros buys a quarter of the full range, so 0.5 rises to 0.75.
    expect(rechneAusbesserungAngebot(stand(0.5, 1500), lok, "lokschuppen", JETZT)).toMatchObject({
      bis: 0.75,
      kostenEuro: 1500,
    });
    expect(rechneAusbesserungAngebot(stand(0.5, 9000), lok, "klein", JETZT).bis).toBe(0.8);
    // The discount halves the 3000 euros to 1500, and with no money in hand the whole 1500 is
    // waived.
    const erlassen = rechneAusbesserungAngebot(stand(0.5, 0), lok, "lokschuppen", JETZT, 0.5, true);
    expect(erlassen).toMatchObject({ moeglich: true, bis: 1, kostenEuro: 0, erlassenEuro: 1500 });
  });

  it("sagt, warum es nicht geht", () => {
    const grund = (anteil: number, geld: number, art: "klein" | "lokschuppen") =>
      rechneAusbesserungAngebot(stand(anteil, geld), lok, art, JETZT).grund;
    // Within 0.01 of the workshop's limit counts as done: 0.795 lies above 0.79.
    expect(grund(0.795, 9000, "klein")).toMatch(/^Mehr geht hier nicht/);
    expect(grund(0.995, 9000, "lokschuppen")).toBe("Die Lok ist in Ordnung");
    expect(grund(0.5, 0, "lokschuppen")).toBe("Das Geld reicht nicht");
    expect(grund(1, 9000, "klein")).toBe("Die Lok ist in Ordnung");
    // The same condition of 1 gets another answer as soon as there is damage, since a small
    // workshop cannot clear it.
    const schadhaft = Object.assign(stand(1, 9000), { lokSchaden: { art: "schmelzpfropfen", phase: "notfahrt" } });
    expect(rechneAusbesserungAngebot(schadhaft, lok, "klein", JETZT).grund).toMatch(/^Mehr geht hier nicht/);
  });
});

describe("Ausbesserung", () => {
  function beginne(geld = 9000) {
    const zustand = stand(0.5, geld);
    const angebot = rechneAusbesserungAngebot(zustand, lok, "lokschuppen", JETZT);
    expect(starteAusbesserung(zustand, angebot, JETZT)).toBe(true);
    return zustand;
  }

  it("läuft nach der Uhr, wird laufend bezahlt und einmal fertig", () => {
    const zustand = beginne();
    // After 50 of 200 s a quarter of 3000 euros is due, hence 9000 - 750.
    bezahleAusbesserung(zustand, JETZT + 50);
    expect(zustand.spielerGeldEuro).toBeCloseTo(8250, 6);
    expect(holeLokZustand(zustand, "rocket", JETZT + 100)).toBeCloseTo(0.75, 9);
    expect(rechneAusbesserungAngebot(zustand, lok, "klein", JETZT + 1).grund).toBe("Die Ausbesserung läuft");
    // Wear during the repair must lower the target, because finishing writes the target as the new
    // condition: 1 - 0.1 = 0.9.
    verschleisseLok(zustand, "rocket", 0.1);
    expect(schliesseAusbesserungAb(zustand, JETZT + 199)).toBe(false);
    expect(schliesseAusbesserungAb(zustand, JETZT + 500)).toBe(true);
    expect(schliesseAusbesserungAb(zustand, JETZT + 500)).toBe(false);
    expect(zustand.lokZustand.rocket).toBeCloseTo(0.9, 9);
    expect(zustand.spielerGeldEuro).toBeCloseTo(6000, 6);
    expect(zustand.statistik.ausgabenEuro).toBeCloseTo(3000, 6);
  });

  it("bleibt stehen, wo das Geld ausgeht", () => {
    const zustand = beginne();
    // Half the time is up and 1500 euros are due, but 750 pay for only a quarter of the work: 0.5
    // + 0.25 * 0.5.
    zustand.spielerGeldEuro = 750;
    bezahleAusbesserung(zustand, JETZT + 100);
    expect(zustand.ausbesserung).toBeNull();
    expect(zustand.spielerGeldEuro).toBe(0);
    expect(zustand.lokZustand.rocket).toBeCloseTo(0.625, 9);
  });

  it("erstattet beim Abbruch nur, was im Voraus bezahlt war", () => {
    const laufend = beginne();
    expect(brecheAusbesserungAb(laufend, JETZT + 100)).toBe(0);
    expect(laufend.lokZustand.rocket).toBeCloseTo(0.75, 9);
    expect(brecheAusbesserungAb(laufend, JETZT + 100)).toBeNull();
    const bezahlt = beginne();
    // An undefined amount marks a repair paid in advance. Half of 3000 euros comes back on top of
    // the 9000, which the start had not touched.
    bezahlt.ausbesserung!.bezahltEuro = undefined;
    expect(brecheAusbesserungAb(bezahlt, JETZT + 100)).toBeCloseTo(1500, 6);
    expect(bezahlt.spielerGeldEuro).toBeCloseTo(10_500, 6);
  });

  it("beginnt nicht mit mehr Kosten als Geld", () => {
    const zustand = stand(0.5, 9000);
    const angebot = rechneAusbesserungAngebot(zustand, lok, "lokschuppen", JETZT);
    // The offer is now out of date, so the start has to check the money again.
    zustand.spielerGeldEuro = 10;
    expect(starteAusbesserung(zustand, angebot, JETZT)).toBe(false);
    expect(zustand.ausbesserung).toBeNull();
  });
});
