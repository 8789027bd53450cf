/*
 * Measures the two boiler functions with one fixed engine rated at 1 kg of steam per second. The
 * boiler state is shared across iterations, while the inputs stay constant.
 */
import { bench } from "vitest";
import { type Kesselstand, kesselSchritt, zylinderDampfKgS } from "./kessel.ts";
import type { Lokmodell } from "./lokModelle.ts";

const lok = {
  traktionsleistung_ps: 400,
  wasser_verbrauch_pro_stunde_kg: 3600,
  kohle_verbrauch_pro_stunde_kg: 500,
  triebwerk: { zylinder_mm: 400, hub_mm: 600, treibrad_mm: 1200, kesseldruck_bar: 10 },
  kessel: { wasser_kg: 4000 },
} as Lokmodell;
const lauf: Kesselstand = {
  kesseldruckBar: 9,
  dampfErzeugungKgS: 0.5,
  dampfVerbrauchKgS: 0,
  abdampfKgS: 0,
  sicherheitsventil: false,
  abblasenKgS: 0,
  feuerGrenzeKgS: 0,
};
const ein = { zylinderDampfKgS: 0.5, reglerZu: false, heizer: 1, wetter: 1, blasrohr: true, feuerAus: false, glut: 1 };
const kraft = { dampfKraftN: 20000, groessteKraftN: 48000, druckBar: 9, radTempoMs: 8 };

// Beides läuft 60-mal je Sekunde und soll unter 5 Mikrosekunden bleiben.
bench("kesselSchritt", () => {
  // At half load the fire makes more steam than is used, so without this reset the pressure would
  // climb to its limit and later iterations would measure another state.
  lauf.kesseldruckBar = 9;
  kesselSchritt(lauf, lok, ein, 1 / 60);
});
bench("zylinderDampfKgS", () => {
  zylinderDampfKgS(lok, kraft);
});
