// Läuft auf den mitgelieferten Daten: die Fragen jedes Fahrschritts und das Bauen langer Strecken.
import { bench, describe } from "vitest";
import { ladeTestdaten } from "../daten/spieldaten.testhilfe.ts";
import { fuehreBildRichtung } from "./bildrichtung.ts";
import { streckenName } from "./profil.ts";
import { Strecke } from "./strecke.ts";
import { baueStrecke } from "./streckenplan.ts";

await ladeTestdaten();
const strecke = new Strecke();
strecke.ladeStrecke(streckenName("Basel SBB", "Chur"), true);

let m = 0;
/** Ein Schritt mit 90 km/h, am Ende von vorn. */
const weiter = () => (m = m + 25 / 60 < strecke.laengeM ? m + 25 / 60 : 0);

describe("je Fahrschritt (höchstens 5 µs)", () => {
  bench("segmenteAnPosition", () => {
    strecke.segmenteAnPosition(weiter());
  });
  bench("naechstesEreignisPosition", () => {
    strecke.naechstesEreignisPosition(weiter());
  });
  bench("fuehreBildRichtung", () => {
    fuehreBildRichtung(strecke, weiter(), 1 / 60, 25);
  });
});

describe("Plan", () => {
  bench("Basel SBB - Chur", () => {
    baueStrecke("Basel SBB", "Chur");
  });
});
