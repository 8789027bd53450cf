/*
 * Compares the directly counted train length with a sum over the wagon row, so that the two ways
 * of counting cannot drift apart.
 */
import { beforeEach, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import type { Lokmodell } from "../lok/lokModelle.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { wagenTaktM } from "./wagenmasse.ts";
import { rechneVorlaenge, rechneZuglaenge } from "./zuglaenge.ts";
import { zugReiheOhneLok } from "./zugreihe.ts";

/**
 * Fills each wagon source that rechneZuglaenge reads, with and without a brakeman's cab, so a
 * branch that is left out shows up as a difference.
 */
const zug = {
  aktuellerZugtypName: "rocket",
  ausruestung: {},
  personenwagen: ["dzug", "zweiachser3"],
  gueterwagen: [
    { nr: 1, art: "offen", bremserhaus: false, ladung: [] },
    { nr: 2, art: "gedeckt", bremserhaus: true, ladung: [{ gut: "Käse", menge: 2 }] },
  ],
  depotwagen: true,
  bauwagen: [{ art: "kran" }, { art: "mast", masten: 3 }],
} as unknown as Spielzustand;

beforeEach(() => setzeTestnetz({ zugtypen: { rocket: { laenge_mit_tender_m: 20 } as Lokmodell } }));

it("zählt dieselben Wagen wie die Wagenreihe", () => {
  let m = 20;
  for (const { gut, anzahl, mehrM = 0 } of zugReiheOhneLok(zug)) m += anzahl * (wagenTaktM(gut) + mehrM);
  expect(rechneZuglaenge(zug)).toBeCloseTo(m, 9);
  // Without a zugReihe no wagon counts as running ahead of the locomotive.
  expect(rechneVorlaenge(zug)).toBe(0);
  expect(rechneVorlaenge({ ...zug, zugReihe: ["w:2", "w:1", "lok"] })).toBe(14);
});
