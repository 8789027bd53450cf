/*
 * Times one frame at 60 Hz after 30 simulated seconds of cold-weather plume.
 */
import { bench } from "vitest";
import { probefahrt } from "./probefahrt.testhilfe.ts";

const { fahre, schritt } = probefahrt(20, { temperaturC: -5, feuchte: 0.95 });
fahre(30, 1 / 60);

bench("ein Bild der vollen Fahne an einem kalten Morgen", () => schritt(1 / 60));
