// Eine gefahrene Sekunde hat 60 Schritte; mit 40 Wagen darf sie höchstens 6 Millisekunden kosten.
import { bench } from "vitest";
import { ladeTestdaten } from "../zug/daten/spieldaten.testhilfe.ts";
import { streckenName } from "../zug/strecke/profil.ts";
import { Strecke } from "../zug/strecke/strecke.ts";
import { rechneFahrschritt } from "./fahrschritt.ts";
import { erzeugeKontext } from "./kontext.ts";
import { baueZustand, gueterwagen } from "./lauf.testhilfe.ts";
import { erzeugeLauf } from "./laufzustand.ts";
import { ladeFahrtStrecke } from "./strecke/fahrtStrecke.ts";

await ladeTestdaten();
/**
 * The four characters repeated ten times make the train of 40 wagons that the time budget refers
 * to.
 */
const zustand = baueZustand({ aktuellerZugtypName: "prs4", gueterwagen: gueterwagen("b---".repeat(10)) });
for (const wagen of zustand.gueterwagen) wagen.ladung = [{ gut: "Kohle", menge: 5000 }];
const kontext = erzeugeKontext(zustand, erzeugeLauf(), new Strecke());
ladeFahrtStrecke(kontext, streckenName("Basel SBB", "Frankfurt (Main)"), true);

bench("eine Sekunde Fahrt, 40 Wagen", () => {
  // The same state runs on from one sample to the next, so the speed is held in a narrow band:
  // below 12 m/s full regulator, above 12.5 m/s a brake of 0.3, in between neither.
  const v = zustand.zugGeschwindigkeitMs;
  zustand.zugGashebel = v < 12 ? 1 : 0;
  zustand.zugBremse = v > 12.5 ? 0.3 : 0;
  // Refilled before every measured second, otherwise consumption would add up over the samples and
  // change the load being measured.
  zustand.zugWasserKg = 10_000;
  zustand.zugKohleKg = 4000;
  for (let i = 0; i < 60; i++) rechneFahrschritt(kontext, 1 / 60);
});
