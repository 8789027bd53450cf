/*
 * Checks the electrification of a line: how much material it needs, in which order masts and wire
 * may be placed, and which place a wagon can work on. Progress lives in text marks within
 * freischaltungen. kannArbeiten reads them and returns a reason or null, and trageEin returns a
 * new list with the step entered. Once the last wire hangs, a single "elektrisch:" mark replaces
 * the order and its progress. The building test is one sequence, so each check depends on the
 * marks left by the steps before it.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import type { Baumast } from "../strecke/streckenplan.ts";
import {
  aufgebenEuro,
  bedarf,
  DECKENHALTER_EURO,
  deckenhalterZahl,
  drahtFuerKm,
  eigeneMarke,
  elektroFortschritt,
  kannArbeiten,
  mastBeimWagen,
  nimmZement,
  trageEin,
  tunnelBaustaende,
} from "./elektrobau.ts";
import { elektroStrecke } from "./mastplan.ts";

const PAAR = "Muttenz|Pratteln";
const AUFTRAG = `elektrifizierung:${PAAR}`;

// Masten 0, 1 und 5 stehen im Bahnhof, 2 und 3 auf freier Strecke, 4 hängt im Tunnel.
beforeAll(() =>
  setzeTestnetz({
    maststellen3d: {
      abschnitte: {
        [PAAR]: [
          3600,
          [
            [0, 80, 2, 2],
            [160, 80, 2],
            [320, 80, 1, 1],
            [3600, 80, 1, 2],
          ],
        ],
      },
    },
  }),
);

describe("Bedarf", () => {
  it("zählt Masten nur auf freier Strecke und Draht nur außerhalb der Bahnhöfe", () => {
    const plan = elektroStrecke(PAAR);
    // Two places on open track need 4 masts and the one in the tunnel needs 2 ceiling holders, so
    // each place counts twice here.
    expect(bedarf(plan)).toEqual({ masten: 4, trommeln: 8 });
    expect(deckenhalterZahl(plan)).toBe(2);
    expect([bedarf(null), deckenhalterZahl(null)]).toEqual([{ masten: 0, trommeln: 0 }, 0]);
    const nurTunnel = { mastM: [0, 2550], bahnhof: [true, false], tunnel: [false, true] };
    // No masts are needed between a station and a tunnel, but wire still is.
    expect(bedarf(nurTunnel)).toEqual({ masten: 0, trommeln: 6 });
  });

  it("rechnet Geld in ganzen Euro", () => {
    // Half of 12345 is 6172.5, which is rounded up.
    expect(aufgebenEuro(12345)).toBe(6173);
    // 150 kg Stahl zu 14 und 45 kg Porzellan zu 130 Franken je 100 kg
    expect(DECKENHALTER_EURO).toBe(Math.round((21 + 58.5) * (8.2 / 1.2346)));
  });

  it("nimmt Zement aus dem Lager und räumt Reste weg", () => {
    const zustand = { depotLager: { Olten: { Zement: { kg: 700.5, preisJeKg: 1 } } } };
    nimmZement(zustand, "Olten", 350);
    expect(zustand.depotLager.Olten.Zement.kg).toBe(350.5);
    // There is no store in Basel SBB, so this changes nothing.
    nimmZement(zustand, "Basel SBB", 350);
    // Only 0.5 kg would be left. Such a remainder is cleared away, and the emptied entry for Olten
    // goes with it.
    nimmZement(zustand, "Olten", 350);
    expect(zustand.depotLager).toEqual({});
  });
});

describe("Bau einer Strecke", () => {
  it("setzt erst alle Masten und hängt den Draht dann vom Bahnhof aus", () => {
    let marken = ["sonstiges", AUFTRAG];
    // Each step must first be allowed and then replaces marken, so the checks below see the state
    // after it.
    const baue = (art: "mast" | "klemmen", nummer: number) => {
      expect(kannArbeiten(art, PAAR, nummer, marken)).toBeNull();
      const ergebnis = trageEin(art, PAAR, nummer, marken);
      marken = ergebnis.freischaltungen;
      return ergebnis.fertig;
    };
    // The places run from 0 to 5, so 6 does not exist.
    expect(kannArbeiten("mast", PAAR, 6, marken)).toBe("Hier steht kein Mast");
    expect(kannArbeiten("mast", "Olten|Nirgends", 0, marken)).toBe("Hier steht kein Mast");
    expect(kannArbeiten("mast", PAAR, 4, marken)).toBe("Im Tunnel hängt die Leitung an der Decke");
    expect(kannArbeiten("klemmen", PAAR, 3, marken)).toBe("Hier steht noch kein Mast");
    baue("mast", 3);
    // After "m" come the places with masts and after "k" those with wire, which is still empty
    // here.
    expect(marken).toEqual(["sonstiges", AUFTRAG, `elektrobau:${PAAR}:v2:m3:k`]);
    expect(kannArbeiten("mast", PAAR, 3, marken)).toBe("Hier steht schon ein Mast");
    // Only place 2 is missing, but it counts as two masts.
    expect(kannArbeiten("klemmen", PAAR, 4, marken)).toBe("Erst alle Masten setzen – noch 2 offen");
    baue("mast", 2);
    // Place 3 has no finished neighbour yet. Places 2 and 4 lie next to the station masts 1 and 5,
    // so the wire can start from either end.
    expect(kannArbeiten("klemmen", PAAR, 3, marken)).toBe("Der Draht beginnt am Bahnhofsmast – erst den Mast davor");
    // The 80 m back to the station mast count twice, which gives 0.16 km. The far side adds
    // nothing, since no wire hangs at place 3.
    expect(drahtFuerKm(PAAR, 2, marken)).toBeCloseTo(0.16, 12);
    expect(baue("klemmen", 2)).toBe(false);
    expect(kannArbeiten("klemmen", PAAR, 2, marken)).toBe("Hier hängt der Draht schon");
    baue("klemmen", 4);
    expect(marken.at(-1)).toBe(`elektrobau:${PAAR}:v2:m2-3:k2,4`);
    expect(elektroFortschritt(PAAR, marken)).toEqual({ masten: 4, gesetzt: 4, stellen: 3, geklemmt: 2 });
    // Place 3 closes the gap on both sides, so two spans of 80 m count, each twice.
    expect(drahtFuerKm(PAAR, 3, marken)).toBeCloseTo(0.32, 12);
    // The last place completes the line, and only this step returns true.
    expect(baue("klemmen", 3)).toBe(true);
    expect(marken).toEqual(["sonstiges", `elektrisch:${PAAR}`]);
  });

  it("schließt beim Laden Strecken ab, deren Draht schon überall hängt", () => {
    // The tunnel place 4 still lacks its wire, so the marks stay as they are.
    const halb = [AUFTRAG, `elektrobau:${PAAR}:v2:m2-3:k2-3`];
    expect(tunnelBaustaende(halb)).toEqual(halb);
    expect(tunnelBaustaende([AUFTRAG, `elektrobau:${PAAR}:v2:m2-3:k2-4`, "x"])).toEqual(["x", `elektrisch:${PAAR}`]);
  });

  it("erkennt den eigenen Auftrag neben denen der Gesellschaft", () => {
    const fremd = "elektrifizierung:Aarau|Stein";
    const gesellschaftsBau = { id: 1, seit_ms: 0, von: { [`f:${fremd}`]: { von: "Anna", ms: 1 } } };
    // The order of the company stands first in the list but is passed over, because von names its
    // origin under the key with "f:" in front.
    expect(eigeneMarke({ freischaltungen: [fremd, AUFTRAG], gesellschaftsBau })).toBe(AUFTRAG);
    expect(eigeneMarke({ freischaltungen: [fremd], gesellschaftsBau })).toBeUndefined();
  });
});

describe("mastBeimWagen", () => {
  const mast = (nummer: number, meterM: number, teil: Partial<Baumast> = {}): Baumast => ({
    paar: PAAR,
    nummer,
    meterM,
    bahnhof: false,
    tunnel: false,
    gesetzt: false,
    geklemmt: false,
    ...teil,
  });

  it("nimmt die nächste Stelle in Reichweite und zeigt die übernächste", () => {
    // The farther mast comes first, so the choice must follow from the distance and not from the
    // order of the list.
    const masten = [mast(3, 103), mast(2, 99)];
    expect(mastBeimWagen("mast", masten, 100, [AUFTRAG])).toEqual({
      hier: masten[1],
      grundHier: null,
      naechster: { mast: masten[0], abstandM: 3 },
    });
    // At 6 m the mast is out of reach. The negative distance means that it lies at a lower metre
    // than the wagon.
    expect(mastBeimWagen("mast", [mast(2, 94)], 100, [AUFTRAG])).toMatchObject({
      hier: null,
      naechster: { abstandM: -6 },
    });
  });

  it("sagt, warum in Reichweite nichts geht", () => {
    const masten = [mast(3, 101, { gesetzt: true }), mast(2, 150, { gesetzt: true })];
    const marken = [AUFTRAG, `elektrobau:${PAAR}:v2:m2-3:k`];
    // Mast 3 is in reach but cannot be wired yet, so only the reason is given. The next one named
    // is mast 2, 50 m away, where the wire may begin.
    expect(mastBeimWagen("klemmen", masten, 100, marken)).toEqual({
      hier: null,
      grundHier: "Der Draht beginnt am Bahnhofsmast – erst den Mast davor",
      naechster: { mast: masten[1], abstandM: 50 },
    });
  });
});
