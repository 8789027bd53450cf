import { bench } from "vitest";
import { neuesTestspiel, spieleWeiter } from "../../spiel/testspiel.testhilfe.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { sucheGeschaeft } from "./erstesGeschaeft.ts";

const spiel = await neuesTestspiel({ ort: "Remscheid", zustand: (zustand) => (zustand.startort = "Remscheid") });
spieleWeiter(spiel, 1);

// Hier ist am längsten zu suchen: Kein voller Wagen kommt die Berge hinauf. Auch am Stück höchstens 50 ms.
bench("Das erste Geschäft in Remscheid", () => {
  rechneDurch(sucheGeschaeft(spiel));
});
